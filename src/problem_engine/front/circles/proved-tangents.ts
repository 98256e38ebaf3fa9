/**
 * "Chứng minh AD là tiếp tuyến của (O). Gọi K là tiếp điểm": where a line touches a circle that the statement has to itself, the
 * point is the foot of the centre, and every reader of feet knows it.
 */
import { NAME_END } from "../../text/labels";
import { about, all, first, listOf, named, next, phrase, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const LINE = `(?:(?:cạnh|đường thẳng|đoạn thẳng|tia) )?[A-Z][A-Zxyz]${NAME_END}`;
const LINES = listOf(LINE, 1);
const SOME_LINE = phrase`[A-Z][A-Zxyz]${NAME_END}`;
const CENTRE = `[A-Z]['′]?${NAME_END}`;
const CIRCLE =
  `(?:(?:nửa )?đường tròn(?: (?:tâm )?)?)?(?:\\(~${named("name", "[A-Z]['′]?")}~(?:[;,][^()]{1,20})?\\))?(?: (?:đó|này|ấy|đã cho))?` as const;

/** "(O)", "đường tròn tâm I", "đường tròn đường kính BC" */
const SOME_CIRCLE = phrase`\(~${named("name", "[A-Z]['′]?")}~(?:[;,][^()]{1,20})?\)|(?:tròn|kính [A-Z]{2},?) (?:có )?tâm ${named("centre", CENTRE)}|đường tròn (?:có )?đường kính ${named("ends", `[A-Z]{2}${NAME_END}`)}(?!,? tâm)`;
const MIDDLE_OF = about(
  (one: string, other: string) =>
    phrase`${WORD_START}${named("middle", "[A-Z]")} là (?:trung điểm|tâm)[^.;]{0,40}? (?:${one}${other}|${other}${one})${NAME_END}`,
);
/** "Chứng minh AC tiếp xúc với (O)", "Chứng minh đường tròn đó cũng tiếp xúc với AC" */
const CLAIM = phrase`[Cc]hứng (?:minh|tỏ)[^.;]{0,60}? (?:${named("before", LINE)} (?:(?:cũng|luôn) )?(?:là (?:một )?tiếp tuyến|tiếp xúc)|tiếp xúc (?:với )?${named("after", LINE)})`;
/** These have touch points of their own. */
const FITTED = phrase`(?:nội|bàng) tiếp (?:góc|tam giác|tứ giác|hình)|ngoại tiếp (?:một )?(?:đường tròn|\()`;

function lastCentre(text: string): string | undefined {
  const { name, centre, ends } = all(SOME_CIRCLE, text).at(-1) ?? {};
  const [one, other] = ends ?? "";
  return name || centre || (one && other && first(MIDDLE_OF(one, other), text)?.middle) || undefined;
}
const pairsIn = (text: string): string[] => all(SOME_LINE, text).map((line) => line.text);

const TOUCH = "(?:các |hai )?(?:tiếp điểm|điểm tiếp xúc)";
const WHERE = phrase` (?:(?:của|giữa) )?(?:${named("lines", LINES)}(?: (?:với|và) ${CIRCLE})?|${CIRCLE}(?: (?:với|và|trên) ${named("lines", LINES)})?|trên ${named("lines", LINES)})(?=~(?:[.,;]|$))`;

export const PROVED_TANGENTS: readonly Repair[] = [
  repair(
    "Cho đường tròn (O). Chứng minh AD tiếp xúc với (O). Gọi K là tiếp điểm → Cho đường tròn (O). Chứng minh AD tiếp xúc với (O). Gọi K là hình chiếu của O trên AD",
    phrase`Gọi (?:${named("names", listOf(`[A-Z]${NAME_END}`, 1))} (?:(?:lần lượt|theo thứ tự) )?là ${TOUCH}|(?:các |hai )?tiếp điểm (?:lần lượt )?là ${named("late", listOf(`[A-Z]${NAME_END}`, 1))})${named("where", "(?: (?:(?:của|giữa|trên) )[^.;]{2,60}?)?")}(?=~(?:[.;]|$))`,
    ({ names, late, where, text, at }, whole) => {
      const earlier = whole.slice(0, at);
      const told = next(WHERE, where, 0);
      const claims = all(CLAIM, earlier).flatMap(({ before, after }) => pairsIn(before || after));
      const lines = told?.lines ? pairsIn(told.lines) : claims.slice(-1);
      const centre = told?.name || lastCentre(earlier);
      const points = names || late;
      const isClear = lines.length === points.match(/[A-Z]/g)?.length && (!where || told);
      if (!centre || !isClear || FITTED.test(earlier) || !lines.some((line) => claims.includes(line)))
        return text;
      return `Gọi ${points} ${lines.length > 1 ? "lần lượt " : ""}là hình chiếu của ${centre} trên ${lines.join(", ")}`;
    },
  ),
];
