/**
 * The page panel beside the board: a card for every page, or for the favourites. It follows the
 * notebook while it is open: at once when pages come, go or turn, and after a pause when
 * something was written.
 */
import bookmark from "lucide-static/icons/bookmark.svg?raw";
import chevronDown from "lucide-static/icons/chevron-down.svg?raw";
import files from "lucide-static/icons/files.svg?raw";
import pageList from "lucide-static/icons/layout-list.svg?raw";
import plus from "lucide-static/icons/plus.svg?raw";
import { byId, el, findId, setPressed } from "../../common/el";
import { closeButton, iconButton } from "../../common/icon";
import { consumeKey } from "../../common/keys";
import { expectSecondPress } from "../../common/second-press";
import { readSwitch, writeSwitch } from "../../common/storage";
import { giveRoom, hasRoomForOnePanel } from "../bars/board-room";
import { toggleBookmark } from "../core/page-edits";
import { goPage, setScrollDir } from "../core/page-flip";
import { AUDIENCE, NATIVE } from "../core/setting";
import { boardReplaced, contentChanged, pagesChanged, session, settleText, state } from "../core/state";
import { getCurrentVisiblePageIndex } from "../core/view";
import { visiblePageChanged } from "../core/view-ui";
import { TavSplitPdf } from "../documents/split-pane";
import { offerCommands } from "../input/upper-commands";
import { closePageMenu, pageMenu, togglePageMenu, watchPageMenu } from "./page-menu";
import { insertPageAfter } from "./page-ops";
import { createThumb, forgetThumbs, refreshThumbs, startThumbs } from "./page-thumbs";
import "./page-panel.css";

type Tab = "all" | "bm";

const isOpen = (): boolean => document.body.classList.contains("pages-open");

// The cards

interface Card {
  root: HTMLElement;
  mark: HTMLElement;
}

const grid = el("div", { class: "pp-grid" });
/** By page index. */
let cards: Card[] = [];
/** The tab and the pages whose cards are in the grid. */
let shown = "";
/** How many pages the notebook had then. */
let ppShown = -1;
let ppTab: Tab = "all";

function buildCard(page: number): Card {
  const name = String(page + 1);
  const mark = iconButton("Đánh dấu trang", bookmark, () => toggleBookmark(page), "icon-btn pp-bm");
  const openMenu = (): void => togglePageMenu(page, options);
  const options = iconButton("Tuỳ chọn trang", chevronDown, openMenu, "icon-btn pp-chev");
  const root = el(
    "div",
    { class: "pp-card", dataset: { pg: String(page) } },
    el("button", { class: "pp-page", attrs: { "aria-label": `Trang ${name}` } }, createThumb(page)),
    mark,
    el("div", { class: "pp-foot" }, el("span", {}, name), options),
  );
  root.addEventListener("click", ({ target }) => {
    if (target instanceof Element && !target.closest(".pp-bm, .pp-chev")) showPage(page);
  });
  return { root, mark };
}

const cardOf = (page: number): Card => (cards[page] ??= buildCard(page));

function showPage(page: number): void {
  // A text that is being typed belongs to the page that is left.
  settleText.send();
  goPage(page);
  // On a phone the panel covers the page that was chosen.
  if (byId("pagePanel").offsetWidth >= window.innerWidth) togglePagePanel(false);
}

function markCurrentPage(): void {
  const current = getCurrentVisiblePageIndex();
  const card = cards[current]?.root;
  if (card?.classList.contains("cur")) return;
  cards.forEach(({ root }, page) => {
    root.classList.toggle("cur", page === current);
  });
  card?.scrollIntoView({ block: "nearest" });
}

const EMPTY = "Chưa có trang yêu thích. Bấm 🔖 trên ảnh trang hoặc ⌄ → Thêm vào Yêu thích.";

function drawCards(): void {
  ppShown = state.pageCount;
  const pages =
    ppTab === "all"
      ? Array.from({ length: state.pageCount }, (_, page) => page)
      : state.bookmarks.filter((page) => page < state.pageCount);
  // Cards that stay are left alone: they may have the focus.
  if (shown !== `${ppTab} ${pages}`) {
    shown = `${ppTab} ${pages}`;
    grid.replaceChildren(...pages.map((page) => cardOf(page).root));
    if (!pages.length) grid.append(el("p", { class: "pp-empty" }, EMPTY));
  }
  for (const page of pages) {
    const { mark } = cardOf(page);
    const isMarked = state.bookmarks.includes(page);
    mark.classList.toggle("on", isMarked);
    mark.setAttribute("aria-pressed", String(isMarked));
  }
  refreshThumbs();
}

