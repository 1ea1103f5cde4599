import {
  DUNMARROW,
  HALVARD,
  MIRELLE,
  OKKAR,
  PIRRIN,
  SAELWYN,
  THARNAK,
  VESSINE,
  YSOLDE,
} from "./players";
import { type Enemy, Teller } from "./teller";

/** NPC templates, as the name table numbers them. */
const RAHU = 2301006;
const BRANNOC = 2100003;
const RAID_BOSSES = [RAHU, 2301026, 2301046];
const DUNGEON_BOSSES = [BRANNOC, 2300193, 2300553];
export const BOSSES = [...RAID_BOSSES, ...DUNGEON_BOSSES];
export const MONSTERS = [2000148, 2000153, 2000195, 2000232, 2000131];

const MILLION = 1_000_000;

/** The last one is hit the most. */
const PARTY = [YSOLDE, MIRELLE, VESSINE, SAELWYN, DUNMARROW];
const RAID = [YSOLDE, THARNAK, VESSINE, OKKAR, MIRELLE, PIRRIN, SAELWYN, DUNMARROW];

/** About four minutes with everything that the meter has to get right. */
export function shortStory(): Teller {
  const teller = new Teller();
  teller.enterZone(600001, PARTY, [HALVARD]);
  teller.wait(2);
  teller.fightDown(pack(teller, 3));
  teller.wait(3);
  teller.fightDown([teller.spawn(RAHU, 60 * MILLION, true)], { falls: VESSINE, losses: [60, 150] });
  teller.wait(5);

  teller.transfer();
  teller.enterZone(600002, PARTY, [HALVARD]);
  teller.wait(2);
  const boss = timedBoss(teller, BRANNOC, 40 * MILLION);
  teller.fightDown([boss], { downTo: 0.8 });
  teller.reset(boss);
  teller.wait(5);
  teller.fightDown([boss]);
  teller.clearInstance(600002);
  teller.wait(20);
  return teller;
}

/** Fights for a whole evening's history, with all eight classes, and then on and on. */
export function longStory(minutes: number): Teller {
  const teller = new Teller(7);
  for (let zone = 0; teller.seconds < minutes * 60; zone++) {
    const raid = zone % 2 === 0;
    const bosses = raid ? RAID_BOSSES : DUNGEON_BOSSES;
    const template = bosses[(zone >> 1) % bosses.length] as number;
    if (zone > 0) teller.transfer();
    teller.enterZone(600001 + zone, raid ? RAID : PARTY, [HALVARD]);
    teller.wait(1);
    teller.fightDown(pack(teller, 2 + (zone % 4), zone));
    teller.rest();
    teller.fightDown(pack(teller, 3, zone + 2));
    const boss = raid
      ? teller.spawn(template, 60 * MILLION, true)
      : timedBoss(teller, template, 50 * MILLION);
    teller.fightDown([boss], { falls: raid ? PIRRIN : VESSINE });
    teller.wait(4);
  }
  return teller;
}

function pack(teller: Teller, size: number, first = 0): Enemy[] {
  return Array.from({ length: size }, (_, i) =>
    teller.spawn(MONSTERS[(first + i) % MONSTERS.length] as number, 2 * MILLION),
  );
}

function timedBoss(teller: Teller, template: number, hp: number): Enemy {
  const boss = teller.spawn(template, hp, true);
  teller.startKillTimer(boss, 300);
  return boss;
}
