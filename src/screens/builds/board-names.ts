import boards from "#data/board-names.json";

/**
 * The six boards that every class has, with their nodes besides the start: for pages that only
 * count them.
 */
export const BOARD_NAMES = boards as readonly { readonly name: string; readonly nodes: number }[];
