/**
 * Stories seen from above, and things of the plane: harbours and roads, ponds, clocks, tiles and tables. They are told as geometry before
 * anybody else reads them. What a noun was once called by a name, it is from there on; what nobody could tell so stays as it was typed.
 */

import { PERSON } from "../../front/wordings/people";
import { capitalized } from "../../text/first-letter";
import { about, all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, pairsIn, words } from "../../text/say";
import { MEASURED, measuresIn, SCENES, SMALL_SCENES } from "./flat-scenes";
import { PLAIN_THINGS } from "./plain-things";
import { tellArch, tellBelt, tellClock, turnOf } from "./round-things";
import {
  callLines,
  DEGREES,
  NAMES,
  QUARTERS,
  ROAD_AGAIN,
  retell,
  SIZE,
  storyOf,
  THAT,
  TWO,
  WAY,
} from "./telling";

// -- Places

const PLACES = words(
  "(?:" +
    "cảng" +
    "|bến(?: (?:tàu|xe|phà|cảng))?" +
    "|trạm" +
    "|thôn" +
    "|ấp" +
    "|xóm" +
    "|cổng" +
    "|cọc" +
    "|đinh" +
    "|lều" +
    "|chòi" +
    "|ghế" +
    "|tượng" +
    "|ga" +
    "|đảo" +
    "|nhà(?! máy)" +
    "|nhà máy" +
    "|trường" +
    "|chợ" +
    "|làng" +
    "|xã" +
    "|thị trấn" +
    "|thành phố" +
    "|ngã (?:ba|tư)" +
    "|phao" +
    "|giếng" +
    "|siêu thị" +
    "|bệnh viện" +
    "|thư viện" +
    "|đài phun nước" +
    "|vòi(?: nước)?" +
    "|kho" +
    "|chùa" +
    "|đình" +
    "|vệ tinh" +
    "|khu" +
    "|sân bay" +
    "|bảo tàng" +
    "|bưu điện" +
    "|bình hoa" +
    "|bồn hoa" +
    "|hải đăng" +
    "|điểm (?:móc|tựa|xuất phát)" +
    ")",
);
/**
 * Words that cannot belong to a place's own name. PLACE checks them as whole words before it takes
 * a further word, so in "nhà An ở vị trí A" the name ends at "An", while "trạm xe buýt P" keeps
 * "xe buýt". Without this stop, a verb or link would become part of the key that callPlaces looks
 * for later. "ba" does not block "bay", because a letter follows it.
 */
const LINKS =
  "cách" +
  "|đến" +
  "|tới" +
  "|và" +
  "|là" +
  "|từ" +
  "|với" +
  "|ở" +
  "|tại" +
  "|trên" +
  "|của" +
  "|có" +
  "|cùng" +
  "|rời" +
  "|nằm" +
  "|đứng" +
  "|đặt" +
  "|được" +
  "|vuông" +
  "|song" +
  "|ra" +
  "|qua" +
  "|theo" +
  "|chạy" +
  "|đi" +
  "|đó" +
  "|này" +
  "|ấy" +
  "|hai" +
  "|một" +
  "|ba" +
  "|các" +
  "|không" +
  "|tâm" +
  "|điểm" +
  "|vị";
/** "trạm xe buýt P", "nhà An ở vị trí A" */
const PLACE = phrase`
  (?<!\p{L}|(?:đầu|đỉnh|chân|gốc|ngọn|nóc) )
    ${named("place", `${named("head", PLACES)}(?: (?!(?:${LINKS})(?!\\p{L}))(?:\\p{Ll}+|\\p{Lu}\\p{Ll}+)){0,3}?`)}
    (?: (?:nằm|đứng|đặt|ở|tại|điểm|vị trí|tâm))* ${named("names", listOf(`${LABEL}${END}`, 1))}
`;
/**
 * After one of these words a bare noun can stand for a point. THERE uses the list for one place
 * and BOTH for a pair, so a word added here widens both.
 */
const AT = words("(?:cho|từ|đến|tới|cách|với|và|ra|về|rời|của|giữa|khỏi|biết|thì|mà|còn|qua|nối|gần)");
/**
 * What has to follow a noun before it may give way to its letter: punctuation, the end, a digit or
 * one of these words. It keeps a short noun from being cut out of a longer one, such as "trạm" out
 * of "trạm xăng".
 */
const GOES_ON =
  "(?:~(?:[.,;:?)]|$|\\d)|~(?:có|cách|nằm|đến|tới|và|một|là|kẻ|vẽ|người|ta|đi|ra|vuông|thẳng|bao|theo|với|về|nhất|kéo|làm|bằng|khoảng|lần)(?!\\p{L}))";
/**
 * Finds a later mention of a place that has one letter. The words before it, counters such as
 * "ngôi" included, sit in the lookbehind and so stay in the text; the noun and what THAT matches
 * are exchanged.
 */
const THERE = about`(?<=(?:^|[.;,(:]~|(?<!\p{L})${AT}~))(?:(?:một|cái|chiếc|con|ngôi|tòa|vị trí)~)*$1${THAT}(?=${GOES_ON})`;
/**
 * Finds a mention of several places at once: "hai trạm này", with up to two more words before the
 * pointing word, or "cả hai trạm" after "đều". It asks for "hai" or "ba", so a plain "trạm" is
 * left alone where two letters could be meant.
 */
const THEY = about`
  (?<!\p{L})(?:[Cc]ả )?(?:[Hh]ai|[Bb]a) $1(?: \p{Ll}+){0,2}? (?:này|đó|ấy)(?!\p{L})
  |(?<=đều )(?:cả )?(?:hai|ba) $1(?=~[.,;]| và(?!\p{L}))
`;
/**
 * Here the letter comes before the noun, as in "vị trí C để đặt trạm". The place group takes in
 * the linking words too, so it is the head group, "trạm", that gives callPlaces a usable noun.
 */
const LATE = phrase`
  (?<=(?<!\p{L})(?:vị trí|chỗ) )${named("names", LABEL)}
    ${named("place", ` (?:của|để|đặt|đào)(?: (?:đào|đặt|cái|chiếc))* ${named("head", PLACES)}`)}
`;
/**
 * Two ends named together, as in "hai chân cột lần lượt là A và B". The noun must begin with
 * "chân", "đầu" or "mép", so other pairs are left to the patterns above.
 */
const PAIR = phrase`
  (?<!\p{L})hai ${named("noun", "(?:chân |đầu |mép )\\p{Ll}+")} (?:lần lượt )?là ${named("one", LABEL)} và ${named("other", LABEL)}
    ${END}
`;
/**
 * A later mention of such a pair: "cách đều hai chân cột" becomes "cách đều A và B". The refusal
 * of a following " là" protects the sentence that gives the names, which would otherwise lose its
 * own noun.
 */
const BOTH = about`(?<=${AT} |đều )hai $1(?!\p{L}| là)`;

/**
 * A thing of two or three words that stands at one point, at the start of a sentence or after a
 * word like "một" or "chiếc". A second letter after "và" rules the match out, since the thing
 * would then have two places.
 */
const PLACED = phrase`
  (?:(?<=^|[.;]~)|(?<=(?<!\p{L})(?:một|chiếc|con|cái|và) ))${named("place", "\\p{L}\\p{Ll}+(?: \\p{Ll}+){1,2}")} (?:đang )?
    (?:đứng |đậu |nằm )?(?:ở|tại) (?:điểm|vị trí) ${named("name", LABEL)}${END}(?! và ${LABEL})
`;
/**
 * Verbs of motion. "lối đi" is let through by the lookbehind, because there "đi" is part of a noun
 * and nobody moves.
 */
const MOVES = phrase`(?<!\p{L}|lối )(?:chạy|đi|rời|bơi|bay|lăn|chuyển động|đến)(?!\p{L})`;

/** "cảng A … cách cảng 8 km", "hai trạm này" */
function callPlaces(text: string): string {
  // Maps a noun, its first letter in lower case, to the letters it has been given. A set keeps
  // them in order of mention and without repeats.
  const called = new Map<string, Set<string>>();
  // Both the full name and its head word are entered: after "trạm xe buýt P", "trạm xe buýt" and
  // "trạm" each lead to P. The inner set saves doing the work twice when the name is the head word
  // alone.
  for (const { place, head, names } of [...all(PLACE, text), ...all(LATE, text)])
    for (const word of new Set([place, head])) {
      // "Cảng A" at the start of a sentence and "cảng B" inside one must share a key, so the first
      // letter is lowered here and both spellings are tried again when the text is rewritten.
      const key = word.charAt(0).toLowerCase() + word.slice(1);
      // Letters are added to those already found: "trạm A" and later "trạm B" leave "trạm" with A
      // and B, which decides below between THERE and THEY.
      called.set(key, new Set([...(called.get(key) ?? []), ...namesIn(names)]));
    }
  // Who moves is there no longer.
  const placed = MOVES.test(text) ? [] : all(PLACED, text);
  // A thing found by PLACED replaces whatever was collected under the same words instead of adding
  // to it, so it ends with exactly one letter, that of its last mention.
  for (const { place, name } of placed)
    called.set(place.charAt(0).toLowerCase() + place.slice(1), new Set([name]));
  // "vị trí C để đặt trạm" shrinks to "vị trí C" before the nouns are exchanged. Done later, the
  // defining phrase could itself be taken for a mention of the noun.
  let told = rewrite(text, LATE, ({ names }) => names);
  // Longest nouns go first, so "trạm xe buýt" is exchanged as a whole before its head word "trạm"
  // is tried on what is left.
  for (const [key, names] of [...called].toSorted(([one], [other]) => other.length - one.length))
    for (const word of [key, key.charAt(0).toUpperCase() + key.slice(1)]) {
      const list = [...names].join(" và ");
      // One letter allows a bare noun to be replaced. With several, only a phrase for the group
      // is: given A and B, "hai trạm này" turns into "A và B", while "cách trạm" stays as it was,
      // since nothing says which one is meant.
      told = rewrite(told, names.size === 1 ? THERE(word) : THEY(word), () => list);
    }
  // The pairs are read from the untouched text but exchanged in the rewritten one, so the nouns
  // changed above cannot hide a definition.
  for (const { noun, one, other } of all(PAIR, text))
    told = rewrite(told, BOTH(noun), () => `${one} và ${other}`);
  return told;
}

// -- Roads, banks and bridges

/** "Một đường thẳng đi qua A và B" is no road. */
const ROAD =
  "(?:" +
  "(?<=trên )đường(?= [a-z](?!\\p{L}))" +
  "|(?<=(?:[Cc]on|[Tt]uyến|[Đđ]oạn) )đường(?! (?:ray|phố|làng|sắt|nhựa|quốc lộ|xe lửa))" +
  "|đường (?:ray|phố|làng|sắt|nhựa|quốc lộ|xe lửa)(?: (?:xe lửa|tàu hỏa))?" +
  "|đê" +
  "|kênh" +
  "|sông" +
  "|phố" +
  "|quốc lộ" +
  "|mương" +
  "|đại lộ" +
  ")";
/**
 * A road that passes through or joins named points, with up to four words between the verb and the
 * letters. After "qua" or "sang" it does not match, because there somebody crosses the road. A
 * closing "theo thứ tự đó" is taken along, as callRoads writes its own.
 */
const THROUGH = phrase`
  (?<!(?:qua|sang) (?:con )?)(?:(?:[Mm]ột|[Cc]on|[Tt]uyến|[Đđ]oạn) )*${named("road", ROAD)}(?: thẳng)? (?:(?:đi|chạy) )*
    (?:qua|nối) (?:(?:hai|ba|bốn|các) )?(?:\p{Ll}+ ){0,4}?${named("points", NAMES)}
    (?:,? theo (?:đúng )?thứ tự(?: (?:đó|ấy|này))?)?
`;
/**
 * The same fact with the points first: "A, B cùng nằm trên một con đường thẳng". Both "một" and
 * "thẳng" are required, since the rewritten text claims that the points lie in line.
 */
const ON_ROAD = phrase`
  ${named("points", NAMES)} (?:cùng |đều )?(?:nằm |ở )?(?:trên|ven|cạnh) (?:cùng )?(?:một )(?:con |tuyến )?
    ${named("road", ROAD)} thẳng(?:,? và)?
`;
/**
 * Roads that are water. callRoads uses this to decide what "bờ" refers to.
 */
