/**
 * Circles and balls that a statement speaks of, though it tells no more than their centre, or only a proof needs them. They join the
 * finished figure where its points lie on them.
 */
import { compileFigureCode } from "../../figure/compile";
import type { CompiledFigure } from "../../figure/types";
import { distance } from "../../figure/vector";
import { findNearestTriangle } from "../checks/plane-phrases/which-figure";
import { NAME_END, POINT, splitPointLabels, splitPointList } from "../text/labels";
import { about, all, listOf, named, opt, phrase } from "../text/phrase";

const CORNERS = `(?:${POINT()}){3,8}${NAME_END}`;
/** "O là tâm đường tròn ngoại tiếp tam giác ABC", "P, Q là tâm đường tròn nội tiếp các tam giác ABH, ACH" */
const AROUND = phrase`
  đường~tròn ${named("kind", "ngoại|nội")}~tiếp
    (?: (?:của )?${opt("các|hai")}(?:(?:tam|tứ|ngũ|lục|đa)~giác(?: đều)?|hình [^A-Z.,;]{1,20}) ${named("figures", listOf(`(?:tam~giác )?${CORNERS}`, 1))}|(?=~(?:[.,;]|$)))
`;
/** "HK là tiếp tuyến của đường tròn đường kính AI" */
const ON_DIAMETER = phrase`
  (?<!nửa )đường~tròn (?:có )?đường~kính ${named("diameters", listOf(`(?:${POINT()}){2}${NAME_END}`, 1))}
`;
/**
 * "FD là tiếp tuyến của đường tròn (E; ED)", "Đường tròn tâm O bán kính OA đi qua những điểm nào?"; but "hai tiếp tuyến với đường tròn
 * (B, C là các tiếp điểm)" names no radius.
 */
const ABOUT_CENTRE = phrase`
  (?<!nửa )[Đđ]ường~tròn (?:tâm |\()${named("centre", POINT())}
    (?:~[;,]~(?=(?:${POINT()}){2}~\))|,? (?:và |có )?bán kính |,? (?:đi )?qua (?=${POINT()}${NAME_END}))${named("radius", `(?:${POINT()}){1,2}`)}${NAME_END}
`;
/** "A, P, Q, M cùng nằm trên một đường tròn, xác định tâm O của đường tròn đó" */
const THROUGH = phrase`
  ${named("points", listOf(`${POINT()}${NAME_END}`, 4))} (?:cùng )?(?:thuộc|nằm trên) ${opt("cùng")}${opt("một")}đường~tròn
`;
/** "Tính bán kính đường tròn đi qua A, B, E" */
const BY_POINTS = phrase`
  [Đđ]ường~tròn (?:đi )?qua (?:(?:cả )?(?:các|ba|bốn|3|4) )?(?:điểm |đỉnh )?${named("points", listOf(`${POINT()}${NAME_END}`, 3))}
`;
const IS_CENTRE = about`(?:tâm $1${NAME_END}|(?<!\p{L})$1 là tâm)`;
/** "Chứng minh I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD" */
const BALL = phrase`
  tâm (?:của )?(?:mặt|hình|khối)~cầu ngoại~tiếp
    (?: ${opt("hình|khối")}[^A-Z.,;]{1,20} ${named("corners", `(?:${POINT()}\\.?){4,8}`)})?
`;

