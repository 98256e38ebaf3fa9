/**
 * Points that a statement takes on sides, rays and lines: "Trên cạnh AB lấy điểm M", "Lấy D, E lần lượt thuộc AB, AC",
 * "Trên tia đối của tia BA lấy điểm D", "Kéo dài AB, lấy điểm D".
 *
 * Only who lies on what is read here.
 */
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, splitPointList } from "../../text/labels";
import {
  about,
  all,
  before,
  cap,
  either,
  listOf,
  named,
  next,
  opt,
  phrase,
  WORD_END,
} from "../../text/phrase";
import { ANY, IN_ORDER } from "./words";

export interface TakenPoint {
  readonly name: string;
  /** A side by its ends as written ("AB"), or the name of a line or ray ("d", "Ax"). Beyond B: "AB". */
  readonly host: string;
  readonly on: Whereabouts;
  /** Of a point beyond its side: the text doesn't tell beyond which end. */
  readonly isAtEitherEnd?: boolean;
}

/**
 * What is told of the place: on "cạnh AB" a point stands between A and B, on "tia AB" it may lie beyond B, and on the
 * opposite ray of BA it does. Of a point on "AB" nothing more is told.
 */
export type Whereabouts = "side" | "line" | "ray" | "beyond";

// ---------------------------------------------------------------------------------------------------------------
// What points are taken on

const OPPOSITE = "tia đối(?: của)?(?: (?:các|hai))?(?: tia)?";
const HOST_WORD = opt(
  `${OPPOSITE}|cạnh(?: (?:huyền|đáy|bên|góc vuông))?|đáy(?: (?:lớn|nhỏ|bé))?|đoạn(?:~thẳng)?|dây|bán~kính|tia|` +
    "đường~thẳng chứa (?:(?:các|hai|ba) )?(?:cạnh|đoạn(?:~thẳng)?)" +
    "|đường~(?:kính|chéo|thẳng|cao)" +
    "|(?:đường )?(?:trung~(?:tuyến|trực)|phân~giác)" +
    "|(?:tia )?tiếp~tuyến",
);
const HOST = "(?:[A-Z]{2}|[a-z]{1,2}\\d?|[A-Z][a-z]['′]?|t[A-Z])(?![\\p{L}\\d'′’])";
/** "P, Q thuộc b, MN = PQ" puts nothing on MN. */
const OTHER_HOSTS = `(?:~(?:,~và|,|và)~${HOST_WORD}${HOST}(?!~[=<>≠≤≥]| cắt ${HOST})){0,15}`;
const HOSTS = `${named("word", HOST_WORD)}${named("hosts", HOST_WORD + HOST + OTHER_HOSTS)}` as const;
const SIDE = phrase`^(?:cạnh|đáy|đoạn|dây|bán~kính|đường~(?:kính|chéo))`;
const SOME_HOST = phrase`${named("own", HOST_WORD)}(?<!\p{L})${named("host", HOST)}`;

const COUNT = "các|những|một|hai|ba|bốn|[2-4]";
const POINT = "[A-Z]['′’]?(?![\\p{L}\\d'′’])";

// ---------------------------------------------------------------------------------------------------------------
// The two ways to say it

/** "lấy D, E là trung điểm của AD": E begins something else. */
const TAKEN = `
  (?:điểm )?${POINT}(?!
      (?: (?:${ANY}|cố định|di~động|di~chuyển|chuyển~động|chạy|thay đổi)){1,2} (?:trên|thuộc)${WORD_END}
      | (?:là|(?:thuộc|trên)(?! nửa mặt)|nằm(?! (?:ngoài|giữa|(?:ở |về )?(?:khác|hai|cùng) phía)))${WORD_END}
      |~∈
    )`;
const TAKE = `(?:(?:lấy|đặt|vẽ|cho|có) (?:(?:${COUNT}|${IN_ORDER}) ){0,2}|(?:một )?(?=điểm (?![A-Z] nằm )))`;
const UP_TO_VERB = "(?:(?!trên|sao~cho|tia đối|kéo dài|điểm [A-Z] nằm|và lấy)[^.;]){0,40}?(?<!\\p{L})";
/** "Lấy F trên cung BC, lấy E nằm giữa …": there the arc has its point before it. */
const HOST_OPENS = "(?<=(?:^|[^\\p{L}\\d'°\\s]|(?<!\\p{L})(?:và|rồi|thì|ta|đó|cho))\\s{0,2})";
/** "Trên … lấy các điểm M, N", whatever `host` reads in between. */
const hostFirst = <Host extends string>(host: Host) =>
  phrase`
    (?:Trên|${HOST_OPENS}trên|${cap("trong")}(?= đoạn)) ${opt("cùng")}${opt(COUNT)}${host}${UP_TO_VERB}${TAKE}
      ${named("names", listOf(TAKEN, 1))}
  `;
