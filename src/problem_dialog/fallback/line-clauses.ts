/** Lines through points, and points at given distances. */
import { add, along, distance, lerp, type Point3, sub, unit } from "../../figure/vector";
import { named } from "../../problem_engine/text/phrase";
import { LABEL, pair, pt, START, said, say, words } from "../../problem_engine/text/say";
import {
  AT,
  type Clause,
  clause,
  DRAWN,
  isStraight,
  LINE,
  PARALLEL,
  PERPENDICULAR,
  THROUGH,
} from "./clause-phrases";
import { at, lineInter, quarterTurn } from "./figure";
import { dropFoot, isBeyond } from "./named-points";

const LINE_THROUGH = `${THROUGH}${pt("P")}~,?~${DRAWN}${words("(?:một )?(?:đường thẳng )?")}` as const;

// "Qua A kẻ đường thẳng vuông góc với BC tại D", "… cắt AC tại D"
export const perpendicularThrough = clause(
  say`${LINE_THROUGH}${PERPENDICULAR}${pair("U", "V")} ?,? ?(?:cắt ${LINE}?${pair("X", "Y")} )?${AT}${pt("D")}`,
  ({ P, U, V, X, Y, D }, fig) => {
    if (!X) return dropFoot(fig, P, D, [U, V]);
    const known = fig.at(P, U, V, X, Y);
    if (!known) return;
    const [through, u, v, x, y] = known;
    if (!fig.define(lineInter(through, add(through, quarterTurn(sub(v, u))), x, y), D)) return;
    fig.addSeg(P, D, "do");
    if (isStraight(u, through, v)) fig.addRight(D, P, distance(u, through) > 1e-6 ? U : V);
  },
);

// "Đường thẳng vuông góc với BC tại M cắt AB tại E và cắt AC tại F"
export const perpendicularAt = clause(
  say`đường thẳng ${PERPENDICULAR}${pair("U", "V")} ${AT}${pt("M")} cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("E")}(?:,? (?:và )?cắt ${LINE}?${pair("Z", "W")} ${AT}${pt("F")})?`,
  ({ U, V, M, X, Y, E, Z, W, F }, fig) => {
    const known = fig.at(M, U, V);
    if (!known) return;
    const [foot, u, v] = known;
    const arm = distance(u, foot) > 1e-6 ? U : V;
    for (const [a, b, name] of [
      [X, Y, E],
      [Z, W, F],
    ] as const) {
      const line = fig.at(a, b);
      if (!line || !fig.define(lineInter(foot, add(foot, quarterTurn(sub(v, u))), ...line), name)) continue;
      fig.addSeg(M, name, "do");
      fig.addRight(arm, M, name);
      if (name === F) fig.addSeg(W, F, "dut");
    }
  },
);

// "Qua B kẻ đường thẳng song song với AC, qua C kẻ đường thẳng song song với AB, hai đường thẳng này cắt nhau tại K"
export const twoParallels = clause(
  say`${LINE_THROUGH}${PARALLEL}${pair("X", "Y")} ?(?:,|và) ${THROUGH}${pt("Q")} ?,? ${DRAWN}(?:đường thẳng )?${PARALLEL}${pair("U", "V")} ?[,.] hai đường thẳng (?:này |đó )?cắt nhau ${AT}${pt("K")}`,
  ({ P, X, Y, Q, U, V, K }, fig) => {
    const known = fig.at(P, X, Y, Q, U, V);
    if (!known) return;
    const [p, x, y, q, u, v] = known;
    if (!fig.define(lineInter(p, add(p, sub(y, x)), q, add(q, sub(v, u))), K)) return;
    fig.addSeg(P, K, "cam");
    fig.addSeg(Q, K, "cam");
  },
);

// "Qua M kẻ đường thẳng song song với BC, cắt AC tại N", "kẻ MN // BC (N thuộc AC)"
export const parallelThrough = clause(
  say`${LINE_THROUGH}${PARALLEL}${pair("X", "Y")} ?,? (?:và )?cắt ${LINE}?${pair("U", "V")} ${AT}${pt("Q")}|${DRAWN}${named("P", LABEL)}${pt("Q")} ${PARALLEL}${pair("X", "Y")} \(${LABEL} (?:thuộc|∈) ${LINE}?${pair("U", "V")} \)`,
  ({ P, X, Y, U, V, Q }, fig) => {
    const known = fig.at(P, X, Y, U, V);
    if (!known) return;
    const [p, x, y, ...line] = known;
    if (fig.define(lineInter(p, add(p, sub(y, x)), ...line), Q)) fig.addSeg(P, Q, "cam");
  },
);

// "Gọi E và F lần lượt là hình chiếu của B và C lên AD"
export const joinFeet = clause(
  say`${START}${pt("E")} (?:,|và) ${pt("F")} lần lượt là hình chiếu`,
  ({ E, F }, fig) => {
    if (!fig.has("H", E, F) || E === "H" || F === "H") return;
    fig.addLoop(["H", E, F], "cam");
  },
);

