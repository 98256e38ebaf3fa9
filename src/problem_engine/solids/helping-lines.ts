/**
 * What nobody speaks of and every book draws: the height of a solid down to a named point, the way on which a point lies, the radii to the
 * points of a circle, the face in which a round solid is cut. All of it is seen in the figure that has been found: lengths agree by chance in
 * none.
 */
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { centroid3D } from "../space_model/geometry";
import { basesOf, rimsOf, sortOf } from "../story/bodies";
import { footOf, planeThrough } from "../story/formulas";
import { heightOver } from "../story/relations";
import { type Circle, isKind, isPoint, type Point, pointsIn, sourceOf } from "../story/things";
import { END, LABEL, say } from "../text/say";
import { freeThings } from "./free-places";
import { type Ends, InFigure, NEAR } from "./in-figure";

type Corners = readonly Point[];

/** No more points of a circle are joined to its middle. */
const MOST_RADII = 2;
const MOST_SIDES = 4;

/** What nobody tells without a thought of the height */
const OF_HEIGHT = say`
  (?:chiều|đường) cao${END}(?! (?:của )?(?:tam giác|mặt bên|đáy)| (?:là )?${LABEL}${LABEL})
  |(?<!vuông )góc [^.;?]{0,60}(?:đáy${END}|\((?:${LABEL}){3,6}\))
  |(?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy
  |(?:mặt|\)|nằm) [^.;?]{0,40}vuông góc [^.;?]{0,20}(?:đáy${END}|\((?:${LABEL}){3,6}\))
`;
const FEET = ["H", "O", "I", "K"];

export class HelpingLines extends InFigure {
  lines(): readonly Ends[] {
    const solids = this.story.shapes.filter(({ isSolid }) => isSolid);
    return [
      ...solids.flatMap(({ corners, base }) => this.heights(corners, base ?? corners.slice(-3))),
      ...this.points.flatMap((point) => this.carrier(point)),
      ...this.radii(),
    ];
  }

  private get pyramid(): { readonly tip: Point; readonly base: Corners } | undefined {
    const [solid, more] = this.story.shapes.filter(({ isSolid }) => isSolid);
    const { corners = [], base = corners.slice(-3) } = solid ?? {};
    const [tip, other] = corners.filter((corner) => !base.includes(corner));
    return tip && !other && !more && this.story.bodies.length === 0 ? { tip, base } : undefined;
  }

  /** "Góc giữa cạnh bên và mặt đáy bằng 60°": under the tip stands a point that nobody has named. */
  untoldFoot(text: string, taken: readonly string[]): Point | undefined {
    const { tip, base } = this.pyramid ?? {};
    const [a, b, c] = base ?? [];
    if (!tip || !a || !b || !c) return undefined;
    const isAsked = OF_HEIGHT.test(text) && !/tứ diện/iu.test(text);
    const foot = footOf(tip, planeThrough(a, b, c));
    const name = FEET.find(
      (letter) => !taken.includes(letter) && !this.points.some((one) => one.name === letter),
    );
    if (!isAsked || !name || this.named(this.at(foot))) return undefined;
    foot.name = name;
    return foot;
  }

  /** Straight down from the tip or from a leaning top, to where the diagonals of the base meet, and between the middles of two bases. */
  private heights(corners: Corners, base: Corners): readonly Ends[] {
    const { at, size } = this;
    const above = corners.filter((corner) => !base.includes(corner));
    const [a, b, c, d, more] = base;
    if (!a || !b || !c) return [];
    const normal = cross(sub(at(b), at(a)), sub(at(c), at(a)));
    const isUnder =
      (top: Point, floor = a) =>
      (point: Point) => {
        const [way, aside] = [sub(at(point), at(top)), sub(at(point), at(floor))];
        return (
          Math.abs(dot(aside, normal)) < NEAR * size * length(normal) &&
          length(cross(way, normal)) < NEAR * size * length(normal)
        );
      };
    const isPrism = above.length > 2;
    // An upright edge shows the height.
    const hasUpright = above.some((top, i) =>
      base.some((low, k) => (!isPrism || i === k) && isUnder(top)(low)),
    );
    if (hasUpright || above.length === 0) return [];
    const feetOf = (tops: Corners, floor: Point) =>
      tops.flatMap((top) => {
        const foot = this.points.find(isUnder(top, floor));
        return foot ? [[top, foot] as const] : [];
      });
    // "Hình chiếu của A trên (A'B'C') là trung điểm của B'C'"
    const feet = [...feetOf(above, a), ...(isPrism ? feetOf(base, above[0]!) : [])];
    const middle =
      d && !more
        ? this.points.find((one) => this.isBetween(one, [a, c]) && this.isBetween(one, [b, d]))
        : undefined;
    const ends = isPrism ? [base, above].flatMap((face) => this.named(centroid3D(face.map(at))) ?? []) : [];
    return [
      ...feet.slice(0, 1),
      ...(middle && above.length === 1 ? [[above[0]!, middle] as const] : []),
      ...(ends.length === 2 ? [[ends[0]!, ends[1]!] as const] : []),
    ];
  }

