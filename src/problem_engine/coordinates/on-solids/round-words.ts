/** Sentences about cones, cylinders and spheres in the words of `coordinates/space`. */
import { gap, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";
import { WATER_WORDS } from "./cut-words";
import { CYLINDER_WORDS } from "./cylinder-words";
import { sayLetters } from "./length-letters";
import { MADE_WORDS } from "./made-words";
import { SET_IN_WORDS } from "./set-in-words";
import { SHAPE_WORDS, tellAxisFirst, tellSolidFirst } from "./shape-words";
import { SPHERE_WORDS } from "./sphere-words";
import { ON_EDGE } from "./story-words";

/**
 * Turning counts as round too, as in "quay tam giác quanh BC", if both words stand in one sentence
 * at most 150 characters apart. The "quanh" of "xung quanh" is left out, since that speaks of a
 * lateral surface and not of an axis.
 */
const ROUND = say`(?<!\p{L})(?:hình|khối|mặt|quả|viên|nửa) (?:nón|trụ|cầu)${END}|địa cầu${END}|đường tròn${END}|hình tròn${END}|quả bóng${END}|viên bi${END}|(?<!\p{L})(?:quay|xoay) [^.;]{0,150}(?<!xung )quanh${END}`;
/**
 * One clause is enough. Each is tested by itself, so words from two clauses never add up to a
 * match.
 */
export const tellsRound = (told: readonly string[]): boolean => told.some((clause) => ROUND.test(clause));

/** What has the shape of a cone. */
const THING = words(
  "(?:nón(?: (?:lá|bài thơ))?|trống|chảo|gàu|hộp|bể|lon|ống|giếng|mũ|phễu|cốc|ly|li|bát|xô|lều(?: trại)?|bồn|chậu|thùng|đống cát|lọ|chén|bình|que kem|kem|cây kem)",
);

/**
 * Looks at the text just before a rim word: after "trên", "thuộc" or "cắt" the circle is meant,
 * not the face.
 */
const ON_RIM = /(?:trên|thuộc|cắt)\s*$/iu;

/** It has rims of its own. */
export const PART_OF_BALL = say`một phần (?:của )?(?:một )?(?:hình|mặt|khối) cầu${END}`;

/** "3,5", "HA = 24" */
const RADIUS = `(?:${LABEL}${LABEL} ?= ?)?[\\d.,√a]{1,8}`;

/**
 * What one entry writes is what a later one looks for, so their order matters. "Mặt cầu … bị cắt
 * bởi hai mặt phẳng song song … Gọi H, K là tâm …" first becomes one sentence with the planes in
 * front and the centres beside the circles; only in that form does the next entry find it and
 * split it into one sentence for each plane.
 */
const ROUND_WORDS: readonly Repair[] = [
  repair(
    "đường tròn (O; R) → đường tròn (O) bán kính R",
    say`\(${named("centre", LABEL)} ?[;,] ?${named("radius", "[^()]{1,8}")}\)`,
    ({ centre, radius }) => `(${centre}) bán kính ${radius}`,
  ),
  repair(
    "nửa đường tròn, hình tròn → đường tròn",
    say`(?<!(?:trải|khai triển)${END}[^.;]{0,80})(?:nửa )?(?:đường|hình) tròn${END}(?! xoay)`,
    "đường tròn",
  ),
  repair(
    "miệng cốc là hình tròn (O) → đáy là hình tròn (O)",
    say`(?:mép |vành |rìa )?(?:(?:vành|miệng|nền|mép|đáy|rìa|chân) (?:của )?(?:chiếc |cái )?${THING}|(?:vành|miệng|nền|mép)(?= (?:là|có tâm)))${END}`,
    ({ text, at }, whole) => {
      // Giving back the match itself leaves the wording as it was.
      if (PART_OF_BALL.test(whole)) return text;
      // A cone anywhere in the text rules this out, since the rim might then belong to either
      // solid.
      const isCylinder = /trụ/iu.test(whole) && !/nón/iu.test(whole);
      const isLower = /đáy|nền/iu.test(text);
      // A frustum needs a side for both its bases, a cylinder only for the upper one, a cone for
      // none. So "miệng" becomes "đáy trên" for a cylinder or a frustum and plain "đáy" for a
      // cone, while "nền" becomes "đáy dưới" for a frustum alone.
      const side = /nón cụt/iu.test(whole) || (isCylinder && !isLower) ? (isLower ? " dưới" : " trên") : "";
      return `${ON_RIM.test(whole.slice(0, at)) ? "đường tròn đáy" : "đáy"}${side}`;
    },
  ),
  repair(
    "hai đường tròn tâm I bán kính 6 và tâm K bán kính 8 → hai đường tròn tâm I và K có bán kính lần lượt là 6 và 8",
    say`hai đường tròn (?:\(|tâm )${named("one", LABEL)}\)?,? (?:có )?bán kính (?:bằng |là )?${named("first", "[\\d.,√a]{1,8}(?:~[cd]?m)?")}(?: và|,) (?:\(|tâm )${named("other", LABEL)}\)?,? (?:có )?bán kính (?:bằng |là )?${named("second", "[\\d.,√a]{1,8}(?:~[cd]?m)?")}(?![\p{L}\d])`,
    ({ one, first, other, second }) =>
      `hai đường tròn tâm ${one} và ${other} có bán kính lần lượt là ${first} và ${second}`,
  ),
  repair(
    "Mặt cầu tâm O bị cắt bởi hai mặt phẳng song song theo hai đường tròn có bán kính lần lượt là 3 và 4. Gọi H, K là tâm của hai đường tròn đó → Hai mặt phẳng song song cắt mặt cầu tâm O theo hai đường tròn tâm H và K có bán kính lần lượt là 3 và 4",
    say`${named("ball", `(?:mặt|hình|khối) cầu${gap(50, ".;")}`)} (?:bị |được )?cắt (?:bởi |bằng )?(?:hai )?mặt phẳng ${named("planes", `${gap(12, ".;")}song song${gap(50, ".;")}`)} theo ${named("circles", `${gap(20, ".;")}hai đường tròn`)} ${named("radii", `(?:có )?bán kính${gap(50, ".;")}`)}\. gọi ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt )?là tâm (?:của )?(?:hai|các) đường tròn${END}(?: (?:đó|này|ấy|giao tuyến|trên)){0,2}`,
    ({ ball, planes, circles, radii, one, other }) =>
      `hai mặt phẳng ${planes} cắt ${ball} theo ${circles} tâm ${one} và ${other} ${radii}`,
  ),
  repair(
    "Hai mặt phẳng song song cắt mặt cầu theo hai đường tròn tâm I và K có bán kính lần lượt là 3 và 4 → Mặt phẳng (χ) cắt mặt cầu theo đường tròn (I) bán kính 3, …",
    say`(?:hai )?mặt phẳng ${named("planes", "(?:\\([^()]{1,2}\\)(?:,| và) ?\\([^()]{1,2}\\) ?)?")}song song${END}${named("where", gap(60, ".;"))}cắt (?:một )?${named("ball", "(?:mặt|hình|khối) cầu|quả bóng|\\([A-Z]\\)")}${named("more", gap(50, ".;"))} theo ${named("between", gap(30, ".;"))}hai đường tròn (?:giao tuyến )?(?:có )?(?:tâm )?(?:lần lượt (?:là )?)?\(?${named("one", LABEL)}\)?(?:,| và)(?: tâm)? \(?${named("other", LABEL)}\)?${END},? ?(?:(?:và|có) ){0,2}bán kính (?:lần lượt |tương ứng )?(?:là |bằng )?${named("first", RADIUS)}(?: ?c?m| ?dm)? (?:và|,) ${named("second", RADIUS)}(?<![.,])`,
    ({ planes, where, ball, more, one, other, first, second }) => {
      // The names may stand before or after "song song", so both stretches are searched. Each
      // missing name is filled by itself: with "(P)" alone, the second plane is "(ψ)".
      const [p = "(χ)", q = "(ψ)"] = `${planes}${where}`.match(/\([^()]+\)/g) ?? [];
      // "nằm về hai phía của tâm O" gives O, which then lies between the two centres. Without such
      // words nothing is said of the sides.
      const centre = /(?:hai|khác) phía\D{0,15}?([A-Z]['\d]?)(?!\p{L})/u.exec(where)?.[1];
      const middle = centre ? `. ${centre} nằm giữa ${one} và ${other}` : "";
      // The sentences about the cuts repeat only the name of the ball, so its centre or radius
      // would be lost without a sentence of its own.
      const told = /tâm|bán kính/u.test(more) ? `Cho ${ball}${more}. ` : "";
      const cut = (plane: string, name: string, radius: string) => {
        // "HA = 3" tells two things: the radius is 3, and A is a point of the circle. A bare "3"
        // has no such letter and gives the radius alone.
        const rim = /^[A-Z]['\d]?([A-Z]['\d]?) ?=/u.exec(radius)?.[1];
        const size = radius.replace(/^.*= ?/u, "");
        return `Mặt phẳng ${plane} cắt ${ball} theo đường tròn (${name}) bán kính ${size}${rim ? `. ${rim} thuộc đường tròn (${name})` : ""}`;
      };
      // Ball and circles are introduced first, because the last sentences speak of the planes and
      // centres by name.
      return `${told}${cut(p, one, first)}. ${cut(q, other, second)}. ${p} song song với ${q}${middle}`;
    },
  ),
  repair(
    "I, K là tâm hai đáy → tâm hai đáy là I và K",
    say`(?<!đỉnh (?:là )?)(?:gọi )?${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}${END} (?:lần lượt )?là (?:các )?tâm (?:của )?(?:hai |các )?(?:đường tròn |mặt )?đáy${END}(?: (?:trên|dưới) và (?:đáy )?(?:trên|dưới))?`,
    ({ one, other }) => `tâm hai đáy là ${one} và ${other}`,
  ),
  repair(
    "đường kính AB của đáy tâm I → đường kính AB của đường tròn đáy (I)",
    say`(?<=(?:của|thuộc|trên) )(?:(?:đường tròn|mặt) )?đáy (?:có )?tâm ${named("centre", LABEL)}${END}`,
    ({ centre }) => `đường tròn đáy (${centre})`,
  ),
  repair("trong đó A thuộc OM → A thuộc OM", say`trong đó${END}(?: có)?,?`, ""),
  repair(
    "đường kính AB = 4a → đường kính AB, AB = 4a",
    say`(?<=đường kính |đường kính đáy |dây |dây cung )${run("line", 2)} ?(?:=|bằng) ?(?=\d|[aR])`,
    ({ line }) => `${line}, ${line} = `,
  ),
  repair(
    "CC' là một đường sinh → sườn CC'",
    say`(?:gọi )?${run("one", 2)} là (?:một )?đường sinh${END}`,
    ({ one }) => `sườn ${one}`,
  ),
  repair(
    "cắt đường tròn (O) theo dây cung AB → cắt đường tròn (O) tại A, B",
    say`theo (?:một )?dây(?: cung)? ${named("one", LABEL)}${named("other", LABEL)}${END}`,
    ({ one, other }) => `tại ${one}, ${other}`,
  ),
  repair(
    "nửa hình cầu có cùng tâm O → nửa hình cầu tâm O",
    say`(?:có )?cùng${END} (?=tâm ${LABEL}${END})`,
    "",
  ),
  repair(
    "OA là bán kính đáy → bán kính đáy OA",
    say`${run("line", 2)} là (?:một )?bán kính(?: (?:của )?(?:(?:mặt|đường tròn) )?đáy)?${END}`,
    ({ line }) => `bán kính đáy ${line}`,
  ),
];

/** "AB = 6" */
const PLAIN = phrase`(?:=|bằng|kính|cao|cạnh)~\d+(?:[.,]\d+)?(?![\d.,]*~?[a°√/]|[\d.]*[A-Z])`;

interface RoundText {
  readonly clauses: readonly string[];
  /** What the letter a stands for; null when other lengths decide it. */
  readonly unit: number | null;
}

/** "Một dụng cụ gồm một phần hình trụ và một phần hình nón": all of it is told again. */
const isOverview = (clause: string): boolean =>
  !/[A-Z]['\d]?(?!\p{L})|\d/u.test(clause) && CONSISTS.test(clause);
/**
 * Also finds these words inside longer phrases; what keeps a clause from being dropped is a
 * point's letter or a digit in it, as in "gồm hình trụ cao 6".
 */
const CONSISTS = say`gồm|có dạng|ghép`;

/**
 * The general rewordings of ROUND_WORDS stand near the end: they turn "miệng" into "đáy" and "nửa
 * đường tròn" into "đường tròn", after which the finer wording can't be matched any more.
 */
const ALL_WORDS: readonly Repair[] = [
  ...MADE_WORDS,
  ...SHAPE_WORDS,
  ...SET_IN_WORDS,
  ...SPHERE_WORDS,
  ...WATER_WORDS,
  ...CYLINDER_WORDS,
  ...ROUND_WORDS,
  ON_EDGE,
];

/** Null when two letters stand for two lengths. */
export function sayRound(told: readonly string[]): RoundText | null {
  // Joined into one text because some patterns reach over a full stop, such as the one that reads
  // "… . Gọi H, K là tâm …".
  const whole = sayLetters(told.join(". "));
  if (whole === null) return null;
  const plain = applyRepairs(tellAxisFirst(tellSolidFirst(whole)), ALL_WORDS);
  // Cuts only where white space follows the mark, so "3.5" stays whole. One plain length such as
  // "AB = 6" leaves the unit null; with nothing but "AB = 4a", a is 1 and AB is 4.
  return {
    clauses: plain.split(/[.;]\s+/u).filter((clause) => !isOverview(clause)),
    unit: PLAIN.test(plain) ? null : 1,
  };
}
