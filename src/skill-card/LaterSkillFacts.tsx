import type { ComponentProps } from "react";
import { loadOnce, useLoaded } from "../records/load-once";
import type { SkillFacts } from "./SkillFacts";

/** They come with tables far larger than a whole tab, which opens without them. */
export const SKILL_FACTS = loadOnce(() => import("./SkillFacts"));

/** The facts in a skill's hover card, once they have been read. A card that can't have them does without. */
export function LaterSkillFacts(props: ComponentProps<typeof SkillFacts>) {
  const facts = useLoaded(SKILL_FACTS);
  return facts && facts !== "failed" && <facts.SkillFacts {...props} />;
}
