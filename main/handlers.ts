import type { Desktop, Sender } from "../desktop/types";
import type { RequestChannel, Requests, SendChannel } from "../shared/channels";
import { isTrustedSender } from "./own-pages";
import { unattended } from "./unattended";

/**
 * Registers handlers for what pages send. A message counts only when one of the
 * program's own pages sent it, and each argument is unknown until the handler
 * has checked it.
 */
export class Handlers {
  constructor(private readonly desktop: Desktop) {}

  /** A send's handler; what it can't use is dropped. */
  receive(channel: SendChannel, handle: (sent: unknown[], sender: Sender) => void): void {
    const handled = unattended(channel, handle);
    this.desktop.messages.onSend(channel, (sender, ...sent) => {
      if (isTrustedSender(sender.address, this.desktop)) handled(sent, sender);
    });
  }

  /**
   * A request's handler, which answers null to what it refuses. Then, and to a
   * stranger, `refused` gives the answer.
   */
  answer<C extends RequestChannel>(
    channel: C,
    handle: (sent: unknown[], sender: Sender) => Answered<C> | null | Promise<Answered<C>>,
    refused: () => Answered<C> | null = () => null,
  ): void {
    this.desktop.messages.onRequest(channel, (sender, ...sent) => {
      const accepted = isTrustedSender(sender.address, this.desktop) ? handle(sent, sender) : null;
      return accepted ?? refused();
    });
  }

  /** Both channels of a settings record. A refused change is answered the record as it stands. */
  keep<G extends RequestChannel, S extends RequestChannel>(
    [get, set]: readonly [G, S],
    keeper: Keeper<Answered<G> & Answered<S>>,
    refusedRead: Answered<G> | null,
  ): void {
    const kept = () => keeper.get();
    this.answer(get, kept, () => refusedRead);
    this.answer(set, ([patch], { pageId }) => keeper.update(patch, pageId), kept);
  }
}

type Answered<C extends RequestChannel> = ReturnType<Requests[C]>;

interface Keeper<T> {
  get(): T;
  update(patch: unknown, pageId: number): T;
}
