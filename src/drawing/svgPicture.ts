/*
 * Turns a small, strictly checked part of SVG into drawing nodes. `parse` walks the tags with a
 * stack: an opening tag pushes its attributes and inherited style, and its end pops them, makes
 * nodes and hands these to the parent. Children are therefore finished before the group around
 * them. The result stays in the coordinates of the view box and is cached by its text;
 * `svgPicture` only adds an outer group that fits it in the box.
 */
import { parseColor } from './color.ts';
import type { DrawingNode, Group, Outline, Rect, Stroke, XY } from './drawing.ts';

type Attributes = Readonly<Record<string, string>>;

/** The attributes that a shape inherits from its ancestors. */
const INHERITED = [
  'fill',
  'fill-rule',
  'fill-opacity',
  'stroke',
  'stroke-width',
  'stroke-opacity',
  'stroke-linecap',
  'stroke-linejoin',
  'stroke-dasharray',
];
const GEOMETRY = ['d', 'x', 'y', 'width', 'height', 'rx', 'ry', 'cx', 'cy', 'r', 'points'];
const LINE_ENDS = ['x1', 'y1', 'x2', 'y2'];
const HARMLESS = [
  'xmlns',
  'viewBox',
  'preserveAspectRatio',
  'version',
  'id',
  'role',
  'aria-hidden',
];
/**
 * `readAttributes` throws for other names. Add a name only together with the code that handles it,
 * or its effect is lost without an error.
 */
const KNOWN = new Set([
  ...INHERITED,
  ...GEOMETRY,
  ...LINE_ENDS,
  ...HARMLESS,
  'opacity',
  'transform',
  'clip-path',
]);

interface Artwork {
  view: Rect;
  children: readonly DrawingNode[];
}

/**
 * Keyed by the whole SVG text. All pictures of one text share the same child nodes, so these must
 * not be changed. Text that fails to parse is not stored and throws again on the next call.
 */
const parsed = new Map<string, Artwork>();

/**
 * Converts SVG text to drawing nodes, centred and fitted in a box. Throws on unsupported SVG, so
 * that no part of a picture is silently lost.
 */
export function svgPicture(svg: string, box: Rect): Group {
  let artwork = parsed.get(svg);
  if (!artwork) {
    artwork = parse(svg);
    parsed.set(svg, artwork);
  }
  const { view, children } = artwork;
  // The smaller ratio keeps the whole view inside. A view of 100 by 50 in a box of 100 by 100 gets
  // scale 1 and moves down by 25. Subtracting the scaled view origin below puts a view that does
  // not start at 0 in place.
  const scale = Math.min(box.width / view.width, box.height / view.height);
  return {
    kind: 'group',
    x: box.x + (box.width - view.width * scale) / 2 - view.x * scale,
    y: box.y + (box.height - view.height * scale) / 2 - view.y * scale,
    scale,
    children,
  };
}

