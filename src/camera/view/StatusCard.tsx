import { Spinner } from '../../ui/controls/Spinner.tsx';
import css from './StatusCard.module.css';

/** Covers the viewfinder and says what it is waiting for. It appears only if that takes over 180 ms. */
export const StatusCard = ({ title, detail }: { title: string; detail: string }) => (
  <div className={css.veil} role="status">
    <div className={css.card}>
      <Spinner />
      <p className={css.title}>{title}</p>
      <p className={css.detail}>{detail}</p>
    </div>
  </div>
);
