/** What a build may hold. Lengths of texts count UTF-16 units, delays are milliseconds. */
export const LIMITS = {
  name: 40,
  note: 400,
  /** The game's highest skill level with every bonus. */
  level: 40,
  /** Up to where the editor raises a skill. */
  editorLevel: 16,
  specs: 3,
  condition: 40,
  macros: 3,
  macroName: 30,
  macroNote: 200,
  steps: 20,
  delayMin: 10,
  delayMax: 9900,
  items: 30,
  enchant: 15,
} as const;
