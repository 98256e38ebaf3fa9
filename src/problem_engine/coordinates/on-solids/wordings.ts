/** What is said of solids alone, in the words of points, lines and planes. */

import { LENGTH, parseLength } from "../../text/lengths";
import { gap, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

/** Words without which a sentence tells the same. */
const EMPTY =
  /^(?:gọi|lấy|kẻ|vẽ|dựng|cho|hạ|nối|xác|định|tìm|tính|chứng|minh|rằng|hãy|khi|đó|biết|điểm|là|và|ta|được|có|thêm|một|giả|sử|kéo|dài|km|cm|dm|mm|m|[,.;:()])$/i;
/**
 * The pattern is anchored at both ends and ignores case, so exactly one word or one sign is judged
 * at a time: "Điểm" is empty, "điểm A" in one piece is not. Without the g flag the expression
 * keeps no position between calls and can be shared.
 */
export const isEmpty = (word: string): boolean => EMPTY.test(word);

/** Whether a point is known to lie on what these words name: from there a line goes up, and has no foot. */
type LiesOn = (point: string, onto: string) => boolean;

/**
 * A reference back to the group `foot`, so "tại" or "ở" counts here only when the same letter
 * follows: in "SH ⊥ (ABC) tại H" the last H repeats the foot. The backslash is doubled because
 * this is a plain string that is set into the pattern below.
 */
const FOOT = "\\k<foot>";
/** "Kẻ SH ⊥ (ABC)": where nobody has placed H, it is the foot. Of poles either end may stand on the ground. */
const DROPPED = say`(?<!(?<!(?:⊥|với) )${LABEL}${LABEL}(?:,| và) (?:đoạn )?|(?:dây|cung|kính|sinh|sườn) )(?:đoạn(?: thẳng)? |đường(?: thẳng)? |cạnh(?: bên)? )?${named("from", LABEL)}${named("foot", LABEL)}${END} (?:⊥|vuông góc(?! với mặt đất${END})(?: với)?) ${named("onto", gap(40, ".,;"))}(?: (?:tại|ở) ${FOOT})?(?:(?=[.,;]|$)|${named("and", " và")}${END})`;
/**
 * Three things must hold before a foot is told: `foot` is still missing, `from` is no corner of
 * what the line meets, and `liesOn` doesn't place it there. Otherwise the words come back as they
 * were. "SH ⊥ (ABC) và SA = a" with H missing becomes "H là hình chiếu của S trên (ABC), nối SH,
 * SA = a": the match has swallowed " và", so a comma must part the two statements.
 */
const dropFeet = (text: string, missing: readonly string[], liesOn: LiesOn): string =>
  rewrite(text, DROPPED, ({ from, foot, onto, and, text: told }) =>
    missing.includes(foot) && !namesIn(onto).includes(from) && !liesOn(from, onto)
      ? `${foot} là hình chiếu của ${from} trên ${onto}, nối ${from}${foot}${and && ","}`
      : told,
  );

/**
 * One single sign, a to h or 1 to 9, with a bracket or dot behind it, and only where the text
 * begins. "10)" is left alone, and so is a "b)" further on.
 */
const ITEM = phrase`^~[a-h1-9]~[).]~`;
const DRAWN = "(?:(?:ta )?(?:kẻ|vẽ|dựng) )(?:đường thẳng )(?:[a-zΔ]'? )?";
/**
 * Ends with its count on purpose: a "?" set behind it makes that count lazy, not the whole phrase
 * optional. The rule for "Các đường thẳng qua G … và qua J …" needs this, so that `first` stops at
 * the earliest "và qua". Put in a group of its own, the same "?" would mean something else.
 * Neither comma, semicolon nor dot may stand within, which keeps a direction inside its part of
 * the sentence.
 */
const DIRECTED = "(?:vuông góc|song song)[^.;,]{3,40}";
/**
 * The number word belongs to the match, so `what` can be "hai đường cao". The rule that only moves
 * the lines behind it keeps that number; the rule that tells each line by itself has to take it
 * off.
 */
const LINES_DRAWN = "(?:(?:hai|các) )?(?:đường cao|chiều cao|(?:đường )?trung tuyến|(?:đường )?phân giác)";
/**
 * Each item is a line named by two labels. Both lists of the first rule have this form, which lets
 * them be split in the same way and paired by position.
 */
const SIDES = listOf(`${LABEL}${LABEL}${END}`);
/**
 * Each rule shows a sentence before and after, then gives the pattern and what replaces it; a
 * function that returns `text` leaves its match alone. Some rules prepare for `dropFeet`, which
 * takes one line at a time: "HE, HF lần lượt vuông góc với AB, BC" has to be parted before E and F
 * can be feet. The "với" in front of AB must stay there, for it tells the lookbehind of DROPPED
 * that AB, HF is no list of lines.
 */
const WORDINGS: readonly Repair[] = [
  repair(
    "HE, HF lần lượt vuông góc với AB, BC → HE vuông góc với AB, HF vuông góc với BC",
    say`${named("lines", SIDES)} (?:lần lượt|theo thứ tự) (?:vuông góc với|⊥) ${named("onto", SIDES)}`,
    ({ lines, onto, text }) => {
      // Line and side are paired by position: HE with AB, HF with BC. With three lines and two
      // sides nobody can tell which belong together, so the match stays unchanged. The empty
      // defaults only stand in for a missing list.
      const [drawn = [], sides = []] = [lines, onto].map((list) => list.split(/\s*(?:,|và)\s*/u));
      return drawn.length === sides.length
        ? drawn.map((line, i) => `${line} vuông góc với ${sides[i]}`).join(", ")
        : text;
    },
  ),
  repair(
    "mặt đáy của lăng trụ bằng 60° → mặt đáy bằng 60°",
    say`(?<=(?:mặt )?đáy) của (?:hình |khối )?(?:chóp|lăng trụ|hộp)(?: (?:này|đó|đã cho))?${END}(?! ?[A-Z])`,
    "",
  ),
  repair(
    "tam giác BCD có BE, DF là hai đường cao → tam giác BCD có hai đường cao BE, DF",
    say`(?<= có )${named("lines", listOf(`${LABEL}${LABEL}${END}`, 1))} (?:lần lượt )?là (?:các )?${said("what", LINES_DRAWN)}${END}(?! (?:của|trong|kẻ|hạ|xuất))`,
    ({ lines, what }) => `${what} ${lines}`,
  ),
  repair(
    "Các đường thẳng qua G vuông góc với (ABC) và qua J vuông góc với (SBC) cắt nhau → Đường thẳng qua G vuông góc với (ABC) và đường thẳng qua J vuông góc với (SBC) cắt nhau",
    say`(?:các|hai) đường thẳng (?:(?:lần lượt )?(?:đi|kẻ|vẽ) )?(?=(?:qua|từ) ${LABEL} ${DIRECTED}cắt nhau)${named("first", `(?:qua|từ) ${LABEL} ${DIRECTED}?`)}(?:,| và|, và) (?=(?:qua|từ) ${LABEL}${END})`,
    ({ first }) => `Đường thẳng ${first} và đường thẳng `,
  ),
  repair(
    "hai mặt phẳng vuông góc (P) và (Q) → hai mặt phẳng (P) và (Q) vuông góc với nhau",
    say`hai mặt phẳng ${said("how", "vuông góc|song song")}(?: với nhau| nhau)? ${named("planes", "\\([^()]{1,6}\\)(?:,| và) (?:mặt phẳng )?\\([^()]{1,6}\\)")}`,
    ({ how, planes }) => `hai mặt phẳng ${planes} ${how} với nhau`,
  ),
  repair(
    "Trên hai tia Bx và Cy cùng vuông góc với (P) và nằm cùng phía đối với (P), lấy D và E → Hai tia Bx và Cy cùng vuông góc với (P). Trên Bx, Cy lần lượt lấy D và E, D và E nằm cùng phía đối với (P)",
    say`trên (?:(?:hai|các) )?tia ${named("one", "[A-Z][a-z]")}(?:,| và) ${named("other", "[A-Z][a-z]")} (?=cùng|vuông|song)${named("told", gap(60, ".;"))}${named("side", "(?:(?:,| và) (?:nằm |ở )?(?:về )?(?:cùng|khác) (?:một )?phía[^.;,]{5,40})?")}, ?(?:lần lượt )?(?:ta )?lấy (?:lần lượt )?(?:(?:các|hai) điểm )?${named("points", listOf(`${LABEL}${END}`, 2))}`,
    ({ one, other, told, side, points }) =>
      `Hai tia ${one} và ${other} ${told}. Trên ${one}, ${other} lần lượt lấy ${points}${side && `, ${points} ${side.replace(/^(?:,| và) /u, "")}`}`,
  ),
  repair(
    "Trong mặt phẳng (SBC), đường trung trực của SB cắt SH → đường trung trực của SB trong mặt phẳng (SBC) cắt SH",
    say`trong ${named("plane", "(?:(?:mặt phẳng|tam giác) )?\\(?(?:[A-Z]['\\d]?){3}\\)?")},? (?:(?:kẻ|vẽ|dựng) )?(?:đường )?trung trực (?:của )?(?:(?:đoạn|cạnh) )?${named("line", `${LABEL}${LABEL}`)}${END}`,
    ({ plane, line }) => `đường trung trực của ${line} trong ${plane}`,
  ),
  repair("góc nhọn A bằng 60° → góc A bằng 60°", say`(?<=góc )(?:nhọn|tù) (?=${LABEL}${END})`, ""),
  repair(
    "nhị diện [S, BC, A] có số đo 60° → nhị diện [S, BC, A] bằng 60°",
    say`(?<=\] )có số đo (?=\d)`,
    "bằng ",
  ),
  repair(
    "khoảng cách từ D đến BC là a → khoảng cách từ D đến BC bằng a",
    say`(?<=khoảng cách (?:từ|giữa) [^.;,=]{4,40} )là (?=a${END})`,
    "bằng ",
  ),
  repair(
    "Trong tam giác BCD vẽ các đường cao BE và DF cắt nhau tại O → Vẽ đường cao BE của tam giác BCD, đường cao DF của tam giác BCD. BE và DF cắt nhau tại O",
    say`trong (?:tam giác|mặt phẳng|mặt) \(?${run("corners", 3)}\)?,? (?:ta )?(?:kẻ|vẽ|dựng|hạ) ${said("what", LINES_DRAWN)} ${named("lines", listOf(`${LABEL}${LABEL}${END}`, 1))}${said("meet", "(?: (?=cắt nhau))?")}`,
    ({ corners, what, lines, meet }) => {
      // "hai đường cao" becomes "đường cao", because from here on every line gets a phrase of its
      // own and a number would be wrong in it.
      const each = what.replace(/^(?:hai|các) /iu, "");
      // The opening words that named the triangle are replaced, so each line has to carry it: BE
      // and DF in BCD give "đường cao BE của tam giác BCD" and "đường cao DF của tam giác BCD".
      // "mặt phẳng (BCD)" ends as "tam giác" too, since three corners were matched.
      const drawn = lines.split(/,\s*|\s+và\s+/u).map((line) => `${each} ${line} của tam giác ${corners}`);
      // `meet` holds just the space before "cắt nhau", or nothing. The lookahead leaves those
      // words in the text, and they need a subject again: hence the new sentence that repeats the
      // lines, with a space at its end for the one that was swallowed.
      return `Vẽ ${drawn.join(", ")}${meet && `. ${lines} `}`;
    },
  ),
  repair(
    "AD, BE là các cạnh bên, vuông góc với đáy → AD, BE vuông góc với đáy",
    say`(?<=${LABEL}${LABEL}${END}) là các cạnh bên(?:,| và|, và)? (?=(?:vuông góc|song song|tạo|hợp) )`,
    " ",
  ),
  repair(
    "AD = 8 (AD, BE, CF là các cạnh bên) → AD = 8",
    say`(?:,|\()? ?${listOf(`${LABEL}${LABEL}${END}`)} là các cạnh bên${END}(?: ?\))?`,
    "",
  ),
  repair(
    "Các đường thẳng song song với AB vẽ từ M, N lần lượt cắt AD, AF tại M', N' → Đường thẳng qua M song song với AB cắt AD tại M', đường thẳng qua N song song với AB cắt AF tại N'",
    say`(?:các|hai) đường thẳng song song với ${named("line", `${LABEL}${LABEL}`)} (?:kẻ |vẽ |dựng )?(?:từ|qua) ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt )?cắt ${named("first", `${LABEL}${LABEL}`)}(?:,| và) ${named("second", `${LABEL}${LABEL}`)} (?:lần lượt )?tại ${named("m", LABEL)}(?:,| và) ${named("n", LABEL)}${END}`,
    ({ line, one, other, first, second, m, n }) =>
      `Đường thẳng qua ${one} song song với ${line} cắt ${first} tại ${m}, đường thẳng qua ${other} song song với ${line} cắt ${second} tại ${n}`,
  ),
  repair(
    "Tìm giao điểm của BC và CD với MN, gọi lần lượt là E và F → Gọi E, F lần lượt là giao điểm của BC và CD với MN",
    say`(?:tìm |xác định )?(?:các )?giao điểm (?:của )?${named("of", gap(90, ".;"))}(?:,| và|, và) (?:gọi|đặt tên)(?: (?:các |hai )?(?:giao )?điểm (?:đó|ấy|này))?(?: (?:lần lượt|theo thứ tự))? là ${named("names", listOf(`${LABEL}${END}`, 1))}`,
    ({ of, names }) => `Gọi ${names} ${/,|và/u.test(names) ? "lần lượt " : ""}là giao điểm của ${of}`,
  ),
  repair("Trong không gian, cho → cho", say`trong không gian${END},?(?! (?:tọa độ|Oxyz|với))`, ""),
  repair("b) Gọi M → Gọi M", ITEM, ""),
  repair(
    "AM ⊥ SB, trên SC lấy N → AM ⊥ SB. Trên SC lấy N",
    say`(?:,| và|, và) (?:trên|trong) (?=[^.;,]{2,25} (?:lấy|chọn|kẻ|vẽ|dựng|hạ) )`,
    ". Trên ",
  ),
  repair(
    "Qua H thuộc OB sao cho OH = 6, vẽ (P) → H thuộc OB sao cho OH = 6, qua H vẽ (P)",
    say`^qua (?:điểm )?${named("name", LABEL)}${END} (?=(?:thuộc|nằm|trên)${END})${named("told", gap(60, ".;"))}, ?(?=(?:ta )?(?:vẽ|kẻ|dựng)${END})`,
    ({ name, told }) => `${name} ${told}, qua ${name} `,
  ),
  repair(
    "Qua G kẻ đường thẳng vuông góc với (SAB), qua O kẻ đường thẳng vuông góc với đáy, chúng cắt nhau → Đường thẳng qua G vuông góc với (SAB) và đường thẳng qua O vuông góc với đáy cắt nhau",
    say`(?:qua|từ) (?:điểm )?${named("one", LABEL)}${END} ${DRAWN} ${named("first", DIRECTED)}(?:,|;| và|, và) (?:qua|từ) (?:điểm )?${named("other", LABEL)}${END} ${DRAWN} ${named("second", DIRECTED)}(?:[,;.]| và) ?(?:chúng |hai đường thẳng (?:này|đó|ấy) |hai đường (?:này|đó|ấy) )?(?=cắt nhau)`,
    ({ one, first, other, second }) =>
      `Đường thẳng qua ${one} ${first} và đường thẳng qua ${other} ${second} `,
  ),
  repair(
    "Đường chéo BC' của mặt bên (BB'C'C) tạo với → Đường chéo BC' tạo với",
    say`(?<=(?:đường chéo|cạnh) ${LABEL}${LABEL}${END} )của (?:mặt(?: bên| đáy)?|hình (?:vuông|chữ nhật|bình hành|thoi)) \(?(?:${LABEL}){4}(?:\)|${END}) (?=(?:tạo|hợp|vuông góc|song song|cắt)${END})`,
    "",
  ),
  repair(
    "mặt bên SAB → mặt phẳng (SAB)",
    say`(?<!tâm [^.;,]{0,20})mặt(?: bên| đáy)? \(?${named("corners", `(?:${LABEL}){3,4}`)}(?:\)|${END})`,
    ({ corners }) => `mặt phẳng (${corners})`,
  ),
  repair(
    "AC, BD cùng vuông góc với Δ → AC, BD vuông góc với Δ",
    say`(?<=(?:${LABEL}|[A-Z][a-z]|\)) )(?:cùng|đều|cũng|luôn)${END} (?=(?:vuông góc|song song|thuộc|nằm|cắt|tạo|tiếp xúc)${END}|⊥)`,
    "",
  ),
  repair(
    "Từ điểm A trong tam giác ABD kẻ → Từ A kẻ",
    say`(?<=^|[.;,] )(?:từ|qua) (?:đỉnh |điểm )?${named("from", LABEL)} (?:của|trong) (?:tam giác|mặt phẳng) \(?(?:${LABEL}){3}\)?,? (?=(?:ta )?(?:kẻ|vẽ|hạ|dựng))`,
    ({ from }) => `từ ${from} `,
  ),
  repair(
    "Trong tam giác ABC kẻ đường cao BE → kẻ đường cao BE của tam giác ABC",
    say`trong (?:tam giác|mặt phẳng) \(?${run("corners", 3)}\)?,? (?:ta )?${named("line", `(?:${words("kẻ|vẽ|dựng|hạ")}) ${words("đường (?:cao|trung tuyến|phân giác)")} ${LABEL}${LABEL}`)}${END}`,
    ({ corners, line }) => `${line} của tam giác ${corners}`,
  ),
  repair(
    "AE, AF lần lượt là đường cao của tam giác SAB và tam giác SAD → AE là đường cao của tam giác SAB, AF là đường cao của tam giác SAD",
    say`${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:các )?${said("what", "đường (?:cao|trung tuyến|phân giác)")} (?:của )?(?:(?:các|hai) )?(?:tam giác )?${run("first", 3)}(?:,| và) (?:tam giác )?${run("second", 3)}`,
    ({ one, other, what, first, second }) =>
      `${one} là ${what} của tam giác ${first}, ${other} là ${what} của tam giác ${second}`,
  ),
  repair(
    "A, B với AB = a → A, B sao cho AB = a",
    say`(?<!(?:góc|song|hợp|tạo|đối) )với (?=${LABEL}${LABEL} =)`,
    "sao cho ",
  ),
  repair(
    "cắt SO vuông góc với mặt đáy kéo dài tại T → cắt đường thẳng SO tại T, SO vuông góc với mặt đáy",
    say`(?<=${END} )${named("line", `${LABEL}${LABEL}`)}${named("stands", "(?: vuông góc với (?:mặt )?đáy)?")}${named("more", "(?: kéo dài)?")} ${named("place", `(?:tại|ở) (?:điểm )?(?:thứ hai )?(?:là )?${LABEL}${END}`)}`,
    ({ line, stands, more, place }) =>
      `${more && "đường thẳng "}${line} ${place}${stands && `, ${line}${stands}`}`,
  ),
  repair(
    "(MNP) chia khối hộp thành hai phần, cắt AD tại Q → (MNP) cắt AD tại Q",
    say`chia (?:hình|khối|tứ diện|lăng trụ)[^.;,]{0,40} thành (?:hai|2) (?:phần|khối)[^.;,]{0,20}(?:(?:,|và) (?=cắt${END})|(?=[.;]|$))`,
    "",
  ),
  repair(
    "lăng trụ ABC.A'B'C' có thể tích V → lăng trụ ABC.A'B'C'",
    say`(?:,|và)? ?(?:có )?thể tích (?:(?:là|bằng|=) ?)?V${END}`,
    "",
  ),
  repair(
    "S là giao điểm của AD và (PQR) trong trường hợp PR cắt AC → S là giao điểm của AD và (PQR)",
    say`,? ?(?:trong )?trường hợp (?:đường thẳng )?${LABEL}${LABEL} (?:cắt|không song song với) (?:đường thẳng )?${LABEL}${LABEL}${END}`,
    "",
  ),
  repair(
    "cắt SA tại M, SB tại N → cắt SA tại M, cắt SB tại N",
    say`(?<=cắt (?:[^.;]{0,60}(?:,| và) )?(?:cạnh |đoạn |đường thẳng )?${LABEL}${LABEL} tại ${LABEL}${END}) ?(?:,|và) ?(?=(?:cạnh |đoạn |đường thẳng )?${LABEL}${LABEL} tại ${LABEL}${END})`,
    ", cắt ",
  ),
  repair("thứ tự là → lần lượt là", say`(?<!theo )thứ tự${END}`, "lần lượt"),
  repair("cát tuyến qua A → đường thẳng qua A", say`cát tuyến${END}`, "đường thẳng"),
  repair(
    "(ABM) cắt SD → mặt phẳng (ABM) cắt SD",
    say`(?<!phẳng |mp |[\p{L}\d(]|phẳng \((?:${LABEL}){3,4}\)(?: và|,|, và) )(?=\((?:${LABEL}){3,4}\))`,
    "mặt phẳng ",
  ),
  repair(
    "E là đỉnh thứ tư của hình bình hành ABCE → ABCE là hình bình hành",
    say`${LABEL} là đỉnh (?:thứ tư|còn lại) của (?=hình)`,
    "",
  ),
  repair(
    "hai mặt phẳng vuông góc (P) và (Q) → hai mặt phẳng (P) và (Q) vuông góc với nhau,",
    say`(?<=hai (?:mặt phẳng|đường thẳng) )${named("how", "vuông góc|song song")}(?: với nhau)? ${named("both", "\\(?[A-Za-zα-ω]'?\\)? và \\(?[A-Za-zα-ω]'?\\)?")}(?!\p{L})`,
    ({ how, both }) => `${both} ${how} với nhau,`,
  ),
  repair(
    "(P) và (Q) có giao tuyến là đường thẳng d → (P) và (Q) cắt nhau theo giao tuyến d",
    say`(?<=\) |nhau, )có giao tuyến (?:là )?(?:đường thẳng )?(?=[a-zΔ]'?${END})`,
    "cắt nhau theo giao tuyến ",
  ),
  repair(
    "ABCD là hình vuông, S và S' là hai đỉnh đối diện → ABCD là hình vuông",
    say`,? ?(?:và )?(?:trong đó )?${LABEL}(?:,| và) ${LABEL} là hai đỉnh đối (?:diện|nhau)${END}`,
    "",
  ),
  repair(
    "Biết khoảng cách OH = 5 cm → Biết OH = 5 cm",
    say`(?:có )?khoảng cách (?:là )?(?=${LABEL}${LABEL} ?=)`,
    "",
  ),
  repair(
    "cách tâm O một khoảng → cách O một khoảng",
    say`(?<=(?:cách|từ|đến|tới|qua|nối) )tâm (?=${LABEL}${END}(?! của))`,
    "",
  ),
  repair(
    "đường tròn đáy tâm O → đường tròn đáy (O)",
    say`(?:(?:đường|hình) tròn${said("base", "(?: đáy)?")}|(?<=(?:thuộc|trên) )(?:mặt )?đáy) tâm ${named("centre", LABEL)}${END}(?! bán)`,
    ({ base, centre }) => `đường tròn${base} (${centre})`,
  ),
  repair(
    "mặt cầu ngoại tiếp S.ABCD → mặt cầu ngoại tiếp hình chóp S.ABCD",
    say`(?<=tiếp (?:của )?)(?=${LABEL}\.(?:${LABEL}){3,6}${END})`,
    "hình chóp ",
  ),
  repair(
    "mặt cầu ngoại tiếp ABC.A'B'C' → mặt cầu ngoại tiếp lăng trụ ABC.A'B'C'",
    say`(?<=tiếp (?:của )?)(?=(?:${LABEL}){3,6}\.(?:${LABEL}){3,6}${END})`,
    "lăng trụ ",
  ),
  repair("BC = R√3 → BC = a√3", phrase`(?<=[=\d√]~)R(?![\p{L}\d'])`, "a"),
];
/**
 * Counts only behind "trên" or "thuộc", where the arc is the place of a point. An arc whose
 * measure is told keeps its words.
 */
const ON_ARC = say`(?<=(?:trên|thuộc) )cung(?: nhỏ| lớn)? (?:${LABEL}){2,3}${END}`;
/**
 * Names both circles at once, so it is of use only where a second one is known.
 */
const BOTH_CIRCLES = say`(?:hai|các) (?:đường tròn|hình tròn) đáy${END}`;
/**
 * The name in brackets is merely looked at and stays in the text; what is replaced is the wording
 * before it, with its space.
 */
const NAMED_BASE = say`(?:(?:đường tròn|hình tròn|mặt) )?đáy (?=\([A-Z]['\d]?\))`;
/**
 * "đáy" without "đường tròn" or "hình tròn" is taken only behind "đường kính". "bán kính đáy"
 * therefore stays as it is, while "đường kính đáy" becomes "đường kính đường tròn (O)".
 */
const BASE_CIRCLE = say`(?:(?:đường tròn|hình tròn)(?: mặt)? |(?<=đường kính (?:của )?)(?:mặt )?)đáy(?: ${said("side", "trên|dưới")})?${END}`;
/**
 * The line may be named on either side: "AB là đường sinh" fills `before`, "đường sinh AB" fills
 * `behind`. The solid it belongs to is swallowed as well, since the circles that are handed over
 * stand for it.
 */
const GENERATOR = say`(?:${run("before", 2)} là )?(?:một |các )?đường sinh(?: ${run("behind", 2)})?${END}(?: của (?:hình |khối )?(?:nón|trụ)${END})?`;

/** "AB là đường sinh": where one of its ends is missing, it stands on the circle that these words tell. */
function sayGenerators(text: string, missing: readonly string[], [base, top]: readonly string[]): string {
  return rewrite(text, GENERATOR, ({ before, behind }) => {
    const line = before || behind;
    // The order of the letters matters below: the first goes with the base of a cylinder, the
    // second with the top; on a cone the second is the one on the base.
    const [a = "", b = ""] = namesIn(line);
    // With both ends known, or no circle to put them on, just the name of the line remains, so
    // that what follows can still speak of it.
    if (!base || !missing.some((name) => name === a || name === b)) return line;
    // Circles are called by their centres, so base and top written together name the axis. With O
    // and O', "AB là đường sinh" gives "A thuộc (O), B thuộc (O'), AB song song với OO'"; without
    // the parallel, B could be anywhere on its circle. With O alone, "SB là đường sinh" gives "B
    // thuộc (O)", and nothing is said of S.
    return top
      ? `${a} thuộc (${base}), ${b} thuộc (${top}), ${line} song song với ${base}${top}`
      : `${b} thuộc (${base})`;
  });
}

/**
 * Which circle is meant may be told behind "bán kính" and is swallowed, but it isn't asked: the
 * letter the radius starts from decides.
 */
const IS_RADIUS = say`${named("from", LABEL)}${named("to", LABEL)} là (?:một |các )?bán kính(?: của)?(?: (?:đường tròn|hình tròn))?(?: (?:mặt )?đáy| \([^()]{1,3}\))?${END}`;
/**
 * `from` has to be the name of a circle, which is that of its centre. With O among them "OA là bán
 * kính đáy" becomes "A thuộc (O)"; "AO là bán kính" stays, for A names no circle.
 */
const sayRadii = (text: string, circles: readonly string[]): string =>
  rewrite(text, IS_RADIUS, ({ from, to, text: told }) =>
    circles.includes(from) ? `${to} thuộc (${from})` : told,
  );

/** "a√3/2", "3√5": the grammar of coordinates knows plain numbers. */
const ROOTED = phrase`(?<![\p{L}\d√])(?=[\da]{0,4}√)${LENGTH}(?![²³])`;
/**
 * The lookahead wants a root behind at most four digits or letters a, so "2a" is passed by.
 * Lengths with ² or ³ behind them are left out too.
 */
const sayRoots = (text: string): string =>
  rewrite(text, ROOTED, (found) => {
    const length = parseLength(found);
    // Six decimals are kept and the unit is set behind them: √3/2 is written 0.866025 and 3√5 is
    // written 6.708204. What can't be parsed stays as it was told.
    return length ? `${length.value.toFixed(6)}${length.unit}` : found.text;
  });

/** `circles` are the names of the circles of a round solid, that of its base first; null where its own words are read. */
export function sayPlainly(
  text: string,
  missing: readonly string[],
  circles: readonly string[] | null,
  liesOn: LiesOn = () => false,
): string {
  // Read from the inside out, and the order counts. The wordings come first: they turn "R√3" into
  // "a√3", which `sayRoots` can then read, and they part lists of lines for `dropFeet`.
  const plain = dropFeet(sayRoots(applyRepairs(text, WORDINGS)), missing, liesOn);
  // An empty list is not null: it goes on through the steps below, where the ones that need a base
  // or a top do nothing.
  if (!circles) return plain;
  const told = sayRadii(plain, circles);
  // The position tells which is which, not the name. One circle alone counts as a base without a
  // top.
  const [base, top] = circles;
  // Has to come before the bare base is named, or "đường tròn đáy (O)" would end as "đường tròn
  // (O) (O)". Within this function `named` is this text and hides the helper of that name.
  const named = rewrite(told, NAMED_BASE, () => "đường tròn ");
  // Must precede BASE_CIRCLE, which would find "đường tròn đáy" inside "hai đường tròn đáy" and
  // name just one of the two.
  const both = top ? rewrite(named, BOTH_CIRCLES, () => `(${base}), (${top})`) : named;
  // "M thuộc cung nhỏ AB" becomes "M thuộc đường tròn (O)": the circle is told, not the part of
  // it.
  const arcs = base ? rewrite(both, ON_ARC, () => `đường tròn (${base})`) : both;
  // Both are needed, a second circle and the word "trên". "đáy dưới", "đáy" alone, and "đáy trên"
  // where no top is known all mean the base.
  const isTop = (side: string) => top !== undefined && /trên/i.test(side);
  const round = base
    ? rewrite(arcs, BASE_CIRCLE, ({ side }) => `đường tròn (${isTop(side) ? top : base})`)
    : arcs;
  // `missing` is still the list that was given: a point that `dropFeet` has just placed counts as
  // missing here too.
  return sayGenerators(round, missing, circles);
}
