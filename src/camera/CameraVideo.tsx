import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { CameraSession } from '../platform/camera/cameras.ts';
import css from './CameraVideo.module.css';

/** A camera's live picture, covering a box of any shape. */
export function CameraVideo({
  camera,
  className = '',
  style,
}: {
  camera: CameraSession;
  className?: string;
  style?: CSSProperties;
}) {
  const ref = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { video } = camera;
    ref.current?.append(video);
    // Moving a video in the document stops it.
    video.play().catch(() => {});
    return () => video.remove();
  }, [camera]);
  return <div ref={ref} className={`${css.box} ${className}`} style={style} />;
}
