/** Which of several points it is: the left one, the one above, the one farther off. */

import { all, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, said, say, words } from "../../text/say";
import { CORNERS, MIRROR, POINT, TOLD } from "./words";

/** "Hai đồ thị cắt nhau. Điểm có hoành độ dương là A": one of theirs */
const ONE_OF_SEVERAL = say`^(?:có (?:hoành|tung|cao) độ (?!(?:là |bằng )?-?[\d⟨])|(?:(?:nằm|ở) )?(?:bên|phía|dưới)${END})`;

/**
 * Tested without an anchor on everything that stands before the match, so one earlier mention of
 * several points, a crossing or tangents is enough. It counts only together with ONE_OF_SEVERAL:
 * when both hold, the "điểm … là A" repair hands its text back as it was. In "Hai đồ thị cắt nhau.
 * Điểm có hoành độ dương là A" the part before holds "cắt nhau" and the told part opens with "có
 * hoành độ" and no number, so nothing changes. With "có hoành độ 2" the first test fails and the
 * sentence becomes "A có hoành độ 2".
 */
const TOLD_SEVERAL = say`(?:(?:hai|các|ba) (?:giao |tiếp )?điểm|cắt nhau|tiếp tuyến|có hoành độ)${END}`;

/**
 * Either a place ("nằm bên trái", or just "trái") or a coordinate with a sign or a bare comparison
 * ("có hoành độ nhỏ hơn"). The outer group keeps the alternatives together when the string is set
 * inside a longer pattern. It stays a plain string because it is passed to `named`, twice in the
 * repair for "lần lượt là" and twice through SIDED_THING.
 */
const SIDED =
  "(?:(?:nằm |ở )?(?:bên |phía )?(?:trái|phải|trên|dưới)|có (?:hoành|tung|cao) độ (?:dương|âm|(?:nhỏ|bé|lớn) hơn))";

/** "vòi E ở bên trái" */
const SIDED_THING = <Name extends string, Side extends string>(name: Name, side: Side) =>
  `(?:\\p{Ll}{2,8} ){0,2}${named(name, LABEL)} ${named(side, SIDED)}` as const;

/** "điểm cao nhất của elip" */
const EXTREME = `${words("(?:điểm|đỉnh|vị trí|chỗ|nơi)")} (?:(?! là | nào)[^.;,⟨]){2,40} ?nhất(?:(?! là )[^.;,⟨]){0,40}`;

/** "nằm ở phía x, y, z dương", of all that is told */
export const IS_AHEAD = `${words("(?:đều )?(?:nằm|ở)(?: (?:ở|trong|về|hẳn))* (?:phía|phần|miền|vùng|góc|bên)(?: (?:không gian|có|mà|các|cả|ba|tọa độ|điểm))*")} x~,~y
  (?:~,| và)~z (?:đều |cùng )?(?:dương|không âm)(?!\\p{L})`;

/**
 * Takes "điểm", "giao điểm" and "tiếp điểm", but not "tiêu điểm" or "đỉnh". So "tại hai điểm: A ở
 * trên, B ở dưới" goes to the repair that brackets the list after a colon, while "hai tiêu điểm:
 * …" is left to the one after it, which names "tiêu điểm" and "đỉnh" itself.
 */
const ONE_POINT = words("(?:(?:giao|tiếp) )?điểm(?: chung)?");

/** Which of several points it is */
const TRAIT = "(?:(?:nằm|ở|bên|phía|trên|thuộc|∈|có|gần) [^.;,()]{2,40}?|kia|còn lại|thứ hai)";

/**
 * One name with its trait, as in "A ở trên" or "A là điểm nằm bên trái". The name must come first,
 * since the repair that lifts names out of such a list reads the first name of each piece. A trait
 * holds no comma, full stop, semicolon or bracket, so commas are left to part the points. Both
 * users repeat this after a separator once or twice, which means lists of two or three points.
 */
const TRAITED = `${LABEL} (?:là ${ONE_POINT} )?${TRAIT}`;

/**
 * Used only as what must stand right before "nhánh" in "cắt nhánh phải của (H) tại M". The repair
 * above that one wants "trên", "thuộc" or "ở" there instead, so the two do not compete for the
 * same words. Here the verb is kept, the branch gives way to the whole curve, and the side moves
 * to the point as the sign of a coordinate: left and right speak of "hoành độ", above and below of
 * "tung độ".
 */
