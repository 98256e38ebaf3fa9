/**
 * Takes the data out of a statement in the coordinate plane, and gives what it was about names that the plane rules know:
 *
 *     "Cho A(1; 2), Δ: x + y = 1 và (C): x² + y² = 4 …"  →  "Cho A, d và (O) …"
 *
 * In the sentence that is left a line is a small letter, a circle the capital of its centre in brackets, and a curve of
 * another kind a Greek letter. A centre that the statement doesn't name gets a spare capital and stays hidden. Points with
 * marks (A', F1) get plain capitals too, since most rules take "AB" for two points by its letters.
 */
import { type Vec2, vec2 } from "../../../common/vec2";
import { about, all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { CENTER_WORD, END, pt, START, say, VALUE, words } from "../../text/say";
import { coordinatesFrom, differenceOf, type Equation, locateFormulas } from "../equations";
import { type Polynomial, readNumber, readPolynomial } from "../polynomial";
import {
  type Circle,
  type Conic,
  type Curve,
  curveOf,
  isNear,
  type Line,
  lineAlong,
  lineFrom,
  type OpenParabola,
  type Pencil,
  pencilOf,
} from "./curves";
import { SpareNames } from "./names";

export interface Givens {
  /** What the statement says besides its data. */
  readonly prose: string;
  readonly points: ReadonlyMap<string, Vec2>;
  /** The points among them that the statement gives by coordinates; the others are centres, and the origin. */
  readonly located: readonly string[];
  readonly partly: readonly OpenPoint[];
  /** By their letters in the prose. */
  readonly lines: ReadonlyMap<string, Line>;
  /** The lines among them that stand for the rays Ox and Oy, or for the other halves of the axes. */
  readonly rays: ReadonlyMap<string, Ray>;
  /** Lines of which the equation leaves something open. */
  readonly pencils: ReadonlyMap<string, Pencil>;
  readonly openParabolas: ReadonlyMap<string, OpenParabola>;
  /** Lines told by two of their points: "AB: x + y = 1". */
  readonly sides: readonly Side[];
  /** By the names of their centres. */
  readonly circles: ReadonlyMap<string, Circle>;
  readonly conics: ReadonlyMap<string, Conic>;
  /** What a name of the prose is in the statement: "d" → "Δ", "U" → "(C)", "W" → "A'". */
  readonly labels: Map<string, string>;
  /** The signs of circles that the statement calls by Greek letters: "C" → "ω". */
  readonly signs: ReadonlyMap<string, string>;
  /** Centres that the statement has no name for. */
  readonly hidden: Set<string>;
  /** Something in x and y that is none of these: a figure without it would not show what is asked. */
  readonly hasOther: boolean;
  readonly spare: SpareNames;
}

interface Ray {
  readonly axis: "x" | "y";
  readonly sign: 1 | -1;
}

/** A point whose coordinates hold letters. */
export interface OpenPoint {
  readonly name: string;
  readonly x: Polynomial;
  readonly y: Polynomial;
}

type Drawn = Curve | Pencil | OpenParabola;
const isStraight = ({ kind }: Pick<Drawn, "kind">): boolean => kind === "line" || kind === "pencil";

interface Side {
  readonly ends: readonly [string, string];
  readonly line: Line;
}

// "A(1; 2)", "B = (-1, 3/2)", "điểm C có toạ độ là (0; 4)"
const GIVEN_POINT = say`${START}${pt("name")}(?: có (?:toạ|tọa) độ(?: là)?)? ?=? ?\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\)`;

// "đường tròn tâm (1; 2)", "đi qua điểm (3; 4)"
const NAMELESS_POINT = say`${named("lead", `(?<!\\p{L})${words("(?:tâm (?:là )?|(?:đi )?qua (?:hai )?(?:điểm )?|(?<=qua [^.]{0,40})và (?:điểm )?|tại điểm |từ điểm )")}`)}\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\)`;

// "A(a; 0)", "M(t; 2t + 1)"
const SYMBOL = "[-+\\d.,/√ a-z]{1,16}";
const OPEN_POINT = say`${START}${pt("name")} ?\( ?${named("x", SYMBOL)} ?[;,] ?${named("y", SYMBOL)} ?\)`;

/** "Δ: ax + by + 1 = 0" tells no more than that Δ is a line. */
const GENERAL_LINE = phrase`~(?::|có phương trình|có dạng)~(?=[^=]{0,20}[ab][xy])[ab]?x~[+-]~[ab]?y~(?:[+-]~(?:[ac]|\d+)~)?=~0(?!\d)`;

export function readGivens(statement: string): Givens {
  const spare = new SpareNames(statement);
  const labels = new Map<string, string>();
  const signs = new Map<string, string>();
  const lettered = letterCircles(statement, spare, signs);
  const points = new Map<string, Vec2>();
  const hidden = new Set<string>();
  const names: Names = { points, hidden, labels, signs, spare };
  const withoutPoints = rewrite(nameMarkedPoints(lettered, spare, labels), GIVEN_POINT, ({ name, x, y }) => {
    if (!points.has(name)) points.set(name, vec2(readNumber(x), readNumber(y)));
    return name;
  });
  const withoutNameless = nameBarePoints(withoutPoints, statement, names);
  const located = [...points.keys()];
  const partly: OpenPoint[] = [];
  const withoutOpen = rewrite(withoutNameless, OPEN_POINT, ({ name, x, y, text }) => {
    const [first, second] = [readPolynomial(x), readPolynomial(y)];
    if (!first || !second) return text;
    partly.push({ name, x: first, y: second });
    return name;
  });
  const { text, curves, hasOther } = markCurves(rewrite(withoutOpen, GENERAL_LINE, () => ""));
  const { prose: called, byLabel, sides, nameless } = callCurves(text, curves, spare);
  const { circles, conics, openParabolas, tokens } = nameRounds(byLabel, nameless, called, names);
  const lines = new Map<string, Line>();
  const pencils = new Map<string, Pencil>();
  const rays = new Map<string, Ray>();
  const straight = letterLines(called, spare, labels, nameless);
  for (const [label, curve] of [...byLabel, ...AXES]) {
    const letter = straight.letters.get(label);
    if (letter && curve.kind === "line") lines.set(letter, curve);
    if (letter && RAY.test(label))
      rays.set(letter, { axis: label.startsWith("Ox") ? "x" : "y", sign: label.endsWith("⁺") ? 1 : -1 });
    if (letter && curve.kind === "pencil") pencils.set(letter, curve);
  }
  const prose = rewrite(straight.prose, CURVE_LABEL, ({ label, text }) => tokens.get(label) ?? text);
  if (ORIGIN.test(prose) && !points.has("O")) points.set("O", vec2(0, 0));
  return {
    prose,
    points,
    located,
    partly,
    lines,
    rays,
    pencils,
    openParabolas,
    sides,
    circles,
    conics,
    labels,
    signs,
    hidden,
    hasOther,
    spare,
  };
}

/** What is known of names while the data get theirs. */
type Names = Pick<Givens, "hidden" | "labels" | "signs" | "spare"> & { readonly points: Map<string, Vec2> };

/** "tâm (1; 2)" → "tâm I" */
function nameBarePoints(text: string, statement: string, { points, hidden, spare }: Names): string {
  return rewrite(text, NAMELESS_POINT, ({ lead, x, y }) => {
    const isCentre = /tâm$/i.test(lead.trim());
    const name =
      isCentre && !/(?<!\p{L})I(?!\p{L})/u.test(statement) && !points.has("I") ? "I" : spare.point();
    points.set(name, vec2(readNumber(x), readNumber(y)));
    if (name !== "I") hidden.add(name);
    return `${lead}${name}`;
  });
}

/** Circles by their centres, conics by Greek letters; `tokens` tells what stands for "(C)" in the prose. */
function nameRounds(
  byLabel: ReadonlyMap<string, Drawn>,
  nameless: ReadonlySet<string>,
  prose: string,
  { points, hidden, labels, signs, spare }: Names,
) {
  const circles = new Map<string, Circle>();
  const conics = new Map<string, Conic>();
  const openParabolas = new Map<string, OpenParabola>();
  const tokens = new Map<string, string>();
  for (const [label, curve] of byLabel) {
    if (curve.kind === "line" || curve.kind === "pencil") continue;
    if (curve.kind === "circle") {
      const told = centreOf(label, byLabel, prose);
      const known = [...points].find(([, place]) => isNear(place, curve.center))?.[0];
      const isOrigin = isNear(curve.center, vec2(0, 0));
      const name = told ?? known ?? (isOrigin ? "O" : spare.point());
      if (!told && !known && !isOrigin) hidden.add(name);
      points.set(name, curve.center);
      circles.set(name, curve);
      tokens.set(label, `(${name})`);
      if (!nameless.has(label)) labels.set(`(${name})`, `(${signs.get(label) ?? label})`);
    } else {
      const name = spare.conic();
      if (curve.kind === "open-parabola") openParabolas.set(name, curve);
      else conics.set(name, curve);
      tokens.set(label, name);
      if (!nameless.has(label)) labels.set(name, `(${label})`);
    }
  }
  return { circles, conics, openParabolas, tokens };
}

const GREEK_CIRCLE = phrase`\(~${named("sign", "[ωΩγΓ]\\d?'?")}~\)`;

/** "(ω)" → "(Q)" */
function letterCircles(text: string, spare: SpareNames, signs: Map<string, string>): string {
  const letters = new Map<string, string>();
  return rewrite(text, GREEK_CIRCLE, ({ sign }) => {
    const letter = letters.get(sign) ?? spare.point();
    letters.set(sign, letter);
    signs.set(letter, sign);
    return `(${letter})`;
  });
}

const ORIGIN = phrase`(?<![\p{L}\d])[A-Z]{0,3}O[A-Z]{0,3}(?![\p{L}\d])`;
const CURVE_LABEL = phrase`\(~${named("label", "[A-Z]\\d?'?")}~\)`;

// ---------------------------------------------------------------------------------------------------------------
// Points with marks

/** "(C1)" is a circle. */
const MARKED = phrase`(?<!\p{Ll})(?!(?<=\(~)[A-Z]['\d]~\))${named("label", "[A-QT-Z]['\\d]")}(?![\d'\p{Ll}])`;

function nameMarkedPoints(text: string, spare: SpareNames, labels: Map<string, string>): string {
  const plain = new Map<string, string>();
  return rewrite(text, MARKED, ({ label }) => {
    const name = plain.get(label) ?? spare.point();
    if (!name) return label;
    plain.set(label, name);
    labels.set(name, label);
    return name;
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Curves

/** Each curve stands in the text as one sign, until it is clear what the sentence calls it. */
const FIRST_MARK = 0xe100;
const MARK = "[\\uE100-\\uE1FF]";
const ANY_MARK = phrase`${named("mark", MARK)}`;
const markOf = (index: number): string => String.fromCharCode(FIRST_MARK + index);

const FACTOR = "(?:[a-cmn]|\\d+(?:[.,/]\\d+)?)";
/** "y = ax² + bx + 2" */
const OPEN_PARABOLA = phrase`(?<!\p{L})y~=~(?=[^.;=]{0,30}(?<![\p{L}])[a-cmn](?=x|~(?:[,.;]|$)| \p{L}))${named("a", `(?:-~)?${FACTOR}?`)}~x\^2(?:~${named("b", `[-+]~${FACTOR}?`)}~x(?!\^))?(?:~${named("c", `[-+]~${FACTOR}`)})?(?![\p{L}\d^]|~/)`;

/** Nothing for a letter. */
function factorOf(text: string, missing: number): number | undefined {
  const compact = text.replace(/\s+/g, "");
  if (/[a-z]/.test(compact)) return undefined;
  if (compact === "") return missing;
  return /^[-+]$/.test(compact) ? Number(`${compact}1`) : readNumber(compact);
}

function markCurves(written: string): { text: string; curves: readonly Drawn[]; hasOther: boolean } {
  const curves: Drawn[] = [];
  const text = rewrite(written, OPEN_PARABOLA, ({ a, b, c }) => {
    const factors = [factorOf(a, 1), factorOf(b, 0), factorOf(c, 0)] as const;
    return markOf(curves.push({ kind: "open-parabola", factors }) - 1);
  });
  let hasOther = false;
  let marked = "";
  let done = 0;
  for (const { at, end, equations } of locateFormulas(text)) {
    const found = curvesIn(equations);
    hasOther ||= found.length === 0 || found.includes(undefined);
    const marks = found.flatMap((curve) => (curve ? markOf(curves.push(curve) - 1) : []));
    marked += text.slice(done, at) + marks.join(", ");
    done = end;
  }
  return { text: marked + text.slice(done), curves, hasOther };
}

/** Two equations with a parameter are one line. */
function curvesIn(equations: readonly Equation[]): (Drawn | undefined)[] {
  const found: (Drawn | undefined)[] = [];
  for (let i = 0; i < equations.length; i++) {
    const line = parametricLine(coordinatesFrom(equations.slice(i), "xy"));
    const sum = line ? undefined : differenceOf(equations[i]!);
    found.push(line ?? (sum && (curveOf(sum) ?? pencilOf(sum))));
    if (line) i += 1;
  }
  return found;
}

/** "x = 1 + 2t; y = 3 - t" */
function parametricLine([x, y]: readonly Polynomial[] = []): Line | undefined {
  if (!x || !y || [...x.keys(), ...y.keys()].some((letters) => letters !== "" && letters !== "t"))
    return undefined;
  const [start, step] = ["", "t"].map((letters) => vec2(x.get(letters) ?? 0, y.get(letters) ?? 0));
  return start && step && (step.x !== 0 || step.y !== 0) ? lineAlong(start, step) : undefined;
}

const LINE_LABEL = "[dΔδ∆ℓ]\\d?'?|[a-z]\\d?'?";
/** "d1", "(Δ)", "(C)", "BH" */
const NAME = `(?:\\(~(?:${LINE_LABEL}|[A-Z]\\d?'?)~\\)|(?:${LINE_LABEL}|[A-Z]{2})${END})`;
/** "đường trung trực của BC có phương trình …" doesn't tell of BC, but "song song với BC: …" does. */
const OF = "(?:của|với|qua|trực|góc|song|⊥|//)";
const NOT_OF = `(?<!${OF}\\s(?:(?:các|hai)\\s)?(?:(?:cạnh|đoạn|đoạn thẳng|đường thẳng)\\s)?(?:[A-Z]{2}(?:,|\\svà)\\s)?)`;
const CALLED = `${START}(?:${NAME}(?=~:)|(?![A-Z])${NAME}|${NOT_OF}${NAME})`;
const IS = "~(?:(?:,|:|là|có|lần lượt|theo thứ tự|phương trình|chính tắc|tổng quát|tham số)~){0,7}";
// "d1, d2 lần lượt có phương trình là …, …"
const LISTED = phrase`${START}${named("names", listOf(`(?:đường (?:\\p{Ll}{2,6} ){1,2}|trung tuyến |cạnh )?${NAME}`))}${IS}${named("marks", listOf(MARK))}`;
// "(C) tâm I có phương trình …"
const WITH_CENTRE = phrase`${named("name", "\\(~[A-Z]\\d?'?~\\)")}${named("centre", `~,?~(?:${words("có")}~)?${words("tâm")}~(?:${words("là")}~)?[A-Z]${END}`)}${IS}${named("mark", MARK)}`;
// "d: …", "đường thẳng AB có phương trình …"
const BEFORE = phrase`${named("name", CALLED)}${IS}${named("mark", MARK)}`;
// "hàm số y = 2x + 3 có đồ thị là đường thẳng d", "y = x² (P)"
const BEHIND = phrase`${named("mark", MARK)}~(?:\(~${named("name", `${LINE_LABEL}|[A-Z]\\d?`)}~\)|có đồ thị (?:là )?(?:đường thẳng |parabol )?${named("name", NAME)})`;
const SOME_NAME = phrase`${START}${named("name", `[A-Z]{2}|[A-Z]\\d?'?(?=~\\))|${LINE_LABEL}`)}${END}`;

const namesIn = (text: string): string[] => all(SOME_NAME, text).map(({ name }) => name.replace("∆", "Δ"));

function callCurves(
  text: string,
  curves: readonly Drawn[],
  spare: SpareNames,
): { prose: string; byLabel: Map<string, Drawn>; sides: Side[]; nameless: ReadonlySet<string> } {
  const byLabel = new Map<string, Drawn>();
  const sides: Side[] = [];
  const call = (name: string, mark: string): string => {
    const curve = curves[mark.charCodeAt(0) - FIRST_MARK]!;
    const isSide = /^[A-Z]{2}$/.test(name);
    if (isSide && curve.kind === "line") sides.push({ ends: [name.charAt(0), name.charAt(1)], line: curve });
    else if (!byLabel.has(name)) byLabel.set(name, curve);
    return isStraight(curve) ? name : `(${name})`;
  };
  const plain = rewrite(text, WITH_CENTRE, ({ name, centre, mark }) => `${name}: ${mark}${centre}`);
  const listed = rewrite(plain, LISTED, ({ names, marks, text }) => {
    const [called, given] = [namesIn(names), marks.match(new RegExp(MARK, "g")) ?? []];
    if (called.length !== given.length) return text;
    for (const [i, name] of called.entries()) call(name, given[i]!);
    return names;
  });
  const called = rewrite(listed, BEFORE, ({ name, mark }) => call(namesIn(name)[0] ?? name, mark));
  const labelled = rewrite(called, BEHIND, ({ name, mark }) => call(namesIn(name)[0] ?? name, mark));
  const nameless = new Set<string>();
  const invent = (kind: Drawn["kind"]): string => {
    const name = isStraight({ kind }) ? spare.line() : `C${9 - nameless.size}`;
    nameless.add(name);
    return name;
  };
  const prose = rewrite(labelled, ANY_MARK, ({ mark }) => {
    const { kind } = curves[mark.charCodeAt(0) - FIRST_MARK]!;
    return call(invent(kind), mark);
  });
  return { prose, byLabel, sides, nameless };
}

// ---------------------------------------------------------------------------------------------------------------
// Names of circles and lines

const CIRCLE = words("đường tròn ");
export const CENTRE = about(
  (label: string) =>
    say`\(${label}\)(?: ?,)?(?: có)? tâm (?:là )?(?:điểm )?${pt("I")}|tâm (?:là )?${pt("I")}[^.;]{0,40}? của ${CIRCLE}?\(${label}\)|${START}${pt("I")} là tâm (?:của )?${CIRCLE}?\(${label}\)`,
);
const LABELLED = phrase`${CIRCLE}\(~${named("label", "[A-Z]\\d?'?")}~\)`;
// "Tìm tâm I và bán kính"
const ONLY_CENTRE = say`(?<!phép [^.;]{0,12} )${CENTER_WORD}(?! (?:của )?(?:hình|đối xứng|đường tròn (?:nội|ngoại|bàng))) (?:của )?${CIRCLE}?(?:là )?${pt("I")}`;

function centreOf(label: string, byLabel: ReadonlyMap<string, Drawn>, prose: string): string | undefined {
  const circles = [...byLabel].flatMap(([name, { kind }]) => (kind === "circle" ? name : []));
  const isOnly = circles.length === 1 && all(LABELLED, prose).every(({ label }) => circles.includes(label));
  return (first(CENTRE(label), prose) ?? (isOnly ? first(ONLY_CENTRE, prose) : undefined))?.I;
}

/** "Ox⁺" is the ray Ox, "Ox⁻" the other half of the axis. */
const RAY = /[⁺⁻]$/;
const AXES: ReadonlyMap<string, Line> = new Map([
  ["Ox", lineFrom(0, 1, 0)],
  ["Oy", lineFrom(1, 0, 0)],
  ...["⁺", "⁻"].flatMap((half): [string, Line][] => [
    [`Ox${half}`, lineFrom(0, 1, 0)],
    [`Oy${half}`, lineFrom(1, 0, 0)],
  ]),
]);
const SOME_LINE = phrase`${START}(?:\(~${named("label", LINE_LABEL)}~\)|${named("label", `O[xy][⁺⁻]?|${LINE_LABEL}`)}${END})`;

/** Every name of a line as one small letter. */
function letterLines(
  text: string,
  spare: SpareNames,
  labels: Map<string, string>,
  nameless: ReadonlySet<string>,
): { prose: string; letters: Map<string, string> } {
  const letters = new Map<string, string>();
  const prose = rewrite(text, SOME_LINE, ({ label }) => {
    const known = letters.get(label);
    if (known) return known;
    const letter = /^[a-z]$/.test(label) ? label : spare.line();
    letters.set(label, letter);
    if (!nameless.has(label)) labels.set(letter, label.replace(RAY, ""));
    return letter;
  });
  return { prose, letters };
}
