/** Who cuts, read back from the verb: AM in "AM cắt BC tại D", (O) in "Đường tròn (O) cắt AB tại E". */
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, before, cap, first, listOf, named, opt, phrase, WORD_END } from "../text/phrase";
import { FIGURES, isCircle, readFigures } from "./read-cuts";
import { CHANGING, IN_ORDER, POINT_WORD } from "./words";

const COUNT = opt("các|hai|ba|2");
const VERB = phrase`~,?~${opt("(?:và )?kéo dài|(?<=\\)\\s)và")}${opt(IN_ORDER)}(?<=[\s)])(?:cắt|giao|gặp|vuông~góc với nhau)${WORD_END}`;
/** After a line named by small letters: " đi qua A", " thay đổi, không đi qua tâm" */
const ITS_POINT = `(?:(?<=(?<!\\p{L})[a-z]{1,2}\\d?)(?: (?:${CHANGING}),?)?(?: không)?(?:(?: đi)? qua| quay quanh) (?:tâm(?! [A-Z])|${POINT_WORD}${POINT()}))?`;
/** After a circle: " tiếp xúc với BC tại H" */
const TOUCHES = `(?:(?<=\\)|tâm [A-Z]) tiếp~xúc ${opt("với")}${opt("cạnh")}[A-Z]{2} tại [A-Z](?: và)?)?`;
/** " của đường tròn (O)", " của góc ABC", " của tam giác", " của (O) không đi qua tâm" */
const OF =
  "(?: của (?:[^.,;()A-Z]{0,24}(?:\\([^()]{1,12}\\)|[A-Z]{1,4}|(?<=góc )[a-z][A-Z][a-z])|(?:tam~giác|đường~tròn|tứ~giác)))?(?:,? không (?:đi )?qua (?:tâm(?: [A-Z])?|[A-Z]))?";
/** " (H thuộc BC)", " (AB > CD)" */
const REMARK = "(?:~\\([A-Z](?: (?:thuộc|∈|nằm trên|trên) |[A-Z]~[<>≠]~)[^()]{2,20}\\))?";
/** "Các đoạn thẳng SM và QN", "hai dây AB, CD của đường tròn (O)", "BE, CF cắt nhau tại H và" */
const SUBJECTS = phrase`(?<![\p{L}\d'′’])${COUNT}${named("figures", `${FIGURES}(?:~(?:với|tới|đến)~${FIGURES})*`)}${ITS_POINT}${TOUCHES}${OF}${REMARK}(?: cắt nhau(?: tại [A-Z]['′]?)?(?: và)?)?$`;
/** "đường thẳng song song với AB", "trung trực của AB", "phân giác của góc tạo bởi c và a", "đường tròn đường kính AB": AB itself doesn't meet anything. */
const OTHER_LINE = phrase`(?<!(?:[A-Z]{2}|(?<!\p{L})[a-z])~)(?:song~song|vuông~góc|⊥|//|∥)~${opt("với|của")}${COUNT}${opt("(?:đường )?(?:trung~tuyến|cao|chéo|phân~giác)")}$|(?:trung~trực|phân~giác) ${opt("của")}${COUNT}$|góc [^.;,A-Z]{0,16}(?:bởi|giữa) ${COUNT}$|kính $`;
const HAS_DIRECTION = phrase`(?:song~song|vuông~góc|⊥|//|∥)~${opt("với")}$`;
const SEVERAL = phrase`(?:[Cc]ác|[Hh]ai|[Nn]hững|,|và) [^.;,]{0,80}$`;
/** "nội tiếp đường tròn (O) có hai đường chéo AC và BD cắt nhau tại E" */
const DIAGONALS = phrase`^${COUNT}đường~chéo`;
/** "M là trung điểm của AB, CM cắt …": the first line belongs to what comes before. */
const ENDS_EARLIER = phrase`(?:xứng [^.;,]{1,30} qua|chân|của|trên|thuộc|với|đến|xuống|điểm|cung(?: nhỏ| lớn)?|[=∈⊥∥]|//)~${COUNT}$`;
/** "đường thẳng qua trung điểm của AB và CD cắt …": neither AB nor CD does. */
const GOES_THROUGH = phrase`qua [^,]*$`;

