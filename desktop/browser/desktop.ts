/*
 * Runs the program's windows in an installed browser and returns the Desktop through which the
 * program reaches them. A lock on the user folder is settled first: its holder starts the browser,
 * while a second launch that may go on gets a Desktop that can't open windows. Messages from pages
 * come in through receive, which finds their handler by channel. The set of open windows is shared
 * by the rest: favours borrow a page from it, and emptying it leads to all-closed. Signals, a lost
 * parent and the browser's own end all go through quit.
 */
import { spawn } from "node:child_process";
import { EventEmitter } from "node:events";
import { mkdirSync, readFileSync, realpathSync } from "node:fs";
import { networkInterfaces } from "node:os";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { PRODUCT_NAME, WINDOW_DEFAULT } from "../../shared/constants";
import { middleOf } from "../bounds";
import { clockShift, shiftClock } from "../shifted-clock";
import { STAND_IN, standInNetwork } from "../stand-in";
import { startRoute, switchValue } from "../switches";
import type { Bounds, Desktop, DesktopWindow, Messages, Updater } from "../types";
import { Browser } from "./browser";
import { oldBrowserEnds } from "./browser-process";
import { findBrowser } from "./find-browser";
import { lockFolder } from "./instance-lock";
import { chooseFile, copyPicture, notify } from "./page-favours";
import type { PageSession } from "./page-session";
import type { FromPage, ToPage } from "./page-wire";
import { isTaken } from "./taken-port";
import { playedUpdater } from "./updater";
import { userFolder } from "./user-folder";
import { BrowserWindow } from "./window";

type Handler = Parameters<Messages["onRequest"]>[1];

/** A browser tells the size of its screen too late for the first window's place. */
const SCREEN: Bounds = { x: 0, y: 0, width: 1920, height: 1080 };
/**
 * The 40 pixels missing at the bottom match workAreaBottom=40 among the headless switches in
 * browser-process.ts, so the two have to change together.
 */
const WORK_AREA: Bounds = { ...SCREEN, height: 1040 };

/** How a program runs that has a window to bring forward. */
const IN_WINDOW = "in a window";

/** What isn't installed can't replace itself. */
const NO_UPDATER: Updater = {
  available: false,
  setFeed() {},
  on() {},
  check: async () => {},
  download: async () => {},
  quitAndInstall() {},
};

/**
 * Makes an installed Chromium, Chrome or Edge the program's desktop. The browser
 * starts at once and loads the first page while the program builds its services.
 */
