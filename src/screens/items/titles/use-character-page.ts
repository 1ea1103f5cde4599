import { officialRef } from "../../../../shared/checklist/matches";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import type { Character } from "../../../../shared/lookup/types";
import { bridge } from "../../../bridge";
import { useAnswer } from "../../../lookup/use-answer";

interface CharacterPage {
  /** Null while there is none, for whatever reason. */
  readonly page: Character | null;
  /** It may come yet. */
  readonly isReading: boolean;
}

/** A character's page on the official site. */
export function useCharacterPage(character: ChecklistCharacter | null): CharacterPage {
  const ref = character && officialRef(character);
  const { answer, isBusy } = useAnswer(
    ref && `${ref.region}:${ref.serverId}:${ref.characterId}`,
    async () => {
      const { region, serverId, characterId } = ref as NonNullable<typeof ref>;
      return bridge.getCharacter({ region, serverId, characterId });
    },
  );
  return { page: answer?.ok && !isBusy ? answer.data : null, isReading: isBusy };
}
