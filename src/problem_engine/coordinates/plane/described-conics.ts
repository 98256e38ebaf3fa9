/**
 * Conics that words tell of: "elip (E) có tiêu cự bằng 6 và đi qua M", "parabol y = ax² + bx + 2 có đỉnh I". The
 * figure language draws them with axes along x and y.
 */
import { listOf, named, phrase, rewrite } from "../../text/phrase";
import { END, namesIn, pt, said, say, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { tellAsymptotes, tellFoci, tellParabolaLine, tellVertices } from "./conics";
import { conicCalled } from "./curves";
import type { Figure } from "./figure";
import { CURVE, line, pastJoint, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Told } from "./told";

/**
 * What each term below works on: the letter that stands for the curve in the prose, and the store
 * that takes the conditions on it.
 */
interface Described {
  readonly name: string;
  readonly told: Told;
}

/**
 * Half axes a and b, and c, the distance from centre to focus: a = 5, b = 4 gives √(25 − 16) = 3
 * for an ellipse, while a = 3, b = 4 gives √(9 + 16) = 5 for a hyperbola. An ellipse with b above
 * a gets c = 0 instead of the root of a negative number. A parabola has no such sizes, and NaN
 * keeps conditions on them from holding.
 */
const axesOf = (figure: Figure, name: string): { a: number; b: number; c: number } => {
  const conic = figure.conic(name);
  if (conic.kind === "parabola") return { a: Number.NaN, b: Number.NaN, c: Number.NaN };
  const { a, b } = conic;
  return { a, b, c: Math.sqrt(Math.max(0, conic.kind === "ellipse" ? a * a - b * b : a * a + b * b)) };
};
/**
 * Turns a measure of the axes into the action of a term. Nothing is computed while the text is
 * read: the condition looks the curve up in whichever figure it is given, and is 0 when measure
 * and told value agree. "tiêu cự bằng 6" with a = 5, b = 4 gives 2 · 3 − 6 = 0.
 */
const size =
  (measure: (shape: { a: number; b: number; c: number }) => number) =>
  ({ name, told }: Described, found: { value: string; text: string }): void =>
    told.require(found.text, (figure) => measure(axesOf(figure, name)) - readNumber(found.value));

const THROUGH = term(
  say`(?:đi )?qua (?:các |hai )?(?:điểm )?${named("points", listOf(`[A-Z]${END}`, 1))}`,
  ({ name, told }: Described, { points }) => {
    for (const P of namesIn(points)) told.lies(P, name);
  },
);
const FOCUS = term(
  say`(?:một |hai |các )?tiêu điểm (?:là )?${named("points", listOf(`[A-Z]${END}`, 1))}`,
  ({ name, told }: Described, { points }) => tellFoci(told, namesIn(points), name),
);
/**
 * The same fact as in FOCUS with the words turned round: here the points come before "tiêu điểm",
 * there behind it.
 */
const NAMED_FOCI = term(
  say`nhận (?:hai |các )?(?:điểm )?${named("points", listOf(`[A-Z]${END}`, 1))} (?:làm|là) (?:hai |các )?tiêu điểm`,
  ({ name, told }: Described, { points }) => tellFoci(told, namesIn(points), name),
);
/** As all of them do here. */
const CENTRED = term(
  say`(?:có )?tâm (?:là |tại )?O${END}|trục lớn (?:nằm )?(?:trên|thuộc) (?:đường thẳng )?${named("d", `[a-z]${END}`)}`,
  ({ told }: Described, { text, d }) => {
    // `d` is there only when the second wording matched; "tâm O" adds no condition. A line along x
    // has a normal without x part, so the condition is 0 for Ox.
    if (d) told.require(text, (figure) => figure.line(d).n.x);
  },
);
/** "trên trục nhỏ" */
const ON_AXIS = <Name extends string>(name: Name) =>
  named(name, `(?:~${words("(?:trên|thuộc|nằm trên) trục (?:lớn|nhỏ|bé)")}~)?`);
/** Of ellipses and hyperbolas. */
const WITH_CENTRE: readonly Term<Described>[] = [
  CENTRED,
  term(
    say`(?:độ dài )?trục (?:lớn|thực) (?:dài |có độ dài )?(?:bằng |là )?${value("value")}`,
    size(({ a }) => 2 * a),
  ),
  term(
    say`(?:độ dài )?trục (?:bé|nhỏ|ảo) (?:dài |có độ dài )?(?:bằng |là )?${value("value")}`,
    size(({ b }) => 2 * b),
  ),
  term(
    say`tiêu cự (?:bằng |là )?${value("value")}`,
    size(({ c }) => 2 * c),
  ),
  term(
    say`tâm sai (?:bằng |là )?${value("value")}`,
    size(({ a, c }) => c / a),
  ),
  term(
    say`(?:hình chữ nhật cơ sở (?:của ${CURVE} )?(?:có )?)?chu vi (?:hình chữ nhật cơ sở )?(?:bằng |là )?${value("value")}`,
    size(({ a, b }) => 4 * (a + b)),
  ),
  term(
    say`(?:hình chữ nhật cơ sở (?:của ${CURVE} )?(?:có )?)?diện tích (?:hình chữ nhật cơ sở )?(?:bằng |là )?${value("value")}`,
    size(({ a, b }) => 4 * a * b),
  ),
  term(
    say`(?:một |hai |các )?đỉnh ${ON_AXIS("axis")}(?:là )?${named("points", listOf(`[A-Z]${END}`, 1))}${ON_AXIS("after")}`,
    ({ name, told }, { points, axis, after }) =>
      tellVertices(told, namesIn(points), name, /nhỏ|bé/.test(axis + after)),
  ),
  // "một đường tiệm cận là d"
  term(say`(?:một |hai )?(?:đường )?tiệm cận (?:là )?${line("d")}`, ({ name, told }, { d }) =>
    tellAsymptotes(told, [d], name),
  ),
  THROUGH,
  FOCUS,
  NAMED_FOCI,
];
/**
 * Sizes of axes, focal distance and eccentricity have no place here; the last three terms are
 * shared with the curves that have a centre.
 */
const PARABOLA: readonly Term<Described>[] = [
  term(say`(?:toạ độ )?đỉnh (?:là )?${pt("V")}`, ({ name, told }, { V }) => tellVertices(told, [V], name)),
  term(
    say`(?:nhận )?trục đối xứng (?:là )?${line("d")}|nhận ${line("d")} (?:làm|là) trục đối xứng`,
    ({ name, told }, { d }) =>
      told.require(`${name}: trục ${d}`, (figure) => {
        const { n, d: off } = figure.line(d);
        const conic = figure.conic(name);
        // Two conditions: the axis is upright (n.y = 0) and goes through the vertex. For x = 2
        // with n = (1, 0) and offset −2, a vertex at x = 2 gives [0, 2 − 2], so both hold. A curve
        // of another kind gives NaN, which can't hold.
        return conic.kind === "parabola" ? [n.y, n.x * conic.vertex.x + off] : Number.NaN;
      }),
  ),
  term(say`đường chuẩn (?:là )?${line("d")}`, ({ name, told }, { d }) => tellParabolaLine(told, d, name)),
  THROUGH,
  FOCUS,
  NAMED_FOCI,
];

/** "parabol ε biết ε có đỉnh I": more is told of a curve whose equation is known, in part or as a whole. */
const KNOWN = say`(?:(?:elip|parabol|hypebol|hàm số(?: bậc hai)?|đồ thị(?: hàm số)?) )?${named("name", CURVE)}`;
/**
 * The label is optional, so "elip (E)" and a bare "elip" both open a chain.
 */
const HEAD = say`${said("kind", "elip|parabol|hypebol")}(?: \(${named("label", "[A-Z]\\d?'?")}\))?`;

/** "Viết phương trình chính tắc của elip", when it is there */
const ONLY_DRAWN = say`vẽ (?:elip|parabol|hypebol)(?: ?[.,;] ?|$)`;

/** Ellipses and hyperbolas about the origin with their foci on Ox, parabolas y² = 2px: the forms that exercises call "chính tắc". */
export function describeConics(prose: string, told: Told): string {
  const { spare, labels } = told.givens;
  // From the label in the statement to the letter in the prose: "E" → "ε".
  const called = new Map<string, string>();
  const read = rewriteChains(prose, HEAD, (head) => {
    // A label is opened once. Later mentions keep their text here and get the letter in the
    // rewrite below.
    if (called.has(head.label)) return undefined;
    // The terms file their conditions under this name while the chain is read, so it is needed
    // before. The curve itself can be opened afterwards, since conditions look it up by name when
    // a figure is tried.
    const name = spare.conic();
    const kind = conicCalled(head.kind) ?? "ellipse";
    const own = head.label && `(${head.label})`;
    const end = readChain(kind === "parabola" ? PARABOLA : WITH_CENTRE, prose, head.end, { name, told }, own);
    // Nothing readable follows the head: the text stays as it is and no curve is opened.
    if (end === undefined) return undefined;
    told.openConic(name, kind);
    if (own) {
      called.set(head.label, name);
      // Lets messages to the user say "(E)" instead of the letter.
      labels.set(name, own);
    }
    // The clauses that were read leave the prose; the kind and the letter stay for the rules that
    // read on.
    return { end: pastJoint(prose, end), put: `${head.kind} ${name} ` };
  });
  // This has to wait for the whole first pass: HEAD needs the brackets to find labels, and
  // `called` is complete only then. An unknown label is left alone. A bare "vẽ elip." is dropped
  // if there is a conic to draw, and otherwise stays.
  const text = rewrite(
    rewrite(read, CALLED, ({ label, text }) => called.get(label) ?? text),
    ONLY_DRAWN,
    ({ text }) => (told.conics.size > 0 ? "" : text),
  );
  return rewriteChains(text, KNOWN, ({ text: put, end: from, name }) => {
    // An equation with open factors, such as y = ax² + bx + 2, is kept apart from the finished
    // conics, so both maps are asked.
    const isParabola =
      told.givens.openParabolas.has(name) || told.givens.conics.get(name)?.kind === "parabola";
    const end = readChain(isParabola ? PARABOLA : WITH_CENTRE, text, from, { name, told }, name);
    return end === undefined ? undefined : { end: pastJoint(text, end), put: `${put} ` };
  });
}
/**
 * Spaces inside the brackets are allowed, and so are labels with a digit or a mark, such as "(E1)"
 * and "(E')".
 */
const CALLED = phrase`\(~${named("label", "[A-Z]\\d?'?")}~\)`;
