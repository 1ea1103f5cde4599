import type { Drawing } from "../stamps";

const SHADOW = "#12162c";

/** A cast shadow: the shape's own foot, drawn out to the south-east. */
const cast = (left: number, right: number, length: number) =>
  `<path d="M${left} 0 L${right} 0 L${right + length} ${length * 0.5} L${left + length} ${length * 0.5}Z"
    fill="${SHADOW}" opacity=".4"/>`;

export interface Walls {
  readonly wall: string;
  readonly wallShade: string;
  readonly roof: string;
  readonly roofShade: string;
  readonly ridge: string;
}

/** Seen from the south and from above, the long side in front. */
export function house({ wall, wallShade, roof, roofShade, ridge }: Walls): Drawing {
  const svg = `${cast(-7, 7, 6)}
    <path d="M-7 0 V-5 H7 V0Z" fill="${wall}"/>
    <path d="M3.5 0 V-5 H7 V0Z" fill="${wallShade}"/>
    <path d="M-1.4 0 V-3.4 H0.8 V0Z M-5.2 -1.6 V-3.4 H-3.6 V-1.6Z M3.8 -1.6 V-3.4 H5.4 V-1.6Z" fill="#2b2330"/>
    <path d="M-8.4 -4.2 L-6 -12 H6 L8.4 -4.2Z" fill="${roof}"/>
    <path d="M2 -4.2 L3 -12 H6 L8.4 -4.2Z" fill="${roofShade}"/>
    <path d="M-6 -12 H6" stroke="${ridge}" stroke-width="1.2"/>
    <path d="M-8.4 -4.2 H8.4" stroke="${SHADOW}" stroke-width=".8" opacity=".5"/>
    <path d="M-4 -10 V-14 H-2 V-10Z" fill="${wallShade}"/>`;
  return { svg, aside: 15, up: 15, down: 4 };
}

/** The gable in front. */
export function gabledHouse({ wall, wallShade, roof, roofShade, ridge }: Walls): Drawing {
  const svg = `${cast(-5, 9, 6)}
    <path d="M-5 0 V-5.5 L-0.5 -11 L4 -5.5 V0Z" fill="${wall}"/>
    <path d="M4 0 V-5.5 L9 -7.5 V-2Z" fill="${wallShade}"/>
    <path d="M-0.5 -12.4 L4.7 -5.2 L10.4 -7.6 L5.4 -14.6Z" fill="${roofShade}"/>
    <path d="M-0.5 -12.4 L-6 -5.2 L-5 -4.6 L-0.5 -10.4Z" fill="${roof}"/>
    <path d="M-0.5 -12.4 L5.4 -14.6" stroke="${ridge}" stroke-width="1.1"/>
    <path d="M-1.6 0 V-3.6 H0.6 V0Z M-1.2 -5.6 H0.2 V-7.2 H-1.2Z" fill="#2b2330"/>`;
  return { svg, aside: 15, up: 16, down: 4 };
}

/** The tall house in the middle of a village. */
export function hall({ wall, wallShade, roof, roofShade, ridge }: Walls): Drawing {
  const svg = `${cast(-10, 11, 9)}
    <path d="M-10 0 V-7 H10 V0Z" fill="${wall}"/><path d="M5 0 V-7 H10 V0Z" fill="${wallShade}"/>
    <path d="M-11.6 -6 L-8.6 -15 H8.6 L11.6 -6Z" fill="${roof}"/>
    <path d="M4 -6 L5 -15 H8.6 L11.6 -6Z" fill="${roofShade}"/>
    <path d="M-8.6 -15 H8.6" stroke="${ridge}" stroke-width="1.2"/>
    <path d="M-3.4 0 V-18 H3.4 V0Z" fill="${wall}"/><path d="M1 0 V-18 H3.4 V0Z" fill="${wallShade}"/>
    <path d="M-4.6 -17.4 L0 -27 L4.6 -17.4Z" fill="${roof}"/><path d="M0 -27 L4.6 -17.4 H0.6Z" fill="${roofShade}"/>
    <path d="M-1.3 0 V-4.4 H1.3 V0Z M-0.8 -12 H0.8 V-15 H-0.8Z" fill="#2b2330"/>
    <path d="M0 -27 V-30" stroke="${ridge}"/>`;
  return { svg, aside: 21, up: 31, down: 6 };
}

