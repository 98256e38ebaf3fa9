/**
 * What points back, said with its name: "mặt phẳng đó", "hai hình vuông nói trên", "trên đó". Only whole statements are read, as the name may
 * stand in an earlier sentence.
 */
import { capitalized } from "../../text/first-letter";
import { CAPITAL, NAME_END, POINT, sortedLetters, splitPointList } from "../../text/labels";
import { all, cap, listOf, named, opt, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

const LABEL = "[A-Z]['′]?";
const AGAIN =
  "(?:đó|này|ấy|nói trên|đã cho|ở trên|(?:vừa|mới|đã) (?:vẽ|nêu|nói|lấy)|trên(?=~(?:[.,;)]|$|tại )))(?![\\p{L}])";

const DESCRIBED = "(?:đi|qua|đối|phân|song|vuông|đường|ngoại|nội|bàng|bán|tâm|tiếp|chứa|nối)";

/** "đường thẳng y = 5" */
const EQUATION = "(?:có phương trình~:?~)?\\(?-?~\\d{0,3}[xyz](?!\\p{L})";

/** The noun with the names that follow it; none, where it is told in another way. */
function sayNamed(what: string, name: string, sample: string): Repair {
  const anyNoun = `(?:${what}|${capitalized(what)})${what === "đoạn" ? "(?: thẳng)?" : ""}`;
  // Only what is named or described anew is meant, and no line that gives another one its direction: "tia đối của tia AB".
  const mentioned = phrase`(?<!${WORD_START}(?:với|đối của) )${anyNoun}(?: (?:nhọn|tù|vuông|cân|đều)){0,2} (?:(?:là )?${named("names", listOf(name, 1))}(?![\p{L}\d])|${DESCRIBED}${WORD_END}|${EQUATION})|(?<=${WORD_START}một )${anyNoun}(?=~(?:[.;?]|$))`;
  const one = phrase`(?<![\p{L}\d'′]|[-+]~)${name}`;
  // "Đường tròn (O) cắt đường tròn vừa vẽ": another one than (O).
  const subject = phrase`${anyNoun} ${name}(?: bán kính [^.;,]{1,9})? (?:cắt|tiếp xúc[^.;,]{0,20}|(?:(?:chỉ|cũng|có|độ) )*(?:dài|ngắn|cao|bằng|gấp|lớn|nhỏ|kém)(?! \d)[^.;,\d]{0,24}) $`;
  return repair(
    `Cho ${what} ${sample}. Xét ${what} đó → Cho ${what} ${sample}. Xét ${what} ${sample}`,
    phrase`${WORD_START}(?<!(?:[Cc]ác|[Mm]ỗi) )(?:chính )?${named("count", "(?:(?:[Hh]ai|2|[Bb]a|[Bb]ốn) )?")}${named("noun", anyNoun)} ${AGAIN}`,
    ({ count, noun, text, at, end }, whole) => {
      // Of "(O; R)" and "tâm O" the name is "(O)".
      const namesIn = (words: string) => {
        const names = all(one, words).map((found) => found.text.replace(/[;,].*\)/u, ")"));
        return [...new Set(names.map((told) => told.replace(/^tâm (.*)/u, "($1)")))];
      };
      // "Đường cao ứng với cạnh huyền chia cạnh ấy thành …"
      const role = what === "cạnh" && !count && OF_ROLE.exec(whole.slice(0, at))?.[1];
      if (role) return `${noun} ${role}`;
      const said = rewrite(whole.slice(0, at), subject, () => "");
      const mentionsIn = (part: string) => all(mentioned, part).map(({ names }) => namesIn(names));
      // A question that named it may have been put behind.
      const later = whole.slice(end).replace(/^[^.;?]*/u, "");
      const mentions = [said, later].map(mentionsIn).find((some) => some.length > 0) ?? [];
      const last = mentions.at(-1) ?? [];
      const wanted = countOf(count) ?? 1;
      const readings = [wanted > Math.max(1, last.length) ? [...(mentions.at(-2) ?? []), ...last] : last];
      // "OA = 2a, OB = OC = a và ba cạnh đó": without the noun all names stand in one sentence. What was described last has none.
      const isDescribed = mentions.length > 0 && last.length === 0;
      // "AC' vuông góc với mặt phẳng (A'BD). Mặt phẳng đó", but not beside "mặt phẳng (P)"
      const isOnly =
        !/tròn|kính|sinh/.test(what) &&
        !last.length &&
        all(phrase`${anyNoun}`, said).length < 2 &&
        !phrase`${anyNoun} ${DESCRIBED}`.test(said);
      if (count ? !isDescribed : mentions.length === 0 && isOnly)
        // "AC = 5, AB = CD = 6 và hai cạnh đó"
        for (const stop of [/[.;]\s/u, /[.;,]\s/u])
          readings.push(
            said
              .split(stop)
              .map(namesIn)
              .findLast((names) => names.length > 0) ?? [],
          );
      const names = readings.find(({ length }) => length === wanted);
      return names ? `${count}${noun} ${names.join(wanted > 2 ? ", " : " và ")}` : text;
    },
  );
}

