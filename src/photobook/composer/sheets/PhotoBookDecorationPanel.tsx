/*
 * Renders the two sheets that work on the layers of the current page: one adds stickers, the other
 * lists the layers to select, move, lock or delete them. `composer.sheet` holds a single value, so
 * at most one of the two is visible. Edits are built by `composer.decorate` and applied with
 * `composer.change`, after which the new layers arrive through `composer` again.
 */
import { t } from '../../../localization/translate.ts';
import { EditLayerList } from '../../../overlays/tools/EditLayerList.tsx';
import { ShareStickerSheet } from '../../../share/panel/stickers/ShareStickerSheet.tsx';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { Popover } from '../../../ui/modals/Popover.tsx';
import { closeSheet, closeTools } from '../composerState.ts';
import type { Composer } from '../useComposer.ts';
import css from './sheets.module.css';

/** The sticker picker and the layer list of the current page. */
export function PhotoBookDecorationPanel({
  composer,
  isWide,
}: {
  composer: Composer;
  /**
   * Chooses the frame of the layer list: a popover beside the rail when true, a card sheet
   * otherwise.
   */
  isWide: boolean;
}) {
  // `decorate` is already bound to the current page, so no page number is passed along with an
  // edit.
  const { sheet, layers, selectedLayer, change, decorate } = composer;
  const { insets } = useAppWindowDimensions();
  const close = () => change(closeSheet);

  // Built once and put into either frame. Deletion does not go through `change` directly:
  // `requestLayerDelete` ignores a locked layer and asks for confirmation first.
  const layerList =
    layers.length === 0 ? (
      <p className={css.empty}>{t('Add stickers or draw on this page to create layers.')}</p>
    ) : (
      <div className={css.layers}>
        <EditLayerList
          overlays={layers}
          surface={composer.design.size}
          activeOverlayId={selectedLayer?.id}
          onSelectOverlay={(id) => change(decorate.select(id))}
          onMove={(direction) => change(decorate.move(direction))}
          onToggleLock={() => change(decorate.toggleLock)}
          onDelete={composer.requestLayerDelete}
        />
      </div>
    );
  // The props that both frames share, so that they open, close and are titled alike.
  const layerStack = { visible: sheet === 'layers', title: t('Layer Stack'), onClose: close };

  return (
    <>
      <ShareStickerSheet
        visible={sheet === 'sticker'}
        onSelectSticker={(stickerId) => change(decorate.addSticker(stickerId))}
        onClose={close}
      />
      {isWide ? (
        <Popover
          {...layerStack}
          onBack={() => change(closeTools)}
          style={{
            left: insets.left + 112,
            top: 'var(--rail-top)',
            width: 340,
            maxHeight: 'calc(100% - var(--rail-top) - var(--safe-bottom) - 16px)',
          }}
        >
          {layerList}
        </Popover>
      ) : (
        <CardSheet {...layerStack}>{layerList}</CardSheet>
      )}
    </>
  );
}
