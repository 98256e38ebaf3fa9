/** Figures that are told by their corners, and corners with their coordinates. */
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { LAST_CORNER } from "../words";
import { CORNERS, POINT, TOLD } from "./words";

/**
 * Tested on the text that directly follows a match, hence the anchor and the leading space. When a
 * label stands right behind the role, as in "nhận tâm Trái Đất làm một tiêu điểm F", the result is
 * "có tiêu điểm" and the label already there completes it. With no label behind, the role is
 * filled from the match itself: "có tiêu điểm là F ⟨0⟩".
 */
const NAMED_BEHIND = phrase`^ ${LABEL}${END}`;

/** Of a figure of which the others are told before */
const CORNER = `(?:${words("(?:(?:gốc(?: tọa độ)?|hai|điểm) ){1,2}")})?${TOLD}`;

/** "Tam giác có hai đỉnh A, B … Tìm đỉnh C." */
const ONE_CORNER = say`đỉnh ${named("name", LABEL)}${END}(?! ?⟨)`;

/**
 * Tries three places in order: the usual pattern after `from`, the same pattern anywhere in the
 * text, then the looser "đỉnh C" after `from`. The nearer and stricter reading must win, since
 * ONE_CORNER accepts a corner that is merely mentioned. Gives undefined when nothing is found, and
 * the caller has to allow for that.
 */
const lastCorner = (whole: string, from: number) =>
  (first(LAST_CORNER, whole, from) ?? first(LAST_CORNER, whole) ?? first(ONE_CORNER, whole, from))?.name;

/**
 * Kept as a plain string without capturing groups, so it can be set into larger patterns. Every
 * alternative begins with "tứ" or "h", and the test for a figure of four corners further down
 * relies on that. A shape that begins otherwise would be counted as a triangle there.
 */
const QUAD = "(?:tứ giác|hình (?:bình hành|chữ nhật|thoi|vuông|thang))";

/** "đường thẳng d", "mặt cầu (S) ⟨0⟩" */
const HOLDER = named(
  "holder",
  `${words("(?:các |hai )?(?:đường thẳng|đường tròn|mặt phẳng|mặt cầu|parabol|elip|hypebol)")} (?:\\([^()]{1,4}\\)|[a-zΔ]\\d?'?${END})(?: ?:? ?⟨\\d+⟩)?`,
);

/**
 * Lets IN_TURN pass over an owner between the names and their coordinates, as in "A, B, D của hình
 * thang ABCD có tọa độ …". Nothing is captured here; the rewrite that needs the figure looks for
 * it again in the matched text with OWN_FIGURE.
 */
const OWNER =
  "của (?:nó|chúng|(?:mặt )?đáy|(?:(?:tam|tứ) giác|hình \\p{Ll}+(?: \\p{Ll}+)?)(?: (?:này|đó|ấy|(?:[A-Z]['\\d]?){3,4}))?)";

/** Between names and their coordinates: "là các điểm có tọa độ lần lượt bằng" */
const IN_TURN = words(`
  (?: (?:
      có|với|mang|thì|là|bằng|đặt|nằm|ở|tại
      |ba|bốn|các|đỉnh|điểm|tọa độ|vị trí
      |lần lượt|tương ứng|theo thứ tự
      |trên (?:bản|sơ) đồ
      |${OWNER}
    )){0,8} `);

/**
 * The whole list arrives as one string, so its users split it with /⟨\d+⟩/g and compare the number
 * of marks with the number of names before they pair them by position.
 */
const MARKS = named("marks", listOf("⟨\\d+⟩"));

/**
 * Names come either as a list ("A, B và C") or run together ("ABC"). The joined form needs three
 * or four labels and one of "có", "với", "lần lượt", "theo" behind it; two joined letters are not
 * split into points, as they may well be a segment. The lookbehind keeps a match from starting
 * inside a word, a number, a primed name or just after an opening bracket.
 */
const TOLD_IN_TURN = say`
  (?<![\p{L}\d'(])
    ${named("names", `(?:${listOf(`${LABEL}${END}`)}|(?:${LABEL}){3,4}${END}(?= (?:có|với|lần lượt|theo)))`)}
    ${IN_TURN}${MARKS}
`;

/** "hai trung tuyến vẽ từ B và C lần lượt là ⟨0⟩ và ⟨1⟩" */
const OF_LINES = say`(?:trung tuyến|đường cao|phân giác)[^.;⟨]{0,24} (?:từ|của góc) (?:đỉnh )?$`;

