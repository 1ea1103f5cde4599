import { type ChildProcess, spawn } from "node:child_process";
import { readlinkSync, rmSync } from "node:fs";
import { join } from "node:path";
import type { Readable, Writable } from "node:stream";
import { setTimeout as sleep } from "node:timers/promises";
import type { Bounds } from "../types";
import { DevTools, type EventListener } from "./devtools";
import { keepFirstPlace } from "./first-place";
import { isRunning } from "./is-running";

export interface LaunchOptions {
  readonly program: string;
  /** The browser's own folder: caches and what pages store. */
  readonly profile: string;
  readonly headless: boolean;
  /** Opens DevTools for others too. */
  readonly debuggingPort: string | null;
  /** The first page. A browser that opens on another one first takes far longer. */
  readonly address: string;
  readonly route: string;
  /** Where its window opens, on a screen of which so much is free. */
  readonly place: Bounds;
  readonly workArea: Bounds;
}

/** The last four would start pages for an address bar with every window, which has none. */
const UNUSED = [
  "Translate",
  "MediaRouter",
  "WebUIOmniboxPopup",
  "WebUIOmniboxAimPopup",
  "WebUIOmniboxFullPopup",
  "PreloadTopChromeWebUI",
];
const QUIET = [
  "--no-first-run",
  "--no-default-browser-check",
  "--disable-background-networking",
  "--disable-component-update",
  "--disable-default-apps",
  "--disable-extensions",
  "--disable-sync",
  "--disable-session-crashed-bubble",
  "--password-store=basic",
  `--disable-features=${UNUSED.join()}`,
];
const FULL_PACE = [
  "--disable-background-timer-throttling",
  "--disable-renderer-backgrounding",
  "--autoplay-policy=no-user-gesture-required",
];
/** Else a window is white until its page has drawn. On Linux the desktop's theme colours it. */
const DARK = "--force-dark-mode";
const DARK_THEME = { GTK_THEME: "Adwaita:dark" };
const HEADLESS = [
  "--headless",
  // Without a screen of its own a page would see one of 800 x 600.
  "--screen-info={1920x1080 workAreaBottom=40}",
  // Nobody sees these windows, but their pages have to draw. With a screen, pages behind the game rest.
  "--disable-backgrounding-occluded-windows",
];
const OLD_BROWSER_MS = 5_000;
const END_MS = 3_000;

/** A browser that belongs to this process: it ends when the process does, however that ends. */
export class BrowserProcess {
  readonly devtools: DevTools;
  private readonly child: ChildProcess;
  private lastWords = "";

  constructor(options: LaunchOptions, listener: EventListener) {
    const { place, workArea, profile, address } = options;
    if (!options.headless) keepFirstPlace(profile, address, place, workArea);
    this.child = spawn(
      options.program,
      [
        ...commonSwitches(options),
        "--remote-debugging-pipe",
        ...(options.debuggingPort ? [`--remote-debugging-port=${options.debuggingPort}`] : []),
        `--app=${address}${options.route}`,
      ],
      {
        stdio: ["ignore", "ignore", "pipe", "pipe", "pipe"],
        env: { ...process.env, ...DARK_THEME },
      },
    );
    this.child.stderr?.on("data", text => {
      this.lastWords = (this.lastWords + text).slice(-2_000);
    });
    const [, , , out, input] = this.child.stdio;
    this.devtools = new DevTools(out as Writable, input as Readable, listener);
  }

  /** Hands on what the browser printed last. */
  onEnd(listener: (lastWords: string) => void): void {
    this.child.once("error", error => listener(error.message));
    this.child.once("close", () => listener(this.lastWords));
  }

  /** Lets it write what pages stored, but not for ever. */
  async end(): Promise<void> {
    if (this.child.exitCode !== null || this.child.signalCode !== null) return;
    const ended = new Promise(resolve => this.child.once("exit", resolve));
    this.devtools.tell("Browser.close");
    await Promise.race([ended, sleep(END_MS)]);
    this.child.kill("SIGKILL");
  }
}

/** What every launch on a profile says. */
export function commonSwitches({
  profile,
  headless,
}: Pick<LaunchOptions, "profile" | "headless">): string[] {
  return [
    ...QUIET,
    ...FULL_PACE,
    `--user-data-dir=${profile}`,
    // Pages are files, and load their parts as modules.
    "--allow-file-access-from-files",
    ...(headless ? HEADLESS : [DARK]),
    // Chromium's sandbox refuses to work for root.
    ...(process.getuid?.() === 0 ? ["--no-sandbox", "--test-type"] : []),
  ];
}

/**
 * The browser of a killed program needs a moment to notice, and a second one on
 * its profile would hand its window over to it.
 */
export async function oldBrowserEnds(profile: string): Promise<void> {
  const patience = performance.now() + OLD_BROWSER_MS;
  while (isInUse(profile) && performance.now() < patience) await sleep(20);
  // A killed browser leaves it behind.
  if (!IS_WINDOWS) rmSync(linkOf(profile), { force: true });
}

const IS_WINDOWS = process.platform === "win32";

function isInUse(profile: string): boolean {
  return IS_WINDOWS ? isFileOpen(join(profile, "lockfile")) : isLinkAlive(linkOf(profile));
}

/** Windows removes no file that a running browser has open. */
function isFileOpen(file: string): boolean {
  try {
    rmSync(file, { force: true });
    return false;
  } catch {
    return true;
  }
}

function isLinkAlive(link: string): boolean {
  try {
    return isRunning(Number(readlinkSync(link).split("-").at(-1)));
  } catch {
    return false;
  }
}

/** How a browser locks its folder on all other systems: by a link to "host-pid". */
const linkOf = (profile: string) => join(profile, "SingletonLock");
