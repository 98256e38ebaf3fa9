/**
 * Draws objects of a scene in space on a geometry board (`plane_model/geometry-board.ts`). Where a place can
 * change, the board gets a function that it calls at every update.
 */
import { cross, length, sub, type Vec3, vec3 } from "../../common/vec3";
import {
  type BoardElement,
  figureThemeOf,
  pointStyleOf,
  type SceneRenderContext,
} from "../plane_model/geometry-board";
import { constraintToWorld, lineConstructionWorld, planeConstructionWorld } from "../space_model/constraints";
import { along, ORIGIN, unit } from "../space_model/geometry";
import type { LineConstruction3d, PlaneConstruction3d, SpaceObject } from "../space_model/objects";

/**
 * Only the look of a point hangs on this set, through `pointStyleOf`; whether the board keeps it
 * fixed follows `locked` in `drawPoint`.
 */
const MOVABLE_KINDS = new Set(["free", "onGround", "onAxis", "onPlane"]);

type Place = readonly number[];
const tuple = ({ x, y, z }: Vec3): Place => [x, y, z];

/**
 * Turns one object into board elements by its kind. Ids are resolved here, once, so what an object
 * refers to must be on the board before it. Solids return a record with their faces, other kinds a
 * single element.
 */
export function drawSpaceObject(
  object: SpaceObject,
  context: SceneRenderContext,
): BoardElement | { faces: BoardElement[] } {
  const { jxg, resolveRef } = context;
  const { visible, attrs } = object;
  const theme = figureThemeOf(context);
  const stroke = { visible, strokeColor: attrs.color ?? theme.ink, strokeWidth: 2 };
  const segment = { ...stroke, straightFirst: false, straightLast: false };
  const fill = attrs.color ?? theme.fill;
  const elements = (ids: readonly string[]) => ids.map((id) => resolveRef(id));
  switch (object.kind) {
    case "point3d":
      return drawPoint(object, context);
    case "segment3d":
      return jxg.create("line3d", elements([object.attrs.p1, object.attrs.p2]), segment);
    case "ray3d": {
      const { origin, through } = object.attrs;
      return jxg.create("line3d", elements([origin, through]), { ...segment, straightLast: true });
    }
    case "vector3d": {
      const { from, to } = object.attrs;
      return jxg.create("line3d", elements([from, to]), { ...segment, lastArrow: { type: 1 } });
    }
    case "line3d": {
      const { p1 = "", p2 = "", construction } = object.attrs;
      // A construction wins over `p1` and `p2`. The empty defaults only satisfy the types, since
      // the tests in `kinds.ts` ask for both ids when there is no construction.
      const ends = construction ? movingEnds(construction, context) : elements([p1, p2]);
      return jxg.create("line3d", ends, { ...stroke, straightFirst: true, straightLast: true });
    }
    case "plane3d": {
      const { p1 = "", p2 = "", p3 = "", construction } = object.attrs;
      // The parents take one of two forms: a point and two spanning vectors for a construction, or
      // else three point elements.
      const parents = construction ? movingFrame(construction, context) : elements([p1, p2, p3]);
      const color = attrs.color ?? theme.plane;
      const colors = { fillColor: color, strokeColor: color, fillOpacity: theme.planeOpacity };
      return jxg.create("plane3d", parents, { visible, ...colors });
    }
    case "polygon3d": {
      const look = { fillColor: fill, fillOpacity: 0.28, strokeColor: attrs.color ?? theme.ink };
      return jxg.create("polygon3d", elements(object.attrs.vertices), {
        visible,
        ...look,
        strokeWidth: 1.75,
      });
    }
    case "sphere3d": {
      const look = { fillColor: fill, fillOpacity: 0.18, strokeColor: attrs.color ?? theme.ink };
      const parents = elements([object.attrs.center, object.attrs.surfacePoint]);
      return jxg.create("sphere3d", parents, { visible, ...look, strokeOpacity: 0.45 });
    }
    case "circle3d": {
      const { center, radius } = object.attrs;
      return jxg.create("circle3d", [resolveRef(center), [0, 0, 1], radius], stroke);
    }
    case "polyhedron3d": {
      const { vertices, faces } = object.attrs;
      const look = { visible, fillColor: fill, fillOpacity: 0.16, strokeColor: theme.ink, strokeWidth: 1.5 };
      return {
        faces: faces.map((face, i) => {
          // A face holds indices into `vertices`, not ids. An index past the end is dropped: with
          // 4 vertices, the face [0, 1, 9] keeps two corners.
          const corners = face.flatMap((v) => vertices[v] ?? []);
          // The position `i` keeps ids apart even if two faces list the same corners. Face [0, 1,
          // 2] at position 3 of object "s" becomes "s.face0-1-2.3".
          const id = `${object.id}.face${face.join("-")}.${i}`;
          return jxg.create("polygon3d", elements(corners), { ...look, id });
        }),
      };
    }
    case "cylinder3d": {
      const { baseCenter, topCenter, radius, topRadius = radius } = object.attrs;
      // The centres are read as plain numbers at drawing, so the mesh keeps these places until it
      // is drawn again.
      const [base, top] = [placeOfElement(resolveRef(baseCenter)), placeOfElement(resolveRef(topCenter))];
      const rim = ringPoints(base, top, radius);
      // Vertices 0 to 15 are the base rim and 16 to 31 the top rim, in the same order. Each top
      // point is the offset of its base point, scaled and set at `top`: with radii 2 and 1, the
      // offset (2, 0, 0) becomes (1, 0, 0). The division needs a radius above zero, which
      // `hasRadius` in `kinds.ts` demands.
      const vertices = [...rim, ...rim.map((p) => along(top, sub(p, base), topRadius / radius))];
      // Each side goes along the base and back along the top, so its outline doesn't cross itself.
      // For k = 15 it closes the ring: [15, 0, 16, 31].
      const sides = RING.map((k) => [k, after(k), RING.length + after(k), RING.length + k]);
      const faces = [RING, RING.map((k) => RING.length + k), ...sides];
      return drawMesh(object, vertices, faces, fill, context);
    }
    case "cone3d": {
      const { baseCenter, apex: tip, radius } = object.attrs;
      const [base, apex] = [placeOfElement(resolveRef(baseCenter)), placeOfElement(resolveRef(tip))];
      const vertices = [...ringPoints(base, apex, radius), apex];
      // The apex comes after the 16 rim points, so its index is `RING.length`; the last triangle
      // is [15, 0, 16].
      const faces = [RING, ...RING.map((k) => [k, after(k), RING.length])];
      return drawMesh(object, vertices, faces, fill, context);
    }
  }
}

