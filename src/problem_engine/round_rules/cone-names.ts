/** What a statement calls the apex of a cone and the centre of its base. */
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { first, type Phrase, phrase } from "../text/phrase";

const LABEL = `${POINT("name")}${NAME_END}` as const;
const AXIS_WORD = "(?:đường cao|chiều cao|trục)(?: (?:là|h~=))?";
export const APEX = [
  phrase`(?<![\p{L}\d'])${POINT("name")} là đỉnh(?=~(?:[.,;]|và|$)| (?:của )?(?:hình|khối) nón)`,
  phrase`đỉnh (?:là )?${LABEL}`,
  phrase`(?:${AXIS_WORD} ${POINT("name")}${POINT()}|(?<!\p{L})${POINT("name")}${POINT()} là (?:đường cao|trục))${NAME_END}`,
  phrase`đường sinh ${POINT("name")}${POINT()}${NAME_END}`,
];
const CIRCLE = "(?:đường|hình) tròn";
export const CENTRE = [
  phrase`[Tt]âm ${LABEL}(?= của (?:(?:đường|hình) tròn )?(?:mặt )?đáy)`,
  // "đáy là đường tròn giao tuyến của (S) và mặt phẳng (P) vuông góc với SO tại H"
  phrase`đáy là (?:đường|hình) tròn[^.;]{0,75}? vuông góc với ${POINT()}${POINT()} tại (?:điểm )?${LABEL}`,
  phrase`(?:[Gg]ọi )?${LABEL} là tâm (?:của )?(?:${CIRCLE} )?(?:\([A-Z]\) )?(?:mặt )?đáy|tâm (?:của )?(?:${CIRCLE} )?(?:mặt )?đáy (?:là )?(?:điểm )?${LABEL}`,
  phrase`(?:${AXIS_WORD} ${POINT()}${POINT("name")}|(?<!\p{L})${POINT()}${POINT("name")} là (?:đường cao|trục))${NAME_END}`,
  phrase`(?:${CIRCLE}(?: đáy)?|đáy)(?: tâm \(?|~\()${LABEL}`,
  phrase`tâm ${LABEL}`,
  phrase`bán kính (?:đáy )?${POINT("name")}${POINT()}${NAME_END}`,
];

/** The first name that a form gives, with all words that give it. */
export function nameBy(
  forms: readonly Phrase<"name">[],
  text: string,
  ...taken: string[]
): { readonly name: string | undefined; readonly words: readonly string[] } {
  const found = forms.flatMap((form) => first(form, text) ?? []);
  const [name] = found.map((one) => normalizePrimeMarks(one.name)).filter((one) => !taken.includes(one));
  return {
    name,
    words: found.filter((one) => normalizePrimeMarks(one.name) === name).map(({ text }) => text),
  };
}