const WATER = /sông|kênh|mương/u;
const BESIDE = phrase`
  ${named("how", "(?<=phía )(?:(?:đối )?với|của)|(?<=(?<![\\p{L}\\d'])[A-Z] )cách")} (?:một )?
    (?:con |tuyến |đoạn |khúc )*(?:bờ )?${named("road", ROAD)}(?: thẳng)?
    (?!\p{L}|(?: thẳng)? (?:[A-Z]|[a-z](?!\p{L})))
`;
/**
 * A way followed by its two ends. The match is used to remember the line, and the words themselves
 * are not rewritten through this pattern.
 */
const BRIDGE = phrase`
  (?<!\p{L})${named("road", `${WAY}(?: chéo)?`)}(?: (?:thẳng|kẻ|gỗ|sắt|tre|ngang))* ${named("line", TWO)}${END}
`;
/**
 * A road that carries a line's name: a small letter, "xy" or two ends. After "bờ" the name may
 * follow directly, and then the road group is empty. The first lookahead refuses phrases of the
 * kind "… là AB =", where the letters belong to a measure and not to the road.
 */
const ROAD_D = phrase`
  (?<!\p{L}|(?:mặt|đáy) )(?!(?:\p{Ll}+ ){1,3}là ${TWO}~=)(?:(?:[Mm]ột|[Cc]on|[Tt]uyến|[Dd]òng|[Bb]ờ) )*
    (?:${named("road", ROAD)}(?: đào)?|(?<=[Bb]ờ )${named("road", "")})(?: (?:thẳng|là|đường))* ${named("line", `[a-z]|xy|${TWO}`)}
    ${END}
`;

/** "Một con đường cắt đường tròn tại A và B", "chạm hàng rào tại hai vị trí A và B" */
const CROSSED = phrase`
  (?<!\p{L})${named("road", `${ROAD}|hàng rào`)}(?: thẳng)?
    (?: (?:cắt|đi qua|chạy qua)(?: (?:\p{Ll}+|${LABEL}|\d+)){1,14}?)? (?:tại|ở)(?: hai)?(?: (?:điểm|vị trí))? ${named("one", LABEL)} và ${named("other", LABEL)}
    ${END}
`;
/** "AB = 25 m là mặt nước" */
const SURFACE = phrase`(?<=${named("line", TWO)}(?:~=~${SIZE})?) là ${named("road", "mặt (?:nước|đất|đường|sân|sàn)")}(?=~[.,;])`;
/** "Người ta nối hai tòa nhà A và B bằng một hành lang dài 40 m" */
const JOINED = phrase`
  (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,30}nối (?:\p{Ll}+ ){0,4}${named("one", LABEL)} (?:với|và) (?:\p{Ll}+ ){0,3}
    ${named("other", LABEL)} (?:(?!bằng)\p{Ll}+ ){0,3}(?:bằng|bởi) (?:(?:một|con|cây|chiếc|sợi) )*
    ${named("road", "\\p{Ll}+(?: (?!thẳng|dài)\\p{Ll}+)?")}(?: thẳng)? dài ${named("size", SIZE)}
`;
/**
 * "cùng phía với A" without a word on which line parts the sides. A following "đối" or "so" means
 * that the line is told already.
 */
const SAME_SIDE = phrase`cùng (?:một )?phía với ${LABEL}${END}(?! (?:đối|so))`;

function callRoads(text: string): string {
  // The steps below fill this one map from road word to line through call, and the last loop reads
  // it. Any new pattern has to call its road before that loop runs.
  const { lines, call } = callLines();
  // In a circle "dây" is a chord.
  const isChord = (road: string) => road === "dây" && /tròn/u.test(text);
  for (const { road, line } of all(BRIDGE, text)) if (!isChord(road)) call(road, line);
  // An empty road group comes from the "bờ xy" form, so the line is stored under the word "bờ"
  // itself.
  for (const { road, line } of all(ROAD_D, text)) call(road || "bờ", line);
  for (const { road, one, other } of all(CROSSED, text)) call(road, one + other);
  // With exactly one kind of road such as "đường ray" known, the short "đường" can mean nothing
  // else and gets the same line. With two of them it would be unclear, so the short word gets no
  // line here.
  const [own, other] = [...lines].filter(([road]) => road.startsWith("đường "));
  if (own && !other) call("đường", own[1]);
  const banks = [...lines].filter(([road]) => WATER.test(road));
  // Likewise "bờ" takes over the line of the water only where a single one is known. Two rivers
  // leave open whose bank is meant.
  if (banks.length === 1) call("bờ", banks[0]![1]);
  for (const { road, line } of all(SURFACE, text)) call(road, line);
  // The surface has its line by now, so " là mặt nước" can go: "AB = 25 m là mặt nước" leaves the
  // plain measure "AB = 25 m".
  const plain = rewrite(text, SURFACE, () => "");
  // "con sông d" is told as "đường thẳng d". Where "đoạn" stood before the road this gives "đoạn
  // đường thẳng AB", which the replacement turns into "đoạn thẳng AB". Inside this function the
  // constant hides the imported helper of the same name.
  const named = rewrite(plain, ROAD_D, ({ line }) => `đường thẳng ${line}`).replaceAll("đoạn đường", "đoạn");
  // The positions handed to this callback count in the string being rewritten, so the test for "
  // dài" has to read from that string and not from text.
  let told = rewrite(named, THROUGH, ({ road, points, end }) => {
    const names = namesIn(points);
    // Two points fix a line, so the road is called by its first two even when it runs through
    // more.
    call(road, names.slice(0, 2).join(""));
    // More than two points are told as lying in line in the order given. Two points with a length
    // behind them become "Đoạn thẳng AB", so that " dài 5 km" still has something to measure;
    // without a length they are just "Hai điểm A và B".
    return names.length > 2
      ? `Các điểm ${names.join(", ")} thẳng hàng theo thứ tự đó`
      : `${named.startsWith(" dài", end) ? `Đoạn thẳng ${names.join("")}` : `Hai điểm ${points}`}`;
  });
  // The joining thing is dropped from the sentence but remembered as a line: "nối hai tòa nhà A và
  // B bằng một hành lang dài 40 m" gives "AB = 40 m", and a later "hành lang" can still be
  // resolved to AB.
  told = rewrite(told, JOINED, ({ one, other, road, size }) => {
    call(road, `${one}${other}`);
    return `${one}${other} = ${size}`;
  });
  told = rewrite(told, ON_ROAD, ({ road, points, at }) => {
    call(road, namesIn(points).slice(0, 2).join(""));
    // While the callback runs, told still holds the string being rewritten, so the slice shows
    // what precedes the match. At the start of a sentence a full statement is written, "Cho đoạn
    // thẳng AB."; inside one the clause "A, B thẳng hàng" has to fit the words around it.
    return /[.;]\s*$|^$/u.test(told.slice(0, at))
      ? `Cho đoạn thẳng ${namesIn(points).join("")}.`
      : `${points} thẳng hàng`;
  });
  told = rewrite(told, BESIDE, ({ how, road }) => {
    // Here "bờ" is stored as the line, not as the road word. Later mentions of the river then
    // become "bờ" too, and the check below can tell that a nameless border is in play.
    call(road, "bờ");
    // "A cách sông 3 km" becomes "A cách bờ 3 km", and "phía đối với sông" becomes "phía đối với
    // bờ".
    return how === "cách" ? "cách bờ" : "đối với bờ";
  });
  // With a nameless border known, "cùng phía với A" is completed to "cùng phía với A đối với bờ".
  // Without one the phrase stays, since nothing tells which line is meant.
  if ([...lines.values()].includes("bờ"))
    told = rewrite(told, SAME_SIDE, ({ text: side }) => `${side} đối với bờ`);
  // Repeated mentions are exchanged last, because the patterns above recognise roads by the very
  // words that disappear here. A road stored with an empty line is passed over, or its word would
  // be wiped out.
  for (const [road, line] of lines) if (line) told = rewrite(told, ROAD_AGAIN(road), () => line);
  return told;
}

/**
 * At least two capitalized words in a row, as in "Lê Lợi". A single capitalized word does not
 * count as a street.
 */
const PROPER = "\\p{Lu}\\p{Ll}+(?: \\p{Lu}\\p{Ll}+)+";
/**
 * The word for a street may be said once for two names, "phố Lê Lợi và Nguyễn Huệ", hence the
 * second group.
 */
const STREET = phrase`(?:(?:[Đđ]ường|[Đđ]ại lộ|[Pp]hố) )+${named("one", PROPER)}(?: và ${named("other", PROPER)})?`;
/**
 * Matches the name with or without the word for a street before it, so a later bare "Lê Lợi"
 * becomes the same line.
 */
const NAMED_SO = about`(?:(?:[Đđ]ường|[Đđ]ại lộ|[Pp]hố) )*$1(?!\p{L})`;
/** "Phố Lê Lợi vuông góc với phố Nguyễn Huệ": a line that is called by a letter */
function nameStreets(text: string): string {
  // Distinct names in order of mention. The position in this list picks the letter below, so
  // repeats have to go first.
  const names = [...new Set(all(STREET, text).flatMap(({ one, other }) => [one, other].filter(Boolean)))];
  // Letters that already stand alone in the text are struck out, otherwise a street could share
  // its name with a line the story already has. With "d" in use, the first street becomes "m".
  const free = [..."dmnpqk"].filter(
    (letter) => !new RegExp(`(?<!\\p{L})${letter}(?!\\p{L})`, "u").test(text),
  );
  // Either every street gets a letter or the text stays as it was. Six letters are the most there
  // can be, fewer where the text uses some.
  if (names.length > free.length) return text;
  // Names and letters are matched by position: "Phố Lê Lợi vuông góc với phố Nguyễn Huệ" gives
  // "đường thẳng d vuông góc với đường thẳng m".
  const called = names.reduce(
    (told, name, i) => rewrite(told, NAMED_SO(name), () => `đường thẳng ${free[i]}`),
    text,
  );
  // "hai phố này" means the two lines named last before it, so just the text up to the match is
  // searched, repeats are dropped and the last two are kept. With fewer than two streets there is
  // nothing it could point to.
  return names.length < 2
    ? called
    : rewrite(called, THESE_TWO, ({ at }) =>
        [...new Set(called.slice(0, at).match(/đường thẳng [a-z](?!\p{L})/gu))].slice(-2).join(" và "),
      );
}
/**
 * Stands below the function that reads it, which works because nameStreets is called only after
 * the whole module has been evaluated.
 */
const THESE_TWO = phrase`[Hh]ai (?:con )?(?:phố|đường|đường phố) (?:này|đó|ấy)(?!\p{L})`;

// -- Sentences that are told anew

const MOVER = "(?:tàu|thuyền|ca nô|xe|ô tô|máy bay|người|bạn|xuồng|phà)";
/**
 * The point that somebody leaves, after one or more words of setting out. "vuông tại A" and "cân
 * tại A" are shut out by the lookbehind: they tell of a triangle's corner, not of a departure.
 * "tâm" is refused among the words between, so a centre is not taken for a start.
 */
const SETS_OUT = phrase`
  (?<!(?:vuông|cân) )(?:(?:cùng|xuất phát|khởi hành|ra khơi|đi|rời|[Tt]ừ|tại|ở|khỏi) )+(?:(?!tâm)\p{Ll}+ ){0,3}?
    ${named("start", LABEL)}${END}
`;
/**
 * Two ways and the angle between them. The form with "vuông góc" sets no size, which is why
 * tellShips falls back on 90.
 */
const APART = phrase`
  (?:theo |về )?hai (?:hướng|tuyến|con đường|đường thẳng|đường)(?: (?:khác nhau|thẳng|đi))*,? (?:
      (?:tạo|hợp|lập)(?: (?:với nhau|thành|nên|một))* góc(?: bằng)? ${DEGREES}
      |vuông góc(?: (?:với )?nhau)?
    )
`;
/**
 * A compass direction after "hướng" or "phía". The spelling may have capitals, so the word is
 * lowered before it is looked up in QUARTERS.
 */
const QUARTER = phrase`
  (?:hướng|phía) (?:chính )?${named("quarter", "(?:[Đđ]ông|[Tt]ây)(?: [Bb]ắc| [Nn]am)?|[Bb]ắc|[Nn]am")}(?!\p{L})
`;
/**
 * The unit group holds the length alone, so a speed multiplied by a time can be written straight
 * away as a distance in that unit.
 */
