/** The address of the picture of each phrase; null keeps a phrase plain, and those inside it. */
export type PhrasePictures = ReadonlyMap<string, string | null>;

export interface PicturedPart {
  readonly text: string;
  /** The address of the picture that belongs before the text. */
  readonly picture: string | null;
}

/** Cuts a line into the phrases that have a picture, and the text between them. */
export function picturedParts(line: string, pictures: PhrasePictures): PicturedPart[] {
  // Longer phrases first: they win over those they hold.
  const phrases = [...pictures.keys()].sort((a, b) => b.length - a.length);
  const known = phrases.map(phrase => phrase.replace(/[()]/g, "\\$&")).join("|");
  // Only whole words: "earrings" holds no ring.
  const phrase = new RegExp(`(?<![\\p{L}\\p{Nd}])(${known})(?![\\p{L}\\p{Nd}])`, "u");
  const parts: PicturedPart[] = [];
  let text = "";
  const endText = () => {
    if (text !== "") parts.push({ text, picture: null });
    text = "";
  };
  // Every second piece is a phrase.
  for (const [index, piece] of line.split(phrase).entries()) {
    const picture = index % 2 === 1 ? pictures.get(piece) : null;
    if (picture) {
      endText();
      parts.push({ text: piece, picture });
    } else {
      text += piece;
    }
  }
  endText();
  return parts;
}
