import {
  CH,
  type PushChannel,
  type Pushes,
  type RequestChannel,
  type Requests,
  type SendChannel,
  type Sends,
} from "./channels";
import type { CharacterRef } from "./lookup/types";
import type { MeterControl } from "./meter/settings";
import type { MeterState } from "./meter/types";
import { MeterReceiver } from "./meter-crossing";
import type { RegionId } from "./regions";
import type { Tone } from "./timers/tones";

/** The desktop's way to carry messages between one page and the main process. */
export interface Messenger {
  send(channel: string, ...sent: unknown[]): void;
  /** Fails when the main process's handler failed. */
  request(channel: string, ...sent: unknown[]): Promise<unknown>;
  /** Hands on the pushed value alone; answers a function that removes exactly this listener. */
  listen(channel: string, listener: (value: unknown) => void): () => void;
}

export type Bridge = ReturnType<typeof makeBridge>;

/** Everything a page can ask of the main process. Each page finds it as `vael`. */
export function makeBridge(messenger: Messenger) {
  const { sends, requests, listens } = typed(messenger);
  const meter = meterOperations(messenger);

  return {
    // Operations without an argument drop what a click handler would pass them.
    minimize: () => sends(CH.windowMinimize)(),
    maximize: () => sends(CH.windowMaximize)(),
    close: () => sends(CH.windowClose)(),
    openExternal: requests(CH.externalOpen),
    getGameInfo: requests(CH.lookupGameInfo),
    searchCharacters: requests(CH.lookupSearch),
    getCharacter: (ref: CharacterRef, fresh?: boolean) =>
      requests(CH.lookupCharacter)(ref, fresh === true),
    getItem: requests(CH.lookupItem),
    findPlayer: (
      name: string,
      region: RegionId,
      serverId?: number | null,
      className?: string | null,
    ) => requests(CH.lookupFindPlayer)(name, region, serverId ?? null, className ?? null),
    getSettingsState: () => requests(CH.settingsState)(),
    onSettingsState: listens(CH.settingsPush),
    getTimers: () => requests(CH.timersGet)(),
    setTimerSettings: requests(CH.timersSettings),
    testAlert: () => requests(CH.timersTest)(),
    testSound: (tone?: Tone | null) => requests(CH.timersTestSound)(tone ?? null),
    onTimerAlert: heldUntilHeard(listens(CH.timersAlert)),
    getMeter: meter.get,
    onMeter: meter.listen,
    controlMeter: meter.control,
    // Without any argument the settings are only read.
    getMeterSettings: () => requests(CH.meterSettings)(),
    setMeterSettings: requests(CH.meterSettings),
    getOverlay: () => requests(CH.overlayGet)(),
    setOverlay: requests(CH.overlaySet),
    onOverlay: listens(CH.overlayPush),
    overlayHeight: sends(CH.overlayHeight),
    overlaySize: sends(CH.overlaySize),
    overlayDrag: sends(CH.overlayDrag),
    getUpdate: () => requests(CH.updateGet)(),
    onUpdate: listens(CH.updatePush),
    checkForUpdate: () => requests(CH.updateCheck)(),
    applyUpdate: () => sends(CH.updateApply)(),
    overlaySnap: () => requests(CH.overlaySnap)(),
    openApp: sends(CH.appOpen),
    tellZone: sends(CH.appZone),
    onNavigate: listens(CH.appNavigate),
    getPatchNotes: requests(CH.patchesGet),
    onPatchNotes: listens(CH.patchesPush),
    getTimersOverlay: () => requests(CH.timersOverlayGet)(),
    setTimersOverlay: requests(CH.timersOverlaySet),
    onTimersOverlay: listens(CH.timersOverlayPush),
    onTimerSettings: listens(CH.timersPush),
    getChecklist: () => requests(CH.checklistGet)(),
    setChecklist: requests(CH.checklistSet),
    onChecklist: listens(CH.checklistPush),
    getItemById: requests(CH.lookupItemById),
    getDatabase: () => requests(CH.databaseGet)(),
    setDatabase: requests(CH.databaseSet),
    getBuildSettings: () => requests(CH.buildsGet)(),
    setBuildSettings: requests(CH.buildsSet),
    getMap: () => requests(CH.mapGet)(),
    setMap: requests(CH.mapSet),
    getDaevanion: () => requests(CH.daevanionGet)(),
    setDaevanion: requests(CH.daevanionSet),
    getCharacterBoards: requests(CH.lookupBoards),
  };
}

type Stop = () => void;

/** Operations for a channel, typed by the channel table. */
function typed(messenger: Messenger) {
  return {
    sends<C extends SendChannel>(channel: C) {
      return (...sent: Parameters<Sends[C]>): void => messenger.send(channel, ...sent);
    },
    requests<C extends RequestChannel>(channel: C) {
      return (...sent: Parameters<Requests[C]>) =>
        messenger.request(channel, ...sent) as Promise<ReturnType<Requests[C]>>;
    },
    listens<C extends PushChannel>(channel: C) {
      return (listener: (value: Pushes[C]) => void): Stop =>
        messenger.listen(channel, value => listener(value as Pushes[C]));
    },
  };
}

/** A page begins to listen a moment after it has loaded, and an alert is never repeated. */
function heldUntilHeard<Value>(listens: (listener: (value: Value) => void) => Stop) {
  const held: Value[] = [];
  const stopHolding = listens(value => held.push(value));
  return (listener: (value: Value) => void): Stop => {
    stopHolding();
    const stop = listens(listener);
    for (const value of held.splice(0)) listener(value);
    return stop;
  };
}

/** The meter's state crosses as what changed in it; here it becomes whole again. */
function meterOperations(messenger: Messenger) {
  const { sends, requests, listens } = typed(messenger);
  const receiver = new MeterReceiver();
  const listeners = new Set<{ readonly hear: (state: MeterState) => void }>();
  let isWaiting = false;

  /** The next state is sent when this page asks for it, and a page that nobody listens in doesn't. */
  function awaitNext(): void {
    if (isWaiting || listeners.size === 0) return;
    isWaiting = true;
    sends(CH.meterPush)(receiver.has);
  }

  listens(CH.meterPush)(crossing => {
    isWaiting = false;
    try {
      const state = receiver.take(crossing);
      if (state) for (const { hear } of [...listeners]) hear(state);
    } finally {
      awaitNext();
    }
  });

  return {
    async get(): Promise<MeterState> {
      const read = receiver.reader();
      return read(await requests(CH.meterState)(receiver.has));
    },
    async control(control: MeterControl): Promise<MeterState> {
      const read = receiver.reader();
      return read(await requests(CH.meterControl)(control, receiver.has));
    },
    listen(hear: (state: MeterState) => void): Stop {
      const listener = { hear };
      listeners.add(listener);
      awaitNext();
      return () => void listeners.delete(listener);
    },
  };
}
