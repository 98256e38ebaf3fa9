/**
 * The code of a figure in space while it is written: its points and their names, the lines so far, and which segments are drawn.
 * No segment is drawn twice.
 */
import { distance, dot, lerp, sub, type Vec3, vec3 } from "../../common/vec3";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../plane_model/figure-names";
import type { SceneState } from "../plane_model/scene";
import { type DrawingModel, type DrawLine, type DrawPolyhedron, shown } from "../space_model/drawing-model";
import { along } from "../space_model/geometry";
import { chooseView3d, towardsViewer, type View3d } from "../space_model/view";
import { hiddenParts, isBehind } from "./behind-solids";
import { RoundHiding } from "./round-hiding";

export const triple = ({ x, y, z }: Vec3): string => `(${[x, y, z].map(formatFigureNumber).join(", ")})`;
export const SAME_PLACE = 1e-6;

/** Where, strictly between its ends, a segment enters and leaves a convex solid or the face along which it runs. */
function sharesAtSurface({ faces }: DrawPolyhedron, from: Vec3, to: Vec3): number[] {
  let [enters, leaves] = [0, 1];
  for (const { center, normal } of faces) {
    const [start = 0, end = 0] = [from, to].map((p) => dot(sub(p, center), normal));
    if (Math.min(start, end) > SAME_PLACE) return [];
    if (start > SAME_PLACE) enters = Math.max(enters, start / (start - end));
    if (end > SAME_PLACE) leaves = Math.min(leaves, start / (start - end));
  }
  return leaves - enters > 1e-3 ? [enters, leaves].filter((share) => share > 1e-3 && share < 1 - 1e-3) : [];
}

interface Spot {
  readonly name: string;
  readonly place: Vec3;
}

export class FigureSheet {
  readonly names: SafeNameRegistry;
  readonly nameOf = new Map<string, string>();
  /** Visible points with a name of their own, in writing order. */
  readonly named: { readonly name: string; readonly world: Vec3 }[] = [];
  /** Helpers that a statement's things need */
  readonly unseen: { readonly name: string; readonly world: Vec3 }[] = [];
  private readonly helpers = new Map<string, Vec3>();
  readonly written = new Set<string>();
  /** Edges that a solid draws itself, and segments that have a line. */
  readonly solidEdges = new Set<string>();
  readonly drawn = new Set<string>();
  /** Segments that a longer one draws. */
  readonly covered = new Set<string>();
  readonly definitions: string[] = [];
  readonly shapes: string[] = [];
  readonly view: View3d;
  readonly hiding: RoundHiding;

  constructor(
    readonly scene: SceneState<"3d">,
    readonly model: DrawingModel,
    /** Of the figure beside which this one stands */
    beside?: FigureSheet,
  ) {
    this.names = new SafeNameRegistry(beside?.names);
    this.view = beside?.view ?? chooseView3d(model);
    this.hiding = new RoundHiding(model, this.view);
  }

  namesOf = (ids: readonly (string | undefined)[]): string[] =>
    ids.flatMap((id) => this.nameOf.get(id ?? "") ?? []);

  placeOf = (name: string): Vec3 | undefined =>
    this.named.find((point) => point.name === name)?.world ?? this.helpers.get(name);

  /** The names of points that a construction may use: they stand above and are not hidden. */
  usable(...ids: readonly (string | undefined)[]): string[] | null {
    const names = ids.flatMap((id) => {
      const name = id !== undefined && this.written.has(id) ? this.nameOf.get(id) : undefined;
      return name && !this.names.isHidden(name) ? [name] : [];
    });
    return names.length === ids.length ? names : null;
  }

  get figureSize(): number {
    return Math.max(2.5, distance(this.model.boundsMin, this.model.boundsMax));
  }

  /** A hidden point that only the drawing needs. */
  mintPoint(prefix: string, place: Vec3): string {
    const name = this.names.mintHelper(prefix);
    this.helpers.set(name, place);
    this.definitions.push(`${name} = ${triple(place)}`);
    return name;
  }

  /** So far from a to b: it follows them. */
  mintBetween(a: string, b: string, share: number): string {
    const name = this.names.mintHelper("_ln");
    this.definitions.push(`${name} = chia(${a}, ${b}, ${formatFigureNumber(share)})`);
    return name;
  }

  /** "Sx" is written as x. */
  writeLetter(label: string, place: Vec3): void {
    const letter = label.replace("Delta", "Δ").replace(/^[A-Z](?=[a-z]$)/, "");
    this.shapes.push(`nhan ${this.mintPoint("_ln", place)} ${letter}`);
  }

  // Segments
  isDrawn = (key: string): boolean => this.drawn.has(key) || this.solidEdges.has(key);

