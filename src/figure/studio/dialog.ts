/**
 * The studio's dialog: header, template bar, entry bars, tools, and the drawing beside the
 * code drawer. Everything is built once and then follows the session.
 */
import { above } from "../../board/input/upper-commands";
import "./studio.css";
import { el, setPressed } from "../../common/el";
import { closeButton, icon } from "../../common/icon";
import { KIT, type KitTool, kitCaption, kitMode } from "../kit";
import { type FigureTemplate, type TemplateGroup, templatesFor } from "../templates";
import { DRAW_SIGN } from "./banner";
import { buildBar, OXY_BAR, OXYZ_BAR } from "./bars";
import { groupIconSvg, kitIconSvg, templateIconSvg } from "./icons";
import { bindPointer } from "./pointer";
import { COLOR_HEX, type ColorToken, StudioState } from "./session";
import { AXES_VIEW, BOOK_VIEW } from "./stage";

export interface StudioDialog {
  session: StudioState;
  saveButton: HTMLButtonElement;
  /** Marks the template in use; none for null. */
  markTemplate(id: string | null): void;
}

/**
 * Optional, because the function exists only after buildDialog has run; callers have to allow for
 * its absence.
 */
declare global {
  interface Window {
    /** For pages around the studio: shows what belongs to a group of figures. */
    __figShowGroup?: (group: string) => void;
  }
}

/**
 * The keys count as well as the texts: isGroup accepts exactly these words as groups.
 */
const GROUP_HEADER: Record<TemplateGroup, readonly [title: string, subtitle: string]> = {
  "2d": ["Vẽ & Chỉnh Sửa Hình Phẳng 2D", "— Chọn mẫu bên dưới rồi nhấp/kéo chuột trực tiếp trên hình"],
  "3d": [
    "Vẽ & Chỉnh Sửa Hình Không Gian 3D",
    "— Chọn mẫu bên dưới rồi nhấp/kéo chuột, xoay 3D trực tiếp trên hình",
  ],
  oxy: [
    "Vẽ & Chỉnh Sửa Hệ Toạ Độ Oxy",
    "— Chọn mẫu hoặc thêm điểm, vectơ, phương trình trực tiếp trên hệ trục Oxy",
  ],
  oxyz: [
    "Vẽ & Chỉnh Sửa Hệ Toạ Độ Oxyz",
    "— Chọn mẫu hoặc thêm điểm, phương trình trực tiếp trên hệ trục Oxyz",
  ],
};

/**
 * Looks at own keys only. With the "in" operator an inherited word such as "toString" would pass
 * as a group.
 */
const isGroup = (word: string): word is TemplateGroup => Object.hasOwn(GROUP_HEADER, word);

interface Tool {
  /**
   * Goes to setToolMode as it is and is looked up in PRESSES of pointer.ts. A mode without an
   * entry there would make a button whose presses on the canvas do nothing.
   */
  mode: string;
  sign: string;
  label: string;
  title?: string;
  /**
   * Either true or absent; a tool marked so gets no button at all when the session is not in the
   * app.
   */
  appOnly?: true;
}

const TOOLS: readonly Tool[] = [
  { mode: "move", sign: "🖐", label: "Xoay & Kéo đỉnh" },
  { mode: "draw", sign: DRAW_SIGN, label: "Chấm điểm & Nối đoạn" },
  { mode: "perp", sign: "⊥", label: "Hạ vuông góc" },
  {
    mode: "plane",
    sign: "⊥",
    label: "Vuông góc mặt phẳng",
    title:
      "Hạ vuông góc từ một điểm xuống mặt phẳng: nhấp điểm (VD: S) rồi nhấp 3 điểm của mặt phẳng (VD: A, B, C)",
  },
  {
    mode: "rmark",
    sign: "∟",
    label: "Kí hiệu vuông góc",
    title: "Đánh dấu góc vuông: nhấp 3 điểm, đỉnh góc ở giữa (VD: A, H, B)",
    appOnly: true,
  },
  {
    mode: "amark",
    sign: "∠",
    label: "Kí hiệu góc",
    title: "Đánh dấu góc bằng cung tròn: nhấp 3 điểm, đỉnh góc ở giữa (VD: B, A, C)",
    appOnly: true,
  },
  {
    mode: "inter",
    sign: "✕",
    label: "Giao điểm",
    title:
      "Giao điểm: nhấp 2 cạnh (đường cắt đường), hoặc 1 cạnh rồi 3 điểm của mặt phẳng (đường cắt mặt phẳng)",
  },
  { mode: "fill", sign: "🎨", label: "Tô thiết diện" },
  { mode: "erase", sign: "🗑", label: "Xóa chi tiết" },
];

