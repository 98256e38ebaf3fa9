/** Ray optics: its palette and its finished scenes. */
import { ICONS } from "../icons";
import type { LabModule, TemplateElement } from "../module";

/**
 * Four short strokes that rise to the right of the upright line at x = 13, the hatching of a
 * mirror's back.
 */
const MIRROR_BACK = "M14 6l4-2.5M14 11l4-2.5M14 16l4-2.5M14 21l4-2.5";

/** An object before a lens, on its axis. */
const lensBench = (f: number, x: number, h: number): TemplateElement[] => [
  { id: "ax", type: "axis", y: 0 },
  { id: "L1", type: "lens", x: 0, y: 0, h: 120, f, label: "O", showF: true },
  { id: "ob", type: "object", x, h, lensId: "L1", label: "AB", rays: true, image: true },
];

/**
 * Both halves share x = -120 and differ only in height and name. Equal x is also what `drawLens`
 * needs to keep the two names apart. The foci are hidden, as two sets 12 apart would overlap.
 */
const halfLens = (y: number, label: string): TemplateElement => ({
  type: "lens",
  x: -120,
  y,
  h: 70,
  f: 80,
  label,
  showF: false,
});

/**
 * Palette keys come from the kinds of optics and, for the last three, from the common notes. The
 * first three templates share one bench and differ by numbers: f = 100 with d = 220 gives a real
 * image 183 beyond the lens; f = 120 with d = 70 lies inside the focal length, so the image is
 * virtual, 168 on the object's side and 2.4 times as high; f = -110 with d = 200 gives a virtual
 * one 71 away, about a third as high.
 */
