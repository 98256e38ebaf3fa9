/** Facts about a solid in the one wording that their readers know: each with its own subject, lengths with "=". */
import { uncapitalized } from "../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { about, all, before, type Found, first, listOf, named, opt, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { DOTTED_NAME, LATE_SOLID_NAMES } from "./late-solid-names";

/**
 * Two point labels with nothing between them, as "AB" or "A'B'". Nothing bounds the pair at either
 * end, so a pattern that must not stop inside a longer name such as "ABC" adds its own limit, as
 * `MEASURED` does with `NAME_END`.
 */
const SEGMENT = `${POINT()}${POINT()}`;
/**
 * A length starts with a digit, "a", "√" or "(" and runs on for at most 15 more steps, then may
 * take a unit in metres. A comma or dot belongs to it only before a digit: "2,5" is taken whole,
 * while in "a, SB" the value ends at "a". The closing lookahead refuses angles, and because it
 * also refuses a digit, "30°" cannot be read as the length "3" by giving back the "0".
 */
const VALUE = "(?:[\\da√(](?:[\\da√()/]|[.,](?=\\d)){0,15}(?:~[cdm]?m)?)(?![\\p{L}\\d°]|~độ)";
/**
 * Either the base, with or without its name in brackets, or a bracketed name of 3 to 8 characters,
 * primes included: "(A'B'C'D')" has exactly 8. Planes named by one letter, as "(P)", do not fit.
 */
const PLANE = `${opt("mặt phẳng|mặt|mp")}(?:đáy(?:~\\([A-Z']{3,8}\\))?|\\([A-Z']{3,8}\\))`;
/** The edge opens a fact: in "mặt phẳng chứa AB vuông góc với …" it is not the subject. */
const OPENS = "(?<=(?:^|[.,;]|[Bb]iết|\\s(?:có|và|rằng))\\s?)";
/**
 * `lead` keeps the noun before an edge so that a rule can put it back once, while `subject` is
 * what gets repeated in the second fact. In "cạnh bên SC" the noun is the lead and "SC" the
 * subject; in "các cạnh bên bằng" no edge is named, so the noun itself becomes the subject. `as
 * const` keeps the literal type instead of widening it to string.
 */
const SUBJECT =
  `${OPENS}${named("lead", opt("[Cc]ạnh(?: bên)?|[Đđ]ường (?:thẳng|chéo)"))}${named("subject", `${SEGMENT}${NAME_END}|(?:[Cc]ác )?[Cc]ạnh bên`)}` as const;
/**
 * The facts that may follow a subject: a length, a right angle with a plane, or an angle with a
 * plane in degrees. The angle must be a number of one to three digits, so "góc α" is not matched.
 * There is no named group here; the rules that use it wrap it in `says`.
 */
const SAYS = `(?:~(?:=|bằng)~${VALUE}|~(?:⊥|vuông góc(?: với)?)~${PLANE}| (?:tạo|hợp) với ${PLANE} (?:một )?góc (?:bằng )?\\d{1,3}~°)`;
/**
 * Both word orders, "đôi một vuông góc" and "vuông góc với nhau từng đôi một". It captures
 * nothing, so it fits in a lookahead as well as inside a named group.
 */
const PAIRWISE = "(?:(?:từng )?đôi một vuông góc|vuông góc (?:với nhau )?(?:từng )?đôi một)";
/** What a ratio compares. */
const MEASURED = `(?:${SEGMENT}${NAME_END}|cạnh (?:bên|đáy)|(?:chiều|đường) cao|đường chéo)`;
/**
 * Finds the apex, "S" in "chóp S.ABC". Up to 20 characters may stand between, as in "chóp tam giác
 * đều S.ABC". The three base letters have no end check, so "S.ABCD" yields its apex too.
 */
const PYRAMID = phrase`chóp[^.;]{0,20} ${POINT("apex")}\.[A-Z]{3}`;

/**
 * At most 300 characters up to the end of the sentence. A dot directly before a capital or a digit
 * does not end it, so "S.ABC" and "1.5" are passed over; a dot before a space does, and so does a
 * semicolon.
 */
const REST_OF_SENTENCE = "(?:[^.;]|\\.(?=[A-Z\\d])){0,300}";
/**
 * A triangle with its three corners, or just "đáy là tam giác". In the second form `corners` stays
 * unset, and `sideAcross` then takes the corners of the base instead.
 */
const TRIANGLE = phrase`(?:(?:[Tt]am giác(?: (?:vuông cân|vuông|cân|đều))?|đáy|[Mm]ặt bên) ${named("corners", "[A-Z]{3}")}${NAME_END}|đáy là (?:một )?tam giác)`;
/**
 * The base of a solid read from its name: "ABC" both in "chóp S.ABC" and in "lăng trụ ABC.A'B'C'".
 * Four corners are allowed as well, so whoever needs a triangle must check the length.
 */
const BASE = phrase`(?:chóp[^.;]{0,20} [A-Z]\.|lăng trụ[^.;]{0,20} )${named("corners", "[A-Z]{3,4}")}${NAME_END}`;
/**
 * In each of these shapes three corners settle the fourth, which is why the rules below may tell
 * the last corner as a point "sao cho" the shape arises.
 */
const PARALLELOGRAM = "hình (?:bình hành|chữ nhật|thoi|vuông)";
/**
 * Exactly four labels, primes allowed; `NAME_END` keeps it from taking the first four of a longer
 * name.
 */
const FOUR = `(?:${POINT()}){4}${NAME_END}`;
/**
 * A mention of the label anywhere, even inside a longer name: "D" is found in "SD" and "ABCD". The
 * lookahead keeps "A'" and "A1" from counting as mentions of "A", since they are other points.
 */
const NAMED = about((point) => phrase`${point}(?!['′\d])`);
/** "với H là trung điểm của AB" */
const COMES_LATER = about(
  (point) =>
    phrase`(?:với|trong đó|,) ${point} là (?:trung điểm|(?:trọng |trực )?tâm|giao điểm|hình chiếu|chân)`,
);
/**
 * Tells whether the statement says of this line that it is perpendicular to something, with the
 * sign or in words.
 */
const STANDS_UPRIGHT = about((line) => phrase`${line}~(?:⊥|vuông góc)`);
/**
 * Stricter than `NAMED`: the label has to stand alone, as in "Gọi D" or "điểm D", not within
 * "ABCD". Directly after "minh" or "minh rằng" it does not count, because in "Chứng minh D thuộc
 * …" the point is the subject of a claim and has not been introduced by it.
 */
