import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism } from "node:os";
import { fileURLToPath } from "node:url";
import type { Answer, Order, Picture } from "./drawing-process";

const PROCESS = new URL("./drawing-process.ts", import.meta.url);

interface Waiting {
  resolve(): void;
  reject(reason: Error): void;
}

interface Running {
  readonly process: ChildProcess;
  readonly waiting: Map<number, Waiting>;
}

/** Only while pictures are due. */
let running: Running | null = null;
let orders = 0;

/**
 * Draws a picture. It happens in another process: here it would keep the few threads busy that
 * read and write all files, and every other step would wait.
 */
export function draw(picture: Picture): Promise<void> {
  running ??= started();
  const { process, waiting } = running;
  const order: Order = { ...picture, number: ++orders };
  return new Promise((resolve, reject) => {
    waiting.set(order.number, { resolve, reject });
    process.send(order);
  });
}

function started(): Running {
  const waiting: Running["waiting"] = new Map();
  const child = fork(fileURLToPath(PROCESS), {
    execArgv: ["--import", "tsx"],
    env: { ...process.env, UV_THREADPOOL_SIZE: String(availableParallelism()) },
  });
  child.on("message", ({ number, error }: Answer) => {
    const picture = waiting.get(number);
    waiting.delete(number);
    if (error) picture?.reject(new Error(error));
    else picture?.resolve();
    if (waiting.size > 0) return;
    running = null;
    child.disconnect();
  });
  child.on("exit", () => {
    if (running?.process === child) running = null;
    for (const { reject } of waiting.values()) reject(new Error("The drawing process ended"));
  });
  return { process: child, waiting };
}
