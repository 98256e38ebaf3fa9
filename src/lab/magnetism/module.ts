/** Magnetism and induction: the palette and the finished scenes. */
import { INK } from "../canvas";
import { ICONS } from "../icons";
import type { LabModule, TemplateElement } from "../module";
import {
  BLUE,
  blockMagnet,
  commutator,
  component,
  core,
  current,
  force,
  loop,
  magnet,
  ORANGE,
  RED,
  solenoid,
  text,
  uniformField,
  VIOLET,
  wire,
} from "../templates";
import { NORTH, SOUTH } from "./draw";

/**
 * The edges behind the front face of a block: from its upper left corner (4, 10) back to (9, 5),
 * along the top to (20, 5), down to (20, 14) and forward to its lower right corner (15, 19), then
 * the edge between top and side. The coloured front, 11 by 9 from (4, 10), is a path of its own in
 * each palette entry, so both must move together.
 */
const BLOCK = "M4 10l5-5h11v9l-5 5M20 5l-5 5";
/**
 * A circle of radius 8 about (12, 12), made of two half arcs, since an SVG arc that ends where it
 * starts draws nothing. The path is closed, so another one that begins with M can be put right
 * behind it: the cross of the current into the page does so, and its ends, 5.5 from the middle
 * each way, are about 7.8 away and stay inside the ring.
 */
const RING = "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0Z";

/**
 * A coil ABCD between two poles, with its circuit. The current goes in by the left brush and
 * through A, B, C and D to the right one.
 */
const coilMachine = (source: TemplateElement, caption: string): TemplateElement[] => [
  blockMagnet([-250, -60], { w: 140, h: 64, d: 90, color: NORTH, label: "N" }),
  blockMagnet([250, -60], { w: 140, h: 64, d: 90, color: SOUTH, label: "S", flip: true }),
  wire([-100, -40], [-62, -120]),
  wire([-62, -120], [62, -120]),
  wire([62, -120], [100, -40]),
  wire([-100, -40], [-10, -40]),
  wire([-10, -40], [-10, 24]),
  wire([100, -40], [10, -40]),
  wire([10, -40], [10, 24]),
  force([-95, -50], [-76, -90], "I", INK, { vec: false }),
  force([67, -110], [86, -70], "", INK, { vec: false }),
  text([-114, -32], "A"),
  text([-70, -134], "B"),
  text([70, -134], "C"),
  text([114, -32], "D"),
  commutator([0, 64], { r: 22, len: 54 }),
  wire([-34, 64], [-150, 64]),
  wire([-150, 64], [-150, 180]),
  wire([34, 64], [150, 64]),
  wire([150, 64], [150, 180]),
  source,
  text([0, 232], caption, 16),
];

/**
 * Palette entries such as "magnetu" and "curin" are keys of create in kinds.ts, not types, so one
 * type can have several. Each finished scene is a function that builds new elements when called,
 * found by its first string. Field lines are given no place there, as they follow the magnets
 * beside them. The two magnets have no angle and their north poles on the left, so unlike poles
 * face each other and attract. In "lucuu", "ray" and "daythang" the test finds arrows by their
 * labels and checks their directions: turning one means turning the others.
 */
