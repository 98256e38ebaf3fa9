/** Holds a finished construction against the statement: is every point there that it speaks of? */

import type { ConstructionSpec } from "../plane_model/entities";
import { baseCircleName } from "../plane_model/intent-cleanup";
import type { Intent2d } from "../plane_model/intents";
import { all, listOf, named, type Phrase, phrase, rewrite, WORD_END } from "../text/phrase";

const MARKS = "\\d?(?:['′]{1,2}|″)?";
const LABEL = `[A-Z]${MARKS}` as const;
const LABEL_END = "(?![\\p{L}\\d'′″])";
const FOUR = `(?:${LABEL}){4}` as const;

/** Each form gives runs of labels under `names`. */
const INTRODUCTIONS: readonly { form: Phrase<"names">; read?: (names: string) => string[] }[] = [
  // "Gọi điểm M", "cân tại A", "trọng tâm G"
  {
    form: phrase`(?:[Gg]ọi|[Ll]ấy|[Dd]ựng|[Đđ]ặt|tại|[Đđ]iểm|và|tâm) (?:(?:các |hai )?điểm )?(?:thứ hai |tương ứng )?(?:là )?${named("names", LABEL)}${LABEL_END}`,
  },
  // "cắt (O) ở C và D"
  { form: phrase`(?:tại|ở) ${named("names", listOf(`${LABEL}${LABEL_END}`, 1))}` },
  // "M là trung điểm"
  { form: phrase`${named("names", LABEL)} là${WORD_END}` },
  // "M thuộc cung nhỏ BC"
  {
    form: phrase`(?<![\p{L}\d'′])${named("names", LABEL)}${LABEL_END}(?:~∈| (?:không )?(?:thuộc|nằm)${WORD_END})`,
  },
  // "góc nhọn xAy"
  { form: phrase`góc (?:(?:nhọn|tù|vuông|bẹt) )?[t-z]['′]?${named("names", LABEL)}[t-z]['′]?(?!\p{L})` },
  // "D, E lần lượt"
  { form: phrase`${named("names", `${LABEL}~,~${LABEL}`)} lần lượt` },
  // "giao điểm của MN với (O) lần lượt là E, F"
  { form: phrase`lần lượt là ${named("names", listOf(LABEL))}${LABEL_END}` },
  // "đường cao AD, BE và CF": the feet
  {
    form: phrase`(?:[Đđ]ường~cao|[Cc]hiều~cao|[Tt]rung~tuyến|[Pp]hân~giác) ${named("names", listOf("[A-Z]{2}", 1))}(?![A-Z])`,
    read: (names) => (names.match(/[A-Z]{2}/g) ?? []).map((side) => side.charAt(1)),
  },
  // "đường tròn (O)", "nội tiếp (I; r)"
  { form: phrase`(?:tròn|tiếp) \(${named("names", LABEL)}[;)]` },
  // "Tam giác ABC"
  { form: phrase`[Tt]am giác ${named("names", `(?:${LABEL}){3}`)}(?![\p{L}\d'′″])` },
  // "tứ giác ABCD", "hình vuông ABCD và BEFC"
  {
    form: phrase`(?:tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang)) ${named("names", `${FOUR}(?:~(?:,|và)~${FOUR})*`)}`,
  },
];

const labelsIn = (text: string): string[] => text.match(new RegExp(LABEL, "gu")) ?? [];
/** A′ and A' are one point, as are A″ and A''. */
const labelFromParts = (label: string): string => label.replaceAll("″", "''").replaceAll("′", "'");

/** The points that a text introduces, in the order of the forms. */
export const collectIntroducedPointNames = (text: string): Set<string> =>
  new Set(
    INTRODUCTIONS.flatMap(({ form, read = labelsIn }) =>
      [...all(form, text)].flatMap(({ names }) => read(names).map(labelFromParts)),
    ),
  );

/** "kẻ DE", "các tam giác ABD và ACE": names in which points are used; "SABC = 5" is an area. */
const USED = phrase`(?<![\p{L}\d])(?!S[A-Z]{3}~[=<>])${named("names", "[A-Z]{2,6}")}(?![\p{L}\d])`;

/** The names that the givens introduce or use and the figure lacks. */
export function checkNamedPoints2d(givens: string, spec: ConstructionSpec): string[] {
  const drawn = new Set([...spec.points, ...spec.shapes].map(({ name }) => baseCircleName(name)));
  const used = all(USED, givens).flatMap(({ names }) => [...names]);
  return [...new Set([...collectIntroducedPointNames(givens), ...used])].filter((name) => !drawn.has(name));
}

/** "AD gặp (O) tại K", "hai dây bằng nhau AB, CD" */
const LETTERS = phrase`(?<![\p{L}\d(])${named("names", "(?:[A-Z]['′]*\\d?){1,8}")}(?![\p{L}(])`;
/** "A. 3 cm. B. 4 cm", "A. 3 B. 4": what is to choose from */
const CHOICE = phrase`(?:^|(?<=\.~)|(?<=\d~[cdm]{0,2}~))[A-D](?=~\.)`;
/** What these stand for is as often a radius, a perimeter, an area or a ratio. */
const QUANTITIES = "RPQVST";

/** In whatever words it is told: points that the figure lacks. */
function findMissingLetters(told: string, spec: ConstructionSpec): string[] {
  const drawn = new Set([...spec.points, ...spec.shapes].map(({ name }) => baseCircleName(name)));
  return all(
    LETTERS,
    rewrite(told, CHOICE, () => ""),
  )
    .flatMap(({ names }) => labelsIn(names).map(labelFromParts))
    .filter((name) => !drawn.has(name) && !QUANTITIES.includes(name));
}

/** `known` is what the statement tells besides its givens. */
export const findMissing = (givens: string, known: string, spec: ConstructionSpec): string[] => [
  ...new Set([...checkNamedPoints2d(givens, spec), ...findMissingLetters(known, spec)]),
];

/** Constructed points that the figure lacks, or holds only as free ones. */
export function checkDroppedIntents2d(intents: readonly Intent2d[], spec: ConstructionSpec): string[] {
  const constructed = new Set(spec.points.flatMap(({ name, kind }) => (kind === "free" ? [] : name)));
  return intents.flatMap((intent) => {
    if (intent.op !== "add-point" || constructed.has(intent.name)) return [];
    const { kind } = intent.constraint;
    return kind === "free" || kind === "externalToCircle" ? [] : intent.name;
  });
}
