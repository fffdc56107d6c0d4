// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const seriesThemePath = 'M12,3V21M3,12H21M5.6,5.6L18.4,18.4M18.4,5.6L5.6,18.4';
export const stylePath =
  'M9.5,3.5H18A2,2 0 0 1 20,5.5V15A2,2 0 0 1 18,17H9.5A2,2 0 0 1 7.5,15V5.5A2,2 0 0 1 9.5,3.5M4,7.5V18A2.5,2.5 0 0 0 6.5,20.5H15.5';
export const sparkPath =
  'M12,3.4C12.6,8.6 15.4,11.4 20.6,12C15.4,12.6 12.6,15.4 12,20.6C11.4,15.4 8.6,12.6 3.4,12C8.6,11.4 11.4,8.6 12,3.4';
export const backgroundPath =
  'M5.5,4.5H18.5A2,2 0 0 1 20.5,6.5V17.5A2,2 0 0 1 18.5,19.5H5.5A2,2 0 0 1 3.5,17.5V6.5A2,2 0 0 1 5.5,4.5M4,16.6L9,11.6L13,15.4L15.6,13L20,17M15.6,8.8V8.9';
export const frameTexturePath =
  'M5.5,3.5H18.5A2,2 0 0 1 20.5,5.5V18.5A2,2 0 0 1 18.5,20.5H5.5A2,2 0 0 1 3.5,18.5V5.5A2,2 0 0 1 5.5,3.5M7.6,7.6H16.4V16.4H7.6ZM7.8,12.4L12.4,7.8M11.6,16.2L16.2,11.6';
export const cropToolPath = 'M7,3V15A2,2 0 0 0 9,17H21M3,7H15A2,2 0 0 1 17,9V21';
export const filmLabPath =
  'M5,3.5H19A1.5,1.5 0 0 1 20.5,5V19A1.5,1.5 0 0 1 19,20.5H5A1.5,1.5 0 0 1 3.5,19V5A1.5,1.5 0 0 1 5,3.5M7.5,3.5V20.5M16.5,3.5V20.5M3.5,12H20.5M3.5,7.7H7.5M3.5,16.3H7.5M16.5,7.7H20.5M16.5,16.3H20.5';
export const shufflePath =
  'M3.5,7H6C11,7 12,17 17,17H20.5M3.5,17H6C11,17 12,7 17,7H20.5M17.8,4.2L20.5,7L17.8,9.8M17.8,14.2L20.5,17L17.8,19.8';
export const resetStylePath = 'M8.5,4L4,8.5L8.5,13M4,8.5H14.2A5.75,5.75 0 0 1 14.2,20H8';
export const sortPath = 'M4,6.5H20M4,12H15M4,17.5H10';
export const enlargePath = 'M4.5,9V4.5H9M15,4.5H19.5V9M19.5,15V19.5H15M9,19.5H4.5V15';
export const reducePath = 'M4.5,9H9V4.5M15,4.5V9H19.5M19.5,15H15V19.5M9,19.5V15H4.5';
