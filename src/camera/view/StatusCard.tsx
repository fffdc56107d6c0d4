import { Spinner } from '../../ui/controls/Spinner.tsx';
import css from './StatusCard.module.css';

/** Says over the viewfinder what it waits for. What takes less than 180 ms is not worth a word. */
export const StatusCard = ({ title, detail }: { title: string; detail: string }) => (
  <div className={css.veil} role="status">
    <div className={css.card}>
      <Spinner />
      <p className={css.title}>{title}</p>
      <p className={css.detail}>{detail}</p>
    </div>
  </div>
);
