/**
 * Marks the document with `data-no-keys` from the start, and after each tap or click, until the next
 * key press. `base.css` then hides the focus ring, which browsers also draw for a dialog that opens
 * before the first tap, and WebKit after clicks.
 */
export function hideFocusRingUntilKeyPress() {
  const { dataset } = document.documentElement;
  const hide = () => {
    dataset.noKeys = '';
  };
  hide();
  addEventListener('pointerdown', hide, true);
  addEventListener(
    'keydown',
    ({ key, ctrlKey, altKey, metaKey }: KeyboardEvent) => {
      // These are also pressed by people who use the mouse, or a phone's volume buttons as its shutter.
      if (ctrlKey || altKey || metaKey || /^(Shift|AudioVolume)/.test(key)) return;
      delete dataset.noKeys;
    },
    true,
  );
}

/** Whether the last press was a key, so that the focus can be seen. */
export const areKeysInUse = () => document.documentElement.dataset.noKeys === undefined;
