/** The way from a problem statement to figure code. */

import { checkFigure, contradicts, type TypedStatement, tellStrangeWords } from "./check-figure";
import { listAskedBehind, listFacts } from "./checks/as-typed/telling";
import { formatPartialTodo, UNRECOGNISED } from "./checks/plane-figure/messages";
import { detectModeSmart, type FrameKind } from "./detect-frame";
import { isAboutSolid } from "./detect-mode";
import { drawBodies } from "./everyday/bodies/draw";
import { tellsSolid } from "./everyday/bodies/formed";
import { lostThings } from "./everyday/bodies/lost-things";
import { hasSameBodies } from "./everyday/bodies/same-bodies";
import { tellHinged } from "./everyday/hinged";
import { type Level, levelIn } from "./everyday/levels";
import { tellNamedBodies } from "./everyday/named-bodies";
import { tellNamedShapes } from "./everyday/named-shapes";
import { tellPlanes } from "./everyday/planes";
import { tellRoom } from "./everyday/rooms";
import { findLostEdge } from "./everyday/rounds";
import { drawShapeStory, findLostShapes } from "./everyday/shapes";
import { drawTale, drawTaleInSpace, standAround, TO_MIDDLE } from "./everyday/stories";
import { isStory, withoutDecks } from "./everyday/story-words";
import { tellAsGeometry } from "./front/english/as-geometry";
import { holdsUnknownWord, isBeyondPlane, isEnglish, withWords } from "./front/english/language";
import { listUnread, quoteEnglish, sayInVietnamese } from "./front/english/say";
import { nameAskedSizes } from "./front/marks/asked-sizes";
import { convertLatexToText } from "./front/marks/latex";
import { withSingleMarks } from "./front/marks/marked-names";
import { withPlainSigns } from "./front/marks/plain-signs";
import { withEachPoint } from "./front/parts/answers";
import { mendWords } from "./front/spelling/mend";
import { lacksMarks } from "./front/spelling/typed-words";
import { hintIn } from "./front/talk/answer-tails";
import { withoutChat } from "./front/talk/chat";
import { withoutSurroundings } from "./front/talk/surroundings";
import { readMarks, readTyped, readWhole } from "./front/typed";
import {
  generate2d,
  generate3d,
  generateOffPlane,
  generateOxy,
  generateOxyz,
  generatePartial2d,
  generateUnsaid3d,
  underPlainNames,
} from "./generators";
import { takeProblem } from "./recognition/main-question";
import { type GeneratedFigure, type GenerationResult, PLANE_VIEW } from "./result";
import { drawSpoken } from "./spoken/figure";
import { withinBudget, withinHalf } from "./text/budget";
import { inOwnWords } from "./text/own-words";
import { note } from "./text/trace";

/** A figure, a failure, or nothing from a generator that has no failure of its own to tell. */
type Generate = (problem: string, typed: string, level?: Level) => GenerationResult | undefined;

/**
 * Who draws a statement of geometry, in this order; everyday things and stories are tried before (`draw`). The first figure is shown; where
 * there is none, the user is told why the first one failed. Part of a solid drawn in the plane would be a wrong figure.
 */
const GENERATORS: Readonly<Record<FrameKind, readonly Generate[]>> = {
  oxy: [generateOxy, generate2d, generatePartial2d],
  oxyz: [generateOxyz, generate3d],
  "3d": [generate3d],
  "2d": [generate2d, generateOffPlane, generatePartial2d, generateUnsaid3d],
};

const EMPTY_STATEMENT = "Nhập đề bài hoặc dán ảnh đề vào đây để Kelvo vẽ hình cùng bạn nhé ✏️";
/** In characters. No problem is as long; reading a whole book would hold up the page. */
const LONGEST_STATEMENT = 3000;
const TOO_LONG = "Đoạn này dài hơn một bài toán nhiều lắm 📚 Bạn dán từng bài một để Kelvo vẽ nhé!";

export interface GenerateOptions {
  /** "oxyz", "3d" or "2d"; anything else lets the statement decide. */
  readonly mode?: string;
}

/** More tell nothing, and whoever looks for something behind blanks would begin at each of them. */
const withSingleBlanks = (text: string): string =>
  text.replace(/[^\S\n]{2,}/gu, " ").replace(/\n(?: ?\n){2,}/gu, "\n\n");

