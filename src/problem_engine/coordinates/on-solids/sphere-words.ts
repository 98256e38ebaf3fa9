/** Sentences about spheres that are cut, touched and turned, in the words of `coordinates/space`. */
import { first, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, say, words } from "../../text/say";

const BALL = words("(?:(?:mặt|hình|khối|quả) cầu|quả bóng)");
const PLANE = `${words("mặt phẳng")}${named("plane", "(?:~\\([A-Zα-ω]['\\d]?\\))?")}` as const;
const NAMELESS = "(χ)";
/** What comes before the circle in which a plane cuts a ball. */
const AS = words(
  "(?:,|và)? ?(?:(?:theo|thì|ta|người ta|thu|sẽ|được|tạo thành|có) ?)+(?:giao tuyến|thiết diện|mặt cắt)?(?: là)?(?: một)?|(?:,|và)? ?(?:giao tuyến|thiết diện|mặt cắt)(?: thu được| tạo thành)? là(?: một)?",
);
const CIRCLE = words("(?:đường|hình) tròn");

/**
 * "Mặt phẳng (P) cách O 3 cm. Mặt phẳng (P) cắt mặt cầu theo đường tròn". Also where no circle is told, "đường tròn giao tuyến" is
 * this one.
 */
function sayCut({ plane, more, as }: { plane: string; more: string; as: string }): string {
  const name = `mặt phẳng ${plane.trim() || NAMELESS}`;
  const told = more.replace(/^,?\s*|[\s,]*(?:và)?$/gu, "");
  return `${told ? `${name} ${told}. ` : ""}${name} cắt mặt cầu theo ${as ? "" : "đường tròn"}`;
}

const LAST_CENTRE = say`${BALL}[^.;]{0,20} tâm ${named("centre", LABEL)}${END}`;
const centreIn = (text: string): string => first(LAST_CENTRE, text)?.centre ?? "O";

const OTHER_BODIES = say`(?:nón|trụ)${END}`;

