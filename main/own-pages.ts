import { isAbsolute, join, relative } from "node:path";
import { fileURLToPath } from "node:url";
import type { Desktop } from "../desktop/types";

type Origin = Pick<Desktop, "packaged" | "pageServer" | "programFolder">;

/** Whether a frame with this address shows one of the program's own pages. */
export function isTrustedSender(address: string, origin: Origin): boolean {
  if (!URL.canParse(address)) return false;
  const url = new URL(address);
  if (!origin.packaged && origin.pageServer !== null) {
    if (url.origin === new URL(origin.pageServer).origin) return true;
  }
  if (url.protocol !== "file:") return false;
  // The path alone counts: a query or fragment says whatever its writer likes.
  if (!origin.packaged) return url.pathname.includes("/renderer/");
  return isInside(join(origin.programFolder, "renderer"), url);
}

function isInside(folder: string, url: URL): boolean {
  try {
    const path = relative(folder, fileURLToPath(url));
    return path !== "" && !path.startsWith("..") && !isAbsolute(path);
  } catch {
    // No path of this computer.
    return false;
  }
}
