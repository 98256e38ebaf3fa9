/**
 * What a statement about solids tells and nobody has read. No list of wordings is needed for that: where another number, or a word that
 * doesn't exist, gives the same steps and the same facts, the figure knows nothing of it. Asked are the words that are unknown to the
 * reader that goes word by word.
 */

import { stripQuestionClauses } from "../../front/clauses/questions";
import { normalizeProblemText3d } from "../../front/space";
import { isOfStory } from "../../front/spelling/vocabulary";
import type { SceneState } from "../../plane_model/scene";
import { extractFigureFacts } from "../../solids/solid-facts";
import { readFigure } from "../../space_figure/audit";
import { matchIntents3d } from "../../space_figure/recognise";
import { spaceObjectsOf } from "../../space_model/objects";
import { anotherNumber, partAround, SOME_NUMBER } from "../../text/numbers-told";
import { all, anyCase, listOf, phrase, rewrite } from "../../text/phrase";
import { LABEL } from "../../text/say";
import type { Unread } from "./whole-story";

type DrawPlane = Parameters<typeof matchIntents3d>[2];

/** All that is read of a text, as one text. */
function readingOf(text: string, scene: SceneState<"3d">, drawPlane: DrawPlane): string {
  const match = matchIntents3d(text, text, drawPlane);
  const { work, layout } = readFigure(text, scene);
  const { constraints, baseModel } = extractFigureFacts(work, [...layout.places.keys()]);
  const facts = constraints.map((fact) => ({ ...fact, span: "" }));
  const { toldShape, isRegular, isCube, isUpright } = work;
  return JSON.stringify([match?.intents, facts, baseModel, toldShape, isRegular, isCube, isUpright]);
}

/** No word of any sentence. */
const NONSENSE = "trội";
/** "60°", "1/4 SD", "2 lần": these don't tell how large the figure is. */
const NO_LENGTH = phrase`^~(?:°|độ|lần|[A-Z]['\d]?[A-Z])`;
/** What has no name shows only in what is told of it: "Một mặt phẳng cắt hình nón theo một elip", and so does "sao cho MB + MD nhỏ nhất". */
const UNNAMED = phrase`(?:sao cho|để|mà) [^.;]{3,60}? nhất(?!\p{L})|(?:[Mm]ột|[Hh]ai|[Bb]a|[Cc]ác|[Vv]ẽ) (?:đường (?:thẳng|cao)|mặt phẳng|tia)(?![^.;,]{0,25} (?:\([A-Z]|[a-zα-ω](?!\p{L}))| \(?[A-Z]) [^.;]{3,120}`;
/** Tells how to write the answer: "(lấy π ≈ 3,14)", "với a, b là các số nguyên dương" */
const NOTE = anyCase`~\([^()]*(?:làm tròn|π|số|tối giản)[^()]*\)|,?~(?:với|trong đó) ${listOf("[a-z]", 1)} (?:là (?:các )?số|∈)[^.;]*`;
/** "Gọi I là tâm của mặt cầu đó": another sentence tells of it, and I is looked for in the figure. */
const AGAIN = phrase`^[Gg]ọi [^]* (?:này|đó|ấy)(?!\p{L})`;
/** No figure shows prices, times and weights, what faces are covered with, how large k is, and what an answer goes on with. */
const UNDRAWN = phrase`(?:${LABEL}){2} = [b-z]$|(?:song song|vuông góc) với (?:đường thẳng|mặt phẳng)$|(?<!\p{L})[b-z]a(?:\^[23]|[²³])|\d (?:(?:nghìn|triệu|tỉ) )?(?:đồng|giờ|phút|giây|kg|tấn|gam|g/cm|người|%)|mỗi (?:giờ|phút|giây)|(?:may|sơn|lợp|ốp|dán|phủ|bọc) [^A-Z\d]{3,60}$`;
/** What signs tell without them, and what only joins. */
const IDLE = phrase`^(?:còn|thì|bởi|(?:(?:khối|hình)(?: (?:chóp|hộp|lăng trụ|lập phương))?)|đáy(?: (?:dưới|trên))?|bị|chia(?: thành)?|phần|mặt|đỉnh|(?:đến|tới)(?: ngang)?|ngang|tại|[Nn]gười|[Tt]rên|[Tt]rong|theo|góc|(?:(?:số đo )?góc )?(?:phẳng )?(?:nhị|tam) diện|hình bát diện|góc phẳng(?: ở)?|(?:\p{L}+ )?(?:này|đó|ấy)|[Gg]hép|[Tt]hiết diện|[Cc]ắt(?: bởi(?: mặt phẳng)?| (?:khối|hình)(?: (?:chóp|hộp|lăng trụ|lập phương))?)?|thành|(?:tam|tứ|ngũ|lục) giác|tỉ (?:lệ|số)|p nguyên tố|nguyên tố|bằng|kể(?: từ)?|tâm|ảnh|(?:[Qq]ua )?(?:[Pp]hép )?chiếu|[Pp]hép|song|(?:song )?theo phương(?: chiếu)?|nửa|chung|(?:(?:nửa )?(?:đường|hình) )?tròn|elip|nón|(?:vòng )?quanh|tạo thành(?: (?:mặt|hình|khối) (?:cầu|nón|trụ))?)$`;