/**
 * "của " is only looked behind for, so the captured figure can be put at the head of a sentence:
 * "hình thang ABCD" out of "ba đỉnh A, B, D của hình thang ABCD".
 */
const OWN_FIGURE = say`(?<=của )${named("figure", `(?:tam|tứ|hình) [^A-Z⟨]{2,20}(?:${LABEL}){3,4}`)}`;

/**
 * Searched for behind a sentence that told two corners of a quadrilateral. The gap may not cross a
 * full stop, a semicolon, a capital or a mark, so the names taken are the first ones after "hai
 * đỉnh kia" or "hai đỉnh còn lại".
 */
const OTHER_CORNERS = say`hai đỉnh (?:kia|còn lại)[^.;A-Z⟨]{0,24} ${named("names", listOf(LABEL))}`;

/** Where three lines of a triangle meet. */
export const MEETINGS: ReadonlyMap<string, string> = new Map([
  ["cao", "trực tâm"],
  ["trung tuyến", "trọng tâm"],
  ["phân giác", "tâm đường tròn nội tiếp"],
  ["trung trực", "tâm đường tròn ngoại tiếp"],
]);

/** `called` tells what the point in which three lines of a triangle meet is to it. */
export const meetingOfThree = (example: string, lines: string, called: (line: string) => string): Repair =>
  repair(
    example,
    say`
      (?<!${LABEL} là )(?:ba|các) đường ${said("line", lines)}(?: trong)?
        (?: (?:của |trong )?(?:tam giác )?${run("corners", 3)}| (?:của|ứng với) (?:nó|(?:cả )?ba cạnh|tam giác(?: (?:này|đó|ấy))?))? (?:
          (?:cùng )?(?:đi )?qua
          |(?:đồng quy|cắt nhau|gặp nhau|giao nhau) (?:tại|ở)
        )(?: một điểm[.,]?(?: (?:gọi|điểm|đó|này|ấy|chung)){0,4} là)? (?:điểm )?${POINT}
    `,
    ({ line, corners, point, at }, whole) => {
      // Corners said in the sentence itself win. Otherwise the nearest earlier figure with exactly
      // three names is taken, so a quadrilateral ABCD mentioned in between is passed over. The
      // slice stops at the match, which keeps figures told later out of the choice.
      const own =
        corners ||
        all(CORNERS, whole.slice(0, at)).findLast(({ names }) => namesIn(names).length === 3)?.names;
      // The kind of line is lowered because MEETINGS is keyed in lower case. With no triangle
      // known the sentence ends in a bare "tam giác": "H là trực tâm của tam giác".
      return `${point} là ${called(line.toLowerCase())} của tam giác${own ? ` ${own}` : ""}`;
    },
  );

/** "Một mái nhà có bốn đỉnh A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩" */
const WITH_CORNERS = say`
  (?<!\p{L})(?:một )?(?![^.;⟨]{0,20}(?:hình|tứ|tam|đáy|khối|chóp|lăng|diện|giác|hộp|phương)(?!\p{L}))
    ${named("thing", "\\p{L}\\p{Ll}+(?: \\p{Ll}+){0,2}")} có (?:bốn|4) (?:đỉnh|góc) (?:(?:lần lượt )?là )?
    ${named("corners", listOf(`${LABEL} ?⟨\\d+⟩`, 4))}
`;

/** "cạnh huyền BC = 10" */
const IS_SIZED = phrase`^~(?:=|bằng|dài)~[\d√]`;

/**
 * Finds things that are counted and then named: "Hai chiếc flycam bay tại A ⟨0⟩ và B ⟨1⟩" gives
 * the count "Hai", the noun "chiếc" and both names. The lookbehind keeps the ordinal "thứ hai"
 * from being read as a count, and the barred nouns are geometric words such as "điểm" or "đường".
 * The names must follow within 60 characters of the same sentence.
 */
const LISTED = say`
  (?<!thứ )${said("count", "hai|ba|bốn")} ${named("noun", "(?!đường|điểm|đỉnh|mặt|tia|đoạn|tiêu)\\p{Ll}{2,8}")}
    ${END}[^.;]{0,60}? ${named("names", listOf(`${LABEL}${END}(?: ?⟨\\d+⟩)?`))}
`;

/**
 * A counting word, at most one further word, then the ordinal: "chiếc thứ nhất", "chiếc flycam thứ
 * hai". The closing lookahead refuses "chiếc thứ nhất ở A", because there the sentence is just
 * telling which letter belongs to the thing, and replacing it would yield "A ở A".
 */
