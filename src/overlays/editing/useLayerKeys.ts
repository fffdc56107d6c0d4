/*
 * Turns key presses on a layer into changes of a session, or into clearing the selection or
 * deleting. The first press that changes a layer selects it and begins a gesture, repeats add to
 * that gesture, and letting go or losing focus ends it. A ref remembers that the keys own the
 * gesture, so they neither join nor end one that began elsewhere.
 */
import { type KeyboardEvent, useRef, useState } from 'react';
import { tp } from '../../localization/translate.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { layerKey } from './layerKeys.ts';
import type { LayerSession } from './layerSession.ts';

interface LayerKeys {
  session: LayerSession;
  layerAt: (target: EventTarget | null) => PhotoOverlay | undefined;
  selected: PhotoOverlay | undefined;
  begin: (id: string) => void;
  end: () => void;
  onSelect: (id: string) => void;
  onClear: (() => void) | undefined;
  onDelete: ((id: string) => void) | undefined;
}

/** Moves layers with the keyboard. Holding a key down counts as one change. */
export function useLayerKeys({ session, begin, end, ...on }: LayerKeys) {
  const holding = useRef(false);
  const [spoken, setSpoken] = useState('');

  function release() {
    if (!holding.current) return;
    holding.current = false;
    end();
  }

  function onKeyDown(event: KeyboardEvent) {
    // The focus is on a layer, or on the button in the frame of the selected one.
    const overlay = on.layerAt(event.target) ?? on.selected;
    if (!overlay || event.altKey || event.ctrlKey || event.metaKey) return;
    if (event.key === 'Escape') {
      if (!on.onClear || !on.selected) return;
      // A held key's gesture ends first, so that `end` runs while the layer is still selected.
      release();
      on.onClear();
    } else if (event.key === 'Delete' || event.key === 'Backspace') {
      if (!on.onDelete || overlay.locked) return;
      release();
      on.onDelete(overlay.id);
    } else {
      const changes = layerKey(event, overlay);
      if (!changes) return;
      // When `session.from()` is set but `holding` is not, the layer is being moved by other
      // means, and the keys leave it alone.
      if (!overlay.locked && (holding.current || !session.from())) {
        if (!holding.current) {
          on.onSelect(overlay.id);
          begin(overlay.id);
          holding.current = true;
        }
        session.change(changes);
        // `overlay` was read before the change, so the changes are merged in to announce the new
        // place.
        setSpoken(describe({ ...overlay, ...changes } as PhotoOverlay));
      }
    }
    // Also reached for a locked layer, so a key that `layerKey` knows does not act on the page
    // instead.
    event.preventDefault();
  }

  // Once the focus has left, the key-up goes to another element, so blur has to end the hold too.
  return { spoken, listeners: { onKeyDown, onKeyUp: release, onBlur: release } };
}

const percent = (value: number) => Math.round(value * 100);

const describe = ({ x, y, scale, rotation }: PhotoOverlay) =>
  tp('{across}% from the left, {down}% from the top, size {size}%, turned {angle}°', {
    across: percent(x),
    down: percent(y),
    size: percent(scale),
    angle: Math.round(rotation),
  });
