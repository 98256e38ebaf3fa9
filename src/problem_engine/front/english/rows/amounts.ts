/** Courses, and how long things are */
import { GO, type Row } from "./row";

/**
 * The outer group has to capture, because both rows that use it read the direction back by number:
 * "is 90 m due east of J" gives $1 = 90 m, $2 = due east and $3 = J. The optional "due " lies
 * inside the group, so it survives into the result. "north" may stand before "northeast" in the
 * choice because both uses go on with " of": on "northeast of" the short word fails there and the
 * engine backtracks to the long one. A use without such an ending would stop at "north".
 */
const WAY = "((?:due )?(?:north|south|east|west|northeast|northwest|southeast|southwest))";

/**
 * A row is an example, a pattern and its replacement. SIZES and THING bring one capture group
 * each, so adding one shifts the numbers after it: in "THING exceeds THING by SIZES" the amount is
 * $3. A group on the branch not taken yields an empty string, which is how "high $1$2 " serves
 * both "at a height of 45 m" and "45 m above the sea". For "at a height of 45 m above the sea" its
 * end blank doubles the one before "above", and the " ?" in the next row takes that in. The narrow
 * "3 × angle" stands ahead of the bare "×", which would consume its sign.
 */
export const AMOUNTS: readonly Row[] = [
  [
    "angle A is 50° and angle B 60° → angle A is 50° and angle B is 60°",
    "(?<=(?:is|are|=|measures|[A-Z]{2}) SIZES(?:,|,? and) )(THING) (?=SIZES(?:[.,;]| and |$))",
    "$2 is ",
  ],
  // Courses, and what is seen from where
  [
    "two buildings the shorter one → two buildings the first building",
    "(?<=two (?:[a-z]+ ){0,2}([a-z]+)s [^]*)the (?:shorter|lower|nearer)(?: (?:one|\\1)|(?= (?:is|has|stands)))",
    "the first $1",
  ],
  [
    "two buildings the taller one → two buildings the second building",
    "(?<=two (?:[a-z]+ ){0,2}([a-z]+)s [^]*)the (?:taller|higher|farther)(?: (?:one|\\1)|(?= (?:is|has|stands)))",
    "the second $1",
  ],
  [
    "to the horizontal → to the horizontal plane",
    "(to|with) the horizontal(?! [a-z])",
    "$1 the horizontal plane",
  ],
  [
    "at an angle of 30° to AB → making with AB an angle 30°",
    "at an angle (?:of )?SIZES (?:to|with) THING",
    "making with $2 an angle $1",
  ],
  [
    "has flown 5 → travels 5",
    "has (?:flown|travelled|traveled|walked|sailed|moved|gone) (?=SIZES)",
    "travels ",
  ],
  [
    "on 90 m of string → with the string long 90 m",
    "(?:on |by |with )?SIZES of (string|rope|wire|cable)",
    "with the $2 long $1",
  ],
  ["the town of town → town", "the (?:town|city|village|port) of (?=town|the town)", ""],
  [
    "is 90 m due east of J → away from J 90 m due east",
    `(?:is |lies )?SIZES ${WAY} of THING`,
    "away from $3 $1 $2",
  ],
  ["is due east of → lies due east of", `(?:is |lies )${WAY} of`, "lies $1 of"],
  ["flies 200 km from A to → flies from A 200 km to", `(${GO}) SIZES from THING to`, "$1 from $3 $2 to"],
  [
    "then 10 km from B to → travels from B 10 km to",
    "(?<!(?:radius|diameter|side|of) )(?:then )?(?:another )?SIZES from THING to",
    "travels from $2 $1 to",
  ],
  ["for 24 km → 24 km", "for (?:another |a further )?(?=SIZES )", ""],
  [
    "she walks 600 m toward N35°E. she then turns and walks 800 m toward S55°E → she walks 600 m toward N35°E. afterwards walks 800 m toward S55°E",
    `(?<=(?:${GO}) (?:SIZES|due|toward)[^]*)(?<!(?<![\\p{L}°])[A-Z](?![\\p{Ll}\\d])[^]*)(?:he|she|it|they) then (?:turns? (?:[a-z]+ )?and )?(?=(?:${GO}) (?:SIZES|due|toward))`,
    "afterwards ",
  ],
  [
    "turns and sails 10 → sails 10",
    `(?:turns?|(?:changes|alters) (?:its |his |her )?(?:course|direction)) and (?=(?:${GO}) )`,
    "",
  ],
  [
    "on a line with → in line with",
    "(?:in|on) (?:an? |the same )?(?:straight |horizontal )?line with",
    "in line with",
  ],
  [
    "at angles of depression → under the angles of depression",
    "(?:at|with|through|is seen at|makes) (?:an? )?(angles? of (?:elevation|depression))",
    "under the $1",
  ],
  [
    "45 m above the sea → high 45 m above the sea",
    "at a height of SIZES|SIZES (?=above (?:the |an? )?(?:[a-z]+ ){0,2}(?:ground|sea level|sea|water|street|road|floor))",
    "high $1$2 ",
  ],
  ["high 45 m above the sea → high 45 m", "high (SIZES ) ?above (?:the )?THING", "high $1"],
  [
    "a 6 m ladder → the ladder long 6 m",
    "(?:an? |the |one |each )?SIZES (?:long )?(ladder|rope|wire|cable|string|plank|ramp|beam)",
    "the $2 long $1",
  ],
  [
    "a 12 m pole → the pole high 12 m",
    "(?:an? |the |one |each )?SIZES (?:high |tall )?(tower|pole|post|tree|building|cliff|wall|flagpole|mast|stick|lighthouse|statue|chimney|house|hill|cliff top)",
    "the $2 high $1",
  ],
  ["at 1200 km/h → with the speed 1200 km/h", "at (?=\\d+(?:\\.\\d+)? km/h)", "with the speed "],
  // How long
  ["(2x + 30)° → 2x + 30°", "\\((\\d*[a-z] ?[-−+] ?\\d+)\\)°", "$1°"],
  ["(20 + x)° → x + 20°", "\\((\\d+) ?\\+ ?(\\d*[a-z])\\)°", "$2 + $1°"],
  ["angle A = (80 − x)° → angle A + x = 80°", "= \\((\\d+) ?[-−] ?(\\d*[a-z])\\)°", "+ $2 = $1°"],
  ["3x° → 3x", "(\\d*[a-z])°", "$1"],
  ["of 70° → 70°", "of (?=SIZES|\\d*[a-z](?: [-+,]|,))", ""],
  ["of heights 6 → high 6", "of heights? (?=SIZES)", "high "],
  ["has length 16 → long 16", "(?:have|has) (?:a |the )?lengths? SIZES", "long $1"],
  ["10 cm long → long 10 cm", "SIZES (long|wide|high|tall|deep)", "$2 $1"],
  [
    "one angle of the triangle is 40° → the triangle has one angle 40°",
    "one (angle|side) of THING is SIZES",
    "$2 has one $1 $3",
  ],
  [
    "angle A exceeds angle B by 20° → angle A is greater than angle B 20°",
    "THING exceeds THING by SIZES",
    "$1 is greater than $2 $3",
  ],
  [
    "longer than AC by 2 cm → longer than AC 2 cm",
    "(longer|larger|greater|shorter|smaller|more|less) than THING by SIZES",
    "$1 than $2 $3",
  ],
  [
    "AOB, which measures 120° → angle AOB, angle AOB = 120°",
    "(?:angle POINT|FIGURE), which (?:measures|is) SIZES",
    "angle $1$2, angle $1$2 = $3",
  ],
  ["measures 65° → is 65°", "measures? (?=SIZES)", "is "],
  // "AB và DC bằng 6 cm" would tell their lengths.
  [
    "the distance between AB and CD is 5 cm → the distance between AB and CD amounts to 5 cm",
    "(distance between THING and THING) is (?=SIZES)",
    "$1 amounts to ",
  ],
  [
    "its distance from O is 3 cm → it away from O 3 cm",
    "its distance from THING is SIZES",
    "it away from $1 $2",
  ],
  [
    "its distance from AB → the distance from it to AB",
    "its distance from THING",
    "the distance from it to $1",
  ],
  ["distance of P from C → distance from P to C", "distance of THING from THING", "distance from $1 to $2"],
  [
    "makes an angle 75° with l → makes with l an angle 75°",
    "makes? an angle SIZES with (THING|[a-z](?!\\p{L}))",
    "makes with $2 an angle $1",
  ],
  ["each passes → each circle passes", "each (?=pass|touch|goes)", "each circle "],
  [
    "4 cm longer than RQ → longer than RQ 4 cm",
    "SIZES (longer|larger|greater|shorter|smaller|more|less) than THING",
    "$2 than $3 $1",
  ],
  ["angle at the centre AOB → angle AOB", "angle at the cent(?:re|er),? (?=FIGURE)", "angle "],
  [
    "the angle subtended by the chord AB at the centre O → AB is a chord of the circle with centre O, angle AOB",
    "the angle subtended by the chord POINTPOINT at the cent(?:re|er) POINT",
    "$1$2 is a chord of the circle with centre $3, angle $1$3$2",
  ],
  [
    "angle subtended by AB at a point C on the major arc → angle ACB, C lies on the major arc AB",
    "angle subtended by (?:the )?(?:chord |arc )?POINTPOINT at (?:an? |the )?point POINT on the (major|minor) arc",
    "angle $1$3$2, $3 lies on the $4 arc $1$2",
  ],
  [
    "the angle subtended by AB at C → the angle ACB",
    "angle subtended by (?:the )?(?:chord |arc )?POINTPOINT at (?:an? |the )?(?:point )?POINT",
    "angle $1$3$2",
  ],
  [
    "P, 17 cm from the centre of a circle, → P away from the centre of a circle 17 cm",
    "POINT, SIZES (?:away )?from THING,",
    "$1 away from $3 $2",
  ],
  ["40 m apart → apart 40 m", "(?:are )?SIZES apart", "apart $1"],
  [
    "and then 5 km due east → , then travels 5 km due east",
    "and (?:then )?(?=SIZES (?:due |north|south|east|west))",
    ", then travels ",
  ],
  [
    "3 km due west from P to → from P 3 km due west to",
    "SIZES (due [a-z]+|north|south|east|west) from POINT to",
    "from $3 $1 $2 to",
  ],
  [
    "5 m from B → away from B 5 m",
    "(?<!(?:high|long|wide|deep|tall|radius|diameter|radius of|diameter of) )(?:(?:(?:that|which) )?(?:is|lies) )?SIZES (?:away )?from THING",
    "away from $2 $1",
  ],
  [
    "from a point A on the ground, the angle of elevation of the top is 30° → from point A on the ground, see top under the angle of elevation 30°",
    "from (?:an? |the )?(point POINT(?: on (?:the )?(?:level |horizontal )?ground)?(?:,? away from [^,]{1,40})?|THING),? (?:the )?angle of (elevation|depression) of (?:the )?THING is SIZES",
    "from $1, see $5 under the angle of $4 $6",
  ],
  [
    "chord AB of circle (O) subtends an angle 80° at O → chord AB of circle (O), angle AOB = 80°",
    "((?:chord|arc) POINTPOINT(?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at (?:the cent(?:re|er) )?POINT(?: of THING)?",
    "$1, angle $2$5$3 = $4",
  ],
  [
    "angles POR, ROS and SOQ are equal → angle POR = angle ROS = angle SOQ",
    "angles FIGURE, FIGURE and FIGURE are (?:all )?equal",
    "angle $1 = angle $2 = angle $3",
  ],
  ["3 × angle → 3 angle", "(\\d) ?× ?(?=angle)", "$1 "],
  ["× → ·", "×", "·"],
  [
    "triangles TAB and TCA are similar → triangle TAB is similar to triangle TCA",
    "triangles FIGURE and FIGURE are (congruent|similar)",
    "triangle $1 is $3 to triangle $2",
  ],
  ["≅ → =", "≅", "="],
];
