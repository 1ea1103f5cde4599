import { useMemo, useState } from "react";
import { MemoryRouter } from "react-router";
import { filterNpcs, NPC_FILTER_DEFAULTS } from "../../shared/database/npcs/npc-filters";
import { npcPictureSrc } from "../../shared/database/npcs/npc-pictures";
import type { NpcRecord } from "../../shared/database/npcs/npcs";
import { countText } from "../../shared/database/words/words";
import { CardHead } from "../../src/controls/CardHead";
import { SearchBox } from "../../src/controls/SearchBox";
import { CardHint, CardList, CardPart, FactRows } from "../../src/database/CardParts";
import { DbPicture } from "../../src/database/DbPicture";
import { useDbChunk } from "../../src/screens/items/chunks";
import { GoLink } from "../../src/screens/items/GoLink";
import { DbDrawer } from "../../src/screens/items/kit/DbDrawer";
import { DbRow } from "../../src/screens/items/kit/DbRow";
import { Filters, FilterTools } from "../../src/screens/items/kit/Filters";
import { FoldSection } from "../../src/screens/items/kit/FoldSection";
import { RowName } from "../../src/screens/items/kit/RowName";
import { CountLine, SectionMain } from "../../src/screens/items/kit/SectionMain";
import { VirtualTable } from "../../src/screens/items/kit/VirtualTable";
import { Pill } from "../../src/screens/items/Pill";
import { UnconfirmedBadge, UnconfirmedLine } from "../../src/screens/items/Unconfirmed";

const WHY = "its dungeon is not confirmed on Global";

/** The database's lists with the longest table there is: by itself, and twice in a page that scrolls as one. */
export function DatabaseKit() {
  const chunk = useDbChunk("npcs");
  const [open, setOpen] = useState<readonly string[]>(["first"]);
  if (!chunk || chunk === "failed") return <p role="status">{chunk ?? "Loading"}</p>;
  return (
    <MemoryRouter>
      <section className="wide database-kit">
        <NpcTable rows={chunk.rows} />
      </section>
      <section className="wide database-kit database-folds">
        <div>
          {["first", "second"].map(id => (
            <FoldSection
              key={id}
              id={id}
              title={`The ${id} section`}
              count={countText(chunk.rows.length, chunk.rows.length, "NPC", "NPCs")}
              about="Its table scrolls with the page around it"
              open={open.includes(id)}
              onToggle={() =>
                setOpen(open.includes(id) ? open.filter(it => it !== id) : [...open, id])
              }
            >
              <VirtualTable
                within
                rows={chunk.rows}
                rowKey={({ id }) => id}
                label={`NPCs of the ${id} section`}
                cols="minmax(0, 1fr) 80px"
                row={npc => <NpcRow npc={npc} />}
                empty="Nothing"
              />
            </FoldSection>
          ))}
        </div>
      </section>
    </MemoryRouter>
  );
}

function NpcTable({ rows }: { readonly rows: readonly NpcRecord[] }) {
  const [query, setQuery] = useState("");
  const [picked, setPicked] = useState<NpcRecord | null>(null);
  const shown = useMemo(
    () => filterNpcs(rows, { ...NPC_FILTER_DEFAULTS, dummies: true, query }, null),
    [rows, query],
  );
  const clear = () => setQuery("");
  const close = () => setPicked(null);
  return (
    <>
      <Filters>
        <FilterTools isFiltered={query !== ""} onClear={clear}>
          <SearchBox
            value={query}
            onSearch={setQuery}
            placeholder="Search a name or an id"
            label="Search NPCs"
            width={280}
          />
        </FilterTools>
      </Filters>
      <SectionMain drawer={picked && <NpcDrawer key={picked.id} npc={picked} onClose={close} />}>
        <CountLine count={countText(shown.length, rows.length, "NPC", "NPCs")}>
          Click a row for its drawer
        </CountLine>
        <VirtualTable
          rows={shown}
          rowKey={({ id }) => id}
          label="NPCs"
          cols="minmax(0, 1fr) 80px"
          head={
            <>
              <span className="sorted">Name</span>
              <span className="num">Level</span>
            </>
          }
          row={npc => (
            <NpcRow
              npc={npc}
              isPicked={npc === picked}
              onPick={() => setPicked(npc === picked ? null : npc)}
            />
          )}
          empty="No NPC matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}

interface NpcRowProps {
  readonly npc: NpcRecord;
  readonly isPicked?: boolean;
  readonly onPick?: () => void;
}

function NpcRow({ npc, ...row }: NpcRowProps) {
  return (
    <DbRow {...row}>
      <RowName
        picture={<Portrait npc={npc} size={34} />}
        name={npc.name}
        marks={npc.unconfirmed && <UnconfirmedBadge why={npc.unconfirmed} short />}
        about={npc.category ?? "Monster"}
        card={() => (
          <>
            <CardHead pic={<Portrait npc={npc} size={48} />} name={npc.name} about={npc.category} />
            <FactRows
              rows={[
                ["Level", npc.level],
                ["Id", npc.id],
              ]}
            />
            <CardHint>Click for its drawer</CardHint>
          </>
        )}
      />
      <span className="num">{npc.level ?? "—"}</span>
    </DbRow>
  );
}

function NpcDrawer({ npc, onClose }: { readonly npc: NpcRecord; readonly onClose: () => void }) {
  return (
    <DbDrawer label={`${npc.name}: NPC`} onClose={onClose}>
      <CardHead pic={<Portrait npc={npc} size={64} />} name={npc.name} about={npc.category} />
      <UnconfirmedLine why={WHY} />
      <FactRows rows={[["Id", npc.id]]} />
      <GoLink to="/map">Show on map ›</GoLink>
      <CardList title="Fourteen lines" lines={Array.from({ length: 14 }, (_, i) => `Line ${i}`)} />
      <CardPart title="Pills">
        <div className="db-pills">
          <Pill grade="Unique">
            <DbPicture src={null} size={18} letter="Aegis" />
            <span>Stormwarden Aegis</span>
            <small>× 3</small>
          </Pill>
          <GoLink to="/map" variant="pill">
            Map
          </GoLink>
        </div>
      </CardPart>
    </DbDrawer>
  );
}

function Portrait({ npc, size }: { readonly npc: NpcRecord; readonly size: number }) {
  const src = npcPictureSrc(npc.id, npc.name);
  const boss = npc.boss ? "db-boss" : undefined;
  return <DbPicture src={src} size={size} letter={npc.name} round className={boss} />;
}
