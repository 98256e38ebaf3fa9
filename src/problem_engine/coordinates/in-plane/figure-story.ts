/** The points, lines and circles of a finished plane figure as things of which more can be told. */
import { distance, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import type { CompiledFigure } from "../../../figure/types";
import { unit } from "../../space_model/geometry";
import { Story } from "../space/story";
import { unitOf } from "./unit";

const POINT = /^[A-Z]['\d]?$/;
const END_OF_RAY = /^[a-z]'?$/;
const UP = vec3(0, 0, 1);
const SAME = 1e-6;

interface OpenedFigure {
  readonly story: Story;
  /** Of the named points, in the statement's own measure. */
  readonly places: readonly Vec3[];
  readonly size: number;
  /** How long the statement calls what is drawn as 1. */
  readonly scale: number;
  /** Whether that is known. */
  readonly isMeasured: boolean;
}

export function openFigure(figure: CompiledFigure, statement: string): OpenedFigure {
  const { pts, rays, lines } = figure;
  const story = new Story(false, new Set(), true);
  story.hasAxes = false;
  const told = unitOf(statement, figure);
  const placeOf = (name: string) => scale(vec3(...pts.get(name)!), told.scale);
  const named = [...pts.keys()].filter((name) => POINT.test(name));
  for (const name of named) story.get("point", name).data = placeOf(name);
  const places = named.map(placeOf);
  const size = Math.max(...places.flatMap((one) => places.map((other) => distance(one, other))));
  // "Ox", "xy"
  for (const { a, b } of [...rays, ...lines])
    if (END_OF_RAY.test(b) && pts.has(a) && pts.has(b))
      story.get("line", a + b).data = { at: placeOf(a), along: unit(sub(placeOf(b), placeOf(a))) };
  // Half a circle is one as well.
  const circles = [
    ...figure.circles.map(({ c, r }) => ({ centre: placeOf(c), radius: r * told.scale })),
    ...figure.arcs.map(({ o, a }) => ({ centre: placeOf(o), radius: distance(placeOf(o), placeOf(a)) })),
  ];
  const centres = circles.map(({ centre }) => centre);
  for (const [i, { radius }] of circles.entries()) {
    const isAlone = centres.every((other, k) => k === i || distance(other, centres[i]!) > SAME * size);
    const centre = named.find((_, k) => distance(places[k]!, centres[i]!) < SAME * size);
    const circle = centre && isAlone ? story.get("circle", centre) : story.new("circle");
    circle.data = { centre: centres[i]!, radius, normal: UP };
  }
  const letter = told.isLetter ? story.unit("a") : null;
  if (letter) letter.data = 1;
  return { story, places, size, ...told };
}
