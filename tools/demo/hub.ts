import { createServer } from "node:http";
import { switchValue } from "../../desktop/switches";
import { PORT } from "../../main/pendrel";
import type { StandIn } from "./stand-in";

/** The maker's hub, with --hub alone: every copy of the program on this computer hears it. */
export const hub: StandIn = (_, words) => {
  if (switchValue(words, "hub") !== null) {
    createServer((_, response) => response.end())
      .listen(PORT, "127.0.0.1")
      .unref();
  }
  return {};
};
