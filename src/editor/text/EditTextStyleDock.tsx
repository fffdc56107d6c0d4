/*
 * Shows a row of tabs and, under it, the controls of the chosen tab for one text layer. The chosen
 * tab is local state, while changes to the layer go through the session that is passed on. Arrow
 * keys press the neighbouring button, so keyboard and pointer share one path to `setTab`.
 */
import { type KeyboardEvent, useState } from 'react';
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

  function switchByArrow(event: KeyboardEvent<HTMLElement>) {
    // Any other key gives undefined and keeps its normal effect.
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!step) return;
    // Otherwise the editor would move the selected text.
    event.preventDefault();
    const index = TEXT_TABS.findIndex(({ key }) => key === tab) + step;
    // The buttons stand in the order of `TEXT_TABS`, so the index fits both. Before the first tab
    // it is -1 and after the last it is the tab count; neither finds a button, so the selection
    // stops at the ends instead of wrapping.
    const next = event.currentTarget.querySelectorAll('button')[index];
    next?.focus();
    next?.click();
  }

  return (
    <StyleDock label={t('Text style')}>
      <div className={css.tabs} role="tablist" onKeyDown={switchByArrow}>
        {TEXT_TABS.map(({ key, label }) => (
          <button
            key={key}
            type="button"
            role="tab"
            className={css.tab}
            aria-selected={key === tab}
            tabIndex={key === tab ? 0 : -1}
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
