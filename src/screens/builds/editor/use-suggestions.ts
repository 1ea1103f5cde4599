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
  newest: () => WorkingBuild,
  change: ChangeBuild,
) {
  const [last, setLast] = useState<Suggestion | null>(null);
  const [replaced, keep] = useKeptChoice(replacedSectionsOf(path));

  function replace(part: SuggestedSections) {
    const build = newest();
    // Pressed once more, "Suggest" changes nothing: what it replaced before can still come back.
    const changed = (Object.keys(part) as SuggestedSection[]).filter(
      section => JSON.stringify(part[section]) !== JSON.stringify(build[section]),
    );
    const before = Object.fromEntries(changed.map(section => [section, build[section]]));
    keep({ ...replaced, ...before });
    startTransition(() => change(part));
  }

  return {
    wordsOf: (section: SuggestedSection) => (last?.section === section ? last.words : null),

    suggest(section: SuggestedSection) {
      const suggested = suggestSection(section, owner, newest());
      if (!suggested) return;
      // The words show at once, and the filled section a moment later.
      setLast(suggested);
      if (suggested.change) replace(suggested.change);
    },

    /** Null while there is nothing to bring back. Called again it brings back what it took away itself. */
    undoOf(section: SuggestedSection): (() => void) | null {
      const before = replaced[section];
      return before ? () => replace({ [section]: before }) : null;
    },
  };
}
