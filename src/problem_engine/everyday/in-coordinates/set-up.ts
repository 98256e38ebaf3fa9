/** What is dug, built, hung or set up somewhere, as points, segments and circles that lie there. */
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { MOVER, POLE, ROAD, STRETCHED } from "./words";

/** "người ta đào một con mương thẳng" */
const DIG = words(
  "(?:(?:người ta|ta|họ|muốn|cần|định) ){0,2}(?:đào|làm|kéo|xây|mở|căng|đặt|lắp|vạch|đi|bắc|rải|trải|rào|dựng) (?:một )?" +
    "(?:(?:con|đoạn|sợi|đường|tuyến|chiếc) )?" +
    "(?:mương|kênh|rãnh|hào|đường(?: ống| dây| mòn)?|lối đi|cầu|ống(?: nước)?|dây|cáp|hàng rào)(?: thẳng)?",
);
/**
 * Refers back to the word caught by the group "yard", so it can stand only in a pattern that
 * defines that group; a regex with the u flag rejects the name otherwise. In "sân bóng là hình chữ
 * nhật OABC, tâm của sân" the group holds "sân", and just a later "sân" is replaced by the
 * figure's name. A "bàn" or "hồ" further on does not match, because the reference wants the same
 * word and not another one from the list.
 */
const YARD = "\\k<yard>";
/** "ba góc bạt được buộc tại A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩" */
const HELD_BY =
  " (?:góc|đỉnh|đầu|mép)(?: \\p{Ll}+){0,4}? (?:buộc|cố định|gắn|treo|neo|căng|giữ|mắc|móc)(?: \\p{Ll}+){0,3}";
/**
 * Three or four labels, each with its ⟨n⟩ marker: one, then two or three more joined by ", " or "
 * và ". In "A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩" the repetition runs twice. The replacement that reads this
 * group chooses between triangle and quadrilateral by testing for three names alone, so widening
 * the count here means changing that choice too.
 */
const CORNERS = named("corners", `${LABEL} ?⟨\\d+⟩(?:(?:, | và )${LABEL} ?⟨\\d+⟩){2,3}`);
/**
 * Finds the statement that lays the horizontal axis along the ground, in either word order: "mặt
 * đất là trục Ox" or "trục Ox nằm trên mặt đất". Both branches put the surface under the same
 * name, "ground", so the caller need not know which one matched. One to four linking words must
 * stand between the two. The word "trục" is required when the ground comes first and optional when
 * the axis does.
 */
const AXIS_ON_GROUND = say`
  ${said("ground", "mặt (?:đất|nước|sàn|đường|hồ|sông)")} (?:(?:nằm|là|trùng|với|trên) ){1,4}trục (?:Ox|hoành)${END}
  |(?:trục )?(?:Ox|hoành) (?:(?:nằm|đặt|là|trùng|với|dọc|theo|trên|ở|ngang) ){1,4}
    ${said("ground", "mặt (?:đất|nước|sàn|đường|hồ|sông)")}${END}
`;
/**
 * A pattern with a gap: $1 is filled with the surface wording found by AXIS_ON_GROUND, such as
 * "mặt đất". The lookbehind asks for a word of distance or contact just before it and leaves that
 * word out of the match, so "cách mặt đất" keeps its "cách". "trên" is not in the list, and that
 * is why "trục Ox nằm trên mặt đất" survives as the statement that the rewriting rests on.
 */
const GROUND_AGAIN = about`(?<=(?:cách|đến|tới|từ|với|xuống|chạm) )$1${END}`;
/**
 * Repeats what the group "to" caught, so it belongs only in patterns that define "to". Two entries
 * use it to skip a line that is named a second time: in "vuông góc với bờ MN và gặp bờ MN tại H"
 * the group holds "bờ MN" and the second "bờ MN" is dropped. The repeat has to be the whole caught
 * phrase; a bare "MN" after "cạnh MN" is handled by the separate two-label branch of the
 * shortest-path entry.
 */
const SAME = "\\k<to>";

/**
 * Each entry pairs an example, written "before → after", with a pattern and usually a replacement;
 * where there is none, the example shows the phrase simply dropped. Context that must stay sits in
 * lookarounds, outside the match. Replacements such as `from && …` need an unmatched group to be
 * an empty string, since undefined would be printed into the sentence. Order matters: the wheel
 * entry turns "vòng quay" into "đường tròn", and branches of the later cabin entry look back for
 * "đường tròn", so they would miss such a text if they ran first.
 */
