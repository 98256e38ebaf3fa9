/** What a statement calls the two ends of an axis: "tâm hai đáy lần lượt là O và O'", "hình nón đỉnh S, đáy tâm O". */
import { NAME_END, POINT } from "../text/labels";
import { all, cap, either, first, named, type Phrase, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// The centres of the two bases of a cylinder or truncated cone

const CIRCLES = "(?:(?:(?:hai|2) )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy|hai nửa (?:(?:hình|khối|mặt) )?cầu)";
/** "O và O'", "(O), (O')", but not "(O, R)" */
const TWO =
  `(?:\\(${POINT("one")}\\)|(?<!\\()${POINT("one")})~(?:,|và)~\\(?${POINT("other")}\\)?${NAME_END}` as const;
/** "tâm hai đáy lần lượt là O và O'", "hai đáy là hai đường tròn (O) và (O')" */
export const TWO_CENTRES = phrase`${either(
  `${cap("tâm")} (?:của )?${CIRCLES}(?: của (?:hình|khối) (?:trụ|nón cụt)(?:~\\([A-Z]\\))?)?(?: lần lượt)?(?: là)? ${TWO}`,
  `(?:hai|2) (?:(?:đường|hình) tròn )?đáy(?: (?:của )?(?:hình|khối) (?:trụ|nón cụt))?(?: song song)?(?: lần lượt)?(?: là)?(?: (?:hai|2))?(?: (?:đường|hình) tròn(?: song song)?)?(?: (?:có )?tâm)?(?: lần lượt)?(?: là)? ${TWO}`,
  `tâm ${TWO} của (?:mỗi|hai) đáy`,
  `(?:${cap("gọi")} )?${TWO}(?: lần lượt)? là tâm (?:của )?${CIRCLES}(?: trên và)?`,
  `(?:đường|hình) tròn (?:đáy )?(?:tâm )?\\(~${POINT("one")}(?:~[,;][^()]{1,12})?~\\)~(?:,|và)~(?:(?:đường|hình) tròn )?(?:tâm )?\\(~${POINT("other")}(?:~[,;][^()]{1,12})?~\\)`,
  // "hai đáy là (O; 8) và (I; 5)"
  `(?:hai|2) (?:mặt )?đáy (?:lần lượt )?(?:là )?\\(~${POINT("one")}~[,;][^()]{1,12}\\)~(?:,|và)~\\(~${POINT("other")}~[,;][^()]{1,12}\\)`,
  `${cap("tâm")} (?:của )?(?:mặt )?đáy dưới và (?:tâm )?(?:mặt )?đáy trên(?: của [^.;,]{1,20}?)?(?: lần lượt)?(?: là)? ${TWO}`,
  `${cap("tâm")} (?:của )?(?:mặt )?đáy dưới (?:là )?${POINT("one")}~(?:,|và)~tâm (?:của )?(?:mặt )?đáy trên (?:là )?${POINT("other")}${NAME_END}`,
  `(?:đường|hình) tròn (?:đáy )?tâm ${POINT("one")} và (?:tâm )?${POINT("other")}${NAME_END}(?! (?:là|thuộc|nằm|∈))`,
)}`;

export const AXIS_NAME = phrase`(?:trục|chiều cao|đường cao) ${POINT("one")}${POINT("other")}${NAME_END}`;

const WHICH = named("which", "trên|dưới|lớn|nhỏ|bé|còn lại|kia|thứ nhất|thứ hai");
const BASE = `(?:(?:đường|hình) tròn )?(?:mặt )?đáy(?: (?:đường tròn )?${WHICH})?` as const;
const OF_SOLID =
  "(?: (?:của )?(?:(?:hình|khối) (?:trụ|nón cụt)|xô|cốc|ly|chậu|thùng|bình)(?:~\\([A-Z]\\))?)?";
/** "đáy trên là hình tròn tâm O'", "O' là tâm đáy trên", "tâm của đáy trên là O'" */
const BASE_CENTRE = phrase`${either(
  `${BASE}${OF_SOLID}(?:,? (?:là|có))?(?: (?:một )?(?:đường|hình) tròn)?(?: (?:có )?tâm (?:là )?|~\\()${POINT("name")}${NAME_END}`,
  `(?<![\\p{L}'′])${POINT("name")} là tâm (?:của )?${BASE}`,
  `[Tt]âm (?:của )?${BASE}${OF_SOLID} là (?:điểm )?${POINT("name")}${NAME_END}`,
  `tâm ${POINT("name")} của (?:một )?${BASE}`,
)}`;

interface BaseCentres {
  /** Below first, where that is told. */
  readonly names: readonly string[];
  /** Of the wider base. */
  readonly large?: string;
  readonly upper?: string;
}

const UPPER = ["trên", "còn lại", "kia", "thứ hai"];

export function baseCentresIn(told: string): BaseCentres {
  const both = first(TWO_CENTRES, told);
  const singles = all(BASE_CENTRE, told);
  const large = singles.find(({ which }) => which === "lớn")?.name;
  const small = singles.find(({ which }) => which === "nhỏ" || which === "bé")?.name;
  const upper = singles.find(({ which }) => UPPER.includes(which))?.name;
  if (both) {
    const names = [both.one, both.other];
    const isTurned = both.text.endsWith("trên và") || names[0] === upper;
    return { names: isTurned ? names.toReversed() : names, ...(large && { large }) };
  }
  const lower = singles.find(({ which, name }) => name !== upper && !UPPER.includes(which))?.name;
  const names = [lower, upper, ...singles.map(({ name }) => name)].filter((name) => name !== undefined);
  const wide = large ?? names.find((name) => small && name !== small);
  return { names: [...new Set(names)], ...(wide && { large: wide }), ...(upper && { upper }) };
}

/** Those that the statement tells, or usual names that are free. */
export function centresOfBases(told: readonly string[], taken: readonly string[] = []): [string, string] {
  const [bottom = "", top = ""] = new Set(
    [...told, "O", "O'", "I", "I'", "K"].filter((name) => name && !taken.includes(name)),
  );
  return [bottom, top];
}

// ---------------------------------------------------------------------------------------------------------------
// The apex of a cone and the centre of its base

const LABEL = `${POINT("name")}${NAME_END}` as const;
const AXIS_WORD = "(?:đường cao|chiều cao|trục)(?: (?:là|h~=|cắt))?";
export const APEX = [
  phrase`(?<![\p{L}\d'])${POINT("name")} là đỉnh(?=~(?:[.,;]|và|$)| (?:của )?(?:(?:hình|khối) )?nón)`,
  phrase`đỉnh (?:là )?${LABEL}`,
  phrase`(?:${AXIS_WORD} ${POINT("name")}${POINT()}|(?<!\p{L})${POINT("name")}${POINT()} là (?:đường cao|trục))${NAME_END}`,
  phrase`đường sinh ${POINT("name")}${POINT()}${NAME_END}`,
];
const CIRCLE = "(?:đường|hình) tròn";
export const CENTRE = [
  phrase`[Tt]âm ${LABEL}(?= của (?:(?:đường|hình) tròn )?(?:mặt )?đáy)`,
  // "đáy là đường tròn giao tuyến của (S) và mặt phẳng (P) vuông góc với SO tại H"
  phrase`đáy là (?:đường|hình) tròn[^.;]{0,75}? vuông góc với ${POINT()}${POINT()} tại (?:điểm )?${LABEL}`,
  phrase`(?:[Gg]ọi )?${LABEL} là tâm (?:của )?(?:${CIRCLE} )?(?:\([A-Z]\) )?(?:mặt )?đáy|tâm (?:của )?(?:${CIRCLE} )?(?:mặt )?đáy (?:trên )?(?:là )?(?:điểm )?${LABEL}`,
  phrase`(?:${AXIS_WORD} ${POINT()}${POINT("name")}|(?<!\p{L})${POINT()}${POINT("name")} là (?:đường cao|trục))${NAME_END}`,
  phrase`(?:${CIRCLE}(?: đáy)?|đáy)(?:(?:~\([A-Z]\))? tâm \(?|~\((?:tâm )?)${LABEL}`,
  phrase`tâm ${LABEL}`,
  phrase`bán kính (?:đáy )?${POINT("name")}${POINT()}${NAME_END}`,
];

/** The first name that a form gives. */
export const nameBy = (
  forms: readonly Phrase<"name">[],
  text: string,
  ...taken: string[]
): string | undefined =>
  forms.map((form) => first(form, text)?.name ?? "").find((name) => name && !taken.includes(name));
