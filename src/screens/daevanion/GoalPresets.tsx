import type { ClassRecord } from "../../../shared/catalog/class-records";
import type { FillGoal } from "../../../shared/daevanion/goal";
import { HoverCard } from "../../controls/HoverCard";
import { classTopShares } from "./top-shares";

interface GoalPresetsProps {
  readonly owner: ClassRecord;
  readonly goal: FillGoal | null;
  readonly onPick: (goal: FillGoal) => void;
}

/** The goals that need no picking. */
export function GoalPresets({ owner, goal, onPick }: GoalPresetsProps) {
  const button = (kind: "dps" | "top", label: string) => (
    <button
      type="button"
      className="btn btn-s"
      aria-pressed={goal?.kind === kind}
      onClick={() => onPick({ kind })}
    >
      {label}
    </button>
  );
  return (
    <div className="dv-presets">
      <HoverCard card={() => <DpsCard className={owner.name} />}>
        {button("dps", "Max DPS")}
      </HoverCard>
      <HoverCard card={() => <TopCard owner={owner} />}>
        {button("top", "Like top players")}
      </HoverCard>
    </div>
  );
}

function DpsCard({ className }: { readonly className: string }) {
  return (
    <>
      <b className="hv-name">Max DPS · an estimate</b>
      <p>
        No damage a node has been measured on Global, so this follows the order every source agrees
        on:
      </p>
      <ol className="dv-order">
        <li>
          The five damage Uniques: Damage Boost, Combat Speed, Cooldown Reduction, Critical Damage
          Boost, Multi-hit Chance; on Ariel, PvE and Boss Damage Boost, each as Damage Boost
        </li>
        <li>The {className}'s skills, by how many top players use each</li>
        <li>
          Critical Hit and Attack Bonus alike; on Ariel, PvE and Boss Attack, each as Attack Bonus
        </li>
      </ol>
      <p className="hv-note">
        Defence, resists, tolerances, evasion, HP, MP, Ariel's PvE Accuracy and all of Azphel count
        nothing, nor the skill that only lands on a staggered target, nor Defiance.
      </p>
    </>
  );
}

/** The day of the first data, while a class has none of its own. */
const FIRST_DATA = "2026-10-02";

function TopCard({ owner }: { readonly owner: ClassRecord }) {
  const shares = classTopShares(owner);
  const read = shares ? `: ${shares.boardPlayers ?? shares.players} with a board read` : "";
  return (
    <>
      <b className="hv-name">Like top players</b>
      <p>
        Each node by the share of top {owner.name}s who took it{read}.
      </p>
      <p>Their boards were read before Ariel came to Global, so this goal leaves Ariel as it is.</p>
      <p className="hv-note">LOW SAMPLE · Early Access data of {shares?.madeOn || FIRST_DATA}</p>
    </>
  );
}
