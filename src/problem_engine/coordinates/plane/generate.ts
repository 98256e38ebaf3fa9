/**
 * Statements in the coordinate plane. Coordinates and equations are data for the rules that know all the rest: the data is taken
 * out, the rules read the plain sentence that is left, what is given is held in its place, and what is open is solved.
 */
import { distance } from "../../../common/vec2";
import { findOverlaps } from "../../plane_figure/figure-checks";
import { formatPartialTodo } from "../../plane_figure/messages";
import { Resolver2d } from "../../plane_model/resolver";
import { about, phrase, rewrite } from "../../text/phrase";
import { Figure } from "./figure";
import { findMissing } from "./named";
import { type Reading, readPlane } from "./read";
import { type Settled, settle } from "./settle";
import { tieMeetings } from "./tie";
import { joinVariants } from "./variants";
import { withoutHelpers, writeCode } from "./write";

export type PlaneFigure =
  | { readonly ok: true; readonly code: string; readonly partial?: { readonly message: string } }
  | { readonly ok: false; readonly reason: "unknown-curve" | "no-solution" };

export function generatePlane(statement: string): PlaneFigure {
  const reading = readPlane(statement);
  const { told, named, construction, facts, uncovered } = reading;
  if (told.givens.hasOther) return { ok: false, reason: "unknown-curve" };
  const found = [...settle(construction, told, facts)];
  // Two points may well fall together, but rather not.
  const [settled, ...others] = found.toSorted(
    (one, other) => findOverlaps(one.spec).length - findOverlaps(other.spec).length,
  );
  if (!settled) return { ok: false, reason: "no-solution" };
  // Who can't read a clause can't tell which of several solutions it means.
  const unsure = uncovered.length > 0 ? others.flatMap((other) => listMoved(settled, other)) : [];
  const loose = [...settled.loose].filter((name) => !mayMove(name, reading.asked));
  const dropped = new Set([...loose, ...unsure]);
  const shown = settled.loose.size + unsure.length > 0 ? [settled] : [settled, ...others];
  const { spec, texts } = joinVariants(
    shown.map((one) => tieMeetings(withoutHelpers(one.spec, dropped), construction.open, told)),
    named,
    told,
  );
  const code = writeCode(spec, construction.steps, told, texts);
  const missingNamed = findMissing(reading, new Figure(new Resolver2d(spec), told.conics));
  const lacks = [
    ...uncovered.map(({ text }) => ({ text: inOwnNames(text, reading) })),
    ...listUndrawn(reading),
  ];
  if (missingNamed.length + lacks.length === 0) return { ok: true, code };
  const message = formatPartialTodo({ uncovered: lacks, missingNamed, pruned: [] });
  return { ok: true, code, partial: { message } };
}

/** Curves that the figure language has no word for. */
const listUndrawn = ({ told: { givens } }: Reading): { text: string }[] =>
  [...givens.conics].flatMap(([name, { kind }]) =>
    kind === "hyperbola" ? { text: `hypebol ${givens.labels.get(name) ?? ""}` } : [],
  );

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

/** "M là điểm di động trên d", "điểm M bất kì" */
const MOVES = about(
  (name: string) =>
    phrase`${name}(?!\p{L})[^.;]{0,40}(?:di động|bất k[ìỳ]|thay đổi|t[uù][yỳ] ý|chuyển động)|(?:di động|bất k[ìỳ]|t[uù][yỳ] ý) ${name}(?!\p{L})`,
);
const mayMove = (name: string, prose: string): boolean => MOVES(name).test(prose);
