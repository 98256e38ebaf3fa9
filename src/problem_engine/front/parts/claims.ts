/**
 * Claims that are to be judged: "Xét tính đúng sai của các khẳng định sau: a) AB = AC. b) …". Some are false, so they tell nothing of the
 * figure but the points that they bring in.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels } from "../../text/labels";
import { all, anyCase, cap, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { isNew, lowered, tellNamed } from "./named-things";
import { type Sentence, saying, written } from "./sentences";
import { CORNERS, FIGURE, ROUND, TASKS } from "./words";

const CLAIM = "(?:mệnh đề|khẳng định|phát biểu|nhận xét|kết luận|câu|ý)";
/** "Mỗi khẳng định sau đúng hay sai?", "Trong mỗi ý a), b), c), d), thí sinh chọn đúng hoặc sai" */
const JUDGES = anyCase`
  ^đó là ${CLAIM} nào
  |(?:có|chỉ) (?:\p{L}+ ){0,2}(?:một|hai|ba) ${CLAIM} (?:đúng|sai)
  |^(?:khi|lúc) (?:đó|ấy)$
  |(?:xét|cho|có) (?:các|những|hai|ba|bốn) ${CLAIM}
  |(?:đúng~\)?~(?:\(Đ\))?~[,/–-]?~(?:(?:hay|hoặc|và)~)?(?:S~\()?~sai|Đ~(?:/|hay|hoặc)~S)${WORD_END}
  |^(?:đúng|sai) (?:thì )?(?:ghi|điền|viết|đánh)${WORD_END}
  |${CLAIM} nào (?:[^.;]{0,20} )?(?:đúng|sai)${WORD_END}
  |(?:bao nhiêu|mấy) ${CLAIM}
  |số ${CLAIM} (?:đúng|sai)
`;
const ASKS = phrase`^${TASKS}|\?$|bao nhiêu|${WORD_START}(?:gì|nào)${WORD_END}`;

const DRAWS = phrase`
  ^(?:
      ${["gọi", "lấy", "vẽ", "kéo dài"].map(cap).join("|")}
      |(?:${["trên", "từ", "qua"].map(cap).join("|")}) [^]* (?:lấy|vẽ|kéo)(?! được)
    )${WORD_END}
`;
/** "Gọi M là trung điểm của BC thì AM = MB" */
const THEN = phrase`~,? (?:thì|khi đó|lúc đó|ta có)${WORD_END}[^]*$`;
/** "Điểm M thuộc Ox cách đều A, B có hoành độ bằng -1" */
const IS_PLACED = phrase` (?:có|nằm tại|ở) (?:t(?:ọa|oạ) độ|hoành độ|tung độ|cao độ)(?: (?:là|bằng))?~[-−(\d][^]*$`;
/** "Tọa độ điểm M thỏa mãn AM = 2AB là (5; 0)" */
const ITS_PLACE = /(?<=^T(?:ọa|oạ) độ .*) là\s?\([^()]*;[^()]*\)$/u;
/** "Điểm M trên d để MA = MB là M(5; 0)" */
const IS_THERE = /(?<=(?<![A-Z])([A-Z]['\d]?)(?![\p{L}\d']).*) là (?:điểm )?\1\s?\([^()]*\)$/u;
const HAS_PLACES = phrase`[A-Z]['\d]?~\([^()]*;[^()]*\)`;
const FOUR = "hình (?:bình hành|chữ nhật|thoi|vuông|thang(?: cân| vuông)?)(?!\\p{L})";
const FOUR_CORNERS = named("names", "(?<![A-Z])(?:[A-Z]['\\d]?){4}(?![A-Z'\\d])");
/** "Nếu ABCD là hình bình hành thì D(3; 4)", "Đỉnh D của hình bình hành ABCD có tọa độ (3; 4)" */
const FOUR_SIDED = phrase`${FOUR_CORNERS} là (?:một )?${named("what", FOUR)}|${named("what", FOUR)} ${FOUR_CORNERS}`;
/** "Nếu vẽ AH ⊥ BC tại H thì AH = HB" */
const SUPPOSED = phrase`^Nếu (?=(?:gọi|lấy|vẽ) )`;
/** "Nếu AB là đường sinh thì AB = 4 cm" */
const ROLE = phrase`^(?:Nếu )?${named("told", "[A-Z]'?[A-Z]'? là (?:một )?(?:đường (?:sinh|kính)|bán kính)[^=]*?")} thì `;

/** "Với C là điểm nằm trên cung lớn AB thì góc ACB = 45°" */
const PLACED = /^Với (\p{Lu}) là (?:một )?điểm (?=nằm |thuộc )/u;

/** "Điểm C thỏa mãn AC = 2AB có tọa độ (5; 8)": all but its place tells where it is. */
const DOES = phrase`^(?:Điểm|(?:Nếu|Với|Tọa độ|Toạ độ)(?: của)? điểm) (?=[A-Z]['\d]? (?:thỏa mãn|sao cho|để)${WORD_END})`;

