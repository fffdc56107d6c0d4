import type { ComponentProps, ReactNode } from 'react';
import { t } from '../../localization/translate.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../../overlays/overlayColors.ts';
import { ColorSwatches } from '../../ui/controls/ColorSwatches.tsx';
import { SwatchRow } from '../../ui/controls/SwatchRow.tsx';
import { tappedDock } from '../../ui/navigation/ignoreSecondTaps.ts';
import css from './StyleDock.module.css';

/** The dark panel of the compact layout. It holds `ChipLine`s and `ColorLine`s. */
export const StyleDock = ({ label, children }: { label: string; children: ReactNode }) => (
  <section className={css.dock} aria-label={label} {...tappedDock}>
    {children}
  </section>
);

/** Holds the same lines on a light panel, where there is room for them to wrap. */
export const StylePanel = ({ children }: { children: ReactNode }) => (
  <div className={css.panel}>{children}</div>
);

/** A short label, and after it chips that scroll sideways. */
export const ChipLine = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className={css.line}>
    <span aria-hidden>{label}</span>
    <SwatchRow label={label}>{children}</SwatchRow>
  </div>
);

/** The label "Color", and after it the layer colours. */
export const ColorLine = (props: { selected?: string; onSelect: (color: string) => void }) => (
  <div className={css.line}>
    <span aria-hidden>{t('Color')}</span>
    <ColorSwatches label={t('Color')} options={EDITOR_OVERLAY_COLOR_OPTIONS} {...props} />
  </div>
);

/** A line whose control brings its own label. */
export const ControlLine = (props: ComponentProps<'div'>) => (
  <div className={css.control} {...props} />
);
