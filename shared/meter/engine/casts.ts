import type { Cast } from "../types";
import { Trail } from "./trail";

/** One player's casts. In a siege thousands come every second, and few of them are ever shown. */
export class Casts extends Trail {
  /** As they were shown last, until another one comes. */
  shown: readonly Cast[] | null = null;

  /** `keeper` is whoever keeps them. */
  constructor(readonly keeper: object) {
    super();
  }
}
