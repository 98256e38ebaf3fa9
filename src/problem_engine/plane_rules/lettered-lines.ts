/**
 * Lines and rays with names of their own whose direction is told: "Qua A vẽ đường thẳng d song song với BC", "đường thẳng d
 * vuông góc với AB tại A", "vẽ hai tia Ax, By cùng vuông góc với AB".
 */
import { type Intent2d, makeAddPointIntent, makeDirectedLineIntent } from "../plane_model/intents";
import { nameToldLines, placeCuts } from "../plane_phrases/described-lines";
import { drawSidedRay } from "../plane_phrases/half-planes";
import { BARE_LINE, DIRECTED_RAYS, LINE, pointDrawnThrough, readLines } from "../plane_phrases/line-names";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readCuts } from "../plane_phrases/read-cuts";
import { DIRECTION, RELATION, tellsParallel } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, NAME_START, splitPointLabels } from "../text/labels";
import { all, cap, named, next, opt, phrase } from "../text/phrase";
import { findLineFamily } from "./line-families";

const LETTERS = "[a-z]{1,2}\\d?['′]?";
const NAME = `${named("name", LETTERS)}${NAME_END}` as const;
const A_LINE =
  `(?:${cap("đường")}~thẳng ${NAME}|${NAME} là ${opt("một")}đường~thẳng|${NAME_START}${BARE_LINE})` as const;
const THROUGH = `${opt("điểm")}${CAPITAL("through")}${NAME_END}` as const;
const DIRECTED = `${RELATION}~${opt("với")}${named("to", LINE)}` as const;
const FOOT = `(?: tại ${CAPITAL("foot")}${NAME_END})?` as const;
const FORMS = [
  // "Qua A vẽ đường thẳng d vuông góc với BC tại H"
  phrase`(?:${cap("qua")}|${cap("từ")}) ${THROUGH}[^.;]{0,24}? ${A_LINE} ${DIRECTED}${FOOT}`,
  // "Gọi d là đường thẳng qua A và song song với BC"
  phrase`${A_LINE}(?: đi)? qua ${THROUGH}~(?:,|và)?~${DIRECTED}${FOOT}`,
  // "đường thẳng d vuông góc với AB tại A"
  phrase`${A_LINE} ${DIRECTED}(?: (?:và )?(?:đi )?qua ${THROUGH}|${FOOT})`,
];

/** "vuông góc với AB", "vuông góc với BC tại H" */
const OF_RAYS = phrase`${DIRECTED}${FOOT}`;
/** "Vẽ Mx, My song song với AC, AB": the line of the second ray */
const OF_OTHER_RAY = phrase`~(?:,|và)~${named("to", `${LINE}(?! (?:là|tại|ở))`)}`;

/** A parallel doesn't go through a point of its own line. */
function drawNamedLine(name: string, through: string, to: string, relation: string): Intent2d[] {
  const isParallel = tellsParallel(relation);
  if (isParallel && splitPointLabels(to).includes(through)) return [];
  return [makeDirectedLineIntent(name, isParallel, { through, to })];
}

/** Where a perpendicular from a point meets its line, when it has a name of its own there. */
const dropTo = (foot: string | undefined, from: string, onLine: string): Intent2d[] =>
  foot && foot !== from && !onLine.includes(foot)
    ? [makeAddPointIntent(foot, { kind: "perpFoot", from, onLine })]
    : [];

export const perpNamedLine: PlaneRule = {
  example: "Cho tam giác ABC. Gọi d là đường thẳng qua A và vuông góc với BC",
  patterns: [phrase`${DIRECTION}`],
  match: eachClause(function* (clause, { problem }) {
    const named = nameToldLines(clause.text, problem, placeOf(clause, problem));
    const { text } = named;
    const drawn = new Set<string>();
    const cutsOf = (names: readonly string[], end: number): Intent2d[] =>
      placeCuts(readCuts(names, text, end, problem).cuts, named);
    const place = placeOf(clause, problem);
    for (const found of FORMS.flatMap((form) =>
      all<"name" | "through" | "to" | "relation" | "foot">(form, text),
    )) {
      const { to: target, relation, name, at, end } = found;
      const isNew = !found.through && !isNamedBefore(problem.slice(0, place) + text.slice(0, at), found.foot);
      const through = found.through || ((isNew || !found.foot) && pointDrawnThrough(text, at)) || found.foot;
      if (!through) continue;
      if (findLineFamily(problem).steps.has(name)) {
        yield cutsOf([name], end);
        continue;
      }
      const [to] = readLines(target, problem);
      const steps = to && !drawn.has(name) ? drawNamedLine(name, through, to, relation) : [];
      drawn.add(name);
      if (!to || steps.length === 0) continue;
      // "Vẽ đường thẳng d vuông góc với AB tại H": a new H stands anywhere on AB.
      const start = isNew && through === found.foot && !to.includes(through);
      yield [
        ...(start ? [makeAddPointIntent(through, { kind: "onSegment", of: to })] : []),
        ...(named.drawn.get(to) ?? []),
        ...steps,
        ...dropTo(found.foot, through, to),
        ...cutsOf([name], end),
      ];
    }
    for (const { names, end } of all(DIRECTED_RAYS, text)) {
      const rays: readonly string[] = names.match(/[A-Z][a-z]\d?/g) ?? [];
      const told = next(OF_RAYS, text, end);
      const [to] = told ? readLines(told.to, problem) : [];
      if (!told || !to) continue;
      const isParallel = tellsParallel(told.relation);
      const more = rays.length === 2 && !told.foot ? next(OF_OTHER_RAY, text, told.end) : undefined;
      const [other] = more ? readLines(more.to, problem) : [];
      const isOwn = more && other && other !== to && !rays.includes(other);
      const steps = rays.flatMap((ray, i) => {
        const line = isOwn && i === 1 ? other : to;
        const sided = drawSidedRay(ray, line, isParallel, clause.text, problem);
        return sided.length > 0 ? sided : drawNamedLine(ray, ray.charAt(0), line, told.relation);
      });
      if (steps.length < rays.length) continue;
      const from = rays[0]?.charAt(0) ?? "";
      yield [...steps, ...dropTo(told.foot, from, to), ...cutsOf(rays, isOwn ? more.end : told.end)];
    }
  }),
};
