/**
 * Sentences that hold several facts, told one by one in the order in which they depend on each other: "Vẽ đường cao AH rồi chứng minh …",
 * "AM cắt đường thẳng đi qua B và trung điểm N của AC tại G, còn tia CG thì cắt AB tại P".
 */
import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT } from "../../text/labels";
import { all, cap, first, listOf, opt, phrase } from "../../text/phrase";
import { tellFact } from "./facts";
import { lowered, tellOnTheWay } from "./named-things";
import { cutFacts, isAsked } from "./questions";
import { type Sentence, saying, written } from "./sentences";
import { TASKS } from "./words";

const ONE = `(?:(?:${POINT()}){1,2}${NAME_END}|\\([A-Z]['\\d]?\\))`;
const SUPPOSES = phrase`
  ^(?:Cho b|B)iết (?!${ONE} là )
  |(?:^|[,;] )(?:[Kk]hi|[Nn]ếu|[Vv]ới|[Gg]iả sử|[Tt]rong trường hợp)(?!\p{L})
`;
/** "…, độ dài AM bằng bao nhiêu?", "… khi đó QC bằng bao nhiêu?" */
const SIZE_ASKED = `
  (?:(?:(?:hai|các) )?(?:độ dài|số đo|diện tích|chu vi|tỉ số|khoảng cách|đoạn|cạnh|đường|góc|trung tuyến) (?:(?! khi đó|cắt )[^.;,=]){0,60}
    |(?:${POINT()}){2}${NAME_END} (?:bằng|dài|là) )
    (?:bao nhiêu|mấy)(?!\\p{L})[^.;,]{0,20}$`;
const LAST_ASKED = `
  ~[,:]~(?:vậy )?(?=${SIZE_ASKED})
  |~,?~khi (?:đó|ấy)~,?~(?=${SIZE_ASKED})
  |~[,;]~(?:vậy(?: thì)?|thế(?: thì)?|như vậy)~,?~(?=[^.;]{3,120}(?:bao nhiêu|mấy|nào|gì|không)(?!\\p{L})[^.;]{0,50}$)`;

/** "…, rồi chứng minh", "… và tính", "…; hãy so sánh", "…; gọi I là" */
const NEXT_STEP = phrase`
  (?:~[,;]~| )${opt("rồi|và|đồng thời|sau đó|từ đó")}(?<=[,;]~|(?:rồi|và|thời|đó) )${opt("em|các em")}${opt("hãy")}
    (?=${TASKS})
  |${LAST_ASKED}
  |~,~(?=gọi ${POINT()}${NAME_END} là (?:giao|trung) điểm của )
  |~;~(?=(?:${["gọi", "vẽ", "lấy", "nối", "qua", "từ", "trên"].map(cap).join("|")}) |[Bb]iết [^;]{3,80}, (?:hãy )?${TASKS})
`;

/** What is drawn, and what is drawn next or asked of it. */
function cutSteps(sentence: Sentence): readonly Sentence[] {
  const { told } = sentence;
  for (const { at, end } of all(NEXT_STEP, told)) {
    const drawn = told.slice(0, at);
    const isOpen = isAsked({ ...sentence, told: drawn, stop: "" }) || SUPPOSES.test(drawn);
    if (isOpen && !told.slice(at, end).includes(";") && !told.startsWith("gọi", end)) return [sentence];
    if (drawn.split("(").length !== drawn.split(")").length) continue;
    // "Vẽ và tính đoạn vuông góc chung": both of the same thing.
    if (drawn === "Vẽ") return cutSteps({ ...sentence, told: capitalized(told.slice(end)) });
    return [
      { ...saying(drawn), item: sentence.item },
      ...cutSteps({ ...sentence, item: "", told: capitalized(told.slice(end)) }),
    ];
  }
  return [sentence];
}

