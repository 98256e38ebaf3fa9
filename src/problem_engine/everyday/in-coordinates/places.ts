/**
 * Words that stand for a thing from where they are told on: "trạm quan sát đặt tại K" makes "trạm" the point K, "ba camera đặt
 * tại A, B và C" makes "ba camera" three points, "tấm kính nằm trên (P)" makes "tấm kính" that plane.
 */

import { MARK } from "../../story/data";
import type { Story } from "../../story/story";
import type { Thing } from "../../story/things";
import { all, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, words } from "../../text/say";
import { CLASSIFIER, few, MOVER, THING } from "./words";

export const STATION =
  "hải đăng" +
  "|cổng(?= (?:chính|phụ|trước|sau|vào|ra|trường|số)(?!\\p{L}))" +
  "|trạm" +
  "|tháp(?= (?:phát|thu|truyền|canh|quan|viễn)(?!\\p{L}))" +
  "|đài" +
  "|ra[- ]?đa" +
  "|camera" +
  "|cột đèn" +
  "|đèn" +
  "|người" +
  "|bạn(?= (?:\\p{Lu}\\p{Ll}+ )?(?:đang )?(?:đứng|ngồi|ở)(?!\\p{L}))" +
  "|quạt" +
  "|loa" +
  "|vòi" +
  "|micro" +
  "|cảm biến" +
  "|mục tiêu" +
  "|tổ" +
  "|phao" +
  "|giếng" +
  "|nhà máy" +
  "|sân bay" +
  "|bến" +
  "|nhân vật" +
  "|(?<!nhân )vật" +
  "|trường" +
  "|thư viện" +
  "|siêu thị" +
  "|bệnh viện" +
  "|bưu điện" +
  "|khách sạn" +
  "|cửa hàng" +
  "|quán" +
  "|chợ" +
  "|công viên" +
  "|ga" +
  "|cảng" +
  "|làng" +
  "|thành phố" +
  "|thị trấn" +
  "|đảo" +
  "|kho" +
  "|tủ điện" +
  "|trại" +
  "|lều" +
  "|nhà(?! (?:kho|xe))";
/** "Một con nhện", "Trạm" */
const ONE = `(?:(?:${words(CLASSIFIER)}\\s+){0,3}(?:${named("word", words(STATION))}
    |${named("word", words(MOVER))}(?=\\s+(?:đang\\s+)?(?:(?:neo|đậu|đỗ|dừng)(?!\\p{L})|(?:ở|tại) vị trí [A-Z]['\\d]? (?!⟨))))
    |(?:${words(CLASSIFIER)}\\s+){1,3}${THING})(?!\\p{L})` as const;
const COUNT = "(?:[Hh]ai|[Bb]a|[Bb]ốn|[Nn]ăm|[Cc]ác)";
/** In "màn hình ra đa của đài đặt tại O" it is the last word that stands there. */
const STANDS = phrase`
  (?<!\p{L})(?<!(?:${COUNT}|[Cc]ột)~)(?<!(?:gặp|cắt|chạm|trúng|vào|qua|đến|tới)~)${ONE}
    (?! (?:của|vuông góc|tiếp xúc) )(?:[^.,;⟨A-Z]|[A-Z]\p{Ll}){0,40}?\s(?:tại|ở)(?!\p{L})${few(5)}\s+
    ${named("name", LABEL)}${END}
`;

const STATION_WORD = phrase`(?<!\p{L})${words(STATION)}(?!\p{L})`;

/** "Gốc O là vị trí đặt trạm", "K ⟨0⟩ là vị trí của đài" */
const IS_PLACE = phrase`
  (?<![\p{L}\d'])${named("name", `O${END}|${LABEL}(?=~⟨)`)}(?:~${MARK})?~là (?:vị trí|nơi|chỗ) (?:(?:đặt|đứng|của|xây) ){0,2}
    ${ONE}
`;

