import type { FilmPreset } from '../../state/filmPreset.ts';

/** Previews a film look over the live picture. It shows only the colour cast and the vignette. */
export function FilmTint({
  preset: { characteristics, vignette },
  width,
  height,
  className,
}: {
  preset: FilmPreset;
  width: number;
  height: number;
  className?: string;
}) {
  const radius = Math.max(width, height) * 0.55;
  return (
    <div
      className={className}
      style={{
        backgroundColor: characteristics.colorCast,
        backgroundImage:
          vignette > 0
            ? `radial-gradient(${radius}px, transparent, rgb(0 0 0 / ${vignette * 1.5}))`
            : undefined,
      }}
    />
  );
}
