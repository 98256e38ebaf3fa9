/**
 * Lines in which planes meet: "(P) cắt (SCD) theo giao tuyến d", "Gọi d là giao tuyến của (SAB) và (SCD)".
 *
 * A line with a name is drawn. "Tìm giao tuyến của (SAB) và (SCD)" only asks for one: the figure shows both planes already, and
 * their line is the pupil's to find.
 */
import type { SpaceRule } from "../rules/space-rule";
import { type Intent3d, makeConnect3dIntent, makeLineIntent } from "../space_scene/intents3d";
import { NAME_END } from "../text/labels";
import { all, anyCase, cap, named, type Phrase, phrase, WORD_END } from "../text/phrase";
import { Claims } from "./claims";
import { namedPlaneRegistry } from "./defined-planes";
import { freeObjects } from "./free-space";
import { findPlane, labelsOf, nameOfLine, PLANE, plane, type SpacePlane } from "./lines-and-planes";
import { SEGMENT } from "./point-words";
import { type Sketch, sketchOf } from "./sketch";
import { LINE_NAME_PATTERN } from "./words";

const NAME =
  `(?:(?:đường thẳng|đoạn thẳng) )?\\(?${named("name", `(?:${SEGMENT}|(?<!\\p{L})(?:${LINE_NAME_PATTERN}|[A-Z][a-z]))${NAME_END}`)}\\)?` as const;
const PLANE_WORDS = "(?:(?:(?:hai|các|2) )?(?:mặt~phẳng|mặt bên|mp) )?";
const SOLID =
  "(?: (?:của )?(?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương)(?: [A-Z'′\\d.]{3,20})?)?";
const FACES = `(?:(?:(?:mặt )?đáy và )?(?:tất cả )?(?:các )?mặt(?: bên)?${WORD_END}${SOLID})`;
const ASK = `(?:(?:${["gọi", "tìm", "xác định"].map(cap).join("|")}) )?(?:các )?`;
const ONE = plane("one");
const OTHERS = named("others", `(?:${PLANE}|${FACES})(?:~(?:[,;]|và)~${PLANE}){0,5}`);
const ALONG = `theo (?:một )?(?:giao tuyến|đường thẳng|đoạn(?: thẳng)?)(?: (?:là )?${NAME})?` as const;

const FORMS: readonly Phrase<"name" | "one" | "others">[] = [
  // "Gọi d là giao tuyến của (SAB) và (SCD)"
  phrase`${ASK}${NAME} là giao tuyến (?:của |giữa )?${PLANE_WORDS}${ONE}~(?:và|với|,)~${OTHERS}`,
  // "Tìm giao tuyến d của (SAB) và (SCD)"
  phrase`${ASK}${cap("giao")} tuyến (?:${NAME} )?(?:của |giữa )?${PLANE_WORDS}${ONE}~(?:và|với|,)~${PLANE_WORDS}${OTHERS}`,
  // "(P) cắt (SCD) theo giao tuyến d"
  phrase`${ONE}~(?:lần lượt )?cắt ${OTHERS} ${ALONG}`,
  // "(SAB) và (SCD) cắt nhau theo giao tuyến d"
  phrase`${ONE}~(?:và|,)~${OTHERS} cắt nhau ${ALONG}`,
  // "d = (SAB) ∩ (SCD)"
  phrase`${NAME}~=~${ONE}~∩~${OTHERS}`,
  phrase`${ONE}~∩~${OTHERS}(?:~=~${NAME})?`,
];
const EACH_PLANE = phrase`${plane("plane")}`;

/** Null when the planes are one and the same. */
function drawLine(name: string, one: SpacePlane, other: SpacePlane, sketch: Sketch): Intent3d[] | null {
  const isSame = one.points && other.points?.every((label) => sketch.isInPlane(label, one.points!));
  if (one.name === other.name || isSame) return null;
  const [from, to] = labelsOf(name);
  if (from && to) return [makeConnect3dIntent(from, to)];
  // In free space it stands already.
  if (freeObjects(sketch.problem)?.lines.has(name)) return [];
  const line = { name: nameOfLine(name), kind: "planePlaneIntersection" } as const;
  return [...one.steps, ...other.steps, makeLineIntent({ ...line, plane1: one.name, plane2: other.name })];
}

const SPEAKS_OF_LINE = anyCase(phrase`giao tuyến|∩|cắt${WORD_END}[^.;]{0,60}theo`);

export const intersectionLine: SpaceRule = {
  id: "intersectionLine",
  example: "Cho hình chóp S.ABCD. Gọi d là giao tuyến của (SAB) và (SCD)",
  patterns: [SPEAKS_OF_LINE],
  match(context) {
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const clauses = context.clauses.filter(({ text }) => SPEAKS_OF_LINE.test(text));
    return clauses.flatMap((clause) => {
      const claims = new Claims();
      const steps: Intent3d[] = [];
      for (const { name, one, others, text } of FORMS.flatMap((form) => all(form, clause.text))) {
        const told = [one, ...all(EACH_PLANE, others).map((found) => found.plane)];
        const [first, ...rest] = told.map((each) => findPlane(each, sketch, planes));
        if (!first || !rest.every((each) => each !== null)) continue;
        const lines = name ? rest.map((other) => drawLine(name, first, other, sketch)) : [];
        if (!lines.every((line) => line !== null)) continue;
        claims.add(clause, text);
        steps.push(...lines.flat());
      }
      const match = claims.toMatch(steps);
      return Object.keys(match.spansByClause ?? {}).length > 0 ? [match] : [];
    });
  },
};
