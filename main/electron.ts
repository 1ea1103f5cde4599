import { dirname } from "node:path";
import { electronDesktop } from "../desktop/electron/desktop";
import { startProgram } from "./main";

startProgram(electronDesktop(dirname(import.meta.dirname)));
