import type { Drawing } from "../stamps";

const SHADOW = "#12162c";
const DARK = "#2b2330";

/** Two tones of what something is made of: in the light and in the shade. */
export type Tones = readonly [light: string, shade: string];

const ground = (rx: number, ry: number, x = rx * 0.35) =>
  `<ellipse cx="${x}" cy="1" rx="${rx}" ry="${ry}" fill="${SHADOW}" opacity=".38"/>`;

export function windmill([wall, wallShade]: Tones, cloth: string): Drawing {
  const sail = (turn: number) =>
    `<g transform="rotate(${turn} 0 -17)"><path d="M0 -17 V-31" stroke="#5a4634" stroke-width="1"/>
     <path d="M0.4 -20 H4 V-31 H0.4Z" fill="${cloth}"/></g>`;
  const svg = `${ground(10, 3.6)}
    <path d="M-5.6 0 L-3.6 -17 H3.6 L5.6 0Z" fill="${wall}"/><path d="M1.6 0 L1.2 -17 H3.6 L5.6 0Z" fill="${wallShade}"/>
    <path d="M-4.4 -16.6 L0 -23 L4.4 -16.6Z" fill="#8d5a3c"/><path d="M-1.4 0 V-4 H1.2 V0Z" fill="${DARK}"/>
    ${[20, 110, 200, 290].map(sail).join("")}<circle cx="0" cy="-17" r="1.4" fill="${DARK}"/>`;
  return { svg, aside: 16, up: 33, down: 5 };
}

export function watchtower([wall, wallShade]: Tones, fire: string): Drawing {
  const svg = `${ground(9, 3.4)}
    <path d="M-4.4 0 L-3.4 -20 H3.4 L4.4 0Z" fill="${wall}"/><path d="M1 0 V-20 H3.4 L4.4 0Z" fill="${wallShade}"/>
    <path d="M-5 -20 H5 V-23 H-5Z" fill="${wall}"/><path d="M1 -20 H5 V-23 H1Z" fill="${wallShade}"/>
    <circle cx="0" cy="-26" r="7" fill="${fire}" opacity=".22"/><path d="M-2.4 -23 Q-2.6 -27 0 -30 Q2.6 -27 2.4 -23Z" fill="${fire}"/>
    <path d="M-1 0 V-4 H1 V0Z M-0.7 -11 H0.7 V-14 H-0.7Z" fill="${DARK}"/>`;
  return { svg, aside: 13, up: 34, down: 5 };
}

/** Arches that once carried water. */
export function aqueduct([wall, wallShade]: Tones): Drawing {
  const arch = (x: number) =>
    `<path d="M${x} 0 V-16 H${x + 12} V0 H${x + 9.4} V-8 Q${x + 6} -14 ${x + 2.6} -8 V0Z" fill="${wall}"/>
     <path d="M${x + 9.4} 0 V-8 L${x + 10.6} -9 V0Z M${x + 2.6} -8 Q${x + 6} -14 ${x + 9.4} -8 L${x + 9.4} -9.6 Q${x + 6} -15.4 ${x + 2.6} -9.6Z" fill="${wallShade}"/>`;
  const svg = `<path d="M-36 0 H26 L34 5 H-28Z" fill="${SHADOW}" opacity=".35"/>
    ${[-36, -24, -12].map(arch).join("")}
    <path d="M0 0 V-16 H5 L3 -11 L5 -7 L2.6 -5 V0Z" fill="${wall}"/>
    <path d="M18 0 V-9 L20 -12 L22 -10 V-16 H30 V0 H27.4 V-8 Q25 -12 22 -7 V0Z" fill="${wall}"/><path d="M27.4 0 V-16 H30 V0Z" fill="${wallShade}"/>
    <path d="M-36 -16.6 H4 M22 -16.6 H30" stroke="#e6dcc4" stroke-width="1.4"/>
    <path d="M8 1 h4 v-2.4 h-4Z M13 2.6 h3 v-2 h-3Z" fill="${wallShade}"/>`;
  return { svg, aside: 38, up: 19, down: 7 };
}

