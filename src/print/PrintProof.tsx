import { useMemo, useRef } from 'react';
import { type PrintCardStyle, printCardDrawing } from '../export/paper/printCard.ts';
import { t } from '../localization/translate.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useClearOfSheets } from '../ui/layout/useClearOfSheets.ts';
import { cardPlace } from '../workspace/cardPlace.ts';
import type { CardRoom } from '../workspace/workspaceLayout.ts';
import { PaperView } from './PaperView.tsx';
import css from './PrintProof.module.css';

interface PrintProofProps {
  photo: StoredPhoto;
  style: PrintCardStyle;
  room: CardRoom;
  /** Whether the proof slides clear of an open sheet or popover. */
  avoidsSheets: boolean;
  /** Whether the controls that it must not slide under stand above it, or at its right. */
  isTall: boolean;
}

/** The printed card, as large as its room allows. */
export function PrintProof({ photo, style, room, avoidsSheets, isTall }: PrintProofProps) {
  const ref = useRef<HTMLDivElement>(null);
  useClearOfSheets(ref, { enabled: avoidsSheets, ...(isTall ? { top: 72 } : { right: 88 }) });
  const drawing = useMemo(() => printCardDrawing(photo, style), [photo, style]);
  const { width, ...place } = cardPlace(drawing, { ...room, maxCardWidth: undefined });
  return (
    <div ref={ref} className={css.proof} style={place}>
      <PaperView drawing={drawing} width={width} label={t('Print proof')} queue={[photo]} />
    </div>
  );
}
