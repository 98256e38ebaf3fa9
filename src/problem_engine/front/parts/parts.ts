/**
 * Tells apart what a statement tells, what it asks and what it only claims, for all readers: they meet the figure first, then what is known of
 * it, then the questions, and no claim.
 */
import { uncapitalized } from "../../text/first-letter";
import { isMentioned, NAME_END, splitPointLabels } from "../../text/labels";
import { about, cap, first, named, phrase, WORD_END } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { withoutSurroundings } from "../talk/surroundings";
import { spreadTasks, withoutClaims } from "./claims";
import { FORMULA_ASKED, LENGTH_ASKED, OPENINGS, QUANTITY_ASKED, SIZE_ASKED } from "./figures";
import { withGivenFirst } from "./given-things";
import { announceCircle } from "./in-circles";
import { findCases, IN_COORDINATES, tellAsked, tellInOrder } from "./order";
import { isAsked, withStepsFirst } from "./questions";
import { type Sentence, saying, sentencesOf, written } from "./sentences";
import { tellInTurn, unfold } from "./unfold";
import { CORNERS, FIGURE, ROUND } from "./words";

const FIGURE_NAMED = `(?:${FIGURE} ${CORNERS}|${ROUND}|${CORNERS} là (?:một )?${FIGURE})(?!\\p{L})`;
const GIVES = phrase`(?:[Cc]ho|[Gg]ọi) `;
const NAMES_FIGURE = phrase`${FIGURE_NAMED}|(?:[Cc]ho|[Gg]ọi) `;
const GIVES_FIGURE = phrase`^Cho [^.;]{0,30}${FIGURE_NAMED}`;
const ASKS_MEETING = phrase`(?:giao (?:điểm|tuyến)|cắt|gặp)${WORD_END}`;
/** "Gọi giao điểm ấy là I", "Kí hiệu điểm đó là K", "Đặt tên cho điểm tìm được là P" */
const NAMES_FOUND = phrase`
  ^(?:${["gọi", "đặt", "kí hiệu", "ký hiệu"].map(cap).join("|")})(?: tên)?
    (?: cho)? (?:(?:giao )?điểm|giao tuyến|đường thẳng|chỗ (?:cắt|gặp)) (?:ấy|đó|này|(?:vừa |cần )?tìm(?: được)?)
    ${WORD_END}
  |^(?:${["giao", "điểm"].map(cap).join("|")})(?: điểm| tuyến)? (?:ấy|đó|này) (?:là|gọi|được|kí)
`;
/** Then such a name is that of a point told among the givens. */
const LEAVES_POINT = phrase`(?:giao (?:điểm|tuyến)|cắt|gặp)${WORD_END}|(?:một|lấy|có) điểm(?! [A-Z])`;
/** "Tính góc giữa SB và (ABC). Hình chóp S.ABC có …": questions about a figure that is told behind them wait for it, unless they bring numbers of their own. */
function withFigureFirst(sentences: readonly Sentence[]): readonly Sentence[] {
  // "Chứng minh AEHF là hình chữ nhật. Cho tam giác ABC …": that rectangle is only claimed.
  const isGiven = GIVES_FIGURE.test(sentences.find((one) => !isAsked(one))?.told ?? "");
  const isOpening = (one: Sentence) =>
    !one.item && isAsked(one) && !(isGiven ? GIVES : NAMES_FIGURE).test(one.told);
  const from = sentences.findIndex((one) => !isOpening(one));
  if (from < 1 || IN_COORDINATES.test(written(sentences.slice(0, from)))) return sentences;
  const items = sentences.findIndex(({ item }) => item);
  const to = items < 0 ? sentences.length : items;
  const [asked, given] = [sentences.slice(0, from), sentences.slice(from, to)];
  const named = ASKS_MEETING.test(written(asked))
    ? given.findIndex(({ told }) => NAMES_FOUND.test(told))
    : -1;
  const end = named < 0 || LEAVES_POINT.test(written(given.slice(0, named))) ? given.length : named;
  const moved = [...given.slice(0, end), ...asked, ...given.slice(end)];
  return [...moved.map((one) => ({ ...one, stop: `${one.stop.trim() || "."} ` })), ...sentences.slice(to)];
}

