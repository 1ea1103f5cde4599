/*
 * Puts together the posts of one board. Korea and Taiwan have generators of their own; any other
 * board is filtered out of the Global posts, so an unknown one comes out empty.
 */
import { TAIWAN } from "./chinese";
import { englishPosts } from "./english";
import { KOREA } from "./korean";
import { NAMED_POSTS } from "./named";
import type { Post } from "./post";
import { regionalPosts } from "./regional";

/** What a board holds at an instant, newest first. */
export function postsOn(board: string, now: number): Post[] {
  const region = [KOREA, TAIWAN].find(region => region.board === board);
  return (region ? regionalPosts(region, now) : globalPosts(now))
    .filter(post => post.board === board && post.postedAt <= now)
    .sort((a, b) => b.postedAt - a.postedAt);
}

function globalPosts(now: number): Post[] {
  // A named post replaces a generated one of the same title.
  const named = new Set(NAMED_POSTS.map(({ title }) => title));
  return [...NAMED_POSTS, ...englishPosts(now).filter(({ title }) => !named.has(title))];
}
