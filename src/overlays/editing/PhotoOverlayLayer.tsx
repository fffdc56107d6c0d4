import { useMemo } from 'react';
import { drawnOverlays } from '../overlayNodes.ts';
import { EditableLayers } from './EditableLayers.tsx';
import { LayerPicture } from './LayerPicture.tsx';
import css from './PhotoOverlayLayer.module.css';
import type { PhotoOverlayLayerProps } from './photoOverlayLayerProps.ts';

/**
 * Shows the layers over a card, read-only or editable. Place it in a positioned element that covers
 * the card; it inherits that element's rounded corners.
 */
export function PhotoOverlayLayer(props: PhotoOverlayLayerProps) {
  return props.editable ? <EditableLayers {...props} /> : <StillLayers {...props} />;
}

function StillLayers(props: PhotoOverlayLayerProps) {
  const { overlays = [], hiddenOverlayId, interactionScale: unit = 1 } = props;
  const { containerWidth: width, containerHeight: height, renderScale: layerScale } = props;
  const surface = useMemo(
    () => ({ width, height, layerScale, unit }),
    [width, height, layerScale, unit],
  );
  const layers = drawnOverlays(overlays, surface).filter(({ id }) => id !== hiddenOverlayId);
  if (layers.length === 0) return null;
  return (
    <div className={css.root}>
      <div className={css.layers}>
        {layers.map((overlay) => (
          <LayerPicture key={overlay.id} overlay={overlay} surface={surface} />
        ))}
      </div>
    </div>
  );
}
