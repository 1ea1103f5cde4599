import { expect, test } from "vitest";
import {
  EMPTY_FIGHT,
  type FightView,
  IDLE_METER_STATE,
  type MeterStatus,
} from "../../../../../shared/meter/types";
import {
  DEFAULT_OVERLAY,
  type OverlayShow,
  type OverlayView,
} from "../../../../../shared/overlays/meter-overlay";
import { pastFight, playerRow } from "../../../../meter/test-rows";
import { viewFight } from "../../../../meter/views";
import { platePlayers } from "./plate-players";

/** P1 deals the most; you deal the least. */
const players = (count: number, you = true) => [
  ...Array.from({ length: count }, (_, i) =>
    playerRow({ entity: i + 1, name: `P${i + 1}`, fightDps: 100 - i }),
  ),
  ...(you ? [playerRow({ entity: 99, name: "Me", you: "self" })] : []),
];
const running = (rows: FightView["players"]) => ({ ...EMPTY_FIGHT, id: 7, players: rows });
const ended = (rows: FightView["players"]) => ({ ...pastFight(7), players: rows });

test.each<
  [string, OverlayView, { fight?: FightView; past?: FightView; show?: OverlayShow }, string]
>([
  ["before any fight", "fight", {}, "Nothing yet"],
  ["the running fight", "fight", { fight: running(players(6)) }, "P1 P2 P3 P4 P5 Me+7"],
  ["the last fight", "fight", { past: ended(players(1)) }, "P1 Me+2"],
  ["everything, during a fight", "session", { fight: running([]) }, "P1 P2 P3 Me+4"],
  ["everything, between fights: you alone", "session", {}, "Me+4"],
  [
    "nobody left in a running fight",
    "fight",
    { fight: running(players(3, false)), show: "favourites" },
    "Nothing yet",
  ],
  [
    "nobody left in an ended fight",
    "fight",
    { past: ended(players(3, false)), show: "favourites" },
    "Nothing to show for this fight",
  ],
  ["an ended fight without anybody", "fight", { past: ended([]) }, "Nothing yet"],
])("%s", (_, view, { fight = null, past, show = "everyone" }, shown) => {
  const session = { ...EMPTY_FIGHT, players: players(3) };
  const state = { ...IDLE_METER_STATE, session, fight, history: past ? [past] : [] };
  const { rows, empty } = platePlayers(
    state,
    viewFight(state, view),
    { ...DEFAULT_OVERLAY, show },
    null,
  );
  const names = rows.map(({ player, rank, extra }) => player.name + (extra ? `+${rank}` : ""));
  expect(names.join(" ") || empty).toBe(shown);
});

test("in a game that was closed nothing happens now: damage ranks", () => {
  const rows = [
    playerRow({ entity: 1, name: "First", damage: 900 }),
    playerRow({ entity: 2, name: "Latest", damage: 100, nowDps: 10 }),
  ];
  const session = { ...EMPTY_FIGHT, players: rows };
  const settings = { ...DEFAULT_OVERLAY, metric: "now" } as const;
  const told = (status: MeterStatus) => {
    const state = { ...IDLE_METER_STATE, status, session, fight: EMPTY_FIGHT };
    const { rows } = platePlayers(state, viewFight(state, "session"), settings, null);
    return rows.map(({ player, numbers }) => `${player.name} ${numbers.big.number}`);
  };
  expect(told("reading")).toEqual(["Latest 10"]);
  expect(told("waiting")).toEqual(["First —", "Latest —"]);
});

test("your row takes what the meter knows of you by now", () => {
  const you = { ...IDLE_METER_STATE.you, name: "Me", classId: 29, itemLevel: 3412 };
  const state = { ...IDLE_METER_STATE, you, history: [ended(players(1))] };
  const { rows, own } = platePlayers(state, viewFight(state, "fight"), DEFAULT_OVERLAY, null);
  expect(rows.at(-1)?.player).toMatchObject({ name: "Me", classId: 29, itemLevel: 3412 });
  expect(own).toBe(rows.at(-1)?.player);

  // You play another character by now.
  const later = { ...state, you: { ...you, name: "Twink" } };
  const before = platePlayers(later, viewFight(later, "fight"), DEFAULT_OVERLAY, null);
  expect(before.own).toMatchObject({ name: "Me", classId: null, itemLevel: null });
});
