import type { Locator, Page } from '@playwright/test';

/** Finds the button with exactly this accessible name. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Returns the centre of an element in window coordinates. */
export async function middleOf(target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not visible`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Like `middleOf`, but first waits until the element has stopped moving. */
export async function settledMiddleOf(target: Locator) {
  await target.hover({ trial: true });
  return middleOf(target);
}
