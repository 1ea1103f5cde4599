/*
 * Shows the ended fights in a side card, or a note while there are none. The picked fight and the
 * handlers pass straight through to the list. Its own clock renders it again so that the ages of
 * the fights move on even when no prop changes.
 */
import { memo } from "react";
import type { FightView } from "../../../shared/meter/types";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { PastFightList } from "../../meter/encounters/PastFightList";
import { useNow } from "../../moments/use-now";
import { SideCard } from "./SideCard";

/**
 * An age on show, such as "just now", can lag by about this long.
 */
const ENCOUNTERS_CLOCK_MS = 15_000;

interface EncountersCardProps {
  /** Newest first. */
  readonly fights: readonly FightView[];
  /**
   * The id of the past fight on show, or null when the view is not a past fight.
   */
  readonly picked: number | null;
  readonly onPick: (id: number) => void;
  readonly onDelete: (id: number) => void;
}

export const EncountersCard = memo(function EncountersCard({
  fights,
  ...rest
}: EncountersCardProps) {
  const now = useNow(ENCOUNTERS_CLOCK_MS);
  const keptScroll = useKeptScroll("past fights");
  return (
    <SideCard title="Encounters" count={fights.length}>
      {fights.length === 0 ? (
        <p className="mt-side-note">Fights appear here as they end.</p>
      ) : (
        <PastFightList ref={keptScroll} label="Past fights" fights={fights} now={now} {...rest} />
      )}
    </SideCard>
  );
});
