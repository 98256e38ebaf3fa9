/**
 * Statements that don't open with their solid, in the usual order: "Trên cạnh SA của hình chóp S.ABC lấy I" only mentions it, and "SA vuông góc
 * với mặt phẳng (ABCD), trong đó ABCD là hình vuông" never says "hình chóp". Only whole statements are read here, never a part of one.
 */
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, either, first, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { applyRepairs, type Repair } from "../text/repair";

// ---------------------------------------------------------------------------------------------------------------
// Solids that are only mentioned

/** "Trên cạnh SA của hình chóp S.ABC lấy": nothing has named the solid before. */
const INSIDE_SENTENCE = phrase`^${named("before", "(?!(?:Cho(?! (?:hai|các|biết) (?:mặt|cạnh))|Xét|Gọi|Trong (?:mặt|mp|không)|Giả sử)(?!\\p{L}))(?:[^.;]|\\.(?=[A-Z\\d])){3,120}?")} (?:của|trong|thuộc) ${opt("một")}(?=${named("solid", `(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương|tứ diện)(?: (?:đứng|đều|chữ nhật|(?:tam|tứ|ngũ|lục) giác)){0,3} (?:${POINT()}){1,6}(?:\\.(?:${POINT()}){3,6})?${NAME_END}(?:,? (?:có )?cạnh (?:bằng )?[\\da√][\\da√/]{0,6}(?![\\p{L}\\d]))?`)})`;

function openWithMentioned(text: string): string {
  const found = first(INSIDE_SENTENCE, text);
  if (!found || SOLID_WORD.test(found.before)) return text;
  return `Cho ${found.solid}. ${found.before}${text.slice(found.end + found.solid.length)}`;
}
const SOLID_WORD = phrase`(?:[Hh]ình|[Kk]hối) (?:chóp|lăng trụ|hộp|lập phương|nón|trụ|cầu)|[Mm]ặt cầu|[Tt]ứ diện`;

// ---------------------------------------------------------------------------------------------------------------
// Solids without a name: those that open with a polygon have readers of their own

const OTHER_OPENING = phrase`^~(?:Cho(?! (?:hai|các) mặt)|Xét|Trong|Từ|Qua|Lấy|Trên|Gọi|Vẽ|Dựng|Tam|Hình|Tứ|Đường|Điểm|Ba|Bốn)${WORD_END}`;
const OTHER_SOLID = phrase`(?:[Cc]hóp|lăng trụ|hộp|lập phương|tứ diện|nón|trụ|cầu|bát diện)${WORD_END}`;
const EDGE = `${POINT()}${POINT()}${NAME_END}`;
const UPRIGHT = "(?:vuông góc(?: với)?|⊥)~(?:(?:mặt phẳng|mp|mặt) )?";
const SPEAKS_OF_PYRAMID = phrase`${NAME_START}${either(
  `(?:${EDGE}~(?:,|và|=)~){2,5}${EDGE}(?!~⊥)`,
  `${EDGE} ${UPRIGHT}\\((?:${POINT()}){3,6}\\)`,
  `\\((?:${POINT()}){3}\\)~(?:,|và)~\\((?:${POINT()}){3}\\) (?:(?:cùng|đều) )?${UPRIGHT}\\((?:${POINT()}){3,6}\\)`,
)}`;

/** "Người ta nối SA, SB, SC": ropes from the top of a mast */
const ROPES = phrase`nối ${named("edges", `(?:${EDGE}~(?:,|và)~){2,3}${EDGE}`)}`;

function openWithPyramid(text: string): string {
  const ropes = OTHER_SOLID.test(text) ? [] : splitPointLabels(first(ROPES, text)?.edges ?? "");
  const [top = ""] = ropes;
  if (top && ropes.every((label, i) => i % 2 === 1 || label === top))
    return `Cho hình chóp ${top}.${[...new Set(ropes.filter((_, i) => i % 2 === 1))].join("")}. ${text}`;
  const found =
    OTHER_OPENING.test(text) || OTHER_SOLID.test(text) ? undefined : first(SPEAKS_OF_PYRAMID, text);
  if (!found) return text;
  const face = /\((?<corners>[^()]+)\)$/u.exec(found.text)?.groups?.corners ?? "";
  const named = splitPointLabels(found.text.replace(`(${face})`, ""));
  const count = (label: string) => named.filter((other) => other === label).length;
  const apex = face
    ? named.find((label) => !splitPointLabels(face).includes(label))
    : named.find((label) => count(label) === named.length / 2);
  const base = face ? splitPointLabels(face) : named.filter((label) => label !== apex);
  const isPyramid = apex && base.length > 2 && new Set([apex, ...base]).size === base.length + 1;
  return isPyramid ? `Cho hình chóp ${apex}.${base.join("")}. ${text}` : text;
}

// ---------------------------------------------------------------------------------------------------------------
// Solids that are only asked for

const ASKED_SOLID = phrase`(?<=(?:[Tt]ính|[Tt]ìm|[Cc]hứng minh|[Hh]ỏi)(?!\p{L})(?:[^.;]|\.(?=[A-Z])){1,80}) (?:của )?(?:(?:hình|khối) )?(?:chóp|tứ diện|đa diện|lăng trụ) ${named("corners", `(?:${POINT()}|\\.){4,10}`)}${NAME_END}`;
const DEFINED = phrase`(?<!\p{L})${named("points", `${POINT()}(?:~(?:,|và)~${POINT()}){0,4}`)} (?:lần lượt )?là (?:các )?(?:hình chiếu|trung điểm|giao điểm|trọng tâm|chân|điểm đối xứng)`;

