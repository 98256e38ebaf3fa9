/** What is folded, turned or moved takes its points along: "Gấp tờ giấy ABCD theo AC, B rơi vào E", "Quay tam giác ABM quanh A cho B trùng với D, M đến N". */
import { cross, dot, sub } from "../../common/vec3";
import { imageOf, moved, vectorBetween } from "../story/formulas";
import { asLong, on } from "../story/relations";
import type { Story } from "../story/story";
import type { Motion } from "../story/telling";
import { GROUND, isKind, isPoint, type Lookup, type Point, Thing } from "../story/things";
import { degToRad } from "../text/lengths";
import { named } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { gapOf } from "./measures";
import { halving } from "./middle-lines";
import type { NounReader } from "./nouns";
import { turnedAbout } from "./transformations";
import type { Verb } from "./verb";

const GETS = "(?:rơi|đến|tới|trùng|chạm|thành|chuyển|dời)(?!\\p{L})";
/**
 * Swallows up to four filler words, then insists that a thing or a path follows, without taking
 * it. In "Gấp tờ giấy ABCD theo AC" the words "tờ" and "giấy" go and ABCD is left for the noun
 * reader. "hình vuông" before a capital isn't filler, since it names the sheet.
 */
const MOVED =
  "(?: (?:lại|đôi|nó|(?:một )?(?:tờ|mảnh|miếng|tấm)|giấy|bìa|hình (?:vuông|chữ nhật|tròn)(?! [A-Z]))(?!\\p{L})){0,4}" +
  "(?= (?:tam giác|tứ giác|hình|đoạn|cạnh|điểm|nó|dọc|theo|qua|sao|cho|để|[A-Z]))";
const MOTIONS = [
  ["fold", say`(?:được )?(?:gấp|gập|lật)${MOVED}`],
  ["turn", say`(?:quay|xoay)${MOVED}`],
  ["shift", say`(?:trượt|dời|đẩy|tịnh tiến)${MOVED}`],
] as const;
const ABOUT = say`(?:xung )?quanh(?: tâm)?${END}`;
const ALONG = say`(?:dọc )?(?:theo|qua)(?: (?:nếp|đường) (?:gấp|gập)(?: là)?)?${END}`;
const ANGLE = say`(?:một )?góc (?:quay )?(?:bằng )?${named("angle", "\\d{1,3}")} ?(?:°|độ)`;
const UNTURNED = say`(?:mà )?không (?:xoay|quay|lật)${END}`;

/** "Quay (tam giác ABM) quanh A một góc 90°" */
export function readMotion(nouns: NounReader): boolean {
  // Takes one piece per call and returns true if it took one: first the verb, then, in later
  // calls, the angle or what the motion is about. These details join the newest motion.
  const { story, cursor } = nouns;
  const [how] = MOTIONS.find(([, word]) => nouns.take(word)) ?? [];
  // Starts with `how` alone, so no axis, angle or first pair of an earlier motion carries over.
  if (how) story.move({ how });
  const motion = story.motions.at(-1);
  // Once a first pair of points is known the motion is settled, and later angles or axes aren't
  // read into it.
  if (how || !motion || motion.first) return how !== undefined;
  const angle = motion.how === "turn" ? cursor.take(ANGLE)?.angle : undefined;
  // Kept in radians: "góc 90°" becomes π/2.
  if (angle) story.move({ ...motion, angle: degToRad(Number(angle)) });
  if (angle) story.isTurned = true;
  if (angle || (motion.how === "shift" && nouns.take(UNTURNED))) return true;
  const isFold = motion.how === "fold";
  // A fold needs a line here, the others a point; a second one is never read.
  const about = !motion.about && nouns.take(isFold ? ALONG : ABOUT) ? nouns.one() : null;
  if (!isKind(about, isFold ? "line" : "point")) return false;
  story.move({ ...motion, about: about! });
  return true;
}

/** The line that halves what lies between a point and its place on the folded sheet. Of "nếp gấp EF", E and F lie on it. */
export function crease(nouns: NounReader): readonly Thing[] | null {
  const { story } = nouns;
  const { about, first } = story.motions.at(-1) ?? {};
  // A crease that was told wins; with neither it nor a first pair there is nothing to halve, hence
  // null.
  if (about || !first) return about ? [about] : null;
  const line = halving(...first, GROUND);
  const [from, to] = nouns.segments()[0] ?? [];
  if (!from || !to) return [line];
  for (const end of [from, to]) story.require(on(end, line));
  return [story.line(from, to)];
}

/**
 * Ties `to` to `from`. The first pair may itself define the motion, and later pairs are then
 * derived from it.
 */
function carry(story: Story, motion: Motion, from: Point, to: Point): void {
  const { how, about, angle, first } = motion;
  const [start, end] = first ?? [];
  if (how === "fold") {
    // For the first pair of a fold without a told crease there is no mirror yet, so nothing is
    // equated and the pair is only recorded below.
    const mirror = about ?? (start && end && halving(start, end, GROUND));
    if (isKind(mirror, "line")) story.equate(to, imageOf(from, mirror));
  } else if (how === "shift") {
    if (start && end) story.equate(to, moved(from, vectorBetween(start, end)));
  } else if (isPoint(about)) {
    const turn = (at: Lookup): number => {
      if (!start || !end) return angle ?? 0;
      const [u, v] = [start, end].map((one) => sub(at(one), at(about)));
      // Signed, so the direction counts: from (1, 0) to (0, 1) gives atan2(1, 0) = π/2, to (0, -1)
      // gives -π/2. Lengths don't matter.
      return Math.atan2(cross(u!, v!).z, dot(u!, v!));
    };
    // With neither pair nor angle, all that is known is that `to` is as far from the centre as
    // `from`.
    if (first || angle) {
      const parts = [from, about, ...(first ?? [])];
      story.equate(
        to,
        Thing.from("point", parts, (at) => turnedAbout(at(about), at(from), turn(at))),
      );
    } else story.require(asLong(about, to, gapOf(about, from)));
  }
  // Later pairs must not replace the first, which `crease` also reads.
  if (!first) story.move({ ...motion, first: [from, to] });
}

const AT = say`(?:tại|ở)(?: điểm)?${END}(?= ${LABEL}${END})`;

export const arrives: Verb = {
  word: say`
    (?:sẽ |được )?${GETS}
      (?: (?:đúng|trúng|khít|khớp|vào|với|xuống|trên|lên|đến|tới|thành|ngay|(?:một )?(?:vị trí|chỗ)(?: mới)?(?: là)?)${END})*
  `,
  read({ nouns, story, subjects: [from, more] }) {
    const motion = story.motions.at(-1);
    if (!motion || more || !isPoint(from)) return null;
    const place = nouns.one();
    // "A chạm cạnh BC tại D"
    const to = isKind(place, "line") && nouns.take(AT) ? nouns.one() : place;
    if (!isPoint(to)) return null;
    carry(story, motion, from, to);
    // D is the image of A and also lies on BC; both conditions are needed to fix an unknown
    // motion.
    if (isKind(place, "line")) story.require(on(to, place));
    return [to];
  },
};
