import type { MapIcons } from "../../shared/map/icons";
import { writeJson } from "./json";

export function make(folder: string): void {
  writeJson(folder, "map-icons/icons.json", MARKER_ICONS, 2);
}

/** Which picture each kind of marker shows. */
export const MARKER_ICONS = {
  note: "Which picture each kind of marker, gathering family and material shows. The marker pictures are drawn for this program; a material's is the publisher's own item picture, fetched from the asset host.",
  size: 96,
  kinds: {
    kibelisk: {
      icon: "kibelisk-light.webp",
      by: "faction",
      variants: {
        Asmodian: "kibelisk-dark.webp",
      },
      unbound: {
        Elyos: "kibelisk-light-unbound.webp",
        Asmodian: "kibelisk-dark-unbound.webp",
        Abyss: "kibelisk-light-unbound.webp",
      },
    },
    rift: {
      icon: "rift.webp",
    },
    dungeon: {
      icon: "dungeon.webp",
      by: "type",
      variants: {
        party: "dungeon-party.webp",
        quest: "dungeon-quest.webp",
      },
    },
    village: {
      icon: "village.webp",
    },
    fieldBoss: {
      icon: "boss.webp",
      down: "boss-down.webp",
    },
    abyssBoss: {
      icon: "boss.webp",
      down: "boss-down.webp",
    },
    elite: {
      icon: "elite.webp",
    },
    cube: {
      icon: "cube.webp",
    },
    trace: {
      icon: "trace.webp",
      done: "trace-done.webp",
    },
    seal: {
      icon: "seal.webp",
      done: "seal-done.webp",
    },
    stronghold: {
      icon: "stronghold.webp",
      done: "stronghold-done.webp",
    },
    battlefield: {
      icon: "battlefield.webp",
    },
    gather: {
      icon: "gather.webp",
      by: "family",
      variants: {
        odyle: "gather-odyle.webp",
        ore: "gather-ore.webp",
        gems: "gather-gems.webp",
        logs: "gather-logs.webp",
        herbs: "gather-herbs.webp",
        vegetables: "gather-vegetables.webp",
        shellfish: "gather-shellfish.webp",
        berries: "gather-berries.webp",
      },
    },
    pets: {
      by: "category",
      marks: {
        Feral: "pet-feral",
        Nature: "pet-nature",
        Trans: "pet-trans",
        Intellect: "pet-intellect",
        Special: "pet-special",
      },
      mark: "pet",
    },
    quest: {
      icon: "quest-hero.webp",
      by: "type",
      variants: {
        district: "quest-district.webp",
      },
    },
    pin: {
      icon: "pin.webp",
      variants: {
        temporary: "pin-temporary.webp",
      },
    },
  },
  families: {
    odyle: {
      name: "Odyle",
      icon: "gather-odyle.webp",
      materials: ["Odyle"],
    },
    ore: {
      name: "Ore",
      icon: "gather-ore.webp",
      materials: ["Orichalcum Ore"],
    },
    gems: {
      name: "Gemstones",
      icon: "gather-gems.webp",
      materials: ["Diamond Gemstone", "Ruby Gemstone", "Sapphire Gemstone"],
    },
    logs: {
      name: "Logs",
      icon: "gather-logs.webp",
      materials: ["Asvata Log", "Yggdrasil Log"],
    },
    herbs: {
      name: "Herbs",
      icon: "gather-herbs.webp",
      materials: ["Aria", "Azpha", "Calendula", "Targena"],
    },
    vegetables: {
      name: "Vegetables",
      icon: "gather-vegetables.webp",
      materials: ["Coriolus", "Kukuru", "Morfa", "Ohkra"],
    },
    shellfish: {
      name: "Shellfish",
      icon: "gather-shellfish.webp",
      materials: ["Conide", "Cypri", "Inina", "Pujery"],
    },
    berries: {
      name: "Berries",
      icon: "gather-berries.webp",
      materials: ["Mela", "Raydam"],
    },
  },
  materials: {
    Odyle: {
      item: 610610013,
      family: "odyle",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Od_L_lv2_02a.png",
    },
    "Orichalcum Ore": {
      item: 610620013,
      family: "ore",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Ore_A_c_002.png",
    },
    "Diamond Gemstone": {
      item: 610660026,
      family: "gems",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Gemstone_A_c_003.png",
    },
    "Ruby Gemstone": {
      item: 610660027,
      family: "gems",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Gemstone_A_c_004.png",
    },
    "Sapphire Gemstone": {
      item: 610660025,
      family: "gems",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Gemstone_A_c_002.png",
    },
    "Asvata Log": {
      item: 610650012,
      family: "logs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Wood_A_c_001.png",
    },
    "Yggdrasil Log": {
      item: 610650011,
      family: "logs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Wood_A_c_001.png",
    },
    Aria: {
      item: 610670041,
      family: "herbs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Herb_L_c_001.png",
    },
    Azpha: {
      item: 610670043,
      family: "herbs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Herb_D_c_001.png",
    },
    Calendula: {
      item: 610670044,
      family: "herbs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Herb_D_c_002.png",
    },
    Targena: {
      item: 610670042,
      family: "herbs",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Herb_D_c_002.png",
    },
    Coriolus: {
      item: 610680043,
      family: "vegetables",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_L_c_001.png",
    },
    Kukuru: {
      item: 610680044,
      family: "vegetables",
      icon: "/static-vael2-gamedata/resources/Icon_Gather_Fruit_L_lv2_01a.png",
    },
    Morfa: {
      item: 610680049,
      family: "vegetables",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_L_c_001.png",
    },
    Ohkra: {
      item: 610680050,
      family: "vegetables",
      icon: "/static-vael2-gamedata/resources/Icon_Gather_Fruit_L_lv2_01a.png",
    },
    Conide: {
      item: 610680053,
      family: "shellfish",
      icon: "/static-vael2-gamedata/resources/Icon_Gather_Food_L_lv1_01c.png",
    },
    Cypri: {
      item: 610680048,
      family: "shellfish",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_L_c_006.png",
    },
    Inina: {
      item: 610680047,
      family: "shellfish",
      icon: "/static-vael2-gamedata/resources/Icon_Gather_Food_L_lv1_01c.png",
    },
    Pujery: {
      item: 610680054,
      family: "shellfish",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_L_c_006.png",
    },
    Mela: {
      item: 610680045,
      family: "berries",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_D_c_003.png",
    },
    Raydam: {
      item: 610680051,
      family: "berries",
      icon: "/static-vael2-gamedata/resources/Icon_Item_Gather_Food_L_c_003.png",
    },
  },
} as const satisfies MapIcons;
