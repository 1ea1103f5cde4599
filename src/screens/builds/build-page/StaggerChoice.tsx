/*
 * Lets the player choose where a stagger-only skill goes: pressed by hand, or at the bottom of a
 * key's stack. A hover card explains the choice, and a two-way switch makes it. No state is held
 * here: the switch shows isOnStack and reports a pick through onPlace, so the parent has to pass
 * the new value back.
 */
import type { Alternative } from "../../../../shared/builds/derived-notes";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { joinWords } from "../../../../shared/words/join-words";
import { HoverCard } from "../../../controls/HoverCard";
import { Segmented } from "../../../controls/Segmented";
import { skillMap } from "../build-skills";

export interface StaggerChoiceProps {
  readonly alternative: Alternative;
  readonly owner: Pick<ClassRecord, "skills">;
  readonly isOnStack: boolean;
  readonly onPlace: (isOnStack: boolean) => void;
}

/** Whether the skill for staggered targets is pressed by hand or stands on the macro's stack. */
export function StaggerChoice({ alternative, owner, isOnStack, onPlace }: StaggerChoiceProps) {
  const { moved, key, macros } = alternative;
  // An id that the class's records lack still gets a general name, so the sentence and the
  // switch's label never have a gap.
  const names = joinWords(
    moved.map(id => skillMap(owner).get(id)?.name ?? "The stagger-only skill"),
  );
  // Starts with its own comma because it is set straight behind "tries it first"; without macros
  // it adds nothing.
  const byMacro =
    macros.length > 0 ? ", so the macro fires it whenever the target is staggered" : "";
  return (
    <div className="bl-stagger">
      <HoverCard
        tabIndex={0}
        card={() => (
          <>
            <b className="hv-name">{names}: by hand or on the stack</b>
            <p>
              It lands only on a staggered target, and the guides split on where it goes. By hand,
              the default: yours to press while the target is staggered. At the bottom of key {key}:
              every press of the key tries it first{byMacro}; the rest of the bar stays where the
              rules put it, room allowing. Unsettled until a recording with staggers settles it.
            </p>
          </>
        )}
      >
        <b>{names}</b> staggered target
      </HoverCard>
      <Segmented
        label={`Where ${names} goes`}
        value={isOnStack ? "stack" : "hand"}
        choices={[
          { id: "hand", label: "By hand" },
          { id: "stack", label: `At the bottom of key ${key}` },
        ]}
        onChange={place => onPlace(place === "stack")}
        className="segmented-s"
      />
    </div>
  );
}
