/** Planes of everyday life: boards of a shelf that lines go through, and the corner of a room, where two walls and the floor meet. */

import { splitPointLabels } from "../text/labels";
import { all, cap, first, named, phrase, rewrite } from "../text/phrase";
import { countOf } from "../text/proportions";
import { LABEL } from "../text/say";
import { storyOf } from "./told-sizes";

const COUNTS = ["hai", "ba", "bốn"];
const BOARDS = phrase`
  (?<!\p{L})${named("count", COUNTS.map(cap).join("|"))}
    (?=(?: \p{Ll}+){0,6} (?:tấm|ván|tầng|sàn|kệ|ngăn|bậc|kính|nền|mái|trần|phẳng)(?!\p{L}))(?: (?!không|với)\p{Ll}+){1,9} song song(?!\p{L})
`;
const ROW = `${LABEL}(?:, ${LABEL}){1,3}`;
/** "Hai thanh sắt cắt ba tấm ván lần lượt tại A, B, C và D, E, F" */
const HITS = phrase`
  (?<!\p{L})(?:tại|ở|là)(?: (?:các )?điểm)? ${named("one", ROW)}(?:;|,)?(?: và)?(?: \p{Ll}+){0,14} ${named("other", ROW)}(?![\p{L}\d'])
`;
/** "Hai đường thẳng d và d' cắt ba mặt phẳng" */
const CALLED = phrase`đường thẳng ${named("a", "[a-zΔ]\\d?'?")}(?:,| và)(?: đường thẳng)? ${named("b", "[a-zΔ]\\d?'?")}(?![\p{L}\d'])`;
const SENTENCES = /(?<=[.?!])\s+/u;

function tellBoards(text: string): string {
  const count = countOf(first(BOARDS, text)?.count ?? "") ?? 0;
  const hits = first(HITS, text);
  const lines = hits ? [hits.one, hits.other].map(splitPointLabels) : [];
  if (count < 2 || lines.length < 2 || lines.some((row) => row.length !== count)) return text;
  const names = ["(P)", "(Q)", "(R)", "(T)"].slice(0, count);
  const planes = names.join(", ");
  // The first of them lies lowest.
  const met = /từ trên xuống/u.test(text) ? names.toReversed().join(", ") : planes;
  const sentences = text.split(SENTENCES);
  const last = sentences.findLastIndex((sentence) => first(HITS, sentence));
  const { a = "a", b = "b" } = first(CALLED, text) ?? {};
  const cut = ([line, row]: readonly [string, readonly string[]]) =>
    `Đường thẳng ${line} cắt ${met} lần lượt tại ${row.join(", ")}.`;
  return [
    `Cho ${COUNTS[count - 2]} mặt phẳng ${planes} song song với nhau.`,
    cut([a, lines[0]!]),
    cut([b, lines[1]!]),
    ...(count === 3 && /cách đều/u.test(text)
      ? [`${lines[0]![1]} là trung điểm của ${lines[0]![0]}${lines[0]![2]}.`]
      : []),
    ...sentences.slice(last + 1),
  ].join(" ");
}

const WALLS =
  "(?:cả )?[Hh]ai (?:bức |mặt )?(?:tường|vách)(?: (?:phòng|nhà|kề nhau|liền kề|vuông góc(?: với nhau)?))*";
const LEVEL = "(?:mặt )?(?:sàn|nền|trần|đất)(?: (?:phòng|nhà))?";
/** "hai bức tường và nền nhà", "trần và hai bức tường" */
export const WALLS_AND_FLOOR = `(?:${WALLS}(?:,| và|, và)(?: với)? ${LEVEL}|${LEVEL}(?:,| và|, và)(?: với)? ${WALLS})(?!\\p{L})`;
const CORNER = phrase`
  ${WALLS_AND_FLOOR}|${cap("ba")} (?:đường )?(?:mép|cạnh|gờ|giao tuyến)[^.;]{0,30} (?:phòng|tường)(?!\p{L})
`;
const EDGE = phrase`(?<![\p{L}\d'])${named("corner", LABEL)}${named("other", LABEL)}(?![\p{L}\d'])`;
const PANE = phrase`tam giác ${named("pane", `(?:${LABEL}){3}`)}(?![\p{L}\d'])`;
const SIZED = phrase`(?:${LABEL}){2}~=[^;.]*?\d~(?:[cd]?m|mm)(?!\p{L})`;

