import { type ChildProcess, type ChildProcessByStdio, spawn } from "node:child_process";
import { randomBytes, timingSafeEqual } from "node:crypto";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { type AddressInfo, createServer, type Server, type Socket } from "node:net";
import { join } from "node:path";
import type { Readable } from "node:stream";
import { ByteQueue } from "../../shared/meter/byte-queue";
import { unattended } from "../unattended";
import { type SystemTools, systemFile } from "./system-tools";

export interface PacketReaderOptions {
  /** The folder with the helper's script and the packet driver. */
  dir: string;
  /** The file that the helper writes its steps to. */
  log?: string;
  /** How long the helper may take to greet, once the user has let it start. */
  helloMs?: number;
}

export interface PacketReaderEvents {
  /** The helper captures from now on. */
  onReady: () => void;
  /** A captured IPv4 packet. */
  onPacket: (packet: Uint8Array) => void;
  /** It has given up, for a reason in words for the user. */
  onRefused: (reason: string) => void;
}

const SCRIPT = "sniff.ps1";
const FILES = [SCRIPT, "WinDivert.dll", "WinDivert64.sys"];
const HELLO_TIMEOUT_MS = 600_000;
/** How long the user may take for the system's prompt, which Windows takes back long before. */
const PROMPT_TIMEOUT_MS = 600_000;
const LONGEST_GREETING = 64 * 1024;
/**
 * How long the helper is still awaited after somebody came and went without a greeting. Mostly that was the
 * helper, which security software had stopped; but one that starts slowly must survive a port scanner.
 */
const LOST_MS = 15_000;
/** Connections that may be open without a greeting. */
const MOST_UNGREETED = 16;
const LONGEST_PACKET = 1024 * 1024;
const MOST_ERROR_OUTPUT = 64 * 1024;
/** With this the launcher ends when the user said no to the prompt. */
const DECLINED = 3;

/**
 * Reads the machine's packets. That takes administrator rights and a driver, so a helper does it: a
 * script that is started through PowerShell, connects back to this process, proves by a token that it
 * is the one, and then sends every packet that it captures.
 */
export class PacketReader {
  private server: Server | null = null;
  /** Any program may connect. The oldest comes first. */
  private readonly ungreeted = new Set<Socket>();
  /** The helper's connection, once it has greeted. */
  private socket: Socket | null = null;
  private launcher: ChildProcess | null = null;
  private hello: NodeJS.Timeout | undefined;
  private lost: NodeJS.Timeout | undefined;

  constructor(
    private readonly options: PacketReaderOptions,
    private readonly tools: SystemTools,
    private readonly events: PacketReaderEvents,
  ) {}

  start(): void {
    if (this.server) return;
    const { log } = this.options;
    if (log) forget(log);
    const token = randomBytes(16).toString("hex");
    const server = createServer(socket => this.accept(socket, token));
    this.server = server;
    server.on("error", error => this.refuse(`The local socket failed: ${error.message}`));
    server.listen(0, "127.0.0.1", () => {
      if (server !== this.server) return;
      const address = server.address() as AddressInfo | null;
      if (address) this.launch(address.port, token);
      else this.refuse("The local socket has no port.");
    });
    this.awaitGreeting(PROMPT_TIMEOUT_MS);
  }

  /** The helper ends by itself once its connection is gone. */
  stop(): void {
    this.endWaiting();
    this.dropUngreeted();
    this.socket?.destroy();
    this.socket = null;
    this.server?.close();
    this.server = null;
    this.launcher?.kill();
    this.launcher = null;
  }

  private awaitGreeting(mostMs: number): void {
    clearTimeout(this.hello);
    this.hello = setTimeout(() => this.refuse(noGreeting(this.options.log)), mostMs);
  }

  /** A connection closed that had said nothing wrong. Before the user's answer there is no helper. */
  private awaitLost(): void {
    if (this.launcher) return;
    clearTimeout(this.lost);
    this.lost = setTimeout(() => {
      if (this.ungreeted.size === 0) this.refuse(noGreeting(this.options.log));
    }, LOST_MS);
  }

