/** Lines that are made longer, and what is told of them in the next sentence. */

import { capitalized } from "../../text/first-letter";
import { CAPITAL, isMentioned, LINE_PAIR, NAME_END, PAIR, POINT } from "../../text/labels";
import { all, cap, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { LABEL } from "./shared-words";

/**
 * What can stand on either side of "và" in a pair: something short in brackets like "(O)", two or
 * three points like "AB", or a small letter that may have a capital before it and a digit behind
 * it, like "a", "Ox", "d1".
 */
const NAMED = `(?:\\([^()]{1,12}\\)|(?:${POINT()}){2,3}|[A-Z]?[a-z]\\d?)${NAME_END}`;
/** "a", "d'", "Ox", "xx'" */
const LINE_NAME = `(?:[A-Z][a-z]|[a-z]{1,2}['′\\d]?)${NAME_END}` as const;
/**
 * The words that are repeated are caught in a lookbehind, so only the comma and a "và" or "còn"
 * behind it are replaced. The next part must begin with the same "từ", "của", "tại" or "góc", or
 * it would be no second member of the list. One run splits a list at its first comma only, because
 * the noun has to stand right before the preposition; the new sentence then carries the noun for
 * the next run.
 */
const NEXT_LINE = repair(
  "Đường cao vẽ từ B cắt AC tại D, từ C cắt AB tại E → Đường cao vẽ từ B cắt AC tại D. Đường cao vẽ từ C cắt AB tại E",
  phrase`
    (?<=(?<!\p{L})${named(
      "what",
      `(?:(?:${["các", "hai"].map(cap).join("|")}) )?
      (?:(?:${cap("đường")}|${cap("tia")}) (?:cao|phân giác|trung tuyến|trung trực)
      |${["phân giác", "trung tuyến", "trung trực", "tiếp tuyến"].map(cap).join("|")})(?: trong| ngoài)?
      (?: vẽ)?`,
    )} ${named("how", "từ|của|tại|góc")} [^.;,]{1,60} cắt [^.;,]{1,12} tại [A-Z]['\d]?),~
      (?:và |còn )?(?=\k<how> [^.;,]{1,30} cắt [^.;,]{1,12} tại )
  `,
  ({ what }) => `. ${capitalized(what)} `,
);
/** What stands beside "//" and "⊥" */
const SIGNED = "(?:[a-zΔ]['\\d]?|\\([^()\\s]{1,4}\\)|[A-Z]['\\d]?[A-Z]['\\d]?)(?![\\p{L}'\\d])";

/**
 * NEXT_LINE stands here three times, which splits a list of up to four lines. The repair that
 * writes "vuông góc với" for "xuống" or "đến" comes before the one that drops a second "vuông
 * góc", as that one looks for these words. The last repair turns "trên Oy là Q" round: it begins
 * with the same "trên" as the first part, so the whole role "hình chiếu của A" is repeated. "của B
 * trên CA là E" brings its own point, so the role is cut down to "hình chiếu".
 */
export const CARRIED_ON: readonly Repair[] = [
  // Each passes it on to the next one.
  NEXT_LINE,
  NEXT_LINE,
  NEXT_LINE,
  repair(
    "hai góc đối đỉnh xOy và x'Oy' → hai đường thẳng xx' và yy' cắt nhau tại O",
    phrase`
      (?:[Hh]ai góc ${named("before", "(?:đối đỉnh )?")}|[Gg]óc )${named("one", "[A-Za-z]")}${POINT("O")}
        ${named("other", "[A-Za-z]")}~(?:,|và)~(?:góc )?${named("far", "[A-Za-z]['′]?")}\k<O>
        ${named("last", "[A-Za-z]['′]?")}${NAME_END}${named("behind", "(?: (?:là hai góc )?đối đỉnh(?: nhau)?)?")}
    `,
    ({ one, O, other, far, last, before, behind, text }) =>
      before || behind ? `hai đường thẳng ${one}${far} và ${other}${last} cắt nhau tại ${O}` : text,
  ),
  repair(
    "x'Ox và y'Oy cắt nhau → hai đường thẳng xx' và yy' cắt nhau tại O",
    phrase`
      (?:(?:hai |các )?đường thẳng )?${named("one", "[a-z]")}['′]${POINT("O")}\k<one>(?:,| và)(?: đường thẳng)? ${named("other", "[a-z]")}['′]\k<O>\k<other>
        (?: cắt nhau)(?: (?:tại|ở) (?:điểm )?\k<O>)?${NAME_END}
    `,
    ({ one, O, other }) => `hai đường thẳng ${one}${one}' và ${other}${other}' cắt nhau tại ${O}`,
  ),
  repair(
    "hai dây bằng nhau AB và CD → hai dây AB và CD bằng nhau",
    phrase`
      (?<=${WORD_START}[Hh]ai (?:đường tròn|dây(?: cung)?|đoạn(?: thẳng)?|cạnh(?: bên| đối)?|góc|tia|(?<!(?:cắt|với|giữa) hai )đường thẳng) )
        ${named("how", "(?:bằng|đối|cắt|song song với|vuông góc với) nhau|song song|vuông góc")} ${named("two", `(?:${NAMED}~(?:,|và)~${NAMED}|${LINE_NAME}~(?:,|và)~${LINE_NAME})`)}
    `,
    ({ how, two }) => `${two} ${/nhau/.test(how) ? how : `${how} với nhau`}`,
  ),
  repair(
    "hai đường thẳng a // b, hai mặt phẳng (P) ⊥ (Q) → hai đường thẳng a và b song song với nhau, hai mặt phẳng (P) và (Q) vuông góc với nhau",
    phrase`(?<=${WORD_START}[Hh]ai (?:đường thẳng|mặt phẳng) )${named("one", SIGNED)}~${named("sign", "//|[∥⊥]")}~${named("other", SIGNED)}`,
    ({ one, sign, other }) => `${one} và ${other} ${sign === "⊥" ? "vuông góc" : "song song"} với nhau`,
  ),
  repair(
    "hai đường kính AB, CD vuông góc của (O) → hai đường kính AB, CD của (O) vuông góc với nhau",
    phrase`
      (?<=${WORD_START}[Hh]ai (?:đường kính|dây(?: cung)?|bán kính) ${NAMED}~(?:,|và)~${NAMED}) ${named("how", "vuông góc|song song|bằng nhau")}
        (?: với nhau)? ${named("of", "(?:của|trong) (?:đường tròn )?(?:tâm [A-Z]|\\([^()]{1,12}\\))")}${NAME_END}
    `,
    ({ how, of }) => ` ${of} ${how === "bằng nhau" ? how : `${how} với nhau`}`,
  ),
  repair(
    "Từ H vẽ HK xuống AB và HI đến (SBC) → Từ H vẽ HK vuông góc với AB và HI vuông góc với (SBC)",
    phrase`
      (?<=${WORD_START}[Vv]ẽ (?:[^.;]{2,40}(?:,|và) )?${PAIR()}) (?:
          xuống (?=${opt("cạnh|đường thẳng|đường chéo|dây|tia")}${LINE_PAIR()}${NAME_END}|dây thứ )
          |(?:xuống|lên|đến|tới) (?=(?:mặt phẳng|mp)~\(|\((?:${POINT()}){3,4}\)|(?:mặt (?:phẳng )?)?đáy${WORD_END})
        )
    `,
    " vuông góc với ",
  ),
  repair(
    "Vẽ HK vuông góc với AB, HI vuông góc với AC, cũng vuông góc → Vẽ HK vuông góc với AB, HI vuông góc với AC",
    phrase`(?<=vuông góc với [^.;,]{2,14}),? (?:(?:cũng|đều|cùng) )?vuông góc(?=~(?:[.;]|$))`,
  ),
  repair(
    "Qua D vẽ đường thẳng song song với AB cắt AC tại F và đường thẳng song song với AC " +
      "→ Qua D vẽ đường thẳng song song với AB cắt AC tại F. Qua D vẽ đường thẳng song song với AC",
    phrase`
      (?<=(?:[Qq]ua|[Tt]ừ) (?:(?:(?:trung|giao) )?điểm |đỉnh |tâm )?${named("point", `${LABEL}`)}
        (?:,? (?:(?:không )?thuộc|nằm|trên|ngoài|trong|của)(?!\p{L})[^.;]{2,60}?)?,? vẽ [^.;]{10,100})
        (?:~[;.]~[Vv]ẽ |(?:~[;,]~| )(?:và )?(?<=[;,]\s?(?:và\s)?|\svà\s)(?:vẽ )?)
        (?=(?:các )?đường (?:thẳng )?(?:[a-z]['\d]? )?(?:song song|vuông góc)(?![^.;]{0,80} (?:qua|từ|tại [A-Z] của) ))
    `,
    ({ point }) => `. Qua ${point} vẽ `,
  ),
  repair(
    "M là giao điểm của d và e, của d và Ox là N. P là hình chiếu của A trên Ox, trên Oy là Q " +
      "→ M là giao điểm của d và e, N là giao điểm của d và Ox. P là hình chiếu của A trên Ox, " +
      "Q là hình chiếu của A trên Oy",
    phrase`
      (?<=${LABEL} là ${named(
        "role",
        `
        (?:
            (?:giao|trung|tiếp) điểm
            |(?:trọng |trực )?tâm
            |(?:hình chiếu(?: vuông góc)?|điểm đối xứng|ảnh|bóng) (?:của|với) (?:điểm )?${LABEL}(?:\\([^()]*\\))?
          )`,
      )} ${named("how", "của|trên|lên|xuống|qua")} [^.;]{1,140}?(?<!(?:điểm|tâm|chiếu|ảnh|xứng|cao|tuyến|cạnh)~))
        (?:,~(?:và |còn )?| (?:và|còn) )${named("of", `(?:của (?:điểm )?${LABEL} )?\\k<how> [^.;,]{1,40}?`)} là (?:điểm )?
        ${named("name", LABEL)}${NAME_END}
    `,
    // "Hình chiếu của A trên BC là D, của B trên CA là E"
    ({ role, how, of, name }) =>
      `, ${name} là ${of.startsWith(how) ? role : role.replace(/ của .*/u, "")} ${of}`,
  ),
];

/**
 * Fills the group "line", by which drawFirst knows that there is something to draw. A plain "cạnh"
 * or "tia" leaves it empty, and then no "Vẽ …" is written.
 */
const LINE_OF_CORNER = named("line", "(?:đường )?(?:cao|trung tuyến|phân giác)|(?:bán|đường) kính|dây");
/**
 * What drawFirst reads from a match. "at" is where the match begins, and only the text before it
 * counts as told. "Kéo dài trung tuyến AM của tam giác ABC" at the start gives "Cho tam giác ABC.
 * Vẽ trung tuyến AM. ". The figure is looked up by its last three characters, "ABC" or "(O)", so
 * another noun before the same name doesn't introduce it twice.
 */
type Produced = Record<"line" | "A" | "B", string> & { figure?: string; size?: string; at: number };
/** "Kéo dài trung tuyến AM của tam giác ABC" also draws both, unless somebody has spoken of them before. */
const drawFirst = ({ line, A, B, figure = "", size = "", at }: Produced, whole: string) =>
  (/[A-Z]/.test(figure) && !whole.slice(0, at).includes(figure.slice(-3)) ? `Cho ${figure}. ` : "") +
  (line && !isMentioned(whole.slice(0, at), B) ? `Vẽ ${line} ${A}${B}${size}. ` : "");
/**
 * "tam giác đó" is taken too, but it has no capital letter, and so drawFirst writes no "Cho …" for
 * it. As the whole group may be missing, those who read "figure" give it an empty default.
 */
const OF_FIGURE = `
    (?: của (?:một )?${named(
      "figure",
      `
      (?:tam giác|tứ giác|hình)(?:(?: \\p{Ll}+){0,2} [A-Z]{3,4}| (?:đó|ấy|này|trên))
      |(?:đường tròn )?(?:tâm [A-Z]|\\([^()]{1,12}\\))`,
    )})?` as const;

/**
 * The comma is the decimal one, "2,5 cm". No letter may follow the unit, or the "m" of "một" would
 * be read as metres.
 */
const LENGTH = "\\d[\\d,]{0,5}(?: [cdkm]?m(?!\\p{L}))?";

/** "Kéo dài BC", "Kéo dài CB về phía C" */
const PRODUCED = `[Kk]éo dài (?:(?:cạnh|đoạn(?: thẳng)?|tia|${LINE_OF_CORNER}) )?
    (?:${CAPITAL("A")}${CAPITAL("B")}${named("size", `(?:~=~${LENGTH})?`)}${OF_FIGURE}(?: (?:về phía|(?:đi )?qua|quá) (?:điểm |đỉnh )?\\k<B>)?
    |${CAPITAL("B")}${CAPITAL("A")} về phía \\k<B$2>)` as const;

/**
 * The space belongs to the noun, so the patterns put the name right behind this, whether a noun is
 * there or not.
 */
const SOME_SIDE = "(?:cạnh (?:bên )?|đoạn(?: thẳng)? |dây )?";
/**
 * The repairs for two lines stand before the one for a single line, which goes on with what they
 * write: "Kéo dài hai cạnh AB và AC đến P và Q" becomes "Kéo dài AB đến P. Kéo dài AC đến Q", and
 * the last repair makes "Trên tia đối của tia BA lấy điểm P" of the first half. The turn is right
 * because AB goes on behind B, and that part is the ray opposite to BA.
 */
export const PRODUCED_LINES: readonly Repair[] = [
  repair(
    "AB và CD không song song nên kéo dài ra thì chúng cùng đổ về một điểm S → AB và CD kéo dài cắt nhau tại S",
    phrase`
      (?<=[A-Z]['′]?,? )(?:không song song(?: với nhau)?,? nên )?(?:nếu )?kéo dài (?:(?:ra|mãi|lên (?:phía )?trên|về (?:một )?phía \p{Ll}+),? ){0,2}
        (?:(?:thì|sẽ|chúng|cùng|đều) ){0,4}(?:
          (?:gặp|cắt) nhau(?: (?:tại|ở))?
          |có (?:chung điểm|điểm chung)(?: là)?
          |(?:đổ|chụm|tụ|hội tụ|quy) (?:về|vào|lại|tại|ở)
          |đồng quy (?:tại|ở)
        ) (?:(?:cùng )?(?:một )?điểm )?(?=${CAPITAL("S")}${NAME_END})
    `,
    "kéo dài cắt nhau tại ",
  ),
  repair(
    "Trên Oy cũng làm như vậy: OC = 3 cm, OD = 5 cm → Trên Oy lấy C, D sao cho OC = 3 cm, OD = 5 cm",
    phrase`
      (?:,? )?(?:(?:cũng|ta|lại) )*(?:làm|lấy|đặt)(?: (?:như (?:vậy|thế)|tương tự))+~
        (?:[:,]|(?:với|để có|được|sao cho)(?= ))~
        ${named("sizes", `${PAIR("one")}~=~[^.;,]{1,16}(?:(?:,|~và)~${PAIR()}~=~[^.;,]{1,16}?)?(?=[.;,]|$)`)}
    `,
    ({ sizes }) =>
      ` lấy ${all(phrase`${PAIR("line")}~=`, sizes)
        .map(({ line }) => line.slice(line.length / 2))
        .join(", ")} sao cho ${sizes}`,
  ),
  repair(
    "Từ O vẽ tia vuông góc với AB cắt AB tại H và cắt (O) tại K → Từ O vẽ tia vuông góc với AB cắt AB tại H, tia OH cắt (O) tại K",
    phrase`
      (?<=[Tt]ừ (?:tâm |điểm |đỉnh )?${CAPITAL("O")},? (?:vẽ|kẻ) (?:một )?tia [^.;]{0,50}cắt (?:cạnh |dây |đoạn )?[A-Z]{2} (?:tại|ở) ${CAPITAL("H")})
        (?:,| và| rồi)+ (?=cắt${WORD_END})
    `,
    ({ O, H }) => `, tia ${O}${H} `,
  ),
  repair(
    "M chia SC theo tỉ số 1:2 kể từ C → M chia đoạn CS theo tỉ số 1:2",
    phrase`
      (?<=chia )(?:trong )?(?:(?:đoạn(?: thẳng)?|cạnh) )?${CAPITAL("a")}${CAPITAL("b")}
        ${named("ratio", " theo t[ỉỷ] (?:số|lệ) \\d[\\d:/ ]{0,8}")}~,?~(?:kể |tính )?từ (?:đỉnh |điểm )?
        ${CAPITAL("from")}${NAME_END}
    `,
    ({ a, b, ratio, from }) => `đoạn ${from}${from === a ? b : a}${ratio.trimEnd()}`,
  ),
  repair(
    "Kéo dài hai cạnh AD và CB của tứ giác ABCD về phía D, B, chúng cắt nhau tại S " +
      "→ Cho tứ giác ABCD. Tia AD và tia CB cắt nhau tại S, D nằm giữa A và S, B nằm giữa C và S",
    phrase`
      [Kk]éo dài (?:hai |các )?${SOME_SIDE}${named("one", "[A-Z]{2}")}(?: về phía ${named("beyond", "[A-Z]")})?
        (?:,| và) ${SOME_SIDE}${named("other", "[A-Z]{2}")}${OF_FIGURE}
        (?: về phía (?:(?:các |hai )?(?:điểm|đỉnh) )?${named("ends", "[A-Z](?:(?:,| và) [A-Z])?")})?,?
        (?: (?:thì|sao cho|(?:cho )?đến khi))?(?: (?:chúng|hai (?:cạnh|đoạn|dây|đường)(?: (?:này|đó|ấy))?))? cắt nhau tại ${opt("một")}
        ${opt("điểm")}${CAPITAL("S")}${NAME_END}
    `,
    ({ one, other, beyond, ends, S, figure = "", at, end }, whole) => {
      // "Kéo dài AB và CD" of ABCD: one of them goes on behind its first end, and nobody says which.
      const isRound = all(phrase`[A-Z]{4}`, whole).some((quad) => quad.text.repeat(2).includes(one + other));
      // Doubling the name closes the round: AB and CD give "ABCD", which is found in "ABCDABCD",
      // while AD and CB give "ADCB", which isn't. Only in the first case do both run the same way
      // round, so no ray can be named and the wording stays open.
      if (!ends && isRound) return `${one} và ${other} kéo dài cắt nhau tại ${S}`;
      // Makes the second letter the end behind which the side goes on. With the ends B and C, "AB"
      // stays and "CD" is turned to "DC". If no ends are told, both are taken as they are written.
      const rays = [one, other].map((side) =>
        !ends || (beyond + ends).includes(side.charAt(1)) ? side : [...side].reverse().join(""),
      );
      // Words like "nằm ngoài" behind the match tell of S, but the new sentence ends with other
      // points, so S is named once more as their subject.
      const goesOn = /^ (?:nằm|thuộc|là|sao) /u.test(whole.slice(end)) ? `, ${S}` : "";
      // Each side falls apart into its two letters: "AD" gives ", D nằm giữa A và S". This is true
      // only after the sides were turned.
      const places = rays.map(([from, to]) => `, ${to} nằm giữa ${from} và ${S}`).join("") + goesOn;
      // With an empty "line" only the figure can be introduced here; its sides need no drawing.
      return `${drawFirst({ line: "", A: "", B: "", figure, at }, whole)}Tia ${rays.join(" và tia ")} cắt nhau tại ${S}${places}`;
    },
  ),
  repair(
    "Kéo dài hai cạnh AB và AC của tam giác ABC lần lượt đến P và Q → Cho tam giác ABC. Kéo dài AB đến P. Kéo dài AC đến Q",
    phrase`
      [Kk]éo dài (?:hai |các )?${SOME_SIDE}${named("one", "[A-Z]{2}")}(?:,| và) ${SOME_SIDE}${named("other", "[A-Z]{2}")}${OF_FIGURE}
        (?: (?:lần lượt|theo thứ tự))? (?:đến|tới) ${opt("các|hai")}${opt("điểm")}${CAPITAL("P")}(?:,| và) ${opt("điểm")}${CAPITAL("Q")}
        ${NAME_END}
    `,
    ({ one, other, figure = "", P, Q, at }, whole) =>
      `${drawFirst({ line: "", A: "", B: "", figure, at }, whole)}Kéo dài ${one} đến ${P}. Kéo dài ${other} đến ${Q}`,
  ),
  repair(
    "Trên tia BM kéo dài lấy điểm D → Trên tia đối của tia MB lấy điểm D",
    phrase`
      ${named("on", "[Tt]rên|thuộc")} (?:(?:tia|đường thẳng|cạnh|đoạn(?: thẳng)?|${LINE_OF_CORNER}) )?${CAPITAL("A")}
        ${CAPITAL("B")} kéo dài(?: về phía \k<B>(?!\p{L})|(?=,? lấy ))
    `,
    (found, whole) => `${drawFirst(found, whole)}${found.on} tia đối của tia ${found.B}${found.A}`,
  ),
  repair(
    "Kéo dài BC về phía C đến D sao cho CD = CB. Kéo dài CA về phía A một đoạn AE = AB " +
      "→ Trên tia đối của tia CB lấy điểm D sao cho CD = CB. Trên tia đối của tia AC lấy điểm E sao cho AE = AB",
    phrase`
      ${named("comma", `(?:(?<=~=~(?:${LENGTH}|[A-Z]{2})),~(?:rồi |và )?(?=kéo))?`)}${PRODUCED}
        (?:
          ~,?~(?:
              (?:thêm )?(?:đến|tới)
              |(?:(?:và |rồi )?trên (?:phần|đoạn|tia) kéo dài(?: (?:đó|ấy|này))?,? )?${opt("ta")}lấy
            ) ${opt("một")}${opt("điểm")}
          | ${opt("thêm")}${opt("một")}đoạn(?:~thẳng)? (?=\k<B>[A-Z]['\d]?~(?:=|bằng)(?! (?:chính )?nó(?!\p{L})))
            ${named("way", "\\k<B>")}
          | (?:thêm )?một đoạn (?:đúng |cũng )?bằng ${named("same", "(?:\\k<A>\\k<B>|\\k<B>\\k<A>|(?:chính )?nó)")}
            (?: thì| để|,)? (?:đến|tới|được|gặp) (?:điểm )?
          | (?:thêm|một đoạn) ${named("by", LENGTH)}(?: thì| để|,)? (?:đến|tới|được) (?:điểm )?
        )${POINT("D")}${NAME_END}
    `,
    ({ D, way, by, same, comma, ...found }, whole) => {
      // "thêm 3 cm" gives the length itself, while "một đoạn bằng nó" means as long as the
      // produced segment, so that one's name is the size.
      const size = by || (same && found.A + found.B);
      // With "way" the length still stands behind the match. "Kéo dài CA về phía A một đoạn AE =
      // AB" is replaced up to "AE", hence "sao cho AE" without a size, and " = AB" follows from
      // the old text. A comma after an earlier length becomes a full stop, since a whole sentence
      // begins here.
      return `${comma && ". "}${drawFirst(found, whole)}Trên tia đối của tia ${found.B}${found.A} lấy điểm ${D}${(way || size) && ` sao cho ${found.B}${D}`}${size && ` = ${size}`}`;
    },
  ),
];
