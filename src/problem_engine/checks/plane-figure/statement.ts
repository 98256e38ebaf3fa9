/** A plane statement in the form in which it is read, and what of it is told. */

import { splitClauses2d, tellsFact } from "../../front/clauses/plane";
import { normalizeProblemText2d } from "../../front/plane";
import { CIRCLE_WORDINGS } from "../../front/wordings/circles";
import { setRemarksApart } from "../../front/wordings/plane";
import { perProblem } from "../../text/clause";
import { cap, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs } from "../../text/repair";

/** The form in which all later steps read a statement. */
export const normalizeStatement = perProblem((text: string): string =>
  setRemarksApart(applyRepairs(normalizeProblemText2d(text), CIRCLE_WORDINGS)),
);

interface Given {
  /** What the statement gives to draw, without its questions and goals. */
  readonly givens: string;
  /** What it tells of the figure besides, with nothing to draw: "Biết góc AMB = 60°" */
  readonly known: string;
}

export const readGiven = perProblem((statement): Given => {
  const clauses = splitClauses2d(normalizeStatement(statement));
  const asked = clauses.findIndex((clause) => !clause.hasGeometry && ASKS.test(clause.text));
  const isTold = (text: string, i: number): boolean => asked < 0 || i < asked || tellsFact(text);
  const join = (isWanted: (clause: (typeof clauses)[number], i: number) => boolean): string =>
    clauses
      .filter(isWanted)
      .map(({ text }) => text)
      .join(". ");
  return {
    givens: join(({ hasGeometry }) => hasGeometry),
    known: join(({ text, hasGeometry }, i) => !hasGeometry && isTold(text, i)),
  };
});

/** From the first question on, what a statement says may be what is to be found. */
const ASKS = phrase`
  ${WORD_START}(?:
      ${cap("chứng")}~(?:minh|tỏ)
      |CMR
      |${cap("tính")}
      |${cap("tìm")}
      |${cap("hỏi")}
      |${cap("kể")} tên
      |[Ss]o sánh
      |[Xx]ác~định(?! (?:các |hai )?điểm [A-Z])
    )${WORD_END}
  |\?
  |^a~\)
`;
