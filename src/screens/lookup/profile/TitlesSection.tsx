import { gradeAttr } from "../../../../shared/database/words/grades";
import type { Character } from "../../../../shared/lookup/types";
import { ProfileSection } from "./ProfileSection";
import { SiteList } from "./SiteList";
import { joined } from "./words";

/** The site's words for the kinds of titles, as players know them. */
const TITLE_CATEGORY_WORDS: ReadonlyMap<string, string> = new Map([
  ["Attack", "Offensive"],
  ["Defense", "Defensive"],
  ["Etc", "Other"],
]);

export function TitlesSection({ titles }: Pick<Character, "titles">) {
  if (titles.total <= 0) return null;
  return (
    <ProfileSection title="Titles" count={`${titles.owned} of ${titles.total}`}>
      <SiteList className="lu-titles" of={titles.groups}>
        {({ category, owned, total, equipped }) => (
          <>
            <span>
              {joined(TITLE_CATEGORY_WORDS.get(category) ?? category, `${owned} of ${total}`)}
            </span>
            {equipped && <b data-grade={gradeAttr(equipped.grade)}>{equipped.name}</b>}
            {equipped && equipped.effects.length > 0 && (
              <small>{joined(...equipped.effects)}</small>
            )}
          </>
        )}
      </SiteList>
    </ProfileSection>
  );
}
