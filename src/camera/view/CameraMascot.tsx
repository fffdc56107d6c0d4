/*
 * Shows the mascot picture that the theme palette asks for, alone or as a button.
 */
import type { CSSProperties } from 'react';
import boy from '../../../generated/illustrations/brand-boy.webp?no-inline';
import girl from '../../../generated/illustrations/brand-girl.webp?no-inline';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import css from './CameraMascot.module.css';

/**
 * Reads the appearance context, so it follows a change of theme without a prop. The empty `alt`
 * hides it from screen readers; in `CameraMascot` the button carries the name.
 */
export const BrandSticker = ({ style }: { style?: CSSProperties }) => (
  <img
    src={useAppearanceContext().themePalette.mascot === 'boy' ? boy : girl}
    alt=""
    style={style}
  />
);

/** The app theme's mascot. It shows a tip when it is pressed. */
export const CameraMascot = ({ onPress, style }: { onPress: () => void; style: CSSProperties }) => (
  <button
    type="button"
    className={css.mascot}
    style={style}
    aria-label={t('Show camera tip')}
    title={t('Show camera tip')}
    onClick={onPress}
  >
    <BrandSticker />
  </button>
);
