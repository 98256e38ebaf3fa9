/** What a claim tells before it claims anything: "Prove that a parallelogram PQRS which is inscribed in a circle is a rectangle." */
import { FIRST, NAMED, type Row } from "./row";

/**
 * The verb is captured as $1, so in a row that starts with PROVE the row's own groups count from
 * $2; another capturing bracket here would shift the numbers in all of those rows. The "that" or
 * "why" is matched but not captured, so a replacement has to write its own "that".
 */
const PROVE = `${FIRST}(prove|show|explain)(?: (?:that|why))?`;

/**
 * These rows move the givens into sentences before the claim. For "prove that a parallelogram PQRS
 * which is inscribed in a circle must be a rectangle", $2 is the shape, $4 the name, $6 "is" and
 * $7 "inscribed in a circle"; SHAPE and FIGURE fill $3 and $5 themselves. Rows that invent letters
 * such as ABCD first check with NAMED that the text has none, since new letters could clash with
 * given ones. The mapped pair builds one row for four-sided shapes and one for triangles; their
 * shape patterns must stay free of capturing brackets, or $3 would no longer be "inscribed in".
 */
export const CLAIMS: readonly Row[] = [
  [
    "show that triangle ABC is divided into four congruent triangles by joining D, E and F. → join D, E and F. show that triangle ABC is divided into four congruent triangles.",
    "(prove|show) that ([^.;]*?),? by joining POINTS(?=[.;]|$)",
    "join $3. $1 that $2",
  ],
  [
    "if the non-parallel sides of a trapezium are equal, prove that it is cyclic → given isosceles trapezium ABCD. prove that it is cyclic",
    `(?<!${NAMED}[^]*)(?:prove that )?if the (?:non-parallel|slant|slanting|oblique) sides of an? (trapezium|trapezoid) are equal(?: in length)?,?(?: then)? (?:(prove|show) that )?`,
    "given isosceles $1 ABCD. prove that ",
  ],
  [
    "the bisectors enclose a rectangle. prove this. → prove that the bisectors enclose a rectangle.",
    `${FIRST}(?!(?:given|let|draw|prove|show|find) )([^.?!;]{10,200})\\. (prove|show) (?:this|it|that this is (?:always )?(?:so|true))(?: (?:statement|result|theorem))?(?=[.]|$)`,
    "$2 that $1",
  ],
  [
    "show that a triangle ABC in which AB = 9 cm has a right angle → given a triangle ABC in which AB = 9 cm. show that it has a right angle",
    `${PROVE} (?:an?|the|any|every) (SHAPE FIGURE),? ((?:in which|with|where|whose|having) [^.;]*?SIZES),? (is|has) (?!SIZES)`,
    "given a $2 $5. $1 that it $7 ",
  ],
  [
    "prove that a parallelogram PQRS which is inscribed in a circle must be a rectangle → given parallelogram PQRS. PQRS is inscribed in a circle. prove that PQRS is a rectangle",
    `${PROVE} (?:an?|the|any|every|if an?) (SHAPE) (FIGURE),? (?:which|that) (is|has) ([^.;,=]*?),? (?:must (?:also )?be|is|are) `,
    "given $2 $4. $4 $6 $7. prove that $4 is ",
  ],
  [
    "explain why the point P, where the bisectors of AB and BC meet, must lie on the bisector → the bisectors of AB and BC meet at P. prove that P lies on the bisector",
    `${PROVE} (?:the )?(?:point )?POINT,? where (the [^.,;]*?) (meet|intersect|cross),? (?:must )?(?:also )?lies?`,
    "$3 $4 at $2. prove that $2 lies",
  ],
  [
    "the point P, where the diagonals meet, is joined → the diagonals meet at P. P is joined",
    `${FIRST}(?:the )?(?:point )?POINT, where (the [^.,;]*?) (meet|intersect|cross)(?: each other)?,`,
    "$2 $3 at $1. $1",
  ],
  [
    "if DG = 4 and GE = 2, is GH parallel to EF? → DG = 4 and GE = 2. is GH parallel to EF?",
    `${FIRST}if ((?:[^.?!;]|\\.(?=\\d))*?=(?:[^.?!;]|\\.(?=\\d))*?), (?=(?:is|are|does|do|can|must) [^.?]*\\?)`,
    "$1. ",
  ],
  ...[
    ["parallelogram|quadrilateral|rectangle|rhombus|trapezium|trapezoid|kite", "ABCD"],
    ["(?:[a-z-]+ )?triangle", "ABC"],
  ].map(
    ([shapes = "", letters]): Row => [
      `prove that the ${shapes.replace(/\|.*|.*\)\?/, "")} inscribed in a circle is → given ${shapes.replace(/\|.*|.*\)\?/, "")} ${letters} inscribed in a circle. prove that ${letters} is`,
      `
        (?<!${NAMED}[^]*)${PROVE} (?:an?|the|any|every|if an?) (${shapes}),? (?:(?:which|that) is |drawn )?
          (inscribed in|circumscribing|circumscribed about) an? circle,? (?:must be|is)(?![^]*${NAMED})
      `,
      `given $2 ${letters} $3 a circle. prove that ${letters} is`,
    ],
  ),
  [
    "circles are drawn taking two sides of a triangle as diameters → given triangle ABC. draw the circle with diameter AB and the circle with diameter AC",
    `(?<!${NAMED}[^]*)(?:if )?(?:two )?circles are drawn (?:taking|with|on|having) two sides of an? triangle as diameters?(?![^]*${NAMED})`,
    "given triangle ABC. draw the circle with diameter AB and the circle with diameter AC",
  ],
  [
    "prove that opposite sides of a quadrilateral circumscribing a circle → given quadrilateral ABCD circumscribing a circle with centre O. prove that AB and CD",
    `(?<!${NAMED}[^]*)(prove|show) that (?:the )?(?:two )?opposite sides of an? quadrilateral (?:which is )?(?:circumscribing|circumscribed about) an? circle(?![^]*${NAMED})`,
    "given quadrilateral ABCD circumscribing a circle with centre O. $1 that AB and CD",
  ],
];
