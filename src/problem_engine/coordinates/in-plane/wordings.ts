/** What is said of plane figures alone, in the words of points, lines and circles. */
import { gap, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, say } from "../../text/say";
import { isEmpty as isEmptyWord, sayPlainly } from "../on-solids/wordings";

/**
 * Widens the shared word list by three words. The anchors make it match a whole word, so a longer
 * word that merely begins with "với" does not count. Whatever is let through here is let through
 * in questions too, as isAsked asks this test first.
 */
export const isEmpty = (word: string): boolean => isEmptyWord(word) || /^(?:từ|trong|với)$/i.test(word);
/** In a question also what is to be measured. */
export const isAsked = (word: string): boolean =>
  isEmpty(word) ||
  /^(?:khoảng|cách|đến|độ|dài|số|đo|diện|tích|chu|vi|bán|kính|góc|tỉ|theo|vì|sao|\?|hình|gì|so|sánh)$/i.test(
    word,
  );

/**
 * Takes one to four names, the first and up to three more, each joined on by a comma, "và" or
 * both: "B, C" and "A, B, C và D" both fit. It stays a string because it is set into the larger
 * pattern for points of contact.
 */
const POINTS = `${LABEL}${END}(?:~(?:,~và|,|và)~${LABEL}${END}){0,3}`;
/**
 * A digit, a root sign, "a" or "R" must come first, then at most eight more characters up to a
 * space, bracket, comma or semicolon. "2R" and "3cm" are taken by that part alone, while in "6 cm"
 * the unit behind the space is needed. The lookahead keeps the "m" of a following word such as
 * "một" from being read as metres.
 */
const SIZE = "[\\d√aR][^\\s(),;]{0,8}(?:~(?:cm|dm|mm|m)(?!\\p{L}))?";

/** What stands in the middle of a sentence and is told of something else. It is said behind the sentence. */
const ASIDES = [
  // "tam giác ABC (AB < AC) nội tiếp (O)"
  phrase`~\(~(?:với~)?${named("told", `${LABEL}[^()]{1,30}[<>=][^()]{1,30}`)}\)`,
  // "tam giác ABC vuông tại A và AB > AC nội tiếp (O)"
  phrase`~và~${named("told", `${LABEL}${LABEL}~[<>]~${LABEL}${LABEL}`)}(?=~(?:nội|ngoại)~tiếp)`,
  // "đường kính AB = 2R"
  phrase`(?<=(?:đường kính|dây|dây cung|bán kính)~${named("ends", `${LABEL}${LABEL}`)})${named("size", `~=~${SIZE}`)}`,
  // "(O; 3cm)"
  phrase`(?<=\(${named("circle", LABEL)})~[;,]~(?:bán kính~)?${named("radius", "[\\d√][^()]{0,10}")}(?=\))`,
  // "đường tròn (B; BA)"
  phrase`(?<=\(${named("centre", LABEL)})~[;,]~(?:bán kính~)?\k<centre>${named("rim", LABEL)}(?=\))`,
  // "tại M và N (M khác B, N khác C)"
  phrase`~\(~${named("other", `${LABEL}${END}[^()]{0,20}(?:khác|thuộc|nằm|∈|≠|không)[^()]{1,40}`)}\)`,
];
/**
 * The named groups of all the patterns in ASIDES together. Each pattern fills only its own, which
 * is why all are optional: a new pattern with a new group name needs it here and a branch in
 * tellAside.
 */
type Aside = Partial<
  Record<"told" | "centre" | "rim" | "ends" | "size" | "circle" | "radius" | "other", string>
>;
/**
 * Turns what one pattern caught into a sentence that can stand alone. The group that is filled
 * tells which pattern it was, and groups that belong together come in pairs: centre with rim, ends
 * with size, circle with radius.
 */
