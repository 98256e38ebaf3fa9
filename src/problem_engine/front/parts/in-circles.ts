/** Chords, angles and sectors that only a question names: "Cho đường tròn (O; 5 cm). Tính độ dài dây AB". */
import { CAPITALS_END, isMentioned, NAME_END } from "../../text/labels";
import { all, first, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";
import { type Sentence, saying, written } from "./sentences";

const SOLID = /(?:hình|khối|mặt|quả|địa|bán) (?:nón|trụ|cầu)|quả bóng|viên bi|chóp|lăng trụ/iu;

/** "đường tròn (O; 5 cm)", "(O)", "đường tròn tâm O bán kính 5 cm" */
const ITS_CIRCLE = phrase`
  (?:
      ${named("noun", "(?:(?:nửa )?đường tròn )?")}\(~${named("O", "[A-Z]['′]?")}~(?:[;,][^()]{1,12})?\)
      |${named("noun", "(?:nửa )?đường tròn ")}tâm ${named("O", "[A-Z]['′]?")}${NAME_END}
        (?:,? (?:có )?bán kính (?:bằng )?\d[\d,]* [cd]?m)?
    )(?! (?:nội|ngoại|bàng) tiếp)(?: đường kính [A-Z]{2})?
`;
const SIZED = "[A-Z]{2}(?![A-Z])(?:~=~\\d+(?:,\\d+)?(?: [cd]?m)?)?";
/** "dây AB vuông góc với OI tại I ngắn hơn mọi dây khác" */
const ALONG = "(?: (?:vuông góc|song song) với [A-Z]{2}(?: tại [A-Z])?(?= (?:ngắn|dài|lớn|nhỏ|luôn|là) ))?";
const CHORDS = `${opt("các|hai")}dây ${opt("song song")}${listOf(SIZED, 1)}${ALONG}`;
const TRIPLE = `${named("names", "[A-Z]{3}")}${CAPITALS_END}` as const;
/** What is drawn in a circle: "Tính độ dài dây AB", "Tính diện tích hình quạt OAB" */
const IN_CIRCLES: readonly [Phrase<"names">, (names: string, O: string) => string][] = [
  [phrase`${named("names", CHORDS)}`, (names, O) => `Vẽ ${names} của (${O})`],
  [
    phrase`tiếp tuyến ${named("names", listOf("[A-Z][A-Zx-z](?!\\p{L})", 1))}`,
    (names, O) => `Vẽ tiếp tuyến ${names} với (${O})`,
  ],
  [
    phrase`góc nội tiếp ${TRIPLE}`,
    ([B, A, C], O) => `Lấy các điểm ${B}, ${C} thuộc (${O}). Lấy điểm ${A} thuộc cung lớn ${B}${C}`,
  ],
  [
    phrase`
      quạt ${opt("tròn")}${TRIPLE}
      |góc (?:ở tâm )?${named("names", "[A-Z]O[A-Z]")}${CAPITALS_END}
      |cung ${opt("nhỏ|lớn")}${named("names", "[A-Z]{2}")}${CAPITALS_END}
    `,
    (names, O) => `Lấy các điểm ${[...names.replace(O, "")].join(", ")} thuộc (${O})`,
  ],
];

const IN_SOME_CIRCLE = /(?<!\p{L})(?:dây|tiếp tuyến|đường kính)(?= [A-Z])/iu;
/** "Dây AB dài 24 cm, cách O 5 cm. Tính bán kính đường tròn (O)": only the question names the circle of what stands before it. */
export function announceCircle(told: readonly Sentence[]): readonly Sentence[] {
  const at = told.findIndex((one) => /tròn|\([A-Z]/u.test(one.told));
  const O = at > 0 && first(ITS_CIRCLE, told[at]!.told)?.O;
  return O && !SOLID.test(written(told)) && IN_SOME_CIRCLE.test(written(told.slice(0, at)))
    ? [saying(`Cho đường tròn (${O})`), ...told]
    : told;
}

/** "Biết OM = 5 cm" places none of its points. */
export const MEASURES = /(?<=^|[.;]\s*)Biết (?![^.;]* (?:tại|là|thuộc|nằm) )[^.;]*[.;]?/gu;

/** Sentences for what a question only names in the last circle that was told, or in its own. */
export function tellInCircle(asked: string, known: string): string[] {
  if (SOLID.test(known + asked)) return [];
  const earlier = known.replace(MEASURES, "");
  // On which side a line lies isn't told with it: then nothing is drawn.
  const opening = earlier.trim() || asked.includes("cùng phía") ? undefined : first(ITS_CIRCLE, asked);
  const O = opening?.O ?? all(ITS_CIRCLE, earlier).at(-1)?.O;
  if (!O) return [];
  const told = opening ? [`Cho ${opening.noun ? "" : "đường tròn "}${opening.text}`] : [];
  for (const [form, tell] of IN_CIRCLES)
    for (const { names } of all(form, asked)) {
      const placed = [earlier, ...told].join(". ");
      if (names.match(/[A-Z][a-z]?/g)?.some((name) => !isMentioned(placed, name))) told.push(tell(names, O));
    }
  return told;
}
