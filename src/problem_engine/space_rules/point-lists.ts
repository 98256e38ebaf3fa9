/** Points that a statement names in a row, each with its own segment, triangle or face: "lần lượt là …". */
import type { SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { type Intent3d, makeAddPoint3dIntent } from "../space_model/intents3d";
import { NAME_END, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, first, named, type Phrase, phrase, rewrite, WORD_END } from "../text/phrase";
import { eachSpaceClause, type Reading } from "./claims";
import {
  allDiffer,
  centreStep,
  LABEL_START,
  midpointStep,
  SEPARATOR,
  SHORT_SEGMENT_WORD,
  TRIANGLE_WORD,
} from "./point-words";

// ---------------------------------------------------------------------------------------------------------------
// Lists

/** A point, with up to two primes or a digit. */
const LABEL = "(?:[A-Z](?:['′]{1,2}|\\d)?)";
const SEGMENT = `${LABEL}{2}`;
const listOf = (item: string) => `${item}(?:${SEPARATOR}${item})+`;

const COUNT = "(?:(?:các|hai|ba|bốn|năm|sáu|[2-6]) )?";
const GOI = ["gọi", "lấy", "chọn", "tìm"].map(cap).join("|");
/** "Gọi các điểm " */
const LEAD = `(?:(?:${GOI}) )?(?:(?:${["các", "hai", "ba", "bốn", "năm", "sáu"].map(cap).join("|")}|[2-6]) )?(?:${cap("điểm")} )?`;
const IN_TURN = "(?: (?:lần lượt|tương ứng|theo thứ tự))?";
const RESPECTIVELY = "(?: (?:lần lượt|theo thứ tự|thứ tự|tương ứng))?";

/** With a bound: a text of nothing but names would be read to its end from each of them. */
const POINTS = `${LABEL_START}${named("points", `${LABEL}(?:${SEPARATOR}${LABEL}){1,11}`)}` as const;
const THESE = `${LEAD}${POINTS}${IN_TURN}` as const;

const SEGMENTS =
  `${named("items", listOf(`(?:(?:của )?${SHORT_SEGMENT_WORD}|của )?${SEGMENT}`))}${NAME_END}` as const;

const FACE_KIND = `(?:${TRIANGLE_WORD}|[Δ∆]|mặt(?: (?:bên|phẳng))?|mp)~`;
const TRIANGLE = `(?:(?:của )?${FACE_KIND}|của )?\\(?${LABEL}{3}\\)?`;
const TRIANGLES = `${named("items", listOf(TRIANGLE))}${NAME_END}` as const;

const ANY_FACE = `(?:mặt(?: (?:bên|đáy|phẳng))?|mp|đáy|hình (?:bình hành|chữ nhật|vuông|thoi)|${TRIANGLE_WORD})~`;
const FACES =
  `${named("items", listOf(`(?:(?:của )?${ANY_FACE}|của )?\\(?${LABEL}{3,4}\\)?`))}${NAME_END}` as const;

/** "BA" is a side, no "ba". */
const LEADING_WORDS = phrase`^(?:(?:[Cc]ủa|một|hai|ba|bốn|các|cạnh(?: (?:bên|đáy|đối|chéo))?|đoạn(?: thẳng)?|đường cao|đường chéo(?: (?:(?:của )?mặt bên|(?:của )?đáy))?|đường sinh|đường kính|[Tt]am giác(?: (?:đều|vuông cân|vuông|cân))?|[Mm]ặt(?: (?:bên|đáy|phẳng))?|mp|[Đđ]áy|[Hh]ình (?:bình hành|chữ nhật|vuông|thoi))${WORD_END}~|[Δ∆]~)+`;
const ITEM_SEPARATOR = phrase`~(?:[,;]|(?<!\p{L})và${WORD_END})~`;

/** "các cạnh AB, BC và mặt (SCD)" gives the labels of each: AB, BC, SCD. */
const splitListItems = (text: string): string[][] =>
  rewrite(text, ITEM_SEPARATOR, () => ",")
    .split(",")
    .map((item) => rewrite(item.trim(), LEADING_WORDS, () => "").replace(/[()]/g, ""))
    .filter((item) => item.trim() !== "")
    .map(splitPointLabels);

// ---------------------------------------------------------------------------------------------------------------
// Forms

const MIDPOINT_LISTS = [
  // "Gọi M, N, P lần lượt là trung điểm của các cạnh AB, BC, CA"
  phrase`${THESE} (?:là )?(?:các )?trung điểm${IN_TURN} (?:của )?${COUNT}${SEGMENTS}`,
  // "Lấy các trung điểm M, N của AB, CD"
  phrase`(?:${GOI}) (?:các )?trung điểm ${POINTS} (?:của )?${COUNT}${SEGMENTS}`,
  // "Gọi trung điểm của SA, SB lần lượt là M, N"
  phrase`${cap("trung")} điểm (?:của )?${COUNT}${SEGMENTS}${IN_TURN} là ${POINTS}${NAME_END}`,
];

interface CentreList {
  readonly kind: "centroid" | "orthocenter" | "faceCircumcenter";
  readonly form: Phrase<"points" | "items">;
}
const CENTRE_LISTS: readonly CentreList[] = [
  // "G, H lần lượt là trọng tâm của các tam giác ABC, SCD"
  {
    kind: "centroid",
    form: phrase`${THESE} (?:là )?(?:các )?trọng tâm${IN_TURN} (?:của )?${COUNT}${TRIANGLES}`,
  },
  // "H, K lần lượt là trực tâm của tam giác ABC và tam giác SBC"
  {
    kind: "orthocenter",
    form: phrase`${THESE} (?:là )?(?:các )?trực tâm${IN_TURN} (?:của )?${COUNT}${TRIANGLES}`,
  },
  // "O, I lần lượt là tâm đường tròn ngoại tiếp các tam giác ABC, SBC"
  {
    kind: "faceCircumcenter",
    form: phrase`${THESE} (?:là )?tâm${IN_TURN} (?:của )?(?:các )?đường tròn ngoại tiếp (?:của )?${COUNT}${TRIANGLES}`,
  },
  // "O, O' lần lượt là tâm của các hình vuông ABCD, A'B'C'D'"
  {
    kind: "centroid",
    form: phrase`${THESE} (?:là )?tâm${IN_TURN} (?:của )?${COUNT}(?!đường tròn|(?:mặt|khối|hình) cầu)${FACES}`,
  },
];

const ONE = `${LABEL_START}${named("M", LABEL)}${SEPARATOR}${named("N", LABEL)}${RESPECTIVELY}` as const;
const MIDPOINT_OF = `trung điểm (?:của )?(?:${SHORT_SEGMENT_WORD})?${named("side", SEGMENT)}` as const;
const LIES_ON = `(?:thuộc|(?:nằm )?trên|∈)~(?:${SHORT_SEGMENT_WORD})?${named("carrier", SEGMENT)}` as const;

/** "M, N lần lượt là trung điểm của SA và điểm thuộc cạnh SB" */
const MIDPOINT_THEN_POINT = phrase`${LEAD}${ONE} là ${MIDPOINT_OF}${SEPARATOR}(?:là )?(?:(?:một )?điểm )?${LIES_ON}${NAME_END}`;
/** "M, N lần lượt là điểm thuộc cạnh SB và trung điểm của SA" */
const POINT_THEN_MIDPOINT = phrase`${LEAD}${ONE} là (?:(?:một )?điểm )?${LIES_ON}${SEPARATOR}(?:là )?${MIDPOINT_OF}${NAME_END}`;

/** "M, N, P, Q, R, S là tâm các mặt của hình lập phương" */
const SIX_FACE_CENTRES = phrase`(?:(?:${cap("các")}|${cap("sáu")}|6) )?(?:điểm )?${LABEL_START}${named("points", `${LABEL}(?:${SEPARATOR}${LABEL}){5}`)}${RESPECTIVELY} là (?:các )?tâm (?:của )?(?:các|6|sáu) mặt${WORD_END}(?! \(?${LABEL}{3})(?: (?:của )?(?:(?:hình|khối) )?(?:lập phương|hộp(?: (?:chữ nhật|đứng|xiên))?)${WORD_END}(?: ${LABEL}{4}\.${LABEL}{4})?)?`;

// ---------------------------------------------------------------------------------------------------------------
// Solids behind them

const TETRAHEDRON = anyCase(phrase`tứ diện`);

/** "trung điểm của AB, AC, AD, BC, BD" for six points of a tetrahedron: the edge that was left out comes last. */
function withSixthEdge(points: readonly string[], edges: readonly string[][], problem: string): string[][] {
  if (points.length !== 6 || edges.length !== 5 || !allDiffer(points) || !TETRAHEDRON.test(problem))
    return [...edges];
  const { baseLabels = [], apex } = parseSolidHeader(problem) ?? {};
  const vertices = apex ? [...baseLabels, apex] : baseLabels;
  if (vertices.length !== 4 || !allDiffer(vertices)) return [...edges];
  const ofSolid = vertices.flatMap((a, i) => vertices.slice(i + 1).map((b) => [a, b]));
  const isSame = (edge: readonly string[], other: readonly string[]) =>
    edge.length === 2 && allDiffer(edge) && edge.every((label) => other.includes(label));
  const missing = ofSolid.filter((edge) => !edges.some((given) => isSame(given, edge)));
  return missing.length === 1 ? [...edges, ...missing] : [...edges];
}

const BOX_LABELS = phrase`${named("bottom", `${LABEL}{4}`)}\.${named("top", `${LABEL}{4}`)}`;

/** Bottom, top, then the side faces around the base. */
function facesOfBox(problem: string): string[][] {
  const header = first(BOX_LABELS, problem);
  const base = parseSolidHeader(problem)?.baseLabels ?? [];
  const bottom = header ? splitPointLabels(header.bottom) : base.length === 4 ? [...base] : [..."ABCD"];
  const top = header ? splitPointLabels(header.top) : bottom.map((label) => `${label}'`);
  if (bottom.length !== 4 || top.length !== 4) return [];
  const sides = bottom.map((label, i) => {
    const next = (i + 1) % 4;
    return [label, bottom[next] ?? "", top[next] ?? "", top[i] ?? ""];
  });
  return [bottom, top, ...sides];
}

// ---------------------------------------------------------------------------------------------------------------

const onSegment = (name: string, [a = "", b = ""]: readonly string[]): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a, b, t: 0.37 });

