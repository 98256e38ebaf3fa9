/**
 * What is to be proved of all figures of a kind: "Chứng minh rằng nếu một tam giác có hai đường cao bằng nhau thì tam giác đó cân". A book
 * draws one of them, with the usual letters, and the lines of which the claim speaks. What it claims holds, so the figure has that, too.
 */
import { all, first, named, opt, phrase } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const CLAIM = phrase`
  ^~(?:[a-h1-9]~[.)]~)?(?:[Cc]hứng (?:minh|tỏ)|[Cc]/?[Mm][Rr]?) ${opt("rằng")}${named("claim", "[^.;?]{10,200}")}[.;]?~$
`;
/** But "180°" tells how large something is of all of them. */
const HAS_NAMES = phrase`(?<!\p{L})[A-Z](?!\p{Ll})|\d~(?:[cdkm]?m)(?!\p{L})`;
const FIGURE = phrase`
  (?<!\p{L})${named("noun", "tam giác|tứ giác|hình (?:chữ nhật|vuông|thoi|bình hành|thang)")}
    ${named("kind", "(?: (?:vuông cân|vuông|cân|đều|nhọn|tù)(?! góc)(?!\\p{L}))?")}
`;
/** "… thì tam giác đó cân", "… là tứ giác nội tiếp" */
const IS_SO = phrase`
  (?:thì|là)(?: (?:là|một|tam giác|tứ giác|nó|đó|ấy|này|cũng))* ${named("so", "vuông cân|vuông|cân|đều")}(?! góc)(?!\p{L})
`;
const IS_ROUND = phrase`(?:thì|là) [^.;,]{0,30}nội tiếp|tứ giác nội tiếp`;

interface Role {
  readonly word: RegExp;
  /** What is drawn for it, first of a triangle, then of a quadrilateral */
  readonly lines: readonly [of3?: string, of4?: string];
}
const MIDPOINTS = "Gọi M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA. Vẽ tứ giác MNPQ";
/** The first that fits counts; what it names is left out for those behind it. */
const ROLES: readonly Role[] = [
  { word: /ba đường cao/u, lines: ["Các đường cao AD, BE, CF cắt nhau tại H"] },
  {
    word: /ba (?:đường )?trung tuyến|trọng tâm/u,
    lines: ["Các đường trung tuyến AM, BN, CP cắt nhau tại G"],
  },
  { word: /ba (?:đường |tia )?phân giác/u, lines: ["Các đường phân giác AD, BE, CF cắt nhau tại I"] },
  { word: /ba (?:đường )?trung trực/u, lines: ["Các đường trung trực của AB, BC, CA cắt nhau tại O"] },
  { word: /hai (?:đường )?trung tuyến/u, lines: ["Vẽ các đường trung tuyến BM và CN"] },
  { word: /hai đường cao/u, lines: ["Vẽ các đường cao BH và CK"] },
  { word: /hai (?:đường |tia )?phân giác/u, lines: ["Vẽ các đường phân giác BD và CE"] },
  { word: /(?:đường )?trung tuyến/u, lines: ["Vẽ đường trung tuyến AM"] },
  { word: /đường cao/u, lines: ["Vẽ đường cao AH", "Vẽ đường cao AH"] },
  { word: /phân giác/u, lines: ["Vẽ đường phân giác AD"] },
  {
    word: /trung điểm (?:của )?hai đáy/u,
    lines: [undefined, "Gọi M, N lần lượt là trung điểm của AB, CD. Nối MN"],
  },
  {
    word: /đường trung bình|trung điểm (?:của )?hai cạnh(?: bên)?/u,
    lines: [
      "Gọi M, N lần lượt là trung điểm của AB, AC. Nối MN",
      "Gọi M, N lần lượt là trung điểm của AD, BC. Nối MN",
    ],
  },
  { word: /trung điểm (?:của )?(?:các|bốn|mỗi) cạnh/u, lines: [undefined, MIDPOINTS] },
  { word: /đường chéo/u, lines: [undefined, "Hai đường chéo AC và BD cắt nhau tại O"] },
  { word: /(?<!nội tiếp )đường tròn nội tiếp/u, lines: ["Vẽ đường tròn (I) nội tiếp tam giác ABC"] },
  { word: /đường tròn ngoại tiếp/u, lines: ["Vẽ đường tròn (O) ngoại tiếp tam giác ABC"] },
];

