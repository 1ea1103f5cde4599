import type { Desktop, DesktopWindow, Sender } from "../desktop/types";
import { DEFAULT_BUILDS } from "../shared/builds/settings";
import { CH } from "../shared/channels";
import { DEFAULT_DAEVANION } from "../shared/daevanion/settings";
import { DEFAULT_DATABASE } from "../shared/database/settings";
import { DEFAULT_MAP } from "../shared/map/settings";
import { meterControl } from "../shared/meter/settings";
import type { MeterSender } from "../shared/meter-crossing";
import { EMPTY_PATCH_NOTES } from "../shared/patches/types";
import { isTone } from "../shared/timers/tones";
import type { BuildsStore } from "./builds/store";
import type { Checklist } from "./checklist/checklist";
import type { DaevanionStore } from "./daevanion/store";
import type { DatabaseStore } from "./database/store";
import { Handlers } from "./handlers";
import { registerLookups } from "./lookup/channels";
import type { LookupService } from "./lookup/service";
import type { MapStore } from "./map/store";
import type { MeterService } from "./meter/service";
import { openExternalSafe } from "./outside-links";
import type { MeterOverlay } from "./overlays/meter-overlay";
import type { TimersOverlay } from "./overlays/timers-overlay";
import type { PatchNotesService } from "./patches/service";
import type { OpenSettingsFile } from "./settings-file";
import type { Timers } from "./timers/timers";
import type { Updates } from "./updates";
import { takeZone } from "./zone";

/** What the channels lead to. */
export interface Program {
  readonly settings: Pick<OpenSettingsFile, "state">;
  readonly lookup: LookupService;
  readonly timers: Timers;
  readonly meter: MeterService;
  readonly meterSender: MeterSender<DesktopWindow>;
  readonly overlay: MeterOverlay;
  readonly timersOverlay: TimersOverlay;
  readonly updates: Updates;
  readonly patches: PatchNotesService;
  readonly checklist: Checklist;
  readonly openApp: (route: string) => void;
  readonly database: DatabaseStore;
  readonly builds: BuildsStore;
  readonly map: MapStore;
  readonly daevanion: DaevanionStore;
}

/** Leads every channel on which pages send or ask to its service. */
export function registerIpc(desktop: Desktop, program: Program): void {
  const { timers, meter, meterSender, overlay, timersOverlay, updates, checklist } = program;

  const handlers = new Handlers(desktop);
  const no = () => false;

  handlers.receive(CH.windowMinimize, (_, { window }) => window?.minimize());
  handlers.receive(CH.windowMaximize, (_, { window }) =>
    window?.isMaximized() ? window.restore() : window?.maximize(),
  );
  handlers.receive(CH.windowClose, (_, { window }) => window?.close());
  handlers.receive(CH.appOpen, ([route]) => {
    if (typeof route === "string" && /^#\/[a-z-]+$/.test(route)) program.openApp(route);
  });
  handlers.receive(CH.appZone, ([zone]) => takeZone(zone));
  handlers.answer(
    CH.externalOpen,
    ([address]) => typeof address === "string" && openExternalSafe(address, desktop),
    no,
  );

  handlers.answer(CH.updateGet, () => updates.get());
  handlers.answer(CH.updateCheck, () => updates.check());
  handlers.receive(CH.updateApply, () => updates.apply());

  handlers.answer(CH.settingsState, () => {
    // The application window's page alone asks this, once it listens: an alert that is due now sounds.
    timers.start();
    return program.settings.state();
  });

  registerLookups(handlers, program.lookup);

  handlers.answer(
    CH.timersGet,
    () => timers.view(),
    () => ({
      file: { clocks: { reset: "UTC", server: {} }, timers: [] },
      settings: timers.get(),
      notifications: false,
    }),
  );
  handlers.answer(
    CH.timersSettings,
    ([patch]) => timers.update(patch),
    () => timers.get(),
  );
  handlers.answer(CH.timersTest, () => timers.test(), no);
  handlers.answer(CH.timersTestSound, ([tone]) => timers.testSound(isTone(tone) ? tone : null), no);

  handlers.answer(CH.meterState, ([has], { window }) =>
    meterSender.answerTo(window, has)(meter.state()),
  );
  handlers.answer(
    CH.meterControl,
    async ([sent, has], { window }) => {
      const answer = meterSender.answerTo(window, has);
      const control = meterControl(sent);
      return answer(control ? await meter.control(control) : meter.state());
    },
    () => meterSender.answerTo(null, null)(meter.state()),
  );
  handlers.receive(CH.meterPush, ([has], { window }) => {
    if (window) meterSender.awaited(window, has);
  });
  handlers.answer(
    CH.meterSettings,
    // The page's read of the settings comes without an argument.
    sent => (sent.length > 0 ? meter.updateSettings(sent[0]) : meter.getSettings()),
    () => meter.getSettings(),
  );

  handlers.keep([CH.overlayGet, CH.overlaySet], overlay, null);
  handlers.answer(
    CH.overlaySnap,
    () => overlay.snap(),
    () => ({ ok: false }),
  );
  handlers.receive(CH.overlayHeight, ([height], { pageId }) => {
    if (Number.isFinite(height)) overlay.setHeight(height as number, pageId);
  });
  // Both overlays report their size and their drags on the same channels.
  const isTimersOverlay = ({ pageId }: Sender) => pageId === timersOverlay.page();
  handlers.receive(CH.overlaySize, ([size], sender) =>
    isTimersOverlay(sender) ? timersOverlay.setSize(size) : overlay.setSize(size, sender.pageId),
  );
  handlers.receive(CH.overlayDrag, ([step], sender) =>
    isTimersOverlay(sender) ? timersOverlay.drag(step) : overlay.drag(step),
  );
  handlers.keep([CH.timersOverlayGet, CH.timersOverlaySet], timersOverlay, null);

  handlers.answer(CH.checklistGet, () => checklist.view());
  handlers.answer(
    CH.checklistSet,
    ([patch]) => checklist.update(patch),
    () => checklist.get(),
  );
  handlers.keep([CH.databaseGet, CH.databaseSet], program.database, DEFAULT_DATABASE);
  handlers.keep([CH.buildsGet, CH.buildsSet], program.builds, DEFAULT_BUILDS);
  handlers.keep([CH.mapGet, CH.mapSet], program.map, DEFAULT_MAP);
  handlers.keep([CH.daevanionGet, CH.daevanionSet], program.daevanion, DEFAULT_DAEVANION);
  handlers.answer(
    CH.patchesGet,
    ([ask]) => program.patches.ask(ask),
    () => EMPTY_PATCH_NOTES,
  );
}
