import type { StyleOption } from '../../film/styleOption.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { CollageStyleKey } from '../style/collageStyles.ts';
import type { ShareStyleSelection } from '../style/shareStyleSelection.ts';

/** What the card is composed for. "print" and "edit" show it without backdrop, styles or stickers. */
export type SharePanelAction = 'share' | 'save' | 'print' | 'edit';

/** A button of the footer. */
interface ShareOutput {
  label: string;
  onPress: () => void;
  /** Marks the filled one of two buttons. A single button is always filled. */
  primary?: boolean;
}

/** The panel owns neither style nor stickers, so the screen exports exactly what the panel shows. */
export interface SharePanelProps {
  title: string;
  action?: SharePanelAction;
  /** In the order of the collage. */
  photos: readonly StoredPhoto[];
  /** From `useShareStyle`. */
  style: ShareStyleSelection;
  onStyleChange: (style: ShareStyleSelection) => void;
  /** Stickers for this share only, placed in fractions of the canvas. They are never stored. */
  stickers: readonly PhotoOverlay[];
  onStickersChange: (stickers: PhotoOverlay[]) => void;
  /** Changes a stored photo. Without it there is no cropping and no choice of film look. */
  onUpdatePhoto?: (photoId: string, patch: Partial<StoredPhoto>) => void;

  /** The number of collage slots, for two or more photos. */
  shareLayout?: number;
  /** By default, the styles that suit the number of photos. */
  availableCollageStyles?: readonly StyleOption<CollageStyleKey>[];
  /** Offers "Shuffle". */
  onShuffleLayout?: () => void;
  /** Offers "Sort" for three or more photos, and receives their ids in the new order. */
  onOrderChange?: (photoIds: string[]) => void;

  /** One or two buttons that make the result. */
  outputs: readonly ShareOutput[];
  /** Adds the round Download button. */
  onDownload?: () => void;
  /** An export is running: the outputs take no press, and the filled one shows a spinner. */
  busy?: boolean;
  onClose: () => void;
}
