/**
 * Reads which round solids a statement puts on one axis, and what it tells of each: "phần thân là hình trụ có hai đáy tâm O và O', mái là
 * hình nón đỉnh S". A solid is the subject from where its noun opens a part of a sentence up to the next one; "của hình trụ" and
 * "trên mặt đáy của hình nón" only point at it. Water and planes across the axis are parts as well: they show a circle.
 */
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, anyCase, either, first, listOf, named, phrase, rewrite } from "../text/phrase";
import { labelsIn } from "./answers";
import { BASE_CENTRE, baseCentresIn } from "./base-centres";
import { APEX, CENTRE, nameBy } from "./cone-names";
import {
  CONE_OBJECT,
  CYLINDER_OBJECT,
  FRUSTUM_OBJECT,
  HALF_SPHERE,
  SPHERE_OBJECT,
  withoutDescribedThings,
} from "./object-words";

type Kind = "cone" | "frustum" | "cylinder" | "dome" | "ball" | "cut";

export interface Part {
  readonly kind: Kind;
  /** Its own words. */
  readonly text: string;
  /** The sentences that are about it. */
  readonly sentence: string;
  /** On the axis: below first, of a cone the base first; "" for a point without a name. */
  readonly ends: readonly string[];
  /** In a solid that was told before. */
  readonly isInside: boolean;
}

export const ACROSS = anyCase(
  phrase`(?:mặt|mực)~nước(?! biển)|(?<=hai )mặt~phẳng song song(?=[^.;]{0,75}? cắt)|(?:mặt~phẳng|mp)(?:~\([^()]\))?(?:(?!cắt)[^.;]){0,45}?(?:song song (?:với )?(?:(?:hai|mặt) (?:phẳng )?)?đáy|vuông góc (?:với )?(?:trục|đường cao|[A-Z]['′]?[A-Z]['′]?(?!\p{L})))`,
);
/** The longer of two nouns at one place comes first. */
const NOUNS = [
  ["cut", ACROSS],
  ["frustum", FRUSTUM_OBJECT],
  ["cone", CONE_OBJECT],
  ["cylinder", CYLINDER_OBJECT],
  ["dome", HALF_SPHERE],
  ["ball", SPHERE_OBJECT],
] as const;

/** Before a noun that only says to what something else belongs. */
const POINTS_AT =
  /(?:của|đáy|với|tiếp|quanh|trên|bằng|vào|khỏi|cắt|trong|ngoài|chứa|thuộc|và|lòng|mặt|tâm)(?: (?:một|mặt|các|hai|khối|toàn|bộ|phần))* $/iu;
const NAMED_AFTER = phrase`^(?: (?:có|với|tròn xoay|lớn|nhỏ|\([A-Z]\)))* (?:đỉnh|tâm|chiều cao|hai đáy|đáy|bán kính|đường kính) `;
const SENTENCE = /[.;](?=\s)/g;

const COUNTS = ["một", "hai", "ba", "bốn", "năm"];
const COUNT = anyCase(
  phrase`(?<!\p{L})${named("count", COUNTS.join("|"))} (?:(?:quả|viên|trái|chiếc) )?(?:(?:bóng|vật) )*$`,
);
const ANOTHER = anyCase(phrase`^[^.;,]{0,12}?(?:khác|thứ hai|còn lại|nhỏ|bé)(?!\p{L})`);

const INSIDE = anyCase(
  phrase`nội~tiếp|khoét|đục|rỗng|(?:bên |nằm |đặt |ở |vào |chứa )trong|trong (?:một |các )?(?:hình|khối|lòng)|lấy đi|bỏ đi|lõm|thả|nằm trên (?:mặt )?đáy|nằm trên (?:mặt xung quanh|(?:nửa )?mặt cầu|bán cầu|mặt nón)|vừa~khít|chứa (?:vừa|đúng|một|hai|ba|bốn)`,
);

interface Mention {
  readonly kind: Kind;
  readonly at: number;
  readonly end: number;
}

