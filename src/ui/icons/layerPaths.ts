// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const rotatePath = 'M19,8A8,8 0 1 0 20,13M19.4,3.6V8H15';
export const scalePath = 'M7,17L17,7M11,7H17V13M13,17H7V11';
