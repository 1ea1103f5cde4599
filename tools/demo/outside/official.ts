import { PLAYABLE_CLASSES } from "../../../shared/catalog/classes";
import { boardAnswer } from "./board-answer";
import { equipmentOf, infoOf } from "./character-page";
import { CHRONICLE } from "./chronicle";
import { boardsOf, isLateBoard, openedBy } from "./people/boards";
import { gearOf } from "./people/gear";
import { PEOPLE, type Person } from "./people/people";
import { SERVERS } from "./people/servers";
import { type Ask, notFound, type Service } from "./service";

// All items of the game come with the cards, so they wait for the first one that is asked for.
const itemCards = () => import("./item-card");
const wornCards = () => import("./worn-card");

/** The publisher's game site. */
export const OFFICIAL: readonly Service[] = [
  CHRONICLE,
  {
    name: "servers",
    path: /^\/en-us\/api\/gameinfo\/servers$/,
    answer: ({ query }) =>
      Response.json({
        serverList: SERVERS.filter(({ region }) => region === query.get("region")).map(
          ({ id, name, race }) => ({
            serverId: id,
            serverName: name,
            raceId: race === "elyos" ? 1 : 2,
          }),
        ),
      }),
  },
  {
    name: "classes",
    path: /^\/en-us\/api\/gameinfo\/pcdata$/,
    answer: () => Response.json({ pcDataList: CLASS_NUMBERS }),
  },
  {
    name: "character",
    path: /^\/api\/character\/info$/,
    answer: ask => {
      const person = personIn(ask);
      if (!person) return notFound();
      if (person.hardCase === "gone") return Response.json({ profile: null, stat: null });
      const isPartial =
        person.hardCase === "alwaysPartial" ||
        (person.hardCase === "partialOnce" && ask.times % 2 === 1);
      return Response.json(infoOf(person, !isPartial));
    },
  },
  {
    name: "equipment",
    path: /^\/api\/character\/equipment$/,
    answer: ask => {
      const person = personIn(ask);
      if (!person) return notFound();
      return Response.json(person.hardCase === "gone" ? {} : equipmentOf(person));
    },
  },
  {
    name: "item",
    path: /^\/api\/character\/equipment\/item$/,
    answer: async ask => {
      const person = personIn(ask);
      const slotPos = Number(ask.query.get("slotPos"));
      const worn = person && gearOf(person).find(it => it.slotPos === slotPos);
      if (!worn || worn.item.id !== Number(ask.query.get("id"))) return Response.json({});
      const { wornCardOf } = await wornCards();
      return Response.json(wornCardOf(person, worn));
    },
  },
  {
    name: "card",
    path: /^\/en-us\/api\/gameconst\/item$/,
    answer: async ({ query }) => {
      const { answerFor } = await itemCards();
      return Response.json(answerFor(Number(query.get("id")), Number(query.get("enchantLevel"))));
    },
  },
  {
    name: "daevanion",
    path: /^\/api\/character\/daevanion\/detail$/,
    answer: ask => {
      const person = personIn(ask);
      const boardId = Number(ask.query.get("boardId"));
      const board = person && boardsOf(person).find(({ id }) => id === boardId);
      if (!board) return notFound();
      const isEmpty = person.hardCase === "emptyFifthBoard" && isLateBoard(board);
      return Response.json(
        isEmpty ? { nodeList: [] } : boardAnswer(board, openedBy(person, board)),
      );
    },
  },
];

/** Every number that a class has in the game, by faction and gender. */
const CLASS_NUMBERS = PLAYABLE_CLASSES.flatMap(({ name, streamIds: [from, to] }) =>
  Array.from({ length: to - from + 1 }, (_, i) => ({ id: from + i, classText: name })),
);

/** Only the right server and region have a character. */
function personIn({ query }: Ask): Person | null {
  const person = PEOPLE.get(query.get("characterId") ?? "");
  if (!person || String(person.server.id) !== query.get("serverId")) return null;
  return person.server.region === query.get("region") ? person : null;
}
