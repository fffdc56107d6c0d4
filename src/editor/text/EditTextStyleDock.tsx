import { useState } from 'react';
import { t } from '../../localization/translate.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import type { EditSession } from '../session/editSession.ts';
import { StyleDock } from '../view/StyleDock.tsx';
import css from './EditTextStyleDock.module.css';
import { TextStyleSection } from './TextStyleSection.tsx';
import { TEXT_TABS, type TextTab } from './textStyles.ts';

/** The dark panel of the compact layout that styles the selected text, one tab at a time. */
export function EditTextStyleDock(props: { session: EditSession; overlay: TextOverlay }) {
  const [tab, setTab] = useState<TextTab>('font');
  return (
    <StyleDock label={t('Text style')}>
      <div className={css.tabs} role="tablist">
        {TEXT_TABS.map(({ key, label }) => (
          <button
            key={key}
            type="button"
            role="tab"
            className={css.tab}
            aria-selected={key === tab}
            onClick={() => setTab(key)}
          >
            {t(label)}
          </button>
        ))}
      </div>
      <div className={css.section} role="tabpanel">
        <TextStyleSection tab={tab} {...props} />
      </div>
    </StyleDock>
  );
}
