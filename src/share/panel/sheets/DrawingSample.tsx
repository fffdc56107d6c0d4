import { useEffect, useRef, useState } from 'react';
import type { Drawing } from '../../../drawing/drawing.ts';
import { renderDrawing } from '../../../drawing/renderDrawing.ts';
import { usePixelRatio } from '../../../drawing/usePixelRatio.ts';
import css from './DrawingSample.module.css';

/** The side of the square that a sample is fitted into, in CSS pixels. */
const SAMPLE_SIZE = 74;

/** A sample on show waits this long after a change, so that the live card is painted first. */
const REPAINT_DELAY_MS = 250;

/**
 * A small picture of a drawing, for a tile. It is rendered in the background and only while it is in view,
 * so a sheet full of samples never delays the live card. The old picture stays until the new one is ready.
 */
export function DrawingSample({ drawing }: { drawing: Drawing | undefined }) {
  const box = useRef<HTMLSpanElement>(null);
  const [isInView, setInView] = useState(false);
  const [sample, setSample] = useState<{ drawing: Drawing; url: string }>();
  const pixelRatio = Math.max(2, usePixelRatio());

  useEffect(() => {
    const observer = new IntersectionObserver((entries) =>
      setInView(!!entries.at(-1)?.isIntersecting),
    );
    observer.observe(box.current as HTMLElement);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!drawing || !isInView || sample?.drawing === drawing) return;
    const request = new AbortController();
    const width = Math.round(
      SAMPLE_SIZE * pixelRatio * Math.min(1, drawing.width / drawing.height),
    );
    const render = () =>
      renderDrawing(drawing, {
        width,
        format: 'png',
        background: true,
        signal: request.signal,
      }).then(
        (file) => request.signal.aborted || setSample({ drawing, url: URL.createObjectURL(file) }),
        // The live card reports a picture that is missing. The tile still has its name.
        () => {},
      );
    const timer = setTimeout(render, sample ? REPAINT_DELAY_MS : 0);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [drawing, isInView, sample, pixelRatio]);

  useEffect(() => () => void (sample && URL.revokeObjectURL(sample.url)), [sample]);

  return (
    <span ref={box} className={css.sample} style={{ width: SAMPLE_SIZE, height: SAMPLE_SIZE }}>
      {sample && <img src={sample.url} alt="" />}
    </span>
  );
}
