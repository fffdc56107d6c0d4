import { type ComponentProps, type RefObject, useMemo, useReducer, useRef, useState } from 'react';
import { PhotoThumbnail } from '../../card/thumbnails/PhotoThumbnail.tsx';
import { thumbnailPart } from '../../card/thumbnails/thumbnailPart.ts';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Rect } from '../../drawing/drawing.ts';
import { PolaroidFrame } from '../../film/PolaroidFrame.tsx';
import { polaroidFoot } from '../../film/polaroidFrame.ts';
import { layerScale, polaroidGeometry } from '../../film/polaroidGeometry.ts';
import { t } from '../../localization/translate.ts';
import { PhotoOverlayLayer } from '../../overlays/editing/PhotoOverlayLayer.tsx';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import { useClearOfSheets } from '../../ui/layout/useClearOfSheets.ts';
import { useFrameCount } from '../../ui/useFrameCount.ts';
import { commitStroke, drawingOf } from '../handwriting/handwritingOperations.ts';
import css from './EditStage.module.css';
import type { Editor } from './editor.ts';
import { WORKSPACE_HEADER_HEIGHT } from './stageLayout.ts';

/** Painting every layer at once would hold up the editor's first frame. */
const LAYERS_PER_FRAME = 6;

const WHOLE_CARD = { left: 0, top: 0, width: '100%', height: '100%' };

type CardParts = Pick<ComponentProps<typeof PolaroidFrame>, 'card' | 'photo'>;

/** What a card that gives way to a sheet leaves free for the tool rail at the left. */
const RAIL_WIDTH = { tall: undefined, wide: 88, low: 76 };

interface EditStageProps {
  editor: Editor;
  /** The card without its layers. */
  parts: CardParts;
  /** A modal sheet that changes the card is open. */
  hasSheet: boolean;
  onTouch: () => void;
}

/** The card with its editable layers, kept clear of whatever panel or sheet is open. */
export function EditStage({ editor, parts, hasSheet, onTouch }: EditStageProps) {
  const { card, shownCard, shape } = editor.layout;
  const mover = useRef<HTMLDivElement>(null);
  const handles = useRef<HTMLDivElement>(null);
  const top = shape === 'tall' ? WORKSPACE_HEADER_HEIGHT : undefined;
  const left = RAIL_WIDTH[shape];
  useClearOfSheets(mover, { enabled: hasSheet, card: shownCard, top, left });

  const offset = `${shownCard.x - card.x}px, ${shownCard.y - card.y}px`;
  const transform = `translate(${offset}) scale(${shownCard.width / card.width})`;
  const place = { left: card.x, top: card.y, transform };
  return (
    <>
      {/* The keyboard's way to clear the selection is Escape. */}
      <div className={css.ground} aria-hidden onClick={() => editor.tools.touchLayer(undefined)} />
      <div className={css.scrim} data-shown={hasSheet || undefined} />
      <div ref={mover} className={css.mover} data-raised={hasSheet || undefined}>
        <div
          className={css.card}
          style={place}
          inert={editor.isBusy}
          onPointerDownCapture={onTouch}
        >
          <Card editor={editor} parts={parts} handlesRoot={handles} />
        </div>
        <div ref={handles} className={css.handles} style={place} inert={editor.isBusy} />
      </div>
    </>
  );
}

/** The thumbnail, which shows the layers too, stands in until they and the card are painted. */
function Card({
  editor,
  parts,
  handlesRoot,
}: Pick<EditStageProps, 'editor' | 'parts'> & { handlesRoot: RefObject<HTMLElement | null> }) {
  const { session, tools, photo, selected, cardSize, layout } = editor;
  const { baseline } = session.get();
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const [picture, setPicture] = useState<'loading' | 'shown' | 'failed'>('loading');
  const unit = layout.card.width / cardSize.width;
  const toPixels = ({ x, y, width, height }: Rect) => ({
    left: x * unit,
    top: y * unit,
    width: width * unit,
    height: height * unit,
  });
  const well = polaroidGeometry(parts.card).photo;

  // The thumbnail of a saved work or draft shows the whole card, and that of an original only the photo.
  const thumbnailPath = getGalleryThumbnailPath(baseline, themePalette.id, watermarkPreferences);
  const isWholeCard = thumbnailPath === baseline.cardRenderedPath;

  const { overlays = [] } = photo;
  const foot = useMemo(() => polaroidFoot(parts.card), [parts.card]);
  // Painting layers or the signature would delay the thumbnail, so it starts once that has loaded or failed.
  const [isWaiting, endWait] = useReducer(() => false, true);
  const frameCount = Math.ceil(overlays.length / LAYERS_PER_FRAME);
  const frame = useFrameCount(frameCount, !isWaiting || picture !== 'loading');
  const isReady = frame === Infinity;
  const areLayersHidden = picture === 'loading' || !isReady;
  const box = {
    width: layout.card.width,
    height: layout.card.height,
    borderRadius: (parts.card.frameRadius ?? 0) * unit,
  };

  return (
    <div className={css.paper} style={box}>
      <PolaroidFrame
        {...parts}
        inWorker
        width={layout.card.width}
        label={t('Card being edited')}
        onShown={() => setPicture('shown')}
        onError={() => setPicture('failed')}
      />
      {(picture !== 'shown' || !isReady) && (
        <div className={css.blank} style={{ backgroundColor: parts.card.frameBackgroundColor }}>
          {picture !== 'failed' ? (
            <>
              <PhotoThumbnail
                photo={baseline}
                size="large"
                alt=""
                className={css.thumbnail}
                style={isWholeCard ? WHOLE_CARD : toPixels(thumbnailPart(well))}
                onLoadCapture={endWait}
                onErrorCapture={endWait}
              />
              {frame > 0 && !isWholeCard && (
                <DrawingView drawing={foot} width={box.width} label="" className={css.foot} />
              )}
            </>
          ) : (
            <p className={css.missing} style={toPixels(well)} role="alert">
              {t('The picture of this photo is missing or damaged.')}
            </p>
          )}
        </div>
      )}
      <div className={css.layers} data-waiting={areLayersHidden || undefined}>
        <PhotoOverlayLayer
          editable
          deferGestureUpdates
          overlays={isReady ? overlays : overlays.slice(0, frame * LAYERS_PER_FRAME)}
          selectedOverlayId={selected?.id}
          hiddenOverlayId={tools.textDraft?.id}
          containerWidth={cardSize.width}
          containerHeight={cardSize.height}
          interactionScale={unit}
          renderScale={layerScale(cardSize.width, photo.overlayCanvasWidth)}
          showSelectionControls={!areLayersHidden}
          handlesRoot={handlesRoot}
          onHandlesPlaced={editor.setHandles}
          handwritingMode={tools.tool === 'write'}
          draftHandwriteColor={tools.pen.color}
          // A stroke that joins a scaled drawing is as wide as the strokes that are there.
          draftHandwriteStrokeWidth={tools.pen.width * (drawingOf(tools.pen, selected)?.scale ?? 1)}
          onSelectOverlay={(id) => id !== selected?.id && tools.touchLayer(id)}
          onClearSelection={() => tools.touchLayer(undefined)}
          onDoubleTapOverlay={tools.editLayer}
          onBeginOverlayGesture={session.beginOverlayGesture}
          onUpdateOverlay={session.updateOverlayDuringGesture}
          onEndOverlayGesture={session.endOverlayGesture}
          onCommitHandwriteOverlay={(stroke) => commitStroke(session, tools.pen, stroke, cardSize)}
          onDeleteOverlay={editor.deleteLayer}
        />
      </div>
    </div>
  );
}
