/** What questions about a figure in space tell of it: "Tính khoảng cách từ trọng tâm G của tam giác ABC đến (SBC)" places G. */
import { capitalized, uncapitalized } from "../text/first-letter";
import { about, all, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, run, said, say, words } from "../text/say";
import {
  asksWhere,
  FINDS,
  headOf,
  IS_SIZED,
  isOpenEnded,
  isQuestion,
  labelsOf,
  MEASURES,
  meetingAsked,
  NAMES_SIZE,
  OPENING,
  PROVES,
  placeAsked,
  placedIn,
  provesMeeting,
  withoutWhere,
} from "./questions";

/** One clause among all of the statement */
interface Place {
  readonly clause: string;
  readonly clauses: readonly string[];
  readonly i: number;
  /** It names points of which nothing was told before. */
  readonly isNew: boolean;
}

/** `given` without what only asks. */
export function withoutQuestions(given: readonly string[]): string[] {
  const text = given.join(". ");
  const isRound = /(?:nón|trụ|cầu|bán)(?!\p{L})/iu.test(text);
  // "Tính tỉ số V'/V": volumes, no points
  const known = new Set(SPEAKS_OF_VOLUME.test(text) ? all(VOLUME, text).map((size) => size.text) : []);
  return given.flatMap((typed, i) => {
    const clause = !isRound && FILLED.test(headOf(typed)) ? undefined : figureMeant(toldAhead(typed));
    if (clause === undefined || isToldBehind(clause, given, i)) return [];
    const isNew = labelsOf(clause).some((name) => !known.has(name));
    const centre = isNew ? undefined : first(FINDS_CENTRE, clause);
    if (centre) return [`Cho ${centre.ball} có tâm ${centre.name}`];
    for (const name of placedIn(clause)) known.add(name);
    return toldIn({ clause, clauses: given, i, isNew });
  });
}

function toldIn(place: Place): string[] {
  const { clause, clauses, i } = place;
  const told =
    meetingTold(clause, clauses) ?? sizeTold(clause, clauses) ?? pointsOnBall(clause, clauses.slice(i + 1));
  if (told !== undefined) return [told];
  if (!isQuestion(clause) || tellsCentre(clauses, i)) return [clause];
  if (TELLS_SECTION.test(clause)) return [rewrite(clause, PROVES, () => "").trim()];
  const described = planeDescribed(place) ?? ballDescribed(place) ?? tubeCut(place);
  if (described !== undefined) return [described];
  const lines = linesNamed(place);
  if (lines.length > 0) return lines;
  return placesPoint(place) || provesMeeting(clause, clauses[i + 1])
    ? [[CLAIMS_SIZE, PROVES].reduce((rest, form) => rewrite(rest, form, () => ""), clause).trim()]
    : [];
}

// -- What stands before a question, or behind it

/** "khi đổ nước đến 4/5 chiều cao": of a box nothing changes. */
const FILLED = say`^(?:(?:vậy|và|hỏi),? )?(?:khi|nếu) (?:đổ|rót|bơm) nước (?:vào [^.;,A-Z]{2,15} )?(?:đến|tới) [^.;,A-Z]{3,30}$`;
/** "Cho hình nón cụt (đáy trên tâm E, …), người ta cần bao nhiêu giấy?" */
const OPENS_TELLING = say`^(?:Cho|Có|Xét|Một|Biết)${END}`;
const ASKS_BEHIND = say`(?:,|(?<=\))) ?[^.;,A-Z\d()=]{3,60} bao nhiêu(?: [^.;,A-Z\d()=]{0,60})?\??$`;
/** "Cốc cao 12 cm thì đựng được bao nhiêu nước?" */
function toldAhead(typed: string): string {
  const given = OPENS_TELLING.test(typed) ? rewrite(typed, ASKS_BEHIND, () => "") : typed;
  const head = headOf(given);
  return head !== given && /\d/u.test(head) && !isQuestion(head) ? head : given;
}