const SPEED = phrase`
  (?:(?:vận )?tốc(?: độ)?|chạy|đi|bay)(?: (?:là|bằng|được))? ${named("speed", "\\d+(?:,\\d+)?")}~
    (?:${named("unit", "km|hải l[íý]|m")})(?:/| (?:một |mỗi )?)(?:h|giờ|phút)(?!\p{L})
`;
/**
 * A full hour on the clock. A number after "giờ" stops the match, so a time told with minutes is
 * not rounded down to its hour. Both the ships and the hands of a clock are read with it.
 */
const HOUR = phrase`(?:[Ll]úc|[Đđ]ến|(?:đang )?chỉ(?: đúng)?) ${named("hour", "\\d+")} giờ(?: (?:sáng|chiều|tối|đúng))?(?! \d)`;
/**
 * A length of time, told as "sau 2 giờ" or "hai giờ sau". Both forms fill the same group, so the
 * caller need not know which one was used.
 */
const LASTS = phrase`
  (?<!\p{L})(?:
      [Ss]au (?:đúng |khoảng )?${named("time", "\\d+(?:,\\d+)?|một|hai|ba|nửa")} (?:giờ|tiếng)
      |${named("time", "\\d+(?:,\\d+)?|[Mm]ột|[Hh]ai|[Bb]a|[Nn]ửa")} (?:giờ|tiếng) sau
    )(?!\p{L})
`;
/**
 * Somebody reaches a point. The distance can be told before it, "đi 30 km thì đến B", or after it,
 * "đến B cách A 30 km". Words like "trung", "giao" and "tâm" are refused, since "đến trung điểm M"
 * describes the point and is handled by REACHED. With "cách nơi xuất phát" the from group is
 * empty, and tellShips accepts that as the start.
 */
const ARRIVES = phrase`
  (?<!\p{L}|(?:vuông|cân) )(?:(?:đi|chạy|bay|bơi)(?: (?:thẳng|được|thêm|một|đoạn))* ${named("size", SIZE)} (?:thì )?)?
    (?:đến|tới|ở|tại|cập)(?: (?!trung|giao|hình|chính|tâm)\p{Ll}+){0,3} ${named("goal", LABEL)}${END}
    (?:,? (?:và )?cách (?:${named("from", LABEL)}|(?:nơi|chỗ|điểm) (?:xuất phát|khởi hành)) (?:một khoảng |khoảng )?(?:là |bằng )?${named("size", SIZE)})?
`;
const TIMES: Readonly<Record<string, number>> = { một: 1, hai: 2, ba: 3, nửa: 0.5 };
/**
 * Reads a number in words or digits: "nửa" gives 0.5 and "2,5" gives 2.5, the decimal comma being
 * turned into a point for Number.
 */
const numberIn = (text: string): number => TIMES[text.toLowerCase()] ?? Number(text.replace(",", "."));

const ANY_MOVER = phrase`(?<!\p{L})${MOVER}(?!\p{L})`;

/** "Hai tàu cùng rời A theo hai hướng tạo với nhau góc 60°. … tàu thứ nhất đến B cách A 30 km, tàu thứ hai đến C cách A 48 km" */
function tellShips(text: string): string {
  // The angle comes from this phrase if there is one. Otherwise exactly two compass directions
  // must be told.
  const apart = first(APART, text);
  const ways = all(QUARTER, text).map(({ quarter }) => QUARTERS.indexOf(quarter.toLowerCase()));
  const start = first(SETS_OUT, text)?.start;
  // Without a start, a mover and a way to find the angle there is no triangle, and the text goes
  // back unchanged. The other early returns below do the same.
  if (!start || !ANY_MOVER.test(text) || (!apart && ways.length !== 2)) return text;
  const turn = Math.abs((ways[0] ?? 0) - (ways[1] ?? 0));
  // A told angle wins, and one without a size is a right angle. Between compass directions each
  // place apart counts 45°, taken the shorter way round: places 0 and 6 are 6 apart, the smaller
  // of 6 and 8 - 6 is 2, and the angle is 90°.
  const angle = apart ? Number(apart.size || 90) : 45 * Math.min(turn, 8 - turn);
  // Coming back to the start is no second corner, so it is left out.
  const reached = all(ARRIVES, text).filter(({ goal }) => goal !== start);
  // Arrivals told after the angle. They are preferred below, since a letter mentioned earlier may
  // belong to the setting; when no angle is told, none is shut out.
  const later = reached.filter(({ at }) => at > (apart?.at ?? 0));
  // "Thuyền B cách A 20 km, thuyền C cách A 15 km"
  const movers = all(NAMED_MOVER, text).flatMap(({ names, from, size, at }) =>
    namesIn(names).map((goal) => ({ goal, from, size, at })),
  );
  // Takes the first list with at least two arrivals, those after the angle before the full list.
  // Failing both, the movers that carry a letter themselves are used.
  const ends = [later, reached].find((ones) => ones.length > 1) ?? movers;
  // The map joins repeated goals: a goal keeps the place of its first mention but the details of
  // its last. A third goal makes the story something other than one triangle and ends the attempt
  // below.
  const [one, other, more] = [...new Map(ends.map((found) => [found.goal, found] as const)).values()];
  // A distance counted from a point other than the start is no side of this angle, so one such
  // case leaves the text alone.
  if (!one || !other || more || ends.some(({ from }) => from && from !== start)) return text;
  // "tàu thứ hai ở B, tàu thứ nhất ở C": the other way round
  if (/(?:thứ hai|kia) (?:\p{Ll}+ )?$/u.test(text.slice(0, one.at))) return text;
  const speeds = all(SPEED, text);
  // The first two hours on the clock. "lúc 7 giờ … đến 9 giờ" makes 2 hours below.
  const [from, to] = all(HOUR, text).map(({ hour }) => Number(hour));
  const lasted = first(LASTS, text)?.time;
  // Who sets out at the same time has gone as far as he is fast.
  const alike = /cùng (?:rời|xuất phát|khởi hành|một lúc|lúc)/u.test(text) ? 1 : 0;
  // The time on the way, by preference: a told duration, then the difference of two hours, then 1
  // for those who set out together. It stays 0 when none is known, and then no distance is worked
  // out.
  const hours = lasted ? numberIn(lasted) : to !== undefined ? to - from! : alike;
  const sizes = [one, other].map(({ size }, i) => {
    // Speeds are matched to goals by order, which holds only if there are exactly two of them and
    // some time has passed.
    const speed = speeds.length === 2 && hours > 0 ? speeds[i] : undefined;
    // A told distance goes before a computed one. At 15 km/h for 1,5 hours the product 22.5 is
    // written "22,5 km", with the decimal comma that the rest of the text uses.
    return size || (speed && `${String(numberIn(speed.speed) * hours).replace(".", ",")} ${speed.unit}`);
  });
  // Speeds that led to no distance for the first goal carry something this step did not
  // understand, so the story is kept whole instead of losing them.
  if (speeds.length > 0 && !sizes[0]) return text;
  // A goal without a distance adds no fact. The angle alone is still worth telling.
  const facts = [one, other].flatMap(({ goal }, i) => (sizes[i] ? `${start}${goal} = ${sizes[i]}` : []));
  // The start is the middle letter, as the angle lies there: from A to B and C at 60° comes "Cho
  // tam giác BAC có góc BAC = 60°", followed by the sides. If retell hands the text back as it
  // was, just the angle phrase is exchanged below.
  const told = retell(
    text,
    [ARRIVES, APART, QUARTER, SPEED, LASTS, HOUR, SETS_OUT],
    [
      `Cho tam giác ${one.goal}${start}${other.goal} có góc ${one.goal}${start}${other.goal} = ${angle}°`,
      ...facts,
    ],
    [NAMED_MOVER],
  );
  // What else is told goes on with it.
  return told === text
    ? rewrite(text, APART, () => `, góc ${one.goal}${start}${other.goal} = ${angle}°`)
    : told;
}
/**
 * Movers that carry letters, with a distance if one follows within forty characters and no digit
 * or sentence end lies between. "từ", "đến", "tới" and "rời" may not follow the noun, because the
 * letter would then be a place and not the mover's name.
 */
const NAMED_MOVER = phrase`
  (?<!\p{L})(?:[Hh]ai )?(?:[Tt]àu|[Tt]huyền|[Xx]e|[Cc]a nô|[Bb]ạn|[Nn]gười)(?: (?!từ|đến|tới|rời)\p{Ll}+)? ${named("names", listOf(`${LABEL}${END}`, 1))}
    (?:[^.;\d]{0,40}? cách ${named("from", LABEL)} ${named("size", SIZE)})?
`;

const SPOKE = "(?:cánh|kim|nan|thanh|cần)";
/**
 * The centre, told in either order: "trục quay của hai kim là O" or "O là trục quay". Both fill
 * the same group.
 */
const HUB = phrase`
  (?:trục(?: quay)?|[Tt]rục(?: quay)?|chốt|tâm)(?: (?!là|tại|ở)\p{Ll}+){0,4}(?: (?:là|tại|ở))? ${named("hub", LABEL)}
    ${END}
  |${named("hub", LABEL)} là (?:trục(?: quay)?|tâm)(?: (?:của|chung|đồng hồ|hai|kim))*
`;
/**
 * The outer ends with the kind of spoke they belong to. Keeping "kim giờ" and "kim phút" apart
 * lets tellSpokes give each its own length.
 */
const TIPS = phrase`
  (?:(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác) )?[Đđ]ầu (?:(?:hai|ba|bốn|các) )?
    ${named("spoke", `${SPOKE}(?: (?:giờ|phút|giây|ngắn|dài))?`)}(?: (?:quạt|lần lượt|được|gọi|đặt|tên))* (?:là|ở|tại) ${named("tips", listOf(`${LABEL}${END}`, 1))}
`;
/**
 * The length of a spoke, told for one kind ("kim giờ dài 6 cm") or for a whole sort ("mỗi cánh dài
 * 30 cm").
 */
const LONG = phrase`
  (?:(?:[Mm]ỗi|[Cc]ác|[Bb]a|[Hh]ai) )?${named("spoke", `[Kk]im (?:giờ|phút|giây|ngắn|dài)|${SPOKE}`)}(?: quạt)? (?:đều )?dài (?:là |bằng )?
    ${named("size", SIZE)}
`;
const TURNED = phrase`(?:(?:tạo|hợp|lập)(?: (?:với nhau|thành|một))* góc(?: bằng)? ${DEGREES}|vuông góc với nhau)`;

/** Between each way from a hub and the next: all around it, where that makes a whole turn */
const anglesBetween = (hub: string, ends: readonly string[], turn: number): readonly string[] =>
  ends
    .slice(0, ends.length > 2 && turn * ends.length === 360 ? undefined : -1)
    .map((end, i) => `${end}${hub}${ends[(i + 1) % ends.length]} = ${turn}°`);

/** "Trục quay của hai kim là O, đầu kim giờ là A, đầu kim phút là B; kim giờ dài 6 cm …" */
function tellSpokes(text: string): string {
  const hub = first(HUB, text)?.hub;
  const tips = all(TIPS, text).flatMap(({ spoke, tips }) => namesIn(tips).map((tip) => ({ spoke, tip })));
  // At least two ends are needed for an angle, and an end that carries the hub's letter would make
  // a segment of no length.
  if (!hub || tips.length < 2 || tips.some(({ tip }) => tip === hub)) return text;
  const turned = first(TURNED, text);
  // An hour says something about an angle only where there are hands, so "kim" must occur before
  // the clock is read.
  const hour = /kim/u.test(text) ? first(HOUR, text)?.hour : undefined;
  // Spokes set evenly share the full turn: three of them stand 120° apart.
  const even = /(?:gắn|cách|chia|xếp|đặt|lắp) đều/u.test(text) ? 360 / tips.length : undefined;
  // An angle in plain words goes first, then the hour on the clock, then the even spacing.
  const angle = turned ? Number(turned.size || 90) : hour ? turnOf(Number(hour)) : even;
  // True when the steps close the circle, as four times 90° do. anglesBetween then adds the angle
  // from the last end back to the first.
  const areAround = angle !== undefined && tips.length * angle === 360;
  // Two ends may stand at any angle. With more, one number for all neighbours is trusted here only
  // if it fills the whole turn.
  if (angle === undefined || (tips.length > 2 && !areAround)) return text;
  // Lengths are handed out by the beginning of the word: "kim giờ" reaches just the end of that
  // hand, while "cánh" reaches the ends of all blades. The kind is lowered first, as it may open a
  // sentence.
  const sizes = all(LONG, text).flatMap(({ spoke, size }) =>
    tips
      .filter((one) => one.spoke.startsWith(spoke.toLowerCase()))
      .map(({ tip }) => `${hub}${tip} = ${size}`),
  );
  // "bằng nhau" counts only while no length was found; it then becomes one chain such as "OA = OB
  // = OC".
  const areEqual = sizes.length === 0 && /dài bằng nhau|bằng nhau/u.test(text);
  const lines = tips.map(({ tip }) => `${hub}${tip}`);
  const ends = tips.map(({ tip }) => tip);
  return retell(
    text,
    [TIPS, LONG, TURNED, HOUR, HUB, MEASURED],
    [
      `Cho các đoạn thẳng ${lines.join(", ")}`,
      ...(areEqual ? [lines.join(" = ")] : sizes),
      ...measuresIn(storyOf(text)),
      ...anglesBetween(hub, ends, angle).map((one) => `Góc ${one}`),
    ],
  );
}

