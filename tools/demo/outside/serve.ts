import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { Readable } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream } from "node:stream/web";
import { NO_NETWORK, STAND_IN } from "../../../desktop/stand-in";
import type { Outside } from "./outside";

/**
 * Opens a world outside to a program of its own, for as long as this process runs. Answers the
 * environment that leads the program there.
 */
export async function serveOutside(outside: Outside): Promise<Record<string, string>> {
  const server = createServer(async ({ url }, response) => {
    const gone = new AbortController();
    response.on("close", () => gone.abort());
    try {
      const answer = await outside.fetch(`https:/${url}`, { signal: gone.signal });
      response.writeHead(answer.status, Object.fromEntries(answer.headers));
      const body = answer.body as ReadableStream | null;
      await pipeline(body ? Readable.fromWeb(body) : [], response);
    } catch {
      // Also when the program no longer waits, or the answer was made to break.
      if (outside.online) response.destroy();
      else response.writeHead(NO_NETWORK).end();
    }
  });
  server.listen(0, "127.0.0.1").unref();
  await once(server, "listening");
  return { [STAND_IN]: `http://127.0.0.1:${(server.address() as AddressInfo).port}` };
}
