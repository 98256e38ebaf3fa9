/** What a story tells in words that no frame reads, and where its figure shows that already: then nothing is lost. */
import type { Shape, Story } from "./story";
import { has, type Item, textOf } from "./words";

interface Left {
  readonly item: Item;
  readonly next?: Item | undefined;
  readonly story: Story;
  readonly sentence: readonly Item[];
  readonly isQuestion: boolean;
  /** The shapes that this sentence has told */
  readonly fresh: readonly Shape[];
}
type IsShown = (left: Left) => boolean;

const some =
  (isSo: (shape: Shape) => boolean): IsShown =>
  ({ story }) =>
    story.shapes.some(isSo);
const says =
  (words: RegExp): IsShown =>
  ({ sentence }) =>
    words.test(textOf(sentence));
const hasDiagonal: IsShown = ({ story }) =>
  story.lines.some(({ measure }) => measure.name === "đường chéo") ||
  story.shapes.some(({ place }) => place === "across");
const isAt = (places: RegExp): IsShown => some(({ place }) => places.test(place));
const HAS_RAIL = some(({ hasRail }) => !!hasRail);
const PARTED = some(({ parts, split, cell }) => !!parts || !!split || !!cell);

/** By the sign of an item, or by its very words */
const SHOWN: readonly (readonly [words: RegExp, ...isShown: readonly IsShown[]])[] = [
  // "chung một cạnh 3,2 cm": known already; "Hỏi nó có đặt vừa vào ô tủ rộng 1,2 m không?"
  [
    /^size$/,
    ({ story, item }) => story.conditions.some(({ sum, is }) => sum.length === 1 && is === item.value),
    ({ isQuestion, item, sentence }) =>
      isQuestion && (item.name === "area" || /(?<!\p{L})có(?!\p{L}).* không(?:$| )/u.test(textOf(sentence))),
  ],
  // "dán chồng lên nhau sao cho tâm trùng nhau", "hai hình tròn cắt nhau, tâm cách nhau 4 m"
  [
    /^(?:chồng|cắt nhau|gặp nhau|lồng vào nhau)$/u,
    some(({ place, apart }) => !!apart || /^(?:concentric|touching)$/.test(place)),
  ],
  [
    /^split$/,
    ({ sentence }) => has(sentence, "fence") || has(sentence, "tile"),
    PARTED,
    isAt(/^(?:largest|corner|across)$/),
    some(({ name }) => name === "thang vuông"),
  ],
  // "cắt ở bốn góc bốn hình vuông rồi gấp lại thành một cái hộp", "một hộp được gấp từ tấm bìa hình chữ nhật"
  [/^gấp$/u, isAt(/^corner$/), says(/gấp từ/u)],
  // "gấp theo đường chéo", "đi tắt theo đường chéo từ góc này sang góc đối diện", "chạy xiên qua thửa ruộng"
  [
    /^(?:gấp(?: đôi)?|góc|đối diện|đường thẳng|đoạn thẳng|nối|vạch|song song|lệch|xiên)$/u,
    hasDiagonal,
    HAS_RAIL,
  ],
  [/^vạch$/u, some(({ kind, split }) => kind.form === "disc" || !!split)],
  // "trên bản vẽ tỉ lệ 1 : 200"
  [/^share$/, ({ next }) => next?.sign === "stop"],
  [
    /^trung điểm$/u,
    ({ story }) => story.spots.length > 0,
    some(({ hasMiddles, name }) => !!hasMiddles || /^(?:thoi|hình diều)$/u.test(name)),
  ],
  [/^thẳng hàng$/u, ({ fresh }) => fresh.length > 2],
  // "hai cổng đối diện nhau qua tâm"
  [/^đối diện$/u, ({ sentence }) => has(sentence, "through"), PARTED],
  // "nối với nhau ở hai đầu bởi hai nửa đường tròn"
  [
    /^nối$/u,
    some(({ apart }) => !!apart),
    ({ story }) => story.isRoped,
    some(({ hasMiddles, place }) => !!hasMiddles || /^(?:ends|top)$/.test(place)),
  ],
  // "mỗi đồng xu tiếp xúc với đồng ở giữa", "bốn góc khăn chạm mép bàn"
  [
    /^(?:tiếp xúc|chạm)$/u,
    isAt(/^(?:touching|wreath|largest|next)$/),
    some(({ hasWalls, post }) => !!hasWalls || !!post),
  ],
  // "đặt sát góc sân"
  [/^góc$/u, some(({ hasWalls }) => !!hasWalls)],
  // "mở rộng về mỗi phía 2 m", "cắt bớt một dải đất"
  [/^(?:grow|shrink)$/, isAt(/^(?:ring|changed|across|top|ends)$/)],
  [
    /^(?:path|vạch)$/u,
    isAt(/^ring$/),
    ({ story }) => story.lines.some(({ measure: { name } }) => /^(?:đường chéo|cao)$/u.test(name)),
  ],
  [
    /^(?:xếp|ghép) thành$/u,
    some(({ cell, parts, place }) => !!cell || !!parts || /^(?:middle|largest|next)$/.test(place)),
  ],
  // "chia thành 6 ngăn bằng các vách ngăn", "Ngăn để ti vi của một chiếc tủ"
  [/^(?:path|square|through|stuff|ngăn|vạch|song song)$/u, PARTED],
  [/^ngăn$/u, ({ sentence, item }) => sentence.findIndex(({ at }) => at === item.at) === 0],
  // "4 lỗ cách đều nhau", "khẩu hiệu cách đều hai đầu tường"
  [/^(?:apart|evenly)$/, isAt(/^middle$/), PARTED],
];

export const isShown = (left: Left): boolean =>
  SHOWN.some(
    ([words, ...checks]) =>
      words.test(left.item.sign === "geometry" ? left.item.text : left.item.sign) &&
      checks.some((isSo) => isSo(left)),
  );
