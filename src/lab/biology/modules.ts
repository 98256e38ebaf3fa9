/** Biology: cells, heredity and ecology. */
import { ICONS, type IconDrawing } from "../icons";
import { PLAIN_ARROW } from "../mechanics/kinds";
import type { LabModule, LabPaletteEntry, TemplateElement } from "../module";
import { at, box, callout, cell, chromosome, dna, type Place, punnett, text } from "../templates";

/**
 * Two curves that bend towards each other, to x = 10 and x = 14 at half height, without touching.
 * Both the cell and the heredity palette use it.
 */
const CHROMOSOME: IconDrawing = { thick: "M7 4q6 8 0 16M17 4q-6 8 0 16" };
/**
 * A rectangle from (3, 7) to (21, 17) with corners of radius 2, drawn clockwise from the top left.
 */
const BOX: IconDrawing = { line: "M5 7h14a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2Z" };

/**
 * This entry and the next two are shared by the palettes of all three modules, so a change to one
 * shows in each of them.
 */
const ARROW: LabPaletteEntry = ["arrow", "Mũi tên", ICONS.arrow];
const CALLOUT: LabPaletteEntry = ["callout", "Chú thích", ICONS.callout];
const TEXT: LabPaletteEntry = ["text", "Chữ", ICONS.text];

/**
 * Each template is a function, so every call builds new elements; handles change elements in place
 * and would otherwise alter the template itself. Coordinates have (0, 0) at the middle of the
 * cell, with y growing downwards. A callout's first point lies on the part it names, the second
 * where the words stand. The first points are worked out for the radii given here: (-172, -71)
 * lies on the ellipse of 200 by 140, since 0.86² + 0.51² is about 1. Change the radii and the
 * callouts have to follow. In the last template the two chromosomes of a pair share a height and
 * differ in colour.
 */
export const sinh_tb: LabModule = {
  subject: "sinh",
  title: "Tế bào",
  icon: "🦠",
  desc: "Tế bào động vật, thực vật, chú thích các bào quan",
  tip: "kéo chấm xanh góc dưới phải để đổi kích thước tế bào. Thêm Chú thích: kéo chấm đầu dây vào bào quan, chấm kia ra chỗ ghi chữ.",
  add: [
    [
      "cell",
      "Tế bào",
      {
        line: "M22 12a10 8 0 1 1-20 0 10 8 0 0 1 20 0ZM13 11a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z",
        dots: "M16.5 9h0M15 15.5h0",
      },
    ],
    CALLOUT,
    ["chrom", "Nhiễm sắc thể", CHROMOSOME],
    ["box", "Ô chữ", BOX],
    ARROW,
    TEXT,
  ],
  tpls: [
    [
      "dongvat",
      "Tế bào động vật",
      () => [
        cell([0, 0], { rx: 200, ry: 140, kind: "animal" }),
        callout([-172, -71], [-300, -150], "Màng sinh chất"),
        callout([5, -30], [50, -200], "Nhân"),
        callout([36, -20], [210, -190], "Nhân con"),
        callout([-110, 49], [-300, 120], "Ti thể"),
        callout([-30, -10], [-300, 10], "Lưới nội chất"),
        callout([60, 98], [280, 160], "Ribôxôm"),
        callout([150, -40], [300, -40], "Tế bào chất"),
      ],
    ],
    [
      "thucvat",
      "Tế bào thực vật",
      () => [
        cell([0, 0], { rx: 190, ry: 130, kind: "plant" }),
        callout([-189, -100], [-300, -160], "Thành tế bào"),
        callout([-182, 30], [-310, 40], "Màng sinh chất"),
        callout([-135, -55], [-300, -60], "Nhân"),
        callout([40, 10], [290, -10], "Không bào"),
        callout([156, -71], [300, -140], "Lục lạp"),
        callout([-133, 58], [-300, 140], "Lục lạp"),
      ],
    ],
    [
      "nst",
      "Nhiễm sắc thể kép",
      () => [
        chromosome([-120, 0], { h: 110, color: "#2563eb", label: "A" }),
        chromosome([-60, 0], { h: 110, color: "#f97316", label: "a" }),
        chromosome([60, 0], { h: 70, color: "#16a34a", label: "B" }),
        chromosome([120, 0], { h: 70, color: "#a855f7", label: "b" }),
        callout([-120, -9], [-240, -90], "Tâm động"),
        callout([-132, 40], [-240, 80], "Crômatit"),
      ],
    ],
  ],
};

/**
 * The places follow from the sizes. Two gametes a side make 3 squares of 62 with the header, 186
 * in all, so x = -93 centres the first grid; four gametes make 310, hence -155. The F₁ line under
 * the first grid is plain text and does not follow when the gametes are edited, while the grid
 * works out its genotypes at each drawing. The helix is 520 long with 3 turns, so a quarter turn
 * is about 43: the strand callouts at x = -217 point a quarter turn from the start, at the
 * amplitude of 40 above and below the axis.
 */
