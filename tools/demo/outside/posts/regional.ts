import { chanceOf } from "../chance";
import { balanceChanges, type Change } from "./balance";
import { body, bullets, heading, paragraph, picture, table } from "./editor";
import { type BoardAlias, type Post, postId, WEEK } from "./post";
import { sceneFile } from "./scenes";

/** A region that posts weekly notes in its own language. */
export interface Region {
  readonly board: BoardAlias;
  /** When it posted the first of them. */
  readonly first: number;
  readonly title: (month: number, day: number) => string;
  readonly greeting: string;
  readonly opening: string;
  readonly thanks: string;
  readonly balance: {
    readonly title: string;
    readonly heads: readonly string[];
    readonly what: Readonly<Record<Change["what"], string>>;
    readonly units: Readonly<Record<Change["what"], string>>;
    /** By the class's display name. */
    readonly classes: Readonly<Record<string, string>>;
  };
  /** What there is to say besides, by headings. */
  readonly sections: readonly (readonly [title: string, lines: readonly string[]])[];
}

/** So often the notes are long: they say all that there is. */
const LONG_EVERY = 10;

export function regionalPosts(region: Region, now: number): Post[] {
  const posts: Post[] = [];
  for (let postedAt = region.first; postedAt <= now; postedAt += WEEK) {
    const date = new Date(postedAt);
    const title = region.title(date.getUTCMonth() + 1, date.getUTCDate());
    const id = postId(title, postedAt);
    const chance = chanceOf(id);
    const pictures = chance() < 0.3 ? [sceneFile(chance)] : [];
    const isLong = posts.length % LONG_EVERY === 0;
    const write = () => notes(region, chanceOf(id), pictures, isLong);
    posts.push({ id, board: region.board, title, postedAt, editedAt: null, pictures, body: write });
  }
  return posts;
}

function notes(
  { greeting, opening, thanks, balance, sections }: Region,
  chance: () => number,
  pictures: readonly string[],
  isLong: boolean,
): string {
  const { title, heads, what, units, classes } = balance;
  const changes = balanceChanges(chance, isLong ? 8 : 2).map(it => [
    classes[it.owner] ?? it.owner,
    it.skill,
    what[it.what],
    it.before + units[it.what],
    it.now + units[it.what],
  ]);
  return body(
    paragraph(greeting),
    paragraph(opening),
    ...pictures.map(picture),
    heading(title),
    table(heads, changes),
    ...sections.flatMap(([title, [first = "", ...others]]) => [
      heading(title),
      bullets([first, ...others.filter(() => isLong || chance() < 0.4)]),
    ]),
    paragraph(thanks),
  );
}
