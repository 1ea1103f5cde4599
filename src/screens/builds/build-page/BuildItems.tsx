import type { BuildItem } from "../../../../shared/builds/build";
import type { BuildView } from "../../../../shared/builds/build-view";
import { counted } from "../../../../shared/words/numbers";
import { gradeAccent } from "../../../controls/grade-accent";
import { HoverCard } from "../../../controls/HoverCard";
import { useItemIndex } from "../../../database/item-index";
import { ListItemCard } from "../../../database/ListItemCard";
import { ItemWords } from "../ItemWords";
import { SectionHeading } from "../SectionHeading";
import { MissingLine } from "./MissingLine";

export function BuildItems({ build }: { readonly build: Pick<BuildView, "origin" | "items"> }) {
  if (build.items.length > 0) return <WornItems items={build.items} />;
  return (
    <section>
      <SectionHeading title="Items" />
      <MissingLine build={build} words="This build names no items" />
    </section>
  );
}

/** Apart, since the item index is large: only a build with items loads it. */
function WornItems({ items }: { readonly items: readonly BuildItem[] }) {
  const index = useItemIndex();
  const found =
    index && index !== "failed"
      ? items.flatMap(({ itemId, enchant }) => {
          const item = index.byId.get(itemId);
          return item ? [{ item, enchant: Math.min(enchant, item.maxEnchant) }] : [];
        })
      : [];
  if (found.length === 0) {
    const none = index ? "None of its items is in the item list" : "Reading the item list…";
    return (
      <section>
        <SectionHeading title="Items" />
        <p className="bl-missing">
          {index === "failed" ? "The item list could not be read" : none}
        </p>
      </section>
    );
  }
  return (
    <section>
      <SectionHeading
        title="Items"
        aside={`${counted(found.length, "item")} · their cards on hover`}
      />
      <ul className="card bl-items">
        {found.map(({ item, enchant }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item may stand in a build twice.
          <li key={place} data-grade={gradeAccent(item.grade) ?? undefined}>
            <HoverCard tabIndex={0} card={() => <ListItemCard item={item} enchant={enchant} />}>
              <ItemWords item={item} enchant={enchant} size={36} />
            </HoverCard>
          </li>
        ))}
      </ul>
    </section>
  );
}
