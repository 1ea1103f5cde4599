/*
 * Runs one fill and turns either outcome into an answer with the request's id: the plan with its
 * duration, or a fixed refusal if planning throws. A caller waiting for that id is therefore
 * answered in both cases.
 */
import { planFill } from "../../../shared/daevanion/fill/plan";
import type { FillAnswer, FillRequest } from "../../../shared/daevanion/fill/request";

/** The same in the worker and on the page. */
export function answerFill(request: FillRequest): FillAnswer {
  const started = performance.now();
  try {
    const plan = planFill(request);
    return { ...plan, id: request.id, ms: performance.now() - started };
  } catch (error) {
    // The answer carries no trace of the error, so it is logged here.
    console.error("[daevanion]", error);
    return failedAnswer(request.id);
  }
}

function failedAnswer(id: number): FillAnswer {
  return {
    id,
    ok: false,
    reason: "failed",
    pool: null,
    words: "The fill did not finish: try again",
    keptCost: null,
    budget: null,
    ms: 0,
  };
}
