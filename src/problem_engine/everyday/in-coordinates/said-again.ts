/** What a story has called once by its own word, "hồ", "thang", "thùng hàng", is said again by what it is: an ellipse, a segment, a cube. */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { CLASSIFIER, MATHS, MOVER, ROAD, VERTICAL_SUN } from "./words";

/**
 * Matches both orders, "trục Ox là bờ sông" and "bờ sông là đường thẳng d". The line comes back in
 * `line` as a letter, an axis, a pair such as AB or a mark ⟨0⟩, or else as two points in `one` and
 * `other`, so a reader has to try both. A road told after "hai", "ba", "các" or "những" is refused
 * in the second order, since several roads are no one line.
 */
const IS_LINE = say`
  (?:đường thẳng|trục) ${named("line", "(?:O[xy]|[a-zΔ]\\d?'?|hoành|tung)")} (?:(?:là|biểu diễn|ứng với|trùng với|một|con|đường) ){1,3}
    ${said("road", ROAD)}${END}
  |(?<!\p{L})(?<!(?:hai|ba|các|những) )${said("road", ROAD)}${END}[^.;,⟨A-ZΔ]{0,50}? (?:
      (?:(?:đường thẳng|trục) |(?:đường thẳng|đoạn(?: thẳng)?|cạnh|đường chéo) (?=[A-Z]))
        ${named("line", `(?:O[xy]|[a-zΔ]\\d?'?|hoành|tung|${LABEL}${LABEL})`)}
      |(?:đường thẳng|phương trình)(?: là)? ${named("line", "⟨\\d+⟩")}
      |(?:qua|nối|từ)(?: \p{Ll}+){0,4} ${named("one", LABEL)}(?: ?⟨\d+⟩)? (?:và|với|đến|tới)(?: \p{Ll}+){0,3} ${named("other", LABEL)}
    )${END}
`;
/** "Con sông là trục Ox. Trên bờ sông …" */
const ROAD_AGAIN = about`
  (?<!(?:quãng|chặng|đoạn|cung) )${said("made", "(?:(?:làm|mở|xây|xây dựng|đắp|đào) (?:thêm )?(?=một ))?")}
    ${said("one", "(?:một )?")}(?:bờ )?(?:con |tuyến |đường (?=cao tốc))?$1
    (?: (?:biển|sông|hồ|này|đó|ấy|mới|khác|(?:ở )?trên(?=~(?:[.,;?]|$))))?${END}
    (?! (?:thứ|ngắn|vuông|phân|sinh|ống|dây|thẳng|tròn|đi(?! qua)|kính|cao|chéo|trung)(?!\p{L}))
`;
/**
 * The lookbehind before "cầu" keeps "mặt cầu", "hình cầu" or "quả cầu", which are balls, from
 * being taken for a bridge.
 */
const RING = [
  "đường (?:dạo|đua|chạy|ray|đi|biên|viền|băng)|vành đai|quỹ đạo|đu quay|vòng quay",
  "công viên|quảng trường|sân(?: (?:khấu|vận động|bóng|chơi))?|vườn|đảo|bãi|ruộng|hồ|ao|bồn|bể",
  "sàn|phòng|mặt bàn|thảm|gương|chảo",
  "cổng|cống|vòm|hầm|dây cáp|cáp(?! treo)|(?<!(?:mặt|hình|khối|nửa|quả|hòn) )cầu",
].join("|");
/**
 * No other word of RING may begin between the place and its curve, so `ring` is the one nearest to
 * the curve: in "Mái vòm của một đường hầm là nửa đường tròn" the match starts at "hầm", not at
 * "vòm". A full stop, a semicolon, a mark or a letter A–Z also ends the search.
 */
const IS_CURVE = say`
  (?<!\p{L})${said("ring", RING)}${END}(?: cầu)?(?:(?!(?<!\p{L})(?:${RING})${END})[^.;⟨A-Z]){0,60}? ${named("curve", words("đường tròn|elip|parabol|hypebol"))}
    ${END}
