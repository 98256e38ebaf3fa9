/** Bisectors of angles in a face: "Phân giác của góc SMO cắt SO tại I", "AE là đường phân giác của tam giác ABC" */
import { toIdentifierPart } from "../solids/patterns";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, cap, either, named, phrase } from "../text/phrase";
import type { Reading } from "./claims";
import { labelsOf } from "./lines-and-planes";
import { allDiffer } from "./point-words";

/**
 * Only "trong" may follow: the construction below gives the inner bisector, and a phrase with
 * "ngoài" does not match.
 */
const BISECTOR = `(?:(?:đường|tia) )?${cap("phân")} giác(?: trong)?`;
const TRIANGLE = `(?:tam giác|[Δ∆])~${named("corners", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const ANGLE = `góc ${named("angle", `(?:${POINT()}){3}`)}${NAME_END}` as const;
/**
 * The order of the letters matters: in "AE" the bisector leaves the corner A and ends at E.
 */
const LINE = `${NAME_START}${POINT("vertex")}${POINT("foot")}${NAME_END}` as const;
const BISECTED = phrase`${either(
  // "Phân giác của góc SMO cắt SO tại I", "phân giác góc A của tam giác ABC cắt BC tại D"
  `(?:(?:[Đđ]ường|[Tt]ia) )?${cap("phân")} giác(?: trong)? (?:của )?(?:${ANGLE}|góc ${POINT("vertex")}(?: của)? ${TRIANGLE}) cắt (?:cạnh |đoạn )?${named("side", `(?:${POINT()}){2}`)} (?:tại|ở) (?:điểm )?${POINT("foot")}${NAME_END}`,
  // "đường phân giác AE của tam giác ABC", "phân giác MI của góc SMO"
  `${BISECTOR} ${LINE} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
  // "AE là đường phân giác của tam giác ABC"
  `${LINE} là ${BISECTOR} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
)}`;

/** The bisector goes through the centre of the circle in the triangle. */
export function* bisectorFeet(text: string, isNew: (name: string) => boolean): Generator<Reading> {
  for (const { angle, corners, vertex: told, side, foot: point, text: span } of all(BISECTED, text)) {
    const triangle = labelsOf(angle || corners);
    // An angle has its vertex in the middle, M in SMO; a triangle does not tell, so the vertex
    // comes from the phrase.
    const vertex = angle ? triangle[1] : labelsOf(told)[0];
    const [foot] = labelsOf(point);
    const [from, to] = triangle.filter((label) => label !== vertex);
    // The foot is defined here, so it must be a new point and none of the corners.
    if (!vertex || !foot || !from || !to || !allDiffer([...triangle, foot]) || !isNew(foot)) continue;
    // A side that is named must be the one opposite the vertex, or the phrase is left unread.
    if (side && !labelsOf(side).every((label) => label === from || label === to)) continue;
    const centre = `auxIn_${toIdentifierPart(foot)}`;
    const steps: Intent3d[] = [
      makeAddPoint3dIntent(centre, { kind: "incenter", vertices: triangle }, false),
      makeAddPoint3dIntent(foot, { kind: "intersectionLines", a1: vertex, b1: centre, a2: from, b2: to }),
      makeConnect3dIntent(vertex, foot),
    ];
    yield { span, steps };
  }
}
