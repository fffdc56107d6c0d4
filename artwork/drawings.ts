// Every drawing that becomes a file, and the files that it becomes.
import { fitInto, lineWeightFault, pictureSize, stickerSvg } from './kit/sticker.ts';
import { svgDocument } from './kit/svg.ts';
import { kids } from './mascot/kids.ts';
import { oneColourPortrait } from './mascot/portrait.ts';
import type { PoseName } from './mascot/poses.ts';
import { appIconSvg, logoSvg } from './pictures/appIcon.ts';
import { brandMarkSvg } from './pictures/brandMark.ts';
import { filmSampleSvg } from './pictures/filmSample.ts';
import { type MascotVariant, mascotPicture } from './pictures/mascots.ts';
import type { StickerPicture } from './pictures/picture.ts';
import { signCharacters, signSvg } from './signs/signs.ts';
import { stickerPictures } from './stickerPictures.ts';

export interface DrawingFiles {
  svg(): string;
  files: readonly DrawingFile[];
}

export interface DrawingFile {
  /** From the project's folder. The ending says what is written: .svg, .png or .webp. */
  path: string;
  /** In pixels; the height follows. */
  width?: number;
}

/** Longer side of the small pictures in the sticker picker. */
const TILE = 192;

export const GENERATED = 'generated';
/** Committed, so that the page's head always finds them. */
const ICONS = 'public/icons';
const STICKER_DOWNLOADS = 'public/downloads/stickers-v1';

export function stickerFile({ file, download }: StickerPicture): string {
  return download ? `${STICKER_DOWNLOADS}/${file}.png` : `${GENERATED}/stickers/${file}.png`;
}

export const tileFile = ({ file }: StickerPicture) => `${GENERATED}/tiles/${file}.webp`;

export const portraitFile = (who: string) => `${GENERATED}/mascots/${who}.svg`;

export const signFile = (character: string) =>
  `${GENERATED}/signs/${character.codePointAt(0)?.toString(16)}.svg`;

/** Mascots on screens, as wide as these need them on the finest displays. */
const illustrations: Record<string, [MascotVariant, PoseName, width: number]> = {
  'brand-girl': ['girl', 'perfect_shot', 208],
  'brand-boy': ['boy', 'perfect_shot', 208],
  'theme-girl': ['girl', 'approved', 276],
  'theme-boy': ['boy', 'approved', 276],
  'empty-girl': ['logo_girl', 'perfect_shot', 630],
  'empty-boy': ['logo_boy', 'perfect_shot', 630],
  'waiting-girl': ['logo_girl', 'developing', 630],
  'waiting-boy': ['logo_boy', 'developing', 630],
};

export const drawings: Record<string, DrawingFiles> = {
  ...Object.fromEntries(
    Object.values(stickerPictures).map((picture) => [picture.file, stickerDrawing(picture)]),
  ),
  ...Object.fromEntries(
    Object.entries(illustrations).map(([name, [variant, pose, width]]) => {
      const path = `${GENERATED}/illustrations/${name}.webp`;
      return [
        path,
        { svg: () => stickerSvgOf(mascotPicture(variant, pose)), files: [{ path, width }] },
      ];
    }),
  ),
  ...Object.fromEntries(
    signCharacters.map((character) => [
      character,
      { svg: () => signSvg(character), files: [{ path: signFile(character) }] },
    ]),
  ),
  ...Object.fromEntries(
    Object.values(kids).map((kid) => [
      `mascots/${kid.who}`,
      { svg: () => oneColourPortrait(kid), files: [{ path: portraitFile(kid.who) }] },
    ]),
  ),
  ...Object.fromEntries(
    Object.values(kids).map((kid) => [
      `brand-marks/${kid.who}`,
      {
        svg: () => brandMarkSvg(kid),
        files: [{ path: `${GENERATED}/brand-marks/${kid.who}.svg` }],
      },
    ]),
  ),
  'film-sample': {
    svg: filmSampleSvg,
    files: [{ path: `${GENERATED}/illustrations/film-sample.webp`, width: 384 }],
  },
  'icons/app': {
    svg: () => appIconSvg(kids.girl, 130, 224),
    files: [
      { path: `${ICONS}/app-512.png`, width: 512 },
      { path: `${ICONS}/app-192.png`, width: 192 },
    ],
  },
  // The system cuts it into its own shape.
  'icons/maskable': {
    svg: () => appIconSvg(kids.girl, 200),
    files: [{ path: `${ICONS}/maskable-512.png`, width: 512 }],
  },
  ...Object.fromEntries(
    Object.values(kids).flatMap((kid) => [
      [
        `icons/logo-${kid.who}`,
        { svg: () => logoSvg(kid), files: [{ path: `${ICONS}/logo-${kid.who}.svg` }] },
      ],
      [
        `icons/apple-${kid.who}`,
        {
          svg: () => appIconSvg(kid, 140),
          files: [{ path: `${ICONS}/apple-${kid.who}.png`, width: 180 }],
        },
      ],
    ]),
  ),
};

function stickerDrawing(picture: StickerPicture): DrawingFiles {
  const { width } = pictureSize(picture.aspectRatio);
  const file = { path: stickerFile(picture), width };
  const tile = {
    path: tileFile(picture),
    width: Math.round(TILE * Math.min(1, picture.aspectRatio)),
  };
  return { svg: () => stickerSvgOf(picture), files: picture.download ? [file] : [file, tile] };
}

function stickerSvgOf({ file, aspectRatio, finish, placed, draw }: StickerPicture): string {
  const size = pictureSize(aspectRatio);
  if (placed) return stickerSvg(size, draw());
  if (finish === 'bare') return svgDocument(size.width, size.height, fitInto(size, draw(), 6));
  const fitted = fitInto(size, draw());
  const fault = lineWeightFault(fitted.scale);
  if (fault) console.warn(`${file}: ${fault}`);
  return stickerSvg(size, fitted);
}
