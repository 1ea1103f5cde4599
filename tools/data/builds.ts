import type { ClassTableRow } from "../../shared/builds/rules/class-table";
import { type DeriveInput, deriveBuild } from "../../shared/builds/rules/derive";
import { USAGE_MIN } from "../../shared/builds/rules/standing";
import type { Board, BoardNode } from "../../shared/catalog/board";
import { readBoards } from "../../shared/catalog/board-file";
import type { PlayableClass } from "../../shared/catalog/classes";
import { boardFile } from "./boards";
import { writeJson } from "./json";
import { classTable } from "./skills/class-table";
import { CLASS_SKILLS, type SourceSkill } from "./skills/source";
import { type TopPlayers, topPlayersOf } from "./skills/top-players";
import { takenNodes } from "./taken-nodes";

/** The day of the game's version that the top players played. */
const PATCH = "2026-10-03";
const ARIEL = 5;

/** The build of each class's top players, with the hotbar and macro that the build rules make of it. */
export function make(folder: string): void {
  const boards = readBoards(boardFile());
  const table = classTable();
  const classes = [...CLASS_SKILLS].map(([owner, skills]) => {
    const loop = table.find(row => row.classKey === owner.key);
    if (!loop) throw new Error(`Nothing says how the ${owner.name} uses skills`);
    const top = topPlayersOf(owner);
    const ownBoards = boards.filter(({ classId, id }) => classId === owner.id && id % 10 !== ARIEL);
    return {
      build: topBuild(owner, skills, top, ownBoards),
      derived: derivedRow(owner, skills, top, loop),
    };
  });

  writeJson(
    folder,
    "top-builds.json",
    classes.map(({ build }) => build),
  );
  writeJson(
    folder,
    "derived-builds.json",
    {
      about:
        "What the build rules make of each class's top players: hotbar, priority, macro and the notes that explain them, with the damage per cast of recorded party fights.",
      made: "2026-10-24T11:46:08.620Z",
      classes: classes.map(({ derived }) => derived),
    },
    2,
  );
  writeJson(
    folder,
    "class-table.json",
    {
      about:
        "How each class uses its skills: the held basic attacks, the filler, the skill of the Space key, buffs, toggles, what else is pressed by hand and why, pairs of a skill and the one that makes it usable, and whether the class's loop is settled enough for a macro.",
      classes: table,
    },
    2,
  );
  writeJson(
    folder,
    "balance-patches.json",
    {
      about:
        "Game patches that changed what skills do or deal, the newest first. Builds made before the newest one of their class are out of date.",
      patches: [
        {
          day: "2026-09-30",
          classes: "all",
          what: "The seed: Early Access, the first Global client players level on (not a balance change)",
        },
      ],
    },
    2,
  );
}

function topBuild(
  { key, name }: PlayableClass,
  skills: readonly SourceSkill[],
  { players, boardPlayers, nodes, wants, standing }: TopPlayers,
  boards: readonly Board[],
): object {
  const most = standing.filter(({ rate }) => rate >= USAGE_MIN);
  const taken = boards.map((board, place) =>
    takenNodes(board, nodes[place] ?? 0, node => worthOf(node, wants, skills, standing)),
  );
  const allShares = new Map(taken.flatMap(({ shares }) => [...shares]));
  const built = taken.flatMap(({ nodeIds }) => nodeIds);
  return {
    id: `top-${key}`,
    classKey: key,
    name: `Classic ${name} Build`,
    author: `Top ${players} ${name}s`,
    likes: null,
    updatedAt: `${PATCH}T00:00:00Z`,
    patch: PATCH,
    note: "",
    skills: most.map(({ id, level }) => ({ id, level: Math.round(level), specs: 0 })),
    hotbar: [],
    priority: { active: [], stigma: [], passive: [] },
    macros: [],
    boards: boards.map(({ id }, place) => ({ boardId: id, nodeIds: taken[place]?.nodeIds })),
    items: [],
    source: null,
    rank: { score: 0, word: "Top pick" },
    origin: "top",
    top: {
      players,
      boardPlayers,
      lowSample: true,
      rates: Object.fromEntries(most.map(({ id, rate }) => [id, rate])),
      nodeRates: Object.fromEntries(built.map(id => [id, allShares.get(id)])),
      bridges: taken.flatMap(({ bridges }) => bridges),
      allNodeRates: Object.fromEntries(allShares),
    },
  };
}

/** How much players of the class go for a node. */
function worthOf(
  { stats, skill, grade }: BoardNode,
  wants: readonly string[],
  skills: readonly SourceSkill[],
  standing: TopPlayers["standing"],
): number {
  if (skill) {
    const isActive = skills.find(({ id }) => id === skill.id)?.category === "Active";
    const rate = standing.find(({ id }) => id === skill.id)?.rate ?? 0;
    return ((isActive ? 12 : 7) * rate) / 100;
  }
  if (grade === "Unique") return 14;
  const worths = stats.map(({ name }) => {
    const place = wants.findIndex(wanted => name.endsWith(wanted));
    return place < 0 ? 0.5 : 4 - place * 0.8;
  });
  return worths.reduce((sum, worth) => sum + worth, 0);
}

function derivedRow(
  { key, name }: PlayableClass,
  skills: readonly SourceSkill[],
  { players, standing, perCast, fights }: TopPlayers,
  loop: ClassTableRow,
): object {
  const input: DeriveInput = {
    className: name,
    skills,
    standing,
    loop,
    words: new Map(
      skills.map(({ id, condition, kind, charge }) => [
        id,
        { conditions: condition ? [condition] : [], kind, charge },
      ]),
    ),
    perCast,
    top: { players, madeOn: PATCH, lowSample: true },
    fights,
    fightsWords: `6 ${name} runs fully in view in two recorded party runs (2 by the recorder, the rest by party members), damage per cast against the same player's ${skills.find(({ id }) => id === loop.filler)?.name}`,
  };
  const { hotbar, priority, macros, notes } = deriveBuild(input);
  return { classKey: key, hotbar, priority, macros, notes, perCast: Object.fromEntries(perCast) };
}
