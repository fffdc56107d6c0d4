// Written by `node tools/icons.mjs`: change artwork/icons/drawings.ts.
export const photoBookCoverActionPath =
  'M8,3.5h8a2,2 0 0 1 2,2v13a2,2 0 0 1 -2,2h-8a2,2 0 0 1 -2,-2v-13a2,2 0 0 1 2,-2ZM9.2,3.5V20.5M12.4,8H15M12.4,11.2H14.2';
export const photoBookPageActionPath =
  'M7,3.5h10a2,2 0 0 1 2,2v13a2,2 0 0 1 -2,2h-10a2,2 0 0 1 -2,-2v-13a2,2 0 0 1 2,-2ZM8.2,6.8H12.4M9,9.7h6a0.8,0.8 0 0 1 0.8,0.8v1.1a0.8,0.8 0 0 1 -0.8,0.8h-6a0.8,0.8 0 0 1 -0.8,-0.8v-1.1a0.8,0.8 0 0 1 0.8,-0.8ZM9,15h6a0.8,0.8 0 0 1 0.8,0.8v1.1a0.8,0.8 0 0 1 -0.8,0.8h-6a0.8,0.8 0 0 1 -0.8,-0.8v-1.1a0.8,0.8 0 0 1 0.8,-0.8Z';
export const photoBookPhotosActionPath =
  'M7,7h7a2,2 0 0 1 2,2v7a2,2 0 0 1 -2,2h-7a2,2 0 0 1 -2,-2v-7a2,2 0 0 1 2,-2ZM8.4,4H16.5A2.5,2.5 0 0 1 19,6.5V14.6M5.4,15.6L8.4,12.4L10.8,14.8L12.4,13.4L15.6,16.4M11.2,10.4a0.4,0.4 0 1 0 0.8,0a0.4,0.4 0 1 0 -0.8,0Z';
export const photoBookExportActionPath =
  'M12,14V3M8,7L12,3L16,7M5,13.4V17A2.5,2.5 0 0 0 7.5,19.5H16.5A2.5,2.5 0 0 0 19,17V13.4';
export const photoBookSettingsActionPath =
  'M4,5.2H12.8M17.2,5.2H20M12.8,5.2a2.2,2.2 0 1 0 4.4,0a2.2,2.2 0 1 0 -4.4,0ZM4,12H6.8M11.2,12H20M6.8,12a2.2,2.2 0 1 0 4.4,0a2.2,2.2 0 1 0 -4.4,0ZM4,18.8H11.8M16.2,18.8H20M11.8,18.8a2.2,2.2 0 1 0 4.4,0a2.2,2.2 0 1 0 -4.4,0Z';
