/*
 * Shows a sheet with a live preview above the switches and the name field of the watermark. The
 * controls hold no state of their own here: each one shows a value from the appearance context and
 * sends its change back there, and the preview reads the same context, so it follows at once.
 */
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { SwitchRow } from '../../ui/controls/ListRow.tsx';
import { GroupLabel } from '../../ui/controls/OptionTile.tsx';
import { TextField } from '../../ui/controls/TextField.tsx';
import { CardSheet } from '../../ui/modals/CardSheet.tsx';
import { WatermarkPreview } from './WatermarkPreview.tsx';
import css from './WatermarkSettingsSheet.module.css';

/**
 * Passed to the text field only; `update` does not check the length.
 */
const MAX_NAME_LENGTH = 20;

/**
 * A constant object, because the preview rebuilds its drawing whenever it gets a different one.
 */
const SAMPLE_CARD = { photoWidth: 280, textScale: 0.65, frameBackgroundColor: '#ffffff' };

/** Edits the watermark of every card. Each change applies at once, and the context saves it. */
export function WatermarkSettingsSheet({
  visible,
  onClose,
}: {
  visible: boolean;
  onClose: () => void;
}) {
  return (
    <CardSheet visible={visible} onClose={onClose} title={t('Watermark Settings')}>
      <WatermarkSettings />
    </CardSheet>
  );
}

/**
 * Reads the context here rather than in the sheet component, so that a change of preferences does
 * not by itself render that component again.
 */
function WatermarkSettings() {
  const { watermarkPreferences: preferences, setWatermarkPreferences } = useAppearanceContext();
  // Merges the patch into the current preferences rather than those of the last render, so that
  // two quick changes to different fields both survive.
  const update = (patch: Partial<WatermarkPreferences>) =>
    setWatermarkPreferences((current) => ({ ...current, ...patch }));

  // Hiding a row does not reset its value. Turning off the custom watermark patches only
  // `isCustomWatermarkEnabled`, so the name and the other switches come back as they were when it
  // is turned on again.
  return (
    <div className={css.settings}>
      <WatermarkPreview card={SAMPLE_CARD} />
      <SwitchRow
        title={t('Enable Custom Watermark')}
        checked={preferences.isCustomWatermarkEnabled}
        onChange={(isCustomWatermarkEnabled) => update({ isCustomWatermarkEnabled })}
      />
      {preferences.isCustomWatermarkEnabled && (
        <>
          <SwitchRow
            title={t('Show App Name')}
            checked={preferences.showAppName}
            onChange={(showAppName) => update({ showAppName })}
          />
          {preferences.showAppName && (
            <div className={css.name}>
              <GroupLabel>{t('Custom App Name')}</GroupLabel>
              <TextField
                label={t('Custom App Name')}
                placeholder={t('Vesklume')}
                maxLength={MAX_NAME_LENGTH}
                value={preferences.customAppName}
                onChange={(customAppName) => update({ customAppName })}
              />
            </div>
          )}
          <SwitchRow
            title={t('Show Mascot')}
            checked={preferences.showMascot}
            onChange={(showMascot) => update({ showMascot })}
          />
          <SwitchRow
            title={t('Show Date')}
            checked={preferences.showDate}
            onChange={(showDate) => update({ showDate })}
          />
        </>
      )}
    </div>
  );
}
