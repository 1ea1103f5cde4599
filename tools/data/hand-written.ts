import { spawnSync } from "node:child_process";
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { join, relative } from "node:path";
import { jsonOf } from "../../shared/json-text";
import { ROOT, SCRATCH } from "../build/folders";
import { repeatedIds } from "./checks/missing";
import { lineIn } from "./json-line";
import { readText } from "./text-file";

/** So many are told at once. */
export const MOST_SLIPS = 20;

/** Where a folder's tables aren't what the program reads: "data/checklist.json:12: …". */
export function slipsOfTables(folder: string): string[] {
  const slips = slipsIn(folder);
  const further = slips.length - MOST_SLIPS;
  return further > 0 ? [...slips.slice(0, MOST_SLIPS), `… and ${further} more`] : slips;
}

function slipsIn(folder: string): string[] {
  if (!existsSync(folder)) return [];
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter(file => file.endsWith(".json"))
    .map(file => file.replaceAll("\\", "/"));
  if (files.length === 0) return [];
  // Where the data's maker clears up after a run that was ended from outside.
  const project = join(SCRATCH, `data-${process.pid}-tables`);
  mkdirSync(project, { recursive: true });
  try {
    for (const [i, file] of files.entries()) {
      const text = readText(join(folder, file));
      if (jsonOf(text) !== undefined) writeFileSync(join(project, `${i}.ts`), asModule(file, text));
      else writeFileSync(join(project, `${i}.json`), text);
    }
    writeFileSync(join(project, "tsconfig.json"), JSON.stringify(PROJECT));
    return [...brokenJson(project), ...wrongForms(project), ...idsGivenTwice(folder, files)].map(
      ({ table, line, reason }) => `${shown(folder, files[table] ?? "")}:${line}: ${reason}`,
    );
  } finally {
    rmSync(project, { recursive: true, force: true });
  }
}

/** How a file of the folder is told, on every system. */
export function shown(folder: string, file: string): string {
  return relative(ROOT, join(folder, file)).replaceAll("\\", "/");
}

interface Found {
  /** Its place among the files. */
  readonly table: number;
  readonly line: number;
  readonly reason: string;
}

const PROJECT = {
  extends: "../../tools/tsconfig.json",
  compilerOptions: {
    composite: false,
    emitDeclarationOnly: false,
    noEmit: true,
    rootDir: "../..",
    paths: { "shipped-tables": ["../../tools/data/shipped-tables.ts"] },
  },
  include: ["*.ts", "../../src/page-types.d.ts"],
  exclude: [],
  references: [],
};

/** JSON is TypeScript too, so the program's own compiler can tell whether a table has its form. */
function asModule(file: string, text: string): string {
  const form = `import("shipped-tables").TableIn<${JSON.stringify(file)}>`;
  // Constant rows are compared one by one; of thousands of others the compiler would make one type.
  return `export default (\n${text.trimEnd()}) as const satisfies ${form};\n`;
}

function wrongForms(project: string): Found[] {
  const told = answerOf("typescript/bin/tsc", ["--pretty", "false"], project);
  // Whatever belongs to an error stands indented below it.
  return told.split(/\n(?! )/).flatMap(error => {
    const [, table, line, reason] =
      /^(\d+)\.ts\((\d+),\d+\): error TS\d+: (.+)$/s.exec(error) ?? [];
    return reason ? [{ table: Number(table), line: Number(line) - 1, reason }] : [];
  });
}

function idsGivenTwice(folder: string, files: readonly string[]): Found[] {
  return files.flatMap((file, table) => {
    const text = readText(join(folder, file));
    return repeatedIds(file, jsonOf(text)).map(({ way, value }) => ({
      table,
      line: lineIn(text, way),
      reason: `${value} is the ${way.at(-1)} of a row further up`,
    }));
  });
}

const LINT = ["lint", "--vcs-enabled=false", "--files-max-size=1000000000", "--reporter=github"];

/** The first place where each text stops being JSON. */
function brokenJson(project: string): Found[] {
  const texts = readdirSync(project).filter(file => /^\d+\.json$/.test(file));
  return texts.map(file => {
    const told = answerOf("@biomejs/biome/bin/biome", [...LINT, file], project);
    const [, line = 1, reason = "This is not JSON"] = /,line=(\d+),.*?::(.+)/.exec(told) ?? [];
    return { table: Number.parseInt(file, 10), line: Number(line), reason };
  });
}

/** What a package's command says of a project. */
function answerOf(command: string, words: readonly string[], project: string): string {
  const { stdout, stderr, status } = spawnSync(
    process.execPath,
    [join(ROOT, "node_modules", command), ...words],
    { cwd: project, encoding: "utf8", maxBuffer: Number.POSITIVE_INFINITY },
  );
  if (status !== 0 && !stdout) throw new Error(`${command} failed: ${stderr}`);
  return stdout;
}
