import { isRegion } from "../regions";
import { clamped, isOneOf, isWhole, recordOf, type Sent } from "../untrusted";
import { characterKey } from "./characters";
import { chargeOf } from "./charges";
import { ownTasksFrom } from "./own-tasks";
import { countsRuns, RUNS_MAX, targetOf } from "./targets";
import {
  type CharacterPatch,
  type ChargeState,
  type ChecklistCharacter,
  type ChecklistTask,
  type OfficialMatch,
  type PlayedCharacter,
  type PlayedRecord,
  PRIORITIES,
  type TaskState,
} from "./types";

export interface ChangeContext {
  readonly tasks: readonly ChecklistTask[];
  readonly now: number;
  /** Gives an own task its id. */
  readonly newId: () => string;
  /** Only the program's own record may say what game and site said, and when things were ticked. */
  readonly isStored: boolean;
}

export function newCharacter(
  { name, server }: PlayedCharacter,
  tasks: readonly ChecklistTask[],
): ChecklistCharacter {
  return {
    key: characterKey(server, name),
    name,
    server,
    main: false,
    states: {},
    charges: {},
    hidden: tasks.filter(task => task.hiddenByDefault).map(({ id }) => id),
    priority: {},
    custom: [],
  };
}

/** A character with whatever is valid in a change of it. Which is the main one, its list decides. */
export function changedCharacter(
  base: ChecklistCharacter,
  sent: Sent<CharacterPatch & ChecklistCharacter>,
  context: ChangeContext,
): ChecklistCharacter {
  const { tasks, now } = context;
  const custom = ownTasksFrom(sent.custom, context.newId) ?? base.custom;
  const targets = new Map([...tasks, ...custom].map(task => [task.id, targetOf(task)]));
  const runRows = new Set(tasks.filter(countsRuns).map(({ id }) => id));
  const refills = new Map(tasks.map(task => [task.id, chargeOf(task)]));
  const ids = [...targets.keys()];

  const states = sent.clear === true ? clearedStates(tasks, now) : base.states;
  const hidden = Array.isArray(sent.hidden) ? sent.hidden : base.hidden;
  return {
    ...base,
    ...(context.isStored ? outsideFacts(sent) : {}),
    custom,
    states: changedById(
      // A tick of 5 of 5 stays one when the player makes it 3.
      heldTo(targets, states),
      sent.states,
      ids,
      (state, id) => {
        const next = stateFrom(state, targets.get(id) ?? 1, runRows.has(id), context);
        const { runs, game } = base.states[id] ?? {};
        // A tick changes neither the runs that the game counted nor the way back from the last one.
        return next && game && runs && next.runs === runs ? { ...next, game } : next;
      },
    ),
    charges: changedById(base.charges, sent.charges, ids, (state, id) => {
      const refill = refills.get(id);
      return refill ? chargeFrom(state, refill.cap, context) : null;
    }),
    hidden: [...new Set<string>(hidden)].filter(id => targets.has(id)),
    priority: changedById(base.priority, sent.priority, ids, value =>
      isOneOf(PRIORITIES, value) ? value : null,
    ),
  };
}

/** The values of known tasks: those kept, with the valid ones sent; null takes one away. */
function changedById<Value>(
  kept: Readonly<Record<string, Value>>,
  sent: unknown,
  ids: readonly string[],
  read: (value: unknown, id: string) => Value | null,
): Record<string, Value> {
  const changes = recordOf(sent);
  const values: Record<string, Value> = {};
  for (const id of ids) {
    const value = read(changes[id], id) ?? kept[id];
    if (value !== undefined && changes[id] !== null) values[id] = value;
  }
  return values;
}

/** What the server shares is cleared for all: its newest state counts, and that is this one. */
function clearedStates(tasks: readonly ChecklistTask[], now: number): Record<string, TaskState> {
  const shared = tasks.filter(({ scope }) => scope === "server");
  return Object.fromEntries(shared.map(({ id }) => [id, { count: 0, at: now }]));
}

function heldTo(
  targets: ReadonlyMap<string, number>,
  states: Readonly<Record<string, TaskState>>,
): Record<string, TaskState> {
  return Object.fromEntries(
    Object.entries(states).map(([id, state]) => {
      const target = targets.get(id) ?? state.count;
      return [id, state.count > target ? { ...state, count: target } : state];
    }),
  );
}

