/** Cones and cylinders that are made of sheets or carved in pairs, and what is put in them, in the words of `coordinates/space`. */
import { gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, say, words } from "../../text/say";
import { HALF_BALL } from "./set-in-words";
import { SOLID } from "./shape-words";

const VESSEL = words(
  "(?:(?:chiếc|cái|lòng) )?(?:cốc|ly|hộp|bể|bình|thùng|bồn|phễu|lọ|ống|chậu|xô|lon|lều)(?: (?:nước|này|đó))?",
);
const SHEET = words("(?:tấm |miếng |mảnh |tờ )?(?:tấm|miếng|mảnh|tờ|bìa|tôn|giấy|nhôm|inox|thiếc|vải)");
const RECTANGLE = `${words("hình (?:chữ nhật|vuông)")}~(?:${LABEL}){4}${END}`;
const OTHER_BASE = words(
  "(?:với )?(?:các |hai )?(?:mặt )?đáy(?: (?:của )?(?:khúc gỗ|khối gỗ|hình trụ|khối trụ))?",
);

const BALL = words("(?:mặt|hình|khối) cầu");

type InBall = Readonly<Record<"centre" | "ball" | "size" | "one" | "other", string>>;
const insideBall = ({ centre, ball, size, one, other }: InBall): string => {
  const cone = (apex: string, nth = "") =>
    `Một hình nón${nth} đỉnh ${apex}, đáy là đường tròn (${centre}), nội tiếp mặt cầu (${ball})`;
  return `Mặt cầu tâm ${ball}${size}. ${centre} nằm giữa ${one} và ${other}. ${cone(one)}. ${cone(other, " thứ hai")}`;
};

/** The point between the ends of a line that is divided in two. */
const middleOf = (line: string, text: string): string =>
  namesIn(text.slice(text.lastIndexOf("hai"))).find((name) => !namesIn(line).includes(name)) ?? "";