/** A lamp on a pole, or in a boat at night. */
export function lantern(glow: string): Drawing {
  const svg = `<circle cx="0" cy="-9" r="9" fill="${glow}" opacity=".16"/><circle cx="0" cy="-9" r="5" fill="${glow}" opacity=".28"/>
    <path d="M0 0 V-8" stroke="#3c3030" stroke-width="1.2"/><path d="M-1.5 -7.4 H1.5 V-11 H-1.5Z" fill="${glow}"/>
    <path d="M-2.2 -11 H2.2 L0 -13Z" fill="#3c3030"/>`;
  return { svg, aside: 10, up: 19, down: 2 };
}

/** Something that smokes: a kiln, or a forge. */
export function kiln([wall, wallShade]: Tones, fire: string): Drawing {
  const svg = `${ground(10, 3.6)}
    <path d="M-7 0 Q-7 -10 0 -10.6 Q7 -10 7 0Z" fill="${wall}"/><path d="M2 0 V-10.4 Q7 -9.4 7 0Z" fill="${wallShade}"/>
    <path d="M-2.6 0 V-3.4 Q0 -6 2 -3.4 V0Z" fill="${fire}"/>
    <g fill="#c9c4cc"><circle cx="1" cy="-14" r="2.4" opacity=".5"/><circle cx="3.6" cy="-18.4" r="3.2" opacity=".38"/>
    <circle cx="7.4" cy="-23.6" r="4" opacity=".26"/><circle cx="12.4" cy="-29" r="4.8" opacity=".15"/></g>`;
  return { svg, aside: 18, up: 35, down: 5 };
}

/** Cut blocks below a hoist. */
export function quarry([stone, stoneShade]: Tones): Drawing {
  const block = (x: number, y: number) =>
    `<path d="M${x} ${y} V${y - 4} H${x + 6} V${y}Z" fill="${stone}"/><path d="M${x + 6} ${y} V${y - 4} L${x + 8} ${y - 5.4} V${y - 1.4}Z" fill="${stoneShade}"/>
     <path d="M${x} ${y - 4} L${x + 2} ${y - 5.4} H${x + 8} L${x + 6} ${y - 4}Z" fill="#e2dccf"/>`;
  const svg = `<ellipse cx="0" cy="-3" rx="18" ry="7.6" fill="#4c4850" opacity=".5"/>
    ${block(-14, -3)}${block(-6, -5)}${block(-10, 1)}${block(-1, 1.6)}
    <path d="M9 1 V-17 L-1 -14 M9 -17 L13 1 M-1 -14 V-8" stroke="#5a4634" stroke-width="1.3" fill="none"/>`;
  return { svg, aside: 19, up: 19, down: 6 };
}

export function shrine([stone, stoneShade]: Tones, roof: string): Drawing {
  const svg = `${ground(8, 3)}
    <path d="M-6 0 H6 V-2 H-6Z" fill="${stone}"/><path d="M-4.6 -2 V-9 H-3 V-2Z M-0.8 -2 V-9 H0.8 V-2Z M3 -2 V-9 H4.6 V-2Z" fill="${stone}"/>
    <path d="M-3 -2 V-9 H-0.8 V-2Z M0.8 -2 V-9 H3 V-2Z" fill="${stoneShade}" opacity=".7"/>
    <path d="M-6.6 -9 L0 -14 L6.6 -9Z" fill="${roof}"/><path d="M0 -14 L6.6 -9 H1Z" fill="${stoneShade}"/>`;
  return { svg, aside: 11, up: 15, down: 4 };
}

/** What is left of a hall: pillars, some of them fallen. */
export function ruin([stone, stoneShade]: Tones): Drawing {
  const pillar = (x: number, y: number, height: number) =>
    `<path d="M${x} ${y} V${y - height} H${x + 3} V${y}Z" fill="${stone}"/><path d="M${x + 1.9} ${y} V${y - height} H${x + 3} V${y}Z" fill="${stoneShade}"/>`;
  const svg = `<ellipse cx="2" cy="-1" rx="16" ry="6" fill="${stoneShade}" opacity=".45"/>
    ${pillar(-13, -4, 12)}${pillar(-6, -5, 7)}${pillar(1, -5, 13)}${pillar(8, -4, 5)}
    <path d="M-13.6 -16 H-3 L-4 -13.6 H-13.6Z" fill="${stone}"/>
    ${pillar(-11, 1, 6)}${pillar(10, 2, 9)}
    <path d="M-4 2.4 L4 0.4 L4.6 2.6 L-3.4 4.6Z" fill="${stone}"/><path d="M-3.8 3.6 L4.6 1.6 V2.8 L-3.4 4.8Z" fill="${stoneShade}"/>`;
  return { svg, aside: 19, up: 19, down: 7 };
}

