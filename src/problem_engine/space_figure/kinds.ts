/**
 * The twelve kinds of objects in space: what one must hold to enter a scene, which objects it needs, and how it is
 * told in words. `kind-drawing.ts` draws them on a geometry board.
 */
import { distance, vec3 } from "../../common/vec3";
import { registerSceneKind, type SceneObject, type SceneState } from "../plane_model/scene";
import {
  type Attrs,
  all,
  atLeast,
  hasKind,
  idsIn,
  type Measure,
  objectLabel,
  refuseUnless,
  type SceneKindRecord,
  type Test,
} from "../plane_model/scene-kind";
import type { PointConstraint3d, SpacePointKind } from "../space_model/intents3d";
import {
  findSpaceObject,
  type SpaceAttrs,
  type SpaceKindName,
  type SpaceObject,
} from "../space_model/objects";
import { drawSpaceObject } from "./kind-drawing";

// ---------------------------------------------------------------------------------------------------------------
// What refers to what

/** The fields that hold ids, in order: of each constraint of a point, then of each construction and line. */
export const REFERENCES = new Map<string, readonly string[]>([
  ["onPlane", ["planeId"]],
  ["onLine", ["lineId"]],
  ["onPolygon", ["polygonId"]],
  ["onSphere", ["sphereId"]],
  ["midpoint", ["p1", "p2"]],
  ["centroid", ["vertices"]],
  ["circumsphereCenter", ["vertices"]],
  ["pyramidInsphereCenter", ["apex", "vertices"]],
  ["faceCircumcenter", ["vertices"]],
  ["orthocenter", ["vertices"]],
  ["incenter", ["vertices"]],
  ["translated", ["base", "dirA", "dirB"]],
  ["pointAboveFace", ["base", "apex", "vertices"]],
  ["intersectionLines", ["a1", "b1", "a2", "b2"]],
  ["commonPerpFoot", ["a1", "b1", "a2", "b2"]],
  ["intersectionLinePlane", ["a", "b", "plane"]],
  ["perpFootLine", ["from", "a", "b"]],
  ["perpFootPlane", ["from", "plane"]],

  ["planeParallelThrough", ["point", "refPlane"]],
  ["planeParallelTwoLines", ["point", "dir1A", "dir1B", "dir2A", "dir2B"]],
  ["planePerpToLine", ["point", "lineA", "lineB"]],
  ["planeFromPolygon", ["polygonId"]],
  ["planePlaneIntersection", ["plane1", "plane2"]],
  ["lineParallelThrough", ["point", "dirA", "dirB"]],
  ["linePerpToPlane", ["point", "plane"]],
  ["line", ["p1", "p2"]],
  ["ray", ["p1", "p2"]],
]);

/** The ids in a point's constraint or in the construction of a line or plane. */
export const constraintDependencies = (constraint: { readonly kind: string }): string[] =>
  idsIn(constraint, REFERENCES.get(constraint.kind) ?? []);

// ---------------------------------------------------------------------------------------------------------------
// What must be there

/** The fields by which objects of any kind refer to others themselves, in order. */
const OWN_REFERENCES =
  "p1 p2 p3 origin through from to vertices center surfacePoint baseCenter topCenter apex".split(" ");

/**
 * A construction stands in for the points: once there is one, the test for the ids is not run.
 */
const constructedOr = (isMet: (attrs: Attrs) => boolean) => (attrs: Attrs) =>
  Boolean(attrs.construction) || isMet(attrs);
/**
 * NaN fails the comparison and a numeric string fails the type check, so `decimals` and the
 * cylinder's division by the radius get a positive number.
 */
const hasRadius = ({ radius }: Attrs) => typeof radius === "number" && radius > 0;

