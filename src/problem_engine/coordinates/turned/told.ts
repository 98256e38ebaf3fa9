/**
 * Takes a statement apart in which a plane figure turns about a line: what is told of the figure, what turns about what, and what is
 * told of the solid that it sweeps.
 */
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, namesIn, run, say } from "../../text/say";
import { labelsOf } from "../on-solids/questions";

export interface Turning {
  /** "tam giác ABC và nửa đường tròn"; empty for "hình vẽ", "hình đó" */
  readonly subject: string;
  /** "cạnh AB", "đường thẳng qua A và song song với BC" */
  readonly axis: string;
  readonly sentence: string;
  /** What is told of the solid, up to the next turning */
  readonly solid: string[];
}

export interface TurnedStatement {
  /** Its sentences, those of the axes at their ends */
  readonly plane: readonly string[];
  readonly turnings: readonly Turning[];
  /** "Từ A nằm ngoài mặt cầu vẽ tiếp tuyến AB": its great circle lies in the plane, and turns, too. */
  readonly hasBall: boolean;
}

/** "Cho khối tròn xoay có thể tích 96π" */
const HAS_VOLUME = say`(?:khối|hình|vật thể) tròn xoay(?: (?:đó|này|ấy|tạo thành|thu được|sinh ra))* có thể tích (?:bằng |là )?`;

const SENTENCE_END = /(?:[.?!]|;(?=\s+\p{Lu}\p{Ll}))\s+(?=[\p{Lu}(]|[a-h1-9]\))|[.?!;]\s*$/u;
/** "b) Quay tam giác …" */
const PART = /^\(?[a-h1-9][).]\s+/u;

const RESULT =
  "(?:(?:ta|thì|sẽ|và|nó|khi đó) ){0,3}(?:(?:thu )?được|(?:tạo|quét|vạch|sinh)(?: (?:thành|ra|nên))?|thành)";
/** "đi qua B, vuông góc với AB", "trung điểm M, N của AB và CD" */
const GOES_ON = `~(?:(?:và )?(?:song song|vuông góc|//|⊥)|${LABEL} (?:của|và) )`;
const SIZES = "(?:cho|với|biết)(?: rằng)? (?:[A-Z]['\\d]?){2}~(?:=|bằng)";
const AXIS_END = `(?=~(?:,(?!${GOES_ON})|$)| (?:(?:trọn |đủ |đúng )?(?:một|1) vòng|(?:và )?(?:ta|thì|thu|được|tạo|sinh|sẽ|quét|cố định|biết|khi|nó (?:tạo|sinh|quét|vạch)|có (?:thể tích|diện tích|bán kính))|${SIZES})(?!\\p{L}))`;
const TURNING = phrase`${named("lead", "[^]*?")}(?<!\p{L}|phép |góc )[Qq]uay(?!\p{L})${named("between", "[^]{0,200}?")} (?:(?:xung )?quanh|theo trục)(?! (?:điểm|tâm) [A-Z]) ${named("axis", "[^]{1,120}?")}${AXIS_END}${named("rest", "[^]*")}`;
const ONCE = phrase`(?:~(?:trọn|đủ|đúng))? (?:một|1) vòng(?: tròn)?|(?:~góc)? 360~(?:°|độ)`;
const FIGURE =
  "(?:(?:tam|tứ|ngũ|lục|bát) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|(?:đường )?gấp khúc|(?:nửa )?(?:hình|đường) tròn(?! (?:xoay|đáy)))";
const FROM_FIGURE = say`${FIGURE}[^]*`;
const ANY_FIGURE = say`hình (?:vẽ|đó|này|trên|ấy|phẳng)|chúng|nó`;