/**
 * Several like things with their pairs of ends, "bốn cánh OA, OB, OC, OD". The noun is just the
 * first word, so "hai nan hoa OA và OB" is found again as "nan".
 */
const ALIKE = phrase`
  (?<!\p{L})(?:[Hh]ai|[Bb]a|[Bb]ốn|[Nn]ăm|[Ss]áu|[Tt]ám|[Cc]ác) ${named("noun", "\\p{Ll}+")}(?: \p{Ll}+){0,2} ${named("lines", listOf(`${TWO}${END}`))}
`;
/**
 * The length of one for all: up to one more word may stand after the noun, as in "mỗi nan hoa dài
 * 30 cm".
 */
const EACH = about`[Mm]ỗi $1(?: (?!dài|có)\p{Ll}+)? (?:đều )?(?:có (?:độ |chiều )?)?dài (?:là |bằng )?${named("size", SIZE)}`;
/**
 * What is told of two neighbours: an angle, a right angle without a size, or "cách đều nhau" soon
 * after the letters. The last form fills the even group, which makes tellTurns divide the full
 * turn.
 */
const NEXT_TO = about`
  ,? (?:và )?(?:cứ )?hai $1 (?:liên tiếp|liền nhau|kề nhau|cạnh nhau|bất kì|gần nhau)(?: (?:thì|đều))? (?:
      (?:tạo|hợp)(?: (?:với nhau|thành|một))* góc(?: bằng)? ${DEGREES}
      |vuông góc(?: (?:với )?nhau)?
    )
  |(?<=${TWO}[^.;,A-Z\d]{0,30}),?(?: và)?(?: (?:được|gắn|đặt|xếp))* ${named("even", "cách đều")} nhau
`;
/** "bốn cánh OA, OB, OC, OD …, hai cánh liên tiếp vuông góc với nhau" */
function tellTurns(text: string): string {
  // The empty noun stands for a text without such a group, and the check below sends it back.
  const { noun, lines } = first(ALIKE, text) ?? { noun: "", lines: "" };
  const ways = pairsIn(lines);
  const hub = ways[0]?.[0];
  // The segments must all begin at the same letter, since that letter becomes the middle of each
  // angle. "AB, CD" has no common hub and is left alone.
  if (!noun || !hub || ways.some(([start]) => start !== hub)) return text;
  return rewrite(text, NEXT_TO(noun), ({ size, even }) => {
    const ends = ways.map(([, end]) => end);
    // For OA, OB, OC, OD at right angles the steps make 360°, so four angles are told: AOB, BOC,
    // COD and DOA. At 60° they would not close, and the last one is left off.
    return anglesBetween(hub, ends, even ? 360 / ends.length : Number(size || 90))
      .map((one) => `, góc ${one}`)
      .join("");
  });
}

/** "hai nan hoa OA và OB …, mỗi nan dài 30 cm" */
const tellEach = (text: string): string =>
  all(ALIKE, text).reduce(
    (told, { noun, lines }) =>
      rewrite(told, EACH(noun), ({ size }) =>
        pairsIn(lines)
          .map((ends) => `${ends.join("")} = ${size}`)
          .join(", "),
      ),
    text,
  );

/**
 * The opening that introduces two parallel roads, from the start of the sentence. No capital or
 * digit may stand before "hai", so a sentence that already names points is not swallowed.
 */
const RAILS = phrase`
  (?<=^|[.;]~)[^.;A-Z\d]{0,30}?[Hh]ai ${named("rail", "(?:con )?(?:đường(?: ray| phố)?|phố|kênh|bờ)")}(?: thẳng)? song song
    (?: với nhau)?(?:\.|,)
`;
/**
 * Later mentions of the two: both together, or one by its number. The far group is set for "thứ
 * hai" alone, so its absence means the first.
 */
const RAIL = about`
  ${named("both", "(?:cả )?hai ")}$1(?: (?:này|đó|ấy))?(?!\p{L})
  |$1 thứ (?:nhất|${named("far", "hai")})(?!\p{L})
`;
/** "Hai đường ray song song với nhau. AB vuông góc với cả hai đường ray, A thuộc đường ray thứ nhất" */
function tellRails(text: string): string {
  // The kind of road is remembered before its sentence is replaced, because the mentions are
  // searched by that same word.
  const rail = first(RAILS, text)?.rail;
  const told = rail ? rewrite(text, RAILS, () => "Cho hai đường thẳng a và b song song.") : text;
  // The lines are called a and b by number: "đường ray thứ nhất" becomes "đường thẳng a", the
  // second "đường thẳng b", and "cả hai đường ray" becomes "hai đường thẳng a và b".
  return rail
    ? rewrite(told, RAIL(rail), ({ both, far }) =>
        both ? "hai đường thẳng a và b" : `đường thẳng ${far ? "b" : "a"}`,
      )
    : text;
}

/**
 * A round thing told by centre and radius. The radius is only looked at, so it stays in the text,
 * and "tròn", "cầu" and "cung" are refused, as those are shapes already told as geometry.
 */
const WHEEL = phrase`
  (?<!\p{L})${named("noun", "(?!tròn|cầu|cung|có|và)\\p{Ll}+")}(?: (?!tròn|cầu|có|và)\p{Ll}+)? (?:có )?tâm ${named("centre", LABEL)}
    (?=,? (?:có )?bán kính)
`;
/** "đĩa xích tâm A bán kính 10 cm và líp tâm B bán kính 4 cm … tiếp xúc với đĩa tại M và với líp tại N" */
function sayWheels(text: string): string {
  const wheels = all(WHEEL, text);
  // The two nouns must differ, because the noun alone tells which circle a later "với đĩa tại M"
  // touches. A text that speaks of "đường tròn" is left as it is.
  if (wheels.length !== 2 || wheels[0]!.noun === wheels[1]!.noun || /đường tròn/u.test(text)) return text;
  return wheels.reduce(
    (rest, { noun, centre }) => rewrite(rest, TOUCHED(noun), () => `(${centre})`),
    rewrite(text, WHEEL, ({ centre }) => `đường tròn tâm ${centre}`),
  );
}
/**
 * Turns "với đĩa tại M" into "với (A) tại M". The "tại" has to follow, so other mentions of the
 * thing are kept.
 */
const TOUCHED = about`(?<=với )$1(?: (?!tại)\p{Ll}+)?(?= tại)`;

// -- Tiles and plates whose corners are named later

const FIGURE =
  "(?:tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|(?:hình )?(?:ngũ|lục|bát) giác đều)";
/**
 * A figure without letters. One followed by three or more corner names, as in "hình vuông ABCD",
 * already has its own.
 */
const UNNAMED = phrase`(?<!\p{L})${named("figure", FIGURE)}(?!\p{L}| (?:${LABEL}){3})`;
/**
 * The sentence that names the corners, at least three, and perhaps the centre. A short lead-in
 * before a comma is taken along, so that nothing hangs loose once the sentence is cut out.
 */
const CORNERS = phrase`
  (?:(?<=[.;]~)\p{Lu}[^.;A-Z\d]{0,50}, |,? )?(?:(?:[Gg]ọi|[Đđ]ặt tên|[Kk]í hiệu)(?: cho)? )?(?:các|ba|bốn|năm|sáu|tám) đỉnh
    (?: (?!lần|là|được|theo|có|thuộc|nằm|đặt|gọi)\p{Ll}+){0,4}(?: (?:lần lượt|theo thứ tự|được|đặt tên|gọi))* là ${named("names", listOf(`${LABEL}${END}`, 3))}
    (?:(?:,| và) tâm(?: (?:của )?(?!là)\p{Ll}+){0,4} là ${named("centre", LABEL)}${END})?
`;
const IS_FIGURE = phrase`
  ${named("thing", "(?:viên|tấm|mảnh|miếng|thửa|khung|ô) \\p{Ll}+")}(?: (?:có|dạng|là|một))* ${named("figure", FIGURE)}
    (?!\p{L}| (?:${LABEL}){3})
`;
const SUCH_ONE = about`$1(?= (?:${LABEL}){3,6}${END})`;
/** "các viên gạch hình vuông. Xét viên gạch ABCD" */
function sayFigures(text: string): string {
  const thing = first(IS_FIGURE, text);
  // The lettered thing is searched only behind the definition, so "viên gạch ABCD" is explained by
  // an earlier "viên gạch hình vuông" and not the other way round.
  const such = thing && first(SUCH_ONE(thing.thing), text.slice(thing.end));
  if (!such) return text;
  // Start of the sentence that holds the definition, needed if the whole sentence is to be
  // dropped.
  const from = text.slice(0, thing.at).search(/[^.;]*$/u);
  // The thing gives way to its figure: "Xét viên gạch ABCD" becomes "Xét hình vuông ABCD".
  const rest = text.slice(thing.end).replace(such.text, thing.figure);
  // Nothing else is told before the figure.
  return /^~?[.;]/u.test(rest) && !/[A-Z\d]/u.test(text.slice(from + 2, thing.at))
    ? text.slice(0, from) + rest.replace(/^[.;\s]+/u, " ")
    : text.slice(0, thing.end) + rest;
}

function nameCorners(text: string): string {
  const [shape, found] = [first(UNNAMED, text), first(CORNERS, text)];
  // Corners told before the figure would name some other shape, so the figure has to come first.
  if (!shape || !found || found.at < shape.at) return text;
  const corners = namesIn(found.names).join("");
  // "hình ngũ giác đều" loses its "hình" when letters are joined to it and becomes "ngũ giác đều
  // ABCDE"; "hình vuông" keeps it.
  const figure = `${shape.figure.replace(/^hình (?=.{2,4} giác)/u, "")} ${corners}`;
  // The letters move up to the figure, and the sentence that gave them is cut out along with the
  // punctuation before it, so no double stop remains.
  const told = `${text.slice(0, shape.at)}${figure}${text.slice(shape.end, found.at)}`.replace(
    /[.;,\s]+$/u,
    "",
  );
  // "hình vuông có cạnh 4 cm. Gọi các đỉnh là A, B, C, D và tâm là O" ends as "hình vuông ABCD có
  // cạnh 4 cm. Gọi O là tâm của hình vuông ABCD". Without a centre the middle part is empty.
  return `${told}${found.centre && `. Gọi ${found.centre} là tâm của ${figure}`}${text.slice(found.end)}`;
}

/**
 * The letter where the light meets the mirror. It is looked up in the whole text, as the
 * perpendicular may be told far from it.
 */
const MIRROR_AT = phrase`gương(?: \p{Ll}+){0,3} ${named("name", LABEL)}${END}`;
/**
 * Signs of a story about heights, shadows, circles or measured lengths. The mirror repair leaves
 * such texts untouched.
 */
const IN_SCENES = /cao|bóng|tròn|phương ngang|thẳng đứng|\d\s?c?m(?!\p{L})/u;
/**
 * Rewordings that need no letter of a place or road worked out beforehand, as they run ahead of
 * STEPS. The first argument of a repair shows input and result, so it should be kept in step with
 * the pattern. A teller that returns the matched text declines the match, which is how a repair
 * backs out after looking at the whole story.
 */
