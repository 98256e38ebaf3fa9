/** Chemistry: experiments, and the structure of matter with its reactions. */
import { ICONS } from "../icons";
import type { LabModule, LabPaletteEntry, TemplateElement } from "../module";
import { at, atom, benzene, bond, glassware, type Place, reaction, shellModel, text } from "../templates";

/** What both palettes end with. */
const WRITING: readonly LabPaletteEntry[] = [
  ["chemtext", "Công thức", { line: "M4 5v12M13 5v12M4 11h9", thin: "M16 17c0-3 4-3 4-.5S16 19 16 21h4.5" }],
  ["rxn", "Mũi tên phản ứng", ICONS.arrow],
  ["callout", "Chú thích", ICONS.callout],
  ["text", "Chữ", ICONS.text],
];

/**
 * Neck and body without the rim. It starts with its own M command, so it can be appended to the
 * rim's path "M8 3h8" and still begin a separate stroke.
 */
const FLASK = "M10 3v6L4.3 19a1.3 1.3 0 0 0 1.1 2h13.2a1.3 1.3 0 0 0 1.1-2L14 9V3";

/**
 * Each palette key has to match one under `create` in CHEMISTRY; the "lab:" keys there are built
 * from the kinds in LAB. Template places are the bases of the glassware, with y growing downwards.
 * In the gas template the pipe's first point shares x -160 with the upright tube, where drawPipe
 * looks for a mouth to stopper. Its last point shares x 180 with the flipped tube, which mouthOf
 * leaves open. Move a tube and its end of the pipe together. An lcolor carries its alpha, as the
 * colour field writes it.
 */
