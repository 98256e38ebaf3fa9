/** Things that are counted first and told one by one behind it: "vẽ hai đường vuông góc, một xuống AB, một xuống AC". Each gets a sentence. */
import { capitalized } from "../../text/first-letter";
import { NAME_END, PAIR, POINT, splitPointList } from "../../text/labels";
import { all, cap, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const HEADS = "đường(?: thẳng)?|hình|tam giác|tứ giác|đoạn|tia|dây|điểm|góc|tiếp tuyến|cát tuyến";
const DRAWS = ["vẽ", "kẻ", "dựng", "hạ", "thả", "lấy", "chọn", "nối", "đánh dấu"].map(cap).join("|");
const OTHER = "kia|còn lại|nữa|thứ (?:nhất|hai|ba)";
/** "một", "một cái", "đường kia", "cái thứ hai" */
const ITEM = `(?:(?:và|còn) )?(?:một(?: (?:cái|${HEADS}))?(?= )(?! (?:số|phần|nửa|khoảng))|(?:cái|${HEADS}) (?:${OTHER}))(?: (?:thì|có|là))?`;
const ITEMS = new RegExp(`(?:^|\\s*[,;]\\s|\\s(?=và |còn ))${ITEM} `, "u");
const NEXT_ITEM = "; ?(?=(?:một|đường|cái|hình|tam giác) )";
/** "trên cạnh AB là ABDE", "từ A là AH" */
const NAMED_LAST =
  /^(?<how>(?:trên|từ|qua|ở|tại) [^,]{1,20}?) là (?<name>[A-Z'\d]{2,8}|[a-z]'?)(?![\p{L}\d'])/u;
const TOGETHER = /,? (?=(?:chúng|cả hai|hai (?:\p{Ll}+ ){1,3}(?:này|đó|ấy))(?!\p{L}))/u;
/** What the first sentence has told of the figure. */
const OWNER = / của (?:tam giác|tứ giác|hình) [^,]{3,40}?(?:,|(?= (?:vẽ|kẻ|dựng|hạ|thả|lấy)))/u;

/** "chân của chúng lần lượt là E và F" */
const FOOT = /,? (?:có )?chân (?:của nó )?(?:gọi )?là (?:điểm )?(?=[A-Z])/u;
const FEET =
  `(?:~[.;,]~(?:các )?${cap("chân")} (?:(?:của )?(?:chúng|hai đường (?:này|đó|ấy|vuông góc)) )?(?:lần lượt |theo thứ tự )?là ${named("feet", listOf(`${POINT()}${NAME_END}`))})?` as const;

/** "Chúng cắt d lần lượt tại M và N" */
const MEETS =
  `(?:~[.;,]~(?:[Cc]húng|[Hh]ai đường(?: thẳng)?(?: (?:này|đó|ấy))?) (?:lần lượt )?(?:cắt|gặp) ${named("target", "(?!nhau)[^.;]{1,40}?")} (?:lần lượt |theo thứ tự )?(?:tại|ở) ${named("places", listOf(`${POINT()}${NAME_END}`))})?` as const;

const FOOT_ON = phrase`${cap("chân")} [^.;,A-Z]{0,20}(?:trên|xuống) ${named("side", `(?:cạnh )?${PAIR()}`)} (?:gọi )?là (?:điểm )?${POINT("foot")}${NAME_END}`;
const FEET_ON = `(?:(?:,| và|, và|) ?(?:có )?${cap("chân")} [^.;,]{5,40} là (?:điểm )?${POINT()}${NAME_END}){2,3}`;

/** "A", "BC", "A(5; 0)" */
const ANY_END = `${POINT()}{1,2}${NAME_END}(?:~\\(-?\\d[^()]{1,20}\\))?`;

const NAMED_ITEM = `${PAIR()}${NAME_END}(?: (?:vẽ |kẻ |hạ )?(?:từ|của|ứng với) (?:đỉnh |điểm |góc )?${POINT()}${NAME_END})?`;

const SIDE = `${POINT()}${POINT()}${NAME_END}`;

/** "M (trên AD)" */
const PLACED =
  `${POINT("name")}~\\(~(?:nằm )?(?:trên|thuộc) (?:cạnh |đoạn |đáy )?${named("side", SIDE)}~\\)` as const;
const ANY_PLACED = PLACED.replace(/\?<\w+>/gu, "?:");

export const ONE_BY_ONE: readonly Repair[] = [
  repair(
    "Gọi trung điểm hai cạnh bên là M (trên AD) và N (trên BC) → Gọi M, N lần lượt là trung điểm của AD, BC",
    phrase`(?<=[Gg]ọi )(?:các )?trung điểm (?:của )?(?:hai|ba|bốn|các) [^.;,()A-Z]{3,30}? (?:lần lượt |theo thứ tự )?là ${named("points", listOf(ANY_PLACED))}`,
    ({ points }) => {
      const told = all(phrase`${PLACED}`, points);
      return `${told.map(({ name }) => name).join(", ")} lần lượt là trung điểm của ${told.map(({ side }) => side).join(", ")}`;
    },
  ),
  repair(
    "AB dài gấp đôi mỗi cạnh AD, CD → AB dài gấp đôi AD, AB gấp đôi CD",
    phrase`(?<=(?<![A-Z'])${named("line", SIDE)} (?:(?:dài|lớn) )?)${named("times", "gấp (?:đôi|(?:hai|ba|bốn|\\d) lần)")} (?:(?:mỗi|cả|các|hai|độ dài|cạnh|đoạn) ){0,3}${named("sides", listOf(SIDE))}(?=~(?:[.,;)]|$))`,
    ({ line, times, sides }) =>
      all(phrase`${SIDE}`, sides)
        .map(({ text }, i) => `${i > 0 ? `${line} ` : ""}${times} ${text}`)
        .join(", "),
  ),
  repair(
    "Kẻ hai đường vuông góc xuống đường chéo AC: BE từ B và DF từ D → Kẻ hai đường vuông góc BE và DF xuống đường chéo AC",
    phrase`(?<=(?:${DRAWS}|có) )${named("noun", "(?:hai|ba|các) (?:đường (?:vuông góc|cao|thẳng|chéo|kính)|(?:đường )?(?:trung tuyến|phân giác)|tiếp tuyến|dây|đoạn(?: thẳng)?|tia)")}${named("rest", "(?! [A-Z]{2})[^.;:]{0,50}?")}~:~${named("items", listOf(NAMED_ITEM))}(?=~[.;,]|$)`,
    ({ noun, rest, items }) =>
      `${noun} ${all(phrase`${PAIR("line")}${NAME_END}`, items)
        .map(({ line }) => line)
        .join(" và ")}${rest}`,
  ),
  repair(
    "hạ hai đường vuông góc xuống hai cạnh kia: chân trên AB là E, chân trên AC là F → hạ đường vuông góc với AB tại E và đường vuông góc với AC tại F",
    phrase`(?<=(?:${DRAWS}) )(?:hai|ba|các) đường vuông góc (?:xuống|với|tới|đến) (?:hai|ba|các) (?:cạnh|đường)[^.;:,A-Z]{0,20}~[.,:;]~${named("feet", FEET_ON)}`,
    ({ feet }) =>
      all(FOOT_ON, feet)
        .map(({ side, foot }) => `đường vuông góc với ${side} tại ${foot}`)
        .join(" và "),
  ),
  repair(
    "cắt hai cạnh còn lại: cắt AB ở M, cắt AC ở N. Kéo dài BC về cả hai phía: về phía B → cắt AB ở M, cắt AC ở N. Kéo dài BC về phía B",
    phrase`(?<=(?<!\p{L})${named("verb", "cắt|gặp|chạm|về|tiếp xúc với")} )(?:cả )?(?:hai|ba) [^.;:,A-Z]{3,30}~:~(?:\k<verb> |với )?`,
  ),
  repair(
    "Hai đường cao của nó, một kẻ từ A và một kẻ từ B, cắt nhau → Hai đường cao của nó kẻ từ A và B cắt nhau",
    phrase`(?<=(?:[Hh]ai|[Bb]a) (?:đường|đoạn|tia|trung tuyến|phân giác|tiếp tuyến)(?!\p{L})[^.;,:()]{0,40})~[,:(]~một (?:(?:đường|cái) )?${named("how", "(?:(?:vẽ|kẻ|hạ|xuất phát) )?(?:từ|qua|tại|ứng với)(?: (?:đỉnh|điểm|cạnh))?")} ${named("one", ANY_END)}(?:~,| và|, và|, còn) (?:một|(?:đường|cái) (?:${OTHER}))(?: (?:đường|cái))? \k<how> ${named("other", ANY_END)}~[,)]?`,
    ({ how, one, other }) => ` ${how} ${one} và ${other}`,
  ),
  repair(
    "Từ M hạ hai đường vuông góc: một đường xuống AB, đường kia xuống AC → Từ M hạ đường vuông góc xuống AB. Từ M hạ đường vuông góc xuống AC",
    phrase`(?<=(?:^|[.?!]|;(?!~-?\d))~)(?!\s)${named("lead", `(?:[^.;:?!]|[.;](?=~-?\\d)){0,90}?(?<!\\p{L})(?:${DRAWS}) (?:[^.;:?!,]{1,60}? )?`)}(?:hai|ba) ${named("noun", `(?:${HEADS})(?!\\p{L})[^.;:,]{0,40}?`)}~[,:;]~(?=${ITEM} )${named("items", `(?:[^.?!;]|\\.(?=\\d)|${NEXT_ITEM}){8,300}?`)}${FEET}${MEETS}(?=~(?:[.?!]|$|(?!${NEXT_ITEM});))`,
    ({ lead, noun, items, feet, target, places, text }) => {
      const told = items.split(ITEMS).slice(1);
      const ends = splitPointList(feet || places);
      const at = target ? ` cắt ${target} tại ` : " tại ";
      // "Từ điểm đó": a second sentence would speak of another one.
      const again = /(?:đó|ấy|này)(?!\p{L})/u.test(lead)
        ? " và "
        : `. ${capitalized(lead.replace(OWNER, ""))}`;
      // "Qua O vẽ hai đường thẳng vuông góc với nhau, một cắt AB tại M, một cắt BC tại N"
      const from = /(?:[Qq]ua|[Tt]ừ|[Tt]ại) (?:(?:tâm|điểm|đỉnh) )?([A-Z]['\d]?) /u.exec(lead)?.[1];
      const end = /(?:tại|ở) (?:điểm )?([A-Z]['\d]?)(?!\p{L})/u.exec(told[0] ?? "")?.[1];
      const first = from && end && from + end;
      if (!first && noun.includes("với nhau")) return text;
      return told.length < 2
        ? text
        : told
            .map((one, i) => {
              const { how = "", name = "" } = NAMED_LAST.exec(one)?.groups ?? {};
              const own = name ? one.replace(NAMED_LAST, name.length > 2 ? name : `${name} ${how}`) : one;
              const kind =
                i > 0 && first
                  ? noun.replace(/vuông góc với nhau/u, `vuông góc với ${first}`)
                  : noun.replace(/ vuông góc với nhau/u, "");
              return `${i > 0 ? again : lead}${kind} ${own.replace(FOOT, " tại ").replace(TOGETHER, ". ")}${ends[i] ? at + ends[i] : ""}`;
            })
            .join("");
    },
  ),
];
