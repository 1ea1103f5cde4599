/** The milestones of the Update Chronicle, oldest first: the day, what came, and what the card says of it. */
export const MILESTONES: readonly (readonly [day: string, title: string, summary: string])[] = [
  ["2025-11-19", "The gates open", "Eight classes, two peoples, one Abyss"],
  ["2025-12-17", "Urugugu Canyon", "Somebody down there is very loud"],
  ["2026-01-28", "Arena of Tactics: the first season", "Four against four, and no excuses"],
  ["2026-03-11", "Vakron Sky Island", "Mind the edge"],
  ["2026-04-22", "Fire Temple", "The last ember is the hottest"],
  ["2026-06-03", "Legion halls", "A roof over every banner"],
  ["2026-07-15", "Cradle of Nihility", "Something is being raised here"],
  ["2026-08-19", "The road to the Global servers", ""],
  ["2026-09-30", "Community launch", "Bring a friend, or make one"],
  ["2026-10-14", "Conquerors of the Abyss", "Whoever holds the ring holds the sky"],
  ["2026-10-28", "Tidewall", "The sea stands upright"],
  ["2026-11-18", "Eclipse Observatory: the upper dome", "Two suns, one shadow"],
  ["2026-12-16", "Winter in Altgard", "The snow has come home"],
  ["2027-01-27", "Bellfounder’s Deep", "It rings for whoever is late"],
  ["2027-03-10", "Season 2", "Twelve weeks, all of them yours"],
];
