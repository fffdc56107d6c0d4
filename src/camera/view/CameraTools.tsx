/*
 * Turns the state of the camera model into a row of toggle buttons. The component holds no state
 * of its own: it reads flags from `camera`, hands them to `Tool` as `isOn` or `value`, and passes
 * each press to a function of the model, whose new state then comes back through the props.
 * Exposure lock and filter are left out when `canLockExposure` or `hasFilter` is false.
 */
import type { CSSProperties, ReactNode, Ref } from 'react';
import { t, tp } from '../../localization/translate.ts';
import {
  filterIcon,
  gridIcon,
  levelIcon,
  lockIcon,
  timerIcon,
} from '../../ui/icons/cameraIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraTools.module.css';

/**
 * Builds one button whose spoken state depends on `value`. With a value, the accessible name
 * becomes "label, value" and `aria-pressed` is dropped, since pressed or not pressed cannot
 * express more than two states. Without one, `aria-pressed` carries `isOn`. The tooltip is the
 * bare label in both cases.
 */
function Tool({
  ref,
  icon,
  label,
  value,
  isOn,
  onPress,
  children,
}: {
  ref?: Ref<HTMLButtonElement>;
  icon: IconShape;
  label: string;
  /** For a tool with more than two states. */
  value?: string;
  isOn: boolean;
  onPress: () => void;
  children?: ReactNode;
}) {
  return (
    <button
      ref={ref}
      type="button"
      className={css.tool}
      data-on={isOn || undefined}
      aria-label={value ? `${label}, ${value}` : label}
      aria-pressed={value ? undefined : isOn}
      title={label}
      onClick={onPress}
    >
      <Icon icon={icon} />
      {children}
    </button>
  );
}

/** The tool buttons: level guide, grid, exposure lock, filter and self-timer. */
export function CameraTools({
  camera,
  hasFilter,
  filterRef,
  children,
  style,
}: {
  camera: CameraModel;
  /** False in layouts that always show the film looks beside the viewfinder. */
  hasFilter: boolean;
  filterRef?: Ref<HTMLButtonElement>;
  /** Shown after the first two tools. */
  children?: ReactNode;
  style: CSSProperties;
}) {
  const { selectedPreset, selfTimerSeconds, showFilterTray } = camera;
  // The look called 'plain' counts as no look: its name is not drawn on the button, though it is
  // still part of the spoken name.
  const hasLook = selectedPreset.id !== 'plain';
  // Computed even when the timer is off, but used only above 0: 3 fills the pattern as "3s", while
  // 0 is announced as "Off" and draws no number.
  const seconds = tp('{seconds}s', { seconds: selfTimerSeconds });

  return (
    <div
      className={css.tools}
      data-hidden={(hasFilter && showFilterTray) || undefined}
      style={style}
    >
      <Tool
        icon={levelIcon}
        label={t('Level guide')}
        isOn={camera.showLevel}
        onPress={camera.toggleLevel}
      />
      <Tool icon={gridIcon} label={t('Grid')} isOn={camera.showGrid} onPress={camera.toggleGrid} />
      {children}
      {camera.canLockExposure && (
        <Tool
          icon={lockIcon}
          label={t('Exposure lock')}
          isOn={camera.exposureLocked}
          onPress={camera.toggleExposureLock}
        />
      )}
      {hasFilter && (
        <Tool
          ref={filterRef}
          icon={filterIcon}
          label={t('Filter')}
          value={selectedPreset.displayName}
          isOn={hasLook || showFilterTray}
          onPress={() => camera.setShowFilterTray(!showFilterTray)}
        >
          {hasLook && <span className={css.look}>{selectedPreset.displayName}</span>}
        </Tool>
      )}
      <Tool
        icon={timerIcon}
        label={t('Self timer')}
        value={selfTimerSeconds > 0 ? seconds : t('Off')}
        isOn={selfTimerSeconds > 0}
        onPress={camera.cycleSelfTimer}
      >
        {selfTimerSeconds > 0 && <span className={css.seconds}>{seconds}</span>}
      </Tool>
    </div>
  );
}
