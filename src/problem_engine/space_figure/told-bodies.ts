/** Solids that a statement names, counted in what was drawn: no figure is whole without its cone, its ball or its cube. */
import type { CompiledFigure } from "../../figure/types";
import type { SceneState } from "../plane_model/scene";
import { spaceObjectsOf } from "../space_model/objects";
import { first, phrase, rewrite } from "../text/phrase";

const EDGED = "(?:hình|khối)~chóp|lăng trụ|hộp chữ nhật|lập phương|(?<!nhị )tứ diện|bát diện";
/** Of a solid with a name each corner is counted: "Tính thể tích tứ diện OO'AB" tells of no other one. */
const ITS_NAME = "(?: \\p{Ll}+){0,3} (?:[A-Z]['′\\d]?\\.?){4}";
const BALL = "(?<!nửa )(?:mặt|khối|hình|quả)~cầu|viên bi|(?:quả|trái) (?:bóng|địa cầu)";
const BODIES = {
  cones: "(?:hình|khối|mặt)~nón(?! cụt)",
  frustums: "(?:hình|khối|mặt)~nón cụt",
  cylinders: "(?:hình|khối|mặt)~trụ(?!\\p{L})",
  spheres: BALL,
  solids: `(?:${EDGED})(?!\\p{L}|${ITS_NAME})`,
};
type Kind = keyof typeof BODIES;
type Counts = Readonly<Record<Kind, number>>;
/** Two pyramids may be the parts of one. */
const FORMS = Object.entries(BODIES).map(([kind, says]) => ({
  kind: kind as Kind,
  forms: [phrase`${says}`, ...(kind === "solids" ? [] : [phrase`(?:hai|2) (?:${says})`])],
}));

/** A truncated cone is built like a cylinder, or cut from a cone. */
const withFrustums = (cones: number, tubes: readonly boolean[]) => {
  const narrowing = tubes.filter(Boolean).length;
  return { cones, frustums: cones + narrowing, cylinders: tubes.length - narrowing };
};
export const bodiesInScene = (scene: SceneState<"3d">): Counts => ({
  ...withFrustums(
    spaceObjectsOf(scene, "cone3d").length,
    spaceObjectsOf(scene, "cylinder3d").map(
      ({ attrs: { radius, topRadius = radius } }) => topRadius !== radius,
    ),
  ),
  spheres: spaceObjectsOf(scene, "sphere3d").length,
  solids: spaceObjectsOf(scene, "polyhedron3d").length,
});
export const bodiesInFigure = ({ cones, cylinders, spheres, solids }: CompiledFigure): Counts => ({
  ...withFrustums(
    cones.length,
    cylinders.map(({ r, r2 = r }) => r2 !== r),
  ),
  spheres: spheres.length,
  solids: solids.length,
});

/** Only everyday things are drawn as one, by the arcs at its ends. */
const HALF_A_TUBE = phrase`nửa (?:(?:hình|khối|mặt)~)?trụ(?!\p{L})`;
const CAPITAL = /\p{Lu}(?=\p{Ll})/gu;

/** The words for a solid that the text names, and of which there are too few */
export function findMissingBody(text: string, counts: Counts, hasArcs = false): string | undefined {
  const told = text.replace(CAPITAL, (letter) => letter.toLowerCase());
  const half = first(HALF_A_TUBE, told)?.text;
  if (half && !hasArcs) return half;
  const plain = half ? rewrite(told, HALF_A_TUBE, () => "") : told;
  return FORMS.map(({ kind, forms }) => {
    const form = forms[counts[kind]];
    return form && first(form, plain)?.text;
  }).find(Boolean);
}
