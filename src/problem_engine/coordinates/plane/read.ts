/** All that a statement in the coordinate plane tells, as steps, conditions and facts. */

import { splitClauses2d, tellsFact } from "../../front/clauses/plane";
import { type Told as Facts, readTold } from "../../plane_figure/placing/settle";
import { normalizeStatement, recognizeIntents2d } from "../../plane_figure/recognise";
import type { Clause } from "../../text/clause";
import { phrase, rewrite } from "../../text/phrase";
import { END, say, words } from "../../text/say";
import { readAims } from "./aims";
import { drawWhatIsAsked } from "./asked";
import { readCircles } from "./circles";
import { readConditions } from "./conditions";
import { readConics } from "./conics";
import { type Construction, construct } from "./construct";
import { describeConics } from "./described-conics";
import { readGivens } from "./givens";
import { readImages } from "./images";
import { readJourneys } from "./journeys";
import { readLines } from "./lines";
import { readLoci } from "./loci";
import { readMeetings } from "./meetings";
import { pointsIn } from "./named";
import { nameConics, nameGraph, nameMiddles, namePoints } from "./nameless";
import { readPoints } from "./points";
import { readRealPlaces } from "./real-places";
import { readStatement } from "./statement";
import { isStory } from "./story";
import { Told } from "./told";
import { readTriangleLines } from "./triangle-lines";
import { plainWordings } from "./wordings";

/** In their order: each takes out of the prose what it has read. */
const READERS = [
  readLoci,
  nameGraph,
  nameConics,
  nameMiddles,
  namePoints,
  readImages,
  describeConics,
  readConics,
  readCircles,
  nameMiddles,
  readLines,
  readTriangleLines,
  readMeetings,
  readPoints,
  readAims,
  readConditions,
];

export interface Reading {
  readonly told: Told;
  /** The statement under plain names, with requests as constructions. */
  readonly asked: string;
  /** What is left of it for the rules. */
  readonly prose: string;
  readonly construction: Construction;
  readonly facts: Facts;
  readonly named: readonly string[];
  /** What nobody understood. */
  readonly uncovered: readonly Clause[];
}

/** What may be left of a clause when all it told was taken out: "Cho hai điểm A, B", "Tìm toạ độ các đỉnh còn lại". */
const EMPTY_WORDS = words(
  "(?:hãy|em|ta|cho|gọi|lấy|xét|vẽ|kẻ|tìm|xác định|viết|lập|biết|giả sử|trong đó|khi đó|sao cho|để|thoả mãn|thỏa mãn|rằng|(?:toạ|tọa) độ|vị trí|phương trình|có|và|với|là|của|cắt|hai|ba|bốn|các|một|những|tất cả|còn lại|phân biệt|bất k[ìỳ]|tuỳ ý|tùy ý|thay đổi|di động|lần lượt|điểm|đỉnh|cạnh|tâm|bên trái|bên phải|đáy(?: (?:lớn|nhỏ|bé))?|chiều (?:dài|rộng|cao)|dài|rộng|cm|mét|tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|đường thẳng|đường tròn|tiếp tuyến|vectơ|elip|parabol|hypebol|hàm số|bậc (?:hai|nhất)|đồ thị)",
);
const NOTHING_SAID = phrase`^(?:(?:${EMPTY_WORDS}|\(~[A-Z]~\)|[A-Z]{1,4}|[a-zελμσφψω]|[,:.])(?![\p{L}\d])~)*$`;

/** "Điểm M thuộc đoạn AB sao cho [MA = 2MB]" */
const WITHOUT_END = say` ,? (?:(?:sao cho|thoả mãn|thỏa mãn|biết|rằng|với|và)${END} ?)+(?= ?(?:[.,;]|$))`;

/** A line or circle that is to be drawn and has no name: whoever understood it would have given it one. */
const DRAWN_NAMELESS = say`^vẽ (?:các |ba |hai )?(?:cạnh (?:còn lại|kia)|đường (?:thẳng|tròn|cao|trung tuyến|phân giác|trung trực)|tiếp tuyến|elip|parabol|hypebol)(?! [A-Z]{2}| [a-zελμσφψω](?!\p{L})| ?\([A-Z])`;

/** What still describes a line or circle after the readers was not understood, though a rule may know the rest of the clause. */
const LEFT_OVER = say`(?:đường (?:thẳng|tròn)|tiếp tuyến) (?:[a-z]${END}|\( ?[A-Z] ?\)) (?:(?:,|và|có|luôn|đồng thời) ){0,2}(?:đi qua|tiếp xúc|tâm|bán kính|song song|vuông góc|cách|chắn|tạo|hợp)`;

/** Who read it would have taken it out, or made a fact of it. */
const RELATION = say`=|(?<!chiếu )vuông góc|song song|bằng nhau|(?:nhỏ|lớn|ngắn|dài|bé) nhất|gấp|diện tích|chu vi|độ dài|(?:hoành|tung) độ|(?:nằm|ở) (?:trong|ngoài|bên|phía|cùng|khác|giữa)|(?:lớn|nhỏ|bé) hơn|(?:nằm trên|thuộc) (?:đường thẳng )?[a-z]${END}`;

/** "A, B nằm cùng phía đối với d" */
function tellsPlace(text: string): boolean {
  const { between, sides, places } = readTold(text);
  return between.length + sides.length + places.length > 0;
}

/** "Vẽ hình vuông ABCD và B nằm trong …": a rule that knows the first half must not take the second with it. */
const ANOTHER_POINT = phrase`(?<![A-Z\d'])~(?:,~và|,|và)~(?=(?:${words("điểm")}~)?[A-Z]~${words("(?:nằm|thuộc|có|cách)")}${END})`;

export function readPlane(statement: string): Reading {
  const givens = readGivens(readStatement(statement));
  const told = new Told(givens);
  const asked = plainWordings(drawWhatIsAsked(readRealPlaces(readJourneys(givens.prose), givens.spare)));
  const prose = rewrite(
    READERS.reduce((left, read) => read(left, told), asked),
    WITHOUT_END,
    () => "",
  );
  const described = told.steps.flatMap((step) =>
    step.op === "draw-line" && /^[a-z]$/.test(step.name) ? step.name : [],
  );
  const introduced = [
    ...[...new Set([...givens.lines.keys(), ...described])].map((d) => `Cho đường thẳng ${d}. `),
    ...[...givens.circles.keys()].map((I) => `Cho đường tròn (${I}). `),
  ].join("");
  const text = normalizeStatement(introduced + rewrite(prose, ANOTHER_POINT, () => ". "));
  const { intents, coverage, givens: stated, known } = recognizeIntents2d(text);
  const named = pointsIn(`${givens.prose} ${asked}`);
  return {
    told,
    asked,
    prose,
    named,
    construction: construct(told, intents, [...named, ...givens.hidden]),
    facts: readTold(`${stated}. ${known}`),
    uncovered: splitClauses2d(text).filter(
      ({ id, text }) =>
        DRAWN_NAMELESS.test(text) ||
        LEFT_OVER.test(text) ||
        (RELATION.test(text) && !tellsFact(text) && !tellsPlace(text)) ||
        !(
          coverage.coveredClauseIds.includes(id) ||
          NOTHING_SAID.test(text) ||
          tellsFact(text) ||
          isStory(text)
        ),
    ),
  };
}
