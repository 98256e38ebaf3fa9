/** The solids, points and planes of a finished scene as things of which more can be told. */
import { distance, dot, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import type { SceneState } from "../../plane_model/scene";
import {
  type LineWorldPoints,
  lineConstructionWorld,
  planeWorldPoints,
  scenePointWorld,
} from "../../space_model/constraints";
import { along, normalOf, perpendicularBasis, unit } from "../../space_model/geometry";
import { normalizeLabel } from "../../space_model/intent-names";
import { HULL_FLAVOR, type SpaceAttrs, spaceObjectsOf } from "../../space_model/objects";
import { Story } from "../space/story";
import type { Thing, Values } from "../space/things";

const planeOf = (at: Vec3, normal: Vec3): Values["plane"] => {
  const way = unit(normal);
  return { normal: way, offset: dot(way, at) };
};

interface Told {
  readonly scene: SceneState<"3d">;
  /** How long the statement calls what is drawn as 1. */
  readonly scale: number;
}

/** A story that knows the scene and how long "a" is, with all places in it and the names that `tellScene` gives to circles. */
export function openStory(told: Told): {
  readonly story: Story;
  readonly circles: readonly string[];
  readonly places: readonly Vec3[];
} {
  const story = new Story(false, new Set());
  story.hasAxes = false;
  const circles = tellScene(told, story);
  const places = story.things.flatMap(({ data, kind }) => (kind === "point" && data ? [data as Vec3] : []));
  const length = story.unit("a");
  if (length) length.data = 1;
  return { story, circles, places };
}

/** "d", "Δ", "Sx" */
const LINE_NAME = /^(?:[a-zΔ]['\d]?|[A-Z][m-z])$/u;

function endsOf(
  line: SpaceAttrs["line3d"] | SpaceAttrs["ray3d"],
  scene: SceneState<"3d">,
): LineWorldPoints | null {
  if ("construction" in line && line.construction) return lineConstructionWorld(line.construction, scene);
  const [from, to] = "origin" in line ? [line.origin, line.through] : "p1" in line ? [line.p1, line.p2] : [];
  return from && to ? { a: scenePointWorld(from, scene), b: scenePointWorld(to, scene) } : null;
}

/** The planes and lines that have names. */
function tellFlats({ scene, scale: size }: Told, story: Story): void {
  for (const plane of spaceObjectsOf(scene, "plane3d")) {
    // "(α)" is called "mp_a".
    const letter = plane.attrs.symbol ?? /^mp_(.['\d]*)$/u.exec(plane.label)?.[1];
    if (!letter || letter.length > 2) continue;
    const { p1, p2, p3 } = planeWorldPoints(plane, scene);
    story.get("plane", letter).data = planeOf(scale(p1, size), normalOf(p1, p2, p3));
  }
  for (const { attrs, label } of spaceObjectsOf(scene, "line3d", "ray3d")) {
    const name = label.replace("Delta", "Δ").replace(/^([a-zΔ])p$/u, "$1'");
    const ends = attrs.showLabel && LINE_NAME.test(name) ? endsOf(attrs, scene) : null;
    if (ends) story.get("line", name).data = { at: scale(ends.a, size), along: unit(sub(ends.b, ends.a)) };
  }
}

/** Lets the story know the scene; gives back what it calls the circles of round solids, the base first. */
function tellScene({ scene, scale: size }: Told, story: Story): readonly string[] {
  const placeOf = (id: string) => scale(scenePointWorld(id, scene), size);
  const nameOf = (id: string) => normalizeLabel(scene.objects.get(id)?.label ?? "");
  const point = (id: string): Thing<"point"> => {
    const known = /^[A-Z]['\d]*$/.test(nameOf(id)) ? story.get("point", nameOf(id)) : story.new("point");
    known.data = placeOf(id);
    return known;
  };
  for (const { id } of spaceObjectsOf(scene, "point3d")) point(id);
  tellFlats({ scene, scale: size }, story);
  const spheres = spaceObjectsOf(scene, "sphere3d");
  for (const { attrs } of spheres) {
    const [centre, rim] = [placeOf(attrs.center), placeOf(attrs.surfacePoint)];
    // By its centre, or the only one by the usual letter
    for (const name of [nameOf(attrs.center), spheres.length === 1 ? "S" : ""])
      if (name) story.get("sphere", name).data = { centre, radius: distance(centre, rim) };
  }
  const circles: string[] = [];
  const circle = (id: string, radius: number, normal: Vec3) => {
    const name = nameOf(id) || `C${circles.length}`;
    circles.push(name);
    story.get("circle", name).data = { centre: placeOf(id), radius: radius * size, normal: unit(normal) };
    return rimOf(placeOf(id), radius * size, normal).map((at) => {
      const point = story.new("point");
      point.data = at;
      return point;
    });
  };
  for (const { attrs } of spaceObjectsOf(scene, "cone3d")) {
    const { baseCenter, apex, radius } = attrs;
    const base = circle(baseCenter, radius, sub(placeOf(apex), placeOf(baseCenter)));
    story.shape({ corners: [...base, point(apex)], base, isSolid: true });
  }
  for (const { attrs } of spaceObjectsOf(scene, "cylinder3d")) {
    const { baseCenter, topCenter, radius, topRadius = radius } = attrs;
    const axis = sub(placeOf(topCenter), placeOf(baseCenter));
    const base = circle(baseCenter, radius, axis);
    story.shape({ corners: [...base, ...circle(topCenter, topRadius, axis)], base, isSolid: true });
  }
  // "Cạnh bên" is one of the pyramid, not of the cone about it.
  for (const { attrs } of spaceObjectsOf(scene, "polyhedron3d")) {
    const count = attrs.faces[0]?.length ?? 0;
    const corners = attrs.vertices.map(point);
    // A hull is known by its name alone: that of a pyramid begins with its apex.
    const base = attrs.flavor === HULL_FLAVOR ? {} : { base: corners.slice(0, count) };
    story.shape({ corners, ...base, isSolid: true });
  }
  // "Đáy dưới" is the first, also where two cones meet in their apex.
  const levelOf = (name: string) => story.get("circle", name).data?.centre.z ?? 0;
  const bases = [...new Set(circles)].toSorted((a, b) => levelOf(a) - levelOf(b));
  circles.splice(0, circles.length, ...bases);
  for (const { attrs } of spaceObjectsOf(scene, "circle3d"))
    circle(attrs.center, attrs.radius, vec3(0, 0, 1));
  return circles;
}

/** Points that tell its plane and its middle. */
function rimOf(centre: Vec3, radius: number, normal: Vec3): Vec3[] {
  const { basis1, basis2 } = perpendicularBasis(unit(normal));
  return [basis1, basis2, scale(basis1, -1), scale(basis2, -1)].map((way) => along(centre, way, radius));
}
