// The ways by which pictures enter the app: the share target, "Open with", a drop and a paste.
import { watchAppActivity } from './appActivity.ts';
import {
  addToInbox,
  createShare,
  type ExternalPhotoShare,
  FAILED_SHARE_QUERY,
  readInbox,
} from './inbox.ts';
import { watchLaunches } from './launches.ts';

export interface ExternalPhotoShareListener {
  onShare(share: ExternalPhotoShare): void;
  /** Pictures were sent, but could not be kept or read. */
  onFailure(): void;
}

/** Announces that the inbox or `hasFailed` has changed. */
const changes = new EventTarget();
/** Inbox entries that this page has delivered. One that could not be added waits for the next start. */
const delivered = new Set<string>();

let hasFailed = location.search === FAILED_SHARE_QUERY;
if (hasFailed) history.replaceState(history.state, '', location.pathname);

// This window may not own the library, so opened files go through the inbox too.
watchLaunches(async ({ files = [] }) => {
  if (files.length === 0) return;
  try {
    await addToInbox(createShare(await Promise.all(files.map((handle) => handle.getFile()))));
  } catch (error) {
    console.warn('Failed to receive opened files:', error);
    hasFailed = true;
  }
  changes.dispatchEvent(new Event('change'));
});

/** Delivers the shares that wait now, and every later one. Returns the unsubscribe function. */
export function addExternalPhotoShareListener({ onShare, onFailure }: ExternalPhotoShareListener) {
  async function deliverWaiting() {
    try {
      for await (const share of readInbox(delivered)) onShare(share);
    } catch (error) {
      console.warn('Failed to read the inbox:', error);
    }
    if (hasFailed) onFailure();
    hasFailed = false;
  }

  const subscription = new AbortController();
  const { signal } = subscription;
  changes.addEventListener('change', deliverWaiting, { signal });
  watchDropAndPaste((files) => onShare(createShare(files)), signal);
  const stopWatching = watchAppActivity(
    (activity) => activity === 'active' && void deliverWaiting(),
  );
  void deliverWaiting();
  return () => {
    subscription.abort();
    stopWatching();
  };
}

function watchDropAndPaste(onFiles: (files: File[]) => void, signal: AbortSignal) {
  // Dragging an image of the page itself also offers a file.
  let isOwnDrag = false;
  const listen = <Type extends keyof WindowEventMap>(
    type: Type,
    listener: (event: WindowEventMap[Type]) => unknown,
  ) => addEventListener(type, listener, { signal });

  function take(event: Event, data: DataTransfer | null) {
    // The list is emptied as soon as the event ends.
    const files = [...(data?.files ?? [])];
    if (files.length === 0) return;
    event.preventDefault();
    onFiles(files);
  }

  listen('dragstart', ({ defaultPrevented }) => {
    isOwnDrag = !defaultPrevented;
  });
  listen('dragend', () => {
    isOwnDrag = false;
  });
  listen('dragover', (event) => {
    if (!isOwnDrag && event.dataTransfer?.types.includes('Files')) event.preventDefault();
  });
  listen('drop', (event) => isOwnDrag || take(event, event.dataTransfer));
  listen('paste', (event) => {
    const isTyping = event.target instanceof Element && event.target.closest('input, textarea');
    if (!isTyping) take(event, event.clipboardData);
  });
}
