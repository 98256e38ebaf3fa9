/** Things that are cylinders, and solids made of several, in the words of `coordinates/space`. */
import { first, gap, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, said, say, words } from "../../text/say";
import { SOLID } from "./shape-words";

const THING = words(
  "(?:khối|khúc|thanh|lon|hộp|bồn|bể|cốc|ly|thùng|chai|lọ|ống|cột|bình|chậu|xô|bánh|cây|chi tiết|phần|dụng cụ|hầm|tháp|silo|téc|nồi|giếng|trống|que|cuộn|viên|đoạn|ngọn|cái|chiếc)",
);
/** "nước ngọt", "gỗ có dạng", but nothing that tells where it lies or how much of it there is */
const OF_WHAT = `(?: ${words("(?!nửa|trong|ngoài|trên|dưới|và|gồm|nội|ngoại|hình|khối|mái|một|hai|chứa đầy|là|bị|của|đặt)")}\\p{Ll}{1,7}){0,5}`;

const SIZE = words("(?:bán kính đáy|bán kính|đường kính đáy|chiều cao|đường sinh)");
const CIRCLES = phrase`\(${named("one", LABEL)}\)[^.;]{0,40}?\(${named("other", LABEL)}\)`;
const CENTRES = say`tâm (?:(?:của )?hai đáy )?(?:lần lượt )?(?:là )?${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}${END}`;
const AXIS = say`(?:trục|chiều cao) ${named("one", LABEL)}${named("other", LABEL)}${END}`;
/** The centres of both circles of the cylinder. */
const basesIn = (text: string) => first(CIRCLES, text) ?? first(CENTRES, text) ?? first(AXIS, text);

const TWO_CONES = say`hai (?:hình|khối) nón${END}(?! cụt)`;
/** What touches the side by itself */
const BALL = say`(?:hình|mặt|khối|quả) cầu${END}|quả bóng${END}`;

