import { type Drawing, DrawingError } from './drawing.ts';
import { fetched } from './fetchedPictures.ts';
import { pageKit, pagePainter } from './pagePainter.ts';
import { needsOf } from './paint/needs.ts';
import { untilAborted } from './paint/painter.ts';
import {
  type Rendered,
  type RenderOptions,
  type RenderRequest,
  renderInTurn,
} from './renderFile.ts';

/** What the page sends to the worker: a request, or the cancellation of one. */
export type RenderMessage =
  | {
      id: number;
      drawing: Drawing;
      options: Omit<RenderRequest, 'signal'>;
      language: string;
    }
  | { id: number; cancel: true };

export type RenderReply =
  | { id: number; result: Rendered }
  | { id: number; reason?: DrawingError['reason']; what?: string; message: string };

interface Job {
  resolve(result: Rendered | Promise<Rendered>): void;
  reject(error: Error): void;
  /** Does the same work on the page, if the worker does not start. */
  onPage(): Promise<Rendered>;
}

/** A worker that has had no work for this long is stopped, which frees its cached pictures. */
const IDLE_MILLISECONDS = 60_000;
/** After a failure of the worker, such as a missing network on a first visit, the page renders for this long. */
const ON_PAGE_MILLISECONDS = 60_000;

// A worker cannot be interrupted while it paints, so background work has a worker of its own.
const renderInForeground = createWorkerClient();
const renderInBackground = createWorkerClient();

/**
 * Renders a drawing to a file in a worker; requests are queued. Resolves with the complete picture,
 * or rejects with a `DrawingError` that names what is missing.
 */
export const renderDrawing = (drawing: Drawing, options: RenderOptions) =>
  request(drawing, options) as Promise<Blob>;

/**
 * Like `renderDrawing`, but returns a bitmap, which avoids encoding. Close the bitmap after use.
 */
export const renderBitmap = (
  drawing: Drawing,
  options: Omit<RenderOptions, 'format' | 'quality'>,
) => request(drawing, { ...options, asBitmap: true }) as Promise<ImageBitmap>;

async function request(drawing: Drawing, options: RenderRequest): Promise<Rendered> {
  const { signal } = options;
  if (signal?.aborted) throw new DrawingError('aborted', 'renderDrawing');
  // Pictures that may need a download are fetched here, because the worker only opens files.
  await Promise.race([fetchPictures(drawing), ...(signal ? [untilAborted(signal)] : [])]);
  return (options.background ? renderInBackground : renderInForeground)(drawing, options);
}

const fetchPictures = (drawing: Drawing) =>
  Promise.all(
    Array.from(needsOf(drawing, 1).pictures.keys(), (source) =>
      fetched(source).catch((cause) => {
        throw new DrawingError('image', source, { cause });
      }),
    ),
  );

/** Returns a function that renders drawings in one worker, which is started on first use. */
function createWorkerClient() {
  const jobs = new Map<number, Job>();
  let worker: Worker | undefined;
  let onPageUntil = 0;
  let count = 0;
  let idle: ReturnType<typeof setTimeout> | undefined;

  function runningWorker(): Worker {
    clearTimeout(idle);
    if (!worker) {
      worker = new Worker(new URL('./render.worker.ts', import.meta.url), { type: 'module' });
      worker.onmessage = ({ data }: MessageEvent<RenderReply>) => settle(jobs.get(data.id), data);
      worker.onerror = continueOnPage;
    }
    return worker;
  }

  /** A failed job arrives as a message, so an error event means that the worker itself has failed. */
  function continueOnPage() {
    onPageUntil = Date.now() + ON_PAGE_MILLISECONDS;
    stopWorker();
    for (const job of jobs.values()) job.resolve(job.onPage());
    jobs.clear();
  }

  function stopWorker() {
    worker?.terminate();
    worker = undefined;
  }

  return (drawing: Drawing, options: RenderRequest): Promise<Rendered> => {
    const { signal, ...rest } = options;
    const onPage = () => renderInTurn(pageKit, pagePainter(), drawing, options);
    if (Date.now() < onPageUntil) return onPage();
    const id = ++count;
    const cancel = () => {
      jobs.get(id)?.reject(new DrawingError('aborted', 'renderDrawing'));
      worker?.postMessage({ id, cancel: true } satisfies RenderMessage);
    };
    return new Promise<Rendered>((resolve, reject) => {
      jobs.set(id, { resolve, reject, onPage });
      signal?.addEventListener('abort', cancel);
      const language = document.documentElement.lang;
      runningWorker().postMessage({ id, drawing, options: rest, language } satisfies RenderMessage);
    }).finally(() => {
      signal?.removeEventListener('abort', cancel);
      jobs.delete(id);
      clearTimeout(idle);
      if (jobs.size === 0) idle = setTimeout(stopWorker, IDLE_MILLISECONDS);
    });
  };
}

/** `job` is missing when it was cancelled before its reply arrived. */
function settle(job: Job | undefined, reply: RenderReply) {
  if ('result' in reply) {
    if (job) job.resolve(reply.result);
    else if (reply.result instanceof ImageBitmap) reply.result.close();
    return;
  }
  const { reason, what = '', message } = reply;
  job?.reject(reason ? new DrawingError(reason, what, { cause: message }) : new Error(message));
}