export const quang: LabModule = {
  subject: "ly",
  title: "Quang học",
  icon: "🔦",
  desc: "Thấu kính, gương, lăng kính, tia sáng tự phản xạ / khúc xạ",
  tip: 'tia sáng tự phản xạ trên gương, khúc xạ qua thấu kính, lăng kính. Vật AB tự vẽ 3 tia và ảnh. Bật "Kéo dài ngược" ở tia để dựng ảnh ảo.',
  add: [
    ["axis", "Trục chính", { line: "M2 12h6M11 12h2M16 12h6" }],
    ["lens+", "TK hội tụ", { line: "M12 3v18M8.5 6.5 12 3l3.5 3.5M8.5 17.5 12 21l3.5-3.5" }],
    ["lens-", "TK phân kỳ", { line: "M12 6.5v11M8.5 3l3.5 3.5L15.5 3M8.5 21l3.5-3.5 3.5 3.5" }],
    ["mirror", "Gương phẳng", { thick: "M13 3v18", thin: MIRROR_BACK }],
    ["screen", "Màn chắn", { thick: "M11 3v18M13 3v18" }],
    ["prism", "Lăng kính", { area: "M12 4 21 20H3Z", line: "M12 4 21 20H3Z" }],
    ["slab", "Bản mặt song song", { area: "M8 3h8v18H8Z", line: "M8 3h8v18H8Z" }],
    ["point", "Nguồn sáng S", { dots: "M12 12h0", line: "M12 3.5V7M12 17v3.5M3.5 12H7M17 12h3.5" }],
    ["object", "Vật AB", { line: "M4 20h16M12 20V4M8 8l4-4 4 4" }],
    ["ray", "Tia sáng", { line: "M3 18 21 6", solid: "M14.6 10.3l-4.6.6 2.1 3.1Z" }],
    ["dim", "Mũi tên đo", ICONS.dim],
    ["angle", "Góc", ICONS.angle],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    ["hoitu", "TK hội tụ: ảnh thật", () => lensBench(100, -220, 70)],
    ["hoitu_ao", "TK hội tụ: ảnh ảo", () => lensBench(120, -70, 50)],
    ["phanky", "TK phân kỳ", () => lensBench(-110, -200, 70)],
    [
      "guong",
      "Gương phẳng",
      () => {
        // The mirror stands at x = -40, 160 to the right of S, so the virtual image is at (120,
        // -40). The dashed lines run 260 back from bends that are about 175 and 171 from it, and
        // so cross there.
        const S = { x: -200, y: -40 };
        return [
          { type: "mirror", a: { x: -40, y: 140 }, b: { x: -40, y: -140 }, label: "G", side: 1 },
          { type: "point", p: S, label: "S" },
          { type: "ray", p: S, q: { x: -40, y: 30 }, trace: true, back: true, normals: true },
          { type: "ray", p: S, q: { x: -40, y: -100 }, trace: true, back: true, normals: false },
        ];
      },
    ],
    [
      "haiguong",
      "Hệ hai gương",
      () => {
        // The mirrors are placed by calculation. Light from S to the middle of M₂ at (100, 100) is
        // thrown to the middle of M₁ at (-180, 0), and from there straight down, along the
        // untraced ray. Moving or turning either mirror separates the two paths.
        const S = { x: -180, y: -220 };
        // The first ray has `trace: false` because M₁ would otherwise turn it aside. The arms of γ
        // follow the two rays: straight down, and (50, 57), the slope of the way to M₂.
        return [
          { type: "point", p: S, label: "S" },
          // M₁ is half silvered: the light that comes by M₂ joins the light that goes through.
          { type: "mirror", a: { x: -237.2, y: 40.3 }, b: { x: -122.8, y: -40.3 }, label: "M₁", side: -1 },
          { type: "mirror", a: { x: 60.6, y: 157.9 }, b: { x: 139.4, y: 42.1 }, label: "M₂", side: 1 },
          { type: "ray", p: S, q: { x: -180, y: 300 }, trace: false },
          { type: "ray", p: S, q: { x: 100, y: 100 }, trace: true, normals: true },
          { type: "dim", a: { x: -250, y: -220 }, b: { x: -250, y: 0 }, label: "L" },
          { type: "dim", a: { x: -180, y: 250 }, b: { x: 100, y: 250 }, label: "d" },
          { type: "angle", v: S, a: { x: -180, y: -150 }, b: { x: -130, y: -163 }, r: 34, label: "γ" },
        ];
      },
    ],
    [
      "langkinh",
      "Lăng kính",
      () => [
        {
          type: "glass",
          pts: [
            { x: 0, y: -130 },
            { x: 110, y: 80 },
            { x: -110, y: 80 },
          ],
          n: 1.5,
          label: "",
        },
        { type: "ray", p: { x: -260, y: 40 }, q: { x: -60, y: -10 }, trace: true, normals: true },
        { type: "text", p: { x: 0, y: -150 }, text: "A" },
      ],
    ],
    [
      "banmat",
      "Bản mặt song song",
      () => [
        {
          type: "glass",
          pts: [
            { x: -50, y: -140 },
            { x: 50, y: -140 },
            { x: 50, y: 140 },
            { x: -50, y: 140 },
          ],
          n: 1.5,
          label: "",
        },
        { type: "ray", p: { x: -240, y: -110 }, q: { x: -50, y: -30 }, trace: true, normals: true },
      ],
    ],
    [
      "billet",
      "Lưỡng thấu kính",
      () => {
        // S is 140 before the lenses, whose focal length is 80, so its images form 140 · 80 / 60 =
        // 187 behind them, at x = 67 and well before the screen at 280. With the centres at -6 and
        // 6, the images lie at about -14 and 14: two sources side by side.
        const S = { x: -260, y: 0 };
        return [
          { type: "axis", y: 0 },
          { type: "point", p: S, label: "S" },
          halfLens(-6, "O₁"),
          halfLens(6, "O₂"),
          { type: "screen", a: { x: 280, y: -160 }, b: { x: 280, y: 160 }, label: "E" },
          ...[-70, -10, 10, 70].map(
            (y): TemplateElement => ({ type: "ray", p: S, q: { x: -120, y }, trace: true }),
          ),
          { type: "dim", a: { x: -260, y: 110 }, b: { x: -120, y: 110 }, label: "d" },
          { type: "dim", a: { x: -120, y: 190 }, b: { x: 280, y: 190 }, label: "L" },
        ];
      },
    ],
  ],
};
