/**
 * What the bottom bar shows for each state of the board: its sections with their values.
 * It only reads; `bottom-bar.ts` puts it on the page.
 */

import { getPenTagInfo, isPen } from "../core/ink/pens";
import { hasInk, hasOutline } from "../core/kinds";
import type { BoardObject, DashStyle, LineArrow } from "../core/model";
import { shapeCategory } from "../core/shapes/catalogue";
import type { BoardState } from "../core/state";
import { lineWidthOf } from "../core/style";
import { isLine } from "../selection/style-edits";

/** A missing section is hidden. */
export interface BarModel {
  tag: string;
  /** A press on the tag offers other pens. */
  clickable?: boolean;
  color?: string;
  arrow?: LineArrow;
  dash?: DashStyle;
  /** Opacity of the highlighter. */
  alpha?: number;
  eraser?: true;
  /** The text section, for this object or for new text. */
  text?: true;
  laser?: true;
  /** The ways to lasso, or what can be done with what was caught. */
  lasso?: "modes" | "actions";
  width?: { value: number; label: string };
  /** Action buttons for this object. */
  selection?: BoardObject;
}

/**
 * Which of these counts depends on the tool: `selected` matters under `select` alone, `multi`
 * under `select` and `lasso`.
 */
export interface BarSources {
  selected: BoardObject | null;
  multi: readonly BoardObject[];
  /** Colour of the text being typed, while the text box is open over the page. */
  openText?: { color?: string } | null;
}

/**
 * Just the settings that the model depends on; a section that needs another one has to add it
 * here.
 */
type Settings = Pick<
  BoardState,
  | "tool"
  | "color"
  | "highlighterColor"
  | "highlighterAlpha"
  | "dashStyle"
  | "lineWidth"
  | "lineArrow"
  | "currentShapeSubtype"
>;

const stroke = (value: number, label = "Nét:") => ({ value, label });

/**
 * The order of the checks decides. Pan, eraser and laser win over an open text box, and the text
 * box wins over the pens and the tools in the switch: `pen_smooth` with text open gives the text
 * section, not the pen's. Null means that there is nothing to show.
 */
export function barModel(state: Settings, { selected, multi, openText }: BarSources): BarModel | null {
  const { tool, color, dashStyle: dash, lineWidth } = state;
  const line = { color, dash, width: stroke(lineWidth) };
  if (tool === "pan") return null;
  if (tool === "eraser") return { tag: "Tẩy", eraser: true };
  if (tool === "laser") return { tag: "Laser", laser: true };
  // Text being typed shows its own colour; without one, the tool's.
  if (tool === "text_note" || openText) return { tag: "Chữ", color: openText?.color ?? color, text: true };
  if (isPen(tool)) return penModel(state);
  switch (tool) {
    case "line_tool":
      return { tag: "Kẻ đường", arrow: state.lineArrow, ...line };
    case "lasso":
      // With nothing caught yet, the bar offers the ways to lasso instead of actions.
      return multi.length ? severalModel(state, multi) : { tag: "Chọn vùng", lasso: "modes" };
    case "select":
      // A single selected object comes before a group, and shows its own values where it has them.
      if (selected) return { ...objectModel(selected, color), selection: selected };
      return multi.length ? severalModel(state, multi) : null;
    case "sshape":
      return { tag: "Vẽ hình", dash };
    case "segment_builder":
      return { tag: "Nối đoạn", ...line };
    case "shape":
      return { tag: shapeCategory(state.currentShapeSubtype) === "3d" ? "Hình 3D" : "Hình 2D", ...line };
    case "point_builder":
      return { tag: "Chấm điểm", color };
    case "angle_builder":
      return { tag: "Đánh dấu góc", color };
    default:
      return null;
  }
}

