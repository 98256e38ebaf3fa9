/** Points of a plane scene. A constraint tells where one lies (`point-constraints.ts`). */
import { distance, type Vec2, vec2 } from "../../common/vec2";
import { type FigureTheme, figureThemeOf, pointStyleOf } from "../plane_model/geometry-board";
import type { SceneObject, SceneState } from "../plane_model/scene";
import { type Attrs, hasKind, type Measure } from "../plane_model/scene-kind";
import { never, planeKind, way, waysIn } from "./kind";
import { labelOffsetAttributes } from "./looks";
import { isFreeLikeKind, POINT_CONSTRAINT_KINDS_2D } from "./point-constraints";
import { attempt } from "./sketch";

/**
 * Gives a shallow copy, so setting a field of the result leaves the scene's own constraint alone.
 * Without a usable kind the result is null.
 */
const constraintIn = ({ constraint }: Attrs): Attrs | null =>
  hasKind(constraint) ? { ...constraint } : null;

/** Given by coordinates; every other point has no place of its own. */
function freePlace(attrs: Attrs): Vec2 | null {
  const constraint = constraintIn(attrs);
  // Coordinates that are missing count as 0 and others go through `Number`, so { kind: "free", x:
  // "3" } lies at (3, 0).
  return constraint?.kind === "free" ? vec2(Number(constraint.x ?? 0), Number(constraint.y ?? 0)) : null;
}

/** The distance of two free points under its label, or nothing. */
export function measureFreeDistance(
  label: string,
  ids: readonly string[],
  scene: SceneState,
): Measure[] | null {
  // An unknown id, an object that isn't a point and a point that depends on others all give null
  // here.
  const [a, b] = ids.map((id) => {
    const object = scene.objects.get(id);
    return object?.kind === "point" ? freePlace(object.attrs) : null;
  });
  // Both places are needed: (0, 0) and (3, 4) give 5, while one dependent point gives null.
  return a && b ? [{ label, value: distance(a, b) }] : null;
}

/** The two points that define the line d are d_p1 and d_p2; nobody wants to see them. */
const LINE_DEFINER = /^[a-z]{1,2}\d?'?_p[12]$/;

function pointBoardAttributes({ label, visible, locked, attrs }: SceneObject, theme: FigureTheme) {
  // "d_p1" matches, but "A_p1" doesn't, as the pattern wants small letters. A match hides point
  // and label even if `visible` and `showLabel` are true.
  const isDefiner = LINE_DEFINER.test(label);
  // A point without a constraint is styled like a free one.
  const style = pointStyleOf(theme, isFreeLikeKind(String(constraintIn(attrs)?.kind ?? "free")));
  const color = attrs.color ?? style.color;
  return {
    name: label,
    withLabel: !isDefiner && (attrs.showLabel ?? true),
    visible: !isDefiner && visible,
    fixed: locked,
    strokeColor: color,
    fillColor: color,
    face: attrs.face ?? "o",
    size: attrs.size ?? style.size,
    ...labelOffsetAttributes(attrs.labelOffset, [10, 10]),
  };
}

const unplaced = way("", "Điểm {label}", (_, sketch) => sketch.make("point", [0, 0]), [
  never,
  "constraint required",
]);

export const pointKind = planeKind("point", unplaced, {
  ways: waysIn(POINT_CONSTRAINT_KINDS_2D),
  recordIn: constraintIn,
  look: pointBoardAttributes,
  measure(attrs) {
    const place = freePlace(attrs);
    // Null for a point that isn't free, otherwise one measure each for x and y.
    return place && (["x", "y"] as const).map((label) => ({ label, value: place[label] }));
  },
  update(object, previous, context, element) {
    const place = freePlace(object.attrs);
    // Both the old and the new constraint have to be free. A change within another kind, such as a
    // midpoint of new points, ends here as well.
    if (!place || !freePlace(previous.attrs)) throw new Error("point: constraint kind changed — recreate");
    // The place and the look are tried separately, each in its own `attempt`.
    attempt(() => element.setPositionDirectly?.(1, [place.x, place.y]));
    attempt(() => element.setAttribute?.(pointBoardAttributes(object, figureThemeOf(context))));
  },
});
