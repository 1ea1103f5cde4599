import { classColour } from "../../shared/catalog/classes";
import { usePicture } from "../use-picture";
import { classPicture } from "./class-pictures";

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

  const emblem = classPicture(cls);
  if (!cls || !emblem) return face;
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
        <img className="emblem" src={emblem} alt="" style={{ "--size": `${badge}px` }} />
      </span>
    </span>
  );
}
