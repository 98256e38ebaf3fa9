/** Where the things of a story stand or meet: corners of rooms, crossings of roads, and forces that pull at one point. */
import { ROADS_MEET } from "../../front/stories/dresses";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, pairsIn, said, say } from "../../text/say";

/**
 * Needs a room, house, wall or yard behind "góc", so an angle of a figure is not taken for a
 * corner. It does not match at the start of a sentence, where cutting it out would take the
 * beginning away.
 */
const IN_CORNER = say`(?<!^|[.;] ?) (?:(?:được )?(?:đặt|kê|vẽ|để|nằm|đứng|xếp|dựng|sát|khít|gọn|vừa|vào|ở|trong|tại) )+(?:một )?góc (?:(?:căn )?(?:phòng|nhà|tường|sân) )(?:vuông )?(?:(?:tại|ở) )?(?:(?:đỉnh|điểm) )?${named("corner", LABEL)}${END}`;
/**
 * A list of two-letter names, with or without "vectơ" before each. It is kept as text, and pairsIn
 * takes it apart where the lines are needed.
 */
const VECTORS = named("ways", listOf(`(?:vectơ )?${LABEL}${LABEL}${END}`));
/**
 * Sizes are optional and come in two forms: one number for all the forces, or two after "lần lượt"
 * in the order of the names.
 */
const PULLED = say`(?<=^|[.;] ?)\p{L}[^.;]{0,90}(?<!\p{L})lực [^.;,A-Z\d]{0,30}(?:các |hai )?vectơ ${VECTORS}(?:,? (?:(?:mỗi lực|cùng|đều|và|với|có|(?:hai )?lực) )*(?:độ lớn|cường độ) (?:(?:đều|cùng|là|bằng) )*(?:${named("one", "\\d+")}|lần lượt (?:là |bằng )?${named("sizes", "\\d+(?:,| và) \\d+")}))?`;
/**
 * A middle is told in words, "tâm A", or by its circle, "(A)" and "(A; …".
 */
const CENTRE = phrase`(?<!\p{L})tâm ${named("name", LABEL)}${END}|\(${named("name", LABEL)}(?:\)|~;)`;
const CENTRES_APART = say`(?:khoảng cách (?:giữa )?)?hai tâm (?:cách nhau|là|bằng)(?: (?:một )?(?:khoảng|là|bằng))* (?=\d)`;
const ROPE = named("noun", "[Dd]ây|[Tt]hanh|[Cc]ần|[Ss]ào|[Cc]on lắc|[Tt]hang");
const LINE = named("line", `${LABEL}${LABEL}`);
/**
 * Where the thing was first. SWUNG finds where it is afterwards, and the two belong together if
 * they have the same noun.
 */
const HELD = phrase`(?<!\p{L})${ROPE} (?:\p{Ll}+ ){0,2}${LINE}${END}`;
/** What swings or slides stays as long as it was. */
const SWUNG = phrase`(?<!\p{L})${ROPE} (?:(?:ở|đến|tới|sang|quay|chuyển|nằm|lúc này|này) ){1,3}vị trí (?:mới )?${LINE}${END}`;
/**
 * Any list behind "vectơ". The last one before a resultant is taken as the forces it is made of.
 */
const FORCES = say`vectơ ${VECTORS}`;
const BY_VECTOR = "(?:(?:được )?(?:biểu diễn|biểu thị) (?:bởi|bằng) |là |bằng )*";

/** "nhà bạn Nam (điểm N) … từ trường đến thư viện": whatever stands there is its point from then on. */
const PLACE_NAMED = phrase`(?<!\p{L})${named("place", "\\p{L}\\p{Ll}+(?: \\p{L}\\p{Ll}+){0,2}")} \((?:(?:ở |tại )?(?:điểm|vị trí) )${named("name", LABEL)}\)`;
/**
 * Notes the names first, then replaces each introduction by its letter, and at last goes through
 * the result once for each place to replace later mentions. The notes must come from the untouched
 * text, since the second step removes the brackets they are read from.
 */
