import { once } from "node:events";
import { createServer } from "node:net";

/** Whether another program listens on the port. The browser would go on without it, and not say so. */
export async function isTaken(port: number): Promise<boolean> {
  const server = createServer();
  try {
    server.listen(port, "127.0.0.1");
    await once(server, "listening");
    return false;
  } catch {
    return true;
  } finally {
    server.close();
  }
}
