/** Oscillations and waves: the palette and the finished scenes. */
import { INK } from "../canvas";
import { ICONS } from "../icons";
import type { LabModule } from "../module";
import {
  at,
  axes,
  BLUE,
  block,
  dim,
  dot,
  force,
  ground,
  RED,
  spring,
  standingWave,
  text,
  wave,
  wire,
} from "../templates";

/**
 * The measuring arrows in the templates are placed by hand to fit the waves, so change both
 * together. In "song" the wave starts at -260 with a wavelength of 240, so its first crest is a
 * quarter later, at -200: there stands the arrow for A, 60 upwards, and from there the one for λ
 * runs to 40. In "dothi" the phase of π/2 starts the curve on a crest, and T spans 200, from -260
 * to -60. In "songdung" 3 loops share 480 units, so λ/2 runs 160, from -240 to -80.
 */
export const song: LabModule = {
  subject: "ly",
  title: "Dao động & Sóng",
  icon: "〰️",
  desc: "Con lắc đơn, con lắc lò xo, sóng hình sin, đồ thị dao động",
  tip: "kéo quả nặng con lắc để đổi góc. Bấm vào sóng để nhập biên độ A, bước sóng λ (cm). Kéo 2 đầu sóng để đổi độ dài.",
  add: [
    ["pendulum", "Con lắc đơn", { line: "M5 3h14M12 3l5 13M19.5 18.5a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0Z" }],
    ["spring", "Lò xo", ICONS.spring],
    ["block", "Vật", ICONS.block],
    ["wave", "Sóng sin", { line: "M2 12c2.5-9 5-9 7.5 0s5 9 7.5 0c1.2-4.5 2.8-6.6 5-6.6" }],
    ["axes2", "Hệ trục", ICONS.axes],
    ["ground", "Sàn / tường", ICONS.ground],
    ["force", "Vectơ", ICONS.force],
    ["source", "Nguồn sóng", ICONS.dot],
    ["dot", "Điểm", ICONS.dot],
    ["wire", "Đoạn thẳng", ICONS.segment],
    ["angle", "Góc", ICONS.angle],
    [
      "stwave",
      "Sóng dừng",
      { line: "M2 12c3.3-9 6.7-9 10 0s6.7 9 10 0", dashed: "M2 12c3.3 9 6.7 9 10 0s6.7-9 10 0" },
    ],
    ["dim", "Mũi tên đo", ICONS.dim],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    [
      "conlacdon",
      "Con lắc đơn",
      () => [
        { type: "pendulum", pivot: at([0, -180]), bob: at([110, 80]), label: "α₀", blabel: "m", arc: true },
        dim([-60, -180], [-60, 100], "ℓ"),
      ],
    ],
    [
      "conlaclx",
      "Con lắc lò xo ngang",
      () => [
        ground([-260, 60], [260, 60], { side: 1 }),
        ground([-260, -60], [-260, 60], { side: 1 }),
        spring([-260, 25], [-40, 25], { coils: 11, label: "k" }),
        block([0, 25], { w: 80, h: 70, label: "m" }),
        force([-220, 110], [220, 110], "x", INK, { vec: false }),
        ...(
          [
            ["−A", -150],
            ["O", 0],
            ["A", 150],
          ] as const
        ).flatMap(([name, x]) => [wire([x, 104], [x, 116]), text([x, 132], name)]),
      ],
    ],
    [
      "song",
      "Sóng hình sin",
      () => [
        axes([-260, 0], 540, 120, "x", "u"),
        wave([-260, 0], [260, 0], { amp: 60, lambda: 240 }),
        dim([-200, -90], [40, -90], "λ"),
        dim([-200, 0], [-200, -60], "A"),
      ],
    ],
    [
      "dothi",
      "Đồ thị dao động x(t)",
      () => [
        axes([-260, 0], 540, 130, "t", "x"),
        wave([-260, 0], [240, 0], { amp: 80, lambda: 200, phase: Math.PI / 2, color: RED }),
        wire([-260, 0], [-260, 100], { thin: true }),
        text([-282, -80], "A"),
        text([-286, 80], "−A"),
        dim([-260, 110], [-60, 110], "T"),
      ],
    ],
    [
      "haisong",
      "Hai nguồn sóng giao thoa",
      () => [
        dot([-80, 0], { label: "S₁" }),
        dot([80, 0], { label: "S₂" }),
        dot([30, -140], { label: "M" }),
        wire([-80, 0], [30, -140], { label: "d₁" }),
        wire([80, 0], [30, -140], { label: "d₂" }),
      ],
    ],
    [
      "songdung",
      "Sóng dừng trên dây",
      () => [standingWave([-240, 0], [240, 0], { amp: 50, loops: 3 }), dim([-240, 90], [-80, 90], "λ/2")],
    ],
    [
      "xoaychieu",
      "Dòng điện xoay chiều u, i",
      () => [
        axes([-260, 0], 540, 130, "t", "u, i"),
        wave([-260, 0], [200, 0], { amp: 90, lambda: 220, phase: Math.PI / 2, label: "u", color: RED }),
        wave([-260, 0], [200, 0], { amp: 55, lambda: 220, phase: 0.6, label: "i", color: BLUE }),
      ],
    ],
  ],
};