/** It is there, whether it does what is claimed or not. */
const CIRCLE = phrase`
  ^${cap("đường")} tròn (?:tâm [A-Z]['\d]?,?(?: có)? bán kính \d[\d,/√]*|đường kính [A-Z]['\d]?[A-Z]['\d]?)
    (?![\p{L}\d])
`;

/** "Tiếp tuyến của (C) tại A có phương trình x = 4": whatever its equation, it is there. */
const EQUATED = phrase`
  ^(?:Phương trình (?:(?:tham số|chính tắc|tổng quát|của)${WORD_END} )*)?
    ${named("thing", "(?:[Tt]iếp (?:tuyến|diện)|[Đđ]ường (?:thẳng|tròn|cao|trung (?:tuyến|trực))|[Mm]ặt (?:phẳng|cầu)) [^.;=]{3,70}?")} (?:
      có (?:một )?phương trình(?: (?:tổng quát|tham số|chính tắc|là|dạng))*
      |là
    )~:?~(?=[^.;A-Z=]*[xyz][^.;A-Z=]*=)
`;

/** "Khoảng cách từ A đến (SBC) bằng 2": whether it does or not, it is seen. */
const MEASURED = phrase`
  ^${named("thing", "(?:(?:[Kk]hoảng cách|[Gg]óc) (?:giữa|từ|tạo bởi)|[Gg]iao tuyến của) [^.;=]{3,70}?")}~(?:=|(?:bằng|là)${WORD_END})
`;

const MARKS = [..."abcdefgh"].map((letter, i) => [
  `${letter}) `,
  `${i + 1}) `,
  `(${["I", "II", "III", "IV", "V"][i]}) `,
  `${["i", "ii", "iii", "iv", "v"][i]}) `,
]);

/** The items that count on from the first one, each with its sentences. */
function listItems(sentences: readonly Sentence[], from: number): Sentence[][] {
  const kind = MARKS[0]!.indexOf(sentences[from]?.item ?? "");
  const items: Sentence[][] = [];
  for (const one of sentences.slice(from))
    if (one.item && one.item === MARKS[items.length]?.[kind]) items.push([one]);
    else items.at(-1)?.push(one);
  return items;
}

const MEASURE = "(?:khoảng cách|góc|giao (?:tuyến|điểm))";
const SHARED_TASK = phrase`
  ^${named("task", `${TASKS}(?: rằng| (?:các )?${MEASURE}[^.;:=]{0,30}?)?`)}
    (?: (?:các|những|mỗi) (?:${CLAIM}|cặp (?:mặt phẳng|đường thẳng)))?(?: sau)?$
`;

/** "Chứng minh rằng: a) AB = AC; b) …" → "a) Chứng minh rằng AB = AC; b) Chứng minh rằng …", "Tìm giao tuyến của: a) (SAC) và (SBD)" */
export function spreadTasks(sentences: readonly Sentence[]): readonly Sentence[] {
  const from = sentences.findIndex(({ item }) => MARKS[0]!.includes(item));
  const heading = from > 0 && first(SHARED_TASK, sentences[from - 1]!.told);
  if (!heading) return sentences.map((one, i) => goOnProving(one, sentences.slice(0, i), sentences[i + 1]));
  const items = sentences
    .slice(from)
    .map((one) =>
      one.item && !ASKS.test(one.told) && !DRAWS.test(one.told)
        ? { ...one, told: `${heading.task} ${lowered(one.told)}` }
        : one,
    );
  return [...sentences.slice(0, from - 1), ...items];
}

const PROVES = /^(?:Chứng minh|Chứng tỏ) /u;
const SUPPOSES = phrase`^(?:${["cho", "biết", "giả sử", "khi", "nếu", "với", "trên", "từ", "qua"].map(cap).join("|")})${WORD_END}`;
const STATES = phrase`[=⊥∥<>]|//| (?:là|vuông|song song|bằng|đi qua|thẳng hàng|đồng quy|nội tiếp|cân|đều)${WORD_END}`;
/** "a) Chứng minh BE = CF. b) AH là phân giác của góc A": an item that brings nothing new goes on with what is to be proved. */
function goOnProving(one: Sentence, before: readonly Sentence[], next?: Sentence): Sentence {
  const isAlone = one.item !== "" && next?.item !== "" && STATES.test(one.told);
  if (!isAlone || !PROVES.test(before.findLast(({ item }) => item)?.told ?? "")) return one;
  const known = written(before);
  const isClaim =
    ![ASKS, DRAWS, SUPPOSES].some((other) => other.test(one.told + one.stop.trim())) &&
    listPointLabels(one.told).every((name) => isMentioned(known, name));
  return isClaim ? { ...one, told: `Chứng minh ${lowered(one.told)}` } : one;
}

