import type { Rect } from '../../drawing/drawing.ts';
import type { FrameTextureKey } from '../../film/frameStyle.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { EditSession } from '../session/editSession.ts';
import type { StageLayout } from './stageLayout.ts';
import type { EditTools } from './useEditTools.ts';

/** What `EditPhotoScreen` hands to the parts of its view. */
export interface Editor {
  session: EditSession;
  tools: EditTools;
  layout: StageLayout;
  /** The working copy as it is on screen, with the frame that was chosen in the share panel. */
  photo: StoredPhoto;
  selected: PhotoOverlay | undefined;
  /** The box around the handles of the selected layer, in CSS pixels from the corner of `layout.card`. */
  handles: Rect | undefined;
  setHandles: (box: Rect) => void;
  /** The size of the card's drawing, in its own units. */
  cardSize: Size;
  /** A save or an export is running. */
  isBusy: boolean;
  deleteLayer: (id: string) => void;
  chooseTexture: (key: FrameTextureKey) => void;
}
