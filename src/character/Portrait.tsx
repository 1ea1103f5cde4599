import { useReducer } from "react";
import { classColour } from "../../shared/catalog/classes";
import { ClassEmblem } from "../controls/ClassEmblem";
import { classPicture } from "../controls/class-pictures";
import { usePicture } from "../use-picture";

/** The addresses of those that have come: they are there at once, and an initial would only flicker. */
const arrived = new Set<string>();

interface PortraitProps {
  readonly src: string | null;
  /** Its first letter stands in for a picture that is missing or on its way. */
  readonly name: string;
  /** In pixels. */
  readonly size: number;
  /** A class's display name, for a badge with its emblem. */
  readonly cls?: string | null;
}

export function Portrait({ src, name, size, cls = null }: PortraitProps) {
  const picture = usePicture(src);
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const [initial = ""] = name;
  const face = (
    <span
      className="portrait"
      style={{ width: size, height: size, fontSize: Math.round(size * 0.42) }}
    >
      {!(picture && arrived.has(picture.src)) && (
        <span aria-hidden="true">{initial.toUpperCase()}</span>
      )}
      {picture && (
        <img
          {...picture}
          alt=""
          width={size}
          height={size}
          draggable={false}
          onLoad={() => {
            arrived.add(picture.src);
            redraw();
          }}
        />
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