/** The first test that fails tells what is wrong. */
const TESTS: Record<SpaceKindName, readonly Test[]> = {
  point3d: [[({ constraint }) => hasKind(constraint), "constraint required"]],
  segment3d: [[all("p1", "p2"), "p1 và p2 bắt buộc"]],
  line3d: [[constructedOr(all("p1", "p2")), "p1/p2 required (hoặc construction)"]],
  ray3d: [[all("origin", "through"), "origin/through required"]],
  vector3d: [[all("from", "to"), "from/to required"]],
  plane3d: [[constructedOr(all("p1", "p2", "p3")), "cần 3 điểm (hoặc construction)"]],
  polygon3d: [[atLeast(3, "vertices"), "cần ≥3 vertices"]],
  sphere3d: [[all("center", "surfacePoint"), "center/surfacePoint required"]],
  circle3d: [
    [all("center"), "center required"],
    [hasRadius, "radius > 0"],
  ],
  polyhedron3d: [
    [atLeast(4, "vertices"), "cần ≥4 vertices"],
    [atLeast(4, "faces"), "cần ≥4 faces"],
  ],
  cylinder3d: [
    [all("baseCenter", "topCenter"), "baseCenter/topCenter required"],
    [hasRadius, "radius > 0"],
  ],
  cone3d: [
    [all("baseCenter", "apex"), "baseCenter/apex required"],
    [hasRadius, "radius > 0"],
  ],
};

// ---------------------------------------------------------------------------------------------------------------
// In words

type Describe = {
  /**
   * Each kind's function gets the attrs of that very kind, and a kind without an entry fails to
   * compile. `nameOf` takes an optional id because lines and planes with a construction may lack
   * their points.
   */
  [K in SpaceKindName]: (attrs: SpaceAttrs[K], label: string, nameOf: (id?: string) => string) => string;
};

const decimals = (value: number): string => value.toFixed(2);
/**
 * A flavor without an entry is told as "đa diện" by `polyhedron3d` below.
 */
const FLAVOR_WORDS = new Map([
  ["pyramid", "chóp"],
  ["prism", "lăng trụ"],
  ["tetrahedron", "tứ diện"],
  ["box", "hộp"],
]);

/**
 * `point3d` uses `POINT_WORDS`, which is defined further down. That works because the table is
 * read when an object is described, not while this one is built; calling it during loading, before
 * that definition, would throw.
 */
const DESCRIBE: Describe = {
  point3d({ constraint }, label) {
    // The compiler can't tie the looked-up function to the kind of this constraint, hence the
    // cast. It holds because the same `kind` picks the entry. A kind without words, such as
    // `circumsphereCenter`, leaves the label alone.
    const words = POINT_WORDS[constraint.kind] as ((told: PointConstraint3d) => string) | undefined;
    return words ? `${label} ${words(constraint)}` : label;
  },
  segment3d: ({ p1, p2 }, _, of) => `Đoạn thẳng ${of(p1)}${of(p2)}`,
  line3d({ p1, p2, construction: c }, label, of) {
    // Without a construction the two points tell the line. Otherwise the words follow the
    // construction's kind, and one that isn't handled here gives just the label. A line d through
    // M parallel to AB reads "d ∥ AB qua M".
    if (!c) return `Đường ${label} qua ${of(p1)}, ${of(p2)}`;
    if (c.kind === "planePlaneIntersection") return `Giao tuyến ${label} = ${of(c.plane1)} ∩ ${of(c.plane2)}`;
    if (c.kind === "lineParallelThrough") return `${label} ∥ ${of(c.dirA)}${of(c.dirB)} qua ${of(c.point)}`;
    return c.kind === "linePerpToPlane" ? `${label} ⊥ ${of(c.plane)} qua ${of(c.point)}` : label;
  },
  ray3d: ({ origin, through }, label, of) => `Tia ${label} từ ${of(origin)} qua ${of(through)}`,
  vector3d: ({ from, to }, label, of) => `Véc-tơ ${label}: ${of(from)} → ${of(to)}`,
  plane3d({ p1, p2, p3, construction: c }, label, of) {
    if (!c) return `Mặt ${label} qua ${of(p1)}, ${of(p2)}, ${of(p3)}`;
    if (c.kind === "planeParallelThrough") return `${label} ∥ ${of(c.refPlane)} qua ${of(c.point)}`;
    // Each direction is told by a pair of points, so a plane P through M along AB and CD reads "P
    // ∥ AB, CD qua M".
    if (c.kind === "planeParallelTwoLines")
      return `${label} ∥ ${of(c.dir1A)}${of(c.dir1B)}, ${of(c.dir2A)}${of(c.dir2B)} qua ${of(c.point)}`;
    if (c.kind === "planePerpToLine") return `${label} ⊥ ${of(c.lineA)}${of(c.lineB)} qua ${of(c.point)}`;
    return c.kind === "planeFromPolygon" ? `${label} chứa ${of(c.polygonId)}` : label;
  },
  polygon3d: ({ vertices }, label) => `Đa giác ${label} (${vertices.length} đỉnh)`,
  sphere3d: ({ center }, label, of) => `Mặt cầu ${label} tâm ${of(center)}`,
  circle3d: ({ center, radius }, _, of) => `Đường tròn tâm ${of(center)} R=${decimals(radius)}`,
  polyhedron3d: ({ flavor }, label) => `Khối ${FLAVOR_WORDS.get(flavor) ?? "đa diện"} ${label}`,
  cylinder3d: ({ radius }, label) => `Trụ ${label} R=${decimals(radius)}`,
  cone3d: ({ radius }, label) => `Nón ${label} R=${decimals(radius)}`,
};

