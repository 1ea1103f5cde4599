import { remembered } from "../../remembered";
import { type SearchRule, type SearchTexts, searchFor, searchTexts } from "./search";

export interface RowRules<Row, Order extends string> {
  /** What a search looks through. */
  readonly texts: (row: Row) => readonly (string | null | undefined)[];
  /** What a search by first digits looks through. */
  readonly ids?: (row: Row) => readonly number[];
  /** How typed words find a row; null where the section's own rule sees to it. */
  readonly search?: SearchRule | null;
  /** Each tells any two rows apart; `compareText` compares names. */
  readonly orders: Readonly<Record<Order, (one: Row, other: Row) => number>>;
}

/** The order of a list that already stands in its own. */
export const AS_THEY_COME = () => 0;

/** What a player asks of a list. */
export interface RowsAsked<Order extends string> {
  /** As it was typed. */
  readonly query: string;
  readonly sort: Order;
}

/**
 * The rows that are found and pass, in the order asked for. Instead of yes, the rule may answer the row to
 * show in its place.
 */
export type PickRows<Row, Order extends string> = (
  rows: readonly Row[],
  asked: RowsAsked<Order>,
  passes?: (row: Row, texts: SearchTexts) => boolean | Row,
) => readonly Row[];

/** A row with its texts, which are only made when somebody searches: a list shows sooner without them. */
class Entry<Row> implements SearchTexts {
  private texts: SearchTexts | null = null;

  constructor(
    readonly row: Row,
    private readonly rules: Pick<RowRules<Row, never>, "texts" | "ids">,
  ) {}

  get text(): string {
    return this.made().text;
  }

  get ids(): string {
    return this.made().ids;
  }

  private made(): SearchTexts {
    const { texts, ids } = this.rules;
    this.texts ??= searchTexts(texts(this.row), ids?.(this.row));
    return this.texts;
  }
}

/**
 * How a section filters its rows, given as its rules:
 *
 *     const pickPets = rowPicker<PetRecord, PetSort>({
 *       texts: pet => [pet.name, pet.genus],
 *       orders: { name: byName, genus: (a, b) => compareText(a.genus, b.genus) || byName(a, b) },
 *     });
 *     pickPets(rows, filters, pet => allows(filters.genera, pet.genus));
 *
 * Texts and orders are made once for each list of rows, so that a keystroke is a single pass. Hand in
 * the same list again, not a copy of it.
 */
export function rowPicker<Row extends object, Order extends string>(
  rules: RowRules<Row, Order>,
): PickRows<Row, Order> {
  const entriesOf = remembered((rows: readonly Row[]) => {
    const entries = rows.map(row => new Entry(row, rules));
    const sorted = new Map<Order, readonly Entry<Row>[]>();
    return (order: Order) => {
      const known = sorted.get(order);
      if (known) return known;
      const made = entries.toSorted((one, other) => rules.orders[order](one.row, other.row));
      sorted.set(order, made);
      return made;
    };
  });

  return (rows, { query, sort }, passes = () => true) => {
    const isFound = rules.search === null ? () => true : searchFor(query, rules.search);
    const found: Row[] = [];
    for (const entry of entriesOf(rows)(sort)) {
      const answer = isFound(entry) && passes(entry.row, entry);
      if (answer) found.push(answer === true ? entry.row : answer);
    }
    return found;
  };
}
