/*
 * Lays out one macro as instructions for typing it into the game: a heading, a sentence on what to
 * set, the numbered steps and any note. A step stores just its key, so `macroSteps` joins the keys
 * with the hotbar and the class's skills to find what to draw. A macro made by the rules also gets
 * an unnumbered row on top for the skill held on the left mouse button. Delays are shown beside
 * the steps only when they differ, as the instruction already names a shared one.
 */
import "./MacroCard.css";
import type { BuildSkill } from "../../../../shared/builds/build";
import type { HotbarSlot } from "../../../../shared/builds/hotbar";
import type { Macro } from "../../../../shared/builds/macros";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { numberText } from "../../../../shared/words/numbers";
import { HoverCard } from "../../../controls/HoverCard";
import { buildSkillMap, skillMap } from "../build-skills";
import { KeyCap } from "../hotbar/KeyCap";
import { keyWords } from "../hotbar/keys";
import { MacroFactsCard } from "./MacroFactsCard";
import { MacroNumber } from "./MacroNumber";
import { MacroStep } from "./MacroStep";
import {
  ADD_STEP_TIP,
  commonDelay,
  macroInstruction,
  macroName,
  macroSteps,
  presetWords,
} from "./macro-words";

interface MacroCardProps {
  readonly macro: Macro;
  /** Its place among the build's macros, from 0. */
  readonly index: number;
  /**
   * Must be the bar of the same build: the steps name keys, and the pictures and "Fires" words are
   * looked up here.
   */
  readonly hotbar: readonly HotbarSlot[];
  readonly owner: Pick<ClassRecord, "skills">;
  /** The skills that the build takes. */
  readonly skills: readonly BuildSkill[];
}

/** A macro as the player types it into the game. */
export function MacroCard({ macro, index, hotbar, owner, skills }: MacroCardProps) {
  const title = macroName(macro, index);
  const preset = presetWords(macro);
  // Decides two things: the "Made by the rules" tag and whether the held skill gets a row.
  const isDerived = macro.origin === "derived";
  // Lets each skill's hover card show how this build takes the skill; a skill that the build
  // doesn't take gets null there.
  const taken = buildSkillMap({ skills });
  // The rows are keyed by `n` and not by the key pressed, as one macro may press the same key in
  // several steps.
  const steps = macroSteps(macro, hotbar, owner);
  // Takes the first skill of the stack. The optional steps cover a bar without this key as well as
  // an empty stack; both leave the id undefined.
  const heldId = hotbar.find(({ key }) => key === "LMB")?.stack[0]?.skillId;
  // A missing id becomes 0, which is meant to match no skill, so the row is left out. The same
  // happens when the skill belongs to another class. For a stack of A then B on this button, the
  // row shows A. It's drawn with a dot instead of a number, so "Step 1 of 2" counts only the keys
  // the macro presses.
  const held = isDerived ? skillMap(owner).get(heldId ?? 0) : undefined;
  return (
    <article className="card macro-card" aria-label={`${title}: make the in-game macro`}>
      <header className="macro-head">
        <MacroNumber index={index} />
        <div>
          <b>Make the in-game macro</b>
          <span>{title}</span>
        </div>
        <HoverCard
          tabIndex={0}
          role="note"
          aria-label="How the game's macro behaves"
          card={() => <MacroFactsCard />}
        >
          <span>How it behaves</span>
        </HoverCard>
      </header>
      <div className="macro-words">
        <p>{macroInstruction(macro)}</p>
        {(isDerived || preset) && (
          <p className="macro-meta">
            {isDerived && <span className="tag">Made by the rules</span>}
            {preset}
          </p>
        )}
      </div>
      <ol className="macro-steps">
        {held && (
          <MacroStep
            n="·"
            skill={held}
            taken={taken}
            lines={[
              "You hold it on the left mouse button while the macro runs: the basic attack cancels into the macro's skills",
            ]}
            size={32}
            title={`Hold ${held.name}`}
            about="On the left mouse button, held with the macro key"
          >
            <KeyCap name="LMB" ring="hold" />
          </MacroStep>
        )}
        {steps.map(({ n, key, delayMs, skill, fires }) => (
          <MacroStep
            key={n}
            n={n}
            skill={skill}
            taken={taken}
            lines={[`Step ${n} of ${steps.length}: presses ${keyWords(key)}`, fires]}
            size={32}
            title={skill?.name ?? `${keyWords(key)} holds no skill`}
            about={fires}
          >
            {commonDelay(macro) === null && (
              <span title={`Step ${n}'s delay`}>{numberText(delayMs)} ms</span>
            )}
            <HoverCard
              tabIndex={0}
              card={() => (
                <>
                  <b className="hv-name">{keyWords(key)}</b>
                  <p>
                    Step {n} presses this quickslot; the Macro window lists it by its bottom-row
                    skill
                  </p>
                </>
              )}
            >
              <KeyCap name={key} ring="fires" />
            </HoverCard>
          </MacroStep>
        ))}
      </ol>
      {macro.note && <p className="macro-foot">{macro.note}</p>}
      <p className="macro-foot macro-tip">
        <b>Tip</b> {ADD_STEP_TIP}
      </p>
    </article>
  );
}
