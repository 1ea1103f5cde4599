import type { Page } from "playwright-core";

/** Waits until the page has its pictures and has stopped changing, but not for ever. */
export async function settled(page: Page, patienceMs = 5_000): Promise<void> {
  await page.evaluate(
    async ({ quietMs, patienceMs }) => {
      const patience = performance.now() + patienceMs;
      let changed = performance.now();
      new MutationObserver(() => {
        changed = performance.now();
      }).observe(document, { subtree: true, childList: true, attributes: true });
      while (
        performance.now() < patience &&
        (performance.now() - changed < quietMs || ![...document.images].every(it => it.complete))
      ) {
        await new Promise(resolve => setTimeout(resolve, 50));
      }
      await document.fonts.ready;
    },
    { quietMs: 300, patienceMs },
  );
}
