import { electronProgram, spawnOnBrowser, spawnOnElectron } from "./spawn";

/** Runs a built program in this terminal until it ends, without a window where there is no display. */
export function startProgram(asked: readonly string[], folder?: string): void {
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
  const spawn =
    electronProgram() && !words.includes("--headless") ? spawnOnElectron : spawnOnBrowser;
  const program = spawn(words, { stdio: "inherit" }, folder);
  program.on("exit", code => process.exit(code ?? 1));
  for (const signal of ["SIGINT", "SIGTERM"] as const) {
    process.on(signal, () => program.kill(signal));
  }
}

function hasDisplay(): boolean {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  return process.platform !== "linux" || Boolean(DISPLAY || WAYLAND_DISPLAY);
}
