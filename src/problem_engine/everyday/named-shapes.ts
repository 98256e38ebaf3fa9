/**
 * Plain things whose corners have names, as geometry: their corners may be told apart from the shape, and people put something there, cut, fold
 * and share. Readers of geometry know the rest.
 */
import { PERSON } from "../front/wordings/people";
import { parseDecimal } from "../text/lengths";
import { about, all, first, listOf, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, namesIn } from "../text/say";
import { SIZE } from "./told-sizes";

const TWO = `${LABEL}${LABEL}`;
/**
 * Within an alternation the longer name stands first: with " vuông" ahead of " vuông cân", a match
 * would stop early and leave " cân" behind in the text.
 */
const FIGURE =
  "(?:tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|(?:hình )?(?:ngũ|lục|bát) giác đều)";
/**
 * The lookahead refuses a figure that already has three labels after it, so a shape with names
 * never gets a second set.
 */
const UNNAMED = phrase`(?<!\p{L})${named("figure", FIGURE)}(?!\p{L}| (?:${LABEL}){3})`;
/**
 * The filler words after "đỉnh" may not be "là", "được", "gọi" and their like; otherwise they
 * could swallow the verb that leads to the names. The centre is optional and is read in the same
 * match, so that the whole sentence can be taken out at once.
 */
const CORNERS = phrase`
  (?:(?<=[.;]~)\p{Lu}[^.;A-Z\d]{0,50}, |,? )?(?:(?:[Gg]ọi|[Đđ]ặt tên|[Kk]í hiệu)(?: cho)? )?(?:các|ba|bốn|năm|sáu|tám) đỉnh
    (?: (?!lần|là|được|theo|có|thuộc|nằm|đặt|gọi)\p{Ll}+){0,4}(?: (?:lần lượt|theo thứ tự|được|đặt tên|gọi))* là ${named("names", listOf(`${LABEL}${END}`, 3))}
    (?:(?:,| và) tâm(?: (?:của )?(?!là)\p{Ll}+){0,4} là ${named("centre", LABEL)}${END})?
`;
const IS_FIGURE = phrase`
  ${named("thing", "(?:viên|tấm|mảnh|miếng|thửa|khung|ô) \\p{Ll}+")}(?: (?:có|dạng|là|một))* ${named("figure", FIGURE)}
    (?!\p{L}| (?:${LABEL}){3})
`;
/**
 * The labels sit in a lookahead, outside the match, so replacing the match swaps the noun and
 * leaves ABCD standing.
 */
const SUCH_ONE = about`$1(?= (?:${LABEL}){3,6}${END})`;
/** "các viên gạch hình vuông. Xét viên gạch ABCD" */
function sayFigures(text: string): string {
  // In "các viên gạch hình vuông. Xét viên gạch ABCD" the thing is "viên gạch" and the figure
  // "hình vuông". The second mention is sought only after the first one ends, and without it the
  // text is returned as it came.
  const thing = first(IS_FIGURE, text);
  const such = thing && first(SUCH_ONE(thing.thing), text.slice(thing.end));
  if (!such) return text;
  // Start of the sentence that holds the thing, or 0 in the first sentence. Further down, 2 is
  // added to step over the space and the capital that open a later sentence; a capital or digit
  // beyond that means a name or number was told, and the sentence is kept.
  const from = text.slice(0, thing.at).search(/[^.;]*$/u);
  const rest = text.slice(thing.end).replace(such.text, thing.figure);
  // Nothing else is told before the figure.
  return /^~?[.;]/u.test(rest) && !/[A-Z\d]/u.test(text.slice(from + 2, thing.at))
    ? text.slice(0, from) + rest.replace(/^[.;\s]+/u, " ")
    : text.slice(0, thing.end) + rest;
}

/**
 * Moves names from their own sentence onto the shape. "hình vuông cạnh 40 cm. Gọi các đỉnh của
 * viên gạch lần lượt là M, N, P, Q và tâm của viên gạch là O." becomes "hình vuông MNPQ cạnh 40
 * cm. Gọi O là tâm của hình vuông MNPQ." Names told before the shape are left alone.
 */
