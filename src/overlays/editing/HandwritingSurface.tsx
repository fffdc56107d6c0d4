import { useRef } from 'react';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { clamp } from '../../platform/clamp.ts';
import type { Point } from '../../platform/geometry.ts';
import { drag } from '../../ui/gestures/drag.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import css from './PhotoOverlayLayer.module.css';

interface HandwritingSurfaceProps {
  /** CSS pixels. */
  width: number;
  height: number;
  color: string;
  strokeWidth: number;
  onBegin: () => void;
  /** Receives the points of a finished stroke, as fractions of the surface. A tap has one point. */
  onStroke: (points: Point[]) => void;
  onEnd: () => void;
}

/**
 * Covers the card and tracks a finger, pen or mouse. Only the new part of a stroke is painted, so a
 * long stroke stays as fast as a short one.
 */
export function HandwritingSurface(props: HandwritingSurfaceProps) {
  const { width, height, color, strokeWidth, onBegin, onStroke, onEnd } = props;
  const canvas = useRef<HTMLCanvasElement>(null);
  const stroke = useRef<Point[]>([]);
  const ratio = usePixelRatio();

  function paper() {
    const context = canvas.current?.getContext('2d');
    if (!context) throw new Error('No canvas to write on');
    return context;
  }

  /** Converts the pen's position to fractions of the card, also when it is outside the card. */
  const onCard = ({ x, y }: Point): Point => ({
    x: clamp(x, 0, width),
    y: clamp(y, 0, height),
  });

  useGesture(canvas, drag, {
    start(at) {
      stroke.current = [onCard(at)];
      onBegin();
      return true;
    },
    move(places) {
      const last = stroke.current.at(-1);
      if (!last) return;
      const points = places.map(onCard);
      stroke.current.push(...points);
      const context = paper();
      context.setTransform(ratio, 0, 0, ratio, 0, 0);
      context.strokeStyle = color;
      context.lineWidth = strokeWidth;
      context.lineCap = 'round';
      context.lineJoin = 'round';
      context.beginPath();
      context.moveTo(last.x, last.y);
      for (const { x, y } of points) context.lineTo(x, y);
      context.stroke();
    },
    end(cancelled) {
      if (!cancelled && stroke.current.length > 0)
        onStroke(stroke.current.map(({ x, y }) => ({ x: x / width, y: y / height })));
      stroke.current = [];
      // Escape can take the canvas away in the middle of a stroke.
      if (canvas.current) {
        const context = paper();
        context.setTransform(1, 0, 0, 1, 0, 0);
        context.clearRect(0, 0, context.canvas.width, context.canvas.height);
      }
      onEnd();
    },
  });

  return (
    <canvas
      ref={canvas}
      className={css.paper}
      width={Math.round(width * ratio)}
      height={Math.round(height * ratio)}
      aria-hidden
    />
  );
}
