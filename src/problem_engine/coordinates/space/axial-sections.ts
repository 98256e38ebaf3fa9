/** "Thiết diện qua trục là tam giác đều SAB cạnh 4": what a plane through the axis cuts out of a cone or cylinder. */
import { distance } from "../../../common/vec3";
import { named, phrase } from "../../text/phrase";
import { END, LABEL, run, said, say } from "../../text/say";
import { areOne, type Body, type Circle } from "./bodies";
import type { BodySizes } from "./body-sizes";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import { on } from "./relations";
import { drawGenerator } from "./round-lines";
import type { Lookup } from "./things";

/**
 * The adjective may stand before the names or after them, "tam giác đều SAB" or "tam giác SAB
 * đều", so `how` and `later` are read together as `shapeIs`.
 */
const AXIAL = say`thiết diện qua trục(?: (?:của )?(?:nó|hình (?:nón|trụ)))?(?: là)?(?: một)? ${said("shape", "tam giác|hình vuông|hình chữ nhật|hình thang")}${said("how", "(?: (?:đều|vuông cân|vuông|cân))?")}${named("names", `(?:~(?:${LABEL}){3,4}${END})?`)}${said("later", "(?: (?:đều|vuông cân|vuông|cân))?")}(?: (?:tại|ở) [A-Z])?`;
const SIDE = say`(?:và |có )?(?:độ dài )?(?:các )?cạnh${said("which", "(?: (?:huyền|góc vuông))?")}${END}`;

const ENDS = phrase`${run("ends", 2)}`;

/**
 * True as soon as the section itself is read, even if no names or side follow.
 */
export function readAxialSection(body: Body, nouns: NounReader, sizes: BodySizes): boolean {
  const found = nouns.cursor.take(AXIAL);
  if (!found) return false;
  const { shape, how, names, later } = found;
  const { story } = nouns;
  const { kind, circles, top } = body;
  const [base, lid] = circles as [Circle, Circle?];
  const points = nouns.points(names ?? "");
  const centre = make.centreOf(base);
  const heightAt = (at: Lookup) => distance(at(top), at(centre));
  const shapeIs = `${how}${later}`;
  const things = [base, top];
  if (kind === "cone") {
    // The sides equal the diameter, so the height is √3 times the radius: radius 2 gives side 4
    // and height 3.46.
    if (/đều/i.test(shapeIs))
      story.require({ things, misses: (at) => [heightAt(at) - Math.sqrt(3) * at(base).radius] });
    // With the right angle at the apex, the axis halves it into two of 45°, and so height and
    // radius are equal.
    if (/vuông/i.test(shapeIs)) story.require({ things, misses: (at) => [heightAt(at) - at(base).radius] });
    // The corner already known as the top is the apex wherever it is written; failing that, the
    // first letter is, as S in "SAB".
    const apex = points.find((point) => areOne(point, top)) ?? points[0];
    const rim = points.filter((point) => point !== apex);
    if (apex && rim.length === 2) {
      story.equate(apex, top);
      // The centre halves the rim's chord, so one end on the base puts the other there too.
      story.equate(make.midpoint(rim[0]!, rim[1]!), centre);
      story.require(on(rim[0]!, base));
      story.shape({ corners: points, isSolid: false });
    }
  } else if (lid) {
    // A square is as high as the base is wide: radius 3 needs height 6.
    if (/vuông/i.test(shape ?? ""))
      story.require({ things: [base, lid], misses: (at) => [heightAt(at) - 2 * at(base).radius] });
    // The corners are taken in order around the section: AB is a diameter of the base, BC and AD
    // run along the side.
    const [a, b, c, d] = points;
    if (a && b && c && d) {
      story.require(on(a, base));
      story.equate(make.midpoint(a, b), centre);
      drawGenerator(body, b, c, story);
      drawGenerator(body, a, d, story);
      story.shape({ corners: points, isSolid: false });
    }
  }
  nouns.attempt(() => {
    const side = nouns.cursor.take(SIDE);
    const ends = side ? nouns.points(nouns.cursor.take(ENDS)?.ends ?? "") : [];
    const [a, b] = ends;
    // "Thiết diện qua trục là tam giác vuông cân có cạnh huyền AB"
    if (a && b) {
      // Named ends must form the base of a cone's section, so neither may be the apex.
      if (kind !== "cone" || ends.some((end) => areOne(end, top))) return null;
      story.equate(make.midpoint(a, b), centre);
      story.require(on(a, base));
      story.join(a, b);
    }
    // An unnamed side of a cone is the slant, unless all sides are equal or the hypotenuse is
    // meant; then, as for a cylinder, it is the diameter. Radius 3 and height 4 give 5 as slant
    // and 6 as diameter.
    const isSlant = !a && kind === "cone" && !/đều/i.test(shapeIs) && !/huyền/i.test(side?.which ?? "");
    const isMeasured =
      side &&
      sizes.measured(things, (at) => {
        const { radius } = at(base);
        return isSlant ? Math.hypot(heightAt(at), radius) : 2 * radius;
      });
    return isMeasured || (a !== undefined && b !== undefined);
  });
  return true;
}
