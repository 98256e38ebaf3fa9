/** Two spheres that touch, cut or hold each other, or lie apart. */
import { stripQuestionClauses } from "../front/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { normalizeLabel } from "../space_scene/intent-names";
import { makeCircleIntent, makeSphereIntent } from "../space_scene/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { all, anyCase, either, first, gap, named, type Phrase, phrase } from "../text/phrase";
import { fixed, RoundFigure } from "./figure";
import { joinNamedLines } from "./named-lines";
import { matchOfClauses, SPHERE, SPHERE_RE } from "./words";

const NAME = "~\\(~[A-Z](?:['′]|_?\\d)?~\\)";
const TWO = anyCase(
  phrase`(?:hai|2) ${SPHERE}|${SPHERE}${NAME}${gap(65, ".;")} (?:và|với)~(?:${SPHERE})?${NAME}|${SPHERE}${gap(65, ".;")} tiếp xúc (?:ngoài|trong) với`,
);

interface Layout {
  readonly says: Phrase;
  /** Each with its level and its radius. */
  readonly spheres: readonly [readonly [number, number], readonly [number, number]];
  /** Where they touch, or the middle of the circle in which they meet. */
  readonly shared?: number;
}
const CUT_REACH = Math.sqrt(1.7 ** 2 - 1);
const CUTTING: Layout = {
  says: anyCase(phrase`cắt nhau|giao nhau|giao tuyến`),
  spheres: [
    [-1, 1.7],
    [1, 1.7],
  ],
  shared: 0,
};
const CONCENTRIC = anyCase(phrase`đồng tâm`);
/** The first that the text speaks of. */
const LAYOUTS: readonly Layout[] = [
  {
    says: CONCENTRIC,
    spheres: [
      [0, 1.25],
      [0, 2],
    ],
  },
  {
    says: anyCase(phrase`tiếp xúc trong`),
    spheres: [
      [0.9, 1.1],
      [0, 2],
    ],
    shared: 2,
  },
  {
    says: anyCase(phrase`tiếp xúc ngoài|tiếp xúc(?: với)?(?: nhau)?~(?:tại|[.,;]|$)`),
    spheres: [
      [-0.6, 1.6],
      [1.85, 0.85],
    ],
    shared: 1,
  },
  {
    says: anyCase(phrase`(?:nằm )?ngoài nhau|không (?:cắt|giao) nhau|không có điểm chung`),
    spheres: [
      [-1.7, 1],
      [1.7, 1],
    ],
  },
  CUTTING,
];

const BOTH_CENTRES = phrase`${either(
  `tâm (?:của (?:hai ${SPHERE} )?)?(?:lần lượt )?(?:là )?${named("one", POINT())}~(?:,|và)~${named("other", POINT())}${NAME_END}`,
  `${named("one", POINT())}~(?:,|và)~${named("other", POINT())} (?:lần lượt )?là tâm`,
)}`;
const CENTRE = phrase`(?<!(?:đường tròn|giao tuyến)(?: \([A-Z]\))? )tâm (?:là )?${named("name", POINT())}${NAME_END}`;
const TOUCH = phrase`(?:tiếp xúc[^.;]{0,40}? tại|tiếp điểm(?: là)?) (?:điểm )?${named("name", POINT())}${NAME_END}`;
const MIDDLE = phrase`${either(
  `(?:giao tuyến|đường tròn)(?: \\([A-Z]\\))?(?: có)? tâm (?:là )?${named("name", POINT())}${NAME_END}`,
  `${named("name", POINT())} là tâm (?:của )?(?:đường tròn|giao tuyến)`,
)}`;
const PLANE = anyCase(phrase`mặt~phẳng|thiết~diện`);

/** Null when the statement speaks of one sphere only. */
export function matchTwoSpheres(context: SpaceContext): SpaceMatch[] | null {
  const told = stripQuestionClauses(context.problem);
  const layout = TWO.test(told) && LAYOUTS.find(({ says }) => says.test(told));
  if (!layout) return null;
  const figure = new RoundFigure(context.problem);
  const both = first(BOTH_CENTRES, told);
  const single = all(CENTRE, told).map(({ name }) => normalizeLabel(name));
  const isConcentric = layout.says === CONCENTRIC;
  const names = both ? [both.one, both.other].map(normalizeLabel) : [...new Set(single)];
  const centres = isConcentric ? [names[0] ?? "O", names[0] ?? "O"] : [names[0] ?? "O1", names[1] ?? "O2"];
  for (const [i, [level, radius]] of layout.spheres.entries()) {
    const centre = centres[i]!;
    figure.put(centre, fixed(0, 0, level));
    figure.put(`auxSph${i}`, fixed(radius, 0, level), false);
    figure.add(makeSphereIntent({ center: centre, surfacePoint: `auxSph${i}` }));
  }
  figure.join(centres[0]!, centres[1]!);
  const isCutting = layout === CUTTING;
  const name = normalizeLabel(first(isCutting ? MIDDLE : TOUCH, told)?.name ?? "");
  const isNamed = name !== "" && !centres.includes(name);
  if (layout.shared !== undefined) {
    const shared = isNamed ? name : "auxShared";
    figure.put(shared, fixed(0, 0, layout.shared), isNamed);
    if (isCutting) figure.add(makeCircleIntent({ center: shared, radius: CUT_REACH }));
    else if (isNamed) figure.join(centres[0]!, shared);
  }
  if (isConcentric && PLANE.test(told)) {
    const depth = 0.75;
    figure.put("auxSecC", fixed(0, 0, -depth), false);
    for (const [, radius] of layout.spheres)
      figure.add(makeCircleIntent({ center: "auxSecC", radius: Math.sqrt(radius ** 2 - depth ** 2) }));
  }
  joinNamedLines(figure, told, context.emittedPoints);
  const isRead = (text: string) =>
    [SPHERE_RE, layout.says, BOTH_CENTRES, PLANE].some((form) => form.test(text));
  return [matchOfClauses(context, isRead, figure.steps())];
}
