import type { Board } from "../../../shared/catalog/board";
import type { FillAnswer, FillRequest } from "../../../shared/daevanion/fill/request";
import { answerFill } from "./answer-fill";
import type { WarmRequest } from "./fill.worker";

export type TimedAnswer = FillAnswer & {
  /** Milliseconds from the request to its answer. */
  readonly roundTrip: number;
  readonly where: FillPlace;
};

type FillPlace = "worker" | "page";
type Answered = Readonly<{ answer: FillAnswer; where: FillPlace }>;

interface PendingFill {
  readonly request: FillRequest;
  readonly finish: (answered: Answered | Promise<Answered>) => void;
}

/** Lets the page draw that it is busy before its thread is. */
const PAGE_DELAY_MS = 16;

/** Has boards filled by a worker and, once that has failed, by the page. Every request is answered. */
export class FillClient {
  /** Undefined until the first request, null without one for good. */
  private worker: Worker | null | undefined;
  private readonly pending = new Map<number, PendingFill>();
  private lastNumber = 0;

  constructor(private readonly startWorker: () => Worker) {}

  /** Gets the worker ready for these boards. */
  warmFill = (boards: readonly Board[]): void => {
    this.fillWorker()?.postMessage({ warm: boards } satisfies WarmRequest);
  };

  requestFill = async (request: FillRequest): Promise<TimedAnswer> => {
    const asked = performance.now();
    const { answer, where } = await this.answered(request);
    return { ...answer, id: request.id, roundTrip: performance.now() - asked, where };
  };

  private answered(request: FillRequest): Promise<Answered> {
    const worker = this.fillWorker();
    if (!worker) return fillOnPage(request);
    return new Promise(finish => {
      // Numbered anew: callers may give the same id twice.
      const id = ++this.lastNumber;
      this.pending.set(id, { request, finish });
      worker.postMessage({ ...request, id });
    });
  }

  private fillWorker(): Worker | null {
    if (this.worker === undefined) {
      try {
        this.worker = this.startWorker();
        this.worker.onmessage = ({ data }: MessageEvent<FillAnswer>) => this.take(data);
        this.worker.onerror = event => this.giveUpWorker(event);
      } catch (error) {
        console.warn("[daevanion]", error);
        this.worker = null;
      }
    }
    return this.worker;
  }

  private take(answer: FillAnswer): void {
    this.pending.get(answer.id)?.finish({ answer, where: "worker" });
    this.pending.delete(answer.id);
  }

  private giveUpWorker(event: ErrorEvent): void {
    event.preventDefault();
    console.warn("[daevanion] the fill goes on without its worker:", event.message);
    this.worker?.terminate();
    this.worker = null;
    for (const { request, finish } of this.pending.values()) finish(fillOnPage(request));
    this.pending.clear();
  }
}

async function fillOnPage(request: FillRequest): Promise<Answered> {
  await new Promise(resolve => setTimeout(resolve, PAGE_DELAY_MS));
  return { answer: answerFill(request), where: "page" };
}

export const { warmFill, requestFill } = new FillClient(
  () => new Worker(new URL("./fill.worker.ts", import.meta.url), { type: "module" }),
);
