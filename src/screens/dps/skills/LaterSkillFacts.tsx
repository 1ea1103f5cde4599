import { lazy, Suspense } from "react";

/** They come with tables far larger than the tab itself: it opens without them. */
export async function loadSkillFacts() {
  return { default: (await import("../../../skill-card/SkillFacts")).SkillFacts };
}

const SkillFacts = lazy(loadSkillFacts);

/** The facts in a skill's hover card. */
export function LaterSkillFacts({ id }: { readonly id: number }) {
  return (
    <Suspense>
      <SkillFacts id={id} />
    </Suspense>
  );
}
