/** Figures that the text gives no letters. They get some where more is told of them than that they are there */
import { NAMED, ON, type Row, TERM, TO_FIND } from "./row";

/** Two parallel lines without a name */
const AT_PARALLELS = "AB ∥ CD. the line EF meets AB at G and meets CD at H";

/**
 * Some rows build on text written by others, so keep their order and exact wording. Tangents
 * constructed "from a point 7 cm from its centre" are first turned into "from a point …, draw the
 * two tangents to it", which a later row gives the letters O, P, A and B. Rows about "the first
 * triangle" look back for the literal "triangle ABC is similar to triangle DEF". When counting
 * groups, SIZES and POINT each take one number and TERM takes two, hence $1 and $3 for two terms.
 * An optional SIZES counts as well: the unused arc length is $1, so its angle is $2.
 */
export const UNNAMED: readonly Row[] = [
  [
    "in a circle of radius 21 cm, an arc subtends an angle of 60° at the centre → given a circle with centre O and radius 21 cm. A and B lie on the circle, angle AOB = 60°",
    `
      (?<!${NAMED}[^]*)in an? circle of (radius|diameter) SIZES,? (?:an? |the )arc (?:subtends|makes) an angle of SIZES at the cent(?:re|er)(?: of the circle)?(?![^]*${NAMED})
    `,
    "given a circle with centre O and $1 $2. A and B lie on the circle, angle AOB = $3",
  ],
  [
    "an arc of length 11 cm subtends an angle of 45° at the centre of a circle → given a circle with centre O. A and B lie on the circle, angle AOB = 45°",
    `
      (?<!${NAMED}[^]*)an? arc (?:(?:of length |which is )?SIZES (?:long )?)?(?:of a circle )?(?:subtends|makes) an angle of SIZES at the cent(?:re|er)(?: of (?:the|an?|its) circle)?(?![^]*${NAMED})
    `,
    "given a circle with centre O. A and B lie on the circle, angle AOB = $2",
  ],
  [
    "the segment DE joins the midpoints of two sides of triangle ABC, BC = 8 → D and E are the midpoints of AB and AC in triangle ABC. join DE, BC = 8",
    "(?:the )?(?:line |segment |line segment )?POINTPOINT joins the mid-?points of two sides of (?:an? |the )?triangle POINTPOINTPOINT(?=[^]*\\4\\5)",
    "$1 and $2 are the midpoints of $3$4 and $3$5 in triangle $3$4$5. join $1$2",
  ],
  [
    "one leg of a right triangle is 7 longer than the other leg → given triangle ABC right-angled at A. AC = AB + 7",
    `
      (?<!${NAMED}[^]*)one (?:leg|shorter side) of an? right(?:-angled)? triangle is SIZES (?:longer|more|greater) than (?:the|its) other(?: leg| one| side)?(?![^]*${NAMED})
    `,
    "given triangle ABC right-angled at A. AC = AB + $1",
  ],
  [
    "the hypotenuse of a 30°-60°-90° triangle is 18 cm. → the hypotenuse of the right triangle ABC is 18 cm. angle ABC = 60°.",
    `(?<!${NAMED}[^]*)(?:an? )?30°?-60°?-90°? triangle(?! [A-Z])(${ON})(?=[.;])`,
    "the right triangle ABC$1. angle ABC = 60°",
  ],
  [
    "draw any acute triangle and its three altitudes → draw any acute triangle ABC and its three altitudes",
    `(?<!${NAMED}[^]*)((?:draw|construct|given) (?:an?|any) (?:[a-z-]+ )*triangle)(?=[^]*(?:altitudes|medians|bisectors))(?![^]*${NAMED})`,
    "$1 ABC",
  ],
  [
    "in a right triangle the altitude to the hypotenuse divides it into segments of 4 cm and 9 cm → given triangle ABC right-angled at A. AH is perpendicular to BC at H, BH = 4 cm, HC = 9 cm",
    `
      (?<!${NAMED}[^]*)in an? right(?:-angled)? triangle,? (?:the |an )?(?:altitude|perpendicular) (?:drawn )?(?:belonging )?to the hypotenuse
        (?: divides| cuts| splits) (?:it|the hypotenuse) into (?:two )?(?:segments|parts|pieces)(?: of(?: length)?)? SIZES and SIZES(?![^]*${NAMED})
    `,
    "given triangle ABC right-angled at A. AH is perpendicular to BC at H, BH = $1, HC = $2",
  ],
  [
    "the radii of two concentric circles are 10 cm and 6 cm. a chord of the larger circle is a tangent to the smaller. " +
      "→ two concentric circles have radii 10 cm and 6 cm. AB is a chord of the larger circle touching the smaller circle.",
    `
      (?<!${NAMED}[^]*)(?:the )?radii of two concentric circles are SIZES\\. an? chord of the (?:larger|bigger|outer)
        (?: circle| one)? (?:touches|is (?:an? )?tangent to) the (?:smaller|inner)(?: circle| one)?\\.
    `,
    "two concentric circles have radii $1. AB is a chord of the larger circle touching the smaller circle.",
  ],
  [
    "the opposite angles of a cyclic quadrilateral are 3x° and (2x + 30)° → ABCD is a cyclic quadrilateral, angle A = 3x°, angle C = (2x + 30)°",
    `(?<!${NAMED}[^]*)(?:the |two |a pair of )*opposite angles of an? cyclic quadrilateral (?:are|measure) ${TERM} and ${TERM}`,
    "ABCD is a cyclic quadrilateral, angle A = $1, angle C = $3",
  ],
  [
    "the lengths of the tangents from a point A to a circle of radius 3 cm are 4 cm → AT is a tangent of the circle with centre O radius 3 cm, AT = 4 cm",
    `
      (?<!(?<!\\p{L})[OT](?!\\p{L})[^]*)(?:the )?lengths? of (?:the |an? |each )?tangents?(?: drawn)? from (?:an? |the )?
        (?:external )?(?:point )?POINT to an? circle (?:of|with) radius (?:of )?SIZES (?:is|are) SIZES(?: long)?
        (?![^]*[OT](?!\\p{L}))
    `,
    "$1T is a tangent of the circle with centre O radius $2, $1T = $3",
  ],
  [
    "construct a tangent to a circle of radius 3 cm from a point 7 cm from its centre → the circle has centre O radius 3 cm. P is a point away from O 7 cm. draw two tangents PA and PB to the circle",
    `
      (?<!${NAMED}[^]*)(?:draw|construct) (?:an? |the |two |pair of )*tangents? to an? circle (?:of|with) radius (?:of )?
        SIZES from an? (?:external )?point SIZES (?:away )?from (?:its|the) cent(?:re|er)
    `,
    "the circle has centre O radius $1. P is a point away from O $2. draw two tangents PA and PB to the circle",
  ],
  [
    "the length of the tangent to a circle of radius 8 cm from a point 17 cm from its centre → PT, PT is a tangent of the circle with centre O radius 8 cm, PO = 17 cm",
    `
      (?<!${NAMED}[^]*)(?:the )?length of (?:the|an?) tangent (?:drawn )?to an? circle (?:of|with) radius (?:of )?
        SIZES (?:drawn )?from an? (?:external )?point(?: which is| at a distance of)? SIZES (?:away )?from (?:its|the) cent
        (?:re|er)
    `,
    "PT, PT is a tangent of the circle with centre O radius $1, PO = $2",
  ],
  [
    "the altitude to the hypotenuse of a right triangle divides it into parts of 4 cm and 9 cm → in triangle ABC right-angled at A, AH is the altitude, HB = 4 cm, HC = 9 cm",
    `
      (?<!${NAMED}[^]*)(?:the )?(?:altitude|perpendicular|height)(?: drawn)? (?:from|to) the (?:
          right angle|right-angled (?:vertex|corner)|vertex of the right angle|hypotenuse
        ) (?:of|in) an? right(?:-| )?(?:angled)? triangle (?:divides|cuts|splits) (?:the hypotenuse|it) into (?:two )?
        (?:parts|segments|pieces|lengths)?(?: of(?: lengths?)?| measuring)? ?SIZES and SIZES(?: long)?
    `,
    "in triangle ABC right-angled at A, AH is the altitude, HB = $1, HC = $2",
  ],
  [
    "two circles, each of radius 5 cm, have their centres 8 cm apart. they meet at A → two circles with centres O and K, each of radius 5 cm, OK = 8 cm. they meet at A",
    `
      (?<!(?<!\\p{L})[OK](?!\\p{L})[^]*)two circles
        (,? (?:each )?(?:of|with) (?:the same )?radi(?:us|i) (?:of )?SIZES)?,? (?:have|with) (?:their )?cent(?:re|er)
        s SIZES apart(?=[^]*(?<!\\p{L})[A-Z](?!\\p{Ll}))(?![^]*[OK])
    `,
    "two circles with centres O and K$1, OK = $3",
  ],
  [
    "a chord subtends an angle of 80° at the centre of a circle of radius 9 cm → a chord of a circle of radius 9 cm subtends an angle of 80° at the centre",
    "(an? (?:chord|arc)) (subtends (?:an angle (?:of )?SIZES|a right angle) at the cent(?:re|er)) (of an? circle(?: (?:of|with) (?:radius|diameter) (?:of )?SIZES)?)",
    "$1 $4 $2",
  ],
  [
    "two parallel chords on the same side of the centre are 12 cm and 16 cm long " +
      "→ AB and CD are two parallel chords of the circle with centre O, AB = 12 cm, CD = 16 cm, AB and CD are on the same side of the centre",
    `
      (?<!${NAMED}[^]*)two parallel chords(?: of (?:the|an?) circle)?,? (?:which )?(?:lie |are )?on (
          the same side|opposite sides
        ) of (?:the|its) cent(?:re|er),? (?:and )?(?:are|have lengths?|of lengths?|measure) (?:of )?SIZES and SIZES
        (?: long| in length)?
    `,
    "AB and CD are two parallel chords of the circle with centre O, AB = $2, CD = $3, AB and CD are on $1 of the centre",
  ],
  [
    "draw any triangle. construct its medians → draw triangle ABC. construct its medians",
    `(?<!${NAMED}[^]*)(draw|construct|sketch) (?:an?|any) ((?:[a-z-]+ )?triangle)(?=\\. [^]*(?:bisector|altitude|median)s)(?![^]*${NAMED})`,
    "$1 $2 ABC",
  ],
  [
    "construct its medians and mark the point where they meet → construct its medians. they meet at O",
    "(?<!O[^]*),? and (?:mark|label|find|show) the point (?:where|at which|in which) they (?:all )?(?:meet|intersect|cross)(?! [A-Z])(?![^]*O)",
    ". they meet at O",
  ],
  [
    "a sector of a circle has radius 5 cm → a sector has radius 5 cm",
    `(?<!${NAMED}[^]*)an? sector of an? circle (?=has)`,
    "a sector ",
  ],
  [
    "one angle of a triangle is the sum of the other two → in triangle ABC, angle A = angle B + angle C",
    `(?<!${NAMED}[^]*)one angle of an? triangle is (?:equal to )?the sum of the other two(?: angles)?`,
    "in triangle ABC, angle A = angle B + angle C",
  ],
  [
    "an exterior angle of a triangle is 110° and its interior opposite angles are equal → in triangle ABC, exterior angle at C = 110°, angle A = angle B",
    `(?<!${NAMED}[^]*)an exterior angle of an? triangle is (SIZES),? and (?:its|the) (?:two )?(?:interior opposite|opposite interior|remote interior) angles are equal`,
    "in triangle ABC, exterior angle at C = $1, angle A = angle B",
  ],
  [
    "the angle between a side and a diagonal of a rhombus is 27° → given rhombus ABCD, angle BAC = 27°",
    `(?<!${NAMED}[^]*)(?:the )?angle between (?:an?|one|the) side and (?:an?|one|the) diagonal of an? SHAPE is SIZES`,
    "given $1 ABCD, angle BAC = $2",
  ],
  [
    "the diagonal of a rectangle is inclined to one side of the rectangle at 25° → given rectangle ABCD, angle BAC = 25°",
    `(?<!${NAMED}[^]*)(?:an?|the|one|each) diagonal of an? SHAPE (?:is inclined to|makes with) (?:an?|one|the) (?:of its )?sides?(?: of (?:the|this) [a-z]+)? (?:at )?(?:an angle (?:of )?)?SIZES`,
    "given $1 ABCD, angle BAC = $2",
  ],
  [
    "a diagonal of a rectangle makes an angle of 30° with a side → given rectangle ABCD, angle BAC = 30°",
    `(?<!${NAMED}[^]*)(?:an?|the|one|each) diagonal of an? SHAPE makes an angle (?:of )?SIZES with (?:an?|one|the) (?:of its )?sides?(?: of (?:the|this) [a-z]+)?`,
    "given $1 ABCD, angle BAC = $2",
  ],
  ...[
    ["triangle", "ABC"],
    ["parallelogram", "ABCD"],
  ].map(
    ([shape, letters]): Row => [
      `a ${shape} with sides 5 cm and 6 cm and an included angle of 40° → ${shape} ${letters}, AB = 5 cm, BC = 6 cm, angle ABC = 40°`,
      `
        (?<!${NAMED}[^]*)an? ${shape} (?:with|having|whose|has) (?:two )?(?:adjacent )?sides (?:are |of )?
          (?:lengths? )?(\\d+(?:\\.\\d+)? ?[cm]*m) and (\\d+(?:\\.\\d+)? ?[cm]*m),? (?:and|with) (?:an? |the )?
          (?:included angle|angle between them|angle between these sides) (?:of |is )?SIZES
      `,
      `${shape} ${letters}, AB = $1, BC = $2, angle ABC = $3`,
    ],
  ),
  ...[
    [
      "the perimeters of two similar triangles are 30 cm and 20 cm → triangle ABC is similar to triangle DEF, AB/DE = 30/20",
      "(?:corresponding )?(?:perimeters|sides|altitudes|medians|heights|bases)",
      "AB/DE = $1/$2",
    ],
    [
      "the areas of two similar triangles are 9 cm² and 16 cm² → triangle ABC is similar to triangle DEF, the area of triangle ABC is 9/16 the area of triangle DEF",
      "areas",
      "the area of triangle ABC is $1/$2 the area of triangle DEF",
    ],
  ].map(
    ([example = "", sizes, told]): Row => [
      example,
      `
        (?<!${NAMED}[^]*)(?:the )?(?:ratio of the )?${sizes} of two similar triangles (?:are|is)(?: in the ratio)?
          (?: of)?(?: respectively)? (\\d+(?:\\.\\d+)?)(?: ?[cm]*m²?)? ?(?::|and|to) ?(\\d+(?:\\.\\d+)?)
          (?: ?[cm]*m²?)?(?: respectively)?(?![^]*${NAMED})
      `,
      `triangle ABC is similar to triangle DEF, ${told}`,
    ],
  ),
  [
    "triangle ABC is similar to triangle DEF if one side of the first triangle is 12 cm → triangle ABC is similar to triangle DEF AB = 12 cm",
    "(?<=triangle ABC is similar to triangle DEF[^]*)(?:if )?(?:one|an?|the)(?: [a-z]+)? (?:side|altitude|median|height|base) of the (?:first|larger|bigger)(?: triangle| one)? is SIZES",
    "AB = $1",
  ],
  [
    "triangle ABC is similar to triangle DEF the corresponding side of the second → triangle ABC is similar to triangle DEF DE",
    "(?<=triangle ABC is similar to triangle DEF[^]*)(?:the )?(?:length of )?(?:the )?corresponding (?:side|altitude|median|height|base) of the (?:second|smaller|other)(?: triangle| one)?",
    "DE",
  ],
  [
    "an angle of 60° at the point A on the line AB → angle CAB = 60°",
    "an angle (?:of )?SIZES at (?:the point )?POINT on (?:the )?(?:line |ray |segment )?\\2POINT",
    "angle C$2$3 = $1",
  ],
  [
    "an angle of 60° at the point A on the line BA → angle CAB = 60°",
    "an angle (?:of )?SIZES at (?:the point )?POINT on (?:the )?(?:line |ray |segment )?POINT\\2",
    "angle C$2$3 = $1",
  ],
  [
    "an angle of 90° at the point P on a line AB → P lies on AB, angle CPB = 90°",
    "an angle (?:of )?SIZES at (?:the |an? )?(?:point )?POINT on (?:an? |the )?(?:line |segment )*POINTPOINT",
    "$2 lies on $3$4, angle C$2$4 = $1",
  ],
  [
    "a rectangle. the rectangle has → a rectangle. this rectangle has",
    `(?<=(rectangle|square|triangle|semicircle|circle)[^]*\\. )(?<!${NAMED}[^]*)the \\1(?= (?:is|has|part))`,
    "this $1",
  ],
  [
    "a triangle is inscribed in a circle so that one side is a diameter → triangle ABC is inscribed in a circle with diameter BC",
    `(?<!${NAMED}[^]*)an? triangle is inscribed in a circle so that one (?:of its )?sides? is a diameter`,
    "triangle ABC is inscribed in a circle with diameter BC",
  ],
  [
    "the diagonals of a kite are 6 cm and 8 cm → ABCD is a kite. AC and BD are respectively 6 cm and 8 cm",
    `(?<!${NAMED}[^]*)(?:the )?diagonals of an? kite are(?: of lengths?)? (?=SIZES)`,
    "ABCD is a kite. AC and BD are respectively ",
  ],
  [
    "the chord of a circle 8 cm away from its centre is 30 cm long → AB is a chord of a circle with centre O, AB = 30 cm, the distance from O to AB is 8 cm",
    `(?<!${NAMED}[^]*)(?:the|an?) chord of an? circle,?(?: which is)? SIZES (?:away )?from (?:its|the) cent(?:re|er),? is SIZES(?: long)?`,
    "AB is a chord of a circle with centre O, AB = $2, the distance from O to AB is $1",
  ],
  [
    "construct the tangents to it from a point 7 cm from its centre → from a point 7 cm from its centre, draw the two tangents to it",
    `(?<!${NAMED}[^]*)(?:draw|construct) (?:the |two |a pair of |the two )?tangents (?:to (?:it|the circle) )?from an? (?:external )?point (?=SIZES)([^.,]*? cent(?:re|er)(?: of the circle)?)`,
    "from a point $2, draw the two tangents to it",
  ],
  [
    "the ratio of two complementary angles is 2: 7 → given the right angle AOB, the ray OC lies between OA and OB. angle AOC + angle COB = 90°, angle AOC = 2x, angle COB = 7x",
    `(?<!${NAMED}[^]*)(?:the ratio of )?two complementary angles (?:is|are in the ratio(?: of)?) (\\d+) ?(?::|and) ?(\\d+)`,
    "given the right angle AOB, the ray OC lies between OA and OB. angle AOC + angle COB = 90°, angle AOC = $1x, angle COB = $2x",
  ],
  [
    "two supplementary angles are in the ratio 2 : 3 → given the straight angle AOB and the ray OC. angle AOC + angle COB = 180°, angle AOC = 2x, angle COB = 3x",
    `(?<!${NAMED}[^]*)(?:the ratio of )?two supplementary angles (?:is|are in the ratio(?: of)?) (\\d+) ?(?::|and) ?(\\d+)`,
    "given the straight angle AOB and the ray OC. angle AOC + angle COB = 180°, angle AOC = $1x, angle COB = $2x",
  ],
  [
    "in a right triangle, the acute angles differ by 20° → in triangle ABC right-angled at A, angle B is greater than angle C by 20°",
    `(?<!${NAMED}[^]*)(?:in )?an? right(?:-angled)? triangle,? (?:the |its )?(?:two )?acute angles differ by SIZES`,
    "in triangle ABC right-angled at A, angle B is greater than angle C by $1",
  ],
  [
    "one angle of a parallelogram is 40° more than another → given a parallelogram ABCD, angle A is greater than angle B by 40°",
    `(?<!${NAMED}[^]*)one (?:of the )?angles? of (an? (?:parallelogram|rhombus)) is SIZES (?:greater|larger|more|bigger|less|smaller) than (?:another|the other)(?: angle| one)?`,
    "given $1 ABCD, angle A is greater than angle B by $2",
  ],
  [
    "in a triangle, the largest angle is twice the smallest and the third is 60° → in triangle ABC, angle A is twice angle B, angle C = 60°",
    `
      (?<!${NAMED}[^]*)in an? triangle,? (?:the (?:largest|greatest)|one) angle is (
          twice|double|(?:three|four|five) times|\\d+ times
        ) (?:the smallest|another|the second)(?: angle| one)?(?:,? and|\\.) the (?:third|other|remaining)
        (?: angle| one)? is (?=SIZES)
    `,
    "in triangle ABC, angle A is $1 angle B, angle C = ",
  ],
  [
    "a flagpole stands in the middle of a rectangular lawn 24 m long and 10 m wide → given the rectangle ABCD, AB = 24 m, BC = 10 m. its diagonals meet at O",
    `(?<!${NAMED}[^]*)an? [a-z]+ (?:is |stands )(?:right )?(?:in|at) the (?:middle|cent(?:re|er)) of an? (?:rectangular|rectangle) [a-z]+ SIZES long and SIZES wide`,
    "given the rectangle ABCD, AB = $1, BC = $2. its diagonals meet at O",
  ],
  [
    "from a point 7 cm from its centre, draw the two tangents to it → the circle has centre O. P is a point away from O 7 cm. draw two tangents PA and PB to the circle",
    `
      (?<!${NAMED}[^]*)from an? (?:external )?point SIZES (?:away )?from (?:its|the) cent(?:re|er)(?: of the circle)?
        ,? (?:draw|construct) (?:a pair of|two|the two|the pair of) tangents(?: to (?:the|it)(?: circle)?)?
    `,
    "the circle has centre O. P is a point away from O $1. draw two tangents PA and PB to the circle",
  ],
  [
    "the length of the tangent drawn from a point 25 cm away from the centre of a circle of radius 7 cm → PT, PT is a tangent of the circle with centre O radius 7 cm, PO = 25 cm",
    `
      (?<!${NAMED}[^]*)(?:the )?length of (?:the|an?) tangent (?:drawn )?from an? (?:external )?point
        (?: which is| at a distance of)? SIZES (?:away )?from the cent(?:re|er) of an? circle (?:of|with) radius (?:of )?
        SIZES
    `,
    "PT, PT is a tangent of the circle with centre O radius $2, PO = $1",
  ],
  [
    "a right triangle has legs x and x + 7 → in triangle ABC right at A, AB = x, AC = x + 7",
    `(?<!${NAMED}[^]*)an? right(?:-| )?(?:angled)? triangle (?:has|with) (?:legs|sides) (?:of )?(?!\\d[^.,]*,)${TERM}(?: cm| m)? and ${TERM}(?: cm| m)?`,
    "in triangle ABC right at A, AB = $1, AC = $3",
  ],
  [
    "a triangle triangle similar to it → triangle ABC triangle similar to it",
    `(?<!${NAMED}[^]*)an? triangle (?=[^]*triangle similar to (?:it|this))`,
    "triangle ABC ",
  ],
  [
    "the two legs of a right-angled triangle are 7 cm and 24 cm → in triangle ABC right at A, AB = 7 cm, AC = 24 cm",
    `
      (?<!${NAMED}[^]*)(?:the )?(?:two )?(?:legs|shorter sides|sides|sides containing the right angle) of an? right
        (?:-| )?(?:angled)? triangle (?:are|measure) ${TERM}(?: cm| m)? and ${TERM}(?: cm| m)?
        (?:,? (?:and|while) (?:its|the) hypotenuse (?:is|measures) ${TERM})?
    `,
    "in triangle ABC right at A, AB = $1, AC = $3",
  ],
  [
    "there are two parallel chords long 10 cm and 24 cm → AB and CD are two parallel chords of the circle with centre O, AB = 10 cm, CD = 24 cm, AB and CD are",
    `(?<!${NAMED}[^]*)(?:there are |(?:draw )?)two parallel chords(?: of (?:the|an?) circle)?,? (?:of lengths?|which are|with lengths?|having lengths?|long) SIZES and SIZES(?: long)?`,
    "AB and CD are two parallel chords of the circle with centre O, AB = $1, CD = $2, AB and CD are",
  ],
  [
    "construct an angle of 30° → draw angle ABC = 30°",
    `(?<!${NAMED}[^]*)(?:draw|construct) an angle (?:of )?SIZES(?! at)`,
    "draw angle ABC = $1",
  ],
  [
    "draw a line segment of length 7.6 cm and divide it in the ratio 5: 8 → draw the segment AB of length 7.6 cm. C lies on AB such that AC : CB = 5 : 8",
    `(?<!${NAMED}[^]*)draw an? (?:line )?segment (?:of length |long )?SIZES(?: long)? and divide it (?:internally )?in the ratio (\\d+) ?: ?(\\d+)`,
    "draw the segment AB of length $1. C lies on AB such that AC : CB = $2 : $3",
  ],
  [
    "an arc of a circle subtends an angle of 50° at a point on the major arc → A, B and C are points on a circle with centre O, angle ACB = 50°",
    `(?<!${NAMED}[^]*)an? (?:arc|chord)(?: of an? circle)? subtends an angle (?:of )?SIZES at (?:an?|any) point on the (?:major arc|circumference|remaining part of the circle)`,
    "A, B and C are points on a circle with centre O, angle ACB = $1",
  ],
  [
    "the sum of two opposite angles of a parallelogram is 140° → in parallelogram ABCD, angle A + angle C = 140°",
    `(?<!${NAMED}[^]*)(?:the )?sum of (?:the )?two opposite angles of an? (parallelogram|rhombus) is SIZES`,
    "in $1 ABCD, angle A + angle C = $2",
  ],
  [
    "two sides of a triangle are 7 cm and 9 cm and the included angle is 60° → in triangle ABC, AB and AC are respectively 7 cm and 9 cm, angle A = 60°",
    `(?<!${NAMED}[^]*)two sides of an? triangle are SIZES(?: long| in length)?,? and the (?:included angle|angle between them) is SIZES`,
    "in triangle ABC, AB and AC are respectively $1, angle A = $2",
  ],
  [
    "the bisector of an angle of a triangle also bisects the opposite side → in triangle ABC, AD is the bisector of angle A, D is the midpoint of BC",
    `(?<!${NAMED}[^]*)(?:the )?bisector of an angle of an? triangle (?:also )?bisects the opposite side`,
    "in triangle ABC, AD is the bisector of angle A, D is the midpoint of BC",
  ],
  [
    "a rectangle is 3 cm longer than it is wide → a rectangle has length greater than width 3 cm",
    `(?<!${NAMED}[^]*)an? rectangle is SIZES longer than it is wide|(?:the )?(?:full )?length of an? rectangle is SIZES (?:more|longer|greater) than its (?:width|breadth)`,
    "a rectangle has length greater than width $1$2",
  ],
  [
    "two parallel chords of a circle of radius 10 cm are 12 cm and 16 cm long → AB and CD are two parallel chords of the circle with centre O and radius 10 cm, AB = 12 cm, CD = 16 cm",
    `
      (?<!${NAMED}[^]*)(?:the lengths of )?(?:two|the) parallel chords of an? circle (?:of|with) radius SIZES (?:
          are|have lengths?|of lengths?|measure|are of lengths?
        ) SIZES and SIZES(?: long| in length)?
    `,
    "AB and CD are two parallel chords of the circle with centre O and radius $1, AB = $2, CD = $3",
  ],
  [
    "two parallel chords of a circle are 10 cm and 24 cm long → AB and CD are two parallel chords of the circle with centre O, AB = 10 cm, CD = 24 cm",
    `(?<!${NAMED}[^]*)(?:the lengths of )?(?:two|the) parallel chords(?: of (?:an?|the) circle)? (?:are|have lengths?|of lengths?|measure|are of lengths?) SIZES and SIZES(?: long| in length)?`,
    "AB and CD are two parallel chords of the circle with centre O, AB = $1, CD = $2",
  ],
  [
    "tangents to a circle at the two ends of a diameter → tangents at A and B of the circle with diameter AB",
    `(?<!${NAMED}[^]*)tangents to an? circle at the (?:two )?ends of an? diameter`,
    "tangents at A and B of the circle with diameter AB",
  ],
  [
    "find the length of the chord of the larger circle which touches the smaller circle → AB is a chord of the larger circle touching the smaller circle. find AB",
    `
      (?<!${NAMED}[^]*)(?:find|calculate|determine|work out) the length of (?:the|a) chord of the (?:
          larger|bigger|outer
        ) circle,? (?:which|that) (?:touches|is (?:an? )?tangent to) the (?:smaller|inner)(?: circle| one)?
    `,
    "AB is a chord of the larger circle touching the smaller circle. find AB",
  ],
  [
    "two parallel lines are crossed by a transversal → AB ∥ CD. the line EF meets AB at G and meets CD at H",
    `
      (?<!${NAMED}[^]*)(?:
          a (?:transversal|straight line) (?:cuts|crosses|intersects|meets) two parallel (?:straight )?lines(?! [A-Z])
          |(?:a pair of|two) parallel (?:straight )?lines are (?:cut|crossed|intersected) by a (?:
              transversal|(?:third )?(?:straight )?line
            )
        )
    `,
    "AB ∥ CD. the line EF meets AB at G and meets CD at H",
  ],
  ...[
    "interior|same-side interior|consecutive interior|allied|interior angles on the same side of the transversal=BGH GHD",
    "alternate|alternate interior=AGH GHD",
    "corresponding=EGB GHD",
  ].flatMap((told): Row[] => {
    // Left of "=" stand the names of one kind of angle pair, already in the form of regex
    // alternatives; right of it the two angles they stand for. An entry must hold a single "=",
    // since anything after a second one would be dropped. The empty defaults only cover a missing
    // part, which none of the three entries has.
    const [kinds = "", angles = ""] = told.split("=");
    // The order counts: the first angle gets the first value in the text, the second the other.
    // With B and D on the same side of EF, and E beyond G, the angle at H can be GHD for all three
    // kinds, and just the one at G changes: BGH lies between the lines on the same side, AGH
    // between them on the opposite side, EGB in the matching position. An entry needs exactly two
    // angles with one space between them, as there is no default here and a missing one would be
    // written out as "undefined".
    const [one, other] = angles.split(" ");
    // Applies only after the sentence in AT_PARALLELS, which the transversal row must therefore
    // write letter for letter; being a lookbehind, it leaves that sentence in the text. The second
    // lookbehind keeps the "interior" rows off "alternate interior angles", which would otherwise
    // be read as BGH and GHD instead of AGH and GHD. A short name listed before a longer one does
    // no harm: if "alternate" is not followed by the rest of the pattern, the engine goes back and
    // tries "alternate interior". Nothing here captures, so the values in both rows below count
    // from $1.
    const which = `(?<=${AT_PARALLELS}[^]*)(?<!alternate |exterior )(?:the |two |a pair of |one pair of )*(?:co-)?(?:${kinds})(?: angles)?`;
    // Start of the example text for both rows, using the first name of the kind: "interior",
    // "alternate" or "corresponding". It repeats AT_PARALLELS because the patterns match only
    // behind it, and the right-hand sides repeat it because it survives the replacement. For the
    // first entry, "two interior angles are 2x° and 70°" gives "angle BGH = 2x°, angle GHD = 70°";
    // the word "two" goes as well, since the pattern takes such leading words along.
    const typed = `${AT_PARALLELS}. two ${kinds.split("|")[0]} angles`;
    return [
      [
        `${typed} are 2x° and 70° → ${AT_PARALLELS}. angle ${one} = 2x°, angle ${other} = 70°`,
        `${which} (?:are|measure|have measures)(?: respectively)? ${TERM} and ${TERM}`,
        `angle ${one} = $1, angle ${other} = $3`,
      ],
      [
        `${typed} are in the ratio 2 : 3 → ${AT_PARALLELS}. angle ${one} : angle ${other} = 2 : 3`,
        `${which} are in the ratio (\\d+) ?: ?(\\d+)`,
        `angle ${one} : angle ${other} = $1 : $2`,
      ],
    ];
  }),
  [
    "AB ∥ CD. the line EF meets AB at G and meets CD at H. one of the angles is 60° → AB ∥ CD. the line EF meets AB at G and meets CD at H. angle EGB = 60°",
    `(?<=${AT_PARALLELS}[^]*)one of the (?:eight )?angles(?: (?:formed|so formed|thus formed))? (?:is|measures) SIZES`,
    "angle EGB = $1",
  ],
  [
    "find the length of a common tangent → draw the common tangent of the two circles. find its length",
    `(?<!${NAMED}[^]*)${TO_FIND} the length of (?:their|the|an?) ((?:direct |external |transverse |internal |exterior )?common (?:external |internal )?tangent)`,
    "draw the $2 of the two circles. $1 its length",
  ],
  [
    "tangents are drawn to a circle of radius 5 cm from a point 13 cm from its centre → the circle has centre O radius 5 cm. P is a point away from O 13 cm. draw two tangents PA and PB to the circle",
    `
      (?<!${NAMED}[^]*)(?:two |a pair of |the )*tangents (?:are |is )?(?:drawn )?to an? circle
        (?: (?:of|with) radius (?:of )?SIZES)? from an? (?:external )?point
        (?: which is| that is| lying| at a distance(?: of)?)? SIZES (?:away )?from (?:its|the) cent(?:re|er)
        (?: of the circle)?
    `,
    "the circle has centre O radius $1. P is a point away from O $2. draw two tangents PA and PB to the circle",
  ],
  // Lines without a name, of which more is told than that they are there
  [
    "a chord of a circle of radius 14 cm subtends a right angle at the centre → AB is a chord of a circle of radius 14 cm. O is the centre of the circle, angle AOB is right",
    `(?<!${NAMED}[^]*)an? (?:chord|arc) (of an? circle[^.,]*?) subtends (?:an angle (?:of )?SIZES|a (right) angle) at (?:the|its) cent(?:re|er)(?![^]*${NAMED})`,
    "AB is a chord $1. O is the centre of the circle, angle AOB is $2$3",
  ],
  [
    "prove that the two tangents drawn to a circle from an external point → from the point P outside a circle draw two tangents PA and PB to the circle. prove that PA and PB",
    `
      (?<!${NAMED}[^]*)(prove|show)(?: that)? (?:the )?(?:lengths of )?(?:the )?(?:two )?tangents(?: drawn)? (?:
          to an? circle from an? (?:external |exterior )?point(?: outside(?: it| the circle))?
          |from an? (?:external |exterior )?point to an? circle
        )(?![^]*${NAMED})
    `,
    "from the point P outside a circle draw two tangents PA and PB to the circle. $1 that PA and PB",
  ],
];