/** Of "khối chóp A.BCNM" with the feet M and N the statement is not about. */
function leaveOutAsked(text: string): string {
  const asked = first(ASKED_SOLID, text);
  if (!asked || SOLID_WORD.test(text.slice(0, asked.at))) return text;
  const defined = all(DEFINED, text.slice(0, asked.at)).flatMap(({ points }) => splitPointLabels(points));
  return splitPointLabels(asked.corners).some((label) => defined.includes(label))
    ? text.slice(0, asked.at) + text.slice(asked.end)
    : text;
}

const WORLDLY = phrase`^(?:Một|Mái|Cái|Chiếc|Trên|Người ta) `;
/** "Khối đỡ là lăng trụ đứng ABC.A'B'C' với AB = 1,5 m; AC = 2 m." */
const LATER_SOLID = phrase`(?<=\. )[^.;]{2,40} (?:là|có dạng) (?:một )?${named("solid", `(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)(?: (?:đứng|đều|chữ nhật|(?:tam|tứ) giác)){0,3} (?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}(?:[^.]|\\.(?=\\d)){0,160}`)}\.`;

/** The solid comes first, what is said of its surroundings after it. */
function openWithLaterSolid(text: string): string {
  const found = WORLDLY.test(text) ? first(LATER_SOLID, text) : undefined;
  return found && !SOLID_WORD.test(text.slice(0, found.at))
    ? `Cho ${found.solid}. ${text.slice(0, found.at)}${text.slice(found.end).trimStart()}`
    : text;
}

const GIVEN_POLYGON = phrase`^~Cho ${named("polygon", `(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: (?:vuông|cân|đều)){0,2} ${named("corners", `(?:${POINT()}){3,4}`)}(?:[^.;]|\\.(?=\\d)){0,90}?`)}(?:~,| và)(?: (?:có|biết|với))?~(?:(?:cạnh|đường thẳng|đoạn(?: thẳng)?) )?(?=${named("edge", EDGE)}(?:~=~[^,;=]{1,12})?(?: và)?~${UPRIGHT}\(${named("plane", `(?:${POINT()}){3,4}`)}\))`;

/** The perpendicular has a sentence of its own. */
function tellPolygonAlone(text: string): string {
  const found = first(GIVEN_POLYGON, text);
  const isOutside = found && splitPointLabels(found.edge).some((label) => !found.polygon.includes(label));
  return isOutside && found.plane === found.corners ? `Cho ${found.polygon}. ${text.slice(found.end)}` : text;
}

export const OPENINGS: readonly Repair[] = [
  {
    example:
      "Cho tam giác ABC đều cạnh a, SA vuông góc với (ABC) → Cho tam giác ABC đều cạnh a. SA vuông góc với (ABC)",
    apply: tellPolygonAlone,
  },
  {
    example:
      "Một máng trượt có chân C. Khối đỡ là lăng trụ đứng ABC.DEF với AB = 1,5 m; AC = 2 m. Tính BC → Cho lăng trụ đứng ABC.DEF với AB = 1,5 m; AC = 2 m. Một máng trượt có chân C. Tính BC",
    apply: openWithLaterSolid,
  },
  {
    example:
      "Cho tam giác ABC. Gọi M, N là hình chiếu của A trên SB và SC. Tính thể tích khối chóp A.BCNM → Cho tam giác ABC. Gọi M, N là hình chiếu của A trên SB và SC. Tính thể tích",
    apply: leaveOutAsked,
  },
  {
    example:
      "Trên cạnh SA của hình chóp S.ABC lấy điểm I. Gọi J → Cho hình chóp S.ABC. Trên cạnh SA lấy điểm I. Gọi J",
    apply: openWithMentioned,
  },
  {
    example:
      "SA vuông góc với mặt phẳng (ABCD), trong đó ABCD là hình vuông → Cho hình chóp S.ABCD. SA vuông góc với mặt phẳng (ABCD), trong đó ABCD là hình vuông",
    apply: openWithPyramid,
  },
];

/** Takes a statement in its normal form. */
export const openWithItsSolid = (statement: string): string => applyRepairs(statement, OPENINGS);

/** "Cho mặt cầu tâm O … Tính thể tích khối chóp O.ABC": the statement is about the sphere. */
export const withoutAskedSolids = (statement: string): string =>
  /^[^.]{0,80}(?:mặt|hình|khối) cầu/u.test(statement)
    ? rewrite(
        rewrite(statement, ASKED_SOLID, () => ""),
        ASKED_TURN,
        () => "",
      )
    : statement;
/** "b) Khi quay tam giác ABH quanh AH ta được một hình nón": it is asked for its volume. */
const ASKED_TURN = phrase`(?:Khi|Nếu|Cho|Quay|khi)(?: cho)?(?: quay)? (?:hình )?tam giác [A-Z'\d]{3,6}[^.;]{0,25}quanh [^.;]{0,90}(?:hình|khối) nón[^.;]{0,20}`;

const BARE_PYRAMID = phrase`(?<=chóp [A-Z]\.)${named("base", "[A-Z]{4}")}(?![\p{L}']|\.[A-Z])`;
const TELLS_BASE = /đáy|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|đều/u;

/** A pyramid of which nothing tells the base is drawn on a square; where lines then meet that should not, any four corners do. */
export function openBase(statement: string): string {
  const found = TELLS_BASE.test(statement) ? undefined : first(BARE_PYRAMID, statement);
  return found
    ? `${statement.slice(0, found.end)} có đáy ${found.base} là tứ giác lồi${statement.slice(found.end)}`
    : statement;
}
