import { EVERYONE, type StoryPlayer } from "../recording/players";

/** The first so many of a crowd of strangers. */
export function crowd(size: number): StoryPlayer[] {
  return Array.from({ length: size }, (_, i) => {
    const like = EVERYONE[i % EVERYONE.length] as StoryPlayer;
    const name = `${FIRST[i % FIRST.length]}${LAST[Math.floor(i / 3) % LAST.length]}`;
    const worth = 0.08 + ((i * 7) % 13) / 40;
    return {
      ...like,
      name,
      combatPower: Math.round(like.combatPower * (0.8 + worth / 3)),
      itemLevel: Math.round(like.itemLevel * (0.85 + worth / 4)),
      strength: like.strength * worth,
    };
  });
}

const FIRST = ["Bel", "Cor", "Dra", "Eri", "Fen", "Gal", "Hes", "Ith", "Kel", "Lum", "Mor"];
const LAST = ["ador", "wynna", "ric", "ossa", "thiel", "umbrand", "ix", "averleigh", "ok", "ienne"];
