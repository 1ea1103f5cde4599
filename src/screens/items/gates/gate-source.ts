import { parseItemLevel } from "../../../../shared/database/dungeons/dungeon-gates";
import { keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { type DbCharacter, useCharacters } from "../use-characters";

/** Whose item level the gates are held against, or which. */
interface GateSource {
  readonly kind: "char" | "typed";
  /** The character's key, or what was typed. */
  readonly value: string;
}

/** Null until somebody chooses. */
const SOURCE = keptChoice<GateSource | null>(null);
export const setGateSource = SOURCE.choose;

export interface GateReading {
  /** Null while there is none. */
  readonly itemLevel: number | null;
  /** The character's; null for a typed item level. */
  readonly level: number | null;
  /** The chosen character. */
  readonly reader: DbCharacter | null;
  /** What the field shows of it; null while a character is the source. */
  readonly typed: string | null;
  /** What is typed is no item level. */
  readonly isBad: boolean;
  /** The characters that have an item level. */
  readonly known: readonly DbCharacter[];
  readonly main: DbCharacter | null;
}

/** The item level that the gates are held against: the main character's, until somebody chooses. */
export function useGateSource(): GateReading {
  const { all, main } = useCharacters();
  const [chosen] = useKeptChoice(SOURCE);
  const source = chosen ?? firstSource(main);
  const known = all.filter(({ itemLevel }) => itemLevel !== null);
  if (source.kind === "char") {
    const reader = all.find(({ key }) => key === source.value) ?? null;
    const { itemLevel = null, level = null } = reader ?? {};
    return { itemLevel, level, reader, typed: null, isBad: false, known, main };
  }
  const read = parseItemLevel(source.value);
  const isBad = read === "bad";
  return {
    itemLevel: isBad ? null : read,
    level: null,
    reader: null,
    typed: source.value,
    isBad,
    known,
    main,
  };
}

function firstSource(main: DbCharacter | null): GateSource {
  return main && main.itemLevel !== null
    ? { kind: "char", value: main.key }
    : { kind: "typed", value: "" };
}
