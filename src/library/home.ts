/**
 * The home screen: the library's notebooks and folders as covers or rows. It is built
 * once and drawn again from the library after every change.
 */

import folderPlus from "lucide-static/icons/folder-plus.svg?raw";
import globe from "lucide-static/icons/globe.svg?raw";
import notebooks from "lucide-static/icons/library.svg?raw";
import magnifier from "lucide-static/icons/search.svg?raw";
import star from "lucide-static/icons/star.svg?raw";
import { TavTheme } from "../board/bars/theme";
import { AUDIENCE, NATIVE } from "../board/core/setting";
import { el, findId } from "../common/el";
import { icon } from "../common/icon";
import { buildActionMenu } from "./action-menu";
import { appearanceButton } from "./appearance";
import { coverAccent } from "./covers";
import { exportAllBackup, exportNotebook } from "./file-export";
import { importKelvoFiles, importKelvoText } from "./file-import";
import { folderDialog } from "./folder-dialog";
import { backupButtons, importKelvoButton, importPdfButton, watchFiles } from "./home-files";
import { attempt, homeLayer, setHomeShown } from "./home-layer";
import { openFolderMenu, openNotebookMenu, toggleFavourite } from "./home-menus";
import { type NotebookEntry, type Section, shownNotebooks } from "./library";
import { findEntry, findFolder, library, libraryChanged, setPrefs } from "./library-store";
import { unlock } from "./locks";
import { watchLongPress } from "./long-press";
import { showDialog } from "./notebook-dialog";
import { openNotebook, showHome, startLibrary, touchNotebook } from "./notebooks";
import { buildNotices } from "./notices";
import { drawShelf } from "./shelf";
import { openSite, SITE } from "./site";
import { buildViewMenu, toggleViewMenu, viewIcon } from "./view-menu";
import "./home.css";

const LOGO = "img/vennor-logo-192.png";

/**
 * The order here is the order in the side panel. The id also goes into the button's data-sec, from
 * which render finds out which number and highlight belong to it.
 */
const SECTIONS: readonly (readonly [id: Section, label: string, drawing: string])[] = [
  ["all", "Tài liệu", notebooks],
  ["fav", "Yêu thích", star],
];

/**
 * These elements are made once, when the module loads. Drawing only changes what is inside them or
 * their state, so their listeners stay, and the search field keeps its text and focus while the
 * shelf changes under it.
 */
const title = el("h1", { class: "wh-title" });
const count = el("span", { class: "wh-count" });
const folderList = el("div", { class: "wh-folders" });
const chips = el("div", { class: "wh-chips" });
/**
 * One listener on the grid serves whatever drawShelf puts into it, so cards can be replaced
 * without being wired up again.
 */
const grid = el("div", { class: "wh-grid", onclick: onGrid });
const theme = el("button", {
  id: "whTheme",
  class: "icon-btn",
  title: "Đổi giao diện sáng / tối",
  // This handler sends no libraryChanged, so the sign on the button has to be renewed here.
  onclick: () => {
    TavTheme.toggle();
    showTheme();
  },
});
const sections = SECTIONS.map(([id, label, drawing]) =>
  el(
    "button",
    { class: "wh-side-item", dataset: { sec: id }, onclick: () => openSection(id) },
    icon(drawing),
    el("span", { class: "wh-side-label" }, label),
    el("span", { class: "wh-number" }),
  ),
);
/**
 * The type is written out because the handler names the constant inside its own initialiser, where
 * inference could run in a circle.
 */
const viewButton: HTMLButtonElement = el("button", {
  id: "whView",
  class: "btn wh-tool",
  title: "Kiểu hiển thị, sắp xếp",
  onclick: () => toggleViewMenu(viewButton),
});
const clearSearch = el(
  "button",
  {
    class: "wh-clear",
    hidden: true,
    // Setting the value from code fires no input event, so onSearch is called by hand. The field
    // is declared further down, which is fine because this runs only on a click, long after the
    // module has loaded.
    onclick: () => {
      search.value = "";
      onSearch();
      search.focus();
    },
    attrs: { "aria-label": "Xoá tìm kiếm" },
  },
  "×",
);
const search = el("input", {
  type: "text",
  class: "field",
  placeholder: "Tìm vở, môn học...",
  oninput: onSearch,
  attrs: { "aria-label": "Tìm vở, môn học", enterkeyhint: "search" },
});

const newFolder = (): void => void folderDialog();

/**
 * Must run once only: a second call would put a second header and body into the layer and connect
 * render again. Everything is put before the toast, which is already in the layer and stays its
 * last child.
 */
