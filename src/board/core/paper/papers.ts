/** The papers that a notebook can be made of. */
import { isApp } from "../../../platform/shell";
import {
  axes,
  boardGrid,
  copybookLine,
  cornell,
  dotGrid,
  grid,
  hexagons,
  isometricDots,
  margin,
  millimetres,
  type Pattern,
  RULE,
  ruled,
  squares,
  staves,
  todoList,
  twoColumns,
  vintageFrame,
  weekPlan,
} from "./paper-patterns";

/**
 * Defines the papers as a table from id to colours, name and printed patterns, and looks them up.
 * `light` and `dark` supply the colours that are spread into each entry, and the patterns are
 * built once, when the module loads, and shared by all sheets. Drawing code gets a paper through
 * `paperTheme`, fills the sheet with its colour and runs its patterns in order. The platform
 * limits only what `paperList` offers, not what can be looked up, so a notebook on a paper that
 * isn't on offer here still looks right.
 */
export interface PaperTheme {
  /** Colour around the pages. */
  readonly desk: string;
  /**
   * Filled before the patterns are drawn, so translucent patterns blend with it.
   */
  readonly paper: string;
  /** Dark ink is drawn light on it. */
  readonly dark: boolean;
}

/**
 * The key in the table is the paper's id, and a notebook refers to its paper by that id. Renaming
 * a key makes notebooks that use the old one fall back to the first paper, while `name` can be
 * reworded freely.
 */
interface Paper extends PaperTheme {
  readonly name: string;
  /** Offered only by the apps, or only by a page in a browser. */
  readonly only?: "app" | "page";
  /** What is printed on it, the lowest first. */
  readonly patterns: readonly Pattern[];
}

/**
 * This desk colour is the last choice for light paper: a slide show, a dark interface and a
 * wallpaper's light colour all come before it.
 */
const light = (paper: string, desk = "#cfdbe8"): PaperTheme => ({ desk, paper, dark: false });
/**
 * The desk has no default here, because dark paper keeps its own desk whatever the wallpaper or
 * the interface; only a slide show overrides it.
 */
const dark = (paper: string, desk: string): PaperTheme => ({ desk, paper, dark: true });

