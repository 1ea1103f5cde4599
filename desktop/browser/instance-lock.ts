import { createHash } from "node:crypto";
import { rmSync } from "node:fs";
import { connect, createServer, type Server } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";

/**
 * Lets one process at a time work with a folder; answers null while another does,
 * which hears of it. The lock is an open socket, so it ends with its process
 * however that dies; `close` ends it earlier.
 */
export async function lockFolder(folder: string, onKnock = () => {}): Promise<Server | null> {
  const address = socketAddress(`corvanta-${createHash("sha1").update(folder).digest("hex")}`);
  const lock = await hold(address, onKnock);
  if (lock || (await knock(address))) return lock;
  // Its holder has just ended. Where sockets are files, a killed one leaves its file behind.
  if (address.startsWith(tmpdir())) rmSync(address, { force: true });
  return hold(address, onKnock);
}

function socketAddress(name: string): string {
  if (process.platform === "win32") return `\\\\.\\pipe\\${name}`;
  // On Linux a leading zero names a socket that is no file.
  return process.platform === "linux" ? `\0${name}` : join(tmpdir(), name);
}

function hold(address: string, onKnock: () => void): Promise<Server | null> {
  return new Promise((resolve, reject) => {
    const server = createServer(socket => {
      socket.on("error", () => {});
      socket.end();
      onKnock();
    });
    server.once("error", (error: NodeJS.ErrnoException) => {
      if (error.code === "EADDRINUSE") resolve(null);
      else reject(error);
    });
    // The lock alone keeps no process running.
    server.listen({ path: address }, () => resolve(server)).unref();
  });
}

/** Whether a running process holds the address; it hears of this one. */
function knock(address: string): Promise<boolean> {
  return new Promise(resolve => {
    const socket = connect({ path: address });
    socket.once("error", () => resolve(false));
    socket.once("end", () => resolve(true)).resume();
  });
}
