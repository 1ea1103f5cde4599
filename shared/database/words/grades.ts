import { rankIn } from "../list/choices";

/** How rare a thing is, as the game's files say it: gives the colour. */
export type Grade = keyof typeof SHOWN_GRADES;

/** The word that the game shows for a grade; filters and sorts go by it. */
export const SHOWN_GRADES = {
  Common: "Common",
  Rare: "Rare",
  Epic: "Heroic",
  Legend: "Epic",
  Unique: "Unique",
  Special: "Special",
} as const;
export type GradeName = (typeof SHOWN_GRADES)[Grade];

/** The shown grades, highest first: the order of every list by grade. */
const DISPLAY_GRADES = [
  "Unique",
  "Epic",
  "Heroic",
  "Rare",
  "Common",
  "Special",
] as const satisfies readonly GradeName[];

const SHOWN: ReadonlyMap<string, string> = new Map(Object.entries(SHOWN_GRADES));
const TONES: ReadonlyMap<string, string> = new Map(
  [...SHOWN].map(([grade, shown]) => [shown, grade.toLowerCase()]),
);

/** The shown word for one of the official site's grades: "Epic" for "Legend". Others stay as they are. */
export function gradeShown(grade: string | null): string | null {
  return SHOWN.get(grade ?? "") ?? grade;
}

/** Its place in the order of grades; whatever is no shown grade comes last. */
export function gradeRank(shown: string | null | undefined): number {
  return rankIn<unknown>(DISPLAY_GRADES, shown);
}

/** What `data-grade` takes to colour a thing of a stored grade. */
export function gradeAttr(grade: string | null | undefined): string {
  return grade?.toLowerCase() ?? "";
}

/** The same for a shown grade: "legend" for "Epic". */
export function gradeTone(shown: string): string {
  return TONES.get(shown) ?? shown.toLowerCase();
}

/** The shown grades that occur among the rows, highest first. */
export function presentGrades(
  rows: readonly { readonly gradeName?: GradeName | null }[],
): readonly GradeName[] {
  const present = new Set(rows.map(({ gradeName }) => gradeName));
  return DISPLAY_GRADES.filter(grade => present.has(grade));
}
