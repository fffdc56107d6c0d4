import { type Bounds, join, NOWHERE } from './geometry.ts';

const NUMBERS: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, T: 2, A: 7 };
const known = new Map<string, Bounds>();

/**
 * Returns a box around an SVG path. It holds the control points of curves and the whole ellipse of
 * arcs, so it is sometimes a little too large and never too small. Like a canvas, it stops at the
 * first syntax error.
 */
export function pathBounds(d: string): Bounds {
  let bounds = known.get(d);
  if (!bounds) {
    bounds = measure(d);
    if (known.size > 2000) known.clear();
    known.set(d, bounds);
  }
  return bounds;
}

function measure(d: string): Bounds {
  let bounds = NOWHERE;
  const add = (x: number, y: number, dx = 0, dy = 0) => {
    bounds = join(bounds, { left: x - dx, top: y - dy, right: x + dx, bottom: y + dy });
  };
  let x = 0;
  let y = 0;
  let start: readonly [number, number] = [0, 0];
  // The last control point, which S and T mirror.
  let control: readonly [number, number] | undefined;

  for (const { command, values } of readCommands(d)) {
    const upper = command.toUpperCase();
    const [fromX, fromY] = command === upper ? [0, 0] : [x, y];
    const at = (index: number): readonly [number, number] => [
      fromX + (values[index] as number),
      fromY + (values[index + 1] as number),
    ];
    if ((upper === 'S' || upper === 'T') && control) add(2 * x - control[0], 2 * y - control[1]);

    const before = [x, y] as const;
    if (upper === 'Z') [x, y] = start;
    else if (upper === 'H') x = fromX + (values[0] as number);
    else if (upper === 'V') y = fromY + (values[0] as number);
    else [x, y] = at(values.length - 2);

    if (upper === 'M') start = [x, y];
    if (upper === 'A') {
      const { center, reach } = ellipseOf(before, [x, y], values);
      add(...center, ...reach);
    } else {
      for (let index = 0; index < values.length - 2; index += 2) add(...at(index));
    }
    control = /[CSQ]/.test(upper)
      ? at(values.length - 4)
      : upper === 'T'
        ? [2 * before[0] - (control ?? before)[0], 2 * before[1] - (control ?? before)[1]]
        : undefined;
    // A move alone draws nothing.
    if (upper !== 'M') for (const end of [before, [x, y] as const]) add(...end);
  }
  return bounds;
}

/**
 * Yields the commands with their numbers. Extra numbers repeat the command, or are lines after a
 * move.
 */
function* readCommands(d: string): Generator<{ command: string; values: number[] }> {
  const source = /\s*,?\s*([a-z]|[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?)/iy;
  // The two flags of an arc need no separator: "a5 5 0 1010 0".
  const flag = /\s*,?\s*([01])/y;
  let command = '';
  while (source.lastIndex < d.length) {
    const start = source.lastIndex;
    const token = source.exec(d)?.[1];
    if (!token) return;
    if (/[a-z]/i.test(token)) {
      command = token;
      if (/z/i.test(command)) {
        yield { command, values: [] };
        continue;
      }
    } else {
      source.lastIndex = start;
    }
    const count = NUMBERS[command.toUpperCase()];
    if (!count) return;
    const values: number[] = [];
    while (values.length < count) {
      const isFlag = count === 7 && (values.length === 3 || values.length === 4);
      const reader = isFlag ? flag : source;
      reader.lastIndex = source.lastIndex;
      const value = Number(reader.exec(d)?.[1]);
      if (Number.isNaN(value)) return;
      source.lastIndex = reader.lastIndex;
      values.push(value);
    }
    yield { command, values };
    if (command === 'M') command = 'L';
    if (command === 'm') command = 'l';
  }
}

/**
 * The whole ellipse that an arc runs on.
 *
 *        from .-''-.
 *            /      \      The two ends and the radii leave two such ellipses; the flags say which.
 *           |   +    | to  Radii that are too short grow until the ends fit.
 *            \      /
 *             '-..-'
 */
function ellipseOf(
  [x1, y1]: readonly [number, number],
  [x2, y2]: readonly [number, number],
  [rx = 0, ry = 0, degrees = 0, large = 0, sweep = 0]: readonly number[],
) {
  const cos = Math.cos((degrees * Math.PI) / 180);
  const sin = Math.sin((degrees * Math.PI) / 180);
  // Half the distance between the ends, in the ellipse's own axes.
  const dx = (cos * (x1 - x2) + sin * (y1 - y2)) / 2;
  const dy = (cos * (y1 - y2) - sin * (x1 - x2)) / 2;
  const middle = [(x1 + x2) / 2, (y1 + y2) / 2] as const;
  if (!rx || !ry) return { center: middle, reach: [Math.abs(dx), Math.abs(dy)] as const };
  const tooShort = (dx / rx) ** 2 + (dy / ry) ** 2;
  const growth = Math.sqrt(Math.max(1, tooShort));
  const [a, b] = [Math.abs(rx) * growth, Math.abs(ry) * growth];
  const distance =
    Math.sqrt(Math.max(0, 1 / Math.min(1, tooShort || 1) - 1)) * (large === sweep ? -1 : 1);
  const [u, v] = [(distance * a * dy) / b, (-distance * b * dx) / a];
  return {
    center: [middle[0] + cos * u - sin * v, middle[1] + sin * u + cos * v] as const,
    reach: [Math.hypot(a * cos, b * sin), Math.hypot(a * sin, b * cos)] as const,
  };
}
