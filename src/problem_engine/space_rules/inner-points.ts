/**
 * Points that a statement takes inside a face or inside the solid: "Gọi K là một điểm nằm trong tam giác SGH", "Trên mặt
 * phẳng (ABC) lấy điểm M".
 *
 * Each goes over a helper on a side of the face, to places that look like no centre.
 */

import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Intent3d } from "../space_model/intents3d";
import { NAME_END, splitPointLabels } from "../text/labels";
import {
  all,
  anyCase,
  before,
  cap,
  either,
  type Found,
  named,
  next,
  opt,
  phrase,
  WORD_END,
} from "../text/phrase";

import { type Sketch, sketchOf } from "./sketch";
import {
  allDiffer,
  centreStep,
  edgeStep,
  LABEL,
  LABEL_START,
  SEPARATOR,
  SOLID_PATTERN,
  TRIANGLE_WORD,
} from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Places

/** On the side, then from the corner across; in turn for several points. */
const INSIDE_FACE_POSITIONS = [
  [0.38, 0.44],
  [0.64, 0.58],
  [0.29, 0.61],
  [0.71, 0.36],
] as const;
/** From the apex or the top down to a point inside the base. */
const INSIDE_SOLID_PARAMS = [0.46, 0.61, 0.34, 0.54];

function pointInsideTriangle(
  name: string,
  [x = "", y = "", z = ""]: readonly string[],
  i: number,
  visible?: boolean,
): Intent3d[] {
  const [along, across] = INSIDE_FACE_POSITIONS[i % 4]!;
  const helper = `auxTri_${toIdentifierPart(name)}_${i}`;
  return [edgeStep(helper, y, z, along, false), edgeStep(name, x, helper, across, visible)];
}

/** `from` counts the points that were taken before: points with one place in two faces would lie level. */
export function pointsInsideFace(names: readonly string[], face: readonly string[], from = 0): Intent3d[] {
  const [a = "", b = "", c = "", d] = face;
  return names.flatMap((name, k) => {
    const i = from + k;
    return pointInsideTriangle(name, d && i % 2 === 1 ? [a, c, d] : [a, b, c], i);
  });
}

