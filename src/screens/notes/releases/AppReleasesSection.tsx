import { useMemo } from "react";
import { LOGO_URL } from "../../../controls/logo";
import { StatusPlate } from "../../../controls/StatusPlate";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { Highlighted } from "../kit/Highlighted";
import { NoMatch } from "../kit/NoMatch";
import { NotesList } from "../kit/NotesList";
import { matchesWords } from "../kit/search";
import type { NotesListState } from "../kit/use-notes-list";
import { ReleaseFacts } from "./ReleaseFacts";
import { ReleaseReader } from "./ReleaseReader";
import { defaultRelease } from "./releases";
import { APP_RELEASE_LIST, INSTALLED_VERSION } from "./shipped";
import "./releases.css";

/** What each version of the program brought. */
export function AppReleasesSection({ list }: { readonly list: NotesListState }) {
  const { words, picked, pick } = list;
  const keptScroll = useKeptScroll("versions");
  const matched = useMemo(
    () => APP_RELEASE_LIST.filter(release => matchesWords(release, words)),
    [words],
  );
  if (APP_RELEASE_LIST.length === 0) {
    return (
      <div className="pn-plate">
        <StatusPlate line="No version notes in this copy of the app." />
      </div>
    );
  }
  const shown =
    matched.find(({ id }) => id === picked) ?? defaultRelease(matched, INSTALLED_VERSION);
  return (
    <div ref={keptScroll} className="pn-panes pn-versions">
      <NotesList
        label="Corvanta versions"
        placeholder="Search versions and notes"
        searchLabel="Search the Corvanta notes"
        state={list}
        entries={matched}
        shown={shown}
      >
        {release => (
          <button
            type="button"
            className="pn-entry"
            aria-current={release === shown || undefined}
            onClick={() => pick(release.id)}
          >
            <img className="pn-logo" src={LOGO_URL} alt="" draggable={false} />
            <span className="pn-words">
              <b>
                <Highlighted text={release.title} words={words} />
              </b>
              <ReleaseFacts release={release} />
              {release.summary && (
                <small>
                  <Highlighted text={release.summary} words={words} />
                </small>
              )}
            </span>
          </button>
        )}
      </NotesList>
      {shown ? (
        <ReleaseReader release={shown} words={words} picked={picked} />
      ) : (
        <NoMatch onClear={() => list.search("")}>No version holds “{list.query.trim()}”.</NoMatch>
      )}
    </div>
  );
}
