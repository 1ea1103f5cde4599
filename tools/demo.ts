/** `npm run demo`: the program with everything alive. Stand-ins play the outside world. */
import { buildProgram } from "./build/build";
import { startDemo } from "./demo/start";

await buildProgram();
await startDemo(process.argv.slice(2));