function drawPoint(object: SpaceObject<"point3d">, context: SceneRenderContext): BoardElement {
  const { constraint, color } = object.attrs;
  const style = pointStyleOf(figureThemeOf(context), MOVABLE_KINDS.has(constraint.kind));
  const ink = color ?? style.color;
  return context.jxg.create("point3d", [placeForBoard(object, context)], {
    visible: object.visible,
    name: object.label,
    fixed: object.locked,
    strokeColor: ink,
    fillColor: ink,
    size: style.size,
    needsRegularUpdate: true,
  });
}

/** Fixed coordinates, or a function for what follows other objects. */
function placeForBoard(
  { attrs: { constraint: c } }: SpaceObject<"point3d">,
  context: SceneRenderContext,
): Place | (() => Place) {
  // The parent is looked up once, but its `F` is called at every update with the parameters held
  // at drawing, so the point follows its parent. Without a parent or an `F`, the point stands at
  // the origin.
  const on = (id: string, ...parameters: number[]) => {
    const parent = context.resolveRef(id);
    return () => parent?.F?.(...parameters) ?? tuple(ORIGIN);
  };
  switch (c.kind) {
    case "free":
      return [c.x, c.y, c.z];
    case "onGround":
      return [c.x, c.y, 0];
    case "onAxis":
      return [c.axis === "x" ? c.t : 0, c.axis === "y" ? c.t : 0, c.axis === "z" ? c.t : 0];
    case "onPlane":
      return on(c.planeId, c.u, c.v);
    case "onPolygon":
      return on(c.polygonId, c.u, c.v);
    case "onLine":
      return on(c.lineId, c.t);
    case "onSphere":
      return on(c.sphereId, c.theta, c.phi);
    default: {
      const { getState } = context;
      // The state is fetched inside the function, so each update works from the current scene.
      // Without `getState` the point is set at the origin, whereas lines and planes with a
      // construction throw.
      return getState ? () => tuple(constraintToWorld(c, getState())) : tuple(ORIGIN);
    }
  }
}

