/*
 * Draws one build of a class as a card: the class's picture, the build's name, its star, a line of
 * small facts and a foot of chips and tools. The article's click handler does all the opening, and
 * the name button has no handler of its own, so both mouse and keyboard go through the same check.
 * `buildChips` is asked twice with different ids: the facts become plain words joined by dots, the
 * rest become tags.
 */
import type { MouseEvent } from "react";
import { useNavigate } from "react-router";
import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { buildPath } from "../../../builds/routes";
import { CardHead } from "../../../controls/CardHead";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { HoverCard } from "../../../controls/HoverCard";
import { buildChips } from "../build-chips";
import { authorWords } from "../build-words";
import { centredArtBox } from "../class-art";
import { ClassArt } from "../kit/ClassArt";
import { FavouriteStar } from "../kit/FavouriteStar";
import { HeartIcon } from "../kit/HeartIcon";
import { OwnBuildTools } from "../kit/OwnBuildTools";
import { ChipCard, WordChip } from "../kit/WordChip";

interface BuildCardProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

/** The whole card opens the build; its name does so for the keyboard. */
export function BuildCard({ build, owner }: BuildCardProps) {
  const navigate = useNavigate();
  const { id, name, origin } = build;
  // The name's label uses these words for builds of every origin, while the visible line takes the
  // bare author for an own build. When that line starts with no author, the first fact gets no dot
  // before it and the second still does.
  const author = authorWords(build);
  // Of one that was made here the chip below says all.
  const by = origin === "own" ? build.author : author;
  // A click on a control inside the card bubbles up to here as well. It opens the build only when
  // it fell outside every button and input, or on the name. Enter or Space on the focused name
  // arrives as a click too, so taking the name out of this check would leave the keyboard no way
  // in.
  function open({ target }: MouseEvent) {
    // `closest` starts at the target itself and climbs, so a click on an icon inside a button
    // still counts as that button's.
    const control = (target as Element).closest("button, input");
    if (!control || control.matches(".bl-build-name")) void navigate(buildPath(owner.key, id));
  }
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: its name is the keyboard's way.
    <article className="card bl-build" data-origin={origin} onClick={open}>
      <span className="bl-build-art">
        <ClassArt classKey={owner.key} box={centredArtBox(owner.key, 72, 56)} />
        <HoverCard
          card={() => (
            <CardHead
              pic={<ClassEmblem name={owner.name} size={32} />}
              name={owner.name}
              about={`${owner.name} build`}
            />
          )}
        >
          <ClassEmblem name={owner.name} size={16} />
        </HoverCard>
      </span>
      <button
        type="button"
        className="bl-build-name cut"
        title={name}
        aria-label={`${name}, ${author}: open the build`}
      >
        {name}
      </button>
      <FavouriteStar build={build} />
      <p className="bl-build-by cut">
        {by}
        {buildChips(build, owner, ["likes", "updated"]).map((chip, i) => (
          <span key={chip.id}>
            {(by || i > 0) && " · "}
            <HoverCard card={() => <ChipCard {...chip} />}>
              {chip.hasHeart && <HeartIcon />}
              {chip.word.replace("Updated", "updated")}
            </HoverCard>
          </span>
        ))}
      </p>
      <div className="bl-build-foot">
        {buildChips(build, owner, ["yours", "rank", "low", "stale"]).map(chip => (
          <WordChip key={chip.id} {...chip} />
        ))}
        <OwnBuildTools build={build} isOnCard />
      </div>
    </article>
  );
}
