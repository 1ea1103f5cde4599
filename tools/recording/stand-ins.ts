import {
  chmodSync,
  existsSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from "node:fs";
import { connect, type Socket } from "node:net";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import type { GameConnection } from "../../main/meter/game";
import { ByteWriter } from "./byte-writer";

/**
 * Stands in for Windows and the game, so that live reading works on any machine: puts scripts named
 * like the system's tools into `folder/bin`, which has to come first on the search path, and the
 * packet driver's files, empty, into `folder/driver`.
 */
export function putStandIns(folder: string, speed = 1): void {
  const game = join(import.meta.dirname, "live-game.ts");
  script(folder, "powershell.exe", `exec node --import tsx '${game}' '${folder}' ${speed} "$@"`);
  script(folder, "tasklist.exe", `echo '"VAEL2.exe","4242","Console","1","2,311,004 K"'`);
  script(folder, "netstat.exe", `cat '${join(folder, "netstat.txt")}'`);
  script(folder, "ping.exe", `echo "Reply from $5: bytes=32 time=32ms TTL=57"`);
  mkdirSync(join(folder, "driver"), { recursive: true });
  for (const file of ["sniff.ps1", "WinDivert.dll", "WinDivert64.sys"]) {
    writeFileSync(join(folder, "driver", file), "");
  }
}

/** Puts the driver's files where a program that isn't packed looks for them. */
export function linkDriver(folder: string, programFolder = folder): void {
  const resources = join(programFolder, "build-resources");
  mkdirSync(resources, { recursive: true });
  symlinkSync(join(folder, "driver"), join(resources, "windivert"));
}

/** What `netstat.exe` prints from now on. */
export function listConnections(folder: string, connections: readonly GameConnection[]): void {
  const lines = connections.map(
    ({ ip, port, local }) =>
      `  TCP    192.168.1.20:${local}    ${ip}:${port}    ESTABLISHED    4242`,
  );
  const file = join(folder, "netstat.txt");
  writeFileSync(`${file}.new`, ["", "Active Connections", "", ...lines, ""].join("\r\n"));
  // In one step: the tool may be reading it.
  renameSync(`${file}.new`, file);
}

/** A stand-in for one tool, in the language of the shell. */
export function script(folder: string, name: string, command: string): void {
  const file = join(folder, "bin", name);
  mkdirSync(join(folder, "bin"), { recursive: true });
  writeFileSync(file, `#!/bin/sh\n${command}\n`);
  chmodSync(file, 0o755);
}

/** Lets a test play the helper itself, once `start` has asked PowerShell for one. */
export async function playHelper(
  folder: string,
  start: () => void,
): Promise<{ socket: Socket; token: string; command: string }> {
  const asked = join(folder, "asked");
  rmSync(asked, { force: true });
  script(folder, "powershell.exe", `printf %s "$6" > '${asked}.new'; mv '${asked}.new' '${asked}'`);
  start();
  while (!existsSync(asked)) await wait(5);
  const command = readFileSync(asked, "utf8");
  const { port, token } = wayBack(command);
  return { socket: connect(port, "127.0.0.1"), token, command };
}

/** Plays the helper that PowerShell was asked to run. The process ends with its connection. */
export function connectHelper(asked: readonly string[]): Socket {
  const { port, token } = wayBack(asked.join(" "));
  const helper = connect(port, "127.0.0.1");
  helper.on("close", () => process.exit());
  helper.write(`CORVANTA ${token} ok\n`);
  return helper;
}

/** A packet as the helper hands it on. */
export function helperRecord(packet: Uint8Array): Uint8Array {
  return new ByteWriter().u32(packet.length).u8(0).raw(packet).done();
}

/** Where the helper has to connect to, and what it has to say there. */
function wayBack(command: string): { port: number; token: string } {
  const [, port, token = ""] = /"-Port"','"(\d+)"','"-Token"','"(\w+)"/.exec(command) ?? [];
  return { port: Number(port), token };
}
