import { useEffect, useEffectEvent, useRef } from 'react';
import { t, tp } from '../../localization/translate.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { swipe } from '../../ui/gestures/swipe.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import css from './ShotDetails.module.css';
import { shotDescription, shotTraits } from './shotTraits.ts';

/** A downward swipe of this many pixels closes the sheet. */
const CLOSE_DISTANCE = 28;

interface ShotDetailsProps {
  visible: boolean;
  photo: StoredPhoto;
  /** The photo's position in its queue, counted from 1. */
  current: number;
  total: number;
  onClose: () => void;
}

/** The sheet that tells how a photo was taken and which film look it has. */
export function ShotDetails({ visible, photo, current, total, onClose }: ShotDetailsProps) {
  return (
    <AnimatedBottomSheetModal
      visible={visible}
      onClose={onClose}
      placement="bottom"
      backdropColor="var(--scrim-light)"
    >
      <SheetHeader
        title={t('Shot Details')}
        detail={tp('{current} of {total}', { current, total })}
        onDone={onClose}
      />
      <SheetContent>
        <Traits photo={photo} onClose={onClose} />
      </SheetContent>
    </AnimatedBottomSheetModal>
  );
}

function Traits({ photo, onClose }: Pick<ShotDetailsProps, 'photo' | 'onClose'>) {
  const ref = useRef<HTMLDivElement>(null);
  const close = useEffectEvent(onClose);

  // Down closes what Up opened, as a key or as a swipe on the sheet or beside it.
  useEffect(() => {
    const dialog = ref.current?.closest('dialog') as HTMLElement;
    // Otherwise the browser takes a vertical swipe for scrolling and cancels the pointer.
    dialog.style.touchAction = 'pinch-zoom';
    const onKeyDown = ({ key }: KeyboardEvent) => key === 'ArrowDown' && close();
    dialog.addEventListener('keydown', onKeyDown);
    const detach = swipe(dialog, {
      verticalEnd: (distance) => distance >= CLOSE_DISTANCE && close(),
    });
    return () => {
      dialog.removeEventListener('keydown', onKeyDown);
      detach();
    };
  }, []);

  return (
    <div ref={ref} className={css.details}>
      <ul className={css.traits}>
        {shotTraits(photo).map((trait) => (
          <li key={trait}>{trait}</li>
        ))}
      </ul>
      <p className={css.description}>{shotDescription(photo)}</p>
    </div>
  );
}
