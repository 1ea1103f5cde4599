import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, expect, test, vi } from "vitest";
import { Pendrel } from "./pendrel";

let status = 500;
const asked: { method?: string; url?: string; body: string }[] = [];
const hub = createServer((request, response) => {
  let body = "";
  request.on("data", chunk => {
    body += chunk;
  });
  request.on("end", () => {
    asked.push({ method: request.method, url: request.url, body });
    response.writeHead(status).end("{}");
  });
});
await new Promise<void>(resolve => hub.listen(0, "127.0.0.1", resolve));
const { port } = hub.address() as AddressInfo;
afterAll(() => hub.close());

test("the hub is present from its first good answer until 12 s after its last", async () => {
  let now = 1000;
  const heard = vi.fn();
  const pendrel = new Pendrel({ launchWords: [], version: "1.2.3", port, now: () => now });
  pendrel.onChange(heard);
  const ping = async () => {
    const before = asked.length;
    pendrel.start();
    pendrel.start();
    await vi.waitFor(() => expect(asked.length).toBe(before + 1));
    // The answer is still on its way back.
    await new Promise(resolve => setTimeout(resolve, 20));
    pendrel.stop();
  };

  await ping();
  expect(heard).not.toHaveBeenCalled();
  status = 200;
  await ping();
  expect(heard.mock.calls).toEqual([[true]]);
  expect(asked[1]).toEqual({
    method: "POST",
    url: "/v0/ping",
    body: '{"companionId":"vael-2","version":"1.2.3"}',
  });
  status = 500;
  now += 11_999;
  await ping();
  expect(heard).toHaveBeenCalledTimes(1);
  now += 1;
  await ping();
  expect(heard.mock.calls).toEqual([[true], [false]]);
});

test.each([
  [["--pendrel"], true],
  [["--pendrel=1"], false],
])("launched with %s", (launchWords, byHub) => {
  expect(new Pendrel({ launchWords, version: "" }).launchedByHub).toBe(byHub);
});
