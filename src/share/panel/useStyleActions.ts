import { useLayoutEffect, useState } from 'react';
import { isSeriesThemeKey } from '../../themes/catalog/seriesKeys.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { useLatest } from '../../ui/useLatest.ts';
import { isFullPhotoShareLayout, type ShareCardLayoutKey } from '../style/shareCardLayouts.ts';
import type { ShareStylePresetKey } from '../style/shareStylePresets.ts';
import type { ShareStyleSelection } from '../style/shareStyleSelection.ts';
import { applyOfficialPreset, changeCardLayout, withValidSeries } from '../style/styleChanges.ts';
import { confirmAppearanceSwitch } from './confirmAppearanceSwitch.ts';
import type { SharePanelProps } from './sharePanelProps.ts';

/** Connects the style rules to the owner's selection, and asks before a series theme is given up. */
export function useStyleActions({ style, onStyleChange, photos }: SharePanelProps) {
  const { showDialog } = useDialog();
  const latest = useLatest(style);
  const hasSeries = isSeriesThemeKey(style.shareCardLayoutKey);

  // The ratio to come back to after a full-photo layout.
  const ratio = style.shareCanvasRatioKey;
  const [framedRatio, setFramedRatio] = useState(ratio === 'ORIGINAL' ? 'PORTRAIT_4_5' : ratio);
  if (
    !isFullPhotoShareLayout(style.shareCardLayoutKey) &&
    ratio !== 'ORIGINAL' &&
    ratio !== framedRatio
  )
    setFramedRatio(ratio);

  /** Changes build on each other, also when several are made before the next render. */
  function changeStyle(change: (style: ShareStyleSelection) => ShareStyleSelection) {
    latest.current = change(latest.current);
    onStyleChange(latest.current);
  }

  useLayoutEffect(() => {
    const valid = withValidSeries(style, photos.length);
    if (valid !== style) onStyleChange(valid);
  });

  /** Runs a style action. With a series theme on the card it asks first, and starts from the default. */
  function withStyleMode(action: () => void) {
    if (!hasSeries) return action();
    const leaveSeries = () => {
      changeStyle((current) => applyOfficialPreset(current, 'VESK_LIGHT', framedRatio));
      action();
    };
    confirmAppearanceSwitch('style', leaveSeries, showDialog);
  }

  return {
    hasSeries,
    framedRatio,
    changeStyle,
    withStyleMode,
    /** Runs the action that opens the series themes, after asking when the card has a style. */
    withThemeMode: (action: () => void) =>
      hasSeries ? action() : confirmAppearanceSwitch('theme', action, showDialog),
    selectPreset: (key: ShareStylePresetKey) =>
      withStyleMode(() => changeStyle((current) => applyOfficialPreset(current, key, framedRatio))),
    selectCardLayout: (key: ShareCardLayoutKey) =>
      withStyleMode(() => changeStyle((current) => changeCardLayout(current, key, framedRatio))),
  };
}
