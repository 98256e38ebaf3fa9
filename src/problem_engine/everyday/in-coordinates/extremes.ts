/** Where something is nearest or farthest, highest or lowest, and where it comes down. */
import { about, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, said, say, words } from "../../text/say";
import { MOVER, PATH, WAY } from "./words";

/**
 * `A_PATH` captures the moving thing or its way as `path`, so a replacement can name it again.
 * `MOVES` swallows up to three filler verbs and may match nothing; each filler takes its trailing
 * space with it, which is why the patterns below put no space between `MOVES` and what follows.
 */
const [A_PATH, MOVES] = [
  said("path", PATH),
  words("(?:(?:đang|sẽ|bay|đi|chạy|di chuyển|chuyển động|đạt|ở|cách) ){0,3}"),
];
/**
 * Optional "trên …" phrase, naming either a way or a segment by its two end labels, as in "trên
 * đoạn thẳng AB ". The closing space sits inside the optional group, so the pattern still fits
 * when the phrase is left out.
 */
const ON_WAY = words(`(?:trên (?:${WAY}|(?:đoạn(?: thẳng)? )?${LABEL}${LABEL}) )?`);
/**
 * Runs from "gần" or "xa" to the next "nhất" after at least one character in between, without
 * crossing a full stop, semicolon or comma. "gần ra đa nhất" is captured whole, while a bare "gần
 * nhất" names nothing to be near to and doesn't match by itself.
 */
const NEAREST = named("near", words("(?:gần|xa) [^.;,]{1,40}? nhất"));
/**
 * Fallback for a sentence that leaves out what moves, such as "Khi ở gần ra đa nhất, nó ở H": the
 * first mover found in the whole text is used instead. The lookbehind keeps it from starting in
 * the middle of a word.
 */
const A_MOVER = say`(?<!\p{L})${A_PATH}${END}`;
/** "Vệ tinh ở gần tâm Trái Đất nhất tại P và xa nhất tại Q" */
const NEAREST_ON_ORBIT = say`
  (?<=${named("curve", "elip|đường tròn")}(?!\p{L})[^]{1,300}?)${words(`${MOVER}|nó`)}${END}
    (?: (?:ở|bay|đến|nằm|tại|đi|qua|vị trí)){0,4} ${named("how", "gần|xa")} (?:với )?${named("from", "[^.;,]{1,24}?")} nhất (?:tại|ở|là|khi ở) (?:(?:điểm|vị trí) )?
    ${named("one", LABEL)}${END}
    (?:(?:,| và|, và)(?: (?:ở|nó|nằm|đến|vị trí)){0,3} (?:gần|xa)(?: [^.;,]{1,24}?)? nhất (?:tại|ở|là|khi ở) (?:(?:điểm|vị trí) )?${named("other", LABEL)}${END})?
`;
/**
 * Tells a point that is already labelled ("F") from a description ("tâm Trái Đất"). Both anchors
 * matter: a longer phrase that merely contains a label must still be looked up.
 */
const LABELLED = phrase`^${LABEL}$`;
/** "tâm Trái Đất trùng với tiêu điểm F" */
const IS_FOCUS = about`
  $1 (?:(?:được|nằm|đặt|ở|tại|trùng|với|là|làm|một) ){1,5}(?:tiêu điểm|tâm|điểm|gốc) ${named("name", LABEL)}${END}
`;

/**
 * Each entry turns story wording into the wording of geometry: a point on a curve, a vertex, a
 * crossing with an axis. Some entries lean on others. The second produces "… ở gần … nhất tại P",
 * the very form the third looks for, so keep it ahead of the third. The entry for "rơi vào rổ"
 * refuses "đất" and "nước", which the last entry turns into a crossing with the ray Ox other than
 * O. Entries about orbits and parabolas look back at most 200 or 300 characters for the curve's
 * name, so a curve named only afterwards doesn't trigger them.
 */
