/** How statements speak of points that follow from others: "trung điểm của cạnh SC", "trọng tâm tam giác ABC". */
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED } from "../text/labels";
import { named, opt } from "../text/phrase";

/** No letter or prime touches the name on its left. */
export const LABEL_START = "(?<![\\p{L}'′])";
export const SEPARATOR = "~(?:[,;]|và)~";

const LABEL = DOUBLE_PRIMED();
/** Two points written together. */
export const SEGMENT = `(?:${LABEL}){2}`;

const COUNT = opt("một|hai|ba|bốn|các");
const DIAGONAL = "đường chéo(?: (?:của )?(?:mặt bên|đáy))?";
/** "cạnh bên ", "các đoạn thẳng " */
export const SEGMENT_WORD = `${COUNT}(?:cạnh(?: (?:bên|đáy|đối|chéo|huyền|góc vuông))?|đáy (?:lớn|nhỏ)|đoạn(?: thẳng)?|dây(?: cung)?|trục|bán kính|đường cao|${DIAGONAL}|đường sinh|đường kính) `;

/** "của cạnh SC" */
export const ofSegment = <Name extends string>(name: Name) =>
  `(?:của ){0,3}(?:${SEGMENT_WORD})?${named(name, SEGMENT)}` as const;

export const TRIANGLE_WORD = "tam giác(?: (?:đều|vuông cân|vuông|cân))?";

// ---------------------------------------------------------------------------------------------------------------

export const midpointStep = (name: string, [p1 = "", p2 = ""]: readonly string[]): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "midpoint", p1, p2 });

/** The centre of a face, or of a tetrahedron. */
export const centreStep = (
  kind: "centroid" | "orthocenter" | "incenter" | "faceCircumcenter",
  name: string,
  vertices: readonly string[],
): Intent3d => makeAddPoint3dIntent(name, { kind, vertices });

/** The corner that makes a parallelogram of the three others, with its two sides. */
export function fourthCorner(name: string, corners: readonly string[]): Intent3d[] {
  const [base = "", dirA = "", dirB = ""] = [1, 2, 3].map(
    (step) => corners[(corners.indexOf(name) + step) % 4],
  );
  const point = makeAddPoint3dIntent(name, { kind: "translated", base, dirA, dirB, scale: 1 });
  return [point, makeConnect3dIntent(dirB, name), makeConnect3dIntent(base, name)];
}

export const allDiffer = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;
