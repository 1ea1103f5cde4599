/*
 * Makes up a character's name from nothing but the caller's `chance`, so the same draws give the
 * same name. Nothing here keeps names apart: two calls can return the same one, and a caller that
 * needs them distinct has to see to it.
 */
import { pick } from "../chance";

/** Names as players give them to their characters: most sound like heroes, some like Tuesday evening. */
export function playerName(chance: () => number): string {
  if (chance() < 0.07) return pick(HANDLES, chance);
  // Any beginning goes with any ending, as they are simply joined: "Mir" and "ella" give
  // "Mirella".
  return pick(BEGINNINGS, chance) + pick(ENDINGS, chance);
}

const BEGINNINGS =
  "Ald Aur Bel Bran Cal Cor Dar Dun Ebr Edr Fal Fen Gal Gorm Hal Hesp Ing Isk Jor Kal Kest Lor Lum Mal Mir Mor Nar Ner Olv Ost Pell Per Quill Rav Ros Sel Sig Tam Thal Tor Ulv Ver Vess Wil Wren Yar Yll Zan Zeph".split(
    " ",
  );
const ENDINGS =
  "a abeth ada adel ael amund an andor ara aric avel axa eda egrim ek ella en enna eric esk eth evane ia ian ibel iel ienne ik ilda imar in inder ira is isande ith o odan ok olan ona or ora orn osk oth ova ulf una us wen".split(
    " ",
  );
const HANDLES =
  "Snackbreak Potionfirst Lastpick Mindthegap Lagathor Sirtrips Dotdotdot Onemorerun Oddsocks Keyboardcat Brbdragon Napqueen Soupspoon Tankyoupls Healmaybe Critmouse Wrongbutton Grumblebee Sundaydad Bagisfull Teatimer Notabard Gearless Moonpie Wetboots Firstaggro Softreset Turniphead Lootgoblin Cablebox".split(
    " ",
  );
