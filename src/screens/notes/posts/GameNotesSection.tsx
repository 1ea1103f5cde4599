import { useMemo } from "react";
import { StatusPlate, WaitPlate } from "../../../controls/StatusPlate";
import { NoMatch } from "../kit/NoMatch";
import { NotesList } from "../kit/NotesList";
import { KindChips } from "./KindChips";
import { PostListItem } from "./PostListItem";
import { PostReader } from "./PostReader";
import type { GameNotes } from "./use-game-notes";

/** The game's notes: kinds, list and reader. */
export function GameNotesSection({ notes }: { readonly notes: GameNotes }) {
  const { view, list, posts, entries, shown } = notes;
  const places = useMemo(() => new Map(posts.map(({ id }, place) => [id, place])), [posts]);
  if (posts.length === 0) {
    const isUnread = view?.error && view.fetchedAt === null;
    return (
      <div className="pn-plate">
        {!view ? (
          <WaitPlate line="Reading the boards may take a minute." />
        ) : isUnread ? (
          <StatusPlate line="Could not reach the Updates board. Check the connection and press Refresh." />
        ) : (
          <StatusPlate line="No patch notes posted yet." />
        )}
      </div>
    );
  }
  const placeOf = (id: string) => places.get(id) ?? 0;
  return (
    <>
      <KindChips {...notes} />
      <div className="pn-panes">
        <NotesList
          label="Patch notes"
          placeholder="Search titles and notes"
          searchLabel="Search the patch notes"
          state={list}
          entries={entries}
          shown={shown}
        >
          {post => (
            <PostListItem
              post={post}
              place={placeOf(post.id)}
              words={list.words}
              isShown={post === shown}
              onPick={list.pick}
            />
          )}
        </NotesList>
        {shown ? (
          <PostReader
            post={shown}
            place={placeOf(shown.id)}
            reading={notes.reading}
            words={list.words}
            picked={list.picked}
            onRead={() => list.pick(shown.id)}
          />
        ) : (
          <NoPost notes={notes} />
        )}
      </div>
    </>
  );
}

function NoPost({ notes: { list, filter, view } }: { readonly notes: GameNotes }) {
  if (list.words.length === 0) return <NoMatch>No post in this group.</NoMatch>;
  const isRegional = view?.sources.korea || view?.sources.taiwan;
  return (
    <NoMatch onClear={() => list.search("")}>
      No post holds “{list.query.trim()}”{filter !== "all" && " in this group"}.
      {isRegional &&
        " A Korean or Taiwanese post is searched by its notes once it has been opened."}
    </NoMatch>
  );
}
