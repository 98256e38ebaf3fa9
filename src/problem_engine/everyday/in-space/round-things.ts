/** Tents, lamps, tanks and cups that are cones or cylinders, and the names of their parts. */

import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT } from "../../text/labels";
import { first, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { PAIR } from "./words";

/**
 * Longer names stand before their own beginnings: OF_LIGHT cuts out " trên sàn nhà" with nothing
 * behind it in the pattern, and "sàn" tried first would leave " nhà" in the text.
 */
const FLOOR = "(?:mặt )?(?:sân khấu|sân|sàn nhà|sàn|đất|nền nhà|nền|bàn)";

/**
 * No letter may follow the unit, or the "m" of "3 mặt" would pass for metres.
 */
const SIZE = "\\d+(?:,\\d+)?~(?:[cd]?m|mét)(?!\\p{L})";

/**
 * Words for casting light. LAMPS asks for one of them before it takes a lamp with a height for the
 * apex of a cone.
 */
const THROWS = phrase`rọi|(?:chùm|luồng|vùng|quầng|vệt|mảng) sáng|chiếu (?:sáng|xuống|thẳng)`;

/**
 * Finds the lamp, its point and its height in one run of words. The describing words after "đèn"
 * may not be those for hanging or standing, which the next group has to read. The size may bring
 * its segment along: "độ cao SH = 3 m" gives "SH = 3 m", which goes whole behind "chiều cao".
 */
const LAMP = phrase`
  (?:(?:[Mm]ột|[Cc]hiếc|[Cc]ái|[Nn]gọn|[Bb]óng) ){0,2}[Đđ]èn(?: (?!treo|đặt|gắn|cách|ở)\p{Ll}+){0,3}(?: (?:được )?(?:treo|đặt|gắn) (?:tại|ở)(?: (?:điểm|vị trí))?)? ${POINT("top")}
    (?: (?:được|đang|treo|đặt|gắn|ở|thẳng|phía|trên|trần|nhà|cao)){0,6},? (?:(?:cách|so với) ${FLOOR}(?: (?:là|một khoảng))?|(?:có |ở )?độ cao) ${named("size", `(?:[A-Z]{2}~=~)?${SIZE}`)}
    (?: so với ${FLOOR})?
`;

/** "bóng đèn ở điểm S, chao đèn hắt ánh sáng xuống mặt bàn thành hình tròn tâm O": how high it hangs is told later. */
const BARE_LAMP = phrase`
  (?<=(?:^|[.;]~))(?!\s)(?:\p{L}[^.;A-Z\d]{0,40})?[Đđ]èn[^.;,A-Z\d]{0,30} (?:ở|tại)(?: điểm)? ${POINT("top")}${NAME_END}[^.;A-Z\d]{1,40}(?:chiếu|hắt|rọi|toả|tỏa)[^.;A-Z\d]{3,50}
    (?:thành|tạo|là|một)[^.;A-Z\d]{0,30} (?:hình|đường) tròn (?=tâm)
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
      ,? (?:(?:và|với|thì|sẽ|để|chiếu|thẳng|tạo|in|rọi|xuống|thành|ra|nên|trên|lại) |${FLOOR} ){0,8}(?:là |được )?
        (?:(?:một )?(?:vùng|vệt|quầng|mảng) sáng )?(?:(?:trên )?${FLOOR} )?(?:là |có dạng )?(?:một )?(?:hình|đường) tròn (?=tâm)
    `,
    ", đáy là hình tròn ",
  ],
  [phrase`(?<=tròn tâm ${POINT()}(?:[^.;A-Z]{0,30}\\d~m)?) (?:ở )?trên ${FLOOR}`, ""],
  [phrase`(?:mép|rìa|viền|biên) (?:(?:của )?(?:vùng|vệt|quầng) )?sáng`, "đường tròn đáy"],
  [phrase`(?<=(?:kính|tích) )(?:của )?(?:vùng|vệt|quầng|mảng) sáng`, "đáy"],
] as const;

