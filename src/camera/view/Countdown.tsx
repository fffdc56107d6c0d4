import type { Rect } from '../../drawing/drawing.ts';
import css from './Countdown.module.css';
import { place } from './place.ts';

/** The seconds until the self-timer takes the photo. They are centred in `area`, or else in the window. */
export const Countdown = ({ seconds, area }: { seconds: number | null; area?: Rect }) => (
  <div role="timer" aria-live="assertive" aria-atomic="true">
    {seconds !== null && (
      <div className={css.countdown}>
        <div className={css.number} style={area && place(area)}>
          <span data-upright>{seconds}</span>
        </div>
      </div>
    )}
  </div>
);
