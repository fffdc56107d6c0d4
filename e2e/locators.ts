import type { Page } from '@playwright/test';

/** Finds the button with exactly this accessible name. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
