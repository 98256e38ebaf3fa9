/** Planes that touch a cone or cylinder along a generator: "Mặt phẳng (P) tiếp xúc với hình nón theo đường sinh SA". */
import { vec3 } from "../../common/vec3";
import { toIdentifierPart } from "../solids/patterns";
import { makePlaneIntent, type PlaneIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { anyCase, first, named, phrase } from "../text/phrase";
import type { RoundFigure, Size } from "./figure";

const SOLID = "(?:hình|khối|mặt)~(?:nón|trụ)(?:~\\([A-Z]\\))?";
const TOUCHES = anyCase(
  phrase`(?:mặt~phẳng|mp)(?:~\(${named("name", "[^()]{1,2}")}\))? tiếp~xúc (?:với )?${SOLID} (?:theo|dọc theo) (?:đường sinh )?${POINT("from")}${POINT("to")}${NAME_END}`,
);

/** With its letter, when the statement gives it one. */
export function planeThrough(symbol: string, p1: string, p2: string, p3: string): PlaneIntent {
  const plane = makePlaneIntent(`mp_${toIdentifierPart(symbol || "P")}`, { kind: "threePoints", p1, p2, p3 });
  return { ...plane, symbol };
}

/** `angleOf` tells where on its circle a point stands. Gives back the words that the figure then answers to. */
export function drawTangentPlane(
  figure: RoundFigure,
  told: string,
  angleOf: (label: string) => Size | undefined,
): string[] {
  const found = first(TOUCHES, told);
  const [from, to] = [found?.from, found?.to].map((label) => normalizePrimeMarks(label ?? ""));
  const foot = [from, to].find((label) => label && angleOf(label)) ?? "";
  const [angle, place] = [angleOf(foot), figure.placeOf(foot)];
  if (!found || !from || !to || !angle || !place) return [];
  const aside = "auxTangent";
  figure.put(
    aside,
    (x) => {
      const { x: px, y, z } = place(x);
      return vec3(px - Math.sin(angle(x)), y + Math.cos(angle(x)), z);
    },
    false,
  );
  figure.add(planeThrough(found.name, from, to, aside));
  return [found.text];
}
