/*
 * Lists the site's servers and finds them by number. The list is built as the module loads, from
 * names in one string for each side; a name's place in its string is part of its number, so new
 * names belong at the end or the later servers are renumbered.
 */
import type { Race } from "../../../../shared/lookup/types";
import type { RegionId } from "../../../../shared/regions";

export interface Server {
  readonly id: number;
  readonly name: string;
  readonly region: RegionId;
  readonly race: Race;
}

/** As the official site lists them. The hundreds digit of a number is its region's, save for one. */
export const SERVERS: readonly Server[] = [
  ...servers("nae", 100, "Caldmere Osperon Velisar", "Ruskvald Drommgar"),
  ...servers("naw", 200, "Tirandel Aurevale", "Skarnhold Moldrune"),
  ...servers("eu", 300, "Nerivane Halvenor Lumenfall", "Tarnholt Umbrisk Grimmere"),
  // Older than the numbers' order.
  { id: 1001, name: "Evensward", region: "eu", race: "elyos" },
  ...servers("la", 400, "Solveira Brisalta", "Noctara"),
  ...servers("as", 500, "Hanaris Seolune", "Kurovane"),
];

export function serverOf(id: number): Server {
  const server = SERVERS.find(server => server.id === id);
  if (!server) throw new Error(`No server ${id}`);
  return server;
}

function servers(region: RegionId, digit: number, elyos: string, asmodian: string): Server[] {
  // The second name of "eu" on the elyos side gets 1000 + 300 + 1 + 1 = 1302; the first asmodian
  // one there gets 2301.
  const row = (race: Race, first: number) => (name: string, i: number) => ({
    id: first + digit + i + 1,
    name,
    region,
    race,
  });
  return [
    ...elyos.split(" ").map(row("elyos", 1000)),
    ...asmodian.split(" ").map(row("asmodian", 2000)),
  ];
}
