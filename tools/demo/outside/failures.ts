import { isRecord } from "../../../shared/untrusted";

type Signal = AbortSignal | null | undefined;
type Answer = () => Promise<Response>;
type Way = (answer: Answer, signal: Signal) => Response | Promise<Response>;

const SLOW_MS = 3_000;
const TRICKLE_MS = 100;
const PIECES = 16;
const PIECE_MS = 250;
/** As long as a timer can be. */
const FOREVER_MS = 2 ** 31 - 1;
const SPACE = 32;
const LINE_FEED = 10;
/** As much of an answer as the program reads. */
const FLOOD_LENGTH = 8 * 2 ** 20 - 1000;
/** What no page from outside may ask for. */
const LOCAL_ADDRESS = "http://localhost:8080/admin/reboot";

/** Has to show as letters: nothing of it may run or load. */
const HOSTILE_MARKUP = [
  `"'><script>document.title = "A script ran"</script>`,
  `<img src="https://elsewhere.invalid/seen.png" onerror="document.title = 'A handler ran'">`,
  `<iframe src="https://elsewhere.invalid/"></iframe>`,
  `<a href="javascript:document.title = 'A link ran'">Free Quna</a>`,
  "<style>* { display: none }</style>",
].join("");

const BUILT_IN = ["constructor", "__proto__", "toString", "hasOwnProperty"];

/** Every way in which something outside can fail. Each is handed the true answer to spoil. */
const WAYS = {
  async slow(answer, signal) {
    await wait(SLOW_MS, signal);
    return answer();
  },
  async silent(answer, signal) {
    await wait(FOREVER_MS, signal);
    return answer();
  },
  refused: () => Promise.reject(unreachable("ECONNREFUSED")),
  /** The computer has no network. */
  offline: () => Promise.reject(unreachable("ENOTFOUND")),
  "404": () => new Response("Not found", { status: 404 }),
  "429": () => new Response("Too many requests", { status: 429 }),
  "500": () => new Response("Internal error", { status: 500 }),
  /** The connection breaks in the middle. */
  cut: withBody(async function* (bytes) {
    yield bytes.subarray(0, bytes.length >> 1);
    throw new TypeError("terminated");
  }),
  /** From the middle on nothing comes any more. */
  stalled: withBody(async function* (bytes, signal) {
    yield bytes.subarray(0, bytes.length >> 1);
    await wait(FOREVER_MS, signal);
  }),
  /** Piece by piece for some seconds, but all of it. */
  dripping: withBody(async function* (bytes, signal) {
    const size = Math.ceil(bytes.length / PIECES);
    for (let sent = 0; sent < bytes.length; sent += size) {
      await wait(PIECE_MS, signal);
      yield bytes.subarray(sent, sent + size);
    }
  }),
  /** Ends after its first line, as if that were all. */
  short: withBody(async function* (bytes) {
    yield bytes.subarray(0, bytes.indexOf(LINE_FEED) + 1);
  }),
  /** Something always comes, but never the end. */
  endless: withBody(async function* (bytes, signal) {
    yield bytes.subarray(0, -1);
    while (true) {
      await wait(TRICKLE_MS, signal);
      yield Uint8Array.of(SPACE);
    }
  }),
  /** True, but with 100 MB of white space behind it. */
  huge: withBody(async function* (bytes, signal) {
    yield bytes;
    const megabyte = new Uint8Array(2 ** 20).fill(SPACE);
    for (let sent = 0; sent < 100; sent++) {
      signal?.throwIfAborted();
      yield megabyte;
    }
  }),
  /** Leads into the player's own network. */
  redirect: () => Response.redirect(LOCAL_ADDRESS),
  /** As many rows and lines as fit into the longest answer that the program reads. */
  flood: withJson(answer => flooded(answer, FLOOD_LENGTH)),
  /** An apology that says all is well. */
  page: () => new Response("<h1>Back soon</h1>", { headers: { "content-type": "text/html" } }),
  null: () => Response.json(null),
  /** All is well, but every list is empty. */
  empty: withValues(value => (Array.isArray(value) ? [] : value)),
  /** Lists in place of records. */
  lists: withValues(value => (isRecord(value) ? Object.values(value) : value)),
  /** Numbers written as texts. */
  texts: withValues(value => (typeof value === "number" ? String(value) : value)),
  /** Words that name something in every object of JavaScript. */
  words: withValues(value => {
    const isWord = typeof value === "string" && /^\w+$/.test(value);
    return isWord ? BUILT_IN[value.length % BUILT_IN.length] : value;
  }),
  markup: withValues((value, key) => {
    const isShown = typeof value === "string" && !/id$|at$|url|image|icon|thumbnail/i.test(key);
    return isShown ? value + HOSTILE_MARKUP : value;
  }),
} satisfies Record<string, Way>;

