import { type FormEvent, startTransition, useCallback, useEffect, useRef, useState } from "react";
import type { OwnBuild } from "../../../../shared/builds/build";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { editPath, newBuildPath } from "../../../builds/routes";
import { keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import { endUnsavedBuild, unsavedBuildOf } from "../unsaved-builds";
import {
  type ChangeHistory,
  lastSuggested,
  NO_HISTORY,
  stepped,
  withoutSuggested,
  withStep,
} from "./change-history";
import {
  type ChangeBuild,
  changedBuild,
  newWorkingBuild,
  type SuggestedSection,
  workingBuildOf,
} from "./working-build";

/** By the editor's address. */
const historyOf = keptChoices(NO_HISTORY);

/** The build on the editor's table: as it was left unsaved, or else a copy of the kept one. */
export function useWorkingBuild(owner: ClassRecord, own: OwnBuild | null) {
  const path = own ? editPath(owner.key, own.id) : newBuildPath(owner.key);
  const unsaved = unsavedBuildOf(path);
  const kept = historyOf(path);
  const [start] = useState(() => (own ? workingBuildOf(own) : newWorkingBuild(owner)));
  const [written] = useKeptChoice(unsaved);
  const [history] = useKeptChoice(kept);
  const [edited, setEdited] = useState(written ?? start);
  // Saved or given up it stays in view until its page has gone.
  if (written && written !== edited) setEdited(written);
  /** The field that the coming change is typed into, and that of the last one until it is left. */
  const typed = useRef<Record<"now" | "last", EventTarget | null>>({ now: null, last: null });

  /** With a change that has not been drawn yet. An undo may come when the page is long gone. */
  const newest = useCallback(() => unsaved.now() ?? start, [unsaved, start]);
  const change = useCallback<ChangeBuild>(
    (part, suggested = []) => {
      const build = newest();
      const next = changedBuild(build, part);
      if (JSON.stringify(next) === JSON.stringify(build)) return;
      const { now, last } = typed.current;
      typed.current = { now: null, last: now };
      const isTypedOn = now !== null && now === last;
      if (!isTypedOn) kept.choose(withStep(kept.now(), { build, suggested }));
      unsaved.choose(next);
    },
    [unsaved, kept, newest],
  );

  const isUnsaved = useCallback(
    () => JSON.stringify(newest()) !== JSON.stringify(start),
    [newest, start],
  );
  // Else the button that leads here would say "Not saved yet" of a build whose changes were all taken back.
  useEffect(
    () => () => {
      // One that is being saved stays stored meanwhile.
      if (unsaved.now() && !isUnsaved()) unsaved.choose(null);
    },
    [isUnsaved, unsaved],
  );

  /** Null where no step lies that way. */
  function stepTo(way: keyof ChangeHistory): (() => void) | null {
    if (history[way].length === 0) return null;
    return () => {
      const there = stepped(kept.now(), way, newest());
      if (!there) return;
      kept.choose(there.history);
      startTransition(() => unsaved.choose(there.build));
    };
  }

  /** Brings back what a section held before the rules filled it last. */
  function undoSuggested(section: SuggestedSection): (() => void) | null {
    const step = lastSuggested(history, section);
    if (!step) return null;
    return () => {
      kept.choose(withoutSuggested(kept.now(), step, section));
      startTransition(() => change({ [section]: step.build[section] }));
    };
  }

  return {
    edited,
    path,
    newest,
    change,
    undo: stepTo("back"),
    redo: stepTo("on"),
    undoSuggested,
    /** All that is typed into one field is one step, until it is left. */
    typing: {
      onInputCapture({ target }: FormEvent) {
        typed.current.now = target;
      },
      onBlur() {
        typed.current = { now: null, last: null };
      },
    },
    isUnsaved,
    /** Once it is saved or given up. */
    clear(saved?: Promise<unknown>) {
      endUnsavedBuild(path, saved);
      kept.choose(NO_HISTORY);
    },
  };
}
