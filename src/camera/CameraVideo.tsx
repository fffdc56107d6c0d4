import { type CSSProperties, type RefObject, useLayoutEffect, useRef } from 'react';
import type { CameraSession } from '../platform/camera/cameras.ts';
import css from './CameraVideo.module.css';
import { copyVideoFrame } from './copyVideoFrame.ts';

/** A camera's live picture, covering a box of any shape. */
export function CameraVideo({
  camera,
  lastPicture,
  className = '',
  style,
}: {
  camera: CameraSession;
  /** Receives a small copy of the last frame when this component is unmounted. */
  lastPicture?: RefObject<HTMLCanvasElement | null>;
  className?: string;
  style?: CSSProperties;
}) {
  const ref = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { video } = camera;
    ref.current?.append(video);
    // Moving a video in the document stops it.
    video.play().catch(() => {});
    return () => {
      if (lastPicture?.current) copyVideoFrame(video, lastPicture.current);
      video.remove();
    };
  }, [camera, lastPicture]);
  return <div ref={ref} className={`${css.box} ${className}`} style={style} />;
}
