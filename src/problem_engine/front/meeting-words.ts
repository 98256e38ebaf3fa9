/**
 * Where lines and planes meet, said in the two ways that every reader knows: "Gọi E là giao điểm của MN và BC" and "MN cắt BC tại
 * E". Teachers ask for the point first and name it afterwards, and call the lines and planes "hai mặt phẳng ấy" in the next sentence.
 */
import { NAME_END, POINT, splitPointLabels, splitPointList } from "../text/labels";
import { about, all, before, first, listOf, named, phrase, rewrite, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const PAIR = `${POINT()}${POINT()}`;
const PLANE = `\\((?:(?:${POINT()}){3,4}|[PQRαβγ])\\)`;
const LABEL = `${POINT()}${NAME_END}`;
const LABELS = listOf(LABEL, 1);
const SAID_BEFORE = "(?:ấy|đó|này|trên|nói trên|vừa nêu|đã cho)";

/** "gọi các giao điểm đó lần lượt là", "đặt tên là", "kí hiệu là" */
const CALLED = `(?:được )?(?:(?:đặt|gọi) tên|đặt|[Gg]ọi|[kK][íý] hiệu)(?: (?:(?:các |hai )?(?:giao )?điểm(?: chung)?(?: (?:ấy|đó|này|tìm được|vừa tìm(?: được)?))?|chúng|nó))?(?: (?:lần lượt|theo thứ tự))? là(?: (?:các )?điểm)? `;

// ---------------------------------------------------------------------------------------------------------------
// Things said before

const COUNTS = new Map([
  ["hai", 2],
  ["ba", 3],
  ["bốn", 4],
]);
const KINDS = [
  { noun: "mặt phẳng", name: phrase`${PLANE}` },
  { noun: "(?:đường thẳng|đoạn thẳng|cạnh|đường chéo)", name: phrase`(?<![\p{L}'(.])${PAIR}${NAME_END}` },
];

/** The last sentence that names as many of them gives their names. */
function namesBefore(text: string, name: (typeof KINDS)[number]["name"], count: number): string[] {
  for (const sentence of text.split(/[.;]\s/).reverse()) {
    const names = [...new Set(all(name, sentence).map((found) => found.text))];
    if (names.length >= 2) return !count || names.length === count ? names : [];
  }
  return [];
}

/** "Qua O kẻ đường thẳng song song với SA, qua M kẻ đường thẳng song song với AC, hai đường thẳng này": lines without names */
const DRAWN_LINES = phrase`(?:đường thẳng (?:song song|vuông góc|//|⊥)[^.;]{2,60}){2}$`;

const SAID_AGAIN = KINDS.map(({ noun, name }, i) =>
  repair(
    [
      "(A'BD) // (B'D'C). AC' cắt hai mặt phẳng ấy tại E, F → (A'BD) // (B'D'C). AC' cắt (A'BD) và (B'D'C) tại E, F",
      "AB // CD. (P) cắt hai đường thẳng đó tại E, F → AB // CD. (P) cắt AB và CD tại E, F",
    ][i]!,
    phrase`(?:(?:cả )?${named("count", "(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác)")} ${noun} ${SAID_BEFORE}(?!\p{L}| (?:cạnh|đoạn|tia|mặt) )(?<=(?:cắt|của|với|giữa) [^.;]{5,40}|(?:^|[.;,)])~[^.;]{5,40}(?= cắt))|(?<=cắt )chúng(?= (?:lần lượt |theo thứ tự )?tại ))`,
    ({ count, text, at }, whole) => {
      if (DRAWN_LINES.test(before(whole, at, 200))) return text;
      const names = namesBefore(whole.slice(0, at), name, COUNTS.get(count.toLowerCase()) ?? 0);
      const last = names.pop();
      return names.length > 0 ? `${names.join(", ")} và ${last}` : text;
    },
  ),
);

// ---------------------------------------------------------------------------------------------------------------

const MEETING_LINE = phrase`[Gg]iao tuyến(?: [a-zΔ])? (?:của|giữa) (?:hai )?(?:(?:mặt phẳng|mặt|mp) )?${named("one", PLANE)} (?:và|với) (?:(?:mặt phẳng|mặt|mp) )?${named("other", PLANE)}`;
const THAT_LINE = repair(
  "Tìm giao tuyến của (SAB) và (IJG). Giao tuyến đó cắt SA tại M → Tìm giao tuyến của (SAB) và (IJG). Giao tuyến của (SAB) và (IJG) cắt SA tại M",
  phrase`(?<=[Gg]iao tuyến) (?:${SAID_BEFORE}|vừa tìm(?: được)?|tìm được(?: ở trên)?|nói trên|(?:ở |trong )?câu [a-h1-9]\)?)(?= cắt )`,
  ({ text, at }, whole) => {
    const told = [...all(MEETING_LINE, whole.slice(0, at))].at(-1);
    return told ? ` của ${told.one} và ${told.other}` : text;
  },
);

const IN_PLANE = phrase`(?:[Tt]rong|[Tt]rên) (?:mặt phẳng |mp~)?\(${named("symbol", "[PQRαβγ]")}\)~,?~cho (?:tam giác|tứ giác|hình \p{L}+(?: \p{L}+)?) ${named("corners", "[A-Z]{3,4}")}${NAME_END}`;
const cutsPlane = about(
  (symbol) => phrase`(?<=(?:cắt|giao điểm [^.;]{2,30} (?:và|với)) (?:(?:mặt phẳng|mp) )?)\(${symbol}\)`,
);

/** "Trong (P) cho tam giác ABC. DE cắt (P) tại M": the triangle tells where (P) is. */
function callByCorners(text: string): string {
  const given = first(IN_PLANE, text);
  if (!given) return text;
  const told = text.slice(0, given.end);
  return told + rewrite(text.slice(given.end), cutsPlane(given.symbol), () => `(${given.corners})`);
}

export const MEETING_WORDS: readonly Repair[] = [
  ...SAID_AGAIN,
  THAT_LINE,
  {
    example: "Trong (P) cho tam giác ABC. DE cắt (P) tại M → Trong (P) cho tam giác ABC. DE cắt (ABC) tại M",
    apply: callByCorners,
  },
  repair(
    "Đường trung trực của SA trong mặt phẳng (SAO) cắt SO tại I → Qua trung điểm của SA kẻ đường thẳng vuông góc với SA cắt SO tại I",
    phrase`(?:[Tt]rong (?:mặt phẳng |mp~)?\(${named("plane", `(?:${POINT()}){3,4}`)}\)~,?~(?:(?:kẻ|vẽ|dựng) )?)?(?:[Đđ]ường )?[Tt]rung trực (?:[a-zΔ] )?(?:của )?(?:(?:đoạn(?: thẳng)?|cạnh(?: bên)?) )?${named("side", PAIR)}(?: (?:trong|nằm trong|thuộc) (?:mặt phẳng |mp~)?\(${named("plane", `(?:${POINT()}){3,4}`)}\))?~,?~(?:[a-zΔ] |và |đường (?:thẳng )?này )?(?=cắt (?:(?:đường thẳng|đoạn|cạnh|trục) )?${named("line", PAIR)} (?:tại|ở) )`,
    ({ plane, side, line, text }) =>
      [side, line].every((each) => splitPointLabels(each).every((label) => plane.includes(label)))
        ? `Qua trung điểm của ${side} kẻ đường thẳng vuông góc với ${side} `
        : text,
  ),
  repair(
    "Trong (P) cho tam giác ABC, đường thẳng d vuông góc với (P) tại A → Trong (P) cho tam giác ABC. Gọi d là đường thẳng vuông góc với (P) tại A",
    phrase`(?<=cho (?:tam giác|hình \p{L}+(?: \p{L}+)?) [A-Z]{3,4}[^.;]{0,40})(?:,| và) (?:một )?đường thẳng ${named("name", "[a-zΔ](?!\\p{L})")} (?=(?:vuông góc|⊥|đi qua|qua) )`,
    ({ name }) => `. Gọi ${name} là đường thẳng `,
  ),
  repair(
    "Cho hai hình vuông ABCD và ABEF. Trên AC và BF lần lượt lấy M, N sao cho AM = BN = AC/3 → Cho hai hình vuông ABCD và ABEF. Trên AC và BF lần lượt lấy M, N sao cho AM = AC/3, BN = BF/3",
    phrase`(?<=hai hình vuông [^]{0,200}?${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)} lần lượt lấy [^.;=]{4,40}(?:sao cho|với) )${named("first", PAIR)}~=~${named("second", PAIR)}~=~${named("part", "(?:\\d~/~\\d~)?")}\k<one>${named("of", "(?:~/~\\d)?")}(?!\d)`,
    ({ one, other, first: am, second, part, of }) =>
      `${am} = ${part}${one}${of}, ${second} = ${part}${other}${of}`,
  ),
  repair(
    "Trong (SAO) đường thẳng qua M vuông góc với SA cắt SO → Qua M kẻ đường thẳng vuông góc với SA cắt SO",
    phrase`[Tt]rong (?:mặt phẳng |mp~)?\((?:${POINT()}){3,4}\)~,?~(?:kẻ )?đường (?:thẳng )?(?:đi )?qua ${named("from", LABEL)} (?:và )?(?=(?:vuông góc|⊥|song song|//) )`,
    ({ from }) => `Qua ${from} kẻ đường thẳng `,
  ),
  repair(
    "Kẻ MI vuông góc với SA (I thuộc SO) → Qua M kẻ đường thẳng vuông góc với SA cắt SO tại I",
    phrase`(?:[Tt]rong (?:mặt phẳng |mp~)?\((?:${POINT()}){3,4}\)~,?~)?(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng) ${POINT("M")}${POINT("I")}~(?:vuông góc(?: với)?|⊥)~(?:(?:cạnh|đường thẳng) )?${named("to", PAIR)}~(?:,~|\(~)(?:với )?\k<I>~(?:∈|thuộc|nằm trên)~(?:(?:cạnh|đoạn(?: thẳng)?|đường thẳng) )?${named("on", PAIR)}${NAME_END}~\)?`,
    ({ M, I, to, on, text }) =>
      [...splitPointLabels(to)].every((label) => on.includes(label))
        ? text
        : `Qua ${M} kẻ đường thẳng vuông góc với ${to} cắt ${on} tại ${I}`,
  ),
  repair(
    "Điểm M sao cho MA = 3MB (M thuộc đoạn AB) → Lấy điểm M thuộc đoạn AB sao cho MA = 3MB",
    phrase`(?:(?:[Gg]ọi|[Ll]ấy|[Cc]ho) )?(?:[Đđ]iểm )?${POINT("M")}(?: là điểm)? (?:sao cho|thỏa mãn) ${named("told", "[^.;()]{5,30}?")}~\(~(?:với )?(?:điểm )?\k<M> ${named("on", `(?:thuộc|nằm trên|trên) (?:(?:cạnh|đoạn(?: thẳng)?) )?${PAIR}`)}~\)`,
    ({ M, told, on }) => `Lấy điểm ${M} ${on} sao cho ${told}`,
  ),
  repair(
    "chóp cụt ABC.A'B'C' có các cạnh bên kéo dài cắt nhau tại S → chóp cụt ABC.A'B'C' có AA' cắt BB' tại S",
    phrase`(?=(?:[Cc]ác|[Bb]a|[Bb]ốn) (?:cạnh bên|đường thẳng) )(?<=chóp cụt [^.;]{0,20}${POINT("a")}${POINT("b")}(?:${POINT()}){1,2}\.${POINT("c")}${POINT("d")}(?!['′])[^;]{0,200})(?:[Cc]ác|[Bb]a|[Bb]ốn) (?:cạnh bên|đường thẳng chứa (?:(?:các|ba|bốn) )?cạnh bên)(?:,? (?:khi )?kéo dài)?,? (?:thì )?(?:đồng quy|cắt nhau|gặp nhau) (?=(?:tại|ở) )`,
    ({ a, b, c, d }) => `${a}${c} cắt ${b}${d} `,
  ),
  repair(
    "Lấy điểm S ngoài (P), S là điểm ngoài (P) → Lấy điểm S nằm ngoài (P), S là điểm nằm ngoài (P)",
    phrase`(?<=điểm (?:${POINT()} )?)(?:ở )?(?:bên )?(?=ngoài (?:mặt phẳng |mp~)?\()`,
    "nằm ",
  ),
  repair("Kí hiệu O là tâm → Gọi O là tâm", phrase`[Kk][íý] hiệu (?=${LABELS} (?:lần lượt )?là )`, "Gọi "),
  repair(
    "Điểm M chia đoạn AB sao cho AM = 2MB → Điểm M thuộc đoạn AB sao cho AM = 2MB",
    phrase`(?<=${POINT()} )chia (?:trong )?(?:đoạn(?: thẳng)?|cạnh) ${named("line", PAIR)}(?: (?:thành|làm) hai (?:đoạn|phần))?(?= (?:sao cho|với|thỏa mãn) )`,
    ({ line }) => `thuộc đoạn ${line}`,
  ),
  repair(
    "M nằm giữa S và A sao cho SM = 2MA → M thuộc đoạn SA sao cho SM = 2MA",
    phrase`(?<=${POINT()} )(?:(?:là (?:một )?)?điểm )?nằm giữa (?:hai )?(?:điểm |đỉnh )?${POINT("A")} và (?:điểm |đỉnh )?${POINT("B")}${NAME_END}`,
    ({ A, B }) => `thuộc đoạn ${A}${B}`,
  ),
  repair(
    "M, N lần lượt cắt AD tại P và cắt AF tại Q → M, N lần lượt cắt AD và AF tại P và Q",
    phrase`(?<=lần lượt )cắt ${named("one", PAIR)} tại ${named("first", LABEL)}~(?:,|và)~(?:cắt )?${named("other", PAIR)} tại ${named("second", LABEL)}`,
    ({ one, first: at, other, second }) => `cắt ${one} và ${other} tại ${at} và ${second}`,
  ),
  repair(
    "trung điểm của đoạn nối trung điểm M của AB và trung điểm N của CD → trung điểm của đoạn MN với M, N lần lượt là trung điểm của AB và CD",
    phrase`(?<=đoạn(?: thẳng)? )nối (?:(?:các |hai )?trung điểm ${named("M", LABEL)}~(?:,|và)~${named("N", LABEL)} của (?:(?:hai |các )?cạnh )?${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)}|trung điểm ${named("M", LABEL)} của (?:cạnh )?${named("one", PAIR)} (?:và|với) trung điểm ${named("N", LABEL)} của (?:cạnh )?${named("other", PAIR)})${NAME_END}`,
    ({ M, N, one, other }) => `${M}${N} với ${M}, ${N} lần lượt là trung điểm của ${one} và ${other}`,
  ),
  repair(
    "song song đồng thời với SA và BC → song song với SA và BC",
    phrase`(?<=song song |vuông góc )(?:đồng thời|cùng lúc) (?=với )`,
    "",
  ),
  repair(
    "Tìm điểm N = SD ∩ (ABM) → Gọi N = SD ∩ (ABM)",
    phrase`(?:[Tt]ìm|[Xx]ác định|[Dd]ựng) (?:điểm )?(?=\{?~${LABEL}~\}?~=~[^.;=]{2,20}∩)`,
    "Gọi ",
  ),
  repair(
    "SO ⊥ (ABCD) với O = AC ∩ BD → SO ⊥ (ABCD) với O là giao điểm của AC và BD",
    phrase`(?<=(?:với|trong đó|ở đó|khi)~|\()${named("name", LABEL)}~=~${named("one", `${PAIR}|${PLANE}`)}~∩~${named("other", `${PAIR}${NAME_END}|${PLANE}`)}`,
    ({ name, one, other }) => `${name} là giao điểm của ${one} và ${other}`,
  ),
  repair(
    "Tìm điểm chung N của SD và (ABM) → Tìm giao điểm N của SD và (ABM)",
    phrase`điểm chung (?=${LABEL} (?:của|giữa) (?:đường thẳng |cạnh )?${PAIR} )`,
    "giao điểm ",
  ),
  repair(
    "Cho hai tam giác ABC và A'B'C' không cùng nằm trong một mặt phẳng và có các cạnh tương ứng song song → Cho hình chóp cụt ABC.A'B'C'",
    phrase`(?<=^~[Cc]ho )hai tam giác ${named("one", `(?:${POINT()}){3}`)} và ${named("other", `(?:${POINT()}){3}`)}(?:,| (?:không |nằm|thuộc|ở)[^.;]{5,60}?,?)(?: và)? có (?:các|ba) cạnh tương ứng song song(?: với nhau)?`,
    ({ one, other }) => `hình chóp cụt ${one}.${other}`,
  ),
  repair(
    "(A'BD) và (B'D'C) cắt AC' lần lượt tại E và F → AC' cắt (A'BD) và (B'D'C) lần lượt tại E và F",
    phrase`(?<!(?:với|⊥|//) )(?<!\p{L})${named("planes", listOf(`(?:(?:mặt phẳng|mp) )?${PLANE}`))} (?:(?:lần lượt|theo thứ tự) )?cắt ${named("line", `(?:(?:đường thẳng|đoạn(?: thẳng)?|cạnh|đường chéo) )?${PAIR}`)} (?:(?:lần lượt|theo thứ tự) )?(?=tại ${listOf(LABEL)})`,
    ({ planes, line }) => `${line} cắt ${planes} lần lượt `,
  ),
  repair(
    "xác định giao điểm, gọi là Q, của SB với (MNP) → xác định giao điểm Q của SB với (MNP)",
    phrase`(?<=giao điểm)~[,(]~${CALLED}${named("name", LABEL)}~[,)]~(?=của )`,
    ({ name }) => ` ${name} `,
  ),
  repair(
    "Tìm giao điểm của MN với BC, CD, đặt tên lần lượt là E và F → Gọi E và F lần lượt là giao điểm của MN với BC, CD",
    phrase`(?:(?:[Hh]ãy )?(?:[Tt]ìm|[Xx]ác định|[Dd]ựng) )?(?:các |hai )?${named("word", "[Gg]iao")} điểm (?:của |giữa )?${named("of", `(?:(?:các|hai) )?(?:${PLANE}|${PAIR}|mặt|đường|cạnh|đoạn)[^.;?:]{2,90}?`)}~[,;.]?~(?:(?:và|rồi|ta) )?${CALLED}${named("names", LABELS)}`,
    ({ of, names }) =>
      `Gọi ${names}${splitPointList(names).length > 1 ? " lần lượt" : ""} là giao điểm của ${of}`,
  ),
  repair(
    "Tìm E là giao điểm của MN và BC. Dựng F, giao điểm của MN và CD → Gọi E là giao điểm của MN và BC. Gọi F là giao điểm của MN và CD",
    phrase`(?:[Hh]ãy )?(?:[Tt]ìm|[Xx]ác định|[Dd]ựng) (?:các |hai )?(?:điểm )?${named("names", LABELS)}(?:~,| (?:lần lượt )?là) (?:các )?giao điểm (?=(?:của|giữa) )`,
    ({ names }) => `Gọi ${names}${splitPointList(names).length > 1 ? " lần lượt" : ""} là giao điểm `,
  ),
  repair(
    "Gọi O là tâm hình hộp, tức giao điểm của AC' và A'C → Gọi O là tâm hình hộp. O là giao điểm của AC' và A'C",
    phrase`(?<=${POINT("name")} là [^.;, ][^.;,]{2,60})~(?:,~|\(~)(?:tức(?: là)?|nghĩa là|cũng (?:chính )?là|hay là) ${named("what", "(?:giao|trung) điểm [^.;,()]{4,60}|(?:trọng |trực )?tâm [^.;,()]{2,60}")}~\)?`,
    ({ name, what }) => `. ${name} là ${what}`,
  ),
  repair(
    "(MNP) cắt SB, gọi giao điểm là Q → (MNP) cắt SB tại Q",
    phrase`(?<=cắt [^.; ][^.;]{1,60})~,~(?:(?:và )?gọi )?(?:các )?giao điểm(?: ${SAID_BEFORE})?(?: (?:lần lượt|theo thứ tự))? là (?=${LABEL})`,
    " tại ",
  ),
  repair(
    "E là điểm chung của MN và BC → E là giao điểm của MN và BC",
    phrase`(?<=là )điểm chung (?:duy nhất )?(?=(?:của|giữa) (?:(?:hai )?đường thẳng )?${PAIR}${NAME_END})`,
    "giao điểm ",
  ),
  repair(
    "Kéo dài MN cắt BC tại E và CD tại F → Đường thẳng MN cắt BC tại E và CD tại F",
    phrase`[Kk]éo dài (?=${PAIR} (?:lần lượt )?cắt [^.;]{2,40} tại ${LABEL}~(?:,|và|cắt)~(?:cắt )?${PAIR}${WORD_END})`,
    "Đường thẳng ",
  ),
];
