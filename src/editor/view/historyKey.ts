/** Returns what a key press asks of the history: Ctrl or Cmd with Z undoes, and with Shift redoes. */
export function historyKey(event: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'shiftKey'>) {
  if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== 'z') return undefined;
  return event.shiftKey ? 'redo' : 'undo';
}
