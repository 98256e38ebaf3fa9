/** Sentences about cones, cylinders and spheres in the words of `coordinates/space`. */
import { gap, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";
import { PAIR_WORDS } from "./cone-pairs";
import { CUT_WORDS, WATER_WORDS } from "./cut-words";
import { CYLINDER_WORDS } from "./cylinder-words";
import { sayLetters } from "./length-letters";
import { MADE_WORDS } from "./made-words";
import { SET_IN_WORDS } from "./set-in-words";
import { SHAPE_WORDS, tellAxisFirst, tellSolidFirst } from "./shape-words";
import { SPHERE_WORDS } from "./sphere-words";
import { ON_EDGE } from "./story-words";

const ROUND = say`(?<!\p{L})(?:hình|khối|mặt|quả|viên|nửa) (?:nón|trụ|cầu)${END}|địa cầu${END}|đường tròn${END}|hình tròn${END}|quả bóng${END}|viên bi${END}|(?<!\p{L})(?:quay|xoay) [^.;]{0,150}(?<!xung )quanh${END}`;
export const tellsRound = (told: readonly string[]): boolean => told.some((clause) => ROUND.test(clause));

const DIAMETER_OF =
  "(?: (?:của )?(?=(?:(?:đường|hình) tròn |mặt )?(?:đáy|\\())| của (?=mặt cầu|đường tròn|hình tròn))?";
const SOLID = words("(?:(?:hình|khối) (?:nón cụt|nón|trụ|cầu)(?: (?:này|đó|ấy|trên))?)");
/** What has the shape of a cone. */
const THING = words(
  "(?:nón(?: (?:lá|bài thơ))?|trống|chảo|gàu|hộp|bể|lon|ống|giếng|mũ|phễu|cốc|ly|li|bát|xô|lều(?: trại)?|bồn|chậu|thùng|đống cát|lọ|chén|bình|que kem|kem|cây kem)",
);
const GLOBE = /kinh tuyến|xích đạo|cực (?:bắc|nam)/iu;
const ON_RIM = /(?:trên|thuộc|cắt)\s*$/iu;

/** It has rims of its own. */
export const PART_OF_BALL = say`một phần (?:của )?(?:một )?(?:hình|mặt|khối) cầu${END}`;

/** "3,5", "HA = 24" */
const RADIUS = `(?:${LABEL}${LABEL} ?= ?)?[\\d.,√a]{1,8}`;

const ROUND_WORDS: readonly Repair[] = [
  repair(
    "Một bồn chứa xăng gồm phần giữa là hình trụ → hình trụ",
    say`(?<=^|[.;] )(?:một|cái|chiếc|mỗi) (?!hình)[^.;,A-Z\d]{3,45}? (?:gồm|được ghép từ|tạo bởi|có(?= (?:phần |thân )))(?: có)?(?: (?:hai|ba|2|3) (?:phần|bộ phận|khối))?(?: ?[:,])?(?: (?:phần|bên|phía|thân|ở|trên|dưới|giữa|là|có|dạng)${END}){0,6} (?=(?:một |cái )?(?:hình|khối|nửa|bán)${END})`,
    "",
  ),
  repair(
    "hai mặt cầu (O; 10) và (O'; 17) → mặt cầu tâm O bán kính 10 và mặt cầu tâm O' bán kính 17",
    say`hai (?:mặt|hình|khối|quả) cầu (?:[A-Z]?\(|tâm )${named("one", LABEL)}(?: ?[;,] ?| bán kính )${named("first", "[\\d.,√aRr/]{1,8}(?:~[cd]?m)?")}\)?(?: và|,) (?:[A-Z]?\(|tâm )${named("other", LABEL)}(?: ?[;,] ?| bán kính )${named("second", "[\\d.,√aRr/]{1,8}(?:~[cd]?m)?")}\)?(?![\p{L}\d])`,
    ({ one, first, other, second }) =>
      `mặt cầu tâm ${one} bán kính ${first} và mặt cầu tâm ${other} bán kính ${second}`,
  ),
  repair(
    "mặt cầu S(O; R) → mặt cầu tâm O bán kính R",
    say`(?<=(?:mặt|hình|khối) cầu )[A-Z]?\(${named("centre", LABEL)} ?[;,] ?(?=[\dRra])${named("radius", "[^()]{1,8}")}\)`,
    ({ centre, radius }) => `tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "đường tròn (O; R) → đường tròn (O) bán kính R",
    say`\(${named("centre", LABEL)} ?[;,] ?${named("radius", "[^()]{1,8}")}\)`,
    ({ centre, radius }) => `(${centre}) bán kính ${radius}`,
  ),
  repair(
    "Từ A kẻ tiếp tuyến AB và một đường thẳng cắt → Từ A kẻ tiếp tuyến AB và một đường thẳng qua A cắt",
    say`(?:từ|qua) (?:điểm )?${named("from", LABEL)}${END}${named("told", gap(90, ".;"))} và (?:một )?(?:đường thẳng|cát tuyến) (?=cắt)`,
    ({ text, from }) => `${text}qua ${from} `,
  ),
  repair(
    "trên cung AB của đường tròn đáy → trên đường tròn đáy",
    say`(?<=(?:trên|thuộc|cắt) )(?:một )?cung(?: nhỏ| lớn)? ${run("arc", 2)}${named("of", "(?: của (?:đường tròn|hình tròn)(?: đáy| ?(?=\\()))?")}`,
    ({ text, of }, whole) =>
      GLOBE.test(whole) ? text : of.endsWith(" ") || /n$/u.test(of) ? "đường tròn " : "đường tròn đáy",
  ),
  repair("của một cung AB → của cung AB", say`(?<=giữa (?:của )?)một (?=cung${END})`, ""),
  repair(
    "BCD là tam giác đều nội tiếp (C) → BCD là tam giác đều, tam giác BCD nội tiếp (C)",
    say`${run("corners", 3)} là (?:một )?tam giác${named("kind", "(?: (?:đều|vuông cân|vuông|cân))?")} nội tiếp (?:trong )?`,
    ({ corners, kind }) => `${corners} là tam giác${kind}, tam giác ${corners} nội tiếp `,
  ),
  repair(
    "nửa đường tròn, hình tròn → đường tròn",
    say`(?<!(?:trải|khai triển)${END}[^.;]{0,80})(?:nửa )?(?:đường|hình) tròn${END}(?! xoay)`,
    "đường tròn",
  ),
  repair(
    "quay quanh AB được hình trụ thứ nhất có thể tích V1 → quay quanh AB được hình trụ",
    say`(?<=quanh [^.;]{2,90}(?:nón|trụ|xoay|vật thể))(?: thứ (?:nhất|hai|ba))?(?:,? (?:có |với )?thể tích(?: (?:là|bằng))? (?:V[\d₁₂']?|bao nhiêu))?(?![\p{L}\d])`,
    "",
  ),
  repair(
    "miệng cốc là hình tròn (O) → đáy là hình tròn (O)",
    say`(?:mép |vành |rìa )?(?:(?:vành|miệng|nền|mép|đáy|rìa|chân) (?:của )?(?:chiếc |cái )?${THING}|(?:vành|miệng|nền|mép)(?= (?:là|có tâm)))${END}`,
    ({ text, at }, whole) => {
      if (PART_OF_BALL.test(whole)) return text;
      const isCylinder = /trụ/iu.test(whole) && !/nón/iu.test(whole);
      const isLower = /đáy|nền/iu.test(text);
      const side = /nón cụt/iu.test(whole) || (isCylinder && !isLower) ? (isLower ? " dưới" : " trên") : "";
      return `${ON_RIM.test(whole.slice(0, at)) ? "đường tròn đáy" : "đáy"}${side}`;
    },
  ),
  repair(
    "lấy C trên đáy, cắt đáy tại A → lấy C trên đường tròn đáy, cắt đường tròn đáy tại A",
    say`(?<=(?:trên|thuộc|cắt) )(?:mặt )?đáy(?=,? (?:lấy|tại|theo|lần lượt|sao cho)${END}| \()`,
    "đường tròn đáy",
  ),
  repair("sợi dây AB → đoạn AB", say`(?:sợi|đoạn) dây(?= ${LABEL}${LABEL}${END})`, "đoạn"),
  repair(
    "Cắt hình nón bởi mặt phẳng qua I song song với đáy, mặt phẳng này cắt SA tại M → Mặt phẳng qua I song song với đáy cắt SA tại M",
    say`(?:người ta |ta )?(?:cắt|chia) ${SOLID} (?:bởi|bằng) (?:một )?mặt phẳng ${named("how", gap(60, ".;"))}(?:,| và) (?:mặt phẳng )?(?:này|đó|ấy)? ?(?=cắt${END})`,
    ({ how }) => `Mặt phẳng ${how} `,
  ),
  repair(
    "cắt đường sinh SM (M thuộc đường tròn (O)) tại N → cắt SM tại N. M thuộc đường tròn (O)",
    say`cắt (?:đường sinh )?${run("line", 2)} \((?:với )?${named("which", "[A-Z]['\\d]?~(?:thuộc|∈|nằm trên)~[^();]{1,25}(?:\\([A-Z]'?\\))?")}\) tại ${named("point", LABEL)}${END}`,
    ({ line, which, point }) => `cắt ${line} tại ${point}. ${which}`,
  ),
  repair(
    "đáy là đường tròn đường kính CD → đường kính đáy CD",
    say`đáy (?:là )?(?:một )?(?:đường|hình) tròn (?:có )?${named("size", "(?:đường|bán) kính")} (?=[A-Z]['\d]?[A-Z])`,
    ({ size }) => `${size} đáy `,
  ),
  repair(
    "Phần hình trụ có → hình trụ có",
    say`phần (?:(?:thân|mái|trên|dưới|chứa nước) )?(?:là |có dạng |dạng )?(?=(?:hình|khối) (?:nón|trụ)${END})`,
    "",
  ),
  repair(
    "Tam giác SOA vuông tại O có OA = 3, quay quanh SO được khối nón → Tam giác SOA vuông tại O có OA = 3, hình nón đỉnh S, đáy tâm O, bán kính đáy OA",
    say`tam giác ${named("one", LABEL)}${named("two", LABEL)}${named("three", LABEL)} vuông (?:tại|ở) ${named("right", LABEL)}${END}${named("told", gap(60, ".;"))},? (?:khi )?quay (?:(?:một vòng|xung) )*quanh (?:(?:cạnh|trục|đường thẳng) )?${run("axis", 2)} (?:thì |ta )?(?:được|tạo thành|sinh ra|tạo ra) (?:một )?(?:hình|khối) nón${END}`,
    ({ text, one, two, three, right, axis, told }) => {
      const apex = (axis.match(/[A-Z]['d]?/g) ?? []).find((name) => name !== right);
      const rim = [one, two, three].find((name) => name !== right && name !== apex);
      return axis.includes(right) && apex && rim
        ? `Tam giác ${one}${two}${three} vuông tại ${right}${told}, hình nón đỉnh ${apex}, đáy tâm ${right}, bán kính đáy ${right}${rim}`
        : text;
    },
  ),
  repair(
    "Hai đường kính AB và CD của hai đường tròn (O) và (O') vuông góc với nhau → A, B thuộc đường tròn (O). O là trung điểm của AB. C, D thuộc đường tròn (O'). O' là trung điểm của CD. AB vuông góc với CD",
    say`(?:hai |các )?đường kính ${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?(?:của|thuộc) (?:hai )?(?:(?:đường tròn|đáy) )?\(?${named("first", LABEL)}\)?(?:,| và) \(?${named("second", LABEL)}\)?${named("square", "(?: vuông góc(?: với nhau)?)?")}`,
    ({ one, other, first, second, square }) => {
      const across = (ends: string, centre: string) =>
        `${ends.match(/[A-Z]['\d]?/g)?.join(", ")} thuộc đường tròn (${centre}). ${centre} là trung điểm của ${ends}`;
      return `${across(one, first)}. ${across(other, second)}${square && `. ${one} vuông góc với ${other}`}`;
    },
  ),
  repair(
    "Mặt phẳng song song với trục cắt hình trụ theo thiết diện là hình vuông ABCD → hình vuông ABCD, sườn AD, sườn BC",
    say`(?:một )?mặt phẳng (?:\([^()]\) )?song song với (?:trục|${LABEL}${LABEL})${END}(?: (?:của )?${SOLID})? (?:và )?cắt ${SOLID} theo (?:một )?(?:thiết diện (?:là )?)?(?:một )?${named("shape", "hình (?:vuông|chữ nhật)")} ${named("a", LABEL)}${named("b", LABEL)}${named("c", LABEL)}${named("d", LABEL)}${END}`,
    ({ shape, a, b, c, d }) => `${shape} ${a}${b}${c}${d}, sườn ${a}${d}, sườn ${b}${c}`,
  ),
  repair(
    "OA // O'B, A và B nằm cùng phía đối với OO' → sườn AB",
    say`${run("p", 2)} ?(?:\/\/|song song với) ?${run("q", 2)}(?:,| và) ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:nằm )?(?:ở )?(?:về )?cùng (?:một )?phía (?:đối )?với (?:trục )?${run("axis", 2)}`,
    ({ one, other }) => `sườn ${one}${other}`,
  ),
  repair("bán kính R = 5 → bán kính 5", say`(?<=(?:kính|cao|sinh|đáy) )[rRhld] ?=`, "="),
  repair("chiều cao h → ", say`(?:,|và)? ?(?:chiều cao|đường sinh) [hl]${END}(?! ?=)`, ""),
  repair(
    "thiết diện qua trục, cho tam giác SAB → thiết diện qua trục là tam giác SAB",
    say`(?<=thiết diện qua trục)(?: là|,)? (?:cho |gọi )(?=tam giác|hình)`,
    " là ",
  ),
  repair(
    "cạnh huyền AB = 2a → AB = 2a",
    say`(?<!qua trục là [^.;]{0,40})(?:có )?cạnh (?:huyền|góc vuông) (?=[A-Z]['\d]?[A-Z])`,
    "",
  ),
  repair(
    "hai đường tròn tâm I bán kính 6 và tâm K bán kính 8 → hai đường tròn tâm I và K có bán kính lần lượt là 6 và 8",
    say`hai đường tròn (?:\(|tâm )${named("one", LABEL)}\)?,? (?:có )?bán kính (?:bằng |là )?${named("first", "[\\d.,√a]{1,8}(?:~[cd]?m)?")}(?: và|,) (?:\(|tâm )${named("other", LABEL)}\)?,? (?:có )?bán kính (?:bằng |là )?${named("second", "[\\d.,√a]{1,8}(?:~[cd]?m)?")}(?![\p{L}\d])`,
    ({ one, first, other, second }) =>
      `hai đường tròn tâm ${one} và ${other} có bán kính lần lượt là ${first} và ${second}`,
  ),
  repair(
    "Mặt cầu tâm O bị cắt bởi hai mặt phẳng song song theo hai đường tròn có bán kính lần lượt là 3 và 4. Gọi H, K là tâm của hai đường tròn đó → Hai mặt phẳng song song cắt mặt cầu tâm O theo hai đường tròn tâm H và K có bán kính lần lượt là 3 và 4",
    say`${named("ball", `(?:mặt|hình|khối) cầu${gap(50, ".;")}`)} (?:bị |được )?cắt (?:bởi |bằng )?(?:hai )?mặt phẳng ${named("planes", `${gap(12, ".;")}song song${gap(50, ".;")}`)} theo ${named("circles", `${gap(20, ".;")}hai đường tròn`)} ${named("radii", `(?:có )?bán kính${gap(50, ".;")}`)}\. gọi ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt )?là tâm (?:của )?(?:hai|các) đường tròn${END}(?: (?:đó|này|ấy|giao tuyến|trên)){0,2}`,
    ({ ball, planes, circles, radii, one, other }) =>
      `hai mặt phẳng ${planes} cắt ${ball} theo ${circles} tâm ${one} và ${other} ${radii}`,
  ),
  repair(
    "Hai mặt phẳng song song cắt mặt cầu theo hai đường tròn tâm I và K có bán kính lần lượt là 3 và 4 → Mặt phẳng (χ) cắt mặt cầu theo đường tròn (I) bán kính 3, …",
    say`(?:hai )?mặt phẳng ${named("planes", "(?:\\([^()]{1,2}\\)(?:,| và) ?\\([^()]{1,2}\\) ?)?")}song song${END}${named("where", gap(60, ".;"))}cắt (?:một )?${named("ball", "(?:mặt|hình|khối) cầu|quả bóng|\\([A-Z]\\)")}${named("more", gap(50, ".;"))} theo ${named("between", gap(30, ".;"))}hai đường tròn (?:giao tuyến )?(?:có )?(?:tâm )?(?:lần lượt (?:là )?)?\(?${named("one", LABEL)}\)?(?:,| và)(?: tâm)? \(?${named("other", LABEL)}\)?${END},? ?(?:(?:và|có) ){0,2}bán kính (?:lần lượt |tương ứng )?(?:là |bằng )?${named("first", RADIUS)}(?: ?c?m| ?dm)? (?:và|,) ${named("second", RADIUS)}(?<![.,])`,
    ({ planes, where, ball, more, one, other, first, second }) => {
      const [p = "(χ)", q = "(ψ)"] = `${planes}${where}`.match(/\([^()]+\)/g) ?? [];
      const centre = /(?:hai|khác) phía\D{0,15}?([A-Z]['\d]?)(?!\p{L})/u.exec(where)?.[1];
      const middle = centre ? `. ${centre} nằm giữa ${one} và ${other}` : "";
      const told = /tâm|bán kính/u.test(more) ? `Cho ${ball}${more}. ` : "";
      const cut = (plane: string, name: string, radius: string) => {
        const rim = /^[A-Z]['\d]?([A-Z]['\d]?) ?=/u.exec(radius)?.[1];
        const size = radius.replace(/^.*= ?/u, "");
        return `Mặt phẳng ${plane} cắt ${ball} theo đường tròn (${name}) bán kính ${size}${rim ? `. ${rim} thuộc đường tròn (${name})` : ""}`;
      };
      return `${told}${cut(p, one, first)}. ${cut(q, other, second)}. ${p} song song với ${q}${middle}`;
    },
  ),
  repair(
    "tiếp xúc với hai đáy lần lượt tại tâm I và K của mỗi đáy → tiếp xúc với hai đáy, tâm hai đáy là I và K",
    say`(?<=tiếp xúc (?:với )?hai đáy(?: của hình trụ)?) (?:lần lượt )?tại (?:các )?tâm ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}(?: của (?:(?:mỗi|hai|các) đáy|chúng|nó))?${named("more", "(?:(?:,| và|, và) (?=(?:tiếp xúc|chạm|cắt|có)(?!\\p{L})))?")}`,
    // What goes on speaks of the ball again.
    ({ one, other, more }) => `, tâm hai đáy là ${one} và ${other}${more && ". Hình cầu "}`,
  ),
  repair(
    "hai đường kính AB của (O) và CD của (O') → hai đường kính AB của (O) và đường kính CD của (O')",
    say`(?<=đường kính ${run("first", 2)} của (?:đường tròn )?\([^()]{1,3}\) và )(?=(?:${LABEL}){2} của)`,
    "đường kính ",
  ),
  repair(
    "O và O' có cùng bán kính 15 cm → O và O' bán kính 15 cm",
    say`(?:có )?cùng (?=bán kính (?:đáy )?(?:bằng )?[\dRra])`,
    "",
  ),
  repair(
    "đáy còn lại (tâm I) nằm trên mặt xung quanh và cắt SB tại D → đáy còn lại có tâm I và cắt SB tại D",
    say` \((?:có )?tâm ${named("centre", LABEL)}\),? (?:nằm trên mặt xung quanh(?: của hình nón)? )?(?:và )?(?=cắt)`,
    ({ centre }) => ` có tâm ${centre} và `,
  ),
  repair(
    "I, K là tâm hai đáy → tâm hai đáy là I và K",
    say`(?<!đỉnh (?:là )?)(?:gọi )?${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}${END} (?:lần lượt )?là (?:các )?tâm (?:của )?(?:hai |các )?(?:đường tròn |mặt )?đáy${END}(?: (?:trên|dưới) và (?:đáy )?(?:trên|dưới))?`,
    ({ one, other }) => `tâm hai đáy là ${one} và ${other}`,
  ),
  repair(
    "đường kính AB của đáy tâm I → đường kính AB của đường tròn đáy (I)",
    say`(?<=(?:của|thuộc|trên) )(?:(?:đường tròn|mặt) )?đáy (?:có )?tâm ${named("centre", LABEL)}${END}`,
    ({ centre }) => `đường tròn đáy (${centre})`,
  ),
  repair(
    "Đường sinh của hình nón cụt là AB → hình nón cụt có đường sinh AB",
    say`đường sinh của (?:một )?${named("solid", "(?:hình|khối) (?:nón cụt|nón|trụ)")} là (?=[A-Z])`,
    ({ solid }) => `${solid} có đường sinh `,
  ),
  repair("trong đó A thuộc OM → A thuộc OM", say`trong đó${END}(?: có)?,?`, ""),
  repair(
    "Xác định đỉnh, đường sinh và bán kính đáy của hình nón đó → ",
    say`(?:xác định|chỉ ra|nêu|hãy chỉ ra|kể tên) (?:đỉnh|tâm|bán kính|đường (?:sinh|cao)|trục|chiều cao)${END}[^.;A-Z\d]{0,90}(?=[.;]|$)`,
    "",
  ),
  repair(
    "và tính độ dài HB → ",
    say`(?:,|và|rồi|;)? ?(?:tính|chứng minh|tìm)${END}(?:[^.;]|\.(?=[A-Z])){0,200}`,
    "",
  ),
  repair(
    "quả bóng rổ hình cầu → hình cầu",
    say`(?:quả|trái|viên) (?:bóng|bi|cầu)(?: (?!hình)\p{Ll}{1,6}){0,3} (?=hình cầu)`,
    "",
  ),
  repair("mặt quả bóng → mặt cầu", say`mặt (?:của )?(?:quả|trái|viên) (?:bóng|bi|cầu)${END}`, "mặt cầu"),
  repair(
    "nằm trên mặt bàn và tiếp xúc với → tiếp xúc với",
    say`(?:nằm|đặt|để) (?:yên )?trên (?:mặt )?(?:bàn|sàn|đất|nền|sân)(?: (?:nhà|phẳng))?(?: và|,) (?=(?:tiếp xúc|chạm))`,
    "",
  ),
  repair(
    "đường kính AB = 4a → đường kính AB, AB = 4a",
    say`(?<=đường kính |đường kính đáy |dây |dây cung )${run("line", 2)} ?(?:=|bằng) ?(?=\d|[aR])`,
    ({ line }) => `${line}, ${line} = `,
  ),
  repair(
    "AD và BC là hai đường sinh → sườn AD, sườn BC",
    say`(?:gọi )?${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:hai |các )đường sinh${END}`,
    ({ one, other }) => `sườn ${one}, sườn ${other}`,
  ),
  repair(
    "CC' là một đường sinh → sườn CC'",
    say`(?:gọi )?${run("one", 2)} là (?:một )?đường sinh${END}`,
    ({ one }) => `sườn ${one}`,
  ),
  repair(
    "hai đường sinh SA, SB → sườn SA, sườn SB",
    say`(?:hai |các |(?<=(?:kẻ|vẽ|dựng) ))đường sinh ${run("one", 2)}(?:,| và) ${run("other", 2)}(?! ?=)(?!(?:,| và) ${LABEL}${LABEL}${END})`,
    ({ one, other }) => `sườn ${one}, sườn ${other}`,
  ),
  repair(
    "cắt đường tròn đáy theo dây AB = 2a và tạo với đáy góc 60° → cắt đường tròn đáy tại A, B, AB = 2a. mặt phẳng này tạo với đáy góc 60°",
    say`(?<=cắt [^.;]{1,30}) theo (?:một )?dây(?: cung)? ${named("one", LABEL)}${named("other", LABEL)}${END}(?: có)?(?: độ dài| dài|,)?(?: bằng| là| =)? ?${named("size", "\\d[\\d.,]{0,9}a?")}${named("unit", "(?:~[cdm]?m)?")}(?![\d\p{L}])(?:${named("more", " và (?=tạo|hợp|cách)")})?`,
    ({ one, other, size, unit, more }) =>
      ` tại ${one}, ${other}, ${one}${other} = ${size}${unit}${more ? ". mặt phẳng này " : ""}`,
  ),
  repair(
    "cắt đường tròn (O) theo dây cung AB → cắt đường tròn (O) tại A, B",
    say`theo (?:một )?dây(?: cung)? ${named("one", LABEL)}${named("other", LABEL)}${END}`,
    ({ one, other }) => `tại ${one}, ${other}`,
  ),
  repair(
    "nửa hình cầu có cùng tâm O → nửa hình cầu tâm O",
    say`(?:có )?cùng${END} (?=tâm ${LABEL}${END})`,
    "",
  ),
  repair(
    "tiếp xúc với đáy và các đường sinh → nội tiếp",
    say`tiếp xúc (?:với )?(?:(?:hai|mặt|cả) ){0,2}đáy(?: (?:của )?(?:hình|khối) (?:nón|trụ))?(?: và|,)(?: (?:tiếp xúc )?(?:với )?)(?:(?:tất cả|mọi|các|mặt) ){1,3}(?:đường sinh|xung quanh)${END}(?: (?:của )?(?:hình|khối) (?:nón|trụ))?`,
    "được nội tiếp nó",
  ),
  repair(
    "con kiến bò trên mặt xung quanh từ A đến M → con kiến từ A đến M",
    say`(?<!\p{L})bò${END}(?: thẳng)?(?: (?:trên|theo|dọc) (?:bề )?mặt(?: (?:xung quanh|ngoài|bên|nón))*${END}(?: của ${SOLID}${END})?)?|,? ?(?:sau khi )?(?:đi )?(?:vòng )?quanh ${SOLID} đúng một vòng${END}`,
    "",
  ),
  repair("mũ sinh nhật → mũ", say`sinh nhật${END}`, ""),
  repair(
    "Hai cọc được đóng tại A và B trên đường tròn → A và B trên đường tròn",
    say`(?:(?:hai|ba|một|các) )?(?:(?:cọc(?: tiêu)?|đèn|đứng|cắm|đóng|đặt|được|gắn) )+tại (?=(?:điểm )?${LABEL}${END})`,
    "",
  ),
  repair(
    "hai bán kính OA và O'B song song và cùng hướng → sườn AB",
    say`(?:hai )?bán kính ${LABEL}${named("one", LABEL)}${END}(?: và|,) ${LABEL}${named("other", LABEL)}${END} (?:song song )?(?:và |, )?cùng (?:hướng|chiều|phía)${END}(?: với nhau)?`,
    ({ one, other }) => `sườn ${one}${other}`,
  ),
  repair(
    "đặt quả bóng tâm I vào trong một hình nón → quả bóng tâm I. Hình nón",
    say`(?:người ta )?(?:đặt|thả|bỏ) (?:một )?${named("ball", `${words("(?:quả|viên|mặt|hình) ")}${gap(60, ".;")}`)} (?:vào |ở )?(?:bên )?trong (?:một )?${named("solid", words("(?:hình|khối) nón"))}${END}(?! đó| này)`,
    ({ ball, solid }) => `${ball}. ${solid}`,
  ),
  repair(
    "quả bóng tiếp xúc với mặt trong của cốc theo một đường tròn và tiếp xúc với mặt phẳng chứa đáy → quả bóng nội tiếp hình nón",
    say`tiếp xúc với mặt (?:trong|xung quanh|phễu|nón|cốc)(?: của)?[^.;,]{0,12}(?: theo (?:một )?đường tròn)? và (?:tiếp xúc )?(?:với )?(?:mặt phẳng (?:chứa )?)?(?:mặt )?đáy${END}`,
    "nội tiếp hình nón",
  ),
  repair(
    "Từ một tấm bìa hình quạt tròn tâm S, bán kính 15 cm, người ta cuộn thành hình nón đỉnh S → hình nón đỉnh S có sườn 15 cm",
    say`(?:từ )?(?:một )?(?:(?:tấm|miếng|mảnh) )?(?:(?:bìa|tôn|giấy|nhôm) )?(?:có dạng )?hình quạt(?: tròn)?(?: tâm ${LABEL})?,? (?:có )?bán kính ${named("slant", `(?:${LABEL}${LABEL}~=~)?[\\d.,a√]{1,9}(?:~[cd]?m)?`)}${END}(?:(?!góc|\d)[^.;]){3,60}?${named("solid", `${words("(?:hình|khối) nón")}(?:~[đĐ]ỉnh~[A-Z])?`)}${END}`,
    ({ slant, solid }) => `${solid} có sườn ${slant}`,
  ),
  repair(
    "độ dài từ đỉnh nón đến vành là SA = 30 → SA = 30",
    say`độ dài từ [^.;,\dA-Z]{2,30} (?:đến|tới) [^.;,\dA-Z]{2,20} là (?=${LABEL}${LABEL} ?=)`,
    "",
  ),
  repair(
    "một vòng nan song song với đáy → một đường tròn",
    say`(?:vòng|đường viền)(?: (?:nan|dây|đai|chỉ))? (?:tròn )?song song với (?:đường tròn |mặt )?đáy${END}`,
    "đường tròn",
  ),
  repair(
    "nhận đường tròn (I) làm đáy → đáy là đường tròn (I)",
    say`nhận ${named("circle", "(?:[đĐ]ường tròn )?\\([A-Z]['\\d]?\\)")} làm (?:mặt )?đáy${END}`,
    ({ circle }) => `đáy là ${circle}`,
  ),
  repair("đường sinh → sườn", say`đường sinh${END}`, "sườn"),
  repair(
    "AB là đường kính của đáy → đường kính AB của đáy",
    say`(?<!${LABEL}${LABEL}(?:,| và) )${run("line", 2)} là (?:một )?đường kính${END}${named("of", DIAMETER_OF)}`,
    ({ line, of }) => `đường kính ${line}${of ? " của " : ""}`,
  ),
  repair(
    "OA là bán kính đáy → bán kính đáy OA",
    say`${run("line", 2)} là (?:một )?bán kính(?: (?:của )?(?:(?:mặt|đường tròn) )?đáy)?${END}`,
    ({ line }) => `bán kính đáy ${line}`,
  ),
  repair(
    "của hình nón → ",
    say` (?:của|trên) (?:hình|khối) (?:nón|trụ)${END}(?: (?:này|đó|ấy|trên))?(?! (?:có|đỉnh|\())`,
    // Of a cone on a cylinder it tells which of them is meant.
    ({ text }, whole) => (/(?:hình|khối) nón/iu.test(whole) && /(?:hình|khối) trụ/iu.test(whole) ? text : ""),
  ),
];

/** "AB = 6" */
const PLAIN = phrase`(?:=|bằng|kính|cao|cạnh)~\d+(?:[.,]\d+)?(?![\d.,]*~?[a°√/]|[\d.]*[A-Z])`;

interface RoundText {
  readonly clauses: readonly string[];
  /** What the letter a stands for; null when other lengths decide it. */
  readonly unit: number | null;
}

/** "Một dụng cụ gồm một phần hình trụ và một phần hình nón": all of it is told again. */
const isOverview = (clause: string): boolean =>
  !/[A-Z]['\d]?(?!\p{L})|\d/u.test(clause) && CONSISTS.test(clause);
const CONSISTS = say`gồm|có dạng|ghép`;

const ALL_WORDS: readonly Repair[] = [
  ...MADE_WORDS,
  ...SHAPE_WORDS,
  ...SET_IN_WORDS,
  ...SPHERE_WORDS,
  ...PAIR_WORDS,
  ...WATER_WORDS,
  ...CUT_WORDS,
  ...CYLINDER_WORDS,
  ...ROUND_WORDS,
  ON_EDGE,
];

/** Null when two letters stand for two lengths. */
export function sayRound(told: readonly string[]): RoundText | null {
  const whole = sayLetters(told.join(". "));
  if (whole === null) return null;
  const plain = applyRepairs(tellAxisFirst(tellSolidFirst(whole)), ALL_WORDS);
  return {
    clauses: plain.split(/[.;]\s+/u).filter((clause) => !isOverview(clause)),
    unit: PLAIN.test(plain) ? null : 1,
  };
}
