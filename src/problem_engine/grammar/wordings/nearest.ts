/** What is nearest or farthest. */

import { all, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, said, say, words } from "../../text/say";
import { MIRROR, TOLD } from "./words";

/**
 * Points named without coordinates; "điểm P ⟨0⟩" is skipped. The first lookahead keeps "điểm AB"
 * from being read as A. The global flag is needed, since every such point in the sentence gets the
 * same place: "điểm P thuộc (C) gần A nhất còn điểm Q thuộc (C) xa A nhất".
 */
const A_NAMED_POINT = /điểm [A-Z]['\d]?(?![\p{L}\d'])(?! ?⟨)/gu;

/**
 * Reads "xa A nhất" and "có khoảng cách đến A lớn nhất" alike, with the same two groups in both
 * shapes. In the short shape the origin may be absent, as in "xa nhất"; `from` is then empty and
 * is looked up in the text before. `as const` keeps the exact type of the string, where a plain
 * `string` would lose it.
 */
const FARTHEST =
  `(?:${words("(?:nằm |ở )?")}${said("way", "gần|xa")}(?:~${named("from", TOLD)})?~${words("nhất")}
    |${words("có khoảng cách đến ")}${named("from", TOLD)}~${said("way", "nhỏ|lớn")}~${words("nhất")})` as const;

/**
 * Supplies the origin when a later "xa nhất" does not say from where: after "có khoảng cách đến A
 * nhỏ nhất" it is A.
 */
const GAP_TO = say`khoảng cách đến (?:(?:điểm|gốc(?: tọa độ)?) )?${named("from", LABEL)}${END}`;

/**
 * Supplies the place when a later sentence leaves it out. It accepts a kind of figure with or
 * without a short name, or a bare "(C)". A mark behind the figure is not taken along, so "trên
 * đường tròn ⟨0⟩" gives "đường tròn".
 */
