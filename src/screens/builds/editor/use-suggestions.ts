import { startTransition, useState } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { suggestSection } from "./suggest-section";
import type { ChangeBuild, SuggestedSection, WorkingBuild } from "./working-build";

/** Fills sections by the build rules, and keeps what they say of it. */
export function useSuggestions(
  owner: Pick<ClassRecord, "key" | "name" | "skills">,
  newest: () => WorkingBuild,
  change: ChangeBuild,
) {
  const [words, setWords] = useState<Partial<Record<SuggestedSection, string>>>({});
  return {
    wordsOf: (section: SuggestedSection) => words[section] ?? null,

    suggest(section: SuggestedSection) {
      const suggested = suggestSection(section, owner, newest());
      if (!suggested) return;
      // The words show at once, and the filled section a moment later.
      setWords({ ...words, [section]: suggested.words });
      const part = suggested.change;
      if (part) startTransition(() => change(part, Object.keys(part) as SuggestedSection[]));
    },
  };
}
