/**
 * Midpoints of segments and centres of faces, one or several that go together in turn: "M, N lần lượt là trung điểm của SA, SB",
 * "trọng tâm G của tam giác ABC", "Các tam giác ABC, ABD có trực tâm lần lượt là H và K", "M, G lần lượt là trung điểm của SA và
 * trọng tâm của tam giác SBC".
 */
import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import { NO_NEXT_FACT } from "../solids/fact-words";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, sameLabelSet, splitPointLabels } from "../text/labels";
import {
  about,
  all,
  anyCase,
  before,
  cap,
  first,
  named,
  next,
  opt,
  type Phrase,
  phrase,
} from "../text/phrase";
import { centreOf } from "./centres";

import { type Sketch, sketchOf } from "./sketch";
import {
  allDiffer,
  centreStep,
  DEFAULT_EDGE_PARAMS,
  RESPECTIVELY_PATTERN as IN_TURN,
  LABEL_START,
  midpointStep,
  NEXT_ITEM,
  SEGMENT,
  SEGMENT_WORD,
  SEPARATOR,
  SOLID_PATTERN,
} from "./words";

// ---------------------------------------------------------------------------------------------------------------
// What the points are

const COUNT = opt("các|hai|ba|bốn|năm|sáu|[2-6]");
const SIDE = `(?:của ){0,3}(?:(?:đoạn(?: thẳng)? nối|hai điểm) ${DOUBLE_PRIMED()} (?:và|với) ${DOUBLE_PRIMED()}|(?:${SEGMENT_WORD}|${COUNT})(?<![A-Z'′\\d])${SEGMENT})${NAME_END}`;
const KIND = "(?: (?:đều|vuông cân|vuông|cân|gần đều|trực tâm))?";
const FACE_WORD = `(?:tam giác|tứ diện)${KIND}|[Δ∆]|mặt(?: (?:bên|đáy|phẳng))?|mp|đáy|tứ giác|hình (?:bình hành|chữ nhật|vuông|thoi)`;
const FACE = `(?:của )?${COUNT}(?:(?:(?:${FACE_WORD})~)?\\(?(?<![A-Z'′\\d])(?:${DOUBLE_PRIMED()}){3,4}${NAME_END}\\)?|(?:(?:mặt )?đáy|tứ diện)(?!\\p{L}|~\\(?[A-Z]))`;

interface Kind {
  readonly word: string;
  readonly item: string;
  /** Those of a triangle that meet there: "đường cao". */
  readonly lines?: string;
  /** Null when there can be no such point. */
  place(name: string, labels: readonly string[]): readonly Intent3d[] | null;
}

const CIRCLE = "tâm(?<!cầu tâm) (?:của )?(?:(?:các )?đường tròn )?";
const centre = (word: string, kind: Parameters<typeof centreStep>[0], lines: string): Kind => ({
  word,
  item: FACE,
  lines,
  place: (name, corners) =>
    kind === "centroid" || corners.length === 3 ? [centreStep(kind, name, corners)] : null,
});
const MIDPOINT: Kind = {
  word: "trung điểm",
  item: SIDE,
  place: (name, ends) => [midpointStep(name, ends)],
};
const CENTRES: readonly Kind[] = [
  centre("trọng tâm", "centroid", "trung tuyến"),
  centre("trực tâm", "orthocenter", "cao"),
  centre(`${CIRCLE}nội tiếp`, "incenter", "phân giác(?: trong)?"),
  centre(`${CIRCLE}ngoại tiếp`, "faceCircumcenter", "trung trực"),
];
/** Alone they are read elsewhere. */
const ONLY_LISTED: readonly Kind[] = [
  { word: "tâm", item: FACE, place: centreOf },
  {
    word: "điểm (?:thuộc|(?:nằm )?trên)",
    item: SIDE,
    place: (name, [a = "", b = ""]) => [
      makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a, b, t: DEFAULT_EDGE_PARAMS[0]!, isFree: true }),
    ],
  },
];
const KINDS = [MIDPOINT, ...CENTRES, ...ONLY_LISTED];

// ---------------------------------------------------------------------------------------------------------------
// Forms

const NAME = `${DOUBLE_PRIMED()}${NAME_END}`;
const NAMES = named("names", `${NAME}(?:${SEPARATOR}${NAME}){0,11}`);
const listOfItems = (item: string, end = "") => named("items", `${item}(?:${SEPARATOR}${item}${end}){0,11}`);
/** Behind the last item stands no fact about it. */
const itemsOf = (item: string) => listOfItems(item, `${NO_NEXT_FACT}(?! là )`);