const DEFINES = about((point) => phrase`(?<!minh (?:rằng )?)(?<![\p{L}'])${point}(?![\p{L}'])`);

/** The side across a vertex in the last triangle before a place, if the statement says nothing else of `end`. */
function sideAcross(whole: string, at: number, vertex: string, end: string): string | undefined {
  // The first solid in the whole statement, wherever the place in question is. Without one this is
  // undefined and no side will be given.
  const base = first(BASE, whole)?.corners;
  // Only the sentence that leads up to the place is searched, and of its triangles the last one
  // wins, being the nearest. The split needs a space after the dot or semicolon, so a name such as
  // "S.ABC" is not torn apart.
  const triangle = all(TRIANGLE, before(whole, at, 80).split(/[.;] /).at(-1) ?? "").at(-1);
  // An unnamed triangle borrows the corners of the base. If the base or the triangle is absent
  // this becomes an empty string, which the length test below turns down.
  const corners = (base && triangle && (triangle.corners || base)) ?? "";
  // The side may be told when the corners really are three, `vertex` is one of them, and `end` is
  // a new point: no corner of the triangle or the base, and nowhere in the statement standing by
  // itself. The whole statement is tested, not just the part before the place, because a later
  // "Gọi H là …" would clash with the added sentence.
  const isNew =
    corners.length === 3 &&
    corners.includes(vertex) &&
    !(corners + base).includes(end) &&
    !DEFINES(end).test(whole);
  // Taking the vertex out leaves the opposite side: "ABC" without "A" is "BC". Undefined tells the
  // caller to leave its text alone.
  return isNew ? corners.replace(vertex, "") : undefined;
}

/**
 * The three letters go into a character class, so "quay tam giác CAB" is found for "ABC" as well.
 * The lookahead refuses a fourth letter.
 */
const TURNS_TRIANGLE = about(
  (corners) => phrase`(?:[Qq]uay|[Xx]oay) (?:hình )?tam giác [${corners}]{3}(?!\p{L})`,
);

/**
 * Anchored at the end, for it is tested against the text just before a match: the solid must be
 * named at most 40 characters back. A dot in between breaks the link, so after "chóp S.ABC" the
 * wording is left as it was.
 */
const IN_ROUND = phrase`(?:lập phương|lăng trụ|hộp|chóp)[^.;]{0,40}$`;
/**
 * `a` and `b` are the first two corners of the first base, `c` and `d` those of the second:
 * "ABC.A'B'C'" gives A, B, A', B'. With one to four further labels on both sides, bases of three
 * to six corners fit.
 */
const FRUSTUM = phrase`chóp cụt[^.;]{0,30} ${named("a", POINT())}${named("b", POINT())}(?:${POINT()}){1,4}\.${named("c", POINT())}${named("d", POINT())}(?:${POINT()}){1,4}`;
/**
 * Serves to compare two lengths, not to compute with them. "2,5" becomes 2.5 and "2a" becomes 2; a
 * length with no number in front, as "a", gives NaN and therefore counts as 1. Whatever follows
 * the number is ignored.
 */
const leadingNumber = (size: string): number => Number.parseFloat(size.replace(",", ".")) || 1;

/**
 * Where a point can lie: a line or triangle of two or three labels, or a bracketed plane of three
 * or four. It holds no named group, so `DEFINED_THERE` can use it twice in one branch.
 */
const WHERE = `(?:(?:đường thẳng|mặt phẳng|tam giác|cạnh|đoạn) )?(?:(?:${POINT()}){2,3}|\\((?:${POINT()}){3,4}\\))`;
/**
 * A point that is defined in passing, with its name between the kind and the host: "trọng tâm G
 * của tam giác A'BD". An intersection needs two hosts, the other kinds take one. Both branches use
 * the same group names, so the rule that reads them need not know which one matched.
 */
const DEFINED_THERE = phrase`(?:${named("kind", "giao điểm")} ${POINT("point")} ${named("of", `của (?:hai (?:đường (?:chéo|thẳng)|đoạn(?: thẳng)?) )?${WHERE}(?:~,| và| với) ${WHERE}`)}|${named("kind", "trung điểm|trọng tâm|trực tâm")} ${POINT("point")} ${named("of", `của ${WHERE}`)})`;
/** "mặt phẳng này", "khi đó nó" */
const SAME_PLANE =
  "(?:(?:và|thì|ta thấy|[Kk]hi đó|khi ấy),? ){0,2}(?:(?:[Mm]ặt phẳng|[Mm]p)(?: (?:này|đó|ấy|vừa dựng))?|[Nn]ó)";

/** Three lines that are to meet in one point: where nothing else tells it, two of them do. */
const tellMeetingFirst = (
  { one, other, meet, at, text }: Found<"one" | "other" | "meet">,
  whole: string,
): string =>
  DEFINES(meet).test(whole.slice(0, at)) ? text : `Gọi ${meet} là giao điểm của ${one} và ${other}. ${text}`;

/**
 * Each rule written out here has a sample "before → after", a pattern, and either fixed text or a
 * function. The function receives the named groups together with the matched `text` and its place,
 * and may look at the `whole` statement; returning `text` leaves the wording unchanged, which is
 * how a rule declines when the context does not fit. When a pattern changes, its sample has to
 * stay true.
 */
