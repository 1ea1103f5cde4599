import { expect, test } from "vitest";
import { announcementKind } from "./kinds";

test.each([
  ["[Notice] PatchNotes | Hotfix", "patch"],
  ["Known Issues fixed", "known-issues"],
  ["Hot fixes for the maintenance", "hotfix"],
  ["Scheduled Maintenance Tue Nov 17", "maintenance"],
  ["Prefix and suffix, unmaintained", null],
])("the announcement “%s” is %s", (title, kind) => {
  expect(announcementKind(title, null)).toBe(kind);
});