const COLORS: readonly [token: ColorToken, title: string][] = [
  ["den", "Màu đen"],
  ["xanh", "Màu xanh dương"],
  ["do", "Màu đỏ"],
  ["cam", "Màu cam"],
  ["xanhla", "Màu xanh lá"],
];

/**
 * The order matters. The bare elements come first because the session is made from them, then the
 * parts, which connect to session.changed while they are built, and at the end the first group is
 * shown.
 */
export function buildDialog(): StudioDialog {
  const canvas = el("canvas", { id: "figStudioCanvas" });
  const tip = el("div", { id: "figStudioTip", attrs: { role: "status" } });
  // Wrapping is off so that a line of code takes one row on the screen; otherwise the numbers
  // beside it would no longer stand at their lines.
  const codeBox = el("textarea", {
    id: "figCodeInput",
    spellcheck: false,
    wrap: "off",
    attrs: { "aria-label": "Ô lệnh", "aria-describedby": "figErrBox" },
  });
  const lineNumbers = el("pre", { class: "code-lines", attrs: { "aria-hidden": "true" } });
  const errorBox = el("div", { id: "figErrBox", attrs: { role: "status" } });
  // The tabIndex of -1 lets scripts focus the dialog without making it a stop for the Tab key. Its
  // accessible name is the heading that header() creates, so that id must stay the same in both
  // places.
  const modal = el("div", {
    id: "figureStudioModal",
    tabIndex: -1,
    attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": "figStudioTitle" },
  });
  const session = new StudioState({ modal, canvas, codeBox, lineNumbers, errorBox, tip });
  const drawer = el(
    "section",
    { id: "figAdvancedDrawer", hidden: true },
    el("h3", {}, "Ô lệnh nâng cao (tự sinh khi bạn vẽ bằng chuột)"),
    el("div", { class: "code-area" }, lineNumbers, codeBox),
    errorBox,
  );
  // Typing is compiled with a delay. Code that needs the current figure at once, such as a press
  // on the canvas, calls settleTyping first.
  codeBox.addEventListener("input", () => session.compileWhenTypingRests());
  // The numbers are a separate element and do not scroll by themselves, so the position is copied
  // over.
  codeBox.addEventListener("scroll", () => {
    lineNumbers.scrollTop = codeBox.scrollTop;
  });

  const { bar, markTemplate } = templateBar(session);
  const saveButton = button("btnInsertFigureToNotebook", "✓ Đưa Hình Vào Trang Vở", () =>
    session.saveStudioFigure(),
  );
  saveButton.classList.add("btn-primary");
  // Both entry bars are put in the page and stay there; each sets its own hidden flag when the
  // session changes.
  modal.append(
    el(
      "div",
      { class: "studio-window" },
      header(session, saveButton),
      bar,
      buildBar(session, OXYZ_BAR),
      buildBar(session, OXY_BAR),
      el(
        "div",
        { class: "studio-body" },
        el("div", { class: "studio-rail" }, toolBox(session), session.isApp && buildKitPanel(session)),
        commandStrip(session, drawer),
        el("div", { class: "studio-work" }, drawer, el("div", { class: "studio-stage" }, canvas, tip)),
      ),
    ),
  );
  document.body.append(modal);
  bindPointer(session);
  // Watches the canvas itself, not the window, so a change in the layout around it counts too. The
  // observer also reports when a canvas that was not displayed gets its first size.
  new ResizeObserver(() => session.stage.resizeStudioCanvas()).observe(canvas);
  // The first names are drawn before their font is there.
  document.fonts.addEventListener("loadingdone", () => session.stage.drawStudio());
  // Unlike unload, pagehide also comes when the browser puts the page into its back/forward cache.
  window.addEventListener("pagehide", () => session.keepUnsaved());
  // Until session.changed has fired once, the header has no text and both entry bars are hidden.
  // That is why this stands after the parts are built and connected.
  session.showGroup("3d");
  // The caller may pass any string; a word that is no group shows the "3d" group instead of
  // failing in the lookup of the header.
  window.__figShowGroup = (group) => session.showGroup(isGroup(group) ? group : "3d");
  return { session, saveButton, markTemplate };
}

const button = (id: string, label: string, onclick: () => void, title = ""): HTMLButtonElement =>
  el("button", { class: "btn", id, title, onclick }, label);

