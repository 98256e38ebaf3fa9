/** What a statement speaks of by name, and what of it a figure lacks. */
import { all, named, phrase, rewrite } from "../../text/phrase";
import { END, say } from "../../text/say";
import { CONIC_WORDS } from "./curves";
import type { Figure } from "./figure";
import type { Reading } from "./read";

// "bán kính R", "diện tích S", "S = 6", "(R = 5)"
const NO_POINT = say`bán kính [Rr](?!\p{L})|diện tích S(?!\p{L})|(?<![\p{L}\d])[RSVP] ?=`;
/** "(C)" is a circle, and its centre may be hidden. */
const RUN = phrase`(?<!\p{L}\d?)(?:(?<!\d)|(?=[A-Z]{2}))(?!(?<=\(~)[A-Z]\d?'?~\))${named("run", "[A-Z]{1,6}")}(?![\p{L}\d])`;

export const pointsIn = (prose: string): string[] => [
  ...new Set(
    all(
      RUN,
      rewrite(prose, NO_POINT, () => " "),
    ).flatMap(({ run }) => [...run]),
  ),
];

const CIRCLE = phrase`\(~${named("name", "[A-Z]\\d?'?")}~\)`;
const LINE = say`(?:đường thẳng|tiếp tuyến) ${named("name", `[a-z]${END}`)}`;

/** In the words of the statement. Every name must have a place: rules explain clauses without placing all that these name. */
export function findMissing({ named, prose, told, construction }: Reading, figure: Figure): string[] {
  const { labels } = told.givens;
  const points = named.filter((name) => Number.isNaN(figure.point(name).x));
  // "(A có hoành độ dương)" leaves "(A)".
  const circles = all(CIRCLE, prose).flatMap(({ name }) =>
    Number.isNaN(figure.circle(name).radius) && Number.isNaN(figure.point(name).x) ? `(${name})` : [],
  );
  const lettered = construction.spec.shapes.flatMap(({ name }) => (/^[a-z]$/.test(name) ? name : []));
  const lines = [...lettered, ...all(LINE, prose).map(({ name }) => name)].filter((name) =>
    Number.isNaN(figure.line(name).d),
  );
  const conics = [...told.conics.keys()].flatMap((name) =>
    Number.isNaN(figure.conic(name).a) ? (labels.get(name) ?? CONIC_WORDS[figure.conic(name).kind]) : [],
  );
  return [...new Set([...points, ...circles, ...lines, ...conics])].map((name) => labels.get(name) ?? name);
}
