import type { Page } from '@playwright/test';

/** Opens the print screen of a running app on a queue of photos, by way of the browser's history. */
export async function openPrintQueue(page: Page, queuePhotoIds: string[]) {
  await page.goto(`/#/print/${queuePhotoIds[0]}`);
  await page.getByRole('heading', { name: /Print Preview|打印预览|プリントプレビュー/ }).waitFor();
  await page.evaluate((ids) => {
    const { state } = history;
    state.stack.at(-1).params.queuePhotoIds = ids;
    history.replaceState(state, '');
  }, queuePhotoIds);
  await page.reload();
}
