/*
 * Shows the chosen display language in a row and opens a sheet to change it. The preference lives
 * in the appearance context, so this component keeps only whether the sheet is open. Picking an
 * entry hands the preference to the context, along with a callback that shows a toast about a
 * language that is not available offline.
 */
import { useState } from 'react';
import {
  APP_LANGUAGE_NAMES,
  type AppLanguagePreference,
  getResolvedAppLanguage,
} from '../../localization/languages.ts';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { ListRow } from '../../ui/controls/ListRow.tsx';
import { ChoiceSheet } from '../../ui/modals/ChoiceSheet.tsx';

export function LanguageRow() {
  const { appLanguagePreference, setAppLanguagePreference } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  const [isChoosing, setIsChoosing] = useState(false);

  // The row and the sheet share these texts. The row's value for 'system' also names the language
  // it currently resolves to, since the preference alone does not tell.
  const words = { title: t('Language'), detail: t('Choose the app display language') };
  return (
    <>
      <ListRow
        {...words}
        value={
          appLanguagePreference === 'system'
            ? `${t('Follow System')} (${APP_LANGUAGE_NAMES[getResolvedAppLanguage()]})`
            : APP_LANGUAGE_NAMES[appLanguagePreference]
        }
        onClick={() => setIsChoosing(true)}
      />
      <ChoiceSheet<AppLanguagePreference>
        {...words}
        visible={isChoosing}
        choices={[
          { value: 'system', label: t('Follow System') },
          { value: 'zh-CN', label: APP_LANGUAGE_NAMES['zh-CN'], lang: 'zh-CN' },
          { value: 'en', label: t('English') },
          { value: 'ja', label: APP_LANGUAGE_NAMES.ja, lang: 'ja' },
        ]}
        selected={appLanguagePreference}
        onSelect={(preference) =>
          setAppLanguagePreference(preference, () =>
            setToastMessage('Language not available offline'),
          )
        }
        onClose={() => setIsChoosing(false)}
      />
    </>
  );
}
