import { type RefObject, useEffectEvent, useLayoutEffect } from 'react';
import { useScreen } from '../../ui/navigation/Screens.tsx';
import { playAnimation } from '../../ui/playAnimation.ts';

const OPEN = { duration: 230, easing: 'cubic-bezier(0.22, 0.8, 0.3, 1)' };
/** As long as the screen takes to fade out. */
const LEAVE = { duration: 180, easing: 'ease-out' };

/**
 * Lets the card grow out of the photo's tile in the gallery when the preview opens, and shrink back into
 * it on leaving. Where no tile is in view, the screen only fades. `picture` is the part of the shown card
 * that the tile shows too.
 */
export function useTileTransition(picture: RefObject<HTMLElement | null>, photoId: string) {
  const { leaving } = useScreen();

  const move = useEffectEvent((isLeaving: boolean) => {
    const card = picture.current?.parentElement;
    const tile = document.querySelector(`[data-photo-id="${CSS.escape(photoId)}"]`);
    // After a reload, the screen is there at once and does not fade in.
    const isFading = !!card?.closest('[data-state]')?.getAnimations().length;
    if (!card || !tile || !isFading) return;
    const from = tile.getBoundingClientRect();
    if (from.bottom <= 0 || from.top >= innerHeight) return;
    const atTile = placeOver(from, picture.current as HTMLElement);
    if (isLeaving) playAnimation(card, [{}, atTile], LEAVE);
    else playAnimation(card, [atTile, {}], OPEN);
  });
  useLayoutEffect(() => move(false), []);
  useLayoutEffect(() => {
    if (leaving) move(true);
  }, [leaving]);
}

/** The transform of the card with which its picture covers the tile. */
function placeOver(tile: DOMRect, picture: HTMLElement) {
  const { left, top, width, height } = picture.getBoundingClientRect();
  const x = tile.left + tile.width / 2 - (left + width / 2);
  const y = tile.top + tile.height / 2 - (top + height / 2);
  const scale = Math.max(tile.width / width, tile.height / height);
  return {
    transform: `translate(${x}px, ${y}px) scale(${scale})`,
    transformOrigin: `${picture.offsetLeft + width / 2}px ${picture.offsetTop + height / 2}px`,
  };
}
