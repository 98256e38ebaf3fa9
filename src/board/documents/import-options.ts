/**
 * Asks how a document shares the notebook's pages with the writing. The choices are
 * remembered for the next document, but for the paper. Each question has a dialog of its own,
 * which is gone with the answer.
 */
import { el } from "../../common/el";
import { closeButton, icon } from "../../common/icon";
import { isRecord, type JsonRecord } from "../../common/json";
import { consumeKey, isComposing } from "../../common/keys";
import { onPressOutside } from "../../common/presses";
import { readJson, writeJson } from "../../common/storage";
import "./import-options.css";

/** With "split" the document opens beside the notebook. */
export type PdfLayout = "margin_right" | "interleave" | "margin_bottom" | "split" | "full";

/**
 * What `confirm` hands back. It has one `ratio`, while `Choices` keeps one for each margin layout:
 * "margin_right" with 0.55 chosen gives 0.55, "interleave" gives 1.
 */
export interface PdfImportOptions {
  layout: PdfLayout;
  /** The document's share of the page, for the layouts with a margin; else 1. */
  ratio: number;
  /** "keep" or a paper. */
  paper: string;
  /** The document's pages can't be moved by accident. */
  lockDoc: boolean;
}

interface LayoutChoice {
  layout: PdfLayout;
  name: string;
  hint: string;
  /** Paths of the little picture: sheets, the document on them, and what is written. */
  drawing: readonly [sheets: string, doc: string, ink: string];
}

/**
 * The cards appear in this order. `isLayout` checks against this list too, so a layout without an
 * entry here can't be chosen and is refused when it is read back from storage.
 */
const LAYOUTS: readonly LayoutChoice[] = [
  {
    layout: "margin_right",
    name: "Đề bên trái · Viết bên phải",
    hint: "Chừa rộng lề phải & dưới để giải bài ngay cạnh đề",
    drawing: ["M17 2h30v40H17z", "M20 5h14v21H20z", "M37 8h7m-7 5h7m-7 5h7m-7 5h7M20 31h24m-24 5h17"],
  },
  {
    layout: "interleave",
    name: "Xen kẽ trang trống",
    hint: "Giữ đề to 100%, tự chèn 1 trang trống sau mỗi trang PDF",
    drawing: ["M3 4h26v36H3zM35 4h26v36H35z", "M5 6h22v32H5z", "M39 11h18m-18 6h18m-18 6h18m-18 6h10"],
  },
  {
    layout: "margin_bottom",
    name: "Đề phía trên · Viết phía dưới",
    hint: "Hợp slide ngang 16:9 hoặc phiếu bài tập ngắn",
    drawing: ["M17 2h30v40H17z", "M20 5h24v15H20z", "M20 25h24m-24 5h24m-24 5h14"],
  },
  {
    layout: "split",
    name: "Mở PDF bên cạnh (Split + Cắt câu)",
    hint: "Giữ bảng trắng 100%, khoanh cắt từng câu thả sang giải",
    drawing: ["M2 4h60v36H2z", "M5 7h24v30H5z", "M33 4v36M38 12h18m-18 6h18m-18 6h11"],
  },
  {
    layout: "full",
    name: "Kín trang (như cũ)",
    hint: "Phóng to hết trang để khoanh trắc nghiệm, gạch chân trực tiếp",
    drawing: ["M17 2h30v40H17z", "M18 3h28v38H18z", "M22 12h14m-14 8h20M28 30a4 3 0 1 0 8 0a4 3 0 1 0-8 0"],
  },
];

const isLayout = (value: unknown): value is PdfLayout => LAYOUTS.some(({ layout }) => layout === value);

type MarginLayout = "margin_right" | "margin_bottom";
/**
 * Goes by the start of the name. The compiler doesn't check this promise, so a new layout called
 * "margin_…" also needs an entry in `MarginLayout`, `SIZES` and the stored ratios.
 */
const hasMargin = (layout: PdfLayout): layout is MarginLayout => layout.startsWith("margin_");

/**
 * The middle sizes, 0.55 and 0.48, are also the fallbacks in `readChoices`. If only one of the two
 * places changes, a first-time user may see no size marked.
 */
const SIZES: Record<MarginLayout, readonly (readonly [ratio: number, name: string])[]> = {
  margin_right: [
    [0.45, "Nhỏ"],
    [0.55, "Vừa"],
    [0.65, "Lớn"],
  ],
  margin_bottom: [
    [0.4, "Nhỏ"],
    [0.48, "Vừa"],
    [0.58, "Lớn"],
  ],
};

/**
 * `fresh` changes only the label of the first entry; the value handed on is "keep" either way.
 */
const papers = (fresh: boolean): readonly (readonly [paper: string, name: string])[] => [
  ["keep", fresh ? "Mặc định" : "Theo vở"],
  ["ruled_margin", "Kẻ ngang"],
  ["math_grid", "Ô ly Toán"],
  ["two_col", "Hai cột"],
  ["blank", "Trắng"],
];

