import type { PatchArticle } from "../../../../shared/patches/types";
import { bridge } from "../../../bridge";
import { NotesReader } from "../kit/NotesReader";
import { KIND_WORDS } from "./kinds";
import { NotesBlocks } from "./NotesBlocks";
import { PostFacts } from "./PostFacts";
import { PostPicture } from "./PostPicture";
import type { Reading } from "./use-post-reading";

interface PostReaderProps {
  readonly post: PatchArticle;
  /** Among all posts. */
  readonly place: number;
  readonly reading: Reading;
  /** The text is from before the post was edited. */
  readonly isOutdated: boolean;
  readonly words: readonly string[];
  readonly picked: string | null;
  /** Has the post's text read. */
  readonly onRead: () => void;
  readonly onScrolled: () => void;
}

export function PostReader(props: PostReaderProps) {
  const { post, place, reading, isOutdated, words, picked, onRead, onScrolled } = props;
  const { id, kind, title, url, images, blocks } = post;
  const { language, note } = KIND_WORDS[kind];
  const official = (
    <button type="button" className="btn btn-s" onClick={() => bridge.openExternal(url)}>
      Read on the official site
    </button>
  );
  return (
    <NotesReader
      id={id}
      title={title}
      language={language}
      words={words}
      picked={picked}
      state={reading}
      onScrolled={onScrolled}
      picture={<PostPicture images={images} place={place} size="banner" />}
      facts={<PostFacts post={post} withYear />}
      action={reading === "read" && official}
    >
      {note && <p className="pn-note">{note}</p>}
      {isOutdated && <p className="pn-note">These notes may have changed since they were read.</p>}
      {reading === "read" && blocks && (
        <NotesBlocks blocks={blocks} language={language} words={words} />
      )}
      {reading === "opening" && (
        <p className="pn-ask" role="status">
          Reading the notes…
        </p>
      )}
      {reading === "unasked" && (
        <div className="pn-ask">
          <p>These notes are not read yet; they come from NC's board when you ask for them.</p>
          <button type="button" className="btn btn-s" onClick={onRead}>
            Read these notes
          </button>
          {official}
        </div>
      )}
      {reading === "failed" && (
        <div className="pn-ask">
          <p>The notes could not be read; open them on the official site.</p>
          {!blocks && (
            <button type="button" className="btn btn-s" onClick={onRead}>
              Try again
            </button>
          )}
          {official}
        </div>
      )}
    </NotesReader>
  );
}
