/** A statement in coordinate space as figure code, with the names of what could not be placed. */
import { isKnown } from "./places";
import { sourceOf } from "./shown";
import { solveSpace } from "./solve";
import type { Kind } from "./things";
import { type SpaceCode, writeSpace } from "./write";

type Failure = "no-match" | "unreadable" | "contradiction";

type SpaceFigure =
  | ({ readonly ok: true; readonly missing: readonly string[] } & SpaceCode)
  | { readonly ok: false; readonly reason: Failure; readonly message: string };

/** O, the axes and the planes between them are there without a statement. */
const FRAME = /^O[xyz]*$/;

const KIND_NAMES: { readonly [K in Kind]?: string } = {
  point: "điểm",
  line: "đường thẳng",
  plane: "mặt phẳng",
  sphere: "mặt cầu",
  circle: "đường tròn",
};

const MESSAGES: Record<Failure, string> = {
  "no-match":
    "Úi, Kelvo chưa tìm thấy điểm, đường thẳng, mặt phẳng hay mặt cầu Oxyz nào trong đề 🧭 Bạn thử kiểm tra lại tọa độ/phương trình rồi vẽ lại nha!",
  unreadable:
    "Kelvo gặp một phương trình hay tọa độ chưa đọc được nên chưa dám vẽ bừa 🧐 Bạn kiểm tra lại cách viết giúp mình nha!",
  contradiction:
    "Ớ, các số liệu trong đề chưa khớp với nhau nên Kelvo không dám vẽ bừa 🧐 Bạn kiểm tra lại tọa độ và phương trình giúp mình nha!",
};
const failure = (reason: Failure): SpaceFigure => ({ ok: false, reason, message: MESSAGES[reason] });

export function oxyzToFigureCode(problem: string): SpaceFigure {
  const solved = solveSpace(problem);
  const { story, at } = solved;
  if (story.isUnreadable) return failure("unreadable");
  if (solved.isContradictory) return failure("contradiction");
  const things = story.things.filter(({ kind }) => kind !== "number");
  const isDrawn = things.some((thing) => !FRAME.test(thing.name) && isKnown(thing, at));
  if (!isDrawn) return failure("no-match");
  const missing = things.filter(
    (thing) =>
      thing.name &&
      thing.kind !== "vector" &&
      // "AB" and "(ABC)" lack no more than their points.
      sourceOf(thing).formula?.how !== "through" &&
      // A claim may speak of a plane that is nowhere else, but a point stands somewhere.
      (thing.kind === "point" || !story.isClaimed(thing)) &&
      !isKnown(thing, at),
  );
  const unanswered = story.asked.flatMap((thing) => {
    if (typeof thing === "string") return [thing.trim()];
    return thing.name || isKnown(thing, at) ? [] : (KIND_NAMES[thing.kind] ?? []);
  });
  const names = new Set([...missing.map(({ name }) => name), ...unanswered]);
  return { ok: true, missing: [...names], ...writeSpace(solved) };
}
