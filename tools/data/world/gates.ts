import { GATE_MODES, type VariantGate } from "../../../shared/database/dungeons/dungeons";
import { readRows } from "../tables";
import { type Instance, instanceNamed, type Variant } from "./instances";

/** What the modes of the dungeons ask of whoever wants to enter, in the order of the modes. */
export const GATES: readonly { readonly instance: Instance; readonly gate: VariantGate }[] =
  readRows(new URL("./dungeons.md", import.meta.url), "Gates", row => {
    const stars = row.optionalNumber("Stars");
    const from = row.optional("From");
    return {
      instance: instanceNamed(row.text("Dungeon")),
      gate: {
        mode: row.oneOf("Mode", GATE_MODES),
        minLevel: row.number("Level"),
        itemLevel: row.number("Item level"),
        players: row.text("Players"),
        weeklyTries: row.optionalNumber("Tries"),
        ...(stars === null ? {} : { stars }),
        ...(from === null ? {} : { from }),
      },
    };
  });

/** What the mode of a dungeon's map asks of a character's level; 1 where no gate stands before it. */
export function levelOfGate(of: Instance, { mode }: Variant): number {
  const gate = GATES.find(({ instance, gate }) => instance === of && gate.mode === mode)?.gate;
  return gate?.minLevel ?? 1;
}
