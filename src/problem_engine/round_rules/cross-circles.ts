/**
 * The circle in which a plane across the axis cuts a cone or cylinder, with the points where it meets other lines: "Mặt phẳng song song
 * với đáy cắt SO tại I, cắt SA tại M". Water in a glass is such a plane.
 */
import { lerp, vec3 } from "../../common/vec3";
import { makeCircleIntent } from "../space_model/intents3d";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, either, first, gap, listOf, named, phrase, WORD_END } from "../text/phrase";
import { readTimes } from "../text/proportions";

import { BaseCircle } from "./base-circle";
import { groupsOnCircles, type OnCircles } from "./circle-points";
import type { Place, RoundFigure, Size } from "./figure";
import { AMOUNT, circleSizes, IS, lengthBy, type Measured, WATER, WATER_SHARE } from "./sizes";

const LINE = `(?:${POINT()}){2}`;
const AXIS = `(?:trục|đường cao)(?: ${LINE})?`;
const ACROSS = anyCase`(?:mặt~phẳng|mp|(?<!đáy là (?:một )?)thiết~diện|cắt (?:hình|khối)~(?:nón|trụ))${gap(70, ".;")}(?<!không )(?:(?:song song(?: với)?|//|∥)~(?:(?:hai|mặt) (?:phẳng )?)?đáy|(?:vuông góc(?: với)?|⊥|trung trực(?: của)?)~(?:${AXIS}|(?:đoạn (?:thẳng )?)?${named("line", LINE)}(?![\p{L}'′]))|cắt ${AXIS} tại)`;
const WHERE = phrase`${either(
  `(?:(?<!cắt (?:(?:các |hai )?đường sinh )?${LINE} )tại|qua)(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}`,
  `${POINT("name")} là trung điểm`,
)}`;
/** "Qua M vẽ mặt phẳng song song với đáy" */
const LED_THROUGH = phrase`[Qq]ua(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}[^.;]{0,25}?vẽ (?:một )?(?=mặt~phẳng|mp)`;
/** "thiết diện là đường tròn tâm I", "đường tròn (I)"; (C) is the name of a curve. */
const CIRCLE_CENTRE = phrase`(?:theo|là|được)(?: thiết diện là)? (?:một )?(?:đường|hình) tròn(?: giao tuyến)?(?: tâm |~\((?!C))${POINT("name")}${NAME_END}`;

const CURVE = phrase`(?:theo|là|được)[^.;()]{1,25}? tròn(?: giao tuyến)?~\(${named("name", "C['′\\d]?")}\)`;
const POINTS_BACK = phrase`^ (?:đó|này|ấy|giao tuyến|thiết diện)${WORD_END}`;

const LINE_WORDS =
  "(?:(?:các|hai|ba) )?(?:(?:đường (?:sinh|thẳng|cao)|đoạn(?: thẳng)?|cạnh(?: bên)?|trục|chiều cao) )?";
const POINTS =
  `(?:lần lượt )?tại (?:(?:các |hai |trung )?điểm )?${named("points", listOf(POINT(), 1))}${NAME_END}` as const;
/** "cắt SA, SB và trục SO lần lượt tại A', B', I", "cắt VO tại C và VQ tại N", "SA cắt mặt phẳng đó tại B" */
const CROSSED = phrase`(?:cắt|và|,) (?:lần lượt )?(?=${LINE_WORDS}${LINE}[^.;]{0,60}? tại)${named("lines", `${LINE_WORDS}${LINE}(?:~(?:,|và)~${LINE_WORDS}${LINE}){0,4}`)} ${POINTS}|${named("lines", `${LINE}(?:~(?:,|và)~${LINE})?`)} cắt (?:mặt~phẳng|mp|mặt nước|mép nước)(?:~\([A-Zα-ω]\))?(?: (?:đó|này|ấy))? ${POINTS}`;

const TWO = anyCase`(?:hai|2) mặt~phẳng${gap(30, ".;")} song song(?! (?:đó|này|ấy|trên|nói trên))`;

const away = (from: string) =>
  phrase`cách (?:${from})(?: của (?:hình|khối) (?:nón|trụ))?(?: một (?:khoảng|đoạn))?${IS}${named("size", AMOUNT)}`;
const BELOW_TOP = away("đỉnh(?: [A-Z])?|đáy trên");
const ABOVE_BASE = away("(?:mặt (?:phẳng )?)?đáy(?: dưới)?");
const EQUAL_VOLUMES = anyCase`hai phần có (?:cùng thể tích|thể tích bằng nhau)`;
const CIRCLE = anyCase`thiết~diện|giao tuyến|theo (?:một )?(?:đường|hình) tròn`;

type Ends = readonly [top: string, bottom: string];

/** Where the words for such a plane end; a line that it is perpendicular to has to be the axis. */
const findAcross = (text: string, ends: Ends) =>
  all(ACROSS, text).find(({ line }) => splitPointLabels(line).every((label) => ends.includes(label)));

/** It has the name of no base. */
export const centreOfCut = (told: string): string =>
  first(CIRCLE_CENTRE, told.slice(first(ACROSS, told)?.at ?? told.length))?.name ?? "";

interface Axis {
  readonly ends: Ends;
  /** How high the first end stands above the middle. */
  readonly top: Size;
  /** At a part of the way from the top down. */
  readonly radiusAt: (share: Size) => Size;
  /** It stands on its first end, as a funnel does, and so does the water in it. */
  readonly isTurned?: boolean;
  /** A point of the axis that has its place; the plane goes through it. */
  readonly middle?: string | undefined;
}

