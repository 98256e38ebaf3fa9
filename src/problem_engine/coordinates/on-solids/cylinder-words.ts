/** Things that are cylinders, and solids made of several, in the words of `coordinates/space`. */
import { first, gap, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";

const SOLID = words("(?:hình|khối) (?:nón cụt|nón|trụ)");
const THING = words(
  "(?:khối|khúc|thanh|lon|hộp|bồn|bể|cốc|ly|thùng|chai|lọ|ống|cột|bình|chậu|xô|bánh|cây|chi tiết|phần|dụng cụ|hầm|tháp|silo|téc|nồi|giếng|trống|que|cuộn|viên|đoạn|ngọn|cái|chiếc)",
);
/** "nước ngọt", "gỗ có dạng", but nothing that tells where it lies or how much of it there is */
const OF_WHAT = `(?: ${words("(?!nửa|trong|ngoài|trên|dưới|và|gồm|nội|ngoại|hình|khối|mái|một|hai|chứa đầy|là|bị|của|đặt)")}\\p{Ll}{1,7}){0,5}`;

const CIRCLES = phrase`\(${named("one", LABEL)}\)[^.;]{0,40}?\(${named("other", LABEL)}\)`;
const CENTRES = say`tâm (?:(?:của )?hai đáy )?(?:lần lượt )?(?:là )?${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}${END}`;
const AXIS = say`(?:trục|chiều cao) ${named("one", LABEL)}${named("other", LABEL)}${END}`;
/** The centres of both circles of the cylinder. */
const basesIn = (text: string) => first(CIRCLES, text) ?? first(CENTRES, text) ?? first(AXIS, text);

export const CYLINDER_WORDS: readonly Repair[] = [
  repair(
    "hai đáy tâm O (dưới) và O' (trên) → hai đáy tâm O và O'",
    say` \((?:(?:ở|phía|đáy|bên) ){0,2}(?:trên|dưới)\)`,
    "",
  ),
  repair(
    "Một khối gỗ dạng hình trụ → Một hình trụ",
    say`(?<!\p{L})${THING}${OF_WHAT} (?=${SOLID}${END})`,
    "",
  ),
  repair(
    "Hai đường tròn đáy của một hình trụ là (O) và (O') → Hình trụ có hai đáy là (O) và (O')",
    say`hai (?:đường tròn |mặt )?đáy của (?:một )?hình trụ(?: (?:này|đó))? ${named("is", "(?:lần lượt )?(?:là|có tâm)")}${END}`,
    ({ is }) => `Hình trụ có hai đáy ${is}`,
  ),
  repair(
    "trục OO', tiện thành hai hình nón có chung đỉnh I, đáy là hai đáy → trục OO', tiện một hình nón đỉnh I, đáy là đường tròn (O). một hình nón đỉnh I, đáy là đường tròn (O')",
    say`(?:(?:vật|khối|gồm|thành|ra|một|đồ chơi) )*hai hình nón(?: bằng nhau)? (?:có )?(?:chung )?đỉnh(?: chung)?(?: là)? ${named("apex", LABEL)}${END}${named("where", "(?: là [^.;,]{3,30})?")},? (?:và )?(?:(?:có|hai) )*đáy (?:lần lượt )?là (?:hai )?(?:mặt )?đáy(?: của (?:hình trụ|khúc gỗ|khối gỗ|khối trụ))?${END}`,
    ({ text, apex, where }, whole) => {
      const bases = basesIn(whole);
      if (!bases) return text;
      const cone = (base: string) => `một hình nón đỉnh ${apex}, đáy là đường tròn (${base})`;
      return `${where && `${apex}${where}. `}${cone(bases.one)}. ${cone(bases.other)}`;
    },
  ),
  repair(
    "người ta khoét bỏ một hình nón → , hình nón",
    say`(?:,|và)? ?(?:(?:người ta|người thợ|bị|được|đã) )*(?:khoét|đục|tiện|gọt|lấy|cắt(?= (?:bỏ|đi|ra|thành)))${END}(?: (?:bỏ|đi|ra|thành|rỗng)${END}){0,2} (?:một )?(?:phần )?(?:có dạng |dạng )?(?=(?:hình|khối) nón${END}(?! cụt))`,
    ", ",
  ),
  repair(
    "Bên trong một hình trụ đặt một hình nón → một hình trụ đặt một hình nón",
    say`(?<=(?:^|[.;] ))(?:bên |phía )?trong (?=(?:một )?${SOLID}${END}(?! (?:đó|này|trên)))`,
    "",
  ),
  repair(
    "đáy trùng với đường tròn (O) → đáy là đường tròn (O)",
    say`(?<=đáy )trùng với (?:(?:mặt )?đáy (?=tâm)|(?=(?:đường|hình) tròn (?:đáy )?(?:tâm|\()))`,
    "là ",
  ),
  repair(
    "AB = 10 là đường kính của (O) → AB = 10, AB là đường kính của (O)",
    say`${run("line", 2)} ?= ?${named("size", "[\\d.,√a]{1,8}(?: ?[cd]?m)?")} là (?=(?:một )?(?:đường kính|bán kính|sườn|đường sinh|dây))`,
    ({ line, size }) => `${line} = ${size}, ${line} là `,
  ),
  repair(
    "đường kính của (O) và tâm O' → đường kính của (O) và (O')",
    say`(?<=\(${LABEL}\)) và tâm ${named("other", LABEL)}${END}`,
    ({ other }) => ` và (${other})`,
  ),
  repair("hai đỉnh liên tiếp A, B → hai đỉnh A, B", say`(?:hai |các )?đỉnh liên tiếp${END}`, "hai đỉnh"),
  repair(
    "Trên đường tròn (O) của một hình trụ lấy A → Cho hình trụ. Trên đường tròn (O) lấy A",
    say`(?<=^|[.;] )${named("before", gap(60, ".;,"))} của một (?:hình|khối) trụ${END}`,
    ({ before }) => `Cho hình trụ. ${before}`,
  ),
  repair("đường tròn đáy thứ nhất → đường tròn đáy dưới", say`(?<=đáy )thứ nhất${END}`, "dưới"),
  repair("đường tròn đáy thứ hai → đường tròn đáy trên", say`(?<=đáy )thứ hai${END}`, "trên"),
];
