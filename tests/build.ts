import { buildProgram } from "../tools/build/build";

/** Runs once before the tests of the real program. */
export default buildProgram;
