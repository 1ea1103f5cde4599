import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import type { Desktop } from "../desktop/types";
import { CH } from "../shared/channels";
import { PICTURE_SCHEME } from "../shared/constants";

/** One red dot. */
const PICTURE = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4z8DwHwAFAAH/iZk9HQAAAABJRU5ErkJggg==",
  "base64",
);

const PATIENCE_MS = 20_000;
/** For what the test's server never answers to the end. */
const SHORT_PATIENCE_MS = 1000;
const NEVER_ENDS = /\/(silent|endless)$/;

setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

/** A small program that uses all of a desktop that a test can see, and tells what happens to it. */
export function runContractProgram(desktop: Desktop): void {
  const { app, messages, pictures, windows } = desktop;
  const tell = (...told: unknown[]) => console.log(told.join(" "));

  pictures.register(PICTURE_SCHEME);
  if (!app.lockInstance()) {
    tell("refused");
    app.quit();
    return;
  }
  app.onSecondLaunch(() => tell("second launch"));
  app.onWillQuit(() => tell("will quit"));
  app.onAllWindowsClosed(() => {
    tell("all closed");
    app.quit();
  });
  app.onReady(() => {
    pictures.serve(PICTURE_SCHEME, async address =>
      address.endsWith("/dot.png")
        ? { status: 200, type: "image/png", body: PICTURE }
        : { status: 404 },
    );
    const window = windows.open({
      title: "Contract",
      size: { width: 800, height: 600 },
      overlay: false,
      throttled: false,
      onLeave: address => tell("leave", address),
    });
    window.onClosed(() => tell("closed"));
    window.onReadyToShow(() => window.show());

    messages.onRequest(CH.patchesGet, (sender, ...sent) => ({
      sent,
      address: sender.address,
      isWindow: sender.window === window && sender.pageId === window.pageId,
    }));
    messages.onRequest(CH.externalOpen, async (_, address, redirect) => {
      const patience = NEVER_ENDS.test(String(address)) ? SHORT_PATIENCE_MS : PATIENCE_MS;
      const response = await desktop.network.fetch(String(address), {
        redirect: redirect as RequestRedirect,
        signal: AbortSignal.timeout(patience),
      });
      // In a program that runs for hours it happens while an answer still comes.
      collectGarbage();
      const { status, headers } = response;
      const text = response.ok ? await response.text() : await response.body?.cancel();
      return { status, location: headers.get("location"), text };
    });
    messages.onRequest(CH.updateCheck, () => Promise.reject(new Error("no feed")));
    // What a page sends comes back as a push, in order.
    messages.onSend(CH.overlayHeight, (_, height) => window.send(CH.overlayPush, height));
    messages.onSend(CH.windowClose, sender => sender.window?.close());
    window.load("#/first").catch(error => tell(error));
  });
}
