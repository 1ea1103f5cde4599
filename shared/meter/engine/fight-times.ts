import { type Being, rowOf } from "./being";
import { type Fight, fighters, secondsOf } from "./fight";

interface Fought {
  readonly seconds: number;
  readonly players: readonly Being[];
}

/**
 * How long everybody was in the fights that are over: a player's rates since the reset count his own. An
 * evening has thousands of them, and is looked at several times a second.
 */
export class FightTimes {
  total = 0;
  private readonly fights: Fought[] = [];
  private readonly byRow = new Map<Being, number>();
  /** For whom each being of those fights was counted. */
  private readonly rows = new Map<Being, Being>();

  add(fight: Fight): void {
    const fought = { seconds: secondsOf(fight), players: fighters(fight) };
    this.total += fought.seconds;
    this.fights.push(fought);
    this.count(fought);
  }

  /** By the being that stands for each player. */
  get byPlayer(): ReadonlyMap<Being, number> {
    for (const [being, row] of this.rows) {
      if (rowOf(being) === row) continue;
      this.byRow.clear();
      this.rows.clear();
      for (const fought of this.fights) this.count(fought);
      break;
    }
    return this.byRow;
  }

  private count({ seconds, players }: Fought): void {
    for (const player of players) if (!this.rows.has(player)) this.rows.set(player, rowOf(player));
    // Two of them may have turned out to be one.
    for (const row of new Set(players.map(rowOf))) {
      this.byRow.set(row, (this.byRow.get(row) ?? 0) + seconds);
    }
  }
}
