import { portraitOf } from "../../../../shared/database/dungeons/boss-pictures";
import type { DungeonBoss, DungeonRecord } from "../../../../shared/database/dungeons/dungeons";
import { countWord, joined } from "../../../../shared/database/words/words";
import { CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { checklistTaskLink, dbLink, mapRowsLink } from "../../../database/links";
import { GoLink } from "../GoLink";
import { DbDrawer } from "../kit/DbDrawer";
import { taskName } from "../linked-names";
import { DungeonHead, VariantsSection } from "./DungeonCard";

interface DungeonDrawerProps {
  readonly dungeon: DungeonRecord;
  readonly onClose: () => void;
}

export function DungeonDrawer({ dungeon, onClose }: DungeonDrawerProps) {
  const { name, map, checklist, bosses, variants } = dungeon;
  const place = mapRowsLink(map);
  return (
    <DbDrawer label={`${name}: dungeon`} onClose={onClose}>
      <DungeonHead dungeon={dungeon} size={56} />
      {(place || checklist.length > 0) && (
        <div className="db-links">
          {place && <GoLink to={place}>Show on map ›</GoLink>}
          {checklist.map(task => (
            <GoLink key={task} to={checklistTaskLink(task)}>
              {taskName(task)} on the Checklist ›
            </GoLink>
          ))}
        </div>
      )}
      <VariantsSection dungeon={dungeon} />
      {bosses.length > 0 && (
        <CardPart title={`Bosses · ${bosses.length}`}>
          <ul className="db-dungeon-all">
            {bosses.map(boss => (
              <BossRow key={boss.name} boss={boss} />
            ))}
          </ul>
        </CardPart>
      )}
      <p className="db-muted">Map ids {variants.map(({ id }) => id).join(", ")}</p>
    </DbDrawer>
  );
}

function BossRow({ boss }: { readonly boss: DungeonBoss }) {
  const { name, ids, level } = boss;
  return (
    <li>
      <DbPicture src={portraitOf(boss)} size={28} round letter={name} className="db-boss" />
      <b className="cut">{name}</b>
      <span className="db-about">
        {joined(level !== undefined && `Level ${level}`, countWord(ids.length, "id", "ids"))}
      </span>
      <GoLink variant="pill" to={dbLink("npcs", name)} of={name} title={`${name}'s rows on NPCs`}>
        NPCs
      </GoLink>
    </li>
  );
}
