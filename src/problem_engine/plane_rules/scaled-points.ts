/**
 * Points at one ratio on several rays: "Trên các tia OA, OB lấy các điểm A', B' sao cho OA'/OA = OB'/OB = 2", and the image of a
 * figure in perspective from a point, which has its points on such rays.
 */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { placeOf, polygonLettersBefore } from "../plane_phrases/named-before";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause } from "../rules/rule";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR, splitPairList } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, before, cap, first, gap, listOf, named, opt, phrase } from "../text/phrase";

/** "3/2", "0,5" */
const RATIO = `${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?` as const;
const readRatio = ({ over, under }: { over: string; under: string }): number =>
  parseDecimal(over) / (under ? parseDecimal(under) : 1);
/** Of a ratio that is a mere letter, "k". */
const FREE_RATIO = 0.6;

/** X at `ratio` of the way from the first point to the second. */
const placeAtRatio = (X: string, from: string, to: string, ratio: number): Intent2d =>
  makeAddPointIntent(X, { kind: "affine", points: [from, to], weights: [1 - ratio, ratio] });

const DOUBLE_PRIMED = "[A-Z](?:['′]{1,2}|[″\\d])?(?![\\p{L}\\d'′″])";
const LABEL = phrase`[A-Z](?:['′]{1,2}|[″\d])?`;
const ON_RAYS = phrase`${cap("trên")} ${opt("các")}${opt("tia")}${named("rays", listOf(`(?:tia )?[A-Z]{2}${CAPITALS_END}`))}~,?~${opt("ta")}${opt(IN_ORDER)}lấy ${opt(IN_ORDER)}${opt("các")}${opt("điểm")}${named("points", listOf(DOUBLE_PRIMED))}${gap(120, ".;")}sao~cho ${named("condition", "[^.;]{0,160}")}`;
/** "OA'/OA = OB'/OB = 3/2": its last member */
const ENDS_IN_RATIO = phrase`=~${RATIO}~$`;

function* pointsOnRays(text: string, known: ReadonlySet<string>): Generator<Intent2d[]> {
  for (const { rays: written, points, condition } of all(ON_RAYS, text)) {
    const rays = splitPairList(written);
    const names = all(LABEL, points).map((label) => normalizePrimeMarks(label.text).replace("″", "''"));
    // Points with plain names are read with all lengths on sides.
    const isOwn = condition.includes("/") && names.some((name) => name.length > 1);
    if (!isOwn || rays.length !== names.length) continue;
    const told = first(ENDS_IN_RATIO, condition);
    const ratio = told ? readRatio(told) : FREE_RATIO;
    const starts = [...new Set(rays.map((ray) => ray.charAt(0)))].filter((start) => !known.has(start));
    if (!(ratio > 0) || rays.some((ray) => ray.charAt(0) === ray.charAt(1))) continue;
    yield [
      ...starts.map((start) => makeAddPointIntent(start, { kind: "free" })),
      ...rays.map((ray, i) => placeAtRatio(names[i]!, ray.charAt(0), ray.charAt(1), ratio)),
    ];
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Figures in perspective

const PERSPECTIVE = phrase`phối cảnh ${opt("với nhau")}tâm ${CAPITAL("O")}${NAME_END} ${opt("của")}${opt("đoạn(?: thẳng)?|tam~giác|tứ~giác")}${named("figure", "[A-Z]{2,4}")}${CAPITALS_END}(?:~,?~${opt("theo|với")}tỉ~số ${opt("đồng dạng")}(?:${named("letter", "[a-z]")}~=?~)?(?:${RATIO})?)?`;
const findPerspective = perProblem((problem) => first(PERSPECTIVE, problem));
/** "Gọi DE là hình đồng dạng": the names of the images, in the order of their corners. */
const IMAGES = phrase`(?<!\p{L})${named("names", "[A-Z]{2,4}")} (?:là )?(?:hình )?đồng dạng $`;
/** "Cho điểm O nằm ngoài đoạn thẳng AB" */
const OUTSIDE = phrase`điểm ${CAPITAL("O")}${NAME_END} ${opt("nằm")}ngoài ${opt("một")}đoạn(?: thẳng)? ${PAIR("figure")}${NAME_END}`;
const PLACES = [
  [0, 0],
  [5, 0],
] as const;
const CENTRE = [2, 4] as const;

/** A segment and the point outside of it, from which the statement starts. */
const placeSegment = (figure: string, O: string, known: ReadonlySet<string>): Intent2d[] => [
  ...(figure.length > 2 ? "" : figure)
    .split("")
    .flatMap((end, i) => (known.has(end) ? [] : makeAddPointIntent(end, { kind: "free", at: PLACES[i] }))),
  ...(known.has(O) ? [] : [makeAddPointIntent(O, { kind: "free", at: CENTRE })]),
  ...(figure.length > 2 ? [] : [makeConnectIntent(figure.charAt(0), figure.charAt(1))]),
];

function* images(text: string, known: ReadonlySet<string>): Generator<Intent2d[]> {
  for (const found of all(PERSPECTIVE, text)) {
    const { O, figure } = found;
    const ratio = found.over ? readRatio(found) : FREE_RATIO;
    const corners = [...figure];
    if (new Set([O, ...corners]).size <= corners.length || !(ratio > 0) || Math.abs(ratio - 1) < 1e-6)
      continue;
    const told = first(IMAGES, before(text, found.at))?.names ?? "";
    const imageOf = (corner: string) => told[corners.indexOf(corner)] ?? `${corner}'`;
    const sides = corners
      .slice(corners.length > 2 ? 0 : 1)
      .map((end, i) => [corners.at(corners.length > 2 ? i - 1 : 0)!, end] as const);
    yield [
      ...placeSegment(figure, O, known),
      ...corners.flatMap((corner) => [
        placeAtRatio(imageOf(corner), O, corner, ratio),
        makeConnectIntent(O, ratio > 1 ? imageOf(corner) : corner),
      ]),
      ...sides.map(([one, other]) => makeConnectIntent(imageOf(one), imageOf(other))),
    ];
  }
}

export const drawScaledPoints = eachClause<Intent2d>(function* (clause, { problem }) {
  const known = polygonLettersBefore(problem, placeOf(clause, problem));
  yield* pointsOnRays(clause.text, known);
  yield* images(clause.text, known);
  const outside = first(OUTSIDE, clause.text);
  if (outside && findPerspective(problem)?.O === outside.O)
    yield placeSegment(outside.figure, outside.O, known);
});
