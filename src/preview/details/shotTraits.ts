/*
 * Turns a stored photo into the texts of its details sheet: a list of chips and one sentence. The
 * chips depend on the photo's capture fields and on its preset, and two helpers choose among the
 * dual layouts and the grain bands.
 */
import { t, textKey, tp } from '../../localization/translate.ts';
import { getFilmPresetDisplayName } from '../../state/filmPresets.ts';
import { getPhotoRatioLabel } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

const CORNERS = {
  'top-left': textKey('TL'),
  'top-right': textKey('TR'),
  'bottom-left': textKey('BL'),
  'bottom-right': textKey('BR'),
  center: textKey('C'),
};

/**
 * There is no entry for 'none', so `shotTraits` has to rule that value out before it looks a mark
 * up here.
 */
const MARKS = {
  script: textKey('script mark'),
  stamp: textKey('stamp mark'),
  label: textKey('label mark'),
};

/** Returns the translated chips of "Shot Details", in the order in which they are shown. */
export function shotTraits(photo: StoredPhoto): string[] {
  const { captureMode, dualSwapOrder, caption, markStyle, preset } = photo;
  const isDual = captureMode === 'dual';
  // A condition that fails leaves false, undefined or an empty string in its place, and the filter
  // at the end drops these. The order of the rest is kept.
  return [
    isDual ? dualLayoutLabel(photo) : t('Single lens'),
    tp('Ratio {ratio}', { ratio: getPhotoRatioLabel(photo) }),
    isDual && dualSwapOrder && t('Swapped order'),
    caption && t('Custom caption'),
    markStyle && markStyle !== 'none' && t(MARKS[markStyle]),
    preset.characteristics.hasLightLeak ? t('Light leaks') : t('Clean edges'),
    preset.characteristics.hasDust ? t('Dust texture') : t('Clear finish'),
    grainLabel(preset.grain),
  ].filter((trait): trait is string => !!trait);
}

/** Returns the sentence under the chips. */
export const shotDescription = ({ preset }: StoredPhoto) =>
  tp('{film} uses {seconds}s development with {depth}px frame depth.', {
    film: getFilmPresetDisplayName(preset),
    seconds: preset.developTime,
    depth: preset.borderWidth,
  });

/**
 * A missing corner counts as bottom right. Any layout that is neither an inset nor a horizontal
 * split, even a missing one, is labelled as a vertical split.
 */
function dualLayoutLabel({ dualLayout, pipCorner = 'bottom-right' }: StoredPhoto) {
  if (dualLayout === 'picture-in-picture')
    return tp('Dual PiP {corner}', { corner: t(CORNERS[pipCorner]) });
  return dualLayout === 'split-horizontal' ? t('Dual Split H') : t('Dual Split V');
}

function grainLabel(grain: number) {
  if (grain >= 0.3) return t('Heavy grain');
  return grain >= 0.18 ? t('Balanced grain') : t('Soft grain');
}
