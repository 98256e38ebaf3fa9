/** Polygons, their sides and their corners */
import { FIRST, NAMED, ON, type Row } from "./row";

/**
 * Some rows must run before others destroy what they look back for. "The image of A" needs
 * "reflected in BC" still standing, so it comes before the row that drops those words; "greater
 * than the other by" needs "one of its sides", which a later row shortens to "the side". Others
 * form a chain: "regular polygon with 15 sides" becomes "15-sided regular polygon", then "regular
 * polygon having 15 sides". The isosceles rows bring in the letters ABC themselves, so they hold
 * back if NAMED matches anywhere before or after. There AB = AC are the equal sides and BC the
 * base: base 16 and sides 17 give BC = 16.
 */
export const FIGURES: readonly Row[] = [
  [
    "ABCDE and ABPQRS are a regular pentagon and a regular hexagon on opposite sides of AB → the regular pentagon ABCDE and the regular hexagon ABPQRS are on opposite sides of AB",
    "FIGURE and FIGURE are an? (SHAPE) and an? (SHAPE)(?= (?:on|with|which|that|sharing|drawn|lying))(?: drawn| lying)?",
    "the $3 $1 and the $5 $2 are",
  ],
  [
    "part of a regular polygon with centre O. AB is one of its sides → the isosceles triangle OAB with OA = OB",
    "(?:part of )?an? regular polygon,? (?:with )?cent(?:re|er) POINT(?:\\.|,? and) POINTPOINT is (?:one of its sides|a side)(?: of (?:it|the polygon))?",
    "the isosceles triangle $1$2$3 with $1$2 = $1$3",
  ],
  [
    "a regular hexagon ABCDEF and ABGH is a square inside it → a regular hexagon ABCDEF. allinside the hexagon draw the square ABGH",
    "(?<=(?:SHAPE FIGURE|FIGURE is an? SHAPE)(?!\\p{L})[^]*?)(?: and|,|\\.)? FIGURE is an? (SHAPE) (?:drawn |lying )?(inside|outside) (?:it|the [a-z]+)(?=[.,;]| and|$)",
    ". all$8 the $1$4 draw the $6 $5",
  ],
  [
    "a right triangle with the sides other than the hypotenuse 3 cm → a right triangle with the legs 3 cm",
    "sides \\(?other than (?:the )?hypotenuse\\)?",
    "legs",
  ],
  [
    "the rectangle ABCD represents a garden, with AB = 10 m → the rectangle ABCD, with AB = 10 m",
    "(SHAPE FIGURE) (?:represents?|models?|shows?|is (?:the |an? )?(?:plan|map|scale drawing) of) (?:an?|the) [a-z ]+?(?=[.,]| with | in which | where )",
    "$1",
  ],
  [
    "given a right-angled triangle. XY = 5 cm, angle XYZ = 90° → given a right-angled triangle XYZ. XY = 5 cm, angle XYZ = 90°",
    `${FIRST}given an? ((?:[a-z-]+ )?triangle)\\. (?=${ON}angle (FIGURE))`,
    "given a $1 $2. ",
  ],
  [
    "a surveyor measures a triangular plot PQR and finds PQ = 60 m → given a triangular plot PQR. PQ = 60 m",
    `${FIRST}(?:an?|the|pupil) [A-Za-z]+ measures (an? [a-z -]*FIGURE),? and finds(?: that)?`,
    "given $1.",
  ],
  [
    "a window is made of a rectangle ABCD with a semicircle on the side CD → given a rectangle ABCD with a semicircle with diameter CD",
    `${FIRST}an? [a-z -]+ (?:is made (?:up )?of|consists of) (an? SHAPE FIGURE) (?:with|and) an? semi-?circle (?:drawn )?on (?:the )?(?:side |top )?LINE`,
    "given $1 with a semicircle with diameter $4",
  ],
  ["figure ABCD is a square → ABCD is a square", "(?:shape|figure) (?=FIGURE)", ""],
  [
    "PQR is in the shape of a triangle → PQR is a triangle",
    "FIGURE is in the (?:shape|form) of an? SHAPE",
    "$1 is a $2",
  ],
  [
    "is in the shape of a trapezium → trapezium",
    "(?:is |are )?(?:in the (?:shape|form) of an?|shaped like an?) (?=SHAPE)",
    "",
  ],
  [
    "a square whose side is 10 → square has side 10",
    "(?:of |for |has |have )?(?:an? )?(SHAPE) (?:whose|with|if) (?:each(?: of)? |all )?(?:its |the )?(NOUN) (?:is|are|measures?)(?: each| all)? (?=SIZES)",
    "$1 has $3 ",
  ],
  [
    "a circle with centre O and a point P inside it. → a circle with centre O and a point P inside the circle.",
    "(?<=(?:a|the) circle[^.]* point POINT (?:inside|outside) )it(?=[.,])",
    "the circle",
  ],
  [
    "an isosceles triangle has sides of 13 cm, 13 cm and 10 cm → given triangle ABC, AB = AC = 13 cm, BC = 10 cm",
    `(?<!${NAMED}[^]*)an isosceles triangle (?:has|with) sides (?:of )?(?:length )?(\\d\\S*(?: [cm]?m)?), \\1 and (\\d\\S*(?: [cm]?m)?)(?![^]*${NAMED})`,
    "given triangle ABC, AB = AC = $1, BC = $2",
  ],
  [
    "an isosceles triangle has two sides of 13 cm and a base of 10 cm → given triangle ABC, AB = AC = 13 cm, BC = 10 cm",
    `
      (?<!${NAMED}[^]*)an isosceles triangle (?:has|with) (?:(?:two|the|its) )?(?:equal )?(?:sides|legs) (?:of )?
        (?:length )?SIZES(?: long| each)?,? and (?:an? |its )?base (?:of |is )?(?:length )?SIZES(?: long)?
        (?![^]*${NAMED})
    `,
    "given triangle ABC, AB = AC = $1, BC = $2",
  ],
  [
    "the base of an isosceles triangle is 16 cm and each of the equal sides is 17 cm → given triangle ABC, AB = AC = 17 cm, BC = 16 cm",
    `
      (?<!${NAMED}[^]*)(?:the )?base of an isosceles triangle (?:is|measures) SIZES(?: long)?(?:\\.|,? and|,? while) (?:each of (?:the|its)|the|its|each)
        (?: (?:two|other))?(?: equal)? (?:sides?|legs?) (?:is|are|measures?)(?: each)? SIZES(?: long| each)?(?![^]*${NAMED})
    `,
    "given triangle ABC, AB = AC = $2, BC = $1",
  ],
  [
    "the sides of a quadrilateral are 5 m, 12 m, 14 m and 15 m, and the angle contained by the first two sides is a right angle " +
      "→ quadrilateral ABCD has AB = 5 m, BC = 12 m, CD = 14 m, DA = 15 m, angle ABC = 90°",
    `
      (?:the )?sides of an? quadrilateral(?: field)?(?:, taken in order,)? are (\\S+ ?[a-z]*), (\\S+ ?[a-z]*), (\\S+ ?[a-z]*) and (\\d\\S* ?[a-z]*)
        (?: respectively)?,? and the angle (?:contained by|between) the first two(?: sides)? is (?:a right angle|90°)
    `,
    "quadrilateral ABCD has AB = $1, BC = $2, CD = $3, DA = $4, angle ABC = 90°",
  ],
  [
    "equilateral triangles ABE and BCF are drawn, E inside the square and F outside it → draw equilateral triangle ABE inside the square and equilateral triangle BCF outside the square",
    `
      (equilateral triangle|square|triangle|isosceles triangle)s FIGURE and FIGURE are (?:drawn|constructed),? (?:with )?
        (?:POINT|(?:the )?(?:first|one)) (inside|outside|internally|externally)(?: (the [a-z]+))? and (?:POINT|the (?:second|other)) (inside|outside)
        (?: (?:it|the [a-z]+))?
    `,
    "draw $1 $2 $5 $6 and $1 $3 $8 $6",
  ],
  [
    "described, both outside → described outside",
    ",? (?:both|each|all)(?: of (?:them|which))?(?: (?:are|is))?(?: drawn| lying)? (?=outside|inside|externally|outwards)",
    " ",
  ],
  [
    "one of its sides is greater than the other by → one of its sides is greater than the other side by",
    "(?<=one of (?:its|the) (side|angle|diagonal|leg)s is [^.]*)the other(?= by|[.,])",
    "the other $1",
  ],
  [
    "the side of a regular octagon ABCDEFGH is 4 cm → given regular octagon ABCDEFGH. AB = 4 cm",
    "(?:each |the )?side of (?:an? |the )?(regular [a-z]+) (?=([A-Z]{2}))FIGURE is SIZES",
    "given $1 $3. $2 = $4",
  ],
  [
    "a hexagon ABCDEF has all its sides equal, and all its angles are 120° → given regular hexagon ABCDEF",
    "(?:an? |the )?(SHAPE) FIGURE (?:has|with|having) (?:all (?:its |the )?)(?:sides equal|equal sides)(?:,? and|\\.) (?:all )?(?:its |the )?(?:angles (?:are )?(?:all )?(?:equal|SIZES)|equal angles)",
    "given regular $1 $3",
  ],
  ["in ABCD, → in quadrilateral ABCD,", `${FIRST}in (?=[A-Z]{4},)`, "in quadrilateral "],
  [
    "polygon with 15 sides → 15-sided polygon",
    "(regular )?polygon (?:with|having|that has|which has|of) (\\d+) sides",
    "$2-sided $1polygon",
  ],
  [
    "with its corners on the circle → inscribed in the circle",
    "(?:with|having|has) (?:all )?(?:its |the )?(?:four |three )?(?:vertices|corners) on (THING)",
    "inscribed in $1",
  ],
  ["one of its sides → the side", "(?:each|any|all|one) of (?:the|its) (?:other )?sides", "the side"],
  [
    "15-sided polygon → regular polygon having 15 sides",
    "(?:regular )?(\\d+)[- ]sided (?:regular )?polygon",
    "regular polygon having $1 sides",
  ],
  [
    "in the cyclic quadrilateral ACBD → given cyclic quadrilateral ACBD",
    `${FIRST}in (?:an? |the |any )?((?:cyclic |inscribed )?quadrilateral|(?:regular )?(?:octagon|nonagon|decagon|dodecagon)) (?=FIGURE)`,
    "given $1 ",
  ],
  [
    "show that the triangle with sides 9 cm, 40 cm and 41 cm is right-angled → given a triangle with sides 9 cm, 40 cm and 41 cm. show that it is right-angled",
    `${FIRST}(prove|show) that (?:an?|the) (SHAPE) (with|whose|having) ([^.;]*?SIZES) (is|are) (?!SIZES)`,
    "given a $2 $4 $5. $1 that it $7 ",
  ],
  [
    "trapezium are 20 cm and 30 cm and its other two sides → trapezium are 20 cm and 30 cm and the legs",
    "(?<=trapez[^]*)(?:the|its) (?:two other|other two|other) sides",
    "the legs",
  ],
  [
    "side, forming triangle DEF → side formed triangle DEF",
    ",? forming (?:an? |the )?(?=SHAPE FIGURE)",
    " formed ",
  ],
  [
    "triangle ABC is reflected in BC. the image of A → triangle ABC is reflected in BC. the reflection of A over BC",
    "(?:the )?image of POINT(?<=(?:reflected|reflection) (?:in|across|about|over|through) (?:the )?(?:line |side )?(LINE)[^]*)",
    "the reflection of $1 over $2",
  ],
  [
    "triangle ABC is reflected in BC. → given triangle ABC..",
    "(?:the )?(?:[a-z-]+ )*?((?:SHAPE )?FIGURE) is reflected (?:in|across|about|over|through) (?:the )?(?:line |side )?LINE,?(?: and|(?=\\.))",
    "given $1.",
  ],
  ...["ABCDEF", "ABCDE", "ABCD", "ABC"].map((names): Row => {
    // The lists run from six letters down to three because the pattern has no anchor on its left.
    // If the row for three came first, "A, B, C and D are the vertices of a square" would already
    // match from B onwards and leave "A, BCD is a square". The letters themselves only spell the
    // example; the pattern and the replacement use just their count, so a problem about P, Q, R
    // and S is matched by the same row as one about A, B, C and D.
    const letters = [...names];
    // For ABCD, slice(1) leaves three letters, so three POINTs are joined by commas and the fourth
    // follows "and". The replacement is then "$1$2$3$4 is $5": the shape, with its article, sits
    // one group after the last corner, which is why its number is the letter count plus one. "P,
    // Q, R and S are the vertices of a square" becomes "PQRS is a square", keeping the corners in
    // the order told. This holds only while each POINT counts as exactly one group and the parts
    // between them capture nothing.
    return [
      `${letters.slice(0, -1).join(", ")} and ${letters.at(-1)} are the vertices of a polygon → ${names} is a polygon`,
      `(?:the )?(?:points )?${letters
        .slice(1)
        .map(() => "POINT")
        .join(
          ", ",
        )}(?:,|,? and) POINT are (?:the )?(?:consecutive )?(?:vertices|corners),?(?: (?:taken )?in order,?)? of (an? SHAPE)`,
      `${letters.map((_, at) => `$${at + 1}`).join("")} is $${letters.length + 1}`,
    ];
  }),
  [
    "are of radii 5 → has radii 5",
    "(?:is|are) of (?=(?:radi(?:us|i)|lengths?|heights?|sides?) SIZES)",
    "has ",
  ],
  [
    "the three sides of a triangular paddock measure 20 → a triangular paddock has the three sides 20",
    `${FIRST}((?:the |two |three |four )*sides) of (an? (?:triangular|rectangular|square) [a-z]+) (?:are|measure) (?=SIZES)`,
    "$2 has $1 ",
  ],
  [
    "a garden is a square of → given a square of",
    `${FIRST}an? (?:(?!SHAPE)[a-z]+ ){1,3}is (?=an? SHAPE (?:with|has|of|whose))`,
    "given ",
  ],
  [
    "on the same side of AD as C → on the same side as C with respect to AD",
    "on the (same|opposite|other) side of THING (?:as|to|from|than) THING",
    "on the $1 side as $3 with respect to $2",
  ],
  ["to each vertex → to the vertices", "(to|with) each (?:of the )?(?:vertex|vertices)", "$1 the vertices"],
  [
    "a trapezoid. the median → a trapezoid. the midsegment",
    "(?<=trapez[^]*)median(?! (?:from|to))",
    "midsegment",
  ],
  [
    "with common hypotenuse AC → sharing the hypotenuse AC",
    "(?:with|have|has|having) (?:an? |the )?common (?=(?:base|hypotenuse|side) [A-Z])",
    "sharing the ",
  ],
  [
    "triangle ABC is reflected in BC and the image of A is D → the reflection of A over BC is D",
    "(?:NOUN )?FIGURE is reflected (?:in|across|about|over|through) THING[.,;]? (?:and )?(?:the )?image of POINT is (?=POINT)",
    "the reflection of $4 over $3 is ",
  ],
  [
    "the equal sides of an isosceles → the leg of an isosceles",
    "(?:each of )?the (?:two )?equal sides(?= of an? isosceles)",
    "the leg",
  ],
  // "The angles of a triangle are …" before anybody has spoken of one
  [
    "two sides of a parallelogram are in the ratio → a parallelogram has two sides in the ratio",
    `${FIRST}((?:(?:the |one |two |each |all |three |four |five |six )*(?:of the )?)(?:exterior |equal )?)(?:interior )?NOUN of (an? )SHAPE (?:are |is )?(?=in the ratio)`,
    "$3$4 has $1$2 ",
  ],
  [
    "the side of a rhombus is 13 → a rhombus has the side 13",
    `${FIRST}((?:(?:the |one |two |each |all |three |four |five |six )*(?:of the )?)(?:exterior |interior |equal )?)NOUN of (an? )SHAPE (?:are|is|measures?) (?=SIZES|\\(?\\d{0,3}[a-z](?!\\p{L}))`,
    "$3$4 has $1$2 ",
  ],
  [
    "the base of a triangle is twice → a triangle has the base twice",
    `${FIRST}(the )NOUN of (an? )SHAPE is (?=twice|double|half|three times|SIZES (?:more|less|longer|shorter|greater))`,
    "$3$4 has $1$2 ",
  ],
  [
    "has the leg 10 cm long. → has the leg 10 cm.",
    "(?<=has (?:the |two |equal )*(?:legs?|sides?|base) )SIZES long(?=[.,]| and)",
    "$1",
  ],
  [
    "triangle with sides 9 → triangle has sides 9",
    "(SHAPE) with (?=(?:three )?sides (?:of )?SIZES)",
    "$1 has ",
  ],
];
