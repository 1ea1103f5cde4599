import { decode } from "../../shared/meter/decode";
import { FrameStream } from "../../shared/meter/stream";
import { meetRaidBoss } from "../demo/raids";
import { type Measured, median } from "../measure";
import { frameBytes, hit, kill, type Message, map, spawn, tick } from "../recording/messages";
import { MONSTERS } from "../recording/story";
import { joined, streamBytes } from "../recording/stream-bytes";
import { storyReading } from "../recording/sums";
import { Teller } from "../recording/teller";

const MB = 1e6;
/** What a replay hands on at a time. */
const SLICE = 4096;
/** How many times as long as plain sums it may take. */
const MOST = 3.5;
/** What a message takes. */
const MESSAGE = 30;
/** They send some 33,000 messages a megabyte. */
const PLAYERS = 200;

/** How fast a siege's bytes become events and fights, next to plain sums. */
export function meterRoad(): Measured[] {
  const story = streamBytes(siege().beats);
  const measured: Measured[] = [];
  // The first rounds warm up: the compiler takes a second's reading to settle.
  for (const size of [64, 64, 4, 16, 64, 256]) {
    let sum = 0;
    const plain = rate(story, size, plainSums());
    const stream = new FrameStream(frame => {
      sum += decode(frame) ? 1 : 0;
    });
    const events = rate(story, size, slice => stream.push(slice));
    const reading = storyReading();
    const fights = rate(story, size, slice => reading.push(slice));
    const times = plain / fights;
    measured.push({
      what: `${size} MB of a siege of ${PLAYERS} players`,
      result: `${events} MB/s to events, ${fights} MB/s to fights, ${plain} MB/s to plain sums: ${times.toFixed(1)} of ${MOST} times as long`,
      ok: sum !== 0 && times <= MOST,
    });
  }
  return [...measured.slice(2), manyKills()];
}

/** A record of each message's numbers, and a sum for each player: what no meter can do without. */
function plainSums() {
  const sums = new Map<number, { player: number; damage: number }>();
  return (bytes: Uint8Array) => {
    for (let at = 0; at + MESSAGE <= bytes.length; at += MESSAGE) {
      const view = new DataView(bytes.buffer, bytes.byteOffset + at, MESSAGE);
      const blow = {
        player: view.getUint16(0, true) % PLAYERS,
        target: view.getUint32(4, true),
        skill: view.getUint32(8, true),
        damage: view.getUint32(12, true),
      };
      const known = sums.get(blow.player);
      if (known) known.damage += blow.damage;
      else sums.set(blow.player, { player: blow.player, damage: blow.damage });
    }
  };
}

/** Wave after wave of lesser monsters: one long fight. */
function siege(): Teller {
  const teller = new Teller();
  meetRaidBoss(teller, PLAYERS);
  for (let wave = 0; wave < 10; wave++) {
    const monsters = Array.from({ length: 4 }, () => MONSTERS).flat();
    teller.fightDown(monsters.map(monster => teller.spawn(monster, 9_900_000)));
  }
  return teller;
}

function rate(bytes: Uint8Array, megabytes: number, read: (slice: Uint8Array) => void): number {
  const before = process.cpuUsage();
  for (let left = megabytes * MB; left > 0; ) {
    const part = bytes.subarray(0, left);
    for (let at = 0; at < part.length; at += SLICE) read(part.subarray(at, at + SLICE));
    left -= part.length;
  }
  // The process's own time: other programs on this machine don't count.
  const { user, system } = process.cpuUsage(before);
  return Math.round((megabytes * 1e6) / (user + system));
}

/** Every monster comes back under the id of a dead one, which the meter has to keep apart. */
function manyKills(): Measured {
  const ZONES = 30;
  const KILLS = 350;
  const reading = storyReading();
  const took: number[] = [];
  let ms = Date.UTC(2026, 9, 10);
  for (let zone = 0; zone < ZONES; zone++) {
    const said: Message[] = [map(600000 + zone)];
    for (let i = 0; i < KILLS; i++) {
      const entity = 900 + (i % 10);
      const monster = { entity, template: 2000148, x: 0, y: 0, z: 0, hp: 500, maxHp: 500 };
      const dead = { target: entity, skill: 11010000, killer: 150, killerServer: 1001 };
      ms += 250;
      said.push(tick(ms), spawn({ ...monster, owner: null }));
      for (let blow = 0; blow < 20; blow++) said.push(hit(150 + (blow % 8), entity, 11010000, 25));
      said.push(kill({ ...dead, killerName: "Tharnak" }));
    }
    const bytes = joined(said.map(frameBytes));
    const started = performance.now();
    reading.push(bytes);
    reading.reconnect();
    took.push(performance.now() - started);
  }
  // The first zones warm up.
  const [early, late] = [median(took.slice(5, 12)), median(took.slice(-7))];
  return {
    what: `${ZONES * KILLS} kills in ${ZONES} zones`,
    result: `a zone takes ${early.toFixed(1)} ms at first and ${late.toFixed(1)} ms at last`,
    ok: late < early * 2,
  };
}
