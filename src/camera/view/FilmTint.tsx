import type { FilmPreset } from '../../state/filmPreset.ts';

/** What can be seen of a film look before the shot: its colour cast and its dark corners. */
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
