/** The content of the home screen's grid: covers on a shelf, or rows of a list. */
import ellipsis from "lucide-static/icons/ellipsis.svg?raw";
import plus from "lucide-static/icons/plus.svg?raw";
import starIcon from "lucide-static/icons/star.svg?raw";
import { el } from "../common/el";
import { icon } from "../common/icon";
import { drawCover, folderCover, folderTile, notebookTile } from "./covers";
import { fmtDate, type NotebookEntry, type NotebookFolder } from "./library";
import { library } from "./library-store";
import "./shelf.css";

/**
 * Counted in UTF-16 units: a note of 80 loses its last 20 in the row, and no sign shows the cut.
 */
const NOTE_IN_ROW = 60;

/**
 * It has no handler of its own: `act` says what is wanted, and data-id or data-fid on the
 * enclosing article says of which notebook or folder. keepFocus finds a control again by the same
 * two marks.
 */
const moreButton = (act: string, title: string): HTMLElement =>
  el("button", { class: "wh-more", title, dataset: { act } }, icon(ellipsis));

/**
 * The title names what a press will do, while the class and aria-pressed tell how it stands now.
 * An entry without `fav` counts as false, hence Boolean before String.
 */
function starButton({ fav }: NotebookEntry): HTMLElement {
  const title = fav ? "Bỏ khỏi Yêu thích" : "Thêm vào Yêu thích";
  return el(
    "button",
    {
      class: fav ? "wh-star on" : "wh-star",
      title,
      dataset: { act: "fav" },
      attrs: { "aria-pressed": String(Boolean(fav)) },
    },
    icon(starIcon),
  );
}

const target = (act: string, className: string, ...content: (Node | string | null)[]): HTMLElement =>
  el("button", { class: className, dataset: { act } }, ...content);

/** A cover with its name under it. Both open it, and one of them is enough for the keyboard. */
function coverAndName(act: string, name: string, tile: HTMLElement, star?: HTMLElement): HTMLElement[] {
  const cover = target(act, "wh-open", tile);
  cover.setAttribute("aria-label", name);
  const text = target(act, "wh-name", name);
  text.tabIndex = -1;
  // The star lies beside the cover button, not in it, because a button may not contain another
  // button.
  return [el("div", { class: "wh-cover" }, cover, star), text];
}

/**
 * Counts over the whole index and not over the notebooks on show, so a folder's number doesn't
 * depend on what is being listed.
 */
const countOf = (folder: NotebookFolder): string =>
  `${library.index.filter((entry) => entry.folder === folder.id).length} quyển`;

const notebookCard = (entry: NotebookEntry): HTMLElement =>
  el(
    "article",
    { class: "wh-card", dataset: { id: entry.id } },
    ...coverAndName("open", entry.name, notebookTile(entry), starButton(entry)),
    el("div", { class: "wh-meta" }, el("span", {}, fmtDate(entry.updated)), moreButton("more", "Tuỳ chọn")),
  );

const notebookRow = (entry: NotebookEntry): HTMLElement =>
  el(
    "article",
    { class: "wh-row", dataset: { id: entry.id } },
    target(
      "open",
      "wh-row-open",
      el("span", { class: "wh-small" }, notebookTile(entry)),
      el("span", { class: "wh-texts" }, el("b", {}, entry.name), el("small", {}, entry.subject ?? "")),
      el("span", { class: "wh-date" }, fmtDate(entry.updated)),
    ),
    starButton(entry),
    moreButton("more", "Tuỳ chọn"),
  );

const folderCard = (folder: NotebookFolder): HTMLElement =>
  el(
    "article",
    { class: "wh-card", dataset: { fid: folder.id } },
    ...coverAndName("folder", folder.name, folderTile(folder, countOf(folder))),
    el("div", { class: "wh-meta" }, el("span", {}, "Thư mục"), moreButton("fmore", "Tuỳ chọn thư mục")),
  );

/**
 * An empty note is filtered out before joining, so the line reads "3 quyển" and not "3 quyển · ".
 */
const folderRow = (folder: NotebookFolder): HTMLElement =>
  el(
    "article",
    { class: "wh-row", dataset: { fid: folder.id } },
    target(
      "folder",
      "wh-row-open",
      el("span", { class: "wh-small" }, drawCover(folderCover(folder.cover), "")),
      el(
        "span",
        { class: "wh-texts" },
        el("b", {}, `📁 ${folder.name}`),
        el("small", {}, [countOf(folder), folder.note.slice(0, NOTE_IN_ROW)].filter(Boolean).join(" · ")),
      ),
    ),
    moreButton("fmore", "Tuỳ chọn thư mục"),
  );

/**
 * Without data-id or data-fid, since it stands for nothing that exists yet; keepFocus therefore
 * passes it over.
 */
const newCard = (): HTMLElement =>
  el(
    "article",
    { class: "wh-card wh-new" },
    ...coverAndName("new", "Vở mới", el("span", { class: "wh-plus" }, icon(plus))),
  );

const newRow = (): HTMLElement =>
  el(
    "article",
    { class: "wh-row wh-new" },
    target(
      "new",
      "wh-row-open",
      el("span", { class: "wh-small wh-plus" }, icon(plus)),
      el("b", {}, "Vở mới"),
    ),
  );

const WELCOME = ["ocean", "zv", "math"];

/** The first thing that a new user sees: a few covers, and what to do. */
const welcome = (): HTMLElement =>
  el(
    "div",
    { class: "wh-welcome" },
    el(
      "div",
      { class: "wh-fan", attrs: { "aria-hidden": "true" } },
      ...WELCOME.map((cover) => drawCover(cover, "")),
    ),
    el(
      "p",
      {},
      "Chưa có quyển vở nào. Bấm ",
      el("b", {}, "Vở mới"),
      " để bắt đầu viết, hoặc ",
      el("b", {}, "Nhập PDF"),
      " để ghi chú lên tài liệu!",
    ),
  );

