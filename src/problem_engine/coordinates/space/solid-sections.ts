/** How planes cut cones, cylinders and frusta: in circles about the axis, or in figures with corners on the rims. */
import { dot, lerp, sub } from "../../../common/vec3";
import { phrase } from "../../text/phrase";
import { END, LABEL, run, said, say } from "../../text/say";
import { areOne, type Body, type Circle } from "./bodies";
import * as make from "./formulas";
import { heightOver, on, parallel } from "./relations";
import { isConvex } from "./shapes";
import type { Story } from "./story";
import { isKind, type Lookup, Thing } from "./things";
import type { Verb } from "./verb";

/** `share` of the way from the base to the top. */
function levelAt({ circles, top }: Body, share: number, at: Lookup) {
  const [base, lid] = circles as [Circle, Circle?];
  const { centre, radius, normal } = at(base);
  const upper = lid ? at(lid).radius : 0;
  return { centre: lerp(centre, at(top), share), radius: radius + (upper - radius) * share, normal };
}

/** Where a plane that lies level cuts it. */
function levelIn(plane: Thing<"plane">, body: Body): Circle {
  const [base] = body.circles as [Circle];
  return Thing.from("circle", [plane, ...body.circles, body.top], (at) => {
    const [low, high] = [at(base).centre, at(body.top)];
    const way = dot(at(plane).normal, sub(high, low));
    return levelAt(body, -heightOver(at(plane), low) / way, at);
  });
}

/** "một đường tròn tâm I đi qua M" on a cone of which nothing tells the plane goes round it on one level. */
export function levelCircles(story: Story): void {
  const body = story.bodies.at(-1);
  if (!body || body.isSwept || story.things.some(({ kind }) => kind === "sphere")) return;
  const known = story.bodies.flatMap(({ circles }) => circles);
  const from = story.things.indexOf(body.circles[0]!);
  for (const circle of [...story.things]) {
    const isLater = story.things.indexOf(circle) > from;
    if (!isKind(circle, "circle") || !circle.isOpen || !isLater) continue;
    if (known.some((one) => areOne(one, circle))) continue;
    const share = story.new("number");
    story.guess(share, 0.5);
    story.follow(
      circle,
      Thing.from("circle", [share, ...body.circles, body.top], (at) => levelAt(body, at(share), at)),
    );
  }
}

const SOLID = say`(?:hình|khối) (?:nón cụt|nón|trụ)${END}(?: \([A-Z]\))?`;
const AS = say`(?:(?:,|và|ta|thì|thu) ?){0,4}(?:theo|được)${END}(?: (?:một|thiết diện|giao tuyến|mặt cắt|là)${END}){0,5}`;
const CIRCLE = say`đường tròn${END}(?: \(${said("name", LABEL)}\))?`;
const FIGURE = phrase`(?:\p{Ll}{1,6}~){0,5}${run("corners", 3, 4)}`;

/** "(P) cắt hình nón theo đường tròn (I)", "… theo thiết diện là tam giác SAB": the figure itself is read next. */
export const cutsSolid: Verb = {
  word: say`cắt${END}(?= (?:hình|khối) (?:nón|trụ))`,
  read({ nouns, subjects }) {
    const { story, cursor } = nouns;
    const [plane] = subjects;
    const body = story.bodies.at(-1);
    if (!isKind(plane, "plane") || !body || !nouns.take(SOLID)) return null;
    if (!nouns.take(AS)) return subjects;
    const [base, lid] = body.circles as [Circle, Circle?];
    const circle = cursor.take(CIRCLE);
    if (circle) {
      story.require(parallel(plane, make.planeOf(base)));
      const section = story.add(levelIn(plane, body));
      // Not beyond the apex
      story.choose({
        things: [section, base, body.top],
        holds(at) {
          const low = at(base).centre;
          const way = sub(at(body.top), low);
          const share = dot(sub(at(section).centre, low), way) / dot(way, way);
          return share > 0 && share < 1;
        },
      });
      story.mention(section);
      if (!circle.name) return [section];
      const named = story.get("circle", circle.name);
      story.equate(named, section);
      return [named];
    }
    const corners = nouns.points(cursor.see(FIGURE)?.corners ?? "");
    if (corners.length === 0) return null;
    const apex =
      body.kind === "cone" ? (corners.find((corner) => areOne(corner, body.top)) ?? corners[0]!) : null;
    if (apex) story.equate(apex, body.top);
    const rims = corners.filter((corner) => corner !== apex);
    for (const [i, corner] of rims.entries()) story.require(on(corner, i > 1 && lid ? lid : base));
    for (const corner of corners) story.require(on(corner, plane));
    if (corners.length === 4) story.choose({ things: corners, holds: (at) => isConvex(corners.map(at)) });
    return subjects;
  },
};