export type Failure = keyof typeof WAYS;
export const FAILURES: Readonly<Record<Failure, Way>> = WAYS;

/** As the platform's own `fetch` fails. */
function unreachable(code: string): TypeError {
  return new TypeError("fetch failed", { cause: Object.assign(new Error(code), { code }) });
}

function wait(ms: number, signal: Signal): Promise<void> {
  return new Promise((done, fail) => {
    signal?.throwIfAborted();
    const timer = setTimeout(() => {
      signal?.removeEventListener("abort", stop);
      done();
    }, ms);
    function stop(): void {
      clearTimeout(timer);
      fail(signal?.reason);
    }
    signal?.addEventListener("abort", stop);
  });
}

/** Sends the true answer's head with another body. */
function withBody(
  piecesOf: (bytes: Uint8Array, signal: Signal) => AsyncGenerator<Uint8Array>,
): Way {
  return async (answer, signal) => {
    const response = await answer();
    const pieces = piecesOf(new Uint8Array(await response.arrayBuffer()), signal);
    const body = new ReadableStream({
      async pull(controller) {
        const { done, value } = await pieces.next();
        if (done) controller.close();
        else controller.enqueue(value);
      },
      async cancel() {
        await pieces.return(undefined);
      },
    });
    const { status, headers } = response;
    headers.delete("content-length");
    return new Response(body, { status, headers });
  };
}

/** Changes an answer in JSON; other answers stay as they are. */
function withJson(change: (answer: unknown) => unknown): Way {
  return async answer => {
    const response = await answer();
    if (!response.headers.get("content-type")?.includes("json")) return response;
    return Response.json(change(await response.json()));
  };
}

/** Changes each of its values, from the inside out. */
function withValues(change: (value: unknown, key: string) => unknown): Way {
  return withJson(answer => JSON.parse(JSON.stringify(answer), (key, value) => change(value, key)));
}

/** What the program needs of a row to take it for one. */
const NEEDED =
  /^(characterId|serverId|serverName|name|type|value|slotPosName|id|title|timestamps|updateDate)$/;

/** Fills whatever can hold more until the whole has about that length. */
function flooded(value: unknown, length: number): unknown {
  if (typeof value === "string") return "<p>a".repeat(length / 4);
  if (Array.isArray(value)) {
    const needed = Object.entries(value[0]).filter(([key]) => NEEDED.test(key));
    const row = Object.fromEntries(needed);
    return Array(Math.floor(length / (JSON.stringify(row).length + 1))).fill(row);
  }
  const fields = Object.entries(value as object);
  const room = length / fields.filter(([, field]) => holdsMore(field)).length;
  return Object.fromEntries(
    fields.map(([key, field]) => [key, holdsMore(field) ? flooded(field, room) : field]),
  );
}

function holdsMore(value: unknown): boolean {
  if (typeof value === "string") return value.startsWith("<");
  if (Array.isArray(value)) return value.length > 0;
  return isRecord(value) && Object.values(value).some(holdsMore);
}