/** "M, N lần lượt" before "là trung điểm của SA và trọng tâm của tam giác SBC" */
const ARE = phrase`(?:(?:${["gọi", "lấy", "tìm"].map(cap).join("|")}) )?${COUNT}(?:${cap("điểm")} )?${LABEL_START}${NAMES} ${IN_TURN}`;
const PIECES = KINDS.map((kind) => ({
  kind,
  form: phrase`(?:là )?${opt("các|một")}${kind.word} ${IN_TURN}${itemsOf(kind.item)}`,
}));

const FORMS = KINDS.flatMap((kind): { kind: Kind; form: Phrase<"names" | "items"> }[] => {
  const [word, items] = [cap(kind.word), listOfItems(kind.item)];
  return [
    // "trọng tâm G của tam giác ABC"
    phrase`${opt("các")}${word} ${NAMES} ${IN_TURN}${itemsOf(kind.item)}`,
    // "Các tam giác ABC, ABD có trọng tâm lần lượt là G và K"
    phrase`${items} có ${word} ${IN_TURN}(?:là )?${opt("các")}${opt("điểm")}${NAMES}`,
    // "Tứ diện ABCD có G là trọng tâm"
    phrase`${items} có ${NAMES} ${IN_TURN}là ${opt("các")}${word}(?=~(?:[.,;]|$))`,
    // "Trung điểm của SA, SB lần lượt là M, N"
    phrase`${word} ${items} ${IN_TURN}là ${opt("các")}${opt("điểm")}${NAMES}`,
    // "Các đường cao của tam giác SBC cắt nhau tại H"
    ...(kind.lines
      ? [
          phrase`(?:${cap("các")}|${cap("ba")}|${cap("hai")}) đường ${kind.lines} ${items} (?:cắt nhau|đồng quy) tại ${NAMES}`,
        ]
      : []),
  ].map((form) => ({ kind, form }));
});
const EACH_ITEM = new Map(KINDS.map(({ item }) => [item, phrase`${item}`]));
const IS_WHOLE = phrase`tứ diện$`;

// ---------------------------------------------------------------------------------------------------------------
// Reading

/** A point with what it is in the middle of. */
interface Middle {
  readonly kind: Kind;
  readonly labels: readonly string[];
}

function middlesIn(items: string, kind: Kind, { base, vertices }: Sketch): Middle[] {
  return all(EACH_ITEM.get(kind.item)!, items).map(({ text }) => {
    const labels = splitPointLabels(text);
    return { kind, labels: labels.length > 0 ? labels : IS_WHOLE.test(text) ? vertices : base };
  });
}

/** The steps of all points; null when names and places don't go together. */
function placeAll(names: readonly string[], told: readonly Middle[], { edges }: Sketch): Intent3d[] | null {
  const left = edges.filter((edge) => !told.some(({ labels }) => sameLabelSet(labels, edge)));
  // Six points on a tetrahedron, and five of its edges: the last one lies on the sixth.
  const isShort = names.length === told.length + 1 && left.length === 1;
  const middles = isShort ? [...told, { kind: MIDPOINT, labels: left[0]! }] : told;
  if (names.length !== middles.length || !allDiffer(names)) return null;
  const steps = middles.map(({ kind, labels }, i) =>
    labels.length > 1 && allDiffer([...labels, names[i]!]) ? kind.place(names[i]!, labels) : null,
  );
  return steps.every((some) => some !== null) ? steps.flat() : null;
}

interface MiddleReading extends Reading {
  readonly names: readonly string[];
  readonly kinds: readonly Kind[];
}

/** "M, N lần lượt là trung điểm của SA và điểm thuộc cạnh SB" */
function* readNamesFirst(text: string, sketch: Sketch): Generator<MiddleReading> {
  for (const { names: told, at, end: start } of all(ARE, text)) {
    const names = splitPointLabels(told);
    const middles: Middle[] = [];
    let end = start;
    for (let from: number | undefined = start; from !== undefined && middles.length < names.length; ) {
      const piece = readPiece(text, from, sketch);
      if (!piece) break;
      middles.push(...piece.middles);
      end = piece.end;
      from = next(NEXT_ITEM, text, end)?.end;
    }
    // "cắt SC tại K, M là trung điểm của AB": K belongs to what stands before.
    const own =
      middles.length > 0 && !IN_TURN_WORD.test(text.slice(at, end)) ? names.slice(-middles.length) : names;
    const isAlone = own.length === 1 && ONLY_LISTED.some((kind) => kind === middles[0]?.kind);
    const steps = isAlone ? null : placeAll(own, middles, sketch);
    if (steps && !definesAnEnd(before(text, at, 200), own, middles))
      yield { names: own, kinds: middles.map(({ kind }) => kind), span: text.slice(at, end), steps };
  }
}
const IN_TURN_WORD = phrase`lần lượt|thứ tự|tương ứng`;

