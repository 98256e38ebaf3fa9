/** What stands upright, and from where it is seen: towers, ladders, trees, lamps and their shadows */
import { FIRST, GO, NAMED, type Row } from "./row";

/**
 * Some rows feed later ones. "Becomes" turns to "is" before the rows that build "see … under the
 * angle of" read it; ladderfoot and slidesaway are made before the row that joins them with "if";
 * "lie on a circle" is written before the row that drops the arc's sentence looks for it. The pole
 * row takes the joined ends as tops: a wire from B to D turns AB and CD into BA and DC. When a
 * shadow grows as the sun falls from 45° to 30°, `$4` goes before `$3`, so the smaller angle comes
 * first. Rows guarded by NAMED bring in letters of their own, which would clash with names already
 * told.
 */
export const SEEN: readonly Row[] = [
  [
    "towards B, the foot of the tower, and → towards the foot B of the tower and",
    "POINT, the (top|foot|base|bottom|tip|summit) of ((?:an?|the) (?:[a-z]+ ){0,2}?[a-z]+)(?:,|(?=\\.))",
    "the $2 $1 of $3",
  ],
  [
    "the top of the ladder, T, is → the top T of the ladder is",
    "the (top|foot|base|bottom|tip|summit) of ((?:an?|the) (?:[a-z]+ )?[a-z]+), POINT(?:,|(?=\\.))",
    "the $1 $3 of $2",
  ],
  [
    "a vertical wall BC, where C is the foot of the wall. → a vertical wall BC. C is the foot of the wall.",
    ",? where (?=[A-Z] is (?:at )?the (?:top|foot|base|bottom|tip) )",
    ". ",
  ],
  [
    "the top T of the ladder is 4 m up the wall → the top T of the ladder is 4 m above the ground",
    "(?<=(?:is|rests|lies) SIZES )up (?:the|a) (?:wall|building|house)",
    "above the ground",
  ],
  // What joins them tells which ends are on top.
  [
    "two vertical poles AB and CD stand on the ground. a wire joins B to D → two vertical poles BA and DC stand on the ground. a wire joins B to D",
    "(two (?:vertical |upright )?(?:poles|posts|trees|buildings|towers|pillars|masts|flagpoles)) POINTPOINT and POINTPOINT(?=[^]*(?:wire|rope|cable|string|line|bird|beam)[^.]* (?:\\3 (?:to|and) \\5|\\3\\5)(?!\\p{L}))",
    "$1 $3$2 and $5$4",
  ],
  [
    "the angle of elevation of T is 28° from A and 45° from B → from A, see T under the angle of elevation 28° and from B, see T under the angle of elevation 45°",
    "(?:the )?angle of (elevation|depression) of ([^.;°]{1,40}?) is SIZES from (POINT|the [^.;°]{1,30}?) and SIZES from POINT",
    "from $4, see $2 under the angle of $1 $3 and from $7, see $2 under the angle of $1 $6",
  ],
  [
    "above the ground. two cars A and B are on opposite sides of G. → above the ground. two cars A and B. G lies between A and B.",
    "(?<=(?:ground|above|high|tall|elevation|depression)[^]*POINT and POINT) (?:are|lie|stand) on (?:opposite sides|either side) of POINT(?=[.,]| and)",
    ". $3 lies between $1 and $2",
  ],
  [
    "a helicopter H hovers 200 m above a point G → a helicopter H is directly above a point G, HG = 200 m",
    "(?<=[a-z] )POINT (?:hovers|hangs|floats|flies)(?: at)? SIZES (?:directly |vertically )?above ((?:an? |the )?(?:point )?)POINT(?: on the ground)?",
    "$1 is directly above $3$4, $1$4 = $2",
  ],
  [
    "two lampposts, each 8 m high, stand → two lampposts 8 m high stand",
    ",? each (SIZES) (high|tall|wide),?",
    " $1 $3",
  ],
  [
    "reaches a window 4 m up a wall → reaches 4 m up a wall",
    "an? (?:window|point|ledge|gutter|sill) (?=SIZES up)",
    "",
  ],
  [
    "a building across the street → a building",
    "(building|house|tower|tree|block|church) (?:across|on the other side of|on the opposite side of) the (?:street|road|square)",
    "$1",
  ],
  [
    "from A the top T is seen under 30°. from B, which is 20 m nearer to the foot F of the tower, the angle of elevation is " +
      "→ from A the top T is seen under 30°. F is the foot of the tower. B lies on the segment AF, AB = 20 m. from B see T under the angle of elevation",
    `
      (?<=from (?:an? |the )?(?:point )?POINT[^]*top POINT[^]*\\. )from (?:an? |the )?(?:point )?POINT,? (?:which is )?SIZES
        (?: nearer| closer) to (?:the )?(?:foot |base |bottom )?POINT(?: [^,.]*)?, (?:it|(?:its |the )?angle of elevation(?: of [^.]*?)?) is
    `,
    "$5 is the foot of the tower. $3 lies on the segment $1$5, $1$3 = $4. from $3 see $2 under the angle of elevation",
  ],
  [
    "a car parked on the road → a car on the road",
    "(?<=(?:an?|the|another) [a-z]+ )(?:parked|moored|anchored|waiting|floating) (?=(?:on|at|in) )",
    "",
  ],
  [
    "a man on a bridge 15 m above a river sees → a man on a bridge 15 m high sees",
    "(?<=on (?:an? |the )(?:[a-z]+ )?(?:bridge|balcony|cliff|tower|roof|platform) )SIZES above (?:an? |the )(?:river|water|sea|ground|road|street|valley|lake)",
    "$1 high",
  ],
  ["throws a shadow → casts a shadow", "throws? (?=an? (?:[a-z]+ )?shadow|its shadow)", "casts "],
  [
    "the shadow of a vertical stick PQ, 1 m high, is QR = 1.4 m → a vertical stick PQ 1 m high casts a shadow QR 1.4 m long",
    "the shadow of (an? (?:[a-z]+ ){1,3})LINE,? (?:which is )?SIZES (high|tall|long),? is LINE = SIZES",
    "$1$2 $3 $4 casts a shadow $5 $6 long",
  ],
  // Who stands where, and looks from there
  [
    "from a ship at A, a lighthouse is seen. the ship sails 8 km → from a ship at A, a lighthouse is seen. the ship sails from A 8 km",
    `(?<=from an? (?:[a-z]+ )?([a-z]+) at POINT[^]*)the \\1 (${GO}) (?=SIZES)`,
    "the $1 $3 from $2 ",
  ],
  ["from a ship at A → from A", "from an? (?:[a-z]+ )?[a-z]+ at (?=POINT)", "from "],
  [
    "to B, the lighthouse L lies toward N80°E from where. → to B. from B see the lighthouse L toward N80°E.",
    "to (?:the |an? )?(?:point )?POINT,? THING (?:lies|is) (toward \\S+) from (?:where|which|there)",
    "to $1. from $1 see $2 $3",
  ],
  [
    "she walks back, away from the pole, until she can just see the top → she sees the top",
    "(?:then )?(?:walks|moves|steps)(?: slowly)? back(?:wards)?[^.]*? until (?:he |she )?(?:can )?(?:just )?sees?",
    "sees",
  ],
  [
    "a plank AB rests with A on the ground and B on a wall 1.5 m high → a plank AB , A lies on the ground and B is 1.5 m above the ground",
    "(?:rests|leans|lies|is placed) with (?:its end )?POINT on the (?:ground|floor) and (?:its end )?POINT on (?:the (?:top|edge) of )?an? [a-z]+ SIZES high",
    ", $1 lies on the ground and $2 is $3 above the ground",
  ],
  [
    "carries people up 6.5 m → has height 6.5 m",
    "(?:carries|takes|lifts|raises) (?:people |passengers |shoppers |skiers |them )?(?:up )?(?=\\d+(?:\\.\\d+)? [ckm]?m(?!\\p{L}))",
    "has height ",
  ],
  [
    "the tops are seen at angles of 45° → the tops are seen under the angle of elevation 45°",
    "(?<=tops? )(?:is|are|can be) seen at (?:an )?angles? of (?=SIZES)",
    "are seen under the angle of elevation ",
  ],
  [
    "his eye is 1.6 m above S → his eye is 1.6 m high",
    "(his|her|their) eyes? (?:is|are)(?: now)? SIZES above (?:his |her |the )?(?:foot |feet |point )?POINT",
    "$1 eye is $2 high",
  ],
  [
    "her eyes E are now 1.5 m above her feet G → the person stands at G, the eye E is 1.5 m high",
    "(?:his|her|their) eyes? POINT (?:is|are)(?: now)? SIZES above (?:his|her|their) (?:feet|foot) POINT",
    "the person stands at $3, the eye $1 is $2 high",
  ],
  [
    "from the point D on BC produced, 20 m beyond C, the angle → C lies between B and D, CD = 20 m. from the point D, the angle",
    "from (?:the |a )?point POINT on POINTPOINT produced,? SIZES beyond \\3,?",
    "$3 lies between $2 and $1, $3$1 = $4. from the point $1,",
  ],
  [
    "a lamp post whose lamp is 4.5 m above the pavement → a lamp post 4.5 m high",
    "whose (?:lamp|light|bulb|lantern|top|tip) is SIZES above the [a-z]+",
    "$1 high",
  ],
  [
    "Ann finds AB to be 5 cm → Ann AB = 5 cm",
    "finds? (?:that )?(?!(?:the |this |that )?angle(?: of elevation)? to)(THING) to be (?=SIZES)",
    "$1 = ",
  ],
  [
    "find the height of the opposite house → find the height of the house",
    "(?<=(?:height|foot|top) of the )opposite (?=(?:house|building|tower|tree|pole)(?!\\p{L}))",
    "",
  ],
  [
    "the angles of elevation and depression of the top and the foot of another house are 30° and 45° respectively → the angle of elevation of the top of another house is 30° and the angle of depression of its foot is 45°",
    `
      the angles of elevation and depression of the (top) and (?:the )?(foot|base|bottom) of ((?:an?|the|another) (?:(?!are )[a-z]+ ){1,10}?)are (\\d+(?:\\.\\d+)?°) and (\\d+(?:\\.\\d+)?°)(?:,? respectively)?
    `,
    "the angle of elevation of the $1 of $3is $4 and the angle of depression of its $2 is $5",
  ],
  [
    "angles of elevation and depression → angle of elevation and the angle of depression",
    "angles? of elevation and (?:of )?depression",
    "angle of elevation and the angle of depression",
  ],
  [
    "the angle of depression of A and that of B → the angle of depression of A and the angle of depression of B",
    "(angle of (?:elevation|depression)) ([^.]*? and )that of",
    "$1 $2the $1 of",
  ],
  [
    "a 2 m tall boy → the boy high 2 m",
    "(?:an? |the )?SIZES (?:(?:high|tall) )?(boy|girl|man|woman|person|child|observer|student)",
    "the $2 high $1",
  ],
  [
    "from a point C on walking 20 m towards the tower to D the angle becomes 60° " +
      "→ from a point C from the point D away from the point C 20 m towards the tower, see the top under the angle of elevation 60°",
    "(?<=from (?:the |a )?point POINT [^]*)(?:on|after) walking SIZES (towards? the [a-z]+) to (?:the point |a point )?POINT,? (?:the )?angle(?: of elevation)? (?:becomes|is|changes to) (?=SIZES)",
    "from the point $4 away from the point $1 $2 $3, see the top under the angle of elevation ",
  ],
  [
    "are seen due east at angles of depression → are seen at angles of depression",
    "(are|is) seen due (?:east|west|north|south) at (?=angles? of depression)",
    "$1 seen at ",
  ],
  [
    "the top of a lighthouse is 12°. when the boat has moved 100 m closer, the angle is 20° " +
      "→ the top of a lighthouse is 12°. after travelling 100 m towards the lighthouse, see the top under the angle of elevation 20°",
    `
      (?<=top of (?:an? |the )(?:[a-z]+ )?([a-z]+)(?![a-z])[^]*)(?:when|after) (?:he|she|it|the [a-z]+) (?:has |have |had )?
        (?:moved?|moves|walked|walks|sailed|sails|come|comes|travelled|travels|gone|goes) SIZES (?:closer|nearer)
        (?: to (?:it|the [a-z]+))?,? (?:the|this) angle(?: of elevation)? (?:is|becomes|has become|increases to) (?=SIZES)
    `,
    "after travelling $2 towards the $1, see the top under the angle of elevation ",
  ],
  [
    "the top of a tower is 30°. when he walks 20 m towards the tower, the angle is 45° " +
      "→ the top of a tower is 30°. after travelling 20 m towards the tower, see the top under the angle of elevation 45°",
    `
      (?:when|after) (?:he|she|it|the [a-z]+) (?:has |have |had )?
        (?:moved?|moves|walked|walks|sailed|sails|travelled|travels|gone|goes) SIZES (towards|away from) (the [a-z]+)
        ,? (?:the|this) angle(?: of elevation)? (?:is|becomes|has become|increases to|decreases to) (?=SIZES)
    `,
    "after travelling $1 $2 $3, see the top under the angle of elevation ",
  ],
  [
    "to a point B, the angle of elevation is 60° → to B, see the top under the angle of elevation 60°",
    "to (?:the point |a point )?POINT,? (?:the )?angle(?: of elevation)? (?:becomes|is|changes to) (?=SIZES)",
    "to $1, see the top under the angle of elevation ",
  ],
  [
    "a lamp L is fixed at the top of a vertical post LP → the lamp L is the top of the post LP",
    `
      (?:an?|the) (?:[a-z]+ )?(?:lamp|light|bulb) POINT (?:is|hangs|shines|stands)
        (?: (?:fixed|mounted|hung|fitted|attached))? (?:at|on|from) (?:the )?top of (?:an?|the) (?:vertical )?
        ((?:lamp )?post|pole|column) (POINTPOINT)
    `,
    "the lamp $1 is the top of the $2 $3",
  ],
  [
    "grace, shown by the line GH with her feet at H, is 1.5 m tall → the person GH is 1.5 m tall",
    "[a-z]+, (?:who is )?(?:shown|represented) by (?:the )?(?:line |segment )?(POINTPOINT) with (?:his|her|their) feet at POINT,? is SIZES tall",
    "the person $1 is $5 tall",
  ],
  [
    "the top touches the ground at an angle of 30° and at a distance of 30 m from the root " +
      "→ the top touches the ground and makes with the ground an angle 30°. the top touches the ground away from the foot of the tree 30 m",
    "the top (?:strikes|hits|meets|touches) the ground at an angle of SIZES(?: with it)?,? and at a distance of SIZES from the (?:root|foot|base)(?: of the tree)?",
    "the top touches the ground and makes with the ground an angle $1. the top touches the ground away from the foot of the tree $2",
  ],
  [
    "the shadow of a tower standing on level ground is 40 m longer when the sun's altitude is 30° than when it is 60° " +
      "→ from two points on the ground 40 m apart the angles of elevation of the top of a tower are 30° and 60°",
    `
      (?:the )?shadow of (an? [a-z]+)[^.]*? is (?:found to be )?SIZES longer when the (?:
          sun's altitude|altitude of the sun|angle of elevation of the sun|sun's elevation
        ) is SIZES than when it (?:is|was) SIZES
    `,
    "from two points on the ground $2 apart the angles of elevation of the top of $1 are $3 and $4",
  ],
  [
    "from W the top T has an angle of elevation of 30° → from W the angle of elevation of the top T is 30°",
    "(THING) has an angle of (elevation|depression) of (?=SIZES)",
    "the angle of $3 of $1 is ",
  ],
  [
    "the angle of elevation of T is 30° and the foot F an angle of depression of 45° → the angle of elevation of T is 30° and the angle of depression of the foot F is 45°",
    "(?<=angle of (?:elevation|depression) of [^.]* is SIZES and )(THING) an angle of (elevation|depression) of (?=SIZES)",
    "the angle of $4 of $2 is ",
  ],
  [
    "the angle of elevation becomes → the angle of elevation is",
    "(?:it|(?:the|this) angle(?: of elevation)?) (?:becomes|changes to|increases to|is now|is found to be)",
    "the angle of elevation is",
  ],
  [
    "T lies toward N40°E from J and toward N40°W from K → from J see T toward N40°E, from K see T toward N40°W",
    "THING(?: in [a-z]+)? (?:is|lies)(?: (?:seen|sighted|observed|spotted|located))? (toward \\S+) from THING,? and (?:is )?(toward \\S+) from THING",
    "from $3 see $1 $2, from $5 see $1 $4",
  ],
  [
    "the angle of elevation of the top of the flagstaff from P is 45° → from P, see the top of the flagstaff under the angle of elevation 45°",
    "(?:the )?(angles?) of (elevation|depression) of ((?:(?! from )[^.;])+?) from ([^.;]+?) (?:is|are)(?: respectively| each)? (?=SIZES)",
    "from $4, see $3 under the $1 of $2 ",
  ],
  [
    "from a point C on the ground the angle of elevation of A is 45° → from a point C on the ground, see A under the angle of elevation 45°",
    "from ((?:(?!see )[^.;])+?),? (?:the )?(angles?) of (elevation|depression) of ((?:(?! from )[^.;])+?) (?:is|are)(?: respectively| each)? (?=SIZES)",
    "from $1, see $4 under the $2 of $3 ",
  ],
  [
    "from the top of the shorter one, which is 25 m high, → the shorter one is 25 m high. from the top of the shorter one",
    "from the top of the (shorter|lower|taller|higher)(?: one| building| tower)?,? which is SIZES (?:high|tall),?",
    "the $1 one is $2 high. from the top of the $1 one",
  ],
  [
    "AB and CD are two trees → given two trees AB and CD",
    "POINTPOINT and POINTPOINT are two (?:vertical |upright )?(trees|poles|posts|towers|buildings|walls|pillars|flagpoles|masts)",
    "given two $5 $1$2 and $3$4",
  ],
  [
    "two trees AB and AB = 14 m, CD = 9 m and the two trees are 12 m apart → two trees AB and AB = 14 m, CD = 9 m and BB = 12 m",
    "(?<=two (?:trees|poles|posts|towers|buildings|walls|pillars|flagpoles|masts) POINTPOINT and POINTPOINT[^]*)(?:the |these )?(?:two )?[a-z]+s are SIZES apart",
    "$2$4 = $5",
  ],
  [
    "AB is a tower see A → AB is a tower see the top A of the tower AB",
    "(?<=POINTPOINT is an? (?:vertical )?(tower|flagpole|pole|building|cliff|tree|mast|post|flagstaff|chimney)[^]*)(angle of elevation of |see )\\1(?![A-Z])",
    "$4the top $1 of the $3 $1$2",
  ],
  ["Gina, who is 1.5 m tall, → Gina high 1.5 m", ", who is SIZES (?:tall|high),?", " high $1"],
  [
    "due to storm → ",
    "(?:due to|because of|by|in|during) (?:the |an? |strong |high )*(?:storm|wind|gale|lightning|hurricane|cyclone)",
    "",
  ],
  [
    "a tree breaks and the broken part bends so that the top → a tree breaks, the top",
    ",? and (?:the|its) (?:upper|broken|top) part [^.]*?(?:so|such) that",
    ",",
  ],
  [
    "the distance between the foot of the tree to the point where the top touches the ground is 8 m → the top of the tree touches the ground away from the foot of the tree 8 m",
    "(?:the )?distance (?:between|from|of) the (?:foot|base) of the (tree|pole|post) (?:to|and|from) the point (?:where|at which) (?:the top|it) touches the ground is SIZES",
    "the top of the $1 touches the ground away from the foot of the $1 $2",
  ],
  [
    "the upper part does not come off, and its tip touches → the top touches",
    "the (?:upper|broken|top) part (?:does not|doesn't|is not|stays|remains|hangs)[^.,]*,? (?:and|but|so that) its (?:tip|top|end)",
    "the top",
  ],
  [
    "the upper part, hanging on, bent over until its tip touched the ground → the top touches the ground",
    "(?:the )?(?:upper|broken|top) part[^.]*?(?:tip|top)(?: of the tree)? (?:touch(?:es|ed)|reach(?:es|ed)|rests on|met|hits?) (?:the )?ground",
    "the top touches the ground",
  ],
  [
    "the shadow of a tower increases by 10 m when the sun's altitude changes from 45° to 30° → from two points on the ground 10 m apart the angles of elevation of the top of a tower are 30° and 45°",
    `
      (?:the )?shadow of (an? [a-z]+)[^.]*? (?:increases|lengthens|grows) by SIZES (?:when|as) the (?:
          sun's altitude|altitude of the sun|angle of elevation of the sun|sun's elevation
        ) (?:changes|decreases|drops|falls) from SIZES to SIZES
    `,
    "from two points on the ground $2 apart the angles of elevation of the top of $1 are $4 and $3",
  ],
  [
    "the span is 8 m and its height is 3 m → the arch is 8 m wide and 3 m high",
    "(?:the )?span(?: of the arch)? is SIZES and (?:its|the) (?:height|rise|maximum height)(?: of the arch)? is SIZES",
    "the arch is $1 wide and $2 high",
  ],
  [
    "arch of a bridge is an arc of a circle → arch of a bridge is a circulararc",
    "an? arc of a circle(?<=arch[^]*)",
    "a circulararc",
  ],
  [
    "rises 0.6 m over a horizontal distance of 7.2 m → is 0.6 m high and horizontally 7.2 m long",
    "rises SIZES (?:vertically )?(?:over|for|in) (?:an? |every |each )?(?:horizontal )?(?:distance |run |length )?(?:of )?SIZES(?: horizontally)?",
    "is $1 high and horizontally $2 long",
  ],
  [
    "ladder if the foot is pulled out a further 1.6 m → ladder if ladderfoot slidesaway 1.6 m",
    `
      (?<=ladder[^]*)(if |when )?(?:the |its )(?:foot|bottom|base|lower end)(?: of the ladder)? (?:(?:is|then|now) )*
        (?:slips|slides|moves|pulled|moved|pushed) (?:(?:away|out|outwards?|back|from the wall|by|a further|another|further) )*
        SIZES(?: (?:more|further|farther|away|out|outwards|from the wall|from it))*
    `,
    "$1ladderfoot slidesaway $2",
  ],
  [
    "a ladder. if the top slips down 1 m → a ladder. if laddertop slidesdown 1 m",
    `
      (?<=ladder[^]*)(if |when )?(?:the |its )(?:top|upper end)(?: of the ladder)? (?:(?:then|now) )*
        (?:slips|slides|moves|drops|falls) (?:(?:down|the wall|by|a further|another|further) )*SIZES
        (?: (?:down|further|the wall))*
    `,
    "$1laddertop slidesdown $2",
  ],
  [
    "a ladder AB. the top slides down the wall to D → a ladder AB. laddertop slidesdown to D",
    `
      (?<=ladder[^]*)(?:the |its )(?:top|upper end)(?: of the ladder)? (?:(?:then|now|is|to) )*
        (?:slips?|slides?|moves?|drops?|falls?|comes?|goes)(?: down)?(?: the wall)? to (?=(?:a |the )?(?:point )?POINT)
    `,
    "laddertop slidesdown to ",
  ],
  [
    "a ladder with its foot B on level ground, 2.5 m from → a ladder with its foot B 2.5 m from",
    `
      (?:
          (?<=ladder[^]*(?:foot|base|bottom)(?: POINT)?) on (?:the )?(?:level |horizontal |flat )?ground,?
            (?= SIZES (?:away )?from)
          |(?<=ladder[^]*SIZES (?:away )?from (?:[a-z]+ )*POINT) on (?:the )?(?:level |horizontal |flat )?ground
        )
    `,
    "",
  ],
  [
    "a 13 m ladder XY → a ladder XY 13 m long",
    "(an?|the) SIZES(?: long)? (ladder|rope|wire|cable|string|beam|ramp|rod) LINE",
    "$1 $3 $4 $2 long",
  ],
  [
    "a flag is hoisted at the top of the building → a flagstaff stands on top of the building",
    "an? flag(?:staff|pole)? is (?:hoisted|fixed|fitted|mounted|erected|placed|put up) (?:at|on) (?:the )?top of",
    "a flagstaff stands on top of",
  ],
  [
    "from W see the top T under the angle of elevation 40° and the angle of depression of its foot F is 25° " +
      "→ from W see the top T under the angle of elevation 40° and see its foot F under the angle of depression 25°",
    "(?<=see [^.]*under the angle of [^.]*)(?: and|\\.(?= [^.]*its)) (?:the|its|an) angle of (elevation|depression) of (its [a-z]+(?: POINT)?|THING) is SIZES",
    " and see $2 under the angle of $1 $5",
  ],
  [
    "the shadow of a tree is √3 times its height → given right triangle ABC with right angle at A, AC = √3 AB",
    `(?<!${NAMED}[^]*)(?:if )?the (?:length of the )?shadow of an? [a-z -]+ is (√?\\d+(?:\\.\\d+)?) times (?:as long as )?(?:its height|the height of the [a-z]+|the [a-z]+)`,
    "given right triangle ABC with right angle at A, AC = $1 AB",
  ],
  [
    "two cars A and B. the angles of depression of the cars are → two cars A and B. the angles of depression of A and B are",
    "(?<=two ([a-z]+) POINT and POINT(?!\\p{L})[^]*)the angles of (depression|elevation) of (?:the \\1|them)",
    "the angles of $4 of $2 and $3",
  ],
  [
    "two cars A and B on a straight road leading to the foot F → two cars A and B on the ground",
    ",? (?:on|along) (?:an?|the) (?:straight )?road (?:leading to|which leads to|running to|that leads to) (?:the |its )?(?:foot|base)(?: POINT)?(?: of (?:the|a) [a-z]+)?",
    " on the ground",
  ],
  [
    "a ladder 10 m long reaches a window 8 m above the ground on one side of a street. when turned about its foot to the other side it reaches a window 6 m high " +
      "→ two poles AB and CD standupright, AB = 8 m, CD = 6 m. E lies between B and D. EA = 10 m, EC = 10 m",
    `
      (?<!${NAMED}[^]*)an? ladder (?:of length )?SIZES(?: long)? (?:just )?reaches (?:
          an? (?:window|point)|the top of a (?:wall|house)
        ) SIZES (?:above the (?:ground|street)|high|up)[^.]*(?:side|street|alley|road|lane)[^.]*\\. [^.]*foot[^.]*?
        (?:window|point|wall|height)[^.]*?SIZES(?: high| above the (?:ground|street)| up)?
    `,
    "two poles AB and CD standupright, AB = $2, CD = $3. E lies between B and D. EA = $1, EC = $1",
  ],
  [
    "two wires, each 15 m long, run from its top to points A and B → two wires 15 m long run from its top to points A and B",
    "(wires|ropes|cables|ladders|poles|rods|strings),? each (SIZES) long,?",
    "$1 $2 long",
  ],
  [
    "two wires 15 m long run from its top to → two wires 15 m long joinfrom its top to",
    "(?<=(?:wires?|ropes?|cables?|strings?) [^.]*)(?:runs?|stretch(?:es)?|goes|go|leads?|are stretched|is stretched) from (?=(?:its|the) top|POINT)",
    "joinfrom ",
  ],
  [
    "a shadow 12 m long when the sun's elevation is 40° → a shadow 12 m long when the sun's rays make an angle of 40° with the ground",
    "(?:if |when |while )?(?:the sun's (?:angle of )?elevation|the (?:angle of )?elevation of the sun|the (?:altitude|height) of the sun|the sun's altitude) is SIZES",
    "when the sun's rays make an angle of $1 with the ground",
  ],
  [
    "a boy flying a kite lets out 70 m of string. → a kite flies with a string 70 m long.",
    "(?:an?|the) (?:[a-z]+ )?(?:is )?flying a kite (?:and )?(?:has )?(?:lets?|let) out SIZES of (string|line|cord)",
    "a kite flies with a string $1 long",
  ],
  [
    "ladderfoot how far does the top slide down → ladderfoot laddertop slidesdown howmuch",
    "(?<=ladder[^]*)how far (?:down )?(?:does|will|would|has) (?:the |its )?(?:top|upper end)(?: of the ladder)? (?:slide|slip|move|come|drop|fall|go|slid)(?: down)?(?: the wall)?",
    "laddertop slidesdown howmuch",
  ],
  [
    "a ladder. how far does its foot slide out → a ladder. ladderfoot slidesaway howmuch",
    "(?<=ladder[^]*)how far (?:does|will|would|has) (?:the |its )?(?:foot|bottom|base|lower end)(?: of the ladder)? (?:slide|slip|move|come|go)(?: out| away| outwards)?(?: from the wall)?",
    "ladderfoot slidesaway howmuch",
  ],
  [
    "ladderfoot slidesaway 1 m. laddertop → if ladderfoot slidesaway 1 m, laddertop",
    "(?<!if |when )(ladder[a-z]+ slides[a-z]+ SIZES)\\. (?=ladder)",
    "if $1, ",
  ],
  [
    "elevation it is 60° → elevation see the top under the angle of elevation 60°",
    "it is (?=\\d+(?:\\.\\d+)? ?°)(?<=elevation[^]*)",
    "see the top under the angle of elevation ",
  ],
  [
    "measures the angle of elevation of its top to be 42° → sees its top under the angle of elevation 42°",
    "(?:observes?|finds?|notices?|sees|measures|records)(?: that)? (?:the )?angles? of (elevation|depression) of ([^.,;]+?) (?:is|are|as|to be) (?=SIZES)",
    "sees $2 under the angle of $1 ",
  ],
  [
    "Ann measures the angle to be 40° → Ann sees the top under the angle of elevation 40°",
    "(?:finds?|measures) (?:the |this |that )?angle(?: of elevation)? (?:to be|is|as) (?=SIZES)",
    "sees the top under the angle of elevation ",
  ],
  [
    "sees it at 30° → sees it under the angle of elevation 30°",
    "(sees? (?:it|THING)) at (?=\\d+(?:\\.\\d+)? ?°)",
    "$1 under the angle of elevation ",
  ],
  ["how tall the tree is → the height of the tree", "how (?:high|tall) THING (?:is|was)", "the height of $1"],
  [
    "a tree. the root of the tree → a tree. the foot of the tree",
    "(?:the )?(?:root|stump)(?= of the tree|[.,])(?<=tree[^]*)",
    "the foot",
  ],
  [
    "two ships are seen → see two ships",
    "(THING|(?:two|three) NOUN) (?:is|are) (?:seen|observed|sighted|spotted)",
    "see $1",
  ],
  [
    "see the tower ST from two points A and B. the angles of elevation are 25° from A and 40° from B → see the tower ST from two points A and B under the angles of elevation 25° and 40°",
    "(?<=see [^.]* from [^.]*)\\. the angles of (elevation|depression) are (\\d\\S*) from POINT and (\\d\\S*) from POINT",
    " under the angles of $1 $2 and $4",
  ],
  [
    "a straight road AB climbs at → a straight road AB goesup at",
    "(?<=(?:road|path|track|ramp|slope|street|railway|lane)[^.]*)(?:climbs|rises|slopes up(?:wards)?|goes up)(?: steadily| gently| steeply)? (?=at)",
    "goesup ",
  ],
  [
    "a lamp L is fixed 6 m above the ground at the top of a post LP → a lamp L is at the top of a post LP 6 m high",
    "(lamp|light|bulb)((?: POINT)?),? (?:is |hangs |stands )?(?:fixed )?SIZES above the ground,? (?:at|on) (?:the )?top of (an? (?:[a-z]+ ){1,3}LINE)",
    "$1$2 is at the top of $5 $4 high",
  ],
  [
    "she stands at the point M and the tip of her shadow on the ground is at S → she stands at the point M and her shadow is MS",
    "(?<=(?:stands|standing|stand) at (?:the point )?POINT(?!\\p{L})[^]*)the (?:tip|end|top) of (his|her|its|the) shadow(?: on [a-z ]+)?(?: is)? (?:at )?(?:the point )?POINT",
    "$2 shadow is $1$3",
  ],
  [
    "the highest point C of the arch is 8 m above → the highest point C is 8 m above",
    "(?:POINT, )?(?:its|the) highest point(?: POINT)?(?: of (?:the|this) [a-z]+)?,?(?= is SIZES)",
    "the highest point $1$2",
  ],
  [
    "the highest point C is 8 m above the midpoint M of AB → the highest point C is 8 m above M, the midpoint of AB",
    "(?<=highest point POINT is SIZES (?:vertically |directly )?above )the mid-?point POINT of (?:the [a-z]+ )?LINE",
    "$3, the midpoint of $4",
  ],
  [
    "the arch is an arc of a circle. its highest point C is 4 m above M, the middle of AB " +
      "→ the arch is an arc of a circle. A, B and C lie on a circle. M is the midpoint of AB, CM is perpendicular to AB, CM = 4 m",
    "(?<=(?:(?:arc|part) of a circle|circulararc)[^]*)(?:its|the) highest point POINT is SIZES (?:vertically |directly )?above (?:the )?POINT, the (?:middle|mid-?point|centre|center) of POINTPOINT",
    "$4, $5 and $1 lie on a circle. $3 is the midpoint of $4$5, $1$3 is perpendicular to $4$5, $1$3 = $2",
  ],
  [
    "the top of a window is an arc of a circle with AB = 2 m. A, B and C lie on a circle → AB = 2 m. A, B and C lie on a circle",
    `${FIRST}(?:an?|the) [^.;A-Z\\d]*?(?:(?:arc|part) of a circle|circulararc)(?: with|,)?(?=[^]*POINT, POINT and POINT lie on a circle)`,
    "",
  ],
  [
    "its highest point C is 4 m vertically above M, the middle of AB → M is the midpoint of AB, CM is perpendicular to AB, CM = 4 m",
    "(?:its|the) (?:highest point|top|crown|apex) POINT is SIZES (?:vertically |directly )?above (?:the )?POINT, the (?:middle|mid-?point|centre|center) of LINE",
    "$3 is the midpoint of $4, $1$3 is perpendicular to $4, $1$3 = $2",
  ],
  [
    "its span AB is 16 m → AB = 16 m",
    "(?:its|the) (?:span|width) LINE(?: of the [a-z]+)? is (?=SIZES)",
    "$1 = ",
  ],
  [
    "the wind snaps it at C → it is broken at C",
    "(?:the |a )?(?:[a-z]+ )?(?:wind|storm|gale) (?:snaps|breaks) (it|the [a-z]+) (?:off )?(?=at)",
    "$1 is broken ",
  ],
  [
    "a bamboo grows straight up from level ground → a bamboo stands on level ground",
    "(?:grows|stands|rises) (?:straight |vertically )?up from (?=(?:the )?(?:level |horizontal )?ground)",
    "stands on ",
  ],
  [
    "its tip comes down on the ground at D → its tip touches the ground at D",
    "(?:comes down|comes to rest|falls|lands|rests) on the ground",
    "touches the ground",
  ],
  [
    "the arch of a stone bridge is an arc ACB of a circle → A, C and B lie on a circle",
    "(?:the |an? )?(?:[a-z]+ ){0,2}arch(?: of (?:an? |the )?(?:[a-z]+ ){1,2})?(?: ?is| ?has the shape of) an arc POINTPOINTPOINT of a circle",
    "$1, $2 and $3 lie on a circle",
  ],
  [
    "its tip, without coming off, touches the ground → its tip touches the ground",
    ", without [^,.A-Z\\d=]*,",
    "",
  ],
  [
    "a ramp AB rises 0.6 m over a horizontal distance AC of 7.2 m, where C is directly below B → a ramp AB. AC is horizontal, C is directly below B, AC = 7.2 m, BC = 0.6 m",
    `
      POINTPOINT rises SIZES (?:over|in|for) an? horizontal (?:distance|length|run) \\1POINT of SIZES
        (?:,? (?:where|with) \\4 (?:is |lies )?(?:directly |vertically )?below \\2)?
    `,
    "$1$2. $1$4 is horizontal, $4 is directly below $2, $1$4 = $5, $2$4 = $3",
  ],
];
