/** "Góc A1" is the first angle at A, unless some point is called A1. */
import { capitalized } from "../../text/first-letter";
import { ANGLE_NUMBERS } from "../../text/labels";
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";

/**
 * The lookahead refuses "A12", "A1B" and "A1'", which are no numbered angles.
 */
const NAME = `${named("point", "[A-Z]")}${named("number", "[1-4₁-₄]")}(?![\\p{L}\\d'′])` as const;
/**
 * The comma, "và" and the signs let lists and sums through, and the lookbehind lets "A3" follow
 * "A2" in "góc A2 A3". These are weak hints, so NUMBERED_ANGLES also asks for a match of TOLD.
 */
const ANGLE = phrase`(?:[Gg]óc|∠|,|và|=|[-+]|(?<=[A-Z][1-4₁-₄]))~${NAME}`;
const TOLD = phrase`(?:[Gg]óc|∠)~${NAME}`;
const IN_LIST = phrase`(?<![\p{L}\d'′])${NAME}`;
/** "Â1", "B̂2" */
const HATTED = /(?<!\p{L})(?:([ÂÊÔ])|([A-Z])\u0302)(?=[1-4₁-₄](?!\d))/gu;
/** "c cắt a tại A, một góc đỉnh A bằng 55°": any of the four */
const ANY = phrase`một góc (?:(?:ở|tại|có) )?(?:đỉnh )?${named("point", "[A-Z]")}(?= (?:bằng|là|có số đo)|~=)`;
/**
 * In a figure "một góc đỉnh A" may be one of its own corners, so ANY is not applied there. "Hình
 * vẽ" and "hình bên" mean the drawing and do not count.
 */
const HAS_CORNERS = /(?<!\p{L})(?:giác|hình (?!vẽ|bên))/iu;
/**
 * \d knows ASCII digits alone, so "₂" goes by its code: 0x2082 - 0x2080 = 2.
 */
const numberOf = (text: string): number => (/\d/.test(text) ? Number(text) : text.charCodeAt(0) - 0x2080);

/**
 * NFD splits "Â" into A and its hat, and charAt(0) keeps the A. The number is only looked at, so
 * "Â1" becomes "góc A1".
 */
const withoutHats = (text: string): string =>
  text.replace(
    HATTED,
    (_, hatted?: string, letter = "") => `góc ${letter || hatted!.normalize("NFD").charAt(0)}`,
  );

/** "góc A1 = góc A2"; S1 and S2 are areas. */
const HALVES = phrase`
  (?:(?:[Gg]óc |∠~))?(?<![\p{L}\d])${named("vertex", "[A-QTUW-Z]")}[1₁]~(?:=|bằng)~(?:[Gg]óc |∠~)?\k<vertex>[2₂](?![\p{L}\d'′])
`;
const FIGURE = phrase`(?:giác|vuông|nhật|thoi|hành|thang|cân) ${named("corners", "[A-Z]{3,4}")}(?![\p{L}\d'′])`;

/** The one line from a corner that parts its angle: to a point on the other side, or the only one that is named */
function partAngle(
  vertex: string,
  text: string,
): readonly [one: string, end: string, other: string] | undefined {
  // The first figure that has this corner decides; later ones are not tried.
  const corners = all(FIGURE, text).find((figure) => figure.corners.includes(vertex))?.corners;
  if (!corners) return undefined;
  const i = corners.indexOf(vertex);
  // Neighbours wrap around the name. For A in ABC, i is 0, so at(-1) gives C and corners[1] gives
  // B; for D in ABCD they are C and A.
  const [one = "", other = ""] = [corners.at(i - 1), corners[(i + 1) % corners.length]];
  // The sides of the angle are struck out, since AB and AC do not part the angle at A. The Set
  // counts a point once however often it is named.
  const endsOf = (form: string): Set<string> =>
    new Set(
      [...text.matchAll(new RegExp(form, "gu"))]
        .map(([, before, behind]) => before ?? behind ?? "")
        .filter((name) => ![vertex, one, other].includes(name)),
    );
  const told = endsOf(`([A-Z]) ?(?:thuộc|trên|∈) ?(?:cạnh )?(?:${one}${other}|${other}${one})(?![A-Z])`);
  // Lines from the corner are searched just when no point is told to lie on the other side. A
  // second candidate lands in "more" and makes the answer ambiguous.
  const [end, more] =
    told.size > 0 ? told : endsOf(`(?<![A-Z])(?:${vertex}([A-Z])|([A-Z])${vertex})(?![A-Z'′\\d])`);
  return end && !more ? [one, end, other] : undefined;
}

