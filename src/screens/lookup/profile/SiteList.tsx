import type { ReactNode, Ref } from "react";

interface SiteListProps<Item> {
  readonly className?: string;
  readonly of: readonly Item[];
  readonly ref?: Ref<HTMLUListElement>;
  readonly children: (item: Item) => ReactNode;
}

/** Things in the site's order. It may list equal ones, such as two rings: only their places differ. */
export function SiteList<Item>({ className, of, ref, children }: SiteListProps<Item>) {
  return (
    <ul ref={ref} className={className}>
      {of.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the place is what tells them apart.
        <li key={place}>{children(item)}</li>
      ))}
    </ul>
  );
}
