/** Runs in every page of the program before the page's own code, and gives it the bridge. */
import { type Messenger, makeBridge } from "../../shared/bridge";
import { BRIDGE_NAME } from "../../shared/constants";
import { hearSight } from "../page-sight";
import { type FromPage, RECEIVE_NAME, SEND_NAME, type ToPage } from "./page-wire";

interface Request {
  answer(value: unknown): void;
  fail(error: Error): void;
}

interface World extends Record<string, unknown> {
  readonly document: { readonly readyState: string };
  readonly location: { readonly protocol: string; reload(): void };
}

const world = globalThis as unknown as World;
const sendText = world[SEND_NAME] as ((message: string) => void) | undefined;
// Pages see the bridge alone.
delete world[SEND_NAME];

const requests = new Map<number, Request>();
const listeners = new Map<string, Set<(value: unknown) => void>>();
let lastRequest = 0;

const post = (message: FromPage) => sendText?.(JSON.stringify(message));

const messenger: Messenger = {
  send: (channel, ...sent) => post({ channel, sent }),
  request: (channel, ...sent) =>
    new Promise((answer, fail) => {
      const request = ++lastRequest;
      requests.set(request, { answer, fail });
      post({ channel, sent, request });
    }),
  listen(channel, listener) {
    const heard = listeners.get(channel) ?? new Set();
    listeners.set(channel, heard);
    // A listener given twice is heard twice.
    const own = (value: unknown) => listener(value);
    heard.add(own);
    return () => heard.delete(own);
  },
};
const bridge = makeBridge(messenger);
hearSight(messenger);

function receive(text: string): void {
  const message = JSON.parse(text) as ToPage;
  if ("channel" in message) {
    for (const listener of [...(listeners.get(message.channel) ?? [])]) listener(message.value);
    return;
  }
  const request = requests.get(message.request);
  requests.delete(message.request);
  if ("failure" in message) request?.fail(new Error(message.failure));
  else request?.answer(message.answer);
}

const isInTime = sendText !== undefined && world.document.readyState === "loading";
if (isInTime || world.location.protocol === "about:") {
  Object.defineProperty(world, BRIDGE_NAME, { value: Object.freeze(bridge), enumerable: true });
  Object.defineProperty(world, RECEIVE_NAME, { value: receive });
} else if (!(BRIDGE_NAME in world)) {
  // On a busy computer a page can be ahead of this script, or of its way out: it begins again.
  world.location.reload();
}