function nameCorners(text: string): string {
  const [shape, found] = [first(UNNAMED, text), first(CORNERS, text)];
  if (!shape || !found || found.at < shape.at) return text;
  const corners = namesIn(found.names).join("");
  // Drops "hình" before "ngũ giác", "lục giác" and "bát giác", so "hình lục giác đều" turns into
  // "lục giác đều ABCDEF"; "hình vuông" keeps it.
  const figure = `${shape.figure.replace(/^hình (?=.{2,4} giác)/u, "")} ${corners}`;
  // The text after the naming sentence brings its own punctuation, so what ends this part is
  // trimmed; otherwise two full stops would meet.
  const told = `${text.slice(0, shape.at)}${figure}${text.slice(shape.end, found.at)}`.replace(
    /[.;,\s]+$/u,
    "",
  );
  // A missing centre has to arrive as an empty string: undefined would be printed into the
  // statement as a word.
  return `${told}${found.centre && `. Gọi ${found.centre} là tâm của ${figure}`}${text.slice(found.end)}`;
}

const LARGEST = phrase`
  ,? (?:${PERSON} )?(?:cắt|vẽ|khoét)(?: (?:ra|lấy|được|một|cái|chiếc|tấm|mảnh|miếng))*
    ${named("noun", "(?: (?!hình|đường)\\p{Ll}+){0,2}")} (?:hình|đường) tròn (?:lớn|to) nhất(?: có thể)?
`;
/**
 * These figures have a circle touching all their sides. A rectangle is left out because that holds
 * for it only when it is a square.
 */
const AROUND = phrase`(?:hình (?:vuông|thoi)|tam giác(?: đều)?|lục giác đều) (?:${LABEL}){3,6}${END}`;
/**
 * The noun is captured with its leading space, which is why no space stands before $1 and why the
 * replacement " đường tròn" begins with one.
 */
const CALLED = about`(?: (?:cái|chiếc))?$1(?!\p{L})`;
/**
 * Turns "hình vuông ABCD cạnh 1 m, bác thợ cắt ra một mặt bàn hình tròn lớn nhất. Tính diện tích
 * mặt bàn" into "hình vuông ABCD cạnh 1 m. Vẽ đường tròn nội tiếp hình vuông ABCD. Tính diện tích
 * đường tròn". Later mentions of the cut-out must follow, since the noun is gone from the text.
 */
function tellLargest(text: string): string {
  const circle = first(LARGEST, text);
  // With several figures before the circle, the nearest one is taken; with none, the text stays
  // unchanged.
  const figure = circle && all(AROUND, text.slice(0, circle.at)).at(-1)?.text;
  if (!figure) return text;
  const rest = text.slice(circle.end);
  const told = circle.noun ? rewrite(rest, CALLED(circle.noun), () => " đường tròn") : rest;
  return `${text.slice(0, circle.at)}. Vẽ đường tròn nội tiếp ${figure}${told}`;
}

/**
 * The side is matched in a lookbehind and so survives the rewrite. A road followed by a label or
 * by "d" is refused, because it has a name of its own.
 */
const BORDER = phrase`
  (?<=${named("side", TWO)}),? (?:(?:nằm|chạy|là|và|phía) )*(?:dọc(?: theo)?|(?:tiếp )?giáp(?: với)?|sát|kề|nhìn ra) (?:(?:con|mặt|mép|bờ) )*
    ${named("road", "(?:đường|mương|sông|kênh|tường|hồ|suối|phố|hàng rào)")}(?!\p{L}| [A-Zd](?!\p{L}))(?:,? (?:và )?(?:dài|rộng) ${named("long", SIZE)})?
`;
const AGAIN = about`(?<=(?:với|ra|đến|tới|trên) )(?:(?:con|mặt|mép|bờ) )*$1(?=~[.,;]|~$)`;
/**
 * The borders are listed from the original text, since the first rewrite has already removed them
 * from told. "BC giáp mặt đường và dài 30 m" becomes "BC = 30 m", then "song song với mặt đường"
 * becomes "song song với BC". Without a length the border words simply vanish.
 */