/** "Tìm x để góc giữa SC và đáy bằng 60°", "Tính tỉ số AA' : AB để B'EDF là hình vuông": for the figure that is told. */
const SIZE_ASKED = say`
  ${OPENING}(?:tìm|tính|xác định)(?: (?:giá trị|độ dài|tỉ số|tỉ lệ|của|cạnh|đoạn)){0,4} (?:[a-z](?:~[/:]~[a-z])?|${LABEL}${LABEL}(?:~[/:]~${LABEL}${LABEL})?)
    ${END}(?: theo [a-z]${END})?,? (?:để|sao cho)(?: cho)?${END}${named("told", ".*")}$
`;
/** "Cạnh bên dài bao nhiêu để AB' vuông góc với BC'?", "AA' bằng bao nhiêu thì …?" */
const SIZE_SOUGHT = say`
  ${OPENING}(?:hỏi |với )?(?:[^.;,=]|\.(?=[A-Z])){2,70} (?:bằng|dài|cao|là) bao nhiêu
    (?: (?:[cdk]?m|lần [^.;,]{2,12}|theo [a-z]))?,? (?:để|thì)(?: cho)?${END}${named("told", ".*")}$
`;
/** The figure for which a size or a place is sought; none where it is to be the largest, and any will do */
function figureMeant(clause: string): string | undefined {
  const sought = first(SIZE_ASKED, clause) ?? first(SIZE_SOUGHT, clause);
  const figure = sought?.told.replace(/[?\s]+$/u, "").trim();
  if (!figure) return placeAsked(clause);
  return IS_EXTREME.test(figure) ? undefined : capitalized(figure);
}
const IS_EXTREME = say`nhất${END}`;

/** "Tính khoảng cách từ trọng tâm G của tam giác ABC đến (SBC)" */
const PLACES = say`(?:trọng tâm|trực tâm|trung điểm|(?<!\p{L})tâm|hình chiếu|giao điểm|vẽ)${END} (?:[A-Z]|của|đáy)`;
/** "Kiến phải bò bao xa từ A đến B? Lon có dạng hình trụ …": all of them are told behind it. */
function isToldBehind(clause: string, clauses: readonly string[], i: number): boolean {
  if (i > 0 || !isOpenEnded(clause) || !isQuestion(clause) || PLACES.test(clause)) return false;
  const behind = clauses
    .slice(1)
    .filter((next) => !isQuestion(next))
    .flatMap(labelsOf);
  const names = labelsOf(clause);
  return names.length > 0 && names.every((name) => behind.includes(name));
}

// -- Points and sizes that a later sentence takes up

const MEETS = say`(?:cắt|gặp|giao|chạm|tiếp xúc)${END}`;
const meetingTold = (clause: string, clauses: readonly string[]): string | undefined =>
  meetingAsked(clause, clauses) ??
  (MEETS.test(clause) && asksWhere(clause) ? withoutWhere(clause) : undefined);

const SIZED_LETTER = phrase`${named("letter", "[α-ω]")}~${IS_SIZED}`;
const IN_SIZE = about`=~[\d√.()]*$1(?!\p{L})|(?<!\p{L})$1~=`;
function sizeTold(clause: string, clauses: readonly string[]): string | undefined {
  const letters = first(NAMES_SIZE, clause)?.letters;
  if (!letters) return undefined;
  // "Gọi a là cạnh đáy. Biết SA = 2a": that edge is a.
  const isUnit =
    /^[a-z]$/u.test(letters) && clauses.some((one) => !isQuestion(one) && IN_SIZE(letters).test(one));
  if (isUnit) return `Có ${clause.replace(/^.*? là /u, "")} bằng ${letters}`;
  // "Gọi α là góc giữa SB và đáy. Biết tan α = 2"
  const isTold = clauses.some((one) => all(SIZED_LETTER, one).some(({ letter }) => letters.includes(letter)));
  return isTold ? `Có ${clause.replace(/^(?:Gọi|Đặt|Kí hiệu) /u, "")}` : undefined;
}

