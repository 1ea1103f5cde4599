import { gradeShown } from "../../../../shared/database/words/grades";
import type { Character } from "../../../../shared/lookup/types";
import { oneStop } from "../../../controls/one-stop";
import { ItemTile } from "./ItemTile";
import { PlainHoverCard } from "./PlainHoverCard";
import { ProfileSection } from "./ProfileSection";
import { enchantedName, joined } from "./words";

export function PetAndWings({ pet, wing }: Pick<Character, "pet" | "wing">) {
  if (!pet && !wing) return null;
  return (
    <ProfileSection title="Pet and wings">
      <ul ref={oneStop} className="lu-gear-row">
        {pet && (
          <li>
            <Companion
              icon={pet.icon}
              name={pet.name}
              grade={null}
              about={joined("Pet", pet.level !== null && `Lv ${pet.level}`)}
              lines={["Pet", pet.level === null ? null : `Level ${pet.level}`]}
            />
          </li>
        )}
        {wing && (
          <li>
            <Companion
              icon={wing.icon}
              name={enchantedName(wing)}
              grade={wing.grade}
              about={joined("Wings", gradeShown(wing.grade))}
              lines={["Wings", gradeShown(wing.grade)]}
            />
          </li>
        )}
      </ul>
    </ProfileSection>
  );
}

interface CompanionProps {
  readonly icon: string | null;
  readonly name: string;
  readonly grade: string | null;
  readonly about: string;
  /** Of the hover card. */
  readonly lines: readonly (string | null)[];
}

function Companion({ about, lines, ...look }: CompanionProps) {
  return (
    <ItemTile {...look} about={about} card={() => <PlainHoverCard {...look} lines={lines} />} />
  );
}
