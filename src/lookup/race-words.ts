import type { Race } from "../../shared/lookup/types";

export const RACE_WORDS: Readonly<Record<Race, string>> = { elyos: "Elyos", asmodian: "Asmodian" };
