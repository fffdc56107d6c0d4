import { photoCard } from '../../card/photoCard.ts';
import { renderBitmap } from '../../drawing/renderDrawing.ts';
import { photoSignature } from '../../film/frameStyle.ts';
import { polaroidFrame } from '../../film/polaroidFrame.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { APP_THEME_PALETTES } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { photoDetails } from '../../workspace/photoDetails.ts';

/** In pixels. Nobody sees the result, so it can be small. */
const WIDTH = 90;

/** Whether the render worker has painted a card. From then on, cards follow their thumbnails quickly. */
export let isWarmedUp = false;

/**
 * Paints an empty card and discards it. This starts the render worker and loads the card's fonts, which
 * the first real card would otherwise wait for. Failures are ignored: a real card reports its own.
 * It also formats the photo's details once, because the browser's first use of a date format is slow.
 */
export async function warmUpCards() {
  const [photo] = photoLibrary.get().sessionPhotos;
  if (!photo) return;
  try {
    photoDetails(photo);
    const signature = photoSignature(photo, APP_THEME_PALETTES.girl, DEFAULT_WATERMARK_PREFERENCES);
    const { card } = photoCard(photo, { signature });
    const emptyCard = polaroidFrame(card, { kind: 'group', children: [] });
    (await renderBitmap(emptyCard, { width: WIDTH, once: true })).close();
    isWarmedUp = true;
  } catch {}
}