  /** A midpoint in the air belongs to a line. */
  private carrier(point: Point): readonly Ends[] {
    const { how = "", parts = [] } = sourceOf(point).formula ?? {};
    const told = /^(?:midpoint|between)$/.test(how) ? [parts] : [];
    const holders = this.story.holdersOf(point);
    const held = holders.map((holder) => pointsIn(sourceOf(holder)));
    // "Tia phân giác của góc SBC cắt SC tại H" ends there.
    const starts = holders.flatMap((holder, i) =>
      isKind(holder, "line") && held[i]!.length === 1 && held[i]![0]!.name ? held[i]! : [],
    );
    const ways = starts.filter((start) => start !== point).map((start) => [start, point] as const);
    const along = [...told, ...held].flatMap((ends) => {
      const [from, to, more] = ends.filter(isPoint).flatMap((end) => this.named(this.at(end)) ?? []);
      if (!from || !to || more || from === point || to === point) return [];
      return this.isBetween(point, [from, to]) ? [[from, to] as const] : [];
    });
    return [...ways, ...along];
  }

  // -- Round solids

  private isOn(point: Point, { centre, radius, normal }: Circle): boolean {
    const arm = sub(this.at(point), centre);
    const off = Math.abs(length(arm) - radius) + Math.abs(dot(arm, normal));
    return off < NEAR * this.size;
  }

  private radii(): readonly Ends[] {
    const { at, story } = this;
    const hasEdges = story.shapes.some(({ isSolid }) => isSolid);
    const fan = (centre: Vec3, ends: Corners, most: number): readonly Ends[] => {
      const middle = this.named(centre);
      return middle && ends.length <= most ? ends.map((end) => [middle, end] as const) : [];
    };
    const onRim = (circle: Circle) => this.points.filter((point) => this.isOn(point, circle));
    const sides = story.bodies.flatMap((body) => {
      const [low, high] = rimsOf(body);
      if (sortOf(body) !== "cone" || hasEdges) return [];
      const ends = onRim(at(low));
      // Two of them make a face with the tip.
      const chord = ends.length === 2 ? [[ends[0]!, ends[1]!] as const] : [];
      return [...fan(at(high).centre, ends, MOST_SIDES), ...chord];
    });
    const circles = [
      ...story.bodies.flatMap((body) => basesOf(body)),
      ...story.things.filter((one) => isKind(one, "circle")),
    ].map(at);
    const balls = story.things.filter((one) => isKind(one, "sphere")).map(at);
    const radii = circles.flatMap((circle) => fan(circle.centre, onRim(circle), MOST_RADII));
    const ofBalls = balls.flatMap(({ centre, radius }) => {
      const ends = this.points.filter(
        (point) => Math.abs(distance(at(point), centre) - radius) < NEAR * this.size,
      );
      const cuts = circles.filter(
        (circle) =>
          Math.abs(distance(circle.centre, centre) ** 2 + circle.radius ** 2 - radius ** 2) <
          NEAR * radius ** 2,
      );
      const middles = cuts.flatMap((circle) => this.named(circle.centre) ?? []);
      const beside = this.points.filter((point) => !ends.includes(point) && !this.areOne(at(point), centre));
      return [
        ...(hasEdges || circles.length > 0
          ? []
          : [...fan(centre, beside, 1), ...this.overDiameter(centre, ends)]),
        ...fan(centre, hasEdges ? [] : ends.length > MOST_RADII ? ends.slice(0, 1) : ends, MOST_RADII),
        ...fan(centre, middles, MOST_RADII),
      ];
    });
    return [...sides, ...radii, ...ofBalls].filter(([from, to]) => !this.areOne(at(from), at(to)));
  }

