// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const backPath = 'M15.5,19.5L8,12L15.5,4.5';
export const closePath = 'M6,6L18,18M18,6L6,18';
export const checkPath = 'M5,12.2L9.6,16.7L19,7';
export const nextPath = 'M9,5L16,12L9,19';
export const externalPath = 'M6,18L18,6M8,6H18V16';
export const plusPath = 'M12,5V19M5,12H19';
export const cameraPath =
  'M8.2,6.4L9.3,4.7A1.6,1.6 0 0 1 10.6,4H13.4A1.6,1.6 0 0 1 14.7,4.7L15.8,6.4H18A2.5,2.5 0 0 1 20.5,8.9V17A2.5,2.5 0 0 1 18,19.5H6A2.5,2.5 0 0 1 3.5,17V8.9A2.5,2.5 0 0 1 6,6.4ZM8.4,12.8a3.6,3.6 0 1 0 7.2,0a3.6,3.6 0 1 0 -7.2,0Z';
export const gearPath =
  'M10.3,3.4H13.7L14.3,6L16.4,7.2L18.9,6.4L20.6,9.4L18.7,11.2V12.8L20.6,14.6L18.9,17.6L16.4,16.8L14.3,18L13.7,20.6H10.3L9.7,18L7.6,16.8L5.1,17.6L3.4,14.6L5.3,12.8V11.2L3.4,9.4L5.1,6.4L7.6,7.2L9.7,6ZM9.2,12a2.8,2.8 0 1 0 5.6,0a2.8,2.8 0 1 0 -5.6,0Z';