function nameBorders(text: string): string {
  const told = rewrite(text, BORDER, ({ long }) => long && ` = ${long}`);
  return all(BORDER, text).reduce((rest, { road, side }) => rewrite(rest, AGAIN(road), () => side), told);
}

const DIVES = phrase`
  lặn (?:\p{Ll}+ ){0,8}với (?:(?:mặt|phương|nằm) )+(?:nước|biển|hồ|ngang)(?: biển)? (?:(?:một|góc|là|bằng) )*
    ${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)
`;
const DIVED = phrase`${named("size", SIZE)}[^.;A-Z\d]{0,40} (?:đến|tới|ở|tại) (?:(?:điểm|vị trí) )?${named("goal", LABEL)}${END}`;
const EACH_NAME = phrase`(?<![\p{L}\d])${LABEL}${END}`;
/** "Tàu ngầm ở A lặn theo phương tạo với mặt nước góc 21°. Đi được 200 m thì tàu tới B, H là điểm trên mặt nước ngay phía trên B" */
function tellDive(text: string): string {
  const [dive, went] = [first(DIVES, text), first(DIVED, text)];
  // A Set keeps the order of first appearance, so names[0] is the first point mentioned and is
  // taken as the start of the dive.
  const names = [...new Set(all(EACH_NAME, text).map((one) => one.text))];
  const start = names[0];
  const top = names.find((name) => name !== start && name !== went?.goal);
  // Exactly three names are required: start, goal and the point above the goal. A fourth would
  // leave it open which one is the top.
  if (!dive || !went || !start || !top || names.length !== 3) return text;
  const { goal, size } = went;
  // Replaces the whole statement, its question included. For A, B, H with 21° and 200 m it gives
  // triangle AHB with its right angle at H, angle BAH = 21° and AB = 200 m, so BH is 200 · sin
  // 21°, about 71.7 m.
  return `Cho tam giác ${start}${top}${goal} vuông tại ${top} có góc ${goal}${start}${top} = ${dive.turn}°, ${start}${goal} = ${size}. ${top}${goal} thẳng đứng. ${top} nằm phía trên ${goal}. Tính ${goal}${top}.`;
}

const FOLDED = phrase`
  (?<=(?<!\p{L})(?:hình )?chữ nhật ${named("a", LABEL)}${named("b", LABEL)}${named("c", LABEL)}${named("d", LABEL)}${END}.*)(?:${PERSON} )?
    [Gg]ấp(?: \p{Ll}+){0,4}? (?:để|sao cho) (?:đỉnh |góc )?${named("from", LABEL)} (?:trùng|chồng)(?: \p{Ll}+){0,2} (?:đỉnh |góc )?${named("onto", LABEL)}${END}
    [^.;A-Z]{0,30}nếp gấp ${named("one", LABEL)}${named("other", LABEL)}${END}
`;
/**
 * Either order of the two ends is accepted, so "BA = 8" answers for AB as well.
 */
const SIDE = about`(?<!\p{L})(?:$1$2|$2$1)~=~${named("size", "\\d+(?:,\\d+)?")}`;
/** "Gấp giấy để đỉnh A trùng với đỉnh C thì được nếp gấp EF": it ends on the longer sides. */
const tellCrease = (text: string): string =>
  rewrite(text, FOLDED, ({ a, b, c, d, from, onto, one, other }) => {
    const sizeOf = (...ends: readonly [string, string]) =>
      parseDecimal(first(SIDE(...ends), text)?.size ?? "0");
    // For opposite corners the crease reaches the longer sides. With AB = 8, BC = 6 and EA = EC, a
    // point on AB lies at x² = (8 - x)² + 36, so x = 6.25, which fits; on BC the same sum gives
    // 8.33, beyond its 6. Sizes not found count as 0, and a tie keeps AB and CD.
    const sides = sizeOf(b, c) > sizeOf(a, b) ? [a + d, b + c] : [a + b, c + d];
    // Equal distances to both corners put each end on the fold line, and the side then fixes where
    // on it.
    const ends = [one, other].map(
      (end, i) => `${end} thuộc cạnh ${sides[i]} sao cho ${end}${onto} = ${end}${from}`,
    );
    return `${ends.join(". ")}. Vẽ đoạn thẳng ${one}${other}`;
  });

