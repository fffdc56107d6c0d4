/*
 * Lets the user choose a film look by pointer or keyboard; the choice itself lives in the camera
 * model. Only the chosen look can be reached with Tab, and key presses move the choice and the
 * focus together. The scroll position outlives the component in a module variable, so a tray that
 * opens again starts where it was left.
 */
import { type CSSProperties, type KeyboardEvent, useEffect, useLayoutEffect, useRef } from 'react';
import { FilmSample } from '../../film/FilmSample.tsx';
import { t } from '../../localization/translate.ts';
import { clamp } from '../../platform/clamp.ts';
import { SELECTABLE_FILM_PRESETS } from '../../state/filmPresets.ts';
import { useWheelScroll } from '../../ui/gestures/useWheelScroll.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import { topModal } from '../../ui/modals/modalStack.ts';
import { tappedDock } from '../../ui/navigation/ignoreSecondTaps.ts';
import { useLatest } from '../../ui/useLatest.ts';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraFilterTray.module.css';

const LAST = SELECTABLE_FILM_PRESETS.length - 1;
/**
 * Home and End step by the whole list and rely on the clamp in `selectByKey`. With ten looks
 * `LAST` is 9: from index 4, End gives 13, cut to 9, and Home gives -5, cut to 0.
 */
const KEY_STEPS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
  Home: -LAST,
  End: LAST,
};

/** How far the looks were scrolled when the tray was last closed. */
let lastScroll = 0;

/**
 * Shows every film look on the same sample picture. The `named` form is always visible beside the
 * viewfinder; the others can be closed. The looks are one tab stop, and the arrow keys choose among them.
 */
export function CameraFilterTray({
  camera,
  form,
  onClose,
  style,
}: {
  camera: CameraModel;
  form: 'strip' | 'column' | 'named';
  /**
   * Takes a native event, because Escape is heard on the document and not through React.
   */
  onClose: (event: UIEvent) => void;
  style: CSSProperties;
}) {
  const looks = useRef<HTMLDivElement>(null);
  useWheelScroll(looks);
  useLayoutEffect(() => {
    const row = looks.current as HTMLElement;
    // One number serves both directions, since an axis without overflow stays at 0 whatever is
    // assigned. As a layout effect this happens before the first paint, so the looks do not jump.
    row.scrollLeft = lastScroll;
    row.scrollTop = lastScroll;
    return () => {
      // A layout effect cleans up while the element is still in the page. Later both offsets would
      // read 0.
      lastScroll = row.scrollLeft || row.scrollTop;
    };
  }, []);

  const isNamed = form === 'named';
  // The samples are put on hold while no camera picture is shown.
  const isRunning = ['live', 'dual', 'sequential'].includes(camera.content.kind);
  const close = useLatest(onClose);
  useEffect(() => {
    if (isNamed) return;
    function closeOnEscape(event: globalThis.KeyboardEvent) {
      // An open modal has the first claim on Escape, so the tray stays open beneath it.
      if (event.key !== 'Escape' || topModal()) return;
      event.preventDefault();
      close.current(event);
    }
    // In the capture phase, because Escape would otherwise leave the screen.
    document.addEventListener('keydown', closeOnEscape, true);
    return () => document.removeEventListener('keydown', closeOnEscape, true);
  }, [isNamed]);

  function selectByKey(event: KeyboardEvent) {
    const step = KEY_STEPS[event.key];
    // Combinations such as Alt with an arrow are left to the browser, which may use them to go
    // back.
    if (!step || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    const index = clamp(camera.selectedPresetIndex + step, 0, LAST);
    camera.selectPreset(index);
    // The close button lies outside `looks`, so the buttons found here have the same indexes as
    // the presets.
    looks.current?.querySelectorAll('button')[index]?.focus();
  }

  return (
    <div
      className={form === 'strip' ? css.strip : css.column}
      style={style}
      {...(!isNamed && tappedDock)}
    >
      {!isNamed && (
        <button
          type="button"
          className={css.close}
          aria-label={t('Close')}
          title={t('Close')}
          onClick={({ nativeEvent }) => onClose(nativeEvent)}
        >
          <Icon icon={closeIcon} />
        </button>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms. */}
      <div
        ref={looks}
        className={css.looks}
        data-named={isNamed || undefined}
        role="group"
        aria-label={t('Filter')}
      >
        {SELECTABLE_FILM_PRESETS.map((preset, index) => (
          <button
            key={preset.id}
            type="button"
            className={css.look}
            style={{ animationDelay: `${index * 30}ms` }}
            aria-label={preset.displayName}
            aria-pressed={index === camera.selectedPresetIndex}
            title={preset.displayName}
            tabIndex={index === camera.selectedPresetIndex ? 0 : -1}
            onKeyDown={selectByKey}
            onClick={({ currentTarget }) => {
              camera.selectPreset(index);
              // Moves a look that is partly cut off into view; one that is fully visible stays
              // where it is.
              currentTarget.scrollIntoView({ block: 'nearest', inline: 'nearest' });
            }}
          >
            <span className={css.card}>
              <span className={css.window}>
                <FilmSample preset={preset} size={54} isOnHold={!isRunning} />
              </span>
              {preset.id === 'plain' && !isNamed && <span className={css.plain}>{t('plain')}</span>}
            </span>
            {isNamed && <span className={css.name}>{preset.displayName}</span>}
          </button>
        ))}
      </div>
    </div>
  );
}
