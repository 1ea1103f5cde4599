import "./ClassArt.css";
import type { ClassKey } from "../../../../shared/catalog/classes";
import { type ArtBox, classPortrait } from "../class-art";

interface ClassArtProps {
  readonly classKey: ClassKey;
  readonly box: ArtBox;
}

/** A class's figure, cut by the edges of the part that it decorates. */
export function ClassArt({ classKey, box: { right, ...size } }: ClassArtProps) {
  return (
    <img
      className="bl-art"
      src={classPortrait(classKey)}
      alt=""
      draggable={false}
      style={{ ...size, "--right": `${right}px` }}
    />
  );
}
