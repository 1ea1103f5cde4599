/*
 * Plays Electron's `net` over Node's HTTP client. A request gathers what is written to it and,
 * once the writer ends it, answers from the cache or opens a connection; a redirect that is
 * followed goes through the same sending again. Cache and cookies belong to the process, so one
 * request's answer can change the next one's. Failures and aborts meet in `die`, which acts only
 * once.
 */
import { type ClientRequest, type IncomingMessage, request as open } from "node:http";
import { Readable, Writable } from "node:stream";
import type { ClientRequestConstructorOptions } from "electron";
import { STAND_IN, standInAddress } from "../../desktop/stand-in";
import { app } from "./app";

type Head = Pick<IncomingMessage, "statusCode" | "statusMessage" | "headers">;

/** What the session keeps of earlier answers. */
const cache = new Map<string, { readonly head: Head; readonly parts: Uint8Array[] }>();
/**
 * By host and port. The latest `set-cookie` replaces the one before, so each host has one at most.
 */
const cookies = new Map<string, string>();

/**
 * Electron's request over the test's network. To Node it is a stream that is written, and closed once
 * it was: the answer, or its failure, comes after that.
 */
class Request extends Writable {
  private readonly parts: Uint8Array[] = [];
  private readonly headers: Record<string, string>;
  /** An updater's session has no cache. */
  private readonly isKept: boolean;
  private connection: ClientRequest | null = null;
  private answer: Answer | null = null;
  private isOver = false;

  constructor(private readonly options: ClientRequestConstructorOptions) {
    super();
    app.mustBeReady("net");
    // A copy, so that `setHeader` leaves the caller's options alone.
    this.headers = { ...(options.headers as Record<string, string>) };
    this.isKept = options.cache !== "no-store" && !options.session;
  }

  setHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  override _write(part: Uint8Array, _encoding: string, done: () => void): void {
    this.parts.push(part);
    done();
  }

  /**
   * Nothing is sent before the writer has ended the stream, because the body goes out in one
   * piece.
   */
  override _final(done: () => void): void {
    const { url, protocol, hostname, port, path } = this.options;
    this.send(new URL(url ?? `${protocol}//${hostname}${port ? `:${port}` : ""}${path}`));
    done();
  }

  /** All that ends the connection of an answer that nobody reads on. */
  abort(): void {
    // The event waits until the caller's turn is over, so a listener added right after `abort()`
    // still hears it. `die` gets no error: an abort isn't told as a failure.
    process.nextTick(() => this.emit("abort"));
    this.destroy();
    this.die();
  }

  private send(address: URL): void {
    const kept = this.isKept && cache.get(address.href);
    if (kept) {
      // A stream can be read only once, so each hit gets a new one over the kept parts.
      this.emit("response", new Answer(kept.head, Readable.from(kept.parts)));
      return;
    }
    const { method, credentials } = this.options;
    const cookie = credentials === "include" && cookies.get(address.host);
    // Spreading false or undefined adds nothing, so the header appears only if there is a cookie
    // to send.
    const headers = { ...this.headers, ...(cookie && { cookie }) };
    const standIn = address.protocol === "https:" && process.env[STAND_IN];
    // Only the connection goes elsewhere: cookies, cache and redirects keep to the address that
    // was asked for.
    this.connection = open(standIn ? standInAddress(standIn, address.href) : address, {
      method,
      headers,
    });
    this.connection.on("error", error => this.die(error));
    this.connection.on("response", response => this.hear(response, address));
    this.connection.end(Buffer.concat(this.parts));
  }

  private hear(response: IncomingMessage, address: URL): void {
    const { statusCode = 0, headers, headersDistinct } = response;
    // Before the redirect is looked at, so that a cookie set on the way can go along to the
    // target.
    for (const set of headers["set-cookie"] ?? []) cookies.set(address.host, set);
    if (statusCode >= 300 && statusCode < 400 && headers.location) {
      // The unread body is drained, or it would hold up the connection.
      response.resume();
      const target = new URL(headers.location, address);
      if (this.options.redirect === "manual") {
        this.emit("redirect", statusCode, "GET", target.href, headersDistinct);
        // Nobody here asks to follow it.
        this.die(new Error("Redirect was cancelled"));
      } else {
        this.send(target);
      }
      return;
    }
    response.on("error", error => this.die(error));
    this.answer = new Answer(response, response);
    if (this.isKept) {
      const parts: Uint8Array[] = [];
      response.on("data", part => parts.push(part));
      // Kept only at the end, so an answer that was cut off never gets into the cache.
      response.on("end", () => cache.set(address.href, { head: response, parts }));
    }
    this.emit("response", this.answer);
  }

  private die(error?: Error): void {
    // Destroying the connection can raise another error, which leads back here; only the first
    // ending counts.
    if (this.isOver) return;
    this.isOver = true;
    this.connection?.destroy();
    this.answer?.destroy(error);
    // Emitted directly, because the stream may have closed itself after its last write, and
    // `destroy(error)` would then tell nobody.
    if (error) this.emit("error", error);
  }
}

class Answer extends Readable {
  readonly statusCode: Head["statusCode"];
  readonly statusMessage: Head["statusMessage"];
  readonly headers: Head["headers"];

  constructor(
    head: Head,
    private readonly body: Readable,
  ) {
    super();
    ({
      statusCode: this.statusCode,
      statusMessage: this.statusMessage,
      headers: this.headers,
    } = head);
    // `push` returns false once the buffer is full; the source then rests until `_read` asks for
    // more.
    body.on("data", part => this.push(part) || body.pause());
    body.on("end", () => this.push(null));
  }

  override _read(): void {
    this.body.resume();
  }
}

export const net = {
  request: (options: ClientRequestConstructorOptions) => new Request(options),
  isOnline: () => true,
};
