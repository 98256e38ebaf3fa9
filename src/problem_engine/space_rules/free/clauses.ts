/**
 * Clauses about free space that are read as a whole, not word by word: dihedral angles, feet, mirrored points and
 * projections. They come with a small first letter.
 */
import { LENGTH_VALUE } from "../../solids/edge-lengths";
import { ANGLE, parseAngleDegrees } from "../../solids/fact-words";
import { POLYGON_NOUN_PATTERN } from "../../solids/patterns";
import { NAME_END } from "../../text/labels";
import { all, either, first, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";
import { LINE_NAME_PATTERN } from "../words";
import {
  isSame,
  isSegment,
  LABEL,
  LINE,
  lineOf,
  namesOf,
  on,
  PLANE_LETTER,
  planeOf,
  pointOf,
  type Relation,
  type Saying,
  SEGMENT,
  segmentOf,
  type Thing,
} from "./things";

/**
 * The first reader that returns something wins, so the order matters. Once an earlier sentence has
 * set up a projection along parallel rays, "M' là hình chiếu của M trên (P)" has to continue it.
 * readFeet would match the same words and make the ray perpendicular, so readProjection goes first
 * in that case and last otherwise.
 */
export const readWholeClause = (text: string, known: Saying): Saying | null =>
  (projectionBefore(known) ? readProjection(text, known) : null) ??
  readDihedral(text) ??
  readSlanted(text) ??
  readFeet(text) ??
  readShadow(text) ??
  readMirror(text) ??
  readProjection(text, known);

/**
 * Each bracket is optional on its own, so "P" and "(P)" both match. TARGET is stricter and takes a
 * plane only with both brackets.
 */
const PLANE = `\\(?${PLANE_LETTER}\\)?`;

/** "góc nhị diện [P, d, Q] bằng 120°" */
const DIHEDRAL_BY_PARTS = phrase`^~(?:(?:cho|biết) )?(?:góc |hình )?nhị diện (?:có )?(?:hai )?mặt (?:là )?${named("one", PLANE)}~(?:,|và)~${named("other", PLANE)}(?:~,)?(?: và)?(?: có)? cạnh (?:là )?${named("edge", LINE)}(?:~,)?(?: và)?(?: (?:có )?số đo)?(?: bằng| là)?~${named("size", ANGLE)}~\.?~$`;
/**
 * The size may match nothing here, so a dihedral angle can be named by its edge and faces without
 * a number.
 */
const DIHEDRAL_BY_EDGE = phrase`^~(?:(?:cho|biết) )?(?:góc |hình )?nhị diện (?:có )?cạnh (?:là )?${named("edge", LINE)}(?:~,| và)?(?: có)? hai (?:nửa )?mặt(?:~phẳng)? (?:là )?${named("one", PLANE)}~(?:,|và)~${named("other", PLANE)}(?:~,)?(?: và)?(?: (?:có )?số đo)?(?: bằng| là)?~${named("size", `(?:${ANGLE})?`)}~\.?~$`;
const DIHEDRAL = phrase`^~(?:(?:cho|biết) )?(?:góc |hình )?(?:phẳng )?nhị diện~\[~${named("one", PLANE)}~[,;]~${named("edge", LINE)}~[,;]~${named("other", PLANE)}~\]~(?:(?:bằng|=|có số đo(?: bằng)?)~${named("size", ANGLE)})?~\.?~$`;

/**
 * The three wordings share their group names, so everything after the match is one path whichever
 * of them was found.
 */
function readDihedral(text: string): Saying | null {
  const found = first(DIHEDRAL, text) ?? first(DIHEDRAL_BY_PARTS, text) ?? first(DIHEDRAL_BY_EDGE, text);
  if (!found) return null;
  const [one, other] = [found.one, found.other].map(planeOf);
  const edge = lineOf(found.edge);
  const degrees = parseAngleDegrees(found.size);
  // "[P, d, Q] bằng 120°" gives four relations: P meets Q, they stand at 120 degrees, d lies on P
  // and d lies on Q. Without a readable size the angle is left out and the other three remain.
  const relations: Relation[] = [
    { kind: "meeting", one: one!, other: other! },
    ...(degrees ? [{ kind: "angle", one: one!, other: other!, degrees } as const] : []),
    ...[one!, other!].map((plane) => on(edge, plane)),
  ];
  return { things: [one!, other!, ...(edge.points ?? []).map(pointOf), edge], relations, polygons: [] };
}

const LABELS = listOf(LABEL, 1);
const TARGET =
  `(?:(?:mặt~phẳng|mp|đường~thẳng)~)?${named("target", `\\(~${PLANE_LETTER}~\\)|\\(?${LINE}\\)?`)}${NAME_END}` as const;
const IS_PLANE = phrase`^\(~${PLANE_LETTER}~\)`;
/**
 * The brackets decide: a target that does not start with a bracketed plane letter is read as a
 * line.
 */
const targetOf = (text: string): Thing => (IS_PLANE.test(text) ? planeOf(text) : lineOf(text));
/**
 * Nothing but "vuông góc" may stand between "hình chiếu" and "của", so a "hình chiếu song song" is
 * not taken for a foot and is left to PROJECTION.
 */
const SHADOW = "hình chiếu(?: vuông~góc)? của (?:(?:các )?điểm |đường~thẳng )?";
/**
 * One group holds the whole list, since a repeated group would keep just its last match.
 * dropsOfOne splits it again.
 */
const TARGETS = named(
  "targets",
  listOf(`(?:(?:mặt~phẳng|mp|đường~thẳng)~)?(?:\\(~${PLANE_LETTER}~\\)|${LINE})${NAME_END}`),
);
/** "Gọi H, K lần lượt là hình chiếu của M lên (P) và (Q)" */
const FEET_OF_ONE = phrase`^(?:gọi )?(?:(?:các )?điểm )?${named("feet", listOf(LABEL))} (?:lần lượt )?là (?:các )?${SHADOW}${named("from", LABEL)} (?:lên|trên|xuống|tới) (?:(?:hai|các) (?:mặt~phẳng|đường~thẳng) )?${TARGETS}~\.?$`;
const FEET: readonly Phrase<"feet" | "from" | "target">[] = [
  // "Gọi H, K lần lượt là hình chiếu của A, B trên (P)"
  phrase`^(?:gọi )?(?:(?:các )?điểm )?${named("feet", LABELS)} (?:lần lượt )?là (?:các )?${SHADOW}${named("from", LABELS)} (?:lên|trên|xuống|tới) ${TARGET}~\.?$`,
  // "Gọi hình chiếu của A trên (P) là H"
  phrase`^(?:gọi )?${SHADOW}${named("from", LABELS)} (?:lên|trên|xuống|tới) ${TARGET} (?:lần lượt )?là (?:điểm )?${named("feet", LABELS)}${NAME_END}~\.?$`,
];
const VERB = "vẽ ";
/**
 * The order of the letters carries the meaning: in "AH ⊥ Δ" the point is A and the foot is H. A
 * label after "tại" is matched but not captured.
 */
const DROP =
  `(?:(?:đoạn|đường)(?: thẳng| vuông~góc)? )?${named("from", LABEL)}${named("feet", LABEL)}~(?:⊥|vuông~góc(?: với)?)~${TARGET}(?: tại (?:điểm )?${LABEL}${NAME_END})?` as const;
const EACH_DROP = phrase`${DROP}`;
/**
 * The same drop without captures, for checking a whole sentence. The named parts are then
 * collected by EACH_DROP, which has no anchors and so finds one drop after the other.
 */
const ANY_DROP = DROP.replace(/\(\?<\w+>/g, "(?:");
/** "Vẽ AH ⊥ Δ, BK ⊥ Δ (H, K ∈ Δ)" */
const NOTE = "(?:~\\((?:[^()]|\\([^()]{1,3}\\)){1,30}\\))?";
/**
 * One drop and up to five more, with nothing else in the sentence apart from notes in brackets.
 */
const DROPS = phrase`^${VERB}${ANY_DROP}${NOTE}(?:~(?:,|và)~(?:${VERB})?${ANY_DROP}${NOTE}){0,5}~\.?$`;

const SEGMENTS = `${SEGMENT}(?:~(?:,|và)~${SEGMENT})*`;
/**
 * SLANTED allows the plane in three places: after "ngoài", after the perpendicular, or after the
 * slanted segments. readSlanted gives up if none of them names it.
 */
const TO_PLANE = `(?:mặt~phẳng |mp~)?${named("plane", `\\(~${PLANE_LETTER}~\\)`)}` as const;
/** "Từ A nằm ngoài (P) vẽ đường vuông góc AH và hai đường xiên AB, AC tới (P)" */
const SLANTED = phrase`^(?:(?:từ|qua) (?:(?:một )?điểm )?${LABEL}(?: (?:(?:nằm|ở) )?(?:bên )?ngoài ${TO_PLANE})?~,?~(?:ta )?)?${VERB}${either(
  `đường vuông~góc ${named("drop", SEGMENT)}`,
  `${named("drop", SEGMENT)}~(?:⊥|vuông~góc(?: với)?)~${TO_PLANE}(?: tại ${LABEL})?`,
)}~(?:,~và|và|,)~(?:${VERB})?(?:(?:các|hai|ba) )?đường xiên ${named("ends", SEGMENTS)}(?: (?:tới|đến|xuống|với) ${TO_PLANE})?(?:~\([^()]{1,20} (?:∈|thuộc)~\(~${PLANE_LETTER}~\)~\))?~\.?$`;

function readSlanted(text: string): Saying | null {
  const found = first(SLANTED, text);
  if (!found?.plane) return null;
  const plane = planeOf(found.plane);
  const drop = lineOf(found.drop);
  const lines = [drop, ...found.ends.split(/,|và/u).map(lineOf)];
  const points = lines.flatMap((line) => line.points ?? []).map(pointOf);
  // Segments are read from the outer point to the plane: for AH, AB and AC the feet are H, B and
  // C, and A is not put on the plane. AH alone also becomes perpendicular.
  const feet = lines.flatMap((line) => line.points?.slice(1) ?? []);
  return {
    things: [plane, ...points, ...lines],
    relations: [
      { kind: "perpendicular", one: drop, other: plane },
      ...feet.map((foot) => on(pointOf(foot), plane)),
    ],
    polygons: [],
  };
}

/** One point over several planes or lines. */
function dropsOfOne(text: string): { feet: string; from: string; target: string }[] {
  // Feet and targets are paired by position: "H, K … của M lên (P) và (Q)" drops M to H on (P) and
  // to K on (Q). Unequal counts give no drops. The result has the groups of a FEET match, so
  // readFeet handles both alike.
  const found = first(FEET_OF_ONE, text);
  if (!found) return [];
  const [feet, targets] = [namesOf(found.feet), found.targets.split(/\s*(?:,|và)\s*/u)];
  if (feet.length !== targets.length) return [];
  return feet.map((foot, i) => ({
    feet: foot,
    from: found.from,
    target: targets[i]!.replace(TARGET_WORD, ""),
  }));
}
/**
 * Cuts everything up to the last space before the name, "mặt phẳng (P)" to "(P)", because targetOf
 * looks for the bracket at the very start.
 */
const TARGET_WORD = /^.*\s(?=\S)/u;

/** Feet lie where they are dropped. */
function readFeet(text: string): Saying | null {
  // Several drops are collected only if the whole sentence consists of them. Otherwise the first
  // matching form in FEET is used alone, so that no foot is read twice.
  const single = DROPS.test(text)
    ? all(EACH_DROP, text)
    : FEET.flatMap((form) => first(form, text) ?? []).slice(0, 1);
  const drops = single.length > 0 ? single : dropsOfOne(text);
  if (drops.length === 0) return null;
  const things: Thing[] = [];
  const relations: Relation[] = [];
  for (const found of drops) {
    const [feet, from] = [namesOf(found.feet), namesOf(found.from)];
    // One drop with unequal counts rejects the whole clause, including drops already read.
    if (feet.length !== from.length) return null;
    const target = targetOf(found.target);
    things.push(...(target.points ?? []).map(pointOf), target, ...[...from, ...feet].map(pointOf));
    for (const [i, foot] of feet.entries()) {
      const drop = segmentOf(from[i]!, foot);
      things.push(drop);
      // Being perpendicular does not say where the segment ends, so the foot is put on the target
      // as well.
      relations.push(on(pointOf(foot), target), { kind: "perpendicular", one: drop, other: target });
    }
  }
  return { things, relations, polygons: [] };
}

/** "Gọi d' là hình chiếu của d trên (P)" */
const LINE_SHADOW = phrase`^(?:gọi )?(?:đường~thẳng )?${named("shadow", LINE_NAME_PATTERN)} là ${SHADOW}${named("line", LINE_NAME_PATTERN)} (?:lên|trên|xuống) ${TARGET}~\.?$`;

function readShadow(text: string): Saying | null {
  const found = first(LINE_SHADOW, text);
  // Lines are projected onto planes only; a line as target leaves the clause to the readers that
  // follow.
  if (!found || !IS_PLANE.test(found.target)) return null;
  const [one, other, plane] = [lineOf(found.shadow), lineOf(found.line), planeOf(found.target)];
  return {
    things: [plane, other, one],
    relations: [on(one, plane), { kind: "shadow", one, other, of: plane }],
    polygons: [],
  };
}

const MIRRORED = `đối xứng (?:(?:với|của) )?(?:điểm )?${named("source", LABEL)} qua ${TARGET}` as const;
const MIRROR = phrase`^(?:(?:gọi|lấy) )?(?:điểm )?${either(
  // "Gọi A' là điểm đối xứng với A qua (P)"
  `${named("image", LABEL)} (?:là (?:điểm )?)?${MIRRORED}`,
  // "Điểm đối xứng của A qua d là B"
  `${MIRRORED} là (?:điểm )?${named("image", LABEL)}`,
)}~\.?$`;

function readMirror(text: string): Saying | null {
  const found = first(MIRROR, text);
  // The source is put first whichever wording matched. Without a match the joined text holds no
  // names, and the next line returns null.
  const [source, image] = namesOf(`${found?.source ?? ""} ${found?.image ?? ""}`);
  if (!found || !source || !image) return null;
  const [one, other, mirror] = [pointOf(source), pointOf(image), targetOf(found.target)];
  return {
    things: [...(mirror.points ?? []).map(pointOf), mirror, one, other, segmentOf(source, image)],
    relations: [{ kind: "mirror", one, other, of: mirror }],
    polygons: [],
  };
}

/** A figure by its corners, or single points. */
const RUN = `(?:(?:${LABEL}){2,4}|${LABELS})`;
/**
 * The noun may be missing altogether. The two triangle signs look alike but are different
 * characters, the Greek letter and the increment sign.
 */
const FIGURE = `(?:(?:${POLYGON_NOUN_PATTERN}|đoạn(?: thẳng)?|đường thẳng|(?:các )?điểm) |[Δ∆]~)?`;
const KIND = `(?: ${named("kind", "song~song|vuông~góc")})?` as const;
/**
 * A direction can be told after the kind, after the source or after the plane, which is why
 * PROJECTION repeats this part.
 */
const ALONG =
  `(?: theo phương${opt("của|(?:đường~)?thẳng")} ${named("direction", LINE_NAME_PATTERN)})?` as const;
const ONTO = `(?: (?:lên|trên|xuống) (?:mặt~phẳng |mp~)?${named("plane", PLANE)})?` as const;
const SOURCE =
  `${named("words", FIGURE)}${named("source", RUN)}(?: (?:nằm )?trong (?:mặt~phẳng |mp~)?${named("within", PLANE)})?` as const;
const IMAGE = `${FIGURE}${named("image", RUN)}` as const;

/** "Hình chiếu song song của tam giác ABC lên (P) là tam giác A'B'C'" */
const PROJECTION = phrase`^~(?:(?:cho|biết|gọi) )?${either(
  `(?:phép|hình) chiếu${KIND}${ALONG} của ${SOURCE}${ALONG}${ONTO}${ALONG} (?:là|thành) ${IMAGE}(?:~=~${LENGTH_VALUE})?`,
  `${IMAGE} (?:lần lượt )?là hình chiếu${KIND} của ${SOURCE}${ALONG}${ONTO}${ALONG}`,
  `(?:qua )?phép chiếu${KIND}${ALONG}${ONTO}${ALONG}~,? biến ${SOURCE} thành ${IMAGE}`,
)}~\.?~$`;

/**
 * Labels written together, as in "ABC", make a figure; "A, B, C" are single points and give no
 * polygons.
 */
const IS_FIGURE = phrase`^${LABEL}${LABEL}`;

/** "Phép chiếu song song biến A thành A'. Gọi M' là hình chiếu của M": by the same projection. */
function projectionBefore({ relations }: Saying): { ray: Thing; plane: Thing } | null {
  // The ray is the first of two segments told to be parallel. Its second point is taken as the
  // image, and the plane holding that point as the plane of projection.
  const ray = relations.find(
    ({ kind, one, other }) => kind === "parallel" && isSegment(one) && isSegment(other),
  )?.one;
  const end = pointOf(ray?.points?.[1] ?? "");
  const plane = relations.find(
    ({ kind, one, other }) => kind === "on" && one.name === end.name && other.kind === "plane",
  )?.other;
  return ray && plane ? { ray, plane } : null;
}

function readProjection(text: string, known: Saying): Saying | null {
  const found = first(PROJECTION, text);
  if (!found) return null;
  const [source, image] = [namesOf(found.source), namesOf(found.image)];
  // Each source needs its own image and no label may occur twice: three corners need six different
  // labels.
  if (source.length !== image.length || new Set([...source, ...image]).size < 2 * source.length) return null;
  const last = found.kind.startsWith("vuông") || found.direction ? null : projectionBefore(known);
  // A different plane starts a new projection; no plane or the same one continues the last.
  const before = last && (!found.plane || isSame(planeOf(found.plane), last.plane)) ? last : null;
  // If no plane is told, (P) is assumed, or (Q) when the source already lies in (P), so that
  // source and image get different planes.
  const plane = before?.plane ?? planeOf(found.plane || (found.within.includes("P") ? "Q" : "P"));
  const within = found.within ? [planeOf(found.within)] : [];
  const rays = source.map((label, i) => segmentOf(label, image[i]!));
  const direction: Thing[] = found.direction ? [lineOf(found.direction)] : before ? [before.ray] : [];
  // Perpendicular is the default only if neither a kind nor a direction is known. "Song song"
  // without a direction leaves the rays parallel to each other.
  const isUpright = found.kind.startsWith("vuông") || (found.kind === "" && direction.length === 0);
  const along = rays.flatMap((ray, i): Relation[] => {
    if (isUpright) return [{ kind: "perpendicular", one: ray, other: plane }];
    // Each ray is compared with earlier rays only, so no pair comes twice. A, B, C along d give 1
    // + 2 + 3 = 6 relations.
    return [...rays.slice(0, i), ...direction].map((other) => ({ kind: "parallel", one: ray, other }));
  });
  // A new direction must meet the plane, or the rays could never reach it; a ray taken over from
  // before already ends there. The noun is kept for a source of three or more corners, never for
  // the image.
  return {
    things: [plane, ...within, ...[...source, ...image].map(pointOf), ...direction, ...rays],
    relations: [
      ...(before ? [] : direction).map((line): Relation => ({ kind: "meeting", one: line, other: plane })),
      ...image.map((label) => on(pointOf(label), plane)),
      ...within.flatMap((holder) => source.map((label) => on(pointOf(label), holder))),
      ...along,
    ],
    polygons: IS_FIGURE.test(found.source)
      ? [
          { labels: source, words: source.length > 2 ? found.words : null },
          { labels: image, words: null },
        ]
      : [],
  };
}
