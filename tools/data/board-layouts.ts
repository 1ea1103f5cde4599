import type { Grade } from "../../shared/catalog/board";
import type { BoardLayout, NodeRow } from "../../shared/catalog/board-file";

interface DrawnBoard {
  readonly name: string;
  /** What the board's own letters stand for. `&` joins the two stats of one node. */
  readonly nodes: string;
  readonly grid: string;
}

/** Letters that more than one board uses. */
const COMMON_NODES =
  "a Attack, h Critical Hit, s Critical Hit Resist, d Defense, p Max HP, m Max MP";

/**
 * The six boards as they lie: a letter for each node, `S` the start, `+` an Active
 * and `-` a Passive skill. A node's place decides its id, and saved boards hold
 * those ids: moving nodes closes nodes that players have open.
 */
const DRAWN: readonly DrawnBoard[] = [
  {
    name: "Nezekan",
    nodes: "X Cooldown Reduction, Y Combat Speed",
    grid: `
      ...............
      ...............
      ..Ymh.-a+.-mY..
      ..s.+hp.aaa.h..
      ..-ds.p+m.+p-..
      ...d..a.p.s.a..
      ..hm+dpsa-hms..
      ..+..p.S.m..+..
      ..dss-shdp+md..
      ..d.d.s.h..d...
      ..-d+.h+a.mp-..
      ..s.map.hp+.h..
      ..Xm-.+a-.mpX..
      ...............
      ...............`,
  },
  {
    name: "Zikel",
    nodes: "X Damage Boost, Y Damage Tolerance",
    grid: `
      ...............
      ...............
      ..Xpds+p-h+hX..
      ..m.-.d..a..h..
      ..+pm.ma+sm-s..
      ..d.ma-.d.d.h..
      ..am+.p.h-dh+..
      ...a..sSa..d...
      ..+pp-a.m.+mh..
      ..s.m.p.-as.m..
      ..s-ds+sm.pa+..
      ..a..p..h.-.d..
      ..Yd+h-a+shdY..
      ...............
      ...............`,
  },
  {
    name: "Vaizel",
    nodes: "X Critical Damage Boost, Y Critical Damage Tolerance",
    grid: `
      ...............
      ...............
      ..Yh-.h+s-smX..
      ..a.ash.m.d.m..
      ..h+d.+smm+d-..
      ...d..a.-..a...
      ..ssa-mdas+pd..
      ..+..d.S.p..+..
      ..sp+mhdh-ash..
      ...p..-.d..h...
      ..-s+ppm+.a+h..
      ..a.h.m.ppp.p..
      ..Ysh-a+d.-mX..
      ...............
      ...............`,
  },
  {
    name: "Triniel",
    nodes: "X Multi-Hit Chance, Y Multi-Hit Resist",
    grid: `
      ...............
      .Ysh..hXm..msY.
      .a.+sa-.-ha+.m.
      .p.d..dsd..h.m.
      .+sd-ah.p+msd-.
      ...p.s...d..a..
      .appm+ppdsa-da.
      .+.h.p.S.m.d.+.
      .hs-pspdh+adsh.
      ..s..h...m.m...
      .-apm+p.sa-mh+.
      .h.m..pah..a.d.
      .p.+ap-.-dm+.h.
      .Xsh..mXd..smY.
      ...............`,
  },
  {
    name: "Ariel",
    nodes: `
      b Boss Attack, v PvE Attack, e Boss Defense, w PvE Defense, c PvE Accuracy, x PvE Evasion,
      E Boss Attack & Boss Defense, W PvE Attack & PvE Defense, C PvE Accuracy & PvE Evasion,
      B Boss Damage Boost, H Critical Hit, T Boss Damage Tolerance, R Critical Hit Resist,
      X PvE Damage Boost, Y PvE Damage Tolerance`,
    grid: `
      XeC...vYc.CbxwY
      c.vwbTe.C.b.H.v
      eB.C..vebpxeweW
      .e.wevW..R.C.w.
      WxmB..c..b.vcB.
      x..e.RxwEm.x.e.
      mCwWev.c.cBbcWb
      X.v..ewSxb..c.Y
      bEpeHw.w.cxEcCw
      .c.b.bWveH.w..b
      .Rvw.v..x..HvwE
      .v.E.R..Wxeb.v.
      Cwxxcbcbe..E.Tc
      c.T.c.E.bTxwx.v
      XvpmW.xXp...ExY`,
  },
  {
    name: "Azphel",
    nodes: `
      a PvP Attack, d PvP Defense, c PvP Accuracy, e PvP Evasion,
      h PvP Critical Hit, s PvP Critical Hit Resist,
      A PvP Attack & PvP Defense, C PvP Accuracy & PvP Evasion,
      H PvP Critical Hit & PvP Critical Hit Resist,
      K Status Effect Chance, R Status Effect Resist, X PvP Damage Boost, Y PvP Damage Tolerance`,
    grid: `
      YseK.AeY.ChRasX
      d..cah.s.c..d.e
      AahH.pCdeKamHhA
      ..d...c.a.s.c..
      Rec.KmsRhAedK..
      h.Cse.d..c..haH
      c...hcHasRpeC.d
      Xda..e.S.d..scY
      e.ApdKchCes...h
      Hsc..a..p.chA.s
      ..RmhAeRamK.adR
      ..a.s.d.s...c..
      CdHceKhcAd.HesC
      a.s..a.s.hca..h
      YehKdH.XeC.RdaX`,
  },
];

