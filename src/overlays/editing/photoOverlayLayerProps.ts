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

  /** Without it nothing here takes a touch. */
  editable?: boolean;
  selectedOverlayId?: string;
  /** Drawn elsewhere at the moment, such as a text that is being typed. */
  hiddenOverlayId?: string;
  /** Frame and handles of the selected layer; on unless said otherwise. */
  showSelectionControls?: boolean;
  /** An unselected layer answers to a double tap only. */
  selectionRequiresDoubleTap?: boolean;
  /** Of the selection frame and the snapping guides. */
  overlayGuideColor?: string;
  /** `onUpdateOverlay` is called once, at the end of a gesture, instead of at each step. */
  deferGestureUpdates?: boolean;

  /** A finger, a pen or the mouse writes on the card instead of moving layers. */
  handwritingMode?: boolean;
  draftHandwriteColor?: string;
  /** A fraction of the container's shorter side. */
  draftHandwriteStrokeWidth?: number;

  onSelectOverlay?: (id: string) => void;
  /** A press beside every layer, or Escape. */
  onClearSelection?: () => void;
  /** Also by the edit handle, which is there only with this. */
  onDoubleTapOverlay?: (overlay: PhotoOverlay) => void;
  onBeginOverlayGesture?: () => void;
  onUpdateOverlay?: (id: string, patch: Partial<PhotoOverlay>) => void;
  /** However the gesture ended, and whether or not anything changed. */
  onEndOverlayGesture?: () => void;
  /** A finished stroke as a new layer. */
  onCommitHandwriteOverlay?: (overlay: HandwriteOverlay) => void;
  /** The Delete key on a selected layer. */
  onDeleteOverlay?: (id: string) => void;
}
