/**
 * Statements in the coordinate plane. Coordinates and equations are data for the rules that know all the rest: the data is taken
 * out, the rules read the plain sentence that is left, what is given is held in its place, and what is open is solved.
 */
import { distance } from "../../../common/vec2";
import { findOverlaps } from "../../plane_figure/figure-checks";
import { formatPartialTodo } from "../../plane_figure/messages";
import { readTold } from "../../plane_figure/placing/settle";
import { normalizeStatement, recognizeIntents2d } from "../../plane_figure/recognise";
import type { ConstructionSpec } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import { about, phrase } from "../../text/phrase";
import { drawWhatIsAsked } from "../asked";
import { readCircles } from "./circles";
import { readConditions } from "./conditions";
import { readConics } from "./conics";
import { type Construction, construct } from "./construct";
import { readGivens } from "./givens";
import { readLines } from "./lines";
import { pointsIn } from "./named";
import { readPoints } from "./points";
import { type Settled, settle } from "./settle";
import { readStatement } from "./statement";
import { Told } from "./told";
import { joinVariants } from "./variants";
import { withoutHelpers, writeCode } from "./write";

const READERS = [readConics, readCircles, readLines, readPoints, readConditions];

export type PlaneFigure =
  | { readonly ok: true; readonly code: string; readonly partial?: { readonly message: string } }
  | { readonly ok: false; readonly reason: "unknown-curve" | "no-solution" };

/** Every step on the way, for `npm run draw`. */
export function read(statement: string) {
  const givens = readGivens(readStatement(statement).told);
  const told = new Told(givens);
  const asked = drawWhatIsAsked(givens.prose);
  const prose = READERS.reduce((left, read) => read(left, told), asked);
  const introduced = [
    ...[...givens.lines.keys()].map((d) => `Cho đường thẳng ${d}. `),
    ...[...givens.circles.keys()].map((I) => `Cho đường tròn (${I}). `),
  ].join("");
  const recognition = recognizeIntents2d(normalizeStatement(introduced + prose));
  const named = pointsIn(asked);
  const construction: Construction = construct(told, recognition.intents, named);
  const facts = readTold(`${recognition.givens}. ${recognition.known}`);
  return { givens, asked, prose, told, recognition, named, construction, facts };
}

/** What is left of a clause when all it told was taken out: "Cho hai điểm A, B", "Vẽ đường thẳng d". */
const NOTHING_SAID = phrase`^(?:(?:[Cc]ho|[Gg]ọi|[Ll]ấy|[Vv]ẽ|[Tt]ìm|[Bb]iết|[Tt]rong đó|toạ độ|tọa độ|có|và|với|là|hai|ba|các|một|điểm|đỉnh|đường thẳng|đường tròn|elip|parabol|hàm số|sao cho|thoả mãn|thỏa mãn|\(~[A-Z]~\)|[A-Z]{1,2}|[a-zελμσφψω]|[,:])(?![\p{L}\d])~)*$`;

export function generatePlane(statement: string): PlaneFigure {
  const reading = read(statement);
  const { givens, told, recognition, named, construction, facts } = reading;
  if (givens.hasOther) return { ok: false, reason: "unknown-curve" };
  const found = [...settle(construction, told, facts)];
  // Two points may well fall together, but rather not.
  const [settled] = found.toSorted(
    (one, other) => findOverlaps(one.spec).length - findOverlaps(other.spec).length,
  );
  if (!settled) return { ok: false, reason: "no-solution" };
  const uncovered = recognition.coverage.uncovered.filter(({ text }) => !NOTHING_SAID.test(text));
  const others = found.filter((other) => other !== settled);
  // Who can't read a clause can't tell which of several solutions it means.
  const unsure = uncovered.length > 0 ? others.flatMap((other) => differing(settled, other)) : [];
  const loose = new Set([...settled.loose].filter((name) => !mayMove(name, reading.asked)));
  const dropped = new Set([...loose, ...unsure]);
  const specs = [settled, ...(settled.loose.size + unsure.length > 0 ? [] : others)];
  const { spec, texts } = joinVariants(
    specs.map((one) => withoutHelpers(one.spec, dropped)),
    named,
    told,
  );
  const code = writeCode(spec, construction.steps, told, texts);
  const missingNamed = [...named, ...linesIn(construction.spec)]
    .filter((name) => ![...spec.points, ...spec.shapes].some((entity) => entity.name === name))
    .map((name) => givens.labels.get(name) ?? name);
  const undrawn = [...givens.conics].flatMap(([name, { kind }]) =>
    kind === "hyperbola" ? { text: `hypebol ${givens.labels.get(name) ?? ""}` } : [],
  );
  const lacks = [...uncovered, ...undrawn];
  if (missingNamed.length + lacks.length === 0) return { ok: true, code };
  const message = formatPartialTodo({ uncovered: lacks, missingNamed, pruned: [] });
  return { ok: true, code, partial: { message } };
}

const linesIn = ({ shapes }: ConstructionSpec): string[] =>
  shapes.flatMap(({ name }) => (/^[a-z]\d?$/.test(name) ? name : []));

/** The open points that stand elsewhere in the other solution. */
function differing(one: Settled, other: Settled): string[] {
  const places = new Resolver2d(other.spec);
  return one.spec.points.flatMap((point) => {
    const place = places.point(point.name);
    const isSame = point.kind !== "free" || (place && distance(point, place) < 1e-4);
    return isSame ? [] : point.name;
  });
}

/** "M là điểm di động trên d", "điểm M bất kì" */
const MOVES = about(
  (name: string) =>
    phrase`${name}(?!\p{L})[^.;]{0,40}(?:di động|bất k[ìỳ]|thay đổi|t[uù][yỳ] ý|chuyển động)|(?:di động|bất k[ìỳ]|t[uù][yỳ] ý) ${name}(?!\p{L})`,
);
const mayMove = (name: string, prose: string): boolean => MOVES(name).test(prose);
