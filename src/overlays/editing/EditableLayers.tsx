/*
 * Draws a card's layers and turns touches, keys and pen strokes into edits of them. The parent
 * owns the list of overlays; during a gesture a session holds the changing layer, and `display`
 * writes it straight to the DOM. When the gesture ends, a synchronous render brings React back in
 * step. Each picture reports where its ink lies, and only then does the layer get an area to touch
 * and, if selected, a frame. In handwriting mode strokes go to a separate surface instead, and a
 * finished one is handed to the parent as a new overlay.
 */
import { useCallback, useLayoutEffect, useMemo, useReducer, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { layerTransform } from '../../drawing/layerTransform.ts';
import { t } from '../../localization/translate.ts';
import type { Point } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { useLatest } from '../../ui/useLatest.ts';
import { newDrawing } from '../newDrawing.ts';
import { drawnOverlays, layerPose } from '../overlayNodes.ts';
import { HandwritingSurface } from './HandwritingSurface.tsx';
import { LayerArea } from './LayerArea.tsx';
import { LayerPicture, type PictureState } from './LayerPicture.tsx';
import { frameStyle, type ShownSurface } from './layerFrame.ts';
import type { OverlaySnapGuide } from './layerMoves.ts';
import { createLayerSession } from './layerSession.ts';
import css from './PhotoOverlayLayer.module.css';
import type { PhotoOverlayLayerProps } from './photoOverlayLayerProps.ts';
import { SelectionFrame } from './SelectionFrame.tsx';
import { useLayerKeys } from './useLayerKeys.ts';
import { useLayerTouch } from './useLayerTouch.ts';

/** Shows a card's layers and lets the user edit them. */
export function EditableLayers(props: PhotoOverlayLayerProps) {
  const { overlays = [], selectedOverlayId, hiddenOverlayId, handwritingMode = false } = props;
  const { containerWidth: width, containerHeight: height, renderScale: layerScale } = props;
  // `unit` multiplies card sizes for the screen: a card 300 wide at a unit of 2 gets a handwriting
  // surface 600 wide.
  const { interactionScale: unit = 1, selectionRequiresDoubleTap = false } = props;
  const { draftHandwriteColor = '#1f2937', draftHandwriteStrokeWidth = 0.012 } = props;
  const { onClearSelection, onDoubleTapOverlay } = props;
  // Stays the same object until one of its four numbers changes, so a render for another reason
  // hands the children an unchanged surface.
  const surface = useMemo<ShownSurface>(
    () => ({ width, height, layerScale, unit }),
    [width, height, layerScale, unit],
  );

  const root = useRef<HTMLDivElement>(null);
  const [frames] = useState(() => new Set<HTMLElement>());
  const frameRef = useCallback(
    (element: HTMLDivElement) => {
      frames.add(element);
      // React calls this when the frame is removed. Without it the set would keep dead elements,
      // and `display` would go on writing to them.
      return () => void frames.delete(element);
    },
    [frames],
  );
  // One map for the life of the component, changed in place. It lets `display` find a layer's
  // element without a render.
  const [elements] = useState(() => new Map<string, HTMLElement>());
  const [pictures, setPictures] = useState<Readonly<Record<string, PictureState>>>({});
  // Merges a report into what is known of the layer. A retry sends only `attempt`, so the ink
  // stays known, and the area and the frame stay in place meanwhile.
  const onState = useCallback(
    (id: string, state: PictureState) =>
      setPictures((known) => ({ ...known, [id]: { ...known[id], ...state } })),
    [],
  );
  // The time serves as a fresh number, so that `attempt` changes and the picture receives a new
  // prop.
  const retry = useCallback((id: string) => onState(id, { attempt: Date.now() }), [onState]);

  const latest = useLatest({ props, surface, pictures });
  // The session is created once and keeps the `display` of the first render. That works because
  // `display` takes what changes from `latest`, and otherwise uses only `elements` and `frames`,
  // which stay the same objects.
  const [session] = useState(() => createLayerSession(() => latest.current.props, display));
  // A hidden layer is dropped before anything is derived from the list, so it has no picture, no
  // area and no frame. `session.shown` comes last, so that a render in the middle of a gesture
  // draws the layer as the session has it.
  const layers = drawnOverlays(overlays, surface)
    .filter(({ id }) => id !== hiddenOverlayId)
    .map(session.shown);
  // Looked up among the drawn layers: an id that is hidden or no longer exists counts as no
  // selection.
  const selected = layers.find(({ id }) => id === selectedOverlayId);
  const selectedInk = selected && pictures[selected.id]?.ink;

  /** Moves a layer and its frame directly in the DOM, without a React render. */
  function display(overlay: PhotoOverlay) {
    const { surface, pictures, props } = latest.current;
    const element = elements.get(overlay.id);
    if (element)
      element.style.transform = layerTransform(layerPose(overlay, surface), surface.unit);
    const ink = pictures[overlay.id]?.ink;
    // Only the selected layer has a frame, and without ink its size is unknown.
    if (!ink || overlay.id !== props.selectedOverlayId) return;
    const style = Object.entries(frameStyle(overlay, ink, surface));
    for (const frame of frames)
      for (const [name, value] of style) frame.style.setProperty(name, value);
  }

  // React does not know about the styles written during a gesture, so they are set again after a
  // render.
  useLayoutEffect(() => layers.forEach(display));
  // A change inside the session is no state change to React, so `end` uses this counter to force a
  // render.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);

  function showGuide(guide?: OverlaySnapGuide) {
    // Gives a list of words: “x y” for both axes, “x ” or “ y” for one, and an empty string
    // without a guide.
    const axes = guide ? `${guide.x ? 'x' : ''} ${guide.y ? 'y' : ''}` : '';
    // Compared first, so that a move which leaves the guides as they are does not touch the DOM.
    if (root.current && root.current.dataset.guide !== axes) root.current.dataset.guide = axes;
  }

  const select = useCallback((id: string) => {
    // The id is escaped because it may contain characters that would end or break the selector.
    // Without an area there is nothing to focus, but the parent is still told of the selection.
    const area = root.current?.querySelector<HTMLElement>(`[data-layer="${CSS.escape(id)}"]`);
    area?.focus({ preventScroll: true });
    latest.current.props.onSelectOverlay?.(id);
  }, []);

  // Shared by touch, keys and the selection frame, so that all three work on the same session.
  const editing = {
    session,
    begin(id: string) {
      // The session needs the layer both as it is drawn and as the parent stores it. If either is
      // missing, as for a hidden layer, no edit begins.
      const drawn = layers.find((layer) => layer.id === id);
      const stored = overlays.find((overlay) => overlay.id === id);
      if (drawn && stored) session.begin(drawn, stored);
    },
    /** Render the parent's new list before the next frame, so that the layer does not jump back. */
    end() {
      flushSync(() => {
        session.end();
        drawAgain();
      });
    },
    layerAt(target: EventTarget | null) {
      // The target may be an element inside an area, so the search goes upward to the nearest one
      // that names a layer.
      const area = target instanceof Element && target.closest<HTMLElement>('[data-layer]');
      const layer = area && layers.find(({ id }) => id === area.dataset.layer);
      // `layers` dates from the last render, and moves during a gesture cause none, so the session
      // is asked again for the current state.
      return layer ? session.shown(layer) : undefined;
    },
    onSelect: select,
  };

  const press = useLayerTouch({
    ...editing,
    root,
    selected,
    selectionRequiresDoubleTap,
    showGuide,
    onDoubleTap: (overlay) => onDoubleTapOverlay?.(overlay),
    onClear: onClearSelection,
  });
  // Besides the listeners, this returns `spoken`, which is rendered in the status element at the
  // end for screen readers to announce.
  const keys = useLayerKeys({
    ...editing,
    selected,
    onClear: onClearSelection,
    onDelete: props.onDeleteOverlay,
  });

  /** Render the new layer before the live stroke is cleared, so that it does not flicker. */
  function commit(stroke: Point[]) {
    // The width is a fraction of the card's shorter side: 0.012 on a card of 300 by 400 is 3.6,
    // which is then multiplied by `unit` for the live stroke.
    const pen = { strokeColor: draftHandwriteColor, strokeWidth: draftHandwriteStrokeWidth };
    flushSync(() => props.onCommitHandwriteOverlay?.(newDrawing(stroke, pen, layers, surface)));
  }

  // Handwriting mode removes the button that clears the selection, makes the areas inert and hides
  // the handles, so that a stroke cannot select or move a layer. The clear button is also left out
  // while a double tap is required and nothing is selected.
  return (
    <div
      ref={root}
      className={`${css.root} ${css.editable}`}
      data-scrolls={selectionRequiresDoubleTap && !selected}
      {...press}
      {...keys.listeners}
    >
      {!handwritingMode && (!selectionRequiresDoubleTap || selected) && (
        <button
          type="button"
          className={css.clear}
          data-surface
          tabIndex={-1}
          aria-label={t('Clear Selection')}
        />
      )}
      <div className={css.layers}>
        {layers.map((overlay) => (
          <LayerPicture
            key={overlay.id}
            overlay={overlay}
            surface={surface}
            isMoving={overlay === selected}
            attempt={pictures[overlay.id]?.attempt}
            onState={onState}
            elements={elements}
          />
        ))}
        <i className={css.guide} data-axis="x" />
        <i className={css.guide} data-axis="y" />
      </div>
      <div className={css.areas} inert={handwritingMode}>
        {layers.map((overlay) => {
          // There is no entry until the picture first reports, hence the empty fallback. The retry
          // callback is passed only after a failure.
          const { ink, hasFailed } = pictures[overlay.id] ?? {};
          return (
            ink && (
              <LayerArea
                key={overlay.id}
                overlay={overlay}
                surface={surface}
                ink={ink}
                selected={overlay === selected}
                onSelect={select}
                onRetry={hasFailed ? retry : undefined}
              />
            )
          );
        })}
      </div>
      {handwritingMode && (
        <HandwritingSurface
          width={width * unit}
          height={height * unit}
          color={draftHandwriteColor}
          strokeWidth={draftHandwriteStrokeWidth * Math.min(width, height) * unit}
          onBegin={() => props.onBeginOverlayGesture?.()}
          onStroke={commit}
          onEnd={() => props.onEndOverlayGesture?.()}
        />
      )}
      {selected && selectedInk && props.showSelectionControls !== false && (
        <SelectionFrame
          {...editing}
          key={selected.id}
          ref={frameRef}
          root={root}
          handlesRoot={props.handlesRoot}
          onHandlesPlaced={props.onHandlesPlaced}
          overlay={selected}
          ink={selectedInk}
          surface={surface}
          showHandles={!handwritingMode}
          onEdit={onDoubleTapOverlay && (() => onDoubleTapOverlay(selected))}
        />
      )}
      <span role="status" className={css.spoken}>
        {keys.spoken}
      </span>
    </div>
  );
}
