/** Draws one icon path into the `<svg>` around it. */
export function WorkspaceIcon({
  path,
  transform,
  color = '#17171c',
  style = 'fill',
  strokeWidth = 1,
}: {
  path: string;
  /** An SVG transform; a stroke grows with it. */
  transform?: string;
  color?: string;
  style?: 'fill' | 'stroke';
  strokeWidth?: number;
}) {
  const paint =
    style === 'fill'
      ? { fill: color }
      : {
          fill: 'none',
          stroke: color,
          strokeWidth,
          strokeLinecap: 'round',
          strokeLinejoin: 'round',
        };
  return <path d={path} transform={transform} {...(paint as object)} />;
}
