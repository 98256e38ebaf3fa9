/**
 * The order in which every reader expects a statement: the figure, what is known of it, then what is done or asked. Books and tests also
 * open with the question or with a part of the figure: "Tính thể tích khối chóp đều S.ABC, biết AB = a", "Trên cạnh BC của tam giác đều ABC
 * lấy điểm M". Only the first sentence can bring a figure in so; later ones speak of known points.
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { NAME_END, NAME_START, PAIR, POINT, splitPointLabels } from "../../text/labels";
import { all, cap, first, listOf, named, next, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { FIGURE as CORNERED, CORNERS, VERB, WITH } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// The figure: "hình chóp tứ giác đều S.ABCD", "tam giác ABC vuông tại A", "hình thang cân ABCD (AB // CD)"

const KIND =
  "(?:" +
  "đều(?! (?:bằng|dài|là|tạo|hợp|cắt|song|vuông góc|nằm|thuộc|cách)(?!\\p{L}))" +
  "|vuông" +
  "|cân" +
  "|nhọn" +
  "|tù" +
  "|thường" +
  "|lồi" +
  "|nội tiếp(?= [A-Z]{4})" +
  "|đứng" +
  "|xiên" +
  "|cụt" +
  "|(?:tam|tứ|ngũ|lục) giác" +
  "|chữ nhật" +
  ")";
const NOUN =
  "(?:[Hh]ình|[Kk]hối) (?:" +
  "chóp" +
  "|lăng trụ" +
  "|hộp" +
  "|lập phương" +
  "|tứ diện" +
  "|bát diện" +
  "|nón" +
  "|trụ" +
  "|cầu" +
  "|vuông" +
  "|chữ nhật" +
  "|bình hành" +
  "|thoi" +
  "|thang" +
  "|quạt(?: tròn)?" +
  ")" +
  "|[Tt]ứ diện" +
  "|[Ll]ăng trụ" +
  "|(?:[Tt]am|[Tt]ứ|[Nn]gũ|[Ll]ục) giác";
const NAME = `${POINT()}(?:\\.?${POINT()}){2,11}${NAME_END}`;
const LENGTH = "(?:\\d|[a-z](?!\\p{L}))(?:[^\\s,.;]|[.,](?=\\d)){0,8}(?: [cdkm]?m(?!\\p{L}))?";
const TRAIT = `(?:${KIND}(?! góc)(?: ${KIND}(?! góc))?
  (?: (?:tại|ở) ${opt("đỉnh")}[A-Z]${NAME_END}(?:(?<=thang [^.;]{4,30} [A-Z]) và [A-Z]${NAME_END})?)?
  |cạnh ${opt("đáy|bên")}${opt("bằng|là|dài|=")}${LENGTH}|(?<!(?:nội|ngoại) tiếp [^;,]{5,40} )(?:tâm(?: đáy)?|đỉnh) ${opt("là")}[A-Z]${NAME_END}
  |(?:nội|ngoại) tiếp ${opt("đường tròn")}(?:\\([A-Z][^()]{0,10}\\)|tâm [A-Z]${NAME_END})
  (?:,? (?:đường|bán) kính ${opt("bằng")}(?:${PAIR()}${NAME_END}(?:~=~${LENGTH})?|R(?!\\p{L})|${LENGTH}))?
  |\\((?:[^()]{0,40}(?://|∥|⊥|[=<>])|(?:có )?(?:(?:cạnh )?đáy|cạnh|(?:chiều )?cao|góc) |${KIND} |(?:nội|ngoại) tiếp |[A-Z]{3,4} là hình )(?:[^()]|\\([^()]{1,12}\\)){0,40}\\))`;
/** The name may be missing: "một khối chóp ngũ giác đều có cạnh đáy bằng a". */
const FIGURE = phrase`
  ${WORD_START}${named("noun", NOUN)}${named("kinds", `(?: ${KIND}){0,4}`)}
    (?: ${named("name", NAME)}|(?=,? (?:có|cạnh|biết|đỉnh|với) ))
    ${named(
      "traits",
      `(?:(?: |, (?=(?:vuông|cân|vuông cân) (?:tại|ở) )|(?<=nón đỉnh [A-Z]), (?=tâm )
      |,? (?:có|với|và) (?=(?:tâm đáy|đỉnh) ${opt("là")}[A-Z]${NAME_END}|(?:nội|ngoại) tiếp ))(?!tam giác (?:\\p{Ll}+ ){0,2}[A-Z]{3})${TRAIT}){0,3}`,
    )}
`;

