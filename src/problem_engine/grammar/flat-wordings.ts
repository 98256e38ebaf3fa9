/** Wordings of statements in the coordinate plane. */

import { MARK } from "../story/data";
import { all, first, named, phrase, rewrite } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";

/**
 * A length as typed, with a point or comma for decimals and an optional unit: "12 cm", "2,5m",
 * "4". The lookahead at the end stops a match inside a longer number or word. "12" can't be cut
 * down to "1", and from "4 mét" just the "4" is taken, since the "m" there is followed by a
 * letter. The parabola wording with "rộng … sâu …" uses it for both its width and its depth and
 * copies the unit along with the number.
 */
const RADIUS = "\\d+(?:[.,]\\d+)?(?: ?[cdk]?m)?(?![\\p{L}\\d])";

/**
 * Matched over the whole statement by the wording on "hai phần có diện tích bằng nhau", which
 * takes the names found here for the corners of the triangle. A marked point that is no corner is
 * found as well, so that wording has to check how many names it got.
 */
const TOLD_POINT = phrase`${named("name", LABEL)}~${MARK}`;

/**
 * One bank that has its own mark: "bờ ⟨1⟩" or "bờ sông ⟨1⟩". The lookbehind keeps "bờ" from
 * matching as the tail of a longer word. "Hai bờ song song là ⟨0⟩" doesn't match, because other
 * words stand between "bờ" and the mark.
 */
const BANK = say`(?<!\p{L})bờ (?:(?:sông|kênh|suối) )?${MARK}`;
/**
 * Two different phrases in one pattern, told apart by whether "across" is set. The first
 * introduces the river and swallows the linking words after it, such as "được cho bởi" or "là", so
 * that the marks of the two lines are left standing alone. The second is "vuông góc với hai bờ",
 * and its group keeps the trailing space, so the replacement can follow it directly.
 */
const BANKS = say`
  (?:một )?(?:con )?(?:sông|kênh|suối|mương) (?:có|với) hai bờ song song(?: với nhau)?
    (?:,|(?: được)?(?: (?:mô tả|biểu diễn|cho))?(?: bởi| là))* ?
  |${said("across", "vuông góc với ")}(?:cả )?hai bờ(?: (?:sông|kênh|suối))?${END}
`;
/**
 * A path named by its segments and called shortest: "đường đi gồm ba đoạn AM, MN, NB ngắn nhất".
 * The filler after "đường đi" may hold no capital, comma, stop or mark, so it can't run over the
 * first segment and drop it from the sum; "gồm ba đoạn" fits well within the 24 characters. Each
 * segment has to be exactly two labels.
 */
const SHORTEST_WAY = say`
  (?:tổng )?(?:(?:độ dài|chiều dài) )?(?:(?:quãng|tuyến|con) )?đường(?: đi)?${END}[^.;,A-Z⟨]{0,24} ${named("ways", listOf(`${LABEL}${LABEL}${END}`))} (?:là )?
    (?:ngắn|nhỏ) nhất
`;

