/** Attributes that several kinds give their elements on the board. */
import type { BoardAttributes, FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";

export const labelOffsetAttributes = (
  labelOffset: unknown,
  fallback?: readonly number[],
): BoardAttributes => {
  const offset = labelOffset ?? fallback;
  return { label: { fixed: false, ...(offset === undefined ? {} : { offset }) } };
};

export const strokeLook = ({ label, visible, locked, attrs }: SceneObject, theme: FigureTheme) => ({
  name: label,
  visible,
  fixed: locked,
  strokeColor: attrs.color ?? theme.ink,
  strokeWidth: attrs.width ?? 2,
  dash: attrs.dash ?? 0,
});

/** For lines, whose labels stay away unless they are asked for. */
export const labelledStrokeLook = (object: SceneObject, theme: FigureTheme) => ({
  ...strokeLook(object, theme),
  withLabel: object.attrs.showLabel ?? false,
  ...labelOffsetAttributes(object.attrs.labelOffset),
});
