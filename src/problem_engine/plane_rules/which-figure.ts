/** Which triangle or quadrilateral a statement means when it doesn't repeat the name. */
import { all, first, named, phrase } from "../text/phrase";
import { ANGLE_KIND, AT, namedPolygon, namedTriangle, TRIANGLE } from "./words";

const TRIANGLE_MENTION = phrase`${namedTriangle("name")}`;
const RIGHT_ISOSCELES = phrase`${TRIANGLE} vuông cân ${named("name", "[A-Z]{3}")}(?![A-Z])`;

/** The problem's only triangle, when every mention spells it alike. */
export function findOnlyNamedTriangle(problem: string): string[] | undefined {
  const mentions = [...all(TRIANGLE_MENTION, problem), ...all(RIGHT_ISOSCELES, problem)];
  const [name, another] = new Set(mentions.map((mention) => mention.name));
  return name && !another ? [...name] : undefined;
}

const FIRST_TRIANGLE = phrase`${TRIANGLE} (?:(?:${ANGLE_KIND}) (?:${AT}[A-Z] )?)*${named("name", "[A-Z]{3}")}(?![A-Z])`;

/** Whether the first triangle that the problem names is this one, letters in this order. */
export const isFirstNamedTriangle = (problem: string, labels: readonly string[]): boolean =>
  first(FIRST_TRIANGLE, problem)?.name === labels.join("");

const FIRST_POLYGON = phrase`${namedPolygon("name")}`;

/** The polygon that a problem starts from, and where its name ends. */
export function findFirstPolygon(problem: string): { labels: string[]; at: number; end: number } | undefined {
  const polygon = first(FIRST_POLYGON, problem);
  return polygon && { labels: [...polygon.name], at: polygon.at, end: polygon.end };
}
