import type { Readable, Writable } from "node:stream";

export type Params = Readonly<Record<string, unknown>>;

/** An event of the browser, or of the page whose session is named. */
export type EventListener = (event: string, params: never, session: string | undefined) => void;

interface Message {
  readonly id?: number;
  readonly result?: never;
  readonly error?: { readonly message: string };
  readonly method?: string;
  readonly params?: never;
  readonly sessionId?: string;
}

interface Call {
  answer(result: never): void;
  fail(error: Error): void;
}

/** A browser's DevTools protocol on a pipe: JSON messages, each followed by a zero byte. */
export class DevTools {
  private readonly calls = new Map<number, Call>();
  private lastCall = 0;
  /** The pieces of a message whose end has not come yet. */
  private pieces: Buffer[] = [];

  constructor(
    private readonly out: Writable,
    input: Readable,
    private readonly listener: EventListener,
  ) {
    // A browser that goes away breaks the pipe; that it is gone is told by its process.
    out.on("error", () => {});
    input.on("error", () => {});
    input.on("data", (bytes: Buffer) => this.read(bytes));
    input.on("close", () => {
      for (const call of this.calls.values()) call.fail(new Error("The browser is gone"));
    });
  }

  ask<R>(method: string, params: Params = {}, session?: string): Promise<R> {
    const id = ++this.lastCall;
    const answer = new Promise<R>((resolve, reject) => {
      this.calls.set(id, { answer: resolve, fail: reject });
    });
    this.out.write(`${JSON.stringify({ id, method, params, sessionId: session })}\0`);
    return answer;
  }

  /** For commands whose page may be gone by the time they arrive. */
  tell(method: string, params?: Params, session?: string): void {
    this.ask(method, params, session).catch(() => {});
  }

  private read(bytes: Buffer): void {
    let start = 0;
    for (let end = bytes.indexOf(0); end >= 0; end = bytes.indexOf(0, start)) {
      this.pieces.push(bytes.subarray(start, end));
      const message = Buffer.concat(this.pieces.splice(0)).toString();
      start = end + 1;
      this.receive(JSON.parse(message));
    }
    if (start < bytes.length) this.pieces.push(bytes.subarray(start));
  }

  private receive({ id, result, error, method, params, sessionId }: Message): void {
    if (method !== undefined) this.listener(method, params as never, sessionId);
    if (id === undefined) return;
    const call = this.calls.get(id);
    this.calls.delete(id);
    if (error) call?.fail(new Error(error.message));
    else call?.answer(result as never);
  }
}