const ROWS: readonly Repair[] = [
  repair(
    "Từ một điểm ở ngoài (I) vẽ hai tiếp tuyến. Điểm ấy là P " +
      "→ Từ điểm P ở ngoài (I) vẽ hai tiếp tuyến; Chỗ hai lối đi gặp nhau (gọi là P) bác đặt một vòi nước " +
      "→ Chỗ hai lối đi gặp nhau là P",
    phrase`
      một điểm(?! [A-Z])${named("rest", "(?:(?!điểm|tại )[^.;]){3,120}")}[.;,] (?:[Gg]ọi )?[Đđ]iểm (?:đó|ấy|này) là ${named("name", LABEL)}
        ${END}(?:,~(?:còn |và )?${named("next", "\\p{Ll}")})?
      |(?<=^|[.;]~)${named("spot", "(?:Chỗ|Nơi|Điểm|Giao điểm) [^.;()]{5,50}")} \((?:gọi là|kí hiệu|đặt là|điểm) ${named("name", LABEL)}\),? [^.;,A-Z\d]{3,40}
        (?=[.;])
    `,
    ({ rest, name, next, spot }) =>
      spot ? `${spot} là ${name}` : `điểm ${name}${rest}${next && `. ${next.toUpperCase()}`}`,
  ),
  repair(
    "EF gồm 3 đoạn, đi 40 bước → EF = 3 m, đi 40 m; " +
      "đoạn thẳng nối trung điểm E của AD với trung điểm F của BC " +
      "→ EF với E là trung điểm của AD, F là trung điểm của BC",
    phrase`
      (?<=${TWO}) (?:gồm|dài) ${named("size", "\\d+")} (?:đoạn|đốt|ô|khoảng|bước)(?!\p{L}| (?:bằng|thẳng))
      |(?<=(?<!\p{L})(?:đi|thêm|là|dài|được|cách|tiếp|nhau) \d+ )bước(?: chân)?(?!\p{L})
      |đoạn(?: thẳng)? nối trung điểm ${named("one", LABEL)} ${named("of", `của [^.;,]{0,15}${TWO}`)} (?:với|và|đến) trung điểm ${named("other", LABEL)}
        (?= của)
    `,
    ({ size, one, of, other }) =>
      one
        ? `${one}${other} với ${one} là trung điểm ${of}, ${other} là trung điểm`
        : `${size && ` = ${size} `}m`,
  ),
  repair(
    "cắm đầu nhọn A vào giấy và quay đầu chì B → vẽ đường tròn tâm A đi qua B; mảnh ABED hình chữ nhật → hình chữ nhật ABED",
    phrase`
      (?:cắm|đặt|chống) (?:đầu|mũi|chân) (?:nhọn|kim|trụ) (?:(?:tại|ở|vào) )?${named("hub", LABEL)}${END}[^.;A-Z\d]{0,30} (?:quay|xoay) (?:\p{Ll}+ ){1,3}
        ${named("rim", LABEL)}${END}
      |(?:mảnh|phần|miếng|khu|thửa)(?: (?:đất|vườn|giấy))? ${named("corners", `(?:${LABEL}){3,6}`)} (?:là |có dạng )?
        ${named("figure", FIGURE)}(?!\p{L})
    `,
    ({ hub, rim, corners, figure }) =>
      hub ? `vẽ đường tròn tâm ${hub} đi qua ${rim}` : `${figure} ${corners}`,
  ),
  repair(
    "Quân chiếu tia sáng SI đến gương phẳng tại I, tia phản xạ là IR, IN vuông góc với gương " +
      "→ Vẽ tia SI, I thuộc đường thẳng xy, tia IR, IN vuông góc với đường thẳng xy tại I",
    phrase`
      ${named(
        "ray",
        `
        (?:(?:\\p{Lu}\\p{Ll}+ )?(?:chiếu|rọi) (?:một )?|,? (?:và )?(?:cho|có|được) )?[Tt]ia (?:sáng|tới|phản xạ)
          (?: là)? (?=${TWO}${END})
        |pháp tuyến (?=${TWO}${END})`,
      )}
      |(?:(?:chiếu|truyền|đi) )?(?:(?:đến|tới|vào|lên|gặp) )?(?:(?:mặt|tấm|chiếc|một|cái) )*gương(?: phẳng)?
        (?: nằm ngang)?(?: (?:tại|ở) (?:điểm )?${named("place", LABEL)}${END})?
    `,
    ({ ray, place, at, text }, whole) => {
      // The mirror becomes the line xy only if it has a lettered point, a ray is spoken of and the
      // story holds no measured scene. In other cases the match goes back word for word.
      const spot = first(MIRROR_AT, whole)?.name;
      if (!spot || !/tia (?:sáng|tới|phản)/iu.test(whole) || IN_SCENES.test(whole)) return text;
      // A ray that somebody sends becomes an instruction, "vẽ tia SI". One joined to the words
      // before gets a comma, and the rest, "pháp tuyến" included, is simply "tia".
      if (ray) return /chiếu|rọi/u.test(ray) ? "vẽ tia " : /^,? /u.test(ray) ? ", tia " : "tia ";
      const isSquare = /góc với $/u.test(whole.slice(0, at));
      return place ? `, ${place} thuộc đường thẳng xy` : `đường thẳng xy${isSquare ? ` tại ${spot}` : ""}`;
    },
  ),
  repair(
    "đảo A cách bờ biển 3 km, điểm gần A nhất trên bờ là B → đảo A, AB vuông góc với bờ tại B, AB = 3 km",
    phrase`
      (?<=${named("from", LABEL)}) cách bờ(?: \p{Ll}+)? (?:(?:một khoảng|là|bằng) )*${named("size", SIZE)}[,.;] (?:(?:[Gg]ọi |[Vv]à )?${named("foot", LABEL)} là )?
        (?:điểm|vị trí|chỗ) (?:trên bờ |của bờ )?gần [^.;,]{1,15} nhất(?: trên bờ(?: (?!là)\p{Ll}+)?)?
        (?: là (?:điểm )?${named("foot", LABEL)})?${END}
    `,
    ({ from, size, foot, text }) =>
      foot ? `, ${from}${foot} vuông góc với bờ tại ${foot}, ${from}${foot} = ${size}` : text,
  ),
  repair(
    "xã xây một trạm y tế cách đều hai thôn, gọi vị trí đó là C " +
      "→ lấy điểm C cách đều hai thôn; Bạn Na đặt một lọ hoa ở chính giữa bàn, gọi vị trí lọ hoa là O " +
      "→ Ở chính giữa bàn đặt vật O",
    phrase`
      (?:${PERSON} |(?<=, )\p{Ll}+ )?(?:đặt|xây|dựng|trồng|đào|khoan|cắm|đóng|làm) (?:(?!ở|tại|cách|trên)\p{Ll}+ ){1,5}
        ${named("place", "(?:ở|tại|cách|trên) [^.;\\d]{3,50}?")},? (?:và )?gọi (?:vị trí|chỗ|điểm|nơi)
        (?: (?!là)\p{Ll}+){0,3} là ${named("name", LABEL)}${END}
    `,
    ({ place, name }) =>
      /giữa/u.test(place) ? `${capitalized(place)} đặt vật ${name}` : `lấy điểm ${name} ${place}`,
  ),
  repair(
    "A và B nằm ở hai bên một cái ao nên không đo trực tiếp được khoảng cách AB → A và B nằm ở hai bên một cái ao",
    phrase`
      (?:
          ,? (?:nên|mà|nhưng|vì vậy|do đó) (?:\p{Ll}+ ){0,3}?không (?:\p{Ll}+ ){0,3}?đo(?!\p{L})[^.;,\d]{0,60}
            (?=[.;,]|$)
          |,? (?:(?:sao cho|mà|để) (?:từ (?:đó|${LABEL}) )?|từ đó (?=[^.;,]{0,20}(?:có thể|được)))
            (?:(?:có thể|ta|đều) )*(?:đi|nhìn|tới|đến|thấy)
            (?: (?:thẳng|được|thấy|đến|tới|từ|cả|hai|điểm|và|cọc|cây|nơi|nhà|${LABEL}${END}))+(?=[.;,]|$)
          |(?<=${LABEL}) (?:ở )?(?:trên|trong) (?:sân|bảng|bản đồ|bãi cỏ|công viên|cánh đồng|bãi đất)
            (?: (?:trường|chơi|bóng|phẳng|trống|gỗ))?(?=~[.,;]| sao cho| tạo)
          |(?<=^|[.;]~)(?:Hai |Ba |Các )?(?:con |đoạn )?đường nối [^.;,A-Z\d]{3,30} thẳng(?::|,)~
          |,? (?:(?:để|nhằm|và|thì) )*(?:chia|ngăn) [^.;:A-Z\d]{3,30} thành (?:hai|ba) (?:phần|mảnh|khu)(?=~:|,? phần)
          |(?<=(?:thẳng|đi|chạy)) (?:dưới|trên) (?:đáy |mặt )?(?:biển|nước|sông)(?= (?:ra|đến|tới|sang|về) )
          |(?:,| và| rồi) (?:nói|kết luận|khẳng định|bảo) (?:rằng|là) [^.;]{3,80}
            (?=\.~(?:Vì sao|Tại sao|Giải thích|Hãy giải|Em hãy giải))
          |(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{3,90} là (?:những|các) ${FIGURE}[^.;A-Z\d]{0,30} nhau\.~
          |(?<=một ${FIGURE})(?: như (?:vậy|thế))?,? (?:(?:được|và|có) )*(?:đặt tên|tên|gọi|kí hiệu) là
            (?= (?:${LABEL}){3,6}${END})
          |(?:,| và|:)? (?:phần|mảnh|khu) (?:${LABEL}){3,5} (?:(?:để|dùng|thì) )*
            (?:trồng|làm|xây|nuôi|đào|lát|thả|dành)(?!\p{L})[^.;,A-Z\d]{0,30}
        )
    `,
  ),
  repair(
    "Màn hình một chiếc ti vi có dạng hình chữ nhật; Một mặt bàn tròn tâm O → Bảng có dạng hình chữ nhật; Một bàn tròn tâm O",
    phrase`
      ${named("big", "M")}àn hình(?: (?!là|có|hình)\p{Ll}+(?:-\p{Ll}+)?){0,5}
      |màn hình(?: (?!là|có|hình)\p{Ll}+(?:-\p{Ll}+)?){0,5}
      |(?<=bàn) bi-?~?a(?!\p{L})
      |(?<=tia) nhìn(?= tiếp)
      |(?<=vạch) vôi
      |(?<=gần) tâm(?= ${LABEL} nhất)
      |(?<!\p{L})[Mm]ặt (?=(?:bàn|ghế|trống|gương|hồ|sân)(?: (?!hình|có)\p{Ll}+)?(?: hình)? tròn(?!\p{L}))
    `,
    ({ big, text }) => (big ? "Bảng" : text === "Mặt " ? "Cái " : /^màn/u.test(text) ? "bảng" : ""),
  ),
  repair(
    "điểm tựa O → điểm O; đi dọc theo bờ sông vuông góc với AB → đi theo hướng vuông góc với AB; bánh xe của xe đẩy có tâm O → bánh xe có tâm O",
    phrase`
      (?<=[Đđ]iểm) tựa(?= ${LABEL}${END})
      |${named("bank", "dọc (?:theo )?(?:bờ|mép)(?: (?:sông|kênh|suối|hồ|ao))?,? \\(?(?:theo (?:hướng|phương) )?")}vuông góc với ${named("line", TWO)}\)?
      |(?<=[Bb]ánh xe) của (?:(?:một|cái|chiếc) )*xe(?: (?!có)\p{Ll}+)?(?= có tâm)
    `,
    ({ bank, line }) => bank && `theo hướng vuông góc với ${line}`,
  ),
  repair(
    "Cánh cửa OA rộng 80 cm quay quanh bản lề O đến vị trí OB sao cho → Cánh cửa OA rộng 80 cm, OB = OA, ",
    phrase`
      (?<=(?<![\p{L}\d'])${named("was", TWO)}(?: (?:dài|rộng) ${SIZE})?),? (?:được )?(?:quay|xoay|mở|đẩy|lắc)(?!\p{L})[^.;,\d]{0,40}? (?:đến|tới|sang|ra) vị trí (?:mới )?
        ${named("now", TWO)}(?: sao cho)?${END}
    `,
    ({ was, now, text }) => (namesIn(was).some((end) => now.includes(end)) ? `, ${now} = ${was}, ` : text),
  ),
  repair(
    "thanh MN dài 4 m có điểm O ở chính giữa → thanh MN dài 4 m, O là trung điểm của MN",
    phrase`
      (?<=(?<![\p{L}\d'])${named("line", TWO)}(?: dài ${SIZE})?),? (?:có|với) (?:\p{Ll}+ ){0,3}${named("name", LABEL)} (?:nằm |đặt )?
        (?:ở )?(?:chính |đúng )?giữa(?: thanh)?(?=~[.;,])
    `,
    ({ line, name }) => `, ${name} là trung điểm của ${line}`,
  ),
  repair(
    "C nằm trên khung cong → C nằm trên nửa đường tròn",
    phrase`
      (?<=${LABEL} (?:nằm )?trên )(?:(?:khung|phần|đường|mép|viền|vành) cong|cung tròn|vòng cung)(?!\p{L}| [A-Z])
        (?: của(?: \p{Ll}+){1,2}(?=~[.;,]))?
      |(?<=(?<!của )${LABEL} (?:nằm |ở )?trên )(?=${named("line", TWO)}${END}(?! kéo))
    `,
    ({ line }, whole) =>
      line
        ? whole.includes(`${line} dài`)
          ? "đoạn "
          : ""
        : /bán nguyệt|nửa (?:đường |hình )?tròn/u.test(whole)
          ? "nửa đường tròn"
          : "đường tròn",
  ),
  repair(
    "quả bi trắng nằm ở điểm E, lỗ bi → vật nằm ở điểm E, lỗ; thước gấp → thước; tấm kính bị vỡ → tấm kính; góc tại A bằng → góc A bằng",
    phrase`
      ${named("ball", "(?:quả|viên|hòn) (?:bi|bóng)(?: (?:trắng|đỏ|đen|vàng|xanh|cái))?(?!\\p{L}|[^.;]{0,25} (?:bán|đường) kính )")}
      |(?<=lỗ) bi(?!\p{L})
      |(?<=(?:[Tt]hước|[Bb]àn|[Gg]hế|[Gg]iường|[Tt]hang)) (?:gấp|xếp)(?!\p{L})
      |,? bị (?:vỡ|mẻ|sứt)(?: (?:một|mất|phần|mảnh|góc))*(?!\p{L})
      |(?<=(?:mép|vành|viền)(?: \p{Ll}+)?) còn lại(?!\p{L})
      |(?<=góc) (?:ở|tại)(?: đỉnh)?(?= ${LABEL} (?:bằng|=|là))
    `,
    ({ ball }) => ball && "vật",
  ),
  repair(
    "đứng ở P trên bờ một hồ hình tròn tâm O bán kính 100 m và muốn chèo đến điểm Q đối diện qua tâm O " +
      "→ P thuộc đường tròn tâm O bán kính 100 m. PQ là đường kính của đường tròn",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{2,40} ${named("from", LABEL)} (?:nằm )?
        (?:trên|ở) (?:bờ|mép|rìa) (?:\p{Ll}+ ){1,4}tròn ${named("round", `tâm ${LABEL}(?:,? (?:có )?bán kính ${SIZE})?`)}[^.;A-Z\d]{2,50} (?:đến|tới|sang) (?:điểm )?
        ${named("to", LABEL)} (?:ở )?đối diện(?: với \k<from>)? qua (?:tâm )?${LABEL}${END}
    `,
    ({ from, to, round }) => `Cho đường tròn ${round}. ${from}${to} là đường kính của đường tròn`,
  ),
  repair(
    "Ròng rọc tâm O có bán kính 8 cm. Sợi dây kéo tiếp xúc với ròng rọc tại A và đi thẳng đến điểm M " +
      "→ Đường tròn tâm O có bán kính 8 cm. MA tiếp xúc với đường tròn tại A",
    phrase`
      (?<=^|[.;]~)${named("wheel", "Ròng rọc")}(?= (?:có )?tâm)
      |(?:[Mm]ột |[Ss]ợi |[Đđ]oạn )+(?:dây|cáp|xích)(?: (?!tiếp|chạm)\p{Ll}+){0,2} (?:tiếp xúc|chạm)
        (?: với)? ${named("round", "(?:\\p{Ll}+ ){1,3}")}tại ${named("touch", LABEL)} (?:và|rồi) (?:(?:đi|kéo|căng|nối|thẳng) )+
        (?:đến|tới|xuống|ra) (?:điểm )?${named("far", LABEL)}${END}
    `,
    ({ wheel, touch, far }) => (wheel ? "Đường tròn" : `${far}${touch} tiếp xúc với đường tròn tại ${touch}`),
  ),
  repair(
    "hàn hai thanh sắt AC và BD với nhau tại trung điểm O của mỗi thanh → O là trung điểm của AC, O là trung điểm của BD",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,60}hai (?!đoạn|đường|cạnh|dây|tia)(?:\p{Ll}+ ){1,3}${named("one", TWO)} và ${named("other", TWO)},?
        (?: (?:cùng |đều )?dài ${named("size", SIZE)},?)? [^.;A-Z\d]{0,40}tại trung điểm ${named("name", LABEL)} của (?:mỗi|cả hai) \p{Ll}+
    `,
    ({ one, other, size, name }) =>
      `${size && `${one} = ${other} = ${size}, `}${name} là trung điểm của ${one}, ${name} là trung điểm của ${other}`,
  ),
  repair(
    "cơn bão có tâm C → điểm C; tàu T thấy tàu L cách mình 20 km → tàu T thấy tàu L cách T 20 km; cầu vượt AB → cầu AB",
    phrase`
      (?:[Mm]ột )?cơn bão (?:có tâm|ở|tại)(?: điểm)? (?=${LABEL})
      |(?<=(?:^|[.;]~)[^.;A-Z]{0,40}\p{Lu}?[^.;A-Z]{0,40} ${named("own", LABEL)}${END}[^.;]{0,80} cách )mình
      |(?<=cầu) vượt(?= ${TWO})
    `,
    ({ own, text }) => (/bão/u.test(text) ? "Điểm " : own),
  ),
  repair(
    "Bạn Mai gấp máy bay từ tờ giấy hình chữ nhật ABCD → Cho hình chữ nhật ABCD; Ông chia thửa đất bằng bờ rào BD. → Vẽ BD.",
    phrase`
      (?<=^|[.;]~)\p{Lu}(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){2,60}? (?:
          từ (?:một )?(?:tờ|tấm|mảnh|miếng) (?:\p{Ll}+ ){1,2}(?=hình (?:vuông|chữ nhật) (?:${LABEL}){4})
          |thành \d+ (?:đoạn|phần) bằng nhau,?[^.;A-Z\d]{0,30} (?=tam giác (?:${LABEL}){3})
          |(?:chia|ngăn) (?:\p{Ll}+ ){1,8}(?:bằng|bởi) (?:\p{Ll}+ ){1,5}
            ${named("line", `${TWO}(?:(?:,| và) ${TWO})*`)}(?=~[.,]| với(?!\p{L}))
        )
    `,
    ({ line }) => (line ? `Vẽ ${line}` : "Cho "),
  ),
  repair(
    "C trên đường cao tốc thẳng nối A với B → C trên đoạn thẳng AB; đường ray hình cung tròn → đường ray có dạng cung tròn",
    phrase`
      (?<=trên )(?:con |tuyến )?đường(?: (?!nối)\p{Ll}+){0,3} nối (?:\p{Ll}+ ){0,2}${named("one", LABEL)} (?:với|và|đến) (?:\p{Ll}+ ){0,2}
        ${named("other", LABEL)}${END}
      |(?:có )?hình(?: dạng)?(?= cung tròn)
    `,
    ({ one, other }) => (one ? `đoạn thẳng ${one}${other}` : "có dạng"),
  ),
  repair(
    "đi từ A đến B, rẽ phải 90° và đi tiếp đến C → đi từ A đến B, rẽ vuông góc và đi tiếp đến C",
    phrase`(?<!góc )(?:rẽ|quay|ngoặt)(?: sang)?(?: (?:phải|trái))? (?:một góc )?(?:vuông(?: góc)?|90~(?:°|độ))(?!\p{L})`,
    "rẽ vuông góc",
  ),
  repair(
    "phòng hình vuông ABCD, tiếp xúc với bốn bức tường. Biết cạnh phòng dài 4 m " +
      "→ phòng hình vuông ABCD, tiếp xúc với bốn cạnh của hình vuông ABCD. Biết AB = 4 m",
    phrase`
      (?<=${named("figure", "(?:hình (?:vuông|chữ nhật|thoi)|tam giác đều)")} ${named("corners", `(?:${LABEL}){3,4}`)}(?!\p{L}).*)
        (?:
          [Mm]ỗi (?:\p{Ll}+ ){1,3}là (?:một )?cạnh [^.;,A-Z\d]{2,40} dài(?= \d)
          |(?:cả )?${named("walls", "bốn bức tường")}
          |(?<=hình (?:vuông|thoi) .*)cạnh (?:của )?(?:căn |tấm |mảnh |viên )?
            (?:phòng|sân|vườn|bàn|thảm|đất|bìa|gạch|kính) (?:dài|bằng|là)(?= \d)
        )
    `,
    ({ figure, corners, walls }) =>
      walls ? `bốn cạnh của ${figure} ${corners}` : `${namesIn(corners).slice(0, 2).join("")} =`,
  ),
  repair(
    "được gia cố bằng thanh chéo MP → . Vẽ MP",
    phrase`
      (?<=(?:đậu|neo|đỗ) (?:ở|tại) (?:(?:điểm|vị trí) )?${LABEL}),(?= (?:hai|ba|các) \p{Ll}+)
      |(?:(?<=[.;]~)(?:Để|Muốn) [^.;,A-Z\d]{3,50})?,? (?:(?:và )?(?:được|người ta) )+
        (?:gia cố|chống|đỡ|giằng|giữ|chia|nẹp|đóng|nối(?= hai))[^.;,A-Z\d]{0,20} (?:bằng|bởi) (?:\p{Ll}+ ){1,4}
        ${named("line", `${TWO}(?: và ${TWO})?`)}(?=~[.;,])
    `,
    ({ line }) => (line ? `. Vẽ ${line.includes("và") ? "hai thanh " : ""}${line}` : "."),
  ),
  repair(
    "hình vuông ABCD cạnh 12 cm, bạn Lan cắt bỏ tam giác BEF → hình vuông ABCD cạnh 12 cm. Vẽ tam giác BEF",
    phrase`
      ,? (?:(?:còn|rồi|và|thì|ở|góc|đường) )*(?:${PERSON} )?(?:(?:đã|muốn|định) )?cắt (?:bỏ|đi|ra|lấy|được)
        (?: (?!hình|tam|tứ|theo|dọc|góc)\p{Ll}+
          | (?:hai|ba|bốn|các) [^.;A-Z\d]{3,70}? (?:được|thành|lại|là)){0,6} (?=(?:tam giác|tứ giác|hình)(?: (?!tròn)\p{Ll}+){0,3} (?:${LABEL}){3})
    `,
    ({ text }, whole) => (/nửa (?:đường |hình )?tròn/u.test(whole) ? text : ". Vẽ "),
  ),
  repair(
    "Từ tấm tôn hình tròn tâm O bán kính 20 cm. Vẽ → Cho đường tròn tâm O bán kính 20 cm. Vẽ",
    phrase`
      (?<=^|[.;]~)Từ (?:một )?(?:\p{Ll}+ ){1,4}hình (?=${named("kind", "tròn|vuông|chữ nhật|tam giác|thang|thoi")}(?!\p{L})[^.;]{3,60}\. Vẽ )
    `,
    ({ kind }) => (kind === "tròn" ? "Cho đường " : "Cho hình "),
  ),
  repair(
    "Hai con sông gặp nhau tại O. Làng L nằm trong góc đó và cách đều hai con sông → Hai con đường gặp nhau tại O. Làng L thuộc tia phân giác của góc xOy",
    phrase`
      (?<=[Hh]ai con )(?:sông|kênh|mương|đê)(?= (?:thẳng|gặp|cắt|giao))
      |(?<=nhau tại (?:\p{Ll}+ ){0,2}${named("corner", LABEL)}(?!\p{L}).*)(?:nằm )?(?:ở )?(?:bên )?trong góc (?:đó|ấy|này)
        (?:,| và)? cách đều hai con (?:sông|đường|phố|kênh)(?: đó| ấy| này)?
    `,
    ({ corner }) => (corner ? `thuộc tia phân giác của góc x${corner}y` : "đường"),
  ),
  repair(
    "Kích cỡ của ti vi được tính bằng độ dài đường chéo MP. Biết 1 inch bằng 2,54 cm, → Vẽ đường chéo MP. ",
    phrase`
      (?:[Bb]iết(?: rằng)? |[Cc]ho(?: biết)? |\()?1~inch~(?:bằng|=|≈)~[\d,.]+~cm\)?,?
      |(?<=[.;]~)\p{Lu}[^.;,A-Z\d]{3,50} được tính (?:bằng|theo) (?:độ dài )?(?:của )?đường chéo ${named("line", TWO)}
        ${END}
    `,
    ({ line }) => line && `Vẽ đường chéo ${line}`,
  ),
];

