import { FramePaperTexture } from './FramePaperTexture.tsx';
import css from './FrameTextureSwatch.module.css';
import { type FrameTextureKey, getFrameTextureConfig } from './frameStyle.ts';

interface FrameTextureSwatchProps {
  textureKey: FrameTextureKey;
  /** In CSS pixels. The swatch keeps a margin of 2 on every side. */
  width?: number;
  height?: number;
  radius?: number;
  showBorder?: boolean;
  /** The border colour of the selected swatch. */
  activeColor?: string;
  /** Replaces the texture's own paper colour, for example with its printed one. */
  paperColorOverride?: string;
}

/** A sample of a card's paper for the texture pickers. */
export function FrameTextureSwatch({
  textureKey,
  width = 64,
  height = 30,
  radius = 10,
  showBorder = true,
  activeColor,
  paperColorOverride,
}: FrameTextureSwatchProps) {
  const { variant, paperColor } = getFrameTextureConfig(textureKey);
  return (
    <span
      className={css.swatch}
      style={{
        width,
        height,
        borderRadius: radius,
        backgroundColor: paperColorOverride ?? paperColor,
        outlineColor: showBorder ? activeColor : 'transparent',
      }}
    >
      <FramePaperTexture variant={variant} width={width} height={height} radius={radius} />
    </span>
  );
}
