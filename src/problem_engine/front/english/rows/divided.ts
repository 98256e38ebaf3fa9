/** Lines that points divide: into equal parts, in a ratio, or one after another */
import { ON, type Row } from "./row";

/**
 * Directions follow the letters as the problem spells them: "1/3 of the way from A to B" gives AC
 * = 1/3 AB, while "from B to A" would give BC = 1/3 BA. For a square's four sides, DA likewise
 * yields DH : HA, not AH : HD. In that row four points and eight side letters fill groups 1 to 12,
 * the shape with its name takes 13 to 15, and the ratio is therefore $16 : $17; a new capture
 * before it shifts both. "In that order" becomes two statements of betweenness, but is left alone
 * before "on" or "around", since betweenness would not describe points round a circle.
 */
export const DIVIDED: readonly Row[] = [
  [
    "C is a point on AB, 1/3 of the way from A to B → C lies on AB, AC = 1/3 AB",
    "POINT (?:is|lies|stands)(?: an?| the)?(?: point)?(?: on LINE)?,? (\\d/\\d|half) of the way (?:along [^.,]{2,12} )?from POINT to POINT",
    "$1 lies on $4$5, $4$1 = $3 $4$5",
  ],
  [
    "AB of length 9.6 cm and find the point P which divides it → AB of length 9.6 cm and find the point P which divides AB",
    `(?<=(LINE)${ON}(?:POINT|which|that) )(divides?|bisects?|trisects?) it`,
    "$4 $1",
  ],
  [
    "find the midpoint M of a line segment PQ of length 7 cm → given the segment PQ long 7 cm. M is the midpoint of PQ",
    "(?:find|locate|construct|mark) the mid-?point POINT of (?:an? |the )?(?:line |straight )*(?:segment )?LINE,? (?:of length |which is |long )?SIZES(?: long)?",
    "given the segment $2 long $3. $1 is the midpoint of $2",
  ],
  [
    "AP: PB = 3: 2, and Q divides AC in the same ratio → AP: PB = 3: 2, and Q divides AC in the ratio 3 : 2",
    "(?<=LINE ?: ?LINE = (\\d+) ?: ?(\\d+)[^]*)in the same ratio",
    "in the ratio $3 : $4",
  ],
  [
    "segments BD and DC into which BC is divided by the point of contact D are of lengths 8 cm and 6 cm → circle touches BC at D, BD = 8 cm and DC = 6 cm",
    "segments LINE and LINE into which LINE is divided by (?:the point of contact )?POINT (?:are|have|has)(?: of)? lengths? (\\d\\S* ?[a-z]*) and (\\d\\S* ?[a-z]*)(?: respectively)?",
    "circle touches $3 at $4, $1 = $5 and $2 = $6",
  ],
  [
    "find the point P which divides → P divides",
    "(?:find |mark |locate |draw )?(?:the )?point POINT (?:which|that) (divides|bisects)",
    "$1 $2",
  ],
  [
    "the side AC is divided into three equal parts by the points P and Q → P and Q divide the side AC into three equal parts",
    "THING (?:is|are) divided into (two|three|four|five) equal parts (?:by|at) (?:the points? )?POINTS",
    "$3 divide $1 into $2 equal parts",
  ],
  [
    "P is the point on AB which divides it in → P divides AB in",
    "POINT is the point on THING (?:that|which) divides it in",
    "$1 divides $2 in",
  ],
  [
    "into segments of lengths 4 cm and 6 cm → into two segments long 4 cm and 6 cm",
    "into (?:two )?(?:segments|parts|pieces) (?:of lengths?|measuring|that measure) (?=SIZES)",
    "into two segments long ",
  ],
  [
    "so that E, G, H and F come in this order → so that G lies between E and H, H lies between G and F",
    "POINT, POINT, POINT(?:,|,? and) POINT (?:come|are|lie|follow|stand|occur)(?: on it)? in (?:this|that) order(?! (?:on|around))",
    "$2 lies between $1 and $3, $3 lies between $2 and $4",
  ],
  [
    "the diagonal BD is divided at P and Q so that → P and Q lie on the diagonal BD so that",
    "THING is (?:divided|cut|split) (?:at|by) (?:the )?(?:two )?(?:points )?POINT and POINT (?=so|such)",
    "$2 and $3 lie on $1 ",
  ],
  [
    "points E, F, G and H divide the sides AB, BC, CD and DA of a square ABCD in the ratio 1 : 3 " +
      "→ given a square ABCD. E lies on AB, AE : EB = 1 : 3, F lies on BC, BF : FC = 1 : 3, G lies on CD, CG : GD = 1 : 3, H lies on DA, DH : HA = 1 : 3",
    `
      (?:the )?(?:points )?POINT, POINT, POINT and POINT divide (?:the )?(?:sides )?
        POINTPOINT, POINTPOINT, POINTPOINT and POINTPOINT of (an? SHAPE FIGURE)(?: internally)? in the ratio (?:of )?
        (\\d+) ?: ?(\\d+)
    `,
    "given $13. $1 lies on $5$6, $5$1 : $1$6 = $16 : $17, $2 lies on $7$8, $7$2 : $2$8 = $16 : $17, $3 lies on $9$10, $9$3 : $3$10 = $16 : $17, $4 lies on $11$12, $11$4 : $4$12 = $16 : $17",
  ],
  [
    "the sides AB and AC of triangle ABC are trisected at D, E and F, G respectively → given triangle ABC. D and E divide AB into three equal parts, F and G divide AC into three equal parts",
    "(?:the )?(?:two )?(?:sides )?LINE and LINE of (?:an? |the )?(SHAPE FIGURE) are (?:each )?trisected (?:at|by) (?:the points )?POINT, POINT and POINT, POINT(?: respectively)?",
    "given $3. $6 and $7 divide $1 into three equal parts, $8 and $9 divide $2 into three equal parts",
  ],
  [
    "each side of a triangle ABC is cut into three equal parts: AB at D and E, BC at F and G and CA at H and J " +
      "→ given triangle ABC. D and E divide AB into three equal parts, F and G divide BC into three equal parts, H and J divide CA into three equal parts",
    `
      (?:each side|the sides) of (?:an? |the )?(SHAPE FIGURE) (?:is|are) (?:each )?(?:cut|divided|split|trisected) (?:into three equal (?:parts|pieces|lengths))?
        [:,]? LINE (?:at|by) POINT and POINT ?, LINE (?:at|by) POINT and POINT ?,? and LINE (?:at|by) POINT and POINT
    `,
    "given $1. $5 and $6 divide $4 into three equal parts, $8 and $9 divide $7 into three equal parts, $11 and $12 divide $10 into three equal parts",
  ],
];
