/**
 * Lines that the statement describes: "đường thẳng e đi qua A và song song với d", "tiếp tuyến của (I) tại A", "đường cao kẻ
 * từ A". Each becomes a step where one says it all, so that the line follows its points when they are dragged; else a line
 * with open places, held by conditions.
 */
import { cross, dot, type Vec2, vec2 } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import { makeDrawLineIntent } from "../../plane_model/intents";
import { degToRad } from "../../text/lengths";
import { before, named, next, rewrite } from "../../text/phrase";
import { END, pt, START, said, say, VALUE, words } from "../../text/say";
import { readNumber } from "../polynomial";
import type { Line } from "./curves";
import type { Condition, Figure } from "./figure";
import { circle, line, pastJoint, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Step, Told } from "./told";

interface Described {
  name: string;
  readonly through: string[];
  /** The lines it is parallel or perpendicular to. */
  readonly directions: { readonly to: string; readonly isParallel: boolean }[];
  readonly tangent: { to?: string; at?: string };
  /** What no step of the construction says. */
  readonly conditions: Condition[];
}

const require = ({ conditions }: Described, text: string, off: (figure: Figure) => number): void => {
  conditions.push({ text, off: (figure) => [off(figure)] });
};

const wayOf = (figure: Figure, name: string): Vec2 => {
  const { n } = figure.line(name);
  return vec2(-n.y, n.x);
};
/** Between two lines that are parallel. */
const gapBetween = (one: Line, other: Line): number =>
  dot(one.n, other.n) < 0 ? one.d + other.d : one.d - other.d;
const vectorOf = (x: string, y: string): Vec2 => unit(vec2(readNumber(x), readNumber(y)));

