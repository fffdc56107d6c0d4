/*
 * Shows an imported photo behind a window of the chosen ratio and lets the user move and zoom it
 * there. Gestures and keys both become steps, which update a crop held in a ref and written
 * straight to the element's style. Choosing a ratio or measuring the file renders again, and a
 * layout effect then fits the same ref to the new shape. The photo itself stays untouched until
 * "Done" or Enter hands the clamped crop to the owner.
 */
import {
  type CSSProperties,
  type KeyboardEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { t } from '../../localization/translate.ts';
import { layersForCard } from '../../overlays/layersForCard.ts';
import { hasMouse } from '../../platform/hasMouse.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { RatioShape } from '../../ui/controls/RatioShape.tsx';
import { Modal } from '../../ui/modals/Modal.tsx';
import { useMountedUntilClosed } from '../../ui/modals/useMountedUntilClosed.ts';
import { screenCardSize } from '../photoCard.ts';
import { CropPicture } from './CropPicture.tsx';
import {
  CROP_RATIO_OPTIONS,
  type CropRatioKey,
  type CropTransform,
  clampCrop,
  coverSize,
  getInitialRatioKey,
  getTargetAspectRatio,
  type ImportedPhotoCrop,
  importedPhotoCrop,
  NO_CROP,
} from './crop.ts';
import css from './ImportedPhotoCropSheet.module.css';
import { CROP_KEYS, type CropStep, useCropGestures } from './useCropGestures.ts';
import { useSourceRatio } from './useSourceRatio.ts';

interface CropSheetProps {
  visible: boolean;
  photo: StoredPhoto;
  /** Called for "Cancel", Escape and "back". */
  onClose: () => void;
  /** Called for "Done". The owner merges the changes into the photo and hides the sheet. */
  onApply: (changes: ImportedPhotoCrop & Pick<StoredPhoto, 'overlays'>) => void;
}

/** The full-screen sheet in which an imported photo gets its shape and framing. */
export function ImportedPhotoCropSheet({ visible, ...editor }: CropSheetProps) {
  const [isMounted, unmount] = useMountedUntilClosed(visible);
  if (!isMounted) return null;
  // The editor reads the photo's stored crop only when it mounts. Its key makes a different photo
  // start afresh instead of inheriting the ratio and shift of the last one.
  return (
    <Modal
      open={visible}
      aria-label={t('Crop & Ratio')}
      onClose={editor.onClose}
      onClosed={unmount}
    >
      <CropEditor key={editor.photo.id} {...editor} />
    </Modal>
  );
}

/** Adds the photo's layers to a crop. A card of another shape would stretch the handwriting on it. */
function withLayers(photo: StoredPhoto, crop: ImportedPhotoCrop) {
  // Without an `overlays` field in the result, merging leaves that field of the photo as it is.
  if (!photo.overlays) return crop;
  // The second size is that of the photo with the crop already merged in, since the new ratio
  // decides the card's shape.
  const [before, after] = [screenCardSize(photo), screenCardSize({ ...photo, ...crop })];
  return { ...crop, overlays: [...layersForCard(photo.overlays, before, after)] };
}

function CropEditor({ photo, onClose, onApply }: Omit<CropSheetProps, 'visible'>) {
  const viewport = useRef<HTMLDivElement>(null);
  const mover = useRef<HTMLDivElement>(null);
  const hintId = useId();
  // This can change after the first render, once the file is measured, and the limits of the crop
  // change with it.
  const sourceRatio = useSourceRatio(photo);
  const [ratioKey, setRatioKey] = useState(getInitialRatioKey(photo));
  // The transform follows the finger, so it is written to the element and never rendered by React.
  const crop = useRef<CropTransform>({
    scale: photo.cropScale ?? 1,
    x: photo.cropOffsetX ?? 0,
    y: photo.cropOffsetY ?? 0,
  });

  // Keeps the crop as given and clamps only what is drawn. A stored crop thus survives a
  // provisional source ratio and is clamped afresh when the measured one arrives.
  function show(next: CropTransform) {
    crop.current = next;
    const { scale, x, y } = clampCrop(next, ratioKey, sourceRatio);
    // The translation stands before the scale, so the zoom does not multiply the shift.
    if (mover.current)
      mover.current.style.transform = `translate(${x * 100}%, ${y * 100}%) scale(${scale})`;
  }
  // It has no dependency list on purpose: each render may bring a new ratio, and the transform
  // must fit it before the browser paints.
  useLayoutEffect(() => show(crop.current));

  function step({ zoom = 1, x = 0, y = 0 }: CropStep) {
    // Starts from the crop as it is seen. If the ref held a shift of 0.8 where 0.5 is the limit, a
    // step of -0.1 would otherwise show nothing.
    const from = clampCrop(crop.current, ratioKey, sourceRatio);
    const to = { scale: from.scale * zoom, x: from.x + x, y: from.y + y };
    show(clampCrop(to, ratioKey, sourceRatio));
  }
  useCropGestures(viewport, step);

  function chooseRatio(key: CropRatioKey) {
    // Pressing the current ratio again keeps the framing.
    if (key === ratioKey) return;
    // The old shift was meant for another window. The ref is reset without calling `show`, which
    // still knows the old ratio here; the effect draws it after the render.
    crop.current = NO_CROP;
    setRatioKey(key);
  }

  // The ref may hold an unclamped crop, but `importedPhotoCrop` clamps it before it is stored.
  const apply = () =>
    onApply(withLayers(photo, importedPhotoCrop(crop.current, ratioKey, sourceRatio)));

  function onKeyDown(event: KeyboardEvent) {
    // Leaves browser shortcuts such as Ctrl and plus alone. Shift is let through, because many
    // keyboards need it to type a plus.
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const keyStep = CROP_KEYS[event.key];
    // On a focused button Enter must press that button, so that "Cancel" does not apply the crop.
    const isDone = event.key === 'Enter' && !(event.target instanceof HTMLButtonElement);
    // Other keys, Escape and Tab among them, pass on unhandled.
    if (!keyStep && !isDone) return;
    event.preventDefault();
    event.stopPropagation();
    if (keyStep) step(keyStep);
    else apply();
  }

  // A 2:1 photo in a square window gives a width of 2 and a height of 1, so the picture is laid
  // out at 200% by 100%.
  const cover = coverSize(ratioKey, sourceRatio);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys work wherever the focus is in the sheet.
    <div className={css.sheet} tabIndex={-1} onKeyDown={onKeyDown}>
      <div className={css.header}>
        <button type="button" className={css.cancel} onClick={onClose}>
          {t('Cancel')}
        </button>
        <h2 className={css.title}>{t('Crop & Ratio')}</h2>
        <button type="button" className={css.done} onClick={apply}>
          {t('Done')}
        </button>
      </div>
      <div className={css.stage}>
        <div
          ref={viewport}
          className={css.viewport}
          style={{ '--ratio': getTargetAspectRatio(ratioKey, sourceRatio) } as CSSProperties}
          role="application"
          aria-labelledby={hintId}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the photo.
          tabIndex={0}
          aria-keyshortcuts="ArrowLeft ArrowRight ArrowUp ArrowDown Plus Minus Enter"
          data-autofocus
        >
          <div ref={mover} className={css.mover}>
            <div
              className={css.picture}
              style={{ width: `${cover.width * 100}%`, height: `${cover.height * 100}%` }}
            >
              <CropPicture photo={photo} ratio={sourceRatio} />
            </div>
          </div>
        </div>
        <p id={hintId} className={css.hint}>
          {hasMouse()
            ? t('Drag to reposition · Scroll to zoom')
            : t('Drag to reposition · Pinch to zoom')}
        </p>
      </div>
      <div className={css.controls}>
        <div className={css.ratios}>
          {CROP_RATIO_OPTIONS.map(({ key, label }) => (
            <button
              key={key}
              type="button"
              className={css.ratio}
              aria-pressed={key === ratioKey}
              onClick={() => chooseRatio(key)}
            >
              <RatioShape ratio={getTargetAspectRatio(key, sourceRatio)} />
              {t(label)}
            </button>
          ))}
        </div>
        <button type="button" className={css.reset} onClick={() => show(NO_CROP)}>
          {t('Reset Crop')}
        </button>
      </div>
    </div>
  );
}
