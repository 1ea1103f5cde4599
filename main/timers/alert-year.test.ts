import { afterEach, expect, test, vi } from "vitest";
import schedule from "#data/timers.json";
import { beforeResetAlert } from "../../shared/checklist/reset-alert";
import { readChecklistSettings } from "../../shared/checklist/settings";
import { CHECKLIST_TASKS } from "../../shared/checklist/shipped";
import type { ChecklistCharacter } from "../../shared/checklist/types";
import { defaultTimerSettings } from "../../shared/timers/settings";
import type { AlertRule, CustomTimer, TimerFile, TimerSettings } from "../../shared/timers/types";
import { AlertTicker } from "./alert-ticker";

// A year of alerts as the ticker tells them, beside a table of what each player should hear. The table is
// made of the schedule in words and of plain arithmetic on the wall's clock: it asks the program nothing.

// The computer's own zone is read once. It matters to those two who are in Berlin.
vi.hoisted(() => vi.stubEnv("TZ", "Europe/Berlin"));

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const START = Date.parse("2027-01-01T00:00Z");
const END = Date.parse("2028-01-01T00:00Z");

/** What alerts unless a player switches it off. */
const GAME = {
  "Spacetime Rift": "02:00 05:00 08:00 11:00 14:00 17:00 20:00 23:00",
  "Shugo Festival": "every hour at :00",
  "Dimensional Invasion": "every hour at :30",
  "Watcher Kaira": "01:00 04:00 07:00 10:00 13:00 16:00 19:00 22:00",
  "Artifact Siege": "Thu Sat 21:00",
  "Siege bosses": "Thu Sat 21:30",
  "Argo, the Spirit King": "10:30 22:30",
  "Guardian Lord Nahma": "Fri Sun 21:00",
};
type GameName = keyof typeof GAME;

const dayOf = (at: number) => new Date(at).toUTCString().slice(0, 3);

/** A clock on the wall, in hours ahead of UTC. */
interface Wall {
  readonly winter: number;
  readonly summer: number;
  readonly isSummer: (at: number) => boolean;
  /** By which time a start goes that the clocks skip or repeat. */
  readonly unclear: "winter" | "summer";
}
const between = (from: string, to: string) => (at: number) =>
  at >= Date.parse(from) && at < Date.parse(to);
const BERLIN: Wall = {
  winter: 1,
  summer: 2,
  isSummer: between("2027-03-28T01:00Z", "2027-10-31T01:00Z"),
  unclear: "winter",
};
const NEW_YORK: Wall = {
  winter: -5,
  summer: -4,
  isSummer: between("2027-03-14T07:00Z", "2027-11-07T06:00Z"),
  unclear: "summer",
};
const TOKYO: Wall = { winter: 9, summer: 9, isSummer: () => false, unclear: "winter" };
const SEOUL = TOKYO;

const hourOn = (wall: Wall, at: number) =>
  new Date(at + wall[wall.isSummer(at) ? "summer" : "winter"] * HOUR).getUTCHours();

/** When the clock on the wall shows a time, given as if it were UTC. */
function instantOn(wall: Wall, shown: number): number {
  const winter = shown - wall.winter * HOUR;
  const summer = shown - wall.summer * HOUR;
  const [isWinter, isSummer] = [!wall.isSummer(winter), wall.isSummer(summer)];
  if (isWinter !== isSummer) return isWinter ? winter : summer;
  return wall.unclear === "winter" ? winter : summer;
}

/** The starts of "Thu Sat 21:00", of "10:30 22:30", or of "every hour at :30". */
function startsOf(line: string, wall: Wall): number[] {
  const days: readonly string[] | null = line.match(/[A-Z][a-z]{2}/g);
  const hours = Array.from({ length: 24 }, (_, hour) => `${hour}`.padStart(2, "0"));
  const times = line.startsWith("every hour")
    ? hours.map(hour => hour + line.slice(-3))
    : (line.match(/\d\d:\d\d/g) ?? []);
  const starts: number[] = [];
  for (let day = START - DAY; day <= END + DAY; day += DAY) {
    if (days && !days.includes(dayOf(day))) continue;
    const date = new Date(day).toISOString().slice(0, 11);
    for (const time of times) starts.push(instantOn(wall, Date.parse(`${date}${time}Z`)));
  }
  return starts;
}

interface Heard {
  readonly at: number;
  readonly words: string;
}

const alerts = (name: string, starts: readonly number[], leads = [5, 0]): Heard[] =>
  starts.flatMap(start =>
    leads.map(lead => ({ at: start - lead * MINUTE, words: `${name}, ${lead} min before` })),
  );
const gameAlerts = (wall: Wall, names = Object.keys(GAME) as GameName[]) =>
  names.flatMap(name => alerts(name, startsOf(GAME[name], wall)));
const steps = (from: string, step: number) =>
  Array.from({ length: 366 }, (_, index) => Date.parse(from) + index * step);

interface Player {
  readonly zone: string;
  readonly settings: Partial<TimerSettings>;
  /** The game's timers that he has not hidden; without it, all. */
  readonly shown?: readonly string[];
  readonly isAsleep?: (at: number) => boolean;
  /** He has a list of tasks. */
  readonly hasChecklist?: boolean;
  readonly hears: () => readonly Heard[];
}

const leadsOnly = (...leads: number[]): AlertRule => ({
  on: true,
  leads,
  atStart: false,
  tone: null,
});
const own = (id: number, name: string, rule: object) =>
  ({ id: `custom-0000000${id}`, name, rule: { clock: "utc", ...rule }, minutes: 0 }) as CustomTimer;

