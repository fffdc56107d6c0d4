/*
 * Chooses what fills the frame from `camera.content.kind`: one video, two arranged pictures or a
 * status card. In the dual kinds, `dualPanes` turns the given frame into a rectangle for each
 * picture and a frame of its own, which then replaces the given one for the position and for the
 * size of the tint. `DualPictures` draws the panes as two videos or, when one camera serves both
 * in turn, as a video with a still or a waiting pane. Tint, gestures and guides follow after the
 * picture.
 */
import { type CSSProperties, type ReactNode, useRef } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import type { DualPane } from '../../film/dualArrangement.ts';
import { t } from '../../localization/translate.ts';
import { CameraVideo } from '../CameraVideo.tsx';
import type { CameraContent, CameraModel } from '../cameraModel.ts';
import { dualPanes } from '../dualPanes.ts';
import { BrandSticker } from './CameraMascot.tsx';
import { DualGestures } from './DualGestures.tsx';
import { FilmTint } from './FilmTint.tsx';
import { place } from './place.ts';
import { StatusCard } from './StatusCard.tsx';
import css from './Viewfinder.module.css';

/** Shown untranslated. */
const EXPOSURE_LOCKED = 'AE-L';

/** The dark corners of a film look would make the text of the waiting pane unreadable. */
const ABOVE_TINT = 3;

type DualContent = Extract<CameraContent, { kind: 'dual' | 'sequential' }>;

/**
 * The pane named by `above` gets a z-index of 1. The other gets none, so the overlap does not
 * depend on which pane comes first in the markup.
 */
const paneStyle = (pane: DualPane, isAbove: boolean) =>
  ({
    ...place(pane),
    zIndex: isAbove ? 1 : undefined,
    borderRadius: pane.radius,
    '--outline': `${pane.outline}px`,
  }) as CSSProperties;

/** The rear and the front picture, arranged as in the photo. */
function DualPictures({
  content,
  panes: { rear, front, above },
}: {
  content: DualContent;
  panes: ReturnType<typeof dualPanes>;
}) {
  const rearStyle = paneStyle(rear, above === 'rear');
  const frontStyle = paneStyle(front, above === 'front');
  if (content.kind === 'dual')
    return (
      <>
        <CameraVideo camera={content.back} className={css.pane} style={rearStyle} />
        <CameraVideo camera={content.front} className={css.pane} style={frontStyle} />
      </>
    );
  // In sequential mode one camera fills the panes in turn: it shows live in the rear pane until
  // `rearStill` exists, then in the front pane while the still takes the rear one. `camera` may be
  // absent, and then the live pane is simply not drawn.
  const { camera, rearStill } = content;
  const live = (style: CSSProperties) =>
    camera && <CameraVideo camera={camera} className={css.pane} style={style} />;
  // An inset lies on the other pane, which must then stay below it. Only insets have round corners.
  const isRearInset = rear.radius > 0;
  if (!rearStill)
    return (
      <>
        {live(rearStyle)}
        <div
          className={`${css.pane} ${css.waiting}`}
          data-inset={front.radius > 0}
          style={isRearInset ? frontStyle : { ...frontStyle, zIndex: ABOVE_TINT }}
        >
          <BrandSticker />
          {t('Waiting for rear photo')}
        </div>
      </>
    );
  return (
    <>
      <div className={css.pane} style={rearStyle}>
        <img src={rearStill} alt="" />
      </div>
      {live(frontStyle)}
    </>
  );
}

/** The live picture in the shape of the photo, with the film tint and the framing guides. */
export function Viewfinder({ camera, frame }: { camera: CameraModel; frame: Rect }) {
  // The canvas stays mounted whatever the content is, so its pixels outlive a switch from the live
  // video to another kind. `CameraVideo` gets the ref only in the single live view.
  const lastPicture = useRef<HTMLCanvasElement>(null);
  const { content, selectedPreset } = camera;
  const isDual = content.kind === 'dual' || content.kind === 'sequential';
  const panes = isDual ? dualPanes(frame, camera) : undefined;
  // Use this and not `frame` for anything that must match the visible area, because the dual
  // arrangement can have another shape.
  const shown = panes?.frame ?? frame;

  let picture: ReactNode;
  // The cast holds because `panes` is set only for the two dual kinds, a link that TypeScript does
  // not follow.
  if (panes) picture = <DualPictures content={content as DualContent} panes={panes} />;
  else if (content.kind === 'live')
    picture = (
      <CameraVideo camera={content.camera} lastPicture={lastPicture} className={css.whole} />
    );
  else if (content.kind === 'starting-dual')
    picture = (
      <StatusCard
        title={t('Starting dual camera...')}
        detail={
          content.isReleasing
            ? t('Releasing the single camera first.')
            : t('Preparing both camera previews.')
        }
      />
    );

  // A sequential session without a camera also counts as waking. Its panes are still drawn, and
  // the status card is added to them.
  const isWaking = content.kind === 'waking' || (content.kind === 'sequential' && !content.camera);
  return (
    <div className={css.frame} style={place(shown)}>
      <canvas ref={lastPicture} className={css.last} />
      {picture}
      {isWaking && (
        <StatusCard title={t('Waking camera...')} detail={t('Rebuilding the live preview.')} />
      )}
      {selectedPreset.id !== 'plain' && (
        <FilmTint preset={selectedPreset} {...shown} className={css.tint} />
      )}
      {isDual && <DualGestures camera={camera} className={css.touch} />}
      {camera.showGrid && <div className={css.grid} />}
      {camera.showLevel && <div className={css.level} />}
      {camera.exposureLocked && <div className={css.locked}>{EXPOSURE_LOCKED}</div>}
    </div>
  );
}
