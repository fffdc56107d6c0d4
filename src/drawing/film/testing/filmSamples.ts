import type { FilmLook, FilmPhoto } from '../../drawing.ts';

// Pictures and looks that push every layer of the film look to its limits, for the tests in Node and
// in the browser.

export const plain: FilmLook = {
  id: 'plain',
  saturation: 1,
  contrast: 1,
  brightness: 1,
  warmth: 0,
  fade: 0,
  grain: 0,
  vignette: 0,
  hasLightLeak: false,
  hasDust: false,
  colorCast: 'rgba(0, 0, 0, 0)',
};

export const sampleLooks: Record<string, FilmLook> = {
  plain,
  'strong and dark': {
    ...plain,
    saturation: 1.7,
    contrast: 1.5,
    brightness: 0.9,
    warmth: 20,
    grain: 0.6,
    vignette: 0.6,
    colorCast: 'rgba(112, 66, 20, 0.25)',
  },
  'pale, with leaks and dust': {
    ...plain,
    saturation: 0.3,
    contrast: 0.8,
    brightness: 1.18,
    warmth: -24,
    fade: 0.45,
    grain: 0.4,
    vignette: 0.3,
    hasLightLeak: true,
    hasDust: true,
    colorCast: 'rgba(255, 0, 150, 0.16)',
  },
  'grey with leaks alone': { ...plain, saturation: 0, hasLightLeak: true },
};

export const samplePhoto: FilmPhoto = {
  kind: 'film',
  source: '',
  x: 0,
  y: 0,
  width: 120,
  height: 90,
  look: plain,
};

/** Straight RGBA: all tones side by side, as a picture can lie in its box. */
export const samplePictures: Record<
  string,
  (width: number, height: number) => Uint8ClampedArray<ArrayBuffer>
> = {
  opaque: paint(() => 255),
  'contained, with bars and soft edges': paint((x) =>
    x < 0.2 || x > 0.8 ? 0 : x < 0.22 ? 99 : 255,
  ),
  transparent: paint((x, y) => 255 * x * y),
};

function paint(alpha: (x: number, y: number) => number) {
  return (width: number, height: number) => {
    const pixels = new Uint8ClampedArray(width * height * 4);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const cover = alpha(x / width, y / height);
        const color =
          cover > 0 ? [(x * 255) / width, (y * 255) / height, (x * 7 + y * 13) % 256] : [0, 0, 0];
        pixels.set([...color, cover], (y * width + x) * 4);
      }
    }
    return pixels;
  };
}
