/**
 * The way from a problem statement to figure code. Several generators try in turn; the first figure wins, and when
 * none succeeds the user is told why the first one failed.
 */

import { compileFigureCode } from "../figure/compile";
import { lookOver } from "./coordinates/in-plane/look-over";
import { agreesWith } from "./coordinates/on-solids/agreement";
import { countFalseClaims } from "./coordinates/on-solids/claims";
import { drawFromNothing } from "./coordinates/on-solids/from-nothing";
import { placeOnSolid } from "./coordinates/on-solids/place";
import { judgeOnSolid } from "./coordinates/on-solids/second-look";
import { detectModeSmart } from "./detect-frame";
import { detectMode, isAboutSolid, type ProblemMode, staysInPlane } from "./detect-mode";
import { generateOxy, generateOxyz, generatePartial2d } from "./extra-generators";
import { endLinks } from "./front/chains";
import { namesInGoals, namesOnSolid } from "./front/goal-names";
import { withPlainNames } from "./front/plain-names";
import { withPlainSigns } from "./front/plain-signs";
import { inOneUnit } from "./front/plane-measures";
import { readTyped, retellSolid } from "./front/shorthand";
import { explainFailure2d, formatPartialTodo, MISMATCHED, TANGLED } from "./plane_figure/messages";
import { generateFigure2d } from "./plane_figure/pipeline";
import { normalizeStatement } from "./plane_figure/recognise";
import { writeFigureCode2d } from "./plane_model/writer";
import { type GenerationResult, PLANE_VIEW } from "./result";
import { holdsIn } from "./space_figure/left-over";
import { FAILURE_MESSAGES_3D } from "./space_figure/messages";
import { buildScene3dFromProblem, drawAlone } from "./space_figure/pipeline";
import { writeFigureCode3d } from "./space_figure/write-3d";
import { withinBudgets } from "./text/budget";
import { anyCase, phrase } from "./text/phrase";
import { findUnseenLines } from "./told-lines";
import { findUnseenSizes } from "./told-sizes";
import { drawTurned } from "./turned_plane/generate";
import { readTurning } from "./turned_plane/turning";

const EMPTY_STATEMENT = "Nhập đề bài hoặc dán ảnh đề vào đây để Kelvo vẽ hình cùng bạn nhé ✏️";
const EMPTY_CODE =
  "Hic, Kelvo dựng hình xong mà giấy vẽ lại trống trơn 🙈 Bạn thử diễn đạt gọn lại hoặc mở Studio nha!";

/** In characters. No problem is as long; reading a whole book would hold up the page. */
const LONGEST_STATEMENT = 3000;
const TOO_LONG = "Đoạn này dài hơn một bài toán nhiều lắm 📚 Bạn dán từng bài một để Kelvo vẽ nhé!";

export interface GenerateOptions {
  /** "oxyz", "3d" or "2d"; anything else lets the statement decide. */
  readonly mode?: string;
}

/** A figure, a failure, or nothing from a generator that has no failure of its own to tell. */
type Generate = (problem: string) => GenerationResult | undefined;

const ATTEMPTS = {
  /** What is asked for by name: only plane figures may be partial. */
  asked: new Map<string | undefined, readonly Generate[]>([
    ["oxyz", [generateOxyz]],
    ["3d", [generateTurned, generate3d]],
    ["2d", [drawChecked, generatePartial2d]],
  ]),
  detected: {
    oxyz: [generateOxyz, generate3d, drawChecked, generatePartial2d],
    "3d": [generateTurned, generate3d, drawChecked, generatePartial2d],
    "2d": [drawChecked, generate3d, generatePartial2d],
  } satisfies Record<ProblemMode, readonly Generate[]>,
};

/** Without what could not be read there the statement would get some other figure. */
const LAST_FAULTS: ReadonlySet<string> = new Set([
  "oxyz-unreadable",
  "oxyz-contradiction",
  "turned-miss",
  "angle-missed",
]);
/** Without such a word "x + y + z = 3" is algebra. */
const OF_FIGURES = anyCase(phrase`điểm|đường|mặt|góc|tam giác|vectơ|t(?:ọa|oạ) độ`);
const PLANE_ATTEMPTS = new Set<Generate>([drawChecked, generatePartial2d]);

