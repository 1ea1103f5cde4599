import "./TimersPage.css";
import { Activity, type ReactNode, useDeferredValue, useMemo } from "react";
import { allTimers } from "../../../shared/timers/custom-timers";
import { zoneOfServer } from "../../../shared/timers/schedule";
import { startWords } from "../../../shared/timers/schedule-words";
import { zoneWords } from "../../../shared/timers/time-words";
import type { Timer, TimersView } from "../../../shared/timers/types";
import { keptChoice, useAsFound, useKeptChoice } from "../../choices/use-kept-choice";
import { HiddenList } from "../../controls/HiddenList";
import { SegmentedRadio } from "../../controls/SegmentedRadio";
import { useFocusInSight } from "../../controls/use-focus-in-sight";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { Later } from "../../moments/Later";
import { useNow } from "../../moments/use-now";
import { useTimerStates } from "../../timers/use-timer-states";
import { AlertSettingsCard } from "./alerts/AlertSettingsCard";
import { PendingCard } from "./cards/PendingCard";
import { SeasonCard } from "./cards/SeasonCard";
import { type OwnTools, TimerCard } from "./cards/TimerCard";
import { NextUpBanner } from "./NextUpBanner";
import { OwnTimers } from "./own-timers/OwnTimers";
import { TimersExportImport } from "./own-timers/TimersExportImport";
import { PendingTimers } from "./PendingTimers";
import { StripCard } from "./strip/StripCard";
import { TimersBar } from "./TimersBar";
import { FILTER_KIND, LEVEL_FILTERS, TIMER_FILTERS, visibleTimers } from "./timer-filters";
import { nextUp, timerSections } from "./timer-sections";
import { useCardKit } from "./use-card-kit";
import { scrollToCard, useShownChoice } from "./use-shown-choice";
import { changeTimers, type SaveOwnTimers, timerSettingsNow } from "./use-timers";
import { useWholePage } from "./use-whole-page";

interface TimersPageProps {
  readonly view: TimersView;
  readonly saveOwnTimers: SaveOwnTimers;
  readonly onTestAlert: () => void;
}

const SETTINGS_OPEN = keptChoice(false);

