import { clamp } from '../../platform/clamp.ts';

const BOX = 26;

/** An outlined rectangle whose width divided by its height is `ratio`, in the colour of its text. */
export function RatioShape({ ratio }: { ratio: number }) {
  // Every shape has about the same area, so that none looks more important than the others.
  const width = Math.min(BOX - 2, 19 * Math.sqrt(ratio), (BOX - 2) * ratio);
  const size = { width: clamp(width, 6, BOX), height: clamp(width / ratio, 6, BOX) };
  return (
    <svg width={BOX} height={BOX} aria-hidden="true">
      <rect
        x={(BOX - size.width) / 2}
        y={(BOX - size.height) / 2}
        {...size}
        rx={3}
        fill="none"
        stroke="currentColor"
        strokeWidth={1.8}
      />
    </svg>
  );
}
