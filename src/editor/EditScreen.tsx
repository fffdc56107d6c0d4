/*
 * Lets the user put texts, stickers and handwriting on a card and passes the changes on through
 * `onChange`. The layers and the selection live in `useLayers`, while this component holds only
 * what is in progress: the pen, the text being typed, and whether the sticker sheet or writing
 * mode is open. Toolbar buttons clear the selection before they start something new, whereas a
 * double tap selects a layer first and opens the matching tool. That selection is what later
 * decides whether a picked sticker is added or replaces another.
 */
import { useState } from 'react';
import { usePhotoCard } from '../card/usePhotoCard.ts';
import { layerScale, polaroidGeometry } from '../film/polaroidGeometry.ts';
import { t } from '../localization/translate.ts';
import { PhotoOverlayLayer } from '../overlays/editing/PhotoOverlayLayer.tsx';
import { canStepOverlay, duplicateOverlay, flipPatch } from '../overlays/layerStack.ts';
import { newSticker, newText } from '../overlays/newLayers.ts';
import { getBuiltinSticker } from '../overlays/stickers/builtinStickers.ts';
import { LayerActionBar } from '../overlays/tools/LayerActionBar.tsx';
import { StickerSheet } from '../overlays/tools/StickerSheet.tsx';
import { useLayers } from '../overlays/tools/useLayers.ts';
import type { PhotoOverlay, TextOverlay } from '../state/photoOverlay.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { ActionCapsule } from '../ui/controls/Capsule.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { stickerIcon, textIcon, writeIcon } from '../ui/icons/editorIcons.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { cardPlace } from '../workspace/cardPlace.ts';
import { PhotoCard } from '../workspace/PhotoCard.tsx';
import { Workspace } from '../workspace/Workspace.tsx';
import { MARGINS_BESIDE_PANEL, workspaceLayout } from '../workspace/workspaceLayout.ts';
import { TypingLayer } from './TypingLayer.tsx';
import { type Pen, WritePanel } from './WritePanel.tsx';

interface EditScreenProps {
  photo: StoredPhoto;
  onChange: (changes: Partial<StoredPhoto>) => void;
}