/** What is told of a point after its label, with the ids that its constraint holds. */
const POINT_WORDS: {
  /**
   * These functions get no `nameOf`, so ids go into the text as they are: a midpoint M of the ids
   * a and b reads "M = trung điểm ab". An entry may be left out, unlike in `DESCRIBE`.
   */
  [K in SpacePointKind]?: (constraint: Extract<PointConstraint3d, { kind: K }>) => string;
} = {
  // `map` also passes the index, which `decimals` ignores; a second parameter there would receive
  // it. The place (1, 0.5, 2) gives "= (1.00, 0.50, 2.00)".
  free: ({ x, y, z }) => `= (${[x, y, z].map(decimals).join(", ")})`,
  onGround: ({ x, y }) => `= (${decimals(x)}, ${decimals(y)}, 0)`,
  onAxis: ({ axis, t }) => `trên trục ${axis} (t=${decimals(t)})`,
  onPlane: ({ planeId }) => `trên mặt ${planeId}`,
  onLine: ({ lineId }) => `trên đường ${lineId}`,
  onPolygon: ({ polygonId }) => `trên đa giác ${polygonId}`,
  onSphere: ({ sphereId }) => `trên mặt cầu ${sphereId}`,
  midpoint: ({ p1, p2 }) => `= trung điểm ${p1}${p2}`,
  centroid: ({ vertices }) => `= trọng tâm ${vertices.join("")}`,
  intersectionLines: ({ a1, b1, a2, b2 }) => `= giao 2 đường (${a1}${b1}, ${a2}${b2})`,
  commonPerpFoot: ({ a1, b1, a2, b2 }) => `= chân đường ⊥ chung trên ${a1}${b1} (với ${a2}${b2})`,
  intersectionLinePlane: ({ a, b, plane }) => `= giao ${a}${b} ∩ ${plane}`,
  perpFootLine: ({ from, a, b }) => `= chân ⊥ từ ${from} xuống ${a}${b}`,
  perpFootPlane: ({ from, plane }) => `= chân ⊥ từ ${from} xuống ${plane}`,
  pyramidInsphereCenter: ({ apex, vertices }) => `= tâm cầu nội tiếp chóp ${apex}.${vertices.join("")}`,
  faceCircumcenter: ({ vertices }) => `= tâm ngoại tiếp ${vertices.join("")}`,
  orthocenter: ({ vertices }) => `= trực tâm ${vertices.join("")}`,
  translated: ({ base, dirA, dirB }) => `= ${base} dời theo ${dirA}${dirB}`,
  incenter: ({ vertices }) => `= tâm nội tiếp ${vertices.join("")}`,
  pointAboveFace: ({ vertices }) => `= đỉnh trục trụ ⊥ mặt ${vertices.join("")}`,
};

