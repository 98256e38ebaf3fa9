/**
 * What things are, and what people do with them, in plain words: whatever leads from one place to another is a segment, what is put at a name
 * is a point, and who cuts or walks along a line draws it. All tellers of flat stories start from there.
 */

import { PERSON } from "../../front/wordings/people";
import { capitalized } from "../../text/first-letter";
import { all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL } from "../../text/say";
import { SIZE, TWO, WAY } from "./telling";

/**
 * Optional, so a bare name matches too. The repair of roads sets it outside the named groups, so
 * "từ góc A" and "từ A" both hand on just A.
 */
const SPOT = "(?:(?:góc|đỉnh|điểm|vị trí|trạm(?: bơm)?) )?";
/**
 * Tested on what follows a matched road, hence the leading space and the anchor. In "lối đi từ A
 * đến M trên BC" the rest " trên BC" tells where M lies; the repair then writes "lối đi AM với M",
 * so that "trên BC" still belongs to M and not to the whole segment AM.
 */
const IS_PLACED = /^ (?:(?:nằm |ở )?trên|thuộc|ở giữa|nằm)(?!\p{L})/u;
/** "chỗ tàu rẽ là E", "nơi thả neo là F": told of what was done there before */
const STOP = phrase`
  (?:,? (?:và )?|(?<=[Gg]ọi ))(?:chỗ|nơi|vị trí)(?: (?:mà|tàu|xe|thuyền|bạn|người|ông|anh|em))* ${named(
    "act",
    `
    (?!(?:này|đó|ấy|thứ|gãy|bị|gặp|cắt|xuất|nằm|đứng|ở|cao|thấp|giữa)(?!\\p{L}))\\p{Ll}+(?: (?!là)\\p{Ll}+)?`,
  )} là ${named("name", LABEL)}
    ${END}
`;
/**
 * Moves a name given afterwards to the moment of the story when the place is reached. In "Tàu đi 9
 * km thì thả neo. Gọi chỗ thả neo là F" the act is "thả neo"; its first mention before the naming
 * starts at " thì thả neo", so " đến F" goes in right there and the naming itself is cut out. A
 * naming whose act is not told earlier stays as it was.
 */
function nameStops(text: string): string {
  // Matches are taken from the untouched text, but each change shifts what follows. Hence the
  // naming is looked up afresh in `told` by its words, not by its old position.
  let told = text;
  for (const { act, name, text: call } of all(STOP, text)) {
    const before = told.slice(0, told.indexOf(call));
    // The act consists of lower-case words alone, so it can go into the pattern unescaped. A
    // linking "rồi", "thì" or "và" is matched along with it, so that the new words land before the
    // link: "9 km đến F thì thả neo". The check for a further letter keeps the act from matching
    // the beginning of a longer word.
    const at = before.search(new RegExp(`(?:,? (?:rồi|thì|và))? ${act}(?!\\p{L})`, "u"));
    // "đặt một lọ hoa": that is no act.
    if (at > 0 && !/(?:một|cái|chiếc|con)$/u.test(before.slice(0, at)))
      told = `${before.slice(0, at)} đến ${name}${before.slice(at)}${told.slice(before.length + call.length)}`;
  }
  return told;
}

/**
 * Only wheels told with centre and radius side by side are found, as both are needed to say which
 * one "bánh lớn" means.
 */
const WHEEL = phrase`tâm ${named("centre", LABEL)},? (?:có )?bán kính ${named("size", "\\d+(?:[.,]\\d+)?")}`;
/**
 * A wheel told by its size alone. The final lookahead passes over "bánh lớn tâm O" and "bánh lớn
 * (O)", which already say which circle is meant; replacing those would name the centre twice.
 */
