/**
 * Cuts a plane statement into clauses and tells which of them state something to draw.
 *
 * A figure is complete when a rule explains every such clause. So a question, a proof or a remark must not count as
 * geometry, or no figure would ever be complete, and a construction must, or its points would go missing unnoticed.
 */

import type { Clause } from "../../text/clause";
import { perProblem } from "../../text/clause";
import { CAPITALS_END, CAPITALS_START, isMentioned, NAME_END } from "../../text/labels";
import { about, all, cap, first, gap, listOf, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { holdsUnknownWord } from "../english/language";

// ---------------------------------------------------------------------------------------------------------------
// Where clauses end

/** Signs that don't end a clause hide behind these characters while the text is cut. */
const HIDDEN = { ";": "\ue001", ".": "\ue002", ",": "\ue003" } as const;
/** A semicolon between names; it comes back as a comma. */
const LIST_SEMICOLON = "\ue004";

const SHORT_BRACKET = phrase`\([^()\n]{1,40}\)`;
const LISTED_NAME = "[A-Z]{1,2}['′]?\\d?";
/** Semicolons of lists: "A; B; C", "AB; CD cắt EF". */
const LIST_SEMICOLONS = [
  phrase`;(?=~${LISTED_NAME}~(?:[;,]|lần~lượt|cắt nhau|đồng quy|đôi một))`,
  phrase`(?<=[A-Z]{2});(?=~[A-Z]{2} (?:(?:lần~lượt|theo thứ tự) )?cắt(?! nhau))`,
  phrase`(?<=[A-Z]['′]?\)?)~;(?=~cắt )`,
  // "sao cho AM = 2MB; CN = 2ND"
  phrase`(?<=[=≠<>][^.;=]{1,30});(?=~[\d/,]*~[A-Z]{2}['′]?(?:~/~[A-Z]{2})?~=)`,
  phrase`;(?=~${LISTED_NAME}~(?:[;,.]|$))`,
  // "(C thuộc (O); D thuộc (I))"
  phrase`(?<=\))~;(?=~${LISTED_NAME}~(?:thuộc|∈))`,
];

/** In "tiếp xúc với BC tại D, với CA tại E" the list goes on, and in "tiếp điểm trên BC là D, trên CA là E". */
const OPENING_WORDS =
  "Gọi" +
  "|Vẽ" +
  "|Cho" +
  "|Lấy" +
  "|trên(?! (?:(?:cạnh|tia|đoạn) )?[A-Z]{2} là [A-Z](?!\\p{L}))" +
  "|với" +
  "(?! (?:(?:(?:các |hai )?(?:cạnh|đoạn|tia|đường thẳng) )?[A-Z][A-Zt-z](?:(?:,| và) [A-Z]{2} lần lượt)?|(?:đường tròn )?\\([^()]{1,12}\\)) (?:tại|ở|là) )" +
  "|Let" +
  "|Draw" +
  "|Mark" +
  "|Take" +
  "|Construct" +
  "|Join";
const CLAUSE_END = phrase`[.;\n]+|(?<=\?)~|,~(?=(?:${OPENING_WORDS}|chứng~(?:minh|tỏ)|tính|hỏi)${WORD_END})`;

function cutClauses(text: string): string[] {
  const hidden = text.replace(new RegExp(SHORT_BRACKET, "gu"), (bracket) =>
    bracket.replace(/[;.,]/g, (sign) => HIDDEN[sign as keyof typeof HIDDEN]),
  );
  const listed = LIST_SEMICOLONS.reduce(
    (result, semicolon) => result.replace(new RegExp(semicolon, "gu"), LIST_SEMICOLON),
    hidden,
  );
  return listed
    .split(CLAUSE_END)
    .map((piece) =>
      piece
        .replaceAll(HIDDEN[";"], ";")
        .replaceAll(HIDDEN["."], ".")
        .replace(/[\ue003\ue004]/g, ",")
        .trim(),
    )
    .filter((piece) => piece !== "");
}

// ---------------------------------------------------------------------------------------------------------------
// Geometry words

const GEOMETRY_KEYWORDS =
  "tam giác|đường tròn|đương tròn|hình chữ nhật|hình vuông|hình bình hành|hình thoi|hình thang|tứ giác|ngũ giác|lục giác|" +
  "đa giác|vuông tại|cân tại|đều|bán kính|tâm|đường kính|đương kính|cung|chính giữa|đoạn|cạnh|thuộc|nằm giữa|nằm ngoài|" +
  "đường chéo|nằm trên|tia|trung điểm|chân đường cao|chân đương cao|hình chiếu|trực tâm|đối xứng|đường cao|đương cao|" +
  "chiều cao|trung tuyến|phân giác|trung trực|tiếp tuyến|cát tuyến|tiếp điểm|tiếp xúc|nội tiếp|ngoại tiếp|phép quay|phối cảnh|vành khăn|" +
  "nửa mặt phẳng|euler|đẳng phương|simson|chín điểm|song song|vuông góc|giao điểm|là giao|cắt|đường thẳng|đương thẳng|thẳng hàng|" +
  "⊥|//|∥|∩|triangle|circle|square|rectangle|parallelogram|rhombus|trapezoid|trapezium|quadrilateral|midpoint|radius|" +
  "diameter|center|centre|equilateral|isosceles|centroid|bisector|reflection|tangent|perpendicular|projection|extend|" +
  "opposite ray|outside|median|altitude|segment";
const GEOMETRY_KEYWORD = new RegExp(GEOMETRY_KEYWORDS, "u");

/** Also inside a longer word: a clause too many is explained by a rule, one too few is lost. */
const namesGeometry = (text: string): boolean => GEOMETRY_KEYWORD.test(text.toLowerCase());

const LABEL = "[A-Z]['′]?";
const MOVES = "(?:di~chuyển|di~động|chuyển~động)";
const ANY = "(?:bất~k[iìyỳ]|(?:tùy|tuỳ|tuy)~ý)";
const SMALL_LINE = `(?:đường~thẳng )?[a-z]{1,2}\\d?${WORD_END}`;
const RAY_NAME = `[A-Z][a-z]${WORD_END}`;
const CIRCLE_NAME = `\\(~[A-Z](?:[A-Z]{2}|\\d|['′])?~(?:[;,][^()]*)?\\)`;
const TAKE = cap("lấy");

/** Angles, and points on lines, rays and segments, that are told without any geometry word. */
const PLACED_POINT = [
  // "Cho (O; R) và điểm A"
  phrase`${cap("cho")} ${CIRCLE_NAME}|^${CIRCLE_NAME} (?:đi )?qua `,
  // "Cho góc nhọn xOy"
  phrase`(?:${cap("cho")}|${cap("vẽ")}) (?:một )?góc (?:(?:nhọn|vuông|tù|bẹt) )?[a-z][A-Z][a-z]${WORD_END}`,
  // "Cho điểm M nằm trong góc xOy"
  phrase`${cap("cho")} (?:một )?điểm ${LABEL} (?:nằm |ở )?(?:bên |miền )?trong (?:của )?góc [a-z][A-Z][a-z]${WORD_END}`,
  // "Vẽ góc x'Oy' đối đỉnh với góc xOy"
  phrase`${cap("vẽ")} góc [A-Za-z'′]{3,5} (?:đối đỉnh|kề bù)`,
  // "Trên Ax lấy M", "Lấy M trên AB", "M nằm ngoài (O; R)"
  phrase`${cap("trên")} ${gap(40, ".;")}${TAKE}`,
  phrase`${TAKE} (?:điểm )?${LABEL}${gap(35, ".;")}(?:trên|thuộc|trong|ngoài) `,
  phrase`${CAPITALS_START}[A-Z]${NAME_END}${gap(35, ".;")}(?:trên|thuộc|trong|ngoài|∈)~${CIRCLE_NAME}`,
  // "M di động trên d"
  phrase`${CAPITALS_START}${LABEL}\d? (?:là (?:một )?điểm )?(?:(?:${MOVES}|thay đổi|nằm) )?trên ${SMALL_LINE}`,
  // "M thuộc Ax"
  phrase`${CAPITALS_START}${LABEL} (?:thuộc|nằm trên) ${RAY_NAME}`,
  // "Lines AB and CD meet at E"
  phrase`(?:meets?|intersects?|cross(?:es)?|cuts) (?:[^.;]{0,20} )?(?:at|in) (?:point )?[A-Z]${CAPITALS_END}|intersection of`,
  // "Kéo dài AB lấy điểm D"
  phrase`${cap("kéo")}~dài [A-Z]{2}${CAPITALS_END}${gap(40, ".;")}(?:${TAKE} (?:điểm )?|đoạn )[A-Z]`,
  // "Dây AB", "AB là một dây", "minor arc AB"
  phrase`
    ${cap("dây")} (?:(?:cung|bằng nhau|song~song|vuông~góc) ){0,2}[A-Z]{2}${CAPITALS_END}
    |${CAPITALS_START}[A-Z]{2} là (?:một )?dây${WORD_END}
  `,
  phrase`(?:minor|major) arc [A-Z]{2}${CAPITALS_END}`,
];

/** "Nối A với B", "Vẽ MB, MC", "Connect A and B" */
const JOINED_POINTS = phrase`
  ${WORD_START}(?:${cap("nối")}|${cap("vẽ")}|[Cc]onnect|[Jj]oin|[Dd]raw) ${LABEL}(?: (?:với|và|and|to|with) )?${LABEL}
    ${NAME_END}
`;

/** "Cho ba điểm A, B, C" */
const GIVEN_POINTS = phrase`
  ^(?:\d{1,4}[.)]~)?${cap("cho")} (?:(?:\d|các|hai|ba|bốn|năm|sáu) )?điểm (?:(?:phân biệt|không thẳng~hàng),? )?
    ${listOf(`[A-Z]${CAPITALS_END}`)}
`;

/** "Cho góc AOB = 80°", where nothing else comes before: later on the same words tell of a figure that is there. */
const OPENING_ANGLE = phrase`
  ^(?:\d{1,4}[.)]~)?(?:${cap("cho")}|${cap("vẽ")}) (?:
      (?:một )?góc (?:(?:nhọn|vuông|tù|bẹt) )?[A-Z]{3}${CAPITALS_END}
      |(?:hai|2) góc kề
    )
`;

const VECTOR = `[Vv][eé]c~-?~t[ơo]${WORD_END}`;
/** "Điểm M thỏa mãn vectơ MA = 2 vectơ MB", and the rest of such an equation after a comma. */
const VECTOR_POINT = phrase`
  (?:${cap("điểm")} [A-Z]${CAPITALS_END}|${CAPITALS_START}${LABEL} (?:lần~lượt )?là (?:(?:một|các|hai) )?điểm)
    ${gap(200, ".;")}${VECTOR}${gap(200, ".;")}=
`;
const VECTOR_EQUATION_TAIL = phrase`^[-−+\d\s/.,]*${VECTOR}[^.;=]*=[^.;]*$`;
const ARBITRARY_OR_PROOF = phrase`${ANY}|${cap("chứng")}~minh|với mọi`;

const isVectorPoint = (text: string) => VECTOR_POINT.test(text) && !ARBITRARY_OR_PROOF.test(text);

const statesGeometry = (text: string): boolean =>
  namesGeometry(text) ||
  holdsUnknownWord(text) ||
  PLACED_POINT.some((form) => form.test(text)) ||
  isVectorPoint(text) ||
  JOINED_POINTS.test(text) ||
  GIVEN_POINTS.test(text);

// ---------------------------------------------------------------------------------------------------------------
// Goals and questions

/** A clause begins after its number: "2 a) Chứng minh". */
const START = "^(?:\\d{1,3} )?(?:(?:\\d{1,3}|[A-Za-z])~[.)]~)*";

const PROVE_EN = "[Pp]rove|[Ss]how|[Dd]emonstrate|[Ff]ind|[Cc]ompute|[Cc]alculate|[Dd]etermine";
const PLEASE = "xác định|chỉ ra|chia|tìm|tính|biểu thị|biểu diễn|viết|gọi tên|so sánh|chứng (?:minh|tỏ)";
const GOAL_LEAD = phrase`
  ${START}(?:
      [Cc]hứng~(?:minh|tỏ)
      |[Ss]o sánh
      |C/m
      |CMR
      |[Tt]ính
      |[Tt]ìm
      |[Xx]ác~định
      |[Kk]ể tên
      |[Vv]iết
      |[Hh]ãy (?:${PLEASE})
      |${PROVE_EN}
      |(?:[Dd]ùng|[Áá]p dụng|[Ss]ử dụng) [^.;]{1,80}?chứng~minh
    )${WORD_END}
`;
const CONSTRUCTION_LEAD = phrase`
  ${START}(?:
      [Cc]ho
      |[Gg]ọi
      |[Vv]ẽ
      |[Ll]ấy
      |[Qq]ua
      |[Tt]ừ
      |[Tt]rên
      |[Nn]ối
      |[Đđ]ường~thẳng (?:đó|này)
      |Let
      |Draw
      |Mark
      |Take
      |Construct
      |Join
    )${WORD_END}
`;

const AT_POINT = `(?:tại|ở) (?:điểm )?[A-Z]${NAME_END}`;

const QUESTION = phrase`
  \?~$
  |${WORD_START}bao~nhiêu${WORD_END}
  |${WORD_START}(?:[Vv]ì|[Tt]ại) sao${WORD_END}
  |là hình gì
  |có ${gap(60, "?")}không~\?
`;
const CONDITION_LEAD = phrase`${START}(?:[Kk]hi(?! đó)|[Nn]ếu|[Tt]rong trường hợp)${WORD_END}`;

const OBJECTS =
  "trung~điểm|hình~chiếu|giao~điểm|tâm|vuông~góc|song~song|phân~giác|tiếp~tuyến|đường~tròn|trên|thuộc|đối~xứng";
/** "khi vẽ AH vuông góc với BC": a condition that still constructs something. */
const CONSTRUCTS = phrase`(?:gọi|vẽ|lấy) [^.;]{1,60}?(?:${OBJECTS})|cắt [^.;]{1,40}?(?:tại|ở) (?:điểm )?[A-Z]${CAPITALS_END}`;

/** Whether a clause asks or concludes. After the first goal, only what opens like a construction is one. */
function isGoalClause(text: string, afterFirstGoal: boolean): boolean {
  if (CONSTRUCTION_LEAD.test(text)) return false;
  if (GOAL_LEAD.test(text) || QUESTION.test(text)) return true;
  return CONDITION_LEAD.test(text) ? !CONSTRUCTS.test(text) : afterFirstGoal;
}

// ---------------------------------------------------------------------------------------------------------------
// Remarks about what is drawn already

const DRAWING_VERB = phrase`(?:vẽ|cắt)${WORD_END}`;

/** "tam giác ABC có ba góc nhọn" */
const ANGLE_KIND_REMARK = phrase`
  ^(?:[Cc]ác góc [A-Z]{3}(?:~,~[A-Z]{3})* đều là góc (?:nhọn|tù|vuông)|(?:tam~giác )?[A-Z]{3} có (?:ba|3) góc nhọn)~$
`;
/** "(B, C là các tiếp điểm)", "gọi M, N là các tiếp điểm" */
const TANGENCY_REMARK = phrase`
  ^\(?(?:(?:với|trong đó|[Gg]ọi|[Bb]iết) )?${listOf(LABEL, 1)} là (?:(?:các|hai|2) )?tiếp~điểm(?: của [^()]{1,30}\))?\)?$
`;

const KNOWN_FACT_LEAD = phrase`${START}(?:[Bb]iết(?: rằng)?|Cho(?= (?:góc )?[A-Z]{2,3}~=~\d))${WORD_END}`;
const MEASURE_OR_RELATION = phrase`\d~(?:(?:cm|mm|dm|m)${WORD_END}|°)|[=<>]|vuông~góc|song~song|⊥|//|∥`;
const CONSTRUCTION_WORD = phrase`${WORD_START}(?:lấy|gọi|vẽ)${WORD_END}|cắt${gap(40, ".;")}${AT_POINT}`;

/** Capitals that name something: not the first letter of a word. */
const LONE_CAPITAL = phrase`(?<!\p{Ll})[A-Z](?!\p{Ll})`;

/** "Biết AB = 5 cm" */
export const tellsFact = (text: string): boolean =>
  KNOWN_FACT_LEAD.test(text) && MEASURE_OR_RELATION.test(text) && !CONSTRUCTION_WORD.test(text);

const NEW_NAME = `${named("X", "[A-Z]")}['′]?(?![\\p{L}\\d])` as const;
/** "Lấy hai điểm M và N", "Gọi M là điểm", "M chuyển động trên", "M ∈", "AB giao CD tại E" */
const PLACES_POINT = phrase`
  (?:${TAKE}(?: lần~lượt)?|${cap("gọi")}|${cap("điểm")}) ${NEW_NAME}
  |${WORD_START}${NEW_NAME}~(?:∈|(?:\p{L}{2,7} ){0,5}trên )
  |${cap("giao")} ${gap(60, ".;")}(?:tại|ở|là) ${NEW_NAME}
`;

/** In whatever words: without the clause the figure would lack that point. */
const bringsNewPoint = (text: string, earlier: string): boolean =>
  earlier !== "" && all(PLACES_POINT, text).some(({ X }) => !isMentioned(earlier, X));

const NAMES = phrase`(?<![\p{L}\d])${named("names", "[A-Z]{1,4}")}(?![\p{L}\d])`;

/** Between two questions, a clause that names a new point is no goal: the figure would lack that point. */
const goesOnDrawing = (text: string, earlier: string): boolean =>
  all(NAMES, text).some(({ names }) => [...names].some((X) => !isMentioned(earlier, X)));

const TELLS_EXTENT = phrase`chu~vi|diện~tích`;
/** A fact about points that are known, or about a figure as a whole */
function restatesFact(text: string, earlier: string): boolean {
  if (!earlier || !tellsFact(text)) return false;
  const names = all(LONE_CAPITAL, text, first(KNOWN_FACT_LEAD, text)?.end);
  return (
    (names.length > 0 || TELLS_EXTENT.test(text)) && names.every((name) => isMentioned(earlier, name.text))
  );
}

/** "Xác định tâm O của đường tròn ngoại tiếp tam giác ABC" */
const CENTRE_TASK = phrase`
  ${START}[Xx]ác~định tâm ${named("O", "[A-Z]")}${NAME_END} của đường~tròn ngoại~tiếp (?:tứ|tam)~giác [A-Z]{3,4}
    ${CAPITALS_END}
`;
const USES_CENTRE = about`\(~$1~(?:[;,][^()]*)?\)|tâm $1${NAME_END}|(?<!\p{Ll})$1(?!\p{Ll})`;

/** A task that has to be drawn after all, because the statement goes on with the centre. */
function asksForUsedCentre(text: string, later: readonly string[]): boolean {
  const task = first(CENTRE_TASK, text);
  return !!task && later.some((clause) => USES_CENTRE(task.O).test(clause));
}

// ---------------------------------------------------------------------------------------------------------------

export const splitClauses2d = perProblem((statement: string): Clause[] => {
  const texts = cutClauses(statement);
  let afterFirstGoal = false;
  let afterVector = false;
  let earlier = "";
  return texts.map((text, id) => {
    const isGoal =
      !asksForUsedCentre(text, texts.slice(id + 1)) &&
      isGoalClause(text, afterFirstGoal && !goesOnDrawing(text, earlier));
    const continuesVector = afterVector && !isGoal && VECTOR_EQUATION_TAIL.test(text);
    const isRemark =
      ANGLE_KIND_REMARK.test(text) ||
      restatesFact(text, earlier) ||
      (TANGENCY_REMARK.test(text) && !DRAWING_VERB.test(text));
    afterFirstGoal ||= GOAL_LEAD.test(text);
    afterVector = isVectorPoint(text) || continuesVector;
    const isGeometry =
      continuesVector ||
      statesGeometry(text) ||
      bringsNewPoint(text, earlier) ||
      (id === 0 && OPENING_ANGLE.test(text));
    earlier += `${text} `;
    return { id, text, hasGeometry: isGeometry && !isGoal && !isRemark };
  });
});
