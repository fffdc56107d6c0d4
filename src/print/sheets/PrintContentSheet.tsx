/*
 * Offers two ways to fill the collage, each as a button with a small picture of its first sheet
 * and the numbers that follow from the layout. The chosen mode goes to `onChoose`, and nothing is
 * stored here. Both pictures take their slots from the same functions as the real sheets, so they
 * follow changes of paper, format and mode.
 */
import { PhotoThumbnail } from '../../card/thumbnails/PhotoThumbnail.tsx';
import { count, t, tp } from '../../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import css from './PrintContentSheet.module.css';
import {
  getPaperCardPositions,
  getPaperGridLayout,
  PAPER_SIZES,
  type SheetLayout,
} from './paperLayouts.ts';
import type { PrintContentMode } from './usePrintSheets.ts';

/** In CSS pixels. */
const MINIATURE_WIDTH = 58;

interface PrintContentSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Fills every slot of the first option's picture.
   */
  photo: StoredPhoto;
  queue: PhotoList;
  layout: SheetLayout;
  /**
   * Receives the choice and nothing else happens here, so closing the sheet afterwards is up to
   * the caller.
   */
  onChoose: (content: PrintContentMode) => void;
}

/** Asks whether the collage repeats the shown photo or holds the whole queue. */
export function PrintContentSheet({
  visible,
  onClose,
  photo,
  queue,
  layout,
  onChoose,
}: PrintContentSheetProps) {
  // A4 with INSTAX_MINI has 3 × 3 = 9 slots by default and 2 × 5 = 10 when dense, so the texts and
  // badges change with the mode.
  const { capacity } = getPaperGridLayout(layout);
  // Matches `paginatePaperItems` for a queue that is not empty: 10 photos at 9 a sheet make 2
  // pages.
  const pages = Math.ceil(queue.length / capacity);
  // The first option passes one photo `capacity` times, while the second passes the whole queue
  // and lets the miniature drop what its first sheet cannot hold.
  return (
    <AnimatedBottomSheetModal visible={visible} onClose={onClose} maxContentWidth={560}>
      <SheetHeader
        title={t('Print collage content')}
        detail={t('Choose how photos are placed on paper.')}
        onCancel={onClose}
      />
      <SheetContent>
        <button type="button" className={css.option} onClick={() => onChoose('repeat-current')}>
          <SheetMiniature
            photos={Array(capacity).fill(photo)}
            layout={layout}
            badge={`×${capacity}`}
          />
          <span className={css.words}>
            <span className={css.title}>{t('Repeat current photo')}</span>
            <span className={css.detail}>
              {count('Fill one sheet with {count} copy', capacity, {
                other: 'Fill one sheet with {count} copies',
              })}
            </span>
          </span>
        </button>
        <button
          type="button"
          className={css.option}
          data-main
          onClick={() => onChoose('selected-pages')}
        >
          <SheetMiniature photos={queue} layout={layout} badge={String(queue.length)} />
          <span className={css.words}>
            <span className={css.title}>{t('Use selected photos')}</span>
            <span className={css.detail}>
              {tp(
                pages === 1
                  ? '{count} photos · {pages} print page'
                  : '{count} photos · {pages} print pages',
                { count: queue.length, pages },
              )}
            </span>
            <span className={css.hint}>
              {t('Each photo is placed once. Overflow continues on a new page.')}
            </span>
          </span>
        </button>
      </SheetContent>
    </AnimatedBottomSheetModal>
  );
}

/** The first sheet, with a thumbnail in the slot of each card. */
function SheetMiniature({
  photos,
  layout,
  badge,
}: {
  /**
   * May be longer or shorter than the number of slots. The slots are what is looped over, so
   * surplus photos are ignored and spare slots stay empty.
   */
  photos: PhotoList;
  layout: SheetLayout;
  badge: string;
}) {
  const paper = PAPER_SIZES[layout.paper];
  // One factor serves the paper and the slots, which keeps the proportions. For A4 it is 58 /
  // 2480, or about 0.023, and the miniature becomes about 82 pixels high.
  const scale = MINIATURE_WIDTH / paper.width;
  // The thumbnails are keyed by slot position because a repeated photo would give the same key
  // several times. The picture is hidden from screen readers, as the words beside it in the button
  // carry the choice.
  return (
    <span
      className={css.miniature}
      style={{ width: MINIATURE_WIDTH, height: paper.height * scale }}
      aria-hidden="true"
    >
      {getPaperCardPositions(layout).map(
        ({ x, y, width, height }, index) =>
          photos[index] && (
            <PhotoThumbnail
              key={`${x} ${y}`}
              photo={photos[index]}
              size="small"
              alt=""
              style={{
                left: x * scale,
                top: y * scale,
                width: width * scale,
                height: height * scale,
              }}
            />
          ),
      )}
      <span className={css.badge}>{badge}</span>
    </span>
  );
}