const BY_SIZE = phrase`
  ${named("both", "(?:[Hh]ai )?")}(?:đường tròn|bánh|đĩa|ròng rọc|vòng|hồ|ao|bồn)(?: (?:xe|răng|đà|đai|hoa|nước))? ${named("size", "lớn|to|nhỏ|bé")}
    (?: (?:hơn|đó|này|ấy))?(?!\p{L}|,? (?:có )?(?:tâm|bán kính)| \()
`;
/** "Đoạn dây chạm bánh lớn tại A và bánh nhỏ tại B" */
function nameBySize(text: string): string {
  // Largest first: the slices below take large wheels from the front and small ones from the back.
  const wheels = all(WHEEL, text).toSorted((one, other) => sizeOf(other) - sizeOf(one));
  // Sizes must fall strictly. With radii 6 and 6 neither wheel is the large one, so the words
  // could not be replaced by one centre.
  const areDifferent = wheels.every((one, i) => i === 0 || sizeOf(one) < sizeOf(wheels[i - 1]!));
  // With fewer than two measured wheels, or two of the same radius, "lớn" and "nhỏ" single out
  // nothing, and the text goes back unchanged.
  if (wheels.length < 2 || !areDifferent) return text;
  return rewrite(text, BY_SIZE, ({ both, size, text: told }) => {
    // "hai bánh nhỏ" stands for two centres, "bánh nhỏ" for one.
    const count = both ? 2 : 1;
    // The size word is one of four, so whatever is not "lớn" or "to" means the small end of the
    // list.
    const meant = /lớn|to/u.test(size) ? wheels.slice(0, count) : wheels.slice(-count);
    // Replaced only if exactly one wheel is left over to compare with. Of radii 6, 2 and 1, "hai
    // bánh nhỏ" has count 2, and 3 = 2 + 1, so it becomes the last two centres joined by "và".
    // "bánh nhỏ" has count 1 there, 3 is not 1 + 1, and the words stay as told. With radii 6 and
    // 1, "bánh lớn" becomes the centre of the first.
    return wheels.length === count + 1 ? meant.map(({ centre }) => `(${centre})`).join(" và ") : told;
  });
}
/**
 * Stories may write decimals with a comma. `Number("1,5")` would be NaN, and comparing with NaN is
 * false, so the comma becomes a point first: "1,5" gives 1.5.
 */
const sizeOf = ({ size }: { readonly size: string }): number => Number(size.replace(",", "."));

/**
 * Finds the centre told anywhere in the text, for the repair in which a later clause gives the
 * radius of a pond without naming its circle again.
 */
const HUB = phrase`tâm ${named("hub", LABEL)}${END}`;
/**
 * The noun is what the cut piece is called, up to two words, each kept with its leading space: "
 * mặt bàn" in "cắt ra một mặt bàn hình tròn lớn nhất". It may not begin with "hình" or "đường", as
 * those belong to the circle itself, and it may be missing altogether.
 */
const LARGEST = phrase`
  ,? (?:${PERSON} )?(?:cắt|vẽ|khoét)(?: (?:ra|lấy|được|một|cái|chiếc|tấm|mảnh|miếng))*
    ${named("noun", "(?: (?!hình|đường)\\p{Ll}+){0,2}")} (?:hình|đường) tròn (?:lớn|to) nhất(?: có thể)?
`;
/**
 * Only figures that have an inscribed circle whatever their measures: squares, rhombi, triangles
 * and regular hexagons. In these the largest circle that fits is the inscribed one. A rectangle is
 * not among them, since it has no circle touching its four sides unless it is a square.
 */
const AROUND = phrase`(?:hình (?:vuông|thoi)|tam giác(?: đều)?|lục giác đều) (?:${LABEL}){3,6}${END}`;
/** "Từ tấm gỗ hình vuông ABCD cắt ra một mặt bàn hình tròn lớn nhất" */
function tellLargest(text: string): string {
  const circle = first(LARGEST, text);
  // The figure must be told before the cut, and the last one told there wins, being the nearest to
  // the verb.
  const figure = circle && all(AROUND, text.slice(0, circle.at)).at(-1)?.text;
  // Without a largest circle, or without a figure in front of it, there is nothing the circle
  // could be inscribed in, and the text stays.
  if (!figure) return text;
  const rest = text.slice(circle.end);
  // Later mentions of the piece, such as "cái mặt bàn", mean the circle as well. The noun brings
  // its own leading space, which is why none is written here. The check for a following letter
  // spares longer words that merely begin alike.
  const again = new RegExp(`(?: (?:cái|chiếc))?${circle.noun}(?!\\p{L})`, "gu");
  // "Từ tấm gỗ hình vuông ABCD cắt ra một mặt bàn hình tròn lớn nhất. Tính diện tích mặt bàn."
  // becomes "Từ tấm gỗ hình vuông ABCD. Vẽ đường tròn nội tiếp hình vuông ABCD. Tính diện tích
  // đường tròn." Later mentions are replaced only if there is a noun: with an empty one the
  // pattern would match between words all over the rest.
  return `${text.slice(0, circle.at)}. Vẽ đường tròn nội tiếp ${figure}${circle.noun ? rest.replace(again, " đường tròn") : rest}`;
}

