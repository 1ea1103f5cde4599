import { type ReactNode, useState } from "react";
import gladiator from "#data/page-pictures/gladiator.png";
import templar from "#data/page-pictures/templar.png";
import { CLASS_NAMES } from "../../shared/catalog/classes";
import { keptChoice, useKeptChoice } from "../../src/choices/use-kept-choice";
import { CardHead } from "../../src/controls/CardHead";
import { ClassChip } from "../../src/controls/ClassChip";
import { ClassEmblem } from "../../src/controls/ClassEmblem";
import { DbChip } from "../../src/controls/DbChip";
import { gradeAccent } from "../../src/controls/grade-accent";
import { HiddenList } from "../../src/controls/HiddenList";
import { HoverCard } from "../../src/controls/HoverCard";
import { Icon, TimerIcon } from "../../src/controls/Icon";
import { IconButton } from "../../src/controls/IconButton";
import { GLYPHS, type GlyphName, type IconName, mapIconPaths } from "../../src/controls/icon-paths";
import { LazyPicture } from "../../src/controls/LazyPicture";
import { ListBox } from "../../src/controls/ListBox";
import { NumberInPlace } from "../../src/controls/NumberInPlace";
import { PicturedLine } from "../../src/controls/PicturedLine";
import { SearchBox } from "../../src/controls/SearchBox";
import { Segmented } from "../../src/controls/Segmented";
import { SegmentedRadio } from "../../src/controls/SegmentedRadio";
import { Slider } from "../../src/controls/Slider";
import { NotBuiltPlate, StatusPlate } from "../../src/controls/StatusPlate";
import { ToggleSwitch } from "../../src/controls/ToggleSwitch";
import { SortableHead } from "../../src/screens/dps/skills/SortableHead";
import { DatabaseKit } from "./DatabaseKit";
import { CharacterForm, Deletion, Levels, Settings } from "./Forms";

const GRADES = ["unique", "legend", "epic", "rare", "common", "special"];

export function Controls() {
  return (
    <main className="controls">
      <h1 className="heading">Controls</h1>
      <Buttons />
      <Fields />
      <ListBoxes />
      <Segments />
      <Switches />
      <Chips />
      <Specimen title="A group that is one stop of the Tab key">
        <Levels />
      </Specimen>
      <Specimen title="A form">
        <CharacterForm />
      </Specimen>
      <Specimen title="A question">
        <Deletion />
      </Specimen>
      <Specimen title="Settings, a code to copy, a note">
        <Settings />
      </Specimen>
      <Pictures />
      <Words />
      <HoverCards />
      <Specimen title="Status plates">
        <StatusPlate line="Reading the schedule" />
        <NotBuiltPlate title="Timers & Alerts" />
      </Specimen>
      <TableAndDrawer />
      <DatabaseKit />
      <Icons />
    </main>
  );
}

function Specimen({ title, children }: { readonly title: string; readonly children: ReactNode }) {
  return (
    <section className="specimen">
      <h2 className="heading-s">{title}</h2>
      {children}
    </section>
  );
}

function Buttons() {
  const [pinned, setPinned] = useState(false);
  const kinds = ["btn-gold", "", "btn-quiet", "btn-danger", "btn-s"];
  return (
    <Specimen title="Buttons">
      {[false, true].map(disabled => (
        <div key={String(disabled)} className="specimen-row">
          {kinds.map(kind => (
            <button key={kind} type="button" className={`btn ${kind}`} disabled={disabled}>
              {kind || "btn"}
            </button>
          ))}
          <IconButton icon="pin" label="Pin" disabled={disabled} />
        </div>
      ))}
      <IconButton
        icon="eye"
        label="Shown"
        aria-pressed={pinned}
        onClick={() => setPinned(!pinned)}
      />
    </Specimen>
  );
}

function Fields() {
  const [text, setText] = useState("widow");
  return (
    <Specimen title="Text fields">
      <SearchBox
        value={text}
        onSearch={setText}
        placeholder="Search by name, id or monster"
        label="Search"
        width={280}
      />
      <input type="text" aria-label="Name" defaultValue="Stormwarden" />
      <input type="text" aria-label="Wrong" defaultValue="2500" aria-invalid />
      <input type="text" aria-label="Off" defaultValue="No code" disabled />
      <textarea aria-label="Notes" defaultValue="Two lines" />
    </Specimen>
  );
}