function buildHome(): void {
  homeLayer.prepend(
    el(
      "header",
      { class: "wh-top" },
      el(
        "div",
        { class: "wh-brand" },
        el("img", { src: LOGO, alt: "Kelvo", width: 36, height: 36 }),
        el("span", { attrs: { "aria-hidden": "true" } }, "Kelvo"),
      ),
      el("div", { class: "wh-tools" }, appearanceButton(), theme, siteButton()),
    ),
    el(
      "div",
      { class: "wh-body" },
      el("nav", { class: "wh-side" }, ...sections, folderBlock(), backupButtons()),
      el(
        "main",
        { class: "wh-main" },
        el("div", { class: "wh-head" }, title, count),
        toolBar(),
        chips,
        buildNotices(),
        grid,
        el("footer", { class: "wh-foot" }, "Kelvo · plova"),
      ),
    ),
  );
  buildActionMenu();
  buildViewMenu(viewButton);
  watchLongPress(grid);
  watchFiles();
  // Connected before init starts the library, so that a change sent while it loads is already
  // drawn.
  libraryChanged.connect(render);
  dressLogo();
}

function folderBlock(): HTMLElement {
  const add = el(
    "button",
    {
      id: "whSideAddFolder",
      class: "icon-btn",
      title: "Tạo thư mục mới",
      onclick: newFolder,
    },
    "+",
  );
  return el(
    "div",
    { class: "wh-side-folders" },
    el("div", { class: "wh-side-head" }, el("span", {}, "Thư mục"), add),
    folderList,
  );
}

function toolBar(): HTMLElement {
  const folder = el(
    "button",
    {
      id: "whFolder",
      class: "btn wh-tool",
      title: "Tạo thư mục để xếp các quyển vở",
      onclick: newFolder,
    },
    icon(folderPlus),
    el("span", {}, "Thư mục"),
  );
  return el(
    "div",
    { class: "wh-bar" },
    el("div", { class: "wh-search" }, icon(magnifier), search, clearSearch),
    folder,
    importPdfButton(),
    importKelvoButton(),
    viewButton,
  );
}

/**
 * Without a SITE there is nothing to open, and null stands in the header's tools instead of a
 * button.
 */
function siteButton(): HTMLElement | null {
  if (!SITE) return null;
  return el(
    "button",
    { id: "whSite", class: "btn wh-tool", title: "Mở trang plova", onclick: openSite },
    icon(globe),
    el("span", {}, SITE.hostname),
  );
}

/** In the apps the board's logo leads back to the library. */
function dressLogo(): void {
  const logo = findId("btnBackWeb");
  if (!logo) return;
  logo.title = "Về trang chủ Kelvo (danh sách vở)";
  logo.querySelector("svg, img")?.replaceWith(el("img", { class: "zv-applogo", src: LOGO, alt: "" }));
  logo.addEventListener(
    "click",
    (event) => {
      // The listener is registered for the capture phase, so it comes before the bubbling handlers
      // on the logo and on what lies inside it. Stopping the event here keeps those from acting on
      // the same click, and preventDefault holds back the element's own action, such as following
      // a link.
      event.preventDefault();
      event.stopPropagation();
      void showHome();
    },
    true,
  );
}

/**
 * The sign shows what a click leads to, not what is on: the sun while it is dark, the moon while
 * it is light.
 */
function showTheme(): void {
  theme.textContent = TavTheme.isDark() ? "☀️" : "🌙";
}

/**
 * The open folder is closed first, so that "all" shows the top level rather than the folder last
 * visited. The signal comes last because render reads both values.
 */
function openSection(sec: Section): void {
  library.openFolder = null;
  setPrefs({ sec });
  libraryChanged.send();
}

/**
 * Null means the top level. The section is set to "all" as well, since a folder is highlighted and
 * named in the title only there; opening one from the favourites therefore leaves them.
 */
function openFolder(id: string | null): void {
  library.openFolder = id;
  setPrefs({ sec: "all" });
  libraryChanged.send();
}

/**
 * Runs on each input and from the clear button, and redraws the whole screen through the signal.
 * The clear button shows only while there is text.
 */
function onSearch(): void {
  library.search = search.value;
  clearSearch.hidden = !search.value;
  libraryChanged.send();
}

function render(): void {
  // The open folder may have been deleted since the last drawing. This has to come before
  // openFolder is read below, or the screen would still filter by a folder that is gone.
  if (!findFolder(library.openFolder)) library.openFolder = null;
  const { index, folders, prefs, openFolder } = library;
  // The spread turns the library's getters into plain values and lays section, view and order from
  // the preferences beside the search text and the open folder.
  const shown = shownNotebooks(index, folders, { ...library, ...prefs });
  // Counted over the whole index, whatever is searched or open. With 12 notebooks, 3 of them
  // starred, and a search that finds 2, the side panel says 12 and 3 while the title says 2.
  const numbers: Record<Section, number> = {
    all: index.length,
    fav: index.filter((entry) => entry.fav).length,
  };
  for (const button of sections) {
    const sec = button.dataset.sec === "fav" ? "fav" : "all";
    // While a folder is open its own row is highlighted by drawFolderList, so "all" must not be,
    // or two rows would look chosen.
    const isOn = sec === prefs.sec && !(sec === "all" && openFolder);
    button.classList.toggle("on", isOn);
    button.setAttribute("aria-current", String(isOn));
    const number = button.querySelector(".wh-number");
    // Zero is shown as nothing, as in the folder rows and beside the title.
    if (number) number.textContent = numbers[sec] ? String(numbers[sec]) : "";
  }
  drawFolderList();
  drawChips();
  drawTitle();
  count.textContent = shown.length ? `${shown.length} quyển` : "";
  viewButton.replaceChildren(viewIcon(prefs.view));
  // Renewed with every drawing too, so a theme changed elsewhere shows here at the next one.
  showTheme();
  drawShelf(grid, shown);
}