  drawSegment(a: string, b: string, ...looks: readonly string[]): void {
    this.shapes.push(["doan", a, b, ...looks].filter(Boolean).join(" "));
    this.drawn.add(segmentKey(a, b));
  }

  /** Dashes over other dashes would look like a solid line. */
  isPartOfLonger({ a, b }: Pick<DrawLine, "a" | "b">): boolean {
    const { lines, polygons } = this.model;
    const sides = shown(polygons).flatMap(({ points }) =>
      points.map((p, i) => ({ a: p, b: points.at(i - 1)! })),
    );
    return [...shown(lines).filter(({ kind }) => kind === "segment3d"), ...sides].some((line) => {
      const whole = distance(line.a, line.b);
      const isBetween = (p: Vec3) => distance(line.a, p) + distance(p, line.b) - whole < SAME_PLACE;
      return whole > distance(a, b) + SAME_PLACE && isBetween(a) && isBetween(b);
    });
  }

  /** Dashed as far as a round solid hides it. */
  drawBehindRound(a: string, b: string, [from, to]: readonly [Vec3, Vec3], color: string): void {
    const runs = this.hiding.alongLine(from, to);
    const names = [a, ...runs.slice(1).map((run) => this.mintPoint("_ln", lerp(from, to, run.from))), b];
    // Without a polyhedron the figure language would guess what hides what.
    const seen = this.model.polyhedra.length === 0 || this.leavesFace(from, to) ? ["lien"] : [];
    for (const [i, { isHidden }] of runs.entries())
      this.drawSegment(names[i]!, names[i + 1]!, color, ...(isHidden ? ["dut"] : seen));
    this.drawn.add(segmentKey(a, b));
  }

  /** A line of a face, prolonged beyond the solid and in plain sight there: the figure would dash it with its face. */
  private leavesFace(from: Vec3, to: Vec3): boolean {
    const { azimuth, elevation } = this.view;
    const middle = lerp(from, to, 0.5);
    const eye = along(
      middle,
      vec3(Math.cos(azimuth), Math.sin(azimuth), Math.tan(elevation)),
      4 * this.figureSize,
    );
    return shown(this.model.polyhedra).some((solid) => {
      const heights = (p: Vec3) => solid.faces.map(({ center, normal }) => dot(sub(p, center), normal));
      const isInPlane = heights(from).some((height, i) => Math.hypot(height, heights(to)[i]!) < SAME_PLACE);
      return (
        isInPlane &&
        Math.max(...heights(middle)) > SAME_PLACE &&
        sharesAtSurface(solid, middle, eye).length === 0
      );
    });
  }

  /** In pieces from where it enters a solid to where it leaves: the figure dashes a segment as a whole or not at all. */
  drawThroughSolids(a: string, b: string, [from, to]: readonly [Vec3, Vec3], color: string): void {
    const shares = shown(this.model.polyhedra).flatMap((solid) => sharesAtSurface(solid, from, to));
    const stops = [...new Set(shares)]
      .sort((s, t) => s - t)
      .map((share) => {
        const place = lerp(from, to, share);
        const known = this.named.find(({ world }) => distance(world, place) < SAME_PLACE);
        return { name: known?.name ?? this.mintBetween(a, b, share), place };
      });
    const points = [{ name: a, place: from }, ...stops, { name: b, place: to }];
    for (const [i, end] of points.slice(1).entries()) {
      const start = points[i]!;
      if (stops.length === 0 || !this.isDrawn(segmentKey(start.name, end.name)))
        this.drawBehindSolids(start, end, color);
    }
    this.drawn.add(segmentKey(a, b));
  }

  /** What leads past a solid is dashed as far as that stands before it. */
  private drawBehindSolids(start: Spot, end: Spot, color: string): void {
    const solids = shown(this.model.polyhedra);
    const middle = lerp(start.place, end.place, 0.5);
    const isBeside = ({ faces }: DrawPolyhedron) =>
      faces.some(({ center, normal }) => dot(sub(middle, center), normal) > SAME_PLACE);
    const isHidden = isBehind(solids, towardsViewer(this.view), this.figureSize);
    const hidden = solids.every(isBeside)
      ? hiddenParts((share) => isHidden(lerp(start.place, end.place, share)))
      : [];
    const stops = [0, ...hidden.flat(), 1];
    const spots = stops.map((share): Spot => {
      if (share === 0 || share === 1) return share === 0 ? start : end;
      return {
        name: this.mintBetween(start.name, end.name, share),
        place: lerp(start.place, end.place, share),
      };
    });
    for (const [i, to] of spots.slice(1).entries()) {
      const from = spots[i]!;
      if (stops[i] === stops[i + 1]) continue;
      // Every second part is hidden.
      if (i % 2 > 0) this.drawSegment(from.name, to.name, color, "dut");
      else this.drawBehindRound(from.name, to.name, [from.place, to.place], color);
    }
  }
}
