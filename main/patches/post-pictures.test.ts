import { expect, test } from "vitest";
import { ASSET_DOMAIN } from "../../shared/hosts";
import { bodyImages, ncPicture, postPictures } from "./post-pictures";

const HOST = `https://a.${ASSET_DOMAIN}`;

test.each([
  ["a host beneath the domain", `${HOST}/a.png?b#c`, `${HOST}/a.png?b#c`],
  ["the default port", `HTTPS://A.${ASSET_DOMAIN}:443/ü`, `${HOST}/%C3%BC`],
  ["backslashes", `https:\\\\a.${ASSET_DOMAIN}\\a.png`, `${HOST}/a.png`],
  ["the bare domain", `https://${ASSET_DOMAIN}/a.png`, null],
  ["the domain in front of another", `${HOST}.example.com/a.png`, null],
  ["the domain behind a backslash", `https://example.com\\.${ASSET_DOMAIN}/a.png`, null],
  ["the domain as a user", `https://a.${ASSET_DOMAIN}@example.com/`, null],
  ["a user name", `https://me@a.${ASSET_DOMAIN}/`, null],
  ["a port", `https://a.${ASSET_DOMAIN}:8080/`, null],
  ["without encryption", `http://a.${ASSET_DOMAIN}/`, null],
  ["a script", `javascript:a()//.${ASSET_DOMAIN}`, null],
  ["data", "data:image/svg+xml,<svg/>", null],
  ["a relative address", "/a.png", null],
  ["one that grows too long", `${HOST}/${"ü".repeat(200)}`, null],
])("%s", (_, address, accepted) => {
  expect(ncPicture(address)).toBe(accepted);
});

test("a body's pictures join the small ones of the list by their file names", () => {
  const images = bodyImages(`
    <img src="${HOST}/large/b.png?a=1&amp;b=2"><div data-contents-type="image"><img src='${HOST}/c.png'></div>
    <script><img src="${HOST}/no.png"></script><picture><img src=${HOST}/large/a.png></picture>
    <img src="${HOST}/c.png"><img><img src="https://elsewhere.invalid/d.png">`);
  expect(images).toEqual([`${HOST}/large/b.png?a=1&b=2`, `${HOST}/c.png`, `${HOST}/large/a.png`]);
  const [a, b] = [`${HOST}/small/a.png`, `${HOST}/small/b.png`];
  const [largeB, c, largeA] = images;
  expect(postPictures([a, b, `${HOST}/`], images)).toEqual([
    { small: a, large: largeA },
    { small: b, large: largeB },
    { small: `${HOST}/`, large: `${HOST}/` },
    { small: c, large: c },
  ]);
});
