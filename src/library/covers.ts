/**
 * The covers of notebooks and folders. Their looks stand in covers.css, drawn in units
 * of the cover's own width, so that one drawing serves the shelf, the dialogs and the
 * smallest swatch.
 */
import lockSign from "lucide-static/icons/lock.svg?raw";
import { el } from "../common/el";
import { icon } from "../common/icon";
import { isPictureText, type NotebookEntry, type NotebookFolder } from "./library";
import { findEntry, library } from "./library-store";
import "./covers.css";

interface Cover {
  id: string;
  label: string;
  /** The dot of a folder in the side list. */
  accent?: string;
  /** Signs that belong to the design. */
  signs?: string;
}

export const COVER_LIST: readonly Cover[] = [
  { id: "none", label: "Trang 1" },
  { id: "zv", label: "ZV vàng", accent: "#f6c344" },
  { id: "forest", label: "Xanh rừng", accent: "#1f5c4a" },
  { id: "ocean", label: "Xanh biển", accent: "#2563eb" },
  { id: "cherry", label: "Đỏ cherry", accent: "#e11d48" },
  { id: "grape", label: "Tím", accent: "#8b5cf6" },
  { id: "kraft", label: "Giấy kraft", accent: "#c49a6c" },
  { id: "math", label: "Toán học", accent: "#17624f", signs: "π  ∑  √x  ∫  Δ  ∞" },
  { id: "galaxy", label: "Thiên hà", accent: "#4c1d95" },
  { id: "pastel", label: "Pastel", accent: "#ec4899" },
  { id: "chalk", label: "Bảng phấn", accent: "#2f4f43", signs: "a² + b² = c²" },
  { id: "mint", label: "Bạc hà", accent: "#0d9488" },
];

const DEFAULT_ACCENT = "#17624f";
const FIRST_DESIGN = "zv";

/** Colours of the covers that have neither a design nor a picture. */
const COVERS = ["#2f6150", "#e7b94c", "#3a6ea5", "#c0504d", "#7b5ea7", "#2e8b8b", "#d9822b", "#4a5560"];

const findCover = (id: string | undefined): Cover | undefined =>
  COVER_LIST.find((cover) => cover.id === id?.trim());

/** A notebook's cover id; an unknown one counts as the picture of page 1. */
export const notebookCover = (id: string | undefined): string => findCover(id)?.id ?? "none";

/** A folder's cover id; folders always have a design. */
export function folderCover(id: string | undefined): string {
  const cover = findCover(id)?.id;
  return cover && cover !== "none" ? cover : FIRST_DESIGN;
}

/** The designed covers come in turn. */
export const coverInTurn = (count: number): string =>
  COVER_LIST[1 + (count % (COVER_LIST.length - 1))]?.id ?? FIRST_DESIGN;

export const coverAccent = (id: string | undefined): string => findCover(id)?.accent ?? DEFAULT_ACCENT;

/** A designed cover with the texts of its label. */
export function drawCover(id: string, name: string, subject = ""): HTMLElement {
  const cover = findCover(id);
  return el(
    "span",
    { class: "cover", dataset: { cover: id } },
    cover?.signs ? el("span", { class: "cover-signs", attrs: { "aria-hidden": "true" } }, cover.signs) : null,
    el("span", { class: "cover-label" }, el("b", {}, name), subject ? el("small", {}, subject) : null),
    el("span", { class: "cover-mark", attrs: { "aria-hidden": "true" } }, "Kelvo"),
  );
}

/**
 * What a notebook shows on the shelf: its design, else its first page, else its initial. A
 * locked one shows nothing of itself.
 */
export function notebookTile(entry: NotebookEntry): HTMLElement {
  const position = library.index.indexOf(findEntry(entry.id) ?? entry);
  const backgroundColor = COVERS[position % COVERS.length];
  if (entry.lock)
    return el(
      "span",
      { class: "cover cover-locked", style: { backgroundColor } },
      el(
        "span",
        { class: "cover-lock" },
        icon(lockSign),
        el("span", { class: "cover-lock-text" }, "Đã khoá"),
      ),
    );
  const cover = notebookCover(entry.cover);
  if (cover !== "none") return drawCover(cover, entry.name || "Vở mới", entry.subject);
  const picture = library.thumbs.get(entry.id);
  if (isPictureText(picture))
    return el("span", { class: "cover cover-page" }, el("img", { src: picture, alt: "", draggable: false }));
  return el(
    "span",
    { class: "cover cover-blank", style: { backgroundColor } },
    el("span", { class: "cover-initial" }, [...entry.name.trim()][0]?.toLocaleUpperCase("vi") ?? "V"),
  );
}

/** A folder: a tab, a body in the folder's design, its note on a slip of paper. */
export function drawFolder(cover: string, note: string, count = ""): HTMLElement {
  return el(
    "span",
    { class: "folder", dataset: { cover: folderCover(cover) } },
    el("span", { class: "folder-tab" }),
    el(
      "span",
      { class: "folder-body" },
      note ? el("span", { class: "folder-note" }, note) : null,
      count ? el("span", { class: "folder-count" }, count) : null,
    ),
  );
}

export const folderTile = (folder: NotebookFolder, count: string): HTMLElement =>
  drawFolder(folder.cover, folder.note, count);
