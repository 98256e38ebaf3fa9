/** The centres of triangles, by their own names and as the point where three lines of a kind meet. */
import { type AddPointIntent, makeAddPointIntent, makeDrawCircleIntent } from "../plane_model/intents";
import { placeOf } from "../plane_phrases/named-before";
import { findNearestTriangle } from "../plane_phrases/which-figure";
import { ANGLE_KIND, IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { NAME_END, NAME_START, POINT, splitPointList, TRIPLE } from "../text/labels";
import { all, cap, listOf, named, opt, type Phrase, phrase, WORD_END } from "../text/phrase";

type Centre = "centroid" | "orthocenter" | "incenter" | "circumcenter";

/** The centre that words name, "trực tâm", or that lines meet in, "phân giác". */
function centerKindFromWords(words: string): Centre {
  if (/ngoại|trung\s?trực|đỉnh/u.test(words)) return "circumcenter";
  if (/nội|phân|cạnh/u.test(words)) return "incenter";
  return /trực|cao/iu.test(words) ? "orthocenter" : "centroid";
}

/** No centre is a corner of its own triangle. */
const placeCentre = (
  name: string,
  kind: Centre,
  triangle: readonly string[] | undefined,
): AddPointIntent[] =>
  triangle?.length === 3 && new Set([name, ...triangle]).size === 4
    ? [makeAddPointIntent(name, { kind, of: triangle })]
    : [];

// ---------------------------------------------------------------------------------------------------------------
// By name

const LABEL = `${POINT()}${NAME_END}`;
const INSIDE_CIRCLE = "(?:của )?(?:các )?(?:đường~tròn )?(?:ngoại|nội)~tiếp";
const CENTRE = `(?:${cap("trọng")}~tâm|${cap("trực")}~tâm|${cap("tâm")} ${INSIDE_CIRCLE})`;
/** After the first of a list also "nội tiếp" alone, and "giao điểm của ba đường trung trực" */
const FURTHER_CENTRE = `(?:${CENTRE}|${INSIDE_CIRCLE}|giao~điểm ${opt("của")}(?:ba|các) đường (?:cao|trung~tuyến|trung~trực|phân~giác(?: trong)?))`;
const CENTRES = named("kinds", `${CENTRE}(?:~(?:,~và|,|và)~${FURTHER_CENTRE}){0,3}`);
/** " của tam giác ABC", " tứ giác ABCD", of which three corners fix the circle */
const OF =
  `(?: (?:của )?(?:tam~giác ${opt(ANGLE_KIND)}${TRIPLE("triangle")}(?![A-Z])|(?:tứ~giác|hình [^A-Z.,;]{1,20}) ${TRIPLE("triangle")}${named("fourth", "[A-Z]")}))` as const;

const NAME_FIRST = phrase`${NAME_START}${named("names", listOf(LABEL, 1))} ${named("order", opt(IN_ORDER))}${opt("là|=")}${CENTRES}${WORD_END}${OF}?`;
const SOME_CENTRE = phrase`${FURTHER_CENTRE}`;

const KIND_FIRST: readonly Phrase<"kind" | "X" | "triangle" | "fourth">[] = [
  // "trực tâm H của tam giác ABC", "trọng tâm của tam giác ABC là G"
  phrase`(?<!\p{L})${named("kind", CENTRE)}${OF}?(?: của tam~giác)? ${opt("là")}${opt("điểm")}${POINT("X")}${NAME_END}${OF}?`,
  // "tâm O của đường tròn ngoại tiếp tam giác ABC"
  phrase`(?<!\p{L})tâm ${POINT("X")} (?:của )?${named("kind", "đường~tròn (?:ngoại|nội)~tiếp")}${OF}?`,
  // "điểm I nằm trong tam giác và cách đều ba cạnh"
  phrase`${NAME_START}${POINT("X")} ${opt("là (?:một )?điểm")}(?:nằm trong tam~giác ${opt("[A-Z]{3}")}${opt("và")})?cách đều ${named("kind", "ba (?:đỉnh|cạnh)")}${OF}?`,
];

interface NamedCentre {
  readonly X: string;
  readonly kind: Centre;
  readonly triangle: string;
  /** The figure is a quadrilateral. */
  readonly fourth?: string;
  readonly at: number;
}

function findCentres(text: string): NamedCentre[] {
  const byName = all(NAME_FIRST, text).flatMap(({ names, order, kinds, ...found }) => {
    const points = splitPointList(names);
    const centres = all(SOME_CENTRE, kinds);
    if (order && points.length !== centres.length) return [];
    // "d đi qua A, H là trực tâm": only the last name belongs to the centre.
    return points
      .slice(-centres.length)
      .map((X, i) => ({ ...found, X, kind: centerKindFromWords(centres[i]?.text ?? "") }));
  });
  const others = KIND_FIRST.flatMap((form) => all(form, text)).map((found) => ({
    ...found,
    kind: centerKindFromWords(found.kind),
  }));
  return [...byName, ...others];
}

/** "I, K lần lượt là tâm đường tròn nội tiếp các tam giác DHE, DHF", "G, H là trọng tâm, trực tâm của tam giác ABC, ABD" */
const OF_EACH = phrase`${NAME_START}${named("names", listOf(LABEL))} ${opt(IN_ORDER)}là ${opt("các")}${CENTRES} ${opt("của")}${opt("các|hai|ba")}tam~giác ${named("triangles", listOf("(?:tam~giác )?[A-Z]{3}(?![A-Z])"))}`;

/** Each name with a triangle of its own. */
function centresOfEach(text: string): AddPointIntent[] {
  return all(OF_EACH, text).flatMap(({ names, kinds: written, triangles: listed }) => {
    const points = splitPointList(names);
    const kinds = all(SOME_CENTRE, written).map((kind) => centerKindFromWords(kind.text));
    const triangles = listed.match(/[A-Z]{3}/g) ?? [];
    const centres = points.flatMap((point, i) =>
      placeCentre(point, kinds[i] ?? kinds[0] ?? "centroid", [...(triangles[i] ?? "")]),
    );
    const fits = triangles.length === points.length && (kinds.length === 1 || kinds.length === points.length);
    return fits && centres.length === points.length ? centres : [];
  });
}
export const centers: PlaneRule = {
  example: "Cho tam giác ABC. Gọi H, G lần lượt là trực tâm và trọng tâm của tam giác ABC",
  patterns: [SOME_CENTRE, phrase`cách đều`],
  match: eachClause(function* (clause: Clause, { problem }) {
    const place = placeOf(clause, problem);
    // Those are for `centersDistrib`.
    if (centresOfEach(clause.text).length > 0) return;
    for (const { X, kind, triangle, fourth, at } of findCentres(clause.text)) {
      if (fourth && kind !== "circumcenter") continue;
      const corners = triangle ? [...triangle] : findNearestTriangle(problem, place, place + at);
      const centre = placeCentre(X, kind, corners);
      if (centre.length > 0) yield centre;
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Of one triangle, each with its circle

const CIRCLE = (name: string) => `\\(~${name}~\\)`;
const NAMES = listOf(CIRCLE("[A-Z][a-z]?['′]?"), 2);
/** "tam giác ABC có (O), (I), (Ia) theo thứ tự là tâm đường tròn ngoại tiếp, nội tiếp và bàng tiếp góc A" */
export const ITS_CIRCLES = phrase`${cap("tam")}~giác ${opt(ANGLE_KIND)}${TRIPLE("triangle")}(?![A-Z]) có ${named("names", NAMES)} ${opt(IN_ORDER)}là ${opt("các")}${named("kinds", listOf("(?:tâm )?(?:đường~tròn )?(?:ngoại|nội|bàng)~tiếp", 2))}(?: (?:(?:đối diện|ứng với|góc|đỉnh|tại) )*${named("vertex", "[A-Z]")}${NAME_END})?`;
const SOME_KIND = phrase`${named("kind", "ngoại|nội|bàng")}~tiếp`;

export const centersDistrib: PlaneRule = {
  example:
    "Cho tam giác ABC có (O), (I), (J) theo thứ tự là tâm đường tròn ngoại tiếp, đường tròn nội tiếp và đường tròn bàng tiếp góc A",
  patterns: [ITS_CIRCLES, OF_EACH],
  match: eachClause(function* ({ text }) {
    for (const { triangle: corners, names, kinds, vertex } of all(ITS_CIRCLES, text)) {
      const triangle = [...corners];
      const circles = names.match(/[A-Z][a-z]?['′]?/g) ?? [];
      const told = all(SOME_KIND, kinds).map(({ kind }) => kind);
      const needsVertex = told.includes("bàng") && !triangle.includes(vertex);
      if (circles.length !== told.length || needsVertex || circles.some((name) => triangle.includes(name)))
        continue;
      yield circles.map((name, i) => {
        if (told[i] === "ngoại") return makeDrawCircleIntent(name, "through3", { points: triangle });
        return told[i] === "nội"
          ? makeDrawCircleIntent(name, "inscribedIn", { triangle })
          : makeAddPointIntent(name, { kind: "excenter", of: triangle, opposite: vertex });
      });
    }
    const centres = centresOfEach(text);
    if (centres.length > 0) yield centres;
  }),
};
