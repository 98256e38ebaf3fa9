/** The page elements of the problem dialog, built once. Texts that change are set by the view. */
import { closeButton } from "../common/icon";
import "./problem-dialog.css";
import { el } from "../common/el";

const button = (id: string, label: string, look = "btn", title = ""): HTMLButtonElement =>
  el("button", { class: look, id, title }, label);

/**
 * Hidden until there is something to tell. The role "status" lets a screen reader read a new text
 * without interrupting.
 */
const note = (id: string, look: string): HTMLDivElement =>
  el("div", { id, class: `pf-note ${look}`, hidden: true, attrs: { role: "status" } });

/**
 * The first of each pair goes into `data-pfmode`, the second is the label. `as const` keeps the
 * modes as literal types.
 */
const MODE_BUTTONS = [
  ["auto", "Tự động"],
  ["2d", "2D"],
  ["3d", "3D"],
  ["oxyz", "Oxyz"],
] as const;

/**
 * Taken from what buildElements returns, so an element added there is known here without a second
 * list.
 */
export type DialogElements = ReturnType<typeof buildElements>;

/**
 * Builds the whole tree under `modal` but doesn't put it into the page; that is left to the
 * caller. A second call would make new elements with the same ids, which lookups by id and the
 * aria references can't tell apart.
 */