/**
 * A search comes first: one that finds nothing among the favourites gets the search message, not
 * the hint about the star.
 */
function emptyNotice(search: string): HTMLElement {
  if (search)
    return el("p", { class: "wh-empty" }, 'Không tìm thấy vở nào khớp "', el("b", {}, search), '".');
  if (library.prefs.sec === "fav")
    return el("p", { class: "wh-empty" }, "Chưa có vở yêu thích. Bấm ☆ trên bìa vở để thêm vào đây.");
  return welcome();
}

const brokenNotice = (): HTMLElement =>
  el(
    "div",
    { class: "wh-empty", attrs: { role: "alert" } },
    el("p", {}, "Không đọc được danh sách vở. Các vở của bạn vẫn còn trên máy."),
    el("button", { class: "btn btn-primary", onclick: () => location.reload() }, "Thử lại"),
  );

interface DrawnCard {
  /** What it was drawn from. */
  look: string;
  /**
   * The cover picture at the time of drawing, undefined if there was none. It is compared on its
   * own, which keeps it out of the JSON text.
   */
  picture: string | undefined;
  card: HTMLElement;
}

/**
 * Keyed by the entry object, so a card can be freed together with its entry. There is one slot for
 * each entry: changing between covers and rows replaces what was drawn.
 */
const drawnCards = new WeakMap<NotebookEntry, DrawnCard>();

/** A notebook's card or row, drawn anew only when something on it has changed. */
function cardOf(entry: NotebookEntry, place: number, isList: boolean): HTMLElement {
  // Entries are changed in place, as touchNotebook does with `updated`, so the object itself can't
  // show a change and its text is compared. The worded date is in there too: the card is redrawn
  // if the same moment comes to be worded differently. So is the place in the index, though the
  // card builders aren't given it.
  const look = JSON.stringify([entry, place, isList, fmtDate(entry.updated)]);
  const picture = library.thumbs.get(entry.id);
  const drawn = drawnCards.get(entry);
  if (drawn?.look === look && drawn.picture === picture) return drawn.card;
  const card = isList ? notebookRow(entry) : notebookCard(entry);
  drawnCards.set(entry, { look, picture, card });
  return card;
}

/** Draws the grid; a control that had the focus keeps it, or hands it to the one drawn in its place. */
function keepFocus(grid: HTMLElement, draw: () => void): void {
  // Read before drawing, because an element that is taken out of the page loses the focus.
  const control = document.activeElement;
  const card = control?.closest<HTMLElement>("[data-id], [data-fid]");
  draw();
  if (!(control instanceof HTMLElement) || !card || control === document.activeElement) return;
  const { id, fid } = card.dataset;
  const controls = [...grid.querySelectorAll<HTMLElement>(`[data-act="${control.dataset.act}"]`)];
  // Both marks must agree, and the one that is missing is undefined on both sides, so a folder
  // never inherits from a notebook with an equal id. Cover and name share one act; the cover comes
  // first and gets the focus. If the notebook is no longer on show there is no heir.
  const heir = controls.find((one) => {
    const at = one.closest<HTMLElement>("[data-id], [data-fid]")?.dataset;
    return at?.id === id && at?.fid === fid;
  });
  heir?.focus({ preventScroll: true });
}

/** Puts the elements into the grid, and leaves those alone that are in their place already. */
function fill(grid: HTMLElement, elements: readonly HTMLElement[]): void {
  const shown = new Set<Element>(elements);
  // What has to go is removed first. With A B C on show and A C wanted, C then already follows A
  // and isn't touched; with B still there C would be moved, and a moved element loses the focus.
  // The children are copied because the live collection shrinks during the loop.
  for (const old of [...grid.children]) if (!shown.has(old)) old.remove();
  // `next` is the first element not yet matched. From A B C to C A B: C is put before A, then A
  // and B are found in place, and `next` ends as null, where insertBefore appends.
  let next = grid.firstElementChild;
  for (const element of elements) {
    if (element === next) next = next.nextElementSibling;
    else grid.insertBefore(element, next);
  }
}

/** Fills the grid with the notebooks on show and, at the top level, the folders. */
export function drawShelf(grid: HTMLElement, shown: readonly NotebookEntry[]): void {
  const { prefs, openFolder, folders } = library;
  const search = library.search.trim();
  const isList = prefs.view === "list";
  grid.classList.toggle("list", isList);
  // The list is unknown here, not empty, so the welcome for new users would mislead.
  if (library.isLocked) {
    grid.replaceChildren(brokenNotice());
    return;
  }
  const browsing = prefs.sec === "all" && !search;
  const folderTiles = browsing && !openFolder ? folders.map(isList ? folderRow : folderCard) : [];
  // The "new" tile doesn't count, so a new user sees it together with the welcome. A single folder
  // is enough to suppress the notice.
  const isEmpty = shown.length === 0 && folderTiles.length === 0;
  // Places in the whole index, not among those on show, looked up once for all cards.
  const places = new Map(library.index.map((entry, place) => [entry, place]));
  const cards = [
    ...(browsing ? [isList ? newRow() : newCard()] : []),
    ...folderTiles,
    ...shown.map((entry) => cardOf(entry, places.get(entry) ?? 0, isList)),
    ...(isEmpty ? [emptyNotice(search)] : []),
  ];
  keepFocus(grid, () => fill(grid, cards));
}