/** What a stat gives on a Common or Rare node. All others are percentages. */
const FLAT: Readonly<Record<string, readonly [stat: string, value: number]>> = {
  Attack: ["Attack Bonus", 3],
  "Critical Hit": ["Critical Hit", 5],
  "Critical Hit Resist": ["Critical Hit Resist", 5],
  Defense: ["Defense Bonus", 30],
  "Max HP": ["HP", 100],
  "Max MP": ["MP", 50],
  "Boss Attack": ["Boss Attack", 3],
  "Boss Defense": ["Boss Defense", 30],
  "PvE Accuracy": ["PvE Accuracy", 5],
  "PvE Attack": ["PvE Attack", 3],
  "PvE Defense": ["PvE Defense", 30],
  "PvE Evasion": ["PvE Evasion", 5],
  "PvP Accuracy": ["PvP Accuracy", 5],
  "PvP Attack": ["PvP Attack", 3],
  "PvP Critical Hit": ["PvP Critical Hit", 5],
  "PvP Critical Hit Resist": ["PvP Critical Hit Resist", 5],
  "PvP Defense": ["PvP Defense", 30],
  "PvP Evasion": ["PvP Evasion", 3],
};

/** The boards of slots 1 to 6. */
export const BOARD_LAYOUTS: readonly BoardLayout[] = DRAWN.map(drawn => {
  const rows = drawn.grid.trim().split(/\s+/);
  const letters = new Map(
    `${COMMON_NODES}, ${drawn.nodes}`
      .split(",")
      .map(entry => entry.trim())
      .map(entry => [entry.charAt(0), entry.slice(2).split(" & ")]),
  );
  return {
    name: drawn.name,
    grid: { rows: rows.length, cols: rows.length },
    start: { row: 8, col: 8 },
    points: null,
    nodes: [...rows.join("")].flatMap((letter, place): NodeRow[] => {
      const cell = place + 1;
      if (letter === ".") return [];
      if (letter === "S") return [[cell, "None", "start", `${drawn.name} - Start`]];
      if (letter === "+") return [[cell, "Legend", "skill"]];
      if (letter === "-") return [[cell, "Rare", "skill"]];
      const names = letters.get(letter);
      if (!names) throw new Error(`${drawn.name}: nothing says what "${letter}" is`);
      const grade = gradeOf(letter, names);
      return [[cell, grade, "stat", names.join(", "), names.map(name => statOf(name, grade))]];
    }),
  };
});

function gradeOf(letter: string, names: readonly string[]): Grade {
  if (letter === letter.toLowerCase()) return "Common";
  if (letter === "X" || letter === "Y") return "Unique";
  return names.length > 1 ? "Rare" : "Legend";
}

function statOf(name: string, grade: Grade): [name: string, value: number, unit: "%" | ""] {
  const flat = FLAT[name];
  if (flat) return [flat[0], grade === "Legend" ? flat[1] * 2 : flat[1], ""];
  // The node's name writes "Multi-Hit", the stat "Multi-hit".
  return [name.replace("Multi-Hit", "Multi-hit"), grade === "Unique" ? 1.5 : 1, "%"];
}
