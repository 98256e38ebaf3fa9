/**
 * The saved board: the one text that a notebook is. Our own database, notebook files,
 * host pages and the audience window all carry it, so a reader trusts none of its
 * fields: what is missing gets its default, and an object that could not be drawn is
 * left out.
 */
import { isRecord, type JsonRecord } from "../../common/json";
import { clamp } from "../../common/number";
import { nextId, requestRender } from "../core/changes";
import { objectsRestored } from "../core/history";
import type { BoardObject, ObjectType, PageRotations } from "../core/model";
import { pageOfObj } from "../core/page-edits";
import { MAX_PAGES } from "../core/pages";
import { isPaper } from "../core/paper/papers";
import { boardReplaced, selectionChanged, state } from "../core/state";
import { repairTable } from "../core/tables";
import { clampScroll } from "../core/view";

export const DEFAULT_PAPER = "ruled_margin";
const DEFAULT_PAGES = 3;

const isNumber = (value: unknown): boolean => typeof value === "number" && Number.isFinite(value);

const hasNumbers =
  (...fields: string[]) =>
  (object: JsonRecord): boolean =>
    fields.every((field) => isNumber(object[field]));

const isPlace = (value: unknown): boolean => isRecord(value) && isNumber(value.x) && isNumber(value.y);
const isBox = hasNumbers("x1", "y1", "x2", "y2");

const isListOf = (value: unknown, fits: (item: unknown) => boolean): value is unknown[] =>
  Array.isArray(value) && value.every(fits);

const isSolid = (object: JsonRecord): boolean =>
  hasNumbers("cx", "cy", "scaleX", "scaleY")(object) &&
  isListOf(object.verts3D, (vertex) => isRecord(vertex) && hasNumbers("x", "y", "z")(vertex)) &&
  isListOf(object.faces, Array.isArray);

/** What an object of each kind cannot be drawn without. */
const DRAWABLE: Record<ObjectType, (object: JsonRecord) => boolean> = {
  stroke: ({ points }) => isListOf(points, isPlace) && points.length > 0,
  point: isPlace,
  dyn_segment: isBox,
  angle_mark: ({ p1, v, p2 }) => isPlace(p1) && isPlace(v) && isPlace(p2),
  shape: (object) => (object.category === "3d" ? isSolid(object) : isListOf(object.vertices, isPlace)),
  sshape: isBox,
  text: (object) => isPlace(object) && typeof object.text === "string",
  image: (object) => isBox(object) && typeof object.src === "string",
  figure: (object) => isBox(object) && typeof object.code === "string",
  table: isBox,
  graph: isBox,
};

const isKnownType = (type: unknown): type is ObjectType =>
  typeof type === "string" && Object.hasOwn(DRAWABLE, type);

/** An object of a kind that only a newer version knows stays: nothing draws it, and it is saved again. */
function isUsable(value: unknown): value is BoardObject {
  if (!isRecord(value)) return false;
  return isKnownType(value.type) ? DRAWABLE[value.type](value) : typeof value.type === "string";
}

/** The objects of a saved board that can lie on a page, each with an id of its own. */
export function readObjects(list: readonly unknown[]): BoardObject[] {
  const objects = list.filter(isUsable);
  const ids = new Set<string>();
  for (const object of objects) {
    if (object.type === "table") repairTable(object);
    if (typeof object.id !== "string" || !object.id || ids.has(object.id)) object.id = nextId();
    ids.add(object.id);
  }
  return objects;
}

function readPageCount(value: unknown): number {
  const count = Number.parseInt(String(value), 10);
  return clamp(count || DEFAULT_PAGES, 1, MAX_PAGES);
}

/** What lies beyond is no content of a page but a number gone astray. */
const FAR_PAGE = 5000;

function pageToCover(object: BoardObject): number {
  try {
    const page = pageOfObj(object);
    return page < FAR_PAGE ? page : 0;
  } catch {
    // It can't be drawn either.
    return 0;
  }
}

/** Every page that holds something can be reached, however many were counted. */
const pagesOfObjects = (objects: readonly BoardObject[]): number =>
  objects.reduce((count, object) => Math.max(count, pageToCover(object) + 1), 1);

function readBookmarks(value: unknown, pageCount: number): number[] {
  const isPage = (page: unknown): page is number =>
    Number.isInteger(page) && Number(page) >= 0 && Number(page) < pageCount;
  return Array.isArray(value) ? value.filter(isPage).sort((a, b) => a - b) : [];
}

function readPageRot(value: unknown): PageRotations {
  const turns: PageRotations = {};
  if (isRecord(value))
    for (const [page, turn] of Object.entries(value))
      if (/^\d+$/.test(page) && (turn === 90 || turn === 180 || turn === 270)) turns[Number(page)] = turn;
  return turns;
}

/** Makes the paper the board's own; a name that no paper has is passed over. */
export function choosePaper(paper: unknown): void {
  if (typeof paper === "string" && isPaper(paper)) state.paperTemplate = paper;
}

/**
 * Puts a saved board onto the empty board. False when it holds nothing, or when the
 * user has begun to write meanwhile: that stays.
 */
export function applySavedBoard(board: unknown): boolean {
  if (!isRecord(board) || !Array.isArray(board.objects) || state.objects.length > 0) return false;
  const objects = readObjects(board.objects);
  if (objects.length === 0) return false;
  layBoard(board, objects);
  showNewBoard();
  return true;
}

/** Makes the saved pages and these objects the board's own. */
export function layBoard(pages: JsonRecord, objects: BoardObject[]): void {
  choosePaper(pages.paperTemplate);
  state.objects = objects;
  state.pageCount = Math.max(readPageCount(pages.pageCount), pagesOfObjects(objects));
  state.bookmarks = readBookmarks(pages.bookmarks, state.pageCount);
  state.pageRot = readPageRot(pages.pageRot);
  try {
    objectsRestored.send();
  } catch {
    // An anchor that leads nowhere leaves its point where it was saved.
  }
}

/** An empty notebook of three pages. Zoom and sideways shift stay. */
export function emptyBoard(paper: unknown): void {
  Object.assign(state, {
    objects: [],
    pageCount: DEFAULT_PAGES,
    bookmarks: [],
    pageRot: {},
    crop: null,
    scrollY: 0,
    curPage: 0,
    slideX: 0,
    paperTemplate: DEFAULT_PAPER,
  });
  choosePaper(paper);
}

/** Shows what lies on the board now; nothing of the board before is left to undo or to act on. */
export function showNewBoard(): void {
  state.undoStack = [];
  state.redoStack = [];
  state.selectedId = null;
  state.multi = null;
  clampScroll();
  selectionChanged.send();
  boardReplaced.send();
  requestRender();
}
