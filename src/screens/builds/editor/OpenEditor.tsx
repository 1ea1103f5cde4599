import { type KeyboardEvent, useCallback, useRef, useState } from "react";
import { useNavigate } from "react-router";
import { buildFieldsFrom, type OwnBuild } from "../../../../shared/builds/build";
import { MAX_MINE } from "../../../../shared/builds/settings";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { buildPath, classPath } from "../../../builds/routes";
import { ctrlLetter } from "../../../controls/ctrl-letter";
import { Later } from "../../../moments/Later";
import { usePageEvent } from "../../../use-page-event";
import { changeBuilds, useBuildSettings } from "../builds-store";
import { ClassHop } from "../ClassHop";
import { SectionHeading } from "../SectionHeading";
import { useKnownCatalog } from "../use-known-catalog";
import { BoardsEditor } from "./BoardsEditor";
import { EditorHead } from "./EditorHead";
import { HotbarEditor } from "./HotbarEditor";
import { ItemsEditor } from "./ItemsEditor";
import { MacrosEditor } from "./MacrosEditor";
import { macroProblem } from "./macro-problem";
import { PriorityEditor } from "./PriorityEditor";
import { SaveBar } from "./SaveBar";
import { SkillsEditor } from "./SkillsEditor";
import { SuggestedHeading } from "./SuggestedHeading";
import { useSuggestions } from "./use-suggestions";
import { useWorkingBuild } from "./use-working-build";
import type { ChangeBuild, SuggestedSection } from "./working-build";

interface OpenEditorProps {
  readonly owner: ClassRecord;
  /** Null for a new build. */
  readonly own: OwnBuild | null;
}

/** Changes a copy of the build. It stays as it is written, also while other pages are open; saving keeps it. */
export function OpenEditor({ owner, own }: OpenEditorProps) {
  const navigate = useNavigate();
  const catalog = useKnownCatalog();
  const mine = useBuildSettings().value.mine;
  const working = useWorkingBuild(owner, own);
  const { edited, path } = working;
  const [error, setError] = useState<string | null>(null);
  const page = useRef<HTMLDivElement>(null);
  const isSaved = useRef(false);
  const isFull = !own && mine.length >= MAX_MINE;
  const leaveTo = own ? buildPath(owner.key, own.id) : classPath(owner.key);

  const { change: changeWorking } = working;
  const change = useCallback<ChangeBuild>(
    part => {
      changeWorking(part);
      setError(null);
    },
    [changeWorking],
  );
  const suggestions = useSuggestions(owner, path, working.newest, change);

  function refuse(words: string, selector: string) {
    setError(words);
    page.current?.querySelector<HTMLElement>(selector)?.focus();
  }

  function save() {
    // A double click comes before the build's page: it would make a second build.
    if (isSaved.current) return;
    const edited = working.newest();
    const fields = buildFieldsFrom(edited, catalog);
    if (!fields) return refuse("Give the build a name", "[data-name]");
    const problem = macroProblem(edited);
    if (problem) return refuse(problem.words, problem.selector);
    isSaved.current = true;
    const now = new Date().toISOString();
    const id = own?.id ?? edited.id;
    const { createdAt, from } = own ?? { createdAt: now, from: "made" as const };
    working.clear(
      changeBuilds({ mine: { save: { ...fields, id, createdAt, updatedAt: now, from } } }),
    );
    void navigate(buildPath(owner.key, id));
  }

  function onKeyDown(event: KeyboardEvent) {
    const { key, altKey } = event;
    // They order skills here. To the browser they are the ways to other pages.
    if (altKey && ["ArrowLeft", "ArrowRight"].includes(key)) event.preventDefault();
  }
  // A press beside the editor's controls takes the focus out of it.
  usePageEvent("keydown", true, event => {
    // Outside of a text field the browser's undo takes back what was typed last, in whichever field.
    const isField = (event.target as Element).matches("textarea, input:not([type=checkbox])");
    if (ctrlLetter(event) === "Z" && !isField) event.preventDefault();
  });

  const headingOf = (section: SuggestedSection, title: string, what: string) => (
    <SuggestedHeading
      title={title}
      what={what}
      words={suggestions.wordsOf(section)}
      onSuggest={() => suggestions.suggest(section)}
      onUndo={suggestions.undoOf(section)}
    />
  );
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what it holds.
    <div ref={page} className="be" onKeyDown={onKeyDown}>
      <ClassHop owner={owner} back={{ label: own?.name ?? `${owner.name} builds`, to: leaveTo }} />
      <EditorHead
        owner={owner}
        own={own}
        edited={edited}
        isNameMissing={error !== null && !edited.name.trim()}
        onChange={change}
      />
      <section>
        <SectionHeading title="Skills" aside="Take a skill, its level, its specialisations" />
        <SkillsEditor owner={owner} edited={edited} onChange={change} />
      </section>
      <Later>
        <section>
          {headingOf("hotbar", "Hotbar", "hotbar")}
          <HotbarEditor owner={owner} path={path} edited={edited} onChange={change} />
        </section>
        <section>
          {headingOf("priority", "Skill priority", "skill priority")}
          <PriorityEditor owner={owner} edited={edited} onChange={change} />
        </section>
        <section>
          {headingOf("macros", "Macros", "macro")}
          <MacrosEditor owner={owner} edited={edited} onChange={change} />
        </section>
        <section>
          <SectionHeading title="Daevanion" aside="Open the nodes this build takes" />
          <BoardsEditor owner={owner} path={path} edited={edited} onChange={change} />
        </section>
        <section>
          <SectionHeading title="Items" aside="The class's gear, each with its enchantment" />
          <ItemsEditor owner={owner} path={path} edited={edited} onChange={change} />
        </section>
      </Later>
      <SaveBar
        isNew={!own}
        isUnsaved={working.isUnsaved}
        isFull={isFull}
        error={error}
        onSave={save}
        onLeave={() => {
          working.clear();
          void navigate(leaveTo);
        }}
      />
    </div>
  );
}
