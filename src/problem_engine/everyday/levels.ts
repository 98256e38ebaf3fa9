/** What a story tells to lie level, under all the rest or over it: the floor of a tent, the mouth of a bin, a ceiling from which something hangs. */
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, first, listOf, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { isStory } from "./story-words";

export interface Level {
  readonly corners: readonly string[];
  /** All the rest is below. */
  readonly isOnTop: boolean;
}

const LABELS = listOf(`${POINT()}${NAME_END}`);
const SHAPED =
  "(?: (?:của|là|có|dạng|mặt|phẳng|một|hình|chữ|nhật|vuông|thoi|thang|tam|tứ|ngũ|lục|giác|cân|đều)(?!\\p{L})){0,8}";

/** "miệng thùng ABCD là hình vuông", "trần nhà là hình chữ nhật ABCD" */
const UPPER_FACE = phrase`
  ${WORD_START}(?:[Mm]iệng|[Nn]ắp|[Tt]rần)(?: \p{Ll}+)?${SHAPED} \(?${named("face", `(?:${POINT()}){3,6}`)}${NAME_END}
`;
/** "Ba đầu dây A, B, C buộc vào trần nhà" */
const ON_CEILING = phrase`
  ${NAME_START}${named("ends", listOf(`${POINT()}${NAME_END}`, 3))}[^.;,A-Z]{1,40} (?:vào|trên|lên|ở|tại|với) (?:\p{Ll}+ )?trần${WORD_END}
`;
/** "Ở góc phòng O", "Hai bức tường và sàn nhà vuông góc với nhau tại O" */
const CORNER = phrase`
  ${WORD_START}(?:[Gg]óc (?:phòng|tường|nhà)|tường(?: \p{Ll}+){1,9}(?= tại))(?: (?:là|tại|ở|điểm))* ${named("corner", POINT())}${NAME_END}
`;
/** "A và B nằm trên hai mép sàn" */
const ON_FLOOR = phrase`
  ${NAME_START}${named("ends", LABELS)}[^.;,A-Z]{0,20} (?:trên|thuộc|ở) (?:\p{Ll}+ ){0,3}(?:sàn|nền|đất|chân tường)${WORD_END}
`;
/** "chung nóc nhà AB": the rest lies below. */
const RIDGE = phrase`
  ${WORD_START}[Nn]óc(?: (?:nhà|mái|lều|trại|kho|là|cạnh|đoạn))* ${named("ends", `${POINT()}${POINT()}`)}${NAME_END}
`;
const NAMES = phrase`${NAME_START}${named("names", `(?:${POINT()}){1,8}`)}${NAME_END}`;

const PRISM = phrase`
  [Ll]ăng trụ[^.;]{0,40} ${named("low", `(?:${POINT()}){3}`)}\.${named("high", `(?:${POINT()}){3}`)}${NAME_END}
`;
const TENT = /(?<!\p{L})(?:lều|trại|mái)(?!\p{L})/iu;
const TROUGH = /(?<!\p{L})(?:máng|mương)(?!\p{L})/iu;
const OTHER_SOLID = /(?<!\p{L})(?:hộp|chóp|lập phương)(?!\p{L})/iu;
const TIP = phrase`cân tại (?:đỉnh )?${named("tip", POINT())}${NAME_END}`;

/** Three walls of a prism: a tent lies on the one across from its tip, a trough is open there. */
function wallOf(text: string): Level | undefined {
  const isOnTop = TROUGH.test(text);
  const { low = "", high = "" } = first(PRISM, text) ?? {};
  const ends = [low, high].map(splitPointLabels);
  const tip = first(TIP, text)?.tip ?? "";
  const at = ends.map((corners) => corners.indexOf(tip)).find((i) => i >= 0);
  if (at === undefined || !(isOnTop || TENT.test(text)) || OTHER_SOLID.test(text)) return undefined;
  const [own, other] = ends.map((corners) => corners.filter((_, i) => i !== at)) as [string[], string[]];
  return { corners: [...own, ...other.reverse()], isOnTop };
}

export function levelIn(text: string): Level | undefined {
  if (!isStory(text)) return undefined;
  const upper = first(UPPER_FACE, text)?.face ?? first(ON_CEILING, text)?.ends;
  if (upper) return { corners: splitPointLabels(upper), isOnTop: true };
  const corner = first(CORNER, text)?.corner;
  const floor = corner ? splitPointLabels(first(ON_FLOOR, text)?.ends ?? "") : [];
  if (corner && floor.length > 1) return { corners: [...new Set([corner, ...floor])], isOnTop: false };
  const ridge = splitPointLabels(first(RIDGE, text)?.ends ?? "");
  if (ridge.length === 0) return wallOf(text);
  const names = new Set(all(NAMES, text).flatMap((one) => splitPointLabels(one.names)));
  return { corners: [...names].filter((name) => !ridge.includes(name)), isOnTop: false };
}