function pointsInsideSolid(
  names: readonly string[],
  { base, top, sideEdges }: Sketch,
  from: number,
): Intent3d[] {
  return names.flatMap((name, k) => {
    const i = from + k;
    const [below, above] = ["B", "T"].map((end) => `auxSol${end}_${toIdentifierPart(name)}_${i}`) as [
      string,
      string,
    ];
    const ground = pointInsideTriangle(below, base, i, false);
    const roof = top.length > 0 ? pointInsideTriangle(above, top, i + 1, false) : [];
    return [
      ...ground,
      ...roof,
      edgeStep(name, top.length > 0 ? above : sideEdges[0]![0], below, INSIDE_SOLID_PARAMS[i % 4]!),
    ];
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const MOTION = "t(?:ùy|uỳ) ý|bất k[ìỳ]|di động|chuyển động|thay đổi|lưu động|cố định|phân biệt";
const COUNT = "một|hai|ba|bốn|các";
const LEAD = `(?:(?:${["lấy", "gọi", "tìm", "cho", "xét"].map(cap).join("|")}) )?${opt(COUNT)}(?:${cap("điểm")} )?`;
const NAMES = named("names", `${LABEL}(?:${SEPARATOR}${LABEL}){0,5}`);
const IN_TURN = "(?: (?:lần lượt|theo thứ tự))?";
const IS_POINT = `${IN_TURN}(?: là (?:(?:${COUNT}) )?điểm)?${IN_TURN}`;
const WITHIN = `(?: (?:nằm|thuộc|ở|${MOTION})){0,4} (?:(?:bên|miền) )?trong (?:của )?`;

const FACE_KIND = `${TRIANGLE_WORD}|[Δ∆]|tứ giác|mặt(?: (?:phẳng|bên|đáy))?|hình (?:bình hành|vuông|chữ nhật|thang|thoi)`;
const ONE_FACE = `(?:(?:${FACE_KIND})~)?\\(?(?:${LABEL}){3,4}\\)?${NAME_END}`;
const FACES =
  `${opt(COUNT)}${named("face", `${ONE_FACE}(?:${SEPARATOR}${ONE_FACE}(?! (?:là|cắt|song|vuông))){0,5}`)}` as const;
const EACH_FACE = phrase`(?:${LABEL}){3,4}`;
const FACE = either(FACES, `(?:mặt(?: phẳng)? |mp )?${named("base", "đáy")}(?!\\p{L}| [A-Z])`);
const PLACE = either(named("solid", SOLID_PATTERN), FACE);

const TAKEN = `(?:~,)?(?: ta)?${IN_TURN} (?:lấy|gọi) ${opt(COUNT)}(?:điểm )?${NAMES}${NAME_END}`;
const INSIDE = [
  // "K là một điểm nằm trong tam giác SGH"
  phrase`${LABEL_START}${LEAD}${NAMES}${IS_POINT}${WITHIN}${PLACE}`,
  // "Trong tam giác SCD lấy điểm M"
  phrase`${cap("trong")} (?:của )?${PLACE}${TAKEN}`,
];

const PLANE = either(
  `(?=${opt(COUNT)}(?:${FACE_KIND}|mp|\\())(?:mp~)?${FACES}`,
  `(?:mặt(?: phẳng)? |mp )?${named("base", "đáy")}(?!\\p{L}| [A-Z])`,
);
const ON_PLANE = [
  // "M là điểm thuộc mặt phẳng (SBC)"
  phrase`${LABEL_START}${LEAD}${NAMES}${NAME_END}${IS_POINT}(?: (?:${MOTION}))?(?: (?:thuộc|(?:nằm |ở )?trên)|~∈)~${PLANE}`,
  // "Trên mặt phẳng (SBC) lấy điểm M"
  phrase`${cap("trên")} ${PLANE}${TAKEN}`,
];

/** "không nằm trong …" */
const DENIED = anyCase`(?:không|ngoài|của|từ)~(?:điểm )?$`;
/** What follows says where the point is: "… sao cho MA = MB", "… là trung điểm của AB". */
const DEFINED_BEHIND = anyCase`~(?:${MOTION})?~(?:lần lượt |theo thứ tự )?(?:là (?:một |các )?(?:trung điểm|trọng tâm|trực tâm|tâm|hình chiếu|chân đường|giao điểm)|(?:sao cho|thỏa mãn|thỏa|để) [^.;]{0,70}?(?:=|⊥|vuông|//|∥|song song|trung điểm|trọng tâm|trực tâm|hình chiếu|đối xứng|vectơ|nằm trên|thuộc|∈|đều|cân|góc|cách))`;
/** Words by which the same piece of the sentence defines the point otherwise. */
const DEFINED_BESIDE = anyCase`cắt|giao điểm|hình chiếu|chân đường|trọng tâm|trực tâm|đối xứng|nội tiếp|cạnh|đoạn|đường thẳng|(?<!phẳng |mp )tâm${WORD_END}`;
/** The middle of a quadrilateral may be another point's, or a place too special for what is built on it. */
const NOT_CENTRE = anyCase`tâm|cắt|giao|∩|thiết diện`;

type InnerPoint = Found<"names" | "face" | "base" | "solid">;

/** The piece of the clause between the commas around the phrase. */
function pieceAround(text: string, { at, end }: InnerPoint): string {
  const start = Math.max(text.lastIndexOf(",", at), text.lastIndexOf(";", at)) + 1;
  const stop = text.slice(end).search(/[,;]/);
  return text.slice(start, stop < 0 ? text.length : end + stop);
}

/** `taken` holds the points of earlier clauses, and gets those of this one. */
function* innerPoints(text: string, sketch: Sketch, taken: Set<string>): Generator<Reading> {
  const found: InnerPoint[] = [
    ...INSIDE.flatMap((form) => all<"names" | "face" | "base" | "solid">(form, text)),
    ...ON_PLANE.flatMap((form) => all<"names" | "face" | "base">(form, text))
      .map((told) => ({ ...told, solid: "" }))
      .filter((told) => !DEFINED_BESIDE.test(pieceAround(text, told))),
  ];
  for (const told of found) {
    const isElsewhere =
      DENIED.test(before(text, told.at, 16)) || DENIED.test(told.text.split(told.names)[0] ?? "");
    if (isElsewhere || next(DEFINED_BEHIND, text, told.end)) continue;
    const names = splitPointLabels(told.names).filter((name) => !sketch.vertices.includes(name));
    const runs = all(EACH_FACE, told.face).map((face) => splitPointLabels(face.text));
    const faces = runs.length > 0 ? runs : [sketch.base];
    const areFaces = faces.every((face) => face.length >= 3 && allDiffer([...face, ...names]));
    const fits = told.solid
      ? sketch.sideEdges.length > 0
      : areFaces && [1, names.length].includes(faces.length);
    if (names.length === 0 || !fits) continue;
    const from = taken.size;
    for (const name of names) taken.add(name);
    const [face = []] = faces;
    const isCentre = face.length > 3 && taken.size === 1 && !NOT_CENTRE.test(sketch.problem);
    const steps = told.solid
      ? pointsInsideSolid(names, sketch, from)
      : isCentre
        ? [centreStep("centroid", names[0]!, face)]
        : names.flatMap((name, i) => pointsInsideFace([name], faces[i] ?? face, from + i));
    yield { span: told.text, steps };
  }
}

export const pointDerived3d: SpaceRule = {
  example: "Cho hình chóp S.ABC. Gọi M là một điểm nằm trong tam giác SAB",
  patterns: [
    anyCase`trong (?:của )?\(?\p{L}`,
    phrase`(?:∈|[Tt]huộc|[Tt]rên)~(?:\(|đáy|mặt|mp|các|tam giác|hình)`,
  ],
  match(context) {
    const inside = new Set<string>();
    const sketch = sketchOf(context);
    return eachSpaceClause(({ text }) => innerPoints(text, sketch, inside))(context);
  },
};
