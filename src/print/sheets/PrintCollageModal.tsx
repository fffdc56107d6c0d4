/*
 * Fills the window with a preview of one collage sheet, chips that change the settings, and two
 * export buttons. The settings and pages live in `sheets` and the exports in `outputs`, both held
 * by the caller, so a chip press comes back as new props, from which the visible page is drawn
 * again. Zooming bypasses that loop by writing to the sheet element itself. A complete export asks
 * the caller to close, and the content stays mounted until the modal reports that it has closed.
 */
import { useId, useMemo } from 'react';
import type { PrintCardStyle } from '../../export/paper/printCard.ts';
import { t, tp } from '../../localization/translate.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import { infoIcon } from '../../ui/icons/workspaceIcons.ts';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { Modal } from '../../ui/modals/Modal.tsx';
import { useMountedUntilClosed } from '../../ui/modals/useMountedUntilClosed.ts';
import { cardPlace } from '../../workspace/cardPlace.ts';
import { workspaceLayout } from '../../workspace/workspaceLayout.ts';
import { FormatBadge } from '../FormatBadge.tsx';
import { PaperView } from '../PaperView.tsx';
import { PrintHint } from '../PrintHint.tsx';
import type { PrintOutputs, SheetFileFormat } from '../usePrintOutputs.ts';
import css from './PrintCollageModal.module.css';
import { PAPER_SIZES } from './paperLayouts.ts';
import { sheetDrawing } from './sheetDrawing.ts';
import type { PrintSheets } from './usePrintSheets.ts';
import { useSheetZoom } from './useSheetZoom.ts';

/** What the sheet leaves free for the header and the buttons, or for the side panel. */
const MARGINS = {
  tall: [124, 16, 112, 16],
  wide: [24, 344, 24, 24],
  low: [16, 344, 16, 24],
} as const;

interface PrintCollageModalProps {
  visible: boolean;
  /**
   * Asks the caller to set `visible` to false. It is also called after an export that delivered
   * every file.
   */
  onClose: () => void;
  /**
   * Goes to `PaperView` alone. Which photos lie on the sheet is decided by `sheets.pages`, which
   * can also repeat one photo.
   */
  queue: PhotoList;
  style: PrintCardStyle;
  sheets: PrintSheets;
  outputs: PrintOutputs;
}

/** Shows the sheets of the print collage over the whole window, with their settings and exports. */
export function PrintCollageModal(props: PrintCollageModalProps) {
  // `visible` turns false at the start of closing, so rendering on it alone would cut the closing
  // short. `unmount` runs from the modal's `onClosed`. The zoom state lives inside `Collage` and
  // goes with it.
  const [isMounted, unmount] = useMountedUntilClosed(props.visible);
  return isMounted && <Collage {...props} onClosed={unmount} />;
}

