/**
 * Statements that are told in general first, and with names only then: "Ba đường cao của một tam giác đồng quy. Hãy chứng minh điều đó với tam
 * giác ABC, …" Both speak of one figure.
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { isMentioned } from "../../text/labels";
import { about, cap, first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CORNERS } from "../parts/words";
import { KINDS, NAMELESS } from "./legends";

const NAME = phrase`(?<!\p{L})\(?[A-Z](?!\p{Ll})`;
const KIND = [
  "tam giác",
  "tứ giác",
  "tứ diện",
  "hình vuông",
  "hình thoi",
  "hình thang",
  "hình chữ nhật",
  "hình bình hành",
  "hình chóp",
  "hình hộp",
  "hình lập phương",
  "lăng trụ",
]
  .map(cap)
  .join("|");
const NAMED = phrase`(?<!\p{L})${named("kind", KIND)}${KINDS} ${named("corners", CORNERS)}`;
const OTHER_OF_KIND = about`(?<!\p{L}|(?:là|thành|được) |(?:là|thành|được) (?:một|hai|các|những) )$1${KINDS}${NAMELESS}`;

/** What must not be lost of the general part: sizes, shapes, and in what is given also how things lie. */
const SHAPES =
  /\d+(?:,\d+)?(?=\s*(?:[cdk]?m(?!\p{L})|°|độ))|đều|cân|vuông(?! góc)|tù|đứng|lập phương|thoi|chữ nhật|thang|bình hành/gu;
const RELATIONS =
  /\d+(?:,\d+)?|vuông góc|song song|bằng nhau|tiếp(?= xúc)|tiếp(?! tuyến)|đối xứng|gấp|chia|(?<!khoảng )cách|trung điểm/gu;
const SIGNS = new Map([
  ["vuông góc", "⊥"],
  ["song song", "//"],
  ["bằng nhau", "="],
]);
const ASKED =
  /^(?:Chứng minh|Hỏi|Tính|Vì sao|Tại sao|Tìm)(?!\p{L})|(?:bao nhiêu|nào|gì|mấy|không)(?: \p{Ll}+)?\s*$/u;

/** What claims are there for is told in front of them. */
const EXAM = /đúng[^.]{0,12} sai/iu;

/** What holds of all figures of a kind */
const TRUTH = /^(?:Nếu )?(?:một )?(?:tam giác|tứ giác|hình \p{Ll}+)(?: nào)? (?:có|mà) /iu;

/** "Cho hình trụ có chiều cao h. Tam giác ABC nội tiếp đường tròn đáy": no rule, but another thing */
const ROUND = /(?:hình|khối|mặt) (?:trụ|nón|cầu)(?!\p{L})/iu;

