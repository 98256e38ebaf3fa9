/**
 * Things that are solids though nobody says so: "Một cái xô có đường kính miệng 30 cm, đường kính đáy 20 cm" is a truncated cone by its two
 * widths, "Bể cá dài 80 cm, rộng 50 cm, cao 45 cm" a box by its three edges. Each gets the name of its solid, and all readers know it.
 */
import { all, anyCase, cap, first, named, phrase, rewrite, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { countNumbers } from "./told-sizes";

const NEAR = "[^.;]{0,90}";
const ROUND = "(?:(?:bán|đường) kính|miệng rộng)";
const [RIM, BOTTOM] = ["(?:miệng|đáy (?:trên|lớn))", "(?:đáy(?! (?:trên|lớn))|đáy (?:dưới|nhỏ))"].map(
  (edge) => `${ROUND} (?:của )?${edge}`,
);
const TWO_WIDTHS = `(?=${NEAR}${RIM}${NEAR}${BOTTOM}|${NEAR}${BOTTOM}${NEAR}${RIM}|${NEAR}${ROUND} hai đáy)`;
const WIDTH = `(?=${NEAR}${ROUND})`;
const SIZES = ["dài", "rộng", "(?:cao|sâu)"]
  .map((size) => `(?=${NEAR}(?<!\\p{L})${size}(?!\\p{L}))`)
  .join("");

/** By what they are called and what is measured of them, those that say more first */
const OBJECTS = [
  ["kim tự tháp(?: \\p{Lu}\\p{L}*(?:[- ]\\p{Lu}?\\p{L}+)?)?", `(?=${NEAR}cạnh đáy)`, "hình chóp tứ giác đều"],
  [
    "bệ(?: tượng)?, bồn hoa, chậu cây(?: cảnh)?, đài tưởng niệm, đế, bục",
    `(?=${NEAR}đáy (?:lớn|nhỏ|bé|dưới|trên))(?!${NEAR}kính)`,
    "hình chóp cụt tứ giác đều",
  ],
  [
    "xô, chậu, chao đèn, cốc, ly, li, thùng, chum, vại, gàu, bát, tô, chén, lọ hoa, bình hoa",
    TWO_WIDTHS,
    "hình nón cụt",
  ],
  [
    "phễu, nón(?: lá)?, mũ(?: sinh nhật| chú hề)?, đống (?:cát|thóc|muối|sỏi), ốc quế, cây ốc quế",
    WIDTH,
    "hình nón",
  ],
  [
    "lon(?: \\p{Ll}+){0,2}?, thùng (?:phi|phuy), ống(?: (?:nước|nhựa|cống|thép|hút|bê tông|khói|rỗng)){0,3}, đường ống(?: nước)?, cống, " +
      "cuộn giấy(?: vệ sinh)?, bồn (?:nước|xăng|dầu), giếng(?: nước)?, tháp nước, silo, cây nến, cột(?: trụ| nhà)?, cốc(?: nước)?, ly, li, " +
      "bình(?: (?:hoa|nước|gas))?, lọ(?: hoa)?, hũ, chai, hộp sữa",
    WIDTH,
    "hình trụ",
  ],
  [
    "bể(?: cá| nước| bơi)?, hồ (?:cá|nước|bơi), thùng (?:gỗ|hàng|carton|xốp), hộp (?:quà|giấy|bánh|sữa), phòng(?: học)?, căn phòng, lớp học, kho, " +
      "container, tủ, viên gạch",
    `(?:${SIZES}|(?=${NEAR}đáy là hình chữ nhật))`,
    "hình hộp chữ nhật",
  ],
] as const;

/** "tháp nước …, phần mái nón cao 2 m" */
const ROOF = phrase`(?<=[Mm]ái )(?:hình )?nón${WORD_END}`;
const NAMED = anyCase`
  (?<!đáy là )(?:hình|khối|mặt|quả) ?(?:nón|trụ|cầu|chóp|lăng trụ|hộp|lập phương|tròn|vuông|chữ nhật|thang|tam giác)
  |tam giác
  |tứ giác
  |parabol
  |elip
  |lăng trụ
  |đường tròn
  |nửa
`;

const FORMS = OBJECTS.map(([objects, measured, solid]) => ({
  form: phrase`
    ${named(
      "thing",
      `
      (?:^|(?<=[.;:]~))(?:(?:Một|Có|Cho|Người ta có) (?:một )?)?(?:(?:[Cc]hiếc|[Cc]ái|con|quả|tòa) )?
        (?:${objects.split(", ").map(cap).join("|")})`,
    )}
      (?= (?:có|cao|dài|rộng|với|chứa|đựng)${WORD_END})${measured}
  `,
  solid,
}));

export const NAMED_OBJECTS: Repair = {
  example:
    "Một cái xô có đường kính miệng 30 cm, đường kính đáy 20 cm → Một cái xô hình nón cụt có đường kính miệng 30 cm, đường kính đáy 20 cm",
  apply(text) {
    const plain = rewrite(text, ROOF, () => "hình nón");
    if (NAMED.test(plain === text ? text : text.replace(ROOF, ""))) return text;
    const found = FORMS.find(({ form }) => first(form, plain));
    return found ? rewrite(plain, found.form, ({ thing }) => `${thing} ${found.solid}`) : text;
  },
};

const TILTED = anyCase`
  (?<!\p{L})nghiêng(?!\p{L})(?=[^]*hình trụ)
  |hình trụ[^]*(?<!\p{L})nghiêng(?!\p{L})
`;
const HELD = anyCase`(?<!\p{L})(?:nước|rượu|sữa|dầu|trà)(?!\p{L})`;
const SIZES_OF_TUBE = phrase`
  (?:(?:bán|đường) kính(?: đáy)?|(?:chiều )?cao) (?:(?:là|bằng) )?\d+(?:,\d+)?~(?:mm|cm|dm|m)(?![\p{L}²³])
`;
/** Its water stays level: an oval across the cylinder. */
export const TILTED_VESSEL: Repair = {
  example:
    "Nghiêng cái cốc hình trụ cao 10 cm đựng nước → Cắt hình trụ có cao 10 cm bởi một mặt phẳng được thiết diện là một hình elip.",
  apply(text) {
    const sizes = all(SIZES_OF_TUBE, text);
    const isAll = countNumbers(text) === sizes.length;
    if (!TILTED.test(text) || !HELD.test(text) || !isAll || /(?<!\p{L})[A-Z](?!\p{L})/u.test(text))
      return text;
    return `Cắt hình trụ${sizes.length > 0 ? ` có ${sizes.map((size) => size.text).join(", ")}` : ""} bởi một mặt phẳng được thiết diện là một hình elip.`;
  },
};

const POLE = "(?:[Cc]ột|[Tt]háp|[Cc]ọc|[Ss]ào|[Cc]ây)(?: (?!vuông|cao)\\p{Ll}+){0,2}";
const YARD = "(?:(?:mặt|nền|khu|thửa|mảnh) )?(?:đất|sân|nền|sàn|ruộng|vườn)(?: (?!hình|có|là)\\p{Ll}+){0,2}";
/** Seen from the side such a ground would be no more than a line. */
export const ON_YARD = repair(
  "Cột cờ SA vuông góc với sân trường hình chữ nhật ABCD tại A, AB = 8 m → Cho hình chữ nhật ABCD. SA vuông góc với mặt phẳng (ABCD), AB = 8 m",
  phrase`
    (?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc) )*${POLE} ${named("line", "[A-Z]{2}")}(?: cao ${named("size", "\\d+(?:,\\d+)?~m")})?,?
      (?: (?:được )?(?:dựng|đứng|cắm|đặt|trồng))? vuông góc với ${YARD} (?:(?:có dạng|là) )?
      ${named("kind", "hình (?:chữ nhật|vuông)")} ${named("face", "[A-Z]{4}")}(?: tại (?:(?:góc|đỉnh|điểm) )?[A-Z])?
      (?![\p{L}'])
  `,
  ({ line, size, kind, face }) =>
    `Cho ${kind} ${face}. ${line} vuông góc với mặt phẳng (${face})${size && `, ${line} = ${size}`}`,
);