/** Brings an open panel up to date: the mark of the page in view, and with `force` all cards. */
function pagePanelSync(force = false): void {
  if (!isOpen()) return;
  if (force || ppShown !== state.pageCount) drawCards();
  markCurrentPage();
}

const QUIET_MS = 1200;
let refreshing: ReturnType<typeof setTimeout> | undefined;

/** Refreshes the cards once nothing has changed for a while and no gesture is under way. */
function pagePanelLater(): void {
  if (!isOpen()) return;
  clearTimeout(refreshing);
  refreshing = setTimeout(() => {
    if (session.interaction) pagePanelLater();
    else pagePanelSync(true);
  }, QUIET_MS);
}

// The panel

export function togglePagePanel(on = !isOpen()): void {
  if (!findId("pagePanel")) return;
  document.body.classList.toggle("pages-open", on);
  setPressed(findId("btnPages"), on);
  if (on && hasRoomForOnePanel() && TavSplitPdf.isOpen()) TavSplitPdf.toggle(false);
  closePageMenu();
  writeSwitch("zvPagePanel", on);
  giveRoom();
  pagePanelSync(true);
}

const TABS: readonly { id: Tab; title: string; drawing: string }[] = [
  { id: "all", title: "Tất cả trang", drawing: files },
  { id: "bm", title: "Trang yêu thích", drawing: bookmark },
];

function buildTabs(): HTMLElement {
  const buttons = TABS.map(({ id, title, drawing }) => {
    const button = iconButton(title, drawing, () => choose(id), "pp-tab");
    button.dataset.tab = id;
    button.setAttribute("role", "tab");
    return button;
  });
  const choose = (id: Tab): void => {
    ppTab = id;
    for (const button of buttons) {
      const isChosen = button.dataset.tab === id;
      button.classList.toggle("active", isChosen);
      button.setAttribute("aria-selected", String(isChosen));
    }
    pagePanelSync(true);
  };
  choose("all");
  return el("div", { class: "tabs pp-tabs", attrs: { role: "tablist" } }, ...buttons);
}

function buildPanel(): HTMLElement {
  const addPage = (): void => insertPageAfter(state.pageCount - 1);
  const add = iconButton("Thêm trang mới ở cuối", plus, addPage, "icon-btn pp-x pp-more");
  const exit = closeButton({ onclick: () => togglePagePanel(false) });
  exit.dataset.pp = "close";
  return el(
    "aside",
    { id: "pagePanel", attrs: { "aria-label": "Trang" } },
    el("div", { class: "pp-head" }, add, el("b", {}, "Trang"), exit),
    buildTabs(),
    grid,
    pageMenu,
  );
}

const PANEL_TITLE = "Bảng trang: xem ảnh thu nhỏ các trang, chèn trang trống, xoay / xoá trang";

/** A button behind the way home, and the page number in the corner. */
function wireOpeners(): void {
  const toggle = (): void => togglePagePanel();
  const button = iconButton(PANEL_TITLE, pageList, toggle);
  button.id = "btnPages";
  if (!findId("btnPages")) findId("btnBackWeb")?.after(button);
  const indicator = byId("pageIndicator");
  indicator.tabIndex = 0;
  indicator.setAttribute("role", "button");
  indicator.addEventListener("click", () => {
    toggle();
    // The bar with the number may move to make room for the panel.
    expectSecondPress();
  });
  indicator.addEventListener("keydown", (event) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    consumeKey(event);
    toggle();
  });
}

export function startPagePanel(): void {
  if (AUDIENCE) return;
  document.body.append(buildPanel());
  startThumbs(grid);
  watchPageMenu();
  wireOpeners();
  offerCommands({ togglePagePanel });
  contentChanged.connect(pagePanelLater);
  pagesChanged.connect(() => pagePanelSync(true));
  visiblePageChanged.connect(() => pagePanelSync());
  boardReplaced.connect(() => {
    forgetThumbs();
    cards = [];
    shown = "";
    pagePanelSync(true);
  });
  if (NATIVE && readSwitch("zvPagePanel", false)) setTimeout(togglePagePanel, 0, true);
}

export const TavPages = {
  toggle: togglePagePanel,
  setScrollDir,
  getScrollDir: () => state.scrollDir,
  goPage,
};

declare global {
  interface Window {
    TavPages?: typeof TavPages;
  }
}
