import { PATCH_KINDS, type PatchBoardName, type PatchKind } from "../../shared/patches/types";
import { isOneOf } from "../../shared/untrusted";

/** The developers' own letters. They stand among the announcements, and no title tells them. */
const DEVELOPER_UPDATES: readonly string[] = ["6ac39140d97eae18cc40e294"];

/** The first that fits a title decides. */
const TITLES: readonly (readonly [title: RegExp, kind: PatchKind])[] = [
  [/\bpatch ?notes?\b/i, "patch"],
  [/\bknown issues?\b/i, "known-issues"],
  [/\b(hot ?fix(es)?|fix(es|ed)?)\b/i, "hotfix"],
  [/\bmaintenance\b/i, "maintenance"],
];

/** What an announcement is about; null for one that is no patch note. */
export function announcementKind(title: string, id: string | null): PatchKind | null {
  if (id !== null && DEVELOPER_UPDATES.includes(id)) return "update";
  return TITLES.find(([words]) => words.test(title))?.[1] ?? null;
}

interface Post {
  readonly board: PatchBoardName;
  readonly title: string;
  readonly id: string;
  readonly kind?: unknown;
}

/** The kind that a post says, or else one that its board and title tell. */
export function kindOf({ board, title, id, kind }: Post): PatchKind {
  if (isOneOf(PATCH_KINDS, kind)) return kind;
  if (board === "announcements") return announcementKind(title, id) ?? "hotfix";
  return board === "updates" ? "patch" : board;
}
