import { readFileSync } from "node:fs";
import { join } from "node:path";
import { createContext, runInContext } from "node:vm";
import { expect, test } from "vitest";
import { type Bridge, makeBridge } from "../shared/bridge";
import { PROGRAM } from "../tools/build/folders";

test("Electron's pages get a bridge that lives in their own world", async () => {
  const page = createContext({});
  const asked: unknown[][] = [];
  const electron = {
    contextBridge: {
      // Only a function's text reaches the other world.
      executeInMainWorld: ({ func, args }: { func: unknown; args: unknown[] }) =>
        runInContext(`(${func})`, page)(...args),
    },
    ipcRenderer: {
      invoke: async (...sent: unknown[]) => {
        asked.push(sent);
        return { ok: true };
      },
      on: () => {},
    },
  };
  const preload = readFileSync(join(PROGRAM, "main", "preload.cjs"), "utf8");
  new Function("require", "process", preload)(() => electron, { argv: ["--clock-shift=0"] });

  const bridge = page.vael as Bridge;
  const whole = makeBridge({ send() {}, request: async () => {}, listen: () => () => {} });
  expect(Object.keys(bridge)).toEqual(Object.keys(whole));
  expect(await bridge.findPlayer("Ysolde", "eu")).toEqual({ ok: true });
  expect(asked).toEqual([["lookup:find-player", "Ysolde", "eu", null, null]]);
});
