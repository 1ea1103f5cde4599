import type { Readable } from "node:stream";
import { net } from "electron";

/** What is asked anew is to be new, and nobody outside has to know the player again. */
const FRESH = { cache: "no-store", credentials: "omit" } as const;

/** Answers that have no body, whatever comes with them. */
const WITHOUT_BODY = [204, 205, 304];

/**
 * `fetch` by the system's HTTP client, which keeps no answer and sends no cookie. Electron's own fails
 * at a redirect that it may not follow; this one answers it, with its `location`.
 */
export const electronFetch: typeof globalThis.fetch = async (address, options) => {
  const asked = new Request(address, options);
  const sent = asked.body ? Buffer.from(await asked.arrayBuffer()) : undefined;
  // That of `asked` tells nothing any more once `asked` was collected.
  const signal = options?.signal ?? undefined;
  signal?.throwIfAborted();
  try {
    return await answerTo(asked, signal, sent);
  } catch (error) {
    // As every other `fetch` says it.
    throw signal?.aborted ? signal.reason : new TypeError("fetch failed", { cause: error });
  }
};

function answerTo(
  { method, url, headers, redirect }: Request,
  signal?: AbortSignal,
  sent?: Buffer,
): Promise<Response> {
  return new Promise((answer, fail) => {
    const request = net.request({ method, url, redirect, ...FRESH });
    headers.forEach((value, name) => {
      request.setHeader(name, value);
    });
    let body: Readable | null = null;
    const giveUp = () => {
      // Whoever reads it hears the asker's reason before the request has one of its own.
      body?.destroy(signal?.reason);
      fail(signal?.reason);
      end();
    };
    // An answer that nobody reads on keeps its connection until the request is aborted. The request's
    // own `close` says nothing: it comes as soon as the question is sent.
    const end = () => {
      signal?.removeEventListener("abort", giveUp);
      request.abort();
    };
    signal?.addEventListener("abort", giveUp);
    request.on("error", error => {
      // It also comes after a redirect that isn't followed, when that is answered.
      fail(error);
      end();
    });
    if (redirect === "manual") {
      request.on("redirect", (status, _, location, told) => {
        const headers = headersOf(told);
        headers.set("location", location);
        answer(new Response(null, { status, headers }));
      });
    }
    request.on("response", response => {
      // It is a stream of Node's, though its type doesn't say so.
      body = response as unknown as Readable;
      body.on("error", () => {}).on("close", end);
      try {
        const { statusCode: status, statusMessage: statusText } = response;
        const isEmpty = method === "HEAD" || WITHOUT_BODY.includes(status);
        if (isEmpty) body.resume();
        const headers = headersOf(response.headers);
        answer(new Response(isEmpty ? null : shown(body), { status, statusText, headers }));
      } catch (error) {
        // Thrown from here it would end the program.
        fail(error);
        end();
      }
    });
    request.end(sent);
  });
}

/** As Node's own `toWeb`, which throws where nobody catches when an answer is given up as it comes. */
function shown(body: Readable): ReadableStream<Uint8Array> {
  const parts = body.iterator();
  return new ReadableStream({
    async pull(controller) {
      const { done, value } = await parts.next();
      if (done) controller.close();
      else controller.enqueue(value);
    },
    cancel: () => void body.destroy(),
  });
}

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