function readPiece(text: string, at: number, sketch: Sketch): { middles: Middle[]; end: number } | null {
  for (const { kind, form } of PIECES) {
    const found = next(form, text, at);
    if (found) return { middles: middlesIn(found.items, kind, sketch), end: found.end };
  }
  return null;
}

const SUCH_THAT = anyCase`(?:sao cho|thỏa(?: mãn)?)~$`;
const introduces = about`(?:${["gọi", "lấy"].map(cap).join("|")}) (?:điểm )?$1${NAME_END}`;
/** "Lấy điểm N sao cho M là trung điểm của AN": that places N. */
const definesAnEnd = (said: string, names: readonly string[], [middle]: readonly Middle[]): boolean =>
  SUCH_THAT.test(said) &&
  (middle?.labels ?? []).some((end) => !names.includes(end) && introduces(end).test(said));

/** "Đường thẳng SG đi qua" right before "trọng tâm G" */
const LINE_THROUGH = phrase`(?:${cap("đường")} (?:chéo|thẳng)|${cap("đoạn")}(?: thẳng)?) ${named("line", SEGMENT)} (?:đi )?qua $`;

function* readOthers(text: string, sketch: Sketch): Generator<MiddleReading> {
  for (const { kind, form } of FORMS) {
    for (const { names: told, items, at, end } of all(form, text)) {
      const middles = middlesIn(items, kind, sketch);
      const names = splitPointLabels(told).slice(0, middles.length);
      const steps = placeAll(names, middles, sketch);
      if (!steps || (ONLY_LISTED.includes(kind) && names.length < 2)) continue;
      const lead = first(LINE_THROUGH, before(text, at));
      const [from = "", to = ""] = splitPointLabels(lead?.line ?? "");
      const line = lead ? [makeConnect3dIntent(from, to)] : [];
      const span = text.slice(at - (lead?.text.length ?? 0), end);
      yield { names, kinds: [kind], span, steps: [...line, ...steps] };
    }
  }
}

/** "M, N, P, Q, R, S là tâm các mặt của hình lập phương" */
const ALL_FACES = phrase`${LABEL_START}${NAMES} ${IN_TURN}là (?:các )?(?:trọng )?tâm (?:của )?(?:các|sáu|bốn|[46]) mặt${named("side", "(?: bên)?")}(?! đáy|~\(?[A-Z])(?: (?:của )?${SOLID_PATTERN})?`;

function* readAllFaces(text: string, sketch: Sketch): Generator<MiddleReading> {
  for (const { names: told, side, text: span } of all(ALL_FACES, text)) {
    const names = splitPointLabels(told);
    const faces = side ? sketch.faces.slice(sketch.top.length > 0 ? 2 : 1) : sketch.faces;
    if (names.length !== faces.length || !allDiffer(names)) continue;
    yield { names, kinds: [], span, steps: names.map((name, i) => centreStep("centroid", name, faces[i]!)) };
  }
}

/** A point keeps what the clause calls it first. */
const ruleFor = (
  example: string,
  pattern: RegExp,
  isOwn: (kinds: readonly Kind[]) => boolean,
): SpaceRule => ({
  example,
  patterns: [pattern],
  match: eachSpaceClause(function* ({ text }, context) {
    const sketch = sketchOf(context);
    const used = new Set<string>();
    for (const read of [readNamesFirst, readOthers, readAllFaces]) {
      for (const reading of read(text, sketch)) {
        if (reading.names.some((name) => used.has(name))) continue;
        for (const name of reading.names) used.add(name);
        if (isOwn(reading.kinds)) yield reading;
      }
    }
  }),
});

const areMidpoints = (kinds: readonly Kind[]) => kinds.length > 0 && kinds.every((kind) => kind === MIDPOINT);
const areCentres = (kinds: readonly Kind[]) =>
  kinds.length > 0 && kinds.every((kind) => CENTRES.includes(kind));

export const midpoint3d = ruleFor(
  "Cho hình chóp S.ABCD. Gọi M là trung điểm của SC",
  anyCase`trung điểm`,
  areMidpoints,
);
export const centroid3d = ruleFor(
  "Cho tứ diện ABCD. Gọi G là trọng tâm của tam giác BCD",
  anyCase`tâm|đường (?:trung|cao|phân)`,
  areCentres,
);
export const pointList3d = ruleFor(
  "Cho tứ diện ABCD. Gọi M, G lần lượt là trung điểm của AB và trọng tâm của tam giác BCD",
  anyCase`tâm|trung điểm`,
  (kinds) => !areMidpoints(kinds) && !areCentres(kinds),
);
