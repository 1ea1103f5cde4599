import { useState } from "react";
import { bridge } from "../../../bridge";
import type { Notices } from "./notices/use-notices";

/** For the notices to go and the window to follow. */
const CLEAR_MS = 240;

/** Puts a picture of the plate on the clipboard, without what only the player has to see. */
export function usePlatePicture({ say, clearPassing }: Notices) {
  const [isSnapping, setSnapping] = useState(false);

  async function snap() {
    if (isSnapping) return;
    setSnapping(true);
    clearPassing();
    await new Promise(resolve => setTimeout(resolve, CLEAR_MS));
    const { ok } = await bridge.overlaySnap().catch(() => ({ ok: false }));
    setSnapping(false);
    if (ok) say("Picture copied");
    else say("No picture", "warn");
  }
  return [isSnapping, snap] as const;
}
