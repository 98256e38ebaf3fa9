/*
 * Writes out statements told in note form, where a colon, an equals sign, a comma or a bare space
 * stands for "là", and gathers corners that are listed one by one into the name of their figure.
 * The patterns at the top recognize a name, a role such as "đường cao", and a kind of figure; the
 * entries combine them, so that a sign is replaced only when both its neighbours fit. One entry
 * turns "Hai đỉnh … của một hình vuông là" round into the wording that the next one looks for.
 * Corners must run round the figure: opposite A, C with B, D give ABCD.
 */
import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { cap, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CORNERS, FIGURE } from "../parts/words";

/** "M", "AB", "Ox", "d" */
const NAME = `(?<![\\p{L}\\d'.])(?:${POINT()}${POINT()}|[A-Z]?[t-z]|[a-d]['′\\d]?|${POINT()})${NAME_END}`;
/**
 * A kind that is told of something, as in "đáy ABCD hình thoi". The last lookahead refuses a kind
 * with its own name, up to two words later: "hình vuông ABCD" or "hình chóp đều S.ABC" is a new
 * figure, and "là" in front of it would be wrong.
 */
const SOLID_OR_FACE = `(?:một )?(?=hình|khối|lăng|lập|hộp|t[ứa]|ngũ|lục)${FIGURE}(?!\\p{L}| (?:\\p{Ll}+ ){0,2}(?:[A-Z]['′.]?){3})`;
/** In "trung điểm M của AB" the name follows, in "trung điểm AB" the thing. */
const OF_POINT = `(?:(?:trung|giao|tiếp) điểm|(?:trọng |trực )?tâm|chân(?<!${POINT()}${POINT()} chân)|(?:đường )?trung trực)(?!\\p{L}| ${POINT()}${NAME_END}(?! ))`;
/**
 * Unlike OF_POINT it doesn't look at a name that follows; ROLE does that for it.
 */
const OF_LINE =
  "(?:đường (?:cao|kính|trung (?:tuyến|trực|bình)|phân giác)|(?:tia )?phân giác|trung tuyến|tiếp tuyến|cát tuyến|dây(?: cung)?|đáy (?:lớn|nhỏ|bé))(?!\\p{L})";
/**
 * A name right after the role is the name of the thing itself, so "đường cao AH" and "trung điểm
 * M" are refused. Two letters after "điểm" or "trực" are let through by the inner lookbehind,
 * since in "trung điểm AB" they tell of which segment.
 */
const ROLE = `(?:hình chiếu(?!\\p{L})|${opt("(?:hai|các|2) ")}(?:${OF_POINT}|${OF_LINE})(?! ${POINT()}${POINT()}?${NAME_END}(?<! (?:điểm|trực) ${POINT()}${POINT()})))`;
/** What stands before a short statement. */
const OPENS = `(?:^|[;,:(\\n]|\\. |(?<!\\p{L})(?:${cap("gọi")}|${cap("cho")}|đáy|thang|có|và|với|biết))~`;

/** "Ba góc A, B, C của một tam giác tỉ lệ với 3, 2, 1" */
const SIZES = /^ (?:lần lượt |theo thứ tự )?(?:t[ỉỷ] lệ|bằng|là|có số đo) /u;

/**
 * In the first entry the lookbehind reads back over the sign to the name before it, and the
 * lookahead wants a role or a kind, so "AB = 5" stays an equation. Its second half takes the comma
 * of "Gọi M, trung điểm của BC". The later entry for a bare space makes the same two tests but
 * also asks for OPENS, as a space alone proves little. When sizes follow a list of angles, the
 * list is kept beside the name: "tam giác ABC có các góc A, B, C tỉ lệ với 3, 2, 1".
 */