function header(session: StudioState, saveButton: HTMLButtonElement): HTMLElement {
  const sign = el("span", { id: "figStudioTitleIcon" });
  const title = el("h2", { id: "figStudioTitle" });
  const subtitle = el("p", { id: "figStudioSubtitle" });
  const close = (): void => session.closeStudio();
  session.changed.connect(() => {
    const group = session.currentGroup;
    // Writes both texts from one pair, so the order in GROUP_HEADER must stay title, then
    // subtitle.
    [title.textContent, subtitle.textContent] = GROUP_HEADER[group];
    // Replaces the old icon; appending would leave one more icon at each change.
    sign.replaceChildren(icon(groupIconSvg(group), "fig-ic"));
  });
  return el(
    "header",
    { class: "studio-head" },
    sign,
    el("div", { class: "studio-titles" }, title, subtitle),
    button("btnCancelFigureStudio", "Đóng", close),
    saveButton,
    closeButton({ id: "btnCloseFigureStudio", onclick: close }),
  );
}

/** The pills stay when another figure is edited: a template replaces its code. */
function templateBar(session: StudioState): { bar: HTMLElement } & Pick<StudioDialog, "markTemplate"> {
  // Whether the session is in the app is asked once here. Changing the group later only hides or
  // shows pills and builds none.
  const pills = templatesFor(session.isApp).map((template) =>
    el(
      "button",
      {
        class: "tpl-pill",
        dataset: { tpl: template.id, group: template.group },
        // useTemplate is declared further down. That works because this function runs at a click,
        // when the constant has long been set.
        onclick: () => useTemplate(template),
      },
      icon(templateIconSvg(template), "tpl-ic"),
      template.label,
    ),
  );
  // Exactly the pill with this id is pressed and the others are released. Null equals no dataset
  // text, so it releases them all.
  const markTemplate = (id: string | null): void => {
    for (const pill of pills) setPressed(pill, pill.dataset.tpl === id);
  };
  const useTemplate = ({ id, group, code }: FigureTemplate): void => {
    markTemplate(id);
    const [th, ph] = group === "oxyz" ? AXES_VIEW : BOOK_VIEW;
    // Overwrites two values in the existing view object and leaves its other values alone. It
    // comes before the edit, so that the refit requested there meets the new angles.
    Object.assign(session.stage.view, { th, ph });
    // Leaves whatever tool was active, so the next press on the new figure moves or turns it and
    // does not draw.
    session.setToolMode("move");
    session.edit(code, true, true);
  };
  session.changed.connect(() => {
    for (const pill of pills) pill.hidden = pill.dataset.group !== session.currentGroup;
  });
  return { bar: el("div", { id: "figTemplateBar" }, ...pills), markTemplate };
}

/** Colours and the commands that act on the whole figure. */
function commandStrip(session: StudioState, drawer: HTMLElement): HTMLElement {
  const viewBook = button(
    "figBtnViewBook",
    "Như sách",
    () => session.stage.turnToBookView(),
    "Đưa về góc nhìn chuẩn sách giáo khoa",
  );
  const toggleDrawer = button(
    "figToggleCodeDrawer",
    "</> Lệnh",
    () => {
      drawer.hidden = !drawer.hidden;
      setPressed(toggleDrawer, !drawer.hidden);
      // The drawer takes room from the canvas or gives it back. Waiting for the next frame lets
      // the canvas be measured after that change.
      requestAnimationFrame(() => session.stage.resizeStudioCanvas());
    },
    "Mở/Đóng ô lệnh văn bản nâng cao",
  );
  session.changed.connect(() => {
    // A standard viewing angle means something only for a figure in space; a flat one is panned,
    // not turned.
    viewBook.hidden = !session.stage.view.mode3;
  });
  return el(
    "div",
    { class: "studio-strip" },
    colorDots(session),
    button("figBtnStudioUndo", "↶ Hoàn tác", () => session.studioUndo(), "Quay lại bước vừa làm"),
    viewBook,
    button("figBtnFit", "Vừa khung", () => session.stage.fitStudioView(), "Căn hình vừa khít khung"),
    button(
      "figBtnFromProblem",
      "✨ Từ đề bài",
      () => openFromProblem(session),
      "Sinh mã dựng hình từ đề bài hoặc ảnh chụp đề",
    ),
    toggleDrawer,
  );
}

