/**
 * What points back, said with its name: "mặt phẳng đó", "hai hình vuông nói trên", "trên đó". Only whole statements are read, as the name may
 * stand in an earlier sentence.
 */
import { capitalized } from "../../text/first-letter";
import {
  CAPITAL,
  isMentioned,
  NAME_END,
  NAME_START,
  POINT,
  sortedLetters,
  splitPointLabels,
  splitPointList,
} from "../../text/labels";
import {
  all,
  cap,
  first,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

const LABEL = "[A-Z]['′\\d]?";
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
      const joined = /thẳng|đoạn/.test(what) && !count && first(JOINED, whole.slice(0, at));
      if (joined) return `${noun} ${joined.from}${joined.to}`;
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

/** "Nối D với trung điểm M của AC, đường thẳng này …" */
const JOINED = phrase`[Nn]ối ${POINT("from")} với (?:\p{Ll}+ ){0,3}${POINT("to")}(?: của [A-Z]{2})?[,.;]? (?:và |thì )?$`;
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

const CORNERS_OF_FACE = `(?:${POINT()}){3,6}`;
const SOLID = phrase`${NAME_START}(?:(?:${POINT("apex")}\.|(?<=[Tt]ứ diện (?:\p{Ll}+ )?)${POINT("apex")}(?=(?:${POINT()}){3}${NAME_END}))${named("base", CORNERS_OF_FACE)}|${named("base", CORNERS_OF_FACE)}\.${named("top", CORNERS_OF_FACE)})${NAME_END}`;

/** The edges of the solid that begin in one of its corners. */
function edgesAt(corner: string, whole: string): readonly string[] {
  const { apex, base = "", top = "" } = first(SOLID, whole) ?? {};
  const [low, high] = [base, top || apex || ""].map(splitPointLabels) as [string[], string[]];
  if (corner === apex) return low.map((end) => apex + end);
  const isHigh = high.includes(corner);
  const [own, others] = isHigh ? [high, low] : [low, high];
  const i = own.indexOf(corner);
  const ends = [own[(i + 1) % own.length], own.at(i - 1), others[i] ?? others[0]];
  return i < 0 ? [] : ends.map((end) => corner + end);
}

/** The face of a prism across from this one. */
function faceAcross(face: string, whole: string): string {
  const { base = "", top = "" } = first(SOLID, whole) ?? {};
  const own = splitPointLabels(face);
  const [low, high] = [base, top].map((one) =>
    splitPointLabels(one).filter((corner) => !own.includes(corner)),
  );
  const others = [...low!, ...high!.reverse()];
  return top && others.length === own.length ? (low!.length > 0 ? others : others.reverse()).join("") : "";
}

/** "Nối A với", "từ đỉnh S" */
const LONE = phrase`(?<![\p{L}'.])${POINT("name")}${NAME_END}`;
const FOUR_CORNERS = phrase`(?<![\p{L}'.])(?:${POINT()}){4}${NAME_END}`;

const MANY = "(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác|nửa) ";

export const REFERENCES: readonly Repair[] = [
  repair(
    "Cho hình lập phương ABCD.EFGH. O là tâm của mặt ABCD, I là tâm của mặt đối diện → Cho hình lập phương ABCD.EFGH. O là tâm của mặt ABCD, I là tâm của mặt EFGH",
    phrase`(?<=(?:mặt|đáy|hình vuông|hình chữ nhật|hình bình hành) \(?${named("face", CORNERS_OF_FACE)}\)?${NAME_END}[^;]{1,80}mặt )(?:đối diện|kia|còn lại)(?: (?:với|của) (?:nó|mặt (?:này|đó|ấy)|mặt (?:${POINT()}){4}))?(?! [A-Z(])`,
    ({ face, text }, whole) => faceAcross(face, whole) || text,
  ),
  repair(
    "Tứ diện ABCD. Nối A với trọng tâm G của mặt đối diện → Tứ diện ABCD. Nối A với trọng tâm G của mặt BCD",
    phrase`(?<=[Mm]ặt )đối diện(?: (?:với|của) (?:(?:đỉnh )?${POINT("from")}${NAME_END}|nó|đỉnh (?:đó|này|ấy)))?(?! (?:[A-Z(]|với|của))`,
    ({ from, text, at, end }, whole) => {
      const { apex = "", base = "" } = first(SOLID, whole) ?? {};
      const corners = splitPointLabels(apex + base);
      const lone = (part: string) => all(LONE, part).filter(({ name }) => corners.includes(name));
      const start = whole.lastIndexOf(". ", at) + 1;
      const own = from || (lone(whole.slice(start, at)).at(-1) ?? lone(whole.slice(end))[0])?.name;
      const rest = corners.filter((corner) => corner !== own);
      return corners.length === 4 && rest.length === 3 ? rest.join("") : text;
    },
  ),
  repair(
    "Tứ diện OABC có ba cạnh xuất phát từ O đôi một vuông góc → Tứ diện OABC có OA, OB, OC đôi một vuông góc",
    phrase`(?:[Bb]a|[Cc]ác) cạnh (?:(?:cùng )?(?:xuất phát|đi ra|vẽ) từ|(?:có )?chung|(?:(?:gặp|cắt) nhau )?(?:tại|ở)) (?:(?:cùng )?đỉnh )?${POINT("corner")}${NAME_END}(?: của (?:nó|(?:tứ diện|hình|khối|lăng trụ)(?: (?:chóp|lăng trụ|hộp|lập phương|chữ nhật|này|đó|ấy)){0,3}(?! (?:[A-Z]|chóp|lăng|hộp|lập|chữ))))?(?!~:| có độ dài [A-Z])`,
    ({ corner, text, end }, whole) => {
      // "Ba cạnh xuất phát từ A của hình hộp là AB = 2, AD = 2, AM = 1" names them itself.
      const areNamed = /^[^.;,]{0,60} [A-Z]['\d]?[A-Z]['\d]? ?=/u.test(whole.slice(end));
      if (areNamed) return first(SOLID, whole)?.top ? "ba kích thước" : text;
      return edgesAt(corner, whole).join(", ") || text;
    },
  ),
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
      const sides = corners.map((corner, i) => corner + (corners[i + 1] ?? corners[0]));
      // "Vẽ đường tròn đường kính BC. Nó cắt hai cạnh kia"
      const told = (two && here.length === 0 ? toldFrom(before) : here).map(({ text }) =>
        sortedLetters(text),
      );
      // "AB = 4, AC = 6. AD cắt BC tại D. Qua D vẽ đường song song với AB, cắt cạnh còn lại": the sides told last count.
      const own = new Set(told.reverse().filter((one) => sides.some((side) => sortedLetters(side) === one)));
      const known = [...own].slice(0, corners.length - 1);
      const [open = text, ...others] = sides.filter((side) => !known.includes(sortedLetters(side)));
      return others.length === (two ? 1 : 0) ? [open, ...others].join(" và ") : text;
    },
  ),
  repair(
    "Hình thoi ABCD có đường chéo AC = 8, đường chéo kia bằng 6 → Hình thoi ABCD có đường chéo AC = 8, đường chéo BD bằng 6",
    phrase`(?<=chéo )(?:còn lại|kia|thứ hai)(?: của (?:nó|(?:mặt )?đáy|hình (?:thoi|vuông|thang|bình hành|chữ nhật)))?(?! [A-Z]|\p{L})`,
    ({ text, at }, whole) => {
      const { base = "", top = "" } = first(SOLID, whole) ?? {};
      const runs = [...all(FOUR_CORNERS, whole.slice(0, at)).map((one) => one.text), base, top];
      const told = all(phrase`(?<![A-Z.'])${SIDE}`, whole.slice(0, at)).map((one) =>
        splitPointLabels(one.text),
      );
      const others = told.flatMap((ends) =>
        runs.flatMap((run) => {
          const corners = splitPointLabels(run);
          const [i, j] = ends.map((end) => corners.indexOf(end)) as [number, number];
          const isDiagonal = corners.length === 4 && i >= 0 && j >= 0 && (i + j) % 2 === 0;
          return isDiagonal ? corners.filter((corner) => !ends.includes(corner)).join("") : [];
        }),
      );
      return others.at(-1) ?? text;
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
    "AC và BD cắt nhau tại O; đây cũng là tâm mặt cầu → AC và BD cắt nhau tại O; O là tâm mặt cầu",
    phrase`(?<=tại (?:điểm )?${POINT("O")}~[.;,]~)(?:[Đđ]ây|[Đđ]ó|[Đđ]iểm (?:này|đó|ấy))(?: cũng| chính){0,2} (?=là (?:trọng |trực )?(?:tâm|trung điểm|chân|đỉnh)${WORD_END})`,
    ({ O }) => `${O} `,
  ),
  repair(
    "Vẽ ba tia Ax, By, Cz song song. Trên chúng lấy M, N, P → Vẽ ba tia Ax, By, Cz song song. Trên Ax, By, Cz lấy M, N, P",
    phrase`(?<=(?:tia|nửa đường thẳng) ${named("rays", listOf("[A-Z][a-z]", 3))}(?!\p{L})[^]{1,200}? (?:[Tt]rên|cắt) )(?:chúng|(?:các|ba|bốn) (?:tia|nửa đường thẳng) ${AGAIN})(?!\p{L})`,
    ({ rays }) => rays,
  ),
  repair(
    "Vẽ đường tròn đường kính AO. Đường này cắt BC tại D → Vẽ đường tròn đường kính AO cắt BC tại D",
    phrase`${BEHIND_IT} (?=${opt("lần lượt")}cắt (?!nhau))(?<=[Vv]ẽ ${DRAWN}(?! [A-Z]{2}${NAME_END})(?:(?! thuộc )[^.;]){3,90}${BEHIND_IT} )(?<![Vv]ẽ (?:một )?đường [^.;]{3,90}[.;]?~[Mm]ặt phẳng \p{Ll}+ )`,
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
    ...["hình vuông", "hình chữ nhật", "hình bình hành", "hình thang", "hình thoi", "tứ giác"].map((noun) => [
      noun,
      `(?:${LABEL}){4}`,
      "ABCD",
    ]),
    ...["tam giác đều", "tam giác"].map((noun) => [noun, `(?:${LABEL}){3}`, "ABC"]),
  ].map(([noun = "", name = "", sample = ""]) => sayNamed(noun, name, sample)),
  repair(
    "Hình AMND là hình gì? Gọi I là tâm của nó → Hình AMND là hình gì? Gọi I là giao điểm của AN và MD",
    phrase`(?<=(?:[Hh]ình|[Tt]ứ giác) ${named("name", `(?:${LABEL}){4}`)} là hình gì[^A-Z]{0,40}(?:[A-Z][^A-Z.;]{0,20}){0,3})tâm (?:của )?(?:nó|(?:hình|tứ giác) (?:đó|này|ấy))${WORD_END}`,
    ({ name }) => {
      const [a, b, c, d] = splitPointLabels(name);
      return `giao điểm của ${a}${c} và ${b}${d}`;
    },
  ),
  repair(
    "Đường tròn (O) và đường tròn (I). AC cắt đường tròn thứ hai này tại D → Đường tròn (O) và đường tròn (I). AC cắt đường tròn (I) tại D",
    phrase`(?<=đường tròn )thứ ${named("which", "nhất|hai")}(?: (?:này|đó|ấy))?(?=~(?:[.,;]|$)| (?:tại|ở|lần lượt)${WORD_END})`,
    ({ which, text, at }, whole) => {
      const names = all(
        phrase`(?:\(|tròn tâm )${named("name", LABEL)}(?=[;)]|${NAME_END})`,
        whole.slice(0, at),
      );
      const circles = [...new Set(names.map(({ name }) => name))];
      return circles.length === 2 ? `(${circles[which === "hai" ? 1 : 0]})` : text;
    },
  ),
  repair(
    "Qua C vẽ đường thẳng song song với BD. Trên đường thẳng này lấy E → Qua C vẽ đường thẳng d song song với BD. Trên đường thẳng d lấy E",
    phrase`(?<!${MANY})${named("noun", "đường thẳng|giao tuyến")}${named("rest", " (?:qua|đi|song|vuông|của|chung)(?:(?!đường thẳng|giao tuyến)[^]){3,150}?")}${named("again", `(?<!${MANY})(?:[Đđ]ường thẳng|[Gg]iao tuyến) `)}(?:đó|này|ấy)${WORD_END}(?! là \(?[a-zΔ]['\d]?(?!\p{L}))`,
    ({ noun, rest, again }, whole) => {
      const letter = ["d", "Δ"].find((one) => !isMentioned(whole, one)) ?? "m";
      return `${noun} ${letter}${rest}${again.replace("Giao tuyến", "Đường thẳng").replace("giao tuyến", "đường thẳng")}${letter}`;
    },
  ),
];