/** A gate that leads nowhere any more. */
export function archway([stone, stoneShade]: Tones): Drawing {
  const svg = `<ellipse cx="3" cy="0" rx="13" ry="5" fill="${stoneShade}" opacity=".45"/>
    <path d="M-8 0 V-11 Q-8 -18 0 -18 Q8 -18 8 -11 V0 H4.4 V-10 Q4.4 -14 0 -14 Q-4.4 -14 -4.4 -10 V0Z" fill="${stone}"/>
    <path d="M8 0 V-11 Q8 -18 0 -18 L2 -15.4 Q6 -15 6 -10.6 V0Z" fill="${stoneShade}"/>
    <path d="M11 2 V-5 H14 V2Z M-14 1 L-9 2.6 L-10 4.4 L-14.6 3Z" fill="${stone}"/><path d="M12.8 2 V-5 H14 V2Z" fill="${stoneShade}"/>`;
  return { svg, aside: 17, up: 19, down: 6 };
}

export function standingStones([stone, stoneShade]: Tones, glow = ""): Drawing {
  const menhir = (x: number, y: number, height: number) =>
    `<path d="M${x - 2} ${y} L${x - 1.4} ${y - height} L${x + 1.2} ${y - height - 0.8} L${x + 2} ${y}Z" fill="${stone}"/>
     <path d="M${x + 0.6} ${y} L${x + 0.4} ${y - height - 0.6} L${x + 1.2} ${y - height - 0.8} L${x + 2} ${y}Z" fill="${stoneShade}"/>
     ${glow ? `<path d="M${x - 0.6} ${y - height * 0.35} V${y - height * 0.75}" stroke="${glow}" stroke-width="1"/>` : ""}`;
  const svg = `<ellipse cx="1.6" cy="-2.4" rx="13" ry="6" fill="${SHADOW}" opacity=".25"/>
    ${menhir(-5, -6, 8)}${menhir(4, -6.4, 9)}${menhir(-10, -2, 8)}${menhir(10, -2, 7)}${menhir(-4, 2, 7)}${menhir(5, 2, 8)}`;
  return { svg, aside: 15, up: 18, down: 5 };
}

export function cairn([stone, stoneShade]: Tones): Drawing {
  const svg = `${ground(12, 4)}
    <path d="M-10 0 L-8 -6 L-5 -12 L-2 -19 L1 -24 L4 -18 L7 -11 L9 -5 L11 0Z" fill="${stone}"/>
    <path d="M2 0 L1 -24 L4 -18 L7 -11 L9 -5 L11 0Z" fill="${stoneShade}"/>
    <path d="M-8 -6 H9 M-5 -12 H7 M-2 -18 H4 M-3 0 V-6 M3 -6 V-12 M0 -12 V-18" stroke="${DARK}" stroke-width=".7" opacity=".6"/>`;
  return { svg, aside: 17, up: 25, down: 6 };
}

export function graves([stone, stoneShade]: Tones): Drawing {
  const grave = (x: number, y: number) =>
    `<path d="M${x} ${y} V${y - 3.6} Q${x + 1.5} ${y - 5.6} ${x + 3} ${y - 3.6} V${y}Z" fill="${stone}"/>
     <path d="M${x} ${y} H${x + 3} L${x + 5} ${y + 1.4} H${x + 1.6}Z" fill="${stoneShade}" opacity=".7"/>`;
  const svg = [-12, -5, 2, 9]
    .flatMap((x, at) => [grave(x + 2, -6 + (at % 2)), grave(x - 1, 0.4 - (at % 2))])
    .join("");
  return { svg, aside: 17, up: 13, down: 4 };
}

