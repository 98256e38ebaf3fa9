/**
 * Segments that touch a circle between two lines: "Lấy D thuộc AB, E thuộc AC sao cho DE tiếp xúc với (O) tại M". The touch
 * point fixes both ends, so it is taken first, and the tangent there cuts the two lines.
 */
import { CAPITAL, isMentioned, NAME_END, NAME_START } from "../../text/labels";
import { cap, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CIRCLE, IN_ORDER, ORDER, SOME_CIRCLE } from "./words";

/**
 * The name is two capitals, or a capital and a letter from t to z, so "cạnh AB" and "tia Ax" both
 * fit. It has to stay last, because tellTangent reads it back as the final two characters of the
 * capture.
 */
const HOST = `${opt("(?:các |hai )?(?:cạnh|đoạn(?: thẳng)?|tia|đường~thẳng)")}[A-Z](?:[A-Z]|[t-z])${NAME_END}`;
const ON = "(?:(?:(?:nằm )?trên|thuộc) |∈~)";
/**
 * In each wording D goes with one and E with two, so the tangent's two cuts are told in matching
 * order.
 */
const [ONE, TWO] = [named("one", HOST), named("two", HOST)];
const [D, E] = [CAPITAL("D"), CAPITAL("E")];
const [COMMA, POINT_WORD] = ["~(?:,|và|, và)~", opt("(?:(?:một|hai|các) )?điểm")];
const TAKE = "(?:[Ll]ấy|[Gg]ọi|[Cc]họn)";
/**
 * Each entry pairs an example with its pattern and becomes a repair of its own in TOUCHING. It has
 * to capture D, E, one and two: the shared tail refers back to D and E by name, and tellTangent
 * reads all four.
 */
const TAKEN = [
  [
    "Lấy D thuộc AB, E thuộc AC",
    `${TAKE} ${POINT_WORD}${D} ${opt("là điểm")}${ON}${ONE}${COMMA}${POINT_WORD}${E} ${opt("là điểm")}${ON}${TWO}`,
  ],
  [
    "Lấy D, E lần lượt thuộc AB, AC",
    `${TAKE} ${POINT_WORD}${D}${COMMA}${E} ${opt(ORDER)}${opt("là (?:các |hai )?điểm")}${opt(ORDER)}${ON}${ONE}${COMMA}${TWO}`,
  ],
  [
    "Trên AB, AC lần lượt lấy D, E",
    `[Tt]rên ${ONE}${COMMA}${TWO}~,?~${opt(ORDER)}(?:lấy|chọn) ${opt(ORDER)}${POINT_WORD}${D}${COMMA}${E}`,
  ],
  [
    "Trên AB lấy D, trên AC lấy E",
    `[Tt]rên ${ONE} (?:lấy|chọn) ${POINT_WORD}${D}${COMMA}(?:trên )?${TWO} (?:lấy|chọn) ${POINT_WORD}${E}`,
  ],
] as const;
const ARC = `(?:cung ${opt("nhỏ|lớn")}[A-Z]{2}${NAME_END}|${SOME_CIRCLE})`;
/**
 * The touch point is optional, and an arc may be told on either side of it: "cung nhỏ BC của (O)"
 * before, "tại M thuộc cung nhỏ BC" after.
 */
const TOUCHES =
  `(?:tiếp~xúc ${opt("với")}|là ${opt("một")}tiếp~tuyến (?:của|với) )(?:${named("arc", `cung ${opt("nhỏ")}[A-Z]{2}`)} của )?${named("circle", `${CIRCLE}|(?:nửa )?đường~tròn`)}(?: ${IN_ORDER}(?:tại|ở) ${opt("điểm")}${CAPITAL("M")}${NAME_END}(?:~,?~${opt("và")}(?:\\(?\\k<M> )?${opt("nằm")}${ON}${named("arc", ARC)}\\)?)?)?` as const;
/**
 * Tried from left to right: M unless the statement already uses it, then T, and so on.
 */
const FREE_NAMES = [..."MTKNPSQ"];