const TERMS: readonly Term<Described>[] = [
  // "đi qua hai điểm A và B", "qua A"
  term(
    say`(?:(?:luôn )?đi )?qua (?:hai |các )?(?:điểm )?${pt("P")}(?: (?:,|và) (?:điểm )?${pt("Q")})?`,
    ({ through }, { P, Q }) => through.push(P, ...(Q ? [Q] : [])),
  ),
  // "kẻ từ A", "xuất phát từ A"
  term(say`(?:được )?(?:kẻ|vẽ|xuất phát|dựng)? ?từ (?:điểm )?${pt("P")}`, ({ through }, { P }) =>
    through.push(P),
  ),
  term(
    say`${said("how", "song song|cùng phương|vuông góc|//|⊥")} (?:với )?${line("to")}(?:(?<!(?:cắt|gặp)[^.;]{0,90}) tại (?:điểm )?${pt("P")}(?! ?(?:,|và) [A-Z]${END}))?`,
    ({ directions, through }, { how, to, P }) => {
      directions.push({ to, isParallel: !/vuông|⊥/i.test(how) });
      if (P) through.push(P);
    },
  ),
  term(
    say`(?:là tiếp tuyến (?:của|với)|tiếp xúc (?:với )?) ${circle("I")}(?: tại (?:tiếp điểm |điểm )?${pt("T")})?`,
    ({ tangent }, { I, T }) => Object.assign(tangent, { to: I, at: T || undefined }),
  ),
  term(say`hệ số góc (?:bằng |là )?${value("k")}`, (line, { k }) =>
    require(line, `k = ${k}`, (figure) => cross(wayOf(figure, line.name), unit(vec2(1, readNumber(k))))),
  ),
  term(
    say`(?:nhận |một )?(?:vectơ |vec )?(?:\p{Ll} ?= ?)?(?:\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\) (?:làm|là) )?(?:một )?(?:vectơ |vec |vt)?${said("kind", "chỉ phương|pháp tuyến|cp|pt")}(?: (?:là )?(?:vectơ |vec )?(?:\p{Ll} ?=? ?)?\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\))?`,
    (line, { kind, x, y }) =>
      require(line, `${kind} (${x}; ${y})`, (figure) =>
        (/chỉ|cp/i.test(kind) ? cross : dot)(wayOf(figure, line.name), vectorOf(x, y))),
  ),
  // "cách đều hai điểm A, B"
  term(say`cách đều (?:hai )?(?:điểm )?${pt("P")} (?:,|và) ${pt("Q")}`, (line, { P, Q }) =>
    require(line, `cách đều ${P}, ${Q}`, (figure) =>
      Math.abs(figure.off(P, line.name)) - Math.abs(figure.off(Q, line.name))),
  ),
  // "chắn trên hai trục toạ độ những đoạn bằng nhau"
  term(
    say`(?:cắt|chắn) (?:trên )?(?:hai |các )?${line("d")} (?:,|và) ${line("e")}(?: (?:tại|theo|thành))? (?:hai |các |những )?(?:đoạn thẳng|đoạn)(?: có độ dài)? bằng nhau`,
    (line, { text }) =>
      require(line, text, (figure) => {
        const { n } = figure.line(line.name);
        return Math.abs(n.x) - Math.abs(n.y);
      }),
  ),
  // "cách A một khoảng bằng 2", "cách đường thẳng d một khoảng 3"
  term(
    say`cách (?:điểm |tâm )?(?:${pt("P")}|${line("to")})(?: một)?(?: khoảng| đoạn)?(?: cách)?(?: bằng| là)? ${value("far")}`,
    (line, { P, to, far }) => {
      if (to) line.directions.push({ to, isParallel: true });
      require(line, `cách ${P || to} ${far}`, (figure) => {
        const off = P ? figure.off(P, line.name) : gapBetween(figure.line(line.name), figure.line(to));
        return Math.abs(off) - readNumber(far);
      });
    },
  ),
  // "song song và cách đều d, e"
  term(say`(?:song song )?(?:và )?cách đều (?:hai )?${line("d")} (?:,|và) ${line("e")}`, (one, { d, e }) => {
    one.directions.push({ to: d, isParallel: true });
    require(one, `cách đều ${d}, ${e}`, (figure) => {
      const [middle, first, second] = [one.name, d, e].map((name) => figure.line(name));
      const turn = Math.sign(dot(first!.n, second!.n));
      return (
        gapBetween(middle!, first!) * Math.sign(dot(middle!.n, first!.n)) +
        turn * gapBetween(middle!, second!) * Math.sign(dot(middle!.n, second!.n)) * turn
      );
    });
  }),
  // "cắt (I) theo một dây cung có độ dài bằng 4"
  term(
    say`(?:cắt|chắn trên) ${circle("I")} (?:theo )?(?:một )?dây(?: cung)? (?:có )?(?:độ )?dài (?:bằng |là )?${value("long")}`,
    (one, { I, long }) =>
      require(one, `dây ${long}`, (figure) =>
        Math.hypot(figure.off(I, one.name), readNumber(long) / 2) - figure.circle(I).radius),
  ),
  // "tạo với d một góc 45°"
  term(
    say`(?:tạo|hợp) với ${line("to")} (?:một )?góc (?:bằng )?${named("size", VALUE)} ?(?:°|độ)`,
    (line, { to, size }) =>
      require(line, `∠ ${to} = ${size}°`, (figure) =>
        Math.abs(dot(wayOf(figure, line.name), wayOf(figure, to))) - Math.cos(degToRad(readNumber(size)))),
  ),
];

/** What only follows the word "tiếp tuyến". */
const TANGENT_TERMS: readonly Term<Described>[] = [
  // Of the only circle
  term(say`(?:của|đến|tới|với) đường tròn(?: này| đó| trên| đã cho)?(?! ?\()`, () => undefined),
  term(say`(?:của|đến|tới|với) ${circle("I")}`, ({ tangent }, { I }) => Object.assign(tangent, { to: I })),
  term(
    say`tại (?:tiếp điểm |điểm )?${pt("T")}|(?:có |với )?tiếp điểm (?:là )?${pt("T")}`,
    ({ tangent }, { T }) => Object.assign(tangent, { at: T }),
  ),
  ...TERMS,
];

