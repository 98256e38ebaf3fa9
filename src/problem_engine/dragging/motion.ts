/**
 * How all that is in a figure moves together. It is seen here, and a little ahead and back along mixtures of all ways that the figure can go:
 * what goes along on both mixtures goes along always.
 */
import type { Value } from "../../figure/point-functions";
import { type Row, Span, shareOf, without } from "../solving/span";
import { STEP } from "./nearby";

const MIXTURES = [1, 2];

export class Motion {
  readonly still = new Span();
  private mixtures: readonly Row[] = [];

  /** `count` ways, of which all others are made */
  constructor(private readonly count: number) {
    this.mix();
  }

  /** From now on the figure goes no way on which one of these numbers changes. */
  hold(rows: readonly Row[]): void {
    for (const row of rows) this.still.add(row);
    this.mix();
  }

  private mix(): void {
    this.mixtures = MIXTURES.map((seed) => {
      const all: Row = Array.from({ length: this.count }, (_, i) => Math.cos(seed * (2 * i + 2)));
      return this.still.rows.reduce((rest, row) => without(rest, row, shareOf(rest, row)), all);
    });
  }

  /** What is `here`, and changes as the rows tell: now, ahead and back, and again ahead and back */
  valuesOf(here: Value, rows: readonly Row[]): Value[] {
    const moved = this.mixtures.flatMap((mixture) =>
      [STEP, -STEP].map((step): Value => {
        const [x, y, z] = rows.map((row) => step * shareOf(row, mixture));
        return typeof here === "number" ? here + x! : [here[0] + x!, here[1] + y!, here[2] + z!];
      }),
    );
    return [here, ...moved];
  }
}