/** A figure that only comes about, or is one of several: "ta được tam giác SAB", "vẽ các tam giác đều ABD và ACE". */
const COMES_ABOUT = phrase`
  ${WORD_START}(?:là|được|thành|bỏ|dạng|theo|gồm|[Hh]ai|[Bb]a|[Cc]ác|những|mỗi|vẽ|ra|và)(?: (?:ra|một))? $
`;
/** Corners that the same sentence places: "biết M, N, P là trung điểm của AB, BC, CA" */
const PLACED = phrase`
  ${NAME_START}${named("points", listOf(POINT(), 1))} (?:(?:lần lượt|theo thứ tự) )?
    (?:
      là ${opt("các")}(?:(?:trung|giao|tiếp) điểm|điểm|hình chiếu|chân|tâm|trọng tâm|trực tâm)
      |thuộc
      |nằm
      |đối xứng
    )
`;

/** In "đáy ABC của hình chóp S.ABC vuông tại B" the base is right-angled. */
const OF_FACE = phrase`^(?:[Tt]am giác(?: đáy)?|(?:[Mm]ặt )?[Đđ]áy|[Mm]ặt bên)(?: \(?(?:${POINT()}){3,4}\)?)? của $`;
/** "Miệng hình nón cụt có tâm I": it is the rim that has it. */
const OF_PART = phrase`
  (?:^|[,;] )(?:[Mm]iệng|[Đđ]áy|[Nn]ắp|[Nn]ền|[Tt]rần|[Tt]hân|[Tt]hành|[Mm]ép|[Vv]ành)(?: (?:trên|dưới|lớn|nhỏ))? (?:của )?$
`;
const IS_ROUND = /^(?:[Hh]ình|[Kk]hối) (?:nón|trụ)/u;
const IS_SOLID = /chóp|trụ|hộp|diện/u;

/** "khối chóp A.BCC'B' … khối lăng trụ ABC.A'B'C'" */
function isPartOf(one: { readonly name: string }, other: { readonly name: string }): boolean {
  const [own, all] = [one, other].map(({ name }) => splitPointLabels(name));
  return own!.length > 0 && own!.length < all!.length && own!.every((corner) => all!.includes(corner));
}

/** Of "tam giác BCD của tứ diện đều ABCD" the tetrahedron. */
function findFigure(sentence: string) {
  const placed = all(PLACED, sentence).flatMap(({ points }) => splitPointLabels(points));
  const named = all(FIGURE, sentence).filter(
    ({ name }) => !splitPointLabels(name).some((corner) => placed.includes(corner)),
  );
  const isThere = ({ at, end }: { readonly at: number; readonly end: number }) =>
    !COMES_ABOUT.test(sentence.slice(0, at)) &&
    !(IS_ROUND.test(sentence.slice(at, end)) && OF_PART.test(sentence.slice(0, at))) &&
    !/^ là (?:hình|(?:tam|tứ) giác) gì/u.test(sentence.slice(end));
  let figure = named.find(isThere);
  for (const other of named) {
    if (!figure || other.at <= figure.at || !other.name) continue;
    const isItsOwn = isThere(other) && /^,? (?:của|biết) $/u.test(sentence.slice(figure.end, other.at));
    // "khối tứ diện ACB'D' và khối hộp ABCD.A'B'C'D'"
    if (isItsOwn || ((isThere(other) || IS_SOLID.test(figure.noun)) && isPartOf(figure, other)))
      figure = other;
  }
  if (!figure) return undefined;
  const before = sentence.slice(0, figure.at).replace(/một $/u, "");
  const end = figure.end - (OF_FACE.test(before) && IS_SOLID.test(figure.noun) ? figure.traits.length : 0);
  return {
    before,
    noun: `${figure.noun} ${figure.name}`.trim(),
    figure: sentence.slice(figure.at, end),
    after: sentence.slice(end),
  };
}

