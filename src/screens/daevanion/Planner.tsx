import { useDeferredValue, useEffect, useState } from "react";
import { boardsOfClass } from "../../../shared/catalog/all-boards";
import { type Board, POOLS } from "../../../shared/catalog/board";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import type { ChecklistCharacter } from "../../../shared/checklist/types";
import { BAR_MAX, type DaevanionPatch, planOf } from "../../../shared/daevanion/settings";
import { keptChoices, useKeptChoice } from "../../choices/use-kept-choice";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import type { BoardPreview } from "../../daevanion/board-view";
import { ClassBoards } from "../../daevanion/ClassBoards";
import {
  changeDaevanion,
  daevanionNow,
  keptSet,
  useDaevanion,
} from "../../daevanion/daevanion-store";
import { costShareWords } from "../../daevanion/node-words";
import { Following } from "../../moments/Later";
import { BoardCosts } from "./BoardCosts";
import { FillPanel } from "./FillPanel";
import { warmFill } from "./fill-client";
import { spentByPool } from "./fill-scope";
import { fillSkillsOf } from "./fill-skills";
import { GoalCard } from "./GoalCard";
import { LevelPicker } from "./LevelPicker";
import { previewReason } from "./node-reason";
import { PointsCard } from "./PointsCard";
import { plannerState } from "./planner-state";
import { idleWords, POOL_LABELS, STALE_PREVIEW_WORDS } from "./planner-words";
import { SetsCard } from "./SetsCard";
import { setActions } from "./set-actions";
import { isUnlocked, unlockWords } from "./unlock-levels";
import { previewInView, useFill } from "./use-fill";
import type { GameImport } from "./use-game-import";

interface PlannerProps {
  readonly owner: ClassRecord;
  readonly level: number;
  readonly main: ChecklistCharacter | null;
  readonly importer: GameImport;
}

/** By class key the place of the board shown last. */
const shownPlaceOf = keptChoices(0);

/** Plans the boards of one class, open up to a level. */
export function Planner({ owner, level, main, importer }: PlannerProps) {
  const classKey = owner.key;
  const { value: settings } = useDaevanion();
  const [at, show] = useKeptChoice(shownPlaceOf(classKey));
  const place = { owner, level, at };
  const state = plannerState(settings, place);
  const fill = useFill(place, state);
  // A moment after the press: the words of locked boards take a second line, which moves the whole board.
  const lockLevel = useDeferredValue(level);
  useEffect(() => warmFill(boardsOfClass(owner)), [owner]);

  /** The goals were pressed last: they show at once, else a moment later. */
  const [isGoalPressed, setGoalPressed] = useState(false);
  const act = setActions(owner, id => show(state.boards.findIndex(board => board.id === id)));

  function changeAndFill(patch: DaevanionPatch, isGoal: boolean) {
    setGoalPressed(isGoal);
    void changeDaevanion(patch);
    fill.run();
  }

  function apply() {
    if (fill.view.kind !== "preview") return;
    const { stamp, boards } = fill.view.preview;
    if (stamp !== plannerState(daevanionNow(), place).stamp)
      return fill.refuse(STALE_PREVIEW_WORDS);
    const changed = [...boards].filter(([, { add, refund }]) => add.length + refund.length > 0);
    const open = Object.fromEntries(changed.map(([id, { open }]) => [id, open]));
    act.apply(open);
  }

  const preview = previewInView(fill.view);
  const previewOf = (board: Board): BoardPreview | null => {
    const change = preview?.boards.get(board.id);
    if (!preview || !change) return null;
    return {
      add: new Set(change.add),
      refund: new Set(change.refund),
      why: node => previewReason(node, preview.request),
    };
  };

  /** With the plan, where there is one. */
  const open = { ...state.open };
  for (const [id, change] of preview?.boards ?? []) open[id] = change.open;
  const spent = preview ? spentByPool(state.boards, open) : state.spent;

  const { timing } = fill;
  return (
    <div
      className="dv-planner"
      onClickCapture={() => setGoalPressed(false)}
      data-fill-ms={timing?.roundTrip.toFixed(1)}
      data-plan-ms={timing?.ms.toFixed(1)}
      data-fill-where={timing?.where}
    >
      <div ref={useKeptScroll("daevanion-side", classKey)} className="dv-side">
        <SetsCard
          classKey={classKey}
          sets={settings.classes[classKey]?.sets ?? []}
          active={state.set}
          act={act}
          importer={importer}
          levelPicker={
            <LevelPicker
              chosen={planOf(settings, classKey).level}
              level={level}
              main={main}
              onChange={level => void changeDaevanion({ plan: { classKey, level } })}
            />
          }
        />
        <PointsCard
          bars={state.bars}
          spent={state.spent}
          onChange={(pool, value) =>
            changeAndFill({ plan: { classKey, bars: { [pool]: value } } }, false)
          }
        />
        <Following isPressed={isGoalPressed}>
          <GoalCard
            owner={owner}
            level={level}
            settings={settings}
            state={state}
            onChange={patch => changeAndFill(patch, true)}
          />
        </Following>
      </div>
      <div ref={useKeptScroll("daevanion", classKey)} className="dv-main">
        <FillPanel
          view={fill.view}
          problem={importer.problem}
          idleWords={idleWords(state.goal, fillSkillsOf(owner))}
          onFill={state.goal && (() => fill.run())}
          onApply={apply}
          onDiscard={fill.discard}
        />
        <section className="card dv-boards" aria-label="Boards">
          <ClassBoards
            owner={owner}
            open={state.open}
            keeper={keptSet(classKey, state.setId)}
            at={at}
            onAt={next => {
              show(next);
              if (settings.scope === "board" && fill.view.kind !== "idle") fill.run(next);
            }}
            counts={board => costShareWords(board, open[board.id] ?? [])}
            locked={board => (isUnlocked(board, lockLevel) ? null : unlockWords(board))}
            preview={previewOf}
            panelExtra={
              <>
                <BoardCosts />
                <dl className="dv-spends" aria-label="What the set spends">
                  {POOLS.map(pool => (
                    <div key={pool}>
                      <dt>{POOL_LABELS[pool]}</dt>
                      <dd>
                        <b data-planned={spent[pool] !== state.spent[pool] || undefined}>
                          {spent[pool]}
                        </b>{" "}
                        of {BAR_MAX[pool]}
                      </dd>
                    </div>
                  ))}
                </dl>
              </>
            }
          />
        </section>
      </div>
    </div>
  );
}
