/**
 * Points and circles that only a question names: "Xác định tâm I của đường tròn ngoại tiếp tứ giác BEDC". They belong to the figure,
 * so they are told in front of the question.
 */
import { CAPITALS_END, isMentioned, NAME_END, PAIR, POINT } from "../../text/labels";
import { all, type Found, first, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const NAME = `${POINT("name")}${NAME_END}` as const;
const CIRCLE = "đường tròn (?:nội|ngoại) tiếp (?:tam|tứ) giác [A-Z]{3,4}";
const OF_CIRCLE =
  `(?: và (?:tính )?bán kính(?: [Rr])?)? của ${named("what", CIRCLE)}${CAPITALS_END}` as const;

type Part = "name" | "what" | "role";
interface Form {
  readonly form: Phrase<Part>;
  readonly tell: (found: Found<Part>) => string;
}
/**
 * Each form must capture `name`: ASKED_NAMES looks it up in the text before the question and tells
 * nothing where the name is already known.
 */
const FORMS: readonly Form[] = [
  { form: phrase`tâm ${NAME}${OF_CIRCLE}`, tell: ({ name, what }) => `Gọi ${name} là tâm của ${what}` },
  {
    form: phrase`đường tròn \(~${NAME}~(?:[;,][^()]{1,12})?\)${named("what", " (?:nội|ngoại) tiếp (?:tam|tứ) giác [A-Z]{3,4}")}${CAPITALS_END}`,
    // `what` was captured with its leading space, hence no space between the bracket and it.
    tell: ({ name, what }) => `Cho đường tròn (${name})${what}`,
  },
  {
    form: phrase`(?:[Tt]ìm|[Xx]ác định) ${named("role", "(?:giao|trung) điểm|hình chiếu")} ${NAME} của ${named("what", "[^.?]{3,100}")}`,
    tell: ({ role, name, what }) => `Gọi ${name} là ${role} của ${what}`,
  },
  {
    form: phrase`(?:[Tt]ìm|[Xx]ác định) (?:vị trí )?(?:của )?điểm ${NAME}${named("what", "[^.?]{3,200}")}`,
    // A condition on the point becomes part of its definition: "điểm M trên AB để MA = MB" gives
    // "Lấy điểm M trên AB sao cho MA = MB".
    tell: ({ name, what }) => `Lấy điểm ${name}${what.replace(/ để /u, " sao cho ")}`,
  },
  {
    form: phrase`${named("what", listOf(PAIR()))} (?:cùng )?(?:đồng quy|đi qua một điểm|cắt nhau) (?:tại|ở) ${opt("(?:một )?điểm")}${NAME}`,
    // Two lines are enough to fix the point. "AD, BE, CF đồng quy tại H" gives "AD cắt BE tại H",
    // and that CF passes through H too is left to the question.
    tell: ({ name, what }) => `${what.slice(0, 2)} cắt ${what.match(/[A-Z]{2}/g)?.[1]} tại ${name}`,
  },
];

/** "đường tròn (O; 5 cm)", "(O)" */
const ITS_CIRCLE = phrase`${named("noun", "(?:(?:nửa )?đường tròn )?")}${named("circle", `\\(~${named("O", "[A-Z]['′]?")}~(?:[;,][^()]{1,12})?\\)`)}(?! (?:nội|ngoại|bàng) tiếp)(?: đường kính [A-Z]{2})?`;
/**
 * The unit is in small letters, so the search for new names, which looks at capitals, sees only
 * the ends of the chord.
 */
const SIZED = "[A-Z]{2}(?![A-Z])(?:~=~\\d+(?:,\\d+)?(?: [cd]?m)?)?";
const CHORDS = `${opt("các|hai")}dây ${opt("cung")}${opt("song song")}${listOf(SIZED, 1)}`;
/**
 * The order of the letters counts: an inscribed angle BAC has its vertex in the middle, while a
 * sector OAB loses its O and leaves A and B.
 */
const TRIPLE = `${named("names", "[A-Z]{3}")}${CAPITALS_END}` as const;
/** What is drawn in a circle: "Tính độ dài dây AB", "Tính diện tích hình quạt OAB" */
const IN_CIRCLES: readonly [Phrase<"names">, (names: string, O: string) => string][] = [
  [phrase`${named("names", CHORDS)}`, (names, O) => `Vẽ ${names} của (${O})`],
  [
    phrase`tiếp tuyến ${named("names", listOf("[A-Z]{2}(?![A-Z])", 1))}`,
    (names, O) => `Vẽ tiếp tuyến ${names} với (${O})`,
  ],
  [
    phrase`góc nội tiếp ${TRIPLE}`,
    ([B, A, C], O) => `Lấy các điểm ${B}, ${C} thuộc (${O}). Lấy điểm ${A} thuộc cung lớn ${B}${C}`,
  ],
  [
    phrase`quạt ${opt("tròn")}${TRIPLE}|góc (?:ở tâm )?${named("names", "[A-Z]O[A-Z]")}${CAPITALS_END}|cung ${opt("nhỏ|lớn")}${named("names", "[A-Z]{2}")}${CAPITALS_END}`,
    (names, O) => `Lấy các điểm ${[...names.replace(O, "")].join(", ")} thuộc (${O})`,
  ],
];

function drawInCircle(asked: string, earlier: string): string[] {
  // The question may introduce its own circle only when nothing stands before it; otherwise the
  // last circle of the earlier text is meant.
  const opening = earlier.trim() ? undefined : first(ITS_CIRCLE, asked);
  const O = opening?.O ?? all(ITS_CIRCLE, earlier).at(-1)?.O;
  if (!O) return [];
  const told = opening ? [`Cho ${opening.noun ? "" : "đường tròn "}${opening.text}`] : [];
  for (const [form, tell] of IN_CIRCLES)
    for (const { names } of all(form, asked)) {
      // Rebuilt for each find, so that points told a moment ago count as known and are not drawn
      // twice.
      const known = [earlier, ...told].join(". ");
      if (names.match(/[A-Z]/g)?.some((name) => !isMentioned(known, name))) told.push(tell(names, O));
    }
  return told;
}

/**
 * The match takes in a leading "Biết …" sentence and a mark such as "a)", so the new sentences
 * land in front of these and not between them and the question.
 */
export const ASKED_NAMES: Repair = repair(
  "Xác định tâm I của đường tròn ngoại tiếp tứ giác BEDC → Gọi I là tâm của đường tròn ngoại tiếp tứ giác BEDC. Xác định tâm I của đường tròn ngoại tiếp tứ giác BEDC",
  phrase`(?:^~Biết [^?]{3,200}?\. |(?:^|(?<=[.?]\s))~(?:Biết [^.?]{3,200}\. )?)(?:[a-h1-9]~[).]~)?(?:[Cc]hứng (?:minh|tỏ)|CMR|[Tt]ính|[Tt]ìm|[Xx]ác định)(?!\p{L})[^.?]*`,
  ({ text, at }, whole) => {
    const earlier = whole.slice(0, at);
    const told = FORMS.flatMap(({ form, tell }) =>
      all(form, text).flatMap((found) => (isMentioned(earlier, found.name) ? [] : tell(found))),
    );
    // The circle and what is drawn in it come first, then the named points, and the question last
    // in its own words. With nothing to tell, the text comes back as it was.
    return [...drawInCircle(text, earlier), ...told, text].join(". ");
  },
);
