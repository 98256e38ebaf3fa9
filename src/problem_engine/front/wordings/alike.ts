/** Sizes that are told to be alike, and things that follow one another. */

import { capitalized } from "../../text/first-letter";
import {
  beginsAtEnd,
  CAPITAL,
  isMentioned,
  LINE_PAIR,
  NAME_END,
  NEARER,
  PAIR,
  POINT,
  splitPairList,
  splitPointList,
} from "../../text/labels";
import { LENGTH_UNIT, NUMBER } from "../../text/lengths";
import { all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CARRIED_ON, PRODUCED_LINES } from "./produced-lines";
import { LABEL } from "./shared-words";

/**
 * The size word may stand before or after the letters, as in "cung nhỏ AB" and "cung AB nhỏ". It
 * is part of the capture, so it moves along when the arc is told again. This is a plain string and
 * not a `phrase`, hence the doubled backslashes.
 */
const ARC = named("arc", `cung (?:nhỏ |lớn )?[A-Z]{2}${NAME_END}(?: (?:nhỏ|lớn)(?!\\p{L}))?`);

/**
 * `~` is a space that may be left out, so "2 cm" and "2cm" both match, and so does a bare "2".
 */
const SIZE = `${NUMBER}(?:~${LENGTH_UNIT})?`;
/** "2a√3", "2√3a" */
const IN_LETTERS = "\\d{0,2}(?:√\\d{1,2})?a(?:√\\d{1,2})?(?:/\\d)?(?!\\p{L})";
/**
 * Captures nothing: the row on angles uses it to accept "75° (tại B)", and its callback reads the
 * corner again with a regex of its own. A new way to name the corner has to go into both.
 */
const AT_CORNER = "(?:tại|ở) (?:đỉnh )?[A-Z]";
/**
 * A sign or the word "độ" is required, so a bare 60 is not taken for an angle. The decimal comma
 * in "22,5°" is the reason why lists of these sizes may not be split at every comma.
 */
const DEGREES = "\\d{1,3}(?:,\\d{1,2})?~(?:°|độ(?!\\p{L}))";

/** What stands before a comma is a sentence of its own: "vẽ AH ⊥ BC, …", "lấy D (D khác A, C), …", and not "Trên cạnh AB, …". */
const SAID =
  "(?:" +
  "(?:[Cc]ho|[Gg]ọi|[Vv]ẽ|[Ll]ấy|cắt) (?:[^.;,]|,~[A-Z][A-Za-z]?['′]?(?!\\p{L})){3,90}" +
  "|[Ll]ấy [A-Z]" +
  "|tại [A-Z]" +
  "|nhau" +
  "|thuộc (?:đường tròn )?\\([^()]{1,12}\\)" +
  "|[<>=]~[A-Z]{2}" +
  ")(?:~\\([A-Z][^().;]{1,40}\\))?";

/**
 * What a distance or a perpendicular goes to: a plane such as "(P)" or "(ABC)", a line of two
 * letters, one small letter, or "dây đó" for a chord told before. The group name matters to the
 * row on "khoảng cách", which replaces the text `?<target>` in this string to repeat the pattern
 * without a second capture.
 */
const TARGET = named(
  "target",
  `(?:${opt("mặt phẳng|đường (?:thẳng|sinh|chéo|cao)|cạnh(?: bên| đáy| huyền)?|dây(?: cung)?|trục|tia")}
    (?:\\((?:[A-Z]['′]?){1,4}\\)|[A-Z]{2}|[a-zΔ](?!\\p{L}))|dây (?:đó|này|ấy))`,
);

/** "từ A xuống cạnh BC" */
const ONTO = ` (?:(?:vẽ )?từ (?:tâm |(?:đỉnh |điểm |tâm )?[A-Z] ))?(?:xuống|đến|tới) ${opt("cạnh|đường thẳng(?: chứa (?:dây|cạnh))?|đường chéo|dây|tia")}`;
/**
 * Takes one item out of a list that `ONTO` has already matched, so the two must accept the same
 * words. It differs in capturing the kind of line, to put "cạnh" or "đường chéo" back in front of
 * the name. In "AE xuống BC", `A` is A, `H` is E and `line` is BC; for a bare "AE" the line stays
 * empty.
 */
const FOOT_LINE = phrase`
  ${CAPITAL("A")}${CAPITAL("H")}${NAME_END}
    (?: (?:(?:vẽ )?từ (?:tâm |(?:đỉnh |điểm |tâm )?[A-Z] ))?(?:xuống|đến|tới) (?:đường thẳng chứa (?=dây|cạnh))?
      ${named("on", opt("cạnh|đường thẳng|đường chéo|dây|tia"))}${LINE_PAIR("line")})?
`;

/**
 * Lets a lookahead step over the centres that follow, up to the triangle that is named once at the
 * end, so that each centre can be given that triangle.
 */
const CENTRE = "(?:tr(?:ực|ọng) tâm|tâm(?: (?:của )?đường tròn (?:ngoại|nội) tiếp)?)";

/** "(AB, BC, CA theo thứ tự)", "AB < AC < BC" */
const SIDES_IN_ORDER = phrase`[A-Z]{2}~<~[A-Z]{2}~<~[A-Z]{2}|(?<=\()[A-Z]{2}, [A-Z]{2}, [A-Z]{2}(?= theo thứ tự)`;

