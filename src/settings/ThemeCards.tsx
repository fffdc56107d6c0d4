/*
 * Offers the themes as toggle buttons, each with its label and two sample colours. Pressing one
 * stores the theme in the appearance context, which in turn decides which button counts as
 * pressed, and confirms it with a toast.
 */
import type { CSSProperties } from 'react';
import { textKey } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { type AppTheme, getThemePalette } from '../state/themePalettes.ts';
import css from './ThemeCards.module.css';

/**
 * The colours double as React keys, so the two of one swatch must differ. The ids must be ones
 * that `getThemePalette` knows.
 */
const cards: { id: AppTheme; swatch: [light: string, strong: string]; toastLabel: string }[] = [
  { id: 'girl', swatch: ['#ffcac7', '#ff5f57'], toastLabel: textKey('Girl theme applied') },
  { id: 'boy', swatch: ['#d0d8f2', '#5461a5'], toastLabel: textKey('Boy theme applied') },
];

export function ThemeCards() {
  const { appTheme, setAppTheme } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  return (
    <div className={css.cards}>
      {cards.map(({ id, swatch, toastLabel }) => (
        <button
          key={id}
          type="button"
          className={css.card}
          aria-pressed={id === appTheme}
          onClick={() => {
            // Pressing the current theme again changes nothing, so it shows no toast either.
            if (id === appTheme) return;
            setAppTheme(id);
            setToastMessage(toastLabel);
          }}
        >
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
