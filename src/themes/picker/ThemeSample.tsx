import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Drawing } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import type { DrawingLoad } from '../card/useDrawingLoad.ts';
import css from './ThemeSample.module.css';

interface ThemeSampleProps {
  /** Without one the sample shows its failure text. */
  drawing: Drawing | undefined;
  /** The owner holds it, because the owner decides what a tap on the sample does. */
  load: DrawingLoad;
  /** In CSS pixels. */
  width: number;
  label: string;
}

/** A picture of a series, with a spinner until its artwork has arrived. */
export function ThemeSample({ drawing, load, width, label }: ThemeSampleProps) {
  const state = drawing ? load.state : 'failed';
  return (
    <span
      className={css.sample}
      style={{ aspectRatio: drawing ? drawing.width / drawing.height : 1 }}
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