/** Everyday things that are solids, or become one, though nobody names a corner of them */
const tellSolids = (text: string, mode?: string): string =>
  [tellHinged, tellPlanes].reduce((told, tell) => tell(told, mode), text);

export function generateFromProblem(problem: unknown, options?: GenerateOptions): GenerationResult {
  // A Mac copies letters and their marks one by one.
  const text = withSingleBlanks(String(problem ?? "").normalize("NFC"));
  return isEnglish(text) && text.length <= LONGEST_STATEMENT
    ? generateFromEnglish(text)
    : generateFrom(text, options);
}

/** Read as if it had been typed in Vietnamese, and as a figure of the plane */
function generateFromEnglish(text: string): GenerationResult {
  if (isBeyondPlane(withWords(convertLatexToText(text))))
    return { ok: false, mode: "2d", reason: "no-match", message: UNRECOGNISED, isFinal: true };
  const said = sayInVietnamese(text);
  let drawn = generateFrom(said, { mode: "2d" });
  if (!(drawn.ok && !drawn.partial) && said.includes("‹") && !LEANS.test(said) && isStory(said)) {
    const plain = generateFrom(said.replace(/‹[^›]*› ?/gu, ""), { mode: "2d" });
    if (plain.ok && !plain.partial) drawn = plain;
  }
  if (!(drawn.ok && !drawn.partial) && said.includes("Chứng minh")) {
    const printed = generateFrom(said.replace(CLAIM, "Biết "), { mode: "2d" });
    if (printed.ok && !printed.partial) drawn = printed;
  }
  const bare = drawn.ok && !drawn.partial ? undefined : tellAsGeometry(text);
  if (bare) {
    const lines = generateFrom(sayInVietnamese(bare), { mode: "2d" });
    if (lines.ok && !lines.partial) return lines;
  }
  const quoted = quote(drawn, (message) => quoteEnglish(message, text));
  if (!quoted.ok || quoted.partial || !said.includes("‹")) return quoted;
  const unread = listUnread(text);
  return unread.length === 0 ? quoted : { ...quoted, partial: { message: formatPartialTodo({ unread }) } };
}

/** "dựa vào ‹step› cao 10 cm": without that word it would lean on something else. */
const LEANS = /(?<!\p{L})(?:vào|lên) ‹/u;

/** Books draw what is to be proved, though their text alone may leave it open: "AD = BC, both perpendicular to AB. Prove that CD bisects AB." */
const CLAIM = /Chứng minh:? /gu;

function generateFrom(text: string, options?: GenerateOptions): GenerationResult {
  const given = takeProblem(text).text;
  // What surrounds a problem is told by words with their marks, and by names: "hình thoi abcd".
  const isHasty = given.length <= LONGEST_STATEMENT && (lacksMarks(given) || lacksNames(given));
  const typed = isHasty ? withoutChat(given) : given;
  const marked = isHasty ? mendWords(typed.includes("\\") ? convertLatexToText(typed) : typed) : typed;
  const plain = withoutSurroundings(marked);
  const told = plain.length <= LONGEST_STATEMENT ? tellSolids(plain, options?.mode) : plain;
  if (told.length > LONGEST_STATEMENT)
    return { ok: false, mode: "2d", reason: "too-long", message: TOO_LONG, isFinal: true };
  const level = levelIn(plain);
  const drawNamed = (text: string) =>
    underPlainNames(text, (statement) => draw(statement, options?.mode, level), withSingleMarks(text));
  return withinBudget(() => {
    // Where several answers fit, nobody has understood the question.
    const answered = withEachPoint(told).map(drawNamed);
    const [answer, more] = answered.filter((each) => each.ok && !each.partial);
    // Things without names are read as they were typed, if that was with all marks.
    const things = isHasty && lacksMarks(typed) ? marked : typed;
    return withThings(answer && !more ? answer : drawNamed(told), things, options?.mode);
  });
}

