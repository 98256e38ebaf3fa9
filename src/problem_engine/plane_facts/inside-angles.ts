/** Rays within an angle: "Vẽ các tia OC, OD nằm trong góc AOB", "… nằm trong góc đó" */
import { angleSize, type Fact, sizeless } from "../plane_model/relax";
import { NAME_END, splitPairList } from "../text/labels";
import { all, before, listOf, named, phrase } from "../text/phrase";

const ANGLE = `góc ${named("angle", "[A-Z]{3}")}${NAME_END}` as const;
const NAMED_ANGLE = phrase`${ANGLE}`;
const WITHIN = phrase`${named("rays", listOf(`(?:tia )?[A-Z]{2}${NAME_END}`, 1))} (?:cùng )?nằm (?:ở )?(?:bên )?trong (?:${ANGLE}|góc (?:đó|này|ấy))`;

/** The two parts of the angle are together as large as the whole. */
export const readInsideAngles = (text: string): Fact[] =>
  all(WITHIN, text).flatMap(({ rays, angle, at }) => {
    const [from = "", vertex = "", to = ""] =
      angle || (all(NAMED_ANGLE, before(text, at)).at(-1)?.angle ?? "");
    return splitPairList(rays).flatMap((ray) => {
      const end = ray.charAt(1);
      if (ray.charAt(0) !== vertex || end === from || end === to) return [];
      const [whole, ...parts] = [from + vertex + to, from + vertex + end, end + vertex + to].map((name) =>
        angleSize(name, 0),
      );
      return sizeless(`${ray} trong ∠${from}${vertex}${to}`, (at) =>
        parts.reduce((sum, part) => sum + part(at), -whole!(at)),
      );
    });
  });
