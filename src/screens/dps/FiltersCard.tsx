/*
 * Offers the choices of what the player list shows: the metric, whose rows, and how other players'
 * names appear. These belong to the page, which passes in the values and takes the changes. The
 * card keeps only one choice itself, whether the further settings are unfolded.
 */
import { memo } from "react";
import type { MeterSettings } from "../../../shared/meter/settings";
import { storedChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { Icon } from "../../controls/Icon";
import { ListBox, type ListBoxGroup } from "../../controls/ListBox";
import { type Choice, Segmented } from "../../controls/Segmented";
import type { TabMetric } from "../../meter/metrics";
import type { NamesMode } from "../../meter/names";
import { NOT_IN_PARTY_WORDS } from "../../meter/party";
import type { ChangeSettings } from "../../records/use-settings";
import { MoreSettings } from "./MoreSettings";
import type { PlayersScope } from "./player-list";
import { SideCard } from "./SideCard";

/**
 * Anything stored other than "open" counts as closed, so a missing or spoilt value leaves the fold
 * shut.
 */
const MORE = storedChoice("corvanta.meter.more", it => (it === "open" ? it : "closed"));

interface FiltersCardProps {
  readonly settings: MeterSettings;
  readonly change: ChangeSettings<MeterSettings>;
  readonly metric: TabMetric;
  readonly onMetric: (metric: TabMetric) => void;
  /**
   * The scope in force, which may differ from the one last pressed: the page fits it to whether
   * there is a party.
   */
  readonly scope: PlayersScope;
  readonly onScope: (scope: PlayersScope) => void;
  /**
   * Decides only whether "Party" can be chosen; the other two scopes are open at all times.
   */
  readonly isInParty: boolean;
  /**
   * Applies to other players. Your own name does not follow it in the favourites.
   */
  readonly names: NamesMode;
  readonly onNames: (names: NamesMode) => void;
}

export const FiltersCard = memo(function FiltersCard({
  settings,
  change,
  metric,
  onMetric,
  scope,
  onScope,
  isInParty,
  names,
  onNames,
}: FiltersCardProps) {
  // Kept under its own storage key, so the fold is found as it was left when the card is mounted
  // again.
  const [more, setMore] = useKeptChoice(MORE);
  const isOpen = more === "open";
  return (
    <SideCard title="Filters">
      <div className="mt-control-row">
        Show
        <Segmented
          label="Show"
          className="segmented-s"
          value={metric}
          choices={METRIC_CHOICES}
          onChange={onMetric}
        />
      </div>
      <div className="mt-control-row">
        Players
        <Segmented
          label="Players"
          className="segmented-s"
          value={scope}
          choices={scopeChoices(isInParty)}
          onChange={onScope}
        />
      </div>
      <div className="mt-control-stack">
        Other players' names
        <ListBox
          label="Other players' names"
          value={names}
          groups={NAME_CHOICES}
          onChange={onNames}
        />
      </div>
      <button
        type="button"
        className="mt-fold"
        aria-expanded={isOpen}
        onClick={() => setMore(isOpen ? "closed" : "open")}
      >
        <Icon name="chevron" />
        More settings
      </button>
      {isOpen && <MoreSettings settings={settings} change={change} />}
    </SideCard>
  );
});

const METRIC_CHOICES: readonly Choice<TabMetric>[] = [
  { id: "damage", label: "Damage" },
  { id: "healing", label: "Healing" },
];

const NAME_CHOICES: readonly ListBoxGroup<NamesMode>[] = [
  {
    choices: [
      { value: "shown", label: "Shown" },
      { value: "stars", label: "Stars" },
      { value: "initials", label: "Initials" },
    ],
  },
];

/**
 * Made on each render because "Party" depends on the present state. Without a party `off` holds
 * the words that say why it can't be chosen; undefined leaves it open. The choice stays in its
 * place either way, so the row does not shift when a party forms or breaks up.
 */
function scopeChoices(isInParty: boolean): Choice<PlayersScope>[] {
  return [
    { id: "me", label: "Me" },
    {
      id: "party",
      label: "Party",
      title: "You and your party",
      off: isInParty ? undefined : NOT_IN_PARTY_WORDS,
    },
    { id: "everyone", label: "Everyone" },
  ];
}
