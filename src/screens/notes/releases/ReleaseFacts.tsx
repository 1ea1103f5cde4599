import { postDate } from "../kit/dates";
import { type AppRelease, sameVersion } from "./releases";
import { INSTALLED_VERSION } from "./shipped";

interface ReleaseFactsProps {
  readonly release: AppRelease;
  readonly withYear?: boolean;
}

/** "19 Nov", and whether this is the version that runs. */
export function ReleaseFacts({ release, withYear = false }: ReleaseFactsProps) {
  return (
    <span className="pn-facts">
      {postDate(release, withYear)}
      {sameVersion(release.version, INSTALLED_VERSION) && (
        <span className="tag" data-post="installed">
          Installed
        </span>
      )}
    </span>
  );
}
