/**
 * Chords, arcs, secants and tangents in other words, said in those that the rules read: a line is drawn first, and what is known of its
 * size follows. Circles stand in brackets already.
 */
import { isMentioned, NAME_END, NAME_START, splitPairList } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { usageWith } from "../../text/usage";
import { LABEL } from "./shared-words";

/**
 * The tail lets a radius stand in the bracket, as in "(O; 5 cm)", but is short and free of
 * brackets, so that longer remarks are not taken for a circle.
 */
const NAMED_CIRCLE = `(?:nửa )?(?:đường tròn )?\\(${LABEL}(?:~[;,][^()]{1,12})?\\)`;
/**
 * The bare noun is refused where a named bracket follows. Otherwise a match could stop after
 * "đường tròn" and leave "(O)" stranded in the rewritten sentence. A remark such as "(C nằm
 * ngoài)" does not block it, because its letter is not followed by ";", "," or ")".
 */
const CIRCLE = `(?:${NAMED_CIRCLE}|(?:nửa )?đường tròn(?: lớn| nhỏ)?(?! \\([A-Z]['′\\d]?~[;,)]))`;
/**
 * Takes "6 cm", "R√2", "√3" and "3R/2". Everything after the number is optional, so the lookahead
 * for R or √ keeps a size without digits from matching nothing at all. The end check stops it from
 * cutting a word or number in two.
 */
const SIZE = "(?:\\d+(?:,\\d+)?|(?=[Rr√]))[Rr]?(?:√\\d+)?(?:/\\d+)?(?:~[cdkm]?m)?(?![\\p{L}\\d])";
const PAIR = `[A-Z]{2}${NAME_END}`;
const RELATION = "(?:song song|vuông góc|tiếp xúc|(?:đi )?qua|cắt|⊥|//)";

/**
 * Sample words that stand in braces in the usages, each with the pattern it accepts. Many accept
 * more than they say: "vuông góc với AB" covers any RELATION, "ngũ giác đều" also a square or a
 * rectangle, and " của (O)" may be empty. "(O)" and "(I)", like "R" and "r", share a pattern but
 * have separate names, so that one usage can hold two circles or two sizes.
 */
const usage = usageWith(
  new Map([
    ["(O)", CIRCLE],
    ["(I)", CIRCLE],
    ["R", SIZE],
    ["r", SIZE],
    ["d", "(?:đường thẳng )?[a-z]{1,2}['\\d]?(?!\\p{L})"],
    [" = ", "~(?:=|bằng|(?:có độ )?dài(?: bằng| là)?)~"],
    [", ", "~(?:,|và)~"],
    ["song song với nhau", `${RELATION}(?: với)? nhau(?: tại ${LABEL})?`],
    ["vuông góc với AB", `${RELATION}[^.;,]{2,70}`],
    [" của (O)", `(?: của ${CIRCLE})?`],
    ["vẽ", cap("vẽ")],
    ["cắt AB, AC", "cắt [^.;]{2,60}"],
    ["ngũ giác đều", "(?:(?:ngũ|lục) giác đều|hình (?:vuông|chữ nhật|thang cân))"],
    ["X", "[A-Z]"],
    ["Y", `[A-Z]${NAME_END}`],
    ["x", "[t-z]"],
    ["y", "[t-z](?!\\p{L})"],
    ["vuông góc", "(?:vuông góc|song song)"],
    ["Ox", "[A-Z][A-Za-z](?!\\p{L})"],
    ["Oy", "[A-Z][A-Za-z](?!\\p{L})"],
    ["cung nhỏ BC", "cung [^.;,]{2,40}?"],
    ["A, B, C", listOf(`${LABEL}${NAME_END}`)],
  ]),
);

/**
 * The first argument is the wording to arrive at, the others are patterns for the wordings it
 * replaces. What stands in braces is carried over: "dây AB dài 6 cm của (O)" becomes "dây AB của
 * (O) dài 6 cm". Outside the braces a pattern is a regular expression, so plain brackets there
 * form groups.
 */
