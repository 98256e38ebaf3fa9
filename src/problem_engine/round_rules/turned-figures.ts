/**
 * The plane figure that a statement turns. The rules for the plane draw it, with all that is told of it; what the statement tells of the
 * solids that come out builds nothing there.
 */
import { vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import type { CompiledFigure } from "../../figure/types";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext } from "../rules/space-rule";
import { ABOUT, SPHERE } from "../solids/round-words";
import { listPointLabels, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";
import { definesAxis, type FlatPolygon } from "./turned-axis";

interface TurnedFigure {
  readonly figure: CompiledFigure;
  /** Those that turn, each by the names of its corners. */
  readonly polygons: readonly (readonly string[])[];
  readonly hasCircles: boolean;
  /** "quanh cạnh AB", and what stands behind it. */
  readonly axis: string;
}

/** Nothing when nothing turns, or when the rules for the plane can't draw all of the figure. */
export function drawTurnedFigure({
  problem,
  typed = problem,
  drawPlane,
}: Pick<SpaceContext, "problem" | "typed" | "drawPlane">): TurnedFigure | undefined {
  const { turnings, plane, hasSphere } = takeApart(typed);
  const [turning] = turnings;
  const code = turning && drawPlane?.(plane);
  if (!code) return undefined;
  const isWhole = turnings.every(({ subject }) => subject === "");
  const drawn = [...code.matchAll(DRAWN_POLYGON)].map(([, names]) => names!.split(" "));
  const figure = compileFigureCode(code);
  const turnsCircle = hasSphere || turnings.some(({ subject }) => subject.includes("tròn"));
  if (turnsCircle && figure.circles.length + figure.arcs.length === 0) return undefined;
  return {
    figure,
    polygons: isWhole && drawn.length > 0 ? drawn : turnings.flatMap((told) => polygonsIn(told, drawn)),
    hasCircles: isWhole || turnsCircle,
    axis: turning.axis,
  };
}
const DRAWN_POLYGON = /^dagiac (.+)$/gmu;

// ---------------------------------------------------------------------------------------------------------------
// The statement

const TURN = `${WORD_START}(?<!tròn |phép |góc )(?:quay|xoay)${WORD_END}`;
const TURNING = anyCase`${named("lead", "[^]*?")}${TURN}${named("between", "[^]{0,200}?")}${named("axis", `${ABOUT}${WORD_END}[^]*`)}`;
/** What is told of the solid. */
const OF_SOLID = anyCase`${SPHERE}|(?:hình|khối|mặt)~(?:nón|trụ)${WORD_END}|tròn xoay|đường sinh|(?:bán kính|đường tròn) đáy|(?:song song|chung|vuông góc)(?: với)? (?:mặt )?đáy`;
/** Behind the words for the axis and for sizes. */
const END = "(?:[,:]?~(?:ta|thì|được|thu|tạo|sinh|cố định|biết|cho)(?!\\p{L})|$)";
/** "quanh đường cao AH" may be the first to speak of H. */
const DEFINED_LINE = anyCase`^${ABOUT} (?:trục (?:là )?(?!đối))?${named("line", `[^]*?(?:đường (?:cao|kính)|trung tuyến|trung điểm|đối xứng)[^]*?`)}${END}`;
/** "quanh đường trung bình MN, M thuộc AB, N thuộc AC" */
const MIDLINE = phrase`đường trung bình ${named("line", `${POINT()}${POINT()}`)}${NAME_END}`;
const SIZES = anyCase`${WORD_START}(?:biết(?: rằng)?|(?:cho|với)(?= [A-Z]{2}~(?:=|bằng))) ${named("sizes", "[^]*?")}${END}`;
const TELLS_MORE = phrase`=|bằng|(?:vuông|cân) tại|tiếp|cạnh|chiều`;
/** The rules for the plane know the edge of a disc. */
const DISC = anyCase`hình~tròn`;

/** One that is told before anything turns: a great circle of it lies in the plane of the figure. */
const A_SPHERE = anyCase`${SPHERE}(?:~\(S\))?`;

interface Turning {
  /** "tam giác ABC và nửa đường tròn"; empty for "hình vẽ", "hình đó". */
  readonly subject: string;
  readonly axis: string;
}

/** "Quay nửa đường tròn quanh AB ta được mặt cầu; khi đó tam giác ABC tạo thành hai hình nón": it turns as well. */
const THEN_TURNED = phrase`~[.;] [Kk]hi đó,? (?=tam giác ${POINT()}{3} (?:tạo|sinh|quét))`;

/** What turns about what, and the statement of the plane figure. */
function takeApart(typed: string): {
  readonly turnings: readonly Turning[];
  readonly plane: string;
  readonly hasSphere: boolean;
} {
  const clauses = splitClauses3d(rewrite(typed, THEN_TURNED, () => ", ")).map((clause) => ({
    ...clause,
    found: first(TURNING, clause.text),
  }));
  const turnsFrom = clauses.findIndex(({ found }) => found);
  const about = clauses[turnsFrom]?.found?.axis ?? "";
  const sentences = clauses.flatMap(({ text, found }, i) => {
    const flat = i < turnsFrom ? rewrite(text, A_SPHERE, () => "đường tròn") : text;
    return !found && !OF_SOLID.test(flat) && !definesAxis(flat, about) ? [flat] : [];
  });
  const hasSphere = clauses.some(({ text }, i) => i < turnsFrom && A_SPHERE.test(text));
  const turnings = clauses.flatMap(({ found }) =>
    found ? [{ subject: subjectOf(found), axis: found.axis }] : [],
  );
  for (const { subject, axis } of turnings) {
    const known = listPointLabels(sentences.join(" "));
    const isNew = (text: string) => listPointLabels(text).some((label) => !known.includes(label));
    const [line, sizes] = [first(DEFINED_LINE, axis)?.line ?? "", first(SIZES, axis)?.sizes];
    if (subject && (known.length === 0 || isNew(subject) || TELLS_MORE.test(subject)))
      sentences.push(`Cho ${subject.replace(BARE_DISC, "$& tâm O đường kính AB")}`);
    if (sizes) sentences.push(`Biết ${sizes}`);
    const midline = first(MIDLINE, axis)?.line;
    if (midline && known.length > 0 && !isNew(midline)) sentences.push(`${midline} là đường trung bình`);
    // Only an isosceles triangle has one that ends in a point.
    if (isNew(line)) sentences.push(`Vẽ ${line.replace("trục đối xứng", "đường cao")}`);
  }
  return { turnings, hasSphere, plane: rewrite(`${sentences.join(". ")}.`, DISC, () => "đường tròn") };
}

/** The rules for the plane need names, which then stay hidden. */
const BARE_DISC = /^(?:nửa )?(?:hình|đường) tròn$/;

const POLYGON =
  "(?:[Tt]am giác|[Tt]ứ giác|[Ll]ục giác|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang)|gấp khúc)";
const FROM_FIGURE = phrase`(?:${POLYGON}|(?:nửa )?(?:[Hh]ình|[Đđ]ường)~tròn(?! xoay| đáy))[^]*`;
const ONCE = anyCase` (?:(?:(?<!(?:đường|hình) )tròn |trọn |đúng )?(?:một|1|nửa) vòng|(?:một )?(?:góc )?(?:360|180)~(?:°|độ))`;

/** "tam giác ABC và đường tròn nội tiếp của nó" */
const ITS_CIRCLE = phrase`(?<=tiếp)(?:(?: của)? nó| đó)${WORD_END}`;

/** "Quay tam giác ABC quanh AB", "khối tròn xoay do tam giác ABC quay quanh AB sinh ra" */
function subjectOf({ lead, between }: { readonly lead: string; readonly between: string }): string {
  const figure = first(FROM_FIGURE, rewrite(between, ONCE, () => "").trim() ? between : lead)?.text ?? "";
  const [initial = "", ...rest] = rewrite(figure, ONCE, () => "").trim();
  const polygon = first(POLYGONS, figure)?.text ?? "nó";
  return rewrite(initial.toLowerCase() + rest.join(""), ITS_CIRCLE, () => ` ${polygon}`);
}

// ---------------------------------------------------------------------------------------------------------------
// The figure

/** "tam giác vuông ABC", "hình thang"; but not "đường cao của tam giác ABC", "đường tròn nội tiếp tam giác ABC" */
const POLYGONS = phrase`(?<!(?:của|tiếp) )${named("kind", POLYGON)}(?: (?:vuông|cân|đều)){0,2}(?: ${named("corners", `(?:${POINT()}){3,6}${NAME_END}`)})?`;

/** Also those that are first named by their solids: "quay hình tròn quanh AB, tam giác ABC tạo thành hình nón". */
const polygonsIn = ({ subject, axis }: Turning, drawn: readonly string[][]): string[][] =>
  all(POLYGONS, `${subject}. ${axis}`).flatMap(({ kind, corners }) => {
    const count = kind.endsWith("am giác") ? 3 : kind.endsWith("ục giác") ? 6 : 4;
    const found = corners ? splitPointLabels(corners) : drawn.find((names) => names.length === count);
    return found ? [found] : [];
  });

/** As the readers of axes know a figure; without a polygon it has its points alone. */
export function flatPolygon(
  { pts }: CompiledFigure,
  corners: readonly string[],
  problem: string,
): FlatPolygon {
  const known = new Map([...pts].map(([name, place]) => [name, vec3(...place)]));
  const place = (label: string) => known.get(label) ?? null;
  const places = corners.flatMap((corner) => place(corner) ?? []);
  const sides = places.map((p, i) => [p, places[(i + 1) % places.length]!] as const);
  return { problem, corners, places, place, sides };
}
