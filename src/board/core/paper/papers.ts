/** The size of a page, and the papers that a notebook can be made of. */
import { isApp } from "../../../platform/shell";

export const PAGE_W = 900;
export const PAGE_H = 1260;
export const PAGE_GAP = 26;
/** Above the first page, and below the last. */
export const TOP_PAD = 24;
export const BOTTOM_PAD = 90;

export interface PaperTheme {
  /** Colour around the pages. */
  desk: string;
  paper: string;
  /** Dark ink is drawn light on it. */
  dark: boolean;
}

const light = (paper: string, desk = "#cfdbe8"): PaperTheme => ({ desk, paper, dark: false });
const dark = (paper: string, desk: string): PaperTheme => ({ desk, paper, dark: true });

export const PAPER_THEMES: Readonly<Record<string, PaperTheme>> = {
  ruled_margin: light("#fcfcfa"),
  math_grid: light("#fcfdfd"),
  dots: light("#ffffff"),
  blank: light("#ffffff"),
  chalk_dark: dark("#141c2b", "#0b1120"),
  chalk_green: dark("#163828", "#0c1f17"),
  ruled_plain: light("#fcfcfa"),
  ruled_narrow: light("#fcfcfa"),
  grid_sq: light("#ffffff"),
  oxy: light("#ffffff"),
  isometric: light("#ffffff"),
  two_col: light("#fcfcfa"),
  cornell: light("#fcfcfa"),
  vintage: light("#f7efdc", "#d9cdb4"),
  chalk_blue: dark("#13304f", "#0a1a2e"),
  grid_small: light("#ffffff"),
  graph_mm: light("#fffdf8"),
  ruled_wide: light("#fcfcfa"),
  english4: light("#fcfcfa"),
  hex: light("#ffffff"),
  music: light("#fffef9"),
  todo: light("#fcfcfa"),
  planner: light("#fcfcfa"),
  pastel_pink: light("#fff3f6", "#e8d5dc"),
  pastel_mint: light("#effaf5", "#d0e6dc"),
  kraft: light("#d8bf98", "#b9a184"),
  grid_night: dark("#1e293b", "#0b1120"),
};

export const isPaper = (id: string): boolean => Object.hasOwn(PAPER_THEMES, id);

/** The theme of a paper; one that nobody knows looks like the first. */
export const paperTheme = (id: string): PaperTheme =>
  (isPaper(id) ? PAPER_THEMES[id] : undefined) ?? (PAPER_THEMES.ruled_margin as PaperTheme);

type PaperRow = readonly [id: string, name: string];

const SHARED_PAPERS: readonly PaperRow[] = [
  ["ruled_margin", "Vở kẻ ngang lề đỏ"],
  ["ruled_plain", "Kẻ ngang không lề"],
  ["ruled_narrow", "Kẻ ngang dòng hẹp"],
  ["math_grid", "Vở ô ly Toán"],
  ["grid_sq", "Giấy kẻ ô vuông"],
  ["oxy", "Giấy có hệ trục Oxy"],
  ["dots", "Giấy chấm bi"],
  ["isometric", "Chấm đẳng cự (vẽ 3D)"],
  ["two_col", "Hai cột: Đề | Lời giải"],
  ["cornell", "Ghi chép Cornell"],
  ["blank", "Giấy A4 trắng trơn"],
  ["vintage", "Giấy vàng cổ điển"],
  ["chalk_dark", "Bảng đen"],
  ["chalk_green", "Bảng xanh"],
  ["chalk_blue", "Bảng xanh dương"],
];

const APP_PAPERS: readonly PaperRow[] = [
  ["grid_small", "Ô vuông nhỏ"],
  ["graph_mm", "Giấy kẻ ly (mm)"],
  ["ruled_wide", "Kẻ ngang dòng rộng"],
  ["english4", "Vở 4 dòng (tập viết)"],
  ["todo", "Danh sách việc cần làm"],
  ["planner", "Kế hoạch tuần"],
  ["hex", "Lưới lục giác (Hoá học)"],
  ["music", "Khuông nhạc"],
  ["pastel_pink", "Kẻ ngang hồng pastel"],
  ["pastel_mint", "Ô vuông bạc hà"],
  ["kraft", "Giấy kraft"],
  ["grid_night", "Ô vuông nền tối"],
];

/** The papers on offer: the apps trade the coordinate axes for twelve more. */
export function paperList(app: boolean): readonly PaperRow[] {
  if (!app) return SHARED_PAPERS;
  const rows = SHARED_PAPERS.filter(([id]) => id !== "oxy");
  rows.splice(5, 0, ...APP_PAPERS);
  return rows;
}

export const PAPER_LIST = paperList(isApp());
