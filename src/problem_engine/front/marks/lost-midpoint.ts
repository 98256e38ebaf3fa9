/**
 * A midpoint whose name was lost: in "… đáy là hình vuông ABCD là trung điểm SC. Tính khoảng cách từ M đến (SAB)" the
 * point M is asked about and never introduced, so it is what stood before "là trung điểm".
 */
import { PRIMED, splitPointLabels } from "../../text/labels";
import { all, anyCase, cap, type Found, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";

const NAME_OVER = "(?![\\p{L}'′\\d])";
/**
 * A label must not begin inside a longer one: without this, the "D" in "ABCD là trung điểm" would
 * read as a point being introduced.
 */
const NAME_START = "(?<![\\p{L}'′\\d])";
const PAIR = PRIMED() + PRIMED();

const PYRAMID =
  `[Cc]hóp(?: (?:(?:tam|tứ|ngũ|lục) giác|đều)){0,3} ${named("name", "[A-Z]\\.[A-Z]{3,6}")}` as const;
const TETRAHEDRON = `tứ diện(?: (?:đều|vuông|gần đều))? ${named("name", "[A-Z]{4}")}` as const;
const TWO_BASED =
  "(?:[Ll]ăng trụ(?: (?:đứng|đều|xiên|tam giác|tứ giác)){0,5}|[Hh]ộp(?: (?:chữ nhật|đứng))?|[Ll]ập phương|[Cc]hóp cụt(?: (?:đều|tam giác|tứ giác)){0,3})";
const SOLID_NAME = phrase`(?:${PYRAMID}|${TETRAHEDRON}|${TWO_BASED} ${named("name", `[A-Z]{3,4}\\.(?:${PRIMED()}){3,4}`)})${NAME_OVER}`;

/**
 * Up to eight single capitals, without primes or digits, so a match can later be split into
 * characters to get the names.
 */
const LIST = named("list", `[A-Z](?:~(?:,|và)~[A-Z]){0,7}`);
const INTRODUCES =
  "(?:lần lượt )?là (?:trung điểm|trọng tâm|trực tâm|tâm|giao điểm|hình chiếu|(?:một )?điểm)|(?:lần lượt )?(?:thuộc|nằm trên|trên (?:cạnh|đoạn|đường|tia))";

/** Where a statement introduces points. */
const DECLARED_POINT_PATTERNS = [
  phrase`(?:${cap("gọi")}|${cap("lấy")}|${cap("chọn")}|${cap("đặt")}|${cap("dựng")}) (?:(?:(?:các|hai|ba|bốn) )?điểm )?${LIST}${NAME_OVER}`,
  phrase`${NAME_START}${LIST}(?: (?:${INTRODUCES})${WORD_END}|~∈)`,
  phrase`(?:tại(?: (?:các )?điểm)?|${WORD_START}tâm|trọng tâm|trực tâm|trung điểm|hình chiếu(?: vuông góc)?) ${LIST}${NAME_OVER}`,
  phrase`∩[^.;]{1,30}?=~\{?~${named("list", "[A-Z]")}~\}?${NAME_OVER}`,
];

/** The sides after the labels of the solid: "ABCD là trung điểm của cạnh SC". */
const UNNAMED_MIDPOINT = phrase`${NAME_START}${named("face", `(?:${PRIMED()}){3,4}`)} ${named("told", `là trung điểm (?:của )?(?:(?:cạnh|đoạn)(?: thẳng)? )?${named("side", PAIR)}`)}${NAME_OVER}`;
/**
 * With such words earlier in the sentence the midpoint already has its subject: "Hình chiếu của S
 * lên ABCD là trung điểm AB" lacks no name.
 */
const DESCRIBES_POINT = anyCase`(?:hình chiếu|chân đường cao|trọng tâm|trực tâm|giao điểm|${WORD_START}tâm${WORD_END})`;

/** Where the rest of the statement speaks of points. */
const MENTIONED = [
  phrase`\(${named("labels", `(?:${PRIMED()}){3,4}`)}\)`,
  phrase`\(${named("labels", PRIMED())}~[,;]~${PAIR}`,
  phrase`(?:[Tt](?:am|ứ) giác |Δ~|[Mm]ặt phẳng |[Mm]p )${named("labels", `(?:${PRIMED()}){3,4}`)}${NAME_OVER}`,
  phrase`(?:đường thẳng|đoạn(?: thẳng)?|cạnh|tia|giao tuyến) ${named("labels", PAIR)}${NAME_OVER}`,
  phrase`(?:(?:đi )?qua|chứa|từ|đến|tới) (?:điểm )?${named("labels", PRIMED())}${NAME_OVER}`,
];
const SEGMENT = phrase`${NAME_START}${named("labels", PAIR)}(?![\p{L}'′\d:])`;

/**
 * The letter alone decides whether a point is known: with A among the vertices, A' is no foreign
 * label.
 */
const letterOf = (label: string): string => label.charAt(0);

/** Labels that the text uses though nobody has introduced them. */
function foreignLabels(text: string, known: ReadonlySet<string>): Set<string> {
  const isKnown = (label: string) => known.has(letterOf(label));
  const named = MENTIONED.flatMap((form) =>
    [...all(form, text)].flatMap(({ labels }) => splitPointLabels(labels)),
  );
  // A bare pair of capitals is weak evidence, so it counts only when one end is known: next to a
  // known A, "AM" yields M, while a pair of two unknown letters yields nothing.
  const ends = [...all(SEGMENT, text)].flatMap(({ labels }) => {
    const [a = "", b = ""] = splitPointLabels(labels);
    return a !== b && (isKnown(a) || isKnown(b)) ? [a, b] : [];
  });
  return new Set([...named, ...ends].filter((label) => !isKnown(label)));
}

/**
 * Puts the name back only if the text after the midpoint uses exactly one foreign label, a single
 * capital that is no end of the side. For "chóp S.ABCD có đáy là hình vuông ABCD là trung điểm SC.
 * Tính khoảng cách từ M đến (SAB)" the known letters are S, A, B, C and D, so M is the one left
 * over, and the first sentence now ends in "hình vuông ABCD. Gọi M là trung điểm SC". Otherwise
 * the text comes back unchanged.
 */
export function restoreMissingMidpointName(text: string): string {
  const solid = first(SOLID_NAME, text);
  // Keeps distinct capitals: "ABC.A'B'C'" gives A, B and C, the fewest that pass the next check.
  // Without a solid the set is empty.
  const vertices = new Set(solid?.name.replace(/[^A-Z]/g, ""));
  if (!solid || vertices.size < 3) return text;
  const declared = DECLARED_POINT_PATTERNS.flatMap((form) =>
    [...all(form, text)].flatMap(({ list }) => [...list]),
  );
  const known = new Set([...vertices, ...declared.filter((letter) => /[A-Z]/.test(letter))]);

  for (const candidate of all(UNNAMED_MIDPOINT, text, solid.at)) {
    if (!lostItsName(candidate, vertices, text)) continue;
    // Two foreign labels would leave the choice open, so the candidate is passed over and the next
    // one tried.
    const [name, ...others] = foreignLabels(text.slice(candidate.end), known);
    if (!name || others.length > 0 || name.length > 1 || candidate.side.includes(name)) continue;
    return `${text.slice(0, candidate.at)}${candidate.face}. Gọi ${name} ${candidate.told}${text.slice(candidate.end)}`;
  }
  return text;
}

function lostItsName(
  { face, side, at }: Found<"face" | "side">,
  vertices: ReadonlySet<string>,
  text: string,
): boolean {
  const corners = splitPointLabels(face);
  const [a, b] = splitPointLabels(side);
  const before = text.slice(0, at);
  // Without a dot or semicolon both searches give -1, and the slice starts at 0.
  const sentence = before.slice(Math.max(before.lastIndexOf("."), before.lastIndexOf(";")) + 1);
  return (
    a !== b &&
    new Set(corners).size === corners.length &&
    corners.every((label) => vertices.has(letterOf(label))) &&
    !DESCRIBES_POINT.test(sentence)
  );
}