/** Of the coordinate plane. */
export const FLAT_WORDINGS: readonly Repair[] = [
  repair(
    "Vòm có dạng nửa elip, chân vòm AB rộng 20 m → Vòm có dạng nửa elip, A và B thuộc elip, AB rộng 20 m",
    say`
      (?<=${named("curve", "parabol|elip")}${END}[^]{1,250}?)
        (?:miệng|chân|đáy|nhịp|(?:bề|chiều) rộng|hai (?:đầu|mép|chân))(?: (?!đài|bên)\p{Ll}+){0,3}? (?:(?:là|của) )?
        (?:đoạn(?: thẳng)? )?${named("one", LABEL)}${named("other", LABEL)}${END}
    `,
    ({ curve, one, other }) => `${one} và ${other} thuộc ${curve}, ${one}${other}`,
  ),
  repair(
    "elip ⟨0⟩. Âm thanh gặp tường tại M có hoành độ 5 → elip ⟨0⟩. Âm thanh. M thuộc elip, M có hoành độ 5",
    say`
      (?<=elip${END}[^]{3,400}?),? (?:gặp|chạm|đập|tới|đến)(?: vào)? (?:tường|thành|vành|gương) (?:tại|ở) (?:điểm )?
        ${named("name", LABEL)}${END}
    `,
    ({ name }) => `. ${name} thuộc elip, ${name}`,
  ),
  repair(
    "đường tròn mà các cabin chạy trên đó → đường tròn đó",
    say`(?<=đường tròn) mà [^.;,⟨A-Z]{3,30} (?:chạy|chuyển động|quay|nằm|đi) trên(?= đó${END})`,
  ),
  repair(
    "elip ⟨0⟩. Âm thanh từ F gặp tường rồi dội lại F2 → elip ⟨0⟩. Âm thanh từ F gặp tường",
    say`
      (?<=elip${END}[^]{3,400}?) rồi (?:bị )?(?:phản xạ|dội|hắt)(?: (?:lại|đến|tới|về|qua|tiêu điểm|điểm))* F\d?
        ${END}
    `,
  ),
  {
    example:
      "Sông có hai bờ song song là ⟨0⟩, ⟨1⟩. Xây cầu MN vuông góc với hai bờ, M thuộc bờ ⟨1⟩, " +
      "đường đi gồm ba đoạn AM, MN, NB ngắn nhất " +
      "→ ⟨0⟩, ⟨1⟩. Xây cầu MN vuông góc với đường thẳng ⟨1⟩, M thuộc đường thẳng ⟨1⟩, AM + MN + NB nhỏ nhất",
    // This entry takes several passes, because the mark found by one pattern goes into the text
    // put in for another. Each pass works on the result of the one before, and the mark has to be
    // read first, while the word "bờ" still stands in front of it.
    apply(text) {
      // One bank is enough for the bridge: the two are parallel, so a line perpendicular to one is
      // perpendicular to the other. In the example the first match is "bờ ⟨1⟩" from "M thuộc bờ
      // ⟨1⟩", not ⟨0⟩, which follows "là".
      const bank = first(BANK, text)?.mark;
      // Without a marked bank there is no line to name in place of "hai bờ", so the whole text
      // stays as it was, the wording of the shortest path included.
      if (!bank) return text;
      // With "across" set, "vuông góc với hai bờ" becomes "vuông góc với đường thẳng ⟨1⟩". Without
      // it the match was the introduction of the river, which is dropped, so "Sông có hai bờ song
      // song là ⟨0⟩, ⟨1⟩" leaves "⟨0⟩, ⟨1⟩".
      const told = rewrite(text, BANKS, ({ across }) => (across ? `${across}đường thẳng ${bank}` : ""));
      // "AM, MN, NB" is split into three names and joined to "AM + MN + NB nhỏ nhất"; "ngắn nhất"
      // turns into "nhỏ nhất" because it now speaks of a sum. In the split, the branch with "và"
      // comes first and allows a comma before it, so ", và " counts as one separator and no "và"
      // sticks to a name.
      const ways = rewrite(
        told,
        SHORTEST_WAY,
        ({ ways }) => `${ways.split(/,? và |, ?/u).join(" + ")} nhỏ nhất`,
      );
      // Here the mark comes from the match itself and not from the bank chosen above, so a point
      // told to be on the other bank stays on its own line.
      return rewrite(ways, BANK, ({ mark }) => `đường thẳng ${mark}`);
    },
  },
  repair(
    "trạm bơm T ngay trên đường thẳng ⟨0⟩ → trạm bơm T nằm trên đường thẳng ⟨0⟩",
    say`(?<=${LABEL} )ngay(?= trên (?:đường|đoạn|trục|tia)${END})`,
    "nằm",
  ),
  repair(
    "cột DE vuông góc với mặt đường → cột DE thẳng đứng",
    say`vuông góc với mặt (?:đường(?! tròn)|đất|nước|sàn|hầm|cầu(?= ?[.,;]))${END}`,
    "thẳng đứng",
  ),
  repair(
    "A và B thuộc parabol, AB rộng 12 cm, sâu 4 cm " +
      "→ A và B thuộc parabol, AB = 12 cm, AB vuông góc với Ox, khoảng cách từ O đến AB bằng 4 cm",
    say`
      (?<=thuộc parabol, )${run("rim", 2)} (?:rộng|dài|=|bằng) ?${named("width", RADIUS)}(?:,| và) (?:(?:chiều|độ) )?sâu (?:(?:là|bằng) )?
        ${named("depth", RADIUS)}
    `,
    ({ rim, width, depth }) =>
      `${rim} = ${width}, ${rim} vuông góc với Ox, khoảng cách từ O đến ${rim} bằng ${depth}`,
  ),
  repair("E thuộc vòm cổng → E thuộc vòm", say`(?<=vòm|trần|mái) (?:của )?(?:cổng|hầm|cầu|đường hầm)${END}`),
  repair(
    "nửa elip có đỉnh C cao 4 m → nửa elip có điểm cao nhất C cao 4 m",
    say`
      (?<=nửa (?:hình |đường )?elip${END}[^]{0,300}?(?:[,;.]|và|với|có) )đỉnh(?= (?:của \p{Ll}+ )?${LABEL}${END})
    `,
    "điểm cao nhất",
  ),
  repair(
    "M ở chính bắc của B → M có cùng hoành độ với B và nằm phía trên B",
    say`
      (?:(?:đang|nằm|ở|về|phía|hướng) ){1,4}chính (?:phía |hướng )?${said("way", "bắc|nam|đông|tây")} (?:của |so với )?
        (?:điểm )?${named("from", LABEL)}${END}
    `,
    ({ way, from }) => {
      // The four directions begin with four different letters, so the first one is enough to
      // choose the side, and lowering it lets "Bắc" and "bắc" find the same entry. North is taken
      // as up and east as right, as on a map.
      const side = { b: "trên", n: "dưới", đ: "phải", t: "trái" }[way.charAt(0).toLowerCase()];
      // Due north or south keeps the abscissa, due east or west the ordinate. "Chính bắc của B"
      // gives "có cùng hoành độ với B và nằm phía trên B", while "chính tây của B" gives "tung độ"
      // and "trái".
      return `có cùng ${/^[bn]/iu.test(way) ? "hoành" : "tung"} độ với ${from} và nằm phía ${side} ${from}`;
    },
  ),
  repair(
    "Tìm hàm số bậc nhất có đồ thị đi qua A → Tìm đường thẳng đi qua A",
    say`
      hàm số bậc (?:nhất|${said("square", "hai")})(?: (?:có|mà) đồ thị(?: (?:là|của nó))?)?
        (?= (?:đi qua|qua|song song|vuông góc|cắt|tiếp xúc|có đỉnh|có trục))
    `,
    ({ square }) => (square ? "parabol" : "đường thẳng"),
  ),
  repair(
    "hàm số ⟨0⟩. Vẽ đồ thị (P) của nó → (P) ⟨0⟩. Vẽ đồ thị (P) của nó",
    say`
      hàm số(?: bậc (?:nhất|hai))? (?=⟨\d+⟩[^⟨(]{1,80} (?:đồ thị
        (?: (?:của|hàm số|này|đó|trên|là|parabol|đường thẳng)){0,4} ${named("name", "(?:\\([^()]{1,4}\\)|[dΔ]\\d?'?)")}(?! ?:? ?⟨)
        |${named("name", "(?:\\([A-Z]\\)|[dΔ]\\d?'?)")} là đồ thị(?: của)? (?:nó|hàm số)${END}))
    `,
    ({ name }) => `${name} `,
  ),
  repair(
    "Vẽ đồ thị (d) của hàm số → Vẽ đường thẳng (d)",
    say`đồ thị ${named("line", "\\(?[dΔ]\\d?'?\\)?")}${END}(?: của (?:nó|hàm số(?: (?:này|đó|trên|đã cho))?)${END}(?! ⟨))?`,
    ({ line }) => `đường thẳng ${line}`,
  ),
  repair(
    "Qua M nằm trong (C) vẽ dây EF ngắn nhất → M nằm trong (C). Đường thẳng qua M cắt đường tròn tại E, F sao cho EF ngắn nhất",
    say`
      qua (?:điểm )?${named("point", LABEL)}${END}${named("told", "[^.;]{0,80}?")},? vẽ (?:một )?dây (?:cung )?
        ${run("chord", 2)}
    `,
    ({ point, told, chord }) =>
      `${told && `${point}${told}. `}Đường thẳng qua ${point} cắt đường tròn tại ${namesIn(chord).join(", ")} sao cho ${chord}`,
  ),
  repair(
    "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩. d qua A chia tam giác thành hai phần có diện tích bằng nhau → A ⟨0⟩, B ⟨1⟩, C ⟨2⟩. d qua A và trung điểm của BC",
    say`
      (?<=qua (?:đỉnh )?${named("apex", LABEL)}),?(?: và)? chia (?:tam giác|nó)(?: [A-Z]{3})? (?:thành|ra|làm) hai phần (?:có )?
        (?:diện tích )?bằng nhau
    `,
    ({ apex, text }, whole) => {
      // The corners are told elsewhere in the statement, outside the matched words, so the whole
      // of it is searched. The set counts a point once even if it is written with a mark twice;
      // otherwise the count below would be off.
      const corners = new Set(all(TOLD_POINT, whole).map(({ name }) => name));
      // For "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩" and "qua A" this leaves B and C, in the order in which they were
      // told.
      const others = [...corners].filter((name) => name !== apex);
      // A line through a corner halves the triangle exactly when it meets the opposite side at its
      // midpoint, since both parts have the same height from that corner. This needs the two ends
      // of that side and nothing else: with a fourth marked point three names are left, the side
      // can't be told from them, and the matched words are put back unchanged.
      return others.length === 2 ? ` và trung điểm của ${others.join("")}` : text;
    },
  ),
  repair(
    "tam giác ABC có ba cạnh nằm trên ba đường thẳng ⟨0⟩, ⟨1⟩, ⟨2⟩ → ba đường thẳng ⟨0⟩, ⟨1⟩, ⟨2⟩ tạo thành tam giác ABC",
    say`
      ${named("figure", `tam giác(?: (?:${LABEL}){3})?`)} có (?:các|ba) cạnh (?:nằm trên|thuộc) ${named("lines", `(?:các|ba) đường thẳng ${listOf("⟨\\d+⟩")}`)}
    `,
    ({ figure, lines }) => `${lines} tạo thành ${figure}`,
  ),
  repair(
    "d chắn trên hai trục tọa độ hai đoạn OA, OB → d cắt hai trục tọa độ tại A, B",
    say`
      chắn (?:trên )?(?:(?:hai|các) )?(?:trục (?:tọa độ )?|(?:trục )?Ox(?:,| và) Oy )
        (?:(?:thành|những|hai|các|theo thứ tự) ){0,2}(?:đoạn (?:thẳng )?)?O${named("one", LABEL)}(?:,| và) O
        ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => `cắt hai trục tọa độ tại ${one}, ${other}`,
  ),
  repair(
    "điểm K mà d đi qua → d đi qua điểm K",
    say`${named("point", `điểm ${LABEL}`)} mà ${named("curve", "[^.,;]{1,30}?")} đi qua${END}`,
    ({ point, curve }) => `${curve} đi qua ${point}`,
  ),
  repair(
    "hai đường thẳng ⟨0⟩, ⟨1⟩. A, B lần lượt là giao điểm của mỗi đồ thị đó với Ox " +
      "→ hai đường thẳng ⟨0⟩, ⟨1⟩. A, B lần lượt là giao điểm của hai đường thẳng đó với Ox",
    say`
      (?<=(?:lần lượt|theo thứ tự) là giao điểm của )(?:
          (?:mỗi|từng|hai|các) (?:đồ thị|đường(?: thẳng)?)(?: (?:đó|này|ấy|trên))?
          |(?:đồ thị|đường)[^.;,A-Z]{0,20} thứ nhất và (?:đồ thị |đường |đường thẳng )?thứ hai
          |chúng
        )(?= (?:với|và) (?:trục|O[xy]))
    `,
    "hai đường thẳng đó",
  ),
  repair(
    "hai đường thẳng ⟨0⟩, ⟨1⟩ tạo thành một tam giác. Đỉnh không nằm trên Ox là A, hai đỉnh kia là B và C " +
      "→ hai đường thẳng ⟨0⟩, ⟨1⟩ tạo thành tam giác ABC. A không nằm trên Ox, B và C",
    say`
      (?<=(?:tạo|lập) (?:thành|nên|ra) )(?:một )?tam giác[.,;] (?:gọi )?(?:đỉnh|điểm) ${named(
        "told",
        `
        (?:không )?(?:nằm (?:ở )?(?:trên|phía)|thuộc|trùng) [^.;,]{2,20}?`,
      )} (?:gọi )?là (?:điểm )?
        ${named("one", LABEL)}(?:,? (?:và |còn )?hai (?:đỉnh|điểm) (?:kia|còn lại)(?: lần lượt)? (?:gọi )?là ${named("other", LABEL)}
          ${named("where", "(?: \\([^()⟨]{3,30}\\))?")}(?:,| và) |, đỉnh
          ${named("where", " (?:nằm|thuộc|trùng) [^.;,]{2,24}?")} là ${named("other", LABEL)},? (?:(?:và|còn) )?đỉnh (?:thứ ba|kia|còn lại) là )
        ${named("last", LABEL)}${END}
    `,
    ({ told, one, other, where, last }) =>
      `tam giác ${one}${other}${last}. ${one} ${told}, ${other}${where} và ${last}`,
  ),
  repair(
    "d cùng với hai trục tọa độ tạo thành một tam giác vuông cân → d tạo với trục Ox góc 45°",
    say`
      (?:cùng với|tạo với|cùng) (?:hai |các )?trục(?: tọa độ| Ox(?:,| và) Oy)? (?:(?:tạo|lập|thành|ra|nên|một) ){0,4}tam giác (?:vuông )?cân
        ${END}(?! tại [A-NP-Z])
    `,
    "tạo với trục Ox góc 45°",
  ),
  repair(
    "elip với trục lớn dài 10 m nằm trên Ox → elip với trục lớn dài 10 m",
    say`
      (?<=${named("axis", "trục (?:lớn|nhỏ|bé)")} (?:(?:có|độ|dài|bằng|là) ){0,4}\d[\d.,]{0,4}(?: ?[cd]?m)?) (?:và )?nằm trên (?:trục )?
        (?:O[xy]|hoành|tung)${END}
      |(?<=${named("axis", "trục (?:lớn|nhỏ|bé)")}) nằm trên (?:trục )?(?:O[xy]|hoành|tung)(?:,| và)
        (?= (?:có độ )?dài${END})
    `,
    ({ axis, text }) => (/lớn/u.test(axis) === /Ox|hoành/u.test(text) ? "" : text),
  ),
  repair(
    "tạo thành một tam giác. Gọi tam giác đó ABC → tạo thành tam giác ABC",
    say`
      (?<=(?:tạo|lập) (?:thành|nên|ra) )(?:một )?tam giác(?:
          [.,;] (?:(?:gọi|cho) ){0,2}(?:(?:ba|các) đỉnh (?:của )?)?(?:tam giác (?:đó|này|ấy)|nó) (?:là )?
            ${named("names", `(?:${listOf(`${LABEL}${END}`, 3)}|(?:${LABEL}){3}${END})`)}
          |(?=[.,;][^⟨]{10,300} tam giác ${run("names", 3)})
        )
    `,
    ({ names }) => `tam giác ${namesIn(names).join("")}`,
  ),
  repair(
    "đường tròn vẽ trong mặt phẳng với hệ tọa độ Oxy có tâm I → đường tròn  có tâm I",
    say`
      (?:(?:(?:nằm|đặt|vẽ|(?:được )?(?:mô tả|gắn|biểu diễn|mô phỏng)) )?(?:trong|trên|của|bằng|bởi|theo|vào)(?: cùng)? )?
        (?:một )?(?:mặt phẳng|hệ trục|hệ(?= tọa)|bản đồ(?= (?:tọa độ|\(?Oxy)))(?: với)?(?: hệ)?(?: trục)?(?: tọa độ)?
        (?: vuông góc)?(?: \(Oxy\)| Oxy|(?<=độ)${END})
    `,
  ),
  repair(
    "elip (E) có phương trình chính tắc, có tiêu điểm F → elip (E) có tiêu điểm F",
    say`
      (?<=(?:elip|hypebol)(?: \([A-Z]\))?) (?:có phương trình )?(?:dạng )?chính tắc(?:,| và)?
        (?= (?:với|có|đi|qua|nhận|tiếp|biết|sao))
    `,
  ),
  repair(
    "hàm số ⟨0⟩ có đồ thị cắt trục tung → ⟨0⟩ cắt trục tung",
    say`
      (?:đồ thị )?(?:của )?(?:(?:các|hai|ba) )?hàm số(?: bậc (?:nhất|hai))?(?= ⟨)
      |đồ thị(?: của)?(?= ⟨)
      |(?<=⟩) có đồ thị${END}
      |(?<!(?:có|là|vẽ) )đồ thị(?= \(?[dΔ]\d?'?\)? (?:cắt|đi|qua|song|vuông|tiếp)${END})
    `,
  ),
  repair(
    "⟨0⟩ là phương trình của một đường tròn, ⟨1⟩ là phương trình đường thẳng d. → đường tròn ⟨0⟩, đường thẳng d ⟨1⟩.",
    say`
      (?<![A-Z]['\d]? )${named("mark", "⟨\\d+⟩")} là (?:phương trình (?:chính tắc |tổng quát )?(?:của )?)?(?:một )?
        ${named("curve", `${words("đường (?:thẳng|tròn)|parabol|elip|hypebol")}(?: (?:\\([A-Z]'?\\)|[a-zΔ]\\d?'?(?!\\p{L})))?`)}
        (?= ?[.,;]| (?:cắt|đi qua|có|tiếp xúc)${END})
    `,
    ({ curve, mark }) => `${curve} ${mark}`,
  ),
  repair(
    "hai đường thẳng ⟨0⟩, ⟨1⟩. Đường thứ nhất cắt Ox → hai đường thẳng ⟨0⟩, ⟨1⟩. đường thẳng thứ nhất cắt Ox",
    say`(?<=đường [^]{3,200})(?:con )?đường (?=thứ (?:nhất|hai|ba)${END})`,
    "đường thẳng ",
  ),
  repair(
    "hai điểm có hoành độ 1 và 2, lần lượt là C và D → hai điểm C và D có hoành độ 1 và 2",
    say`
      (?<=(?:hai|ba) điểm)${named("told", " có (?:hoành|tung) độ [^;A-Z]{1,40}?")},? (?:lần lượt|theo thứ tự) là ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ told, names }) => ` ${names}${told}`,
  ),
  repair(
    "Hai đồ thị này cắt nhau → chúng cắt nhau",
    say`
      (?<! cắt [^⟨]*)(?:hai|các) đồ thị(?: (?:này|đó|trên|ấy))?(?= (?:cắt|tiếp xúc|có))
      |(?<=(?:parabol|elip|hypebol|đường tròn)${END}[^.;]{1,90}[.;] )hai đường (?:này|đó|ấy)
        (?= (?:cắt|gặp|tiếp xúc|có)${END})
      |(?<=đường thẳng${END}[^]{3,300}[.;] )hai đường thẳng(?= (?:cắt|gặp) nhau (?:tại|ở)${END})
    `,
    "chúng",
  ),
  repair(
    "đi qua điểm A thuộc Ox và điểm B thuộc Oy → đi qua A và B, A thuộc Ox, B thuộc Oy",
    say`
      (?<=qua )(?:điểm )?${named("one", LABEL)} ${named("told", "(?:thuộc|nằm trên|có) [^.;,]{2,30}?")},? và (?:điểm )?
        ${named("other", LABEL)} (?=(?:thuộc|nằm trên|có)${END})
    `,
    ({ one, told, other }) => `${one} và ${other}, ${one} ${told}, ${other} `,
  ),
];
