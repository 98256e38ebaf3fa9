/** Marks of right angles in a figure in space. */
import { distance, dot, normalize3D, sub, type Vec3 } from "../../common/vec3";
import { segmentKey } from "../plane_model/figure-names";
import type { RightAngleMark } from "../space_model/drawing-model";
import { along } from "../space_model/geometry";
import { findRightAngles3d } from "../space_model/right-angles";
import { towardsViewer } from "../space_model/view";
import type { FigureSheet } from "./figure-sheet";

type Place = FigureSheet["named"][number];

export class RightAngleWriter {
  /**
   * Placing an arm may mint points on the sheet, so one call adds helpers for the bare arms it
   * needs. Marks that come back as null drop out here through the empty array.
   */
  constructor(private readonly sheet: FigureSheet) {}

  rightAngleLines(): string[] {
    const { scene, model, view } = this.sheet;
    return findRightAngles3d(scene, model, towardsViewer(view)).flatMap(
      (mark) => this.rightAngleLine(mark) ?? [],
    );
  }

  private rightAngleLine({ vertex, dirA, dirB, isBare }: RightAngleMark): string | null {
    const away = (point: Place) => distance(point.world, vertex);
    // A point counts as the vertex when it lies within 0.001 of it, and the closest one wins if
    // several do.
    const nearest = (places: readonly Place[]) =>
      places.filter((point) => away(point) < 0.001).toSorted((a, b) => away(a) - away(b))[0]?.name;
    const seen = nearest(this.sheet.named);
    // A common perpendicular may end in points without a name.
    const corner = seen ?? nearest(this.sheet.unseen);
    if (!corner) return null;
    // At a visible corner the arms may only end in visible points. Where the corner itself is
    // unseen, unseen points serve as well.
    const places = seen ? this.sheet.named : [...this.sheet.named, ...this.sheet.unseen];
    const bare = (way: Vec3) => (isBare ? this.sheet.mintPoint("_ra", along(vertex, way, 1)) : null);
    const a = this.armPoint(vertex, dirA, [corner], places) ?? bare(dirA);
    // The name of the first arm is passed along so that the second arm cannot pick the same point.
    const c = a && (this.armPoint(vertex, dirB, [corner, a], places) ?? bare(dirB));
    return a && c ? `vuong ${a} ${corner} ${c}` : null;
  }

  /** The point that lies best in a direction, by preference at the end of a drawn segment. */
  private armPoint(
    vertex: Vec3,
    direction: Vec3,
    [corner = "", ...others]: readonly string[],
    places: readonly Place[],
  ): string | null {
    let best: string | null = null;
    // A cosine of 0.985 allows about 10 degrees off the wanted direction; anything further is no
    // candidate.
    let bestScore = 0.985;
    for (const { name, world } of places) {
      if (name === corner || others.includes(name)) continue;
      const ray = normalize3D(sub(world, vertex));
      const fit = ray ? dot(ray, direction) : 0;
      if (fit <= 0.985) continue;
      const key = segmentKey(corner, name);
      // The bonus of 0.05 exceeds the whole span from 0.985 to 1, so a point on a drawn segment at
      // 0.99 scores 1.04 and beats an undrawn one that fits perfectly.
      const score = fit + (this.sheet.isDrawn(key) || this.sheet.covered.has(key) ? 0.05 : 0);
      if (score > bestScore) [best, bestScore] = [name, score];
    }
    return best;
  }
}
