/** Which points are the centres of the two bases of a cylinder or truncated cone, and which of the bases each is of. */
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, cap, either, first, named, phrase } from "../text/phrase";

const CIRCLES = "(?:(?:hai|2) )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy";
/** "O và O'", "(O), (O')", but not "(O, R)" */
const TWO =
  `(?:\\(${POINT("one")}\\)|(?<!\\()${POINT("one")})~(?:,|và)~\\(?${POINT("other")}\\)?${NAME_END}` as const;
/** "tâm hai đáy lần lượt là O và O'", "hai đáy là hai đường tròn (O) và (O')" */
export const TWO_CENTRES = phrase`${either(
  `${cap("tâm")} (?:của )?${CIRCLES}(?: của (?:hình|khối) (?:trụ|nón cụt)(?:~\\([A-Z]\\))?)?(?: lần lượt)?(?: là)? ${TWO}`,
  `(?:hai|2) (?:(?:đường|hình) tròn )?đáy(?: lần lượt)?(?: là)?(?: (?:hai|2))?(?: (?:đường|hình) tròn(?: song song)?)?(?: (?:có )?tâm)?(?: lần lượt)?(?: là)? ${TWO}`,
  `(?:${cap("gọi")} )?${TWO}(?: lần lượt)? là tâm (?:của )?${CIRCLES}(?: trên và)?`,
  `(?:đường|hình) tròn (?:đáy )?(?:tâm )?\\(~${POINT("one")}(?:~[,;][^()]{1,12})?~\\)~(?:,|và)~(?:(?:đường|hình) tròn )?(?:tâm )?\\(~${POINT("other")}(?:~[,;][^()]{1,12})?~\\)`,
  // "hai đáy là (O; 8) và (I; 5)"
  `(?:hai|2) (?:mặt )?đáy (?:lần lượt )?là \\(~${POINT("one")}~[,;][^()]{1,12}\\)~(?:,|và)~\\(~${POINT("other")}~[,;][^()]{1,12}\\)`,
  `${cap("tâm")} (?:của )?(?:mặt )?đáy dưới và (?:tâm )?(?:mặt )?đáy trên(?: của [^.;,]{1,20}?)?(?: lần lượt)?(?: là)? ${TWO}`,
  `${cap("tâm")} (?:của )?(?:mặt )?đáy dưới (?:là )?${POINT("one")}~(?:,|và)~tâm (?:của )?(?:mặt )?đáy trên (?:là )?${POINT("other")}${NAME_END}`,
  `(?:đường|hình) tròn (?:đáy )?tâm ${POINT("one")} và (?:tâm )?${POINT("other")}${NAME_END}(?! (?:là|thuộc|nằm|∈))`,
)}`;

const WHICH = named("which", "trên|dưới|lớn|nhỏ|bé|còn lại|kia|thứ nhất|thứ hai");
const BASE = `(?:(?:đường|hình) tròn )?(?:mặt )?đáy(?: (?:đường tròn )?${WHICH})?` as const;
const OF_SOLID =
  "(?: (?:của )?(?:(?:hình|khối) (?:trụ|nón cụt)|xô|cốc|ly|chậu|thùng|bình)(?:~\\([A-Z]\\))?)?";
/** "đáy trên là hình tròn tâm O'", "O' là tâm đáy trên", "tâm của đáy trên là O'" */
export const BASE_CENTRE = phrase`${either(
  `${BASE}${OF_SOLID}(?:,? (?:là|có))?(?: (?:một )?(?:đường|hình) tròn)?(?: (?:có )?tâm (?:là )?|~\\()${POINT("name")}${NAME_END}`,
  `(?<![\\p{L}'′])${POINT("name")} là tâm (?:của )?${BASE}`,
  `[Tt]âm (?:của )?${BASE}${OF_SOLID} là (?:điểm )?${POINT("name")}${NAME_END}`,
)}`;

interface BaseCentres {
  /** Below first, where that is told. */
  readonly names: readonly string[];
  /** Of the wider base. */
  readonly large?: string;
}

const UPPER = ["trên", "còn lại", "kia", "thứ hai"];

export function baseCentresIn(told: string): BaseCentres {
  const both = first(TWO_CENTRES, told);
  const singles = all(BASE_CENTRE, told).map(({ which, name }) => ({
    which,
    name: normalizePrimeMarks(name),
  }));
  const large = singles.find(({ which }) => which === "lớn")?.name;
  const small = singles.find(({ which }) => which === "nhỏ" || which === "bé")?.name;
  if (both) {
    const names = [both.one, both.other].map(normalizePrimeMarks);
    return { names: both.text.endsWith("trên và") ? names.toReversed() : names, ...(large && { large }) };
  }
  const upper = singles.find(({ which }) => UPPER.includes(which))?.name;
  const lower = singles.find(({ which, name }) => name !== upper && !UPPER.includes(which))?.name;
  const names = [lower, upper, ...singles.map(({ name }) => name)].filter((name) => name !== undefined);
  const wide = large ?? names.find((name) => small && name !== small);
  return { names: [...new Set(names)], ...(wide && { large: wide }) };
}

/** Those that the statement tells, or usual names that are free. */
export function centresOfBases(told: readonly string[], taken: readonly string[] = []): [string, string] {
  const [bottom = "", top = ""] = new Set(
    [...told.map(normalizePrimeMarks), "O", "O'", "I", "I'", "K"].filter(
      (name) => name && !taken.includes(name),
    ),
  );
  return [bottom, top];
}
