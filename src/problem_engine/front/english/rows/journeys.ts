/** Ways, rivers, ropes and plots of land */
import { FIRST, GO, type Row } from "./row";

/**
 * A bare list of alternatives, so a pattern that uses it has to put its own brackets round it;
 * without them the bars would split the whole pattern in two. The choice of brackets matters for
 * numbering. The row that turns "with a rope" into "by a rope" captures the verb and writes it
 * back as $1, so "tethered" stays "tethered", while the rows that draw the circle or write "onto
 * the nook of" use a group without a number and drop the verb.
 */
const TIED = "tied|tethered|chained|attached|fastened";
/**
 * Reads the length whether it comes after the rope or before it: "by a rope 8 m long", "with a
 * chain of length 8 m" and "by a 5 m rope" all fit. In the first, "rope " is taken ahead of SIZES
 * and " long" after it; in the last, the front part is skipped and " rope" is taken at the end.
 * One describing word may stand after the article. The only number it uses is the one for SIZES,
 * so its place in a row decides the rest: ahead of TIED_TO the length is $1, behind it the length
 * is $3.
 */
const TIED_BY =
  "(?:by|with|on|using) an? (?:[a-z]+ )?(?:(?:rope|chain|string|lead|leash|cord) (?:of length |(?:that|which) is )?)?SIZES(?: long)?(?: (?:rope|chain|string|lead|leash|cord))?";
/**
 * Needs a corner with a letter, as in "the corner A of a barn ABCD", because that letter becomes
 * the centre of the circle. One to three small words must stand between the article and the
 * letter, so "the outside corner A of" fits as well. It takes two numbers, the POINT and then the
 * THING. When the length comes first they are $2 and $3, otherwise $1 and $2, and both rows end in
 * "given a barn ABCD. draw the circle with centre A and radius 8 m". A corner without a letter is
 * left to the rows that write "onto the nook of".
 */
const TIED_TO = "(?:an?|the) (?:[a-z]+ ){1,3}POINT of THING";

/**
 * Stands for whoever is walking: "pupil" with a capitalised name, a word such as "a", "the" or
 * "his" with exactly one small word after it, or just "he" or "she". So "a boy" and "his sister"
 * fit, but "a small boy" does not, since the verb has to follow the single word. The outer
 * brackets keep the bars from splitting the pattern it is put into, and they do not capture. The
 * rows that use it drop the walker, because only the way taken matters for the figure.
 */
const WALKER = "(?:pupil [A-Z][a-z]+|(?:an?|the|one|another|his|her) [a-z]+|he|she)";
/**
 * What is being crossed, either "it" or an article with one small word, such as "the grass" or
 * "the field". It is not captured, because the replacement speaks of "the diagonal of the
 * rectangle" instead. That is possible only because the row using it first looks back for
 * "rectangular", "square" or "squareshaped" earlier in the text, so a figure with a diagonal has
 * already been told. "The wet grass" does not fit, as two words follow the article.
 */
const PLACE = "(?:it|(?:an?|the) [a-z]+)";
/**
 * Says that a crossing goes from corner to corner: " from corner to corner", " from one corner to
 * the opposite corner" and " from a corner to the diagonally opposite one" fit. "The" is allowed
 * only together with "opposite", so " to the next corner", which may be a walk along a side, is
 * not taken for a diagonal. The leading space belongs to the group, so the whole phrase can be
 * made optional with a question mark. It is optional after "takes the shortest path across the
 * grass", but required after a plain "walks across the grass", which alone does not tell of a
 * diagonal.
 */
const CORNERS = "(?: from (?:one |a )?corner to (?:(?:the |an )?(?:diagonally )?opposite )?(?:corner|one))";

/**
 * Special wording comes before the general row that would eat it. The clock row about the tips
 * stands ahead of the one that splits the two hand lengths, and both stand ahead of the one that
 * writes clockhands. The track rows look for "two straight" parts, so they must precede the row
 * that cuts this to "two segments". Rows that bring in a letter check that it is free: the row for
 * two ships leaving a port adds O only if no lone O stands before or after. "Bearing of B from A"
 * becomes AB because A is $2 and is written first.
 */
