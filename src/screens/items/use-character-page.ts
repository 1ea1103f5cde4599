import { officialRef } from "../../../shared/checklist/matches";
import type { ChecklistCharacter } from "../../../shared/checklist/types";
import type { Character } from "../../../shared/lookup/types";
import { bridge } from "../../bridge";
import { useAnswer } from "../../lookup/use-answer";

/** A character's page on the official site; null while there is none, for whatever reason. */
export function useCharacterPage(character: ChecklistCharacter | null): Character | null {
  const ref = character && officialRef(character);
  const { answer, isBusy } = useAnswer(
    ref && `${ref.region}:${ref.serverId}:${ref.characterId}`,
    async () => {
      const { region, serverId, characterId } = ref as NonNullable<typeof ref>;
      return bridge.getCharacter({ region, serverId, characterId });
    },
  );
  return answer?.ok && !isBusy ? answer.data : null;
}
