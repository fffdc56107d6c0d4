import { clamp } from '../platform/clamp.ts';

/** Red, green and blue from 0 to 255, alpha from 0 to 1. */
export type Color = readonly [red: number, green: number, blue: number, alpha: number];

const CLEAR: Color = [0, 0, 0, 0];
const known = new Map<string, Color>();

/** Parses #rgb, #rrggbb, #rrggbbaa, rgb() or rgba(). Anything else is fully transparent. */
export function parseColor(text: string): Color {
  let color = known.get(text);
  if (!color) {
    color = text.startsWith('#') ? parseHex(text.slice(1)) : parseFunction(text);
    if (known.size > 1000) known.clear();
    known.set(text, color);
  }
  return color;
}

/**
 * Normalises a colour to a form that every browser reads. Given an invalid colour, a canvas would
 * throw or silently keep its previous one.
 */
export function cssColor(text: string): string {
  const [red, green, blue, alpha] = parseColor(text);
  return `rgba(${red},${green},${blue},${alpha})`;
}

function parseHex(digits: string): Color {
  const full = digits.length < 6 ? [...digits].map((digit) => digit + digit).join('') : digits;
  if (!/^([\da-f]{6}|[\da-f]{8})$/i.test(full)) return CLEAR;
  const at = (index: number) => Number.parseInt(full.slice(index, index + 2), 16);
  return [at(0), at(2), at(4), full.length === 8 ? at(6) / 255 : 1];
}

function parseFunction(text: string): Color {
  const list = /^rgba?\(([^)]*)\)$/i.exec(text.trim())?.[1]?.trim();
  const [red, green, blue, alpha = 1, ...more] = (list?.split(/[\s,/]+/) ?? []).map(Number);
  if (red === undefined || green === undefined || blue === undefined || more.length) return CLEAR;
  const color = [red, green, blue, alpha] as const;
  if (!color.every(Number.isFinite)) return CLEAR;
  const channel = (value: number) => clamp(value, 0, 255);
  return [channel(red), channel(green), channel(blue), clamp(alpha, 0, 1)];
}
