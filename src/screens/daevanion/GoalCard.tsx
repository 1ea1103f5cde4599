import { useMemo, useState } from "react";
import { type Board, effectText, poolOf } from "../../../shared/catalog/board";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import {
  byStatOrder,
  type SkillTotal,
  type StatTotal,
  skillTotalsOf,
  statTotalsOf,
} from "../../../shared/daevanion/fill/totals";
import type { FillGoal } from "../../../shared/daevanion/goal";
import type {
  AfterGoal,
  BoardScope,
  DaevanionPatch,
  DaevanionSettings,
  FillMode,
} from "../../../shared/daevanion/settings";
import { counted, numberText } from "../../../shared/words/numbers";
import { CardHead } from "../../controls/CardHead";
import { oneStop } from "../../controls/one-stop";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { daevanionNow } from "../../daevanion/daevanion-store";
import { StatMark } from "../../daevanion/StatMark";
import { Following, Later } from "../../moments/Later";
import { SkillIcon } from "../../skill-card/SkillIcon";
import { ChoiceRow, type ExplainedChoice } from "./ChoiceRow";
import { fillSkillsOf } from "./fill-skills";
import { GoalPick } from "./GoalPick";
import { GoalPresets } from "./GoalPresets";
import {
  pickListsOf,
  sameStat,
  setSkillWeight,
  setStatWeight,
  toggleSkillPick,
  toggleStatPick,
} from "./goal-picks";
import { goalOf, type PlannerState } from "./planner-state";
import { scratchWords } from "./planner-words";
import { isUnlocked } from "./unlock-levels";

interface GoalCardProps {
  readonly owner: ClassRecord;
  readonly level: number;
  readonly settings: DaevanionSettings;
  readonly state: PlannerState;
  /** Every change has the boards filled anew. */
  readonly onChange: (patch: DaevanionPatch) => void;
}

/** What the boards are filled for, and how. */
export function GoalCard({ owner, level, settings, state, onChange }: GoalCardProps) {
  const { boards, inView, goal, mode, openCount } = state;
  // Each opened node redraws the planner, and none changes these.
  const { stats, skills } = useMemo(() => {
    const unlocked = boards.filter(board => isUnlocked(board, level));
    return { stats: statGroups(unlocked), skills: skillTotalsOf(unlocked) };
  }, [boards, level]);
  /** The pick that was pressed last: it shows at once, and the others a moment later. */
  const [pressed, setPressed] = useState<PickKey | null>(null);
  function setGoal(goal: FillGoal | null, pick: PickKey | null = null) {
    setPressed(pick);
    onChange({ plan: { classKey: owner.key, goal } });
  }
  // The newest goal may not have been drawn yet.
  const changePick: ChangePick = (pick, changed) =>
    setGoal(changed(goalOf(daevanionNow(), owner)), pick);
  return (
    <section className="card dv-goal" aria-labelledby="dv-goal">
      <h2 className="heading" id="dv-goal">
        Goal
      </h2>
      <GoalPresets owner={owner} goal={goal} onPick={goal => setGoal(goal)} />
      <div ref={useKeptScroll("daevanion-goals", owner.key)} className="dv-picks">
        <div ref={oneStop}>
          <Later>
            {stats.map(({ title, totals }) => (
              <StatPicks
                key={title}
                title={title}
                totals={totals}
                goal={goal}
                pressed={pressed}
                onChange={changePick}
              />
            ))}
            <SkillPicks
              owner={owner}
              totals={skills}
              goal={goal}
              pressed={pressed}
              onChange={changePick}
            />
          </Later>
        </div>
      </div>
      <ChoiceRow
        label="Then"
        value={settings.then}
        choices={THEN_CHOICES}
        onChange={then => onChange({ then })}
      />
      <ChoiceRow
        label="Mode"
        value={mode}
        choices={modeChoices(openCount)}
        onChange={mode => onChange({ mode })}
      />
      {mode === "scratch" && openCount > 0 && (
        <p className="dv-choice-note">{scratchWords(openCount)}</p>
      )}
      <ChoiceRow
        label="Scope"
        value={settings.scope}
        choices={scopeChoices(inView)}
        onChange={scope => onChange({ scope })}
      />
    </section>
  );
}

const THEN_CHOICES: readonly ExplainedChoice<AfterGoal>[] = [
  {
    id: "dps",
    label: "Max DPS",
    words:
      "What the goal cannot use goes to Max DPS, an estimate (with Max DPS itself as the goal, to the nodes top players took most)",
  },
  {
    id: "top",
    label: "Like top players",
    words:
      "What the goal cannot use goes to the nodes top players took most (with that as the goal, to Max DPS)",
  },
  { id: "none", label: "Leave unspent", words: "What the goal cannot use stays on the bar" },
];

