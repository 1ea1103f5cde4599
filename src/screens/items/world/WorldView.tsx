import { memo, useRef } from "react";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { DbPicture } from "../../../database/DbPicture";
import { useDatabaseCredit } from "../kit/credit";
import { FoldSection } from "../kit/FoldSection";
import type { SectionProps } from "../section-props";
import { useFolds } from "./use-folds";
import { useWorldCounts } from "./use-world-counts";
import {
  WORLD_SECTION_IDS,
  WORLD_SECTIONS,
  type WorldSectionId,
  worldCredit,
} from "./world-sections";
import "./world.css";

/** All that has no section of its own, as one page that scrolls through whatever is open. */
export function WorldView(props: SectionProps) {
  const page = useRef<HTMLDivElement>(null);
  const { open, toggle } = useFolds(page);
  const counts = useWorldCounts();
  useDatabaseCredit(sourceNote(worldCredit(open)));

  return (
    <div ref={page} className="db-world" data-open={open.length > 0 || undefined}>
      {/* The lists within notice only by an element of its own that the page grows. */}
      <div>
        <p className="db-world-lead">
          Everything else the game holds, a section each: open one, or several, and the page scrolls
          through them.
        </p>
        {WORLD_SECTION_IDS.map((id, place) => {
          const { label, about, picture } = WORLD_SECTIONS[id];
          return (
            <div key={id} className="db-world-part" style={{ "--place": place }}>
              <FoldSection
                id={id}
                title={label}
                count={counts[id]}
                about={about}
                picture={<DbPicture src={picture} size={open.length > 0 ? 24 : 56} />}
                open={open.includes(id)}
                onToggle={() => toggle(id)}
              >
                <Opened id={id} {...props} />
              </FoldSection>
            </div>
          );
        })}
      </div>
    </div>
  );
}

interface OpenedProps extends SectionProps {
  readonly id: WorldSectionId;
}

/** It stays as it is while others open. */
const Opened = memo(({ id, ...props }: OpenedProps) => {
  const { view: View } = WORLD_SECTIONS[id];
  return <View {...props} />;
});
