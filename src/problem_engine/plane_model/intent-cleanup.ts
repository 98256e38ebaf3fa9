/**
 * Makes one consistent list out of the steps that many rules wrote side by side.
 * Every function returns a new list; the steps it is given stay as they are.
 */
import {
  type AddPointIntent,
  type DrawCircleIntent,
  type Intent2d,
  listRefs,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeMarkShapeIntent,
  mapRefs,
} from "./intents";

const isAddPoint = (intent: Intent2d): intent is AddPointIntent => intent.op === "add-point";
const isDrawCircle = (intent: Intent2d): intent is DrawCircleIntent => intent.op === "draw-circle";

/** The first of steps that are the same to the letter. */
export function dropRepeats(intents: readonly Intent2d[]): Intent2d[] {
  const seen = new Set<string>();
  return intents.filter((intent) => {
    const text = JSON.stringify(intent);
    return !seen.has(text) && seen.add(text);
  });
}

/** A circle that is only named is drawn by whoever knows more of it. */
export function dropUsualCircles(intents: readonly Intent2d[]): Intent2d[] {
  const drawn = new Set(
    intents.flatMap((intent) => (isDrawCircle(intent) && !intent.isUsual ? baseCircleName(intent.name) : [])),
  );
  return intents.filter((intent) => !(isDrawCircle(intent) && intent.isUsual && drawn.has(intent.name)));
}

// ---------------------------------------------------------------------------------------------------------------
// Circles

/** O, O_c and O_t are one circle. */
export const baseCircleName = (name: string): string => name.replace(/_[ct]$/, "");

/**
 * "O là tâm đường tròn ngoại tiếp tam giác ABC. AO cắt (O) tại D": the centre tells which circle that is, and it is drawn once it
 * is used. Without the triangle it would be any circle about O.
 */
export function drawCirclesInUse(intents: readonly Intent2d[]): Intent2d[] {
  const fixed = new Set(
    intents.flatMap((intent) =>
      isDrawCircle(intent) && intent.spec !== "centerRadius" ? baseCircleName(intent.name) : [],
    ),
  );
  const used = new Set(
    intents.flatMap((intent) => [
      ...(isDrawCircle(intent) ? [intent.name] : []),
      ...listRefs(intent).flatMap(({ name, role }) => (role.includes("circle") ? name : [])),
    ]),
  );
  const circles = intents.filter(isAddPoint).flatMap(({ name, constraint: c }) => {
    if (!used.has(name) || fixed.has(name)) return [];
    if (c.kind === "circumcenter") return makeDrawCircleIntent(name, "through3", { points: c.of });
    return c.kind === "incenter" ? makeDrawCircleIntent(name, "inscribedIn", { triangle: c.of }) : [];
  });
  const names = new Set(circles.map(({ name }) => name));
  return [...intents.filter((intent) => !(isDrawCircle(intent) && names.has(intent.name))), ...circles];
}

/** "A thuộc (O). Vẽ đường tròn (O) ngoại tiếp tam giác ABC": a point that is taken on a circle can't fix that circle or its centre. */
export function dropRetoldCircles(intents: readonly Intent2d[]): Intent2d[] {
  const corners = intents.flatMap((intent) => (intent.op === "draw-shape" ? intent.labels : []));
  const isGiven = (name: string): boolean =>
    intents.some((intent) => isDrawCircle(intent) && intent.name === name && intent.spec === "centerRadius");
  const isTakenOn = (circle: string, point: string): boolean =>
    intents.some(
      (intent) =>
        isAddPoint(intent) &&
        intent.name === point &&
        intent.constraint.kind === "onCircle" &&
        (intent.constraint.circle === `${circle}_c` ||
          (intent.constraint.circle === circle && !corners.includes(point) && isGiven(circle))),
    );
  // Where nothing else gives the circle, the triangle does, and its corners lie on it by that.
  const fixesCircle = ({ name, constraint: c }: AddPointIntent): boolean =>
    c.kind === "onCircle" &&
    corners.includes(name) &&
    intents.some((other) => isDrawCircle(other) && other.name === c.circle && other.points?.includes(name));
  const isItsCentre = ({ name, constraint: c }: AddPointIntent): boolean =>
    c.kind === "circumcenter" && c.of.every((point) => isTakenOn(name, point));
  return intents.filter((intent) =>
    isAddPoint(intent)
      ? !fixesCircle(intent) && !isItsCentre(intent)
      : !(isDrawCircle(intent) && intent.points?.some((point) => isTakenOn(intent.name, point))),
  );
}

/** Radians from one end of the diameter, for a corner and for the next one. */
const ON_GIVEN = [-1.15, -2.2];

/**
 * "Cho (O) đường kính AB. Tam giác ABC nội tiếp (O)": the diameter gives the circle, and what comes later only puts points on
 * it. A triangle that has its right angle across from the diameter stands in the circle as it is.
 */