export const hoa_tn: LabModule = {
  subject: "hoa",
  title: "Thí nghiệm",
  icon: "🧪",
  desc: "Ống nghiệm, cốc, bình, đèn cồn, giá đỡ, ống dẫn khí, thu khí",
  tip: "bấm vào dụng cụ để đổi loại, chỉnh lượng và màu dung dịch, ghi nhãn (dd HCl, Zn...). Kéo chấm xanh phía trên để phóng to dụng cụ.",
  add: [
    ["lab:tube", "Ống nghiệm", { line: "M7 3h10M9 3v15a3 3 0 0 0 6 0V3", area: "M9 11h6v7a3 3 0 0 1-6 0Z" }],
    ["lab:beaker", "Cốc", { line: "M4 4h16M6 4v14a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2V4", area: "M6 11h12v9H6Z" }],
    ["lab:flask", "Bình tam giác", { line: `M8 3h8${FLASK}`, area: "M7.7 13h8.6l4 8H3.7Z" }],
    [
      "lab:roundflask",
      "Bình cầu",
      { line: "M8 3h8M10 3v6a6.3 6.3 0 1 0 4 0V3", area: "M5.7 15h12.6a6.3 6.3 0 0 1-12.6 0Z" },
    ],
    ["lab:cylinder", "Ống đong", { line: "M8 3h8M9 3v18M15 3v18M6 21h12", thin: "M9 7h3M9 11h3M9 15h3" }],
    ["lab:burette", "Buret", { line: "M9 2v12l3 2 3-2V2M12 16v6M8 18.5h8", thin: "M9 5h3M9 8h3M9 11h3" }],
    ["lab:funnel", "Phễu", { line: "M3 4l7 8v9M21 4l-7 8v9" }],
    [
      "lab:burner",
      "Đèn cồn",
      { line: "M4 21l2-7q6-3 12 0l2 7ZM10 12.5V10h4v2.5", redFill: "M12 2q4 6 0 6.5T12 2Z" },
    ],
    ["lab:stand", "Giá đỡ", { line: "M3 21h16M7 21V3M7 9h6M13 7h7v4h-7Z" }],
    ["lab:basin", "Chậu nước", { line: "M2 7l2 12h16l2-12M3 11h18", area: "M3 11h18l-1 8H4Z" }],
    ["pipe", "Ống dẫn khí", { line: "M3 20V4h18v16M7 20V8h10v12" }],
    ...WRITING,
  ],
  tpls: [
    [
      "dun",
      "Đun ống nghiệm",
      () => [
        glassware("stand", [-30, 140], { ch: 190 }),
        glassware("tube", [0, 36], { liquid: 0.3, label: "dd" }),
        glassware("burner", [0, 130]),
      ],
    ],
    [
      "thukhi",
      "Điều chế, thu khí đẩy nước",
      () => [
        glassware("stand", [-190, 150], { ch: 190 }),
        glassware("tube", [-160, 46], { liquid: 0.25, lcolor: "#7e228788", label: "KMnO4" }),
        glassware("burner", [-160, 140]),
        glassware("basin", [150, 150]),
        glassware("tube", [180, -10], { flip: true, liquid: 0.6, label: "O2" }),
        {
          type: "pipe",
          pts: (
            [
              [-160, -62],
              [-160, -120],
              [100, -120],
              [100, 132],
              [180, 132],
              [180, 98],
            ] as const
          ).map(at),
        },
      ],
    ],
    [
      "loc",
      "Lọc chất rắn",
      () => [
        glassware("stand", [-26, 160], { s: 1.2, ch: 125 }),
        glassware("funnel", [10, 66]),
        glassware("beaker", [10, 148], { liquid: 0.3, label: "nước lọc" }),
      ],
    ],
    [
      "chuando",
      "Chuẩn độ",
      () => [
        glassware("stand", [-36, 170], { s: 1.2, ch: 240 }),
        glassware("burette", [0, 38], { s: 0.9, liquid: 0.7, label: "NaOH" }),
        glassware("flask", [0, 158], { liquid: 0.3, label: "HCl + phenolphtalein" }),
      ],
    ],
    [
      "dungcu",
      "Bộ dụng cụ",
      () => [
        glassware("tube", [-240, 80], { liquid: 0.4 }),
        glassware("beaker", [-140, 80], { liquid: 0.4 }),
        glassware("flask", [-10, 80], { liquid: 0.3 }),
        glassware("roundflask", [120, 80], { liquid: 0.3 }),
        glassware("cylinder", [230, 80], { liquid: 0.5 }),
        glassware("burner", [320, 80]),
      ],
    ],
  ],
};

/** Length of a bond. */
const APART = 90;

/** Hydrogen on an atom, on the sides that are given as steps to the right and down. */
const hydrogen = ([x, y]: Place, ...sides: Place[]): TemplateElement[] =>
  sides.flatMap(([right, down]) => {
    // Steps count in bond lengths, and down is positive, so [0, -1] is the place above. From an
    // atom at (45, 0), the step [1, 0] puts the hydrogen at (135, 0).
    const p = [x + right * APART, y + down * APART] as const;
    // Both ends of the bond are the very places of the atoms. Bonds know their atoms by position
    // alone: molecule.ts matches an end to an atom less than 1 away, and only then leaves room for
    // its letters. The atom in the middle is not made here; the caller adds it at the same place.
    return [atom("H", p), bond([x, y], p)];
  });

/**
 * Takes the writing before the place, the other way round from text(). The chem flag marks the
 * element as a formula, so callers can type plain digits as in "2H2 + O2".
 */
const formula = (written: string, p: Place): TemplateElement => text(p, written, 28, { chem: true });

/**
 * Has the same subject as the experiments, and toggleChooser picks modules by subject. The keys
 * bond1 to bond3 differ just in the order that the new bond gets. Groups in the templates are
 * placed by the atom that holds the bond, not by the middle of their letters. In the etilen
 * template heldBy picks the last letter of "H2C" and the first of "CH2", so the two carbons stand
 * at x -150 and -60, 90 apart, and the hydrogens point outwards.
 */
