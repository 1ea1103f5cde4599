import { HIGHEST_LEVEL } from "../data/world/highest-level";

/** The game server that all of them play on, and the level that all of them have. */
export const SERVER = 1301;
export const LEVEL = HIGHEST_LEVEL;

/** The people of the story. All of them are invented. */
export interface StoryPlayer {
  name: string;
  gender: 1 | 2;
  /** The class as the game's stream numbers it. */
  classId: number;
  itemLevel: number;
  combatPower: number;
  maxHp: number;
  /** What a hit does before a skill's own weight. */
  strength: number;
  /** How often he stands behind the enemy. */
  behind: number;
  kit: Kit;
}

/** Skills by what the story does with them. Between them a class uses a dozen or more. */
interface Kit {
  /** Cast one after the other, again and again. */
  cycle: number[];
  /** Cast now and then instead of the next one of the cycle. */
  sometimes: number[];
  /** Cast before a fight; they deal no damage. */
  buffs: number[];
  /** Goes on hurting after its hit. */
  lasting?: number;
  heals?: number[];
  /** The summon that fights along: the skill that calls it, and its attacks. */
  spirit?: { summon: number; attacks: number[] };
  /** Placed on the ground; the game makes it a being that bears its owner's name. */
  trap?: number;
}

export const YSOLDE: StoryPlayer = {
  name: "Ysolde",
  gender: 2,
  classId: 25,
  itemLevel: 3412,
  combatPower: 398_120,
  maxHp: 212_400,
  strength: 150_000,
  behind: 0.4,
  kit: {
    cycle: [15210000, 15020000, 15210000, 15060000, 15150000, 15220000],
    sometimes: [15040000, 15090000, 15190000, 15280000, 15330000, 15260000],
    buffs: [15400000, 15310000],
    lasting: 15390000,
  },
};

export const THARNAK: StoryPlayer = {
  name: "Tharnak",
  gender: 1,
  classId: 5,
  itemLevel: 3488,
  combatPower: 421_960,
  maxHp: 301_700,
  strength: 160_000,
  behind: 0.5,
  kit: {
    cycle: [11020000, 11010000, 11170000, 11290000],
    sometimes: [11190000, 11100000, 11050000, 11080000, 11300000, 11360000, 11340000],
    buffs: [11400000, 11250000],
    lasting: 11320000,
  },
};

export const VESSINE: StoryPlayer = {
  name: "Vessine",
  gender: 2,
  classId: 17,
  itemLevel: 3450,
  combatPower: 409_330,
  maxHp: 228_900,
  strength: 140_000,
  behind: 0.85,
  kit: {
    cycle: [13010000, 13100000, 13180000, 13120000, 13160000],
    sometimes: [13050000, 13070000, 13210000, 13030000, 13300000, 13330000],
    buffs: [13390000, 13310000],
    lasting: 13250000,
  },
};

export const OKKAR: StoryPlayer = {
  name: "Okkar",
  gender: 1,
  classId: 13,
  itemLevel: 3367,
  combatPower: 387_540,
  maxHp: 219_300,
  strength: 125_000,
  behind: 0.3,
  kit: {
    cycle: [14340000, 14130000, 14080000, 14020000, 14050000, 14110000],
    sometimes: [14010000, 14090000, 14060000, 14290000, 14330000, 14240000],
    buffs: [14310000, 14220000, 14380000],
    trap: 14170000,
  },
};

export const MIRELLE: StoryPlayer = {
  name: "Mirelle",
  gender: 2,
  classId: 21,
  itemLevel: 3391,
  combatPower: 392_780,
  maxHp: 207_600,
  strength: 75_000,
  behind: 0.35,
  kit: {
    cycle: [16010000, 16040000, 16140000, 16070000],
    sometimes: [16330000, 16210000, 16300000, 16020000, 16030000, 16280000],
    buffs: [16190000, 16370000],
    lasting: 16150000,
    spirit: { summon: 16100000, attacks: [100011, 100015, 16001101] },
  },
};

export const DUNMARROW: StoryPlayer = {
  name: "Dunmarrow",
  gender: 1,
  classId: 9,
  itemLevel: 3502,
  combatPower: 418_410,
  maxHp: 388_200,
  strength: 65_000,
  behind: 0.02,
  kit: {
    cycle: [12010000, 12040000, 12100000, 12240000, 12350000],
    sometimes: [12370000, 12130000, 12090000, 12280000, 12300000, 12330000],
    buffs: [12450000, 12190000],
    lasting: 12390000,
  },
};

export const PIRRIN: StoryPlayer = {
  name: "Pirrin",
  gender: 1,
  classId: 33,
  itemLevel: 3344,
  combatPower: 371_050,
  maxHp: 264_800,
  strength: 60_000,
  behind: 0.45,
  kit: {
    cycle: [18010000, 18040000, 18060000, 18080000],
    sometimes: [18090000, 18120000, 18100000, 18280000, 18210000, 18300000],
    buffs: [18250000, 18190000],
    heals: [18320000],
  },
};

export const SAELWYN: StoryPlayer = {
  name: "Saelwyn",
  gender: 2,
  classId: 29,
  itemLevel: 3420,
  combatPower: 384_600,
  maxHp: 241_500,
  strength: 40_000,
  behind: 0.2,
  kit: {
    cycle: [17010000, 17040000, 17120000],
    sometimes: [17180000, 17060000, 17150000, 17350000, 17300000],
    buffs: [17430000, 17420000],
    lasting: 17070000,
    heals: [17100000, 17090000, 17220000],
  },
};

export const HALVARD: StoryPlayer = {
  ...THARNAK,
  name: "Hålvard",
  itemLevel: 3105,
  combatPower: 301_900,
  strength: 45_000,
};

export const EVERYONE = [
  YSOLDE,
  THARNAK,
  VESSINE,
  OKKAR,
  MIRELLE,
  DUNMARROW,
  PIRRIN,
  SAELWYN,
  HALVARD,
];
