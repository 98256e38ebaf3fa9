/**
 * Statements that are dressed as stories: "Một chiếc thang dài 5 m dựa vào tường, …". They are told again in the plain sentences that the
 * rules read; whatever nobody could tell so stays as it is, and is named to the user.
 */
import { parseDecimal } from "../../text/lengths";
import { about, all, first, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { spreadTasks, withoutClaims } from "../parts/claims";
import { tellFact } from "../parts/facts";
import { sentencesOf, written } from "../parts/sentences";
import { TASKS } from "../parts/words";
import { isOfStory } from "../spelling/vocabulary";
import { tellBroken } from "./broken";
import { DRESSES, LISTS } from "./dresses";
import { Scene } from "./scene";
import { QUARTERS } from "./telling";
import { tellRound, turnOf } from "./wheels";
import { NAME } from "./words";

const TALKS = phrase`${WORD_START}(?:người|bạn|bác|em|tàu|thuyền|phà|đảo|sông|(?<!đồng )hồ|biển|tháp|cột|cây|nhà|núi|tường|(?<!hình )thang|cọc|máy bay|khinh khí cầu|diều|đường (?:đi|hầm)|lối đi|xe|bóng|trạm|(?<!(?:định|[Tt]ìm|[Xx]ét|[Nn]êu) )vị trí(?! tương đối| nào| của (?:điểm )?[A-Z])|vườn|công viên|mặt đất|xã|làng|dốc|(?<![Mm]ặt |[Hh]ình |[Kk]hối )cầu|trường học|kim (?:phút|giờ)|hải đăng|cầu thủ|quả|cáp|đài|pháo|(?<!kim )đồng hồ|cánh cửa|khu|đầm|[Hh]àng rào|(?:mảnh|thửa) đất|kênh|mương|vệ tinh|ruộng|sân|hầm|suối|ao|quạt giấy|đĩa|vòm|cổng|cửa|bánh (?:xe|đà|răng|đai)|ròng rọc|đu quay)${WORD_END}`;
/** Those have readers of their own, and so has what this file tells. */
const TOLD = phrase`(?:^|[.:)])~Cho [^.;]{2,40} vuông góc với mặt đất [A-Z]{2}`;
const OTHERS = phrase`${WORD_START}(?:[Cc]hóp|[Ll]ăng trụ|[Mm]ặt phẳng(?! nằm ngang| thẳng đứng)|[Qq]uả cầu|[Hh]ình (?:trụ|nón|cầu|hộp|lập phương)|[Ll]ập phương|[Tt]ứ diện|[Kk]hối|[Tt]hể tích|Oxy|Oxyz|tọa độ|sườn|xích đu|đáy giếng|con lắc|bập bênh|[Pp]arabol|[Ee]lip|vectơ|[Mm]ặt cầu|kim tự tháp|(?:đặt|dựng|gắn|cắm) (?:ở )?trên (?:nóc|mái|đỉnh)|[Tt]rên (?:nóc|mái|đỉnh|(?:một )?(?:ngọn |quả )?đồi) (?:\p{Ll}+ ){0,4}(?:[A-Z]{2},? )?(?:người ta )?(?:có|đặt|dựng|gắn|cắm)|(?:kính|cạnh) đáy)|\([^()≈]*\d[;,][^()]*\d\)`;
/** Who stands across from something and walks along the bank is followed word by word, and so is one length for several. */
const WALKS = phrase`đứng [^.;]{0,40}đối diện[^]{0,80} đi [^.;,]{0,12}dọc|(?:đều|cùng) cách (?:\p{Ll}+ ){0,3}[A-Z]`;
/** It has its figure already. */
const HAS_FIGURE = phrase`(?:[Tt]am|[Tt]ứ|[Nn]gũ|[Ll]ục|[Bb]át) giác(?: \p{Ll}+){0,2} [A-Z]{3}|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang)(?: \p{Ll}+){0,2} [A-Z]{4}|(?<!\p{L})[A-Z]{4}(?!\p{L})[^.;]{1,60} hình (?:vuông|chữ nhật|thoi|bình hành|thang)|[Hh]ình quạt|(?<!làm )tròn(?!\p{L})|cung|(?:góc|tia) (?:[a-z][A-Z][a-z]|[A-Z][a-z](?!\p{L}))`;

// ---------------------------------------------------------------------------------------------------------------
// What a clause tells beside the numbers that are read. Those are marked.

const READ = "¤";
const GEOMETRY = phrase`trên đoạn thẳng [A-Z]{2}|khác phía (?:đối )?với (?:đường thẳng )?[A-Z]{2}|chéo nhau|(?:trung|giao) điểm|hình chiếu|thuộc (?:\p{Ll}+ )?[A-Z]{2}|vuông góc|góc vuông|song song|cách đều|thẳng hàng|phân giác|trung trực|chia đôi|cắt nhau|tiếp (?:tuyến|xúc)|kéo dài|tia đối|đối xứng|(?:nằm |ở |chính |đúng )giữa [A-Z]|bằng (?:nhau|góc)|gấp|cách bờ|dọc (?:theo )?bờ[^.;\d]{0,40} rồi|hướng (?:chính|đông|tây|nam|bắc|[A-Z])|[=⊥∥]|//`;
const UNREAD = phrase`(?<![${READ}\d.,√])\d+(?:[.,]\d+)?(?:√\d+)?~(?:m|cm|dm|km|mét|hải l[íý]|km/h|°)(?!\p{L})`;
/** It tells nothing more where all stands on the ground. */
const OF_GROUND = phrase`là giao điểm của (?:đường|phương) (?:thẳng )?(?:nằm )?ngang (?:đi )?qua [A-Z](?: (?:và|với) [A-Z]{2})?|[A-Z]{2} và [A-Z]{2} cùng vuông góc với [A-Z]{2}|vuông góc với (?:mặt \p{Ll}+|(?:phương|đường))(?: nằm)?(?: ngang)?|hình chiếu (?:vuông góc )?của (?:\p{Ll}+ ){0,3}[A-Z] (?:trên|lên|xuống) (?:mặt|thân|bức|tháp|cột|cây|tường|tòa|nhà|[A-Z]{2})`;
const IS_UPRIGHT = phrase`(?<![A-Z])${named("line", "[A-Z]{2}")} (?:(?:cùng )?vuông góc với mặt|(?:được |mọc )?(?:dựng |đứng )?thẳng đứng|là (?:độ dài )?(?:chiều|độ) cao)`;
const OF_MAP = phrase`hai bờ song song|không thẳng hàng`;
const MEASURED = phrase`(?<!=~)(?:góc [A-Z]{3}|[A-Z]{2})~(?:=|bằng|dài|là)~${READ}[\d.,√]+~(?:°|\p{Ll}+)(?: lí)?`;
const HEIGHT = phrase`chiều cao ${named("line", "[A-Z]{2}")}`;
const ALTITUDE = phrase`độ cao ${named("line", "[A-Z]{2}")}`;
const ASKS = phrase`^(?!xác định (?:trung|giao) điểm [A-Z])(?:${TASKS}|[Vv]ì sao)|bao nhiêu|(?:muốn|cần|để) (?:đo|tính|biết)(?!\p{L})`;
/** Where a clause begins to speak of names. */
const OPENS = phrase`(?:(?:trung|giao) điểm |(?:các |hai )?(?:đường )?(?:trung trực|phân giác|trung tuyến) (?:của )?|góc |(?:(?:[Tt]rên )?tia đối của )?tia |hai điểm )?(?<![\p{L}\d])[A-Z](?:[A-Z]|(?!\p{L}))`;
/** Not between names. */
const CUT =
  /[.;?()](?=[\s,.]|$)|,\s+(?!chúng |(?:và )?[A-Z](?:,| và| cùng| cũng| thẳng| không|\s*$))(?<!(?:gọi|lấy) (?:\p{Ll}+ ){0,2}[A-Z],\s+|điểm (?:của )?[A-Z]{2},\s+(?=[A-Z]{2}[.;]))|\s(?=\()| (?=sao cho )/u;
const ALIGNED = phrase`${named("names", listOf(NAME))} (?:cùng |cũng )?(?:nằm trên mặt \p{Ll}+ và )?thẳng hàng(?: với ${named("other", NAME)})?`;

/** The names whose place a clause tells from others. */
const DEFINED = phrase`(?<!\p{L})${named("name", NAME)} (?:là (?!\d|ba đỉnh|bao nhiêu|một (?!điểm)|gốc|chân|đỉnh|ngọn|vị|đoạn|điểm sao)|(?:\p{Ll}+ ){0,6}cách đều|nằm(?! ngoài| ở ba đỉnh)|trên (?:đoạn|cạnh|tia)|thuộc (?!bờ))|(?:trung|giao) điểm (?:là )?${named("name", NAME)}|cắt nhau (?:tại|ở) ${named("name", NAME)}|[Tt]rên [^.;]{3,30} lấy (?:điểm )?${named("name", NAME)}`;
/** "nằm ở ba đỉnh của một tam giác vuông tại A" */
const KIND = phrase`(?:ba đỉnh của|(?:tạo|lập) thành) (?:một )?tam giác${named("kind", " (?:nhọn|tù|đều|(?:vuông cân|vuông|cân) (?:tại|ở) [A-Z])(?!\\p{L})")}`;
const SOME_NAMES = phrase`(?<![\p{L}\d])[A-Z]{1,3}(?![\p{L}\d])`;

/** Of the first names that are given */
function findTriangle(told: string): string | undefined {
  const defined = new Set(all(DEFINED, told).map(({ name }) => name));
  const letters = all(SOME_NAMES, told).flatMap(({ text }) => [...text]);
  const given = [...new Set(letters)].filter((name) => !defined.has(name)).slice(0, 3);
  return given.length === 3 ? given.join("") : undefined;
}

/** "góc ABC" measures neither AB nor BC. */
const holds = (facts: string, one: string, two: string): boolean =>
  [one + two, two + one].some((side) => new RegExp(`(?<![A-Z])${side}(?![A-Z])`, "u").test(facts));

/** An angle of the triangle between two known sides */
function turnAt(triangle: string, facts: string): string | undefined {
  const corners = [...triangle];
  const vertex = corners.find((one) => corners.every((two) => one === two || holds(facts, one, two)));
  return vertex && corners.filter((name) => name !== vertex).join(vertex);
}

/** "cập bờ bên kia tại N", "N ở bờ đối diện" */
const ACROSS = about`bờ (?:sông )?(?:bên kia|kia|đối diện)[^.;,A-Z]{0,12} $1(?!\p{L})|(?<!\p{L})$1 (?:\p{Ll}+ ){0,4}bờ (?:sông )?(?:bên kia|kia|đối diện)`;
const SETS_OUT = phrase`(?:từ|rời) (?:\p{Ll}+ ){0,3}${named("name", NAME)}`;

/** What is told of a triangle that nobody has named: "G cách đều ba ngôi nhà", "AB vuông góc với bờ sông", "hai hướng tạo với nhau góc 60°" */
function inTriangle(triangle: string, facts: string): readonly Repair[] {
  const corners = [...triangle];
  const [left = "", vertex = "", right = ""] =
    turnAt(triangle, facts) ?? `${corners[1]}${corners[0]}${corners[2]}`;
  const ends = [left, right];
  return [
    repair(
      "G cách đều ba ngôi nhà → G là điểm cách đều ba đỉnh của tam giác ABC",
      phrase`${named("name", NAME)} ${named("inside", "(?:nằm (?:bên )?trong tam giác (?:và )?)?")}cách đều (?:cả )?(?:(?:ba|các) ${named("what", "(?:\\p{Ll}+~){1,4}")}(?:[A-Z], [A-Z](?:,| và) [A-Z])?|[A-Z], [A-Z](?:,| và) [A-Z])`,
      ({ name, inside, what }) =>
        `${name} là điểm ${inside}cách đều ba ${/đường|lối|cạnh/.test(what) ? "cạnh" : "đỉnh"} của tam giác ${corners.join("")}`,
    ),
    repair(
      "trên tia đối của tia OL lấy điểm E sao cho → ; E thuộc tia đối của tia OL; ",
      phrase`[Tt]rên ${named("line", "(?:tia|đoạn|cạnh) [^.;,]{2,25}?")} lấy (?:điểm )?${named("name", NAME)} sao cho `,
      ({ line, name }) => `; ${name} thuộc ${line}; `,
    ),
    repair(
      "AB vuông góc với bờ. Sông rộng 150 m → AB vuông góc với bờ. ; AB = 150 m ; ",
      phrase`(?:(?:biết|khúc|con|đoạn) )*(?:sông|kênh|mương|suối)(?: \p{Ll}+)? rộng (?:(?:là|khoảng) )?${named("size", "[\\d,]+ k?m")}(?!\p{L})(?: \((?:đó là |đoạn )?${named("width", "[A-Z]{2}")}\))?`,
      ({ size, width, text }, whole) => {
        if (width) return ` ; ${width} = ${size} ; ${width} vuông góc với bờ ; `;
        const line = /[A-Z]{2}(?= vuông góc với (?:hai )?bờ)/u.exec(whole)?.[0];
        return line ? ` ; ${line} = ${size} ; ` : text;
      },
    ),
    repair(
      "AB vuông góc với bờ sông, cách bờ một khoảng AB → AB ⊥ AC",
      phrase`${named("line", "[A-Z]{2}")} vuông góc với (?:hai )?bờ(?: \p{Ll}+){0,2}?(?: ${named("bank", "[A-Z]{2}")}(?!\p{L})| song song)?|(?:(?:cách|đến) bờ|chiều rộng)(?: \p{Ll}+){0,6} ${named("line", "[A-Z]{2}")}|${named("line", "[A-Z]{2}")} là chiều rộng`,
      ({ line, bank, text }, whole) => {
        if (bank) return `${line} ⊥ ${bank} ; ${line} `;
        // "BD vuông góc với bờ AD. Chiều rộng khúc sông BD = 120 m"
        if (/rộng/.test(text) && whole.includes(`${line} vuông góc`)) return text;
        const [other = "", another] = corners.filter((name) => !line.includes(name));
        if (another) return ` ; ${line} ⊥ ${other}${another} ; ${line} `;
        const ways = [...line].filter((name) => !new RegExp(`góc .${name}. `, "u").test(facts));
        const start = ACROSS(other).test(whole) ? first(SETS_OUT, whole)?.name : undefined;
        const foot =
          (start && line.replace(start, "").slice(0, 1)) ||
          (ways.find((name) => holds(facts, name, other)) ?? ways[0]);
        return foot ? `${line} ⊥ ${foot}${other} ; ${line} ` : text;
      },
    ),
    repair(
      "AB ⊥ BC ; AC tạo với bờ góc 60° → AB ⊥ BC ; AC tạo với BC góc 60°",
      phrase`(?<=với )bờ(?: sông)?(?= (?:một )?góc \d)`,
      ({ text }, whole) => /(?<=⊥ )[A-Z]{2}/.exec(whole)?.[0] ?? text,
    ),
    repair(
      "theo hai hướng tạo với nhau góc 60°, góc giữa hai dây là 60° → góc BAC = 60°",
      phrase`[^.;,]{0,40}(?:(?:hai (?:hướng|đường|con đường|tia)[^.;,]{0,12} |(?<!\p{L})(?=(?:tạo|hợp) với nhau))(?:(?:tạo|hợp) (?:với nhau |thành )?(?:một )?góc|(?=vuông góc(?! với [^n])))|góc (?:giữa|tạo bởi) hai (?:\p{Ll}+ ){1,3}(?:là|bằng))(?: ${named("size", "[\\d,]+")}~°|vuông góc(?: với nhau)?)`,
      ({ size }) => ` ; góc ${ends[0]}${vertex}${ends[1]} = ${size || 90}° ; `,
    ),
    // After the same time
    repair(
      "Tàu thứ nhất chạy với vận tốc 30 km/h, tàu thứ hai chạy với vận tốc 40 km/h → AB = 30 km, AC = 40 km",
      phrase`[^.;,]{0,40} (?:vận )?tốc (?:độ )?(?:là )?${named("speed", "\\d+")} (?:km/h|hải l[íý](?:/| (?:(?:một|mỗi) )?)giờ)`,
      ({ speed, at, text }, whole) => {
        const end = ends[(whole.slice(0, at).match(/km\/h|l[íý][^.;]{0,5}[ /]giờ/gu) ?? []).length];
        return end && !facts.includes("km") ? ` ; ${vertex}${end} = ${speed} km ; ` : text;
      },
    ),
  ];
}

/** "theo hướng chính đông", "theo hướng N30°E" */
const DIRECTION = phrase`(?:theo |sang |về )?(?:hướng|phía) (?:(?:chính )?${named("quarter", "(?:đông|tây)(?: bắc| nam)?|bắc|nam")}|${named("from", "[NS]")}~${named("turn", "[\\d,]+")}°~${named("to", "[EW]")})(?!\p{L})`;
const GOES_ON = phrase`${WORD_START}(?:rồi|tiếp|sau đó|từ đó|chuyển)${WORD_END}`;

/** The angle between two ways of which a story tells the directions, and the story without these */
function readDirections(told: string): { readonly text: string; readonly angle?: number } {
  const [one, two, ...others] = all(DIRECTION, told).map(({ quarter, from, turn, to }) => {
    if (quarter) return 45 * QUARTERS.indexOf(quarter);
    const toEast = from === "S" ? 180 - parseDecimal(turn) : parseDecimal(turn);
    return to === "W" ? 360 - toEast : toEast;
  });
  if (one === undefined || others.length > 0) return { text: told };
  const text = rewrite(told, DIRECTION, () => "");
  if (two === undefined) return { text };
  const between = Math.abs(((one - two + 540) % 360) - 180);
  return { text, angle: GOES_ON.test(told) ? 180 - between : between };
}

/** "kim giờ OA và kim phút OB. Lúc 3 giờ đúng" */
const CLOCK = phrase`[Ll]úc ${named("hour", "\\d{1,2}")} giờ(?: đúng)?(?! \d|\p{L})`;
const OF_BOOKS = /^(?:hỏi|học|em|bạn|con|cái|thanh)$/iu;
const SHAPE = phrase`${WORD_START}(?:giác|[Hh]ình|đường tròn|đồ thị|hàm số|[Pp]hép quay)${WORD_END}`;

/** "góc ABC = góc BCD = 120°", "tại E (trên AB)", "H thuộc d": no number tells that. */
const RELATED = phrase`và (?:nằm )?ngang (?:với|tầm) |với (?:con )?đường(?: (?:đi|ray|thẳng))? (?:một )?góc|(?:thẳng|thuộc|trên) [a-z](?!\p{L})|với hướng (?:đi|chạy|tàu)|góc [A-Z]{3}~=~góc [A-Z]{3}|\((?:nằm )?(?:trên|thuộc) [A-Z]{2}\)|đứng (?:trên|ở) (?:bờ|mép)(?: \p{Ll}+){0,2} tại [A-Z]`;

function tellAgain(typed: string): string {
  if (RELATED.test(typed)) return typed;
  const text = applyRepairs(typed, LISTS);
  const talks =
    TALKS.test(text) ||
    (!SHAPE.test(text) &&
      text
        .split(/[^\p{L}]+/u)
        .some((word) => isOfStory(word) && !OF_BOOKS.test(word) && !/^[A-Z]{2}/.test(word)));
  if (!talks || OTHERS.test(text) || TOLD.test(typed) || WALKS.test(typed)) return typed;
  const meant = written(withoutClaims(spreadTasks(sentencesOf(text)), false));
  const item = meant.indexOf(" a) ");
  const told = item < 0 ? meant : meant.slice(0, item);
  const asked = item < 0 ? [] : sentencesOf(meant.slice(item + 1)).filter((one) => SOME_NAMES.test(one.told));
  // A way with three directions is no triangle.
  if (all(DIRECTION, told).length > 2) return typed;
  const round = tellRound(told) ?? tellBroken(told);
  if (round) return `${round}. ${written(asked)}`.trim();
  if (HAS_FIGURE.test(told)) return applyRepairs(text, DRESSES);
  const hour = /kim phút/iu.test(text) && first(CLOCK, text)?.hour;
  const { text: small, angle = hour ? turnOf(Number(hour)) : undefined } = readDirections(
    told.replace(/(?<=^|[.?;:] )\p{Lu}(?=\p{Ll})/gu, (letter) => letter.toLocaleLowerCase("vi")),
  );
  const scene = new Scene(small);
  if (scene.isMixed()) return typed;
  const columns = scene.tellColumns();
  const measures = [...scene.facts].join(", ");
  const triangle = columns ? undefined : findTriangle(`${measures}. ${small}`);
  // "treo một bóng đèn D bằng dây dài 1 m": no triangle has the other end.
  if (triangle && measures.match(/[A-Z]/g)?.some((name) => !text.includes(name))) return typed;
  // Without a wall or a tower that is told, a triangle is any.
  if (
    !columns &&
    (!triangle ||
      (scene.isUpright ? /chân tường|góc (?:nâng|hạ)/ : /\srẽ (?!(?:\p{Ll}+ )?(?:hướng|phía))/u).test(told))
  )
    return typed;
  // Something else stands upright than what was taken for it.
  const runs = columns?.split(" ") ?? [];
  const names = scene.words.map((word) => word.names).join("");
  const ground = [...(runs.at(-1) ?? "")];
  // Where something stands on a place of its own, each told place is measured.
  const isLost = (name: string) =>
    names.includes(name) && !measures.includes(name) && !runs.slice(0, -1).join().includes(name);
  if (ground.some((name) => !names.includes(name)) && [...names].some(isLost)) return typed;
  const isColumn = ([top = "", foot = ""]: string) =>
    runs.slice(0, -1).some((run) => run.includes(top) && run.includes(foot));
  if (columns && all(IS_UPRIGHT, small).some(({ line }) => !isColumn(line))) return typed;
  const marked = [...scene.read]
    .sort((a, b) => b.at - a.at)
    .reduce((rest, { at }) => rest.slice(0, at) + READ + rest.slice(at), small);
  const rows = triangle ? [...DRESSES, ...inTriangle(triangle, measures)] : DRESSES;
  const opening = columns ?? `Cho tam giác ${triangle}${first(KIND, small)?.kind ?? ""}`;
  const facts = [...scene.facts];
  if (angle !== undefined) {
    const turn = triangle && turnAt(triangle, measures);
    if (!turn) return typed;
    facts.push(`góc ${turn} = ${angle}°`);
  }
  const others: string[] = [];
  for (const clause of applyRepairs(marked, rows).split(CUT)) {
    const isUnread = UNREAD.test(clause);
    const rest = rewrite(clause, MEASURED, () => "").replace(
      /^\s*(?:và|sao cho)\s|(?:\s|,|và|rồi|đo được)+$| trên mặt (?:đất|sân|nước)(?= (?:cùng )?thẳng hàng)/gu,
      "",
    );
    const untold = rewrite(rest, columns ? OF_GROUND : OF_MAP, () => "");
    const row = first(ALIGNED, untold);
    const isLow = columns && row && scene.areOnGround(row.names + row.other);
    const isTold = ASKS.test(untold) || !GEOMETRY.test(untold) || isLow;
    const known = `${opening}${facts.join()}${marked.replace(clause, "")}`;
    const isNew = all(SOME_NAMES, untold).some(({ text }) => [...text].some((name) => !known.includes(name)));
    if (isTold && !isUnread && (!isNew || ASKS.test(untold))) continue;
    // "đầu cọc C và ngọn cây A thẳng hàng với E"
    if (row?.other && !isUnread && !isNew) {
      facts.push(`${row.names}, ${row.other} thẳng hàng`);
      continue;
    }
    const start = isUnread ? undefined : first(OPENS, rest);
    // "vuông góc với AB, được 20 m thì cắm cọc C": no name alone tells that.
    if (start && GEOMETRY.test(rest.slice(0, start.at))) return typed;
    const fact = tellFact(rest.slice(start?.at ?? 0).trim(), [opening, ...facts, ...others].join(". "));
    if (fact.startsWith("Biết ") && !isUnread) facts.push(fact.slice("Biết ".length));
    else others.push(fact);
  }
  // "Độ cao AH của đồi là 30 m": what it stands on must be told.
  const high = triangle && first(ALTITUDE, small)?.line;
  if (
    high &&
    [...high].every((end) => triangle.includes(end)) &&
    !/90°|⊥|vuông/u.test([opening, ...facts, ...others].join())
  )
    return typed;
  // "Tính chiều cao AH của mái"
  const [from = "", foot = ""] = first(HEIGHT, small)?.line ?? "";
  if (triangle?.includes(from) && !triangle.includes(foot) && !others.join().includes(foot))
    others.push(`Vẽ đường cao ${from}${foot}`);
  // "Một sợi dây căng từ A đến C": its length may be asked for.
  for (const { leans, top, foot } of columns ? scene.all : [])
    if (leans && top && foot && !holds(measures, top, foot)) others.push(`Vẽ ${top}${foot}`);
  const measured = facts.length > 0 ? [`Biết ${facts.join(", ")}`] : [];
  const result =
    `${[opening, ...measured, ...others].join(". ").replaceAll(READ, "")}. ${written(asked)}`.trim();
  // A name that has been lost along the way
  const known = new Set(result.match(/(?<!\p{L})[A-Z]+(?!\p{L})/gu)?.join(""));
  const isWhole = all(SOME_NAMES, small).every((one) => [...one.text].every((name) => known.has(name)));
  return isWhole ? result : typed;
}

export const STORIES: Repair = {
  example:
    "Một chiếc thang AB dài 4 m dựa vào tường và tạo với mặt đất góc 65° → Cho BC vuông góc với mặt đất AC. Biết AB = 4 m, góc BAC = 65°.",
  apply: tellAgain,
};
