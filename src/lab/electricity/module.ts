/** Electric circuits and charges: the palette and the finished scenes. */
import { ICONS } from "../icons";
import type { LabModule } from "../module";
import { BLUE, charge, component, dim, dot, force, RED, text, wire } from "../templates";

/** Level leads to a symbol in the middle. */
const LEADS = "M2 12h4M18 12h4";

/**
 * Describes the electricity lab as plain data. Entries of `add` pair an element type with a label
 * and an icon, and the types that begin with `c:` make circuit symbols. A template in `tpls` has a
 * key, a title and a function, so its elements are built anew at each call. Circuit pieces are
 * joined only by equal coordinates: in `noitiep` each piece begins where the one before ended,
 * until the last wire is back at [-200, -100]. Moving one corner means changing every piece that
 * ends there. Dots put at a branch, even with an empty label, keep `junctions` from marking it
 * again.
 */
export const dien: LabModule = {
  subject: "ly",
  title: "Điện học",
  icon: "⚡",
  desc: "Mạch điện: nguồn, điện trở, đèn, ampe kế, vôn kế, khoá K, tụ, cuộn cảm; điện tích",
  tip: "bấm ✏️ Nối dây rồi kéo để vẽ khung mạch. Sau đó thêm linh kiện và kéo thả lên dây: tự gắn vào và xoay theo dây. Chỗ rẽ nhánh tự có chấm nối.",
  wireTool: true,
  add: [
    ["wire", "✏️ Nối dây", { line: "M4 6h14v13", dots: "M4 6h0M18 19h0" }],
    ["c:battery", "Nguồn", { line: "M2 12h7M15 12h7M9 5v14", thick: "M15 9v6" }],
    ["c:resistor", "Điện trở", { line: `${LEADS}M6 8.5h12v7H6Z` }],
    [
      "c:lamp",
      "Bóng đèn",
      { line: `${LEADS}M18 12a6 6 0 1 1-12 0 6 6 0 0 1 12 0ZM7.8 7.8l8.4 8.4M7.8 16.2l8.4-8.4` },
    ],
    ["c:switch", "Khoá K", { line: "M2 14h4M18 14h4M6 14l11-7", dots: "M6 14h0M18 14h0" }],
    ["c:ammeter", "Ampe kế", { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0ZM9 16l3-8 3 8M10 13.4h4" }],
    ["c:voltmeter", "Vôn kế", { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0ZM9 8l3 8 3-8" }],
    ["c:capacitor", "Tụ điện", { line: "M2 12h8M14 12h8M10 5v14M14 5v14" }],
    [
      "c:inductor",
      "Cuộn cảm",
      { line: "M2 14h3a2.33 3 0 0 1 4.67 0 2.33 3 0 0 1 4.66 0 2.33 3 0 0 1 4.67 0h3" },
    ],
    ["c:rheostat", "Biến trở", { line: `${LEADS}M6 9h12v6H6ZM5 18.5 19 5.5M14.8 5.5H19v4` }],
    ["c:diode", "Điốt", { line: "M2 12h6M16 12h6M8 6.5v11l8-5.5ZM16 6.5v11" }],
    ["dot", "Điểm nối", ICONS.dot],
    ["charge", "Điện tích", ICONS.charge],
    ["force", "Vectơ lực", ICONS.force],
    ["flines", "Đường sức (tự vẽ)", ICONS.fieldLines],
    ["dim", "Mũi tên đo", ICONS.dim],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    [
      "noitiep",
      "Mạch nối tiếp",
      () => [
        component("battery", [-200, -100], [-60, -100], "E, r"),
        wire([-60, -100], [200, -100]),
        component("resistor", [200, -100], [200, 60], "R₁"),
        component("resistor", [200, 60], [0, 60], "R₂"),
        component("ammeter", [0, 60], [-200, 60]),
        wire([-200, 60], [-200, -100]),
      ],
    ],
    [
      "songsong",
      "Mạch song song",
      () => [
        component("battery", [-220, -120], [-80, -120], "E"),
        wire([-80, -120], [60, -120]),
        component("switch", [60, -120], [200, -120], "K"),
        wire([-220, -120], [-220, 120]),
        wire([200, -120], [200, 120]),
        component("resistor", [-220, 0], [200, 0], "R₁"),
        component("lamp", [-220, 120], [200, 120], "Đ"),
        dot([-220, 0], { label: "A" }),
        dot([200, 0], { label: "B" }),
      ],
    ],
    [
      "ampevon",
      "Đo bằng ampe kế, vôn kế",
      () => [
        component("battery", [-200, -120], [-40, -120], "U"),
        component("switch_on", [-40, -120], [200, -120], "K"),
        wire([200, -120], [200, 20]),
        component("resistor", [200, 20], [-60, 20], "R"),
        component("ammeter", [-60, 20], [-200, 20]),
        wire([-200, 20], [-200, -120]),
        wire([200, 20], [200, 120]),
        component("voltmeter", [200, 120], [-60, 120]),
        wire([-60, 120], [-60, 20]),
        dot([200, 20], { label: "" }),
        dot([-60, 20], { label: "" }),
      ],
    ],
    [
      "bientro",
      "Biến trở và đèn",
      () => [
        component("battery", [-200, -100], [-40, -100], "E"),
        wire([-40, -100], [200, -100]),
        component("lamp", [200, -100], [200, 80], "Đ"),
        component("rheostat", [-200, 80], [200, 80], "Rb"),
        wire([-200, 80], [-200, -100]),
      ],
    ],
    [
      "tuDien",
      "Mạch RLC",
      () => [
        // An alternating voltage between two terminals.
        wire([-220, -100], [-30, -100]),
        dot([-30, -100]),
        text([0, -102], "~", 30),
        text([0, -124], "u"),
        dot([30, -100]),
        wire([30, -100], [220, -100]),
        wire([220, -100], [220, 80]),
        component("inductor", [80, 80], [220, 80], "L"),
        component("capacitor", [80, 80], [-60, 80], "C"),
        component("resistor", [-60, 80], [-220, 80], "R"),
        wire([-220, 80], [-220, -100]),
      ],
    ],
    [
      "dientich",
      "Hai điện tích",
      () => [
        charge([-120, 0], { q: 1, label: "q₁" }),
        charge([120, 0], { q: -1, label: "q₂" }),
        force([-120, 0], [-30, 0], "F₂₁", RED),
        force([120, 0], [30, 0], "F₁₂", BLUE),
        dim([-120, 60], [120, 60], "r"),
      ],
    ],
    [
      "duongsuc",
      "Đường sức điện 2 điện tích",
      () => [
        charge([-120, 0], { q: 1, label: "q₁" }),
        charge([120, 0], { q: -1, label: "q₂" }),
        { type: "flines", count: 14, color: RED },
      ],
    ],
    [
      "cungdau",
      "Đường sức 2 điện tích cùng dấu",
      () => [
        charge([-110, 0], { q: 1, label: "q₁" }),
        charge([110, 0], { q: 1, label: "q₂" }),
        { type: "flines", count: 12, color: RED },
      ],
    ],
    [
      "tuphang",
      "Điện trường trong tụ phẳng",
      () => [
        wire([-160, -100], [160, -100]),
        wire([-160, 100], [160, 100]),
        ...[-120, -60, 0, 60, 120].flatMap((x) => [
          text([x, -114], "+"),
          text([x, 114], "−"),
          force([x, -96], [x, 96], "", RED, { vec: false }),
        ]),
        text([90, 0], "E", 20),
        dim([-200, -100], [-200, 100], "d"),
      ],
    ],
  ],
};
