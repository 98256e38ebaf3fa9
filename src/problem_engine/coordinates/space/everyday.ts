/**
 * Stories in coordinates: what flies, shines or is stretched from one place to another is a line, and a pole stands upright.
 * They are found before the statement is read, since it speaks of them in passing: "treo đèn tại C trên dây".
 */
import { vec3 } from "../../../common/vec3";
import { all, first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { type Data, MARK } from "./data";
import { crossing, footOf, imageOf, lineAlongVector, lineThrough, moved } from "./formulas";
import { readRoom } from "./rooms";
import type { Story } from "./story";
import { isKind, Thing } from "./things";

type Point = Thing<"point">;

/**
 * Longer names stand before the shorter ones they start with. "tàu ngầm A", with its letter, is
 * kept out, so a named submarine does not count as a way.
 */
const MOVER =
  "máy bay(?: không người lái)?|drone|flycam|thiết bị bay|trực thăng|tên lửa|vệ tinh|chim|ong|tàu(?! ngầm [A-Z])|thuyền|viên đạn|đạn|khinh khí cầu|cabin|cáp treo|xe|robot|kiến|thang máy|vật thể|chất điểm|tia (?:laser|laze|sáng|nắng)|chùm (?:sáng|tia)";
/**
 * "dây cung" is a chord and "cáp treo" belongs to the movers, so both are shut out here. The split
 * matters in readPaths, where a stretched thing ends at its two points and a mover flies on past
 * the second.
 */
const STRETCHED =
  "dây(?! cung)(?: cáp| thép| điện)?|cáp(?! treo)|dầm|thanh|đường ống|ống|đường hầm|cầu trượt|xà";
const POLE =
  "cột(?: cờ| đèn| điện| trụ| ăng-?ten| mốc)?|cọc|gậy|tháp|cây|trụ|ăng-?ten|sào|tòa nhà|hải đăng|cần cẩu|que";
const WAY = "đường bay|quỹ đạo|đường đi|hành trình|lộ trình|đường cáp|quãng đường bay";
/** "Một chiếc drone", but not "tàu M", which is a point */
const PATH_START = say`(?<!\p{L})${said("word", `${WAY}|${MOVER}|${STRETCHED}`)}${END}(?! ?[A-Z])`;
/**
 * Unlike PATH_START this also takes poles, because readPoles files its lines in story.paths next
 * to those of readPaths.
 */
export const PATH_WORD = say`(?<!\p{L})${said("word", `${WAY}|${MOVER}|${STRETCHED}|${POLE}`)}${END}(?! ?[A-Z])`;
const [A_PATH, MOVES] = [
  said("path", `${WAY}|${MOVER}|${STRETCHED}`),
  words("(?:(?:đang|sẽ|bay|đi|chạy|di chuyển|chuyển động|ở|cách) ){0,3}"),
];

/** What is told of positions on a way, as it is told of points on a line. */
export const EVERYDAY_WORDINGS: readonly Repair[] = [
  repair(
    "đúng giữa đường bay, tại điểm M → M là trung điểm của đường bay",
    say`(?:(?:đúng|chính|ngay|khi|đến|ở|tại|đang) ){0,4}giữa ${A_PATH}(?:,| thì)? (?:tại|ở|là) (?:điểm |vị trí )?${named("middle", LABEL)}${END}`,
    ({ path, middle }) => `${middle} là trung điểm của ${path}`,
  ),
  repair(
    "vị trí H mà tại đó máy bay ở gần K nhất → điểm H thuộc máy bay gần K nhất",
    say`(?:vị trí|điểm)${named("name", `(?: ${LABEL}${END})?`)} (?:(?:của|mà|tại đó|ở đó|lúc|khi) ){1,3}${A_PATH} (?:(?:khi|lúc|mà) )?(?:nó )?${MOVES}(?=gần|xa|có khoảng cách)`,
    ({ name, path }) => `điểm${name} thuộc ${path} `,
  ),
];
/**
 * Anchored at both ends, as it is tested on the bare word that readPaths has kept, not on a
 * sentence.
 */
const IS_STRETCHED = say`^(?:${STRETCHED})$`;

/** A few small words that say nothing here */
const few = (most: number) => `(?:\\s+(?:\\p{Ll}{1,12}|\\(O[xyz]{2}\\))){0,${most}}?` as const;
const TOP = "đỉnh|ngọn|nóc|đầu trên|đầu|điểm cao nhất";
const FOOT = "chân|gốc(?! tọa)|đế|đầu dưới";
/** "đỉnh của cọc là M", "có đầu trên là K" */
const POLE_ENDS = phrase`(?<!\p{L})${said("part", `${TOP}|${FOOT}`)}(?!\p{L})(?:${few(10)}\s+(?:là|tại|ở|có tọa độ|trùng(?:\s+với)?)(?!\p{L})${few(2)})?\s+${named("point", LABEL)}${END}`;
const IS_FOOT = say`^(?:${FOOT})$`;
/**
 * The gap may not cross a full stop, a semicolon, a mark or a capital letter, so the name found is
 * the first one after the verb and not one from a later clause.
 */
const STANDS_AT = phrase`(?:dựng|đặt|trồng|cắm|đứng|cao)(?!\p{L})[^.;⟨A-Z]{0,40}?\s(?:tại|ở)(?!\p{L})${few(3)}\s+${named("foot", LABEL)}${END}`;
const POLE_EDGE = phrase`(?<!\p{L})${words(`(?:${POLE})`)}${few(5)}\s+${run("edge", 2)}`;
const HEIGHT = say`cao${END}(?: (?:là|bằng))? ${named("height", "\\d{1,4}(?:[.,]\\d{1,3})?")}`;
const IS_UPRIGHT = say`thẳng đứng|vuông góc|(?:${FOOT}|${TOP})${END}|cao${END}`;

/**
 * A full stop before a digit does not end a sentence, so "cao 1.5 m" stays in one piece. A piece
 * holds 600 characters at most.
 */
const SENTENCE = phrase`(?:[^.;?!]|[.](?=\d)){1,600}`;
const ANY_POLE = say`(?<!\p{L})${said("word", POLE)}${END}`;
/**
 * A name directly followed by a mark has its coordinates given in the statement.
 */
const TOLD = phrase`${named("name", LABEL)}~${MARK}`;
/**
 * A name counts after a word of direction or place, or after the mark and comma of the name before
 * it. The second way lets a list of points with coordinates be read to its end.
 */
const VIA = phrase`(?:(?<!\p{L})(?:từ|rời|tại|ở|nối|giữa|đến|tới|về|xuống|lên|qua|với|và|hai)(?!\p{L})${few(5)}\s+|⟩~,~)${named("name", LABEL)}${END}`;
const ALONG_LINE = say`(?:theo|trên|dọc)(?: đường thẳng)? \(?${named("line", "[a-zΔ]\\d?'?")}\)?${END}(?= ?(?::|⟨|có phương trình))`;
/**
 * The vector's name may be missing, but its mark may not: readPaths needs the mark to find the
 * coordinates.
 */
const ALONG_VECTOR = say`(?:theo|hướng|phương|chiều|có|với)${END}[^.;⟨A-Z]{0,60}?vectơ(?: chỉ phương| đơn vị)?(?: là)? ${named("name", "(?:[a-z]\\d?'?)?")}~=?~${MARK}`;

const GROUND = Thing.at("plane", { normal: vec3(0, 0, 1), offset: 0 });
const numberOf = (text: string): number => Number(text.replace(",", "."));

/**
 * The origin O counts as told without coordinates. The set is made once from the whole text, so a
 * point may be used in a sentence that comes before its coordinates.
 */
export function readEveryday(text: string, story: Story, data: Data["data"]): void {
  const told = new Set(["O", ...all(TOLD, text).map(({ name }) => name)]);
  readPaths(text, story, data, told);
  readPoles(text, story, told);
  readReflections(text, story, told);
  readPlaces(text, story);
  readRoom(text, story);
}

/** "Một drone bay từ A đến B", "… từ A theo hướng vectơ u" */
function readPaths(text: string, story: Story, data: Data["data"], told: ReadonlySet<string>): void {
  /** "Máy bay ở A. Nó bay theo hướng vectơ u." */
  let start: Point | null = null;
  // Kept along with start from one sentence to the next, so that a sentence which only says "nó"
  // still files its path under the word used before.
  let word = "";
  for (const { text: sentence } of all(SENTENCE, text)) {
    const found = first(PATH_START, sentence);
    // Without a path word a sentence matters only while a start is waiting for its direction.
    if (!found && !start) continue;
    word = found?.word.toLowerCase() ?? word;
    const known = found && first(ALONG_LINE, sentence);
    const names = new Set(all(VIA, sentence).map(({ name }) => name));
    // Names keep the order in which the sentence brings them, so the first told one is the start
    // and the second the goal. Names without coordinates are passed over.
    const [from, to] = [...names].filter((name) => told.has(name));
    start = from ? story.get("point", from) : start;
    const way = first(ALONG_VECTOR, sentence);
    // A line with an equation of its own wins over two points or a vector, and needs no start.
    if (known) story.paths.set(word, story.get("line", known.line));
    else if (start && way) {
      // The mark is a number between two brackets: "⟨3⟩" gives 3, the index of its entry in data.
      // That entry must come out as a point, whose coordinates then serve as the direction.
      const made = data[Number(way.mark.slice(1, -1))]?.(story.letter);
      if (isKind(made, "point")) {
        const path = lineAlongVector(
          start,
          Thing.from("vector", [made], (at) => at(made)),
        );
        path.reach = "ray";
        story.paths.set(word, path);
      }
    } else if (from && to) {
      const path = lineThrough(story.get("point", from), story.get("point", to));
      // A rope from A to B stops at B, while a drone seen at A and then at B may be asked about
      // beyond B.
      path.reach = IS_STRETCHED.test(word) ? "segment" : "ray";
      story.paths.set(word, path);
    } else continue;
    // Reached only when a path was filed. The continue above skips it, so a start without a
    // direction lives on into the next sentence.
    start = null;
  }
}

/** "Đỉnh của cọc là M, chân cọc là C", "cột cờ OS cao 8 m" */
function readPoles(text: string, story: Story, told: ReadonlySet<string>): void {
  for (const { text: sentence } of all(SENTENCE, text)) {
    const word = first(ANY_POLE, sentence)?.word.toLowerCase();
    // A pole word alone is not enough: the sentence must also tell of standing upright, of a foot
    // or top, or of a height.
    if (!word || !IS_UPRIGHT.test(sentence)) continue;
    const edge = namesIn(first(POLE_EDGE, sentence)?.edge ?? "");
    const ends = all(POLE_ENDS, sentence);
    // The surest source comes first: an end called the foot, then the letter of the edge that has
    // coordinates, then the place where the pole is set up.
    const foot =
      ends.find(({ part }) => IS_FOOT.test(part))?.point ??
      edge.find((name) => told.has(name)) ??
      first(STANDS_AT, sentence)?.foot;
    // The other letter of the edge is the top once the foot is settled, so the foot has to be
    // found first. In "cột cờ OS", O is told and becomes the foot, which leaves S.
    const top = ends.find(({ part }) => !IS_FOOT.test(part))?.point ?? edge.find((name) => name !== foot);
    const height = first(HEIGHT, sentence)?.height;
    const [base, tip] = [foot, top].map((name) => (name ? story.get("point", name) : null));
    if (tip && told.has(tip.name)) {
      // A top with coordinates fixes the foot straight below it on the plane z = 0. A foot that
      // has coordinates too is left where it is, and the pole then runs from there.
      const below = footOf(tip, GROUND);
      if (base && !told.has(base.name)) story.equate(base, below);
      story.paths.set(word, bounded(base ?? below, tip));
    } else if (base && tip && told.has(base.name)) {
      // The height is added along z: with the foot at O and "cao 8 m" the top becomes (0, 0, 8).
      // Without a height the pole is still filed, but its top gets no place here.
      if (height) story.equate(tip, moved(base, Thing.at("vector", vec3(0, 0, numberOf(height)))));
      story.paths.set(word, bounded(base, tip));
    }
  }
}

function bounded(from: Point, to: Point): Thing<"line"> {
  const line = lineThrough(from, to);
  line.reach = "segment";
  return line;
}

// ---------------------------------------------------------------------------------------------------------------

const BACK = say`phản xạ|phản chiếu|(?:hắt|dội|bật|nảy)(?: ngược)? (?:lại|ra|lên)`;
const MIRROR = phrase`\(${named("plane", "(?:O[xyz]{2}|[A-Zα-ω]\\d?'?)")}\)`;
/**
 * A letter right after a bracket is refused, so the P of "(P)" is not taken for a point.
 */
const ANY_POINT = phrase`(?<![\p{L}\d'(])${named("name", LABEL)}${END}`;

/** "Tia sáng từ A gặp gương (P) tại M rồi phản xạ qua B": as if it came from the image of A. */
function readReflections(text: string, story: Story, told: ReadonlySet<string>): void {
  // The first plane in brackets anywhere in the text serves the sentences that name none
  // themselves.
  const mirror = first(MIRROR, text);
  for (const { text: sentence } of all(SENTENCE, text)) {
    if (!BACK.test(sentence)) continue;
    const own = first(MIRROR, sentence) ?? mirror;
    const names = [...new Set(all(ANY_POINT, sentence).map(({ name }) => name))];
    // The roles come from what is known: the first two points with coordinates are the start and
    // the goal, and the first one without is where the ray meets the mirror.
    const [from, to] = names.filter((name) => told.has(name));
    const at = names.find((name) => !told.has(name));
    if (!own || !from || !to || !at) continue;
    const plane = story.get("plane", own.plane);
    // The goal is mirrored here, which gives the same meeting point as mirroring the start. With
    // the mirror z = 0, a start (0, 0, 1) and a goal (4, 0, 3), the image is (4, 0, -3), and the
    // straight line to it crosses the mirror at (1, 0, 0).
    const image = imageOf(story.get("point", to), plane);
    story.equate(story.get("point", at), crossing(lineThrough(story.get("point", from), image), plane));
  }
}

const PLACE =
  "trạm|đài|ra[- ]?đa|camera|đèn|bóng đèn|người|quạt|loa|vòi|micro|cảm biến|mục tiêu|tổ|phao|giếng|nhà máy|sân bay|bến|nguồn sáng|vật|quả bóng|bóng bay";
const KIND_OF_PLACE =
  "(?: (?:quan sát|kiểm soát|không lưu|theo dõi|ra[- ]?đa|khí tượng|phát sóng|thu phát|điều khiển)(?!\\p{L})){0,3}";
const STANDS = phrase`(?<!\p{L})${said("word", PLACE)}(?!\p{L})[^.,;⟨A-Z]{0,40}?\s(?:tại|ở)(?!\p{L})${few(5)}\s+${named("name", LABEL)}${END}`;
/** "gần trạm nhất" */
export const PLACE_WORD = say`(?<!\p{L})${said("word", PLACE)}${END}${words(KIND_OF_PLACE)}(?! ?[A-Z])`;

/** "Trạm quan sát đặt tại K": from there on the word stands for the point. */
function readPlaces(text: string, story: Story): void {
  // Keys are in lower case, so a word at the head of a sentence and the same word inside one share
  // an entry.
  for (const { word, name } of all(STANDS, text))
    story.places.set(word.toLowerCase(), story.get("point", name));
}
