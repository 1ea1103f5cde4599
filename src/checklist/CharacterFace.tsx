import "./characters.css";
import { classOf } from "../../shared/checklist/characters";
import type { ChecklistCharacter } from "../../shared/checklist/types";
import { Portrait } from "../character/Portrait";

interface CharacterFaceProps {
  readonly character: ChecklistCharacter;
  /** In pixels. */
  readonly size: number;
}

/** The official portrait or the first letter, with the class's emblem. */
export function CharacterFace({ character, size }: CharacterFaceProps) {
  const { name, official } = character;
  return (
    <span className="face">
      <Portrait src={official?.portrait ?? null} name={name} size={size} cls={classOf(character)} />
    </span>
  );
}
