/** What the Global boards have to say, week by week. {boss} and {place} are filled in. */

export const BOSS_LINES = [
  "{boss} no longer walks home while somebody still stands in the doorway.",
  "{boss} leaves the chest where players can reach it, also when the fight ends at the edge.",
  "The second phase of {boss} begins at 60 % health instead of 50 %.",
  "{boss} turns to the player with the most threat, and no longer to the one who joined last.",
  "The shout of {boss} can be interrupted for half a second longer.",
  "{boss} no longer attacks through closed doors.",
  "Pets stay out of the way while {boss} fights.",
  "{boss} shows the time limit above the health bar.",
  "Falling stones in the fight against {boss} have a clearer mark on the ground.",
  "{boss} heals 5 % less for each fallen player.",
  "Whoever reconnects during the fight against {boss} comes back beside the group.",
  "The last blow against {boss} counts for the whole group's quests.",
];

export const PLACE_LINES = [
  "{place}: the gate opens as soon as all players are there.",
  "{place}: a second resurrection point stands before the last boss.",
  "{place}: ordinary monsters have 8 % less health on Exploration.",
  "{place}: chests show whose turn it is to open them.",
  "{place}: the time limit on Conquest is 20 minutes instead of 18.",
  "{place}: gathering spots no longer lie inside the walls.",
  "{place}: leaving the group doesn’t cost an entry any more while no boss has fallen.",
  "{place}: the shortcut stays open once somebody in the group has used it.",
  "{place}: torches burn again.",
  "{place}: rewards go to the mailbox when your bags are full.",
];

export const TOPICS: readonly (readonly [string, readonly string[]])[] = [
  [
    "How spirits behave",
    [
      "Spirits follow you up ladders and onto windstreams instead of waiting below.",
      "The Earth Spirit keeps its target when you change yours.",
      "Summons no longer break the cast that follows them.",
    ],
  ],
  [
    "Flying",
    [
      "Flight time comes back while you stand on a platform that moves.",
      "Gliding into water ends the glide and not the glider.",
      "The bar of your flight time shows its last five seconds in another colour.",
    ],
  ],
  [
    "Groups",
    [
      "The group finder remembers your last choice of role.",
      "Ready checks end after 30 seconds.",
      "A leader who disconnects hands the group to whoever has been in it for longest.",
      "Marks above targets are visible from 60 m.",
    ],
  ],
  [
    "Legions",
    [
      "The legion warehouse lists who took what for 30 days.",
      "Notes about members may have 60 letters.",
      "Legion buffs last through a change of zone.",
    ],
  ],
  [
    "Crafting and gathering",
    [
      "Recipes can be searched by material.",
      "Crafting in bulk stops before your bags are full.",
      "Gathering spots that somebody else works on are greyed out.",
      "Failed attempts give a quarter of the experience.",
    ],
  ],
  [
    "Arena of Tactics",
    [
      "Groups of friends meet groups of friends first.",
      "The score board stays open until you close it.",
      "Leaving during the countdown no longer counts as a defeat for those who stay.",
    ],
  ],
  [
    "Interface",
    [
      "The map keeps its zoom when you close it.",
      "Chat tabs can be moved.",
      "Buffs of your own come first in the list, and the shortest of them first of all.",
      "Numbers above enemies can be made smaller.",
      "Key bindings can be copied from one character to another.",
    ],
  ],
  [
    "Pets and wings",
    [
      "Pets pick up what lies within 8 m instead of 5.",
      "Wings can be hidden in towns.",
      "The pet list can be sorted by genus.",
    ],
  ],
];

export const EVENT_LINES = [
  "The Shugo Festival gives its keys at the daily reset, wherever you are.",
  "Watcher Kaira waits five minutes longer before she leaves.",
  "Dimensional Invasion: rifts open in two more places of each zone.",
  "Daily dungeons give twice the experience until the next maintenance.",
  "The Black Cloud Merchants have run out of hats. New ones arrive next week.",
  "Whoever logs in on five days of the week gets a Soul Codex.",
  "The fireworks above the capital start on the hour, not five minutes later.",
];

export const FIX_LINES = [
  "You no longer lose your mount’s speed when you jump off a bridge.",
  "Items that you have sold are gone from your bags at once.",
  "The sound of rain stops when the rain does.",
  "Quest marks no longer hide behind trees.",
  "Letters with money arrive with the money.",
  "Helmets that cover the whole head do so again.",
  "The cooldown of a skill shows the right number after a change of server.",
  "The broker no longer shows an offer that ran out a moment ago.",
  "Some texts were in the wrong language. They are in the right one now.",
  "Characters sit on benches and no longer in them.",
  "The warehouse keeper in the harbour no longer turns away while you talk.",
  "Dyed capes keep their colour through a teleport.",
];

/** A hotfix begins with one of these, each in its turn. */
export const HOTFIX_LINES = [
  "Fixed: some players could not enter the Spacetime Rift with a full group.",
  "Fixed: the daily reset left Duty Missions ticked off for some characters.",
  "Fixed: the client could end without a message when many players stood in one place.",
  "Fixed: Supply Requests asked for an item that nobody sells.",
  "Fixed: the health bars of pets covered those of their owners.",
  "Fixed: chests of the weekly rewards could not be opened on the last page of the bags.",
  "Fixed: a skill tooltip showed the numbers of the level before.",
  "Fixed: the ferry of Ellun left without its passengers, and once without the ferryman.",
  "Fixed: Watcher Kaira watched from below the ground.",
  "Fixed: letters to a legion reached every legion.",
  "Fixed: the second door of the Trial of Two Doors was the first.",
  "Fixed: fallen players could be dyed.",
  "Fixed: a chest in Krao Cave opened whoever touched it.",
  "Fixed: the weather of Altgard reached the loading screen.",
  "Fixed: Guardian Lord Nahma could be followed by a pet.",
  "Fixed: the inn at Safe Haven charged for the night before.",
  "Fixed: two legions held one banner, and neither would let go.",
  "Fixed: bridges were built only after the first player had crossed them.",
];

/** What a maintenance is for, each in its turn. */
export const MAINTENANCE_LINES = [
  "All servers sleep for a few hours while we change the sheets. Please log out in a safe place.",
  "This maintenance brings the week’s update. Whoever is in the air when it starts will be set down gently.",
  "We move two servers to quieter machines. The others keep them company and are down as well.",
  "A short maintenance: the update is small, and the kettle is on.",
  "The databases get their winter check. Your bags are counted, not searched.",
  "All servers will be down. Fights that are not over by then are a draw.",
  "We replace a cable that has a name by now. It served well.",
  "The week’s update is a large one. Give it the morning, and have breakfast.",
];

/** How a list of known faults begins, each in its turn. */
export const ISSUE_LEADS = [
  "The sea has no surface for some of you. We are looking for it, and for these:",
  "You wrote to us about a windstream that leads nowhere. You were right, also about these:",
  "Emotes have lost their voice. They are not alone in this week’s list:",
  "Somebody’s horse is in the login screen. We know of it, and of these faults:",
  "Dyes come out darker than they went in. We are at work on that and on these:",
  "The queue counts backwards past nought. We know, and we know of these:",
];

export const KNOWN_ISSUES = [
  "The map may show a windstream that isn’t there. Please don’t jump.",
  "In rare cases the login queue shows a negative number. You are still in it.",
  "Some emotes have no sound in first-person view.",
  "The preview of dyes is lighter than the result.",
  "After a transfer your friends may see your old server’s name for a day.",
  "On some graphics cards the sea has no surface. Lower Water Quality until the next patch.",
  "Voice lines of the Shugo Festival may play twice.",
];
