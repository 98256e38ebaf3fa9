/**
 * How words stand side by side once all that tells nothing has fallen away: "point:x far point:y length:l" is "người ấy … cách … gốc cây … 5 m".
 * Each word is a kind of item, or several parted by "|", with the name that it gets; "?" marks what may be missing, "~" any commas and "và", "…" whatever else is told before the next size or shape.
 */
import { note } from "../../text/trace";

/** What was said, by its kind */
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
  if (item && slot.kinds.includes(item.sign)) {
    const rest = matchAt(slots, items, at + 1, from + 1);
    if (rest) return [slot.name ? { ...rest[0], [slot.name]: item } : rest[0], rest[1]];
  }
  return slot.isOptional ? matchAt(slots, items, at, from + 1) : undefined;
}

export interface Frame<Own extends Said> {
  /** As it is written */
  readonly scheme: string;
  readonly slots: readonly Slot[];
  /** Whether it holds, or what of it later words go on with */
  readonly read: (found: Found<Own>) => string | boolean | undefined;
}
export const frame = <Own extends Said>(schemes: string, read: Frame<Own>["read"]): readonly Frame<Own>[] =>
  schemes.split("; ").map((scheme) => ({ scheme, slots: slotsOf(scheme), read }));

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
      if (kept === undefined || kept === false || end === undefined) continue;
      const rest = kept === true ? [] : kept.split(" ").flatMap((name) => found![name] ?? []);
      if (rest.length >= end - at) continue;
      note(() => `shapes: ${items.map(({ sign }) => sign).join(" · ")}  ← ${scheme}`);
      return [...items.slice(0, at), ...rest, ...items.slice(end)];
    }
  return undefined;
}
