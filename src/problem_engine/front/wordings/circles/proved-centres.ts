/**
 * "Chứng minh A, B, C, D cùng thuộc một đường tròn. Gọi tâm là O": the centre of a circle that only a proof tells of. It is told in
 * front of the proof, by three of the points.
 */
import { CAPITAL, isMentioned, NAME_END } from "../../../text/labels";
import { about, all, gap, listOf, named, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { POINT } from "./words";

const PROVE = `(?:[Cc]hứng~(?:minh|tỏ)|CMR|C/m)${gap(40, ".;")}`;
const FIGURE = "(?:hình (?:vuông|chữ nhật|thang cân|thang)|tam giác|tứ giác|ngũ giác|lục giác)";
const POINTS =
  `(?:${named("points", listOf(POINT, 3))}|${named("corners", "[A-Z]{4}")}|đỉnh (?:của )?${FIGURE}(?: ${named("owner", "[A-Z]{3,6}")})?)` as const;
const LIE =
  "(?: là (?:một )?tứ giác)? (?:(?:cùng|đều|luôn) ){0,2}(?:nội tiếp|thuộc|nằm trên|ở trên|cách đều)(?!\\p{L})";
/** Up to the centre no other name is told. */
const REST = "(?:[^A-Z;(]|[A-Z](?=\\p{Ll})){0,110}?";
const THAT = "(?:của )?đường tròn(?: (?:đó|này|ấy|trên|nói trên))?";
const CENTRE =
  `(?:tâm (?:${THAT} )?(?:là )?(?:điểm )?${CAPITAL("one")}|(?:Gọi|gọi|với) ${CAPITAL("other")} là tâm(?= ${THAT}~[.,;]))${NAME_END}(?! của đường tròn ngoại tiếp)` as const;
const CIRCLE_ABOUT = about((centre: string) => phrase`\(~${centre}~\)`);
const SOME_FIGURE = phrase`(?<![A-Z])${named("name", "[A-Z]{3,6}")}${NAME_END}`;

export const PROVED_CENTRES: readonly Repair[] = [
  repair(
    "Chứng minh A, B, C, D cùng thuộc một đường tròn. Tính bán kính, gọi tâm là O → Gọi O là tâm đường tròn ngoại tiếp tam giác ABC. Chứng minh A, B, C, D cùng thuộc một đường tròn. Tính bán kính, gọi tâm là O",
    phrase`${PROVE} ${POINTS}${LIE}${REST}${CENTRE}`,
    ({ points, corners, owner, one, other, text, at, end }, whole) => {
      const centre = one || other;
      const earlier = whole.slice(0, at);
      if (isMentioned(earlier, centre)) return text;
      const own = points || corners || owner || (all(SOME_FIGURE, earlier).at(-1)?.name ?? "");
      const three = own.match(/[A-Z]/g)?.slice(0, 3) ?? [];
      if (three.length < 3 || three.includes(centre)) return text;
      const isUsed = CIRCLE_ABOUT(centre).test(whole.slice(end));
      const circle = isUsed ? `(${centre}) là đường tròn đi qua ${three.join(", ")}. ` : "";
      return `${circle}Gọi ${centre} là tâm đường tròn ngoại tiếp tam giác ${three.join("")}. ${text}`;
    },
  ),
];
