import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { FilmSample } from '../../film/FilmSample.tsx';
import { t } from '../../localization/translate.ts';
import { SELECTABLE_FILM_PRESETS } from '../../state/filmPresets.ts';
import { useWheelScroll } from '../../ui/gestures/useWheelScroll.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraFilterTray.module.css';

/** How far the looks were scrolled when the tray was last closed. */
let lastScroll = 0;

/**
 * All film looks on the same picture, to compare and pick. `named` is the column that always stands
 * beside the viewfinder; the others are opened and closed.
 */
export function CameraFilterTray({
  camera,
  form,
  style,
}: {
  camera: CameraModel;
  form: 'strip' | 'column' | 'named';
  style: CSSProperties;
}) {
  const looks = useRef<HTMLDivElement>(null);
  useWheelScroll(looks);
  useLayoutEffect(() => {
    const row = looks.current as HTMLElement;
    row.scrollLeft = lastScroll;
    row.scrollTop = lastScroll;
    return () => {
      lastScroll = row.scrollLeft || row.scrollTop;
    };
  }, []);

  const isNamed = form === 'named';
  return (
    <div className={form === 'strip' ? css.strip : css.column} style={style}>
      {!isNamed && (
        <button
          type="button"
          className={css.close}
          aria-label={t('Close')}
          onClick={() => camera.setShowFilterTray(false)}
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
            onClick={() => camera.selectPreset(index)}
          >
            <span className={css.card}>
              <span className={css.window}>
                <FilmSample preset={preset} size={54} />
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
