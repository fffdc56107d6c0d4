// Line icons, drawn as strokes on a grid of 24 units unless their extent says otherwise. Round ends,
// corners of 2 to 2.5, gaps of 1.2 and more, at most seven strokes; a dot is a tiny circle.
import { box, oval } from '../kit/outlines.ts';

export interface IconDrawing {
  d: string;
  /** The app fills this one: the path becomes the outline of its strokes, this wide. */
  line?: number;
  /** What the path covers. The strokes of a filled one are stretched to it. */
  extent: Extent;
}

export type Extent = [left: number, top: number, right: number, bottom: number];

const knob = ([y, x]: [number, number], radius: number, left: number, right: number) =>
  `M${left},${y}H${x - radius}M${x + radius},${y}H${right}${oval(x, y, radius)}`;

const stamp =
  'M19.2,25.2C19.2,20.4 16.4,18 16.4,13.6A7.6,7.6 0 0 1 31.6,13.6C31.6,18 28.8,20.4 28.8,25.2' +
  'H34A5.2,5.2 0 0 1 39.2,30.4V34H8.8V30.4A5.2,5.2 0 0 1 14,25.2ZM10,41.2H38';

const scribble =
  'M3.6,15.4C5.4,9.6 8.4,5 10.4,6C12.8,7.2 5.4,16.6 7.8,17.4C10.2,18.2 12.4,9.4 14.6,10.4' +
  'C16.4,11.2 12.4,16.4 14,17.2C15.6,18 17.6,14.6 20.4,13.8';

const bolt = 'M10.6,2.6L4.6,12.8H9.2L7.8,20.4L15,9.8H10.2L12.6,2.6Z';

const filmCircle = oval(24, 17, 12);

