import { Strokes } from "../../../controls/Icon";
import type { IconStrokes } from "../../../controls/icon-paths";

const PADLOCK =
  "M5.6 10.4H18.4L19.8 11.8V20.2L18.4 21.6H5.6L4.2 20.2V11.8ZM12 13.4A1.9 1.9 0 0 0 11 16.9V18.8H13V16.9A1.9 1.9 0 0 0 12 13.4Z";

const PLATE_ICONS = {
  camera: [
    ["line", "M5.2 7.2H7.8L9.4 4.6H14.6L16.2 7.2H18.8L21 9.2V17.8L19 19.8H5L3 17.8V9.2Z"],
    ["line", "M8.5 13a3.5 3.5 0 1 0 7 0a3.5 3.5 0 1 0 -7 0Z"],
  ],
  reset: [["line", "M18.6 13.5A6.8 6.8 0 1 1 16.8 7.2L19 9.4M19 5v4.4h-4.4"]],
  skull: [
    [
      "fill",
      "M12 2.2C6.6 2.2 2.8 5.9 2.8 10.8C2.8 13.6 4 15.8 5.9 17.2L6.4 19.6L7.8 21.8H9.3V19.4H10.9V21.8H13.1V19.4H14.7V21.8H16.2L17.6 19.6L18.1 17.2C20 15.8 21.2 13.6 21.2 10.8C21.2 5.9 17.4 2.2 12 2.2ZM5.8 10.4L10.4 11.8L9.8 14.4L7.4 15L5.6 13.4ZM18.2 10.4L13.6 11.8L14.2 14.4L16.6 15L18.4 13.4ZM12 14.4L13.3 17.3H10.7Z",
    ],
  ],
  filter: [["line", "M4.5 7h15M7.5 12h9M10.5 17h3"]],
  opacity: [
    ["line", "M12 4a8 8 0 1 1 0 16 8 8 0 0 1 0-16Z"],
    ["fill", "M12 4a8 8 0 0 1 0 16Z"],
  ],
  rows: [["line", "M5.5 9 12 15.5 18.5 9"]],
  fold: [["line", "M19.5 4.5 14 10M14 5.7V10h4.3M4.5 19.5 10 14M10 18.3V14H5.7"]],
  lock: [
    ["fill", PADLOCK],
    ["line", "M7.8 10.4V7.2A4.2 4.2 0 0 1 16.2 7.2V10.4"],
  ],
  unlock: [
    ["fill", PADLOCK],
    ["line", "M7.8 10.4V6.8A4.2 4.2 0 0 1 15.8 5"],
  ],
  ok: [["line", "M12 4a8 8 0 1 1 0 16 8 8 0 0 1 0-16ZM8.5 12.3l2.4 2.4 4.6-5"]],
  warn: [["line", "M12 4.2 21 19.6H3ZM12 10v4.2M12 16.8v.1"]],
  info: [["line", "M12 4a8 8 0 1 1 0 16 8 8 0 0 1 0-16ZM12 11.4v4.4M12 8.2v.1"]],
} satisfies Record<string, IconStrokes>;

export type PlateIconName = keyof typeof PLATE_ICONS;

export function PlateIcon({ name }: { name: PlateIconName }) {
  return <Strokes strokes={PLATE_ICONS[name]} />;
}