// What was chosen last

const PREFS_KEY = "zvPdfImportPrefs";

/**
 * The working copy while the dialog is open: the rows write into it and `confirm` reads it. Both
 * ratios are kept, so going to another layout and back doesn't lose the size chosen.
 */
interface Choices {
  layout: PdfLayout;
  ratios: Record<MarginLayout, number>;
  paper: string;
  lockDoc: boolean;
}

/**
 * Each field falls back by itself, so one bad value doesn't cost the others. A ratio that is
 * missing, zero or not a number becomes the default, and the lock is off only when exactly false
 * was stored.
 */
function readChoices(): Choices {
  const prefs = readJson<JsonRecord>(PREFS_KEY, isRecord, {});
  return {
    layout: isLayout(prefs.layout) ? prefs.layout : "margin_right",
    ratios: {
      margin_right: Number(prefs.ratioRight) || 0.55,
      margin_bottom: Number(prefs.ratioBottom) || 0.48,
    },
    paper: "keep",
    lockDoc: prefs.lockDoc !== false,
  };
}

/**
 * The keys have to match those that `readChoices` looks up.
 */
const rememberChoices = ({ layout, ratios, lockDoc }: Choices): void =>
  writeJson(PREFS_KEY, {
    layout,
    ratioRight: ratios.margin_right,
    ratioBottom: ratios.margin_bottom,
    lockDoc,
  });

// The dialog

interface Choice<T> {
  value: T;
  class: string;
  content: (Node | string)[];
}

/** One of several; the arrow keys go from one to the next. */
function choiceGroup<T>(
  props: { id?: string; class: string; name: string },
  choices: readonly Choice<T>[],
  isChosen: (value: T) => boolean,
  choose: (value: T) => void,
): HTMLElement {
  // The inputs of a group share `props.name`, which is what makes the browser treat them as one
  // set. Groups that are in the dialog together therefore need different names.
  const labels = choices.map(({ value, class: look, content }) => {
    const input = el("input", {
      type: "radio",
      name: props.name,
      checked: isChosen(value),
      // A radio button that loses its check gets no change event of its own, so `mark` goes over
      // all the labels, not just this one.
      onchange: () => {
        choose(value);
        mark();
      },
    });
    return { input, label: el("label", { class: `pdfi-choice ${look}` }, input, ...content) };
  });
  const mark = (): void => {
    for (const { input, label } of labels) label.classList.toggle("active", input.checked);
  };
  // Shows the first state, before any event. When `isChosen` fits no value, no label is marked.
  mark();
  const { id = "", class: groupClass, name } = props;
  return el(
    "div",
    { id, class: groupClass, attrs: { role: "radiogroup", "aria-label": name } },
    ...labels.map(({ label }) => label),
  );
}

/**
 * SVG paints in the order of the markup: the document has to come after the sheets, and the
 * writing after both.
 */