// ---------------------------------------------------------------------------------------------------------------
// Which lines are described

/** "đường thẳng e …", "hai tiếp tuyến …"; the letter of a line without a name is given to it. */
const HEAD = say`(?:các |hai |những |một )?${said("kind", "đường thẳng|tiếp tuyến")}(?: ${said("again", "này|đó|ấy|nói trên")})?(?: ${named("name", `[a-z]${END}`)})?|(?<=(?:^|[.;,]|và|cho|rằng) ?)${named("name", `[a-z]${END}`)}`;

/** "hai đường thẳng đó cắt nhau tại C", "chúng cắt nhau tại C", where there are just two */
const BOTH = say`(?:(?:hai|các) (?:đường thẳng|${said("round", "đường tròn")})(?: (?:này|đó|ấy|trên|đã cho)| ?(?=cắt|vuông góc|song song|tiếp xúc|[.,;]|$))|${said("they", "chúng")} (?=cắt|vuông góc|song song|tiếp xúc))`;
// "… và cắt d theo thứ tự tại A và B"
const BOTH_CUT = say` ?(?:,|và|, và) (?:cùng )?cắt (?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:lần lượt|theo thứ tự) tại ${pt("A")} (?:,|và) ${pt("B")}`;

/** At the point where two circles touch, it is the tangent of either. */
const COMMON_TANGENT = say`tiếp tuyến chung ${named("name", `(?:[a-z]${END})?`)} ?(?:của (?:hai đường tròn(?: này| đó)?|chúng|\([A-Z]\) và \([A-Z]\)) )?tại (?:tiếp điểm |điểm )?${pt("K")}`;

function nameBoth(prose: string, { circles, givens: { lines, labels } }: Told): string {
  const straight = [...lines.keys()].filter((name) => !/^O[xy]$/.test(labels.get(name) ?? ""));
  const round = [...circles].map((name) => `(${name})`);
  const named = rewrite(prose, BOTH, (found) => {
    const [one, two, more] = found.round ? round : found.they ? [...straight, ...round] : straight;
    return one && two && !more ? `${one} và ${two} ` : found.text;
  });
  const [one, two] = straight;
  if (round.length === 2)
    return rewrite(
      named,
      COMMON_TANGENT,
      ({ name, K }) => `tiếp tuyến ${name} của ${round[0]} tại ${K}. ${round.join(" và ")} tiếp xúc tại ${K}`,
    );
  if (!one || !two || named === prose) return named;
  return rewrite(named, BOTH_CUT, ({ d, A, B }) => `. ${one} cắt ${d} tại ${A}. ${two} cắt ${d} tại ${B}`);
}

// "Qua A kẻ đường thẳng song song với d", "Từ M vẽ các tiếp tuyến đến (I)"
const THROUGH_FIRST = say`(?:qua|từ) (?:điểm )?${pt("P")} ?,? (?:ta )?(?:kẻ|vẽ|dựng) (?:một |hai |các )?${named("line", `${words("(?:đường thẳng|tiếp tuyến)")}(?:~[a-z]${END})?`)}(?! ?[A-Z]{2})`;

const ON = say`${START}[A-Z] (?:nằm )?(?:trên|thuộc|∈) $`;
/** "đường thẳng đi qua A và B có phương trình d" */
const EQUATION = say` ?,? (?:lần lượt )?có phương trình (?:là )?:? ?(?:đường thẳng )?${named("name", `[a-z]${END}`)}`;

// "Hai tiếp tuyến của (I) tại A và B cắt nhau tại K"
const TANGENTS_MEET = say`(?:các |hai )?tiếp tuyến (?:(?:của|với|đến) ${circle("I")} )?tại (?:(?:các |hai )?(?:điểm |tiếp điểm ))?${pt("A")} (?:,|và) (?:tại )?${pt("B")} (?:(?:của|với) ${circle("I")} )?cắt nhau (?:tại|ở) (?:điểm )?${pt("K")}`;

