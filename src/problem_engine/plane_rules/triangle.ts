/**
 * Draws every triangle that a statement names: its kind from the words after the name. Its sizes it gets
 * when the figure is placed.
 */

import { findEqualSidesApex, parseSideInequalities } from "../plane_facts/triangle-facts";
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeDrawShapeIntent,
  makeMarkShapeIntent,
} from "../plane_model/intents";
import { isInsideEarlierPolygon, placeOf } from "../plane_phrases/named-before";
import { AT, TRIANGLE } from "../plane_phrases/words";
import type { PlaneRule, RuleContext, RuleMatch } from "../rules/rule";
import { type Clause, perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, sortedLetters, TRIPLE } from "../text/labels";

import { all, before, cap, first, named, next, phrase, WORD_END, WORD_START } from "../text/phrase";
import { collectSideFigureNames } from "./side-figure-layout";

type Triple = readonly [string, string, string];

/** By the place of the right angle: "right-at-B" has it at the second label, whatever its name. */
const RIGHT_VARIANTS = ["right-at-A", "right-at-B", "right-at-C"];
/** By the place of the apex; the name tells the base. */
const ISOSCELES_VARIANT_BY_APEX = ["isoceles-BC", "isoceles-CA", "isoceles-AB"];

// ---------------------------------------------------------------------------------------------------------------
// Names

const MORE_KINDS = `(?:(?:không (?:cân|đều|vuông|tù)|đều|vuông|cân|nhọn|tù)${WORD_END}~(?:,~)?)*`;
/** "tam giác vuông cân ABC" */
const NAME = phrase`${cap("tam")} giác ${named("kinds", `(?:${named("lead", "đều|vuông|cân|nhọn|tù")}${WORD_END}~(?:,~)?)?${MORE_KINDS}`)}${TRIPLE("name")}${CAPITALS_END}`;
/** "ABC là tam giác đều" */
const IS_TRIANGLE = phrase`${CAPITALS_START}${TRIPLE("name")} là ${TRIANGLE}`;

/** "hai tam giác ABC và DEF" */
const MANY_BEFORE = phrase`(?:[Hh]ai|2|ba|3|[Cc]ác) $`;
const MORE_NAMES = phrase`(?:~(?:,|và)~[A-Z]{3}(?![A-Z'′\p{Ll}]))+`;
/** "tam giác A'B'C'": not read, so its clause is not explained. */
const PRIMED_NAME = phrase`${TRIANGLE}[^.;]{0,30}?(?:[A-Z]['′]){3}`;

interface NamedTriangle {
  readonly labels: Triple;
  readonly lead: string;
  /** All that is said of it before the name: "vuông cân " */
  readonly kinds: string;
  readonly at: number;
  readonly end: number;
  /** What the clause says after the name, up to the next triangle. */
  readonly tail: string;
}

/** "…, vẽ các tam giác vuông cân tại A là ABD và ACE", but not "là tam giác vuông tại A" */
const OTHER_TRIANGLES = phrase`(?<!là\s)${TRIANGLE}`;

