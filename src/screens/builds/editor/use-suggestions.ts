import { startTransition, useState } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { replacedSectionsOf } from "../unsaved-builds";
import { type Suggestion, suggestSection } from "./suggest-section";
import type {
  ChangeBuild,
  SuggestedSection,
  SuggestedSections,
  WorkingBuild,
} from "./working-build";

/** Fills sections by the build rules. What a press replaces can come back. */
export function useSuggestions(
  owner: Pick<ClassRecord, "key" | "name" | "skills">,
  path: string,
  newest: () => WorkingBuild | null,
  change: ChangeBuild,
) {
  const [last, setLast] = useState<Suggestion | null>(null);
  const kept = replacedSectionsOf(path);
  const [replaced] = useKeptChoice(kept);

  function replace(build: WorkingBuild, part: SuggestedSections) {
    const changed = (Object.keys(part) as SuggestedSection[]).filter(
      section => JSON.stringify(part[section]) !== JSON.stringify(build[section]),
    );
    const before = Object.fromEntries(changed.map(section => [section, build[section]]));
    kept.choose({ ...kept.now(), ...before });
    startTransition(() => change(part));
  }

  return {
    wordsOf: (section: SuggestedSection) => (last?.section === section ? last.words : null),

    suggest(section: SuggestedSection) {
      const build = newest();
      const suggested = build && suggestSection(section, owner, build);
      if (!suggested) return;
      // The words show at once, and the filled section a moment later.
      setLast(suggested);
      if (suggested.change) replace(build, suggested.change);
    },

    /** Null while there is nothing to bring back. Called again it brings back what it took away itself. */
    undoOf(section: SuggestedSection): (() => void) | null {
      const before = replaced[section];
      if (!before) return null;
      return () => {
        const build = newest();
        if (build) replace(build, { [section]: before });
      };
    },
  };
}
