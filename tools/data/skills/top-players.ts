import type { FightLine } from "../../../shared/builds/derived-notes";
import type { Standing } from "../../../shared/builds/rules/standing";
import type { PlayableClass } from "../../../shared/catalog/classes";
import { readRows } from "../tables";
import { skillIdOf } from "./source";

const TABLE = new URL("./top-players.md", import.meta.url);

/** What the top players of one class take. */
export interface TopPlayers {
  readonly players: number;
  readonly boardPlayers: number;
  /** How many nodes the build has on the boards of slots 1 to 4 and 6. */
  readonly nodes: readonly number[];
  /** Stats, the dearest first. */
  readonly wants: readonly string[];
  /** Every skill that anybody runs, in the order of the table. */
  readonly standing: readonly (Standing & { readonly rate: number })[];
  /** By skill id; empty without recorded fights. */
  readonly perCast: ReadonlyMap<number, number>;
  readonly fights: readonly FightLine[];
}

export function topPlayersOf({ name }: PlayableClass): TopPlayers {
  const [about] = ofClass("The classes", name, row => ({
    players: row.number("Players"),
    boardPlayers: row.number("Boards read"),
    nodes: row.list("Nodes taken").map(Number),
    wants: row.list("Wants"),
  }));
  if (!about) throw new Error(`Nothing is known of top ${name}s`);
  return {
    ...about,
    standing: readRows(TABLE, name, row => ({
      id: skillIdOf(name, row.text("Skill")),
      level: row.number("Level"),
      rate: row.number("Share"),
    })),
    perCast: new Map(
      ofClass("Damage per cast", name, row => [
        skillIdOf(name, row.text("Skill")),
        row.number("Casts"),
      ]),
    ),
    fights: ofClass("Fights", name, row => ({
      line: row.text("Skill"),
      you: row.list("Recorder", "; "),
      others: row.list("Others", "; "),
      reading: row.text("Reading"),
    })),
  };
}

function ofClass<T>(
  title: string,
  name: string,
  read: (row: Parameters<Parameters<typeof readRows>[2]>[0]) => T,
): T[] {
  return readRows(TABLE, title, row => (row.text("Class") === name ? [read(row)] : [])).flat();
}
