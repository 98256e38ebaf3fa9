/** For tests: the solid that a statement names by its labels. */
import type { SolidSkeleton } from "../space_model/solid-types";
import { splitPointLabels } from "../text/labels";

const PRISM = /([A-Z]{3,6})\.((?:[A-Z]'?){3,6})/;
const PYRAMID = /([A-Z])\.([A-Z]{3,6})/;
const TETRAHEDRON = /tứ diện (?:đều )?([A-Z]{3})([A-Z])/;

/**
 * The prism must be tried first, since "ABC.DEF" would also match as a pyramid with apex C.
 * "S.ABCD" falls through to the pyramid, as a prism needs three letters before the dot. With no
 * match the result is a tetrahedron with empty labels.
 */
export function solidNamedIn(statement: string): SolidSkeleton {
  const [, base, top] = PRISM.exec(statement) ?? [];
  const flavor = /hộp|lập phương/.test(statement) ? "box" : "prism";
  if (base && top) return { flavor, base: [...base], top: splitPointLabels(top) };
  const [, apex, below] = PYRAMID.exec(statement) ?? [];
  if (apex && below) return { flavor: "pyramid", base: [...below], apex };
  const [, face = "", corner = ""] = TETRAHEDRON.exec(statement) ?? [];
  return { flavor: "tetrahedron", base: [...face], apex: corner };
}
