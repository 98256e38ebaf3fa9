/**
 * Statements in the coordinate plane. Coordinates and equations are data for the rules that know all the rest: the data is taken
 * out, the rules read the plain sentence that is left, what is given is held in its place, and what is open is solved.
 */
import { distance } from "../../../common/vec2";
import { findOverlaps } from "../../plane_figure/figure-checks";
import { formatPartialTodo } from "../../plane_figure/messages";
import type { ShapeEntity } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import { about, phrase, rewrite } from "../../text/phrase";
import { say } from "../../text/say";
import { Figure } from "./figure";
import { drawLoci, findLoci } from "./loci";
import { findMissing } from "./named";
import { type Reading, readPlane } from "./read";
import { type Settled, settle } from "./settle";
import { tieMeetings } from "./tie";
import { addUsualPoints } from "./usual-points";
import { joinVariants } from "./variants";
import { withoutHelpers, writeCode } from "./write";

type PlaneFigure =
  | { readonly ok: true; readonly code: string; readonly partial?: { readonly message: string } }
  | { readonly ok: false; readonly reason: "no-data" | "unknown-curve" | "no-solution" };

export function generatePlane(statement: string): PlaneFigure {
  const reading = readPlane(statement);
  const { told, named, construction, facts, uncovered } = reading;
  if (told.givens.hasOther) return { ok: false, reason: "unknown-curve" };
  const found = settle(construction, told, facts);
  const [settled, ...others] = sortSolutions(found, reading);
  if (!settled) return { ok: false, reason: "no-solution" };
  // Who can't read a clause can't tell which of several solutions it means.
  const unsure = uncovered.length > 0 ? others.flatMap((other) => listMoved(settled, other)) : [];
  const loci = findLoci(
    found.map((one) => one.spec),
    told,
  );
  const loose = [...settled.loose].filter((name) => !loci.has(name) && !mayMove(name, reading));
  const dropped = new Set([...loose, ...unsure]);
  const shown = settled.loose.size + unsure.length > 0 ? [settled] : [settled, ...others];
  const { spec: joined, texts } = joinVariants(
    shown.map((one) => tieMeetings(withoutHelpers(one.spec, dropped), construction.open, told)),
    named,
    told,
  );
  const spec = drawLoci(joined, loci, told);
  const missingNamed = findMissing(reading, new Figure(new Resolver2d(spec), told.conics));
  const code = writeCode(addUsualPoints(spec, named, told), construction.steps, told, texts);
  const isEmpty = spec.points.every(({ name }) => !/^[A-NP-Z]$/.test(name)) && told.conics.size === 0;
  if (isEmpty && !spec.shapes.some(isShown)) return { ok: false, reason: "no-data" };
  const lacks = uncovered.map(({ text }) => ({ text: inOwnNames(text, reading) }));
  if (missingNamed.length + lacks.length === 0) return { ok: true, code };
  const message = formatPartialTodo({ uncovered: lacks, missingNamed, pruned: [] });
  return { ok: true, code, partial: { message } };
}

const isShown = (shape: ShapeEntity): boolean => !("visible" in shape && shape.visible === false);

const NAME = phrase`\(~[A-Z]~\)|(?<![\p{L}\d])[A-Z]{1,6}(?![\p{L}\d])|(?<!\p{L})[a-zελμσφψω](?!\p{L})`;
/** A clause as the user knows it. */
const inOwnNames = (clause: string, { told: { givens } }: Reading): string =>
  rewrite(
    clause,
    NAME,
    ({ text }) =>
      givens.labels.get(text) ??
      (/^[A-Z]/.test(text) ? [...text].map((name) => givens.labels.get(name) ?? name).join("") : text),
  );

/** The open points that stand elsewhere in the other solution. */
function listMoved(one: Settled, other: Settled): string[] {
  const places = new Resolver2d(other.spec);
  return one.spec.points.flatMap((point) => {
    const place = places.point(point.name);
    const isSame = point.kind !== "free" || (place && distance(point, place) < 1e-4);
    return isSame ? [] : point.name;
  });
}

/** The first solution is the one that reads best: no two points in one place, A to the left of B, and rather above the axis. */
function sortSolutions(found: readonly Settled[], { construction, told }: Reading): Settled[] {
  const names = construction.open.filter((name) => /^[A-Z]$/.test(name)).toSorted();
  const oddness = ({ spec }: Settled): number => {
    const { coord } = new Resolver2d(spec);
    const order = names.reduce((sum, name, i) => {
      const [x, y] = coord(name);
      return sum - (i + 1) * x - 0.1 * y;
    }, 0);
    // Any place of a locus will do; one far away would make the rest small.
    const far = [...told.loci.keys()].reduce((sum, name) => sum + Math.hypot(...coord(name)), 0);
    return 1e6 * findOverlaps(spec).length + 1e3 * far + order;
  };
  return found.toSorted((one, other) => oddness(one) - oddness(other));
}

/** "Tìm điểm M", "Viết phương trình đường thẳng d" */
const SOUGHT = about(
  (name: string) => say`(?:tìm|xác định|viết|lập|tính)(?!\p{L})[^.;]{0,80}?(?<!\p{L})${name}(?![\p{L}\d'])`,
);
/** Where all is understood and nobody asks for a point of a line, its place there is anybody's choice: "Gọi M là một điểm trên d". */
const mayMove = (name: string, { told, uncovered }: Reading): boolean =>
  uncovered.length === 0 &&
  told.aims.length === 0 &&
  told.carriers.has(name) &&
  !SOUGHT(name).test(told.givens.prose);
