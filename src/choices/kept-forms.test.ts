// @vitest-environment happy-dom
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { isDeepStrictEqual } from "node:util";
import { expect, test, vi } from "vitest";
import { storedChoice, storedChoices } from "./use-kept-choice";

vi.mock("./use-kept-choice", { spy: true });

/** What players have stored, and what becomes of it where that is another form by now. */
type KeptForm = [name: string, stored: unknown, now?: unknown];
const FILE = "kept-forms.json";
const FORMS: readonly KeptForm[] = JSON.parse(
  readFileSync(join(import.meta.dirname, FILE), "utf8"),
);

const pages = join(import.meta.dirname, "..");
const modules = readdirSync(pages, { recursive: true, encoding: "utf8" }).filter(
  file => /\.tsx?$/.test(file) && !/\.(test|d|worker)\.ts|^main\./.test(file),
);
// Each makes its choices as it loads.
await Promise.all(modules.map(module => import(join(pages, module))));
type Read = (stored: unknown) => unknown;
const readers = new Map<string, Read>(
  [storedChoice, storedChoices].flatMap(make => vi.mocked(make).mock.calls),
);

test.each(FORMS)("players still have their %s", (name, stored, now = stored) => {
  const read = readers.get(name);
  expect(read, "Nothing reads it any more").toBeDefined();
  const advice = "Players have it stored so: its reader has to take that form, too";
  expect({ [name]: read?.(stored) }, advice).toMatchObject({ [name]: now });
});

/** The fields that a choice's reader looks for. */
function fieldsOf(read: Read): string[] {
  const fields = new Set<string>();
  const note = (_: object, field: string | symbol) => void fields.add(String(field));
  read(new Proxy({}, { get: note, getOwnPropertyDescriptor: note }));
  return [...fields];
}

test("the file has every stored choice and draft of today", () => {
  const missing = [...readers].flatMap(([name, read]) => {
    const forms = FORMS.filter(([of]) => of === name).map(([, stored]) => stored);
    if (!forms.some(stored => !isDeepStrictEqual(read(stored), read(null)))) return [name];
    return fieldsOf(read)
      .filter(field => !forms.some(stored => Object.hasOwn(Object(stored), field)))
      .map(field => `${name}: ${field}`);
  });
  const advice = `Give these a value in src/choices/${FILE} that isn't their first one`;
  expect(missing, advice).toEqual([]);
});
