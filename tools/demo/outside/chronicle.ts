import { chanceOf } from "./chance";
import { MILESTONES } from "./posts/chronicle";
import { pictureAddress } from "./posts/post";
import { sceneFile } from "./posts/scenes";
import type { Service } from "./service";

/** The Update Chronicle of the official site, newest first and in pages from 1. */
export const CHRONICLE: Service = {
  name: "chronicle",
  path: /^\/contentlist\/list$/,
  answer: ({ query, now }) => {
    const size = Number(query.get("displayCount"));
    const end = Number(query.get("page")) * size;
    const cards = MILESTONES.map(([day, title, summary], i) => ({
      id: 101 + i,
      updateDate: Date.parse(`${day}T08:00:00Z`),
      title,
      summary,
      thumbnail: pictureAddress("large", sceneFile(chanceOf(title))),
    }))
      .filter(({ updateDate }) => updateDate <= now)
      .reverse();
    return Response.json({ contents: cards.slice(end - size, end), last: end >= cards.length });
  },
};
