/** What has to be said plainly before any other row reads a sentence: what is known comes before what is asked */
import { FIRST, MEET, NAMED, type Row, TO_FIND } from "./row";

/**
 * A row holds a worked example, a pattern and a replacement. Capital words such as POINT, LINE,
 * SIZES, THING, SHAPE and FIGURE take a group number, even inside a lookbehind, while FIRST takes
 * none and TO_FIND takes one. In the row for a ladder and wall, LINE is $1, so foot A is $2, 1.4 m
 * is $3, O is $4 and B is $5, and the wall becomes OB. A capital word added to a pattern moves the
 * numbers after it. Order counts too: the bisector row writes angle xAy, and the next row looks
 * back for that form before it splits the perpendiculars.
 */
export const AT_FIRST: readonly Row[] = [
  [
    "when AB = 2 m and BC = 3 m, a tree → AB = 2 m and BC = 3 m. a tree",
    `${FIRST}(?:when|if|as) (LINE = SIZES(?:(?:,|,? and) LINE = SIZES)*), (?=(?:an?|the) )`,
    "$1. ",
  ],
  [
    "if A is 2.5 m from C, how high up the wall does the ladder reach? → A is 2.5 m from C. how high up the wall does the ladder reach?",
    `${FIRST}if ((?:[^.?!;]|\\.(?=\\d))*?)(?:,? (?=how )|, (?=(?:is|are|does|can|will) ))(?=[^.]*\\?)`,
    "$1. ",
  ],
  ...["ABC", "ABCD"].map((corners): Row => {
    // The letters matter here only by how many there are: ABC gives POINTPOINTPOINT with $5, $6
    // and $7, and ABCD gives four POINTs with $5 to $8. Numbering begins at 5 because the pattern
    // opens four groups before the corners: the whole lead-in is $1, the joined POINT is $2, the
    // phrase saying where it lies is $3 and the SHAPE inside that phrase is $4. If a group is
    // added or removed ahead of the corners, the 5 has to change with it, or the replacement will
    // put the wrong letters in place.
    const [find, put] = [corners.replace(/./g, "POINT"), [...corners].map((_, at) => `$${at + 5}`)];
    // Names the corners one by one, because later rows in this list want a POINT straight after
    // "is joined to". For "a point P inside triangle KLM is joined to each of the vertices", $1 is
    // "point P inside triangle " and $5 to $7 are K, L and M, so the text ends "KLM is joined to
    // K, L and M". The article before "point" lies outside the match and stays. The starred group
    // takes a run of words such as "each of the". The three-corner pattern needs a space after its
    // last POINT, so it cannot take the first three letters of ABCD.
    return [
      `a point P inside triangle ${corners} is joined to the corners → a point P inside triangle ${corners} is joined to ${[...corners].slice(0, -1).join(", ")} and ${corners.at(-1)}`,
      `(point POINT ((?:inside|outside|within) (?:an? |the )?SHAPE ))${find} is joined to (?:all |each |of |the |its |three |four )*(?:vertices|corners|vertex|corner)`,
      `$1${put.join("")} is joined to ${put.slice(0, -1).join(", ")} and ${put.at(-1)}`,
    ];
  }),
  [
    "M is the midpoint of AC and is joined to B → M is the midpoint of AC. join M to B",
    "POINT (is|lies) ((?:[^.;]|\\.(?=\\d))*?),? and is joined to (?=POINT)",
    "$1 $2 $3. join $1 to ",
  ],
  ["subtends a right angle → subtends an angle of 90°", "(subtends?) an? right angle", "$1 an angle of 90°"],
  [
    "a point E on AB is joined to C → the point E lies on AB, join E to C",
    "(?:an? |the )?point POINT,? ((?:between|inside|outside|within|on) THING),? is joined to (?=POINT)",
    "the point $1 lies $2, join $1 to ",
  ],
  // Ladders, and wires between posts
  ["its lower end A → its foot A", "(?:lower|bottom) end", "foot"],
  ["its upper end B → its top B", "(?:upper|top) end", "top"],
  [
    "a ladder rests with its foot A on → a ladder has its foot A on",
    "(?:rests|stands|leans|is placed) with (?=its (?:foot|top|base))",
    "has ",
  ],
  ["its top B against a wall → its top B rests against a wall", "(?<=top(?: POINT)? )(?=against )", "rests "],
  [
    "wires are stretched from B to C and from D to A → join BC and DA",
    "(?:[a-z]+ ){1,3}(?:are|is) (?:stretched|fixed|tied|run|attached|drawn) from POINT to POINT,? and from POINT to POINT",
    "join $1$2 and $3$4",
  ],
  [
    "join BC and DA, and they cross at E → join BC and DA. BC and DA meet at E",
    `(?<=join LINE and LINE),? (?:and they|which) ${MEET} (?=at POINT)`,
    ". $1 and $2 meet ",
  ],
  [
    "the height of E above the ground → the distance from E to the ground",
    "(?:the )?height of (?:the )?(?:point )?POINT above (?=(?:the )?(?:ground|floor))",
    "the distance from $1 to ",
  ],
  [
    "two posts AB and CD, 3 m and 6 m high, stand on the ground with their feet at A and C → two posts AB and CD 3 m and 6 m high stand on the ground with feet A and C",
    "(?<=two [a-z ]+? )LINE and LINE,? (\\d[^,;A-Z]*? and \\d[^,;A-Z]*? (?:high|tall)),? (stand[^.;]*? with) their feet at POINT and POINT",
    "$1 and $2 $3 $4 feet $5 and $6",
  ],
  [
    "the angle of elevation of the top of a tree from a point A on the ground is 28°. from a point B, 10 m nearer to the tree, it is 40° " +
      "→ given triangle CHA right-angled at H, B lies on the segment AH, AB = 10 m, angle CAH = 28°, angle CBH = 40°",
    `
      (?<!(?<!\\p{L})[CH](?!\\p{L})[^]*)(?:the )?angle of elevation of the top of (?:an? |the )(?:[a-z]+ )+?from (?:an? |the )?
        (?:point )?POINT(?: on (?:the )?(?:level |horizontal )?ground)? is SIZES(?:[.,]| and)*,? from (?:an? |the )?
        (?:point )?POINT,? SIZES (?:nearer|closer)(?: to [^,.]*)?,? (?:it|the angle(?: of elevation)?(?: of the top)?) is SIZES
    `,
    "given triangle CH$1 right-angled at H, $3 lies on the segment $1H, $1$3 = $4, angle C$1H = $2, angle C$3H = $5",
  ],
  [
    "from a point A on the ground, the angle of elevation of the top of a tree is 28°. from a point B, 10 m nearer to the tree, it is 40° " +
      "→ given triangle CHA right-angled at H, B lies on the segment AH, AB = 10 m, angle CAH = 28°, angle CBH = 40°",
    `
      (?<!(?<!\\p{L})[CH](?!\\p{L})[^]*)from (?:an? |the )?(?:point )?POINT
        (?: on (?:the )?(?:level |horizontal )?ground)?,? the angle of elevation of the top of (?:an? |the )
        (?:[a-z]+ )+?is SIZES(?:[.,]| and)*,? from (?:an? |the )?(?:point )?POINT,? SIZES (?:nearer|closer)
        (?: to [^,.]*)?,? (?:it|the angle(?: of elevation)?(?: of the top)?) is SIZES
    `,
    "given triangle CH$1 right-angled at H, $3 lies on the segment $1H, $1$3 = $4, angle C$1H = $2, angle C$3H = $5",
  ],
  [
    "on the same base BC but on opposite sides of it → on the same base BC and on opposite sides of it",
    ",? but (?=(?:lie |are )?on (?:the |opposite |different ))",
    " and ",
  ],
  [
    "a window 5 m above the ground is reached by a ladder whose foot is → a ladder reaches a window 5 m above the ground. its foot is",
    "(an? (?:[a-z]+ )+SIZES (?:above the ground|up a wall|high|up)) is (?:just )?reached by (an? (?:[a-z]+ )*ladder) (?:whose|with its) (foot|base|bottom) is",
    "$3 reaches $1. its $4 is",
  ],
  [
    "line DE is parallel to BC. prove that the angles of the triangle add up to 180°. → line DE is parallel to BC.",
    `
      (?<=${NAMED}[^]*)${FIRST}(?:prove|show) that (?:the )?(?:sum of )?(?:the )?(?:interior )?angles (?:of|in) (?:
          the|an?|any|every
        ) triangle (?:add up to|is|have (?:an? )?sum(?: of)?|total|sum to|is equal to) (?:180°|two right angles)\\.
    `,
    "",
  ],
  [
    "is found to be 40 → is 40",
    "(is|are|was|were) (?:observed|found|seen|measured|noted|noticed) to be(?= SIZES)",
    "$1",
  ],
  // "Find x in a parallelogram ABCD in which …", "Find the angles if …": what is told comes first
  [
    "find QR in triangle PQR, given PQ = 7.2 cm, angle P = 48° and angle R = 63° → given triangle PQR, PQ = 7.2 cm, angle P = 48° and angle R = 63°. find QR",
    `${FIRST}${TO_FIND} ([^.;=]*?) (?:in|of) (?:an? |the )?(SHAPE FIGURE),? (?:where|in which|if|given that|given|with|when) (?!(?:[A-Z], )*[A-Z](?: and [A-Z])? (?:is|are) )([^.;]*(?:=|∥|⊥| is | are )(?:[^.;]|\\.(?=\\d))*)`,
    "given $3, $6. $1 $2",
  ],
  [
    "find the angle x if ABCD is a cyclic quadrilateral in which angle A = 2x and angle C = 3x - 20°. → ABCD is a cyclic quadrilateral in which angle A = 2x and angle C = 3x - 20°. find the angle x.",
    `${FIRST}${TO_FIND} ([^.;=]*?),? (?:if|given that) ((?:[^.;?]|\\.(?=\\d))+)(?=[.?])`,
    "$3. $1 $2",
  ],
  [
    "line l is the bisector of an angle A and B is any point on l. BP and BQ are perpendiculars from B to the arms of angle A " +
      "→ line l is the bisector of angle xAy and B is any point on l. BP and BQ are perpendiculars from B to the arms of angle A",
    "(?<=bisector of )(?:an? |the )?(?:angle ){1,2}POINT(?!\\p{L})(?=[^]*to the arms of (?:the )?angle)",
    "angle x$1y",
  ],
  [
    "bisector of angle xAy. BP and BQ are perpendiculars from B to the arms of angle A → bisector of angle xAy. BP is perpendicular to Ax at P, BQ is perpendicular to Ay at Q",
    "(?<=angle x([A-Z])y[^]*)(?:POINTPOINT and \\2POINT are (?:the )?perpendiculars(?: drawn)? from \\2 to the arms of (?:the )?angle(?: \\1)?)",
    "$2$3 is perpendicular to $1x at $3, $2$4 is perpendicular to $1y at $4",
  ],
  [
    "prove that DE is parallel to BC and half as long → prove that DE is parallel to BC",
    "(?<=(?:prove|show) [^.]*parallel to LINE) and (?:is )?(?:half as long|half of it|equal to half (?:of )?(?:it|LINE)|half its length)(?: as LINE)?",
    "",
  ],

  [
    "AB and CD are two equal chords which, when produced, meet at E → AB and CD are two equal chords. the ray AB and the ray CD meet at E",
    "LINE and LINE are (two equal chords(?: of [^.,]*)?) which,? when produced,? meet",
    "$1 and $2 are $3. the ray $1 and the ray $2 meet",
  ],
  [
    "a ladder AB leans against a vertical wall. its foot A is on level ground, 1.4 m from the bottom O of the wall, and its top B rests on the wall " +
      "→ a ladder AB leans against a vertical wall OB. the foot A of the ladder is 1.4 m from O",
    `
      (?<=ladder LINE[^.]*) (?:an?|the) (?:vertical )?wall\\. its foot POINT is (?:on (?:the |level |horizontal )*ground,? )?
        SIZES from the (?:bottom|foot|base) POINT of the wall,? and its top POINT (?:rests|is|leans) (?:on|against) (?:
            the wall|it
          )
    `,
    " a vertical wall $4$5. the foot $2 of the ladder is $3 from $4",
  ],
  [
    "prove that the line joining the midpoints D and E of the sides AB and AC of triangle ABC is parallel to BC " +
      "→ D and E are the midpoints of the sides AB and AC of triangle ABC. prove that DE is parallel to BC",
    "(prove|show)(?: that)? the (?:straight )?(?:line|segment|line segment) joining the mid-?points POINT and POINT of ((?:the )?(?:sides )?LINE and LINE(?: of (?:an? |the )?SHAPE FIGURE)?) is ",
    "$2 and $3 are the midpoints of $4. $1 that $2$3 is ",
  ],
  [
    "points A, B and C lie on a straight line with B between A and C. triangles are drawn on the same side of the line " +
      "→ points A, B and C lie on a straight line with B between A and C. triangles are drawn on the same side of AC",
    "(?<=POINT, POINT and POINT lie on a (?:straight )?line(?![^.]* l(?!\\p{L}))[^]*same side of )the line(?!\\p{L})(?! [a-zA-Z](?!\\p{L}))",
    "$1$3",
  ],
  [
    "two tangents drawn from a point P to a circle of radius 5 cm are at an angle of 60° to each other → PA and PB are two tangents from P to a circle with centre O and radius 5 cm. angle APB = 60°",
    `
      (?<!(?<!\\p{L})[ABO](?!\\p{L})[^]*)(?:the )?two tangents(?: drawn)? from (?:a |an external |the )?(?:point )?
        POINT to a circle (of|with) radius SIZES (?:are|are inclined|make|form|include|meet)(?: to each other)?
        (?: at)? (?:an )?angle(?: of)? SIZES(?: (?:to|with|between) (?:each other|one another|them))?
        (?![^]*(?<!\\p{L})[ABO](?!\\p{L}))
    `,
    "$1A and $1B are two tangents from $1 to a circle with centre O and radius $3. angle A$1B = $4",
  ],
  [
    "AC is a diagonal of the quadrilateral ABCD. → given quadrilateral ABCD. join AC.",
    "LINE is a diagonal of (?:the |an? )?(SHAPE FIGURE)(?=[.,])",
    "given $2. join $1",
  ],
  [
    "the distance between the centres of two circles of radii 8 cm and 3 cm is 13 cm → two circles have radii 8 cm and 3 cm. the distance between their centres is 13 cm",
    "the (?:distance between the centres|centres) of two circles (?:of|with) radii SIZES (?:is|are) SIZES(?: apart)?",
    "two circles have radii $1. the distance between their centres is $2",
  ],
  [
    "divide a line segment AB of length 8 cm in the ratio 3 : 2 → given AB = 8 cm. C lies on AB, AC : CB = 3 : 2",
    `
      (?<!(?<!\\p{L})C(?!\\p{L})[^]*)divide (?:an? |the )?(?:line segment |line |segment )?POINTPOINT,? (?:of length |= )?
        SIZES(?: long)?,? (?:internally )?in the ratio (\\d+ ?: ?\\d+)(?![^]*(?<!\\p{L})C(?!\\p{L}))
    `,
    "given $1$2 = $3. C lies on $1$2, $1C : C$2 = $4",
  ],
  [
    "prove that the tangent at K bisects MN → draw the tangent at K. prove that it bisects MN",
    "(prove|show) that (?=the tangent at POINT (?:bisects|passes|is))the tangent at POINT",
    "draw the tangent at $2. $1 that it",
  ],
  [
    "a rectangle ABCD with a semicircle on top, drawn on the side DC as diameter → a rectangle ABCD . outside it draw the semicircle with diameter DC",
    "with an? semi-?circle(?: on top| above it| at the top| attached)?,? (?:drawn |standing |built )?on (?:the )?(?:side |edge )?LINE as (?:its |an? )?diameter",
    ". outside it draw the semicircle with diameter $1",
  ],
  [
    "a ladder AB rests against a wall with its foot A 3 m from the wall → a ladder AB rests against a wall, its foot A is 3 m from the wall",
    "(?<=ladder LINE [^.]*wall),? (?:with|and) its (foot|base|top) (?:at )?(POINT),? (?=SIZES (?:from|away|above|up))",
    ", its $2 $3 is ",
  ],
  [
    "a quadrilateral is drawn around a circle so → a quadrilateral circumscribes a circle so",
    "(?:is |are )?(?:drawn|described|constructed) around (?=an? circle|the circle)",
    "circumscribes ",
  ],
  [
    "a circle centred at O → a circle with centre O",
    "cent(?:red|ered) (?:at|on) (?:the point )?(?=POINT)",
    "with centre ",
  ],
  [
    "he finds that CD = 14 m → CD = 14 m",
    "(?:he |she |they |and )*(?:finds?|found|knows?|notices?|is told) that (?=LINE =|the |angle )",
    "",
  ],
  [
    "two squares, ABCD and BEFG, are placed side by side so that → given two squares ABCD and BEFG so that",
    "(two [a-z ]+?),? (FIGURE and FIGURE),? are (?:placed|drawn|joined|put)(?: (?:side by side|next to each other|together))?,? (?=so that|such that|with)",
    "given $1 $2 ",
  ],
  [
    "the point Z on the bisector which is 4 cm above M → the point Z on the bisector such that ZM = 4 cm",
    "(?<=point POINT on [^.]*?),? (?:which is |that is )?SIZES (?:above|below) POINT",
    " such that $1$3 = $2",
  ],
  // What a thing is called
  [
    "at the points E → at E",
    "(at|on) (?:the )?(?:points|point(?= [A-Z](?!\\p{L}|,? (?:of|on|where|which) ))) (?=POINTS)",
    "$1 ",
  ],
  ["at A and then B → at A and B", "POINT and then (?=POINT)", "$1 and "],
  ["two other points on the circle → two points on the circle", "(two|three|four) other (?=points? )", "$1 "],
  [
    "label as X the point where they meet → label the point where they meet X",
    "(?:label|call|name|denote|mark) (?:as |by |with )?POINT,? (the point (?:where|at which|in which)[^.,;]*)",
    "label $2 $1",
  ],
  [
    "the point inside the square for which AB = AE → the point inside the square such that AB = AE",
    "(?<=point[^.]*)for which",
    "such that",
  ],
  ["a boy who is 1.5 m tall → a boy 1.5 m tall", "(?<!,) who is (?=SIZES)", " "],
  [
    "joins A to D, the middle of BC, and → joins A to the middle D of BC and",
    "(?<=(?:to|from|at|joins?|through) )POINT, the NOUN of THING(?:,|(?=[.;]))",
    "the $2 $1 of $3",
  ],
  [
    "a roof truss is built in the shape of an isosceles triangle ABC → given an isosceles triangle ABC",
    `(?<!${NAMED}[^]*)${FIRST}(?:an?|the) (?:[a-z-]+ ){1,6}?(?:is|has)(?: [a-z]+)?(?: in)?(?: the)?(?: (?:shape|form) of)? (an? SHAPE FIGURE)`,
    "given $1",
  ],
  ["are let fall → are dropped", "(?:is|are) let fall", "are dropped"],
  [
    "ground, which is 30 m away from its foot B, is → ground 30 m away from its foot B is",
    ",? which is (SIZES (?:away )?from [^,;.]+?),(?= )",
    " $1",
  ],
  [
    "equal in length → equal",
    "equal in (?:length|size|measure)|of (?:equal|the same) (?:length|size)s?(?=[.,;]| and)",
    "equal",
  ],
  [
    "the medians BE and CF of an isosceles triangle ABC in which AB = AC meet at G → given an isosceles triangle ABC with AB = AC. the medians BE and CF of triangle ABC meet at G",
    `
      ${FIRST}([^.?!;]*? (?:of|in|inside) )(an?) ((?:[a-z-]+ )*?)(triangle|quadrilateral|trapezium|trapezoid) FIGURE
        ,? (?:with|where|having|in which|such that) ((?:LINE|angle [A-Z]{1,3}) (?:=|∥) (?:[^.?!;,]|\\.(?=\\d))*?),? (?=(?:${MEET}|is|are|has|have|lies?)(?!\\p{L}))
    `,
    "given $2 $3$4 $5 with $6. $1$4 $5 ",
  ],
  [
    "a chord is 6 cm from the centre → a chord AB is 6 cm from the centre",
    `(?<!${NAMED}[^]*)(?<=(?<!\\p{L})a chord)(?= (?:(?:which|that) )?(?:(?:is|lies) )?(?:at )?(?:a distance of )?SIZES (?:away )?from the cent(?:re|er))(?![^]*${NAMED})`,
    " AB",
  ],
  [
    "from a point 17 cm from the centre → from a point P 17 cm from the centre",
    `(?<!${NAMED}[^]*)(?<=from an? (?:external )?point)(?=,? (?:which is )?SIZES (?:away )?from the cent(?:re|er))(?![^]*${NAMED})`,
    " P",
  ],
  [
    "chord AB is 6 cm from the centre of a circle of radius 10 cm → given a circle with centre O and radius 10 cm. chord AB is 6 cm from O",
    `
      ${FIRST}(?<!(?<!\\p{L})O(?!\\p{L})[^]*)((?:[^.?!;]|\\.(?=\\d))*?SIZES (?:away )?from )(?:the )?cent(?:re|er) of (?:an? |the )circle (?:
          of|with
        ) (?:an? )?(radius|diameter) (?:of )?SIZES(?![^]*(?<!\\p{L})O(?!\\p{L}))
    `,
    "given a circle with centre O and $3 $4. $1O",
  ],
  [
    "through the midpoint M of the side CD of a parallelogram ABCD, the line BM is drawn intersecting AC in L → M is the midpoint of the side CD of a parallelogram ABCD. the line BM intersecting AC in L",
    `${FIRST}through (?:the |an? )(mid-?point|point) POINT ((?:of|on|inside|outside)(?![a-z]) [^.;,]*?),? (?:the|an? ) ?(?=(?:straight )?line LINE)((?:straight )?line LINE) is drawn`,
    "$2 is the $1 $3. the $5",
  ],
  [
    "vertices A, B and C are joined to vertices D, E and F respectively → join AD, BE and CF",
    "(?:(?:the )?(?:vertices|points|corners) )?POINT, POINT and POINT are joined to (?:(?:the )?(?:vertices|points|corners) )?POINT, POINT and POINT(?:,? respectively)?",
    "join $1$4, $2$5 and $3$6",
  ],
  [
    "A and B are joined to C and D respectively → join AC and BD",
    "(?:(?:the )?(?:vertices|points|corners) )?POINT and POINT are joined to (?:(?:the )?(?:vertices|points|corners) )?POINT and POINT,? respectively",
    "join $1$3 and $2$4",
  ],
  ["as well as → and", "as well as", "and"],
  [
    "RS = SP and the diagonal PR equal to each side → RS = SP and the diagonal PR equal to RS",
    "(?<=(LINE) = [^.]*)equal to each (?:of the )?(?:other )?sides?",
    "equal to $1",
  ],
  ["ABCD, taken in order, → ABCD", ",? taken in order,?", ""],
];