function toolBox(session: StudioState): HTMLElement {
  // Outside the app the two marking tools drop out, which leaves seven of the nine.
  const tools = TOOLS.filter(({ appOnly }) => session.isApp || !appOnly).map((tool) => {
    const label = el("span", {}, tool.label);
    const element = el(
      "button",
      {
        class: "v-mode-btn",
        title: tool.title ?? "",
        dataset: { vmode: tool.mode },
        onclick: () => session.setToolMode(tool.mode),
      },
      el("span", { class: "v-sign" }, tool.sign),
      " ",
      label,
    );
    // Keeps the button and its label beside the data of the tool, so that the handler below needs
    // no search in the page.
    return { ...tool, element, label };
  });
  session.changed.connect(() => {
    const { currentGroup, toolMode, stage, isApp } = session;
    const isSpace = currentGroup === "3d" || currentGroup === "oxyz";
    for (const { mode, element, label } of tools) {
      // While a kit tool is active the mode reads like "kit:mid", which equals none of the modes
      // here, so all these buttons are released.
      setPressed(element, mode === toolMode);
      // Hidden in the flat groups, where pressPlane would take no picks either.
      if (mode === "plane") element.hidden = !isSpace;
      // The wording follows pressFill: only in the app, and only in a flat figure, can one press
      // fill a whole region. Outside the app the label stays as it was built.
      if (mode === "fill" && isApp) label.textContent = stage.view.mode3 ? "Tô thiết diện" : "Tô hình";
    }
  });
  return el(
    "div",
    { class: "v-modes", attrs: { role: "group", "aria-label": "Công cụ" } },
    ...tools.map(({ element }) => element),
  );
}

function buildKitPanel(session: StudioState): HTMLElement {
  const arrow = el("span", {}, "▾");
  const kitButton = (tool: KitTool): HTMLButtonElement => {
    // The prefix keeps kit tools apart from the modes in TOOLS; kitMode finds the tool again from
    // this text.
    const mode = `kit:${tool.id}`;
    const element = el(
      "button",
      {
        class: "kit-btn",
        title: tool.name,
        dataset: { kit: tool.id },
        onclick: () => {
          session.setToolMode(mode);
          // There the open kit leaves hardly anything of the drawing.
          if (document.body.classList.contains("is-phone")) fold(true);
        },
      },
      icon(kitIconSvg(tool.id), "fig-ic"),
      kitCaption(tool),
    );
    session.changed.connect(() => setPressed(element, session.toolMode === mode));
    return element;
  };
  // Starts folded. The arrow and aria-expanded are set to match by hand, as fold has not run yet.
  const body = el(
    "div",
    { class: "kit-body", hidden: true },
    ...KIT.map(({ title, tools }) =>
      el("div", { class: "kit-group" }, el("h3", {}, title), ...tools.map(kitButton)),
    ),
  );
  const toggle = el(
    "button",
    {
      class: "btn kit-toggle",
      attrs: { "aria-label": "Công cụ dựng hình", "aria-expanded": "false" },
      // The present state of the body is the argument: hidden gives fold(false), which opens it,
      // and open gives fold(true).
      onclick: () => fold(!body.hidden),
    },
    el("span", {}, "🧰"),
    el("span", {}, " Công cụ dựng hình "),
    arrow,
  );
  // The one place that folds or unfolds, so that body, arrow and aria-expanded change together.
  const fold = (isFolded: boolean): void => {
    body.hidden = isFolded;
    arrow.textContent = isFolded ? "▾" : "▴";
    toggle.setAttribute("aria-expanded", String(!isFolded));
  };
  const panel = el("div", { id: "figKit" }, toggle, body);
  session.changed.connect(() => {
    // The kit belongs to the flat groups. Hiding the panel does not change the tool mode; that is
    // up to the session.
    panel.hidden = session.currentGroup !== "2d" && session.currentGroup !== "oxy";
    // The mark sits on the toggle, which remains visible when the kit is folded, so an active kit
    // tool can still be noticed.
    toggle.classList.toggle("active", kitMode(session.toolMode) !== undefined);
  });
  return panel;
}

function colorDots(session: StudioState): HTMLElement {
  const dots = COLORS.map(([token, title]) =>
    el("button", {
      class: "v-col-dot",
      title,
      dataset: { vcol: token },
      style: { backgroundColor: COLOR_HEX[token] },
      attrs: { "aria-label": title },
      onclick: () => choose(token),
    }),
  );
  // Sets the colour and marks its dot in one step. The dots do not listen to session.changed, so a
  // colour set by another way would leave the old dot marked.
  const choose = (token: ColorToken): void => {
    session.activeColorToken = token;
    for (const dot of dots) setPressed(dot, dot.dataset.vcol === token);
  };
  // Marks the colour that the session starts with; choose is called again with the same token,
  // which changes nothing else.
  choose(session.activeColorToken);
  return el("div", { class: "v-colors", attrs: { role: "group", "aria-label": "Màu nét" } }, ...dots);
}

/** The figure comes back through the board while the studio stays open. */
function openFromProblem({ currentGroup }: StudioState): void {
  // The panel is given "2d" for an Oxy figure; the other groups pass under their own names.
  const mode = currentGroup === "oxy" ? "2d" : currentGroup;
  // If no such panel has been registered, the button does nothing.
  above.problems?.open({ targetStudio: true, mode, lockMode: true, reset: true });
}
