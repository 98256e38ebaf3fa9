/**
 * What each kind of object can do, told once for all tools. A new kind gets its row here; then the compiler
 * names the places that go through all kinds: what a saved one can't do without (`saved-board.ts`), its bounds,
 * its drawing, how it is moved, and the bar for it.
 */
import type { BoardObject, ObjectType } from "./model";

type Ability =
  /** Lies in a box of its own, and gets another size by its corners. */
  | "boxed"
  /** Has a colour that one can choose; the others bring theirs. */
  | "inked"
  /** Is drawn in lines that have a width and dashes. */
  | "outlined"
  /** Goes when the eraser touches it. Strokes are cut, and the others removed by selecting them. */
  | "rubbed"
  /** Is so small that a press means it, and not a large picture that was drawn above it. */
  | "mark"
  /** Hides what lies under it. */
  | "opaque";

const ABILITIES = {
  stroke: ["inked", "outlined"],
  point: ["inked", "rubbed", "mark"],
  dyn_segment: ["inked", "outlined", "rubbed", "mark"],
  angle_mark: ["inked", "rubbed", "mark"],
  shape: ["inked", "outlined", "rubbed"],
  sshape: ["boxed", "inked", "outlined", "rubbed"],
  text: ["inked", "rubbed"],
  image: ["boxed", "opaque"],
  figure: ["boxed"],
  graph: ["boxed", "opaque"],
  table: ["boxed", "inked"],
} as const satisfies Record<ObjectType, readonly Ability[]>;

type Abilities = typeof ABILITIES;

type ObjectThat<A extends Ability> = {
  [T in ObjectType]: A extends Abilities[T][number] ? Extract<BoardObject, { type: T }> : never;
}[ObjectType];

/** An object of a kind that only a newer version knows can do nothing. */
function kindsThat<A extends Ability>(ability: A): (object: BoardObject) => object is ObjectThat<A> {
  const kinds = Object.entries<readonly Ability[]>(ABILITIES).filter(([, can]) => can.includes(ability));
  const types = new Set(kinds.map(([type]) => type));
  return (object): object is ObjectThat<A> => types.has(object.type);
}

export type BoxedObject = ObjectThat<"boxed">;

export const isBoxed = kindsThat("boxed");
export const hasInk = kindsThat("inked");
export const hasOutline = kindsThat("outlined");
export const isRubbedOut = kindsThat("rubbed");
export const isMark = kindsThat("mark");
export const isOpaque = kindsThat("opaque");
