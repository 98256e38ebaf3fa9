/**
 * Files on the home screen: the buttons that write a backup and pick files, and the files
 * that are dropped on the library.
 */
import fileText from "lucide-static/icons/file-text.svg?raw";
import { el } from "../common/el";
import { DOCUMENTS, filePicker, isDocument } from "../common/files";
import { icon } from "../common/icon";
import { importAsNotebook } from "./document-notebook";
import { exportAllBackup } from "./file-export";
import { importKelvoFiles } from "./file-import";
import { attempt, homeLayer, homeToast } from "./home-layer";

/**
 * Brings files into the library from two hidden pickers or from a drop, and offers the buttons for
 * that and for the backup. Notebook files go to `importKelvoFiles`, PDFs and pictures to
 * `importAsNotebook`. The pickers are made when the module loads, but `watchFiles` is what puts
 * them into the page and listens for drops. A notebook file is known by its ending or by its type,
 * so "a.KELVO" counts even when the browser gives no type for it.
 */
const isNotebookFile = ({ name, type }: File): boolean =>
  /\.(?:kelvo|json)$/i.test(name) || type === "application/json";

const documents = filePicker({ id: "whPdfInput", accept: DOCUMENTS, multiple: true }, (files) =>
  attempt(importAsNotebook(files)),
);
const notebooks = filePicker(
  { id: "whBackupInput", accept: ".kelvo,application/json", multiple: true },
  (files) => attempt(importKelvoFiles(files)),
);

export const importPdfButton = (): HTMLElement =>
  el(
    "button",
    {
      id: "whPdf",
      class: "btn wh-tool",
      title: "Nhập file PDF / ảnh thành một quyển vở mới để ghi chú lên tài liệu",
      onclick: () => documents.click(),
      // On phones the label is not shown.
      attrs: { "aria-label": "Nhập PDF" },
    },
    icon(fileText),
    el("span", {}, "Nhập PDF"),
  );

/**
 * The sign is hidden from screen readers, and the label is also set as `aria-label`, so the button
 * keeps its name where the text isn't shown.
 */
const signButton = (
  props: Pick<HTMLButtonElement, "id" | "className" | "title">,
  sign: string,
  label: string,
  onclick: () => void,
): HTMLElement =>
  el(
    "button",
    { ...props, onclick, attrs: { "aria-label": label } },
    el("span", { class: "wh-sign", attrs: { "aria-hidden": "true" } }, sign),
    el("span", { class: "wh-side-label" }, label),
  );

const pickNotebooks = (): void => notebooks.click();

/** Phones have no side panel for it, and on tablets that is far from the thumb. */
export const importKelvoButton = (): HTMLElement =>
  signButton(
    { id: "whImportKelvoBtn", className: "btn wh-tool", title: "Nhập tệp sao lưu .kelvo" },
    "📥",
    "Nhập .kelvo",
    pickNotebooks,
  );

export const backupButtons = (): HTMLElement =>
  el(
    "div",
    { class: "wh-side-foot" },
    signButton(
      { id: "whExportAll", className: "wh-side-item", title: "Xuất toàn bộ vở ra tệp sao lưu .kelvo" },
      "💾",
      "Sao lưu (.kelvo)",
      () => attempt(exportAllBackup()),
    ),
    signButton(
      { id: "whImportKelvo", className: "wh-side-item", title: "Nhập tệp sao lưu .kelvo vào thư viện" },
      "📥",
      "Nhập .kelvo",
      pickNotebooks,
    ),
  );

/**
 * One drop may hold both kinds, and each kind goes to its importer in a single call. With a.kelvo,
 * b.pdf and c.txt two imports start and c.txt is passed over silently; the message appears only
 * when nothing fits.
 */
function take(files: readonly File[]): void {
  const filed = files.filter(isNotebookFile);
  const papers = files.filter(isDocument);
  if (filed.length) attempt(importKelvoFiles(filed));
  if (papers.length) attempt(importAsNotebook(papers));
  if (!filed.length && !papers.length) homeToast("Kelvo mở được tệp .kelvo, PDF và ảnh.");
}

/** Files dropped anywhere on the library come into it. */
export function watchFiles(): void {
  homeLayer.append(documents, notebooks);
  const mark = (on: boolean): void => void homeLayer.classList.toggle("drop", on);
  homeLayer.addEventListener("dragover", (event) => {
    // The names of the files can't be read before the drop, only that there are some. Dragged text
    // doesn't set the mark.
    if (event.dataTransfer?.types.includes("Files")) mark(true);
  });
  homeLayer.addEventListener("dragleave", ({ relatedTarget }) => {
    // The event also fires when the pointer moves between elements inside the library. The mark
    // goes only when the pointer enters something outside, or when `relatedTarget` is null.
    if (!(relatedTarget instanceof Node && homeLayer.contains(relatedTarget))) mark(false);
  });
  homeLayer.addEventListener("drop", (event) => {
    // A drop isn't followed by `dragleave`, so the mark has to be cleared here.
    mark(false);
    const files = [...(event.dataTransfer?.files ?? [])];
    // Dropped text or a link without files ends here, without a message.
    if (files.length) take(files);
  });
}
