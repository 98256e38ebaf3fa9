/** Other ways to say what a solid is, and what lies in it. */

import { capitalized, uncapitalized } from "../../text/first-letter";
import {
  isMentioned,
  listPointLabels,
  NAME_END,
  oppositeSideOf,
  POINT,
  splitPointLabels,
} from "../../text/labels";
import { all, cap, either, first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { FACE, PAIR } from "./solid-words";

/**
 * Reads the two parallel sides of a trapezoid into four one-letter groups: "hai đáy AD và BC"
 * gives a = A, b = D, c = B, d = C. The letters are kept apart because the repair for "cạnh bên
 * của hình thang" joins an end of one base to an end of the other. Labels with a prime or a digit
 * do not fit "[A-Z]" and are not read here.
 */
const TWO_BASES = phrase`
  đáy(?: lớn)? (?:là )?${named("a", "[A-Z]")}${named("b", "[A-Z]")}(?:,| và) (?:đáy nhỏ )?${named("c", "[A-Z]")}
    ${named("d", "[A-Z]")}${NAME_END}
`;

/**
 * A lookahead, so the value itself stays outside the match and survives the replacement. It
 * accepts a digit, the length a, a root sign or an opening bracket. Thus "cạnh = a" can become
 * "cạnh bằng a", while "cạnh = b" is left as it stands.
 */
const VALUE_STARTS = "(?=[\\da√(])";
/**
 * Wrapped in a non-capturing group so that the alternatives stay together wherever the string is
 * pasted into a larger pattern. The words with "hình" here all name four-cornered figures; the
 * corner count taken in the repair for "mặt phẳng chứa hình thoi" leans on that, so adding a
 * "hình" of another shape would break it.
 */
const FACE_WORD = "(?:(?:tam|tứ|ngũ|lục) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))";

/**
 * Finds a flat figure told together with its name. A second name is read when it follows with " và
 * ": "hai hình vuông ABCD và ABEF" gives face = ABCD and other = ABEF, and a name after a comma is
 * not taken as the second.
 */
const FLAT_FACE = phrase`${FACE_WORD} ${opt("đều|lồi|cân|vuông(?: cân)?")}${named("face", FACE)}(?: và ${named("other", FACE)})?`;

/** Words after which a length or an angle is told. */
const MEASURED_WORDS = "và|cạnh|đáy|bên|đều|cao|nhau|huyền|chéo|phẳng|lại|đoạn|khoảng|kính|sinh|dài|rộng";

/**
 * "vuông" is tried before "vuông cân", so the longer form is reached by backtracking, when a name
 * must follow directly. Where no name follows, as in "trong đó ABC là tam giác vuông cân tại A",
 * the figure stops at "tam giác vuông" and " cân tại A" goes to the traits. The words still come
 * out in a readable order: "tam giác vuông ABC cân tại A".
 */
const FIGURE_OF_PLANE = `${named("figure", `${FACE_WORD}(?: (?:đều|vuông|cân|vuông cân))?`)}` as const;

/**
 * Three wordings meet here: "(ABC), trong đó ABC là tam giác đều"; "mặt phẳng (P) chứa hình vuông
 * ABCD"; and a figure right after "⊥", "vuông góc với" or "song song với". The first fills own,
 * the other two fill held. "mặt phẳng" stands in a lookbehind so that it stays in the sentence.
 * The second wording is refused when another "chứa" follows within the same clause, since two
 * planes are then being told. The traits are matched too, so that they can move along with the
 * figure.
 */
const HELD_PLANE = phrase`
  (?:
      \(${named("own", FACE)}\)~,? trong đó ${FACE} là ${FIGURE_OF_PLANE}
      |(?:
          (?<=[Mm]ặt phẳng )(?:${named("letter", "\\([A-Zα-φ]\\)")} )?chứa(?![^.;]{1,60} chứa )
          |(?<=⊥|(?:vuông góc|song song) với)
        ) ${FIGURE_OF_PLANE} ${named("held", FACE)}
    )${named("traits", "(?: cạnh (?:bằng )?[^.;,\\s]{1,9}| (?:vuông(?: cân)?|cân) (?:tại|ở) [A-Z]| có [^.;]{3,60})?")}
`;
/** What lies in a plane is told first, and gives the plane its name. */
function nameHeldPlanes(text: string): string {
  // Takes one match, the first. The empty object makes all the fields undefined when nothing
  // matches, and the check below then hands the text back unchanged.
  const { own, letter, figure, held, traits, at, text: said } = first(HELD_PLANE, text) ?? {};
  // The two groups sit in different branches of the pattern, so at most one of them holds the
  // name.
  const face = own || held;
  if (!face || !said) return text;
  // Cuts by position rather than by searching for the words, so the same phrase told elsewhere is
  // not touched. "SA ⊥ mặt phẳng (P) chứa hình vuông ABCD" becomes "SA ⊥ mặt phẳng (ABCD)". The
  // local name hides the imported helper named within this function.
  const named = `${text.slice(0, at)}(${face})${text.slice(at! + said.length)}`;
  // Decides whether the figure still needs a sentence of its own. It needs none when it is a bare
  // "tam giác", "tứ giác" and the like without traits, and the text speaks of a solid or names a
  // flat figure elsewhere. The second test runs on the rewritten text, because in the original one
  // the phrase just removed would count as its own introduction. "hình vuông" or "tam giác đều"
  // tells something new and so gets its sentence.
  const isKnown = /giác$/u.test(figure!) && !traits && (SOLID.test(text) || FLAT_FACE.test(named));
  // The introduction goes to the very front, before anything that uses the plane. With "mặt phẳng
  // (P) chứa hình vuông ABCD cạnh a" it reads "Cho hình vuông ABCD cạnh a. ". The letter was
  // captured with its brackets, so later mentions of "(P)" turn into "(ABCD)" while a point P
  // outside brackets is left alone. Absent traits have to arrive as an empty string, or the word
  // undefined would be printed.
  return `${isKnown ? "" : `Cho ${figure} ${face}${traits}. `}${letter ? named.replaceAll(letter, `(${face})`) : named}`;
}

/**
 * Fits a solid with four corners on each side of the dot and picks the two ends of a space
 * diagonal: the first corner below and the third above. For ABCD.A'B'C'D' these are A and C'. A
 * triangular prism does not match, as it has no such diagonal. The lookbehind keeps the match from
 * starting in the middle of a longer name.
 */
const PRISM_ENDS = phrase`(?<![\p{L}'.])${POINT("from")}(?:${POINT()}){3}\.(?:${POINT()}){2}${POINT("to")}${POINT()}${NAME_END}`;

/** "về cùng một phía của (ABC)" */
const ON_ONE_SIDE = `(?:,? (?:và )?(?:(?:ở|về|nằm) )*cùng (?:một )?phía(?: (?:đối với|của|với) (?:mặt phẳng )?(?:\\([^()]{1,9}\\)|đó|ấy))?)?`;
/**
 * The plane is captured with its leading words when they are there, so "mặt phẳng (ABC)" can go
 * back into the new sentence as it was told. The group has the same name as the one in RAYS, which
 * lets a single replacement serve both wordings. "as const" keeps the literal type instead of
 * widening it to string.
 */
const RAISED =
  `(?:nửa )?(?:đường thẳng|tia) (?:cùng )?vuông góc với ${named("plane", "(?:mặt phẳng |mp~)?\\([^()]{1,9}\\)")}` as const;
/** "Gọi Bx, Cy là hai tia vuông góc với (ABC). Lấy M trên Bx, N trên Cy" */
const RAYS = `(?:(?:[Tt]rên|[Gg]ọi|[Vv]ẽ|[Cc]ác|[Hh]ai|hai|tia|nửa đường thẳng) ){0,3}
    ${named("feet", "[A-Z][x-z](?:,| và) [A-Z][x-z]")} (?:là (?:các|hai) tia )?
    (?:cùng )?vuông góc với ${named("plane", "(?:mặt phẳng |mp~)?\\([^()]{1,9}\\)")}${ON_ONE_SIDE}~[.;,]~
    ${named("tops", "(?:[Tt]rên|[Ll]ấy)(?:(?:[.,]| và)? (?:các|điểm|[Ll]ấy|lần lượt|[Tt]rên|thuộc|[A-Z][x-z]?)(?!\\p{L}))+")}` as const;
/**
 * The counting words stay outside the group: "hai điểm B và C" gives feet = "B và C". A count is
 * accepted only together with "điểm" or "đỉnh".
 */
const FEET = `(?:(?:các |hai |ba )?(?:điểm|đỉnh) )?${named("feet", listOf(POINT()))}` as const;

/**
 * The triangle may be named or told merely as the base. "tam giác ABC vuông tại A" gives face =
 * ABC and corner = A; "đáy là tam giác vuông tại B" gives corner = B and no face, and the repair
 * for "cạnh huyền" then has to find the three corners elsewhere.
 */
const RIGHT_TRIANGLE = phrase`
  (?:${named("face", `(?:${POINT()}){3}`)}\)?|đáy)${NAME_END}(?: (?:là )?(?:một )?tam giác)? vuông(?: cân)? tại (?:đỉnh )?
    ${POINT("corner")}${NAME_END}
`;
/** "góc BAC vuông", "góc BAC = 90°" */
const RIGHT_ANGLE = phrase`
  [Gg]óc ${POINT("one")}${POINT("corner")}${POINT("other")}~
    (?:(?:= |bằng |là )?90~(?:°|độ)|(?:là góc )?vuông${WORD_END})
`;
/**
 * A right triangle whose right corner is not told. The "cân" inside the lookahead is needed: for
 * "tam giác vuông cân tại A" the optional "cân" before it can be given back by backtracking, and
 * without the second one the pattern would then match although the corner is known.
 */
const NO_CORNER = phrase`tam giác vuông(?: cân)?(?! (?:cân )?(?:tại|ở) )`;
/**
 * Takes a name of three corners, with or without an apex before it: S.ABC gives ABC. The
 * lookbehind forbids a start after a letter, a prime or a dot, so S.ABCD does not yield a part of
 * its base such as BCD.
 */
const BASE_OF_SOLID = phrase`(?<![\p{L}'.])(?:${POINT()}\.)?${named("face", `(?:${POINT()}){3}`)}${NAME_END}`;

/**
 * Fits "(C) tâm O" when a base told as a circle stands shortly before it. The optional bracket
 * within the lookbehind steps over the first circle, which lets the second be found too: in "hai
 * đáy là đường tròn (C) tâm O và (C') tâm I" both pairs match. A circle that is not tied to "đáy"
 * keeps its name.
 */
const BASE_CIRCLE = phrase`
  (?<=đáy[^.;]{0,20} (?:đường|hình) tròn (?:\([^()]{1,9}\)[^.;()]{0,15} )?)\(${POINT("name")}\) (?:có )?tâm ${POINT("centre")}
    ${NAME_END}
`;
/**
 * Renames the base circles after their centres, one match at a time, passing the changed text on
 * to the next. The full phrase has to be replaced first: were "(C)" changed everywhere beforehand,
 * "(C) tâm O" would read "(O) tâm O" and no longer be found. The brackets are part of the search,
 * so renaming "(C)" leaves "(C')" alone. Without a match the text comes back as it was.
 */
const callByCentres = (text: string): string =>
  all(BASE_CIRCLE, text).reduce(
    (told, { name, centre, text: said }) =>
      told.replace(said, `(${centre})`).replaceAll(`(${name})`, `(${centre})`),
    text,
  );

/**
 * Bare "đáy" is accepted only when no capital follows; "đáy ABCD" must go through the last
 * alternative, or the name would be left behind outside the match. The preposition is captured
 * along with the plane, and the repair that uses DROPPED strips that first word: "xuống (ABC)"
 * becomes "(ABC)".
 */
const ONTO_FACE =
  "(?:với|xuống|đến|tới|lên) (?:mặt phẳng |mặt )?(?:đáy(?! [A-Z])|\\([A-Z'\\d]{1,8}\\)|đáy [A-Z'\\d]{3,8}(?!\\p{L}))";
/** "Từ A' vẽ đường vuông góc với đáy", "Đường vuông góc vẽ từ A' xuống (ABC)" */
const DROPPED = `
    (?:
        [Tt]ừ (?:đỉnh |điểm )?${POINT("from")}(?: của [^;,]{3,50}?)? vẽ (?:một )?đường (?:thẳng )?vuông góc ${named("onto", ONTO_FACE)}
        |(?:[Vv]ẽ )?(?:một )?[Đđ]ường (?:thẳng )?vuông góc (?:vẽ )?từ (?:đỉnh |điểm )?${POINT("from")}
          (?: của [^;,]{3,50}?)? ${named("onto", ONTO_FACE)}
      )` as const;
/**
 * Reads the part that says where the perpendicular lands, either through its "chân" or by "đi
 * qua". What it lands on is merely looked at, so it remains in the text right after the new "là".
 * It must be a single point, a centre, a midpoint or an intersection: in "đi qua AB" the A is
 * followed by another capital and the match fails, because an edge is not a foot.
 */
const ENDS_IN =
  "(?:" +
  "(?:~,| thì|~, thì| và|~, và| có)(?: có)? chân (?:(?:của )?(?:nó|đường (?:thẳng )?(?:vuông góc|này|đó|ấy)(?: (?:này|đó|ấy))?) )?" +
  "(?:" +
  "(?:chính |lại )?là" +
  "|trùng (?:với|vào)" +
  "|nằm (?:ở|tại)" +
  "|rơi (?:đúng )?vào" +
  ")" +
  "|(?:~,| thì){0,2} (?:nó )?(?:đi )?qua" +
  ") (?=(?:điểm )?[A-Z](?!\\p{L}|['\\d]?[A-Z])|(?:trọng |trực )?tâm|(?:trung|giao) điểm)";

/**
 * Supplies the two names that "chúng" or "hai tam giác đó" points back to in the repair about
 * centroids and orthocentres.
 */
const BOTH_TRIANGLES = phrase`[Hh]ai tam giác ${named("one", FACE)} và (?:tam giác )?${named("other", FACE)}`;
/**
 * Takes one point directly before a dot and three to six plain capitals: S.ABC gives S. A prism
 * such as ABC.DEF gives nothing, since the lookbehind refuses to start at the C. A base written
 * with primes does not match either.
 */
const APEX_OF = phrase`(?<![\p{L}'])${POINT("apex")}\.[A-Z]{3,6}(?![\p{L}'])`;

/** "chóp nón", "đỉnh mũ" */
const OF_CONE = "(?:(?:cái|chiếc) )?(?:hình nón|nón|phễu|mũ|lều)(?!\\p{L})";

/** "tan α = 2", "α = β" */
const SIZE_OF_ANGLE = /(?<!²)[α-ω] ?(?:=|bằng|là)/u;
/**
 * Allows up to 30 characters between "chóp" and the name, for words like "tứ giác đều", but no
 * full stop, comma or semicolon, so the name belongs to the same phrase. The group keeps the dot:
 * "S.ABCD".
 */
const PYRAMID_TOLD = phrase`chóp[^.;,]{0,30} ${named("corners", `${POINT()}\\.(?:${POINT()}){3,6}`)}${NAME_END}`;
/**
 * Needs exactly four corners after the words, so a tetrahedron told without its name gives no
 * match.
 */
const TETRAHEDRON = phrase`[Tt]ứ diện(?: đều)? ${named("corners", `(?:${POINT()}){4}`)}${NAME_END}`;

/**
 * The rewriting rules, each with an example of the wording before and after. A replacement is a
 * fixed string or a function of the named groups and the whole text; where none is given the
 * matched words are dropped, as with "Huế" after "nón". A function that lacks what it needs
 * returns the matched text, which leaves the wording unchanged. Mind the order when moving
 * entries: the rule that turns "chóp" into "đỉnh" stands before the one that looks for "từ đỉnh T
 * đến vành", so the first can prepare text for the second.
 */
export const SYNONYMS: readonly Repair[] = [
  repair(
    "Cho hình chóp tam giác đều S.ABC có các mặt bên là tam giác vuông cân → Cho hình chóp tam giác đều S.ABC có các mặt bên là tam giác vuông cân tại S",
    phrase`(?<=đều ${POINT("tip")}\.[A-Z]{3} [^.;]{0,30}mặt bên (?:đều )?là (?:các |những )?tam giác vuông cân)(?! tại)`,
    ({ tip }) => ` tại ${tip}`,
  ),
  repair(
    "Cho góc nhị diện cạnh d có số đo 60°. Trong hai mặt vẽ AC, BD → Cho góc nhị diện [P, d, Q] có số đo 60°. Lấy C trong (P), D trong (Q) sao cho AC, BD",
    phrase`
      (?<=nhị diện )cạnh ${named("edge", "[a-zΔ]")}(?= (?:có số đo|bằng|là) [^]*[.;] Trong hai mặt[^.;]{0,30} vẽ )
      |(?<=nhị diện [^]*[.;] )Trong hai mặt(?: phẳng)?(?: (?:đó|này|ấy|của nhị diện))?,? (?:lần lượt )?vẽ (?=[A-Z]${POINT("one")}(?:,| và) [A-Z]${POINT("other")}${NAME_END})
    `,
    ({ edge, one, other }) =>
      edge ? `[P, ${edge}, Q]` : `Lấy ${one} trong (P), ${other} trong (Q) sao cho `,
  ),
  repair(
    "Trong mặt phẳng (P) cho hình vuông ABCD, Ax là tia vuông góc với (P) → Trong mặt phẳng (P) cho hình vuông ABCD. Ax là tia vuông góc với (P)",
    phrase`
      (?<=[Tt]rong (?:mặt phẳng|mp) ${named("plane", "\\([^()]{1,3}\\)")},? cho [^.;,]{5,60}),~(?:và )?
        (?=[^.;,]{0,20}(?:,[^.;,]{1,20})?(?: là)? (?:(?:hai|các|một|nửa|cùng|tia|đường thẳng) )*vuông góc với (?:mặt phẳng |mp )?\k<plane>)
    `,
    ". ",
  ),
  repair(
    "Chiếc nón lá của bà có vành là đường tròn → Hình nón có vành là đường tròn",
    phrase`
      (?<!\p{L}|(?:[Hh]ình|[Kk]hối|[Mm]ặt) )${named("lead", "(?:[Cc]hiếc |[Cc]ái )?")}${named("word", "[Nn]ón")}
        (?: lá)?(?: của (?!hình)[^.;,=]{2,12}?)?(?= có (?:vành|đỉnh|chóp|miệng)(?!\p{L}))
    `,
    ({ lead, word }) => (/^[CN]/u.test(lead || word) ? "Hình nón" : "hình nón"),
  ),
  repair(
    "hình nón Huế có đỉnh S → hình nón có đỉnh S",
    phrase`(?<=[Nn]ón) (?:Huế|bài thơ|quai thao|sắt|giấy)(?!\p{L})`,
  ),
  repair(
    "Hình hộp chữ nhật kích thước 6 x 4 x 3 ABCD.EFGH → Hình hộp chữ nhật ABCD.EFGH có kích thước 6 x 4 x 3",
    phrase`
      (?<=(?:hộp(?: chữ nhật)?|lập phương|trụ(?: đứng)?|chóp(?: (?:tam|tứ) giác)?(?: đều)?))
        (?:,? có)? ${named("size", "(?:kích thước|cạnh(?: đáy)?|chiều cao) \\d[^.;A-Z]{0,50}?")},? ${named("name", `(?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}`)}
        ${NAME_END}
    `,
    ({ size, name }) => ` ${name} có ${size}`,
  ),
  repair(
    "Cho tứ diện ABCD. Gọi M, N, P, Q, R, S là trung điểm của các cạnh → Cho tứ diện ABCD. Gọi M, N, P, Q, R, S lần lượt là trung điểm của AB, CD, AC, BD, AD, BC",
    phrase`
      (?<=${POINT()}(?:(?:,| và) ${POINT()}){5}) (?:lần lượt )?là trung điểm (?:của )?(?:các|sáu) cạnh
        (?: của tứ diện(?: ${POINT()}{4})?| (?:đó|này))?(?! [A-Z]|\p{L})
    `,
    ({ text, at }, whole) => {
      // Searches only the text before the match, as the tetrahedron has to be introduced by then.
      // If none was named, the empty string takes the place of its corners.
      const [a, b, c, d] = splitPointLabels(first(TETRAHEDRON, whole.slice(0, at))?.corners ?? "");
      // Lists the six edges as three pairs of opposite ones: for ABCD they are AB, CD, AC, BD, AD,
      // BC. The order decides which midpoint lies where, so M and N, P and Q, R and S end up on
      // opposite edges. The lookbehind above demands six points in a row, which matches the six
      // edges.
      const edges = [a! + b, c! + d, a! + c, b! + d, a! + d, b! + c].join(", ");
      // A fourth corner implies the other three, so this one check covers them all. When it is
      // missing, the list built above is meaningless and is thrown away.
      return d ? ` lần lượt là trung điểm của ${edges}` : text;
    },
  ),
  repair(
    "Hình chóp S.ABCD. Gọi M, N, P, Q lần lượt là trọng tâm các mặt bên → Hình chóp S.ABCD. Gọi M, N, P, Q lần lượt là trọng tâm các tam giác SAB, SBC, SCD, SDA",
    phrase`
      (?<=${named("names", `${POINT()}(?:(?:,| và|, và) ${POINT()}){2,5}`)}) (?:lần lượt )?là (?:các )?trọng tâm (?:của )?(?:các|bốn|ba|tất cả các) mặt bên(?: của (?:hình|khối) chóp)?
        (?![\p{L}]| [A-Z(])
    `,
    ({ text, names, at }, whole) => {
      // Uses the last pyramid named before the match, the one nearest to "các mặt bên". Once the
      // dot is removed the apex is simply the first label: S.ABCD gives S and then A, B, C, D.
      const [apex, ...base] = splitPointLabels(
        all(PYRAMID_TOLD, whole.slice(0, at)).at(-1)?.corners.replace(".", "") ?? "",
      );
      // Joins the apex to each base corner and the next one. The remainder wraps the last corner
      // round to the first, so base ABCD gives SAB, SBC, SCD and finally SDA.
      const faces = base.map((corner, i) => `${apex}${corner}${base[(i + 1) % base.length]}`);
      // The names and the faces are matched up in order, which makes sense only when there are
      // equally many. Blank pieces are filtered out because ", và " splits twice: "M, N, và P"
      // counts as three names. Three names on a pyramid with four side faces leave the text as it
      // is.
      return apex && faces.length === names.split(/,| và/u).filter((one) => one.trim()).length
        ? ` lần lượt là trọng tâm các tam giác ${faces.join(", ")}`
        : text;
    },
  ),
  repair(
    "Gọi α, β, γ là góc giữa mặt phẳng (ABC) với các mặt (OBC), (OCA) → Tính góc giữa mặt phẳng (ABC) với các mặt (OBC), (OCA)",
    phrase`(?<=(?:^|[.;]~))(?:[Gg]ọi |[Đđ]ặt )?[α-ω](?:(?:,| và) [α-ω]){1,3} (?:lần lượt |theo thứ tự )?là (?:số đo )?(?:của )?(?:các |ba |hai )?góc (?=giữa |tạo bởi |hợp bởi )`,
    ({ text, end }, whole) => (SIZE_OF_ANGLE.test(whole.slice(end)) ? text : "Tính góc "),
  ),
  repair(
    "nửa hình cầu, tia SO cắt mặt ngoài của phần kem tại T → nửa hình cầu, tia SO cắt nửa hình cầu tại T",
    phrase`(?<=(?:cắt|gặp|trên|thuộc) )mặt (?:ngoài|cong)(?: (?:của )?(?:phần )?(?:kem|vòm|mái|nắp|chỏm))?(?= tại|~[.,;]|$)`,
    ({ text }, whole) => (/nửa (?:hình|khối|mặt) cầu/u.test(whole) ? "nửa hình cầu" : text),
  ),
  repair(
    "hình nón có chóp là S, từ chóp nón T đến vành → hình nón có đỉnh là S, từ đỉnh T đến vành",
    phrase`
      (?=${cap("chóp")}| )(?:
          ${named("word", cap("chóp"))}(?! (?:tam|tứ|ngũ|lục|đều|cụt|có đáy)${WORD_END}| ${POINT()}\.)
          |(?<=đỉnh)(?= (?:của )?${OF_CONE})
        )(?: (?:của )?${OF_CONE}(?: lá)?)?(?= |~[.,;]|$)
    `,
    // "Mặt phẳng qua đỉnh của hình nón": nobody else may tell of that cone.
    ({ word, text }, whole) =>
      (whole.match(/nón/giu) ?? []).length < (word ? 1 : 2) || /(?:hình|khối) chóp/iu.test(whole)
        ? text
        : word && (word.startsWith("C") ? "Đỉnh" : "đỉnh"),
  ),
  repair(
    "Từ đỉnh T đến vành đo được TM = 29 cm, từ đỉnh đến vành dài 29 cm → đỉnh T, TM = 29 cm, đường sinh dài 29 cm",
    phrase`
      (?:${cap("khoảng")} cách )?${cap("từ")} đỉnh ${named("tip", `(?:${POINT()} )?`)}(?:đến|tới|xuống) (?:mép|vành|viền|miệng|đường tròn|một điểm trên)
        (?: (?!đo|dài|là|bằng)\p{Ll}+){0,5}(?:,? (?:đo được|đo|dài|là|bằng|có|thì)){0,3} ${named("next", `(?=\\d|${PAIR}~=)`)}
        (?=${named("line", `(?:${PAIR}~=)?`)})
    `,
    ({ tip, line }) => `${tip && `đỉnh ${tip.trim()}, `}${line ? "" : "đường sinh dài "}`,
  ),
  repair(
    "Hai tam giác ABC và ABD có M, N là trọng tâm của chúng → Hai tam giác ABC và ABD có M, N là trọng tâm của tam giác ABC và tam giác ABD",
    phrase`(?<=tr(?:ọng|ực) tâm (?:của )?)(?:chúng|hai tam giác (?:đó|ấy|này))(?!\p{L})`,
    ({ text, at }, whole) => {
      // With several pairs of triangles told, the last one before the pronoun is meant.
      const both = all(BOTH_TRIANGLES, whole.slice(0, at)).at(-1);
      // "tam giác" is repeated before the second name, so each triangle can be read without the
      // other. If no pair was told, the pronoun stays.
      return both ? `tam giác ${both.one} và tam giác ${both.other}` : text;
    },
  ),
  repair(
    "hình chóp đều S.ABC có góc ở đỉnh của mỗi mặt bên bằng 30° → hình chóp đều S.ABC có các góc phẳng ở đỉnh S bằng 30°",
    phrase`(?:các )?góc ở đỉnh (?:của )?(?:(?:mỗi|các|một|tất cả các) )?mặt bên(?= (?:đều |cùng )?(?:=|bằng|là) )`,
    ({ text }, whole) => {
      // Looks through the whole text, not just the part before the match, so the pyramid may also
      // be named later on.
      const apex = first(APEX_OF, whole)?.apex;
      // Without a named apex there is nothing to call the corner by, and the old wording is kept.
      return apex ? `các góc phẳng ở đỉnh ${apex}` : text;
    },
  ),
  repair(
    "ba tia Sx, Sy, Sz không đồng phẳng có ba góc phẳng ở đỉnh bằng 60° → ba tia Sx, Sy, Sz đôi một tạo với nhau góc 60°",
    phrase`
      (?<=tia ${POINT()}x, ${POINT()}y, ${POINT()}z) không đồng phẳng(?:,| có|, có) (?:(?:ba|các|cả) )*góc phẳng
        (?: (?:ở|tại|đỉnh|${POINT()}))* (?:(?:đều|cùng) )*(?:bằng (?:nhau và bằng )?|là )(?=\d)
    `,
    " đôi một tạo với nhau góc ",
  ),
  repair(
    "Đáy hình trụ có tâm O, nắp hình trụ có tâm O' → Đáy có tâm O, nắp có tâm O'",
    phrase`(?<=(?:[Đđ]áy|[Nn]ắp|[Mm]iệng|[Nn]ền)(?: (?:trên|dưới|lớn|nhỏ))?) (?:của )?hình (?:trụ|nón cụt)(?= (?:có )?tâm )`,
    // Of a silo each part has a base.
    ({ text }, whole) =>
      /hình nón(?! cụt)|(?:hai|ba) hình|nón cụt.*hình trụ|hình trụ.*nón cụt/su.test(whole) ? text : "",
  ),
  repair(
    "còn thành hình nón cụt là các đường sinh PM, QN → các đường sinh PM, QN",
    phrase`
      (?:(?:còn|và) )?(?:thành|thân|sườn|mặt bên) (?:của )?(?:hình|khối) nón(?: cụt)? (?:là|gồm|có) (?=(?:(?:các|hai) )?đường sinh )
    `,
  ),
  repair(
    "Nón cụt có miệng trên bán kính 7 cm → Nón cụt có đáy trên bán kính 7 cm",
    phrase`(?:${named("upper", "M")}|(?<!\p{L})m)iệng(?= (?:trên|dưới)(?!\p{L}))`,
    ({ upper }) => (upper ? "Đáy" : "đáy"),
  ),
  repair(
    "Từ A' vẽ đường vuông góc với (ABC) thì chân đường vuông góc trùng với G → Hình chiếu của A' trên (ABC) là G",
    phrase`${DROPPED}${ENDS_IN}`,
    ({ from, onto, text }) =>
      `${/^\p{Lu}/u.test(text) ? "H" : "h"}ình chiếu của ${from} trên ${onto.replace(/^\p{L}+ /u, "")} là `,
  ),
  repair(
    "SC tạo với mặt phẳng đáy (ABC) một góc 30° → SC tạo với mặt phẳng (ABC) một góc 30°",
    phrase`(?<=[Mm]ặt phẳng) đáy(?=~\(~(?:${POINT()}){3,6}~\))`,
  ),
  repair(
    "AB = 3, AC = 4 là độ dài các cạnh của tứ diện ABCD → AB = 3, AC = 4",
    phrase`
      (?= (?:lần lượt )?là )(?<==[^.;]{1,40}) (?:lần lượt )?là (?:độ dài )?
        (?:(?:của )?(?:các|hai|ba|bốn|năm|sáu|những) )?(?:cạnh|kích thước)
        (?: (?:của|trong) (?:[^.;,=]|\.(?=[A-Z])){2,40})?(?=~(?:[.;](?![A-Z])|$))
    `,
  ),
  repair(
    "Gọi A'B'C' là đáy trên, ABC là đáy dưới của một hình lăng trụ đứng → Cho hình lăng trụ đứng ABC.A'B'C'",
    phrase`
      [Gg]ọi ${named("one", FACE)} là (?:mặt )?đáy ${named("how", "trên|dưới")}(?:,| và|, còn|, và) ${named("other", FACE)} là (?:mặt )?đáy (?:trên|dưới) của (?:một )?
        ${named("solid", "(?:hình|khối|lăng trụ)(?: (?!có |cạnh )\\p{Ll}+){1,5}")}
    `,
    ({ one, how, other, solid }) => `Cho ${solid} ${how === "trên" ? `${other}.${one}` : `${one}.${other}`}`,
  ),
  repair(
    "bát diện đều, S là đỉnh trên, T là đỉnh dưới, ở giữa là khung vuông ABCD tâm O → bát diện đều SABCDT, hình vuông ABCD tâm O",
    phrase`
      (?<=(?:tám mặt|bát diện) đều)(?: SABCDS')?,? (?:có |với )?(?:đỉnh trên (?:là )?)?${POINT("one")}
        (?: là đỉnh (?:(?:ở|phía|bên) )*trên)?(?:,| và|, còn) (?:đỉnh dưới (?:là )?)?${POINT("other")}
        (?: là đỉnh (?:(?:ở|phía|bên) )*dưới)?[^.;A-Z\d]{1,40}vuông (?=${named("base", FACE)})
    `,
    ({ one, other, base }) => ` ${one}${base}${other}, hình vuông `,
  ),
  repair(
    "12 thanh tre thanh nào cũng 30 cm → tất cả các cạnh đều bằng 30 cm",
    phrase`
      (?:mười hai|sáu|tám|chín|12|6|8|9) ${named("edge", "thanh|que|nan|cạnh|đoạn")}(?: \p{Ll}+){0,2},? \k<edge> nào (?:(?:cũng|đều|dài|bằng) )*
        (?=\d)
    `,
    "tất cả các cạnh đều bằng ",
  ),
  repair(
    "khối tám mặt đều có sáu đỉnh là E, F và bốn đỉnh của hình vuông ABCD → khối bát diện đều EABCDF",
    phrase`
      (?:tám mặt|bát diện) đều (?:có|với) (?:sáu |các )?đỉnh là ${POINT("one")}
        (?:,| và) ${POINT("other")} (?:và|cùng) (?:bốn |các )?đỉnh của hình vuông ${named("base", FACE)}
    `,
    ({ one, other, base }) => `bát diện đều ${one}${base}${other}`,
  ),
  repair(
    "hai hình chóp S.ABCD và S'.ABCD có chung đáy là hình vuông cạnh 4 → hai hình chóp S.ABCD và S'.ABCD có chung đáy ABCD. ABCD là hình vuông cạnh 4",
    phrase`(?<=\.${named("base", FACE)}) (?:có |dùng )?chung (?:mặt )?đáy (?:${FACE} )?là (?=${FACE_WORD})`,
    ({ base }) => ` có chung đáy ${base}. ${base} là `,
  ),
  repair(
    "Trong (P) có tam giác ABC → Trong (P) cho tam giác ABC",
    phrase`(?<=[Tt]rong (?:mặt phẳng |mp)?\([^()]{1,5}\) )(?:có|vẽ) (?=${FACE_WORD} (?:\p{Ll}+ )?${FACE})`,
    "cho ",
  ),
  {
    example:
      "Hình trụ có hai đáy là đường tròn (C) tâm O và (C') tâm I. Lấy B thuộc (C') → Hình trụ có hai đáy là đường tròn (O) và (I). Lấy B thuộc (I)",
    apply: callByCentres,
  },
  repair(
    "Chiều dài của lăng trụ là 5 m, lăng trụ đứng ABC.DEF dài 5 m → Cạnh bên bằng 5 m, lăng trụ đứng ABC.DEF có cạnh bên bằng 5 m",
    phrase`
      (?:
          (?:${named("upper", "C")}|(?<!\p{L})c)hiều dài (?:của )?(?:(?:hình|khối) )?lăng trụ(?: này| đó)?
          |(?<=lăng trụ(?: đứng| đều)?(?: [A-Z][A-Z'.\d]{5,16})?) (?:có )?(?:chiều )?dài
        )(?: là| bằng)? (?=\d)
    `,
    ({ upper, text }) => (text.startsWith(" ") ? " có cạnh bên bằng " : `${upper || "c"}ạnh bên bằng `),
  ),
  repair(
    "(P) cắt tứ diện theo một tứ giác. Các đỉnh còn lại của tứ giác đó nằm trên BC, CD, gọi là N, P " +
      "→ (P) cắt tứ diện theo một tứ giác, cắt BC, CD lần lượt tại N, P",
    phrase`
      (?=[.,;] (?:(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn) )?[Đđ]ỉnh )(?<= cắt (?:[^.;]|\.(?=[A-Z])){3,60})[.,;] (?:(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn) )?[Đđ]ỉnh (?:(?:còn lại|thứ tư) )?
        (?:của )?(?:(?:tam|tứ|ngũ|lục) giác|thiết diện|nó)(?: (?:này|đó|ấy))?,? (?:lần lượt )?(?:nằm trên|thuộc) (?:các cạnh )?
        ${named("edges", listOf(PAIR, 1))}${NAME_END},? (?:(?:và|lần lượt|theo thứ tự|được|gọi|đặt tên) )*là ${named("names", listOf(POINT(), 1))}
        ${NAME_END}
    `,
    ({ edges, names }) => `, cắt ${edges} lần lượt tại ${names}`,
  ),
  repair(
    "Hình nón đỉnh S nhận hình tròn tâm O làm đáy → Hình nón đỉnh S có đáy là hình tròn tâm O",
    phrase`
      (?= (?:nhận|lấy) )(?<=(?:nón|trụ)(?: [^.;,]{1,20})?) (?:nhận|lấy) ${named("base", "[^.;,]{2,50}?")} làm (?:mặt )?đáy
        (?=~(?:[.,;]|$|và|có))
    `,
    ({ base }) => ` có đáy là ${base}`,
  ),
  repair(
    "Lăng trụ ABC.DEF không phải là lăng trụ đứng: D cách đều A, B, C → Lăng trụ ABC.DEF, D cách đều A, B, C",
    phrase`~,?~không phải (?:là )?(?:(?:hình )?(?:lăng trụ|hộp) )?đứng(?:${named("more", "~:")}|(?=~[.,;]))`,
    ({ more }) => (more ? "," : ""),
  ),
  repair(
    "gấp ba bán kính → gấp ba lần bán kính",
    phrase`(?<=gấp (?:hai|ba|bốn|năm))(?= (?:(?:bán|đường) kính|chiều cao))`,
    " lần",
  ),
  repair(
    "Gò tấm tôn thành phễu, miếng bìa được cuộn lại thành nón → Cuốn tấm tôn thành phễu, miếng bìa được cuốn lại thành nón",
    phrase`(?<!\p{L})(?:${named("upper", "[GCU]")}|[gcu])(?:ò|uộn|ốn)(?= [^.;]{0,70}thành${WORD_END})`,
    ({ upper }) => (upper ? "Cuốn" : "cuốn"),
  ),
  repair(
    "Lấy hai điểm A, B lần lượt thuộc hai đường tròn (H), (K) → Lấy A thuộc đường tròn (H), B thuộc đường tròn (K)",
    phrase`
      (?:(?:(?<!\p{L})(?:[Hh]ai|các) )?điểm )?${POINT("one")}(?:,| và) ${POINT("other")} lần lượt (?:thuộc|nằm trên|trên) (?:(?:hai|các) )?đường tròn (?:tâm )?
        ${named("first", "\\(?[A-Z]['′]?\\)?")}(?:,| và) (?:đường tròn )?${named("second", "\\(?[A-Z]['′]?\\)?")}
        ${NAME_END}
    `,
    ({ one, other, first, second }) =>
      `${one} thuộc đường tròn ${first}, ${other} thuộc đường tròn ${second}`,
  ),
  repair(
    "hai đáy AD và BC. Hai cạnh bên của hình thang cắt nhau → hai đáy AD và BC. AB và DC cắt nhau",
    phrase`(?:[Hh]ai|[Cc]ác) cạnh bên của hình thang(?: (?:này|đó|ấy))?(?= )`,
    ({ text }, whole) => {
      // The bases are looked for in the whole text, since they may be told before or after the
      // legs. The empty object leaves the letters undefined when no two bases are found, and the
      // wording then stays.
      const { a, b, c, d } = first(TWO_BASES, whole) ?? {};
      return a ? `${a}${c! > d! === a > b! ? c : d} và ${b}${c! > d! === a > b! ? d : c}` : text;
    },
  ),
  repair(
    "SB là cạnh bên vuông góc với đáy. Vẽ đường vuông góc với SD. Gọi chân của đường này là K " +
      "→ SB vuông góc với đáy. Vẽ đường vuông góc với SD tại K",
    phrase`
      (?<=${PAIR}) là (?:một )?cạnh(?: bên)?(?= (?:vuông góc|bằng|dài) )
      |(?<=vuông góc (?:với|xuống|đến) (?:${PAIR}|\([A-Z]{3,4}\)))~[.,;]~(?:và |rồi )?[Gg]ọi chân (?:của )?
        (?:nó|đường(?: vuông góc)? (?:này|đó|ấy)) là ${named("foot", "[A-Z]['\\d]?")}${NAME_END}
    `,
    ({ foot }) => foot && ` tại ${foot}`,
  ),
  repair(
    "dây CD của (O') song song và bằng AB → dây CD của (O') song song với AB và CD = AB",
    phrase`
      (?= song song )(?<=${named("line", PAIR)}(?: (?:của|thuộc|trên|trong) [^.;,]{1,25})?) song song (?:với )?và bằng (?:(?:dây|cạnh|đoạn) )?
        ${named("other", PAIR)}${NAME_END}
    `,
    ({ line, other }) => ` song song với ${other} và ${line} = ${other}`,
  ),
  repair(
    "Trên các đường thẳng vuông góc với (ABC) tại B và C lấy các điểm D, E sao cho BD = a " +
      "→ Vẽ BD, CE cùng vuông góc với (ABC) và nằm cùng phía đối với (ABC) sao cho BD = a",
    phrase`${either(
      `[Tt]rên (?:(?:các|hai|ba) )?${RAISED} (?:tại|qua|từ|vẽ từ) ${FEET}${ON_ONE_SIDE}`,
      `
        (?:[Tt]ừ|[Qq]ua|[Tt]ại) ${FEET}${NAME_END},? (?:ta )?vẽ (?:(?:các|hai|ba) )?${RAISED}${ON_ONE_SIDE}~[.;,]~
          (?:và )?[Tt]rên (?:đó|chúng|các (?:đường thẳng|tia)(?: (?:đó|này|ấy))?)`,
    )},?~(?:lần lượt )?lấy (?:lần lượt )?(?:(?:các |hai |ba )?điểm )?${named("tops", listOf(POINT()))}${NAME_END}${ON_ONE_SIDE}|${RAYS}`,
    ({ plane, feet, tops, text }) => {
      // A ray is named by its foot and a small letter, so dropping x, y and z leaves the feet:
      // "Bx, Cy" becomes "B, C". Feet told as plain points pass through unchanged.
      const low = splitPointLabels(feet.replace(/[x-z]/g, ""));
      // In the wording with rays the tops come mixed with the rays they lie on. Whole ray names
      // are removed first, or their feet would be counted as tops: "Lấy M trên Bx, N trên Cy" must
      // give M and N, not B and C as well.
      const high = listPointLabels(tops.replace(/[A-Z][x-z]/g, ""));
      // Pairs foot and top by their place in the two lists: feet B, C and tops D, E give BD, CE.
      // The points therefore have to be told in the same order.
      const lines = low.map((foot, i) => foot + high[i]).join(", ");
      // With unequal counts some foot would have no partner, or a top would be lost, so the
      // sentence is kept as told.
      return low.length === high.length
        ? `Vẽ ${lines} cùng vuông góc với ${plane} và nằm cùng phía đối với ${plane}`
        : text;
    },
  ),
  repair(
    "Cho hình chóp S.ABC có đáy là tam giác vuông tại B. M là trung điểm của cạnh huyền " +
      "→ Cho hình chóp S.ABC có đáy là tam giác vuông tại B. M là trung điểm của cạnh AC",
    phrase`
      (?<=(?:trung điểm(?: ${POINT()})? (?:của )?|thuộc |trên )cạnh )huyền(?!~(?:là )?[A-Z])
        (?: của tam giác ${named("own", FACE)})?
    `,
    ({ own, text, at }, whole) => {
      // A right angle told by three letters is the surest source, so it is tried first, starting
      // from the latest before the match. If the sentence says whose hypotenuse it is, the corner
      // of the angle has to be one of that triangle's corners.
      const angle = all(RIGHT_ANGLE, whole.slice(0, at)).findLast((one) => !own || own.includes(one.corner));
      // The hypotenuse joins the two outer letters: "góc BAC = 90°" gives BC.
      if (angle) return `${angle.one}${angle.other}`;
      // Next comes the latest "vuông tại" before the match. The default keeps the corner an empty
      // string when there is none, which sends the choice below on to the triangle whose right
      // corner was not told.
      const { face, corner = "" } = all(RIGHT_TRIANGLE, whole.slice(0, at)).at(-1) ?? {};
      // When the triangle was told just as "đáy", its corners come from the first name of three
      // corners in the text. For S.ABC with "đáy là tam giác vuông tại B" they are A, B, C, and
      // the side opposite B is AC.
      const corners = splitPointLabels(face || (first(BASE_OF_SOLID, whole)?.face ?? ""));
      // "Đáy là tam giác vuông": its first corner is the right one.
      const right = corner || (NO_CORNER.test(whole.slice(0, at)) ? (corners[0] ?? "") : "");
      // If no opposite side can be found, "huyền" stays in the text.
      return oppositeSideOf(right, corners) ?? text;
    },
  ),
  repair(
    "H, K là trực tâm của các tam giác ABC và SBC, tam giác ABC nhọn và không cân → H, K là trực tâm của các tam giác ABC và SBC, biết tam giác ABC nhọn",
    phrase`
      ${named("list", ", (?=tam giác (?:[A-Z]'?){3} (?:nhọn|vuông|cân|đều|tù))(?<=tâm [^.;]{3,60} (?:[A-Z]'?){3}, )")}
      |(?<=nhọn)(?:,| và|, và) không (?:cân|vuông|đều)${WORD_END}
    `,
    ({ list }) => list && ", biết ",
  ),
  repair(
    "Hỏi khi thả hai viên bi vào cốc thì nước dâng lên bao nhiêu? → Thả hai viên bi vào cốc. Hỏi nước dâng lên bao nhiêu?",
    phrase`
      (?<=(?:^|[.;?])~)(?:[Hh]ỏi )?(?:(?:[Nn]ếu|[Kk]hi) )?
        ${named(
          "done",
          `
          (?:(?:[Nn]gười ta|[Tt]a) )?(?:[Tt]ừ [^.;?]{5,80}? )?(?:[Tt]hả|[Bb]ỏ|[Nn]húng|[Đđ]ặt|[Xx]ếp|[Cc]uốn) [^.;?]{5,200}?`,
        )}~,? thì (?=[^.;?]{3,80} bao nhiêu${WORD_END})
    `,
    ({ done }) => `${capitalized(done)}. Hỏi `,
  ),
  repair(
    "lăng trụ ABCD.A'B'C'D' có đường chéo tạo với đáy góc 45° → lăng trụ ABCD.A'B'C'D' có AC' tạo với đáy góc 45°",
    phrase`(?:(?:một|mỗi|các) )?đường chéo (?:của (?:(?:hình|khối) )?(?:lăng trụ|hộp(?: chữ nhật)?) )?(?=(?:tạo|hợp) với )`,
    ({ text, at }, whole) => {
      // The solid has to be named before its diagonal is spoken of, so only the earlier text is
      // searched.
      const { from, to } = first(PRISM_ENDS, whole.slice(0, at)) ?? {};
      // The trailing space replaces the one that the pattern took in after "đường chéo"; without
      // it the label would run into "tạo". ABCD.A'B'C'D' gives "AC' ". With no fitting solid the
      // words stay.
      return from ? `${from}${to} ` : text;
    },
  ),
  repair(
    "Trên đường thẳng vuông góc với (ABC) tại B lấy M, trên đường thẳng vuông góc với (ABC) tại C lấy N " +
      "→ Trên đường thẳng vuông góc với (ABC) tại B lấy M. Trên đường thẳng vuông góc với (ABC) tại C lấy N",
    phrase`
      (?=,? (?:và |còn )?trên )(?<= lấy [^.;]{1,60}),? (?:và |còn )?trên (?=(?:nửa )?(?:đường thẳng|tia) \p{Ll}[^.;,]{3,60} lấy )
    `,
    ". Trên ",
  ),
  repair(
    "Mặt bên ABB'A' có hai đường chéo cắt nhau tại M → Hai đường chéo của mặt bên ABB'A' cắt nhau tại M",
    phrase`
      (?<!của )${named("at", "(?:(?:Ở|Trong|Trên) )?")}
        ${named("face", `(?:${cap("mặt")}(?: bên| đáy)?|đáy|hình (?:vuông|chữ nhật)) \\(?(?:[A-Z]['′\\d]?){4}\\)?`)}
        (?: có|,)? hai đường chéo(?= cắt nhau)
    `,
    ({ at, face }) => `${at || /^M/.test(face) ? "H" : "h"}ai đường chéo của ${uncapitalized(face)}`,
  ),
  repair(
    "hai tam giác ABC (cân tại A) và DBC (cân tại D) có chung cạnh đáy BC → hai tam giác cân ABC và DBC có chung đáy BC",
    phrase`
      (?<=[Hh]ai tam giác )${named("one", "[A-Z]{3}")}~\(?cân tại [A-Z]\)?~và~(?:tam giác )?
        ${named("other", "[A-Z]{3}")}~\(?cân tại [A-Z]\)? có (?:chung (?:cạnh )?đáy|(?:cạnh )?đáy chung)
    `,
    ({ one, other }) => `cân ${one} và ${other} có chung đáy`,
  ),
  repair(
    "tứ diện ABCD có bốn mặt là các tam giác bằng nhau → tứ diện ABCD có các cạnh đối bằng nhau",
    phrase`
      (?<=[Tt]ứ diện ${FACE} có )(?:(?:bốn|các) )?mặt (?:đều )?(?:là (?:(?:các|những|bốn) )?tam giác )?
        (?=bằng nhau${WORD_END})
    `,
    "các cạnh đối ",
  ),
  repair(
    "Với điểm S bất kì trong không gian, chứng minh → Với điểm S không nằm trong mặt phẳng chứa tam giác đó, chứng minh",
    phrase`(?<=điểm ${POINT()})(?: bất k[iìỳ])? trong không gian(?=~(?:[.,;]|$))`,
    " không nằm trong mặt phẳng chứa tam giác đó",
  ),
  repair(
    "Cho năm điểm A, B, C, D, E trong đó không có bốn điểm nào đồng phẳng → Cho năm điểm A, B, C, D, E không đồng phẳng",
    phrase`
      ~,?~(?:trong đó |sao cho |mà )?không có (?:bốn|4) điểm nào (?:
          đồng phẳng
          |cùng (?:thuộc|nằm trong|nằm trên) (?:cùng )?một mặt phẳng
        )
    `,
    " không đồng phẳng",
  ),
  {
    example: "SA ⊥ mặt phẳng (P) chứa hình vuông ABCD → Cho hình vuông ABCD. SA ⊥ mặt phẳng (ABCD)",
    apply: nameHeldPlanes,
  },
  repair(
    "hai đường chéo A'C' và B'D' của hai mặt bên vuông góc với nhau → hai đường chéo A'C' và B'D' vuông góc với nhau",
    phrase`
      (?<=(?<!(?:đường kính|dây|dây cung) )${PAIR}(?: và|,) ${PAIR}) (?:của|trong) ${opt("hai|các")}
        (?:
          mặt(?: \p{Ll}{3,4})?
          |đáy
          |hình \p{Ll}{3,4}(?: \p{Ll}{4})?
          |${opt("hình|khối")}(?:tứ diện|chóp|lăng trụ|hộp)(?: (?:đó|này|ấy))?
        )(?: (?:${POINT()}){4}(?:(?: và|,) (?:${POINT()}){4})?)?
        (?= (?:(?:cắt|chéo) nhau|kéo dài|vuông góc|song song|bằng|(?:tạo|hợp) (?:với )?(?:nhau|thành|một)))
      |(?<=(?<!kính |trung đoạn )${PAIR}) (?:của|trong) (?:một )?(?:mặt (?:bên|đáy|chéo)|đáy)(?: ${FACE})?
        (?=~(?:=|(?:có độ )?dài|bằng|là \d|(?:tạo|hợp) ))
    `,
  ),
  repair(
    "Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng chứa hình thoi → Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng (ABCD)",
    phrase`
      (?<=mặt phẳng )(?:(?:chứa|của) nó|chứa hình(?= này| kia| đó| ấy)|(?:(?:chứa|của) )?${FACE_WORD})
        (?:${named("own", ` ${FACE}`)}|(?: (?:đó|ấy|này|đã cho|kia))?(?! [A-Z]))
    `,
    ({ own, text, at }, whole) => {
      // Tells how many corners the plane's figure must have: three for "tam giác", four for "tứ
      // giác" and the figures with "hình". Zero means that any count will do, as with "mặt phẳng
      // chứa nó", and also for "ngũ giác" and "lục giác".
      const count = /tam/u.test(text) ? 3 : /tứ|hình/u.test(text) ? 4 : 0;
      // "hai hình vuông ABCD và ABEF, mặt phẳng chứa hình vuông này vuông góc với mặt phẳng chứa hình vuông kia"
      const isOther = text.endsWith("kia");
      // Keeps one name per mention of a figure. A mention with a single name gives that name even
      // for "kia", as there is no second one to choose.
      const faces = all(FLAT_FACE, whole.slice(0, at)).map(({ face, other }) => (isOther && other) || face);
      // A name told on the spot wins; its group begins with a space, hence the trim. Otherwise the
      // nearest earlier figure with the right number of corners is taken: after "hình thoi ABCD"
      // and "tam giác SAB", the words "mặt phẳng chứa hình thoi" skip SAB and arrive at ABCD.
      const face = own.trim() || faces.findLast((one) => !count || splitPointLabels(one).length === count);
      // The brackets turn the figure's name into the name of its plane. With no figure to point
      // to, the words are left alone.
      return face ? `(${face})` : text;
    },
  ),
  repair(
    "Cho tam giác ABC. Trên tia Ax lấy đoạn AB = a, trên đường thẳng d lấy đoạn SC = a " +
      "→ Cho tam giác ABC. Trên tia Ax lấy điểm B sao cho AB = a, trên đường thẳng d lấy điểm S sao cho SC = a",
    phrase`(?<=[Tt]rên [^.;]{2,90} lấy )(?:một )?đoạn(?: thẳng)? (?=${POINT("one")}${POINT("other")}~=)`,
    ({ one, other, at }, whole) => `điểm ${isMentioned(whole.slice(0, at), one) ? other : one} sao cho `,
  ),
  repair(
    "Hình chiếu của S trên (ABC) là điểm nào? Gọi điểm ấy là H → Gọi H là hình chiếu của S trên (ABC)",
    phrase`
      (?<=(?:^|[.;?!])~)(?!\s)
        ${named(
          "place",
          `
          (?:${["hình chiếu", "chân", "tâm", "trọng tâm", "trực tâm", "trung điểm", "giao điểm", "tiếp điểm"].map(cap).join("|")}) (?:[^.;?]|\\.(?=[A-Z])){3,120}?`,
        )} (?:là (?:điểm|đỉnh) (?:nào|gì)|(?:nằm )?ở (?:đâu|vị trí nào))[^.;?]{0,20}\?~[Gg]ọi (?:\p{Ll}+ ){1,2}
        (?:đó|ấy|này) là ${POINT("name")}${NAME_END}
    `,
    ({ place, name }) => `Gọi ${name} là ${uncapitalized(place)}`,
  ),
  repair(
    "Hình nón cụt có hai đáy tâm O, I được cắt ra từ hình nón đỉnh S. → Hình nón cụt có hai đáy tâm O, I. Kéo dài các đường sinh thì chúng cắt nhau tại S.",
    phrase`
      ~(?:[.;,]~)?(?:(?:Hình|Khối) nón cụt(?: (?:này|đó|ấy|trên))? )?
        (?=[^.;,A-Z]{0,70}(?:cắt|kéo dài|phần|thuộc|lấy|bù|thêm)${WORD_END})(?:\p{L}\p{Ll}* ){1,14}(?:hình|khối) nón
        (?: (?:lớn|ban đầu|đầy đủ|to|hoàn chỉnh))?(?: có)? đỉnh (?:là )?${POINT("apex")}${NAME_END}[^.;,A-Z]*
        (?=[.;,]|$)
    `,
    ({ apex, text, at }, whole) =>
      /nón cụt/iu.test(whole.slice(0, at)) && !/nón (?:có )?đỉnh/iu.test(whole.slice(0, at))
        ? `. Kéo dài các đường sinh thì chúng cắt nhau tại ${apex}`
        : text,
  ),
  repair(
    "Đoạn nối tâm hai đáy OO' = 3 → O và O' lần lượt là tâm của hai đáy, OO' = 3",
    phrase`
      (?:${cap("đường")}|${cap("đoạn")})(?: thẳng)? nối (?:hai )?tâm (?:của )?(?:hai|2|các) (?:mặt )?đáy (?:là )?
        ${POINT("one")}${POINT("other")}${NAME_END}
    `,
    ({ one, other }) => `${one} và ${other} lần lượt là tâm của hai đáy, ${one}${other}`,
  ),
  repair(
    "tất cả các cạnh = a → tất cả các cạnh bằng a",
    phrase`
      (?<!\p{L})${named("word", MEASURED_WORDS)}(?:
          ~=~${VALUE_STARTS}
          | (?=[\da√][^\s.;,]{0,8}(?: [cd]?m)?(?:,| và)? (?:tạo|hợp) )
        )
    `,
    ({ word }) => `${word} bằng `,
  ),
];

/**
 * Declared after the function that uses it, which works because nameHeldPlanes is merely stored in
 * the list while the module loads and reads this constant when it is called. Calling it earlier at
 * the top level would throw. The words are in small letters, so a sentence opening with "Tứ diện"
 * does not count by that word.
 */
const SOLID = /(?:chóp|lăng trụ|hộp|lập phương|tứ diện)/u;
