/**
 * The ready-made figures that the studio offers to start from, in the order of its
 * buttons; the first of a group is the one that a new figure of that group opens with.
 * All points stand before the first command, where the studio adds its own.
 */
export type TemplateGroup = "oxy" | "oxyz" | "3d" | "2d";

/**
 * A template as the studio gets it, built once from a row of the table below when the module
 * loads. The objects are shared: `templatesFor(true)` hands out the list itself and the filtered
 * list holds the same records, so a reader that changed one would change it for everybody.
 */
export interface FigureTemplate {
  /**
   * Copied from the row as it stands. Nothing checks that ids differ, neither the types nor the
   * code that builds the list, so a new row needs one that no other group uses either.
   */
  id: string;
  group: TemplateGroup;
  /**
   * Shown to the user and also the key of the template in `EXAMPLES`, so rewording it changes that
   * key as well.
   */
  label: string;
  code: string;
  /** Offered only in the apps, not in a web browser. */
  appOnly?: true;
}

/**
 * The short form in which the table is written. The order of the elements counts: id, label and
 * code are all strings, so the compiler would not notice two of them swapped. The fourth is left
 * out for templates that are offered everywhere.
 */
type Row = [id: string, label: string, code: string, appOnly?: "app"];

/**
 * The record type demands a list for every group, while the order of the groups here has no
 * effect. The order of rows within a group does: the first row opens new figures, and in all four
 * groups it is one without "app", so apps and browsers open with the same figure. A point that is
 * computed from others stands after them, as in "hbh_2d", where C = B + D - A gives (1.4, -1.2).
 * Some numbers are rounded to fit together: in "tu_dien_deu" A, B and C average to (0, 0) and lie
 * about 2 from it, so the edges are about 3.46 and the height of a regular tetrahedron is 2.83.
 */
