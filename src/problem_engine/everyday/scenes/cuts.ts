/** Solids that are sawn, lifted or put together, as geometry: "một nhát cưa phẳng đi qua M" is a plane through M. */
import { NAME_END, TWO_POINTS as PAIR, POINT } from "../../text/labels";
import { all, cap, type Found, first, listOf, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const FACE = `(?:${POINT()}){3,6}${NAME_END}`;
/**
 * Gives a bare alternation with no group around it, so the caller must add the parentheses or the
 * bars would split the whole pattern.
 */
const either = (words: string): string => words.split("|").map(cap).join("|");
/**
 * The unit may be missing. The lookahead keeps the first letter of a following word, as in "một",
 * from being read as metres.
 */
const SIZE = "\\d[\\d.,]*~(?:[cd]?m(?!\\p{L}))?";
const ON = "(?:trên|ở|tại|qua) (?:cạnh )?";
/**
 * NAME_END closes the edge before the words for the point begin, so the pattern starts right
 * behind a pair: "BC ở N" or "BC, tại điểm N".
 */
const AT = `${NAME_END},? (?:(?:đúng|ngay) )?(?:ở|tại) (?:điểm )?`;
const BASE = phrase`${POINT()}\.${named("face", FACE)}`;
/**
 * Reads one item of the list that the "lộ ra" repair has matched whole. Both are built from ON and
 * AT, and they have to stay in step or items would drop out of the rewritten sentence.
 */
const EACH = phrase`${ON}${named("edge", PAIR)}${AT}${POINT("name")}`;

const CM = "~(?:[cd]?m|mm)?(?!\\p{L})";
/**
 * A whole number or one with a decimal comma, caught under the given name with the unit left
 * outside the group, so that foldBox can turn it into a number.
 */
const side = <Name extends string>(name: Name) => `${named(name, "\\d+(?:,\\d+)?")}${CM}` as const;
/**
 * A lazy stretch that cannot step over a digit, so the next number in the text is the one that
 * gets caught. It crosses a full stop or semicolon only if the next sentence opens with one of the
 * listed words.
 */
const WORDS = (most: number) => `(?:[^.;\\d]|[.;](?= (?:Người|Bạn|Ta|Em|Bác|Cắt))){0,${most}}?` as const;
/** "Từ tấm bìa hình vuông cạnh 30 cm, cắt ở bốn góc bốn hình vuông cạnh 5 cm rồi gấp thành hộp" */
const OPEN_BOX = phrase`
  (?<=(?:^|[.;:?])~)(?!\s)[^.;\d]{3,60}?hình (?:vuông|chữ nhật)${WORDS(30)}${side("long")}
    (?:(?:~[×x,]~|${WORDS(20)})${side("wide")})?${WORDS(40)}${cap("cắt")}(?=[^;]{3,120}góc)${WORDS(110)}hình vuông
    ${WORDS(40)}${side("cut")}${WORDS(90)} (?:hộp|thùng|khay)${WORD_END}(?: (?!có|dạng|hình)\p{Ll}+){0,3}
    (?:(?: (?:có|dạng|là)){0,2} hình hộp chữ nhật)?${named("name", `(?: ${FACE.replace(NAME_END, "")}\\.${FACE})?`)}
    (?:,? có (?:mặt )?đáy (?:là )?${FACE})?
`;
/** "Gấp một hộp ABCD.MNPQ từ tấm bìa 30 cm × 20 cm, bằng cách cắt ở bốn góc bốn hình vuông cạnh 5 cm" */
const BOX_OF = phrase`
  (?<=(?:^|[.;:?])~)(?!\s)[^.;\d]{3,60}? (?:hộp|thùng|khay)${WORD_END}[^.;\d]{0,40}?
    ${named("name", `(?: ${FACE.replace(NAME_END, "")}\\.${FACE})?`)} (?:từ|bằng) [^.;\d]{3,40}hình (?:vuông|chữ nhật)
    ${WORDS(30)}${side("long")}(?:(?:~[×x,]~|${WORDS(20)})${side("wide")})?${WORDS(40)}${cap("cắt")}(?=[^;]{3,120}góc)
    ${WORDS(110)}hình vuông${WORDS(40)}${side("cut")}
`;
/**
 * Each corner square takes its side off both ends of an edge and becomes the height. A sheet of 30
 * by 20 with a cut of 5 gives 20 by 10 by 5.
 */
const foldBox = ({ long, wide, cut, name }: Found<"long" | "wide" | "cut" | "name">): string => {
  // A square sheet names one side, which then serves as the width too. Decimal commas become
  // points for the arithmetic and are put back in the next step.
  const [length, width, height] = [long, wide || long, cut].map((size) => Number(size.replace(",", ".")));
  const inner = [length!, width!].map((size) => String(size - 2 * height!).replace(".", ","));
  // The name group brings its own leading space or is empty, so it is joined on without one.
  return `Cho hình hộp chữ nhật${name} dài ${inner.join(" cm, rộng ")} cm, cao ${cut} cm`;
};
export const FOLDED_BOX: Repair = {
  example:
    "Từ tấm bìa hình vuông cạnh 30 cm, cắt bỏ ở bốn góc bốn hình vuông cạnh 5 cm rồi gấp thành một chiếc hộp " +
    "→ Cho hình hộp chữ nhật dài 20 cm, rộng 20 cm, cao 5 cm",
  // One pattern starts from the sheet and the other from the box. They catch the same groups, so
  // foldBox serves both, and the second runs on what the first returned.
  apply: (text) => rewrite(rewrite(text, OPEN_BOX, foldBox), BOX_OF, foldBox),
};

/**
 * Matches the words before the noun of the solid, such as "một khúc gỗ", and may match nothing at
 * all. The noun is only looked at, so it falls into the group that follows.
 */
const CARVED =
  "(?:(?:một )?(?:khúc|khối|thanh|mẩu|phiến|viên|thỏi|cây) \\p{Ll}+(?: \\p{Ll}+)? )?(?:(?:có )?dạng )?(?:một )?(?=(?:hình|khối) (?:trụ|nón|cầu|lập|hộp|lăng|chóp))";
const CARVES = "(?:[Đđ]ẽo|[Gg]ọt|[Tt]iện|[Mm]ài|[Đđ]ục|[Cc]hế tác)(?: (?:gọt|bớt))?";
/**
 * The first repair collects these in the text before "nó" and takes the last one, the nearest
 * block named. If there is none, the pronoun stays.
 */
const CARVED_SOLID = phrase`
  (?:(?:khúc|khối|thanh|phiến) \p{Ll}+ )?(?:hình|khối) (?:trụ|nón|cầu|lập phương|hộp chữ nhật)(?!\p{L})
`;
/**
 * Each entry gives an example and a pattern, then a fixed text or a function of the groups and the
 * whole text. A function that returns its own "text" leaves the phrase as it was typed.
 */
export const CUTS: readonly Repair[] = [
  repair(
    "Bao nhiêu phần trăm khúc gỗ hình trụ bị bỏ đi khi người thợ tiện nó thành hình nón " +
      "→ Bao nhiêu phần trăm khúc gỗ hình trụ bị bỏ đi khi người thợ tiện khúc gỗ hình trụ thành hình nón",
    phrase`(?<=${CARVES} )(?:nó|(?:khúc|khối) (?:gỗ )?(?:này|đó|ấy))(?= (?:để )?thành )`,
    ({ text, at }, whole) => all(CARVED_SOLID, whole.slice(0, at)).at(-1)?.text ?? text,
  ),
  repair(
    "Bỏ đi bao nhiêu gỗ khi đẽo một khúc gỗ hình trụ cao 3 m thành khối lăng trụ đều? → Cho hình trụ cao 3 m. Cho khối lăng trụ đều. Bỏ đi bao nhiêu gỗ?",
    phrase`
      (?<=(?:^|[.;?!]~))(?!\s)${named("lead", "(?:[^.;?]{3,90}? )?")}
        (?:(?:[Kk]hi|[Nn]ếu|[Đđ]ể|[Nn]gười ta|[Nn]gười thợ|[Bb]ác thợ(?: mộc)?|cần|phải|muốn) ){0,3}${CARVES} ${named("block", CARVED)}
        ${named("from", "(?:[^.;?()]|\\.(?=[A-Z\\d])|\\([^()]*\\)){6,120}?")} (?:để )?thành ${CARVED}
        ${named("into", "(?:[^.;?]|\\.(?=[A-Z\\d])){6,160}")}(?=[.;?]|$)
    `,
    ({ lead, block, from, into, end }, whole) => {
      // "… thành hình nón có đáy là đáy dưới của khúc gỗ"
      const isAgain = block !== "" && `${into}${whole.slice(end)}`.includes(block.replace("một ", "").trim());
      // The opening is kept only if it asks something, and it moves behind the two solids it asks
      // about. "Bỏ đi bao nhiêu gỗ khi đẽo ..." ends up after both "Cho" sentences, and any other
      // opening is dropped.
      const asked = /bao nhiêu|^(?:Tính|Hỏi|Tìm)/iu.test(lead) ? `. ${lead.trim()}` : "";
      // The closing mark is not part of the match, so a question mark lands after the moved
      // question. The block's own words, such as "khúc gỗ", are kept only if the text mentions
      // them again.
      return `Cho ${isAgain ? block : ""}${from}. Cho ${into}${asked}`;
    },
  ),
  repair(
    "Cưa đi một góc của khối lập phương bằng một nhát cưa → Cắt khối lập phương bằng một nhát cưa",
    phrase`
      (?<=(?:^|[.;:?])~)(?!\s)
        (?:(?:Người (?:thợ|ta)|Bác thợ(?: mộc)?|(?:Bạn|Bác|Cô|Chú|Anh|Chị|Ông|Bà|Mẹ|Bố|Em)(?: \p{Lu}\p{Ll}+)?) )?
        (?:${either("cưa|xẻ|bổ|gọt|vát|cắt")})(?: (?:đi|bỏ|lấy|rời|mất))?(?: (?:một )?(?:góc|mẩu|miếng|phần)(?: của)?)?
        (?= (?:một )?(?:khối|hình) (?:[^.;]|\.(?=[A-Z])){2,60} (?:bằng|theo) | (?:\p{Ll}+ ){1,4}(?:theo|bằng|bởi) (?:một )?(?:mặt phẳng|nhát (?:dao|cắt|cưa))${WORD_END})
    `,
    "Cắt",
  ),
  repair(
    "Lưỡi dao lộ ra trên cạnh BC ở N, trên CD ở P → Lưỡi dao cắt BC tại N, cắt CD tại P",
    phrase`(?:lộ|đi|chui|thoát|xuyên|thò) ra (?:ngoài )?${named("places", listOf(`${ON}${PAIR}${AT}${POINT()}${NAME_END}`, 1))}`,
    ({ places }) =>
      all(EACH, places)
        .map(({ edge, name }) => `cắt ${edge} tại ${name}`)
        .join(", "),
  ),
  repair(
    "Một lát cắt phẳng đi qua M, xẻ tứ diện làm hai mảnh. Lát cắt đó cắt BC → Mặt phẳng đi qua M, chia tứ diện thành hai phần. Mặt phẳng đó cắt BC",
    phrase`
      (?<!\p{L})(?:${named("one", "[Mm]ột ")})?
        ${named("typed", "[Ll]át cắt|[Nn]hát (?:cắt|cưa|dao|chém)|[Ll]ưỡi (?:dao|cưa)")}(?: (?:phẳng|thẳng))?
        ${named("again", "(?: (?:đó|này|ấy))?")}(?= (?:đi qua|qua|song song|vuông góc|chứa|cắt)${WORD_END})
      |(?:xẻ|bổ|cắt|chẻ|chia) ${named("what", "(?:\\p{Ll}+ ){1,3}(?:[A-Z][A-Z'.]* )?")}(?:làm|ra|thành) (?:hai|2) (?:mảnh|miếng|nửa|khúc|khối|phần)
    `,
    ({ one, typed, what }) =>
      what
        ? `chia ${what}thành hai phần`
        : `${/^\p{Lu}/u.test(one || typed) ? "M" : "m"}ặt phẳng${one || /^l?át|^nhát/u.test(typed) ? "" : " đó"}`,
  ),
  repair(
    "Nhấc hình thoi ABCD (cạnh 4 cm) lên cao thẳng đứng 5 cm thì nó tới vị trí A'B'C'D' " +
      "→ Cho hình lăng trụ đứng ABCD.A'B'C'D' có đáy là hình thoi ABCD (cạnh 4 cm), AA' = 5 cm",
    phrase`
      (?<=(?:^|[.;:?])~)(?:Nhấc|Nâng|Dời|Dịch|Kéo|Tịnh tiến)(?: chuyển)? ${named("figure", `(?:tam giác|hình) (?:\\p{Ll}+ ){0,2}`)}
        ${named("face", FACE)}${named("more", "(?:~\\([^()]{3,60}\\))?")}
        (?: (?:lên|cao|thẳng|đứng|theo|phương|một|đoạn|khoảng|vuông góc với mặt phẳng của nó)){1,9} ${named("size", SIZE)}
        (?:,| thì| để| ta){0,3}(?: (?:nó|hình|tam giác|tới|đến|được|chiếm|ở|trở thành|vị trí|mới)){1,6} ${named("top", FACE)}
    `,
    ({ figure, face, more, size, top }) =>
      `Cho hình lăng trụ đứng ${face}.${top} có đáy là ${figure}${face}${more}, ${face.charAt(0)}${top.match(/[A-Z]['′\d]?/u)![0]} = ${size}`,
  ),
  repair(
    "Úp đáy hai hình chóp S.ABCD và T.ABCD vào nhau → Cho hai hình chóp S.ABCD và T.ABCD",
    phrase`
      (?<=(?:^|[.;:?])~)(?:Úp|Ghép|Dán|Áp|Gắn|Đặt)(?: (?:chung|hai))?(?: (?:mặt )?đáy)?(?: của)? (?=hai (?:hình|khối) [^.;]{0,30}${POINT()}\.)
        ${named("solids", "(?:[^.;,]|\\.(?=[A-Z])){10,60}?")} (?:lại )?(?:vào|với|sát) nhau
    `,
    ({ solids }) => `Cho ${solids}`,
  ),
  repair(
    "AC' cắt tam giác BDA' tại G → AC' cắt mặt phẳng (BDA') tại G",
    phrase`
      (?<=(?:cắt|gặp|(?:xuyên|chui|đi) qua) )(?:tam giác|tứ giác) ${named("face", FACE)}
        (?= (?:tại|ở) ${POINT()}${NAME_END}(?!,| và))
    `,
    ({ face }) => `mặt phẳng (${face})`,
  ),
  repair(
    "Cho S.ABCD và T.ABCD, S với T ở hai phía của đáy chung → Cho S.ABCD và T.ABCD, S và T nằm khác phía đối với (ABCD)",
    phrase`
      (?<=${POINT()}) (?:với|và) ${POINT("other")} (?:ở|nằm)(?: về)? (?:hai|khác) phía(?: (?:khác nhau|đối diện))? (?:của|đối với|so với) (?:mặt )?đáy
        (?: chung)?
    `,
    ({ other, text }, whole) => {
      // The shared base is read from the first dotted name in the whole text: S.ABCD gives ABCD,
      // and the result is " và T nằm khác phía đối với (ABCD)". With no such name the phrase is
      // returned unchanged.
      const { face } = first(BASE, whole) ?? {};
      return face ? ` và ${other} nằm khác phía đối với (${face})` : text;
    },
  ),
];