/** "6 que bằng nhau ghép thành tứ diện MNPQ": such words tell something of their own, whatever stands around them. */
const TELLING = phrase`(?<!\p{L})(?:(?<!góc )bằng nhau|gấp (?:đôi|\p{Ll}+ lần)|vuông góc|song song)(?!\p{L})`;

const RELATES = phrase`(?<!\p{L})(?:gấp|vuông góc|song song|trung điểm|chính giữa|đối xứng|chia|cách đều|cắt|gặp)(?!\p{L})[^]*[A-Z]|[A-Z][^]*(?<!\p{L})(?:gấp|vuông góc|song song|trung điểm|chính giữa|đối xứng|chia|cách đều|cắt|gặp)(?!\p{L})`;

interface Place {
  readonly at: number;
  readonly end: number;
}

/** Where words that nobody knows stand in the text. Some were said in others before they were read; letters name something. */
function placesOf({ clause, unknown }: Unread, text: string): Place[] {
  const from = Math.max(0, text.indexOf(clause));
  const told = text.slice(from, from + clause.length);
  return unknown.flatMap(({ words, earlier }) => {
    const own = told.split(words).length - 1;
    const pieces = own > 0 ? [words] : words.split(" ").filter((word) => told.split(word).length === 2);
    return pieces.flatMap((piece) => {
      const before = told.split(piece).slice(0, Math.min(earlier + 1, Math.max(own, 1)));
      const at = from + before.join(piece).length;
      const isAsked =
        /\p{L}{2}/u.test(piece) &&
        !IDLE.test(piece) &&
        !AGAIN.test(clause) &&
        !piece.split(" ").some(isOfStory);
      const telling = all(TELLING, piece).map((word) => ({ at: at + word.at, end: at + word.end }));
      return [...(isAsked ? [{ at, end: at + piece.length }] : []), ...telling];
    });
  });
}

/** "bốn cây gậy dài 2 m, cạnh đáy 2 m": of two alike the first was read by nobody. */
const isUnknownNumber = (text: string, at: number, { clause, unknown }: Unread): boolean => {
  const from = text.indexOf(clause);
  return unknown.some(({ words, earlier }) => {
    const before = clause.split(words).slice(0, earlier + 1);
    return from >= 0 && /^\d/.test(words) && from + before.join(words).length === at;
  });
};

export function findUnread(
  problem: string,
  scene: SceneState<"3d">,
  unread: readonly Unread[],
  /** What turns about a line is told by its plane figure. */
  drawPlane?: DrawPlane,
): string[] {
  const text = rewrite(stripQuestionClauses(normalizeProblemText3d(problem)), NOTE, () => "");
  const unnamed = all(UNNAMED, text);
  if (unread.length + unnamed.length === 0) return [];
  let whole: string | undefined;
  const isRead = (changed: string) => {
    whole ??= readingOf(text, scene, drawPlane);
    return readingOf(changed, scene, drawPlane) !== whole;
  };
  const isUnread = ({ at, end }: Place, other: string) =>
    !UNDRAWN.test(partAround(text, at, end)) && !isRead(text.slice(0, at) + other + text.slice(end));
  const numbers = all(SOME_NUMBER, text);
  // "(O; 5 cm) và (O'; 5 cm)": one of them is enough.
  const isUnreadAlike = (number: (typeof numbers)[number]) => {
    const changed = rewrite(text, SOME_NUMBER, (one) =>
      one.text === number.text ? anotherNumber(one) : one.text,
    );
    return !isRead(changed);
  };
  const idle = numbers.filter(
    (number) =>
      isUnread(number, anotherNumber(number)) &&
      (unread.some((told) => isUnknownNumber(text, number.at, told)) || isUnreadAlike(number)),
  );
  // One length tells only how large the figure is.
  const lengths = numbers.filter(({ end }) => !NO_LENGTH.test(text.slice(end)));
  const scale = lengths.every((length) => idle.includes(length)) ? lengths[0] : undefined;
  const hasSolid = spaceObjectsOf(scene, "polyhedron3d", "cone3d", "cylinder3d", "sphere3d").length > 0;
  const hasPolyhedron = spaceObjectsOf(scene, "polyhedron3d").length > 0;
  // "SO gấp đôi bán kính ấy": without the whole clause everything is read as before.
  const clauses = unread.flatMap(({ clause }) => {
    const at = hasPolyhedron || !RELATES.test(clause) ? -1 : text.indexOf(clause);
    return at < 0 ? [] : { at, end: at + clause.length };
  });
  const places = [
    ...clauses.filter((place) => isUnread(place, "")),
    ...idle.filter((number) => number !== scale),
    ...(hasSolid ? unread : [])
      .flatMap((told) => placesOf(told, text))
      .filter((place) => isUnread(place, NONSENSE)),
    ...unnamed.filter((place) => isUnread(place, "")),
  ];
  return [...new Set(places.toSorted((a, b) => a.at - b.at).map(({ at, end }) => partAround(text, at, end)))];
}