/** "Trên các cạnh AB, AC của tam giác ABC lần lượt lấy các điểm M, N" */
const ON_HOST = hostFirst(HOSTS);
/** "trên tia đối của tia NB lấy ND = NB", "Trên tia Ox đặt các đoạn thẳng OA = 5 cm, OB = 16 cm", "Trên tia Ox vẽ hai đoạn thẳng OA, OB" */
const LENGTH_ON_HOST = phrase`
  ${cap("trên")} ${HOSTS}(?:${UP_TO_VERB}(?:lấy|đặt) |~,?~vẽ (?=(?:hai |các )?đoạn))${opt("các|hai")}
    ${opt("đoạn(?: thẳng)?")}
    ${named("lengths", listOf("(?:đoạn(?: thẳng)? )?[A-Z]{2}(?:~=(?:(?! và )[^,;.=(]){1,14}|(?<=đoạn.{0,20})(?![\\p{L}\\d]))", 1))}
`;
const SOME_LENGTH = phrase`(?:^|(?:,|và)~)${opt("đoạn(?: thẳng)?")}${CAPITAL("from")}${CAPITAL("name")}`;
/** "… và cạnh AC lấy điểm N", "…, CA lấy E" */
const AND_ON_HOST = phrase`
  ~(?:,|và)~(?:${named("word", "(?:cạnh|đáy|đoạn|tia)(?: thẳng)? ")}${named("hosts", HOST)} ${opt("lấy")}|${named("hosts", HOST)} lấy )
    ${opt("một")}${named("names", TAKEN)}
`;

const VERB = ["lấy", "gọi", "chọn", "vẽ", "xác~định", "cho", "qua", "từ", "với", "có"].map(cap).join("|");
const COUNT_FIRST = `[Cc]ác|[Nn]hững|[Hh]ai|[Bb]a|${COUNT}`;
const KIND = `(?:,? (?:${ANY}|phân biệt|khác nhau|cố định|di~động|thay đổi)){0,2}`;
const LEAD = either(
  `(?:${VERB})(?: (?:${COUNT}))?(?: điểm${KIND})?`,
  `(?:(?:${COUNT_FIRST}) )?${cap("điểm")}${KIND}`,
);
const TOGETHER = `cùng|đều|${IN_ORDER}`;
const MANNER = `là|điểm|${COUNT}|${ANY}|cố định|di~động|di~chuyển|chuyển~động|chạy|thay đổi|phân biệt|nằm|${TOGETHER}`;
/** "Lấy các điểm M, N lần lượt thuộc …", "M là một điểm bất kì trên …", "M ∈ …" */
const pointsFirst = <Host extends string>(host: Host) =>
  phrase`
    (?<![\p{L}\d])(?:${named("lead", LEAD)} )?${named("names", listOf(`(?:điểm )?${POINT}`, 1))}
      ${named("manner", `(?: (?:${MANNER})${WORD_END}){0,7}`)}(?: (?:thuộc|trên)${WORD_END}|~∈)~${opt(COUNT)}${host}
  `;
/** "Lấy các điểm D, E lần lượt thuộc các cạnh AB, AC" */
const POINTS_FIRST = pointsFirst(HOSTS);
/** "hình chiếu của B, C trên d" puts neither B nor C on d, nor does "hình chiếu của trọng tâm G trên d" G. */
const ANOTHER_MATTER = phrase`
  (?:của|từ|vẽ|giác|chiếu) ${opt("các|hai")}(?:${POINT}(?:,| và|, và) )*
    ${opt("(?:trung |giao )?điểm|đỉnh|góc|(?:trọng |trực )?tâm|chân đường (?:cao|vuông góc|phân giác)")}$
  |hình chiếu (?:vuông góc )?(?:của )?(?:\p{Ll}+ ){1,4}$
`;
/** "(E, F thuộc AB)", "trong đó E, F thuộc AB": nothing stands before that E could belong to. */
const OPENS = phrase`(?:^|[.,;(]|trong đó|với)~$`;
const SAYS_TOGETHER = phrase`${TOGETHER}|(?:hai|ba|các|những) điểm`;
/** "Trên tia AB lấy điểm C nằm ngoài đoạn AB", "C thuộc đường thẳng AB và nằm ngoài đường tròn", "trên BC kéo dài" */
const PROLONGED = phrase` kéo dài(?: về phía ${CAPITAL("towards")}${NAME_END})?`;
const OUTSIDE = phrase`
  ~[(,]?~(?:(?:${POINT}|và|nhưng|sao cho|nằm|ở|phía|bên) ){0,4}(?:ngoài|không thuộc) ${opt("của")}
    (?:đoạn|dây|đường~tròn|hình~tròn|tam~giác|\()
`;

/** "Kéo dài AB về phía B, lấy điểm D", "Kéo dài AB một đoạn BD = AB" */
const EXTENDED = phrase`
  ${cap("kéo")}~dài ${opt("của")}${HOST_WORD}${CAPITAL("from")}${CAPITAL("to")}${CAPITALS_END}
    (?: về phía ${CAPITAL("towards")}${CAPITALS_END})?[^.;=]{0,30}?
    (?:lấy ${opt("một")}${opt("điểm")}|(?:đoạn(?: thẳng)?|lấy) [A-Z])${named("name", POINT)}
`;
/** "M nằm giữa A và B" */
export const BETWEEN = phrase`
  ${CAPITALS_START}${CAPITAL("M")} (?:nằm )?(?:ở )?giữa ${opt("hai điểm")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}
    ${CAPITALS_END}
`;

