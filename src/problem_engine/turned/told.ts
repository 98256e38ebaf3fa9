/**
 * Takes a statement apart in which a plane figure turns about a line: what is told of the figure, what turns about what, and what is
 * told of the solid that it sweeps.
 */

import { solidsAsked } from "../solids/asked-solids";
import { labelsOf } from "../solids/questions";
import { uncapitalized } from "../text/first-letter";
import { all, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../text/say";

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
  readonly statement: string;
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
  "(?:(?:ta|thì|sẽ|và|nó|khi đó|cũng|đồng thời) ){0,3}(?:" +
  "(?:thu |nhận |có )?được" +
  "|(?:tạo|quét|vạch|sinh)(?: (?:thành|ra|nên))?" +
  "|thành" +
  "|có(?= (?:(?:một|hai) )?(?:hình|khối|mặt) )" +
  ")";
/** "đi qua B, vuông góc với AB", "trung điểm M, N của AB và CD", "AB, AC, BC" */
const GOES_ON = `~(?:(?:và )?(?:song song|vuông góc|//|⊥)|${LABEL} (?:của|và) |${LABEL}(?=~(?:[,.]|$)| (?:ta|thì|thu|được|một)(?!\\p{L}))
  |(?:cạnh )?${LABEL}${LABEL}(?=~(?:,|$)| (?:và|ta|thì|được)(?!\\p{L})))`;
const SIZES = "(?:cho|với|biết)(?: rằng)? (?:[A-Z]['\\d]?){2}~(?:=|bằng)";
/** "quanh MN với M, N lần lượt là trung điểm của AB, CD" */
const NAMED = `(?:với|trong đó) ${LABEL}(?:(?:,| và) ${LABEL})? (?:lần lượt |theo thứ tự )?là`;
const AXIS_END = `(?=~(?:,(?!${GOES_ON})|$)
  | (?:(?:trọn |đủ |đúng )?(?:một|1) vòng|(?:góc )?360|(?:và )?(?:ta|thì|thu|được|tạo|sinh|sẽ|quét|cố định|biết
  |khi|nó (?:tạo|sinh|quét|vạch)|có (?:thể tích|diện tích|bán kính)|(?:bằng|là) (?:bao nhiêu|gì|mấy))|(?:bằng|là)(?=[ :.…]*$)|${NAMED}|${SIZES})(?!\\p{L}))`;
const TURNING = phrase`
  ${named("lead", "[^]*?")}(?<!\p{L}|phép |góc )(?:[Qq]uay|(?<!tròn )[Xx]oay)(?!\p{L})
    ${named("between", "[^]{0,200}?")} (?<!(?:mặt|tích) (?:xung )?)(?:(?:xung )?quanh|theo trục)
    (?! (?:điểm|tâm) [A-Z]) ${named("axis", "[^]{1,120}?")}${AXIS_END}${named("rest", "[^]*")}
`;
const ONCE = phrase`(?:~(?:trọn|đủ|đúng))? (?:một|1) vòng(?: tròn)?|(?:~góc)? 360~(?:°|độ)`;
const LINE = "(?:đoạn(?: thẳng)?|cạnh(?: \\p{Ll}+){0,2}|đường (?:chéo|xiên|gấp khúc)|dây(?: cung)?)";
const FIGURE =
  `(?:${LINE} [A-Z]['\\d]?[A-Z]['\\d]?(?![\\p{L}\\d'])|(?:tam|tứ|ngũ|lục|bát) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)` +
  "|(?:đường )?gấp khúc|(?:nửa )?(?:hình|đường) tròn(?! (?:xoay|đáy)))";
const FROM_FIGURE = say`${FIGURE}[^]*`;
const ANY_FIGURE = say`${"\\([A-Z]\\)"}|hình (?:vẽ|đó|này|trên|ấy|phẳng)|chúng|nó`;

const OF_SOLID = say`
  (?:hình|khối|mặt|quả) cầu${END}
  |(?:hình|khối|mặt) (?:nón|trụ)${END}
  |tròn xoay
  |đường sinh
  |(?:bán kính|đường tròn|mặt|tâm) đáy
  |thiết diện
  |thể tích
  |mặt phẳng
  |đáy là (?:một )?(?:hình|đường) tròn
  |(?:với|của|trên|hai) đáy(?! (?:lớn|nhỏ|bé))
`;
const A_BALL = say`(?:mặt|hình|khối) cầu${END}(?: \(S\))?`;
const FITTED_BALL = say`cầu (?:nội|ngoại) tiếp (?:hình|khối) (?:nón|trụ)`;
/** "nửa đường tròn tạo thành mặt cầu", "ta được hai hình nón" */
const SWEEPS = phrase`
  ^~(?:(?:[Kk]hi (?:đó|ấy|quay)|[Ll]úc (?:đó|ấy)|thì|còn|và),? ){0,2}${named("what", `(?:${FIGURE}[^.;,]{0,40}? )?`)}
    ${RESULT} (?=\p{L})
`;
const BARE = say`
  ^(?:(?:một|hai|ba|các) )?
    (?:(?:(?:hình|khối|mặt|vật thể) (?:nón cụt|nón|trụ|cầu|tròn xoay)|vật thể|(?:hình|khối)(?= ${"\\([A-Z]\\d?\\)"})
      |(?:mặt )?(?:đáy|xung quanh)(?: của (?:một )?(?:hình|khối) (?:nón|trụ)(?: cụt)?)?)(?: tròn xoay)?
      (?: (?:nhỏ|lớn|thứ (?:nhất|hai|ba)))?(?: ${"\\([A-Z]\\d?\\)"})?(?: và |, ?|$)(?:(?:một|hai|ba) )?)+$
`;
/** What holds of itself */
const REMARK = say` (?:(?:nằm )?(?:bên )?(?:trong|ngoài) (?:nó|(?:hình|khối) (?:nón|trụ|cầu)(?: (?:đó|này|ấy))?)|(?:có )?chung (?:một )?đáy|(?:úp|ghép) đáy vào nhau)$`;
/** "có thể tích V" */
const NAMES_SIZE = say`
  ,? (?:có |với )?(?:thể tích|diện tích(?: xung quanh| toàn phần)?) (?:(?:là|bằng|lần lượt|tương ứng) )*
    ${"[VS]_?\\d?(?:(?:,| và) [VS]_?\\d?)*"}(?!\p{L})
`;
const SIZE_NAMES = /[VS]_?\d?(?!\p{L})/gu;
/** It asks for what others settle. */
const TASK = /^(?:Hãy )?(?:[Tt]ính|[Hh]ỏi|[Ss]o sánh|[Tt]ìm|[Cc]hứng minh) /u;
const DRAWS = /^(?:Vẽ|Gọi|Lấy|Trên|Từ|Qua) /u;
/** "Hình được quay là hình thoi EFGH" */
const IS_TURNED = say`^(?:hình|tam giác|vật) (?:được|đem|bị|cần) (?:quay|xoay) là (?=hình|tam|nửa|tứ)`;
const EACH = say`
  ^(?:(?:các|hai) )?(?:cạnh |trục |đường thẳng )?${LABEL}${LABEL}
    (?:(?:,| và) (?:cạnh |trục |đường thẳng )?${LABEL}${LABEL})+$
`;
/** "trên mặt cầu thu được" */
const MADE = phrase`
  (?<=(?:hình|khối|mặt) (?:nón|trụ|cầu|nón cụt)) (?:(?:vừa |được )?(?:thu được|tạo thành|tạo ra|sinh ra))(?!\p{L})
`;
/** "Quay AB quanh d" */
const ONLY_ENDS = /^(?:[A-Z]['\d]?){2}$/u;
const LEADS_ON =
  /(?:,? (?:cho|lấy|chọn|dùng) [^,]{1,30} làm trục[^,]{0,15})?(?:[, ]{1,2}(?:khi|nếu|rồi|và|ta|hãy|đem|cho|nó|được|mà|thì|lần lượt)(?!\p{L})){0,5}[, ]*$/u;
const ASKS = /bao nhiêu|(?:là|hình|khối) (?:gì|nào)(?!\p{L})|(?<!\p{L})(?:của )?ai(?!\p{L})/iu;
const SWEPT_TOO = phrase` (?:nội|ngoại) tiếp (?:(?:hình|khối) (?:nón|trụ)(?: cụt)?) (?:được )?(?:sinh|tạo)
  (?: ra| thành)? (?:bởi|từ|do) ${named("figure", `(?:tam giác|hình \\p{Ll}+(?: \\p{Ll}+)?) (?:${LABEL}){3,6}`)}$`;
/** The circle around its triangle turns, too. */
const FITS_BALL = phrase` (?:nội|ngoại) tiếp (?:một )?(?:mặt|hình|khối) cầu(?: \(?[A-Z]\)?)?$`;
const ARTICLE = say`^(?:một|1) `;
const TELLS_MORE = /=|bằng|(?:vuông|cân) tại|tiếp|cạnh|chiều|kính/u;
const DISC = /hình tròn/giu;
/** Readers of the plane need names for it. */
const BARE_DISC = /^((?:nửa )?)(?:một )?(?:hình|đường) tròn(?: đó)?$/u;
const TOGETHER = / (?:cùng(?: với)?|kèm(?: theo)?) /u;
const PIECE = new RegExp(`,\\s+(?=\\p{Ll}|[A-Z]['\\d]? (?:thuộc|là|nằm))| (?=còn ${FIGURE})`, "u");

/** "Quay tam giác quanh AB được hình nón (N1), còn quay quanh AC được hình nón (N2)", "thay vì quay quanh AB ta quay quanh AC" */
const TURNS_AGAIN = phrase`
  (?<=quanh [^.;]{2,120})(?:,~| (?=(?:và|rồi|còn|hoặc|hay|ta) (?:(?:khi|nếu|ta|lại|đem|sau đó) )*(?:quay|xoay) ))
    (?=(?:(?:còn|và|rồi|hoặc|hay|nếu|khi|ta|lại|đem|sau đó) )*(?:quay|xoay) )
`;

/** "tam giác ABC (C là điểm chính giữa nửa đường tròn) tạo thành hai hình nón" */
const ASIDE = phrase` \(~${named("told", `${LABEL} (?:là|thuộc|nằm)(?!\\p{L})[^()]{3,80}`)}~\)${named("rest", "[^.;]*")}`;

/** "Quay tam giác quanh AB rồi quanh AC" */
const THEN_ABOUT =
  /(quanh (?:cạnh |trục |đường thẳng )?(?:[A-Z]['\d]?){2})(?:,? rồi(?: lại)?|,? sau đó|,? và) (?:xung )?quanh /gu;

const sentencesOf = (statement: string): string[] =>
  rewrite(statement.replace(THEN_ABOUT, "$1 và "), ASIDE, ({ told, rest }) => `${rest}. ${told}`)
    .split(SENTENCE_END)
    .flatMap((text) => text.split(TURNS_AGAIN.ready()))
    .map((text) => rewrite(text.trim().replace(PART, ""), IS_TURNED, () => "Cho "))
    .filter(Boolean);

const POLYLINE = phrase`
  (?:đường )?gấp khúc ${run("path", 3, 8)}${named("more", "(?:,? (?:với|có|sao cho|trong đó|biết)(?!\\p{L}))?")}
`;
const IN_PLANE = /^Trong (?:một )?(?:mặt phẳng|không gian)(?: \([A-Zα-ω]\))?,? (?:(?:xét|vẽ|có) )?(cho )?/iu;
/** "Cho hình phẳng (H) gồm hình vuông ABCD và nửa hình tròn đường kính CD" */
const CONSISTS =
  /(?:hình|miền) (?:phẳng )?(?:\(?[A-Z]\)? )?(?:gồm|được ghép (?:bởi|từ)|tạo bởi|giới hạn bởi) (?:một )?(?=hình|tam|nửa|tứ)/iu;
/** In the words of the plane */
const sayFlat = (text: string): string =>
  rewrite(
    text.replace(CONSISTS, "").replace(DISC, "đường tròn").replace(IN_PLANE, "$1"),
    POLYLINE,
    ({ path, more }) => {
      const names = namesIn(path);
      const sides = names.slice(1).map((name, i) => names[i] + name);
      return `các đoạn thẳng ${sides.join(", ")}${more && ". Biết"}`;
    },
  );

/** Half a ball, or a slice of one, comes out of it. */
const SECTOR = say`(?:hình quạt|cung)${END}`;

/** Null where nothing turns, or where a solid is told before. */
export function takeApart(statement: string): TurnedStatement | null {
  const told = sentencesOf(statement).map((text) => ({ text, found: first(TURNING, text) }));
  const turnsFrom = told.findIndex(({ found }) => found);
  if (turnsFrom < 0) return null;
  const [plane, turnings]: [string[], Turning[]] = [[], []];
  let hasBall = told.slice(0, turnsFrom).some(({ text }) => A_BALL.test(text));
  const known = () => new Set(plane.flatMap(labelsOf));
  /** Of a solid it tells by its words, or by a point that only the solid has. */
  const tell = (text: string) => {
    const bare = text.replace(SIZE_NAMES, "");
    const isAsked = TASK.test(text) || (ASKS.test(text) && !/[=\d]/u.test(bare));
    if (isAsked && labelsOf(bare).every((name) => known().has(name))) {
      // "Tính bán kính mặt cầu nội tiếp hình nón"
      turnings.at(-1)?.solid.push(...solidsAsked([text]).filter((one) => FITTED_BALL.test(one)));
      return;
    }
    const solid = new Set(turnings.flatMap((turning) => turning.solid).flatMap(labelsOf));
    const isLate = labelsOf(text).some((name) => solid.has(name) && !known().has(name));
    const said = rewrite(
      rewrite(text, MADE, () => ""),
      HAS_VOLUME,
      () => "thể tích khối tròn xoay bằng ",
    );
    if (OF_SOLID.test(text) || isLate) turnings.at(-1)?.solid.push(said);
    else plane.push(text);
  };
  for (const [i, { text, found }] of told.entries()) {
    if (!found) {
      if (i < turnsFrom) plane.push(rewrite(text, A_BALL, () => "đường tròn"));
      else if (SWEEPS.test(uncapitalized(text))) gives(text);
      else tell(text);
      continue;
    }
    if (SECTOR.test(found.lead + found.between)) return null;
    const between = rewrite(found.between, ONCE, () => "")
      .trim()
      .replace(ONLY_ENDS, "đoạn $&");
    const [own, before] = [between, found.lead].map((one) => first(FROM_FIGURE, one)?.text.trim() ?? "");
    // "Cho tam giác ABC vuông tại A, quay nó quanh AB"
    const figure = own || (ANY_FIGURE.test(between) && between !== "nó" ? "" : before!);
    const subject = figure.replace(LEADS_ON, "");
    // "Cho tam giác ABC vuông tại A, lấy AB làm trục, quay tam giác ABC quanh AB"
    // "Vẽ đường cao DH rồi quay tam giác quanh EF"
    const drawn = found.lead.replace(LEADS_ON, "").trim();
    const isDrawn = DRAWS.test(drawn) && labelsOf(drawn).some((name) => !known().has(name));
    if (isDrawn) plane.push(drawn);
    else if (own && TELLS_MORE.test(before!)) plane.push(`Cho ${before!.replace(LEADS_ON, "")}`);
    const names = known();
    const isNew =
      subject &&
      (names.size === 0 || TELLS_MORE.test(subject) || labelsOf(subject).some((name) => !names.has(name)));
    const figureTold = `Cho ${subject.replace(TOGETHER, " và ").replace(BARE_DISC, "$1đường tròn tâm O đường kính AB")}`;
    // "Vẽ đường cao AH. Quay tam giác đều ABC quanh AH"
    if (isNew && plane.some((one) => FROM_FIGURE.test(one))) plane.push(figureTold);
    else if (isNew) plane.unshift(figureTold);
    // "lần lượt quanh AB và AC"
    const axes = EACH.test(found.axis) ? found.axis.split(/,| và /u) : [found.axis];
    for (const axis of axes) turnings.push({ subject, axis: axis.trim(), sentence: text, solid: [] });
    for (const piece of rewrite(found.rest, ONCE, () => "").split(PIECE)) gives(piece);
  }
  function gives(piece: string) {
    const text = uncapitalized(piece.replace(/^(?:[\s,]|cố định(?!\p{L}))+/u, "").trim());
    const result = first(SWEEPS, text);
    if (!result) {
      if (text && !ASKS.test(text)) tell(text);
      return;
    }
    const last = turnings.at(-1);
    if (result.what && last) turnings.push({ ...last, subject: result.what.trim(), solid: [] });
    // "… thì đường tròn tâm I nội tiếp tam giác cũng sinh ra một mặt cầu"
    if (labelsOf(result.what).some((name) => !known().has(name))) plane.push(`Vẽ ${result.what.trim()}`);
    const solids = [NAMES_SIZE, REMARK].reduce(
      (told, form) => rewrite(told, form, () => ""),
      text.slice(result.end).trim(),
    );
    // "hình trụ nội tiếp hình nón sinh bởi tam giác ABC"
    const outer = first(SWEPT_TOO, solids)?.figure;
    if (outer && last) turnings.push({ ...last, subject: outer, solid: [] });
    hasBall ||= FITS_BALL.test(solids);
    if (!BARE.test(solids.replace(FITS_BALL.ready(), "").replace(SWEPT_TOO.ready(), "")))
      tell(`Cho ${rewrite(solids, ARTICLE, () => "")}`);
  }
  if (plane.length === 0) return null;
  return { statement, plane: plane.map(sayFlat), turnings, hasBall };
}

export const isAll = ({ subject }: Turning): boolean => subject === "" || ANY_FIGURE.test(subject);
const POLYGON = say`
  (?:${said("sort", "tam giác|tứ giác|ngũ giác|lục giác|bát giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|gấp khúc")}(?: (?:vuông|cân|đều))* )?
    ${run("corners", 3, 8)}
  |${LINE} ${run("corners", 2)}
  |${said("sort", "tam giác|tứ giác|lục giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|gấp khúc")}${END}
`;
/** The corners of each polygon that turns, where it has no names here those that `given` tells */
export const polygonsIn = ({ subject }: Turning, given: string): string[][] =>
  all(POLYGON, subject).flatMap(({ sort, corners }) => {
    const told =
      corners ||
      all(POLYGON, given).findLast((one) => one.corners && one.sort.toLowerCase() === sort.toLowerCase())
        ?.corners;
    const names = namesIn(told ?? "");
    // There and back again
    const back = /khúc/iu.test(sort) ? names.slice(1, -1).reverse() : [];
    return told ? [[...names, ...back]] : [];
  });

/** The sentences that tell of it */
export const turningsIn = (statement: string): string[] => [
  ...new Set(takeApart(statement)?.turnings.map(({ sentence }) => sentence)),
];