export const sinh_dt: LabModule = {
  subject: "sinh",
  title: "Di truyền",
  icon: "🧬",
  desc: "Sơ đồ lai, bảng Punnett tự điền kiểu gen, chuỗi xoắn ADN",
  tip: "bấm vào bảng lai để gõ giao tử bố, mẹ (A,a hoặc AB,Ab,aB,ab): bảng tự điền kiểu gen F₁.",
  add: [
    ["punnett", "Bảng lai", { line: "M3 3h18v18H3ZM9 3v18M15 3v18M3 9h18M3 15h18" }],
    ["dna", "ADN", { line: "M7 2c0 7 10 13 10 20M17 2C17 9 7 15 7 22", thin: "M8.5 6h7M10.5 12h3M8.5 18h7" }],
    ["chrom", "Nhiễm sắc thể", CHROMOSOME],
    ["box", "Ô chữ", BOX],
    ARROW,
    CALLOUT,
    TEXT,
  ],
  tpls: [
    [
      "lai1",
      "Lai một cặp tính trạng",
      () => [
        text([0, -170], "P:      Aa      ×      Aa", 22),
        text([0, -125], "G:    A, a            A, a", 22),
        punnett([-93, -90], { rows: "A,a", cols: "A,a" }),
        text([0, 125], "F₁:  1AA : 2Aa : 1aa", 22),
      ],
    ],
    [
      "lai2",
      "Lai hai cặp tính trạng",
      () => [
        text([0, -220], "P:  AaBb  ×  AaBb", 22),
        punnett([-155, -190], { rows: "AB,Ab,aB,ab", cols: "AB,Ab,aB,ab", c: 62 }),
      ],
    ],
    [
      "adn",
      "Chuỗi xoắn kép ADN",
      () => [
        dna([-260, 0], [260, 0], { turns: 3, amp: 40 }),
        callout([-217, -40], [-190, -110], "Mạch 1"),
        callout([-217, 40], [-190, 110], "Mạch 2"),
        callout([43, 0], [100, -110], "Cặp nuclêôtit (A-T, G-X)"),
      ],
    ],
  ],
};

/**
 * Green stands for producers and yellow for plant eaters wherever they are used below, orange for
 * consumers further on. Violet has no fixed level: it marks the microbes and decomposers, but also
 * the eagle at the top of the food web.
 */
const GREEN = "#16a34a";
const YELLOW = "#ca8a04";
const ORANGE = "#ea580c";
const VIOLET = "#7c3aed";

/**
 * The box is centred on p, so its edges lie 25 above and below and, at the default width, 60 to
 * each side. The arrows in the templates below are placed by these numbers.
 */
const being = (name: string, p: Place, color: string, w = 120): TemplateElement =>
  box(p, { w, h: 50, text: name, color });

/** From what is eaten to what eats it. */
const arrow = (p: Place, q: Place): TemplateElement => ({
  ...PLAIN_ARROW,
  type: "force",
  p: at(p),
  q: at(q),
});

/**
 * Arrows hold plain coordinates and are not tied to the boxes, so moving or widening a box here
 * means working out its arrows again. In the chain, grass at x = -285 ends at -225, its arrow runs
 * from -220 to -160, and the rabbit's box begins at -155: a gap of 5 at both ends. In the web the
 * upright arrows run from edge to edge, such as y = 95 to y = 25. The block diagram uses boxes 150
 * wide and gaps of about 3, and its last arrow leads from the decomposers back to the producers.
 */
export const sinh_st: LabModule = {
  subject: "sinh",
  title: "Sinh thái",
  icon: "🌿",
  desc: "Chuỗi thức ăn, lưới thức ăn, sơ đồ khối",
  tip: "bấm vào ô để gõ tên sinh vật, đổi màu. Mũi tên chỉ từ sinh vật bị ăn sang sinh vật ăn nó.",
  add: [["box", "Ô sinh vật", BOX], ARROW, CALLOUT, TEXT],
  tpls: [
    [
      "chuoi",
      "Chuỗi thức ăn",
      () => [
        being("Cỏ", [-285, 0], GREEN),
        arrow([-220, 0], [-160, 0]),
        being("Thỏ", [-95, 0], YELLOW),
        arrow([-30, 0], [30, 0]),
        being("Cáo", [95, 0], ORANGE),
        arrow([160, 0], [220, 0]),
        being("Vi sinh vật", [285, 0], VIOLET),
      ],
    ],
    [
      "luoi",
      "Lưới thức ăn",
      () => [
        being("Lúa", [-200, 120], GREEN),
        being("Cỏ", [60, 120], GREEN),
        being("Chuột", [-200, 0], YELLOW),
        being("Châu chấu", [-20, 0], YELLOW),
        being("Thỏ", [140, 0], YELLOW),
        being("Ếch", [-20, -120], ORANGE),
        being("Rắn", [-200, -240], "#dc2626"),
        being("Đại bàng", [140, -240], VIOLET),
        arrow([-200, 95], [-200, 25]),
        arrow([40, 95], [0, 25]),
        arrow([80, 95], [120, 25]),
        arrow([-20, -25], [-20, -95]),
        arrow([-200, -25], [-200, -215]),
        arrow([-60, -145], [-160, -215]),
        arrow([-140, -240], [80, -240]),
        arrow([140, -25], [140, -215]),
      ],
    ],
    [
      "khoi",
      "Sơ đồ khối",
      () => [
        being("Môi trường", [0, -140], "#0ea5e9", 150),
        being("Sinh vật sản xuất", [-180, 0], GREEN, 150),
        being("Sinh vật tiêu thụ", [180, 0], ORANGE, 150),
        being("Sinh vật phân giải", [0, 140], VIOLET, 150),
        arrow([-50, -112], [-160, -28]),
        arrow([-102, 0], [102, 0]),
        arrow([160, 28], [50, 112]),
        arrow([-50, 112], [-160, 28]),
      ],
    ],
  ],
};
