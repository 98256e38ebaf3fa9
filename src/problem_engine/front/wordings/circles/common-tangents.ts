/**
 * Common tangents of two circles, told by where they touch: every order of words becomes
 * "tiếp tuyến chung ngoài CD (C ∈ (O), D ∈ (I))", which the rules read.
 */
import { CAPITAL, NAME_END } from "../../../text/labels";
import { cap, either, named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, CIRCLE, ORDER } from "./words";

const ONE = named("one", CIRCLE);
const TWO = named("two", CIRCLE);
const C = `${opt("điểm")}${CAPITAL("C")}${NAME_END}` as const;
const D = `${opt("điểm")}${CAPITAL("D")}${NAME_END}` as const;
const LIST = `~,?~(?:${ORDER}~)?` as const;
const TOUCHING = `${opt("cùng")}(?:tiếp~xúc|chạm) ${opt("với")}` as const;
const TOUCH_POINTS = `(?:(?:có|với|mà) )?${opt("các|hai")}tiếp~điểm ` as const;
const IS = `${LIST}(?:tại|ở|là) ` as const;

const TOUCHES = either(
  // "lần lượt tiếp xúc với (O) tại C và tiếp xúc với (I) tại D", "có tiếp điểm với (O) là C, với (I) là D"
  `(?:${ORDER} )?(?:${TOUCHING}|${TOUCH_POINTS}(?:với|trên|thuộc) )${ONE}${IS}${C}(?:~(?:,~và|,~đồng~thời|,|và|đồng~thời)~)(?:${TOUCHING}|(?:với|trên|thuộc) )?${TWO}${IS}${D}`,
  // "tiếp xúc với (O) và (I) lần lượt tại C, D", "có các tiếp điểm với (O), (I) lần lượt là C và D"
  `(?:${ORDER} )?(?:${TOUCHING}|${TOUCH_POINTS}(?:với|trên|thuộc) )${opt("hai đường~tròn")}${ONE}${AND}${TWO}${IS}${C}${AND}${D}`,
  // "với các tiếp điểm là C thuộc (O), D thuộc (I)"
  `${TOUCH_POINTS}${opt(`${ORDER} là|là`)}${C} (?:thuộc|∈|trên) ${ONE}${AND}${D} (?:thuộc|∈|trên) ${TWO}`,
);

export const COMMON_TANGENTS: readonly Repair[] = [
  repair(
    "Trong hai tiếp tuyến chung của hai đường tròn, tiếp tuyến gần A hơn B tiếp xúc với (O) tại C và tiếp xúc với (I) tại D → Kẻ tiếp tuyến chung ngoài CD (C ∈ (O), D ∈ (I)) gần A",
    phrase`(?:Trong (?:hai|các) tiếp~tuyến chung[^.;,]{0,40}, )?${named("lead", "(?:[Gg]ọi|[Kk]ẻ|[Vv]ẽ|[Dd]ựng) ")}?${opt("[Mm]ột|[Cc]ác")}(?:${cap("tiếp")}~tuyến ${named("common", "chung ")}?${named("kind", "(?:ngoài|trong) ")}?|${cap("đường")}~thẳng (?=${TOUCHING}))${named("between", "[^.;()]{0,50}?")}(?:~,~|(?<= ))${opt("và")}${TOUCHES}`,
    ({ lead, kind, between, common, one, two, C, D, text }) => {
      const near = /gần (?:với )?(?:điểm )?([A-Z])(?!\p{L})/u.exec(between)?.[1];
      if (!common && !near && /tuyến/u.test(text.slice(0, 20))) return text;
      return `${lead || (/^\p{Lu}/u.test(text) ? "Kẻ " : "kẻ ")}tiếp tuyến chung ${kind || "ngoài "}${C}${D} (${C} ∈ ${one}, ${D} ∈ ${two})${near ? ` gần ${near}` : ""}`;
    },
  ),
];