const NTH_STANDS = phrase`
  (?<!\p{L})${named("word", words(`${STATION}|${MOVER}`))} thứ (?:nhất|hai|ba)(?: (?:đang|đặt|đậu|nằm|bay|vị trí))* (?:ở|tại)
    (?: (?:điểm|vị trí))? ${named("name", LABEL)}${END}
`;
const ITEM = `${LABEL}(?:~${MARK})?` as const;
const STAND = phrase`
  (?<!\p{L})${COUNT}\s+(?:${words(CLASSIFIER)}\s+)?(?:${named("word", words(`${STATION}|${MOVER}`))}|${THING})
    (?!\p{L})(?:[^.,;⟨A-Z]{0,90}?\s(?:tại|ở|là|có)(?!\p{L})${few(5)})?\s+
    ${named("names", `${ITEM}(?:~(?:,~và|,|và)~${ITEM}){1,5}`)}
`;

const PLANE = named("plane", "O[xyz]{2}|[A-RT-Zα-ω]\\d?'?");
const FLAT =
  "(?:[Tt]ấm|[Bb]ức|[Ll]ớp|[Mm]iếng|[Vv]ách|[Mm]ái|[Mm]àn|[Gg]ương|[Mm]ặt(?!~(?:cầu|phẳng|đáy|bên|tròn|nón|trụ)))";
/** "tấm kính phẳng nằm trên mặt phẳng (P)" */
const SURFACE = phrase`
  (?<!\p{L})${FLAT}\s+${THING}(?!\p{L})[^.,;⟨A-Z]{0,50}?\s(?:mặt phẳng|phương trình|trên|thuộc|bởi)~\(${PLANE}\)
`;
/** "Hai bức tường nằm trong các mặt phẳng (Oxz) và (Oyz)" */
const SURFACES = phrase`
  (?<!\p{L})${COUNT}\s+(?:${FLAT}\s+${THING}|${named("word", "tường")})(?!\p{L})[^.,;⟨A-Z]{0,50}?\s
    ${named("planes", `\\(O[xyz]{2}\\)(?:~(?:,~và|,|và)~(?:(?:mặt phẳng|mp)~)?\\(O[xyz]{2}\\)){1,2}`)}
`;

export const ALIAS = phrase`
  (?:(?:${words(CLASSIFIER)}|[Cc]ác|[Cc]ả|[Hh]ai|[Bb]a|[Bb]ốn|[Nn]ăm|mỗi|trung tâm(?: của)?|vị trí(?: của)?)\s+){0,3}
    ${named("word", `(?:${words(`${STATION}|${MOVER}`)}|\\p{Ll}{2,12})`)}(?!\p{L})
`;

export function readPlaces(text: string, story: Story): void {
  const aliases = new Map<string, readonly Thing[]>();
  // "Nhà An ở A, nhà Bình ở B": "hai nhà" are both, and "nhà" is none of them.
  const tell = (word: string, things: readonly Thing[]) => {
    const key = word.toLowerCase();
    aliases.set(key, [...new Set([...(aliases.get(key) ?? []), ...things])]);
  };
  for (const { word, names } of all(STAND, text)) {
    const points = namesIn(names).map((name) => story.get("point", name));
    if (!story.paths.has(word)) tell(word, points);
  }
  // "Máy bay thứ nhất ở A, máy bay thứ hai ở B": "hai máy bay" are both.
  for (const { word, name } of all(NTH_STANDS, text)) tell(word, [story.get("point", name)]);
  // "Sân bay đặt ra đa tại O"
  for (const form of [STANDS, IS_PLACE])
    for (const { word, name, text: told } of all<"word" | "name" | "mark">(form, text))
      for (const each of new Set([word, ...all(STATION_WORD, told).map(({ text }) => text)]))
        tell(each, [story.get("point", name)]);
  for (const { word, plane, at, end } of all(SURFACE, text)) {
    tell(word, [story.surface(plane)]);
    story.heed(at, end);
  }
  for (const { word, planes } of all(SURFACES, text)) {
    const surfaces = planes.match(/O[xyz]{2}/g)!.map((name) => story.surface(name));
    aliases.set(word, surfaces);
  }
  for (const [word, things] of aliases) story.aliases.set(word, things);
}
