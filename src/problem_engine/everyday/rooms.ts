/**
 * What stands on a floor and leans on walls, said as geometry where no other teller has understood it: floors, walls and ceilings are planes,
 * the edges between them lines, and whatever is fixed to one of them lies there. The floor is told first, since it shows how all the rest stands.
 */
import { LINE_PAIR, NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { about, all, first, listOf, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { FACE, LENGTH, PAIR } from "./named-parts";
import { isStory } from "./story-words";

/**
 * A string and not a pattern, because it is spliced into the templates below. The closing
 * lookahead keeps it from stopping inside a longer word.
 */
const ROOM = "(?:phòng|tường|nhà|vách|kho|bếp)(?: (?:học|khách|ngủ|bếp|kho|xe|này|đó|ấy))*(?!\\p{L})";
/**
 * The words after the noun are taken in with it, above all "thẳng đứng": when the wall becomes (β)
 * they go too, so tellStance does not take them for the stance of some sheet or post.
 */
const WALL =
  "(?:(?:[Bb]ức|[Mm]ặt|[Tt]ấm) )?(?:[Tt]ường|[Vv]ách)(?: (?:nhà|phòng|gạch|kính|phẳng|thẳng đứng))*(?!\\p{L})";
/**
 * "Sàn" and "nền" count wherever they stand, but bare "đất", "sân" and "bàn" only after a word
 * such as "trên" or "cách", since alone they are often part of something else.
 */
const FLOOR =
  "(?:[Mm]ặt (?:đất|đường|sân|sàn|nền|bàn|phẳng (?:nằm )?ngang)|[Ss]àn|[Nn]ền|(?<=(?:trên|xuống|với|cách|chạm) )(?:đất|sân|bàn))(?: (?:nhà|phòng|bếp|kho|xưởng|trường|thượng|tàu|thuyền|nằm ngang|bằng phẳng|phẳng))*(?!\\p{L})";
/** They have readers of their own, and so has a table that stands on its legs. */
const SOLID =
  /mặt (?:bàn|ghế)(?: (?:là|có|dạng|một|hình|chữ|nhật|vuông))+ [A-Z]{3}|chóp|lăng trụ|hộp|lập phương|tứ diện|hình trụ|nón|cầu|(?:quả|trái) bóng|bi(?!\p{L})|tròn xoay|Oxy/u;

/** Two walls meet in an upright edge, which may have a name, and with the floor in a corner. */
const TWO_WALLS = phrase`[Hh]ai ${WALL}|[Gg]óc ${ROOM}|${WALL} (?:thứ hai|kia|còn lại|bên cạnh)|(?:mép|cạnh|gờ) (?:thẳng )?đứng`;
/**
 * Between the walls and "nhau" no capital or digit may come, so that a clause with points or sizes
 * in it is not swallowed. tellRoom cuts the whole match out and keeps just the edge and the
 * corner.
 */
const MEETING = phrase`
  (?<=(?:^|[.;,]~))(?!\s)(?:[Gg]óc ${ROOM} là nơi )?[Hh]ai ${WALL}[^.;A-Z\d]*? (?:nhau|một)(?: [^.;,A-Z\d]{3,40}?)?
    (?: ${named("edge", `(?:${LINE_PAIR()}|[a-z])`)}${NAME_END})?(?: (?:tại|ở) (?:điểm )?${named("corner", POINT())}${NAME_END})?(?: vuông góc với ${FLOOR})?(?:[.;,]~(?:và )?|$)
`;
/**
 * The corner's name where it follows the room directly, as in "góc phòng O". It serves when the
 * sentence about the meeting walls gives none.
 */
const CORNER = phrase`[Gg]óc ${ROOM} ${named("corner", POINT())}${NAME_END}`;

const CORNERS = `(?:${POINT()}){3,4}${NAME_END}`;
/**
 * At most three words may stand before the name. In "hình tam giác vuông cân OMN" four follow
 * "hình", so the match starts at "giác" instead.
 */
const SHEET = phrase`(?:hình|giác|tấm|tường|mái)(?: \p{Ll}+){0,3} ${named("face", CORNERS)}`;
/**
 * "vuông cân" has to come before "vuông" in the list, or the shorter word would match first and
 * leave " cân" behind.
 */
const SHAPE =
  "(?:hình (?:chữ nhật|vuông|thang(?: cân| vuông)?|thoi)|tam giác(?: (?:đều|cân|vuông cân|vuông))?)";
/**
 * Turns the nouns of a room into letters: (α) for the floor, (β) and (γ) for walls, (δ) for the
 * ceiling, d for the upright edge, t for the foot of a wall. Order matters. "Hai bức tường" goes
 * before the single wall, or "hai (β)" would remain, and the last rule needs d and (α) already in
 * place: "O là chân của mép đó trên sàn" becomes "O là chân của d trên (α)" and then "O là giao
 * điểm của d và (α)".
 */
const NOUNS: readonly Repair[] = [
  repair(
    "Ở một góc phòng học, đỉnh dốc CD căng giữa hai bức tường, coi là một phần mặt phẳng hình chữ nhật ABCD → CD căng, coi là hình chữ nhật ABCD",
    phrase`
      (?<=^|[.;]~)(?!\s)(?:Ở|Tại|Trong|Trên) [^.;,A-Z\d]{2,30},~
      |(?:đỉnh|đầu|nóc|mép|gáy|gờ|cạnh(?= (?:dưới|trên|ngoài)))(?: \p{Ll}+){0,2} (?=${PAIR})
      | giữa (?:cả )?hai ${WALL}(?: vuông góc với nhau)?
      |(?:một )?phần (?:của )?(?:một )?mặt phẳng (?=${SHAPE})
    `,
  ),
  repair(
    "Một bức tường ABCD thẳng đứng hình chữ nhật → hình chữ nhật ABCD thẳng đứng",
    phrase`(?:(?<!\p{L})(?:[Mm]ột |[Cc]hiếc |[Tt]ấm )?(?!(?:c?m|và) )\p{Ll}+(?: (?!và )\p{Ll}+)? )?${named("face", FACE)}${named("how", "(?: (?:thẳng đứng|nằm ngang))?")},? (?:(?:có dạng|là|một) )*${named("shape", SHAPE)}(?! ${FACE})`,
    ({ face, how, shape }) => `${shape} ${face}${how}`,
  ),
  repair(
    "Mặt dốc là hình chữ nhật ABCD → Cho hình chữ nhật ABCD",
    phrase`(?<=^|[.;]~)(?!\s|Trên|Ở|Tại|Cho|Gọi|Vẽ|Tính|Chứng|Hai|Ba|Các)\p{L}[^.;,A-Z\d]{2,60} (?=${SHAPE} ${FACE})`,
    "Cho ",
  ),
  repair(
    "Mặt bàn tròn tâm O, lấy A trên mép bàn → đường tròn tâm O thuộc mặt bàn, lấy A trên đường tròn đó",
    phrase`
      (?:[Mm]ặt )?${named("thing", "(?:bàn|sân|sàn|bục|thảm|bồn|mâm)(?: \\p{Ll}+)?")} (?:là )?(?:hình )?tròn (?=(?:có )?tâm )
      |(?:mép|vành|viền|rìa) (?:bàn|sân|sàn|bục|thảm|bồn|mâm)(?: (?!và)\p{Ll}+)?(?=~[.;,]|$)
    `,
    ({ thing }, whole) =>
      thing ? "Trên mặt đất cho đường tròn " : /tròn/u.test(whole) ? "đường tròn đó" : "t",
  ),
  repair(
    "Phía dưới kệ, tại điểm K → K nằm phía dưới kệ, tại điểm K",
    phrase`(?<=^|[.;]~)(?!\s)(?:[ỞT]\p{Ll}* )?[Pp]hía ${named("side", "trên|dưới")} (?:\p{Ll}+ ){0,2}\p{Ll}+,(?=[^.;A-Z]* ${POINT("name")}${NAME_END})`,
    ({ side, name }, whole) => {
      // The shelf has no name where it is mentioned, so the first sheet named in the statement
      // stands for it: "Phía dưới kệ," becomes "K nằm phía dưới mặt phẳng (OMN),". With no such
      // sheet the words are dropped.
      const face = first(SHEET, whole)?.face;
      return face ? `${name} nằm phía ${side} mặt phẳng (${face}),` : "";
    },
  ),
  repair(
    "hai chân tường là OA và OB, chân tường là đường thẳng t → (β) cắt (α) theo đường thẳng OA, (γ) cắt (α) theo đường thẳng OB, (β) cắt (α) theo đường thẳng t",
    phrase`
      (?:[Hh]ai )?(?:[Cc]hân ${WALL}|mép (?:sàn|nền)(?: nhà)?)(?: (?:lần lượt )?là)?(?: (?:hai )?đường thẳng)? ${named("one", `(?:${LINE_PAIR()}|[a-z])`)}${NAME_END}
        (?:(?:,| và) ${named("other", LINE_PAIR())}${NAME_END}(?: vuông góc với nhau)?)?
    `,
    ({ one, other }) =>
      `(β) cắt (α) theo đường thẳng ${one}${other && `, (γ) cắt (α) theo đường thẳng ${other}`}`,
  ),
  repair(
    "Một bức tường gặp mặt sân theo đường thẳng d → (β) cắt mặt sân theo đường thẳng d",
    phrase`(?:Một )?${WALL} (?:gặp|giao)(?: với)? `,
    "(β) cắt ",
  ),
  repair(
    "Trên tường có chiếc đèn tại điểm L, chiếu lên tường tại điểm A → L thuộc tường, A thuộc tường",
    phrase`
      (?:[Tt]rên|[Tt]ại) ${named("place", `(?:${WALL}|${FLOOR})`)} (?:có )?(?:\p{Ll}+ ){1,6}(?:tại|ở|là) (?:điểm )?${POINT("name")}${NAME_END}
      |(?:\p{Ll}+ ){1,4}(?:lên|vào|trên) ${named("place", WALL)} (?:tại|ở|là) (?:điểm )?${POINT("name")}${NAME_END}
    `,
    ({ place, name }) => `${name} thuộc ${place}`,
  ),
  repair(
    "K trên mép đứng của góc tường → K trên d",
    phrase`
      (?:(?:một|chung) )?(?:
          (?:mép|cạnh|gờ|đường|giao tuyến) (?:thẳng )?đứng(?: (?:của |chung )*(?:hai |góc )*(?:bức )?${ROOM})?
          |(?:mép|cạnh|gờ|góc|giao tuyến)(?: của)?(?: (?:hai|góc|bức))* ${ROOM}
          |(?:mép|gờ) (?:đó|này|ấy)
        )(?!\p{L}| [A-Z])
    `,
    "d",
  ),
  repair(
    "cột MN, A cách chân cột N 3 m, cột cao 4 m → cột MN, A cách N 3 m, MN = 4 m",
    phrase`
      (?<=cách )(?:chân|gốc) (?:cột|tháp|cây|trụ|cọc)(?: \p{Ll}+)? (?=${POINT()}${NAME_END})
      |(?<!\p{L})(?:[Cc]ột|[Tt]háp|[Cc]ây|[Tt]rụ)(?: có)?(?: chiều)? cao(?: là)? ${named("high", LENGTH)}
    `,
    ({ high, text }, whole) => {
      // The height is told of "cột" alone, so the name comes from the first mention of a post with
      // its letters, wherever that is in the statement.
      const post = first(POST, whole)?.posts ?? "";
      // Without a height the match was "chân cột" before a point, which is dropped. A height needs
      // exactly two labels, one post: "cột cao 4 m" becomes "MN = 4 m", while after "cột AB, CD"
      // it stays as it is, since it could belong to either.
      return !high ? "" : splitPointLabels(post).length === 2 ? `${post} = ${high}` : text;
    },
  ),
  repair("chân tường → t", phrase`(?:[Cc]hân|[Mm]ép) (?:${WALL}|sàn|nền)(?! [A-Z])`, "t"),
  repair("hai bức tường → (β) và (γ)", phrase`(?:cả )?hai ${WALL}`, "(β) và (γ)"),
  repair(
    "bức tường thứ nhất, bức tường kia → (β), (γ)",
    phrase`${WALL}(?: (?:${named("other", "thứ hai|kia|còn lại|bên cạnh")}|thứ nhất|này|đó|ấy))?(?! ${FACE})`,
    ({ other }) => (other ? "(γ)" : "(β)"),
  ),
  repair("cách trần nhà → cách (δ)", phrase`(?:mặt )?[Tt]rần(?: (?:nhà|phòng))?(?!\p{L}| ${FACE})`, "(δ)"),
  repair("trên sàn nhà → trên (α)", phrase`${FLOOR}(?! ${FACE})`, "(α)"),
  repair(
    "O là chân của d trên (α) → O là giao điểm của d và (α)",
    phrase`chân (?:của )?d(?!\p{L})(?: trên \(α\))?`,
    "giao điểm của d và (α)",
  ),
];

/**
 * The letters that NOUNS has put in. The lookahead keeps d and t from matching the start of words
 * such as "dài" or "trên".
 */
const PLACE = "(?:\\([αβγδ]\\)|[dt](?!\\p{L}))";
/**
 * However a thing is fastened, leant or laid, geometry needs only that it lies in the plane or on
 * the line, so PLACES turns all of these into "thuộc".
 */
const FIXED =
  "gắn|áp|ốp|bắt|đóng|tựa|dựa|đặt|nằm|kê|gác|treo|tì|chạm|neo|buộc|cắm|chốt|ghim|móc|bám|đậu|đứng|lắp|dán|sát|dựng|bắc|ở";
/**
 * Works on the letters from NOUNS, so it can only run after them. The leaning ladder comes first:
 * "dựa" is also among the FIXED words, and "EF dựa vào (β)" would otherwise put the whole ladder
 * into the wall. Later rules build on the "thuộc" written by earlier ones, as in "thuộc (β) theo
 * cạnh AB", which becomes "có AB thuộc (β)".
 */
const PLACES: readonly Repair[] = [
  repair(
    "thang EF dài 6,5 m dựa vào (β), chân thang E cách t, T cách (β) và (γ) 2 m và 3 m → thang EF dài 6,5 m, E thuộc (α), E cách t, T cách (β) và (γ) lần lượt 2 m và 3 m",
    phrase`
      (?<=${PAIR}[^.;A-Z]{0,25}) (?:được )?(?:dựa|tựa|gác|bắc)(?: (?:chéo|nghiêng))? (?:vào|lên) \(β\)
      |chân (?:thang|sào|gậy|ván) ${POINT("foot")}(?= cách )
      |(?<=cách \(β\) và \(γ\)) ${named("each", "(?=\\d[^.;]{0,9} và \\d)")}
    `,
    ({ foot, text }) => (foot ? `${foot} thuộc (α), ${foot}` : text.trim() ? "" : " lần lượt "),
  ),
  repair(
    "Quyển sổ mở ra được đặt đứng trên (α), AB → AB",
    phrase`(?<=(?:^|[.;]~))(?!\s)\p{L}[^.;,A-Z\d]{3,60} (?:đặt|dựng|đứng|nằm)(?: \p{Ll}+){0,2} \(α\),~`,
  ),
  repair(
    "cạnh AB gắn vào (β), điểm Q trên (α) cách → cạnh AB thuộc (β), điểm Q thuộc (α), cách",
    phrase`
      (?:(?:được|cố định) )?(?:(?:${FIXED})(?: (?:chặt|sát|khít|cố định|ngay|chéo|nghiêng))* (?:(?:vào|lên|trên|xuống|với|ở|tại) )*|(?<!hình chiếu[^.;,]{0,40})trên )
        ${named("place", PLACE)}(?= ?${named("more", "(?:cách)?")})
    `,
    ({ place, more }) => `thuộc ${place}${more && ","}`,
  ),
  repair(
    "OM = ON thuộc (β) và (γ) → OM = ON lần lượt thuộc (β) và (γ)",
    phrase`(?<!lần lượt )thuộc (?=\(β\) và \(γ\))`,
    "lần lượt thuộc ",
  ),
  repair(
    "mái ABCD thuộc (β) theo cạnh AB → mái ABCD có AB thuộc (β)",
    phrase`thuộc ${named("place", PLACE)} theo (?:(?:hai|các|cạnh|mép|đoạn|đường|thẳng) )*${named("lines", listOf(PAIR, 1))}`,
    ({ place, lines }) => `có ${lines} thuộc ${place}`,
  ),
  repair(
    "nằm phía trên P → nằm ngay phía trên P",
    phrase`(?<!ngay )(?:phía |bên |(?<=nằm ))${named("side", "trên|dưới")} (?=(?:điểm )?${POINT()}${NAME_END})`,
    ({ side }) => `ngay phía ${side} `,
  ),
  repair(
    "Hai thanh chống QE và PF nối mép ngoài với tường, → Hai thanh chống QE và PF,",
    phrase`(?<=${POINT()}${POINT()}) nối [^.;,A-Z\d]{3,40}(?=[.;,])`,
  ),
  repair(
    "D thuộc d, nằm ngay phía dưới A 25 cm → D thuộc d, nằm ngay phía dưới A, DA = 25 cm",
    phrase`${POINT("one")}${NAME_END}${named("told", "[^.;A-Z\\d]{0,40}ngay phía (?:trên|dưới)(?: điểm)?")} ${POINT("other")} (?=${LENGTH})`,
    ({ one, told, other }) => `${one}${told} ${other}, ${one}${other} = `,
  ),
  repair(
    "hình chiếu của C trên (α) chứa AB → hình chiếu của C trên (α), AB thuộc (α)",
    phrase`\(α\) (?:chứa|đi qua|qua) (?:cạnh )?${named("line", PAIR)}`,
    ({ line }) => `(α), ${line} thuộc (α)`,
  ),
  repair(
    "ba góc AOB, BOC, COA bằng nhau → góc AOB = góc BOC = góc COA",
    phrase`(?:(?:hai|ba|các) )?góc ${named("angles", listOf(`(?:${POINT()}){3}${NAME_END}`))} bằng nhau`,
    ({ angles }) =>
      angles
        .split(/,| và /u)
        .map((angle) => `góc ${angle.trim()}`)
        .join(" = "),
  ),
  repair(
    "điểm M trên OK cách → điểm M trên OK, cách",
    phrase`(?<=${POINT()} (?:trên|thuộc) ${PAIR}) (?=cách )`,
    ", ",
  ),
  repair(
    "cao 2 m so với (α), cao hơn (α) 2 m, ở độ cao 2 m → cách (α) 2 m",
    phrase`
      cao(?: hơn)? ${named("size", "\\d[\\d,]* ?c?m")} so với \(α\)
      |cao hơn \(α\)(?: là)? ${named("size", "\\d[\\d,]* ?c?m")}
      |(?:ở|có) độ cao(?: là)? ${named("size", "\\d[\\d,]* ?c?m")}(?: so với \(α\))?
    `,
    ({ size }) => `cách (α) ${size}`,
  ),
  repair(
    "AB nằm ở chân đồi, AB là chân dốc thuộc (α) → AB thuộc (α)",
    phrase`(?:(?:là|nằm|ở) )+chân (?:đồi|dốc|núi)(?: thuộc \(α\))?`,
    "thuộc (α)",
  ),
  repair(
    "mặt phẳng (ABCD) tạo với (α) góc 50°, gắn bản lề dọc theo cạnh AB → mặt phẳng (ABCD) tạo với (α) góc 50°, AB thuộc (α)",
    phrase`(?:(?:được|gắn|có) )*bản lề (?:(?:dọc|theo|là|ở|cạnh) )*${named("hinge", PAIR)}`,
    ({ hinge, text }, whole) =>
      /tạo với \(α\) góc/u.test(whole) && !/thuộc \(α\)/u.test(whole) ? `${hinge} thuộc (α)` : text,
  ),
  repair(
    "Từ điểm P, cách (α) 1,5 m, người ta kéo một sợi dây đến điểm Q → Từ điểm P, cách (α) 1,5 m, vẽ PQ, Q",
    phrase`
      (?<=(?:(?<!(?:khoảng cách|hạ|kẻ|vẽ) )[Tt]ừ|qua) (?:\p{Ll}+ ){0,3}${POINT("from")}${NAME_END}[^.;]{0,50})(?: (?!và|thuộc)\p{Ll}+){0,9} (?:đến|tới|xuống|lên|sang|với|vào|ra)(?: \p{Ll}+){0,2}
        (?: ${named("place", PLACE)} (?:tại|ở)(?: điểm)?)? ${POINT("to")}${NAME_END}
    `,
    ({ from, to, place }) => ` vẽ ${from}${to}, ${to}${place && ` thuộc ${place}`}`,
  ),
  repair(
    "có thanh chống CE xuống điểm E → có thanh chống CE, E",
    phrase`(?<=(?<!${POINT()})${POINT()}${POINT("end")})(?: \p{Ll}+)? (?:đến|tới|xuống|lên|sang|với|vào|ra)(?: \p{Ll}+){0,2} (?=\k<end>${NAME_END})`,
    ", ",
  ),
  repair(
    "GH nối trung điểm G của AB với điểm H → GH, G là trung điểm của AB, H",
    phrase`nối ${named("role", "trung điểm|tâm")} ${POINT("from")} ${named("of", "của [^.;,]{2,40}?")} (?:với|đến|tới) (?:điểm )?(?=${POINT()}${NAME_END})`,
    ({ role, from, of }) => `, ${from} là ${role} ${of}, `,
  ),
  repair(
    "Sợi cáp nối điểm M thuộc (β) với điểm N → Vẽ MN, M thuộc (β), N",
    phrase`
      (?:(?:(?<=(?:^|[.;,]~))(?!\s)\p{L})[^.;,A-Z\d]{3,40} )?[Nn]ối (?:điểm )?${POINT("from")}${NAME_END}${named("told", "[^.;A-Z]{0,40}?")} (?:với|đến|tới) (?:điểm )?${POINT("to")}${NAME_END}
    `,
    ({ from, to, told }) => `Vẽ ${from}${to}, ${told && `${from}${told}, `}${to}`,
  ),
  repair(
    "kéo MB, MC xuống (α) → kéo MB, MC, B và C thuộc (α)",
    phrase`${named("ropes", listOf(PAIR, 1))} xuống \(α\)`,
    ({ ropes }) => {
      // The second letter of each pair is taken as the lower end, so "MB, MC" splits into M, B, M,
      // C and leaves B and C for the floor. A rope has to be named from its top.
      const ends = splitPointLabels(ropes).filter((_, i) => i % 2 > 0);
      return `${ropes}, ${ends.join(", ")} thuộc (α)`;
    },
  ),
  repair(
    "Ba dây cáp SA, SB, SC giữ cột thuộc (α) tại các điểm A, B, C cách O 18 m → Ba dây cáp SA, SB, SC, A, B, C thuộc (α), A, B, C cách O 18 m",
    phrase`
      (?<=${PAIR})(?: \p{Ll}+){0,6} thuộc \(α\)(?: lần lượt)? (?:tại|ở)(?: (?:các|hai|ba|bốn|điểm|vị trí|cọc|móc))* ${named("feet", listOf(`${POINT()}${NAME_END}`, 1))}(?= ?${named("more", "(?:cách|tạo|là)?")})
    `,
    ({ feet, more }) => `, ${feet} thuộc (α)${more && `, ${feet}`}`,
  ),
  repair(
    "hình chữ nhật ABCD có AB = 5 m thuộc (α) → hình chữ nhật ABCD có AB = 5 m, AB thuộc (α)",
    phrase`(?<!=~)${named("line", PAIR)} = ${named("size", LENGTH)} (?=thuộc )`,
    ({ line, size }) => `${line} = ${size}, ${line} `,
  ),
  repair(
    "mép AB thuộc (β) cách (α) 80 cm → mép AB thuộc (β), AB song song với (α), A cách (α) 80 cm",
    phrase`${named("line", PAIR)}${named("told", "[^.;,A-Z\\d]{0,40}?")},?(?: và)? cách \(α\)(?: (?:là|khoảng))? (?=\d)`,
    ({ line, told }) =>
      `${line}${told.replace(" song song với (α)", "")}, ${line} song song với (α), ${splitPointLabels(line)[0]} cách (α) `,
  ),
];

const DEGREES = "\\d+(?:,\\d+)? ?(?:°|độ)";
/**
 * Only a level stance and a tilt have groups of their own; a match with neither is upright, and
 * tellStance relies on that. "Ngang" is passed over in "thanh ngang" or "bề ngang", where it is
 * part of a noun, unless a name follows at once.
 */
const STANCE = phrase`
  (?:,? (?:được|đặt|nằm|treo|dựng|đứng|gắn|đang))* (?:${named("level", "(?<!(?:thanh|xà|dầm|bề|chiều) )ngang(?! (?:với|tầm))|ngang(?= [A-Z])")}|thẳng đứng|đứng thẳng|(?<=dựng )đứng)(?!\p{L})
    (?:(?: (?:trên|với|xuống|lên))* \(α\))?(?: ${named("lines", listOf(PAIR, 1))})?
  |(?: (?:cùng|đều|được|dựng|đứng|mọc|cắm))* vuông góc với \(α\)(?: (?:tại|ở) (?:điểm )?${POINT("foot")}${NAME_END})?
  | (?:nghiêng|tạo|hợp|mở|nâng|kê|dựng)(?: (?!với)\p{Ll}+){0,4} ${named("tilt", DEGREES)}(?: so)? với \(α\)
  | (?:tạo|hợp) với \(α\)(?: một)? góc(?: bằng)? ${named("tilt", DEGREES)}
`;
/**
 * The closing $ ties the name to the stance: at most 25 characters may lie between them, with no
 * capital, full stop or semicolon, so a name from an earlier sentence is not taken.
 */
const BEFORE = phrase`(?:${named("face", CORNERS)}|${named("lines", listOf(PAIR, 1))})[^.;A-Z]{0,25}$`;
/**
 * A "cây gậy" or "cây sào" is left out, because a stick may lean, and whatever matches here is
 * held to be upright without being told so.
 */
const POST = phrase`(?<!\p{L})(?:[Cc]ột|[Tt]rụ|[Cc]ọc|[Tt]háp|[Cc]ây(?! (?:gậy|sào|tre|thước|bút)))(?: \p{Ll}+){0,2} ${named("posts", listOf(PAIR, 1))}`;

/** "Mái ABCD nằm ngang", "cột thẳng đứng AH": to the floor they are parallel, or square, and nobody need say it of a post. */
function tellStance(text: string): string {
  // Keyed by the line or face, so that a later stance replaces an earlier one and nothing is told
  // twice.
  const facts = new Map<string, string>();
  const linesIn = (told: string) => all(ONE_LINE, told).map(({ line }) => line);
  // A foot named in the stance wins; otherwise footOf works out which end is low.
  const stand = (line: string, foot = "") =>
    facts.set(line, `${line} vuông góc với (α) tại ${foot || footOf(line, text)}`);
  // Posts go in before the stances are read, so "cột AB nằm ngang" can still overwrite the upright
  // fact with a parallel one.
  for (const { posts } of all(POST, text)) for (const post of linesIn(posts)) stand(post);
  // For a stance without a name before it. In "Sườn đồi nghiêng 20° so với mặt đất. Trên đó có bãi
  // cỏ hình vuông ABCD" the tilt goes to (ABCD), though that is named only later.
  const sheet = first(SHEET, text)?.face;
  // Each stance is cut from its sentence and told as a fact of its own. What can be tied to
  // neither a line nor a sheet stays where it was.
  const told = rewrite(text, STANCE, ({ level, tilt, foot, lines, text: said, at }) => {
    const how = tilt ? `tạo với (α) góc ${tilt}` : `${level ? "song song" : "vuông góc"} với (α)`;
    // Names that follow the stance, as in "cột thẳng đứng AH", take precedence. Only without them
    // are the 50 characters before it searched.
    const before = lines ? undefined : first(BEFORE, text.slice(Math.max(0, at - 50), at));
    const own = linesIn(lines || (before?.lines ?? ""));
    // A tilted line gets no separate fact. Its sentence is only reworded, so "nghiêng 60° so với
    // (α)" reads "tạo với (α) góc 60°".
    if (own.length > 0 && tilt) return ` ${how}`;
    // When several lines share one stance, the named foot is used only for a line that has that
    // letter; for the others it is worked out.
    for (const line of own)
      if (level) facts.set(line, `${line} ${how}`);
      else stand(line, line.includes(foot) ? foot : "");
    // Names that were part of the match are put back, since the sentence still needs them. Names
    // before it were never removed, so the stance simply vanishes.
    if (own.length > 0) return lines && ` ${lines}`;
    const face = before?.face ?? sheet;
    if (face) facts.set(face, `Mặt phẳng (${face}) ${how}`);
    return face ? "" : said;
  });
  // A line or face that the statement puts into the floor must not also be called parallel or
  // square to it, so its fact is dropped.
  const isThere = (line: string) => new RegExp(`\\(α\\) (?:chứa|qua) ${line}`, "u").test(text);
  // Facts come before the rest of the statement, each as a sentence of its own.
  return [...[...facts].flatMap(([line, fact]) => (isThere(line) ? [] : `${fact}.`)), told.trim()].join(" ");
}
const ONE_LINE = phrase`${named("line", PAIR)}`;

/** Of "cột AB" B is the foot, unless A is told to be, or O or H. */
function footOf(post: string, text: string): string {
  const [top = "", foot = ""] = splitPointLabels(post);
  const isLow = (end: string) => IS_FOOT(end).test(text);
  // The first letter is the foot when the text says so, or when it is O or H and the second is not
  // told to be one. Thus "AH" stands on H, "OA" on O, and "AB" on B if nothing else is said.
  return isLow(top) || (/^[OH]$/u.test(top) && !isLow(foot)) ? top : foot;
}
/**
 * Takes the letter of one end in place of $1. The text tested has been through NOUNS, so a floor
 * usually reads (α) here.
 */
const IS_FOOT = about`
  (?:chân|gốc)(?: \p{Ll}+){0,2} $1${NAME_END}|$1 là (?:chân|gốc)|(?:đất|sân|sàn|nền|\(α\)) (?:tại|ở) (?:điểm )?$1${NAME_END}
`;

/** "Trên bức tường phẳng hình chữ nhật ABCD": that is all of it that counts. */
const OWN_WALL = phrase`(?:[Tt]rên |[Tt]rong )?(?:[Mm]ột )?${WALL} (?:(?:là|có dạng|một) )*${named("shape", SHAPE)} ${named("own", FACE)}`;
const NAMES = phrase`(?<![\p{L}\d'])${named("names", `(?:${POINT()}){1,4}`)}${NAME_END}`;
/**
 * A digit with a length or degree unit. Without one in the statement no distances are asked for.
 */
const SIZED = /\d ?(?:[cd]?m|°)(?!\p{L})/u;

/** "dựng thẳng đứng trên vỉa hè", "cắm xuống cát": whatever posts stand on is the floor. */
const STANDS_ON = phrase`
  (?:thẳng đứng|vuông góc|đứng thẳng|thẳng|cắm|dựng|thả) (?:trên|xuống|với) ${named("ground", "(?!(?:mặt )?(?:phẳng|đáy|bên|cầu|nhau|cạnh|đường|trục))\\p{Ll}{2,}(?: (?!tại|và|sao|ở)\\p{Ll}+)?")}(?= (?:tại|và|sao|ở) |~[.,;])
`;
/**
 * Replaces the ground only after a preposition, so the same word elsewhere keeps its meaning.
 */
const UPON = about`(?<=(?:trên|xuống|với|cách|chạm) )(?:mặt )?$1(?!\p{L})`;
/**
 * Grounds that are understood already, or that are walls, ceilings, shelves or roofs, and must not
 * be turned into "mặt đất".
 */
const FLOOR_WORD = phrase`^(?:${FLOOR}|${WALL}|(?:đất|sân|bàn|trần|giá|mái)(?!\p{L}))`;
/** "Hai vách kính OABC và OADE là hai hình chữ nhật" */
const TWO_SHEETS = phrase`[Hh]ai [^.;,A-Z\d]{2,25} ${named("one", FACE)} và ${named("other", FACE)} (?:là|có dạng) hai ${named("shape", SHAPE)}${named("sized", `(?: cạnh ${LENGTH})?`)}${named("square", "(?: vuông góc với nhau)?")}`;

/** The statement with floors and walls as planes, and, where it tells sizes, all that must be settled by them */
export function tellRoom(typed: string): { readonly told: string; readonly asked: string } | undefined {
  if (!isStory(typed)) return undefined;
  // "Dựng thẳng đứng trên vỉa hè" gives "vỉa hè", and wherever a post, rope or person is on, or at
  // a distance from, that ground, it reads "mặt đất" from here on. FLOOR then finds it.
  const ground = first(STANDS_ON, typed)?.ground;
  const grounded = ground && !FLOOR_WORD.test(ground) ? rewrite(typed, UPON(ground), () => "mặt đất") : typed;
  // Puts the shape before both names, as one would in geometry, and says a right angle between the
  // sheets as one between their planes.
  const plain = rewrite(grounded, TWO_SHEETS, ({ one, other, shape, sized, square }) => {
    const how = square && `, mặt phẳng (${one}) vuông góc với mặt phẳng (${other})`;
    return `Hai ${shape} ${one} và ${other}${sized}${how}`;
  });
  // The room is looked for in the wording before the two sheets were rewritten, because that step
  // removes words such as "vách kính".
  if (SOLID.test(plain) || !SPEAKS_OF_ROOM.test(typed + grounded)) return undefined;
  // A wall that is itself a named rectangle keeps its own name instead of (β). It has to be read
  // here, since the next step takes the word for the wall away.
  const own = first(OWN_WALL, plain)?.own;
  const text = rewrite(plain, OWN_WALL, (wall) => `Cho ${wall.shape} ${wall.own}`);
  // Read before the sentence is removed below. The walls, their edge and their corner are told
  // afresh further down, and leaving the sentence in would say them twice.
  const meeting = first(MEETING, text);
  const nouns = applyRepairs(
    rewrite(text, MEETING, () => ""),
    NOUNS,
  );
  // After "Một bức tường gặp mặt sân theo đường thẳng d" the foot of the wall is d; where it has
  // no name it stays t.
  const foot = first(FOOT, nouns)?.foot ?? "t";
  // The foot gets its real name only after PLACES, whose patterns know no line but d and t.
  const laid = applyRepairs(tellStance(nouns), PLACES).replace(/(?<!\p{L})t(?!\p{L})/gu, foot);
  const ray = first(RAY, laid)?.ray;
  // "Tia nắng đi qua K, rọi xuống L … tia nắng tạo với sàn góc 30°"
  const said = ray ? laid.replace(/(?<!\p{L})tia \p{Ll}+(?= (?:tạo|hợp|vuông))/gu, ray) : laid;
  const edge = meeting?.edge ? `đường thẳng ${meeting.edge}` : "đường thẳng d";
  // Where the edge is a pair such as OC and a wall meets the floor along OA, the end they share,
  // O, is the corner.
  const shared = [...(meeting?.edge ?? "")].find((end) => said.includes(`theo đường thẳng ${end}`));
  const corner = meeting?.corner || first(CORNER, text)?.corner || shared;
  // A ladder needs the foot of the wall even where the statement is silent about it, because the
  // sentence added for the ladder refers to that line.
  const line = said.includes(` ${foot}`) || LADDER.test(text) ? `, cắt (α) theo đường thẳng ${foot}` : "";
  // Tried from the most particular to the plainest: a wall with its own name, two walls with their
  // common edge, one wall. Where no (β) was written nothing is said of walls.
  const walls = own
    ? `Mặt phẳng (${own}) vuông góc với (α). `
    : TWO_WALLS.test(text)
      ? `Hai mặt phẳng (β) và (γ) vuông góc với nhau, cắt nhau theo ${edge} vuông góc với (α)${corner ? ` tại ${corner}` : ""}. `
      : said.includes("(β)")
        ? `Mặt phẳng (β) vuông góc với (α)${line}. `
        : "";
  const sheet = first(OBLONG, text)?.sheet;
  // A ladder leans square to the wall.
  const ladder = walls.includes("(β)") && !TWO_WALLS.test(text) ? first(LADDER, text)?.ladder : undefined;
  // Taken from the typed text, so that letters brought in by the rewriting are not asked for. The
  // set keeps a repeated name once.
  const names = [...new Set(all(NAMES, typed).flatMap((one) => splitPointLabels(one.names)))];
  // Each pair is listed once: E, F and G give EF, EG and FG.
  const pairs = names.flatMap((one, i) => names.slice(i + 1).map((other) => one + other));
  // The sentence about walls normally comes first, since the statement uses (β), (γ) and d. A wall
  // with its own name is the exception: ABCD has to be introduced by the statement before its
  // plane can be spoken of.
  return {
    // The room keeps it a story, in which not every word counts.
    told: `Cho mặt phẳng (α) trong căn phòng. ${said.includes("(δ)") ? "Mặt phẳng (δ) song song với (α). " : ""}${own ? `${said.replaceAll("(β)", `(${own})`)} ${walls}` : walls + said}${ladder ? ` ${ladder} vuông góc với đường thẳng ${foot}.` : ""}${sheet ? openSide(sheet, text) : ""}`,
    asked: SIZED.test(typed) ? ` Tính ${pairs.join(", ")}.` : "",
  };
}
const OBLONG = phrase`hình chữ nhật ${named("sheet", `(?:${POINT()}){4}`)}${NAME_END}`;

/** Of a slope nobody may tell how wide it is: then any width will do. */
function openSide(sheet: string, text: string): string {
  const [a, b, c, d] = splitPointLabels(sheet);
  // Opposite sides are equal, so a size told of any of AB, BA, CD or DC settles one direction, and
  // likewise for BC. Just the first digit is kept, as a string, so the "0" of "0,9 m" still counts
  // as told.
  const [wide, long] = [
    [a! + b!, b! + a!, c! + d!, d! + c!],
    [b! + c!, c! + b!, a! + d!, d! + a!],
  ].map((sides) => ({ side: sides[0]!, size: sides.flatMap((one) => SIDE(one).exec(text)?.[1] ?? [])[0] }));
  // Acts only if exactly one direction has a size. With AD = 25 m and nothing for AB it adds "AB =
  // 1,5AD"; with both or neither told it adds nothing.
  const [open, told] = wide!.size ? [long!, wide!] : [wide!, long!];
  return told.size && !open.size ? ` ${open.side} = 1,5${told.side}.` : "";
}
/**
 * Up to twelve characters may precede the digit, so in "AB = CD = 3 m" AB has its size too.
 */
const SIDE = about`${NAME_START}$1~=[^.;\d]{0,12}(\d)`;
const LADDER = phrase`(?:thang|sào|gậy|tre|ván)(?: \p{Ll}+){0,2} ${named("ladder", PAIR)}`;
/**
 * The word "vẽ" is written by PLACES, so this can be read only from its result: "Tia nắng đi qua
 * K, rọi xuống L" has become a ray with "vẽ KL", and later mentions of the ray are replaced by KL.
 */
const RAY = phrase`[Tt]ia \p{Ll}+[^.;]* vẽ ${named("ray", PAIR)}`;
/**
 * Accepts a single small letter only. A foot named by two points, such as OA, leaves t in use.
 */
const FOOT = phrase`\(β\) cắt \(α\) theo đường thẳng ${named("foot", "[a-z]")}(?!\p{L})`;
const SPEAKS_OF_ROOM = phrase`${WALL}|${FLOOR}|[Gg]óc ${ROOM}`;
