/** Axes, vectors, and where something cuts the axes. */

import { named, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";

/**
 * Matches one axis by letter (Ox, Oy, Oz) or by the words hoành and tung, with an optional tia or
 * trục in front. The closing lookahead refuses a following letter, so "Oxy" is not read as "Ox"
 * with a stray y, and a plane is not mistaken for an axis.
 */
const ONE_AXIS = "(?:(?:tia|trục) )?(?:O[xyz]|hoành|tung)(?!\\p{L})";

/**
 * The link between a point and its axis: "thuộc", "nằm trên", "là điểm nằm trên" or "là giao điểm
 * trên". The lead-in words may be missing, but trên or thuộc has to be there.
 */
const AXIS_POINT = words("(?:là (?:giao )?điểm )?(?:nằm )?(?:trên|thuộc)");

/**
 * Accepts both word orders, "P là điểm nằm trên trục hoành" and "điểm nằm trên trục hoành là P",
 * and puts the results under the same two group names, so a handler need not know which order was
 * used. A pattern that holds this twice must pass different names, as the entry with one/axis and
 * other/last does. The type parameters and `as const` keep the literal text in the type instead of
 * widening it to string.
 */
const ON_AXIS = <Name extends string, Axis extends string>(name: Name, axis: Axis) =>
  `(?:${named(name, LABEL)} ${AXIS_POINT} ${named(axis, ONE_AXIS)}|${words("(?:đỉnh|điểm)")} ${AXIS_POINT} ${named(axis, ONE_AXIS)}(?: của tam giác(?: (?:đó|này|ấy))?)? là ${named(name, LABEL)}${END})` as const;

/**
 * Finds "hai đường đi" or "các quỹ đạo" only where cắt, gặp or giao nhau follows. The lookahead
 * leaves that verb in the text, while a trailing này, đó or ấy is swallowed. The lookbehind stops
 * a match inside a longer word, such as the "hai" in "khai".
 */
const WAYS_MEET = say`
  (?<!\p{L})${said("count", "(?:hai|các)")} (?:đường (?:đi|bay|chạy)|quỹ đạo|hướng đi)(?: (?:này|đó|ấy))?
    (?= (?:cắt|gặp|giao) nhau${END})
`;

/**
 * Takes in everything from the moving point up to the space after vectơ, so the vector itself
 * stays where it is and completes the replacement: "A đi theo hướng vectơ u" becomes "đường thẳng
 * qua A có vectơ chỉ phương u".
 */
const GOES_ALONG = say`
  ${named("from", LABEL)} (?:đang )?(?:đi|bay|chạy|bơi|lăn|di chuyển|chuyển động) (?:thẳng )?theo (?:hướng|phương|chiều) (?:của )?vectơ 
`;

/**
 * Each entry pairs an example, written as before → after, with the rewrite that does it.
 * Lookarounds hold the words that must be present but stay untouched; the entry for "vectơ OB ⟨0⟩,
 * OC ⟨1⟩" matches no characters at all and just inserts "vectơ " before OC. Where a handler gets
 * an optional group, an empty string means it was not said. The last entry compares two kinds of
 * vector: a normal that is a direction vector gives vuông góc, while two of the same kind give
 * song song.
 */
export const ALONG_AXES: readonly Repair[] = [
  repair(
    "mặt cầu tiếp xúc Oxy, d vuông góc với Oyz → mặt cầu tiếp xúc với mặt phẳng (Oxy), d vuông góc với mặt phẳng (Oyz)",
    say`(?<=tiếp xúc|vuông góc|song song)(?: với)? ${named("plane", "O(?:xy|yz|xz|zx)")}${END}`,
    ({ plane }) => ` với mặt phẳng (${plane})`,
  ),
  repair(
    "Mỗi tọa độ của B gấp đôi tọa độ tương ứng của A → vectơ OB = 2 vectơ OA",
    say`
      (?:(?:mỗi|các|cả hai|cả ba|hai|ba) )?tọa độ của (?:điểm )?${named("one", LABEL)} (?:(?:đều|lần lượt) )?
        (?:
          gấp ${named("times", words("đôi|ba|bốn|\\d+ lần"))}
          |bằng ${named("half", words("(?:một )?nửa"))}
          |${named("minus", words("là số đối của|đối nhau với"))}
        ) (?:(?:các|mỗi) )?tọa độ (?:tương ứng )?của (?:điểm )?${named("other", LABEL)}${END}
    `,
    ({ one, times, half, minus, other }) => {
      // Number words are looked up, and anything else is a figure followed by lần, so "đôi" gives
      // "2" and "3 lần" falls through to "3". This line also runs when the half or minus branch
      // matched, so it relies on `times` being an empty string then, not undefined; the count is
      // simply not used.
      const count = { đôi: "2", ba: "3", bốn: "4" }[times.toLowerCase()] ?? times.replace(/ lần/iu, "");
      // A point's coordinates are the components of the vector from O to it, so scaling each
      // coordinate is the same as scaling that vector. With one = B, other = A and times = "đôi"
      // the result is "vectơ OB = 2 vectơ OA"; nửa gives 0,5 with a decimal comma, and số đối
      // gives -1.
      return `vectơ O${one} = ${half ? "0,5" : minus ? "-1" : count} vectơ O${other}`;
    },
  ),
  repair(
    "(P) chắn trên ba tia Ox, Oy, Oz các đoạn OA = 2, OB = 3, OC = 6 → (P) cắt ba tia Ox, Oy, Oz tại A, B, C sao cho OA = 2, OB = 3, OC = 6",
    say`
      chắn (?:trên )?${named("axes", "[^.;⟨]{0,16}?Ox, Oy(?:,| và) Oz")} (?:(?:các|ba|những|lần lượt) )*đoạn
        (?: thẳng)? (?=O${named("a", LABEL)}~=[^;⟨]{1,10}, O${named("b", LABEL)}~=[^;⟨]{1,10}(?:,| và) O${named("c", LABEL)}~=)
    `,
    ({ axes, a, b, c }) => `cắt ${axes} tại ${a}, ${b}, ${c} sao cho `,
  ),
  repair(
    "(P) cùng với ba mặt phẳng tọa độ tạo thành tứ diện OABC, A thuộc Ox, B thuộc Oy, C thuộc Oz " +
      "→ (P) cắt các trục Ox, Oy, Oz lần lượt tại A, B, C. Tứ diện OABC",
    say`
      cùng (?:với )?(?:ba|các) mặt phẳng tọa độ (?:tạo|lập|giới hạn) (?:thành |nên |ra )?(?:một )?tứ diện O?
        (?:${LABEL}){3}O?,? (?:(?:trong đó|với) )?${named("a", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Ox, ${named("b", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Oy
        (?:,| và|, và) ${named("c", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Oz
    `,
    ({ a, b, c }) => `cắt các trục Ox, Oy, Oz lần lượt tại ${a}, ${b}, ${c}. Tứ diện O${a}${b}${c}`,
  ),
  repair(
    "vectơ OB ⟨0⟩, OC ⟨1⟩ → vectơ OB ⟨0⟩, vectơ OC ⟨1⟩",
    say`(?<=vectơ ${LABEL}${LABEL} ?⟨\d+⟩(?:(?:,| và) ${LABEL}${LABEL} ?⟨\d+⟩){0,2}(?:,| và|, và) )(?=${LABEL}${LABEL} ?⟨)`,
    "vectơ ",
  ),
  {
    example:
      "A đi theo hướng vectơ u, B đi theo hướng vectơ v. Hai đường đi cắt nhau tại C " +
      "→ đường thẳng qua A có vectơ chỉ phương u, đường thẳng qua B có vectơ chỉ phương v. " +
      "Hai đường thẳng cắt nhau tại C",
    // Two patterns have to work together here, so the entry has its own apply. Movement along a
    // vector is turned into a line only if the text also says that the paths meet; "A đi theo
    // hướng vectơ u" alone is left as it stands. The test has to look at the incoming text,
    // because once đường đi has become đường thẳng the first pattern no longer matches.
    apply: (text) =>
      WAYS_MEET.test(text)
        ? rewrite(
            rewrite(text, WAYS_MEET, ({ count }) => `${count} đường thẳng`),
            GOES_ALONG,
            ({ from }) => `đường thẳng qua ${from} có vectơ chỉ phương `,
          )
        : text,
  },
  repair(
    "đi theo hướng của vectơ ⟨1⟩ được 5 đơn vị → đi theo hướng của vectơ w ⟨1⟩ được 5 đơn vị",
    say`(?<=theo (?:hướng|chiều|phương) (?:của )?vectơ )(?=⟨)`,
    "w ",
  ),
  repair(
    "cắt ba trục tại ba điểm: trên Ox là A, trên Oy là B → cắt các trục Ox, Oy lần lượt tại A, B",
    say`
      (?<=cắt )(?:(?:[^.;:()⟨A-Z]|O[xyz]){0,40}?[:,(] ?)??
        ${named(
          "each",
          `
          (?:(?:(?:tại )?(?:điểm )?(?:trên|∈|thuộc) ${ONE_AXIS} (?:là|tại|ở) (?:điểm )?${LABEL}${END}|${LABEL} (?:nằm )?(?:trên|thuộc) ${ONE_AXIS})(?:, | và |, và )?){2,3}`,
        )}\)?
    `,
    ({ each }) =>
      ` các trục ${(each.match(/O[xyz]|hoành|tung/gu) ?? []).join(", ")} lần lượt tại ${namesIn(each.replace(/O[xyz]/gu, "")).join(", ")}`,
  ),
  repair(
    "mặt đất thuộc mặt phẳng (Oxy) → mặt đất là mặt phẳng (Oxy)",
    say`
      (?<=mặt (?:đất|sàn|nước|biển|bàn|hồ|sân) )(?:(?:được|thuộc|nằm|trùng|ứng|với|trong|trên|coi|xem|như) ){1,4}
        (?=(?:mặt phẳng )?(?:tọa độ )?\(?Oxy${END})
    `,
    "là ",
  ),
  repair(
    "đoạn vuông góc chung EF (E thuộc AB, F thuộc CD) → đoạn vuông góc chung EF của AB và CD, E thuộc AB",
    say`
      (?<=vuông góc chung ${run("ends", 2)}) ?(?:${said("open", "\\(")}|,? (?:với|trong đó|mà|sao cho|,)) ?(?:điểm )?
        ${named("one", LABEL)} (?:thuộc|nằm trên|trên|∈) ${named("first", `(?:${words("(?:đường thẳng|cạnh)")}~)?[^\\s,;.()]{1,4}`)}
        (?:,| và) (?:điểm )?${LABEL} (?:thuộc|nằm trên|trên|∈) ${named("second", `(?:${words("(?:đường thẳng|cạnh)")}~)?[^\\s,;.()]{1,4}`)} ?\)?
    `,
    ({ one, first, second }) => ` của ${first} và ${second}, ${one} thuộc ${first}`,
  ),
  repair(
    "đoạn thẳng nối điểm E trên Ox với điểm F trên Oy → đoạn thẳng EF, E thuộc Ox, F thuộc Oy",
    say`
      (?<=(?:đoạn|đường) thẳng |đoạn )nối (?:một )?điểm ${named("one", LABEL)} (?:trên|thuộc) ${named("first", "[^.;,]{1,30}?")} (?:với|và|đến|tới) (?:một )?điểm ${named("other", LABEL)} (?:trên|thuộc) ${named(
        "second",
        `
        (?:\\p{Ll}+ ){0,2}(?:O[xyz]{1,2}|[a-zΔ]\\d?'?|\\([^()]{1,4}\\)|hoành|tung)`,
      )}
        ${END}
    `,
    ({ one, first, other, second }) => `${one}${other}, ${one} thuộc ${first}, ${other} thuộc ${second}`,
  ),
  repair(
    "cắt ba trục tại A ∈ Ox, B ∈ Oy, C ∈ Oz → cắt ba trục tại A (∈ Ox), B (∈ Oy), C (∈ Oz)",
    say`
      (?<=(?:tại|ở|là) (?:(?:các |hai |ba )?điểm )?(?:${LABEL} ?(?:∈|thuộc) (?:(?:tia|trục) )?O[xyz](?:,| và) )*${LABEL}) ?
        ${named("place", "(?:∈|thuộc) (?:(?:tia|trục) )?O[xyz]")}(?=,? (?:và )?${LABEL} ?(?:∈|thuộc)| ?(?:[.;]|$))
    `,
    ({ place }) => ` (${place})`,
  ),
  repair(
    "cắt hai trục tọa độ tại hai điểm. Gọi P là điểm nằm trên trục hoành, Q là điểm nằm trên trục tung → cắt trục hoành tại P, cắt trục tung tại Q",
    say`
      (?:
          cắt (?:(?:hai|các) )?trục(?: tọa độ)?(?: Ox(?:,| và) Oy)? (?:tại|ở) hai điểm(?: phân biệt)?
          |${said("corner", "(?:cùng|tạo)(?: với)? (?:hai |các )?trục tọa độ (?:(?:tạo|lập|thành|ra|nên|một) ){0,4}tam giác(?: [A-Z]{3})?(?: vuông)?(?: (?:tại|ở) O)?")}
        )[.;,:] ?(?:gọi )?${ON_AXIS("one", "axis")}(?:,| và|, còn|, và| còn) (?:gọi )?${ON_AXIS("other", "last")}
        ${named("side", "(?:[^;⟨]{1,60}? cạnh huyền(?! [A-Z]))?")}
    `,
    ({ corner, one, axis, other, last, side }) =>
      `cắt ${axis} tại ${one}, cắt ${last} tại ${other}${corner && `. Tam giác O${one}${other} vuông tại O`}${side && `${side} ${one}${other}`}`,
  ),
  repair(
    "nhận OA, OB, OC làm các trục Ox, Oy, Oz → các tia OA, OB, OC lần lượt trùng với các tia Ox, Oy, Oz",
    say`
      (?:(?:nhận|lấy) )?(?:(?:các|ba|hai) )?(?:(?:tia|cạnh|đường thẳng) )?
        ${named("edges", `${LABEL}${LABEL}(?:, ${LABEL}${LABEL}| và ${LABEL}${LABEL}){1,2}`)} (?:được (?:lấy|chọn) )?
        (?:lần lượt |theo thứ tự )?làm (?:các |ba )?(?:trục|tia)(?: tọa độ)?(?= O[xyz])
    `,
    ({ edges }) => `các tia ${edges} lần lượt trùng với các tia`,
  ),
  repair(
    "có vectơ pháp tuyến là vectơ chỉ phương của d → vuông góc với d",
    say`
      (?:có|nhận) (?:một )?(?:vectơ )?${said("own", "chỉ phương|pháp tuyến")} là (?:một )?vectơ ${said("other", "chỉ phương|pháp tuyến")} của
        ${END}
    `,
    ({ own, other }) => `${own.toLowerCase() === other.toLowerCase() ? "song song" : "vuông góc"} với`,
  ),
];