  private endWaiting(): void {
    clearTimeout(this.hello);
    clearTimeout(this.lost);
  }

  private refuse(reason: string): void {
    this.stop();
    this.events.onRefused(reason);
  }

  private launch(port: number, token: string): void {
    const { dir, log } = this.options;
    const missing = FILES.filter(file => !existsSync(join(dir, file)));
    if (missing.length > 0) {
      this.refuse(
        `The packet reader's files are missing (${missing.join(", ")}): security software may have removed them. Reinstalling Corvanta puts them back; allow the Corvanta folder in it first.`,
      );
      return;
    }

    const powershell = systemFile("WindowsPowerShell", "v1.0", "powershell.exe");
    const helper = ["-NoProfile", "-ExecutionPolicy", "Bypass", "-WindowStyle", "Hidden"];
    helper.push("-File", join(dir, SCRIPT), "-Port", String(port), "-Token", token, "-Dir", dir);
    if (log) helper.push("-Log", log);
    const args = ["-NoProfile", "-NonInteractive", "-ExecutionPolicy", "Bypass"];
    args.push("-Command", elevated(powershell, helper));
    const notStarted = ({ message }: Error) =>
      this.refuse(
        `PowerShell could not be started (${message}): the packet reader runs through it.`,
      );
    let launcher: ChildProcessByStdio<null, null, Readable>;
    try {
      const stdio: ["ignore", "ignore", "pipe"] = ["ignore", "ignore", "pipe"];
      launcher = spawn(...this.tools.command(powershell, args), { windowsHide: true, stdio });
    } catch (error) {
      // Some failures come as events, others at once: a program that a policy blocks, for one.
      notStarted(error as Error);
      return;
    }
    this.launcher = launcher;
    let errors = "";
    launcher.stderr.on("data", chunk => {
      errors = (errors + chunk).slice(-MOST_ERROR_OUTPUT);
    });
    launcher.on("error", error => {
      if (launcher === this.launcher) notStarted(error);
    });
    // It ends when the user has answered the prompt.
    launcher.on("close", code => {
      if (launcher !== this.launcher) return;
      this.launcher = null;
      if (this.socket) return;
      // A launcher that was ended by a signal has no exit code, and says nothing of the helper.
      if (!code) {
        this.awaitGreeting(this.options.helloMs ?? HELLO_TIMEOUT_MS);
        return;
      }
      this.refuse(
        code === DECLINED || saysDeclined(errors)
          ? "You said no to the admin prompt, so the meter cannot read the game."
          : `The helper could not be started (${code}).`,
      );
    });
  }

  private accept(socket: Socket, token: string): void {
    if (this.socket || !this.server) {
      socket.destroy();
      return;
    }
    const held = new ByteQueue();
    this.ungreeted.add(socket);
    if (this.ungreeted.size > MOST_UNGREETED) this.dropUngreeted(1);
    socket.on(
      "data",
      unattended("meter", (chunk: Uint8Array) => {
        held.push(chunk);
        if (this.ungreeted.has(socket)) this.greet(socket, held, token);
        if (socket === this.socket) this.cutPackets(socket, held);
      }),
    );
    // An error is always followed by the closing.
    socket.on("error", () => {});
    socket.on("close", () => {
      if (socket === this.socket) this.refuse("The helper stopped.");
      if (this.ungreeted.delete(socket)) this.awaitLost();
    });
  }

