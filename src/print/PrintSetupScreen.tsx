import { useMemo, useState } from 'react';
import { WatermarkSettingsSheet } from '../card/watermark/WatermarkSettingsSheet.tsx';
import { getAvailablePrintFormatsForPhoto } from '../export/paper/printFormats.ts';
import { t } from '../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { Workspace } from '../workspace/Workspace.tsx';
import {
  type CardMargins,
  type WorkspaceShape,
  workspaceLayout,
} from '../workspace/workspaceLayout.ts';
import { PrintBottomBar } from './PrintBottomBar.tsx';
import { PrintHint } from './PrintHint.tsx';
import { PrintProof } from './PrintProof.tsx';
import { PrintQueue } from './PrintQueue.tsx';
import css from './PrintSetupScreen.module.css';
import { PrintPanel } from './panel/PrintPanel.tsx';
import { WatermarkButton } from './panel/WatermarkButton.tsx';
import { printSubtitle } from './printTexts.ts';
import { nextChanges, type PrintPicker } from './printTools.ts';
import { PrintCollageModal } from './sheets/PrintCollageModal.tsx';
import { PrintContentSheet } from './sheets/PrintContentSheet.tsx';
import { usePrintSheets } from './sheets/usePrintSheets.ts';
import { usePrintOutputs } from './usePrintOutputs.ts';
import { usePrintWorkspaceState } from './usePrintWorkspaceState.ts';

/** What the proof leaves free for the controls, without and with the strip of a queue. */
const MARGINS: Record<'single' | 'queue', Record<WorkspaceShape, CardMargins>> = {
  single: { tall: [72, 20, 176, 20], wide: [48, 200, 72, 200], low: [16, 190, 16, 190] },
  queue: { tall: [72, 20, 262, 20], wide: [48, 200, 132, 200], low: [14, 190, 96, 190] },
};

interface PrintSetupScreenProps {
  photo: StoredPhoto;
  /** All photos to be printed, `photo` among them. */
  queue: PhotoList;
  onSelectQueuePhoto: (photo: StoredPhoto) => void;
}

/** Shows a photo as its printed card, with the tools that set it up and the ways to print or export it. */
export function PrintSetupScreen({ photo, queue, onSelectQueuePhoto }: PrintSetupScreenProps) {
  const state = usePrintWorkspaceState(photo);
  const { style } = state;
  const sheets = usePrintSheets(photo, queue, style.format);
  const outputs = usePrintOutputs(photo, queue, style, sheets);
  const [modal, setModal] = useState<'watermark' | 'content' | 'collage'>();
  /** Closes only this one: an export that ends late must leave open what has taken the collage's place. */
  const close = (closed: typeof modal) => () =>
    setModal((open) => (open === closed ? undefined : open));
  const hasQueue = queue.length > 1;
  const { shape, room } = workspaceLayout(
    useAppWindowDimensions(),
    MARGINS[hasQueue ? 'queue' : 'single'],
  );
  const isTall = shape === 'tall';
  // One format prints the whole queue, so every one that suits any of its photos is offered.
  const formats = useMemo(
    () => [...new Set(queue.flatMap(getAvailablePrintFormatsForPhoto))],
    [queue],
  );
  // A picker is a sheet in one shape of window and a popover in another, so a change of shape closes it.
  const [picker, setPicker] = useState<{ shape: WorkspaceShape; open?: PrintPicker }>({ shape });
  if (picker.shape !== shape) setPicker({ shape });
  const likelyChanges = useMemo(
    () => nextChanges(style, picker.open, formats),
    [style, picker.open, formats],
  );

  const strip = hasQueue && (
    <PrintQueue queue={queue} photo={photo} onSelect={onSelectQueuePhoto} />
  );
  const watermark = <WatermarkButton hasLabel={!isTall} onClick={() => setModal('watermark')} />;
  const panel = (
    <PrintPanel
      state={state}
      formats={formats}
      inRail={!isTall}
      openPicker={picker.open}
      onPickerChange={(open) => setPicker({ shape, open })}
    />
  );

  return (
    <>
      <Workspace
        shape={shape}
        title={t('Print Preview')}
        detail={printSubtitle(style)}
        headerAction={isTall && watermark}
        rail={
          <>
            {panel}
            {watermark}
          </>
        }
        shelf={
          isTall ? (
            <div className={css.shelf}>
              {strip}
              <PrintHint purpose="print" />
              {panel}
            </div>
          ) : (
            strip
          )
        }
        // Beside the card, the sheet would cover some of the buttons and half of another.
        hideChrome={!isTall && modal === 'watermark'}
        actions={
          <PrintBottomBar
            inRail={!isTall}
            outputs={outputs}
            onOpenCollage={() => setModal(hasQueue ? 'content' : 'collage')}
          />
        }
      >
        <PrintProof
          photo={photo}
          style={style}
          likelyChanges={likelyChanges}
          room={room}
          isTall={isTall}
          avoidsSheets={modal !== 'content' && modal !== 'collage'}
        />
        {!isTall && (
          <div className={css.corner} data-shape={shape}>
            <PrintHint purpose="print" />
          </div>
        )}
      </Workspace>
      <PrintCollageModal
        visible={modal === 'collage'}
        onClose={close('collage')}
        queue={queue}
        style={style}
        sheets={sheets}
        outputs={outputs}
      />
      <PrintContentSheet
        visible={modal === 'content'}
        onClose={close('content')}
        photo={photo}
        queue={queue}
        layout={sheets.layout}
        onChoose={(content) => {
          sheets.chooseContent(content);
          setModal('collage');
        }}
      />
      <WatermarkSettingsSheet visible={modal === 'watermark'} onClose={close('watermark')} />
    </>
  );
}
