import { flatten, type GroupPart, type Part, type Parts, type PathPart } from './parts.ts';

/** The SVG document of a picture. Clip paths are numbered per document. */
export function svgDocument(width: number, height: number, parts: Parts): string {
  let clips = 0;

  const write = (part: Part): string => ('parts' in part ? writeGroup(part) : writePath(part));

  function writeGroup(group: GroupPart): string {
    const id = group.clip && `c${++clips}`;
    const clip = id ? `<clipPath id="${id}"><path d="${rounded(group.clip)}"/></clipPath>` : '';
    const transform = transformOf(group);
    const attributes =
      (transform && ` transform="${transform}"`) + (id ? ` clip-path="url(#${id})"` : '');
    return `${clip}<g${attributes}>${group.parts.map(write).join('\n')}</g>`;
  }

  const body = flatten(parts).map(write).join('\n');
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" ` +
    `stroke-linecap="round" stroke-linejoin="round">\n${body}\n</svg>\n`
  );
}

function writePath({ d, fill, stroke, width, dash, opacity }: PathPart): string {
  // The renderer crashes on plain opacity outside the picture, so it is written for fill or line.
  const kind = fill && stroke ? '' : fill ? 'fill-' : 'stroke-';
  return (
    `<path d="${rounded(d)}" fill="${fill || 'none'}"` +
    (stroke ? ` stroke="${stroke}" stroke-width="${short(width ?? 0)}"` : '') +
    (dash ? ` stroke-dasharray="${dash}"` : '') +
    (opacity ? ` ${kind}opacity="${opacity}"` : '') +
    '/>'
  );
}

function transformOf({ x, y, turn, scale, flip }: GroupPart): string {
  const steps = [];
  if (x || y) steps.push(`translate(${short(x)} ${short(y)})`);
  if (turn) steps.push(`rotate(${short(turn)})`);
  if (scale !== 1 || flip) steps.push(`scale(${flip ? -scale : scale} ${scale})`);
  return steps.join(' ');
}

export const short = (value: number) => Number(value.toFixed(1));

/** Path data with one decimal. A negative number that rounds to zero loses its sign, so it needs a blank. */
function rounded(d = '') {
  return d.replace(/-?\d+\.\d+/g, (text) => {
    const value = String(short(Number(text)));
    return text.startsWith('-') && !value.startsWith('-') ? ` ${value}` : value;
  });
}