  /** The first line: the program's name, the token, and "ok" or "error" with the driver's words. */
  private greet(socket: Socket, held: ByteQueue, token: string): void {
    const LINE_FEED = 10;
    const { bytes } = held;
    const end = bytes.indexOf(LINE_FEED);
    if (end < 0 && bytes.length <= LONGEST_GREETING) return;
    const line = Buffer.from(bytes.subarray(0, Math.max(0, end))).toString("latin1");
    const [, said = "", answer = ""] =
      /^\s*CORVANTA (\S+) ?(.*)$/s.exec(line.replace(/\r$/, "")) ?? [];
    this.ungreeted.delete(socket);
    if (!sameToken(said, token)) {
      socket.destroy();
      return;
    }
    this.socket = socket;
    this.dropUngreeted();
    const [isKnown, reason] = /^(?:ok\s*|error (.*))$/s.exec(answer) ?? [];
    if (isKnown === undefined) {
      this.refuse("Something other than the helper answered.");
    } else if (reason !== undefined) {
      this.refuse(`The packet driver could not be opened (${reason.trim()}).`);
    } else {
      held.drop(end + 1);
      this.endWaiting();
      this.events.onReady();
    }
  }

  private dropUngreeted(count = this.ungreeted.size): void {
    for (const socket of [...this.ungreeted].slice(0, count)) {
      this.ungreeted.delete(socket);
      socket.destroy();
    }
  }

  /** Each packet follows its length in four bytes and one byte more. */
  private cutPackets(socket: Socket, held: ByteQueue): void {
    const HEAD = 5;
    const { bytes } = held;
    const lengths = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
    let at = 0;
    // Whoever gets a packet may stop the reading.
    while (at + HEAD <= bytes.length && socket === this.socket) {
      const length = lengths.getUint32(at, true);
      if (length > LONGEST_PACKET) {
        this.refuse("The helper sent something that is not a packet.");
        return;
      }
      const start = at + HEAD;
      if (start + length > bytes.length) return;
      at = start + length;
      held.drop(HEAD + length);
      this.events.onPacket(bytes.subarray(start, at));
    }
  }
}

/** Whether PowerShell tells of a declined prompt, in lines that are broken wherever the console ends. */
function saysDeclined(errors: string): boolean {
  return /canceledbytheuser/i.test(errors.replace(/\s/g, ""));
}

/**
 * The command that starts PowerShell again, with administrator rights and without a window. Its
 * failures are told in the language of Windows: a declined prompt is the one with the text of error 1223.
 */
function elevated(powershell: string, args: readonly string[]): string {
  const list = args.map(arg => `'${quoted(`"${arg.replaceAll('"', '\\"')}"`)}'`).join(",");
  const start = `Start-Process -FilePath '${quoted(powershell)}' -Verb RunAs -WindowStyle Hidden -ErrorAction Stop -ArgumentList ${list}`;
  const no = "$no = (New-Object ComponentModel.Win32Exception 1223).Message";
  const isNo = "$no -and $_.Exception.Message.Contains($no)";
  return `try { ${start} } catch { ${no}; if (${isNo}) { exit ${DECLINED} }; throw }`;
}

/** PowerShell ends a quoted text at typographic quotes too. */
function quoted(text: string): string {
  return text.replace(/['\u2018-\u201b]/g, "$&$&");
}

/** Takes as long for a token that is wrong at its start as for one that is wrong at its end. */
function sameToken(said: string, token: string): boolean {
  const [a, b] = [Buffer.from(said, "latin1"), Buffer.from(token, "latin1")];
  return a.length === b.length && timingSafeEqual(a, b);
}

function forget(log: string): void {
  try {
    rmSync(log, { force: true });
  } catch {
    // An earlier helper may still hold it: then its words are the best there are.
  }
}

function noGreeting(log: string | undefined): string {
  const said = log ? lastWords(log) : "";
  return `The packet reader did not report back. ${
    said ? `It wrote: ${said}` : "Windows may have refused it, or security software stopped it."
  }`;
}

/** The last two lines of the helper's log, without their time stamps. */
function lastWords(log: string): string {
  let text: string;
  try {
    text = readFileSync(log, "utf8");
  } catch {
    return "";
  }
  const lines = text
    .trim()
    .split(/\r?\n/)
    .filter(line => line !== "")
    .slice(-2);
  return lines.map(line => line.replace(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d /, "")).join(" · ");
}
