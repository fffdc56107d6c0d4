/*
 * Shows a title button that opens a radio-style menu of gallery collections in a modal. Pressing
 * the title measures where the menu belongs and mounts it; choosing a row closes it and reports
 * the key to the owner, which holds the active collection. The menu keeps no choice of its own, so
 * the check mark moves only when `activeKey` changes.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { t } from '../localization/translate.ts';
import type { GalleryCollection } from '../state/storedPhoto.ts';
import { DropdownChevron, Icon } from '../ui/icons/Icon.tsx';
import { checkIcon } from '../ui/icons/icons.ts';
import { Modal } from '../ui/modals/Modal.tsx';
import css from './CollectionMenu.module.css';
import type { GalleryCollectionTab } from './collections.ts';

interface CollectionMenuProps {
  title: string;
  tabs: readonly GalleryCollectionTab[];
  activeKey: GalleryCollection;
  onSelect: (key: GalleryCollection) => void;
}

/** The distance from the title to the menu, which leaves the line of text between them readable. */
const MENU_OFFSET = 24;

/** The gallery's title, which opens the choice of what it shows. */
export function CollectionMenu({ title, ...menu }: CollectionMenuProps) {
  const button = useRef<HTMLButtonElement>(null);
  /** The menu's top edge, while it is mounted. */
  const [top, setTop] = useState<number>();
  // Closing takes two steps: `open` turns false first, and `onClosed` clears `top` later, which
  // unmounts the modal. Clearing `top` at once would cut the closing short.
  const [open, setOpen] = useState(false);

  function show() {
    // Measured on each press, since the title may have moved since the last one. A title that ends
    // at 60 puts the menu at 84.
    setTop((button.current as HTMLElement).getBoundingClientRect().bottom + MENU_OFFSET);
    setOpen(true);
  }

  return (
    <>
      <button
        ref={button}
        type="button"
        className={css.title}
        aria-haspopup="menu"
        aria-expanded={open}
        onClick={show}
      >
        {title}
        <DropdownChevron />
      </button>
      {top !== undefined && (
        <Modal
          open={open}
          aria-label={title}
          onClose={() => setOpen(false)}
          onClosed={() => setTop(undefined)}
        >
          <Menu {...menu} top={top} onDone={() => setOpen(false)} />
          <button
            type="button"
            className={css.backdrop}
            tabIndex={-1}
            aria-label={t('Cancel')}
            onClick={() => setOpen(false)}
          />
        </Modal>
      )}
    </>
  );
}

function Menu({
  tabs,
  activeKey,
  onSelect,
  top,
  onDone,
}: Omit<CollectionMenuProps, 'title'> & { top: number; onDone: () => void }) {
  const menu = useRef<HTMLDivElement>(null);

  useEffect(() => {
    // Focus starts on the chosen row, so the arrow keys move from there. If no row is checked,
    // focus stays where it is.
    menu.current?.querySelector<HTMLElement>('[aria-checked="true"]')?.focus();
  }, []);

  function moveFocus(event: KeyboardEvent) {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    // Every child counts as a row, so any other element put into the menu would become a stop for
    // the arrow keys.
    const rows = [...(menu.current as HTMLElement).children] as HTMLElement[];
    if (!step) return;
    event.preventDefault();
    // Wraps at both ends. Of three rows, Down from the last gives 3 % 3 = 0, and Up from the first
    // gives -1, which `at` reads as the last.
    const at = rows.indexOf(document.activeElement as HTMLElement) + step;
    rows.at(at % rows.length)?.focus();
  }

  return (
    <div
      ref={menu}
      role="menu"
      tabIndex={-1}
      className={css.menu}
      style={{ top }}
      onKeyDown={moveFocus}
    >
      {tabs.map(({ key, label, count }) => (
        <button
          key={key}
          type="button"
          role="menuitemradio"
          className={css.row}
          aria-checked={key === activeKey}
          onClick={() => {
            onDone();
            onSelect(key);
          }}
        >
          <span>{label}</span>
          <span className={css.count}>{count}</span>
          <Icon icon={checkIcon} size={20} />
        </button>
      ))}
    </div>
  );
}
