/** Words that a creature takes from the country it lives in. */
export const LAND_WORDS: Readonly<Record<string, readonly string[]>> = {
  forest: words("Thicket Bramble Fernshade Hollowwood Mossy Woodland Canopy Glade"),
  plain: words("Meadow Grassland Windswept Hayfield Roadside Heath Stubble Hilltop"),
  marsh: words("Bog Mire Sunken Reedbed Peat Quagmire Mudflat Willow"),
  mountain: words("Crag Highland Ridge Scree Pinnacle Ledge Boulder Gorge"),
  snow: words("Frostbitten Glacier Snowdrift Tundra Icebound Blizzard Snowfield Hoarfrost"),
  coast: words("Tidal Saltwash Dune Shoreline Driftwood Lagoon Cliffside Harbour"),
  cave: words("Cavern Deepdark Grotto Sunless Tunnel Echoing Dripstone Chasm"),
  ruin: words("Courtyard Cellar Crumbling Archway Vault Ivied Cloister Rubble"),
  fire: words("Scorched Lava Ashfall Sulphur Kiln Blistered Crater Flamelit"),
  sky: words("Skybound Windborne Cloudreach Abyssal Floating Voidlit Starless Updraft"),
  garden: words("Orchard Hedge Greenhouse Terrace Overgrown Fountain Arbour Rosebed"),
};

/** Words for what a creature is like, by its silhouette. */
export function traitWords(body: string): readonly string[] {
  return KINDS.find(kind => kind.bodies.includes(body))?.traits ?? [];
}

const ANIMAL = words("Young Starved Scarred Rabid Wary Great Restless Mangy");
const CRAWLING = words("Swollen Venomous Swarming Glossy Shy Great Ravenous Spotted");
const GROWN = words("Wilted Flowering Thorny Withered Spreading Great Poisonous Uprooted");
const RISEN = words("Restless Fading Vengeful Lesser Greater Lost Wakeful Spellbound");
const BUILT = words("Damaged Reinforced Dormant Lesser Greater Rebuilt Unfinished Ancient");
const BRUTISH = words("Hungry Scarred Sleepy Furious One-Eyed Great Greedy Stubborn");

const KINDS: readonly { readonly bodies: readonly string[]; readonly traits: readonly string[] }[] =
  [
    {
      bodies: words("wolf bear boar bull cat stag owl hawk bat drake lizard serpent"),
      traits: ANIMAL,
    },
    { bodies: words("spider beetle crab fish toad slime mushroom"), traits: CRAWLING },
    { bodies: words("treant flower"), traits: GROWN },
    { bodies: words("ghost crystal flame skull knight"), traits: RISEN },
    { bodies: words("golem machine"), traits: BUILT },
    { bodies: words("ogre imp hood warrior"), traits: BRUTISH },
  ];

function words(text: string): string[] {
  return text.split(" ");
}
