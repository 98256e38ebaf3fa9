/** Words of space statements that mean the same, said in one way before any other phrase is read. */
import { isMentioned, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, before, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const PAIR = `${POINT()}${POINT()}`;
const PLANE = "\\([^()]{1,9}\\)";
const VALUE_STARTS = "(?=[\\da√(])";
const FACE_WORD = "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))";
const FACE = `(?:${POINT()}){3,4}${NAME_END}`;
const SOLID_NAME = `(?:${POINT()}){1,4}\\.?(?:${POINT()}){3,4}${NAME_END}`;
const QUADRILATERAL = phrase`(?<![\p{L}.])(?:${POINT()}){4}${NAME_END}`;
const FLAT_FACE = phrase`${FACE_WORD} ${named("face", FACE)}`;
const ROUND = /(?:hình|khối)\s(?:trụ|nón)/u;
const NAMED_SOLID = phrase`${named("kind", "tứ diện|hình (?:chóp|lăng trụ|hộp|lập phương)")}(?: (?:đều|đứng|chữ nhật|tam giác|tứ giác))* ${named("name", SOLID_NAME)}`;
const SOLID = /chóp|lăng trụ|hộp|lập phương|tứ diện/u;
const MET = `${PAIR} tại ${POINT()}${NAME_END}`;
/** Words after which a length or an angle is told. */
const MEASURED = "và|cạnh|đáy|bên|đều|cao|nhau|huyền|chéo|phẳng|lại|đoạn|khoảng|kính|sinh|dài|rộng";

const RAY = "[A-Z][xyzt]";
const RAYS = phrase`(?:tia|nửa đường thẳng) ${named("rays", listOf(RAY))}`;

/** A plane that is spoken of, with its name if it has one. */
const SOME_PLANE = phrase`(?:[Mm]ặt phẳng|mp)(?: (?!(?:đó|này|ấy)${WORD_END})${named("name", PLANE)})?|${named("name", `\\((?:${POINT()}){3,4}\\)`)}`;

const SOME_TRIANGLE = phrase`[Tt]am giác(?: (?:đều|vuông cân|vuông|cân))?(?: ${named("name", `(?:${POINT()}){3}`)}${NAME_END})?`;

export const SYNONYMS: readonly Repair[] = [
  repair(
    "góc SAB = số đo góc SAC → góc SAB = góc SAC",
    phrase`số đo (?:của )?(?=góc ${POINT()}${POINT()}${POINT()}${NAME_END})`,
    "",
  ),
  repair(
    "Cho tam giác ABC. A và D đối xứng nhau qua BC → Cho tam giác ABC. D là điểm đối xứng với A qua BC",
    phrase`${POINT("one")} và ${POINT("other")} (?:là hai điểm )?đối xứng (?:với )?nhau (?=qua )`,
    ({ one, other, text, at }, whole) => {
      const [isOld, isOlder] = [one, other].map((name) => isMentioned(whole.slice(0, at), name));
      if (isOld === isOlder) return text;
      return isOld ? `${other} là điểm đối xứng với ${one} ` : `${one} là điểm đối xứng với ${other} `;
    },
  ),
  repair(
    "AB ⊥ (BCD). Tam giác BCD nhọn. Kẻ BE → AB ⊥ (BCD). Kẻ BE",
    phrase`(?<=[.;]~)[Tt]am giác (?:${POINT()}){3} (?:là tam giác )?nhọn~[.;]~`,
    "",
  ),
  repair(
    "MN cắt (ABC) tại E, MP cắt mặt phẳng đó tại F → MN cắt (ABC) tại E, MP cắt (ABC) tại F",
    phrase`(?<!(?:[Hh]ai|[Cc]ác) )(?:mặt phẳng|mp) (?:đó|này|ấy|nói trên)${WORD_END}`,
    ({ text, at }, whole) => {
      const [before, last] = all(SOME_PLANE, whole.slice(0, at)).slice(-2);
      // "mặt phẳng song song với (SAD), mặt phẳng này": the first one has no name.
      const isNamed = !before || !last || before.name || last.at - before.end > 40;
      return (isNamed && (last ?? before)?.name) || text;
    },
  ),
  repair(
    "tam giác SEF cân, đường cao SH của tam giác đó → tam giác SEF cân, đường cao SH của tam giác SEF",
    phrase`(?<!(?:[Hh]ai|[Cc]ác) )tam giác (?:đó|này|ấy)${WORD_END}`,
    ({ text, at }, whole) => {
      const name = all(SOME_TRIANGLE, whole.slice(0, at)).at(-1)?.name;
      return name ? `tam giác ${name}` : text;
    },
  ),
  repair("(α) // với SA → (α) // SA", phrase`(?<=(?://|∥|⊥)) với(?= )`, ""),
  repair(
    "Từ bốn đỉnh của hình bình hành ABCD vẽ bốn nửa đường thẳng song song cùng chiều Ax, By, Cz và Dt → Cho hình bình hành ABCD. Qua A, B, C, D vẽ bốn nửa đường thẳng Ax, By, Cz và Dt song song và không nằm trong (ABCD)",
    phrase`(?:(?:Từ|Qua) (?:(?:các|bốn|ba) )?đỉnh (?:A, B, C, D )?của (?:một )?${named("figure", `${FACE_WORD}(?: \\p{Ll}{2,5})?`)} ${named("corners", "[A-Z]{3,4}")}${NAME_END}|(?:Từ|Qua) ${named("points", listOf(POINT()))}),?(?: ta)?(?: lần lượt)? ${named("draw", "vẽ|kẻ|dựng")} ${named("count", "(?:(?:các|bốn|ba|hai) )?")}(?:tia|nửa đường thẳng) (?:đôi một )?song song(?: với nhau)?(?:,? (?:và )?cùng chiều)? ${named("rays", listOf(RAY))}(?:,? (?:và |sao cho )?(?:(?:chúng )?(?:cắt|không (?:nằm|cùng nằm) (?:trong|trên))) (?:mặt phẳng )?\([A-Z]{3,4}\))?`,
    ({ figure, corners, points, draw, count, rays }) => {
      const from = corners ? [...corners].join(", ") : points;
      const plane = corners || splitPointLabels(points).join("");
      return `${figure && `Cho ${figure} ${corners}. `}Qua ${from} ${draw} ${count}nửa đường thẳng ${rays} song song và không nằm trong (${plane})`;
    },
  ),
  repair(
    "các tia Ax, By, Cz. (P) cắt ba tia theo thứ tự tại M, N, K → các tia Ax, By, Cz. (P) cắt Ax, By, Cz lần lượt tại M, N, K",
    phrase`(?<=cắt )(?:các|bốn|ba|hai) (?:tia|nửa đường thẳng)(?: (?:đó|này|trên|nói trên))?,?(?: (?:lần lượt|theo thứ tự(?: nói trên| đó)?))? tại(?= )`,
    ({ text, at }, whole) => {
      const rays = first(RAYS, whole.slice(0, at))?.rays;
      return rays ? `${rays} lần lượt tại` : text;
    },
  ),
  repair(
    "vẽ bốn đường thẳng a, b, c, d đôi một song song → vẽ bốn đường thẳng a, b, c, d song song",
    phrase` (?:đôi một song song|song song (?:từng )?đôi một)(?: với nhau)?(?<=(?:thẳng|tia) [^.;]{1,80})`,
    " song song",
  ),
  // The sphere is the figure; what stands on its circle is for the pupil.
  repair(
    "mặt cầu theo đường tròn (C). Tính thể tích khối nón đỉnh A, đáy là hình tròn (C) → mặt cầu theo đường tròn (C). Tính thể tích",
    phrase`(?<=cầu [^]{0,400}theo [^]{0,400}[Tt]ính (?:thể tích|diện tích(?: (?:xung quanh|toàn phần))?)) (?:của )?(?:hình|khối) (?:nón|trụ) (?:có )?(?:đỉnh|đáy) [^.;]{1,80}?(?:hình|đường) tròn(?: giao tuyến|(?: đáy)?(?: tâm [A-Z])?(?:~\([A-Z]\))?)?(?=~(?:[.;?]|$))`,
    "",
  ),
  repair(
    "Gọi M là trung điểm của SA. MC có cắt BD không? → Gọi M là trung điểm của SA. Hỏi MC có cắt BD không?",
    phrase`(?<=(?:^|[.;])~)${named("claim", "(?!Hỏi)[^.;?\\s][^.;?]{3,120} không~\\?")}`,
    ({ claim }) => `Hỏi ${claim}`,
  ),
  repair(
    "Cho tứ diện đều ABCD. Gọi O là tâm mặt cầu ngoại tiếp → Cho tứ diện đều ABCD. Gọi O là tâm mặt cầu ngoại tiếp tứ diện ABCD",
    phrase`(?<=là tâm (?:của )?)mặt cầu ${named("way", "nội|ngoại")} tiếp(?=~(?:[.,;]|$))`,
    ({ text, at }, whole) => {
      const { kind, name } = first(NAMED_SOLID, whole.slice(0, at)) ?? {};
      return kind ? `${text} ${kind} ${name}` : text;
    },
  ),
  repair(
    "Cho hình vuông ABCD. Gọi I là tâm hình vuông → Cho hình vuông ABCD. Gọi I là tâm hình vuông ABCD",
    phrase`(?<=là tâm (?:của )?)${named("kind", "hình (?:vuông|chữ nhật|thoi|bình hành)")}(?: (?:đó|này))?(?=~(?:[.,;]|$))`,
    ({ kind, text, at }, whole) => {
      const named = all(FLAT_FACE, whole.slice(0, at)).filter((found) => found.text.startsWith(kind));
      return named.length === 1 ? `${kind} ${named[0]!.face}` : text;
    },
  ),
  repair(
    "Cho tam giác ABC có ba góc nhọn, trực tâm H → Cho tam giác ABC. Gọi H là trực tâm của tam giác ABC",
    phrase`(?<=(?:^|[.;])~)Cho ${named("figure", `tam giác(?: (?:đều|vuông cân|vuông|cân))?`)}(?: nhọn)? ${named("corners", "[A-Z]{3}")}${named("more", "(?: (?:vuông|cân|đều)(?: (?:tại|cân tại) [A-Z])?)?")}(?: (?:có ba góc )?nhọn)?(?:~,| và| có)* ${named("centre", "(?:trực|trọng) tâm")} (?:là )?${POINT("H")}(?=~(?:[.;]|$))`,
    ({ figure, corners, more, centre, H }) =>
      `Cho ${figure} ${corners}${more}. Gọi ${H} là ${centre} của tam giác ${corners}`,
  ),
  repair(
    "Cho tam giác nhọn ABC. Lấy D → Cho tam giác ABC. Lấy D",
    phrase`(?<=(?:^|[.;])~)Cho tam giác (?:nhọn ${named("corners", "[A-Z]{3}")}|${named("corners", "[A-Z]{3}")} (?:có ba góc )?nhọn)(?=~[.;])`,
    ({ corners }) => `Cho tam giác ${corners}`,
  ),
  repair(
    "Cho ba điểm không thẳng hàng A, B, C nằm trên (P) → Cho ba điểm A, B, C không thẳng hàng nằm trên (P)",
    phrase`${named("way", "(?:không thẳng hàng|không đồng phẳng|phân biệt)")} ${named("names", listOf(`${POINT()}${NAME_END}`))}`,
    ({ way, names }) => `${names} ${way}`,
  ),
  repair(
    "Với mỗi điểm M thuộc (P) → Lấy điểm M thuộc (P)",
    phrase`Với (?:mỗi|mọi) (?=điểm ${POINT()}${NAME_END} (?:thuộc|nằm|trên))`,
    "Lấy ",
  ),
  repair(
    "trung điểm của cạnh huyền BC → trung điểm của cạnh BC",
    phrase`(?<=trung điểm (?:${POINT()} )?(?:của )?cạnh )huyền (?=${PAIR}${NAME_END})`,
    "",
  ),
  repair(
    "Điểm S cách đều ba đỉnh của tam giác ABC vuông tại A → Cho hình chóp S.ABC có đáy là tam giác ABC vuông tại A, SA = SB = SC",
    phrase`(?<=(?:^|[.;])~)(?:Cho )?(?:[Mm]ột )?[Đđ]iểm ${POINT("apex")}(?: (?:nằm )?(?:ngoài|không thuộc) mặt phẳng \\([A-Z]{3}\\))?,?(?: và)? cách đều (?:ba|các) đỉnh (?:A, B, C )?của ${named("triangle", `tam giác ${named("corners", "[A-Z]{3}")}${NAME_END}[^.;,]{0,25}`)}(?=[.;,]|$)`,
    ({ apex, triangle, corners }) =>
      `Cho hình chóp ${apex}.${corners} có đáy là ${triangle}, ${[...corners].map((corner) => apex + corner).join(" = ")}`,
  ),
  repair(
    "OH là khoảng cách từ O đến (P) → H là hình chiếu của O trên (P)",
    phrase`(?<![\p{L}\d'])${POINT("from")}${POINT("foot")} là khoảng cách từ (?:điểm )?${POINT()} (?:đến|tới) (?=mặt phẳng|đường thẳng|\(|${PAIR}${NAME_END})`,
    ({ from, foot }) => `${foot} là hình chiếu của ${from} trên `,
  ),
  repair(
    "Dây cung MN của đáy cách O một khoảng bằng 3 → Dây cung MN của đáy, khoảng cách từ O đến MN bằng 3",
    phrase`(?<=[Dd]ây(?: cung)? )${named("chord", PAIR)}${named("of", "(?: (?:của|thuộc) [^.;,]{1,25}?)?")} cách (?:tâm |điểm )?(?:tâm )?${POINT("centre")}(?: (?:của )?(?:đường tròn )?đáy)?(?: một (?:khoảng|đoạn))?(?: là| bằng|~=)?(?= [\d√a])`,
    ({ chord, of, centre }) => `${chord}${of}, khoảng cách từ ${centre} đến ${chord} bằng`,
  ),
  repair(
    "Trên đường thẳng vuông góc với mặt phẳng chứa tam giác ABC, đi qua A, lấy S → Cho tam giác ABC. Trên đường thẳng vuông góc với mặt phẳng (ABC) tại A lấy S",
    phrase`(?<=(?:^|[.;])~)Trên ${named("line", "đường thẳng (?:\\(?[a-zΔ]\\)? )?")}vuông góc với mặt phẳng (?:chứa|của) ${named("kind", FACE_WORD)} ${named("face", FACE)}${named("more", "(?: (?:vuông|cân|đều|tâm|cạnh)[^.;,]{0,20})?")}~,? (?:và )?(?:đi )?qua ${POINT("foot")}~,?~(?=lấy|chọn)`,
    ({ line, kind, face, more, foot }) =>
      `Cho ${kind} ${face}${more}. Trên ${line}vuông góc với mặt phẳng (${face}) tại ${foot} `,
  ),
  repair(
    "Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng chứa hình thoi → Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng (ABCD)",
    phrase`(?<=mặt phẳng )(?:chứa|của) ${FACE_WORD}(?:${named("own", ` ${FACE}`)}|(?: (?:đó|này|đã cho))?(?! [A-Z]))`,
    ({ own, text, at }, whole) => {
      const face = own.trim() || all(FLAT_FACE, whole.slice(0, at)).at(-1)?.face;
      return face ? `(${face})` : text;
    },
  ),
  repair(
    "Cho ΔABC. Các Δ SAB → Cho tam giác ABC. Các tam giác SAB",
    phrase`[Δ∆]~(?=(?:${POINT()}){3}${NAME_END})`,
    "tam giác ",
  ),
  repair(
    "tam giác vuông tại điểm B → tam giác vuông tại B",
    phrase`${named("kind", "(?:vuông|cân) (?:tại|ở)")} (?:điểm|đỉnh) (?=[A-Z])`,
    ({ kind }) => `${kind} `,
  ),
  repair(
    "cắt SA, SB lần lượt ở các điểm M, N → cắt SA, SB lần lượt tại M, N",
    phrase`(?<!\p{L})${named("word", "tại|ở")} (?:(?:các|hai|ba|bốn) )?(?:điểm )?(?=${POINT()}${NAME_END})`,
    "tại ",
  ),
  repair(
    "tam giác cân và vuông tại B → tam giác vuông cân tại B",
    phrase`(?:cân(?: và)? vuông|vuông và cân)(?= (?:tại|ở) )`,
    "vuông cân",
  ),
  repair(
    "AB, BC có độ dài theo thứ tự là 3, 4 → AB, BC có độ dài lần lượt là 3, 4",
    phrase`(?:(?:theo )?thứ tự|tương ứng) (?=(?:là|bằng|tại) )`,
    "lần lượt ",
  ),
  repair(
    "(P) giao SD tại N, giao với SC tại M → (P) cắt SD tại N, cắt SC tại M",
    phrase`(?<!\p{L})giao (?:với )?(?=${opt("các|hai|ba")}${opt("cạnh(?: bên)?|đoạn(?: thẳng)?|đường thẳng")}${PAIR}${NAME_END}[^.;]{0,60}? tại )`,
    "cắt ",
  ),
  repair(
    "giao điểm của AA', BB', CC' → giao điểm của AA' và BB'",
    phrase`(?<=giao điểm (?:${POINT()} )?của )(?:(?:ba|các) đường thẳng )?${named("one", PAIR)}~,~${named("other", PAIR)}~(?:,|và)~${PAIR}${NAME_END}(?! và| với)`,
    ({ one, other }) => `${one} và ${other}`,
  ),
  repair(
    "giao điểm O của AC, BD → giao điểm O của AC và BD",
    phrase`${named("words", `(?:giao điểm (?:${POINT()} )?(?:của )?|khoảng cách giữa )${opt("hai đường (?:thẳng|chéo)")}${PAIR}`)}~,~(?=${PAIR}${NAME_END}(?!~(?:,|và|với)~${PAIR}))`,
    ({ words }) => `${words} và `,
  ),
  repair(
    "AC vuông góc với BD tại O → AC vuông góc với BD. AC cắt BD tại O",
    phrase`(?<![\p{L}\d'])${named("one", PAIR)}${named("says", "~(?:⊥|vuông góc(?: với)?)~")}${named("other", PAIR)} tại ${named("point", POINT())}${NAME_END}`,
    ({ one, says, other, point, text }) =>
      [one, other].some((line) => splitPointLabels(line).includes(point))
        ? text
        : `${one}${says}${other}. ${one} cắt ${other} tại ${point}`,
  ),
  repair(
    "giao tuyến của các cặp mặt phẳng (SAC) và (SBD), (SAB) và (SCD) → giao tuyến của (SAC) và (SBD); (SAB) và (SCD)",
    phrase`giao tuyến của ${opt("(?:các|hai|ba) cặp")}${opt("mặt phẳng")}${named("pair", `${PLANE} và ${PLANE}`)}~,~(?=${PLANE} và ${PLANE})`,
    ({ pair }) => `giao tuyến của ${pair}; `,
  ),
  repair(
    "Kéo dài AN và DP cắt nhau tại I → Gọi I là giao điểm của AN và DP",
    phrase`(?:${named("lead", "[Kk]éo dài")} )?(?<![\p{L}\d'])(?:(?:[Hh]ai |[Cc]ác )?(?:[Cc]ạnh(?: (?:bên|đáy))?|[Đđ]ường thẳng|[Đđ]oạn(?: thẳng)?) )?${named("one", PAIR)}${named("lead", "(?:~,?~\\(?kéo dài\\)?)?")}(?:~,|~và| với| cho| thì| để)*${named("cut", "(?: cắt)?")} (?:(?:cạnh|đoạn|đường thẳng) )?${named("other", PAIR)}${named("lead", "(?:~,?~\\(?kéo dài\\)?)?")}(?:~,| chúng| cho| thì| để| sẽ)*${named("cut", "(?: cắt nhau)?")} tại (?:điểm )?${POINT("meet")}${NAME_END}`,
    ({ lead, cut, one, other, meet, text }) =>
      lead && cut
        ? `${text.startsWith("k") ? "g" : "G"}ọi ${meet} là giao điểm của ${one} và ${other}`
        : text,
  ),
  repair(
    "IJ cắt AB kéo dài tại K → IJ cắt đường thẳng AB tại K",
    phrase`(?<=cắt ${opt("phần")})(?:kéo dài (?:của )?${opt("cạnh|đoạn")}${named("line", PAIR)}|${opt("cạnh|đoạn(?: thẳng)?")}${named("line", PAIR)} kéo dài)(?= tại )`,
    ({ line }) => `đường thẳng ${line}`,
  ),
  repair(
    "hình chóp có tâm đáy O → hình chóp có O là tâm của đáy",
    phrase`(?<=có )tâm (?:của )?(?:mặt )?đáy (?:là )?${POINT("centre")}${NAME_END}`,
    ({ centre, text }, whole) => (ROUND.test(whole) ? text : `${centre} là tâm của đáy`),
  ),
  repair(
    "Hai đường chéo AC, BD cắt nhau tại O → AC cắt BD tại O",
    phrase`(?<!\p{L})(?:[Hh]ai |[Cc]ác )?[Đđ]ường chéo ${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)}(?: của (?:(?:mặt )?đáy|hình [^.;,A-Z]{3,12}(?:${POINT()}){0,4}))? cắt nhau(?= (?:tại|ở) )`,
    ({ one, other }) => `${one} cắt ${other}`,
  ),
  repair(
    "đáy ABCD là hình thoi, hai đường chéo của đáy cắt nhau tại O → đáy ABCD là hình thoi, AC cắt BD tại O",
    phrase`(?<!\p{L})[Hh]ai đường chéo (?:của (?:(?:mặt )?đáy|hình (?:vuông|thoi|chữ nhật|bình hành|thang)(?: ABCD)?) )?cắt nhau(?= (?:tại|ở) )`,
    ({ text, at }, whole) => {
      const [a, b, c, d] = splitPointLabels(all(QUADRILATERAL, before(whole, at, 100)).at(-1)?.text ?? "");
      return d ? `${a}${c} cắt ${b}${d}` : text;
    },
  ),
  repair(
    "đáy ABCD có hai đường chéo vuông góc với nhau tại O → đáy ABCD có AC ⊥ BD, O là giao điểm của AC và BD",
    phrase`hai đường chéo (?:của (?:nó|đáy) )?vuông góc(?: với nhau)?(?: tại ${POINT("centre")}${NAME_END})?`,
    ({ centre, text, at }, whole) => {
      const face = all(QUADRILATERAL, before(whole, at, 100)).at(-1)?.text;
      const [a = "", b = "", c = "", d = ""] = splitPointLabels(face ?? "");
      if (!face) return text;
      return `${a}${c} ⊥ ${b}${d}${centre && `, ${centre} là giao điểm của ${a}${c} và ${b}${d}`}`;
    },
  ),
  repair(
    "cắt khối gỗ cạnh 12 cm bằng một mặt phẳng đi qua M → cắt khối gỗ cạnh 12 cm bởi một mặt phẳng đi qua M",
    phrase`${WORD_START}bằng (?=(?:một )?mặt phẳng (?:đi qua|qua|song song|vuông góc|chứa|\())(?<=[Cc]ắt [^;]{3,120})`,
    "bởi ",
  ),
  repair(
    "Trong không gian, cho tam giác ABC → Cho tam giác ABC",
    phrase`^~Trong không gian~,?~cho (?=(?:một )?${FACE_WORD} )`,
    "Cho ",
  ),
  repair(
    "Cho tam giác ABC và điểm S sao cho SA ⊥ (ABC) → Cho tam giác ABC. Lấy điểm S sao cho SA ⊥ (ABC)",
    phrase`~(?:,|và)~(?:một )?điểm ${POINT("apex")} (?=sao cho ${PAIR}~(?:⊥|vuông góc))`,
    ({ apex, text, at }, whole) =>
      FLAT_FACE.test(before(whole, at, 80)) && !SOLID.test(whole) ? `. Lấy điểm ${apex} ` : text,
  ),
  repair(
    "SC gặp (P) tại M, gặp cạnh AB tại N → SC cắt (P) tại M, cắt cạnh AB tại N",
    phrase`(?<!\p{L})gặp (?=[^.;,]{1,40} (?:tại|ở) )`,
    "cắt ",
  ),
  repair(
    "N là giao của (MBC) và SD → N là giao điểm của (MBC) và SD",
    phrase`(?<!\p{L})là giao của (?=\(|${PAIR}|hai|đường|cạnh)`,
    "là giao điểm của ",
  ),
  repair(
    "tất cả các cạnh = a → tất cả các cạnh bằng a",
    phrase`(?<!\p{L})${named("word", MEASURED)}~=~${VALUE_STARTS}`,
    ({ word }) => `${word} bằng `,
  ),
  repair(
    "góc giữa hai đường thẳng SB và CD = 60° → góc giữa hai đường thẳng SB và CD bằng 60°",
    phrase`${named("angle", `góc (?:giữa|(?:tạo|hợp) bởi) (?:(?:hai )?đường thẳng )?${PAIR} và (?:đường thẳng )?${PAIR}`)}~=~(?=\d)`,
    ({ angle }) => `${angle} bằng `,
  ),
  repair(
    "SC tạo đáy góc 60° → SC tạo với đáy góc 60°",
    phrase`(?<=(?:tạo|hợp)\s)(?=(?:mặt )?(?:phẳng )?(?:đáy${WORD_END}|\([A-Z]))`,
    "với ",
  ),
  repair(
    "tất cả các cạnh là a, cạnh SD là 2a → tất cả các cạnh bằng a, cạnh SD bằng 2a",
    phrase`${named("edge", `(?<=[Cc]ạnh(?: bên)? )${PAIR}|(?<=các )cạnh(?: bên)?|(?<!\\p{L})đều`)} (?:có độ dài )?là ${VALUE_STARTS}`,
    ({ edge }) => `${edge} bằng `,
  ),
  repair(
    "Dựng điểm H thỏa mãn EFGH là hình bình hành → Dựng điểm H sao cho EFGH là hình bình hành",
    phrase`(?<!\p{L})(?:thỏa mãn|mà|để) (?=(?:\d{0,2}${PAIR}(?:~(?:,|và)~${PAIR})?(?: cùng)?~(?:=|//|⊥|song song|vuông góc)|(?:${POINT()}){4} là (?:một )?hình))`,
    "sao cho ",
  ),
  repair(
    "Xét hình chóp S.ABC → Cho hình chóp S.ABC",
    phrase`^~(?:Xét|Giả sử) (?:một )?(?=hai|hình|khối|tứ diện|lăng trụ|tam giác)`,
    "Cho ",
  ),
  repair(
    "Hình thoi ABCD tâm O có cạnh a → Cho hình thoi ABCD tâm O có cạnh a",
    phrase`^~${named("letter", "[HKT]")}(?=(?:ình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?|chóp|hộp|lăng trụ|lập phương)|hối (?:chóp|lăng trụ)|am giác(?: (?:vuông cân|vuông|cân|đều))?|ứ (?:giác|diện)) (?:${POINT()}|\.){3,12}${NAME_END})`,
    ({ letter }) => `Cho ${letter.toLowerCase()}`,
  ),
  repair(
    "S.ABCD là hình chóp đều, cạnh đáy 4 → Cho hình chóp đều S.ABCD, cạnh đáy 4",
    phrase`^~(?:(?:Cho|Biết|Giả sử) )?${named("name", SOLID_NAME)} là (?:một )?${named("kind", "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)(?: (?:tứ giác|tam giác|đều|đứng|chữ nhật)){0,3}")}`,
    ({ name, kind }) => `Cho ${kind} ${name}`,
  ),
  repair(
    "Tứ diện đều cạnh a ABCD → Tứ diện đều ABCD cạnh a",
    phrase`${named("kind", "(?:đều|lập phương|vuông)")} ${named("size", `(?:có )?cạnh(?: bằng)? ${VALUE_STARTS}[da√/]{1,8}`)} ${named("name", SOLID_NAME)}`,
    ({ kind, size, name }) => `${kind} ${name} ${size}`,
  ),
  repair(
    "Cho tứ diện ABCD và trọng tâm G của nó → Cho tứ diện ABCD và trọng tâm G của tứ diện ABCD",
    phrase`(?<=${named("solid", `(?:tứ diện|hình (?:lập phương|hộp)) ${SOLID_NAME}`)}[^;]{0,60}tâm (?:${POINT()} )?của )nó${WORD_END}`,
    ({ solid }) => solid,
  ),
  repair(
    "lấy một điểm S → lấy điểm S",
    phrase`(?<=(?:[Ll]ấy|[Cc]họn)\s)một (?=điểm ${POINT()}${NAME_END})`,
    "",
  ),
  repair(
    "Cho hình vuông ABCD. Gọi S là điểm trong không gian sao cho SA = SB → Cho hình vuông ABCD. Gọi S là điểm không thuộc (ABCD) sao cho SA = SB",
    phrase`(?<=${POINT()} là (?:một )?điểm )trong không gian (?=(?:sao cho|th[oỏ][aả]|mà|để)${WORD_END})`,
    ({ text }, whole) => {
      const face = SOLID.test(whole) ? undefined : first(FLAT_FACE, whole)?.face;
      return face ? `không thuộc (${face}) ` : text;
    },
  ),
  repair(
    "Kẻ AH và AK lần lượt vuông góc với SB tại H và SC tại K → Kẻ AH vuông góc với SB tại H, AK vuông góc với SC tại K",
    phrase`(?<![\p{L}\d'])${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)} lần lượt ${named("says", "vuông góc với|⊥|cắt")}~${named("first", MET)}~(?:,|và)~${named("second", MET)}`,
    ({ one, other, says, first: at, second }) => `${one} ${says} ${at}, ${other} ${says} ${second}`,
  ),
];
