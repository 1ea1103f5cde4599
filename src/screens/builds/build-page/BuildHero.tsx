import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { EXTERNAL_HOST_ALLOWLIST } from "../../../../shared/hosts";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { buildChips } from "../build-chips";
import { authorWords, hostOf } from "../build-words";
import { cardArtBox } from "../class-art";
import { ClassArt } from "../kit/ClassArt";
import { FavouriteStar } from "../kit/FavouriteStar";
import { OutwardButton } from "../kit/OutwardButton";
import { OwnBuildTools } from "../kit/OwnBuildTools";
import { WordChip } from "../kit/WordChip";

export interface BuildHeroProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
  /** Called before the build goes. */
  readonly onDelete: () => void;
}

export function BuildHero({ build, owner, onDelete }: BuildHeroProps) {
  const { name, origin, source } = build;
  const host = hostOf(source);
  const chips = buildChips(build, owner, ["yours", "likes", "updated", "stale", "rank", "low"]);
  return (
    <section className="card bl-hero" aria-label={name}>
      <ClassArt classKey={owner.key} box={cardArtBox(owner.key, 200, 24)} />
      <p className="bl-hero-role">
        <ClassEmblem name={owner.name} size={18} />
        {owner.name} build
      </p>
      <h2>{name}</h2>
      {/* Of one that was made here the chip says all. */}
      {(origin !== "own" || build.author) && <p className="bl-hero-by">{authorWords(build)}</p>}
      <div className="bl-chips">
        {chips.map(chip => (
          <WordChip
            key={chip.id}
            {...chip}
            about={
              chip.id === "yours"
                ? `${chip.about}. Share puts its code on the clipboard`
                : chip.about
            }
          />
        ))}
      </div>
      <div className="bl-hero-tools">
        <FavouriteStar build={build} isBig />
        <OwnBuildTools build={build} onDelete={onDelete} />
        {source && EXTERNAL_HOST_ALLOWLIST.includes(host) && (
          <OutwardButton address={source} className="btn">
            Open the source {host}
          </OutwardButton>
        )}
      </div>
    </section>
  );
}
