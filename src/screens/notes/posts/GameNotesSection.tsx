/*
 * Lays out the game's posts: chips for the kinds above, then the list beside the reader. While
 * there are no posts at all, a plate tells whether they are still awaited, could not be fetched or
 * don't exist. The state comes in whole as notes; a press in the list goes to list.pick, and the
 * reader draws the post in shown. When a filter or search leaves nothing to show, the reader's
 * place explains why.
 */
import type { PatchArticle } from "../../../../shared/patches/types";
import { counted } from "../../../../shared/words/numbers";
import { StatusPlate, WaitPlate } from "../../../controls/StatusPlate";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { Following } from "../../../moments/Later";
import { NoMatch } from "../kit/NoMatch";
import { NotesList } from "../kit/NotesList";
import { KindChips } from "./KindChips";
import { byKind } from "./kinds";
import { PostListItem } from "./PostListItem";
import { PostReader } from "./PostReader";
import type { GameNotes } from "./use-game-notes";

/** The game's notes: kinds, list and reader. */
export function GameNotesSection({ notes }: { readonly notes: GameNotes }) {
  const { view, list, posts, entries, shown } = notes;
  // Stands before the early return, since React needs the same hooks in the same order at each
  // drawing.
  const keptScroll = useKeptScroll("posts");
  // Asks for all posts, not for the filtered entries: a search without a match must keep the chips
  // and the list, or the player could not undo it.
  if (posts.length === 0) {
    // An error counts here only if nothing was ever fetched.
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
  // By its id: under the pointer the list holds posts as they were.
  const placeOf = ({ id }: PatchArticle) => posts.findIndex(post => post.id === id);
  // The note about unsearched posts goes to the list only while a post is shown. Otherwise NoPost
  // says it, so it never stands there twice.
  return (
    <>
      <KindChips {...notes} />
      <div ref={keptScroll} className="pn-panes">
        <NotesList
          label="Patch notes"
          placeholder="Search titles and notes"
          searchLabel="Search the patch notes"
          state={list}
          entries={entries}
          shown={shown}
          note={shown && list.words.length > 0 && unsearchedWords(notes)}
        >
          {post => (
            <PostListItem
              post={post}
              place={placeOf(post)}
              words={list.words}
              isShown={post.id === shown?.id}
              onPick={list.pick}
            />
          )}
        </NotesList>
        {/* The pressed post is marked in the list first. */}
        <Following>
          {shown ? (
            <PostReader
              post={shown}
              place={placeOf(shown)}
              reading={notes.reading}
              isOutdated={view?.outdated.includes(shown.id) === true}
              words={list.words}
              picked={list.picked}
              onRead={() => list.pick(shown.id)}
              onScrolled={notes.onScrolled}
            />
          ) : (
            <NoPost notes={notes} />
          )}
        </Following>
      </div>
    </>
  );
}

/**
 * Without searched words the kind alone is empty, and there is no search to clear. With them, the
 * query is quoted as typed, less the spaces around it, and can be cleared from here.
 */
function NoPost({ notes }: { readonly notes: GameNotes }) {
  const { list, filter } = notes;
  if (list.words.length === 0) return <NoMatch>No post in this group.</NoMatch>;
  return (
    <NoMatch onClear={() => list.search("")}>
      No post holds “{list.query.trim()}”{filter !== "all" && " in this group"}.{" "}
      {unsearchedWords(notes)}
    </NoMatch>
  );
}

/** What a search may have missed; null when every text is there. */
function unsearchedWords({ posts, filter }: GameNotes): string | null {
  // Counts over the whole kind, not over the matches: a post whose blocks are null may be left out
  // of the matches for just that reason.
  const unread = byKind(posts, filter).filter(({ blocks }) => blocks === null).length;
  return unread > 0
    ? `Of ${counted(unread, "post")} only the title was searched: a post is searched by its notes once it has been opened.`
    : null;
}
