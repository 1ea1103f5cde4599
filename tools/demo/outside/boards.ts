import { type Post, pictureAddress } from "./posts/post";
import { type Ask, notFound, type Service } from "./service";

const MOST = 25;

/** The community boards: pages of a list, and single posts. */
export const BOARDS: readonly Service[] = [
  {
    name: "posts",
    path: /^\/\w+\/board\/\w+\/article\/search\/moreArticle$/,
    async answer(ask) {
      const posts = await postsFor(ask);
      const previous = ask.query.get("previousArticleId") ?? "0";
      // 0 asks for the newest, an id for what was posted before it.
      const from = previous === "0" ? 0 : posts.findIndex(({ id }) => id === previous) + 1;
      if (previous !== "0" && from === 0) return notFound();
      const size = Math.min(MOST, Number(ask.query.get("moreSize")));
      return Response.json({
        contentList: posts.slice(from, from + size).map(post => ({
          id: post.id,
          title: post.title,
          timestamps: timestampsOf(post, ask.now),
          thumbnailUrlList: post.pictures.map(file => pictureAddress("small", file)),
        })),
        hasMore: from + size < posts.length,
      });
    },
  },
  {
    name: "post",
    path: /^\/\w+\/board\/\w+\/article\/[0-9a-f]{24}$/,
    async answer(ask) {
      const post = (await postsFor(ask)).find(({ id }) => ask.path.endsWith(`/${id}`));
      if (!post) return notFound();
      const { id, title } = post;
      const timestamps = timestampsOf(post, ask.now);
      return Response.json({
        article: { id, title, timestamps, content: { content: post.body() } },
      });
    },
  },
];

async function postsFor({ path, now }: Ask): Promise<Post[]> {
  const [, , , board = ""] = path.split("/");
  // They are written with much of the game's data, which most programs here never ask for.
  const { postsOn } = await import("./posts/all-posts");
  return postsOn(board, now);
}

/** Nobody knows yet of an edit to come. */
function timestampsOf({ postedAt, editedAt }: Post, now: number) {
  const updatedAt = editedAt !== null && editedAt <= now ? editedAt : postedAt;
  return {
    postedAt: new Date(postedAt).toISOString(),
    updatedAt: new Date(updatedAt).toISOString(),
  };
}
