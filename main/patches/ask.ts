import type { PatchAsk } from "../../shared/patches/types";
import { recordOf } from "../../shared/untrusted";
import { ARTICLE_ID, CHRONICLE_ID } from "./answers";
import { readSources } from "./sources";

/** What a page asks; whatever can't be read is a plain look. */
export function readPatchAsk(raw: unknown): PatchAsk {
  if (raw === true) return { force: true };
  const { kept, force, older, body, sources } = recordOf(raw);
  const isId = typeof body === "string" && (ARTICLE_ID.test(body) || CHRONICLE_ID.test(body));
  const switches = readSources(sources);
  return {
    ...(kept === true && { kept }),
    ...(force === true && { force }),
    ...(older === true && { older }),
    ...(isId && { body }),
    ...(Object.keys(switches).length > 0 && { sources: switches }),
  };
}
