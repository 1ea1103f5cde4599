/*
 * Turns pasted text into a build of the given class and adds it to the player's own builds. The
 * text lives in a draft kept by class, and each change of it is read at once into a build, an
 * error or neither. The button, the preview and the alert all follow from that one reading. Adding
 * gives the build a new identity, saves it, ends the draft and then tells the list.
 */
import "./PasteBuildCode.css";
import { useMemo } from "react";
import { newOwnBuildId } from "../../../../shared/builds/build";
import { BUILD_CODE, buildFromCode } from "../../../../shared/builds/build-code";
import { buildCountWords } from "../../../../shared/builds/code-words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import { textDrafts, useDraft } from "../../../choices/use-draft";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { CancelButton } from "../../../controls/Form";
import { showWhole } from "../../../controls/show-whole";
import { changeBuilds } from "../builds-store";
import { FULL_WORDS } from "../full-words";
import { useKnownCatalog } from "../use-known-catalog";

export interface AddedBuild {
  readonly id: string;
  readonly name: string;
}

interface PasteBuildCodeProps {
  readonly owner: Pick<ClassRecord, "key" | "name">;
  /** No more builds can be kept. */
  readonly isFull: boolean;
  /** It was open already when the player came here. */
  readonly isFound: boolean;
  readonly onClose: () => void;
  /**
   * Handed to `giveUp` together with the words for a dropped code; the list opens the field again
   * in it.
   */
  readonly onReopen: () => void;
  readonly onAdded: (build: AddedBuild) => void;
}

/** By class key what is pasted there. */
const DRAFTS = textDrafts("build-code");

/** Reads the code of a build as it is pasted, and keeps the build. */
export function PasteBuildCode(props: PasteBuildCodeProps) {
  const { owner, isFull, isFound, onClose, onReopen, onAdded } = props;
  // Kept by class key, so a code pasted for one class doesn't turn up in the field of another.
  const form = useDraft(DRAFTS(owner.key), { text: "" });
  const { text } = form.draft;
  const catalog = useKnownCatalog();
  // Reads again only when the text, the class or the catalog changes, not on every render. Blank
  // text gives null, hence neither a build nor an error, and an empty field isn't marked as
  // invalid.
  const read = useMemo(
    () => (text.trim() ? buildFromCode(text, owner.key, catalog) : null),
    [text, owner.key, catalog],
  );
  // The `in` checks tell the two kinds of result apart for the type checker as well; with nothing
  // read, both values are null.
  const build = read && "build" in read ? read.build : null;
  const error = read && "error" in read ? read.error : null;

  function add() {
    // Narrows the type for the lines below. Whether there is room is not asked here: the button's
    // `disabled` covers that.
    if (!build) return;
    const now = new Date().toISOString();
    // The spread comes first so that the new id and dates win over whatever the code carried. Both
    // dates take the same moment, and `as const` keeps `from` as the literal "code" instead of any
    // string.
    const own = {
      ...build,
      id: newOwnBuildId(),
      createdAt: now,
      updatedAt: now,
      from: "code",
    } as const;
    // The argument is evaluated first, so the save is already under way when the draft is told to
    // end with its result.
    form.end(changeBuilds({ mine: { save: own } }));
    // Comes last, since the list closes this field in answer. It needs the new id, because its
    // "Open it" button goes to the build by that.
    onAdded(own);
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div
      ref={isFound ? null : showWhole}
      className="card bl-paste"
      role="group"
      aria-label="Paste a build code"
    >
      <p>
        <b>Paste a build code</b> A code a guildmate shared, or the chat line holding it
      </p>
      <textarea
        rows={2}
        placeholder={`${BUILD_CODE.prefix}…`}
        aria-label="The build code"
        aria-invalid={error !== null}
        spellCheck={false}
        maxLength={LONGEST_PASTE}
        // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
        autoFocus={!isFound}
        value={text}
        onChange={event => form.change({ text: event.target.value })}
      />
      <div className="bl-paste-tools">
        <button type="button" className="btn btn-gold" disabled={!build || isFull} onClick={add}>
          Add to your builds
        </button>
        <CancelButton
          onGiveUp={() => form.giveUp("Pasted build code not added", onReopen)}
          onClose={onClose}
        />
        {build && (
          <p className="bl-paste-found" role="status">
            <ClassEmblem name={owner.name} size={28} />
            <span>
              <b>{build.name}</b>
              {owner.name} · {buildCountWords(build)}
            </span>
          </p>
        )}
        {error !== null && (
          <p className="bl-paste-error" role="alert">
            {error}
          </p>
        )}
        {isFull && <p className="bl-paste-error">{FULL_WORDS}</p>}
      </div>
    </div>
  );
}