function findTriangles(text: string): NamedTriangle[] {
  const names = [
    ...all(NAME, text),
    ...all(IS_TRIANGLE, text).map((found) => ({ ...found, kinds: "", lead: "" })),
  ].sort((a, b) => a.at - b.at);
  return names.flatMap(({ name, kinds, lead, at, end }, i) => {
    const more = MANY_BEFORE.test(before(text, at)) ? next(MORE_NAMES, text, end) : undefined;
    const [tail = ""] = text.slice(more?.end ?? end, names[i + 1]?.at).split(OTHER_TRIANGLES, 1);

    return [name, ...(more?.text.match(/[A-Z]{3}/g) ?? [])].map(([a = "", b = "", c = ""]) => {
      return { labels: [a, b, c] as const, lead, kinds, at, end, tail };
    });
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Kinds

/** "đều" is also the everyday "all": it tells the kind only before anything else is named. */
const EQUILATERAL = phrase`^[^A-Z]*${WORD_START}đều(?!\p{L}| (?:nhọn|tù|vuông|bằng|nhỏ|lớn))`;
const EQUAL_ANGLES = phrase`(?:ba|3|các) góc đều`;
/** "tại A", and of several triangles "lần lượt tại A và D" */
const CORNERS = named("X", `[A-Z]${WORD_END}(?:~(?:,|và)~[A-Z]${WORD_END})*`);
const RIGHT_AT = phrase`vuông (?:lần~lượt )?${AT}${CORNERS}`;
const RIGHT_SIZE = phrase`${CAPITALS_START}${CAPITAL("X")}~=~90~°`;
const ISOSCELES_AT = phrase`cân (?:lần~lượt )?${AT}${CORNERS}`;
const RIGHT_ISOSCELES_AT = phrase`vuông cân (?:lần~lượt )?${AT}${CORNERS}`;

const cornerIn = (labels: Triple, corners = ""): string | undefined =>
  corners.match(/[A-Z]/g)?.find((corner) => labels.includes(corner));

function readTriangleVariant({ lead, labels, tail }: NamedTriangle): string {
  if (lead === "đều" || (EQUILATERAL.test(tail) && !EQUAL_ANGLES.test(tail))) return "equilateral";
  const placeNamedBy = (form: typeof RIGHT_AT) =>
    labels.indexOf(cornerIn(labels, first(form, tail)?.X) ?? "");
  return (
    RIGHT_VARIANTS[placeNamedBy(RIGHT_AT)] ??
    RIGHT_VARIANTS[placeNamedBy(RIGHT_SIZE)] ??
    ISOSCELES_VARIANT_BY_APEX[placeNamedBy(ISOSCELES_AT)] ??
    ISOSCELES_VARIANT_BY_APEX[findEqualSidesApex(labels, tail)] ??
    "any"
  );
}

/** "vuông cân", before anything else is named */
const RIGHT_ISOSCELES = phrase`^[^A-Z.;]{0,30}(?:vuông cân|cân vuông)${WORD_END}`;

/** The apex of a right isosceles triangle, told as "vuông cân tại A", by its right angle or by its equal sides. */
function findRightIsoscelesApex({ labels, kinds, tail }: NamedTriangle, variant: string): string | undefined {
  const told = cornerIn(labels, first(RIGHT_ISOSCELES_AT, tail)?.X);
  if (told) return told;
  const right = RIGHT_VARIANTS.indexOf(variant);
  const top = findEqualSidesApex(labels, tail);
  if (RIGHT_ISOSCELES.test(kinds) || RIGHT_ISOSCELES.test(tail)) return labels[right >= 0 ? right : top];
  return right >= 0 && top === right ? labels[right] : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Triangles in a circle

const RADIUS = "(?:~[;,]~[Rr])?";
/** "nội tiếp đường tròn (O; R)", "nội tiếp trong đường tròn" */
const INSCRIBED = phrase`nội~tiếp (?:trong )?(?:đường~tròn(?:~\(~${CAPITAL("O")}${RADIUS}~\)| tâm ${CAPITAL("O")})?|\(~${CAPITAL("O")}${RADIUS}~\))`;

/** The centre of the circle about the triangle; an empty text when the circle has no name. */
const findCircumcircleCenter = (text: string): string | undefined => first(INSCRIBED, text)?.O;

/** The end of the shorter leg, when the text compares the legs. */
function shorterLegEnd(text: string, vertex: string, ends: readonly [string, string]): string {
  const sides = parseSideInequalities(text, [vertex, ...ends])[0];
  const compared = sides?.every((side) => side.includes(vertex));
  return (compared && ends.find((end) => sides?.[0].includes(end))) || ends[0];
}

/** A right triangle in a circle has its longest side for a diameter. */
function layoutRightTriangleOnDiameter(
  labels: Triple,
  vertex: string,
  centre: string,
  tail: string,
  isIsosceles: boolean,
): Intent2d[] {
  const [a = "", b = ""] = labels.filter((label) => label !== vertex);
  const near = shorterLegEnd(tail, vertex, [a, b]);
  const far = near === a ? b : a;
  return [
    makeAddPointIntent(near, { kind: "free", at: [-4, 0] }),
    makeAddPointIntent(far, { kind: "free", at: [4, 0] }),
    makeAddPointIntent(centre, { kind: "midpoint", of: near + far }),
    makeDrawCircleIntent(centre, "centerThrough", { center: centre, through: near }),
    makeAddPointIntent(vertex, { kind: "onCircle", circle: centre, theta: isIsosceles ? Math.PI / 2 : 2.3 }),
    makeMarkShapeIntent("triangle", labels),
  ];
}

// ---------------------------------------------------------------------------------------------------------------

const namesIn = perProblem((problem) => all(NAME, problem));

function drawTriangle(
  problem: string,
  clause: Clause,
  triangle: NamedTriangle,
  earlier: readonly NamedTriangle[],
): Intent2d[] {
  const { labels, tail } = triangle;
  const place = placeOf(clause, problem);
  const mark = makeMarkShapeIntent("triangle", labels);
  if (collectSideFigureNames(problem).has(labels.join(""))) return [];
  if (isInsideEarlierPolygon(problem, labels, place + triangle.at)) return [mark];

  const told = readTriangleVariant(triangle);
  const apex = findRightIsoscelesApex(triangle, told);
  const others = [
    ...earlier.map((other) => other.labels.join("")),
    ...namesIn(problem).flatMap(({ name, at }) => (at < place ? [name] : [])),
  ];
  const sharesCorner = others.some((name) => labels.some((label) => name.includes(label)));
  const isRightIsosceles = apex !== undefined && !sharesCorner;
  const variant = (isRightIsosceles && RIGHT_VARIANTS[labels.indexOf(apex)]) || told;

  const right = labels[RIGHT_VARIANTS.indexOf(variant)];
  const centre = right && findCircumcircleCenter(tail);
  if (right && centre !== undefined && !labels.includes(centre || "O")) {
    return layoutRightTriangleOnDiameter(labels, right, centre || "O", tail, isRightIsosceles);
  }
  return [makeDrawShapeIntent("triangle", labels, variant)];
}

function match({ problem, clauses }: RuleContext): RuleMatch<Intent2d>[] {
  // A long text may say the same of the same triangle thousands of times.
  const said = new Set<string>();
  /** Those whose corners stand already by other steps. */
  const marked = new Set<string>();
  return clauses.flatMap((clause) => {
    const triangles = findTriangles(clause.text);
    const earlier: NamedTriangle[] = [];
    const intents = triangles.flatMap((triangle) => {
      const told = [triangle.kinds, ...triangle.labels, triangle.tail].join("|");
      const corners = sortedLetters(triangle.labels.join(""));
      if (said.has(told) || marked.has(corners)) return [];
      said.add(told);
      const steps = drawTriangle(problem, clause, triangle, earlier);
      if (steps.some(({ op }) => op === "mark-shape")) marked.add(corners);
      earlier.push(triangle);
      return steps;
    });
    const clauseIds = PRIMED_NAME.test(clause.text) ? [] : [clause.id];
    return triangles.length > 0 ? [{ clauseIds, intents }] : [];
  });
}

export const triangle: PlaneRule = {
  example: "Cho tam giác ABC vuông tại A có AB = 3 cm, AC = 4 cm",
  patterns: [NAME, IS_TRIANGLE],
  match,
};