/** "… trung điểm của AD, BC, đường thẳng MN cắt …": where a line has a noun of its own, the cutters begin with it. */
const OWN_NOUN = phrase`^~(?:đường~thẳng|tia|đoạn)`;

/** "vẽ tiếp tuyến MA và đường thẳng MO cắt (O)": only the line does. */
const DRAWN = phrase`vẽ ${COUNT}${opt("một")}(?:tiếp~tuyến|đường~cao|đường~kính|dây) [A-Z]{2}~(?:,|và)~(?:đường~thẳng|tia|đoạn)(?: thẳng)? [A-Z]{1,2}[a-z]?$`;

const DEFINED = phrase`${NAME_START}${named("names", listOf(`[A-Z]${NAME_END}`, 2))} ${opt(IN_ORDER)}là [^,]*$`;

function listOwn(list: string, earlier: string): string {
  if (!ENDS_EARLIER.test(earlier) && !DRAWN.test(earlier + list)) return list;
  // "P, Q là điểm chính giữa các cung AM, MB, PQ cắt …": so many lines belong to the points.
  const defined = first(DEFINED, earlier)?.names.match(/[A-Z]/g)?.length ?? 1;
  const others = list.split(GOES_THROUGH.test(earlier) ? "," : /,|và/).slice(defined);
  return others
    .slice(
      Math.max(
        0,
        others.findIndex((line) => OWN_NOUN.test(line)),
      ),
    )
    .join(",");
}

/** "vẽ tiếp tuyến BI với (A) cắt AC tại D": the tangent cuts, not its circle, unless another line follows. */
const TANGENTS = phrase`^${cap("tiếp")}~tuyến ${named("tangents", "[^()]{2,60}?")}~(?:với|tới|đến)~[^()]{0,20}\([^()]{1,16}\)(?:~(?:,|và)~${named("others", ".{1,80}")})?$`;
function subjectsOf(list: string): string {
  const told = first(TANGENTS, list);
  return told ? told.others || told.tangents : list;
}

interface Cutter {
  /** Lines as "AB", circles as "(O)" */
  readonly subjects: readonly string[];
  /** Where its verb begins. */
  readonly at: number;
}

export const findCutters = (text: string, problem: string): Cutter[] =>
  all(VERB, text).flatMap(({ at }) => {
    const lead = before(text, at, 160);
    const found = first(SUBJECTS, lead);
    if (!found) return [];
    const earlier = lead.slice(0, found.at);
    const figures = readFigures(subjectsOf(found.figures), problem);
    // "vẽ dây DE vuông góc với AB, DB cắt …": one line has one direction, so the second name is that of another.
    const isNext = found.figures.includes(",") && HAS_DIRECTION.test(earlier) && !SEVERAL.test(earlier);
    const isOther = OTHER_LINE.test(earlier) && !isNext && !DIAGONALS.test(found.text);
    // "vẽ tia Ax vuông góc với AB, Ax cắt …": the line names itself again.
    const ownNames = Math.max(1, figures.findLastIndex((figure) => !/[a-z]/.test(figure)) + 1);
    const again = found.figures.includes(",") ? figures.slice(ownNames) : [];
    const own = isOther ? again : readFigures(listOwn(subjectsOf(found.figures), earlier), problem);
    // "Vẽ (C; CH), đường tròn này cắt …" names one circle twice.
    const subjects = [...new Set(ownKind(own, text.slice(at)))];
    return subjects.length > 0 ? [{ subjects, at }] : [];
  });

const EACH_OTHER = phrase`^~,?~(?:cắt|giao|gặp) nhau`;

/** "nội tiếp (O), AH cắt …": only AH cuts. */
function ownKind(figures: readonly string[], verb: string): readonly string[] {
  if (EACH_OTHER.test(verb) && figures.some(isCircle)) return figures.slice(-2);
  const last = figures.at(-1) ?? "";
  return figures.slice(figures.findLastIndex((figure) => isCircle(figure) !== isCircle(last)) + 1);
}