`;
/**
 * Tested against what stands before the place, hence the `$`: "tâm của một " passes, "Mái vòm của
 * một đường " does not.
 */
const OF_ONE = /(?:của|trong|trên|quanh|theo)(?: một)?\s*$/u;
/**
 * Asks for no curve after the word, so it also finds the places that IS_CURVE passes over on its
 * way to the nearest one.
 */
const ANY_RING = say`(?<!\p{L})${words(RING)}${END}`;
/** "Hồ có dạng elip … Lan đứng trên bờ hồ" */
const RING_AGAIN = about`
  (?<=(?:^|[.;])~(?=(?:[Mm]ép|[Bb]ờ|[Vv]iền|[Rr]ìa|[Vv]ành|[Rr]anh giới) )
    |(?:biểu diễn|mô tả) |\s(?:trên|thuộc|theo|dọc|cạnh|cắt|gặp|chạm|tới|của|tâm|cách) |\s(?:ở|tại) (?=bờ|mép|viền|rìa)|\s(?=[\p{Ll} ]{2,20} có phương trình))
    (?:(?:(?:đường (?:tròn )?)?(?:biên|viền|bao quanh)|[Rr]anh giới|[Bb]ờ|[Mm]ép|[Vv]ành|[Rr]ìa|[Vv]iền|mái|trần|nóc) (?:của )?)?
    (?:(?:con|chiếc|cái|khu|cửa|miệng|đường) )?$1(?: (?:nước|hoa|bơi|này|đó))?${END}
  |(?<=phương trình (?:của )?)đường (?:biên|viền|bao(?: quanh)?)(?= (?:là|có)${END})
`;
/** What flew before it is told */
const LATE_CURVE = say`
  (?<=\. ?)(?:quỹ đạo|đường (?:đi|bay))[^.;⟨A-Z]{0,40} (?:là|có dạng) (?:một )?(?:phần (?:của )?)?(?:một )?
    (?:đường |cung )?parabol(?=\.)
`;
/** "ngay dưới flycam", "hình chiếu của hai máy bay đó trên mặt đất" */
const OF_THING = say`
  (?<=(?:(?:ngay|thẳng(?: đứng)?|phía|bên) (?:dưới|trên)|hình chiếu(?: (?:vuông góc|thẳng đứng))?(?: của)?
    |bóng (?:nắng )?của|khoảng cách (?:từ|giữa)|khoảng cách từ (?:điểm )?${LABEL} (?:đến|tới)|cách|rời|gần) )
    (?:(?:${CLASSIFIER}|hai|ba|các|vị trí(?: của)?) ){0,2}(?!(?:${CLASSIFIER}|của|từ|điểm|mặt|gốc|tâm|trục)${END})
    ${named("thing", "\\p{Ll}{2,9}(?: \\p{Ll}{2,9}){0,2}?")}(?: (?:này|đó|ấy))?
    (?= (?:trên|lên|xuống|là|lúc|khi|vào|theo|đến|tới|bằng|nhỏ|ngắn|lớn|nhất|bao|một)${END}| \d|~[.,;?)]|$)
`;
/** "thùng hàng hình lập phương", "khinh khí cầu có dạng hình cầu" */
const IS_SOLID = say`
  (?<!\p{L})(?:${words(`${CLASSIFIER}|cái|căn`)} ){0,2}${named("thing", "\\p{L}\\p{Ll}{1,7}(?: \\p{Ll}{2,8}){0,2}?")}
    (?: (?:có|dạng|là|như|một)){0,3} ${named("solid", "hình (?:hộp chữ nhật|hộp|lập phương)|(?:hình|mặt|khối) cầu")}
    ${END}(?! [A-Z])
