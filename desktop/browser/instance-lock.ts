import { createHash } from "node:crypto";
import { rmSync } from "node:fs";
import { connect, createServer, type Server } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";

/** A process that ends still writes what it held back. */
const ENDING_MS = 10_000;

/**
 * Lets one process at a time work with a folder; answers null while another does,
 * which hears of it. The lock is an open socket, so it ends with its process
 * however that dies; `close` ends it earlier. A holder whose `onKnock` answers
 * false is about to end, and is waited for.
 */
export async function lockFolder(
  folder: string,
  onKnock: () => boolean = () => true,
): Promise<Server | null> {
  const address = socketAddress(`corvanta-${createHash("sha1").update(folder).digest("hex")}`);
  const patience = performance.now() + ENDING_MS;
  while (performance.now() < patience) {
    const lock = await hold(address, onKnock);
    if (lock) return lock;
    const answer = await knock(address);
    if (answer === "staying") return null;
    // Where sockets are files, a killed process leaves its file behind.
    if (answer === "gone" && address.startsWith(tmpdir())) rmSync(address, { force: true });
    await sleep(20);
  }
  return null;
}

function socketAddress(name: string): string {
  if (process.platform === "win32") return `\\\\.\\pipe\\${name}`;
  // On Linux a leading zero names a socket that is no file.
  return process.platform === "linux" ? `\0${name}` : join(tmpdir(), name);
}

function hold(address: string, onKnock: () => boolean): Promise<Server | null> {
  return new Promise((resolve, reject) => {
    const server = createServer(socket => {
      socket.on("error", () => {});
      socket.end(onKnock() ? "Here" : "");
    });
    server.once("error", (error: NodeJS.ErrnoException) => {
      if (error.code === "EADDRINUSE") resolve(null);
      else reject(error);
    });
    // The lock alone keeps no process running.
    server.listen({ path: address }, () => resolve(server)).unref();
  });
}

/** What becomes of the process that holds the address; it hears of this one. */
function knock(address: string): Promise<"staying" | "ending" | "gone"> {
  return new Promise(resolve => {
    const socket = connect({ path: address });
    // A holder that ends has no word for anybody.
    socket.once("data", () => resolve("staying"));
    socket.once("end", () => resolve("ending"));
    socket.once("error", () => resolve("gone"));
  });
}
