import { PROFILE_HOST } from "../../../shared/hosts";
import { PEOPLE, type Person } from "./people/people";
import { portraitPath } from "./people/portraits";
import type { Service } from "./service";

/** The publisher's search for characters. */
export const SEARCH: readonly Service[] = [
  {
    name: "search",
    path: /^\/vael2global\/search\/v2\/character$/,
    answer: ({ query }) => {
      const keyword = query.get("keyword") ?? "";
      const size = Number(query.get("size"));
      const page = Number(query.get("page"));
      const server = query.get("serverId");
      const found = matches(keyword).filter(
        person =>
          person.server.region === query.get("region") &&
          (server === null || server === String(person.server.id)),
      );
      return Response.json({
        list: found.slice((page - 1) * size, page * size).map(person => rowOf(person, keyword)),
        pagination: {
          page,
          size,
          total: found.length,
          endPage: Math.max(1, Math.ceil(found.length / size)),
        },
      });
    },
  },
];

/** The whole name first, then names that begin with the keyword, then those that hold it. */
function matches(keyword: string): Person[] {
  const wanted = keyword.toLowerCase();
  const rank = ({ name }: Person) =>
    name.toLowerCase() === wanted ? 0 : name.toLowerCase().startsWith(wanted) ? 1 : 2;
  return [...PEOPLE.values()]
    .filter(({ name }) => wanted !== "" && name.toLowerCase().includes(wanted))
    .sort((a, b) => rank(a) - rank(b));
}

function rowOf(person: Person, keyword: string) {
  const { id, name, server, playable, gender, level } = person;
  const at = name.toLowerCase().indexOf(keyword.toLowerCase());
  const end = at + keyword.length;
  const race = server.race === "elyos" ? 1 : 2;
  const portrait = portraitPath(person);
  return {
    characterId: encodeURIComponent(id),
    // The letters that were found are marked.
    name: `${name.slice(0, at)}<strong>${name.slice(at, end)}</strong>${name.slice(end)}`,
    serverId: server.id,
    serverName: server.name,
    level,
    race,
    pcId: playable.streamIds[0] + 2 * (race - 1) + (gender - 1),
    profileImageUrl: portrait && `https://${PROFILE_HOST}${portrait}`,
  };
}
