import boyDeveloping from '../../generated/stickers/vesklume/sticker_vesklume_logo_boy_developing.png?no-inline';
import boyPerfectShot from '../../generated/stickers/vesklume/sticker_vesklume_logo_boy_perfect_shot.png?no-inline';
import girlDeveloping from '../../generated/stickers/vesklume/sticker_vesklume_logo_girl_developing.png?no-inline';
import girlPerfectShot from '../../generated/stickers/vesklume/sticker_vesklume_logo_girl_perfect_shot.png?no-inline';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import css from './FramedMascot.module.css';

const pictures = {
  girl: { developing: girlDeveloping, perfectShot: girlPerfectShot },
  boy: { developing: boyDeveloping, perfectShot: boyPerfectShot },
};

/** The theme's child in an instant print, for pages that have nothing else to show. */
export function FramedMascot({ pose }: { pose: keyof (typeof pictures)['girl'] }) {
  const { mascot } = useAppearanceContext().themePalette;
  return <img className={css.mascot} src={pictures[mascot][pose]} alt="" />;
}
