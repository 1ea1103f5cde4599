import { startTransition, useState } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { type SuggestedSection, suggestSection } from "./suggest-section";
import type { ChangeBuild, WorkingBuild } from "./working-build";

interface Told {
  readonly words: string;
  /** What the last step replaced. */
  readonly before: Partial<WorkingBuild> | null;
}

/** Fills sections by the build rules. What was there before stays one press away. */
export function useSuggestions(
  owner: Pick<ClassRecord, "key" | "name" | "skills">,
  newest: () => WorkingBuild,
  change: ChangeBuild,
) {
  const [told, setTold] = useState<Partial<Record<SuggestedSection, Told>>>({});

  function replace(section: SuggestedSection, words: string, part: Partial<WorkingBuild>) {
    const edited = newest();
    const before = Object.fromEntries(
      Object.keys(part).map(field => [field, edited[field as keyof WorkingBuild]]),
    );
    // The same suggestion once more isn't to take the place of what the first one replaced.
    const isSame = JSON.stringify(before) === JSON.stringify(part);
    const kept = isSame ? (told[section]?.before ?? null) : before;
    setTold({ ...told, [section]: { words, before: kept } });
    // The words show at once, and the filled section a moment later.
    if (!isSame) startTransition(() => change(part));
  }

  return {
    wordsOf: (section: SuggestedSection) => told[section]?.words ?? null,

    suggest(section: SuggestedSection) {
      const suggested = suggestSection(section, owner, newest());
      if (!suggested) return;
      const { words, change } = suggested;
      if (change) replace(section, words, change);
      else setTold({ ...told, [section]: { words, before: null } });
    },

    /** Changes places with what is there now, so it can be undone itself. */
    undoOf(section: SuggestedSection) {
      const before = told[section]?.before;
      return before ? () => replace(section, "As it was before", before) : null;
    },
  };
}
