/**
 * How words stand side by side once all that tells nothing has fallen away: "point:x far point:y length:l" is "người ấy … cách … gốc cây … 5 m".
 * Each word is a kind of item, or several parted by "|", with the name that it gets; "?" marks what may be missing, "~" any commas and "và", "…" whatever else is told before the next size or shape.
 */
import { note } from "../../text/trace";
import type { Item } from "./phrases";
import { isBare, isLine, isPoint, type Ref } from "./scene";

/** What was said, by its kind. Only the things of a tale are known by more. */
interface Said {
  readonly sign: string;
}
type Found<Own> = Readonly<Record<string, Own | undefined>>;
interface Slot {
  readonly kinds: readonly string[];
  readonly name: string;
  readonly isOptional: boolean;
}

const slotsOf = (scheme: string): readonly Slot[] =>
  scheme.split(" ").map((word) => {
    const [kinds = "", name = ""] = word.replace("?", "").split(":");
    return { kinds: kinds.split("|"), name, isOptional: word.includes("?") };
  });

const oneOf = (item: Item, test: (ref: Ref) => boolean) => item.refs.length === 1 && test(item.refs[0]!);
const allOf = (item: Item, test: (ref: Ref) => boolean) => item.refs.length > 0 && item.refs.every(test);
const isThing = ({ thing, spot }: Ref) => !!thing && !spot;

const KINDS: Readonly<Record<string, (item: Item) => boolean>> = {
  point: (item) => oneOf(item, isPoint),
  points: (item) => allOf(item, isPoint),
  two: (item) => item.refs.length === 2 && allOf(item, isPoint),
  line: (item) => oneOf(item, isLine),
  lines: (item) => allOf(item, isLine),
  pair: (item) => oneOf(item, (ref) => isBare(ref) && !!ref.pair),
  name: (item) => oneOf(item, (ref) => isBare(ref) && !!ref.spot?.name),
  names: (item) => allOf(item, (ref) => isBare(ref) && (!!ref.pair || !!ref.spot?.name)),
  things: (item) => allOf(item, (ref) => !!ref.thing || (!!ref.spot && !ref.spot.name)),
  thing: (item) => oneOf(item, isThing),
  posts: (item) => allOf(item, (ref) => isThing(ref) && ref.thing!.kind === "post"),
  rounds: (item) => allOf(item, (ref) => isThing(ref) && ref.thing!.kind === "round"),
  any: (item) => item.refs.length > 0,
};
const isRef = (item: Said): item is Item => item.sign === "ref";
const isOf = (item: Said, kind: string): boolean => {
  if (!isRef(item)) return item.sign === kind;
  if (kind === "round")
    return oneOf(
      item,
      ({ thing, spot }) =>
        thing?.kind === kind &&
        (!spot || spot === thing.top || spot.same === thing.top || thing.top.same === spot),
    );
  return KINDS[kind]?.(item) ?? oneOf(item, (ref) => isThing(ref) && ref.thing!.kind === kind);
};

function matchAt<Own extends Said>(
  slots: readonly Slot[],
  items: readonly Own[],
  at: number,
  from = 0,
): [Found<Own>, number] | undefined {
  const slot = slots[from];
  if (!slot) return [{}, at];
  const item = items[at];
  if (slot.kinds[0] === "~") {
    const skips =
      item && /^(?:stop|and|have)$/.test(item.sign) ? matchAt(slots, items, at + 1, from) : undefined;
    return skips ?? matchAt(slots, items, at, from + 1);
  }
  if (slot.kinds[0] === "…") {
    const near = matchAt(slots, items, at, from + 1);
    return (
      near ?? (item && !/^(?:size|shape)$/.test(item.sign) ? matchAt(slots, items, at + 1, from) : undefined)
    );
  }
  if (item && slot.kinds.some((kind) => isOf(item, kind))) {
    const rest = matchAt(slots, items, at + 1, from + 1);
    if (rest) return [slot.name ? { ...rest[0], [slot.name]: item } : rest[0], rest[1]];
  }
  return slot.isOptional ? matchAt(slots, items, at, from + 1) : undefined;
}

export interface Frame<Own extends Said = Item> {
  /** As it is written */
  readonly scheme: string;
  readonly slots: readonly Slot[];
  /** What of it later words go on with; nothing where it doesn't hold */
  readonly read: (found: Found<Own>) => string | undefined;
}
export const frame = <Own extends Said = Item>(
  schemes: string,
  read: Frame<Own>["read"],
): readonly Frame<Own>[] => schemes.split("; ").map((scheme) => ({ scheme, slots: slotsOf(scheme), read }));

/** The first frame that holds is read, until none holds any more. */
export function reduce<Own extends Said>(
  items: readonly Own[],
  frames: readonly Frame<Own>[],
): readonly Own[] {
  let left = items;
  for (let next = readOnce(left, frames); next; next = readOnce(left, frames)) left = next;
  return left;
}

function readOnce<Own extends Said>(
  items: readonly Own[],
  frames: readonly Frame<Own>[],
): readonly Own[] | undefined {
  for (const { scheme, slots, read } of frames)
    for (let at = 0; at < items.length; at += 1) {
      const [found, end] = matchAt(slots, items, at) ?? [];
      const kept = found && read(found);
      if (kept === undefined || end === undefined) continue;
      const rest = kept.split(" ").flatMap((name) => found![name] ?? []);
      if (rest.length >= end - at) continue;
      note(() => `tale: ${items.map(show).join(" · ")}  ← ${scheme}`);
      return [...items.slice(0, at), ...rest, ...items.slice(end)];
    }
  return undefined;
}

const show = (item: Said): string =>
  (isRef(item) ? item.refs : [])
    .map(({ spot, pair, thing }) =>
      [thing?.head, spot?.name, pair?.map(({ name }) => name).join("")].filter(Boolean).join(" "),
    )
    .join("+") || item.sign;