const tellAside = ({ told, centre, rim, ends, size, circle, radius, other }: Aside): string => {
  if (told) return told;
  // A radius told by a segment becomes a point on the circle: "(B; BA)" gives "(B) đi qua A". The
  // pattern demands that the segment begins with the centre's own name, so "(B; CA)" is not
  // caught.
  if (rim) return `(${centre}) đi qua ${rim}`;
  // No sign is put between the two because size brings its own "=": from "đường kính AB = 2R" come
  // the ends "AB" and the rest, which make "AB = 2R" again.
  if (ends) return `${ends}${size}`;
  // "(O; 3cm)" becomes "(O) có bán kính 3cm". What is left over is a bracket such as "(M khác B, N
  // khác C)", whose inside is already a sentence and is handed on as it stands.
  return circle ? `(${circle}) có bán kính ${radius}` : (other ?? "");
};

/**
 * Cuts the asides out and puts them behind the sentence, so that the words around them close up.
 * "tam giác ABC (AB < AC) nội tiếp (O; 3cm)" becomes "tam giác ABC nội tiếp (O). AB < AC. (O) có
 * bán kính 3cm".
 */
function setAsides(text: string): string {
  const asides: string[] = [];
  let plain = text;
  // Each pattern works on what the ones before it have left, and sentences already set aside are
  // not searched again. The asides therefore stand in the order of the patterns, not in the order
  // in which they were typed.
  for (const aside of ASIDES)
    plain = rewrite(plain, aside, (found: Aside) => {
      asides.push(tellAside(found));
      // Only the match itself goes. Names that a pattern looks at through a lookbehind stay in the
      // sentence although they are caught: "(O; 3cm)" keeps its "(O)", and "đường kính AB = 2R"
      // keeps "đường kính AB".
      return "";
    });
  // The sentence comes first, so that an aside follows the words that bring in its points and
  // circles. Without any aside the text comes back unchanged.
  return [plain, ...asides].join(". ");
}

/**
 * Each entry holds an example of before and after, the pattern, and what takes its place: a text,
 * or a function of the named groups. sayInPlane applies them before setAsides, so the "R" in "(O;
 * R)" is gone by then, while "(O; 3cm)" is left for the asides. Narrow patterns stand ahead of
 * broad ones that delete words they need: "cạnh bên AD và BC kéo dài" comes before the bare "kéo
 * dài", and "góc nhọn xOy" before the entry that drops "nhọn".
 */
