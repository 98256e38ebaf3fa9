/**
 * Geometry figures on the page. They come from the figure studio and from the dialog that
 * reads problems; both hand over figure code, which becomes a figure object that can be
 * opened again.
 */
import { findId } from "../../common/el";
import { clamp } from "../../common/number";
import { Signal } from "../../common/signal";
import { compileFigureCode } from "../../figure/compile";
import { PAGE_SHARE, zoomToFill } from "../../figure/fill";
import { type FigureSavePayload, NEW_FIGURE_BOX, type ProblemFigurePayload } from "../../figure/hand-over";
import { invalidateObjectCaches, nextId } from "../core/changes";
import { newPlace } from "../core/free-place";
import type { BoardObject, Box, FigureObject, ImageObject } from "../core/model";
import { coverWithPages } from "../core/page-edits";
import { pageIdxAtY, rotOf } from "../core/pages";
import { PAGE_W } from "../core/paper/page-size";
import { decodePicture, rotateImageSrc } from "../core/pictures";
import { settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { standUpright, type Turned, uprightBox } from "../core/upright";
import { viewYToWorld } from "../core/view";
import { editBoard } from "../input/edit";
import { addCoverTest, closeAllPopovers, isOpen } from "../input/popovers";
import { above } from "../input/upper-commands";
import { insertSelected } from "../selection/insert";
import { wireSelected } from "../selection/selection-buttons";
import { putInPlace, sizeOnPage } from "./picture-insertion";

/** A dialog that makes figures was opened: it counts as unsaved work. */
export const figureDialogOpened = new Signal();

const YAW = -0.45;
const PITCH = 0.32;
/** Left edge of what is placed by itself. */
const LEFT = 105;
const GAP = 24;

// From the studio

/** Updates the figure that was opened, or adds one when there is none (any more). */
function saveFigureToBoard({ targetId, ...figure }: FigureSavePayload): void {
  const target = state.objects.find(({ id }) => id === targetId);
  editBoard(() => {
    if (target?.type === "figure") {
      Object.assign(target, figure);
      invalidateObjectCaches(target);
      showToast("Đã cập nhật hình vẽ trên trang vở!");
    } else {
      insertSelected({ id: nextId(), type: "figure", ...figure, ...boxInView() });
      showToast("Đã chèn hình vào vở! (Nhấp đúp vào hình bất cứ lúc nào để mở lại Chế độ Sửa Hình)");
    }
  });
}

/** A little above the middle of the view, where there is room. */
const boxInView = (): Turned => boxNear(LEFT + NEW_FIGURE_BOX.w / 2, viewYToWorld(0.44));

/** The next place with room from a place of the page on. */
function boxNear(x: number, y: number): Turned {
  const { w, h } = NEW_FIGURE_BOX;
  return newPlace({ x1: x - w / 2, y1: y - h / 2, x2: x + w / 2, y2: y + h / 2 });
}

// From a problem

/** The caller has taken the undo step. */
function placeGeneratedFigureOnNotebook(box: Turned, payload: ProblemFigurePayload): void {
  const figure: FigureObject = {
    id: nextId(),
    type: "figure",
    code: payload.code,
    mode3: payload.mode3 !== false,
    th: finiteOr(payload.th, YAW),
    ph: finiteOr(payload.ph, PITCH),
    ...box,
  };
  const compiled = compileFigureCode(figure.code);
  figure.figZoom = zoomToFill(compiled, figure, uprightBox(figure), PAGE_SHARE);
  coverWithPages(box.y2);
  insertSelected(figure);
  showToast(
    payload.partial
      ? "Đã chèn phần hình dựng được — nhấp đúp vào hình để sửa nốt trong Studio!"
      : "Đã chèn hình vào vở! (Nhấp đúp vào hình bất cứ lúc nào để sửa trong Studio)",
  );
}

const finiteOr = (value: number | undefined, usual: number): number =>
  value !== undefined && Number.isFinite(value) ? value : usual;

async function insertProblemFigure(payload: ProblemFigurePayload | null | undefined): Promise<void> {
  if (!payload?.code) return;
  const { includeImage, imageDataUrl, sourceImageObj } = payload;
  const picture = includeImage && imageDataUrl && !sourceImageObj ? await decodePicture(imageDataUrl) : null;
  editBoard(() => {
    const source = picture ? addProblemPicture(picture) : sourceImageObj;
    const box = source ? boxBy(source, picture ? boxUnder : boxBeside) : boxInView();
    placeGeneratedFigureOnNotebook(box, payload);
  });
}

/** Of the page on which a picture lies, in degrees. */
const turnOf = ({ y1, y2 }: Box): number => rotOf(pageIdxAtY((y1 + y2) / 2));

function addProblemPicture(picture: HTMLImageElement): ImageObject {
  const { w, h } = sizeOnPage(picture, 380);
  const top = Math.max(44, viewYToWorld(0.14));
  const box = { x1: LEFT, y1: top, x2: LEFT + w, y2: top + h };
  const object: ImageObject = { id: nextId(), type: "image", src: picture.src, ...box };
  putInPlace(object, standUpright(box));
  state.objects.push(object);
  return object;
}

/** On a turned page "below" and "beside" lie elsewhere: there it is the next place with room. */
function boxBy(picture: Box, place: (picture: Box) => Box): Turned {
  const { x1, y1, x2, y2 } = picture;
  return turnOf(picture) ? boxNear((x1 + x2) / 2, (y1 + y2) / 2) : place(picture);
}

const boxUnder = ({ y2 }: Box): Box => ({ x1: LEFT, y1: y2 + GAP, x2: LEFT + 380, y2: y2 + GAP + 360 });

/** On the right of the picture when there is room, else below it. */
function boxBeside(picture: Box): Box {
  const right = Math.max(picture.x1, picture.x2);
  const left = Math.min(picture.x1, picture.x2);
  const top = Math.min(picture.y1, picture.y2);
  const bottom = Math.max(picture.y1, picture.y2);
  const end = PAGE_W - 36;
  if (right + GAP + 340 <= end) {
    return { x1: right + GAP, y1: top, x2: Math.min(end, right + GAP + 360), y2: top + 340 };
  }
  const x1 = clamp(left, 60, 460);
  return { x1, y1: bottom + GAP, x2: x1 + 380, y2: bottom + GAP + 360 };
}

/** Goes on with a generated figure in the studio, where the user draws what is missing. */
function openInStudio(payload: ProblemFigurePayload | null | undefined): void {
  const { studio } = above;
  if (!payload?.code || !studio) return;
  const { code, mode3, th, ph, partial, targetStudio } = payload;
  const notice = partial?.message
    ? "⚠ Đã dựng phần chính từ đề bài — bạn dùng các nút công cụ bên trên để vẽ nốt chi tiết còn lại."
    : null;
  const request = { code, mode3, th, ph, notice };
  if (targetStudio && studio.isOpen()) studio.applyGeneratedCode(request);
  else studio.openWithCode(request);
}

// The buttons

const STUDIO_BUTTONS = [
  ["btnSideFig2D", "2d"],
  ["btnSideFig3D", "3d"],
  ["btnSideOxy", "oxy"],
  ["btnSideOxyz", "oxyz"],
] as const;

function wireDialog(id: string, open: () => void): void {
  const button = findId(id);
  if (!button) return;
  button.hidden = false;
  button.addEventListener("click", () => openDialog(open));
}

/** Opens a dialog that makes figures, in place of whatever else is open. */
export function openDialog(open: () => void): void {
  settleText.send();
  closeAllPopovers();
  above.graphs?.close();
  open();
  figureDialogOpened.send();
}

const isFigure = (object: BoardObject): object is FigureObject => object.type === "figure";

const turnToBookView = (figure: FigureObject): void => {
  editBoard(() => {
    Object.assign(figure, { th: YAW, ph: PITCH });
    invalidateObjectCaches(figure);
  });
};

const hasLabScene = (object: BoardObject): object is ImageObject =>
  object.type === "image" && object.optics !== undefined;

/** Joins the board and the dialogs that have been offered by now. */
export function startFigures(): void {
  const { studio, problems, lab } = above;
  addCoverTest(() => isOpen("figureStudioModal") || isOpen("problemFigureModal"));
  if (studio) {
    studio.initStudioDOM();
    studio.onSaveFigure(saveFigureToBoard);
    for (const [id, group] of STUDIO_BUTTONS) wireDialog(id, () => studio.openNew(group));
    wireSelected("btnEditFigureStudio", isFigure, studio.openForEdit);
  }
  wireSelected("btnFigBookView", isFigure, turnToBookView);
  if (problems) {
    problems.init();
    problems.onInsertFigure((payload) => void insertProblemFigure(payload));
    problems.onOpenInStudio(openInStudio);
    wireDialog("btnSideProblemFig", () => problems.open());
    wireSelected(
      "btnImageToFigure",
      (object): object is ImageObject => object.type === "image",
      (picture) => {
        // Read as it is seen: on a turned page it lies on its side.
        const imageDataUrl = rotateImageSrc(picture.src, turnOf(picture));
        openDialog(() => problems.open({ imageDataUrl, sourceImageObj: picture }));
      },
    );
  }
  if (lab) wireSelected("btnEditOptics", hasLabScene, ({ optics, id }) => void lab.open(optics, id));
}