/** "Khi quay tam giác ABH quanh AH ta được một hình nón" */
const MADE = /quay[^.;]{0,80}? (?:được|thành|ra)(?: một)? $/iu;
/** "Một cái phễu gồm phần trên là hình nón cụt": the funnel is all of it. */
const IS_SOLID = anyCase(phrase`^(?:hình|khối|mặt|nửa|bán)|^nón`);

function mentionsIn(text: string): Mention[] {
  const nouns = NOUNS.flatMap(([kind, noun]) =>
    all(noun, text).map((found) => ({
      kind,
      at: found.at,
      end: found.end,
      isSolid: IS_SOLID.test(found.text),
    })),
  );
  const isTurned = ({ kind }: Mention) => kind !== "cut" && kind !== "ball";
  const areNamed = nouns.some((noun) => noun.isSolid && isTurned(noun));
  const found = nouns.filter(
    (noun) => (noun.isSolid || !areNamed || !isTurned(noun)) && !MADE.test(text.slice(0, noun.at)),
  );
  const sorted = found.toSorted((a, b) => a.at - b.at);
  return sorted.filter(
    ({ at }, i) =>
      !sorted.some((other, k) => k !== i && other.at <= at && at < other.end && (other.at < at || k < i)),
  );
}

/** "O (đáy dưới) và O' (đáy trên)" */
const WHICH_BASE = phrase` \((?:đáy |ở )?(?:dưới|trên)\)`;

const BOTH_CENTRES = anyCase(
  phrase`hai (?:mặt )?đáy[^.;\d]{0,30}? tâm (?:lần lượt )?(?:là )?${named("names", `${POINT()}~(?:,|và)~${POINT()}`)}${NAME_END}`,
);

const AROUND = anyCase(
  phrase`(?:nón|trụ)(?! cụt| và)[^.;]{0,60}? (?:nội~tiếp|nằm trong|trong)(?: trong)?(?: một)? (?:mặt|hình|khối|quả)~cầu|(?:trong|cho) (?:một )?(?:mặt|hình|khối)~cầu[^.;]{0,40}? (?:nội~tiếp|đặt) (?:một )?(?:hình|khối)|cầu[^.;]{0,30}? ngoại~tiếp`,
);

/** Null where the solids can't be told apart. */
export function partsOnAxis(statement: string): Part[] | null {
  const text = rewrite(withoutDescribedThings(statement), WHICH_BASE, () => "");
  const starts = [0, ...[...text.matchAll(SENTENCE)].map(({ index }) => index + 1)];
  const mentions = mentionsIn(text);
  const sentenceOf = (at: number) => starts.findLast((start) => start <= at) ?? 0;
  const opens = ({ kind, at, end }: Mention) =>
    kind === "cut" || !POINTS_AT.test(text.slice(0, at)) || NAMED_AFTER.test(text.slice(end));
  const opened = new Set(mentions.filter(opens).map(({ kind }) => kind));
  const subjects = mentions.filter(
    (mention, i) =>
      opens(mention) ||
      (!opened.has(mention.kind) && mentions.findIndex(({ kind }) => kind === mention.kind) === i),
  );
  const told: { kind: Kind; text: string; count: number; sentence: string }[] = [];
  for (const [i, { kind, at, end }] of subjects.entries()) {
    const own = text.slice(at, subjects[i + 1]?.at);
    const from = sentenceOf(at);
    const sentence = text.slice(
      from,
      starts.find((start) => start > at),
    );
    const count = COUNTS.indexOf((first(COUNT, text.slice(0, at))?.count ?? "một").toLowerCase()) + 1;
    const known = told.findLast((part) => part.kind === kind);
    if (known && !(ANOTHER.test(text.slice(end)) && known.count === 1 && kind !== "cut")) {
      known.text += ` ${own}`;
      known.sentence += ` ${sentence}`;
    } else told.push({ kind, text: own, count, sentence });
  }
  const parts = told.flatMap(({ kind, text, count, sentence }) => {
    const isInside = INSIDE.test(sentence);
    const ends = endsOf(kind, text, count);
    return ends?.map((names): Part => ({ kind, text, sentence, isInside, ends: names })) ?? null;
  });
  if (!parts.every((part) => part !== null)) return null;
  // "Hai đáy của hộp có tâm là O và O'", after the balls in it
  const named = new Set(parts.flatMap(({ ends }) => ends));
  const both = first(BOTH_CENTRES, text);
  const others = (both ? labelsIn(both.names) : baseCentresIn(text).names).filter((name) => !named.has(name));
  const isBallAround = AROUND.test(text);
  const rank = ({ kind }: Part) => (kind === "cut" ? 2 : (kind === "ball") === isBallAround ? 0 : 1);
  const sorted = parts.some(({ kind }) => kind === "ball")
    ? parts.toSorted((a, b) => rank(a) - rank(b))
    : parts;
  return sorted.map((part) =>
    others.length === 2 && part.kind !== "ball" && part.ends.length === 2 && part.ends.every((name) => !name)
      ? { ...part, ends: others }
      : part,
  );
}

