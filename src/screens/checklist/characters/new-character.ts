import {
  MAX_CHARACTERS,
  NAME_MAX,
  nameFrom,
  SERVER_MAX,
  SERVER_MIN,
  sameCharacter,
} from "../../../../shared/checklist/characters";
import type { ChecklistCharacter, PlayedCharacter } from "../../../../shared/checklist/types";
import type { GameServer } from "../../../../shared/lookup/types";
import { isWhole } from "../../../../shared/untrusted";
import type { FormProblem } from "../../../controls/Form";
import type { ListBoxChoice } from "../../../controls/ListBox";
import { nameIn } from "../../../lookup/name-in";
import { RACE_WORDS } from "../../../lookup/race-words";

/** What the form holds as a character, or what is wrong with it. */
export function characterFromForm(
  typed: string,
  server: number | null,
  characters: readonly ChecklistCharacter[],
): PlayedCharacter | FormProblem {
  const name = nameFrom(nameIn(typed));
  if (name === null) return { error: `A name of 1 to ${NAME_MAX} characters.`, field: "Name" };
  if (!isWhole(server, SERVER_MIN, SERVER_MAX))
    return { error: "Pick the server.", field: "Server" };
  if (sameCharacter(characters, { name, server })) {
    return { error: `${name} on that server is in the list already.`, field: "Name" };
  }
  if (characters.length >= MAX_CHARACTERS)
    return { error: `At most ${MAX_CHARACTERS} characters.` };
  return { name, server };
}

/** A region's servers, side by side with those of their race; a server the list lacks can stay picked. */
export function serverChoices(
  servers: readonly GameServer[],
  picked: number | null,
): ListBoxChoice<number>[] {
  const choices = [...servers]
    .sort((a, b) => (a.race ?? "").localeCompare(b.race ?? "") || a.id - b.id)
    .map(({ id, name, race }) => ({
      value: id,
      label: race ? `${name} · ${RACE_WORDS[race]}` : name,
    }));
  return picked === null || servers.some(({ id }) => id === picked)
    ? choices
    : [...choices, { value: picked, label: `Server ${picked}` }];
}
