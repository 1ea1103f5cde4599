/*
 * Runs the contract program on Electron's desktop, which is there without waiting.
 */
import { dirname } from "node:path";
import { electronDesktop } from "../desktop/electron/desktop";
import { runContractProgram } from "./contract-program";

runContractProgram(electronDesktop(dirname(import.meta.dirname)));
