import { type ReactNode, useEffect, useState } from 'react';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { useScreen } from '../../ui/navigation/Screens.tsx';
import css from './BookCard.module.css';

interface BookAction {
  label: string;
  destructive?: boolean;
  onPress: () => void;
}

/** A row about one of the photo book's files, with its buttons below the text. */
export function BookCard({
  title,
  actions,
  children,
}: {
  title: string;
  actions: readonly BookAction[];
  children: ReactNode;
}) {
  return (
    <article className={css.card} aria-label={title}>
      <h3>{title}</h3>
      {children}
      <div className={css.actions}>
        {actions.map(({ label, destructive, onPress }) => (
          <PressButton key={label} data-destructive={destructive || undefined} onClick={onPress}>
            {label}
          </PressButton>
        ))}
      </div>
    </article>
  );
}

/**
 * Loads a record each time the screen comes to the top, because the composer may have changed it, and for
 * each new `revision`. The former record stays meanwhile, so that the page does not jump.
 */
export function useBookRecord<Stored>(load: () => Promise<Stored | null>, revision: number) {
  const [record, setRecord] = useState<Stored | null>(null);
  const { focused } = useScreen();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new revision asks for a new load.
  useEffect(() => {
    if (focused) void load().then(setRecord);
  }, [focused, load, revision]);
  return { record, forget: () => setRecord(null) };
}