export function generateFromProblem(problem: unknown, options?: GenerateOptions): GenerationResult {
  const typed = String(problem ?? "");
  if (typed.length > LONGEST_STATEMENT)
    return { ok: false, mode: "2d", reason: "too-long", message: TOO_LONG, isFinal: true };
  return withinBudgets(() => generate(typed, options?.mode));
}

/**
 * English about solids is read in two ways: by what it means, and in the order of its words. The better one is drawn first. A short
 * statement that gives no whole figure is read again with its links as sentences.
 */
function generate(typed: string, mode: string | undefined): GenerationResult {
  const text = readTyped(typed).trim();
  const isLeft = text.includes("‹");
  const retold = isLeft ? retellSolid(typed) : undefined;
  const result = generateFrom(retold ?? text, mode);
  if (result.ok && !result.partial) return result;
  const other = retold ? text : isLeft ? undefined : (retellSolid(typed) ?? endLinks(text));
  const again = other ? generateFrom(other, mode) : result;
  return again.ok && !again.partial ? again : result;
}

function generateFrom(text: string, mode: string | undefined): GenerationResult {
  const nothing = { ok: false, mode: "2d", reason: "empty", message: EMPTY_STATEMENT } as const;
  if (!text) return nothing;
  let failure: GenerationResult | undefined;
  let incomplete: GenerationResult | undefined;
  for (const attempt of listAttempts(text, mode)) {
    const result = checkFigure(attempt(text), text);
    // What is told after "quay …" may be more than the plane figure has.
    if (result?.ok && !(result.partial && attempt === generateTurned)) return result;
    if (result?.ok) {
      incomplete = result;
      continue;
    }
    failure ??= result;
    if (result && LAST_FAULTS.has(result.reason)) break;
  }
  return incomplete ?? failure ?? nothing;
}

/** Beside true coordinates the figure of any other generator would be a wrong one. */
function listAttempts(problem: string, mode: string | undefined): readonly Generate[] {
  const asked = ATTEMPTS.asked.get(mode);
  const frame = detectModeSmart(withPlainSigns(problem));
  if ((!asked || mode === "2d") && frame === "oxy") {
    const figure = generateOxy(problem);
    // "tiếp xúc parabol" alone gives no coordinates.
    if (figure?.ok || figure?.reason !== "no-data") return [() => figure];
  }
  // Who chooses 3D for points in Oxyz wants them where their coordinates are.
  if (asked) return mode === "3d" && frame === "oxyz" ? [generateOxyz, ...asked] : asked;
  const attempts = attemptsFor(problem);
  // `detectMode` knows coordinates only beside names: not those of "điểm (1; 2; 3)".
  const isNameless = frame === "oxyz" && !attempts.includes(generateOxyz) && OF_FIGURES.test(problem);
  return isNameless ? [generateOxyz, ...attempts] : attempts;
}

/** Code that doesn't compile shows nothing, or half of a figure. One that lacks a named point or a told number isn't whole. */
function checkFigure(result: GenerationResult | undefined, problem: string): GenerationResult | undefined {
  if (!result?.ok) return result;
  const figure = compileFigureCode(result.code);
  if (figure.errs.length > 0)
    return { ok: false, mode: result.mode, reason: "broken-code", message: TANGLED };
  if (result.partial) return result;
  const spoken = [...namesInGoals(problem), ...(figure.is3d && !figure.axes ? namesOnSolid(problem) : [])];
  const missingNamed = [...new Set(spoken)].filter((name) => !figure.pts.has(name));
  const unseen = figure.axes ? [] : findUnseenSizes(problem, figure);
  if (!figure.is3d && !figure.axes) missingNamed.push(...findUnseenLines(problem, figure));
  if (missingNamed.length + unseen.length === 0) return result;
  // A wrong angle is seen at once: its figure shows another shape than the told one.
  if (!figure.is3d && unseen.some((size) => size.endsWith("°")))
    return { ok: false, mode: result.mode, reason: "angle-missed", message: MISMATCHED, isFinal: true };
  const message = formatPartialTodo({ uncovered: [], missingNamed, pruned: [], unseen });
  return { ...result, partial: { message } };
}