export const JOURNEYS: readonly Row[] = [
  [
    "two ships P and Q leave a port at the same time. P sails 12 km toward N40°E and Q sails 9 km due east → P is 12 km from O toward N40°E. Q is 9 km from O due east",
    `
      (?<!(?<!\\p{L})O(?!\\p{L})[^]*)two [a-z]+ POINT and POINT leave (?:an? |the )?(?:same )?(?:port|harbour|harbor|airport|jetty|island|dock|camp|town)(?: [a-z\\d' ]+?)?\\. \\1 (?:${GO}) SIZES
        (?: (toward [^\\s.,]+|due [a-z]+))(?:,? and|\\.) \\2 (?:${GO}) SIZES (toward [^\\s.,]+|due [a-z]+)(?![^]*(?<!\\p{L})O(?!\\p{L}))
    `,
    "$1 is $3 from O $4. $2 is $5 from O $6",
  ],
  [
    "two trees T and S. it is the same distance from both trees → two trees T and S. it is equidistant from T and S",
    "(?<=(?<!\\p{L})POINT and POINT(?!\\p{L})[^]*?)(?:equidistant|(?:at )?the same distance|equally far) from (?:both(?: of them)?|them(?: both)?|each of them|the two)(?: [a-z]+s)?(?! [A-Z])",
    "equidistant from $1 and $2",
  ],
  [
    "sails 10 km toward S25°E to reach the lighthouse L → sails 10 km toward S25°E to the lighthouse L",
    `(?<=(?:${GO})(?!\\p{L})[^.]*?),? (?:to reach|reaching|(?:arriv|stopp)ing at|and (?:reaches|(?:arrives|stops|halts|ends(?: up)?) at|(?:comes|gets) to)|until (?:it|he|she|they) (?:reach(?:es)?|arrives? at)) (?=(?:(?:an?|the) )?(?:[a-z]+ ){0,2}POINT)`,
    " to ",
  ],
  ["there it sails 10 km → it sails 10 km", `${FIRST}(?:from )?there,? (?=(?:it|he|she|they|the) )`, ""],
  [
    "find the bearing of B from A → find AB",
    "(?:the )?(?:true |three-figure |compass )?bearing of (?:the )?(?:[a-z]+ )?POINT from (?:the )?(?:[a-z]+ )?POINT(?! (?:is|=))",
    "$2$1",
  ],
  [
    "the farmer makes a straight path from Y to the side XZ by the shortest route, meeting XZ at N → draw YN perpendicular to XZ at N",
    `
      (?:(?:an?|the|his|her) [a-z]+ |he |she |they )?(?:makes?|builds?|lays?|digs?|walks?|takes?|draws?) (?:an? )?(?:straight )?
        [a-z]+ from POINT to (?:the )?(?:side |road |fence |line )?LINE by the shortest (?:route|way|path),? (?:
          meeting|reaching|to meet
        ) (?:it|\\2) at POINT
    `,
    "draw $1$3 perpendicular to $2 at $3",
  ],
  [
    "a barge travels 5 km from J to K, while another travels 4 km → a barge travels 5 km from J to K. another barge travels from J 4 km",
    `(?<=(?:an?|one|the first) ([a-z]+) (?:${GO}) [^.]*?from POINT(?!\\p{L})[^.]*?),? (?:while|and|whereas) (?:another|the other|a second)(?: one)? (${GO}) (?=SIZES)`,
    ". another $1 $3 from $2 ",
  ],
  [
    "along one canal to K. another barge travels 4 km along the other to L → along one canal to K. another barge travels 4 km along the other canal to L",
    "(?<=(?:along|on) one ([a-z]+) [^]*(?:along|on) the other)(?= (?:to|at|from)|[.,])",
    " $1",
  ],
  [
    "a ball is kicked from A to B, 20 m away → a ball travels from A 20 m to B",
    "is (?:kicked|thrown|hit|rolled|passed|carried|driven|pushed) from (?:the point )?POINT to (?:the point )?POINT, SIZES away",
    "travels from $1 $3 to $2",
  ],
  [
    "travels to B, and then from B to C, 15 m away → travels to B. then travels from B 15 m to C",
    ",? and then from POINT to (?:the point )?POINT, SIZES away",
    ". then travels from $1 $3 to $2",
  ],
  [
    "a cross-country course starts at S and goes 3 km north → a walker starts from S, goes 3 km north",
    "(?:an?|the) (?:[a-z-]+ ){0,3}(?:course|race|route|trail|tour) (?:starts?|begins?) (?:at|from) POINT,?(?: and)? (?:goes|runs|leads)",
    "a walker starts from $1, goes",
  ],
  [
    "S is a point 20 m further from the tower on the same line. → then travels 20 m directly away from the tower to the point S.",
    "POINT is (?:an?|another|the) (?:second |other )?point SIZES (?:further|farther)(?: away)? from (the [a-z]+)(?:,? (?:on|in) the same (?:straight )?line)?",
    "then travels $2 directly away from $3 to the point $1",
  ],
  [
    "a goat is tethered at the corner of a square field with a rope → a goat is tethered to the corner of a square field by a rope",
    `(${TIED}) (?:at|to) ((?:an?|the|one) corner of [^.]*?) with (?=an? (?:[a-z]+ )?(?:rope|chain|lead|leash|string))`,
    "$1 to $2 by ",
  ],
  [
    "a swimmer crosses a river 60 m wide but is carried 25 m downstream → a swimmer swims across a river 60 m wide, waterflows the person driftsoff 25 m",
    `
      (?:crosses|(?:swims|rows)(?: straight| directly)? across) (an? (?:[a-z]+ )?(?:river|canal|stream)(?: SIZES wide)?)
        ,? but is (?:carried|swept|taken|washed|pushed) SIZES downstream(?: by the current)?
    `,
    "swims across $1, waterflows the person driftsoff $3",
  ],
  [
    "walks 20 m from the bottom to the top at 4 km/h → walks 20 m at 4 km/h",
    "(?<=(?:travels|goes|climbs|rises|walks|long) SIZES )from the (?:bottom|foot|lower)(?: [a-z]+)? to the (?:top|upper)(?: [a-z]+)?(?= at| and|,)",
    "",
  ],
  [
    "the hands of a clock are 9 cm and 12 cm long. how far apart are their tips at the time 3 o'clock? → clockshows 3 o'clock. the hour hand is 9 cm long, the minute hand is 12 cm long. tipsapart?",
    "(?:the )?(?:two )?hands of (?:an?|the) clock are (\\d+(?:\\.\\d+)? [cm]*m) and (\\d+(?:\\.\\d+)? [cm]*m)(?: long| in length)?\\. [^.?]*(?:apart|between)[^.?]*?at (?:the time )?(\\d+ o'clock)",
    "clockshows $3. the hour hand is $1 long, the minute hand is $2 long. tipsapart",
  ],
  [
    "the hands of a clock are 6 cm and 9 cm long → the hour hand of a clock is 6 cm long and the minute hand is 9 cm long",
    "(?:the )?(?:two )?hands of (an?|the) clock are (\\d+(?:\\.\\d+)? [cm]*m) and (\\d+(?:\\.\\d+)? [cm]*m)(?: long| in length)?",
    "the hour hand of $1 clock is $2 long and the minute hand is $3 long",
  ],
  [
    "a river has parallel banks 40 m apart. a bridge crosses it at an angle of 60° to the banks → a river is 40 m wide. a bridge crosses it at an angle of 60° to the banks",
    "(?:has|with) (?:two |straight |parallel )*banks (?:which are |that are )?SIZES apart",
    "is $1 wide",
  ],
  [
    "a bridge crosses it at an angle of 60° to the banks → a bridge makes with the bank an angle 60°",
    "(?<=bridge |path |road |boat )crosses (?:it|the [a-z]+) at an angle (?:of )?SIZES (?:to|with) the banks?",
    "makes with the bank an angle $1",
  ],
  // Who goes round the edge goes where lines are already.
  [
    "a man walks from one corner to the opposite corner along two of the sides, while a boy → a boy",
    `
      ${WALKER} (?:${GO}) from (?:one|a) corner to the (?:diagonally )?opposite (?:corner|one) (?:along|by|a?round|on) two (?:of (?:the|its) )?
        (?:adjacent )?(?:sides|edges)(?:,? (?:while|but|and|whereas) |\\. )
    `,
    "",
  ],
  [
    "instead of walking along two sides of a rectangular lawn, a girl → given a rectangular lawn. a girl",
    "(?:instead of|rather than) (?:walk|go|runn|cycl)ing (?:along|a?round) (?:the )?two (?:adjacent )?sides of (?=an? (?:rectangular|squareshaped|square) )([^,]*),",
    "given $1.",
  ],
  [
    "a rectangular park a boy takes the straight path across the grass → a rectangular park a path runs along the diagonal of the rectangle",
    `
      (?<=(?:rectangular|squareshaped|square) [^]*)${WALKER} (?:
          (?:takes|follows|uses|chooses) (?:an?|the) (?:
              (?:straight|direct|shortest|diagonal) (?:path|route|way|line)|short[ -]?cut
            )(?: straight| diagonally)? across ${PLACE}${CORNERS}?
          |(?:${GO}) (?:straight |directly )?across ${PLACE}${CORNERS}
        )
    `,
    "a path runs along the diagonal of the rectangle",
  ],
  [
    "a path runs diagonally across a park → a path runs along the diagonal of a park",
    "(?:runs?|goes|is drawn|walks|leads) diagonally across",
    "runs along the diagonal of",
  ],
  [
    "a tent has a triangular cross-section. the two sloping sides are each 2.5 m long → a tent is an isosceles triangle. the legs are each 2.5 m long",
    "(?:has|with) (?:an? )?triangular (?:cross-section|end|front|frame)s?\\.? (?:the |its )?two (?:sloping|slanting|slant|equal) (?:sides|edges|poles)",
    "is an isosceles triangle. the legs",
  ],
  [
    "a clock shows 4 o'clock. find the angle between its hands → find the angle between clockhands at the time 4 o'clock",
    "(?:an?|the) clock (?:shows|reads|says|strikes)(?: the time)? (\\d+ o'clock(?: \\d+)?)\\. ([^]*?angle between )(?:its|the)(?: two)? hands",
    "$2clockhands at the time $1",
  ],
  [
    "it is pulled back until the ropes make → the ropes make",
    "(?:it|he|she|the [a-z]+) (?:is|are) (?:pulled|drawn|pushed|swung)(?: (?:back|aside|out|forward|to one side))* until (?=the )",
    "",
  ],
  [
    "when the swing is pulled back, the ropes → the ropes",
    "(?:when|if|as) (?:it|he|she|the [a-z]+) (?:is pulled|is drawn|is pushed|swings|is swung)(?: (?:back|aside|out|forward|to one side))*,? ",
    "",
  ],
  [
    "a track is made of two straight sections 80 m long and two semicircular ends of diameter 60 m → a track consists of two segments 80 m long twoends with diameter 60 m",
    `
      (?:is made (?:up )?of|consists of|has) two (?:parallel )?straight (?:sections|parts|sides|stretches|pieces),? (?:each )?
        (SIZES)(?: long| in length)?,? and two semicircular ends,? (?:each )?of (diameter|radius) (SIZES)
    `,
    "consists of two segments $1 long twoends with $3 $4",
  ],
  [
    "a track has two straights, each 100 m long, joined by two semicircles of diameter 64 m → a track consists of two segments 100 m long twoends diameter 64 m",
    `
      has two (?:parallel )?straights?(?: (?:sides|parts|sections|stretches))?,? (?:each )?(SIZES)(?: long)?,? (?:
          joined|connected|closed
        )(?: at (?:each|the|both) ends?)? by two semi-?circles (?:each )?(?:of |with )?
    `,
    "consists of two segments $1 long twoends ",
  ],
  [
    "the hands OA and OB of a clock are → the hour hand OA and the minute hand OB are",
    "(?:the |two |both )*hands LINE and LINE of (?:an?|the) clock",
    "the hour hand $1 and the minute hand $2",
  ],
  ["the hands of a clock → clockhands", "(?:the |two |both )*hands of (?:an?|the) clock", "clockhands"],
  ["at the same time as → and at the same time", "at the same time as", "and at the same time"],
  [
    "from lighthouse L, ship A is 9 km away toward N70°E. ship B is 12 km away toward S20°E. → ship A is 9 km from lighthouse L toward N70°E. ship B is 12 km from lighthouse L toward S20°E.",
    "from THING,? THING is SIZES away (toward \\S+?)(?:,? and|\\.) THING is SIZES away (toward \\S+)",
    "$2 is $3 from $1 $4. $5 is $6 from $1 $7",
  ],
  [
    "has a path 1.5 m wide all round it on the outside → , allround a path 1.5 m wide",
    "has (an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:all )?(?:the way )?a?round it(?: on the outside)?",
    ", allround $1",
  ],
  [
    "is surrounded by a path → , allround a path",
    "(?:is |are )?surrounded by (an? (?:circular |concentric )?(?:path|footpath|border|track|road|walkway))",
    ", allround $1",
  ],
  [
    "a path 2 m wide runs around the inside of its boundary → alonginside a path 2 m wide",
    `
      (an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:
          runs|goes|is (?:built|laid|made)
        ) (?:all )?(?:the way )?a?round (?:it )?(?:on )?(?:the )?(?:its )?inside(?: of)?
        (?: (?:its|the) (?:boundary|edges?|sides?))?
    `,
    "alonginside $1",
  ],
  [
    "a path 2 m wide runs round the pond → allround a path 2 m wide",
    `
      (an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:
          runs|goes|is (?:built|laid|made)
        ) (?:all )?(?:the way )?a?round (?:it|the (?:outside|pond|garden|field|lawn|park|pool))
        (?: (?:on|of) (?:the outside|it))?
    `,
    "allround $1",
  ],
  [
    "two ships leave a port. the first sails → two ships leave a port. the first ship sails",
    "(?<=two ([a-z]+?)s [^]*)the (first|second)(?= (?:sails|walks|flies|travels|cycles|runs|drives|goes|rows|swims|at \\d|is|lies))",
    "the $2 $1",
  ],
  [
    "the second ship at 20 km/h → the second ship travels at 20 km/h",
    "(?<=the second [a-z]+) at (?=\\d+(?:\\.\\d+)? km/h)",
    " travels at ",
  ],
  [
    "the minute hand of a clock is 14 cm long → a circle has radius 14 cm",
    "(?:the )?(?:length of the )?(?:minute|hour)[- ]hand of a clock (?:is|has (?:a )?length) SIZES(?: long| in length)?(?=[.,;]|$)",
    "a circle has radius $1",
  ],
  [
    "a path 2 m wide runs along the inside edge of a garden. → a garden. alonginside a path 2 m wide.",
    `
      (an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:
          runs|goes|is (?:built|laid|made)
        ) (?:along|inside|within) the inside (?:border|edge|boundary|edges|walls?) of (an? [^.]*?)(?=[.])
    `,
    "$5. alonginside $1",
  ],
  ["with a semicircle at each end → twoends", "with an? semi-?circle (?:at|on) each end", "twoends"],
  [
    "on the same level as the foot of the tower → ",
    "on the same (?:horizontal )?(?:level|plane) (?:as|with) the (?:foot|base)(?: of the [a-z]+)?",
    "",
  ],
  ["on advancing → after walking", "on (?:advancing|approaching|proceeding)", "after walking"],
  [
    "two points A and B in line with its foot → two points A and B",
    "(?<=two points POINT and POINT) (?:which are |lying )?in (?:a straight |the same )?line with (?:its|the) (?:foot|base)",
    "",
  ],
  [
    "two trees, A and B at the same distance from trees → two trees, A and B equidistant from A and B",
    "(?<=two ([a-z]+s),? POINT and POINT[^]*)(?:equidistant|at the same distance) from (?:both )?(?:the )?(?:two )?\\1",
    "equidistant from $2 and $3",
  ],
  [
    "points A, B and C are on horizontal ground → given the points A, B and C",
    "(?:two |three |four |the )*points POINTS (?:are|lie) on (?:horizontal|level|flat) ground",
    "given the points $1",
  ],
  [
    "join A to C. a new lane is to run from B to the nearest point D of this road. → join A to C. BD is perpendicular to AC at D.",
    "(?<=joins? POINT (?:to|and) POINT[^]*)(?:an?|the|his|her) [^.A-Z]*?from POINT to the nearest point POINT (?:of|on|in) (?:it|(?:the|this) [a-z]+)",
    "$3$4 is perpendicular to $1$2 at $4",
  ],
  [
    "he swims straight across a river 48 m wide, but the current carries him 14 m downstream before he reaches the other bank " +
      "→ he swims across a river 48 m wide, waterflows the person driftsoff 14 m",
    `
      (?:sets out to |tries to |wants to )?(?:swims?|rows?|heads|steers|paddles|sails)(?: straight| directly)? across (an? (?:[a-z]+ )?(?:river|canal|stream)(?: SIZES wide)?)
        ,? but (?:the |a )?(?:strong )?current (?:carries|takes|sweeps|pushes|washes) (?:him|her|it|them) SIZES downstream
        (?: before [^.]*)?
    `,
    "swims across $1, waterflows the person driftsoff $3",
  ],
  [
    "he wants to lay the shortest straight path from the corner M to a gate K in the fence LN → draw MK perpendicular to LN at K",
    `
      (?:(?:he|she|they|THING) (?:wants?|plans?|wishes) to (?:lay|build|make) )?the shortest (?:possible )?
        (?:straight )?(?:path|road|pipe|track|fence) from (?:the )?(?:corner |point |house )?POINT to (?:a|the) (?:gate |point |tap )?
        POINT (?:in|on) (?:the )?(?:fence |side |road |wall |edge )?LINE
    `,
    "draw $2$3 perpendicular to $4 at $3",
  ],
  [
    "a well is to be dug at a point W → the point W is",
    "an? [a-z]+ (?:is )?(?:to be |will be )?(?:dug|built|put up|set up|erected|placed) at (?:a |the )?point POINT",
    "the point $1 is",
  ],
  [
    "three villages A, B and C the same distance from villages → three villages A, B and C equidistant from A, B and C",
    `
      (?<=(?<!\\p{L})POINT, POINT and POINT(?!\\p{L})[^]*?)(?:equidistant|(?:at )?the same distance|equally far) from (?:
          each of them|all of them|them all|all three|(?:all |each of )?(?:the )?(?:three )?[a-z]+s
        )(?! [A-Z])
    `,
    "equidistant from $1, $2 and $3",
  ],
  [
    "of the same height stand on either side of a road → of equal height stand opposite each other on either side of a road",
    "of (?:the same|equal) heights? (?:stand|are standing|are|are built) on (?:either|opposite) sides? of (?=an? |the )",
    "of equal height stand opposite each other on either side of ",
  ],
  ["the far side CD → the side CD", "the (?:far|near) (?=(?:side|edge|end|corner) [A-Z])", "the "],
  ["on walking → after walking", "on (walking|moving|going)", "after $1"],
  ["tower of height h → tower", ",? of height [a-z](?!\\p{L})", ""],
  [
    "how far apart will the planes be → find the distance between the planes",
    "how far apart will THING be",
    "find the distance between $1",
  ],
  [
    "B lies toward N80°E from A → from A see B toward N80°E",
    "THING (?:is|lies) (toward [NS]\\S+) from THING",
    "from $3 see $1 $2",
  ],
  [
    "a barn ABCD, which stands in the middle of a large meadow. → a barn ABCD.",
    ",? (?:which|that) (?:stands|lies|is) in (?:the middle of )?an? (?:(?:large|big|flat|open|level|grassy) )*(?:field|meadow|park|yard|plain)",
    "",
  ],
  // What it can reach has an edge.
  [
    "a goat is tied by a rope 8 m long to the corner A of a barn ABCD → given a barn ABCD. draw the circle with centre A and radius 8 m",
    `an? [a-z]+ is (?:${TIED}) ${TIED_BY} to ${TIED_TO}`,
    "given $3. draw the circle with centre $2 and radius $1",
  ],
  [
    "a goat is tied to the corner A of a barn ABCD by a rope 8 m long → given a barn ABCD. draw the circle with centre A and radius 8 m",
    `an? [a-z]+ is (?:${TIED}) to ${TIED_TO} ${TIED_BY}`,
    "given $2. draw the circle with centre $1 and radius $3",
  ],
  [
    "a goat is tethered to a corner of a rectangular shed 6 m by 4 m by a rope 5 m long → a goat is tethered by a rope 5 m long onto the nook of a rectangular shed 6 m by 4 m",
    `
      (?:is |are )?(?:${TIED}) to (?:an?|the|one) (?:outside |outer )?corner of (an? (?:[a-z]+ )?(?:shed|barn|house|building|hut|cottage|kennel|stable)(?: (?:measuring |which is )?SIZES (?:by|×|long and) SIZES(?: wide)?)?) (?:
          by|with|using|on
        ) (an? (?:[a-z]+ )?(?:rope|chain|lead|leash|string)(?: SIZES long| of length SIZES)?)
    `,
    "is tethered by $4 onto the nook of $1",
  ],
  [
    "a dog is tied by a lead 6 m long to a ring at the corner of a shed → a dog is tethered by a 6 m rope onto the nook of a shed",
    `(?:is |are )?(?:${TIED}) ${TIED_BY} to (?:(?:an?|the) [a-z]+ (?:at|on) )?(?:one|an?|the) (?:outside |outer )?corner of`,
    "is tethered by a $1 rope onto the nook of",
  ],
  [
    "is tethered by a 5 m rope to one outside corner of → is tethered by a 5 m rope onto the nook of",
    "(?:is |are )?(?:tethered|tied|chained) (?:by|with) (an? [^.,]*?(?:rope|chain|string)(?: (?:SIZES long|long SIZES|of length SIZES))?) to (?:one|an?|the) (?:outside |outer )?corner of",
    "is tethered by $1 onto the nook of",
  ],
  [
    "C and D are the points of the canal nearest to A and B → C and D are the feet of the perpendiculars from A and B to the canal",
    "POINTS are the points? (?:of|on) THING (?:nearest|closest) to POINTS",
    "$1 are the feet of the perpendiculars from $3 to $2",
  ],
  ["3 km and 5 km away from it → away from it 3 km and 5 km", "SIZES (?:away )?from it", "away from it $1"],
  [
    "reaches 4 m up a wall → leans against a wall, the top of the ladder is high 4 m",
    "reach(?:es)? SIZES up (THING)",
    "leans against $2, the top of the ladder is high $1",
  ],
  [
    "a tree 18 m high stood upright on level ground. the wind broke it at C → a tree 18 m high breaks at C",
    "(?: which)? (?:stood|stands|grew|grows)(?: upright| vertically)?(?: on (?:level |horizontal )?ground)?\\. (?:in a storm )?(?:the wind|a storm|a gale) (?:broke|breaks|snapped) it at",
    " breaks at",
  ],
  [
    "the wind broke it at → it breaks at",
    "(?:the )?wind (?:broke|breaks|snapped) (?:it|THING) at",
    "it breaks at",
  ],
  [
    "touches the ground making an angle 30° with it → touches the ground and makes with the ground an angle 30°",
    "touch(?:es|ed)? the ground(?: and)?,? mak(?:ing|es) an angle (?:of )?SIZES with (?:it|the ground)",
    "touches the ground and makes with the ground an angle $1",
  ],
  [
    "one tree to the top of the other. → one tree to the top of the other tree.",
    "(one ([a-z]+) (?:to|and|from) [^.]*?)the other(?=[.,;?!])",
    "$1the other $2",
  ],
  ["flies due west → travels due west", "flies (?=due |north|south|east|west|toward)", "travels "],
  [
    "an arch with a span of 8 m and a height of 3 m → an arch is 8 m wide and 3 m high",
    "(?:has|with) an? span of SIZES and an? (?:height|rise) of SIZES",
    "is $1 wide and $2 high",
  ],
  [
    "swims straight across but the current carries him 15 m downstream → goes to the point K on the far bank, waterflows it lands at L away from K 15 m",
    `
      (?:heads|swims|rows|steers|aims)(?: straight| directly)? across,? but (?:the |a )?(?:strong )?current (?:
          carries|takes|sweeps|pushes|washes
        ) (?:him|her|it|them) SIZES downstream(?<!(?<!\\p{L})[KL](?!\\p{L})[^]*)
    `,
    "goes to the point K on the far bank, waterflows it lands at L away from K $1",
  ],
  [
    "bank, but because of the current → bank, waterflows",
    ",? but (?:because of|due to|owing to) (?:the |a )?(?:strong )?current,?",
    ", waterflows",
  ],
  [
    "a swimmer starts at a point A on one bank of a river and lands at a point B on the far bank, 30 m downstream. " +
      "→ a swimmer swims from a point A on one bank of a river and lands at a point B on the far bank, away from the opposite point 30 m.",
    `
      starts (?:at|from) ((?:a |the )?(?:point )?POINT on one bank of an? [^.]*?) and (?:
          lands|arrives|reaches the far bank
        ) at ((?:a |the )?(?:point )?POINT)(?: on the (?:far|other|opposite) bank)?,? SIZES (?:further )?
        (?:downstream|upstream)
    `,
    "swims from $1 and lands at $3 on the far bank, away from the opposite point $5",
  ],
  ["15 m downstream from K → 15 m from K", "SIZES (?:downstream|upstream) (?:from|of) POINT", "$1 from $2"],
  ["needed. → .", "(?:that is |which is )?(?:used|needed|required)(?=[.?])", ""],
  [
    "makes 30° with the vertical → makes 30° with the plumbline",
    "(to|with) the vertical(?! [a-z])",
    "$1 the plumbline",
  ],
  [
    "the balloon is directly above a point between A and B → A and B lie on opposite sides of the balloon",
    "THING (?:is|was) (?:vertically |directly )above a point between POINT and POINT",
    "$2 and $3 lie on opposite sides of $1",
  ],
  ["through the air → ", "(?:through|in) the air", ""],
  ["at first → ", "at first|originally|initially|to (?:begin|start) with", ""],
  [
    "climbs at an angle of 12° to → climbs making with the ground an angle 12° to",
    "(climbs|rises|ascends|flies|takes off|slopes|goes|goesup|descends)( up| upwards| down)? at (?:an? )?(?:[a-z]+ )?angle (?:of )?SIZES(?! (?:to|with|above|below))",
    "$1 making with the ground an angle $3",
  ],
  [
    "three ropes, each tied → three ropes tied",
    ", each(?: of (?:them|which))?(?: is| are)? (?=tied|pegged|staked|attached|fixed|anchored)",
    " ",
  ],
  [
    "walks 20 m back from the tower → walks directly away from the tower 20 m",
    "(?:moves|walks|retreats|retires|steps|goes|recedes)(?: back)? SIZES (?:directly |straight |further |back )*(?:away|back) from THING",
    "walks directly away from $2 $1",
  ],
  [
    "to a point C, from where A is due → to C. from C see A due",
    "to (?:the |an? )?(?:point |position )?POINT,? (?:from (?:where|which)|where) THING (?:is|bears|lies) (?=due|north|south|east|west|toward)",
    "to $1. from $1 see $2 ",
  ],
  [
    "sails until it is due north of A → sails to M. M lies north of A",
    "(?<!(?<!\\p{L})M(?!\\p{L})[^]*)until (?:it|he|she|they|the [a-z]+) (?:is|are) (?:due |directly |exactly )*(north|south|east|west) of POINT",
    "to M. M lies $1 of $2",
  ],
  [
    "how far the chord is from → the distance from the chord to",
    "how far (THING|it|he|she|they) (?:now )?(?:is|are|was) (?:now )?from",
    "the distance from $1 to",
  ],
  ["how wide a river is → the width of a river", "how wide THING (?:is|was)", "the width of $1"],
  ["how long the rope is → the length of the rope", "how long THING (?:is|was)", "the length of $1"],
  [
    "two straight sides → two segments",
    "two (?:parallel )?straight (?:sides|edges|parts|sections|stretches)",
    "two segments",
  ],
  [
    "a rectangle with a semicircle on top → a rectangle surmounted by a semicircle",
    "with (an? [a-z -]+?) (?:on top(?: of it)?|above it|on its top)",
    "surmounted by $1",
  ],
  [
    "is buried → lies",
    "(?:is|are) (?:to be )?(?:hidden|buried|located|situated|placed|positioned|moored|anchored|built|dug|planted|laid(?: out)?|marked out|pitched|erected|installed|fitted|put up|put|set up)",
    "lies",
  ],
  [
    "K, 90 m due east of J. → K. K is 90 m due east of J.",
    "POINT, (?=SIZES (?:due )?(?:north|south|east|west)[a-z]* (?:of|from) (?:[a-z]+ )?POINT[.,])",
    "$1. $1 is ",
  ],
  [
    "string kite → string flying kite",
    "kite(?=[^]*(?:string|fly|flies|wind))(?! [A-Z]{4})|(?<=(?:string|fly|flies)[^]*)kite(?! [A-Z]{4})",
    "flying kite",
  ],
  [
    "square field → squareshaped field",
    `
      square (?=(?:table|rug|board|screen|poster|floor|ceiling|card|flag|yard|cloth|napkin|pool|patio|field|garden|lawn|park|room|plot|playground|pond|window|sheet|tile|courtyard|paddock|piece)s?(?!\\p{L}))
    `,
    "squareshaped ",
  ],
  [
    "corner of a squareshaped field → nook of a squareshaped field",
    "corner(?= of (?:an?|the) (?:[a-z-]+ ){0,2}(?:field|garden|lawn|park|room|plot|playground|paddock|shed|barn|house|building)(?!\\p{L}))",
    "nook",
  ],
  [
    "the other bank → the far bank",
    "the (?:other|opposite) (?:river ?)?bank|the other side of the (?:river|canal|stream)",
    "the far bank",
  ],
  // "From a point 40 m nearer to the tower": there one has walked to.
  [
    "from a point B, 40 m nearer to the tower, → then travels 40 m towards the tower to the point B,",
    "(?:from|at) (?:an? |the )?(?:second |another )?point POINT,? (?:which is )?SIZES (?:nearer|closer) (?:to )?THING,?",
    "then travels $2 towards $3 to the point $1,",
  ],
  [
    "P, then 5 km toward → P, then travels 5 km toward",
    "(?:,|, and|and) then (?=SIZES (?:due |north|south|east|west|toward))",
    ", then travels ",
  ],
  [
    "two ships one sails → two ships the first ship sails",
    `(?<=two ([a-z]+?)s? [^]*)one(?= (?:${GO})(?!\\p{L}))`,
    "the first $1",
  ],
  [
    "two ships the other sails → two ships the second ship sails",
    `(?<=two ([a-z]+?)s? [^]*)the other(?= (?:${GO})(?!\\p{L}))`,
    "the second $1",
  ],
  [
    "two at 15 km/h and the other due west → two at 15 km/h and the second at travels due west",
    `(?<=two ([a-z]+?)s? [^]*)the other(?= (?:due |north|south|east|west|toward))`,
    "the second $1 travels",
  ],
  ["2 hours later → after 2 hours", "(\\d+(?:\\.\\d+)? (?:hours?|minutes?)) later", "after $1"],
  ["house, one directly behind the other → house", ", one (?:directly |exactly )?behind the other", ""],
  [
    "directly opposite → opposite",
    "(?:directly |exactly )?(?:across|opposite) from (?:him|her|it)|directly opposite",
    "opposite",
  ],
];