/**
 * Several rows look beyond their own match. A curved frame becomes "nửa đường tròn" if a half
 * circle is told anywhere, else "đường tròn". "cạnh phòng dài 4 m" takes its name from the first
 * two corners of the figure before it, giving "AB = 4 m". In the fold row \k<A> demands that both
 * sides share a corner, which makes the crease a bisector. The last two entries are functions
 * because they also rewrite later mentions.
 */
const ROWS: readonly Repair[] = [
  repair(
    "cắm đầu nhọn A vào giấy và quay đầu chì B → vẽ đường tròn tâm A đi qua B; mảnh ABED hình chữ nhật → hình chữ nhật ABED",
    phrase`
      (?:cắm|đặt|chống) (?:đầu|mũi|chân) (?:nhọn|kim|trụ) (?:(?:tại|ở|vào) )?${named("hub", LABEL)}${END}[^.;A-Z\d]{0,30} (?:quay|xoay) (?:\p{Ll}+ ){1,3}
        ${named("rim", LABEL)}${END}
      |(?:mảnh|phần|miếng|khu|thửa)(?: (?:đất|vườn|giấy))? ${named("corners", `(?:${LABEL}){3,6}`)} (?:là |có dạng )?
        ${named("figure", FIGURE)}(?!\p{L})
    `,
    ({ hub, rim, corners, figure }) =>
      hub ? `vẽ đường tròn tâm ${hub} đi qua ${rim}` : `${figure} ${corners}`,
  ),
  repair(
    "C nằm trên khung cong → C nằm trên nửa đường tròn",
    phrase`
      (?<=${LABEL} (?:nằm )?trên )(?:(?:khung|phần|đường|mép|viền|vành) cong|cung tròn|vòng cung)(?!\p{L}| [A-Z])
        (?: của(?: \p{Ll}+){1,2}(?=~[.;,]))?
      |(?<=(?<!của )${LABEL} (?:nằm |ở )?trên )(?=${named("line", TWO)}${END}(?! kéo))
    `,
    ({ line }, whole) =>
      line
        ? whole.includes(`${line} dài`)
          ? "đoạn "
          : ""
        : /bán nguyệt|nửa (?:đường |hình )?tròn/u.test(whole)
          ? "nửa đường tròn"
          : "đường tròn",
  ),
  repair(
    "phòng hình vuông ABCD, tiếp xúc với bốn bức tường. Biết cạnh phòng dài 4 m " +
      "→ phòng hình vuông ABCD, tiếp xúc với bốn cạnh của hình vuông ABCD. Biết AB = 4 m",
    phrase`
      (?<=${named("figure", "(?:hình (?:vuông|chữ nhật|thoi)|tam giác đều)")} ${named("corners", `(?:${LABEL}){3,4}`)}(?!\p{L}).*)
        (?:
          [Mm]ỗi (?:\p{Ll}+ ){1,3}là (?:một )?cạnh [^.;,A-Z\d]{2,40} dài(?= \d)
          |(?:cả )?${named("walls", "bốn bức tường")}
          |(?<=hình (?:vuông|thoi) .*)cạnh (?:của )?(?:căn |tấm |mảnh |viên )?
            (?:phòng|sân|vườn|bàn|thảm|đất|bìa|gạch|kính) (?:dài|bằng|là)(?= \d)
        )
    `,
    ({ figure, corners, walls }) =>
      walls ? `bốn cạnh của ${figure} ${corners}` : `${namesIn(corners).slice(0, 2).join("")} =`,
  ),

  repair(
    "Trên cạnh AB, cách A 16 m, có đặt một lá cờ ở điểm E → Trên cạnh AB lấy điểm E cách A 16 m",
    phrase`
      (?<=(?:^|[.;,]~|rồi |và )[Tt]rên (?:cạnh |đoạn |đường chéo |hàng rào )?${TWO})
        ${named("far", `(?:,? cách ${LABEL} ${SIZE})?`)},? (?:(?:${PERSON}|có) )*
        (?:đặt|cắm|trồng|dựng|đào|xây|mở|treo|gắn|đóng|lắp) [^.;,A-Z\d]{2,40}?(?: (?:tại|ở)(?: điểm| vị trí)?)? ${named("name", LABEL)}
        ${END}
    `,
    ({ far, name }) => ` lấy điểm ${name}${far.replace(",", "")}`,
  ),
  repair(
    ", rồi làm một lối đi từ A đến cạnh BC, lối này chia đôi góc A và gặp BC ở D → . Tia phân giác của góc A cắt BC tại D",
    phrase`
      (?:(?<=[.;]~)\p{Lu}[^.;,A-Z\d]{2,50}|,? (?:rồi |và )?)(?:\p{Lu}\p{Ll}+ )?[^.;,A-Z\d]{0,40}từ (?:góc |đỉnh )?${LABEL}
        (?: (?:đến|tới|ra) (?:cạnh )?${TWO})?, [^.;,A-Z\d]{0,20}chia đôi ${named("angle", `góc (?:${LABEL}){1,3}`)} (?:và|rồi) (?:gặp|cắt|chạm|đến) (?:cạnh )?
        ${named("side", TWO)} (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ angle, side, foot }) => `. Tia phân giác của ${angle} cắt ${side} tại ${foot}`,
  ),
  repair(
    "Gấp giấy sao cho cạnh AB nằm dọc theo cạnh AC, nếp gấp cắt BC tại D → Tia phân giác của góc BAC cắt BC tại D",
    phrase`
      (?<=^|[.;]~)(?:${PERSON} )?[Gg]ấp (?:\p{Ll}+ ){0,4}?(?:sao cho|để) (?:cạnh )?${named("A", LABEL)}${named("B", LABEL)} (?:nằm|trùng|chồng|khít|áp)[^.;A-Z\d]{0,25} \k<A>
        ${named("C", LABEL)}${END}[^.;]{0,40}cắt (?:cạnh )?${named("side", TWO)} (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ A, B, C, side, foot }) => `Tia phân giác của góc ${B}${A}${C} cắt ${side} tại ${foot}`,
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
    "Nền nhà hình chữ nhật ABCD được lát bằng gạch vuông cạnh 50 cm → Nền nhà hình chữ nhật ABCD",
    phrase`
      ,?(?: (?:và|được|người ta|muốn|cần|định|để)){0,4} (?:lát|ốp)(?: (?!gạch)\p{Ll}+){0,5} gạch(?!\p{L})[^.;A-Z\d]{0,40}${SIZE}(?:~[×x]~${SIZE})?
    `,
  ),
  repair(
    "viên gạch vuông ABCD → hình vuông ABCD",
    phrase`
      (?:(?:viên|tấm|mảnh|ô|miếng|cái) )*(?:gạch|bìa|giấy|vải|khăn|sân|vườn|gỗ|bàn|phòng|đất|ruộng|thảm) vuông (?=(?:${LABEL}){4}${END})
    `,
    "hình vuông ",
  ),
  {
    example:
      "Từ hình vuông ABCD cắt ra một đĩa hình tròn lớn nhất → Từ hình vuông ABCD. Vẽ đường tròn nội tiếp hình vuông ABCD",
    apply: tellLargest,
  },
  {
    example:
      "cạnh BC giáp mặt đường và dài 30 m. DE song song với mặt đường. → cạnh BC = 30 m. DE song song với BC.",
    apply: nameBorders,
  },
];

/** Statements of books hold none of these things. */
export function tellNamedShapes(typed: string): string {
  // Coordinates, such as "(1; 2)" or the word Oxy, send the statement back untouched. A decimal
  // comma between digits in brackets, as in "(3,5 m)", matches too.
  if (/Oxy|\([^()]*\d ?[;,] ?-?\d[^()]*\)/u.test(typed)) return typed;
  // Runs from the inside out. The rows go first because they can turn "mảnh ABED hình chữ nhật"
  // into "hình chữ nhật ABED", the order tellCrease looks for. sayFigures precedes nameCorners, so
  // a figure that gains its labels there is no longer taken for an unnamed one.
  return nameCorners(sayFigures(tellDive(tellCrease(applyRepairs(typed, ROWS)))));
}
