import { mkdir, mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { makeChanged, type Task } from "./make-changed";

let root: string;
let runs: number;

beforeEach(async () => {
  runs = 0;
  root = await mkdtemp(join(tmpdir(), "corvanta-make-"));
  await mkdir(join(root, "hand-written"));
  await write("table.md", "rows");
  await write("source.ts", 'import "./part"; new URL("./table.md", import.meta.url);');
  await write("part.ts", "1");
});

afterEach(() => rm(root, { recursive: true }));

const write = (file: string, text: string) => writeFile(join(root, file), text);

const folders = () => ({
  made: join(root, "made"),
  aside: join(root, "aside"),
  handWritten: join(root, "hand-written"),
});

/** Writes the given files, each with the same text. */
const writing = (files: readonly string[], text: string): Task => ({
  name: "sample",
  sources: [join(root, "source.ts")],
  async make(folder) {
    runs++;
    for (const file of files) await writeFile(join(folder, file), text);
  },
});

/** Makes the given files, each saying "made", and answers what the program then reads. */
async function make(files: readonly string[]): Promise<Record<string, string>> {
  expect(await makeChanged([writing(files, "made")], folders())).toEqual([]);
  return filesMade();
}

async function filesMade(): Promise<Record<string, string>> {
  const names = await readdir(folders().made);
  const texts = names.map(name => readFile(join(folders().made, name), "utf8"));
  return Object.fromEntries((await Promise.all(texts)).map((text, i) => [names[i], text]));
}

test.each(["source.ts", "part.ts", "table.md"])(
  "files are made again only when %s changed",
  async source => {
    await make(["a"]);
    await make(["a"]);
    expect(runs).toBe(1);
    await write(source, 'export * from "./part";');
    await make(["a"]);
    expect(runs).toBe(2);
  },
);

test("a file that is no longer made disappears, and a lost one comes back", async () => {
  await make(["a", "b"]);
  await write("part.ts", "2");
  expect(await make(["a"])).toEqual({ a: "made" });
  await rm(join(root, "made/a"));
  expect(await make(["a"])).toEqual({ a: "made" });
});

test("a hand-written file stands in a made one's place for as long as it exists", async () => {
  await make(["a", "b"]);
  await write("hand-written/a", "written");
  expect(await make(["a", "b"])).toEqual({ a: "written", b: "made" });
  await write("part.ts", "2");
  expect(await make(["a", "b"])).toEqual({ a: "written", b: "made" });
  await rm(join(root, "hand-written/a"));
  expect(await make(["a", "b"])).toEqual({ a: "made", b: "made" });
});

test("a hand-written table ships as a program reads it, whichever editor wrote it", async () => {
  await write("hand-written/a.json", '\uFEFF{\r\n"a": 1 }');
  expect(await make(["a.json"])).toEqual({ "a.json": '{\n"a": 1 }' });
});

test("what is made of tables follows those that ship", async () => {
  const copy: Task = {
    name: "made-of-tables",
    sources: [join(root, "source.ts")],
    tables: ["a"],
    make: async folder => {
      const text = await readFile(join(folders().made, "a"), "utf8");
      await writeFile(join(folder, "copy"), `of ${text}`);
    },
  };
  const makeBoth = async () => {
    expect(await makeChanged([copy, writing(["a"], "made")], folders())).toEqual([]);
    return filesMade();
  };
  expect(await makeBoth()).toEqual({ a: "made", copy: "of made" });
  await write("hand-written/a", "written");
  expect(await makeBoth()).toEqual({ a: "written", copy: "of written" });
  await rm(join(root, "hand-written/a"));
  expect(await makeBoth()).toEqual({ a: "made", copy: "of made" });
});

test("a hand-written file that can't be used takes no made one's place", async () => {
  await write("hand-written/a", "broken");
  const check = { sources: [], run: () => Promise.reject(new Error("line 1")) };
  const told: string[] = [];
  const sample = writing(["a"], "made");
  const failed = await makeChanged([sample], folders(), line => told.push(line), check);
  expect(failed).toEqual(["hand-written"]);
  expect(told.join("\n")).toContain("line 1");
  expect(await filesMade()).toEqual({});
});

test("after a failure the last files stay, and the next run tries again", async () => {
  await make(["a"]);
  await write("part.ts", "2");
  const failing = { ...writing([], ""), make: () => Promise.reject(new Error("broken")) };
  expect(await makeChanged([failing], folders())).toEqual(["sample"]);
  expect(await filesMade()).toEqual({ a: "made" });
  await make(["a"]);
  expect(runs).toBe(2);
  // Nothing is left of the folder that the failed run worked in.
  const leftovers = (await readdir(root)).filter(name => name.includes(`${process.pid}`));
  expect(leftovers).toEqual([]);
});

test("what an interrupted run left half done is made anew, and its folders disappear", async () => {
  const before = await readFile(join(root, "part.ts"), "utf8");
  await make(["a"]);
  await write("part.ts", "2");
  // Something stands where the second file belongs.
  await mkdir(join(folders().made, "b"));
  expect(await makeChanged([writing(["a", "b"], "half")], folders())).toEqual(["sample"]);
  await rm(join(folders().made, "b"), { recursive: true });
  await mkdir(join(root, "aside-999999999-sample"));

  await write("part.ts", before);
  expect(await make(["a"])).toEqual({ a: "made" });
  expect(await readdir(root)).not.toContain("aside-999999999-sample");
});