const FROM_APEX = / A[MHD]$/u;

/** What belongs to no triangle or quadrilateral */
const OTHERS: readonly (readonly [word: RegExp, drawn: string])[] = [
  [
    /phân giác[^.;]*góc đối đỉnh/u,
    "Cho hai đường thẳng xx' và yy' cắt nhau tại O. Vẽ tia phân giác Om của góc xOy, tia phân giác On của góc x'Oy'",
  ],
  [
    /phân giác[^.;]*góc kề bù/u,
    "Cho hai góc kề bù xOy và yOz. Vẽ tia phân giác Om của góc xOy, tia phân giác On của góc yOz",
  ],
  [/py-?ta-?go/iu, "Cho tam giác ABC vuông tại A"],
  [/ta-?l[eé]t|thal[eè]s/iu, "Cho tam giác ABC. Đường thẳng song song với BC cắt AB, AC lần lượt tại M và N"],
  [/hai đường thẳng[^.;]*cùng vuông góc với/u, "Cho hai đường thẳng a và b cùng vuông góc với đường thẳng c"],
  [/hai đường thẳng[^.;]*cùng song song với/u, "Cho hai đường thẳng a và b cùng song song với đường thẳng c"],
  [/hai dây bằng nhau/u, "Cho đường tròn (O) có hai dây AB và CD bằng nhau"],
  [/góc đối đỉnh/u, "Cho hai đường thẳng xx' và yy' cắt nhau tại O"],
  [/góc kề bù/u, "Cho hai góc kề bù xOy và yOz"],
  [/hai đường tròn cắt nhau/u, "Cho hai đường tròn (O) và (O') cắt nhau tại A và B. Nối OO', AB"],
  [/đường kính vuông góc với/u, "Cho đường tròn (O) đường kính AB vuông góc với dây CD tại H"],
  [/đường kính[^.;]*dây|dây[^.;]*đường kính/u, "Cho đường tròn (O) có đường kính AB và dây CD"],
];

function drawFor(claim: string): string | undefined {
  const figures = all(FIGURE, /ba (?:đường )?(?:cao|trung tuyến)/u.test(claim) ? `${claim} tam giác` : claim);
  const [figure] = figures;
  if (!figure) return OTHERS.find(([word]) => word.test(claim))?.[1];
  const more = figures.find(
    ({ noun, at }) => noun.startsWith("hình") && /(?:thì|là)[^.;,]{0,30}$/u.test(claim.slice(0, at)),
  );
  const isOfMidpoints = /trung điểm (?:của )?(?:các|bốn|mỗi) cạnh/u.test(claim);
  const { noun, kind } = more && !isOfMidpoints ? more : figure;
  const so = first(IS_SO, claim)?.so;
  const isTriangle = noun === "tam giác";
  const how = kind.trim() || (isTriangle && so) || "";
  const corners = isTriangle ? "ABC" : "ABCD";
  const told = isTriangle
    ? `tam giác ABC${how && ` ${how}${how === "đều" || /nhọn|tù/u.test(how) ? "" : " tại A"}`}`
    : `${noun}${how && ` ${how}`} ${corners}`;
  const lines: string[] = [];
  let rest = claim;
  for (const { word, lines: drawn } of ROLES) {
    const line = drawn[isTriangle ? 0 : 1];
    if (!line || !word.test(rest)) continue;
    // From its apex an isosceles triangle has one such line.
    const isAgain = /cân|đều/u.test(how) && FROM_APEX.test(line) && lines.some((one) => FROM_APEX.test(one));
    if (!isAgain) lines.push(line);
    rest = rest.replace(word, "");
  }
  const round = !isTriangle && IS_ROUND.test(claim) ? " nội tiếp đường tròn (O)" : "";
  return [`Cho ${told}${round}`, ...lines].join(". ");
}

export const GENERAL_CLAIM: Repair = {
  example:
    "Chứng minh rằng nếu một tam giác có hai đường cao bằng nhau thì tam giác đó cân. → Cho tam giác ABC cân tại A. Vẽ các đường cao BH và CK.",
  apply(text) {
    const claim = HAS_NAMES.test(text.replace(CLAIM, "")) ? undefined : first(CLAIM, text)?.claim;
    const figure = claim && !HAS_NAMES.test(claim) ? drawFor(claim) : undefined;
    return figure ? `${figure}.` : text;
  },
};