export const ON_ONE_BALL = say`
  ${named("points", listOf(`${LABEL}${END}`, 4))} (?:(?:cùng|đều|luôn) )*(?:thuộc|nằm trên|ở trên) (?:(?:cùng )?một mặt cầu|mặt cầu nào)
    ${END}
`;
const THAT_BALL = say`mặt cầu (?:ấy|đó|này|nói trên)${END}|tâm (?:của )?mặt cầu(?=~(?:[.,;]|$))`;
/** "Chứng minh A, B, C, H, K cùng thuộc một mặt cầu. Tìm tâm của mặt cầu đó" */
function pointsOnBall(clause: string, behind: readonly string[]): string | undefined {
  const found = behind.some((next) => THAT_BALL.test(next)) ? first(ON_ONE_BALL, clause) : undefined;
  return found && `${found.points} cùng thuộc một mặt cầu`;
}

// -- Centres of balls

/** "I nằm trên TM. Tìm tâm I và bán kính mặt cầu ngoại tiếp hình chóp": that tells where I is, too. */
const FINDS_CENTRE = say`
  ^(?:tìm|xác định|tính) tâm ${named("name", LABEL)} (?:và bán kính )?(?:của )?
    ${named("ball", "(?:mặt|hình|khối) cầu (?:ngoại|nội) tiếp [^.;,?]{4,60}?")}(?=~(?:[.;,?]|$))
`;
/** "Xác định tâm I và tính bán kính mặt cầu ngoại tiếp …", "A, B, C, H cùng thuộc một mặt cầu, tìm tâm O của nó": both belong together. */
const ENDS_IN_CENTRE = say`tâm [A-Z]['\d]?$`;
const OF_SPHERE = say`(?:bán kính|diện tích|thể tích)[^.;]{0,12} (?:mặt|khối) cầu (?:ngoại|nội|đi qua)`;
const ON_ONE_SPHERE = say`(?:thuộc|trên) (?:cùng )?(?:một )?mặt cầu$`;
const NAMES_CENTRE = say`tâm [A-Z]['\d]?${END}|[A-Z]['\d]? là tâm${END}`;
/** "Chứng minh O là tâm mặt cầu ngoại tiếp. Tia SH cắt mặt cầu tại E" */
const IS_CENTRE = say`[A-Z]['\d]? là tâm (?:của )?(?:mặt|khối) cầu (?:ngoại|nội) tiếp`;
const SPHERE = say`(?:mặt|khối|hình) cầu${END}`;
/** "Chứng minh (P) cắt mặt cầu theo đường tròn (C)" */
const CUTS_IN_CIRCLE = say`cắt [^.;]{2,20} theo [^.;]{0,20}đường tròn \([A-Z]\)`;
const tellsCentre = (clauses: readonly string[], i: number): boolean =>
  (ENDS_IN_CENTRE.test(clauses[i - 1] ?? "") && OF_SPHERE.test(clauses[i]!)) ||
  CUTS_IN_CIRCLE.test(clauses[i]!) ||
  (IS_CENTRE.test(clauses[i]!) &&
    clauses.slice(i + 1).some((next) => SPHERE.test(next) && !MEASURES.test(next))) ||
  (ON_ONE_SPHERE.test(clauses[i]!) && NAMES_CENTRE.test(clauses[i + 1] ?? ""));

// -- Planes, balls and sections that a question describes