/** Walls with five towers around a keep. */
export function stronghold({ wall, wallShade, roof, roofShade, ridge }: Walls): Drawing {
  const tower = (x: number, y: number, height: number, half = 3.6) => `
    <path d="M${x - half} ${y} V${y - height} H${x + half} V${y}Z" fill="${wall}"/>
    <path d="M${x + half * 0.3} ${y} V${y - height} H${x + half} V${y}Z" fill="${wallShade}"/>
    <path d="M${x - half - 0.8} ${y - height + 1.2} V${y - height - 1.6} H${x + half + 0.8} V${y - height + 1.2}Z" fill="${wall}"/>
    <path d="M${x + half * 0.3} ${y - height + 1.2} V${y - height - 1.6} H${x + half + 0.8} V${y - height + 1.2}Z" fill="${wallShade}"/>
    <path d="M${x - half - 0.8} ${y - height - 1.6} H${x + half + 0.8}" stroke="${ridge}" stroke-width="1" stroke-dasharray="1.6 1.2"/>`;
  const rampart = (fromX: number, fromY: number, toX: number, toY: number, fill: string) =>
    `<path d="M${fromX} ${fromY} L${toX} ${toY} V${toY - 6} L${fromX} ${fromY - 6}Z" fill="${fill}"/>
     <path d="M${fromX} ${fromY - 6} L${toX} ${toY - 6}" stroke="${ridge}" stroke-width="1" stroke-dasharray="1.6 1.2"/>`;
  const svg = `
    <ellipse cx="9" cy="3" rx="29" ry="12" fill="${SHADOW}" opacity=".4"/>
    <ellipse cx="0" cy="-4" rx="24" ry="12" fill="#8b8068" opacity=".55"/>
    ${rampart(-20, -6, -9, -15, wallShade)}${rampart(-9, -15, 9, -15, wall)}${rampart(9, -15, 20, -6, wallShade)}
    ${tower(-9, -13, 9, 2.8)}${tower(9, -13, 9, 2.8)}
    <path d="M-6 -2 V-18 H6 V-2Z" fill="${wall}"/><path d="M2 -2 V-18 H6 V-2Z" fill="${wallShade}"/>
    <path d="M-7.4 -17 L0 -27 L7.4 -17Z" fill="${roof}"/><path d="M0 -27 L7.4 -17 H1.4Z" fill="${roofShade}"/>
    <path d="M-1.2 -9 H1.2 V-13 H-1.2Z" fill="#2b2330"/>
    <path d="M0 -27 V-34" stroke="#3a3030"/><path d="M0 -34 L7 -32 L0 -29.6Z" fill="${ridge}"/>
    ${tower(-20, -3, 10)}${tower(20, -3, 10)}
    ${rampart(-20, -3, -8, 5, wall)}${rampart(8, 5, 20, -3, wallShade)}
    <path d="M-8 5 V-5 H8 V5Z" fill="${wall}"/><path d="M3 5 V-5 H8 V5Z" fill="${wallShade}"/>
    <path d="M-2.6 5 V0 Q0 -3 2.6 0 V5Z" fill="#231d28"/>
    ${tower(-8, 5.6, 11, 3)}${tower(8, 5.6, 11, 3)}`;
  return { svg, aside: 39, up: 35, down: 16 };
}

/** A teleport stone on its ring of slabs. */
export function kibelisk(stone: string, crystal: string, glint: string): Drawing {
  const svg = `
    <ellipse cx="3" cy="0.8" rx="9" ry="4.2" fill="${SHADOW}" opacity=".4"/>
    <ellipse cx="0" cy="0" rx="8" ry="3.8" fill="${stone}"/>
    <ellipse cx="0" cy="-0.6" rx="5" ry="2.3" fill="#4a4652"/>
    <circle cx="0" cy="-9" r="9" fill="${crystal}" opacity=".2"/>
    <path d="M0 -19 L3.4 -12 L1.8 -1.4 H-1.8 L-3.4 -12Z" fill="${crystal}"/>
    <path d="M0 -19 L-3.4 -12 L-1.8 -1.4 H-0.4Z" fill="${glint}"/>
    <path d="M-6.4 0.6 V-3 M6.4 0.6 V-3 M-3.6 2.8 V-0.6 M3.6 2.8 V-0.6" stroke="${stone}" stroke-width="1.6"/>`;
  return { svg, aside: 13, up: 20, down: 6 };
}

