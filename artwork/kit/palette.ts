/**
 * The only colours of our artwork. A picture uses ink, white and at most four families; a family is
 * one main colour and its shade, never a gradient. A new colour needs a reason and a line here.
 */
export const palette = {
  /** Every line and every eye. Never black. */
  ink: '#4A2F38',
  white: '#FFFFFF',
  paper: '#FFFAF3',
  cream: '#FFF0DC',

  coral: '#FF8A80',
  coralDeep: '#E8605A',
  coralSoft: '#FFD0C8',
  indigo: '#6C88D2',
  indigoDeep: '#4A5FAE',
  indigoSoft: '#CFDAF5',
  butter: '#FFD27F',
  butterSoft: '#FFE6B5',
  mustard: '#EFA94A',
  sage: '#9CC19A',
  leaf: '#5F8F70',
  kraft: '#DDB892',
  bark: '#A9795A',

  skin: '#FFE3CC',
  skinShade: '#F9C6A6',
  mouth: '#8E3A44',
  hairGirl: '#8B5546',
  hairGirlShine: '#B07A66',
  hairBoy: '#5C4450',
  hairBoyShine: '#84697A',

  /** A lens, and the dark window of a spoilt print. */
  glass: '#8A6B6E',
  night: '#6A5560',
  water: '#BFE0F0',
  /** Baked things: crust, its light middle, its lines. */
  crust: '#EDB36C',
  crustSoft: '#F6C98A',
  crustLine: '#B9783F',
  sky: '#F6CF9B',
  sageSoft: '#B5D3AE',
  coralLight: '#FFA79B',
  coralLine: '#B9453F',
  washi: '#FBD3C6',
} as const;

const shades: Record<string, string> = {
  [palette.white]: palette.cream,
  [palette.coral]: palette.coralDeep,
  [palette.coralDeep]: palette.coralLine,
  [palette.indigo]: palette.indigoDeep,
  [palette.butter]: palette.mustard,
  [palette.sage]: palette.leaf,
  [palette.kraft]: palette.bark,
};

/** The darker colour of the same family. */
export function shadeOf(colour: string): string {
  const shade = shades[colour];
  if (!shade) throw new Error(`${colour} has no shade`);
  return shade;
}
