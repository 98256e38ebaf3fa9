/** Arcs, tangents, diameters and chords of the circle about O. */
import { add, distance, midpoint, type Point3, sub } from "../../figure/vector";
import { pair, pt, START, said, say, words } from "../../problem_engine/text/say";
import { AT, aboutO, CIRCLE_O, clause, farthest, LINE } from "./clause-phrases";
import { type FigureRecord, lineCircle2D, lineInter, onCircle, quarterTurn } from "./figure";

const FRACTION_OF_ARC = 0.38;

// "Trên cung nhỏ BC lấy điểm M", "M thuộc cung AB", "M là điểm chính giữa cung nhỏ BC"
export const pointOnArc = clause(
  say`(?:trên|thuộc) cung ${said("size", "nhỏ|lớn")}? ?${pair("X", "Y")},? (?:lấy )?(?:một )?(?:điểm )?${pt("P")}|${START}${pt("P")} (?:là (?:một )?điểm )?(?:bất k[ìỳ] )?${said("middle", "chính giữa (?:của )?")}?(?:(?:nằm )?trên |thuộc )?cung ${said("size", "nhỏ|lớn")}? ?${pair("X", "Y")}`,
  ({ size, middle, X, Y, P }, fig, { text, isSemi }) => {
    const known = aboutO(fig, X, Y);
    if (!known || fig.has(P)) return;
    const [center, from, to] = known;
    const angle = (p: Point3) => Math.atan2(p[1] - center[1], p[0] - center[0]);
    const [a, b] = [angle(from), angle(to)];
    const turn = Math.abs(b - a) > Math.PI ? b - a - Math.sign(b - a) * 2 * Math.PI : b - a;
    const part = (usual: number) => (middle ? 0.5 : usual);
    let place = a + part(FRACTION_OF_ARC) * turn;
    if (/lớn/i.test(size)) place = a + part(0.42) * (turn - Math.sign(turn) * 2 * Math.PI);
    else if (isSemi && !size) {
      const [low, high] = [a, b].map((t) => (t + 2 * Math.PI) % (2 * Math.PI)).sort((s, t) => s - t);
      const isNearB = LONGER_AC.test(text) && low === 0 && (high ?? 0) > 3;
      place = (low ?? 0) + part(isNearB ? 0.36 : 0.42) * ((high ?? 0) - (low ?? 0));
    }
    fig.placeNew(P, onCircle(center, distance(center, from), place));
    if (!isSemi) fig.addSeg(P, "A");
    fig.addSeg(P, X);
    fig.addSeg(P, Y);
  },
);
const LONGER_AC = say`AC > CB`;

/** The tangent at a point of the circle, by two of its points. */
function tangentAt(fig: FigureRecord, touch: string): [Point3, Point3] | undefined {
  const [center, place] = aboutO(fig, touch) ?? [];
  return center && place && [place, add(place, quarterTurn(sub(place, center)))];
}

// "Tiếp tuyến tại B và C của (O) cắt nhau tại T"
export const twoTangents = clause(
  say`tiếp tuyến (?:của (?:đường tròn )?(?:\(O\) )?)?tại ${pt("P")} và (?:tại )?${pt("Q")} ${CIRCLE_O}cắt nhau ${AT}${pt("T")}`,
  ({ P, Q, T }, fig) => {
    const [first, second] = [tangentAt(fig, P), tangentAt(fig, Q)];
    if (!first || !second || !fig.define(lineInter(...first, ...second), T)) return;
    for (const touch of [P, Q]) {
      fig.addSeg(touch, T, "do");
      fig.addRight("O", touch, T);
    }
  },
);

// "Tiếp tuyến tại A của (O) cắt BC tại M"
export const oneTangent = clause(
  say`tiếp tuyến (?:của (?:đường tròn )?(?:\(O\) )?)?tại ${pt("P")} ${CIRCLE_O}cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("M")}`,
  ({ P, X, Y, M }, fig) => {
    const tangent = tangentAt(fig, P);
    const line = fig.at(X, Y);
    if (!tangent || !line || !fig.define(lineInter(...tangent, ...line), M)) return;
    fig.addSeg(P, M, "do");
    fig.addSeg(Y, M, "dut");
    fig.addRight("O", P, M);
  },
);

// "Kẻ đường kính AD của (O)"
export const diameter = clause(say`đường kính ${pair("X", "Y")}`, ({ X, Y }, fig) => {
  const known = aboutO(fig, X);
  if (!known || fig.has(Y)) return;
  fig.placeNew(Y, sub(add(known[0], known[0]), known[1]));
  fig.addSeg(X, Y, "cam");
});

const AGAIN = words("(?:điểm thứ hai |giao điểm thứ hai )?(?:là )?(?:điểm )?");
// "Đường thẳng AH cắt (O) tại điểm thứ hai K", "K là giao điểm của AH với (O)"
export const lineMeetsCircle = clause(
  say`${START}${pt("P")} là giao điểm (?:thứ hai )?(?:của )?${LINE}?${pair("X", "Y")} (?:và|với) (?:đường tròn )?\(O\)|(?<!(?:với|⊥|//) )${START}${LINE}?${pair("X", "Y")} cắt (?:lại )?(?:đường tròn )?\(O\) ${AT}${AGAIN}${pt("P")}`,
  ({ P, X, Y }, fig, { text }) => {
    const known = aboutO(fig, X, Y);
    const [radius] = fig.listed("tron")[0]?.lengths ?? [];
    if (!known || radius === undefined || fig.has(P)) return;
    const [center, from, to] = known;
    const meetings = lineCircle2D(from, sub(to, from), center, radius);
    const middle = midpoint(from, to);
    const place = BETWEEN.test(text)
      ? meetings?.toSorted((p, q) => distance(middle, p) - distance(middle, q))[0]
      : farthest(from, meetings);
    if (fig.placeNew(P, place)) fig.addSeg(X, P, "xanh");
  },
);
const BETWEEN = say`nằm giữa`;
