/** A solved figure as code of the figure language: on axes, with the names of its lines and curves. */
import { distance, type Vec2, vec2 } from "../../../common/vec2";
import { type ConstructionSpec, collectEntityRefs } from "../../plane_model/entities";
import { formatFigureNumber } from "../../plane_model/figure-names";
import type { Intent2d } from "../../plane_model/intents";
import { Resolver2d } from "../../plane_model/resolver";
import { writeFigureCode2d } from "../../plane_model/writer";
import { type Conic, footOn, type Line } from "./curves";
import { Figure } from "./figure";
import type { Told } from "./told";

const SHORTEST_AXES = 5;
const number = formatFigureNumber;

/** `texts` are the numbers of what stands there more than once. */
export function writeCode(
  spec: ConstructionSpec,
  steps: readonly Intent2d[],
  told: Told,
  texts: ReadonlyMap<string, string>,
): string {
  const { labels, hidden } = told.givens;
  const figure = new Figure(new Resolver2d(spec), told.conics);
  const reach = reachOf(spec, figure, told);
  const marks = new Marks();
  const labelOf = (name: string): string | undefined => {
    const number = texts.get(name) ?? "";
    return labels.get(number ? name.charAt(0) : name)?.concat(number);
  };
  for (const { name, kind } of spec.shapes) {
    const label = /^[a-z]\d?$/.test(name) && kind !== "segment" ? labelOf(name) : undefined;
    if (label && !/^O[xy]$/.test(label)) marks.label(label, besideLine(figure.line(name), reach));
  }
  for (const [name, label] of labels)
    if (name.startsWith("(")) marks.label(label, besideCircle(figure, name.slice(1, -1)));
  for (const [name, number] of texts)
    if (/^[A-Z]/.test(name))
      marks.lines.push(`nhan ${name} ${labels.get(name.charAt(0)) ?? name.charAt(0)}${number}`);
  for (const name of told.conics.keys()) marks.conic(figure.conic(name), labels.get(name));
  const code = writeFigureCode2d(spec, { intents: steps, hidden });
  const given = told.givens.located.filter((name) => spec.points.some((point) => point.name === name));
  const lines = [
    code,
    ...marks.lines,
    `truc2d ${reach}`,
    ...(given.length > 0 ? [`toado ${given.join(" ")}`] : []),
    ...(marks.anchors.length > 0 ? [`an ${marks.anchors.join(" ")}`] : []),
  ];
  return lines.join("\n").replace(NAME_IN_CODE, (name) => labels.get(name) ?? name);
}

const NAME_IN_CODE = /(?<![\w'(])[A-Z](?![\w'])/g;

/** Texts and curves that the construction has no words for. */
class Marks {
  readonly lines: string[] = [];
  readonly anchors: string[] = [];

  private anchor({ x, y }: Vec2): string {
    const name = `_n${this.anchors.length + 1}`;
    this.anchors.push(name);
    this.lines.push(`${name} = (${number(x)}, ${number(y)})`);
    return name;
  }

  label(text: string, place: Vec2): void {
    this.lines.push(`nhan ${this.anchor(place)} ${text}`);
  }

  conic(conic: Conic, label: string | undefined): void {
    if (conic.kind === "hyperbola" || Number.isNaN(conic.a)) return;
    if (conic.kind === "ellipse") {
      const { center, a, b } = conic;
      this.lines.push(`elip ${this.anchor(center)} ${number(a)} ${number(b)} xanh`);
      if (label) this.label(label, vec2(center.x + 0.75 * a + 0.3, center.y + 0.75 * b + 0.3));
      return;
    }
    const { vertex, a, lies } = conic;
    this.lines.push(`parabol ${this.anchor(vertex)} ${number(a)} ${lies ? "ngang" : "doc"} xanh`);
    const [far, deep] = [1.6 + 0.35, a * 1.6 ** 2];
    if (label)
      this.label(label, lies ? vec2(vertex.x + deep, vertex.y + far) : vec2(vertex.x + far, vertex.y + deep));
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
  const feet = [...givens.lines.values()].map((line) => footOn(line, vec2(0, 0)));
  const ellipses = [...conics.keys()].flatMap((name) => {
    const conic = figure.conic(name);
    return conic.kind === "ellipse"
      ? [Math.abs(conic.center.x) + conic.a, Math.abs(conic.center.y) + conic.b]
      : [];
  });
  const sizes = [...seen, ...feet].flatMap(({ x, y }) => [Math.abs(x), Math.abs(y)]);
  const farthest = Math.max(0, ...[...sizes, ...rounds, ...ellipses].filter(Number.isFinite));
  return Math.max(SHORTEST_AXES, Math.ceil(farthest) + 1);
}

/** Near the upper or right end of what is seen of the line. */
function besideLine(line: Line, reach: number): Vec2 {
  const foot = footOn(line, vec2(0, 0));
  const [x, y] = [-line.n.y, line.n.x];
  const up = y > 0 || (y === 0 && x > 0) ? 1 : -1;
  const far = 0.8 * Math.sqrt(Math.max(1, reach ** 2 - distance(foot, vec2(0, 0)) ** 2));
  return vec2(
    foot.x + up * far * x + 0.4 * Math.abs(line.n.x),
    foot.y + up * far * y + 0.4 * Math.abs(line.n.y),
  );
}

function besideCircle(figure: Figure, name: string): Vec2 {
  const { center, radius } = figure.circle(name);
  const off = 0.75 * radius + 0.2;
  return vec2(center.x + off, center.y + off);
}

/** Without what served only to find places. */
export function withoutHelpers(spec: ConstructionSpec, dropped: ReadonlySet<string>): ConstructionSpec {
  const isTwin = (name: string): boolean => /_w\d+$/.test(name) || dropped.has(name);
  let { points, shapes } = spec;
  for (;;) {
    const kept = new Set([...points, ...shapes].flatMap(({ name }) => (isTwin(name) ? [] : name)));
    const stays = (entity: Parameters<typeof collectEntityRefs>[0]): boolean =>
      kept.has(entity.name) && collectEntityRefs(entity).every((ref) => kept.has(ref));
    const [nextPoints, nextShapes] = [points.filter(stays), shapes.filter(stays)];
    if (nextPoints.length === points.length && nextShapes.length === shapes.length)
      return { ...spec, points, shapes };
    [points, shapes] = [nextPoints, nextShapes];
  }
}