/**
 * A number with or without a unit, or a letter form such as R, 2R, R' or R√2. The lookahead keeps
 * the first letter of an ordinary word like "rồi" from passing as the radius r. A comma directly
 * followed by a digit is a decimal comma: "1,5" is one radius.
 */
const RADIUS = "(?:\\d+(?:,\\d+)?(?:~[cdkm]?m(?!\\p{L}))?|\\d?[Rr]['\\d]?(?:√\\d)?(?!\\p{L}))";
/**
 * The whole phrase may be missing, and the group is then empty text, which the callback takes as
 * "no radius told here".
 */
const RADII = named(
  "radii",
  `(?:,? ${opt("và|có|với")}(?:cùng )?bán~kính (?:(?:lần~lượt|đều) )?(?:(?:là|bằng) )?${listOf(RADIUS, 1)})?`,
);
/**
 * Picks single radii out of a list that was matched with the same `RADIUS`. The lookbehind keeps a
 * match from starting inside a number: the 5 of "12,5" is no radius of its own.
 */
const SOME_RADIUS = phrase`(?<![\d,])${RADIUS}`;

/**
 * The first row asks for one of these after the point on both sides of the break. That is how it
 * knows that a second point with a condition of its own follows, and not just one more condition
 * on the first.
 */
const SUCH = "(?:sao cho|với|để|thỏa mãn)";
/**
 * In a callback, `whole` is the full text and `at` is where the match starts, so `whole.slice(0,
 * at)` is what has been told before. Returning `text` leaves the match as it stands, which is the
 * way out when a case is unclear. Groups that took no part are used as empty strings, as in `size
 * && …`. A row without a replacement removes what it matches. This table comes last in `WORDINGS`,
 * so its patterns meet sentences that the other wordings have already changed.
 */