const OF_ROLE = /cạnh (huyền|đáy|bên)(?! [A-Z]|[^.;]*cạnh)[^.;]*$/u;
const SIDE = `${LABEL}${LABEL}${NAME_END}`;
const CORNERED = "(?:tam|tứ|ngũ|lục) giác(?: đều)?|hình (?:vuông|chữ nhật|thoi|thang(?: cân)?)";
const CALLED = phrase`${named("noun", CORNERED.replace(/tam|tứ|ngũ|lục|hình/g, cap))} (?:(?:vuông cân|vuông|cân|nhọn|tù|đều) )?${named("name", "[A-Z]{3,6}")}(?!\p{L})`;

/** The noun with the name of its figure, where there is but one */
function onlyOne(noun: string, said: string): string {
  const figures = all(CALLED, said).map((one) => [one.noun.toLowerCase(), one.name] as const);
  const names = new Set(
    figures.flatMap(([own, name]) => (own.startsWith(noun) ? `${noun || own} ${name}` : [])),
  );
  return names.size === 1 ? [...names].join("") : noun;
}

/** What is drawn without a name, and what that is called behind it: "Vẽ đường tròn đường kính AO, đường này cắt …" */
const DRAWN = "(?:(?:một|hai|ba|các) )?(?:(?:nửa )?đường|mặt phẳng|(?:tiếp|cát) tuyến|tia|dây|đoạn)";
const IT = `(?:(?:${["các", "hai", "đường", "mặt phẳng", "tiếp tuyến", "tia", "dây", "đoạn"].map(cap).join("|")})(?: (?!này|đó|ấy)\\p{Ll}+){0,2} ${AGAIN}|[Nn]ó|[Cc]húng)`;
const BEHIND_IT = `~[,.;]?~${opt("và")}${IT}`;

