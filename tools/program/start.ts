import { electronProgram, type Spawn, spawnOnBrowser, spawnOnElectron } from "./spawn";

/** What a developer's program runs on: Electron where it is installed, and a window can be seen. */
export function desktopFor(words: readonly string[]): Spawn {
  const hasWindow = hasDisplay() && !words.includes("--headless");
  return hasWindow && electronProgram() ? spawnOnElectron : spawnOnBrowser;
}

/** Runs a built program in this terminal until it ends, without a window where there is no display. */
export function startProgram(asked: readonly string[]): void {
  const words = [...asked];
  if (!words.includes("--headless") && !hasDisplay()) {
    console.log("There is no display here, so Corvanta runs as with --headless.");
    words.push("--headless");
  }
  console.log(
    words.includes("--headless")
      ? "Starting Corvanta without a window. Ctrl+C ends it; npm run shot takes pictures of its pages."
      : "Starting Corvanta …",
  );
  const spawn = desktopFor(words);
  const program = spawn(words, { stdio: ["inherit", "inherit", "inherit", "ipc"] });
  program.on("exit", code => process.exit(code ?? 1));
  for (const signal of ["SIGINT", "SIGTERM"]) {
    // Handed on, a signal would kill it on Windows, and with it what it has yet to write.
    process.on(signal, () => program.connected && program.disconnect());
  }
}

function hasDisplay(): boolean {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  return process.platform !== "linux" || Boolean(DISPLAY || WAYLAND_DISPLAY);
}
