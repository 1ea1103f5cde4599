import { EVERYONE, HALVARD, type StoryPlayer, VESSINE } from "../recording/players";
import { BOSSES, MONSTERS } from "../recording/story";
import type { Enemy, Teller } from "../recording/teller";

const MILLION = 1_000_000;
const PARTY = EVERYONE.filter(player => player !== HALVARD);

/** So many players come together; the first eight are the party. */
export function meetRaidBoss(teller: Teller, players: number, hp = 900 * MILLION): Enemy {
  teller.enterZone(600002, PARTY, crowd(players - PARTY.length));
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

/** Strangers with invented names. */
function crowd(size: number): StoryPlayer[] {
  return Array.from({ length: size }, (_, i) => {
    const like = EVERYONE[i % EVERYONE.length] as StoryPlayer;
    const name = `${FIRST[i % FIRST.length]}${LAST[Math.floor(i / 3) % LAST.length]}`;
    const worth = 0.08 + ((i * 7) % 13) / 40;
    return {
      ...like,
      name,
      itemLevel: Math.round(like.itemLevel * (0.85 + worth / 4)),
      strength: like.strength * worth,
    };
  });
}

const FIRST = ["Bel", "Cor", "Dra", "Eri", "Fen", "Gal", "Hes", "Ith", "Kel", "Lum", "Mor"];
const LAST = ["ador", "wynna", "ric", "ossa", "thiel", "umbrand", "ix", "averleigh", "ok", "ienne"];
