/** How statements speak of a sphere, its centre and the solid that it goes with: "Gọi I là tâm của mặt cầu (S) ngoại tiếp …". */
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { POLYHEDRON } from "../solids/round-words";

import { octahedronCorners } from "../space_rules/regular-polyhedra";
import type { Sketch } from "../space_rules/sketch";
import { LABEL_START } from "../space_rules/words";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { cap, first, named, phrase } from "../text/phrase";

export const LABEL = `${DOUBLE_PRIMED()}${NAME_END}`;
export const CENTRE = `${DOUBLE_PRIMED("centre")}${NAME_END}` as const;
export const SYMBOL = "(?:~\\([A-Z](?:['′]|_?\\d)?\\))?";
export const NOUN = "(?:[Mm]ặt|[Kk]hối|[Hh]ình|[Qq]uả)~cầu";
const AND = "(?:~,~|~và~| )";
export const RADIUS = `(?:${AND}(?:có )?bán kính(?: (?:bằng |là )?[\\da-zR√/.]{1,8}(?!\\p{L})(?:~=~[\\da-z√/.]{1,8})?)?)?`;
export const WITH_CENTRE = `(?:${AND}(?:có )?tâm (?:là )?${CENTRE})?` as const;
/** "mặt cầu (S) tâm I, bán kính R" */
export const SPHERE = `(?:một )?${NOUN}${SYMBOL}${WITH_CENTRE}${SYMBOL}${RADIUS}` as const;
/** "Gọi I là tâm của ", "tâm I và bán kính R của " */
const OF =
  `(?:${AND}(?:tính )?(?:R (?:lần lượt )?(?:là )?)?bán kính(?: R)?)?(?: (?:lần lượt )?của)? ` as const;
export const LEAD =
  `(?:(?:(?:${["gọi", "tìm", "xác định", "vẽ"].map(cap).join("|")}) )?(?:${LABEL_START}(?:điểm )?${CENTRE}(?:~(?:,|và)~R)? (?:lần lượt )?là tâm${OF}|${cap("tâm")} (?:${CENTRE})?${OF}))?` as const;

const QUALIFIERS =
  "(?: (?:cụt|đều|đứng|xiên|thoi|vuông|chữ nhật|(?:tam|tứ|ngũ|lục) giác|đó|này|trên|đã cho)){0,4}";
const RUN = `(?:${DOUBLE_PRIMED()}){1,6}`;
const CORNERS = named("corners", `${RUN}\\.${RUN}|(?:${DOUBLE_PRIMED()}){4,6}`);
export const SOLID =
  `(?:(?:(?:hình|khối) )?${POLYHEDRON}${QUALIFIERS}(?: ${CORNERS}${NAME_END})?|${CORNERS}${NAME_END})` as const;

/** "Gọi I là tâm mặt cầu đó", "I là tâm của (S)" */
const CENTRE_TOLD = [
  phrase`${LABEL_START}${CENTRE}(?:~(?:,|và)~R)? (?:lần lượt )?là tâm${OF}(?:${NOUN}|\(S(?:['′]|_?\d)?\))`,
  // "mặt cầu S(O; R)"
  phrase`${NOUN}~S?\(~${CENTRE}~[,;]~[Rra\d][^()]{0,8}\)`,
  phrase`${NOUN}${SYMBOL}(?:(?!tròn|thiết diện|đáy|nón|hình trụ)[^.;]|\.(?=[A-Z])){0,75}? tâm (?:là )?${CENTRE}`,
  phrase`${NOUN}${SYMBOL}[^.;,]{5,60}? (?:nón|trụ)(?: [^.;,A-Z]{1,8})? (?:có )?tâm (?:là )?${CENTRE}`,
  phrase`${cap("tâm")} (?:của )?${NOUN}(?:[^.;,]|\.(?=[A-Z])){0,75}? là (?:điểm )?${CENTRE}`,
  phrase`${cap("tâm")} ${CENTRE}${OF}${NOUN}`,
];

/** The name that the statement gives the centre, or a free one. */
export function centreOf(
  problem: string,
  points: readonly string[],
  told: string,
): { readonly name: string; readonly isTold: boolean } {
  const elsewhere = CENTRE_TOLD.flatMap((form) => first(form, problem)?.centre ?? []);
  const name = [told, ...elsewhere].find((label) => label && !points.includes(label));
  const used = [...points, ...distinctPointLabels(problem)];
  return name ? { name, isTold: true } : { name: pickCenterLabel(used), isTold: false };
}

const NAMED_SOLID = phrase`(?:tứ diện|chóp) ${CORNERS}${NAME_END}`;
/** The corners that a phrase names, or all of the solid that the statement is about; that may stand in a cone: "tứ diện SOAB … tứ diện đó". */
export function cornersOf(told: string, sketch: Sketch): readonly string[] {
  const corners = splitPointLabels(told);
  if (corners.length > 3) return corners;
  if (sketch.vertices.length > 0) return sketch.vertices;
  return (
    octahedronCorners(sketch.problem) ?? splitPointLabels(first(NAMED_SOLID, sketch.problem)?.corners ?? "")
  );
}
