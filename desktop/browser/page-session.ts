import type { DevTools, Params } from "./devtools";
import { type FromPage, RECEIVE_NAME, SEND_NAME, type ToPage } from "./page-wire";

export interface PageListener {
  /** The address is that of the frame that sent the message. */
  message(address: string, message: FromPage, answer: (message: ToPage) => void): void;
  /** The page wants to go to another address, or to open one in a window of its own. */
  leave(address: string): void;
  closed(): void;
}

interface Frame {
  readonly id: string;
  readonly url: string;
  /** With its number sign. */
  readonly urlFragment?: string;
  /** Set when the document could not be read. */
  readonly unreachableUrl?: string;
}

interface World {
  readonly id: number;
  readonly auxData: { readonly frameId: string; readonly isDefault: boolean };
}

interface PageValue {
  readonly value?: unknown;
  readonly description?: string;
}

/** One page of the program in the browser. */
export class PageSession {
  /** Settles when the document and its scripts have run; fails when it could not be read. */
  readonly loaded: Promise<void>;
  /** Settles when something shows. */
  readonly drawn: Promise<void>;
  private hasLoaded!: () => void;
  private couldNotLoad!: (error: Error) => void;
  private hasDrawn!: () => void;
  /** What a page says early waits for its window. */
  private readonly listener: Promise<PageListener>;
  listen!: (listener: PageListener) => void;

  /** Addresses by frame, and frames by the worlds that their code runs in. */
  private readonly frames = new Map<string, string>();
  private readonly worlds = new Map<number, string>();
  /** The world of the page's own document, while there is one. */
  private mainWorld: number | null = null;
  private readonly waiting: ToPage[] = [];

  constructor(
    private readonly devtools: DevTools,
    private readonly session: string,
    /** The page's main frame has the same id. */
    readonly target: string,
    scripts: readonly string[],
    /** The browser's first page may have begun by now. Run twice, a script would meet itself. */
    runImmediately: boolean,
  ) {
    this.loaded = new Promise((done, fail) => {
      this.hasLoaded = done;
      this.couldNotLoad = fail;
    });
    // Not every page has someone who waits for it.
    this.loaded.catch(() => {});
    this.drawn = new Promise(done => {
      this.hasDrawn = done;
    });
    this.listener = new Promise(listen => {
      this.listen = listen;
    });

    this.tell("Page.enable");
    // The browser's first page may have its address already, and nobody tells of that again.
    this.ask<{ frameTree: { frame: Frame } }>("Page.getFrameTree").then(
      ({ frameTree: { frame } }) => {
        if (!this.frames.has(frame.id)) this.frames.set(frame.id, addressOf(frame));
      },
      () => {},
    );
    this.tell("Page.setLifecycleEventsEnabled", { enabled: true });
    this.tell("Runtime.enable");
    // Nobody reads the call stacks that the browser would keep for each message and error.
    this.tell("Runtime.setMaxCallStackSizeToCapture", { size: 0 });
    this.tell("Log.enable");
    this.tell("Runtime.addBinding", { name: SEND_NAME });
    for (const source of scripts) {
      this.tell("Page.addScriptToEvaluateOnNewDocument", { source, runImmediately });
    }
    this.tell("Runtime.runIfWaitingForDebugger");
  }

  ask<R>(method: string, params?: Params): Promise<R> {
    return this.devtools.ask(method, params, this.session);
  }

  tell(method: string, params?: Params): void {
    this.devtools.tell(method, params, this.session);
  }

  /** Reaches the page's document, or the one that it is just loading. */
  send(message: ToPage): void {
    if (this.mainWorld === null) this.waiting.push(message);
    else this.sendTo(this.mainWorld, message);
  }

  /** The browser has closed it. */
  closed(): void {
    this.hasLoaded();
    this.tellWindow(it => it.closed());
  }

  happened(event: string, params: never): void {
    this.events[event]?.(params);
  }

  private readonly events: Readonly<Record<string, (params: never) => void>> = {
    "Page.frameNavigated": ({ frame }: { frame: Frame }) => {
      this.frames.set(frame.id, addressOf(frame));
      if (frame.id !== this.target || !frame.unreachableUrl) return;
      this.couldNotLoad(new Error(`Could not read ${frame.unreachableUrl}`));
    },
    "Page.navigatedWithinDocument": ({ frameId, url }: { frameId: string; url: string }) => {
      this.frames.set(frameId, url);
    },
    "Page.loadEventFired": () => this.hasLoaded(),
    "Page.lifecycleEvent": ({ name }: { name: string }) => {
      if (name === "firstContentfulPaint") this.hasDrawn();
    },

    "Runtime.executionContextCreated": ({ context }: { context: World }) => {
      const { frameId, isDefault } = context.auxData;
      if (!isDefault) return;
      this.worlds.set(context.id, frameId);
      if (frameId !== this.target) return;
      this.mainWorld = context.id;
      for (const message of this.waiting.splice(0)) this.sendTo(context.id, message);
    },
    "Runtime.executionContextDestroyed": ({ executionContextId: id }: WorldEvent) => {
      this.worlds.delete(id);
      if (this.mainWorld === id) this.mainWorld = null;
    },
    "Runtime.executionContextsCleared": () => {
      this.worlds.clear();
      this.mainWorld = null;
    },
    "Runtime.bindingCalled": ({ executionContextId: id, payload }: WorldEvent) => {
      const address = this.frames.get(this.worlds.get(id) ?? "") ?? "";
      const message = JSON.parse(payload) as FromPage;
      this.tellWindow(it => it.message(address, message, answer => this.sendTo(id, answer)));
    },

    "Page.windowOpen": ({ url }: { url: string }) => this.tellWindow(it => it.leave(url)),
    "Page.frameRequestedNavigation": (asked: { frameId: string; url: string; reason: string }) => {
      if (asked.frameId !== this.target || asked.reason === "reload") return;
      this.tellWindow(it => it.leave(asked.url));
    },

    "Runtime.exceptionThrown": ({ exceptionDetails: { text, exception } }: PageError) =>
      report(exception?.description ?? text),
    "Runtime.consoleAPICalled": ({ type, args }: { type: string; args: PageValue[] }) => {
      if (type !== "error" && type !== "warning") return;
      report(...args.map(it => it.description ?? it.value));
    },
    // Such as a missing picture, or anything that the content policy refused.
    "Log.entryAdded": ({ entry }: { entry: { level: string; text: string; url?: string } }) => {
      if (entry.level === "error") report(entry.text, entry.url);
    },
  };

  private sendTo(world: number, message: ToPage): void {
    this.tell("Runtime.evaluate", {
      expression: `${RECEIVE_NAME}(${JSON.stringify(JSON.stringify(message))})`,
      contextId: world,
      silent: true,
      // Of any other script the browser keeps the text for minutes, in case it runs again.
      replMode: true,
    });
  }

  private tellWindow(event: (listener: PageListener) => void): void {
    this.listener.then(event);
  }
}

const addressOf = ({ url, urlFragment = "" }: Frame) => url + urlFragment;

interface WorldEvent {
  readonly executionContextId: number;
  readonly payload: string;
}

interface PageError {
  readonly exceptionDetails: { readonly text: string; readonly exception?: PageValue };
}

/** Shows a developer what a page complains of, on any window. */
function report(...words: unknown[]): void {
  console.error("[page]", ...words.filter(word => word !== undefined));
}
