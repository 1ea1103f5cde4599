import type { MapRow } from "../../../shared/map/rows";
import { BATTLEFIELDS, KIBELISKS, type Site, STRONGHOLDS, VILLAGES } from "../world/areas";
import { siteMarker } from "../world/markers";
import { oneWord } from "../world/slugs";
import { type RowMaker, row } from "./row";

/** The one stone whose marker shows its name. */
const NAMED_STONE = "Dawnwall Parade Ground";

/** What the land itself shows stands where the terrain has it. */
export const siteRows: RowMaker = (zone, { terrain }) => {
  const here = <Kind extends Site>(sites: readonly Kind[]) =>
    sites.filter(({ area }) => area.zone === zone);
  const told = (kind: Parameters<typeof siteMarker>[0], site: Site) => {
    const place = terrain.sites[`${kind}s`].find(
      ({ name, area }) => name === site.name && area === site.area.name,
    );
    if (!place) throw new Error(`The terrain has no ${kind} "${site.name}" in ${site.area.name}`);
    return { id: siteMarker(kind, site), zone, at: place.at, name: site.name };
  };
  const area = (site: Site) => ({ area: site.area.name });
  const keyed = (site: Site) => ({ ...area(site), key: oneWord(site.name ?? "") });
  return [
    ...here(KIBELISKS).map((site): MapRow => {
      const name = site.name === NAMED_STONE ? site.name : null;
      return row("kibelisk", { ...told("kibelisk", site), name, facts: area(site) });
    }),
    ...here(VILLAGES).map(site => row("village", { ...told("village", site), facts: area(site) })),
    ...here(STRONGHOLDS).map(site =>
      row("stronghold", {
        ...told("stronghold", site),
        facts: { ...keyed(site), ...(site.layer && { layer: site.layer }) },
      }),
    ),
    ...here(BATTLEFIELDS).map(site =>
      row("battlefield", { ...told("battlefield", site), facts: keyed(site) }),
    ),
  ];
};
