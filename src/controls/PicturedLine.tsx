import "./PicturedLine.css";
import { type PhrasePictures, picturedParts } from "./pictured-parts";

interface PicturedLineProps {
  readonly line: string;
  readonly pictures: PhrasePictures;
}

/** A line of text with a small picture before each thing in it that has one. */
export function PicturedLine({ line, pictures }: PicturedLineProps) {
  return picturedParts(line, pictures).map(({ text, picture }, index) =>
    picture === null ? (
      text
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a line's parts never change places.
      <span key={index} className="pictured">
        <img
          src={picture}
          alt=""
          loading="lazy"
          draggable={false}
          onError={event => {
            event.currentTarget.hidden = true;
          }}
        />
        {text}
      </span>
    ),
  );
}
