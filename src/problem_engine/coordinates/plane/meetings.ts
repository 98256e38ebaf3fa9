/**
 * Where lines and curves meet: "d cắt (I) tại A, B", "d cắt các đường thẳng a, b lần lượt tại A, B", "M là giao điểm của d và ε".
 * Each named point lies on both; which of several meetings it is shows in what else is told.
 */
import { makeAddPointIntent } from "../../plane_model/intents";
import { listOf, named, next, rewrite } from "../../text/phrase";
import { END, namesIn, pt, START, say, words } from "../../text/say";
import { locus, rewriteChains } from "./phrases";
import type { Told } from "./told";

const POINTS =
  `${words("(?:các |hai |ba |một )?(?:điểm )?(?:phân biệt )?(?:thứ hai )?(?:là )?")}${named("points", listOf(`(?:${words("điểm")}~)?[A-Z]${END}`, 1))}` as const;
const MEET = words("(?:lại )?(?:cắt(?: lại)?|giao|tiếp xúc(?: ngoài| trong)?)(?: với)?");
const IN_ORDER = words("(?:lần lượt |theo thứ tự )?");
/** The third line of "d cắt Ox, Oy …" takes the second point. */
const TWO =
  `${words("(?:cả )?(?:các |hai )?(?:đường thẳng |đường tròn |cạnh )?")}${locus("two")}(?:~(?:,|và)~(?:${words("với")}~)?${locus("three")})?` as const;

/** "vuông góc với a cắt b tại M" doesn't tell of a. */
const SUBJECT =
  `(?<!${words("(?:với|của|qua|từ|lên|//|⊥) (?:đường thẳng |đường tròn |cạnh )?")})${START}${locus("one")}` as const;

const CUTS = say`${SUBJECT} ?,? ${MEET} ${TWO} ${IN_ORDER}(?:tại|ở) ${POINTS}`;
/** "A, B lần lượt là giao điểm của a, b với d" */
const EACH_WITH = say`${START}${pt("A")} (?:,|và) ${pt("B")} ${IN_ORDER}là (?:các |hai )?giao điểm của ${locus("one")} (?:,|và) ${locus("two")} với ${locus("three")}`;
/** "… và cắt b tại B" */
const AND_CUTS = say` ?(?:,|và|, và) ${MEET} ${TWO} ${IN_ORDER}(?:tại|ở) ${POINTS}`;
const MEETINGS = [
  say`${SUBJECT} (?:và|,) ${locus("two")} (?:cắt|giao|tiếp xúc)(?: ngoài| trong)?(?: với)?(?: nhau)? (?:tại|ở) ${POINTS}${named("three", "")}`,
  say`${START}${POINTS} ${IN_ORDER}là (?:các |hai )?(?:giao điểm|tiếp điểm)(?: thứ hai)? (?:của )?(?:hai )?${locus("one")} (?:và|với) ${TWO}`,
];

const isPair = (place: string): boolean => /^[A-Z]{2}$/.test(place);
const isLine = (place: string): boolean => /^[a-z]$/.test(place) || isPair(place);

/** False where both are sides of a figure, which the rules know better. */
function meet(told: Told, one: string, two: string, names: readonly string[]): boolean {
  if (isPair(one) && isPair(two)) return false;
  const [A] = names;
  if (!A) return false;
  if (isLine(one) && isLine(two)) {
    told.steps.push(makeAddPointIntent(A, { kind: "intersection", of: [one, two] }));
    for (const place of [one, two]) told.keepOnRay(A, place);
    return names.length === 1;
  }
  for (const name of names) for (const place of [one, two]) told.lies(name, place);
  told.keepApart(names);
  return true;
}

interface Found {
  readonly text: string;
  readonly one: string;
  readonly two: string;
  readonly three: string;
  readonly points: string;
}

function tell(told: Told, { text, one, two, three, points }: Found): boolean {
  const names = namesIn(points);
  const [A = "", B = ""] = names;
  // The first meeting is one of the points that are there.
  if (/thứ hai|lại/i.test(text)) for (const other of told.givens.points.keys()) told.keepApart([A, other]);
  // Where both are given, they touch or don't.
  const round = [one, two].find((place) => place.startsWith("("));
  if (/tiếp xúc/i.test(text) && round && !three)
    told.touches(round.slice(1, -1), round === one ? two : one, names.length === 1 ? A : "");
  if (!three) return meet(told, one, two, names);
  return names.length === 2 && meet(told, one, two, [A]) && meet(told, one, three, [B]);
}

export function readMeetings(prose: string, told: Told): string {
  const cut = rewriteChains(prose, CUTS, (found) => {
    if (!tell(told, found)) return undefined;
    let { end } = found;
    for (let more = next(AND_CUTS, prose, end); more; more = next(AND_CUTS, prose, end)) {
      if (!tell(told, { ...more, one: found.one })) break;
      end = more.end;
    }
    return { end, put: nameOf(found.one) };
  });
  const withEach = rewrite(cut, EACH_WITH, ({ A, B, one, two, three, text }) =>
    meet(told, one, three, [A]) && meet(told, two, three, [B]) ? `${A}, ${B}` : text,
  );
  return MEETINGS.reduce(
    (text, form) => rewrite(text, form, (found) => (tell(told, found) ? found.points : found.text)),
    withEach,
  );
}

const nameOf = (place: string): string => (isLine(place) ? `đường thẳng ${place}` : place);
