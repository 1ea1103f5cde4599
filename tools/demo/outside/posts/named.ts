/** Posts that other parts of the program know: these stand on the Global boards as they say. */
import { TASK_FILE } from "../../../../shared/checklist/shipped";
import { chanceOf } from "../chance";
import { body, bullets, paragraph, picture, subheading } from "./editor";
import { maintenance, patchNotes, products } from "./english";
import type { Post } from "./post";
import { sceneFile } from "./scenes";

/** The program knows by their ids which announcements are the developers' own letters. */
const DEVELOPER_UPDATE: Post = {
  id: "6ac39140d97eae18cc40e294",
  board: "notice_en",
  title: "Developer Update: What Comes After the Abyss",
  postedAt: Date.UTC(2026, 9, 5, 12),
  editedAt: null,
  pictures: ["wide-3-7a.png"],
  body: () =>
    body(
      paragraph("Hello, this is VAEL 2."),
      picture("wide-3-7a.png"),
      paragraph(
        "Many of you have reached the far side of the Abyss and asked what we asked ourselves two years ago: and now? This letter is the first part of the answer.",
      ),
      subheading("The season"),
      paragraph(
        "Seasons will last twelve weeks. What you earned in one of them stays yours, and the next begins where you stand, not where we would like you to stand.",
      ),
      subheading("Shorter queues"),
      paragraph(
        "The Arena of Tactics looks for opponents on all servers of your region. In our tests a group waited for two minutes instead of nine.",
      ),
      subheading("What we won’t do"),
      bullets([
        "Sell power. The shop keeps to hats.",
        "Take away Exploration. Not everybody wants to be conquered.",
        "Explain the owl.",
      ]),
      paragraph("Thank you!"),
    ),
};

/** The posts that the checklist's tasks rest on. */
const TASK_POSTS = Object.values(TASK_FILE.posts).map(({ title, date, url }): Post => {
  const address = new URL(url);
  const isUpdate = address.pathname.includes("/update/");
  const postedAt = Date.parse(`${date}T08:00:00Z`);
  const pictures = isUpdate ? [sceneFile(chanceOf(title))] : [];
  const write = isUpdate
    ? patchNotes(postedAt)
    : /maintenance/i.test(title)
      ? maintenance(postedAt, true)
      : products;
  return {
    id: address.searchParams.get("articleId") ?? "",
    board: isUpdate ? "update_en" : "notice_en",
    title,
    postedAt,
    editedAt: null,
    pictures,
    body: () => write(chanceOf(title), pictures),
  };
});

export const NAMED_POSTS: readonly Post[] = [DEVELOPER_UPDATE, ...TASK_POSTS];
