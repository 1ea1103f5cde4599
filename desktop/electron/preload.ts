/** Runs in every window before the page's own code, and gives the page its bridge. */
import { contextBridge, ipcRenderer } from "electron";
import type { Messenger } from "../../shared/bridge";
import { shiftClock } from "../shifted-clock";
import { switchValue } from "../switches";
import install from "./page?function";

const shift = Number(switchValue(process.argv, "clock-shift"));
if (shift !== 0) contextBridge.executeInMainWorld({ func: shiftClock, args: [shift] });

const messenger: Messenger = {
  send: (channel, ...sent) => ipcRenderer.send(channel, ...sent),
  request: (channel, ...sent) => ipcRenderer.invoke(channel, ...sent),
  listen(channel, listener) {
    const own = (_: unknown, value: unknown) => listener(value);
    ipcRenderer.on(channel, own);
    return () => void ipcRenderer.off(channel, own);
  },
};

// All that crosses between the two worlds is copied. A bridge on the page's side takes in what the
// main process sent and keeps the meter's past fights there; from here each state would copy them all.
contextBridge.executeInMainWorld({ func: install, args: [messenger] });
