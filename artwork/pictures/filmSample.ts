// The scene on which the film looks are compared. It has what a look changes most visibly: skin, blue
// sky, green, white and a dark tone. Its gradients show fading and contrast, as those of a photo would.
import { palette } from '../kit/palette.ts';
import { at, shape } from '../kit/parts.ts';
import { fitInto } from '../kit/sticker.ts';
import { svgDocument } from '../kit/svg.ts';
import { kids } from '../mascot/kids.ts';
import { head } from './appIcon.ts';

const SIZE = 1000;
const HEAD = { width: 640, height: 640 };

const gradient = (id: string, top: string, bottom: string) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`;

const LANDSCAPE = `
  ${gradient('sample-sky', '#2f7fd0', '#cfe6f2')}
  ${gradient('sample-hill', '#3f7d4e', '#1f4a33')}
  ${gradient('sample-meadow', '#9cc456', '#3d7c30')}
  <rect width="${SIZE}" height="680" fill="url(#sample-sky)"/>
  <g fill="#f6f4ee">
    <rect x="640" y="170" width="310" height="100" rx="50"/>
    <circle cx="760" cy="165" r="76"/>
    <circle cx="850" cy="185" r="56"/>
  </g>
  <path d="M380,720C600,520 820,440 1000,500V800H380Z" fill="url(#sample-hill)"/>
  <path d="M0,610C300,580 640,720 1000,690V1000H0Z" fill="url(#sample-meadow)"/>`;

export function filmSampleSvg(): string {
  const child = svgDocument(SIZE, SIZE, [
    shape('M150,1030C150,860 250,790 390,790C530,790 630,860 630,1030Z', palette.coral),
    at(fitInto(HEAD, head(kids.boy), 0), 70, 230),
  ]);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}" width="${SIZE}" height="${SIZE}">${LANDSCAPE}${child}</svg>`;
}
