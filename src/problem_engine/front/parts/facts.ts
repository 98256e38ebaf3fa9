/** Facts that a question tells, each as a sentence of its own: "M là trung điểm của BC" → "Gọi M là trung điểm của BC". */
import { isMentioned, NAME_END, PAIR, POINT } from "../../text/labels";
import { all, first, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";

const LISTED = named("names", listOf(`${POINT()}${NAME_END}`, 1));
const LINES = named("names", listOf(`${PAIR()}${NAME_END}`, 1));
const FIGURE =
  "(?:(?:hình|khối) )?(?:chóp(?: (?:tam|tứ) giác)?|lăng trụ(?: (?:tam|tứ) giác)?|hộp(?: chữ nhật)?|lập phương|tứ diện|vuông|chữ nhật|bình hành|thoi|thang|(?:tam|tứ) giác)(?: (?:đều|vuông|cân|đứng|nhọn)(?! (?:góc|tại)))*";
const CORNERS = `${POINT()}(?:\\.?${POINT()}){2,7}${NAME_END}`;

type Part = "names" | "what" | "rest";
/** How sentences open that bring in new names. */
const FORMS: readonly [Phrase<Part>, (found: Record<Part, string>) => string][] = [
  [
    phrase`^${named("names", CORNERS)} là ${opt("một")}${named("what", FIGURE)}${named("rest", "(?![\\p{L}])[^]*")}$`,
    ({ names, what, rest }) => `Cho ${what} ${names}${rest}`,
  ],
  [phrase`^(?=${FIGURE} ${named("names", CORNERS)})${named("rest", "[^]*")}$`, ({ rest }) => `Cho ${rest}`],
  [
    phrase`^${LINES} là ${named("what", "(?:(?:hai|ba|các) )?(?:đường (?:cao|trung tuyến|phân giác|kính|trung bình)|tiếp tuyến|trung tuyến|(?:tia )?phân giác)")}${named("rest", "(?!\\p{L})[^]*")}$`,
    ({ names, what, rest }) => `Vẽ ${what} ${names}${rest}`,
  ],
  [
    phrase`^${opt("điểm")}${LISTED} (?=${opt("lần lượt|theo thứ tự")}là )${named("rest", "[^]*")}$`,
    ({ names, rest }) => `Gọi ${names} ${rest}`,
  ],
  [
    phrase`^${opt("điểm")}${LISTED} ${opt("lần lượt")}(?=(?:thuộc|nằm|trên) )${named("rest", "[^]*")}$`,
    ({ names, rest }) => `Lấy ${names.length > 2 ? "các " : ""}điểm ${names} ${rest}`,
  ],
];
const LABEL = phrase`${POINT()}`;

/** "A(1; 2)", "d: x + y = 0" */
const PLACED = phrase`^${opt("điểm")}(?:\(?${POINT()}\)?|[dΔ]\d?'?)~(?:\([^()]*[;,][^()]*\)|:)`;

/** In front of what is known already. */
export function tellFact(fact: string, known: string): string {
  for (const [form, tell] of FORMS) {
    const found = first(form, fact);
    if (found && all(LABEL, found.names).some(({ text }) => !isMentioned(known, text))) return tell(found);
  }
  return `${PLACED.test(fact) ? "Cho" : "Biết"} ${fact}`;
}
