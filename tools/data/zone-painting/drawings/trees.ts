import type { Drawing } from "../stamps";

/** Leaves in the shade, in the open and in the sun. */
export type Leaves = readonly [dark: string, middle: string, light: string];

const SHADOW = "#12162c";

const shadow = (width: number, height = width * 0.38) =>
  `<ellipse cx="${width * 0.42}" cy="0.5" rx="${width}" ry="${height}" fill="${SHADOW}" opacity=".42"/>`;

const blobs = (fill: string, circles: readonly (readonly [number, number, number])[]) =>
  circles.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`).join("");

/** A round crown of a few clumps. `size` is about half its width. */
export function broadleaf([dark, middle, light]: Leaves, size: number): Drawing {
  const s = size / 7;
  const svg = `${shadow(7 * s)}
    <rect x="${-s}" y="${-6 * s}" width="${2 * s}" height="${6.4 * s}" fill="#3a2f2a"/>
    ${blobs(dark, [
      [-3.4 * s, -7 * s, 4.2 * s],
      [3.4 * s, -7.2 * s, 4.2 * s],
      [0, -10 * s, 5.4 * s],
    ])}
    ${blobs(middle, [
      [-3.9 * s, -7.9 * s, 3 * s],
      [2.2 * s, -8.3 * s, 2.8 * s],
      [-0.8 * s, -11 * s, 4.2 * s],
    ])}
    ${blobs(light, [
      [-4.6 * s, -8.8 * s, 1.5 * s],
      [-2.2 * s, -12.4 * s, 2.3 * s],
      [1.2 * s, -9.4 * s, 1.1 * s],
    ])}`;
  return {
    svg,
    aside: Math.ceil(size * 1.6),
    up: Math.ceil(size * 2.4),
    down: Math.ceil(size * 0.6),
  };
}

/** Three skirts of needles, one half in the sun. */
export function conifer([dark, middle, light]: Leaves, size: number): Drawing {
  const skirts = [
    [6, -3, -11],
    [4.9, -8, -16],
    [3.5, -13, -21],
  ].map(numbers => numbers.map(number => (number * size) / 6));
  const svg = `${shadow(size * 0.9)}
    <rect x="-1" y="-4" width="2" height="4.4" fill="#372c2a"/>
    ${skirts
      .map(
        ([half, foot, top]) => `
        <path d="M0 ${top} L${half} ${foot} L${half * 0.4} ${foot + 0.9} L0 ${foot + 0.3}
          L${-half * 0.5} ${foot + 1} L${-half} ${foot}Z" fill="${dark}"/>
        <path d="M0 ${top} L0 ${foot + 0.3} L${-half * 0.5} ${foot + 1} L${-half} ${foot}Z"
          fill="${middle}"/>
        <path d="M0 ${top} L${-half * 0.5} ${foot} L${-half} ${foot}Z" fill="${light}"/>`,
      )
      .join("")}`;
  return { svg, aside: Math.ceil(size * 1.5), up: Math.ceil(size * 3.6), down: 3 };
}

/** Bare branches. */
export function bareTree(bark: string, size: number): Drawing {
  const s = size / 6;
  const svg = `${shadow(size * 0.8)}
    <g stroke="${bark}" fill="none" stroke-linecap="round">
      <path d="M0 0 V${-8 * s}" stroke-width="${1.8 * s}"/>
      <path d="M0 ${-6 * s} L${-4 * s} ${-11 * s} M0 ${-8 * s} L${3.4 * s} ${-13 * s} M0 ${-8 * s} L${-0.8 * s} ${-14 * s}
        M${1.6 * s} ${-10.4 * s} L${5 * s} ${-10.8 * s} M${-2.2 * s} ${-8.8 * s} L${-5 * s} ${-8.6 * s}" stroke-width="${s}"/>
    </g>`;
  return { svg, aside: Math.ceil(size * 1.4), up: Math.ceil(size * 2.6), down: 3 };
}

/** A tuft of reeds. */
export function reeds([dark, middle, light]: Leaves): Drawing {
  const svg = `<ellipse cx="1" cy="0" rx="5" ry="1.6" fill="${dark}" opacity=".6"/>
    <path d="M-3 0 L-4.4 -5 M-1 0 L-1.4 -7 M1.4 0 L2.6 -6" stroke="${middle}" stroke-width="1.1"/>
    <path d="M-2 0 L-2.6 -6 M0.4 0 L0.8 -7.6 M2.8 0 L4.6 -4.4" stroke="${light}" stroke-width=".9"/>`;
  return { svg, aside: 7, up: 9, down: 2 };
}

/** A giant mushroom whose rim glows. */
export function toadstool([dark, middle, light]: Leaves, size: number): Drawing {
  const s = size / 6;
  const svg = `${shadow(size * 0.9)}
    <path d="M${-1.2 * s} 0 L${-0.8 * s} ${-8 * s} H${0.8 * s} L${1.3 * s} 0Z" fill="#8f86a6"/>
    <path d="M${-6 * s} ${-7 * s} Q${-5 * s} ${-14 * s} 0 ${-14 * s} Q${5 * s} ${-14 * s} ${6 * s} ${-7 * s}
      Q0 ${-5 * s} ${-6 * s} ${-7 * s}Z" fill="${dark}"/>
    <path d="M${-6 * s} ${-7 * s} Q${-5 * s} ${-14 * s} 0 ${-14 * s} Q${1.6 * s} ${-10 * s} ${-0.6 * s} ${-6 * s}
      Q${-4 * s} ${-6 * s} ${-6 * s} ${-7 * s}Z" fill="${middle}"/>
    <path d="M${-6 * s} ${-7 * s} Q0 ${-4.6 * s} ${6 * s} ${-7 * s}" stroke="${light}" stroke-width="${1.1 * s}" fill="none"/>
    <circle cx="${-2.4 * s}" cy="${-10.4 * s}" r="${s}" fill="${light}"/>`;
  return { svg, aside: Math.ceil(size * 1.5), up: Math.ceil(size * 2.5), down: 3 };
}
