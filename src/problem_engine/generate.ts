/** The way from a problem statement to figure code. */

import { compileFigureCode } from "../figure/compile";
import { findMissed } from "./checks/as-typed/relations";
import { findUnseenSizes, findUnseenSlopes } from "./checks/as-typed/sizes";
import { listAskedBehind, listFacts, listNamedPoints } from "./checks/as-typed/telling";
import { formatPartialTodo, TANGLED, UNRECOGNISED, withStrangeWords } from "./checks/plane-figure/messages";
import { findStrangeWords } from "./checks/strange-words";
import { findUnseenLines, findUnseenVectors } from "./checks/told-lines";
import { detectModeSmart, type FrameKind } from "./detect-frame";
import { isAboutSolid } from "./detect-mode";
import { tellCrossSection } from "./everyday/cross-sections";
import { tellHinged } from "./everyday/hinged";
import { tellRolled } from "./everyday/rolled";
import { FOLDED_BOX } from "./everyday/scenes/cuts";
import { tellFromAbove } from "./everyday/scenes/from-above";
import { tellSpaceStory } from "./everyday/scenes/in-space";
import { tellGround } from "./everyday/scenes/on-ground";
import { NAMED_OBJECTS, ON_YARD, TILTED_VESSEL } from "./everyday/solid-nouns";
import { isStory } from "./everyday/story-words";
import { askAll, tellTale, withoutClaims } from "./everyday/tales/tell";
import { namesInGoals, namesSpokenOf } from "./front/clauses/goal-names";
import { holdsUnknownWord, isBeyondPlane, isEnglish, withWords } from "./front/english/language";
import { quoteEnglish, sayInVietnamese } from "./front/english/say";
import { convertLatexToText } from "./front/marks/latex";
import { withSingleMarks } from "./front/marks/marked-names";
import { withPlainSigns } from "./front/marks/plain-signs";
import { withEachPoint } from "./front/parts/answers";
import { CORNERS, FIGURE } from "./front/parts/words";
import { normalizeProblemText3d } from "./front/space";
import { mendWords } from "./front/spelling/mend";
import { isUnmarked } from "./front/spelling/typed-words";
import { hintIn } from "./front/talk/answer-tails";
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
import type { GeneratedFigure, GenerationResult } from "./result";
import { bodiesInFigure, findMissingBody } from "./space_figure/told-bodies";
import { drawSpoken } from "./spoken/figure";
import { withinBudget, withinHalf } from "./text/budget";
import { splitPointLabels } from "./text/labels";
import { inOwnWords } from "./text/own-words";
import { all, named, phrase } from "./text/phrase";
import { note } from "./text/trace";

/** A figure, a failure, or nothing from a generator that has no failure of its own to tell. */
type Generate = (problem: string, typed: string) => GenerationResult | undefined;

/**
 * Who draws a statement, in this order. The first figure is shown; where there is none, the user is told why the first one failed. Part of a
 * solid drawn in the plane would be a wrong figure.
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
  [tellCrossSection, tellRolled, tellHinged].reduce(
    (told, tell) => tell(told, mode),
    TILTED_VESSEL.apply(NAMED_OBJECTS.apply(ON_YARD.apply(text))),
  );

export function generateFromProblem(problem: unknown, options?: GenerateOptions): GenerationResult {
  // A Mac copies letters and their marks one by one.
  const text = withSingleBlanks(String(problem ?? "").normalize("NFC"));
  return isEnglish(text) && text.length <= LONGEST_STATEMENT
    ? generateFromEnglish(text, options)
    : generateFrom(text, options);
}

/** Read as if it had been typed in Vietnamese */
function generateFromEnglish(text: string, options?: GenerateOptions): GenerationResult {
  if (isBeyondPlane(withWords(convertLatexToText(text))))
    return { ok: false, mode: "2d", reason: "no-match", message: UNRECOGNISED, isFinal: true };
  const said = sayInVietnamese(text);
  // English that can be drawn takes little: the rest is given up sooner.
  const drawn = withinBudget(() => withinHalf(() => generateFrom(said, options)));
  return quote(drawn, (message) => quoteEnglish(message, text));
}

function generateFrom(text: string, options?: GenerateOptions): GenerationResult {
  const typed = takeProblem(text).text;
  // What surrounds a problem is told by words with their marks.
  const lacksMarks = typed.length <= LONGEST_STATEMENT && isUnmarked(typed);
  const plain = FOLDED_BOX.apply(withoutSurroundings(lacksMarks ? mendWords(typed) : typed));
  const told = plain.length <= LONGEST_STATEMENT ? tellSolids(plain, options?.mode) : plain;
  if (told.length > LONGEST_STATEMENT)
    return { ok: false, mode: "2d", reason: "too-long", message: TOO_LONG, isFinal: true };
  // Where several answers fit, nobody has understood the question.
  const drawNamed = (text: string) =>
    underPlainNames(text, (statement) => draw(statement, options?.mode), withSingleMarks(text));
  return withinBudget(() => {
    const answered = withEachPoint(told).map(drawNamed);
    const [answer, more] = answered.filter((each) => each.ok && !each.partial);
    return answer && !more ? answer : drawNamed(told);
  });
}

