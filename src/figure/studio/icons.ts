/**
 * The line drawings on the studio's buttons, 24 by 24. A drawing is made of a few kinds of
 * parts; all are paths, and a dot is a path without length.
 */
import { lineDrawing } from "../../common/icon";
import type { FigureTemplate, TemplateGroup } from "../templates";

/** Each part with its class; `studio.css` gives them their strokes. */
const PARTS = {
  area: "f",
  line: "",
  hidden: "d",
  faded: "g",
  dots: "p",
  solid: "s",
  accent: "a",
  accentDots: "a p",
} as const;

/**
 * Any selection of the parts may be given, and one string can hold several strokes, each begun
 * with its own M.
 */
type Drawing = Partial<Record<keyof typeof PARTS, string>>;

/**
 * Walks through PARTS and not through the drawing, so the parts come in the order of PARTS. Areas
 * are therefore painted first and lie below lines and dots. The order within a drawing has no
 * effect: compass names its accent first, yet its line is written before it.
 */
const markup = (drawing: Drawing): string =>
  lineDrawing(
    Object.entries(PARTS).flatMap(([part, className]) => {
      const path = drawing[part as keyof typeof PARTS];
      // An absent or empty part gives an empty list, which flatMap drops, so no path without data
      // is written.
      return path ? [[`class="${className}"`, path]] : [];
    }),
  );

/**
 * The axes cross at (6, 18), and what is drawn on them has to reckon from there. In oxy_diem the
 * dashes from (15, 9) run down 9 to y = 18 and left to x = 6, so they end exactly on the axes.
 * Templates append more strokes to this string, which works because each of them starts with an
 * absolute M.
 */
const PLANE_AXES = "M6 21V3M3 18h18M4 5l2-2 2 2M19 16l2 2-2 2";
/**
 * Crosses at (12, 12), which leaves room on both sides for a curve around the origin, such as the
 * ellipse.
 */
const CENTRED_AXES = "M12 21V3M3 12h18M10 5l2-2 2 2M19 10l2 2-2 2";
/**
 * Three plain strokes from (10, 14), without arrowheads, for icons where a solid already fills the
 * space.
 */
const BARE_SPACE_AXES = "M10 14V2M10 14h12M10 14l-8 8";
const SPACE_AXES = "M10 14V3M10 14h11M10 14l-7 7M8 5l2-2 2 2M19 12l2 2-2 2M3 17.6V21h3.4";

/** A pyramid on a parallelogram, the corner behind it dashed. */
const PYRAMID = "M12 3 3 20h13l5-6ZM12 3l4 17";
/**
 * Belongs to PYRAMID and must be changed with it. The base corners in front are (3, 20), (16, 20)
 * and (21, 14), so the fourth is (3 + 5, 20 - 6) = (8, 14). The dashes run through it and then
 * from it up to the apex at (12, 3).
 */
const PYRAMID_BEHIND = "M3 20l5-6h13M8 14l4-11";
/**
 * The apex is (12, 3) and the base corners are (3, 16), (11, 21) and (21, 16). The base edge from
 * left to right lies behind, so it is missing here and each user adds it dashed as "M3 16h18".
 */
const TETRAHEDRON = "M12 3 3 16l8 5 10-5ZM12 3l-1 18";

/**
 * The keys are template ids; a template whose id is missing here gets the icon of its group. In
 * the regular pyramids the extra dashed stroke is the height: in chop_deu_sabcd it falls from (12,
 * 3) by 14 to (12, 17), the middle between the opposite base corners (3, 20) and (21, 14).
 */
