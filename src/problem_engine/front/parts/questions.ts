/**
 * Questions tell things too: "Tính BC khi AB = 3 cm và góc A bằng 60°", "Nếu SA = a thì góc giữa SB và đáy bằng bao nhiêu?". Which words lead
 * there doesn't matter: behind them stands a statement, a thing and what is told of it.
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { isMentioned } from "../../text/labels";
import {
  all,
  cap,
  first,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { type Sentence, saying, written } from "./sentences";
import { CORNERS, FIGURE, NAME, NAMES, ROUND, TASKS, VERB, WITH } from "./words";

const NOUN =
  "(?:" +
  "góc" +
  "|cạnh" +
  "|đáy" +
  "|mặt" +
  "|chóp" +
  "|hộp" +
  "|lập phương" +
  "|chiều" +
  "|đường" +
  "|độ dài" +
  "|bán kính" +
  "|khoảng cách" +
  "|diện tích" +
  "|thể tích" +
  "|chu vi" +
  "|hình" +
  "|khối" +
  "|(?:tam|tứ) giác" +
  "|tứ diện" +
  "|lăng trụ" +
  "|hai" +
  "|ba" +
  "|bốn" +
  "|các" +
  "|tất cả" +
  "|đoạn" +
  "|tia" +
  "|dây" +
  "|cung" +
  "|thiết diện" +
  "|(?:tiếp|cát) tuyến" +
  "|trung (?:tuyến|trực)" +
  "|phân giác" +
  "|đỉnh" +
  "|(?:trọng |trực )?tâm" +
  "|(?:trung|giao) điểm" +
  "|hình chiếu" +
  "|số đo" +
  "|t[iỉ] số" +
  "|vectơ" +
  "|một" +
  "|mỗi" +
  ")";
/** Not in "góc giữa SA với đáy", "đối xứng với A" */
const AMONG_FACTS = `(?<!(?:góc|tuyến|ứng|song|xúc|xứng|dạng|so|cùng|hợp|tạo|trùng|đối|phía|nhau|(?:gi(?:ữa|ao)|nối|tiếp điểm) [^.;]{1,40}) )${WITH}`;
const LINKS = `(?:biết|khi(?! (?:đó|ấy))|nếu|${AMONG_FACTS}|trong đó|ở đó|ở đây|trong trường hợp|giả sử|(?<=, )(?:cho|mà))`;
const LINK = `${opt("khi|nếu|cho")}${LINKS}(?: thêm)?(?: rằng)?:? `;
/** "biết trên mặt cầu có điểm K", "nếu từ M vẽ được tiếp tuyến MH" */
const SOMEWHERE = `
  (?:
      (?:trên|từ) (?:điểm |nửa |đường |mặt |đoạn |cạnh )?[^.;,=]{1,30} (?:có (?:một )?điểm|vẽ(?: được)?)
      |từ (?:một )?(?:điểm )?${NAME} [^.;=]{1,70}? vẽ(?= (?:các|hai|ba|một|những) )
      |trên (?:(?:các|hai|ba) )?(?:cạnh|đoạn|tia) (?:[^.;=]|\\.(?=[A-Z])){1,60} lấy
    ) `;
/** "biết nó tiếp xúc với cạnh BB' tại M": of what is asked for, with a point of its own */
const TELLS_IT = `(?:tiếp xúc|cắt) [^.;]{2,40} tại [A-Z]`;
/** "AB = 3", "M, N lần lượt là", "góc giữa SC và đáy bằng", "bán kính đáy 5 cm" */
const STATES = `(?:nó ${TELLS_IT}|${SOMEWHERE}|(?:bán kính|đường kính|chiều (?:cao|dài|rộng)|đường (?:sinh|cao)|cạnh) ${opt("đáy|bên")}\\d
  |${opt("(?:(?:hai|ba|bốn|năm|các) )?(?:điểm|cạnh(?: bên)?|đoạn(?: thẳng)?|đường thẳng|tia)")}${NAMES}
  (?:~[:=<>⊥∥∈]|~//| ${opt("lần lượt|theo thứ tự|tương ứng|cùng|đều|đôi một")}${VERB})
  |${NOUN}${WORD_END}(?:(?! ${LINKS}${WORD_END}| để | (?:và|còn|rồi) ${NAME}²?~[=⊥:])(?:[^.;?,=(]|\\([^()]*\\)
  |\\.(?=[A-Z])|,(?= [A-Z]{2}(?:,| (?![=⊥<>]))| [A-Z](?:,| (?:của|cắt|(?:lần lượt )?t[iỉỷ] lệ))))){0,90}?~${VERB})`;

