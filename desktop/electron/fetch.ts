import { Readable } from "node:stream";
import type { ReadableStream } from "node:stream/web";
import { type IncomingMessage, net } from "electron";

/** What is asked anew is to be new, and nobody outside has to know the player again. */
const FRESH = { cache: "no-store", credentials: "omit" } as const;

/** Answers that have no body, whatever comes with them. */
const WITHOUT_BODY = [204, 205, 304];

/**
 * `fetch` by the system's HTTP client. Unless told otherwise it keeps no answer and sends no cookie.
 * Electron's own fails at a redirect that it may not follow; this one answers it, with its `location`.
 */
export const electronFetch: typeof globalThis.fetch = (address, options) => {
  const asked = { ...FRESH, ...options };
  return asked.redirect === "manual"
    ? fetchOneAnswer(new Request(address, asked))
    : net.fetch(String(address), asked);
};

async function fetchOneAnswer(asked: Request): Promise<Response> {
  const { signal } = asked;
  signal.throwIfAborted();
  const sent = asked.body ? Buffer.from(await asked.arrayBuffer()) : undefined;
  try {
    return await answerTo(asked, sent);
  } catch (error) {
    // As every other `fetch` says it.
    throw signal.aborted ? signal.reason : new TypeError("fetch failed", { cause: error });
  }
}

function answerTo({ method, url, headers, signal }: Request, sent?: Buffer): Promise<Response> {
  return new Promise((answer, fail) => {
    const request = net.request({ method, url, redirect: "manual", ...FRESH });
    headers.forEach((value, name) => {
      request.setHeader(name, value);
    });
    let body: Readable | null = null;
    const abort = () => {
      // Whoever reads it hears the asker's reason before the request has one of its own.
      body?.destroy(signal.reason);
      fail(signal.reason);
      request.abort();
    };
    signal.addEventListener("abort", abort);
    request.on("close", () => signal.removeEventListener("abort", abort));
    // It also comes after a redirect that isn't followed, when that is answered.
    request.on("error", fail);
    request.on("redirect", (status, _, location, told) => {
      const headers = headersOf(told);
      headers.set("location", location);
      answer(new Response(null, { status, headers }));
    });
    request.on("response", response => {
      try {
        const { statusCode: status, statusMessage: statusText } = response;
        if (method !== "HEAD" && !WITHOUT_BODY.includes(status)) body = readable(response);
        else readable(response).resume();
        const stream = body && (Readable.toWeb(body) as ReadableStream<Uint8Array>);
        const headers = headersOf(response.headers);
        answer(new Response(stream, { status, statusText, headers }));
      } catch (error) {
        // Thrown from here it would end the program.
        fail(error);
      }
    });
    request.end(sent);
  });
}

/** It is a stream of Node's, though its type doesn't say so. */
const readable = (response: IncomingMessage) => response as unknown as Readable;

function headersOf(sent: Readonly<Record<string, string | string[]>>): Headers {
  const headers = new Headers();
  for (const [name, value] of Object.entries(sent)) {
    try {
      headers.set(name, [value].flat().join(", "));
    } catch {
      // Some hosts send letters that no header may hold, such as a file's Korean name.
    }
  }
  return headers;
}