/** "Chứng minh mặt phẳng qua M và song song với AB cắt tứ diện theo hình chữ nhật MNPQ": it holds these corners, whatever they make. */
const TELLS_SECTION = say`
  mặt phẳng (?:đi )?(?:qua|chứa|song|vuông)[^;]{3,120} cắt [^;]{2,25} theo [^.;A-Z]{3,40} ${run("corners", 3, 6)}
    ${END}
`;
/** "Cắt tứ diện bởi mặt phẳng qua M và song song với AB thì được hình gì? Mặt phẳng ấy cắt …" */
const DESCRIBES_PLANE = say`
  ${said("told", "(?:[^.;]{0,50} )?mặt phẳng (?:\\([A-Zα-ω]\\) )?(?:đi )?(?:qua|chứa|song|vuông|trung trực)[^.;?]{3,120}?")},? (?:(?:thì|ta|thu) ){0,2}
    (?:được|là|cắt)${END}[^.;]{0,60}(?:gì|nào|bao nhiêu)${END}[^.;]*$
`;
/** Its section is wanted. */
const CUTS_SOLID = say`cắt (?:hình (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|khối)${END}`;
const THAT_PLANE = say`mặt phẳng (?:ấy|đó|này|nói trên)${END}`;
function planeDescribed({ clause, clauses, i }: Place): string | undefined {
  const isCut = THAT_PLANE.test(clauses[i + 1] ?? "") || CUTS_SOLID.test(clause);
  return isCut ? first(DESCRIBES_PLANE, clause)?.told : undefined;
}

/** "Tính diện tích mặt cầu đi qua sáu đỉnh của hình lăng trụ. Tâm của mặt cầu ấy là K" */
const DESCRIBES_BALL = say`
  ${named("told", "mặt cầu (?:(?:đi )?qua|ngoại tiếp|nội tiếp|tiếp xúc)(?:[^.;?]|\\.(?=[A-Z])){3,150}?")}
    (?=\?|\.(?![A-Z])|$|,? (?:là|bằng) bao nhiêu)
`;
function ballDescribed({ clause, clauses }: Place): string | undefined {
  const ball = clauses.some((one) => THAT_BALL.test(one)) ? first(DESCRIBES_BALL, clause)?.told : undefined;
  return ball && `Cho một ${ball}`;
}

/** "Mặt phẳng song song với trục và cách trục 3 cm cắt hình trụ theo thiết diện có diện tích bao nhiêu?": that is seen in the cylinder. */
const CUTS_TUBE = say`
  ${named("plane", `[Mm]ặt phẳng (?:\\([A-Zα-ω]\\) )?(?:(?:đi )?qua|song|vuông|cách|tạo|chứa)${END}[^.;?]{3,100}?`)}
    (?=
      ,? (?:(?:thì|ta|thu|và) ){0,2}(?:được|cắt|là|thì|tạo thành|diện tích|có diện tích)${END}
      |~[?.]
      |$
    )
`;
const TUBE_ALONE = /^(?!.*(?:nón|cầu|chóp|hộp|lăng trụ)(?!\p{L})).*(?:hình|khối) trụ(?!\p{L})/isu;
function tubeCut({ clause, clauses }: Place): string | undefined {
  const plane = TUBE_ALONE.test(clauses.join(". ")) ? first(CUTS_TUBE, clause)?.plane : undefined;
  return plane && `Cho ${uncapitalized(plane)}`;
}

// -- Lines and points that a question names

