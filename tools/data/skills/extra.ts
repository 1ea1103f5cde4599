import type { ExtraSkillRow } from "../../../shared/catalog/skills";

/** What everyone can do, whatever the class. */
const COMMON_ACTIONS: Readonly<Record<number, string>> = {
  1: "Glide",
  2: "Flight",
  3: "Landing",
  4: "Dive",
  5: "Climb",
  6: "Sprint",
  7: "Emergency Evasion",
  8: "Mount",
  9: "Dismount",
  20: "Gather",
  21: "Craft",
  30: "Use Potion",
  31: "Use Scroll",
  1000: "Rest",
  1001: "Stand Up",
  1002: "Return",
  1003: "Teleport",
};

/** In the order of the tens digit that their basic attacks have; the last digit varies. */
const SPIRITS = ["Fire", "Water", "Wind", "Earth"];

/** What monsters do, one line for each kind of body. */
const MONSTER_ATTACKS = `
  Bite, Throat Lunge, Howl, Pack Call
  Maul, Body Slam, Ground Pound, Roar
  Gore, Tusk Toss, Mud Charge, Trample
  Horn Toss, Hoof Kick, Stampede, Bellow
  Antler Sweep, Rear Kick, Leap, Warning Call
  Claw, Rake, Pounce, Hiss
  Fire Breath, Tail Sweep, Wing Gust, Dive
  Snap, Tail Lash, Acid Spit, Burrow
  Venom Bite, Coil Strike, Constrict, Shed Skin
  Tongue Whip, Belly Flop, Poison Croak, Slime Spit
  Talon Strike, Silent Dive, Dazzling Stare, Feather Storm
  Peck, Wing Slash, Swoop, Shriek
  Drain, Screech, Swarm, Night Veil
  Leg Stab, Venom Fangs, Web Shot, Cocoon
  Mandible Crush, Sting, Shell Ram, Buzzing Cloud
  Pincer, Side Rush, Bubble Spray, Shell Guard
  Jaw Snap, Tail Slap, Water Jet, Undertow
  Branch Swing, Root Snare, Falling Timber, Bark Shield
  Cap Bash, Spore Cloud, Sleep Dust, Burst
  Thorn Shot, Petal Blades, Sweet Scent, Swallow
  Stone Fist, Boulder Throw, Quake, Harden
  Searing Touch, Ember Burst, Ash Cloud, Flare Up
  Shard Volley, Cold Light, Refraction, Resonance
  Chill Touch, Grave Whisper, Wail, Phase
  Bone Throw, Grave Grip, Rattle, Decay
  Sword Sweep, Shield Bash, Challenge, Execution
  Dagger Throw, Dark Bolt, Curse of Silence, Blood Ritual
  Heavy Swing, Spear Thrust, Net Throw, Battle Cry
  Pinch, Fire Marble, Cackle, Vanish
  Club Smash, Rock Throw, Bear Hug, Belch
  Engulf, Corrosive Splash, Bounce, Split
  Piston Punch, Rivet Shot, Steam Vent, Overload
`
  .trim()
  .split(/,|\n/)
  .map(name => name.trim());

/** The first monster skill; each has ten thousand ids for its variants. */
const MONSTER_SKILLS = 1_000_000;

/** Names for the casts that are no class skill. */
export function extraSkills(source: string): Record<string, ExtraSkillRow> {
  // A record lists keys like these by rising number, in whatever order they come.
  const rows: Record<string, ExtraSkillRow> = {};
  const add = (id: number | string, name: string, owner = "Other") => {
    rows[id] = {
      name,
      icon: null,
      class: owner,
      kind: "unknown",
      source,
      confidence: "likely",
      seen_in: [],
    };
  };
  for (const [id, name] of Object.entries(COMMON_ACTIONS)) add(id, name);
  // The game uses none that ends in 0, but the meter merges the others under it.
  for (const [i, spirit] of SPIRITS.entries()) {
    const merged = 100_010 + 10 * i;
    for (let id = merged; id < merged + 9; id++) add(id, `${spirit} Spirit: Basic Attack`, MASTER);
  }
  for (const id of [100_050, 100_051, 100_055]) add(id, "Ancient Spirit: Basic Attack", MASTER);
  for (const [i, name] of MONSTER_ATTACKS.entries()) add(MONSTER_SKILLS + 10_000 * i, name);
  add(16_001_106, "Water Spirit: Undertow", MASTER);
  return rows;
}

const MASTER = "Spiritmaster";
