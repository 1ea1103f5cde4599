/** Words that a creature takes from the country it lives in. */
export const LAND_WORDS: Readonly<Record<string, readonly string[]>> = {
  forest: words("Thicket Bramble Fernshade Hollowwood Mossy Woodland Canopy Glade"),
  plain: words("Meadow Grassland Windswept Hayfield Roadside Heath Stubble Hilltop"),
  marsh: words("Bog Mire Sunken Reedbed Peat Quagmire Mudflat Willow"),
  mountain: words("Crag Highland Ridge Scree Summit Ledge Boulder Gorge"),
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

/** The sounds that bosses of a silhouette are named with. */
export function soundsOf(body: string): Sounds {
  return KINDS.find(kind => kind.bodies.includes(body))?.sounds ?? HARSH;
}

/** Every beginning goes with every ending, save where two equal letters would meet. */
export interface Sounds {
  readonly beginnings: readonly string[];
  readonly endings: readonly string[];
  /** Set before a name, or after it with "the". */
  readonly bynames: readonly string[];
  readonly titles: readonly string[];
}

const HARSH: Sounds = {
  beginnings: words(
    "Bor Brag Drog Dur Garv Grod Hak Hrol Kol Krug Lug Mol Mug Narg Org Rag Rot Skad Thur Trog Ulg Var Zog Bald Fend Holg",
  ),
  endings: words("ash ond bur dan dok gan gath hul kan mok mund nak rim tusk urd unn"),
  bynames: list(
    "Split-Tooth, Red-Handed, Twice-Killed, Nine-Scar, Iron-Bellied, Winter-Fed, Broken-Horned, Mud-Crowned, Ash-Backed, Half-Blind, Long-Armed, Stone-Skulled, Grey-Maned, Ever-Hungry",
  ),
  titles: list(
    "Fence-Breaker, Bridge-Taker, Grief of Shepherds, Uninvited, Orchard Thief, Wall of Fur, Last of the Herd, Cartwrecker, Bone Collector, Long Winter, Snorer, Ditch King, Unfed, Hill That Walks",
  ),
};

const BUILT_UP: Sounds = {
  beginnings: words(
    "Anvil Basalt Brass Chain Cinder Copper Flint Gear Granite Hammer Iron Marble Nail Ore Rivet Rune Slate Steel Stone Tin",
  ),
  endings: words(
    "arm back brow fist foot gate hand heart helm jaw keep knock lock maul mouth ward",
  ),
  bynames: list(
    "Old, Half-Finished, Over-Wound, Rust-Weeping, Moss-Shouldered, Twice-Cast, Unsigned, Creaking, Faultless, Crooked, Lamp-Eyed, Sleepless, Nameless, Foundation",
  ),
  titles: list(
    "Last Commission, Thirteenth Hour, Closed Gate, Unpaid Debt, Master's Mistake, Long Watch, Broken Seal, Counterweight, First Prototype, Cornerstone, Slow Hammer, Night Shift, Wall, Lesson",
  ),
};

const GRAVE: Sounds = {
  beginnings: words(
    "Ald Barr Cad Dun Eor Gaun Hald Isk Jar Kel Lor Mord Nev Oth Per Quar Rav Sorl Thren Ulm Vand Wolm Yor Zad",
  ),
  endings: words("abar amund ane arik eth eck imar oc ogast old omir on ord ulf uric yst"),
  bynames: list(
    "Unburied, Crownless, Twice-Sworn, Dust-Mouthed, Rust-Helmed, Ever-Faithful, Coin-Eyed, Hollow, Oathbound, Late, Torchless, Forsworn, Barrow-Born, Ash-Veiled",
  ),
  titles: list(
    "Ninth Oath, Empty Throne, Open Grave, Last Salute, Gate Unopened, King Below, Long Vigil, Broken Standard, Pale Regent, Unread Will, Second Funeral, Lord of Nobody, Final Toll, Headsman",
  ),
};

const SMOOTH: Sounds = {
  beginnings: words(
    "Ael Cel Dor Elv Faer Il Isan Lior Lum Mel Nuv Ol Phaed Rhin Saf Serr Thal Um Vel Ysel Cor Ner Orl Hes",
  ),
  endings: words("andra enne ilis une imir ine ith ore iphis ara iel ande ethea ivane owen isse"),
  bynames: list(
    "Pale, Ever-Waking, Thrice-Mourned, Moon-Fed, Unforgiven, Soft-Spoken, Half-Remembered, Rain-Grey, Dew-Eyed, Long-Buried, Lamp-Lit, Barefoot, Silver-Tongued, Unnamed",
  ),
  titles: list(
    "Quiet Hour, Unanswered, Last Guest, Window Light, Hollow Hymn, Long Farewell, Uncounted, Sleepwalker, Empty Chair, Winter Bride, Second Moon, Door Left Open, Kindly One, Patient",
  ),
};

const HISSING: Sounds = {
  beginnings: words(
    "Ash Esk Has Ish Iss Kesh Kha Nez Osh Qir Shir Sisk Szar Tez Uzh Vash Xil Yis Zhar Zik Vesk Ost Rhas Ekk",
  ),
  endings: words("ema eth ikar ira issar ural esha atra inok oth ara irix asha ethal uun ezar"),
  bynames: list(
    "Twin-Tongued, Cold-Blooded, Many-Eyed, Silk-Handed, Gold-Scaled, Venom-Fat, Shell-Crowned, Deep-Coiled, Moulting, Glass-Fanged, Salt-Crusted, Unblinking, Eight-Fingered, Thin-Skinned",
  ),
  titles: list(
    "Egg-Eater, Coil Beneath, Patient Knot, Drowner, Weaver of Doors, Night Tide, Temple Worm, Unshed Skin, Thousand Steps, Slow Poison, Ceiling, Barbed Queen, Hook, Undertow",
  ),
};

const NIMBLE: Sounds = {
  beginnings: words(
    "Blub Bim Chik Dab Fen Fiz Glim Hob Jit Kip Mib Nub Pel Pog Quib Rab Snik Tock Wim Zib Flick Dod Mog Pib",
  ),
  endings: words(
    "erkin abo elet imo onix ulo iwick obert ankle ini ubble illo oddle exter ippet ousk",
  ),
  bynames: list(
    "Sticky, Quick-Fingered, Soot-Faced, Double-Chinned, Always-Late, Candle-Eating, Bottomless, Giggling, Pot-Bellied, Sour, Leaky, Damp, Overripe, Loud",
  ),
  titles: list(
    "Spoon Thief, Unwashed, Pantry Terror, Small Disaster, Bootless, Great Puddle, Chimney Rat, Third Helping, Troublesome, Stain, Boiling One, Hiccup, Lamp Breaker, Unpopular",
  ),
};

const FOLK: Sounds = {
  beginnings: words(
    "Al Bran Cor Dor Ed Fer Gar Hal Is Jor Kat Lam Mar Nor Os Per Quil Ros Sib Tam Urs Ver Wys Ben",
  ),
  endings: words("bert dred ella en frid gard ic ina ison mond nell olt sette ton wen win"),
  bynames: list(
    "Crooked, One-Eyed, Honest, Black, Lucky, Old, Handsome, Gallows, Barefaced, Silent, Copper, Smiling, Left-Handed, Merry",
  ),
  titles: list(
    "Knife, Debtor, Widowmaker, Deserter, Ninth Son, Tax Collector, Unhanged, False Captain, Cartographer, Butcher's Daughter, Perjurer, Redcoat, Lantern, Gambler",
  ),
};

const ANIMAL = words("Young Starved Scarred Rabid Wary Great Restless Mangy");
const CRAWLING = words("Swollen Venomous Swarming Glossy Shy Great Ravenous Spotted");
const GROWN = words("Wilted Flowering Thorny Withered Spreading Great Poisonous Uprooted");
const RISEN = words("Restless Fading Vengeful Lesser Greater Lost Wakeful Spellbound");
const BUILT = words("Damaged Reinforced Dormant Lesser Greater Rebuilt Unfinished Ancient");
const BRUTISH = words("Hungry Scarred Sleepy Furious One-Eyed Great Greedy Stubborn");

const KINDS: readonly {
  readonly bodies: readonly string[];
  readonly traits: readonly string[];
  readonly sounds: Sounds;
}[] = [
  { bodies: words("wolf bear boar bull cat stag"), traits: ANIMAL, sounds: HARSH },
  { bodies: words("owl hawk bat"), traits: ANIMAL, sounds: SMOOTH },
  { bodies: words("drake lizard serpent"), traits: ANIMAL, sounds: HISSING },
  { bodies: words("spider beetle crab fish"), traits: CRAWLING, sounds: HISSING },
  { bodies: words("toad slime mushroom"), traits: CRAWLING, sounds: NIMBLE },
  { bodies: words("treant flower"), traits: GROWN, sounds: SMOOTH },
  { bodies: words("ghost crystal"), traits: RISEN, sounds: SMOOTH },
  { bodies: words("flame"), traits: RISEN, sounds: HISSING },
  { bodies: words("skull knight"), traits: RISEN, sounds: GRAVE },
  { bodies: words("golem machine"), traits: BUILT, sounds: BUILT_UP },
  { bodies: words("ogre"), traits: BRUTISH, sounds: HARSH },
  { bodies: words("imp"), traits: BRUTISH, sounds: NIMBLE },
  { bodies: words("hood warrior"), traits: BRUTISH, sounds: FOLK },
];

function words(text: string): string[] {
  return text.split(" ");
}

function list(text: string): string[] {
  return text.split(", ");
}