// "Trên cạnh BC lấy điểm D bất kì"
export const anyPoint = clause(
  say`trên (?:cạnh|đoạn(?: thẳng)?) ${pair("X", "Y")},? lấy (?:một )?(?:điểm )?${pt("P")}(?! (?:và|sao cho|với|thỏa mãn))(?!,? sao)`,
  ({ X, Y, P }, fig) => {
    const ends = fig.at(X, Y);
    if (ends) fig.placeNew(P, lerp(...ends, 0.36));
  },
);

// "Trên cạnh AB lấy điểm D, trên cạnh AC lấy điểm E sao cho AD = AE"
export const equalOnSides = clause(
  say`trên (?:cạnh |tia )?${pair("X", "Y")},? lấy (?:điểm )?${pt("D")} ?(?:,|và) trên (?:cạnh |tia )?${pair("U", "V")},? lấy (?:điểm )?${pt("E")} sao cho ${pair("A", "B")} = ${pair("C", "F")}`,
  ({ X, Y, D, U, V, E, A, B, C, F }, fig) => {
    const known = fig.at(X, Y, U, V);
    if (!known || A + B !== X + D || C + F !== U + E) return;
    const [x, y, u, v] = known;
    fig.placeNew(D, lerp(x, y, 0.55));
    const [d = x] = fig.at(D) ?? [];
    if (fig.define(along(u, unit(sub(v, u)), distance(x, d)), E)) fig.addSeg(D, E, "cam");
  },
);

// "Trên tia đối của tia MA lấy điểm D sao cho MD = MA", "trên tia DN lấy điểm E sao cho NE = DN",
// "trên đoạn AB lấy điểm P sao cho AP = CD"
export const atDistance = clause(
  say`trên ${said("opposite", "tia đối (?:của )?(?:tia )?")}?(?:tia |cạnh |đoạn (?:thẳng )?)?${pair("X", "Y")},? lấy (?:điểm )?${pt("P")} sao cho ${pair("U", "V")} = ${pair("S", "T")}`,
  ({ opposite, X, Y, P, U, V, S, T }, fig) => {
    const told = [U + V, S + T];
    const from = [X, Y].find((end) => told.includes(end + P) || told.includes(P + end));
    const length = fig.at(...((U === P || V === P ? [S, T] : [U, V]) as [string, string]));
    const ends = fig.at(X, Y);
    if (!from || !length || !ends || (opposite && from === Y)) return;
    const [start, end] = ends;
    const direction = unit(opposite ? sub(start, end) : sub(end, start));
    const [origin = start] = fig.at(from) ?? [];
    if (!fig.define(along(origin, direction, distance(...length)), P)) return;
    fig.addSeg(from, P, "xanh");
    if (opposite && fig.has("A")) fig.addSeg("A", P, "cam");
  },
);

// "BD = DE = EC"
export const trisection: Clause = (fig, { text }) => {
  const side = fig.at("B", "C");
  if (!side || !THIRDS.test(text)) return;
  for (const [name, part] of [
    ["D", 1 / 3],
    ["E", 2 / 3],
  ] as const) {
    if (fig.define(lerp(...side, part), name)) fig.addSeg("A", name);
  }
};
const THIRDS = say`BD = DE = EC`;

/** The usual one first; the others for sides that it misses or meets at a corner. */
const ANY_DIRECTIONS = [at(1, 0.52), at(1, -0.3), at(0.35, 1), at(-0.35, 1)];

// "Đường thẳng qua G cắt AB và AC lần lượt tại I và K"
export const anyLineThrough = clause(
  say`đường thẳng (?:bất k[ìỳ] )?(?:đi )?qua ${pt("T")} cắt ${LINE}?${pair("X", "Y")} (?:,|và) ${LINE}?${pair("Z", "W")} lần lượt tại ${pt("I")} và ${pt("K")}`,
  ({ T, X, Y, Z, W, I, K }, fig) => {
    const known = fig.at(T, X, Y, Z, W);
    if (!known || fig.has(I, K)) return;
    const [through, x, y, z, w] = known;
    const cuts = ANY_DIRECTIONS.map((direction) => {
      const beyond = add(through, direction);
      return [lineInter(through, beyond, x, y), lineInter(through, beyond, z, w)] as const;
    });
    const isOn = (p: Point3 | undefined, a: Point3, b: Point3) =>
      p !== undefined && !isBeyond(p, lerp(a, b, 0.05), lerp(a, b, 0.95));
    const [i, k] = cuts.find(([p, q]) => isOn(p, x, y) && isOn(q, z, w)) ?? cuts[0] ?? [];
    fig.placeNew(I, i);
    fig.placeNew(K, k);
    fig.addSeg(I, K, "do");
  },
);

// "Đường thẳng đi qua M và N cắt AB tại P, cắt AC tại Q"
export const lineThroughTwo = clause(
  say`đi qua (?:hai điểm )?${pt("M")} và ${pt("N")} cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("P")} ?(?:,|và) cắt ${LINE}?${pair("U", "V")} ${AT}${pt("Q")}`,
  ({ M, N, X, Y, P, U, V, Q }, fig) => {
    for (const [a, b, name] of [
      [X, Y, P],
      [U, V, Q],
    ] as const) {
      const known = fig.at(M, N, a, b);
      if (known) fig.placeNew(name, lineInter(...known));
    }
    fig.addSeg(P, Q, "cam");
  },
);
