/**
 * Images under a parallel projection: "Gọi E' là hình chiếu song song của E lên (BCD) theo phương AB", "Qua phép chiếu song song
 * lên (BCD) theo phương AB, điểm G có ảnh là điểm K".
 *
 * Where the points go may stand anywhere in the sentence, or in another one. So these words are found first and taken out;
 * what is left always reads the same way.
 */

import type { Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePolygonIntent,
} from "../space_model/intents3d";
import { NAME_END, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, either, type Found, first, named, opt, phrase, WORD_END } from "../text/phrase";
import { findLine, findPlane, line, type NamedPlanes, plane, type SpacePlane } from "./lines-and-planes";
import type { Sketch } from "./sketch";
import { allDiffer, LABEL_START, RESPECTIVELY_PATTERN, SEPARATOR } from "./words";

interface Projection {
  readonly plane: SpacePlane;
  readonly direction: Pair;
}

// ---------------------------------------------------------------------------------------------------------------
// Where the points go

const PROJECTION = "(?:qua )?phép chiếu(?: song song)? ";
const ONTO =
  `(?:lên(?: trên)?|trên|xuống|vào|(?:(?:và|có) )?mặt phẳng chiếu(?: là)?) ${plane("plane")}` as const;
const ALONG =
  `(?:theo )?(?<!(?:lập|chỉ) )phương (?:chiếu )?(?:(?:của|là|song song(?: với)?|//|∥)~)?${line("line")}` as const;
/** "lên mặt phẳng (BCD) theo phương AB" */
const SETTING = phrase`(?:(?:${cap("qua")}|${cap("theo")}) phép chiếu(?: song song)? )?${either(`${ONTO}~(?:,~)?(?:${PROJECTION})?${ALONG}`, `${ALONG}~(?:,~)?(?:${PROJECTION})?${ONTO}`)}`;

function findSettings(
  text: string,
  sketch: Sketch,
  planes: NamedPlanes,
): (Projection & { texts: string[] })[] {
  const read = (onto: string, along: string, texts: string[]) => {
    const plane = findPlane(onto, sketch, planes);
    const direction = findLine(along, sketch.problem)?.direction;
    return plane && direction ? [{ plane, direction, texts }] : [];
  };
  const settings = all(SETTING, text);
  if (settings.length > 0) return settings.flatMap((one) => read(one.plane, one.line, [one.text]));
  // "Theo phương SB, điểm D có hình chiếu lên (SAC) là điểm K"
  const [along, onto] = [first(phrase`${ALONG}`, text), first(phrase`${ONTO}`, text)];
  return along && onto ? read(onto.plane, along.line, [along.text, onto.text]) : [];
}

// ---------------------------------------------------------------------------------------------------------------
// Which points, and what their images are called

/** Stands where the setting was. */
const HERE = "\ue010";
const SLOT = `(?:~${HERE})?`;

const LABEL = `[A-Z](?:['′]{1,2}|\\d)?`;
const POINTS_WORD = opt(
  "(?:các|hai|ba|bốn|[234]) (?:điểm|đỉnh)|(?:trung |giao )?điểm|đỉnh|(?:trọng |trực )?tâm",
);
/** "trung điểm M của SC": its place is read by others. */
const OF_WHAT = "(?: của [^.;,]{0,24}?[A-Z]['\\d]?(?![\\p{L}\\d'.]))?";
const FIGURE = "(?:(?:[Tt]am giác|[Tt]ứ giác|[Δ∆]|[Đđ]oạn(?: thẳng)?)~)";
/** "A, B, C", "điểm M", "tam giác ABC" */
const items = <Name extends string>(name: Name) =>
  `${named(
    name,
    `${FIGURE}(?:${LABEL}){2,4}${NAME_END}|${POINTS_WORD}${LABEL}${NAME_END}(?:${SEPARATOR}${LABEL}${NAME_END}){0,5}`,
  )}${OF_WHAT}` as const;
const IMAGE_WORD = `(?:${cap("hình")}~chiếu(?: song song)?|${cap("điểm")}~chiếu(?: song song)?|${cap("ảnh")})`;
const BECOMES = `(?: ${RESPECTIVELY_PATTERN}(?:là|(?:có|tạo) (?:ảnh|hình chiếu)(?: là)?|(?:được|biến)?(?:~chiếu)?~thành|đến|(?:ta )?(?:thu )?được))`;
const ASK = `(?:(?:${["gọi", "xác định", "tìm"].map(cap).join("|")}) )?`;

