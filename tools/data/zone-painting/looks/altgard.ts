import {
  battlefield,
  bridge,
  field,
  gabledHouse,
  hall,
  house,
  kibelisk,
  stronghold,
  tent,
  type Walls,
} from "../drawings/buildings";
import {
  archway,
  boat,
  burntHouse,
  cairn,
  graves,
  herd,
  kiln,
  lantern,
  ribs,
  ruin,
  scrap,
  standingStones,
  type Tones,
  watchtower,
  wreck,
} from "../drawings/landmarks";
import { bareTree, conifer, type Leaves, reeds } from "../drawings/trees";
import { coloursOf } from "../palette";
import { afloat, ashore, inland, type Look } from "./look";

const SNOWY: Leaves = ["#1d3138", "#2f4a50", "#dfe9f2"];
const DARK: Leaves = ["#182b33", "#28434a", "#9fb4c2"];
const BLUE: Leaves = ["#20343f", "#385560", "#c4d5e2"];

const LOGS = { wall: "#8a6f58", wallShade: "#5b4a48" };
const SNOWED: Walls = { ...LOGS, roof: "#dde6f0", roofShade: "#9aa9c2", ridge: "#ffffff" };
const SHINGLES: Walls = { ...LOGS, roof: "#7a8298", roofShade: "#545c76", ridge: "#e8eef6" };

const BARLEY = field("#b9b49c", "#8d8a80", "#5a6468");
const STUBBLE = field("#a8b0b0", "#7f8a90", "#5a6468");

const GRANITE: Tones = ["#9aa0ae", "#5f647a"];
const TIMBER: Tones = ["#7a6250", "#4a3e42"];
const burnt = burntHouse("#2c2830", "#4c4a58");
const hut = tent("#8a7464", "#584a4c");

/** Snow at dusk: blue shade, and light in the windows. */
export const ALTGARD: Look = {
  palette: {
    ...coloursOf({
      bloom: "#c9d6e4",
      woodland: "#66788a",
      marsh: "#64777f",
      heath: "#a3afbd",
      rock: "#687282",
      cliff: "#455064",
      peak: "#cbd7e5",
      sand: "#8d949c",
      deep: "#0d0f16",
      sea: "#141f30",
      shoal: "#3a5a70",
      foam: "#b4ccdc",
      lake: "#2c5068",
      ice: "#a9c4d6",
      sun: "#fff0dc",
      shade: "#1a2c4a",
      road: "#a8947a",
    }),
    soils: coloursOf({
      plain: "#b2bdc9",
      snow: "#c0ccd8",
      forest: "#97a5b0",
      mountain: "#a8b4c2",
      coast: "#a6b2bd",
      ruin: "#9fa3ad",
      cave: "#9aa4b4",
    }),
    snowFrom: 0.42,
  },
  isles: false,
  trees: [
    conifer(DARK, 6),
    conifer(SNOWY, 6),
    conifer(SNOWY, 7),
    conifer(BLUE, 5),
    bareTree("#4b4650", 6),
  ],
  reeds: [reeds(["#4a5a60", "#7c8780", "#b3b09a"])],
  houses: [house(SNOWED), gabledHouse(SNOWED), house(SHINGLES), gabledHouse(SHINGLES)],
  hall: hall(SNOWED),
  fields: [BARLEY, STUBBLE],
  stronghold: stronghold({
    wall: "#9aa0ae",
    wallShade: "#656a80",
    roof: "#5a6688",
    roofShade: "#3d4666",
    ridge: "#eef4fa",
  }),
  kibelisk: kibelisk("#8f93a3", "#9a7fe0", "#e2d6ff"),
  battlefield: battlefield("#8f93a0", "#7a3b4c", "#4a5a86"),
  bridges: [0, 45, 90, 135].map(turn => bridge("#94806c", "#5a4e4c", turn)),
  countryside: {
    plain: [inland(2, herd("#8a7466", "#3c3236"))],
    forest: [inland(2, house(SNOWED), gabledHouse(SNOWED))],
    coast: [afloat(2, boat("#5a463e", "#c8ccd4"))],
    ruin: [inland(4, ruin(GRANITE), archway(GRANITE))],
  },
  landmarks: {
    "Sealers' Point": [inland(5, hut)],
    "Reindeer Way": [inland(11, herd("#8a7466", "#3c3236"))],
    "Cellars of Old Altgard": [inland(14, burnt)],
    "Nameless Cemetery": [inland(16, graves(GRANITE))],
    "Cold Forge": [inland(3, kiln(["#6a6470", "#454254"], "#ff8a3a"))],
    "Whalebone Strand": [ashore(6, ribs("#e6dfcf", "#a39c98"))],
    "Breakers' Yard": [inland(10, scrap(["#8a8c98", "#54566a"]))],
    "Shipgrave Bay": [ashore(6, wreck(TIMBER))],
    "Giant's Bed": [inland(2, standingStones(GRANITE))],
    "Fogwatch Cliffs": [ashore(9, lantern("#a8d4f0"))],
    Ashmarket: [inland(16, burnt)],
    "Silent Firs": [inland(7, standingStones(GRANITE, "#8fe0ff"))],
    "Crownless Peak": [inland(2, ruin(GRANITE), archway(GRANITE))],
    "Last Milestone": [inland(1, standingStones(GRANITE))],
    "Halaskar Shore": [inland(9, house(SHINGLES)), afloat(4, boat("#5a463e", "#a8484a"))],
    "Tallow End": [inland(14, lantern("#ffcf7a"))],
    "Three Cairns": [inland(3, cairn(GRANITE))],
    "Icebreak Pass": [inland(2, watchtower(GRANITE, "#ffb45a"))],
  },
};
