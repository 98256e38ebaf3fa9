/** An open book, a panel on its stand: flat things of which nothing but their angle is told. Books draw them as rectangles in space. */
import { named, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { DEGREES } from "./telling";

const BOOK =
  "(?:(?:[Qq]uyển|[Cc]uốn) (?:sách|vở|sổ|truyện|tạp chí|album)|[Ll]aptop|[Mm]áy tính xách tay|[Tt]ấm thiệp)";
const OPENED = phrase`^(?=[^.;]{0,60}(?:[Mm]ở|[Gg]ập))[^.;,\d]{0,40}${BOOK}[^.;\d]{0,70} ${DEGREES}`;
const GROUND = "(?:mặt )?(?:đất|sàn|nền|bàn|phẳng nằm ngang|phẳng ngang)";
const LEANING = phrase`
  ^(?=[^.;]{0,80}(?:nghiêng|tạo|hợp))[^.;,\d]{0,20}[Tt]ấm (?:pin|kính|bảng|bìa|tôn|biển)
    (?=[^.;]{0,90} ${GROUND}(?!\p{L}))[^.;\d]{0,70} ${DEGREES}${named("behind", "[^.;\\d]{0,40}")}
`;

/** Where points or lengths are told, too, they say more of the figure. */
const isBare = (text: string) =>
  !/(?<!\p{L})[A-Z](?!\p{L})|[A-Z]{2}/u.test(text) && text.match(/\d+(?:[.,]\d+)?/gu)?.length === 1;
export const isOfSheets = (text: string): boolean =>
  isBare(text) && (OPENED.test(text) || LEANING.test(text));

export const SHEETS: Repair = {
  example:
    "Một quyển sách mở ra tạo thành góc 120° → Trong không gian, cho hai hình chữ nhật ABCD và ABEF, góc CBE bằng 120°, BC = BE",
  apply(text) {
    if (!isBare(text)) return text;
    const opened = rewrite(
      text,
      OPENED,
      ({ size }) => `Trong không gian, cho hai hình chữ nhật ABCD và ABEF, góc CBE bằng ${size}°, BC = BE`,
    );
    return rewrite(
      opened,
      LEANING,
      ({ size }) =>
        `Cho hình chữ nhật ABCD có AB nằm trên mặt đất, mặt phẳng (ABCD) tạo với mặt đất góc ${size}°`,
    );
  },
};
