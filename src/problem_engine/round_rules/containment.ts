/**
 * Which of two solids lies inside the other: "mặt cầu nội tiếp hình lập phương", "hình nón có đỉnh và đường tròn đáy nằm trên
 * mặt cầu". The solids are given as pieces of pattern.
 */
import { LruMap } from "../../common/lru-map";
import { all, anyCase, rewrite } from "../text/phrase";

export type Containment = "A_IN_B" | "B_IN_A";

/** Within a sentence; the dot of "S.ABCD" ends none. */
const within = (limit: number) => `(?:[^.;?!]|\\.(?=[A-Z'′\\d])){0,${limit}}?`;
const NEARBY = within(75);
/** Not over another solid: "hình trụ nội tiếp hình cầu (hai đáy của hình trụ …)". */
const UP_TO_IT = "(?:(?!(?:mặt|khối|hình|quả)~(?:cầu|nón|trụ))[^.;?!,]|\\.(?=[A-Z'′\\d])){0,45}?";
const FACES =
  "(?:(?:tất cả|cả) )?(?:(?:\\d{1,2}|bốn|sáu|tám|mười hai) )?(?:các )?(?:cạnh|mặt(?: (?:bên|đáy|phẳng|xung quanh))?|đáy|đường sinh)";
const ON = "(?:nằm trên|thuộc|∈)";

const holds = (inner: string, outer: string): string[] => [
  // "Nội tiếp hình nón là hình chóp S.ABCD"
  `(?:^|[.;,:]~)nội~tiếp (?:trong )?(?:một )?${outer}${UP_TO_IT}là (?:một )?${inner}`,
  `(?<!trong (?:một )?)${inner}${NEARBY}(?:nội~tiếp${UP_TO_IT}(?:trong )?|tiếp xúc (?:với )?${FACES}${UP_TO_IT}(?:của )?)(?:một )?${outer}`,
  `${outer}${NEARBY}(?:ngoại~tiếp${UP_TO_IT}|chứa )(?:một )?${inner}`,
  // "Trong mặt cầu nội tiếp một hình nón"
  `(?<!tiếp )trong (?:một )?${outer}(?:(?!tiếp)[^.;?!]){0,45}? nội~tiếp (?:một )?${inner}`,
];
const has = (inner: string, outer: string): string[] => [
  `${outer}${NEARBY}(?:(?:có|đặt|vẽ) (?:một )?${inner} nội~tiếp|và (?:một )?${inner} nội~tiếp (?:trong )?(?:nó|đó)(?!\\p{L}))`,
  `${inner}${NEARBY}(?:có (?:một )?${outer} ngoại~tiếp|và (?:một )?${outer} ngoại~tiếp nó(?!\\p{L}))`,
];

/** "hình trụ có một đáy nằm trên đáy hình nón, đường tròn đáy còn lại nằm trên mặt xung quanh" */
const CYLINDER_ON_BASE = `(?:một đáy|đáy dưới|đáy thứ nhất|có đáy)[^.;]{0,50}? ${ON} (?:mặt )?đáy[^.;]{0,80}?đáy (?:kia|còn lại|trên|thứ hai)[^.;]{0,50}? ${ON} mặt xung quanh|đáy trên[^.;]{0,50}? ${ON} mặt (?:xung quanh|nón)[^.;]{0,40}? đáy dưới[^.;]{0,20}? ${ON} (?:mặt )?đáy`;
const onSphere = (sphere: string): string =>
  `(?:(?:đỉnh (?:[A-Z] )?và|hai) (?:đường tròn )?đáy|trụ[^.;]{0,110}? đáy (?:trên|kia|còn lại|thứ hai))[^.;]{0,65}? ${ON} (?:(?:một|nửa) )?${sphere}|${sphere}[^.;]{0,20}? (?:đi )?qua (?:(?:đỉnh|[A-Z])(?: [A-Z])? và|hai) đường tròn đáy`;
const PRISM_IN_CYLINDER = `(?:(?:tất cả )?các đỉnh${NEARBY}${ON} hai|đáy${NEARBY}nội~tiếp(?: trong)?(?: (?:hai|một))?) (?:đường tròn )?đáy (?:của )?(?:một )?(?:(?:hình|khối) )?trụ`;

const FORMS = new LruMap<string, readonly (readonly [Containment, RegExp])[]>(64);

function formsFor(a: string, b: string): readonly (readonly [Containment, RegExp])[] {
  const key = `${a}\n${b}`;
  const known = FORMS.get(key);
  if (known) return known;
  const isAbout = (solid: string, word: string) => solid.includes(word);
  const sources: [Containment, string][] = [
    ...holds(a, b).map((form): [Containment, string] => ["A_IN_B", form]),
    ...holds(b, a).map((form): [Containment, string] => ["B_IN_A", form]),
    ...(isAbout(a, "trụ") && isAbout(b, "nón")
      ? [["A_IN_B", CYLINDER_ON_BASE] as [Containment, string]]
      : []),
    ...(isAbout(a, "cầu") && !isAbout(a, "nón") ? [["B_IN_A", onSphere(a)] as [Containment, string]] : []),
    ...(isAbout(a, "trụ") && isAbout(b, "lăng")
      ? [["B_IN_A", PRISM_IN_CYLINDER] as [Containment, string]]
      : []),
    ...has(b, a).map((form): [Containment, string] => ["B_IN_A", form]),
    ...has(a, b).map((form): [Containment, string] => ["A_IN_B", form]),
  ];
  const forms = sources.map(([relation, source]) => [relation, anyCase`${source}`] as const);
  FORMS.set(key, forms);
  return forms;
}

/** `a` and `b` are pieces of pattern, such as "(?:mặt|khối)~cầu". */
export const containmentRelation = (text: string, a: string, b: string): Containment | null =>
  formsFor(a, b).find(([, form]) => form.test(text))?.[0] ?? null;

const TWO_OF_A_KIND = anyCase`(?:hai|2) (?:hình|khối|mặt)~(?:nón|trụ)|(?:thứ nhất|thứ hai|nhỏ|lớn|\([A-Z]_?[12]\))[^.;?!]{0,45}?(?:nội|ngoại)~tiếp`;
const IN_BASE = anyCase`nội~tiếp (?:trong )?(?:(?:mặt|đường tròn|hình tròn) )?đáy`;
const SENTENCE_END = /[.?!]\s+/u;

/** "khối nón (N1) nội tiếp khối nón (N2)": one solid of a kind inside another. */
export function sameKindContainment(told: string, solid: string): boolean {
  // "hình vuông ABCD nội tiếp đáy của hình nón"
  const text = rewrite(told, IN_BASE, () => "");
  if (!containmentRelation(text, solid, solid)) return false;
  if (TWO_OF_A_KIND.test(text)) return true;
  const one = anyCase`${solid}`;
  return text
    .split(SENTENCE_END)
    .some((part) => all(one, part).length > 1 && containmentRelation(part, solid, solid) !== null);
}
