import type { BuildView } from "../../../../shared/builds/build-view";
import { pickLoopWords } from "../../../../shared/builds/rules/words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { counted } from "../../../../shared/words/numbers";
import { MacroCard } from "../macros/MacroCard";
import { SectionHeading } from "../SectionHeading";
import { DerivedFoot } from "./DerivedFoot";
import { MissingLine } from "./MissingLine";

interface BuildMacrosProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

export function BuildMacros({ build, owner }: BuildMacrosProps) {
  const { macros, hotbar, skills, derived } = build;
  if (macros.length === 0) {
    return (
      <section>
        <SectionHeading title="Macros" />
        {derived?.pickLoop ? (
          <p className="bl-missing">{pickLoopWords(owner.name)}</p>
        ) : (
          <MissingLine build={build} words="This build makes no macro" />
        )}
      </section>
    );
  }
  return (
    <section>
      <SectionHeading title="Macros" aside={counted(macros.length, "macro")} />
      <div className="bl-macros">
        {macros.map((macro, index) => (
          <MacroCard
            // biome-ignore lint/suspicious/noArrayIndexKey: macros have nothing else of their own.
            key={index}
            macro={macro}
            index={index}
            hotbar={hotbar}
            owner={owner}
            skills={skills}
          />
        ))}
      </div>
      <DerivedFoot build={build} title={derived?.sections.macros?.foot} of="macro" />
    </section>
  );
}