export const TELEGRAMS: readonly Repair[] = [
  repair(
    "M, N = trung điểm của AB, BC, AH: đường cao, đáy ABCD = hình vuông → M, N là trung điểm của AB, BC, AH là đường cao, đáy ABCD là hình vuông",
    phrase`
      ~[:=]~(?=${ROLE}|${SOLID_OR_FACE})(?<=(?:${NAME}(?: lần lượt| theo thứ tự)?|${CORNERS}|(?<!\p{L})[Đđ]áy)~[:=]~)
      |,~(?![^.;]{8,60} là ${NAME})(?=(?:giao|trung) điểm (?!${NAME})|(?:trọng |trực )?tâm (?:của|hình|tam) )
        (?<=(?<!\p{L})(?:[Đđ]iểm|[Ởở]|[Tt]ại|[Qq]ua|[Tt]ừ|thêm|[Gg]ọi|[Xx]ét) ${NAME},~)
    `,
    " là ",
  ),
  repair(
    "bốn góc A, B, C, D của một sân hình vuông cạnh 12 m → hình vuông ABCD cạnh 12 m",
    phrase`
      (?:[Bb]a|[Bb]ốn|[Cc]ác) (?:đỉnh|góc) ${named("corners", listOf(`${POINT()}${NAME_END}`, 3))} của (?:một )?
        (?:(?!hình |tam )\p{Ll}+ ){0,4}
        ${named("figure", "(?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác(?: đều)?)")}(?! \p{Lu}|\p{L})
    `,
    ({ corners, figure, end }, whole) =>
      `${figure} ${splitPointLabels(corners).join("")}${SIZES.test(whole.slice(end)) ? ` có các góc ${corners}` : ""}`,
  ),
  repair(
    "Ba đỉnh liên tiếp của một hình chữ nhật là E, F, G, đỉnh còn lại là H → Cho hình chữ nhật EFGH",
    phrase`
      (?:[Bb]a|[Bb]ốn|[Cc]ác) đỉnh (?:liên tiếp )?của (?:một )?
        ${named(
          "figure",
          `
          (?:hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|tứ giác|tam giác(?: \\p{Ll}+)?)`,
        )} (?:lần lượt )?là ${named("corners", listOf(`${POINT()}${NAME_END}`, 3))}
        (?:~,?~(?:và |còn )?đỉnh (?:còn lại|thứ tư|kia) (?:gọi )?là ${POINT("last")}${NAME_END})?
    `,
    ({ figure, corners, last, text }) => {
      const names = splitPointLabels(corners);
      // Three corners are enough for a triangle only. Three of a rectangle without the fourth
      // leave the sentence as it was, because a name of three letters would be false.
      const isWhole = last || names.length > 3 || figure.startsWith("tam");
      // E, F, G and then H give "Cho hình chữ nhật EFGH": the corner told last closes the round.
      // Where no last corner is told, `last` has to be an empty string, as undefined would be
      // written into the name.
      return isWhole ? `Cho ${figure} ${names.join("")}${last}` : text;
    },
  ),
  repair(
    "Hai đỉnh liên tiếp của một hình vuông là A và B. Điểm M có ảnh là N qua phép quay " +
      "→ Hình vuông có hai đỉnh liên tiếp là A và B. N là ảnh của M qua phép quay",
    phrase`
      ${named("count", "[Hh]ai|[Bb]a")} đỉnh ${named("which", "(?:(?:đối diện|đối nhau|liên tiếp|kề nhau|liền kề) )?")}của ${opt("một")}
        ${named("figure", "hình (?:vuông|chữ nhật|thoi|bình hành)")}(?= là [A-Z])
      |(?:[Đđ]iểm )?${POINT("from")}${named("place", "(?:~\\([^()]{3,24}\\))?")} có ảnh (?:là )?(?:điểm )?
        ${POINT("to")}(?= qua )
    `,
    ({ count, which, figure, from, place, to }) =>
      to
        ? `${to} là ảnh của ${from}${place}`
        : `${/^\p{Lu}/u.test(count) ? capitalized(figure) : figure} có ${count.toLowerCase()} đỉnh ${which.trim()}`.trim(),
  ),
  repair(
    "Hình vuông có hai đỉnh đối diện là A và C. Hai đỉnh còn lại là B, D → Hình vuông ABCD có hai đỉnh đối diện là A và C. Hai đỉnh còn lại là B, D",
    phrase`
      (?<=(?<!\p{L})(?:[Hh]ình (?:vuông|chữ nhật|thoi|bình hành)|[Tt]ứ giác))
        (?= (?!\p{Lu})[^.]{0,60}?${named("how", "(?:đỉnh|đường chéo|cạnh)[^.;,A-Z]{0,24}")} ${POINT("one")}
          (?:~\([^()]{3,24}\))?(?:~(?:,|và)~)?${named("more", "[^.;,()A-Z]{0,24}")}~${POINT("other")}
          ${NAME_END}[^]{1,120}? [Hh]ai đỉnh (?:còn lại|kia)(?: (?:là|gọi))* ${POINT("third")}(?:,| và) ${POINT("last")}${NAME_END})
    `,
    ({ how, one, more, other, third, last }) =>
      / (?:kề|liên)|^cạnh(?: là)?$/u.test(how + more) || (!/đối|chéo/u.test(how + more) && other < third)
        ? ` ${one}${other}${third}${last}`
        : ` ${one}${third}${other}${last}`,
  ),
  repair(
    "hình bình hành OABC có hai đỉnh kề với O là A và C; tam giác MNP, một tam giác nhọn cân tại M → hình bình hành OABC có A và C; tam giác MNP nhọn cân tại M",
    phrase`
      (?<=(?<!\p{L})(?:${POINT()}){4} [^.]{1,60}?)(?:(?:hai|một) )?đỉnh (?:đối diện|liền kề|kề)(?: với)?(?: đỉnh)? ${POINT()}
        (?: lần lượt)? là (?=\p{Lu})
      |(?<=(?<!\p{L})${named("kind", "tam giác|tứ giác")} (?:${POINT()}){3,4}),? (?:vốn )?(?:là )?một \k<kind>
        (?= (?:\p{Ll}+ ){0,2}(?:nhọn|tù|vuông|cân|đều)(?!\p{L}))
    `,
  ),
  repair(
    "O tâm đáy, AB, AC tiếp tuyến, đáy ABCD hình thoi → O là tâm đáy, AB, AC là tiếp tuyến, đáy ABCD là hình thoi",
    phrase` (?=${ROLE}|${SOLID_OR_FACE})(?<=${OPENS}(?:(?:${NAME}~(?:,|và)~){0,3}${NAME}(?: lần lượt)?|${CORNERS}) )(?<!(?:[Vv]ẽ|[Kk]ẻ) [^.;]{2,12} )`,
    " là ",
  ),
  repair(
    "mặt bên tạo với đáy 1 góc 45° → mặt bên tạo với đáy góc 45°",
    phrase`(?<=\p{Ll} )1 (?=góc (?:bằng |là )?[\dα-ω])`,
  ),
  repair(
    "hình thang ABCD đáy AB // CD → hình thang ABCD có AB // CD",
    phrase`(?<=hình thang(?: cân| vuông)? (?:${POINT()}){4}),? (?:(?:có|với) )?(?:(?:hai|các|cạnh) )*đáy(?= ${POINT()}${POINT()}~(?://|∥))`,
    " có",
  ),
  repair(
    "hình chiếu A / SB, hình chiếu A lên BC → hình chiếu của A trên SB, hình chiếu của A lên BC",
    phrase`(?<=hình chiếu )(?:của )?${POINT("A")}~${named("onto", "/|(?<= )(?:trên|lên|xuống)(?= )")}~(?=[\p{Ll}A-Z(])`,
    ({ A, onto }) => `của ${A} ${onto === "/" ? "trên" : onto} `,
  ),
  repair(
    "lăng trụ ABC.A'B'C' có hình chiếu A' trùng với tâm O → lăng trụ ABC.A'B'C' có hình chiếu của A' trùng với tâm O",
    phrase`(?<=${named("solid", "(?:[A-Z]['′]?\\.?){4,}")} [^.;]*hình chiếu )${POINT("A")}(?= trùng )`,
    ({ solid, A }) => (splitPointLabels(solid).includes(A) ? `của ${A}` : A),
  ),
];
