import { Strokes } from "../../../controls/Icon";

/** Stands before the number of players who like a build. */
export function HeartIcon() {
  return <Strokes strokes={HEART} />;
}

const HEART = [
  [
    "fill",
    "M12 20.9C6.6 16.9 2.6 13.3 2.6 8.8C2.6 5.7 4.9 3.5 7.6 3.5C9.4 3.5 11 4.4 12 6C13 4.4 14.6 3.5 16.4 3.5C19.1 3.5 21.4 5.7 21.4 8.8C21.4 13.3 17.4 16.9 12 20.9Z",
  ],
] as const;
