import { classOf, isSameName, meantCharacter } from "../../shared/checklist/characters";
import { withAnswer } from "../../shared/checklist/matches";
import { regionOf } from "../../shared/checklist/own-characters";
import { regionInLists } from "../../shared/checklist/server-regions";
import type {
  ChecklistCharacter,
  ChecklistSettings,
  SiteLooks,
} from "../../shared/checklist/types";
import type { Answer, FoundPlayer, GameServer } from "../../shared/lookup/types";
import { REGIONS, type RegionId } from "../../shared/regions";
import type { LookupService } from "../lookup/service";
import { unattended } from "../unattended";

interface MatchesDoors {
  readonly lookup: Pick<LookupService, "gameInfo" | "findPlayer">;
  /** The settings as they stand: they may change while the site is asked. */
  readonly settings: () => ChecklistSettings;
  readonly keep: (next: ChecklistSettings) => void;
  /** Some look began, or ended with nothing to keep. */
  readonly tell: () => void;
  readonly now: () => number;
}

/** Finds the checklist's characters on the official site, one after another. */
export class OfficialMatches {
  /** The keys of the characters that wait. */
  private readonly queue = new Set<string>();
  private asked: string | null = null;
  /** Those about whom the site could not be asked the last time. */
  private readonly unanswered = new Set<string>();
  private isRunning = false;

  constructor(private readonly doors: MatchesDoors) {}

  /** Whether the site is being asked about this character. */
  isAsking(key: string): boolean {
    return this.asked !== null && isSameName(this.asked, key);
  }

  looks(): SiteLooks {
    const asking = this.asked === null ? [...this.queue] : [this.asked, ...this.queue];
    return { asking, unanswered: [...this.unanswered] };
  }

  ask(keys: readonly string[]): void {
    if (keys.length === 0) return;
    for (const key of keys) this.queue.add(key);
    if (!this.isRunning) unattended("checklist", () => this.drain())();
    this.doors.tell();
  }

  private async drain(): Promise<void> {
    this.isRunning = true;
    try {
      for (const key of this.queue) {
        this.queue.delete(key);
        this.asked = key;
        await this.match(key);
      }
    } finally {
      this.asked = null;
      this.isRunning = false;
    }
  }

  private async match(key: string): Promise<void> {
    const asked = this.listed(key);
    // What could not be asked leaves no trace, so that the character is asked about again.
    const answer = asked && (await this.find(asked).catch(() => null));
    const character = this.listed(key);
    const { settings, keep, tell, now } = this.doors;
    const next = answer && character && withAnswer(settings(), character.key, answer, now());
    this.asked = null;
    this.unanswered.delete(key);
    // A full disk doesn't keep the next character waiting.
    if (next) return unattended("checklist", () => keep(next))();
    if (character) this.unanswered.add(character.key);
    tell();
  }

  /** Since the key was given, the game may have brought its own form of the name. */
  private listed(key: string): ChecklistCharacter | null {
    return meantCharacter(this.doors.settings().characters, key);
  }

  private async find(character: ChecklistCharacter): Promise<Answer<FoundPlayer> | null> {
    const { name, server } = character;
    const region = regionOf(character) ?? (await this.listedRegion(server));
    if (region === undefined) return null;
    if (region === null) return { ok: false, reason: "not-found" };
    return this.doors.lookup.findPlayer(name, region, server, classOf(character) ?? undefined);
  }

  private async listedRegion(server: number): Promise<RegionId | null | undefined> {
    const lists = new Map<RegionId, readonly GameServer[]>();
    for (const { id } of REGIONS) {
      const answer = await this.doors.lookup.gameInfo(id);
      if (answer.ok) lists.set(id, answer.data.servers);
      else if (answer.reason === "not-found") lists.set(id, []);
    }
    return regionInLists(server, lists);
  }
}
