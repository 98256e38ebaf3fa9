/**
 * How statements draw a line through a point in a direction, and what it then cuts: "Qua M vẽ đường thẳng d song song với SA
 * cắt AB tại N", "Từ A vẽ đường thẳng vuông góc với SC cắt SB tại M".
 */
import type { Intent3d } from "../space_model/intents3d";
import { NAME_END } from "../text/labels";
import { all, anyCase, before, cap, first, named, next, phrase, WORD_START } from "../text/phrase";
import { type Cut, readCuts } from "./cuts";
import { EACH_TARGET, PARALLEL_TO, PERPENDICULAR_TO, TARGET } from "./lines-and-planes";
import type { Target } from "./meetings";
import { readPoint, type ToldPoint } from "./point-phrases";
import type { Sketch } from "./sketch";
import { LINE_OR_RAY_PATTERN, NEXT_ITEM, SEPARATOR } from "./words";

/** One line, or several that go together item by item. */
export interface LineStatement {
  /** "d"; empty without one. */
  readonly name: string;
  readonly points: readonly ToldPoint[];
  /** What the line is parallel or perpendicular to. */
  readonly targets: readonly Target[];
  readonly cuts: readonly Cut[];
  readonly at: number;
  readonly end: number;
  readonly text: string;
}

const LETTER = `(?:\\(?${named("name", `${LINE_OR_RAY_PATTERN}${NAME_END}`)}\\)?~(?:,~)?)?` as const;

/** "Qua M, N ", "Từ điểm M " */
const FROM = `(?:${cap("qua")}|${cap("từ")}) (?:(?:các|hai|ba) )?(?:điểm )?`;
const DRAWN = phrase`~(?:,~)?(?:và )?(?:(?:lần lượt|ta) )?vẽ (?:(?:(?:các|một|hai|ba) )?(?:(?:đường|đoạn)(?: thẳng)?|tia) )?${LETTER}(?:lần lượt )?`;
/** "Đường thẳng d ", "Gọi d là đường thẳng " */
const NOUN =
  `(?:(?:${["gọi", "vẽ", "xét", "cho", "các"].map(cap).join("|")}) (?:một )?)?(?:${cap("đường")} thẳng ${LETTER}(?:là đường thẳng )?|${LETTER}là (?:một )?đường thẳng )` as const;
const START = phrase`${WORD_START}(?:${named("from", FROM)}|${NOUN})`;

const AND = phrase`~(?:[,;]~)?(?:và )?(?:lần lượt )?`;
const THROUGH = phrase`(?:(?:đi )?qua|tại|(?:được )?vẽ (?:từ|qua)) (?:(?:các|hai|ba) )?(?:điểm )?`;
/** The line is named once more before what it cuts: "…, d cắt AB", "… và đường thẳng này cắt AB". */
const ITSELF = `(?:(?:đường thẳng )?\\(?${LINE_OR_RAY_PATTERN}\\)?|(?:(?:các|ba|hai) )?đường thẳng (?:này|đó)|nó|chúng)(?= (?:lần lượt )?cắt)`;
export const NAMED_AGAIN = phrase`(?:~(?:[,;]~)?(?:và )?${ITSELF})?`;
const TARGETS = named("targets", `${TARGET}(?:${SEPARATOR}(?!\\s|${ITSELF})${TARGET}){0,5}`);
const RELATIONS = {
  parallel: phrase`${PARALLEL_TO}${TARGETS}`,
  perpendicular: phrase`${PERPENDICULAR_TO}${TARGETS}`,
};
/** "mặt phẳng (P) qua M" draws no line. */
const OF_PLANE = anyCase`(?:mặt~phẳng|mp|\([^()]{1,4}\))[^.,;]{0,20}$`;

interface Direction {
  readonly targets: readonly Target[];
  readonly end: number;
}

export function lineStatements(
  text: string,
  sketch: Sketch,
  relation: keyof typeof RELATIONS,
): LineStatement[] {
  const readDirection = (at: number): Direction | null => {
    const found = next(RELATIONS[relation], text, next(AND, text, at)?.end ?? at);
    return found ? { targets: all(EACH_TARGET, found.targets), end: found.end } : null;
  };
  const statements: LineStatement[] = [];
  for (let from = 0; ; ) {
    const start = first(START, text, from);
    if (!start) return statements;
    from = start.end;
    if (OF_PLANE.test(before(text, start.at))) continue;
    const add = (at: number, name: string, points: readonly ToldPoint[], direction: Direction): void => {
      const goesOn = next(NAMED_AGAIN, text, direction.end)?.end ?? direction.end;
      const { cuts, end } = readCuts(text, goesOn, sketch, points.length);
      statements.push({ name, points, targets: direction.targets, cuts, at, end, text: text.slice(at, end) });
      from = end;
    };

    // "Đường thẳng d qua M và song song với SA", or the other way round
    if (!start.from) {
      const early = readDirection(start.end);
      const through = next(THROUGH, text, next(AND, text, early?.end ?? start.end)?.end ?? start.end);
      const points = through ? readPoints(text, through.end, sketch) : [];
      const end = points.at(-1)?.end;
      const direction = end === undefined ? null : early ? { ...early, end } : readDirection(end);
      if (direction) add(start.at, start.name, points, direction);
      continue;
    }
    // "Từ M vẽ đường thẳng song song với …, vẽ đường thẳng song song với …"
    const points = readPoints(text, start.end, sketch);
    for (let at = start.at, end = points.at(-1)?.end; end !== undefined; ) {
      const drawn = next(DRAWN, text, end);
      const direction = drawn && readDirection(drawn.end);
      if (!direction) break;
      add(at, drawn.name, points, direction);
      at = from;
      end = from;
    }
  }
}

function readPoints(text: string, at: number, sketch: Sketch): ToldPoint[] {
  const points: ToldPoint[] = [];
  for (let from: number | undefined = at; from !== undefined; ) {
    const point = readPoint(text, from, sketch);
    if (!point) break;
    points.push(point);
    from = next(NEXT_ITEM, text, point.end)?.end;
  }
  return points;
}

/**
 * The steps of all lines of a statement. Points, targets and cuts go together item by item, or one of them with all others; null when
 * they don't, or when something that they speak of is unknown.
 */
export function drawEach(
  { points, targets, cuts }: LineStatement,
  draw: (point: string, target: Target, cut: Cut | undefined) => readonly Intent3d[] | null | undefined,
): Intent3d[] | null {
  const count = Math.max(points.length, targets.length, cuts.length);
  if (![points, targets, cuts].every(({ length }) => length <= 1 || length === count)) return null;
  const steps = points.flatMap((point) => point.steps);
  for (let i = 0; i < count; i += 1) {
    const [point, target] = [points[i] ?? points[0], targets[i] ?? targets[0]];
    const drawn = point && target && draw(point.label, target, cuts[i] ?? cuts[0]);
    if (!drawn) return null;
    steps.push(...drawn);
  }
  return steps;
}
