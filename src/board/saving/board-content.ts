/**
 * The board as it is at one moment, in copies that never change: what is saved, and what the
 * audience is told. And the text of it, which is what a notebook is stored as.
 */
import type { BoardObject, ImageObject } from "../core/model";
import { cloneData, frozenCopy, liveCopy, sameData } from "../core/snapshot-copies";
import { type BoardState, state } from "../core/state";
import { typedObject } from "../text/text-editor";

/** What a saved board says of its pages. */
export type SavedPages = Pick<BoardState, "paperTemplate" | "pageCount" | "bookmarks" | "pageRot">;

export interface BoardContent {
  pages: SavedPages;
  objects: readonly BoardObject[];
}

export const contentOf = (pages: SavedPages, objects: readonly BoardObject[]): BoardContent => ({
  pages: cloneData({
    paperTemplate: pages.paperTemplate,
    pageCount: pages.pageCount,
    bookmarks: pages.bookmarks,
    pageRot: pages.pageRot,
  }),
  objects: objects.map(frozenCopy),
});

export const isSameContent = (a: BoardContent, b: BoardContent): boolean =>
  sameData(a.pages, b.pages) &&
  a.objects.length === b.objects.length &&
  a.objects.every((object, i) => object === b.objects[i]);

/** The saved board, whose fields always stand in this order. */
export const boardOf = ({ pages, objects }: BoardContent) => ({
  v: 1,
  autosave: true,
  ...pages,
  objects: objects.map(liveCopy),
});

export const BOARD_END = "]}";

/** The board's text up to those of its objects. */
export const boardStart = (pages: SavedPages): string =>
  JSON.stringify(boardOf({ pages, objects: [] })).slice(0, -BOARD_END.length);

export const boardText = ({ pages, objects }: BoardContent, textOf = objectText): string =>
  `${boardStart(pages)}${objects.map(textOf).join()}${BOARD_END}`;

export const objectText = (object: BoardObject): string =>
  object.type === "image" ? imageText(object) : JSON.stringify(object);

/** Anything but printable ASCII without quote and backslash. */
const NEEDS_ESCAPE = /[^ !#-[\]-~]/;

/** Picture data needs no escapes, and seeing that is several times quicker than encoding it. */
function imageText({ src, ...fields }: ImageObject): string {
  const text = NEEDS_ESCAPE.test(src) ? JSON.stringify(src) : `"${src}"`;
  return `${JSON.stringify(fields).slice(0, -1)},"src":${text}}`;
}

/** What is being typed is saved as it stands: nobody may lose it when the app ends now. */
function savedObjects(): readonly BoardObject[] {
  const typed = typedObject();
  if (!typed) return state.objects;
  const at = state.objects.findIndex(({ id }) => id === typed.id);
  return at < 0 ? [...state.objects, typed] : state.objects.with(at, typed);
}

/** What there is to save now. */
export const contentNow = (): BoardContent => contentOf(state, savedObjects());

const keptTexts = new WeakMap<BoardObject, string>();

/** The text of a copy, for those who need the whole board's text again and again. */
function keptText(copy: BoardObject): string {
  const text = keptTexts.get(copy) ?? objectText(copy);
  keptTexts.set(copy, text);
  return text;
}

/** The board's text as host pages get it. */
export const serializeBoard = (): string => boardText(contentNow(), keptText);
