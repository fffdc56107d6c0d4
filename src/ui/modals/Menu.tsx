import {
  type ComponentProps,
  type KeyboardEvent,
  type ReactNode,
  type RefObject,
  useLayoutEffect,
  useRef,
} from 'react';
import { t } from '../../localization/translate.ts';
import { useAppWindowDimensions } from '../layout/AdaptiveSurface.tsx';
import css from './Menu.module.css';
import { Modal } from './Modal.tsx';
import { useMountedUntilClosed } from './useMountedUntilClosed.ts';

interface MenuProps {
  visible: boolean;
  /** Called for Escape, "back" and a touch beside the menu. The owner then clears `visible`. */
  onClose: () => void;
  /** The button that opens the menu. */
  anchor: RefObject<HTMLElement | null>;
  /** Opens at the left of the button, so that the other buttons of a column stay visible. */
  beside?: boolean;
  label: string;
  children: ReactNode;
}

/** The distance from the anchor, and from the window's edges. */
const GAP = 12;

/** A short list of `MenuItem`s below or above its button. Up and Down move through the items. */
export function Menu(props: MenuProps) {
  const [isMounted, unmount] = useMountedUntilClosed(props.visible);
  return isMounted && <OpenMenu {...props} onClosed={unmount} />;
}

function OpenMenu({
  visible,
  onClose,
  onClosed,
  anchor,
  beside,
  label,
  children,
}: MenuProps & { onClosed: () => void }) {
  const ref = useRef<HTMLDivElement>(null);
  const { width, height } = useAppWindowDimensions();

  useLayoutEffect(() => {
    const menu = ref.current;
    const button = anchor.current?.getBoundingClientRect();
    if (!menu || !button) return;
    const centred = button.x + (button.width - menu.offsetWidth) / 2;
    const fitsBelow = button.bottom + menu.offsetHeight + 2 * GAP <= height;
    const belowOrAbove = fitsBelow ? button.bottom + GAP : button.top - GAP - menu.offsetHeight;
    const left = beside ? button.left - GAP - menu.offsetWidth : centred;
    const top = beside ? button.top : belowOrAbove;
    menu.style.left = `${Math.max(GAP, Math.min(left, width - GAP - menu.offsetWidth))}px`;
    menu.style.top = `${Math.max(GAP, Math.min(top, height - GAP - menu.offsetHeight))}px`;
  }, [anchor, beside, width, height]);

  return (
    <Modal open={visible} aria-label={label} onClose={onClose} onClosed={onClosed}>
      <div ref={ref} role="menu" aria-label={label} className={css.menu} onKeyDown={moveFocus}>
        {children}
      </div>
      <button
        type="button"
        className={css.backdrop}
        tabIndex={-1}
        aria-label={t('Close')}
        onClick={onClose}
      />
    </Modal>
  );
}

function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  const items = [...event.currentTarget.querySelectorAll<HTMLElement>('button:enabled')];
  items.at((items.indexOf(document.activeElement as HTMLElement) + step) % items.length)?.focus();
}

export const MenuItem = (props: Omit<ComponentProps<'button'>, 'className'>) => (
  <button type="button" role="menuitem" className={css.item} {...props} />
);