export function drawOnGivenDiameters(intents: readonly Intent2d[]): Intent2d[] {
  const given = new Map(
    intents.filter(isDrawCircle).flatMap((circle) => {
      const [a, b] = circle.endpoints ?? [];
      return a && b ? [[baseCircleName(circle.name), { name: circle.name, a, b }] as const] : [];
    }),
  );
  const isRetold = (intent: Intent2d): intent is DrawCircleIntent =>
    isDrawCircle(intent) &&
    (intent.spec === "through3" || intent.spec === "centerRadius") &&
    given.has(intent.name);
  const retold = intents.filter(isRetold);
  if (retold.length === 0) return [...intents];
  const isEndOnOwn = ({ name, constraint: c }: AddPointIntent): boolean => {
    const circle = c.kind === "onCircle" ? given.get(baseCircleName(c.circle)) : undefined;
    return circle !== undefined && [circle.a, circle.b].includes(name);
  };
  const placed = new Set(intents.filter(isAddPoint).map(({ name }) => name));
  const isRight = (corner: string): boolean =>
    intents.some(
      (shape) =>
        shape.op === "draw-shape" &&
        shape.variant === `right-at-${"ABC".charAt(shape.labels.indexOf(corner))}`,
    );
  const corners = retold.flatMap(({ name, points = [] }) => {
    const { name: circle, a: from, b } = given.get(name)!;
    return points
      .filter((corner) => corner !== from && corner !== b && !placed.has(corner) && !isRight(corner))
      .map((corner, i) => makeAddPointIntent(corner, { kind: "onCircle", circle, theta: ON_GIVEN[i], from }));
  });
  return [
    ...intents.filter((intent) => !isRetold(intent) && !(isAddPoint(intent) && isEndOnOwn(intent))),
    ...corners,
  ];
}