// ---------------------------------------------------------------------------------------------------------------
// What is told of it: "có AB = 5 cm, BC = 6 cm", "biết đáy là tam giác vuông"

const ASKED = `(?:${["tính", "tìm", "chứng minh", "so sánh", "giải"].map(cap).join("|")})`;

/** "…, đáy là hình vuông cạnh a" */
const PART =
  "(?:(?:mặt )?đáy|(?:các |hai |ba |bốn |tất cả các )?(?:mặt bên|cạnh(?: bên| đáy)?)|(?:chiều|đường) cao)";

/** "có tâm K" is told of a sphere or circle around the figure, "có độ dài" of its side, "có hình chiếu lên đáy" of its apex; "tiếp điểm của (I) … với các cạnh AB, BC" tells nothing. */
const OPENS_FACTS = phrase`
  ~,?~(?:có|${WITH}|biết|khi biết|mà|nếu)(?: rằng)?:?
    (?: (?:nó|(?:(?:hình|khối) )?(?:chóp|hộp|lăng trụ|tứ diện))(?: (?:này|đó))? có)? (?!${opt("các|hai|ba")}
      ${opt("cạnh")}${listOf("[A-Z]{2}", 1)}~,?~$|${opt("một|hai|ba|bốn|các")}điểm |tâm |trung điểm |hình chiếu (?:vuông góc )?(?:lên|trên|xuống)
      |độ dài(?! (?:các|hai|ba) cạnh)|số đo|bán kính (?!(?:hai )?đáy|[^.;]{1,20} góc ))
  |~(?=đáy (?:\(?[A-Z'.]+\)? )?(?:là |vuông |đều |cân |hình |tam giác ))
  |~,~(?=${PART} [^.;,=]{0,40}?${VERB}|${listOf(`[A-Z]'?[A-Z]'?${NAME_END}`, 1)}~(?:=|⊥|vuông góc))
`;
/** "…, đường cao vẽ từ B cắt AH tại K": no longer the figure, but a line of it does something. */
const LINE_CUTS =
  "(?=, (?:(?:đường|tia|trung tuyến|phân giác|mặt phẳng) [^.;,]{2,60} cắt (?!nhau)|(?:trên|từ|qua) [^.;,]{2,40} (?:lấy|vẽ) ))";
const ENDS_FACTS = phrase`
  ~,?~(?:(?:bằng|là) bao nhiêu|nằm (?:ở đâu|trên [^.;,]{2,20} nào)
    |khi (?:bị )?cắt |(?<!(?:tạo|hợp)\s)(?:bởi|bằng|theo) ${opt("một")}(?:mặt phẳng|mp|\()|(?:thì )?(?:bằng|là)~[:?…]*$
    |thì |là (?:tam giác|tứ giác|hình) gì|(?:ta )?(?:lấy|vẽ(?! từ)) |cắt (?!nhau)
    |(?<=, )để |sao cho |(?:lần lượt|theo thứ tự) (?:tại|ở) |(?:khi )?(?:quay (?:(?:nó|hình|tam giác|tứ giác)(?!\p{L})[^.;,]{0,16}? )?)?(?:một vòng )?
    (?:xung )?quanh (?<!tích xung quanh )|(?<=[,;]~)(?:biết|tiếp xúc|điểm|(?:hãy )?${ASKED}) |(?:và )?(?:hãy )?cho biết (?=[^.;]* (?:gì|nào|bao nhiêu)(?!\p{L})))
  |${LINE_CUTS}
  |$
`;

const ASKING = phrase`bao nhiêu| (?:nào|gì)${WORD_END}`;

function cutFacts(after: string, before: string): [facts: string, rest: string] {
  const opening = next(OPENS_FACTS, after, 0);
  if (!opening) return ["", after];
  // What is to be proved isn't known: "Chứng minh hình chóp S.ABC có các cạnh đối vuông góc".
  const end = CLAIMS.test(before)
    ? first(CLAIMED, after)?.at
    : (first(ENDS_FACTS, after, opening.end)?.at ?? after.length);
  // "…, cạnh SC dài bao nhiêu?"
  if (end === undefined || ASKING.test(after.slice(0, end))) return ["", after];
  return [` có ${after.slice(opening.end, end)}`, after.slice(end)];
}

