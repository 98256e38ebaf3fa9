/** Images of points, in mirrors and under rotations. */

import { findIntroducedPointName } from "../front/clauses/plane";
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { nameBisectors } from "../plane_phrases/described-bisectors";
import { LINE_NAME, pointsInName } from "../plane_phrases/line-names";
import { readNamesAround } from "../plane_phrases/named-around";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { IN_ORDER, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { DEGREE_MARK, degToRad, NUMBER, parseDecimal } from "../text/lengths";
import { all, cap, first, listOf, named, opt, type Phrase, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Mirror images in points and lines: "E đối xứng với A qua M", "điểm đối xứng của H qua BC là K".

const LABEL = `${POINT()}${NAME_END}`;
const MIRROR_WORD = opt(
  "đường~thẳng|tia|cạnh|đoạn(?: thẳng)?|đường~(?:cao|chéo|kính)|(?:đường )?(?:trung~tuyến|phân~giác)|trục|(?:trọng |trực )?tâm|điểm|trung~điểm",
);
const MIRROR_NAME = `(?:${LINE_NAME}|${POINT()})`;
/** "M", "BC", "d", and "trung điểm của BC" */
const MIRROR = `(?:trung~điểm ${opt("của")}${opt("các|ba|hai")}${SEGMENT_WORD}[A-Z]{2}|${MIRROR_WORD}${MIRROR_NAME})${NAME_END}`;
/** "qua AB, E là …": E is no mirror. */
const BEGINS_MORE = "(?! (?:là|đối~xứng|thuộc|nằm|lần~lượt|cắt) )";
const REFLECTED = phrase`${cap("đối")}~xứng ${opt("của|với")}${opt("các|hai")}${opt("điểm|đỉnh")}${named("sources", listOf(LABEL, 1))} ${opt(IN_ORDER)}qua ${opt("các|hai")}${named("mirrors", `${MIRROR}(?:~(?:,|;|và)~${MIRROR}${BEGINS_MORE})*`)}`;

const SOME_MIRROR = phrase`${named("middle", "trung~điểm ")}${opt("của")}${opt("các|ba|hai")}${SEGMENT_WORD}${named("name", "[A-Z]{2}")}${NAME_END}|(?<![\p{L}\d])${named("name", MIRROR_NAME)}${NAME_END}`;

function imageOf(
  source: string,
  { middle, name: mirror }: { middle: string; name: string },
): PointConstraint {
  const [a = "", b = ""] = mirror;
  if (middle) return { kind: "affine", points: [a, b, source], weights: [1, 1, -1] };
  return /^[A-Z]['\d]?$/.test(mirror)
    ? { kind: "reflectPoint", of: source, through: mirror }
    : { kind: "reflectLine", of: source, through: mirror };
}

/** Each image with the segment that leads to it. One source or one mirror may serve all images. */
function reflect(names: readonly string[], sources: readonly string[], written: string): Intent2d[] {
  const told = all(SOME_MIRROR, written);
  // "qua trung điểm của BC, CA, AB"
  const mirrors = told.map((mirror) =>
    told[0]?.middle && /^[A-Z]{2}$/.test(mirror.name) ? { ...mirror, middle: told[0].middle } : mirror,
  );
  const fits = (list: readonly unknown[]) => list.length === 1 || list.length === names.length;
  if (!fits(sources) || !fits(mirrors)) return [];
  const images = names.flatMap((name, i) => {
    const source = sources[i] ?? sources[0];
    const mirror = mirrors[i] ?? mirrors[0];
    return source && mirror && name !== source && !pointsInName(mirror.name).includes(name)
      ? [[makeAddPointIntent(name, imageOf(source, mirror)), makeConnectIntent(source, name)]]
      : [];
  });
  return images.length === names.length ? images.flat() : [];
}

export const reflection: PlaneRule = {
  example: "Cho tam giác ABC. Gọi M, N lần lượt là điểm đối xứng của A qua BC, B",
  patterns: [phrase`${cap("đối")}~xứng`],
  match: eachClause(function* (clause, { problem }) {
    const { text, drawn } = nameBisectors(clause.text, problem);
    for (const { at, end, sources, mirrors } of all(REFLECTED, text)) {
      const points = splitPointLabels(sources);
      const around = readNamesAround(text, at, end);
      const names =
        around.names.length > 0 ? around.names : splitPointLabels(findIntroducedPointName(text) ?? "");
      // "d đi qua B, E đối xứng với A qua d": only the last name belongs to the image.
      const count = Math.max(points.length, all(SOME_MIRROR, mirrors).length);
      const images = reflect(around.isOrdered ? names : names.slice(-count), points, mirrors);
      const lines = all(SOME_MIRROR, mirrors).flatMap(({ name }) => drawn.get(name) ?? []);
      if (images.length > 0) yield [...lines, ...images];
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Images under rotations: "Phép quay tâm O góc 90° biến A, B thành A', B'".

/** "hai điểm N, P", "tam giác ABC" */
const THINGS = <Name extends "of" | "to">(name: Name) =>
  `${opt("các|hai|ba|bốn|[2-4]")}${opt("điểm|đoạn(?: thẳng)?|tam~giác|tứ~giác|hình vuông")}${named(name, `(?:${listOf(`${LABEL}${name === "to" ? "(?! thành)" : ""}`, 1)}|(?:${POINT()}){2,4}${NAME_END})`)}` as const;
const ROTATION = phrase`${cap("phép")} quay ${named("how", "[^.;]{1,80}?")}~biến ${THINGS("of")} ${opt(IN_ORDER)}thành ${THINGS("to")}${named("more", `(?:~,~${opt("biến")}${opt("điểm")}${LABEL} thành ${opt("điểm")}${LABEL})*`)}`;
/** "Gọi D là ảnh của B qua phép quay tâm A góc 60°" */
const IMAGE = phrase`${NAME_START}${THINGS("to")} ${opt(IN_ORDER)}là ảnh của ${THINGS("of")} qua phép quay ${named("how", "[^.;]{1,60}")}`;
/** "Ảnh của tam giác ABC qua phép quay tâm A góc 60° là tam giác AB'C'" */
const ITS_IMAGE = phrase`${cap("ảnh")} của ${THINGS("of")} qua phép quay ${named("how", "[^.;]{1,60}?")} ${opt(IN_ORDER)}là ${THINGS("to")}`;
const ROTATIONS: readonly Phrase<"how" | "of" | "to" | "more">[] = [ROTATION, IMAGE, ITS_IMAGE];
const CENTRE = phrase`tâm ${POINT("O")}${NAME_END}`;
const ANGLE = phrase`${named("sign", "[-−+]?")}~${named("size", NUMBER)}~(?:${DEGREE_MARK}|\^~0)`;
const CLOCKWISE = phrase`(?:thuận|cùng) chiều`;

export const rotation2d: PlaneRule = {
  example: "Cho tam giác ABC. Phép quay tâm A góc 60° biến B, C lần lượt thành D, E",
  patterns: [phrase`${cap("phép")} quay`],
  match: eachClause(function* (clause, { problem }) {
    const earlier = problem.slice(0, placeOf(clause, problem));
    for (const { how, of, to, more } of ROTATIONS.flatMap((form) => all(form, clause.text))) {
      const O = first(CENTRE, how)?.O ?? "";
      const angle = first(ANGLE, how);
      const [sources, images] = [of, to].map(splitPointLabels);
      // "biến B thành D, C thành E"
      for (const [i, point] of splitPointLabels(more ?? "").entries())
        (i % 2 === 0 ? sources : images)?.push(point);
      if (!O || !angle || !sources || sources.length !== images?.length) continue;
      const isBack = /[-−]/.test(angle.sign) !== CLOCKWISE.test(how);
      const turn = degToRad(parseDecimal(angle.size)) * (isBack ? -1 : 1);
      const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
      const turned = sources.flatMap((source, i) => {
        const image = images[i]!;
        if (source === image || source === O || image === O) return [];
        const place = {
          kind: "affine",
          points: [source, O],
          weights: [cos, 1 - cos],
          rot: [sin, -sin],
        } as const;
        return [makeAddPointIntent(image, place), makeConnectIntent(O, source), makeConnectIntent(O, image)];
      });
      if (turned.length > 0)
        yield [
          // At the usual places one point may be the image of another.
          ...[O, ...sources].flatMap((point, i) =>
            isNamedBefore(earlier, point)
              ? []
              : makeAddPointIntent(
                  point,
                  [O, ...sources].some((known) => isNamedBefore(earlier, known))
                    ? { kind: "free" }
                    : { kind: "free", at: i ? [2 + i, (i - 1) ** 2] : [0, 0] },
                ),
          ),
          ...turned,
        ];
    }
  }),
};