const DESCRIBED = phrase`
  ^\(?(?:(?:số liệu|số đo|dữ kiện|hình)[^.;:=]{0,20}(?::| của| là) |(?:cho|biết|ở đây|trong đó|với)(?: biết| rằng|,)? )?
    ${named("figure", `${FIGURE} ${named("corners", CORNERS)}`)}
    (?= (?:có|vuông|cân|với|cạnh|để|đều)${WORD_END}|~[(:,])
`;
const OTHER_FIGURE = phrase`(?:^|[.;?] )(?:Cho|Gọi|Lấy) |${ROUND}|${FIGURE} (?:\p{Ll}+ ){0,3}${CORNERS}`;
/** "lấy D", "D là", "cắt BC tại D" */
const DEFINES = about`(?:tại|ở|điểm|lấy|gọi|là|được|chân|và|,) $1${NAME_END}|$1${NAME_END} (?:là|thuộc|nằm)`;
/** "Phân giác của góc A cắt CD tại E. Hình bình hành ABCD có AB = 8 cm": the figure comes first, wherever it is described. */
function withDescribedFirst(sentences: readonly Sentence[]): readonly Sentence[] {
  const at = sentences.findIndex(({ told }) => DESCRIBED.test(uncapitalized(told)));
  const described = at > 0 && first(DESCRIBED, uncapitalized(sentences[at]!.told));
  if (!described || sentences.slice(0, at + 1).some(({ item }) => item)) return sentences;
  const before = written(sentences.slice(0, at));
  const corners = splitPointLabels(described.corners);
  const isLate =
    !OTHER_FIGURE.test(before) &&
    corners.some((corner) => isMentioned(before, corner)) &&
    !corners.some((corner) => DEFINES(corner).test(before));
  if (!isLate || isAsked(sentences[at]!)) return sentences;
  const told = `Cho ${described.figure}${uncapitalized(sentences[at]!.told).slice(described.end)}`;
  return [saying(told.replace(/\)$/u, "")), ...sentences.filter((_, i) => i !== at)];
}

const SOLID =
  "(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|lăng trụ|tứ diện)(?: (?:đều|đứng|cụt|chữ nhật|(?:tam|tứ) giác))*";
const NAMED_SOLID = phrase`
  (?<!(?:được|thành|vẽ|dựng|là|ra|và|theo|gồm) (?:một )?)${named("solid", SOLID)} ${named("name", CORNERS)}
  |${named("name", CORNERS)} là (?:một )?${named("solid", SOLID)}
`;
const GIVES_ANY = phrase`(?:[Cc]ho|[Bb]iết|có) |(?:hình|khối|giác|đường tròn)(?!\p{L})|[=⊥∥]|vuông`;
const ANY_SOLID = phrase`(?:chóp|trụ|hộp|lập phương|tứ diện|nón|cầu)(?!\p{L})|\([A-Z]\)`;
/** "Gọi H là trực tâm của tam giác ABC. SA là đường cao của hình chóp S.ABC": all that stands before is a part of it. */
function announceSolid(told: readonly Sentence[]): readonly Sentence[] {
  const at = told.findIndex((one) => ANY_SOLID.test(one.told));
  // "Gọi M là trung điểm của EE'. Chứng minh hai phần của khối lăng trụ DEF.D'E'F' bằng nhau": no other figure is told before it.
  const isFirst = told.slice(0, at).every((one) => !GIVES_ANY.test(one.told));
  const isOnlySolid = isFirst && !told.slice(at + 1).some((one) => NAMED_SOLID.test(one.told));
  const found = at >= 0 && (isOnlySolid || !isAsked(told[at]!)) && first(NAMED_SOLID, told[at]!.told);
  const isLate = found && (at > 0 || found.at > 40) && !told[at]!.told.startsWith("Cho ");
  return isLate ? [saying(`Cho ${found.solid} ${found.name}`), ...told] : told;
}

/** Each sentence is read beside all before it: what has more of them than any statement is left as it stands. */
const MOST_SENTENCES = 400;
function tellApart(text: string): string {
  const sentences = sentencesOf(text);
  if (sentences.length > MOST_SENTENCES) return text;
  const meant = withGivenFirst(
    withDescribedFirst(withFigureFirst(unfold(withoutClaims(spreadTasks(withStepsFirst(sentences)))))),
  );
  const cases = findCases(meant);
  const told: Sentence[] = [];
  for (const one of meant) {
    const known = written(told);
    const sentences = tellInOrder(one, known, cases.has(one)).flatMap((each, i, others) =>
      tellInTurn(each, known + written(others.slice(0, i))),
    );
    const named = tellAsked(sentences.at(-1)!, known + written(sentences.slice(0, -1)));
    told.push(...sentences);
    // "Biết AB cách tâm 3 cm. Tính độ dài dây AB": what is known of the chord comes behind it.
    const isFigure = ({ told }: Sentence) => !told.startsWith("Biết ");
    told.splice(told.slice(0, -1).findLastIndex(isFigure) + 1, 0, ...named);
  }
  // "Phần II. Thí sinh chọn đúng hoặc sai. Câu 3. Cho …"
  const all = written(announceCircle(announceSolid(told)));
  return meant[0] === sentences[0] ? all : withoutSurroundings(all);
}

export const PARTS: readonly Repair[] = [
  ...OPENINGS,
  LENGTH_ASKED,
  FORMULA_ASKED,
  QUANTITY_ASKED,
  SIZE_ASKED,
  {
    example: "Tính BC, biết tam giác ABC có AB = 3 → Cho tam giác ABC có AB = 3. Tính BC",
    apply: tellApart,
  },
];
