/*
 * Draws the card that starts a new build of a class and opens that class's new-build page. When a
 * build is still unsaved there, its words invite the player to go on with it. When no more builds
 * fit, the button stays focusable but does nothing, and the hover card says why.
 */
import { useNavigate } from "react-router";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { newBuildPath } from "../../../builds/routes";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { HoverCard } from "../../../controls/HoverCard";
import { Icon } from "../../../controls/Icon";
import { FULL_WORDS } from "../full-words";
import { unsavedBuildOf } from "../unsaved-builds";

interface NewBuildCardProps {
  readonly owner: Pick<ClassRecord, "key" | "name">;
  /** No more builds can be kept. */
  readonly isFull: boolean;
}

export function NewBuildCard({ owner: { key, name }, isFull }: NewBuildCardProps) {
  const navigate = useNavigate();
  const path = newBuildPath(key);
  // Looked up by the page's path, which is made from the class key, so an unfinished build of one
  // class doesn't change the words on another's card.
  const [unsaved] = useKeptChoice(unsavedBuildOf(path));
  return (
    <HoverCard
      className="bl-new"
      card={() => (
        <>
          <b className="hv-name">New build</b>
          <p>
            {isFull
              ? FULL_WORDS
              : `Make your own ${name} build: skills, hotbar, macros, boards and items, kept on this PC and shared by code`}
          </p>
        </>
      )}
    >
      <button
        type="button"
        // Really disabled, it would not tell the keyboard why.
        aria-disabled={isFull}
        onClick={() => !isFull && void navigate(path)}
      >
        <Icon name="plus" />
        <span>
          <b>New build</b>
          {unsaved ? "Not saved yet: go on with it" : `Your own ${name} build`}
        </span>
      </button>
    </HoverCard>
  );
}
