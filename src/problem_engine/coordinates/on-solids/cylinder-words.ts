/** Things that are cylinders, and solids made of several, in the words of `coordinates/space`. */
import { first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";
import { SOLID } from "./shape-words";

/**
 * These words are dropped, together with OF_WHAT, only when a solid follows at once: "Một khối gỗ
 * dạng hình trụ" loses "khối gỗ dạng" and keeps "Một hình trụ".
 */
const THING = words(
  "(?:khối|khúc|thanh|lon|hộp|bồn|bể|cốc|ly|thùng|chai|lọ|ống|cột|bình|chậu|xô|bánh|cây|chi tiết|phần|dụng cụ|hầm|tháp|silo|téc|nồi|giếng|trống|que|cuộn|viên|đoạn|ngọn|cái|chiếc)",
);
/** "nước ngọt", "gỗ có dạng", but nothing that tells where it lies or how much of it there is */
const OF_WHAT = `(?: ${words("(?!nửa|trong|ngoài|trên|dưới|và|gồm|nội|ngoại|hình|khối|mái|một|hai|chứa đầy|là|bị|của|đặt)")}\\p{Ll}{1,7}){0,5}`;

/**
 * Needs bare labels in brackets, as "(O) và (O')", at most 40 characters apart with no dot or
 * semicolon between them. "(O; 3) và (O'; 3)" doesn't match, and then the centres or the axis must
 * give the names, as "chiều cao OO'" does.
 */
const CIRCLES = phrase`\(${named("one", LABEL)}\)[^.;]{0,40}?\(${named("other", LABEL)}\)`;
const CENTRES = say`tâm (?:(?:của )?hai đáy )?(?:lần lượt )?(?:là )?${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}${END}`;
const AXIS = say`(?:trục|chiều cao) ${named("one", LABEL)}${named("other", LABEL)}${END}`;
/** The centres of both circles of the cylinder. */
const basesIn = (text: string) => first(CIRCLES, text) ?? first(CENTRES, text) ?? first(AXIS, text);

/** What touches the side by itself */
const BALL = say`(?:hình|mặt|khối|quả) cầu${END}|quả bóng${END}`;

/**
 * A replacement may look beyond its own match, at the whole text. The row for parallel chords does
 * so to see whether "theo" stands right before it: then both chords stay a pair, otherwise each is
 * told alone. Sizes are moved behind the names, so that "AB = 12" becomes a statement of its own
 * and doesn't part the names from each other.
 */
export const CYLINDER_WORDS: readonly Repair[] = [
  repair(
    "Một khối gỗ dạng hình trụ → Một hình trụ",
    say`(?<!\p{L})${THING}${OF_WHAT} (?=${SOLID}${END})`,
    "",
  ),
  repair(
    "trục OO', tiện thành hai hình nón có chung đỉnh I, đáy là hai đáy → trục OO', tiện một hình nón đỉnh I, đáy là đường tròn (O). một hình nón đỉnh I, đáy là đường tròn (O')",
    say`(?:(?:vật|khối|gồm|thành|ra|một|đồ chơi) )*hai hình nón(?: bằng nhau)? (?:có )?(?:chung )?đỉnh(?: chung)?(?: là)? ${named("apex", LABEL)}${END}${named("where", "(?: là [^.;,]{3,30})?")},? (?:và )?(?:(?:có|hai) )*đáy (?:lần lượt )?là (?:hai )?(?:mặt )?đáy(?: của (?:hình trụ|khúc gỗ|khối gỗ|khối trụ))?${END}`,
    ({ text, apex, where }, whole) => {
      // The matched words say only "hai đáy"; the names of the two circles stand elsewhere, so the
      // whole text is searched.
      const bases = basesIn(whole);
      // Without both names neither cone could be given its base, so the words stay as they were.
      if (!bases) return text;
      const cone = (base: string) => `một hình nón đỉnh ${apex}, đáy là đường tròn (${base})`;
      return `${where && `${apex}${where}. `}${cone(bases.one)}. ${cone(bases.other)}`;
    },
  ),
  repair(
    "Người ta khoét bên trong khối gỗ đó một hình nón → , một hình nón",
    say`(?:,|và)? ?(?:(?:người ta|người thợ|bị|được|đã) )*(?:(?:khoét|đục|tiện|gọt|khoan)${END}(?: (?:bỏ|đi|ra|thành|rỗng)${END}){0,2}|(?:lấy|cắt) (?:bỏ|đi|ra))(?: (?:bên )?trong)?(?: (?:khối|khúc) (?:gỗ|trụ|đá|nhôm|thép))?(?: (?:này|đó|ấy|trên))?(?= (?:(?:một )?phần )?(?:có dạng |dạng )?(?:một )?(?:hình|khối) (?:nón|trụ)${END})`,
    ",",
  ),
  repair(
    "phía trên là một hình nón → một hình nón",
    say`(?:ở )?(?:phía|bên|phần) (?:trên|dưới) (?:là|có) (?=(?:một )?${SOLID}${END})|(?<=(?:nón|trụ|đỉnh ${LABEL})) (?:(?:nằm|ở|đặt|gắn|úp|chồng) ){0,2}(?:phía|bên) (?:trên|dưới)${END}`,
    "",
  ),
  repair(
    "nội tiếp hình nón, đáy trên có tâm I nằm trên mặt xung quanh → nội tiếp hình nón, đáy trên có tâm I",
    say`(?:và )?(?:có )?(?:(?:viền|đường tròn)(?: biên)? )?(?:nằm trên|thuộc|tiếp xúc với) mặt (?:xung quanh|nón)${END}(?: (?:của )?(?:hình nón|\([A-Z]\)))?(?! tại)`,
    ({ text }, whole) => {
      // A ball can touch the side without its rim lying on it, so "tiếp xúc" is kept as told when
      // the text speaks of a ball.
      if (/tiếp xúc/iu.test(text) && BALL.test(whole)) return text;
      // For the rim of a solid, lying on the side amounts to being inscribed in the cone. The
      // words are dropped when "nội tiếp" is already told somewhere in the text, and replaced by
      // it when not.
      return /nội tiếp/iu.test(whole) ? "" : ", nội tiếp hình nón";
    },
  ),
  repair(
    "hai dây song song AB = 12 và CD = 16 → dây AB, dây CD, AB = 12, CD = 16, AB song song với CD, AB và CD",
    say`hai dây(?: cung)? song song ${run("one", 2)}${named("long", "(?: ?= ?(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?)?")} và ${run("other", 2)}${named("more", "(?: ?= ?(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?)?")}`,
    ({ one, long, other, more, at }, whole) =>
      // "cắt hai đáy theo hai dây": one in each
      `${/theo $/u.test(whole.slice(0, at)) ? `hai dây ${one} và ${other}` : `dây ${one}, dây ${other}`}${long && `, ${one}${long}`}${more && `, ${other}${more}`}, ${one} song song với ${other}, ${one} và ${other}`,
  ),
  repair(
    "AB = 10 là đường kính của (O) → AB = 10, AB là đường kính của (O)",
    say`${run("line", 2)} ?= ?${named("size", "(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?")} là (?=(?:một )?(?:đường kính|bán kính|sườn|đường sinh|dây))`,
    ({ line, size }) => `${line} = ${size}, ${line} là `,
  ),
];
