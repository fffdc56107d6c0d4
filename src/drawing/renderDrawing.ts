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

export type RenderOrder =
  | {
      id: number;
      drawing: Drawing;
      options: Omit<RenderRequest, 'signal'>;
      language: string;
    }
  | { id: number; cancel: true };

export type RenderAnswer =
  | { id: number; result: Rendered }
  | { id: number; reason?: DrawingError['reason']; what?: string; message: string };

interface Job {
  resolve(result: Rendered | Promise<Rendered>): void;
  reject(error: Error): void;
  /** The same on the page, for browsers whose worker does not start. */
  onPage(): Promise<Rendered>;
}

/** A worker without work gives its pictures back. */
const IDLE_MILLISECONDS = 60_000;

const jobs = new Map<number, Job>();
let worker: Worker | undefined;
let works = true;
let count = 0;
let idle: ReturnType<typeof setTimeout> | undefined;

/**
 * A drawing as a file, painted in a worker, one after the other. Resolves with the complete picture or
 * rejects with a `DrawingError` that says what is missing: there is never a picture with holes.
 */
export const renderDrawing = (drawing: Drawing, options: RenderOptions) =>
  request(drawing, options) as Promise<Blob>;

/** The same as pixels for a canvas, which spares encoding and decoding. Close the bitmap after use. */
export const renderBitmap = (
  drawing: Drawing,
  options: Omit<RenderOptions, 'format' | 'quality'>,
) => request(drawing, { ...options, asBitmap: true }) as Promise<ImageBitmap>;

async function request(drawing: Drawing, options: RenderRequest): Promise<Rendered> {
  const { signal, ...rest } = options;
  if (signal?.aborted) throw new DrawingError('aborted', 'renderDrawing');
  // The worker opens files only.
  await Promise.race([fetchPictures(drawing), ...(signal ? [untilAborted(signal)] : [])]);
  const onPage = () => renderInTurn(pageKit, pagePainter(), drawing, options);
  if (!works) return onPage();
  const id = ++count;
  const cancelled = () => {
    jobs.get(id)?.reject(new DrawingError('aborted', 'renderDrawing'));
    worker?.postMessage({ id, cancel: true } satisfies RenderOrder);
  };
  return new Promise<Rendered>((resolve, reject) => {
    jobs.set(id, { resolve, reject, onPage });
    signal?.addEventListener('abort', cancelled);
    const language = document.documentElement.lang;
    runningWorker().postMessage({
      id,
      drawing,
      options: rest,
      language,
    } satisfies RenderOrder);
  }).finally(() => {
    signal?.removeEventListener('abort', cancelled);
    jobs.delete(id);
    clearTimeout(idle);
    if (jobs.size === 0) idle = setTimeout(stopWorker, IDLE_MILLISECONDS);
  });
}

const fetchPictures = (drawing: Drawing) =>
  Promise.all(
    Array.from(needsOf(drawing, 1).pictures.keys(), (source) =>
      fetched(source).catch((cause) => {
        throw new DrawingError('image', source, { cause });
      }),
    ),
  );

function runningWorker(): Worker {
  clearTimeout(idle);
  if (!worker) {
    worker = new Worker(new URL('./render.worker.ts', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<RenderAnswer>) => settle(data);
    worker.onerror = continueOnPage;
  }
  return worker;
}

function settle(answer: RenderAnswer) {
  const job = jobs.get(answer.id);
  if ('result' in answer) {
    if (job) job.resolve(answer.result);
    else if (answer.result instanceof ImageBitmap) answer.result.close();
    return;
  }
  const { reason, what = '', message } = answer;
  job?.reject(reason ? new DrawingError(reason, what, { cause: message }) : new Error(message));
}

/** The worker's own faults are answers; this one could not start or has died. */
function continueOnPage() {
  works = false;
  stopWorker();
  for (const job of jobs.values()) job.resolve(job.onPage());
}

function stopWorker() {
  worker?.terminate();
  worker = undefined;
}
