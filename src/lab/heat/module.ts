/** Heat and the ideal gas: the palette and the finished scenes. */
import { ICONS } from "../icons";
import type { LabModule, TemplateElement } from "../module";
import { axes, BLUE, force, piston, plot, RED, text } from "../templates";

/**
 * Axes and curves of a template share this origin. A plot finds its axes by the nearness of the
 * two origins, and that also makes it go along when the axes are dragged.
 */
const ORIGIN = [-220, 150] as const;

/**
 * At 46 a unit the 9 units are 414 wide, which fits beside the 460 given to the axes. Curves like
 * 6/x need an xa above 0: from 0.9 the first value is 6.67, or 267 high at 40 a unit, under the
 * 300 of the axes.
 */
const line = (expr: string, label: string, color: string, xa = 0): TemplateElement =>
  plot(ORIGIN, expr, { xa, xb: 9, sx: 46, sy: 40, label, color });

/**
 * The keys in `add` have to match those in the `create` tables of the kinds, like axes2, plot and
 * piston. Templates hold functions, so their elements are built when one is called.
 */
export const nhiet: LabModule = {
  subject: "ly",
  title: "Nhiệt & Khí lí tưởng",
  icon: "🌡️",
  desc: "Đồ thị đẳng nhiệt, đẳng tích, đẳng áp, xilanh – pittông",
  tip: "bấm vào đường đồ thị để gõ hàm (VD đẳng nhiệt p = 6/V gõ 6/x). Kéo chấm xanh ở gốc để dời đồ thị cùng hệ trục.",
  add: [
    ["axes2", "Hệ trục", ICONS.axes],
    ["plot", "Đồ thị hàm", { line: "M4 3v17h17", red: "M7 5c.6 7 3.5 10.5 12 11.5" }],
    ["piston", "Xilanh – pittông", { line: "M5 7v14h14V7M12 2v9", thick: "M7.5 12.5h9" }],
    ["force", "Vectơ", ICONS.force],
    ["dot", "Điểm", ICONS.dot],
    ["wire", "Đoạn thẳng", ICONS.segment],
    ["dim", "Mũi tên đo", ICONS.dim],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    [
      "dangnhiet",
      "Đẳng nhiệt (p – V)",
      () => [
        axes(ORIGIN, 460, 300, "V", "p"),
        line("6/x", "T₁", BLUE, 0.9),
        line("12/x", "T₂", RED, 1.7),
        text([140, -110], "T₂ > T₁", 17),
      ],
    ],
    [
      "dangtich",
      "Đẳng tích (p – T)",
      () => [axes(ORIGIN, 460, 300, "T", "p"), line("0.6*x", "V₁", BLUE), line("0.3*x", "V₂", RED)],
    ],
    [
      "dangap",
      "Đẳng áp (V – T)",
      () => [axes(ORIGIN, 460, 300, "T", "V"), line("0.6*x", "p₁", BLUE), line("0.35*x", "p₂", RED)],
    ],
    [
      "xilanh",
      "Xilanh – pittông",
      () => [
        piston([-120, 160], { w: 140, h: 240, level: 0.65, label: "p₁, V₁, T₁" }),
        piston([160, 160], { w: 140, h: 240, level: 0.35, label: "p₂, V₂, T₂" }),
        force([160, -80], [160, -10], "F", RED),
      ],
    ],
  ],
};