/** Tells of words for a circle whether they mean that of such a section: "đường tròn (I)", "(C)", "đường tròn đó". */
function ringIn(text: string, ends: Ends): (group: OnCircles) => boolean {
  const cut = findAcross(text, ends);
  if (!cut) return () => false;
  const after = text.slice(cut.at);
  const names = [CIRCLE_CENTRE, CURVE].map((form) => first(form, after)?.name ?? "");
  return ({ circle, text: words }) =>
    splitPointLabels(circle).some((label) => names.includes(label) && !ends.includes(label)) ||
    (after.includes(words) && POINTS_BACK.test(after.slice(after.indexOf(words) + words.length)));
}

/** The points on circles, but for those of such a section. */
export function groupsOnBases(text: string, ends: Ends): OnCircles[] {
  const isOnRing = ringIn(text, ends);
  return groupsOnCircles(text).filter((group) => !isOnRing(group));
}

/** Gives back the circle as a thing with sizes. */
export function drawAcrossAxis(
  figure: RoundFigure,
  told: string,
  { ends, top, radiusAt, isTurned = false, middle = "" }: Axis,
): Measured[] {
  const cut = findAcross(told, ends);
  if (!cut) return [];
  if (TWO.test(told)) {
    for (const part of [1, 2]) {
      figure.put(`auxCut${part}`, (x) => vec3(0, 0, top(x) * (1 - (2 * part) / 3)), false);
      figure.add((x) => makeCircleIntent({ center: `auxCut${part}`, radius: radiusAt(() => part / 3)(x) }));
    }
    return [];
  }
  const crossings = crossingsIn(told, cut.at);
  const isOnAxis = (line: readonly string[]) => line.every((label) => ends.includes(label));
  const before = all(LED_THROUGH, told).find(({ end }) => end === cut.at);
  const after = told.slice(cut.at);
  const through = (before ?? first(WHERE, after))?.name ?? "";
  const place = ends.includes(through) ? undefined : (figure.findPlace(through) ?? figure.putOnLine(through));
  const aside = place && !figure.isOnAxis(place) ? place : undefined;
  const known = aside ?? figure.placeOf(middle);
  const names = [
    crossings.find(({ line }) => isOnAxis(line))?.point,
    first(CIRCLE_CENTRE, after)?.name ?? "",
    aside ? "" : through,
  ];
  const name = names.find((label) => label && !ends.includes(label) && !figure.has(label));
  const centre = name ?? (middle || `${ends[1]}1`);
  const open = figure.openShare(0.5);
  // Through the middle of a generator the plane has no choice.
  const share: Size = known ? (x) => (top(x) - known(x).z) / (2 * top(x)) : open;
  const level: Size = (x) => top(x) * (1 - 2 * share(x));
  figure.put(centre, (x) => vec3(0, 0, level(x)), name !== undefined);
  const radius = radiusAt(share);
  const ring = new BaseCircle(figure, radius, level, [...ends, centre]);
  const isOnRing = ringIn(told, ends);
  const onRing = groupsOnCircles(told).filter(
    (group) => isOnRing(group) || splitPointLabels(group.circle).includes(centre),
  );
  for (const group of onRing) for (const label of ring.place(group)) figure.join(centre, label);
  figure.add((x) => makeCircleIntent({ center: centre, radius: radius(x) }));
  placeCrossings(figure, crossings, { ends, level });
  if (EQUAL_VOLUMES.test(told))
    figure.require((x) => share(x) * (radius(x) / radiusAt(() => 1)(x)) ** 2 - 0.5);
  const height: Size = (x) => 2 * Math.abs(top(x));
  const fromTop: Size = (x) => share(x) * height(x);
  const fromBase: Size = (x) => (1 - share(x)) * height(x);
  const part = readTimes(first(WATER_SHARE, told)?.share ?? "1");
  if (part < 1) figure.require((x) => (isTurned ? share(x) : 1 - share(x)) - part);
  for (const [form, size] of [
    [BELOW_TOP, fromTop],
    [ABOVE_BASE, fromBase],
    [WATER, isTurned ? fromTop : fromBase],
  ] as const) {
    const length = lengthBy(form, told);
    if (length) figure.measure({ size, value: length.value, isFirm: true });
  }
  return [{ noun: CIRCLE, sizes: circleSizes(radius) }];
}

interface Crossing {
  readonly line: readonly string[];
  readonly point: string;
}

/** The lines that a plane meets, each with its point, from a place of the text on. */
const crossingsIn = (told: string, from: number): Crossing[] =>
  all(CROSSED, told)
    .filter(({ at }) => at >= from)
    .flatMap(({ lines, points }) => {
      const [ends, labels] = [splitPointLabels(lines), splitPointLabels(points)];
      return ends.length === 2 * labels.length
        ? labels.map((point, i) => ({ line: ends.slice(2 * i, 2 * i + 2), point }))
        : [];
    });

/** Puts the points where lines come to a level. */
function placeCrossings(
  figure: RoundFigure,
  crossings: readonly Crossing[],
  { ends, level }: { readonly ends: readonly string[]; readonly level: Size },
): void {
  for (const { line, point } of crossings) {
    const [from, to] = line.map((label) => figure.findPlace(label));
    if (from && to && !line.every((label) => ends.includes(label)))
      figure.put(point, crossAt(from, to, level));
  }
}

/** Where a line comes to a level. */
const crossAt =
  (from: Place, to: Place, level: Size): Place =>
  (x) => {
    const [p, q] = [from(x), to(x)];
    return lerp(p, q, (level(x) - p.z) / (q.z - p.z));
  };