export const SPELLED_OUT: readonly Repair[] = [
  repair("SA gấp rưỡi AB → SA gấp 1,5 lần AB", phrase`gấp rưỡi(?: lần)?(?!\p{L})`, "gấp 1,5 lần"),
  repair(
    "SM chiếm 2/5 SA, SN dài bằng nửa SB → SM = 2/5 SA, SN dài bằng nửa SB",
    phrase`(?<=(?<![A-Z'])${SEGMENT}) (?:chiếm|dài bằng) (?=\d{1,2}/\d{1,2}~(?:độ dài )?${SEGMENT})`,
    " = ",
  ),
  repair(
    "Hình vuông ABCD có hai đỉnh liên tiếp A, B thuộc (O), hai đỉnh còn lại thuộc (O') → Hình vuông ABCD có hai đỉnh liên tiếp A, B thuộc (O), hai đỉnh C, D thuộc (O')",
    phrase`(?:hai|2) đỉnh còn lại(?<=(?<!\p{L})${named("corners", `(?:${POINT()}){4}`)}${NAME_END}[^.;]{0,30}? (?:hai |có )?(?:đỉnh|cạnh)(?: liên tiếp| kề nhau)? ${POINT("one")}~(?:,|và)?~${POINT("other")}${NAME_END}[^.;]{0,45}? (?:hai|2) đỉnh còn lại)`,
    ({ corners, one, other }) =>
      `hai đỉnh ${splitPointLabels(corners)
        .filter((label) => label !== one && label !== other)
        .join(", ")}`,
  ),
  repair(
    "Dựng mặt phẳng song song với (BCD), mặt phẳng này cắt AC tại N → Dựng mặt phẳng song song với (BCD) cắt AC tại N",
    phrase`[,.]? ${SAME_PLANE}(?= cắt)(?<=[Mm]ặt phẳng [^.;]{3,90}?[,.]? ${SAME_PLANE})`,
    "",
  ),
  ...LATE_SOLID_NAMES,
  repair(
    "Tính góc giữa SB và AC biết SA = AB → Tính góc giữa SB và AC. Biết SA = AB",
    phrase`(?<=(?:[Tt]ính|[Tt]ìm|[Cc]hứng minh)(?!\p{L})[^.;]{1,150})(?:~,| nếu)? biết (?:rằng )?(?=\d?${SEGMENT}~=)`,
    ". Biết ",
  ),
  repair(
    "Cho nửa đường tròn đường kính AB = 2R và điểm C trên nửa đường tròn. Quay tam giác ABC quanh AB → Cho tam giác ABC vuông tại C, AB = 2R. Quay tam giác ABC quanh AB",
    phrase`${named("lead", "[Cc]ho ")}(?:nửa )?(?:đường|hình) tròn(?: tâm [A-Z]| \([A-Z][^()]{0,6}\))?~,? đường kính ${named("a", "[A-Z]")}${named("b", "[A-Z]")}${named("size", "(?:~=~[^.;,s]{1,10}(?: cm)?)?")}(?:~,| và)~(?:một )?(?:điểm )?${named("c", "[A-Z]")} (?:là (?:một )?điểm )?(?:nằm )?(?:thuộc|trên) (?:nửa )?(?:đường|hình) tròn(?: đó| này)?${NAME_END}`,
    ({ lead, a, b, c, size, text }, whole) =>
      TURNS_TRIANGLE(a + b + c).test(whole)
        ? `${lead}tam giác ${a}${b}${c} vuông tại ${c}${size && `, ${a}${b}${size}`}`
        : text,
  ),
  repair(
    "Nội tiếp hình trụ (trục OO') một lăng trụ đều ABC.A'B'C' → Cho lăng trụ đều ABC.A'B'C' nội tiếp hình trụ (trục OO')",
    phrase`(?<=(?:^|[.;])~)Nội tiếp (?:trong )?${named("outer", "(?:hình|khối|mặt) (?:nón|trụ|cầu)[^.;,]{0,30}?")} một ${named("inner", "(?:(?:hình|khối) )?(?:lăng trụ|chóp|hộp|lập phương|tứ diện)(?: (?:đều|đứng|tam giác|tứ giác|chữ nhật))*(?: [A-Z'.]{4,17})?")}(?![\p{L}'])`,
    ({ outer, inner }) => `Cho ${inner} nội tiếp ${outer}`,
  ),
  repair(
    "hình chiếu H của S trên (ABC) thuộc cạnh AB → hình chiếu của S trên (ABC) là điểm H thuộc cạnh AB",
    phrase`${named("first", "[Hh]")}ình chiếu${named("kind", "(?: vuông góc)?")} ${POINT("foot")} ${named("of", `của (?:đỉnh |điểm )?${POINT()} (?:lên|trên|xuống) ${PLANE}`)} (?=thuộc|nằm trên|th[oỏ][aả] mãn)`,
    ({ first: letter, kind, foot, of }) => `${letter}ình chiếu${kind} ${of} là điểm ${foot} `,
  ),
  repair(
    "Gọi D là đỉnh thứ tư của hình chữ nhật ABDC → Gọi D là điểm sao cho ABDC là hình chữ nhật",
    phrase`đỉnh (?:thứ tư|còn lại) của ${named("kind", PARALLELOGRAM)} ${named("corners", FOUR)}`,
    ({ kind, corners }) => `điểm sao cho ${corners} là ${kind}`,
  ),
  repair(
    "Cho hình chóp S.ABC. Dựng hình bình hành ABCD → Cho hình chóp S.ABC. Dựng điểm D sao cho ABCD là hình bình hành",
    phrase`${named("draw", "[Dd]ựng|[Vv]ẽ")} ${named("kind", PARALLELOGRAM)} ${named("corners", FOUR)}`,
    ({ draw, kind, corners, text, at }, whole) => {
      // A corner is known if it occurs earlier, even inside a name: after "S.ABC" the points A, B
      // and C are known. It is also known if the statement explains it anywhere with words like
      // "với D là trung điểm", since telling it a second time would define it twice.
      const isKnown = (label: string) =>
        NAMED(label).test(whole.slice(0, at)) || COMES_LATER(label).test(whole);
      // For "ABCD" after "S.ABC" this leaves just D.
      const added = splitPointLabels(corners).filter((label) => !isKnown(label));
      // Exactly one new corner can be told as a point: "Dựng điểm D sao cho ABCD là hình bình
      // hành". With none there is nothing to introduce, and with two or more the shape does not
      // settle them, so the text stays.
      return added.length === 1 ? `${draw} điểm ${added[0]} sao cho ${corners} là ${kind}` : text;
    },
  ),
  repair(
    "Chứng minh AM, BN, CP đồng quy tại G → Gọi G là giao điểm của AM và BN. Chứng minh AM, BN, CP đồng quy tại G",
    phrase`[Cc]hứng minh(?: rằng)?~:?~(?:[a-f1-5][).] )?${opt("(?:(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn) )?(?:đường thẳng|đường|đoạn thẳng|đoạn)")}${named("one", SEGMENT)}~(?:,|và|cắt)~${named("other", SEGMENT)}(?:~(?:,|và)~${SEGMENT}){0,4} ${opt("cùng|luôn")}(?:(?:cắt nhau|đồng quy) )?(?:tại|ở) ${opt("một")}${opt("điểm")}${POINT("meet")}${NAME_END}`,
    tellMeetingFirst,
  ),
  repair(
    "Chứng minh rằng: a) AH, SK, BC đồng quy tại một điểm D → Gọi D là giao điểm của AH và SK. Chứng minh rằng: a) AH, SK, BC đồng quy tại một điểm D",
    phrase`[Cc]hứng minh(?: rằng)?~:~(?:[^.;]|[.;](?! [A-Z]\p{Ll})){0,200}?\p{Ll}\)~(?:(?:ba|các) đường thẳng )?${named("one", SEGMENT)}~,~${named("other", SEGMENT)}(?:~(?:,|và)~${SEGMENT}){1,4} (?:cùng |luôn )?đồng quy (?:tại|ở) (?:một )?(?:điểm )?${POINT("meet")}${NAME_END}`,
    tellMeetingFirst,
  ),
  repair(
    "Chứng minh năm điểm A, B, C, M, N cùng thuộc một mặt cầu. Xác định tâm O → Gọi O là tâm mặt cầu đi qua A, B, C, M, N. Chứng minh năm điểm A, B, C, M, N cùng thuộc một mặt cầu. Xác định tâm O",
    phrase`[Cc]hứng minh (?:rằng )?(?:(?:các|\p{Ll}{2,4}|\d) )?(?:điểm |đỉnh )?${named("points", listOf(POINT(), 4))} (?:cùng |đều )?(?:thuộc|nằm trên|ở trên) (?:một )?mặt cầu[^.;A-Z]{0,25}(?:[.;,]| và)~(?:(?:[Hh]ãy )?(?:[Xx]ác định|[Tt]ìm|[Tt]ính) )?(?:(?:vị trí|tọa độ) )?tâm ${POINT("O")}${NAME_END}`,
    ({ points, O, text, at }, whole) =>
      DEFINES(O).test(whole.slice(0, at)) ? text : `Gọi ${O} là tâm mặt cầu đi qua ${points}. ${text}`,
  ),
  repair(
    "Chứng minh A, B, C, M, N cùng thuộc một mặt cầu. Gọi O là tâm của mặt cầu này → Gọi O là tâm mặt cầu đi qua A, B, C, M, N",
    phrase`[Cc]hứng minh (?:rằng )?(?:(?:các|\p{Ll}{2,4}|\d) )?(?:điểm |đỉnh )?${named("points", listOf(POINT(), 4))} (?:cùng |đều )?(?:thuộc|nằm trên|ở trên) (?:một )?mặt cầu~[.;,]~(?:[Gg]ọi )?${POINT("O")} là tâm (?:của )?mặt cầu (?:này|đó|ấy|nói trên|trên)${NAME_END}`,
    ({ points, O }) => `Gọi ${O} là tâm mặt cầu đi qua ${points}`,
  ),
  repair(
    "đáy là hình tròn nội tiếp hình vuông ABCD. Gọi O là tâm của hình tròn đó → đáy là hình tròn nội tiếp hình vuông ABCD. Gọi O là tâm đường tròn nội tiếp hình vuông ABCD",
    phrase`(?<=(?:hình|đường) tròn ${named("how", "(?:nội|ngoại) tiếp (?:hình vuông|tam giác|hình chữ nhật|lục giác đều|đáy)(?: đều)? (?:[A-Z]['′]?){3,6}")}[.;,]~(?:[Gg]ọi )?${POINT("O")} là )tâm (?:của )?(?:hình|đường) tròn (?:này|đó|ấy|nói trên|trên)${NAME_END}`,
    ({ how }) => `tâm đường tròn ${how}`,
  ),
  repair(
    "MK là đường vuông góc hạ từ M xuống AB (K ∈ AB) → K là hình chiếu vuông góc của M trên AB",
    phrase`(?<![\p{L}\d'])${POINT("M")}${POINT("K")} là (?:đường|đoạn)(?: thẳng)? vuông góc (?:được )?(?:kẻ |hạ |vẽ |dựng )?từ (?:điểm |đỉnh )?\k<M> (?:xuống|đến|tới|lên) (?:(?:cạnh|đường thẳng|đoạn thẳng|mặt phẳng|mp) )?${named("host", `${SEGMENT}${NAME_END}|\\((?:${POINT()}){3,4}\\)`)}(?:~\(\k<K> (?:thuộc|∈|nằm trên) [^()]{0,12}(?:\([^()]{1,12}\))?\))?`,
    ({ M, K, host }) => `${K} là hình chiếu vuông góc của ${M} trên ${host}`,
  ),
  repair(
    "Chứng minh MN, PQ đồng quy tại trung điểm G của mỗi đoạn → Gọi G là trung điểm của MN. Chứng minh MN, PQ đồng quy tại G",
    phrase`${named("told", `[Cc]hứng minh (?:rằng )?[^.;]{0,40}?${named("one", SEGMENT)}~(?:,|và)~${SEGMENT}(?:~(?:,|và)~${SEGMENT}){0,4} ${opt("cùng")}(?:cắt nhau|đồng quy) tại `)}trung điểm ${POINT("meet")} của (?:mỗi|các|chúng)(?: (?:đoạn|đường)(?: thẳng)?)?(?: đó)?`,
    ({ told, one, meet, at, text }, whole) =>
      DEFINES(meet).test(whole.slice(0, at)) ? text : `Gọi ${meet} là trung điểm của ${one}. ${told}${meet}`,
  ),
  repair(
    "Chứng minh AC' đi qua trọng tâm G1 và G2 của hai tam giác A'BD và B'D'C → Gọi G1, G2 lần lượt là trọng tâm của tam giác A'BD và B'D'C. Chứng minh AC' đi qua G1 và G2",
    phrase`${named("claim", "[Cc]hứng minh [^.;]{3,120}? ")}${named("kind", "trung điểm|trọng tâm|trực tâm")} (?:lần lượt (?:là )?)?${named("points", `${POINT()}~(?:,|và)~${POINT()}`)}${NAME_END} (?:lần lượt )?của (?:(?:các|hai) )?${named("noun", "(?:tam giác|cạnh|đoạn) |")}${named("one", `(?:${POINT()}){2,3}`)} và (?:(?:tam giác|cạnh|đoạn) )?${named("other", `(?:${POINT()}){2,3}`)}${NAME_END}`,
    ({ claim, kind, points, noun, one, other, text, at }, whole) =>
      splitPointLabels(points).some((point) => DEFINES(point).test(whole.slice(0, at)))
        ? text
        : `Gọi ${splitPointLabels(points).join(", ")} lần lượt là ${kind} của ${noun}${one} và ${other}. ${claim}${points}`,
  ),
  repair(
    "Chứng minh AC' đi qua trọng tâm G của tam giác A'BD → Gọi G là trọng tâm của tam giác A'BD. Chứng minh AC' đi qua G",
    phrase`(?:[Cc]hứng minh|[Tt]ính) [^.;]{3,160}`,
    ({ text, at }, whole) => {
      // Definitions inside the claim whose point has not been introduced before. The test stops at
      // the start of the match, because within the claim the point does stand alone and would
      // always look introduced.
      const fresh = all(DEFINED_THERE, text).filter(({ point }) => !DEFINES(point).test(whole.slice(0, at)));
      // Every new point gets a sentence of its own, with the kind moved behind the name: "Gọi G là
      // trọng tâm của tam giác A'BD. "
      const told = fresh.map(({ kind, point, of }) => `Gọi ${point} là ${kind} ${of}. `);
      // The sentences go before the claim, and in the claim each definition shrinks to its point:
      // "đi qua trọng tâm G của tam giác A'BD" becomes "đi qua G". If nothing is new, nothing is
      // put in front and the loop makes no change, so the result equals `text`.
      return told.join("") + fresh.reduce((left, found) => left.replace(found.text, found.point), text);
    },
  ),
  repair(
    "Mặt phẳng qua trung điểm M, N, P của ba cạnh AB, AD, AA' cắt CC' → Gọi M, N, P lần lượt là trung điểm của AB, AD, AA'. Mặt phẳng qua M, N, P cắt CC'",
    phrase`(?<=^|[.;]\s{1,3}|\n\s{0,3})${named("lead", "(?!(?:[Gg]ọi|[Ll]ấy|[Cc]ho|[Cc]hứng) )(?:[^.;\\n]|\\.(?=[A-Z])){3,140}? ")}(?:các )?trung điểm ${named("points", listOf(POINT()))}${NAME_END} (?:lần lượt )?của (?:(?:các|hai|ba|bốn) )?(?:(?:cạnh|đoạn(?: thẳng)?) )?${named("sides", listOf(`${SEGMENT}${NAME_END}`))}`,
    ({ lead, points, sides, text, end }, whole) => {
      // The definition without its opening verb, for it is used in two ways below: after "Gọi" as
      // a sentence, and after "với" as a clause.
      const told = `${points} lần lượt là trung điểm của ${sides}`;
      // A side has two labels, so three midpoints need six: M, N, P go with AB, AD, AA'. If the
      // counts differ, "lần lượt" could not pair them and the text is kept.
      if (splitPointLabels(sides).length !== 2 * splitPointLabels(points).length) return text;
      // The definition normally goes first, so that the points are known when the plane uses them.
      // If the lead itself holds a dotted name, the solid may be introduced just there, and its
      // edges should not be spoken of before it.
      if (!first(DOTTED_NAME, lead)) return `Gọi ${told}. ${lead}${points}`;
      // In that case the definition is hung on behind as ", với …". This works only where the
      // sentence ends right after the match; further words would otherwise be cut off from the
      // part they belong to, so then the text is kept.
      return /^\s*(?:[.;]|$)/.test(whole.slice(end)) ? `${lead}${points}, với ${told}` : text;
    },
  ),
  repair(
    "Đáy của lăng trụ đứng ABCD.A'B'C'D' là hình thoi → Lăng trụ đứng ABCD.A'B'C'D' có đáy là hình thoi",
    phrase`(?<=(?:^|[.;]|[Bb]iết|[Cc]ho)\s{0,2})[Đđ]áy của (?:(?:hình|khối) )?${named("letter", "[clht]")}${named("solid", `(?:hóp|ăng trụ|ộp|ứ diện)[^.;,=]{0,25}? (?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}`)} là (?=(?:một )?(?:hình|tam|tứ))`,
    ({ letter, solid, at }) => `${at === 0 ? letter.toUpperCase() : letter}${solid} có đáy là `,
  ),
  repair(
    "M và N chia SA, SB theo cùng tỉ số SM : MA → M và N lần lượt thuộc SA, SB sao cho SM : MA",
    phrase`(?<=${POINT()}~(?:,|và)~${POINT()}) (?:lần lượt )?chia ${opt("các (?:cạnh|đoạn)(?: thẳng)?")}${named("sides", `${SEGMENT}~(?:,|và)~${SEGMENT}`)} theo ${opt("cùng|các")}t[ỉiyỷ] (?:số|lệ) (?=${SEGMENT})`,
    ({ sides }) => ` lần lượt thuộc ${sides} sao cho `,
  ),
  repair(
    "Gọi E là điểm chia đoạn IJ theo tỉ số IE : EJ = 1 : 2 → Gọi E là điểm thuộc đoạn IJ sao cho IE/EJ = 1/2",
    phrase`chia (?:đoạn(?: thẳng)? )?${named("side", SEGMENT)} theo t[ỉiyỷ] (?:số|lệ) ${named("one", SEGMENT)}~[:/]~${named("other", SEGMENT)}~=~${named("over", "\\d{1,2}")}~[:/]~${named("under", "\\d{1,2}")}`,
    ({ side, one, other, over, under }) => `thuộc đoạn ${side} sao cho ${one}/${other} = ${over}/${under}`,
  ),
  repair(
    "chóp cụt đều ABC.A'B'C' có cạnh đáy 4 và 2 → chóp cụt đều ABC.A'B'C' có AB = 4, A'B' = 2",
    phrase`(?<!\p{L})(?:(?:(?:hai|các) )?cạnh (?:(?:của )?(?:hai|2) )?đáy|(?:hai|các) (?:mặt )?đáy(?: (?:${POINT()}){3,6}~(?:,|và)~(?:${POINT()}){3,6})? có (?:các )?cạnh)(?: (?:lần lượt|là|bằng)){0,3} ${named("one", VALUE)}~(?:,|và)~${named("other", VALUE)}`,
    ({ one, other, text, at }, whole) => {
      // The frustum must be named in the stretch before the match. The empty object makes all four
      // labels undefined when none is found, and the rule then returns the text.
      const { a, b, c, d } = first(FRUSTUM, before(whole, at, 90)) ?? {};
      // The longer edge is given to the base named first, whichever order the statement uses: "2
      // và 4" and "4 và 2" both put 4 first. On a tie the order stays. The lengths themselves are
      // passed on as written, with "a" or a unit.
      const [large, small] = leadingNumber(one) < leadingNumber(other) ? [other, one] : [one, other];
      // For "ABC.A'B'C'" with 4 and 2 this gives "AB = 4, A'B' = 2".
      return a ? `${a}${b} = ${large}, ${c}${d} = ${small}` : text;
    },
  ),
  repair(
    "khối lập phương nằm trong hình nón sao cho bốn đỉnh thuộc mặt xung quanh → khối lập phương nội tiếp hình nón sao cho bốn đỉnh thuộc mặt xung quanh",
    phrase`(?<!\p{L})(?:được )?(?:nằm|đặt) (?:bên )?trong (?=(?:một )?(?:hình|khối) (?:nón|trụ) sao cho${WORD_END}(?!(?:[^.;]|\.(?=\d)){0,30} bằng))`,
    ({ text, at }, whole) => (IN_ROUND.test(before(whole, at, 60)) ? "nội tiếp " : text),
  ),
  repair(
    "nghiêng với đáy một góc → tạo với đáy một góc",
    phrase`nghiêng (?:đều )?(?:so )?với(?= ${PLANE} (?:một )?góc)`,
    "tạo với",
  ),
  repair(
    "Tất cả các cạnh của hình chóp đều S.ABCD bằng a → Hình chóp đều S.ABCD có tất cả các cạnh bằng a",
    phrase`(?<=(?:^|[.;,]|[Bb]iết)\s?)${named("edges", `(?:[Tt]ất cả )?(?:[Cc]ác |[Mm]ỗi |[Mm]ọi )?[Cc]ạnh(?: (?:bên|đáy))?`)} của ${named("kind", "[hkt]")}${named("solid", `(?:ình|hối|ứ diện)[^.;,=]{0,30}? (?:${POINT()}){1,6}\\.?(?:${POINT()}){3,6}`)} ${named("says", "(?:(?:đều|cùng) )?(?:có độ dài )?bằng ")}(?=${VALUE})`,
    ({ edges, kind, solid, says, at }) =>
      `${at === 0 ? kind.toUpperCase() : kind}${solid} có ${uncapitalized(edges)} ${says}`,
  ),
  repair(
    "SA = cạnh bên SC = a → SA = SC = a",
    phrase`(?<==~)${opt("[Cc]ác")}(?:cạnh(?: bên)?|đoạn) (?=${SEGMENT}~(?:=|bằng))`,
    "",
  ),
  repair(
    "các cạnh bên và cạnh đáy bằng a → các cạnh đều bằng a",
    phrase`(?<=các\scạnh) (?:bên và (?:các )?cạnh đáy|đáy và (?:các )?cạnh bên) (?:đều |cùng )?(?=bằng)`,
    " đều ",
  ),
  repair(
    "đường trung trực của SA cắt SO tại I → đường thẳng qua trung điểm của SA và vuông góc với SA cắt SO tại I",
    phrase`(?<=[Đđ]ường )trung trực của ${opt("cạnh|đoạn(?: thẳng)?")}${named("side", SEGMENT)} (?=cắt )`,
    ({ side }) => `thẳng qua trung điểm của ${side} và vuông góc với ${side} `,
  ),
  repair("đáy bé CD → đáy nhỏ CD", phrase`(?<=[Đđ]áy\s)bé${WORD_END}`, "nhỏ"),
  repair(
    "SA vuông với đáy → SA vuông góc với đáy",
    phrase`(?<=(?<!(?:giác|hình|thang)\s[A-Z']{0,8}|[A-Z]'?[A-Z]'?)[A-Z]'?[A-Z]'?\s)vuông(?= với ${PLANE})`,
    "vuông góc",
  ),
  repair(
    "với mặt phẳng chứa đáy → với mặt phẳng đáy",
    phrase`(?<=mặt\sphẳng\s)chứa (?=(?:mặt )?đáy(?! (?:lớn|nhỏ)))(?:mặt )?`,
    "",
  ),
  repair(
    "đường chéo BC' của mặt bên (BCC'B') tạo với → đường chéo BC' tạo với",
    phrase`(?<=chéo\s${SEGMENT}) của mặt bên \(?[A-Z']{4,8}\)?`,
    "",
  ),
  repair(
    "Biết độ dài cạnh SC là 2a, cạnh SB dài 3 → Biết cạnh SC = 2a, cạnh SB = 3",
    phrase`${OPENS}(?:[Đđ]ộ dài ${named("edge", `${opt("cạnh(?: bên)?|đoạn(?: thẳng)?|đường chéo")}${SEGMENT}`)} (?:là|bằng)|${named("edge", `${opt("[Cc]ạnh(?: bên)?|[Đđ]ường (?:chéo|xiên)|[Đđ]oạn(?: thẳng)?")}${SEGMENT}`)} (?:có độ )?dài) (?=${VALUE})`,
    ({ edge }) => `${edge} = `,
  ),
  repair(
    "SA vuông góc với đáy và có độ dài bằng 2a → SA vuông góc với đáy, SA = 2a",
    phrase`${SUBJECT}${named("says", SAYS)} và (?:(?:có độ )?dài(?: (?:bằng|là))?|bằng) (?=${VALUE})`,
    ({ lead, subject, says }) =>
      `${lead}${subject}${says}, ${subject} ${subject.includes("bên") ? "bằng" : "="} `,
  ),
  repair(
    "SB = 2a và tạo với đáy góc 30° → SB = 2a, SB tạo với đáy góc 30°",
    phrase`${SUBJECT}${named("says", SAYS)}(?: và|,) (?=(?:cùng )?(?:(?:tạo|hợp) với |⊥|vuông góc ))`,
    ({ lead, subject, says }) => `${lead}${subject}${says}, ${subject} `,
  ),
  repair(
    "SA, SB đôi một vuông góc và có độ dài lần lượt là 2, 3 → SA, SB đôi một vuông góc và SA = 2, SB = 3",
    phrase`(?<![\p{L}\d'])${named("edges", listOf(SEGMENT))}${named("says", "(?: [^.;,A-Z]{1,45} và)?")} (?:lần lượt )?(?:có độ dài )?(?:lần lượt )?(?<=lượt\s(?:có\sđộ\sdài\s)?)(?:là|bằng) ${named("values", `${VALUE}(?:~(?:[,;]|và)~${VALUE}){1,5}`)}`,
    ({ edges, says, values, text, at }, whole) => {
      // Edges and lengths are split in the same way. A comma before a digit does not separate, so
      // "2,5, 3" gives "2,5" and "3". The price is that "2,3" without a space remains one length,
      // which the count below then catches.
      const [lines, sizes] = [edges, values].map((list) => list.split(/\s*(?:,(?!\d)|;|và)\s*/u));
      // The edges must open a fact: before them stands nothing, a mark, or a word such as "có",
      // "biết" or "cạnh". After other words, as in "góc giữa SA, SB", the lengths may belong to
      // something else.
      const isSubject = /(?:^|[.,;]|có|và|[Bb]iết|cạnh|bên|đáy)\s*$/u.test(before(whole, at, 8));
      // Unequal counts leave no way to tell which length goes with which edge, so nothing is
      // changed.
      if (!isSubject || lines?.length !== sizes?.length) return text;
      // Words between the edges and the lengths are kept ahead of the pairs, with the edges as
      // their subject: "SA, SB đôi một vuông góc và SA = 2, SB = 3". Without such words just the
      // pairs remain.
      return `${says && `${edges}${says} `}${lines?.map((line, i) => `${line} = ${sizes?.[i]}`).join(", ")}`;
    },
  ),
  repair(
    "Biết SA, SB đều bằng a và đôi một vuông góc → Biết SA = SB = a, SA, SB đôi một vuông góc",
    phrase`${OPENS}${named("lead", opt("(?:[Cc]ác|[Hh]ai|[Bb]a) cạnh(?: bên)?"))}${named("edges", listOf(SEGMENT))} (?:đều|cùng) (?:có độ dài )?bằng ${named("value", VALUE)}${named("and", "(?: và(?= (?:đôi một|cùng|tạo|hợp)))?")}`,
    ({ lead, edges, value, and }) =>
      `${lead}${edges.split(/\s*(?:,|và)\s*/u).join(" = ")} = ${value}${and && `, ${edges}`}`,
  ),
  repair(
    "lăng trụ ABC.A'B'C' có tứ diện A'ABC đều → lăng trụ ABC.A'B'C' có A'.ABC là tứ diện đều",
    phrase`(?:(?:hình|khối) )?${named("kind", "tứ diện|chóp")} ${named("apex", "[A-Z]'")}\.?${named("base", "[A-Z]{3,4}")}(?: là (?:(?:hình|khối) )?(?:tứ diện|chóp))? đều(?! (?:bằng|có)|\p{L})`,
    ({ kind, apex, base }) => `${apex}.${base} là ${kind === "chóp" ? "hình chóp" : kind} đều`,
  ),
  repair(
    "Cho tam giác ABC. Đoạn thẳng SA vuông góc với (ABC) → Cho tam giác ABC. SA vuông góc với (ABC)",
    phrase`(?<=(?:^|[.;])\s?)(?:Đoạn|Đường|(?:Cho )?(?:[Mm]ột )?(?:đoạn|đường)) thẳng (?=${SEGMENT}~(?:⊥|vuông góc))`,
    "",
  ),
  repair(
    "biến M thành M', biến G thành G' → biến M, G lần lượt thành M', G'",
    phrase`biến (?:điểm )?${named("one", POINT())} thành (?:điểm )?${named("image", POINT())}(?:,| và)(?: biến)? (?:điểm )?${named("other", POINT())} thành (?:điểm )?${named("second", POINT())}${NAME_END}`,
    ({ one, image, other, second }) => `biến ${one}, ${other} lần lượt thành ${image}, ${second}`,
  ),
  repair(
    "hai tam giác ABC và DBC nằm trong hai mặt phẳng vuông góc, AB = a → tứ diện DABC có (ABC) vuông góc với (DBC), AB = a",
    phrase`hai tam giác ${named("one", "[A-Z]{3}")}~(?:,|và)~${named("other", "[A-Z]{3}")} nằm trong hai mặt phẳng vuông góc(?: với nhau)?(?=[^]{0,200}(?:=|cạnh|vuông|cân))`,
    ({ one, other, text }) => {
      // The corners that the second triangle does not share with the first: for ABC and DBC that
      // is D, with nothing left in `more`.
      const [apex, ...more] = [...other].filter((label) => !one.includes(label));
      // One new corner means that the triangles share an edge and span four points, which name the
      // solid: "tứ diện DABC". With none, or with two and more, there is no such tetrahedron and
      // the text stays.
      return apex && more.length === 0 ? `tứ diện ${apex}${one} có (${one}) vuông góc với (${other})` : text;
    },
  ),
  repair(
    "M là điểm trên cạnh CD cách đều A và B → M là điểm trên cạnh CD sao cho M cách đều A và B",
    phrase`${named("point", POINT())}${named("says", ` (?:là (?:một )?điểm )?(?:nằm )?(?:thuộc|trên) ${opt("cạnh|đoạn(?: thẳng)?|đường thẳng")}${SEGMENT}`)} (?:và )?(?=cách đều )`,
    ({ point, says }) => `${point}${says} sao cho ${point} `,
  ),
  repair(
    "thể tích khối MBCD và khối S.ABC → thể tích khối tứ diện MBCD và khối chóp S.ABC",
    phrase`khối (?=(?:${POINT()}){4}${NAME_END}|${POINT()}${named("dot", "\\.")}(?:${POINT()}){3,6}${NAME_END})`,
    ({ dot }) => `khối ${dot ? "chóp" : "tứ diện"} `,
  ),
  repair(
    "cắt bởi mặt phẳng qua ba điểm M, N, E → cắt bởi mặt phẳng (MNE)",
    phrase`(?<!là (?:một )?)${named("noun", "[Mm]ặt phẳng")} (?:đi )?qua ${opt("ba điểm|các điểm")}${named("points", `${POINT()}${NAME_END}~(?:,|và)~${POINT()}${NAME_END}~(?:,|và)~${POINT()}${NAME_END}`)}(?!~(?:,|và)~${POINT()}${NAME_END}|~[=⊥∈/∥]| (?:là (?!hình|tam|tứ|đa)|thuộc|nằm|trên))`,
    ({ noun, points }) => `${noun} (${points.replace(/\s*(?:,|và)\s*/gu, "")})`,
  ),
  repair(
    "Một mặt phẳng (α) quay quanh IJ → Một mặt phẳng (α) qua IJ",
    phrase`${named("plane", "mặt phẳng(?: \\([^()]{1,3}\\))?")} ${opt("thay đổi|di động|luôn")}quay quanh ${opt("đường thẳng|cạnh|đoạn(?: thẳng)?")}(?=${SEGMENT}${NAME_END})`,
    ({ plane }) => `${plane} qua `,
  ),
  repair(
    "SA cũng bằng a, SB dài gấp đôi AB → SA bằng a, SB gấp đôi AB",
    phrase`(?<=${SEGMENT}\s)(?:cũng |(?:có độ )?dài ){1,2}(?=bằng (?!nhau)|gấp )`,
    "",
  ),
  repair(
    "Chứng minh MN ⊥ AB, rồi tính thể tích tứ diện ABCD → Chứng minh MN ⊥ AB. Tính thể tích tứ diện ABCD",
    phrase`~,?~(?:rồi|từ đó|sau đó|qua đó)(?: hãy)? ${named("asks", "tính|tìm|so sánh")} (?=(?:thể tích|diện tích|khoảng cách|góc|tỉ số|tỷ số|độ dài|bán kính|sin|cos|tan)(?!\p{L}))`,
    ({ asks }) => `. ${asks.replace("t", "T").replace("s", "S")} `,
  ),
  repair(
    "Xác định vị trí của O đối với đoạn thẳng AC. Gọi H → Gọi H",
    phrase`(?:[Hh]ãy )?(?:[Xx]ác định|[Nn]êu|[Cc]ho biết) vị trí (?:tương đối )?(?:của )?(?:điểm )?${POINT()} (?:đối với|so với|và) [^.;?]{2,60}(?:[.;?]~|$)`,
    "",
  ),
  repair(
    "tỉ số giữa cạnh bên và cạnh đáy bằng 3/2 → cạnh bên bằng 3/2 lần cạnh đáy",
    phrase`[Tt][ỉỷy] số (?:độ dài )?(?:giữa |của )?${named("one", MEASURED)} và ${named("other", MEASURED)} (?:bằng|là|=) ${named("ratio", "\\d{1,4}(?:[.,]\\d{1,4}|/\\d{1,4})?")}(?![\p{L}\d√/°])`,
    ({ one, other, ratio }) => `${one} bằng ${ratio} lần ${other}`,
  ),
  repair(
    "OA = OB = OC = a và đôi một vuông góc → OA = OB = OC = a, OA, OB, OC đôi một vuông góc",
    phrase`(?<![\p{L}\d'])${named("edges", `${SEGMENT}(?:~=~${SEGMENT}){1,3}`)}${named("size", `(?:~=~${VALUE})?`)}(?: và|,) (?=${PAIRWISE})`,
    ({ edges, size }) => `${edges}${size}, ${edges.split(/\s*=\s*/u).join(", ")} `,
  ),
  repair(
    "có AB, AD, AA' đôi một vuông góc và bằng nhau → có AB, AD, AA' đôi một vuông góc, AB = AD = AA'",
    phrase`(?<![\p{L}\d'])${named("edges", listOf(SEGMENT))}${named("says", ` ${PAIRWISE}(?: với nhau)?`)} và (?:có độ dài )?${opt("đều|cùng")}bằng (?:nhau${WORD_END}(?: và (?:cùng )?bằng (?=${VALUE}))?|(?=${VALUE}))`,
    ({ edges, says, text }) =>
      `${edges}${says}, ${edges.split(/\s*(?:,|và)\s*/u).join(" = ")}${text.endsWith("nhau") ? "" : " = "}`,
  ),
  repair(
    "AB : AD : AA' = 1 : 2 : 3 → AD/AB = 2/1, AA'/AB = 3/1",
    phrase`${named("edges", `${SEGMENT}(?:~:~${SEGMENT}){2}`)}~=~${named("parts", "\\d{1,3}(?:~:~\\d{1,3}){2}")}(?![\p{L}\d√])`,
    ({ edges, parts }) => {
      // The first edge is set apart as the one the others are compared with; `sizes` keeps all
      // three parts.
      const [[edge, ...others] = [], sizes = []] = [edges, parts].map((list) => list.split(/\s*:\s*/));
      // `i` counts from the second edge, hence `i + 1` for its part. With 1 : 2 : 3 this gives
      // "AD/AB = 2/1, AA'/AB = 3/1". The fractions are not reduced.
      return others.map((other, i) => `${other}/${edge} = ${sizes[i + 1]}/${sizes[0]}`).join(", ");
    },
  ),
  repair(
    "tam giác SAB đều có đường cao SH vuông góc với (ABCD) → tam giác SAB đều có đường cao SH, SH vuông góc với (ABCD)",
    phrase`(?<=(?:đường cao|trung tuyến) ${named("line", SEGMENT)}) (?=(?:⊥|vuông góc với)~${PLANE})`,
    ({ line }) => `, ${line} `,
  ),
  repair(
    "chóp S.ABC có đáy là tam giác cân, đường cao AH = 3, SA = 2 → chóp S.ABC có đáy là tam giác cân, AH = 3, SA = 2. Gọi H là hình chiếu của A trên BC",
    phrase`${named("link", ",|(?<!Tam giác [A-Z]{3}(?= có đường cao [A-Z]{2}(?:\\.|$))) có| với| và")} ${named("line", "đường cao|(?:đường )?trung tuyến")} ${named("from", "[A-Z]")}${named("to", "[A-Z]")}(?=~(?:[=,.]|$|và|bằng))${named("rest", REST_OF_SENTENCE)}`,
    ({ link, line, from, to, rest, text, at }, whole) => {
      // For "đường cao AH" in a base ABC this is "BC", the side on which H lies. It is undefined
      // if H is already accounted for elsewhere or no triangle is near.
      const side = sideAcross(whole, at, from, to);
      // Altitude and median part ways twice: the foot of an altitude is a projection and that of a
      // median a midpoint, and only an altitude can be mistaken for the height of the pyramid.
      const isHeight = line === "đường cao";
      // "tam giác SAB đều, đường cao SH" may be that of the pyramid, if nothing else is said of SH.
      const isOpen = link !== " có" && !STANDS_UPRIGHT(from + to).test(whole);
      // Left alone without a side, and also for an altitude from the apex of the pyramid when
      // neither "có" ties it to the triangle nor the statement calls the line perpendicular to
      // something. Reading such a line as the triangle's would put its foot on an edge instead of
      // in the base.
      if (!side || (isHeight && isOpen && from === first(PYRAMID, whole)?.apex)) return text;
      // If a length follows, the line is named again as its subject, ", AH" before " = 3".
      // Otherwise the mention is dropped, since the sentence added at the end tells all that it
      // said.
      const length = /^\s*(?:=|bằng)/u.test(rest) ? `, ${from}${to}` : "";
      // `rest` was captured so that the new sentence can follow the whole of the old one instead
      // of splitting it: ", AH" + " = 3, SA = 2" + ". Gọi H là hình chiếu của A trên BC". No dot
      // is added at the end, because the one that closed the old sentence was not matched and now
      // closes the new one.
      return `${length}${rest}. Gọi ${to} là ${isHeight ? `hình chiếu của ${from} trên` : "trung điểm của"} ${side}`;
    },
  ),
];