function Collage(props: PrintCollageModalProps & { onClosed: () => void }) {
  const { visible, onClose, onClosed, queue, style, sheets, outputs } = props;
  const { layout, pages, pageIndex } = sheets;
  const titleId = useId();
  const { showDialog } = useDialog();
  // The transform is written straight to the `sheet` element, whose JSX has no `style`, so a
  // render leaves it alone. A `style` with a transform there would compete with the gestures.
  // `zoom` changes after a gesture or key step and serves the sharpness of the paper, not its size
  // on screen.
  const { stage, sheet, zoom, onKeyDown } = useSheetZoom();
  // `room` places the stage and also limits the paper's width in `widthOf`, so the two agree as
  // long as both take it from here.
  const { shape, room } = workspaceLayout(useAppWindowDimensions(), MARGINS);
  const photos = pages[pageIndex];
  // An ended zoom or a starting export renders this component again, and the memo spares the
  // rebuilding of all cards then. It depends on stable references: `usePrintSheets` memoizes
  // `layout` and `pages`, and `style` has to be kept stable by the caller. Without photos the
  // result is blank paper.
  const drawing = useMemo(() => sheetDrawing(photos ?? [], layout, style), [photos, layout, style]);
  const position = { current: pageIndex + 1, total: pages.length };

  const explain = () =>
    showDialog(
      'Collage Settings',
      '• Size: Tap to switch between A4, A5, 4x6, and 5x7 paper dimensions.\n• Layout: Tap to toggle between Standard and Dense photo arrangements.',
    );

  // While 'pdf' runs, the PDF button is merely `aria-disabled` and the JPG button is really
  // disabled. While 'print' runs, neither format matches and both are disabled. A second press on
  // the running button gets false from `exportSheets`, so `onClose` is not called; a partly failed
  // export keeps the modal open the same way.
  function exportButton(format: SheetFileFormat, label: string) {
    const isSaving = outputs.activeOutput === format;
    return (
      <Button
        quiet={format === 'jpg'}
        // The pressed button keeps the focus; a second press does nothing.
        disabled={!!outputs.activeOutput && !isSaving}
        aria-disabled={isSaving || undefined}
        onClick={async () => (await outputs.exportSheets(format)) && onClose()}
      >
        {isSaving ? <Spinner /> : <FormatBadge>{format.toUpperCase()}</FormatBadge>}
        {isSaving ? t('Saving...') : label}
      </Button>
    );
  }

  // The `|| undefined` on the data attributes matters, because React would write a false value as
  // the text "false" and the attribute would still be present. `PaperView` gets a whole zoom step,
  // rounded up: 1.25 gives 2 and 4 gives 4. The 0.01 absorbs small excesses, so 1.005 stays at 1.
  return (
    <Modal
      open={visible}
      aria-labelledby={titleId}
      onClose={onClose}
      onClosed={onClosed}
      onKeyDown={onKeyDown}
    >
      <div className={css.collage} data-side={shape !== 'tall' || undefined}>
        {/* The stage is the sheet's room, and its `::before` takes the gestures in the whole window. */}
        <div
          ref={stage}
          className={css.stage}
          style={{ left: room.x, top: room.y, width: room.width, height: room.height }}
        >
          <div
            ref={sheet}
            className={css.sheet}
            data-more={pageIndex < pages.length - 1 || undefined}
          >
            <PaperView
              drawing={drawing}
              widthOf={(paper) => cardPlace(paper, { ...room, maxCardWidth: undefined }).width}
              zoom={Math.ceil(zoom - 0.01)}
              label={tp('Page {current} of {total}', position)}
              queue={queue}
            />
          </div>
        </div>
        <div className={css.controls}>
          <header className={css.header}>
            <h2 id={titleId} className={css.title}>
              {t('Print Collage')}
            </h2>
            <span className={css.info}>
              <IconButton icon={infoIcon} label={t('Collage Settings')} onClick={explain} />
            </span>
            <IconButton icon={closeIcon} tone="close" label={t('Close')} onClick={onClose} />
          </header>
          <div className={css.chips}>
            <SettingChip
              text={t('Size: {size}')}
              value={PAPER_SIZES[layout.paper].name}
              onClick={sheets.nextPaper}
            />
            <SettingChip
              text={t('Layout: {layout}')}
              value={layout.mode === 'dense' ? t('Dense') : t('Standard')}
              onClick={sheets.toggleMode}
            />
            {pages.length > 1 && (
              <SettingChip
                text={t('Page {current}/{total}')}
                value={`${position.current}/${position.total}`}
                label={tp('Page {current} of {total}', position)}
                onClick={sheets.nextPage}
              />
            )}
          </div>
          <footer className={css.footer}>
            <div className={css.hints}>
              <PrintHint purpose="files" />
            </div>
            {exportButton('pdf', t('Export PDF'))}
            {exportButton('jpg', t('Export JPG'))}
          </footer>
        </div>
      </div>
    </Modal>
  );
}

/** A chip that steps to its setting's next value. `value` stands out, in place of the placeholders of `text`. */
function SettingChip({
  text,
  value,
  label,
  onClick,
}: {
  /**
   * Has to arrive with its placeholders still in it, which is why the callers use `t` without
   * values.
   */
  text: string;
  value: string;
  /**
   * Replaces the visible words for screen readers. The page chip needs it, since "2/5" reads badly
   * aloud; the others are named by their content.
   */
  label?: string;
  onClick: () => void;
}) {
  // The match is greedy, from the first `{` to the last `}`. "Page {current}/{total}" therefore
  // becomes "Page " and an empty rest, and the value "2/5" brings its own slash. Words that a
  // translation puts between two placeholders are dropped.
  const [before, after] = text.split(/\{.*\}/);
  return (
    <button type="button" className={css.chip} aria-label={label} onClick={onClick}>
      {before}
      <b>{value}</b>
      {after}
    </button>
  );
}
