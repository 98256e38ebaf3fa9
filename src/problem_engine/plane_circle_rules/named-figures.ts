/**
 * A clause with all lines and circles under the names by which steps refer to them: "Qua A vẽ đường thẳng song song với BC
 * cắt đường tròn ngoại tiếp tam giác ABC tại D" as "parA cắt (O) tại D".
 */

import type { Intent2d } from "../plane_model/intents";
import { nameToldCircles } from "../plane_phrases/described-circles";
import { nameToldLines } from "../plane_phrases/described-lines";
import { drawThroughLine, findThroughLines, nameThroughLine } from "../plane_phrases/directed-lines";
import type { NamedText } from "../plane_phrases/line-names";
import { IN_ORDER } from "../plane_phrases/words";
import { perName } from "../text/clause";
import { NAME_END, PRIMED } from "../text/labels";
import { next, phrase } from "../text/phrase";

/** "… vuông góc với BC tại H, đường thẳng này cắt …" */
const UP_TO_VERB = phrase`(?: tại ${PRIMED()}${NAME_END})?(?:~,?~và(?= cắt ))?(?=~,?~(?:(?:${IN_ORDER}|kéo dài) )?(?:cắt|giao) )`;

/** "Qua A vẽ đường thẳng song song với BC cắt (O)" as "parA cắt (O)" */
function nameThroughLines(clause: string, problem: string, drawn: Map<string, readonly Intent2d[]>): string {
  // Written from the end; before `open` the clause stands as it was.
  let [done, open] = ["", clause.length];
  const lines = findThroughLines(clause);
  for (const at of new Set(lines.map((line) => line.at).sort((a, b) => b - a))) {
    const group = lines.filter((line) => line.at === at);
    const end = next(UP_TO_VERB, clause, group[0]?.end ?? at)?.end;
    if (end === undefined) continue;
    const names = group.map((line) => {
      const name = nameThroughLine(line, problem);
      drawn.set(name, [drawThroughLine(line, problem)]);
      return name;
    });
    done = names.join(" và ") + clause.slice(end, open) + done;
    open = at;
  }
  return clause.slice(0, open) + done;
}

export const nameFigures = perName((clause, problem): NamedText => {
  const place = Math.max(0, problem.indexOf(clause));
  const circles = nameToldCircles(clause, problem, place);
  const lines = nameToldLines(circles.text, problem, place);
  const drawn = new Map([...circles.drawn, ...lines.drawn]);
  return { text: nameThroughLines(lines.text, problem, drawn), drawn };
});
