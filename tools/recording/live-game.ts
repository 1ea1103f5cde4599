/**
 * The stand-in for `powershell.exe` runs this: it plays the game and the helper that captures it. The
 * story's transfer goes to a second connection, as in the game.
 *
 *     live-game.ts <folder of the stand-ins> <speed, 0 for all at once> <PowerShell's arguments>
 */
import { once } from "node:events";
import { setTimeout as wait } from "node:timers/promises";
import { OP } from "../../shared/meter/decode";
import { CLIENT_END, packets, SERVER_END } from "./packets";
import { connectHelper, helperRecord, listConnections } from "./stand-ins";
import { shortStory } from "./story";

const [folder = "", speed = "1", ...asked] = process.argv.slice(2);

const { beats } = shortStory();
const transfer = beats.findIndex(beat => beat.messages.some(({ op }) => op === OP.transfer)) + 1;
const SECOND = {
  server: { ...SERVER_END, ip: "203.0.113.11" },
  client: { ...CLIENT_END, port: 50200 },
};
const connections = [
  { server: SERVER_END, client: CLIENT_END, beats: beats.slice(0, transfer) },
  { ...SECOND, beats: beats.slice(transfer) },
];

const listed = connections.map(({ server, client }) => ({ ...server, local: client.port }));

listConnections(folder, listed.slice(0, 1));
const helper = connectHelper(asked);

const started = Date.now();
const firstMs = beats[0]?.ms ?? 0;
for (const [i, { server, client, beats }] of connections.entries()) {
  // The game closes its old connection a little after it has opened the next.
  listConnections(folder, listed.slice(0, i + 1));
  for (const { ms, bytes } of packets(beats, server, client)) {
    const early = Number(speed) && (ms - firstMs) / Number(speed) - (Date.now() - started);
    if (early > 5) await wait(early);
    if (!helper.write(helperRecord(bytes))) await once(helper, "drain");
  }
}
