/**
 * What stands on a floor and leans on walls, said as geometry where no other teller has understood it: floors, walls and ceilings are planes,
 * the edges between them lines, and whatever is fixed to one of them lies there. The floor is told first, since it shows how all the rest stands.
 */
import { LINE_PAIR, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, first, listOf, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { FACE, PAIR } from "./named-parts";

const ROOM = "(?:phòng|tường|nhà|vách|kho|bếp)(?: (?:học|khách|ngủ|bếp|kho|xe|này|đó|ấy))*(?!\\p{L})";
const WALL =
  "(?:(?:[Bb]ức|[Mm]ặt|[Tt]ấm) )?(?:[Tt]ường|[Vv]ách)(?: (?:nhà|phòng|gạch|kính|phẳng|thẳng đứng))*(?!\\p{L})";
const FLOOR =
  "(?:[Mm]ặt (?:đất|sân|sàn|nền|bàn)|[Ss]àn|[Nn]ền|(?<=(?:trên|xuống|với|cách|chạm) )(?:đất|sân|bàn))(?: (?:nhà|phòng|bếp|kho|xưởng|trường|nằm ngang|phẳng))*(?!\\p{L})";
const SOLID = /chóp|lăng trụ|hộp|lập phương|tứ diện|hình trụ|nón|cầu|bóng|bi(?!\p{L})|tròn|Oxy/u;

/** Two walls meet in an upright edge, which may have a name, and with the floor in a corner. */
const TWO_WALLS = phrase`[Hh]ai ${WALL}|[Gg]óc ${ROOM}|${WALL} (?:thứ hai|kia|còn lại|bên cạnh)|(?:mép|cạnh|gờ) (?:thẳng )?đứng`;
const MEETING = phrase`
  (?<=(?:^|[.;]~))(?!\s)(?:[Gg]óc ${ROOM} là nơi )?[Hh]ai ${WALL}[^.;A-Z\d]*? (?:nhau|một)(?: [^.;,A-Z\d]{3,40}?)?
    (?: ${named("edge", LINE_PAIR())}${NAME_END})?(?: (?:tại|ở) (?:điểm )?${named("corner", POINT())}${NAME_END})?(?: vuông góc với ${FLOOR})?(?:[.;,]~(?:và )?|$)
`;
const CORNER = phrase`[Gg]óc ${ROOM} ${named("corner", POINT())}${NAME_END}`;

const CORNERS = `(?:${POINT()}){3,4}${NAME_END}`;
const SHEET = phrase`(?:hình|giác|tấm|tường|mái)(?: \p{Ll}+){0,3} ${named("face", CORNERS)}`;
const SHAPE =
  "(?:hình (?:chữ nhật|vuông|thang(?: cân| vuông)?|thoi)|tam giác(?: (?:đều|cân|vuông cân|vuông))?)";
const NOUNS: readonly Repair[] = [
  repair(
    "Một bức tường ABCD thẳng đứng hình chữ nhật → hình chữ nhật ABCD thẳng đứng",
    phrase`(?:(?<!\p{L})(?:[Mm]ột |[Cc]hiếc |[Tt]ấm )?\p{Ll}+(?: \p{Ll}+)? )?${named("face", FACE)}${named("how", "(?: (?:thẳng đứng|nằm ngang))?")},? (?:(?:có dạng|là|một) )*${named("shape", SHAPE)}(?! ${FACE})`,
    ({ face, how, shape }) => `${shape} ${face}${how}`,
  ),
  repair(
    "Phía dưới kệ, tại điểm K → K nằm phía dưới kệ, tại điểm K",
    phrase`(?<=^|[.;]~)(?!\s)(?:[ỞT]\p{Ll}* )?[Pp]hía ${named("side", "trên|dưới")} (?:\p{Ll}+ ){0,2}\p{Ll}+,(?=[^.;A-Z]* ${POINT("name")}${NAME_END})`,
    ({ side, name }, whole) => {
      const face = first(SHEET, whole)?.face;
      return face ? `${name} nằm phía ${side} mặt phẳng (${face}),` : "";
    },
  ),
  repair(
    "Ở một góc phòng học, anh lắp kệ → anh lắp kệ",
    phrase`(?<=^|[.;]~)(?!\s)(?:Ở|Tại|Trong) (?:một )?góc ${ROOM},~`,
  ),
  repair(
    "hai chân tường là OA và OB, chân tường là đường thẳng t → (β) cắt (α) theo đường thẳng OA, (γ) cắt (α) theo đường thẳng OB, (β) cắt (α) theo đường thẳng t",
    phrase`
      (?:[Hh]ai )?(?:[Cc]hân ${WALL}|mép (?:sàn|nền)(?: nhà)?)(?: (?:lần lượt )?là)?(?: (?:hai )?đường thẳng)? ${named("one", `(?:${LINE_PAIR()}|[a-z])`)}${NAME_END}
        (?:(?:,| và) ${named("other", LINE_PAIR())}${NAME_END}(?: vuông góc với nhau)?)?
    `,
    ({ one, other }) =>
      `(β) cắt (α) theo đường thẳng ${one}${other && `, (γ) cắt (α) theo đường thẳng ${other}`}`,
  ),
  repair(
    "Một bức tường gặp mặt sân theo đường thẳng d → (β) cắt mặt sân theo đường thẳng d",
    phrase`(?:Một )?${WALL} (?:gặp|giao)(?: với)? `,
    "(β) cắt ",
  ),
  repair(
    "Trên tường có chiếc đèn tại điểm L, chiếu lên tường tại điểm A → L thuộc tường, A thuộc tường",
    phrase`
      (?:[Tt]rên|[Tt]ại) ${named("place", `(?:${WALL}|${FLOOR})`)} (?:có )?(?:\p{Ll}+ ){1,6}(?:tại|ở|là) (?:điểm )?${POINT("name")}${NAME_END}
      |(?:\p{Ll}+ ){1,4}(?:lên|vào|trên) ${named("place", WALL)} (?:tại|ở|là) (?:điểm )?${POINT("name")}${NAME_END}
    `,
    ({ place, name }) => `${name} thuộc ${place}`,
  ),
  repair(
    "K trên mép đứng của góc tường → K trên d",
    phrase`
      (?:(?:một|chung) )?(?:
          (?:mép|cạnh|gờ|đường|giao tuyến) (?:thẳng )?đứng(?: (?:của |chung )*(?:hai |góc )*(?:bức )?${ROOM})?
          |(?:mép|cạnh|gờ|góc|giao tuyến)(?: của)?(?: (?:hai|góc|bức))* ${ROOM}
          |(?:mép|gờ) (?:đó|này|ấy)
        )(?!\p{L}| [A-Z])
    `,
    "d",
  ),
  repair("chân tường → t", phrase`(?:[Cc]hân|[Mm]ép) (?:${WALL}|sàn|nền)(?! [A-Z])`, "t"),
  repair("căng giữa hai bức tường → căng", phrase` giữa (?:cả )?hai ${WALL}(?: vuông góc với nhau)?`),
  repair("hai bức tường → (β) và (γ)", phrase`(?:cả )?hai ${WALL}`, "(β) và (γ)"),
  repair(
    "bức tường thứ nhất, bức tường kia → (β), (γ)",
    phrase`${WALL}(?: (?:${named("other", "thứ hai|kia|còn lại|bên cạnh")}|thứ nhất|này|đó|ấy))?(?! ${FACE})`,
    ({ other }) => (other ? "(γ)" : "(β)"),
  ),
  repair("Trên sàn, có hai cọc → có hai cọc", phrase`(?<=^|[.;]~)(?!\s)(?:Trên|Dưới|Ở) ${FLOOR},~`),
  repair("cách trần nhà → cách (δ)", phrase`(?:mặt )?trần(?: (?:nhà|phòng))?(?!\p{L}| ${FACE})`, "(δ)"),
  repair("trên sàn nhà → trên (α)", phrase`${FLOOR}(?! ${FACE})`, "(α)"),
  repair(
    "O là chân của d trên (α) → O là giao điểm của d và (α)",
    phrase`chân (?:của )?d(?!\p{L})(?: trên \(α\))?`,
    "giao điểm của d và (α)",
  ),
];

const PLACE = "(?:\\([αβγδ]\\)|[dt](?!\\p{L}))";
const FIXED =
  "gắn|áp|ốp|bắt|đóng|tựa|dựa|đặt|nằm|kê|gác|treo|tì|chạm|neo|buộc|cắm|chốt|ghim|móc|bám|đậu|đứng|lắp|dán|sát|dựng|bắc|ở";
const PLACES: readonly Repair[] = [
  repair(
    "cạnh AB gắn vào (β), điểm Q trên (α) cách → cạnh AB thuộc (β), điểm Q thuộc (α), cách",
    phrase`
      (?:(?:được|cố định) )?(?:(?:${FIXED})(?: (?:chặt|sát|khít|cố định|ngay|chéo|nghiêng))* (?:(?:vào|lên|trên|xuống|với|ở|tại) )*|(?<!hình chiếu[^.;,]{0,40})trên )
        ${named("place", PLACE)}(?= ?${named("more", "(?:cách)?")})
    `,
    ({ place, more }) => `thuộc ${place}${more && ","}`,
  ),
  repair(
    "OM = ON thuộc (β) và (γ) → OM = ON lần lượt thuộc (β) và (γ)",
    phrase`(?<!lần lượt )thuộc (?=\(β\) và \(γ\))`,
    "lần lượt thuộc ",
  ),
  repair(
    "mái ABCD thuộc (β) theo cạnh AB → mái ABCD có AB thuộc (β)",
    phrase`thuộc ${named("place", PLACE)} theo (?:(?:hai|các|cạnh|mép|đoạn|đường|thẳng) )*${named("lines", listOf(PAIR, 1))}`,
    ({ place, lines }) => `có ${lines} thuộc ${place}`,
  ),
  repair(
    "nằm phía trên P → nằm ngay phía trên P",
    phrase`(?<!ngay )(?:phía |bên |(?<=nằm ))${named("side", "trên|dưới")} (?=(?:điểm )?${POINT()}${NAME_END})`,
    ({ side }) => `ngay phía ${side} `,
  ),
  repair(
    "Hai thanh chống QE và PF nối mép ngoài với tường, → Hai thanh chống QE và PF,",
    phrase`(?<=${POINT()}${POINT()}) nối [^.;,A-Z\d]{3,40}(?=[.;,])`,
  ),
  repair(
    "điểm M trên OK cách → điểm M trên OK, cách",
    phrase`(?<=${POINT()} (?:trên|thuộc) ${PAIR}) (?=cách )`,
    ", ",
  ),
  repair(
    "cao 2 m so với (α) → cách (α) 2 m",
    phrase`cao(?: hơn)? ${named("size", "\\d[\\d,]* ?c?m")} so với \(α\)`,
    ({ size }) => `cách (α) ${size}`,
  ),
  repair(
    "Từ điểm P, cách (α) 1,5 m, người ta kéo một sợi dây đến điểm Q → Từ điểm P, cách (α) 1,5 m, vẽ PQ, Q",
    phrase`
      (?<=[Tt]ừ (?:(?:điểm|đỉnh|đầu) )?${POINT("from")}${NAME_END}[^.;]{0,50})(?: (?!và|thuộc)\p{Ll}+){1,9} (?:đến|tới|xuống|lên|sang|với|vào|ra)(?: \p{Ll}+){0,2} ${POINT("to")}${NAME_END}
    `,
    ({ from, to }) => ` vẽ ${from}${to}, ${to}`,
  ),
  repair(
    "có thanh chống CE xuống điểm E → có thanh chống CE, E",
    phrase`(?<=(?<!${POINT()})${POINT()}${POINT("end")})(?: \p{Ll}+)? (?:đến|tới|xuống|lên|sang|với|vào|ra)(?: \p{Ll}+){0,2} (?=\k<end>${NAME_END})`,
    ", ",
  ),
  repair(
    "GH nối trung điểm G của AB với điểm H → GH, G là trung điểm của AB, H",
    phrase`nối ${named("role", "trung điểm|tâm")} ${POINT("from")} ${named("of", "của [^.;,]{2,40}?")} (?:với|đến|tới) (?:điểm )?(?=${POINT()}${NAME_END})`,
    ({ role, from, of }) => `, ${from} là ${role} ${of}, `,
  ),
  repair(
    "Sợi cáp nối điểm M thuộc (β) với điểm N → Vẽ MN, M thuộc (β), N",
    phrase`
      (?:(?:(?<=(?:^|[.;,]~))(?!\s)\p{L})[^.;,A-Z\d]{3,40} )?[Nn]ối (?:điểm )?${POINT("from")}${NAME_END}${named("told", "[^.;A-Z]{0,40}?")} (?:với|đến|tới) (?:điểm )?${POINT("to")}${NAME_END}
    `,
    ({ from, to, told }) => `Vẽ ${from}${to}, ${told && `${from}${told}, `}${to}`,
  ),
  repair(
    "kéo MB, MC xuống (α) → kéo MB, MC, B và C thuộc (α)",
    phrase`${named("ropes", listOf(PAIR, 1))} xuống \(α\)`,
    ({ ropes }) => {
      const ends = splitPointLabels(ropes).filter((_, i) => i % 2 > 0);
      return `${ropes}, ${ends.join(", ")} thuộc (α)`;
    },
  ),
];

const STANCE = phrase`
  (?:,? (?:được|đặt|nằm|treo|dựng|đứng|gắn|đang))* (?:${named("level", "(?<!(?:thanh|xà|dầm|bề|chiều) )ngang|ngang(?= [A-Z])")}|thẳng đứng|đứng thẳng|(?<=dựng )đứng)(?!\p{L})
    (?:(?: (?:trên|với|xuống|lên))* \(α\))?(?: ${named("lines", listOf(PAIR, 1))})?
`;
const BEFORE = phrase`(?:${named("face", CORNERS)}|${named("line", PAIR)})[^.;A-Z]{0,25}$`;
const POST = phrase`(?<!\p{L})(?:[Cc]ột|[Tt]rụ|[Cc]ọc|[Tt]háp|[Cc]ây)(?: \p{Ll}+){0,2} ${named("post", PAIR)}`;

/** "Mái ABCD nằm ngang", "cột thẳng đứng AH": to the floor they are parallel, or square, and nobody need say it of a post. */
function tellStance(text: string): string {
  const facts = new Set(all(POST, text).map(({ post }) => `${post} vuông góc với (α)`));
  const sheet = first(SHEET, text)?.face;
  const told = rewrite(text, STANCE, ({ level, lines, text: said, at }) => {
    const how = `${level ? "song song" : "vuông góc"} với (α)`;
    for (const one of lines ? lines.split(/,| và /u) : []) facts.add(`${one.trim()} ${how}`);
    if (lines) return ` ${lines}`;
    const { face = sheet, line } = first(BEFORE, text.slice(Math.max(0, at - 32), at)) ?? {};
    if (line) return ` ${how}`;
    if (face) facts.add(`Mặt phẳng (${face}) ${how}`);
    return face ? "" : said;
  });
  return [told.trim(), ...[...facts].map((fact) => `${fact}.`)].join(" ");
}

/** "Trên bức tường phẳng hình chữ nhật ABCD": that is all of it that counts. */
const OWN_WALL = phrase`(?:[Tt]rên |[Tt]rong )?(?:[Mm]ột )?${WALL} (?:(?:là|có dạng|một) )*${named("shape", SHAPE)} ${named("own", FACE)}`;
const NAMES = phrase`(?<![\p{L}\d'])${named("names", `(?:${POINT()}){1,4}`)}${NAME_END}`;
const SIZED = /\d ?(?:[cd]?m|°)(?!\p{L})/u;

/** The statement with floors and walls as planes, and, where it tells sizes, all that must be settled by them */
export function tellRoom(typed: string): { readonly told: string; readonly asked: string } | undefined {
  if (SOLID.test(typed) || !SPEAKS_OF_ROOM.test(typed)) return undefined;
  const own = first(OWN_WALL, typed)?.own;
  const text = rewrite(typed, OWN_WALL, (wall) => `Cho ${wall.shape} ${wall.own}`);
  const meeting = first(MEETING, text);
  const nouns = applyRepairs(
    rewrite(text, MEETING, () => ""),
    NOUNS,
  );
  const foot = first(FOOT, nouns)?.foot ?? "t";
  const said = applyRepairs(tellStance(nouns), PLACES).replace(/(?<!\p{L})t(?!\p{L})/gu, foot);
  const edge = meeting?.edge ? `đường thẳng ${meeting.edge}` : "đường thẳng d";
  const shared = [...(meeting?.edge ?? "")].find((end) => said.includes(`theo đường thẳng ${end}`));
  const corner = meeting?.corner || first(CORNER, text)?.corner || shared;
  const line = said.includes(` ${foot}`) ? `, cắt (α) theo đường thẳng ${foot}` : "";
  const walls = own
    ? `Mặt phẳng (${own}) vuông góc với (α). `
    : TWO_WALLS.test(text)
      ? `Hai mặt phẳng (β) và (γ) vuông góc với nhau, cắt nhau theo ${edge} vuông góc với (α)${corner ? ` tại ${corner}` : ""}. `
      : said.includes("(β)")
        ? `Mặt phẳng (β) vuông góc với (α)${line}. `
        : "";
  const names = [...new Set(all(NAMES, typed).flatMap((one) => splitPointLabels(one.names)))];
  const pairs = names.flatMap((one, i) => names.slice(i + 1).map((other) => one + other));
  return {
    // The room keeps it a story, in which not every word counts.
    told: `Cho mặt phẳng (α) trong căn phòng. ${own ? `${said.replaceAll("(β)", `(${own})`)} ${walls}` : walls + said}`,
    asked: SIZED.test(typed) ? ` Tính ${pairs.join(", ")}.` : "",
  };
}
const FOOT = phrase`\(β\) cắt \(α\) theo đường thẳng ${named("foot", "[a-z]")}(?!\p{L})`;
const SPEAKS_OF_ROOM = phrase`${WALL}|${FLOOR}|[Gg]óc ${ROOM}`;
