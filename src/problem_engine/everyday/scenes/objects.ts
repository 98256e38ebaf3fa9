/**
 * Things that are solids though nobody says so: "Một cái xô có đường kính miệng 30 cm, đường kính đáy 20 cm" is a truncated cone by its two
 * widths, "Bể cá dài 80 cm, rộng 50 cm, cao 45 cm" a box by its three edges. Each gets the name of its solid, and all readers know it.
 */
import { anyCase, first, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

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
  ["xô|chậu|chao đèn|cốc|ly|li|thùng|chum|vại|gàu", TWO_WIDTHS, "hình nón cụt"],
  ["phễu|nón lá|mũ (?:sinh nhật|chú hề)|đống (?:cát|thóc|muối|sỏi)|ốc quế", WIDTH, "hình nón"],
  [
    "lon(?: \\p{Ll}+){0,2}?|thùng (?:phi|phuy)|ống (?:nước|nhựa|cống|thép|hút)|bồn (?:nước|xăng|dầu)|giếng(?: nước)?|tháp nước|cây nến|cột trụ|cốc|ly|li",
    WIDTH,
    "hình trụ",
  ],
  [
    "(?:bể|hồ) (?:cá|nước|bơi)|bể|thùng (?:gỗ|hàng|carton|xốp)|hộp (?:quà|giấy|bánh|sữa)|(?:căn |phòng |lớp )?(?:phòng|học)|kho|container|tủ|viên gạch",
    SIZES,
    "hình hộp chữ nhật",
  ],
] as const;

/** "tháp nước …, phần mái nón cao 2 m" */
const ROOF = phrase`(?<=[Mm]ái )(?:hình )?nón${WORD_END}`;
const NAMED = anyCase`
  (?:hình|khối|mặt|quả) ?(?:nón|trụ|cầu|chóp|lăng trụ|hộp|lập phương|tròn|vuông|chữ nhật|thang|tam giác)
  |tam giác
  |tứ giác
  |parabol
  |elip
  |lăng trụ
  |đường tròn
  |nửa
`;

const FORMS = OBJECTS.map(([object, measured, solid]) => ({
  form: phrase`
    ${named(
      "thing",
      `
      (?:^|(?<=[.;:]~))(?:(?:Một|Có|Cho|Người ta có) (?:một )?)?(?:(?:chiếc|cái|con|quả|tòa) )?
        (?:${object.replace(/^\p{Ll}/u, (letter) => `[${letter}${letter.toUpperCase()}]`)})`,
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
