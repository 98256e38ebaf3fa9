/** Solids whose name is told apart from their kind: by their apex and their base, by both bases, by their edges or all corners. */
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { first, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { DOTTED_NAME, FACE } from "./solid-words";

/**
 * Words that may stand between the kind and the name. NAMELESS takes up to three in a row, as in
 * "chóp tứ giác đều".
 */
const SIDES = "(?:cụt|đứng|xiên|đều|chữ nhật|(?:tam|tứ|ngũ|lục) giác)";
/**
 * Matches a kind that no name of four points or dots follows. The second part of the last
 * lookahead is needed against backtracking: in "hình chóp đều S.ABCD" the match could otherwise
 * give up "đều" and take "hình chóp" for nameless.
 */
const NAMELESS = phrase`
  (?:(?:(?:hình|khối) )?(?:chóp|[Ll]ăng trụ|lập phương|[Tt]ứ diện)|(?:hình|khối) hộp)(?: ${SIDES}){0,3}${NAME_END}(?! (?:${POINT()}|\.){4}| ${SIDES})
`;
/**
 * BY_APEX uses this inside lookarounds, so the base is captured without being consumed. "có đỉnh S
 * và đáy là hình vuông ABCD" loses just "đỉnh S và", and the fact that the base is a square stays
 * in the text.
 */
const BASE = `(?:có )?(?:mặt )?[Đđ]áy(?: \\p{Ll}{2,6}){0,12}? \\(?${named("base", FACE)}` as const;
const APEX = named("apex", "[A-Z]");
const OF_IT = "(?:của (?:nó|hình chóp) )?";

/** "đỉnh là S, đáy là ABC", "Gọi S là đỉnh và ABC là đáy", "có đỉnh S và đáy là hình vuông ABCD", "đáy ABCD, đỉnh S" */
const BY_APEX = phrase`
  ~[,;.]~(?:(?:Gọi|Đặt tên~:?) )?[Đđ]ỉnh ${OF_IT}là ${APEX}(?:,| và) đáy là (?:tam giác )?${named("base", FACE)}(?=~(?:[.,;]|$)| và )
  |~[,;.]~[Gg]ọi ${APEX} là đỉnh(?:,| và) ${named("base", FACE)} là (?:mặt )?đáy(?=~(?:[.,;]|$))
  |(?<=(?:có|với|chóp) )đỉnh (?:là )?${APEX}~(?:,|và|,~và|mà)~(?=${BASE})
  |(?:[,;.]| và|, và) (?:có )?[Đđ]ỉnh ${OF_IT}(?:là )?${APEX}(?<=${BASE}[^]{0,90})(?=~[.,;]|~$)
`;
/**
 * The bases come either as faces, such as ABC, or as lists of corners, such as "A, B, C". The
 * comma in low later tells the two apart.
 */
const BY_BASES = phrase`
  [Đđ]áy(?: (?!trên|kia)\p{Ll}+){0,6} ${named("low", FACE)}[^]{1,60}? [Đđ]áy (?:trên|kia|còn lại) (?:là )?${named("top", FACE)}
  |đỉnh của (?:một )?đáy là ${named("low", listOf(POINT(), 3))},[^.;A-Z]{5,40} là ${named("top", listOf(POINT(), 3))}${NAME_END}
`;
/**
 * Refused when a primed letter follows anywhere, because the name made from the upper base brings
 * in primed letters of its own.
 */
const UPPER_BASE = phrase`đáy (?:phía )?trên là(?: \p{Ll}+){0,3} ${named("top", FACE)}(?![^]*[A-Z]['′])`;
/**
 * The group sort is " bên" or empty. It decides later whether the edges may be read as joining two
 * bases.
 */
const BY_EDGES = phrase`cạnh${named("sort", "(?: bên)?")}(?: là)? ${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`, 3))}`;

/**
 * Tries the ways of telling a name in turn: apex and base, upper base, edges from one corner, and
 * last two bases or side edges. The first that fits puts the name right after the kind; if none
 * does, the text comes back unchanged.
 */
function nameApart(text: string): string {
  const solid = first(NAMELESS, text);
  // A dotted name anywhere in the text counts as the solid's name, so no second one is added.
  if (!solid || DOTTED_NAME.test(text)) return text;
  // A frustum ("chóp cụt") is not treated as a pyramid: it has two bases and no apex, so it is
  // named like a prism.
  const isPyramid = solid.text.includes("chóp") && !solid.text.includes("cụt");
  // Inserts the name behind the kind and cuts out the stretch between from and to, which would
  // only repeat it. A from of 0 means that nothing is cut.
  const call = (name: string, from = 0, to = 0) =>
    `${text.slice(0, solid.end)} ${name}${from ? text.slice(solid.end, from) + text.slice(to) : text.slice(solid.end)}`;
  // The search begins behind the solid, so the part to cut lies after the place where the name
  // goes in. In the example below, ". Gọi S là đỉnh, ABCD là đáy" is removed and "S.ABCD" lands
  // after "đều".
  const tipped = isPyramid && first(BY_APEX, text, solid.end);
  if (tipped) return call(`${tipped.apex}.${tipped.base}`, tipped.at, tipped.end);
  const { edges: told = "", sort = "" } = first(BY_EDGES, text) ?? {};
  // The told letters stay with the upper base and the lower one gets them with primes: ABCD gives
  // A'B'C'D'.ABCD.
  const upper = isPyramid ? undefined : first(UPPER_BASE, text)?.top;
  // "hình hộp chữ nhật với đáy trên là hình chữ nhật ABCD"
  if (upper) return call(`${upper.replace(/./gu, "$&'")}.${upper}`);
  const edges = splitPointLabels(told);
  // The labels lie flat in one list, so even places are the first ends of the edges and odd places
  // the second. "OM, ON, OP" gives O and M, N, P, which makes the tetrahedron OMNP; "AD, BE, CF"
  // gives A, B, C and D, E, F.
  const [tips, ends] = [0, 1].map((side) => [...new Set(edges.filter((_, i) => i % 2 === side))]) as [
    string[],
    string[],
  ];
  // "Ba cạnh OM, ON, OP của một tứ diện"
  if (tips.length === 1 && (isPyramid || /diện/u.test(solid.text)))
    return call(`${tips[0]}${isPyramid ? "." : ""}${ends.join("")}`);
  // The fallback object serves both a pyramid, where the condition is false, and a text without
  // such a phrase.
  const { low = "", top = "", at = 0, end = 0 } = (!isPyramid && first(BY_BASES, text)) || {};
  // Told bases take precedence over those read from the ends of the edges.
  const [own, other] = low ? [low, top].map(splitPointLabels) : [tips, ends];
  // Without told bases the edges must be called side edges, since other edges need not join two
  // bases. Both bases need the same number of corners, at least three.
  const isPrism = (low || sort) && !isPyramid && own!.length > 2 && own!.length === other!.length;
  // A list of corners is cut out because the name now says it all, while a phrase with faces
  // stays, as it may tell more about the bases. "cạnh bên AD, BE, CF" gives ABC.DEF and nothing is
  // cut.
  return isPrism ? call(`${own!.join("")}.${other!.join("")}`, low.includes(",") ? at : 0, end) : text;
}

/**
 * The first entry calls a function because it needs several searches across the text; the others
 * each match one phrase. In the rule for "chiều cao VT" the second number stays outside the match,
 * so the replacement can end in "= ". The rule for "chỏm cầu" has three alternatives and tells
 * them by which group is filled, the circle as base being checked first.
 */
export const SOLID_NAMES: readonly Repair[] = [
  {
    example:
      "Cho hình chóp tứ giác đều cạnh đáy 6. Gọi S là đỉnh, ABCD là đáy → Cho hình chóp tứ giác đều S.ABCD cạnh đáy 6",
    apply: nameApart,
  },
  repair(
    "Các đỉnh của một tứ diện đều là M, N, P, Q → Cho tứ diện đều MNPQ",
    phrase`
      (?:[Cc]ác|[Bb]ốn) đỉnh (?:của )?(?:một )?${named("solid", "tứ diện(?: đều)?")} (?:lần lượt )?là ${named("corners", listOf(POINT(), 4))}${NAME_END}
    `,
    ({ solid, corners }) => `Cho ${solid} ${splitPointLabels(corners).join("")}`,
  ),
  repair(
    "cạnh đáy và chiều cao VT của nó lần lượt là 16 cm và 6 cm → cạnh đáy bằng 16 cm, chiều cao VT = 6 cm",
    phrase`
      và ${named("high", `chiều cao ${POINT()}${POINT()}${NAME_END}`)}(?: của nó)? lần lượt (?:là|bằng) ${named("size", "\\d[\\d,]*(?: [cd]?m)?")} và (?=\d)
    `,
    ({ high, size }) => `bằng ${size}, ${high} = `,
  ),
  repair(
    "hình lập phương cạnh 12 cm đựng vừa khít một quả cầu pha lê → hình lập phương cạnh 12 cm. Một quả cầu nội tiếp hình lập phương",
    phrase`
      (?<=hình lập phương[^.;]{0,25}),? (?:đựng|chứa) (?:vừa )?(?:khít|vặn|đúng) (?:một )?${named("ball", "quả (?:bóng|cầu)|hình cầu")}(?: \p{Ll}+){0,3}(?=~(?:[.,;]|$))
    `,
    ({ ball }) => `. Một ${ball} nội tiếp hình lập phương`,
  ),
  repair(
    "Từ M vẽ tiếp tuyến MT và một đường thẳng đi qua O cắt mặt cầu → Từ M vẽ tiếp tuyến MT và đường thẳng MO cắt mặt cầu",
    phrase`(?<=[Tt]ừ (?:điểm )?${POINT("M")}${NAME_END}[^.;]{3,160}(?:và|,) (?:vẽ )?)(?:một )?đường thẳng (?:đi )?qua (?:tâm )?${POINT("O")} (?=cắt mặt cầu)`,
    ({ M, O }) => `đường thẳng ${M}${O} `,
  ),
  repair(
    "Chảo có dạng chỏm cầu. Mặt cầu chứa chỏm cầu này có tâm O → Chảo là một phần của mặt cầu. Mặt cầu này có tâm O",
    phrase`
      (?:có (?:hình )?dạng|là) (?:(?:một|hình) )*chỏm cầu(?: (?:thuộc|của|cắt từ) (?:một )?(?:mặt|hình|khối) cầu)?
      |${named("whole", "(?<=(?:[Mm]ặt|[Hh]ình|[Kk]hối) cầu) (?:chứa|có|tạo nên) chỏm cầu(?: (?:này|đó|ấy))?")}
      |${named("cut", "(?:[Mm]ột |Cho )?(?:một )?[Cc]hỏm cầu (?:có )?đáy là (?:hình|đường) tròn")}
    `,
    ({ whole, cut }) =>
      cut ? "Mặt phẳng (P) cắt mặt cầu theo đường tròn" : whole ? " này" : "là một phần của mặt cầu",
  ),
  repair(
    "hai hình nón chung đáy là hình tròn tâm O, đỉnh trên là S, đỉnh dưới là T → hai hình nón đỉnh S và T chung đáy là hình tròn tâm O",
    phrase`
      (?<=hai hình nón)${named("base", " [^.;]{3,60}?")},? đỉnh (?:phía )?trên (?:là )?${POINT("S")}(?:,| và) đỉnh (?:phía )?dưới (?:là )?${POINT("T")}${NAME_END}
    `,
    ({ base, S, T }) => ` đỉnh ${S} và ${T}${base}`,
  ),
  repair(
    "hai đáy là đường tròn tâm O bán kính OA = 20 cm và đường tròn tâm I bán kính IB = 5 cm → đáy dưới là đường tròn tâm O bán kính OA = 20 cm, đáy trên là đường tròn tâm I bán kính IB = 5 cm",
    phrase`
      hai đáy là ${named("low", "(?:hình|đường) tròn tâm [A-Z]['\\d]? bán kính [^.;]{1,20}?")}(?:,| và) (?=(?:hình|đường) tròn tâm [A-Z]['\d]? bán kính)
    `,
    ({ low }) => `đáy dưới là ${low}, đáy trên là `,
  ),
];
