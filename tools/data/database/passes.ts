import type {
  AttendanceDay,
  AttendanceLog,
  Pass,
  PassMission,
  PassRow,
  TrackLevel,
} from "../../../shared/database/world/passes";
import type { RewardRecord } from "../../../shared/database/world/rewards";
import { type Row, readRows } from "../tables";
import { noticeOf } from "../world/purchases";
import { rewardOf } from "../world/rewards";
import { taskId, timerId } from "../world/schedule";
import { rewardCounts } from "./reward-counts";
import { writeChunk } from "./write-chunk";

const FILE = new URL("../world/passes.md", import.meta.url);

export function make(folder: string): void {
  const passes = readRows(FILE, "Passes", passIn);
  const rows: PassRow[] = [
    ...passes,
    ...passes.flatMap(trackOf),
    ...readRows(FILE, "Missions", missionIn),
    ...readRows(FILE, "Attendance logs", logIn),
    ...readRows(FILE, "Attendance", dayIn),
  ];
  const tracks = rows.filter(row => row.type === "track");
  const withCoins = tracks.filter(({ premium }) => premium.some(isCoin));
  const fromRecord = withCoins.filter(({ coinFromRecord }) => coinFromRecord).length;
  const count = (type: PassRow["type"]) => rows.filter(row => row.type === type).length;
  writeChunk(folder, "passes", {
    counts: {
      passes: passes.length,
      tracks: tracks.length,
      missions: count("mission"),
      events: count("event"),
      days: count("attendance"),
      coinLevels: withCoins.length - fromRecord,
      coinLevelsFromRecord: fromRecord,
      ...rewardCounts("reward", rows.flatMap(rewardsIn)),
    },
    rows,
  });
}

/** The notice of this pass leaves out which levels give coins: the community read them elsewhere. */
const COINS_UNTOLD = "planets-call";

const isCoin = ({ name }: RewardRecord) => name === "Daeva Pass Shop Coin";

function rewardsIn(row: PassRow): readonly RewardRecord[] {
  if (row.type === "pass") return row.premium.bonus;
  if (row.type === "track") return [...row.free, ...row.premium];
  return row.type === "attendance" ? row.rewards : [];
}

const refOf = (key: string) => noticeOf("notice_en", key);

function passIn(row: Row): Pass {
  const key = row.text("Key");
  const elyos = row.optional("Elyos");
  return {
    type: "pass",
    key,
    name: row.text("Pass"),
    names: elyos ? { Elyos: elyos, Asmodian: row.text("Asmodian") } : null,
    where: "In-Game Menu > Subscribe",
    sale: { from: row.text("Sold from"), to: row.text("Sold to") },
    until: row.text("Until"),
    maxLevel: row.number("Levels"),
    levelCost: 50,
    weeklyCap: row.number("Cap"),
    premium: {
      price: row.number("Quna"),
      currency: "Quna",
      bonus: row.amounts("Bonus").map(rewardOf),
    },
    limit: { times: 1, per: "character", every: null },
    timer: row.ifAny("Timer", timerId),
    checklist: row.list("Tasks").map(taskId),
    ref: refOf(key),
  };
}

/** The last row of a track is what every level past the top gives. */
function trackOf({ key, maxLevel }: Pass): TrackLevel[] {
  return readRows(FILE, `Track of ${key}`, row => {
    const level = row.number("Level");
    const premium = row.amounts("Premium").map(rewardOf);
    return {
      type: "track",
      pass: key,
      level,
      ...(level > maxLevel ? { repeat: true } : {}),
      free: row.amounts("Free").map(rewardOf),
      premium,
      ...(key === COINS_UNTOLD && premium.some(isCoin) ? { coinFromRecord: true } : {}),
      ref: refOf(key),
    };
  });
}

function missionIn(row: Row): PassMission {
  const pass = row.text("Pass");
  const name = row.text("Mission");
  return { type: "mission", pass, name, exp: row.number("EXP"), ref: refOf(pass) };
}

function logIn(row: Row): AttendanceLog {
  return {
    type: "event",
    key: row.text("Key"),
    name: row.text("Log"),
    title: row.text("Notice"),
    days: row.number("Days"),
    window: { from: row.text("From"), to: row.text("To") },
    resets: "daily at 11:00 PM Pacific time",
    per: "server",
    checklist: [taskId("attendance")],
    ref: refOf(row.text("Key")),
  };
}

function dayIn(row: Row): AttendanceDay {
  const event = row.text("Log");
  const rewards = row.amounts("Reward").map(rewardOf);
  return { type: "attendance", event, day: row.number("Day"), rewards, ref: refOf(event) };
}
