import type { BoardProgress } from "../../../../shared/lookup/types";
import { ProfileSection } from "./ProfileSection";
import { SiteList } from "./SiteList";

export function DaevanionSection({ boards }: { boards: readonly BoardProgress[] }) {
  if (boards.length === 0) return null;
  return (
    <ProfileSection title="Daevanion">
      <SiteList className="lu-boards" of={boards}>
        {({ name, open, total, percent }) => (
          <>
            {name}
            <span
              className="progress"
              role="img"
              aria-label={`${percent}%`}
              style={{ "--fill": `${(open / total) * 100}%` }}
            />
            <span>
              <b>{open}</b> / {total}
            </span>
          </>
        )}
      </SiteList>
    </ProfileSection>
  );
}