const MEETS = words("(?:cắt|gặp|chạm|tiếp xúc với)");

/**
 * The string that opens an entry shows a wording before and after the arrow. The last argument is
 * a function of the captures, a fixed string, or absent where the matched words simply go. A
 * function may also read `text`, `at` and the whole text; returning `text` leaves the wording
 * alone, as two entries here do when the context does not bear them out. Words that must be
 * present but stay untouched sit in lookarounds, so they are not written again. Replacements such
 * as `${name && …}` need a capture that took no part to arrive as an empty string, or "undefined"
 * would be printed.
 */
export const ON_SIDES: readonly Repair[] = [
  repair(
    "hình vuông ABCD có A ⟨0⟩, B ⟨1⟩, nằm phía trên trục Ox → hình vuông ABCD có A ⟨0⟩, B ⟨1⟩. hình vuông nằm phía trên trục Ox",
    say`
      (?<=${named("kind", words("(?:tam giác|hình (?:vuông|thoi|chữ nhật|bình hành|thang))"))}
        (?: (?:đều|cân|vuông cân|vuông))? (?:${LABEL}){3,4}(?: [^.;]{0,80}⟨\d+⟩(?=,)|${END})),? (?:và )?
        (?=(?:nằm|ở) (?:phía|bên) (?:trên|dưới|trái|phải)${END})
    `,
    ({ kind }) => `. ${kind.toLowerCase()} `,
  ),
  repair(
    "bóng đèn L thấp hơn tâm của trần nhà 1 m → bóng đèn L nằm ngay dưới tâm của trần nhà và cách tâm của trần nhà 1 m",
    say`
      (?<=${LABEL} )(?:ở |nằm |treo )?${said("way", "thấp|cao")} hơn ${named("than", "[^.;,⟨\\d]{1,30}?")} (?:đúng |một đoạn )?
        (?=\d)
    `,
    ({ way, than }) => `nằm ngay ${/th/iu.test(way) ? "dưới" : "trên"} ${than} và cách ${than} `,
  ),
  repair(
    "Trên Oz, phía trên (Oxy), có một điểm cách O 2 → Trên Oz có một điểm nằm phía trên (Oxy) và cách O 2",
    say`
      (?<=^|[.;,] )${said("on", "(?:trên|trong|thuộc) [^.;,⟨]{2,30}")}, (?:nằm |ở |về )?
        ${named("side", "(?:phía|bên) [^.;,⟨]{3,40}")},? ${named("take", `(?:có|lấy|vẽ|chọn) (?:một )?điểm(?: ${LABEL}${END})?`)}
        (?: (?=\p{Ll}))?
    `,
    ({ on, side, take }) => `${on} ${take} nằm ${side} và `,
  ),
  repair(
    "tiêu điểm F1, F2, chỉ số 1 ứng với điểm bên trái → tiêu điểm F1, F2",
    say`
      [,;.]?(?: trong mỗi cặp,?)?(?: ?\(?(?:các )?(?:điểm )?(?:mang|có|với))? chỉ số 1 (?:(?:ứng với|là|chỉ|dành cho) (?:các )?(?:điểm )?)?
        (?:(?:nằm |ở )?(?:bên|phía) trái(?: trục (?:tung|Oy))?|có hoành độ (?:âm|nhỏ hơn))\)?
    `,
  ),
  repair(
    "điểm thấp hơn là A, điểm cao hơn là B; điểm nằm trên trục hoành là C, điểm nằm dưới là D " +
      "→ điểm nằm phía dưới là A, điểm nằm phía trên là B; " +
      "điểm nằm phía trên trục hoành là C, điểm nằm phía dưới là D",
    say`
      (?<=(?:điểm|cái|chỗ|đỉnh) )(?:
          (?:(?:nằm|ở) )?(?:${said("low", "thấp")}|cao) hơn
          |(?:nằm|ở) (?:trên|${said("low", "dưới")})
        )(?= (?:(?:được|ta|gọi|đặt|tên) )*là ${LABEL}${END}|~(?:[.;)]|$))
      |(?<=điểm )(?:(?:nằm|ở) )?trên
        (?= (?:trục (?:hoành|Ox)|Ox)${END}[^.;]{1,40} (?:điểm|cái) (?:(?:nằm|ở|phía|bên) ){0,3}dưới${END})
    `,
    ({ low }) => `nằm phía ${low ? "dưới" : "trên"}`,
  ),
  repair(
    "Điểm thuộc Ox và cách đều A và B là điểm P. → P thuộc Ox và cách đều A và B.",
    say`
      (?:(?<=^|[.;?!] )(?:một )?|(?<=, )một |(?<= là ${LABEL},? (?:(?:và|còn) )?)(?=điểm (?:(?! là )[^.;,]){16}))điểm ${named(
        "told",
        `
        (?:
            nằm
            |(?:ở )?chính giữa
            |thuộc
            |trên
            |cách
            |có
            |của(?= [^.;,]{1,30} (?:gần|xa|nằm|thuộc|cách|có khoảng|có (?:hoành|tung|cao) độ))
          ) (?:(?! là )[^.;?!]){3,90}?`,
      )}
        (?:,? là (?:điểm )?| (?:là điểm nào|(?:nằm )?ở đâu|có tọa độ (?:là )?bao nhiêu)\? ?(?:gọi|đặt(?: tên)?|k[íý] hiệu) (?:điểm (?:đó|ấy|này)|nó) là )
        ${named("name", LABEL)}
        (?=~(?:[.;?]|$|,(?! (?:(?:điểm|còn) )?(?:trên|thuộc) (?:(?! là | nhất)[^.;,]){1,18} là )))
    `,
    ({ told, name, text, at }, whole) =>
      ONE_OF_SEVERAL.test(told) && TOLD_SEVERAL.test(whole.slice(0, at))
        ? text
        : `${name} ${told.replace(/^của/u, "thuộc").replace(/^(?:ở )?chính/u, "nằm chính")}`,
  ),
  repair(
    "Phía trên trục Ox lấy điểm M sao cho → lấy điểm M nằm phía trên trục Ox sao cho",
    say`
      (?:(?:về|ở) )?${named("side", words("(?:phía|bên) (?:trên|dưới|trái|phải) (?:của )?"))}
        ${named("line", "(?:(?:đường thẳng|trục|đoạn|cạnh) )?(?:O[xy]|hoành|tung|[a-zΔ]|[A-Z]{2})")}${END}[,.]? (?:ta |hãy )?
        ${named("take", `${words("(?:lấy|chọn|có|vẽ) (?:một )?điểm ")}${LABEL}${END}`)}
    `,
    ({ side, line, take }) => `${take} nằm ${side.toLowerCase()}${line}`,
  ),
  repair(
    "Vẽ về phía trên AB tam giác ABC vuông cân tại C → Vẽ tam giác ABC vuông cân tại C, tam giác nằm phía trên AB",
    say`
      (?:(?:(?:về|ở) )?phía|(?:về|ở) (?:phía )?bên) ${named("where", "(?:trên|dưới|trái|phải) (?:của )?(?:(?:đường thẳng|đoạn|cạnh|trục) )?[^.;, ]{1,5}")},? (?:ta )?
        (?:vẽ )?(?:một )?${named("figure", "(?:tam giác|hình (?:vuông|thoi|bình hành|chữ nhật))")}
        ${named("told", `[^.;,]* ${LABEL}[^.;,]*`)}
    `,
    ({ where, figure, told }) => `${figure}${told}, ${figure} nằm phía ${where}`,
  ),
  repair(
    "cắt (P) tại hai điểm: A ở trên, B ở dưới. → cắt (P) tại hai điểm (A ở trên, B ở dưới).",
    say`(?<=(?:hai|ba|các) ${ONE_POINT})~:~${named("each", `${TRAITED}(?:(?:,| và| còn|, còn) ${TRAITED}){1,2}`)}(?=~(?:[.;]|$))`,
    ({ each }) => ` (${each})`,
  ),
  repair(
    "hai vòi ở hai tiêu điểm: vòi E bên trái, vòi F bên phải → hai vòi ở hai tiêu điểm (E bên trái, F bên phải)",
    say`
      (?<=(?:[Hh]ai|[Cc]ác) (?:tiêu điểm|đỉnh)${END}[^.;:,(A-Z⟨]{0,40}?)(?:~[:,](?: trong đó)?)~
        ${SIDED_THING("one", "left")}(?:,| và|, và| còn|, còn) ${SIDED_THING("other", "right")}(?=~(?:[.,;]|$))
    `,
    ({ one, left, other, right }) => ` (${one} ${left}, ${other} ${right})`,
  ),
  repair(
    "đứng ở G, điểm cao nhất của elip. M, trung điểm của AB, cách O 3 → đứng ở G là điểm cao nhất của elip. M là trung điểm của AB, M cách O 3",
    say`
      (?:(?<=(?:ở|tại|đến|tới|từ|qua) (?:(?:điểm|vị trí) )?)${named("there", LABEL)}, ${named("role", EXTREME)}(?=~(?:[.;,]|$))
        |(?<=^|[.;?] ?)(?:điểm )?${named("name", LABEL)}, ${named(
          "own",
          `
        (?:${EXTREME}|${words("(?:trung điểm|trọng tâm|trực tâm)")} (?:(?! là )[^.;,⟨]){2,40})`,
        )}, )
    `,
    ({ there, role, name, own }) => (there ? `${there} là ${role}` : `${name} là ${own}, ${name} `),
  ),
  repair("quả bóng chạm (Oxy), nằm ở phía x, y, z dương → quả bóng chạm (Oxy)", say`,? (?:và )?${IS_AHEAD}`),
  repair(
    "điểm G cao nhất trên elip, đỉnh dưới cùng của elip → điểm cao nhất G của elip, điểm thấp nhất của elip",
    say`
      (?<=điểm )${named("name", LABEL)} (?:nằm |ở )?${named("how", "cao|thấp")} nhất (?:của|(?:nằm )?trên|thuộc)${END}
      |(?:điểm|đỉnh) (?:(?:nằm|ở) )?${named("side", "trên|dưới")} cùng${END}(?= (?:[A-Z] )?(?:của|là)${END})
    `,
    ({ name, how, side }) =>
      name ? `${how} nhất ${name} của` : `điểm ${/trên/iu.test(side) ? "cao" : "thấp"} nhất`,
  ),
  repair(
    "có hai tiêu điểm (F bên trái, G bên phải) → có hai tiêu điểm F, G (F bên trái, G bên phải)",
    say`
      (?<!là (?:(?:hai|ba|các) )?)
        ${named("noun", "(?:giao|tiêu|tiếp) điểm|(?<=(?:[Hh]ai|[Bb]a|[Cc]ác) )(?:điểm(?: chung)?|đỉnh(?= (?:trên|của|thuộc) ))")}
        (?! ${LABEL}${END})${named("told", "(?:[^;().]|\\([^()]{1,4}\\)){0,120}?")}~
        (?:\(|, (?=[^.;()]* (?:bên|phía) ))${named("each", `${TRAITED}(?:(?:,| và| còn|, còn) ${TRAITED}){1,2}`)}
        (?:\)|,(?= có ))
    `,
    ({ noun, told, each }) => {
      // Where the axes are cut, their order counts.
      const axisOf = (point: string) => /O[xyz]|trục (?:hoành|tung)/.exec(point)?.[0] ?? "";
      // Cuts the list into one piece for each point. The branch for "còn" stands first so that ",
      // còn " goes as a whole; a split at ", " would leave "còn" in front of the next name. "còn
      // lại" is no separator but a trait, hence the lookahead. The sort compares the axis named in
      // each piece, so "A thuộc Oy, B thuộc Ox" comes out as B, A. Pieces without an axis compare
      // equal, and since the sort is stable, "F bên trái, G bên phải" keeps its order.
      const points = each
        .split(/,? còn (?!lại)|,? và |, /u)
        .toSorted((one, other) => axisOf(one).localeCompare(axisOf(other)));
      // "kia", "còn lại" and "thứ hai" only say that a point is the other one, which is clear once
      // its neighbour is described, so such pieces are left out of the brackets. From "A có hoành
      // độ dương, B còn lại" only the piece about A stays. The filter must not touch `points`
      // itself, because B still has to be named.
      const traits = points.filter((point) => !/(?:kia|còn lại|thứ hai)$/u.test(point)).join(", ");
      // The names go right behind the noun, then whatever was told of the points, then the traits:
      // "giao điểm của d và (P) (A ở trên, B ở dưới)" becomes "giao điểm A, B của d và (P) (A ở
      // trên, B ở dưới)". `told` brings its own leading space. Only the first name of a piece is
      // the point; a later one, like the A in "M gần A", belongs to the trait. A list that
      // followed a comma instead of a bracket ends up in brackets as well.
      return `${noun} ${points.map((point) => namesIn(point)[0]).join(", ")}${told} (${traits})`;
    },
  ),
  repair(
    "Ở góc phần tư thứ nhất có một đường tròn → đường tròn nằm trong góc phần tư thứ nhất,",
    say`
      (?:ở|trong|trên|thuộc) ${named("quadrant", "góc phần tư (?:thứ )?\\p{L}{1,4}")}(?: của [^.;,]{1,20})?,? (?:có|cho|lấy|vẽ|xét) (?:(?:một|hai) )?
        ${named("thing", `(?:đường tròn|điểm ${LABEL})`)}${END}
    `,
    ({ quadrant, thing }) => `${thing} nằm trong ${quadrant},`,
  ),
  repair(
    "C ở nửa mặt phẳng bờ AB không chứa E → C nằm khác phía với E đối với AB",
    say`
      (?:(?:nằm|ở|thuộc)(?: (?:trong|trên))? )?nửa mặt phẳng (?:có )?bờ (?:là )?${MIRROR} ${said("not", "(?:không )?")}chứa (?:điểm )?
        ${POINT}
    `,
    ({ mirror, not, point }) => `nằm ${not ? "khác" : "cùng"} phía với ${point} đối với ${mirror}`,
  ),
  repair(
    "hình chữ nhật ABCD có đỉnh dưới bên trái là A → hình chữ nhật ABCD có A nằm phía dưới C, A nằm bên trái C, A",
    say`
      (?:đỉnh|góc) (?:(?:ở|nằm|góc|phía|bên) ){0,3}(?:
          ${named("high", words("trên|dưới"))}(?:,| và)? (?:(?:ở|phía|bên) ){0,2}${named("wide", words("trái|phải"))}
          |${named("wide", words("trái|phải"))}(?:,| và)? (?:(?:ở|phía|bên) ){0,2}${named("high", words("trên|dưới"))}
        )(?: của [^.;,A-Z]{2,24}| cùng)? là (?:điểm )?${named("corner", LABEL)}${END}
    `,
    ({ high, wide, corner, text, at }, whole) => {
      // Only the text before the match is searched, so the figure must have been named by then.
      // Each entry is the list of corner names of one figure, in the order they were written, and
      // the step to the opposite corner below relies on that order. The pattern takes both "dưới
      // bên trái" and "trái phía dưới", filling the same `high` and `wide` either way.
      const names = all(CORNERS, whole.slice(0, at)).map(({ names }) => namesIn(names));
      // The nearest figure wins when several share the corner: after ABCD and then AMNP, the
      // corner A is read as one of AMNP. Figures without exactly four names are passed over, since
      // a triangle has no opposite corner, and so are those that lack this corner.
      const own = names.findLast((corners) => corners.length === 4 && corners.includes(corner));
      // Two steps round four corners lead to the opposite one, with the remainder wrapping past
      // the end: in ABCD, A at 0 gives C at 2, and D at 3 gives 5 % 4 = 1, which is B. When no
      // figure was found, the optional access stops before the index is worked out, and `across`
      // is undefined.
      const across = own?.[(own.indexOf(corner) + 2) % 4];
      // The opposite corner is the one to compare with because it differs both in height and in
      // side; a neighbour of a lower left corner may lie just as low or just as far left. One
      // place thus becomes two plain comparisons: "A nằm phía dưới C, A nằm bên trái C". The
      // corner is named once more at the end so that the words after the match still have their
      // subject. Without a known opposite corner the wording stays as it was.
      return across
        ? `${corner} nằm phía ${high} ${across}, ${corner} nằm bên ${wide} ${across}, ${corner}`
        : text;
    },
  ),
  repair(
    "F, G lần lượt là tiêu điểm bên trái và bên phải của (H) → F là tiêu điểm bên trái của (H), G là tiêu điểm bên phải của (H)",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự) là ${named("what", "(?:(?:hai|các) )?(?:tiêu điểm|đỉnh|giao điểm|tiếp điểm)")} ${named("first", SIDED)} và (?:(?:tiêu điểm|đỉnh|giao điểm|tiếp điểm) )?
        ${named("second", SIDED)}${named("of", "(?: (?:của|với|giữa) [^.;,]{1,60}?(?=[.;,]|$))?")}
    `,
    ({ one, other, what, first, second, of }) => {
      // `what` may bring the count along, as in "hai tiêu điểm", but each name now gets a sentence
      // of its own, where the role has to be a single one: "tiêu điểm".
      const role = what.replace(/^(?:hai|các) /iu, "");
      // The curve is told once, after the second side, yet belongs to both, so `of` is written
      // twice. It carries its leading space and may be empty, which is why nothing stands between
      // it and the side. The result feeds the next two entries: "F là tiêu điểm bên trái của (H)"
      // fits the one that makes it "có hoành độ âm của (H)", and that fits the one that turns it
      // into "của (H) có hoành độ âm". Keep the three in step when changing the wording of any of
      // them.
      return `${one} là ${role} ${first}${of}, ${other} là ${role} ${second}${of}`;
    },
  ),
  repair(
    "tiêu điểm bên phải → tiêu điểm có hoành độ dương",
    say`
      (?<=(?:tiêu điểm|đỉnh)(?: ${LABEL})? )(?:nằm |ở )?(?:(?:bên|phía) )?(?:trái|${said("right", "phải")})
        (?:
          ~(?=F\d${END})
          |~${named("name", `${LABEL}${END}`)}
          |(?=~[.,;⟨]| và| của| là|$)
        )
    `,
    ({ right, text, name }) =>
      text.endsWith(" ") ? "" : `${name && `${name} `}có hoành độ ${right ? "dương" : "âm"}`,
  ),
  repair(
    "A là đỉnh có hoành độ dương của (H) → A là đỉnh của (H) có hoành độ dương",
    say`
      (?<=(?:tiêu điểm|đỉnh|giao điểm(?: ${LABEL})?) )
        ${named(
          "sign",
          `
          có (?:hoành|tung|cao) độ (?:dương|âm|(?:lớn|nhỏ|bé) hơn)
          |(?:(?:nằm|ở) )?(?:trên|thuộc) (?:tia|nửa trục) (?:dương )?O[xy](?= của)
          |(?:nằm|ở) (?:bên |phía )?(?:ngoài|trong) (?:đường tròn(?: \\([A-Z]'?\\))?|\\([A-Z]'?\\))`,
        )} ${named("curve", "(?:của|giữa|(?:nằm )?(?:trên|thuộc) trục) [^.;,]{1,60}?")}
        (?=[.,;]|$| là )
    `,
    ({ sign, curve }) => `${curve} ${sign}`,
  ),
  repair(
    "M trên nhánh phải của (H) → M thuộc (H), có hoành độ dương",
    say`
      (?:nằm )?(?:trên|thuộc|ở) nhánh (?:bên )?${said("side", "trái|phải|trên|dưới")}${END}
        (?: của ${named("curve", "(?:nó(?!\\p{L})|hypebol(?: \\([A-Z]\\))?(?:~:?~⟨\\d+⟩)?|\\([A-Z]\\)(?:~:?~⟨\\d+⟩)?)")})?
    `,
    ({ side, curve }) =>
      `thuộc ${curve || "hypebol"}, có ${/trái|phải/i.test(side) ? "hoành" : "tung"} độ ${/phải|trên/i.test(side) ? "dương" : "âm"}`,
  ),
  repair(
    "cắt nhánh phải của (H) tại M → cắt (H) tại M có hoành độ dương",
    say`
      (?<=${MEETS} )nhánh (?:bên )?${said("side", "trái|phải|trên|dưới")}
        ${named("curve", "(?: của (?:nó(?!\\p{L})|hypebol(?: \\([A-Z]\\))?|\\([A-Z]\\))(?:~:?~⟨\\d+⟩)?)?")}~
        ${named("where", `(?:tại|ở) (?:(?:hai )?điểm )?${listOf(`${LABEL}${END}`, 1)}`)}
    `,
    ({ side, curve, where }) =>
      `${curve.replace(/^ của /u, "") || "hypebol"} ${where} có ${/trái|phải/i.test(side) ? "hoành" : "tung"} độ ${/phải|trên/i.test(side) ? "dương" : "âm"}`,
  ),
  repair(
    "hoành độ của A nhỏ hơn, ba tọa độ của I đều dương → A có hoành độ nhỏ hơn, I có tọa độ đều dương",
    say`
      ${named("what", "(?:hoành|tung|cao) độ|(?:(?:cả|các|hai|ba) ){0,2}tọa độ")} của (?:điểm )?
        ${named("point", LABEL)} (?=(?:nhỏ|bé|lớn) hơn ?[.,;)]|(?:đều|cùng|là số) )
    `,
    ({ what, point }) => `${point} có ${what.replace(/^.* (?=tọa)/iu, "").toLowerCase()} `,
  ),
  repair(
    "điểm có hoành độ 2 của (P) → điểm có hoành độ 2 và thuộc (P)",
    say`
      (?<=(?<!(?:giao|tiêu) )điểm (?:${LABEL} )?có (?:hoành|tung) độ [^.,;⟨]{1,20} )(?<!(?:nằm|và) )(?:của|trên|thuộc)
        (?= (?:parabol|elip|đồ thị|đường|\())
    `,
    "và thuộc",
  ),
  repair(
    "cách trục tung 3 đơn vị về bên phải → cách trục tung 3 đơn vị và nằm bên phải trục tung",
    say`
      (?<=cách ${named(
        "line",
        `
        (?:trục (?:tung|hoành|O[xy])|đường thẳng [a-zΔ]\\d?'?|O[xy])(?!\\p{L})`,
      )} [^.;,A-Z]{1,24}?) về ${named("side", "(?:(?:phía|bên) )+(?:trái|phải|trên|dưới)")}
        ${END}(?: (?:nó|của nó))?
    `,
    ({ line, side }) => ` và nằm ${side} ${line}`,
  ),
  repair(
    "M cách A, B và C những khoảng bằng nhau, M có khoảng cách tới A và tới B như nhau → M cách đều A, B và C, M cách đều A và B",
    say`
      (?:
          cách ${named("them", gap(80, "."))} (?:những|các|một) khoảng(?: cách)?
          |(?:có |mà )?khoảng cách (?:từ (?:nó|đó) )?(?:đến|tới) ${named("one", TOLD)} và (?:khoảng cách )?
            (?:đến |tới )?${named("other", TOLD)}
          |có khoảng cách (?:đến|tới) ${named("them", "(?:(?:cả|hai|ba|bốn|các) )+[^.;,⟨]{2,30}?")}
        )(?: đều| là)? (?:bằng|như) nhau
    `,
    ({ them, one, other }) => `cách đều ${them || `${one} và ${other}`}`,
  ),
  repair(
    "S cao hơn đáy 3, A cao hơn trục hoành 4, M ở ngay trên N và cao hơn dây 5 m " +
      "→ S cách đáy 3, A nằm phía trên trục hoành và cách trục hoành 4, M ở ngay trên N và cách N 5 m",
    say`
      (?<=(?:ngay|thẳng(?: đứng)?) (?:phía |bên )?(?:trên|dưới) ${named("what", "[^.;,⟨]{1,40}?")},? và )(?:cao|thấp) hơn (?:[^.;,⟨\d]{1,24} )?
        (?=\d)
      |${named("how", "cao|thấp")} hơn (?=(?:(?:mặt )?đáy|mặt (?:đất|sàn|phẳng [^ ]{1,6})|${named("axis", "(?:trục )?(?:hoành|Ox)")}) \d)
    `,
    ({ what, how, axis }) =>
      what
        ? `cách ${what} `
        : `${axis && `nằm phía ${/cao/iu.test(how) ? "trên" : "dưới"} ${axis} và `}cách `,
  ),
  repair(
    "M cách B xa gấp đôi cách A → M có khoảng cách đến B gấp đôi khoảng cách đến A",
    say`
      cách ${named("far", TOLD)} (?:
          (?:xa )?(?=gấp)${named("times", "gấp (?:đôi|\\p{L}+ lần|\\d+ lần)")}(?: so với)? (?:cách|đến|tới)
          |${said("more", "xa|gần")} hơn(?: (?:so với|cách|đến|tới)){0,2}
        ) (?=${LABEL}${END})
    `,
    ({ far, times, more }) =>
      `có khoảng cách đến ${far} ${times || `${/xa/iu.test(more) ? "lớn" : "nhỏ"} hơn`} khoảng cách đến `,
  ),
];
