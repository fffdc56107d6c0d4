// Every kind of node, to look at; and the module of drawings in the global `drawings`, for the tests.
import { createRoot } from 'react-dom/client';
import { fetchBeforeOpening } from '../../src/drawing/fetchedPictures.ts';
import { files } from '../../src/platform/files/files.ts';
import photo from './coffee.jpg';
import { contactSheet } from './contactSheet.ts';
import * as drawing from './drawingApi.ts';
import { cornersOf, cornersPicture } from './pictures.ts';

const root = createRoot(document.getElementById('root') as HTMLElement);

const api = {
  ...drawing,
  fetchBeforeOpening,
  photo,
  contactSheet: contactSheet(photo),

  /** Shows a drawing alone on the page and resolves with its canvas. */
  show(picture: drawing.Drawing, width: number, pixelRatio?: number) {
    return new Promise<HTMLCanvasElement>((resolve, reject) =>
      root.render(
        <drawing.DrawingView
          drawing={picture}
          width={width}
          pixelRatio={pixelRatio}
          label="A drawing"
          onShown={() => resolve(document.querySelector('canvas') as HTMLCanvasElement)}
          onError={reject}
        />,
      ),
    );
  },

  /** Shows one layer over a card, once it has appeared. */
  showLayer(layer: drawing.Group) {
    return new Promise<void>((resolve, reject) =>
      root.render(
        <div style={{ position: 'relative', width: 200, height: 200 }}>
          <drawing.LayerView layer={layer} unit={1} onShown={() => resolve()} onError={reject} />
        </div>,
      ),
    );
  },

  /** The largest difference between two pictures of the same size, of 255. */
  async difference(a: HTMLCanvasElement | Blob, b: HTMLCanvasElement | Blob) {
    const [first, second] = await Promise.all([pixelsOf(a), pixelsOf(b)]);
    if (first.width !== second.width || first.height !== second.height)
      return `${first.width} x ${first.height}, ${second.width} x ${second.height}`;
    let largest = 0;
    for (let index = 0; index < first.data.length; index++)
      largest = Math.max(
        largest,
        Math.abs((first.data[index] as number) - (second.data[index] as number)),
      );
    return largest;
  },

  pixelsOf,
  cornersOf,
  cornersPicture,
  files,
};

async function pixelsOf(picture: HTMLCanvasElement | Blob) {
  const image = picture instanceof Blob ? await createImageBitmap(picture) : picture;
  const canvas = new OffscreenCanvas(image.width, image.height);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas');
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, image.width, image.height);
}

declare global {
  var drawings: typeof api;
}
globalThis.drawings = api;

if (location.search !== '?empty') api.show(api.contactSheet, Math.min(innerWidth - 16, 960));
