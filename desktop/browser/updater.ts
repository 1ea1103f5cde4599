import { createHash } from "node:crypto";
import { Silence } from "../silence";
import type { Network, Updater, UpdaterEvent } from "../types";

interface Release {
  readonly version: string;
  /** File name of its installer. */
  readonly file: string | undefined;
  readonly sha512: string | undefined;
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

  async function read(file: string, signal: AbortSignal): Promise<Response> {
    const response = await fetch(`${feed}/${file}`, { signal });
    if (!response.ok) throw new Error(`HttpError: ${response.status}`);
    return response;
  }

  /** The component tells of a failure, and fails. It waits no longer than the real one. */
  async function telling(
    work: (signal: AbortSignal, silence: Silence) => Promise<void>,
  ): Promise<void> {
    const working = new AbortController();
    const silence = new Silence(error => working.abort(error));
    try {
      await work(working.signal, silence);
    } catch (thrown) {
      // So `fetch` fails without a host, and its answer when the connection breaks.
      const isOffline = thrown instanceof TypeError;
      const error = isOffline ? new Error("net::ERR_FAILED", { cause: thrown }) : thrown;
      tell({ kind: "error", error });
      throw error;
    } finally {
      silence.end();
    }
  }

  return {
    available: true,
    setFeed(address) {
      feed = address;
    },
    on: listener => void listeners.push(listener),
    check: () =>
      telling(async signal => {
        tell({ kind: "checking" });
        newest = releaseIn(await (await read("latest.yml", signal)).text());
        tell({
          kind: newest.version === version ? "not-available" : "available",
          version: newest.version,
        });
      }),
    download: () =>
      telling(async (signal, silence) => {
        if (!newest) throw new Error("Please check update first");
        if (!newest.file) throw new Error("No files provided");
        const response = await read(newest.file, signal);
        const size = Number(response.headers.get("content-length"));
        const hash = createHash("sha512");
        let received = 0;
        for await (const piece of response.body ?? []) {
          silence.broken();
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
  if (!version) throw new Error("Cannot parse update info from latest.yml");
  return { version, file, sha512 };
}
