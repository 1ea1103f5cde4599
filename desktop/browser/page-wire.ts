/** How a page and the main process talk through the browser: names and forms that both sides use. */

/** The page calls this function with a `FromPage` as JSON; the browser puts it into every page. */
export const SEND_NAME = "corvantaSend";
/** The main process calls this function of the page with a `ToPage` as JSON. */
export const RECEIVE_NAME = "corvantaReceive";

export interface FromPage {
  readonly channel: string;
  readonly sent: readonly unknown[];
  /** Set on a request: its answer names it again. */
  readonly request?: number;
}

export type ToPage =
  | { readonly channel: string; readonly value: unknown }
  | { readonly request: number; readonly answer: unknown }
  | { readonly request: number; readonly failure: string };
