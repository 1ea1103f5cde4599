/** One thing that the world outside answers. */
export interface Service {
  /** Its name where it is told to fail. */
  readonly name: string;
  /** The paths of the addresses that it answers. */
  readonly path: RegExp;
  answer(ask: Ask): Response | Promise<Response>;
}

export interface Ask {
  readonly path: string;
  readonly query: URLSearchParams;
  /** By the clock of the program that asks, in milliseconds. */
  readonly now: number;
  /** How often exactly this was asked, this time included. */
  readonly times: number;
  /** The program's newest version. */
  readonly newest: string;
}

export const notFound = () => new Response("Not found", { status: 404 });
