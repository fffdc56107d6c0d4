/** The part of the font package that the artwork uses. */
declare module 'opentype.js' {
  // `x` and `y` are the end point, `x1` and `y1` the first control point of C and Q, `x2` and `y2`
  // the second one, which only C has. Z carries none, so all are optional.
  export interface PathCommand {
    type: 'M' | 'L' | 'C' | 'Q' | 'Z';
    x?: number;
    y?: number;
    x1?: number;
    y1?: number;
    x2?: number;
    y2?: number;
  }
  export interface Font {
    unitsPerEm: number;
    charToGlyphIndex(character: string): number;
    charToGlyph(character: string): {
      advanceWidth: number;
      getPath(
        x: number,
        y: number,
        size: number,
        options?: { yScale?: number },
      ): {
        commands: PathCommand[];
        getBoundingBox(): { x1: number; x2: number };
      };
    };
  }
  const opentype: { parse(file: ArrayBuffer): Font };
  export default opentype;
}