/** An everyday story is said as geometry first, by the first teller whose figure is whole; anything else stays as it was typed. */
function draw(typed: string, mode?: string, ofWhole?: Level): GenerationResult {
  const level = levelIn(typed) ?? ofWhole;
  const isInSpace = isSolid(typed, mode);
  const shapes = isInSpace ? undefined : drawShapes(typed);
  if (shapes && !shapes.partial && isAboutThings(typed)) return shapes;
  // Who draws a story of shapes in another way must show as many.
  const findLost = ({ code, mode: frame }: GeneratedFigure) => {
    if (frame !== "2d" || !isAboutThings(typed)) return [];
    return HAS_NAMES.test(typed) ? findLostEdge(typed, code) : findLostShapes(typed, code);
  };
  const room = isInSpace ? withinHalf(() => drawRoom(typed, level)) : undefined;
  if (room) return room;
  const story = drawStory(typed, mode, level);
  if (story && findLost(story).length === 0) return story;
  const drawn = drawPlainly(typed, tellPlainly(typed, mode), mode, level);
  if (!drawn.ok || drawn.partial)
    return (isInSpace || mode === "2d" ? undefined : drawRoom(typed, level)) ?? shapes ?? drawn;
  const unread = findLost(drawn);
  if (unread.length === 0) return drawn;
  return shapes ?? { ...drawn, partial: { message: formatPartialTodo({ unread }) } };
}

/** Everyday things as planes, lines and points on them: nothing that has a name may still move, or something was passed over. */
function drawRoom(typed: string, level?: Level): GeneratedFigure | undefined {
  const room = tellRoom(typed);
  note(() => `as a room: ${room?.told ?? "nothing"}`);
  const drawn = room && drawPlainly(typed, tellNamedBodies(room.told), "3d", level, room.asked);
  return drawn?.ok && !drawn.partial ? drawn : undefined;
}

/** Not "A, B, C thẳng hang", which only lacks a mark */
const isAboutThings = (typed: string): boolean => isStory(typed) && isStory(mendWords(typed));