export const CYLINDER_WORDS: readonly Repair[] = [
  repair(
    "Đáy hình nón trùng với đáy trên của hình trụ → Hình nón có chung đáy trên với hình trụ",
    say`(?:mặt )?đáy (?:của )?hình nón (?:cũng )?(?:trùng với|là|chính là) (?:mặt )?đáy${said("which", "(?: (?:trên|dưới))?")} (?:của )?hình trụ${END}`,
    ({ which }) => `Hình nón có chung đáy${which} với hình trụ`,
  ),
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
    "Người ta khoét bên trong khối gỗ đó một hình nón → , một hình nón",
    say`(?:,|và)? ?(?:(?:người ta|người thợ|bị|được|đã) )*(?:(?:khoét|đục|tiện|gọt|khoan)${END}(?: (?:bỏ|đi|ra|thành|rỗng)${END}){0,2}|(?:lấy|cắt) (?:bỏ|đi|ra))(?: (?:bên )?trong)?(?: (?:khối|khúc) (?:gỗ|trụ|đá|nhôm|thép))?(?: (?:này|đó|ấy|trên))?(?= (?:(?:một )?phần )?(?:có dạng |dạng )?(?:một )?(?:hình|khối) (?:nón|trụ)${END})`,
    ",",
  ),
  repair(
    "đáy (O) của khối gỗ → đáy (O)",
    say` (?:của|trong) (?:khối|khúc|lon|hộp|cốc|bồn|thùng|bể|ly|lọ) ?(?:gỗ|đá|nước|sữa|nhôm|thép)?${END}(?: (?:này|đó|ấy|trên))?(?! \p{Ll})`,
    "",
  ),
  repair(
    "Một bồn chứa gồm hình trụ → hình trụ",
    say`(?<!\p{L})(?:một )?${THING}${OF_WHAT} gồm (?:(?:có|một|phần|thân|dưới|trên|là|dạng) )*(?=${SOLID}${END})`,
    "",
  ),
  repair(
    "gồm một hình trụ và một hình nón như sau: hình trụ → hình trụ",
    say`[^.;:\dA-Z]{5,120} như sau ?:`,
    "",
  ),
  repair(
    "phía trên là một hình nón → một hình nón",
    say`(?:ở )?(?:phía|bên|phần) (?:trên|dưới) (?:là|có) (?=(?:một )?${SOLID}${END})|(?<=(?:nón|trụ|đỉnh ${LABEL})) (?:(?:nằm|ở|đặt|gắn|úp|chồng) ){0,2}(?:phía|bên) (?:trên|dưới)${END}`,
    "",
  ),
  repair(
    "khoảng cách giữa hai đáy là 7 → chiều cao là 7",
    say`khoảng cách giữa hai (?:mặt )?(?:phẳng )?đáy${END}${said("line", `(?: (?:là )?(?=${LABEL}${LABEL} ?=))?`)}`,
    // Of two cones it is no height.
    ({ text, line }, whole) => (TWO_CONES.test(whole) ? (line ? "" : text) : `chiều cao${line}`),
  ),
  repair(
    "một hình nón có đỉnh là trung điểm I của OO' và đáy là (O) → I là trung điểm của OO'. một hình nón có đỉnh I và đáy là (O)",
    say`${named("solid", "(?:một )?(?:hình|khối) nón (?:có )?đỉnh (?:là )?")}trung điểm ${named("apex", LABEL)} của ${named("line", `${LABEL}${LABEL}`)}${END}`,
    ({ solid, apex, line }) => `${apex} là trung điểm của ${line}. ${solid.replace(/là $/u, "")}${apex}`,
  ),
  repair(
    "hình nón có đỉnh là tâm O' của đáy trên, đáy là đáy dưới tâm O → hình nón có đỉnh O', đáy tâm O. Hình trụ có hai đáy tâm O và O'",
    say`(?<=đỉnh )(?:là )?tâm ${named("apex", LABEL)} (?:của )?(?:mặt )?đáy (?:trên|kia),? (?:và )?(?:có )?đáy là (?:mặt )?đáy (?:dưới )?tâm ${named("base", LABEL)}${END}(?: của hình trụ)?`,
    ({ apex, base }) => `${apex}, đáy tâm ${base}. Hình trụ có hai đáy tâm ${base} và ${apex}`,
  ),
  repair(
    "đáy là đáy dưới tâm O → đáy tâm O",
    say`(?<=đáy )là (?:mặt )?đáy (?:(?:trên|dưới|kia) )?(?=tâm)`,
    "",
  ),
  repair(
    "đường tròn đáy trên có tâm I → đáy trên có tâm I",
    say`(?<!(?:thuộc|trên|cắt) )đường tròn (?=đáy (?:trên|còn lại|kia)${END}(?! (?:của|lấy|tại)))`,
    "",
  ),
  repair(
    "nội tiếp hình nón, đáy trên có tâm I nằm trên mặt xung quanh → nội tiếp hình nón, đáy trên có tâm I",
    say`(?:và )?(?:có )?(?:(?:viền|đường tròn)(?: biên)? )?(?:nằm trên|thuộc|tiếp xúc với) mặt (?:xung quanh|nón)${END}(?: (?:của )?(?:hình nón|\([A-Z]\)))?(?! tại)`,
    ({ text }, whole) => {
      if (/tiếp xúc/iu.test(text) && BALL.test(whole)) return text;
      return /nội tiếp/iu.test(whole) ? "" : ", nội tiếp hình nón";
    },
  ),
  repair(
    "một đáy nằm trên đáy hình nón, đáy còn lại. → một đáy nằm trên đáy hình nón.",
    say`(?:,|và) (?:mặt )?đáy (?:còn lại|kia|trên) ?(?=[.;,)]|$)`,
    "",
  ),
  repair(
    "hai dây song song AB = 12 và CD = 16 → dây AB, dây CD, AB = 12, CD = 16, AB song song với CD, AB và CD",
    say`hai dây(?: cung)? song song ${run("one", 2)}${named("long", "(?: ?= ?(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?)?")} và ${run("other", 2)}${named("more", "(?: ?= ?(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?)?")}`,
    ({ one, long, other, more, at }, whole) =>
      // "cắt hai đáy theo hai dây": one in each
      `${/theo $/u.test(whole.slice(0, at)) ? `hai dây ${one} và ${other}` : `dây ${one}, dây ${other}`}${long && `, ${one}${long}`}${more && `, ${other}${more}`}, ${one} song song với ${other}, ${one} và ${other}`,
  ),
  repair(
    "đường chéo AB' của thiết diện qua trục ABB'A' dài 20 → thiết diện qua trục là hình chữ nhật ABB'A', AB' = 20",
    say`đường chéo ${run("line", 2)} của thiết diện qua trục ${run("corners", 4)} (?:dài|bằng|=) (?=\d)`,
    ({ line, corners }) => `thiết diện qua trục là hình chữ nhật ${corners}, ${line} = `,
  ),
  repair(
    "thiết diện qua trục ABB'A' là hình vuông → thiết diện qua trục là hình vuông ABB'A'",
    say`(?<=thiết diện qua trục )${run("corners", 4)} là (?:một )?${named("shape", words("hình (?:vuông|chữ nhật)"))}${END}`,
    ({ corners, shape }) => `là ${shape} ${corners}`,
  ),
  repair(
    "đường kính đáy AB = 10 cm thuộc đường tròn (O) → AB = 10 cm, đường kính AB của đường tròn (O)",
    say`đường kính (?:đáy )?${run("line", 2)}${named("size", "(?: ?= ?(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?)?")} thuộc (?=đường tròn|\()`,
    ({ line, size }) => `${size && `${line}${size}, `}đường kính ${line} của `,
  ),
  repair(
    "tạo với đáy hình trụ → tạo với đáy",
    say`(?<=(?:với|và) (?:mặt )?(?:phẳng )?đáy) (?:của )?(?:hình|khối) (?:trụ|nón)${END}`,
    "",
  ),
  repair(
    "Bên trong một hình trụ đặt một hình nón → một hình trụ đặt một hình nón",
    say`(?<=(?:^|[.;] ))(?:bên |phía )?trong (?=(?:một )?${SOLID}${END}(?! (?:đó|này|trên)))`,
    "",
  ),
  repair(
    "đáy trùng với đường tròn (O) → đáy là đường tròn (O)",
    say`(?<=đáy )trùng với (?:(?:mặt )?đáy (?=tâm|\()|(?=(?:đường|hình) tròn (?:đáy )?(?:tâm|\()))`,
    "là ",
  ),
  repair(
    "AB = 10 là đường kính của (O) → AB = 10, AB là đường kính của (O)",
    say`${run("line", 2)} ?= ?${named("size", "(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m)?")} là (?=(?:một )?(?:đường kính|bán kính|sườn|đường sinh|dây))`,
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
    say`(?<=^|[.;] )${named("before", gap(140, ".;"))} của một (?:hình|khối) trụ${END}(?! (?:có|với))`,
    ({ before }) => `Cho hình trụ. ${before}`,
  ),
  repair("đường tròn đáy thứ nhất → đường tròn đáy dưới", say`(?<=đáy )thứ nhất${END}`, "dưới"),
  repair("đường tròn đáy thứ hai → đường tròn đáy trên", say`(?<=đáy )thứ hai${END}`, "trên"),
  repair("trục hình trụ → trục", say`(?<=trục) (?:của )?(?:hình|khối) (?:trụ|nón)${END}`, ""),
  repair("cạnh sườn BC → sườn BC", say`cạnh (?=sườn${END})`, ""),
  repair(
    "bán kính đáy và chiều cao đều bằng a → bán kính đáy bằng a và chiều cao bằng a",
    say`${named("one", SIZE)} và ${named("other", SIZE)} (?:(?:cùng|đều) )?bằng (?!nhau)${named("size", "(?:[\\d.√aRr/]|,(?=\\d)){1,8}(?: ?[cd]?m(?!\\p{L}))?")}`,
    ({ one, other, size }) => `${one} bằng ${size} và ${other} bằng ${size}`,
  ),
  repair(
    "cách trục 3 cm, thiết diện cắt hình trụ → cách trục 3 cm, cắt hình trụ",
    say`thiết diện (?=cắt ${SOLID})`,
    "",
  ),
  repair(
    "bán kính đáy trong 6 cm → bán kính đáy 6 cm",
    say`(?<=bán kính(?: đáy)?|chiều cao) (?:ở )?(?:bên )?trong(?: lòng (?:cốc|ly|hộp|bồn|bể))?(?= \d)`,
    "",
  ),
  repair(
    "Một hình trụ được đặt trong hình nón sao cho một đáy nằm trên đáy → Một hình trụ nội tiếp hình nón, một đáy nằm trên đáy",
    say`(?:được )?(?:đặt|nằm) (?:bên )?trong (?:một )?hình nón(?: sao cho| với|,)? (?=(?:có )?một đáy nằm trên)`,
    "nội tiếp hình nón, ",
  ),
  repair(
    "đáy còn lại tâm I và đi qua điểm M của sườn SA → đáy còn lại tâm I và cắt sườn SA tại M",
    say`(?<=đáy (?:trên|còn lại|kia)${END}[^.;]{0,40})(?:đi )?qua (?:điểm )?${named("point", LABEL)} (?:của|thuộc|trên) ${named("line", `${words("(?:sườn |đường sinh |đoạn |cạnh )?")}${LABEL}${LABEL}`)}${END}`,
    ({ point, line }) => `cắt ${line} tại ${point}`,
  ),
  repair(
    "hình nón (N). một đáy nằm trên đáy của (N) → hình nón (N). một đáy nằm trên đáy",
    say` (?:của )?\(${named("name", "[A-Z]")}\)`,
    ({ text, name, at }, whole) => {
      const known = whole.search(new RegExp(`(?:nón|trụ)(?: tròn xoay)? \\(${name}\\)`, "u"));
      return known >= 0 && known + 12 < at && !whole.includes(`tròn (${name})`) ? "" : text;
    },
  ),
  repair(
    "đáy tâm O và tâm O' → đáy tâm O và O'",
    say`(?<=đáy tâm ${LABEL} (?:và|,) )tâm (?=${LABEL}${END})`,
    "",
  ),
];
