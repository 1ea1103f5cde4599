import type { Gear } from "../../../../shared/lookup/types";

/** The parts that there are, with dots between them. */
export function joined(...parts: readonly (string | false | null | undefined)[]): string {
  return parts.filter(Boolean).join(" · ");
}

/** "+12" for an enchanted item. */
export function enchantWords({ enchant }: Pick<Gear, "enchant">): string | null {
  return enchant > 0 ? `+${enchant}` : null;
}

export function exceedWords({ exceed }: Gear): string | null {
  return exceed > 0 ? `Exceed ${exceed}` : null;
}

/** "+12 Kaira Helm", or the name alone. */
export function enchantedName(item: Pick<Gear, "enchant" | "name">): string {
  return [enchantWords(item), item.name].filter(Boolean).join(" ");
}
