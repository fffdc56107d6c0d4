import { useMemo, useState } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { themeSeriesDrawing } from '../card/themeSeriesDrawing.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';
import css from './ThemeSample.module.css';

export type SampleLoad = ReturnType<typeof useSampleLoad>;

/** The load state of one `ThemeSample`, held by its owner, which decides what a tap on it does. */
export function useSampleLoad() {
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const retry = () => {
    setState('loading');
    setAttempt((count) => count + 1);
  };
  return { attempt, state, setState, retry };
}

interface ThemeSampleProps {
  theme: SeriesTheme;
  /** Keep the object while it means the same. Without one the sample shows its failure text. */
  variant: ThemeVariant | undefined;
  photo: StoredPhoto;
  load: SampleLoad;
  /** In CSS pixels. */
  width: number;
  label: string;
  fillsSlot?: boolean;
}

/** The user's photo on a series card, with a spinner until its artwork has arrived. */
export function ThemeSample({
  theme,
  variant,
  photo,
  load,
  width,
  label,
  fillsSlot,
}: ThemeSampleProps) {
  const appearance = useAppearanceContext();
  const drawing = useMemo(
    () => variant && themeSeriesDrawing({ theme, variant, photo, appearance, fillsSlot }),
    [theme, variant, photo, appearance, fillsSlot],
  );
  const state = drawing ? load.state : 'failed';
  return (
    <span
      className={css.sample}
      style={{ aspectRatio: variant ? variant.width / variant.height : 1 }}
    >
      {drawing && (
        <DrawingView
          key={load.attempt}
          drawing={drawing}
          width={width}
          label={state === 'shown' ? label : ''}
          className={css.picture}
          style={{ width: '100%', height: '100%', opacity: state === 'shown' ? 1 : 0 }}
          onShown={() => load.setState('shown')}
          onError={() => load.setState('failed')}
        />
      )}
      {state === 'loading' && <Spinner />}
      {state === 'failed' && t('Preview unavailable. Tap to retry.')}
    </span>
  );
}
