/** Triangles, quadrilaterals, their lines and sizes, told in other words than the readers know. */

import { isMentioned } from "../../text/labels";
import { about, all, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

/**
 * Two three-letter names and their joiner are caught as one group, so "ABC và DEF" can be moved
 * past "bằng nhau" or "vuông cân tại A" in one piece, without a rule having to rebuild the pair.
 */
const TWO_TRIANGLES = named("corners", `(?:${LABEL}){3}(?: và|,) (?:${LABEL}){3}${END}`);
/**
 * The brackets here capture nothing, because the rule that adds "lần lượt" uses this twice in one
 * pattern and needs only to know that two kinds of line are listed, not which ones.
 */
const CEVIAN = words("(?:đường )?(?:cao|trung tuyến|phân giác)");
/**
 * The last choice takes a longer name such as "tâm đường tròn nội tiếp". It is lazy, so it ends at
 * the first "và", comma or "của" that lets the surrounding pattern go on, and it may not cross
 * punctuation into the next item of the list.
 */
const CENTRE = "(?:trọng tâm|trực tâm|tâm[^.;,]{5,30}?)";
/** One line alone: no list goes on behind it. */
const A_LINE_OF =
  "(?<!(?<!\\p{L})(?:[Hh]ai|[Bb]a|[Cc]ác) (?:đường |tia )?)(?<!đường |tia )(?:đường |tia )?(?:cao|trung tuyến|phân giác|tiếp tuyến|đường kính|chéo|kính)";
/** "a = 13, b = 14 (với a = BC, b = CA)" */
const LETTERED = phrase`
  ~(?:[,(]~)?(?:(?:với|trong đó|ở đó)~)${named("letters", `[a-z]~=~(?:${LABEL}){2}${END}(?:~(?:,|;|và)~[a-z]~=~(?:${LABEL}){2}${END}){0,3}`)}~\)?
`;
/**
 * $1 is the letter handed in. Only that letter is matched: the size is merely looked at, so
 * replacing a in "a = 13" by BC gives "BC = 13". The lookbehind passes over a letter that is the
 * tail of something longer, as in "2a = 6".
 */
const SIZED_BY = about`(?<![\p{L}\d'])$1(?=~=~\d)`;
/** "AB = c" stands in the sentence of its triangle. */
const SIDE_LETTER = phrase`(?<=tam giác ${run("corners", 3)}[^.;]{0,60}[ ,(])${named("side", "[abc]")}(?=~=~\d)`;
/**
 * In "trung tuyến AM = 3 cm, BN = 4 cm" this catches "trung tuyến" as what, "AM = 3 cm, " with its
 * joiner as line, and BN as next. A plural before the kind of line rules the match out, since "hai
 * trung tuyến" already covers both names. The second size is only looked at and so stays in the
 * text.
 */
const NEXT_ALIKE = say`
  (?<!(?:hai|ba|các) )${said("what", "(?:đường cao|(?:đường )?trung tuyến|(?:đường )?phân giác)")} ${named("line", `${LABEL}${LABEL}~=~\\d[^.;,A-Z]{0,8}(?:,|và)~`)}
    ${run("next", 2)}(?= ?= ?\d)
`;

/**
 * Each entry pairs an example with a rewrite. In most of them lookbehinds and lookaheads hold the
 * context, so that just the words to be changed are matched and replaced. A callback that can't
 * settle the meaning returns the matched text as it was, and a pattern given without a replacement
 * cuts its match out. Entries with their own apply work on the complete text, because they must
 * compare distant parts of it or pass over it more than once.
 */
export const CORNERED: readonly Repair[] = [
  repair(
    "các đường chéo vuông góc với nhau tại E → các đường chéo cắt nhau tại E và vuông góc với nhau",
    say`(?<=(?:các|hai) đường chéo )vuông góc với nhau (?:tại|ở) (?:điểm )?${said("point", LABEL)}${END}`,
    ({ point }) => `cắt nhau tại ${point} và vuông góc với nhau`,
  ),
  repair(
    "Hai đường chéo của tứ giác ABCD vuông góc với nhau tại E → Cho tứ giác ABCD có hai đường chéo cắt nhau tại E và vuông góc với nhau",
    say`
      (?<=^|[.;] )(?:[Cc]ác|[Hh]ai) đường chéo của ${said("shape", `[^.;,A-Z]{3,20} (?:${LABEL}){4}`)} vuông góc với nhau (?:tại|ở)
        (?: điểm)? ${said("point", LABEL)}${END}
    `,
    ({ shape, point }) => `Cho ${shape} có hai đường chéo cắt nhau tại ${point} và vuông góc với nhau`,
  ),
  repair(
    "Cho hai tam giác ABC và DEF bằng nhau. → Cho hai tam giác bằng nhau ABC và DEF.",
    say`(?<=hai tam giác) ${TWO_TRIANGLES} bằng nhau(?=~(?:[.;,]|$))`,
    ({ corners }) => ` bằng nhau ${corners}`,
  ),
  repair(
    "tứ giác PQRS đồng dạng với tứ giác ABCD, với tỉ số đồng dạng là 2 → tứ giác PQRS đồng dạng với tứ giác ABCD theo tỉ số 2",
    say`
      (?<=(?:đồng dạng với|${"[∽\\x7e]"}) (?:\p{Ll}+ ){0,3}(?:${LABEL}){3,6})(?:,| và|, và)? (?:(?:với|theo|có) )?(?:tỉ|hệ) số(?: đồng dạng)?
        (?: (?:k|là|bằng))*(?: =)?(?= ?\d)
    `,
    " theo tỉ số",
  ),
  repair(
    "tam giác ABC có bán kính đường tròn nội tiếp r → tam giác ABC. Vẽ đường tròn nội tiếp tam giác ABC bán kính r",
    say`
      (?<=tam giác ${run("name", 3)}[^.;]{0,90}?)
        (?:,| và)?(?: có)? bán kính ${said("circle", "đường tròn (?:nội|ngoại) tiếp")} (?:tam giác )?(?:là |bằng )?${named("radius", "[rR](?=~(?:[.;,]|$))")}
    `,
    ({ name, circle, radius }) =>
      radius === "R" && /ngoại/iu.test(circle)
        ? `. Tam giác ${name} nội tiếp đường tròn (O; R)`
        : `. Vẽ ${circle} tam giác ${name} bán kính ${radius}`,
  ),
  repair(
    "có đường cao AH và BC = 6 cm, hai tiếp tuyến AB, AC và OA = 6 → có đường cao AH, BC = 6 cm, hai tiếp tuyến AB, AC, OA = 6",
    phrase`(?= và [A-Z])(?<=${A_LINE_OF} [A-Z]{2}|(?<!\p{L})[Hh]ai (?:\p{Ll}+ ){1,3}[A-Z]{2}, [A-Z]{2}) và (?=[A-Z]{2}~=~\d)`,
    ", ",
  ),
  repair(
    "lấy ba điểm A, B, C. Vẽ về cùng một phía hai tam giác đều ABD và BCE → lấy ba điểm A, B, C. Vẽ hai tam giác đều ABD và BCE cùng phía đối với AB",
    say`
      (?<=vẽ )(?:(?:về|ở) )?cùng (?:(?:một|1) )?phía ${said(
        "figures",
        `(?:hai|các) (?:tam giác|hình vuông|hình chữ nhật)(?: (?:đều|vuông|cân))* (?:${LABEL}){3,4}(?:,| và) (?:${LABEL}){3,4}${END}`,
      )}
    `,
    ({ figures, at, text }, whole) => {
      // Only the first figure is looked at: "hai tam giác đều ABD và BCE" gives ABD. Should
      // nothing be found, the empty default leads to no known corners, and the wording stays.
      const [corners = ""] = /(?:[A-Z]['\d]?){3,4}/u.exec(figures) ?? [];
      // Corners already told before the match are the ones the figure is built on. After "lấy ba
      // điểm A, B, C", the triangle ABD has A and B known and D new. The text is cut at the match,
      // as otherwise the figure's own name would make every corner count as told.
      const known = namesIn(corners).filter((name) => isMentioned(whole.slice(0, at), name));
      // Two known corners fix one line, here AB, to which "cùng phía" can refer. With fewer there
      // is no line, and with more there is a choice of several, so the words are left alone.
      return known.length === 2 ? `${figures} cùng phía đối với ${known.join("")}` : text;
    },
  ),
  repair(
    "Vẽ hình vuông BCDE không chứa điểm A → Vẽ hình vuông BCDE khác phía với A đối với BC",
    say`
      (?<=vẽ (?:tam giác|hình vuông)(?: \p{Ll}+){0,2} ${named("side", `${LABEL}${LABEL}`)}(?:${LABEL}){1,2}) không chứa (?:điểm )?
        ${named("point", LABEL)}${END}
    `,
    ({ side, point }) => ` khác phía với ${point} đối với ${side}`,
  ),
  repair(
    "hình thoi ABCD. O là tâm đối xứng của hình → hình thoi ABCD. O là tâm của hình thoi ABCD",
    say`
      (?<=${named("figure", `(?:hình (?:bình hành|chữ nhật|thoi|vuông)|lục giác đều) (?:${LABEL}){4,6}`)}${END}[^]*?)
        tâm đối xứng (?:của )?(?=(?:hình|lục|nó)${END})${said("bare", "(?:(?:hình|nó)(?= ?(?:[.,;)]|$)))?")}
    `,
    ({ figure, bare }) => `tâm của ${bare && figure}`,
  ),
  {
    example:
      "trung tuyến AM = 3 cm, BN = 4 cm, where N is told nowhere → trung tuyến AM = 3 cm, trung tuyến BN = 4 cm",
    // Whether the second line needs its kind repeated depends on what the rest of the text says
    // about its ends, so the complete text is searched for each match.
    apply: (text) =>
      rewrite(text, NEXT_ALIKE, ({ what, line, next, text: told }) => {
        // The name is read as corner first, foot second: BN gives B and N.
        const [corner, foot] = namesIn(next);
        // The names are gathered after taking out each free-standing BN, or its own mentions would
        // make both ends look known. The lookarounds spare BN inside a longer name such as ABN, so
        // N still counts as told there.
        const rest = namesIn(text.replace(new RegExp(`(?<![A-Z])${next}(?![A-Z])`, "g"), ""));
        // "trung tuyến" is repeated only if B occurs elsewhere and N does not: then nothing else
        // says where N lies. If N is told in another place, BN may be some other kind of line, and
        // the match is returned unchanged.
        return rest.includes(corner!) && !rest.includes(foot!) ? `${what} ${line}${what} ${next}` : told;
      }),
  },
  repair(
    "G, H lần lượt là trọng tâm, trực tâm của tam giác ABC, ABD → G là trọng tâm của tam giác ABC, H là trực tâm của tam giác ABD",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự) là ${said("first", CENTRE)}
        (?:,| và) ${said("second", CENTRE)} của (?:(?:các |hai )?tam giác )${run("A", 3)}(?:,| và) (?:tam giác )?
        ${run("B", 3)}
    `,
    ({ one, other, first, second, A, B }) =>
      `${one} là ${first} của tam giác ${A}, ${other} là ${second} của tam giác ${B}`,
  ),
  repair(
    "tam giác ABC cân tại A có cạnh đáy BC, đỉnh là A → tam giác ABC cân tại A có cạnh đáy BC",
    say`(?<=cân tại ${named("A", LABEL)}${END}[^.;]{0,50}),? (?:có |với )?đỉnh là \k<A>${END}`,
  ),
  repair(
    "Biết chu vi tam giác ABC bằng 32 cm → Biết tam giác ABC có chu vi 32 cm",
    say`
      ${said("what", "chu vi|diện tích")} (?:của )?
        ${said("figure", `(?:tam giác|tứ giác|hình [^.;,=A-Z]{3,15}?) (?:${LABEL}){3,4}`)} (?:bằng|là|=) (?=\d)
    `,
    ({ what, figure }) => `${figure} có ${what} `,
  ),
  repair(
    "tam giác ABC cân tại A. Từ M vẽ đường thẳng song song với hai cạnh bên cắt AB tại D → tam giác ABC cân tại A. Từ M vẽ đường thẳng song song với AC cắt AB tại D",
    say`
      (?<=tam giác ${run("corners", 3)}[^]{0,120} song song với )(?:(?:hai|các) )?cạnh bên (?=cắt (?:cạnh )?${named("cut", `${LABEL}${LABEL}`)} tại)
        (?<=cân tại ${named("top", LABEL)}${END}[^]{0,140})
    `,
    ({ corners, cut, top }) => {
      // The line that cuts one leg can't be parallel to it, so the parallel must be to the other.
      // With corners ABC and cut AB, the corner left over is C, and with the apex A that makes AC.
      // This relies on the cut side being one of the two legs.
      const end = namesIn(corners).find((corner) => !cut.includes(corner));
      return `${top}${end} `;
    },
  ),
  repair(
    "Nối E, F, G, H lại thành tứ giác EFGH → vẽ tứ giác EFGH",
    say`(?:nối|vẽ) (?:(?:các|ba|bốn) điểm )?${listOf(`${LABEL}${END}`, 3)} (?:lại )?(?:để )?(?:thành|được|có) (?=(?:tam|tứ) giác|hình)`,
    "vẽ ",
  ),
  repair(
    "AD, BE là đường cao và trung tuyến → AD, BE lần lượt là đường cao và trung tuyến",
    say`
      (?<=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) là (?=${CEVIAN}(?:,| và) (?:đường )?${CEVIAN}${END}(?! ${LABEL}))
    `,
    " lần lượt là ",
  ),
  repair(
    "đường chéo AC và BD là 8 cm và 6 cm → đường chéo AC và BD lần lượt là 8 cm và 6 cm",
    say`
      (?<=(?<!(?:giữa|từ|của|với) )${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) (?=(?:là|bằng|dài) \d[\d,]*(?: [cdk]?m)?(?:,| và) \d[\d,]*(?: [cdk]?m)?(?=~(?:[.;]|$)))
    `,
    " lần lượt ",
  ),
  repair(
    "hai hình vuông trên hai cạnh góc vuông: ABDE và ACFG → hai hình vuông ABDE và ACFG",
    say`
      (?<=(?:hai|các) (?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác(?: (?:vuông cân|vuông|cân|đều))?))
        (?: (?:trên|có)(?: (?:cạnh là|hai|các|mỗi|cạnh|góc vuông|bên|của tam giác)){1,5}(?: ${listOf(`${LABEL}
          ${LABEL}${END}`)})?(?: lần lượt)?(?: là|:|,)|:) (?=(?:${LABEL}){3,4}${END})
    `,
    " ",
  ),
  repair(
    "tỉ lệ với 3; 4; 5 → tỉ lệ với 3 và 4 và 5",
    say`(?<=(?<![\p{L}\d])\d[\d,]{0,6}(?: ?(?:[cdk]?m|°))?) ?; ?(?=\d)`,
    " và ",
  ),
  repair(
    "hình chữ nhật ABCD, tỉ số giữa chiều dài và chiều rộng là 4: 3 → hình chữ nhật ABCD, AB/BC = 4/3",
    say`
      (?<=hình chữ nhật ${run("corners", 4)}[^]{0,60} )tỉ số (?:giữa |của )?(?:hai cạnh|chiều dài và chiều rộng)
        (?: của [^.;,\d]{2,20})? (?:là|bằng) ${named("over", "\\d+")} ?[:/] ?${named("under", "\\d+")}
    `,
    ({ corners, over, under }) => {
      // Corners are named in order round the rectangle, so AB and BC are neighbouring sides. The
      // first is taken as the length: 4: 3 in ABCD becomes AB/BC = 4/3.
      const [a, b, c] = namesIn(corners);
      return `${a}${b}/${b}${c} = ${over}/${under}`;
    },
  ),
  repair(
    "MN // PQ và MN ngắn hơn → MN // PQ, MN < PQ",
    say`
      ${run("one", 2)} ?(?:\/\/|song song(?: với)?) ?${run("other", 2)}(?: và|,) (?:${named("which", `${LABEL}${LABEL}`)}|cạnh này) ${said("how", "ngắn|nhỏ|dài|lớn")} hơn
        (?=~(?:[.,;)]|$))
    `,
    ({ one, other, which, how }) => {
      // The line that is not the subject of the comparison: for "MN // PQ và MN ngắn hơn" the
      // subject is MN, so this is PQ.
      const rest = which === one ? other : one;
      // Of the four words the pattern lets in, "ngắn" and "nhỏ" begin with n and mean less, while
      // "dài" and "lớn" mean more, so the first letter is enough to choose the sign.
      return `${one} // ${other}, ${which} ${/^[nN]/u.test(how) ? "<" : ">"} ${rest}`;
    },
  ),
  repair(
    "AM chia tam giác ABC thành hai tam giác có diện tích bằng nhau, BD chia tam giác ABC thành hai tam giác cân " +
      "→ M thuộc BC sao cho BM = MC, D thuộc AC, tam giác BDA cân, tam giác BDC cân",
    say`
      (?:(?:đoạn|đường|tia)(?: thẳng)? )?${run("line", 2)} (?:chia|cắt) tam giác ${run("corners", 3)} (?:thành|ra|làm) (?:hai|2) (?:phần|tam giác|mảnh)
        (?: nhỏ)?${said("equal", "(?: (?:có )?diện tích bằng nhau| bằng nhau về diện tích)?")}${said("kind", "(?: (?:đều )?(?:vuông cân|cân|vuông)(?= ?(?:[.,;]|$| và )))?")}(?: là)?
    `,
    ({ line, corners, equal, kind, end, text }, whole) => {
      // Inside this callback the name all means the triangle's corners and hides the imported
      // helper. For AM in ABC the two lists are A, M and A, B, C.
      const [ends, all] = [namesIn(line), namesIn(corners)];
      // The foot is the end of the line that is no corner, M for AM. There is none if the line is
      // itself a side.
      const foot = ends.find((name) => !all.includes(name));
      // The corners the line misses are the ends of the side it meets: B and C for AM. A third one
      // left over means that the line passes through no corner at all.
      const [one, other, more] = all.filter((name) => !ends.includes(name));
      // Only a line from one corner to the opposite side can be told as "M thuộc BC". A side such
      // as AB has no foot, and DE in ABC leaves all three corners over, so both keep their
      // wording.
      if (!foot || !one || !other || more) return text;
      // Two capitals straight after the match show that the text goes on to name the parts, as in
      // "thành hai tam giác ABM và ACM".
      const isNamed = /^ ?[A-Z]{2}/u.test(whole.slice(end));
      // Each half is the line plus one missed corner: BD in ABC gives BDA and BDC. The word "đều"
      // is dropped because each triangle now gets its own statement.
      const halves = [one, other].map((corner) => `, tam giác ${line}${corner}${kind.replace(" đều", "")}`);
      // A stated kind is spelled out for both halves, which names them as well: "D thuộc AC, tam
      // giác BDA cân, tam giác BDC cân". This returns before equal areas are considered.
      if (kind) return `${foot} thuộc ${one}${other}${halves.join("")}`;
      // Both halves have the same height from the shared corner, so equal areas mean equal bases:
      // AM gives "M thuộc BC sao cho BM = MC". The match has swallowed "hai tam giác", so the
      // words are put back when names follow, which would otherwise hang loose.
      return `${foot} thuộc ${one}${other}${equal && ` sao cho ${one}${foot} = ${foot}${other}`}${isNamed ? ", hai tam giác" : ""}`;
    },
  ),
  repair(
    "tam giác ABM có diện tích gấp đôi tam giác ACM → tam giác ABM có diện tích gấp đôi diện tích tam giác ACM",
    say`
      (?<=${said("what", "diện tích|chu vi")} (?:[^.;,A-Z]{0,20}(?:tam|tứ) giác ${run("one", 3, 4)} )?(?:gấp|bằng|lớn hơn|nhỏ hơn|kém|hơn)${END}[^.;,A-Z]{0,15} )
        (?<!(?:diện tích|chu vi) )(?=(?:tam|tứ) giác ${LABEL}${LABEL})
    `,
    ({ what }) => `${what.toLowerCase()} `,
  ),
  repair(
    "so sánh OB + OC → so sánh OB, OC",
    say`(?<=so sánh [^.;=]{0,40}${LABEL}${LABEL}) ?[+−-] ?(?=${LABEL}${LABEL}${END}(?![^.;]*=))`,
    ", ",
  ),
  repair(
    "D là điểm di động trên cạnh BC → D thuộc cạnh BC",
    say`
      (?<=${LABEL} )là (?:một )?điểm (?:(?:bất k[ìỳ]|di động|thay đổi|chuyển động|t[uù][ỳy] ý) )?(?:nằm )?
        (?:trên|thuộc)${END}(?! bờ)
    `,
    "thuộc",
  ),
  // Nothing else tells of the right angle.
  repair(
    "hai cạnh góc vuông AB = 5 cm và AC = 12 cm → AB vuông góc với AC, AB = 5 cm và AC = 12 cm",
    say`(?:hai )?cạnh góc vuông (?=${run("one", 2)} ?= ?[^=;]{1,20}?(?:,|và) ${run("other", 2)} ?=)`,
    ({ one, other, text }, whole) =>
      /vuông(?: cân)? (?:[A-Z]{3}|tại|ở|đỉnh)|tam giác vuông|90 ?°/u.test(whole)
        ? text
        : `${one} vuông góc với ${other}, `,
  ),
  repair(
    "cạnh dài nhất là BC → BC là cạnh dài nhất",
    say`
      (?:có )?${said("role", "(?:đường chéo|cạnh(?: góc vuông)?) (?:dài|lớn|ngắn|nhỏ|bé)(?: (?:nhất|hơn))?")} là ${run("line", 2)}
        (?=${named("size", "(?: ?= ?\\d)?")})
    `,
    ({ role, line, size }) => `${line} là ${role.toLowerCase()}${size && `, ${line}`}`,
  ),
  repair(
    "vẽ các tam giác ABM, ACN vuông cân lần lượt tại B, C → vẽ tam giác ABM vuông cân tại B và tam giác ACN vuông cân tại C",
    say`
      (?:các |hai )?tam giác ${run("one", 3)}(?:,| và) ${run("two", 3)} (?:cùng )?
        ${said("how", "vuông cân|vuông|cân")} (?:lần lượt )?(?:tại|ở) ${named("A", LABEL)}(?:,| và) ${named("B", LABEL)}
        ${END}
    `,
    ({ one, two, how, A, B }) => `tam giác ${one} ${how} tại ${A} và tam giác ${two} ${how} tại ${B}`,
  ),
  repair(
    "hình bình hành ABCD có AC là đường chéo lớn → hình bình hành ABCD có AC > BD",
    say`(?<=${run("corners", 4)} (?:có |với )?)${run("line", 2)} là đường chéo ${said("how", "lớn|dài|nhỏ|ngắn")}(?: hơn)?${END}`,
    ({ corners, line, how }) => {
      // The other diagonal joins the corners that this one misses: AC in ABCD leaves B and D.
      const rest = namesIn(corners).filter((corner) => !namesIn(line).includes(corner));
      // "lớn" and "dài" give the greater sign, "nhỏ" and "ngắn" the lesser, so "AC là đường chéo
      // lớn" becomes AC > BD.
      return `${line} ${/^[ld]/iu.test(how) ? ">" : "<"} ${rest.join("")}`;
    },
  ),
  repair(
    "đường chéo AC = 10 cm, nó tạo với AB góc 30° → đường chéo AC = 10 cm, AC tạo với AB góc 30°",
    say`
      (?<=${run("line", 2)} ?= ?\d[\d.,√]{0,6}(?: ?[cdk]?m)?,? (?:(?:và|mà|còn) )?)nó
        (?= (?:cũng )?(?:tạo|hợp|cách|chia|cắt|vuông góc|song song|đi qua|tiếp xúc|gấp)${END})
    `,
    ({ line }) => line,
  ),
  repair(
    "đường chéo AC dài 10 cm, BD ngắn hơn nó 4 cm → đường chéo AC dài 10 cm, BD ngắn hơn AC 4 cm",
    say`
      (?<=${run("line", 2)} (?:= ?|dài |bằng )\d[^.;A-Z]{0,12}(?:,| và|, còn) [^.;,A-Z\d]{0,15}${LABEL}${LABEL} [^.;,A-Z\d]{0,12}hơn )nó
        (?= \d)
    `,
    ({ line }) => line,
  ),
  repair(
    "vẽ hình vuông ABDE trên cạnh huyền AB → vẽ hình vuông ABDE",
    say`
      (?<=vẽ (?:[^.;]{0,80} )?(?:hình vuông|tam giác đều|hình chữ nhật) ${run("corners", 3, 4)}) (?:trên|có) cạnh (?:huyền )?
        ${run("side", 2)}(?! ?=| (?:nằm|thuộc|trên|nhận|là|song|vuông|ở|lấy|dài|bằng)${END})
    `,
    ({ corners, side, text }) => (namesIn(side).every((end) => namesIn(corners).includes(end)) ? "" : text),
  ),
  repair(
    "Hình diều ABCD có AB = AD và CB = CD → tứ giác ABCD có AB = AD và CB = CD",
    say`(?:(?:là|tức là|gọi là) (?:một )?)?\(?hình (?:cái )?diều\)?`,
    ({ text }, whole) =>
      all(phrase`[A-Z]{2}~=~[A-Z]{2}`, whole).length < 2 ? text : /^hình/iu.test(text) ? "tứ giác" : "",
  ),
  repair(
    "các tam giác vuông cân tại A là ABD và ACE, các tam giác vuông cân BCM và BDN tại B " +
      "→ các tam giác ABD và ACE vuông cân tại A, các tam giác BCM và BDN vuông cân tại B",
    say`
      (?<=tam giác )(?:
          ${named("how", `(?:vuông cân|vuông|cân) tại ${LABEL}`)}(?: là| gồm|:) ${TWO_TRIANGLES}
          |${named("how", "vuông cân|vuông|cân")} ${TWO_TRIANGLES}(?= (?:lần lượt )?(?:tại|ở) ${LABEL}${END})
        )
    `,
    ({ how, corners }) => `${corners} ${how}`,
  ),
  repair(
    "hai tam giác vuông cân ABD vuông tại B và ACE vuông tại C → hai tam giác vuông cân ABD vuông cân tại B và ACE vuông cân tại C",
    say`(?<=(?:hai|các) tam giác vuông cân [^.;]{0,40}${run("corners", 3)}) vuông (?=(?:tại|ở) )`,
    " vuông cân ",
  ),
  repair(
    "hai tam giác vuông ABC (vuông tại A) và DEF (vuông tại D) → hai tam giác ABC vuông tại A và DEF vuông tại D",
    say`
      (?<=tam giác )(?:vuông cân|vuông|cân) (?=(?:${LABEL}){3} \((?:vuông|cân))
      |(?<=(?:${LABEL}){3}) \(${named("how", `(?:vuông cân|vuông|cân) (?:tại|ở) ${LABEL}`)}\)
    `,
    ({ how }) => how && ` ${how}`,
  ),
  repair(
    "lục giác đều ABCDEF. Vẽ ba đường chéo chính và gọi O là giao điểm của chúng → lục giác đều ABCDEF. Vẽ các đường chéo AD, BE và CF cắt nhau tại O",
    say`
      (?<=lục giác(?: đều)? ${run("corners", 6)}[^]{0,160})(?:(?:các|ba|những) )?đường chéo chính${END}
        (?:(?: cắt nhau (?:tại|ở) |,? (?:và |rồi )?gọi )${named("point", LABEL)}(?: là giao điểm(?: của (?:chúng|ba đường (?:đó|này|ấy)))?)?)?
    `,
    ({ corners, point }) => {
      // A main diagonal joins opposite corners, which stand three places apart in the name: A with
      // D, B with E, C with F. The name must therefore run round the hexagon in order.
      const [a, b, c, d, e, f] = namesIn(corners);
      // The meeting point is added only if the text names one, since the part of the pattern that
      // catches it is optional.
      return `các đường chéo ${a}${d}, ${b}${e} và ${c}${f}${point && ` cắt nhau tại ${point}`}`;
    },
  ),
  repair(
    "đường trung bình song song với BC là MN → đường trung bình MN song song với BC",
    say`
      (?<=đường trung bình)${named("of", "(?: của [^.;,]{3,25}?)?")} song song với (?:cạnh )?${run("side", 2)} là (?:đoạn )?
        ${run("line", 2)}
    `,
    ({ of, side, line }) => ` ${line}${of} song song với ${side}`,
  ),
  repair(
    "cạnh huyền LM 13 cm → cạnh huyền LM = 13 cm",
    say`(?<=(?:cạnh (?:huyền|đáy|bên)|đường (?:cao|chéo|kính)|trung tuyến|dây) ${LABEL}${LABEL}) (?=\d[\d,]* ?[cdk]?m${END})`,
    " = ",
  ),
  repair(
    "Tam giác ABC đồng dạng với tam giác DEF. Biết hiệu chu vi hai tam giác là 14 cm. → Tam giác ABC đồng dạng với tam giác DEF.",
    say`(?<=đồng dạng[^;]{3,120})[.;,] (?:biết |có )?(?:tổng|hiệu) (?:các |hai )?chu vi (?:của )?(?:hai tam giác|chúng)(?: (?:đó|này|ấy|trên))? (?:là|bằng) \d[\d,]* ?[cd]?m${END}`,
  ),
  repair(
    "hình bình hành EFGH có hai cạnh liên tiếp dài 6 cm và 9 cm → hình bình hành EFGH có EF = 6 cm và FG = 9 cm",
    say`
      (?<=hình (?:bình hành|chữ nhật) ${run("corners", 4)},? (?:có |với )?)(?:độ dài )?hai cạnh (?:liên tiếp|kề(?: nhau)?|liền kề)
        (?: (?:lần lượt|có độ dài|dài|là|bằng))* ${named("one", "\\d[\\d,]*(?: ?[cdk]?m)?")} và (?=\d)
    `,
    ({ corners, one }) => {
      // Sides that share a corner are neighbours in the name, so EFGH gives EF and FG.
      const [a, b, c] = namesIn(corners);
      // This ends in an equals sign because the second size was only looked at and still follows
      // in the text: "EF = 6 cm và FG = " runs on into "9 cm".
      return `${a}${b} = ${one} và ${b}${c} = `;
    },
  ),
  repair(
    "lục giác đều ABCDEF. Gọi O là tâm của lục giác → lục giác đều ABCDEF. Gọi O là tâm của lục giác đều ABCDEF",
    say`
      (?<=${said("K", "(?:tam|lục|ngũ|bát) giác")} đều ${run("corners", 3, 8)}[^]{0,120} tâm (?:${LABEL} )?(?:của )?)\k<K>
        (?: (?:đều|này|đó|ấy))*${END}(?!(?: đều)? ?[A-Z])
    `,
    ({ K, corners }) => `${K} đều ${corners}`,
  ),
  {
    example: "Cho tam giác ABC có a = 13, b = 14 (với a = BC, b = CA) → Cho tam giác ABC có BC = 13, CA = 14",
    // Legends are found once in the original text, but each is worked into the result of the one
    // before it, so several legends in one text add up.
    apply: (text) =>
      all(LETTERED, text).reduce((told, { text: legend, letters }) => {
        // The legend is split into pairs of letter and side: "a = BC, b = CA" gives a with BC and
        // b with CA.
        const sides = [...letters.matchAll(/([a-z])\s*=\s*([A-Z]['\d]?[A-Z]['\d]?)/gu)];
        // A digit must follow the equals sign, so the legend's own "a = BC" does not count as a
        // size.
        const isSized = ([, letter]: readonly string[]) => SIZED_BY(letter!).test(told);
        // All or nothing: if even one letter has no size to be rewritten, the legend stays,
        // because cutting it would leave that letter unexplained. Otherwise the legend goes first,
        // and then each letter before a size gives way to its side, turning "a = 13, b = 14" into
        // "BC = 13, CA = 14".
        return sides.every(isSized)
          ? sides.reduce(
              (so, [, letter, side]) => rewrite(so, SIZED_BY(letter!), () => side!),
              told.replace(legend, ""),
            )
          : told;
      }, text),
  },
  {
    example: "Cho tam giác ABC có a = 7, b = 5 → Cho tam giác ABC có BC = 7, CA = 5",
    // For letters without a legend the usual reading applies, each side being named after the
    // corner opposite. This has to come after the legend entry: if a and b were replaced first,
    // that entry would find no sized letters and would leave the legend standing.
    apply: (text) =>
      rewrite(text, SIDE_LETTER, ({ corners, side, text: told }) => {
        // Corners count by place, not by letter, so in a triangle MNP the side a is NP, opposite
        // the first corner.
        const [a, b, c] = namesIn(corners);
        const ends = { a: `${b}${c}`, b: `${c}${a}`, c: `${a}${b}` }[side];
        return ends ?? told;
      }),
  },
];
