import css from './Countdown.module.css';

/** The seconds until the self-timer takes the photo, read out one by one. */
export const Countdown = ({ seconds }: { seconds: number | null }) => (
  <div role="timer" aria-live="assertive" aria-atomic="true">
    {seconds !== null && <div className={css.countdown}>{seconds}</div>}
  </div>
);