function ListBoxes() {
  const [show, setShow] = useState("everyone");
  const [name, setName] = useState("Beta");
  const levels = Array.from({ length: 65 }, (_, level) => level + 1);
  const [level, setLevel] = useState(45);
  return (
    <Specimen title="List boxes">
      <ListBox
        label="Show"
        value={show}
        onChange={setShow}
        groups={[
          {
            choices: [
              { value: "everyone", label: "Everyone" },
              { value: "favourites", label: "Favourites" },
            ],
          },
          {
            label: "Groups",
            choices: [
              { value: "legion", label: "Legion" },
              {
                value: "static",
                label: "A static whose name is far too long for this button and more",
              },
            ],
          },
        ]}
      />
      <ListBox
        label="Level"
        className="listbox-s"
        width={96}
        value={level}
        onChange={setLevel}
        groups={[{ choices: levels.map(value => ({ value, label: `Level ${value}` })) }]}
      />
      <ListBox
        label="Name"
        width={160}
        value={name}
        onChange={setName}
        groups={[{ choices: ["Alpha", "Beta", "Bravo"].map(value => ({ value, label: value })) }]}
      />
    </Specimen>
  );
}

function Segments() {
  const [scope, setScope] = useState("everyone");
  const [range, setRange] = useState(24);
  return (
    <Specimen title="Segmented">
      <Segmented
        label="Players"
        value={scope}
        onChange={setScope}
        choices={[
          { id: "me", label: "Me" },
          { id: "party", label: "Party", off: "You are not in a party" },
          { id: "everyone", label: "Everyone" },
        ]}
      />
      <div data-kind="boss">
        <SegmentedRadio
          label="Range, chosen with the arrow keys"
          className="segmented-s"
          choosesByArrow
          value={range}
          onChange={setRange}
          choices={[12, 24, 48].map(id => ({ id, label: `${id}h` }))}
        />
      </div>
    </Specimen>
  );
}

function Switches() {
  const [on, setOn] = useState(true);
  return (
    <Specimen title="Switches">
      <ToggleSwitch label="Sound" on={on} onChange={setOn} title="Every alert's tone" />
      <ToggleSwitch label="Say the numbers" on={!on} onChange={next => setOn(!next)} />
      <ToggleSwitch label="Alerts" on onChange={setOn} disabled />
      <ToggleSwitch label="In a row" className="switch-row" on={on} onChange={setOn} />
    </Specimen>
  );
}

const PICKED = keptChoice<readonly string[]>(["Raid", "legend", "Templar"]);
const unpicked = () => CLASS_NAMES.filter(name => !PICKED.now().includes(name));

function Chips() {
  const [picked, setPicked] = useKeptChoice(PICKED);
  const [minutes, setMinutes] = useState<number | "typing">(5);
  const chip = (name: string) => ({
    on: picked.includes(name),
    onClick: () => setPicked(toggled(PICKED.now(), name)),
  });
  return (
    <Specimen title="Chips">
      {minutes === "typing" ? (
        <NumberInPlace
          label="Minutes, 1 to 60"
          placeholder="min"
          least={1}
          most={60}
          refusal="1 to 60 minutes"
          onDone={typed => setMinutes(typed ?? 5)}
        />
      ) : (
        <button type="button" className="chip" onClick={() => setMinutes("typing")}>
          {minutes} min
        </button>
      )}
      <div className="chips">
        {["Legion", "Static", "Raid"].map(name => (
          <DbChip key={name} {...chip(name)}>
            {name}
          </DbChip>
        ))}
        <DbChip on={false} disabled title="You are not in a party">
          Party
        </DbChip>
      </div>
      <div className="chips">
        {GRADES.map(grade => (
          <DbChip key={grade} {...chip(grade)} grade={grade}>
            {grade}
          </DbChip>
        ))}
      </div>
      <div className="chips">
        {CLASS_NAMES.map(name => (
          <ClassChip key={name} name={name} {...chip(name)} />
        ))}
      </div>
      <HiddenList
        className="chips"
        kind="emblem"
        things={unpicked().map(name => ({ id: name, name }))}
        hiddenNow={unpicked}
        onShow={names => setPicked([...PICKED.now(), ...names])}
        onHide={names => setPicked(PICKED.now().filter(name => !names.includes(name)))}
      />
    </Specimen>
  );
}

function toggled(names: readonly string[], name: string): readonly string[] {
  return names.includes(name) ? names.filter(other => other !== name) : [...names, name];
}

function Pictures() {
  return (
    <Specimen title="Pictures: one there, two missing; tiles by the accent of their grade">
      <div className="specimen-row">
        <LazyPicture src={templar} size={36} />
        <LazyPicture src={templar} size={36} round />
        <LazyPicture src="no-such-picture.png" size={36} />
        <LazyPicture src={null} size={36} round />
        <ClassEmblem name="Templar" size={36} />
      </div>
      <p>
        <PicturedLine line="Gives a Templar’s shield" pictures={new Map([["shield", templar]])} />
      </p>
      <div className="specimen-row">
        {GRADES.map(grade => (
          <span key={grade} className="tag" data-grade={gradeAccent(grade)}>
            {grade}
          </span>
        ))}
      </div>
    </Specimen>
  );
}