// ---------------------------------------------------------------------------------------------------------------

interface Phrase {
  readonly hosts: string;
  readonly word: string;
  readonly at: number;
  readonly end: number;
}

/** One host takes all points, several take one each. A single point lies on the host next to it. */
function pairUp(names: readonly string[], { hosts: written, word, at, end }: Phrase, text: string) {
  const found = all(SOME_HOST, written);
  const hosts = found.map(({ host }) => host);
  const fits = hosts.length === 1 || names.length === 1 || names.length === hosts.length;
  const prolonged = next(PROLONGED, text, end);
  return (fits ? names : []).flatMap((name, i) => {
    // "Trên cạnh BC và tia đối của tia CB lấy D và E"
    const own = found[i]?.own.startsWith("tia đối") && hosts.length > 1 ? found[i].own : word;
    const told = whereaboutsOf(own);
    const isOutside = !!prolonged || (told !== "side" && !!next(OUTSIDE, text, end));
    const host = (hosts.length === 1 ? hosts[0] : hosts[i]) ?? "";
    const isApart = !host.includes(name.charAt(0)) && host.charAt(0) !== host.charAt(1);
    if (!isApart) return [];
    const on = isOutside && /^[A-Z]{2}$/.test(host) ? "beyond" : told;
    const isTurned = told === "beyond" || prolonged?.towards === host.charAt(0);
    const isEither = on === "beyond" && (told === "line" || !!prolonged) && !prolonged?.towards;
    return [
      { name, host: isTurned ? reversed(host) : host, on, ...(isEither ? { isAtEitherEnd: true } : {}), at },
    ];
  });
}

const reversed = (pair: string): string => pair.charAt(1) + pair.charAt(0);

function whereaboutsOf(word: string): Whereabouts {
  if (word.startsWith("tia đối")) return "beyond";
  if (word.startsWith("tia")) return "ray";
  return SIDE.test(word) ? "side" : "line";
}

/** The points that a phrase takes: of "cắt AB tại M, N thuộc cạnh CD" only N, for nothing ties M to it. */
function namesTaken(
  { names, lead, manner, at }: { names: string; lead?: string; manner?: string; at: number },
  text: string,
): string[] {
  const opens = OPENS.test(before(text, at, 9));
  const isList = manner === undefined || lead || opens || SAYS_TOGETHER.test(manner);
  return splitPointList(names).slice(isList ? 0 : -1);
}

/** "BM > BC" */
const IS_FARTHER = about`$1~>~$2${CAPITALS_END}|$2~<~$1${CAPITALS_END}`;

/** "Trên đường thẳng AB lấy điểm C sao cho B nằm giữa A và C": C lies beyond B. */
function putInOrder<Point extends TakenPoint>(point: Point, text: string): Point {
  const { name, host, on } = point;
  const [a = "", b = ""] = host;
  if ((on !== "line" && on !== "ray") || !/^[A-Z]{2}$/.test(host)) return point;
  if (on === "ray" && IS_FARTHER(a + name, host).test(text)) return { ...point, on: "beyond" };
  for (const { M, A, B } of all(BETWEEN, text)) {
    const others = A + B;
    if (M === name && others.includes(a) && others.includes(b)) return { ...point, on: "side" };
    const far = M === a ? b : M === b ? a : "";
    if (far && others.includes(far) && others.includes(name))
      return { ...point, host: far + M, on: "beyond" };
  }
  return point;
}

/** The points in the order of the text, each with the first host that is told for it. */
export function readTakenPoints(text: string): TakenPoint[] {
  const taken = all(ON_HOST, text).flatMap((found) => {
    const more = next(AND_ON_HOST, text, found.end);
    const others = more ? pairUp(splitPointList(more.names), more, text) : [];
    return [...pairUp(splitPointList(found.names), found, text), ...others];
  });
  for (const found of all(LENGTH_ON_HOST, text)) {
    const names = all(SOME_LENGTH, found.lengths).flatMap(({ from, name }) =>
      found.hosts.startsWith(from) ? [name] : [],
    );
    taken.push(...pairUp(names, found, text));
  }
  for (const found of all(POINTS_FIRST, text)) {
    if (ANOTHER_MATTER.test(before(text, found.at))) continue;
    taken.push(...pairUp(namesTaken(found, text), found, text));
  }
  for (const { from, to, towards, name, at } of all(EXTENDED, text)) {
    const host = towards === from ? to + from : from + to;
    if (!host.includes(name)) taken.push({ name, host, on: "beyond", at });
  }
  const first = new Map<string, (typeof taken)[number]>();
  for (const point of taken.sort((a, b) => a.at - b.at)) {
    if (!first.has(point.name)) first.set(point.name, point);
  }
  return [...first.values()].map(({ at: _, ...point }) => putInOrder(point, text));
}