/**
 * Turns a lamp into the apex of a cone and its lit circle into the base. A lamp without a height
 * is tried first, by BARE_LAMP; one with a height goes through LAMP, and what follows it is then
 * reworded by OF_LIGHT.
 */
const LAMPS: Repair = {
  example:
    "Đèn D treo cách sàn 3 m, chùm sáng là hình nón có góc ở đỉnh 90°, " +
    "chiếu xuống thành hình tròn tâm H trên sàn " +
    "→ Cho hình nón đỉnh D, chiều cao 3 m, hình nón có góc ở đỉnh 90°, đáy là hình tròn tâm H",
  apply(text) {
    const bare = rewrite(text, BARE_LAMP, ({ top }) => `Cho hình nón đỉnh ${top}, đáy là hình tròn `);
    // A bare lamp is done after this one rewriting; the steps below need a height.
    if (bare !== text) return bare;
    // A lamp alone is no cone: the light must be thrown, and either a cone or a circle with a
    // centre must be told.
    const lamp = THROWS.test(text) && /hình nón|tròn tâm/u.test(text) ? first(LAMP, text) : undefined;
    if (!lamp) return text;
    // The few words between the start of the sentence and the lamp. When there are more than 20
    // characters, or a comma or a capital from A to Z among them, nothing matches and they all
    // stay.
    const lead = /(?:^|[.;]\s*)[^.;,A-Z]{0,20}$/u.exec(text.slice(0, lamp.at))?.[0] ?? "";
    // Those words go, but the stop that was caught with them comes back: "Nhà cao. Ở rạp có đèn D
    // …" has the lead ". Ở rạp có " and keeps "Nhà cao. ".
    const before = text.slice(0, lamp.at - lead.length) + (/^[.;]\s*/u.exec(lead)?.[0] ?? "");
    // Each form works on what the one before it left, and only behind the lamp. In the example
    // "chùm sáng là hình nón" becomes "hình nón", then ", chiếu xuống thành hình tròn " becomes ",
    // đáy là hình tròn ", and last " trên sàn" goes from behind "tâm H".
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

/**
 * Puts each person's point on the rim and carries the point of the person before along, since "đối
 * diện em" names somebody but no point.
 */
const ON_RIMS: Repair = {
  example:
    "Em đứng ở mép hồ E, bạn Lan đứng ở mép hồ F đối diện em → E thuộc mép hồ, F thuộc mép hồ, đối diện với E",
  apply(text) {
    // Set anew for each statement, so that no point of an earlier one can be taken for the person
    // opposite.
    let last = "";
    return rewrite(text, STANDS, ({ where, name, text: said }) => {
      // Opposite means opposite the point placed just before. For E nothing is placed yet, so
      // nothing is added; F, told with "đối diện em", gets ", đối diện với E".
      const across = said.includes("đối diện") && last ? `, đối diện với ${last}` : "";
      // Only after "across" is made, or a point would lie opposite itself.
      last = name;
      return `${name} thuộc ${where.trim()}${across}`;
    });
  },
};

/**
 * Either a common plane through the axis or lying opposite about the axis or centre: both make the
 * feet of two generators the ends of a diameter. The group "axis" takes the space in front of the
 * name with it, so that "đường cao" can be joined to it directly.
 */
const OPPOSITE = `
  (?:
    (?:cùng )?nằm (?:trên|trong) (?:cùng )?một mặt phẳng (?:với|chứa|(?:đi )?qua) trục
    |(?:nằm )?đối (?:diện|xứng|nhau)(?: nhau)?
    (?: (?:nhau )?qua (?:trục(?<axis> [A-Z]'?[A-Z]'?)?|tâm)(?: của (?:hình|khối) (?:trụ|nón cụt))?)?
  )` as const;

/**
 * Two segments by their four ends. AA' and BB' start at different points, so the diameter is "one"
 * and "other", AB. SA and SB of a cone share S, so it is "low" and "foot", AB again.
 */
const GENERATORS =
  `${POINT("one")}${POINT("low")}(?: và|,) ${POINT("other")}${POINT("foot")}${NAME_END}` as const;

/**
 * Each repair pairs an example, before and after the arrow, with the pattern that does it and what
 * to put there: a string, a function of the named parts, or nothing, which drops the match as with
 * " nhỏ". A function may take the whole statement as its second argument when the words around
 * decide. Lookaheads leave "tâm" or "hình tròn" unread, so that the new words join what follows.
 */
export const TUBES: readonly Repair[] = [
  repair(
    "Trên mặt trống tâm O lấy điểm A thuộc vành trống → Trên đường tròn tâm O lấy điểm A",
    phrase`
      (?<=[Tt]rên )(?:mặt|đáy|miệng|nắp)(?: \p{Ll}+)? (?=tâm ${POINT()} lấy )${named("take", `tâm ${POINT()} lấy (?:một )?điểm ${POINT()}`)}
        (?: thuộc (?:vành|mép|viền)(?: \p{Ll}+)?)?(?=~(?:[.,;]|$))
    `,
    ({ take }) => `đường tròn ${take}`,
  ),
  repair(
    "Cốc hình nón cụt có đáy nhỏ tâm O, miệng cốc tâm I → Cốc hình nón cụt có đáy tâm O, miệng cốc tâm I",
    phrase`(?<=nón cụt[^]{0,120}đáy) nhỏ(?=[^]{1,160} miệng )`,
  ),
  LAMPS,
  ON_RIMS,
  repair(
    "trống có hai mặt là hình tròn bán kính 20 cm → trống có bán kính đáy 20 cm",
    phrase`
      (?<=(?:có|với) )hai (?:mặt|đầu) (?:trống )?là (?:hai )?hình tròn (?:có )?
        ${named("size", "bán kính|đường kính")}(?! đáy)
    `,
    ({ size }) => `${size} đáy`,
  ),
  repair(
    "Nhìn vào một đầu bồn thấy hình tròn tâm O → đáy là hình tròn tâm O",
    phrase`
      (?:[Nn]hìn (?:vào|từ|thẳng) )?(?:(?:[Mm]ột|[Mm]ỗi) )?[Đđ]ầu (?:của )?(?:bồn|thùng|ống|bể|téc|bình|xe|hình trụ)
        (?:,? (?:ta|thấy|là|có|dạng|được)){1,4} (?:một )?(?=(?:hình|đường) tròn)
    `,
    "đáy là ",
  ),
  repair(
    "mặt dầu là dây cung AB = 2 m nằm phía dưới tâm O → dây cung AB = 2 m",
    phrase`
      [Mm](?:ặt|ực) (?:nước|dầu|xăng|sữa)(?: (?:trong|ở) \p{Ll}+)? (?:là|ứng với|trùng với|tạo thành) (?:một )?(?=dây)
        ${named("chord", `dây(?: cung)? ${PAIR}(?:(?:~=~| dài | bằng )[\\d√,]{1,9}(?: [cd]?m)?)?`)}
        (?:,? (?:nằm )?(?:ở )?(?:phía )?(?:trên|dưới) (?:tâm|trục)(?: ${POINT()})?)?
    `,
    ({ chord, text }) => (text.startsWith("M") ? capitalized(chord) : chord),
  ),
  repair(
    "thân hình trụ và mái hình nón. Nền kho có tâm O, trần (chỗ bắt đầu mái) có tâm O' " +
      "→ thân hình trụ và mái hình nón. Đáy hình trụ có tâm O, đáy hình nón có tâm O'",
    phrase`
      (?<!\p{L})${named("part", "[Nn]ền|[Ss]àn|[Tt]rần")}(?: (?:kho|tháp|nhà|lều|bồn|bể))?(?: \([^()A-Z]{3,40}\))? (?=(?:có tâm|là (?:một )?(?:hình|đường) tròn|tâm) )
    `,
    ({ part, text, at }, statement) => {
      // Only what is told before the match counts, so body and roof must already be known there.
      const whole = statement.slice(0, at);
      // "Nền" and "trần" are bases only where a cylinder carries a cone; in any other building the
      // words stay as they are.
      if (!/thân[^.;]{0,20}hình trụ/u.test(whole) || !/(?:mái|nắp|nóc)[^.;]{0,20}hình nón/u.test(whole))
        return text;
      // The ceiling is where the roof begins, hence the base of the cone; floor and ground are the
      // base of the cylinder. The space at the end replaces the one that the pattern took.
      const told = /trần/iu.test(part) ? "đáy hình nón " : "đáy hình trụ ";
      // "Nền kho có tâm O" opens a sentence and gives "Đáy hình trụ có tâm O", while "trần" in
      // mid-sentence gives "đáy hình nón".
      return /^\p{Lu}/u.test(part) ? capitalized(told) : told;
    },
  ),
  repair(
    "mép lều chạm đất theo một đường tròn tâm T → đáy là đường tròn tâm T",
    phrase`
      (?:mép|viền|chân|vành) (?:\p{Ll}+ ){1,2}?(?:chạm|tiếp xúc với|nằm trên|sát) (?:mặt )?đất (?:theo|là|thành|tạo thành) (?:một )?
        (?=(?:đường|hình) tròn)
    `,
    "đáy là ",
  ),
];

/**
 * Takes apart what one phrase tells of two things, or gathers what belongs to one. Where a pattern
 * has several arms, the filled names show which arm matched: "liquid" is asked first, then "size",
 * and what remains is the two centres. Two opposite segments are reworded only if they are called
 * "đường sinh", before or after their names; otherwise the text stays. For the straw, what it
 * passes between its two contacts or after them is said of the segment: "đi qua I" becomes "AB đi
 * qua I".
 */
export const TOLD_TOGETHER: readonly Repair[] = [
  repair(
    "hai đáy là đường tròn tâm O bán kính OA = 20 cm và đường tròn tâm I bán kính IB = 5 cm → đáy dưới là đường tròn tâm O bán kính OA = 20 cm, đáy trên là đường tròn tâm I bán kính IB = 5 cm",
    phrase`
      hai đáy là ${named("low", "(?:hình|đường) tròn tâm [A-Z]['\\d]? bán kính [^.;]{1,20}?")}(?:,| và) (?=(?:hình|đường) tròn tâm [A-Z]['\d]? bán kính)
    `,
    ({ low }) => `đáy dưới là ${low}, đáy trên là `,
  ),
  repair(
    "Đáy dưới là hình tròn tâm O, miệng núi lửa là hình tròn tâm O' → Đáy dưới là hình tròn tâm O, đáy trên là hình tròn tâm O'",
    phrase`(?<=[Đđ]áy dưới [^;A-Z]{3,25}${POINT()}[^;]{0,30}[,.] )[Mm]iệng(?: \p{Ll}+){0,3} (?=là (?:hình|đường) tròn tâm )`,
    "đáy trên ",
  ),
  repair(
    "Mặt nước là hình tròn có tâm H là trung điểm của OI → Mặt nước là hình tròn có tâm H, H là trung điểm của OI",
    phrase`(?<=tròn (?:có )?tâm ${POINT("middle")}) là (?=(?:trung|giao) điểm )`,
    ({ middle }) => `, ${middle} là `,
  ),
  repair(
    "Phao tiêu trên sông Hậu có dạng hai hình nón chung đáy → Cho hai hình nón chung đáy",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)\p{Lu}\p{Ll}*(?: \p{L}\p{Ll}+){0,8} (?:có |mang )?(?:hình )?dạng (?:là |như )?
        (?=hai hình (?:nón|trụ)(?!\p{L}))
    `,
    "Cho ",
  ),
  repair(
    "hai hình nón chung đáy là hình tròn tâm O, đỉnh trên là S, đỉnh dưới là T → hai hình nón đỉnh S và T chung đáy là hình tròn tâm O",
    phrase`
      hai hình nón${named("told", "(?: [^.;]{3,60}?)?")}(?:,| có| với)+ đỉnh (?:(?:phía|ở|bên) )*
        (?:trên|dưới|thứ nhất) (?:là )?${POINT("one")}(?:,| và|, còn) đỉnh (?:(?:phía|ở|bên) )*
        (?:trên|dưới|thứ hai|kia|còn lại) (?:là )?${POINT("other")}${NAME_END}
    `,
    ({ told, one, other }) => `hai hình nón đỉnh ${one} và ${other}${told}`,
  ),
  repair(
    "hình trụ tâm đáy O và O', mặt dầu cách O 9 cm về phía trên → hình trụ có hai đáy tâm O và O', mặt nước cách O 9 cm, nằm phía trên O",
    phrase`
      (?<=(?:trụ|cụt)[^.;A-Z]{0,30}),? (?:có |với )?(?:hai )?tâm (?:(?:hai|các) )?(?:đường tròn |mặt )?đáy (?:lần lượt )?
        (?:là )?${POINT("O")}(?:,| và) ${POINT("P")}${NAME_END}
      |(?<=[Mm]ặt |[Mm]ực |[Đđ]ổ |[Rr]ót |[Mm]úc )
        ${named("liquid", "dầu|sữa|rượu|xăng|cát|siro|canh|súp|cháo|chè|trà|sơn|cồn")}${NAME_END}
      |(?<=cách )(?:tâm )?${POINT("O")} (?:một (?:khoảng|đoạn) )?(?:bằng )?${named("size", SIZE)},? (?:và )?
        (?:nằm |ở )?(?:về )?(?:phía )${named("side", "trên|dưới")}${NAME_END}(?! [A-Z])
    `,
    ({ O, P, liquid, size, side }) =>
      liquid ? "nước" : size ? `${O} ${size}, nằm phía ${side} ${O}` : ` có hai đáy tâm ${O} và ${P}`,
  ),
  repair(
    "hai đường sinh AA', BB' đối nhau qua trục → hai đường sinh AA' và BB' với AB là đường kính",
    phrase`
      ${named("lead", "(?:[Hh]ai đường sinh )?")}(?:
          ${OPPOSITE} ${named("pairs", GENERATORS)}
          |${named("pairs", GENERATORS)}
            ${named("of", "(?: là hai đường sinh)?(?: của (?:hình|khối) (?:nón|trụ)[^.;,]{0,25}?)?")} ${OPPOSITE}
        )${named("aside", "(?: \\([^()]{3,40}\\))?")}
    `,
    ({ lead, pairs, of, one, other, low, foot, axis, aside, text }) =>
      !lead && !of.includes("sinh")
        ? text
        : // Those of a cone share its apex.
          `${lead}${pairs.replace(",", " và")}${of}${aside} với ${one === other ? low + foot : one + other} là đường kính${axis && `, đường cao${axis}`}`,
  ),
  repair(
    "Một ống hút chạm đáy cốc tại A, tựa vào miệng cốc tại B và đi qua I → A thuộc đáy cốc, B thuộc miệng cốc, AB đi qua I",
    phrase`
      (?:[Mm]ột )?(?:(?:[Cc]hiếc|[Cc]ái|[Cc]ây|[Tt]hanh|[Qq]ue) )?
        (?:[Ốố]ng hút|đũa|que|thước|bút|thìa|kim loại|gỗ|tre)(?: (?!chạm|tựa)\p{Ll}+){0,6}?,? (?:chạm|tựa|tì)(?: vào)? ${named("low", "[^.;,]{3,30}?")} tại (?:điểm )?
        ${POINT("A")}(?: (?:trên|thuộc) [^.;,]{3,25}?)?
        ${named("amid", "(?:(?:,| rồi|, rồi) (?:(?:đi |xuyên )?qua|cắt|gặp) [^.;,]{1,40}?)?")}(?:,| và|, và|,? rồi) (?:đầu kia )?
        (?:chạm|tựa|tì)(?: vào| lên)? ${named("high", "[^.;,]{3,30}?")} tại (?:điểm )?${POINT("B")}${NAME_END}
        ${named("through", "(?:(?:,| và|, và) (?=(?:(?:đi )?qua|cắt|gặp) ))?")}
    `,
    ({ low, high, A, B, amid, through }) =>
      `${A} thuộc ${low}, ${B} thuộc ${high}${amid && `, ${A}${B} ${amid.replace(/^,?(?: rồi)? /u, "")}`}${through && `, ${A}${B} `}`,
  ),
];