function penModel({
  tool,
  color,
  highlighterColor,
  highlighterAlpha,
  dashStyle,
  lineWidth,
}: Settings): BarModel {
  // The highlighter has a colour of its own, so the shared `color` isn't used here.
  if (tool === "pen_highlighter") {
    const width = stroke(lineWidth, "Độ rộng:");
    return { tag: "Dạ quang", color: highlighterColor, alpha: highlighterAlpha, width };
  }
  const { label: tag, clickable } = getPenTagInfo(tool);
  // These two get no dash section, in line with `SOLID_ONLY` for strokes already drawn; change
  // both together.
  if (tool === "pen_fountain" || tool === "pen_calligraphy")
    return { tag, clickable, color, width: stroke(lineWidth, "Cỡ ngòi:") };
  return { tag, clickable, color, dash: dashStyle, width: stroke(lineWidth) };
}

/** Several objects show the tool's values, not their own. */
function severalModel({ color, dashStyle, lineWidth }: Settings, objects: readonly BoardObject[]): BarModel {
  // One fitting object is enough for a section: a stroke with a picture gives colour, dash and
  // width, a picture alone only the actions. Spreading `false` adds no key.
  return {
    tag: `Đã chọn ${objects.length} mục`,
    lasso: "actions",
    ...(objects.some(hasInk) && { color }),
    ...(objects.some(hasOutline) && { dash: dashStyle, width: stroke(lineWidth) }),
  };
}

function objectModel(object: BoardObject, toolColor: string): BarModel {
  // Falls back to the tool's colour if the object has no ink or no colour set.
  const color = (hasInk(object) && object.color) || toolColor;
  // Stays empty for kinds without an outline, so spreading it adds neither dash nor width.
  const line = hasOutline(object)
    ? { dash: object.dashStyle || ("solid" as const), width: stroke(lineWidthOf(object)) }
    : {};
  // There is no default branch: a new kind of object needs its own case, or the caller would get
  // no model for it.
  switch (object.type) {
    case "image":
      return { tag: "Ảnh" };
    case "figure":
      // Only an explicit false makes it 2D; a figure that lacks the field counts as 3D.
      return { tag: object.mode3 === false ? "Hình 2D" : "Hình 3D" };
    case "graph":
      return { tag: "Đồ thị" };
    case "text":
      return { tag: "Chữ", color, text: true };
    case "table":
      return { tag: "Bảng", color };
    case "point":
      return { tag: "Điểm", color };
    case "angle_mark":
      return { tag: "Góc", color };
    case "sshape":
      return { tag: "Hình", dash: object.dashStyle || "solid" };
    case "dyn_segment":
      return { tag: "Đoạn thẳng", color, ...line };
    case "shape":
      return { tag: object.category === "3d" ? "Hình 3D" : "Hình 2D", color, ...line };
    case "stroke":
      return strokeModel(object, color);
  }
}

/** Nibs that are drawn without dashes. */
const SOLID_ONLY = /^pen_(highlighter|fountain|calligraphy)$/;

/**
 * A stroke is described by the nib it was drawn with, whatever tool is active now. For the
 * highlighter a missing `alpha` becomes 0.32, while a stored 0 is kept.
 */
function strokeModel(object: Extract<BoardObject, { type: "stroke" }>, color: string): BarModel {
  const width = lineWidthOf(object);
  if (object.nib === "pen_highlighter")
    return { tag: "Dạ quang", color, alpha: object.alpha ?? 0.32, width: stroke(width, "Độ rộng:") };
  const line = isLine(object);
  // An arrow is enough for the line's tag, but the arrow section needs `isLine` to agree. A plain
  // line without an arrow shows `none`, so that one can be added.
  return {
    tag: object.arrow || line ? "Đường kẻ" : "Nét vẽ",
    color,
    ...(line && { arrow: object.arrow ?? "none" }),
    ...(!SOLID_ONLY.test(object.nib ?? "") && { dash: object.dashStyle || "solid" }),
    width: stroke(width),
  };
}
