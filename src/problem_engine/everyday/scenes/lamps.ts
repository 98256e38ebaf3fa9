/** A lamp above the floor throws a cone of light: "Đèn D treo cách sàn 3 m, chùm sáng là hình nón chiếu xuống thành hình tròn tâm H". */
import { POINT } from "../../text/labels";
import { first, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import type { Repair } from "../../text/repair";

/**
 * Longer names stand ahead of the words they begin with, "sân khấu" before "sân" and "sàn nhà"
 * before "sàn", since an alternation takes the first branch that fits and the rest of the name
 * would stay behind in the text.
 */
const FLOOR = "(?:mặt )?(?:sân khấu|sân|sàn nhà|sàn|đất|nền nhà|nền|bàn)";
const SIZE = "\\d+(?:,\\d+)?~(?:[cd]?m|mét)(?!\\p{L})";
const THROWS = phrase`(?:chùm|luồng|vùng|quầng|vệt|mảng) sáng|chiếu (?:sáng|xuống|thẳng)`;
/**
 * A match needs both a label and a height. The lookahead among the describing words stops at
 * "treo", "đặt", "gắn", "cách" and "ở", so that a word of place is not taken for a kind of lamp.
 */
const LAMP = phrase`
  (?:(?:[Mm]ột|[Cc]hiếc|[Cc]ái|[Nn]gọn|[Bb]óng) ){0,2}[Đđ]èn(?: (?!treo|đặt|gắn|cách|ở)\p{Ll}+){0,3} ${POINT("top")}
    (?: (?:được|đang|treo|đặt|gắn|ở|thẳng|phía|trên|trần|nhà|cao)){0,6},? (?:(?:cách|so với) ${FLOOR}(?: (?:là|một khoảng))?|(?:có |ở )?độ cao) ${named("size", SIZE)}
    (?: so với ${FLOOR})?
`;

/** What is said of the light, as what it is of the cone */
const OF_LIGHT = [
  [
    phrase`
      (?:chùm|luồng|ánh) sáng(?: (?:của|từ) [^.;,A-Z]{0,12}đèn)?(?: (?:đó|này|ấy))? (?:(?:là|có|dạng|mang) ){1,3}
        (?:một )?hình nón(?: tròn xoay)?(?: đỉnh ${POINT()}(?!\p{L}))?
    `,
    "hình nón",
  ],
  [
    phrase`
      ,? (?:và )?(?:(?:tạo|phát|toả|tỏa|chiếu) )(?:(?:ra|thành|xuống) )?(?:một )?(?:chùm|luồng) sáng (?:(?:có|dạng) ){0,2}hình nón
        (?: đỉnh ${POINT()}(?!\p{L}))?
    `,
    "",
  ],
  [phrase`,? (?:(?:với|có) )?trục (?:(?:thẳng|vuông góc) )(?:đứng|với ${FLOOR})`, ""],
  [
    phrase`
      ,? (?:(?:và|với|thì|sẽ|để|chiếu|tạo|in|rọi|xuống|thành|ra|nên|trên|lại) |${FLOOR} ){0,8}(?:là |được )?
        (?:(?:một )?(?:vùng|vệt|quầng|mảng) sáng )?(?:(?:trên )?${FLOOR} )?(?:là |có dạng )?(?:một )?(?:hình|đường) tròn (?=tâm)
    `,
    ", đáy là hình tròn ",
  ],
  [phrase`(?<=tròn tâm ${POINT()}(?:[^.;A-Z]{0,30}\\d~m)?) (?:ở )?trên ${FLOOR}`, ""],
  [phrase`(?:mép|rìa|viền|biên) (?:(?:của )?(?:vùng|vệt|quầng) )?sáng`, "đường tròn đáy"],
  [phrase`(?<=(?:kính|tích) )(?:của )?(?:vùng|vệt|quầng|mảng) sáng`, "đáy"],
] as const;

export const LAMPS: Repair = {
  example:
    "Đèn D treo cách sàn 3 m, chùm sáng là hình nón có góc ở đỉnh 90°, " +
    "chiếu xuống thành hình tròn tâm H trên sàn " +
    "→ Cho hình nón đỉnh D, chiều cao 3 m, hình nón có góc ở đỉnh 90°, đáy là hình tròn tâm H",
  apply(text) {
    // Three signs must meet before anything is changed: light that is thrown, the words "hình
    // nón", and a lamp with a name and a height. Otherwise the text goes back as it came.
    const lamp = THROWS.test(text) && /hình nón/u.test(text) ? first(LAMP, text) : undefined;
    if (!lamp) return text;
    // Up to twenty characters between the last stop and the lamp are dropped as mere lead-in. A
    // comma or a capital A to Z among them makes the match fail, and then the words before the
    // lamp stay.
    const lead = /(?:^|[.;]\s*)[^.;,A-Z]{0,20}$/u.exec(text.slice(0, lamp.at))?.[0] ?? "";
    const before = text.slice(0, lamp.at - lead.length) + (/^[.;]\s*/u.exec(lead)?.[0] ?? "");
    // The forms run in the order of the table, each on what the one before has left. In the
    // example all that follows "3 m" goes in, and ", hình nón có góc ở đỉnh 90°, đáy là hình tròn
    // tâm H" comes out.
    const rest = OF_LIGHT.reduce(
      (told, [form, plain]) => rewrite(told, form, () => plain),
      text.slice(lamp.end),
    );
    return `${before}Cho hình nón đỉnh ${lamp.top}, chiều cao ${lamp.size}${rest}`;
  },
};

/** Who stands somewhere is a point there: "Em đứng ở mép hồ E, em trai đứng ở mép hồ F đối diện em" */
const STANDS = phrase`
  (?<=(?:^|[.;,]~|và ))(?!\s)(?:
      [Ee]m(?: (?:trai|gái))?
      |[Aa]nh(?: trai)?
      |[Cc]hị
      |[Bb]ạn(?: \p{Lu}\p{Ll}+)?
      |[Mm]ình
      |\p{Lu}\p{Ll}+
    )(?: (?:đang|thì))? đứng (?:ở|tại|trên)(?: điểm)? ${named("where", "(?:mép|rìa|viền|vành|đường tròn)[^.;,A-Z]{1,30}")} ${POINT("name")}
    ${WORD_END}(?: đối diện (?:với )?(?:em|anh|chị|bạn|mình)${WORD_END})?
`;
export const ON_RIMS: Repair = {
  example:
    "Em đứng ở mép hồ E, bạn Lan đứng ở mép hồ F đối diện em → E thuộc mép hồ, F thuộc mép hồ, đối diện với E",
  apply(text) {
    let last = "";
    return rewrite(text, STANDS, ({ where, name, text: said }) => {
      // "Opposite" needs somebody named earlier in the same text. In the example E is met first
      // and gets no such words, then F gets ", đối diện với E".
      const across = said.includes("đối diện") && last ? `, đối diện với ${last}` : "";
      last = name;
      return `${name} thuộc ${where.trim()}${across}`;
    });
  },
};
