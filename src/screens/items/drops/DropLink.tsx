import type { KeyboardEvent, MouseEvent, ReactNode } from "react";
import { useNavigate } from "react-router";
import { dropCardLine } from "../../../../shared/database/drops/drop-words";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint } from "../../../database/CardParts";
import { timerCardLink } from "../../../database/links";
import { useMapPath } from "../../../map/use-map-path";
import { BOSS_TIMERS_BY_NAME } from "../boss-timers";
import { CardStop } from "../kit/CardStop";
import { DropBubble } from "./DropBubble";

interface DropLinkProps {
  readonly drop: DropSource;
  /** It stands in a row that a click picks: there only Shift+click leads to the map. */
  readonly inRow?: boolean;
  readonly className: string;
  readonly children: ReactNode;
}

/** Shows how a monster drops something, and leads to the boss's timer or the monster's place on the map. */
export function DropLink({ drop, inRow = false, className, children }: DropLinkProps) {
  const navigate = useNavigate();
  const timer = BOSS_TIMERS_BY_NAME.get(drop.name);
  const place = useMapPath({ npc: drop.npcId });
  const mapClick = place && (timer || inRow ? "Shift+click" : "Click");
  const path = timer ? timerCardLink(timer) : inRow ? null : place;

  // What has no way to go passes on to the row.
  function go(event: MouseEvent | KeyboardEvent) {
    const way = (event.shiftKey && place) || path;
    if (!way) return;
    event.preventDefault();
    event.stopPropagation();
    void navigate(way);
  }
  return (
    <CardStop
      className={className}
      role={path ? "link" : undefined}
      card={() => <DropCard drop={drop} hasTimer={timer !== undefined} mapClick={mapClick} />}
      onClick={go}
      onKeyDown={event => {
        if (event.key === "Enter" || event.key === " ") go(event);
      }}
    >
      {children}
    </CardStop>
  );
}

interface DropCardProps {
  readonly drop: DropSource;
  readonly hasTimer: boolean;
  /** What leads to its place on the map; null without one. */
  readonly mapClick: string | null;
}

function DropCard({ drop, hasTimer, mapClick }: DropCardProps) {
  const { name, isBoss, place, difficulty, reward } = drop;
  return (
    <>
      <CardHead
        pic={<DropBubble drop={drop} size={40} />}
        name={name}
        about={joined(isBoss && "Boss", place)}
      />
      {difficulty && reward === null && <p>{difficulty}</p>}
      <p>{dropCardLine(drop)}</p>
      {(hasTimer || mapClick) && (
        <div className="db-ways">
          {hasTimer && (
            <p>
              <b>On the Timers tab ›</b> Click for its card
            </p>
          )}
          {mapClick && (
            <p>
              <b>Show on map ›</b> {mapClick} for its place
            </p>
          )}
        </div>
      )}
      <CardHint>{cardSource("As the community reports it, from the Global client")}</CardHint>
    </>
  );
}
