import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { expect, test } from "vitest";
import { isTrustedSender } from "./own-pages";

/** With a drive, where the system has them. */
const PROGRAMS = pathToFileURL("/programs/").href;
const INSTALLED = {
  packaged: true,
  pageServer: null,
  programFolder: resolve("/programs/Corvanta [1]/app"),
};
const DEVELOPED = { packaged: false, pageServer: "http://127.0.0.1:5173", programFolder: "/work" };

test.each([
  [
    "its own page on a route",
    INSTALLED,
    `${PROGRAMS}Corvanta%20[1]/app/renderer/index.html#/`,
    true,
  ],
  ["another program's page", INSTALLED, `${PROGRAMS}renderer/index.html`, false],
  ["a way out of its folder", INSTALLED, `${PROGRAMS}Corvanta%20[1]/app/renderer/../x.html`, false],
  ["the page server", INSTALLED, "http://127.0.0.1:5173/", false],
  ["a frame that is gone", INSTALLED, "", false],
  ["the page server", DEVELOPED, "http://127.0.0.1:5173/index.html#/timers", true],
  ["a server with a longer port", DEVELOPED, "http://127.0.0.1:51730/", false],
  ["any built page", DEVELOPED, "file:///elsewhere/renderer/index.html", true],
  ["a query that names the folder", DEVELOPED, "file:///tmp/x.html?/renderer/", false],
  ["a fragment that names the folder", DEVELOPED, "file:///tmp/x.html#/renderer/", false],
  ["the web", DEVELOPED, "https://elsewhere.invalid/renderer/", false],
])("%s", (_, origin, address, trusted) => {
  expect(isTrustedSender(address, origin)).toBe(trusted);
});
