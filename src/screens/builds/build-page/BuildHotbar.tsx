import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { skillMap } from "../build-skills";
import { topShareWords } from "../build-words";
import { Hotbar } from "../hotbar/Hotbar";
import { hasStacks, keyRoles, macroKeyOf } from "../hotbar/keys";
import { SectionHeading } from "../SectionHeading";
import { DerivedFoot } from "./DerivedFoot";
import { MissingLine } from "./MissingLine";
import { StaggerChoice, type StaggerChoiceProps } from "./StaggerChoice";

interface BuildHotbarProps extends Pick<StaggerChoiceProps, "isOnStack" | "onPlace"> {
  /** With the bar that the choice leads to. */
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

export function BuildHotbar({ build, owner, ...choice }: BuildHotbarProps) {
  const { hotbar, macros, skills, derived } = build;
  const held = hotbar.find(({ key }) => key === "LMB")?.stack[0];
  if (!hasStacks(hotbar)) {
    return (
      <section>
        <SectionHeading title="Hotbar" />
        <MissingLine build={build} words="This build sets no hotbar" />
      </section>
    );
  }
  return (
    <section>
      <SectionHeading title="Hotbar" aside="Each key with its fallback rows above it" />
      <div className="card bl-hotbar">
        {derived?.alternative && (
          <StaggerChoice alternative={derived.alternative} owner={owner} {...choice} />
        )}
        <Hotbar
          hotbar={hotbar}
          owner={owner}
          skills={skills}
          rate={id => topShareWords(build, id, owner.name)}
          roles={keyRoles(hotbar, macros)}
          macroKey={macroKeyOf(hotbar, macros)}
          held={held && skillMap(owner).get(held.skillId)?.name}
        />
        <DerivedFoot build={build} title={derived?.sections.hotbar?.foot} of="hotbar" />
      </div>
    </section>
  );
}