/**
 * Somebody comes to a midpoint or intersection that is defined on the spot. The definition in the
 * of group must end in lettered lines, or it could not stand as a sentence of its own.
 */
const REACHED = phrase`
  (?<=(?:đến|tới) (?:đúng )?)${named("role", "trung điểm|giao điểm")} ${named("name", LABEL)} ${named("of", `của [^.;,\\d]{0,20}?${TWO}(?: và ${TWO})?`)}
    ${END}
`;
/** Once places and roads have their names */
const LAST: readonly Repair[] = [
  repair(
    "Đường vào thôn A vuông góc với bờ tại H → AH vuông góc với bờ tại H; dắt bò ra xy uống nước tại C → đến điểm C thuộc xy",
    phrase`
      (?:(?:[Cc]on |[Ll]ối |[Đđ]oạn )?(?:đường|đi)|[Đđ]ường|[Ll]ối đi) (?:vào|đến|từ|của) (?:\p{Ll}+ ){0,2}
        ${named("from", LABEL)}${END}(?= vuông góc với [^.;,]{1,25} (?:tại|ở) ${named("foot", LABEL)}${END})
      |(?<!\p{L})(?:ra|đến|tới) (?:đường thẳng )?${named("line", `${TWO}|xy`)}(?: \p{Ll}+){1,3} (?:tại|ở) (?:điểm )?
        ${named("place", LABEL)}${END}
    `,
    ({ from, foot, line, place }) => (line ? `đến điểm ${place} thuộc ${line}` : from + foot),
  ),
  repair(
    "Lan đứng ở điểm A trên bờ hồ → Lấy điểm A",
    phrase`
      ${PERSON} (?:đang )?(?:đứng|ngồi)(?: (?:ở|tại|điểm|vị trí))* ${named("name", LABEL)}${END} (?:ở |nằm )?
        (?:trên|bên) bờ(?: \p{Ll}+){1,2}?(?=~[.,;]| và )
      |(?<=điểm ${LABEL}) (?:ở |nằm )?(?:trên|bên|cạnh) bờ(?: (?:ao|hồ|đầm))?(?=~[.,;]| (?:sao|rồi)(?!\p{L}))
    `,
    ({ name, at, text }, whole) =>
      /tròn|sông|kênh|suối|biển|với bờ/u.test(whole)
        ? text
        : !name
          ? ""
          : `${/[.;]\s*$|^$/u.test(whole.slice(0, at)) ? "L" : "l"}ấy điểm ${name}`,
  ),
  repair(
    "trạm phát sóng đặt tại điểm T phủ sóng trong vùng hình tròn bán kính 5 km → đường tròn tâm T bán kính 5 km; trên rìa vùng phủ sóng → trên đường tròn",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{2,50} ${named("centre", LABEL)},? (?:có )?(?:vùng )?(?:phủ sóng|chiếu sáng|tưới)[^.;,A-Z\d]{0,25} (?:hình tròn(?: có)?|trong|với) bán kính
      |(?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{2,50} ${named("centre", LABEL)},? (?:có )?bán kính (?:phủ sóng|hoạt động|tưới|chiếu sáng)
      |(?<=cắt )vùng (?:phủ sóng|hoạt động|tưới|chiếu sáng) ?(?=tại)
      |(?<=^|[.;]~)\p{Lu}[^.;\d]{0,40}(?:buộc|cột) (?:(?:một|con) )*(?:dê|bò|trâu|chó|ngựa|cừu|bê)(?: \p{Ll}+)? vào (?:\p{Ll}+ ){0,3}
        ${named("centre", LABEL)} (?:bằng|với) (?:một )?(?:sợi )?dây(?: \p{Ll}+)? dài
      |(?:(?<=trên )|đường tròn )(?:rìa|mép|biên)(?: của)? vùng (?:\p{Ll}+ ?){1,2}(?=~[.,;]| ?tại)
    `,
    ({ centre }) => (centre ? `Cho đường tròn tâm ${centre} bán kính` : "đường tròn "),
  ),
  repair(
    "Một dây cua-roa căng quanh đường tròn tâm O " +
      "→ Cho đường tròn tâm O; Từ điểm B trên bờ sông, đối diện với cây A, bạn đi " +
      "→ B trên bờ sông, đối diện với cây A. Từ B, bạn đi",
    phrase`
      (?<=^|[.;]~)(?:
          (?:Một |Sợi |Chiếc )+(?:sợi )?(?:dây|xích|đai|cáp)[^.;,A-Z\d]{0,20} (?:căng|quấn|mắc|vắt|vòng|luồn) (?:quanh|qua) (?=[Đđ]ường tròn|ròng rọc)
          |Từ (?:(?:điểm|vị trí) )?${named("from", LABEL)}${named("told", " (?:trên|ở|nằm)[^.;]{3,90}")}, (?=${PERSON} (?:đi|chạy|bơi|chèo) )
        )
    `,
    ({ from, told }) => (from ? `${from}${told}. Từ ${from}, ` : "Cho "),
  ),
  repair(
    ", sau đó hàn thêm một thanh từ B vuông góc với AC, gặp nó tại H → . Từ B vẽ BH vuông góc với AC tại H",
    phrase`
      (?:(?<=[.;]~)\p{Lu}\p{Ll}+ |,? )(?:\p{Ll}+ ){2,9}?(?<!thẳng (?:kẻ|vẽ) )từ (?:\p{Ll}+ ){0,2}
        ${named("from", LABEL)}${END},? (?:đi |và )?vuông góc với (?:\p{Ll}+ ){0,2}${named("line", TWO)}${END},?
        (?: (?:và )?(?:gặp|cắt|tới|đến)(?: (?:nó|${named("met", TWO)}|\p{Ll}+ (?:đó|này|ấy)))?)? (?:tại|ở) (?:điểm )?
        ${named("foot", LABEL)}${END}
        (?:(?:,| và) (?:vuông góc )?với ${named("next", TWO)} (?:tại|ở) ${named("more", LABEL)}${END})?
    `,
    ({ from, line, met, foot, next, more, text }) =>
      met && met !== line
        ? text
        : `. Từ ${from} vẽ ${from}${foot} vuông góc với ${line} tại ${foot}${next && `, ${from}${more} vuông góc với ${next} tại ${more}`}`,
  ),
  repair(
    "Một diễn viên đứng ở điểm P trên nửa đường tròn → P nằm trên nửa đường tròn; Đầu tiên bạn đánh dấu trung điểm M → Lấy trung điểm M",
    phrase`
      (?<=^|[.;]~)(?:
          \p{Lu}[^.;,A-Z\d]{2,40} (?:đứng|ngồi|nằm|đặt|trồng|mọc|đậu|dừng) (?:ở|tại)
            (?: (?:các|ba|hai|điểm|vị trí))* ${named("name", listOf(`${LABEL}${END}`, 1))} (?:nằm )?
            (?:
              quanh (?=mép|vành|viền|rìa)
              |(?=(?:trên|thuộc) (?:(?:nửa )?đường tròn|mép|vành|viền|rìa))
            )
          |\p{Lu}[^.;A-Z\d]{0,30}đánh dấu (?=(?:trung )?điểm)
        )
    `,
    ({ name, text }) => (name ? `${name} nằm ${text.endsWith("quanh ") ? "trên " : ""}` : "Lấy "),
  ),
  repair(
    "hình chữ nhật ABCD và nửa đường tròn đường kính AB nằm phía trên → hình chữ nhật ABCD và nửa đường tròn đường kính AB nằm ngoài hình chữ nhật",
    phrase`
      (?<=hình chữ nhật ${named("corners", `(?:${LABEL}){4}`)}.{2,90})
        (?:
          nửa (?:đường |hình )?tròn đường kính ${named("side", TWO)} (?:nằm |ở )?(?:phía |bên )?trên
          |(?:phần|phía) trên là (?:một )?nửa (?:đường |hình )?tròn đường kính ${named("side", TWO)}
        )(?:,? (?:có )?tâm ${named("centre", LABEL)})?(?=~[.,;])
    `,
    ({ corners, side, centre, text }) => {
      const names = namesIn(corners);
      // The corner below is a neighbour of the side's first end that is not on that side. For ABCD
      // with AB on top the neighbours of A are B and D, so D is taken; for CD the neighbours of C
      // are D and B, so B is.
      const at = names.indexOf(side.charAt(0));
      const below = [names[(at + 1) % 4], names[(at + 3) % 4]].find((name) => name && !side.includes(name));
      // Besides putting the half circle outside, this fixes which way is up: "AB nằm ngang, A nằm
      // phía trên D". If no such corner is found, the phrase stays.
      return below
        ? `nửa đường tròn ${centre && `tâm ${centre} `}đường kính ${side} nằm ngoài hình chữ nhật. ${side} nằm ngang, ${side.charAt(0)} nằm phía trên ${below}`
        : text;
    },
  ),
  repair(
    "Bác đào một rãnh ngắn nhất từ A đến BC, gặp BC tại D; " +
      "Từ N, Nam đi ra PQ theo lối ngắn nhất, tới PQ tại R " +
      "→ Từ A vẽ AD vuông góc với BC tại D; Từ N vẽ NR vuông góc với PQ tại R",
    phrase`
      (?<=^|[.;]~)\p{Lu}(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){2,60}? ngắn nhất,? (?:(?:nối|đi|chạy) )*từ (?:\p{Ll}+ ){0,3}
        ${named("from", LABEL)} (?:đến|ra|tới|xuống|vào|với) (?:\p{Ll}+ ){0,3}${named("side", TWO)},? (?:và )?
        (?:gặp|cắt|tới|chạm|đến) (?:(?:\p{Ll}+ )?\k<side> |nó )?(?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}
      |(?:(?<=[.;]~)[^.;,\d]{0,25} đứng (?:ở|tại)|[Tt]ừ) (?:\p{Ll}+ ){0,3}${named("from", LABEL)}${END},? [^.;,]{0,40}?
        (?:ra|đến|tới|xuống|vào|về) (?:\p{Ll}+ ){0,2}${named("side", TWO)} (?:theo|bằng) (?:(?:một|con|đoạn|quãng) )*
        (?:lối|đường|cách)(?: đi)? ngắn nhất,? ?(?:và )?[^.;,]{0,50}?(?:là|tại|ở) (?:điểm )?${named("foot", LABEL)}
        ${END}
    `,
    ({ from, side, foot }) => `Từ ${from} vẽ ${from}${foot} vuông góc với ${side} tại ${foot}`,
  ),
  repair(
    "Trên AB có một chỗ đứng ngắm gần O nhất, gọi chỗ đó là H → Gọi H là điểm trên AB gần O nhất",
    phrase`
      [Tt]rên (?:(?:cây|con) )?${named("line", `(?:\\p{Ll}+ )?${TWO}`)},? (?:có|chọn|lấy) (?:một )?
        (?:chỗ|điểm|vị trí|nơi)[^.;,A-Z\d]{0,25} gần (?:\p{Ll}+ ){0,3}${named("to", LABEL)} nhất,? (?:(?:gọi|chỗ|điểm|vị trí|nơi|đó|ấy|này) )*là ${named("name", LABEL)}
        ${END}
    `,
    ({ line, to, name }) => `Gọi ${name} là điểm trên ${line} gần ${to} nhất`,
  ),
  repair(
    "làm AC, rồi làm thêm lối đi ngắn nhất từ B → làm AC. Người ta làm lối đi ngắn nhất từ B",
    phrase`,? (?:rồi|và|sau đó) (?:\p{Ll}+ ){0,3}(?=${WAY}(?: (?!ngắn)\p{Ll}+){0,2} ngắn nhất từ)`,
    ". Người ta làm ",
  ),
  repair(
    "hình quạt tròn OAB, tâm O, bán kính 3 cm → cung tròn AB tâm O bán kính 3 cm; Phần giấy nằm giữa cung AB và cung CD → Cho cung AB và cung CD",
    phrase`
      hình quạt(?: tròn)? ${named("centre", "O|I")}${named("arc", TWO)}${END}(?![^.;]{0,40}góc ở tâm)
        (?:,? (?:có )?tâm \k<centre>(?!\p{L}))?(?:,? (?:có |với )?${named("size", `bán kính (?:là |bằng )?${SIZE}`)})?
      |hình quạt(?: tròn)? ${named("round", `tâm ${LABEL}(?:,? (?:có )?bán kính ${SIZE})?`)},? (?:(?:có|và|với) )*
        (?=góc(?: ở tâm)? ${named("one", LABEL)}${LABEL}${named("other", LABEL)}${END})
      |(?<=^|[.;]~)(?:Phần|Miền)[^.;,A-Z\d]{2,40} giữa (?=(?:hai )?(?:cung|đường tròn) )
      |(?<=cung ${TWO}) cùng(?= tâm)
    `,
    ({ centre, arc, size, round, one, other, text }, whole) =>
      round
        ? `đường tròn ${round}, ${one} và ${other} thuộc đường tròn, `
        : !centre
          ? text.endsWith(" ")
            ? "Cho "
            : ""
          : /đường tròn/u.test(whole)
            ? text
            : `cung tròn ${arc} tâm ${centre} ${size}`.trim(),
  ),
  repair(
    "hai tia tiếp xúc với đường tròn, các tiếp điểm đặt tên là A và B → hai tiếp tuyến với đường tròn, các tiếp điểm là A và B",
    phrase`
      (?<=hai )(?:tia|đường ngắm|sợi dây|lối đi)(?: (?:sáng|thẳng))? (?:tiếp xúc|chạm)(?: với)? (?=(?:đường )?(?:tròn|hồ|ao|bờ|mép))
      |${named("called", "(?<=điểm )(?:được )?(?:đặt tên|gọi) ")}(?=là)
      |${named("taken", "[Cc]oi (?:\\p{L}\\p{Ll}* ){1,8}là ")}(?=đường tròn)
    `,
    ({ called, taken }) => (taken ? "Cho " : called ? "" : "tiếp tuyến với "),
  ),
  repair(
    "Từ điểm M trên vòm, người ta thả dây dọi chạm đất tại N thuộc đoạn AB, cách A 1 m → Điểm M trên vòm. MN vuông góc với AB tại N. N cách A 1 m",
    phrase`
      [Tt]ừ (?:điểm )?${named("from", LABEL)}${named("place", "(?: (?:trên|thuộc) [^.;,A-Z\\d]{2,20})?")},? [^.;,A-Z\d]{0,25}dây dọi[^.;,A-Z\d]{0,25} (?:tại|ở) (?:điểm )?
        ${named("foot", LABEL)} (?:trên|thuộc) (?:đoạn )?${named("line", TWO)}(?:, (?=cách))?
    `,
    ({ from, place, foot, line, end }, whole) =>
      `Điểm ${from}${place}. ${from}${foot} vuông góc với ${line} tại ${foot}${whole.startsWith("cách", end) ? `. ${foot} ` : ""}`,
  ),
  repair(
    "C trên thanh, cách O 1 m về phía A → C thuộc đoạn OA, CO = 1 m",
    phrase`
      ${named("name", LABEL)} (?:nằm |ở )?trên (?:${TWO}|(?:\p{Ll}+ ?){1,3}),? (?:và )?cách ${named("from", LABEL)} ${named("size", SIZE)} về phía ${named("to", LABEL)}
        ${END}
    `,
    ({ name, from, size, to }) => `${name} thuộc đoạn ${from}${to}, ${name}${from} = ${size}`,
  ),
  repair(
    "đi ra xa, cho đến điểm E thẳng hàng với A và C → đi ra xa, đến E. E, A và C thẳng hàng",
    phrase`
      (?:cho )?(?:đến|tới) (?:khi (?:gặp |tới |đến )?)?(?:điểm |vị trí )?
        ${named("name", LABEL)} (?:sao cho (?:nó )?)?thẳng hàng với ${named("row", `(?:\\p{Ll}+ ){0,2}${LABEL} và (?:\\p{Ll}+ ){0,2}${LABEL}`)}
        ${END}
      |(?:cho )?(?:đến|tới) (?:khi|lúc) (?:\p{Ll}+ ){0,2}thấy ${named("row", `(?:\\p{Ll}+ ){0,2}${LABEL} và (?:\\p{Ll}+ ){0,2}${LABEL}`)} thẳng hàng
        (?: với (?:\p{Ll}+ ){1,4}(?:là|tại|ở)| (?:tại|ở)(?: điểm)?) ${named("name", LABEL)}${END}
    `,
    ({ name, row }) => `đến ${name}. ${name}, ${namesIn(row).join(" và ")} thẳng hàng`,
  ),
  repair(
    "Thay vì đi từ X đến Y, một số người đi tắt qua bãi cỏ hình chữ nhật XYZT theo đường thẳng XZ → Cho hình chữ nhật XYZT. Nối XZ",
    phrase`
      (?:Thay vì [^.;,]{3,60}, )[^.;,A-Z\d]{0,40}qua (?:\p{Ll}+ ){1,4}?
        ${named("figure", `(?:hình|tam giác) [^.;,A-Z\\d]{0,12}(?:${LABEL}){3,4}`)} theo (?:đường(?: thẳng| chéo)?|đoạn) ${named("way", TWO)}
        ${END}
    `,
    ({ figure, way }) => `Cho ${figure}. Nối ${way}`,
  ),
  repair(
    "Ông Ba có mảnh đất và muốn chia cho hai người con → Ông Ba có mảnh đất",
    phrase`,? (?:và )?(?:muốn|định|dự định) (?:chia|bán|trồng|rào|làm|xây)(?!\p{L})[^.;A-Z\d]{3,90}(?=[.;]|$)`,
    // What is to be equal counts, but for where a question tells it.
    ({ text }, whole) =>
      /bằng nhau/u.test(text) && !/(?:Vì|Tại) sao [^.;?]* phải là/u.test(whole) ? text : "",
  ),
  repair(
    "Vì sao M phải là trung điểm của BC? → M là trung điểm của BC.",
    phrase`(?:Vì|Tại) sao (?:điểm )?${named("name", LABEL)} phải là ${named("what", "(?:trung|giao) điểm [^.;?]{3,40}")}\?`,
    ({ name, what }) => `${name} là ${what}.`,
  ),
  {
    example: "Bi lăn đến trung điểm M của cạnh CD → Gọi M là trung điểm của cạnh CD. Bi lăn đến M",
    // Written by hand because the definition has to go in front of the whole sentence, while a
    // repair exchanges words where they stand. The text is split after a stop followed by a
    // capital, and joined again with single spaces.
    apply: (text) =>
      text
        .split(/(?<=[.?!])\s+(?=\p{Lu})/u)
        .map((sentence) => {
          // "Bi lăn đến trung điểm M của cạnh CD" is given "Gọi M là trung điểm của cạnh CD. " in
          // front, and then the phrase inside shrinks to "M". Several such points in one sentence
          // are defined in their order.
          const places = all(REACHED, sentence).map(({ role, name, of }) => `Gọi ${name} là ${role} ${of}. `);
          return places.join("") + rewrite(sentence, REACHED, ({ name }) => name);
        })
        .join(" "),
  },
  repair(
    "hàng rào từ góc A đến cạnh BC, chân hàng rào trên BC là M → hàng rào từ góc A đến điểm M trên cạnh BC",
    phrase`
      (?<=từ (?:\p{Ll}+ )?${LABEL} )(?:đến|tới|ra) (?:cạnh )?${named("side", TWO)}, (?:chân|điểm cuối|đầu kia)[^.;,\d]{0,40}? là ${named("foot", LABEL)}
        ${END}
    `,
    ({ side, foot }) => `đến điểm ${foot} trên cạnh ${side}`,
  ),
  repair(
    "khoảng cách giữa hai chân ở sàn là BC = 1,4 m, khoảng cách BC giữa hai chân thang là 1,4 m → BC = 1,4 m, BC = 1,4 m",
    phrase`
      [Kk]hoảng cách (?:
          từ (?:\p{Ll}+ ){1,4}(?=(?:đến|tới) (?:đường thẳng )?${TWO} (?:là|bằng) ${named("from", LABEL)}${LABEL}~=)
          |(?!từ )(?:giữa )?[^.;,A-Z\d]{0,40} là (?=${TWO}~=)
          |${named("line", TWO)} giữa hai (?!(?:chân|gốc|đỉnh|ngọn) (?:cột|cây|tháp|tòa|trụ))[^.;,A-Z\d]{3,30} (?:là|bằng) (?=\d)
        )
    `,
    ({ line, from }) => (from ? `Khoảng cách từ ${from} ` : line && `${line} = `),
  ),
  repair(
    "đặt ở giữa lối đi AC tại M → đặt tại trung điểm M của AC",
    phrase`
      (?:[Ởở] |[Tt]ại )?(?:chính |đúng |ngay )?giữa (?:\p{Ll}+ ){0,2}${named("line", TWO)},? ${named(
        "thing",
        `
        (?:(?:người ta )?(?:đặt|có|dựng|trồng|treo) [^.;,A-Z\\d]{2,30} )?`,
      )}
        (?:tại|ở) (?:điểm |vị trí )?${named("name", LABEL)}${END}
    `,
    ({ line, name, thing }) =>
      thing ? `${name} là trung điểm của ${line}` : `tại trung điểm ${name} của ${line}`,
  ),
  repair(
    "Khung thành rộng 7 m, hai chân cột là A và B → AB = 7 m",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{2,60} (?:rộng|dài) ${named("size", SIZE)},? (?:có |với )?hai (?:đầu|mép|chân|cột)
        (?: \p{Ll}+)? (?:lần lượt )?là ${named("one", LABEL)} và ${named("other", LABEL)}${END}
      |(?<=^|[.;]~)(?:Để|Muốn) (?:chia|cắt|cưa) [^.;,A-Z\d]{3,30}${named("one", LABEL)}${named("other", LABEL)} dài ${named("size", SIZE)} (?:thành|ra|làm) [^.;,A-Z\d]{3,25}
        (?=,)
    `,
    ({ size, one, other }) => `Đoạn thẳng ${one}${other} = ${size}`,
  ),
];

/**
 * The order carries meaning, as each step reads what the one before has written. callPlaces comes
 * before tellShips, for instance, because "cách cảng 30 km" must have become "cách A 30 km" before
 * ARRIVES can read where the distance starts. A step that does not recognise its story passes the
 * text on.
 */
const STEPS = [
  nameStreets,
  tellClock,
  tellArch,
  tellBelt,
  ...SCENES,
  sayWheels,
  tellRails,
  sayFigures,
  nameCorners,
  callPlaces,
  callRoads,
  tellShips,
  tellSpokes,
  tellTurns,
  tellEach,
];

/** Statements of books hold none of these things. */
export function tellFromAbove(typed: string): string {
  // Text with an Oxy system or a pair of coordinates such as "(3; 4)" is returned as typed, before
  // a repair could take one of its words for a thing in a story.
  if (/Oxy|\([^()]*\d ?[;,] ?-?\d[^()]*\)/u.test(typed)) return typed;
  // Things are reworded first, so that the steps meet fewer kinds of phrase. LAST follows the
  // steps because its patterns look for what they produce, such as letters in place of nouns, "xy"
  // or "đường tròn".
  const text = applyRepairs(typed, [...PLAIN_THINGS, ...SMALL_SCENES, ...ROWS]);
  return applyRepairs(
    STEPS.reduce((told, step) => step(told), text),
    LAST,
  );
}
