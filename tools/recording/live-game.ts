/**
 * The stand-in for `powershell.exe` runs this: it plays the game and the helper that captures it. The
 * story's transfer goes to a second connection, as in the game.
 *
 *     live-game.ts <folder of the stand-ins> <speed, 0 for all at once> <PowerShell's arguments>
 */
import { once } from "node:events";
import { connect } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { OP } from "../../shared/meter/decode";
import { ByteWriter } from "./byte-writer";
import { CLIENT_END, packets, SERVER_END } from "./packets";
import { listConnections, wayBack } from "./stand-ins";
import { shortStory } from "./story";

const [folder = "", speed = "1", ...asked] = process.argv.slice(2);
const { port, token } = wayBack(asked.join(" "));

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

const helper = connect(port, "127.0.0.1");
helper.on("close", () => process.exit());
listConnections(folder, listed.slice(0, 1));
helper.write(`CORVANTA ${token} ok\n`);

const started = Date.now();
const firstMs = beats[0]?.ms ?? 0;
for (const [i, { server, client, beats }] of connections.entries()) {
  // The game closes its old connection a little after it has opened the next.
  listConnections(folder, listed.slice(0, i + 1));
  for (const { ms, bytes } of packets(beats, server, client)) {
    const early = Number(speed) && (ms - firstMs) / Number(speed) - (Date.now() - started);
    if (early > 5) await wait(early);
    const record = new ByteWriter().u32(bytes.length).u8(0).raw(bytes).done();
    if (!helper.write(record)) await once(helper, "drain");
  }
}
