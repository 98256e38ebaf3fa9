/**
 * A statement about a plane figure that turns, taken apart: the sentences that build the figure, and what turns about which line.
 * What is told of the solids that come out, and asked of them, builds nothing.
 */
import { listPointLabels, sameLabelSet } from "../text/labels";
import { anyCase, first, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";

interface Turning {
  /** "nửa hình tròn và tam giác ABC"; empty when the statement names nothing that turns. */
  readonly subject: string;
  /** "quanh đường thẳng AB" */
  readonly axis: string;
}
export interface TurnedStatement extends Turning {
  /** The statement of the plane figure. */
  readonly plane: string;
  /** What is told of the solids that come out: "nửa hình tròn tạo thành hình cầu, tam giác ABC tạo thành hai hình nón" */
  readonly results: string;
  /** Whether it tells more of those solids than the turning does: that is for those who know solids. */
  readonly tellsMore: boolean;
}

const SENTENCE_END = /(?<=[.?!:]|;(?<!\([^()]{0,30}))\s+|\n+/u;

const TURN = `${WORD_START}(?<!tròn |phép |góc )(?:quay|xoay)${WORD_END}`;
const ONCE =
  "(?: (?:(?:tròn |trọn |đúng )?(?:một|1|nửa) vòng(?: tròn)?|(?:một )?(?:góc )?(?:360|180)~(?:°|độ)))?";
const ABOUT = `(?:(?<!diện tích )(?:xung )?quanh|theo trục)${WORD_END}`;
const TURNING = anyCase(
  phrase`${named("lead", "[^]*?")}${TURN}${named("figure", "[^]{0,120}?")}${ONCE}~${named("axis", `${ABOUT}[^]*`)}`,
);
const RESULT =
  "thì|ta (?:được|có|thu)|được|tạo|sinh|thu được|hình (?:nón|trụ|cầu)|có thể|rồi|quay|khi|tính|biết|gọi";
const SUBJECT = "(?:cả |toàn bộ )?(?:nửa|tam giác|tứ giác|đoạn|cạnh|đường|cung|hình)";
/** Behind the words for the axis. */
const AXIS_END = anyCase(
  phrase`~(?:(?: |,~)(?:cố định(?! [A-Z]{2})|(?:một|1|nửa) vòng|${RESULT})${WORD_END}|,~${SUBJECT}${WORD_END}|[:;.?!]~(?: |$)|~$)`,
);
const KNOWN_SIZE = anyCase(phrase`${WORD_START}biết(?: rằng)? ${named("facts", "[^]*")}$`);

const SOLID = anyCase(
  phrase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)|nón cụt|tròn xoay|thể tích|diện tích (?:xung|toàn|bề|mặt|đáy)|đường sinh|vật thể|chung đáy|đáy chung|(?:bán kính|đường tròn|đường kính|hình tròn|tâm|mặt) đáy|mặt phẳng (?:\([PQαβ]\) )?(?:đi )?(?:qua|song song|vuông góc|cắt)${WORD_END}`,
);
const ASKS = anyCase(
  phrase`^~(?:[a-h1-9][).] )?(?:(?:em )?hãy )?(?:tính|hỏi|so sánh|chứng (?:minh|tỏ)|tìm|chỉ ra|nêu|viết|giải thích|xác định|cho biết|khẳng định|thể tích|diện tích|độ dài|tỉ số|kể tên|compare|find|calculate|what|how|show|prove|determine|express)${WORD_END}|\?~$`,
);
const TELLS_RESULT = anyCase(
  phrase`tạo (?:thành|ra|nên)|sinh ra|(?:ta|thu) được|^~(?:[a-h1-9][).] )?gọi \(?[VST]|^~(?:cho )?(?:hình|khối|mặt)~(?:nón|trụ|cầu)(?: cụt)?~\.?$`,
);
const NEW_DATA = phrase`=|bằng|(?:vuông|cân) (?:tại|ở)`;
const OPENING = anyCase(phrase`^~(?:[a-h1-9][).] )?(?:(?:khi|nếu|cho|đem|lấy|người ta) ){0,3}`);
const CAUSE = anyCase(phrase`^[^]*${WORD_START}(?:khi|do|bởi|nếu|cho)${WORD_END}~`);
/** "sinh bởi tam giác ABC khi quay …" */
const BEFORE_VERB = anyCase(phrase`[\s,]+(?:(?:khi|nếu|rồi|và|nó|được|đem|cho)~)*$`);
/** "Quay quanh AB, tam giác ABC tạo thành …" */
const BEHIND_AXIS = anyCase(
  phrase`^(?:${ONCE}|[,;:]| cố định| thì){0,3}~${named("subject", `${SUBJECT} [^.;,:]{0,60}?`)} (?:sẽ )?(?:tạo|sinh|vạch|quét|cho|trở)${WORD_END}`,
);

const endsOf = ({ axis }: Turning): string[] => listPointLabels(axis);

/** What later sentences turn about the same line turns with the first. */
export function readTurning(statement: string): TurnedStatement | undefined {
  const kept: string[] = [];
  const results: string[] = [];
  let turning: Turning | undefined;
  let tellsMore = false;
  for (const sentence of statement.split(SENTENCE_END)) {
    const found = first(TURNING, sentence);
    if (found) {
      const read = readTurningSentence(found, kept.join(" "));
      kept.push(...read.told);
      if (!turning) turning = read;
      else if (turning.subject && read.subject && sameLabelSet(endsOf(turning), endsOf(read)))
        turning = { ...turning, subject: `${turning.subject} và ${read.subject}` };
      results.push(sentence);
    } else if (!SOLID.test(sentence)) kept.push(sentence);
    else if (ASKS.test(sentence) || (turning && TELLS_RESULT.test(sentence))) results.push(sentence);
    else tellsMore = true;
  }
  return (
    turning && {
      ...turning,
      plane: rewrite(kept.join(" "), DISC, () => "đường tròn"),
      results: results.join(" "),
      tellsMore,
    }
  );
}

/** The plane engine knows its edge. */
const DISC = phrase`hình tròn`;

interface TurningSentence extends Turning {
  /** What it tells of the plane figure besides. */
  readonly told: readonly string[];
}

function readTurningSentence(
  { lead, figure, axis }: { readonly lead: string; readonly figure: string; readonly axis: string },
  before: string,
): TurningSentence {
  const end = first(AXIS_END, axis)?.at ?? axis.length;
  const behind = axis.slice(end);
  const isBefore = figure.trim() === "";
  const told = lead.replace(BEFORE_VERB, "");
  const opening = (SOLID.test(told) ? told.replace(CAUSE, "") : told).replace(OPENING, "");
  const subject = isBefore ? opening || (first(BEHIND_AXIS, behind)?.subject ?? "") : figure.trim();
  const known = new Set(listPointLabels(before));
  const isNew = (text: string) =>
    NEW_DATA.test(text) || listPointLabels(text).some((label) => !known.has(label));
  const sizes = first(KNOWN_SIZE, behind)?.facts;
  return {
    subject,
    axis: axis.slice(0, end),
    told: [
      ...(isBefore || SOLID.test(lead) || !isNew(lead) ? [] : [`${lead.replace(/[\s,]+$/, "")}.`]),
      ...(isNew(subject) ? [`Cho ${subject}.`] : []),
      ...defineAxis(axis.slice(0, end), isNew),
      ...(sizes ? [`Biết ${sizes}`] : []),
    ],
  };
}

const LINE_OF_TRIANGLE = phrase`${named("line", "đường (?:cao|trung tuyến|phân giác|trung bình|kính)|trung tuyến|phân giác")} ${named("name", "[A-Z]['′]?[A-Z]['′]?")}`;
const TWO_MIDDLES = phrase`trung điểm ${named("M", "[A-Z]")} (?:của )?(?:cạnh )?${named("one", "[A-Z]{2}")} (?:và|với) (?:trung điểm )?${named("N", "[A-Z]")} (?:của )?(?:cạnh )?${named("other", "[A-Z]{2}")}`;
const DEFINED_BEHIND = phrase`(?:~\(|,? (?:với|trong đó|ở đó) )~${named("points", "[A-Z][^()]*? là [^()]*")}\)?`;

/** "quanh đường cao AH" can be the first that is heard of H. */
function defineAxis(axis: string, isNew: (text: string) => boolean): string[] {
  if (!isNew(axis)) return [];
  const middles = first(TWO_MIDDLES, axis);
  if (middles)
    return [
      `Gọi ${middles.M} là trung điểm của ${middles.one}, ${middles.N} là trung điểm của ${middles.other}.`,
    ];
  const points = first(DEFINED_BEHIND, axis)?.points;
  if (points) return [`Gọi ${points}.`];
  const line = first(LINE_OF_TRIANGLE, axis);
  return line ? [`Kẻ ${line.line} ${line.name}.`] : [];
}