/** "A", "Ox", but not "hình chữ L", "đĩa CD", "giấy A4" and Vy, who is somebody */
const HAS_NAMES =
  /(?<![\p{L}"“]|chữ |đĩa |giấy |khổ |lớp \d\d?)(?!Vy|LED(?!\p{L})|[A-Z]\d\d)[A-Z]['′]?(?:[A-Zxyzt]['′]?)*(?!\p{L})/u;
/** "hình thoi abcd", once it is mended; a pizza is no figure. */
const CALLED = /(?:giác|thoi|vuông|nhật|thang|hành|tròn|điểm|đoạn|cạnh|tâm|góc) [A-Z]/u;
const ANSWERS = /\sA\.(?=.{1,80}\sB\.).*$/su;
/** How long and how deep a slope is are no sides of one shape. */
const SLOPE =
  /(?<!\p{L})(?:(?:con|đoạn|đường) dốc|(?<!khu )(?:cầu|máng|đường) trượt|thang cuốn|mặt phẳng nghiêng)(?!\p{L})/iu;
const lacksNames = (typed: string): boolean => !HAS_NAMES.test(typed) && CALLED.test(mendWords(typed));

/** Everyday things that have a shape, without a letter */
function drawShapes(typed: string): GeneratedFigure | undefined {
  const told = typed.replace(ANSWERS, "");
  const isSlope = SLOPE.test(told) && !/cầu thang(?! cuốn)|(?<!\p{L})bậc(?!\p{L})/iu.test(told);
  const drawn = HAS_NAMES.test(told) || isSlope ? undefined : drawShapeStory(told);
  return drawn && { ok: true, mode: "2d", ...drawn, ...PLANE_VIEW, provider: "everyday-shapes" };
}

/** Everyday things without a name, put together, filled or cut out: as they are told, where `drawn` is less than that */
function withThings(drawn: GenerationResult, typed: string, mode?: string): GenerationResult {
  const plain = nameAskedSizes(convertLatexToText(typed));
  // "sô-cô-la" needs no mending.
  const bodies = isSolid(typed, mode) ? (drawBodies(plain) ?? drawBodies(mendWords(plain))) : undefined;
  const things = bodies && !contradicts(bodies.code, typed) ? bodies : undefined;
  const isWhole = !things || (drawn.ok && !drawn.partial && hasSameBodies(drawn.code, things.code));
  const shown: GenerationResult = isWhole
    ? drawn
    : { ok: true, mode: "3d", ...things, provider: "everyday-bodies" };
  if (!shown.ok || shown.partial || HAS_NAMES.test(typed)) return shown;
  const unread = lostThings(plain, shown.code);
  return unread.length > 0 ? { ...shown, partial: { message: formatPartialTodo({ unread }) } } : shown;
}

function drawStory(typed: string, mode?: string, level?: Level): GeneratedFigure | undefined {
  const drawWhole = (frame: "2d" | "3d") => (told: string, facts: string, ground?: Level) => {
    const statement = {
      whole: readWhole(told),
      ...factsIn(facts),
      level: level?.isOnTop ? level : (ground ?? level),
    };
    const drawn = generate(readTyped(told), statement, frame);
    return drawn.ok && !drawn.partial ? drawn : undefined;
  };
  if (!HAS_NAMES.test(typed) && TO_MIDDLE.test(typed)) return undefined;
  // Coordinates have a reader of stories of their own.
  if (!isAboutThings(typed) || /^oxy/.test(detectModeSmart(withPlainSigns(readMarks(typed)))))
    return undefined;
  const isWhole = (told: string) => {
    const drawn = generate2d(readTyped(told), readWhole(told));
    return drawn.ok && !drawn.partial;
  };
  const flat =
    isSolid(typed, mode) || (mode !== "2d" && standAround(typed))
      ? undefined
      : withinHalf(() => drawTale(typed, drawWhole("2d"), isWhole));
  return flat ?? (mode === "2d" ? undefined : withinHalf(() => drawTaleInSpace(typed, drawWhole("3d"))));
}

/** What is `asked` beside must be settled, too. */
function drawPlainly(
  typed: string,
  told: string,
  mode?: string,
  level?: Level,
  asked = "",
): GenerationResult {
  const [whole, text] = [readWhole(told + asked), readTyped(told)];
  if (!text) return { ok: false, mode: "2d", reason: "empty", message: EMPTY_STATEMENT };
  const facts = factsIn(`${readMarks(typed)} ${hintIn(typed)}`);
  const result = generate(text, { whole, ...facts, level }, mode);
  const spoken = result.ok ? tellStrangeWords(drawSpoken(result, told, text), told) : result;
  return quote(spoken, (message) => inOwnWords(message, typed));
}

/** A story as the geometry that it tells. */
export function tellPlainly(typed: string, mode?: string): string {
  return isSolid(typed, mode) ? tellNamedBodies(typed) : tellNamedShapes(withoutDecks(typed));
}

const isSolid = (typed: string, mode?: string): boolean =>
  mode === "3d" || (mode !== "2d" && (isAboutSolid(typed) || (!HAS_NAMES.test(typed) && tellsSolid(typed))));

/** Readers know a statement in the words of their tables; the user reads his own. */
function quote(result: GenerationResult, inTyped: (message: string) => string): GenerationResult {
  if (!result.ok) return { ...result, message: inTyped(result.message) };
  const partial = result.partial && { message: inTyped(result.partial.message) };
  return partial ? { ...result, partial } : result;
}

function factsIn(typed: string) {
  const text = withoutDecks(typed);
  return { told: listFacts(text), asked: listAskedBehind(text) };
}

function generate(text: string, statement: TypedStatement, mode?: string): GenerationResult {
  let failure: GenerationResult | undefined;
  const generators = generatorsFor(text, mode);
  for (const attempt of generators) {
    // Where a figure contradicts the statement, a part of it may be right. Coordinates that no figure has leave no part.
    const mayHelp =
      attempt === generateOffPlane || (attempt === generatePartial2d && generators[0] !== generateOxy);
    if (failure && !failure.ok && failure.isFinal && !mayHelp) continue;
    const isLast = attempt === generators.at(-1);
    const run = () => attempt(text, statement.whole, statement.level);
    const drawn = isLast ? run() : withinHalf(run);
    const result = checkFigure(drawn, text, statement);
    note(
      () =>
        `${attempt.name}: ${result?.ok ? (result.partial ? `a part: ${result.partial.message.replace(/\s+/g, " ")}` : "a whole figure") : (result?.reason ?? "nothing")}`,
    );
    if (result?.ok) return result;
    failure ??= result;
  }
  return failure!;
}

function generatorsFor(text: string, mode?: string): readonly Generate[] {
  // English is read for figures in the plane alone.
  if (holdsUnknownWord(text)) return [generate2d, generatePartial2d];
  if (mode === "oxyz") return [generateOxyz];
  const frame = detectModeSmart(withPlainSigns(text));
  if (mode === "3d") return GENERATORS[frame === "oxyz" ? "oxyz" : "3d"];
  if (mode === "2d") return frame === "oxy" ? GENERATORS.oxy : [generate2d, generatePartial2d];
  return GENERATORS[frame];
}
