import type { Board } from "./board";
import type { ClassRecord, SkillCategory } from "./class-records";

/** Which skills and boards each class has: saved builds and boards are held to it. */
export interface BuildsCatalog {
  /** By class key, in the order of every class list. */
  readonly classes: ReadonlyMap<string, CatalogClass>;
  /** Whether an item exists. Without it, any may. */
  readonly item?: ItemTest;
}

export interface CatalogClass {
  readonly key: string;
  readonly name: string;
  readonly skills: ReadonlyMap<number, CatalogSkill>;
  readonly boards: ReadonlyMap<number, Board>;
}

export interface CatalogSkill {
  readonly id: number;
  readonly name: string;
  readonly category: SkillCategory;
}

export type ItemTest = (itemId: number) => boolean;

export function makeCatalog(
  classes: readonly Pick<ClassRecord, "id" | "key" | "name" | "skills">[],
  boards: readonly Board[],
  item?: ItemTest,
): BuildsCatalog {
  const byKey = new Map<string, CatalogClass>();
  for (const { id: classId, key, name, skills } of classes) {
    byKey.set(key, {
      key,
      name,
      skills: new Map(skills.map(({ id, name, category }) => [id, { id, name, category }])),
      boards: new Map(
        boards.filter(board => board.classId === classId).map(board => [board.id, board]),
      ),
    });
  }
  return item ? { classes: byKey, item } : { classes: byKey };
}

export function catalogWithItems({ classes }: BuildsCatalog, item: ItemTest): BuildsCatalog {
  return { classes, item };
}

export function classOfBoard({ classes }: BuildsCatalog, boardId: number): CatalogClass | null {
  for (const known of classes.values()) if (known.boards.has(boardId)) return known;
  return null;
}