// ---------------------------------------------------------------------------------------------------------------

const GIVES = phrase`${WORD_START}${cap("cho")}${WORD_END}`;
/** "Cho điểm D thuộc cạnh huyền BC của" */
const GIVES_PART = phrase`^Cho (?=${opt("điểm")}[A-Z]{1,2} (?:là|thuộc|nằm|trên) [^.;,]{3,60} của $)`;
/** "Cho hai đường chéo AC và BD của hình thang ABCD" */
const GIVES_LINE = phrase`^Cho (?=(?:hai|ba|các|đường|tia|dây|đoạn|cạnh)(?!\p{L})[^;]{3,90} của (?:đáy )?$)`;
/** "Một khối gỗ hình lập phương …" is a story of its own. */
const OBJECT = phrase`^Một (?!đường|mặt phẳng|điểm|tiếp tuyến|tia|cạnh|góc)`;
/** "Đường tròn (O) ngoại tiếp tứ giác ABCD": introduced alone, such a figure has no circle. */
const AROUND = phrase`ường tròn (?:[^.;,]{1,12} )?(?:nội|ngoại) tiếp $`;
const OPENS_WITH_FIGURE = phrase`^(?:Biết|Xét|Giả sử|Với|Nếu|Trong|Ở)?~$`;
const CLAIMS = phrase`^Chứng (?:minh|tỏ)(?: rằng)?:?~(?:(?:ba|bốn|các) (?:đỉnh|điểm) (?:của )?)?$`;
const CLAIMED = phrase`~,?~(?:thì|là (?:tam giác|tứ giác|hình)|(?:nội|ngoại) tiếp|cùng (?:nằm|thuộc))${WORD_END}`;
/** "…, thì BC bằng bao nhiêu?", "…, tính BC" */
const FOLLOWS = phrase`^~[,;]?~(?:thì |(?=(?:hãy )?${ASKED}${WORD_END}))`;
const SUPPOSES = phrase`nếu $`;
/** What has a name or a place of its own: "cạnh BC của", "mặt phẳng (SBC) của", "Qua M, trong" */
const OWN_PART = phrase`
  ~,~(?:trong|của|ở) (?:một )?$
  |(?<=(?:[A-Z]{2,4}['′]?\)?|đáy|(?:đỉnh|góc) [A-Z]['′]?|cạnh huyền) )(?:của|trong|thuộc) (?:đáy )?$
`;
const ASKS = phrase`^(?:Tính|Tìm|Chứng|So sánh|Giải|Xác|Hỏi|Gọi|Trên|Từ|Qua|Vẽ|Lấy|Về|Trong|Nối|Cắt|Một|CMR)${WORD_END}`;
const TELLS = phrase`
  ^,? ${opt("cùng|đều|đôi một")}(?:vuông|cân|đều|song song|bằng|dài|là|tạo|hợp|nằm|có)${WORD_END}
  |^~(?:=|⊥|//)
`;
const CUTS = phrase`^${LINE_CUTS}`;
const CONSTRUCTS = phrase`${WORD_START}(?:cắt|lấy|vẽ|bao nhiêu|gì|nào)${WORD_END}|(?:bằng|là)~$`;

/** "Tính thể tích khối chóp S.ABC, biết hình chóp S.ABCD có đáy là hình vuông" */
const KNOWS = phrase`,? biết $`;
/** "Lều trại hình lăng trụ ABC.DEF có AB = 3 m", but not "Cạnh bên hình chóp" */
const OBJECT_NOUN = phrase`
  ^
    (?!.*(?:[Cc]ạnh|[Đđ]áy|[Đđ]ường|[Gg]óc|[Mm]ặt|[Cc]hiều|[Cc]hu|[Tt]âm|[Đđ]ỉnh|tích|kính|[Tt]ất cả|[Tt]rong|của|Nửa|Bán|Hai|Ba) )\p{Lu}\p{Ll}+
    (?: \p{Ll}+){0,3}(?<!tiếp|tròn) $
`;

