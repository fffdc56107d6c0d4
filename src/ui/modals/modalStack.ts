// What lies above the screens, lowest first: sheets and dialogs. "Back" closes the topmost one only.
interface Modal {
  close: () => void;
}

const modals: Modal[] = [];
const listeners = new Set<() => void>();

/** Runs each time a modal opens. Returns the unsubscribe function. */
export function onModal(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Registers an open modal. Returns the function that removes it. */
export function addModal(modal: Modal) {
  modals.push(modal);
  for (const listener of listeners) listener();
  return () => {
    const index = modals.indexOf(modal);
    if (index >= 0) modals.splice(index, 1);
  };
}

export const topModal = () => modals.at(-1);

// Escape is handled here, whatever has the focus. The browser's own handling would let a second
// Escape close a modal that is still fading out or must stay open.
if (typeof document !== 'undefined')
  document.addEventListener('keydown', (event) => {
    const modal = topModal();
    if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || !modal) return;
    event.preventDefault();
    if (!event.repeat) modal.close();
  });
