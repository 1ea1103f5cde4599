import { dirname } from "node:path";
import { browserDesktop } from "../desktop/browser/desktop";

/** The program on an installed browser. The rest of it loads while the browser starts. */
const desktop = await browserDesktop(dirname(import.meta.dirname));
const { startProgram } = await import("./main");
startProgram(desktop);
