// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const rotatePath = 'M19,8A8,8 0 1 0 20,13M19.4,3.6V8H15';
export const scalePath = 'M7,17L17,7M11,7H17V13M13,17H7V11';
export const lockPath =
  'M7.9,10.6h8.2a2.4,2.4 0 0 1 2.4,2.4v4.6000000000000005a2.4,2.4 0 0 1 -2.4,2.4h-8.2a2.4,2.4 0 0 1 -2.4,-2.4v-4.6000000000000005a2.4,2.4 0 0 1 2.4,-2.4ZM8.4,10.6V7.6A3.6,3.6 0 0 1 15.6,7.6V10.6';
export const unlockPath =
  'M7.9,10.6h8.2a2.4,2.4 0 0 1 2.4,2.4v4.6000000000000005a2.4,2.4 0 0 1 -2.4,2.4h-8.2a2.4,2.4 0 0 1 -2.4,-2.4v-4.6000000000000005a2.4,2.4 0 0 1 2.4,-2.4ZM8.4,10.6V7.6A3.6,3.6 0 0 1 15.2,5.95';
export const duplicatePath =
  'M10,8h8a2,2 0 0 1 2,2v8a2,2 0 0 1 -2,2h-8a2,2 0 0 1 -2,-2v-8a2,2 0 0 1 2,-2ZM4.6,15.4A2,2 0 0 1 4,14V6A2,2 0 0 1 6,4H14A2,2 0 0 1 15.4,4.6';
export const arrowUpPath = 'M12,19V5M6.5,10.5L12,5L17.5,10.5';
export const arrowDownPath = 'M12,5V19M6.5,13.5L12,19L17.5,13.5';
export const flipHorizontalPath =
  'M12,3.5V6M12,9V11M12,13.5V15.5M12,18V20.5M8.5,6.5V17.5H3ZM15.5,6.5V17.5H21Z';
export const flipVerticalPath =
  'M3.5,12H6M9,12H11M13.5,12H15.5M18,12H20.5M6.5,8.5H17.5V3ZM6.5,15.5H17.5V21Z';
export const moveForwardPath = 'M12,12.6L20,16.8L12,21L4,16.8ZM12,10.5V3M8.6,6.2L12,2.8L15.4,6.2';
export const moveBackwardPath = 'M12,3L20,7.2L12,11.4L4,7.2ZM12,13.5V21M8.6,17.8L12,21.2L15.4,17.8';