const NTH_OF = say`
  (?<=\s)(?:
      chiếc
      |con
      |cái
      |cây
      |người
      |bạn
      |máy bay
      |flycam
      |drone
      |tàu
      |thuyền
      |xe
      |cột
      |tháp
      |trạm
      |khinh khí cầu
      |tên lửa
      |quả bóng
      |robot
    )(?: (?!thứ)\p{Ll}+)? thứ ${said("nth", "nhất|hai|ba|tư")}${END}
    (?! (?:(?:là|ở|tại|đặt|đậu|bay|đứng) ){0,2}(?:điểm )?${LABEL}${END})
`;

/**
 * Stands twice in the pattern that shares one "vẽ từ M" among two or three lines, so both places
 * must accept the same kinds. "trong" or "ngoài" belongs to the line's name; left out of it, the
 * shared ending would be put before that word. The last lookahead stops a match from ending inside
 * a longer word.
 */
const CEVIAN = words(
  "(?:(?:đường )?trung tuyến|đường cao|(?:đường |tia )?phân giác(?: (?:trong|ngoài))?)(?!\\p{L})",
);

/**
 * Each entry carries an example, with the sentence before and after its arrow. Entries built by
 * `repair` replace a matched passage and may look at the whole text around it; entries with their
 * own `apply` change several places that depend on one another. A replacement that gives back its
 * own `text` declines, which is how doubtful cases are left as they were said.
 */
