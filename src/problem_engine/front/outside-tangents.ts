/** Tangents whose touch points are told apart from them: "từ M vẽ hai tiếp tuyến, tiếp điểm là A và B" → "từ M vẽ hai tiếp tuyến MA, MB". */
import { CAPITAL, NAME_END } from "../text/labels";
import { cap, named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const CIRCLE = "(?:đường~tròn(?: (?:tâm [A-Z]|\\([^()]{1,12}\\)|đó|này))?|\\([^()]{1,12}\\)|nó)";
const TO = `(?:đến|tới|với|của) ${CIRCLE}`;

const BOTH = `${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}${NAME_END}` as const;
const TOUCHED =
  `(?:(?:có )?(?:(?:các|hai) )?tiếp~điểm (?:lần~lượt )?(?:là )?${BOTH}|(?:[Gg]ọi )?${BOTH} (?:lần~lượt )?là (?:(?:các|hai) )?tiếp~điểm|(?:tiếp~xúc (?:với )?(?:${CIRCLE} )?)?(?:tại|ở) (?:(?:các |hai )?điểm )?${BOTH})` as const;

export const OUTSIDE_TANGENTS: readonly Repair[] = [
  repair(
    "Hai tiếp tuyến vẽ từ M đến (O) tiếp xúc với (O) ở A và B → Từ M kẻ hai tiếp tuyến MA, MB đến (O)",
    phrase`(?<=(?:^|[.;:,\n])\s{0,3})(?:${cap("hai")}|${cap("các")}) tiếp~tuyến ${named("to", `(?:${TO} )?`)}${opt("kẻ|vẽ|dựng")}(?:từ|(?:đi )?qua) ${opt("điểm")}${CAPITAL("M")}${named("to", `(?: ${TO})?`)}~,?~(?:tiếp~xúc ${opt("với")}${named("circle", CIRCLE)} (?=tại|ở|lần))?${opt("lần~lượt")}${TOUCHED}(?! (?:cắt|là|và))`,
    ({ M, A, B, to, circle }) =>
      `Từ ${M} kẻ hai tiếp tuyến ${M}${A}, ${M}${B}${to.includes("(") || !circle ? ` ${to.trim()}` : ` đến ${circle}`}`,
  ),
];