/** A hull on its side, half in the sand or the ice. */
export function wreck([wood, woodShade]: Tones): Drawing {
  const svg = `<path d="M-15 0 Q-13 -7 -4 -8 L13 -9 Q10 -1 3 1.6 Q-8 3 -15 0Z" fill="${woodShade}"/>
    <path d="M-15 0 Q-12 -4 0 -4.4 L12 -6 Q9 -0.6 3 1.6 Q-8 3 -15 0Z" fill="${wood}"/>
    <path d="M-9 1.6 L-10 -6.6 M-4 2 L-4.6 -7.6 M1 1.8 V-8 M6 0 L6.4 -8.4" stroke="${DARK}" stroke-width=".8" opacity=".65"/>
    <path d="M-2 -6 L-8 -21 M-10 -15.6 L-2.6 -18" stroke="${woodShade}" stroke-width="1.4"/>
    <path d="M-8.6 -15.6 L-3.4 -17.4 L-2.4 -11 L-5.4 -12Z" fill="#c8c0b0" opacity=".8"/>`;
  return { svg, aside: 18, up: 23, down: 5 };
}

/** The ribs of something that swam in older seas. */
export function ribs(bone: string, boneShade: string): Drawing {
  const rib = (x: number, height: number) =>
    `<path d="M${x - 5} 1 Q${x - 6} ${-height} ${x + 1} ${-height - 2}" stroke="${bone}" stroke-width="2" fill="none"/>
     <path d="M${x + 7} -1 Q${x + 8} ${-height + 1} ${x + 1} ${-height - 2}" stroke="${boneShade}" stroke-width="1.6" fill="none"/>`;
  const svg = `${ground(18, 4, 3)}${rib(-11, 9)}${rib(-3, 13)}${rib(5, 12)}${rib(12, 8)}`;
  return { svg, aside: 22, up: 18, down: 6 };
}

/** A flock or a herd at rest. */
export function herd(fleece: string, head: string): Drawing {
  const beast = (x: number, y: number) =>
    `<ellipse cx="${x + 0.8}" cy="${y + 1.6}" rx="2.8" ry=".9" fill="${SHADOW}" opacity=".4"/>
     <ellipse cx="${x}" cy="${y}" rx="2.5" ry="1.7" fill="${fleece}"/><circle cx="${x - 2.4}" cy="${y - 0.7}" r="1" fill="${head}"/>`;
  const svg = [
    [-9, -5],
    [-2, -7],
    [6, -5],
    [-6, -1],
    [1, -2],
    [9, 0],
    [-1, 3],
  ]
    .map(([x = 0, y = 0]) => beast(x, y))
    .join("");
  return { svg, aside: 14, up: 10, down: 6 };
}

export function haystacks(hay: string, hayShade: string): Drawing {
  const stack = (x: number, y: number) =>
    `<ellipse cx="${x + 1.6}" cy="${y + 0.4}" rx="4" ry="1.4" fill="${SHADOW}" opacity=".4"/>
     <path d="M${x - 3} ${y} Q${x - 3} ${y - 5} ${x} ${y - 6} Q${x + 3} ${y - 5} ${x + 3} ${y}Z" fill="${hay}"/>
     <path d="M${x + 0.8} ${y} V${y - 5.8} Q${x + 3} ${y - 5} ${x + 3} ${y}Z" fill="${hayShade}"/>`;
  return { svg: `${stack(-6, -3)}${stack(3, -5)}${stack(0, 1)}`, aside: 12, up: 12, down: 3 };
}

/** A clipped maze around a fountain. */
export function hedges(leaf: string, leafShade: string, water: string): Drawing {
  const ring = (rx: number, ry: number, gap: string) =>
    `<ellipse cx="0" cy="1.4" rx="${rx}" ry="${ry}" fill="none" stroke="${leafShade}" stroke-width="2.8" stroke-dasharray="${gap}"/>
     <ellipse cx="0" cy="0" rx="${rx}" ry="${ry}" fill="none" stroke="${leaf}" stroke-width="2.2" stroke-dasharray="${gap}"/>`;
  const svg = `<ellipse cx="0" cy="0" rx="23" ry="12" fill="#b7a377" opacity=".5"/>
    ${ring(21, 10.6, "26 5")}${ring(14, 6.8, "19 4")}<ellipse cx="0" cy="0" rx="5" ry="2.6" fill="#cfc8b8"/>
    <ellipse cx="0" cy="0" rx="3.4" ry="1.6" fill="${water}"/><path d="M0 0 V-4" stroke="#e8f6f6" stroke-width="1.2"/>`;
  return { svg, aside: 25, up: 14, down: 15 };
}

