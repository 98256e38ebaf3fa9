/** A solved figure as code of the figure language: on axes, with the names of its lines and curves. */
import { distance, type Vec2, vec2 } from "../../../common/vec2";
import { hyperbolaReach } from "../../../figure/view";
import { type ConstructionSpec, collectEntityRefs } from "../../plane_model/entities";
import { formatFigureNumber } from "../../plane_model/figure-names";
import type { Intent2d } from "../../plane_model/intents";
import { Resolver2d } from "../../plane_model/resolver";
import { writeFigureCode2d } from "../../plane_model/writer";
import { type Conic, footOn, type Line } from "./curves";
import { Figure } from "./figure";
import type { Told } from "./told";

/**
 * The least reach the axes get: reachOf rounds the farthest thing up and adds 1, so 3.2 would give
 * 5 anyway, 4.2 gives 6, and an almost empty figure still gets 5.
 */
const SHORTEST_AXES = 5;
/**
 * Inside labelOf a local string of the same name hides this formatter.
 */
const number = formatFigureNumber;

/** `numbers` are those of what stands there more than once. */
export function writeCode(
  spec: ConstructionSpec,
  steps: readonly Intent2d[],
  told: Told,
  numbers: ReadonlyMap<string, string>,
): string {
  const { labels, hidden, located } = told.givens;
  const figure = new Figure(new Resolver2d(spec), told.conics);
  const reach = reachOf(spec, figure, told);
  const seen = spec.points.filter(({ name }) => /^[A-Z]\d?$/.test(name) && !hidden.has(name));
  // The visible points seed the taken places. Each label adds its own place to them, so the order
  // of the calls below decides who gets the better spot: lines, circles, conics, then numbered
  // points.
  const marks = new Marks(
    reach,
    seen.map(({ name }) => figure.point(name)),
  );
  /** "Δ₁", where there are two lines Δ. */
  const labelOf = (name: string): string | undefined => {
    const number = numbers.get(name) ?? "";
    // A numbered name is looked up by its first letter alone and the number is put behind: "d1"
    // with "₁" gives the label of "d" followed by "₁". Without a label the result is undefined and
    // nothing is written.
    return labels.get(number ? name.charAt(0) : name)?.concat(number);
  };
  for (const { name, kind } of spec.shapes) {
    const label = /^[a-z]\d?$/.test(name) && kind !== "segment" ? labelOf(name) : undefined;
    if (label && !/^O[xy]$/.test(label)) marks.label(label, besideLine(figure.line(name), reach));
  }
  // Circles have their labels under a key in brackets, while the figure knows them without: "(C)"
  // is asked for as "C".
  for (const [name, label] of labels)
    if (name.startsWith("(")) marks.label(label, besideCircle(figure, name.slice(1, -1), reach));
  for (const name of told.conics.keys()) marks.conic(figure.conic(name), labels.get(name));
  // These points get their text from `marks` with the number in it, and so they are also listed
  // under `khongten`.
  const several = [...numbers.keys()].filter((name) => /^[A-Z]/.test(name));
  for (const name of several) {
    const letter = name.charAt(0);
    marks.label(
      `${labels.get(letter) ?? letter}${numbers.get(name)}`,
      around(figure.point(name), 0.06 * reach),
    );
  }
  const isDrawn = (name: string): boolean => spec.points.some((point) => point.name === name);
  // The marks are copied into this array here, so every label and conic must have been added
  // before.
  const lines = [
    ...writeFigureCode2d(spec, { intents: steps, hidden, namesLines: false })
      .split("\n")
      .map((line) => colored(line, told)),
    ...marks.lines,
    `truc2d ${reach}`,
    command("toado", located.filter(isDrawn)),
    command("khongten", several),
    command("an", marks.anchors),
  ];
  // Empty commands drop out first. Lines that begin with "nhan" keep their text, as it holds
  // finished labels already, which a second renaming could change.
  return lines
    .filter(Boolean)
    .map((line) =>
      line.startsWith("nhan") ? line : line.replace(NAME_IN_CODE, (name) => labels.get(name) ?? name),
    )
    .join("\n");
}

const command = (word: string, names: readonly string[]): string =>
  names.length > 0 ? `${word} ${names.join(" ")}` : "";

