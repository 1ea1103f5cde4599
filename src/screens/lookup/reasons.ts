import type { LookupFailure } from "../../../shared/lookup/types";

export const LOOKUP_MESSAGES: Readonly<Record<LookupFailure, string>> = {
  offline: "No internet connection.",
  "not-found": "The official site has no character page for this one.",
  failed: "The official character site did not answer. Try again in a moment.",
};
