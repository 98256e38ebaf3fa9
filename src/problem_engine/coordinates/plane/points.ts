/**
 * What is said of points in coordinates: "M thuộc ε có hoành độ bằng 2", "A có tung độ dương", "N cách đều d và e". A point so
 * told has no step of its own; conditions find it.
 */
import { cross, sub, type Vec2 } from "../../../common/vec2";
import { listOf, named, rewrite } from "../../text/phrase";
import { END, namesIn, pt, run, START, said, say, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { circle, line, locus, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Told } from "./told";

interface Subject {
  readonly names: readonly string[];
  readonly told: Told;
}

const coordinateOf = (axis: string): "x" | "y" => (/hoành/i.test(axis) ? "x" : "y");

type Sign = (value: number, than: number) => boolean;
const SIGNS = new Map<string, Sign>([
  ["dương", (value) => value > 0],
  ["âm", (value) => value < 0],
  ["không âm", (value) => value >= -1e-9],
  ["không dương", (value) => value <= 1e-9],
  ["nguyên", (value) => Math.abs(value - Math.round(value)) < 1e-6],
]);
/** These need a number. */
const COMPARISONS = new Map<string, Sign>([
  ["lớn hơn", (value, than) => value > than],
  [">", (value, than) => value > than],
  ["nhỏ hơn", (value, than) => value < than],
  ["bé hơn", (value, than) => value < than],
  ["<", (value, than) => value < than],
]);
const anyOf = (signs: ReadonlyMap<string, Sign>): string =>
  [...signs.keys()].sort((a, b) => b.length - a.length).join("|");
/** The signs of x and y. */
const QUADRANTS = new Map([
  ["nhất", [1, 1]],
  ["i", [1, 1]],
  ["hai", [-1, 1]],
  ["ii", [-1, 1]],
  ["ba", [-1, -1]],
  ["iii", [-1, -1]],
  ["tư", [1, -1]],
  ["iv", [1, -1]],
] as const);
const AXIS = said("axis", "hoành độ|tung độ");

const TERMS: readonly Term<Subject>[] = [
  // On a side a point has its place between the ends, which the rules see to.
  term(
    say`(?:(?:là )?(?:một |các |hai )?điểm )?(?:di động |thay đổi |bất k[ìỳ] )?(?:thuộc|nằm trên|ở trên|trên|∈) (?!(?:cạnh|đoạn|tia) )${locus("place")}(?! (?:lấy|kẻ|vẽ))`,
    ({ names, told }, { place }) => {
      for (const name of names) told.lies(name, place);
    },
  ),
  // "C nằm phía trên đường thẳng AB"
  term(
    say`(?:nằm |ở )?(?:(?:phía|bên) ${said("side", "trên|trái|phải")}|(?:phía )?${said("side", "dưới")}) (?:của |so với )?${line("d")}`,
    ({ names, told }, { side, d, text }) => {
      const along = /trái|phải/i.test(side) ? "x" : "y";
      const sign = /trên|phải/i.test(side) ? 1 : -1;
      for (const name of names)
        told.demand(`${name} ${text}`, (figure) => sign * figure.off(name, d) * figure.line(d).n[along] > 0);
    },
  ),
  // "A có tung độ lớn hơn tung độ của B", "A nằm bên trái B"
  term(
    say`(?:${AXIS} ${said("than", "lớn|nhỏ|bé")} hơn (?:(?:hoành|tung) độ )?(?:của )?|(?:nằm )?(?:(?:phía|bên) )?${said("side", "trên|dưới|trái|phải")} (?:của |so với )?)(?:điểm )?${pt("P")}`,
    ({ names, told }, { axis, than, side, P, text }) => {
      const along = axis ? coordinateOf(axis) : /trái|phải/i.test(side) ? "x" : "y";
      const isMore = /lớn|trên|phải/i.test(than || side);
      for (const name of names)
        told.demand(`${name} ${text}`, (figure) => {
          const [own, other] = [figure.point(name)[along], figure.point(P)[along]];
          return isMore ? own > other : own < other;
        });
    },
  ),
  term(
    say`(?:đều )?${AXIS} (?:${said("sign", anyOf(SIGNS))}|${said("sign", anyOf(COMPARISONS))} ${value("than")})`,
    ({ names, told }, { axis, sign, than }) => {
      const holds = (SIGNS.get(sign.toLowerCase()) ?? COMPARISONS.get(sign.toLowerCase()))!;
      for (const name of names)
        told.demand(`${name}: ${axis} ${sign} ${than}`, (figure) =>
          holds(figure.point(name)[coordinateOf(axis)], readNumber(than)),
        );
    },
  ),
  // "M có hoành độ bằng hoành độ của A", "M có cùng hoành độ với A"
  term(
    say`(?:${AXIS} (?:bằng|là) (?:hoành|tung) độ (?:của )?(?:điểm )?${pt("P")}|cùng ${AXIS} (?:với )?(?:điểm )?${pt("P")})`,
    ({ names, told }, { axis, P }) => {
      for (const name of names)
        told.require(
          `${name}: ${axis} ${P}`,
          (figure) => figure.point(name)[coordinateOf(axis)] - figure.point(P)[coordinateOf(axis)],
        );
    },
  ),
  term(say`${AXIS} (?:bằng |là )?${value("value")}`, ({ names, told }, { axis, value }) => {
    for (const name of names)
      told.require(
        `${name}: ${axis} ${value}`,
        (figure) => figure.point(name)[coordinateOf(axis)] - readNumber(value),
      );
  }),
  term(
    say`(?:thuộc|nằm trong|nằm ở|ở|trong) góc phần tư (?:thứ )?${said("which", `(?:${[...QUADRANTS.keys()].join("|")})(?!\\p{L})`)}`,
    ({ names, told }, { which }) => {
      const [right, up] = QUADRANTS.get(which.toLowerCase() as "i") ?? [1, 1];
      for (const name of names)
        told.demand(`${name}: góc phần tư ${which}`, (figure) => {
          const { x, y } = figure.point(name);
          return x * right > 0 && y * up > 0;
        });
    },
  ),
  term(
    say`cách đều (?:cả )?(?:hai |ba |các )?(?:điểm |đỉnh )?${named("others", listOf(`[A-Z]${END}`))}`,
    ({ names, told }, { others }) => {
      const [P = "", ...more] = namesIn(others);
      for (const name of names)
        for (const Q of more)
          told.require(
            `${name}${P} = ${name}${Q}`,
            (figure) => figure.distance(name, P) - figure.distance(name, Q),
          );
    },
  ),
  term(say`cách đều (?:hai |các )?${line("d")} (?:,|và) ${line("e")}`, ({ names, told }, { d, e }) => {
    for (const name of names)
      told.require(
        `${name} cách đều ${d}, ${e}`,
        (figure) => Math.abs(figure.off(name, d)) - Math.abs(figure.off(name, e)),
      );
  }),
  term(
    say`cách (?:điểm )?${pt("P")}(?: một)?(?: khoảng| đoạn)?(?: cách)?(?: bằng| là)? ${value("far")}`,
    ({ names, told }, { P, far }) => {
      for (const name of names)
        told.require(`${name}${P} = ${far}`, (figure) => figure.distance(name, P) - readNumber(far));
    },
  ),
  term(
    say`cách ${line("d")}(?: một)?(?: khoảng| đoạn)?(?: cách)?(?: bằng| là)? ${value("far")}`,
    ({ names, told }, { d, far }) => {
      for (const name of names)
        told.require(`${name} cách ${d} ${far}`, (figure) => Math.abs(figure.off(name, d)) - readNumber(far));
    },
  ),
  term(
    say`(?:nằm |ở )?(?:phía |bên )?${said("side", "trong|ngoài")} (?:của )?${circle("I")}`,
    ({ names, told }, { side, I }) => {
      for (const name of names)
        told.demand(`${name} ${side} (${I})`, (figure) => {
          const { radius } = figure.circle(I);
          return /trong/i.test(side) ? figure.distance(name, I) < radius : figure.distance(name, I) > radius;
        });
    },
  ),
  term(
    say`(?:nằm |ở )?(?:phía |bên )?${said("side", "trong|ngoài")} (?:của )?(?:tam giác|tứ giác|hình(?: \p{Ll}+){1,2}) ${run("of", 3, 4)}`,
    ({ names, told }, { side, of }) => {
      for (const name of names)
        told.demand(
          `${name} ${side} ${of}`,
          (figure) => isInside(figure.point(name), [...of].map(figure.point)) === /trong/i.test(side),
        );
    },
  ),
  term(say`khác ${pt("P")}`, ({ names, told }, { P }) => {
    for (const name of names) told.demand(`${name} ≠ ${P}`, (figure) => figure.distance(name, P) > 1e-4);
  }),
];

/** All sides of a convex polygon have the point on one hand. */
const isInside = (point: Vec2, corners: readonly Vec2[]): boolean =>
  new Set(
    corners.map((corner, i) =>
      Math.sign(cross(sub(corners[(i + 1) % corners.length]!, corner), sub(point, corner))),
    ),
  ).size === 1;

/** "điểm M", "hai điểm B, C"; "hình chiếu của A, B trên d" doesn't say that they are there. */
const OF_OTHERS = `${words("(?:của|với|từ|qua|giữa|đến|tới|lên) (?:các |hai )?(?:điểm |đỉnh )?")}(?:[A-Z]~(?:,|và)~){0,3}`;
const AT = words("(?:tại|là|bởi) (?:điểm )?");
const HEAD = say`(?<!${OF_OTHERS})(?<!${AT})${START}${named("names", listOf(`[A-Z]${END}`, 1))}`;

// "các điểm B và C lần lượt thuộc d và e"
const RESPECTIVELY = say`${pt("B")} (?:,|và) ${pt("C")} (?:lần lượt|theo thứ tự) (?:thuộc|nằm trên|trên) (?:các |hai )?${line("d")} (?:,|và) ${line("e")}`;

// "Trên d lấy điểm M", "Trên đường tròn (I), lấy hai điểm A, B"
const TAKEN = say`trên ${locus("place")} ?,? (?:ta )?${named("verb", `${words("lấy|chọn|cho|có|tìm")}(?:~${words("(?:các |hai |một )?điểm")})?`)} ${named("names", listOf(`[A-Z]${END}`, 1))}`;

export function readPoints(prose: string, told: Told): string {
  const taken = rewrite(prose, TAKEN, ({ place, verb, names, text }) => {
    if (/[A-Z]{2}/.test(place)) return text;
    for (const name of namesIn(names)) told.lies(name, place);
    return `${verb} ${names}`;
  });
  const text = rewrite(taken, RESPECTIVELY, ({ B, C, d, e, text }) => {
    if (/[A-Z]/.test(d + e)) return text;
    told.lies(B, d);
    told.lies(C, e);
    return `${B}, ${C}`;
  });
  return rewriteChains(text, HEAD, (head) => {
    const names = namesIn(head.names);
    // "… có A, B và C có tung độ dương": nothing new is told of A and B, whose coordinates are known.
    const open = names.filter((name) => !told.givens.located.includes(name));
    const end = readChain(TERMS, text, head.end, { names: open.length > 0 ? open : names, told }, head.text);
    return end === undefined ? undefined : { end, put: head.text };
  });
}