function drawLayout([sheets, doc, ink]: LayoutChoice["drawing"]): SVGSVGElement {
  const path = (name: string, d: string) => `<path class="pdfi-${name}" d="${d}"/>`;
  const paths = path("sheet", sheets) + path("doc", doc) + path("ink", ink);
  return icon(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 44">${paths}</svg>`, "pdfi-picture");
}

const layoutChoice = ({ layout, name, hint, drawing }: LayoutChoice): Choice<PdfLayout> => ({
  value: layout,
  class: "pdfi-card",
  content: [
    drawLayout(drawing),
    el(
      "span",
      {},
      el("b", {}, name),
      layout === "margin_right" && el("span", { class: "pdfi-badge" }, "Khuyên dùng"),
      el("small", {}, hint),
    ),
  ],
});

const smallChoice = <T>([value, name]: readonly [T, string]): Choice<T> => ({
  value,
  class: "seg-btn",
  content: [name],
});

/**
 * With three files the first is named and " (+2 tệp)" follows; an empty list gets the general
 * title.
 */
function subtitle(files: readonly File[]): string {
  const more = files.length > 1 ? ` (+${files.length - 1} tệp)` : "";
  return `${files[0]?.name || "Tài liệu PDF"}${more} — Chọn cách bố trí chỗ viết lời giải`;
}

/** The rows of the dialog, which write what is chosen into `choices`. */
function buildRows(choices: Choices, fresh: boolean, okButton: HTMLElement): HTMLElement[] {
  const sizes = el("div", { id: "pdfiRatioRow", class: "pdfi-row" });
  const lock = el("input", {
    id: "pdfiLockChk",
    type: "checkbox",
    checked: choices.lockDoc,
    onchange: () => {
      choices.lockDoc = lock.checked;
    },
  });
  const lockRow = el(
    "label",
    { class: "check pdfi-lock" },
    lock,
    "Khoá vị trí trang PDF nền (tránh kéo nhầm khi viết hoặc chọn vùng)",
  );
  // Brings the rest of the dialog in line with the layout. It runs once while the rows are built,
  // which gives the OK button its first text, and again after each change of layout.
  const followLayout = (): void => {
    const { layout, ratios } = choices;
    okButton.textContent = layout === "split" ? "Mở PDF bên cạnh" : "Nhập tài liệu";
    lockRow.hidden = layout === "split";
    sizes.hidden = !hasMargin(layout);
    if (!hasMargin(layout)) return;
    // Built anew because each margin layout has its own sizes. A size counts as chosen within
    // 0.02: a stored 0.56 marks 0.55, while 0.6 marks none and still stays in force until the user
    // picks another.
    const group = choiceGroup(
      { class: "pdfi-small", name: "Cỡ đề trên trang" },
      SIZES[layout].map(smallChoice),
      (ratio) => Math.abs(ratio - ratios[layout]) <= 0.02,
      (ratio) => {
        ratios[layout] = ratio;
      },
    );
    sizes.replaceChildren(el("span", {}, "Cỡ đề trên trang:"), group);
  };
  followLayout();
  const layouts = choiceGroup(
    { id: "pdfiLayoutGrid", class: "pdfi-layouts", name: "Cách bố trí" },
    LAYOUTS.map(layoutChoice),
    (layout) => layout === choices.layout,
    (layout) => {
      // Has to be set first, since `followLayout` reads the layout from `choices`.
      choices.layout = layout;
      followLayout();
    },
  );
  const paper = choiceGroup(
    { class: "pdfi-small", name: "Nền phần viết" },
    papers(fresh).map(smallChoice),
    (id) => id === choices.paper,
    (id) => {
      choices.paper = id;
    },
  );
  const paperRow = el("div", { class: "pdfi-row" }, el("span", {}, "Nền phần viết:"), paper);
  return [layouts, el("div", { class: "pdfi-rows" }, sizes, paperRow, lockRow)];
}

/** Answers the question that is waiting with null. */
let dismiss: (() => void) | undefined;

/** Null when the user turned away. */
export function askPdfImportOptions(
  files: Iterable<File>,
  { fresh = false }: { fresh?: boolean } = {},
): Promise<PdfImportOptions | null> {
  // Two dialogs would share their ids and both listen for keys, so the earlier question is closed
  // before this one is built.
  dismiss?.();
  const choices = readChoices();
  return new Promise((resolve) => {
    // Every way out ends here. The listener is removed with the same `true` it was added with;
    // without it the removal wouldn't match and the keys would stay caught after the dialog is
    // gone.
    const answer = (options: PdfImportOptions | null): void => {
      document.removeEventListener("keydown", onKeyDown, true);
      dismiss = undefined;
      modal.remove();
      resolve(options);
    };
    const cancel = (): void => answer(null);
    // The only way that stores the choices; after a cancel the next dialog starts from the earlier
    // ones.
    const confirm = (): void => {
      rememberChoices(choices);
      const { layout, ratios, paper, lockDoc } = choices;
      answer({ layout, ratio: hasMargin(layout) ? ratios[layout] : 1, paper, lockDoc });
    };
    const onKeyDown = (event: KeyboardEvent): void => {
      // Enter and Escape may belong to an input method that is still composing a word.
      if (isComposing(event)) return;
      // Enter on the cancel button or the cross must turn away; anywhere else, even on a radio
      // button, it confirms.
      const turnsAway = event.target === cancelButton || event.target === cross;
      if (event.key === "Escape" || event.key === "Enter") {
        consumeKey(event);
        if (event.key === "Enter" && !turnsAway) confirm();
        else cancel();
      } else if (event.key !== "Tab") event.stopPropagation();
    };

    const cross = closeButton({ id: "pdfiClose", title: "Đóng (Esc)", onclick: cancel });
    const cancelButton = el("button", { id: "pdfiCancel", class: "btn", onclick: cancel }, "Huỷ");
    const okButton = el("button", {
      id: "pdfiOk",
      class: "btn btn-primary",
      onclick: confirm,
    });
    const heading = el(
      "div",
      {},
      el("h2", { id: "pdfiTitle" }, "Nhập tài liệu PDF"),
      el("p", { id: "pdfiSub" }, subtitle([...files])),
    );
    const modal = el(
      "div",
      {
        id: "pdfImportModal",
        class: "scrim",
        attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": "pdfiTitle" },
      },
      el(
        "div",
        { class: "card pdfi-dialog" },
        el("header", {}, heading, cross),
        ...buildRows(choices, fresh, okButton),
        el("div", { class: "card-actions" }, cancelButton, okButton),
      ),
    );
    onPressOutside(modal, cancel);
    // Listens in the capture phase, to get the keys before the elements inside the document do.
    document.addEventListener("keydown", onKeyDown, true);
    dismiss = cancel;
    document.body.append(modal);
    // Comes after the append, because an element outside the document can't take the focus.
    okButton.focus({ preventScroll: true });
  });
}

declare global {
  interface Window {
    TavPickPdfImportOptions?: typeof askPdfImportOptions;
  }
}