const TPL_ICONS: Readonly<Record<string, Drawing>> = {
  tam_giac_2d: { line: "M4 19 9 5l11 14Z" },
  tam_giac_vuong_2d: { line: "M5 4v15h15ZM5 15h4v4" },
  hbh_2d: { line: "M8 6h13l-5 12H3Z" },
  hcn_2d: { line: "M3 6h18v12H3Z" },
  hinh_thang_2d: { line: "M8 6h8l5 12H3Z" },
  duong_tron_2d: { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0Z", dots: "M12 12h0" },
  trong_2d: { line: "M4 20l1-4L16 5l3 3L8 19ZM14 7l3 3" },

  chop_sabcd: { line: PYRAMID, hidden: PYRAMID_BEHIND },
  chop_sabcd_sa: { line: "M8 3 3 20h13l5-6ZM8 3l8 17", hidden: "M3 20l5-6h13M8 14V3" },
  chop_deu_sabcd: { line: PYRAMID, hidden: `${PYRAMID_BEHIND}M12 3v14` },
  chop_sabc: { line: TETRAHEDRON, hidden: "M3 16h18" },
  chop_sabc_sa: { line: "M4 3v13l6 5 11-5ZM4 3l6 18", hidden: "M4 16h17" },
  chop_deu_sabc: { line: TETRAHEDRON, hidden: "M3 16h18M12 3v14.5" },
  chop_ngu_giac: { line: "M12 3 3 17l5 4h9l4-4.5ZM12 3 8 21M12 3l5 18", hidden: "M3 17l9-3.5 9 3M12 13.5V3" },
  chop_luc_giac: {
    line: "M12 3 2.5 17 7 21h9l5.5-4ZM12 3 7 21M12 3l4 18",
    hidden: "M2.5 17 8 13.5h9l4.5 3.5M12 3 8 13.5M12 3l5 10.5",
  },
  chop_cut_tam_giac: {
    line: "M7 5l4.5 3L17 5ZM7 5 2.5 17l8 4.5 11-4.5L17 5M11.5 8l-1 13.5",
    hidden: "M2.5 17h19",
  },
  chop_cut_tu_giac: {
    line: "M10 4 7 7.5h7L17 4ZM7 7.5 2.5 21H16l5.5-6L17 4M14 7.5 16 21",
    hidden: "M2.5 21 8 15h13.5M8 15l2-11",
  },
  lang_tru: { line: "M4 5l7 3.5L20 5ZM4 5v12l7 3.5 9-3.5V5M11 8.5v12", hidden: "M4 17h16" },
  lang_tru_xien: {
    line: "M11 4 7 8.5h11L22 4ZM7 8.5 2 20.5h11l5-12M13 20.5l4-4.5 5-12",
    hidden: "M2 20.5 6 16h11M6 16l5-12",
  },
  lang_tru_luc_giac: {
    line: "M3 6l4.5 2.5h9L21 6l-4.5-2.5h-9ZM3 6v12l4.5 2.5h9L21 18V6M7.5 8.5v12M16.5 8.5v12",
    hidden: "M3 18l4.5-2.5h9L21 18M7.5 15.5v-12M16.5 15.5v-12",
  },
  hinh_hop: { line: "M3 8h13v13H3ZM3 8l5-5h13l-5 5M21 3v13l-5 5", hidden: "M8 3v13h13M8 16l-5 5" },
  tu_dien_deu: { line: "M12 3 3 17l11 4 7-7ZM12 3l2 18", hidden: "M3 17l18-3" },
  bat_dien_deu: {
    line: "M12 2 3 12l9 10 9-10ZM3 12l7 2.5L21 12M12 2l-2 12.5L12 22",
    hidden: "M3 12l11-2.5L21 12M12 2l2 7.5L12 22",
  },
  hinh_non: {
    line: "M12 3 4 18M12 3l8 15M4 18c0 1.7 3.6 3 8 3s8-1.3 8-3",
    hidden: "M4 18c0-1.7 3.6-3 8-3s8 1.3 8 3M12 3v15",
  },
  non_cut: {
    line: "M8 6c0 1 1.8 1.8 4 1.8S16 7 16 6s-1.8-1.8-4-1.8S8 5 8 6ZM8 6 4 18M16 6l4 12M4 18c0 1.7 3.6 3 8 3s8-1.3 8-3",
    hidden: "M4 18c0-1.7 3.6-3 8-3s8 1.3 8 3",
  },
  hinh_tru: {
    line: "M5 6c0 1.6 3.1 2.8 7 2.8S19 7.6 19 6s-3.1-2.8-7-2.8S5 4.4 5 6ZM5 6v12c0 1.6 3.1 2.8 7 2.8s7-1.2 7-2.8V6",
    hidden: "M5 18c0-1.6 3.1-2.8 7-2.8s7 1.2 7 2.8",
  },
  mat_cau: {
    line: "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0ZM3 12c0 1.8 4 3.2 9 3.2s9-1.4 9-3.2",
    hidden: "M3 12c0-1.8 4-3.2 9-3.2s9 1.4 9 3.2",
  },
  ban_cau: {
    line: "M3 15a9 9 0 0 1 18 0c0 1.8-4 3.2-9 3.2S3 16.8 3 15Z",
    hidden: "M3 15c0-1.8 4-3.2 9-3.2s9 1.4 9 3.2",
  },

  oxy_diem: { line: PLANE_AXES, hidden: "M15 9v9M15 9H6", dots: "M15 9h0" },
  oxy_trong: { line: PLANE_AXES },
  oxy_tamgiac: { line: `${PLANE_AXES}M9 15l4-9 6 7Z` },
  oxy_vecto: { line: `${PLANE_AXES}M6 18l12-7M14.8 10.8l3.2.2-1.4 2.8M6 18l5-12M8.4 7.7 11 6l.8 3` },
  oxy_duongtron: { line: `${PLANE_AXES}M18.5 10.5a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0Z`, dots: "M14 10.5h0" },
  oxy_elip: { line: `${CENTRED_AXES}M19 12c0 2.2-3.1 4-7 4s-7-1.8-7-4 3.1-4 7-4 7 1.8 7 4Z` },
  oxyz_diem: { line: SPACE_AXES, hidden: "M14 8v9M7 17h7l3-3", dots: "M14 8h0" },
  oxyz_hop: { line: `${BARE_SPACE_AXES}M6 18h8v-7H6ZM6 11l4-4h8l-4 4M18 7v7l-4 4` },
  oxyz_chop: { line: BARE_SPACE_AXES, area: "M10 6l8 8-13 5Z" },
};

/**
 * The stand-by for templates without an icon of their own. Each value must be a key of TPL_ICONS,
 * since the lookup below asserts that it is found and the compiler does not check it.
 */
const GROUP_TEMPLATE: Record<TemplateGroup, string> = {
  "2d": "tam_giac_2d",
  "3d": "hinh_hop",
  oxy: "oxy_diem",
  oxyz: "oxyz_diem",
};

/**
 * Tries the id first, then the group. An unknown id in the group "oxy", for instance, gets the
 * drawing of oxy_diem.
 */
export const templateIconSvg = ({ id, group }: Pick<FigureTemplate, "id" | "group">): string =>
  markup(TPL_ICONS[id] ?? TPL_ICONS[GROUP_TEMPLATE[group]]!);

/**
 * Two entries are taken from TPL_ICONS while the module loads, so this table has to stand below
 * that one. For "3d" the header shows a pyramid, whereas the stand-by for templates is the box.
 */
const GROUP_ICONS: Record<TemplateGroup, Drawing> = {
  "2d": { line: "M12 5 3 19h18Z", dots: "M12 5h0" },
  "3d": { line: PYRAMID, hidden: "M3 20l5-6h13M12 3v14" },
  oxy: TPL_ICONS.oxy_diem!,
  oxyz: TPL_ICONS.oxyz_diem!,
};

export const groupIconSvg = (group: TemplateGroup): string => markup(GROUP_ICONS[group]);

/**
 * The keys are the ids of kit tools. The accent sets one part of the drawing apart: in mid the end
 * dots are (4, 17) and (20, 7), and the accent dot lies at their mean, (12, 12). The dots of circ3
 * keep to its circle in the same way, to a tenth of a unit.
 */
const KIT_ICONS: Readonly<Record<string, Drawing>> = {
  line: { line: "M3 19 21 5", dots: "M8 15.1h0M16 8.9h0" },
  ray: { line: "M6 17 21 5.3", dots: "M6 17h0M13 11.5h0" },
  vec: { line: "M5 18 19 6M13.5 6H19v5.5", dots: "M5 18h0" },
  poly: { area: "M5 8l9-4 6 9-8 7Z" },
  mid: { line: "M4 17 20 7", dots: "M4 17h0M20 7h0", accentDots: "M12 12h0" },
  perpl: { line: "M3 16h18M12 3v18", dots: "M12 7h0" },
  parl: { line: "M3 9l18-4M3 19l18-4", dots: "M12 7h0" },
  bis: { line: "M4 12h16", dots: "M4 12h0M20 12h0", accent: "M12 3v18" },
  angbis: { line: "M4 20 12 4M4 20h17", accent: "M4 20 19 9" },
  tan: {
    line: "M20.5 12a5.5 5.5 0 1 1-11 0 5.5 5.5 0 0 1 11 0Z",
    accent: "M3 12l17-8.8M3 12l17 8.8",
    dots: "M3 12h0",
  },
  angm: { line: "M4 19 13 4M4 19h17", accent: "M11 19a7 7 0 0 0-3.4-6" },
  dist: {
    line: "M3 18h18M3 15v6M21 15v6",
    accent:
      "M9.6 6.2a2.6 2.6 0 1 0 0 4M12.5 11V5.6M12.5 7.4c.8-2.4 3.2-2.2 3.2.2V11M15.7 7.4c.8-2.4 3.2-2.2 3.2.2V11",
  },
  area: {
    area: "M4 7l13-3 3 13-14 3Z",
    accent: "M14 9.6c-.6-1-4-1.2-4 .8 0 1.9 4.2 1.2 4.2 3.2 0 2.2-3.8 2-4.6.6",
  },
  circ: { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0Z", dots: "M12 12h0M18.9 8h0" },
  circ3: { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0Z", dots: "M12 4h0M5.1 16h0M18.9 16h0" },
  compass: {
    accent: "M19 9.5a6.5 6.5 0 1 1-13 0 6.5 6.5 0 0 1 13 0Z",
    line: "M6 20.5h7",
    dots: "M6 20.5h0M13 20.5h0",
  },
  semi: { line: "M4 16a8 8 0 0 1 16 0", dots: "M4 16h0M20 16h0" },
  arc: { line: "M5 18A12 12 0 0 1 18 6", dots: "M18 6h0" },
  sector: { area: "M5 19V6a13 13 0 0 1 13 13Z" },
  label: { line: "M3 17 7 6l4 11M4.4 13.5h5.2", faded: "M13 17l4-11 4 11M14.4 13.5h5.2" },
  hide: { solid: "M9.5 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z", line: "M20.5 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z" },
};

/**
 * An unknown id gives a drawing without paths, so the button keeps its caption and shows an empty
 * icon.
 */
export const kitIconSvg = (id: string): string => markup(KIT_ICONS[id] ?? {});
