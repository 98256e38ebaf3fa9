/** Sizes of solids that are told in several steps, or in short. */
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { before, cap, first, listOf, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { DOTTED_NAME, FACE } from "./solid-words";

/**
 * Has no boundary at its end, so patterns add NAME_END where a longer name must not be cut short.
 */
const SEGMENT = `${POINT()}${POINT()}`;
/**
 * A length such as 2a√3 or "4,5 cm". A dot or comma belongs to it only before a digit, so the end
 * of a sentence is left alone. The closing lookahead rejects angles: in 60° the 60 stands before
 * the degree sign and the shorter 6 before a digit, so neither matches.
 */
const VALUE = "(?:[\\da√(](?:[\\da√()/]|[.,](?=\\d)){0,15}(?:~[cdm]?m)?)(?![\\p{L}\\d°]|~độ)";
/**
 * The base, or a plane in brackets of three to eight letters and primes, which A'B'C'D' just
 * fills.
 */
const PLANE = `${opt("mặt phẳng|mặt|mp")}(?:đáy(?:~\\([A-Z']{3,8}\\))?|\\([A-Z']{3,8}\\))`;
/** The edge opens a fact: in "mặt phẳng chứa AB vuông góc với …" it is not the subject. */
const OPENS =
  "(?<=(?:^|[.,;]|[Bb]iết|\\s(?:có|và|rằng|trong đó|sao cho)|(?<!góc|song|so|đối|cùng|hợp|tạo)\\svới)\\s?)";
const PAIRWISE = "(?:(?:từng )?đôi một vuông góc|vuông góc (?:với nhau )?(?:từng )?đôi một)(?: với nhau)?";
const SUBJECT =
  `${OPENS}(?<!(?<![⊥=/]~|(?:(?:góc|song|so|tạo|hợp) với|đôi|lần|bằng) |[A-Z'])${SEGMENT}(?:,| và) )
    ${named("lead", opt("(?:(?:[Cc]ác|[Hh]ai|[Bb]a) )?(?:[Cc]ạnh(?: bên)?|[Đđ]ường (?:thẳng|chéo)|[Dd]ây(?: cung)?|[Đđ]oạn(?: thẳng)?)"))}
    ${named("subject", `${SEGMENT}${NAME_END}(?:~(?:=|,|và)~${SEGMENT}${NAME_END}){0,4}|(?:[Cc]ác )?[Cc]ạnh bên`)}` as const;
/**
 * What a first clause can say of its subject: lengths, a multiple of another edge, pairwise right
 * angles, a right angle or an angle with a plane. The last alternative is empty and holds only
 * after an equation between edges, where "SA = SB" is already the whole fact.
 */
const SAYS = `
  (?:
      (?:~=| (?:(?:đều|cùng|có độ dài|dài) )?bằng|(?<= bên))~(?:${VALUE}(?:~(?:,|và)~${VALUE}){0,2}|nhau)
      | (?:gấp|bằng) (?:[^.;,=A-Z]{1,25} )?(?:${SEGMENT}|cạnh đáy)
      | ${PAIRWISE}
      |~(?:⊥|vuông góc(?: với)?)~${PLANE}
      | (?:tạo|hợp) với ${PLANE} (?:một )?góc (?:bằng )?\\d{1,3}~°
      |(?<==~${SEGMENT})
    )`;
/** A second thing that is told of the same edges. */
const GOES_ON = `(?=(?:(?:cùng|đều|lần lượt) )?(?:${PAIRWISE}|(?:tạo|hợp) với |⊥|vuông góc |gấp |(?:có độ )?dài |bằng ))`;
/**
 * The letter a is left to VALUE; other single letters count as a size only if no letter or digit
 * follows, which keeps the first letter of a word out.
 */
const SIZED = `${SEGMENT}~=~(?:${VALUE}|[b-z](?![\\p{L}\\d]))` as const;
/**
 * The global flag makes match return the whole list of edges. match also starts from the beginning
 * each time, so sharing the pattern is no problem.
 */
const EDGES = new RegExp(SEGMENT, "gu");
/** What a ratio compares. */
const MEASURED = `(?:${SEGMENT}${NAME_END}|cạnh (?:bên|đáy)|(?:chiều|đường) cao|đường chéo)`;

const FACED = `(?:${SEGMENT}${NAME_END}|${PLANE})`;
/**
 * Takes the first two corners of either base, which form one edge of each: ABC.A'B'C' gives AB and
 * A'B'.
 */
const FRUSTUM = phrase`
  chóp cụt[^.;]{0,30} ${named("a", POINT())}${named("b", POINT())}(?:${POINT()}){1,4}\.${named("c", POINT())}
    ${named("d", POINT())}(?:${POINT()}){1,4}
`;
/**
 * Meant for comparing sizes, not for computing with them. "4,5 cm" gives 4.5 and 2a gives 2; a
 * size that starts with a letter or a root has no leading number and counts as 1. Roots after the
 * number are ignored.
 */
const leadingNumber = (size: string): number => Number.parseFloat(size.replace(",", ".")) || 1;

/**
 * The group count is filled only by a number word. It lets the rule for "Cả bốn mặt bên" check
 * that the number equals that of the solid's sides, so that "ba mặt bên" of S.ABCD is not taken
 * for all of them.
 */
const ALL =
  `(?:(?:[Tt]ất cả|[Cc]ả) )?(?:[Cc]ác|[Mm]ọi|[Mm]ỗi|${named("count", ["ba", "bốn", "năm", "sáu"].map(cap).join("|"))})` as const;
/** "SA, SB, SC, SD" of "S.ABCD". */
function sideEdgesIn(text: string): string[] {
  // Without a dotted name both lists are empty, and so is the result; countSides then falls back
  // to three.
  const [one = [], other = []] = (first(DOTTED_NAME, text)?.text ?? "").split(".").map(splitPointLabels);
  // A single label before the dot is an apex that starts every edge. With several, corners are
  // paired by place: ABC.A'B'C' gives AA', BB', CC'.
  return other.map((label, i) => `${one[one.length > 1 ? i : 0]}${label}`);
}
/** A tetrahedron has three of them. */
const countSides = (text: string): number => sideEdgesIn(text).length || 3;

const POINTS = listOf(`${POINT()}${NAME_END}`);
const ALL_SIDE_EDGES = phrase`
  ${named("lead", `(?:${named("sources", POINTS)}[^.;,]{3,60} )?`)}${named("first", "[Cc]")}ác cạnh bên(?: còn lại)?
    (?: của (?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)(?: [A-Z][A-Z'.\d]{3,16}| (?:đó|này|đã cho)(?!\p{L}))?)?
    (?! [A-Z])
    ${named("places", `(?:~(?:,~)?(?:(?:lần lượt|theo thứ tự|tương ứng|tại|ở|ta|lấy|các|ba|bốn|năm|sáu|điểm) ){1,6}${named("points", POINTS)})?`)}
`;
/** One of them for each of the points that are told in turn; those of which the text spoke last hold the others already. */
const nameSideEdges = (text: string): string =>
  rewrite(text, ALL_SIDE_EDGES, ({ lead, first, sources, places, points, at, text: told }) => {
    // Read from the full text and not from the match, because the solid is usually named well
    // before its edges are spoken of.
    const edges = sideEdgesIn(text);
    // Points told after the edges take precedence over those before them; their number says how
    // many edges are wanted.
    const count = splitPointLabels(points || sources).length;
    // Looks backwards from the match. An edge not named so far gives -1 and therefore comes last
    // in the sort below.
    const spokenOf = (edge: string) => text.lastIndexOf(edge, at);
    // The surplus edges are those mentioned latest. With S.ABCD, three points and SA named before,
    // 4 - 3 = 1 edge is known, namely SA, which leaves SB, SC, SD. toSorted works on a copy, so
    // edges keeps its order.
    const known = edges
      .toSorted((one, other) => spokenOf(other) - spokenOf(one))
      .slice(0, edges.length - count);
    // Filtering the original list keeps the order of the corners, so the points and edges match up
    // in turn. The local named hides the imported helper.
    const named = edges.filter((edge) => !known.includes(edge));
    // Needs at least two points and exactly one edge for each. Otherwise, as when no solid is
    // named or there are more points than edges, the told words are put back.
    return count > 1 && named.length === count ? `${lead}${first}ác cạnh ${named.join(", ")}${places}` : told;
  });

/**
 * Shortened statements are expanded until each fact has its own subject and value. "SA vuông góc
 * với đáy và có độ dài 2a" repeats SA before the second fact. If the edges are said to be alike,
 * the repeated subjects are joined by equals signs, so "SA, SB" becomes "SA = SB =" before the
 * value. Where one angle is told for two planes, it is used for both.
 */
export const SPELLED_OUT: readonly Repair[] = [
  repair(
    "Các cạnh bên dài bằng nhau, mỗi cạnh 5 cm → Các cạnh bên đều bằng 5 cm",
    phrase`
      (?<=cạnh(?: (?:bên|đáy))?(?: của (?:nó|hình chóp))? )(?:đều )?(?:dài )?bằng nhau(?:,| và) (?:mỗi|tất cả các) cạnh (?:(?:dài|bằng|là) ){0,2}
        (?=\d)
    `,
    "đều bằng ",
  ),
  repair(
    "OA ⊥ OB ⊥ OC ⊥ OA → OA, OB, OC đôi một vuông góc",
    phrase`(?<![A-Z'])${named("one", SEGMENT)}~⊥~${named("two", SEGMENT)}~⊥~${named("three", SEGMENT)}~⊥~\k<one>${NAME_END}`,
    ({ one, two, three }) => `${one}, ${two}, ${three} đôi một vuông góc`,
  ),
  repair(
    "góc ở đỉnh của thiết diện qua trục SAB là 120° → thiết diện qua trục là tam giác SAB, góc ở đỉnh bằng 120°",
    phrase`
      góc ở đỉnh của thiết diện qua trục (?:là )?(?:tam giác )?${named("face", `(?:${POINT()}){3}`)}${NAME_END}~
        (?:là|bằng|=)~(?=\d)
    `,
    ({ face }) => `thiết diện qua trục là tam giác ${face}, góc ở đỉnh bằng `,
  ),
  repair(
    "mặt bên SAB là tam giác đều vuông góc với đáy → mặt bên SAB là tam giác đều, vuông góc với đáy",
    phrase`(?<=là (?:một )?tam giác (?:đều|cân|(?:(?:vuông )?cân|vuông) (?:tại|ở|đỉnh) (?:đỉnh )?${POINT()})) (?=vuông góc với )`,
    ", ",
  ),
  repair(
    "đáy ABCD dài 4 cm, rộng 3 cm → đáy ABCD là hình chữ nhật có chiều dài 4 cm, chiều rộng 3 cm",
    phrase`
      (?:
          (?<=${named("own", "(?:đáy|chữ nhật)")} (?:${POINT()}){4})
          |là (?:một )?${named("base", `hình chữ nhật(?: (?:${POINT()}){4})?`)}
        ) (?:có )?(?:(?:chiều|bề) )?dài ${named("long", VALUE)}(?:~,~và|~,| và) (?:(?:chiều|bề) )?rộng (?=${VALUE})
    `,
    ({ own, base, long, text }) =>
      own === "chữ nhật"
        ? ` có chiều dài bằng ${long}, chiều rộng bằng `
        : `${/^\s/u.test(text) ? " " : ""}là ${base || "hình chữ nhật"} có chiều dài ${long}, chiều rộng `,
  ),
  repair(
    "hình chóp S.ABCD cao 6 cm, lăng trụ tam giác đều có cạnh đáy 3 cm, dài 20 cm " +
      "→ hình chóp S.ABCD có chiều cao 6 cm, lăng trụ tam giác đều có cạnh đáy 3 cm, có chiều cao 20 cm",
    phrase`
      (?:
          (?<=(?:chóp|trụ|hộp|đều|đứng|nhật|(?:${POINT()}){3,6}|,|và) )(?:cao|sâu|dày)
          |(?<=lăng trụ(?:[^.]|\.(?=[A-Z])){0,150}(?:[,;]|và|\.(?:${POINT()}){3}) )(?:[Cc]hiều )?dài(?![^.]* rộng)
            (?: của \p{Ll}+ là)?
        ) (?:bằng )?(?=${VALUE}|gấp )
    `,
    "có chiều cao ",
  ),
  repair(
    "chóp cụt ABC.DEF, O là tâm đáy lớn, K là tâm đáy nhỏ → chóp cụt ABC.DEF, O là tâm đáy ABC, K là tâm đáy DEF",
    phrase`
      (?<=tâm (?:${POINT()} )?(?:của )?(?:mặt )?đáy (?:\p{Ll}+ và (?:(?:mặt )?đáy )?)?)
        (?:${named("low", "dưới|lớn")}|trên|nhỏ)${WORD_END}(?! [A-Z])
    `,
    ({ low, text }, whole) => {
      // The corners before the dot are taken as the lower or larger base and those after it as the
      // upper or smaller one.
      const [base = "", top] = (first(DOTTED_NAME, whole)?.text ?? "").split(".");
      // A single letter before the dot is an apex, so for S.ABCD the words stay as they are.
      return top && base.length > 1 ? (low ? base : top) : text;
    },
  ),
  repair(
    "AC' tạo với (ABCD) và (ABB'A') các góc 30° và 45° → AC' tạo với (ABCD) góc 30°, AC' tạo với (ABB'A') góc 45°",
    phrase`
      ${named("line", SEGMENT)}${NAME_END} (?:tạo|hợp) với ${named("one", FACED)} và ${named("other", FACED)} ${opt("lần lượt")}
        ${opt("các|hai|những")}góc (?:(?:lần lượt|đều|là|bằng) ){0,2}${named("size", "\\d{1,3}~°")}
        (?:~(?:,|và)~${named("more", "\\d{1,3}~°")})?
    `,
    ({ line, one, other, size, more }) =>
      `${line} tạo với ${one} góc ${size}, ${line} tạo với ${other} góc ${more || size}`,
  ),
  repair(
    "Cho hình chóp S.ABCD. Cả bốn mặt bên, mỗi cạnh bên → Cho hình chóp S.ABCD. Các mặt bên, các cạnh bên",
    phrase`(?<!\p{L})${ALL} (?=(?:mặt|cạnh) bên${WORD_END}(?!~\(?[A-Z]))`,
    ({ count, text }, whole) =>
      count && countOf(count) !== countSides(whole) ? text : /^\p{Lu}/u.test(text) ? "Các " : "các ",
  ),
  repair(
    "hình chóp S.ABCD có đáy là hình thang đáy lớn AD = 2a, ba cạnh còn lại của đáy bằng a " +
      "→ hình chóp S.ABCD có đáy là hình thang đáy lớn AD = 2a, AB = BC = CD = a",
    phrase`
      (?<=hình thang[^.;]{0,40} (?:đáy lớn|có)(?: là)? ${named("long", SEGMENT)}${NAME_END}[^.;]{0,40})
        (?:[Bb]a|[Cc]ác) cạnh (?:còn lại|kia)(?: của (?:(?:mặt )?đáy|hình thang)(?: ${FACE})?)?
        (?: (?:đều|cùng|có độ dài|dài)){0,2}(?: bằng|~=) (?=[\da√])
    `,
    ({ long, text }, whole) => {
      // Four corners after a dot, as in S.ABCD, or before one, as in ABCD.A'B'C'D'. The lookahead
      // keeps a primed or longer name from being cut to four letters.
      const base = splitPointLabels(/(?<=[A-Z]\.)[A-Z]{4}(?!['\w])|[A-Z]{4}(?=\.)/u.exec(whole)?.[0] ?? "");
      // The remainder closes the ring, so the last side runs from D back to A.
      const sides = base.map((corner, i) => corner + base[(i + 1) % 4]);
      // Compares corners without regard to their order, so the side DA is recognised in a long
      // base told as AD.
      const others = sides.filter((side) => ![...side].every((corner) => long.includes(corner)));
      // For AD this leaves AB, BC, CD and gives "AB = BC = CD = " before the value, which was not
      // consumed. Any other count means that the base was not found or the long edge is not one of
      // its sides, and the text stays.
      return others.length === 3 ? `${others.join(" = ")} = ` : text;
    },
  ),
  repair(
    "hình chóp S.ABCD có SA bằng đường chéo của đáy → hình chóp S.ABCD có SA bằng AC",
    phrase`
      (?<!(?:[Hh]ai|[Cc]ác|[Mm]ỗi|của|điểm) )(?:(?:một|độ dài) )?đường chéo (?:của )?
        (?:
          (?:mặt )?đáy
          |(?:mặt (?:bên|chéo) )?\(?${named("face", `(?:${POINT()}){4}`)}\)?${NAME_END}
        )(?=~(?:[.,;=]|$)| (?:bằng|dài) )
      |(?<= bằng )đường chéo ${named("own", SEGMENT)}${NAME_END}
    `,
    ({ face, own, text }, whole) => {
      // The base serves only when no face is named next to the diagonal.
      const base = /(?<=[A-Z]\.)[A-Z]{4}(?!['\w])|[A-Z]{4}(?=\.)/u.exec(whole)?.[0] ?? "";
      // First and third corner are opposite each other, so ABCD gives AC.
      const [from, , to] = splitPointLabels(face || base);
      // If the diagonal is already named, only the words before it go. Without a usable face the
      // phrase is left alone.
      return own || (from && to ? from + to : text);
    },
  ),
  repair(
    "hình chóp đều S.ABCD có góc giữa hai mặt bên kề nhau bằng 120° → hình chóp đều S.ABCD có góc giữa (SAB) và (SBC) bằng 120°",
    phrase`
      (?<!\p{L}|[A-Z]\)? là )[Hh]ai ${named("what", "cạnh|mặt")} bên ${named("how", "(?:liền )?kề|liên tiếp|đối")}
        (?: nhau| diện)?${WORD_END}(?!~(?:(?:nhau|diện|là|gồm) ){0,2}\(?[A-Z])
    `,
    ({ what, how, text }, whole) => {
      const [, apex, base = ""] = /([A-Z])\.([A-Z]{3,6})(?![\p{L}'\d])/u.exec(whole) ?? [];
      // Spreads the base into its letters. The default for d makes a triangular base easy to tell
      // from a larger one.
      const [a, b, c, d = ""] = base;
      // A triangular base has no opposite sides, so such a request is left as told, as is one
      // without a dotted name to read.
      if (!apex || (how === "đối" && !d)) return text;
      // For S.ABCD, neighbouring edges are SA and SB, opposite ones SA and SC.
      if (what === "cạnh") return `${apex}${a} và ${apex}${how === "đối" ? c : b}`;
      // The first face is always that over AB: its neighbour in S.ABCD is (SBC), its opposite
      // (SCD).
      return `(${apex}${a}${b}) và (${apex}${how === "đối" ? c! + d : b! + c})`;
    },
  ),
  // Between planes no angle is obtuse: that of their halves is meant.
  repair(
    "góc giữa (SAB) và (SBC) bằng 120° → góc nhị diện [A, SB, C] bằng 120°",
    phrase`
      góc giữa (?:hai )?(?:mặt (?:phẳng|bên) )?\(${named("one", FACE)}\) và (?:mặt (?:phẳng|bên) )?\(
        ${named("other", FACE)}\)(?=~(?:bằng|là|=)~(?:9[1-9]|1[0-7]\d)~(?:°|độ))
    `,
    ({ one, other, text }) => {
      // The local first hides the imported search helper within this callback.
      const [first, second] = [one, other].map(splitPointLabels) as [string[], string[]];
      // The corners that both planes share are the edge of the dihedral angle.
      const edge = first.filter((corner) => second.includes(corner));
      // From each plane comes the corner off the edge: (SAB) and (SBC) share S and B, which leaves
      // A and C.
      const ends = [first, second].map((face) => face.find((corner) => !edge.includes(corner)));
      // Exactly two shared corners are needed. Planes with one common corner have no edge that
      // their names tell, and two names of the same plane share three.
      return edge.length === 2 ? `góc nhị diện [${ends[0]}, ${edge.join("")}, ${ends[1]}]` : text;
    },
  ),
  {
    example:
      "Cho hình chóp S.ABC. Gọi M, N, P lần lượt là trung điểm của các cạnh bên " +
      "→ Cho hình chóp S.ABC. Gọi M, N, P lần lượt là trung điểm của các cạnh SA, SB, SC",
    apply: nameSideEdges,
  },
  repair(
    "chóp cụt đều ABC.A'B'C' có cạnh đáy 4 và 2 → chóp cụt đều ABC.A'B'C' có AB = 4, A'B' = 2",
    phrase`
      (?<!\p{L})(?:
          (?:(?:hai|các) )?cạnh (?:(?:của )?(?:hai|2) )?đáy
          |(?:hai|các) (?:mặt )?đáy(?: là (?:(?:hai|các) )?(?:tam giác đều|hình vuông))?
            (?: (?:${POINT()}){3,6}~(?:,|và)~(?:${POINT()}){3,6})? (?:có|với) (?:các )?cạnh
        )(?: (?:lần lượt|là|bằng)){0,3} ${named("one", VALUE)}~(?:,|và)~${named("other", VALUE)}
    `,
    ({ one, other, text, at }, whole) => {
      // The name is sought just ahead of the phrase, so the sizes go to a frustum told nearby.
      const { a, b, c, d } = first(FRUSTUM, before(whole, at, 90)) ?? {};
      // The larger size goes to the base named before the dot, whichever size is told first: "2 và
      // 4" also gives AB = 4 and A'B' = 2. Equal sizes keep their order.
      const [large, small] = leadingNumber(one) < leadingNumber(other) ? [other, one] : [one, other];
      return a ? `${a}${b} = ${large}, ${c}${d} = ${small}` : text;
    },
  ),
  repair(
    "OA = 1, OB = 2, OC = 3 đôi một vuông góc → OA = 1, OB = 2, OC = 3, OA, OB, OC đôi một vuông góc",
    phrase`${named("sizes", `${SIZED}(?:~(?:,|và)~${SIZED}){2}`)}(?:,| và|, và)? (?=${PAIRWISE})`,
    ({ sizes }) => `${sizes}, ${sizes.match(EDGES)!.join(", ")} `,
  ),
  repair(
    "SA vuông góc với đáy và có độ dài 2a, SB = 2a và tạo với đáy góc 30° → SA vuông góc với đáy, SA có độ dài 2a, SB = 2a, SB tạo với đáy góc 30°",
    phrase`
      ${SUBJECT}${named("says", SAYS)}(?: và|,|(?<!bên ${SAYS})(?= (?:có độ )?dài )|(?<=(?:=|bằng|bên|,)~${VALUE})(?= (?:tạo|hợp|vuông góc|đôi một) )) ${GOES_ON}
        ${named("alike", "(?:(?<=[A-Z]['\\d]? [^.;]{1,60})(?:cùng|đều) bằng (?=[\\da√]))?")}
    `,
    ({ lead, subject, says, alike }) =>
      `${lead}${subject}${says}, ${subject.replaceAll(/\s*(?:=|,| và )\s*/g, alike ? " = " : ", ")}${alike && " ="} `,
  ),
  repair(
    "tỉ số giữa cạnh bên và cạnh đáy bằng 3/2 → cạnh bên bằng 3/2 lần cạnh đáy",
    phrase`
      [Tt][ỉỷy] số (?:độ dài )?(?:giữa |của )?${named("one", MEASURED)} và ${named("other", MEASURED)} (?:bằng|là|=) ${named("ratio", "\\d{1,4}(?:[.,]\\d{1,4}|/\\d{1,4})?")}
        (?![\p{L}\d√/°])
    `,
    ({ one, other, ratio }) => `${one} bằng ${ratio} lần ${other}`,
  ),
  repair(
    "hình hộp chữ nhật ABCD.EFGH có ba kích thước tỉ lệ với 2, 3, 6 → hình hộp chữ nhật ABCD.EFGH có AB : AD : AE = 2 : 3 : 6",
    phrase`
      (?:(?:ba|các) )?[Kk]ích thước (?:của [^.;,=]{3,40}(?:\.[A-Z'\d]{4,8})? )?
        (?:t[ỉỷy] lệ (?:thuận )?(?:với|là)|có t[ỉỷy] lệ) (?:(?:ba|các) số )?
        ${named("parts", "\\d{1,3}(?:~(?:[,;:]|và)~\\d{1,3}){2}")}(?![\p{L}\d√])(?:~\([^()]*<[^()]*\))?
    `,
    ({ parts, text }, whole) => {
      // The third label is skipped: in ABCD.EFGH the edges that meet in A run to B, D and E.
      const [a, b, , d, e] = splitPointLabels(first(DOTTED_NAME, whole)?.text ?? "");
      // Fewer than five labels cannot give three edges from one corner, so the text is kept. The
      // numbers are assigned in the order told: 2, 3, 6 gives AB : AD : AE = 2 : 3 : 6.
      return e ? `${a}${b} : ${a}${d} : ${a}${e} = ${parts.match(/\d+/g)!.join(" : ")}` : text;
    },
  ),
  repair(
    "tam giác SAB có diện tích a² → tam giác SAB có diện tích bằng a²",
    phrase`(?<=[A-Z]{3}\)? có diện tích )(?=[\d√a])`,
    "bằng ",
  ),
  repair(
    "AB : AD : AA' = 1 : 2 : 3 → AD/AB = 2/1, AA'/AB = 3/1",
    phrase`${named("edges", `${SEGMENT}(?:~:~${SEGMENT}){2}`)}~=~${named("parts", "\\d{1,3}(?:~:~\\d{1,3}){2}")}(?![\p{L}\d√])`,
    ({ edges, parts }) => {
      // Both lists are split at the colons and stay aligned by place; the first edge is set apart
      // as the one to divide by.
      const [[edge, ...others] = [], sizes = []] = [edges, parts].map((list) => list.split(/\s*:\s*/));
      // The index is shifted by one because others lacks the first edge. With 1 : 2 : 3, AD is
      // paired with 2 and AA' with 3, each over 1.
      return others.map((other, i) => `${other}/${edge} = ${sizes[i + 1]}/${sizes[0]}`).join(", ");
    },
  ),
];
