/*
 * Asks how a photo book is to be exported and hands the answer to the parent. Format and range are
 * local state of Choices, and the parent learns of them only when a method is clicked, which
 * closes the sheet and starts the export. The format decides which methods are offered: a PDF can
 * be printed, images can be saved to the album, and both can be shared. A pair that does not fit,
 * such as printing a PNG, thus cannot be chosen.
 */
import { useState } from 'react';
import { deliveryHint } from '../../export/deliveryText.ts';
import { count, t, textKey } from '../../localization/translate.ts';
import { GroupLabel, OptionGroup, OptionTile } from '../../ui/controls/OptionTile.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import { downloadIcon, printerIcon, shareIcon } from '../../ui/icons/workspaceIcons.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import type { PhotoBookExportOptions } from './bookOutput.ts';
import css from './PhotoBookExportSheet.module.css';

interface PhotoBookExportSheetProps {
  visible: boolean;
  /** Of all pages, the covers included. */
  pageCount: number;
  /**
   * Counted from 0, the cover included. The tile adds one, so index 2 of 8 pages reads 3 / 8.
   */
  currentPageIndex: number;
  /**
   * Called for a plain dismissal and also just before each export, so it does not mean that the
   * user declined.
   */
  onClose: () => void;
  /**
   * Called after onClose, within the same click.
   */
  onExport: (options: PhotoBookExportOptions) => void;
}

/**
 * The table is built when the module loads, so it holds text keys, which are translated on each
 * render. The const assertion keeps the formats as literals, which setFormat requires.
 */
const FORMATS = [
  { format: 'pdf', caption: textKey('Multi-page document') },
  { format: 'jpg', caption: textKey('Smaller image files') },
  { format: 'png', caption: textKey('Lossless image files') },
] as const;

/** Asks for the format, the pages and the destination of an export. */
export const PhotoBookExportSheet = (props: PhotoBookExportSheetProps) => (
  <AnimatedBottomSheetModal visible={props.visible} onClose={props.onClose} maxContentWidth={620}>
    <SheetHeader
      title={t('Export Photo Book')}
      detail={t('Choose a format, page range, and destination')}
      onDone={props.onClose}
    />
    <Choices {...props} />
  </AnimatedBottomSheetModal>
);

/** Remounted each time it opens, so that the choice starts from a PDF of the whole book. */
function Choices({ pageCount, currentPageIndex, onClose, onExport }: PhotoBookExportSheetProps) {
  const [format, setFormat] = useState<PhotoBookExportOptions['format']>('pdf');
  // Independent of the format: switching from PDF to JPG keeps the chosen range.
  const [range, setRange] = useState<PhotoBookExportOptions['range']>('all');
  // Builds a click handler for one destination. It is created anew on each render, so it carries
  // the format and range that are selected at that time.
  const exportTo = (destination: PhotoBookExportOptions['destination']) => () => {
    onClose();
    // The page index is sent along for the entire book too, where bookOutput does not use it.
    onExport({ format, range, destination, currentPageIndex });
  };
  return (
    <SheetContent>
      <GroupLabel>{t('Format')}</GroupLabel>
      <OptionGroup label={t('Format')}>
        {FORMATS.map((option) => (
          <OptionTile
            key={option.format}
            selected={option.format === format}
            detail={t(option.caption)}
            onClick={() => setFormat(option.format)}
          >
            {option.format.toUpperCase()}
          </OptionTile>
        ))}
      </OptionGroup>
      <GroupLabel>{t(textKey('Pages', 'range'))}</GroupLabel>
      <OptionGroup label={t(textKey('Pages', 'range'))}>
        <OptionTile
          selected={range === 'all'}
          detail={count('{count} page', pageCount, { other: '{count} pages' })}
          onClick={() => setRange('all')}
        >
          {t('Entire book')}
        </OptionTile>
        <OptionTile
          selected={range === 'current'}
          detail={`${currentPageIndex + 1} / ${pageCount}`}
          onClick={() => setRange('current')}
        >
          {t('Current page')}
        </OptionTile>
      </OptionGroup>
      <GroupLabel>{t('Export method')}</GroupLabel>
      <div className={css.methods}>
        {format === 'pdf' ? (
          <Method
            icon={printerIcon}
            title={t('Print Book')}
            caption={deliveryHint('print') ?? t('Open the system print dialog')}
            onClick={exportTo('print')}
          />
        ) : (
          <Method
            icon={downloadIcon}
            title={t('Save to Camera Roll')}
            caption={deliveryHint('photos') ?? t('Save each page as an image')}
            onClick={exportTo('album')}
          />
        )}
        <Method
          isPrimary
          icon={shareIcon}
          title={t('Share or Save to Files')}
          caption={format === 'pdf' ? t('One PDF document') : t('One image for each selected page')}
          onClick={exportTo('share')}
        />
      </div>
    </SheetContent>
  );
}

interface MethodProps {
  icon: IconShape;
  title: string;
  caption: string;
  /**
   * When it is left out, React omits the data-primary attribute, so a style that tests for it does
   * not apply.
   */
  isPrimary?: boolean;
  onClick: () => void;
}

/**
 * The label limits the button's accessible name to the title, and the caption becomes its
 * description. Without the label, the name would be made of both texts run together.
 */
const Method = ({ icon, title, caption, isPrimary, onClick }: MethodProps) => (
  <button
    type="button"
    className={css.method}
    data-primary={isPrimary}
    aria-label={title}
    aria-description={caption}
    onClick={onClick}
  >
    <Icon icon={icon} size={24} />
    <span className={css.title}>{title}</span>
    <span className={css.caption}>{caption}</span>
  </button>
);
