/** Runs of NPC templates that are training targets: the first and the last id of each. */
const RUNS: readonly (readonly [first: number, last: number])[] = [
  [2000000, 2000001],
  [2000059, 2000059],
  [2000073, 2000073],
  [2000091, 2000091],
  [2090022, 2090023],
  [2090030, 2090134],
  [2090153, 2090153],
  [2090157, 2090157],
  [2090438, 2090449],
  [2090454, 2090454],
  [2090458, 2090458],
  [2090467, 2090470],
  [2090536, 2090536],
  [2090656, 2090658],
  [2090693, 2090693],
  [2090773, 2090773],
  [2090816, 2090818],
  [2300229, 2300229],
  [2300919, 2300919],
  [2310229, 2310229],
  [2310919, 2310919],
  [2320229, 2320229],
  [2320919, 2320919],
  [2400032, 2400032],
  [2400035, 2400035],
  [2400392, 2400392],
  [2406000, 2406000],
  [2406050, 2406050],
  [2406100, 2406100],
  [2406150, 2406150],
  [2406200, 2406200],
  [2406250, 2406250],
  [2406300, 2406300],
  [2406350, 2406350],
  [2500075, 2500076],
  [2701376, 2701376],
  [2702605, 2702605],
  [2920290, 2920292],
];

export const DUMMY_IDS: readonly number[] = RUNS.flatMap(([first, last]) =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i),
);

const DUMMY_TEMPLATES: ReadonlySet<number> = new Set(DUMMY_IDS);

/** Whether an NPC is a training target, by its template or by its name. */
export function isDummy(template: number | null, name: string | null): boolean {
  return isDummyTemplate(template) || isDummyName(name);
}

function isDummyTemplate(template: number | null): boolean {
  return template !== null && DUMMY_TEMPLATES.has(template);
}

function isDummyName(name: string | null): boolean {
  return name !== null && /training scarecrow|punching bag/i.test(name);
}
