/*
 * The outer component supplies the modal and its header, and `ExportChoices` keeps the chosen
 * format and content. The four save callbacks are regrouped by format, so the chosen format
 * selects the pair behind the two destination rows. A tap on a row closes the sheet and then calls
 * that callback with the content mode.
 */
import { useState } from 'react';
import { t } from '../../localization/translate.ts';
import { GroupLabel, OptionGroup, OptionTile } from '../../ui/controls/OptionTile.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { cameraIcon } from '../../ui/icons/icons.ts';
import { downloadIcon } from '../../ui/icons/workspaceIcons.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import { deliveryHint } from '../deliveryText.ts';
import { ExportRow } from './ExportRow.tsx';
import css from './sheets.module.css';

/** The styled card, or the photo's own file. */
export type ExportContentMode = 'card' | 'original';
export type ExportImageFormat = 'png' | 'jpg';

/**
 * Receives only the content mode, because the format and the destination are already fixed by
 * which of the four props is called.
 */
type Save = (content: ExportContentMode) => void;

interface UnifiedExportSheetProps {
  visible: boolean;
  /** Disables the destinations. */
  isSaving?: boolean;
  /** Offers the original photo as well as the card. */
  showContentModePicker?: boolean;
  onClose: () => void;
  /** A format is offered when it has at least one of its two destinations. */
  onSavePngToAlbum?: Save;
  onSavePngToFiles?: Save;
  onSaveJpgToAlbum?: Save;
  onSaveJpgToFiles?: Save;
}

/** Asks for the format and the destination of an image. It saves nothing itself. */
export const UnifiedExportSheet = (props: UnifiedExportSheetProps) => (
  <AnimatedBottomSheetModal visible={props.visible} onClose={props.onClose} placement="side">
    <SheetHeader
      title={t('Export')}
      detail={t('Choose a format and destination')}
      onCancel={props.onClose}
    />
    <ExportChoices {...props} />
  </AnimatedBottomSheetModal>
);

/** It is mounted with the sheet's content, so each opening starts from the default choices. */
function ExportChoices(props: UnifiedExportSheetProps) {
  const { visible, isSaving, showContentModePicker, onClose } = props;
  const destinations = {
    png: { album: props.onSavePngToAlbum, files: props.onSavePngToFiles },
    jpg: { album: props.onSaveJpgToAlbum, files: props.onSaveJpgToFiles },
  };
  // The order matters: the last format left in this list becomes the default.
  const formats = (['png', 'jpg'] as const).filter(
    (key) => destinations[key].album || destinations[key].files,
  );
  // With both formats offered the default is 'jpg'; with only PNG callbacks the list is ['png']
  // and the default is 'png'. With no callbacks the list is empty, and the fallback keeps
  // `destinations[format]` defined.
  const [format, setFormat] = useState<ExportImageFormat>(formats.at(-1) ?? 'jpg');
  // Only the content picker changes this, so without `showContentModePicker` the callbacks receive
  // 'card'.
  const [content, setContent] = useState<ExportContentMode>('card');
  // The format tiles disappear for the original photo, but `format` keeps its value and still
  // selects the callback. After choosing PNG and then the original, the Files row calls
  // `onSavePngToFiles` with 'original'.
  const { album, files } = destinations[format];

  function choose(save: Save | undefined) {
    // A sheet that is sliding away takes no second tap.
    if (!visible) return;
    // Nothing is awaited between closing and saving, so the save still starts inside the tap
    // itself, as `useDelivery` requires of its callers.
    onClose();
    save?.(content);
  }

  const contentTile = (mode: ExportContentMode, name: string, detail: string) => (
    <OptionTile selected={content === mode} detail={detail} onClick={() => setContent(mode)}>
      {name}
    </OptionTile>
  );

  // The two rows treat a missing callback differently: the camera roll row is left out, while the
  // Files row stays in place and is disabled.
  return (
    <SheetContent>
      {showContentModePicker && (
        <>
          <GroupLabel>{t('Download Content')}</GroupLabel>
          <OptionGroup label={t('Download Content')}>
            {contentTile('card', t('Card Image'), t('Includes the card styling'))}
            {contentTile('original', t('Original Photo'), t('Without the card styling'))}
          </OptionGroup>
        </>
      )}
      {content === 'card' ? (
        <>
          <GroupLabel>{t('Format')}</GroupLabel>
          <OptionGroup label={t('Format')}>
            {formats.map((key) => (
              <OptionTile key={key} selected={format === key} onClick={() => setFormat(key)}>
                {key.toUpperCase()}
              </OptionTile>
            ))}
          </OptionGroup>
        </>
      ) : (
        <p className={css.preserved}>{t('Original file format will be preserved')}</p>
      )}
      <GroupLabel>{t('Export method')}</GroupLabel>
      <div className={css.destinations}>
        {album && (
          <ExportRow
            badge={<Icon icon={cameraIcon} size={24} />}
            label={t('Save to Camera Roll')}
            note={deliveryHint('photos')}
            disabled={isSaving}
            onClick={() => choose(album)}
          />
        )}
        <ExportRow
          isPrimary
          badge={<Icon icon={downloadIcon} size={26} />}
          label={t('Save to Files')}
          note={deliveryHint('files')}
          disabled={isSaving || !files}
          onClick={() => choose(files)}
        />
      </div>
    </SheetContent>
  );
}
