import { EVERYONE, HALVARD, VESSINE } from "../recording/players";
import type { Enemy, Teller } from "../recording/teller";
import { crowd } from "./crowd";

/** A dungeon by the game's number of its map, with some of whom it holds, as the name table numbers them. */
interface Dungeon {
  readonly map: number;
  readonly boss: number;
  readonly pack: readonly number[];
}

/** The Abyssal Forge. */
export const RAID: Dungeon = {
  map: 620022,
  boss: 2301006,
  pack: [2301000, 2301001, 2301004, 2301005],
};

/** The checklist counts the clear of the last one. */
export const DUNGEONS: readonly Dungeon[] = [
  RAID,
  { map: 620012, boss: 2301026, pack: [2301020, 2301021, 2301025] },
  { map: 600082, boss: 2301046, pack: [2301041, 2301043, 2301045, 2301048] },
  { map: 600112, boss: 2300553, pack: [2300540, 2300544, 2300546, 2300547] },
  { map: 600032, boss: 2300193, pack: [2300180, 2300182, 2300185] },
  { map: 600002, boss: 2300013, pack: [2300010, 2300014, 2300015, 2300016] },
];

const MILLION = 1_000_000;
const PARTY = EVERYONE.filter(player => player !== HALVARD);

/** So many players come together; the first eight are the party. */
export function meetRaidBoss(teller: Teller, players: number, hp = 900 * MILLION): Enemy {
  teller.enterZone(RAID.map, PARTY, crowd(players - PARTY.length));
  const boss = teller.spawn(RAID.boss, hp, true);
  teller.startKillTimer(boss, 600);
  return boss;
}

/** The party clears one dungeon after the other, with two fights in each. */
export function pastFights(teller: Teller): void {
  for (const { map, boss, pack } of DUNGEONS) {
    teller.enterZone(map, PARTY, [HALVARD]);
    teller.fightDown(pack.map(monster => teller.spawn(monster, 8 * MILLION)));
    teller.rest();
    teller.fightDown([teller.spawn(boss, 60 * MILLION, true)], { falls: VESSINE });
    teller.clearInstance(map);
    teller.wait(20);
    teller.transfer();
  }
}
