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
  ${WORD_START}(?:[Mm]iệng|[Nn]ắp|[Tt]rần|[Mm]ặt trên)(?: \p{Ll}+)?${SHAPED} \(?${named("face", `(?:${POINT()}){3,6}`)}${NAME_END}
`;
/** "sàn lều BCFE", "đáy lều là hình chữ nhật BCFE", "mặt phẳng nằm ngang (ABED)", "mặt BCFE nằm trên đất" */
const LOWER_FACE = phrase`
  ${WORD_START}(?:[Ss]àn|[Nn]ền|[Đđ]áy(?= (?:lều|trại|nhà)(?!\p{L}))|mặt bàn|mặt phẳng nằm ngang)(?: \p{Ll}+)?${SHAPED} \(?${named("face", `(?:${POINT()}){3,6}`)}${NAME_END}
  |${WORD_START}[Mm]ặt(?: bên)? \(?${named("wall", `(?:${POINT()}){4}`)}${NAME_END}\)? (?:(?:là|nằm|đặt|áp|tiếp xúc) )+(?:(?:trên|sát|xuống|với) )?(?:mặt )?(?:đất|sàn|nền|bàn)${WORD_END}
`;
/** "Mái nhà có dạng hình chóp S.ABCD", and nothing is told below its ceiling ABCD. */
const ROOF = /^(?![\s\S]*(?:hộp|lăng trụ))[\s\S]*(?<!\p{L})mái(?: \p{Ll}+){0,4} hình chóp(?!\p{L})/iu;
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
/** "M, N, P, Q nằm phía dưới A, B, C, D" */
const BELOW_OTHERS = phrase`
  ${NAME_START}${named("ends", listOf(`${POINT()}${NAME_END}`, 3))}(?: (?:lần|lượt|nằm|ở))* (?:phía|bên|ngay) dưới${WORD_END}
`;
/** "chung nóc nhà AB": the rest lies below. */
const RIDGE = phrase`
  ${WORD_START}[Nn]óc(?: (?:nhà|mái|lều|trại|kho|là|cạnh|đoạn))* ${named("ends", `${POINT()}${POINT()}`)}${NAME_END}
`;
/** "Cánh cửa ABCD quay quanh bản lề là cạnh AB" */
const HINGE = phrase`
  ${WORD_START}(?:[Cc]ánh )?(?:[Cc]ửa|[Cc]ổng)${WORD_END}[^]{0,80}? (?:bản lề|trục|quanh)(?: (?:là|cạnh|trục|chứa|đường|thẳng|bản|lề))* ${named("top", POINT())}${named("foot", POINT())}${NAME_END}
`;
const LEAF = phrase`${NAME_START}${named("leaf", `(?:${POINT()}){4}`)}${NAME_END}`;
const NAMES = phrase`${NAME_START}${named("names", `(?:${POINT()}){1,8}`)}${NAME_END}`;

const END = `(?:${POINT()}){3,6}`;
const PRISM = phrase`
  [Ll]ăng trụ[^.;]{0,40} ${named("low", END)}\.${named("high", END)}${NAME_END}
`;
const HEAP = /(?<!\p{L})(?:lều|trại|mái|đê|đập|kè|mặt (?:trước|tiền))(?!\p{L})/iu;
const TROUGH = /(?<!\p{L})(?:máng|mương|kênh|rãnh|hào)(?!\p{L})/iu;
const OTHER_SOLID = /(?<!\p{L})(?:hộp|chóp|lập phương)(?!\p{L})/iu;
const POOL = /(?<!\p{L})(?:hồ|bể)(?: bơi)?(?!\p{L})/iu;
/** "thang vuông tại A và D": between both depths of a pool */
const SQUARE_SIDE = phrase`
  thang vuông(?: (?:${POINT()}){4})?,? (?:có )?(?:(?:vuông|ở|tại|hai|đỉnh) )+${named("one", POINT())} và ${named("other", POINT())}${NAME_END}
`;
/** "cân tại A", "AB = AC = 2 m" */
const TIP = phrase`
  cân tại (?:đỉnh )?${named("tip", POINT())}${NAME_END}
  |${NAME_START}${named("start", POINT())}${POINT()} = \k<start>${POINT()}${NAME_END}
`;
const SIDE = named("side", `${POINT()}${POINT()}`);
const WIDER = phrase`đáy lớn(?: là)? ${SIDE}${NAME_END}`;
/** "Cạnh AB = 6 m nằm trên mặt đất" */
const BELOW = phrase`
  ${NAME_START}${SIDE}${NAME_END}[^.;A-Z]{0,24} nằm (?:ngang${WORD_END}|(?:ngang )?trên (?:mặt )?(?:đất|sàn|nền|sân)${WORD_END})
`;

/**
 * A prism lies on one of its walls: a tent on the one across from its tip, a dike on the wider side of its ends. Troughs, ditches and pools are
 * open there.
 */
function wallOf(text: string): Level | undefined {
  const { low = "", high = "" } = first(PRISM, text) ?? {};
  const ends = [low, high].map(splitPointLabels);
  if (ends[0]!.length < 3 || ends[0]!.length !== ends[1]!.length || OTHER_SOLID.test(text)) return undefined;
  const isOnTop = TROUGH.test(text);
  const below = first(BELOW, text)?.side;
  const wider = isOnTop || HEAP.test(text) ? first(WIDER, text)?.side : undefined;
  const { tip = "", start = "" } = (isOnTop || HEAP.test(text) ? first(TIP, text) : undefined) ?? {};
  const { one = "", other = "" } = (POOL.test(text) && first(SQUARE_SIDE, text)) || {};
  for (const [i, own] of ends.entries()) {
    const at = own.indexOf(tip || start);
    // Of a tent with walls the floor lies across from its tip, too.
    const isAcross = own.length % 2 > 0 && at >= 0;
    const middle = at + (own.length + 1) / 2;
    const side = isAcross
      ? [middle - 1, middle].map((place) => own[place % own.length]!)
      : splitPointLabels(below ?? wider ?? one + other);
    const places = side.map((corner) => own.indexOf(corner));
    if (places.length !== 2 || places.includes(-1)) continue;
    const across = places.map((place) => ends[1 - i]![place]!);
    return {
      corners: [...side, ...across.reverse()],
      isOnTop: (isOnTop || one !== "") && !(below && !isAcross),
    };
  }
  return undefined;
}

/** Doors hang upright: the lower end of their hinge and what is next to it lie level. */
function sillOf(text: string): Level | undefined {
  const { top = "", foot = "" } = first(HINGE, text) ?? {};
  const leaves = foot ? all(LEAF, text).map(({ leaf }) => splitPointLabels(leaf)) : [];
  const ends = leaves.flatMap((corners) => {
    const at = corners.indexOf(foot);
    const beside = [corners.at(at - 1)!, corners[(at + 1) % 4]!];
    return at >= 0 && beside.includes(top) ? beside.filter((corner) => corner !== top) : [];
  });
  const corners = [...new Set([foot, ...ends])];
  return corners.length > 2 ? { corners, isOnTop: false } : undefined;
}

export function levelIn(text: string): Level | undefined {
  if (!isStory(text)) return undefined;
  const sill = sillOf(text);
  if (sill) return sill;
  const upper = first(UPPER_FACE, text)?.face ?? first(ON_CEILING, text)?.ends;
  if (upper) return { corners: splitPointLabels(upper), isOnTop: !ROOF.test(text) };
  const { face, wall } = first(LOWER_FACE, text) ?? {};
  const lower = face || wall || first(BELOW_OTHERS, text)?.ends;
  if (lower) return { corners: splitPointLabels(lower), isOnTop: false };
  const corner = first(CORNER, text)?.corner;
  const floor = corner ? splitPointLabels(first(ON_FLOOR, text)?.ends ?? "") : [];
  if (corner && floor.length > 1) return { corners: [...new Set([corner, ...floor])], isOnTop: false };
  const ridge = splitPointLabels(first(RIDGE, text)?.ends ?? "");
  if (ridge.length === 0) return wallOf(text);
  const names = new Set(all(NAMES, text).flatMap((one) => splitPointLabels(one.names)));
  return { corners: [...names].filter((name) => !ridge.includes(name)), isOnTop: false };
}

/** "Cột cờ OA dựng vuông góc với sân trường", "dây OA có phương thẳng đứng", "lều cao AH = 2 m" */
const UPRIGHT = phrase`
  ${NAME_START}${named("mast", `${POINT()}${POINT()}`)}${NAME_END}
    (?: (?:được|có|phương|dựng|đứng|đặt|trồng|cắm|treo|căng)(?!\p{L})){0,3} (?:
        thẳng đứng|vuông góc với (?:mặt )?(?:đất|sân|sàn|nền)
      )${WORD_END}
  |${WORD_START}(?:[Ll]ều|[Cc]ột|[Tt]háp|[Cc]ây|[Nn]hà) (?:chiều )?cao ${named("high", `${POINT()}${POINT()}`)}${NAME_END}
`;
const HANGS = /(?<!\p{L})(?:xích đu|con lắc|treo)(?!\p{L})/iu;

/** The two ends of what stands upright; `hangs`: the first is on top. */
export function uprightIn(
  text: string,
): { readonly names: readonly string[]; readonly hangs: boolean } | undefined {
  const { mast, high } = first(UPRIGHT, text) ?? {};
  const names = splitPointLabels(mast || high || "");
  return names.length === 2 ? { names, hangs: HANGS.test(text) } : undefined;
}
