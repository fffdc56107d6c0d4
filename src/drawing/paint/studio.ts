import type { DrawingNode, Group, Text } from '../drawing.ts';
import type { CanvasKit } from './canvasKit.ts';
import type { Matrix } from './geometry.ts';
import type { FinishedPhotos } from './photos.ts';
import type { Pictures } from './pictures.ts';
import type { Layer, Surface } from './surface.ts';
import type { TextLayout } from './text/layout.ts';

/** The state shared by the functions that paint each kind of node. Matrices map units to pixels. */
export interface Studio {
  kit: CanvasKit;
  pictures: Pictures;
  photos: FinishedPhotos;
  layoutOf(text: Text): TextLayout;
  /** The cached pixels of `keep` groups, with the position at which they were painted. */
  kept: WeakMap<Group, { place: string; layer: Layer | undefined }>;
  paint(surface: Surface, nodes: readonly DrawingNode[], matrix: Matrix): void;
}
