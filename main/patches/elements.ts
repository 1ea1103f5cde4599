/** What an element means to the text in and around it. */
export type Role =
  /** Nothing in it is text of the post. */
  | "skipped"
  | "bold"
  | "list"
  | "item"
  | "table"
  | "row"
  | "cell"
  /** A line ends where it begins and where it ends. */
  | "line";

const NAMES: Readonly<Record<Role, string>> = {
  skipped:
    "script style noscript template iframe object svg video audio picture canvas textarea select",
  bold: "strong b",
  list: "ul ol",
  item: "li",
  table: "table",
  row: "tr",
  cell: "td th",
  line: "div p br h1 h2 h3 h4 h5 h6 blockquote section article header footer hr pre dl dt dd figure figcaption",
};

/** By the elements' names; all others mean nothing. */
export const ROLES: ReadonlyMap<string, Role> = new Map(
  Object.entries(NAMES).flatMap(([role, names]) =>
    names.split(" ").map(name => [name, role as Role]),
  ),
);