const LEAD = phrase`^(?:[Gg]ọi|[Cc]ho|[Vv]ẽ|[Ll]ấy) `;
/** "các đường cao AD, BE, CF cắt nhau", "có M, N lần lượt là", "A và B, C thuộc (O)", "A thuộc d và B, C thuộc (P)", "hai đáy tâm O và O' nằm trên", "hai đường tròn (O) và (O') nằm trên": the names belong together. */
const OPENS_LIST = phrase`
  (?:
      có
      |qua
      |điểm
      |[Gg]ọi
      |[Ll]ấy
      |cao
      |tuyến
      |phân giác
      |dây
      |góc
      |[Hh]ai
      |[Cc]ác
      |(?:hai|các) [^.;,]{1,24} (?:tâm|tròn|cầu|phẳng)
      |(?:hai|các) (?:đỉnh|đáy|tâm|đầu)
      |(?:thuộc|trên|trong) (?:\p{Ll}+ ){0,3}[^\s.;,]{1,6} và(?= ${POINT()}$)
      |,
    ) ${ONE}$
`;
const GOES_ON = phrase`^~(?:,|và)~${ONE}`;
/** "lấy điểm C, H là hình chiếu của C" */
const TAKEN = phrase`lấy ${opt("điểm")}${ONE}$`;
const IS_ONE = phrase`^~,~${ONE} là `;
const LIST = phrase`
  ^~(?:,|và)~(?!${listOf(ONE)} là (?:hai|ba|các) (?:đường|tiếp|bán|dây))
    (?:
      ${listOf(ONE)}
      |${ONE} (?:lần lượt|cùng|đều|đôi một)
      |[^.;,]{1,40} (?:nhau|kia)(?!\p{L})
    )
`;
/** "H là giao điểm của OA và BC, M và N là trung điểm": who they are is told now. */
const ARE = phrase`^~(?:,|và)~${listOf(ONE)} (?:(?:lần lượt|theo thứ tự) )?là `;
const IS_TOLD = phrase`(?!\p{L}) là (?!hai |ba |các )`;
/** "O là tâm": of the figure in the same sentence. */
const OF_SAME = phrase` tâm~(?:[.,;]|và |$)`;
/** "Đường thẳng qua M song song với AB, AC …": nothing has been told of that line yet. */
const OPEN_LINE = phrase`
  (?:^|;~)${opt("các|một|hai")}(?:${["đường", "mặt phẳng", "tia", "mp", "qua", "từ"].map(cap).join("|")})(?!\p{L})
    (?!.* (?:cắt|là|tiếp xúc|vẽ|lấy)(?!\p{L}))
`;
const SUPPOSED = phrase` (?:sao cho|để)(?!\p{L})`;

/** "Gọi I là trung điểm của BC và AD, AE là hai tiếp tuyến": each new thing in a sentence of its own. */
export function tellInTurn(sentence: Sentence, known: string): readonly Sentence[] {
  const { told, rest } = tellOnTheWay(sentence.told, known);
  const tell = isAsked(sentence) ? (asked: Sentence) => [asked] : tellEach;
  if (told.length === 0) return tell(sentence, known);
  const before = told.map(saying);
  before[0] = { ...before[0]!, item: sentence.item };
  return [...before, ...tell({ ...sentence, item: "", told: rest }, known + written(before))];
}

function tellEach(sentence: Sentence, known: string): readonly Sentence[] {
  if (sentence.told.startsWith("Biết "))
    return [{ ...sentence, told: tellFact(sentence.told.slice("Biết ".length), known) }];
  const lead = first(LEAD, sentence.told)?.text ?? "";
  const told: string[] = [];
  const facts = cutFacts(lead ? sentence.told.slice(lead.length) : lowered(sentence.told), (head, rest) => {
    const mayGoOn = OPENS_LIST.test(head) && GOES_ON.test(rest);
    const isNext = ARE.test(rest) && IS_TOLD.test(head);
    if ((LIST.test(rest) && !isNext) || (mayGoOn && !(TAKEN.test(head) && IS_ONE.test(rest)))) return false;
    if (OF_SAME.test(rest) || OPEN_LINE.test(head) || SUPPOSED.test(head)) return false;
    const one = rest.replace(/^[,;\s]*(?:(?:và|còn) )?/u, "");
    const isTold = !tellFact(one, [known, ...told, head].join(". ")).startsWith("Biết ");
    if (isTold) told.push(head);
    return isTold;
  });
  if (facts.length === 1) return [sentence];
  return facts.map((fact, i) => ({
    item: i === 0 ? sentence.item : "",
    told:
      i === 0
        ? lead
          ? lead + fact
          : capitalized(fact)
        : tellFact(fact, [known, ...facts.slice(0, i)].join(". ")),
    stop: i === facts.length - 1 ? sentence.stop : ". ",
  }));
}

export const unfold = (sentences: readonly Sentence[]): readonly Sentence[] => sentences.flatMap(cutSteps);
