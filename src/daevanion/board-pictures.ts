import common from "#data/daevanion-icons/board_icon_common.png";
import commonOpen from "#data/daevanion-icons/board_icon_common_open.png";
import legend from "#data/daevanion-icons/board_icon_legend.png";
import legendOpen from "#data/daevanion-icons/board_icon_legend_open.png";
import rare from "#data/daevanion-icons/board_icon_rare.png";
import rareOpen from "#data/daevanion-icons/board_icon_rare_open.png";
import assassin from "#data/daevanion-icons/board_icon_start_assassin.png";
import chanter from "#data/daevanion-icons/board_icon_start_chanter.png";
import cleric from "#data/daevanion-icons/board_icon_start_cleric.png";
import elementalist from "#data/daevanion-icons/board_icon_start_elementalist.png";
import gladiator from "#data/daevanion-icons/board_icon_start_gladiator.png";
import ranger from "#data/daevanion-icons/board_icon_start_ranger.png";
import sorcerer from "#data/daevanion-icons/board_icon_start_sorcerer.png";
import templar from "#data/daevanion-icons/board_icon_start_templar.png";
import unique from "#data/daevanion-icons/board_icon_unique.png";
import uniqueOpen from "#data/daevanion-icons/board_icon_unique_open.png";

/** By file name. They come with the page: a board has up to 153 at once. */
const BOARD_PICTURES: Readonly<Record<string, string>> = {
  "board_icon_common.png": common,
  "board_icon_common_open.png": commonOpen,
  "board_icon_rare.png": rare,
  "board_icon_rare_open.png": rareOpen,
  "board_icon_legend.png": legend,
  "board_icon_legend_open.png": legendOpen,
  "board_icon_unique.png": unique,
  "board_icon_unique_open.png": uniqueOpen,
  "board_icon_start_assassin.png": assassin,
  "board_icon_start_chanter.png": chanter,
  "board_icon_start_cleric.png": cleric,
  "board_icon_start_elementalist.png": elementalist,
  "board_icon_start_gladiator.png": gladiator,
  "board_icon_start_ranger.png": ranger,
  "board_icon_start_sorcerer.png": sorcerer,
  "board_icon_start_templar.png": templar,
};

/** A node's frame, lit when the node is open. */
export function boardPicture(file: string | null, isLit: boolean): string | undefined {
  if (!file) return undefined;
  return (isLit && BOARD_PICTURES[litIconOf(file)]) || BOARD_PICTURES[file];
}

function litIconOf(file: string): string {
  return file.replace(/\.png$/, "_open.png");
}
