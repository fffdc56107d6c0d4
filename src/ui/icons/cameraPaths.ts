// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const levelToolPath = 'M3,12H21M6.4,8.6L3,12L6.4,15.4M17.6,8.6L21,12L17.6,15.4';
export const gridToolPath = 'M20.4,8V48M35.6,8V48M8,20.4H48M8,35.6H48';
export const lockToolPath =
  'M8,11h8a2,2 0 0 1 2,2v5a2,2 0 0 1 -2,2h-8a2,2 0 0 1 -2,-2v-5a2,2 0 0 1 2,-2ZM8.2,11V7.8A3.8,3.8 0 0 1 15.8,7.8V11';
export const filterToolPath1 = 'M12,17a12,12 0 1 0 24,0a12,12 0 1 0 -24,0Z';
export const filterToolPath2 = 'M12.1,18.2A12,12 0 1 0 28.9,27.9M35.9,18.2A12,12 0 1 1 19.1,27.9';
export const timerToolPath = 'M9.6,2.4H14.4M4,13a8,8 0 1 0 16,0a8,8 0 1 0 -16,0ZM12,9V13L14.8,14.9';
export const flipPath =
  'M2.6,8.6A10,10 0 0 1 20.7,7.1M21.1,2.6V7.2H16.5M21.4,15.4A10,10 0 0 1 3.3,16.9M2.9,21.4V16.8H7.5';
export const emptyGalleryPath =
  'M6,4h12a2,2 0 0 1 2,2v12a2,2 0 0 1 -2,2h-12a2,2 0 0 1 -2,-2v-12a2,2 0 0 1 2,-2ZM4.5,17L9,13L12.25,16L15.25,13L19.5,17M7,8.5a1.5,1.5 0 1 0 3,0a1.5,1.5 0 1 0 -3,0Z';
export const flashBoltPath = 'M10.6,2.6L4.6,12.8H9.2L7.8,20.4L15,9.8H10.2L12.6,2.6Z';
export const flashAutoPath =
  'M10.6,2.6L4.6,12.8H9.2L7.8,20.4L15,9.8H10.2L12.6,2.6ZM15.2,20.6L17.9,13.8L20.6,20.6M16.2,18.4H19.6';
export const flashOffPath =
  'M8.9,8.9L5.8,13H11L10,21.2L14.9,14.9M10.9,6.2L13.4,2.8L13,7.4M16.5,12.8L18.2,10.6H15.9M4,4L20,20';
export const dualCameraIconPath =
  'M12.6,5H6A2.5,2.5 0 0 0 3.5,7.5V17A2.5,2.5 0 0 0 6,19.5H18A2.5,2.5 0 0 0 20.5,17V13.2M16.400000000000002,4h3a1.1,1.1 0 0 1 1.1,1.1v3.8999999999999995a1.1,1.1 0 0 1 -1.1,1.1h-3a1.1,1.1 0 0 1 -1.1,-1.1v-3.8999999999999995a1.1,1.1 0 0 1 1.1,-1.1ZM8,15.4L12,11.6M12,14.6V11.6H9';
export const dualPipPath =
  'M6,4h12a3,3 0 0 1 3,3v10a3,3 0 0 1 -3,3h-12a3,3 0 0 1 -3,-3v-10a3,3 0 0 1 3,-3ZM13.4,7.6h2.6000000000000005a1.4,1.4 0 0 1 1.4,1.4v2.6000000000000005a1.4,1.4 0 0 1 -1.4,1.4h-2.6000000000000005a1.4,1.4 0 0 1 -1.4,-1.4v-2.6000000000000005a1.4,1.4 0 0 1 1.4,-1.4Z';
export const dualSplitVerticalPath =
  'M8.4,4H6A3,3 0 0 0 3,7V17A3,3 0 0 0 6,20H8.4M15.6,4H18A3,3 0 0 1 21,7V17A3,3 0 0 1 18,20H15.6M12,3V21';
export const dualSplitHorizontalPath =
  'M4,8.4V6A3,3 0 0 1 7,3H17A3,3 0 0 1 20,6V8.4M4,15.6V18A3,3 0 0 0 7,21H17A3,3 0 0 0 20,18V15.6M3,12H21';
export const dualCirclePath = 'M3,12a9,9 0 1 0 18,0a9,9 0 1 0 -18,0Z';
export const dualSquarePath =
  'M6.5,4h11a2.5,2.5 0 0 1 2.5,2.5v11a2.5,2.5 0 0 1 -2.5,2.5h-11a2.5,2.5 0 0 1 -2.5,-2.5v-11a2.5,2.5 0 0 1 2.5,-2.5Z';
export const dualRectPortraitPath =
  'M8,3h12a3,3 0 0 1 3,3v16a3,3 0 0 1 -3,3h-12a3,3 0 0 1 -3,-3v-16a3,3 0 0 1 3,-3Z';
export const dualRectLandscapePath =
  'M6,5h16a3,3 0 0 1 3,3v12a3,3 0 0 1 -3,3h-16a3,3 0 0 1 -3,-3v-12a3,3 0 0 1 3,-3Z';
export const dualDonePath =
  'M13,4H7A3,3 0 0 0 4,7V21A3,3 0 0 0 7,24H13M11.6,14H24M18.8,8.8L24,14L18.8,19.2';
