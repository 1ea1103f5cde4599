import { useEffect, useRef, useState } from "react";
import type { FillRequest } from "../../../shared/daevanion/fill/request";
import { keptChoices, useKeptChoice } from "../../choices/use-kept-choice";
import { daevanionNow } from "../../daevanion/daevanion-store";
import { requestFill, type TimedAnswer } from "./fill-client";
import { fillPreview, fillRefusalWords, type PlanChanges } from "./fill-preview";
import { type FillRoom, fillScope } from "./fill-scope";
import { fillSkillsOf } from "./fill-skills";
import { type PlannerPlace, type PlannerState, plannerState } from "./planner-state";
import { classTopShares } from "./top-shares";

/** A plan to apply, and what it was made for. */
export interface FillPreview extends PlanChanges {
  readonly request: FillRequest;
  readonly stamp: string;
}

export type FillView =
  | { readonly kind: "idle" }
  | { readonly kind: "refused"; readonly words: string }
  /** The preview before stays in view meanwhile. */
  | { readonly kind: "filling"; readonly preview: FillPreview | null }
  | { readonly kind: "preview"; readonly preview: FillPreview };

interface Asked {
  readonly request: FillRequest;
  readonly room: FillRoom;
  readonly state: PlannerState;
}

interface KeptView {
  readonly view: FillView;
  /** The nodes that it is about. */
  readonly openStamp: string;
}

const IDLE: FillView = { kind: "idle" };
/** By class key: a plan waits while the player looks elsewhere. */
const keptViewOf = keptChoices<KeptView>({ view: IDLE, openStamp: "" });
/** By class key the number of the last question. */
const newest = new Map<string, number>();
let count = 0;

const FILLING_DELAY_MS = 120;
/** The press that asks is drawn before the worker is sent all boards. */
const ASK_DELAY_MS = 16;

/** Fills boards, and shows only what the newest question was answered. */
export function useFill(place: PlannerPlace, { openStamp }: PlannerState) {
  const { key } = place.owner;
  const keptView = keptViewOf(key);
  const [kept, keep] = useKeptChoice(keptView);
  const [timing, setTiming] = useState<TimedAnswer | null>(null);
  const isRunning = useRef(false);
  /** The only one that is kept while another runs: a held arrow key asks thirty times a second. */
  const waiting = useRef<Asked | null>(null);
  const delay = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(delay.current), []);

  /** Shows this, and nothing of what was asked before. */
  function settle(view: FillView) {
    newest.set(key, ++count);
    waiting.current = null;
    clearTimeout(delay.current);
    keep({ view, openStamp });
  }

  /** Fills for the settings as they are now, which may not have been drawn yet. */
  function run(at = place.at) {
    const settings = daevanionNow();
    const state = plannerState(settings, { ...place, at });
    const { boards, inView, bars, open, goal, mode } = state;
    if (!goal) return settle(IDLE);
    const { level, owner } = place;
    const room = fillScope({ boards, level, scope: settings.scope, inView, bars, open });
    if ("refusal" in room) return settle({ kind: "refused", words: room.refusal });

    clearTimeout(delay.current);
    delay.current = setTimeout(() => {
      const before = keptView.now();
      const isSame = before.openStamp === state.openStamp;
      const preview = isSame ? previewInView(before.view) : null;
      keep({ view: { kind: "filling", preview }, openStamp: state.openStamp });
    }, FILLING_DELAY_MS);
    const { then } = settings;
    const request = {
      id: ++count,
      goal,
      then,
      boards: room.boards,
      skills: fillSkillsOf(owner),
      shares: classTopShares(owner),
      open,
      mode,
      budgets: room.budgets,
    };
    newest.set(key, request.id);
    waiting.current = { request, room, state };
    void work();
  }

  async function work() {
    if (isRunning.current) return;
    isRunning.current = true;
    await new Promise(resolve => setTimeout(resolve, ASK_DELAY_MS));
    while (waiting.current) {
      const asked = waiting.current;
      waiting.current = null;
      const answer = await requestFill(asked.request);
      if (answer.id !== newest.get(key)) continue;
      clearTimeout(delay.current);
      setTiming(answer);
      keep({ view: answered(answer, asked), openStamp: asked.state.openStamp });
    }
    isRunning.current = false;
  }

  // A plan for other nodes than these is none, whoever changed them.
  const view = kept.openStamp === openStamp ? kept.view : IDLE;
  return {
    view,
    timing,
    run,
    discard: () => settle(IDLE),
    refuse: (words: string) => settle({ kind: "refused", words }),
  };
}

export function previewInView(view: FillView): FillPreview | null {
  return view.kind === "preview" || view.kind === "filling" ? view.preview : null;
}

function answered(answer: TimedAnswer, { request, room, state }: Asked): FillView {
  if (!answer.ok) {
    return {
      kind: "refused",
      words: fillRefusalWords(answer, room, state.boards, state.bars),
    };
  }
  const changes = fillPreview(answer, state.open);
  return { kind: "preview", preview: { ...changes, request, stamp: state.stamp } };
}
