import { perProblem } from "../text/clause";
import { NAME_END } from "../text/labels";
import { all, named, next, type Phrase, phrase } from "../text/phrase";
import { bracketed, CIRCLE_NAME } from "./circle-text";
import { CIRCLE_WORD, namedTriangle } from "./words";

type Spec = "through3" | "inscribedIn";

interface TriangleCircle {
  readonly spec: Spec;
  readonly triangle: string;
  readonly centre: string;
  readonly at: number;
  readonly text: string;
}

const BRACKET = bracketed("O");
/** "(O)", "tâm O" */
const NAMED = `(?:${BRACKET}|tâm ${named("O", CIRCLE_NAME)}${NAME_END})` as const;
const TRIANGLE = namedTriangle("name");
/** Between a triangle and its circle stands no other circle and no larger figure. */
const SAME_TRIANGLE = `(?:(?!${CIRCLE_WORD}|tứ~giác|[Hh]ình )[^.]){0,40}?`;
/** "tâm của đường tròn ngoại tiếp" names a point, not a circle. */
const NOT_CENTRE_OF = "(?<!tâm\\s(?:của\\s)?(?:các\\s)?)";

/** "đường tròn ngoại tiếp tam giác ABC có tâm O" */
const ITS_CENTRE = `~,?~(?:có )?tâm (?:là )?${named("O", CIRCLE_NAME)}${NAME_END}` as const;

/** "đường tròn (O)", "(O)" */
const CIRCLE = `(?:${NOT_CENTRE_OF}${CIRCLE_WORD}(?: ${NAMED})?|${BRACKET})` as const;
/** How the circle lies to its triangle, or the triangle to its circle. */
const KIND = `${named("kind", "ngoại|nội")}~tiếp` as const;
const TRIANGLE_CIRCLES: readonly Phrase<"kind" | "within" | "name" | "O">[] = [
  phrase`${NOT_CENTRE_OF}${CIRCLE_WORD} ${KIND} ${TRIANGLE}${ITS_CENTRE}`,
  // "đường tròn (O) ngoại tiếp tam giác ABC"
  phrase`${CIRCLE} ${KIND} ${TRIANGLE}`,
  // "đường tròn ngoại tiếp và đường tròn nội tiếp tam giác ABC"
  phrase`${NOT_CENTRE_OF}${CIRCLE_WORD}(?: ${NAMED})? ${KIND}~(?:,|và)~${CIRCLE_WORD} (?:nội|ngoại)~tiếp ${TRIANGLE}`,
  // "tam giác ABC nội tiếp đường tròn (O; R)", "tam giác ABC ngoại tiếp (I)"
  phrase`${TRIANGLE}${SAME_TRIANGLE}${named("within", "nội|ngoại")}~tiếp (?:trong )?(?:nửa )?(?:${CIRCLE_WORD}(?: ${NAMED})?|${BRACKET})`,
];

/** "tam giác ABC ngoại tiếp (I) và nội tiếp đường tròn (O)" */
const AND_OTHER = phrase`~(?:,|và)~${named("kind", "nội|ngoại")}~tiếp (?:trong )?(?:${CIRCLE_WORD} ${NAMED}|${BRACKET})`;

export const scanTriangleCircles = perProblem((text): readonly TriangleCircle[] => {
  const found = TRIANGLE_CIRCLES.flatMap((form) =>
    all(form, text).flatMap(({ kind, within, name, O, at, end, text: told }): TriangleCircle[] => {
      const spec: Spec = kind === "nội" || within === "ngoại" ? "inscribedIn" : "through3";
      const circle = { spec, triangle: name, centre: O, at, text: told };
      const other = next(AND_OTHER, text, end);
      const otherSpec = other?.kind === "nội" ? "through3" : "inscribedIn";
      return other && otherSpec !== spec
        ? [circle, { ...circle, spec: otherSpec, centre: other.O, at: other.at, text: told + other.text }]
        : [circle];
    }),
  );
  return found.sort((a, b) => a.at - b.at);
});