function tellCorner(text: string): string {
  if (!CORNER.test(text)) return text;
  const edges = all(EDGE, text);
  const own = edges.map(({ corner }) => corner);
  const corner = own.find(
    (one) => new Set(edges.filter((edge) => edge.corner === one).map(({ other }) => other)).size > 2,
  );
  if (!corner) return text;
  const ends = [...new Set(edges.filter((edge) => edge.corner === corner).map(({ other }) => other))];
  const isOf = (sentence: string) =>
    /tường|phòng|mép|giao tuyến|vách/u.test(sentence) && !/\?|^Tính/u.test(sentence);
  const rest = text
    .split(SENTENCES)
    .flatMap((sentence) =>
      isOf(sentence) ? all(SIZED, sentence).map((size) => `${size.text}.`) : [sentence],
    );
  // "Người ta lắp một tấm kính hình tam giác ABC"
  const panes = new Set(all(PANE, text).map(({ pane }) => pane));
  const drawn = [...panes].filter((pane) => splitPointLabels(pane).every((end) => ends.includes(end)));
  return [
    `${ends.map((end) => corner + end).join(", ")} đôi một vuông góc.`,
    ...drawn.map((pane) => `Vẽ tam giác ${pane}.`),
    ...rest,
  ].join(" ");
}

/** "nền là hình chữ nhật ABCD, trần là hình chữ nhật EFGH" */
const ROOM = phrase`
  (?:${cap("nền")}|${cap("sàn")}|${cap("đáy")})(?: \p{Ll}+)? (?:là |có dạng )?(?:một )?hình (?:chữ nhật|vuông) ${named("floor", `(?:${LABEL}){4}`)}
    (?:,| và) (?:trần|mái|nắp|miệng)(?: \p{Ll}+)? (?:là |có dạng )?(?:một )?(?:hình (?:chữ nhật|vuông) )?${named("ceiling", `(?:${LABEL}){4}`)}(?![\p{L}\d'])
`;
const tellBox = (text: string): string =>
  rewrite(text, ROOM, ({ floor, ceiling }) => `dạng hình hộp chữ nhật ${floor}.${ceiling}`);

const SIZE = "\\d+(?:,\\d+)?~k?m(?!\\p{L})";
const QUARTER = "(?:về )?(?:phía|hướng) (?:chính )?(?:đông|tây|nam|bắc)(?!\\p{L})";
const STEP = `(?:${SIZE} ${QUARTER}|${QUARTER} ${SIZE})`;
/** "cách điểm xuất phát 60 m về phía nam và 80 m về phía đông, đồng thời cách mặt đất 75 m" */
const IN_TWO_WAYS = phrase`${STEP}(?:,| và|, và) ${STEP}[^.;]{0,60} (?:cách mặt đất|(?:ở )?độ cao)[^.;]{0,20} ${SIZE}`;
/** Then axes tell best where everything is. */
const AXES =
  " Chọn hệ trục tọa độ Oxyz với gốc O đặt tại điểm xuất phát, mặt phẳng (Oxy) trùng với mặt đất, trục Ox hướng về phía nam, trục Oy hướng về phía đông, trục Oz hướng thẳng đứng lên trời.";

export function tellPlanes(typed: string, mode?: string): string {
  if (mode === "2d") return typed;
  const text = storyOf(typed);
  if (IN_TWO_WAYS.test(text) && !/Ox|trục/u.test(text)) return typed + AXES;
  const told = tellBox(tellBoards(tellCorner(text)));
  return told === text ? typed : told;
}