/** What only happens, is sought, or tells of what is asked for: "khi M di động trên AB", "khi diện tích lớn nhất", "biết chúng bằng nhau" */
const VARIES = phrase`
  ^(?:chúng|nó(?! ${TELLS_IT})) 
  |(?<!là (?:một )?điểm )(?:
      thay đổi
      |di (?:động|chuyển)
      |chuyển động
      |quay
      |(?<!thứ )nhất
      |luôn
      |bao nhiêu
      |gì
      |(?<!không có [^.;,]{1,20})nào
      |có [^.;,]{2,40} không$
    )${WORD_END}
`;
/** "biết tứ diện đều ABCD cạnh a", "nếu mặt cầu (S) tâm O bán kính 3" */
const BEHIND = phrase`
  , (?=các cạnh ${listOf("[A-Z]{2}")} [^.;,]{0,30}đôi một )
  |, (?=${NAMES} là ${opt("một|hai|các")}điểm (?:lần lượt )?(?:nằm )?(?:trên|thuộc) )
  |~,? (?:
      ${LINK}(?=${STATES}|(?:(?!có|là)\p{Ll}+ ){1,4}(?:[A-Z]['\d]?){2}~=~\d)
      |(?<!(?:cho|hãy) )${opt("khi|nếu")}(?:biết(?: rằng)?|nếu|khi) (?=${FIGURE} ${CORNERS}|${ROUND} )
    )
`;
/** "Tính khoảng cách từ A đến (SBC), chóp S.ABC có SA ⊥ (ABC)": a measure is no claim, so what stands behind it is known. */
const SIZE =
  "(?:độ dài|số đo|diện tích|thể tích|chu vi|bán kính|khoảng cách|góc|cos|sin|tan|tỉ số|(?:chiều|đường) cao|giao tuyến|thiết diện|đoạn vuông góc)";