const FORMS = [
  // "E' là hình chiếu song song của E"
  phrase`${ASK}${LABEL_START}${items("images")} ${RESPECTIVELY_PATTERN}là (?:các )?${IMAGE_WORD}${SLOT} của ${items("sources")}${SLOT}`,
  // "hình chiếu của tam giác SBC là tam giác A'B'C'", "hình chiếu M' của M"
  phrase`${ASK}${IMAGE_WORD} (?:${items("images")} )?của ${items("sources")}${SLOT}(?:${BECOMES} ${items("images")})?`,
  // "Qua phép chiếu song song …, điểm G có ảnh là điểm K", "Chiếu các điểm A, B lên … được A', B'"
  phrase`(?:(?:(?:${cap("qua")}|${cap("theo")}) phép chiếu(?: song song)?|${HERE})~(?:[,;]~)?(?:và )?(?:biến )?|(?:${cap("phép")} chiếu(?: song song)?${SLOT} (?:biến|đưa)|${cap("chiếu")}(?: song song)?) )${items("sources")}${SLOT}(?:${BECOMES} ${items("images")})?`,
];
/** The clause only tells of the projection, or of its direction. */
const ONLY_SETTING = phrase`(?:(?:(?:${["xét", "cho"].map(cap).join("|")}) )?phép chiếu(?: song song)?~|^)${HERE}`;
const HAS_TARGET = phrase`(?:lên|trên|xuống)${WORD_END}`;
const IS_UPRIGHT = anyCase`vuông~góc|⊥`;

export function parallelProjectionStatements(text: string, sketch: Sketch, planes: NamedPlanes): Reading[] {
  if (!SPEAKS_OF_IT.test(sketch.problem) || IS_UPRIGHT.test(text)) return [];
  const own = findSettings(text, sketch, planes);
  // "H là hình chiếu của S trên (ABC)" goes straight down, whatever another sentence projects along a line.
  const isOwn = own.length > 0 || HAS_TARGET.test(text);
  const [elsewhere] = isOwn ? own : findSettings(sketch.problem, sketch, planes);
  if (!elsewhere) return [];
  const told = own.reduce(
    (left, { texts: [one = "", other = ""] }) => left.replace(one, HERE).replace(other, ""),
    text,
  );
  /** The setting of a phrase stands in it, or else before or behind it. */
  const settingOf = ({ at }: Found) =>
    own[told.slice(0, at).split(HERE).length - 1] ?? own.at(-1) ?? elsewhere;
  const spanOf = (found: Found) => found.text.replace(HERE, settingOf(found).texts[0]!);
  for (const form of FORMS) {
    const readings = all(form, told).flatMap((found): Reading[] => {
      const steps = project(found.sources, found.images, settingOf(found), sketch);
      return steps ? [{ span: spanOf(found), steps }] : [];
    });
    if (readings.length > 0) return readings;
  }
  return all(ONLY_SETTING, told).map((found) => ({ span: spanOf(found), steps: elsewhere.plane.steps }));
}
const SPEAKS_OF_IT = anyCase`(?<!(?:lập|chỉ) )phương`;

// ---------------------------------------------------------------------------------------------------------------
// The images

const IS_FIGURE = phrase`^${FIGURE}`;
const IS_SEGMENT = phrase`^[Đđ]oạn`;

function project(
  sources: string,
  images: string,
  { plane, direction }: Projection,
  sketch: Sketch,
): Intent3d[] | null {
  const [points, names] = [splitPointLabels(sources), splitPointLabels(images)];
  const isFigure = IS_FIGURE.test(sources);
  const isSegment = IS_SEGMENT.test(sources);
  const fits = !isFigure || (isSegment ? points.length === 2 : points.length > 2);
  if (
    !fits ||
    !allDiffer(points) ||
    !allDiffer(names) ||
    (names.length > 0 && names.length !== points.length)
  )
    return null;
  const [dirA, dirB] = direction;
  const steps = [...plane.steps];
  const drawn = points.map((point, i) => {
    const name = names[i];
    const isFixed = plane.points && sketch.isInPlane(point, plane.points);
    if (name === point || (isFixed && !name)) return point;
    const [copy, image] = [`auxPD_${toIdentifierPart(point)}`, name ?? `auxPI_${toIdentifierPart(point)}`];
    const place = { kind: "intersectionLinePlane", a: point, b: copy, plane: plane.name } as const;
    steps.push(
      makeAddPoint3dIntent(copy, { kind: "translated", base: point, dirA, dirB }, false),
      makeAddPoint3dIntent(image, place, name ? undefined : false),
      makeConnect3dIntent(point, image),
    );
    return image;
  });
  const [a = "", b = ""] = drawn;
  if (isSegment) steps.push(makeConnect3dIntent(a, b));
  else if (isFigure) steps.push(makePolygonIntent({ vertices: drawn }));
  return steps;
}
