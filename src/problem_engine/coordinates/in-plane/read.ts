/** Plane figures without coordinates, read word by word: what the rules know in one order of words is known here in all of them. */
import { splitClauses2d } from "../../front/clauses/plane";
import { isEveryday } from "../../front/spelling/readings";
import { all, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { tellingIn } from "../on-solids/questions";
import { readWhole, type Told } from "../on-solids/whole-story";
import { PLANE_STORIES } from "./stories";

/**
 * Takes up to six words standing right before a name of one or two labels. The name sits in the
 * lookahead, so a rewrite replaces the words and leaves the name. Each word needs at least two
 * letters, so a one-letter word such as "ở" ends the run on its left. The lookbehind keeps the
 * match from starting in the middle of a word.
 */
const CALLED = phrase`(?<![\p{L}\d'])${named("words", "(?:\\p{L}\\p{Ll}+ ){1,6}")}(?=(?:${LABEL}){1,2}${END})`;
/** They join the words of a thing, and what mirrors and slopes do counts. */
const JOINS = /^(?:mỗi|một|hai|ba|các|cái|chiếc|con|mặt|đường|đoạn|tia|ngang|đứng|dốc|trượt|góc|bờ|của)$/iu;
/**
 * Words that isThing refuses even when isEveryday would accept them. Most of them stop the
 * backward search in withoutThing: in "cao hơn trụ AB" the search halts at "hơn", so the
 * comparison survives and only "trụ" goes. "đứng" is in JOINS too, so it is passed over and does
 * not stop the search.
 */
const ACTS =
  /^(?:hơn|kém|gấp|gương|nhìn|thấy|chạy|bơi|bò|treo|căng|gắn|cắm|neo|đặt|dựng|buộc|xây|trồng|đứng|ngồi)$/iu;
/** "Gấp tờ giấy hình chữ nhật ABCD", "Lật tam giác ABC" */
const MOVES = /(?:^| )(?:gấp|gập|lật|quay|xoay|trượt|dời|đẩy)(?: |$)/iu;
/** In the plane "trụ" is a post. */
const isThing = (word: string): boolean =>
  !ACTS.test(word) && !MOVES.test(word) && (isEveryday(word) || /^(?:trụ|sân)$/iu.test(word));
/** "Mặt cắt ngang của một con đê là hình thang cân ABCD" */
const OPENS = say`(?<=(?:^|[.] )(?:khi |biết )?)(?!Tính|Tìm|Hỏi|Chứng)${named("words", "(?:\\p{L}\\p{Ll}+ ){1,12}?")}(?:(?:là|gồm) (?:một )?)?(?=(?:hình|tam giác|tứ giác|cung(?: tròn)?|(?:nửa )?đường tròn) )`;
/** Whatever a thing is called by, its name tells which point or segment it is. */
function withoutThing(told: string): string {
  // Trimming first matters because CALLED hands over words with a space at the end, and splitting
  // that would leave an empty last word. The kept words get their spaces back below, so the result
  // can be put straight before the name.
  const words = told.trim().split(" ");
  // Searches from the name backwards for the nearest word that neither is a thing nor joins one;
  // all that follows it is the thing's description. With "cao hơn trụ" the answer is 1, the place
  // of "hơn". When no such word exists the answer is -1, and the slice below then ends at 0, so
  // "cái trụ AB" comes down to "AB".
  const last = words.findLastIndex((word) => !isThing(word) && !JOINS.test(word));
  // "dây diều AC" is no chord.
  const isRope = /^dây$/iu.test(words[last] ?? "");
  // Words are cut only if at least one after the stop is a thing; joining words alone leave the
  // text as it came. The stop itself stays, since slice ends one past it, unless it is "dây": then
  // the count is one less and the rope goes with the thing, which keeps it from being read as a
  // chord.
  return words.slice(last + 1).some(isThing)
    ? words
        .slice(0, last + Number(!isRope))
        .map((word) => `${word} `)
        .join("")
    : told;
}

/**
 * Shared by both patterns below, so that a thing introduced as round and a later mention of it
 * give the same head to compare. Longer names must come before their own beginnings: "sân khấu"
 * precedes "sân", otherwise the head would come out as "sân" and match mentions of another thing.
 * The words are in small letters, as the comparison in sayRounds needs.
 */
const ROUND_THING =
  "đồng hồ|quảng trường|sân khấu|hồ|ao|bàn|đĩa|sân|bánh|vòng|đu|giếng|bồn|mâm|khay|gương|bể|thớt|đảo|thảm|ống|cống|hầm|nắp|nón|mũ|vườn|bãi";
/**
 * Words that may trail the head without making it another thing, as in "hồ nước" or "đồng hồ đó".
 * They belong to the match, so they vanish together with the head when the circle takes its place.
 */
const MORE = "(?: (?:nước|cổ|xe|răng|đà|đai|hoa|quay|Mặt Trời|tròn|báo|đạp|này|đó|ấy))*";
/**
 * Kept as a group of its own because the replacement repeats it: with two round things, "bánh xe
 * lớn" and "bánh xe nhỏ" must become "đường tròn lớn" and "đường tròn nhỏ" to stay apart. The
 * whole content is optional, so a thing without a size adds nothing.
 */
const SIZE = named("size", "(?: (?:lớn|nhỏ|to|bé)(?: hơn)?(?!\\p{L}))?");
/**
 * Two ways of introducing a circle. The first needs the word "tròn" after the head, with up to
 * four words between, which land in `made`. The second accepts wheels, clocks, plates and the like
 * without "tròn", provided "tâm" follows; that word is only looked at, so "bánh xe có tâm O"
 * becomes "đường tròn tâm O". Articles are swallowed in the first way only when "tròn" stands
 * directly after the head, so "một hồ nước hình tròn" keeps its "một".
 */
const IS_ROUND = phrase`(?<!\p{L})(?:(?:(?:một|cái|chiếc|hòn) )*(?=\p{Ll}+ tròn))?${named("head", ROUND_THING)}${named("made", "(?: (?:có|là|dạng|(?!có|là|tâm|của|tròn|hình)\\p{Ll}+)){0,4}?(?: hình| đường)?")} tròn(?!\p{L})|(?<!\p{L})(?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc) )*${named("head", "[Bb]ánh|[Vv]òng|[Đđ]u|[Đđ]ồng hồ|[Đđ]ĩa|[Mm]âm")}${MORE}${SIZE},?(?: có)?(?= tâm(?!\p{L}))`;
/**
 * Finds later mentions in three settings: behind a word for the edge, such as "mép" or "bờ";
 * behind "tâm", "kính", a highest or lowest point, or a word of touching such as "chạm"; and as
 * what itself touches or rolls within the next words. The edge word is replaced along with the
 * thing, while the words in the lookbehind stay in the sentence. A mention after "trong" is left
 * out, as being inside is not being on the circle.
 */
const OF_ROUND = phrase`(?<!\p{L}|trong )(?:(?:phần )?(?:mép|bờ|vành|viền|rìa|thành|miệng)(?: ngoài)?(?: của)? |(?<=(?:tâm|kính|[Đđ]iểm (?:thấp|cao) nhất(?: [A-Z])?)(?: của)? |(?:chạm|cắt|với|vào) )|(?=(?:\p{Ll}+ ){1,4}(?:chạm|tiếp xúc|lăn)(?!\p{L})))(?:(?:cái|chiếc|mặt|hòn) )*${named("head", ROUND_THING)}${MORE}${SIZE}(?!\p{L})`;
/** "một chiếc bàn tròn tâm I …, mép bàn chạm tường", "một hồ nước hình tròn … bờ hồ": later on the edge, and the thing itself, is that circle. */
function sayRounds(told: string): string {
  // Collected from the text as it came, before any replacement, because the heads are gone from
  // the introductions afterwards.
  const rounds = all(IS_ROUND, told);
  // Without an introduction as round, words such as "sân" or "vườn" must keep their own meaning,
  // so nothing at all is rewritten.
  if (rounds.length === 0) return told;
  // Heads in small letters, because an introduction can open a sentence with "Bánh" or "Đĩa" while
  // the later mention is written small. Introductions that the next step leaves standing count
  // here as well.
  const heads = rounds.map(({ head }) => head.toLowerCase());
  // True only when there is a single round thing and its centre, radius or diameter is told right
  // after it. Later mentions then get "đó" and point back to that circle. With two round things
  // the word could mean either, so it is left off.
  const isOne = rounds.length === 1 && IS_DESCRIBED.test(told.slice(rounds[0]!.end));
  // First pass, over the introductions. Where `made` holds "có", "là" or "dạng", the sentence says
  // something about the thing, and replacing it would swallow the verb, so the found text goes
  // back unchanged.
  const text = rewrite(told, IS_ROUND, (found) =>
    IS_TOLD.test(found.made) ? found.text : `đường tròn${found.size}`,
  );
  // Second pass, over the text the first one produced. A mention is replaced only if its head was
  // introduced as round; a "giếng" nobody called round stays as it is next to a round "bàn". The
  // offsets belong to the rewritten `text`, which is why the words after the mention are cut from
  // there and not from `told`.
  return rewrite(text, OF_ROUND, ({ head, size, text: said, end }) =>
    heads.includes(head) && !IS_MADE.test(text.slice(end)) ? `đường tròn${size}${isOne ? " đó" : ""}` : said,
  );
}
/**
 * Anchored at the start, since it is tested on what is left of the text after the introduction.
 * Declared below sayRounds without harm, as it is read only when that function runs.
 */
const IS_DESCRIBED = phrase`^~,?~(?:có )?(?:tâm|bán kính|đường kính)(?!\p{L})`;
/** "Cái bàn có mặt hình tròn" is not a circle itself. */
const IS_TOLD = phrase`(?<!\p{L})(?:có|là|dạng)(?!\p{L})`;
/**
 * Tested on what follows a mention: up to four small-letter words and then "tròn". That is how the
 * introductions spared by the first pass are recognised, such as "bàn" before " có mặt hình tròn",
 * so the second pass spares them too. A comma or a capital breaks the run of words.
 */
const IS_MADE = phrase`^(?: \p{Ll}+){0,4} tròn(?!\p{L})`;

/**
 * Spliced into a pattern while the list below is being built, so it has to be declared above that
 * list.
 */
const FIGURES = words("(?:đoạn(?: thẳng)?|hình|(?:tam|tứ) giác)");
/**
 * Each entry turns text into text, either by a pattern and its replacement or by an `apply` of its
 * own; where `repair` gets no replacement, the found words simply go. Entries feed one another:
 * sayRounds writes "đường tròn", which the entries for "quanh" and for the nearest and farthest
 * points look for. Moving or rewording one can therefore change what others find. The `example`
 * shows the wording before and after.
 */
const WORDINGS: readonly Repair[] = [
  {
    example: "một chiếc bàn tròn tâm I, mép bàn chạm tường → đường tròn tâm I, đường tròn chạm tường",
    apply: sayRounds,
  },
  repair(
    "Từ M có hai lối đi thẳng, tiếp xúc với bờ → Từ M có hai đường thẳng tiếp xúc với bờ",
    say`(?:(?:con |lối |đoạn )(?:đường|đi)(?: (?:đi|đường))?|thanh|sợi dây|dây) thẳng${END},?(?= (?:tiếp xúc|chạm|cắt|đi qua)${END})`,
    "đường thẳng",
  ),
  repair(
    "Ở góc A của căn phòng, hai bức tường vuông góc → hai bức tường cắt nhau tại A, hai bức tường vuông góc",
    say`(?:ở|tại|trong) (?:một )?góc (?:(?:phòng|nhà|tường) )?${named("corner", LABEL)}${END}(?: (?:của )?(?:một )?(?:(?:căn|ngôi) )?(?:phòng|nhà|tường|sân)${END})?,? (?:có )?(?=hai (?:bức )?tường)`,
    ({ corner }) => `hai bức tường cắt nhau tại ${corner}, `,
  ),
  repair(
    "sát cả hai bức tường → tiếp xúc với hai bức tường",
    say`(?:(?:kê|đặt|nằm) )?sát (?:vào |với )?(?:cả )?(?=hai (?:bức )?tường)`,
    "tiếp xúc với ",
  ),
  repair("cổng hình bán nguyệt → cổng nửa đường tròn", say`(?:hình )?bán nguyệt${END}`, "nửa đường tròn"),
  repair(
    "tiếp xúc với cả bốn cạnh của sân → tiếp xúc với cả bốn cạnh",
    say`(?<=(?:các|ba|bốn|mỗi) (?:cạnh|đỉnh)) của (?:(?:mảnh|khu|thửa|tấm|cái|chiếc|miếng) )?(?:sân|vườn|đất|ruộng|tôn|bìa|giấy|bàn|phòng|khung|bể|gạch|kính|gỗ)${END}(?: (?:vườn|ruộng|chơi|này|đó|ấy)${END})?`,
  ),
  repair(
    "Khi cabin ở vị trí C sao cho góc HOC bằng 60° → Khi C thuộc đường tròn, góc HOC bằng 60°",
    say`(?:(?:một|chiếc) )*(?:cabin|van xe|đầu kim(?: \p{Ll}+)?)(?: \p{Ll}+){0,2} (?:ở|tại|đến|chỉ)(?: (?:vị trí|điểm))? ${named("point", LABEL)}${END}`,
    ({ point }) => `${point} thuộc đường tròn`,
  ),
  repair(
    "lăn trên mặt đường → tiếp xúc với mặt đường",
    say`(?:đang )?lăn(?: trên)?${END}(?= (?:mặt )?(?:đất|đường|sàn))`,
    "tiếp xúc với",
  ),
  repair(
    "phần trên là nửa đường tròn, phần dưới là hình chữ nhật ABCD → nửa đường tròn, hình chữ nhật ABCD",
    say`(?<=[.,] ?|(?:gồm|có|và) )(?:phần|nửa) (?:phía |bên |ở )?(?:trên|dưới|giữa|còn lại)(?: của [^.;,A-Z]{2,20})? là (?:một )?(?=hình|nửa|tam giác)`,
  ),
  {
    example: "Cho TF và BEA vuông góc với mặt đất AF → AF nằm ngang, BA và TF thẳng đứng, E nằm giữa B và A",
    // One sentence about columns becomes several short ones about directions, order and points in
    // line.
    apply: (text) =>
      rewrite(text, ON_GROUND, ({ columns, ground }) => {
        // Two points lie on a line anyway, so only three or more are worth a sentence: B, E, A
        // gives "B, E, A thẳng hàng. ", while T, F gives nothing.
        const row = (names: readonly string[]) =>
          names.length > 2 ? `${names.join(", ")} thẳng hàng. ` : "";
        // First and last name stand for the whole row, so BEA is spoken of as the segment BA.
        const endsOf = (names: readonly string[]) => `${names[0]}${names.at(-1)}`;
        // "TF và BEA" is cut at "và" or at commas and gives the rows T, F and B, E, A. The order
        // inside a row is kept and matters, since the first name is taken for the top.
        const ways = columns.split(/,|và/u).map(namesIn);
        const level = namesIn(ground);
        // For the example this builds "Cho AF nằm ngang. TF thẳng đứng. T nằm phía trên F. BA
        // thẳng đứng. B nằm phía trên A. B, E, A thẳng hàng. ". Each piece brings its own full
        // stop and space, which is why ON_GROUND also takes in the full stop of the old sentence.
        return `Cho ${endsOf(level)} nằm ngang. ${row(level)}${ways.map((way) => `${endsOf(way)} thẳng đứng. ${way[0]} nằm phía trên ${way.at(-1)}. ${row(way)}`).join("")}`;
      }),
  },
  ...PLANE_STORIES,
  repair(
    "Ba cây A, B, C trồng quanh đường tròn (O) → Ba cây A, B, C trồng trên đường tròn (O)",
    say`(?<=(?:trồng|đứng|ngồi|đặt|nằm|dựng|cắm|gắn|ở) )(?:xung )?quanh (?:mép |bờ |vành )?(?=(?:một )?đường tròn)`,
    "trên ",
  ),
  repair(
    "Trên đường tròn, điểm gần A nhất là M, N là điểm xa A nhất → M là điểm trên đường tròn gần A nhất, N là điểm trên đường tròn xa A nhất",
    say`(?<!cắt [^.;]{0,90})(?:trên đường tròn[.,]? |(?<=đường tròn [^.;]{0,70}))(?:${named("name", LABEL)} là )?điểm (?:(?:của|trên|thuộc) đường tròn )?${said("how", "gần|xa")} (?:điểm )?${named("from", LABEL)} nhất(?: là (?:điểm )?${named("name", LABEL)})?${END}`,
    ({ name, how, from, text }) => (name ? `${name} là điểm trên đường tròn ${how} ${from} nhất` : text),
  ),
  repair(
    "A, B, C, D cách đều nhau. Hai cột cạnh nhau cách nhau 20 m → A, B, C, D cách đều nhau. AB = 20 m",
    say`(?<=(?<!\p{L}|, )${named("one", LABEL)}, ?${named("other", LABEL)},[^]{1,90} đều(?!\p{L})[^]{0,60})(?:khoảng cách (?:giữa )?)?hai (?:\p{Ll}+ ){1,3}?(?:cạnh|liền|kề|sát|kế|gần|liên) (?:nhau|kề|tiếp|nhất)(?: nhau)?(?: cách nhau| là| bằng)+ (?=\d)`,
    ({ one, other }) => `${one}${other} = `,
  ),
  repair(
    "Chia (O) thành năm phần bằng nhau bởi các điểm A, B, C, D, E → các điểm A, B, C, D, E chia (O) thành năm phần bằng nhau",
    say`chia ${said("told", "[^.,]{3,60} bằng nhau")} (?:bởi|bằng|tại) ${named("points", `(?:${words("các|hai|ba|bốn|năm|sáu")} )${words("điểm")} ${listOf(`${LABEL}${END}`)}`)}`,
    ({ told, points }) => `${points} chia ${told}`,
  ),
  repair(
    "AM chia tam giác ABC thành hai tam giác có diện tích bằng nhau → M thuộc BC sao cho BM = MC",
    say`(?:(?:đoạn|đường|tia)(?: thẳng)? )?${run("line", 2)} (?:chia|cắt) tam giác ${run("corners", 3)} (?:thành|ra|làm) (?:hai|2) (?:phần|tam giác|mảnh)(?: nhỏ)?${said("equal", "(?: (?:có )?diện tích bằng nhau| bằng nhau về diện tích)?")}(?: là)?`,
    ({ line, corners, equal, end, text }, whole) => {
      // For AM and ABC the two lists are A, M and A, B, C. Inside this function `all` is the list
      // of corners and hides the imported helper of that name.
      const [ends, all] = [namesIn(line), namesIn(corners)];
      // The end that is no corner is where the line meets the opposite side, here M.
      const foot = ends.find((name) => !all.includes(name));
      // The corners the line does not pass through are the ends of that side, here B and C.
      const [one, other, more] = all.filter((name) => !ends.includes(name));
      // The rewrite holds only for a line from a corner to a point that is none. If both ends are
      // corners there is no foot; if neither is, all three corners remain and `more` is set.
      // Either way the sentence stays as told.
      if (!foot || !one || !other || more) return text;
      // Looks past the match for two capitals, the name of the first of the two parts. The match
      // has eaten the noun in front of them, so it must be given back.
      const isNamed = /^ ?[A-Z]{2}/u.test(whole.slice(end));
      // Both parts share the height from the same corner, so equal areas mean equal bases: BM =
      // MC. If nothing was said about equality, `equal` is empty and adds nothing, leaving just "M
      // thuộc BC".
      return `${foot} thuộc ${one}${other}${equal && ` sao cho ${one}${foot} = ${foot}${other}`}${isNamed ? ", hai tam giác" : ""}`;
    },
  ),
  repair(
    "tam giác ABM có diện tích gấp đôi tam giác ACM → tam giác ABM có diện tích gấp đôi diện tích tam giác ACM",
    say`(?<=${said("what", "diện tích|chu vi")} (?:[^.;,A-Z]{0,20}(?:tam|tứ) giác ${run("one", 3, 4)} )?(?:gấp|bằng|lớn hơn|nhỏ hơn|kém|hơn)${END}[^.;,A-Z]{0,15} )(?<!(?:diện tích|chu vi) )(?=(?:tam|tứ) giác ${LABEL}${LABEL})`,
    ({ what }) => `${what.toLowerCase()} `,
  ),
  repair(
    "xOy là góc vuông → góc xOy vuông",
    phrase`(?<![\p{L}\d]|góc )${named("angle", "[a-z][A-Z][a-z]")} là (?:một )?góc (?=vuông|nhọn|tù)`,
    ({ angle }) => `góc ${angle} `,
  ),
  repair(
    "chân của đường phân giác tại đỉnh A → chân đường phân giác của góc A",
    say`(?<=chân )của (?=đường)`,
  ),
  repair(
    "phân giác ngoài tại đỉnh A → phân giác ngoài của góc A",
    say`(?<=phân giác(?: trong| ngoài)? )(?:tại|ở) (?:đỉnh |góc )?(?=${LABEL}${END})`,
    "của góc ",
  ),
  repair(
    "D là điểm di động trên cạnh BC → D thuộc cạnh BC",
    say`(?<=${LABEL} )là (?:một )?điểm (?:(?:bất k[ìỳ]|di động|thay đổi|chuyển động|t[uù][ỳy] ý) )?(?:nằm )?(?:trên|thuộc)${END}`,
    "thuộc",
  ),
  repair(
    "hai đáy của hình thang là AB = 4 cm và CD = 9 cm → hai đáy AB = 4 cm và CD = 9 cm",
    say`(?<=(?:đáy|cạnh góc vuông|cạnh bên|đường chéo|dây))(?: của (?:nó|(?:tam giác|hình)[^.;,=]{0,20}?))?(?: lần lượt)? là(?= ${LABEL}${LABEL} ?=)`,
  ),
  repair(
    "Đường cao vẽ từ A là AH = 4 cm → Đường cao vẽ từ A là AH, AH = 4 cm",
    say`(?<=(?:đường cao|trung tuyến|phân giác)${END}[^.;,=]{0,40} là )${run("line", 2)}(?= ?= ?\d)`,
    ({ line }) => `${line}, ${line}`,
  ),
  repair(
    "cạnh dài nhất là BC → BC là cạnh dài nhất",
    say`(?:có )?${said("role", "(?:đường chéo|cạnh(?: góc vuông)?) (?:dài|lớn|ngắn|nhỏ|bé)(?: (?:nhất|hơn))?")} là ${run("line", 2)}(?=${named("size", "(?: ?= ?\\d)?")})`,
    ({ role, line, size }) => `${line} là ${role.toLowerCase()}${size && `, ${line}`}`,
  ),
  repair("cung AB của hình quạt → cung AB", say` của hình quạt(?: tròn)?(?: (?:này|đó|ấy))?${END}`),
  repair("mảnh ruộng hình tam giác ABC → mảnh ruộng tam giác ABC", say`hình (?=tam giác|tứ giác)`),
  repair(
    "A'B' là hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2 → A', B' lần lượt là ảnh của A, B qua phép vị tự tâm O tỉ số 2",
    say`(?:(?:${FIGURES} )?${named("to", `(?:${LABEL}){2,4}${END}`)} (?:là )?)?(?:${FIGURES} )?đồng dạng phối cảnh (?:với nhau )?tâm (?=${LABEL} )${named("centre", LABEL)} (?:của )?(?:${FIGURES} )?${run("from", 2, 4)}(?: (?:theo|với)|,)? (?=tỉ số)`,
    ({ to, centre, from }) => {
      const points = namesIn(from);
      // Images without names of their own take the name of their point with a prime, so A, B give
      // A', B'. Given names are paired with the points by place, so both lists must run in the
      // same order.
      const images = to ? namesIn(to) : points.map((name) => `${name}'`);
      // Ends in a space because "tỉ số" is only looked at by the pattern and follows directly in
      // the text.
      return `${images.join(", ")} lần lượt là ảnh của ${points.join(", ")} qua phép vị tự tâm ${centre} `;
    },
  ),
  {
    example: "Â = 100°, B̂ = 70° → góc A = 100°, góc B = 70°",
    // Decomposing splits "Â" into A and its hat, so the first character is the bare letter; a
    // letter already written with a separate hat gives the same. "Â = 100°" thus becomes "góc A =
    // 100°".
    apply: (text) => rewrite(text, HATTED, ({ letter }) => `góc ${letter.normalize("NFD").charAt(0)} `),
  },
  repair(
    "Chân đường vuông góc này (gọi là I) chia EG → I là chân đường vuông góc này, I chia EG",
    say`(?<=^|[.;,] )${said("what", "(?:chân|giao điểm|trung điểm|điểm|tâm) [^.;,()]{0,40}")} \((?:gọi|kí hiệu) là ${named("name", LABEL)}\)(?= \p{Ll})`,
    ({ what, name }) => `${name} là ${what.toLowerCase()}, ${name}`,
  ),
  repair(
    "H là chân đường vuông góc từ A xuống BD, đường vuông góc này cắt CD → …, AH cắt CD",
    say`(?<=${named("foot", LABEL)} là chân đường (?:vuông góc|cao) [^.;,]{0,12}từ ${named("from", LABEL)} [^.;,]{3,30}[.;,] )đường (?:vuông góc|cao) (?:này|đó|ấy)${END}`,
    ({ foot, from }) => `đường thẳng ${from}${foot}`,
  ),
  repair(
    "giao điểm của các cặp đường thẳng (AB, CD), (AD, BC) → giao điểm của AB và CD, AD và BC",
    say`(?<=giao điểm của )(?:các )?cặp (?:đường thẳng|cạnh(?: đối)?) ${named("pairs", `\\(~${LABEL}${LABEL}[^.;]{3,40}?\\)(?=~(?:[.;]|$))`)}`,
    ({ pairs }) => pairs.replace(/\(([^(),]+),([^()]+)\)/gu, "$1 và$2"),
  ),
  repair(
    "được xác định bởi hệ thức MA = 2MB → sao cho MA = 2MB",
    say`(?:được )?xác định bởi(?: (?:hệ|đẳng) thức)?${END}`,
    "sao cho",
  ),
  repair(
    "hai đường thẳng chứa hai cạnh bên → hai cạnh bên",
    say`(?:(?:hai|các) )?đường thẳng chứa (?=(?:(?:hai|các) )?(?:cạnh|đáy|đoạn|đường chéo)${END})`,
  ),
  repair(
    "các tam giác vuông cân tại A là ABD và ACE → các tam giác ABD và ACE vuông cân tại A",
    say`(?<=tam giác )${named("how", `(?:vuông cân|vuông|cân) tại ${LABEL}`)} là ${named("corners", `(?:${LABEL}){3}(?: và|,) (?:${LABEL}){3}${END}`)}`,
    ({ how, corners }) => `${corners} ${how}`,
  ),
  repair(
    "các tam giác vuông cân ABE và ACF tại A → các tam giác ABE và ACF vuông cân tại A",
    say`(?<=tam giác )${named("how", "vuông cân|vuông|cân")} ${named("corners", `(?:${LABEL}){3}(?: và|,) (?:${LABEL}){3}${END}`)}(?= (?:lần lượt )?(?:tại|ở) ${LABEL}${END})`,
    ({ how, corners }) => `${corners} ${how}`,
  ),
  repair(
    "các tam giác ABM, ACN vuông cân lần lượt tại B, C → các tam giác ABM, ACN lần lượt vuông cân tại B, C",
    say`${named("how", "vuông cân|vuông|cân")} (?:lần lượt|theo thứ tự) (?=(?:tại|ở) ${LABEL}(?:,| và) ${LABEL}${END})`,
    ({ how }) => `lần lượt ${how} `,
  ),
  repair(
    "AB: BC: CA = 5: 6: 7 → AB, BC, CA tỉ lệ với 5, 6, 7",
    say`(?:có )?(?:tỉ số )?${named("sides", `${LABEL}${LABEL}(?: ?: ?${LABEL}${LABEL}){2,3}`)} ?= ?${named("numbers", "\\d+(?: ?: ?\\d+){2,3}")}${END}`,
    ({ sides, numbers }) =>
      `có ${sides.replace(/ ?: ?/gu, ", ")} tỉ lệ với ${numbers.replace(/ ?: ?/gu, ", ")}`,
  ),
  repair(
    "Qua D và E vẽ đường thẳng song song với BC → Qua D và E vẽ các đường thẳng song song với BC",
    say`(?<=(?:qua|từ) (?:(?:các|hai) (?:điểm|đỉnh) )?${LABEL}(?: và|,) ${LABEL} (?:lần lượt )?vẽ )(?=đường thẳng (?:song song|vuông góc)${END})|(?<=vẽ )(?=đường thẳng lần lượt (?:song song|vuông góc)${END})`,
    "các ",
  ),
  repair(
    "Đường thẳng vuông góc với DE tại D và E → Các đường thẳng vuông góc với DE tại D và E",
    say`(?<!(?:các|hai) )đường thẳng (?=vuông góc với ${LABEL}${LABEL} (?:tại|ở) ${LABEL} và ${LABEL} (?:lần lượt )?cắt${END})`,
    "các đường thẳng ",
  ),
  repair(
    "Các đường thẳng qua F song song với BN và qua B song song với CP → Đường thẳng qua F song song với BN và đường thẳng qua B song song với CP",
    say`(?:các|hai) (?=đường thẳng )${said("one", `đường thẳng (?:đi )?qua ${LABEL},? (?:song song|vuông góc) với [^.;,]{1,20}`)} và (?=(?:đi )?qua ${LABEL},? (?:song song|vuông góc)${END})`,
    ({ one }) => `${one} và đường thẳng `,
  ),
  repair(
    "Đường vuông góc vẽ từ C đến BD cắt AB → Đường thẳng qua C vuông góc với BD cắt AB",
    say`(?<!chân )đường vuông góc (?:vẽ )?từ ${named("from", LABEL)} (?:đến|tới|xuống) (?:đường thẳng )?${run("line", 2)} (?=cắt${END})`,
    ({ from, line }) => `đường thẳng qua ${from} vuông góc với ${line} `,
  ),
  repair(
    "ba điểm không thẳng hàng A, B, C → ba điểm A, B, C không thẳng hàng",
    say`(?<=điểm )${named("how", "(?:phân biệt )?(?:không )?thẳng hàng")} ${named("points", listOf(`${LABEL}${END}`, 3))}`,
    ({ how, points }) => `${points} ${how}`,
  ),
  repair(
    "Về phía ngoài tam giác, lấy các cạnh AB và AC làm cạnh. Vẽ hai hình vuông → Về phía ngoài tam giác vẽ hai hình vuông",
    say`,? ?lấy [^.;]{2,30} làm cạnh[.,]? (?:ta )?(?=vẽ${END})`,
    " ",
  ),
  repair(
    "Từ điểm M nằm ngoài góc xOy = 60° vẽ → Cho góc xOy = 60°. Từ điểm M nằm ngoài góc xOy vẽ",
    say`từ ${named("point", `(?:một )?(?:điểm )?${LABEL} (?:nằm |ở )?(?:trong|ngoài)`)} ${named("angle", "góc [a-z][A-Z][a-z]")}${named("size", "~=~\\d+~°")}`,
    ({ point, angle, size }) => `Cho ${angle}${size}. Từ ${point} ${angle}`,
  ),
  repair(
    "Cho hình vẽ: tam giác ABC → Cho tam giác ABC",
    say`(?<=cho )hình vẽ(?: (?:bên|sau))?[:,]? (?=(?:tam|tứ) giác|hình|đường)`,
  ),
  repair(
    "Trên đoạn KL dài 10 cm lấy H → Đoạn KL dài 10 cm. Trên đoạn KL lấy H",
    say`trên ${named("line", `(?:đoạn(?: thẳng)?|cạnh) ${LABEL}${LABEL}`)} ${named("size", "(?:dài|=) \\d[^.;A-Z]{0,8}?")},? (?=(?:ta )?lấy${END})`,
    ({ line, size }) => `${line} ${size}. Trên ${line} `,
  ),
  repair(
    "hình vuông ADEF nội tiếp tam giác với D thuộc AB → hình vuông ADEF với D thuộc AB",
    say`(?<=hình (?:vuông|chữ nhật|thoi) (?:${LABEL}){4} )nội tiếp (?:trong )?tam giác(?: (?:${LABEL}){3}${END})?(?=,? (?:với|có|sao cho|\()? ?${LABEL}${END} (?:thuộc|∈|nằm|trên))`,
  ),
  repair("tỉ lệ với 3; 4; 5 → tỉ lệ với 3 và 4 và 5", phrase`(?<=\d(?:~(?:[cdk]?m|°))?)~;~(?=\d)`, " và "),
  {
    example: "E trên mặt dốc AC, tia nắng AB, phao Q → E trên AC, AB, Q",
    // The inner rewrite goes first and drops a whole opening such as "Mặt cắt ngang của một con đê
    // là" before a figure. It holds back if the opening tells of folding, turning or shifting,
    // since that changes the figure, and if no word in it is a thing. The outer one then strips
    // the things in front of the names that remain.
    apply: (text) =>
      rewrite(
        rewrite(text, OPENS, ({ words, text: told }) =>
          !MOVES.test(words) && words.split(" ").some(isThing) ? "" : told,
        ),
        CALLED,
        ({ words }) => withoutThing(words),
      ),
  },
  repair(
    "Từ điểm M thuộc d, MC < MD, vẽ → M thuộc d, MC < MD. Từ M vẽ",
    say`(?<=(?:^|[.;]) ?)từ (?:một )?điểm ${named("point", LABEL)} ${named("told", "(?:nằm|ở|thuộc|trên|ngoài) [^.;]{1,60}")}, (?:ta )?(?=vẽ)`,
    ({ point, told }) => `${point} ${told}. Từ ${point} `,
  ),
  repair(
    "tam giác đều DEF. Gọi O là tâm của tam giác → tam giác đều DEF. Gọi O là tâm của tam giác đều DEF",
    say`(?<=tam giác đều ${run("corners", 3)}[^]{0,120} tâm (?:${LABEL} )?(?:của )?)tam giác(?: (?:đều|này|đó|ấy))*${END}(?! ?[A-Z])`,
    ({ corners }) => `tam giác đều ${corners}`,
  ),
  repair(
    "các tiếp điểm là M trên (O) và N trên (I) → M thuộc (O) và N thuộc (I)",
    say`(?:với )?(?:các |hai )?tiếp điểm (?:lần lượt )?là ${named("one", LABEL)} (?:trên|thuộc) ${named("round", "\\([A-Z]'?\\)")}(?:,| và) ${named("other", LABEL)} (?:trên|thuộc) `,
    ({ one, round, other }) => `${one} thuộc ${round} và ${other} thuộc `,
  ),
  repair(
    "Dây AB song song và bằng dây CD → Dây AB song song với dây CD, AB = CD",
    say`${run("one", 2)} song song và bằng ${said("what", "(?:(?:dây|cạnh|đoạn(?: thẳng)?) )?")}${run("other", 2)}`,
    ({ one, what, other }) => `${one} song song với ${what}${other}, ${one} = ${other}`,
  ),
  repair("A ngoài (O): OA = 2R → A ngoài (O), OA = 2R", say`(?<=\)): (?=${LABEL}${LABEL} ?=)`, ", "),
  repair(
    "O, I lần lượt là tâm đường tròn ngoại tiếp, nội tiếp → O, I lần lượt là tâm đường tròn ngoại tiếp, tâm đường tròn nội tiếp",
    say`(?<=(?:,| và) ${LABEL} (?:lần lượt |theo thứ tự )?là tâm (?:của )?(?:(?:các|hai|ba) )?(?:đường tròn )?(?:ngoại|nội) tiếp(?:,| và|, và) (?:(?:đường tròn )?(?:ngoại|nội) tiếp(?:,| và|, và) )?)(?:đường tròn )?(?=(?:ngoại|nội|bàng) tiếp${END})`,
    "tâm đường tròn ",
  ),
  repair(
    "tâm O của mặt bàn → tâm O",
    say`(?<=(?<!\p{L})tâm(?: ${LABEL})?) (?:của )?(?:(?:cái|chiếc|mặt) )?(?:bàn|hồ|ao|đĩa|sân|bánh|vòng|đu|đồng hồ|trái đất|giếng|biển báo|bồn|mâm|khay|gương|bể)${END}(?: (?:hoa|xe|quay|nước|tròn)${END})?`,
  ),
  repair(
    "ba cây trồng ở mép sân tại A, B, C → ba cây A, B, C thuộc đường tròn",
    say`(?:(?:được )?(?:đặt|trồng|đứng|cắm|gắn|đóng|nằm) )?(?:ở|trên|quanh) (?:mép|rìa|vành|viền|bờ)(?: (?!cung)\p{Ll}+)? (?:tại|ở) (?:(?:các |hai |ba )?(?:điểm |vị trí ))?${named("points", listOf(`${LABEL}${END}`, 1))}`,
    ({ points }) => `${points} thuộc đường tròn`,
  ),
  repair(
    "lối đi PQ trên mép sân → lối đi PQ, P và Q trên mép sân",
    say`${run("line", 2)} (?=(?:nằm )?(?:trên|ở) (?:mép|rìa|vành|viền))`,
    ({ line }) => `${line}, ${namesIn(line).join(" và ")} `,
  ),
  repair(
    "trên mép bàn → trên đường tròn",
    say`(?<=(?:trên|thuộc) )(?:phần )?(?:mép|rìa|vành|viền|vòm|(?:bờ|thành)(?= (?:hồ|ao|bể|giếng|bồn|cong)))(?: (?:của )?(?!sao|và|là|để|tại|thì|với|cung)\p{Ll}+)?`,
    "đường tròn",
  ),
  {
    example: "Cho tam giác ABC có a = 7, b = 5 → Cho tam giác ABC có BC = 7, CA = 5",
    apply: (text) =>
      rewrite(text, SIDE_LETTER, ({ corners, side, text: told }) => {
        const [a, b, c] = namesIn(corners);
        // The letter means the side opposite the corner in that place, not the corner of that
        // letter: in a triangle MNP, `a` is NP, `b` is PM and `c` is MN.
        const ends = { a: `${b}${c}`, b: `${c}${a}`, c: `${a}${b}` }[side];
        return ends ?? told;
      }),
  },
];
/**
 * Two spellings of a hatted letter: a single character where one exists, or a plain capital
 * followed by the combining hat. "Â" is also an ordinary Vietnamese letter, so a sign or word
 * about an angle must follow, and no letter or digit may stand before it. Like the patterns below
 * it, it is declared after WORDINGS, whose entries may therefore read it only inside their
 * functions, not while the list is built.
 */
const HATTED = phrase`(?<![\p{L}\d])${named("letter", "[ÂĈÊĜĤÎĴÔŜÛŴŶẐ]|[A-Z]\u0302")}~(?=[=<>:]|bằng|là|nhọn|tù)`;
/** "AB = c" stands in the sentence of its triangle. */
const SIDE_LETTER = phrase`(?<=tam giác ${run("corners", 3)}[^.;]{0,60}[ ,(])${named("side", "[abc]")}(?=~=~\d)`;
/** Columns from the top down, and the ground from the left to the right */
const ON_GROUND = say`Cho ${named("columns", listOf(`(?:${LABEL}){2,4}${END}`, 1))} vuông góc với mặt đất ${run("ground", 2, 9)}\.?`;
/** Solids, and a line whose points nobody tells */
const OF_OTHERS = say`(?:đường thẳng Euler|tứ diện|lăng trụ|hình (?:hộp|chóp|lập phương)|khối (?:hộp|chóp))${END}|^(?![^]*tròn (?:\([A-Z]'?\)(?:,| và) )?\(P\))[^]*\(P\)`;

/** `statement` is in its normal form. */
export const readPlane = (statement: string, without?: readonly string[]): Told =>
  OF_OTHERS.test(statement)
    ? { whole: null, unread: [] }
    : readWhole(
        tellingIn(splitClauses2d(applyRepairs(statement, WORDINGS))).map((text) =>
          text.replace(PART, "").replace(/ {2,}/g, " "),
        ),
        true,
        statement,
        without,
      );

/** "b) Gọi M …" */
const PART = /^\s*(?:[a-h]|\d)[).]\s+/u;