const isNight = (at: number) => at % DAY > 4 * HOUR && at % DAY < 11 * HOUR;
const SOME: readonly GameName[] = ["Spacetime Rift", "Watcher Kaira"];
const RARE: readonly GameName[] = ["Siege bosses", "Argo, the Spirit King", "Guardian Lord Nahma"];

const PLAYERS: Readonly<Record<string, Player>> = {
  "a Berliner with quiet hours": {
    zone: "Europe/Berlin",
    settings: {
      region: "eu",
      quiet: { from: 23, to: 7 },
      alerts: { "daily-reset": leadsOnly(5, 60) },
    },
    hears: () =>
      [
        ...gameAlerts(BERLIN),
        ...alerts("Daily reset", startsOf("16:00", SEOUL), [5, 60]),
        ...alerts("Weekly reset", startsOf("Wed 16:00", SEOUL)),
      ].filter(({ at }) => {
        const hour = hourOn(BERLIN, at);
        return hour >= 7 && hour < 23;
      }),
  },
  "a New Yorker whose computer sleeps at night": {
    zone: "America/New_York",
    settings: { region: "nae", alerts: { "artifact-siege": leadsOnly(10, 60) } },
    shown: [...SOME, "Artifact Siege"],
    isAsleep: isNight,
    hears: () =>
      [
        ...gameAlerts(NEW_YORK, [...SOME]),
        ...alerts("Artifact Siege", startsOf(GAME["Artifact Siege"], NEW_YORK), [10, 60]),
      ].filter(({ at }) => !isNight(at)),
  },
  "a player in Seoul with quiet mornings": {
    zone: "Asia/Seoul",
    settings: {
      region: "as",
      quiet: { from: 9, to: 12 },
      alerts: { "arena-of-tactics": leadsOnly(15) },
    },
    shown: [...RARE, "Arena of Tactics"],
    hears: () =>
      [
        ...gameAlerts(TOKYO, [...RARE]),
        ...alerts("Arena of Tactics", startsOf("11:00 19:00", TOKYO), [15]),
      ].filter(({ at }) => hourOn(SEOUL, at) < 9 || hourOn(SEOUL, at) >= 12),
  },
  "one with a checklist": {
    zone: "Europe/Berlin",
    settings: { region: "eu" },
    shown: ["Artifact Siege"],
    hasChecklist: true,
    hears: () => [
      ...gameAlerts(BERLIN, ["Artifact Siege"]),
      ...steps("2027-01-01T00:00Z", DAY).flatMap(day => {
        // Attendance turns over at 23:00 in Los Angeles, in summer an hour before the rest: then it
        // has just done so.
        const isApart = NEW_YORK.isSummer(day + 5 * HOUR);
        const isWednesday = dayOf(day) === "Wed";
        const left = 1 + Number(isWednesday) + Number(!isApart);
        return { at: day + 6 * HOUR, words: `${left} left` };
      }),
    ],
  },
  "one with own timers only": {
    zone: "Europe/Berlin",
    settings: {
      region: "nae",
      custom: [
        own(1, "Legion", { type: "weekly", clock: "server", days: [0, 5], at: ["02:30", "21:15"] }),
        own(2, "Buff", { type: "interval", everyMinutes: 24 * 60, from: "2027-10-31T00:30Z" }),
        own(3, "Craft", { type: "interval", everyMinutes: 36 * 60, from: "2027-03-01T10:10Z" }),
        own(4, "Tea", { type: "once", start: "2027-06-02T07:05Z" }),
      ],
    },
    shown: [],
    hears: () => [
      ...alerts("Legion", startsOf("Sun Fri 02:30 21:15", NEW_YORK)),
      ...alerts("Buff", steps("2027-10-31T00:30Z", DAY)),
      ...alerts("Craft", steps("2027-03-01T10:10Z", 36 * HOUR)),
      ...alerts("Tea", [Date.parse("2027-06-02T07:05Z")]),
    ],
  },
};

const FILE = schedule as TimerFile;
const { tasks } = CHECKLIST_TASKS;
const LISTED = ["attendance", "duty", "daily-dungeons"];
const hidden = tasks.map(({ id }) => id).filter(id => !LISTED.includes(id));
const CHECKLIST = readChecklistSettings(
  { characters: [{ name: "Ysolde", server: 1302, hidden }] },
  tasks,
);
const [YSOLDE] = CHECKLIST.characters as [ChecklistCharacter];

afterEach(() => vi.unstubAllEnvs());

test.each(Object.entries(PLAYERS))("a year of alerts for %s", (_, player) => {
  const { zone, shown, isAsleep, hasChecklist, hears } = player;
  vi.stubEnv("TZ", zone);
  const settings: TimerSettings = {
    ...defaultTimerSettings(),
    ...player.settings,
    hidden: FILE.timers.filter(({ name }) => shown && !shown.includes(name)).map(({ id }) => id),
  };
  let now = START;
  const heard: string[] = [];
  const line = ({ at, words }: Heard) => `${new Date(at).toISOString().slice(0, 16)} ${words}`;
  const ticker = new AlertTicker(
    FILE,
    () => settings,
    ({ timer, lead, body }) => {
      const words = body ? `${body.split(" ")[0]} left` : `${timer.name}, ${lead} min before`;
      heard.push(line({ at: now, words }));
    },
    () => {},
  );
  if (hasChecklist) {
    ticker.addSource(() =>
      [beforeResetAlert(CHECKLIST, YSOLDE, tasks, FILE, settings.region, now) ?? []].flat(),
    );
  }
  // Each alert of the table falls on such a time.
  for (; now < END; now += 5 * MINUTE) if (!isAsleep?.(now)) ticker.tick(now);

  const expected = hears().filter(({ at }) => at >= START && at < END);
  expect(heard.sort()).toEqual(expected.map(line).sort());
});