/** Lines and circles that are given are blue, those that are asked for red. */
function colored(line: string, { givens }: Told): string {
  // A line through two points has just one word after `first`. It is blue when `first` is a given
  // line's name with "_p1" behind it, otherwise red; a "duong" of another length stays as it is.
  const [word = "", first = "", ...others] = line.split(" ");
  if (word === "duong" && others.length === 1)
    return `${line} ${/_p1$/.test(first) && givens.lines.has(first.replace(/_p1$/, "")) ? "xanh" : "do"}`;
  return word === "tron" ? `${line} ${givens.circles.has(first) ? "xanh" : "do"}` : line;
}

/**
 * Single capitals standing alone: "M" matches, but "AB", "M1", "M'" and "_n1" do not.
 */
const NAME_IN_CODE = /(?<![\w'])[A-Z](?![\w'])/g;

/** Texts and curves that the construction has no words for. */
class Marks {
  readonly lines: string[] = [];
  readonly anchors: string[] = [];

  /** `taken` are places that have a text already. */
  constructor(
    private readonly reach: number,
    private readonly taken: Vec2[],
  ) {}

  /**
   * Writes the definition at once and returns the name. Callers put the name into a template that
   * is evaluated before their own push, so the definition comes before the line that uses it.
   */
  private anchor({ x, y }: Vec2): string {
    const name = `_n${this.anchors.length + 1}`;
    this.anchors.push(name);
    this.lines.push(`${name} = (${number(x)}, ${number(y)})`);
    return name;
  }

  /** At the first place with room around it, else where there is most. */
  label(text: string, places: readonly Vec2[]): void {
    // Room is capped, so places that are free enough count as equal and the earlier one wins. With
    // reach 10 the cap is 1.2: distances of 1.5 and 3 tie, while 0.9 beats 0.5.
    const room = (place: Vec2): number =>
      Math.min(0.12 * this.reach, ...this.taken.map((other) => distance(place, other)));
    // There is no start value, so `places` must not be empty.
    const place = places.reduce((best, other) => (room(other) > room(best) + 1e-9 ? other : best));
    this.taken.push(place);
    this.lines.push(`nhan ${this.anchor(place)} ${text}`);
  }

  conic(conic: Conic, label: string | undefined): void {
    // A conic without numbers gets neither curve nor label.
    if (Number.isNaN(conic.a)) return;
    if (conic.kind === "hyperbola") {
      const { center, a, b, stands } = conic;
      this.lines.push(
        `hypebol ${this.anchor(center)} ${number(a)} ${number(b)} ${stands ? "doc" : "ngang"} xanh`,
      );
      // Within a branch, and so within the axes.
      const out = 1.5 * a + 0.08 * this.reach;
      // At 1.1b from the axis the branch has risen to about 1.49a, so `out`, at 1.5a and a margin,
      // lies just inside it. When the hyperbola stands, the two offsets change places.
      if (label) this.label(label, stands ? around(center, 1.1 * b, out) : around(center, out, 1.1 * b));
      return;
    }
    if (conic.kind === "ellipse") {
      const { center, a, b } = conic;
      this.lines.push(`elip ${this.anchor(center)} ${number(a)} ${number(b)} xanh`);
      // Since 0.75² + 0.75² = 1.125 is more than 1, these places are outside the ellipse even
      // before the margin is added.
      if (label)
        this.label(label, around(center, 0.75 * a + 0.05 * this.reach, 0.75 * b + 0.05 * this.reach));
      return;
    }
    const { vertex, a, lies } = conic;
    this.lines.push(`parabol ${this.anchor(vertex)} ${number(a)} ${lies ? "ngang" : "doc"} xanh`);
    if (!label) return;
    // The label goes beside an arm at this depth. With reach 10 and a = 0.5 the depth is 5, the
    // arm is √10 ≈ 3.16 from the axis, and the margin makes it 3.96. The sign of `a` picks the
    // side to which the curve opens.
    const deep = 0.5 * this.reach;
    const far = Math.sqrt(deep / Math.abs(a)) + 0.08 * this.reach;
    const up = Math.sign(a) * deep;
    this.label(
      label,
      [far, -far].map((side) =>
        lies ? vec2(vertex.x + up, vertex.y + side) : vec2(vertex.x + side, vertex.y + up),
      ),
    );
  }
}

