import { palette } from '../kit/palette.ts';

export type Who = 'girl' | 'boy';

/** What a child wears: its main colour with shade and soft tone, and its hair. */
export interface Kid {
  who: Who;
  main: string;
  deep: string;
  soft: string;
  hair: string;
}

export const kids: Record<Who, Kid> = {
  girl: {
    who: 'girl',
    main: palette.coral,
    deep: palette.coralDeep,
    soft: palette.coralSoft,
    hair: palette.hairGirl,
  },
  boy: {
    who: 'boy',
    main: palette.indigo,
    deep: palette.indigoDeep,
    soft: palette.indigoSoft,
    hair: palette.hairBoy,
  },
};
