/** Lines that are drawn by joining points, whatever those are told by: "Nối A với trung điểm của BC", "Nối hai trung điểm ấy". */

import { isSide } from "../story/between-ends";
import { segmentBetween } from "../story/formulas";
import { asLong, on } from "../story/relations";
import { isPoint, pointsIn, type Thing } from "../story/things";
import { phrase } from "../text/phrase";
import { END, LABEL, run, say } from "../text/say";
import type { Things } from "./figure-names";
import { gapOf } from "./measures";
import type { NounReader } from "./nouns";
import { pairsOf } from "./words";

const JOIN = say`nối${END}(?! (?:nhau|${LABEL}${LABEL}))(?: (?:lại|thêm|từ)${END})?`;
const WITH = say`(?:(?:,|và) )?(?:với|đến|tới)${END}`;
const JOINED = say`
  (?:(?:các|(?:cả )?hai|ba) )?(?:
      (?:đoạn|đường)(?: thẳng)? (?:vừa )?nối
      |(?:đoạn|dây)(?: thẳng)? vừa (?:vẽ|nối|tạo thành)
    )${END}(?: (?:này|đó|ấy)${END})?(?! (?:[A-Z]|hai|các|trung|từ|với|tâm|đỉnh|điểm))
`;

/** "… thì được đoạn thẳng dài 13 cm" */
const GOT = say`
  ,? ?(?:(?:thì|ta|rồi) ){0,2}(?:thu )?được (?:một )?(?:đoạn|đường|dây)(?: thẳng)?${END}
    (?= (?:(?:có )?(?:độ )?dài|bằng)${END})
`;
const LONGER = say`kéo dài${END}`;
const PAST = say`(?:về phía|qua|quá)${END}(?: (?:điểm|đỉnh)${END})?`;
const BY = say`(?:thêm )?(?:một )?đoạn(?: thẳng)?${END}`;
const NEXT = phrase`${run("ends", 2)}`;
const AS_LONG = say`${LABEL}${LABEL}${END} (?:dài )?(?:đúng )?(?:bằng|=) (?:chính )?(?:nó|đoạn (?:đó|ấy|này))${END}`;

const line = ({ story }: NounReader, ends: Things): Thing[] =>
  ends.every(isPoint) && ends[0] && ends[1] ? [story.line(ends[0], ends[1])] : [];

export function readJoins(nouns: NounReader, subjects: Things = []): Things | null {
  const { story } = nouns;
  const isJoined = !story.hasAxes && nouns.take(JOIN);
  // "Lấy điểm A rồi nối với N"
  const own = isJoined && nouns.cursor.see(WITH) ? subjects : null;
  const ones = isJoined ? (own ?? nouns.noun() ?? []).filter(isPoint) : [];
  const others = ones.length > 0 && nouns.take(WITH) ? [...nouns.group(isPoint)] : [];
  // "Nối A với M và với N"
  while (others.length > 0 && nouns.attempt(() => nouns.take(WITH) && others.push(...nouns.group(isPoint))));
  const ways = others.length > 0 ? ones.flatMap((one) => others.map((other) => [one, other])) : pairsOf(ones);
  for (const [one, other] of ways) story.join(one!, other!);
  const lines = ways.flatMap((ends) => line(nouns, ends));
  for (const each of lines) story.mention(each);
  if (lines.length === 1) nouns.take(GOT);
  return lines.length > 0 ? lines : null;
}

/** "Kéo dài đoạn nối ấy về phía F thêm một đoạn FK đúng bằng nó": so long that is told behind it, too. */
export function makeLonger(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const line = story.hasAxes || !nouns.take(LONGER) ? null : nouns.one();
  const [a, b] = pointsIn(line);
  const from = nouns.take(PAST) ? nouns.one() : b;
  const start = a === from ? b : a;
  const [, to] = nouns.points((nouns.take(BY) && cursor.see(NEXT)?.ends) || "");
  if (!line || !start || !isPoint(from) || !to) return null;
  story.require(on(from, segmentBetween(start, to)));
  story.join(from, to);
  if (nouns.take(AS_LONG)) story.require(asLong(from, to, gapOf(start, from)));
  return [line];
}

/** "Đoạn nối ấy cắt SD tại N", "hai đoạn vừa nối" */
export function joinedLast(nouns: NounReader): Things | null {
  const again = nouns.cursor.take(JOINED)?.text;
  const { segments, shapes, mentions } = nouns.story;
  // "Trên (O) lấy A và B. Trung điểm của dây vừa tạo thành"
  if (again && /dây/iu.test(again)) return line(nouns, nouns.lastTwo(isPoint) ?? []);
  if (!again) return null;
  const count = /^ba/iu.test(again) ? 3 : /^(?:các|cả|hai)/iu.test(again) ? 2 : 1;
  // "Nối A với điểm D trên cạnh BC, đoạn vừa nối …", "Vẽ đoạn thẳng AK, trung điểm của đoạn vừa nối"
  const joined = segments.filter((ends) => !isSide(ends, shapes));
  const drawn = mentions.filter(({ formula }) => formula?.how === "through").map(pointsIn);
  const told = [joined, segments, drawn].find(({ length }) => length >= count) ?? [];
  return count > told.length ? null : told.slice(-count).flatMap((ends) => line(nouns, ends));
}
