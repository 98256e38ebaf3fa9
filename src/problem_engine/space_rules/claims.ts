/** Which words of a statement a space rule has read, and which clauses it thereby explains. */
import { hasResidualGeometry } from "../front/clauses/geometry-words";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import type { Intent3d } from "../space_model/intents3d";
import type { Clause } from "../text/clause";

export class Claims {
  private readonly spans = new Map<Clause, string[]>();

  /** These words of the clause are read. */
  add(clause: Clause, span: string): void {
    this.spans.set(clause, [...(this.spans.get(clause) ?? []), span]);
  }

  /** As a match reports it: a clause is explained when its spans leave no geometry in it. */
  toMatch(intents: readonly Intent3d[]): SpaceMatch {
    const read = [...this.spans].filter(([clause, spans]) => !hasResidualGeometry(clause.text, spans));
    return {
      clauseIds: read.map(([{ id }]) => id).sort((a, b) => a - b),
      spansByClause: Object.fromEntries([...this.spans].map(([{ id }, spans]) => [id, spans])),
      intents,
    };
  }
}

/** A phrase that a rule understands: its words as they stand in the clause, and the steps that they give. */
export interface Reading {
  readonly span: string;
  readonly steps: readonly Intent3d[];
}

/** A `match` that reads clause by clause. */
export function eachSpaceClause(
  read: (clause: Clause, context: SpaceContext) => Iterable<Reading>,
): (context: SpaceContext) => SpaceMatch[] {
  return (context) =>
    context.clauses.flatMap((clause) => {
      const readings = [...read(clause, context)];
      return readings.length > 0 ? [matchOf(clause, readings)] : [];
    });
}

function matchOf(clause: Clause, readings: readonly Reading[]): SpaceMatch {
  const claims = new Claims();
  for (const { span } of readings) claims.add(clause, span);
  return claims.toMatch(readings.flatMap(({ steps }) => steps));
}
