import { t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { ListRow } from '../ui/controls/ListRow.tsx';
import { Section } from '../ui/controls/Section.tsx';
import { nextIcon } from '../ui/icons/icons.ts';
import { LanguageRow } from './LanguageRow.tsx';
import { SettingsPage } from './SettingsPage.tsx';
import { ThemeCards } from './ThemeCards.tsx';
import { WatermarkSection } from './WatermarkSection.tsx';

export function SettingsShellScreen() {
  return (
    <SettingsPage title={t('Settings')} detail={t('Appearance, support, and legal')}>
      <Section eyebrow={t('Appearance')} title={t('Theme')}>
        <ThemeCards />
        <LanguageRow />
      </Section>
      <WatermarkSection />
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
