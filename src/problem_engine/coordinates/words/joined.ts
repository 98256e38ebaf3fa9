/** Lines that are drawn by joining points, whatever those are told by: "Nối A với trung điểm của BC", "Nối hai trung điểm ấy". */
import { END, LABEL, say } from "../../text/say";
import { isPoint, type Thing } from "../things/things";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { pairsOf } from "./words";

const JOIN = say`nối${END}(?! (?:nhau|${LABEL}${LABEL}))(?: (?:lại|thêm|từ)${END})?`;
const WITH = say`(?:(?:,|và) )?(?:với|đến|tới)${END}`;
const JOINED = say`(?:(?:các|(?:cả )?hai|ba) )?(?:(?:đoạn|đường)(?: thẳng)? (?:vừa )?nối|(?:đoạn|dây)(?: thẳng)? vừa (?:vẽ|nối|tạo thành))${END}(?: (?:này|đó|ấy)${END})?(?! (?:[A-Z]|hai|các|trung|từ|với|tâm|đỉnh|điểm))`;

const line = ({ story }: NounReader, ends: Things): Thing[] =>
  ends.every(isPoint) && ends[0] && ends[1] ? [story.line(ends[0], ends[1])] : [];

export function readJoins(nouns: NounReader): Things | null {
  const { story } = nouns;
  const ones = story.hasAxes || !nouns.take(JOIN) ? [] : (nouns.noun() ?? []).filter(isPoint);
  const others = ones.length > 0 && nouns.take(WITH) ? [...nouns.group(isPoint)] : [];
  // "Nối A với M và với N"
  while (others.length > 0 && nouns.attempt(() => nouns.take(WITH) && others.push(...nouns.group(isPoint))));
  const ways = others.length > 0 ? ones.flatMap((one) => others.map((other) => [one, other])) : pairsOf(ones);
  for (const [one, other] of ways) story.join(one!, other!);
  const lines = ways.flatMap((ends) => line(nouns, ends));
  for (const each of lines) story.mention(each);
  return lines.length > 0 ? lines : null;
}

/** "Đoạn nối ấy cắt SD tại N", "hai đoạn vừa nối" */
export function joinedLast(nouns: NounReader): Things | null {
  const again = nouns.cursor.take(JOINED)?.text;
  const { segments } = nouns.story;
  // "Trên (O) lấy A và B. Trung điểm của dây vừa tạo thành"
  if (again && /dây/iu.test(again)) return line(nouns, nouns.lastTwo(isPoint) ?? []);
  if (!again) return null;
  const count = /^ba/iu.test(again) ? 3 : /^(?:các|cả|hai)/iu.test(again) ? 2 : 1;
  const lines = segments.slice(-count).flatMap((ends) => line(nouns, ends));
  return lines.length === count ? lines : null;
}
