import { setTimeout as sleep } from "node:timers/promises";
import { PICTURE_SCHEME } from "../../shared/constants";
import { standInAddress } from "../stand-in";
import type { Bounds, PictureAnswer } from "../types";
import { BrowserProcess, type LaunchOptions } from "./browser-process";
import { PageSession } from "./page-session";

/** The first page is drawn long before, unless its window is minimised. */
const FIRST_PAGE_MS = 1_000;
const PICTURES = `${PICTURE_SCHEME}://`;

interface Target {
  readonly targetId: string;
  readonly type: string;
  readonly url: string;
  /** Set on a page that another one opened. */
  readonly openerId?: string;
}

interface PausedRequest {
  readonly requestId: string;
  readonly request: { readonly url: string };
  readonly resourceType: string;
}

type PictureHandler = (address: string) => Promise<PictureAnswer>;

/** The program's pages in a running browser. Whatever else opens there is shut again. */
export class Browser {
  private readonly process: BrowserProcess;
  private readonly pages = new Map<string, PageSession>();
  private readonly awaited: { address: string; arrived(page: PageSession): void }[] = [];
  private readonly firstPage: Promise<PageSession>;
  private isFirstTaken = false;
  /** Pages may ask for pictures before the program is ready to answer. */
  private readonly pictures: Promise<PictureHandler>;
  servePictures!: (handler: PictureHandler) => void;

  /** The scripts run in each page before its own code. */
  constructor(
    private readonly options: LaunchOptions,
    private readonly scripts: readonly string[],
    /** Where the pictures are asked that pages load from hosts outside; null for the hosts themselves. */
    private readonly standIn: string | null,
  ) {
    this.pictures = new Promise(serve => {
      this.servePictures = serve;
    });
    this.firstPage = this.arrival(options.address);
    this.process = new BrowserProcess(options, (event, params, session) => {
      if (session === undefined) this.events[event]?.(params);
      else this.pages.get(session)?.happened(event, params);
    });

    const { devtools } = this.process;
    // Documents and pictures are asked of this process before anything is read.
    devtools.tell("Fetch.enable", {
      patterns: [
        { urlPattern: "*", resourceType: "Document" },
        { urlPattern: `${PICTURES}*` },
        ...(standIn ? [{ urlPattern: "https://*", resourceType: "Image" }] : []),
      ],
    });
    devtools.tell("Target.setAutoAttach", {
      autoAttach: true,
      waitForDebuggerOnStart: true,
      flatten: true,
    });
    devtools.tell("Browser.setDownloadBehavior", { behavior: "deny" });
    devtools.tell("Browser.grantPermissions", {
      permissions: ["notifications", "clipboardSanitizedWrite"],
    });
  }

  /** The first call gets the page that the browser opened on. */
  async openPage(address: string, { x, y, width, height }: Bounds): Promise<PageSession> {
    const isFirst = !this.isFirstTaken;
    this.isFirstTaken = true;
    const first = await this.firstPage;
    if (isFirst) {
      const { address: document, route } = this.options;
      if (address !== document + route) first.tell("Page.navigate", { url: address });
      return first;
    }
    // Opening a window keeps the browser busy, and the player waits for the first page.
    await Promise.race([first.drawn, sleep(FIRST_PAGE_MS)]);
    const page = this.arrival(address);
    if (this.options.headless) {
      const place = { newWindow: true, width, height };
      this.process.devtools.tell("Target.createTarget", { url: address, ...place });
    } else {
      // Only a window that a page opens has its place and size from the start, and no bars.
      const place = `popup,noopener,left=${x},top=${y},width=${width},height=${height}`;
      const expression = `void open(${JSON.stringify(address)}, "", ${JSON.stringify(place)})`;
      first.tell("Runtime.evaluate", { expression, userGesture: true });
    }
    return page;
  }

  closePage({ target }: PageSession): void {
    this.process.devtools.tell("Target.closeTarget", { targetId: target });
  }

  /** Hands on what the browser said last when it never came as far as a page. */
  onEnd(listener: (reason: string | null) => void): void {
    const hasStarted = () => this.awaited[0]?.address !== this.options.address;
    this.process.onEnd(lastWords => listener(hasStarted() ? null : lastWords));
  }

  end(): Promise<void> {
    return this.process.end();
  }

  private readonly events: Readonly<Record<string, (params: never) => void>> = {
    "Target.attachedToTarget": ({ sessionId, targetInfo }: Attached) => {
      const { targetId, type, url, openerId } = targetInfo;
      const { devtools } = this.process;
      const index = this.awaited.findIndex(({ address }) =>
        // A window that a page opens has no address yet.
        openerId ? url === "" : isAt(url, address),
      );
      const [awaited] = index < 0 ? [] : this.awaited.splice(index, 1);
      if (awaited) {
        const page = new PageSession(devtools, sessionId, targetId, this.scripts, !openerId);
        this.pages.set(sessionId, page);
        awaited.arrived(page);
        return;
      }
      devtools.tell("Runtime.runIfWaitingForDebugger", {}, sessionId);
      if (type === "page") devtools.tell("Target.closeTarget", { targetId });
    },
    "Target.detachedFromTarget": ({ sessionId }: { sessionId: string }) => {
      const page = this.pages.get(sessionId);
      this.pages.delete(sessionId);
      page?.closed();
    },
    "Fetch.requestPaused": async ({ requestId, request, resourceType }: PausedRequest) => {
      const { devtools } = this.process;
      if (request.url.startsWith(PICTURES)) {
        const picture = await this.pictures;
        const answer = await picture(request.url).catch(() => ({ status: 500 }));
        devtools.tell("Fetch.fulfillRequest", { requestId, ...fulfilment(answer) });
      } else if (this.standIn && resourceType === "Image") {
        // The page goes on seeing the address that it asked for.
        const url = standInAddress(this.standIn, request.url);
        devtools.tell("Fetch.continueRequest", { requestId, url });
      } else if (request.url.split("#")[0] === this.options.address) {
        devtools.tell("Fetch.continueRequest", { requestId });
      } else {
        devtools.tell("Fetch.failRequest", { requestId, errorReason: "Aborted" });
      }
    },
  };

  private arrival(address: string): Promise<PageSession> {
    return new Promise(arrived => this.awaited.push({ address, arrived }));
  }
}

/** The first page may have gone to its start route before the browser tells of it. */
function isAt(url: string, address: string): boolean {
  return url === address || url.startsWith(`${address}#`);
}

interface Attached {
  readonly sessionId: string;
  readonly targetInfo: Target;
}

function fulfilment({ status, type, headers, body = new Uint8Array() }: PictureAnswer) {
  const all = { ...headers, ...(type && { "content-type": type }) };
  return {
    responseCode: status,
    responseHeaders: Object.entries(all).map(([name, value]) => ({ name, value })),
    body: Buffer.from(body).toString("base64"),
  };
}