export const SET_UP: readonly Repair[] = [
  repair(
    "Từ C người ta đào một con mương vuông góc với OB, đào một con mương từ P vuông góc với OB " +
      "→ Từ C vẽ đường thẳng vuông góc với OB, từ P vẽ đường thẳng vuông góc với OB",
    say`
      ${DIG}(?: (?:nối )?từ ${named("from", LABEL)}${END}(?: (?:đến|tới|ra|xuống) [^.;,⟨]{2,24}?)?,?(?: và)?)? (?=(?:vuông góc|song song) với)
    `,
    ({ from }) => `${from && `từ ${from} `}vẽ đường thẳng `,
  ),
  repair(
    "kéo một đường ống ngắn nhất từ P đến cạnh MN, gặp MN ở H → từ P vẽ đường thẳng vuông góc với cạnh MN tại H",
    say`
      ${DIG} ngắn nhất (?:nối )?từ ${named("from", LABEL)}${END} (?:đến|tới|ra|xuống|với) ${named("to", "[^.;,⟨]{1,24}?")}[,;]?
        (?: (?:và|con|đường|ống|dây|mương|lối|đi|này|đó|ấy|nó|bờ|cạnh|tại|ở|gặp|cắt|chạm|tới|đến)| ${SAME}| ${LABEL}${LABEL}){1,7} (?=${LABEL}${END})
    `,
    ({ from, to }) => `từ ${from} vẽ đường thẳng vuông góc với ${to} tại `,
  ),
  repair(
    "vuông góc với bờ MN và gặp bờ này tại H → vuông góc với bờ MN tại H",
    say`
      vuông góc với ${named("to", "[^.;,⟨]{1,24}?")}(?:,| và|, và| rồi) (?:gặp|cắt|chạm|đến|tới) (?:(?:\p{Ll}+ ){1,3}(?:này|đó|ấy)|nó|${SAME}) (?=(?:tại|ở)${END})
    `,
    ({ to }) => `vuông góc với ${to} `,
  ),
  repair(
    "từ đảo vào điểm gần nhất trên d, gọi là B → từ đảo. B là hình chiếu của đảo lên d",
    say`
      (?<=
          từ ${named("from", "[^.;,⟨]{1,16}?")}
          |(?:ở|tại) ${named("from", LABEL)}(?: ?⟨\d+⟩)?,?(?: (?:và|rồi|muốn|nó|đi|chạy|bơi|bò|bay|chèo|thẳng)){1,5}
        ) (?:vào|ra|đến|tới|xuống) (?:điểm|chỗ|vị trí) gần (?:nó |mình )?nhất (?:trên|của) ${named("line", "[^.;,]{1,24}?")}
        (?: để [^.;,⟨]{3,24})?(?:[.,]? (?:(?:gọi|đó|điểm|ấy|này) )*là| tại| ở) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ from, line, foot }) => `. ${foot} là hình chiếu của ${from} lên ${line}`,
  ),
  repair(
    "Mép trên của parabol là điểm M → M thuộc parabol, M nằm phía trên, M",
    say`
      (?:điểm ở )?(?:mép|vành|đầu|rìa)${named("side", "(?: (?:trên|dưới|trái|phải))?")} của ${named("curve", "(?:parabol|elip|hypebol|đường tròn)")} là (?:điểm )?
        ${named("name", LABEL)}${END}
    `,
    ({ side, curve, name }) => `${name} thuộc ${curve}${side && `, ${name} nằm phía${side}`}, ${name}`,
  ),
  repair(
    "Giếng G được đào ở vị trí cách đều A, B, C → Giếng G cách đều A, B, C",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|nằm|đặt|xây|đào|dựng|đứng|lắp|trồng|treo|lơ lửng|ở|tại|một|vị trí|chỗ|điểm|nơi|mà) ){1,8}
        (?=(?:cách|ở độ cao)${END})
    `,
    " ",
  ),
  repair(
    "I, J, K được trồng tại trung điểm của AB, BC, CA → I, J, K là trung điểm của AB, BC, CA",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|đặt|xây|đào|dựng|đứng|lắp|trồng|treo|nằm(?= (?:đúng|ngay))) ){1,3}
        (?:(?:ở|tại|đúng|ngay) ){0,2}(?=(?:${said("middle", "chính giữa")}|(?:(?:các|hai|ba|bốn) )?trung điểm)${END})
    `,
    ({ middle }) => (middle ? " " : " là "),
  ),
  repair(
    "Đèn E đặt ở tiêu điểm bên trái, hai loa F, G ở hai tiêu điểm → Đèn E là tiêu điểm bên trái, hai loa F, G là hai tiêu điểm",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|nằm|đặt|gắn|lắp|dựng|treo|đứng|ở|tại|đúng|ngay) ){1,5}
        (?=(?:(?:hai|các|một) )?(?:tiêu điểm|(?:điểm|chỗ|vị trí) (?:cao|thấp) nhất)${END}(?! [A-Z]))
    `,
    " là ",
  ),
  repair(
    "Sóng từ tâm chấn I ⟨0⟩ lan ra theo hình tròn → Sóng từ tâm chấn I ⟨0⟩, đường tròn tâm I",
    say`
      (?<=${named("centre", LABEL)}(?: ?⟨\d+⟩)?) (?:lan|tỏa|loang|truyền)
        (?: (?:truyền|rộng|ra|đi|theo|thành|các|những|một|mọi|phía|hướng)){0,6} (?:hình|đường) tròn${END}(?! tâm)
    `,
    ({ centre }) => `, đường tròn tâm ${centre}`,
  ),
  repair(
    "nửa elip, chiều rộng AB = 20 m, chiều cao OC = 6 m → nửa elip. A, B là hai đỉnh trên trục lớn, C là đỉnh trên trục nhỏ, AB = 20 m, OC = 6 m",
    say`
      (?<=elip(?: \([A-Z]\))?),? (?:(?:có|với) )?(?:chiều |bề )?rộng (?:(?:mặt )?đường )?(?:là )?(?=[A-Z])
        ${named("wide", `${LABEL}${LABEL}~=~\\d+(?:[.,]\\d+)?`)}(?: ?[cd]?m)?(?:,| và|, và) (?:chiều )?cao (?:là )?
        (?=[A-Z])${named("high", `${LABEL}${LABEL}~=~\\d+(?:[.,]\\d+)?`)}(?: ?[cd]?m)?${END}
    `,
    ({ wide, high, text }) => {
      // For "AB = 20" and "OC = 6" this gives a = A, b = B and c = C. The first label of the
      // height is skipped because it is the foot on the base, not a vertex of the curve, so the
      // height has to be written from the foot up, as OC.
      const [[a, b], [, c]] = [namesIn(wide), namesIn(high)];
      // Reads the number at the end of a caught size, with a decimal comma turned into a point:
      // "AB = 7,5" gives 7.5. The non-null assertion holds because both groups end in digits with
      // an optional decimal part. The unit lies outside the groups, so what gets compared are bare
      // numbers, which presumes that width and height are given in the same unit.
      const sizeOf = (told: string) => Number(/\d+(?:[.,]\d+)?$/u.exec(told)![0].replace(",", "."));
      // The width of a half ellipse spans a full axis, while its height is just half of the other
      // one, hence the factor 2. With AB = 20 and OC = 6, 20 > 12 puts A and B on the major axis.
      // With AB = 8 and OC = 6, 8 > 12 fails, so A and B go on the minor axis and C on the major
      // one. Equal axes, such as 12 and 6, also take the second branch.
      const [one, other] = sizeOf(wide) > 2 * sizeOf(high) ? ["lớn", "nhỏ"] : ["nhỏ", "lớn"];
      // Cuts from the matched text and not from the groups, because the units are only in the
      // text. Starting at the width's labels drops the lead-in "chiều rộng", and the replacement
      // removes the words before the height: "AB = 20 m, chiều cao OC = 6 m" becomes "AB = 20 m,
      // OC = 6 m".
      const sizes = text.slice(text.indexOf(wide)).replace(/(?:,| và|, và) (?:chiều )?cao (?:là )?/iu, ", ");
      // The word "elip" is only looked back at, so it stays in place and the leading full stop
      // closes its sentence. A and B are named as a pair, C alone, since half an ellipse keeps
      // both ends of one axis but a single end of the other. The sizes are repeated at the end
      // because the match swallowed them.
      return `. ${a}, ${b} là hai đỉnh trên trục ${one}, ${c} là đỉnh trên trục ${other}, ${sizes}`;
    },
  ),
  repair(
    "nửa đường tròn có hai chân A ⟨0⟩, B ⟨1⟩ → nửa đường tròn đường kính AB, A ⟨0⟩, B ⟨1⟩",
    say`
      (?<=đường tròn) (?:(?:có|với) )?hai (?:chân|đầu|mép) (?:(?:là|ở|tại) )?
        (?=${named("one", LABEL)}(?: ?⟨\d+⟩)?(?:,| và) ${named("other", LABEL)}${END})
    `,
    ({ one, other }) => ` đường kính ${one}${other}, `,
  ),
  repair(
    "Một con thuyền neo tại A ⟨0⟩, một chiếc khác neo tại B ⟨1⟩ → Một con thuyền neo tại A ⟨0⟩, thuyền neo tại B ⟨1⟩",
    say`
      (?<=(?<!\p{L})${named("word", words(`(?:${STATION}|${MOVER})`))}${END}[^.;⟨]{1,40}⟨\d+⟩[^.;⟨]{0,40}(?:[,;]|và|còn) )
        (?:một )?(?:chiếc|con|cái) (?:khác|kia|còn lại|thứ hai|nữa)${END}
    `,
    ({ word }) => word.toLowerCase(),
  ),
  repair(
    "Hai vòi đặt ở hai tiêu điểm của elip, vòi bên trái là F → Hai vòi đặt ở hai tiêu điểm của elip, điểm bên trái là F",
    say`
      (?<=hai ${named("thing", "\\p{Ll}{2,8}")}${END}[^.;]{1,60}(?:điểm|đầu|đỉnh)${END}[^.;]{0,50}[,.;(] ?(?:còn |và )?)
        ${"\\k<thing>"} (?=(?:nằm |ở )?(?:bên|phía) (?:trái|phải|trên|dưới)${END}[^.;,]{0,12} là ${LABEL}${END})
    `,
    "điểm ",
  ),
  repair(
    "Tia laser phát từ S theo phương vuông góc với mặt sàn (Oxy) → Tia laser phát từ S chiếu thẳng đứng xuống mặt sàn (Oxy)",
    say`(?:(?:chiếu|rọi) )?theo (?:phương|hướng) vuông góc với (?=mặt (?:đất|sàn|nước)${END})`,
    "chiếu thẳng đứng xuống ",
  ),
  repair(
    "đỉnh A ⟨0⟩ và B ⟨1⟩. Dây cáp treo giữa hai đỉnh tháp có dạng parabol → đỉnh A ⟨0⟩ và B ⟨1⟩. parabol đi qua A và B,",
    say`
      (?:dây(?: cáp)?|cáp)(?: chính)? (?:được )?(?:treo|căng|nối|mắc)
        (?: (?:giữa|vào|trên|từ))? hai (?:đỉnh|đầu) (?:tháp|trụ|cột) (?:(?:có|dạng|là|hình|một|đường) ){1,4}parabol
        ${END}${said("low", "(?:,? (?:với|có|và)(?: điểm| vị trí) thấp nhất(?: là)?(?= [A-Z]))?")}
    `,
    ({ at, text, low }, whole) => {
      // The cable phrase says "hai đỉnh tháp" without naming them, so the names come from the text
      // before the match. Labels carrying a ⟨n⟩ marker are collected in order and the last two are
      // kept, as the nearest ones: after "O ⟨0⟩, A ⟨1⟩, B ⟨2⟩" the result is A and B. Points that
      // are given only after the cable phrase are not seen here.
      const [one, other] = all(phrase`${named("name", LABEL)}~⟨\d+⟩`, whole.slice(0, at)).slice(-2);
      // With fewer than two marked labels, `other` is undefined and the matched words go back
      // unchanged, rather than a parabola through an unknown point. When `low` is filled, the
      // sentence ends in "có đỉnh là" with no name: the pattern only looked ahead to the capital
      // letter, so the label still follows in the text and completes it. When `low` is empty, just
      // the comma is added.
      return one && other ? `parabol đi qua ${one.name} và ${other.name},${low && " có đỉnh là"}` : text;
    },
  ),
  repair(
    "Vẽ mặt cầu biểu diễn vùng phủ sóng và cho biết → cho biết",
    say`
      (?<=^|[.;?!] )vẽ (?:mặt cầu|đường tròn) (?:ứng với|mô tả|biểu (?:diễn|thị)) [^.;,⟨]{3,50}? và (?=cho biết|hỏi)
    `,
  ),
  repair(
    "hai trụ tháp cao bằng nhau, → hai trụ tháp,",
    say`(?<=tháp|trụ|cột|cọc) (?:cùng |có )?(?:(?:chiều|độ) )?cao (?:bằng|như) nhau(?=[,.;])`,
  ),
  repair("nối hai đỉnh cột → nối hai đỉnh", say`(?<=hai đỉnh) (?:cột|tháp|trụ|cọc|cây)${END}`),
  repair(
    "M trên bờ sông là trục Ox → M trên trục Ox",
    say`
      (?<=(?:trên|thuộc|dọc|đến|tới|ra) )(?:${ROAD})(?: thẳng)? (?:là|trùng với|có dạng) (?=(?:đường thẳng|trục)${END})
    `,
  ),
  repair(
    "Tìm vị trí I để xây bệnh viện cách đều ba trường → Tìm vị trí I cách đều ba trường",
    say`
      (?<=(?:vị trí|điểm|nơi|chỗ) ${LABEL}) (?:để )?(?:đặt|xây|xây dựng|dựng|lắp|mở)(?: \p{Ll}+){1,4}?
        (?= (?:cách|sao cho|trên|thuộc|nằm|để)${END})
    `,
  ),
  repair(
    "phạm vi theo dõi là mặt cầu bán kính 5 km → phạm vi theo dõi bán kính 5 km",
    say`
      (?<=(?:phạm vi|vùng|tầm) [^.;,]{0,30}) là (?:một )?(?:mặt cầu|hình cầu|khối cầu|đường tròn|hình tròn)(?: có)?
        (?= bán kính)
    `,
  ),
  repair(
    "đoạn CD có điểm chính giữa là M → đoạn CD có trung điểm là M",
    say`(?<=(?:đoạn|dây|nối|cáp)(?! cung)${END}[^.;]{1,40} (?:có|với) )điểm (?:ở )?(?:chính )?giữa(?= là)`,
    "trung điểm",
  ),
  repair(
    "cổng parabol, đỉnh cổng I cách mặt đất 8 m → cổng parabol, đỉnh cổng I cao 8 m",
    say`
      (?<=(?:parabol|elip)[^]{1,300}?(?:đỉnh|cao nhất)[^.;,⟨]{0,25}),? (?:nằm )?cách (?:mặt )?
        (?:đất|sàn|nước|đường|nền|hồ|cầu)(?: (?:một|khoảng|đoạn|là))*(?= \d)
    `,
    " cao",
  ),
  repair(
    "cổng parabol. Người ta căng một dây đèn nằm ngang nối hai điểm M và N trên cổng, cùng ở độ cao 3 m → cổng parabol. M và N thuộc cổng, M và N cao 3 m",
    say`
      (?<=parabol[^⟨]{1,400}?)(?:(?:người ta |ta )?(?:căng|mắc|treo|bắc|gắn|đặt) (?:một )?\p{Ll}+(?: \p{Ll}+){0,3} nối )?(?:(?:hai|các) điểm )?
        ${named("names", listOf(`${LABEL}${END}`, 1))} (?:(?:nằm|ở) )?(?:trên|thuộc) (?:(?:thân|vành) )?
        ${named("arch", words("cổng|vòm|cầu|hầm|parabol"))}${END},?(?: (?:cùng|đều|ở|và))* (?:độ cao|cao|cách mặt (?:đất|đường|nước))(?: (?:là|bằng|một khoảng))*
        (?= \d)
    `,
    ({ names, arch }) => `${names} thuộc ${arch}, ${names} cao`,
  ),
  repair(
    "Cổng parabol có hai chân A và B cách nhau 8 m, cao 6 m → Cổng parabol có hai chân A và B cách nhau 8 m, cổng cao 6 m",
    say`(?<=cổng${END}[^.;⟨]{1,60}? hai chân[^.;⟨]{1,40} cách nhau \d{1,4}(?:,\d+)? ?m)(?:,| và|, và) (?=cao \d)`,
    ", cổng ",
  ),
  repair(
    "cổng parabol, đỉnh I của cổng cách mặt đất một khoảng IH = 5 m → cổng parabol, đỉnh I của cổng, IH = 5 m",
    say`
      (?<=parabol[^⟨]{1,300}?(?:đỉnh|cao nhất)[^.;,⟨]{0,25}) cách mặt (?:đất|đường|nước|sàn)(?: (?:là|một|khoảng|đoạn))*
        (?= ${LABEL}${LABEL}~=)
    `,
    ",",
  ),
  repair(
    "Vòi đặt tại I ⟨0⟩. Vòi tưới được một hình tròn chạm hai bờ → Vòi đặt tại I ⟨0⟩. đường tròn tâm I chạm hai bờ",
    say`
      (?<=(?:tại|ở|là) (?:điểm |vị trí )?${named("centre", LABEL)}${END}[^]{1,200}?)
        (?:${words(`nó|${STATION}`)}${END}(?: \p{Ll}+){0,3} )?
        (?:tưới|phủ sóng|phủ|chiếu sáng|chiếu|quét|bao phủ|phát sóng)(?: (?:được|kín|trọn|lên|vùng|trong))* (?:một )?
        (?:vùng |miền )?hình tròn(?: (?:vừa|luôn))?(?= (?:chạm|tiếp xúc|đi qua))
    `,
    ({ centre }) => `đường tròn tâm ${centre}`,
  ),
  repair(
    "một bồn hoa tròn tiếp xúc với hai con đường → một đường tròn tiếp xúc với hai đường thẳng",
    say`
      (?:vòng (?:đu )?quay|đu quay|bánh (?:xe|răng|đà))(?: mặt trời)?
        (?:
          (?= (?:có )?(?:tâm|bán kính))
          |(?<=của (?:vòng )?(?:đu )?quay)${END}
        )
      |(?:(?:bồn|đài|vườn|thảm|khu) (?:hoa|nước|cỏ|phun nước)|sân|hồ|ao|đảo|bể|vòng xuyến|bãi|vườn|giếng|thảm)
        (?: \p{Ll}{2,6})? (?:hình )?tròn
        (?= (?:tiếp xúc|đi qua|nội tiếp|ngoại tiếp|có (?:tâm|phương trình)|tâm|bán kính))
      |(?<=(?:hai|cả|các|ba|giữa|với) )${said("road", "con đường")}(?: thẳng)?
        (?= (?:song song|cắt|vuông|có phương trình|này|đó|ấy)| ?[,.;?]|$)
    `,
    ({ road }) => (road ? "đường thẳng" : "đường tròn"),
  ),
  repair(
    "cột thẳng đứng nối H ⟨0⟩ với điểm K trên parabol → H ⟨0⟩, K thuộc parabol, HK thẳng đứng",
    say`
      (?:(?:cây|chiếc|một) ){0,2}${words(`${POLE}|${STRETCHED}`)}(?: treo)? thẳng đứng(?: [^.;,A-Z⟨]{1,20})? nối (?:từ )?
        (?:điểm )?${named("low", LABEL)}${named("told", "(?:~⟨\\d+⟩)?")}(?: (?:trên|dưới) [^.;,A-Z⟨]{2,20})? (?:với|đến|tới|và) (?:điểm )?
        ${named("high", LABEL)}${END}
        (?: (?:trên|thuộc) ${named("curve", "(?:parabol|vòm|cổng|elip|đường \\p{Ll}+|dây(?: cáp)?|cáp)")})?${END}
    `,
    ({ low, told, high, curve }) =>
      `${low}${told}, ${curve && `${high} thuộc ${/^(?:dây|cáp)/u.test(curve) ? "parabol" : curve}, `}${low}${high} thẳng đứng`,
  ),
  repair(
    "Từ điểm M trên thân cổng người ta thả dây dọi chạm đất tại N → M thuộc cổng, N thuộc trục Ox, MN thẳng đứng",
    say`
      (?:từ )?(?:(?:một|điểm|vị trí) ){0,2}${named("high", LABEL)} (?:(?:nằm|ở|trên|thuộc) ){1,2}(?:(?:thân|thành|mặt) )?
        ${named("arch", words("cổng|vòm|cầu|hầm|parabol"))}${END},? (?:(?:người ta|ta|họ|bạn) )?(?:thả|buông|treo) (?:(?:một|sợi|xuống) ){0,2}dây dọi
        (?:,? (?:xuống|và|thì|quả|dọi|nặng|đầu|dây|chạm|đến|tới|mặt)){1,7} đất (?:tại|ở) (?:điểm )?${named("low", LABEL)}${END}
    `,
    ({ high, arch, low }) => `${high} thuộc ${arch}, ${low} thuộc trục Ox, ${high}${low} thẳng đứng`,
  ),
  repair(
    "khoảng cách AB giữa hai chân cổng là 12 m → khoảng cách giữa hai chân cổng A và B là 12 m",
    say`
      khoảng cách ${named("one", LABEL)}${named("other", LABEL)} giữa hai chân ${named("arch", words("cổng|vòm|cầu|hầm"))}${END}
    `,
    ({ one, other, arch }) => `khoảng cách giữa hai chân ${arch} ${one} và ${other}`,
  ),
  repair(
    "Một cột thẳng đứng dựng tại M chạm đường tròn tại N → N thuộc đường tròn, MN thẳng đứng",
    say`
      (?:(?:cây|chiếc|một) ){0,2}${words(`${POLE}|${STRETCHED}`)} thẳng đứng (?:(?:vẽ|dựng|đặt|trồng|có|chân) ){0,2}
        (?:tại|ở|từ) (?:điểm )?${named("low", LABEL)}(?:,| và)? (?:(?:vừa|đúng|có|đỉnh) ){0,2}(?:chạm|gặp|cắt|đến|tới)
        (?: vào)? ${named("curve", "(?:parabol|elip|đường tròn)")} (?:tại|ở) (?:điểm )?${named("high", LABEL)}${END}
    `,
    ({ low, curve, high }) => `${high} thuộc ${curve}, ${low}${high} thẳng đứng`,
  ),
  repair(
    "đường tròn giữa sân có tâm I, hình chữ nhật có ba góc M ⟨0⟩ → đường tròn có tâm I, hình chữ nhật có ba đỉnh M ⟨0⟩",
    say`
      (?<=đường tròn) (?:ở )?(?:chính )?giữa \p{Ll}+(?: \p{Ll}+)??(?= (?:có |là )?(?:tâm|bán kính)${END})
      |(?<=(?:ba|bốn|hai|các) )${said("corner", "góc")}(?= (?:(?:lần lượt )?(?:là|ở|tại) )?${LABEL} ?⟨)
    `,
    ({ corner }) => (corner ? "đỉnh" : ""),
  ),
  repair(
    "Tấm bạt hình tam giác, ba góc được buộc tại A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩ → Tấm bạt hình tam giác, tam giác ABC có A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩",
    say`
      (?:(?<=tam giác${END}[^]{1,300}?)ba|(?<=hình (?:vuông|chữ nhật|thoi|thang|bình hành)${END}[^]{1,300}?)bốn)${HELD_BY} ${CORNERS}
    `,
    ({ corners }) => {
      // The markers and the space before them are removed first, so that the digits and brackets
      // do not reach namesIn: "A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩" is read as "A, B và C" and gives A, B, C.
      // `corners` itself is left as it was for the next line.
      const names = namesIn(corners.replace(/ ?⟨\d+⟩/gu, ""));
      // Joins the labels in the order they were listed, so that order becomes the order of the
      // vertices in the name. Three names give "tam giác ABC có A ⟨0⟩, B ⟨1⟩ và C ⟨2⟩"; otherwise
      // there are four, as CORNERS admits no other count, and the word is "tứ giác". The
      // unstripped list is appended so that each label keeps its marker.
      return `${names.length === 3 ? "tam" : "tứ"} giác ${names.join("")} có ${corners}`;
    },
  ),
  repair(
    "sân bóng là hình chữ nhật OABC, tâm của sân, góc còn lại của sân " +
      "→ sân bóng là hình chữ nhật OABC, tâm của hình chữ nhật, góc còn lại của hình chữ nhật",
    say`
      (?<=${named("yard", "sân|vườn|phòng|bàn|đất|ruộng|ao|hồ|bể")}(?: \p{Ll}+)? (?:(?:là|có|dạng|một) )*
        ${named("figure", "hình (?:chữ nhật|vuông|thoi|thang|bình hành)")}${END}[^]{1,300}? (?:của|giữa) (?:(?:khu|mảnh|thửa|cái) )?)
        ${YARD}(?: (?:bóng|chơi|trường|này|đó|học))?${END}
    `,
    ({ figure }) => figure,
  ),
  repair(
    "Khi cabin lên cao nhất thì nó ở B → điểm cao nhất là B",
    say`
      (?:(?:khi|lúc|${MOVER}|nó|ở|lên|xuống|đến|tới|đạt|vị trí|điểm|chỗ) ){1,6}${named("how", words("cao|thấp"))} nhất
        (?: (?:của|trên) [^.;,A-Z⟨]{2,20})?,? (?:thì )?(?:(?:${MOVER}|nó) )?(?:ở|tại) (?:(?:điểm|vị trí) )?
        (?=${LABEL}${END})
      |(?<=đường tròn${END}[^]{1,500}?${LABEL} )là vị trí(?: của)? (?:${MOVER}|ghế|nó)(?: (?:khi|lúc))?
        (?= (?:(?:nó|đang|ở|nằm) ){0,3}ngang${END})
      |(?<=đường tròn${END}[^]{1,500}?)(?:cabin|ghế|khoang|van) ${named("name", LABEL)}${END}
        (?:
          (?= (?:(?:đang|ở|nằm) ){0,3}ngang${END})
          | (?:(?:đang|ở|lên|xuống|đến|tới|đạt|tại|vị trí|điểm|chỗ) ){1,5}${named("how", words("cao|thấp"))} nhất
            ${END}
        )
    `,
    // "Cabin A lên cao nhất, cabin B ở ngang với tâm I"
    ({ how, name }) => (how ? `điểm ${how} nhất là ${name}` : `${name} thuộc đường tròn,`),
  ),
  repair(
    "tâm I. Lúc đầu cabin ở A. Khi vòng quay quay 90° thì cabin đến B → tâm I. Lúc đầu cabin ở A. B là ảnh của A qua phép quay tâm I góc 90°",
    say`
      (?<=tâm ${named("centre", LABEL)}${END}[^]{1,600}?${named("from", LABEL)}${END}(?:[^A-Z]|[A-Z]\p{Ll}){1,60})
        (?:(?:khi|sau|nếu) ){0,2}(?:(?:vòng|đu|bánh|xe|nó|đường tròn|quay) ){1,3}quay (?:(?:được|thêm|đi|một|góc) ){0,4}
        ${said("turn", "\\d{1,3} ?°(?: (?:ngược|cùng|theo|thuận) chiều (?:quay )?(?:của )?kim đồng hồ)?")},? (?:thì )?
        (?:\p{L}\p{Ll}+ ){1,5}?(?:đến|tới|ở|tại|lên|sang) (?:(?:vị trí|điểm) )?${named("to", LABEL)}${END}
      |quay (?:đoạn(?: thẳng)?|thanh|tam giác|tứ giác|hình \p{Ll}+(?: \p{Ll}+)?) (?:${LABEL}){2,4} quanh (?:điểm |đỉnh )?
        ${named("centre", LABEL)} (?:(?:một|góc) ){0,2}
        ${said("turn", "\\d{1,3} ?°(?: (?:ngược|cùng|theo|thuận) chiều (?:quay )?(?:của )?kim đồng hồ)?")},? (?:thì )?
        (?:điểm )?${named("from", LABEL)} (?:(?:đi|chuyển|biến|đến|tới|thành) ){1,2}(?:(?:vị trí|điểm) )?
        ${named("to", LABEL)}${END}
    `,
    ({ centre, from, turn, to }) => `${to} là ảnh của ${from} qua phép quay tâm ${centre} góc ${turn}`,
  ),
  repair(
    "H là điểm quả bóng chạm sàn → H là tiếp điểm của quả bóng với sàn",
    say`
      (?<!parabol${END}[^]{1,400})(?<=${LABEL} là )(?:điểm|chỗ|nơi)
        (?: mà)? ${said("round", "(?:quả (?:bóng|cầu)|viên bi|mặt cầu|đường tròn)(?: \\([A-Z]\\))?")} (?:chạm|tiếp xúc)
        (?: (?:với|vào))? 
    `,
    ({ round }) => `tiếp điểm của ${round} với `,
  ),
  repair(
    "đường tròn bán kính 3 đang đứng trên mặt đường → đường tròn bán kính 3 tiếp xúc với mặt đường",
    say`
      (?<=đường tròn${END}(?:(?!trục)[^.;]){0,60})(?<!đường kính ${LABEL}${LABEL}[^.;]{0,15}),? (?:đang )?
        (?:đứng|lăn|nằm|tựa)(?: yên)? trên (?=mặt (?:đất|sàn|đường)${END})
    `,
    " tiếp xúc với ",
  ),
  {
    example:
      "trục Ox nằm trên mặt đất, tâm I cách mặt đất 12 m → trục Ox nằm trên mặt đất, tâm I cách trục Ox 12 m",
    // Works in two steps, which a single fixed pattern could not do: the first search learns which
    // surface the text calls the axis, and the second pattern is built from that answer.
    apply(text) {
      // Takes the surface in the exact words of the text, for instance "mặt nước". Where no
      // sentence ties the axis to a surface, the optional chaining leaves `ground` undefined.
      const ground = first(AXIS_ON_GROUND, text)?.ground;
      return ground ? rewrite(text, GROUND_AGAIN(ground), () => "trục Ox") : text;
    },
  },
  repair(
    "I nằm chính giữa quãng đường thẳng từ nhà đến trường → I nằm chính giữa nhà và trường",
    say`
      (?<=giữa )(?:quãng|đoạn|con|chặng) đường(?: thẳng)? (?:(?:nối|từ) ){1,2}${named("one", "[^.;,⟨]{1,20}?")} (?:đến|tới|với|và) 
    `,
    ({ one }) => `${one} và `,
  ),
  repair(
    "hai chân vòm đặt tại A và B → hai chân vòm là A và B",
    say`
      (?<=(?:chân|đỉnh)(?: (?:vòm|cổng|cầu|hầm|cáp|dây))?) (?:được )?(?:(?:đặt|nằm|đóng|gắn) )?(?:lần lượt )?(?:tại|ở)
        (?= (?:điểm )?${LABEL}${END})
    `,
    " là",
  ),
  repair(
    "cổng parabol. Căng ngang một băng rôn ở độ cao 6 m, hai đầu M và N gắn vào cổng " +
      "→ cổng parabol. M, N thuộc parabol, MN song song với trục Ox, M cách trục Ox 6 m",
    say`
      (?<=parabol${END}[^]{1,400}?)(?:(?:ở|tại) độ cao ${named("high", "\\d[\\d.,]*(?: ?[cd]?m)?")},? (?:có )?)?
        (?:(?:(?:người ta|ta|họ) )?(?:căng|treo|mắc|lắp|gắn|đặt|bắc|làm) (?:ngang )?)?(?:một )?
        (?:(?:chiếc|cái|tấm|sợi) )?(?:băng rôn|biểu ngữ|biển|thanh|xà|dầm|dây|đèn)(?: \p{Ll}+){0,2}?
        ${named("ends", `(?: ${LABEL}${LABEL}${END})?`)}
        (?: (?:nằm ngang|ngang|song song với mặt (?:đất|đường|nước)),?)?(?: (?:được|căng|treo|đặt|lắp)){0,2}
        (?: (?:ở độ cao|cách mặt (?:đất|đường|nước|sàn)) ${named("size", "\\d[\\d.,]*(?: ?[cd]?m)?")}|(?<=độ cao \d[^.;]{5,90}))
        (?:
          (?<= ${LABEL}${LABEL} [^.;]{0,60})
          |[.,;] hai đầu (?:là |của nó là )?(?:điểm )?${named("both", `${LABEL}(?:,| và) ${LABEL}${END}`)}[^.;,]{0,40}
        )
    `,
    ({ ends, both, high, size }) => {
      // The two ends are written in one of two places: together after the object, as in "dây MN",
      // which fills `ends`, or after "hai đầu", as in "hai đầu M và N", which fills `both`. An
      // empty `ends` falls through to `both`, and namesIn has to read either form into the same
      // pair, here M and N.
      const [one, other] = namesIn(ends || both);
      // The height may stand after the object (`size`) or open the sentence (`high`); if both were
      // caught, `size` wins. For the example this gives "M, N thuộc parabol, MN song song với trục
      // Ox, M cách trục Ox 6 m". Giving the distance of one end is enough, since MN is parallel to
      // Ox and N is therefore just as far from it. Ox is taken as ground level here, and the
      // lookbehind for "parabol" ensures that the curve has already been mentioned.
      return `${one}, ${other} thuộc parabol, ${one}${other} song song với trục Ox, ${one} cách trục Ox ${size || high}`;
    },
  ),
  repair(
    "một cột thẳng đứng chạm cổng tại K → một cột thẳng đứng cắt cổng tại K",
    say`
      (?<=thẳng đứng (?:${LABEL}${LABEL} )?)(?:(?:vừa|chạm|gặp|đúng|vào|tới|đến) ){1,4}(?=\p{Ll}|\()
      |(?:(?:chạy|đi|bay|bơi) )?(?:ngang|băng|vượt) qua (?=[^.;,⟨]{2,30} (?:tại|ở) (?:điểm )?${LABEL}${END})
    `,
    "cắt ",
  ),
  repair(
    "Trạm đặt tại I ⟨0⟩ thấy mọi vật trong đường tròn bán kính 5 km quanh nó " +
      "→ Trạm đặt tại I ⟨0⟩ thấy mọi vật trong đường tròn tâm I bán kính 5 km",
    say`
      (?<=(?:tại|ở|là) (?:điểm |vị trí )?${named("centre", LABEL)}${END}[^.A-Z]{1,120}?(?:đường|hình) tròn )
        ${named("size", "bán kính [^.;,A-Z]{1,14}?")} (?:xung )?quanh (?:nó|${STATION})${END}
    `,
    ({ centre, size }) => `tâm ${centre} ${size}`,
  ),
  repair(
    "gốc O là ga dưới. Ga trên ở B → gốc O là ga. Ga ở B",
    say`(?<=(?<!\p{L})(?:ga|trạm|bến)) (?:trên|dưới)(?= ?[,.;]| (?:là|ở|tại|đặt|nằm|có)${END})`,
  ),
  repair(
    "dây cáp coi như đoạn thẳng OB → dây cáp nối O với B",
    say`
      (?<=(?<!\p{L})(?:${STRETCHED})) (?:(?:được|có thể) )*(?:(?:coi|xem|mô tả|mô phỏng|biểu diễn) )?(?:như|là|bởi|bằng) (?:một )?đoạn(?: thẳng)? 
        ${named("one", LABEL)}${named("other", LABEL)}${END}
    `,
    ({ one, other }) => ` nối ${one} với ${other}`,
  ),
];
