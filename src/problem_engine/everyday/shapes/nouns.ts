/** What the things of a story are called: "tấm ảnh nhỏ" and "bức ảnh" speak of an "ảnh", "bánh sau" of another one than "bánh trước". */
import type { Item } from "./words";

export interface Noun {
  /** Of its items the first, and the first behind it */
  readonly from: number;
  readonly to: number;
  /** "vườn" of "khu vườn" */
  readonly head: string;
  readonly words: ReadonlySet<string>;
  /** Which of several it is, as far as that is told */
  readonly which?: "first" | "second";
  /** "chiều dài của vườn" speaks of a garden, but "vườn của trường" is no school, and "bánh xe đạp" or "đĩa bằng giấy" nothing else. */
  readonly isOwner: boolean;
  /** "một tủ sách", "những thanh gỗ": nobody has spoken of it before. */
  readonly isNew: boolean;
  /** "mỗi vòi", "mỗi hình" */
  readonly isEach: boolean;
}

/** These stand before what is meant, or for it: "mảnh thứ hai". */
const CLASSES = new Set(
  "cái chiếc tấm mảnh khu thửa miếng bức cuốn viên ngôi căn mặt khoảng vùng đám bãi lô tờ thanh quả con cây khoanh hình loại kiểu cỡ màn ô".split(
    " ",
  ),
);
/** Words that name no thing */
const OTHERS = new Set(
  (
    "có là dạng được và với ta cho của bạn bác chú cô ông bà anh chị em mẹ thầy bố người họ ai nội ngoại nhất nhỏ lớn kia đó này ấy thứ chứng minh vẽ lần lượt đều đặt " +
    "nhau độ theo công thức để muốn cần định phải đang sẽ đã bị vào ra lên xuống từ đến tới ở tại thì mà nên sao nếu khi sau trước rồi lại cũng chỉ còn " +
    "trồng lát lợp mua dùng may dán gắn treo phủ đổ nằm đứng chạy đi nhìn thấy đo vừa đúng gần khoảng rất thêm nữa cùng một mỗi các những cả tất nào gì " +
    "không nó phần ngoài làm thành bởi do như xếp sơn tô trải đậy lắp chứa bán mở bao gồm nhận dành tạo vì nhưng hay hoặc qua giống khổ giá chung riêng nhịp"
  ).split(" "),
);
export const isNoun = (word: string): boolean => !OTHERS.has(word);

const FIRST = "nhỏ|bé|(?<=cỡ |loại )(?:vừa|thường)|trong|trước|trái|thứ nhất";
const SECOND = "lớn|to|ngoài|sau|phải|thứ hai|kia|còn lại";
/** "tấm ảnh nhỏ", "mảnh thứ hai", "bán kính lớn" */
export function whichIn(text: string): Noun["which"] {
  const found = new RegExp(`^(?:\\p{Ll}+ ){0,2}?(?:(${FIRST})|(?:${SECOND}))(?!\\p{L})`, "u").exec(text);
  return found ? (found[1] ? "first" : "second") : undefined;
}

/** "khung ảnh" is no picture. */
const THINGS = /^(?:rim|path|gate|window|stuff)$/;

/** Names of people tell nothing. */
export function nounsIn(items: readonly Item[]): readonly Noun[] {
  const found: Noun[] = [];
  let from = -1;
  for (let i = 0; i <= items.length; i += 1) {
    const item = items[i];
    const isPart =
      !!item &&
      (THINGS.test(item.sign) || (item.sign === "word" && isNoun(item.text) && !/\p{Lu}/u.test(item.text)));
    if (isPart && from < 0) from = i;
    if (isPart || from < 0) continue;
    const words = items.slice(from, i).map(({ text }) => text);
    const head = words.find((word) => !CLASSES.has(word)) ?? words[0]!;
    const behind = items.slice(from + 1, i + 3).map(({ text }) => text);
    const which = whichIn(behind.join(" "));
    const lead = items[from - 1];
    // "Bánh xe lớn của một chiếc máy kéo"
    const before = items.slice(0, from).filter(({ sign }) => sign !== "count");
    const isWhole = before.at(-1)?.text === "của" && before.some(({ sign }) => sign === "shape");
    // "Mặt cắt ngang của đường hầm là …"
    const isCut = items[from - 2]?.sign === "idle";
    const isOwner = (lead?.text === "của" && !isCut) || isWhole || /^(?:shape|equal)$/.test(lead?.sign ?? "");
    const isNew = lead?.sign === "count" || lead?.text === "những";
    const isEach = lead?.text === "mỗi";
    found.push({ from, to: i, head, words: new Set(words), isOwner, isNew, isEach, ...(which && { which }) });
    from = -1;
  }
  return found;
}

/** "bánh răng" of "hai bánh răng", which tells its shape, too */
export const nounOf = (text: string, which?: Noun["which"]): Noun | undefined =>
  /^(?:hình|đường|nửa|tam|tròn|vuông|chữ|elip|lục|ngũ|tứ|bát)/u.test(text)
    ? undefined
    : {
        from: -1,
        to: -1,
        head: text.split(" ")[0]!,
        words: new Set(text.split(" ")),
        isOwner: false,
        isNew: false,
        isEach: false,
        ...(which && { which }),
      };

/** "hình thứ nhất", "loại nhỏ": it only tells which one. */
export const isClass = ({ words }: Noun): boolean => [...words].every((word) => CLASSES.has(word));

/** Whether `noun` can mean what `other` has told of */
export function areOne(noun: Noun, other: Noun): boolean {
  const isClass = CLASSES.has(noun.head);
  return isClass ? other.words.has(noun.head) : noun.head === other.head;
}