export function buildElements() {
  const title = el("h2", { id: "pfModalTitle" });
  const subtitle = el("p", { id: "pfModalSubtitle" });
  const close = closeButton({ id: "pfBtnClose" });
  // Kept as an array as well as inside the bar, so that the buttons can be gone through without a
  // query.
  const modeButtons = MODE_BUTTONS.map(([mode, label]) =>
    el("button", { class: "pf-seg-btn", dataset: { pfmode: mode } }, label),
  );
  const modebar = el("div", { id: "pfModebar", class: "tabs", attrs: { role: "group" } }, ...modeButtons);
  const badge = el("span", { id: "pfDetectedBadge", hidden: true });

  const thumb = el("img", { id: "pfThumbImg", alt: "Ảnh đề bài" });
  const cropButton = button("pfBtnCropImg", "✂ Cắt vùng đề", "btn", "Cắt chọn vùng chứa đề bài");
  const clearImage = closeButton({ id: "pfBtnClearImg", title: "Xoá ảnh" });
  // Hiding this one element hides the picture together with its crop and clear buttons.
  const thumbWrap = el("div", { id: "pfThumbWrap", hidden: true }, thumb, cropButton, clearImage);
  const prompt = el("textarea", { id: "pfPromptInput", rows: 4, spellcheck: false });
  const pickImage = button("pfBtnPickImg", "🖼 Chèn ảnh đề", "btn pf-quiet");
  const reset = button("pfBtnReset", "Làm mới", "btn pf-quiet");
  const status = el("span", { id: "pfStatusText", hidden: true, attrs: { role: "status" } });
  const stop = button("pfBtnStop", "Dừng");
  // `button` takes no hidden option, so it is set afterwards. At first only the generate button
  // shows.
  stop.hidden = true;
  const generate = button("pfBtnGenerate", "Tự vẽ", "btn btn-primary");
  // The order of the children is also the order in which the Tab key reaches them.
  const composer = el(
    "div",
    { id: "pfComposer" },
    thumbWrap,
    prompt,
    el("div", { class: "pf-status-line" }, status),
    el("div", { class: "pf-composer-bar" }, pickImage, reset, stop, generate),
    el("div", { class: "pf-drop-hint" }, "Thả ảnh đề bài vào đây để đọc chữ và vẽ hình"),
  );
  const chips = el("div", { id: "pfSampleChips" });

  const filterInfo = note("pfFilterInfo", "pf-info");
  const ocrWarning = note("pfOcrWarn", "pf-warning");
  // The message has an element of its own, so that setting its text doesn't wipe out the button
  // beside it.
  const errorMessage = el("span", { id: "pfErrorMsg" });
  // Has no label yet; it needs one before the box is shown with it.
  const errorStudio = button("pfBtnErrStudio", "");
  // Unlike the notes, an "alert" is read out at once, even in the middle of other speech.
  const errorBox = el(
    "div",
    { id: "pfErrorBox", class: "pf-note pf-error", hidden: true, attrs: { role: "alert" } },
    errorMessage,
    errorStudio,
  );
  const partialBox = note("pfPartialBox", "pf-warning");

  // The counterpart of `previewCard`: this one starts visible and the card hidden, so whoever
  // shows one has to hide the other.
  const emptyHint = el(
    "div",
    { id: "pfPreviewEmptyHint" },
    el("span", { class: "pf-hint-sign" }, "📐"),
    el("b", {}, "Khung xem trước hình động"),
    el("span", {}, "Chọn thử một mẫu nhanh hoặc nhập đề bài để xem hình dựng trực tiếp"),
  );
  const previewHead = el("h3", { id: "pfPreviewHead" }, "Xem trước hình vẽ");
  // A canvas tells a screen reader nothing of what is drawn on it, so it is presented as an image
  // named by the heading above it. The id of `previewHead` must stay the same as in
  // `aria-labelledby`.
  const previewCanvas = el("canvas", {
    id: "pfPreviewCanvas",
    attrs: { role: "img", "aria-labelledby": "pfPreviewHead" },
  });
  const previewTip = el("p", { id: "pfPreviewTip" });
  const previewCard = el(
    "div",
    { id: "pfPreviewCard", hidden: true },
    previewHead,
    previewCanvas,
    previewTip,
  );

  // Checked from the start, even while its label is hidden. `checked` alone therefore doesn't tell
  // that there is a picture to insert.
  const includeImage = el("input", { id: "pfIncludeImgChk", type: "checkbox", checked: true });
  const includeWrap = el(
    "label",
    { id: "pfIncludeImgWrap", class: "check", hidden: true },
    includeImage,
    "Chèn kèm ảnh đề bài lên trang vở (đặt phía trên hình vẽ)",
  );
  const cancel = button("pfBtnCancel", "Đóng");
  const editStudio = button("pfBtnEditStudio", "✎ Sửa trong Studio");
  editStudio.hidden = true;
  const insert = button("pfBtnInsert", "✓ Đưa hình vào vở", "btn btn-primary");
  // Visible but disabled, since there is no figure to insert yet, whereas the studio button is
  // hidden altogether.
  insert.disabled = true;

  const cropClose = closeButton({ id: "pfCropClose" });
  // Gets its size from openCropOverlay, which fits it to the picture each time.
  const cropCanvas = el("canvas", { id: "pfCropCanvas" });
  const cropCancel = button("pfCropCancel", "Hủy");
  const cropApply = button("pfCropApply", "✓ Đọc vùng chọn", "btn btn-primary");
  // Lies inside the dialog's window, so it belongs to the same modal dialog for screen readers.
  // openCropOverlay and closeCropOverlay switch its `hidden`, and both disable `cropApply`, which
  // is why that isn't done here.
  const cropOverlay = el(
    "div",
    { id: "pfCropOverlay", hidden: true },
    el("header", {}, el("h3", {}, "✂ Kéo chọn vùng chứa đề bài cần đọc"), cropClose),
    el("div", { class: "pf-crop-stage" }, cropCanvas),
    el("footer", {}, cropCancel, cropApply),
  );

  // onPencilInteraction looks for this id with the class `open` to leave the stylus gestures alone
  // while the dialog is up, so neither can be renamed here only. The dialog takes its name from
  // `title`, which is empty until the view fills it.
  const modal = el(
    "div",
    {
      id: "problemFigureModal",
      attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": "pfModalTitle" },
    },
    el(
      "div",
      { class: "pf-window" },
      el("header", { class: "pf-head" }, el("div", { class: "pf-titles" }, title, subtitle), close),
      el(
        "div",
        { class: "pf-body" },
        el(
          "section",
          { class: "pf-problem" },
          el("div", { class: "pf-modes" }, modebar, badge),
          composer,
          chips,
          errorBox,
          filterInfo,
          ocrWarning,
          partialBox,
        ),
        el("section", { class: "pf-preview" }, emptyHint, previewCard),
      ),
      el(
        "footer",
        { class: "pf-foot" },
        includeWrap,
        el("div", { class: "pf-actions" }, cancel, editStudio, insert),
      ),
      cropOverlay,
    ),
  );

  // Holds what other code has to reach; plain wrappers, such as the status line and the drop hint,
  // stay reachable only through the tree.
  return {
    modal,
    title,
    subtitle,
    close,
    modebar,
    modeButtons,
    badge,
    composer,
    thumbWrap,
    thumb,
    cropButton,
    clearImage,
    prompt,
    pickImage,
    reset,
    status,
    stop,
    generate,
    chips,
    filterInfo,
    ocrWarning,
    errorBox,
    errorMessage,
    errorStudio,
    partialBox,
    emptyHint,
    previewCard,
    previewHead,
    previewCanvas,
    previewTip,
    includeWrap,
    includeImage,
    cancel,
    editStudio,
    insert,
    cropOverlay,
    cropClose,
    cropCanvas,
    cropCancel,
    cropApply,
  };
}
