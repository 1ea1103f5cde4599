import { classColour } from "../../shared/catalog/classes";
import { ClassEmblem } from "../controls/ClassEmblem";
import { classPicture } from "../controls/class-pictures";
import { usePicture } from "../use-picture";

interface PortraitProps {
  readonly src: string | null;
  /** Its first letter stands in for a missing picture. */
  readonly name: string;
  /** In pixels. */
  readonly size: number;
  /** A class's display name, for a badge with its emblem. */
  readonly cls?: string | null;
}

export function Portrait({ src, name, size, cls = null }: PortraitProps) {
  const picture = usePicture(src);
  const [initial = ""] = name;
  const face = (
    <span
      className="portrait"
      style={{ width: size, height: size, fontSize: Math.round(size * 0.42) }}
    >
      {picture ? (
        <img {...picture} alt="" width={size} height={size} draggable={false} />
      ) : (
        <span aria-hidden="true">{initial.toUpperCase()}</span>
      )}
    </span>
  );

  if (!cls || !classPicture(cls)) return face;
  const badge = Math.min(14, Math.max(11, Math.round(size * 0.4)));
  return (
    <span className="portrait-badged">
      {face}
      <span
        className="portrait-badge"
        title={cls}
        style={{ "--tone": `var(${classColour(cls).colour})` }}
        aria-hidden="true"
      >
        <ClassEmblem name={cls} size={badge} />
      </span>
    </span>
  );
}
