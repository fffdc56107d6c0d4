/*
 * Builds the icons of the print tools from SVG path data.
 */
import { onGrid } from '../../ui/icons/iconShape.ts';

/**
 * A rounded square from 3.5 to 20.5 on both axes. Further shapes can be appended directly, as each
 * begins with its own absolute M.
 */
const SQUARE =
  'M5.5 3.5H18.5A2 2 0 0 1 20.5 5.5V18.5A2 2 0 0 1 18.5 20.5H5.5A2 2 0 0 1 3.5 18.5V5.5A2 2 0 0 1 5.5 3.5';

export const paperSizeIcon = onGrid(
  'M7.5 3H16.5A2 2 0 0 1 18.5 5V19A2 2 0 0 1 16.5 21H7.5A2 2 0 0 1 5.5 19V5A2 2 0 0 1 7.5 3M9 8H15M9 11.6H13',
  1.8,
);
export const cropIcon = onGrid('M7 2.8V15A2 2 0 0 0 9 17H21.2M2.8 7H15A2 2 0 0 1 17 9V21.2', 1.8);
export const marginIcon = onGrid(`${SQUARE}M8 8H16V16H8Z`, 1.8);
export const paperStyleIcon = onGrid(
  `${SQUARE}M9.2 3.5V20.5M14.8 3.5V20.5M3.5 9.2H20.5M3.5 14.8H20.5`,
  1.8,
);