export function TimersPage({ view, saveOwnTimers, onTestAlert }: TimersPageProps) {
  const { file, settings, notifications } = view;
  const { region, pinned, hidden, level, custom } = settings;
  const now = useNow(1000);
  const [isSettingsOpen, setSettingsOpen] = useKeptChoice(SETTINGS_OPEN);
  const areSettingsFound = useAsFound(isSettingsOpen);
  const { isWhole, onScroll } = useWholePage();
  const { filter, shown, choose } = useShownChoice(hidden, isWhole);
  const shownLevel = useDeferredValue(level);
  useFocusInSight(pinned.join());

  const serverZone = zoneOfServer(region, file);
  const kit = useCardKit(view, serverZone);
  const { clock, zoneOf } = kit;
  const timers = useMemo(() => allTimers(file, custom), [file, custom]);
  const dailyReset = timers.find(({ id }) => id === "daily-reset");
  const visible = useMemo(
    () => visibleTimers(timers, hidden, shownLevel, shown.filter, shown.link?.id),
    [timers, hidden, shownLevel, shown],
  );
  const onClock = useMemo(
    () => visible.filter(timer => timer.kind !== "season" && timer.global !== false),
    [visible],
  );
  const states = useTimerStates(onClock, zoneOf, now);
  const sections = timerSections(visible, states, pinned, now);
  const banner = nextUp(onClock, states, pinned, now);

  const timerCard = (timer: Timer, own?: OwnTools) => (
    <TimerCard
      key={timer.id}
      timer={timer}
      state={states.get(timer.id) ?? { id: timer.id, running: null, next: [] }}
      kit={kit}
      now={now}
      own={own}
    />
  );
  const showsOwn = shown.filter === "all" || shown.filter === "custom";
  const isEmpty = onClock.length + sections.seasons.length + sections.pending.length === 0;

  return (
    <div className="tm">
      <TimersBar
        kit={kit}
        now={now}
        serverZone={serverZone}
        resetTime={dailyReset ? startWords(dailyReset, zoneOf(dailyReset), clock.clock12) : null}
        notifications={notifications}
        isSettingsOpen={isSettingsOpen}
        onSettings={() => setSettingsOpen(!isSettingsOpen)}
        onTestAlert={onTestAlert}
      />
      {banner && (
        <NextUpBanner
          pick={banner}
          now={now}
          clock={clock}
          onOpen={() => scrollToCard(banner.timer.id)}
        />
      )}
      <div className="tm-filters">
        <div data-kind={FILTER_KIND[filter]}>
          <SegmentedRadio
            label="Show"
            value={filter}
            choices={TIMER_FILTERS}
            onChange={choose}
            choosesByArrow
          />
        </div>
        <SegmentedRadio
          label="Level"
          value={level}
          choices={LEVEL_FILTERS}
          onChange={chosen => {
            void changeTimers({ level: chosen });
            // Without what a link has shown.
            choose(filter);
          }}
          choosesByArrow
        />
      </div>
      <div
        ref={useKeptScroll("timers", `${shown.filter} ${shownLevel}`)}
        className="tab-scroll tm-scroll"
        onScroll={onScroll}
      >
        {isSettingsOpen && (
          <Later>
            <AlertSettingsCard
              kit={kit}
              isFound={areSettingsFound}
              onClose={() => setSettingsOpen(false)}
            >
              <TimersExportImport own={settings.custom} onImport={saveOwnTimers} />
            </AlertSettingsCard>
          </Later>
        )}
        <Section title="Resets" timers={sections.resets} card={timerCard} />
        <Section title="Live now" timers={sections.live} card={timerCard} />
        <Section title="Up next" timers={sections.next} card={timerCard} />
        {isWhole && (
          <>
            {onClock.length > 0 && (
              <StripCard
                timers={onClock}
                zoneOf={zoneOf}
                states={states}
                now={now}
                clock={clock}
                serverZone={serverZone}
              />
            )}
            <Section
              title="Seasons"
              timers={sections.seasons}
              card={timer => <SeasonCard key={timer.id} timer={timer} kit={kit} now={now} />}
            />
            <PendingTimers
              timers={sections.pending}
              link={shown.link}
              card={timer => <PendingCard key={timer.id} timer={timer} kit={kit} />}
            />
            {/* Out of sight it keeps what the player has typed, and hears no key. */}
            <Activity mode={showsOwn ? "visible" : "hidden"}>
              <OwnTimers
                kit={kit}
                serverLabel={zoneWords(serverZone)}
                saveOwnTimers={saveOwnTimers}
                timers={sections.custom}
                card={timerCard}
              />
            </Activity>
            {isEmpty && !showsOwn && <p className="tm-nothing">Nothing under this filter.</p>}
            <HiddenList
              className="tm-hidden"
              kind="timer"
              things={hidden.flatMap(id => timers.find(timer => timer.id === id) ?? [])}
              onShow={ids =>
                void changeTimers(kept => ({ hidden: kept.hidden.filter(id => !ids.includes(id)) }))
              }
              onHide={ids => changeTimers(kept => ({ hidden: [...kept.hidden, ...ids] }))}
              hiddenNow={() => timerSettingsNow().hidden}
            />
          </>
        )}
      </div>
    </div>
  );
}

interface SectionProps {
  readonly title: string;
  readonly timers: readonly Timer[];
  readonly card: (timer: Timer) => ReactNode;
}

function Section({ title, timers, card }: SectionProps) {
  if (timers.length === 0) return null;
  return (
    <>
      <h2 className="heading">
        {title} <span className="count">{timers.length}</span>
      </h2>
      <div className="tm-cards">{timers.map(timer => card(timer))}</div>
    </>
  );
}
