/*
 * Lays out the settings page from independent sections and adds rows that lead to the legal pages.
 * The sections get no props from here; the theme cards and the language row share the appearance
 * context instead. The legal rows navigate by route name, and the privacy and terms rows open the
 * same 'Legal' route with a different `document` parameter, whose values must match what that
 * screen compares against.
 */
import { t, tp } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { ListRow } from '../ui/controls/ListRow.tsx';
import { Section } from '../ui/controls/Section.tsx';
import { nextIcon } from '../ui/icons/icons.ts';
import { SettingsPage } from './SettingsPage.tsx';
import { DataSection } from './sections/DataSection.tsx';
import { LanguageRow } from './sections/LanguageRow.tsx';
import { SupportSection } from './sections/SupportSection.tsx';
import { ThemeCards } from './sections/ThemeCards.tsx';
import { WatermarkSection } from './sections/WatermarkSection.tsx';

export function SettingsShellScreen() {
  // Read here only for the label in the section's detail line, which follows the context when a
  // card below applies another theme.
  const { themePalette } = useAppearanceContext();
  return (
    <SettingsPage title={t('Settings')} detail={t('Appearance, support, and legal')}>
      <Section
        eyebrow={t('Appearance')}
        title={t('Theme')}
        detail={tp('Current theme: {theme}', { theme: themePalette.label })}
      >
        <ThemeCards />
        <LanguageRow />
      </Section>
      <WatermarkSection />
      <DataSection />
      <SupportSection />
      <Section eyebrow={t('Legal')} title={t('Privacy & Licenses')}>
        <ListRow
          title={t('Privacy Policy')}
          detail={t('How Vesklume handles local photos and permissions.')}
          mark={nextIcon}
          onClick={() => appNavigationRef.navigate('Legal', { document: 'privacy' })}
        />
        <ListRow
          title={t('Terms of Use')}
          detail={t('Usage terms and user responsibilities.')}
          mark={nextIcon}
          onClick={() => appNavigationRef.navigate('Legal', { document: 'terms' })}
        />
        <ListRow
          title={t('Fonts & Licenses')}
          detail={t('View open-source font credits and licensing information.')}
          mark={nextIcon}
          onClick={() => appNavigationRef.navigate('Licenses')}
        />
      </Section>
    </SettingsPage>
  );
}
