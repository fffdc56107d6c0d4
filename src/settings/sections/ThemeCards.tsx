/*
 * Draws one button per theme, with its picture, name and two colours, and marks the current one as
 * pressed. A press sets the theme in the appearance context, asks for the launcher icon that
 * belongs to its palette and shows a toast.
 */
import type { CSSProperties } from 'react';
import boy from '../../../generated/illustrations/theme-boy.webp?no-inline';
import girl from '../../../generated/illustrations/theme-girl.webp?no-inline';
import { textKey } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { setCurrentIconVariant } from '../../state/launcherIcon.ts';
import { type AppTheme, getThemePalette } from '../../state/themePalettes.ts';
import css from './ThemeCards.module.css';

interface AppThemeCard {
  id: AppTheme;
  source: string;
  /**
   * The strong colour also tints the frame of the picture. Both serve as React keys, so the two
   * must differ within a card.
   */
  swatch: [light: string, strong: string];
  toastLabel: string;
}

/**
 * Made once, when the module loads. The toast texts are therefore stored as keys, because a text
 * translated here would keep the language of that moment.
 */
const cards: AppThemeCard[] = [
  {
    id: 'girl',
    source: girl,
    swatch: ['#ffcac7', '#ff5f57'],
    toastLabel: textKey('Girl theme applied'),
  },
  {
    id: 'boy',
    source: boy,
    swatch: ['#d0d8f2', '#5461a5'],
    toastLabel: textKey('Boy theme applied'),
  },
];

export function ThemeCards() {
  const { appTheme, setAppTheme } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  return (
    <div className={css.cards}>
      {cards.map(({ id, source, swatch, toastLabel }) => (
        <button
          key={id}
          type="button"
          className={css.card}
          aria-pressed={id === appTheme}
          onClick={() => {
            // Pressing the current theme changes nothing, so it neither touches the icon nor shows
            // a toast.
            if (id === appTheme) return;
            setAppTheme(id);
            // Not awaited, so the toast does not wait for the icon.
            void setCurrentIconVariant(getThemePalette(id).iconVariant);
            setToastMessage(toastLabel);
          }}
        >
          <span className={css.icon} style={{ '--color': swatch[1] } as CSSProperties}>
            <img src={source} alt="" />
          </span>
          {getThemePalette(id).label}
          <span className={css.swatches}>
            {swatch.map((color) => (
              <i key={color} style={{ '--color': color } as CSSProperties} />
            ))}
          </span>
        </button>
      ))}
    </div>
  );
}