  /** To a single point of a ball from the ends of its diameter: that angle is right. */
  private overDiameter(centre: Vec3, ends: Corners): readonly Ends[] {
    const isAcross = (one: Point) => (other: Point) =>
      this.areOne(sub(centre, this.at(one)), sub(this.at(other), centre));
    const across = ends.filter((one) => ends.some(isAcross(one)));
    const [point, more] = ends.filter((one) => !across.includes(one));
    return point && !more && across.length === 2 ? across.map((end) => [point, end] as const) : [];
  }

  /** The corners of the faces in which round solids are cut, and of those that were turned to make one. */
  faces(): readonly Corners[] {
    const { at, story } = this;
    const rims = story.bodies.flatMap((body) => rimsOf(body)).map(at);
    const balls = story.things.filter((one) => isKind(one, "sphere")).map(at);
    if (story.shapes.some(({ isSolid }) => isSolid)) return [];
    // Two triangles in two planes look like one figure where nothing shows their faces.
    const flat = story.shapes.flatMap(({ corners }, i) => {
      // "Hai hình chữ nhật ABCD và ABEF … hai tam giác BCE và ADF": these join their corners.
      const before = story.shapes.slice(0, i).flatMap((one) => one.corners);
      const isBetween = corners.every((end) => before.includes(end));
      return !isBetween && corners.every((one) => this.points.includes(one)) ? [corners] : [];
    });
    // A ramp rises from the ground.
    const [ground, more] = freeThings(story);
    const rises = (corners: Corners) =>
      isKind(ground, "plane") &&
      !more &&
      corners.length === 4 &&
      new Set(corners.map((corner) => Math.abs(heightOver(at(ground), at(corner))) < NEAR * this.size))
        .size === 2;
    const areSeen = flat.length === 2 ? !this.areLevel(flat.flat()) : flat.length === 1 && rises(flat[0]!);
    if (rims.length + balls.length === 0) return areSeen ? flat : [];
    const isLevel = (corners: Corners) =>
      rims.some(({ centre, normal }) =>
        corners.every((corner) => Math.abs(dot(sub(at(corner), centre), normal)) < NEAR * this.size),
      );
    const isOutside = (point: Point) =>
      this.points.includes(point) &&
      (rims.some((rim) => this.isOn(point, rim)) ||
        balls.some(
          ({ centre, radius }) => Math.abs(distance(at(point), centre) - radius) < NEAR * this.size,
        ));
    const planes = story.things
      .filter((one) => isKind(one, "plane"))
      .map((plane) =>
        this.points.filter(
          (point) => isOutside(point) && Math.abs(heightOver(at(plane), at(point))) < NEAR * this.size,
        ),
      );
    return [
      ...story.shapes.map(({ corners }) => corners),
      ...planes.map((corners) => this.around(corners)),
    ].filter(
      (corners) => corners.length > 2 && corners.every(({ name }) => name !== "") && !isLevel(corners),
    );
  }

  private areLevel(corners: Corners): boolean {
    const [from, ...others] = corners.map(this.at);
    const [right, ...more] = others.map((place) => sub(place, from!));
    const up = more.map((way) => cross(right!, way)).find((way) => length(way) > NEAR * this.size ** 2);
    return !up || more.every((way) => Math.abs(dot(way, up)) < NEAR * this.size * length(up));
  }

  /** In the order in which they go round. */
  private around(corners: Corners): Corners {
    const [from, ...others] = corners;
    const to = others[0];
    if (!from || !to) return [];
    const { at } = this;
    const right = sub(at(to), at(from));
    const across = others
      .map((one) => cross(right, sub(at(one), at(from))))
      .find((way) => length(way) > NEAR);
    if (!across) return [];
    const up = cross(across, right);
    const places = corners.map((corner) => {
      const arm = sub(at(corner), at(from));
      return { corner, x: dot(arm, right) / length(right), y: dot(arm, up) / length(up) };
    });
    const [x, y] = [places.reduce((sum, one) => sum + one.x, 0), places.reduce((sum, one) => sum + one.y, 0)];
    const turn = (one: (typeof places)[number]) =>
      Math.atan2(one.y - y / places.length, one.x - x / places.length);
    return places.sort((one, other) => turn(one) - turn(other)).map(({ corner }) => corner);
  }
}
