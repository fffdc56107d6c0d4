/*
 * Shows cover artworks in a pager inside a modal, with a button that chooses the current one. The
 * index held here drives the pager, the counter, the name and the choice together. Choosing
 * reports the key and then closes, and the owner removes the component once the modal has closed.
 */
import { useState } from 'react';
import { t, tp } from '../../../localization/translate.ts';
import { hasMouse } from '../../../platform/hasMouse.ts';
import type { PhotoBookArtworkCoverKey } from '../../../state/book/coverKeys.ts';
import { Icon } from '../../../ui/icons/Icon.tsx';
import { closeIcon } from '../../../ui/icons/icons.ts';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../../../ui/layout/layoutMetrics.ts';
import { Modal } from '../../../ui/modals/Modal.tsx';
import { PhotoPager } from '../../../workspace/PhotoPager.tsx';
import type { PhotoBookCoverArtwork } from '../../covers/coverArtwork.ts';
import type { BookDesign } from '../../pages/bookDesign.ts';
import { CoverPicture } from '../CoverPicture.tsx';
import css from './PhotoBookCoverFullscreenPreview.module.css';

interface PhotoBookCoverFullscreenPreviewProps {
  /** Never empty. */
  artworks: readonly PhotoBookCoverArtwork[];
  /**
   * Read once, when the preview mounts. It must be a valid index in the artworks, as the current
   * artwork is read from it without a check.
   */
  initialIndex: number;
  design: BookDesign;
  /**
   * Called as soon as a cover is chosen, before the preview starts to close. Closing by other
   * means does not call it.
   */
  onSelect: (key: PhotoBookArtworkCoverKey) => void;
  /** The preview has faded out; its owner now removes it. */
  onClosed: () => void;
}

/** Pages through covers at full size on a dark ground. Choosing one closes it. */
export function PhotoBookCoverFullscreenPreview(props: PhotoBookCoverFullscreenPreviewProps) {
  const { artworks, design, onSelect } = props;
  const { width, height, insets } = useAppWindowDimensions();
  // Kept apart from mounting, so that the modal can fade out before the owner removes it.
  const [isOpen, setOpen] = useState(true);
  const [index, setIndex] = useState(props.initialIndex);
  // The cast holds only while the index stays inside the list, which is why the list must not be
  // empty.
  const current = artworks[index] as PhotoBookCoverArtwork;
  const close = () => setOpen(false);

  // In a low window the words stand beside the cover instead of above and below it.
  const isLow = isLowWindow(width, height);
  // Width over height, so a height times this gives the matching width.
  const aspect = design.size.width / design.size.height;
  // The amounts taken off leave room for the words and margins: at the sides in a low window,
  // otherwise mostly above and below.
  const across = width - insets.left - insets.right - (isLow ? 360 : 32);
  const down = height - insets.top - insets.bottom - (isLow ? 32 : 184);
  // The tighter direction decides. For an A4 cover in a 390 x 844 window without insets, 358
  // pixels across are less than 660 x 0.707 = 467, so the cover is 358 wide and about 506 high.
  const coverWidth = Math.round(Math.min(across, down * aspect));

  // Only the current cover and its direct neighbours are drawn, which keeps a long list cheap
  // while the next cover is ready for a swipe.
  return (
    <Modal open={isOpen} onClose={close} onClosed={props.onClosed} aria-label={t('Cover preview')}>
      <div className={css.preview} data-low={isLow || undefined}>
        <header className={css.header}>
          <button type="button" className={css.close} aria-label={t('Close')} onClick={close}>
            <Icon icon={closeIcon} />
          </button>
          <div>
            <h2 className={css.title}>{t('Cover preview')}</h2>
            <p className={css.detail} role="status">
              {tp('{current} of {total}', { current: index + 1, total: artworks.length })}
            </p>
          </div>
        </header>
        <PhotoPager
          photos={artworks.map((artwork) => ({ id: artwork.key, artwork }))}
          index={index}
          onMove={setIndex}
          label={t('Cover preview')}
        >
          {({ artwork }, distance) =>
            distance <= 1 && (
              <div className={css.cover}>
                <div style={{ width: coverWidth, height: coverWidth / aspect }}>
                  <CoverPicture
                    artwork={artwork}
                    design={design}
                    width={coverWidth}
                    label={t(artwork.labelKey)}
                  />
                </div>
              </div>
            )
          }
        </PhotoPager>
        <footer className={css.footer}>
          <div>
            <p className={css.name}>{t(current.labelKey)}</p>
            <p className={css.detail}>
              {hasMouse() ? t('Scroll to browse covers') : t('Swipe to browse covers')}
            </p>
          </div>
          <button
            type="button"
            className={css.select}
            aria-label={t('Select this cover')}
            onClick={() => {
              // Reported first, while the preview is still mounted. The cover in use can be chosen
              // again, which reports its key and closes as well.
              onSelect(current.key);
              close();
            }}
          >
            {current.key === design.coverLayout ? t('Selected') : t('Select this cover')}
          </button>
        </footer>
      </div>
    </Modal>
  );
}