/** Scorched earth, broken walls, and what the armies left behind. */
export function battlefield(stone: string, banner: string, otherBanner: string): Drawing {
  const svg = `
    <ellipse cx="0" cy="-3" rx="25" ry="11" fill="#2e2630" opacity=".35"/>
    <ellipse cx="-6" cy="-5" rx="13" ry="6" fill="#2a2028" opacity=".4"/>
    <ellipse cx="11" cy="0" rx="8" ry="3.6" fill="#2a2028" opacity=".4"/>
    <path d="M-20 -6 V-13 H-16 V-10 H-12 V-6Z M12 -8 V-12 H15 V-15 H19 V-8Z" fill="${stone}"/>
    <path d="M-13.6 -6 V-10 H-12 V-6Z M17 -8 V-15 H19 V-8Z" fill="#5d5660"/>
    <path d="M-3 -2 V-16 M8 4 V-9" stroke="#3c2e2a" stroke-width="1.2"/>
    <path d="M-3 -16 L4 -14.6 L2 -12.6 L4 -10.4 L-3 -10.6Z" fill="${banner}"/>
    <path d="M8 -9 L14 -7.6 L12.6 -6 L14 -4 L8 -4.4Z" fill="${otherBanner}"/>
    <path d="M-13 1 L-7 -3 M-12 -3 L-8 1.4 M0 5 L4 1 M17 3 L20 -1" stroke="#b9b4ac" stroke-width="1"/>
    <path d="M-1 -4 h3 M-17 -2 h3 M3 -1 h2.4" stroke="#8d8078" stroke-width="1.4"/>`;
  return { svg, aside: 27, up: 18, down: 10 };
}

/** Canvas over poles. */
export function tent(cloth: string, clothShade: string): Drawing {
  const svg = `${cast(-6, 7, 5)}
    <path d="M-7 0 L0 -11 L2 0Z" fill="${cloth}"/><path d="M2 0 L0 -11 L8 -1.4Z" fill="${clothShade}"/>
    <path d="M-3.6 0 L-0.8 -6 L-0.6 0Z" fill="#2b2330"/><path d="M0 -11 V-13" stroke="#3a3030"/>`;
  return { svg, aside: 14, up: 14, down: 4 };
}

/** Planks or slabs over a river; `turn` in degrees is the way the road runs. */
export function bridge(deck: string, rail: string, turn: number): Drawing {
  const svg = `<g transform="rotate(${turn})">
    <path d="M-11 -5 H12 V6 H-11Z" fill="${SHADOW}" opacity=".45"/>
    <path d="M-11 -4 H11 V4 H-11Z" fill="${deck}"/>
    <path d="M-11 -4 H11 M-11 4 H11" stroke="${rail}" stroke-width="1.6"/>
    <path d="M-7 -3 V3 M-3 -3 V3 M1 -3 V3 M5 -3 V3" stroke="${rail}" stroke-width=".8" opacity=".5"/></g>`;
  return { svg, aside: 14, up: 14, down: 14 };
}

/** Half a field's width and height, and how far its upper edge leans over to the left. */
export const FIELD = { aside: 15, down: 6, lean: 3 };

/** A ploughed or sown strip; hedges along two sides close the gaps between neighbours. */
export function field(crop: string, furrow: string, hedge: string): Drawing {
  const { aside, down, lean } = FIELD;
  const furrows = [-3.4, -0.9, 1.6, 4.1].map(
    y => `M${-aside + (y / down) * lean} ${y} H${aside + (y / down) * lean}`,
  );
  const svg = `
    <path d="M${-aside - lean} ${-down} H${aside - lean} L${aside + lean} ${down} H${-aside + lean}Z"
      fill="${crop}" opacity=".85"/>
    <path d="${furrows.join(" ")}" stroke="${furrow}" stroke-width=".9" opacity=".55"/>
    <path d="M${-aside + lean} ${down} H${aside + lean} L${aside - lean} ${-down}"
      stroke="${hedge}" stroke-width="1.8" fill="none" stroke-dasharray="3.4 .8"/>`;
  return { svg, aside: aside + lean + 2, up: down + 2, down: down + 2 };
}
