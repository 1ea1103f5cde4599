import releaseBackground from "#data/page-pictures/notes/release-background.webp";
import { LOGO_URL } from "../../../controls/logo";
import { Bullets } from "../kit/Bullets";
import { Highlighted } from "../kit/Highlighted";
import { NotesReader } from "../kit/NotesReader";
import { ReleaseFacts } from "./ReleaseFacts";
import type { AppRelease } from "./releases";
import { openReleasesPage, RELEASES_HOST } from "./releases-page";

interface ReleaseReaderProps {
  readonly release: AppRelease;
  readonly words: readonly string[];
  readonly picked: string | null;
}

export function ReleaseReader({ release, words, picked }: ReleaseReaderProps) {
  const { id, title, summary, notes } = release;
  return (
    <NotesReader
      id={id}
      title={title}
      words={words}
      picked={picked}
      picture={
        <span className="pn-picture">
          <img src={releaseBackground} alt="" draggable={false} />
          <img className="pn-banner-logo" src={LOGO_URL} alt="" draggable={false} />
        </span>
      }
      facts={<ReleaseFacts release={release} withYear />}
    >
      <div className="pn-text">
        {summary && (
          <p className="pn-lead">
            <Highlighted text={summary} words={words} />
          </p>
        )}
        {notes.length > 0 && <Bullets items={notes} words={words} />}
        <button type="button" className="btn btn-s" onClick={openReleasesPage}>
          Read on {RELEASES_HOST}
        </button>
      </div>
    </NotesReader>
  );
}