function sayPlaces(text: string): string {
  // Only the last two words are kept, because the pattern may have caught others before the place
  // itself, such as "từ".
  const places = all(PLACE_NAMED, text).map(({ place, name }) => [place.split(" ").slice(-2), name] as const);
  const plain = rewrite(text, PLACE_NAMED, ({ place, name }) => {
    const words = place.split(" ");
    // Keeps everything up to the last leading word: "từ nhà (điểm N)" becomes "từ N". Without such
    // a word findLastIndex gives -1, the slice is empty and the letter alone remains.
    return [...words.slice(0, words.findLastIndex((word) => LEADS.test(word)) + 1), name].join(" ");
  });
  return places.reduce((told, [words, name]) => {
    // Small words that lead nowhere else are what the place is called: "đến trường" leaves
    // "trường". For "nhà bạn Nam" the last two words leave nothing, as "bạn" is a leading word and
    // "Nam" has a capital, and later mentions then stay as they are.
    const last = words.filter((word) => /^\p{Ll}/u.test(word) && !LEADS.test(word)).join(" ");
    return last ? rewrite(told, THERE(last), () => name) : told;
  }, plain);
}
const LEADS = /^(?:từ|đến|tới|ở|tại|và|với|của|là|bạn|trên)$/iu;
/**
 * Only behind a word such as "từ" or "đến" does a noun stand for the place. One that goes on with
 * a capital or a bracket has a name of its own.
 */
const THERE = about`(?<=(?:từ|đến|tới|và|với|giữa) )$1(?!\p{L}| [A-Z(])`;

/**
 * The entries lean on each other's wording: the forces are rewritten with "vectơ" in front of
 * their list, which is what the entry for the resultant looks for at the end.
 */
