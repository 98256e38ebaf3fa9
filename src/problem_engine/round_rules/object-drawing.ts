/** Round solids on one upright axis, each between two levels, under the names that the statement gives their points. */
import { POINT_CONSTRUCTION_RE, POINT_TASK_RE } from "../front/clause-classes";
import { REAL_WORLD_OBJECT_RE } from "../front/real-objects";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { makeConeIntent, makeCylinderIntent, makeSphereIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, PRIMED } from "../text/labels";
import { anyCase, first, type Phrase, phrase } from "../text/phrase";
import { matchOfClauses } from "./answers";
import { TWO_CENTRES } from "./base-centres";
import { fixed, RoundFigure } from "./figure";
import { joinNamedLines } from "./named-lines";
import { CONE_OBJECT, CYLINDER_OBJECT, FRUSTUM_OBJECT, MEASURED, SPHERE_OBJECT } from "./object-words";

const FAN = anyCase(phrase`quạt tròn`);
/**
 * Order does not matter here, as one matching form is enough for `isAboutObject`.
 */
export const OBJECTS = [
  CONE_OBJECT,
  FRUSTUM_OBJECT,
  CYLINDER_OBJECT,
  SPHERE_OBJECT,
  REAL_WORLD_OBJECT_RE,
  FAN,
];
interface Names {
  readonly bottom: string;
  readonly top: string;
  readonly apex: string;
  /** For the centre of one more solid. */
  readonly another: string;
}

/**
 * The name may stand on either side of the word: "O là tâm" or "tâm của đáy là O". Both branches
 * capture it under the same group, so `namesIn` reads one field.
 */
const CENTRE = phrase`(?<!\p{L})(?:${PRIMED("name")} là tâm|tâm (?:(?:của )?(?:đáy|đường tròn|hình tròn|mặt cầu|khối cầu|quả cầu) )*(?:là )?${PRIMED("name")})${NAME_END}`;
const APEX = phrase`đỉnh (?:là )?${PRIMED("name")}${NAME_END}`;

/**
 * Names found in the statement come first, and invented ones only fill the gaps. A phrase that
 * names two centres outranks a single centre, since it settles bottom and top together.
 */
export function namesIn(problem: string): Names {
  const used = distinctPointLabels(problem);
  const nameBy = (form: Phrase<"name">) => normalizePrimeMarks(first(form, problem)?.name ?? "");
  const both = first(TWO_CENTRES, problem);
  const bottom = normalizePrimeMarks(both?.one ?? "") || nameBy(CENTRE) || pickCenterLabel(used);
  // The bottom is added to the taken names because it may itself be a fallback that the statement
  // never mentions.
  const top = normalizePrimeMarks(both?.other ?? "") || pickCenterLabel([...used, bottom]);
  const told = nameBy(APEX);
  const free = ["S", "P", "K", "M"].find((name) => ![...used, bottom, top].includes(name)) ?? "S";
  // A told apex that coincides with either centre is refused, since one label cannot stand at two
  // levels. The first unused letter of S, P, K, M then takes its place.
  return {
    bottom,
    top,
    apex: told && told !== bottom && told !== top ? told : free,
    another: pickCenterLabel([...used, bottom, top]),
  };
}

/**
 * Collects solids into one figure, with z as the axis. Callers place the centres and the apex with
 * `put`, add solids that refer to them by name, and call `match` last.
 */
export class Stack {
  private readonly figure: RoundFigure;
  readonly names: Names;

  constructor(private readonly context: SpaceContext) {
    this.figure = new RoundFigure(context.problem);
    this.names = namesIn(context.problem);
  }

  put(name: string, level: number, isShown = true): void {
    this.figure.put(name, fixed(0, 0, level), isShown);
  }

  /**
   * Passes only names and a radius, so the height of the cone comes from the levels at which its
   * two points were put.
   */
  cone(baseCenter: string, apex: string, radius: number): void {
    this.figure.add(makeConeIntent({ baseCenter, apex, radius }));
  }

  /**
   * With a different `topRadius` this makes a frustum. The field is left out when both radii
   * agree, so a straight cylinder carries no taper at all.
   */
  cylinder(baseCenter: string, topCenter: string, radius: number, topRadius = radius): void {
    const taper = topRadius === radius ? {} : { topRadius };
    this.figure.add(makeCylinderIntent({ baseCenter, topCenter, radius, ...taper }));
  }

  /**
   * The centre is not placed here, and `level` must equal the one it was put at. With the centre
   * at level 2 and radius 3, the rim point is (3, 0, 2), exactly 3 away; a centre at level 0 would
   * make that distance about 3.6.
   */
  sphere(center: string, level: number, radius: number, half?: "upper" | "lower"): void {
    // The prime is spelled as a letter, so O' gives "auxRimOp" and stays distinct from the helper
    // of O.
    const surfacePoint = `auxRim${center.replace("'", "p")}`;
    this.figure.put(surfacePoint, fixed(radius, 0, level), false);
    this.figure.add(makeSphereIntent({ center, surfacePoint, ...(half && { half }) }));
  }

  match(): SpaceMatch[] {
    // Lines are joined only between points that are already drawn, so this has to follow all the
    // `put` calls and precede `steps()`.
    joinNamedLines(this.figure, this.context.problem, this.context.emittedPoints);
    return [matchOfClauses(this.context, isAboutObject, this.figure.steps())];
  }
}

/**
 * A clause that constructs a point or sets a task about one is refused even when it mentions an
 * object, which keeps it out of what `match` claims.
 */
export const isAboutObject = (text: string): boolean =>
  (OBJECTS.some((form) => form.test(text)) || MEASURED.test(text)) &&
  !POINT_CONSTRUCTION_RE.test(text) &&
  !POINT_TASK_RE.test(text);