`;
/**
 * Looks for the word only after "tâm của", "nhất của", "nhất trên", "trên" or "thuộc"; elsewhere
 * the story's own word stays. "Chiếc" before it and "đó" after it belong to the match and go with
 * it: "tâm của chiếc thùng hàng đó" becomes "tâm của hình lập phương".
 */
const SOLID_AGAIN = about`
  (?<=(?:[Tt]âm (?:[A-Z] )?của|nhất (?:của|trên)|(?<!\p{L})(?:trên|thuộc)) )(?:(?:cái|chiếc|căn|quả) )?$1
    (?: (?:này|đó|ấy))?${END}
`;
/**
 * The "là" that must follow is only looked at, not taken, so "Bóng của K" and "là H" join up again
 * once the time between them is cut out.
 */
const AT_NOON = say`(?:,? (?:vào|lúc|khi|giữa trưa|đúng trưa)){1,4}(?:,? (?:khi )?${VERTICAL_SUN})?,?(?= là${END})`;
/** "một flycam đang bay ở vị trí A ⟨0⟩" */
const STANDS_AT = about`(?<!\p{L})$1${END}[^.;,⟨A-Z]{0,50} ${named("names", listOf(`${LABEL} ?⟨\\d+⟩`, 1))}`;
/** "nhà Lan ở điểm L ⟨0⟩" */
const OWN_PLACE = phrase`
  (?:
      (?<=(?:đến|tới|gặp|thấy|một|cái) )${named("thing", STATION)}
      |(?<=(?:^|[.;:,])~)(?!\s)
        ${named(
          "thing",
          `(?:${words(CLASSIFIER)} \\p{Ll}{2,8}|(?!${words(`(?:${MATHS})`)}(?!\\p{L}))\\p{L}\\p{Ll}{1,7}
          (?: \\p{Ll}{2,7}){1,2}(?= [A-Z] (?:cách|nằm|ở|đặt|trồng|đậu|trùng)(?!\\p{L})))`,
        )}
    ) ${named("name", LABEL)}${END}
  |(?<!\p{L})(?:
      ${named("thing", "[\\p{L}]\\p{Ll}+(?: \\p{Lu}\\p{Ll}+){1,2}")}
      |(?<=(?:^|[.;:,]|và|còn)~)(?!\s)
        (?!${words(`(?:hai|ba|bốn|các|tại|ở|có|điểm|đỉnh|đầu|chân|gốc|tâm|vị trí|tr[uọự]ng|trực|tiêu|giao|tiếp
          |đường|đoạn|mặt|hình|tam|tứ|đáy|nó|lúc|khi|cạnh|cắt|lấy|vẽ|nối|gặp|chạm|đi|về|qua|tiếp|song|vuông|dựng
          |chọn|gọi|cho|là|nằm|đứng|đối|quay|kéo|xuất|dừng|đậu|đỗ|neo|rồi|thì|sau|với|từ|trên|trong|một|trục|bạn
          |anh|chị|cô|chú|người|${CLASSIFIER}|${MOVER})(?!\\p{L})`)})
        ${named("thing", "\\p{L}\\p{Ll}{1,7}(?: \\p{Ll}{2,7}){1,2}?")}
    ) ${words("(?:(?:đang|đặt|nằm|đứng|ở|tại|có|tọa độ|vị trí|là|điểm) ){1,4}")}${named("name", LABEL)}(?=~⟨)
