import { createHash } from "node:crypto";
import { rmSync } from "node:fs";
import { connect, createServer, type Server } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";

/** A process that ends still writes what it held back. */
const ENDING_MS = 10_000;

/**
 * Lets one process at a time work with a folder. While another does, that one hears of it, and its
 * `onKnock` says what is answered here: nothing when it is about to end, for which this one waits.
 * The lock is an open socket, so it ends with its process however that dies; `close` ends it earlier.
 */
export async function lockFolder(
  folder: string,
  onKnock: () => string = () => "Here",
): Promise<Server | string> {
  // Windows knows one folder by many spellings, such as "c:" and "C:".
  const name = process.platform === "win32" ? folder.toLowerCase() : folder;
  const address = socketAddress(`corvanta-${createHash("sha1").update(name).digest("hex")}`);
  const patience = performance.now() + ENDING_MS;
  while (performance.now() < patience) {
    const lock = await hold(address, onKnock);
    if (lock) return lock;
    const answer = await knock(address);
    if (answer) return answer;
    // Where sockets are files, a killed process leaves its file behind.
    if (answer === null && address.startsWith(tmpdir())) rmSync(address, { force: true });
    await sleep(20);
  }
  return "";
}

function socketAddress(name: string): string {
  if (process.platform === "win32") return `\\\\.\\pipe\\${name}`;
  // On Linux a leading zero names a socket that is no file.
  return process.platform === "linux" ? `\0${name}` : join(tmpdir(), name);
}

function hold(address: string, onKnock: () => string): Promise<Server | null> {
  return new Promise((resolve, reject) => {
    const server = createServer(socket => {
      socket.on("error", () => {});
      socket.end(onKnock());
    });
    server.once("error", (error: NodeJS.ErrnoException) => {
      if (error.code === "EADDRINUSE") resolve(null);
      else reject(error);
    });
    // The lock alone keeps no process running.
    server.listen({ path: address }, () => resolve(server)).unref();
  });
}

/** What the process that holds the address answers; null when it is gone. */
function knock(address: string): Promise<string | null> {
  return new Promise(resolve => {
    const socket = connect({ path: address });
    socket.once("data", answer => resolve(String(answer)));
    socket.once("end", () => resolve(""));
    socket.once("error", () => resolve(null));
  });
}