/** "Tìm giao tuyến SH của hai mặt phẳng (SCD) và (SAE)" */
const NAMES_EDGE = say`(?:giao tuyến|(?:đoạn|đường) vuông góc chung) [A-Z]['\d]?[A-Z]['\d]?${END}[^.;]*`;
const LETTERS_EDGE = say`giao tuyến ${named("name", "[a-zΔ]'?")}${END}[^.;]*`;
const ROUND_LINE = words(`
  (?:mặt cầu tâm ${LABEL},? (?:có )?)?(?:(?:hai|ba|các) )?
    (?:đường sinh|bán kính đáy|đường kính|tiếp tuyến|dây|(?:chiều|đường) cao|trục) (?:${LABEL}${LABEL}(?:,| và) ){0,3}${LABEL}
`);
const ROUND_CUT = words(`thiết diện (?:(?:đi )?qua (?:trục|đỉnh) )?(?:${LABEL}){2,3}`);
const OWN_SIZE = words(` ?= ?[\\da√][\\d,a√/]{0,9}(?: [cdk]?m${END})?`);
const DRAWN_FROM = words(",? (?:được )?vẽ từ [^.;,?]{1,20}?(?=[.;,?]|$| (?:của|với|đến|tới|và|bằng) )");
const OF_ROUND = words(`
  (?:của|với|đến|tới) (?=(?:một )?(?:(?:mặt |đường tròn )?đáy|hình|khối|mặt cầu|đường tròn|\\())
    [^.;,?]*?(?=[.;,?]| (?:và|bằng|theo|khi|nếu|cách|đến) |$)
`);
/** "Tính độ dài đường sinh O'A của hình nón" */
const NAMES_PART = say`
  (?:${ROUND_LINE}|${ROUND_CUT}|điểm (?:cao|thấp|sâu) nhất )${LABEL}${END}
    (?:${OWN_SIZE})?(?: \([^()]{3,30}\))?(?:${DRAWN_FROM})?(?: ${OF_ROUND})?
`;
const ROUND_BODY = say`(?:hình|khối) (?:nón|trụ)${END}`;
const IS_END = about`(?:tâm|trục|cao|đỉnh)[^.;,=A-Z]{0,25}(?<![\p{L}\d'])(?:[A-Z]'?)?$1(?![\p{L}\d'])`;
/** "Tính chiều cao OH của hình nón đỉnh O, biết OH = HM": nobody else tells that H is the centre of its base. */
const isAxisAsked = (asked: string, clauses: readonly string[], i: number): boolean =>
  clauses.some((one) => ROUND_BODY.test(one)) &&
  labelsOf(asked).some((name) => !clauses.some((one, k) => k !== i && IS_END(name).test(one)));
function linesNamed({ clause, clauses, i, isNew }: Place): string[] {
  // "Tìm giao tuyến d của (SAB) và (IJG). d cắt SA tại M"
  const edge = first(LETTERS_EDGE, clause) ?? first(NAMES_EDGE, clause);
  if (edge) return [`Cho ${edge.text}`];
  if (!asksSize(clause) && !FINDS.test(clause) && !/^điểm/iu.test(clause)) return [];
  return (
    all(NAMES_PART, clause)
      .map(({ text }) => text)
      // The height of a solid between known points is only asked for.
      .filter((text) => isNew || !/ cao |trục/u.test(text) || isAxisAsked(text, clauses, i))
      .map((text) => `Vẽ ${text}`)
  );
}

const asksSize = (clause: string): boolean => MEASURES.test(clause) || NAMES_SIZE.test(clause);

/** "Tính thể tích tứ diện và tìm tâm I của mặt cầu ngoại tiếp" */
const NAMES_SPHERE = say`
  (?:mặt|khối) cầu${END}(?:[^.;]|\.(?=[A-Z])){0,60}? tâm(?: (?:mặt cầu|của nó|là)){0,2} [A-Z]['\d]?${END}
  |tâm [A-Z]['\d]? (?:của )?(?:mặt|khối) cầu${END}
`;
/** "Chứng minh bốn đường chéo cắt nhau tại I và tổng bình phương của chúng bằng …" */
const CLAIMS_SIZE = say` và (?:tổng|hiệu|tích|tỉ số|thể tích|diện tích|chu vi)${END}[^;]*$`;
const placesPoint = ({ clause, isNew }: Place): boolean =>
  isNew && (!asksSize(clause) || PLACES.test(clause) || NAMES_SPHERE.test(clause));

const SPEAKS_OF_VOLUME = say`thể tích${END}|tỉ số V`;
const VOLUME = phrase`(?<![\p{L}\d'])V['\d]?(?![\p{L}\d'.])`;