function parse(svg: string): Artwork {
  // Comments go first, because tags inside them would be read as elements.
  const text = svg.replace(/<\?[\s\S]*?\?>|<!--[\s\S]*?-->|<!DOCTYPE[^>]*>/gi, '');
  const root: DrawingNode[] = [];
  // The first entry stands for the document itself, so one entry is left when all elements are
  // closed.
  const open = [{ children: root, attributes: {} as Attributes, style: {} as Attributes }];
  const clips = new Map<string, Outline>();
  let view: Rect | undefined;

  // Quoted values are matched as a whole, so a `>` inside them does not end the tag.
  for (const [, closing, tag = '', source = '', selfClosing] of text.matchAll(
    /<(\/?)([\w:-]+)((?:"[^"]*"|'[^']*'|[^>"'])*?)(\/?)>/g,
  )) {
    if (!closing) {
      const attributes = readAttributes(tag, source);
      if (tag === 'svg') view ??= readView(attributes);
      const style = { ...open.at(-1)?.style };
      // An empty attribute does not replace the inherited value.
      for (const name of INHERITED) if (attributes[name]) style[name] = attributes[name];
      open.push({ children: [], attributes, style });
    }
    // A self-closing element goes on and is popped at once, as if its end tag followed.
    if (!closing && !selfClosing) continue;
    const element = open.pop();
    const parent = open.at(-1);
    if (!element || !parent) throw new Error(`SVG: <${tag}> is closed but was never opened`);
    const { children, attributes, style } = element;
    // The key is spelled as `clip-path` refers to it. A clip path must be closed before the
    // element that uses it is.
    if (tag === 'clipPath') clips.set(`url(#${attributes.id})`, clipOf(children));
    else
      parent.children.push(...placed(nodesOf(tag, attributes, style, children), attributes, clips));
  }
  if (!view || open.length > 1) throw new Error('SVG: not a complete document');
  return { view, children: root };
}

function readAttributes(tag: string, source: string): Attributes {
  const attributes: Record<string, string> = {};
  for (const [, name = '', double, single] of source.matchAll(
    /([\w:-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g,
  )) {
    if (!KNOWN.has(name) && !name.startsWith('xmlns:'))
      throw new Error(`SVG: <${tag}> has the unknown attribute ${name}`);
    attributes[name] = double ?? single ?? '';
  }
  return attributes;
}

function readView({ viewBox, width, height }: Attributes): Rect {
  // Without a view box the size is used: `100px` becomes 100. A missing size becomes NaN, which is
  // rejected below like zero.
  const [x, y, across, down] = viewBox
    ? numbers(viewBox)
    : [0, 0, Number.parseFloat(width ?? ''), Number.parseFloat(height ?? '')];
  if (x === undefined || y === undefined || !across || !down)
    throw new Error('SVG: neither a view box nor a size');
  return { x, y, width: across, height: down };
}

/**
 * Separators are optional, as in SVG: `0-5.5.5` gives 0, -5.5 and 0.5.
 */
const numbers = (list: string) =>
  (list.match(/[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?/gi) ?? []).map(Number);

function nodesOf(
  tag: string,
  attributes: Attributes,
  style: Attributes,
  children: DrawingNode[],
): DrawingNode[] {
  // Groups add no node here: their style has already been inherited, and `placed` adds their
  // opacity, clip and transform.
  if (tag === 'svg' || tag === 'g') return children;
  if (tag === 'title' || tag === 'desc') return [];
  const { fill = '#000000' } = style;
  return [
    {
      ...outlineOf(tag, attributes, style),
      fill: fill === 'none' ? undefined : color(fill, style['fill-opacity']),
      stroke: strokeOf(style),
    },
  ];
}

function outlineOf(tag: string, attributes: Attributes, style: Attributes): Outline {
  const number = (name: string) => Number.parseFloat(attributes[name] ?? '0');
  const evenOdd = style['fill-rule'] === 'evenodd';
  switch (tag) {
    case 'path':
      return { kind: 'path', d: attributes.d ?? '', evenOdd };
    // Further pairs after `M` are lines in path syntax, so the list of points can be used as it
    // is.
    case 'polygon':
      return { kind: 'path', d: `M${attributes.points}Z`, evenOdd };
    case 'polyline':
      return { kind: 'path', d: `M${attributes.points}`, evenOdd };
    case 'line':
      return {
        kind: 'path',
        d: `M${number('x1')} ${number('y1')}L${number('x2')} ${number('y2')}`,
      };
    case 'circle':
      return { kind: 'circle', x: number('cx'), y: number('cy'), radius: number('r') };
    case 'ellipse': {
      const [rx, ry] = [number('rx'), number('ry')];
      // Two half arcs, because an arc that ends where it starts draws nothing. A centre of 70, 70
      // with radii 25 and 9 starts at 45, 70, goes 50 to the right and 50 back.
      const half = `a${rx} ${ry} 0 0 1`;
      return {
        kind: 'path',
        d: `M${number('cx') - rx} ${number('cy')}${half} ${2 * rx} 0${half} ${-2 * rx} 0Z`,
      };
    }
    case 'rect':
      return {
        kind: 'rect',
        x: number('x'),
        y: number('y'),
        width: number('width'),
        height: number('height'),
        radius: number(attributes.rx ? 'rx' : 'ry'),
      };
  }
  throw new Error(`SVG: unknown element <${tag}>`);
}

function strokeOf(style: Attributes): Stroke | undefined {
  const { stroke = 'none' } = style;
  if (stroke === 'none') return undefined;
  const dash = style['stroke-dasharray'];
  return {
    paint: color(stroke, style['stroke-opacity']),
    width: Number.parseFloat(style['stroke-width'] ?? '1'),
    cap: style['stroke-linecap'] as Stroke['cap'],
    join: style['stroke-linejoin'] as Stroke['join'],
    dash: dash && dash !== 'none' ? numbers(dash) : undefined,
  };
}

const NAMED: Readonly<Record<string, string>> = {
  black: '#000000',
  white: '#ffffff',
  transparent: 'rgba(0,0,0,0)',
};

function color(value: string, opacity = '1'): string {
  const text = NAMED[value] ?? value;
  // Also rejects references such as `url(#g)`, and names that `NAMED` lacks.
  if (!/^(#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})|rgba?\([\d\s.,/]+\))$/i.test(text))
    throw new Error(`SVG: unknown colour ${value}`);
  if (opacity === '1') return text;
  // The opacity multiplies the colour's own alpha: 0.5 at an opacity of 0.4 becomes 0.2.
  const [red, green, blue, alpha] = parseColor(text);
  return `rgba(${red},${green},${blue},${alpha * Number(opacity)})`;
}

/**
 * An empty clip path fails too, and so does a shape with a transform, because `placed` has made it
 * a group.
 */
function clipOf([shape, ...more]: DrawingNode[]): Outline {
  if (
    more.length ||
    !(shape?.kind === 'path' || shape?.kind === 'rect' || shape?.kind === 'circle')
  )
    throw new Error('SVG: a clip path must be one plain shape');
  const { fill, stroke, ...outline } = shape;
  return outline;
}

/** Clip, opacity and transforms as groups around the nodes; the first transform of the list is the outermost. */
function placed(
  nodes: DrawingNode[],
  attributes: Attributes,
  clips: ReadonlyMap<string, Outline>,
): DrawingNode[] {
  if (nodes.length === 0) return nodes;
  const { transform = '', opacity, 'clip-path': clipped } = attributes;
  let children = nodes;
  // The clip is the innermost group and transforms the outermost, so a clip moves along with its
  // element.
  if (clipped) {
    const clip = clips.get(clipped);
    if (!clip) throw new Error(`SVG: unknown clip path ${clipped}`);
    children = [{ kind: 'group', clip, children }];
  }
  // One group for all nodes, so that overlapping shapes fade as one picture.
  if (opacity && Number(opacity) < 1)
    children = [{ kind: 'group', opacity: Number(opacity), children }];
  // Wrapping starts with the last transform: in `translate(50 50) rotate(30)` the rotation is the
  // inner group.
  const steps = [...transform.matchAll(/(\w+)\s*\(([^)]*)\)/g)].reverse();
  for (const [, name = '', list = ''] of steps)
    children = [{ kind: 'group', ...transformOf(name, numbers(list)), children }];
  return children;
}

function transformOf(name: string, [a = 0, b, c]: number[]): Partial<Group> {
  switch (name) {
    case 'translate':
      return { x: a, y: b ?? 0 };
    case 'scale':
      return { scale: [a, b ?? a] };
    case 'rotate':
      return b === undefined ? { rotation: a } : { rotation: a, pivot: [b, c ?? 0] satisfies XY };
  }
  throw new Error(`SVG: unknown transform ${name}`);
}
