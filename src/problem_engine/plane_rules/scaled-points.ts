/** The image of a figure in perspective from a point: "hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2". */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { placeOf, polygonLettersBefore } from "../plane_phrases/named-before";
import { eachClause } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, before, first, named, opt, phrase } from "../text/phrase";

/** "3/2", "0,5" */
const RATIO = `${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?` as const;
const readRatio = ({ over, under }: { over: string; under: string }): number =>
  parseDecimal(over) / (under ? parseDecimal(under) : 1);
/** Of a ratio that is a mere letter, "k". */
const FREE_RATIO = 0.6;

/** X at `ratio` of the way from the first point to the second. */
const placeAtRatio = (X: string, from: string, to: string, ratio: number): Intent2d =>
  makeAddPointIntent(X, { kind: "affine", points: [from, to], weights: [1 - ratio, ratio] });

const PERSPECTIVE = phrase`phối cảnh ${opt("với nhau")}tâm ${CAPITAL("O")}${NAME_END} ${opt("của")}${opt("đoạn(?: thẳng)?|tam~giác|tứ~giác")}${named("figure", "[A-Z]{2,4}")}${CAPITALS_END}(?:~,?~${opt("theo|với")}tỉ~số ${opt("đồng dạng")}(?:${named("letter", "[a-z]")}~=?~)?(?:${RATIO})?)?`;
/** "Gọi DE là hình đồng dạng": the names of the images, in the order of their corners. */
const IMAGES = phrase`(?<!\p{L})${named("names", "[A-Z]{2,4}")} (?:là )?(?:hình )?đồng dạng $`;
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

export const drawScaledPoints = eachClause<Intent2d>(function* (clause, { problem }) {
  const { text } = clause;
  const known = polygonLettersBefore(problem, placeOf(clause, problem));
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
});
