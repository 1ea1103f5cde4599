/** What a class's page remembers until the program ends, also on the way through other pages. */
export interface ClassPageMemory {
  view: "builds" | "daevanion";
  /** By class key the id of the board shown last. */
  readonly board: Map<string, number>;
  /** The build whose board is being tried. */
  triedFrom: {
    readonly classKey: string;
    readonly boardId: number;
    readonly buildId: string;
    /** The build's name. */
    readonly name: string;
    /** The user's own open nodes, whose place it took. */
    readonly before: readonly number[];
  } | null;
}

export const classPageMemory: ClassPageMemory = {
  view: "builds",
  board: new Map(),
  triedFrom: null,
};