`;
/**
 * Shared by three patterns: APPOSED and AGAIN want one of these words just before the thing, while
 * IN_STORY forbids the thing itself to begin with one. A word added here changes all three.
 */
const TOWARDS = "trên|thuộc|đến|tới|với|qua|xuống|vào|lên|ra|từ|cách|theo|dọc|chạm|gặp|cắt|trúng|dựa|về|sát";
/**
 * One or two short words in small letters. The first may not be a word of MATHS or of the list
 * beside it, so that "đường thẳng là …" and its like keep their noun; the second may not begin
 * with "là", which leaves the verb outside the capture.
 */
const IN_STORY = `
  (?:(?:bức|tấm|mép|bờ|vạch|cạnh|mặt|con|hàng) )?
    (?!(?:${TOWARDS}|${MATHS}|giao|quỹ|ảnh|hình|bán|dây|tiếp|tia|trục|cạnh)(?!\\p{L}))\\p{Ll}{2,7}
    (?: (?!là)\\p{Ll}{2,7})?`;
/** "dựa vào tường là trục Oy" */
const APPOSED = say`
  (?<=(?<!\p{L})(?:${TOWARDS})\s)${named("what", IN_STORY)},? (?:là|có phương trình|chính là) (?=${named(
    "object",
    `
    (?:(?:trục|tia|đường thẳng|mặt phẳng) )?(?:O[xyz]|\\(O[xyz]{2}\\)|\\([A-Zα-ω]\\)|[a-zΔ]\\d?'?|⟨\\d+⟩)
      (?![\\p{L}\\d'])`,
  )})