const WORDINGS: readonly Repair[] = [
  repair("đọan thẳng → đoạn thẳng", say`đọan`, "đoạn"),
  repair(
    "Vẽ về một phía của AB các đường tròn → Vẽ các đường tròn",
    say`(?:về|ở) (?:cùng )?một phía (?:của|đối với) ${LABEL}${LABEL}${END},?`,
    "",
  ),
  repair(
    "BD vuông góc với AC (D ∈ AC), BD và CE cắt nhau → BD vuông góc với AC (D ∈ AC). BD và CE cắt nhau",
    say`(?<=(?:vuông góc với|⊥) ${LABEL}${LABEL}(?: \([^()]{1,30}\))?), (?=${LABEL}${LABEL} (?:vuông góc với${END}|⊥|và ${LABEL}${LABEL} cắt nhau${END}))`,
    ". ",
  ),
  repair(
    "góc vuông xOy → góc xOy = 90°",
    say`góc vuông (?=[a-z][A-Z][a-z]${END})${named("rays", "[a-z][A-Z][a-z]")}`,
    ({ rays }) => `góc ${rays} = 90°`,
  ),
  repair("góc nhọn xOy → góc xOy", say`góc (?:nhọn|tù) (?=[a-z][A-Z][a-z]${END})`, "góc "),
  repair(
    "tam giác ABC, ngoại tiếp (I) → tam giác ABC ngoại tiếp (I)",
    say`,(?= (?:nội|ngoại) tiếp${END})`,
    "",
  ),
  repair(
    "hai cạnh bên AD và BC kéo dài cắt nhau → đường thẳng AD và BC cắt nhau",
    say`(?:(?:hai|các) )?cạnh(?: bên| đối)? ${named("sides", `${LABEL}${LABEL}(?:~(?:và|,)~${LABEL}${LABEL})?`)} kéo dài${END}`,
    ({ sides }) => `đường thẳng ${sides}`,
  ),
  repair("khác tâm O → khác O", say`(?<=(?:khác|trùng|trùng với) )tâm (?=${LABEL}${END}(?! của))`, ""),
  repair(
    "hình bình hành ABCD, đường chéo AC lớn hơn BD → hình bình hành ABCD",
    say`,? ?(?:có |với )?(?:đường chéo |cạnh )?${LABEL}${LABEL} (?:lớn|nhỏ|dài|ngắn) hơn (?:đường chéo |cạnh )?${LABEL}${LABEL}${END}`,
    "",
  ),
  repair(
    "Đường vuông góc hạ từ A xuống MB → đường thẳng qua A vuông góc với MB",
    say`(?:các )?đường(?: thẳng)? vuông góc (?:hạ|kẻ|vẽ|dựng) từ ${named("from", LABEL)} (?:xuống|đến|tới|với) (?:cạnh |đường thẳng )?${run("line", 2)}`,
    ({ from, line }) => `đường thẳng qua ${from} vuông góc với ${line}`,
  ),
  repair(
    "đường kính qua D của (O) là DE → DE là đường kính của (O)",
    say`đường kính (?:đi )?qua ${LABEL} của ${named("circle", "(?:đường~tròn~)?\\([^()]{1,3}\\)")} là ${run("line", 2)}`,
    ({ circle, line }) => `${line} là đường kính của ${circle}`,
  ),
  // Their names are the same.
  repair(
    "Cho hai đường tròn đồng tâm (O; R) và (O; r) → ",
    say`(?:cho )?(?:hai |các )?đường tròn đồng tâm[^.]{0,80}`,
    "",
  ),
  repair(
    "Vẽ các tiếp tuyến Ax, By (cùng thuộc một nửa mặt phẳng bờ AB) → Vẽ các tiếp tuyến Ax, By",
    say` ?\([^()]{0,50}cùng (?:thuộc|nằm trên) (?:một )?nửa mặt phẳng[^()]{0,40}\)`,
    "",
  ),
  repair("(HSG 9) Cho tam giác → Cho tam giác", say`^\([^()]{2,40}\) (?=Cho${END})`, ""),
  repair("tâm O nằm giữa → O nằm giữa", say`tâm (?=${LABEL} (?:nằm|thuộc)${END})`, ""),
  repair("DE kéo dài cắt AC → DE cắt AC", say` kéo dài${END}`, ""),
  repair(
    "(O) và (O'), R > r → (O) và (O')",
    phrase`~,?~\(?~(?:với~|có~)?R'?~[<>]~[Rr]'?~\)?(?![\p{L}\d])`,
    "",
  ),
  repair(
    "cùng phía với nửa đường tròn đối với AB → ",
    say`,? ?(?:ở |nằm )?cùng phía với (?:nửa )?đường tròn(?: \(${LABEL}\))?(?: (?:đối với|bờ|so với) ${LABEL}${LABEL}${END})?`,
    "",
  ),
  repair("về phía B có BC = 1 → có BC = 1", say`(?:về|ở) phía (?:điểm )?${LABEL}${END},?`, ""),
  repair("góc CEO vuông → góc CEO = 90°", say`(?<=góc (?:${LABEL}){3}) (?:là góc )?vuông${END}`, " = 90°"),
  repair("PE·QF không đổi → ", say` (?:là )?không đổi${END}`, ""),
  repair("∠A → góc A", phrase`∠~`, "góc "),
  repair(
    "nửa đường tròn → đường tròn",
    say`(?<=^|[^\p{L}])(?:một )?nửa (?:đường tròn|hình tròn)${END}`,
    "đường tròn",
  ),
  repair("(O; R) → (O)", phrase`(?<=\(${LABEL})~[;,]~(?:bán kính~)?[Rr]['\d]?~(?=\))`, ""),
  repair(
    "(B, C là các tiếp điểm) → ",
    say`\([^()]{0,20}${POINTS} là (?:các |hai )?tiếp điểm${END}[^()]{0,30}\)|,? ?(?<!gọi )(?:với |trong đó )?(?<!gọi )${POINTS} là (?:các |hai )?tiếp điểm${END}(?! (?:của|giữa))`,
    "",
  ),
  repair(
    "có ba góc nhọn → ",
    say`,? ?(?:có |với )?(?:(?:ba|các) góc (?:đều )?nhọn|(?:ba|các) góc ${LABEL}(?:, ${LABEL})*(?: và ${LABEL})? nhọn|góc ${LABEL} (?:nhọn|tù)|(?<=\s)nhọn|(?<=\s)tù|không cân|thường|bất k[ìỳ]|tùy ý|tuỳ ý|cố định|cho trước|di động|thay đổi)${END}`,
    "",
  ),
  repair(
    "đường kính CD không trùng với AB → đường kính CD",
    say`,? (?:và )?(?:không trùng(?: với)?|khác) (?:đường kính |dây )?${LABEL}${LABEL}${END}`,
    "",
  ),
  repair(
    "dây BC không đi qua tâm → dây BC",
    say`,? ?\(?(?:luôn )?không (?:đi )?qua (?:tâm(?: ${LABEL})?|${LABEL})${END}\)?|,? ?\(?${LABEL}${LABEL} không là đường kính${END}\)?`,
    "",
  ),
  repair(
    "Đường vuông góc với AB → Đường thẳng vuông góc với AB",
    say`đường(?= (?:vuông góc|song song) với${END})`,
    "đường thẳng",
  ),
  repair(
    "kẻ từ C song song → đi qua C song song",
    say`(?<=đường thẳng )(?:kẻ )?từ(?= ${LABEL}${END})`,
    "đi qua",
  ),
  repair(
    "Từ M nằm ngoài (O), kẻ → M nằm ngoài (O), kẻ",
    say`^(?:từ|qua) (?:một )?(?:điểm )?${named("name", LABEL)}${END} (?=(?:ở|nằm|bên|phía|thuộc|trên)${END})${named("told", gap(60, ".;"))},? ?(?=(?:ta )?(?:vẽ|kẻ|dựng)${END})`,
    ({ name, told }) => `${name} ${told}. Từ ${name} `,
  ),
  repair(
    "lấy M, qua A kẻ d → lấy M. Qua A kẻ d",
    say`(?:,| và|, và) (?=(?:qua|từ) (?:điểm )?${LABEL}${END} (?:ta )?(?:vẽ|kẻ|dựng|hạ)${END})`,
    ". ",
  ),
  repair(
    "cắt nhau tại A và B, O và O' nằm khác phía → cắt nhau tại A và B. O và O' nằm khác phía",
    say`(?:,| và) (?=${LABEL} và ${LABEL} nằm (?:khác|cùng) phía)`,
    ". ",
  ),
  repair(
    "vuông góc với CD tại K, O nằm giữa H và K → vuông góc với CD tại K. O nằm giữa H và K",
    say`(?<=(?:tại|ở) (?:điểm )?${LABEL})(?:,| và) (?=${LABEL} (?:nằm|thuộc|là)${END})`,
    ". ",
  ),
  repair(
    "hai dây AB và CD, O nằm giữa hai dây AB và CD → hai dây AB và CD",
    say`,? ?(?:tâm )?${LABEL} nằm (?:ở )?giữa hai dây(?: ${LABEL}${LABEL} và ${LABEL}${LABEL})?${END}`,
    "",
  ),
  repair(
    "cắt (O) tại M và (O') tại N → cắt (O) tại M và cắt (O') tại N",
    say`(?<=cắt [^.;,]{1,25} tại (?:điểm )?${LABEL}(?:,| và) )(?=(?:\(${LABEL}\)|${LABEL}${LABEL}|cung [^.;,]{2,10}|đường tròn(?: \(${LABEL}\))?) (?:tại|ở))`,
    "cắt ",
  ),
  repair(
    "cát tuyến MNP → M, N, P thẳng hàng",
    say`(?:cát tuyến|đường thẳng) ${run("three", 3)}`,
    ({ three }) => `${namesIn(three).join(", ")} thẳng hàng`,
  ),
];

/** "Kẻ MH ⊥ Ox": where H is missing, it is the foot. */
export const sayInPlane = (text: string, missing: readonly string[] = []): string =>
  sayPlainly(setAsides(applyRepairs(text, WORDINGS)), missing, []);