function movingEnds(construction: LineConstruction3d, { getState }: SceneRenderContext): (() => Place)[] {
  if (!getState) throw new Error("line3d construction: cần ctx.getState");
  // Worked out anew on each call and once for each end, so both ends follow the current state.
  const ends = () => lineConstructionWorld(construction, getState());
  return [() => tuple(ends().a), () => tuple(ends().b)];
}

/** A point of the plane and the two vectors that span it. */
function movingFrame(construction: PlaneConstruction3d, { getState }: SceneRenderContext): (() => Place)[] {
  if (!getState) throw new Error("plane3d construction: cần ctx.getState");
  const points = () => planeConstructionWorld(construction, getState());
  // The last two are differences, not places: from p1 = (1, 0, 0) and p2 = (1, 2, 0) comes the
  // vector (0, 2, 0).
  return [
    () => tuple(points().p1),
    () => tuple(sub(points().p2, points().p1)),
    () => tuple(sub(points().p3, points().p1)),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Round solids, as meshes

const RING: readonly number[] = Array.from({ length: 16 }, (_, k) => k);
const after = (k: number): number => (k + 1) % RING.length;

/**
 * A coordinate that can't be read counts as 0, so a missing centre lands at the origin.
 */
const placeOfElement = (element: BoardElement | undefined): Vec3 =>
  vec3(element?.X?.() ?? 0, element?.Y?.() ?? 0, element?.Z?.() ?? 0);

/** The rim of the base: a circle about `base`, square to the axis. */
function ringPoints(base: Vec3, end: Vec3, radius: number): Vec3[] {
  const axis = sub(end, base);
  const direction = unit(axis);
  // When both centres coincide there is no axis to be square to, and the ring falls back to the x
  // and y directions.
  const isPoint = length(axis) < 1e-12;
  // The helper must not be parallel to the axis, or the cross product would vanish. An upright
  // axis (0, 0, 1) takes the x direction instead, which gives `right` = (0, -1, 0) and `forward` =
  // (1, 0, 0).
  const aside = Math.abs(direction.z) < 0.9 ? vec3(0, 0, 1) : vec3(1, 0, 0);
  const right = isPoint ? vec3(1, 0, 0) : unit(cross(aside, direction));
  // Needs no `unit`, because the cross product of two perpendicular unit vectors has length 1
  // already.
  const forward = isPoint ? vec3(0, 1, 0) : cross(direction, right);
  return RING.map((k) => {
    const angle = (2 * Math.PI * k) / RING.length;
    return along(along(base, right, radius * Math.cos(angle)), forward, radius * Math.sin(angle));
  });
}

function drawMesh(
  { id, visible }: SpaceObject,
  vertices: readonly Vec3[],
  faces: readonly (readonly number[])[],
  color: string,
  { jxg }: SceneRenderContext,
): { _verts: BoardElement[]; faces: BoardElement[] } {
  const hidden = { visible: false, fixed: true, withLabel: false };
  // The faces are built on point elements, so every vertex becomes a hidden point of its own. The
  // object's `visible` goes to the faces alone.
  const corners = vertices.map((p, i) => jxg.create("point3d", tuple(p), { ...hidden, id: `${id}.v${i}` }));
  const look = {
    fillColor: color,
    strokeColor: color,
    fillOpacity: 0.22,
    strokeOpacity: 0.15,
    strokeWidth: 0.5,
  };
  return {
    _verts: corners,
    faces: faces.map((face, i) => {
      const around = face.flatMap((v) => corners[v] ?? []);
      return jxg.create("polygon3d", around, { ...look, visible, id: `${id}.face${i}` });
    }),
  };
}
