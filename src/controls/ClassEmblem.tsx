import { classPicture } from "./class-pictures";

interface ClassEmblemProps {
  /** A class's display name; any other draws nothing. */
  readonly name: string;
  /** In pixels. */
  readonly size: number;
}

/** The emblem alone: the class's name stands beside it or in a tooltip. */
export function ClassEmblem({ name, size }: ClassEmblemProps) {
  const picture = classPicture(name);
  if (!picture) return null;
  return (
    <img
      className="emblem"
      src={picture}
      alt=""
      draggable={false}
      style={{ "--size": `${size}px` }}
    />
  );
}