export const MADE_WORDS: readonly Repair[] = [
  repair(
    "khoét từ khối trụ có hai đáy (O), (O') một nửa hình cầu → khối trụ có hai đáy (O), (O'). một nửa hình cầu",
    say`(?:người (?:ta|thợ) )?(?:khoét|đục|tiện|gọt)(?: (?:ra|bỏ|đi))? từ (?:một )?${named("solid", `${SOLID}${gap(80, ".;")}`)} (?:ra )?(?=một (?:hình|khối|nửa|bán)${END})`,
    ({ solid }) => `${solid}. `,
  ),
  repair(
    "hình trụ có đáy (O), trong thùng đặt một khối nón → hình trụ có đáy (O). một khối nón",
    say`(?:,|\.)? ?(?:bên |ở )?trong (?:${VESSEL}|hình trụ|nó|đó)(?: (?:này|đó))? (?:(?:người ta|có|được) ){0,2}(?:đặt|để|xếp|đựng) (?=(?:một )?(?:${SOLID}|${BALL})${END})`,
    ". ",
  ),
  repair(
    "ống hút AB có đầu A thuộc (O), đầu B thuộc (O') và đi qua I → ống hút AB. A thuộc (O). B thuộc (O'). AB đi qua I",
    say`${run("line", 2)} có (?:một )?đầu (?=${LABEL}${END})${named("one", gap(50, ".;,"))}(?:,| và|, và)(?: còn)? đầu (?:kia )?(?=${LABEL}${END})${named("other", gap(50, ".;,"))}${named("more", "(?:~và~(?=(?:đi|qua|cắt|tạo|song|vuông|dài)(?!\\p{L})))?")}(?=[.;,]|$|(?:đi|qua|cắt|tạo|song|vuông|dài)(?!\p{L}))`,
    ({ line, one, other, more }) => `${line}. ${one}. ${other}${more && `. ${line} `}`,
  ),
  repair(
    "đầu A nằm trên đường tròn (O) → A nằm trên đường tròn (O)",
    say`(?:một )?đầu (?=${LABEL}${END} (?:nằm|thuộc|ở|trên|chạm))`,
    "",
  ),
  repair(
    "hình lập phương, hai hình tròn nội tiếp hai mặt ABCD và A'B'C'D' → hình lập phương, hai hình tròn nội tiếp hai hình vuông ABCD và A'B'C'D'",
    say`(?<=nội tiếp )(?:hai )?mặt(?: đáy)? (?=\(?(?:${LABEL}){4})`,
    ({ text }, whole) => (/lập phương/iu.test(whole) ? text.replace(/mặt.*$/u, "hình vuông ") : text),
  ),
  repair(
    "nửa hình cầu có bán kính bằng bán kính đáy 3 cm → nửa hình cầu có bán kính 3 cm",
    say`(?<=${HALF_BALL}[^.;]{0,40}bán kính )bằng bán kính (?:của )?(?:mặt )?đáy(?: (?:là|bằng|=))? ?(?=\d)`,
    "",
  ),
  repair(
    "Rượu trong ly có mặt thoáng là → Nước trong ly có mặt thoáng là",
    say`(?:rượu|sữa|xăng|dầu|chất lỏng|dung dịch|nước (?:ngọt|cam|trà|ép))${END}(?= (?:trong|ở trong) [^.;,]{2,20}(?:mặt thoáng|cao|sâu)${END})`,
    "Nước",
  ),
  repair(
    "rót rượu vào ly, mặt rượu cắt SA → rót nước vào ly, mặt nước cắt SA",
    say`(?<=(?:rót|đổ|bơm|mặt|mực|lượng) )(?:rượu|sữa|xăng|dầu|chất lỏng|dung dịch|nước (?:ngọt|cam|trà|ép))${END}`,
    "nước",
  ),
  repair(
    "hai nửa hình cầu tâm O, O' bán kính 3 gắn ở hai đầu một hình trụ có chiều cao OO' = 8 → hình trụ có chiều cao OO' = 8. hai đầu là hai nửa hình cầu tâm O, O' bán kính 3",
    say`(?<=^|[.;] |gồm )${named("domes", `${words("hai (?:nửa (?:hình|khối|mặt) cầu|bán cầu)")}${gap(50, ".;")}`)} (?:được )?(?:gắn|ghép|úp|đặt|lắp) (?:ở|vào|tại) (?:hai|mỗi) đầu (?:của )?(?:một )?${named("solid", `${words("(?:hình|khối) trụ")}${gap(70, ".;")}`)}(?=[.;]|$)`,
    ({ domes, solid }) => `${solid}. hai đầu là ${domes}`,
  ),
  repair(
    "Hai hình nón có chung đáy là đường tròn tâm O và nội tiếp mặt cầu tâm I bán kính 5, các đỉnh là S và T → Mặt cầu tâm I bán kính 5. O nằm giữa S và T. Một hình nón đỉnh S, đáy là đường tròn (O), nội tiếp mặt cầu (I). Một hình nón thứ hai đỉnh T, đáy là đường tròn (O), nội tiếp mặt cầu (I)",
    say`hai (?:hình|khối) nón (?:có )?chung đáy (?:là )?(?:(?:đường|hình) tròn )?(?:tâm )?\(?${named("centre", LABEL)}\)?(?:,| và) (?:cùng )?nội tiếp (?:trong )?(?:một )?${BALL} (?:tâm )?\(?${named("ball", LABEL)}\)?${named("size", "(?:~bán~kính~\\d{1,4}(?:[.,]\\d{1,3})?(?:~[cd]?m)?)?")},? (?:có )?(?:các |hai )?đỉnh (?:lần lượt )?là ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}`,
    ({ centre, ball, size, one, other }) => insideBall({ centre, ball, size, one, other }),
  ),
  repair(
    "Hai hình nón đỉnh S và T có chung đáy là đường tròn tâm O đường kính AB và cùng nội tiếp một mặt cầu tâm I → Mặt cầu tâm I. O nằm giữa S và T. Một hình nón đỉnh S, đáy là đường tròn (O), nội tiếp mặt cầu (I). Một hình nón thứ hai đỉnh T, đáy là đường tròn (O), nội tiếp mặt cầu (I), đường kính đáy AB",
    say`hai (?:hình|khối) nón (?:có )?đỉnh (?:lần lượt là )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:có )?chung đáy (?:là )?(?:(?:đường|hình) tròn )?(?:tâm )?\(?${named("centre", LABEL)}\)?${named("across", `(?:~đường~kính~${LABEL}${LABEL})?`)}(?:,| và) (?:cùng )?nội tiếp (?:trong )?(?:một )?${BALL} (?:tâm )?\(?${named("ball", LABEL)}\)?${named("size", "(?:~bán~kính~\\d{1,4}(?:[.,]\\d{1,3})?(?:~[cd]?m)?)?")}(?: \([^()]{0,30}(?:\([A-Z]\)[^()]{0,30})?đều nằm trên mặt cầu\))?`,
    ({ centre, across, ball, size, one, other }) =>
      `${insideBall({ centre, ball, size, one, other })}${across && `, ${across.trim().replace("kính", "kính đáy")}`}`,
  ),
  repair(
    "hình trụ nội tiếp nửa hình cầu, đáy dưới nằm trên mặt đáy của nửa hình cầu → hình trụ nội tiếp nửa hình cầu",
    say`(?<=nội tiếp (?:trong )?(?:một )?${HALF_BALL}[^.;]{0,40})(?:,|:| và| sao cho)? ?(?:mặt |có )?đáy (?:dưới )?(?:của hình trụ )?(?:có )?${named("centre", `(?:tâm~${LABEL}~)?`)}nằm trên (?:mặt )?(?:phẳng )?đáy (?:của )?${HALF_BALL}${END}`,
    ({ centre }) => (centre ? `, đáy ${centre.trim()}` : ""),
  ),
  repair(
    "nội tiếp nửa hình cầu, đường tròn đáy trên tâm I nằm trên mặt cầu → nội tiếp nửa hình cầu, đáy trên tâm I",
    say`(?<=nội tiếp (?:trong )?(?:một )?${HALF_BALL}[^.;]{0,60})(?:đường tròn )?đáy trên (?:(?:của hình trụ|có) )*tâm ${named("centre", LABEL)} (?:có đường tròn )?(?:nằm trên|thuộc) (?:mặt cầu|${HALF_BALL})${END}`,
    ({ centre }) => `đáy trên tâm ${centre}`,
  ),
  repair(
    "Một đoạn thẳng AB có hai đầu mút A, B nằm trên → Một đoạn thẳng AB. A, B nằm trên",
    say` có hai đầu(?: mút)?(?: là)?(?= ${LABEL}(?:,| và) ${LABEL}${END})`,
    ".",
  ),
  repair(
    "Thiết diện qua trục của một hình nón là tam giác SAB → hình nón có thiết diện qua trục là tam giác SAB",
    say`(?<=^|[.;] )thiết diện qua trục của (?:một )?${named("solid", SOLID)} là (?=(?:một )?(?:tam giác|hình))`,
    ({ solid }) => `${solid} có thiết diện qua trục là `,
  ),
  repair(
    "chia đường cao SH thành hai đoạn SK và KH → cắt SH tại K",
    say`chia (?:(?:đường cao|chiều cao|đoạn thẳng|đoạn|trục|đường sinh) )?${run("line", 2)} (?:thành|làm) hai (?:đoạn|phần)(?: thẳng)? ${LABEL}${LABEL}${END}(?:,| và) ${LABEL}${LABEL}${END}`,
    ({ line, text }) => `cắt ${line} tại ${middleOf(line, text)}`,
  ),
  repair(
    "Người thợ tiện khối gỗ thành một hình nón → một hình nón",
    say`(?:người (?:thợ|ta) )?(?:tiện|gọt|đẽo|cắt) (?:khối|khúc) \p{Ll}{2,5} (?:(?:này|đó|trên) )?(?:thành|để được) (?=(?:một )?(?:hình|khối) (?:nón|trụ)${END})`,
    "",
  ),
  repair(
    "hai đầu ống là hai đường tròn (M) và (N) → hai đáy là hai đường tròn (M) và (N)",
    say`hai đầu (?:\p{Ll}{2,5} )?(?=là (?:hai )?(?:đường tròn|hình tròn|\())`,
    "hai đáy ",
  ),
  repair(
    "đặt ống hút AB trong cốc sao cho → đặt ống hút AB sao cho",
    say`(?<=${LABEL}${LABEL}) (?:(?:vào|ở|nằm|bên|được đặt) ){0,2}trong ${VESSEL}${END}(?= sao cho|,)`,
    "",
  ),
  repair(
    "Cuộn một tấm bìa hình chữ nhật ABCD có AB = 20 thành mặt xung quanh của một hình trụ → hình chữ nhật ABCD có AB = 20",
    say`(?:người ta )?(?:cuộn|cuốn|gò|uốn) (?:một )?(?:${SHEET} ){1,3}${named("sheet", `${RECTANGLE}${gap(60, ".;")}`)} (?:lại )?(?:thành|để được|để tạo thành) [^.;]{0,40}${SOLID}${END}[^.;]*`,
    ({ sheet }) => sheet,
  ),
  repair(
    "Từ một tấm tôn hình chữ nhật ABCD có AB = 50, người ta gò tấm tôn thành mặt xung quanh của một hình trụ → hình chữ nhật ABCD có AB = 50",
    say`(?:từ )?(?:một )?(?:${SHEET} ){1,3}${named("sheet", `${RECTANGLE}${gap(60, ".;")}`)},? (?:người ta |ta |bạn \p{L}{2,6} )?(?:đem )?(?:cuộn|cuốn|gò|uốn)${END}[^.;]{0,30} (?:thành|để được|để tạo thành) [^.;]{0,40}${SOLID}${END}[^.;]*`,
    ({ sheet }) => sheet,
  ),
  repair(
    "Từ một hình tròn tâm S bán kính 12 cm, cắt bỏ một hình quạt rồi ghép hai mép SA, SB của phần còn lại để được một hình nón đỉnh S có → hình nón đỉnh S có sườn SA, SA = 12 cm, có",
    say`(?:từ )?(?:một )?(?:(?:${SHEET} ){1,3})?(?:(?:có )?dạng )?(?:nửa )?hình (?:tròn|quạt(?: tròn)?) (?:tâm ${LABEL},? )?(?:có )?bán kính (?:bằng |là )?${named("slant", "\\d[\\d,.]{0,6}(?:~[cd]?m(?!\\p{L}))?")},?[^.;]{0,80}?ghép (?:(?:sát|dán|lại|khít) )*(?:hai )?(?:mép|cạnh|bán kính) ${run("edge", 2)}(?:,| và) ${LABEL}${LABEL}${END}[^.;]{0,60}?(?:một )?${named("cone", `${words("(?:hình|khối) nón")}(?:~${words("đỉnh")}~${LABEL}${END})?`)}`,
    ({ slant, edge, cone }) => `${cone} có sườn ${edge}, ${edge} = ${slant},`,
  ),
  repair(
    "hai hình nón có đáy trùng với hai đáy của khúc gỗ và có chung đỉnh là trung điểm S của đoạn nối hai tâm O và O' → hình trụ có trục OO'. S là trung điểm của OO'. hai hình nón có chung đỉnh S, đáy là hai đáy",
    say`(?:(?:người ta )?(?:khoét|tiện|đục)(?: ở)? hai đầu )?hai hình nón (?:có )?(?:hai )?đáy (?:(?:lần lượt|trùng|là|với|chính) ){1,3}${OTHER_BASE}(?: và|,) (?:có )?(?:chung đỉnh|đỉnh chung) (?:là )?${named("middle", words("(?:trung điểm)?"))}~${named("apex", LABEL)}${END}(?: của~(?:đoạn~(?:thẳng~)?)?(?:nối~(?:hai~)?tâm~)?${named("one", LABEL)}(?:~và~)?${named("other", LABEL)}${END})?${named("more", "(?:,?~là(?!\\p{L}))?")}`,
    ({ middle, apex, one, other, more }) =>
      `${middle && one ? `hình trụ có trục ${one}${other}. ${apex} là trung điểm của ${one}${other}. ` : ""}hai hình nón có chung đỉnh ${apex}, đáy là hai đáy${more && `. ${apex} là`}`,
  ),
  repair(
    "Hai hình trụ có cùng chiều cao và chung trục OO' = 20, bán kính đáy lần lượt là OA = 6 và OB = 8 → Một hình trụ có trục OO' = 20, bán kính đáy OA = 6. Một hình trụ thứ hai có trục OO', bán kính đáy OB = 8",
    say`hai hình trụ (?:(?:có|cùng chiều cao|đồng trục|và|,) ?){0,4}(?:(?:có )?(?:chung|cùng) )?trục ${run("axis", 2)}${named("long", gap(20, ".;,"))}, (?:có )?bán kính đáy (?:lần lượt )?(?:là )?${named("first", `${LABEL}${LABEL}${gap(14, ".;,")}`)} và ${named("second", `${LABEL}${LABEL}(?:~=~\\d[\\d,.]{0,5}(?:~[cd]?m(?!\\p{L}))?)?`)}`,
    ({ axis, long, first, second }) =>
      `Một hình trụ có trục ${axis}${long}, bán kính đáy ${first}. Một hình trụ thứ hai có trục ${axis}, bán kính đáy ${second}`,
  ),
  repair(
    "hai đường kính vuông góc với nhau lần lượt của hai đáy → hai đường kính vuông góc của hai đáy",
    say`(?<=đường kính vuông góc) (?:với nhau )?lần lượt(?= của)`,
    "",
  ),
  repair(
    "con kiến bò từ A đến M trên mặt xung quanh → con kiến bò từ A đến M",
    say`(?<=(?:từ|tới) [^.;,]{1,30}) (?:trên|theo|dọc theo) (?:bề )?mặt (?:xung quanh|ngoài|bên)${END}(?: của ${SOLID}${END})?`,
    "",
  ),
  repair(
    "hình nón cụt và vành mũ là hình vành khăn → hình nón cụt",
    say`(?:,| và) (?:phần )?(?:vành|viền|đế)(?: mũ)? (?:(?:là|có dạng|dạng) ){1,2}(?:một )?hình vành khăn${END}`,
    "",
  ),
  repair(
    "Vành mũ có bán kính ngoài OB = 17 → OB = 17",
    say`(?:vành (?:mũ|nón) (?:có )?)?bán kính (?:vành )?ngoài (?:(?:của )?vành(?: mũ| nón)? )?(?:là )?(?=${LABEL}${LABEL} ?=)(?![^.;]{0,50}bán kính (?:đáy )?trong)`,
    "",
  ),
  repair(
    "hình nón cụt có bán kính miệng O'B = 20 → hình nón cụt có bán kính đáy trên O'B = 20",
    say`(?<=kính )(?:của )?miệng(?: ${VESSEL})?${END}(?= (?:là |bằng )?(?:[A-Z\d]|=))`,
    (_, whole) => (/nón cụt|trụ/iu.test(whole) ? "đáy trên" : "đáy"),
  ),
  repair(
    "ba quả bóng bán kính r vào một hình trụ sao cho chúng tiếp xúc với nhau và tiếp xúc với mặt xung quanh, hai quả ngoài cùng tiếp xúc với hai đáy → hình trụ. ba quả cầu bán kính r xếp khít trong hình trụ",
    say`(?:(?:người ta )?(?:xếp|đặt|bỏ) )?${named("count", words("(?:hai|ba|bốn)"))} (?:quả|viên) (?:bóng|cầu|bi)(?: (?:tennis|bàn|gôn|nhựa|sắt|thép))?${named("told", gap(40, ".;,"))} vào (?:trong )?(?:một )?(?:${VESSEL} )?${named("solid", words("hình trụ"))} sao cho [^.;]{0,40}tiếp xúc (?:với )?nhau[^.;]{0,90}tiếp xúc (?:với )?(?:hai|cả hai|các) (?:mặt )?đáy${END}`,
    ({ count, told, solid }) => `${solid}. ${count} quả cầu${told} xếp khít trong hình trụ`,
  ),
  repair(
    "A, B là hai điểm xa nhau nhất của bồn → A, B là hai đầu mút",
    say`hai (?:điểm|đầu)(?: mút)? xa nhau nhất${END}(?: (?:của|trên) (?:(?:cái|chiếc|khối) )?(?:\p{Ll}{2,6}${END}(?<!nằm|thuộc|trên)(?: (?:thuốc|máy|này|đó))?))?`,
    "hai đầu mút",
  ),
];
