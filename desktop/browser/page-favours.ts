import type { Bounds, FileQuestion } from "../types";
import type { PageSession } from "./page-session";

// What a program without a desktop of its own has a page do for it. These texts run in the page.

const COPY_PICTURE = `async base64 => {
  const bytes = Uint8Array.from(atob(base64), letter => letter.charCodeAt(0));
  const picture = new Blob([bytes], { type: "image/png" });
  await navigator.clipboard.write([new ClipboardItem({ "image/png": picture })]);
  return true;
}`;

const CHOOSE_FILE = `accept => new Promise(done => {
  const input = Object.assign(document.createElement("input"), { type: "file", accept });
  input.onchange = () => done(input.files[0] ?? null);
  input.oncancel = () => done(null);
  input.click();
})`;

/** Answers whether the player clicked it. */
const NOTIFY = `(title, body) => new Promise(done => {
  const shown = new Notification(title, { body, silent: true });
  shown.onclick = () => done(true);
  shown.onclose = shown.onerror = () => done(false);
})`;

const FREE_SCREEN = `() => {
  const { availLeft: x, availTop: y, availWidth: width, availHeight: height } = screen;
  return JSON.stringify({ x, y, width, height });
}`;

/** What the taskbar leaves of the screen that the page is on. */
export async function freeScreen(page: PageSession): Promise<Bounds> {
  return JSON.parse(String((await run(page, FREE_SCREEN)).value));
}

export async function copyPicture(page: PageSession, png: Uint8Array): Promise<boolean> {
  await page.ask("Page.bringToFront");
  const copied = await run(page, COPY_PICTURE, Buffer.from(png).toString("base64"));
  return copied.value === true;
}

export async function chooseFile(page: PageSession, { kinds }: FileQuestion) {
  const accept = kinds.flatMap(kind => kind.endings.map(ending => `.${ending}`)).join();
  const { objectId } = await run(page, CHOOSE_FILE, accept);
  if (objectId === undefined) return null;
  // Pages never learn where a file lies; the browser tells its owner.
  return (await page.ask<{ path: string }>("DOM.getFileInfo", { objectId })).path || null;
}

export async function notify(page: PageSession, title: string, body: string): Promise<boolean> {
  return (await run(page, NOTIFY, title, body)).value === true;
}

interface RemoteValue {
  readonly value?: unknown;
  readonly objectId?: string;
}

async function run(page: PageSession, code: string, ...given: string[]): Promise<RemoteValue> {
  const { result, exceptionDetails } = await page.ask<{
    result: RemoteValue;
    exceptionDetails?: { exception?: { description?: string } };
  }>("Runtime.evaluate", {
    expression: `(${code})(${given.map(it => JSON.stringify(it)).join()})`,
    awaitPromise: true,
    userGesture: true,
  });
  if (exceptionDetails) throw new Error(exceptionDetails.exception?.description);
  return result;
}