/** Spires of glass or crystal. */
export function crystals(glass: string, glint: string): Drawing {
  const spire = (x: number, y: number, height: number, lean: number) =>
    `<path d="M${x - 2} ${y} L${x + lean} ${y - height} L${x + 2} ${y}Z" fill="${glass}"/>
     <path d="M${x - 2} ${y} L${x + lean} ${y - height} L${x - 0.4} ${y}Z" fill="${glint}"/>`;
  const svg = `<ellipse cx="0" cy="-3" rx="10" ry="6" fill="${glass}" opacity=".16"/>
    ${spire(3, -2, 9, 2)}${spire(-4, -1, 8, -2)}${spire(0, 0, 14, 0.6)}${spire(5, 1, 5, 2)}`;
  return { svg, aside: 12, up: 16, down: 4 };
}

export function boat(hull: string, sail: string): Drawing {
  const svg = `<path d="M-7 1.4 H8" stroke="#cfe4e4" stroke-width="1" opacity=".5"/>
    <path d="M-6.4 -2.4 H7 L5 1 H-4.4Z" fill="${hull}"/><path d="M0.4 -2.4 V-14" stroke="#3c3030"/>
    <path d="M0 -13.6 Q-5.6 -9 -5.4 -3.6 H0Z" fill="${sail}"/><path d="M1 -12.6 Q5 -8 5 -3.6 H1Z" fill="${sail}" opacity=".75"/>`;
  return { svg, aside: 9, up: 15, down: 3 };
}

export function banners(cloth: string, otherCloth: string): Drawing {
  const flag = (x: number, y: number, fill: string) =>
    `<path d="M${x} ${y} V${y - 13}" stroke="#3c3034" stroke-width="1"/>
     <path d="M${x} ${y - 13} L${x + 6} ${y - 12} L${x + 4.6} ${y - 9.6} L${x + 6} ${y - 7} L${x} ${y - 7.4}Z" fill="${fill}"/>`;
  const svg = `${flag(-7, -3, cloth)}${flag(2, -5, otherCloth)}${flag(-1, 1, cloth)}`;
  return { svg, aside: 11, up: 19, down: 2 };
}

/** Charred posts and half a wall. */
export function burntHouse(char: string, ash: string): Drawing {
  const svg = `<ellipse cx="1" cy="-1" rx="11" ry="4.6" fill="${ash}" opacity=".5"/>
    <path d="M-7 0 V-7 L-5 -6 L-4 -9 L-2 -5 V0Z" fill="${char}"/><path d="M4 0.6 V-8 M7 -1.6 V-6 M-1 2 V-3 M-7 -7 L1 -10 M4 -8 L7.4 -5" stroke="${char}" stroke-width="1.4"/>
    <path d="M-1 0.6 H4" stroke="#7a4a3a" stroke-width="1"/>`;
  return { svg, aside: 13, up: 12, down: 5 };
}

/** Gun barrels and wheels, taken apart. */
export function scrap([metal, metalShade]: Tones): Drawing {
  const svg = `${ground(14, 4.6, 2)}
    <circle cx="-8" cy="-5" r="5" fill="none" stroke="${metalShade}" stroke-width="1.8"/><path d="M-8 -10 V0 M-13 -5 H-3" stroke="${metalShade}"/>
    <path d="M-3 1 L8 -9 L10.6 -7 L0 3Z" fill="${metal}"/><path d="M-1.6 2 L9.6 -8 L10.6 -7 L0 3Z" fill="${metalShade}"/>
    <path d="M5 2 V-2 H12 V2Z" fill="${metal}"/><path d="M9 2 V-2 H12 V2Z" fill="${metalShade}"/>`;
  return { svg, aside: 17, up: 12, down: 6 };
}