/** Texts, stickers and handwriting on a card. Every change is saved at once. */
export function EditScreen({ photo, onChange }: EditScreenProps) {
  const geometry = polaroidGeometry(usePhotoCard(photo).card);
  const layers = useLayers(photo, geometry.width, onChange);
  const { overlays, selected } = layers;
  const [isWriting, setWriting] = useState(false);
  const [pen, setPen] = useState<Pen>({ color: '#1f2937', width: 0.012 });
  const [isPicking, setPicking] = useState(false);
  // The text in the typing field, either a copy of a layer or a new one that is not on the card
  // yet. Its id also hides the matching layer, so that the text does not show twice.
  const [typed, setTyped] = useState<TextOverlay>();

  // Writing mode reserves margins for the pen panel, so the card's room, and with it `unit`, can
  // change when the mode is switched.
  const { shape, room } = workspaceLayout(
    useAppWindowDimensions(),
    isWriting ? MARGINS_BESIDE_PANEL : {},
  );
  const { width, left, top } = cardPlace(geometry, room);
  // Window pixels per unit of card geometry: a card 300 wide shown 600 wide gives 2. The typing
  // field uses it to match the card's letters: size 28 at scales of 1 becomes 56 pixels. At a
  // `unit` of 3 it would be 84, which is capped at 72, and the lower limit is 18.
  const unit = width / geometry.width;
  // Layer sizes relate to the canvas width they were made on, which the photo stores. This
  // converts them to the present card geometry and is separate from `unit`, which covers only the
  // display size.
  const scale = layerScale(geometry.width, photo.overlayCanvasWidth);

  // Selecting comes first because `pickSticker` and the sticker sheet work on the selected layer.
  // For handwriting the selection is dropped again by `startWriting`.
  function openEditor(overlay: PhotoOverlay) {
    layers.select(overlay.id);
    if (overlay.type === 'text') setTyped(overlay);
    else if (overlay.type === 'sticker') setPicking(true);
    else {
      // New strokes continue in the colour and width of the tapped one. The tapped stroke itself
      // is not changed.
      setPen({ color: overlay.strokeColor, width: overlay.strokeWidth });
      startWriting();
    }
  }

  function startWriting() {
    // Without a selection the action bar goes away while the user writes.
    layers.select(undefined);
    setWriting(true);
  }

  function pickSticker(stickerId: string) {
    // A selected sticker keeps its place and size and only changes its picture. The flip is set
    // from the new picture's default, so a flip the user made on the old one is not carried over.
    if (selected?.type === 'sticker')
      layers.update(selected.id, { stickerId, flipX: getBuiltinSticker(stickerId)?.defaultFlipX });
    else {
      // The id is needed twice, to add the layer and to select it, so the sticker is made
      // beforehand. Selecting it brings up the action bar for the new layer.
      const sticker = newSticker(stickerId, overlays);
      layers.add(sticker);
      layers.select(sticker.id);
    }
    setPicking(false);
  }

  // Called once the typing field has closed. Closing without "Done" passes no text, so an existing
  // layer stays untouched and a new one is never added.
  function finishTyping(text?: TextOverlay) {
    // Cleared in either case: it removes the typing field and shows the hidden layer again.
    setTyped(undefined);
    if (!text) return;
    // The id tells the two cases apart. `newText` only makes the layer, so its id is not among the
    // overlays until it is added here.
    if (overlays.some(({ id }) => id === text.id)) layers.update(text.id, text);
    else layers.add(text);
    layers.select(text.id);
  }

  // Shared by both layouts: the tall one wraps these buttons in a capsule, the others use them
  // bare.
  const tools = (
    <>
      <IconButton
        size="bar"
        icon={textIcon}
        label={t('Text')}
        onClick={() => {
          // The old selection would otherwise keep its action bar while a new text is typed.
          layers.select(undefined);
          setTyped(newText(overlays));
        }}
      />
      <IconButton
        size="bar"
        icon={stickerIcon}
        label={t('Sticker')}
        onClick={() => {
          // Needed for adding: with a sticker still selected, the pick would replace that one.
          layers.select(undefined);
          setPicking(true);
        }}
      />
      <IconButton
        size="bar"
        icon={writeIcon}
        label={t('Write')}
        selected={isWriting}
        onClick={isWriting ? () => setWriting(false) : startWriting}
      />
    </>
  );

  return (
    <Workspace
      shape={shape}
      title={t('Editing')}
      shelf={
        selected && (
          <LayerActionBar
            canMoveBackward={canStepOverlay(overlays, selected.id, 'backward')}
            canMoveForward={canStepOverlay(overlays, selected.id, 'forward')}
            onFlip={(axis) => layers.update(selected.id, flipPatch(selected, axis))}
            onDuplicate={() => layers.add(duplicateOverlay(selected, overlays))}
            onMove={(direction) => layers.step(selected.id, direction)}
            onDelete={() => layers.remove(selected.id)}
          />
        )
      }
      actions={shape === 'tall' ? <ActionCapsule>{tools}</ActionCapsule> : tools}
      panel={
        isWriting && (
          <WritePanel shape={shape} pen={pen} onChange={setPen} onClose={() => setWriting(false)} />
        )
      }
    >
      <PhotoCard photo={photo} room={room} isWanted>
        <PhotoOverlayLayer
          editable
          deferGestureUpdates
          overlays={overlays}
          selectedOverlayId={selected?.id}
          hiddenOverlayId={typed?.id}
          containerWidth={geometry.width}
          containerHeight={geometry.height}
          interactionScale={unit}
          renderScale={scale}
          handwritingMode={isWriting}
          draftHandwriteColor={pen.color}
          draftHandwriteStrokeWidth={pen.width}
          onSelectOverlay={layers.select}
          onClearSelection={() => layers.select(undefined)}
          onDoubleTapOverlay={openEditor}
          onUpdateOverlay={layers.update}
          onCommitHandwriteOverlay={layers.add}
          onDeleteOverlay={layers.remove}
        />
      </PhotoCard>
      {typed && (
        <TypingLayer
          key={typed.id}
          text={typed}
          place={{ x: left, y: top, width, height: geometry.height * unit }}
          fontSize={Math.min(72, Math.max(18, (typed.fontSize ?? 28) * typed.scale * scale * unit))}
          onDone={finishTyping}
        />
      )}
      <StickerSheet
        visible={isPicking}
        sticker={selected?.type === 'sticker' ? selected : undefined}
        onPick={pickSticker}
        onChange={(changes) => selected && layers.update(selected.id, changes)}
        onClose={() => setPicking(false)}
      />
    </Workspace>
  );
}
