/** Answers as the official site writes them, with some of its oddities. */
import { PICTURE_HOST, PROFILE_HOST } from "../../shared/hosts";

export const INFO = {
  profile: {
    characterName: " Mira ",
    characterLevel: 45,
    className: "Cleric",
    raceId: 2,
    genderName: "Female",
    serverName: "Sahra",
    regionName: "Night Watch",
    titleName: "First Light",
    titleGrade: "Unique",
    combatPower: 412_345,
    profileImage: "/faces/a b.png",
  },
  stat: {
    statList: [
      { type: "CON", value: 1, statSecondList: [] },
      { type: "STR", name: "Might", value: 2, statSecondList: ["HP +1", { desc: "MP +2" }, 3] },
      { type: "ItemLevel", value: 3100 },
      { type: "Attack", value: 9 },
      { type: "DEX", value: 3 },
      { type: "Luck", value: "7" },
    ],
  },
  daevanion: {
    boardList: [
      { name: "Nezekan", openNodeCount: 1, totalNodeCount: 8 },
      { name: "Nothing", openNodeCount: 0, totalNodeCount: 0 },
    ],
  },
  title: {
    ownedCount: 12,
    totalCount: 90,
    titleList: [
      { equipCategory: "Etc", ownedCount: 2, totalCount: 9, name: "Idle", equipStatList: ["HP"] },
      { equipCategory: "Attack" },
    ],
  },
};

export const EQUIPMENT = {
  equipment: {
    equipmentList: [
      { name: "Band", slotPosName: "Ring1", id: 5, slotPos: 17, enchantLevel: 3, grade: "Epic" },
      { name: "Mace", slotPosName: "MainHand", icon: `https://${PICTURE_HOST}/m.png` },
      { name: "Odd", slotPosName: "constructor", icon: "https://elsewhere.invalid/o.png" },
      { name: "Hood", slotPosName: "Helmet", exceedLevel: 2 },
      { name: "Nowhere" },
    ],
    skinList: [{ name: "Fox Mask", slotPosName: "Helmet" }],
  },
  petwing: { pet: { name: "Owlet", level: 4 }, wing: { name: "Stormcoil", enchantLevel: 5 } },
  skill: {
    skillList: [
      { id: 1, name: "Smite", category: "Active", skillLevel: 9, acquired: 1, equip: true },
      { id: 2, name: "Calm", category: "Dp", needLevel: 30, acquired: 0, equip: 1 },
      { id: 3, name: "Odd", category: "constructor" },
    ],
  },
};

export const CARD = {
  id: 7,
  name: "Bell",
  grade: "Legend",
  icon: "/static-vael2/bell.png",
  level: 90,
  enchantLevel: 5,
  classNames: ["Cleric", null, " "],
  mainStats: [{ name: "Attack", value: 12, minValue: 12, extra: "0" }],
  subStats: [{ name: "HP", value: "5%", minValue: "3%", extra: 2 }, { name: "MP" }],
  soulBindRate: 80,
  magicStoneStat: [{ name: "HP", value: 4 }],
  godStoneStat: [{ name: "Ember" }],
  subSkills: [{ name: "Ring out" }],
  sources: ["Krao Cave"],
  tradable: "yes",
  maxExceedEnchantLevel: 4.5,
  subStatRandom: true,
  desc: "<color_red>Loud.</> <b>2 < 3</b><font size=2>",
  durationMax: 60,
  set: {
    id: "s1",
    items: [{ id: 7, name: "Bell" }, { id: 0, name: "Ghost" }, { id: 8 }],
    bonuses: [
      { degree: 4, descriptions: ["Attack +9"] },
      { degree: 2, descriptions: ["HP +9"] },
      { degree: 0 },
    ],
  },
};

export const SEARCH = {
  list: [
    {
      characterId: "ab%2Bc+d%3D",
      serverId: 1301,
      name: '<em class="hit">Mi</em>ra',
      level: 45,
      pcId: 29,
      race: 1,
      profileImageUrl: `https://${PROFILE_HOST}/1.png`,
    },
    { characterId: "100%", serverId: 1302, name: "a > b < c", pcId: 3, serverName: "Rhys" },
    { characterId: "nameless", serverId: 1301, name: "<em></em>" },
  ],
  pagination: { total: 41, page: 2, endPage: 3 },
};

export const GAME_INFO = [
  {
    serverList: [
      { serverId: 1301, serverName: "Sahra", raceId: 1 },
      { serverId: 1302, serverName: "Rhys", raceId: 2 },
      { serverId: "1303", serverName: "Numbered in words" },
    ],
  },
  {
    pcDataList: [
      { id: 29, classText: "Cleric" },
      { id: 5, classText: "Gladiator" },
    ],
  },
] as const;