function stateFrom(
  sent: unknown,
  target: number,
  isRunRow: boolean,
  context: ChangeContext,
): TaskState | null {
  const { at: stamp, runs, game } = recordOf<TaskState>(sent);
  const count = countFrom(sent, target, context);
  const at = stampFrom(stamp, context);
  if (count === null || at === null) return null;
  const { was } = recordOf<TaskState["game"]>(game);
  return {
    count,
    at,
    ...(isRunRow && isWhole(runs, 1, RUNS_MAX) && { runs }),
    ...(context.isStored && isWhole(was, 0, isRunRow ? RUNS_MAX : target) && { game: { was } }),
  };
}

function chargeFrom(sent: unknown, cap: number, context: ChangeContext): ChargeState | null {
  const count = countFrom(sent, cap, context);
  const at = stampFrom(recordOf<ChargeState>(sent).at, context);
  return count !== null && at !== null ? { count, at } : null;
}

/** A game update may have lowered the number since the count was stored: 12 of 14 is 12 of 12 then. */
function countFrom(sent: unknown, most: number, { isStored }: ChangeContext): number | null {
  const { count } = recordOf<TaskState | ChargeState>(sent);
  if (!isWhole(count, 0, isStored ? Number.POSITIVE_INFINITY : most)) return null;
  return Math.min(count, most);
}

/** A page may leave a stamp out, and never sets one that lies ahead. */
function stampFrom(sent: unknown, { now, isStored }: ChangeContext): number | null {
  if (isStored) return instantFrom(sent);
  if (sent === undefined) return now;
  const at = instantFrom(sent);
  return at === null ? null : Math.min(at, now);
}

function instantFrom(sent: unknown): number | null {
  return typeof sent === "number" && sent < 0 ? null : clamped(sent, 0, Number.POSITIVE_INFINITY);
}

type OutsideFacts = Pick<
  ChecklistCharacter,
  "lastPlayed" | "timesPlayed" | "played" | "official" | "missedAt"
>;

function outsideFacts(sent: Sent<OutsideFacts>): OutsideFacts {
  const lastPlayed = instantFrom(sent.lastPlayed);
  const { timesPlayed } = sent;
  const played = playedFrom(sent.played);
  const official = officialFrom(sent.official);
  const missedAt = instantFrom(sent.missedAt);
  return {
    ...(lastPlayed !== null && { lastPlayed }),
    ...(isWhole(timesPlayed, 0, 1_000_000) && { timesPlayed }),
    ...(played && { played }),
    ...(official && { official }),
    ...(missedAt !== null && { missedAt }),
  };
}

function playedFrom(sent: unknown): PlayedRecord | null {
  const { className, level, itemLevel } = recordOf<PlayedRecord>(sent);
  return isTextOrNull(className, 24) && isCountOrNull(level, 999) && isCountOrNull(itemLevel, 99999)
    ? { className, level, itemLevel }
    : null;
}

function officialFrom(sent: unknown): OfficialMatch | null {
  const { characterId, region, portrait, race, serverName, matchedAt } =
    recordOf<OfficialMatch>(sent);
  const said = playedFrom(sent);
  const at = instantFrom(matchedAt);
  if (!said || at === null || !isRegion(region)) return null;
  if (characterId === null || !isTextOrNull(characterId, 120)) return null;
  if (portrait !== null && !isPortrait(portrait)) return null;
  if (race !== null && race !== "elyos" && race !== "asmodian") return null;
  if (!isTextOrNull(serverName, 40)) return null;
  return { characterId, region, portrait, race, ...said, serverName, matchedAt: at };
}

/** Pages write the address into their styles too, so it holds nothing that would end it there. */
function isPortrait(value: unknown): value is string {
  return (
    typeof value === "string" && value.length <= 600 && /^https:\/\/[^\s"'`()<>]*$/.test(value)
  );
}

function isTextOrNull(value: unknown, most: number): value is string | null {
  return value === null || (typeof value === "string" && value !== "" && value.length <= most);
}

function isCountOrNull(value: unknown, most: number): value is number | null {
  return value === null || isWhole(value, 1, most);
}