export const SPHERE_WORDS: readonly Repair[] = [
  repair(
    "Tính thể tích khối chóp và bán kính mặt cầu tâm I nội tiếp hình chóp → Tính thể tích khối chóp. Gọi tâm I của mặt cầu nội tiếp hình chóp",
    say` ?(?:,|(?:và|tính)${END})(?: tính)? (?:bán kính|thể tích|diện tích)(?: [rRVS]${END})?(?: của)? ${BALL} (?:có )?tâm ${named("centre", LABEL)}${END} (?=(?:ngoại|nội) tiếp${END})`,
    ({ centre }) => `. Gọi tâm ${centre} của mặt cầu `,
  ),
  repair(
    "Hai mặt cầu chồng lên nhau → ",
    say`(?<=^|[.;] )(?:cho )?(?:hai|ba) ${BALL} chồng lên nhau(?=[.;]|$)`,
    "",
  ),
  repair(
    "mặt cầu S(O) → mặt cầu tâm O",
    say`(?<=(?:mặt|hình|khối) cầu )[A-Z]\(${named("centre", LABEL)}\)`,
    ({ centre }) => `tâm ${centre}`,
  ),
  repair(
    "Biết tâm I nằm phía trên miệng cốc → ",
    say`(?:biết(?: rằng)? )?(?:tâm )?${LABEL} (?:nằm )?(?:ở )?phía trên (?:miệng|đáy|đường tròn đáy)(?: (?:cốc|lọ|ly))?(?=[.,;)]|$)`,
    "",
  ),
  repair(
    "Trong mặt cầu tâm I nội tiếp một hình nón → mặt cầu tâm I ngoại tiếp một hình nón",
    say`trong (?:một )?${named("ball", `${BALL}${gap(30, ".;,")}`)} (?:có )?nội tiếp (?=(?:một )?(?:hình|khối) (?:nón|trụ))`,
    ({ ball }) => `${ball} ngoại tiếp `,
  ),
  repair(", tức là góc AOM = 30° → , góc AOM = 30°", say`(?:tức|nghĩa) là (?=góc|∠|${LABEL}${LABEL})`, ""),
  repair(
    "tam giác ABC có ba đỉnh nằm trên mặt cầu → tam giác ABC nội tiếp mặt cầu",
    say`có (?:tất cả )?(?:các|ba|bốn|năm|tám) đỉnh (?:(?:đều|cùng) )*(?:nằm trên|thuộc) (?:một )?(?=${BALL}${END})`,
    "nội tiếp ",
  ),
  repair(
    "Biết bán kính hình cầu là 3 cm → Biết hình cầu có bán kính 3 cm",
    say`bán kính (?:của )?${named("ball", BALL)}(?: (?:này|đó))? (?:là|bằng|=) ?(?=\d|a${END}|R${END})`,
    ({ ball }) => `${ball} có bán kính `,
  ),
  repair(
    "cắt mặt ngoài của bồn tại M và N → cắt hai nửa mặt cầu tại M và N",
    say`(?<=cắt )(?:mặt ngoài|vỏ) (?:của )?(?:bồn|bình|thùng|khối)${END}(?= tại)`,
    "hai nửa mặt cầu",
  ),
  repair(
    ", S và nửa hình cầu nằm về hai phía của đáy → ",
    say`(?:,|\()? ?(?:đỉnh )?(?:${LABEL} (?:và|nằm khác phía với)|(?=nửa)) ?nửa hình cầu (?:nằm )?(?:(?:về )?(?:hai|khác) phía|phía (?:trên|dưới)|so với)[^.;,()]{0,40}\)?`,
    "",
  ),
  repair(
    "Người ta đặt vào trong hình nón một hình cầu → một hình cầu",
    say`(?:người ta )?(?:đặt|thả|bỏ|xếp)(?: (?:vừa khít|vào|bên|lọt))* trong (?:hình (?:nón|trụ)|cốc|phễu|nó|đó)(?: (?:này|đó))? (?=một ${BALL}${END})`,
    "",
  ),
  repair(
    "Chứng minh I là tâm mặt cầu nội tiếp hình chóp → Xét mặt cầu tâm I nội tiếp hình chóp",
    say`chứng (?:minh|tỏ) (?:rằng )?${named("centre", LABEL)}${END} là tâm (?:của )?${BALL} (?=(?:ngoại|nội) tiếp)`,
    ({ centre }) => `Xét mặt cầu tâm ${centre} `,
  ),
  repair(
    "mặt cầu đi qua tám đỉnh của hình hộp → mặt cầu ngoại tiếp hình hộp",
    say`(?<=cầu )(?:đi )?qua (?:tất cả )?(?:các|bốn|năm|sáu|tám) đỉnh (?:của )?(?=(?:hình|khối|tứ diện|lăng trụ)${END})`,
    "ngoại tiếp ",
  ),
  repair(
    "nội tiếp mặt cầu (đỉnh S và đường tròn đáy cùng nằm trên mặt cầu) → nội tiếp mặt cầu",
    say` ?(?:\(|:|,) ?(?:các )?đỉnh ${named("apex", `${LABEL}(?:(?:,| và) ${LABEL})?`)}${END}(?: và|,) đường tròn đáy (?:(?:của nó|chung|cùng|đều) )*(?:nằm trên|thuộc) ${BALL}\)?`,
    "",
  ),
  repair(
    "Chứng minh (P) cắt mặt cầu theo đường tròn (C) → Xét (P) cắt mặt cầu theo đường tròn (C)",
    say`chứng (?:minh|tỏ) (?:rằng )?(?=(?:mặt phẳng )?\([A-Zα-ω]\) cắt (?:${BALL}|\([A-Z]\)) theo)`,
    "Xét ",
  ),
  repair(
    "hình nón có đỉnh S và đường tròn đáy tâm H cùng nằm trên mặt cầu → hình nón có đỉnh S, đáy là đường tròn (H), nội tiếp mặt cầu",
    say`đỉnh ${named("apex", LABEL)}${END}(?: và|,) đường tròn (?:đáy )?(?:tâm )?\(?${named("centre", LABEL)}\)? (?:(?:của nó|cùng|đều) )*(?:nằm trên|thuộc) (?:một )?(?=${BALL}${END})`,
    ({ apex, centre }) => `đỉnh ${apex}, đáy là đường tròn (${centre}), nội tiếp `,
  ),
  repair(
    "Tính thể tích khối cầu ngoại tiếp hình hộp, biết tâm I của mặt cầu là trung điểm AC' → Gọi tâm I của mặt cầu ngoại tiếp hình hộp. I là trung điểm AC'",
    say`tính (?:thể tích|diện tích|bán kính)(?: [rRV]${END})? (?:của )?${BALL} ${named("about", "(?:ngoại|nội) tiếp(?:[^.;,]|\\.(?=[A-Z])){0,40}?")},? (?:với|biết|có) (?:${named("one", LABEL)}${END} là )?tâm(?: (?:của )?(?:${BALL}|nó))?(?: là)?(?: ${named("other", LABEL)}${END})?(?: của (?:${BALL}|nó)(?: (?:đó|này))?)?${named("is", "(?: là [^.;]{5,80})?")}`,
    ({ about, one, other, is }) => {
      const centre = one || other;
      return `Gọi tâm ${centre} của mặt cầu ${about}${is && `. ${centre}${is}`}`;
    },
  ),
  repair(
    "Tính thể tích tứ diện và tìm tâm I của mặt cầu → Gọi tâm I của mặt cầu",
    say`tính (?:[^.;,]|\.(?=[A-Z])){3,60} và (?:tìm|xác định|chỉ ra) (?=tâm ${LABEL}${END})`,
    "Gọi ",
  ),
  repair(
    "Vệ tinh V của Trái Đất cách mặt đất 6400 km → Vệ tinh V của Trái Đất cách mặt cầu 6400 km",
    say`(?<=cách (?:bề )?)mặt đất${END}`,
    ({ text }, whole) => (/trái đất/iu.test(whole) ? "mặt cầu" : text),
  ),
  repair(
    "vĩ độ 60° Bắc, tức là góc AOB = 60° → vĩ độ 60° Bắc. góc AOB = 60°",
    say`,? ?(?:\()?(?:tức là|nghĩa là|tức) (?=góc|[A-Z])`,
    ". ",
  ),
  repair(
    "Coi Trái Đất là hình cầu tâm O → hình cầu tâm O",
    say`(?:(?:coi|xem|giả sử|cho) )?(?:bề mặt )?trái đất (?:(?:là|như|có|dạng|được|coi|xem|một) ){1,6}(?=(?:hình|mặt|khối) cầu${END})`,
    "",
  ),
  repair("trên bề mặt Trái Đất → trên mặt cầu", say`(?:bề )?(?:mặt )?trái đất${END}`, "mặt cầu"),
  repair(
    "Chứng minh tám đỉnh của hình hộp cùng nằm trên một mặt cầu tâm I → Xét mặt cầu tâm I ngoại tiếp hình hộp",
    say`(?:chứng (?:minh|tỏ) )?(?:rằng )?(?:các|bốn|năm|sáu|tám) đỉnh (?:của )?${named("solid", "(?:hình|khối|tứ|lăng)[^.;,A-Z]{2,20}?(?:[A-Z][A-Z'.\\d]{3,17})?")} (?:cùng )?(?:nằm trên|thuộc) (?:cùng )?(?:một )?mặt cầu${named("centre", `(?: (?:có )?tâm ${LABEL}${END})?`)}`,
    ({ solid, centre }) => `Xét mặt cầu${centre} ngoại tiếp ${solid}`,
  ),
  repair(
    "Chứng minh năm điểm A, B, C, H, K cùng thuộc một mặt cầu tâm O → Xét mặt cầu tâm O đi qua A, B, C, H, K",
    say`(?:chứng (?:minh|tỏ) )?(?:rằng )?(?:(?:các|bốn|năm|sáu|bảy|tám) )?(?:điểm )?${named("points", listOf(LABEL, 4))} (?:cùng )?(?:nằm trên|thuộc) (?:cùng )?(?:một )?mặt cầu(?: (?:có )?tâm ${named("centre", LABEL)}${END}${named("is", "(?:,? (?:(?:với|trong đó) [A-Z]'? )?là [^.;,]{5,60})?")})?`,
    ({ points, centre, is }) =>
      `Xét mặt cầu${centre && ` tâm ${centre}`} đi qua ${points}${is && `. ${centre} là${is.split(" là")[1]}`}`,
  ),
  repair(
    "Xác định tâm I. tính bán kính mặt cầu ngoại tiếp hình chóp → Gọi tâm I của mặt cầu ngoại tiếp hình chóp",
    say`(?:(?:xác định|tìm|chỉ ra) )?tâm ${named("centre", LABEL)}${END}(?:\.|,| và)(?: (?:và|tính|tìm|từ đó|độ dài)){0,3} (?:bán kính|thể tích|diện tích)(?: [rR]${END})?(?: (?:của )?(?:khối cầu|mặt cầu) đó| của)? (?=${BALL}${END})`,
    ({ centre }) => `Gọi tâm ${centre} của `,
  ),
  repair(
    "A nằm trên vĩ tuyến 60° Bắc. Vĩ tuyến này là đường tròn có tâm H → A nằm trên vĩ tuyến 60° Bắc. H là tâm của vĩ tuyến đi qua A,",
    say`(?<=${named("point", LABEL)} [^.;A-Z]{0,30}vĩ tuyến \d{1,2}[^.;]{1,12}[.;] )vĩ tuyến (?:này|đó|ấy) (?:là (?:một )?đường tròn )?(?:có )?tâm (?:là )?${named("centre", LABEL)}${END}`,
    ({ point, centre }) => `${centre} là tâm của vĩ tuyến đi qua ${point},`,
  ),
  repair(
    "Tìm tâm O của mặt cầu → Gọi tâm O của mặt cầu",
    say`(?:xác định|tìm|chỉ ra) (?=(?:tọa độ )?tâm ${LABEL}${END})`,
    "Gọi ",
  ),
  repair(
    "Mặt cầu tâm O bị cắt bởi một mặt phẳng cách O 3 cm theo một đường tròn → Mặt cầu tâm O. mặt phẳng (χ) cách O 3 cm. mặt phẳng (χ) cắt mặt cầu theo đường tròn",
    say`(?:,|và)? ?(?:bị|được) cắt (?:bởi|bằng) (?:một )?${PLANE}(?! song)${named("more", gap(70, ".;"))}(?:${named("as", AS)} (?=${CIRCLE})|(?=[.;]|$))`,
    (found) => `. ${sayCut(found)}`,
  ),
  repair(
    "Cắt mặt cầu tâm O bởi một mặt phẳng ta được đường tròn → mặt cầu tâm O. mặt phẳng (χ) cắt mặt cầu theo đường tròn",
    say`(?<=(?:^|[.;,] ))cắt ${named("ball", `${BALL}${gap(40, ".;")}`)} (?:bởi|bằng) (?:một )?${PLANE}(?! song)${named("more", gap(70, ".;"))}(?:${named("as", AS)} (?=${CIRCLE})|(?=[.;]|$))`,
    (found) => `${found.ball}. ${sayCut(found)}`,
  ),
  repair(
    "Một mặt phẳng cách O 3 cm cắt mặt cầu theo giao tuyến là một đường tròn → mặt phẳng (χ) cách O 3 cm. mặt phẳng (χ) cắt mặt cầu theo đường tròn",
    say`(?:một )?${PLANE}${named("more", gap(90, ".;"))} cắt ${BALL}${named("ball", "(?: \\([A-Z]\\))?")}${named("as", AS)} (?=${CIRCLE})`,
    (found) => sayCut(found),
  ),
  repair(
    "mặt phẳng (P) cách tâm O một khoảng OH = 6cm (H là chân đường vuông góc) → H là hình chiếu của O trên mặt phẳng (P), OH = 6cm",
    say`${PLANE} (?:có khoảng cách (?:đến|tới)|cách) (?:tâm )?(?:${LABEL}${END} )?(?:một )?(?:khoảng|đoạn)?(?: (?:là|bằng))? ?${named("from", LABEL)}${named("foot", LABEL)}${END} ?=${named("size", "[^.;()]{1,12}?")}(?: \([^()]{4,80}\)|(?=[.;,]| (?:và|cắt))|$)`,
    ({ plane, from, foot, size }) =>
      `${foot} là hình chiếu của ${from} trên mặt phẳng${plane}, ${from}${foot} =${size}`,
  ),
  repair(
    "mặt phẳng cách tâm 8 cm → mặt phẳng cách O 8 cm",
    say`(?<=(?:cách|đến|tới|qua) )tâm (?:(?:của )?${BALL} )?(?=\d|một|là|bằng)`,
    ({ at }, whole) => `${centreIn(whole.slice(0, at))} `,
  ),
  repair(
    "đường tròn mặt cắt → đường tròn giao tuyến",
    say`(?:đường|hình) tròn (?:đó|này|ấy|mặt cắt|thiết diện|nói trên|vừa nêu)${END}`,
    "đường tròn giao tuyến",
  ),
  repair(
    "tâm của mặt cắt → tâm của đường tròn giao tuyến",
    say`(?<=(?:tâm|kính) )(?:của )?(?:mặt cắt|thiết diện|giao tuyến)${END}`,
    "của đường tròn giao tuyến",
  ),
  repair(
    "tiếp xúc với ba cạnh BC, CA, AB của tam giác ABC → tiếp xúc với các cạnh BC, CA, AB",
    say`(?<=(?:với|vào) )(?:cả )?(?:ba|các) cạnh ${named("sides", `${LABEL}${LABEL}, ${LABEL}${LABEL}(?:, | và )${LABEL}${LABEL}`)}${END} (?:của )?tam giác ${run("corners", 3)}`,
    ({ sides }) => `các cạnh ${sides}`,
  ),
  repair(
    "tiếp xúc với ba cạnh của tam giác ABC → tiếp xúc với các cạnh AB, BC, CA",
    say`(?<=(?:với|vào) )(?:cả )?(?:ba|các) cạnh (?:của )?tam giác ${run("corners", 3)}`,
    ({ corners }) => {
      const [a, b, c] = namesIn(corners);
      return `các cạnh ${a}${b}, ${b}${c}, ${c}${a}`;
    },
  ),
  repair(
    "Trên tiếp tuyến tại A của mặt cầu lấy điểm B → lấy điểm B sao cho đường thẳng AB tiếp xúc với mặt cầu tại A",
    say`(?:trên )?(?:một )?tiếp tuyến (?:của ${BALL}(?: \([A-Z]\))? )?(?:tại|ở) (?:điểm )?${named("from", LABEL)}${END}(?: (?:của|với) ${BALL}(?: \([A-Z]\))?)?,? (?:ta )?(?:lấy|chọn) (?:một )?(?:điểm )?${named("other", LABEL)}${END}`,
    ({ from, other }) =>
      `lấy điểm ${other} sao cho đường thẳng ${from}${other} tiếp xúc với mặt cầu tại ${from}`,
  ),
  repair(
    "Qua A và B kẻ hai tiếp tuyến Ax, By của mặt cầu → Ax tiếp xúc với mặt cầu tại A, By tiếp xúc với mặt cầu tại B",
    say`(?:(?:qua|từ|tại) (?:các |hai )?(?:điểm )?${LABEL}${END}(?: (?:và|,) ${LABEL}${END})?,? )?(?:ta )?(?:kẻ|vẽ|dựng) (?:các |hai |một )?(?:tia )?tiếp tuyến ${named("rays", "[A-Z][t-z](?![\\p{L}\\d])(?:(?:,~| và )[A-Z][t-z](?![\\p{L}\\d]))?")}(?: (?:của|với|đến|tới) ${BALL}(?: \([A-Z]\))?)?`,
    ({ rays }) =>
      (rays.match(/[A-Z][t-z]/g) ?? []).map((ray) => `${ray} tiếp xúc với mặt cầu tại ${ray[0]}`).join(", "),
  ),
  repair(
    "đường kính của đường tròn lớn → đường kính của đường tròn giao tuyến",
    say`(?<=(?:của|trên|thuộc) )đường tròn lớn${END}(?: tâm ${LABEL}${END})?`,
    "đường tròn giao tuyến",
  ),
  repair(
    "Xác định tâm và bán kính của mặt cầu đó → ",
    say`(?:xác định|tìm|hãy tìm) (?:tâm|bán kính)(?: và (?:tính )?(?:tâm|bán kính))? (?:của )?${BALL}${END}[^.;]{0,60}`,
    "",
  ),
  repair(
    "đường kính của đáy hình nón → đường kính của đường tròn đáy",
    say`(?<=kính (?:của )?)(?:mặt )?đáy (?:của )?(?:hình|khối) (?:nón|trụ)${END}`,
    "đường tròn đáy",
  ),
  repair(
    "SO kéo dài cắt mặt cầu → đường thẳng SO cắt mặt cầu",
    say`(?:kéo dài )?${run("line", 2)} (?:kéo dài )(?=cắt ${BALL})`,
    ({ line }) => `đường thẳng ${line} `,
  ),
  repair(
    "M là điểm mà PQ tiếp xúc với mặt cầu → PQ tiếp xúc với mặt cầu tại M",
    say`${named("touch", LABEL)} là điểm (?:mà|tại đó) ${run("line", 2)} (?:tiếp xúc|chạm)(?: với)? ${BALL}${END}`,
    ({ touch, line }) => `${line} tiếp xúc với mặt cầu tại ${touch}`,
  ),
  repair(
    "Mặt cầu tâm I. SI là bán kính vuông góc với (P) → Mặt cầu tâm I. S thuộc mặt cầu, SI vuông góc với (P)",
    say`${run("line", 2)} là (?:một )?bán kính(?: (?:của )?${BALL})?${END}(?! đáy)`,
    ({ line, text }, whole) => {
      const centre = centreIn(whole);
      const [end] = namesIn(line).filter((name) => name !== centre);
      return OTHER_BODIES.test(whole) || !line.includes(centre) ? text : `${end} thuộc mặt cầu, ${line}`;
    },
  ),
];
