import type { Desktop } from "../desktop/types";
import { EXTERNAL_HOST_ALLOWLIST } from "../shared/hosts";

/**
 * Opens an outside link in the player's browser, if its host is one of the few
 * allowed. Answers whether it was allowed, before the browser has opened.
 */
export function openExternalSafe(address: string, desktop: Pick<Desktop, "openInBrowser">) {
  if (!URL.canParse(address)) return false;
  const url = new URL(address);
  if (url.protocol !== "https:" || !EXTERNAL_HOST_ALLOWLIST.includes(url.hostname)) return false;
  desktop.openInBrowser(url.href);
  return true;
}