function Words() {
  const [opacity, setOpacity] = useState(92);
  return (
    <Specimen title="Headings, tags, progress, sliders">
      <h3 className="heading">
        Encounters <span className="count">12</span>
      </h3>
      <div className="chips">
        <span className="tag">Elite · Lv 62</span>
        <span className="tag" data-kind="boss">
          Boss
        </span>
        <span className="tag" style={{ "--tone": "var(--color-danger)" }}>
          dead
        </span>
      </div>
      <span className="progress" style={{ "--fill": "64%" }} />
      <span className="progress" data-stage="live" style={{ "--fill": "32%" }} />
      <span className="progress" data-stage="closing" style={{ "--fill": "68%" }} />
      <span className="progress" data-stage="ending" style={{ "--fill": "92%" }} />
      <Slider
        label="Opacity"
        value={opacity}
        min={20}
        max={100}
        words={`${opacity}%`}
        onChange={setOpacity}
      />
    </Specimen>
  );
}

function HoverCards() {
  return (
    <Specimen title="Hover cards">
      <div className="specimen-row">
        <HoverCard card={playerCard} tabIndex={0}>
          Tharnak
        </HoverCard>
        <HoverCard card={() => "The outer card"} className="card">
          Outer{" "}
          <HoverCard card={() => "The inner card"}>
            <button type="button" className="btn btn-s">
              Inner
            </button>
          </HoverCard>
        </HoverCard>
      </div>
    </Specimen>
  );
}

function playerCard() {
  return (
    <>
      <CardHead
        pic={
          <span className="portrait-badged">
            <span className="portrait" style={{ width: 44, height: 44, fontSize: 18 }}>
              T
            </span>
            <span className="portrait-badge" style={{ "--tone": "var(--color-class-gladiator)" }}>
              <img className="emblem" src={gladiator} alt="" style={{ "--size": "14px" }} />
            </span>
          </span>
        }
        name="Tharnak"
        about="412 hits · 1 death"
      />
      <dl className="facts">
        <dt>Damage</dt>
        <dd>11,976,569 (27% of Ysolde's)</dd>
        <dt>Critical hits</dt>
        <dd>59 of 96 · 61%</dd>
      </dl>
      <p className="hv-note">Counted since the last reset</p>
    </>
  );
}

const ITEMS = [
  { name: "Stormwarden Aegis", grade: "unique", level: 3480, source: "Watcher Kaira" },
  { name: "Duskfire Staff", grade: "legend", level: 3420, source: "Expedition" },
  { name: "Wayfarer Greatsword", grade: "rare", level: 2980, source: "Crafted" },
];

function TableAndDrawer() {
  const [descending, setDescending] = useState(true);
  const [picked, setPicked] = useState<string | null>("Duskfire Staff");
  const rows = ITEMS.toSorted((a, b) => (descending ? b.level - a.level : a.level - b.level));
  return (
    <section className="wide card with-drawer">
      <table className="table">
        <thead>
          <tr>
            <SortableHead label="Item" sorted={null} onSort={() => {}} />
            <SortableHead
              label="Item level"
              sorted={descending ? "descending" : "ascending"}
              onSort={() => setDescending(!descending)}
            />
            <th className="words">Source</th>
          </tr>
        </thead>
        <tbody>
          {rows.map(({ name, grade, level, source }) => (
            <tr
              key={name}
              data-grade={grade}
              aria-current={name === picked}
              onClick={() => setPicked(name)}
            >
              <td style={{ color: "var(--tone)" }}>{name}</td>
              <td>{level}</td>
              <td className="words">{source}</td>
            </tr>
          ))}
        </tbody>
      </table>
      {picked ? (
        <aside className="drawer" aria-label={picked}>
          <IconButton icon="close" label="Close" onClick={() => setPicked(null)} />
          <b className="hv-name">{picked}</b>
        </aside>
      ) : (
        <p className="empty">A list with nothing in it.</p>
      )}
    </section>
  );
}

function Icons() {
  return (
    <section className="wide specimen">
      <h2 className="heading-s">Icons: the general ones, then the timers'</h2>
      <div className="specimen-row">
        {(Object.keys(mapIconPaths) as IconName[]).map(name => (
          <span key={name} title={name}>
            <Icon name={name} label={name} />
          </span>
        ))}
      </div>
      <div className="specimen-row">
        {(Object.keys(GLYPHS) as GlyphName[]).map(name => (
          <span key={name} title={name}>
            <TimerIcon name={name} label={name} />
          </span>
        ))}
      </div>
    </section>
  );
}