/** Each group is written to a file of its own, so that a screen loads only the icons that it shows. */
export const iconDrawings: Record<string, Record<string, IconDrawing>> = {
  paths: {
    backPath: { d: 'M15.5,19.5L8,12L15.5,4.5', extent: [8, 4.5, 15.5, 19.5] },
    closePath: { d: 'M6,6L18,18M18,6L6,18', extent: [6, 6, 18, 18] },
    checkPath: { d: 'M5,12.2L9.6,16.7L19,7', extent: [5, 7, 19, 16.7] },
    nextPath: { d: 'M9,5L16,12L9,19', extent: [9, 5, 16, 19] },
    externalPath: { d: 'M6,18L18,6M8,6H18V16', extent: [6, 6, 18, 18] },
    plusPath: { d: 'M12,5V19M5,12H19', extent: [5, 5, 19, 19] },
    cameraPath: {
      d:
        'M8.2,6.4L9.3,4.7A1.6,1.6 0 0 1 10.6,4H13.4A1.6,1.6 0 0 1 14.7,4.7L15.8,6.4H18' +
        'A2.5,2.5 0 0 1 20.5,8.9V17A2.5,2.5 0 0 1 18,19.5H6A2.5,2.5 0 0 1 3.5,17V8.9' +
        `A2.5,2.5 0 0 1 6,6.4Z${oval(12, 12.8, 3.6)}`,
      extent: [3.5, 4, 20.5, 19.5],
    },
    gearPath: {
      d:
        'M10.3,3.4H13.7L14.3,6L16.4,7.2L18.9,6.4L20.6,9.4L18.7,11.2V12.8L20.6,14.6L18.9,17.6' +
        'L16.4,16.8L14.3,18L13.7,20.6H10.3L9.7,18L7.6,16.8L5.1,17.6L3.4,14.6L5.3,12.8V11.2L3.4,9.4' +
        `L5.1,6.4L7.6,7.2L9.7,6Z${oval(12, 12, 2.8)}`,
      extent: [3.4, 3.4, 20.6, 20.6],
    },
  },
  workspacePaths: {
    infoPath: {
      d: `${oval(512, 512, 410)}M512,480V730M512,310H512.1`,
      line: 104,
      extent: [64, 64, 960, 960],
    },
    sharePath: {
      d:
        'M176,176H140A44,44 0 0 0 96,220V420A44,44 0 0 0 140,464H372A44,44 0 0 0 416,420V220' +
        'A44,44 0 0 0 372,176H336M256,320V48M176,128L256,48L336,128',
      extent: [96, 48, 416, 464],
    },
    morePath: {
      d: [5.5, 12, 18.5].map((y) => oval(12, y, 1.5)).join(''),
      extent: [10.5, 4, 13.5, 20],
    },
    exportPath: {
      // A file that leaves to the right. An arrow out of a tray would look like the one of `sharePath`.
      d:
        'M15.4,8.4L10,3H6A3,3 0 0 0 3,6V18A3,3 0 0 0 6,21H12.4A3,3 0 0 0 15.1,19.3' +
        'M10,3V8.4H15.4M8.4,14.2H21M17.8,11L21,14.2L17.8,17.4',
      line: 1.73,
      extent: [2, 2, 22, 22],
    },
    printerPath: {
      d:
        'M8,9V4H16V9M7.4,17H6A2.5,2.5 0 0 1 3.5,14.5V11.5A2.5,2.5 0 0 1 6,9H18' +
        `A2.5,2.5 0 0 1 20.5,11.5V14.5A2.5,2.5 0 0 1 18,17H16.6${box(8, 13.6, 8, 6.6, 1)}M17,11.9H17.1`,
      line: 1.46,
      extent: [3.6, 4.6, 20.4, 20],
    },
    editPath: {
      d: 'M4.4,19.6L5.4,15.2L15.8,4.8A2.4,2.4 0 0 1 19.2,8.2L8.8,18.6ZM13.4,7.2L16.8,10.6',
      line: 1.73,
      extent: [3, 3, 21, 21],
    },
    downloadPath: {
      d:
        'M12,4V14.6M7.6,10.4L12,14.8L16.4,10.4' +
        'M5,16.4V17.5A2.5,2.5 0 0 0 7.5,20H16.5A2.5,2.5 0 0 0 19,17.5V16.4',
      extent: [5, 4, 19, 20],
    },
    trashPath: {
      d:
        'M5,6.6H19M9,6.4V5A1.2,1.2 0 0 1 10.2,3.8H13.8A1.2,1.2 0 0 1 15,5V6.4M6.6,6.8L7.4,18' +
        'A2.2,2.2 0 0 0 9.6,20H14.4A2.2,2.2 0 0 0 16.6,18L17.4,6.8M10.3,10.8V16M13.7,10.8V16',
      line: 1.58,
      extent: [4, 3, 20, 21],
    },
    collagePath: {
      d: [3, 13.4].flatMap((y) => [3, 13.4].map((x) => box(x, y, 7.6, 7.6, 2))).join(''),
      extent: [3, 3, 21, 21],
    },
    photoBookPath: {
      d: `${box(4, 2, 16, 20, 2.5)}M7.6,2V22M10.6,15.2L13,12.4L14.6,14L17,11.6${oval(12.4, 7.8, 0.45)}`,
      extent: [4, 2, 20, 22],
    },
    HISTORY_LEFT_PATH: {
      d: 'M5.6,2.8L2.8,5.6L5.6,8.4M3,5.6H9.4A3.3,3.3 0 0 1 9.4,12.2H5.8',
      line: 1.5,
      extent: [2, 2, 13.5, 13],
    },
  },
  editorPaths: {
    textActionPath: {
      d: `${box(6, 6, 36, 36, 3)}M17,17H31M24,17V32`,
      extent: [6, 6, 42, 42],
    },
    stickerActionPath: {
      d:
        'M20.6,12A8.6,8.6 0 1 0 12,20.6C13.4,20.6 20.6,13.4 20.6,12M20.6,12C16,12 12,14 12,20.6' +
        'M9.2,9.2V10M14.4,9.2V10M8,13.2C8.7,14.3 9.7,14.9 10.9,15',
      line: 1.7,
      extent: [2.5, 2.5, 21.5, 21.5],
    },
    writeActionPath: { d: scribble, line: 1.75, extent: [2.7, 5, 21.3, 18.4] },
    customActionPath: {
      d: (
        [
          [5.6, 9],
          [12, 15],
          [18.4, 9],
        ] as const
      )
        .map(([y, x]) => knob([y, x], 2.1, 3.6, 20.4))
        .join(''),
      line: 1.65,
      extent: [2.75, 2.65, 21.25, 21.35],
    },
    watermarkActionPath: { d: stamp, extent: [8.8, 6, 39.2, 41.2] },
    layersActionPath: {
      d: 'M24,6.8L41.2,16L24,25.2L6.8,16ZM8,24.8L24,33.2L40,24.8M8,33.2L24,41.6L40,33.2',
      extent: [6.8, 6.8, 41.2, 41.6],
    },
  },
  sharePanelPaths: {
    seriesThemePath: {
      d: 'M12,3V21M3,12H21M5.6,5.6L18.4,18.4M18.4,5.6L5.6,18.4',
      extent: [3, 3, 21, 21],
    },
    stylePath: {
      d:
        'M9.5,3.5H18A2,2 0 0 1 20,5.5V15A2,2 0 0 1 18,17H9.5A2,2 0 0 1 7.5,15V5.5' +
        'A2,2 0 0 1 9.5,3.5M4,7.5V18A2.5,2.5 0 0 0 6.5,20.5H15.5',
      extent: [4, 3.5, 20, 20.5],
    },
    sparkPath: {
      d: 'M12,3.4C12.6,8.6 15.4,11.4 20.6,12C15.4,12.6 12.6,15.4 12,20.6C11.4,15.4 8.6,12.6 3.4,12C8.6,11.4 11.4,8.6 12,3.4',
      extent: [3.4, 3.4, 20.6, 20.6],
    },
    backgroundPath: {
      d:
        'M5.5,4.5H18.5A2,2 0 0 1 20.5,6.5V17.5A2,2 0 0 1 18.5,19.5H5.5A2,2 0 0 1 3.5,17.5V6.5' +
        'A2,2 0 0 1 5.5,4.5M4,16.6L9,11.6L13,15.4L15.6,13L20,17M15.6,8.8V8.9',
      extent: [3.5, 4.5, 20.5, 19.5],
    },
    frameTexturePath: {
      d:
        'M5.5,3.5H18.5A2,2 0 0 1 20.5,5.5V18.5A2,2 0 0 1 18.5,20.5H5.5A2,2 0 0 1 3.5,18.5V5.5' +
        'A2,2 0 0 1 5.5,3.5M7.6,7.6H16.4V16.4H7.6ZM7.8,12.4L12.4,7.8M11.6,16.2L16.2,11.6',
      extent: [3.5, 3.5, 20.5, 20.5],
    },
    cropToolPath: {
      d: 'M7,3V15A2,2 0 0 0 9,17H21M3,7H15A2,2 0 0 1 17,9V21',
      extent: [3, 3, 21, 21],
    },
    filmLabPath: {
      d:
        'M5,3.5H19A1.5,1.5 0 0 1 20.5,5V19A1.5,1.5 0 0 1 19,20.5H5A1.5,1.5 0 0 1 3.5,19V5' +
        'A1.5,1.5 0 0 1 5,3.5M7.5,3.5V20.5M16.5,3.5V20.5M3.5,12H20.5M3.5,7.7H7.5M3.5,16.3H7.5' +
        'M16.5,7.7H20.5M16.5,16.3H20.5',
      extent: [3.5, 3.5, 20.5, 20.5],
    },
    shufflePath: {
      d:
        'M3.5,7H6C11,7 12,17 17,17H20.5M3.5,17H6C11,17 12,7 17,7H20.5' +
        'M17.8,4.2L20.5,7L17.8,9.8M17.8,14.2L20.5,17L17.8,19.8',
      extent: [3.5, 4.2, 20.5, 19.8],
    },
    resetStylePath: {
      d: 'M8.5,4L4,8.5L8.5,13M4,8.5H14.2A5.75,5.75 0 0 1 14.2,20H8',
      extent: [4, 4, 19.95, 20],
    },
    sortPath: { d: 'M4,6.5H20M4,12H15M4,17.5H10', extent: [4, 6.5, 20, 17.5] },
    enlargePath: {
      d: 'M4.5,9V4.5H9M15,4.5H19.5V9M19.5,15V19.5H15M9,19.5H4.5V15',
      extent: [4.5, 4.5, 19.5, 19.5],
    },
    reducePath: {
      d: 'M4.5,9H9V4.5M15,4.5V9H19.5M19.5,15H15V19.5M9,19.5V15H4.5',
      extent: [4.5, 4.5, 19.5, 19.5],
    },
  },
  layerPaths: {
    rotatePath: { d: 'M19,8A8,8 0 1 0 20,13M19.4,3.6V8H15', extent: [4.06, 3.6, 20, 19.99] },
    scalePath: { d: 'M7,17L17,7M11,7H17V13M13,17H7V11', extent: [7, 7, 17, 17] },
    lockPath: {
      d: `${box(5.5, 10.6, 13, 9.4, 2.4)}M8.4,10.6V7.6A3.6,3.6 0 0 1 15.6,7.6V10.6`,
      extent: [5.5, 4, 18.5, 20],
    },
    unlockPath: {
      d: `${box(5.5, 10.6, 13, 9.4, 2.4)}M8.4,10.6V7.6A3.6,3.6 0 0 1 15.2,5.95`,
      extent: [5.5, 4, 18.5, 20],
    },
    duplicatePath: {
      d: `${box(8, 8, 12, 12, 2)}M4.6,15.4A2,2 0 0 1 4,14V6A2,2 0 0 1 6,4H14A2,2 0 0 1 15.4,4.6`,
      extent: [4, 4, 20, 20],
    },
    arrowUpPath: { d: 'M12,19V5M6.5,10.5L12,5L17.5,10.5', extent: [6.5, 5, 17.5, 19] },
    arrowDownPath: { d: 'M12,5V19M6.5,13.5L12,19L17.5,13.5', extent: [6.5, 5, 17.5, 19] },
    flipHorizontalPath: {
      d: 'M12,3.5V6M12,9V11M12,13.5V15.5M12,18V20.5M8.5,6.5V17.5H3ZM15.5,6.5V17.5H21Z',
      extent: [3, 3.5, 21, 20.5],
    },
    flipVerticalPath: {
      d: 'M3.5,12H6M9,12H11M13.5,12H15.5M18,12H20.5M6.5,8.5H17.5V3ZM6.5,15.5H17.5V21Z',
      extent: [3.5, 3, 20.5, 21],
    },
    moveForwardPath: {
      d: 'M12,12.6L20,16.8L12,21L4,16.8ZM12,10.5V3M8.6,6.2L12,2.8L15.4,6.2',
      extent: [4, 2.8, 20, 21],
    },
    moveBackwardPath: {
      d: 'M12,3L20,7.2L12,11.4L4,7.2ZM12,13.5V21M8.6,17.8L12,21.2L15.4,17.8',
      extent: [4, 3, 20, 21.2],
    },
  },
  cameraPaths: {
    levelToolPath: {
      d: 'M3,12H21M6.4,8.6L3,12L6.4,15.4M17.6,8.6L21,12L17.6,15.4',
      extent: [3, 8.6, 21, 15.4],
    },
    gridToolPath: {
      d: 'M20.4,8V48M35.6,8V48M8,20.4H48M8,35.6H48',
      extent: [8, 8, 48, 48],
    },
    lockToolPath: {
      d: `${box(6, 11, 12, 9, 2)}M8.2,11V7.8A3.8,3.8 0 0 1 15.8,7.8V11`,
      extent: [6, 4, 18, 20],
    },
    filterToolPath1: { d: filmCircle, extent: [12, 5, 36, 29] },
    // The two lower circles, as far as the upper one leaves them in sight.
    filterToolPath2: {
      d: 'M12.1,18.2A12,12 0 1 0 28.9,27.9M35.9,18.2A12,12 0 1 1 19.1,27.9',
      extent: [5, 18.2, 43, 41.17],
    },
    timerToolPath: {
      d: `M9.6,2.4H14.4${oval(12, 13, 8)}M12,9V13L14.8,14.9`,
      extent: [4, 2.4, 20, 21],
    },
    flipPath: {
      d:
        'M2.6,8.6A10,10 0 0 1 20.7,7.1M21.1,2.6V7.2H16.5' +
        'M21.4,15.4A10,10 0 0 1 3.3,16.9M2.9,21.4V16.8H7.5',
      extent: [2.6, 2, 21.4, 22],
    },
    emptyGalleryPath: {
      d: `${box(4, 4, 16, 16, 2)}M4.5,17L9,13L12.25,16L15.25,13L19.5,17${oval(8.5, 8.5, 1.5)}`,
      extent: [4, 4, 20, 20],
    },
    flashBoltPath: { d: bolt, extent: [4.6, 2.6, 15, 20.4] },
    flashAutoPath: {
      d: `${bolt}M15.2,20.6L17.9,13.8L20.6,20.6M16.2,18.4H19.6`,
      extent: [4.6, 2.6, 20.6, 20.6],
    },
    flashOffPath: {
      d:
        'M8.9,8.9L5.8,13H11L10,21.2L14.9,14.9M10.9,6.2L13.4,2.8L13,7.4M16.5,12.8L18.2,10.6H15.9' +
        'M4,4L20,20',
      extent: [4, 2.8, 20, 21.2],
    },
    dualCameraIconPath: {
      d:
        'M12.6,5H6A2.5,2.5 0 0 0 3.5,7.5V17A2.5,2.5 0 0 0 6,19.5H18A2.5,2.5 0 0 0 20.5,17V13.2' +
        `${box(15.3, 4, 5.2, 6.1, 1.1)}M8,15.4L12,11.6M12,14.6V11.6H9`,
      extent: [3.5, 4, 20.5, 19.5],
    },
    dualPipPath: {
      d: `${box(3, 4, 18, 16, 3)}${box(12, 7.6, 5.4, 5.4, 1.4)}`,
      extent: [3, 4, 21, 20],
    },
    dualSplitVerticalPath: {
      d: 'M8.4,4H6A3,3 0 0 0 3,7V17A3,3 0 0 0 6,20H8.4M15.6,4H18A3,3 0 0 1 21,7V17A3,3 0 0 1 18,20H15.6M12,3V21',
      extent: [3, 3, 21, 21],
    },
    dualSplitHorizontalPath: {
      d: 'M4,8.4V6A3,3 0 0 1 7,3H17A3,3 0 0 1 20,6V8.4M4,15.6V18A3,3 0 0 0 7,21H17A3,3 0 0 0 20,18V15.6M3,12H21',
      extent: [3, 3, 21, 21],
    },
    dualCirclePath: { d: oval(12, 12, 9), extent: [3, 3, 21, 21] },
    dualSquarePath: { d: box(4, 4, 16, 16, 2.5), extent: [4, 4, 20, 20] },
    dualRectPortraitPath: { d: box(5, 3, 18, 22, 3), extent: [5, 3, 23, 25] },
    dualRectLandscapePath: { d: box(3, 5, 22, 18, 3), extent: [3, 5, 25, 23] },
    dualDonePath: {
      d: 'M13,4H7A3,3 0 0 0 4,7V21A3,3 0 0 0 7,24H13M11.6,14H24M18.8,8.8L24,14L18.8,19.2',
      extent: [4, 4, 24, 24],
    },
  },
  photoBookPaths: {
    photoBookCoverActionPath: {
      d: `${box(6, 3.5, 12, 17, 2)}M9.2,3.5V20.5M12.4,8H15M12.4,11.2H14.2`,
      extent: [6, 3.5, 18, 20.5],
    },
    photoBookPageActionPath: {
      d: `${box(5, 3.5, 14, 17, 2)}M8.2,6.8H12.4${box(8.2, 9.7, 7.6, 2.7, 0.8)}${box(8.2, 15, 7.6, 2.7, 0.8)}`,
      extent: [5, 3.5, 19, 20.5],
    },
    photoBookPhotosActionPath: {
      d:
        `${box(5, 7, 11, 11, 2)}M8.4,4H16.5A2.5,2.5 0 0 1 19,6.5V14.6` +
        `M5.4,15.6L8.4,12.4L10.8,14.8L12.4,13.4L15.6,16.4${oval(11.6, 10.4, 0.4)}`,
      extent: [5, 4, 19, 18],
    },
    photoBookExportActionPath: {
      d:
        'M12,14V3M8,7L12,3L16,7' +
        'M5,13.4V17A2.5,2.5 0 0 0 7.5,19.5H16.5A2.5,2.5 0 0 0 19,17V13.4',
      extent: [5, 3, 19, 19.5],
    },
    photoBookSettingsActionPath: {
      d: (
        [
          [5.2, 15],
          [12, 9],
          [18.8, 14],
        ] as const
      )
        .map(([y, x]) => knob([y, x], 2.2, 4, 20))
        .join(''),
      extent: [4, 3, 20, 21],
    },
  },
};