/** The code that a finished figure lacks. */
export function writeSpokenCircles(code: string, text: string): string[] {
  const figure = compileFigureCode(code);
  if (figure.axes) return [];
  if (figure.is3d) return writeBall(figure, text);
  const written: string[] = [];
  const draw = (points: readonly string[], construction: string, isInside = false) => {
    if (!points.every((name) => figure.pts.has(name))) return;
    const [centre, foot] = [`_s${written.length}`, `_t${written.length}`];
    const lines = [
      `${centre} = ${construction}(${points.slice(0, 3).join(", ")})`,
      ...(isInside ? [`${foot} = hinhchieu(${centre}, ${points[0]}, ${points[1]})`] : []),
      `tron ${centre} ${isInside ? foot : points[0]}`,
      `an ${centre}${isInside ? ` ${foot}` : ""}`,
    ];
    const drawn = compileFigureCode([code, ...written, ...lines].join("\n"));
    if (isNew(drawn, isInside ? [] : points)) written.push(...lines);
  };
  for (const { kind, figures, at } of all(AROUND, text)) {
    const named = figures.match(FIGURE)?.map(splitPointLabels) ?? [findNearestTriangle(text, 0, at) ?? []];
    for (const corners of named)
      if (kind === "ngoại" && corners.length > 2) draw(corners, "tamngoai");
      else if (corners.length === 3) draw(corners, "tamnoi", true);
  }
  for (const { diameters } of all(ON_DIAMETER, text))
    for (const ends of diameters.match(PAIR) ?? []) draw(splitPointLabels(ends), "trungdiem");
  for (const { centre, radius } of all(ABOUT_CENTRE, text)) {
    const ends = splitPointLabels(radius);
    const rim = ends.find((name) => name !== centre);
    const isRadius = rim && (ends.length === 1 || ends.includes(centre));
    if (!isRadius || !figure.pts.has(centre) || !figure.pts.has(rim)) continue;
    const line = `tron ${centre} ${rim}`;
    if (isNew(compileFigureCode([code, ...written, line].join("\n")), [rim])) written.push(line);
  }
  for (const { points } of all(BY_POINTS, text)) draw(splitPointList(points), "tamngoai");
  for (const { points } of all(THROUGH, text)) {
    const around = splitPointList(points);
    const centre = findCentre(figure, around);
    if (centre && IS_CENTRE(centre).test(text)) draw(around, "tamngoai");
  }
  return written;
}
const FIGURE = /(?:[A-Z](?:'|\d)?){3,8}/g;
const PAIR = /(?:[A-Z](?:'|\d)?){2}/g;

const isClose = (one: number, other: number): boolean => Math.abs(one - other) < 2e-3 * Math.max(one, other);

/** Whether the last circle of a figure is a sound one that stands there only once. */
function isNew({ circles, arcs, pts, errs }: CompiledFigure, points: readonly string[]): boolean {
  const circle = circles.at(-1);
  const centre = circle && pts.get(circle.c);
  if (!centre || errs.length > 0) return false;
  const away = (name: string) => distance(centre, pts.get(name)!);
  const others = [
    ...circles.slice(0, -1),
    ...arcs.map(({ o, a }) => ({ c: o, r: distance(pts.get(o)!, pts.get(a)!) })),
  ];
  return (
    points.every((name) => isClose(away(name), circle.r)) &&
    !others.some(({ c, r }) => away(c) < 2e-3 * r && isClose(r, circle.r))
  );
}

/** The point of a figure that is as far from each of these. */
function findCentre({ pts, hidden }: CompiledFigure, around: readonly string[]): string | undefined {
  if (around.length < 4 || !around.every((name) => pts.has(name))) return undefined;
  const isCentre = (name: string): boolean => {
    const [radius = 0, ...others] = around.map((other) => distance(pts.get(other)!, pts.get(name)!));
    return others.every((other) => isClose(other, radius));
  };
  return [...pts.keys()].find((name) => !hidden.has(name) && isCentre(name));
}

function writeBall(figure: CompiledFigure, text: string): string[] {
  const [ball] = figure.spheres.length > 0 ? [] : all(BALL, text);
  if (!ball) return [];
  const edges = figure.segs.filter(({ fromSolid }) => fromSolid);
  const corners = ball.corners
    ? splitPointLabels(ball.corners)
    : [...new Set(edges.flatMap(({ a, b }) => [a, b]))];
  const centre = findCentre(figure, corners);
  return centre ? [`cau ${centre} ${corners[0]}`] : [];
}
