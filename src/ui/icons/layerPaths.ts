// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const rotatePath = 'M19,8A8,8 0 1 0 20,13M19.4,3.6V8H15';
export const scalePath = 'M7,17L17,7M11,7H17V13M13,17H7V11';
export const lockPath =
  'M7.9,10.6h8.2a2.4,2.4 0 0 1 2.4,2.4v4.6000000000000005a2.4,2.4 0 0 1 -2.4,2.4h-8.2a2.4,2.4 0 0 1 -2.4,-2.4v-4.6000000000000005a2.4,2.4 0 0 1 2.4,-2.4ZM8.4,10.6V7.6A3.6,3.6 0 0 1 15.6,7.6V10.6';
