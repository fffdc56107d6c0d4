import { type ReactNode, useMemo } from 'react';
import { DrawingView, type DrawingViewProps } from '../drawing/DrawingView.tsx';
import type { DrawingNode } from '../drawing/drawing.ts';
import css from './PolaroidFrame.module.css';
import { type PolaroidCard, polaroidFrame } from './polaroidFrame.ts';
import { polaroidGeometry } from './polaroidGeometry.ts';

interface PolaroidFrameProps extends Omit<DrawingViewProps, 'drawing' | 'className' | 'style'> {
  /**
   * This and the next two props are the arguments of `polaroidFrame`. Memoise them to avoid
   * repaints.
   */
  card: PolaroidCard;
  photo: DrawingNode;
  layers?: readonly DrawingNode[];
  /** Laid over the card: handles, text fields, waiting states. */
  children?: ReactNode;
}

/**
 * Shows an instant-film card. Its shadow and the photo's edge appear on screen only, not in files.
 */
export function PolaroidFrame({ card, photo, layers, children, ...view }: PolaroidFrameProps) {
  const drawing = useMemo(() => polaroidFrame(card, photo, layers), [card, photo, layers]);
  const { width, height, photo: well } = polaroidGeometry(card);
  const unit = view.width / width;
  return (
    <div
      className={css.print}
      style={{ width: view.width, borderRadius: (card.frameRadius ?? 10) * unit }}
    >
      <DrawingView drawing={drawing} {...view} />
      {!card.isBorderless && !card.isFlattened && (
        <div
          className={css.edge}
          style={{
            left: `${(well.x / width) * 100}%`,
            top: `${(well.y / height) * 100}%`,
            width: `${(well.width / width) * 100}%`,
            height: `${(well.height / height) * 100}%`,
          }}
        />
      )}
      {children}
    </div>
  );
}