/**
 * Has to run before NUMBERED_ANGLES, since HALVES does not match the circled numbers written
 * there.
 */
export const HALVED_ANGLES: Repair = {
  example:
    "tam giác ABC, D thuộc BC sao cho góc A1 = góc A2 → tam giác ABC, D thuộc BC sao cho góc CAD = góc BAD",
  apply(typed) {
    const text = withoutHats(typed);
    const told = rewrite(text, HALVES, ({ vertex, text: angles }) => {
      const [one, end, other] = partAngle(vertex, text) ?? [];
      return end ? `góc ${one}${vertex}${end} = góc ${other}${vertex}${end}` : angles;
    });
    // If no pair was replaced, the statement goes back with its hats; taking them off alone is no
    // repair.
    return told === text ? typed : told;
  },
};

const PARALLELS = phrase`(?<!\p{L})${named("a", "[a-z]")}~(?://|∥|song song (?:với )?)~${named("b", "[a-z]")}(?!\p{L})`;
/**
 * With a crossing line, a figure or a line c already in the text, a new line c would contradict
 * it. "c)" is allowed, as it may label a question.
 */
const CUTS = /cắt|giao|cát tuyến|giác|hình (?!vẽ|bên)|(?<!\p{L})c(?!\p{L}|\))/iu;

const AS_SEEN = /^\s*Cho hình vẽ(?: \p{Ll}+)?(?: đây)?\s*[,.:]\s*/u;

export const UNSEEN_TRANSVERSAL: Repair = {
  example:
    "Biết a // b, góc A1 = 60°. Tính góc B2 → Cho a // b. Đường thẳng c cắt a tại A, cắt b tại B. Biết a // b, góc A1 = 60°. Tính góc B2",
  apply(text) {
    const { a, b } = first(PARALLELS, text) ?? {};
    // The Set keeps the order of first mention, so the first point goes on a and the second on b.
    // One point, or three, leaves the statement alone.
    const [one, other, more] = new Set(
      a && !CUTS.test(text) ? all(TOLD, text).map(({ point }) => point) : [],
    );
    // The added sentence contains "cắt", which CUTS matches, so a second run adds nothing.
    return one && other && !more
      ? `Cho ${a} // ${b}. Đường thẳng c cắt ${a} tại ${one}, cắt ${b} tại ${other}. ${capitalized(text.replace(AS_SEEN, ""))}`
      : text;
  },
};

export const NUMBERED_ANGLES: Repair = {
  example: "a cắt b tại A, góc A1 = 60°, tính góc A2 A3 → a cắt b tại A, góc A① = 60°, tính góc A② A③",
  apply(typed) {
    const text = withoutHats(
      HAS_CORNERS.test(typed) ? typed : rewrite(typed, ANY, ({ point }) => `góc ${point}1`),
    );
    if (!TOLD.test(text)) return text;
    // An ANGLE match begins with the word, sign or blank before the name, hence the strict one.at
    // < at.
    const isAngle = ({ at }: { readonly at: number }) =>
      all(ANGLE, text).some((one) => one.at < at && at < one.end);
    const found = all(IN_LIST, text);
    // "tam giác A1B1C1", "điểm A1"
    const isOther = found.some((one) => !isAngle(one));
    // The letter must also occur without a number, as in "cắt b tại A". If A is seen only as A1,
    // A1 may well be the name of a point.
    const isPoint = (point: string) => new RegExp(`${point}(?![\\p{Ll}\\d'′])`, "u").test(text);
    // All or nothing: a single "điểm A1" leaves every number in the statement as typed, so one
    // name is never written in two ways.
    return isOther || !found.every(({ point }) => isPoint(point))
      ? text
      : rewrite(text, IN_LIST, ({ point, number }) => `${point}${ANGLE_NUMBERS[numberOf(number) - 1]}`);
  },
};
