import type { RunTool } from "./system-tools";

const GAME = "VAEL2.exe";
const WEB_PORTS = [443, 80];

/** A connection of the game client to a game server. */
export interface GameConnection {
  /** The server's address and port. */
  ip: string;
  port: number;
  /** The port of the client's end. */
  local: number;
}

export interface GameLook {
  running: boolean;
  /** In the order of the system's connection table. */
  connections: GameConnection[];
}

/**
 * Asks the system for the game and its connections. Null when a tool failed: that says nothing of
 * the game, which may be in the middle of a fight.
 */
export async function findGameConnections(run: RunTool): Promise<GameLook | null> {
  const processes = await run("tasklist.exe", ["/FI", `IMAGENAME eq ${GAME}`, "/FO", "CSV", "/NH"]);
  if (processes === null) return null;
  const pids = gamePids(processes);
  if (pids.size === 0) return { running: false, connections: [] };
  const table = await run("netstat.exe", ["-ano", "-p", "tcp"]);
  return table === null ? null : { running: true, connections: gameConnections(table, pids) };
}

/**
 * The connection to read: the announced server once it shows, else the one being read, else the first.
 * While an announced one is awaited the first is nobody's: a second game may be running.
 */
export function pickConnection(
  all: readonly GameConnection[],
  current: GameConnection | null,
  next: Pick<GameConnection, "ip" | "port"> | null,
): GameConnection | null {
  const isCurrent = (one: GameConnection) => sameConnection(one, current);
  const isNext = (one: GameConnection) =>
    one.ip === next?.ip && one.port === next.port && !isCurrent(one);
  return all.find(isNext) ?? all.find(isCurrent) ?? (next ? null : all[0]) ?? null;
}

export function sameConnection(a: GameConnection | null, b: GameConnection | null): boolean {
  return a?.ip === b?.ip && a?.port === b?.port && a?.local === b?.local;
}

/** Game servers use no web port and lie in no private network. */
export function canBeGameServer(ip: string, port: number): boolean {
  return !WEB_PORTS.includes(port) && !isLocal(ip);
}

/** Each line of the process list begins with the name and the process id, both in quotes. */
function gamePids(processes: string): Set<string> {
  const pids = processes.split("\n").map(line => /^"[^"]*","(\d+)"/.exec(line.trim())?.[1]);
  return new Set(pids.filter(pid => pid !== undefined));
}

function gameConnections(table: string, pids: ReadonlySet<string>): GameConnection[] {
  const found: GameConnection[] = [];
  for (const line of table.split("\n")) {
    const fields = /^\s*TCP\s+\S+:(\d+)\s+(\d+\.\d+\.\d+\.\d+):(\d+)\s+\S+\s+(\d+)\s*$/.exec(line);
    if (!fields) continue;
    const [, local = "", ip = "", port = "", pid = ""] = fields;
    const connection = { ip, port: Number(port), local: Number(local) };
    if (!pids.has(pid) || !canBeGameServer(ip, connection.port)) continue;
    if (!found.some(known => sameConnection(known, connection))) found.push(connection);
  }
  return found;
}

function isLocal(ip: string): boolean {
  const [a = 0, b = 0] = ip.split(".").map(Number);
  return (
    [0, 10, 127].includes(a) ||
    (a === 192 && b === 168) ||
    (a === 172 && b >= 16 && b <= 31) ||
    (a === 169 && b === 254)
  );
}
