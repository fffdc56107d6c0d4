import { t } from '../../localization/translate.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import {
  flipHorizontalIcon,
  flipVerticalIcon,
  lockIcon,
  moveBackwardIcon,
  moveForwardIcon,
} from '../../ui/icons/layerIcons.ts';
import { trashIcon } from '../../ui/icons/workspaceIcons.ts';
import { stepOverlay } from '../layerStack.ts';
import css from './LayerActionBar.module.css';
import type { Layers } from './useLayers.ts';

/** What can be done with the selected layer. */
export function LayerActionBar({ layers, layer }: { layers: Layers; layer: PhotoOverlay }) {
  const { id, flipX, flipY, locked } = layer;
  const canStep = (direction: 'forward' | 'backward') =>
    !!stepOverlay(layers.overlays, id, direction);
  return (
    <div className={css.bar} role="toolbar" aria-label={t('Layer')}>
      <IconButton
        icon={flipHorizontalIcon}
        label={t('Flip horizontally')}
        disabled={locked}
        onClick={() => layers.update(id, { flipX: !flipX })}
      />
      <IconButton
        icon={flipVerticalIcon}
        label={t('Flip vertically')}
        disabled={locked}
        onClick={() => layers.update(id, { flipY: !flipY })}
      />
      <IconButton
        icon={moveBackwardIcon}
        label={t('Move backward')}
        disabled={!canStep('backward')}
        onClick={() => layers.step(id, 'backward')}
      />
      <IconButton
        icon={moveForwardIcon}
        label={t('Move forward')}
        disabled={!canStep('forward')}
        onClick={() => layers.step(id, 'forward')}
      />
      <IconButton
        icon={lockIcon}
        label={t('Lock')}
        selected={!!locked}
        onClick={() => layers.update(id, { locked: !locked })}
      />
      <IconButton
        icon={trashIcon}
        tone="danger"
        label={t('Delete')}
        disabled={locked}
        onClick={() => layers.remove(id)}
      />
    </div>
  );
}