const HOLDS_PLACES = say`
  (?:trên|thuộc|của) ${named("holder", `${words("(?:mặt (?:phẳng|cầu)|đường (?:thẳng|tròn)|parabol|elip|hypebol)")}(?: (?:\\([^()]{1,4}\\)|[a-zΔ]['\\d]?${END}))?|\\([A-Z]'?\\)`)}
`;

/** "(điểm) xa nhất là N", after a sentence that has told on what it lies, and from where that is measured */
function tellFarthest(name: string, way: string, before: string, from = "", on = ""): string | undefined {
  // What the sentence says itself comes first. `||` is used so that an empty group counts as not
  // said, and then the latest distance told before is taken.
  const start = from || all(GAP_TO, before).at(-1)?.from;
  const holder = on || all(HOLDS_PLACES, before).at(-1)?.holder;
  // `way` may come from either shape of FARTHEST, so "gần" and "nhỏ" both mean the smallest
  // distance; "xa" and "lớn" fall to the other side.
  const size = /gần|nhỏ/iu.test(way) ? "nhỏ" : "lớn";
  // Both the origin and the place have to be known, else the result is undefined and the callers
  // keep the text as it was. "xa nhất là N", after a question about the point of the circle
  // nearest to A, becomes "N là điểm trên đường tròn có khoảng cách đến A lớn nhất".
  return start && holder
    ? `${name} là điểm trên ${holder} có khoảng cách đến ${start} ${size} nhất`
    : undefined;
}

/**
 * The order matters. Earlier entries may still leave "gần O nhất"; a later one turns that into "có
 * khoảng cách đến O nhỏ nhất", and the last three look back for this form to learn the origin.
 * Where `way` is read by its first letter, l, d and x ("lớn", "dài", "xa") ask for the largest
 * distance and the other words for the smallest.
 */
export const NEAREST: readonly Repair[] = [
  repair(
    "Khoảng cách ngắn nhất giữa điểm M trên (C) và điểm N trên d là bao nhiêu? → Điểm M thuộc (C), điểm N thuộc d sao cho MN nhỏ nhất?",
    say`
      (?:tính |tìm )?khoảng cách ${said("way", "ngắn|nhỏ|gần|lớn|dài|xa")} nhất (?:giữa|từ) (?:(?:một|mỗi) )?(?:điểm )?
        ${named("one", TOLD)}
        ${named("its", `(?: (?:${words("nằm ")})?${words("trên|thuộc|của")} ${gap(40, ".;?")})?`)} (?:và|đến|tới) (?:(?:một|mỗi) )?
        (?:điểm )?${named("other", LABEL)}${END} (?:nằm )?(?:trên|thuộc|của) ${named("on", gap(50, ".;?"))}
        (?: (?:là|bằng) bao nhiêu| bằng mấy)?(?= ?(?:[.;?]|$))
    `,
    ({ way, one, its, other, on }) =>
      `Điểm ${one}${its.replace(/^ ?(?:nằm )?(?:trên|của|thuộc)/iu, " thuộc")}, điểm ${other} thuộc ${on} sao cho ${one.replace(/ ?⟨.*/u, "")}${other} ${/l|d|x/iu.test(way.charAt(0)) ? "lớn" : "nhỏ"} nhất`,
  ),
  repair(
    "Khoảng cách lớn nhất từ điểm M trên (S) đến (P) là bao nhiêu? → Điểm M thuộc (S) có khoảng cách đến (P) lớn nhất?",
    say`
      (?:tính |tìm )?khoảng cách ${said("way", "ngắn|nhỏ|lớn|dài|xa|gần")} nhất (?:từ|giữa) (?:(?:một|mỗi) )?(?:điểm )?
        ${named("one", TOLD)} (?:nằm )?(?:trên|thuộc|của) ${named("on", gap(50, ".;?"))} (?:đến|tới|và) ${named("to", gap(50, ".;?"))}
        (?: (?:là|bằng) bao nhiêu| bằng mấy)?(?= ?(?:[.;?]|$))
    `,
    ({ way, one, on, to }) =>
      `Điểm ${one} thuộc ${on} có khoảng cách đến ${to} ${/^[ldx]/iu.test(way) ? "lớn" : "nhỏ"} nhất`,
  ),
  repair(
    "máy bay bay từ A đến B. Tính khoảng cách ngắn nhất từ M đến máy bay và xác định vị trí H khi đó " +
      "→ máy bay bay từ A đến B. H là điểm trên đoạn AB gần M nhất",
    say`
      (?<=từ (?:vị trí |điểm )?${named("from", LABEL)} (?:⟨\d+⟩ )?(?:đến|tới) (?:vị trí |điểm )?${named("to", LABEL)}${END}[^]{1,160}?)
        (?:tính |tìm )?khoảng cách (?:ngắn|nhỏ|gần) nhất (?:từ|giữa) (?:điểm )?${named("still", LABEL)}${END} (?:đến|tới|và) (?!đ(?:oạn|ường)|mặt)\p{Ll}+
        (?: \p{Ll}+){0,2}(?:,| và) (?:(?:tìm|xác định|tọa độ|của) )*(?:vị trí|điểm) ${named("near", LABEL)}${END}
        (?: của \p{Ll}+(?: \p{Ll}+)?)? (?:khi|lúc) (?:đó|ấy)${END}
    `,
    ({ from, to, still, near }) => `${near} là điểm trên đoạn ${from}${to} gần ${still} nhất`,
  ),
  repair(
    "tổng chiều dài hai ống dẫn nước MA và MB ngắn nhất → tổng MA và MB ngắn nhất",
    say`
      (?<=tổng )(?:các )?(?:(?:chiều|độ) dài|quãng đường|khoảng cách) (?:(?:của )?(?:hai|các|ba) )?(?:\p{Ll}{2,7} ){0,5}?
        (?=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})
    `,
  ),
  repair(
    "Tính độ dài ngắn nhất của đoạn AM khi M thuộc (C) → Tính giá trị nhỏ nhất của AM khi M thuộc (C)",
    say`
      (?:độ dài|khoảng cách) ${said("way", "ngắn|nhỏ|bé|lớn|dài")} nhất của (?:(?:đoạn(?: thẳng)?|dây|cạnh) )?
        (?=${LABEL}${LABEL}${END})
    `,
    ({ way }) => `giá trị ${/^[ld]/iu.test(way) ? "lớn" : "nhỏ"} nhất của `,
  ),
  repair(
    "tàu chạy từ A ⟨0⟩ đến B ⟨1⟩ và khi qua vị trí H thì nó gần đài nhất " +
      "→ tàu chạy từ A ⟨0⟩ đến B ⟨1⟩. H là điểm trên đoạn AB gần đài nhất",
    say`
      (?<=từ (?:vị trí |điểm )?${named("from", LABEL)} (?:⟨\d+⟩ )?(?:đến|tới) (?:vị trí |điểm )?${named("to", LABEL)}(?: ?⟨\d+⟩)?)
        (?:,| và|\.) (?:khi|lúc) (?:(?:nó|tàu|xe|máy bay|đi|chạy|bay) ){0,3}(?:qua|đến|tới|ở|tại) (?:(?:vị trí|điểm) )?
        ${named("near", LABEL)}${END},? (?:thì )?(?:(?:nó|tàu|xe|máy bay) )?(?=(?:ở )?(?:gần|có khoảng cách)${END})
    `,
    ({ from, to, near }) => `. ${near} là điểm trên đoạn ${from}${to} `,
  ),
  repair(
    "Trong các điểm thuộc (C), điểm gần O nhất là M, điểm xa O nhất là N → M thuộc (C) gần O nhất, N thuộc (C) xa O nhất",
    say`
      (?:trong (?:số )?(?:tất cả )?(?:các|những) điểm (?:của|thuộc|nằm trên|trên)
        |(?<=^|[.;] )trên) ${named("place", "[^.;,]{1,30}?")},? điểm ${named("how", "(?:[^.;,]{3,40}? nhất|có (?:hoành|tung) độ [^.;,]{1,12}?)")}
        (?: gọi)? là ${named("one", LABEL)}
        (?:(?:,| và|, và|, còn) điểm ${named("also", "(?:[^.;,]{3,40}? nhất|có (?:hoành|tung) độ [^.;,]{1,12}?)")}(?: gọi)? là ${named("other", LABEL)})?
        ${END}
    `,
    ({ place, how, one, also, other }) =>
      `${one} thuộc ${place} ${how}${other && `, ${other} thuộc ${place} ${also}`}`,
  ),
  repair(
    "Trong các điểm thuộc (C), điểm P gần A nhất còn điểm Q xa A nhất → điểm P thuộc (C) gần A nhất còn điểm Q thuộc (C) xa A nhất",
    say`
      trong (?:số )?(?:tất cả )?(?:các|những) điểm (?:thuộc|(?:nằm )?trên|của) ${named("place", "[^.;,]{1,50}?")}, (?:thì )?
        ${named("told", `(?=[^.;]*điểm ${LABEL}${END}[^.;]* điểm ${LABEL}${END})[^.;]{5,200}`)}
    `,
    ({ place, told }) => told.replace(A_NAMED_POINT, `$& thuộc ${place}`),
  ),
  repair(
    "M nằm ở vị trí nào trên d, M ở đâu thì gần A nhất? → M thuộc d, M gần A nhất?",
    say`
      (?<=(?<![\p{L}\d'])${TOLD}) (?:(?:phải|cần|được|nằm|đặt|ở|có|thỏa mãn) ){0,4}
        (?:vị trí nào|đâu|chỗ nào|điều kiện (?:gì|nào)) (?:
          ${said("on", "trên|thuộc")}${END}
          |(?:thì|để) (?:nó )?(?=(?:cách đều|gần|xa)${END})
        )
    `,
    ({ on }) => (on ? " thuộc" : " "),
  ),
  repair(
    "điểm H trên (P) gần A nhất → điểm H trên (P) có khoảng cách đến A nhỏ nhất",
    say`
      (?:(?:ở|nằm|tại|cách)(?: (?:ở|đúng|chỗ|nơi|vị trí)){0,3} )?${said("how", "gần|xa")}(?! nhất) (?:với )?${MIRROR} nhất
        ${END}${named("more", `(?:${words(" và (?:gần|xa) (?:với )?")}\\k<mirror>${words(" nhất")})?`)}
    `,
    ({ how, mirror, more }) => {
      // The first word belongs to the superlative that was matched, the second is its opposite,
      // kept ready for a sentence that asks for both.
      const [one, other] = how === "gần" ? ["nhỏ", "lớn"] : ["lớn", "nhỏ"];
      // `more` is filled only when the second half repeats the same origin: "gần A nhất và xa A
      // nhất" becomes "có khoảng cách đến A nhỏ nhất và lớn nhất", with the origin said once.
      return `có khoảng cách đến ${mirror} ${one} nhất${more && ` và ${other} nhất`}`;
    },
  ),
  repair(
    "Điểm nào trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất? Gọi điểm gần nhất là M, xa nhất là N " +
      "→ Điểm nào trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất? M là điểm trên đường tròn có khoảng cách " +
      "đến A nhỏ nhất, N là điểm trên đường tròn có khoảng cách đến A lớn nhất",
    say`
      (?:(?:ta )?(?:gọi|đặt|k[íý] hiệu) )?(?:điểm )?${FARTHEST}
        (?: ${words("trên|thuộc|của")} ${named("on", "[^.;,]{1,40}?")})? (?:(?:được|gọi|đặt|k[íý] hiệu|tên) )*là (?:điểm )?
        ${named("name", LABEL)}${END}(?! ?⟨)
    `,
    ({ way, from, on, name, text, at }, whole) =>
      tellFarthest(name, way, whole.slice(0, at), from, on) ?? text,
  ),
  repair(
    "Trên (C), điểm nào có khoảng cách đến A nhỏ nhất, điểm nào xa nhất? Gọi hai điểm đó lần lượt là M và N " +
      "→ Trên (C), điểm nào có khoảng cách đến A nhỏ nhất, " +
      "điểm nào xa nhất? M là điểm trên (C) có khoảng cách đến A nhỏ nhất, " +
      "N là điểm trên (C) có khoảng cách đến A lớn nhất",
    say`
      (?:(?:ta )?(?:gọi|đặt|k[íý] hiệu) )?(?:hai|các) điểm (?:đó|ấy|này|trên) (?:(?:lần lượt|theo thứ tự) )?là ${named("one", LABEL)}
        (?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ one, other, text, at }, whole) => {
      const before = whole.slice(0, at);
      // The superlatives told so far, in their order. "điểm nào có khoảng cách đến A nhỏ nhất,
      // điểm nào xa nhất" gives "nhỏ" and "xa".
      const ways = all(say`${FARTHEST}`, before).map(({ way }) => way);
      // "hai điểm đó lần lượt là M và N" can be paired just when exactly two superlatives came
      // before: M takes "nhỏ" and N takes "xa". Origin and place are not passed on, so both are
      // looked up in the earlier text. Any other number makes `told` false.
      const told = ways.length === 2 && [one, other].map((name, i) => tellFarthest(name, ways[i]!, before));
      // One point that could not be told is enough to keep the whole sentence, as a half-made pair
      // would lose the other name.
      return told && !told.includes(undefined) ? told.join(", ") : text;
    },
  ),
  repair(
    "điểm M trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất và điểm N có khoảng cách đến A lớn nhất " +
      "→ điểm M trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất và điểm N trên đường tròn có khoảng cách đến A " +
      "lớn nhất",
    say`(?<=nhất(?:,| và) (?:tìm )?)điểm ${named("name", LABEL)} ${FARTHEST}`,
    ({ name, way, from, text, at }, whole) =>
      tellFarthest(name, way, whole.slice(0, at), from)?.replace(/^(\S+) là điểm/u, "điểm $1") ?? text,
  ),
];