const GROUPS: Record<TemplateGroup, Row[]> = {
  oxy: [
    [
      "oxy_diem",
      "Hệ trục Oxy",
      `
      O = (0, 0)
      A = (3, 2)
      truc2d 5
      giong A
      toado A`,
    ],
    [
      "oxy_trong",
      "Hệ trục trống",
      `
      O = (0, 0)
      truc2d 5`,
    ],
    [
      "oxy_tamgiac",
      "Tam giác trong Oxy",
      `
      O = (0, 0)
      A = (-2, 1)
      B = (3, 3)
      C = (2, -2)
      truc2d 5
      dagiac A B C xanh
      toado A B C`,
    ],
    [
      "oxy_vecto",
      "Vectơ trong Oxy",
      `
      O = (0, 0)
      A = (3, 2)
      B = (-2, 3)
      truc2d 5
      vecto O A xanh
      vecto O B do
      giong A B
      toado A B`,
    ],
    [
      "oxy_duongtron",
      "Đường tròn (C)",
      `
      O = (0, 0)
      I = (1, 1)
      truc2d 5
      tron I 2.5 xanh
      giong I
      toado I`,
    ],
    [
      "oxy_elip",
      "Đường Elip (E)",
      `
      O = (0, 0)
      truc2d 5
      elip O 4 2.5 xanh`,
    ],
  ],
  oxyz: [
    [
      "oxyz_diem",
      "Hệ trục Oxyz",
      `
      A = (2, 3, 2)
      truc 4
      giong A
      toado A`,
    ],
    [
      "oxyz_hop",
      "Hình hộp trong Oxyz",
      `
      O = (0, 0, 0)
      A = (2, 0, 0)
      B = (2, 3, 0)
      C = (0, 3, 0)
      O' = (0, 0, 2)
      A' = (2, 0, 2)
      B' = (2, 3, 2)
      C' = (0, 3, 2)
      truc 4
      khoi O A B C O' A' B' C'
      toado B'`,
    ],
    [
      "oxyz_chop",
      "Tứ diện OABC (3 cạnh vuông)",
      `
      O = (0, 0, 0)
      A = (3, 0, 0)
      B = (0, 3, 0)
      C = (0, 0, 3)
      truc 4
      khoi O A B C
      toado A B C`,
    ],
  ],
  "3d": [
    [
      "chop_sabcd",
      "Chóp S.ABCD",
      `
      A = (-1.4, 1.3)
      B = (-1.9, -1.3)
      C = (1.9, -1.3)
      D = A + C - B
      S = (-0.4, 0.3, 3.2)
      khoi S A B C D`,
    ],
    [
      "chop_sabcd_sa",
      "S.ABCD (SA⊥đáy)",
      `
      A = (-1.8, 1.4)
      B = (-1.8, -1.4)
      C = (1.8, -1.4)
      D = (1.8, 1.4)
      S = A + (0, 0, 3)
      khoi S A B C D
      vuong S A D
      vuong S A B`,
    ],
    [
      "chop_deu_sabcd",
      "Chóp đều S.ABCD",
      `
      A = (-1.6, 1.6)
      B = (-1.6, -1.6)
      C = (1.6, -1.6)
      D = (1.6, 1.6)
      O = trungdiem(A, C)
      S = O + (0, 0, 3.2)
      khoi S A B C D
      doan A C
      doan B D
      doan S O
      vuong S O D`,
    ],
    [
      "chop_sabc",
      "Chóp S.ABC",
      `
      A = (-2, 0.6)
      B = (0.3, -1.8)
      C = (1.9, 1)
      S = (-0.2, 0.2, 3)
      khoi S A B C`,
    ],
    [
      "chop_sabc_sa",
      "S.ABC (SA⊥đáy)",
      `
      A = (-1.9, 0.6)
      B = (0.2, -1.8)
      C = (2, 0.9)
      S = A + (0, 0, 3)
      khoi S A B C
      vuong S A C
      vuong S A B`,
    ],
    [
      "chop_deu_sabc",
      "Chóp đều S.ABC",
      `
      A = (-1.89, 0.65)
      B = (0.38, -1.96)
      C = (1.51, 1.31)
      O = trongtam(A, B, C)
      S = O + (0, 0, 3)
      khoi S A B C
      doan S O dut
      doan A O dut
      vuong S O A`,
      "app",
    ],
    [
      "chop_ngu_giac",
      "Chóp ngũ giác S.ABCDE",
      `
      O = (0, 0)
      A = (-1.9, -0.62)
      B = (0, -2)
      C = (1.9, -0.62)
      D = (1.18, 1.62)
      E = (-1.18, 1.62)
      S = O + (0, 0, 3.2)
      khoi S A B C D E
      doan S O dut
      doan O A dut
      vuong S O A`,
      "app",
    ],
    [
      "chop_luc_giac",
      "Chóp lục giác S.ABCDEF",
      `
      O = (0, 0)
      A = (-1.92, -0.55)
      B = (-0.48, -1.94)
      C = (1.44, -1.39)
      D = (1.92, 0.55)
      E = (0.48, 1.94)
      F = (-1.44, 1.39)
      S = O + (0, 0, 3.2)
      khoi S A B C D E F
      doan S O dut
      doan A D dut
      vuong S O D`,
      "app",
    ],
    [
      "chop_cut_tam_giac",
      "Chóp cụt ABC.A'B'C'",
      `
      A = (-2.4, 0.8)
      B = (0.6, -2.2)
      C = (2.2, 1.2)
      S = (0, 0, 4)
      A' = chia(S, A, 0.5)
      B' = chia(S, B, 0.5)
      C' = chia(S, C, 0.5)
      khoi A B C A' B' C'
      an S`,
      "app",
    ],
    [
      "chop_cut_tu_giac",
      "Chóp cụt ABCD.A'B'C'D'",
      `
      A = (-1.8, 1.8)
      B = (-1.8, -1.8)
      C = (1.8, -1.8)
      D = (1.8, 1.8)
      S = (0, 0, 4)
      A' = chia(S, A, 0.5)
      B' = chia(S, B, 0.5)
      C' = chia(S, C, 0.5)
      D' = chia(S, D, 0.5)
      khoi A B C D A' B' C' D'
      an S`,
      "app",
    ],
    [
      "lang_tru",
      "Lăng trụ ABC.A'B'C'",
      `
      A = (-1.8, 0.7)
      B = (0.2, -1.6)
      C = (1.8, 0.9)
      A' = A + (0, 0, 2.9)
      B' = B + (0, 0, 2.9)
      C' = C + (0, 0, 2.9)
      khoi A B C A' B' C'`,
    ],
    [
      "lang_tru_xien",
      "Lăng trụ xiên ABCD.A'B'C'D'",
      `
      A = (-1.5, 1.5)
      B = (-1.5, -1.5)
      C = (1.5, -1.5)
      D = (1.5, 1.5)
      A' = A + (0.6, 0.3, 2.8)
      B' = B + (0.6, 0.3, 2.8)
      C' = C + (0.6, 0.3, 2.8)
      D' = D + (0.6, 0.3, 2.8)
      khoi A B C D A' B' C' D'`,
      "app",
    ],
    [
      "lang_tru_luc_giac",
      "Lăng trụ lục giác đều",
      `
      A = (-1.92, -0.55)
      B = (-0.48, -1.94)
      C = (1.44, -1.39)
      D = (1.92, 0.55)
      E = (0.48, 1.94)
      F = (-1.44, 1.39)
      A' = A + (0, 0, 2.8)
      B' = B + (0, 0, 2.8)
      C' = C + (0, 0, 2.8)
      D' = D + (0, 0, 2.8)
      E' = E + (0, 0, 2.8)
      F' = F + (0, 0, 2.8)
      khoi A B C D E F A' B' C' D' E' F'`,
      "app",
    ],
    [
      "hinh_hop",
      "Hình hộp / Lập phương",
      `
      A = (-1.8, 1.4)
      B = (-1.8, -1.4)
      C = (1.8, -1.4)
      D = (1.8, 1.4)
      A' = A + (0, 0, 2.6)
      B' = B + (0, 0, 2.6)
      C' = C + (0, 0, 2.6)
      D' = D + (0, 0, 2.6)
      khoi A B C D A' B' C' D'`,
    ],
    [
      "tu_dien_deu",
      "Tứ diện đều ABCD",
      `
      A = (-1.89, 0.65)
      B = (0.38, -1.96)
      C = (1.51, 1.31)
      O = trongtam(A, B, C)
      D = O + (0, 0, 2.83)
      khoi A B C D
      doan D O dut
      vuong D O A`,
      "app",
    ],
    [
      "bat_dien_deu",
      "Bát diện đều",
      `
      A = (-2, 0, 0)
      B = (0, -2, 0)
      C = (2, 0, 0)
      D = (0, 2, 0)
      S = (0, 0, 2)
      S' = (0, 0, -2)
      khoi S A B C D S'`,
      "app",
    ],
    [
      "hinh_non",
      "Hình nón",
      `
      S = (0, 0, 3.2)
      O = (0, 0, 0)
      A = (2, 0, 0)
      non S O A
      doan S O dut
      doan O A dut
      vuong S O A`,
    ],
    [
      "non_cut",
      "Hình nón cụt",
      `
      O = (0, 0, 0)
      O' = (0, 0, 2.6)
      A = (2.2, 0, 0)
      A' = (1.1, 0, 2.6)
      noncut O O' A A'
      doan O O' dut
      doan O A dut
      doan O' A'`,
      "app",
    ],
    [
      "hinh_tru",
      "Hình trụ",
      `
      O = (0, 0, 0)
      O' = (0, 0, 3)
      A = (1.8, 0, 0)
      tru O O' A
      doan O O' dut
      doan O A dut`,
    ],
    [
      "mat_cau",
      "Mặt cầu",
      `
      O = (0, 0, 0)
      A = (2.2, 0, 0)
      cau O A
      doan O A dut`,
    ],
    [
      "ban_cau",
      "Bán cầu",
      `
      O = (0, 0, 0)
      A = (2.3, 0, 0)
      bancau O A
      doan O A dut`,
      "app",
    ],
  ],
  "2d": [
    [
      "tam_giac_2d",
      "Tam giác ABC",
      `
      A = (-0.6, 2)
      B = (-2, -1.2)
      C = (2.2, -1.2)
      dagiac A B C`,
    ],
    [
      "tam_giac_vuong_2d",
      "Tam giác vuông",
      `
      A = (-1.8, -1.2)
      B = (-1.8, 1.8)
      C = (2.2, -1.2)
      dagiac A B C
      vuong B A C`,
    ],
    [
      "hbh_2d",
      "Hình bình hành",
      `
      A = (-1.4, 1.2)
      B = (-2.2, -1.2)
      D = (2.2, 1.2)
      C = B + D - A
      dagiac A B C D`,
    ],
    [
      "hcn_2d",
      "Hình chữ nhật",
      `
      A = (-2, 1.25)
      B = (-2, -1.25)
      C = (2, -1.25)
      D = (2, 1.25)
      dagiac A B C D
      vuong B A D`,
    ],
    [
      "hinh_thang_2d",
      "Hình thang",
      `
      A = (-1.2, 1.2)
      B = (1.2, 1.2)
      C = (2.2, -1.2)
      D = (-2.2, -1.2)
      dagiac A B C D`,
    ],
    [
      "duong_tron_2d",
      "Đường tròn (O)",
      `
      O = (0, 0)
      A = (2.4, 0)
      tron O A`,
    ],
    [
      "trong_2d",
      "Tự vẽ từ đầu (2D)",
      `
      A = (-1.5, 0)
      B = (1.5, 0)
      doan A B`,
    ],
  ],
};

