import { textKey } from '../localization/translate.ts';

/** The mascot's tips, in the order in which it shows them. */
export const CAMERA_TIPS = [
  textKey('Hi! Let’s keep this little moment.'),
  textKey('Tip: Tap the ratio button to switch the frame.'),
  textKey('Tip: Swipe the filters to find your film look.'),
  textKey('Tip: Dual mode captures front and back together.'),
  textKey('Tip: Your latest shots are waiting in Gallery.'),
];