/** All points and circles, and some of every line, are within the axes. */
function reachOf(spec: ConstructionSpec, figure: Figure, { givens, conics }: Told): number {
  const seen = spec.points.filter(({ name }) => /^[A-Z]$/.test(name)).map(({ name }) => figure.point(name));
  const rounds = spec.shapes.flatMap((shape) => {
    if (!shape.kind.startsWith("circle") && !/incircle|excircle/.test(shape.kind)) return [];
    const { center, radius } = figure.circle(shape.name);
    return [Math.abs(center.x) + radius, Math.abs(center.y) + radius];
  });
  // A line has no end, so its point nearest to the origin stands for it.
  const feet = [...givens.lines.values()].map((line) => footOn(line, vec2(0, 0)));
  const curves = [...conics.keys()].flatMap((name) => {
    const conic = figure.conic(name);
    // A parabola has no bounds either and does not widen the axes.
    if (conic.kind === "parabola") return [];
    const [across, up] =
      conic.kind === "hyperbola"
        ? hyperbolaReach({ ...conic, orient: conic.stands ? "doc" : "ngang" })
        : [conic.a, conic.b];
    return [Math.abs(conic.center.x) + across, Math.abs(conic.center.y) + up];
  });
  const sizes = [...seen, ...feet].flatMap(({ x, y }) => [Math.abs(x), Math.abs(y)]);
  // A single NaN would make the whole maximum NaN, so what has no finite place is left out; the 0
  // covers an empty list.
  const farthest = Math.max(0, ...[...sizes, ...rounds, ...curves].filter(Number.isFinite));
  return Math.max(SHORTEST_AXES, Math.ceil(farthest) + 1);
}

/** On both sides of what is seen of the line, first near its upper end. */
function besideLine(line: Line, reach: number): Vec2[] {
  const foot = footOn(line, vec2(0, 0));
  const [x, y] = [-line.n.y, line.n.x];
  const up = y > 1e-9 || (Math.abs(y) <= 1e-9 && x > 0) ? 1 : -1;
  // Half of the chord that the line cuts from a circle of radius `reach` around the origin: reach
  // 5 and a foot 3 away give 4. The 1 keeps the root real where the foot lies beyond the reach.
  // Lengths here and below need `line.n` to be a unit vector.
  const half = Math.sqrt(Math.max(1, reach ** 2 - distance(foot, vec2(0, 0)) ** 2));
  const off = 0.06 * reach;
  return [0.75, 0.55, -0.75, -0.55, 0.35].flatMap((part) =>
    [off, -off].map((side) =>
      vec2(foot.x + up * part * half * x + side * line.n.x, foot.y + up * part * half * y + side * line.n.y),
    ),
  );
}

function besideCircle(figure: Figure, name: string, reach: number): Vec2[] {
  const { center, radius } = figure.circle(name);
  // The first term alone is the point of the circle at 45°, and the margin moves the text outside.
  return around(center, Math.SQRT1_2 * radius + 0.05 * reach);
}

/** Places in four directions, first to the upper right. */
const around = ({ x, y }: Vec2, dx: number, dy = dx): Vec2[] =>
  [
    [1, 1],
    [-1, 1],
    [1, -1],
    [-1, -1],
  ].map(([right = 1, up = 1]) => vec2(x + right * dx, y + up * dy));

/** Without what served only to find places. */
export function withoutHelpers(spec: ConstructionSpec, dropped: ReadonlySet<string>): ConstructionSpec {
  const isTwin = (name: string): boolean => /_w\d+$/.test(name) || dropped.has(name);
  let { points, shapes } = spec;
  // Dropping one entity can leave another without what it refers to, so passes repeat until
  // nothing goes. A segment on "A_w1" falls in the first pass, a point on that segment in the
  // second.
  for (;;) {
    const kept = new Set([...points, ...shapes].flatMap(({ name }) => (isTwin(name) ? [] : name)));
    const stays = (entity: Parameters<typeof collectEntityRefs>[0]): boolean =>
      kept.has(entity.name) && collectEntityRefs(entity).every((ref) => kept.has(ref));
    const [nextPoints, nextShapes] = [points.filter(stays), shapes.filter(stays)];
    // Filtering only removes, so equal lengths mean that nothing changed, and each further round
    // has fewer entities.
    if (nextPoints.length === points.length && nextShapes.length === shapes.length)
      return { ...spec, points, shapes };
    [points, shapes] = [nextPoints, nextShapes];
  }
}
