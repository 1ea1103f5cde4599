import { battlefield, bridge, hall, kibelisk, stronghold, tent } from "../drawings/buildings";
import {
  archway,
  banners,
  chain,
  cocoons,
  crystals,
  dais,
  orrery,
  ruin,
  slabs,
  standingStones,
  type Tones,
  watchtower,
} from "../drawings/landmarks";
import { bareTree, broadleaf, type Leaves, reeds, toadstool } from "../drawings/trees";
import { coloursOf } from "../palette";
import { afloat, below, inland, type Look } from "./look";

const VIOLET: Leaves = ["#38305c", "#574a86", "#9a83c8"];
const TEAL: Leaves = ["#20424f", "#2f6670", "#66b8b4"];
const GLOW: Leaves = ["#3f3468", "#6a55a0", "#8ff0e0"];

const STONE = {
  wall: "#a8a0b4",
  wallShade: "#6c6484",
  roof: "#5a4f86",
  roofShade: "#3c3564",
  ridge: "#d8c48c",
};

const MARBLE: Tones = ["#b4aabc", "#6c6282"];
const IRON: Tones = ["#9a94a8", "#5e5872"];

/** Single rocks, and what was once a road. */
const ROCKS = [
  slabs(MARBLE, [[0, 0, 8]]),
  slabs(MARBLE, [
    [-9, -3, 5],
    [4, 2, 10],
  ]),
  slabs(MARBLE, [
    [-12, 3, 4],
    [-2, -4, 6],
    [12, 1, 5],
  ]),
];
const STEPS = [
  slabs(MARBLE, [
    [-20, 6, 8],
    [-4, 1, 9],
    [11, -4, 8],
    [23, -8, 6],
  ]),
  slabs(MARBLE, [
    [-21, -7, 7],
    [-6, -3, 8],
    [9, 2, 9],
    [22, 7, 7],
  ]),
];

/** Islands over a violet void. */
export const RESHANTA: Look = {
  palette: {
    ...coloursOf({
      bloom: "#4a7c88",
      woodland: "#463f60",
      marsh: "#465a72",
      heath: "#857a98",
      rock: "#6f6580",
      cliff: "#4c4462",
      peak: "#c9bcd6",
      sand: "#8a7d94",
      deep: "#0d0f16",
      sea: "#2c2350",
      shoal: "#3f7f90",
      foam: "#8fe0d8",
      lake: "#2a7080",
      sun: "#ffe6d0",
      shade: "#17143a",
      road: "#b8a894",
    }),
    soils: coloursOf({ sky: "#665d8a", ruin: "#776b82", forest: "#4c5580" }),
    ice: null,
    snowFrom: 0.6,
  },
  isles: true,
  trees: [
    broadleaf(VIOLET, 6),
    broadleaf(VIOLET, 5),
    toadstool(GLOW, 6),
    broadleaf(TEAL, 6),
    bareTree("#5a4f6e", 6),
  ],
  reeds: [reeds(["#3a4a66", "#5f86a0", "#8fe0d8"])],
  houses: [tent("#b08a5c", "#745a4c"), tent("#8a90b0", "#565a80"), tent("#a8705c", "#6c484c")],
  hall: hall(STONE),
  fields: [],
  stronghold: stronghold(STONE),
  kibelisk: kibelisk("#9a92aa", "#62d0d0", "#d8fff6"),
  battlefield: battlefield("#9a92a6", "#a33b54", "#3f7ea8"),
  bridges: [0, 45, 90, 135].map(turn => bridge("#a094a8", "#5f5670", turn)),
  countryside: {
    ruin: [inland(5, ruin(MARBLE), archway(MARBLE))],
    sky: [inland(4, crystals("#4fa8b0", "#c8fff4")), afloat(2, ...ROCKS)],
  },
  landmarks: {
    "Rimward Camp": [below(3, chain(IRON))],
    "Broken Causeway": [afloat(6, ...STEPS)],
    "Shattered Dais": [inland(1, dais(MARBLE, "#8a6a3c"))],
    "Drifting Steps": [afloat(7, ...STEPS)],
    "Watcher's Perch": [inland(2, watchtower(MARBLE, "#8fe0ff"))],
    "Split Citadel": [inland(2, stronghold(STONE))],
    "Hourless Court": [inland(1, dais(MARBLE, "#8a6a3c"))],
    "Ninefold Terrace": [inland(8, ruin(MARBLE), archway(MARBLE))],
    "Anchor Rock": [below(5, chain(IRON))],
    Stormhold: [inland(1, stronghold(STONE)), inland(4, crystals("#e0c85a", "#fff8d0"))],
    "Moth Hollow": [inland(16, cocoons("#d8d0e4", "#fff0c8"))],
    "Field of Banners": [inland(34, banners("#a33b54", "#3f7ea8"))],
    Chainfall: [below(7, chain(IRON))],
    "Edge of Names": [inland(2, standingStones(MARBLE, "#8fe0ff"))],
    "Silent Orrery": [inland(1, orrery("#c8a25a", "#7a6038"))],
  },
};
