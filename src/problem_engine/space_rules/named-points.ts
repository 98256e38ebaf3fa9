/** Midpoints, centroids and circumcentres that a statement names one or two at a time. */
import { overlapsAnySpan } from "../plane_model/figure-text";
import type { SpaceRule } from "../rules/space-rule";
import { NO_NEXT_FACT } from "../solids/fact-words";
import { parseSolidHeader } from "../solids/header";
import { makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import {
  about,
  all,
  anyCase,
  cap,
  type Found,
  first,
  named,
  type Phrase,
  phrase,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import { eachSpaceClause, type Reading } from "./claims";
import {
  allDiffer,
  centreStep,
  LABEL_START,
  midpointStep,
  ofSegment,
  SEGMENT,
  SEGMENT_WORD,
  SEPARATOR,
  TRIANGLE_WORD,
} from "./point-words";
import { RESPECTIVELY_PATTERN } from "./words";

const M = DOUBLE_PRIMED("M");
const N = DOUBLE_PRIMED("N");
const MIDPOINT = `${cap("trung")} điểm`;

// ---------------------------------------------------------------------------------------------------------------
// Midpoints

/** "M, N, P lần lượt là trung điểm của AB, BC, CA": the rule for lists reads these. */
const LIST_OF_MIDPOINTS = phrase`${LABEL_START}${DOUBLE_PRIMED()}(?:~[,;]~${DOUBLE_PRIMED()}){1,12}${SEPARATOR}${DOUBLE_PRIMED()} ${RESPECTIVELY_PATTERN}(?:là )?(?:các )?trung điểm(?:[^.;]|;(?=~${SEGMENT}))*`;

/** "của SB, SD và OC" goes with three names. */
const NO_THIRD = `(?!~(?:,|và)~(?:${SEGMENT_WORD})?${SEGMENT}${NAME_END}~(?:[.;,]|$))`;
/** "M, N lần lượt là trung điểm của AB và CD" */
const TWO_MIDPOINTS = phrase`${LABEL_START}${M}${SEPARATOR}${N} ${RESPECTIVELY_PATTERN}(?:là )?(?:(?:các|hai) )?trung điểm (?:(?:của|các|hai) ){0,4}(?:${SEGMENT_WORD})?${named("first", SEGMENT)}${SEPARATOR}(?:${SEGMENT_WORD})?${named("second", SEGMENT)}${NAME_END}${NO_NEXT_FACT}${NO_THIRD}`;

/** "M là trung điểm của đường cao AH của tam giác ABC" */
const MIDPOINT_OF_ALTITUDE = phrase`${M} là trung điểm (?:của )?đường cao ${named("altitude", SEGMENT)} (?:của )?(?:(?:tam giác|[Δ∆])~)?${named("triangle", `(?:${DOUBLE_PRIMED()}){3}`)}${NAME_END}`;

const LEAD = `(?:${WORD_START}(?:${["lấy", "dựng", "vẽ", "chọn", "gọi", "từ"].map(cap).join("|")}|(?:${cap("đi")} )?${cap("qua")}|là|tại|với|đến|tới|của|trùng với|và) |,~)`;
/** "AB, CD" or "AB và CD." after a midpoint tells of two. */
const NOT_OF_TWO = `(?!~[,;]~${SEGMENT}${NAME_END}(?! là )${NO_NEXT_FACT})(?! và ${SEGMENT}~(?:$|[,.;:]))`;

const ONE_MIDPOINT: readonly { readonly form: Phrase<"M" | "side">; readonly isPlain?: true }[] = [
  // "Trên cạnh AB ta lấy trung điểm M"
  {
    form: phrase`${cap("trên")} (?:${SEGMENT_WORD})?${named("side", SEGMENT)}~,?~(?:ta )?lấy trung điểm ${M}${NAME_END}`,
  },
  // "Gọi trung điểm M của SC", "đi qua trung điểm I của AB"
  { form: phrase`${LEAD}trung điểm ${M} ${ofSegment("side")}${NAME_END}` },
  // "Trung điểm M của SC là …"
  {
    form: phrase`(?:^|[.;,:]~)${MIDPOINT} ${M} ${ofSegment("side")}${NAME_END}(?=~[,;]| (?:là|trùng|chính là|nằm|thuộc|cắt|và)${WORD_END})`,
  },
  // "trung điểm của SC là M"
  { form: phrase`${MIDPOINT} ${ofSegment("side")} là (?:điểm )?${M}${NAME_END}` },
  // "M là trung điểm của đoạn thẳng nối A và B"
  {
    form: phrase`${LABEL_START}(?:điểm )?${M} (?:là )?${MIDPOINT} (?:của )?(?:đoạn (?:thẳng )?nối|hai điểm) ${named("side", `${DOUBLE_PRIMED()} và ${DOUBLE_PRIMED()}`)}${NAME_END}`,
    isPlain: true,
  },
  // "M là trung điểm của cạnh SC"
  {
    form: phrase`${LABEL_START}(?<!không )(?:điểm )?${M} (?:là )?${MIDPOINT} ${ofSegment("side")}${NAME_END}${NOT_OF_TWO}`,
    isPlain: true,
  },
];

const SUCH_THAT = anyCase(phrase`(?:sao cho|thỏa(?: mãn)?)~$`);
const introduces = about(
  (name) => phrase`(?:${["gọi", "lấy", "chọn"].map(cap).join("|")}) (?:điểm )?${name}${NAME_END}`,
);
const placesFoot = about(
  (name) => phrase`${LABEL_START}${name} là (?:chân|hình chiếu|trung điểm)${WORD_END}`,
);

/** "Lấy điểm N sao cho M là trung điểm của AN": that places N. */
const definesAnEnd = (before: string, ends: readonly string[], name: string): boolean =>
  SUCH_THAT.test(before) && ends.some((end) => end !== name && introduces(end).test(before));

export const midpoint3d: SpaceRule = {
  id: "midpoint3d",
  example: "Cho hình chóp S.ABCD. Gọi M là trung điểm của SC",
  patterns: [anyCase(phrase`trung điểm`)],
  match: eachSpaceClause(function* ({ text }, { problem }) {
    const used = new Set<string>();
    const read = [...all(LIST_OF_MIDPOINTS, text)].map(({ at, end }) => [at, end] as const);
    const isRead = ({ at, end }: Found) => overlapsAnySpan(at, end, read);
    const take = (found: Found, steps: Reading["steps"], ...names: string[]): Reading => {
      for (const name of names) used.add(name);
      read.push([found.at, found.end]);
      return { span: found.text, steps };
    };

    for (const found of all(TWO_MIDPOINTS, text)) {
      const [one, other] = [splitPointLabels(found.first), splitPointLabels(found.second)];
      const isNew = found.M !== found.N && !used.has(found.M) && !used.has(found.N);
      if (isRead(found) || !isNew || !allDiffer(one) || !allDiffer(other)) continue;
      const steps = [midpointStep(found.M, one), midpointStep(found.N, other)];
      yield take(found, steps, found.M, found.N);
    }

    for (const found of all(MIDPOINT_OF_ALTITUDE, text)) {
      const [from = "", foot = ""] = splitPointLabels(found.altitude);
      const triangle = splitPointLabels(found.triangle);
      const [a, b] = triangle.filter((label) => label !== from);
      const isAltitude = allDiffer(triangle) && triangle.includes(from) && !triangle.includes(foot);
      if (used.has(found.M) || !isAltitude || !a || !b) continue;
      const altitude = [
        makeAddPoint3dIntent(foot, { kind: "perpFootLine", from, a, b }),
        makeConnect3dIntent(from, foot),
      ];
      const isPlaced = placesFoot(foot).test(problem);
      yield take(found, [...(isPlaced ? [] : altitude), midpointStep(found.M, [from, foot])], found.M);
    }

    for (const { form, isPlain } of ONE_MIDPOINT) {
      for (const found of all(form, text)) {
        const ends = splitPointLabels(found.side);
        if (used.has(found.M) || !allDiffer(ends)) continue;
        if (isPlain && (isRead(found) || definesAnEnd(text.slice(0, found.at), ends, found.M))) continue;
        yield take(found, [midpointStep(found.M, ends)], found.M);
      }
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Centres of faces

/** Three or four points written together, in brackets or not. */
const figure = <Name extends string>(name: Name) =>
  `\\(?${named(name, `(?:${DOUBLE_PRIMED()}){3,4}`)}\\)?${NAME_END}` as const;
const triangle = <Name extends string>(name: Name) =>
  `\\(?${named(name, `(?:${DOUBLE_PRIMED()}){3}`)}\\)?${NAME_END}` as const;

const FACE_WORD = `(?:(?:${TRIANGLE_WORD}|mặt bên|[Δ∆])~)?`;
const FIGURE_WORD = `(?:của )?(?:(?:${TRIANGLE_WORD}|tứ diện|mặt(?: (?:bên|đáy))?|đáy|[Δ∆])~)?`;
const BASE_WORD = `(?:(?:${TRIANGLE_WORD}|(?:mặt )?đáy|[Δ∆])~)?`;
const G = DOUBLE_PRIMED("M");
const OF_BOTH =
  `(?:của )?(?:(?:hai|2|các) )?${FACE_WORD}${figure("first")}~(?:,|và)~${FACE_WORD}${figure("second")}` as const;

/** No point of a longer list, which has a rule of its own. */
const OPENS_LIST = `${LABEL_START}(?<!${DOUBLE_PRIMED()}~(?:,|và)~)`;
const TWO_CENTROIDS = [
  // "G, G' lần lượt là trọng tâm của các tam giác SAB và SCD"
  phrase`${OPENS_LIST}${G}~(?:,|và)~${N} ${RESPECTIVELY_PATTERN}là (?:các )?trọng tâm ${OF_BOTH}`,
  // "trọng tâm G và G' của hai tam giác SAB, SCD"
  phrase`trọng tâm ${G}~(?:,|và)~${N} ${RESPECTIVELY_PATTERN}${OF_BOTH}`,
];

const ONE_CENTROID = [
  // "G là trọng tâm của tam giác ABC"
  phrase`${LABEL_START}(?:điểm )?${G} là trọng tâm ${FIGURE_WORD}${figure("figure")}`,
  // "trọng tâm G của tam giác ABC"
  phrase`trọng tâm ${G} ${FIGURE_WORD}${figure("figure")}`,
  // "Tứ diện ABCD có trọng tâm G"
  phrase`(?:${cap("tứ")} diện(?: (?:đều|vuông|gần đều|trực tâm))?|${cap("tam")} giác(?: (?:đều|vuông cân|vuông|cân))?|[Δ∆])~${figure("figure")} có trọng tâm (?:là )?${G}${NAME_END}`,
];

const CIRCUMCENTRE = [
  // "O là tâm đường tròn ngoại tiếp tam giác ABC"
  phrase`${LABEL_START}(?:điểm )?${G} là tâm (?:của )?(?:đường tròn )?ngoại tiếp ${BASE_WORD}${triangle("figure")}`,
  // "tâm đường tròn ngoại tiếp O của tam giác ABC"
  phrase`tâm (?:của )?(?:đường tròn )?ngoại tiếp ${G} (?:của )?${BASE_WORD}${triangle("figure")}`,
];

/** "G là trọng tâm của đáy", "G là trọng tâm của tứ diện" */
const CENTROID_OF_SOLID = phrase`${LABEL_START}(?:điểm )?${G} là trọng tâm (?:của )?(?:(?:mặt )?đáy|${named("whole", "tứ diện")})${WORD_END}(?! \(?[A-Z](?!\p{Ll}))`;

/** "Đường thẳng SG đi qua" right before "trọng tâm G" */
const LINE_THROUGH = phrase`(?:${cap("đường")} (?:chéo|thẳng)|${cap("đoạn")}(?: thẳng)?) ${named("line", SEGMENT)} (?:đi )?qua $`;

/** The reading with the line that the words before it lead through the point. */
function withLineThrough(text: string, found: Found, steps: Reading["steps"]): Reading {
  const before = text.slice(0, found.at);
  const lead = first(LINE_THROUGH, before);
  const [from, to] = splitPointLabels(lead?.line ?? "");
  if (!lead || !from || !to || from === to) return { span: found.text, steps };
  return { span: text.slice(lead.at, found.end), steps: [makeConnect3dIntent(from, to), ...steps] };
}

export const centroid3d: SpaceRule = {
  id: "centroid3d",
  example: "Cho tứ diện ABCD. Gọi G là trọng tâm của tam giác BCD",
  patterns: [phrase`trọng tâm|tâm (?:của )?(?:đường tròn )?ngoại tiếp`],
  match: eachSpaceClause(function* ({ text }, { problem }) {
    const used = new Set<string>();
    /** Whether the point can be a centre of that figure; it is one from then on. */
    const isNewCentre = (name: string, vertices: readonly string[]) =>
      !used.has(name) && allDiffer(vertices) && !vertices.includes(name);

    for (const form of TWO_CENTROIDS) {
      for (const found of all(form, text)) {
        const [one, other] = [splitPointLabels(found.first), splitPointLabels(found.second)];
        if (found.M === found.N || !isNewCentre(found.M, one) || !isNewCentre(found.N, other)) continue;
        used.add(found.M).add(found.N);
        const steps = [centreStep("centroid", found.M, one), centreStep("centroid", found.N, other)];
        yield withLineThrough(text, found, steps);
      }
    }

    const centres = [
      ...ONE_CENTROID.map((form) => ({ form, kind: "centroid" as const })),
      ...CIRCUMCENTRE.map((form) => ({ form, kind: "faceCircumcenter" as const })),
    ];
    for (const { form, kind } of centres) {
      for (const found of all(form, text)) {
        const vertices = splitPointLabels(found.figure);
        if (!isNewCentre(found.M, vertices)) continue;
        used.add(found.M);
        yield withLineThrough(text, found, [centreStep(kind, found.M, vertices)]);
      }
    }

    for (const { M: name, whole, text: span } of all(CENTROID_OF_SOLID, text)) {
      const { baseLabels = [], apex } = parseSolidHeader(problem) ?? {};
      const vertices = whole && apex ? [...baseLabels, apex] : baseLabels;
      if ((whole ? vertices.length !== 4 : vertices.length < 3) || !isNewCentre(name, vertices)) continue;
      used.add(name);
      yield { span, steps: [centreStep("centroid", name, vertices)] };
    }
  }),
};
