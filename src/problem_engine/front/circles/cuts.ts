/** What lines and circles cut, and tangents. */
import { CAPITAL, NAME_END, NAME_START, PAIR, splitPointList } from "../../text/labels";
import { cap, first, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, CIRCLE, FIRST_CENTRE, IN_ORDER, NAME, OUTSIDE_POINT, POINT, SOME_CIRCLE } from "./words";

/** "AH", "phân giác của góc A", "BC", "(O)" */
const FIGURE = `(?:${CIRCLE}|(?:(?:tia|đường~thẳng|cạnh|đoạn|đường~cao|${opt("tia|đường")}phân~giác(?: (?:trong|ngoài))?(?: của)?(?: góc)?) )?[A-Z]{1,3}${NAME_END})`;

export const CUTS: readonly Repair[] = [
  // One line with several others, a circle among them
  repair(
    "D, E lần lượt là giao điểm của AH với BC và (O) → AH cắt BC, (O) lần lượt tại D, E",
    phrase`${opt("[Gg]ọi")}${NAME_START}${named("names", listOf(POINT, 2))} lần~lượt là ${opt("các")}giao~điểm ${opt("thứ hai")}của ${named("line", FIGURE)} (?:với|và) ${named("others", `${FIGURE}${AND}${FIGURE}`)}`,
    ({ names, line, others, text }) =>
      others.includes("(") && splitPointList(names).length === 2
        ? `${line} cắt ${others.replace(/ và /u, ", ")} lần lượt tại ${names}`
        : text,
  ),
  repair(
    "Qua A kẻ tiếp tuyến AB và một đường thẳng cắt (O) → Qua A kẻ tiếp tuyến AB và một đường thẳng đi qua A cắt (O)",
    phrase`(?<=tiếp~tuyến ${CAPITAL("A")}[A-Z][^.;]{0,50}? và (?:một )?)đường~thẳng(?= cắt ${SOME_CIRCLE})`,
    ({ A }) => `đường thẳng đi qua ${A}`,
  ),
  repair(
    "Tia đối của tia OA cắt (O) tại K → AO cắt (O) tại K (O nằm giữa A và K)",
    phrase`${cap("tia")} đối ${opt("của")}${opt("tia")}${CAPITAL("O")}${CAPITAL("A")} ${named("cut", `cắt ${SOME_CIRCLE} (?:tại|ở)`)} ${opt("điểm")}${CAPITAL("K")}${NAME_END}`,
    ({ O, A, cut, K }) => `${A}${O} ${cut} ${K} (${O} nằm giữa ${A} và ${K})`,
  ),
  repair("tại B, nó cắt OA → tại B cắt OA", phrase`,? (?:nó|chúng)(?= ${IN_ORDER}cắt (?!nhau))`, ""),
  repair(
    "d thay đổi, luôn đi qua A → d thay đổi đi qua A",
    phrase`(?<=thay đổi|di~động|bất~k[iìyỳ]),? ${opt("nhưng|và")}luôn(?: luôn)?(?= đi qua)`,
    "",
  ),
  repair(
    "lần lượt tại điểm I, điểm N → lần lượt tại I, N",
    phrase`(?<=lần~lượt (?:tại|ở) )điểm ${CAPITAL("M")}${named("and", AND)}điểm ${CAPITAL("N")}${NAME_END}`,
    ({ M, and, N }) => M + and + N,
  ),
  repair(
    "(ABC) ∩ AD = {A, E} → AD cắt (ABC) tại A và E",
    phrase`${named("circle", "\\([A-Z]{1,3}\\)")}~∩~${PAIR("line")}~=~\{~${CAPITAL("P")}~[,;]~${CAPITAL("Q")}~\}`,
    ({ circle, line, P, Q }) => `${line} cắt ${circle} tại ${P} và ${Q}`,
  ),
  repair(
    "tia Mx nằm giữa hai tia MA và MO cắt (O) tại C và D → cát tuyến MCD (tia MC nằm giữa hai tia MA và MO)",
    phrase`${cap("tia")} ${CAPITAL("M")}[xyzt] \(?${named("between", `nằm giữa ${opt("hai")}${opt("tia")}[A-Z]{2}${AND}${opt("tia")}[A-Z]{2}`)}\)?,? ${opt("tia này")}cắt ${SOME_CIRCLE} tại ${opt("hai điểm")}${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ M, between, C, D }) => `cát tuyến ${M}${C}${D} (tia ${M}${C} ${between})`,
  ),
  repair(
    "M nằm ngoài (O). Cát tuyến d cắt (O) → M nằm ngoài (O). Cát tuyến d đi qua M cắt (O)",
    phrase`(?<!(?:[Qq]ua|[Tt]ừ) (?:điểm )?[A-Z],? (?:kẻ|vẽ|dựng) (?:một )?)${cap("cát")}~tuyến(?: [a-z]\d?)?(?= cắt ${SOME_CIRCLE})`,
    ({ text }, whole) => {
      const P = first(OUTSIDE_POINT, whole)?.P;
      return P ? `${text} đi qua ${P}` : text;
    },
  ),
];

export const TANGENTS: readonly Repair[] = [
  repair(
    "(O) và (I) cắt nhau tại A và B, OA là tiếp tuyến của (I) → (O) và (I) cắt nhau tại A và B, OA vuông góc với IA",
    phrase`(?<=\(${CAPITAL("O")}[;)][^.]{0,40}cắt nhau[^.]{0,40})\k<O>${CAPITAL("A")} là tiếp~tuyến của ${opt("đường~tròn")}\(${named("I", NAME)}\)`,
    ({ O, A, I }) => `${O}${A} vuông góc với ${I}${A}`,
  ),
  repair(
    "tiếp tuyến xAy → tiếp tuyến xy tại A",
    phrase`(?<=iếp~tuyến )${named("x", "[t-z]")}${CAPITAL("A")}${named("y", "[t-z]'?")}${NAME_END}`,
    ({ x, A, y }) => `${x}${y} tại ${A}`,
  ),
  repair(
    "(O), đường thẳng song song với tiếp tuyến tại A → (O), đường thẳng vuông góc với OA",
    phrase`song~song với tiếp~tuyến tại ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?: của ${named("circle", SOME_CIRCLE)})?(?! của)`,
    ({ A, circle, text }, whole) => {
      const O = first(FIRST_CENTRE, circle + whole)?.O;
      return O ? `vuông góc với ${O}${A}` : text;
    },
  ),
  repair(
    "cắt tiếp tuyến chung ngoài BC → cắt BC",
    phrase`(?<=cắt )tiếp~tuyến chung ${opt("ngoài|trong")}(?=[A-Z]{2})`,
    "",
  ),
  repair(
    "tiếp tuyến của (O) và (I) lần lượt tại C, D → tiếp tuyến tại C của (O) và tiếp tuyến tại D của (I)",
    phrase`(?<=iếp~tuyến )(?:của|với) ${named("one", CIRCLE)}${AND}${named("two", CIRCLE)} ${IN_ORDER}tại ${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ one, two, C, D }) => `tại ${C} của ${one} và tiếp tuyến tại ${D} của ${two}`,
  ),
  repair(
    "tiếp xúc trong với (O) và tiếp xúc với AB, AC lần lượt tại K, E, F → tiếp xúc trong với (O) tại K và tiếp xúc với AB, AC lần lượt tại E, F",
    phrase`${named("inside", `tiếp~xúc trong ${opt("với")}${CIRCLE}`)} ${named("sides", `và tiếp~xúc [^.;A-Z]{0,16}[A-Z]{2}${AND}[A-Z]{2} ${IN_ORDER}(?:tại|ở)`)} ${CAPITAL("K")},(?= [A-Z]${AND}${POINT})`,
    ({ inside, sides, K }) => `${inside} tại ${K} ${sides}`,
  ),
];
