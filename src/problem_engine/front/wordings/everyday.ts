/** What is done and seen in everyday words, as geometry: "Đi từ S xuống C được hai phần ba quãng đường thì tới N", "A cao 3 cm so với (P)". */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { SEGMENT as EDGE, NAME_END, POINT } from "../../text/labels";
import { all, first, listOf, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { sayTimes, TIMES } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

/**
 * Turns everyday or roundabout wording about solids, sight lines, drawn paths and feet of
 * perpendiculars into short geometric sentences. The patterns in EVERYDAY are built from the
 * constants before it. Where points are listed with their edges, "M trên SA, N trên SB", endsOf
 * and edgesOf take the list apart in the same order, on which "lần lượt" in the new sentence
 * depends. Some rows first check the rest of the statement and give back the matched text if the
 * new wording wouldn't hold.
 */
const PLANE = "(?:(?:mặt phẳng|mp|mặt) ?)?\\([^()]{1,6}\\)";
/**
 * The unit must not be followed by a letter: in "3 mặt" the size is 3, not "3 m".
 */
const SIZE = "\\d[\\d.,]*(?:~[cdk]?m(?!\\p{L}))?";
/**
 * The form without names, for use inside a list: a named group that repeats would keep just its
 * last value.
 */
const HIGH = `${POINT()} (?:ở độ )?cao (?:hơn )?${SIZE}`;
/**
 * Reads the list that HIGH matched once more, one point at a time: "A cao 3 cm, B cao 7 cm" gives
 * A with 3 cm, then B with 7 cm.
 */
const EACH_HIGH = phrase`${POINT("name")} (?:ở độ )?cao (?:hơn )?${named("size", SIZE)}`;
/**
 * Lines drawn from a corner, with the count and noun in front, as in "Tia phân giác" or "Các đường
 * cao". The whole phrase is captured, so that it can be said again for the second corner.
 */
const CEVIANS =
  "(?:(?:[Bb]a|[Hh]ai|[Cc]ác) )?(?:[Đđ]ường |[Tt]ia )?(?:[Tt]rung tuyến|cao|[Pp]hân giác(?: trong| ngoài)?|[Tt]rung trực|[Tt]iếp tuyến)";
/**
 * The second clause must repeat the same word through \k<of>: "của góc B …, của góc C" matches,
 * "của góc B …, từ C" doesn't.
 */
const OF_CORNER = "(?:của|tại|(?:vẽ |kẻ |hạ )?từ)";
/**
 * One to three capitals, so that "góc B", "góc ABC" and "mặt SAB" all fit.
 */
const TOLD_CORNER = `(?:(?:mặt|tam giác|góc|đỉnh|đoạn|cạnh) )?[A-Z]{1,3}${NAME_END}`;
/**
 * Required in both clauses: the second must have a verb of its own, or there is no sentence to
 * complete.
 */
const DOES = "(?:đồng quy|cắt|gặp)(?!\\p{L})";

const FEET = listOf(`${POINT()}${NAME_END}`, 1);
/**
 * The bare word or a plain tail such as "các đường vuông góc". A remark that tells more, "chân
 * đường cao kẻ từ A", doesn't match as a whole, because the repair wants the bracket or the end of
 * the sentence right after it.
 */
const FOOT = "chân(?: (?:của )?(?:(?:các|hai) )?(?:đường |đoạn )(?:vuông góc|cao))?";
/**
 * The second letter is the foot: "AE vuông góc" gives E.
 */
const DROPPED = phrase`${POINT()}${POINT("foot")} (?:⊥|vuông góc)(?!\p{L})`;

/** "M trên SA, N trên SB" */
const ON_EDGES = named("points", listOf(`${POINT()} (?:nằm )?(?:trên|thuộc) (?:cạnh )?${EDGE}`));
/**
 * Two labels side by side make an edge: "M trên SA, N trên BB'" gives "SA, BB'". A single point
 * has a space after it and is passed over.
 */
const edgesOf = (points: string): string => (points.match(/(?:[A-Z]['′\d]?){2}/gu) ?? []).join(", ");
/**
 * A point is known by the space after it: in "M trên SA, N trên SB" that holds for M and N, while
 * A stands before a comma and B at the end.
 */
const endsOf = (points: string): string[] => points.match(/[A-Z]['′\d]?(?= )/gu) ?? [];

/** Of a sector */
const BORDERS = `(?:hai |các )?bán kính(?: (?:biên|giới hạn|ngoài cùng|(?:của )?(?:hình quạt(?: tròn)?(?: (?:này|đó))?|nó))){0,2}`;
/**
 * \k<O> makes both radii start at one centre. OA and OB then give the sector AOB, with the centre
 * in the middle.
 */
const RADII = `${POINT("O")}${POINT("A")}(?:,| và) \\k<O>${POINT("B")}` as const;

/** A ray that goes through a small hole has it between its ends. */
const HOLE = phrase`(?<!\p{L})(?:lỗ|khe)(?: \p{Ll}+)? ${POINT("name")}${NAME_END}`;
/**
 * The place in the list matters: the second point is the one that is compared with the hole.
 */
const THREE_IN_ROW = phrase`(?:(?:ba|các) điểm )?${POINT("one")}, ${POINT("mid")}(?:,| và|, và) ${POINT("other")} thẳng hàng`;

/**
 * For a line drawn on past an end the choice lies in the letter told: AB "kéo dài về phía B" is
 * the ray opposite to BA, "về phía A" the one opposite to AB, and a third letter changes nothing.
 * For AA', BB' on one side of a plane, dropping each capital that another capital follows leaves
 * the far ends A', B'. Eye, near and far point are told in that order, as the line of sight passes
 * them. The rows with no replacement simply take the matched words out.
 */
export const EVERYDAY: readonly Repair[] = [
  repair(
    "hình quạt tròn bán kính 12 cm, góc ở tâm 120°. Gọi hai bán kính biên là OA và OB → hình quạt tròn AOB bán kính 12 cm, góc ở tâm 120°",
    phrase`
      hình quạt(?: tròn)?(?: tâm [A-Z](?!\p{L}))?,?${named("told", " [^;?]{3,120}?")}[.,;]~(?:[Gg]ọi )?(?:
          ${BORDERS} là ${RADII}
          |${RADII} là ${BORDERS}
        )(?=~(?:[.,;?]|$))
    `,
    ({ told, O, A, B }) => `hình quạt tròn ${A}${O}${B}${told}`,
  ),
  repair(
    "khoảng cách giữa hai mặt đáy là 8 cm → chiều cao là 8 cm",
    phrase`(?<!\p{L})khoảng cách giữa hai (?:mặt )?(?:phẳng )?đáy(?= (?:(?:là|bằng|h) ?(?:= ?)?)?\d| h ?=)`,
    "chiều cao",
  ),
  repair(
    "một cuộn giấy → một ống giấy",
    phrase`(?<=(?:một|chiếc|mỗi) )cuộn(?= (?:giấy|băng|chỉ|len|vải|dây|phim|tôn)(?!\p{L}))`,
    "ống",
  ),
  repair(
    "hai đầu ống có tâm O và I → hai đáy có tâm O và I",
    phrase`
      (?<!\p{L})hai đầu(?: (?:ống|cống|thùng|bồn|khúc gỗ))?
        (?= (?:(?:lần lượt|có|là|hai) )*(?:(?:hình|đường) tròn )?(?:có )?tâm)
    `,
    "hai đáy",
  ),
  repair(
    "tựa vào một điểm trên mép cốc → chạm mép cốc",
    phrase`(?<!\p{L})(?:chạm|tì|tựa)(?: vào)? (?:một )?điểm (?:nằm )?trên(?= (?:đường tròn|mép|vành|miệng|đáy))`,
    "chạm",
  ),
  repair(
    "Mặt cầu (tâm K, đi qua điểm E) có phương trình thế nào? → Cho mặt cầu tâm K, đi qua điểm E. Mặt cầu có phương trình thế nào?",
    phrase`
      (?:^|(?<=[.;?!]~))(?!\s)(?:Một )?
        ${named("round", "(?:[Mm]ặt|[Hh]ình|[Kk]hối) (?:cầu|nón|trụ)(?: (?:\\([A-Z]\\)|[A-Z]))?")} \(
        (?=(?:có )?(?:tâm|bán kính|đường kính|đi qua|đỉnh|chiều cao) )
        ${named("told", "(?:[^()]|\\([^()]*\\)){5,120}")}\)
    `,
    ({ round, told }) => `Cho ${uncapitalized(round)} ${told}. ${capitalized(round)}`,
  ),
  repair(
    "Cho góc tam diện vuông Oxyz, góc tam diện Sxyz có góc xSy = ySz = zSx = 60° " +
      "→ Cho ba tia Ox, Oy, Oz đôi một vuông góc, ba tia Sx, Sy, Sz không đồng phẳng, " +
      "đôi một tạo với nhau góc 60°",
    phrase`
      (?:góc )?tam diện ${named("upright", "(?:vuông )?")}${named("name", "[A-Z][a-z]{3}")}${WORD_END}
        ${named("each", "(?: (?:có|với) (?:(?:góc )?[a-z][A-Z][a-z]~=~){3}(?=\\d))?")}
    `,
    ({ upright, name: [start, x, y, z], each }) =>
      `ba tia ${start}${x}, ${start}${y}, ${start}${z} ${upright ? "đôi một vuông góc" : "không đồng phẳng"}${each && ", đôi một tạo với nhau góc "}`,
  ),
  repair(
    "ba tia chung gốc O là Ox, Oy, Oz tạo, ba tia Sx, Sy, Sz chung gốc S và đôi một vuông góc → ba tia Ox, Oy, Oz tạo, ba tia Sx, Sy, Sz đôi một vuông góc",
    phrase`
      (?<=(?:tia|đường thẳng)) (?:có )?(?:chung|cùng) gốc(?: [A-Z])?(?: là|:)?(?= [A-Z][x-z](?:,| và) )
      |(?<=[A-Z][x-z]),? (?:có )?(?:chung|cùng) gốc(?: [A-Z])?${WORD_END}(?:,?(?: và)?(?= (?:từng )?(?:đôi một|vuông góc|không đồng phẳng)))?
    `,
  ),
  repair(
    "cắt nhau tại một điểm. Gọi giao điểm này là I; cắt (P) tại một điểm khác, gọi là K, → cắt nhau tại I; cắt (P) tại K,",
    phrase`
      (?<=(?:tại|ở) )một (?:giao )?điểm(?: (?:khác|nữa|chung|duy nhất))?~[.,;]?~(?:và |ta )?[Gg]ọi (?:(?:giao )?điểm (?:này|đó|ấy) |nó )?là (?:điểm )?
        (?=${POINT()}${NAME_END}(?!~(?:,|và)~${POINT()}${NAME_END}))
    `,
  ),
  repair(
    "Vẽ AE rồi kéo dài, đường này cắt (O), cắt (O) tại đúng một điểm A → Vẽ AE cắt (O), cắt (O) tại A",
    phrase`
      (?<=${EDGE}) (?:rồi|và) kéo dài(?:,| thì)?(?: (?:(?:đường(?: thẳng)?|đoạn|tia) (?:này|đó|ấy)|nó))? (?=(?:cắt|gặp)(?!\p{L}))
      |(?<=(?:cắt|gặp|xúc) [^.;]{2,30} (?:tại|ở) )đúng một điểm (?=${POINT()}${NAME_END})
    `,
    ({ text }) => (text.startsWith(" ") ? " " : ""),
  ),
  repair(
    "hai thanh AC và BD ghép với nhau bằng một con ốc ở O → hai thanh AC và BD cắt nhau tại O",
    phrase`
      (?<=${EDGE}~(?:và|=)~${EDGE}[^.;]{0,40} )(?:(?:được )?(?:ghép|gắn|bắt|nối|đặt|xếp)(?: chéo)?|chéo) (?:với |vào )?nhau
        [^.;,A-Z\d]{0,30} (?:ở|tại) (?:(?:điểm|đinh|ốc) )?
        (?=${POINT()}${NAME_END})
    `,
    "cắt nhau tại ",
  ),
  {
    example: "đi qua lỗ nhỏ O; B, O, B' thẳng hàng → đi qua lỗ nhỏ O; O nằm giữa B và B'",
    // Works in two passes, because the hole and the three points in a row may stand in different
    // sentences. A text without a named hole is returned as it is.
    apply(text) {
      const hole = first(HOLE, text)?.name;
      return hole
        ? rewrite(text, THREE_IN_ROW, ({ one, mid, other, text: told }) =>
            mid === hole ? `${mid} nằm giữa ${one} và ${other}` : told,
          )
        : text;
    },
  },
  repair(
    "Đặt mắt tại E thì thấy đỉnh cọc D che khuất ngọn cây B → Đặt mắt tại E, E, D, B thẳng hàng",
    phrase`
      (?<=(?:mắt|nhìn|ngắm|đứng)(?!\p{L})[^.;,A-Z]{0,30} (?:tại|ở|từ) (?:điểm )?${named("eye", `[A-Z]${NAME_END}`)}[^.;,]{0,50}?),? (?:thì )?
        (?:nhìn )?thấy (?:\p{Ll}+ ){0,4}${named("near", `[A-Z]${NAME_END}`)} (?:vừa )?che (?:vừa )?(?:khít|khuất|lấp)
        (?: hẳn)? (?:\p{Ll}+ ){0,4}${named("far", `[A-Z]${NAME_END}`)}
    `,
    ({ eye, near, far }) => `, ${eye}, ${near}, ${far} thẳng hàng`,
  ),
  repair(
    "Trên mỗi cạnh đi từ S lấy một điểm cách S 3 cm: M trên SA, N trên SB → Trên SA, SB lần lượt lấy các điểm M, N sao cho SM = SN = 3 cm",
    phrase`
      [Tt]rên (?:(?:mỗi|các|hai|ba|cả|tất cả) )+cạnh[^.;:,]{0,40} (?:lấy|vẽ) (?:một )?điểm
        (?: cách (?:đỉnh )?${POINT("from")} (?:một (?:khoảng|đoạn) )?${named("size", SIZE)})?~:~${ON_EDGES}
    `,
    ({ from, size, points }) => {
      const ends = endsOf(points);
      // With S, the points M and N and the size 3 cm this gives " sao cho SM = SN = 3 cm".
      const told = size && ` sao cho ${ends.map((end) => from + end).join(" = ")} = ${size}`;
      // Edges and points come from one list, so the first point lies on the first edge: SA, SB and
      // M, N.
      return `Trên ${edgesOf(points)} lần lượt lấy các điểm ${ends.join(", ")}${told}`;
    },
  ),
  repair(
    "M, N, P là trung điểm của ba cạnh đi từ B: M trên BA, N trên BC, P trên BB' → M, N, P là trung điểm của BA, BC, BB'",
    phrase`(?<=trung điểm )(?:của )?(?:hai|ba|bốn|các) cạnh[^.;:]{0,40}~:~${ON_EDGES}`,
    ({ points }) => `của ${edgesOf(points)}`,
  ),
  repair(
    "Đi từ S xuống C được hai phần ba quãng đường là tới điểm N → Trên cạnh SC lấy điểm N sao cho SN = 2/3SC",
    phrase`
      [Đđ]i (?:dọc )?(?:từ|theo cạnh ${EDGE} từ) (?:đỉnh |điểm )?${POINT("from")} (?:xuống|đến|tới|lên|về) (?:đỉnh |điểm )?
        ${POINT("to")},? (?:được|hết|qua) (?:đúng )?${named("part", TIMES)} (?:quãng đường|đoạn đường|đường|cạnh)
        (?: (?:ấy|đó|này))?,? (?:(?:thì|là|sẽ|ta) ){0,3}(?:tới|đến|gặp|có) (?:điểm )?${POINT("name")}${NAME_END}
    `,
    ({ from, to, part, name }) =>
      `Trên cạnh ${from}${to} lấy điểm ${name} sao cho ${from}${name} = ${sayTimes(part)}${from}${to}`,
  ),
  repair(
    "điểm S mà khoảng cách từ đó đến đỉnh nào của hình vuông cũng là 9 cm → điểm S cách mỗi đỉnh của hình vuông 9 cm",
    phrase`
      (?:(?:mà|có|sao cho) )?khoảng cách từ (?:đó|nó|điểm (?:đó|này|ấy)) (?:đến|tới) (?:mỗi )?
        ${named("what", "đỉnh|cạnh")} nào${named("of", "(?: (?:của|trong) [^.;,\\d]{3,30}?)?")} (?:(?:cũng|đều|là|bằng) ){1,3}
        (?=\d)
    `,
    ({ what, of }) => `cách mỗi ${what}${of} `,
  ),
  repair(
    "Ngoài mặt phẳng (ABC) có điểm S cách A 5 cm → Lấy điểm S nằm ngoài mặt phẳng (ABC) cách A 5 cm",
    phrase`
      (?<=(?:^|[.;:]~|(?:\)|tròn [^.;,]{1,30}|lấy (?:điểm )?[A-Z]),~))(?!\s)(?:[ỞởBbPp]\p{Ll}* ){0,2}
        (?:${named("where", "[Nn]goài|[Tt]rong(?! mặt)")}) ${named(
          "plane",
          `(?:(?:nó|mặt phẳng|đường|đoạn|tam giác
          |tứ giác|hình (?:vuông|chữ|thoi|bình|thang)|góc)(?!\\p{L})|\\()[^.;,:]{0,40}?`,
        )},? (?:(?:ta )?
          (?:có|lấy|cho|vẽ) )
        (?:một )?điểm ${POINT("name")}${NAME_END}(?!,? (?:(?:và )?[A-Z]|(?:nằm )?trên|thuộc|là|trong)${WORD_END})
    `,
    ({ where, plane, name }) => `Lấy điểm ${name} nằm ${where.toLowerCase()} ${plane}`,
  ),
  repair(
    "vẽ về cùng một phía ba đoạn AA', BB' vuông góc với (ABC) và bằng 6 cm " +
      "→ vẽ ba đoạn AA', BB' vuông góc với (ABC) và bằng 6 cm, A', B' nằm cùng phía đối với (ABC)",
    phrase`
      (?<=vẽ )(?:về|ra|ở) cùng (?:một )?phía(?: của ${PLANE})? ${named(
        "told",
        `
        (?:(?:các|hai|ba|bốn) )?(?:đoạn(?: thẳng)? |tia )?${named("lines", listOf(EDGE))} (?:cùng )?vuông góc với ${named("plane", PLANE)}[^.;,]{0,40}`,
      )}
    `,
    ({ told, lines, plane }) =>
      `${told}, ${lines.replace(/[A-Z]['′\d]?(?=[A-Z])/gu, "")} nằm cùng phía đối với ${plane}`,
  ),
  repair(
    "Tia phân giác của góc B cắt AC tại D, của góc C cắt AB tại E → Tia phân giác của góc B cắt AC tại D, tia phân giác của góc C cắt AB tại E",
    phrase`
      (?<=${named("lines", CEVIANS)} ${named("of", OF_CORNER)} ${TOLD_CORNER} ${DOES}[^.;]{3,50}?(?:,| và| còn|;) )
        (?:còn )?\k<of> ${named("other", TOLD_CORNER)} (?:thì )?(?=${DOES})
    `,
    ({ lines, of, other }) => `${uncapitalized(lines)} ${of} ${other.replace("mặt ", "tam giác ")} `,
  ),
  repair(
    "Vẽ AE vuông góc với BC và AF vuông góc với CD (E, F là chân các đường vuông góc) → Vẽ AE vuông góc với BC và AF vuông góc với CD",
    phrase`
      ~[(,.;]~(?:(?:với|trong đó|gọi) )?(?:
          ${named("feet", FEET)} (?:lần lượt |theo thứ tự )?là (?:các )?${FOOT}
          |(?:các )?${FOOT} (?:lần lượt |theo thứ tự )?là (?:điểm )?${named("feet", FEET)}
        )(?:~\)|(?=~(?:[.;]|$)))
    `,
    ({ feet, text, at }, whole) => {
      // Looks at the current sentence up to the remark. If no ". " comes before it, lastIndexOf
      // gives -1 and the slice starts at 0. For "Vẽ AE vuông góc với BC và AF vuông góc với CD"
      // the feet are E and F.
      const drawn = all(DROPPED, whole.slice(whole.lastIndexOf(". ", at - 1) + 1, at)).map(
        ({ foot }) => foot,
      );
      // The remark goes only if each point in it is already the foot of a perpendicular in that
      // sentence. If one isn't, the remark tells something new and stays.
      return all(phrase`${POINT("name")}`, feet).every(({ name }) => drawn.includes(name)) ? "" : text;
    },
  ),
  repair(
    "Phân giác của góc D chia EF thành hai đoạn, điểm chia là K → Phân giác của góc D cắt EF tại K",
    phrase`
      chia ${named("side", `(?:cạnh |đoạn )?(?:${EDGE}|(?:cạnh )?(?:đối diện|huyền|đáy))`)} (?:ra )?(?:thành|làm) (?:hai|2) (?:đoạn|phần)
        (?: thẳng)?~[,;(]~(?:gọi )?điểm chia (?:(?:đó|ấy|này) )?là ${POINT("name")}${NAME_END}~\)?
    `,
    ({ side, name }) => `cắt ${side} tại ${name}`,
  ),
  repair(
    "cắt đường thẳng AB kéo dài về phía B tại D → cắt tia đối của tia BA tại D",
    phrase`
      (?<=(?:cắt|gặp|[Tt]rên|thuộc) )(?:đường thẳng |đoạn |cạnh |đường kính |dây )?${POINT("a")}${POINT("b")}
        ${NAME_END}(?: kéo dài (?:về |ra )?(?:phía )?|(?<=đường thẳng [A-Z'′\d]{2,4}),? về phía )${POINT("to")}
        ${NAME_END}
    `,
    ({ a, b, to, text }) =>
      to === b ? `tia đối của tia ${b}${a}` : to === a ? `tia đối của tia ${a}${b}` : text,
  ),
  repair(
    "T thuộc PQ kéo dài, M trên phần kéo dài của cạnh AB → T thuộc tia đối của tia QP, M trên tia đối của tia BA",
    phrase`
      (?<=(?:thuộc|[Tt]rên) )(?:
          (?:phần |đoạn )kéo dài của (?:cạnh |đoạn |dây )?${POINT("a")}${POINT("b")}${NAME_END}(?! (?:về|ra) )
          |(?:cạnh |đoạn |dây )?${POINT("a")}${POINT("b")}${NAME_END} kéo dài(?! (?:về|ra|cắt|gặp) )
        )
    `,
    ({ a, b }) => `tia đối của tia ${b}${a}`,
  ),
  repair(
    "Nối trung điểm các cạnh liên tiếp, ta được tứ giác MNPQ (M thuộc AB, N thuộc BC, P thuộc CD, " +
      "Q thuộc DA) → Gọi M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA",
    phrase`
      [Nn]ối (?:các |bốn |ba )?trung điểm [^.;(A-Z]{3,60}(?:được|thành|tạo ra) (?:một )?
        (?:tam giác|tứ giác|hình [^.;(A-Z]{3,12}) [A-Z]{3,4}~\(~${ON_EDGES}~\)
    `,
    ({ points }) => `Gọi ${endsOf(points).join(", ")} lần lượt là trung điểm của ${edgesOf(points)}`,
  ),
  repair(
    "Hai cát tuyến vẽ từ S: SAB và SCD (A nằm giữa S và B) → Vẽ hai cát tuyến SAB và SCD (A nằm giữa S và B)",
    phrase`
      (?<=^|[.;]~)(?!\s)${named("noun", "Hai (?:cát|tiếp) tuyến|Các (?:cát|tiếp) tuyến")} (?:vẽ |kẻ )?(?:từ|qua) ${POINT()}
        (?: là| gồm)?~:?~
        (?=${POINT()}${POINT()}[A-Z]?${NAME_END}~(?:,|và)~${POINT()}${POINT()}[A-Z]?${NAME_END}~[.;(])
    `,
    ({ noun }) => `Vẽ ${uncapitalized(noun)} `,
  ),
  repair(
    "Các cạnh bên AA', BB', … đều bằng 4 cm; Cạnh đáy 3 cm (nên OA cũng 3 cm) → Các cạnh bên đều bằng 4 cm; Cạnh đáy 3 cm",
    phrase`
      (?<=[Cc]ác cạnh (?:bên|đáy)) ${listOf(EDGE)}(?:,| và)? ?(?:…|\.{3})
      |~\((?:nên|do đó|vì (?:thế|vậy)|suy ra|bởi vậy) [^()]{2,60}\)
    `,
  ),
  repair(
    "có tâm đáy là O (cũng là chân đường cao) → có tâm đáy là O, O là chân đường cao",
    phrase`(?<=là ${POINT("name")})~\((?:cũng|đồng thời) là ${named("more", "[^()]{3,60}")}\)`,
    ({ name, more }) => `, ${name} là ${more}`,
  ),
  repair(
    "cùng dựng đứng trên đáy (tức là vuông góc với đáy) → cùng vuông góc với đáy",
    phrase`
      (?:nằm |dựng |đứng ){1,2}(?:thẳng )?(?:đứng )?(?:trên|lên|với) ${named("base", "(?:mặt )?đáy|\\([^()]{1,6}\\)")}
        (?:~\((?:tức|nghĩa)(?: là)? vuông góc[^()]{0,20}\))?
    `,
    ({ base, text }) => (/đứng/u.test(text) ? `vuông góc với ${base}` : text),
  ),
  repair(
    "A cao 3 cm, B cao 7 cm so với (P) → A cách (P) 3 cm, B cách (P) 7 cm",
    phrase`${named("heights", listOf(HIGH, 1))} (?:so với|trên|tính từ) ${named("plane", PLANE)}`,
    ({ heights, plane }) =>
      all(EACH_HIGH, heights)
        .map(({ name, size }) => `${name} cách ${plane} ${size}`)
        .join(", "),
  ),
];
