/*
 * Lists the macro facts, each followed in emphasis by how it is known.
 */
import { MACRO_FACTS } from "./macro-words";

export function MacroFactsCard() {
  return (
    <>
      <b className="hv-name">How the game's macro behaves</b>
      <ul className="macro-facts">
        {MACRO_FACTS.map(({ fact, how }) => (
          <li key={fact}>
            {fact} <em>{how}</em>
          </li>
        ))}
      </ul>
    </>
  );
}
