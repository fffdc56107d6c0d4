/*
 * Picks one of four bundled illustrations by the theme's mascot and the requested pose, and shows
 * it as an image.
 */
import boyPerfectShot from '../../generated/illustrations/empty-boy.webp?no-inline';
import girlPerfectShot from '../../generated/illustrations/empty-girl.webp?no-inline';
import boyDeveloping from '../../generated/illustrations/waiting-boy.webp?no-inline';
import girlDeveloping from '../../generated/illustrations/waiting-girl.webp?no-inline';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import css from './FramedMascot.module.css';

/**
 * The outer keys must match the palette's mascot values. The pose type comes from the girl's
 * entry, so the boy needs the same poses.
 */
const pictures = {
  girl: { developing: girlDeveloping, perfectShot: girlPerfectShot },
  boy: { developing: boyDeveloping, perfectShot: boyPerfectShot },
};

/** The theme's mascot on an instant-film card, for empty pages. */
export function FramedMascot({ pose }: { pose: keyof (typeof pictures)['girl'] }) {
  const { mascot } = useAppearanceContext().themePalette;
  return <img className={css.mascot} src={pictures[mascot][pose]} alt="" />;
}