/** Links that hang into the dark. */
export function chain([iron, ironShade]: Tones): Drawing {
  const links = Array.from({ length: 9 }, (_, at) => {
    const y = at * 9 - 4;
    return at % 2
      ? `<path d="M0 ${y - 4} V${y + 5}" stroke="${ironShade}" stroke-width="3"/>`
      : `<ellipse cx="0" cy="${y}" rx="3.4" ry="5.4" fill="none" stroke="${iron}" stroke-width="2.2" opacity="${1 - at * 0.08}"/>`;
  });
  return { svg: links.join(""), aside: 6, up: 12, down: 78 };
}

/** Slabs that float in a row, as if a road had once lain there; `places` are their middles. */
export function slabs(
  [stone, stoneShade]: Tones,
  places: readonly (readonly [x: number, y: number, half: number])[],
): Drawing {
  const slab = (x: number, y: number, half: number) =>
    `<path d="M${x - half} ${y} L${x} ${y + 3} L${x + half} ${y} L${x + half * 0.5} ${y + 7} L${x - 1} ${y + 10} L${x - half * 0.6} ${y + 6}Z" fill="${stoneShade}"/>
     <path d="M${x - half} ${y} L${x - half * 0.2} ${y - 3.4} L${x + half} ${y} L${x} ${y + 3}Z" fill="${stone}"/>`;
  return { svg: places.map(place => slab(...place)).join(""), aside: 30, up: 14, down: 20 };
}

/** Brass worlds on brass arms. */
export function orrery(brass: string, brassShade: string): Drawing {
  const svg = `${ground(14, 5)}<ellipse cx="0" cy="0" rx="11" ry="4.6" fill="${brassShade}"/><path d="M-1.4 0 V-16 H1.4 V0Z" fill="${brass}"/>
    <g fill="none" stroke="${brass}" stroke-width="1.2"><ellipse cx="0" cy="-18" rx="19" ry="6"/><ellipse cx="0" cy="-18" rx="12" ry="11" transform="rotate(24 0 -18)"/></g>
    <circle cx="0" cy="-18" r="4.6" fill="#ffdf94"/><circle cx="-18" cy="-17" r="3" fill="#6fa8c8"/><circle cx="14" cy="-22" r="2.4" fill="#c87a6a"/><circle cx="6" cy="-29" r="1.8" fill="#b8a8e0"/>`;
  return { svg, aside: 22, up: 32, down: 7 };
}

/** A round floor of stone with a mark in its middle. */
export function dais([stone, stoneShade]: Tones, mark: string): Drawing {
  const svg = `<ellipse cx="2" cy="4" rx="26" ry="12" fill="${SHADOW}" opacity=".4"/><ellipse cx="0" cy="2" rx="25" ry="11.6" fill="${stoneShade}"/>
    <ellipse cx="0" cy="0" rx="25" ry="11.6" fill="${stone}"/><ellipse cx="0" cy="0" rx="18" ry="8" fill="none" stroke="${mark}" stroke-width="1.4"/>
    <path d="M-18 0 H18 M0 -8 V8" stroke="${mark}" stroke-width=".9"/><path d="M0 0 L9 -13 L3 0.6Z" fill="${mark}"/>
    <path d="M25 -1 L14 -3 L9 -11" stroke="${DARK}" stroke-width="1.2" fill="none" opacity=".7"/>`;
  return { svg, aside: 29, up: 15, down: 17 };
}

/** Silk around something that is not yet awake. */
export function cocoons(silk: string, glow: string): Drawing {
  const cocoon = (x: number, y: number, height: number) =>
    `<ellipse cx="${x}" cy="${y - height / 2}" rx="${height * 0.3}" ry="${height / 2}" fill="${silk}"/>
     <ellipse cx="${x - height * 0.07}" cy="${y - height * 0.5}" rx="${height * 0.12}" ry="${height * 0.28}" fill="${glow}"/>`;
  return {
    svg: `${ground(10, 3, 1)}${cocoon(-5, 0, 10)}${cocoon(1, -2, 13)}${cocoon(6, 1, 8)}`,
    aside: 12,
    up: 16,
    down: 4,
  };
}
