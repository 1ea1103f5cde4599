/*
 * Shows which board set of a class is planned and the tools that work on it. Two pieces of state
 * steer the card: `form` names the one open form, `asked` the set whose deletion is in question.
 * The tools change them mostly through `open`, which settles both, while the sets themselves
 * change only through `act` and the importer. At most one form shows at a time, because a single
 * value says which.
 */
import { type ReactNode, useMemo, useState } from "react";
import { boardSetCode } from "../../../shared/builds/board-codes";
import { CODE_CHAT_LIMIT, tooLongWords } from "../../../shared/builds/code-words";
import { type BoardSet, MAX_SETS } from "../../../shared/daevanion/board-sets";
import { numberText } from "../../../shared/words/numbers";
import { keptChoices, useAsFound, useKeptChoice } from "../../choices/use-kept-choice";
import { CopyCodeButton } from "../../controls/CopyCodeButton";
import { firstPress } from "../../controls/first-press";
import { ListBox } from "../../controls/ListBox";
import { KeepButton } from "../../controls/Question";
import { SteadyButton } from "../../controls/SteadyButton";
import { NewSetForm, PasteSetForm, RenameSetForm } from "./SetForms";
import { FULL_WORDS, type SetActions } from "./set-actions";
import { FROM_GAME_SET, type GameImport } from "./use-game-import";

interface SetsCardProps {
  readonly classKey: string;
  readonly sets: readonly BoardSet[];
  readonly active: BoardSet | null;
  readonly act: SetActions;
  readonly importer: GameImport;
  readonly levelPicker: ReactNode;
}

/** As many letters have room beside the level. */
const SHORT_NAME = 12;

/** "new", "paste", or the id of the set that gets another name. */
type OpenForm = string;

/** By class key. */
const openFormOf = keptChoices<OpenForm | null>(null);

/** Which set is planned, and what can be done with it. */
export function SetsCard({ classKey, sets, active, act, importer, levelPicker }: SetsCardProps) {
  // Kept outside the card under the class key, unlike `asked`, which is plain state and goes when
  // the card does.
  const [form, setForm] = useKeptChoice(openFormOf(classKey));
  const isFound = useAsFound(form);
  /** The id of the set that may be deleted: an import may put another one in its place meanwhile. */
  const [asked, setAsked] = useState<string | null>(null);
  // Any change of form by a tool also withdraws a pending deletion.
  function open(next: OpenForm | null) {
    setForm(next);
    setAsked(null);
  }
  // The props that a form shares with the others. The class key is part of the name, so the same
  // form of two classes has two names.
  const place = (own: OpenForm) => ({
    name: `${own} ${classKey}`,
    isFound,
    onClose: () => setForm(null),
    // Puts back this very form, whatever has been opened since.
    onReopen: () => setForm(own),
  });
  // Asking holds only while the same set is active. If "a" was asked about and an import makes "b"
  // active, this turns false and the button reads Delete again, so the next press asks about "b"
  // instead of removing it.
  const isDeleting = active !== null && active.id === asked;
  const isFull = sets.length >= MAX_SETS;
  /** A tool that opens its own form, and closes it again. */
  const opens = (own: OpenForm) => ({
    className: "btn btn-s",
    "aria-pressed": form === own,
    "aria-expanded": form === own,
    // A second press on the tool of the open form closes it. For Rename, `own` is the active set's
    // id, so the form belongs to that set and doesn't carry over to another.
    onClick: () => open(form === own ? null : own),
  });

  return (
    <section className="card dv-sets" aria-label="Sets">
      <div
        className="dv-sets-top"
        data-long={sets.some(({ name }) => name.length > SHORT_NAME) || undefined}
      >
        {active ? (
          <ListBox
            label="Board set"
            value={active.id}
            groups={[{ choices: sets.map(({ id, name }) => ({ value: id, label: name })) }]}
            onChange={id => {
              // Clears form and question before the switch, so neither is left over from the set
              // that was planned until now.
              open(null);
              act.pick(id);
            }}
          />
        ) : (
          <p>No set yet: your first change makes one</p>
        )}
        {levelPicker}
      </div>
      <div className="dv-tools">
        {/* The question takes the place of its line: what lies below doesn't move. */}
        {!isDeleting && (
          <>
            <SteadyButton
              {...opens("new")}
              isOff={isFull}
              title={isFull ? FULL_WORDS : "A new set: empty, or a copy of this one"}
            >
              New
            </SteadyButton>
            <SteadyButton {...opens(active?.id ?? "")} isOff={!active}>
              Rename
            </SteadyButton>
          </>
        )}
        <SteadyButton
          className={isDeleting ? "btn btn-s btn-danger cut" : "btn btn-s"}
          title={isDeleting ? active.name : undefined}
          isOff={!active}
          data-asking={isDeleting || undefined}
          // The second half of a double click is not for the next set.
          onClick={firstPress(() => {
            // Two presses delete: the first finds isDeleting false and stores the active id, the
            // second finds it true, removes the set and clears the question. The form closes on
            // both, as it may be the rename form of the set in question.
            if (isDeleting) act.remove();
            setForm(null);
            setAsked(isDeleting ? null : (active?.id ?? null));
          })}
        >
          {isDeleting ? `Delete ${active.name}?` : "Delete"}
        </SteadyButton>
        {isDeleting ? (
          <KeepButton className="btn btn-s" onKeep={() => setAsked(null)}>
            Keep it
          </KeepButton>
        ) : (
          <ShareButton classKey={classKey} set={active} />
        )}
        <button type="button" {...opens("paste")}>
          Paste a code
        </button>
        <SteadyButton
          className="btn btn-s"
          isOff={importer.block !== null}
          title={
            importer.block ??
            `Your main character's six boards from the official site, as a set "${FROM_GAME_SET}"`
          }
          onClick={importer.run}
        >
          {importer.isReading ? "Reading your boards…" : "Import from the game"}
        </SteadyButton>
      </div>
      {form === "new" && <NewSetForm {...place("new")} sets={sets} active={active} act={act} />}
      {active && form === active.id && (
        <RenameSetForm {...place(active.id)} set={active} act={act} />
      )}
      {form === "paste" && <PasteSetForm {...place("paste")} act={act} />}
    </section>
  );
}

interface ShareButtonProps {
  readonly classKey: string;
  readonly set: BoardSet | null;
}

/**
 * Offers the set's code, or a disabled button when there is nothing to put in one.
 */
function ShareButton({ classKey, set }: ShareButtonProps) {
  // The planner is drawn anew with each press.
  const code = useMemo(() => {
    // No set and a set without a single board entry are treated alike; both give null below.
    const isEmpty = !set || Object.keys(set.boards).length === 0;
    // Worked out again only when the class or the set object changes. A set altered in place would
    // keep its old code, so changes have to arrive as a new object.
    return isEmpty ? null : boardSetCode(classKey, set.name, set.boards);
  }, [classKey, set]);
  if (code === null) {
    return (
      <button
        type="button"
        className="btn btn-s"
        disabled
        title="The set has no open node to share"
      >
        Share
      </button>
    );
  }
  // A code of exactly the limit still fits. A longer one only loses this remark and can still be
  // copied; tooLongWords then supplies the warning.
  const fits = code.length <= CODE_CHAT_LIMIT ? ": fits one Discord message" : "";
  return (
    <CopyCodeButton
      label="Share"
      code={() => code}
      title={`The set's code on the clipboard, all six boards, to paste in a chat (${numberText(code.length)} characters${fits})`}
      warning={code => tooLongWords(code.length)}
    />
  );
}
