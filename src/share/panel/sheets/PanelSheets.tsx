/*
 * Holds the panel's sheets in one place and connects them to the panel's state. The single value
 * `sheet` names the open one, so of those given `visible` here at most one is shown, and
 * `closeSheet` is their way out. The conditions around them follow those by which `panelTools`
 * offers the matching tools, so the two must change together.
 */
import { ImportedPhotoCropSheet } from '../../../card/crop/ImportedPhotoCropSheet.tsx';
import { WatermarkSettingsSheet } from '../../../card/watermark/WatermarkSettingsSheet.tsx';
import type { StoredPhoto } from '../../../state/storedPhoto.ts';
import { ThemeSeriesSheet } from '../../../themes/picker/ThemeSeriesSheet.tsx';
import { chooseSeries } from '../../style/styleChanges.ts';
import { ShareStickerSheet } from '../stickers/ShareStickerSheet.tsx';
import type { SharePanel } from '../useSharePanel.ts';
import { FilmLabSheet } from './FilmLabSheet.tsx';
import { ShareCollageSheet } from './ShareCollageSheet.tsx';
import { SharePresetSheet } from './SharePresetSheet.tsx';
import { ShareRatioSheet } from './ShareRatioSheet.tsx';
import { ShareStyleDetailsSheet } from './ShareStyleDetailsSheet.tsx';

/** Every sheet that the panel's tools open. */
export function PanelSheets({ panel }: { panel: SharePanel }) {
  const { sheet, closeSheet, importedPhoto, style } = panel;
  // The first photo stands for the whole card in the theme sheet. With no photos it is undefined,
  // and that sheet is not rendered.
  const [photo] = panel.photos;
  // The key on PhotoSheets remounts both photo sheets when the imported photo changes, so no local
  // state of one photo carries over to the next. The theme choice is passed as a function of the
  // current style, so it builds on the style that `changeStyle` supplies. The watermark sheet has
  // no condition, as its tool is always offered.
  return (
    <>
      {panel.hasStyleTools && (
        <>
          <SharePresetSheet panel={panel} />
          <ShareRatioSheet panel={panel} />
          <ShareStyleDetailsSheet panel={panel} />
          <ShareStickerSheet
            visible={sheet === 'sticker'}
            onClose={closeSheet}
            onSelectSticker={panel.addSticker}
          />
        </>
      )}
      {panel.canPickSeries && photo && (
        <ThemeSeriesSheet
          visible={sheet === 'theme'}
          photo={photo}
          outputRatio={style.shareCanvasRatioKey}
          selected={style.shareCardLayoutKey}
          onSelect={(key) => panel.changeStyle((current) => chooseSeries(current, key))}
          onClose={closeSheet}
        />
      )}
      {panel.isCollage && <ShareCollageSheet panel={panel} />}
      {importedPhoto && <PhotoSheets key={importedPhoto.id} panel={panel} photo={importedPhoto} />}
      <WatermarkSettingsSheet visible={sheet === 'watermark'} onClose={closeSheet} />
    </>
  );
}

function PhotoSheets({ panel, photo }: { panel: SharePanel; photo: StoredPhoto }) {
  // Both sheets write to the stored photo by its id, with a patch of only the fields that change.
  // A film choice does not call `closeSheet`, so several looks can be tried in a row.
  const { sheet, closeSheet, onUpdatePhoto } = panel;
  return (
    <>
      <ImportedPhotoCropSheet
        visible={sheet === 'crop'}
        photo={photo}
        onClose={closeSheet}
        onApply={(crop) => {
          // Without `onUpdatePhoto` the crop is dropped, yet the sheet still closes.
          onUpdatePhoto?.(photo.id, crop);
          closeSheet();
        }}
      />
      <FilmLabSheet
        visible={sheet === 'film'}
        photo={photo}
        onClose={closeSheet}
        onSelect={(preset) => onUpdatePhoto?.(photo.id, { preset })}
      />
    </>
  );
}
