import { npcPictureSrc } from "../../../../shared/database/npcs/npc-pictures";
import {
  genusStats,
  monsterName,
  monsterSpots,
  petZonesText,
} from "../../../../shared/database/pets/pet-words";
import type { PetMonster, PetRecord, PetsExtra } from "../../../../shared/database/pets/pets";
import { joined } from "../../../../shared/database/words/words";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { grouped } from "../../../../shared/grouped";
import type { MapRowRef } from "../../../../shared/map/rows";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardList, CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { mapRowLink } from "../../../database/links";
import { mapLinkOf } from "../../../map/links";
import { GoLink } from "../GoLink";
import { DbDrawer } from "../kit/DbDrawer";
import { UnconfirmedLine } from "../Unconfirmed";
import { PetPicture } from "./PetPicture";
import { SoulItemPill } from "./SoulItemPill";

interface PetDrawerProps {
  readonly pet: PetRecord;
  readonly extra: PetsExtra | undefined;
  readonly onClose: () => void;
}

export function PetDrawer({ pet, extra, onClose }: PetDrawerProps) {
  const { name, genus, monsters, souls, map, unconfirmed } = pet;
  // The map shows one zone at a time.
  const spawns = [...grouped(map, ({ zone }) => zone)];
  return (
    <DbDrawer label={`${name}: pet`} onClose={onClose}>
      <CardHead
        pic={<PetPicture pet={pet} size={72} />}
        name={name}
        about={joined(`${genus} genus`, petZonesText(pet))}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      {spawns.length > 0 && (
        <div className="db-links">
          {spawns.map(([zone, markers]) => (
            <GoLink
              key={zone}
              to={mapLinkOf({ rows: markers.map(({ row }) => [zone, row]) })}
              title="Every spawn of its monsters on the Interactive Map"
            >
              {spawns.length === 1
                ? "Show every spawn on the map ›"
                : `Show every spawn in ${zoneName(zone)} ›`}
            </GoLink>
          ))}
        </div>
      )}
      <CardPart title={`Its monsters · ${numberText(monsters.length)}`}>
        {monsters.length === 0 && <p>No monster is known to give it.</p>}
        <ul className="db-pet-monsters">
          {monsters.map(monster => (
            <MonsterLine
              key={monster.id}
              monster={monster}
              marker={map.find(({ row }) => row.endsWith(`:${monster.id}`))}
            />
          ))}
        </ul>
      </CardPart>
      {souls.length > 0 && (
        <CardPart title="Soul items">
          <div className="db-pills">
            {souls.map(id => (
              <SoulItemPill key={id} id={id} />
            ))}
          </div>
        </CardPart>
      )}
      <CardList title={`${genus} genus stats`} lines={genusStats(extra, pet)} />
    </DbDrawer>
  );
}

interface MonsterLineProps {
  readonly monster: PetMonster;
  /** Where the map shows it. */
  readonly marker: MapRowRef | undefined;
}

function MonsterLine({ monster, marker }: MonsterLineProps) {
  const { id, name } = monster;
  return (
    <li>
      <DbPicture src={npcPictureSrc(id, name ?? "")} size={28} round letter={name ?? ""} />
      <b className="cut">{monsterName(monster)}</b>
      <span className="db-about">{monsterSpots(monster)}</span>
      {marker && (
        <GoLink
          to={mapRowLink(marker)}
          variant="pill"
          of={monsterName(monster)}
          title={`${name ?? "It"} on the Interactive Map`}
        >
          Map
        </GoLink>
      )}
    </li>
  );
}
