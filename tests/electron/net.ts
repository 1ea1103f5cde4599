import { EventEmitter } from "node:events";
import { request as ask, type IncomingMessage } from "node:http";
import { Readable } from "node:stream";
import type { ClientRequestConstructorOptions } from "electron";
import { STAND_IN, standInAddress } from "../../desktop/stand-in";
import { app } from "./app";

/** What the session keeps of earlier answers. */
const cache = new Map<string, Response>();
const cookies = new Map<string, string>();

/** Electron's request over the test's network. A redirect is only shown: nobody asks to follow one. */
function request(options: ClientRequestConstructorOptions) {
  app.mustBeReady("net");
  const { method, headers, url, protocol, hostname, port, path, credentials } = options;
  const address = new URL(url ?? `${protocol}//${hostname}${port ? `:${port}` : ""}${path}`);
  const standIn = process.env[STAND_IN];
  const isPlayed = address.protocol === "https:" && standIn;
  const events = new EventEmitter();
  const over = (error?: Error) => {
    if (error) events.emit("error", error);
    events.emit("close");
  };
  const sent = ask(isPlayed ? standInAddress(standIn, address.href) : address, {
    method,
    headers: headers as Record<string, string>,
  });
  const cookie = cookies.get(address.host);
  if (cookie && credentials === "include") sent.setHeader("cookie", cookie);
  sent.on("error", over);
  sent.on("response", (response: IncomingMessage) => {
    const { statusCode = 0, headers, headersDistinct } = response;
    for (const set of headers["set-cookie"] ?? []) cookies.set(address.host, set);
    if (statusCode >= 300 && statusCode < 400 && headers.location) {
      response.resume();
      const target = new URL(headers.location, address).href;
      events.emit("redirect", statusCode, "GET", target, headersDistinct);
      over(new Error("Redirect was cancelled"));
      return;
    }
    response.on("close", () => over());
    events.emit("response", response);
  });
  return Object.assign(events, {
    setHeader: (name: string, value: string) => void sent.setHeader(name, value),
    write: (part: Uint8Array) => void sent.write(part),
    end: (last?: Uint8Array) => void sent.end(last),
    abort: () => void sent.destroy(),
  });
}

/** Electron's own `fetch`: it knows the cache, and sends cookies unless told not to. */
async function fetch(url: string, options: RequestInit & { cache?: string } = {}) {
  const { method, credentials = "include", headers } = options;
  const kept = cache.get(url);
  if (kept && options.cache !== "no-store") return kept.clone();
  const answer = await new Promise<IncomingMessage>((resolve, reject) => {
    const asked = request({ method, url, credentials });
    new Headers(headers).forEach((value, name) => {
      asked.setHeader(name, value);
    });
    options.signal?.addEventListener("abort", () => asked.abort());
    asked.on("response", resolve).on("error", reject).end();
  });
  const { statusCode: status } = answer;
  const response = new Response(Readable.toWeb(answer) as ReadableStream, { status });
  if (options.cache !== "no-store") cache.set(url, response.clone());
  return response;
}

export const net = { request, fetch, isOnline: () => true };