/** "Trên SB lấy M sao cho SM = 2MB", "M thuộc cạnh SB với SM = 2MB", "M là trung điểm của SB" */
const ON_A_SIDE = phrase`(?:${named("told", `${CAPITAL("M")} là trung điểm (?:của )?(?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")}`)}|(?:[Tt]rên|thuộc) (?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")} (?:(?:ta|cũng) )*(?:lấy|chọn) (?:điểm )?${CAPITAL("M")}|${CAPITAL("M")} (?:nằm )?(?:trên|thuộc) (?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")})${NAME_END}(?: (?:sao cho|với|thỏa mãn|để) ${named("told", "[^.;,]{3,40}")})?`;

const MANY = "(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác|nửa) ";

export const REFERENCES: readonly Repair[] = [
  repair(
    "Trên SB lấy M sao cho SM = 2MB. Trên SD lấy N cũng như vậy → Trên SB lấy M sao cho SM = 2MB. Trên SD lấy N sao cho SN = 2ND",
    phrase`(?<=${CAPITAL("last")})(?: (?:cũng|lấy|làm|một cách))*(?: (?:(?:như|giống) (?:vậy|thế|trên)|theo cách (?:này|đó|ấy)|tương tự(?: (?:như )?(?:vậy|thế))?)|(?<=cũng) (?:vậy|thế))(?=~(?:[.,;]|$))`,
    ({ text, at }, whole) => {
      const [own, model] = [...all(ON_A_SIDE, whole.slice(0, at))].reverse();
      if (!own || own.end < at) return text;
      // No reader takes that for said.
      const unclear = " theo cách đó";
      if (!model?.told) return unclear;
      // "SB" and "DS" begin where they meet.
      const isTurned = model.a === own.b || model.b === own.a;
      const ends = isTurned ? [own.b, own.a] : [own.a, own.b];
      const names = new Map([model.M, model.a, model.b].map((name, i) => [name, [own.M, ...ends][i]]));
      const letters = all(phrase`${LABEL}`, model.told);
      if (!letters.every((one) => names.has(one.text))) return unclear;
      return ` sao cho ${rewrite(model.told, phrase`${LABEL}`, (one) => names.get(one.text) ?? one.text)}`;
    },
  ),
  repair(
    "Cho tam giác đều ABC. AI cắt đường tròn (O) ngoại tiếp tam giác tại D. Cho hình thang MNPQ, biết hình thang cân → Cho tam giác đều ABC. AI cắt đường tròn (O) ngoại tiếp tam giác ABC tại D. Cho hình thang MNPQ, biết hình thang MNPQ cân",
    phrase`(?<=(?:(?:ngoại|nội) tiếp|(?:đỉnh|cạnh)(?: của)?) )${named("noun", CORNERED)}(?=~(?:[.,;]|$)| (?:tại|lần|và)${WORD_END})|(?<=(?:[,;]|và|[Bb]iết) )${named("noun", "hình thang|tam giác")}(?: này| đó)?(?= (?:(?:vuông )?cân|vuông|đều)(?: tại [A-Z])?~(?:[.,;]|$))`,
    ({ noun, at }, whole) => onlyOne(noun, whole.slice(0, at)),
  ),
  repair(
    "Cho tam giác DEF có DE = 5, EF = 7, cạnh còn lại dài 6 → Cho tam giác DEF có DE = 5, EF = 7, FD dài 6",
    phrase`${named("two", opt("hai"))}cạnh ${opt("bên")}(?:còn lại|thứ ba|kia)(?! của góc|\p{L})`,
    ({ two, text, at }, whole) => {
      const figure = all(CALLED, whole.slice(0, at)).at(-1);
      const corners = [...(figure?.name ?? "")];
      // "Một đường thẳng song song với đáy BC của tam giác ABC cắt hai cạnh kia"
      const start = whole.lastIndexOf(". ", at) + 1;
      const before = whole.lastIndexOf(". ", start - 2) + 1;
      const toldFrom = (from = 0) => all(phrase`(?<![A-Z])${SIDE}`, whole.slice(from, at));
      const here = two ? toldFrom(start) : toldFrom(figure?.end);
      // "Vẽ đường tròn đường kính BC. Nó cắt hai cạnh kia"
      const told = (two && here.length === 0 ? toldFrom(before) : here).map(({ text }) =>
        sortedLetters(text),
      );
      const [open = text, ...others] = corners
        .map((corner, i) => corner + (corners[i + 1] ?? corners[0]))
        .filter((side) => !told.includes(sortedLetters(side)));
      return others.length === (two ? 1 : 0) ? [open, ...others].join(" và ") : text;
    },
  ),
  repair(
    "Cho hình thang ABCD có đáy AD là đường kính của (O), hai đỉnh còn lại thuộc (O) → Cho hình thang ABCD có đáy AD là đường kính của (O), hai đỉnh B, C thuộc (O)",
    phrase`(?<=(?<!chứa (?:các )?)(?:đỉnh|góc) )(?:còn lại|kia)(?! [A-Z]|\p{L})`,
    ({ text, at }, whole) => {
      const figure = all(CALLED, whole.slice(0, at)).at(-1);
      const told = whole.slice(figure?.end, at);
      const open = [...(figure?.name ?? "")].filter((corner) => !told.includes(corner));
      return open.length > 0 && open.length < 4 ? open.join(", ") : text;
    },
  ),
  repair(
    "Cho tứ giác ABCD. M, N, P, Q là trung điểm các cạnh → Cho tứ giác ABCD. M, N, P, Q là trung điểm của AB, BC, CD, DA",
    phrase`(?<=${named("points", listOf(POINT(), 3))} (?:lần lượt )?là trung điểm )(?:của )?(?:các|ba|bốn) cạnh(?: của [^.;,]{3,20})?(?=~(?:[.,;]|$))`,
    ({ points, text, at }, whole) => {
      const corners = [...(all(CALLED, whole.slice(0, at)).at(-1)?.name ?? "")];
      const sides = corners.map((corner, i) => corner + (corners[i + 1] ?? corners[0]));
      return sides.length === splitPointList(points).length ? `của ${sides.join(", ")}` : text;
    },
  ),
  repair(
    "Cho (O) và dây BC, điểm A trên cung lớn BC. Phân giác góc B → Cho (O) và dây BC, điểm A trên cung lớn BC. Phân giác góc ABC",
    phrase`(?<=${CAPITAL("A")}${NAME_END} (?:[^.;,A-Z]{0,30} )?cung (?:lớn |nhỏ )?${CAPITAL("B")}${CAPITAL("C")}${NAME_END}[^]{1,200}?(?:[Pp]hân giác|[Bb]iết|có) (?:của )?góc )${named("corner", "\\k<A>|\\k<B>|\\k<C>")}${NAME_END}`,
    ({ A, B, C, corner, at }, whole) => {
      const [one, other] = [A, B, C].filter((end) => end !== corner);
      return all(CALLED, whole.slice(0, at)).length > 0 ? corner : `${one}${corner}${other}`;
    },
  ),
  repair(
    "Vẽ ba tia Ax, By, Cz song song. Trên chúng lấy M, N, P → Vẽ ba tia Ax, By, Cz song song. Trên Ax, By, Cz lấy M, N, P",
    phrase`(?<=(?:tia|nửa đường thẳng) ${named("rays", listOf("[A-Z][a-z]", 3))}(?!\p{L})[^]{1,200}? (?:[Tt]rên|cắt) )(?:chúng|(?:các|ba|bốn) (?:tia|nửa đường thẳng) ${AGAIN})(?!\p{L})`,
    ({ rays }) => rays,
  ),
  repair(
    "Vẽ đường tròn đường kính AO. Đường này cắt BC tại D → Vẽ đường tròn đường kính AO cắt BC tại D",
    phrase`${BEHIND_IT} (?=${opt("lần lượt")}cắt (?!nhau))(?<=[Vv]ẽ ${DRAWN}(?! [A-Z]{2}${NAME_END})(?:(?! thuộc )[^.;]){3,90}${BEHIND_IT} )`,
    " ",
  ),
  repair(
    "Vẽ đường tròn (O) và lấy trên đó hai điểm A, B → Vẽ đường tròn (O) và lấy trên đường tròn (O) hai điểm A, B",
    phrase`(?<=${named("half", "(?:[Nn]ửa )?")}(?<!(?:với|của|tới|đến) )[Đđ]ường~tròn (?:(?:\(|tâm )${CAPITAL("O")}(?: đường kính [A-Z]{2})?|${named("own", "đường kính [A-Z]{2}")})(?:(?!tuyến|tia|thẳng|dây|cung|đoạn|cạnh|kính|đường)[^]){0,60}${WORD_START}[Tt]rên )(?:đó|nó)${WORD_END}`,
    ({ half, O, own }) => `${half.toLowerCase()}đường tròn ${own || `(${O})`}`,
  ),
  ...[
    ["mặt phẳng", `(?:\\((?:${LABEL}){3,4}\\)|chứa (?:tam giác|hình \\p{Ll}+) (?:${LABEL}){3,4})`, "(ABC)"],
    ["đường tròn", `(?:\\(${LABEL}(?:~[;,][^()]{1,12})?\\)|tâm ${LABEL}${NAME_END})`, "(O)"],
    // "đường thẳng y = 2x" has no name.
    ["đường thẳng", `(?:[a-z]\\d?['′]?|[t-z]{2}|${SIDE})(?![\\p{L}\\d]|~[-+−=])`, "d"],
    ...["tia", "nửa đường thẳng"].map((noun) => [noun, `(?:${SIDE}|[A-Z][a-z](?!\\p{L}))`, "Ax"]),
    ...[
      "đoạn",
      "cạnh",
      "đường chéo",
      "đường kính",
      "bán kính",
      "đường sinh",
      "dây",
      "chiều dài",
      "chiều rộng",
      "chiều cao",
    ].map((noun) => [noun, SIDE, "AB"]),
    ...["hình vuông", "hình chữ nhật", "hình bình hành", "tứ giác"].map((noun) => [
      noun,
      `(?:${LABEL}){4}`,
      "ABCD",
    ]),
    ...["tam giác đều", "tam giác"].map((noun) => [noun, `(?:${LABEL}){3}`, "ABC"]),
  ].map(([noun = "", name = "", sample = ""]) => sayNamed(noun, name, sample)),
  repair(
    "Qua C vẽ đường thẳng song song với BD. Trên đường thẳng này lấy E → Qua C vẽ đường thẳng d song song với BD. Trên đường thẳng d lấy E",
    phrase`(?<!${MANY})${named("noun", "đường thẳng|giao tuyến")}${named("rest", " (?:qua|đi|song|vuông|của|chung)(?:(?!đường thẳng|giao tuyến)[^]){3,150}?")}${named("again", `(?<!${MANY})(?:[Đđ]ường thẳng|[Gg]iao tuyến) `)}(?:đó|này|ấy)${WORD_END}`,
    ({ noun, rest, again }) =>
      `${noun} d${rest}${again.replace("Giao tuyến", "Đường thẳng").replace("giao tuyến", "đường thẳng")}d`,
  ),
];
