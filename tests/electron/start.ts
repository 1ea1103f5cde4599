/**
 * Starts an application as Electron's program file does: the folder that comes first, or else the one
 * that is installed in `resources`. A test then speaks to it over the process's channel.
 */
import { readFileSync } from "node:fs";
import os from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { pathToFileURL } from "node:url";
import { lockFolder } from "../../desktop/browser/instance-lock";
import { switchValue } from "../../desktop/switches";
import { app } from "./app";
import { hasten } from "./haste";
import type { Ask, Told } from "./program";
import type { StandInWindow } from "./window";

const [program = "", , ...words] = process.argv;
const isPackaged = words[0] === undefined || words[0].startsWith("--");
const resources = join(import.meta.dirname, "../../resources");
const folder = isPackaged ? join(resources, "app") : (words[0] as string);
process.argv = [program, ...words];
Object.assign(process, { resourcesPath: resources });

const { main, type, version } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
const userFolder = switchValue(words, "user-data-dir") ?? "";
const lock = await lockFolder(userFolder, () => {
  app.emit("second-instance", {});
  return "Here";
});
// Players have it on Windows alone. The program asks when it needs to know; Node already has.
Object.defineProperty(process, "platform", { value: "win32" });
os.release = () => "10.0.22631";
hasten();
app.begin({ folder, version, isPackaged, userFolder, isFirst: typeof lock !== "string" });

process.on("SIGTERM", () => app.quit());
// What a developer started ends by itself once its tool is gone.
if (isPackaged) process.on("disconnect", () => process.exit());
process.on("message", async ({ id, route, where, code, given }: Ask) => {
  const tell = (told: Omit<Told, "id">) => process.send?.({ id, ...told });
  try {
    const window = await windowOf(route);
    const value =
      where === "page"
        ? await window.webContents.run(code, given)
        : await new Function(`return (${code})`)()(window, given, app);
    tell({ value });
  } catch (error) {
    tell({ failure: String(error) });
  }
});

const loading = import(pathToFileURL(join(folder, main)).href);
// It waits for a module alone.
if (type === "module") await loading;
app.becomeReady();

/** The window whose page shows the route, once there is one. */
async function windowOf(route: string): Promise<StandInWindow> {
  for (;;) {
    const windows = [...app.windows] as StandInWindow[];
    const found = windows.find(({ webContents }) => webContents.getURL().endsWith(route));
    if (found) return found;
    await wait(5);
  }
}