export const ALIKE: readonly Repair[] = [
  repair(
    "Trên cạnh BC lấy điểm M sao cho BM = 2 cm và điểm N sao cho CN = 1 cm → Trên cạnh BC lấy điểm M sao cho BM = 2 cm. Trên cạnh BC lấy điểm N sao cho CN = 1 cm",
    phrase`
      (?<=${named("where", `${cap("trên")} [^.;,]{2,40} ${opt("lần lượt")}lấy`)} (?:một )?(?:điểm )?[A-Z] ${SUCH} (?:(?! lấy )[^.;]){4,60}?)
        (?:~[,;]| và|, và|(?= rồi ))(?: rồi)? (?:lấy )?(?:thêm )?
        (?=(?:một )?(?:điểm )?[A-Z] ${SUCH} (?!vectơ|(?:tam|tứ) giác|[^.;,=]{1,40} (?:là|song song|vuông góc) ))
    `,
    ({ where }) => `. ${capitalized(where)} `,
  ),
  repair(
    "ba đường tròn tâm A, B, C có bán kính lần lượt là 1 cm, 2 cm, 3 cm → ba đường tròn (A; 1 cm), (B; 2 cm) và (C; 3 cm)",
    phrase`
      (?<=(?:[Hh]ai|[Bb]a) đường tròn )${named("equal", opt("bằng nhau"))}
        ${named("size", `(?:(?:có )?(?:cùng )?bán~kính (?:(?:đều )?bằng )?${RADIUS}~,?~)?`)}${opt("có|và")}
        ${opt("các")}tâm (?:lần lượt )?(?:là )?${named("centres", `${LABEL}(?:~(?:,|và)~(?:tâm )?${LABEL}){1,2}`)}
        ${NAME_END}(?!~\(~[-\d])${RADII}
    `,
    ({ equal, size, centres, radii, text }) => {
      // Capitals occur just in the labels here, so "A, B và tâm C" gives A, B, C, and a prime or
      // digit stays with its letter.
      const names = centres.match(/[A-Z]['′\d]?/gu) ?? [];
      // A radius may stand before the centres or after them; the one in front wins when both are
      // there. With neither, the list is empty.
      const sizes = all(SOME_RADIUS, size || radii).map((radius) => radius.text);
      // Several radii can be dealt out just when there is one for each centre. Three centres with
      // two radii stay as typed, since nothing tells which circle gets which.
      if (sizes.length > 1 && sizes.length !== names.length) return text;
      // A single radius is shared: centres A and B with "2 cm" become (A; 2 cm) and (B; 2 cm).
      const circles = names.map((name, i) => {
        const radius = sizes[i] ?? sizes[0];
        // Without a radius the circle is named by its centre alone, as "(A)".
        return radius ? `(${name}; ${radius})` : `(${name})`;
      });
      // The pattern asks for at least two centres, so there is something on both sides of "và".
      // That the circles are equal is said again just when no radius was told: "hai đường tròn
      // bằng nhau tâm A, B" becomes "hai đường tròn (A) và (B) bằng nhau".
      return `${circles.slice(0, -1).join(", ")} và ${circles.at(-1)}${sizes.length === 0 && equal ? " bằng nhau" : ""}`;
    },
  ),
  repair(
    "cắt hai tiếp tuyến kia tại C, D → cắt hai tiếp tuyến trên tại C, D",
    phrase`(?<=cắt (?:cả )?hai tiếp tuyến )(?:kia|còn lại|ban đầu)(?!\p{L})`,
    "trên",
  ),
  repair(
    "Cho (O) và hai tiếp tuyến song song d, d' tại A và B → Cho (O) đường kính AB, hai tiếp tuyến d, d' tại A và B",
    phrase`
      (?:(?:,| và) hai tiếp tuyến|${named("given", "Cho hai tiếp tuyến")}|(?<=\)) tiếp xúc với hai đường thẳng) song song
        (?: với nhau)?${named("lines", "(?: [a-z]['′\\d]?~(?:,|và)~[a-z]['′\\d]?(?!\\p{L}))?")}
        (?: (?:của|với|tiếp xúc với) (?:${named("circle", "(?:đường tròn )?\\([^()]{1,12}\\)")}|đường tròn))?,? ${opt("lần lượt")}
        (?:tại|(?:với |có )?(?:các |hai )?tiếp điểm(?: lần lượt)?(?: là)?) ${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}
        ${NAME_END}
    `,
    ({ given, lines, circle, A, B, text, at }, whole) =>
      isMentioned(whole.slice(0, at), A) || (given && !circle)
        ? text
        : `${given && `Cho ${circle}`} đường kính ${A}${B}, hai tiếp tuyến${lines} tại ${A} và ${B}`,
  ),
  repair(
    "Giao điểm O của ba đường trung trực, tâm đường tròn nội tiếp I của tam giác " +
      "→ Tâm O của đường tròn ngoại tiếp, tâm I của đường tròn nội tiếp tam giác",
    phrase`
      ${named("first", "[Gg]")}iao điểm ${named("O", LABEL)} của ba đường trung trực
      |${named("first", "[Tt]")}âm (?:của )?đường tròn ${named("kind", "(?:ngoại|nội) tiếp")} ${named("O", LABEL)} của
        (?= (?:một )?tam giác)
    `,
    ({ first, kind, O }) => `${first < "a" ? "T" : "t"}âm ${O} của đường tròn ${kind || "ngoại tiếp"}`,
  ),
  repair(
    "trực tâm H, trọng tâm G và tâm O của đường tròn ngoại tiếp tam giác ABC " +
      "→ trực tâm H của tam giác ABC, trọng tâm G của tam giác ABC và tâm O của đường tròn ngoại tiếp tam giác " +
      "ABC",
    phrase`
      (?<=[Tt]r(?:ực|ọng) tâm ${LABEL}|${named("round", "đường tròn (?:ngoại|nội) tiếp")})
        (?=(?:~(?:,|và)~${CENTRE} ${LABEL}){1,3} của ${opt("đường tròn (?:ngoại|nội) tiếp")}${opt("một")}tam giác (?:\p{Ll}+ ){0,4}${named("corners", "[A-Z]{3}")})
    `,
    ({ round, corners }) => `${round ? "" : " của"} tam giác ${corners}`,
  ),
  repair(
    "Số đo ba góc của tam giác ABC tỉ lệ với 2, 3, 4 → Tam giác ABC có các góc A, B, C tỉ lệ với 2, 3, 4",
    phrase`
      (?:
          ${opt("[Ss]ố đo|[Đđ]ộ dài")}(?:${cap("ba")}|${cap("các")}) ${named("what", "góc|cạnh")} của tam giác ${named("name", "[A-Z]{3}")}
          |tam giác ${named("name", "[A-Z]{3}")} có ${opt("số đo|độ dài")}(?:ba|các) ${named("what", "góc|cạnh")}
          |(?<=[Tt]am giác ${named("name", "[A-Z]{3}")}(?:,)? [^.;A-Z]{3,40}(?:,|và) )${opt("số đo|độ dài")}(?:ba|các) ${named("what", "góc|cạnh")}(?: của nó)?
        )(?= (?:lần lượt )?tỉ lệ )
    `,
    ({ what, name, text }, whole) => {
      // The group holds exactly three capitals, so the empty defaults serve the types and are not
      // reached.
      const [A = "", B = "", C = ""] = name;
      // Searches the whole statement, also after the match, because the order of the sides is
      // often told in a later bracket or inequality.
      const told = first(SIDES_IN_ORDER, whole)?.text;
      // The numbers of the ratio go to these names by position, so an order told in the statement
      // comes before the usual AB, BC, CA. "AB < AC < BC" first becomes "AB , AC , BC", and the
      // second replacement takes away the space before each comma.
      const names =
        what === "góc"
          ? [A, B, C].join(", ")
          : (told?.replace(/[<,] ?/g, ", ").replace(/ ,/g, ",") ?? `${A + B}, ${B + C}, ${C + A}`);
      // Where the match itself took in the triangle, it has to be written again. In the third
      // alternative the triangle stands in the lookbehind, is still in the text, and must not be
      // doubled. The capital follows the start of the match: "Số đo ba góc của tam giác ABC"
      // begins with a capital and gives "Tam giác ABC có".
      const owner = /tam/iu.test(text) ? `${/^\p{Lu}/u.test(text) ? "T" : "t"}am giác ${name} có ` : "";
      return `${owner}các ${what} ${names}`;
    },
  ),
  repair(
    "Trên các cạnh BC và CD của hình vuông ABCD có hai điểm lần lượt là E và F → Trên các cạnh BC và CD của hình vuông ABCD lần lượt lấy hai điểm E và F",
    phrase`
      (?<=Trên (?:[^.;,]|[.,](?=~[A-Z])){2,70}) có ${named("points", "(?:(?:một|hai|ba|các) )?điểm")}
        ${named("turn", "(?: lần lượt)?")}(?: là)? (?=${LABEL}${NAME_END})
    `,
    ({ points, turn }) => `${turn} lấy ${points} `,
  ),
  repair(
    "Hãy chọn Đ (đúng) hoặc S (sai): a) AB = CD → a) AB = CD",
    phrase`(?:(?:Em )?[Hh]ãy )?(?:[Cc]họn|[Gg]hi|[Đđ]iền) Đ (?:\(đúng\) )?(?:hoặc|hay) S(?: \(sai\))?[^.;:?]{0,40}[:.]~`,
  ),
  repair(
    "Khối đa diện đều loại {4; 3}, đa diện đều có 4 mặt, đa diện đều loại {3; 4} → khối lập phương, tứ diện đều, khối bát diện đều",
    phrase`
      (?:[Kk]hối |[Hh]ình )?đa diện đều (?:
          (?:loại )?[{(]~(?:(?:${named("corner", "3")}|4)~[;,]~3|${named("eight", "3~[;,]~4")})~[})]
          |(?:(?:có|gồm) )?(?:${named("corner", "(?:4|bốn) (?:mặt|đỉnh)")}|${named("eight", "(?:8|tám) mặt|(?:6|sáu) đỉnh")}|(?:(?:6|sáu) mặt|(?:8|tám) đỉnh)(?:(?:~,| và) 12 cạnh)?)
        )
    `,
    ({ corner, eight }) => (corner ? "tứ diện đều" : eight ? "khối bát diện đều" : "khối lập phương"),
  ),
  repair(
    "Lấy K trên AB mà AK = 2KB → Lấy K trên AB sao cho AK = 2KB",
    phrase`
      ~,?~(?:(?<!nhưng )mà |(?<=(?:thuộc|trên) (?:(?:cạnh|đoạn)(?: \p{Ll}+)? )?${PAIR("own")} (?:của [^.;,]{3,25} )?)và (?!\k<own>)(?=[A-Z]{2}~=)
        |để (?<=(?:[Ll]ấy|[Vv]ẽ|[Đđ]iểm [A-Z])(?!\p{L})[^.;?]{0,70})|th[oỏ][aảả] mãn )
        (?=\d*~[A-Z]{2}~(?:=|//|⊥|<|>)|góc (?:[A-Z]|tạo|giữa)|[A-Z] là )
    `,
    " sao cho ",
  ),
  repair(
    "Chia (O) thành ba phần bằng nhau bởi các điểm A, B, C → Các điểm A, B, C chia (O) thành ba phần bằng nhau",
    phrase`
      ${named("first", "[Cc]")}hia ${named("told", "[^.,]{3,60} bằng nhau")} (?:bởi|bằng|tại) (?:(?:các|hai|ba|bốn|năm|sáu) )?
        (?:điểm )?${named("points", listOf(`${CAPITAL()}${NAME_END}`))}
    `,
    ({ first, told, points }) => `${first}ác điểm ${points} chia ${told}`,
  ),
  repair(
    "Gọi tên dây đó là MN → Gọi dây đó là MN",
    phrase`(?<=[Gg]ọi|[Đđ]ặt) tên(?: cho)?(?= [^.;,?]{2,40} là (?!gì|bao)(?:[A-Z]|[a-z](?!\p{L})))`,
  ),
  repair(
    "Chia cung AB thành ba cung bằng nhau AC, CD, DB → Các điểm C, D chia cung AB thành ba cung bằng nhau",
    phrase`
      ${named("first", "[Cc]")}hia ${named("told", "(?:cung|cạnh|đoạn)(?!\\p{L})[^.,;]{3,50} bằng nhau")}~:?~(?:là )?
        ${named("parts", "[A-Z]{2}(?:~(?:,|và|=)~[A-Z]{2}){1,4}")}${NAME_END}
    `,
    ({ first, told, parts }) => {
      // A dividing point ends one part and begins the next, so it occurs twice, while the ends
      // occur once. In "AC, CD, DB" splitting at C gives three pieces and at A two, which leaves C
      // and D. The set keeps them in the order in which they were typed.
      const points = [...new Set(parts.match(/[A-Z]/gu))].filter((one) => parts.split(one).length > 2);
      // Puts the points in front of "chia", the form that the two rows below read. They turn it
      // into a chain of equal parts, so this row has to stay above them.
      return `${first}ác điểm ${points.join(", ")} chia ${told}`;
    },
  ),
  repair(
    "Hai điểm D và E chia cạnh BC thành ba phần bằng nhau → Hai điểm D, E thuộc cạnh BC sao cho BD = DE = EC",
    phrase`
      (?<!(?:vuông|cân) (?:tại|ở) )${named("names", listOf(CAPITAL()))}(?: là (?:hai|ba|các) điểm)? chia ${named(
        "noun",
        `
        (?:cạnh(?: bên| đáy)?|đoạn(?: thẳng)?|đường (?:chéo|cao)|(?:đường )?trung tuyến) `,
      )}?
        ${PAIR("side")}${named("size", "(?:~=~\\d[\\d,]*(?:~[cdk]?m)?)?")}
        ${named("of", "(?: của (?:[^.;,=]|\\.(?=[A-Z])){3,40}?)?")} (?:thành|ra|làm) (?:ba|bốn|năm|[3-5]) (?:phần|đoạn)
        (?: thẳng)? bằng nhau(?::?(?: là| gồm)? (?:[A-Z]{2}(?: =|,| và) ){2,4}[A-Z]{2})?
        (?:
          ~[,(]?~(?:(?:kể|tính|theo thứ tự) ){1,2}từ ${opt("điểm")}${CAPITAL("from")}(?: (?:đến|tới) [A-Z])?
            ${NAME_END}~\)?
          |~[,(]~(?=${NEARER})[^.;,()]{6,30}(?=~[.;,)])~\)?
        )?
    `,
    ({ names, noun, side, size, of, from, text, end }, whole) => {
      // Read in the order typed, which is taken as the order along the line; the bracket after it
      // can say from which end.
      const points = splitPointList(names);
      // "(kể từ C)", "(E gần B hơn)"
      const isTurned = from === side.charAt(1) || beginsAtEnd(points, side, text + whole.slice(end));
      // The dividing points go between the two ends. For D, E on BC the row is B, D, E, C, and
      // counted from C it is C, D, E, B. The ends are turned and the points are not.
      const row = (isTurned ? [...side].reverse() : [...side]).toSpliced(1, 0, ...points);
      // Each point is joined to the letter before it in the row: `row[0]` with D gives BD,
      // `row[1]` with E gives DE. The part after the last point is still to come.
      const parts = points.map((point, i) => `${row[i]}${point}`);
      // The last two letters of the row give the closing part, EC, so the chain reads BD = DE =
      // EC. `size` holds its own equals sign, and a length told for the side is kept as a fact
      // before the chain. Without a noun the side is called "đoạn", since the points need
      // something to lie on.
      return `${points.join(", ")} thuộc ${noun || "đoạn "}${side}${of} sao cho ${size && `${side}${size}, `}${[...parts, row.slice(-2).join("")].join(" = ")}`;
    },
  ),
  repair(
    "Hai điểm C và D chia cung nhỏ AB thành ba phần bằng nhau → Hai điểm C, D thuộc cung nhỏ AB sao cho AC = CD = DB",
    phrase`
      ${named("names", listOf(CAPITAL()))}(?: là (?:hai|ba|các) điểm)? chia (?:cung (?:này|đó|ấy)|${ARC})
        ${named("of", "(?: (?:của|trên) [^.;,=]{3,30}?)?")} (?:thành|ra|làm) (?:ba|bốn|năm|[3-5]) (?:phần|cung)
        (?: nhỏ)? bằng nhau
    `,
    ({ names, arc, of, text, at }, whole) => {
      // For "cung này", "cung đó" or "cung ấy" the arc is the last one named before the match.
      const told = arc || all(phrase`${ARC}`, whole.slice(0, at)).at(-1)?.arc;
      // With no arc named earlier there are no ends to build the chain from, so the sentence
      // stays.
      if (!told) return text;
      // `ARC` contains two capitals and otherwise small letters, so the match cannot fail and
      // gives the two ends in the order typed.
      const [from, to] = told.match(/[A-Z]/gu)!;
      // C and D on the arc AB give A, C, D, B. There is no turning here as there is for sides: the
      // points are taken to run from the first letter of the arc.
      const row = [from, ...splitPointList(names), to];
      // `slice(1)` shifts the index by one, so `row[i]` is the neighbour before `point`: AC, CD,
      // DB.
      const parts = row.slice(1).map((point, i) => `${row[i]}${point}`);
      // Leaving out both ends of the row gives the points again. An arc found earlier is written
      // out in full, so the sentence no longer leans on "cung đó".
      return `${row.slice(1, -1).join(", ")} thuộc ${told}${of} sao cho ${parts.join(" = ")}`;
    },
  ),
  repair(
    "BD, CE cùng vuông góc và nằm cùng phía với (P) → BD, CE cùng vuông góc với (P) và nằm cùng phía đối với (P)",
    phrase`
      vuông góc và ${named("side", "(?:nằm )?(?:về )?cùng (?:một )?phía")} (?:đối )?với ${named("plane", "(?:mặt phẳng )?\\([^()]{1,4}\\)")}
    `,
    ({ side, plane }) => `vuông góc với ${plane} và ${side} đối với ${plane}`,
  ),
  repair(
    "Khoảng cách từ O đến (P) là OH = 4 → H là hình chiếu của O trên (P), OH = 4",
    phrase`
      ${cap("khoảng")} cách từ ${opt("gốc tọa độ|điểm|đỉnh|tâm|tâm đáy")}${CAPITAL("O")}
        ${named("base", "(?: của (?:(?:mặt )?đáy|đường tròn[^.;,=]{0,24}?))?")} (?:đến|tới) (?:một )?${TARGET}
        ${named("of", "(?: của [^.;,=]{2,40}?)?")} (?:là|bằng) (?:(?:độ dài )?đoạn (?:thẳng )?)?\k<O>${CAPITAL("H")}
        ${NAME_END}
        ${named("more", "(?:(?:,| và|, còn|, và) (?:đến|tới) (?:cạnh )?(?:[A-Z]{2}|[a-z]) (?:là|bằng) \\k<O>[A-Z](?![\\p{L}\\d'=]|~=))?")}
        ${named("size", "(?:~=)?")}
    `,
    ({ O, H, base, target, of, more, size, at, text }, whole) =>
      isMentioned(whole.slice(0, at), H)
        ? text
        : `${base && `${O} là tâm ${base.replace(/^ của (?:mặt )?/u, "")}, `}${H} là hình chiếu của ${O} trên ${target}${of}${more.replace(/.*(?:đến|tới) (.*) (?:là|bằng) [A-Z](.)$/u, `, $2 là hình chiếu của ${O} trên $1`)}${size && `, ${O}${H}${size}`}`,
  ),
  repair(
    "Khoảng cách từ M đến AB, AC lần lượt là MH = 2, MK = 3 → Vẽ MH, MK vuông góc với AB, AC, MH = 2, MK = 3",
    phrase`
      ${cap("khoảng")} cách từ ${opt("(?:hai )?điểm")}(?:${POINT()}(?:,| và) )?
        ${POINT()} (?:đến|tới) ${named("lines", `${opt("hai cạnh|cạnh|đường thẳng")}${listOf(`(?:[A-Z]{2}|[a-z])${NAME_END}`, 1)}`)} lần lượt (?:là
          |bằng) (?=${named("one", "[A-Z]{2}")}${NAME_END}[^A-Z;.]{0,12}(?:,| và) ${named("two", "[A-Z]{2}")}~=)
    `,
    ({ lines, one, two }) => `Vẽ ${one}, ${two} vuông góc với ${lines}, `,
  ),
  repair(
    "Cho hình nón đỉnh S, CD là dây cung của đáy, CD = R → Cho hình nón đỉnh S, CD là dây cung của đáy, CD bằng bán kính đáy",
    phrase`(?<=${PAIR()}|đáy)(?:~=~| bằng )R(?![\p{L}\d'√(])(?=~(?:[.,;]|$))`,
    ({ text }, whole) =>
      /nón|trụ/u.test(whole) && !/(?:kính|cao|sinh) (?:đáy )?R|R\s?=|[;,]\s?R\s?\)/u.test(whole)
        ? " bằng bán kính đáy"
        : text,
  ),
  repair(
    "Dây AB của (O) có độ dài bằng bán kính → Dây AB của (O) sao cho AB = R",
    phrase`
      (?<=dây (?:cung )?|Dây (?:cung )?)${PAIR("chord")}${named("of", "(?: của (?:đường tròn )?\\([^()]{1,12}\\))?")} (?:có độ dài |dài )?bằng bán kính
        (?: (?:đường tròn|của (?:đường tròn|nó)|${SIZE}))?(?!\p{L}| đáy)
    `,
    // Those of a cone or a cylinder know their own radius.
    ({ chord, of, text }, whole) =>
      /nón|trụ/u.test(whole) ? `${text} đáy` : `${chord}${of} sao cho ${chord} = R`,
  ),
  repair(
    "có hai góc B và D vuông, góc M và góc N lần lượt bằng 60° và 50° → có góc B = 90°, góc D = 90°, góc M = 60°, góc N = 50°",
    phrase`
      (?<=(?:có|và|với|[Bb]iết|[,;(:])~)${opt("số đo")}${opt("hai|ba|các")}(?:góc ${opt("đối(?: diện| nhau)?")}|∠~)
        ${named("angles", listOf("(?:góc |∠~)?[A-Z](?:[A-Z]{2})?"))} (?:
          ${opt("cùng|đều")}${opt("là (?:hai |các )?góc")}vuông(?!\p{L}| góc)
          |(?:(?:cùng|đều|lần lượt|có số đo) ){0,2}(?:là|bằng|=)~
            ${named("sizes", listOf(`${DEGREES}(?:~\\(${AT_CORNER}\\))?`, 1))}
        )
    `,
    ({ angles, sizes, text }) => {
      // "góc B và góc C là 75° (tại B) và 45° (tại C)"
      const told = [...sizes.matchAll(/([^,(]+) ?\((?:tại|ở) (?:đỉnh )?([A-Z])\)/gu)];
      // Sizes that name their corner are matched by that name and not by position. For the
      // sentence above this gives "góc B = 75°, góc C = 45°"; the second size comes with its "và",
      // which is cut off first.
      if (told.length > 0)
        return told.map(([, size, at]) => `góc ${at} = ${size!.replace(/^ ?và /u, "").trim()}`).join(", ");
      // Takes names of one letter and of three, so "góc B" and "góc ABC" are handled alike.
      const names = angles.match(/[A-Z]+/g) ?? [];
      // No sizes means that the "vuông" branch matched, hence 90° for each angle. A comma before a
      // digit belongs to a decimal such as "22,5°" and does not split.
      const each = sizes ? sizes.split(/,(?!\d)|và/u) : ["90°"];
      // Either one size holds for all the angles or there is one for each: M and N with "60° và
      // 50°" give góc M = 60°, góc N = 50°. Three angles with two sizes cannot be paired and stay
      // as typed.
      return [1, names.length].includes(each.length)
        ? names.map((name, i) => `góc ${name} = ${(each[i] ?? each[0])?.trim()}`).join(", ")
        : text;
    },
  ),
  repair(
    "Vẽ hai đường vuông góc, AE xuống BC và AF xuống CD. Đường vuông góc OH từ O đến AB dài 3 cm " +
      "→ Vẽ AE vuông góc với BC tại E, AF vuông góc với CD tại F. OH vuông góc với AB tại H, OH dài 3 cm",
    phrase`
      (?:(?:các|hai|ba) )?${cap("đường")} vuông góc~[,:]?~
        ${named("lines", listOf(`${PAIR()}(?:${ONTO}${LINE_PAIR()})?`, 1))}${NAME_END}
        (?!~(?:,|và)~${LINE_PAIR()}${NAME_END})(?<=${ONTO}${LINE_PAIR("last")})
        ${named("size", "(?: (?:dài|bằng) (?=\\d))?")}
    `,
    ({ lines, last, size }) => {
      // A perpendicular without a line of its own takes `last`, the line at the end of the list,
      // so in "AE, AF xuống BC" both go to BC. The second letter of each pair is the foot, which
      // is why it is told with "tại".
      const feet = all(FOOT_LINE, lines).map(
        ({ A, H, on, line }) => `${A}${H} vuông góc với ${on}${line || last} tại ${H}`,
      );
      // `size` is just the word before the number, and the number itself stays in the text behind
      // the match. "OH từ O đến AB dài 3 cm" therefore ends in ", OH dài" followed by the
      // untouched "3 cm".
      return feet.join(", ") + (size && `, ${lines.slice(0, 2)}${size}`);
    },
  ),
  repair(
    "M, N lần lượt là trung điểm của SA và điểm thuộc SB → M là trung điểm của SA, N thuộc SB",
    phrase`
      ${POINT("M")}(?:,| và) ${POINT("N")} (?:lần lượt )?là ${named(
        "role",
        `
        (?:(?:trung|giao) điểm|(?:trọng |trực )?tâm|hình chiếu)(?!\\p{L})[^.;,]{3,60}?`,
      )} và (?:một )?điểm (?:bất k[ìỳ] )?
        (?=(?:thuộc|trên|nằm)${WORD_END})
    `,
    ({ M, N, role }) => `${M} là ${role}, ${N} `,
  ),
  repair(
    "Từ A vẽ các đường vuông góc AM, AN đến SB, SD. Vẽ vuông góc MD và ME với AB và AC " +
      "→ Từ A vẽ AM, AN vuông góc với SB, SD. Vẽ MD và ME vuông góc với AB và AC",
    phrase`
      (?:(?<=[Vv]ẽ )|(?:các|hai|ba) (?=đ))(?:(?:đường|đoạn)(?: thẳng)? )?
        vuông góc ${named("lines", listOf(PAIR()))}${NAME_END}(?:${ONTO}| (?:vuông góc )?với )
        (?=(?:(?:các|hai) )?(?:(?:cạnh|đường thẳng|đoạn(?: thẳng)?|tia) )?${PAIR()}(?:,| và) )
    `,
    ({ lines }) => `${lines} vuông góc với `,
  ),
  repair(
    "Ot là tia phân giác và lấy điểm M trên Ot → Ot là tia phân giác. Lấy điểm M trên Ot",
    phrase`
      (?<= là (?:(?:đường|tia) )?(?:phân giác|trung tuyến|trung trực|cao)(?: của [^.;,]{1,15})?) và ${named("verb", "lấy|vẽ|trên|qua|từ")}
        (?= [^.;]{2,80})
      |(?<=[Vv]ẽ [^.;]{3,60}[A-Z][A-Zxyzt]) và ${named("verb", "qua|từ")}(?= (?:điểm |đỉnh )?[A-Z][^.;,]{0,40} vẽ )
        (?![^.;]* chúng )
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Lấy một điểm thuộc cạnh AB sao cho HA = 2HB → Lấy một điểm H thuộc cạnh AB sao cho HA = 2HB",
    phrase`
      điểm ${named("where", "(?:nằm )?(?:thuộc|trên) (?:cạnh |đoạn (?:thẳng )?|tia )?(?:[A-Z]['′]?){2} (?:sao cho|thỏa mãn|mà|với)")}
        (?= ${POINT("name")}[A-Z]['′]?~=~[^.;,]{0,6}\k<name>[A-Z])
    `,
    ({ where, name, text, at }, whole) =>
      // "C là một điểm trên tia AB sao cho AC = 2AB": A is no new point.
      isMentioned(whole.slice(0, at), name) || where.includes(name) ? text : `điểm ${name} ${where}`,
  ),
  repair(
    "M nằm trong tam giác ABC, gọi x, y, z là khoảng cách từ M → M nằm trong tam giác ABC. Gọi x, y, z là khoảng cách từ M",
    phrase`,~gọi (?=[a-z]\d?(?:, [a-z]\d?|,? và [a-z]\d?){0,3} (?:lần lượt |theo thứ tự )?là (?:các |độ dài )?khoảng cách )`,
    ". Gọi ",
  ),
  repair(
    "vẽ AH ⊥ BC, gọi M là trung điểm của AH → vẽ AH ⊥ BC. Gọi M là trung điểm của AH",
    phrase`
      ,(?=~(?:gọi(?! là)|lấy|trên) )(?<=${SAID},)(?<!
          ${WORD_START}[Tt]rên đường [^.;,]{0,80},
          |(?:^|[.;:?]~)(?:Trên|Từ|Trong|Về|Bên) (?:(?! (?:lấy|vẽ|gọi|cắt) )(?:[^.;]|;(?=[^()]{1,9}\)))){3,150},
        )~${named("verb", "gọi|lấy|trên(?= (?:[^.;,]|, (?=[A-Z])){2,60} (?:lấy|vẽ) )")}(?= )
      |(?<=(?:^|[.;]~)(?:Gọi|Lấy|Vẽ) [^.;]{5,70}${WORD_START}(?:[A-Z]['′]?){2}) và ${named("verb", "gọi|lấy|vẽ|trên(?= [^.;,]{2,60} lấy )")}(?= (?!từ |qua |tia |chúng )[^.;]{2,80})
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Qua A vẽ d, vẽ d'. Gọi M, vẽ MH ⊥ AB, vẽ HK → Qua A vẽ d, vẽ d'. Gọi M, vẽ MH ⊥ AB. Vẽ HK",
    phrase`
      ,(?=~vẽ )(?<=${SAID},)(?<!
          (?:[Qq]ua|[Tt]ừ|Tại) (?:[^.;]|;(?=[^()]{1,9}\))){0,120},
          |(?:về|ra|ở) (?:(?:phía|bên) )?(?:ngoài|trong)(?!\p{L})[^.;,]{0,25},
        )~${named("verb", "vẽ")}(?= )
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Gọi AH là khoảng cách từ A đến (BCD) → Gọi H là hình chiếu của A trên (BCD)",
    phrase`
      (?:${named("call", "Gọi|gọi")} )?(?<![\p{L}'\d])${CAPITAL("A")}${CAPITAL("H")}
        ${named("size", `(?:~=~${SIZE})?`)}${named("more", "(?:(?:,| và) \\k<A>[A-Z])*")} (?:lần lượt )?là (?:(?:các|hai) )?khoảng cách (?:
          từ ${opt("điểm|đỉnh|tâm")}\k<A> (?:đến|tới) (?:(?:các|hai|ba) )?${TARGET}
            ${named("others", `(?:(?:,| và) ${TARGET.replace("?<target>", "?:")})*`)}
          |(?:đó|ấy|này|nói trên) \(${named("places", listOf("[A-Z] thuộc [A-Z]{2}"))}\)
        )${NAME_END}
    `,
    ({ A, H, call, target, size, more, others, places, text, at }, whole) => {
      // If H was mentioned before, it already has its own meaning, and calling it a foot would
      // define it a second time.
      if (isMentioned(whole.slice(0, at), H)) return text;
      // The pattern makes the further pairs start with the same letter, so removing that letter
      // leaves the feet: AH with ", AK" gives "H, K".
      const feet = H + more.replaceAll(A, "");
      // With "khoảng cách đó (H thuộc BC, K thuộc CD)" the lines come from the bracket; otherwise
      // they are the first target with those listed after it. Their order has to match that of the
      // feet, since they are paired by position.
      const lines = places ? splitPairList(places).join(", ") : target + others;
      // "lần lượt" is added when there is more than one foot, to tie each to its line. A length
      // told with the name moves to the end: "AH = 4 là khoảng cách từ A đến (BCD)" becomes "H là
      // hình chiếu của A trên (BCD), AH = 4".
      return `${call && `${call} `}${feet}${more && " lần lượt"} là hình chiếu của ${A} trên ${lines}${size && `, ${A}${H}${size}`}`;
    },
  ),
  repair(
    "AC, BD cắt nhau tại O và O là trung điểm của mỗi đoạn → AC, BD cắt nhau tại trung điểm O của mỗi đoạn",
    phrase`
      cắt nhau tại ${opt("điểm")}${CAPITAL("O")}(?:[,.]|,? (?:và|mà|sao cho|trong đó|với)) (?:biết )?\k<O> (?:lại |cũng |vừa )?là trung điểm (?:chung )?
        (?:của )?(?:
          (?:mỗi|cả hai|hai) (?=đ(?:oạn|ường))
          |${named("both", "(?:cả hai|mỗi)(?! đ(?:oạn|ường))(?: \\p{Ll}+){0,3}(?=~(?:[.;,]|$))")}
        )
    `,
    ({ O, both }) => `cắt nhau tại trung điểm ${O} của mỗi ${both && "đoạn"}`,
  ),
  ...CARRIED_ON,
  ...PRODUCED_LINES,
  repair(
    "dây AC = 8 cm và dây BD = 6 cm cắt nhau tại O → dây AC và BD cắt nhau tại O, AC = 8 cm, BD = 6 cm",
    phrase`
      (?<![A-Z])
        ${named("sizes", `(?=[A-Z])${listOf(`${opt("dây|(?:đường )?(?:chéo|cao|kính|trung tuyến|phân giác)")}${PAIR()}~(?:=|bằng|dài)~(?:${IN_LETTERS}|${SIZE})`)}`)}~,?~
        ${opt("và")}
        ${named(
          "meet",
          `
          (?:nằm trên hai đường thẳng )?(?:cắt|chéo|(?:vuông góc|song song) với) nhau
            (?: (?:tại|ở) (?:trung điểm )?[A-Z](?: của mỗi (?:đoạn|đường))?)?`,
        )}
        ${NAME_END}
    `,
    ({ sizes, meet }) => {
      // Takes the kind of line away from the items after the first: "AC = 8 cm và dây BD = 6 cm"
      // becomes "AC = 8 cm và BD = 6 cm". The match starts at a capital, so the first "dây" lies
      // before it and stays in the text.
      const bare = sizes.replace(/(?<=, |và )\p{Ll}[\p{Ll} ]*(?=[A-Z])/gu, "");
      // Just the names, AC and BD, to serve as the subject of "cắt nhau".
      const lines = splitPairList(bare);
      // The meeting is told first and the lengths follow as facts of their own: "AC và BD cắt nhau
      // tại O, AC = 8 cm, BD = 6 cm". The words "bằng" and "dài" become an equals sign where they
      // follow a name, and "và" between the lengths becomes a comma.
      return `${lines.slice(0, -1).join(", ")} và ${lines.at(-1)} ${meet}, ${bare.replace(/(?<=[A-Z]{2}) ?(?:=|bằng|dài) ?/gu, " = ").replace(" và ", ", ")}`;
    },
  ),
];
