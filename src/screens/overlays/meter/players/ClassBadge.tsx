import { classPicture } from "../../../../controls/class-pictures";

interface ClassBadgeProps {
  /** A class's display name. */
  readonly cls: string | null;
  /** In pixels. */
  readonly size: number;
}

export function ClassBadge({ cls, size }: ClassBadgeProps) {
  const emblem = classPicture(cls);
  const style = { "--size": `${size}px` };
  if (emblem && cls) {
    return <img className="emblem" src={emblem} alt={cls} draggable={false} style={style} />;
  }
  return (
    <span
      className="emblem emblem-unknown"
      role="img"
      aria-label={cls ?? "Class not known yet"}
      style={style}
    >
      ?
    </span>
  );
}
