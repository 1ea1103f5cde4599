import { createHash } from "node:crypto";
import type { Network, Updater, UpdaterEvent } from "../types";

interface Release {
  readonly version: string;
  /** File name of its installer. */
  readonly file: string;
  readonly sha512: string;
}

interface Doors {
  /** Leads to whoever plays the feed. */
  readonly fetch: Network["fetch"];
  /** The running version. */
  readonly version: string;
  readonly quit: () => void;
}

/**
 * Plays the self-update component for a development run: it asks a feed, downloads what is newer and
 * tells of it like the real one, but installs nothing.
 */
export function playedUpdater({ fetch, version, quit }: Doors): Updater {
  let feed = "";
  let newest: Release | null = null;
  const listeners: ((event: UpdaterEvent) => void)[] = [];
  const tell = (event: UpdaterEvent) => {
    for (const listener of listeners) listener(event);
  };

  async function read(file: string): Promise<Response> {
    const response = await fetch(`${feed}/${file}`).catch(() => {
      throw new Error("net::ERR_CONNECTION_REFUSED");
    });
    if (!response.ok) throw new Error(`HttpError: ${response.status}`);
    return response;
  }

  /** The component tells of a failure, and fails. */
  async function telling(work: () => Promise<void>): Promise<void> {
    try {
      await work();
    } catch (error) {
      tell({ kind: "error", error });
      throw error;
    }
  }

  return {
    available: true,
    setFeed(address) {
      feed = address;
    },
    on: listener => void listeners.push(listener),
    check: () =>
      telling(async () => {
        tell({ kind: "checking" });
        newest = releaseIn(await (await read("latest.yml")).text());
        tell({
          kind: newest.version === version ? "not-available" : "available",
          version: newest.version,
        });
      }),
    download: () =>
      telling(async () => {
        if (!newest) throw new Error("Please check update first");
        const response = await read(newest.file);
        const size = Number(response.headers.get("content-length"));
        const hash = createHash("sha512");
        let received = 0;
        for await (const piece of response.body ?? []) {
          hash.update(piece);
          received += piece.length;
          tell({ kind: "progress", percent: (100 * received) / (size || received) });
        }
        if (hash.digest("base64") !== newest.sha512) throw new Error("sha512 checksum mismatch");
        tell({ kind: "downloaded", version: newest.version });
      }),
    quitAndInstall() {
      console.log(`Would install ${newest?.version} and start again`);
      quit();
    },
  };
}

function releaseIn(feed: string): Release {
  const field = (name: string) => new RegExp(`^${name}: (.+)$`, "m").exec(feed)?.[1];
  const [version, file, sha512] = ["version", "path", "sha512"].map(field);
  if (!version || !file || !sha512) throw new Error("Cannot parse update info from latest.yml");
  return { version, file, sha512 };
}