/** "Cuộn tấm bìa hình chữ nhật ABCD thành hình trụ": the sheet is no part of the solid. */
const ROLLED = phrase`${WORD_START}(?:[Cc]u(?:ốn|ộn)|[Qq]uấn|[Uu]ốn|[Gg]ò)${WORD_END}`;

/** "A(1; 2)", "d: x - y = 0" */
const COORDINATES = phrase`[A-Z]['′\d]?~\(~[-−\d][^()]{0,20}[;,]|(?<!\p{L})[xyz](?:²|\^2)?~[-+−=](?!~[A-Z]{2}${NAME_END})`;

interface Opening {
  /** "Cho tam giác ABC vuông tại A có AB = 3" */
  readonly figure: string;
  readonly name: string;
  readonly rest: string;
}

/** The figure of a sentence, and what is told or asked with it; undefined where the sentence brings none in, or opens with it. */
export function openWithFigure(sentence: string): Opening | undefined {
  // The readers of coordinates take a statement in any order.
  const found = COORDINATES.test(sentence) || ROLLED.test(sentence) ? undefined : findFigure(sentence);
  const before = found?.before.replace(GIVES_PART, "Gọi ").replace(GIVES_LINE, "") ?? "";
  if (!found || GIVES.test(before) || OBJECT.test(before)) return undefined;
  const { noun, figure } = found;
  if (AROUND.test(before) && !noun.includes("tam giác")) return undefined;
  // "Chứng minh tam giác ABC vuông cân": that is the claim.
  if (CLAIMS.test(before) && /^(?:$| và |, )/u.test(found.after))
    return { figure: `Cho ${uncapitalized(noun)}`, name: noun, rest: sentence };
  // "Mặt bên SBC của hình chóp S.ABC có đường cao SD": the face has it.
  const isOfFace = /^(?:Tam giác|Mặt bên) /u.test(before) && /^ có (?:đường|trung|phân)/u.test(found.after);
  const [facts, after] = isOfFace ? ["", found.after] : cutFacts(found.after, before);
  const say = (known: string, rest = ""): Opening => ({
    figure: `Cho ${uncapitalized(figure)}${known}`,
    name: noun,
    rest: capitalized(rest.trim()),
  });
  const consequence = after.replace(FOLLOWS, "");
  if (OPENS_WITH_FIGURE.test(before)) {
    if (/^ là (?!.*gì)/u.test(found.after)) return undefined;
    if (consequence !== after) return say(facts, consequence);
    if (CUTS.test(after)) return say(facts, after.slice(2));
    // "Trong hình vuông ABCD lấy điểm E": inside of it
    const inside = /^Trong/u.test(before) && /^ (?:ta )?lấy /u.test(after) ? "trong " : "";
    return CONSTRUCTS.test(after) ? say(facts, inside + noun + after) : say(facts + after);
  }
  if (SUPPOSES.test(before)) return say(facts, before.replace(SUPPOSES, "") + consequence);
  const rest = ASKS.test(before) ? before.replace(KNOWS, "") : before.replace(OBJECT_NOUN, "");
  if (!facts && !ASKS.test(before) && !before.endsWith("trong ") && TELLS.test(after)) {
    // "Đáy của hình chóp S.ABCD là hình thoi, AC và BD cắt nhau tại O": what only measures is told of the figure.
    const does = first(CONSTRUCTS, after);
    const end = does ? after.lastIndexOf(", ", does.at) : after.length;
    if (end > 0)
      return say(
        `${rest && " có "}${uncapitalized(rest.replace(/ của $/u, ""))}${after.slice(0, end)}`,
        after.slice(end + 2),
      );
  }
  // "Biết SA ⊥ (ABC), tam giác ABC có góc B vuông"
  const alone = ASKS.test(before) ? rest : rest.replace(/(?:,| và) $/u, "");
  if (!after.trim() && alone !== before) return say(facts, alone);
  return say(facts, (OWN_PART.test(before) ? before.replace(OWN_PART, "").trim() : before + noun) + after);
}

