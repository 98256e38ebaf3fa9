/** Planes, lines and faces of which a story speaks without a solid. */

import { gap, named } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { ROUND_RULE } from "./asked-solids";
import { THEIR_RADII } from "./round-wordings";
import { NAMES, SIZED_LINE } from "./wording-words";

/** In a plane figure "(ABC)" is a circle. */
export const FACES: readonly Repair[] = [
  repair(
    "mặt phẳng qua M song song với hai đáy → mặt phẳng qua M song song với đáy",
    say`(?<=song song với )(?:cả )?hai (?:mặt )?(?=đáy${END}(?! [A-Z(]))`,
    "",
  ),
  repair(
    "vuông góc với đáy lớn ABC là tam giác đều → vuông góc với mặt phẳng (ABC), tam giác ABC là tam giác đều",
    say`
      (?<=(?:với|trên|xuống|lên|tới|đến|cách) )(?:mặt )?đáy(?: (?:lớn|nhỏ|dưới|trên))? (?:\((?=[A-Z']+\)))?
        ${run("corners", 3, 4)}\)?${said("is", "(?: là)?")}${END}
    `,
    ({ corners, is }) =>
      `mặt phẳng (${corners})${is && `, ${namesIn(corners).length > 3 ? "tứ" : "tam"} giác ${corners}${is}`}`,
  ),
  repair(
    "SF là giao tuyến của (SAB) và (SCD), giao tuyến của (SAC) và (SBD) là SO → giao tuyến SF của (SAB) và (SCD), giao tuyến SO của (SAC) và (SBD)",
    say`
      (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)} (?:lần lượt )?là giao tuyến(?= (?:của|giữa) )
      |(?:giao tuyến |(?<=giao tuyến (?:của|giữa) [^.;]{5,60}(?:,|và) ))
        ${named("planes", "(?:của|giữa) [^.;,]{5,50}?")} là (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ edge, planes }) => `giao tuyến ${edge}${planes && ` ${planes}`}`,
  ),
  repair(
    "theo hai đường tròn: một đường tròn tâm E bán kính 8, một đường tròn tâm F bán kính 6 → theo hai đường tròn tâm E bán kính 8 và tâm F bán kính 6",
    say`
      (?<=hai (?:đường|hình) tròn)(?: ?:|,)? (?:một|đường tròn(?: thứ nhất)?)(?: (?:đường|hình) tròn)? (?:có )?tâm (?=${LABEL}${END})
        ${named("first", "[^.;:]{1,30}?")}(?:,|;| và|, và) (?:một|đường tròn(?: thứ hai)?)(?: (?:đường|hình) tròn)? (?:có )?tâm
    `,
    ({ first }) => ` tâm ${first} và tâm`,
  ),
  repair(
    "Trên đường sinh SA, tiếp điểm là T → Tiếp điểm trên đường sinh SA là T",
    say`
      trên (?:đường sinh|cạnh) ${named("line", `${LABEL}${LABEL}`)}${END}${named("aside", "(?: \\([^()]{3,50}\\))?")}
        (?:,|, thì| thì)? (?:(?:quả cầu|mặt cầu|quả bóng) có )?(?:tiếp điểm|điểm tiếp xúc|điểm chạm) là ${named("point", LABEL)}
        ${END}
    `,
    ({ line, aside, point }) =>
      `Tiếp điểm trên đường sinh ${line} là ${point}${aside && `, ${aside.trim().slice(1, -1)}`}`,
  ),
  repair(
    "mặt bên SAB → mặt phẳng (SAB)",
    say`
      (?<!tâm (?:${LABEL} )?(?:(?<!\p{L})(?!và |chạm |tiếp )\p{Ll}{1,9} ){0,4}|chéo (?:của )?)mặt
        (?: (?:bên|đáy|chéo|phẳng chéo|trước|sau|trên|dưới|nghiêng|đứng|dốc|mái|bàn|kính|cửa|cắt))? \(?
        ${named("corners", `(?:${LABEL}){3,4}`)}(?:\)|${END})
    `,
    ({ corners }) => `mặt phẳng (${corners})`,
  ),
  repair(
    "(ABM) cắt SD, giao tuyến của (M, a) và (M, b) → mặt phẳng (ABM) cắt SD, giao tuyến của mặt phẳng (M, a) và mặt phẳng (M, b)",
    say`(?<!phẳng |mp |diện |mặt |[\p{L}\d(]|phẳng \((?:${LABEL}){3,4}\)(?: và|,|, và) )(?=\((?:${LABEL}){3,4}\))
      |(?<=giao tuyến (?:của|giữa) (?:[^.;]{3,20} (?:và|với) )?)(?=\(${LABEL}, ?[a-zΔ]['\d]?\))`,
    "mặt phẳng ",
  ),
];

/**
 * One sign for a line or plane in a list: a bracketed letter such as "(P)" or "(α)", a small
 * letter or Δ such as "d'" or "a1", or a ray such as "Ox". Both unbracketed forms refuse a letter
 * right behind them; otherwise the "a" that opens an ordinary word would count as a line. Greek
 * names run from α to φ here. "(ABC)" doesn't fit, since the brackets hold one letter and at most
 * one prime or digit.
 */
const SYMBOL = "(?:\\([A-Zα-φ]['\\d]?\\)|[a-zΔ]['\\d]?(?!\\p{L})|[A-Z][a-z](?!\\p{L}))";
/**
 * Takes in the words "mặt phẳng" where they are written, so that a plane moved by the rule on two
 * cuts keeps them: "(P)" and "mặt phẳng (P)" both fit.
 */
const A_PLANE = "(?:mặt phẳng )?\\([A-Zα-φ]['\\d]?\\)";
/**
 * Stricter at its end than the line in SYMBOL: no prime or digit may follow either. Of "a12" that
 * one would accept "a1", while here nothing fits, because giving up the digit leaves "a" in front
 * of a digit.
 */
const A_LINE = "(?:đường thẳng )?[a-zΔ]['\\d]?(?![\\p{L}'\\d])";
/** "(C) tâm I, bán kính 2 cm", "(I, 2 cm)" */
const OWN_ROUND = `\\([A-Z]\\d?(?:\\) tâm ${LABEL}(?:,? (?:có )?bán kính (?:bằng )?[\\d.,√a-zR]+(?: [cdk]?m)?)?|[,;] ?[^()]{1,9}\\))`;
/** "đồng quy tại O và không đồng phẳng" */
const ONE_WAY = `(?:${words("đôi một ")})?(?:${words("song song|vuông góc|chéo nhau|cắt nhau|đồng quy|không đồng phẳng")})(?: ${words("tại")} ${LABEL}${END})?`;
/**
 * One relation, or two joined by a comma or "và", or one with a direction behind it: "song song và
 * cùng chiều" is ONE_WAY "song song" and then the direction. It has to take the whole phrase, as
 * the rule that uses it moves this text behind the names, and a part left out would stay in front
 * of them.
 */
const HOW_THEY_LIE = `${ONE_WAY}(?:(?:,| và) ${ONE_WAY}|,? (?:và )?(?:cùng|ngược) (?:chiều|hướng))?`;
/**
 * A list is either of signs, "a và b", or of lines by their two ends, "AB và CD"; the two kinds
 * don't mix within one list. END closes the second kind so that it can't stop in the middle of a
 * longer name.
 */
const OBJECTS = `(?:${listOf(SYMBOL)}|${listOf(`${LABEL}${LABEL}${END}`)})`;
/**
 * Behind "hình" stand one or two small words, which covers "hình thoi" as well as "hình bình
 * hành". A circle told as "đường tròn" is not among these, so the rule about projected figures
 * leaves it as it is.
 */
const SHAPE = "(?:tam giác|tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?|đoạn thẳng|đoạn)";
/**
 * Two captures in one: `figure` keeps the words with the corners, "tam giác ABC", to be told again
 * as a sentence, and `from` keeps just "ABC", whose letters are paired with those of the image.
 */
const FIGURE = named("figure", `${words(SHAPE)}~${run("from", 2, 6)}`);
/**
 * The same form as FIGURE under other group names, since both stand in one pattern. Corners are
 * paired by their order: `to` "DEF" against `from` "ABC" makes D the image of A, E of B and F of
 * C.
 */
const IMAGE = named("image", `${words(SHAPE)}~${run("to", 2, 6)}`);
/**
 * The kind of projection is captured so that "chiếu song song" isn't told again as a plain one.
 * "hình" stays outside because the second wording may lack it, as in "Chiếu tam giác ABC …"; the
 * replacement adds it and puts the capture in small letters for the middle of a sentence.
 */
const SHADOW = said("what", "chiếu(?: vuông góc| song song)?");
/**
 * Used twice by the rule on pairs of lines: within listOf to find the whole list, and by itself in
 * a RegExp to take that list apart again. It must therefore stay a valid pattern on its own,
 * without named groups that would repeat.
 */
const PAIRED = `${LABEL}${LABEL} (?:và|với) ${LABEL}${LABEL}${END}`;
/** Planes and lines that no solid holds. */
export const FREE: readonly Repair[] = [
  repair(
    "Cho a // b → Cho hai đường thẳng a và b song song với nhau",
    say`
      (?<=^cho )(?:đường thẳng )?${named("one", "[a-zΔ]['\\d]?(?!\\p{L})")} ?(?:
          ${named("parallel", "//|∥")}
          |${said("along", "song song với")}
          |⊥
          |vuông góc với
        ) ?(?:đường thẳng )?
        ${named("other", "[a-zΔ]['\\d]?(?!\\p{L})")}(?= ?[.,;]| và${END}|$)
    `,
    ({ one, other, parallel, along }) =>
      `hai đường thẳng ${one} và ${other} ${parallel || along ? "song song" : "vuông góc"} với nhau`,
  ),
  repair(
    "Tìm tập hợp các điểm M trong không gian sao cho MA² + MB² = 50 → Tập hợp các điểm M sao cho MA² + MB² = 50 là mặt cầu",
    say`
      ^(?:
          (?:(?:tìm|xác định) )?(?:tập hợp|quỹ tích)(?: tất cả)?(?: của)?(?: (?:các|những))? điểm ${named("name", LABEL)}
          |(?:xét |cho )?(?:(?:các |những )?điểm )?${named("name", LABEL)} (?:di động|thay đổi)
          |lấy (?:một )?điểm ${named("name", LABEL)}(?=[^.;]*² ?\+[^.;]*² ?\+)
        )${END}(?: trong không gian)?,? (?:sao cho|mà|thỏa mãn|thoả mãn) ${named("rule", ROUND_RULE)}(?: là (?:hình )?gì)?
        (?=~$)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`,
  ),
  THEIR_RADII,
  repair(
    "các cặp đường thẳng A'B' và AB, B'C' và BC cắt nhau lần lượt tại D, E → A'B' và AB cắt nhau tại D, B'C' và BC cắt nhau tại E",
    say`
      (?:các |hai |ba )?cặp (?:đường thẳng|cạnh|đoạn thẳng)
        (?: đối)? ${named("pairs", listOf(PAIRED))} ${said("how", "(?:lần lượt |theo thứ tự )?(?:cắt|giao) nhau(?: (?:lần lượt|theo thứ tự))?")} tại (?:các điểm )?
        ${named("names", NAMES)}
    `,
    ({ pairs, names, text }) => {
      // "A'B' và AB, B'C' và BC" gives two pairs and "D, E" two names, so the first pair meets at
      // D and the second at E. Where the counts differ nobody can tell which point belongs to
      // which pair, and the callback returns `text` instead of pairing them wrongly. `match` gives
      // null when it finds nothing, hence the empty list.
      const [lines, ends] = [pairs.match(new RegExp(PAIRED, "gu")) ?? [], namesIn(names)];
      return lines.length === ends.length
        ? lines.map((both, i) => `${both} cắt nhau tại ${ends[i]}`).join(", ")
        : text;
    },
  ),
  repair(
    "Trong mặt phẳng (Q) vuông góc với (P) và chứa AB, vẽ tam giác ABE → Mặt phẳng (Q) vuông góc với (P) và chứa AB. Trong (Q) vẽ tam giác ABE",
    say`
      ^trong mặt phẳng ${named("plane", "\\([A-Zα-ω]\\)")} ${named("how", "(?:vuông góc|song song|chứa|đi qua|qua|cắt) [^.;]{2,60}")}, (?=(?:vẽ|lấy|cho|xét)${END})
    `,
    ({ plane, how }) => `Mặt phẳng ${plane} ${how}. Trong ${plane} `,
  ),
  repair(
    "ba điểm A, B, C thuộc (P), mỗi điểm cách chân cột H 6 m → ba điểm A, B, C thuộc (P) và cách H 6 m",
    say`
      (?<=(?:vuông|thoi|nhật|giác) ${run("corners", 3, 6)} [^.;]{0,40}|${LABEL} [^.;]{0,40}),? (?:và )?mỗi điểm (?:đều )?cách (?:chân (?:\p{Ll}+ ){0,2}(?=${LABEL}${END}))?
    `,
    ({ corners }) => (corners ? `. ${namesIn(corners).join(", ")} cách ` : " và cách "),
  ),
  repair(
    "Mặt phẳng (P) chứa tam giác ABC → trong mặt phẳng (P) cho tam giác ABC",
    say`^(?:cho )?(?:mặt phẳng )?${named("plane", "\\([A-Zα-ω]\\)")} chứa (?=(?:tam giác|tứ giác|hình|đường tròn)${END})`,
    ({ plane }) => `trong mặt phẳng ${plane} cho `,
  ),
  repair(
    "a cắt (P) tại O, b là đường thẳng nằm trong (P) → a cắt (P) tại O. Đường thẳng b nằm trong (P)",
    say`, ${named("name", "[a-zΔ]'?")} là (?:một )?đường thẳng (?=nằm|thuộc|song|vuông|cắt|chứa|đi)`,
    ({ name }) => `. Đường thẳng ${name} `,
  ),
  repair(
    "(R) cắt hai mặt phẳng song song (P) và (Q) theo a và b → (R) cắt hai mặt phẳng (P) và (Q) theo a và b. (P) và (Q) song song với nhau",
    say`
      (?<=(?:cắt|thuộc|trong|trên) (?:cả )?(?:(?:hai|ba) )?(?:đường thẳng|mặt phẳng) )
        (?:
          (?:đôi một )?song song ${named("names", OBJECTS)}
          |${named("names", OBJECTS)} song song(?: với nhau)?(?= (?:theo|tại|lần lượt))
        )${named("rest", "[^.;]*")}
    `,
    ({ names, rest }) => `${names}${rest}. ${names} song song với nhau`,
  ),
  repair(
    "tam giác DEF nằm trong mặt phẳng (Q) song song với (P) → tam giác DEF nằm trong mặt phẳng (Q). (Q) song song với (P)",
    say`
      (?<=${LABEL} (?:lần lượt )?(?:nằm |ở )?(?:trong|trên|thuộc) (?:mặt phẳng )?)
        ${named("plane", "\\([A-Zα-ω]\\d?'?\\)")} (?=(?:song song|vuông góc) với (?:mặt phẳng )?\(\p{L}{1,4}\)~(?:[.,;]|$))
    `,
    ({ plane }) => `${plane}. ${plane} `,
  ),
  repair(
    "hai đường tròn (C1) tâm I bán kính 1 và (C2) tâm J bán kính 2 lần lượt nằm trong (P), (Q) " +
      "→ đường tròn (C1) tâm I bán kính 1, đường tròn (C2) tâm J bán kính 2. " +
      "(C1) và (C2) lần lượt nằm trong (P), (Q)",
    say`
      hai đường tròn ${named("one", OWN_ROUND)},? và ${named("other", OWN_ROUND)}
        (?= (?:lần lượt|nằm|thuộc|cùng|cắt|song|có)${END})
    `,
    ({ one, other }) => {
      const [first, second] = [one, other].map((told) => `${/^\([A-Z]\d?/u.exec(told)![0]})`);
      return `đường tròn ${one}, đường tròn ${other}. ${first} và ${second}`;
    },
  ),
  repair(
    "hai đường thẳng chéo nhau a và b → hai đường thẳng a và b chéo nhau",
    say`
      (?<=(?:đường thẳng|mặt phẳng|tia|đoạn(?: thẳng)?) )${named("how", HOW_THEY_LIE)}(?: với nhau)? ${named("names", OBJECTS)}
    `,
    ({ how, names, at }, whole) => {
      // "chéo nhau" already ends in "nhau" and stays, while "song song" gets " với nhau". The
      // pattern takes a written "với nhau" outside of `how`, so it isn't doubled. Behind "của" or
      // "giữa" the names must first finish the phrase they belong to: "của hai đường thẳng chéo
      // nhau a và b" becomes "của hai đường thẳng a và b, a và b chéo nhau". Without that
      // repetition the relation would run on from the phrase about the distance or the common
      // perpendicular.
      const told = `${names} ${how}${how.endsWith("nhau") ? "" : " với nhau"}`;
      // "AB là đoạn vuông góc chung của hai đường thẳng chéo nhau a và b"
      return / (?:của|giữa) [^.;,]{0,20}$/u.test(whole.slice(0, at)) ? `${names}, ${told}` : told;
    },
  ),
  repair(
    "M nằm trong góc nhị diện tạo bởi (P) và (Q) → M không thuộc (P) và (Q)",
    say`nằm trong góc nhị diện (?:tạo bởi|của)${END}`,
    "không thuộc",
  ),
  repair(
    "hình chiếu của tam giác ABC lên (P) là tam giác DEF → tam giác DEF. tam giác ABC. D, E, F lần lượt là hình chiếu của A, B, C lên (P)",
    say`
      (?:
          ${IMAGE} là hình ${SHADOW} của ${FIGURE}
          |(?:hình )?${SHADOW} (?:của )?${FIGURE}${named("where", gap(40, ".;"))} (?:là|(?:ta )?được) ${IMAGE}
        )
    `,
    ({ image, to, what, figure, from, where }) =>
      `${image}. ${figure}. ${namesIn(to).join(", ")} lần lượt là hình ${what.toLowerCase()} của ${namesIn(from).join(", ")}${where}`,
  ),
  repair(
    "S nằm ngoài (P), có hình chiếu trên (P) là H → S nằm ngoài (P), H là hình chiếu của S trên (P)",
    say`
      (?<![\p{L}\d'])${named("from", LABEL)}${END}${named("told", gap(50, ".;"))} có hình chiếu(?: vuông góc)? ${named("where", "[^.;,]{4,25}?")} là (?:điểm )?
        ${named("foot", LABEL)}${END}
    `,
    ({ from, told, where, foot }) => `${from}${told} ${foot} là hình chiếu của ${from} ${where}`,
  ),
  repair(
    "Cho góc xOy nằm trong (P) → Cho hai tia Ox, Oy nằm trong (P)",
    say`góc ${named("one", "[a-z]")}${named("corner", LABEL)}${named("other", "[a-z]")} (?=(?:nằm )?(?:trong|trên)|thuộc)`,
    ({ one, corner, other }) => `hai tia ${corner}${one}, ${corner}${other} `,
  ),
  repair(
    "Từ A, B, C vẽ cùng phía đối với (P) ba đoạn thẳng AA', BB', CC' → A', B', C' nằm cùng phía đối với (P). Từ A, B, C vẽ ba đoạn thẳng AA', BB', CC'",
    say`
      ^${named("before", `(?:[^.;]{0,40}${words("vẽ")} )?`)}(?:về )?
        ${named("side", `${words("cùng (?:một )?phía (?:đối với|của|với)")} (?:${words("mặt phẳng")} )?\\([^()]{1,8}\\)`)},? ${named("what", "[\\p{Ll} ]{0,30}")}
        ${named("lines", listOf(SIZED_LINE))}
    `,
    ({ before, side, what, lines }) => {
      // The names in "AA', BB', CC'" come as A, A', B, B', C, C', and the odd places hold the far
      // ends A', B', C'. This counts on two names for each line, with the known point written
      // first.
      const ends = namesIn(lines).filter((_, i) => i % 2 === 1);
      // The side becomes a sentence of its own about the far ends, and the drawing is told again
      // without it. `before` is empty when the statement opens with the side; the second sentence
      // then starts with `what`, for example "ba đoạn thẳng ".
      return `${ends.join(", ")} nằm ${side}. ${before}${what}${lines}`;
    },
  ),
  repair(
    "(R) cắt (P) theo giao tuyến a, cắt (Q) theo giao tuyến b → (R) cắt (P), (Q) theo giao tuyến a, b",
    say`
      (?<=cắt )${named("one", A_PLANE)} theo giao tuyến (?:là )?${named("first", A_LINE)}(?:,| và|, và) cắt ${named("other", A_PLANE)}
        ~theo giao tuyến (?:là )?(?=${A_LINE})
    `,
    ({ one, other, first }) => `${one}, ${other} theo giao tuyến ${first}, `,
  ),
  repair(
    "hai mặt phẳng (P) và (Q) vuông góc với nhau, giao tuyến d → hai mặt phẳng (P) và (Q) vuông góc với nhau, có giao tuyến d",
    say`(?<=hai mặt phẳng [^.;]{5,60},) (?=giao tuyến (?:là )?${A_LINE} ?(?:[.,;]|$))`,
    " có ",
  ),
  repair(
    "a và b nhận AB làm đoạn vuông góc chung → a và b, AB là đoạn vuông góc chung",
    say`,? nhận ${run("ends", 2)}${said("size", "(?: ?= ?[^\\s,;]{1,9})?")} làm ((?:đường|đoạn) vuông góc chung)`,
    ({ ends, size }) => `, ${ends} là đoạn vuông góc chung${size && `, ${ends}${size}`}`,
  ),
];

/**
 * Rewordings for figures in a plane. A chord that turns about M matters only as one that passes
 * through M, and "luôn" goes with the verb; "phép quay quanh" is spared, since there the words
 * name a rotation. In the second rule the name is repeated so that "nằm ngoài (O)" gets a subject
 * of its own instead of hanging on the meeting of two lines.
 */
export const IN_PLANE: readonly Repair[] = [
  repair(
    "Dây CD quay quanh M → Dây CD đi qua M",
    say`(?<!phép )(?:luôn )?(?:quay|xoay) quanh${END}`,
    "đi qua",
  ),
  repair(
    "cắt nhau tại E nằm ngoài (O) → cắt nhau tại E, E nằm ngoài (O)",
    say`(?<=nhau (?:tại|ở) (?:điểm )?)${named("point", LABEL)}${END}(?= (?:nằm|ở) (?:bên |phía )?(?:ngoài|trong) )`,
    ({ point }) => `${point}, ${point}`,
  ),
];