/**
 * Each example reads "typed → told". Where a repair has no replacement, as in "đến góc C → đến C",
 * the matched words just go. Where a pattern has several branches, the replacer tells them apart
 * by which group was filled. In the folding repair `top` is a crease from a corner, `figure` the
 * sheet, and otherwise side AB was laid on AC; a fold laying one side on the other halves the
 * angle between them, hence the bisector. Entries with a bare `apply` look at several places of
 * the text at once, which one replacement cannot do.
 */
export const PLAIN_THINGS: readonly Repair[] = [
  repair(
    "một lối đi thẳng từ góc A đến trung điểm M của BC → một lối đi thẳng AM với M là trung điểm của BC",
    phrase`
      (?<!\p{L})
        ${named(
          "way",
          `${WAY}(?: (?:kia|còn lại)
          |(?: (?!(?:nối|từ|có|mà|và|đi|chạy|dài|này|đó|ấy|kia|là)(?!\\p{L}))\\p{Ll}+){0,2})`,
        )},? (?:nối|(?:(?:đi|chạy|kéo|căng|nối|bắc|thẳng) )*từ) ${SPOT}
        ${named("from", LABEL)} (?:dọc (?:theo )?bờ (?:\p{Ll}+ )?)?(?:đến|tới|với|sang|và|ra) ${SPOT}
        ${named("role", "(?:trung điểm )?")}${named("to", LABEL)}${END}
        (?:${named("of", ` của ${TWO}`)}(?:,| và) (?:với|đến|tới) trung điểm ${named("other", LABEL)}(?= của ${TWO}))?
    `,
    ({ way, from, role, to, of, other, end }, whole) =>
      `${way} ${from}${to}${other ? ` và ${from}${other} với ${to} là trung điểm${of}, ${other} là trung điểm` : role ? ` với ${to} là trung điểm` : IS_PLACED.test(whole.slice(end)) ? ` với ${to}` : ""}`,
  ),
  repair(
    "Trên cạnh AB, cách A 16 m, có đặt một lá cờ ở điểm E → Trên cạnh AB lấy điểm E cách A 16 m",
    phrase`
      (?<=(?:^|[.;,]~|rồi |và )[Tt]rên (?:cạnh |đoạn |đường chéo |hàng rào |bờ )?${TWO})
        ${named("far", `(?:,? cách ${LABEL} ${SIZE})?`)},? (?:(?:${PERSON}|có) )*
        (?:đặt|cắm|trồng|dựng|đào|xây|mở|treo|gắn|đóng|lắp) [^.;,A-Z\d]{2,40}?(?: (?:tại|ở)(?: điểm| vị trí)?)? ${named("name", LABEL)}
        ${END}
    `,
    ({ far, name }) => ` lấy điểm ${name}${far.replace(",", "")}`,
  ),
  repair(
    "Từ T bé đi tiếp theo đường kính TS, rồi chạy theo đoạn SA → Vẽ đường kính TS. Vẽ đoạn SA",
    phrase`
      ${named("walks", `(?:(?<=^|[.;]~)(?:Từ ${LABEL},? )?[^.;,A-Z\\d]{0,20}|,? (?:và|rồi) )`)}(?:đi|chạy|bơi)
        (?: (?:tiếp|thẳng))* (?:dọc )?theo (?=(?:đường kính|đường chéo|cạnh|đoạn|đường)(?: thẳng)? ${TWO})
    `,
    ({ walks }) => (/^,? (?:và|rồi)/u.test(walks) ? ". Vẽ " : "Vẽ "),
  ),
  repair(
    "viên gạch vuông ABCD → hình vuông ABCD",
    phrase`
      (?:(?:viên|tấm|mảnh|ô|miếng|cái) )*(?:gạch|bìa|giấy|vải|khăn|sân|vườn|gỗ|bàn|phòng|đất|ruộng|thảm) vuông (?=(?:${LABEL}){4}${END})
    `,
    "hình vuông ",
  ),
  repair(
    "đến góc C → đến C",
    phrase`
      (?<=(?:[Tt]ừ|đến|tới|lỗ ở|trùng với|nguyên|kéo) )góc (?=${LABEL}${END}(?!~(?:=|bằng|là)))
    `,
  ),
  repair("dây cu-roa → dây cua-roa", phrase`cu-?~?roa`, "cua-roa"),
  repair(
    "cắt một nhát AC. Gấp giấy theo đoạn AC. → vẽ đoạn thẳng AC. vẽ đoạn thẳng AC.",
    phrase`
      (?:${PERSON} )?cắt (?:một )?(?:nhát|vết|đường cắt)(?: thẳng)? (?=${TWO}${END})
      |(?<=[.;]~)Gấp(?: \p{Ll}+){0,3}? theo (?:(?:đoạn|đường|thẳng|chéo) )*(?=${TWO}~\.)
    `,
    "vẽ đoạn thẳng ",
  ),
  repair(
    "bắc qua hồ một cây cầu → bắc một cây cầu",
    phrase`
      (?<=(?:bắc|xây|làm|căng|dựng|vắt)) (?:ngang )?qua (?:con |mặt )?(?:hồ|ao|sông|suối|kênh|mương|bể)(?= một| cây| chiếc)
    `,
  ),
  repair("máy quay phim C → máy C", phrase`(?<=[Mm]áy) quay(?: phim)?(?!\p{L})`),
  repair(
    "cắt mép của một đĩa tròn tâm O → cắt đường tròn tâm O",
    phrase`
      (?<=(?:cắt|gặp|chạm|qua) )(?:(?:bờ|mép|vành|viền) (?:của )?)?(?:(?:một|cái|chiếc) )*(?!đường)\p{Ll}+(?: (?!đường)\p{Ll}+)? (?:hình )?tròn(?= tâm)
    `,
    "đường tròn",
  ),
  repair(
    "đến đáy bể AB → đến AB",
    phrase`
      (?<=(?:trên|thuộc|với|đến) )đáy (?:bể|hồ|ao|mương|kênh|giếng)(?: bơi)? (?=${TWO}${END})
    `,
  ),
  repair(
    "kéo đỉnh C theo tia AC ra đến E → E thuộc tia AC",
    phrase`
      (?<!\p{L})(?:kéo|dời|đẩy|rê) (?:(?:góc|đỉnh|điểm) )?${LABEL} (?:dọc )?theo ${named("along", `(?:tia|cạnh|đoạn|đường thẳng) ${TWO}`)}
        (?: (?:ra|về|lên|xuống))? (?:đến|tới) (?:(?:điểm|vị trí) )?${named("to", LABEL)}${END}
    `,
    ({ along, to }) => `${to} thuộc ${along}`,
  ),
  repair(
    "nối hai chân thang A và B → nối A và B",
    phrase`(?<=(?:qua|nối) )hai (?:chân|đầu|gốc|mép)(?: \p{Ll}+)? (?=${LABEL} và ${LABEL}${END})`,
  ),
  repair(
    "Bạn An đánh quả bóng → quả bóng",
    phrase`${PERSON} (?:đánh|đẩy|ném|sút|đá|búng) (?=(?:quả|viên|hòn|trái) )`,
  ),
  repair("bánh xe (O) → (O)", phrase`(?:bánh|đĩa)(?: xe| răng)? (?=\(${LABEL}\))`),
  repair(
    "thửa ruộng của nhà bác Ba có dạng → thửa ruộng có dạng",
    phrase` (?:của |nhà )+(?:ông|bà|bác|chú|cô|anh|chị|bạn|em|thầy|dì) \p{Lu}\p{Ll}+(?= (?:dài|có|là|rộng|hình|với|được|dạng)(?!\p{L})|~[.,;])`,
  ),
  repair(
    "Hai bánh xe, được nối với nhau bằng một sợi dây. → Hai bánh xe.",
    phrase`
      ,? (?:được )?nối(?: với nhau)? (?:bằng|bởi) (?:một )?(?:sợi )?(?:dây|xích|đai)[^.;,A-Z\d]{0,70}(?=[.;])
    `,
  ),
  repair(
    "P cách tâm I của một hồ nước hình tròn 40 m, biết hồ có bán kính 20 m → P cách I 40 m. Một hồ nước hình tròn tâm I. Đường tròn (I) có bán kính 20 m",
    phrase`
      cách tâm ${named("centre", LABEL)} của ${named("thing", "(?:\\p{Ll}+ ){1,4}(?:hình )?tròn")} ${named("far", SIZE)}
      |${named("known", ", biết ")}(?:rằng )?(?:\p{Ll}+ ){1,3}có (?=(?:bán|đường) kính \d)
    `,
    ({ centre, thing, far, known, text }, whole) => {
      // The clause ", biết hồ có bán kính 20 m" names no centre, so it is sought in the whole
      // text, not in the match.
      const hub = first(HUB, whole)?.hub;
      if (known) return hub ? `. Đường tròn (${hub}) có ` : text;
      return `cách ${centre} ${far}. ${capitalized(thing)} tâm ${centre}`;
    },
  ),
  repair(
    ", rồi làm một lối đi từ A đến cạnh BC, lối này chia đôi góc A và gặp BC ở D → . Tia phân giác của góc A cắt BC tại D",
    phrase`
      (?:(?<=[.;]~)\p{Lu}[^.;,A-Z\d]{2,50}|,? (?:rồi |và )?)(?:\p{Lu}\p{Ll}+ )?[^.;,A-Z\d]{0,40}từ ${SPOT}${LABEL}
        (?: (?:đến|tới|ra) (?:cạnh )?${TWO})?, [^.;,A-Z\d]{0,20}chia đôi ${named("angle", `góc (?:${LABEL}){1,3}`)} (?:và|rồi) (?:gặp|cắt|chạm|đến) (?:cạnh )?
        ${named("side", TWO)} (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ angle, side, foot }) => `. Tia phân giác của ${angle} cắt ${side} tại ${foot}`,
  ),
  repair(
    "hình vuông có một đỉnh là A, ba đỉnh kia là M trên cạnh AB, N trên cạnh BC và P trên cạnh AC. " +
      "→ hình vuông AMNP có M trên cạnh AB, N trên cạnh BC và P trên cạnh AC.",
    phrase`
      (?<=hình (?:vuông|chữ nhật|thoi|bình hành)) có một đỉnh (?:là|tại) ${named("first", LABEL)}(?:,| và) (?:hai|ba|các) đỉnh (?:kia|còn lại)
        (?: (?:lần lượt|là))* ${named("rest", `${LABEL} [^.;]{5,90}`)}(?=[.;])
    `,
    ({ first: corner, rest }) =>
      ` ${corner}${(rest.match(/(?<![\p{L}\d])[A-Z](?!\p{L})/gu) ?? []).join("")} có ${rest}`,
  ),
  repair(
    "Hai đoạn dây thẳng là MN và PQ, tiếp xúc; hai đường tròn nhỏ hơn, tâm I đường kính OA; " +
      "chiếc nào cũng chạm vào hai chiếc kia: bánh tâm O, bánh tâm I và bánh tâm K. " +
      "→ Hai đoạn thẳng MN và PQ tiếp xúc; đường tròn tâm I đường kính OA;. Cho ba đường tròn tâm O, " +
      "tâm I và tâm K đôi một tiếp xúc ngoài.",
    phrase`
      ${named("lines", `${named("by", "(?: (?:bằng|bởi) hai |(?<=[Hh]ai ))")}đoạn dây(?: thẳng)?(?: là)? ${named("pair", `${TWO} và ${TWO}`)},?`)}
      |${named("round", `(?:hai|các|ba) đường tròn(?: (?:nhỏ|lớn|bé|khác|con)(?: hơn)?)?(?:,|:| là| gồm)* (?=tâm ${LABEL} đường kính)`)}
      |,? ?${named("noun", "\\p{Ll}+")} nào cũng (?:chạm|tiếp xúc)(?: (?:vào|với))? (?:hai|các) \k<noun> (?:kia|còn lại)
        ${named("list", ": [^.;]{10,160}")}(?=[.;])
      |(?<=[Hh]ai )${named("again", "đoạn dây(?= (?:này|đó|ấy))")}
    `,
    ({ lines, by, pair, round, list, again }) =>
      lines || again
        ? `${by.includes("b") ? ". Vẽ hai " : ""}đoạn thẳng${pair && ` ${pair}`}`
        : round
          ? "đường tròn "
          : `. Cho ba đường tròn ${list.replace(/: |(?<!\p{L})(?!và )\p{Ll}+ (?=tâm)/gu, "")} đôi một tiếp xúc ngoài`,
  ),
  repair(
    "hai lối đi, mỗi lối chạm hồ, một lối chạm tại E, lối kia chạm tại F → hai lối đi chạm hồ lần lượt tại E và F",
    phrase`
      ,? một ${named("noun", "\\p{Ll}+")} [^.;,A-Z\d]{0,20}(?:tại|ở) ${named("one", LABEL)}(?:,| và) \k<noun> (?:kia|còn lại) [^.;,A-Z\d]{0,20}
        (?:tại|ở) ${named("other", LABEL)}${END}
      |, mỗi \p{Ll}+(?: (?:vừa|đều))*(?= (?:chạm|tiếp xúc|cắt))
    `,
    ({ one, other }) => one && ` lần lượt tại ${one} và ${other}`,
  ),
  repair(
    "Gấp tờ giấy hình vuông ABCD sao cho B trùng với D. Gấp giấy sao cho cạnh AB nằm dọc theo cạnh AC, " +
      "nếp gấp cắt BC tại D → Cho hình vuông ABCD. Gấp giấy sao cho B trùng với D. " +
      "Tia phân giác của góc BAC cắt BC tại D",
    phrase`
      (?<=^|[.;]~)(?:${PERSON} )?[Gg]ấp (?:\p{Ll}+ ){0,4}?(?:
          ${named("figure", `(?:hình|tam giác) [^.;,A-Z\\d]{0,12}(?:${LABEL}){3,4}`)} (?=sao cho|theo|để)
          |(?:sao cho|để) (?:cạnh )?${named("A", LABEL)}${named("B", LABEL)} (?:nằm|trùng|chồng|khít|áp)[^.;A-Z\d]{0,25} \k<A>
            ${named("C", LABEL)}${END}[^.;]{0,40}cắt (?:cạnh )?${named("side", TWO)} (?:tại|ở) (?:điểm )?
            ${named("foot", LABEL)}${END}
          |theo (?:(?:đường|thẳng|nếp gấp|đoạn) )*${named("top", LABEL)}${named("foot", LABEL)} \(${LABEL} (?:thuộc|∈|trên) (?:cạnh )?
            ${named("side", TWO)}\),? (?:sao cho|để) (?:cạnh )?\k<top>${named("one", LABEL)} (?:nằm|trùng|chồng|khít|áp)[^.;A-Z\d]{0,25} \k<top>
            ${named("other", LABEL)}${END}
        )
    `,
    ({ figure, A, B, C, side, foot, top, one, other }) =>
      top
        ? `Tia phân giác của góc ${one}${top}${other} cắt ${side} tại ${foot}`
        : figure
          ? `Cho ${figure}. Gấp giấy `
          : `Tia phân giác của góc ${B}${A}${C} cắt ${side} tại ${foot}`,
  ),
  repair(
    "đặt đỉnh góc vuông của ê-ke tại C trên mép bàn, hai cạnh góc vuông cắt mép bàn tại A và B → lấy A, B và C trên mép bàn sao cho góc ACB = 90°",
    phrase`
      (?:${PERSON} )?đặt (?:đỉnh )?góc vuông (?:của )?(?:(?:cái|chiếc|thước) )*ê[- ]?ke (?:tại|ở|vào) (?:điểm )?
        ${named("C", LABEL)} ${named("rim", "(?:trên|thuộc) [^.;,A-Z\\d]{2,20}")}, hai cạnh (?:góc vuông )?
        (?:của \p{Ll}+ )?(?:cắt|gặp|chạm) [^.;,A-Z\d]{2,20} (?:tại|ở) ${named("A", LABEL)} và ${named("B", LABEL)}
        ${END}
    `,
    ({ A, B, C, rim }) => `lấy ${A}, ${B} và ${C} ${rim} sao cho góc ${A}${C}${B} = 90°`,
  ),
  repair(
    "kim giờ và kim phút là hai đoạn OA và OB; đánh dấu vạch 12 giờ là A → kim giờ OA và kim phút OB; đánh dấu điểm A là vạch chỉ 12 giờ",
    phrase`
      (?:[Cc]ác )?(?:[Vv]ạch|[Ss]ố|mốc|điểm)(?: (?:chỉ|ghi|ứng với))?
        (?: số)? ${named("hours", listOf("\\d{1,2}(?: giờ)?", 1))} (?:(?:được|đánh dấu|lần lượt|theo thứ tự|gọi|đặt tên) )*là (?:(?:các )?điểm )?
        ${named("names", listOf(`${LABEL}${END}`, 1))}
      |(?<=[Kk]im giờ )và kim phút(?: (?:của|đồng hồ|một|chiếc|lần lượt|là|hai|đoạn|thẳng|bán kính|nằm|trên|ở))* ${named("hand", TWO)} và (?=${TWO}${END})
    `,
    ({ hours, names, hand }) =>
      hand
        ? `${hand} và kim phút `
        : `${names.length > 2 ? "các " : ""}điểm ${names} là vạch chỉ ${hours}${hours.endsWith("giờ") ? "" : " giờ"}`,
  ),
  {
    example:
      "Từ hình vuông ABCD cắt ra một đĩa hình tròn lớn nhất → Từ hình vuông ABCD. Vẽ đường tròn nội tiếp hình vuông ABCD",
    apply: tellLargest,
  },
  {
    example: "Tàu đi 9 km thì thả neo. Gọi chỗ thả neo là F → Tàu đi 9 km đến F thì thả neo. Gọi",
    apply: nameStops,
  },
  repair(
    "Hai đồng xu tròn tâm A và tâm B có cùng bán kính 1,5 cm đặt tiếp xúc nhau " +
      "→ Đường tròn tâm A bán kính 1,5 cm và đường tròn tâm B bán kính 1,5 cm tiếp xúc ngoài với nhau",
    phrase`
      [Hh]ai (?:(?!đường)\p{Ll}+ ){1,4}tâm ${named("one", LABEL)} và (?:tâm )?${named("other", LABEL)},? (?:(?:có|cùng|đều) )+bán kính
        (?: (?:lần lượt|là|bằng))* ${named("size", SIZE)}(?:(?:,| và) ${named("next", SIZE)})?
        ${named("touch", "(?:,? (?:(?:được|đặt|và) )*tiếp xúc (?:ngoài )?(?:với )?nhau)?")}
    `,
    ({ one, other, size, next, touch }) =>
      `Đường tròn tâm ${one} bán kính ${size} và đường tròn tâm ${other} bán kính ${next || size}${touch && " tiếp xúc ngoài với nhau"}`,
  ),
  {
    example:
      "bánh tâm O bán kính 6 dm, bánh tâm I bán kính 1 dm, A thuộc bánh lớn → bánh tâm O bán kính 6 dm, bánh tâm I bán kính 1 dm, A thuộc (O)",
    apply: nameBySize,
  },
];
