/** Stands in a card's head for a picture: a level, a day. */
export function CardBadge({ children }: { readonly children: string | number }) {
  return <span className="picture db-card-badge">{children}</span>;
}
