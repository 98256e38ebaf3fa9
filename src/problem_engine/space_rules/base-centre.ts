/** The centre of a solid's base that the statement names beside it: "đáy ABCD là hình vuông tâm O cạnh a". */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { makeAddPoint3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, sameLabelSet, splitPointLabels } from "../text/labels";
import { either, first, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { LABEL_START } from "./point-words";
import { normalizeLabel } from "./words";

const POLYGON =
  "(?:hình (?:vuông|chữ nhật|thoi|bình hành)|(?:hình )?(?:ngũ|lục) giác(?: đều)?|tam giác(?: [A-Z'\\d]{3,6})? đều)";
const RUN = `(?:${DOUBLE_PRIMED()}){3,6}${NAME_END}`;
/**
 * Optional, so that a base told without its corners matches too.
 */
const CORNERS = `(?: ${RUN})?`;
const FACE_NAME = phrase`${RUN}`;
const CENTRE = DOUBLE_PRIMED("centre");

const POLYGON_BASE_CENTRE_RE = phrase`${either(
  // "đáy là hình vuông tâm O", "đáy có tâm O", "hình bình hành ABCD cạnh a, tâm O"
  `(?:${RUN} là )?(?:(?:mặt )?đáy|${POLYGON})${CORNERS}(?:(?: cạnh(?: bằng)?|,) [^.;,A-Z]{1,12})?(?:~,)?(?: có)? tâm (?:là )?${CENTRE}`,
  // "O là tâm của đáy"
  `${LABEL_START}${CENTRE} (?:là )?tâm (?:của )?(?:(?:mặt )?đáy|${POLYGON})${CORNERS}(?!\\p{L}| trên)`,
)}`;

/**
 * The first centre that is accepted fixes the name. Later clauses that give the same name are
 * claimed as well, those with another name are passed over, and without any centre the result is
 * null.
 */
export function polygonBaseCentre(
  { clauses }: SpaceContext,
  base: readonly string[],
  apex = "",
): SpaceMatch | null {
  const vertices = base.map(normalizeLabel);
  const claims = new Claims();
  let name: string | undefined;
  for (const clause of clauses) {
    const found = first(POLYGON_BASE_CENTRE_RE, clause.text);
    const centre = normalizeLabel(found?.centre ?? "");
    const face = first(FACE_NAME, found?.text ?? "")?.text;
    // A phrase without corners is taken to mean the base. In "ABCD là hình vuông tâm O" the run
    // ABCD has to agree with the base, so the centre of a side face such as SAB is not mistaken
    // for it.
    const isOfBase = !face || sameLabelSet(splitPointLabels(face).map(normalizeLabel), vertices);
    if (!found || !isOfBase || centre === apex || vertices.includes(centre) || (name && name !== centre))
      continue;
    name = centre;
    claims.add(clause, found.text);
  }
  // In a parallelogram or a regular polygon the centre is also the centroid, so one kind of point
  // serves them all.
  return name ? claims.toMatch([makeAddPoint3dIntent(name, { kind: "centroid", vertices: base })]) : null;
}
