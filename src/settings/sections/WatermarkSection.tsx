/*
 * Shows a preview of the watermark above the switches that shape it. The values come from the
 * appearance context and each control writes its change straight back there, so this section holds
 * no state of its own. The detailed controls appear only while the watermark is on, and the text
 * field also needs the name switch.
 */
import { WatermarkPreview } from '../../card/watermark/WatermarkPreview.tsx';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { SwitchRow } from '../../ui/controls/ListRow.tsx';
import { Section } from '../../ui/controls/Section.tsx';
import { TextField } from '../../ui/controls/TextField.tsx';

/** What the strip below each photo shows. */
export function WatermarkSection() {
  const { watermarkPreferences, setWatermarkPreferences } = useAppearanceContext();
  const { isCustomWatermarkEnabled, showAppName, showMascot, showDate, customAppName } =
    watermarkPreferences;

  // Merges one change into the preferences: `{ showDate: false }` leaves the other fields as they
  // are. It starts from `current` instead of the values of this render, so that two changes in
  // quick succession do not undo each other. Switching the watermark off likewise keeps the name
  // and the other choices for when it is switched on again.
  const handleUpdateWatermark = (patch: Partial<WatermarkPreferences>) =>
    setWatermarkPreferences((current) => ({ ...current, ...patch }));

  return (
    <Section eyebrow={t('Watermark')} title={t('Branding')}>
      <WatermarkPreview />
      <SwitchRow
        title={t('Show Watermark')}
        detail={t('Display branding on photos')}
        checked={isCustomWatermarkEnabled}
        onChange={(checked) => handleUpdateWatermark({ isCustomWatermarkEnabled: checked })}
      />
      {isCustomWatermarkEnabled && (
        <>
          <SwitchRow
            title={t('App Name / Text')}
            checked={showAppName}
            onChange={(checked) => handleUpdateWatermark({ showAppName: checked })}
          />
          {showAppName && (
            <TextField
              label={t('App Name / Text')}
              placeholder={t('Vesklume')}
              value={customAppName}
              onChange={(text) => handleUpdateWatermark({ customAppName: text })}
            />
          )}
          <SwitchRow
            title={t('Show Mascot')}
            checked={showMascot}
            onChange={(checked) => handleUpdateWatermark({ showMascot: checked })}
          />
          <SwitchRow
            title={t('Show Date')}
            checked={showDate}
            onChange={(checked) => handleUpdateWatermark({ showDate: checked })}
          />
        </>
      )}
    </Section>
  );
}