export async function browserDesktop(programFolder: string): Promise<Desktop> {
  const words = process.argv.slice(2);
  // A tool ends the program by letting go of it: on Windows every signal kills. It is told once.
  const letGo = new Promise(told => process.once("disconnect", told));
  // showFailure sets the exit code to 1, which process.exit without an argument then uses.
  const cannotStart = (reason: string): never => {
    showFailure(`${PRODUCT_NAME} can't start`, reason);
    process.exit();
  };
  const folder = resolve(switchValue(words, "user-data-dir") || userFolder());
  try {
    mkdirSync(folder, { recursive: true });
  } catch (error) {
    cannotStart(`The folder for its files can't be made. ${(error as Error).message}`);
  }

  const events = new EventEmitter();
  /** The last window has closed. */
  let isOver = false;
  const headless = switchValue(words, "headless") !== null;
  // Links to one folder must give one lock, hence the real path, which can be read only once the
  // folder exists. The result is a server if this process holds the lock, else the holder's
  // answer. The callback runs in the holder, at each knock.
  const lock = await lockFolder(realpathSync(folder), () => {
    // An empty answer keeps the other launch trying, for up to ten seconds, until this process has
    // let go of the lock.
    if (isOver) return "";
    events.emit("second-launch");
    return headless ? "without a window" : IN_WINDOW;
  });
  const isAlone = typeof lock !== "string";
  // A second launch gets past this only with a window of its own to show and a holder that
  // answered IN_WINDOW. It goes on without a browser, and lockInstance tells the program so.
  if (!isAlone && (headless || lock !== IN_WINDOW)) {
    cannotStart(`It runs already, ${lock || "about to end"}, on the files in ${folder}.`);
  }
  const profile = join(folder, "browser");
  // Only the holder of the lock may do this: outside Windows the wait ends by removing the
  // profile's SingletonLock, which could otherwise belong to a browser in use.
  if (isAlone) await oldBrowserEnds(profile);
  const debuggingPort = switchValue(words, "remote-debugging-port");
  if (isAlone && debuggingPort && (await isTaken(Number(debuggingPort)))) {
    cannotStart(`The port ${debuggingPort} can't be had: another program may use it.`);
  }
  const shift = clockShift(words);
  // The pages get the same shift: the source text of shiftClock is put in front of their script
  // below. It therefore can't use anything from outside its own body.
  if (shift !== 0) shiftClock(shift);

  const pageServer = process.env.CORVANTA_PAGES ?? null;
  // Browser lets a document load only if its address, up to the "#", equals this one to the
  // letter.
  const documentAddress = pageServer
    ? `${pageServer}/index.html`
    : addressOf(join(programFolder, "renderer", "index.html"));
  const standIn = process.env[STAND_IN] || null;
  const { version } = JSON.parse(readFileSync(join(programFolder, "package.json"), "utf8"));
  // If findBrowser has nothing, the bare name is left to the system's search, and a failed start
  // reaches onEnd below. The place is the middle of the work area: a window of 1200 x 800 would
  // stand at 360, 120.
  const browser = isAlone
    ? new Browser(
        {
          program: findBrowser() ?? "chromium",
          profile,
          headless,
          debuggingPort,
          address: documentAddress,
          route: startRoute(words),
          place: middleOf(WORK_AREA, WINDOW_DEFAULT),
          workArea: WORK_AREA,
        },
        [
          ...(shift === 0 ? [] : [`(${shiftClock})(${shift})`]),
          readFileSync(join(programFolder, "main", "page.js"), "utf8"),
        ],
        standIn,
      )
    : null;

  const open = new Set<BrowserWindow>();
  const handlers = new Map<string, Handler>();
  let lastPageId = 0;
  let quitting = false;
  let onNotificationClick = () => {};

  async function quit(): Promise<void> {
    if (quitting) return;
    quitting = true;
    // The flag is set by now, so these closings don't emit all-closed. The copy keeps the loop
    // apart from the set, which shrinks as windows close.
    for (const window of [...open]) window.close();
    // Listeners run within this call and no promise of theirs is awaited, so what must be written
    // before the lock goes has to be written synchronously.
    events.emit("will-quit");
    // All is written: the next start need only wait for the browser, which takes a moment to end.
    if (isAlone) lock.close();
    await browser?.end();
    process.exit();
  }
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, quit);
  // A disconnect that came during the start isn't lost: the promise has kept it until now.
  letGo.then(quit);

  browser?.onEnd(reason => {
    // A failed start can be reported twice, as an error and as a close. The second report stops
    // here, as does the end that quit itself brings about.
    if (quitting) return;
    if (reason !== null) {
      console.error(`The browser did not start.\n${reason}`);
      process.exitCode = 1;
    }
    for (const window of [...open]) window.close();
    quit();
  });

  async function receive(
    window: BrowserWindow,
    address: string,
    { channel, sent, request }: FromPage,
    answer: (message: ToPage) => void,
  ): Promise<void> {
    const sender = { pageId: window.pageId, address, window };
    const handler = handlers.get(channel);
    // Without a request number the page expects no answer, and a channel without a handler is
    // passed over.
    if (request === undefined) {
      handler?.(sender, ...sent);
      return;
    }
    try {
      if (!handler) throw new Error(`Nobody answers on ${channel}`);
      // The await has to stand inside the try, so that a handler's rejected promise also reaches
      // the page as a failure.
      answer({ request, answer: await handler(sender, ...sent) });
    } catch (error) {
      answer({ request, failure: error instanceof Error ? error.message : String(error) });
    }
  }

  /** A page that can do the program a favour. */
  const anyPage = (parent: DesktopWindow | null = null): PageSession | null =>
    [...open].find(window => parent === null || window === parent)?.page ?? null;

  return {
    userFolder: folder,
    programFolder,
    version,
    packaged: false,
    pageServer,
    startRoute: startRoute(words),
    launchWords: words,

    app: {
      setApplicationId() {},
      lockInstance: () => isAlone,
      onSecondLaunch: listener => void events.on("second-launch", listener),
      // Nothing needs waiting for, but the listener still runs only after the caller's current
      // code.
      onReady: listener => void setImmediate(listener),
      onAllWindowsClosed: listener => void events.on("all-closed", listener),
      onWillQuit: listener => void events.on("will-quit", listener),
      // The system ends it by a signal, and then it quits.
      onSessionEnd() {},
      removeMenu() {},
      quit,
    },
    windows: {
      open(options) {
        if (!browser) throw new Error("Another instance has the browser");
        const window = new BrowserWindow(++lastPageId, options, {
          browser,
          documentAddress,
          headless,
          workArea: WORK_AREA,
          message: receive,
        });
        open.add(window);
        window.onClosed(() => {
          open.delete(window);
          isOver = open.size === 0;
          // Closing one of two windows leaves a size of 1 and emits nothing.
          if (isOver && !quitting) setImmediate(() => events.emit("all-closed"));
        });
        return window;
      },
      all: () => [...open],
    },
    messages: {
      // Both kinds share one map, so a channel has one handler and a later one replaces it.
      onSend: (channel, handler) => void handlers.set(channel, handler),
      onRequest: (channel, handler) => void handlers.set(channel, handler),
    },
    pictures: {
      // The browser knows the program's scheme from its start.
      register() {},
      // Requests that came earlier wait on a promise which this call settles, so a second handler
      // would change nothing.
      serve: (_, answer) => browser?.servePictures(answer),
    },
    network: {
      fetch: globalThis.fetch,
      // An address on a local network is enough, even if nothing beyond it can be reached.
      isOnline: () =>
        Object.values(networkInterfaces()).some(addresses => addresses?.some(it => !it.internal)),
    },
    screens: {
      primaryWorkArea: () => WORK_AREA,
      workAreaFor: () => WORK_AREA,
      displayFor: () => SCREEN,
    },
    notifications: {
      areSupported: () => !headless,
      show(title, body) {
        const page = headless ? null : anyPage();
        if (!page) return false;
        notify(page, title, body).then(
          clicked => clicked && onNotificationClick(),
          () => {},
        );
        // True means that a page was asked, not that the notification has appeared.
        return true;
      },
      onClick(listener) {
        onNotificationClick = listener;
      },
    },
    // A browser hears no keys that are pressed elsewhere.
    shortcuts: { register: () => false, releaseAll() {} },
    updater: standIn
      ? playedUpdater({ fetch: standInNetwork(standIn, globalThis.fetch).fetch, version, quit })
      : NO_UPDATER,

    openInBrowser(address) {
      if (headless) console.log(`Would open ${address}`);
      else openInBrowser(address);
    },
    async chooseFile(parent, question) {
      const page = anyPage(parent);
      return page && chooseFile(page, question);
    },
    async copyPicture(png) {
      const page = anyPage();
      return page !== null && copyPicture(page, png).catch(() => false);
    },
    showFailure,
  };
}

/** A file's address as Chromium tells it: with a capital for the drive, however the program was started. */
function addressOf(file: string): string {
  return pathToFileURL(file.replace(/^[a-z]:/, drive => drive.toUpperCase())).href;
}

function showFailure(title: string, text: string): void {
  process.exitCode = 1;
  console.error(`${title}: ${text}`);
}

function openInBrowser(address: string): void {
  const [program, ...words] = {
    win32: ["rundll32", "url.dll,FileProtocolHandler"],
    darwin: ["open"],
  }[process.platform as string] ?? ["xdg-open"];
  // Detached and unreferenced, the opener doesn't hold up this program's end. Without the error
  // listener, a missing opener would throw here as an uncaught error.
  spawn(program as string, [...words, address], { stdio: "ignore", detached: true })
    .on("error", () => {})
    .unref();
}
