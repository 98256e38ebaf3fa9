/** Feet of perpendiculars, and what a movement makes of things. */

import { tellsFigure } from "../../front/talk/idle-words";
import { gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { A_NAME, POINT, TOLD } from "./words";

/**
 * Tells points from lines, circles and planes by the first character: "M'" is a point, while
 * "(C')" and "d" are not. A shared "là ảnh của" is split in two just where the two names differ in
 * this respect; M' and N' stay together.
 */
const isPointName = (name: string): boolean => /^[A-Z]/u.test(name);

/**
 * A back-reference to the group `foot`, so it has a meaning only in a pattern that captures that
 * group. It makes sure that the H in "tại H" or "(H thuộc BC)" is the same H as in "AH". The
 * backslash is doubled because this is an ordinary string.
 */
const FOOT = "\\k<foot>";

/** "A", "đường thẳng d", "A, B" */
const MAPPED_ONES = `(?:[^.,;]|,(?=~${LABEL}${END})){1,40}?`;

/**
 * One "biến … thành …" without capturing groups, so that a pattern can repeat it. A comma is
 * allowed inside a list only in front of a label: "biến A, B thành C, D" is one piece, whereas the
 * comma in "biến d thành e, biến A thành B" ends the first piece.
 */
const MAPPED = `biến ${MAPPED_ONES} (?:lần lượt )?thành ${MAPPED_ONES}`;

/**
 * Takes apart the pairs that MAPPED has matched as one string; group 1 is what is moved and group
 * 2 its image. The second group stops before the next "biến" or at the end, and the separator is
 * merely looked at, so the comma between two pairs survives the replacement.
 */
const ONE_MAPPED = /biến (.+?) (?:lần lượt )?thành (.+?)(?=,? (?:và )?biến|$)/gu;

/**
 * The replacement later tells these apart by "xứng" and "chiếu"; "quay" and "tịnh tiến" are what
 * remains. The group stays empty where something merely moves along a vector ("di chuyển theo
 * vectơ"), and that is then worded as "tịnh tiến".
 */
const WHAT = said("what", "quay|tịnh tiến|(?:lấy )?đối xứng|chiếu(?: vuông góc)?");

/**
 * What is moved may be one point, a list, some other named thing, or a pronoun, which is carried
 * into the result as it stands. WHAT and FROM occur in several branches of one alternation; that
 * works because just one branch takes part in a match.
 */
const FROM = named("from", `(?:${listOf(TOLD, 1)}|${A_NAME}|${words("điểm (?:này|đó|ấy)|nó")}${END})`);

/** The foot of a perpendicular, named in the next sentence */
export const FOOT_CALLED: Repair = repair(
  "Vẽ đường vuông góc từ A xuống BC. Gọi chân đường vuông góc là H → Vẽ AH vuông góc với BC tại H",
  say`
    vẽ (?:một )?đường (?:thẳng )?vuông góc từ (?:điểm |đỉnh |tâm )?${named("from", LABEL)} (?:xuống|đến|tới) ${named("onto", "[^.;,⟨]{1,40}?")}
      (?: (?:tại|ở)|(?:[.,;]| và) (?:gọi |đặt )?chân(?: (?:của )?đường (?:thẳng )?vuông góc)?(?: (?:này|đó|ấy))? (?:gọi )?là) (?:điểm )?
      ${named("foot", LABEL)}${END}
  `,
  ({ from, onto, foot, text }) =>
    `${text.startsWith("V") ? "V" : "v"}ẽ ${from}${foot} vuông góc với ${onto} tại ${foot}`,
);

/**
 * The entries lead towards a few set forms: "là ảnh của … qua phép …", "là hình chiếu của … lên …"
 * and "đối xứng với … qua …". FOOT_CALLED stands ahead of the last entry because it produces what
 * that one reads: "Vẽ AH vuông góc với BC tại H" goes on to become "H là hình chiếu của A lên BC".
 * Entries that split a shared phrase repeat it in full for each thing, so that every statement can
 * be read alone.
 */
export const IMAGES: readonly Repair[] = [
  FOOT_CALLED,
  repair(
    "Từ M ⟨0⟩ vẽ đường vuông góc với (Oxy), chân là H. Vẽ đường vuông góc với Oz " +
      "→ Từ M ⟨0⟩ vẽ đường vuông góc với (Oxy), chân là H. Từ M vẽ đường vuông góc với Oz",
    say`
      (?<=từ (?:điểm )?${named("from", LABEL)}(?: ?⟨\d+⟩)?,? vẽ (?:một )?đường (?:thẳng )?vuông góc [^.;⟨]{3,70}[.;] )
        (?:và |rồi )?vẽ (?=(?:một )?đường (?:thẳng )?vuông góc${END})
    `,
    ({ from }) => `Từ ${from} vẽ `,
  ),
  repair(
    "Gọi M' và (C') là ảnh của M và (C) qua phép quay tâm O → Gọi M' là ảnh của M qua phép quay tâm O, (C') là ảnh của (C) qua phép quay tâm O",
    say`
      ${named("one", A_NAME)}(?:,| và) ${named("other", A_NAME)} (?:(?:lần lượt|theo thứ tự) )?là ${said("what", "ảnh|hình chiếu(?: vuông góc)?")} của (?:điểm )?
        ${named("from", A_NAME)}(?:,| và) (?:(?:đường (?:thẳng|tròn)|mặt (?:phẳng|cầu)) )?${named("also", A_NAME)} ${named("by", "(?:qua|lên|trên|xuống) [^.;]{2,60}?")}
        (?=~(?:[.;]|$))
    `,
    ({ one, other, what, from, also, by, text }) =>
      isPointName(one) === isPointName(other)
        ? text
        : `${one} là ${what} của ${from} ${by}, ${other} là ${what} của ${also} ${by}`,
  ),
  repair(
    "hình chiếu H của khớp đế O lên AB → hình chiếu H của O lên AB",
    say`
      (?<=(?:hình chiếu|ảnh|đối xứng)(?: vuông góc)?(?: ${LABEL})?(?: vuông góc)? (?:của|với) )
        ${named("thing", "(?:\\p{Ll}{2,7} ){1,4}")}(?=${LABEL}${END})
    `,
    ({ thing }) => (tellsFigure(thing) ? thing : ""),
  ),
  repair(
    "Bóng của S theo phương thẳng đứng in trên sàn là H → hình chiếu của S lên sàn là H",
    say`
      bóng của (?:điểm )?${POINT} (?:theo )?(?:phương|chiều|hướng) thẳng đứng (?:(?:in|đổ|hắt|rọi|chiếu) )?
        (?:trên|lên|xuống)${END}
    `,
    ({ point }) => `hình chiếu của ${point} lên`,
  ),
  repair(
    "Vẽ MA, MB lần lượt vuông góc với Ox, Oy → A, B lần lượt là hình chiếu của M lên Ox, Oy",
    say`
      (?:từ (?:điểm )?${LABEL} vẽ |(?<!từ [^.;,]{1,40})vẽ )(?=${named("from", LABEL)})
        ${named(
          "lines",
          `
          \\k<from>${LABEL}${END}(?:(?:,| và) \\k<from>${LABEL}${END}){1,2}`,
        )} (?:lần lượt|theo thứ tự) vuông góc (?:với|xuống) ${named("onto", "(?:[^.;()⟨]|\\([^()]{1,4}\\)){5,60}?")}
        (?: ?\([^()]* thuộc [^()]*\))?(?=~(?:[.;]|$))
    `,
    ({ from, lines, onto }) =>
      `${namesIn(lines)
        .filter((_, i) => i % 2 === 1)
        .join(", ")} lần lượt là hình chiếu của ${from} lên ${onto}`,
  ),
  repair(
    "điểm A ⟨0⟩ có hình chiếu vuông góc lên Ox là H → hình chiếu vuông góc của A ⟨0⟩ lên Ox là H",
    say`
      (?:(?:điểm|đỉnh) )?${named("from", `(?:${TOLD}|${words("(?:đoạn(?: thẳng)?|cạnh) ")}[^.;,]{2,40}?)`)},? có (?:một |điểm (?=hình) )?
        ${named("what", "hình chiếu(?: vuông góc)?|điểm đối xứng|ảnh|(?:(?:đường|mặt phẳng) )?trung trực")}
        (?:
          (?= (?:lên|trên|xuống|qua)${END})
          |(?<=trực)(?= (?:cắt|đi|song|vuông|có|là)${END})
          |(?<=chiếu(?: vuông góc)?)${named("onto", " với")}${END}
        )
    `,
    ({ from, what, onto }) => `${what} ${/xứng/i.test(what) ? "với" : "của"} ${from}${onto && " lên"}`,
  ),
  repair(
    "Bóng của A khi chiếu vuông góc xuống (P) là H, còn khi chiếu lên d thì là K → hình chiếu của A xuống (P) là H, hình chiếu của A lên d là K",
    say`
      (?:bóng|ảnh|hình chiếu) của (?:điểm )?${named("from", TOLD)} (?:khi|nếu) (?:được )?chiếu(?: vuông góc)? ${named("one", gap(40, ".,;"))}
        (?: thì)? là ${named("a", LABEL)}
        (?:,? (?:còn )?(?:khi |nếu )?chiếu(?: vuông góc)? ${named("two", gap(40, ".,;"))}(?: thì)? là ${named("b", LABEL)})?
    `,
    ({ from, one, a, two, b }) =>
      `hình chiếu của ${from} ${one} là ${a}${b && `, hình chiếu của ${namesIn(from)[0]} ${two} là ${b}`}`,
  ),
  repair(
    "Phép quay tâm O góc 90° biến d thành e, biến A thành B → e là ảnh của d qua Phép quay tâm O góc 90°, B là ảnh của A qua Phép quay tâm O góc 90°",
    say`
      (?:(?:qua|theo|xét|thực hiện|dùng) )?${said("mapping", `phép ${gap(60, ".;")}`)} (?=biến)
        ${named("pairs", `${MAPPED}(?:(?:,| và|, và) ${MAPPED}){0,3}`)}(?=[.;]|,(?! ?${LABEL}${END})| (?:với|trong đó)${END}|$)
    `,
    ({ mapping, pairs }) =>
      pairs.replace(ONE_MAPPED, (_, from, to) => {
        // Drops a leading "hai điểm", "các điểm" and the like from both sides, leaving the bare
        // names for the new sentence.
        const [ones, images] = [from, to].map((list) => list.replace(/^(?:các|hai|ba|bốn) điểm /iu, ""));
        // The mapping is repeated for every pair. "phép quay tâm O biến hai điểm A, B thành C, D"
        // becomes "C, D lần lượt là ảnh của A, B qua phép quay tâm O"; "lần lượt" is added when
        // the images are more than one.
        return `${images}${/,| và /.test(to) ? " lần lượt" : ""} là ảnh của ${ones} qua ${mapping}`;
      }),
  ),
  repair(
    "Vẽ ảnh A'B' của AB qua phép vị tự tâm O → A'B' là ảnh của AB qua phép vị tự tâm O",
    say`
      (?:(?:vẽ|dựng|gọi) )?(?:hình )?ảnh ${run("to", 2, 4)} của (?:(?:đoạn(?: thẳng)?|(?:tam|tứ) giác) )?${run("from", 2, 4)}
        (?= qua phép${END})
    `,
    ({ to, from }) => `${to} là ảnh của ${from}`,
  ),
  repair(
    "tam giác MNP là ảnh của tam giác ABC qua phép quay → tam giác MNP có M, N, P lần lượt là ảnh của A, B, C qua phép quay",
    say`
      (?<![\p{L}\d'])${run("to", 2, 4)} ${said("how", "là ảnh của|đối xứng với|là hình chiếu(?: vuông góc)? của")} ${words(`(?:(?:tam giác
        |tứ giác|đoạn(?: thẳng)?|hình (?:vuông|thoi|chữ nhật|bình hành|thang)) )?`)}
        ${run("from", 2, 4)}
    `,
    ({ to, how, from, text }) => {
      // Both names are read corner by corner, and equal positions belong together: in MNP and ABC,
      // M goes with A, N with B and P with C.
      const [images, points] = [namesIn(to), namesIn(from)];
      // "AH là hình chiếu của AB": A lies there already, and a turn about A leaves it there.
      const moved = /ảnh/iu.test(how) ? images.flatMap((name, i) => (name === points[i] ? [] : i)) : [];
      // True when the two figures share no corner at all. Then each corner has a counterpart of
      // its own and none needs to be left out.
      const isApart = images.every((name) => !points.includes(name));
      // Names of unequal length cannot be paired. Figures that share a corner are split only for
      // an "ảnh", since `moved` is empty for the other relations; "AH là hình chiếu của AB"
      // therefore stays whole.
      if (images.length !== points.length || (!isApart && moved.length === 0)) return text;
      // With a shared corner, the pairs that keep their name are left out on both sides. For
      // "AB'C' là ảnh của ABC" the moved positions are 1 and 2, which gives B', C' and B, C.
      const [ends, starts] = isApart
        ? [images, points]
        : [images, points].map((all) => moved.map((i) => all[i]!));
      // The figure is kept in front so that its name remains told: "MNP có M, N, P lần lượt là ảnh
      // của A, B, C". The text that follows, such as "qua phép quay", is outside the match and
      // still completes the sentence.
      return `${to} có ${ends!.join(", ")} lần lượt ${how} ${starts!.join(", ")}`;
    },
  ),
  repair(
    "Quay A quanh O góc 90° được B, lấy đối xứng A qua d ta được C, chiếu A lên d được H " +
      "→ B là ảnh của A qua phép quay quanh O góc 90°, C đối xứng với A qua d, H là hình chiếu của A lên d",
    say`
      (?:(?:nếu|khi|cũng) )?(?<!phép |được |\p{L})(?:
          ${WHAT} (?:cũng |chính )?(?:(?:(?:hai|ba|các) )?điểm )?${FROM}
          |(?:điểm )?${FROM} (?:(?:mà|được|khi) )*${WHAT}
          |(?<=${FROM}[.,;]? (?:(?:nó|rồi|sau đó|và|tiếp tục) ){0,3})(?:đi|di chuyển|bay|chạy|bò|bơi|trượt|dời)
            (?: thẳng)?(?= theo vectơ)
        ) ${named(
          "how",
          `
          (?!theo [^.;,]{3,50} được \\d)(?=quanh|theo|qua|lên|xuống|trên|tâm)${gap(90, ".,;")}
            (?:, (?:(?:qua|lên|trên|trục|mặt phẳng) ){0,3}\\(?O[xyz]{1,2}\\)?){0,2}
            (?: và (?:qua|lên|trên) [^.;,]{1,16}?)?`,
        )},? (?:thì )?
        (?:(?:ta|nó|điểm này|điểm đó) )?(?:
          (?:(?:thu|nhận) )?được
          |(?:có )?ảnh(?: (?:thu được|của nó))?(?= là)
          |(?:(?:trở|biến) )?thành
          |(?:đến|tới|sang)(?: vị trí)?
        ) (?:(?:lần lượt|các|hai|ba|điểm|là) ){0,5}${named("to", `(?:${listOf(LABEL)}|${A_NAME})`)}(?: nào)?
        (?=[.,;?]|$| và| rồi)
    `,
    ({ what, from, how, to }) => {
      // A reflection is settled first, because its wording has no "ảnh" and no "qua phép": "lấy
      // đối xứng A qua d ta được C" becomes "C đối xứng với A qua d".
      if (/xứng/i.test(what)) return `${to} đối xứng với ${from} ${how}`;
      // Anything that is not a projection counts as an image, including the case in which `what`
      // is empty.
      const image = /chiếu/i.test(what) ? "hình chiếu" : "ảnh";
      // An image names its movement: "Quay A quanh O góc 90° được B" becomes "B là ảnh của A qua
      // phép quay quanh O góc 90°". A projection goes without it: "chiếu A lên d được H" becomes
      // "H là hình chiếu của A lên d". "lần lượt" is put in when `to` is a list.
      return `${to} ${/, | và /.test(to) ? "lần lượt " : ""}là ${image} của ${from} ${image === "ảnh" ? `qua phép ${what.toLowerCase() || "tịnh tiến"} ` : ""}${how}`;
    },
  ),
  repair(
    "cabin đối diện với M qua I ở vị trí N → điểm đối xứng với M qua I là N",
    say`
      (?:(?:cabin|ghế|đèn|xe|điểm|người) )?đối (?:diện|xứng) ${named("from", "với [^.;,]{0,19}[^.;,\\s]")} qua ${named("by", "(?:tâm|gốc(?: tọa độ)?|[^.;, ]{1,5})(?: O)?")} (?:(?:đang |nằm )?
        (?:ở|tại)|là) (?:(?:vị trí|điểm|chỗ) )?
        (?=${LABEL}${END}(?!~⟨))
    `,
    ({ from, by }) => `điểm đối xứng ${from} qua ${by} là `,
  ),
  repair(
    "điểm đối xứng với A ⟨0⟩ qua Ox là B, qua Oy là C → điểm đối xứng với A ⟨0⟩ qua Ox là B, điểm đối xứng với A ⟨0⟩ qua Oy là C",
    say`
      (?<=${named(
        "what",
        `
        (?:${words("đối xứng|hình chiếu|ảnh")})(?: vuông góc)? (?:với|của) (?:(?:điểm )?${TOLD}|nó) `,
      )}(?:qua|trên|lên|xuống) [^.;]{1,60}?(?:là|được) (?:điểm )?${LABEL}(?:,| và|, và|,? còn) )
        (?:(?:điểm đối xứng|hình chiếu|ảnh) )?
        (?=(?:qua|trên|lên|xuống) [^.;,]{1,40} (?:là|được) (?:điểm )?${LABEL}${END})
    `,
    ({ what }) => what.replace(/^đối/iu, "điểm đối"),
  ),
  repair(
    "chân các đường vuông góc vẽ từ A xuống (P) → hình chiếu của A xuống (P)",
    say`
      chân ${named("foot", `(?:${LABEL} )?`)}(?:(?:của|các|hai|ba) ){0,2}đường vuông góc (?:vẽ )?từ (?:điểm |gốc (?:tọa độ )?(?=O))?
        (?=[^.;]{1,40} (?:xuống|lên|trên|đến|tới)${END})
    `,
    ({ foot }) => `hình chiếu ${foot}của `,
  ),
  repair(
    "khoảng cách từ K đến đường thẳng qua E, F, gọi H là chân đường vuông góc " +
      "→ khoảng cách từ K đến đường thẳng qua E, F. Gọi H là hình chiếu của K lên đường thẳng qua E, F",
    say`
      (?<=khoảng cách từ (?:điểm )?${named("from", LABEL)}(?: ?⟨\d+⟩)? (?:đến|tới) ${named("to", "(?:(?:đường thẳng|mặt phẳng) [^.;]{3,80}?|nó)")})[.,]?
        (?: và)? (?:(?:gọi|biết|tìm) )?(?:${named("foot", LABEL)} là )?chân đường vuông góc(?: vẽ từ ${LABEL})?
        (?: (?:là )?${named("foot", LABEL)})?(?= ?[.,;)]|$)
    `,
    ({ from, to, foot }) => `. Gọi ${foot} là hình chiếu của ${from} lên ${to}`,
  ),
  repair(
    "chân H của đường cao → H là chân đường cao",
    say`chân ${POINT} của (?=(?:các )?đường (?:cao|vuông góc|phân giác))`,
    ({ point }) => `${point} là chân `,
  ),
  repair(
    "Vẽ AH ⊥ (P). → H là hình chiếu của A lên (P).",
    say`
      (?:(?:từ (?:điểm |gốc (?:tọa độ )?|đỉnh )?${LABEL},? )?vẽ |(?<=vẽ ${LABEL}${LABEL} (?:⊥|vuông góc)[^.;,]{3,40}(?:,| và) ))
        ${named("from", LABEL)}${named("foot", LABEL)}${END}(?![^.,;]* \(${FOOT} (?:thuộc|∈|nằm)) ?
        (?:⊥|vuông góc(?: với)?) ${named("mirror", "(?! ?với )[^.,;]{1,24}?")}(?: (?:tại|ở) ${FOOT})?
        (?=[.,;]| (?:và|với|biết)${END}|$)
    `,
    // "Vẽ AM vuông góc với AB" drops nothing.
    ({ text, from, foot, mirror }) =>
      mirror.includes(from) ? text : `${foot} là hình chiếu của ${from} lên ${mirror}`,
  ),
];
