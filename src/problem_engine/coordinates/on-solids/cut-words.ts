/** Cones and cylinders that are cut, and water in them, in the words of `coordinates/space`. */
import { gap, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";
import { SOLID } from "./shape-words";

/** What comes before the figure that is cut out. */
const AS = words(
  "(?:(?:,|và|ta|thì|người|sẽ|thu) ?){0,4}(?:được|theo|có)(?: (?:một|thiết diện|mặt cắt|giao tuyến|là)(?!\\p{L})){0,5}",
);
const AXIAL =
  `${words("(?:đi )?(?:qua|chứa) trục")}${named("axis", `(?:~(?:${LABEL}){2})?`)}${END}${words("(?: của (?:nó|hình nón|hình trụ))?")}` as const;
const withAxis = (axis: string): string => (axis.trim() ? `có trục ${axis.trim()}, ` : "");

export const CUT_WORDS: readonly Repair[] = [
  repair(
    "Cắt hình nón đỉnh S bởi mặt phẳng qua trục ta được tam giác SAB → hình nón đỉnh S có thiết diện qua trục là tam giác SAB",
    say`(?<=^|[.;,] )(?:người ta )?cắt (?:một )?${named("solid", `${SOLID}${gap(60, ".;")}`)} (?:bởi|bằng|theo) (?:một )?mặt phẳng ${AXIAL},? ?${AS} (?=tam giác|hình)`,
    ({ solid, axis }) => `${solid} ${withAxis(axis)}có thiết diện qua trục là `,
  ),
  repair(
    "Mặt phẳng chứa trục cắt hình nón theo tam giác đều → thiết diện qua trục là tam giác đều",
    say`(?:một )?mặt phẳng ${AXIAL} cắt ${named("solid", SOLID)}(?: đã cho)? ?${AS} (?=tam giác|hình)`,
    ({ axis, solid }) => `${solid} ${withAxis(axis)}thiết diện qua trục là `,
  ),
  repair(
    "Cắt hình nón bởi mặt phẳng song song với đáy được đường tròn (I) → hình nón. Mặt phẳng song song với đáy cắt hình nón theo đường tròn (I)",
    say`(?<=^|[.;,] )(?:người ta )?cắt (?:một )?${named("solid", `${SOLID}${gap(60, ".;")}`)} (?:bởi|bằng|theo) (?:một )?mặt phẳng ${named("how", gap(90, ".;"))},? ?${AS} (?=tam giác|hình|đường tròn|tứ giác)`,
    ({ solid, how }) =>
      `${solid}. Mặt phẳng ${how} cắt ${/nón cụt|nón|trụ/iu.exec(solid)?.[0].replace(/^/u, "hình ") ?? ""} theo `,
  ),
  repair(
    "Thiết diện qua trục SAB là tam giác vuông → thiết diện qua trục là tam giác SAB vuông",
    say`thiết diện qua trục ${run("corners", 3)} là (?:một )?tam giác${END}`,
    ({ corners }) => `thiết diện qua trục là tam giác ${corners}`,
  ),
  repair(
    "Một thiết diện đi qua đỉnh là tam giác SAB → mặt phẳng qua đỉnh cắt hình nón theo tam giác SAB",
    say`(?:một )?thiết diện (?:đi )?qua đỉnh${named("apex", `(?: ${LABEL}${END})?`)}(?: của ${SOLID})? là (?=(?:một )?tam giác)`,
    ({ apex }) => `mặt phẳng qua đỉnh${apex} cắt hình nón theo `,
  ),
  repair(
    "Một thiết diện qua đỉnh cắt → một mặt phẳng qua đỉnh cắt",
    say`thiết diện (?=(?:đi )?qua (?:đỉnh|${LABEL})${END})`,
    "mặt phẳng ",
  ),
  repair(
    "mặt phẳng chứa thiết diện → mặt phẳng này",
    say`mặt phẳng chứa thiết diện${END}(?: này| đó)?`,
    "mặt phẳng này",
  ),
  repair(
    "cắt SA tại A', chia hình nón thành hai phần → cắt SA tại A'",
    say`(?:,|và)? ?chia ${SOLID} (?:thành|làm)(?:(?!bằng nhau|tỉ|tỷ|lần)[^.;,]){3,60}(?=[.;,]|$)`,
    "",
  ),
];

const VESSEL = words(
  "(?:chiếc |cái )?(?:phễu|cốc|bát|tô|ly|lều(?: trại)?|xô|bồn|chậu|thùng|bình|bể|chén|lọ)",
);
const LEVEL = words("(?:(?:mặt|mực) nước|mặt thoáng)");
/** Without a cone */
const BOWL = phrase`^(?![^]*nón)[^]*(?:[Nn]ửa (?:(?:hình|mặt|khối|quả) )?cầu|[Bb]án cầu)`;

export const WATER_WORDS: readonly Repair[] = [
  repair(
    "rót nước vào phễu đến điểm I trên SO → mặt nước đi qua điểm I trên SO",
    say`(?:người ta )?(?:đổ|rót|bơm) nước (?:vào|trong) ${VESSEL} (?:đến|tới) (?=(?:điểm|trung điểm|vị trí)${END})`,
    "mặt nước đi qua ",
  ),
  repair(
    "Người ta đổ nước vào phễu sao cho mực nước … → mực nước …",
    say`(?:(?:người ta|khi|ban đầu) )*(?:đổ|rót|chứa|bơm|có) (?:đầy )?nước(?: (?:vào|trong) ${VESSEL})?${END}(?: (?:đến khi|sao cho|thì|đến))*,?`,
    "",
  ),
  repair(
    "Trong xô có nước, mặt nước … → mặt nước …",
    say`(?:trong )?${VESSEL} (?:có|đang chứa|chứa)(?: nước)?${END},? ?(?=(?:mặt|mực) nước)|(?:trong )?${VESSEL} (?:có|đang chứa|chứa) nước${END},?`,
    "",
  ),
  repair(
    "Nước trong phễu có mặt thoáng là … → mặt nước là …",
    say`(?:nước trong ${VESSEL} có )?${LEVEL}(?: (?:của |trong )(?:nước|${VESSEL}))*${END}`,
    "mặt nước",
  ),
  repair(
    "mặt nước là hình tròn tâm I → mặt nước cắt hình nón theo đường tròn tâm I",
    say`mặt nước (?:là|tạo thành|có dạng)(?: một)? (?:hình|đường) tròn${END}`,
    (_, whole) => `mặt nước cắt ${BOWL.test(whole) ? "mặt cầu" : "hình nón"} theo đường tròn`,
  ),
  repair(
    "mực nước cách đỉnh S một khoảng SI = 5 → mặt nước đi qua I, SI = 5",
    say`(?:mặt nước (?:cách|cao)|chiều cao (?:cột |mực |của )*nước)${END}[^.;,\dA-Z]{0,20}(?:đỉnh ${LABEL} (?:một )?khoảng )?(?:là )?(?=${LABEL}${named("level", LABEL)}${END})`,
    ({ level }) => `mặt nước đi qua ${level}, `,
  ),
  repair(
    "mực nước cao 6 cm tính từ đỉnh S → mặt nước cách đỉnh 6 cm",
    phrase`mặt nước cao (?=\d)`,
    "mặt nước cách đỉnh ",
  ),
  repair(
    "mặt nước chạm SA tại B → mặt nước cắt SA tại B",
    say`(?<=mặt nước )(?:chạm|gặp)(?: vào)?${END}`,
    "cắt",
  ),
  repair(
    "mặt nước là đường tròn (I) (I thuộc SO) và cắt SA → mặt nước là đường tròn (I). I thuộc SO. mặt nước cắt SA",
    say`(?<=mặt nước [^.;]{0,50}) \(${named("told", `${LABEL}~(?:thuộc|nằm|∈)[^()]{2,18}`)}\)(?:,|và| )*(?=cắt${END})`,
    ({ told }) => `. ${told}. mặt nước `,
  ),
  repair(
    "chiều cao của phễu → chiều cao",
    say`(?<=chiều cao|bán kính|đường sinh|góc ở đỉnh)(?: của)? ${VESSEL}${END}`,
    "",
  ),
  repair("tính từ đỉnh S → ", say` tính từ (?:đỉnh|đáy)(?: ${LABEL})?${END}`, ""),
  repair(
    "hình nón có đỉnh S ở phía dưới → hình nón có đỉnh S",
    say`(?<=đỉnh ${LABEL}) (?:(?:nằm|ở|hướng|quay|phía|bên|xuống) ?){1,4}dưới${END}| \(đỉnh (?:(?:nằm|ở|hướng|quay|phía|bên|xuống) ?){1,4}dưới\)`,
    "",
  ),
  repair(
    "hình nón úp ngược → hình nón",
    say`,? ?(?:(?:được )?(?:đặt|úp|lật|để|dựng) ){1,2}(?:ngược|thẳng đứng|đứng)${END}`,
    "",
  ),
];