/** A line that only has points of its own gives way to one of that name through points of the figure. */
export function dropSpareLines(intents: readonly Intent2d[]): Intent2d[] {
  const isSpare = (intent: Intent2d): boolean =>
    intent.op === "draw-line" &&
    intent.kind === "lineThrough" &&
    (intent.points ?? []).every((point) => point.startsWith(`${intent.name}_p`));
  const lines = intents.filter((intent) => intent.op === "draw-line");
  const firm = new Set(lines.flatMap((line) => (isSpare(line) ? [] : line.name)));
  const spare = new Set(lines.flatMap((line) => (isSpare(line) && firm.has(line.name) ? line.name : [])));
  return intents.filter((intent) => {
    if (intent.op === "draw-line") return !(spare.has(intent.name) && isSpare(intent));
    return !(isAddPoint(intent) && spare.has(intent.name.replace(/_p[12]$/, "")));
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Points that are defined more than once

type Strength = "free" | "outside" | "onRay" | "onCircle" | "onSegment" | "onArc" | "strong";
const WEAK_KINDS: ReadonlySet<string> = new Set(["free", "onCircle", "onSegment", "onArc"]);
/** What makes a definition of a point give way to another one of the same point. */
const GIVES_WAY_TO: Record<Strength, readonly Strength[]> = {
  free: ["strong", "onArc", "outside"],
  outside: ["strong", "onArc", "onCircle", "onSegment"],
  onRay: ["strong", "onArc"],
  onCircle: ["strong", "onArc"],
  onSegment: ["strong", "onArc", "onCircle"],
  onArc: ["strong"],
  strong: [],
};
const strengthOf = ({ constraint }: AddPointIntent): Strength => {
  if (constraint.kind === "externalToCircle") return "outside";
  // "Trên tia đối của tia OA lấy điểm C": some length had to be chosen.
  if (constraint.kind === "pointAtDistance" && constraint.distance.kind === "literal") return "onRay";
  const isTied = constraint.kind === "onCircle" && constraint.from !== undefined;
  return WEAK_KINDS.has(constraint.kind) && !isTied ? (constraint.kind as Strength) : "strong";
};

/** Where on its segment a step puts the point, if it says so. */
const shareOf = ({ constraint }: AddPointIntent): number | undefined =>
  constraint.kind === "onSegment" ? constraint.t : undefined;

/** "A, B lie on d" says nothing of the points through which d is drawn. */
function lieOnOwnLine(intents: readonly Intent2d[]): (intent: AddPointIntent) => boolean {
  const through = new Map(
    intents.flatMap((intent) =>
      intent.op === "draw-line" ? [[intent.name, intent.points ?? []] as const] : [],
    ),
  );
  return ({ name, constraint }) =>
    constraint.kind === "onSegment" && (through.get(constraint.of)?.includes(name) ?? false);
}

export function dropWeakerPointDefinitions(intents: readonly Intent2d[]): Intent2d[] {
  const strengths = new Map<string, Set<Strength>>();
  for (const intent of intents.filter(isAddPoint))
    strengths.set(intent.name, new Set([...(strengths.get(intent.name) ?? []), strengthOf(intent)]));
  const isOwn = lieOnOwnLine(intents);
  const placed = new Set(
    intents.flatMap((intent) => (isAddPoint(intent) && shareOf(intent) !== undefined ? intent.name : [])),
  );
  /** Only tells of a line on which the point is placed, or which it helps to draw. */
  const isEmpty = (intent: AddPointIntent): boolean =>
    isOwn(intent) ||
    (intent.constraint.kind === "onSegment" && shareOf(intent) === undefined && placed.has(intent.name));
  const givesWay = (intent: AddPointIntent): boolean =>
    GIVES_WAY_TO[strengthOf(intent)].some((stronger) => strengths.get(intent.name)?.has(stronger));
  return intents.filter((intent) => !isAddPoint(intent) || !(isEmpty(intent) || givesWay(intent)));
}

// ---------------------------------------------------------------------------------------------------------------
// Triangles over points that other steps place

/** A capital with an optional prime and digits: what a circle may be called after its centre. */
const isPointLike = (name: string): boolean => /^[A-Z]['′]?\d*$/.test(name);
const NAMED_BY_CENTRE: ReadonlySet<string> = new Set(["through3", "inscribedIn", "excircle"]);
const isNamedByCentre = ({ name, spec }: DrawCircleIntent): boolean =>
  NAMED_BY_CENTRE.has(spec) && isPointLike(name);

const labelKey = (labels: readonly string[]): string => [...labels].sort().join(" ");

/** A polygon whose corners all come from elsewhere is only marked, after all other steps. */
export function demoteKnownShapes(intents: readonly Intent2d[]): Intent2d[] {
  const placed = new Set(
    intents.flatMap((intent) => {
      if (isAddPoint(intent)) return intent.name;
      if (!isDrawCircle(intent)) return [];
      if (intent.spec === "centerRadius") return intent.center ?? [];
      return isNamedByCentre(intent) ? intent.name : [];
    }),
  );
  const kept: Intent2d[] = [];
  const marks = new Map<string, Intent2d>();
  const drawn = new Set<string>();
  for (const intent of intents) {
    if (intent.op !== "draw-shape") {
      kept.push(intent);
      continue;
    }
    const { shape, labels } = intent;
    const key = labelKey(labels);
    if (marks.has(key)) continue;
    const earlier = kept.flatMap((other) =>
      other.op === "draw-shape" && labelKey(other.labels) !== key ? other.labels : [],
    );
    if (!drawn.has(key) && labels.every((label) => placed.has(label) || earlier.includes(label)))
      marks.set(key, makeMarkShapeIntent(shape === "triangle" ? shape : "quadrilateral", labels));
    else {
      drawn.add(key);
      kept.push(intent);
    }
  }
  return [...kept, ...marks.values()];
}

// ---------------------------------------------------------------------------------------------------------------
// Circles that are called like points

/** The names that steps use as points. */
export const collectMentionedPointNames = (intents: readonly Intent2d[]): Set<string> =>
  new Set(
    intents.flatMap((intent) =>
      listRefs(intent).flatMap(({ name, role }) => {
        if (role === "point") return name;
        return role !== "circle" && /^[A-Za-z]{2}$/.test(name) ? [...name] : [];
      }),
    ),
  );

/** The point that carries the circle's own name. */
function circleCenterIntent(circle: DrawCircleIntent): AddPointIntent | null {
  const { name, spec, points, triangle, opposite, center } = circle;
  if (spec === "through3" && points) return makeAddPointIntent(name, { kind: "circumcenter", of: points });
  if (spec === "inscribedIn" && triangle) return makeAddPointIntent(name, { kind: "incenter", of: triangle });
  if (spec === "excircle" && triangle && opposite)
    return makeAddPointIntent(name, { kind: "excenter", of: triangle, opposite });
  return center === name ? makeAddPointIntent(name, { kind: "free" }) : null;
}

/**
 * A circle called like a point takes the name + "_c" in every step, and the
 * point it is called after is defined when no step does. References to O find
 * the circle O_c when there is no circle O.
 */
export function repairCircleNameClashes(intents: readonly Intent2d[]): Intent2d[] {
  const circles = intents.filter(isDrawCircle);
  if (circles.length === 0) return [...intents];
  const defined = new Set(
    intents.flatMap((intent) => {
      if (intent.op === "draw-shape") return intent.labels;
      return isAddPoint(intent) ? intent.name : [];
    }),
  );
  const mentioned = collectMentionedPointNames(intents);
  const clashes = (circle: DrawCircleIntent): boolean =>
    defined.has(circle.name) || mentioned.has(circle.name) || isNamedByCentre(circle);

  const renames = new Map(circles.filter(clashes).map(({ name }) => [name, `${name}_c`]));
  for (const { name } of circles) {
    const base = baseCircleName(name);
    if (!renames.has(base) && !circles.some((circle) => circle.name === base)) renames.set(base, name);
  }
  if (renames.size === 0) return [...intents];

  const renameRef = (name: string, role: string): string =>
    role === "circle" || role === "line-or-circle" ? (renames.get(name) ?? name) : name;
  return intents.flatMap((intent) => {
    const renamed = mapRefs(intent, renameRef);
    if (!isDrawCircle(intent) || !clashes(intent)) return [renamed];
    const center = defined.has(intent.name) ? null : circleCenterIntent(intent);
    if (center) defined.add(intent.name);
    return [...(center ? [center] : []), { ...renamed, name: `${intent.name}_c` }];
  });
}