const isSaidAgain = (general: string, more: string): boolean =>
  !EXAM.test(general) &&
  !ROUND.test(general) &&
  general.split(/[.;?!(]\s+/u).every((sentence) => {
    const [given = "", claim] = sentence.split(" thì ");
    // "Tứ giác có … là hình thang cân. Cho hình thang cân ABCD"
    const [, kind] = / là (hình \p{Ll}[\p{Ll} ]+|tam giác \p{Ll}+)$/u.exec(sentence.trim()) ?? [];
    if (kind && TRUTH.test(sentence) && more.includes(kind)) return true;
    const relations = claim || !ASKED.test(sentence) ? (given.match(RELATIONS) ?? []) : [];
    // "Tam giác nào có hai trung tuyến bằng nhau thì cân"
    const told = claim && TRUTH.test(sentence) ? given : sentence;
    // "1 m" isn't said again by "1,6 m".
    const words = [more, ...(more.match(/\d+(?:,\d+)?/g) ?? [])];
    return [...(told.match(SHAPES) ?? []), ...relations].every((word) =>
      /\d/.test(word) ? words.includes(word) : more.includes(word) || more.includes(SIGNS.get(word) ?? word),
    );
  });

const STOPS = [". ", "? ", "; ", "! ", "(", ", với "];

function sayOnce(statement: string): string {
  const figure = first(NAMED, statement);
  if (!figure) return statement;
  const before = statement.slice(0, figure.at);
  const general = statement.slice(0, first(NAME, before)?.at ?? figure.at);
  const end = Math.max(...STOPS.map((stop) => general.lastIndexOf(stop) + stop.length));
  // "cho vectơ v = (4; -3) và tam giác ABC"
  const isCut = /\([^()]*$/u.test(general.slice(0, end - 1));
  if (end > 20 && !isCut && general === before && isSaidAgain(general.slice(0, end), statement.slice(end)))
    return capitalized(statement.slice(end).replace(general[end - 1] === "(" ? /\)(?=[\s.]*$)/u : "", ""));
  const kinds = [figure.kind, capitalized(figure.kind)];
  const nameless = kinds.map((kind) => first(OTHER_OF_KIND(kind), before)).find(Boolean);
  return nameless &&
    !before.includes(" là dây", nameless.end) &&
    !/^[^.;]*(?:mấy|bao nhiêu)[^.;]*\?/u.test(before.slice(nameless.end)) &&
    STOPS.some((stop) => before.includes(stop, nameless.end))
    ? `${statement.slice(0, nameless.at).replace(/một $/u, "")}${nameless.text} ${figure.corners}${statement.slice(nameless.end)}`
    : statement;
}

/** What people only say is a question. */
export const SAID_BY_PEOPLE: Repair = repair(
  "Bác thợ kết luận móng nhà là hình chữ nhật. Bác có đúng không? → Hỏi móng nhà là hình chữ nhật có đúng không? Bác có đúng không?",
  phrase`
    (?<=(?:^|[.;?!])~)(?!\s)(?:(?!Hỏi)\p{L}+ ){1,4}(?:kết luận|khẳng định|cho rằng|nói|bảo|nhận xét)(?: rằng)?(?:~:)? ["“']?
      ${named("claim", "(?!đúng|sai|[\"“'])[^.;?!]{5,150}?")}(?:["”'][.]?|[.]["”']?)~
      (?=[^.?!]{3,60}(?:đúng|sai)[^.?!]{0,20}\?)
  `,
  ({ claim }) => `Hỏi ${claim} có đúng không? `,
);

export const CLAIMED_LAST: Repair = repair(
  "I là trung điểm của BC thì AI = BC/2 đúng không → I là trung điểm của BC. Hỏi AI = BC/2 có đúng không?",
  phrase`~,? (?:thì|vậy) ${named("claim", "[^.;,?]{3,60}?")} (?:có )?(?:đúng|phải) không(?=~(?:\.|$))`,
  ({ claim }) => `. Hỏi ${claim} có đúng không?`,
);

export const SHARED_CENTRE: Repair = repair(
  "Chứng minh tam giác MNP và tam giác ABC có cùng trọng tâm G → Gọi G là trọng tâm của tam giác ABC. Chứng minh tam giác MNP và tam giác ABC có cùng trọng tâm",
  phrase`
    [Cc]hứng minh (?:rằng )?${named("both", `(?:hai |các )?tam giác [A-Z]{3}(?:,| và) (?:tam giác )?${named("one", "[A-Z]{3}")}`)} (?:có )?(?:cùng|chung)
      ${named("centre", " (?:trọng tâm|trực tâm|tâm đường tròn (?:nội|ngoại) tiếp)")} ${named("name", "[A-Z]")}(?![\p{L}\d'])
  `,
  ({ both, one, centre, name, at }, whole) =>
    `${isMentioned(whole.slice(0, at), name) ? "" : `Gọi ${name} là${centre} của tam giác ${one}. `}Chứng minh ${both} có cùng${centre}`,
);

/** Before the names of a legend go where their things are spoken of */
export const CLAIMED_BEFORE: Repair = repair(
  "Định lí: Ba đường cao của một tam giác đồng quy. Hãy chứng minh định lí với tam giác ABC " +
    "→ Chứng minh rằng ba đường cao của một tam giác đồng quy, với tam giác ABC",
  phrase`
    (?<=(?:^|[.;?!])~)(?:\p{L}+ (?:lí|chất|xét|đề|đoán)~: )?
      ${named("claim", "(?!\\s|Chứng)(?:(?![A-Z](?!\\p{Ll}))(?:[^.;?!:]|:(?= ?\\d))){15,250}")}[.;]~(?:Em )?
      (?:[Hh]ãy )?[Cc]hứng minh
      (?: (?:định lí|điều|nhận xét|khẳng định|tính chất|kết luận|kết quả|mệnh đề)(?: (?:này|đó|trên|ấy|nói trên))?)?
      (?:
        ~,?~${named("on", "với|cho")} (?:hai đoạn )?(?=[\p{Ll}A-Z])
        |(?=~[.,;]|~$)
      )
  `,
  ({ claim, on }) => `Chứng minh rằng ${uncapitalized(claim)}${on && ", với "}`,
);

/** With its own names it follows from what was told before. */
export const NAMED_CLAIM: Repair = repair(
  "Góc giữa (A'BC) và mặt đáy là góc A'MA. Vì sao? → Chứng minh rằng góc giữa (A'BC) và mặt đáy là góc A'MA.",
  phrase`
    (?<=(?:^|[.;?!])~)
      ${named("claim", "(?!\\s|(?:Chứng|Cho|Gọi|Lấy|Vẽ|Trên|Từ|Qua|Kẻ|Hạ|Biết|Dựng|Nối|Trong|Tính|Hỏi)(?!\\p{L}))(?:[^.;?!]|\\.(?=[A-Z])){10,200}")}\.~
      (?:
        (?:Vì|Tại) sao(?: vậy| thế)?\?
        |(?:(?:Em )?[Hh]ãy )?[Cc]hứng minh điều (?:đó|này|trên|ấy)(?:\.|${named("more", " và |(?=,)")})
      )
  `,
  ({ claim, more, text }) =>
    `Chứng minh rằng ${uncapitalized(claim)}${/[.?]$/.test(text) ? "." : more && ". Hãy "}`,
);

export const SAID_AGAIN: Repair = {
  example:
    "Chứng minh rằng ba đường cao của một tam giác đồng quy, với tam giác ABC, các đường cao AD, BE, CF → Tam giác ABC, các đường cao AD, BE, CF",
  apply: sayOnce,
};