export const EXTREMES: readonly Repair[] = [
  repair(
    "vị trí cao nhất là A, thấp nhất là B, điểm cao nhất và thấp nhất → vị trí cao nhất là A, điểm thấp nhất là B, điểm cao nhất và điểm thấp nhất",
    say`
      (?<= nhất (?:là|tại|ở) (?:điểm )?${LABEL}(?:,| và|, còn| còn) )(?=(?:cao|thấp) nhất (?:là|tại|ở)${END})
      |(?<=(?:điểm|vị trí) (?:cao|thấp) nhất và )(?=(?:cao|thấp) nhất)
    `,
    "điểm ",
  ),
  repair(
    "quỹ đạo elip ⟨0⟩. P là vị trí vệ tinh gần Trái Đất nhất → quỹ đạo elip ⟨0⟩. vệ tinh ở gần Trái Đất nhất tại P",
    say`
      (?<=(?:elip|đường tròn)${END}[^]{1,300}?)(?:gọi )?${named("name", LABEL)} là (?:vị trí|điểm|chỗ|nơi) (?:mà |của )?
        ${named("what", words(`${MOVER}|nó`))} (?:(?:ở|nằm|đi|bay|đang) )*${named("how", "gần|xa")} (?:với )?
        ${named("from", "[^.;,⟨]{1,24}?")} nhất
    `,
    ({ name, what, how, from }) => `${what} ở ${how} ${from} nhất tại ${name}`,
  ),
  {
    example:
      "quỹ đạo là elip ⟨0⟩, Trái Đất ở tiêu điểm F. Vệ tinh ở gần Trái Đất nhất tại P và xa nhất tại Q " +
      "→ quỹ đạo là elip ⟨0⟩, Trái Đất ở tiêu điểm F. P thuộc elip gần F nhất, Q thuộc elip xa F nhất",
    // `curve` is captured in a lookbehind, so the curve's name stays where it stands and is only
    // repeated in the replacement. The lazy gap picks the nearest "elip" or "đường tròn" before
    // the mover. The whole `text` stays in reach because the centre may be told in another
    // sentence.
    apply: (text) =>
      rewrite(text, NEAREST_ON_ORBIT, ({ curve, how, from, one, other, text: told }) => {
        // A description is looked up by what the text says of it: "Trái Đất ở tiêu điểm F" gives F
        // for "Trái Đất". The result is undefined if no such statement is found.
        const centre = LABELLED.test(from) ? from : first(IS_FOCUS(from), text)?.name;
        // Only the first "gần" or "xa" is captured. The second place, if told, is taken as the
        // opposite extreme.
        const isNear = /gần/iu.test(how);
        // With `how` "xa", centre O and places A and B on a circle, this gives "A thuộc đường tròn
        // xa O nhất, B thuộc đường tròn gần O nhất". An empty `other` adds nothing after the first
        // part. Without a centre the matched words go back unchanged, since the distance would
        // have no point to refer to.
        return centre
          ? `${one} thuộc ${curve} ${how} ${centre} nhất${other && `, ${other} thuộc ${curve} ${isNear ? "xa" : "gần"} ${centre} nhất`}`
          : told;
      }),
  },
  repair(
    "Nam đứng trên elip tại N có hoành độ 4 → Nam đứng tại N trên elip có hoành độ 4",
    say`
      (?<=(?:đứng|ở|đậu|đỗ|neo|dừng|đặt|gắn|treo|nằm|chạy|đi|bay|bò) )(?:trên|ở|thuộc|theo|dọc|dọc theo|cạnh) ${named(
        "place",
        `
        (?:đường (?:thẳng(?= [a-zΔ](?!\\p{L}))|tròn)|parabol|elip|hypebol|trục)
          (?: \\([A-Z]\\)| O[xy]| [a-zΔ](?!\\p{L}))?`,
      )} ${named("name", `(?:tại|ở|đến|tới) (?:(?:điểm|vị trí) )?${LABEL}${END}(?!~⟨)`)}
    `,
    ({ place, name, end }, whole) =>
      `${name} trên ${place}${/^ (?:thuộc|trên|nằm)(?!\p{L})/u.test(whole.slice(end)) ? " và" : ""}`,
  ),
  repair(
    "Khi máy bay ở gần ra đa nhất, nó ở H → điểm H thuộc máy bay gần ra đa nhất",
    say`
      (?:(?:khi|lúc) (?:${A_PATH} )?${MOVES}${NEAREST}|${A_PATH} ${MOVES}${NEAREST} (?:khi|lúc)),?(?: thì| \()?~
        (?:(?:nó|${named("later", words(PATH))}) )?(?:(?:đang|sẽ|bay|đi) )?(?:ở|đến|tới|qua|tại) (?:(?:đúng|điểm|vị trí) )*
        ${named("name", LABEL)}${END}\)?
    `,
    ({ path, later, near, name }, whole) =>
      `điểm ${name} thuộc ${path || later || first(A_MOVER, whole)?.path || "nó"} ${near}`,
  ),
  repair(
    "Thợ đứng ở chính giữa AB, tại M → Thợ. M là điểm chính giữa AB",
    say`
      (?<=\p{L}) (?:(?:đang|được) )?(?:treo|đặt|gắn|lắp|đứng|ngồi|đậu|đỗ|neo|nằm|trồng|dựng|xây)
        (?: (?:ở|tại|đúng|ngay|vào)){0,3} ${named(
          "place",
          `
          (?:chính giữa|trung điểm|(?:trọng )?tâm|giao điểm) [^.;,⟨]{2,40}?`,
        )},? (?:ở|tại|gọi là|đó là) (?:(?:điểm|vị trí) )?
        ${named("name", LABEL)}${END}
    `,
    ({ place, name }) => `. ${name} là ${place.replace(/^chính/u, "điểm chính")}`,
  ),
  repair(
    "tàu đi từ A đến B và gần hải đăng nhất tại H → tàu đi từ A đến B. H là vị trí của tàu gần hải đăng nhất",
    say`
      (?<=(?<!\p{L})${A_PATH}(?!\p{L})[^.;]{3,90}?)(?:,| và|, và) (?:nó )?(?:(?:ở|đến|tới) )?
        ${named("near", "(?:gần|xa) [^.;,]{1,45}? nhất")} (?:tại|khi (?:(?:đi|bay|chạy|nó) ){0,2}(?:ở|đến|tới|qua)) (?:(?:điểm|vị trí) )?
        ${named("name", LABEL)}${END}
    `,
    ({ path, near, name }) => `. ${name} là vị trí của ${path} ${near}`,
  ),
  repair(
    "vị trí H mà tại đó máy bay ở gần K nhất → điểm H thuộc máy bay gần K nhất",
    say`
      (?:vị trí|điểm)${named("name", `(?: ${LABEL}${END})?`)} ${ON_WAY}(?:(?:của|mà|tại đó|ở đó|lúc|khi) ){0,3}
        (?:(?:con|chiếc) )?${A_PATH} ${ON_WAY}(?:(?:khi|lúc|mà) )?(?:(?:nó|${PATH}) )?${MOVES}
        (?=gần|xa|có khoảng cách|(?:độ )?cao)
    `,
    ({ name, path }) => `điểm${name} thuộc ${path} `,
  ),
  repair(
    "dây cáp parabol, hai đầu dây gắn vào đỉnh hai tháp A, B, điểm thấp nhất của dây là I → dây cáp parabol, hai chân A, B, đỉnh của parabol là I",
    say`
      (?<=parabol[^]{1,200}?)(?:
          ${said(
            "ends",
            "(?:hai đầu(?: (?:của )?(?:dây|cáp)){1,2}|cáp(?= (?:được )?(?:gắn|treo|buộc|neo)))" +
              "(?: (?:(?:được )?(?:gắn|treo|buộc|neo|đặt) )?(?:vào|trên|lên|ở|tại))?" +
              "(?: (?:(?:đỉnh|đầu) )?(?:của )?hai (?:trụ |cột )?(?:tháp|trụ|cột)(?: cầu)?(?: tại)?)?",
          )}
            (?= (?:(?:lần lượt )?là )?${LABEL}${END})
          |(?:(?:lên|bay|đạt|đi) (?:(?:đến|tới|được) )?)?(?:điểm|vị trí) (?:thấp|cao) nhất(?! [A-Z])
            (?: (?:của|trên|mà) (?:parabol|cổng|cầu|vòm|hầm|dây(?: cáp)?|cáp|quỹ đạo|đường (?:đi|bay)
              |(?:(?:quả|viên|tia) )?(?:bóng|tạ|đạn|cầu|pháo|nước)|vật|nó)(?: (?:này|đó|ấy|đạt được|đạt tới|lên tới))?)?
        )
    `,
    ({ ends }) => (ends ? "hai chân" : "đỉnh của parabol"),
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng đạt độ cao lớn nhất tại I và chạm đất tại A " +
      "→ quỹ đạo là parabol ⟨0⟩. Bóng, I là đỉnh của parabol và chạm đất tại A",
    say`
      (?<=parabol[^]{1,200}?) (?:(?:đạt|lên|bay|đi|ở) (?:(?:được|tới|đến|qua|vị trí|điểm) ){0,2})?
        (?:độ cao (?:lớn nhất|cực đại|tối đa)|cao nhất)(?: (?:tại|ở|là))? (?:điểm )?
        ${named("top", `${LABEL}${END}(?: ⟨\\d+⟩)?`)}
    `,
    ({ top }) => `, ${top} là đỉnh của parabol`,
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng rơi vào rổ tại C → quỹ đạo là parabol ⟨0⟩. Bóng, C thuộc parabol",
    say`
      (?<=parabol[^]{1,300}?)(?: rồi| và)? (?:rơi|bay|lọt|trúng|chui)(?: trúng)? (?:vào|qua|tới|đến) (?!đất|nước)\p{Ll}+
        (?: \p{Ll}+)? (?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}
    `,
    ({ name }) => `, ${name} thuộc parabol`,
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng chạm đất tại A → quỹ đạo là parabol ⟨0⟩. Bóng, A là giao điểm khác O của parabol với tia Ox",
    say`
      (?<=parabol[^]{1,200}?) (?:
          (?:và )?(?:(?:rơi|chạm|trở|xuống|lại|tiếp|trúng) ){1,4}(?:mặt )?(?:đất|nước|hồ|sân|biển|sàn|cỏ)
            (?: \([^()⟨]{2,20}\))? (?:tại|ở)
          |(?:điểm|vị trí|chỗ|nơi) (?:(?:(?:quả )?bóng|nó|vật|đạn) )?(?:chạm|rơi xuống) (?:mặt )?đất
            (?: của [^.;,A-Z]{2,14})? là
        ) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ foot }) => `, ${foot} là giao điểm khác O của parabol với tia Ox`,
  ),
];