const modeChoices = (openCount: number): readonly ExplainedChoice<FillMode>[] => [
  {
    id: "add",
    label: "Add to my board",
    words: "Keeps your set's open nodes and adds to them",
  },
  {
    id: "scratch",
    label: "From scratch",
    words: `${scratchWords(openCount)}; the fill keeps the ones the goal allows`,
  },
];

const scopeChoices = (inView: Board | undefined): readonly ExplainedChoice<BoardScope>[] => [
  {
    id: "all",
    label: "All boards",
    words:
      "One fill over boards 1 to 4 under the Daevanion points; Ariel and Azphel each under its own bar",
  },
  {
    id: "board",
    label: "This board",
    words: `Only the board in view, ${inView?.name ?? "the board"}: the bar less what your other boards spend`,
  },
];

/** A stat's key or a skill's id. */
type PickKey = string | number;

type ChangePick = (pick: PickKey, changed: (goal: FillGoal | null) => FillGoal | null) => void;

interface PicksProps {
  readonly goal: FillGoal | null;
  readonly pressed: PickKey | null;
  readonly onChange: ChangePick;
}

interface StatPicksProps extends PicksProps {
  readonly title: string;
  readonly totals: readonly StatTotal[];
}

/** Each stat stands in the first group that has it. */
function statGroups(unlocked: readonly Board[]) {
  const keysOf = (pool: string) =>
    new Set(statTotalsOf(unlocked.filter(board => poolOf(board) === pool)).map(({ key }) => key));
  const points = keysOf("points");
  const ariel = keysOf("ariel");
  const totals = byStatOrder(statTotalsOf(unlocked));
  return [
    { title: "Stats", totals: totals.filter(({ key }) => points.has(key)) },
    { title: "Ariel", totals: totals.filter(({ key }) => ariel.has(key) && !points.has(key)) },
    { title: "Azphel", totals: totals.filter(({ key }) => !ariel.has(key) && !points.has(key)) },
  ].filter(group => group.totals.length > 0);
}

function StatPicks({ title, totals, goal, pressed, onChange }: StatPicksProps) {
  const { stats } = pickListsOf(goal);
  return (
    <>
      <h3 className="heading-s">{title}</h3>
      <ul>
        {totals.map(stat => (
          <Following key={stat.key} isPressed={stat.key === pressed}>
            <GoalPick
              label={stat.name}
              weight={stats.find(pick => sameStat(pick, stat))?.weight ?? null}
              onToggle={() => onChange(stat.key, goal => toggleStatPick(goal, stat))}
              onWeight={weight => onChange(stat.key, goal => setStatWeight(goal, stat, weight))}
              card={() => (
                <>
                  <CardHead
                    pic={<StatMark stat={stat} isLarge />}
                    name={`Max ${stat.name}`}
                    about={`+${numberText(stat.total)}${stat.unit} from ${counted(stat.nodes, "node")} on the unlocked boards`}
                  />
                  <p>
                    Each node by its share of the stat's total, so a stat of +1.5 % and one of +100
                    weigh alike; at the fewest points that reach it
                  </p>
                </>
              )}
            >
              <StatMark stat={stat} />
            </GoalPick>
          </Following>
        ))}
      </ul>
    </>
  );
}

interface SkillPicksProps extends PicksProps {
  readonly owner: ClassRecord;
  readonly totals: readonly SkillTotal[];
}

function SkillPicks({ owner, totals, goal, pressed, onChange }: SkillPicksProps) {
  const { skills } = pickListsOf(goal);
  const categoryOf = (id: number) =>
    fillSkillsOf(owner).find(skill => skill.id === id)?.category === "Passive"
      ? "Passive"
      : "Active";
  return (
    <>
      <h3 className="heading-s">Skills</h3>
      <ul>
        {totals.map(({ id, name, nodes, plus }) => (
          <Following key={id} isPressed={id === pressed}>
            <GoalPick
              label={name}
              weight={skills.find(pick => pick.id === id)?.weight ?? null}
              onToggle={() => onChange(id, goal => toggleSkillPick(goal, id))}
              onWeight={weight => onChange(id, goal => setSkillWeight(goal, id, weight))}
              card={() => (
                <>
                  <CardHead
                    pic={<SkillIcon id={id} size={36} />}
                    name={effectText({ name, value: plus })}
                    about={`${categoryOf(id)} · ${counted(nodes, "skill node")} on the unlocked boards`}
                  />
                  <p>Max {name}: its nodes, at the fewest points</p>
                </>
              )}
            >
              <SkillIcon id={id} size={18} />
            </GoalPick>
          </Following>
        ))}
      </ul>
    </>
  );
}
