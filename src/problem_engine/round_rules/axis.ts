/**
 * Any round solids on one axis, read part by part: a funnel with a pipe, a tank with domed ends, water in a bowl, balls in a cone. It is asked
 * where the rules for single solids and their pairs give no figure that holds.
 */
import { stripQuestionClauses } from "../front/questions";
import type { SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { makePolygonIntent } from "../space_model/intents3d";
import { listPointLabels, NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, anyCase, first, named, type Phrase, phrase } from "../text/phrase";
import { answersFor, matchOfFigure, readIn, withoutQuestions } from "./answers";
import { AxisBodies, type Ring } from "./axis-bodies";
import { ACROSS, partsOnAxis } from "./axis-parts";
import { placeOnBases } from "./base-circle";
import { placeFeetOnBase } from "./base-projections";
import { generatorsIn, sectionsIn, untoldEnds } from "./circle-points";
import { crossingsIn, placeCrossings } from "./cross-circles";
import { onAxis, RoundFigure, type Size } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import { requireConeShape, requireFacts } from "./measures";
import { joinNamedLines } from "./named-lines";
import { CONE_OBJECT, CYLINDER_OBJECT, FRUSTUM_OBJECT, HALF_SPHERE, SPHERE_OBJECT } from "./object-words";
import { AMOUNT, amountIn, IS, requireSizes, WATER } from "./sizes";

const NOUNS = [CONE_OBJECT, FRUSTUM_OBJECT, CYLINDER_OBJECT, SPHERE_OBJECT];
const PLANE = anyCase(phrase`(?:mặt~phẳng|mp|thiết~diện)(?! (?:chứa )?đáy)`);
const AXIS_WORDS = anyCase(
  phrase`trục|thẳng hàng|đáy|nước|nắp|mái|thân|đường tròn|hình tròn|mặt phẳng song song|(?:cao|thấp) nhất|góc|bán kính`,
);
const EXTREME = phrase`${POINT("name")}${NAME_END} là (?:điểm|đỉnh) ${named("side", "cao|thấp")} nhất|(?:điểm|đỉnh) ${named("side", "cao|thấp")} nhất (?:của [^.;,A-Z]{1,25}? )?(?:là )?${POINT("name")}${NAME_END}`;
const PAIR = `${POINT("from")}${POINT("to")}` as const;
const AWAY = phrase`cách (?:mặt phẳng )?${named("what", "miệng|(?:mặt )?đáy(?: (?:trên|dưới))?|đỉnh|tâm")}[^.;,\d]{0,25}?(?: một (?:khoảng|đoạn))?${IS}${named("size", AMOUNT)}`;

/** "Hai nửa mặt cầu này cắt trục OO' lần lượt tại M và N", "Trục OO' cắt mặt ngoài của bồn tại M và N" */
const ON_AXIS = phrase`(?:cầu[^.;A-Z]{0,25}? cắt (?:trục |đường thẳng |đoạn thẳng )?${PAIR}|${PAIR}[^.;A-Z]{0,15}? cắt [^.;A-Z]{0,45}?(?:cầu|mặt ngoài|bề mặt|vỏ)[^.;A-Z]{0,25}?) (?:lần lượt )?tại (?:hai điểm )?${POINT("one")} và ${POINT("other")}${NAME_END}`;

const [BASE, UPPER, LOWER, NONE] = [phrase`đáy`, phrase`trên|miệng|nắp`, phrase`dưới`, phrase`(?!)`];

/** "Điểm S nằm trên mặt bán cầu sao cho SO vuông góc với mặt đáy" */
const POLE = phrase`${POINT("name")}${NAME_END}[^.;A-Z]{0,20}? (?:trên|thuộc) (?:mặt )?(?:${HALF_SPHERE.source})[^.;A-Z]{0,12}? ${POINT()}${POINT()} (?:vuông góc với|⊥) (?:mặt (?:phẳng )?)?(?:đáy|\()`;
/** "Gọi T là điểm tiếp xúc của hai quả cầu" */
const BETWEEN_BALLS = phrase`${POINT("name")}${NAME_END} là (?:tiếp điểm|điểm tiếp xúc) (?:của |giữa )?hai (?:quả|mặt|khối|hình|viên) (?:cầu|bi|bóng)`;

/** "tiếp xúc với mặt xung quanh của hình nón tại M thuộc SA" */
const TOUCHED_AT = phrase`(?:tiếp xúc|chạm|cắt)[^.;]{0,45}? tại (?:điểm )?${POINT("point")}${NAME_END} (?:thuộc|trên|nằm trên) (?:đường sinh |đoạn |cạnh )?${PAIR}${NAME_END}`;
const touchesIn = (told: string) =>
  all(TOUCHED_AT, told).map(({ from, to, point, text }) => ({
    line: [from, to].map(normalizePrimeMarks),
    point: normalizePrimeMarks(point),
    text,
  }));

export const axis: SpaceRule = {
  id: "axis",
  example:
    "Một tháp canh có thân là hình trụ, mái là hình nón. Hai đáy của hình trụ có tâm O (dưới) và O' (trên). Mái là hình nón đỉnh S, đáy là hình tròn tâm O'",
  patterns: NOUNS,
  match(context) {
    const { problem } = context;
    const [told, said] = [stripQuestionClauses(problem), withoutQuestions(problem)];
    if (parseSolidHeader(told)) return [];
    const parts = partsOnAxis(said);
    if (!parts || parts.length === 0) return [];
    const figure = new RoundFigure(problem);
    const solids = new AxisBodies(figure, said);
    const added = parts.map((part) => solids.add(part));
    if (added.includes(null)) return [];
    solids.finish(parts);
    const { rings, bodies, things } = solids;
    const words: string[] = [];
    const usual = (size: Size) => size(figure.usual);
    words.push(...all(ACROSS, said).map(({ text }) => text));
    const touch = first(BETWEEN_BALLS, said);
    const lower = bodies.find(({ kind }) => kind === "ball");
    if (touch && lower) figure.put(normalizePrimeMarks(touch.name), onAxis(lower.high));
    const pole = first(POLE, said);
    const dome = bodies.find(({ kind }) => kind === "dome");
    if (pole && dome) {
      figure.put(
        normalizePrimeMarks(pole.name),
        onAxis(dome.low === dome.spots[0]!.level ? dome.high : dome.low),
      );
      words.push(pole.text);
    }
    for (const { name, side } of all(EXTREME, said)) {
      const ends = bodies.map(({ low, high }) => (side === "cao" ? high : low));
      const way = side === "cao" ? 1 : -1;
      figure.put(normalizePrimeMarks(name), onAxis(ends.toSorted((a, b) => way * (usual(b) - usual(a)))[0]!));
    }
    const domes = bodies.filter(({ kind }) => kind === "dome");
    const cutAxis = domes.length === 2 ? first(ON_AXIS, said) : undefined;
    if (cutAxis) {
      words.push(cutAxis.text);
      const from = normalizePrimeMarks(cutAxis.from);
      const sorted = domes.toSorted(
        (a, b) => Number(b.spots[0]!.name === from) - Number(a.spots[0]!.name === from),
      );
      for (const [i, name] of [cutAxis.one, cutAxis.other].entries()) {
        const {
          low,
          high,
          spots: [centre],
        } = sorted[i]!;
        figure.put(normalizePrimeMarks(name), onAxis(low === centre!.level ? high : low));
      }
    }
    const centres = rings.map(({ name }) => name);
    const ringOf = (label: string): Ring | undefined => rings.find(({ name }) => name === label);
    for (const { ends, text } of generatorsIn(said)) {
      if (placeGenerator(ends)) words.push(text);
    }
    function placeGenerator([from, to]: readonly [string, string]): boolean {
      if (figure.has(from) || figure.has(to)) {
        const end = figure.has(from) ? to : from;
        const cone = bodies.find(
          ({ kind, spots }) => kind === "cone" && [from, to].includes(spots[1]?.name ?? ""),
        );
        const ring = cone && ringOf(cone.spots[0]!.name);
        ring?.circle.place({ bond: "apart", labels: [end] });
        figure.join(from, to);
        return ring !== undefined;
      }
      const body =
        bodies.find(({ kind }) => kind === "frustum") ?? bodies.find(({ kind }) => kind === "cylinder");
      const [one, other] = (body?.spots ?? []).map(({ name }) => ringOf(name));
      if (!one || !other) return false;
      const radiusOf = phrase`(?:${other.name}${from}|${one.name}${to})${NAME_END}`;
      const [first, second] = radiusOf.test(said) ? [other, one] : [one, other];
      const angle = figure.open(0.45 + 1.9 * one.circle.labels.length);
      first.circle.putAt(from, angle);
      second.circle.putAt(to, angle);
      figure.join(from, to);
      return true;
    }
    const levels = rings.map(({ level }) => usual(level));
    const baseWords = (ring: Ring, kind: string): Phrase => {
      const side = [Math.max(...levels), Math.min(...levels)].indexOf(usual(ring.level));
      if (kind === "cut" && ring === rings[0]) return BASE;
      return [UPPER, LOWER][side] ?? NONE;
    };
    for (const [i, { text, kind }] of parts.entries()) {
      const own = added[i]!;
      const sorted = rings.toSorted((a, b) => Number(own.includes(b)) - Number(own.includes(a)));
      const bases = sorted.map((ring) => ({
        centre: ring.name,
        circle: ring.circle,
        words: baseWords(ring, kind),
      }));
      words.push(...placeOnBases(figure, text, bases));
    }
    for (const { corners, text } of sectionsIn(said)) {
      const [one, other] = bodies.find(({ kind }) => kind !== "ball")?.spots ?? [];
      const ends = corners.filter((label) => label !== other?.name);
      const ring = ringOf(one?.name ?? "");
      if (!ring || ends.length !== 2 || corners.length !== 3) continue;
      ring.circle.place({ bond: "diameter", labels: ends });
      figure.add(makePolygonIntent({ vertices: [...corners] }));
      words.push(text);
    }
    for (const { from, end } of untoldEnds(said, centres)) {
      if (figure.has(end)) continue;
      ringOf(from)?.circle.place({ bond: "apart", labels: [end] });
      figure.join(from, end);
    }
    const lines = cutAxis ? said.replace(cutAxis.text, " ") : said;
    for (const [i, { kind, text }] of parts.entries()) {
      const ring = added[i]!.find(({ name }) => name !== bodies[0]!.spots[0]!.name);
      if (i === 0 || !ring || kind === "ball") continue;
      const found = [...(kind === "cut" ? crossingsIn(text, 0) : []), ...touchesIn(text)];
      words.push(...placeCrossings(figure, found, { ends: centres, level: ring.level }));
    }
    words.push(
      ...placeLineMeetings(figure, lines),
      ...placeFeetOnBase(figure, said),
      ...requireFacts(figure, told),
    );
    const cut = bodies.findIndex(({ kind }) => kind === "cut");
    const [host, level] = [bodies[cut - 1], bodies[cut]?.low];
    if (host && level) {
      for (const { what, size, text } of all(AWAY, said)) {
        const value = amountIn(told, size);
        const isHigh =
          /miệng|trên/.test(what) ||
          (what === "đỉnh" && usual(host.spots[1]?.level ?? host.low) > usual(level));
        const from = what === "tâm" ? host.spots[0]!.level : isHigh ? host.high : host.low;
        if (value) figure.measure({ size: (x) => Math.abs(level(x) - from(x)), value, isFirm: true });
        words.push(text);
      }
      for (const { size } of all(WATER, said)) {
        const value = amountIn(told, size);
        if (value) figure.measure({ size: (x) => level(x) - host.low(x), value, isFirm: true });
      }
    }
    const cone = bodies.find(({ kind }) => kind === "cone");
    const base = cone && ringOf(cone.spots[0]!.name);
    if (cone && base) {
      const height: Size = (x) => cone.high(x) - cone.low(x);
      words.push(...requireConeShape(figure, { radius: base.radius, height }, told));
    }
    requireSizes(figure, told, things);
    joinNamedLines(figure, told, context.emittedPoints);
    const isKnown = (text: string) => listPointLabels(text).every((label) => figure.has(label));
    const isPlaneRead = (text: string) =>
      !PLANE.test(text) || readIn(text, words).some((piece) => PLANE.test(piece));
    return matchOfFigure(
      context,
      figure,
      words,
      (text) =>
        isPlaneRead(text) &&
        answersFor(
          text,
          words,
          true,
          NOUNS.some((noun) => noun.test(text)) || (AXIS_WORDS.test(text) && isKnown(text)),
        ),
    );
  },
};
