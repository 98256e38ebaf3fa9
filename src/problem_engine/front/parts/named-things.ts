/**
 * Points that a question or a claim only names: "Chứng minh AO vuông góc với BC tại H", "Trung điểm I của SC cách đều bốn đỉnh". They belong
 * to the figure, whatever becomes of the rest.
 */
import {
  isMentioned,
  NAME_END,
  NAME_START,
  PAIR,
  POINT,
  splitPointLabels,
  splitPointList,
} from "../../text/labels";
import {
  about,
  all,
  before,
  cap,
  type Found,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../../text/phrase";
import { MEASURES } from "./in-circles";
import { VERB } from "./words";

const NAMES = named("names", listOf(`${POINT()}${NAME_END}`, 1));
const ROLE = named(
  "role",
  "(?:trung|giao|tiếp) điểm" +
    "|trọng tâm" +
    "|trực tâm" +
    "|hình chiếu(?: vuông góc)?" +
    "|chân đường (?:cao|vuông góc)" +
    "|chân(?= [A-Z] của đường (?:cao|trung|phân))" +
    "|(?<!\\p{L})tâm" +
    "|điểm đối xứng",
);
const LINE =
  "đường (?:cao|trung tuyến|phân giác(?: (?:trong|ngoài))?|kính|trung bình)|trung tuyến|phân giác(?: (?:trong|ngoài))?";
/** What is told of the thing, the next fact, a remark in brackets; in "trung điểm của AB, BC" the list goes on. */
const STOPS = `(?:(?!(?<=tròn) đi qua)(?: và)? ${VERB}
  | (?<=[A-Z]{2} )(?:tại|xuống) | (?:ở|có) độ cao | qua phép | (?:chạy|di|chuyển động|vẽ|lấy|không(?! (?:cân|đều|vuông))
  |luôn|còn|cũng|cùng|lần lượt|thì|ta (?:thu )?được|để|sao cho|rồi|thành)${WORD_END}
  | với (?:(?:đỉnh|điểm|góc|đầu)${WORD_END}|${POINT()}${NAME_END})
  | và (?:điểm|trung điểm|trọng tâm|song song|vuông góc|tính|tìm|chứng|${POINT()} chính) | và ${PAIR()}~(?:=|⊥|//|∥|vuông|song|cùng(?! với)|đồng)
  | và ${ROLE.replace("?<role>", "?:")} ${POINT()}${NAME_END}| (?<! từ [^ ]{1,5} )(?:đến|tới)${WORD_END}
  | \\(${POINT()}(?:,| là)|[.;?](?:\\s|$)| (?:đúng|phải|được) (?:không|chứ|hả)|,(?! (?:[A-Z]['\\d]?){2,3}(?:[,;]| và| với| của| tạo|\\)|$)))`;
/** "của AB và CD", "trên mặt phẳng (ABC)" */
const OF = named(
  "what",
  `(?:(?:của|với|trên|giữa|qua) |(?=(?:hai|ba|các) đường ))(?!mỗi|chúng|nó|đường tròn (?:đó|ấy|này))(?:(?!${STOPS})(?:\\([^()]*\\)|[^()])){1,120}`,
);
const PLACE = "\\([^()]*[;,][^()]*\\)";

type Part = "names" | "role" | "what";
const withRole = ({ names, role, what }: Found<Part>): string =>
  role === "tâm" && /^của (?:một )?đường tròn$/u.test(what)
    ? `Cho đường tròn (${names})`
    : `Gọi ${names}${splitPointList(names).length > 1 ? " lần lượt" : ""} là ${role} ${what}`;

/** "đường trung tuyến AM bằng 5", "độ dài phân giác AD", "ba đường cao AD, BE, CF" */
const NAMED_LINE = phrase`
  ${named("role", LINE)} ${named("names", listOf(`${PAIR()}${NAME_END}`, 1))}
    ${named("what", `(?: ${OF.replace("?<what>", "?:")})?`)}(?! (?:tương )?ứng với)
`;
const ROLE_TOLD = about`$1(?!\p{L})[^.;]{0,80}$2|$2 (?:là|vừa là) [^.;]{0,20}$1`;

/** "Trung điểm I của SC" */
const WITH_ROLE = phrase`${ROLE} ${NAMES}(?: và bán kính)? ${OF}`;
const FORMS: readonly [Phrase<Part>, (found: Found<Part>) => string][] = [
  [WITH_ROLE, withRole],
  // "H là hình chiếu của A trên SB", "trung điểm của AB là I(1; 2)", "(C) có tâm I(3; 1)"
  [
    phrase`${NAME_START}(?<! là )${NAMES}(?:, tức)? ${opt("lần lượt")}là ${opt("các")}${ROLE} ${OF}`,
    withRole,
  ],
  [phrase`${ROLE} ${OF} ${opt("lần lượt")}là ${opt("(?:(?:các|hai|ba) )?điểm")}${NAMES}`, withRole],
  [
    phrase`(?<=^|[,;] )${named("what", "(?:đường tròn |mặt cầu )?\\([^()]{1,12}\\)")} có ${ROLE} ${opt("là")}${NAMES}`,
    ({ names, role, what }) => `Gọi ${names} là ${role} của ${what}`,
  ],
  // "AO vuông góc với BC tại H", "Tia AM cắt (O) tại điểm thứ hai N"
  [
    phrase`
      (?<=^|[,;] |thì |rằng )${named("what", `${PAIR()}`)} (?:⊥|vuông góc với) ${named("role", PAIR())} tại ${opt("điểm")}
        ${NAMES}
    `,
    ({ names, role, what }) => `${what} cắt ${role} tại ${names}`,
  ],
  [
    phrase`
      (?<=^|[,;] |thì |rằng )
        ${named(
          "what",
          `
          (?<![A-Z]{2}, )(?:(?! cắt )(?:\\([^()]*\\)|[^,;()])){1,120} cắt (?:(?!nhau)|(?<= và [^,;]{1,60}))[^;]{1,120}? tại (?:(?:các |hai )?điểm (?:thứ hai )?(?:là )?)?`,
        )}
        ${NAMES}
    `,
    // "AG vuông góc với (BDE) và cắt mặt phẳng đó tại I"
    ({ names, what }) =>
      raised(what.replace(/vuông góc với ([^,;]+) và cắt (?:\1|mặt phẳng (?:đó|ấy|này)|nó) /u, "cắt $1 ")) +
      names,
  ],
  // "Tính bán kính đường tròn nội tiếp tam giác ABC và tìm tâm I của đường tròn đó", "Chứng minh AEHF nội tiếp một đường tròn tâm I"
  [
    phrase`
      đường tròn ${named("what", "(?:nội|ngoại) tiếp (?:(?:tam|tứ) giác|hình [^A-Z.,;]{3,10}) [A-Z]{3,4}")}${NAME_END}[^.;]{1,80} tâm ${NAMES} của đường tròn (?:đó|ấy|này)
    `,
    ({ names, what }) => `Gọi ${names} là tâm của đường tròn ${what}`,
  ],
  [
    phrase`
      ${named("what", "(?:(?:tam|tứ) giác|hình [^A-Z.,;]{3,10}) [A-Z]{3,4}")} nội tiếp ${opt("được")}${opt("trong")}
        (?:một )?đường tròn[^.;]{0,80} tâm ${NAMES}
    `,
    ({ names, what }) => `Gọi ${names} là tâm của đường tròn ngoại tiếp ${what}`,
  ],
  [
    phrase`
      đường tròn ${named("what", "(?:nội|ngoại) tiếp(?: (?:(?:tam|tứ) giác|hình [^A-Z.,;]{3,10}) [A-Z]{3,4})?")},? (?:có )?tâm ${opt("là")}
        ${NAMES}
    `,
    ({ names, what }) => `Gọi ${names} là tâm của đường tròn ${what}`,
  ],
  // "Đoạn thẳng MN nối trung điểm hai cạnh bên AD và BC"
  [
    phrase`
      ${named("names", "[A-Z]{2}")} nối ${opt("các|hai")}trung điểm ${opt("của")}${opt("hai")}
        ${opt("cạnh(?: bên)?|đường chéo|đáy")}${named("what", `${PAIR()} và ${PAIR()}`)}${NAME_END}
    `,
    ({ names, what }) => `Gọi ${[...names].join(", ")} lần lượt là trung điểm của ${what}`,
  ],
  // "khoảng cách giữa AB và CD, biết EF nối trung điểm của hai cạnh ấy"
  [
    phrase`
      ${named("what", `${PAIR()} và ${PAIR()}`)}${NAME_END}[^.;]{1,150} ${named("names", "[A-Z]{2}")} nối ${opt("các|hai")}trung điểm (?:của )?
        (?:hai|các) (?:cạnh|đoạn|đường)(?: thẳng| chéo)? (?:ấy|đó|này|nói trên)
    `,
    ({ names, what }) => `Gọi ${[...names].join(", ")} lần lượt là trung điểm của ${what}`,
  ],
  // "AD, BC và MN đồng quy tại I"
  [
    phrase`
      ${named("what", PAIR())}(?:,| và) ${named("role", PAIR())}${NAME_END}[^.;]{0,30} (?:
          (?:đồng quy|đi qua một điểm|cắt nhau) tại ${opt("(?:một )?điểm")}
          |cùng đi qua ${opt("điểm")}
        )${NAMES}
    `,
    ({ names, role, what }) => `${what} cắt ${role} tại ${names}`,
  ],
  [
    phrase`
      đường tròn (?:tâm ${named("names", POINT())}|\(${named("names", POINT())}\))
        ${named("what", ` (?:(?:nội|ngoại) tiếp (?:(?:tam|tứ) giác|hình [^A-Z.,;]{3,10}) [A-Z]{3,4}|đường kính ${PAIR()})`)}
        ${NAME_END}
    `,
    ({ names, what }) => `Cho đường tròn (${names})${what}`,
  ],
  // "Đường cao AH bằng 4", "Điểm K thuộc cạnh BC sao cho KB = 2KC", "M(7; 2) thuộc (C)"
  [NAMED_LINE, ({ names, role, what }) => `Vẽ ${role} ${names}${what}`],
  [
    phrase`
      ${NAME_START}${NAMES} ${opt("lần lượt")}
        ${named(
          "what",
          `
          (?:thuộc|(?:nằm )?(?:trên|(?:chính )?giữa)) (?:(?! thì | cắt (?:hình|khối|tứ diện)|, (?:song song|vuông góc|cắt) | đến hai )(?:\\([^()]*\\)|[^;()])){1,120}`,
        )}
    `,
    ({ names, what }) => `Lấy ${splitPointList(names).length > 1 ? "các " : ""}điểm ${names} ${what}`,
  ],
  // "Điểm N đối xứng với M qua I có tọa độ (-1; -3)"
  [
    phrase`
      ${NAME_START}${NAMES} ${opt("lần lượt")}${opt("là (?:điểm )?")}
        ${named("what", `đối xứng (?:với|của) [^.,;]{1,30}? qua (?:(?!${STOPS})(?:\\([^()]*\\)|[^()])){1,60}`)}
    `,
    ({ names, what }) => `Lấy điểm ${names} ${what}`,
  ],
  // "Tính khoảng cách OH từ tâm O đến dây AB", "Tính đường cao DK ứng với cạnh BC", "tổng các khoảng cách DH và DK từ D đến AB và AC"
  [
    phrase`
      (?:khoảng cách|vuông góc|đường cao) ${named("names", listOf(`${PAIR()}${NAME_END}`, 1))} (?:${opt("vẽ")}từ [^.;,]{1,40}? (?:đến|xuống|tới)
        |(?:tương )?ứng với) (?:(?:các|hai|cạnh|dây|bên|đường thẳng) ){0,3}
        ${named("what", listOf(`(?:${PAIR()}|[a-z])${NAME_END}`, 1))}
    `,
    ({ names, what }) => {
      const sides = what.split(/, | và /u);
      const drawn = names
        .split(/, | và /u)
        .map((line, i) => `${line} vuông góc với ${sides[i]} tại ${line.slice(1)}`);
      return `Vẽ ${drawn.join(", ")}`;
    },
  ],
  // "Tính khoảng cách AH từ A đến (SBC)"
  [
    phrase`
      khoảng cách ${named("names", `${PAIR()}${NAME_END}`)} từ [^.;,]{1,40}? (?:đến|xuống|tới) ${named("what", "(?:mặt phẳng |mp)?\\([^()]{1,9}\\)|(?:mặt )?đáy")}
    `,
    ({ names, what }) => `Gọi ${names.slice(1)} là hình chiếu của ${names.charAt(0)} trên ${what}`,
  ],
  // "Tìm các cạnh của tam giác DEF đồng dạng với tam giác ABC có AB = 4"
  [
    phrase`
      ${named("role", "tam giác [A-Z]{3} ")}đồng dạng với tam giác ${named("names", "[A-Z]{3}")}${NAME_END}
        ${named("what", "(?: (?:có|biết) [^.;]{3,90}|)")}
    `,
    ({ names, role, what }) => `Cho tam giác ${names}${what}. ${raised(role)}đồng dạng với tam giác ${names}`,
  ],
  [phrase`${NAME_START}${NAMES}${named("what", PLACE)}`, ({ names, what }) => `Cho điểm ${names}${what}`],
];

/** "Tam giác ABC" within a sentence; names keep their capitals. */
export const lowered = (text: string): string =>
  text.replace(/^\p{Lu}(?=\p{Ll})/u, (first) => first.toLowerCase());

/** "tia AM" at the head of a sentence; the line d stays small. */
export const raised = (text: string): string =>
  text.replace(/^\p{Ll}(?=\p{L}{2})/u, (first) => first.toLocaleUpperCase("vi"));

const LABEL = phrase`\([A-Zα-ω]['\d]?\)|${POINT()}`;

/** Whether some of the names are new. */
export const isNew = (names: string, known: string): boolean =>
  all(LABEL, names).some(({ text }) =>
    text.startsWith("(") ? !known.includes(text) : !isMentioned(known, text),
  );

/** "qua trung điểm M của AB": a point that is named on the way to something else. */
const ON_THE_WAY = phrase`(?:${cap("qua")}|${cap("từ")}|${cap("nối")}|với|và|đến|tới|trên|tại|giữa|biến) ${opt("điểm")}$`;

/** "Trên tia đối của tia MA (M là trung điểm của BC) lấy điểm D" */
const REMARK = phrase`
  ~\((?:(?:với|trong đó|biết) )?${NAMES} ${opt("lần lượt")}là ${opt("các")}${ROLE} ${named("what", "của [^()]{2,60}")}\)
    (?= \p{Ll})
`;

const MIRRORED = /đối xứng (?:với|của) $/u;
const EQUALS = /^\s*=/;
const OPENS = phrase`^(?:Qua|Từ) $`;

/** Such points in sentences of their own, and the rest with their names alone. */
export function tellOnTheWay(text: string, known: string): { told: string[]; rest: string } {
  const told: string[] = [];
  const plain = rewrite(text, REMARK, (found) => {
    if (!isNew(found.names, known) || isNew(splitPointLabels(found.what).join(), known)) return found.text;
    told.push(withRole(found));
    return "";
  });
  const rest = rewrite(plain, WITH_ROLE, (found) => {
    // "Qua giao điểm K của hai đường thẳng x + y = 5 và y = 2" isn't told to its end.
    if (EQUALS.test(plain.slice(found.end))) return found.text;
    const isOnTheWay = ON_THE_WAY.test(before(plain, found.at)) && isNew(found.names, known);
    // "Cho (O), dây AB vuông góc với OC tại trung điểm I của OC": the same sentence brings the line in.
    const isReady =
      OPENS.test(plain.slice(0, found.at)) ||
      (!(known === "" && found.what.endsWith("đáy")) && !isNew(splitPointLabels(found.what).join(), known));
    if (!isOnTheWay || !isReady) return found.text;
    // "Điểm đối xứng với trọng tâm G của tam giác BCD qua A"
    const across = MIRRORED.test(plain.slice(0, found.at)) ? found.what.lastIndexOf(" qua ") : -1;
    told.push(withRole(across < 0 ? found : { ...found, what: found.what.slice(0, across) }));
    return found.names + (across < 0 ? "" : found.what.slice(across));
  });
  return { told, rest };
}

/** "Giao điểm Q của SB và giao điểm R của SD với (P)": two things meet, and the other is told later. */
const isHalf = ({ role, what }: Found<Part>): boolean =>
  role === "giao điểm" && !/,| và | với |hai|ba|các/u.test(what);

/** "các trung điểm M, N của AB, CD là …": CD belongs to the list. */
const LAST_SIDE = phrase`, ${PAIR()}(?= là )`;
const lastSide = ({ names, what, end }: Found<Part>, said: string): string =>
  splitPointList(names).length > (what.match(/[A-Z]['\d]?[A-Z]/g)?.length ?? 9)
    ? (next(LAST_SIDE, said, end)?.text ?? "")
    : "";

/** Sentences that tell of the points of `text` that nobody knows yet, and what its lines are. */
export function tellNamed(text: string, known: string): string[] {
  const said = lowered(text);
  const told: string[] = [];
  for (const [form, tell] of FORMS)
    for (const found of all(form, said))
      if (isHalf(found) || (form !== NAMED_LINE && EQUALS.test(said.slice(found.end)))) continue;
      else if (isNew(found.names, [known.replace(MEASURES, ""), ...told].join(". ")))
        told.push(tell({ ...found, what: found.what + lastSide(found, said) }));
      else if (
        form === NAMED_LINE &&
        !found.role.endsWith("kính") &&
        !ROLE_TOLD(found.role.replace("đường ", ""), found.names).test(known)
      )
        told.push(tell(found));
  return told;
}
