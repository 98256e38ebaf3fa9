/**
 * Ellipses and parabolas: their foci, vertices and directrices, where others meet them, and those that only words tell of:
 * "elip (E) có tiêu cự bằng 6 và đi qua M". The figure language draws them with axes along x and y.
 */
import { cross, dot, sub, vec2 } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import { degToRad } from "../../text/lengths";
import { listOf, named, phrase, rewrite } from "../../text/phrase";
import { END, namesIn, pt, START, said, say, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { directrixOf, fociOf } from "./curves";
import type { Figure } from "./figure";
import { CURVE, line, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Told } from "./told";

// ---------------------------------------------------------------------------------------------------------------
// Told in words

interface Described {
  readonly name: string;
  readonly told: Told;
}

const ellipseOf = (figure: Figure, name: string): { a: number; b: number; c: number } => {
  const conic = figure.conic(name);
  const { a, b } = conic.kind === "ellipse" ? conic : { a: Number.NaN, b: Number.NaN };
  return { a, b, c: Math.sqrt(Math.max(0, a * a - b * b)) };
};
const size =
  (measure: (shape: { a: number; b: number; c: number }) => number) =>
  ({ name, told }: Described, found: { value: string; text: string }): void =>
    told.require(found.text, (figure) => measure(ellipseOf(figure, name)) - readNumber(found.value));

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
const NAMED_FOCI = term(
  say`nhận (?:hai |các )?(?:điểm )?${named("points", listOf(`[A-Z]${END}`, 1))} (?:làm|là) (?:hai |các )?tiêu điểm`,
  ({ name, told }: Described, { points }) => tellFoci(told, namesIn(points), name),
);
const ELLIPSE: readonly Term<Described>[] = [
  term(
    say`(?:độ dài )?trục lớn (?:dài |có độ dài )?(?:bằng |là )?${value("value")}`,
    size(({ a }) => 2 * a),
  ),
  term(
    say`(?:độ dài )?trục (?:bé|nhỏ) (?:dài |có độ dài )?(?:bằng |là )?${value("value")}`,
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
    say`(?:một |hai |các )?đỉnh (?:trên trục (?:lớn|nhỏ|bé) |thuộc trục (?:lớn|nhỏ|bé) )?(?:là )?${named("points", listOf(`[A-Z]${END}`, 1))}`,
    ({ name, told }, { points }) => {
      for (const P of namesIn(points)) {
        told.lies(P, name);
        told.require(`${P} ∈ trục`, (figure) => figure.point(P).x * figure.point(P).y);
      }
    },
  ),
  THROUGH,
  FOCUS,
  NAMED_FOCI,
];
const PARABOLA: readonly Term<Described>[] = [
  term(say`đường chuẩn (?:là )?${line("d")}`, ({ name, told }, { d }) => tellDirectrix(told, d, name)),
  THROUGH,
  FOCUS,
  NAMED_FOCI,
];

const HEAD = say`${said("kind", "elip|parabol")}(?: \(${named("label", "[A-Z]\\d?'?")}\))?`;

/** Ellipses about the origin with their foci on Ox, parabolas y² = 2px: the forms that exercises call "chính tắc". */
function describeConics(prose: string, told: Told): string {
  const { spare, labels } = told.givens;
  const called = new Map<string, string>();
  const read = rewriteChains(prose, HEAD, (head) => {
    if (called.has(head.label)) return undefined;
    const name = spare.conic();
    const isEllipse = /elip/i.test(head.kind);
    const own = head.label && `(${head.label})`;
    const end = readChain(isEllipse ? ELLIPSE : PARABOLA, prose, head.end, { name, told }, own);
    if (end === undefined) return undefined;
    told.openConic(name, isEllipse);
    if (own) {
      called.set(head.label, name);
      labels.set(name, own);
    }
    return { end, put: `${head.kind} ${name}` };
  });
  return rewrite(read, CALLED, ({ label, text }) => called.get(label) ?? text);
}
const CALLED = phrase`\(~${named("label", "[A-Z]\\d?'?")}~\)`;

// ---------------------------------------------------------------------------------------------------------------
// Points and lines that belong to them

const OF = `(?:~${words("của (?:elip|parabol|đồ thị)?")}~(?<curve>${CURVE}))?` as const;
const POINTS = named("points", listOf(`[A-Z]${END}`, 1));
// "F là tiêu điểm của ε", "hai tiêu điểm F, G"
const FOCI = say`${POINTS} (?:lần lượt )?là (?:các |hai )?tiêu điểm${OF}|(?:các |hai |một )?tiêu điểm (?:là )?${POINTS}${OF}`;
const VERTEX = say`${START}${pt("V")} là (?:toạ độ )?đỉnh(?: của)?(?: parabol)? ${named("curve", CURVE)}|(?:có )?đỉnh (?:là )?${pt("V")}(?: của parabol ${named("curve", CURVE)})?`;
const DIRECTRIX = say`đường chuẩn(?: ${named("d", `[a-z]${END}`)})?${OF}`;
// "M nhìn hai tiêu điểm dưới một góc vuông"
const SEES_FOCI = say`(?:điểm )?${pt("M")}${named("lead", `(?:~${words("(?:thuộc|trên|nằm trên)")}~${CURVE})?`)} (?:luôn )?nhìn (?:hai|các) tiêu điểm${OF} dưới (?:một )?góc (?:vuông|${named("size", "\\d+")} ?(?:°|độ))`;

function tellView(told: Told, name: string, curve: string, degrees: number): void {
  told.require(`${name} nhìn tiêu điểm ${curve}`, (figure) => {
    const [one, other] = fociOf(figure.conic(curve)).map((focus) => unit(sub(focus, figure.point(name))));
    return one && other ? dot(one, other) - Math.cos(degToRad(degrees)) : Number.NaN;
  });
}

function tellFoci(told: Told, names: readonly string[], curve: string): void {
  for (const [i, name] of names.entries())
    told.require(`${name}: tiêu điểm ${curve}`, (figure) => {
      const foci = fociOf(figure.conic(curve));
      const focus = foci.at(names.length > 1 ? i : -1) ?? vec2(Number.NaN, 0);
      const { x, y } = figure.point(name);
      // Which of two foci a lone name means is for the other data to say.
      return names.length >= foci.length
        ? [x - focus.x, y - focus.y]
        : [Math.abs(x) - Math.abs(focus.x), y - focus.y];
    });
}

function tellDirectrix(told: Told, name: string, curve: string): void {
  if (!told.givens.lines.has(name)) told.steps.push(...told.openLine(name));
  told.require(`${name}: đường chuẩn ${curve}`, (figure) => {
    const conic = figure.conic(curve);
    if (conic.kind !== "parabola") return Number.NaN;
    const [one, other] = [figure.line(name), directrixOf(conic)];
    return [cross(one.n, other.n), dot(one.n, other.n) < 0 ? one.d + other.d : one.d - other.d];
  });
}

/** The curve that a phrase means: the one it names, else the only one. */
const curveOf = (told: Told, name: string): string | undefined =>
  name || (told.conics.size === 1 ? [...told.conics.keys()][0] : undefined);

export function readConics(text: string, told: Told): string {
  const described = describeConics(text, told);
  if (told.conics.size === 0) return described;
  const withViews = rewrite(described, SEES_FOCI, ({ M, lead, curve, size, text }) => {
    const conic = curveOf(told, curve);
    if (conic) tellView(told, M, conic, Number(size || 90));
    return conic ? M + lead : text;
  });
  const withFoci = rewrite(withViews, FOCI, ({ points, curve, text }) => {
    const conic = curveOf(told, curve);
    if (conic) tellFoci(told, namesIn(points), conic);
    return conic ? points : text;
  });
  const withVertex = rewrite(withFoci, VERTEX, ({ V, curve, text }) => {
    const conic = curveOf(told, curve);
    if (!conic) return text;
    told.require(`${V}: đỉnh ${conic}`, (figure) => {
      const known = figure.conic(conic);
      const { x, y } = figure.point(V);
      return known.kind === "parabola" ? [x - known.vertex.x, y - known.vertex.y] : figure.off(V, conic);
    });
    return V;
  });
  return rewrite(withVertex, DIRECTRIX, ({ d, curve, text }) => {
    const conic = curveOf(told, curve);
    if (!conic) return text;
    const name = d || told.givens.spare.line();
    tellDirectrix(told, name, conic);
    return `đường thẳng ${name}`;
  });
}