/** "Chọn đúng hoặc sai cho mỗi ý, biết hình chóp S.ABC có …", "Với hình chóp S.ABC, hãy cho biết đúng hay sai" */
const JUDGED_WITH = phrase`
  ^\p{Lu}[^A-Z=]*(?:đúng|sai)[^A-Z=]*? (?:về|đối với|với|cho) ${named("told", `(?:${FIGURE} ${CORNERS}|${ROUND} )[^]*`)}$
  |^(?:Với|Cho|Trong|Xét) (?:các ${CLAIM} [^A-Z,]{0,12}về )?${named("told", "[^]*[A-Z]{3}[^]*?")}, (?:
      (?:hãy |em hãy )?(?:cho biết|xét|chọn|xác định|các ${CLAIM})${WORD_END}[^,;=]*
      |${CLAIM} nào [^;=]*
    )$
  |^[^,;=]*(?:đúng, )?(?:đúng|sai|${CLAIM})[^,;=]*?(?:
      , (?:cho|với)(?: rằng)?
      |,? (?:khi|nếu|biết)(?: biết)?(?: rằng)?
      | (?:nói )?về
      | đối với
    ) ${named("told", "[^]+")}$
`;

const GIVES = phrase`^(?:Biết|Nếu|Khi|Với|Cho|Giả sử|Gọi|Lấy|Vẽ|Trên|Từ|Qua) [^]*[A-Z]|=~[\d√A-Z]|[A-Z]['\d]?~\([^()]*;[^()]*\)`;
/** "Biết SO = 3, xét tính đúng sai của các khẳng định sau" tells how long SO is. */
function withoutJudging(sentence: Sentence): Sentence | [] {
  if (!JUDGES.test(sentence.told)) return sentence;
  const parts = sentence.told.split(/,\s+/u);
  const given = parts
    .slice(
      0,
      parts.findIndex((part) => JUDGES.test(part) || CLAIMS.test(part)),
    )
    .join(", ");
  return GIVES.test(given) ? { ...sentence, told: given, stop: ". " } : [];
}
const CLAIMS = phrase`${CLAIM}${WORD_END}`;

/** The text with the points of its claims in place of the claims. */
export function withoutClaims(given: readonly Sentence[]): readonly Sentence[] {
  const [opening, ...others] = given;
  const known = opening && JUDGES.test(opening.told) && first(JUDGED_WITH, opening.told)?.told;
  const sentences = known ? [saying(`Cho ${lowered(known)}`), ...others] : given;
  const from = sentences.findIndex(({ item }) => MARKS[0]!.includes(item));
  if (from < 1) return sentences;
  const before = sentences.slice(0, from);
  const situation = before.flatMap(withoutJudging);
  const told = sentences.filter((one, i) => i < from || one.item || !JUDGES.test(one.told));
  // "… Có bao nhiêu phát biểu đúng?"
  const isJudged =
    Boolean(known) || before.some(({ told }) => JUDGES.test(told)) || told.length < sentences.length;
  const items = listItems(told, from);
  const isList = !isJudged && sentences[from - 1]!.stop.startsWith(":");
  const asks = items.some((item) => item.some(({ told, stop }) => ASKS.test(told + stop.trim())));
  if (items.length < (isJudged ? 2 : 3) || isList || asks) return sentences;
  const brought: Sentence[] = [];
  for (const { told } of items.flat()) {
    const supposed = THEN.test(told)
      ? told.replace(THEN, "")
      : told.replace(IS_PLACED, "").replace(IS_THERE, "").replace(ITS_PLACE, "");
    const isPlaced = supposed !== told;
    const given = capitalized(
      supposed
        .replace(SUPPOSED, "")
        .replace(PLACED, "Lấy điểm $1 ")
        .replace(DOES, isPlaced ? "Lấy điểm " : "$&"),
    );
    const known = written([...situation, ...brought]);
    for (const { names, what } of HAS_PLACES.test(known) ? all(FOUR_SIDED, given) : [])
      if (isNew(names, known)) brought.push(saying(`Cho ${what} ${names}`));
    const soFar = written([...situation, ...brought]);
    for (const one of DRAWS.test(given) ? [given] : tellNamed(given, soFar)) brought.push(saying(one));
  }
  const roles = items.flat().flatMap(({ told }) => all(ROLE, told));
  const circles = items.flat().flatMap(({ told }) => all(CIRCLE, told));
  const drawn = circles.map(({ text }) => saying(`Vẽ ${lowered(text)}`));
  const equated = items.flat().flatMap(({ told }) => all(EQUATED, told));
  const soFar = written([...situation, ...brought]);
  const measured = items
    .flat()
    .flatMap(({ told }) => all(MEASURED, told))
    .filter(({ thing }) => listPointLabels(thing).every((name) => isMentioned(soFar, name)));
  const asked = [
    ...equated.map(({ thing }) => saying(`Viết phương trình ${lowered(thing)}`)),
    ...measured.map(({ thing }) => saying(`Xác định ${lowered(thing)}`)),
  ];
  return [...situation, ...brought, ...roles.map(({ told }) => saying(told)), ...drawn, ...asked];
}