function splitTangents(text: string, { givens: { spare } }: Told): string {
  return rewrite(text, TANGENTS_MEET, ({ I, A, B, K }) => {
    const [one, other] = [spare.line(), spare.line()];
    const of = I && `của (${I}) `;
    return `tiếp tuyến ${one} ${of}tại ${A}. tiếp tuyến ${other} ${of}tại ${B}. ${one} cắt ${other} tại ${K}`;
  });
}

export function readLines(text: string, told: Told): string {
  const prose = rewrite(
    nameBoth(splitTangents(text, told), told),
    THROUGH_FIRST,
    ({ P, line }) => `vẽ ${line} đi qua ${P}`,
  );
  /** "Tiếp tuyến này cắt …" */
  let last = "";
  return rewriteChains(prose, HEAD, (head) => {
    const known = head.name || (head.again && last);
    // "M trên d cách đều …" tells of M, when d is known.
    if (told.givens.lines.has(known) && ON.test(before(prose, head.at))) return undefined;
    const isTangent = /tuyến/i.test(head.kind);
    const line: Described = {
      name: known || told.givens.spare.line(),
      through: [],
      directions: [],
      tangent: {},
      conditions: [],
    };
    const described = readChain(isTangent ? TANGENT_TERMS : TERMS, prose, head.end, line, head.name);
    const equation = described === undefined ? undefined : next(EQUATION, prose, described);
    const end = equation?.end ?? described;
    if (equation && known) told.coincide(known, equation.name);
    else if (equation) line.name = equation.name;
    if (end === undefined && !(known && head.kind)) return undefined;
    if (end !== undefined) {
      if (isTangent) line.tangent.to ??= onlyCircle(told);
      define(line, told);
    }
    last = line.name;
    return { end: pastJoint(prose, end ?? head.end), put: `đường thẳng ${last} ` };
  });
}

const onlyCircle = ({ circles }: Told): string | undefined =>
  circles.size === 1 ? [...circles][0] : undefined;

function define(line: Described, told: Told): void {
  const { name, conditions } = line;
  const step = stepOf(line);
  const { at = "", to = "" } = line.tangent;
  // Of a tangent at M nobody says that M is on the circle.
  if (at && to && !told.givens.located.includes(at)) told.lies(at, `(${to})`);
  if (step && (conditions.length === 0 || told.givens.lines.has(name))) {
    told.conditions.push(...conditions);
    told.defineLine(name, step);
    return;
  }
  if (!told.givens.lines.has(name)) told.steps.push(...told.openLine(name));
  told.conditions.push(...conditions);
  const { through, directions, tangent } = line;
  for (const P of [...through, ...(tangent.at ? [tangent.at] : [])]) told.lies(P, name);
  for (const { to, isParallel } of directions)
    told.require(`${name} ${isParallel ? "//" : "⊥"} ${to}`, (figure) =>
      (isParallel ? cross : dot)(wayOf(figure, name), wayOf(figure, to)),
    );
  const { to: center } = tangent;
  if (center && tangent.at) told.touches(center, name, tangent.at);
  else if (center)
    told.require(`${name} tiếp xúc (${center})`, (figure) => {
      const { radius } = figure.circle(center);
      return Math.abs(figure.off(center, name)) - radius;
    });
}

/** The one step that says all of it. */
function stepOf({ through: [A, B], directions: [direction, more], tangent }: Described): Step | undefined {
  if (tangent.to && tangent.at && !direction && !A) {
    const { to: circle, at: through } = tangent;
    return (name) => makeDrawLineIntent(name, "tangentAt", { through, circle });
  }
  if (tangent.to || more || !A) return undefined;
  if (B) return direction ? undefined : (name) => makeDrawLineIntent(name, "lineThrough", { points: [A, B] });
  if (!direction) return undefined;
  const { to, isParallel } = direction;
  return (name) =>
    makeDrawLineIntent(name, isParallel ? "parallelThrough" : "perpThrough", { through: A, to });
}
