/** What each week's notes are about, since the servers opened: how they begin, and what they tell of it. */
export const WEEKS: readonly (readonly [lead: string, title: string, lines: readonly string[]])[] =
  [
    [
      "The gates are open. Whoever stands in a queue this week stands there with people who wanted in just as much.",
      "Opening week",
      [
        "The queue says how long it takes, and not how many stand before you.",
        "You can make your character while you wait.",
      ],
    ],
    [
      "Poeta and Ishalgen teach flying before falling now. In our tests the new order saved eleven knees.",
      "First steps",
      [
        "The first flight begins on a haystack instead of a cliff.",
        "Recruits keep the wooden sword until they hand it back.",
      ],
    ],
    [
      "Mounts have learnt to wait. They stood outside the inn all night, and from this week on they get something for it.",
      "Stables",
      [
        "A mount left at an inn is rested: it runs 10 % faster for its first ten minutes.",
        "Stablehands say whose mount is standing on the flower bed.",
      ],
    ],
    [
      "Lower Reshanta keeps what you take. An artifact stays with its faction until the next siege, and so does its blessing.",
      "Conquerors of the Abyss",
      [
        "Six artifacts can be taken, each with a blessing for a whole faction.",
        "Whoever falls into the void comes back at the nearest camp, with their boots on.",
      ],
    ],
    [
      "We listened to the forges for a week. Smiths hear the third blow now: it is the one that counts.",
      "At the anvil",
      [
        "The last blow of a craft has a sound of its own.",
        "Splendent pieces announce themselves to the whole workshop.",
      ],
    ],
    [
      "The sea stands upright at Tidewall, and ten of you at a time may lean against it.",
      "Tidewall",
      [
        "A new Sanctuary for ten players. Bring somebody who can count waves.",
        "The harbour below has room for whoever waits for the other nine.",
      ],
    ],
    [
      "The Shugos have asked for a day off. They get it on Mondays, and the festival gets longer evenings in return.",
      "Fairground",
      [
        "Lantern walks start every half hour until midnight.",
        "Melons are caught one at a time. This was always the rule.",
      ],
    ],
    [
      "Healers see what is about to happen, and no longer what has just happened. It sounds small. Ask a healer.",
      "Group frames",
      [
        "Damage that is on its way shows on the health bar before it lands.",
        "Names out of range are grey within a tenth of a second.",
      ],
    ],
    [
      "The upper dome of the Eclipse Observatory opens, and with it the question which of the two sisters goes first.",
      "Eclipse Observatory",
      [
        "Two bosses, one health bar, and no agreement about whose it is.",
        "The telescope can be used between fights.",
      ],
    ],
    [
      "The post has new owls, and the owls have contracts. Letters reach the other end of Altgard before the ink is dry.",
      "Letters",
      ["Mail between your own characters arrives at once.", "Parcels say what rattles in them."],
    ],
    [
      "Herbs and ores come back sooner where fewer people look for them. The map knows where that is, but it won’t tell.",
      "Off the beaten track",
      [
        "Gathering spots return after three minutes in quiet areas, and after eight in busy ones.",
        "Berries are ripe in the north, too.",
      ],
    ],
    [
      "Doors have been a sore point since spring. This week wings fold before them, and thousands of lintels thank you.",
      "Doors and wings",
      [
        "Wings of every size fit through every door, if you walk.",
        "Glides that end in a doorway end in the room behind it.",
      ],
    ],
    [
      "The snow has come home to Altgard. Roads are longer, soups are hotter, and the lake at Rimewater carries a wedding again.",
      "Winter in Altgard",
      [
        "Snow lies until the end of January and remembers where you walked.",
        "Every inn of Altgard serves something warm for nothing, once a day.",
      ],
    ],
    [
      "Legions asked for a way to keep their halls tidy. We gave them doors that shut.",
      "Legion halls",
      [
        "Rooms of the hall can be closed to guests, one by one.",
        "Banners hang straight after a move.",
      ],
    ],
    [
      "The old year leaves with everything that stuck, hung, flickered or followed you home.",
      "Year’s end",
      [
        "Forty small faults are gone. The longest had been with us since the first test.",
        "Fireworks don’t wake sleeping field bosses any more.",
      ],
    ],
    [
      "Rangers wanted one thing: an arrow that lands where it points. There it is.",
      "Bows",
      [
        "Arrows keep their target when it jumps.",
        "A quiver on your back shows how many arrows you believe you have.",
      ],
    ],
    [
      "The Nightmares keep their doors open an hour longer. What comes out in that hour is your own affair.",
      "Nightmares",
      [
        "Entries last until one in the morning, server time.",
        "The dream you are in stands above the map.",
      ],
    ],
    [
      "Pets fetch, carry and forgive. This week they learn the second of the three properly.",
      "Pets",
      [
        "A pet carries as much as a bag of its own size.",
        "Large pets no longer bring small pets back.",
      ],
    ],
    [
      "Something rings below Altgard. Bellfounder’s Deep takes in parties who don’t mind an answer.",
      "Bellfounder’s Deep",
      [
        "A Transcendence for five, in four stages, each louder than the last.",
        "Earplugs are sold at the gate and have no effect.",
      ],
    ],
    [
      "The broker forgets nothing: neither what you sold, nor to whom, nor what it would have brought a day later.",
      "Broker",
      [
        "Your last hundred sales are listed, with the day’s price beside them.",
        "Offers can be changed without taking them back.",
      ],
    ],
    [
      "We walked through every sealed dungeon with a lamp and a notebook, and carried eleven chests out of the walls.",
      "Sealed dungeons",
      [
        "Each of them has a chest that can be reached.",
        "Seals say what lies behind them, as far as anybody came back to tell.",
      ],
    ],
    [
      "In the arena you meet somebody of your own size now. Whoever wants to be humbled can still untick the box.",
      "Arena",
      [
        "Opponents are within 100 points of your own rating.",
        "A draw is a draw, and both may cheer.",
      ],
    ],
    [
      "You can take back a line of chat for ten seconds. We measured how long regret takes.",
      "Chat",
      [
        "A line that is taken back leaves no trace, except in memories.",
        "Whispers show whether the other one is in a fight.",
      ],
    ],
    [
      "This week is about stairs: the steep, the slippery, and those that were lately not there.",
      "Stairs",
      [
        "The Weeping Stair has a landing halfway, with a bench.",
        "Monsters climb stairs at the speed of monsters.",
      ],
    ],
    [
      "Season 2 begins: twelve weeks, new oaths, and an empty page in everybody’s journal.",
      "Season 2",
      [
        "Oath Coins of the first season turn into Kina at the gate.",
        "The season’s ladder starts for everybody on its lowest rung.",
      ],
    ],
    [
      "Spring has reached Verteron, ahead of the builders. Mind the scaffolding in the Governor’s Gardens.",
      "Spring",
      [
        "Orchards bloom for three weeks. Bees are doubled.",
        "The maze in the gardens has a second way out.",
      ],
    ],
  ];
