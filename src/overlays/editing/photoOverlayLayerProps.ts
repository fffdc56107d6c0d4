import type { RefObject } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';

export interface PhotoOverlayLayerProps {
  overlays?: readonly PhotoOverlay[];
  /** The size of what the layers lie on, in units of its drawing. */
  containerWidth: number;
  containerHeight: number;
  /** CSS pixels per unit: how large the container is shown. */
  interactionScale?: number;
  /** Enlarges text and stickers: `layerScale` of the card. */
  renderScale?: number;

  /** While false, the layers ignore all input. */
  editable?: boolean;
  selectedOverlayId?: string;
  /** Drawn elsewhere at the moment, such as a text that is being typed. */
  hiddenOverlayId?: string;
  /** Shows the frame and handles of the selected layer. Defaults to true. */
  showSelectionControls?: boolean;
  /**
   * Where the handles are placed, if not over the layers: an element with the same place on the page, in front
   * of all buttons that a handle may reach.
   */
  handlesRoot?: RefObject<HTMLElement | null>;
  /** Receives the box around the handles, in CSS pixels from the card's corner. It waits for the end of a gesture. */
  onHandlesPlaced?: (box: Rect) => void;
  /** An unselected layer responds only to a double tap. */
  selectionRequiresDoubleTap?: boolean;
  /** `onUpdateOverlay` is called once, at the end of a gesture, instead of at each step. */
  deferGestureUpdates?: boolean;

  /** A finger, a pen or the mouse writes on the card instead of moving layers. */
  handwritingMode?: boolean;
  draftHandwriteColor?: string;
  /** A fraction of the container's shorter side. */
  draftHandwriteStrokeWidth?: number;

  onSelectOverlay?: (id: string) => void;
  /** Called for a press outside every layer, and for Escape. */
  onClearSelection?: () => void;
  /** Also called by the edit handle, which is shown only when this is given. */
  onDoubleTapOverlay?: (overlay: PhotoOverlay) => void;
  onBeginOverlayGesture?: () => void;
  onUpdateOverlay?: (id: string, patch: Partial<PhotoOverlay>) => void;
  /** Called however the gesture ended, and whether or not anything changed. */
  onEndOverlayGesture?: () => void;
  /** Receives a finished stroke as a new layer. */
  onCommitHandwriteOverlay?: (overlay: HandwriteOverlay) => void;
  /** Called for the Delete key on a selected layer. */
  onDeleteOverlay?: (id: string) => void;
}
