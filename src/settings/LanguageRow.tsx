/*
 * Shows the display language in use and lets the user pick another from a dialog. Each choice runs
 * through one function that loads the dictionary first and stores the preference only after that
 * succeeds. If the load fails, the stored preference stays and a toast gives the reason.
 */
import { loadDictionary } from '../localization/dictionaries.ts';
import {
  APP_LANGUAGE_NAMES,
  type AppLanguagePreference,
  getResolvedAppLanguage,
} from '../localization/languages.ts';
import { t } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { ListRow } from '../ui/controls/ListRow.tsx';
import { useDialog } from '../ui/modals/DialogProvider.tsx';

export function LanguageRow() {
  const { appLanguagePreference, setAppLanguagePreference } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();

  async function choose(preference: AppLanguagePreference) {
    try {
      // 'system' has no dictionary of its own, so it is resolved to a real language first.
      // Awaiting the load before the setter matters: a rejection jumps to the catch, and the app
      // never switches to a language without texts.
      await loadDictionary(getResolvedAppLanguage(preference));
      setAppLanguagePreference(preference);
    } catch {
      setToastMessage('Language not available offline');
    }
  }

  const choice = (text: string, preference: AppLanguagePreference) => ({
    text,
    onPress: () => choose(preference),
  });

  return (
    <ListRow
      title={t('Language')}
      detail={t('Choose the app display language')}
      value={
        appLanguagePreference === 'system'
          ? `${t('Follow System')} (${APP_LANGUAGE_NAMES[getResolvedAppLanguage()]})`
          : APP_LANGUAGE_NAMES[appLanguagePreference]
      }
      onClick={() =>
        showDialog(
          'Language',
          'Choose the app display language',
          [
            choice(t('Follow System'), 'system'),
            choice(APP_LANGUAGE_NAMES['zh-CN'], 'zh-CN'),
            choice(t('English'), 'en'),
            choice(APP_LANGUAGE_NAMES.ja, 'ja'),
          ],
          { cancelable: true },
        )
      }
    />
  );
}
