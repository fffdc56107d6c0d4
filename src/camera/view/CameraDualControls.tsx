/*
 * Shows the state of dual mode as icons and passes presses on to the camera model. The layout and
 * style buttons step through their choices, and the icons follow from the model's new values at
 * the next render.
 */
import type { CSSProperties, MouseEventHandler, ReactNode } from 'react';
import { t } from '../../localization/translate.ts';
import {
  dualCircleIcon,
  dualDoneIcon,
  dualPipIcon,
  dualRectLandscapeIcon,
  dualRectPortraitIcon,
  dualSplitHorizontalIcon,
  dualSplitVerticalIcon,
  dualSquareIcon,
} from '../../ui/icons/cameraIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraDualControls.module.css';

/**
 * The lookup has no fallback, so each value of `selectedDualLayout` needs an entry here.
 */
const layoutIcons = {
  'picture-in-picture': dualPipIcon,
  'split-vertical': dualSplitVerticalIcon,
  'split-horizontal': dualSplitHorizontalIcon,
};

/**
 * The shape decides first, and the orientation counts only for the shape that is neither circle
 * nor square. A circle in portrait orientation still gets the circle icon.
 */
function styleIcon({ selectedPiPShape: shape, selectedPiPOrientation: orientation }: CameraModel) {
  if (shape === 'circle') return dualCircleIcon;
  if (shape === 'square') return dualSquareIcon;
  return orientation === 'portrait' ? dualRectPortraitIcon : dualRectLandscapeIcon;
}

const DualButton = ({
  icon,
  name,
  disabled,
  onPress,
}: {
  icon: IconShape;
  name: string;
  disabled?: boolean;
  onPress: MouseEventHandler;
}): ReactNode => (
  <button type="button" className={css.button} disabled={disabled} onClick={onPress}>
    <Icon icon={icon} size={22} />
    <span className={css.name}>{name}</span>
  </button>
);

/** The buttons of dual mode: the layout, the style of the inset, and exit. */
export const CameraDualControls = ({
  camera,
  onExit,
  style,
}: {
  camera: CameraModel;
  /**
   * Receives the click event too, because the caller needs it to move the focus when these buttons
   * vanish.
   */
  onExit: MouseEventHandler;
  /**
   * Left out where the controls have no place of their own in the layout.
   */
  style?: CSSProperties;
}) => (
  <div className={css.controls} style={style}>
    <div className={css.capsule}>
      <DualButton
        icon={layoutIcons[camera.selectedDualLayout]}
        name={t('LAYOUT')}
        onPress={camera.cycleDualLayout}
      />
      <DualButton
        icon={styleIcon(camera)}
        name={t('STYLE')}
        disabled={camera.selectedDualLayout !== 'picture-in-picture'}
        onPress={camera.cyclePiPStyle}
      />
      <DualButton icon={dualDoneIcon} name={t('EXIT')} onPress={onExit} />
    </div>
  </div>
);
