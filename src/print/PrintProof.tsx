import { useMemo, useRef } from 'react';
import type { Drawing } from '../drawing/drawing.ts';
import { type PrintCardStyle, printCardDrawing } from '../export/paper/printCard.ts';
import { t } from '../localization/translate.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useClearOfSheets } from '../ui/layout/useClearOfSheets.ts';
import { cardPlace } from '../workspace/cardPlace.ts';
import type { CardRoom } from '../workspace/workspaceLayout.ts';
import { PaperView } from './PaperView.tsx';
import css from './PrintProof.module.css';
import type { StyleChange } from './printTools.ts';

interface PrintProofProps {
  photo: StoredPhoto;
  style: PrintCardStyle;
  /** Their proofs are painted ahead, so that they show at once. */
  likelyChanges: readonly StyleChange[];
  room: CardRoom;
  /** Whether the proof slides clear of an open sheet or popover. */
  avoidsSheets: boolean;
  /** Whether the controls that it must not slide under stand above it, or at its right. */
  isTall: boolean;
}

/** The printed card, as large as its room allows. */
export function PrintProof({
  photo,
  style,
  likelyChanges,
  room,
  avoidsSheets,
  isTall,
}: PrintProofProps) {
  const ref = useRef<HTMLDivElement>(null);
  useClearOfSheets(ref, { enabled: avoidsSheets, ...(isTall ? { top: 72 } : { right: 88 }) });
  const drawing = useMemo(() => printCardDrawing(photo, style), [photo, style]);
  const placeOf = (card: Drawing) => cardPlace(card, { ...room, maxCardWidth: undefined });
  const { left, top } = placeOf(drawing);
  const likelyNext = useMemo(
    () => likelyChanges.map((change) => () => printCardDrawing(photo, { ...style, ...change })),
    [photo, style, likelyChanges],
  );
  return (
    <div ref={ref} className={css.proof} style={{ left, top }}>
      <PaperView
        drawing={drawing}
        widthOf={(card) => placeOf(card).width}
        likelyNext={likelyNext}
        label={t('Print proof')}
        queue={[photo]}
      />
    </div>
  );
}
