import { useDeferredValue } from "react";
import { keptChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { SegmentedRadio } from "../../controls/SegmentedRadio";
import { Later } from "../../moments/Later";
import { useNow } from "../../moments/use-now";
import { useNotesList } from "./kit/use-notes-list";
import { GameNotesSection } from "./posts/GameNotesSection";
import { GameNotesTools } from "./posts/GameNotesTools";
import { SourcesCard } from "./posts/SourcesCard";
import { useGameNotes } from "./posts/use-game-notes";
import { AppReleasesSection } from "./releases/AppReleasesSection";
import { openReleasesPage, RELEASES_HOST } from "./releases/releases-page";
import { PATCH_SECTIONS, useSection } from "./section";
import "./posts/posts.css";
import "./notes.css";

const AGO_CLOCK_MS = 30_000;
const ARE_SOURCES_OPEN = keptChoice(false);

/** Each section keeps its search, its folds and its chosen entry. */
export function PatchNotesTab() {
  const [section, choose] = useSection();
  const now = useNow(AGO_CLOCK_MS);
  const notes = useGameNotes();
  const versions = useNotesList("versions");
  const [areSourcesOpen, setSourcesOpen] = useKeptChoice(ARE_SOURCES_OPEN);
  const isGame = section === "vael2";
  // The pressed name shows at once, and its two hundred entries a moment later.
  const areGameNotesShown = useDeferredValue(isGame);
  return (
    <div className="pn-tab">
      <header className="pn-head">
        <h1>Patch Notes</h1>
        <SegmentedRadio
          label="Whose patch notes"
          value={section}
          choices={PATCH_SECTIONS}
          onChange={choose}
          choosesByArrow
        />
        {isGame ? (
          <GameNotesTools
            notes={notes}
            now={now}
            areSourcesOpen={areSourcesOpen}
            onSources={() => setSourcesOpen(!areSourcesOpen)}
          />
        ) : (
          <div className="pn-tools">
            <button
              type="button"
              className="btn"
              title={`The same notes on ${RELEASES_HOST}`}
              onClick={openReleasesPage}
            >
              {RELEASES_HOST}
            </button>
          </div>
        )}
        <p>
          {isGame
            ? "VAEL 2's official patch notes, hotfixes and maintenance, read from the game's own boards."
            : "What each version of Corvanta brought, newest first."}
        </p>
      </header>
      {isGame && areSourcesOpen && notes.view && (
        <Later>
          <SourcesCard {...notes} view={notes.view} now={now} />
        </Later>
      )}
      {areGameNotesShown ? (
        <GameNotesSection notes={notes} />
      ) : (
        <AppReleasesSection list={versions} />
      )}
    </div>
  );
}
