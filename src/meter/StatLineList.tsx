import type { StatLine } from "./stat-lines";

interface StatLineListProps {
  readonly lines: readonly StatLine[];
}

export function StatLineList({ lines }: StatLineListProps) {
  if (lines.length === 0) return null;
  return (
    <ul className="stat-lines">
      {lines.map(({ key, icon, label, value }) => (
        <li key={key} title={`${label} ${value}`}>
          {icon ? <img src={icon} alt="" draggable={false} /> : <span />}
          {label}
          <b>{value}</b>
        </li>
      ))}
    </ul>
  );
}
