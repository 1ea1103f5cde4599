import "./TaggedName.css";

interface TaggedNameProps {
  readonly name: string;
  /** What is named: "Elite · Lv 62". Left out where it would shorten the name. */
  readonly tag?: string | null;
  readonly title?: string;
}

export function TaggedName({ name, tag, title }: TaggedNameProps) {
  return (
    <span className="mt-tagged-name">
      <b title={title}>{name}</b>
      {tag && <span className="tag">{tag}</span>}
    </span>
  );
}
