import { useDeferredValue } from "react";
import type { Character, LookupFailure } from "../../../../shared/lookup/types";
import { oneStop } from "../../../controls/one-stop";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { refKey } from "../search-rows";
import { DaevanionSection } from "./DaevanionSection";
import { EquipmentCard } from "./EquipmentCard";
import { GearTile } from "./GearTile";
import { PetAndWings } from "./PetAndWings";
import { ProfileHead } from "./ProfileHead";
import { ProfileSection } from "./ProfileSection";
import { SiteList } from "./SiteList";
import { SkillLoadout } from "./SkillLoadout";
import { StatsSection } from "./StatsSection";
import { TitlesSection } from "./TitlesSection";
import "./profile.css";

export interface CharacterProfileProps {
  readonly character: Character;
  /** When it was read, in milliseconds. */
  readonly at: number;
  readonly refreshing: boolean;
  /** Why the last Refresh brought nothing. */
  readonly failure: LookupFailure | null;
  readonly onRefresh: () => void;
}

/** All that the official site tells of a character. */
export function CharacterProfile(props: CharacterProfileProps) {
  const { character, at } = props;
  // The head is read first: the hundred tiles below it take an old computer a moment.
  const isWhole = useDeferredValue(true, false);
  const keptScroll = useKeptScroll("profile", refKey(character.ref));
  return (
    <article ref={isWhole ? keptScroll : null} className="lu-profile" aria-live="off">
      <ProfileHead {...props} />
      {isWhole && <ProfileSections character={character} at={at} />}
    </article>
  );
}

function ProfileSections({ character, at }: Pick<CharacterProfileProps, "character" | "at">) {
  const { ref, className, skills, gear, skins } = character;
  return (
    <>
      <SkillLoadout skills={skills} className={className} />
      <ProfileSection title="Equipment">
        <EquipmentCard owner={{ ref, at }} gear={gear} />
      </ProfileSection>
      {skins.length > 0 && (
        <ProfileSection title="Cosmetics">
          <SiteList ref={oneStop} className="lu-gear-row" of={skins}>
            {skin => <GearTile gear={skin} />}
          </SiteList>
        </ProfileSection>
      )}
      <div className="lu-columns">
        <StatsSection mainStats={character.mainStats} moreStats={character.moreStats} />
        <div>
          <DaevanionSection boards={character.daevanion} />
          <PetAndWings pet={character.pet} wing={character.wing} />
          <TitlesSection titles={character.titles} />
        </div>
      </div>
    </>
  );
}
