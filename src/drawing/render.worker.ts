/*
 * Renders the drawings that arrive as messages and answers each request under its `id`, with a
 * result or with the reason for its failure. A message with `cancel` aborts a job through the
 * controller that `running` keeps until the reply is posted.
 */
import { DrawingError } from './drawing.ts';
import { browserKit } from './paint/browserKit.ts';
import { createPainter } from './paint/painter.ts';
import type { RenderMessage, RenderReply } from './renderDrawing.ts';
import { renderInTurn } from './renderFile.ts';

let language = '';
/**
 * Passed as a function, so that a language set by a later message still reaches the kit.
 */
const kit = browserKit(() => language);
const painter = createPainter(kit);
const forgetfulPainter = createPainter(kit, { pictureBytes: 0, filmBytes: 0 });
const running = new Map<number, AbortController>();

addEventListener('message', async ({ data: message }: MessageEvent<RenderMessage>) => {
  const { id } = message;
  // An id that has already finished has no controller left, so a late cancel does nothing.
  if ('cancel' in message) return running.get(id)?.abort();
  const cancelling = new AbortController();
  running.set(id, cancelling);
  language = message.language;
  reply(
    await renderInTurn(kit, message.options.once ? forgetfulPainter : painter, message.drawing, {
      ...message.options,
      signal: cancelling.signal,
    }).then(
      (result) => ({ id, result }),
      (error) =>
        error instanceof DrawingError
          ? { id, reason: error.reason, what: error.what, message: String(error.cause ?? '') }
          : { id, message: String(error?.stack ?? error) },
    ),
  );
  running.delete(id);
});

function reply(message: RenderReply) {
  const bitmap = 'result' in message && message.result instanceof ImageBitmap && message.result;
  // Transferring moves the bitmap's memory instead of copying it; other results are cloned.
  postMessage(message, { transfer: bitmap ? [bitmap] : [] });
}