export const tu: LabModule = {
  subject: "ly",
  title: "Từ trường & Cảm ứng điện từ",
  icon: "🧲",
  desc: "Nam châm, đường sức từ, dòng điện ⊗ ⊙, ống dây, lực từ, từ trường đều, cảm ứng điện từ, máy biến áp",
  tip: 'thêm "Đường sức" để tự vẽ đường sức từ quanh nam châm thẳng (kéo nam châm là đường sức đổi theo). Bấm vào phần tử để đổi chiều dòng điện, chiều từ trường.',
  wireTool: true,
  add: [
    ["magnet", "Nam châm thẳng", { redFill: "M2 8h10v8H2Z", blueFill: "M12 8h10v8H12Z" }],
    ["magnetu", "Nam châm chữ U", { line: "M4 3v9a8 8 0 0 0 16 0V3h-5v9a3 3 0 0 1-6 0V3Z" }],
    ["box3dN", "Nam châm khối N", { redFill: "M4 10h11v9H4Z", line: BLOCK }],
    ["box3dS", "Nam châm khối S", { blueFill: "M4 10h11v9H4Z", line: BLOCK }],
    [
      "commutator",
      "Cổ góp",
      {
        line: "M10.5 4.2a8 8 0 0 0 0 15.6v-4.8a3.2 3.2 0 0 1 0-6ZM13.5 4.2a8 8 0 0 1 0 15.6v-4.8a3.2 3.2 0 0 0 0-6Z",
      },
    ],
    ["flines", "Đường sức (tự vẽ)", ICONS.fieldLines],
    [
      "bfield",
      "Từ trường đều",
      { line: "M4 4l4 4M8 4 4 8M16 4l4 4M20 4l-4 4M4 16l4 4M8 16l-4 4M16 16l4 4M20 16l-4 4" },
    ],
    ["curin", "Dòng điện ⊗", { line: `${RING}M6.5 6.5l11 11M17.5 6.5l-11 11` }],
    ["curout", "Dòng điện ⊙", { line: RING, dots: "M12 12h0" }],
    ["solenoid", "Ống dây", { line: "M3 17c0-14 5-14 5 0 0-14 5-14 5 0 0-14 5-14 5 0v3M3 17v3" }],
    ["loop", "Vòng dây", { line: "M16.5 12c0 5-2 9-4.5 9s-4.5-4-4.5-9 2-9 4.5-9 4.5 4 4.5 9Z" }],
    ["core", "Lõi biến áp", { line: "M3 4h18v16H3ZM8 9h8v6H8Z" }],
    ["wire", "✏️ Nối dây", { line: "M4 6h14v13" }],
    ["c:galvanometer", "Điện kế G", { line: RING }],
    ["c:resistor", "Điện trở", { line: "M2 12h4M18 12h4M6 8.5h12v7H6Z" }],
    ["force", "Vectơ (F, B, v, I)", ICONS.force],
    ["angle", "Góc", ICONS.angle],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    [
      "namcham",
      "Đường sức từ nam châm thẳng",
      () => [magnet([0, 0], { w: 180, h: 44, kind: "bar" }), { type: "flines", count: 12, color: VIOLET }],
    ],
    [
      "haincham",
      "Hai nam châm hút / đẩy",
      () => [
        magnet([-150, 0], { w: 160, h: 40 }),
        magnet([150, 0], { w: 160, h: 40 }),
        { type: "flines", count: 10 },
      ],
    ],
    [
      "daythang",
      "Từ trường dòng điện thẳng",
      () => [
        current([0, 0], { dir: "out", label: "I", rings: 3 }),
        force([0, -116], [-70, -116], "B", VIOLET),
        text([0, 150], "Quy tắc nắm tay phải", 17),
      ],
    ],
    [
      "ongday",
      "Từ trường ống dây",
      () => [
        solenoid([-150, 0], [150, 0], { turns: 9, r: 50, core: false, nleft: true }),
        text([0, 120], "Dòng điện I chạy trong ống dây", 17),
      ],
    ],
    [
      "lucuu",
      "Lực từ lên dây dẫn (F = BIℓ)",
      () => [
        uniformField([-200, -140], { w: 400, h: 280, dir: "in", label: "B" }),
        wire([0, 150], [0, -150]),
        force([0, 110], [0, 60], "I", RED, { vec: false }),
        force([0, 20], [-124, 20], "F", BLUE),
        text([150, 190], "F = BIℓsinα", 18),
      ],
    ],
    [
      "ray",
      "Thanh dẫn trượt trên ray (cảm ứng)",
      () => [
        uniformField([-260, -140], { w: 520, h: 280, dir: "in", label: "B" }),
        wire([-220, -100], [240, -100]),
        wire([-220, 100], [240, 100]),
        component("resistor", [-220, -100], [-220, 100], "R"),
        wire([60, -115], [60, 115]),
        force([60, 20], [144, 20], "v", RED),
        force([60, 80], [60, 45], "Ic", ORANGE, { vec: false }),
        text([0, 190], "e = Bℓv", 18),
      ],
    ],
    [
      "lenz",
      "Định luật Lenz: nam châm và vòng dây",
      () => [
        magnet([-180, 0], { w: 160, h: 40 }),
        force([-180, -50], [-90, -50], "v", RED),
        loop([80, 0], { rx: 24, ry: 80, idir: "ccw", ilabel: "Ic", label: "vòng dây" }),
        { type: "flines", count: 10, color: "#a78bfa" },
      ],
    ],
    [
      "bienap",
      "Máy biến áp",
      () => [
        core([0, 0], { w: 300, h: 240, t: 40 }),
        solenoid([-130, -80], [-130, 80], { turns: 7, r: 34, poles: false, inside: false, label: "N₁" }),
        // Upwards, so that its ends leave on the right.
        solenoid([130, 80], [130, -80], { turns: 11, r: 34, poles: false, inside: false, label: "N₂" }),
        text([-214, 0], "U₁"),
        text([214, 0], "U₂"),
        text([0, 160], "U₁ / U₂ = N₁ / N₂", 18),
      ],
    ],
    [
      "dongco",
      "Động cơ điện một chiều",
      () => coilMachine(component("battery", [-150, 180], [150, 180]), "Động cơ điện một chiều"),
    ],
    [
      "mayphat",
      "Khung dây quay (máy phát điện)",
      () =>
        coilMachine(
          component("galvanometer", [-150, 180], [150, 180]),
          "Máy phát điện: quay khung dây → có dòng điện cảm ứng",
        ),
    ],
  ],
};