const tellTangent = (
  told: Record<"D" | "E" | "one" | "two" | "arc" | "circle" | "M", string>,
  whole: string,
): string => {
  const { one, two, circle, D, E } = told;
  // A touch point that was told keeps its name. Otherwise the whole statement is searched, since a
  // letter used outside the matched clause would clash as well.
  const M = told.M || FREE_NAMES.find((name) => !isMentioned(whole, name));
  // Cuts "cạnh AB" down to "AB" for comparing letters; the sentence written below keeps the full
  // wording.
  const [a, b] = [one.slice(-2), two.slice(-2)];
  // Two tangents AB and AC touch the circle in B and C: what lies between them touches it on the near arc.
  const isBetween = a.charAt(0) === b.charAt(0) && /^[A-Z]{4}$/.test(a + b) && /tiếp tuyến/.test(whole);
  // An arc that was told wins. Otherwise AB and AC, with "tiếp tuyến" somewhere in the statement,
  // give "cung nhỏ BC", while a pair such as Ax and By falls back to the circle itself.
  const host = told.arc || (isBetween ? `cung nhỏ ${a.charAt(1)}${b.charAt(1)}` : circle);
  return `Lấy điểm ${M} thuộc ${host}. Tiếp tuyến tại ${M} của ${circle} cắt ${one}, ${two} lần lượt tại ${D} và ${E}`;
};

export const TOUCHING: readonly Repair[] = [
  repair(
    "Cho đường tròn (I) tiếp xúc với các cạnh AB, BC, CA của tam giác ABC lần lượt tại D, E, F → Cho tam giác ABC. Đường tròn (I) tiếp xúc với các cạnh AB, BC, CA lần lượt tại D, E, F",
    phrase`Cho (?:đường~tròn )?${named("circle", "\\([A-Z][^()]{0,12}\\)")} ${named("touches", `tiếp~xúc ${opt("với")}${opt("ba|các")}${opt("cạnh")}[A-Z]{2}, [A-Z]{2}(?:,| và) [A-Z]{2}`)} của ${named("triangle", "tam giác (?:\\p{Ll}+ )?[A-Z]{3}")}${NAME_END}`,
    ({ circle, touches, triangle }) => `Cho ${triangle}. Đường tròn ${circle} ${touches}`,
  ),
  repair(
    "Cho (O) và dây AB. Một tiếp tuyến song song với AB cắt các tia OA, OB tại E, F → Cho (O) và dây AB. Gọi M là điểm chính giữa cung nhỏ AB. Tiếp tuyến tại M của (O) cắt các tia OA, OB tại E, F",
    phrase`(?:(?:Một|Kẻ|Vẽ) )?${opt("một")}${cap("tiếp")}~tuyến (?:của (?:đường~tròn )?(?:\([A-Z][^()]{0,10}\) )?)?song~song với ${opt("dây(?: cung)?")}${CAPITAL("A")}${CAPITAL("B")}(?:,? ${IN_ORDER}cắt )(?=${opt("các|hai")}(?:(?:tia|đoạn|bán~kính) )?${CAPITAL("O")}\k<A>(?:,| và) (?:tia )?\k<O>\k<B>${NAME_END})`,
    ({ A, B, O }, whole) => {
      const M = FREE_NAMES.find((name) => !isMentioned(whole, name));
      // The tangent parallel to AB that crosses the rays OA and OB touches the circle at the
      // middle of the minor arc, so naming that middle fixes it. The pattern only looks ahead at
      // the rays, which stay in the text, so this ends right after "cắt ".
      return `Gọi ${M} là điểm chính giữa cung nhỏ ${A}${B}. Tiếp tuyến tại ${M} của (${O}) cắt `;
    },
  ),
  ...TAKEN.map(([example, taken]) =>
    repair(
      `Kẻ hai tiếp tuyến AB, AC. ${example} sao cho DE tiếp xúc với (O) tại M → Kẻ hai tiếp tuyến AB, AC. Lấy điểm M thuộc cung nhỏ BC. Tiếp tuyến tại M của (O) cắt AB, AC lần lượt tại D và E`,
      phrase`${taken}~,?~(?:sao cho|biết|để) ${opt("đoạn(?: thẳng)?|đường~thẳng")}(?:\k<D>\k<E>|\k<E>\k<D>) ${TOUCHES}`,
      (told, whole) => tellTangent(told as never, whole),
    ),
  ),
  repair(
    "Kẻ hai tiếp tuyến AB, AC. Đoạn thẳng DE tiếp xúc với (O) tại M (D thuộc AB, E thuộc AC) → Kẻ hai tiếp tuyến AB, AC. Lấy điểm M thuộc cung nhỏ BC. Tiếp tuyến tại M của (O) cắt AB, AC lần lượt tại D và E",
    phrase`${opt("[Vv]ẽ|[Kk]ẻ|[Dd]ựng")}(?:[Đđ](?:oạn|ường)(?: thẳng)? )?${NAME_START}${D}${E} ${TOUCHES}~[,(]~(?:với )?\k<D>~${ON}${ONE}${COMMA}\k<E>~${ON}${TWO}~\)?`,
    (told, whole) => tellTangent(told, whole),
  ),
];
