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
  aqueduct,
  archway,
  banners,
  boat,
  crystals,
  haystacks,
  hedges,
  herd,
  kiln,
  lantern,
  quarry,
  ruin,
  shrine,
  standingStones,
  type Tones,
  watchtower,
  windmill,
  wreck,
} from "../drawings/landmarks";
import { broadleaf, conifer, type Leaves, reeds } from "../drawings/trees";
import { coloursOf } from "../palette";
import { group } from "../stamps";
import { afloat, ashore, inland, type Look } from "./look";

const OAK: Leaves = ["#2a4027", "#43602f", "#7d9148"];
const BEECH: Leaves = ["#374a24", "#5a7030", "#97a04d"];
const PINE: Leaves = ["#1e3630", "#2f5044", "#55765f"];
const FIR: Leaves = ["#27402c", "#3c5c38", "#6b8450"];

const AMBER: Leaves = ["#6a4a1e", "#a87a2c", "#f0c25c"];

const PLASTER = { wall: "#d8c8a4", wallShade: "#9a8a78" };
const TILES: Walls = { ...PLASTER, roof: "#b5603a", roofShade: "#7c3f30", ridge: "#dd9a62" };
const THATCH: Walls = { ...PLASTER, roof: "#b08e50", roofShade: "#7a6040", ridge: "#d9bd7c" };
const SLATE: Walls = { ...PLASTER, roof: "#8f4f3c", roofShade: "#5f3530", ridge: "#c98a62" };

const WHEAT = field("#a8923f", "#7d6a34", "#40552f");
const BARLEY = field("#7a8a42", "#5b6b38", "#40552f");
const FALLOW = field("#8e7a4a", "#665840", "#40552f");

const MARBLE: Tones = ["#c4bcae", "#817b80"];
const TIMBER: Tones = ["#8a6a4c", "#54423c"];

const farm = group(
  [WHEAT, -13, -9],
  [BARLEY, 17, -9],
  [FALLOW, -7, 3],
  [house(THATCH), 12, 6],
  [gabledHouse(TILES), -4, -1],
);
const orchard = group(
  ...[-1, 0, 1].flatMap(row =>
    [-1, 0, 1].map(column => [broadleaf(OAK, 4), column * 11 + row * 3, row * 9] as const),
  ),
);

/** Late summer under a low sun. */
export const VERTERON: Look = {
  palette: {
    ...coloursOf({
      bloom: "#8f8f4a",
      woodland: "#33462f",
      marsh: "#46553f",
      heath: "#86805a",
      rock: "#86807a",
      cliff: "#565a66",
      peak: "#cfcfd4",
      sand: "#b39f70",
      deep: "#0d0f16",
      sea: "#14222f",
      shoal: "#35656c",
      foam: "#a5c8c2",
      lake: "#1d4655",
      sun: "#ffe2a8",
      shade: "#182540",
      road: "#cdb583",
    }),
    soils: coloursOf({
      plain: "#6b7a45",
      garden: "#66804a",
      forest: "#566a40",
      marsh: "#5f6f45",
      mountain: "#767a4c",
      coast: "#7d8350",
      ruin: "#7c7a55",
    }),
    ice: null,
    snowFrom: 0.58,
  },
  isles: false,
  trees: [
    broadleaf(OAK, 7),
    broadleaf(BEECH, 6),
    broadleaf(OAK, 5),
    conifer(FIR, 6),
    conifer(PINE, 6),
  ],
  reeds: [reeds(["#3a4a30", "#6f7d45", "#a39a5c"]), reeds(["#34453a", "#5f7550", "#93925a"])],
  houses: [house(TILES), gabledHouse(TILES), house(THATCH), gabledHouse(SLATE), house(SLATE)],
  hall: hall(TILES),
  fields: [WHEAT, BARLEY, FALLOW],
  stronghold: stronghold({
    wall: "#c4bcae",
    wallShade: "#817b80",
    roof: "#8e4a3a",
    roofShade: "#5c3030",
    ridge: "#e0c88a",
  }),
  kibelisk: kibelisk("#a6a3a0", "#5fb4e0", "#c6ecff"),
  battlefield: battlefield("#a6a09a", "#a33b34", "#3f6ea8"),
  bridges: [0, 45, 90, 135].map(turn => bridge("#b59a6c", "#7a6248", turn)),
  countryside: {
    garden: [inland(3, farm), inland(3, orchard)],
    plain: [inland(2, farm), inland(3, haystacks("#d2b25e", "#9a7f44"))],
    coast: [afloat(2, boat("#6a4a3a", "#e8dcc0"))],
    ruin: [inland(4, ruin(MARBLE), archway(MARBLE))],
  },
  landmarks: {
    "Miller's Rest": [inland(11, windmill(["#e0d2b2", "#9a8a78"], "#efe6cf"))],
    "Broken Aqueduct": [inland(4, aqueduct(MARBLE))],
    Lanternmoor: [inland(18, lantern("#ffcf7a"))],
    Tidewatch: [ashore(6, watchtower(MARBLE, "#ffb45a"))],
    "Charcoal Hollow": [inland(9, kiln(["#8a6f62", "#594a50"], "#ff9a4a"))],
    "Old Kolm Quarries": [inland(6, quarry(MARBLE))],
    "Pilgrim's Ridge": [inland(9, shrine(MARBLE, "#b5603a"))],
    "Drowned Gate": [afloat(3, ruin(MARBLE), archway(MARBLE))],
    "Weeping Stair": [inland(4, shrine(MARBLE, "#8f9a6a"))],
    "Western Cantas Valley": [
      inland(8, haystacks("#d2b25e", "#9a7f44"), herd("#ece6d8", "#3c3030")),
    ],
    "Shepherd's Cross": [inland(10, herd("#ece6d8", "#3c3030"))],
    "Quiet Shore": [ashore(4, wreck(TIMBER))],
    "Governor's Gardens": [inland(4, hedges("#5f8040", "#34502e", "#6fb8c8"))],
    "Owlcourt Woods": [inland(3, standingStones(MARBLE))],
    "Saltglass Cove": [ashore(9, crystals("#5fae90", "#c8f4e0"))],
    "Goldenhearth Orchards": [inland(9, orchard)],
    "Tariff Island": [afloat(4, boat("#6a4a3a", "#e8dcc0"))],
    "Forest of Exiles": [inland(6, tent("#a8805c", "#6c5044"))],
    Bannerwood: [inland(7, banners("#c8a03c", "#8e4a3a"))],
    "Amber Glade": [inland(12, broadleaf(AMBER, 9))],
    "Ellun Headwaters": [inland(1, broadleaf(OAK, 16))],
  },
};
