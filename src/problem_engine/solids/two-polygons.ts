/**
 * Two polygons with a common side in two planes: "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng khác nhau". No
 * solid has them for its faces.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { cap, either, first, gap, named, phrase } from "../text/phrase";
import { ANGLE, ANGLE_IS, parseAngleDegrees } from "./fact-words";
import { parsePolygonWithPerpendicular } from "./outside-point";
import { IN_NO_PLANE, PLANE_LETTER_PATTERN, PLANE_WORD_PATTERN } from "./patterns";

export interface CompoundPolygons {
  /** The words for each: "hình vuông", "tam giác đều". */
  readonly kinds: readonly [string, string];
  /** Each begins with the common side, in the same direction. */
  readonly corners: readonly [readonly string[], readonly string[]];
  /** Degrees between their planes, when they are told. */
  readonly angle?: number;
  readonly text: string;
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const POLYGON_KIND_PATTERN =
  "(?:[Hh]ình (?:bình hành|thang(?: (?:vuông|cân)|~\\(không là hình bình hành\\))?|vuông|chữ nhật|thoi)|[Tt]ứ giác|(?:[Tt]am giác|[Δ∆])(?: (?:đều|vuông cân|vuông|cân))?)";
const run = <Name extends string>(name: Name) =>
  `(?<![A-Z'′])${named(name, `(?:${POINT()}){3,4}`)}${NAME_END}` as const;
const BETWEEN = `(?:(?: (?:có|tâm|cạnh|vuông|cân|đều)[^.;]{0,55}?)|~\\([^()]{1,25}\\))?~(?:,|và)~`;

const IN_PLANE = "(?:cùng )?(?:nằm |thuộc )?(?:trong |trên )?";
const RIGHT = named("right", "(?:vuông góc|⊥)(?: với nhau)?");
const MAKE_ANGLE =
  `(?:tạo|hợp)(?: với nhau)?(?: thành)?(?: một)? góc(?:(?:${ANGLE_IS}|~)${named("size", ANGLE)})?` as const;
const APART = `(?:khác nhau|phân biệt|cắt nhau|${RIGHT})` as const;
const DIFFERENT_PLANES_PATTERN = either(
  IN_NO_PLANE,
  `${IN_PLANE}hai (?:nửa )?mặt phẳng (?:${APART}|${MAKE_ANGLE})`,
  "khác mặt phẳng",
  // The planes themselves, not "SC ⊥ (AEF)" in a later sentence.
  `${RIGHT}(?=~(?:[.,;]|$))`,
  MAKE_ANGLE,
  `(?:cùng |có )?chung (?:một )?cạnh[^.;]{0,40}?mặt phẳng (?:${APART}|${MAKE_ANGLE})`,
);

const IN = `(?:${cap("trong")}|${cap("trên")}) ${PLANE_WORD_PATTERN}~`;
const GIVES = "(?:(?:cho|xét|vẽ) )?(?:một )?";
/** "Trong mặt phẳng (P) cho hình vuông ABCD, trong mặt phẳng (Q) vuông góc với (P) cho hình vuông ABEF" */
const IN_FIRST = `${IN}\\(${named("P", PLANE_LETTER_PATTERN)}\\)~,?~` as const;
const IN_SECOND =
  `(?:(?:nằm )?${IN}\\((?!\\k<P>)${PLANE_LETTER_PATTERN}\\)~(?:${named("right", "vuông góc với|⊥")}~(?:${PLANE_WORD_PATTERN}~)?\\(\\k<P>\\))?~,?~)` as const;
/** ". Biết (P) vuông góc với (Q)" */
const PLANES_UPRIGHT =
  `(?:~[,.;]?~(?:[Bb]iết |mà )?(?:${PLANE_WORD_PATTERN}~)?\\(${PLANE_LETTER_PATTERN}\\)[^.;]{1,25}${RIGHT})?` as const;
const FORMS = [
  phrase`${named("kind", POLYGON_KIND_PATTERN)}(?: (?:có )?chung cạnh ${POINT()}${POINT()}(?:~,| là)?)?~${run("one")}${BETWEEN}(?:${named("other", POLYGON_KIND_PATTERN)}~)?${run("two")}[^;]{0,160}?${DIFFERENT_PLANES_PATTERN}`,
  phrase`${IN_FIRST}${GIVES}${named("kind", POLYGON_KIND_PATTERN)}~${run("one")}${gap(60, ";")}[,;.]~(?:và )?${IN_SECOND}${GIVES}${named("other", POLYGON_KIND_PATTERN)}~${run("two")}${PLANES_UPRIGHT}`,
];

// ---------------------------------------------------------------------------------------------------------------

export function parseCompoundPolygons(text: string): CompoundPolygons | null {
  if (parsePolygonWithPerpendicular(text)) return null;
  for (const form of FORMS) {
    const found = first<"P" | "kind" | "other" | "one" | "two" | "right" | "size">(form, text);
    if (!found) continue;
    const [one, two] = [found.one, found.two].map(splitPointLabels);
    const corners = one && two && onCommonSide(one, two);
    if (!corners) continue;
    const angle = found.right ? 90 : parseAngleDegrees(found.size ?? "");
    const kinds = [found.kind, found.other || found.kind] as const;
    return { kinds, corners, ...(angle && angle > 5 && angle < 175 ? { angle } : {}), text: found.text };
  }
  return null;
}

/** Both polygons from the same end of the side that they share; null when they share anything else. */
function onCommonSide(one: readonly string[], two: readonly string[]): CompoundPolygons["corners"] | null {
  const areShared = new Set([...one, ...two]).size === one.length + two.length - 2;
  const start = one.findIndex((label, i) => two.includes(label) && two.includes(one[(i + 1) % one.length]!));
  if (!areShared || start < 0) return null;
  const first = [...one.slice(start), ...one.slice(0, start)];
  const [from = "", to = ""] = first;
  const at = two.indexOf(from);
  const forward = [...two.slice(at), ...two.slice(0, at)];
  const backward = [from, ...forward.slice(1).reverse()];
  const second = forward[1] === to ? forward : backward;
  return second[1] === to ? [first, second] : null;
}
