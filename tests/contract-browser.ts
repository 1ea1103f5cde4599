/*
 * Runs the contract program on a browser's desktop, which has to be awaited first.
 */
import { dirname } from "node:path";
import { browserDesktop } from "../desktop/browser/desktop";
import { runContractProgram } from "./contract-program";

runContractProgram(await browserDesktop(dirname(import.meta.dirname)));
