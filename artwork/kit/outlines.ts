// Outlines as SVG path data.

export const oval = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx},${y}a${rx},${ry} 0 1 0 ${2 * rx},0a${rx},${ry} 0 1 0 ${-2 * rx},0Z`;

export function box(x: number, y: number, width: number, height: number, corner = 0) {
  const r = Math.min(corner, width / 2, height / 2);
  const across = width - 2 * r;
  const down = height - 2 * r;
  return (
    `M${x + r},${y}h${across}a${r},${r} 0 0 1 ${r},${r}v${down}a${r},${r} 0 0 1 ${-r},${r}` +
    `h${-across}a${r},${r} 0 0 1 ${-r},${-r}v${-down}a${r},${r} 0 0 1 ${r},${-r}Z`
  );
}

/** A point of a circle around 0,0; 0 is right, a quarter turn is down. */
export function onCircle(radius: number, angle: number) {
  return `${round(radius * Math.cos(angle))},${round(radius * Math.sin(angle))}`;
}

/** A ring of bumps: mooncake, flower, seal. */
export function scallop(count: number, radius: number, bump: number) {
  let d = `M${onCircle(radius, 0)}`;
  for (let i = 1; i <= count; i++) {
    const end = (2 * Math.PI * i) / count;
    d += `Q${onCircle(radius + bump * 2, end - Math.PI / count)} ${onCircle(radius, end)}`;
  }
  return `${d}Z`;
}

/** A rectangle around 0,0 with round bites along its edges: a postage stamp. */
export function perforated(width: number, height: number, across: number, down: number) {
  const margin = 16;
  const edge = (bites: number, dx: number, dy: number) => {
    const pitch = ((dx ? width : height) - 2 * margin) / bites;
    const gap = pitch * 0.29;
    const r = pitch * 0.21;
    const step = `l${dx * gap},${dy * gap}`;
    const bite = `a${r},${r} 0 0 0 ${dx * 2 * r},${dy * 2 * r}`;
    const corner = `l${dx * margin},${dy * margin}`;
    return corner + (step + bite + step).repeat(bites) + corner;
  };
  const start = `M${-width / 2},${-height / 2}`;
  return `${start}${edge(across, 1, 0)}${edge(down, 0, 1)}${edge(across, -1, 0)}${edge(down, 0, -1)}Z`;
}

type Corner = readonly [x: number, y: number];

/** A polygon whose corners are rounded over `radius` units of each edge. */
export function roundedPolygon(corners: readonly Corner[], radius: number) {
  const towards = ([x, y]: Corner, [toX, toY]: Corner) => {
    const length = Math.hypot(toX - x, toY - y);
    const part = Math.min(radius, length / 2) / length;
    return `${round(x + (toX - x) * part)},${round(y + (toY - y) * part)}`;
  };
  const bends = corners.map((corner, i) => {
    const before = corners.at(i - 1) as Corner;
    const after = corners[(i + 1) % corners.length] as Corner;
    return `${towards(corner, before)}Q${corner.map(round)} ${towards(corner, after)}`;
  });
  return `M${bends.join('L')}Z`;
}

/** A star around 0,0 with one point upwards. */
export function star(points: number, outer: number, inner: number, rounding: number) {
  const corners = Array.from({ length: 2 * points }, (_, i): Corner => {
    const radius = i % 2 ? inner : outer;
    const angle = (Math.PI * i) / points - Math.PI / 2;
    return [radius * Math.cos(angle), radius * Math.sin(angle)];
  });
  return roundedPolygon(corners, rounding);
}

/** An outline at another size, so that its line keeps its weight. Only for the commands M, L, C, Q and Z. */
export const resized = (d: string, by: number) =>
  d.replace(/-?[\d.]+/g, (value) => String(round(Number(value) * by)));

const round = (value: number) => Number(value.toFixed(1));