export const CORNERS_NAMED: readonly Repair[] = [
  {
    example:
      "Hai chiếc flycam bay tại A ⟨0⟩ và B ⟨1⟩. K nằm ngay dưới chiếc thứ nhất → Hai chiếc flycam bay tại A ⟨0⟩ và B ⟨1⟩. K nằm ngay dưới A",
    // Works in two steps against the first listing in the text: "cách đều hai chiếc" becomes the
    // names, then each ordinal becomes its single name. The listing itself is never altered.
    apply(text) {
      const list = first(LISTED, text);
      const names = namesIn(list?.names ?? "");
      // Built from the listing's own words, with the count lowered since it may have opened a
      // sentence: "Hai" and "chiếc" give "cách đều hai chiếc".
      const both = list && `cách đều ${list.count.toLowerCase()} ${list.noun}`;
      // The search starts behind the listing. It yields -1 both when there is no listing and when
      // the phrase does not occur.
      const end = both ? text.indexOf(both, list.end) : -1;
      // "cách đều hai chiếc" turns into "cách đều A, B", at its first occurrence. Everything
      // before the end of the listing keeps its place, so `list.end` is still a valid position in
      // the new string. Within this method the local `all` hides the imported helper of that name.
      const all =
        end < 0 ? text : `${text.slice(0, end)}cách đều ${names.join(", ")}${text.slice(end + both!.length)}`;
      return rewrite(all, NTH_OF, ({ nth, at, text: told }) => {
        // The position in this array is the index into the names: "nhất" is 0 and gives A, "hai"
        // is 1 and gives B. With two names, "ba" gives undefined and the words stay.
        const name = names[["nhất", "hai", "ba", "tư"].indexOf(nth.toLowerCase())];
        // `name` is checked first because `list` may be absent, in which case reading its end
        // would throw. Ordinals that stand before the listing ends are kept.
        return name && at >= list!.end ? name : told;
      });
    },
  },
  repair(
    "ba đỉnh kề với A ⟨0⟩ là B ⟨1⟩, D ⟨2⟩ → A ⟨0⟩, B ⟨1⟩, D ⟨2⟩",
    say`(?:ba|các) (?:đỉnh|góc(?: phòng| nhà| bể)?) kề (?:với )?(?:đỉnh |góc )?${POINT} (?:lần lượt )?là`,
    ({ point }) => `${point},`,
  ),
  repair(
    "tam giác ABC với A là đỉnh góc vuông → tam giác ABC, ABC vuông tại A",
    say` (?:với|trong đó|có) (?:điểm )?${named("corner", LABEL)} là đỉnh (?:của )?góc vuông${END}`,
    ({ corner, at, text }, whole) => {
      const names = all(CORNERS, whole.slice(0, at)).map(({ names }) => names);
      // The nearest earlier figure of three corners that contains the right-angled corner. For
      // "tam giác ABC với A là đỉnh góc vuông" that is ABC, and the passage becomes ", ABC vuông
      // tại A". A triangle without A cannot be meant, so it is skipped.
      const own = names.findLast((one) => namesIn(one).length === 3 && one.includes(corner));
      return own ? `, ${own} vuông tại ${corner}` : text;
    },
  ),
  repair(
    "Các đường trung tuyến, đường cao và phân giác trong vẽ từ M → đường trung tuyến vẽ từ M, đường cao vẽ từ M và phân giác trong vẽ từ M",
    say`
      (?:(?:các|hai|ba) )?${named("lines", `${CEVIAN}(?:~(?:,~và|,|và)~${CEVIAN}){1,2}`)} ${named(
        "from",
        `
        (?:${words("vẽ từ|qua|của góc|xuất phát từ|hạ từ")})~(?:${words("đỉnh")}~)?${LABEL}${END}`,
      )}
    `,
    ({ lines, from }) => `${lines.replace(/(?=,|\s+và\s)/gu, ` ${from}`)} ${from}`,
  ),
  repair(
    "A ⟨0⟩ và C ⟨1⟩ là hai đỉnh đối diện của hình vuông ABCD → hình vuông ABCD có A ⟨0⟩ và C ⟨1⟩",
    say`
      ${named(
        "told",
        `${TOLD}(?:(?:,~và|,|~và)~
        ${TOLD}){1,2}`,
      )} (?:lần lượt )?là (?:các|hai|ba) đỉnh (?:(?:đối diện|đối nhau|liên tiếp|kề nhau) )?của ${named("figure", `(?:${words("tam giác")}|${QUAD}) (?:${LABEL}){3,4}${END}`)}
    `,
    ({ told, figure }) => `${figure} có ${told}`,
  ),
  {
    example:
      "Mái nhà có bốn đỉnh A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩. Tâm của mái nhà → tứ giác ABCD có A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩. Tâm của tứ giác ABCD",
    apply(text) {
      // The empty object lets the destructuring succeed when nothing matches; `thing` is then
      // undefined and the text is returned as it came.
      const { thing, corners, at, end } = first(WITH_CORNERS, text) ?? {};
      if (!thing) return text;
      const figure = `tứ giác ${namesIn(corners!).join("")}`;
      // Later mentions must follow the new name, or "Tâm của mái nhà" would refer to something no
      // longer told. The search is for the lower-case form, since the thing may be capitalised
      // where it is introduced, and it covers just the text behind the match.
      const later = text.slice(end).replaceAll(thing.toLowerCase(), figure);
      return `${text.slice(0, at)}${figure} có ${corners}${later}`;
    },
  },
  repair(
    "A, B, C, D là bốn đỉnh của một tứ diện → tứ diện ABCD",
    say`
      (?:(?:các|bốn) điểm(?: (?:này|đó|ấy|trên|đã cho))?|(?:(?:các|bốn) điểm )?${named("names", listOf(TOLD, 4))}) (?:(?:không đồng phẳng|và|nên|cùng) ){0,2}
        (?:là|(?:tạo|lập) (?:thành|nên)) (?:(?:bốn|các) đỉnh (?:của )?)?(?:một )?tứ diện${END}(?! [A-Z])
    `,
    ({ names, at }, whole) => {
      // Corners told with coordinates earlier, in order of appearance, each reduced to the first
      // character of its match. They serve sentences such as "bốn điểm này tạo thành một tứ diện",
      // which name nothing themselves.
      const told = all(phrase`${TOLD}`, whole.slice(0, at)).map(({ text }) => text[0]!);
      // Names in the sentence take precedence. Otherwise the last four different letters count: P,
      // A, B, C, D gives ABCD. A Set keeps the place of the first mention, so repeating A later
      // does not move it to the end.
      const corners = names ? namesIn(names) : [...new Set(told)].slice(-4);
      // Coordinates inside the match would be lost with it, so they are set in front: "A ⟨0⟩, B
      // ⟨1⟩, C ⟨2⟩, D ⟨3⟩, tứ diện ABCD".
      return `${names.includes("⟨") ? `${names}, ` : ""}tứ diện ${corners.join("")}`;
    },
  ),
  repair(
    "Cho tam giác cân tại A, cạnh đáy BC → Cho tam giác ABC cân tại A",
    say`
      (?<=tam giác )${named("how", "(?:vuông cân|vuông|cân) ")}(?:tại |ở )?(?:đỉnh )?${named("apex", LABEL)}(?:,| và)?
        (?: (?:có|với|cạnh)){0,2} (?:đáy|huyền)(?: là)?(?: đoạn(?: thẳng)?)? ${run("base", 2)}
    `,
    ({ how, apex, base, end }, whole) =>
      `${apex}${base} ${how}tại ${apex}${IS_SIZED.test(whole.slice(end)) ? `, ${base}` : ""}`,
  ),
  repair(
    "Đường thẳng AB, với A ⟨0⟩ và B ⟨1⟩, cắt Ox → Đường thẳng AB (A ⟨0⟩ và B ⟨1⟩) cắt Ox",
    say`
      (?:(?<=[\p{L}\d')]),|(?<=[A-Z]['\d]?[A-Z]['\d]?|\))) (?:với|trong đó|biết) ${named("told", `${LABEL}~⟨\\d+⟩(?:~(?:,|và)~${LABEL}~⟨\\d+⟩)*`)}
        (?!~(?:,|và)~${LABEL}~⟨)(?:,|(?! (?:cùng |đều )?(?:nằm|thuộc)${END}))
        (?= (?!(?:(?:lần lượt|theo thứ tự|đều) )?là${END}(?! (?:điểm )?${LABEL}${END}))\p{Ll})
    `,
    ({ told }) => ` (${told})`,
  ),
  repair(
    "Nhận n làm vectơ pháp tuyến, mặt phẳng (P) đi qua A → mặt phẳng (P) Nhận n làm vectơ pháp tuyến và đi qua A",
    say`
      (?<=^|[.;?!:] )
        ${named(
          "told",
          `${words("(?:nhận|có(?! (?:bao|những|các|mấy|hai|ba|một (?:đường|điểm)))|đi qua|song song|vuông góc|tiếp xúc|cắt|chứa|nằm|thuộc)")}
          ${END}[^.;?!]{3,120}?`,
        )}, ${HOLDER} (?=\p{Ll})
    `,
    ({ holder, told }) => `${holder} ${told} và `,
  ),
  repair(
    "(E) nhận F ⟨0⟩ làm một tiêu điểm, d nhận n làm vectơ pháp tuyến → (E) có tiêu điểm là F ⟨0⟩, d có vectơ pháp tuyến là n",
    say`
      nhận (?:(?!đoạn (?:thẳng )?(?:nối|này|đó|ấy|vừa)${END})đoạn (?:thẳng )?)?${named("what", "[^.;]{1,60}?")} làm (?:(?:một|hai|các) )?
        (?:
          ${said("touches", "tiếp tuyến")}
          |${named(
            "role",
            words(
              "tiêu điểm" +
                "|trung điểm" +
                "|tr(?:ọng|ực) tâm" +
                "|đỉnh" +
                "|tâm (?:của )?(?:đường tròn|mặt cầu) (?:ngoại|nội) tiếp" +
                "|tâm" +
                "|(?:đường )?tiệm cận" +
                "|đường chuẩn" +
                "|trục đối xứng" +
                "|đường kính" +
                "|vectơ (?:chỉ phương|pháp tuyến)" +
                "|vtcp" +
                "|vtpt",
            ),
          )}
        )${END}
    `,
    ({ what, touches, role, end }, whole) =>
      touches
        ? `tiếp xúc với ${what}`
        : // "d nhận M làm trung điểm của AB"
          /^tr/i.test(role) && /^ của (?!nó)/.test(whole.slice(end))
          ? `${what} là ${role}`
          : // "nhận tâm Trái Đất làm một tiêu điểm F"
            NAMED_BEHIND.test(whole.slice(end))
            ? `có ${role}`
            : `có ${role} là ${what}`,
  ),
  repair(
    "Đáy ABC của hình lăng trụ đứng ABC.DEF nằm trong (Oxy) → hình lăng trụ đứng ABC.DEF có Đáy ABC nằm trong (Oxy)",
    say`
      (?<=^|[.;] )${named("part", `${words("(?:mặt )?đáy")}(?: (?:${LABEL}){3,4})?`)} (?:của )?
        ${named("solid", `(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)(?: \\p{Ll}+){0,3} (?:${LABEL}){1,4}\\.(?:${LABEL}){3,4}${END}`)}
        (?= (?:nằm|thuộc|trùng|là|có)${END})
    `,
    ({ part, solid }) => `${solid} có ${part}`,
  ),
  repair(
    "Ox có P, Oy có Q, gọi P, Q, R. Trọng tâm của tam giác có ba đỉnh ấy → Ox có P, Oy có Q, gọi P, Q, R. Trọng tâm của tam giác PQR",
    say`
      (?<=tam giác )(?:(?:có|với|mà|nhận|tạo|bởi|thành|lập|từ|gồm|là|các|ba|đỉnh) ){1,6}(?:đỉnh|điểm) (?:ấy|đó|này|vừa (?:nêu|tìm)(?: được)?)
        ${END}
    `,
    ({ text, at }, whole) => {
      // "ba đỉnh ấy" points back to the nearest list of names, hence the last one before the
      // match.
      const names = namesIn(
        all(phrase`${named("names", listOf(TOLD))}`, whole.slice(0, at)).at(-1)?.names ?? "",
      );
      // Exactly three names make the triangle: P, Q, R become "PQR" behind the "tam giác" that the
      // lookbehind leaves standing.
      return names.length === 3 ? names.join("") : text;
    },
  ),
  repair(
    "ba điểm cùng cách O 6 đơn vị nằm trên ba tia Ox, Oy, Oz, gọi chúng lần lượt là P, Q, R → ba điểm P, Q, R cùng cách O 6 đơn vị nằm trên ba tia Ox, Oy, Oz",
    say`
      (?<=${said("count", "hai|ba")} điểm)
        ${named(
          "told",
          ` (?:(?:cùng|đều|nằm) ){0,2}(?:cách|trên|thuộc)
          (?:(?! (?:là|có|với|mà|của|hình|trung|tâm|khoảng|gọi|đặt|lần)${END})(?:[^.;,⟨]|,(?= O[xyz]))){3,80}`,
        )}[,;.]?
        (?: (?:gọi|đặt|tên|chúng|cho|các|điểm|này|đó|ấy)){0,6} (?:lần lượt|theo thứ tự)(?: (?:đặt|gọi|có|tên)){0,2} là ${named("names", listOf(`${LABEL}${END}`))}
        (?! ?⟨)
    `,
    ({ count, told, names, text }) =>
      namesIn(names).length === (/^b/iu.test(count) ? 3 : 2) ? ` ${names}${told}` : text,
  ),
  {
    example: "A, B có tọa độ lần lượt là ⟨0⟩ và ⟨1⟩ → A ⟨0⟩, B ⟨1⟩",
    apply: (text) =>
      rewrite(text, TOLD_IN_TURN, ({ text: told, names, marks, at }) => {
        const [points, places] = [namesIn(names), marks.match(/⟨\d+⟩/g) ?? []];
        // Pairing goes by position, so unequal counts would give a point the wrong place. In "hai
        // trung tuyến vẽ từ B và C lần lượt là ⟨0⟩ và ⟨1⟩" the counts agree, yet the marks belong
        // to the lines and not to B and C, which is why the text before the match is tested too.
        if (points.length !== places.length || OF_LINES.test(text.slice(0, at))) return told;
        // "tam giác ABC có ba đỉnh ⟨0⟩, ⟨1⟩, ⟨2⟩"
        // "ba đỉnh A, B, D của hình thang ABCD có tọa độ ⟨0⟩, ⟨1⟩, ⟨2⟩"
        const figure = /[,\s]/.test(names) ? first(OWN_FIGURE, told)?.figure : names;
        // Joined names are themselves the figure and are kept: "ABC có A ⟨0⟩, B ⟨1⟩, C ⟨2⟩".
        // Separate names bring along the figure said after "của", if there is one: "hình thang
        // ABCD có A ⟨0⟩, B ⟨1⟩, D ⟨2⟩". Without a figure just the pairs are written.
        return (figure ? `${figure} có ` : "") + points.map((point, i) => `${point} ${places[i]}`).join(", ");
      }),
  },
  repair(
    "⟨0⟩, ⟨1⟩, ⟨2⟩ lần lượt là các đỉnh A, B, C → A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`
      ${MARKS},? ?\(?(?:(?:được )?(?:gọi|kí hiệu|đặt tên) )?
        (?:lần lượt|theo thứ tự(?: (?:đó|ấy|này))?) (?:(?:được )?(?:gọi|kí hiệu|đặt tên) )?là (?:(?:(?:các|ba|bốn) )?(?:đỉnh|điểm) )?
        ${said("figure", "(?:(?:(?:tam|tứ) giác|hình [^.;,A-Z]{3,9}) )?")}
        ${named("names", `(?:${listOf(`(?:${LABEL}|[a-z])${END}`)}|(?:${LABEL}){3,4}${END})`)}\)?
    `,
    ({ marks, figure, names, text }) => {
      const places = marks.match(/⟨\d+⟩/gu) ?? [];
      // Lines may be listed as well as points, so a small letter counts as a name, but only when
      // no letter touches it. Otherwise the "v" and "à" of "và" would be at risk of being taken
      // for names.
      const each = names.match(/[A-Z]['\d]?|(?<!\p{L})[a-z](?!\p{L})/gu) ?? [];
      if (places.length !== each.length) return text;
      // A figure said before the names is told again at the end, so that it stays known: "A ⟨0⟩, B
      // ⟨1⟩, C ⟨2⟩, tam giác ABC". `figure` ends in its own space, and when empty it adds nothing.
      return places.map((place, i) => `${each[i]} ${place}`).join(", ") + (figure && `, ${figure}${names}`);
    },
  ),
  repair(
    "Tam giác ABC có tọa độ các đỉnh là ⟨0⟩, ⟨1⟩, ⟨2⟩ → Tam giác ABC có A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`(?:tọa độ )?(?:của )?(?:các|ba|bốn) đỉnh${IN_TURN}${MARKS}`,
    ({ text, marks, at }, whole) => {
      const places = marks.match(/⟨\d+⟩/g) ?? [];
      const corners = all(CORNERS, whole.slice(0, at)).map(({ names }) => namesIn(names));
      // Three marks ask for a figure of three corners, four marks for one of four; the nearest
      // earlier one that fits is used. If there is none, the passage is kept by the fallback
      // below.
      const own = corners.findLast(({ length }) => length === places.length);
      return own?.map((name, i) => `${name} ${places[i]}`).join(", ") ?? text;
    },
  ),
  repair(
    "Ba đỉnh liên tiếp A, B, C của một hình chữ nhật → Ba đỉnh của hình chữ nhật A, B, C",
    say`
      ${said("count", "(?:hai|ba|bốn) đỉnh")}(?: liên tiếp)? ${named("corners", `${CORNER}(?:(?:,| và|, và) ?${CORNER}){1,3}`)} của (?:một )?
        ${named("kind", `(?:tam giác|${QUAD})`)}${END}(?! [A-Z])
    `,
    ({ count, corners, kind }) => `${count} của ${kind} ${corners}`,
  ),
  repair(
    "tam giác vẽ trên bản đồ có ba đỉnh A, B, C → tam giác ABC có A, B, C",
    say`
      (?:
          (?<=(?:tam giác|tứ diện|${said("quad", QUAD)})(?: (?:đều|vuông|cân))? )
            (?:(?:được|nằm|đặt|vẽ|gắn|trên|trong|mà|có|với|hệ|trục|mặt phẳng|không gian|bản đồ|sơ đồ|tọa độ|Oxyz?|\([^()⟨]{3,40}\)) )*
            ${named("centre", `(?:tr(?:ọng|ực) tâm (?:là )?${TOLD}(?:,| và|, và) (?:(?:còn|biết|có) )?)?`)}
            (?:hai|ba|bốn|các) (?:đỉnh|góc) (?:liên tiếp )?
          |(?:(?:ba|bốn|các) )?đỉnh (?:liên tiếp )?của (?:một )?${said("kind", `(?:tam giác|${QUAD}) `)}
            (?:(?:trong|trên|mặt phẳng|hệ|trục|tọa độ|Oxy) )*
        )(?:(?:đặt |nằm |lần lượt )*(?:là|tại|ở) )?${named("corners", `${CORNER}(?:(?:,| và|, và) ?${CORNER}){1,3}`)}
    `,
    ({ corners, centre, kind, quad, end, text }, whole) => {
      const names = namesIn(corners);
      // The shape is captured as `quad` when it stands before the match and as `kind` when it is
      // inside it, so at most one of them is filled. "tứ diện" is allowed by the lookbehind but
      // not captured, and so does not count as a quadrilateral.
      const isQuad = /^(?:tứ|h)/i.test(quad || kind);
      // Looks for one more corner when exactly one is lacking: three names of a quadrilateral, two
      // of a triangle. "Tam giác có hai đỉnh A, B … Tìm đỉnh C" gives C, and the figure is called
      // ABC.
      const last = names.length === (isQuad ? 3 : 2) ? lastCorner(whole, end) : undefined;
      // Two names without a third cannot name any figure, so the sentence is left alone. This also
      // covers a quadrilateral of which two corners are told.
      if (names.length === 2 && !last) return text;
      // "trọng tâm của tam giác có ba đỉnh A, B, C là G"
      const isAside = !centre && /^ (?:là|cắt|nằm|thuộc)(?!\p{L})/u.test(whole.slice(end));
      // When the sentence goes on with "là", "cắt", "nằm" or "thuộc", a "có A, B, C" would come
      // between the figure and its verb. The corners are then put in brackets if they carry
      // coordinates, and dropped if they do not, as the figure's name already holds them.
      return `${kind}${names.join("")}${last || ""} ${isAside ? (corners.includes("⟨") ? `(${corners})` : "") : `có ${centre}${corners}`}`;
    },
  ),
  repair(
    "Hai đỉnh đối diện của một hình vuông là A ⟨0⟩ và C ⟨1⟩. Hai đỉnh kia là B và D → hình vuông ABCD có A ⟨0⟩ và C ⟨1⟩. Hai đỉnh kia là B và D",
    say`
      (?:
          hai đỉnh ${said("across", "(?:đối (?:diện|nhau) )?")}của (?:một )?${named("kind", QUAD)}
            ${named("corners", `(?: (?:${LABEL}){4})?`)} (?:lần lượt )?là ${named("told", `${CORNER} và ${CORNER}`)}
          |${named("kind", QUAD)} (?:
              có (?:một )?đường chéo (?:là )?${run("told", 2)}(?! ?=| dài| bằng)
              |nhận (?:đoạn (?:thẳng )?)?${run("told", 2)} làm (?:một )?đường chéo
            )
        )
    `,
    ({ across, kind, corners, told, text, end }, whole) => {
      // `a` and `c` are the two corners told here, whether as "A ⟨0⟩ và C ⟨1⟩" or as the diagonal
      // AC. The other pair is looked for behind the match and may be empty.
      const [[a, c], others] = [namesIn(told), namesIn(first(OTHER_CORNERS, whole, end)?.names ?? "")];
      const [b, d] = others;
      // Without a name already given to the figure and without both other corners, its name cannot
      // be formed.
      if (!corners && !d) return text;
      // Corners are named in order round the figure. Opposite ones, or the ends of a diagonal,
      // alternate with the others: A, C and B, D give ABCD. Two corners not called opposite are
      // taken as neighbours: A, B and C, D also give ABCD. A diagonal has no space in it, so AC is
      // spelled out as "A và C".
      return `${kind}${corners || ` ${across || !/^hai/iu.test(text) ? `${a}${b}${c}${d}` : `${a}${c}${b}${d}`}`} có ${told.includes(" ") ? told : `${a} và ${c}`}`;
    },
  ),
  repair(
    "hình thoi ABCD có giao điểm hai đường chéo I → hình thoi ABCD có tâm I",
    say`
      (?<=hình (?:bình hành|chữ nhật|thoi|vuông) [^.;]{0,80})
        (?:hai đường chéo cắt nhau tại|giao điểm (?:của )?hai đường chéo)(?: là)? (?=${LABEL}${END})
    `,
    "tâm ",
  ),
  meetingOfThree(
    "Ba đường cao của tam giác ABC đồng quy tại H → H là trực tâm của tam giác ABC",
    "cao|trung tuyến|phân giác|trung trực",
    (line) => MEETINGS.get(line)!,
  ),
  repair(
    "I là trung điểm và d là đường trung trực của AB → I là trung điểm của AB và d là đường trung trực của AB",
    say`
      (?<= là trung điểm)
        (?=(?:,| và) [^\s.;,]{1,4} là (?:đường (?:thẳng )?|mặt phẳng )?trung trực của (?:(?:đoạn(?: thẳng)?|cạnh) )?${run("ends", 2)})
    `,
    ({ ends }) => ` của ${ends}`,
  ),
  repair(
    "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, gọi chúng theo thứ tự đó là A, B, C → A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`
      (?<=${LABEL} ?⟨\d+⟩),? (?:và )?(?:gọi|đặt tên|kí hiệu)
        (?: cho)? (?:chúng|các (?:điểm|đỉnh)(?: (?:này|đó|ấy))?) (?:(?:lần lượt|theo thứ tự(?: (?:đó|ấy|này|trên))?) )?là ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ names, at, text }, whole) =>
      namesIn(names).every((name) => whole.slice(0, at).includes(`${name} ⟨`)) ? "" : text,
  ),
];