`;
/**
 * The two letters of the ladder are read by looking back and are not replaced. They may not be the
 * tail of a longer run such as ABC. The axis or line must follow at once, so "dựa vào tường là
 * trục Oy" matches only after APPOSED has taken "tường là" out.
 */
const LEANS = say`
  (?<=(?<![A-Z]['\d]?)${named("one", LABEL)}${named("other", LABEL)}${END}[^.;⟨A-Z]{0,40}),? (?:được )?
    (?:dựa|tựa|gác|bắc)${END}(?: \p{Ll}+${END})?(?: (?:vào|lên))? (?=(?:trục|tia|đường thẳng|O[xy]|⟨|[a-zΔ]\d?'?${END}))
`;
const FOOT = say`(?:chân|gốc|đầu dưới)(?: \p{Ll}+){0,2} (?:là |ở |tại )?${named("name", LABEL)}${END}`;
/**
 * A mention followed by "là" is left alone, as it says what the thing is and would otherwise turn
 * into "trục Oy là …".
 */
const AGAIN = about`(?<=(?<!\p{L})(?:${words(TOWARDS)}) )(?:(?:bức|tấm|mặt|con) )?$1(?: (?:này|đó|ấy))?${END}(?! là)`;
const NAMED_PLANES = "\\(O[xyz]{2}\\)(?:~(?:,~và|,|và)~(?:mặt phẳng )?\\(O[xyz]{2}\\)){0,2}";
/**
 * The comma and the "và" or "còn" in front belong to the match, so cutting out a legend leaves no
 * loose joint behind.
 */
const LEGEND = say`
  (?:,~(?:(?:và|còn) )?)?(?:(?:hai |các )?mặt phẳng )?${named("planes", NAMED_PLANES)} (?:lần lượt )?
    (?:là|biểu diễn|ứng với|trùng với) (?:mặt )?${said("what", "(?:hai )?(?:bức |mặt )?tường|sàn|nền|trần")}
    (?: (?:nhà|phòng))?${END}
`;
/**
 * Not where a plane's name already follows, as in "sàn (Oxy)", which would otherwise name it
 * twice. WALLS keeps the same rule.
 */
const FLOOR = say`(?:mặt )?(?:sàn|nền)(?: (?:nhà|phòng))?${END}(?! \(O)`;
const WALLS = say`hai (?:(?:bức|mặt) )?tường${END}(?! \(O)`;
/** Of a floor and walls that are planes of the frame only these count. */
function nameWalls(text: string): string {
  // Gathered before they are cut out of the text, because the planes they name are still needed
  // below.
  const legends = all(LEGEND, text);
  // Cutting "(Oxy) là sàn, (Oxz) và (Oyz) là hai bức tường" leaves "tường. . Bóng"; the second
  // replacement drops the stop that has no sentence left before it.
  const rest = rewrite(text, LEGEND, () => "").replace(/(?<=(?:^|[.;])\s*)[.,]\s+/gu, "");
  // Each legend puts its planes in place of the floor or the two walls: "chạm sàn nhà và hai bức
  // tường" becomes "chạm (Oxy) và (Oxz) và (Oyz)". Mentions of a ceiling stay as they are.
  const told = legends.reduce(
    (one, { what, planes }) =>
      /trần/u.test(what) ? one : rewrite(one, /tường/u.test(what) ? WALLS : FLOOR, () => planes),
    rest,
  );
  // Turns "(Oxy) và (Oxz) và (Oyz)" into the list "(Oxy), (Oxz) và (Oyz)". With no legend the text
  // goes back untouched, without the tidying of stops above.
  return legends.length === 0 ? text : told.replace(/(\(O..\)) và (?=\(O..\) và \(O)/gu, "$1, ");
}

/**
 * Each entry turns a text into a text, and its example shows one before and after the arrow. The
 * entry built on APPOSED stands before the one built on LEANS, which needs the axis that the first
 * leaves behind.
 */
export const SAID_AGAIN: readonly Repair[] = [
  {
    example:
      "Bóng chạm sàn nhà và hai bức tường. (Oxy) là sàn, (Oxz) và (Oyz) là hai bức tường. Bóng → Bóng chạm (Oxy), (Oxz) và (Oyz). Bóng",
    apply: nameWalls,
  },
  repair(
    "Quả bóng ở góc phòng. Tâm bóng là I → Quả bóng ở góc phòng. Tâm quả bóng là I",
    say`(?<=(?:tâm|bán kính) (?:của )?)${named("ball", "bóng|bi")}${END}(?! (?:đèn|nắng|của)${END})`,
    ({ ball, text, at }, whole) => {
      // The full name is put in only if it was told earlier, in capitals or not; otherwise the
      // word stays as found.
      const one = ball === "bi" ? "viên bi" : "quả bóng";
      return whole.slice(0, at).toLowerCase().includes(one) ? one : text;
    },
  ),
  repair(
    "treo sát chính giữa trần nhà, nằm yên ở góc phòng → treo chính giữa trần nhà, nằm ở góc phòng",
    say`
      (?:sát|ngay|đúng) (?=(?:ở )?(?:chính )?giữa trần${END})
      |(?<=(?:nằm|đứng|đậu|để|đặt) )(?:yên|im|cố định) (?=(?:ở|tại|trong|trên)${END})
    `,
  ),
  {
    example: "thang dựa vào tường là trục Oy, cách tường 3 m → thang dựa vào trục Oy, cách trục Oy 3 m",
    // Goes from the last match to the first: the places were measured in the untouched text, and a
    // change further on does not shift those before it. Only "tường là " is cut, as the object was
    // merely looked at, and the later mentions then take the object's name.
    apply: (text) =>
      all(APPOSED, text).reduceRight((told, { at, end, what, object }) => {
        // Told as "bức tường", it may be said again as plain "tường", so the search goes by the
        // bare noun.
        const word = what.replace(/^(?:bức|tấm|mặt|con) /u, "");
        return told.slice(0, at) + rewrite(told.slice(end), AGAIN(word), () => object);
      }, text),
  },
  {
    example: "nhà Lan ở L ⟨0⟩. Từ nhà Lan đến trường → nhà Lan ở L ⟨0⟩. Từ L đến trường",
    apply: (text) =>
      all(OWN_PLACE, text).reduce((told, { thing, name }) => {
        // Passes over "hai nhà Lan" and the like, and a mention followed by its own letter, "thứ",
        // "khác" or "kia", since these may mean another thing. A mention that opens with a capital
        // is not matched either.
        const again = `(?<!hai|ba|bốn|các|mỗi) ${uncapitalized(thing)}(?!\\p{L}| (?:[A-Z](?!\\p{L})|thứ|khác|kia))`;
        // The lookbehind asks for more characters than stand before the first mention, so the
        // telling itself keeps its words. With "nhà Lan" at 0 at least one character must come
        // first, and only "Từ nhà Lan" further on becomes "Từ L".
        return told.replaceAll(new RegExp(`(?<=[^]{${told.indexOf(thing) + 1}})${again}`, "gu"), ` ${name}`);
      }, text),
  },
  {
    example: "Bóng của K lúc giữa trưa, khi nắng thẳng đứng, là H → nắng thẳng đứng. Bóng của K là H",
    apply: (text) => {
      const noon = first(AT_NOON, text);
      return noon ? `nắng thẳng đứng. ${text.slice(0, noon.at)}${text.slice(noon.end)}` : text;
    },
  },
  {
    example:
      "Một thùng hàng hình lập phương. I là tâm của thùng hàng → Một thùng hàng hình lập phương. I là tâm của hình lập phương",
    apply(text) {
      const { thing, solid = "", end } = first(IS_SOLID, text) ?? {};
      // "Hình cầu", "khối cầu" and "mặt cầu" are all said again as "mặt cầu"; a box or cube keeps
      // the words it was told in.
      const again = solid.endsWith("cầu") ? "mặt cầu" : solid;
      const told = thing?.toLowerCase() ?? "";
      // "bồn nước", and then "tâm của bồn"
      const sayAgain = (rest: string, word: string) => rewrite(rest, SOLID_AGAIN(word), () => again);
      // The full name goes first, then its first word alone. The other way round "tâm của bồn
      // nước" would lose "bồn" and keep a stray "nước". Text up to the telling is not touched.
      return told ? text.slice(0, end) + [told, told.split(" ")[0]!].reduce(sayAgain, text.slice(end)) : text;
    },
  },
  {
    example: "Flycam bay ở A ⟨0⟩. H nằm ngay dưới flycam → Flycam bay ở A ⟨0⟩. H nằm ngay dưới A",
    apply: (text) =>
      rewrite(text, OF_THING, ({ thing, at, text: told }) => {
        // Only what was told before the mention can say where the thing stands.
        const before = text.slice(0, at);
        // "bóng của đỉnh cọc": "một cây cọc có chân P ⟨0⟩ và đỉnh Q ⟨1⟩"
        const parts = /^(?:đỉnh|đầu|ngọn)/u.test(thing)
          ? [thing, thing.replace(/ \p{L}+$/u, ""), thing.split(" ")[0]!]
          : [thing];
        // Tries the fullest name first, so "đỉnh cột cờ" wins over "đỉnh cột" and "đỉnh"; for each
        // form the latest telling counts. With "đỉnh Q ⟨1⟩" told before, "đỉnh cọc" finds Q by its
        // first word.
        const stood = parts
          .flatMap((word) => [word, capitalized(word)])
          .flatMap((word) => all(STANDS_AT(word), before).slice(-1))[0]?.names;
        // Several places are all named, as "A và B"; a thing with no place told keeps its words.
        return stood ? namesIn(stood).join(" và ") : told;
      }),
  },
  {
    example:
      "thang AB dài 5 m dựa vào trục Oy, chân thang A → thang AB dài 5 m, B thuộc trục Oy, chân thang A",
    apply: (text) =>
      rewrite(text, LEANS, ({ one, other }) => {
        // The end that is not the foot lies on the line. For AB with "chân thang A" that is B; if
        // B is the foot it is A, and with no foot told the second letter is taken.
        const foot = first(FOOT, text)?.name;
        return `, ${foot === other ? one : other} thuộc `;
      }),
  },
  repair(
    "K nằm trên đường thẳng nối hai cảng A ⟨0⟩ và B ⟨1⟩ → K nằm trên đoạn nối A ⟨0⟩ và B ⟨1⟩",
    say`
      (?<=(?:trên|thuộc) )(?:(?:con|tuyến|đoạn) )?đường(?: thẳng)? nối (?:hai |các )?
        (?!(?:${MATHS}|hai|các|trung|tâm)${END})(?:\p{Ll}+ ){1,2}(?=${LABEL}${END})
    `,
    "đoạn nối ",
  ),
  repair(
    "tiếp xúc với sàn (Oxy) cùng hai bức tường (Oxz), (Oyz) → tiếp xúc với sàn (Oxy) và các mặt phẳng (Oxz), (Oyz)",
    say`
      ${said("too", "(?<=\\)) cùng(?: với)? ")}?(?:(?:hai|các) )?(?:(?:bức|mặt) )?(?:tường|vách)
        (?= \(O[xyz]{2}\)(?:,| và) \(O[xyz]{2}\))
    `,
    ({ too }) => `${too && " và "}các mặt phẳng`,
  ),
  repair(
    "Vùng phủ sóng của trạm đặt tại I ⟨0⟩ là khối cầu bán kính 5 → Vùng phủ sóng của trạm đặt tại I ⟨0⟩, mặt cầu tâm I bán kính 5",
    say`
      (?<=(?:phủ|phát|quét|chiếu|hoạt động|kiểm soát|quan sát|ảnh hưởng)${END}[^.;⟨]{0,50} (?:tại|ở) (?:điểm )?
        ${named("centre", LABEL)}(?: ?⟨\d+⟩)?) (?:là|có dạng)
        (?: (?:một|hình|khối|mặt))* (?:${said("ball", "cầu")}|(?:đường )?tròn)${END}(?! tâm)
    `,
    ({ centre, ball }) => `, ${ball ? "mặt cầu" : "đường tròn"} tâm ${centre}`,
  ),
  repair(
    "Thanh CD nằm ngang nối hai điểm của parabol → Thanh CD nằm ngang, C và D thuộc parabol, CD",
    say`
      (?<=${named("one", LABEL)}${named("other", LABEL)}${END}[^.;,⟨A-Z]{0,30}) (?:nối|có|với)(?: (?:hai|các|cả)){1,2} (?:điểm|đầu(?: mút)?|mút)
        (?: (?:nằm|ở|đều|cùng))* (?:của|trên|thuộc) (?:[^.;,⟨\dA-Z]{0,24} )?
        ${named("curve", "(?:parabol|elip|hypebol|đường tròn|đồ thị)(?: \\([A-Z]'?\\))?(?:~⟨\\d+⟩)?")}${END}
    `,
    ({ one, other, curve }) => `, ${one} và ${other} thuộc ${curve}, ${one}${other}`,
  ),
  repair(
    "Bóng đỉnh cột in trên mặt đất tại M → Bóng của đỉnh cột trên mặt đất là M",
    say`
      (?<=bóng (?:nắng )?của [^.;,⟨]{1,24}?)(?: (?:trên|lên|xuống) [^.;,⟨A-Z]{2,20})? (?:tại|ở) (?:điểm )?
        (?=${LABEL}${END})
      |(?<=^|[.;,] )(?:bóng (?:của )?(?=[^.;,⟨]{2,24} (?:đổ|in|hắt|rơi|nằm|ở) ))?
        ${named("what", "[^\\s.;,⟨][^.;,⟨]{1,24}?")} (?:(?:đổ|in|hắt) bóng|(?<=bóng [^.;,⟨]{2,32})
          (?:đổ|in|hắt|rơi|nằm|ở)) (?:xuống|lên|trên) ${named("ground", "[^.;,⟨]{2,24}?")} (?:tại|ở) (?:điểm )?
        (?=${LABEL}${END})
    `,
    ({ what, ground }) => (what ? `Bóng của ${uncapitalized(what)} trên ${ground} là ` : " là "),
  ),
  repair(
    "xe cách cảm biến một khoảng ngắn nhất → xe gần cảm biến nhất",
    say`
      cách ${named("from", "[^.;,]{1,40}?")} (?:một )?(?:khoảng|đoạn|quãng)(?: cách)? (?:${said("far", "xa|lớn|dài")}|ngắn|nhỏ|bé|gần) nhất
        ${END}
    `,
    ({ from, far }) => `${far ? "xa" : "gần"} ${from} nhất`,
  ),
  {
    example:
      "Bờ biển là đường thẳng d, H nằm trên bờ biển → Bờ biển là đường thẳng d, H nằm trên đường thẳng d",
    apply(text) {
      const { road, line, one, other, end } = first(IS_LINE, text) ?? {};
      if (!road) return text;
      // The part by which the road is likely to be said again: "bờ biển" gives "bờ", "đường cao
      // tốc" gives "cao tốc", and otherwise the last word is used, "sông" for "con sông".
      const [word = ""] = /bờ|cao tốc|quốc lộ|\S+$/u.exec(road.toLowerCase()) ?? [];
      const name = line || `${one}${other}`;
      const kind = /^(?:hoành|tung)$/u.test(name) ? "trục" : "đường thẳng";
      // "Một con đường" is a new road and not the one already named, so it becomes "một đường
      // thẳng" without a name, with "vẽ" in front if the road is being built.
      const later = rewrite(text.slice(end), ROAD_AGAIN(word), ({ made, one }) =>
        one ? `${made && "vẽ "}một đường thẳng` : `${kind} ${name}`,
      );
      // "Bờ d" has by now become "đường thẳng d d", and the doubled name is made one.
      return text.slice(0, end) + later.replaceAll(`${name} ${name}`, name);
    },
  },
  {
    example: "Hồ nước có dạng elip (E). M nằm trên bờ hồ → Hồ nước có dạng elip (E). M nằm trên elip",
    apply(text) {
      // IS_CURVE knows "đường tròn" but not "hình tròn", so the one is put for the other, except
      // after "tích", where an area is meant.
      const plain = text.replace(/(?<!tích )hình(?= tròn)/gu, "đường");
      const { curve, at = 0, end = 0 } = first(IS_CURVE, plain) ?? {};
      if (!curve) return text;
      // "tâm của một quảng trường hình tròn"
      const isOne = OF_ONE.test(plain.slice(0, at)) && !/ là /u.test(plain.slice(at, end));
      // "Tâm của một quảng trường hình tròn" has no sentence of its own that says what the place
      // is, so the place gives way to its curve: "tâm của một đường tròn". With a "là" between
      // them the telling is kept whole.
      const start = isOne ? `${plain.slice(0, at)}${curve}` : plain.slice(0, end);
      // "Mái vòm của một đường hầm là nửa đường tròn": both words stand for it.
      const told = all(ANY_RING, plain.slice(plain.lastIndexOf(".", end - 1) + 1, end));
      const words = new Set(told.map(({ text }) => text.toLowerCase()));
      // A circle is said again as "đường tròn đó", which points back to the one told; other curves
      // go by their bare word.
      const later = [...words].reduce(
        (rest, word) =>
          rewrite(rest, RING_AGAIN(word), () => (curve === "đường tròn" ? "đường tròn đó" : curve)),
        plain.slice(end),
      );
      return start + later;
    },
  },
  repair(
    "phương trình đường tròn biểu diễn đường tròn → phương trình đường tròn",
    say`${named("curve", "đường tròn|elip|parabol")} (?:biểu diễn|mô tả|ứng với|là) (?=${"\\k<curve>"}${END})`,
  ),
  {
    example:
      "Bóng được ném từ A rồi rơi vào rổ tại C. Quỹ đạo là một parabol. → Quỹ đạo là một parabol. Bóng được ném từ A rồi rơi vào rổ tại C.",
    apply(text) {
      // The match leaves out its full stop, which is why one character more is skipped when the
      // sentence is moved to the front. If a parabola was already spoken of before it, nothing
      // moves.
      const last = first(LATE_CURVE, text);
      return last && !text.slice(0, last.at).includes("parabol")
        ? `${last.text}. ${text.slice(0, last.at)}${text.slice(last.end + 1)}`
        : text;
    },
  },
];
