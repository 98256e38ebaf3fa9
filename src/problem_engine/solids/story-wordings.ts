/** Stories in space, and circles in the plane, as sentences of geometry. This comes before anything is read. */

import { all, first, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { SOLID } from "./idle-words";
import { IN_SPACE } from "./space-stories";
import { ROUND } from "./story-words";

/**
 * Turns the free wording of a problem into set sentences of geometry by pattern and replacement.
 * sayStory joins the sentences into one text, so that a repair can look back or ahead past a full
 * stop, runs the repairs over it and splits it again. Texts in space get the IN_SPACE repairs as
 * well, and those about balls alone get ROUND_SECTION before them. Flat texts end in nameCircles,
 * which moves radii out of notations like "(O; R)" into sentences of their own.
 */
const A_PLANE = `(?:${LABEL}|[α-ω])`;
/**
 * Tells whether the text names the two faces itself, as in "hai mặt phẳng (α)". The repair for
 * "nhị diện cạnh d" then leaves the wording alone, because the names P and Q it would bring in
 * would compete with the given ones.
 */
const FACES_NAMED = say`hai (?:mặt|nửa mặt phẳng)(?: phẳng)?(?: là)? ?(?:hai nửa mặt phẳng )?\([A-Zα-ω]`;
/** Two planes make the smaller angle, their halves perhaps the other one. */
const meetAtAngle = (edge: string, size: string): string => {
  // 120 gives min(120, 60) = 60, while 60 and 90 stay as they are. The wording of the angle
  // between planes thus gets at most 90°.
  const acute = Math.min(Number(size), 180 - Number(size));
  // Keeps what the folding to an acute angle loses: 120 is told as "tù" and 60 as "nhọn", though
  // both end up as 60°. A right angle has no such two cases and gets no word.
  const half = acute < 90 ? ` có góc nhị diện ${Number(size) > 90 ? "tù" : "nhọn"},` : "";
  // Without a size only the common edge is told. The test on size is needed because Number("") is
  // 0, which would otherwise read as an acute angle of 0°.
  return `${size && half} cắt nhau theo giao tuyến ${edge}${size && ` và tạo với nhau góc ${acute}°`}`;
};

/** How two half planes with one edge stand: "tạo với nhau góc 60°", "vuông góc với nhau" */
const HALVES_AT = <Name extends string>(size: Name) =>
  `(?:(?:tạo|hợp)(?: với nhau| thành)? (?:một )?góc (?:nhị diện )?(?:(?:có số đo )?bằng )?${named(size, "\\d+")}~°|vuông góc với nhau)` as const;

/**
 * Starts at the closing bracket of "[P, d, Q]", so the size read is the one told right after the
 * dihedral angle and not that of some other angle in the text.
 */
const FACES_ANGLE = say`\](?:,?(?: có)?(?: số đo)?(?: bằng| là)? ?)${named("size", "\\d+")}~(?:°|độ)`;
/** Where a point lies between the halves of two planes */
const within = (planes: string, size: string): string =>
  size && size !== "90"
    ? `nằm trong góc nhị diện ${Number(size) > 90 ? "tù" : "nhọn"} của ${planes}`
    : `không thuộc ${planes}`;

/** Where a plane cuts edges: "cắt SA, SB, SC tại M, N, P" */
const CUT_AT = say`(?:tại|ở) (?:các điểm )?${named("corners", listOf(`${LABEL}${END}`, 3))}`;
/** "Cắt hình chóp bởi mặt phẳng qua M và song song với đáy, (thiết diện là …)" */
const BY_PLANE = say`cắt (?:[^.;]|\.(?=[A-Z])){3,30} (?:bởi|bằng) mặt phẳng (?:đi )?(?:qua|song|vuông|chứa)[^.;]*$`;
/**
 * Each entry holds an example "before → after", a pattern and mostly a replacement; where that is
 * absent, the match is dropped, as in "đáy ABCD nằm dưới → đáy ABCD". A replacement that returns
 * text leaves the wording as it was. Order matters for dihedral angles: "cạnh d" becomes "[P, d,
 * Q]", the next entry needs those brackets to place a point inside the angle, and the one after it
 * turns the brackets into two planes.
 */
const STORY_WORDS: readonly Repair[] = [
  repair(
    "Một lát cắt phẳng đi qua M, xẻ tứ diện ABCD làm hai mảnh. Lát cắt đó lộ ra trên cạnh BC tại N, trên CD tại P → mặt phẳng đi qua M. mặt phẳng đó cắt BC tại N, cắt CD tại P",
    say`
      (?:một )?(?:lát cắt|nhát (?:cắt|dao|cưa))(?: phẳng)? (?=(?:đó|này|đi qua)${END})
      |, xẻ [^.;]{3,30} làm (?:hai|2) mảnh
      |(?:lộ ra |(?<=lộ ra [^.;]{5,60}(?:,| và) ))trên (?:cạnh )?(?=${LABEL}${LABEL} tại ${LABEL}${END})
    `,
    ({ text }) => (/^[,]/u.test(text) ? "" : /trên/iu.test(text) ? "cắt " : "mặt phẳng "),
  ),
  repair(
    "hình thoi ABCD (cạnh 4 cm) lên cao thẳng đứng 5 cm thì nó tới vị trí A'B'C'D' → hình lăng trụ đứng ABCD.A'B'C'D' có đáy là hình thoi ABCD (cạnh 4 cm), AA' = 5 cm",
    say`
      ${said("figure", "(?:tam giác|hình \\p{Ll}+(?: nhật| hành)?)")} ${run("face", 3, 4)}
        ${named("more", "(?: \\([^()]{3,60}\\))?")} lên (?:cao )?(?:thẳng )?(?:đứng )?
        ${named("size", "\\d[\\d,]* ?[cd]?m")}
        [^.;A-Z]{3,30} (?:tới|đến) (?:vị trí )?${run("top", 3, 4)}
    `,
    ({ figure, face, more, size, top }) =>
      `hình lăng trụ đứng ${face}.${top} có đáy là ${figure} ${face}${more}, ${namesIn(face)[0]}${namesIn(top)[0]} = ${size}`,
  ),
  repair(
    "một chú mèo chạy thẳng trên mặt dốc từ góc dưới R lên góc trên P' → nối RP'",
    say`
      (?:(?:một|chú|con|chiếc|bạn) ){0,3}(?:\p{Ll}+ ){1,2}(?:bò|chạy|đi|bay|leo|trèo|lăn) thẳng (?:(?:trên|theo) (?:mặt )?[^.;,A-Z\d]{2,30} )?từ (?:\p{Ll}+ ){0,3}
        ${named("from", LABEL)}${END} (?:lên|đến|tới|sang|về|xuống) (?:\p{Ll}+ ){0,3}${named("to", LABEL)}${END}
    `,
    ({ from, to }) => `nối ${from}${to}`,
  ),
  repair(
    "hình hộp ABCD.EFGH có nước, đổ nước đến đúng 4/5 chiều cao → hình hộp ABCD.EFGH có nước,",
    say`
      (?:khi |nếu )?(?:đổ|bơm|rót|chứa) (?:đầy )?nước (?:đến|tới|cao|bằng)(?: đúng| khoảng)? \d/\d{1,2} (?:chiều|độ) (?:cao|sâu)
        (?: (?:của )?(?:bể|hồ|thùng|hộp|nó))?${END}
    `,
    ({ text }, whole) =>
      /hộp|lập phương|lăng trụ/u.test(whole) && !/nón|cầu|hình trụ/u.test(whole) ? "" : text,
  ),
  repair(
    "Tại góc D vẽ DP vuông góc với (DEFG) → Tại D vẽ DP vuông góc với (DEFG)",
    say`(?<=(?:tại|ở) )góc (?=${LABEL},? (?:người ta |ta )?(?:vẽ|có)${END})`,
  ),
  repair(
    "Hình trụ có hai đáy tâm O và O' nội tiếp mặt cầu tâm I bán kính 5 cm → Hình trụ nội tiếp mặt cầu tâm I bán kính 5 cm, có hai đáy tâm O và O'",
    say`
      (?<=(?:hình|khối) (?:trụ|nón)) ${named("told", `${words("có hai (?:mặt )?đáy")} [^.;,=\\d]{3,30}?`)},? ${named("fit", `${words("(?:nội|ngoại) tiếp (?:hình|khối|mặt) cầu")} [^.;,]{3,50}`)}
        (?=[.,;]|$)
    `,
    ({ told, fit }) => ` ${fit}, ${told}`,
  ),
  repair(
    "Mặt phẳng song song với đáy tạo cắt một hình nón → Mặt phẳng song song với đáy cắt một hình nón",
    say`(?<=đáy|trục) tạo (?=cắt${END})`,
    " ",
  ),
  repair(
    "khoảng cách OO' giữa O và O' là 3, khoảng cách AB là 5 → OO' là 3, AB là 5",
    say`
      khoảng cách (?=${LABEL}${LABEL} (?:là|bằng|=))
      |khoảng cách ${named("from", LABEL)}${named("to", LABEL)} (?:giữa|từ) (?:điểm )?${"\\k<from>"}${END} (?:và|đến|tới) (?:điểm )?
        ${"\\k<to>"}${END}
    `,
    ({ from, to }) => (from ? `${from}${to}` : ""),
  ),
  repair(
    "đáy ABCD nằm dưới → đáy ABCD",
    say`(?<=đáy (?:(?:lớn|nhỏ|bé) )?[A-Z]{3,6}) (?:nằm |ở )(?:ở )?(?:(?:phía|bên) )?dưới${END}`,
  ),
  repair(
    "hình chóp A.BCDE, đỉnh là A → hình chóp A.BCDE, đỉnh A",
    say`
      (?<![\p{L}\d'])(?:
          đỉnh (?:của (?:nó|hình chóp) )?(?:chính )?là (?:điểm )?${named("name", LABEL)}
          |${named("own", LABEL)} (?:chính )?là đỉnh(?: (?:của )?(?:nó|hình chóp))?
        )(?=~(?:[.,;)]|$)| (?:và|còn)${END})
    `,
    ({ name, own, text }, whole) => (whole.includes(` ${name || own}.`) ? `đỉnh ${name || own}` : text),
  ),
  repair(
    "Từ khối lập phương ABCD.EFGH người ta tiện thành hình nón to nhất có thể → hình nón nội tiếp khối lập phương ABCD.EFGH",
    say`
      (?:từ )?(?:một )?
        ${named(
          "whole",
          `
          (?:hình|khối) (?:lập phương|hộp chữ nhật|lăng trụ|chóp|trụ|nón|cầu)(?:[^.;]|\\.(?=[A-Z])){0,70}?`,
        )},? (?:(?:người ta|ta|bác thợ|người thợ|được) )?
        (?:tiện|đẽo|gọt|cắt|khoét|khoan|làm|tạo)(?: (?:thành|ra|được))? (?:một )?
        ${named("part", "(?:hình|khối|lăng trụ|mặt) [^.;,]{2,50}?")} (?:to|lớn) nhất(?: có thể)?(?: được)?
    `,
    ({ whole, part }) => `${part} nội tiếp ${whole}`,
  ),
  repair(
    "Cho khối cầu. Khoan một lỗ hình trụ xuyên qua tâm khối cầu, bán kính lỗ bằng 2 → Cho khối cầu. hình trụ nội tiếp mặt cầu, bán kính đáy hình trụ bằng 2",
    say`
      (?<=(?:khối|quả|hình|mặt) cầu.*)(?:(?:người ta|ta|người thợ) )?(?:khoét|khoan|đục|tiện)(?: (?:đi|bỏ|thủng))? (?:một )?(?:lỗ|phần) (?:hình )?trụ(?: tròn)?
        (?:,? (?:xuyên|đi|có|trục|tâm|qua|suốt|của|khối|quả|hình|mặt|cầu|nó)(?!\p{L})){2,16}
          ${named("size", "(?:,? (?:(?:và|với|có) )?(?:bán kính|chiều cao)(?: đáy)?(?: của)?(?: phần)? lỗ)?")}
          (?=[ .,;]|$)
    `,
    ({ size }) => {
      // The measure of the hole becomes that of the cylinder. Only its name is matched, so in "bán
      // kính lỗ bằng 2" the " bằng 2" stays behind and completes the new clause. With no measure
      // told, the clause is left out.
      const told = size && (size.includes("cao") ? "chiều cao" : "bán kính đáy");
      return `hình trụ nội tiếp mặt cầu${told && `, ${told} hình trụ`}`;
    },
  ),
  repair(
    "hai dây AB và CD bằng nhau của đường tròn (O) → hai dây AB và CD của đường tròn (O) bằng nhau",
    say`
      (?<=[A-Z]['\d]?) ${said("how", "(?:bằng|(?:song song|vuông góc) với) nhau")}
        ${said("of", `(?: của| trong) (?:đường tròn )?(?:đáy )?(?:${LABEL}|\\(${LABEL}[^()]{0,12}\\))`)}(?=[ .,;]|$)
    `,
    ({ how, of }) => `${of} ${how}`,
  ),
  repair(
    "(P) cắt hình chóp theo thiết diện là hình vuông MNPQ → (P), chứa M, N, P, Q. M, N, P, Q thuộc các cạnh. Tứ giác MNPQ là hình vuông",
    say`
      ${named("cut", `(?:~,?~${words("cắt")} ${SOLID} ${words("theo")} )?`)}
        (?:(?:một )?thiết diện(?: (?:thu )?được)? là |(?<=theo ))(?:một )?
        ${said("shape", "(?:hình|tam giác) (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?|cân|đều)|(?:tam|tứ) giác")}
        ${END}(?: ${run("names", 3, 4)})?
    `,
    ({ cut, shape, names, at, text }, whole) => {
      // Corners named after the shape come first. Otherwise the nearest list before the match
      // serves: after "cắt SA, SB, SC tại M, N, P", a bare "thiết diện là tam giác đều" gets M, N,
      // P.
      const corners = namesIn(names || (all(CUT_AT, whole.slice(0, at)).at(-1)?.corners ?? ""));
      // A shape beginning with "tam" needs three corners and the others four. When the count
      // differs, as when no corners were found, the sentence stays untouched.
      if (corners.length !== (/^tam/iu.test(shape) ? 3 : 4) || ROUND.test(whole)) return text;
      // Hides the imported run within this callback.
      const run = corners.join("");
      // A bare "tam giác" adds nothing to "Tam giác MNP", so it isn't repeated; "hình vuông" gives
      // "Tứ giác MNPQ là hình vuông".
      const kind = `${corners.length === 3 ? "Tam" : "Tứ"} giác ${run}${shape.includes(" giác") && !/đều|cân|vuông/.test(shape) ? "" : ` là ${shape}`}`;
      // The match began at the verb, so the name of the plane still stands in front of it and ",
      // chứa M, N, P, Q" attaches to that name.
      if (cut) return `, chứa ${corners.join(", ")}. ${corners.join(", ")} thuộc các cạnh. ${kind}`;
      // Here the cutting plane has no name. BY_PLANE looks for it only in the sentence being read,
      // since its end allows no full stop or semicolon, and "mặt phẳng này" then refers back to
      // it. Without such a plane only the shape is told.
      return BY_PLANE.test(whole.slice(0, at))
        ? `${corners.join(", ")} thuộc mặt phẳng này. ${corners.join(", ")} thuộc các cạnh. ${kind}`
        : kind;
    },
  ),
  repair(
    "hai nửa mặt phẳng (P) và (Q) có chung bờ là d và tạo với nhau góc 120° " +
      "→ hai mặt phẳng (P) và (Q) có góc nhị diện tù, cắt nhau theo giao tuyến d và tạo với nhau góc 60°",
    say`
      nửa (?=mặt phẳng)${named("planes", "[^.;,]{5,20}?(?:, ?\\([A-Zα-ω]\\))?")}(?: ${HALVES_AT("before")},?(?: và)?)? (?:có )?
        (?:(?:cùng )?chung bờ|cùng (?:một )?bờ|bờ chung) (?:là )?(?:đường thẳng )?
        ${named("edge", "[a-zΔ]|[A-Z]{2}")}${END}(?:(?:,| và|, và)? ${HALVES_AT("behind")})?
    `,
    ({ planes, edge, before, behind, text }) =>
      planes + meetAtAngle(edge, before || behind || (/vuông góc/iu.test(text) ? "90" : "")),
  ),
  repair(
    "Đoạn thẳng AB tạo với (P) góc 30° → Đoạn thẳng AB, A thuộc (P), H là hình chiếu của B trên (P), AB tạo với (P) góc 30°",
    say`
      (?<=đoạn(?: thẳng)? )${named("from", LABEL)}${named("to", LABEL)}${END} (?=(?:tạo|hợp) với (?:mặt phẳng )?${named("plane", "\\([A-Zα-φ]\\)")})
    `,
    ({ from, to, plane, text }, whole) => {
      const isLow = (end: string) => [" thuộc ", " ∈ "].some((lies) => whole.includes(end + lies + plane));
      // The first end is taken to lie in the plane unless the text puts the second one there: with
      // "B thuộc (P)", segment AB has B low and A is projected.
      const [low, high] = isLow(to) ? [to, from] : [from, to];
      // H must be a free name, so a capital H anywhere in the text, or a projection already told,
      // stops the rewrite. The segment is repeated at the end because the words "tạo với (P)" that
      // follow need a subject.
      return /hình chiếu|H/u.test(whole)
        ? text
        : `${from}${to}, ${low} thuộc ${plane}, H là hình chiếu của ${high} trên ${plane}, ${from}${to} `;
    },
  ),
  repair(
    "góc nhị diện cạnh d có số đo 60°. M cách hai mặt của nó → góc nhị diện [P, d, Q] có số đo 60°. M cách (P) và (Q)",
    say`
      (?<=nhị diện )(?:có )?cạnh (?:là )?${named("edge", "[a-zΔ]'?")}${END}(?!,? (?:và |có )?hai (?:mặt|nửa))
      |(?<=nhị diện (?:có )?cạnh [a-zΔ](?!\p{L})[^]*)hai mặt(?: phẳng)?(?: (?:(?:của )?(?:góc )?nhị diện(?: (?:đó|này))?|của nó|đó|này))?${END}
    `,
    ({ edge, text }, whole) => (FACES_NAMED.test(whole) ? text : edge ? `[P, ${edge}, Q]` : "(P) và (Q)"),
  ),
  repair(
    "góc nhị diện [P, d, Q] bằng 60°. Điểm M nằm trong góc nhị diện đó → góc nhị diện [P, d, Q] bằng 60°. Điểm M nằm trong góc nhị diện nhọn của (P) và (Q)",
    say`
      (?<=nhị diện \[${named("one", A_PLANE)}, [^,\]]*, ${named("other", A_PLANE)}\][^]*)nằm (?:bên )?trong (?:góc )?nhị diện
        (?: (?:đó|này|trên|ấy))?(?:${said("more", " (?=cách)")}|(?=[,.;]| (?:và|sao|mà|có)${END}|$))
    `,
    ({ one, other, more }, whole) =>
      `${within(`(${one}) và (${other})`, first(FACES_ANGLE, whole)?.size ?? "")}${more && ", "}`,
  ),
  repair(
    "góc nhị diện [P, d, Q] bằng 120° → hai mặt phẳng (P) và (Q) có góc nhị diện tù, cắt nhau theo giao tuyến d và tạo với nhau góc 60°",
    say`
      ${named("inner", `(?:(?:${words("điểm")} )?${LABEL} (?=${words("nằm")}))?`)}(?:nằm (?:bên )?trong )?(?:góc )?nhị diện (?:
          \[${named("one", A_PLANE)}, ${named("edge", "(?:[a-zΔ]'?|[A-Z]{2})")}, ${named("other", A_PLANE)}\]
          |(?:có )?cạnh (?:là )?${named("side", "(?:[a-zΔ]'?|[A-Z]{2})")}(?:,|,? và|,? có) hai (?:mặt|nửa mặt phẳng)(?: là)?
            (?: hai nửa mặt phẳng)? \(${named("first", A_PLANE)}\)(?:,| và) \(${named("second", A_PLANE)}\)
        )(?:,?(?: có)?(?: số đo)?(?: bằng| là)? ${named("size", "\\d+")}~(?:°|độ))?
    `,
    ({ inner, one, edge, other, side, first, second, size, text }, whole) => {
      // An edge of two letters, as in "[A, BC, D]", usually has points beside it, not planes. It
      // is read as two planes only if the text also writes "(A)".
      if (edge.length > 1 && !whole.includes(`(${one})`)) return text;
      // The pattern has two branches, brackets or "cạnh d có hai mặt (P) và (Q)", and only the
      // groups of the matching one are filled.
      const planes = `(${one || first}) và (${other || second})`;
      // A point in front of the angle moves into a sentence after the planes: "M nằm trong góc nhị
      // diện [P, d, Q] bằng 120°" ends in ". M nằm trong góc nhị diện tù của (P) và (Q)".
      return `hai mặt phẳng ${planes}${meetAtAngle(edge || side, size)}${inner && `. ${inner}${within(planes, size)}`}`;
    },
  ),
  repair(
    "hình thang ABCD nhận AB làm đáy lớn và CD làm đáy nhỏ → hình thang ABCD có đáy lớn AB",
    say`
      nhận ${run("base", 2)} làm (?:cạnh )?đáy(?:${said("small", " (?:nhỏ|bé)")}| lớn)?
        (?: và ${LABEL}${LABEL} làm đáy (?:lớn|nhỏ))?
    `,
    ({ base, small }) => `có đáy ${small ? "nhỏ" : "lớn"} ${base}`,
  ),
  repair(
    "hai hình vuông ABCD và ABEF cùng cạnh a → hình vuông ABCD cạnh a, hình vuông ABEF cạnh a",
    say`
      (?:(?:hai|các) )?${named("shape", words("(?:tam giác đều|hình (?:vuông|thoi))"))} ${run("one", 3, 4)} và ${run("other", 3, 4)},? (?:có )?cùng (?:có )?
        (?:độ dài )?${named("edge", `cạnh (?:bằng |là )?[^.;, ]{1,8}(?: [cd]?m(?!\\p{L}))?`)}
    `,
    ({ shape, one, other, edge }) => `${shape} ${one} ${edge}, ${shape} ${other} ${edge}`,
  ),
];

/** "(O; R)", "(B, BA)", "(O; 3 cm)" */
const CIRCLE = phrase`
  \(~${named("centre", LABEL)}~[;,](?!~${LABEL} [\p{Ll}∈])~
    ${named("radius", "(?:[rR]\\d?'?|[^()]{0,12}(?:\\d|[A-Z]{2})[^()]{0,8})")}~\)
`;
/** "(O; R) và (O'; r) với R > r cắt nhau" */
const RADII_COMPARED = phrase`(?:~,)?~(?:với |\(|và )${named("order", "[rR]['\\d]?~[<>]~[rR]['\\d]?")}(?:~\)|(?!~\)))`;
/** Radii are told by themselves. Of circles about one point each gets a name of its own. */
function nameCircles(sentences: readonly string[]): string[] {
  // Radii by centre, in the order they first appear. The map outlives a single sentence, so a
  // circle met again later gets the same name.
  const known = new Map<string, string[]>();
  return sentences.flatMap((sentence) => {
    const sizes: string[] = [];
    const said = rewrite(sentence, CIRCLE, ({ centre, radius, at }) => {
      const radii = known.get(centre) ?? [];
      known.set(centre, radii);
      // Both sides give a place counted from 1: indexOf + 1 for a radius seen before, and the new
      // length from push for a new one.
      const count = radii.indexOf(radius) + 1 || radii.push(radius);
      // The first circle about O stays "(O)". The second becomes "(O8)", from 10 - 2, and the
      // third "(O7)".
      const name = count > 1 ? `(${centre.charAt(0)}${10 - count})` : `(${centre})`;
      const isHalf = count === 1 && /nửa đường tròn\s*$/iu.test(sentence.slice(0, at));
      const size = `${isHalf ? "Nửa đường" : "Đường"} tròn ${name}${count > 1 ? ` tâm ${centre}` : ""} bán kính ${radius}`;
      if (!sizes.includes(size)) sizes.push(size);
      return name;
    });
    // Runs on the text with circles already renamed. A comparison such as "R > r" is cut out and
    // becomes a sentence of its own.
    const plain = rewrite(said, RADII_COMPARED, ({ order }) => {
      sizes.push(order);
      return "";
    });
    // Sizes go before the sentence that uses them: "(O; 3 cm) cắt d" gives "Đường tròn (O) bán
    // kính 3 cm", then "(O) cắt d".
    return [...sizes, plain];
  });
}

/**
 * Needs a ball and none of the other solids listed, nor a half. A plane section is then a circle,
 * which is what ROUND_SECTION relies on when it rewrites "thiết diện".
 */
const ONLY_BALLS = say`^(?![^]*(?:nón|trụ|chóp|tứ diện|hộp|lập phương|chỏm|nửa)${END})[^]*(?:mặt|khối|hình) cầu${END}`;
const ROUND_SECTION = [
  repair(
    "Gọi H là tâm của thiết diện. thiết diện là hình tròn tâm H → Gọi H là tâm của đường tròn giao tuyến. đường tròn giao tuyến có tâm H",
    say`
      (?:(?<=tâm (?:của )?)|(?<=(?:^|[.;] )))(?:thiết diện|mặt cắt)(?: (?:này|đó|ấy))?${END}
        ${said("is", "(?: là (?:một )?(?:hình|đường) tròn(?= (?:có )?(?:tâm|bán kính)))?")}
    `,
    ({ is }) => `đường tròn giao tuyến${is && " có"}`,
  ),
];

/** The sentences of a story as sentences of geometry. */
export const sayStory = (told: readonly string[], isFlat: boolean): string[] => {
  const given = told.join(". ");
  const said = !isFlat && ONLY_BALLS.test(given) ? applyRepairs(given, ROUND_SECTION) : given;
  const text = applyRepairs(said, isFlat ? STORY_WORDS : [...IN_SPACE, ...STORY_WORDS]);
  // A separator counts only with white space after it, so "S.ABCD" stays whole. In flat texts it
  // must also lie outside parentheses, or "(O; R)" would be torn apart before nameCircles could
  // read it.
  return isFlat ? nameCircles(text.split(/[.;](?![^()]*\))\s+/u)) : text.split(/[.;]\s+/u);
};
