import type { IconShape } from './Icon.tsx';

const line = (path: string, strokeWidth = 1.8): IconShape => ({ path, canvas: 24, strokeWidth });

export const plusIcon = line('M12 5V19M5 12H19');
export const checkIcon = line('M5 12.6L9.8 17L19 7');
export const closeIcon = line('M6 6L18 18M18 6L6 18');
export const backIcon = line('M15.2 4.8L8 12L15.2 19.2', 2);
export const nextIcon = line('M9 5L16 12L9 19', 2);
export const downIcon = line('M6 9.5L12 15L18 9.5');
export const upIcon = line('M6 14.5L12 9L18 14.5');
export const cameraIcon = line(
  'M8.2 6.4L9.3 4.7A1.6 1.6 0 0 1 10.6 4H13.4A1.6 1.6 0 0 1 14.7 4.7L15.8 6.4H18A2.5 2.5 0 0 1 20.5 8.9V17A2.5 2.5 0 0 1 18 19.5H6A2.5 2.5 0 0 1 3.5 17V8.9A2.5 2.5 0 0 1 6 6.4ZM12 9.2A3.6 3.6 0 1 0 12 16.4A3.6 3.6 0 1 0 12 9.2',
);
export const gearIcon = line(
  'M10.3 3.4H13.7L14.3 6L16.4 7.2L18.9 6.4L20.6 9.4L18.7 11.2V12.8L20.6 14.6L18.9 17.6L16.4 16.8L14.3 18L13.7 20.6H10.3L9.7 18L7.6 16.8L5.1 17.6L3.4 14.6L5.3 12.8V11.2L3.4 9.4L5.1 6.4L7.6 7.2L9.7 6ZM12 9.2A2.8 2.8 0 1 0 12 14.8A2.8 2.8 0 1 0 12 9.2',
);
export const shareIcon = line(
  'M8 9H6.6A1.6 1.6 0 0 0 5 10.6V18.4A1.6 1.6 0 0 0 6.6 20H17.4A1.6 1.6 0 0 0 19 18.4V10.6A1.6 1.6 0 0 0 17.4 9H16M12 14.5V3.2M8.4 6.6L12 3L15.6 6.6',
);
export const editIcon = line(
  'M4.4 19.6L5.4 15.2L15.8 4.8A2.4 2.4 0 0 1 19.2 8.2L8.8 18.6ZM13.4 7.2L16.8 10.6',
);
export const downloadIcon = line(
  'M12 4V14.6M7.6 10.4L12 14.8L16.4 10.4M5 16.4V17.5A2.5 2.5 0 0 0 7.5 20H16.5A2.5 2.5 0 0 0 19 17.5V16.4',
);
export const printIcon = line(
  'M8 9V4H16V9M7.4 17H6A2.5 2.5 0 0 1 3.5 14.5V11.5A2.5 2.5 0 0 1 6 9H18A2.5 2.5 0 0 1 20.5 11.5V14.5A2.5 2.5 0 0 1 18 17H16.6M8 14.6A1 1 0 0 1 9 13.6H15A1 1 0 0 1 16 14.6V19.2A1 1 0 0 1 15 20.2H9A1 1 0 0 1 8 19.2ZM17 11.9H17.1',
);
export const trashIcon = line(
  'M5 6.6H19M9 6.4V5A1.2 1.2 0 0 1 10.2 3.8H13.8A1.2 1.2 0 0 1 15 5V6.4M6.6 6.8L7.4 18A2.2 2.2 0 0 0 9.6 20H14.4A2.2 2.2 0 0 0 16.6 18L17.4 6.8M10.3 10.8V16M13.7 10.8V16',
);