/** An everyday story is said as geometry first, by the first teller whose figure is whole; anything else stays as it was typed. */
function draw(typed: string, mode?: string): GenerationResult {
  const drawStory = isSolid(typed, mode) ? drawScene : drawTale;
  const story = withinHalf(() => drawStory(typed));
  return story ?? drawPlainly(typed, tellPlainly(typed, mode), mode);
}

function drawPlainly(typed: string, told: string, mode: string | undefined): GenerationResult {
  const [whole, text] = [readWhole(told), readTyped(told)];
  if (!text) return { ok: false, mode: "2d", reason: "empty", message: EMPTY_STATEMENT };
  const facts = factsIn(`${readMarks(typed)} ${hintIn(typed)}`);
  const result = generate(text, { whole, ...facts, mode });
  const spoken = result.ok ? tellStrangeWords(drawSpoken(result, told, text), told) : result;
  return quote(spoken, (message) => inOwnWords(message, typed));
}

/** A story as the geometry that it tells. */
export function tellPlainly(typed: string, mode?: string): string {
  return isSolid(typed, mode) ? tellSpaceStory(typed) : tellFromAbove(typed);
}

const isSolid = (typed: string, mode?: string): boolean =>
  mode === "3d" || (mode !== "2d" && isAboutSolid(typed));

/** Elsewhere it is a chord. */
const ROPE = /(?<!\p{L})dây(?! cung)(?!\p{L})/gu;

/** What stands on the ground or hangs above it, where all of it was understood */
function drawScene(typed: string): GeneratedFigure | undefined {
  const marked = readMarks(typed);
  const scene = tellGround(marked);
  if (!scene) return undefined;
  note(() => `told on the ground: ${scene}`);
  const text = readTyped(scene);
  const facts = factsIn(marked.replace(ROPE, "cáp"));
  const drawn = generate(text, { whole: readWhole(scene), ...facts, mode: "3d" });
  return drawn.ok && !drawn.partial ? drawSpoken(drawn, marked, text) : undefined;
}

