/*
 * Tests how FillClient matches answers to requests and how it falls back to the page when its
 * worker breaks or can't start. A hand-driven worker stands in for the real one, but its answers
 * come from the real answerFill, so the expected words and ids are those of actual fills.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { FillRequest } from "../../../shared/daevanion/fill/request";
import { drawnBoard } from "../../../shared/daevanion/fill/test-board";
import { answerFill } from "./answer-fill";
import { FillClient } from "./fill-client";

/**
 * A small fill that plans quickly. Only id and points vary, and the points show up in the answer's
 * words.
 */
const request = (id: number, points = 2): FillRequest => ({
  id,
  goal: { kind: "pick", stats: [{ name: "HP", unit: "", weight: 2 }], skills: [] },
  // biome-ignore lint/suspicious/noThenProperty: a word, never called
  then: "none",
  boards: [drawnBoard(["cSc"])],
  skills: [],
  shares: null,
  open: {},
  mode: "scratch",
  budgets: { points, ariel: 0, azphel: 0 },
});

// Each fault below is told to developers too.
beforeEach(() => {
  // Silences the console as well; the spies are taken off after each test.
  vi.spyOn(console, "warn").mockReturnValue();
  vi.spyOn(console, "error").mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

/** Answers only when it is told to. */
class SlowWorker {
  readonly sent: FillRequest[] = [];
  readonly terminate = vi.fn();
  onmessage?: (event: { data: unknown }) => void;
  onerror?: (event: { preventDefault(): void }) => void;
  postMessage(message: FillRequest) {
    // Copied as a real worker's message would be, so later changes to the request can't reach it.
    this.sent.push(structuredClone(message));
  }
  /**
   * The index is the order of sending, not the request's id.
   */
  answer(index: number) {
    this.onmessage?.({ data: answerFill(this.sent[index] as FillRequest) });
  }
}

function clientOf(start: () => SlowWorker) {
  return new FillClient(start as unknown as () => Worker);
}

test("each caller gets the answer to his own request", async () => {
  const worker = new SlowWorker();
  const client = clientOf(() => worker);
  // Same id, different points: only the client's own numbering can tell these two apart.
  const [first, second] = [client.requestFill(request(7, 1)), client.requestFill(request(7, 2))];
  // Answered in reverse, so matching by order of arrival would swap the results.
  worker.answer(1);
  worker.answer(0);
  expect(await first).toMatchObject({
    id: 7,
    where: "worker",
    words: expect.stringMatching(/1 point$/),
  });
  expect(await second).toMatchObject({ id: 7, words: expect.stringMatching(/2 points$/) });
});

test("the page fills what a broken worker leaves, and all that follows", async () => {
  const worker = new SlowWorker();
  const start = vi.fn(() => worker);
  const client = clientOf(start);
  const fills = [1, 2].map(id => client.requestFill(request(id)));
  // Fails with two requests still waiting; the third below is made after the failure.
  worker.onerror?.({ preventDefault() {} });
  fills.push(client.requestFill(request(3)));
  for (const [index, fill] of fills.entries()) {
    expect(await fill).toMatchObject({ id: index + 1, ok: true, where: "page" });
  }
  expect(worker.terminate).toHaveBeenCalledOnce();
  // The third request went to the page without another try at a worker.
  expect(start).toHaveBeenCalledOnce();
});

test("without a worker the page fills, and a fill that breaks is answered too", async () => {
  const client = clientOf(() => {
    throw new Error("no workers here");
  });
  // The start already fails here, and the error must not reach the caller.
  client.warmFill([]);
  // Null boards make the planning throw, which has to come back as an answer and not as a rejected
  // promise.
  const broken = { ...request(4), boards: null as never };
  expect(await client.requestFill(broken)).toMatchObject({
    id: 4,
    reason: "failed",
    words: "The fill did not finish: try again",
    where: "page",
  });
});
