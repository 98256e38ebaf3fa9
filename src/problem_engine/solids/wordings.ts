/** What one sentence says of solids, in the words of points, lines and planes. */
import { LENGTH, parseLength } from "../text/lengths";
import { first, gap, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { ROUND_RULE } from "./asked-solids";
import { IDLE } from "./idle-words";
import {
  BOTH_HALVES,
  CAPS,
  CUTTING,
  DEEPEST,
  DISC_RIM,
  FLAT_BASE,
  GREAT_CIRCLE,
  IN_BOTH_BASES,
  LETTERED_BASE,
  ROOFED,
  ROUND_PARTS,
  SECTIONS,
  THEIR_RADII,
} from "./round-wordings";

/** "(Cắt mặt cầu bởi một mặt phẳng), ta được thiết diện là", "…, thiết diện là" */
const CUT_ALONG =
  ",? (?:(?:thì|ta|thu) )*(?:(?:được|thấy)(?: (?:thiết diện|giao tuyến|mặt cắt) là)?|(?:thiết diện|giao tuyến|mặt cắt) là|theo) ";
/** Whether a point is known to lie on what these words name, or the line has both its ends: then there is no foot to be found. */
type LiesOn = (point: string, onto: string, foot: string) => boolean;
const FOOT = "\\k<foot>";
/** Before "SH ⊥ (ABC)": "SA và ", "dây " */
const NOT_DROPPED = words(
  `(?<!(?<!(?:⊥|với)(?: (?:đường thẳng|cạnh|đoạn|tia|dây))? )${LABEL}${LABEL}(?:,| và) (?:đoạn |vectơ )?|(?:dây|cung|kính(?: đáy)?|sinh|sườn|tuyến|giác) )`,
);

/** "Vẽ SH ⊥ (ABC)": where nobody has placed H, it is the foot. Of poles either end may stand on the ground. */
const DROPPED = say`
  ${NOT_DROPPED}(?:đoạn(?: thẳng)? |đường(?: thẳng)? |cạnh(?: bên)? |tia )?${named("from", LABEL)}
    ${named("foot", LABEL)}${END} (?:⊥|vuông góc(?! với mặt đất${END})(?: với)?) ${named("onto", gap(40, ".,;"))}
    (?: (?:tại|ở) ${FOOT})?(?:
      (?=[.,;]|$| (?:sao cho|biết|rồi|mà)${END}| ?\((?:${LABEL}(?:,| và)? ?)+(?:lần lượt )?(?:thuộc|∈|nằm|là))
      |${named("and", " và")}${END}
    )
`;
/** "Qua H vẽ (đường thẳng) CD vuông góc với AB": that line goes through H, and D is no foot. */
const LED_THROUGH = say`(?:qua|từ) (?:(?:điểm|trung điểm) )?${named("through", LABEL)}${END}[^.;]{0,20} vẽ (?:(?:một )?(?:đường thẳng|dây) )?$`;
const dropFeet = (text: string, missing: readonly string[], liesOn: LiesOn): string =>
  rewrite(text, DROPPED, ({ from, foot, onto, and, at, end, text: told }) => {
    // "vẽ MD vuông góc với BC (D thuộc AC)"
    const place = /^\s?\(([^()]+)\)/u.exec(text.slice(end))?.[1] ?? "";
    const isOfFoot = namesIn(place.split(/ (?=\p{Ll})/u, 1)[0]!).includes(foot);
    if (isOfFoot && /[A-Z]['\d]?[A-Z]/u.test(place) && !place.includes(onto.split(" ").at(-1)!)) return told;
    // "Lấy A thuộc d, vẽ AC vuông góc với d": "đoạn AC" is dropped by no other reader.
    if (liesOn(from, onto, foot)) return told.startsWith(from) ? `đoạn ${told}` : told;
    const { through = from } = first(LED_THROUGH, text.slice(0, at)) ?? {};
    if (through !== from && through !== foot) return told;
    // "Hai dây AB và CD cắt nhau tại M, AB ⊥ CD" names B before.
    const isFoot =
      missing.includes(foot) && !namesIn(text.slice(0, at)).includes(foot) && !namesIn(onto).includes(from);
    return isFoot ? `${foot} là hình chiếu của ${from} trên ${onto}, nối ${from}${foot}${and && "."}` : told;
  });
/** Of such points all are meant. */
const MOVES = words(
  `(?:(?:tập hợp|quỹ tích) (?:(?:các|những|tất cả) ){0,2}|(?=(?:điểm )?${LABEL} (?:di động|thay đổi)))`,
);

const [NAMES, SIDES] = [listOf(`${LABEL}${END}`), listOf(`${LABEL}${LABEL}${END}`)];
const RIGHT_CORNER: Repair = repair(
  "Cho tứ diện OABC vuông có OA = 1 → Cho tứ diện OABC có OA, OB, OC đôi một vuông góc, OA = 1",
  say`
    tứ diện ${run("corners", 4)} vuông(?: (?:tại|ở|đỉnh) ${named("vertex", LABEL)})?${END}(?! góc)
      ${said("more", "(?:,? (?:có|với|và) )?")}
  `,
  ({ corners, vertex, more, text }) => {
    const names = namesIn(corners);
    const [from, ...others] = [vertex || names[0]!, ...names.filter((name) => name !== (vertex || names[0]))];
    const edges = others.map((name) => `${from}${name}`).join(", ");
    return `${/^T/u.test(text) ? "Tứ" : "tứ"} diện ${corners} có ${edges} đôi một vuông góc${more ? ", " : ""}`;
  },
);

const NAMED_EDGE: Repair = repair(
  "Đường thẳng SA = 2, SA vuông góc với đáy → SA = 2, SA vuông góc với đáy",
  say`(?:đường thẳng|đoạn thẳng) (?=${LABEL}${LABEL} ?= ?[\da√])`,
  "",
);

const SIZED_LINE = `${LABEL}${LABEL}${END}(?: ?= ?[^.;,=A-Z]{1,9}?)?`;
const CHORDS = "(?:dây|bán kính|đường kính|tiếp tuyến|đoạn thẳng|đường thẳng)";
const WORDINGS: readonly Repair[] = [
  repair(
    "tứ diện SABC có ba góc phẳng đỉnh S vuông → tứ diện SABC vuông tại S",
    say`
      (?<=diện [^.;,]{3,12} )có (?:các|ba|3) góc (?:phẳng )?(?:(?:ở|tại|của) )?(?:đỉnh )?${named("corner", LABEL)}${END}
        (?: (?:đều|cùng|là|góc))* vuông${END}
    `,
    ({ corner }) => `vuông tại ${corner}`,
  ),
  repair(
    "đáy là hình thoi góc A = 60° → đáy là hình thoi có góc A = 60°",
    say`(?<=(?:hình (?:thoi|bình hành|thang(?: cân| vuông)?)|tam giác(?: cân| vuông| thường)?) )(?=góc ${LABEL} (?:=|bằng${END}|là${END}))`,
    "có ",
  ),
  repair(
    "dây AB có góc ở tâm AOB bằng 120° → dây AB có góc AOB bằng 120°",
    say`(?<=(?:dây|cung|nón|trụ)${END}[^.;]{1,60}góc )ở (?:tâm|đỉnh) (?=${run("corners", 3)})`,
  ),
  repair(
    "Thiết diện SAB có góc với đáy bằng 60° → Thiết diện SAB tạo với đáy góc 60°",
    say`(?<!(?:làm|hợp|tạo) )có (?:một )?góc (?:so )?với ${named("other", "[^.;,\\d]{2,30}?")} (?:bằng|là) (?=\d)`,
    ({ other }) => `tạo với ${other} góc `,
  ),
  repair(
    "Hình trụ có một hình nón nội tiếp bán kính đáy 3 → hình nón nội tiếp hình trụ, bán kính đáy 3",
    say`
      ${said("outer", "(?:hình|khối) (?:trụ|nón|lập phương|hộp|cầu)|mặt cầu")} có (?:một )?${said("inner", "(?:hình|khối|mặt) (?:nón|trụ|cầu)")}~
        ${said("how", "nội tiếp|ngoại tiếp")}${END},?
    `,
    ({ outer, inner, how }) => `${inner} ${how} ${outer.toLowerCase()},`,
  ),
  repair(
    "hai mặt cầu đồng tâm tâm O → hai mặt cầu đồng tâm O",
    say`(?<=đồng tâm),? (?:có )?(?:cùng )?tâm (?=${LABEL}${END})`,
    " ",
  ),
  repair(
    "Mặt cầu tâm O chứa tất cả các đỉnh → Mặt cầu tâm O đi qua tất cả các đỉnh",
    say`(?<=cầu (?:(?:\([A-Z]\)|tâm ${LABEL}) )?)chứa (?=(?:(?:tất cả|các|cả|\d|bốn|năm|sáu|tám) ){1,3}(?:điểm|đỉnh)${END})`,
    "đi qua ",
  ),
  repair(
    "khối chóp có V = 4 → khối chóp có thể tích = 4",
    say`(?<=(?:chóp|trụ|nón|cụt|cầu|hộp|phương|diện)(?: [^.;,=]{1,24})?,? (?:có|với) )V(?= ?(?:=|bằng|là) ?[\d√a])`,
    "thể tích",
  ),
  repair(
    "Đoạn thẳng AB có hai đầu mút nằm trên hai đường tròn đáy, tạo với trục → A, B nằm trên hai đường tròn đáy, AB tạo với trục",
    say`
      (?:(?:một )?(?:đoạn(?: thẳng)?|dây|thanh) )?${named("one", LABEL)}${named("other", LABEL)}
        ${END},? có hai (?:đầu(?: mút)?|mút) ${named("place", "(?:(?:nằm|ở) )?(?:trên|thuộc) hai [^.;,]{3,25}?")}
        (?:(?:,| và)+ (?=(?:tạo|hợp|dài|cách|song|vuông|không))|(?=[.;]|$))
    `,
    ({ one, other, place, text }) =>
      `${one}, ${other} ${place}${/[,à] $/u.test(text) ? `, ${one}${other} ` : ""}`,
  ),
  repair(
    "Một đoạn thẳng dài 100 cm và có hai đầu mút nằm trên hai đường tròn đáy → C, D nằm trên hai đường tròn đáy, CD = 100 cm",
    say`
      (?:một )?đoạn thẳng (?:có )?(?:chiều |độ )?dài (?:là |bằng )?${named("size", "\\d[\\d,.]*(?: ?[cdk]?m)?|\\d?[a-zR](?:√\\d)?")}
        (?: và|,)+ có hai (?:đầu(?: mút)?|mút) ${named("place", "(?:(?:nằm|ở) )?(?:trên|thuộc) hai [^.;,]{3,25}?")}
        (?=[.,;]|$)
    `,
    ({ size, place }) => `C, D ${place}, CD = ${size}`,
  ),
  repair(
    "kích thước 3x4x5, AB.√2 → kích thước 3 × 4 × 5, AB · √2",
    phrase`(?<=\d(?:~[cdk]?m)?)~[x*]~(?=\d)|(?<=[\p{L}\d')])~\.~(?=√)`,
    ({ text }) => (text.includes(".") ? " · " : " × "),
  ),
  repair(
    "ngay phía trên chốt A của mặt phẳng (α) → ngay phía trên chốt A (thuộc mặt phẳng (α))",
    say`(?<=[A-Z]) của (?:một )?mặt phẳng \(α\)`,
    " (thuộc mặt phẳng (α))",
  ),
  repair(
    "đoạn vuông góc chung là AB = 4, đường cao vẽ từ A là AH = 3, theo giao tuyến CD = 5 " +
      "→ đoạn vuông góc chung là AB, AB = 4, đường cao vẽ từ A là AH, AH = 3, theo giao tuyến CD, CD = 5",
    say`
      (?<=vuông góc chung (?:(?:của|giữa) [^.;=]{1,30} )?(?:là )?|(?:đường cao|trung tuyến|phân giác)${END}[^.;,=]{0,40} là |theo giao tuyến )
        ${run("line", 2)}(?= ?= ?[\da√])
    `,
    ({ line }) => `${line}, ${line}`,
  ),
  repair(
    "cọc SO ở chính giữa cao 2 m → O là tâm của đáy, SO = 2 m",
    say`
      (?:(?:cột|cọc|trụ|thanh|sào)(?: \p{Ll}+){0,2} )?(?<![\p{L}\d'])${named("top", LABEL)}${named("foot", LABEL)}
        ${END} (?:(?:được )?(?:dựng|đặt|đứng|nằm) )?(?:ở )?(?:chính )?giữa
        (?: (?:lều|nhà|đáy|nền|trại|hình (?:nón|chóp)))?,? (?:có chiều )?(?:cao|dài)(?: (?:là|bằng))?(?= \d)
    `,
    ({ top, foot }) => `${foot} là tâm của đáy, ${top}${foot} =`,
  ),
  ...ROUND_PARTS,
  ...ROOFED,
  ...IN_BOTH_BASES,
  RIGHT_CORNER,
  LETTERED_BASE,
  NAMED_EDGE,
  FLAT_BASE,
  CAPS,
  DISC_RIM,
  BOTH_HALVES,
  DEEPEST,
  CUTTING,
  SECTIONS,
  GREAT_CIRCLE,
  repair(
    "bán kính của mỗi quả cầu là 2 cm → mỗi quả cầu có bán kính 2 cm",
    say`
      ${named("size", `${words("bán kính|đường kính")}`)} (?:của )?
        ${named("balls", `${words("mỗi (?:(?:mặt|hình|quả) cầu|quả bóng|viên bi|quả|viên|hòn)")}`)}${END}
        (?: (?:đều )?(?:là|bằng|dài)${END})?
    `,
    ({ size, balls }) => `${balls} có ${size}`,
  ),
  repair(
    "tiếp điểm của bi với SA → tiếp điểm của mặt cầu với SA",
    phrase`(?<!viên |hòn |\p{L})bi(?!\p{L})`,
    "mặt cầu",
  ),
  repair(
    "đáy dưới của trụ nằm trên đáy nón → đáy dưới của hình trụ nằm trên đáy hình nón",
    say`
      (?<=^|(?:đáy|đỉnh|chóp|vành|mép|trục|sinh|quanh|tâm|cao|tích|của|trong|ngoài|trên|dưới|lớn|nhỏ) )
        (?=(?:nón|trụ)${END}(?! (?:chống|đỡ|cổng|điện|cầu|đèn|cờ)${END}))
      |(?:chiếc|cái) (?=nón${END})
    `,
    "hình ",
  ),
  repair("đỉnh trên S → đỉnh S", say`(?<=đỉnh )(?:trên|dưới) (?=${LABEL}${END})`),
  repair(
    "Ba cạnh của tam giác ABC cùng tiếp xúc với mặt cầu tâm O → mặt cầu tâm O tiếp xúc với các cạnh của tam giác ABC",
    say`
      (?:${named("owner", `${words("(?:tam|tứ) giác")} (?:${LABEL}){3,4}`)} có )?(?:ba|bốn|sáu|các|cả|tất cả các) ${said("what", "cạnh|mặt")}
        (?: (?:của )?${named("figure", "[^.;,]{5,40}?")})? (?:(?:cùng|đều) ){0,2}(?:chạm|tiếp xúc(?: với)?) ${named("ball", `mặt cầu(?: tâm ${LABEL})?(?: bán kính [^.;,]{1,10})?`)}
        (?=[.,;]|$)
    `,
    ({ owner, what, figure, ball, text }) =>
      owner || figure
        ? `${owner && `${owner}, `}${ball} tiếp xúc với các ${what} của ${owner || figure}`
        : text,
  ),
  repair(
    "khoảng cách từ S đến mỗi đỉnh là 2 cm → S cách mỗi đỉnh 2 cm",
    say`
      khoảng cách từ (?:điểm )?${named("from", LABEL)} đến ${named(
        "all",
        `
        (?:${words("mỗi|các|cả|tất cả các")}) (?:(?:ba|bốn) )?đỉnh${END}[^.;,\\d]{0,25}?`,
      )} (?:(?:đều|cùng) )?
        (?:là|bằng)(?: nhau và bằng)? (?=\d)
    `,
    ({ from, all: corners }) => `${from} cách ${corners} `,
  ),
  repair(
    "khoảng cách từ O đến AB = 1 → khoảng cách từ O đến AB bằng 1",
    say`(?<=khoảng cách (?:từ|giữa) [^.;,=]{3,40}) = (?=\d)`,
    " bằng ",
  ),
  repair(
    "Trong mặt phẳng chứa OI, thành hình nón cụt được cắt theo hai đoạn AB và CD → Thiết diện qua trục là tứ giác ADCB",
    say`
      ^trong mặt phẳng (?:chứa|(?:đi )?qua) (?:trục(?: ${LABEL}${LABEL})?|${LABEL}
        ${LABEL}),? (?:thành |vách )?hình (?:nón cụt|trụ) (?:được|bị) cắt theo hai (?:đoạn(?: thẳng)?|đường sinh) ${named("a", LABEL)}
        ${named("b", LABEL)} và ${named("c", LABEL)}${named("d", LABEL)}${END}
    `,
    ({ a, b, c, d }) => `Thiết diện qua trục là tứ giác ${a}${d}${c}${b}`,
  ),
  repair(
    "tam giác SAB (thiết diện qua trục) có chu vi 16 → thiết diện qua trục là tam giác SAB có chu vi 16",
    say`
      ${named("face", `(?:${words("tam giác|tứ giác|hình (?:thang cân|thang|vuông|chữ nhật)")}) (?:${LABEL}){3,4}`)} \(
        (?:là )?${named("cut", "(?:thiết diện|mặt cắt) (?:qua|chứa) trục")}[^()]{0,20}\)
    `,
    ({ face, cut }) => `${cut} là ${face}`,
  ),
  repair(
    "Hình nón sinh ra khi tam giác ABC quay quanh AC có đường kính đáy BD → quay tam giác ABC quanh AC được hình nón có đường kính đáy BD",
    say`
      ${named("body", words("(?:hình|khối) (?:nón|trụ)(?: cụt)?"))} (?:được )?
        (?:(?:sinh|tạo) (?:ra|thành|nên)|thu được|có được) (?:khi|do|bởi|bằng cách) (?:cho )?(?:quay )?
        ${named("face", `[\\p{Ll} ]{5,30}(?:${LABEL}){3,4}`)} (?:quay )?(?:(?:một|1) vòng )?(?:xung )?quanh ${named("axis", `[\\p{Ll} ]{0,20}${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ body, face, axis }) => `quay ${face} quanh ${axis} được ${body.toLowerCase()}`,
  ),
  repair(
    "Cắt hình trụ theo trục được hình vuông → hình trụ có thiết diện qua trục là hình vuông",
    say`
      ^(?:ta |người ta |nếu |khi )?(?:cắt|bổ|xẻ|cưa|chẻ)(?: (?:đôi|dọc))? (?:một )?
        ${named("body", "(?:(?:hình|khối) (?:nón|trụ)(?: cụt)?)?")}[^.;,A-Z]{0,45}? (?:dọc )?(?:theo|qua|chứa) ${named("axis", `(?:trục(?: ${LABEL}${LABEL}${END})?)`)},? (?:
          (?:thì )?(?:ta )?(?:(?:thu )?được|thấy)(?: (?:thiết diện|mặt cắt|lát cắt))?(?: là)?
          |(?:thiết diện|mặt cắt|lát cắt) là
        )${END}
    `,
    ({ body, axis }) =>
      `${body && `${body} có `}${/[A-Z]/.test(axis) ? `${axis}, ` : ""}thiết diện qua trục là`,
  ),
  repair(
    "Một mặt phẳng qua trục cắt hình trụ theo thiết diện là hình vuông ABCD → thiết diện qua trục của hình trụ là hình vuông ABCD",
    say`
      (?:một )?mặt phẳng (?:(?:đi )?qua|chứa) ${named("axis", `trục(?: ${LABEL}${LABEL}${END})?`)}
        (?: cắt) ${named("body", "(?:hình|khối) trụ")}(?: (?:đó|này|đã cho))? theo (?:(?:một|thiết diện|mặt cắt|là) ){0,3}
        (?=hình (?:vuông|chữ nhật) ${run("corners", 4)})
    `,
    ({ axis, body }) => `thiết diện qua ${axis} của ${body} là `,
  ),
  repair(
    "SO bằng bán kính đáy, đều bằng 4 cm → SO bằng bán kính đáy, bán kính đáy bằng 4 cm",
    say`
      (?<=(?:bằng|=) ${named("size", `(?:${words("bán kính đáy|đường kính đáy|chiều cao|đường sinh")})|${LABEL}${LABEL}`)}),? (?:và )?
        (?:(?:cùng|đều) )?(?:bằng |dài |là )?(?=\d[\d.,√]* ?(?:cm|dm|m|mm)${END})
    `,
    ({ size }) => `, ${size} bằng `,
  ),
  repair(
    "hai đường sinh SA và SB có hai chân A, B cách nhau → hai đường sinh SA và SB, A, B cách nhau",
    say`
      (?<!(?:dây|đoạn(?: thẳng)?)(?: [^.;A-Z]{1,30})?),? có (?:hai |các )?(?:chân|đầu|mút)(?: là)?
        (?= ${LABEL}(?:,| và) ${LABEL}${END})
      |(?<=đường sinh(?: [^.;]{5,60})?) (?:và|với)(?= ${LABEL}${LABEL} là đường kính)
    `,
    ({ text }) => (text.includes("có") ? "," : "."),
  ),
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song với nhau, AB = 8 cm và CD = 6 cm",
    say`
      (?<=${CHORDS}) ${said("how", "song song|vuông góc|bằng nhau")}(?: với nhau)?
        ${said("same", "(?:,? (?:và )?cùng chiều)?")}(?:, | (?:là )?)
        ${named("lines", `${SIZED_LINE}(?:(?:,| và) ${SIZED_LINE}){1,2}`)}
        (?=
          [.;]
          |,(?! ${LABEL}${LABEL}${END})
          |$
          | của
          | sao cho
          | không
          | nằm
          | cách
        )
    `,
    ({ how, same, lines }) => {
      const names = lines.replace(/\s*=[^,=]+?(?=,|\svà\s|$)/gu, "");
      const sizes = names === lines ? "" : `, ${lines}`;
      if (same) return ` ${names.replace(/,| và/u, " cùng hướng với")}${sizes}`;
      return ` ${names} ${how === "bằng nhau" ? how : `${how} với nhau`}${sizes}`;
    },
  ),
  repair(
    "điểm B của đường sinh SA → điểm B thuộc đường sinh SA",
    say`
      (?<=(?<!(?:trung|giao|tiếp) )điểm [A-Z]['\d]?) của
        (?= (?:đường sinh|đoạn(?: thẳng)?|cạnh|dây|đường kính|đường cao) ${LABEL}${LABEL}${END})
    `,
    " thuộc",
  ),
  repair(
    "Nếu cắt hình nón bằng mặt phẳng (P) thì phần còn lại chiếm bao nhiêu? → Nếu cắt hình nón bằng mặt phẳng (P)",
    say`,? thì${END}[^.;=]{2,90} (?:bao nhiêu|mấy|gì|nào)${END}[^.;]*$`,
  ),
  repair(
    "hình tròn tâm K, trên đường tròn viền của mặt cắt → đường tròn tâm K, trên đường tròn đó",
    say`
      hình tròn${END}
      |(?<=đường tròn )${said("edge", "(?:viền|biên|bao)")}(?!(?: quanh)? (?:của )?(?:mặt )?đáy)(?: (?:ngoài|quanh))?
        (?: (?:của )?(?:mặt cắt|thiết diện|đường tròn))?(?: (?:này|đó|ấy))?${END}
    `,
    ({ edge }) => (edge ? "đó" : "đường tròn"),
  ),
  repair(
    "Cắt mặt cầu (S) bằng hai mặt phẳng song song, ta được hai đường tròn → hai mặt phẳng song song cắt mặt cầu (S) theo hai đường tròn",
    say`
      ^(?:khi |nếu )?(?:(?:người )?ta )?cắt (?:một )?
        ${named("ball", "(?:hình|khối|mặt|quả) cầu(?: \\([A-Z]\\d?\\))?")}
          ${named("told", "(?:,? [^;]{1,40}?)?")},? (?:bởi|bằng|theo) ${named("planes", "(?:(?:một|hai) )?mặt phẳng[^;]{0,80}?")}
        (?:
          ${named("along", CUT_ALONG)}(?=(?:(?:một|hai) )?(?:đường|hình) tròn)
          |(?=~$)
        )
    `,
    // What is told of the ball comes first: "cách tâm 3 cm" speaks of it.
    ({ ball, told, planes, along }) =>
      `${told && `${ball}${told}. `}${planes} cắt ${ball}${along && " theo "}`,
  ),
  repair(
    "hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy 9 cm → hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy dưới 9 cm",
    say`
      (?=(?:bán|đường) kính đáy (?:bằng |là )?\d)(?:(?<=đáy trên [^.;]{1,30})|(?=[^.;]{12,45} đáy trên${END}))
        ${named("size", "\\p{L}+ kính")} đáy
    `,
    ({ size }) => `${size} đáy dưới`,
  ),
  repair(
    "hai dây AB và CD song song với nhau, nằm trên hai đường tròn đáy → hai dây AB và CD nằm trên hai đường tròn đáy và song song với nhau",
    say`
      (?<=dây ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) song song(?: với nhau)?(?:,? (?:và )?)
        ${named("place", "(?:lần lượt )?(?:nằm trên|thuộc) [^.;,]{3,40}?")}(?=~(?:[.;,]|$))
    `,
    ({ place }) => ` ${place} và song song với nhau`,
  ),
  repair(
    "điểm M di động sao cho MA ⊥ MB, tập hợp các điểm M nhìn đoạn AB dưới một góc vuông → điểm M di động sao cho góc AMB = 90°, tập hợp các điểm M sao cho góc AMB = 90°",
    say`
      (?<=${MOVES}(?:điểm )?${named("M", LABEL)}${END}[^.;,]{0,40}?) (?:
          ${words("(?:sao cho|mà|thỏa mãn|luôn)")} (?:
              ${"\\k<M>"}${named("A", LABEL)} (?:⊥|vuông góc(?: với)?) ${"\\k<M>"}${named("B", LABEL)}
              |tam giác ${run("corners", 3)} vuông (?:tại|ở) ${"\\k<M>"}
            )
          |(?:luôn )?nhìn (?:đoạn (?:thẳng )?)?${named("A", LABEL)}${named("B", LABEL)} dưới (?:một )?góc (?:vuông|90°)
        )${END}
    `,
    ({ M, A, B, corners }) => {
      const [a, b] = corners ? namesIn(corners).filter((name) => name !== M) : [A, B];
      return ` sao cho góc ${a}${M}${b} = 90°`;
    },
  ),
  repair(
    "mặt phẳng (P) không chứa ba điểm A, B, C → mặt phẳng (P), A, B, C không thuộc (P)",
    say`
      (?<=mặt phẳng )${named("plane", "\\([A-Zα-ω]\\)")} không (?:chứa|đi qua) (?:(?:ba|các|hai) )?(?:điểm |đỉnh )+
        ${named("names", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ plane, names }) => `${plane}, ${names} không thuộc ${plane}`,
  ),
  repair(
    "Một thiết diện đi qua đỉnh của hình nón có khoảng cách từ tâm đáy đến mặt phẳng chứa thiết diện là 12 cm → Cắt hình nón bởi một mặt phẳng đi qua đỉnh và cách tâm đáy 12 cm",
    say`
      ^(?:[a-h]\) )?(?:một )?(?:thiết diện|mặt cắt) ${named("how", `(?:${words("(?:đi )?qua đỉnh|song song với trục")})`)}
        (?: (?:của )?${named("cone", `(?:${words("(?:hình|khối) (?:nón|trụ)")})`)})?,? (?:có |biết |và )?khoảng cách từ ${named("what", words(`tâm ${LABEL} của đáy|(?:tâm (?:của )?)?đáy|trục`))}
        (?: (?:của )?(?:hình|khối) (?:nón|trụ))? (?:đến|tới) (?:mặt phẳng (?:chứa )?)?
        (?:thiết diện|mặt cắt)(?: (?:này|đó))? (?:là|bằng) 
    `,
    ({ how, cone, what }) =>
      `Cắt ${cone || (/đỉnh/iu.test(how) ? "hình nón" : "hình trụ")} bởi một mặt phẳng ${how} và cách ${/^đáy/iu.test(what) ? "tâm " : ""}${what} `,
  ),
  repair(
    "Cắt hình nón bởi một mặt phẳng qua trục → Thiết diện qua trục của hình nón là tam giác",
    say`
      ^(?:cắt ${named("cone", "(?:hình|khối) nón[^.;,]{0,20}?")} (?:bởi|bằng|theo) )?(?:một )?mặt phẳng (?:đi )?qua trục
        (?:(?<=^[^c][^]*) cắt ${named("other", "(?:hình|khối) nón")})?(?=~$)
    `,
    ({ cone, other }) => `Thiết diện qua trục của ${cone || other} là tam giác`,
  ),
  repair(
    "Mặt nước cắt mặt đáy này theo dây AB, MN là dây mà mặt nước tạo ra trên đáy ấy → vẽ dây AB của đường tròn đáy, MN là dây của đường tròn đáy",
    say`
      (?:mặt|mực) nước (?:cắt|gặp) (?:mặt )?đáy(?: (?:này|đó|ấy))? theo (?:một )?(?:dây|đoạn)(?: (?:cung|thẳng))? ${run("chord", 2)}
      |(?<=là (?:một )?dây(?: cung)?) mà (?:mặt|mực) nước (?:tạo(?: ra)?|cắt|để lại) (?:trên |ở )?(?:mặt )?đáy
        (?: (?:này|đó|ấy))?
    `,
    ({ chord }) => (chord ? `vẽ dây ${chord} của đường tròn đáy` : " của đường tròn đáy"),
  ),
  repair(
    "mặt nước có tâm I và chạm thành phễu SA tại M → mặt nước có tâm I và cắt thành phễu SA tại M",
    say`
      (?<=(?:mặt|mực) nước(?: [^.;]{0,60})?) (?:(?:vừa )?chạm(?: vào)?|tiếp xúc với) (?=(?:(?:thành|vách|đường sinh|cạnh|đoạn)(?: \p{Ll}+)? )?${LABEL}${LABEL}${END})
    `,
    " cắt ",
  ),
  repair(
    "bán kính đáy trên O'A = 3, bán kính đáy nhỏ EM = 8 → bán kính đáy O'A = 3, bán kính EM = 8",
    say`(?<=bán kính đáy) (?:trên|dưới)(?= ${LABEL}${LABEL}${END})|(?<=bán kính) đáy (?:lớn|nhỏ)(?= ${LABEL}${LABEL}${END})`,
  ),
  repair(
    "mặt phẳng song song với đáy, ta được thiết diện có diện tích π " +
      "→ mặt phẳng song song với đáy, ta được thiết diện là hình tròn có diện tích π",
    say`
      (?<=(?:song song với (?:mặt )?đáy|vuông góc với trục)${END}[^.;]{0,60} (?:thiết diện|mặt cắt)(?: thu được)?)
        (?= có (?:diện tích|chu vi|bán kính)${END})
    `,
    " là hình tròn",
  ),
  repair(
    "có đỉnh trùng với đỉnh của hình chóp → có đỉnh là đỉnh của hình chóp",
    say`(?<=đỉnh) trùng với(?= đỉnh${END})`,
    " là",
  ),
  repair(
    "Hình trụ nội tiếp hình nón có chiều cao bằng nửa chiều cao hình nón → Hình trụ nội tiếp hình nón, Hình trụ có chiều cao bằng nửa chiều cao hình nón",
    say`
      (?<=(?:^|[.;,] )(?:(?:cho|xét|gọi) )?(?:một )?${said("inner", "(?:hình|khối) (?:trụ|nón)")} nội tiếp (?:trong )?
        ${said("outer", "(?:hình|khối) (?:trụ|nón)")}(?: (?:này|đó|ấy|đã cho))?) có(?= [^.;]{4,60} (?:của )?${"\\k<outer>"}${END})
    `,
    ({ inner }) => `, ${inner} có`,
  ),
  repair(
    "Trên m lấy AB = 8 → Trên m lấy hai điểm A, B sao cho AB = 8",
    say`
      (?<=trên (?:(?:đường thẳng|giao tuyến|cạnh) )?[a-zΔ]['\d]?${END} lấy )(?:đoạn (?:thẳng )?)?
        ${named("from", LABEL)}${named("to", LABEL)}${END}(?=~(?:=|bằng|dài)~)
    `,
    ({ from, to }) => `hai điểm ${from}, ${to} sao cho ${from}${to}`,
  ),
  repair(
    "hai khối nón cao 5 sao cho hai đáy trùng nhau → hai khối nón cao 5 và có chung đáy",
    say`
      (?<=hai (?:hình|khối) (?:nón|trụ)${END}[^.;]{0,90}?),? (?:(?:và|có|sao cho|để) ){0,2}(?:hai )?(?:mặt )?đáy
        (?: của (?:chúng|hai (?:hình|khối)(?: (?:nón|trụ))?))? (?:trùng|khít|áp sát|dính)(?: (?:vào|với|khít))? nhau${END}
    `,
    " và có chung đáy",
  ),
  repair(
    "hình nón nhỏ nội tiếp hình nón lớn → hình nón nhỏ nằm trong hình nón lớn",
    say`(?<=(?:hình|khối) ${named("kind", "nón|trụ")}(?: (?:nhỏ|bé|này|thứ \p{Ll}+))?) nội tiếp(?: trong)?(?= (?:hình|khối) ${"\\k<kind>"}${END})`,
    " nằm trong",
  ),
  repair(
    "mặt xung quanh đi qua bốn điểm A, B, C, D → A, B, C, D nằm trên mặt xung quanh",
    say`
      ${said("side", `mặt (?:xung quanh|nón)(?: của (?:(?:hình|khối) nón|nó))?`)} (?:đi qua|chứa) (?:(?:các|hai|ba|bốn) )?(?:(?:điểm|đỉnh) )?
        ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ side, names }) => `${names} nằm trên ${side.toLowerCase()}`,
  ),
  repair(
    "có diện tích thiết diện qua trục bằng 48 → có thiết diện qua trục có diện tích bằng 48",
    say`
      ${said("size", "diện tích|chu vi|(?:độ dài )?đường chéo")} (?:của )?
        ${said("section", "(?:thiết diện|mặt cắt)(?: [^.;,=\\d]{1,40}?)?")} (?:bằng|là|=)(?= [\d√])
    `,
    ({ size, section }) => `${section} có ${size.toLowerCase()} bằng`,
  ),
  repair(
    "Tâm của chúng là P, Q, R → P, Q, R là tâm của chúng",
    say`
      ^(?:gọi )?${said("what", "tâm(?: của)? chúng")} (?:(?:lần lượt|theo thứ tự) )?là ${named("names", NAMES)}
    `,
    ({ what, names }) => `${names} là ${what.toLowerCase()}`,
  ),
  repair(
    "theo đường tròn (H, 3) và (K, 4) → theo đường tròn tâm H bán kính 3 và tâm K bán kính 4",
    say`
      (?<=theo (?:(?:một|hai|các) )?(?:đường|hình) tròn [^.;]{0,40})\(${named("centre", LABEL)}[,;] ?
        ${named("radius", "[^(),;]{1,12}")}\)
    `,
    ({ centre, radius }) => `tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "lần lượt theo đường tròn tâm H bán kính 3 và đường tròn tâm K, " +
      "theo đường tròn tâm H và đường tròn tâm K " +
      "→ theo hai đường tròn tâm H bán kính 3 và tâm K, theo hai đường tròn tâm H và K",
    say`
      (?:lần lượt )?theo (?:(?:các|hai) )?(?:giao tuyến là )?(?:đường|hình) tròn ${named("one", `(?:tâm |\\()${LABEL}(?![\\d'])[^.;]{0,30}?`)},? và (?:theo )?
        (?:đường|hình) tròn (?=tâm|\()${named("next", `(?:tâm ${LABEL}(?=[.,;]|$))?`)}
    `,
    ({ one, next }) =>
      `theo hai đường tròn ${one} và ${/^tâm [A-Z]['\d]?$/u.test(one) ? next.replace("tâm ", "") : next}`,
  ),
  repair(
    "Cắt hình trụ bởi mặt phẳng vuông góc với trục theo đường tròn (C) → mặt phẳng vuông góc với trục cắt hình trụ theo đường tròn (C)",
    say`
      ^cắt ${named("body", `${words("(?:hình|khối|mặt) (?:nón|trụ|cầu)")}(?: \\([A-Z]\\))?`)} (?:bởi|bằng) ${named("plane", "(?:một )?mặt phẳng [^.;]{3,50}?")}
        (?= theo (?:(?:một|giao tuyến|là) ){0,3}(?:(?:đường|hình) tròn|thiết diện|(?:hai |các )?đường sinh)${END})
    `,
    ({ body, plane }) => `${plane} cắt ${body}`,
  ),
  repair(
    "Cắt hình trụ bởi một mặt phẳng → hình trụ, một mặt phẳng",
    say`
      ^(?:khi |nếu )?(?:qua ${named("from", "[^.;,]{1,40}?")},? )?(?:(?:người )?ta )?cắt ${named(
        "body",
        `
        (?:một )?(?:hình|khối|mặt) (?:nón|trụ|cầu)(?:,? [^.;]{1,40}?)?`,
      )},? (?:bởi|bằng|theo) ${named("plane", "(?:(?:một|hai) )?(?:mặt phẳng|thiết diện(?= [A-Z]))")}
    `,
    ({ from, body, plane }) => `${body}, ${plane}${from && ` đi qua ${from},`}`,
  ),
  repair(
    "mặt cầu (tâm I) đi qua → mặt cầu tâm I đi qua",
    say` ?\((?:có )?tâm (?:là )?${named("centre", LABEL)}${named("size", "(?:, [^(),;A-Z]{5,18}\\d(?: ?[cd]?m)?)?")}\)`,
    // "Mặt cầu nội tiếp tứ diện (tâm I) tiếp xúc với (BCD)": the ball's
    ({ centre, size, at }, whole) =>
      /cầu (?:ngoại|nội) tiếp [^.;,]+$/u.test(whole.slice(0, at))
        ? `, có tâm ${centre},`
        : ` tâm ${centre}${size.replace(",", "")}`,
  ),
  repair(
    "Cho khối cầu nội tiếp trong hình lập phương → Cho khối cầu nội tiếp hình lập phương",
    say`(?<=cầu(?: [^.;,]{1,20})? (?:ngoại|nội) tiếp )(?:(?:(?:ở |bên )?trong )?một |(?:ở |bên )?trong )(?=(?:hình|khối) (?:lập phương|hộp|chóp|lăng trụ|bát diện|đa diện)|tứ diện)`,
  ),
  repair(
    "Hình chóp này nội tiếp mặt cầu tâm I → mặt cầu tâm I ngoại tiếp Hình chóp",
    say`
      (?<=^(?:(?:cho|xét) )?(?:một )?)${said("solid", "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)|tứ diện")}(?: (?:này|đó|ấy|trên|đã cho)|${named("corners", `(?: (?:${LABEL}){4}\\.(?:${LABEL}){4}(?= ngoại))?`)}) ${said("side", "ngoại|nội")} tiếp (?:trong )?
        (?:một )?${said("ball", "(?:mặt|hình|khối) cầu")}${named("rest", "(?: \\([^()]{1,9}\\))?[^.;,]{0,25}")}(?=[.;,]|$)
    `,
    ({ solid, corners, side, ball, rest }) =>
      `${ball}${rest} ${/^ng/i.test(side) ? "nội" : "ngoại"} tiếp ${solid}${corners}`,
  ),
  repair(
    "lăng trụ đứng có độ dài các cạnh đáy lần lượt bằng 3 cm, 4 cm, 5 cm → lăng trụ đứng có đáy là tam giác có ba cạnh 3 cm, 4 cm, 5 cm",
    say`
      (?:có )?(?:độ dài )?(?:các|ba) cạnh (?:của )?(?:mặt )?đáy (?:(?:có độ dài|dài|lần lượt|là|bằng) ){0,3}
        (?=(?:\d(?:\d|√|a|,(?=\d))*(?: ?[cdk]?m)?(?:; |, | và )){2}\d)
    `,
    "có đáy là tam giác có ba cạnh ",
  ),
  repair(
    "Trên giao tuyến d lấy A → Trên đường thẳng d lấy A",
    say`(?<=(?:trên|thuộc|với|qua|đến|cắt) )giao tuyến (?=[a-zΔ]${END})`,
    "đường thẳng ",
  ),
  repair(
    "Trong mặt cầu tâm O có một hình hộp ABCD.EFGH nội tiếp → hình hộp ABCD.EFGH nội tiếp mặt cầu tâm O",
    say`
      ^trong (?:một )?${named("ball", "(?:mặt|hình|khối) cầu[^.;,]{0,12}?")},? (?:ta )?(?:có|vẽ) (?:một )?
        ${named("solid", "(?:hình|khối|tứ) (?:[^.;,]|\\.(?=[A-Z])){3,50}?")} nội tiếp(?= ?(?:[.,;]|$))
    `,
    ({ ball, solid }) => `${solid} nội tiếp ${ball}`,
  ),
  repair(
    "Hai đường sinh của hình nón vuông góc với nhau, đó là SA và SB → Hai đường sinh SA và SB của hình nón vuông góc với nhau",
    say`
      ${named("what", `${words("(?:hai|ba|các) (?:đường sinh|dây|đường kính|bán kính|cạnh|tiếp tuyến)")}`)}
        ${named("rest", "[^.;,A-Z\\d]{3,60}")}, (?:đó|chúng) là ${named("lines", listOf(`${LABEL}${LABEL}${END}`))}
    `,
    ({ what, rest, lines }) => `${what} ${lines}${rest}`,
  ),
  repair(
    "Đáy là hình tròn, gọi tâm là O, có một dây là AB, đường kính CD đáy dưới → Đáy là hình tròn tâm O, có một dây AB, đường kính CD của đáy dưới",
    say`
      (?<=tròn),? (?:gọi |có )?tâm (?:của nó )?là(?= ${LABEL}${END})
      |(?<=(?:(?:một|có) (?:dây|đường kính|đường sinh)|, (?:đường|chiều) cao)) là(?= ${LABEL}${LABEL}${END})
      |(?<=đường kính ${LABEL}${LABEL})(?= đáy${END})
    `,
    ({ text }) => (text.includes("tâm") ? " tâm" : text ? "" : " của"),
  ),
  repair(
    "ống hút dài 13 cm đặt trong hình trụ, một đầu chạm đáy tại A, đầu kia tựa vào miệng tại B → hình trụ, A thuộc đường tròn đáy, B thuộc đường tròn đáy trên, AB = 13 cm",
    say`
      (?:một )?(?:(?:chiếc|cái|cây) )?(?:ống hút|que|đũa|thanh|gậy|thước|bút)(?: (?!dài|đặt|có)\p{Ll}+){0,2}
        (?: dài ${named("size", "\\d+(?:,\\d+)?(?: [cd]?m)?")})?
        (?: (?:được )?(?:đặt|để|cắm|gác|dựng|nằm) [^.;,A-Z\d]{0,30}?${named("body", "(?:hình trụ)?")})?,? (?:có )?
        (?:một đầu|đầu dưới) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)(?: vào)? ${named("low", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?
        ${named("A", LABEL)}(?:,| và|, còn) (?:đầu kia|đầu còn lại|đầu trên) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)
        (?: vào| lên)? ${named("high", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?${named("B", LABEL)}${END}
    `,
    ({ size, body, low, high, A, B }) =>
      `${body && "hình trụ, "}${A} thuộc đường tròn ${low.replace(/^(?:đường tròn|mép|vành) | (?:cốc|ly|lon|bình|hộp|hình trụ)$/gu, "")}, ${B} thuộc đường tròn ${high === "đáy trên" ? high : "đáy trên"}${size && `, ${A}${B} = ${size}`}`,
  ),
  repair(
    "Mặt nước trong hình trụ là hình chữ nhật ABCD → thiết diện song song với trục là hình chữ nhật ABCD",
    say`
      (?:mặt|mực) (?:thoáng (?:của )?)?(?:nước|dầu|xăng|sữa)(?: (?:trong|ở) [^.;,A-Z]{2,14}?)? (?:là|có dạng) (?:một )?
        (?=hình (?:chữ nhật|vuông)${END})
    `,
    "thiết diện song song với trục là ",
  ),
  repair(
    "(A'BD) chia đường chéo AC' thành hai đoạn → (A'BD) cắt đường chéo AC'",
    say`
      (?<=(?:\([A-Zα-ω][A-Z\d']{0,7}\)|phẳng (?:này|đó|ấy)) )chia ${named(
        "line",
        `
        (?:${words("đường chéo|đoạn(?: thẳng)?|cạnh")}~)?${LABEL}${LABEL}${END}(?:[^.;,]|\\.(?=[A-Z])){0,40}?`,
      )} thành (?:hai|2) (?:phần|đoạn)
        (?: (?:có|theo|với)(?: \p{Ll}+){1,5})?(?! bằng)
    `,
    ({ line }) => `cắt ${line}`,
  ),
  ...IDLE,
  repair(
    "đường tròn (O, 3 cm) → đường tròn (O) bán kính 3 cm",
    phrase`
      (?<=(?:tròn|đáy|cầu|là|và|,|∈|thuộc|trên)~)(?<!\(${LABEL}, [a-z]\) và )S?\(~${named("name", LABEL)}~[,;]~${named("radius", "[^(),;]{1,12}")}\)
        ${named("more", "(?: (?=đường kính ))?")}
    `,
    ({ name, radius, more }) => `(${name}) bán kính ${radius}${more && ", "}`,
  ),
  repair(
    "thiết diện của hình lập phương ABCD.EFGH khi cắt bởi mặt phẳng (P) → hình lập phương ABCD.EFGH. mặt phẳng (P)",
    say`
      ^${said("through", "(?:qua [^.;,]{1,40}, )?")}(?:từ [^;,]{3,40}, |nếu |khi |ta )?
        (?:(?:người|bác|chú|anh|ông|thợ) [^.;,]{1,20} )?(?:(?:cắt|cưa)(?: bỏ một góc(?: của)?)?|thiết diện của) ?
        ${named("solid", "(?:[^.;,]|\\.(?=[A-Z])){3,90}?")} (?:(?:khi |được |bị )*cắt )?(?:bởi|bằng|theo) (?=(?:một )?mặt phẳng)
    `,
    ({ through, solid, text }) =>
      /(?:hình|khối) (?:nón|trụ)/i.test(solid)
        ? text
        : `${/[A-Z]{3}/.test(solid) ? `${solid}. ` : ""}${through && `${through.replace(",", "")}vẽ `}`,
  ),
  repair(
    "hình nón có đáy ngoại tiếp tam giác BCD của tứ diện đều ABCD cạnh a → tứ diện đều ABCD cạnh a. hình nón có đáy ngoại tiếp tam giác BCD",
    say`
      ^(?:cho )?${named("round", "(?:một )?(?:hình|khối|mặt) (?:nón|trụ|cầu) [^.;]{5,70}? (?:tam giác|mặt|đáy) (?:[A-Z]'?){3,4}")} của
        ${named("solid", " (?:tứ diện|(?:hình|khối) \\p{Ll}+)[^.;,A-Z]{0,20} [A-Z.'\\d]{4,14}(?: cạnh (?:bằng )?[\\da-z√]{1,6})?")}${END}
    `,
    ({ round, solid }) => `${solid.trim()}. ${round}`,
  ),
  repair(
    "hai tam giác cân ABC và DBC là hai mặt của tứ diện ABCD, chúng nằm → tứ diện ABCD. hai tam giác cân ABC và DBC nằm",
    say`
      ^${named("faces", "[^.;]{8,90}?")}(?: và|,)? là (?:hai|ba|các) mặt (?:bên )?của ${named("solid", "(?:tứ diện|(?:hình|khối) \\p{Ll}+) [A-Z.'\\d]{4,14}")}
        (?:, chúng)?
    `,
    ({ faces, solid }) => `${solid}. ${faces}`,
  ),
  repair(
    "đáy là hình vuông, SC tạo với nó → đáy là hình vuông, SC tạo với đáy",
    say`(?<=đáy (?:là|[A-Z]{3,4}) [^.;]{3,60} (?:với|trên|lên|xuống) )nó${END}`,
    "đáy",
  ),
  repair(
    "mặt hình trụ phía trên, hai mặt hình trụ là → đáy trên, hai đáy là",
    say`
      mặt (?:(?:của )?(?:hình|khối) trụ(?: (?:phía|bên|ở))*|phía|bên)(?= (?:trên|dưới)${END})
      |(?<=hai |mép |vành )mặt (?:của )?(?:hình|khối) trụ(?= (?:là|có|tâm)${END})
    `,
    "đáy",
  ),
  repair(
    "SH vuông góc với đáy có chân H là trung điểm → SH vuông góc với đáy, H là trung điểm",
    say` có chân (?=${LABEL}${END})`,
    ", ",
  ),
  repair(
    "ba nửa đường thẳng Ox, Oy, tia sóng phát từ M → ba tia Ox, Oy, tia vẽ từ M",
    say`nửa đường thẳng|tia (?:sóng|sáng)(?: (?:phát|chiếu|đi|truyền|ra)){1,2}${said("from", " từ")}(?= ${LABEL})`,
    ({ from }) => (from ? "tia vẽ từ" : "tia"),
  ),
  repair(
    "Trong tam giác ABC vẽ đường cao BE → vẽ đường cao BE của tam giác ABC",
    say`
      trong (?:tam giác|mặt phẳng) \(?${run("corners", 3)}\)?,? (?:ta )?
        ${named("line", `(?:${words("vẽ|chân")}) ${words("đường (?:cao|trung tuyến|phân giác)")} (?:${LABEL}${LABEL}|(?:xuất phát |vẽ )?từ (?:đỉnh )?${LABEL})`)}
        ${END}
    `,
    ({ corners, line }) => `${line} của tam giác ${corners}`,
  ),
  repair(
    "HE, HF lần lượt vuông góc với AB, BC; vẽ HI, HK vuông góc với các cạnh AB, BC → HE vuông góc với AB, HF vuông góc với BC; vẽ HI vuông góc với AB, HK vuông góc với BC",
    say`
      ${named("lines", SIDES)} (?:(?:lần lượt|theo thứ tự) |(?<=vẽ ${"\\k<lines>"} ))(?:vuông góc với|⊥) (?:(?:các|hai) (?:cạnh|đường thẳng) )?${named("onto", SIDES)}
        ${named("feet", `(?: (?:lần lượt |theo thứ tự )?(?:tại|ở) ${NAMES}| ?\\(${NAMES} là (?:các )?chân (?:các )?đường vuông góc\\))?`)}
        ${named("next", "(?:,? (?:(?:và|rồi|sau đó) ){0,2}(?=cắt ))?")}
    `,
    ({ lines, onto, feet, next, text }) => {
      const [drawn = [], sides = []] = [lines, onto].map((list) => list.split(/\s*(?:,|và)\s*/u));
      const at = namesIn(feet);
      const isOwn = at.every((foot, i) => drawn[i]?.includes(foot));
      return drawn.length === sides.length && isOwn
        ? `${drawn.map((line, i) => `${line} vuông góc với ${sides[i]}`).join(", ")}${next && `. ${lines} `}`
        : text;
    },
  ),
  repair(
    "CA = 10, tâm O của mặt cầu cách (P) 3 cm → CA = 10. tâm O của mặt cầu cách (P) 3 cm",
    say`(?<=\d|\)),(?: và| còn)? (?=tâm ${LABEL} của (?:mặt|hình|khối) cầu (?:cách|nằm|thuộc)${END})`,
    ". ",
  ),
  repair(
    "Cho mặt cầu tâm O. Gọi (P) là mặt phẳng qua A sao cho → Cho mặt cầu tâm O. mặt phẳng (P) qua A sao cho",
    say`(?<=(?:mặt|hình|khối) cầu .{0,300}?)(?:gọi )?${named("name", "\\([A-Zα-ω]\\)")} là (?:một )?mặt phẳng (?=(?:đi )?qua ${LABEL}${END})`,
    ({ name }) => `mặt phẳng ${name} `,
  ),
  repair(
    "khối trụ có hai đáy ngoại tiếp hai đáy của hình lập phương → khối trụ ngoại tiếp hình lập phương",
    say`(?<=(?:hình|khối) trụ )có (?:hai )?(?:đường tròn )?đáy (?:lần lượt )?(?=ngoại tiếp${END})${said("fits", "ngoại tiếp")} (?:hai )?(?:mặt )?đáy (?:của )?`,
    ({ fits }) => `${fits} `,
  ),
  repair(
    "Hai mặt cầu bán kính R, tâm của mặt cầu này nằm trên mặt cầu kia → Hai mặt cầu (S) và (T) bán kính R, tâm của (S) nằm trên (T)",
    say`
      (?<=hai mặt cầu)(?! \()${named("told", "[^.;()]{0,40}?")}(?:,| sao cho| và|, và) (?:
          tâm (?:của )?mặt cầu này (?:nằm )?(?:trên|thuộc) mặt cầu kia
          |mỗi mặt cầu (?:đều )?(?:đi qua|chứa) tâm (?:của )?mặt cầu kia
        )${END}
    `,
    ({ told }) => ` (S) và (T)${told}, tâm của (S) nằm trên (T)`,
  ),
  repair(
    "Hai mặt cầu (S) và (T), tâm của mặt cầu này nằm trên mặt cầu kia → Hai mặt cầu (S) và (T), tâm của (S) nằm trên (T)",
    say`(?<=mặt cầu ${named("one", "\\([A-Z]\\d?\\)")}(?:,| và) ${named("other", "\\([A-Z]\\d?\\)")}[^.;]{0,60})tâm (?:của )?mặt cầu này (?:nằm |ở )?(?:trên|thuộc) mặt cầu kia`,
    ({ one, other }) => `tâm của ${one} nằm trên ${other}`,
  ),
  repair(
    "Hai mặt phẳng song song với nhau cách O về hai phía lần lượt a và 2a cắt mặt cầu theo hai đường tròn " +
      "→ Hai mặt phẳng (P), (Q) song song với nhau cắt mặt cầu theo hai đường tròn. Khoảng cách từ O đến (P) bằng a. Khoảng cách từ O đến (Q) bằng 2a. O nằm giữa (P) và (Q)",
    say`
      hai mặt phẳng (?:\(P\)(?: và|,) \(Q\) )?song song(?: với nhau)?,? (?:và )?(?:cùng )?
        (?:(?:nằm )?(?:khác phía|về hai phía) (?:đối với|của) ${LABEL},? )?(?:và )?cách (?:tâm )?
        ${named("centre", LABEL)}
        (?: (?:của mặt cầu )?về hai phía)?(?: (?:các|những) khoảng(?: cách)?| lần lượt)*(?: là| bằng)? ${named("one", "[^ .;,]{1,8}")} và ${named("other", "[^ .;,]{1,8}")}
          ,? (?:và )?cắt ${named("ball", "mặt cầu[^.;,]{0,20}")} theo hai (?:đường tròn|thiết diện)(?: [^.;,]{1,30})?
    `,
    ({ centre, one, other, ball, text }) =>
      `Hai mặt phẳng (P), (Q) song song với nhau cắt ${ball} theo hai đường tròn. Khoảng cách từ ${centre} đến (P) bằng ${one}. ` +
      `Khoảng cách từ ${centre} đến (Q) bằng ${other}${/phía/.test(text) ? `. ${centre} nằm giữa (P) và (Q)` : ""}`,
  ),
  repair(
    "Đoạn thẳng AB nằm về một phía của mặt phẳng (P) → Hai điểm A, B cùng phía với mặt phẳng (P)",
    say`(?:cho )?đoạn (?:thẳng )?${run("line", 2)} (?:nằm |ở )?(?:về )?(?:cùng (?:một )?|một )phía (?:của|đối với|so với|với) (?=mặt phẳng|\()`,
    ({ line }) => `Hai điểm ${namesIn(line).join(", ")} cùng phía với `,
  ),
  repair(
    "Gọi A, B lần lượt nằm trên hai đáy sao cho hai bán kính OA và O'B vuông góc với nhau " +
      "→ Gọi A thuộc đường tròn (O), B thuộc đường tròn (O') sao cho OA và O'B vuông góc với nhau",
    say`
      (?<=gọi |lấy |cho |^|[.;] )(?:hai điểm )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
        (?: là hai điểm)?(?: lần lượt)?(?: nằm)? (?:trên|thuộc) hai (?:mặt |đường tròn )?đáy(?: của hình trụ)?
        (?: sao cho| và|,) (?:hai )?(?:bán kính )?${named("low", LABEL)}${"\\k<one>"}${END}(?: và|,) ${named("top", LABEL)}${"\\k<other>"}${END}
    `,
    ({ one, other, low, top }) =>
      `${one} thuộc đường tròn (${low}), ${other} thuộc đường tròn (${top}) sao cho ${low}${one} và ${top}${other}`,
  ),
  repair(
    "(P) cắt đường tròn đáy theo dây cung có độ dài bằng 2√5 → (P) cắt đường tròn đáy tại A và B, AB = 2√5",
    say`
      (?<=cắt )(?:đường tròn |mặt )?đáy theo (?:một )?dây(?: cung)? (?:có )?(?:độ )?dài (?:bằng |là )?(?=[\d√a])${named("size", "[^ ;,]{1,9}?(?: [cd]?m)?")}(?=[.;,]|$| và)
    `,
    ({ size, text }, whole) => {
      const ends = [
        ["A", "B"],
        ["M", "N"],
        ["E", "F"],
      ].find((pair) => pair.every((end) => !whole.includes(end)));
      return ends ? `đường tròn đáy tại ${ends.join(" và ")}, ${ends.join("")} = ${size}` : text;
    },
  ),
  repair(
    "AB chắn trên đường tròn đáy một cung có số đo 60° → số đo cung AB bằng 60°",
    say`
      ${run("chord", 2)} chắn (?:trên (?:đường tròn )?(?:đáy )?)?(?:một )?cung (?:trên (?:đường tròn )?đáy )?(?:có )?(?:số đo )?(?:bằng |là )?
        (?=\d+ ?(?:°|độ))
    `,
    ({ chord }) => `số đo cung ${chord} bằng `,
  ),
  repair(
    "Từ S vẽ ba dây bằng nhau cắt mặt cầu tại A, B, C → A, B, C thuộc mặt cầu, SA = SB = SC, nối SA, SB, SC",
    say`
      (?:từ|qua) (?:điểm )?${named("from", LABEL)}${END}
        ${named("place", "(?: (?:nằm )?(?:trên|thuộc) (?:mặt cầu|\\([A-Z]\\)))?")},? (?:ta )?vẽ (?:hai|ba) (?:
            cát tuyến|dây(?: cung)?
          ) bằng nhau,? (?:(?:lần lượt )?cắt (?:lại )?mặt cầu (?:lần lượt )?tại )?
        ${named("ends", NAMES)}
    `,
    ({ from, place, ends }) => {
      const lines = namesIn(ends).map((end) => from + end);
      return `${place && `${from}${place}. `}${ends} thuộc mặt cầu, ${lines.join(" = ")}, nối ${lines.join(", ")}`;
    },
  ),
  repair(
    "AM ⊥ SB, trên SC lấy N → AM ⊥ SB. trên SC lấy N",
    say`
      (?:,| và|, và) ${named("place", "trên|trong|qua|từ")} (?=[^.;,]{1,25} (?:lấy|vẽ) |(?<=trong )(?:mặt phẳng )?\([^()]{1,3}\)[^.;,]{0,40} cho )
    `,
    ({ place }) => `. ${place} `,
  ),
  repair(
    "AE, CF lần lượt là đường cao vẽ từ A của tam giác ABD, C của tam giác CBD → AE là đường cao của tam giác ABD, CF là đường cao của tam giác CBD",
    say`
      ${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:(?:các|hai) )?
        ${said("what", "đường (?:cao|trung tuyến|phân giác)")}(?: vẽ từ (?:đỉnh )?${LABEL})? (?:của )?(?:(?:các|hai) )?
        (?:tam giác )?${run("first", 3)}(?:,| và)(?: (?:đỉnh )?${LABEL} của)? (?:tam giác )?${run("second", 3)}
    `,
    ({ one, other, what, first, second }) =>
      `${one} là ${what} của tam giác ${first}, ${other} là ${what} của tam giác ${second}`,
  ),
];

/** In a plane figure "(ABC)" is a circle. */
const FACES: readonly Repair[] = [
  repair(
    "mặt phẳng qua M song song với hai đáy → mặt phẳng qua M song song với đáy",
    say`(?<=song song với )(?:cả )?hai (?:mặt )?(?=đáy${END}(?! [A-Z(]))`,
    "",
  ),
  repair(
    "vuông góc với đáy lớn ABC là tam giác đều → vuông góc với mặt phẳng (ABC), tam giác ABC là tam giác đều",
    say`
      (?<=(?:với|trên|xuống|lên|tới|đến|cách) )(?:mặt )?đáy(?: (?:lớn|nhỏ|dưới|trên))? (?:\((?=[A-Z']+\)))?
        ${run("corners", 3, 4)}\)?${said("is", "(?: là)?")}${END}
    `,
    ({ corners, is }) =>
      `mặt phẳng (${corners})${is && `, ${namesIn(corners).length > 3 ? "tứ" : "tam"} giác ${corners}${is}`}`,
  ),
  repair(
    "SF là giao tuyến của (SAB) và (SCD), giao tuyến của (SAC) và (SBD) là SO → giao tuyến SF của (SAB) và (SCD), giao tuyến SO của (SAC) và (SBD)",
    say`
      (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)} (?:lần lượt )?là giao tuyến(?= (?:của|giữa) )
      |(?:giao tuyến |(?<=giao tuyến (?:của|giữa) [^.;]{5,60}(?:,|và) ))
        ${named("planes", "(?:của|giữa) [^.;,]{5,50}?")} là (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ edge, planes }) => `giao tuyến ${edge}${planes && ` ${planes}`}`,
  ),
  repair(
    "theo hai đường tròn: một đường tròn tâm E bán kính 8, một đường tròn tâm F bán kính 6 → theo hai đường tròn tâm E bán kính 8 và tâm F bán kính 6",
    say`
      (?<=hai (?:đường|hình) tròn)(?: ?:|,)? (?:một|đường tròn(?: thứ nhất)?)(?: (?:đường|hình) tròn)? (?:có )?tâm (?=${LABEL}${END})
        ${named("first", "[^.;:]{1,30}?")}(?:,|;| và|, và) (?:một|đường tròn(?: thứ hai)?)(?: (?:đường|hình) tròn)? (?:có )?tâm
    `,
    ({ first }) => ` tâm ${first} và tâm`,
  ),
  repair(
    "Trên đường sinh SA, tiếp điểm là T → Tiếp điểm trên đường sinh SA là T",
    say`
      trên (?:đường sinh|cạnh) ${named("line", `${LABEL}${LABEL}`)}${END}${named("aside", "(?: \\([^()]{3,50}\\))?")}
        (?:,|, thì| thì)? (?:(?:quả cầu|mặt cầu|quả bóng) có )?(?:tiếp điểm|điểm tiếp xúc|điểm chạm) là ${named("point", LABEL)}
        ${END}
    `,
    ({ line, aside, point }) =>
      `Tiếp điểm trên đường sinh ${line} là ${point}${aside && `, ${aside.trim().slice(1, -1)}`}`,
  ),
  repair(
    "mặt bên SAB → mặt phẳng (SAB)",
    say`
      (?<!tâm (?:${LABEL} )?(?:(?<!\p{L})(?!và |chạm |tiếp )\p{Ll}{1,9} ){0,4}|chéo (?:của )?)mặt
        (?: (?:bên|đáy|chéo|phẳng chéo|trước|sau|trên|dưới|nghiêng|đứng|dốc|mái|bàn|kính|cửa|cắt))? \(?
        ${named("corners", `(?:${LABEL}){3,4}`)}(?:\)|${END})
    `,
    ({ corners }) => `mặt phẳng (${corners})`,
  ),
  repair(
    "(ABM) cắt SD → mặt phẳng (ABM) cắt SD",
    say`(?<!phẳng |mp |diện |mặt |[\p{L}\d(]|phẳng \((?:${LABEL}){3,4}\)(?: và|,|, và) )(?=\((?:${LABEL}){3,4}\))`,
    "mặt phẳng ",
  ),
];

const SYMBOL = "(?:\\([A-Zα-φ]['\\d]?\\)|[a-zΔ]['\\d]?(?!\\p{L})|[A-Z][a-z](?!\\p{L}))";
/** "(C) tâm I, bán kính 2 cm", "(I, 2 cm)" */
const OWN_ROUND = `\\([A-Z]\\d?(?:\\) tâm ${LABEL}(?:,? (?:có )?bán kính (?:bằng )?[\\d.,√a-zR]+(?: [cdk]?m)?)?|[,;] ?[^()]{1,9}\\))`;
/** "đồng quy tại O và không đồng phẳng" */
const ONE_WAY = `(?:${words("đôi một ")})?(?:${words("song song|vuông góc|chéo nhau|cắt nhau|đồng quy|không đồng phẳng")})(?: ${words("tại")} ${LABEL}${END})?`;
const HOW_THEY_LIE = `${ONE_WAY}(?:(?:,| và) ${ONE_WAY}|,? (?:và )?(?:cùng|ngược) (?:chiều|hướng))?`;
const OBJECTS = `(?:${listOf(SYMBOL)}|${listOf(`${LABEL}${LABEL}${END}`)})`;
const SHAPE = "(?:tam giác|tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?|đoạn thẳng|đoạn)";
const FIGURE = named("figure", `${words(SHAPE)}~${run("from", 2, 6)}`);
const IMAGE = named("image", `${words(SHAPE)}~${run("to", 2, 6)}`);
const SHADOW = said("what", "chiếu(?: vuông góc| song song)?");
const PAIRED = `${LABEL}${LABEL} (?:và|với) ${LABEL}${LABEL}${END}`;
/** Planes and lines that no solid holds. */
const FREE: readonly Repair[] = [
  repair(
    "Cho a // b → Cho hai đường thẳng a và b song song với nhau",
    say`
      (?<=^cho )(?:đường thẳng )?${named("one", "[a-zΔ]['\\d]?(?!\\p{L})")} ?(?:
          ${named("parallel", "//|∥")}
          |${said("along", "song song với")}
          |⊥
          |vuông góc với
        ) ?(?:đường thẳng )?
        ${named("other", "[a-zΔ]['\\d]?(?!\\p{L})")}(?= ?[.,;]| và${END}|$)
    `,
    ({ one, other, parallel, along }) =>
      `hai đường thẳng ${one} và ${other} ${parallel || along ? "song song" : "vuông góc"} với nhau`,
  ),
  repair(
    "Tìm tập hợp các điểm M trong không gian sao cho MA² + MB² = 50 → Tập hợp các điểm M sao cho MA² + MB² = 50 là mặt cầu",
    say`
      ^(?:
          (?:(?:tìm|xác định) )?(?:tập hợp|quỹ tích)(?: tất cả)?(?: của)?(?: (?:các|những))? điểm ${named("name", LABEL)}
          |(?:xét |cho )?(?:(?:các |những )?điểm )?${named("name", LABEL)} (?:di động|thay đổi)
          |lấy (?:một )?điểm ${named("name", LABEL)}(?=[^.;]*² ?\+[^.;]*² ?\+)
        )${END}(?: trong không gian)?,? (?:sao cho|mà|thỏa mãn|thoả mãn) ${named("rule", ROUND_RULE)}(?: là (?:hình )?gì)?
        (?=~$)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`,
  ),
  THEIR_RADII,
  repair(
    "các cặp đường thẳng A'B' và AB, B'C' và BC cắt nhau lần lượt tại D, E → A'B' và AB cắt nhau tại D, B'C' và BC cắt nhau tại E",
    say`
      (?:các |hai |ba )?cặp (?:đường thẳng|cạnh|đoạn thẳng)
        (?: đối)? ${named("pairs", listOf(PAIRED))} ${said("how", "(?:lần lượt |theo thứ tự )?(?:cắt|giao) nhau(?: (?:lần lượt|theo thứ tự))?")} tại (?:các điểm )?
        ${named("names", NAMES)}
    `,
    ({ pairs, names, text }) => {
      const [lines, ends] = [pairs.match(new RegExp(PAIRED, "gu")) ?? [], namesIn(names)];
      return lines.length === ends.length
        ? lines.map((both, i) => `${both} cắt nhau tại ${ends[i]}`).join(", ")
        : text;
    },
  ),
  repair(
    "Trong mặt phẳng (Q) vuông góc với (P) và chứa AB, vẽ tam giác ABE → Mặt phẳng (Q) vuông góc với (P) và chứa AB. Trong (Q) vẽ tam giác ABE",
    say`
      ^trong mặt phẳng ${named("plane", "\\([A-Zα-ω]\\)")} ${named("how", "(?:vuông góc|song song|chứa|đi qua|qua|cắt) [^.;]{2,60}")}, (?=(?:vẽ|lấy|cho|xét)${END})
    `,
    ({ plane, how }) => `Mặt phẳng ${plane} ${how}. Trong ${plane} `,
  ),
  repair(
    "ba điểm A, B, C thuộc (P), mỗi điểm cách chân cột H 6 m → ba điểm A, B, C thuộc (P) và cách H 6 m",
    say`
      (?<=(?:vuông|thoi|nhật|giác) ${run("corners", 3, 6)} [^.;]{0,40}|${LABEL} [^.;]{0,40}),? (?:và )?mỗi điểm (?:đều )?cách (?:chân (?:\p{Ll}+ ){0,2}(?=${LABEL}${END}))?
    `,
    ({ corners }) => (corners ? `. ${namesIn(corners).join(", ")} cách ` : " và cách "),
  ),
  repair(
    "Mặt phẳng (P) chứa tam giác ABC → trong mặt phẳng (P) cho tam giác ABC",
    say`^(?:cho )?(?:mặt phẳng )?${named("plane", "\\([A-Zα-ω]\\)")} chứa (?=(?:tam giác|tứ giác|hình|đường tròn)${END})`,
    ({ plane }) => `trong mặt phẳng ${plane} cho `,
  ),
  repair(
    "a cắt (P) tại O, b là đường thẳng nằm trong (P) → a cắt (P) tại O. Đường thẳng b nằm trong (P)",
    say`, ${named("name", "[a-zΔ]'?")} là (?:một )?đường thẳng (?=nằm|thuộc|song|vuông|cắt|chứa|đi)`,
    ({ name }) => `. Đường thẳng ${name} `,
  ),
  repair(
    "(R) cắt hai mặt phẳng song song (P) và (Q) theo a và b → (R) cắt hai mặt phẳng (P) và (Q) theo a và b. (P) và (Q) song song với nhau",
    say`
      (?<=(?:cắt|thuộc|trong|trên) (?:cả )?(?:(?:hai|ba) )?(?:đường thẳng|mặt phẳng) )
        (?:
          (?:đôi một )?song song ${named("names", OBJECTS)}
          |${named("names", OBJECTS)} song song(?: với nhau)?(?= (?:theo|tại|lần lượt))
        )${named("rest", "[^.;]*")}
    `,
    ({ names, rest }) => `${names}${rest}. ${names} song song với nhau`,
  ),
  repair(
    "tam giác DEF nằm trong mặt phẳng (Q) song song với (P) → tam giác DEF nằm trong mặt phẳng (Q). (Q) song song với (P)",
    say`
      (?<=${LABEL} (?:lần lượt )?(?:nằm |ở )?(?:trong|trên|thuộc) (?:mặt phẳng )?)
        ${named("plane", "\\([A-Zα-ω]\\d?'?\\)")} (?=(?:song song|vuông góc) với (?:mặt phẳng )?\(\p{L}{1,4}\)~(?:[.,;]|$))
    `,
    ({ plane }) => `${plane}. ${plane} `,
  ),
  repair(
    "hai đường tròn (C1) tâm I bán kính 1 và (C2) tâm J bán kính 2 lần lượt nằm trong (P), (Q) " +
      "→ đường tròn (C1) tâm I bán kính 1, đường tròn (C2) tâm J bán kính 2. " +
      "(C1) và (C2) lần lượt nằm trong (P), (Q)",
    say`
      hai đường tròn ${named("one", OWN_ROUND)},? và ${named("other", OWN_ROUND)}
        (?= (?:lần lượt|nằm|thuộc|cùng|cắt|song|có)${END})
    `,
    ({ one, other }) => {
      const [first, second] = [one, other].map((told) => `${/^\([A-Z]\d?/u.exec(told)![0]})`);
      return `đường tròn ${one}, đường tròn ${other}. ${first} và ${second}`;
    },
  ),
  repair(
    "hai đường thẳng chéo nhau a và b → hai đường thẳng a và b chéo nhau",
    say`
      (?<=(?:đường thẳng|mặt phẳng|tia|đoạn(?: thẳng)?) )${named("how", HOW_THEY_LIE)}(?: với nhau)? ${named("names", OBJECTS)}
    `,
    ({ how, names, at }, whole) => {
      const told = `${names} ${how}${how.endsWith("nhau") ? "" : " với nhau"}`;
      // "AB là đoạn vuông góc chung của hai đường thẳng chéo nhau a và b"
      return / (?:của|giữa) [^.;,]{0,20}$/u.test(whole.slice(0, at)) ? `${names}, ${told}` : told;
    },
  ),
  repair(
    "M nằm trong góc nhị diện tạo bởi (P) và (Q) → M không thuộc (P) và (Q)",
    say`nằm trong góc nhị diện (?:tạo bởi|của)${END}`,
    "không thuộc",
  ),
  repair(
    "hình chiếu của tam giác ABC lên (P) là tam giác DEF → tam giác DEF. tam giác ABC. D, E, F lần lượt là hình chiếu của A, B, C lên (P)",
    say`
      (?:
          ${IMAGE} là hình ${SHADOW} của ${FIGURE}
          |(?:hình )?${SHADOW} (?:của )?${FIGURE}${named("where", gap(40, ".;"))} (?:là|(?:ta )?được) ${IMAGE}
        )
    `,
    ({ image, to, what, figure, from, where }) =>
      `${image}. ${figure}. ${namesIn(to).join(", ")} lần lượt là hình ${what.toLowerCase()} của ${namesIn(from).join(", ")}${where}`,
  ),
  repair(
    "S nằm ngoài (P), có hình chiếu trên (P) là H → S nằm ngoài (P), H là hình chiếu của S trên (P)",
    say`
      (?<![\p{L}\d'])${named("from", LABEL)}${END}${named("told", gap(50, ".;"))} có hình chiếu(?: vuông góc)? ${named("where", "[^.;,]{4,25}?")} là (?:điểm )?
        ${named("foot", LABEL)}${END}
    `,
    ({ from, told, where, foot }) => `${from}${told} ${foot} là hình chiếu của ${from} ${where}`,
  ),
  repair(
    "Cho góc xOy nằm trong (P) → Cho hai tia Ox, Oy nằm trong (P)",
    say`góc ${named("one", "[a-z]")}${named("corner", LABEL)}${named("other", "[a-z]")} (?=(?:nằm )?(?:trong|trên)|thuộc)`,
    ({ one, corner, other }) => `hai tia ${corner}${one}, ${corner}${other} `,
  ),
  repair(
    "Từ A, B, C vẽ cùng phía đối với (P) ba đoạn thẳng AA', BB', CC' → A', B', C' nằm cùng phía đối với (P). Từ A, B, C vẽ ba đoạn thẳng AA', BB', CC'",
    say`
      ^${named("before", `(?:[^.;]{0,40}${words("vẽ")} )?`)}(?:về )?
        ${named("side", `${words("cùng (?:một )?phía (?:đối với|của|với)")} (?:${words("mặt phẳng")} )?\\([^()]{1,8}\\)`)},? ${named("what", "[\\p{Ll} ]{0,30}")}
        ${named("lines", listOf(SIZED_LINE))}
    `,
    ({ before, side, what, lines }) => {
      const ends = namesIn(lines).filter((_, i) => i % 2 === 1);
      return `${ends.join(", ")} nằm ${side}. ${before}${what}${lines}`;
    },
  ),
  repair(
    "a và b nhận AB làm đoạn vuông góc chung → a và b, AB là đoạn vuông góc chung",
    say`,? nhận ${run("ends", 2)}${said("size", "(?: ?= ?[^\\s,;]{1,9})?")} làm ((?:đường|đoạn) vuông góc chung)`,
    ({ ends, size }) => `, ${ends} là đoạn vuông góc chung${size && `, ${ends}${size}`}`,
  ),
];

/** "a√3/2", "3√5": the grammar of coordinates knows plain numbers. */
const ROOTED = phrase`(?<![\p{L}\d√])(?=[\da]{0,4}√)${LENGTH}(?![²³])`;
const sayRoots = (text: string): string =>
  rewrite(text, ROOTED, (found) => {
    const length = parseLength(found);
    return length ? `${length.value.toFixed(6)}${length.unit}` : found.text;
  });
export const sayPlainly = (
  text: string,
  isFlat: boolean,
  missing: readonly string[] = [],
  liesOn: LiesOn = () => false,
): string =>
  dropFeet(
    sayRoots(applyRepairs(text, [...WORDINGS, ...(isFlat ? IN_PLANE : [...FREE, ...FACES])])),
    missing,
    liesOn,
  );
const IN_PLANE: readonly Repair[] = [
  repair(
    "Dây CD quay quanh M → Dây CD đi qua M",
    say`(?<!phép )(?:luôn )?(?:quay|xoay) quanh${END}`,
    "đi qua",
  ),
  repair(
    "cắt nhau tại E nằm ngoài (O) → cắt nhau tại E, E nằm ngoài (O)",
    say`(?<=nhau (?:tại|ở) (?:điểm )?)${named("point", LABEL)}${END}(?= (?:nằm|ở) (?:bên |phía )?(?:ngoài|trong) )`,
    ({ point }) => `${point}, ${point}`,
  ),
];
