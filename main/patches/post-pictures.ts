import { isAssetHost } from "../../shared/hosts";
import type { PatchPicture } from "../../shared/patches/types";
import { attrOf, HtmlReader } from "./html-reader";
import { decodeEntities } from "./text";

export const MAX_PICTURES = 6;
const MAX_ADDRESS = 500;

/** The address as a page may load it; null for one that isn't the publisher's. */
export function ncPicture(raw: unknown): string | null {
  if (typeof raw !== "string" || raw.length > MAX_ADDRESS || !URL.canParse(raw)) return null;
  const { protocol, username, password, host, href } = new URL(raw);
  const isPlain = protocol === "https:" && !username && !password;
  // Escaped letters make an address longer: what is kept has to pass once more when it is read back.
  const isShort = href.length <= MAX_ADDRESS;
  return isPlain && isShort && isAssetHost(host) ? href : null;
}

/** The first accepted ones, none twice. */
export function pictureAddresses(raw: Iterable<unknown>, max = MAX_PICTURES): string[] {
  const found = new Set<string>();
  for (const entry of raw) {
    const address = ncPicture(entry);
    if (address) found.add(address);
    if (found.size === max) break;
  }
  return [...found];
}

/** The pictures that a post's HTML shows. */
export function bodyImages(html: string, max = MAX_PICTURES): string[] {
  return pictureAddresses(sourcesIn(html), max);
}

function* sourcesIn(html: string): Generator<string> {
  const reader = new HtmlReader(html);
  for (let part = reader.next(); part !== null; part = reader.next()) {
    if (typeof part === "string" || part.isClosing) continue;
    const { name, role, isSelfClosed } = part;
    if (role === "skipped" && name !== "picture" && !isSelfClosed) reader.skip(part);
    else if (name === "img") yield decodeEntities(attrOf(part, "src") ?? "");
  }
}

/** Joins the small copies of the list with the large ones of the body, which have the same file names. */
export function postPictures(
  thumbnails: readonly string[],
  body: readonly string[] = [],
): PatchPicture[] {
  const left = [...body];
  const pairs = thumbnails.map(small => {
    const place = left.findIndex(address => fileOf(small) && fileOf(address) === fileOf(small));
    const [large = small] = place < 0 ? [] : left.splice(place, 1);
    return { small, large };
  });
  const others = left.map(address => ({ small: address, large: address }));
  return [...pairs, ...others].slice(0, MAX_PICTURES);
}

function fileOf(address: string): string {
  const [path = ""] = address.split(/[?#]/, 1);
  return path.slice(path.lastIndexOf("/") + 1);
}
