import type { TaskGroup } from "../../../../shared/checklist/types";
import { Strokes } from "../../../controls/Icon";
import { usePicture } from "../../../use-picture";
import { taskMark, taskPictureOf } from "./task-pictures";

interface TaskPlateProps {
  readonly id: string;
  /** Null for an own task. */
  readonly group: TaskGroup | null;
}

/** A task's picture, else its mark. The place sets the size. */
export function TaskPlate({ id, group }: TaskPlateProps) {
  const picture = usePicture(group && taskPictureOf(id));
  return (
    <span className="cl-plate" aria-hidden="true">
      {picture ? (
        <img {...picture} alt="" draggable={false} />
      ) : (
        <Strokes strokes={taskMark(id, group)} />
      )}
    </span>
  );
}