const TWO_SOLIDS = phrase`
  (?:chóp|tứ diện|đa diện|khối) ${named("one", CORNERS)}(?:,| và| với)
    (?: (?:thể tích|của|hình|khối|chóp|tứ diện|đa diện)){0,5} ${named("other", CORNERS)}
`;
/** Of "hai khối chóp S.AMN và S.ABC" the one whose corners nobody places */
function openWithWhole(text: string): string {
  const solids = first(TWO_SOLIDS, text);
  if (!solids || /(?:[Cc]ho|chóp|tứ diện|trụ|hộp|lập phương)(?!\p{L})/u.test(text.slice(0, solids.at)))
    return text;
  const placed = all(PLACED, text).flatMap(({ points }) => splitPointLabels(points));
  const isWhole = (name: string) => !splitPointLabels(name).some((corner) => placed.includes(corner));
  const [one, other] = [solids.one, solids.other].map(isWhole);
  return one === other
    ? text
    : `Cho hình chóp ${(one ? solids.one : solids.other).replace(/^([A-Z])(?=[A-Z])/u, "$1.")}. ${text}`;
}

export const OPENINGS: readonly Repair[] = [
  repair(
    "Vẽ thiết diện của tứ diện ABCD khi cắt bởi mặt phẳng qua M và song song với AB; " +
      "các giao điểm với BC, BD lần lượt là N, P " +
      "→ Cho tứ diện ABCD. Mặt phẳng qua M và song song với AB cắt BC, BD lần lượt tại N, P. Vẽ thiết diện",
    phrase`
      (?<=(?:^|[.;?]~))${named("ask", "(?:Xác định|Tìm|Vẽ|Dựng) thiết diện")} của ${named("solid", `${CORNERED} ${CORNERS}`)} (?:(?:khi|bị|được|tạo) ){0,2}
        (?:cắt )?(?:bởi|bằng|với) ${named("plane", "mặt phẳng [^;]{5,150}?")}~[,;.]~(?:${cap("các")} )?
          ${cap("giao")} điểm (?:của (?:nó|mặt phẳng (?:đó|này|ấy)) )?
          với ${named("edges", `(?:các cạnh )?${listOf(PAIR(), 1)}`)} (?:lần lượt )?là ${named("names", listOf(POINT(), 1))}
        ${NAME_END}
    `,
    ({ ask, solid, plane, edges, names }) =>
      `Cho ${solid}. ${capitalized(plane)} cắt ${edges} lần lượt tại ${names}. ${ask}`,
  ),
  {
    example:
      "So sánh thể tích hai khối chóp S.AMN và S.ABC. Gọi M, N là trung điểm của SB, SC " +
      "→ Cho hình chóp S.ABC. So sánh thể tích hai khối chóp S.AMN và S.ABC. Gọi M, N là trung điểm của SB, SC",
    apply: openWithWhole,
  },
  repair(
    "Thể tích của khối chóp S.ABCD có đáy là hình vuông cạnh 3 cm là 18 cm³ → Cho khối chóp S.ABCD có đáy là hình vuông cạnh 3 cm, có thể tích bằng 18 cm³",
    phrase`
      (?<=(?:^|[.;?])~)(?:Biết )?
        ${named("size", `${cap("thể")} tích|${cap("diện")} tích(?: (?:xung quanh|toàn phần))?`)} (?:của )?(?:một )?
        ${named("figure", `${CORNERED} ${CORNERS}`)}${named("traits", "(?:[^.;?]|\\.(?=[A-Z])){0,90}?")} (?:là|bằng) (?=[\da√][^\s.;]*~(?:[cd]?m)?[²³])
    `,
    ({ size, figure, traits }) => `Cho ${figure}${traits}, có ${uncapitalized(size)} bằng `,
  ),
  repair(
    "Bằng cách vẽ đường cao AK, hãy tính diện tích tam giác ABC → Tính diện tích tam giác ABC. Vẽ đường cao AK",
    phrase`
      ^~(?:
          (?:Bằng cách|Bằng việc|Nhờ) ${named("way", "(?:vẽ|lấy|gọi|nối) [^.;?]{3,80}?")}
          |(?:Bằng|Nhờ|(?:Sử |Vận |Áp )?[Dd]ụng|Dùng|Dựa (?:vào|trên)|Theo) [^.;?,A-Z=]{3,50}
            (?:[A-Z]\p{Ll}[^.;?,A-Z=]{2,20})?
        ), ${opt("em")}${opt("hãy")}${named("task", `${ASKED} (?:[^.;?]|\\.(?=[A-Z])){5,250}`)}
    `,
    ({ way, task }) => `${capitalized(task)}${way && `. ${capitalized(way)}`}`,
  ),
  repair(
    "Cao 4 cm và có cạnh bên 5 cm, một hình chóp đều A.BCD có cạnh đáy dài bao nhiêu " +
      "→ Cho hình chóp đều A.BCD có chiều cao 4 cm và có cạnh bên 5 cm. " +
      "Hình chóp đều A.BCD có cạnh đáy dài bao nhiêu",
    phrase`
      ^~(?:Có|Với|${named("high", "Cao")}) ${named("told", "[^.;?]{3,90}?")}, ${opt("một")}
        ${named("figure", `${CORNERED} ${CORNERS}`)}(?= )
    `,
    ({ high, told, figure }) => `Cho ${figure} có ${high && "chiều cao "}${told}. ${capitalized(figure)}`,
  ),
  repair(
    "Tính SC nếu trong hình chóp S.ABC cạnh SA vuông góc với đáy → Tính SC nếu hình chóp S.ABC có cạnh SA vuông góc với đáy",
    phrase`
      (?<=(?:biết|nếu|khi)(?: rằng)? )(?:trong|ở) (?:${named("figure", `${CORNERED} ${CORNERS}`)}(?: có(?= )|,(?= ))?|${CORNERED} (?:đó|này|ấy) )
    `,
    ({ figure }) => figure && `${figure} có`,
  ),
  repair(
    "Trên hai cạnh Ox, Oy của một góc 60° lấy A, B → Trên hai cạnh Ox, Oy của góc xOy = 60° lấy A, B",
    phrase`
      (?<=[Cc]ạnh \k<O>${named("x", "[a-z]")}~(?:,|và)~${named("O", "[A-Z]")}${named("y", "[a-z]")} của )(?:một )?góc
        ${named("kind", "(?: (?:nhọn|tù|vuông|\\d+~°))?")}(?! (?:(?:nhọn|tù|vuông) )?[a-z]?[A-Z]|\p{L})
    `,
    ({ O, x, y, kind }) => (kind.includes("°") ? `góc ${x}${O}${y} =${kind}` : `góc${kind} ${x}${O}${y}`),
  ),
  repair(
    "Vẽ tiếp tuyến chung BC của hai đường tròn (O) và (I) tiếp xúc ngoài tại A " +
      "→ Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A. Vẽ tiếp tuyến chung BC của hai đường tròn",
    phrase`
      ^~(?:Cho (?=đường))?${named("rest", "(?!Cho |Hai )[^.;?]{3,90} (?:của|trong|với) ")}hai đường tròn
        ${named("names", ` \\([^()]{1,12}\\) và \\([^()]{1,12}\\)`)}
        (?:~,?~(?:biết|khi|nếu) (?:rằng )?(?:chúng|hai đường tròn(?: này| đó)?))?
        ${named(
          "meet",
          ` (?:cắt nhau tại ${POINT()}(?:,| và) ${POINT()}|tiếp xúc (?:ngoài |trong )?(?:(?:với )?nhau )?tại ${POINT()})
          ${NAME_END}(?:(?:,| và| với|, biết) [A-Z]{2}~=[^.;?]*(?=[.;?]|$))?`,
        )}
        ${named("comma", ",?")}
    `,
    ({ rest, names, meet, comma }) =>
      `Cho hai đường tròn${names}${meet}. ${capitalized(comma ? rest.replace(/ \p{Ll}+ $/u, "") : `${rest}hai đường tròn`)}`,
  ),
  repair(
    "Gọi E là điểm đối xứng với D qua A, trong đó ABCD là hình vuông cạnh 4 → Cho hình vuông ABCD cạnh 4. Gọi E là điểm đối xứng với D qua A",
    phrase`
      ^~(?=[GTQVLĐ]|Chân |Mặt~phẳng)${named("rest", "[^?]{5,300}?")}~
        (?:
          ,~(?:trong đó|ở đó|ở đây|với|(?=[A-Z.']{1,9}\.[A-Z]))
          |\((?:trong đó|với)?
        )~${named("name", CORNERS)} là ${opt("một")}${named("figure", CORNERED)}
        ${named(
          "traits",
          `
          (?:
              [^.,;()?]
              |(?<=[A-Z]{2}),(?=~[A-Z]{2}(?:,| (?:và|đôi|vuông)))
              |,(?=~(?:có )?(?:các )?(?:cạnh (?:bên|đáy)|(?:chiều|đường) cao|mặt bên|đáy)(?!\\p{L}| [A-Z]))
            ){0,90}`,
        )}\)?
        (?:
          ${named("more", `~,~(?=${opt("cạnh(?: bên)?")}${PAIR()}(?:~[=⊥]| vuông góc )|${opt("mặt")}đáy |tam giác [A-Z']{3,6} (?:vuông|cân|đều))`)}
          |(?=~(?:[.,;?]|$))
        )
    `,
    // "…, AB = BC = a" is told of the figure too.
    ({ rest, name, figure, traits, more }) => `Cho ${figure} ${name}${traits}. ${rest}${more && ", biết "}`,
  ),
];

export const LENGTH_ASKED: Repair = repair(
  "Độ dài AM là bao nhiêu? → Tính độ dài AM?",
  phrase`(?<=(?:^|[.;?!)\n])~)Độ dài ${named("line", "[^.;?=]{2,60}?")} (?:là|bằng) bao nhiêu`,
  ({ line }) => `Tính độ dài ${line}`,
);

/** What is asked has a letter that nothing else speaks of. */
export const FORMULA_ASKED: Repair = repair(
  "Thể tích V của khối trụ có chiều cao h được tính theo công thức nào dưới đây? → Tính thể tích của khối trụ có chiều cao h?",
  phrase`
    (?<=(?:^|[.;?!)\n])~)(?:Công thức (?:tính )?)?
      ${named("size", "(?:[Tt]hể|[Dd]iện) tích(?: xung quanh| toàn phần)?")}(?: (?:V|S(?:xq|tp)?))? ${named("of", "(?:[^.;?]|\\.(?=[A-Z])){5,150}?")}
      (?:được )?(?:(?:tính|cho|xác định) )?(?:theo |bằng |bởi |có )?công thức(?: (?:nào|là|sau|dưới|đây|trong|các)){0,5}(?=~(?:[.;?:]|$))
  `,
  ({ size, of }) => `Tính ${uncapitalized(size)} ${of.trim()}`,
);

/** What is asked without a verb */
export const QUANTITY_ASKED: Repair = repair(
  "Thể tích khối chóp đều S.ABC cạnh đáy a? → Tính thể tích khối chóp đều S.ABC cạnh đáy a?",
  phrase`(?<=(?:^|[.;?!)\n])~)${named("size", "Thể tích|Diện tích")}(?= (?:[^.;?]|\.(?=[A-Z])){5,150}\?)(?![^?]* (?:bao|mấy|nào|gì)${WORD_END})`,
  ({ size }) => `Tính ${uncapitalized(size)}`,
);

/** Behind a number "bằng bao nhiêu" asks for what the sentence began with. */
export const SIZE_ASKED: Repair = repair(
  "Đường cao AH của tam giác ABC có AB = 6 cm bằng bao nhiêu? → Tính đường cao AH của tam giác ABC có AB = 6 cm.",
  phrase`
    (?<=(?:^|[.;?!)\n])~)
      ${named(
        "thing",
        `(?!Hỏi|Nếu|Khi|Biết|Cho|Tính|Với|Một|Trong|Có)\\p{Lu}\\p{Ll}
        (?:[^.;?]|\\.(?=[A-Z])|;(?=[^()]{1,12}\\))){8,200} (?:\\d[\\d,]*~(?:[cdk]?m|°)
        |(?<=(?:là|bằng|=) )(?:\\d[\\d,]*|\\d{0,3}a?√\\d+(?:/\\d)?|\\d{0,2}a))`,
      )} (?:là|bằng|dài|có độ dài) bao nhiêu
      (?: (?:độ|mét|[cdk]?m)(?!\p{L}))?~\??
  `,
  ({ thing }) => `Tính ${uncapitalized(thing)}.`,
);
