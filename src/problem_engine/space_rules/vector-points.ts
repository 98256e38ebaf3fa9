/**
 * Points that a vector equation places: "Gọi K là điểm thỏa mãn vectơ KB + vectơ KC + 2vectơ KD = vectơ 0".
 *
 * Such a point is a weighted mean of the others. It is reached over helpers, each on the line of two points.
 */
import { solveForPoint, vectorEquations, type Weights } from "../plane_phrases/vector-equations";
import { toIdentifierPart } from "../solids/patterns";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { LONE_POINT as LABEL, NAME_START, splitPointLabels } from "../text/labels";
import { all, cap, named, opt, phrase } from "../text/phrase";
import { edgeStep } from "./words";

const VERB = ["gọi", "lấy", "cho", "vẽ", "xác định"].map(cap).join("|");
/** "Gọi M, N lần lượt là các điểm thỏa mãn " */
const INTRODUCED = phrase`${NAME_START}(?:(?:${VERB}) )?${opt("các|hai|ba")}(?:${cap("điểm")} )?${named("names", `${LABEL}(?:~(?:[,;]|và)~(?:điểm )?${LABEL}){0,5}`)}(?: (?:lần lượt|là|các|hai|ba|một|điểm|được)){0,5} (?:thỏa(?: mãn)?|sao cho|xác định bởi)(?: (?:hệ thức|đẳng thức|điều kiện))?~:?~`;
const BETWEEN = phrase`~(?:[,;]|và)~`;

/** The steps of each point that the clause introduces by a vector equation. */
export function vectorDefinedPoints(text: string, isKnown: (name: string) => boolean): Intent3d[] {
  const steps: Intent3d[] = [];
  for (const { names, end } of all(INTRODUCED, text)) {
    const open = new Set(splitPointLabels(names).filter((name) => !isKnown(name)));
    let at = end;
    for (const equation of vectorEquations(text.slice(end))) {
      const gap = text.slice(at, text.indexOf(equation.text, at));
      const [name, another] = [...equation.weights.keys()].filter((label) => open.has(label));
      const weights = name && !another && solveForPoint(equation.weights, name);
      if (!weights || (gap && !BETWEEN.test(gap))) break;
      steps.push(...placeByWeights(name, weights));
      open.delete(name);
      at += gap.length + equation.text.length;
    }
  }
  return steps;
}

const ZERO = 1e-6;

/** The weights add up to 1. */
function placeByWeights(name: string, weights: Weights): Intent3d[] {
  const terms = [...weights];
  const [first, second] = terms;
  if (!first || !second) return [];
  if (terms.length === 2) return [edgeStep(name, first[0], second[0], second[1])];

  // "vectơ AD = vectơ BC": D is as far from A as C is from B.
  const base = terms.find(([, weight]) => Math.abs(weight - 1) < ZERO);
  const [from, to] = terms.filter((term) => term !== base);
  if (terms.length === 3 && base && from && to) {
    const [dirA, dirB] = to[1] > 0 ? [from, to] : [to, from];
    const constraint = {
      kind: "translated",
      base: base[0],
      dirA: dirA[0],
      dirB: dirB[0],
      scale: dirB[1],
    } as const;
    return [makeAddPoint3dIntent(name, constraint), makeConnect3dIntent(base[0], name)];
  }

  // Two points that don't cancel out stand for their mean.
  const [g, h] =
    terms
      .flatMap((one, i) =>
        terms
          .slice(i + 1)
          .flatMap((other) => (Math.abs(one[1] + other[1]) > ZERO ? [[one, other] as const] : [])),
      )
      .at(-1) ?? [];
  if (!g || !h) return [];
  const sum = g[1] + h[1];
  const mean = `auxBar_${toIdentifierPart(name)}${terms.length > 3 ? terms.length : ""}`;
  const rest = terms.filter((term) => term !== g && term !== h);
  return [
    edgeStep(mean, g[0], h[0], h[1] / sum, false),
    ...placeByWeights(name, new Map([...rest, [mean, sum]])),
  ];
}
