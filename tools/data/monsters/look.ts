import type { Hsl } from "../composing";
import type { Family } from "../world/families";
import type { MonsterLook, Sign } from "./drawing";
import type { Silhouette } from "./silhouettes";

/** What a picture has to show. */
export interface Portrayed {
  /** As "f/mob_coradon_01", or a template id for a monster with a portrait of its own. */
  readonly name: string;
  readonly body: Silhouette;
  /** The kinds of country it lives in, the most common first. */
  readonly lands: readonly string[];
  /** The kind of content it stands in. */
  readonly category: string | null;
  readonly boss: boolean;
  /** Tells the portraits of one family apart, from 0. */
  readonly variant: number;
}

/** Skin and crest, taking turns among a family's pictures. */
const LAND_COLOURS: Readonly<Record<string, readonly (readonly [skin: Hsl, crest: Hsl])[]>> = {
  forest: [
    [
      [28, 32, 40],
      [95, 34, 42],
    ],
    [
      [88, 30, 38],
      [34, 52, 48],
    ],
    [
      [16, 38, 38],
      [150, 26, 40],
    ],
  ],
  plain: [
    [
      [38, 42, 48],
      [14, 46, 44],
    ],
    [
      [24, 36, 46],
      [48, 56, 56],
    ],
    [
      [52, 30, 46],
      [200, 26, 44],
    ],
  ],
  mountain: [
    [
      [215, 12, 50],
      [24, 40, 44],
    ],
    [
      [28, 18, 46],
      [205, 30, 50],
    ],
    [
      [240, 10, 42],
      [44, 48, 52],
    ],
  ],
  snow: [
    [
      [204, 30, 66],
      [222, 44, 48],
    ],
    [
      [190, 22, 56],
      [0, 0, 84],
    ],
    [
      [226, 26, 54],
      [186, 46, 62],
    ],
  ],
  marsh: [
    [
      [78, 30, 36],
      [168, 34, 40],
    ],
    [
      [150, 26, 36],
      [62, 46, 48],
    ],
    [
      [58, 28, 38],
      [320, 24, 44],
    ],
  ],
  coast: [
    [
      [186, 38, 44],
      [14, 58, 54],
    ],
    [
      [208, 36, 46],
      [46, 52, 58],
    ],
    [
      [166, 30, 44],
      [232, 34, 52],
    ],
  ],
  cave: [
    [
      [266, 16, 44],
      [178, 42, 44],
    ],
    [
      [230, 16, 38],
      [286, 38, 52],
    ],
    [
      [300, 14, 42],
      [66, 44, 48],
    ],
  ],
  ruin: [
    [
      [44, 18, 48],
      [0, 44, 42],
    ],
    [
      [204, 14, 44],
      [278, 30, 48],
    ],
    [
      [22, 20, 40],
      [172, 34, 44],
    ],
  ],
  fire: [
    [
      [8, 56, 42],
      [34, 88, 54],
    ],
    [
      [350, 26, 32],
      [18, 84, 52],
    ],
    [
      [24, 62, 44],
      [0, 66, 40],
    ],
  ],
  sky: [
    [
      [216, 44, 56],
      [46, 60, 62],
    ],
    [
      [252, 34, 54],
      [190, 50, 62],
    ],
    [
      [196, 34, 52],
      [330, 36, 58],
    ],
  ],
  garden: [
    [
      [110, 32, 44],
      [326, 52, 60],
    ],
    [
      [140, 28, 42],
      [46, 72, 58],
    ],
    [
      [84, 36, 46],
      [276, 46, 62],
    ],
  ],
  light: [
    [
      [30, 46, 62],
      [212, 52, 50],
    ],
    [
      [24, 42, 50],
      [44, 64, 54],
    ],
  ],
  dark: [
    [
      [18, 28, 58],
      [352, 46, 42],
    ],
    [
      [260, 14, 56],
      [258, 30, 40],
    ],
  ],
};

/** People look like people, wherever they live: their skin, and their hair. */
const SKINS: readonly Hsl[] = [
  [28, 44, 62],
  [22, 42, 46],
  [32, 38, 72],
  [18, 40, 34],
];
const HAIR: readonly Hsl[] = [
  [22, 50, 28],
  [40, 58, 54],
  [14, 58, 40],
  [30, 8, 66],
  [220, 12, 24],
  [30, 34, 42],
  [4, 44, 30],
];

const PLAIN_COLOURS: readonly [skin: Hsl, crest: Hsl] = [
  [34, 30, 46],
  [210, 34, 48],
];

const GROUNDS: Readonly<Record<string, Hsl>> = {
  Dungeon: [200, 52, 22],
  Transcendence: [262, 40, 29],
  Raid: [352, 46, 27],
  Nightmare: [312, 36, 23],
  "Ascension Trial": [36, 52, 25],
};
const OPEN_WORLD: Hsl = [222, 24, 22];

const EYES: readonly Hsl[] = [
  [48, 95, 66],
  [182, 80, 72],
  [4, 92, 68],
  [96, 78, 66],
];
const SIGNS: readonly Sign[] = ["plain", "moon", "diamond", "hills", "slashes", "ring", "tiles"];
const BOSS_SIGNS: readonly Sign[] = ["rays", "star", "flare"];

export function lookOf({ name, body, lands, category, boss, variant }: Portrayed): MonsterLook {
  const colours = lands.flatMap(land => LAND_COLOURS[land] ?? []);
  const [skin, crest] = inTurn(colours, variant) ?? PLAIN_COLOURS;
  // Each further turn through the colours brings another crest, or two bosses would look the same.
  const turn = Math.floor(variant / Math.max(1, colours.length));
  const place = {
    silhouette: body,
    ground: (category && GROUNDS[category]) || OPEN_WORLD,
    sign: inTurn(boss ? BOSS_SIGNS : SIGNS, boss ? turn : variant) ?? "plain",
  };
  if (body === "warrior") {
    const person = variant + letterSum(name);
    return {
      ...place,
      skin: inTurn(SKINS, person) ?? skin,
      crest: inTurn(HAIR, person) ?? crest,
      eyes: EYES[0] ?? skin,
    };
  }
  return {
    ...place,
    skin: turned(skin, familyHue(name)),
    crest: turned(
      [crest[0], Math.min(crest[1], turn > 0 ? 58 : 100), crest[2]],
      familyHue(name) + turn * 47,
    ),
    eyes: inTurn(EYES, variant + turn) ?? skin,
  };
}

/** How a family's creatures look in the open, each variant in other colours. */
export function lookOfFamily({ picture, body, lands }: Family, variant = 0): MonsterLook {
  const shown = { name: picture, body: body as Silhouette, lands, variant };
  return lookOf({ ...shown, category: null, boss: false });
}

/** Two families with the same body and lands still differ a little. */
function familyHue(name: string): number {
  return (letterSum(name) % 7) * 6 - 18;
}

function letterSum(name: string): number {
  const letters = name.replace(/[^a-z]/g, "");
  return [...letters].reduce((total, letter) => total + letter.charCodeAt(0), 0);
}

function turned([hue, saturation, lightness]: Hsl, degrees: number): Hsl {
  return [(hue + degrees + 360) % 360, saturation, lightness];
}

function inTurn<Item>(items: readonly Item[], turn: number): Item | undefined {
  return items[turn % items.length];
}
