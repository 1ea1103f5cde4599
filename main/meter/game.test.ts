import { expect, test } from "vitest";
import { findGameConnections, type GameConnection, pickConnection } from "./game";

const PROCESSES = [
  '"VAEL2.exe","4242","Console","1","2,311,004 K"',
  '"VAEL2.exe","4300","Console","1","11,004 K"',
  "",
].join("\r\n");

/** One line of the connection table for each remote address. */
async function found(...lines: string[]) {
  const table = ["", "Active Connections", "", ...lines, ""].join("\r\n");
  const look = await findGameConnections(async name =>
    name === "tasklist.exe" ? PROCESSES : table,
  );
  return look?.connections.map(({ ip, port, local }) => `${ip}:${port} ${local}`);
}

const line = (remote: string, pid = 4242, state = "ESTABLISHED") =>
  `  TCP    192.168.1.20:50123    ${remote}    ${state}    ${pid}`;

test("finds the game's connections in the order of the table", async () => {
  const game = "203.0.113.10:13328";
  expect(
    await found(
      line("203.0.113.12:9000", 4300, "CLOSE_WAIT"),
      line(game),
      line(game),
      line("203.0.113.13:13328", 99),
      "  TCP    [::1]:50123    [2001:db8::1]:13328    ESTABLISHED    4242",
    ),
  ).toEqual(["203.0.113.12:9000 50123", `${game} 50123`]);
});

test("passes over web servers and addresses that no game server has", async () => {
  const local = [
    "10.1.2.3",
    "172.16.0.9",
    "172.31.255.1",
    "192.168.0.7",
    "169.254.1.1",
    "127.0.0.1",
  ];
  const lines = [...local, "0.0.0.0"].map(ip => line(`${ip}:13328`));
  const web = ["203.0.113.10:443", "203.0.113.10:80"].map(remote => line(remote));
  const near = ["172.15.0.1:1", "172.32.0.1:1"];
  expect(await found(...lines, ...web, ...near.map(remote => line(remote)))).toEqual(
    near.map(remote => `${remote} 50123`),
  );
});

test("tells a game that doesn't run from a tool that failed", async () => {
  const notice = "INFO: No tasks are running which match the specified criteria.\r\n";
  expect(await findGameConnections(async () => notice)).toEqual({
    running: false,
    connections: [],
  });
  expect(await findGameConnections(async () => null)).toBeNull();
  expect(
    await findGameConnections(async name => (name === "tasklist.exe" ? PROCESSES : null)),
  ).toBeNull();
});

const A: GameConnection = { ip: "203.0.113.10", port: 13328, local: 50123 };
const B: GameConnection = { ip: "203.0.113.11", port: 13328, local: 50200 };

test.each<[string, GameConnection | null, Parameters<typeof pickConnection>]>([
  ["the announced one", B, [[A, B], A, B]],
  ["the one being read", B, [[A, B], B, null]],
  ["the one being read rather than itself announced", A, [[A, B], A, A]],
  ["a new one to the same server", { ...A, local: 1 }, [[A, { ...A, local: 1 }], A, A]],
  ["the first", A, [[A, B], { ...B, port: 1 }, null]],
  ["none", null, [[], A, B]],
  [
    "none of a second game's, while the announced one is awaited",
    null,
    [[B], A, { ...A, port: 1 }],
  ],
])("picks %s", (_, picked, args) => {
  expect(pickConnection(...args)).toEqual(picked);
});