// ---------------------------------------------------------------------------------------------------------------
// In numbers: only what was given by coordinates

function measurePoint({ attrs: { constraint } }: SpaceObject<"point3d">): Measure[] | null {
  // Null means that there is nothing to measure: the place of other points is derived or held in
  // other parameters. A point on the ground has no z of its own and gets 0 below.
  if (constraint.kind !== "free" && constraint.kind !== "onGround") return null;
  return [
    { label: "x", value: constraint.x },
    { label: "y", value: constraint.y },
    { label: "z", value: constraint.kind === "free" ? constraint.z : 0 },
  ];
}

function measureSegment({ attrs }: SpaceObject<"segment3d">, scene: SceneState): Measure[] | null {
  // Both ends must be points of kind `free`; an end that is missing or placed in another way makes
  // the whole measure null. Ends at (0, 0, 0) and (3, 4, 0) give the length 5.
  const [a, b] = [attrs.p1, attrs.p2].map((id) => {
    const constraint = findSpaceObject(scene, id, "point3d")?.attrs.constraint;
    return constraint?.kind === "free" ? vec3(constraint.x, constraint.y, constraint.z) : null;
  });
  return a && b ? [{ label: "length", value: distance(a, b) }] : null;
}

// ---------------------------------------------------------------------------------------------------------------

function spaceKind<K extends SpaceKindName>(type: K): SceneKindRecord {
  // Only objects of this kind reach the functions of its record.
  const own = (object: SceneObject) => object as SpaceObject<K>;
  // The record draws on the tables above, so a new kind needs its entries in `TESTS` and
  // `DESCRIBE` as well as a case in `drawSpaceObject`.
  return {
    type,
    schemaVersion: 1,
    migrate: {},
    validate: (attrs) => refuseUnless(TESTS[type], attrs, type),
    dependsOn(attrs) {
      // Points hold a constraint, lines and planes may hold a construction. If either has a kind,
      // only the ids in it count and the object's own fields are passed over: a midpoint of A and
      // B depends on A and B. A `free` constraint has no entry in `REFERENCES` and so depends on
      // nothing. Without either, the fields in `OWN_REFERENCES` are read, so a circle depends on
      // its center.
      const placed = attrs.constraint ?? attrs.construction;
      return hasKind(placed) ? constraintDependencies(placed) : idsIn(attrs, OWN_REFERENCES);
    },
    measure(object, scene) {
      // Widened from the generic kind to the union, so that the checks on `kind` below can narrow
      // it to what each measuring function takes.
      const known = own(object) as SpaceObject;
      if (known.kind === "point3d") return measurePoint(known);
      return known.kind === "segment3d" ? measureSegment(known, scene) : null;
    },
    describe(object, scene) {
      // The default covers ids that are absent from the attrs, so `objectLabel` gets a string in
      // any case.
      const nameOf = (id = "") => objectLabel(id, scene);
      return DESCRIBE[type](own(object).attrs, object.label, nameOf);
    },
    render: (object, context) => drawSpaceObject(own(object) as SpaceObject, context),
  };
}

/**
 * The cast holds because the type of `TESTS` demands an entry for each kind name and allows no
 * other. The order of that table is the order of registration.
 */
const SPACE_KINDS: readonly SceneKindRecord[] = (Object.keys(TESTS) as SpaceKindName[]).map(spaceKind);

// Runs when the module is loaded, so a program must import it for scenes to know these kinds, even
// if it uses none of the exports. It stands last because the records rest on the tables above.
SPACE_KINDS.forEach(registerSceneKind);
