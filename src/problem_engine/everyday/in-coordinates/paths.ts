/** What flies, shines or is stretched from one place to another is a line: "treo đèn tại C trên dây". */
import { distance, vec3 } from "../../../common/vec3";
import { type Data, MARK } from "../../story/data";
import { crossing, footOf, lineAlongVector, segmentBetween, vectorTo } from "../../story/formulas";
import { on } from "../../story/relations";
import type { Story } from "../../story/story";
import { isKind, isPoint, type Lookup, openParts, type Point, Thing } from "../../story/things";
import { COUNTS } from "../../text/counts";
import { all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { rimTowards } from "./coverage";
import { few, lineIn, MOVER, namesOf, PATH, pointsOf, SENTENCE, STRETCHED } from "./words";

/** "ba sợi dây nối S với A, B, C" are no one line. */
const MANY = words("(?<!(?:hai|ba|bốn|các|những) (?:(?:sợi|chiếc|con|cái|đoạn|dây) ){0,2})");
/** "Camera được kéo thẳng từ A", "Du khách trượt từ A" */
const GOES_FROM =
  "\\p{Ll}{2,12}(?= (?:(?:đang|sẽ|được) )*(?:bay|trượt|chạy|bò|bơi|kéo|leo|lăn|đi|di chuyển|chuyển động)(?: (?:thẳng|đều|theo đường thẳng))* từ )";
const PATH_START = say`(?<!\p{L})${MANY}${said("word", `${PATH}|${GOES_FROM}`)}${END}(?! ?[A-Z](?!\p{Ll}))`;
const IS_STRETCHED = say`^(?:${STRETCHED})$`;
const VIA = phrase`
  (?:(?<!\p{L})(?:[Tt]ừ|rời|tại|ở|nối|giữa|đến|tới|về|sang|ra|vào|xuống|lên|qua|với|và|hai)(?!\p{L})${few(5)}\s+|⟩~,~)
    ${named("name", LABEL)}${END}
`;
const ALONG_LINE = say`
  (?:theo|trên|dọc|(?<!(?:phương|tốc|vectơ) )là)(?: đường thẳng)? \(?${named("line", "[a-zΔ]\\d?'?")}\)?${END}
    (?= ?(?::|⟨|có phương trình))
`;
/** "đi theo đường thẳng ⟨0⟩", but not "M trên đường thẳng ⟨0⟩" */
const ALONG_EQUATION = say`(?<!${LABEL} )(?:theo|trên|dọc) (?:một )?đường thẳng(?: có phương trình)? ${MARK}`;
const NAMED_LINE = say`đường thẳng ${named("line", "[a-zΔ]\\d?'?")}${END}`;
const ALONG_VECTOR = say`
  (?:(?:theo|hướng|phương|chiều|có|với)${END}[^.;⟨A-Z]{0,60}?|(?=vectơ vận tốc${END}))(?:vectơ|hướng|phương|vận tốc)
    (?: (?:chỉ phương|đơn vị|vận tốc|không đổi|của (?:(?:con|chiếc) )?(?:nó|${MOVER})|là|bằng)){0,3} ${named("name", "(?:[a-z]\\d?'?)?")}~=?~
    ${MARK}
`;

/** "bay trên đường thẳng song song với trục Ox, ngược chiều dương, và đi qua A" */
const ALONG_AXIS = say`song song với (?:trục )?O${named("axis", "[xyz]")}${END}(?![^.;⟨]*\d)`;

/** "Drone thứ nhất bay từ A đến B, drone thứ hai bay từ C đến D", "bay từ A đến B, rồi từ B đến C" */
const ANOTHER =
  /(?<=[⟩A-Z](?: với (?:tốc độ|vận tốc)[^.;,⟨A-Z]{1,40})?),? (?=(?:[^.,;⟨A-Z]|[A-Z]\p{Ll}){0,60}(?<!\p{L})từ (?:(?:điểm|vị trí) )?[A-Z]|(?:(?:và|còn) )?(?:\p{Ll}+ ){1,2}thứ (?:hai|ba)(?!\p{L}))/u;
/** "Hai tàu cùng rời cảng O. Tàu thứ nhất đến A, tàu thứ hai đến B" */
const START_TOGETHER = say`
  (?:hai|ba|các) (?:(?:chiếc|con) )?(?:${PATH})${END}[^.;,⟨A-Z]{0,30}? (?:từ|rời)${END}[^.;,⟨A-Z]{0,16}? ${named("name", LABEL)}
    ${END}
`;
const NTH_COMES = say`thứ (?:nhất|hai|ba)${END}[^.;⟨A-Z]{0,40} (?:đến|tới|về)${END}`;
/** "…, sau đó bay đến B và cuối cùng hạ cánh tại C" */
const GOES_ON = say`(?<!\p{L})(?:rồi|lần lượt|sau đó|cuối cùng|từ đó|tiếp (?:tục|theo|đến))${END}`;
/** "thanh AB" */
const EDGE = phrase`(?<!\p{L})${words(`(?:${STRETCHED})`)}(?:\s+(?:thẳng|sắt|thép|gỗ|nhựa|dài))?\s+${run("edge", 2)}`;

const SEVERAL = say`${said("count", "hai|ba|bốn|các|những")} (?:(?:sợi|chiếc|đoạn) )?(?:${STRETCHED})${END}(?! ?[A-Z])`;
const ARE_EQUAL = say`(?:${STRETCHED}) (?:dài )?bằng nhau${END}`;
/** "Ba sợi cáp nối A với B, C, D", "đèn treo ở S bằng ba sợi dây buộc vào A, B, C" */
export function joinSeveral(text: string, story: Story): void {
  for (const { text: sentence } of story.isFlat ? [] : all(SENTENCE, text)) {
    const { count = "", at, end } = first(SEVERAL, sentence) ?? {};
    const most = COUNTS.find(([word]) => word.test(`${count} `))?.[1] ?? 0;
    const ends = namesOf(sentence.slice(end));
    const from = ends.length === most ? namesOf(sentence.slice(0, at)).at(-1) : ends.shift();
    if (!from || ends.length < 2 || ends.length > most) continue;
    const [start, others] = [story.get("point", from), ends.map((name) => story.get("point", name))];
    for (const other of others) story.join(start, other);
    // "Ba sợi cáp bằng nhau nối S với A, B, C"
    const areOpen = ARE_EQUAL.test(sentence) && openParts([start, ...others]).size > 0;
    for (const other of areOpen ? others.slice(1) : [])
      story.require({
        things: [start, others[0]!, other],
        misses: (at) => [distance(at(start), at(others[0]!)) - distance(at(start), at(other))],
      });
  }
}

/** "Một drone bay từ A đến B", "… từ A theo hướng vectơ u" */
export function readPaths(text: string, story: Story, data: Data["data"], told: ReadonlySet<string>): void {
  const madeAt = (mark: string): Thing | null => data[Number(mark.slice(1, -1))]?.(story.letter) ?? null;
  /** "Máy bay ở A. Nó bay theo hướng vectơ u." */
  let start: Point | null = null;
  let word = "";
  /** Where it has come to */
  let last: Point | null = null;
  const common = first(START_TOGETHER, text)?.name;
  const clauses = all(SENTENCE, text).flatMap(({ text }) => [...text.split(ANOTHER).entries()]);
  for (const [i, sentence] of clauses) {
    const [goal, more] = common && NTH_COMES.test(sentence) ? namesOf(sentence) : [];
    if (common && goal && !more) {
      story.join(story.get("point", common), story.get("point", goal));
      continue;
    }
    const found = / parabol/i.test(sentence) ? undefined : first(PATH_START, sentence);
    // In the plane "dây AB" is a chord.
    const { edge, text: called = "" } = first(EDGE, sentence) ?? {};
    if (edge && !(story.isFlat && /^dây/i.test(called))) {
      const [a, b] = namesIn(edge).map((name) => story.get("point", name));
      story.paths.set(edge, segmentBetween(a!, b!));
    }
    // "Một drone bay thẳng đều. Sau 3 giây nó đi từ A đến B."
    const isIt = word !== "" && !story.paths.has(word) && MOVES.test(sentence);
    const goesOn = i > 0 || (MOVES.test(sentence) && GOES_ON.test(sentence));
    if (edge || (!found && !start && !isIt && !(last && goesOn))) continue;
    word = found?.word.toLowerCase() ?? word;
    const way = first(ALONG_VECTOR, sentence);
    // "vectơ vận tốc của tàu là v ⟨0⟩"
    const known = [found && first(ALONG_LINE, sentence)].find((one) => one && one.line !== way?.name);
    const mark = found && !known ? first(ALONG_EQUATION, sentence)?.mark : undefined;
    const made = mark ? madeAt(mark) : null;
    const plain = isKind(made, "line") ? made : undefined;
    const toldBehind = (text: string) => all(VIA, text).flatMap(({ name }) => (told.has(name) ? [name] : []));
    // "Trạm đặt tại O, một con tàu đi từ A đến B"
    const ends = toldBehind(sentence.slice(found?.end ?? 0));
    const [from, to] = new Set(ends.length > 1 ? ends : toldBehind(sentence));
    start = from ? story.get("point", from) : start;
    const along = found && first(ALONG_AXIS, sentence);
    if (known) story.paths.set(word, story.get("line", known.line));
    else if (plain) story.paths.set(word, story.add(plain));
    else if (start && way) {
      const target = madeAt(way.mark);
      // "với vectơ vận tốc (3; 4)"
      const at = text.indexOf(way.mark);
      if (!way.name) story.heed(at, at + way.mark.length);
      if (!way.name) story.use(way.mark);
      const path = isPoint(target) ? lineAlongVector(start, vectorTo(target)) : null;
      const line = first(NAMED_LINE, sentence)?.line;
      if (path && line) story.equate(story.get("line", line), path);
      else if (path) path.reach = "ray";
      if (path) story.paths.set(word, story.add(path));
    } else if (start && !to && along) {
      const sign = /(?<!\p{L})(?:âm|ngược)(?!\p{L})/iu.test(sentence) ? -1 : 1;
      const way = vectorTo(Thing.at("point", { ...vec3(0, 0, 0), [along.axis]: sign }));
      story.paths.set(word, Object.assign(story.add(lineAlongVector(start, way)), { reach: "ray" }));
    } else if (from && to) {
      const path = segmentBetween(story.get("point", from), story.get("point", to));
      const stops = (GOES_ON.test(sentence) ? ends : [from, to]).map((name) => story.get("point", name));
      for (const [i, next] of stops.slice(1).entries()) story.join(stops[i]!, next);
      last = stops.at(-1)!;
      if (!IS_STRETCHED.test(word)) path.reach = "ray";
      // "Bạn Lan đi từ A đến C, bạn Mai đi từ B đến D"
      const isAnother = found && story.paths.has(word) && !GOES_ON.test(sentence);
      story.paths.set(isAnother ? `${word} thứ hai` : word, path);
    } else if (last && start && goesOn) {
      story.join(last, start);
      last = start;
    } else continue;
    start = null;
  }
  // "Khi trượt zipline từ đỉnh tháp T xuống bãi đáp B", "Đi được hai phần ba đường từ nhà A đến trường B"
  const { from = "", to = "" } =
    (story.paths.size === 0 &&
      all(GOES_BETWEEN, text).find(({ from, to }) => told.has(from) && told.has(to))) ||
    {};
  if (from) story.paths.set("đường đi", segmentBetween(story.get("point", from), story.get("point", to)));
}

const GOES_BETWEEN = say`
  (?<!\p{L})(?:bay|đi|chạy|bò|bơi|trượt|lăn|leo|di chuyển|chuyển động|đường|chèo|lặn|phóng|bắn|ném|xuất phát)${END}[^.;⟨A-Z]{0,40}? từ
    ${END}[^.;⟨A-Z]{0,30}? ${named("from", LABEL)}${END}(?: ?⟨\d+⟩)?[^.;⟨A-Z]{0,30}? (?:đến|tới|xuống|lên|sang|về|ra|vào)
    ${END}[^.;⟨A-Z]{0,30}? ${named("to", LABEL)}${END}
`;

const MOVES = say`(?<!\p{L})(?:bay|đi|chạy|bò|bơi|di chuyển|chuyển động|rời|hạ cánh)${END}`;

const HIT_PLANE = phrase`\(${named("plane", "(?:O[xyz]{2}|[A-RT-Zα-ω]\\d?'?)")}\)`;
const HIT = say`
  (?:gặp|cắt|(?:chiếu|rọi|lăn|bắn) (?:xuống|tới|đến|vào)|chạm|trúng|đập|đâm|va|rơi|xuyên|cắm|hạ cánh|đáp|tiếp đất)
    (?!\p{L})
`;
const GROUND_WORD = say`(?:mặt |bức |xuống |chạm |tiếp |tới )(?:đất|sàn|nền|biển|nước)(?!\p{L})`;

const STOPS = say`(?<!\p{L})dừng(?: (?:lại|chân|hẳn))?${END}`;

/** "Viên đạn bay từ A theo hướng v, trúng bức tường (P) tại B", after the statement has been read */
export function readHits(text: string, story: Story): void {
  const path = [...story.paths.values()].at(-1);
  if (!path) return;
  for (const { text: sentence } of all(SENTENCE, text)) {
    // "Cabin dừng ở B có hoành độ 550": on its way
    const [end, others] = STOPS.test(sentence) ? pointsOf(sentence, story).sought : [];
    if (end?.isOpen && !others && story.isTold(end)) story.require(on(end, path));
    const { sought } = HIT.test(sentence) ? pointsOf(sentence, story) : { sought: [] };
    const own = first(HIT_PLANE, sentence)?.plane;
    const isGround = !own && GROUND_WORD.test(sentence);
    const [known] = [isGround ? story.find("Ox", "line") : undefined];
    const flats = story.things.filter(
      (thing): thing is Thing<"line" | "plane"> =>
        isKind(thing, story.isFlat ? "line" : "plane") && thing !== path,
    );
    // "Lớp mây là mặt phẳng (α). Máy bay xuyên qua đám mây tại C": the only one
    const named = flats.filter(({ name }) => name && !/^O[xyz]/.test(name));
    const unnamed = flats.filter((one) => !one.name && openParts([one]).size === 0);
    const line = story.isFlat ? lineIn(sentence, story) : undefined;
    const walls = unnamed.length > 0 || named.length > 1 || story.isFlat ? unnamed : named;
    const wall =
      own || (isGround && walls.length === 0 && !story.isFlat) ? story.surface(own ?? "Oxy") : null;
    const target =
      wall ??
      (line === path ? undefined : line) ??
      walls.at(-1) ??
      (isKind(known, "line") ? known : undefined);
    const [hit, more] = sought;
    if (!hit || more || !target) continue;
    story.equate(hit, crossing(path, target));
    // "tia sáng từ L qua B chiếu xuống sàn tại C": it goes on to C.
    const via = path.formula?.parts[1];
    if (isKind(via, "point")) story.join(via, hit);
  }
}

const SHORTEST = say`
  (?:tổng )?(?:(?:độ dài|chiều dài|quãng) )?(?:đường|lối(?: đi)?|cáp|ống|dây|kênh|mương|rãnh|chi phí|tốn)${END}[^.;,]{0,40}? (?:ngắn|ít|thấp) nhất
    (?:[^.;]{0,60} (?:gặp|cắt|chạm|tới|đến|ra)[^.;]{0,24} (?:tại|ở) (?:điểm )?[A-Z]${END})?
`;

/** "Một người bơi từ đảo A vào bờ d theo đường ngắn nhất, tới H" */
export function readShortest(text: string, story: Story): void {
  const shortest = first(SHORTEST, text);
  const near = all(SENTENCE, text).find((sentence) => SHORTEST.test(sentence.text));
  const { sought, known: told } = pointsOf(text, story);
  const own = pointsOf(near?.text ?? "", story).known;
  const edges = story.things.filter(
    (thing) => isKind(thing, "line", "circle") && openParts([thing]).size === 0,
  );
  // "Lối đi ngắn nhất từ cổng O đến hồ tròn"
  const lines = edges.filter((edge) => isKind(edge, "line"));
  const [line, other] = lines.length > 0 ? lines : edges;
  // "… từ nhà máy ra con đường AB": neither A nor B is the factory.
  const isAway = (point: Point) => !line?.formula?.parts.includes(point);
  const known = [own, told].map((points) => points.filter(isAway)).find(({ length }) => length > 0) ?? [];
  const [[from, also], [foot, more]] = [known, sought];
  if (!shortest || !from || !foot || more || !isKind(line, "line", "circle") || other) return;
  // "Từ A ra bờ sông d tại M rồi về B"
  const [to, third] = [also, known[2]];
  if (third) return;
  if (to) {
    story.require(on(foot, line));
    const sizeOf = (at: Lookup) => distance(at(from), at(foot)) + distance(at(foot), at(to));
    story.aim({ things: [from, to, foot], isLeast: true, sizeOf });
    story.join(foot, to);
  } else
    story.equate(foot, isKind(line, "circle") ? rimTowards(line, from) : footOf(from, line as Thing<"line">));
  story.join(from, foot);
  story.heed(shortest.at, shortest.end);
}