/** In the order in which they are offered. */
const PAPERS = {
  ruled_margin: {
    name: "Vở kẻ ngang lề đỏ",
    ...light("#fcfcfa"),
    patterns: [ruled(82, 36), margin("rgba(214, 92, 92, 0.58)", 1.15, 88, 93)],
  },
  ruled_plain: { name: "Kẻ ngang không lề", ...light("#fcfcfa"), patterns: [ruled(82, 36)] },
  ruled_narrow: { name: "Kẻ ngang dòng hẹp", ...light("#fcfcfa"), patterns: [ruled(82, 26)] },
  math_grid: {
    name: "Vở ô ly Toán",
    ...light("#fcfdfd"),
    patterns: [
      squares(20, 10, "rgba(56, 152, 220, 0.11)", 0.7),
      squares(20, 40, "rgba(56, 152, 220, 0.28)", 1.05),
      margin("rgba(220, 80, 80, 0.5)", 1.2, 100),
    ],
  },
  grid_sq: {
    name: "Giấy kẻ ô vuông",
    ...light("#ffffff"),
    patterns: [squares(18, 24, "rgba(100, 116, 139, 0.18)", 0.9)],
  },
  oxy: {
    name: "Giấy có hệ trục Oxy",
    only: "page",
    ...light("#ffffff"),
    patterns: [squares(18, 30, "rgba(100, 116, 139, 0.18)", 0.9), axes],
  },
  grid_small: { name: "Ô vuông nhỏ", only: "app", ...light("#ffffff"), patterns: [grid(16, "#e3e9f1", 0.9)] },
  graph_mm: {
    name: "Giấy kẻ ly (mm)",
    only: "app",
    ...light("#fffdf8"),
    patterns: [
      millimetres(1, "rgba(234, 120, 60, 0.16)", 0.6),
      millimetres(5, "rgba(234, 120, 60, 0.3)", 0.8),
      millimetres(10, "rgba(234, 120, 60, 0.55)", 1.1),
    ],
  },
  ruled_wide: { name: "Kẻ ngang dòng rộng", only: "app", ...light("#fcfcfa"), patterns: [ruled(90, 46)] },
  english4: {
    name: "Vở 4 dòng (tập viết)",
    only: "app",
    ...light("#fcfcfa"),
    patterns: [
      copybookLine([0, 48], "#b9c8db", 1),
      copybookLine([16], RULE, 1),
      copybookLine([32], "rgba(220, 38, 38, 0.35)", 1.1),
    ],
  },
  todo: { name: "Danh sách việc cần làm", only: "app", ...light("#fcfcfa"), patterns: [todoList] },
  planner: { name: "Kế hoạch tuần", only: "app", ...light("#fcfcfa"), patterns: [weekPlan] },
  hex: { name: "Lưới lục giác (Hoá học)", only: "app", ...light("#ffffff"), patterns: [hexagons] },
  music: { name: "Khuông nhạc", only: "app", ...light("#fffef9"), patterns: [staves] },
  pastel_pink: {
    name: "Kẻ ngang hồng pastel",
    only: "app",
    ...light("#fff3f6", "#e8d5dc"),
    patterns: [ruled(90, 36, "rgba(236, 72, 153, 0.25)"), margin("rgba(236, 72, 153, 0.45)", 1.2, 90)],
  },
  pastel_mint: {
    name: "Ô vuông bạc hà",
    only: "app",
    ...light("#effaf5", "#d0e6dc"),
    patterns: [grid(26, "rgba(52, 160, 120, 0.22)", 1)],
  },
  kraft: {
    name: "Giấy kraft",
    only: "app",
    ...light("#d8bf98", "#b9a184"),
    patterns: [ruled(90, 36, "rgba(92, 60, 30, 0.28)")],
  },
  grid_night: {
    name: "Ô vuông nền tối",
    only: "app",
    ...dark("#1e293b", "#0b1120"),
    patterns: [grid(30, "rgba(148, 163, 184, 0.16)", 1)],
  },
  dots: { name: "Giấy chấm bi", ...light("#ffffff"), patterns: [dotGrid] },
  isometric: { name: "Chấm đẳng cự (vẽ 3D)", ...light("#ffffff"), patterns: [isometricDots] },
  two_col: { name: "Hai cột: Đề | Lời giải", ...light("#fcfcfa"), patterns: [ruled(82, 36), twoColumns] },
  cornell: {
    name: "Ghi chép Cornell",
    ...light("#fcfcfa"),
    patterns: [ruled(82, 36, RULE, 1.05, 230), cornell],
  },
  blank: { name: "Giấy A4 trắng trơn", ...light("#ffffff"), patterns: [] },
  vintage: {
    name: "Giấy vàng cổ điển",
    ...light("#f7efdc", "#d9cdb4"),
    patterns: [ruled(82, 36, "rgba(150, 110, 60, 0.28)"), vintageFrame],
  },
  chalk_dark: { name: "Bảng đen", ...dark("#141c2b", "#0b1120"), patterns: [boardGrid] },
  chalk_green: { name: "Bảng xanh", ...dark("#163828", "#0c1f17"), patterns: [boardGrid] },
  chalk_blue: { name: "Bảng xanh dương", ...dark("#13304f", "#0a1a2e"), patterns: [boardGrid] },
} satisfies Record<string, Paper>;

/**
 * The same object, typed for lookup by any string. `PAPERS` keeps its exact keys, so the compiler
 * can tell that the fallback `PAPERS.ruled_margin` exists.
 */
export const PAPER_THEMES: Readonly<Record<string, Paper>> = PAPERS;

/**
 * Looks at own keys only. With a plain lookup or `in`, an id such as "constructor" would find a
 * member inherited from Object and pass for a paper.
 */
export const isPaper = (id: string): boolean => Object.hasOwn(PAPER_THEMES, id);

/** A paper by its id; one that nobody knows looks like the first. */
export const paperTheme = (id: string): Paper =>
  (isPaper(id) ? PAPER_THEMES[id] : undefined) ?? PAPERS.ruled_margin;

/** The papers on offer, with their names. */
export const paperList = (app: boolean): readonly (readonly [id: string, name: string])[] =>
  Object.entries(PAPER_THEMES).flatMap(([id, { name, only }]) =>
    only === (app ? "page" : "app") ? [] : [[id, name] as const],
  );

/**
 * Worked out once, when the module loads, for the platform it runs on. In a browser it leaves out
 * papers marked "app", such as `kraft`; in an app it leaves out `oxy`, which is marked "page". The
 * order is that of the table, which holds as long as no id consists of digits alone, since such
 * keys would move to the front.
 */
export const PAPER_LIST = paperList(isApp());
