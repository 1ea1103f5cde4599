import { createHash } from "node:crypto";
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { dirname, extname, join } from "node:path";
import type { Desktop, PictureAnswer } from "../desktop/types";
import { PICTURE_SCHEME } from "../shared/constants";
import { PICTURE_HOST } from "../shared/hosts";
import { isLocalHost, localPictureFile } from "../shared/pictures";
import { limitedBody } from "./limited-body";

const TYPES: Readonly<Record<string, string>> = {
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".jpeg": "image/jpeg",
  ".webp": "image/webp",
};
const KEEP = "max-age=31536000, immutable";
const MAX_BYTES = 2 * 1024 * 1024;
const DOWNLOAD_TIMEOUT_MS = 30_000;

/** A path that may be looked up among the publisher's pictures that come with the program. */
const ASSET_PATH = /^(\/[\w-][\w.-]*)+$/;

type Fetch = typeof globalThis.fetch;

/** Answers every address of the picture scheme: shipped pictures, and the publisher's kept ones. */
export function servePictures(desktop: Desktop, fetch: Fetch): void {
  const shipped = join(desktop.programFolder, "data");
  const cache = new PictureCache(join(desktop.userFolder, "picture-cache"), fetch);
  const readShipped = (file: string) => readFile(join(shipped, file)).catch(() => null);

  desktop.pictures.serve(PICTURE_SCHEME, async address => {
    const { hostname, pathname } = new URL(address);
    const type = TYPES[extname(pathname).toLowerCase()];
    if (isLocalHost(hostname)) {
      const file = localPictureFile(hostname, pathname);
      const bytes = file && (await readShipped(file));
      return bytes ? picture(bytes, type) : { status: 404 };
    }
    if (hostname !== PICTURE_HOST || !type) return { status: 404 };
    // They lie there as on his host.
    const asset = ASSET_PATH.test(pathname) && (await readShipped(`asset-pictures${pathname}`));
    const bytes = asset || (await cache.picture(`https://${PICTURE_HOST}${pathname}`));
    return bytes ? picture(bytes, type) : { status: 502 };
  });
}

function picture(body: Uint8Array, type?: string): PictureAnswer {
  return { status: 200, type, headers: { "cache-control": KEEP }, body };
}

/** The publisher's pictures on disk. A picture once here is never fetched again. */
class PictureCache {
  /** By the file they fill: many requests for one picture make one download. */
  private readonly downloads = new Map<string, Promise<Uint8Array | null>>();

  constructor(
    private readonly folder: string,
    private readonly fetch: Fetch,
  ) {}

  /** Null when it can't be had now. */
  async picture(source: string): Promise<Uint8Array | null> {
    const name = createHash("sha1").update(source).digest("hex") + extname(source).toLowerCase();
    const file = join(this.folder, name);
    try {
      return await readFile(file);
    } catch {
      return this.downloads.get(file) ?? this.download(source, file);
    }
  }

  private download(source: string, file: string): Promise<Uint8Array | null> {
    const running = this.fill(file, source)
      .catch(() => null)
      .finally(() => this.downloads.delete(file));
    this.downloads.set(file, running);
    return running;
  }

  private async fill(file: string, source: string): Promise<Uint8Array | null> {
    const response = await this.fetch(source, { signal: AbortSignal.timeout(DOWNLOAD_TIMEOUT_MS) });
    const isPicture = response.ok && response.headers.get("content-type")?.startsWith("image/");
    const bytes = isPicture ? await limitedBody(response, MAX_BYTES) : null;
    if (!bytes) {
      await response.body?.cancel();
      return null;
    }
    await mkdir(dirname(file), { recursive: true });
    const part = `${file}.${process.pid}.part`;
    await writeFile(part, bytes);
    await rename(part, file);
    return bytes;
  }
}
