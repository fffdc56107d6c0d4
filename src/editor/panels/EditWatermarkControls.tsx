/*
 * Shows one switch, and three more while it is on, each reporting its flag and new state to
 * `onChange`. Turning the first off hides the others but sends no change for them.
 */
import { t } from '../../localization/translate.ts';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { SwitchRow } from '../../ui/controls/ListRow.tsx';

type Flag = 'isCustomWatermarkEnabled' | 'showAppName' | 'showMascot' | 'showDate';

/** Switches the watermark on, and then its three parts. */
export function EditWatermarkControls({
  preferences,
  onChange,
}: {
  preferences: Pick<WatermarkPreferences, Flag>;
  onChange: (flag: Flag, isOn: boolean) => void;
}) {
  // Called as a function, not used as a component: a component type created anew on each render
  // would remount its switch.
  const row = (title: string, flag: Flag) => (
    <SwitchRow
      title={title}
      checked={preferences[flag]}
      onChange={(isOn) => onChange(flag, isOn)}
    />
  );
  return (
    <>
      {row(t('Show Watermark'), 'isCustomWatermarkEnabled')}
      {preferences.isCustomWatermarkEnabled && (
        <>
          {row(t('App Name'), 'showAppName')}
          {row(t('Mascot'), 'showMascot')}
          {row(t('Date'), 'showDate')}
        </>
      )}
    </>
  );
}
