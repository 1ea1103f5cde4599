import type { PinItem } from "./items";
import type { MapKind } from "./kinds";
import type { MapRow } from "./rows";

/** A marker for tests, with only the facts that the test is about. */
export function testRow(
  kind: MapKind,
  id: string,
  more: { readonly facts?: object } & Partial<Omit<MapRow, "facts" | "kind">> = {},
): MapRow {
  const row = { zone: "verteron", x: 0, y: 0, name: null, links: {}, ...more };
  return { ...row, id: `${kind}:${id}`, kind, facts: { area: "", ...more.facts } } as MapRow;
}

export function testPin(id: string, more: Partial<PinItem> = {}): PinItem {
  return { id, kind: "pin", zone: "verteron", x: 0, y: 0, name: "", at: 0, ...more };
}
