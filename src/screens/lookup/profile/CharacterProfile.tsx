import type { Character } from "../../../../shared/lookup/types";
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

interface CharacterProfileProps {
  readonly character: Character;
  /** When it was read, in milliseconds. */
  readonly at: number;
  readonly refreshing: boolean;
  readonly onRefresh: () => void;
}

/** All that the official site tells of a character. */
export function CharacterProfile({ character, ...reading }: CharacterProfileProps) {
  const { ref, className, skills, gear, skins } = character;
  return (
    <article ref={useKeptScroll("profile", refKey(ref))} className="lu-profile" aria-live="off">
      <ProfileHead character={character} {...reading} />
      <SkillLoadout skills={skills} className={className} />
      <ProfileSection title="Equipment">
        <EquipmentCard owner={ref} gear={gear} />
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
    </article>
  );
}