const OF_SOLID = say`(?:hình|khối|mặt|quả) cầu${END}|(?:hình|khối|mặt) (?:nón|trụ)${END}|tròn xoay|đường sinh|(?:bán kính|đường tròn|mặt|tâm) đáy|thiết diện|thể tích|mặt phẳng|(?:với|của|trên|hai) đáy(?! (?:lớn|nhỏ|bé))`;
const A_BALL = say`(?:mặt|hình|khối) cầu${END}(?: \(S\))?`;
/** "nửa đường tròn tạo thành mặt cầu", "ta được hai hình nón" */
const SWEEPS = phrase`^~(?:(?:[Kk]hi đó|thì|còn),? )?${named("what", `(?:${FIGURE}[^.;,]{0,40}? )?`)}${RESULT} (?=\p{L})`;
const BARE = say`^(?:(?:một|hai|ba|các) )?(?:(?:hình|khối|mặt|vật thể) (?:nón cụt|nón|trụ|cầu|tròn xoay)(?: tròn xoay)?(?: (?:nhỏ|lớn))?(?: và |, ?|$)(?:(?:một|hai|ba) )?)+$`;
/** What holds of itself */
const REMARK = say` (?:(?:nằm )?(?:bên )?(?:trong|ngoài) (?:nó|(?:hình|khối) (?:nón|trụ|cầu)(?: (?:đó|này|ấy))?)|(?:có )?chung (?:một )?đáy|(?:úp|ghép) đáy vào nhau)$`;
const ASKS = /bao nhiêu|(?:là|hình|khối) (?:gì|nào)(?!\p{L})/iu;
const ARTICLE = say`^(?:một|1) `;
const TELLS_MORE = /=|bằng|(?:vuông|cân) tại|tiếp|cạnh|chiều|kính/u;
const DISC = /hình tròn/giu;
/** Readers of the plane need names for it. */
const BARE_DISC = /^((?:nửa )?)(?:một )?(?:hình|đường) tròn(?: đó)?$/u;
const PIECE = /,\s+(?=\p{Ll}|[A-Z]['\d]? (?:thuộc|là|nằm))/u;

/** "Quay tam giác quanh AB được hình nón (N1), còn quay quanh AC được hình nón (N2)" */
const TURNS_AGAIN = phrase`(?<=quanh [^.;]{2,120}),~(?=(?:(?:còn|và|nếu|khi) )*quay )`;

const sentencesOf = (statement: string): string[] =>
  statement
    .split(SENTENCE_END)
    .flatMap((text) => text.split(TURNS_AGAIN.ready()))
    .map((text) => text.trim().replace(PART, ""))
    .filter(Boolean);

/** Null where nothing turns, or where a solid is told before. */
export function takeApart(statement: string): TurnedStatement | null {
  const told = sentencesOf(statement).map((text) => ({ text, found: first(TURNING, text) }));
  const turnsFrom = told.findIndex(({ found }) => found);
  if (turnsFrom < 0) return null;
  const [plane, turnings]: [string[], Turning[]] = [[], []];
  const known = () => new Set(plane.flatMap(labelsOf));
  /** Of a solid it tells by its words, or by a point that only the solid has. */
  const tell = (text: string) => {
    const solid = new Set(turnings.flatMap((turning) => turning.solid).flatMap(labelsOf));
    const isLate = labelsOf(text).some((name) => solid.has(name) && !known().has(name));
    if (OF_SOLID.test(text) || isLate)
      turnings.at(-1)?.solid.push(rewrite(text, HAS_VOLUME, () => "thể tích khối tròn xoay bằng "));
    else plane.push(text);
  };
  for (const [i, { text, found }] of told.entries()) {
    if (!found) {
      if (i < turnsFrom) plane.push(rewrite(text, A_BALL, () => "đường tròn"));
      else for (const piece of SWEEPS.test(text) ? [text] : []) gives(piece);
      if (i > turnsFrom && !SWEEPS.test(text)) tell(text);
      continue;
    }
    const between = rewrite(found.between, ONCE, () => "").trim();
    const figure = first(FROM_FIGURE, between || found.lead)?.text.trim() ?? "";
    const subject = figure.replace(/,? (?:khi|được|mà|thì)$/u, "");
    const names = known();
    const isNew =
      subject &&
      (names.size === 0 || TELLS_MORE.test(subject) || labelsOf(subject).some((name) => !names.has(name)));
    if (isNew) plane.push(`Cho ${subject.replace(BARE_DISC, "$1đường tròn tâm O đường kính AB")}`);
    turnings.push({ subject, axis: found.axis.trim(), sentence: text, solid: [] });
    for (const piece of rewrite(found.rest, ONCE, () => "").split(PIECE)) gives(piece);
  }
  function gives(piece: string) {
    const text = piece.replace(/^(?:[\s,]|cố định(?!\p{L}))+/u, "").trim();
    const result = first(SWEEPS, text);
    if (!result) {
      if (text && !ASKS.test(text)) tell(text);
      return;
    }
    const last = turnings.at(-1);
    if (result.what && last) turnings.push({ ...last, subject: result.what.trim(), solid: [] });
    const solids = rewrite(text.slice(result.end).trim(), REMARK, () => "");
    if (!BARE.test(solids)) tell(`Cho ${rewrite(solids, ARTICLE, () => "")}`);
  }
  const hasBall = told.slice(0, turnsFrom).some(({ text }) => A_BALL.test(text));
  return { plane: plane.map((text) => text.replace(DISC, "đường tròn")), turnings, hasBall };
}

export const isWhole = ({ subject }: Turning): boolean => subject === "" || ANY_FIGURE.test(subject);
const CORNERS = phrase`(?<![\p{L}\d'])${run("corners", 3, 8)}`;
/** The corners of each polygon that turns */
export const polygonsIn = ({ subject }: Turning): string[][] =>
  all(CORNERS, subject).map(({ corners }) => namesIn(corners));