/**
 * Decides the order of the groups in `TEMPLATES`. The type accepts a shorter list too, so a new
 * group must be added here by hand: the table alone would compile, but the rows of that group
 * would never reach the studio.
 */
const ORDER: readonly TemplateGroup[] = ["oxy", "oxyz", "3d", "2d"];

/**
 * Flattens the table group by group and keeps the order of the rows. `trim` takes off the line
 * break and indentation after the opening backtick; the replacement then reduces every later line
 * break, with all white space after it, to a single line break. So "\n  O = (0, 0)\n  truc2d 5"
 * becomes "O = (0, 0)\ntruc2d 5". An empty line inside a template would vanish the same way, as
 * `\s` matches line breaks too. Spreading an undefined `appOnly` adds nothing, so that the key is
 * absent from templates for everyone instead of being present without a value.
 */
export const TEMPLATES: readonly FigureTemplate[] = ORDER.flatMap((group) =>
  GROUPS[group].map(([id, label, code, appOnly]) => ({
    id,
    group,
    label,
    code: code.trim().replace(/\n\s+/g, "\n"),
    ...(appOnly && { appOnly: true }),
  })),
);

/** What the studio offers in the apps or in a web browser. */
export const templatesFor = (isApp: boolean): readonly FigureTemplate[] =>
  isApp ? TEMPLATES : TEMPLATES.filter((template) => !template.appOnly);

/**
 * Code by label, with the code already stripped of its indentation. It is made from the full list,
 * so it also holds the templates that `templatesFor(false)` leaves out. Labels must differ across
 * all groups: of two equal ones only the later code would remain, which is why the circles are
 * told apart as "Đường tròn (C)" and "Đường tròn (O)".
 */
export const EXAMPLES: Readonly<Record<string, string>> = Object.fromEntries(
  TEMPLATES.map(({ label, code }) => [label, code]),
);