const LENGTH_TOLD = phrase`\d~[cdk]?m(?![\p{L}²³/])`;
const JOINS = /(?:Nối|Vẽ|Tính) (?:[A-Z]['\d]?){2}(?!\p{L})|[A-Z]['\d]?(?:, [A-Z]['\d]?){2} thẳng hàng/gu;
const FIGURE_TOLD = phrase`${FIGURE} ${named("name", CORNERS)}`;
const ASKS_BY_NAME = /Tính [A-Z]/u;
/** An everyday problem of the plane, where all of it was understood */
function drawTale(typed: string): GeneratedFigure | undefined {
  if (!isStory(typed)) return undefined;
  const marked = readMarks(typed);
  // Coordinates have a reader of stories of their own.
  const tale = /^oxy/.test(detectModeSmart(withPlainSigns(marked))) ? null : tellTale(marked);
  // "… rồi đi dọc bờ 40 m đến C": a tale without any length has lost them.
  if (tale && LENGTH_TOLD.test(withoutClaims(marked)) && !LENGTH_TOLD.test(tale)) return undefined;
  note(() => `told by tales: ${tale ?? "nothing"}`);
  const drawn = tale
    ? generate(readTyped(tale), { whole: readWhole(tale), ...factsIn(withoutClaims(marked)), mode: "2d" })
    : undefined;
  if (!tale || !drawn?.ok || drawn.partial) return undefined;
  // "Ngôi sao được tạo từ ngũ giác đều ABCDE": no teller may lose a corner.
  const { pts } = compileFigureCode(drawn.code);
  const corners = all(FIGURE_TOLD, marked).flatMap(({ name }) => splitPointLabels(name));
  if (!corners.every((corner) => pts.has(corner))) return undefined;
  // Nothing of such a figure can move, or something has been passed over.
  const isAsked = ASKS_BY_NAME.test(tale) && (!tale.includes("thẳng đứng") || tale.includes(" // "));
  const sizes = isAsked ? "" : askAll(tale);
  const checked = sizes ? generate2d(readTyped(`${tale} ${sizes}`), readWhole(`${tale} ${sizes}`)) : drawn;
  // "Cây gãy ở C, ngọn B chạm đất": what joins two points is seen.
  const joined = (tale.match(JOINS) ?? []).join(". ");
  return checked.ok && !checked.partial
    ? drawSpoken(drawSpoken(drawn, joined, joined), typed, readTyped(typed))
    : undefined;
}

/** Nobody has read them: the figure may lack what they tell. */
function tellStrangeWords(figure: GeneratedFigure, typed: string): GeneratedFigure {
  const words = findStrangeWords(readMarks(typed));
  const message = figure.partial?.message;
  const untold = words.filter((word) => !message?.includes(word));
  return untold.length > 0 ? { ...figure, partial: { message: withStrangeWords(message, untold) } } : figure;
}

/** Readers know a statement in the words of their tables; the user reads his own. */
function quote(result: GenerationResult, inTyped: (message: string) => string): GenerationResult {
  if (!result.ok) return { ...result, message: inTyped(result.message) };
  const partial = result.partial && { message: inTyped(result.partial.message) };
  return partial ? { ...result, partial } : result;
}

const factsIn = (text: string) => ({ told: listFacts(text), asked: listAskedBehind(text) });

interface Statement {
  /** In the words of all readers, with its questions and claims. */
  readonly whole: string;
  /** All that it tells, in its own words. */
  readonly told: readonly string[];
  /** Questions that may tell sizes as well */
  readonly asked: readonly string[];
  readonly mode: string | undefined;
}

function generate(text: string, { whole, told, asked, mode }: Statement): GenerationResult {
  let failure: GenerationResult | undefined;
  const generators = generatorsFor(text, mode);
  for (const attempt of generators) {
    // Where a figure contradicts the statement, a part of it may be right. Coordinates that no figure has leave no part.
    const mayHelp =
      attempt === generateOffPlane || (attempt === generatePartial2d && generators[0] !== generateOxy);
    if (failure && !failure.ok && failure.isFinal && !mayHelp) continue;
    const isLast = attempt === generators.at(-1);
    const drawn = isLast ? attempt(text, whole) : withinHalf(() => attempt(text, whole));
    const result = checkFigure(drawn, text, { whole, told, asked });
    note(
      () =>
        `${attempt.name}: ${result?.ok ? (result.partial ? "a part" : "a whole figure") : (result?.reason ?? "nothing")}`,
    );
    if (result?.ok) return result;
    failure ??= result;
  }
  return failure!;
}

function generatorsFor(text: string, mode: string | undefined): readonly Generate[] {
  // English is read for figures in the plane alone.
  if (holdsUnknownWord(text)) return [generate2d, generatePartial2d];
  if (mode === "oxyz") return [generateOxyz];
  const frame = detectModeSmart(withPlainSigns(text));
  if (mode === "3d") return GENERATORS[frame === "oxyz" ? "oxyz" : "3d"];
  if (mode === "2d") return frame === "oxy" ? GENERATORS.oxy : [generate2d, generatePartial2d];
  return GENERATORS[frame];
}

/** "bóng đèn Đ treo giữa trần": no figure has a point of this name. "Ghi Đ hoặc S" names none. */
const LONE_LETTER =
  /(?<=(?<!\p{L})(?!(?:ghi|điền|chọn|viết|chữ|dấu|là) )\p{Ll}{1,9} )Đ(?= (?!hoặc|hay|và|vào|nếu)\p{Ll}|[.,;])/u;

/**
 * Code that doesn't compile shows nothing, or half of a figure. No figure is whole without each point of which `whole`, the statement with
 * its questions and claims, speaks, and none that breaks what is `told`.
 */
function checkFigure(
  result: GenerationResult | undefined,
  problem: string,
  { whole, told, asked }: Omit<Statement, "mode">,
): GenerationResult | undefined {
  if (!result?.ok) return result;
  const figure = compileFigureCode(result.code);
  if (figure.errs.length > 0)
    return { ok: false, mode: result.mode, reason: "broken-code", message: TANGLED };
  if (result.partial) return result;
  const isSolid = figure.is3d && !figure.axes;
  const spoken = [
    ...namesInGoals(whole),
    ...namesSpokenOf(isSolid ? normalizeProblemText3d(whole) : whole),
    ...listNamedPoints(told),
    ...(LONE_LETTER.exec(whole) ?? []),
  ];
  const missingNamed = [...new Set(spoken)].filter((name) => !figure.pts.has(name));
  if (isSolid) missingNamed.push(...findUnseenLines(problem, whole, figure));
  missingNamed.push(...findUnseenVectors(whole, figure));
  const body = figure.axes ? undefined : findMissingBody(whole, bodiesInFigure(figure));
  if (body) missingNamed.push(body.toLowerCase());
  // "Cổng hình parabol … hai chân A và B": the ground alone is no gate.
  const curve =
    figure.is3d || figure.axes ? undefined : problem.match(/parabol|hypebol|(?<!\p{L})elip/iu)?.[0];
  if (curve && figure.parabolas.length + figure.hyperbolas.length + figure.ellipses.length === 0)
    missingNamed.push(curve.toLowerCase());
  const sizes = figure.axes ? [] : findUnseenSizes([...told, ...asked], figure);
  // "Thuyền cách chân tháp bao xa, khi người trên đỉnh ngắm nó với góc 25°?"
  const slopes = figure.axes || sizes.length > 0 ? [] : findUnseenSlopes([withoutClaims(whole)], figure);
  const unseen = [...sizes, ...slopes];
  const unread = findMissed(told, figure);
  if (missingNamed.length + unseen.length + unread.length === 0) return result;
  const message = formatPartialTodo({ missingNamed, unseen, unread });
  return { ...result, partial: { message } };
}