const CHORD_USAGES = [
  // Sizes

  usage("dây {AB} của {(O)} dài {R}", "dây {AB} (?:có độ )?dài (?:là |bằng )?{R} của {(O)}"),
  usage("dây {AB}{ của (O)}, {AB} = {R}", "dây {AB}{ của (O)}(?:,)? có độ dài (?:là |bằng )?{R}"),
  usage("hai dây {AB} và {CD} bằng nhau", "(?<!các )(?:hai )?dây {AB}{ = }(?:dây )?{CD}(?!~=)"),
  usage("dây {AB}, {AC}, {AB} = {R}, {AC} = {r}", "dây {AB} = {R}{, }{AC} = {r}"),
  usage(
    "{vẽ} dây {AB} ngắn nhất đi qua {P}",
    "trong (?:tất cả )?(?:các|những) dây (?:đi )?qua (?:điểm )?{P}(?:,)? {vẽ} dây {AB} ngắn nhất",
  ),
  // Chords and radii
  usage("tia {O}{M}", "tia (?:đi |vẽ )?từ (?:điểm |tâm )?{O}(?:,)? (?:đi )?qua (?:điểm )?{M}"),
  usage("hai bán kính {AB} và {CD} song song với nhau", "hai bán kính {AB} // {CD}"),
  usage("hai dây {AB} và {CD} song song với nhau", "hai dây {AB} // {CD}"),
  usage(
    "{M} là điểm chính giữa {cung nhỏ BC}",
    "{M} chia (?:đôi )?{cung nhỏ BC} thành hai (?:cung|phần) bằng nhau",
  ),
  usage(
    "gọi {M} là điểm chính giữa {cung nhỏ BC}",
    "trên {cung nhỏ BC} lấy điểm chính giữa {M}",
    "trên {cung nhỏ BC} lấy điểm {M} sao cho {M} là điểm chính giữa(?! [^.;,]*cung)",
  ),
  usage(
    "vẽ {ngũ giác đều} {ABCDE} nội tiếp đường tròn",
    "(?:trên đường tròn )?lấy (?:các điểm |năm điểm )?{A, B, C} sao cho {ABCDE} là {ngũ giác đều}",
  ),

  usage("vẽ đường kính {X}{Y} {vuông góc với AB}", "đường kính {vuông góc với AB} cắt {(O)} tại {X}{, }{Y}"),
  usage("cho đoạn thẳng {X}{Y} = {R}", "cho hai điểm {X}{, }{Y} cách nhau (?:một khoảng )?(?:bằng )?{R}"),
  usage("đường kính {X}{Y}. Từ {X} và {Y}", "từ hai đầu (?:mút )?(?:của )?(?:một )?đường kính {X}{Y}"),
  usage(
    "{(O)}{, }{(I)} bằng nhau",
    "{(O)}{, }{(I)} có (?:cùng bán kính|bán kính bằng nhau)(?!,? (?:là |bằng )?\\d)",
  ),

  usage("hai đường tròn {(O)} và {(I)} tiếp xúc ngoài", "hai đường tròn tiếp xúc ngoài {(O)} và {(I)}"),
  usage("hai đường tròn {(O)} và {(I)} tiếp xúc trong", "hai đường tròn tiếp xúc trong {(O)} và {(I)}"),
  usage("đường tròn đường kính {AB} cắt", "đường tròn đường kính {AB}, đường tròn cắt"),

  usage("{vẽ} đường cao {AH}. Vẽ {(O)} đường kính {AH}", "{vẽ} {(O)} (?:có )?đường kính là đường cao {AH}"),
  usage(
    "dây {AB} ngắn nhất đi qua {M}",
    "trong (?:tất cả )?các dây (?:đi )?qua (?:điểm )?{M}, dây {AB} (?:là dây )?ngắn nhất",
  ),
  usage("sao cho {BM} = R", "(?<!hai đường tròn[^]{0,200})sao cho {BM} bằng bán kính(?=~(?:[.,;]|$))"),
  usage(
    "nửa đường tròn đường kính {AH}{, }{HB}",
    "nửa đường tròn đường kính {AH}{, }{HB}(?:,)? (?:nằm )?trong nửa đường tròn (?:đã cho|ban đầu|lớn|đó)",
  ),
  usage(
    "vẽ đường kính {X}{Y} của {(O)}",
    "gọi {Y} là điểm (?:xuyên tâm đối|đối tâm) của {X} (?:trên|của|qua) {(O)}",
  ),
  usage("vẽ đường kính {AB} đi qua {H}", "đường kính (?:đi )?qua {H} là {AB}"),
  usage("đường kính {AB}, dây {CD} cắt {AB} tại", "đường kính {AB}{, }dây {CD} cắt nhau (?:tại|ở)"),
  usage(
    "trên tia đối của tia {B}{C} lấy điểm {D}, trên tia đối của tia {C}{B} lấy điểm {E}",
    "kéo dài (?:cạnh |dây |đoạn |đoạn thẳng )?{B}{C} về (?:cả )?hai phía(?:,)? lấy (?:hai điểm |các điểm )?{D}{, }{E}",
  ),
  // Secants
  usage(
    "qua {M} vẽ đường thẳng cắt {(O)} tại {A}, {B}. Qua {M} vẽ đường thẳng cắt {(O)} tại {C}, {D}",
    "hai (?:đường thẳng|cát tuyến) (?:đi )?qua {M} cắt {(O)} (?:lần lượt |theo thứ tự )?tại {A}, {B}(?: và|;|,) {C}, {D}",
  ),
  usage(
    "từ điểm {M} nằm ngoài đường tròn {(O)} vẽ hai cát tuyến {M}{A}{B} và {M}{C}{D}",
    "hai cát tuyến {vẽ} từ (?:điểm )?{M} (?:nằm |ở )?(?:bên )?ngoài (?:đường tròn )?{(O)} (?:lần lượt |theo thứ tự )?cắt đường tròn (?:lần lượt |theo thứ tự )?tại {A}, {B}" +
      "(?: và|;|,) {C}, {D}",
  ),
  usage("cát tuyến", "cát tuyến chung"),
  usage("Cát tuyến {M}{A}{B}", "{M}{A}{B} là (?:một )?cát tuyến"),
  usage("tại {M} và {N}", "tại {M} rồi (?:tại )?{N}"),
  usage(
    "điểm {M} nằm ngoài đường tròn, cát tuyến {M}{A}{B}",
    "cát tuyến {M}{A}{B} (?:đi )?(?:qua|từ) (?:điểm )?{M} (?:nằm )?ngoài đường tròn",
  ),
  // Tangents
  usage(
    "tiếp xúc với {X}{x} và {X}{y}",
    "tiếp xúc với (?:các |hai )?cạnh (?:của )?góc {x}{X}{y}",
    "nội tiếp (?:trong )?góc {x}{X}{y}(?!~=)",
  ),
  usage("ngoại tiếp tứ giác", "ngoại tiếp tứ giác nội tiếp"),
  usage("tiếp tuyến với {(O)} tại {A, B, C}", "tiếp tuyến (?:với|của) {(O)} tại {A, B, C} của nó"),
  usage("tiếp tuyến {x}{y} tại {X}", "tiếp tuyến {x}{X}{y}"),
  usage("tiếp tuyến tại {X} của {(I)} cắt {(O)} tại {Y}", "dây {X}{Y} của {(O)} tiếp xúc với {(I)} tại {X}"),
  usage(
    "tiếp xúc trong với {(O)} tại {K} và tiếp xúc với {AB}{, }{AC} lần lượt tại {E}, {F}",
    "tiếp xúc trong (?:với )?{(O)} và tiếp xúc với (?:các cạnh |hai cạnh |cạnh )?{AB}{, }{AC} lần lượt tại {K}, {E}(?:,| và) {F}",
  ),
  usage("tiếp tuyến qua {A} của {(O)}", "tiếp tuyến (?:với|của) {(O)} đi qua {A}"),
  usage(
    "tiếp tuyến tại {C} của {(O)} và tiếp tuyến tại {D} của {(I)}",
    "(?:các |hai )?tiếp tuyến tại {C} của {(O)} và tại {D} của {(I)}",
    "tiếp tuyến (?:của|với) {(O)}(?:,| và) {(I)} (?:lần lượt |theo thứ tự )?tại {C}{, }{D}",
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Points that only their chords, arcs or angles name are taken on the circle first

const isNewIn =
  (earlier: string) =>
  (name: string): boolean =>
    !isMentioned(earlier, name);
const DIAMETER = phrase`đường kính ${named("ends", PAIR)}`;
/**
 * The label has to be followed by ";", "," or ")", so "(O; 5 cm)" gives O, while a remark in
 * brackets that opens with a point gives no centre.
 */
const CENTRE = phrase`\(${named("O", LABEL)}[;,)]`;

/** "Trên (O) đặt " */
const OPENS_ROW = `
    (?:(?:${cap("từ")} ${opt("một")}${opt("điểm")}[A-Z] )?${cap("trên")} ${named("on", CIRCLE)}(?:,| ta)? |(?<!\\s),? )?
      (?:(?:lần lượt )?(?:${["có", "và", "vẽ", "lấy", "đặt"].map(cap).join("|")}) )?
      (?:theo (?:cùng )?(?:một )?chiều(?: (?:kim|quay)[^.;,A-Z]{0,20})?,? )?(?:(?:kể |bắt đầu )?từ (?:điểm )?[A-Z],? )?` as const;
/** "các dây liên tiếp AB = R, BC = R√2" */
const IN_ROW =
  `${opt("liên tiếp")}${opt("hai|ba|bốn|các")}(?:dây|cung) ${opt("cung")}${opt("liên tiếp")}${named(
    "told",
    `${PAIR}
    (?:~(?:=|,|và)~${opt("cung|dây")}(?:${PAIR}|${SIZE})(?!~?°)){1,9}`,
  )}` as const;
/** " có số đo lần lượt là 100°, 120°, 140°" */
const ARC_SIZES =
  `~,?~${opt("sao cho|và")}(?:có |với )?${opt("số đo(?: của chúng)?")}${opt("lần lượt|theo thứ tự|đều|cùng")}(?:là|bằng|=) ${named("sizes", listOf("\\d+°", 1))}` as const;
/** "ba dây AB, BC, CD bằng nhau", "…, mỗi dây dài 3 cm" */
const ROW = phrase`
  ${OPENS_ROW}${IN_ROW}(?:
      ${named("equal", " (?:đều )?bằng nhau")}
      |(?:~,~mỗi (?:dây|cung)| đều) ${opt("có độ dài|dài")}${opt("bằng")}${named("each", SIZE)}(?!~°)
      |${ARC_SIZES}
    )?
`;

function sayTaken(points: readonly string[], circle: string, facts: string, earlier: string): string {
  // Joins the new sentence to whatever stands before it: after "Cho (O)" it needs ". ", after "Cho
  // (O)." just a space, and after "Cho (O). " or at the very start nothing.
  const lead = /[^.;\s]\s*$/u.test(earlier) ? ". " : /[.;]$/.test(earlier) ? " " : "";
  return `${lead}Lấy các điểm ${points.join(", ")} thuộc ${circle} sao cho ${facts}`;
}

/**
 * Turns a row of chords or arcs into points taken on the circle. Returns undefined when the find
 * is no such row, and the caller then keeps the text as it was.
 */
function takeRow(
  { told, equal, each, sizes, on }: { told: string; equal: string; each: string; sizes: string; on: string },
  earlier: string,
): string | undefined {
  // With commas for the equals signs, a chain "AB = BC = CD" splits in the same way as a list.
  const pairs = splitPairList(told.replace(/=/g, ","));
  // The set keeps the order of first appearance: AB, BC, CD give A, B, C, D, and a closed row AB,
  // BC, CA gives just A, B, C.
  const points = [...new Set(pairs.join(""))];
  // A centre named in the row itself goes before one from the earlier text.
  const O = (first(CENTRE, on) ?? first(CENTRE, earlier))?.O;
  // Each chord must start where the one before it ended. AB, BC, CD pass; AB, CD do not, as C is
  // not B.
  const isRow =
    pairs.length > 1 && pairs.every((pair, i) => i === 0 || pair.charAt(0) === pairs[i - 1]?.charAt(1));
  // Only the first point may be known already, since a row can start from a given point. If a
  // later one is known, the chords belong to the figure as it stands and their ends must not be
  // taken anew. Without an equality or a size there would be nothing to put after "sao cho".
  if (
    !O ||
    !isRow ||
    !points.slice(1).every(isNewIn(earlier)) ||
    !(equal || each || sizes || told.includes("="))
  )
    return undefined;
  // "Từ điểm A trên (O) đặt các dây AB = BC"
  const taken = points.filter(isNewIn(earlier));
  // A single size holds for all arcs, hence the fallback to the first one below. For arcs AB, BC,
  // CA of 100°, 120°, 140° around O there are three points, so two angles are told: AOB = 100° and
  // BOC = 120°.
  const degrees = sizes.match(/\d+/g) ?? [];
  // The last of the arcs that make up the circle follows from the others.
  const arcs = pairs
    .slice(0, points.length - 1)
    .map(([a, b], i) => `góc ${a}${O}${b} = ${degrees[i] ?? degrees[0]}°`);
  // Equal chords become one chain, closed by the common size if there is one: "AB = BC = CD = 3
  // cm". Arc sizes are told as angles at the centre. Otherwise the chords already carry their
  // sizes and are repeated as written.
  const facts = equal || each ? [...pairs, each].filter(Boolean).join(" = ") : sizes ? arcs.join(", ") : told;
  // The bracket from the row is preferred because it may hold the radius as well; the bare centre
  // is the fallback.
  return sayTaken(taken, /\(.+\)/u.exec(on)?.[0] ?? `(${O})`, facts, earlier);
}

/**
 * Several of these patterns match more than can be reworded. Where a centre, a diameter or a
 * closed chain is lacking, the replacement returns the matched text and so changes nothing.
 */
const TAKEN: readonly Repair[] = [
  repair(
    "Cho (O) có ba dây AB, BC, CD bằng nhau → Cho (O). Lấy các điểm A, B, C, D thuộc (O) sao cho AB = BC = CD",
    ROW,
    (found, whole) => takeRow(found, whole.slice(0, found.at)) ?? found.text,
  ),
  repair(
    "Trên đường tròn (O) lấy A, B, C, D, E sao cho AB = BC = CD = DE = EA → Trên đường tròn (O) lấy A, B, C, D, E sao cho chúng chia đường tròn thành 5 cung bằng nhau",
    phrase`(?<=tròn [^.;]{0,60}sao cho )${named("chain", `${PAIR}(?:~=~${PAIR}){3,9}`)}${NAME_END}(?!~=)`,
    ({ chain, text }) => {
      const pairs = splitPairList(chain.replace(/=/g, ","));
      // For the first pair, at(-1) is the last one, so the test runs all the way round. AB, BC,
      // CD, DE, EA close, because EA ends in A. AB, BC, CD, DE do not, because DE ends in E and
      // not in A.
      const isClosed = pairs.every((pair, i) => pair.charAt(0) === pairs.at(i - 1)!.charAt(1));
      return isClosed ? `chúng chia đường tròn thành ${pairs.length} cung bằng nhau` : text;
    },
  ),
  repair(
    "(O) đường kính AB. Trên hai nửa đường tròn khác nhau lấy C và D → (O) đường kính AB. Lấy C và D thuộc đường tròn và nằm khác phía đối với AB",
    phrase`
      Trên hai nửa đường tròn ${opt("khác nhau|đối nhau")}${opt("lần lượt")}lấy ${named("names", `${opt("(?:các|hai) điểm")}[A-Z]~(?:,|và)~[A-Z]`)}
        ${NAME_END}
    `,
    ({ names, text, at }, whole) => {
      // The nearest diameter before the sentence is the one that cuts the circle into the two
      // halves. Without it there is no line for the points to lie on either side of.
      const ends = all(DIAMETER, whole.slice(0, at)).at(-1)?.ends;
      return ends ? `Lấy ${names} thuộc đường tròn và nằm khác phía đối với ${ends}` : text;
    },
  ),
  repair(
    "Cho (O). Tính độ dài dây AB ngắn nhất đi qua M → Cho (O). Qua M vẽ dây AB của (O) vuông góc với OM. Tính độ dài dây AB",
    phrase`
      ${named("ask", "(?:(?:Tính|Tìm) (?:độ dài )?(?:của )?)?")}${cap("dây")} ${opt("cung")}(?:${named("AB", PAIR)} )?ngắn nhất (?:đi )?qua ${opt("điểm")}
        ${named("M", `[A-Z]${NAME_END}`)}(?: của ${CIRCLE})?(?: là ${named("AB", PAIR)})?
    `,
    ({ ask, AB, M, text, at }, whole) => {
      // The shortest chord through a point inside a circle is perpendicular to the line from the
      // centre to that point, so both the centre and the chord's name are needed. The question is
      // repeated behind the drawing only if there was one; an empty `ask` adds nothing.
      const O = all(CENTRE, whole.slice(0, at)).at(-1)?.O;
      return O && AB
        ? `Qua ${M} vẽ dây ${AB} của (${O}) vuông góc với ${O}${M}${ask && `. ${ask}dây ${AB}`}`
        : text;
    },
  ),
  repair(
    "C và D cùng thuộc một cung AB → C và D thuộc đường tròn và nằm cùng phía đối với AB",
    phrase`
      (?:cùng )?(?:(?:nằm )?trên|thuộc|(?:nằm )?ở) (?:
          (?:cùng )?một cung ${named("one", PAIR)}
          |hai cung (?:khác nhau (?:của )?)?${named("two", PAIR)}(?: khác nhau)?
        )
    `,
    ({ one, two }) => `thuộc đường tròn và nằm ${one ? "cùng" : "khác"} phía đối với ${one || two}`,
  ),
  repair(
    "số đo các cung AB, BC lần lượt là 60° và 90° → sđ cung AB = 60°, sđ cung BC = 90°",
    phrase`
      ${opt("số đo")}${opt("của")}(?:các|hai|ba) cung ${named("arcs", listOf(PAIR))} ${opt("có")}${opt("số đo")}
        ${opt("lần lượt|theo thứ tự|đều|cùng")}(?:(?:là|bằng) |(?<=số đo (?:lần lượt )?))
        ${named("sizes", listOf("\\d+°", 1))}
    `,
    ({ arcs, sizes }) => {
      // Arcs and sizes are matched by position. If there are fewer sizes than arcs, the first one
      // fills in: "các cung AB, BC đều bằng 60°" gives 60° for both.
      const degrees = sizes.match(/\d+/g) ?? [];
      return splitPairList(arcs)
        .map((arc, i) => `sđ cung ${arc} = ${degrees[i] ?? degrees[0]}°`)
        .join(", ");
    },
  ),
  repair(
    "Cho (O) và cát tuyến CAB (C nằm ngoài đường tròn) → Cho (O) và điểm C nằm ngoài đường tròn. Vẽ cát tuyến CAB",
    phrase`
      (?<=và )${named("secant", `cát tuyến ${named("C", "[A-Z]")}[A-Z]{2}`)} \(~
        ${named("where", "(?:điểm )?\\k<C> nằm ngoài[^()]*(?:\\([^()]*\\))?")}~\)
    `,
    ({ secant, where }) => `điểm ${where.replace(/^điểm /, "")}. Vẽ ${secant}`,
  ),
  repair(
    "Từ điểm chính giữa của cung lớn AB vẽ đường kính MN → Từ điểm chính giữa M của cung lớn AB vẽ đường kính MN",
    phrase`(?<=${cap("từ")} điểm chính giữa )(?=(?:của )?cung [^.;,]{2,30} vẽ (?:đường kính|dây) ${named("M", "[A-Z]")}[A-Z])`,
    ({ M }) => `${M} `,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// How far a point or a line is from the centre

const FAR =
  `cách (?:(?:tâm|điểm) )?(?:${named("O", `[A-Z]${NAME_END}`)} )?${opt("một (?:khoảng|đoạn)")}${opt("là|bằng")}` as const;
/**
 * A centre named in the phrase wins. "Cách tâm" names none, so the last bracketed circle before it
 * is used; the empty string means that there is none, and the distance is then left alone.
 */
const centreOf = (O: string, earlier: string): string => O || (all(CENTRE, earlier).at(-1)?.O ?? "");

/** "hai điểm P và Q cách A 5 cm" */
const BOTH = phrase`hai điểm ${named("other", "[A-Z]")} và [A-Z]$`;

/**
 * The first repair has no replacement and drops the matched words, as two chords of one circle
 * that cross can meet only inside it.
 */
const DISTANCES: readonly Repair[] = [
  repair(
    "hai dây AB và CD của (O) cắt nhau tại X nằm trong đường tròn → hai dây AB và CD của (O) cắt nhau tại X",
    phrase`
      (?<=dây ${PAIR} và ${opt("dây")}${PAIR}(?: của ${CIRCLE})? cắt nhau tại ${opt("điểm")}${LABEL}${NAME_END}),?
        (?: nằm)?(?: ở)?(?: bên)? trong (?:nó|${CIRCLE})(?!\p{L})
    `,
  ),
  repair(
    "Cho (O; 6 cm), điểm A nằm ngoài (O) và cách tâm 10 cm → Cho (O; 6 cm), điểm A nằm ngoài (O) sao cho OA = 10 cm",
    phrase`
      (?<!\s)
        (?<=(?<!(?:tại|phía trên|phía dưới) )${NAME_START}${named("A", "[A-Z]")}${NAME_END}(?: (?:là (?:một )?điểm )?(?:nằm|thuộc|trên) [^.;,]{2,40}?)?)
        (?:,| và|) ${FAR}(?=\d|R|√)(?!\d+(?:,\d+)? c?m (?:và|,) cách )
    `,
    ({ A, O, at, text }, whole) => {
      // The point A is caught by a lookbehind, so it is still part of this earlier text and is not
      // written again.
      const earlier = whole.slice(0, at);
      const centre = centreOf(O, earlier);
      // BOTH is tied to the end of the earlier text, so the pair of points must stand right before
      // the distance. For "hai điểm P và Q cách A 5 cm" the centre is A, `other` is P and the
      // point caught is Q, which gives "sao cho AP = AQ = 5 cm".
      const { other } = first(BOTH, earlier) ?? {};
      // The size itself stays outside the match, which is why the replacement ends in an equals
      // sign.
      return centre ? ` sao cho ${other ? `${centre}${other} = ` : ""}${centre}${A} = ` : text;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------

const TANGENTS: readonly Repair[] = [
  repair(
    "tiếp tuyến vẽ từ M có độ dài MA = 12 cm → tiếp tuyến MA = 12 cm",
    phrase`(?<=tiếp tuyến|dây)(?: vẽ từ (?:điểm )?[A-Z])? (?:có độ dài|dài)(?: là)?(?= [A-Z]{2}~=)`,
  ),
];

/**
 * The usages stand in front of the repairs that build on their wording: one of them turns "trong
 * các dây qua M, dây AB là dây ngắn nhất" into "dây AB ngắn nhất đi qua M", which a repair in
 * TAKEN then reads as a perpendicular to OM. Keep that order when adding to the list.
 */
export const CHORD_WORDINGS: readonly Repair[] = [
  ...CHORD_USAGES.flatMap(({ repairs }) => repairs),
  ...TAKEN,
  ...DISTANCES,
  ...TANGENTS,
];
