/** Cones and cylinders that are made of sheets or carved in pairs, and what is put in them, in the words of `coordinates/space`. */
import { gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";
import { HALF_BALL } from "./set-in-words";
import { SOLID } from "./shape-words";

/**
 * What the bases of two carved cones are said to match. The solid's noun may be left out, so a
 * bare "hai đáy" fits as well.
 */
const OTHER_BASE = words(
  "(?:với )?(?:các |hai )?(?:mặt )?đáy(?: (?:của )?(?:khúc gỗ|khối gỗ|hình trụ|khối trụ))?",
);

/**
 * Takes a ball by its surface, shape or solid noun alike.
 */
const BALL = words("(?:mặt|hình|khối) cầu");

/**
 * Letters and words caught by the pattern for two cones in one ball. `size` is empty when no
 * radius is told; otherwise it brings its own leading space, which is why it is joined to `ball`
 * without one.
 */
type InBall = Readonly<Record<"centre" | "ball" | "size" | "one" | "other", string>>;
/**
 * Tells the sphere first, so that both cones can refer to it by its letter. The sentence that puts
 * `centre` between the two apexes sends the cones to opposite sides of their common base.
 */
const insideBall = ({ centre, ball, size, one, other }: InBall): string => {
  const cone = (apex: string, nth = "") =>
    `Một hình nón${nth} đỉnh ${apex}, đáy là đường tròn (${centre}), nội tiếp mặt cầu (${ball})`;
  // Ends without a full stop, since the caller may add ", đường kính đáy AB", which then belongs
  // to the second cone.
  return `Mặt cầu tâm ${ball}${size}. ${centre} nằm giữa ${one} và ${other}. ${cone(one)}. ${cone(other, " thứ hai")}`;
};

/**
 * Each row has an example "before → after", a pattern and what replaces the match. Carving becomes
 * a sentence for the outer solid, and the lookahead leaves the carved shape's own words in place.
 * The two rows about half a ball look behind for "nội tiếp" and the half ball, so those words stay
 * as they are. For two cones with a common apex, the axis and midpoint sentences are written only
 * if both "trung điểm" and the two centres were caught; otherwise just the apex and bases are
 * told.
 */
export const MADE_WORDS: readonly Repair[] = [
  repair(
    "khoét từ khối trụ có hai đáy (O), (O') một nửa hình cầu → khối trụ có hai đáy (O), (O'). một nửa hình cầu",
    say`(?:người (?:ta|thợ) )?(?:khoét|đục|tiện|gọt)(?: (?:ra|bỏ|đi))? từ (?:một )?${named("solid", `${SOLID}${gap(80, ".;")}`)} (?:ra )?(?=một (?:hình|khối|nửa|bán)${END})`,
    ({ solid }) => `${solid}. `,
  ),
  repair(
    "Hai hình nón đỉnh S và T có chung đáy là đường tròn tâm O đường kính AB và cùng nội tiếp một mặt cầu tâm I → Mặt cầu tâm I. O nằm giữa S và T. Một hình nón đỉnh S, đáy là đường tròn (O), nội tiếp mặt cầu (I). Một hình nón thứ hai đỉnh T, đáy là đường tròn (O), nội tiếp mặt cầu (I), đường kính đáy AB",
    say`hai (?:hình|khối) nón (?:có )?đỉnh (?:lần lượt là )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:có )?chung đáy (?:là )?(?:(?:đường|hình) tròn )?(?:tâm )?\(?${named("centre", LABEL)}\)?${named("across", `(?:~đường~kính~${LABEL}${LABEL})?`)}(?:,| và) (?:cùng )?nội tiếp (?:trong )?(?:một )?${BALL} (?:tâm )?\(?${named("ball", LABEL)}\)?${named("size", "(?:~bán~kính~\\d{1,4}(?:[.,]\\d{1,3})?(?:~[cd]?m)?)?")}(?: \([^()]{0,30}(?:\([A-Z]\)[^()]{0,30})?đều nằm trên mặt cầu\))?`,
    ({ centre, across, ball, size, one, other }) =>
      `${insideBall({ centre, ball, size, one, other })}${across && `, ${across.trim().replace("kính", "kính đáy")}`}`,
  ),
  repair(
    "hình trụ nội tiếp nửa hình cầu, đáy dưới nằm trên mặt đáy của nửa hình cầu → hình trụ nội tiếp nửa hình cầu",
    say`(?<=nội tiếp (?:trong )?(?:một )?${HALF_BALL}[^.;]{0,40})(?:,|:| và| sao cho)? ?(?:mặt |có )?đáy (?:dưới )?(?:của hình trụ )?(?:có )?${named("centre", `(?:tâm~${LABEL}~)?`)}nằm trên (?:mặt )?(?:phẳng )?đáy (?:của )?${HALF_BALL}${END}`,
    ({ centre }) => (centre ? `, đáy ${centre.trim()}` : ""),
  ),
  repair(
    "nội tiếp nửa hình cầu, đường tròn đáy trên tâm I nằm trên mặt cầu → nội tiếp nửa hình cầu, đáy trên tâm I",
    say`(?<=nội tiếp (?:trong )?(?:một )?${HALF_BALL}[^.;]{0,60})(?:đường tròn )?đáy trên (?:(?:của hình trụ|có) )*tâm ${named("centre", LABEL)} (?:có đường tròn )?(?:nằm trên|thuộc) (?:mặt cầu|${HALF_BALL})${END}`,
    ({ centre }) => `đáy trên tâm ${centre}`,
  ),
  repair(
    "hai hình nón có đáy trùng với hai đáy của khúc gỗ và có chung đỉnh là trung điểm S của đoạn nối hai tâm O và O' → hình trụ có trục OO'. S là trung điểm của OO'. hai hình nón có chung đỉnh S, đáy là hai đáy",
    say`(?:(?:người ta )?(?:khoét|tiện|đục)(?: ở)? hai đầu )?hai hình nón (?:có )?(?:hai )?đáy (?:(?:lần lượt|trùng|là|với|chính) ){1,3}${OTHER_BASE}(?: và|,) (?:có )?(?:chung đỉnh|đỉnh chung) (?:là )?${named("middle", words("(?:trung điểm)?"))}~${named("apex", LABEL)}${END}(?: của~(?:đoạn~(?:thẳng~)?)?(?:nối~(?:hai~)?tâm~)?${named("one", LABEL)}(?:~và~)?${named("other", LABEL)}${END})?${named("more", "(?:,?~là(?!\\p{L}))?")}`,
    ({ middle, apex, one, other, more }) =>
      `${middle && one ? `hình trụ có trục ${one}${other}. ${apex} là trung điểm của ${one}${other}. ` : ""}hai hình nón có chung đỉnh ${apex}, đáy là hai đáy${more && `. ${apex} là`}`,
  ),
  repair(
    "A, B là hai điểm xa nhau nhất của bồn → A, B là hai đầu mút",
    say`hai (?:điểm|đầu)(?: mút)? xa nhau nhất${END}(?: (?:của|trên) (?:(?:cái|chiếc|khối) )?(?:\p{Ll}{2,6}${END}(?<!nằm|thuộc|trên)(?: (?:thuốc|máy|này|đó))?))?`,
    "hai đầu mút",
  ),
];
