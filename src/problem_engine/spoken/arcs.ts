/** "Vẽ cung tròn tâm A bán kính AB": of such a circle only the part is drawn on which the figure has points. */
import { compileFigureCode } from "../../figure/compile";
import type { CompiledFigure } from "../../figure/types";
import { distance, sub } from "../../figure/vector";
import { NAME_END, POINT } from "../text/labels";
import { about, all, named, phrase } from "../text/phrase";

const ARC = phrase`
  [Cc]ung (?:tròn )?(?:${POINT()}${POINT()} )?(?:có )?tâm ${named("centre", POINT())}${NAME_END}
    (?:(?:,| và)(?: tâm)? ${named("other", POINT())}${NAME_END})?
`;
/** The same centre has a circle. */
const CIRCLE = about`đường~tròn (?:tâm )?\(?$1${NAME_END}|\($1~[;,)]`;
/** In turns: where its points leave less of it free, a circle stays whole. */
const LEAST_GAP = 0.4;

/** The code of a finished figure in which the circles that are called so are arcs */
export function drawArcs(code: string, text: string): string {
  const centres = all(ARC, text)
    .flatMap(({ centre, other }) => [centre, other])
    .filter((centre) => centre && !CIRCLE(centre).test(text));
  if (centres.length === 0) return code;
  const figure = compileFigureCode(code);
  const lines = code.split("\n");
  for (const { c, r, line } of figure.is3d ? [] : figure.circles) {
    const [from, to] = endsOnCircle(figure, c, r);
    if (centres.includes(c) && from && to) lines[line] = `cung ${c} ${from} ${to}`;
  }
  return lines.join("\n");
}

/** The first and the last of the points that are seen on a circle, counterclockwise, with its largest gap behind them */
function endsOnCircle({ pts, hidden }: CompiledFigure, centre: string, radius: number): readonly string[] {
  const around = [...pts].flatMap(([name, place]) => {
    const [x, y] = sub(place, pts.get(centre)!);
    const isOnIt = !hidden.has(name) && Math.abs(distance(place, pts.get(centre)!) - radius) < 2e-3 * radius;
    return isOnIt ? [{ name, turn: Math.atan2(y, x) / (2 * Math.PI) }] : [];
  });
  const row = around.sort((one, other) => one.turn - other.turn);
  const gaps = row.map(({ turn }, i) => (i + 1 < row.length ? row[i + 1]!.turn : row[0]!.turn + 1) - turn);
  const last = gaps.indexOf(Math.max(...gaps));
  return row.length > 1 && gaps[last]! > LEAST_GAP
    ? [row[(last + 1) % row.length]!.name, row[last]!.name]
    : [];
}