export const SURROUNDINGS: readonly Repair[] = [
  { example: "từ nhà (điểm N) đến trường (điểm T), từ trường → từ N đến T, từ T", apply: sayPlaces },
  {
    example: "dây OA thẳng đứng, sau đó dây ở vị trí OB → dây OA thẳng đứng, sau đó OB = OA",
    apply: (text) =>
      rewrite(text, SWUNG, ({ noun, line, at, text: told }) => {
        // Takes the first position told before this one. The noun may have a capital at the start
        // of a sentence, so both are compared in small letters.
        const was = all(HELD, text.slice(0, at)).find(
          (one) => one.noun.toLowerCase() === noun.toLowerCase(),
        )?.line;
        // A rope that swings keeps the end it hangs from: OA and OB share O, so OB = OA. Without a
        // common end it may be another rope, and nothing is said about its length.
        const isTurned = was && was !== line && namesIn(was).some((end) => line.includes(end));
        // If the position is the old line again, the name alone is enough, as "OA = OA" would tell
        // nothing.
        return isTurned ? `${line} = ${was}` : was === line ? line : told;
      }),
  },
  repair(
    "đường tròn (O), hai sợi dây MA và MB → đường tròn (O), hai đoạn thẳng MA và MB",
    say`(?<=tròn${END}[^]*)sợi dây(?: (?!cung)\p{Ll}+){0,2} (?=${LABEL}${LABEL}${END})`,
    "đoạn thẳng ",
  ),
  repair(
    "tam giác ABC làm bằng dây thép → tam giác ABC",
    say` (?:được )?(?:làm|uốn|ghép|cắt) (?:từ|bằng|bởi) (?:(?:một|những|các|ba|bốn|sợi|đoạn) )*(?:dây|thanh|que|tấm|miếng)(?: (?:thép|gỗ|tre|sắt|nhôm|đồng|kẽm|bìa|tôn))+${END}`,
  ),
  repair(
    "Người ta trồng thêm một hàng hoa nối A với C → Nối A với C",
    say`(?<=^|[.;] ?)\p{L}[^.;,A-Z\d]{2,40} (?:hàng|dây|lối|sợi|thanh|dãy|vạch)(?: \p{Ll}+){0,3} nối (?=${LABEL} (?:với|và|đến) ${LABEL}${END})`,
    "Nối ",
  ),
  repair(
    "tấm kính hình chữ nhật → tấm bìa hình chữ nhật",
    say`(?<=(?:tấm|mảnh|miếng|ô|cửa) )kính${END}`,
    "bìa",
  ),
  repair(
    "bàn tròn tâm O được trải khăn hình vuông → bàn tròn tâm O. Vẽ hình vuông",
    say`,? (?:được |người ta |có |rồi )*(?:trải|phủ|lát|dán|khoét|lót|kê) (?:(?:một|tấm|cái|chiếc|miếng|lỗ) )*(?:\p{Ll}+ )?(?=hình (?:vuông|chữ nhật|tam giác) ${LABEL}${LABEL})`,
    ". Vẽ ",
  ),
  repair(
    "đường dây điện AC và BD, ê ke ABC, hình quạt tâm O, con đường gồm ba đoạn AB → đoạn thẳng AC và BD, tam giác ABC, đường tròn tâm O, ba đoạn AB",
    say`đường (?:dây|ống|cáp|ray|mòn|hầm)(?: (?:điện|nước|dẫn|cáp|thoát))* (?=${LABEL}${LABEL}${END})|${said("triangle", "(?:(?:cái|chiếc) )?(?:thước )?ê ?ke (?=[A-Z]{3})")}|${said("round", "hình quạt (?:tròn )?(?=tâm)")}|${said("several", "(?:(?:người ta )?(?:làm|xây|mở) )?(?:một )?(?:con|tuyến|lối|hàng) (?:đường|đi|rào)[^.;,A-Z\\d]{0,20} gồm (?=(?:hai|ba|bốn|các) đoạn)")}`,
    ({ triangle, round, several }) =>
      triangle ? "tam giác " : round ? "đường tròn " : several ? "Cho " : "đoạn thẳng ",
  ),
  {
    example:
      "bánh trước tâm A, bánh sau tâm B, hai tâm cách nhau 1 m → bánh trước tâm A, bánh sau tâm B, AB = 1 m",
    apply(text) {
      // A middle may be mentioned many times, so each name counts once. Only with exactly two is
      // it clear which line the distance belongs to: A and B give "AB = ".
      const centres = [...new Set(all(CENTRE, text).map(({ name }) => name))];
      return centres.length === 2 ? rewrite(text, CENTRES_APART, () => `${centres.join("")} = `) : text;
    },
  },
  repair(
    "hình vuông ABCD sao cho bốn góc khăn vừa chạm đường tròn → hình vuông ABCD có bốn đỉnh thuộc đường tròn",
    say`(?:sao cho |với |có )?(?:cả )?${said("count", "ba|bốn|các")} (?:góc|đỉnh)(?: (?:của )?(?:nó|khăn|tấm|bìa|gỗ|giấy|vải))* (?:(?:vừa|đều|cùng|khít) )*(?:chạm|nằm (?:trên|ở)|tựa)(?: (?:vào|đến|tới))? (?=(?:mép|viền|vành|đường tròn)${END})`,
    ({ count }) => `có ${count} đỉnh thuộc `,
  ),
  repair(
    "Để kiểm tra góc nhà có vuông hay không, bác thợ lấy A → bác thợ lấy A",
    say`(?<=^|[.;] ?)để [^.;,A-Z\d]{3,60}, `,
  ),
  ROADS_MEET,
  {
    example:
      "Bàn tròn đặt vào góc phòng vuông tại A, chạm hai bức tường → Hai bức tường vuông góc với nhau tại A. Bàn tròn, chạm hai bức tường",
    apply(text) {
      const corner = first(IN_CORNER, text)?.corner;
      // The walls are told first, so that a later "hai bức tường" has something to refer to. The
      // corner is then cut out of the sentence about the thing that stands there.
      return corner
        ? `Hai bức tường vuông góc với nhau tại ${corner}. ${rewrite(text, IN_CORNER, () => "")}`
        : text;
    },
  },
  repair(
    "Người thứ ba đứng tại C trên cung lớn AB → C nằm trên cung lớn AB",
    say`(?<=^|[.;] ?)\p{L}[^.;,A-Z\d]{2,30} (?:đứng|ngồi|dừng|đậu|nằm|ở) (?:tại|ở)? ?(?:(?:điểm|vị trí) )?${named("name", LABEL)} (?:nằm )?(?=(?:trên|thuộc) cung)`,
    ({ name }) => `${name} nằm `,
  ),
  repair(
    "đoạn đường ngắn nhất từ O đến AB là OK = 5 m → khoảng cách từ O đến AB là OK = 5 m",
    say`(?:(?:đoạn|quãng|con) )?(?:đường|lối)(?: đi)? ngắn nhất (?=từ (?:\p{Ll}+ ){0,3}${LABEL} (?:đến|tới|ra|xuống) [^.;,A-Z]{0,25}${LABEL}${LABEL} (?:là|dài|bằng)${END})`,
    "khoảng cách ",
  ),
  repair(
    "điểm giữa M của sợi dây căng từ A đến B → trung điểm M của AB",
    say`(?:trung điểm|điểm (?:chính )?giữa)${named("name", `(?: ${LABEL})?`)} (?:của )?[^.;,A-Z\d]{2,25} từ [^.;,A-Z\d]{0,15}${named("from", LABEL)} (?:đến|tới|sang) [^.;,A-Z\d]{0,15}${named("to", LABEL)}${END}`,
    ({ name, from, to }) => `trung điểm${name} của ${from}${to}`,
  ),
  repair(
    "cabin A ở vị trí thấp nhất → cabin A là điểm thấp nhất",
    say`(?<=${LABEL} )(?:(?:đang|nằm|đứng) )*(?:ở|tại) (?:vị trí|điểm|chỗ) (?=(?:thấp|cao) nhất${END})`,
    "là điểm ",
  ),
  repair(
    "Xe tải cao 4,8 m có đi lọt qua cổng không? → ",
    say`(?<=^|[.;] ?)\p{L}[^.;?A-Z\d]{2,40}(?:cao|rộng|dài) [\d,]+ c?m[^.;?A-Z]{0,40} có (?:thể )?[^.;?A-Z]{0,20}(?:lọt|qua|vừa|chui)${END}[^.;?A-Z]{0,60}không ?\?`,
  ),
  repair(
    "Một người thợ muốn tìm tâm của chiếc đĩa. Ông lấy → Ông lấy",
    say`(?<=^|[.;] ?)\p{L}[^.;A-Z\d]{2,40} (?:muốn|cần|định) (?:tìm|xác định|đo|biết|tính|kiểm tra|vẽ lại|khôi phục)${END}[^.;A-Z\d]{3,80}[.;] ?`,
  ),
  repair(
    "Ba trạm A, B, C đặt ở ba đỉnh của một tam giác đều → Cho tam giác đều ABC",
    say`(?<=^|[.;] ?)(?:\p{L}[^.;,A-Z\d]{1,40} )?${named("corners", listOf(`${LABEL}${END}`, 3))},? (?:(?:được|cùng|lần lượt|đặt|nằm|đứng|ở|tại|trồng|là|vị trí) )+(?:ba|bốn|các) đỉnh (?:của )?(?:một )?${said("kind", "tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành)")}(?= (?:có )?cạnh|[.,;]|$)`,
    ({ corners, kind }) => `Cho ${kind.toLowerCase()} ${namesIn(corners).join("")}`,
  ),
  repair(
    "O sao cho khoảng cách đến ba bạn bằng nhau → O sao cho cách đều ba bạn",
    say`(?:có )?(?:các )?khoảng cách (?:từ (?:đó|nó|${LABEL}) )?(?:đến|tới) (?=${said("W", "(?:cả )?(?:hai|ba|bốn) [^.;,A-Z\\d]{2,20}?")} (?:(?:thì|đều|là) )*bằng nhau)\k<W> (?:(?:thì|đều|là) )*bằng nhau`,
    ({ W }) => `cách đều ${W}`,
  ),
  repair(
    "Cộng hai vectơ OA và OB ta được vectơ OM → vectơ OM = vectơ OA + vectơ OB",
    say`(?:cộng|tổng (?:của )?)(?: (?:hai|các))? ?vectơ ${VECTORS},? (?:(?:ta|thì|thu) )*(?:được|là|bằng) (?:vectơ )?${named("sum", `${LABEL}${LABEL}${END}`)}`,
    ({ ways, sum }) => sumOf(sum, ways),
  ),
  repair(
    "tam giác ABC, G cách đều cả ba lối đi → tam giác ABC, G cách đều ba cạnh của tam giác ABC",
    say`(?<=tam giác ${named("corners", "[A-Z]{3}")}${END}[^]{1,200} cách đều )(?:cả )?ba (?:(?:con|tuyến) đường|lối đi|hàng rào|con mương|bức tường|bờ)(?: (?:này|đó|ấy|ao|rào))*${END}`,
    ({ corners }) => `ba cạnh của tam giác ${corners}`,
  ),
  repair(
    "hai lối đi AC và BD, giao điểm của hai lối đi → hai lối đi AC và BD, giao điểm của AC và BD",
    say`(?<=hai (?!đường${END}|đoạn|cạnh|tia|dây${END})${named("N", "\\p{Ll}+")} [^.;,A-Z\d]{0,20}${named("pair", `${LABEL}${LABEL} và ${LABEL}${LABEL}${END}`)}[^]{1,90} (?:giao điểm|chỗ gặp) của )hai \k<N>(?: (?!đặt|có|là|người|ta|dựng)\p{Ll}+){0,2}`,
    ({ pair }) => pair,
  ),
  {
    example:
      "Hai người kéo xe bằng hai lực là các vectơ OA và OB, mỗi lực có độ lớn 100 N → Cho vectơ OA và OB. OA = 100. OB = 100",
    apply: (text) =>
      rewrite(text, PULLED, ({ ways, one, sizes }) => {
        const lines = pairsIn(ways).map((ends) => ends.join(""));
        // Either form of the sizes ends up as a list of numbers, which is empty if none was told.
        const told = (sizes || one).match(/\d+/gu) ?? [];
        // Each force takes the number at its own place, or the first if there is none there: "100"
        // alone gives OA = 100 and OB = 100, while "30 và 40" gives OA = 30 and OB = 40.
        return `Cho vectơ ${ways}${lines.map((line, i) => (told.length > 0 ? `. ${line} = ${told[i] ?? told[0]}` : "")).join("")}`;
      }),
  },
  {
    example:
      "hai lực là vectơ OA và OB. Hợp lực là vectơ OC → hai lực là vectơ OA và OB. vectơ OC = vectơ OA + vectơ OB",
    apply: (text) =>
      rewrite(text, RESULTANT, ({ sum, at, text: told }) => {
        // Looks only at the text before the resultant, so its own vector can't be counted among
        // the forces.
        const forces = all(FORCES, text.slice(0, at)).at(-1);
        // Without forces before it, there is nothing to add up and the words stay.
        return forces ? sumOf(sum, forces.ways) : told;
      }),
  },
];
/**
 * Declared after the list, which works because the list reaches this and sumOf only inside
 * callbacks. Used directly as an argument of an entry, either would be read before it exists and
 * fail on loading.
 */
const RESULTANT = say`(?:tổng )?hợp lực(?: của [^.;,]{2,30}?)? ${BY_VECTOR}vectơ ${said("sum", `${LABEL}${LABEL}${END}`)}`;
/**
 * Builds the equation from the list as it was written: "OC" with "OA và OB" gives "vectơ OC =
 * vectơ OA + vectơ OB".
 */
const sumOf = (sum: string, ways: string): string =>
  `vectơ ${sum} = ${pairsIn(ways)
    .map((ends) => `vectơ ${ends.join("")}`)
    .join(" + ")}`;
