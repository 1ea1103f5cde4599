import { type BoardSet, FIRST_SET, SET_NAME_MAX } from "../../../shared/daevanion/board-sets";
import { oneLine } from "../../../shared/untrusted";

/** The name asked for or, when a set has it, the next that is free: "Raid 2", "Raid 3". */
export function nextSetName(sets: readonly BoardSet[], wanted: string): string {
  const name = oneLine(wanted, SET_NAME_MAX) || FIRST_SET;
  let free = name;
  for (let number = 2; setNamed(sets, free); number++) {
    const end = ` ${number}`;
    free = name.slice(0, SET_NAME_MAX - end.length).trimEnd() + end;
  }
  return free;
}

/** Why a set can't have this name. */
export function renameProblem(
  sets: readonly BoardSet[],
  setId: string,
  name: string,
): string | null {
  const wanted = oneLine(name, SET_NAME_MAX);
  if (!wanted) return "A set needs a name";
  const other = setNamed(
    sets.filter(set => set.id !== setId),
    wanted,
  );
  return other ? `Another set is called ${other.name}: pick another name` : null;
}

function setNamed(sets: readonly BoardSet[], name: string): BoardSet | undefined {
  return sets.find(set => set.name.toLowerCase() === name.toLowerCase());
}
