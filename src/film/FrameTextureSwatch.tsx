import { FramePaperTexture } from './FramePaperTexture.tsx';
import css from './FrameTextureSwatch.module.css';
import { type FrameTextureKey, getFrameTextureConfig } from './frameStyle.ts';

/** A piece of a card's paper, in CSS pixels. */
export function FrameTextureSwatch({
  textureKey,
  width,
  height,
}: {
  textureKey: FrameTextureKey;
  width: number;
  height: number;
}) {
  const { variant, paperColor } = getFrameTextureConfig(textureKey);
  return (
    <span className={css.swatch} style={{ width, height, backgroundColor: paperColor }}>
      <FramePaperTexture variant={variant} width={width} height={height} />
    </span>
  );
}