export const pointList3d: SpaceRule = {
  id: "pointList3d",
  example: "Cho tứ diện ABCD. Gọi M, N, P lần lượt là trung điểm của AB, BC, CA",
  patterns: [
    anyCase(
      phrase`trung điểm|trọng tâm|trực tâm|tâm (?:của )?${COUNT}(?:mặt|đáy|đường tròn ngoại tiếp|hình (?:bình hành|chữ nhật|vuông|thoi))`,
    ),
  ],
  match: eachSpaceClause(function* ({ text }, { problem }) {
    yield* midpointLists(text, problem);

    for (const { kind, form } of CENTRE_LISTS) {
      for (const { points, items, text: span } of all(form, text)) {
        const names = splitPointLabels(points);
        const faces = splitListItems(items);
        if (faces.length !== names.length || !allDiffer(names) || !faces.every(allDiffer)) continue;
        yield { span, steps: names.map((name, i) => centreStep(kind, name, faces[i] ?? [])) };
      }
    }

    for (const form of [MIDPOINT_THEN_POINT, POINT_THEN_MIDPOINT]) {
      for (const { M, N, side, carrier, text: span } of all(form, text)) {
        const [ends, line] = [splitPointLabels(side), splitPointLabels(carrier)];
        if (M === N || !allDiffer(ends) || !allDiffer(line)) continue;
        const isMidpointFirst = form === MIDPOINT_THEN_POINT;
        yield {
          span,
          steps: isMidpointFirst
            ? [midpointStep(M, ends), onSegment(N, line)]
            : [onSegment(M, line), midpointStep(N, ends)],
        };
      }
    }

    for (const { points, text: span } of all(SIX_FACE_CENTRES, text)) {
      const names = splitPointLabels(points);
      const faces = facesOfBox(problem);
      if (!allDiffer(names) || faces.length !== names.length) continue;
      yield { span, steps: names.map((name, i) => centreStep("centroid", name, faces[i] ?? [])) };
    }
  }),
};

function* midpointLists(text: string, problem: string): Generator<Reading> {
  const used = new Set<string>();
  for (const form of MIDPOINT_LISTS) {
    for (const { points, items, text: span } of all(form, text)) {
      const names = splitPointLabels(points);
      const segments = withSixthEdge(names, splitListItems(items), problem);
      const fits = names.every((name, i) => {
        const ends = segments[i] ?? [];
        return ends.length === 2 && allDiffer(ends) && !ends.includes(name);
      });
      if (names.length !== segments.length || !allDiffer(names) || !fits) continue;
      if (names.some((name) => used.has(name))) continue;
      for (const name of names) used.add(name);
      yield { span, steps: names.map((name, i) => midpointStep(name, segments[i] ?? [])) };
    }
  }
}