// ---------------------------------------------------------------------------------------------------------------
// Names

const AXIS = phrase`(?:trục|chiều cao|đường cao|cao) ${POINT("one")}${POINT("other")}${NAME_END}`;
const MOUTH = phrase`(?:miệng|nắp)(?: [^.;,A-Z]{0,15}?)? (?:(?:đường|hình) tròn )?(?:tâm |\()${POINT("name")}${NAME_END}`;
const CENTRES = phrase`[Tt]âm (?:lần lượt )?(?:[^.;,A-Z]{0,25}? )?(?:là )?${named("names", listOf(`(?:tâm )?${POINT()}`, 1))}${NAME_END}`;
const SHARED_APEX = phrase`(?:chung|cùng) đỉnh (?:là )?${POINT("name")}${NAME_END}`;
const THROUGH = phrase`${either(
  `(?:qua|tại)(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}`,
  `(?:đường|hình) tròn (?:tâm |\\()${POINT("name")}${NAME_END}`,
)}`;

/** "Hai mặt phẳng … cắt mặt cầu theo hai đường tròn (H; 12) và (K; 5)" */
const TWO_CIRCLES = phrase`hai (?:đường|hình) tròn (?:tâm |\()${POINT("one")}${NAME_END}[^.A-Z]{0,30}? (?:tâm |\()?${POINT("other")}${NAME_END}`;

/** The names of each of them; null when some can't be told. */
function endsOf(kind: Kind, text: string, count: number): string[][] | null {
  if (kind === "cut") {
    const both = first(TWO_CIRCLES, text);
    if (both) return [both.one, both.other].map((name) => [normalizePrimeMarks(name)]);
    return count > 1 ? null : [[normalizePrimeMarks(first(THROUGH, text)?.name ?? "")]];
  }
  if (kind === "ball" || kind === "dome") {
    const names = all(CENTRES, text).flatMap((found) => labelsIn(found.names));
    const own = [...new Set(names)].slice(0, count);
    return own.length === count ? own.map((name) => [name]) : Array.from({ length: count }, () => [""]);
  }
  if (kind === "cone") return conesOf(text, count);
  if (count > 1) return null;
  const mouth = normalizePrimeMarks(first(MOUTH, text)?.name ?? "");
  const axis = first(AXIS, text);
  const { names } = baseCentresIn(text);
  const centres = all(CENTRES, text).flatMap((found) => labelsIn(found.names));
  const [low = "", high = ""] = new Set([
    ...names,
    ...(axis ? labelsIn(`${axis.one}${axis.other}`) : []),
    ...centres,
  ]);
  const isUpper = all(BASE_CENTRE, text).some(
    ({ which, name }) => /trên|còn lại|kia/.test(which) && normalizePrimeMarks(name) === low,
  );
  return [mouth ? [mouth === low ? high : low, mouth] : isUpper ? [high, low] : [low, high]];
}

function conesOf(text: string, count: number): string[][] | null {
  if (count === 1) {
    const apex = nameBy(APEX, text)?.name ?? "";
    return [[nameBy(CENTRE, text, apex)?.name ?? "", apex]];
  }
  const shared = normalizePrimeMarks(first(SHARED_APEX, text)?.name ?? "");
  // The first one decides how they stand: a cone with its base above is turned over.
  const names = baseCentresIn(text).names.toReversed();
  return count === 2 && shared && names.length === 2 ? names.map((name) => [name, shared]) : null;
}