function drawFolderList(): void {
  const { index, folders, prefs, openFolder: open } = library;
  const rows = folders.map(({ id, name, cover }) => {
    // Counts by the stored folder id, again without regard to the search.
    const number = index.filter((entry) => entry.folder === id).length;
    return el(
      "button",
      {
        class: id === open && prefs.sec === "all" ? "wh-side-item on" : "wh-side-item",
        onclick: () => openFolder(id),
      },
      el("span", { class: "wh-dot", style: { backgroundColor: coverAccent(cover) } }),
      el("span", { class: "wh-side-label" }, name),
      el("span", { class: "wh-number" }, number ? String(number) : ""),
    );
  });
  folderList.replaceChildren(...(rows.length ? rows : [el("p", { class: "wh-none" }, "Chưa có thư mục")]));
}

/** On phones the folders stand in a row of chips. */
function drawChips(): void {
  const { folders, prefs, openFolder: open } = library;
  // The chips belong to the "all" section alone; among the favourites they are filled but hidden.
  chips.hidden = prefs.sec !== "all";
  const chip = (label: string, isOn: boolean, onclick: () => void): HTMLElement =>
    el("button", { class: isOn ? "chip wh-chip active" : "chip wh-chip", onclick }, label);
  chips.replaceChildren(
    chip("Tất cả", open === null, () => openFolder(null)),
    ...folders.map(({ id, name }) => chip(`📁 ${name}`, id === open, () => openFolder(id))),
    chip("＋ Thư mục", false, newFolder),
  );
}

/**
 * The favourites come first in the choice, so a folder that is still set does not show up in their
 * title. A folder's title has a way back, because on this screen it replaces the plain heading.
 */
function drawTitle(): void {
  const folder = findFolder(library.openFolder);
  if (library.prefs.sec === "fav") title.replaceChildren("Yêu thích");
  else if (!folder) title.replaceChildren("Tài liệu");
  else {
    const up = el(
      "button",
      {
        class: "wh-up",
        title: "Về Tài liệu",
        dataset: { act: "up" },
        onclick: () => openFolder(null),
      },
      "‹ Tài liệu",
    );
    title.replaceChildren(
      up,
      el("span", { class: "wh-slash" }, " / "),
      el("span", { class: "wh-here" }, folder.name),
    );
  }
}

function onGrid({ target }: MouseEvent): void {
  // A click often lands on a drawing or text inside a button, so the nearest ancestor with
  // data-act decides. Where one control lies inside another, the inner one wins. The ids are then
  // looked for from that control outwards, and are "" when there is none.
  const control = target instanceof Element ? target.closest<HTMLElement>("[data-act]") : null;
  const id = control?.closest<HTMLElement>("[data-id]")?.dataset.id ?? "";
  const folder = control?.closest<HTMLElement>("[data-fid]")?.dataset.fid ?? "";
  const entry = findEntry(id);
  // A click beside every control gives undefined here, which matches no case, so nothing happens.
  switch (control?.dataset.act) {
    case "new":
      showDialog();
      break;
    case "folder":
      openFolder(folder);
      break;
    case "fmore":
      openFolderMenu(folder, control);
      break;
    case "open":
      // A card whose notebook has left the library since it was drawn finds no entry and does
      // nothing.
      if (entry) attempt(openFromCard(entry));
      break;
    case "fav":
      if (entry) attempt(toggleFavourite(entry));
      break;
    case "more":
      openNotebookMenu(id, control);
  }
}

async function openFromCard(entry: NotebookEntry): Promise<void> {
  // When unlock does not give true, the home screen simply stays. Errors of either step reach the
  // toast, since onGrid runs this through attempt.
  if (await unlock(entry, "Mở vở")) await openNotebook(entry.id);
}

const TavHome = {
  init(): Promise<void> {
    // The screen is built before the library is read, so its parts and its listener are there when
    // the notebooks arrive.
    buildHome();
    return startLibrary();
  },
  show: showHome,
  touch: touchNotebook,
  openSite,
  exportNotebook,
  exportAllBackup,
  importKelvoFiles,
  importKelvoText,
};

declare global {
  interface Window {
    /**
     * Optional, because publishHome sets it only in the apps; callers elsewhere have to expect
     * undefined.
     */
    TavHome?: typeof TavHome;
  }
}

/** Only the apps have a library. Its layer is there at once, so that no empty board flashes up before it. */
export function publishHome(): void {
  if (!NATIVE || AUDIENCE) return;
  window.TavHome = TavHome;
  // At this moment the layer holds only its toast; the header and shelf come when init is called.
  document.body.append(homeLayer);
  setHomeShown(true);
}
