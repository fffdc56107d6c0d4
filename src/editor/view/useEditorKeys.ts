import { type RefObject, useEffect, useEffectEvent } from 'react';
import { layerKey } from '../../overlays/editing/layerKeys.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { addModal } from '../../ui/modals/modalStack.ts';
import { useIsFocused } from '../../ui/navigation/Screens.tsx';
import type { Editor } from './editor.ts';
import { historyKey } from './historyKey.ts';

/**
 * The editor's keys, wherever the focus is: undo and redo, Delete and the arrow keys for the selected
 * layer, and Escape, which ends a tool and then the selection before it leaves the editor.
 */
export function useEditorKeys(
  root: RefObject<HTMLElement | null>,
  editor: Editor,
  undoOrRedo: (direction: 'undo' | 'redo') => void,
) {
  const { session, tools, selected, layout } = editor;
  const { isDialogVisible } = useDialog();
  const isFocused = useIsFocused();

  const isForEditor = (event: KeyboardEvent) =>
    !event.defaultPrevented &&
    !editor.isBusy &&
    !isDialogVisible &&
    !root.current?.querySelector('dialog:modal:not([data-closing])');

  const clearSelection = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !selected || !isForEditor(event)) return;
    // An open tool or panel closes first, also while the focus is on a layer.
    const close = tools.contextPanel ? tools.closeContextPanel : tools.tool && tools.closeTool;
    event.preventDefault();
    event.stopPropagation();
    if (close) close();
    else session.setSelectedOverlayId(undefined);
  });

  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (!isForEditor(event)) return;
    const direction = historyKey(event);
    if (direction) {
      event.preventDefault();
      return undoOrRedo(direction);
    }
    const isModified = event.altKey || event.ctrlKey || event.metaKey;
    const isInField = event.target instanceof HTMLInputElement;
    if (!selected || selected.locked || isModified || isInField || tools.tool === 'write') return;
    const patch = layerKey(event, selected);
    if (patch) {
      session.updateOverlay(selected.id, patch);
      // From here on the layer handles the keys itself, so that a held key is one undo step.
      root.current?.querySelector<HTMLElement>('[data-layer][aria-pressed="true"]')?.focus();
    } else if (event.key === 'Delete' || event.key === 'Backspace') editor.deleteLayer(selected.id);
    else return;
    event.preventDefault();
  });

  useEffect(() => {
    if (!isFocused) return;
    const stop = new AbortController();
    // Capturing comes before the modal stack, which would close a quick editor.
    document.addEventListener('keydown', clearSelection, { capture: true, signal: stop.signal });
    document.addEventListener('keydown', onKeyDown, { signal: stop.signal });
    return () => stop.abort();
  }, [isFocused]);

  // These two tools have no sheet or popover, but Escape and "back" must end them in the same way.
  const isInMode = tools.tool === 'write' || (tools.tool === 'custom' && layout.shape === 'wide');
  const endMode = useEffectEvent(tools.closeTool);
  useEffect(
    () => (isInMode && isFocused ? addModal({ close: () => endMode() }) : undefined),
    [isInMode, isFocused],
  );
}
