import { EVERYONE, HALVARD, VESSINE } from "../recording/players";
import { BOSSES, MONSTERS } from "../recording/story";
import type { Enemy, Teller } from "../recording/teller";
import { crowd } from "./crowd";

/** The checklist counts its clears. */
export const RAID_MAP = 600002;

const MILLION = 1_000_000;
const PARTY = EVERYONE.filter(player => player !== HALVARD);

/** So many players come together; the first eight are the party. */
export function meetRaidBoss(teller: Teller, players: number, hp = 900 * MILLION): Enemy {
  teller.enterZone(RAID_MAP, PARTY, crowd(players - PARTY.length));
  const boss = teller.spawn(BOSSES[0] as number, hp, true);
  teller.startKillTimer(boss, 600);
  return boss;
}

/** Twelve fights of the party against every boss there is. */
export function pastFights(teller: Teller): void {
  teller.enterZone(600001, PARTY, [HALVARD]);
  for (const [i, template] of BOSSES.entries()) {
    const pack = MONSTERS.slice(i % 4).map(monster => teller.spawn(monster, 8 * MILLION));
    teller.fightDown(pack);
    teller.rest();
    teller.fightDown([teller.spawn(template, 60 * MILLION, true)], { falls: VESSINE });
    teller.wait(20);
  }
  teller.transfer();
}
