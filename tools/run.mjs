// Runs a developer's command on a machine that has nothing but Node and npm:
//     node tools/run.mjs start --headless
// Node alone must understand this file, so it is plain JavaScript without dependencies.
import { spawnSync } from "node:child_process";
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmdirSync } from "node:fs";
import { delimiter, dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

const ROOT = dirname(dirname(fileURLToPath(import.meta.url)));
const OLDEST_NODE = [20, 19];

const [command, ...words] = process.argv.slice(2);
const [major, minor] = process.versions.node.split(".").map(Number);
if (major < OLDEST_NODE[0] || (major === OLDEST_NODE[0] && minor < OLDEST_NODE[1])) {
  fail(`Corvanta needs Node ${OLDEST_NODE.join(".")} or newer; this is ${process.versions.node}.`);
}
process.chdir(ROOT);
tryToWrite();
if (!packagesAreInstalled()) installPackages();

// Packages' commands, also without npm around.
process.env.PATH = join(ROOT, "node_modules", ".bin") + delimiter + process.env.PATH;
const { register } = await import("tsx/esm/api");
register();
process.argv = [process.argv[0], join(ROOT, "tools", `${command}.ts`), ...words];
await import(`./${command}.ts`);

/** Every command writes there. Only a try tells on every system whether it can. */
function tryToWrite() {
  const scratch = join(ROOT, "scratch");
  try {
    mkdirSync(scratch, { recursive: true });
    rmdirSync(mkdtempSync(join(scratch, "try-")));
  } catch (error) {
    fail(
      `Corvanta is built in its own folder, and nothing can be written there.\n${error.message}`,
    );
  }
}

/** Whether `node_modules` holds what the lock file names. */
function packagesAreInstalled() {
  const installed = join(ROOT, "node_modules", ".package-lock.json");
  if (!existsSync(installed)) return false;
  const { packages } = JSON.parse(readFileSync(installed, "utf8"));
  const wanted = JSON.parse(readFileSync(join(ROOT, "package-lock.json"), "utf8")).packages;
  return Object.entries(wanted).every(
    ([path, { version, optional, devOptional }]) =>
      path === "" ||
      packages[path]?.version === version ||
      // Packages for other systems are never here.
      (!packages[path] && (optional || devOptional)),
  );
}

function installPackages() {
  console.log("Installing packages (once, and after the lock file changed) …");
  const { status } = spawnSync("npm ci --no-audit --no-fund --loglevel=error", {
    stdio: ["ignore", "ignore", "inherit"],
    // npm is a script on Windows.
    shell: true,
  });
  if (status !== 0) fail("npm could not install the packages. Is the network there?");
}

function fail(message) {
  console.error(message);
  process.exit(1);
}