/** Part of a solid drawn in the plane would be a wrong figure, and so would a solid made of a plane figure. */
function attemptsFor(problem: string): readonly Generate[] {
  const mode = detectMode(problem);
  const attempts = ATTEMPTS.detected[mode];
  if (mode === "2d" && staysInPlane(problem)) return [...PLANE_ATTEMPTS];
  return isAboutSolid(problem) ? attempts.filter((attempt) => !PLANE_ATTEMPTS.has(attempt)) : attempts;
}

/** Under plain names the rules read more, and the checks see more. Failures are told in the statement's own names. */
function generate2d(problem: string): GenerationResult {
  const plain = withPlainNames(normalizeStatement(problem));
  const result = plain && drawInPlane(plain.text);
  const code = result?.ok && plain?.restore(result.code);
  return result?.ok && code ? { ...result, code } : drawInPlane(problem);
}

/** A second reader of the statement holds the figure against it, and finds points that the rules have passed over. */
function drawChecked(problem: string): GenerationResult {
  const result = generate2d(problem);
  if (!result.ok) return result;
  const code = lookOver(normalizeStatement(problem), result.code);
  return code ? { ...result, code } : { ok: false, mode: "2d", reason: "verify-fail", message: TANGLED };
}

const tellsFinal = (reason: string) => (reason === "verify-fail" ? { isFinal: true } : {});

function drawInPlane(problem: string): GenerationResult {
  const result = generateFigure2d(problem);
  if (!result.ok) {
    const { reason } = result;
    return { ok: false, mode: "2d", reason, message: explainFailure2d(result), ...tellsFinal(reason) };
  }
  const { dsl, intents } = result.figure;
  const code = writeFigureCode2d(dsl, { intents });
  if (!code.trim()) return { ok: false, mode: "2d", reason: "empty-code", message: EMPTY_CODE };
  return { ok: true, mode: "2d", code, ...PLANE_VIEW, provider: "deterministic-2d" };
}

/** A figure that turns is a plane one first; only when that can't be drawn do the rules for solids make something of it. */
function generateTurned(problem: string): GenerationResult | undefined {
  const turning = readTurning(problem);
  if (!turning) return undefined;
  const turned = drawTurned(turning, (statement) => {
    const plane = checkFigure(generate2d(statement), statement);
    return plane?.ok && !plane.partial ? plane.code : undefined;
  });
  const verdict = turned ? holdsIn(WORD_READER, problem, turned.state) : undefined;
  const isDoubted = verdict === false || typeof verdict === "string";
  // The rules for solids know only its corners, and would take its circle for that of a cone.
  if (!turned && !CIRCLE_WITH_MORE.test(turning.plane)) return undefined;
  const told = turned && !isDoubted ? null : drawAlone(problem, WORD_READER);
  const figure = told ? writeFigureCode3d(told.state) : verdict === false ? undefined : turned?.figure;
  if (figure) return { ok: true, mode: "3d", ...figure, provider: "deterministic-3d" };
  return {
    ok: false,
    mode: "3d",
    reason: "turned-miss",
    message: FAILURE_MESSAGES_3D["incomplete-coverage"],
  };
}
const CIRCLE_WITH_MORE = anyCase(
  phrase`tròn[^]*(?:tam|tứ|lục) giác|(?:(?:tam|tứ|lục) giác|hình (?:vuông|chữ|thang|thoi))[^]*tròn`,
);

const WORD_READER = {
  place: placeOnSolid,
  draw: drawFromNothing,
  judge: judgeOnSolid,
  agrees: agreesWith,
  countFalseClaims,
};

function generate3d(told: string): GenerationResult {
  const problem = inOneUnit(told);
  const result = buildScene3dFromProblem({ problem, reader: WORD_READER });
  if (!result.ok)
    return {
      ok: false,
      mode: "3d",
      reason: "3d-miss",
      message: result.message,
      ...tellsFinal(result.reason),
    };
  return { ok: true, mode: "3d", ...writeFigureCode3d(result.state), provider: "deterministic-3d" };
}