const SEEKS_SIZE = phrase`
  ^
    ${named(
      "asked",
      `(?:${opt("[Hh]ãy")}(?:${cap("tính")} |${cap("tìm")} (?=${SIZE}))|(?=[^,=]{5,100} (?:là|bằng|dài) bao nhiêu,)\\p{L})
      (?:(?! (?:có|mà|biết|khi|nếu|cắt|vẽ|gọi|lấy|cho|chứng|trong đó|ở đó|ở đây|nón|tròn|cầu|(?<!lăng )trụ
      |với(?= (?:(?:các|hai|ba) )?(?:điểm )?[A-Z]['\\d]?,)) )[^=()]|\\([^()]*\\)){2,120}?`,
    )}, ${opt("còn")}
    (?!tâm là |[^,]{1,9}=~\??$)(?=${STATES}|${FIGURE} ${CORNERS} (?:có|cạnh|tâm) )
`;
const AHEAD = phrase`
  ^(?:
      ${["khi", "nếu", "với", "giả sử", "trong trường hợp"].map(cap).join("|")}
      |(?:[Gg]ọi|[Cc]ho|[Bb]iết|[Ll]ấy)(?=[^.;]* thì [^.;]* (?:bao nhiêu|gì|nào|không(?=~(?:,|$)))${WORD_END})
      |[Bb]iết(?=[^.;]*, [^.;,=]{3,80} (?:bao nhiêu|(?:là|có) (?:(?:tam|tứ) giác |hình )?gì)${WORD_END})
    ) (?=${STATES})
`;
/** "Cạnh bên dài 2 thì góc giữa cạnh bên và đáy bằng bao nhiêu?" */
const SUPPOSED = phrase`^(?=${STATES}[^.;]* thì [^.;]* (?:bao nhiêu|mấy|gì|không(?=~(?:,|$)))${WORD_END})`;
/** "…, tính BC", "… thì BC bằng bao nhiêu" */
/** "Chứng minh AM ⊥ BC (M là trung điểm của BC)", "Hình chóp S.ABC (SA ⊥ (ABC), SA = a) có thể tích bằng bao nhiêu" */
/** "Tính BC (AB = 3 cm)", but not "mặt phẳng (A'BC)" */
const REMARK = phrase` \((?!(?:[A-Z]['′]?){1,6}\))${opt(LINKS)}${named("facts", `(?=${STATES})(?:\\([^()]*\\)|[^()])+`)}\)(?=$| (?:có|bằng|dài|là|cao) [^()]*(?:bao nhiêu|mấy|gì)$)`;
/** "…, mà A thì ở trên Ox" goes on. */
const ENDS = phrase`
  ~,? (?<!(?:(?:còn|riêng) [^.;,]{1,50}|mà (?:(?:điểm|đỉnh|cạnh) )?${NAME}) )thì 
  |~[,;]?~(?=(?:(?:rồi|sau đó|từ đó|và|em) ){0,2}${TASKS})
  |~, (?=(?:(?! thì )[^,=]){3,80} (?:bao nhiêu|mấy|(?:bằng|là|có) (?:(?:tam|tứ) giác |hình )?gì)${WORD_END})
`;
const TELLS = phrase`${VERB}|=`;
const ASKED = phrase`(?:^|(?<=[,;] |và ))${opt("hãy")}${TASKS}`;
const ASKS = phrase`\?$|${WORD_START}(?:bao nhiêu|gì|nào|(?:có|đúng|phải|hay|được) (?:[^.;,]{1,60} )?không(?=[,?]|$))${WORD_END}`;

export const isAsked = ({ told, stop }: Sentence): boolean =>
  ASKED.test(told) || ASKS.test(told + stop.trim());

interface Question {
  readonly before: string;
  /** As it was typed: "AB = 3 cm và M là trung điểm của BC" */
  readonly told: string;
  readonly facts: readonly string[];
  readonly asked: string;
  /** "khi SA = a" may hold for this question alone. */
  readonly isCase: boolean;
  /** "Nếu SA = a thì …" */
  readonly isAhead: boolean;
}

/** What a question tells; undefined where it only asks, and of other sentences. */
export function takeFacts(sentence: Sentence): Question | undefined {
  const remarks = all(REMARK, sentence.told).map(({ facts }) => `, biết ${facts.replace(/;(?= )/gu, ",")}`);
  const said = rewrite(sentence.told, REMARK, () => "") + remarks.join("");
  if (!isAsked(sentence)) return undefined;
  const supposed = first(SUPPOSED, uncapitalized(said));
  const told = supposed ? uncapitalized(said) : said;
  const task = first(ASKED, told);
  const ahead = supposed ?? first(AHEAD, told);
  const start = task?.at ?? 0;
  const sought = first(SEEKS_SIZE, told.slice(start));
  const links = ahead
    ? [ahead]
    : [
        ...(sought ? [{ at: start + sought.asked.length, end: start + sought.end }] : []),
        ...all(BEHIND, told, start),
      ];
  for (const { at, end } of links) {
    const rest = first(ENDS, told, end);
    const facts = told.slice(end, rest?.at);
    if (VARIES.test(facts) || (ahead && !rest)) continue;
    // "Hình nón đỉnh S có SO = 6, nếu MK ⊥ SA tại K thì MK dài bao nhiêu?": all that stands before the link is told, too.
    const isOpening =
      !ahead && !task && rest !== undefined && !ASKS.test(told.slice(0, at)) && TELLS.test(told.slice(0, at));
    const from = ahead ? 0 : isOpening ? at : (task?.at ?? 0);
    const asked = `${told.slice(from, at)} ${rest ? told.slice(rest.end) : ""}`
      .replace(/[\s,;]+$/u, "")
      .trim();
    // "Chứng minh AM = AN, ở đó AM là tiếp tuyến, rồi tính AM khi OA = 13"
    const inner = takeFacts({ ...sentence, told: asked });
    const more = inner?.before ? undefined : inner;
    return {
      isCase: more?.isCase || !told.slice(at, end).includes("biết"),
      isAhead: ahead !== undefined,
      told: [facts, ...(more ? [more.told] : [])].join(". "),
      before: told.slice(0, from).replace(/[\s,;]+$/u, ""),
      facts: [...cutFacts(facts), ...(more?.facts ?? [])],
      asked: more?.asked ?? capitalized(asked),
    };
  }
  return undefined;
}

/** "đường cao BD và CE cắt nhau" goes on with what it has begun, and so does "trung điểm của AC, AB, BD cắt CE". */
const PAIR = "(?:[A-Z]['\\d]?){2}(?![\\p{L}\\d'])";
const GOES_ON = `(?:tia đối của tia ${PAIR}(?! lấy)|(?:(?!hai |ba |các |chúng )\\p{Ll}{1,7} ){0,3}${NAME} [^.;,=]{0,20} nhau
  |${listOf(PAIR, 2)} (?![^.;]{0,30}(?:lần lượt|cùng|đều|đôi một|nhau|hai|ba|các)${WORD_END}))`;
/** "gọi A, B", "có chiều cao và bán kính đáy cùng bằng a", "có ba cạnh OA, OB, OC", "của các tam giác ABC, ABD": a list that has begun */
const LISTS =
  "(?:" +
  "(?:lần lượt|theo thứ tự) (?:tại|ở|là) [A-Z]['\\d]?,?" +
  "|là (?:đường |tia )?(?:cao|trung tuyến|phân giác)(?: và)?" +
  "|gọi(?: điểm)?(?: [A-Z]['\\d]?,?){1,4}(?: và)?" +
  "| (?:chiều cao|đường (?:cao|sinh|kính)|bán kính|cạnh)(?: đáy| bên)?(?: và)?" +
  "(?=,? (?:và )?(?:bán|đường|chiều|cạnh) [^.;,]{3,20} (?:cùng|đều|lần lượt|theo thứ tự) )" +
  "|giao điểm (?:của )?(?:(?! và |[,;=])[^]){3,60}(?: và)?" +
  "|(?:hai|ba|bốn|các) (?:\\p{Ll}+ ){1,3}(?:[A-Z]['\\d]?){1,4}(?:, (?:[A-Z]['\\d]?){1,4})*(?:,| và)?" +
  "|(?:^|[,;] |và |rồi )[Vv]ẽ (?:[A-Z]['\\d]?){2}(?:,| và)?" +
  "(?= (?:và )?(?:[A-Z]['\\d]?){2} (?:lần lượt |cùng |theo thứ tự )?(?:vuông góc|song song))" +
  "|(?:từ|qua) [A-Z]['\\d]?(?: và)?(?= (?:và )?[A-Z]['\\d]? cắt )" +
  ")";
const JOINS = phrase`
  (?<!${LISTS})(?:~[,;]~| )(?:(?:và|còn) )?(?:${LINK})?(?!${GOES_ON}|[xyz]~=)(?=${STATES})
    (?<=[,;]~(?:và )?(?:${LINK})?|(?:và|còn) (?:${LINK})?| ${LINK})
`;
const IS_FACT = phrase`^(?:${STATES}|${FIGURE} ${CORNERS} )`;
/** "cắt AB, AC lần lượt tại E, D và H là giao điểm", "của hai đường tròn (O) và (O') tiếp xúc ngoài", "có SA, AB đôi một vuông góc": one alone is no list. */
const IS_LISTING = phrase`
  (?: có (?:[A-Z]{2}, ){0,3}[A-Z]{2}|(?:lần lượt|theo thứ tự) (?:tại|ở) [A-Z]['\d]?|[Hh]ai đường tròn \([^()]+\))$
`;

/** "AB = 3 cm và M là trung điểm của BC" tells two. `isApart` tells whether the rest is a fact of its own. */
export function cutFacts(facts: string, isApart = (_head: string, _rest: string) => true): string[] {
  const cut: string[] = [];
  let from = 0;
  for (const { at, end } of all(JOINS, facts)) {
    const head = facts.slice(from, at);
    // "(B, C là các tiếp điểm)"
    if (head.split("(").length !== head.split(")").length) continue;
    if (IS_LISTING.test(head) || !IS_FACT.test(head) || !isApart(head, facts.slice(at))) continue;
    cut.push(head);
    from = end;
  }
  return [...cut, facts.slice(from)];
}

const KNOWN = phrase`~,?~(?:biết|khi|nếu|trong đó|ở đó|(?<=, )với)(?: rằng)?:? `;
/** Where the next step begins: not within brackets, nor in "trên nửa mặt phẳng bờ AB, vẽ tia Ax". */
const STEPS = phrase`
  (?:
      ~;~(?![xyz]~=)
      |(?<!(?:^|[.;,] |biết )(?:[Tt]rên|[Tt]ừ|[Qq]ua|[Vv]ề|[Tt]rong|[Tt]ại|[Ởở]) [^.;,]{1,70})~,~
        (?=(?:gọi|vẽ|lấy|kéo dài|từ|qua) |trên [^.;,]{2,50},? (?:lần lượt )?(?:lấy|vẽ) )
    )(?=(?:\([^()]*\)|[^()])*$)
`;
const IS_STEP = phrase`^(?:${NOUN}|\p{Ll}+ |\p{Lu})(?!~[)\d])`;

/** "Tính BC, biết tam giác ABC vuông tại A; gọi M là trung điểm của BC. Vẽ …": the steps in which a figure is told stand in front of the question. */
export function withStepsFirst(sentences: readonly Sentence[]): readonly Sentence[] {
  const at = sentences.findIndex((one) => first(ASKED, one.told)?.at === 0 && first(KNOWN, one.told));
  const one = sentences[at];
  if (!one) return sentences;
  const [head = "", ...own] = one.told.split(STEPS);
  const rest = sentences.slice(at + 1);
  const end = at > 0 ? 0 : rest.findIndex((next) => next.item || isAsked(next));
  const next = rest.slice(0, end < 0 ? rest.length : end);
  const link = first(KNOWN, head);
  if (!link || own.length + next.length === 0 || !own.every((step) => IS_STEP.test(step))) return sentences;
  const given = [tellGiven(head.slice(link.end)), ...own.map(capitalized)].map(saying);
  given[0] = { ...given[0]!, item: one.item };
  const asked = { item: "", told: head.slice(0, link.at), stop: ". " };
  const steps = [...given, ...next.map((step) => ({ ...step, stop: `${step.stop.trim() || "."} ` }))];
  const last = steps.findIndex(
    (step, i) => i > 0 && speaksOf(step.told, asked.told, written(steps.slice(0, i))),
  );
  steps.splice(last < 0 ? steps.length : last, 0, asked);
  return [...sentences.slice(0, at), ...steps, ...rest.slice(next.length)];
}

const SOUGHT = phrase`
  (?<!\p{L})${named("kind", "mặt cầu|đường tròn|đường thẳng|mặt phẳng|parabol|elip|hypebol")}(?!\p{L})~\(?
    ${named("name", "(?:[A-Zα-ωΔ]|[a-z]\\d?)?'?")}(?![\p{L}\d])
`;
/** "Viết phương trình mặt cầu đường kính AB, biết … Gọi I là tâm của mặt cầu đó": of what only the question has drawn */
const speaksOf = (step: string, asked: string, known: string): boolean =>
  all(SOUGHT, asked).some(({ kind, name }) =>
    name
      ? isMentioned(step, name) && !isMentioned(known, name)
      : !known.includes(kind) && new RegExp(`${kind} (?:đó|này|ấy|vừa|trên)(?!\\p{L})`, "iu").test(step),
  );

/** "tam giác ABC", "AB = 3 cm" */
const tellGiven = (fact: string): string =>
  /^(?:gọi|vẽ|lấy|trên|từ|qua) /u.test(fact)
    ? capitalized(fact)
    : `${/^\p{Ll}/u.test(fact) ? "Cho" : "Biết"} ${fact}`;
