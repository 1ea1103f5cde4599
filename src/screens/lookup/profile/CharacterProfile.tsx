import { memo } from "react";
import { oneStop } from "../../../controls/one-stop";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { Later } from "../../../moments/Later";
import { refKey } from "../search-rows";
import { DaevanionSection } from "./DaevanionSection";
import { EquipmentCard } from "./EquipmentCard";
import { GearTile } from "./GearTile";
import { PetAndWings } from "./PetAndWings";
import { ProfileHead, type ProfileHeadProps } from "./ProfileHead";
import { ProfileSection } from "./ProfileSection";
import { SiteList } from "./SiteList";
import { SkillLoadout } from "./SkillLoadout";
import { StatsSection } from "./StatsSection";
import { TitlesSection } from "./TitlesSection";
import "./profile.css";

/** All that the official site tells of a character. */
export function CharacterProfile(props: ProfileHeadProps) {
  const { character, at } = props;
  return (
    <article
      ref={useKeptScroll("profile", refKey(character.ref))}
      className="lu-profile"
      aria-live="off"
    >
      <ProfileHead {...props} />
      <Later>
        <ProfileSections character={character} at={at} />
      </Later>
    </article>
  );
}

/** Hundreds of pictures, which a letter typed in the search leaves alone. */
const ProfileSections = memo(function ProfileSections({
  character,
  at,
}: Pick<ProfileHeadProps, "character" | "at">) {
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
});
