/*
 * Answers each encode request with one message, the JPEG or the caught error, then closes the
 * picture.
 */
import type { EncodeRequest } from './encodeInWorker.ts';
import { encodePart } from './encodePart.ts';

addEventListener('message', async ({ data }: MessageEvent<EncodeRequest>) => {
  const { picture, part, turn } = data;
  postMessage(await encodePart(picture, part, turn).catch((error) => error));
  picture.close();
});
