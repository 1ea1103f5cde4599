import type { Messenger } from "../shared/bridge";

// A page whose window isn't throttled counts as visible for ever. So the desktop tells it when nobody
// sees it, and the page's own code finds that where any page does: in `document.hidden`.

const CHANNEL = "desktop:seen";

/** The desktop's end of a window. */
export function sightTeller(send: (channel: string, isSeen: boolean) => void) {
  // Before its window first shows, a page has to draw.
  let isSeen: boolean | null = null;
  return {
    /** Told at every turn whether the window can be seen, it tells the page what is new. */
    tell(isSeenNow: boolean): void {
      if (isSeenNow === isSeen || (isSeen === null && !isSeenNow)) return;
      isSeen = isSeenNow;
      send(CHANNEL, isSeen);
    },
    /** A page that is loaded again takes itself for seen. */
    tellNewPage(): void {
      if (isSeen === false) send(CHANNEL, isSeen);
    },
  };
}

interface PageDocument {
  hidden?: boolean;
  dispatchEvent(event: Event): void;
}

/** The page's end; runs before the page's own code. */
export function hearSight(messenger: Messenger): void {
  messenger.listen(CHANNEL, isSeen => {
    const { document } = globalThis as unknown as { readonly document: PageDocument };
    // What the browser says itself stands behind this.
    if (isSeen) delete document.hidden;
    else Object.defineProperty(document, "hidden", { value: true, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  });
}