export const hoa_ct: LabModule = {
  subject: "hoa",
  title: "Cấu tạo chất & phản ứng",
  icon: "⚛️",
  desc: "Công thức cấu tạo, liên kết đơn / đôi / ba, vòng benzen, mô hình nguyên tử, phương trình phản ứng",
  tip: "thêm nguyên tử (gõ C, H, OH, CH3...) rồi thêm liên kết, kéo 2 đầu liên kết lại gần nguyên tử là tự hút vào. Ô Công thức tự đổi H2O thành H₂O.",
  add: [
    ["atom", "Nguyên tử", { thick: "M18 7a7.5 7.5 0 1 0 0 10" }],
    ["bond1", "Liên kết đơn", { line: "M3 12h18" }],
    ["bond2", "Liên kết đôi", { line: "M3 9.5h18M3 14.5h18" }],
    ["bond3", "Liên kết ba", { line: "M3 7h18M3 12h18M3 17h18" }],
    [
      "benzene",
      "Vòng benzen",
      { line: "M12 2.5l8.2 4.75v9.5L12 21.5l-8.2-4.75v-9.5ZM17 12a5 5 0 1 1-10 0 5 5 0 0 1 10 0Z" },
    ],
    [
      "atommodel",
      "Mô hình nguyên tử",
      {
        line: "M22 12a10 10 0 1 1-20 0 10 10 0 0 1 20 0ZM18 12a6 6 0 1 1-12 0 6 6 0 0 1 12 0Z",
        dots: "M12 12h0",
      },
    ],
    ...WRITING,
  ],
  tpls: [
    [
      "etanol",
      "Etanol C₂H₅OH",
      () => {
        // The chain lies on one line at x -135, -45 and 45. Neighbours are one APART from each
        // other, so the bonds along the chain are as long as those to the hydrogens.
        const [c1, c2, o] = [
          [-1.5 * APART, 0],
          [-0.5 * APART, 0],
          [0.5 * APART, 0],
        ] as const;
        // The sides given to `hydrogen` are those that the chain leaves free: c1 is bound on its
        // right, c2 on both sides, o on its left. A side that is already taken would put a
        // hydrogen on top of the next atom. Counting the chain, each carbon ends up with four
        // bonds and the oxygen with two. That makes six hydrogens, each with its own bond.
        return [
          atom("C", c1),
          atom("C", c2),
          atom("O", o),
          bond(c1, c2),
          bond(c2, o),
          ...hydrogen(c1, [-1, 0], [0, -1], [0, 1]),
          ...hydrogen(c2, [0, -1], [0, 1]),
          ...hydrogen(o, [1, 0]),
        ];
      },
    ],
    [
      "etilen",
      "Etilen, axetilen",
      () => [
        atom("H2C", [-150, 0]),
        atom("CH2", [-60, 0]),
        bond([-150, 0], [-60, 0], { order: 2 }),
        atom("HC", [70, 0]),
        atom("CH", [160, 0]),
        bond([70, 0], [160, 0], { order: 3 }),
      ],
    ],
    ["benzen", "Benzen", () => [benzene([-110, 0], { r: 70 }), benzene([110, 0], { r: 70, kekule: true })]],
    [
      "nguyentu",
      "Mô hình nguyên tử",
      () => [
        shellModel([-150, 0], { sym: "Na", z: "11+", shells: "2,8,1" }),
        shellModel([150, 0], { sym: "Cl", z: "17+", shells: "2,8,7" }),
      ],
    ],
    [
      "pthh",
      "Phương trình phản ứng",
      () => [
        formula("2H2 + O2", [-160, 0]),
        reaction([-70, 0], [30, 0], { kind: "one", top: "t°" }),
        formula("2H2O", [80, 0]),
        formula("N2 + 3H2", [-160, 90]),
        reaction([-70, 90], [30, 90], { kind: "eq", top: "t°, xt, p" }),
        formula("2NH3", [80, 90]),
      ],
    ],
  ],
};
