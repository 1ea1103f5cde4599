// Runs in a program before its own code (`node --import`), and answers every message of its parent with
// the time that 999 of 1000 turns of its event loop stayed under since the last one, in milliseconds.
import { monitorEventLoopDelay } from "node:perf_hooks";

const pauses = monitorEventLoopDelay({ resolution: 1 });
pauses.enable();
process.on("message", () => {
  process.send(pauses.percentile(99.9) / 1e6);
  pauses.reset();
});
