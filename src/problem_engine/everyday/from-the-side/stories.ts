/**
 * Stories of the plane, before they are read word by word: who walks from where to where, what stands upright and on which ground. What
 * people want to measure only names a line.
 */

import { PERSON } from "../../front/wordings/people";
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import { sayDecimal } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, pairsIn, words } from "../../text/say";
import { MIDDLE_OF } from "../scenes/roads";
import { callLines, QUARTERS } from "../scenes/telling";

/**
 * A hit is one or two labels that are not the tail of a longer word or of a primed or numbered
 * name. A pair such as AB therefore comes out as a single hit of length two, and tellFacing uses
 * that length to tell a line from a point.
 */
const NAMES = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,2}${END}`;

/**
 * Kept as a string, with doubled backslashes, because it is spliced into larger patterns. The
 * number and its unit are captured together, so facts repeat the size exactly as typed, with its
 * decimal comma or point. The last class accepts both spellings of the nautical mile.
 */
const SIZE = `\\d+(?:[.,]\\d+)?~(?:km|m|dm|cm|hải l[íý])${END}`;
const TWO = `${LABEL}${LABEL}`;
/**
 * A gap may run over commas and lower-case words, but not over a sentence end, a digit or a letter
 * from A to Z. So a leg cannot silently skip another point or another length: whatever lies
 * between the verb and the goal must be caught by a group of its own, or the pattern fails.
 */
const GAP = "[^.;\\dA-Z]";
/** A line that goes through a point walks nowhere. */
const GOES = words(
  "(?:" +
    "đi(?<!(?:lối|thẳng|tròn|tuyến|tia|trực|song) đi)" +
    "|phản xạ" +
    "|truyền" +
    "|(?<!con |dắt |chăn |đàn )bò" +
    "|chạy" +
    "|bay(?<!máy bay)" +
    "|bơi" +
    "|chèo" +
    "|lăn" +
    "|rẽ" +
    "|lùi" +
    "|tiến" +
    "|chuyển" +
    "|quay" +
    "|di chuyển" +
    ")",
);
/**
 * These words introduce a point of departure. Two of them, "tại" and "ở", are in REACHES as well,
 * so it is the position inside LEG that decides whether a label is where the leg starts or where
 * it ends.
 */
const START = words("(?:từ|tại|ở|rời)");
/**
 * "về" counts as arriving unless "phía" or "hướng" follows: "về phía đông" gives a heading, and
 * reading it as an arrival would send the search for a goal past the heading.
 */
const REACHES = words("(?:đến|tới|cắm|tại|ở|đặt|về(?! (?:phía|hướng)))");
/**
 * The quarters are tried longest first, because an alternation takes the first branch that fits,
 * and a short name that begins a longer one would cut it off. toSorted works on a copy; sorting
 * QUARTERS in place would change the indexes from which tellWalk reckons its angles.
 */
const WAY = words(
  `vuông góc(?: với (?:${TWO}|bờ))?|(?:dọc(?: theo)?|theo) (?:bờ|${TWO})|phương (?:nằm )?ngang|thẳng đứng
    |(?:hướng|phía) (?:chính )?(?:\\d+(?:[.,]\\d+)?°|${QUARTERS.toSorted((one, other) => other.length - one.length).join("|")})`,
);
/** Once for each: a repeated group forgets what it held. */
const MORE_OF_IT =
  `(?:${GAP}{0,50}?(?:${START} (?:\\p{Ll}+ ){0,2}${named("from", LABEL)}${END}|(?:${TWO}~=~)?${named("size", SIZE)}|${named("way", WAY)}${END}))?` as const;
/** "Từ B đi dọc theo bờ 30 m thì cắm cọc C", "đi thẳng tiếp 10 m nữa đến D", "rồi rẽ vuông góc, đi đến E được 5 m" */
const LEG = phrase`
  (?:${START} ${GAP}{0,25}${named("from", LABEL)}${END}${GAP}{0,60}?)?${GOES}${END}
    (?:${GAP}{0,50}?${named("way", WAY)}${END})?${MORE_OF_IT}${MORE_OF_IT}${MORE_OF_IT}
    (?:${GAP}{0,12}?${named("way", WAY)}${END})?(?:
      ${GAP}{0,50}?${REACHES}(?!${GAP}{0,20} (?:trung|giao|hình|chính))${GAP}{0,20} ${named("to", LABEL)}${END}
        (?:,? (?:được|dài) ${named("size", SIZE)})?(?: (?:theo|về) ${named("way", WAY)}${END})?
        (?:,? (?:được |dài )?${named("size", SIZE)})?
      |(?<=${LABEL}${named("to", LABEL)}~=~${SIZE})
    )
`;

/** "Từ M, Minh đi", "từ A đến B rồi đến C", "từ A đến B, từ B đến C" */
const WALKERS: readonly Repair[] = [
  repair(
    "Từ M, Minh đi đến N → Từ M, đi đến N",
    phrase`(?<=(?:[Tt]ừ|[Tt]ại|[Ởở]) (?:\p{Ll}+ ){0,4}${LABEL},? )${PERSON} (?=${GOES})`,
  ),
  repair(
    "đi từ A đến B rồi đến C → đi từ A đến B rồi đi đến C",
    phrase`
      (?<=${GOES}(?!\p{L})[^.;]{3,60}(?:,|rồi) )(?=(?:theo |về )?(?:hướng|phía) |(?:từ (?:\p{Ll}+ )?${LABEL} )?(?:đến|tới|về) (?:\p{Ll}+ )?${LABEL}${END})
    `,
    "đi ",
  ),
];
/**
 * Matches "the way back", "that stretch" and the like only after "giữa" or "trung điểm", where the
 * words stand for a segment. tellWalk then puts the two letters of the last leg in their place.
 */
const WAY_AGAIN = phrase`
  (?<=giữa |trung điểm(?: ${LABEL})? (?:của )?)(?:quãng|chặng|đoạn) đường (?:về|đó|ấy|này|cuối)(?: [A-Z]{2})?(?!\p{L})
`;
/**
 * The first branch finds a second vehicle or person anywhere in the stretch it is tested on. The
 * second is tied to the end, so ", một tàu cá " counts only when it stands directly before the
 * leg.
 */
const NEXT_ONE = phrase`
  (?<!\p{L})(?:tàu|thuyền|xe|người|bạn|chiếc|ô tô|máy bay|ca nô)(?: \p{Ll}+)? (?:thứ hai|kia|còn lại)(?!\p{L})
  |(?:,|và|còn) một (?:\p{Ll}+ ){1,3}$
`;
/**
 * Tested on what follows a match. If the text goes on with a place, such as " trên BC", the
 * callers repeat the point's name in front of it, since the sentence that named the point has just
 * been closed or rewritten.
 */
const IS_PLACED = /^ (?:ở|trên|thuộc|nằm)(?!\p{L})/u;
/** "Lấy điểm A bên này sông, B bên kia sông, rồi đi dọc bờ 40 m đến C" */
const ON_THIS_BANK = phrase`(?<![\p{L}\d])${named("name", LABEL)}${END}(?: (?:ở|nằm|đứng|thuộc))* (?:bờ )?bên này`;
/**
 * Turns each leg of a walk into a sentence "Nối XY" followed by the facts known about it: angle,
 * side, direction, order on a line and length. The callback carries its state from one leg to the
 * next, so the legs have to be handled from left to right. A leg without a known start, or one
 * that ends where it starts, stays as it was typed.
 */
function tellWalk(text: string): string {
  // The last three stops, oldest first, then the last heading in steps of 45° and the last signed
  // turn. A heading of -1 means unknown, since 0 is a real heading. A bend of 0 means there was no
  // turn, or none that could be reckoned.
  let [earlier, before, here, last, bend] = ["", "", "", -1, 0];
  // Here "first" is the point where the first known leg began, and inside this function it hides
  // the imported helper of the same name. "done" is the offset where the previous leg ended.
  let [first, done] = ["", 0];
  const walked = rewrite(text, LEG, ({ from, way, size, to, text: told, at, end }) => {
    // "Hai tàu cùng rời cảng O, tàu thứ nhất đi …, tàu thứ hai đi …"
    const between = text.slice(done, at);
    // A capitalised word directly before the leg is taken as the walker's name. It needs at least
    // one lower-case letter after the capital, so a point label such as A is not mistaken for a
    // person.
    const walker = /(?<!\p{L})\p{Lu}\p{Ll}+(?= $)/u.exec(between)?.[0];
    // "Đến D, Sơn rẽ" is still Sơn, where only one walks.
    const areMore = /(?<!\p{L})(?:[Hh]ai|cùng|cả|còn)(?!\p{L})/u.test(text);
    // A name alone does not make a new walker. The text must also speak of several, and the name
    // must open a clause after a comma.
    const isAnother = walker && areMore && /,\s*$/u.test(between.replace(walker, "").trimEnd());
    // A second walker sets out from the common start again. With a stated start this holds if it
    // is the very first point and not the current stop; without one, the wording has to say so. On
    // the first leg "first" is still empty, so the result is false.
    const isNext =
      first !== "" && (from ? from === first && from !== here : NEXT_ONE.test(between) || Boolean(isAnother));
    // Set before the early return below, so that a leg left untouched still counts as read and its
    // words do not leak into the stretch before the next leg.
    done = end;
    // The start is looked for in order of certainty: the point named in the leg, then the common
    // start or the last stop, then the last place someone stood at, then the last point put on
    // this bank. Unfilled groups and missing hits are falsy, so each falls through to the next.
    const start =
      from ||
      (isNext ? first : here) ||
      all(STANDS_AT, text.slice(0, at)).at(-1)?.eyes ||
      all(ON_THIS_BANK, text.slice(0, at)).at(-1)?.name ||
      "";
    first ||= start;
    if (!start || start === to) return told;
    const leg = `${start}${to}`;
    // Cuts everything up to "hướng" or "phía", so "hướng chính đông" leaves "đông". A way that is
    // no compass heading, such as "vuông góc", stays whole, is not found in QUARTERS and gives -1
    // below.
    const heading = way.replace(/^.*(?:hướng|phía) (?:chính )?/iu, "").toLowerCase();
    // Brings both spellings to one scale, where a step is 45°: "90°" gives 2 and "22,5°" gives
    // 0.5. A named quarter gives its index, so QUARTERS has to run round the compass in the same
    // direction and from the same zero as the degrees.
    const quarter = /^\d/u.test(heading)
      ? parseFloat(heading.replace(",", ".")) / 45
      : QUARTERS.indexOf(heading);
    // The signed turn in steps of 45°, folded into the range from -4 up to but not including 4, so
    // the short way round is taken. From 7 to 1 it is (7 - 1 + 12) % 8 - 4 = -2, a right angle and
    // not 270°. It stays undefined if either heading is unknown.
    const change = last >= 0 && quarter >= 0 ? ((last - quarter + 12) % 8) - 4 : undefined;
    // -1 stands for an unknown turn because 0 is a valid one: walking on in the same heading,
    // which yields an angle of 180°.
    const turn = change === undefined ? -1 : Math.abs(change);
    // "sang đông, lên bắc, lại sang đông"
    const side = (change ?? 0) * bend;
    // The heading is stored even when it is -1. A leg without a compass heading thus breaks the
    // chain, and the next leg gets no angle from a direction that no longer holds.
    [last, bend] = [quarter, change ?? 0];
    // "rồi đi tiếp đến trung điểm M của CD", "đến đỉnh D của hình vuông": that may be around a corner.
    const isCorner = text.match(/[A-Z]{4}|(?<=giác )[A-Z]{3}/gu)?.some((corners) => corners.includes(to));
    // A goal that is a corner of a named figure, or is defined elsewhere by "Gọi … là", already
    // has its position from there. Claiming that it lies straight ahead could contradict that.
    const isFree = !isCorner && !text.includes(`Gọi ${to} là`);
    // "Đi tiếp", "thêm" and "nữa" count as straight on only if the leg leaves from the last stop,
    // there was a stop before it, no direction is given and no word of turning appears in the leg
    // or just before it. Then the start lies between its two neighbours.
    const isOn =
      start === here &&
      before &&
      !way &&
      isFree &&
      /tiếp|thêm|nữa/u.test(told) &&
      !/rẽ|đổi|chuyển/u.test(between + told);
    // Entries that do not apply are false or empty and are filtered out on return. The same turn
    // means two different angles: after a turn of 45°, one walker's path has 180 - 45 = 135° at
    // the bend, while two walkers leaving one point are 45° apart. Non-compass ways are put into
    // fixed wording: "dọc theo bờ" becomes "men theo bờ", and a bare "vuông góc" is completed with
    // the previous leg.
    const facts = [
      turn >= 0 &&
        (isNext
          ? `góc ${here}${start}${to} = ${sayDecimal(45 * turn)}°`
          : `góc ${before}${start}${to} = ${sayDecimal(180 - 45 * turn)}°`),
      side !== 0 &&
        !isNext &&
        `${earlier} và ${to} nằm ${side > 0 ? "cùng" : "khác"} phía đối với ${before}${start}`,
      quarter < 0 &&
        way &&
        `${leg} ${/ngang|đứng/.test(way) ? way.replace(/.*ngang/u, "nằm ngang") : /theo|dọc/.test(way) ? way.replace(/.*(?:theo|dọc)/u, "men theo") : /với/.test(way) ? way : `${way} với ${before}${start}`}`,
      isOn && `${start} nằm giữa ${before} và ${to}`,
      size && `${leg} = ${size}`,
    ];
    // Shifts the stops by one. This has to come after the facts, which still need the old values.
    // For a second walker the common start becomes the stop before the current one.
    [earlier, before, here] = [before, start, to];
    // "đến điểm M trên BC"
    const place = IS_PLACED.test(text.slice(end)) ? to : "";
    // The stops at both ends close the sentence the leg stood in and set the new ones apart from
    // what follows. If the text goes on with a place, the goal is repeated as its subject: "đến
    // điểm M trên BC" ends in "M trên BC".
    return `. Nối ${leg}. ${facts.filter(Boolean).join(". ")}. ${place}`;
  });
  // By now the variables hold the last leg. After legs AB and BC, "trung điểm quãng đường về"
  // becomes "trung điểm BC". If no leg was told there is nothing to point to, and the words stay.
  return before && here ? rewrite(walked, WAY_AGAIN, () => before + here) : walked;
}

/** "căng dây cáp từ đỉnh D của cột xuống điểm E", "từ A thả diều C bằng sợi dây" */
const ROPE = phrase`
  (?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} nối [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;]{0,40}? (?:với|đến|tới) [^.;,A-Z\d]{0,25}
    ${named("to", LABEL)}${END}
  |(?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} từ [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;,\d]{0,40}? (?:đến|tới|xuống|lên|sang|với)
    (?!\p{L})[^.;,A-Z\d]{0,25} ${named("to", LABEL)}${END}
  |diều ${named("from", LABEL)}${END}[^.;,A-Z\d]{0,20} (?:từ|tại|ở|vào)(?!\p{L})[^.;,A-Z\d]{0,20} ${named("to", LABEL)}
    ${END}
`;
const NOUN = named(
  "noun",
  words(
    "(?:thang|cột|cọc|tháp|cây|nhà|tường|dây|cáp|cầu|dốc|ống|máng|thanh|trụ|sào|gậy|ván|lối đi|hàng rào|hầm|dải)",
  ),
);
/**
 * Up to two lower-case words may stand between the thing and its two letters, so "cột cờ AB" names
 * AB just as "cột AB" does.
 */
const CALLED = phrase`(?<!\p{L})${NOUN}(?: \p{Ll}+){0,2} ${named("line", TWO)}${END}`;
/** "Một cái cầu bắc qua sông từ A đến B" */
const BUILT = phrase`
  (?<!\p{L})${named("noun", "[Cc]ầu|[Hh]ầm|[Ốố]ng|[Mm]áng|[Dd]ải")}(?!\p{L})[^.;,A-Z\d]{0,30} từ [^.;,A-Z\d]{0,15}
    ${named("from", LABEL)}${END}[^.;,A-Z\d]{0,15} (?:đến|tới|sang|xuống) [^.;,A-Z\d]{0,15}${named("to", LABEL)}${END}
`;
/** "Sợi cáp dài 15 m", "thang phải tạo với mặt đất góc 65°" */
const AGAIN = phrase`
  (?<!\p{L}|(?:[Hh]ai|[Bb]a|bốn|các|những) (?:\p{Ll}+ )?)(?:${words("bằng|với|sợi|đoạn|chiếc|cái|con|cây")} ){0,2}
    ${NOUN}(?: (?:cáp|diều|cờ|đèn|căng|thẳng|này|đó|ấy))*
      (?: (?:phải|cần|sẽ|nên))? (?=(?:vừa )?(?:dài|cao|tạo|hợp|vuông góc|có độ dài|nghiêng|lệch|chạm|tiếp xúc|đi qua|cắt|chia)(?!\p{L}))
`;
/** What a thing is called by once holds from there on. */
function nameThings(text: string): string {
  // Works in two rounds: first it collects from the untouched text which noun stands for which
  // line, then it rewrites. Collecting has to come first, because the rewriting below replaces the
  // very phrases the lines are read from.
  const { lines, call } = callLines();
  // Two hits are asked for merely to learn whether there is more than one. With two ropes, "the
  // rope" would be ambiguous, so neither is registered here. A single one is registered under both
  // nouns, since a text may say "dây" first and "cáp" later.
  const [rope, more] = all(ROPE, text);
  if (rope && !more) for (const noun of ["dây", "cáp"]) call(noun, rope.from + rope.to);
  for (const { noun, from, to } of all(BUILT, text)) call(noun.toLowerCase(), from + to);
  // In a circle "dây" is a chord.
  const isRope = (noun: string) => noun !== "dây" || !/tròn/u.test(text);
  for (const { noun, line } of all(CALLED, text)) if (isRope(noun)) call(noun.toLowerCase(), line);
  const lineOf = (noun: string) => lines.get(noun.toLowerCase());
  // The phrase is replaced only if it ends its clause. If more words follow, they would lose the
  // thing they speak of, so the text stays; the noun has been registered either way.
  const built = rewrite(text, BUILT, ({ from, to, end, text: told }) =>
    /^\s*(?:[.;,]|$)/u.test(text.slice(end)) ? `. Nối ${from}${to}` : told,
  );
  // A noun without a registered line leaves the text as it is, here and in the two passes after
  // this one. With "cột" known as AB, "ở hai phía của cột" becomes "ở hai phía đối với AB".
  const placed = rewrite(built, BESIDE_IT, ({ noun, text: told }) =>
    lineOf(noun) ? `đối với ${lineOf(noun)}` : told,
  );
  // With "thang" known as AB, "ở chính giữa thang tại M" becomes "tại trung điểm M của AB", which
  // gives M a definition instead of a mere place.
  const halved = rewrite(placed, AMID, ({ noun, name, text: told }) =>
    lineOf(noun) ? `tại trung điểm ${name} của ${lineOf(noun)}` : told,
  );
  // The verb is merely looked ahead at in AGAIN, so it survives the replacement: with the rope
  // known as AB, "Dây dài 15 m" becomes ". AB dài 15 m". The leading stop makes the line the
  // subject of a new sentence.
  return rewrite(halved, AGAIN, ({ noun, text: told }) => (lineOf(noun) ? `. ${lineOf(noun)} ` : told));
}

/**
 * The point's name is required, since the replacement needs something to call the midpoint.
 * Without one, "giữa cột" is left alone.
 */
const AMID = phrase`
  (?:ở )?(?:chính |đúng |ngay )?giữa ${NOUN}(?: (?:này|đó|ấy))?,? (?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}
`;
/** "ở hai phía của cột" */
const BESIDE_IT = phrase`
  (?<=(?:phía|bên) )(?:của|so với|đối với)? ?(?:(?:chân|cái|chiếc) )?${NOUN}(?: (?:cờ|điện|này|đó|ấy))*
    (?=~(?:[.,;)]|$|và |sao ))
`;
/**
 * Any of these words marks a scene seen from the side, with an up and a down. layFlat and the
 * reading of sight angles both use this to tell such a scene from a map.
 */
const GROUND = phrase`
  (?<!\p{L})(?:
      đất
      |sàn
      |sân
      |tường
      |bóng
      |thẳng đứng
      |nằm ngang
      |góc (?:nâng|hạ)
      |mực nước
      |mặt (?:biển|nước|hồ)
      |(?:chiều|độ) cao
      |cao \d+
    )(?!\p{L})
`;

/** Where nothing else speaks of a ground, that is just a place. */
const ON_FLOOR = phrase`
  (?: (?:nằm|ở|đứng))* trên (?:mặt |bãi |khu )?(?:đất|sân|nền|sàn|cỏ)(?: (?:phẳng|trống|trường|chơi))*
    (?=~[.,;]|$| (?:với|sao|có|và)(?!\p{L}))
`;

/** A gable stands on its base. */
const GABLE = phrase`
  tam giác ${named("corners", "[A-Z]{3}")}(?!\p{L})[^.;]{0,12} cân (?:tại|ở) (?:đỉnh )?${named("top", "[A-Z]")}
    (?!\p{L})
`;

/**
 * Decides whether a mentioned floor matters. The floor phrases are removed first and the rest is
 * searched for GROUND, because "trên mặt đất" contains a ground word itself and would answer the
 * question on its own. If nothing else speaks of a ground, the shortened text is returned.
 */
function layFlat(typed: string): string {
  const flat = rewrite(typed, ON_FLOOR, () => "");
  const { corners = "", top = "" } = first(GABLE, typed) ?? {};
  if (!first(GROUND, flat)) return flat;
  // In an upright scene the typed text is kept, floor phrases included. For an isosceles triangle
  // ABC with its top at A, removing A leaves BC, and "BC nằm ngang" is appended. Trailing stops
  // are cut first so that they do not double.
  return corners ? `${typed.replace(/[.\s]+$/u, "")}. ${corners.replace(top, "")} nằm ngang` : typed;
}

/**
 * Accepts the sign or the word, and minutes after it, as in 65°30'. Like SIZE it is passed on as
 * typed and not converted.
 */
const DEGREES = "\\d+(?:[.,]\\d+)?~(?:°|độ)(?:~\\d+['′])?";
/** Who looks from there: "từ điểm D trên mặt đất", "tiến đến C thì" */
const STANDS_AT = phrase`
  (?<!\p{L})(?:${words("từ|tại|ở|đứng|rời")}|(?:đến|tới|ra|về)(?=${GAP}{0,25} ${LABEL}${END}${GAP}{0,30}$))
    ${GAP}{0,30}? ${named("eyes", `${LABEL}${END}(?:(?:,| và)${GAP}{0,15}? ${LABEL}${END})?`)}
`;

/** On a map */
const SEES_BOTH = phrase`
  (?:[Tt]ừ|[Đđ]ứng(?: (?:ở|tại))?|[Tt]ại|[Ởở])(?: \p{Ll}+){0,3} ${named("from", LABEL)}${END}${GAP}{0,40}?
    (?:nhìn|thấy|ngắm)(?!\p{L})${GAP}{0,30}?${named("one", LABEL)}(?: và (?:\p{Ll}+ ){0,3})?${named("other", LABEL)}
    ${END}${GAP}{0,40}? dưới (?:một )?góc ${named("size", DEGREES)}
`;
/**
 * A start that follows a verb of moving is excluded, which leaves walks to tellWalk. The second
 * distance shares the first one's start: if "từ" is repeated, the back reference demands the same
 * point, so "từ C đến A …, từ D đến B …" is not joined.
 */
const FAR_FROM = phrase`
  (?<!\p{L}|${GOES}~(?:\p{Ll}+~){0,3})(?:[Đđ]ường )?[Tt]ừ (?:\p{Ll}+ ){0,3}${named("from", LABEL)} (?:đến|tới|về|sang) (?:\p{Ll}+ ){0,3}
    ${named("one", LABEL)} (?:(?:là|dài|bằng|xa) )?${named("size", SIZE)}
    (?:(?:,| và) (?:từ \k<from> )?(?:đến|tới) (?:\p{Ll}+ ){0,3}${named("other", LABEL)} (?:(?:là|dài|bằng|xa) )?${named("more", SIZE)})?
`;

/**
 * The gate for tellFacing and tellWidth: being opposite or being wide is read as across the water
 * only where one of these words occurs.
 */
const RIVER = phrase`(?<!\p{L})(?:[Ss]ông|kênh|suối|mương|hồ|rạch)(?!\p{L})`;
/**
 * Covers "đối diện" with a named partner. ACROSS covers the case where no point is named after it,
 * which is why the two are run one after the other.
 */
const FACING = phrase`
  (?:,~| )(?:(?:ở|nằm|tại|ngay|vị trí|phía) )*đối diện (?:với )?(?:\p{Ll}+ ){0,3}${named("other", LABEL)}${END}
`;
/** "một hải đăng A cách bờ biển thẳng một khoảng AB = 5 km" */
const OFF_BANK = phrase`
  ,? cách bờ(?: \p{Ll}+){0,2}?(?: (?:lần lượt|một|khoảng|bằng|là))+ (?=${named("line", TWO)}~=(?:[^.;=]{1,12}(?:,| và) ${named("more", TWO)}~=)?)
`;
/**
 * Rewrites in three passes, each on the result of the one before, and gathers the facts to append
 * them at the end. Appending keeps the original sentence whole while adding what "opposite" and
 * "away from the bank" mean for the figure.
 */
function tellFacing(typed: string): string {
  const facts: string[] = [];
  const text = rewrite(typed, OFF_BANK, ({ line, more }) => {
    // The second letter is taken as the foot on the bank: "A cách bờ một khoảng AB = 5 km" yields
    // "AB vuông góc với bờ tại B". The equation is merely looked ahead at in OFF_BANK, so it
    // remains in the text.
    for (const one of [line, more]) if (one) facts.push(`${one} vuông góc với bờ tại ${namesIn(one)[1]}`);
    return ", ";
  });
  const rest = rewrite(text, FACING, ({ other, at, end, text: told }) => {
    // The partner is the nearest name before the phrase. If there is none, or it is a pair such as
    // AB, the length is not 1 and the phrase is left alone, since only a point can face a point.
    const one = all(NAMES, text.slice(0, at)).at(-1)?.text ?? "";
    if (!RIVER.test(text) || one.length !== 1) return told;
    facts.push(`${one}${other} vuông góc với bờ`);
    return IS_PLACED.test(text.slice(end)) ? `, ${other}` : "";
  });
  // "từ A sang B ở bờ đối diện"
  const told = rewrite(rest, ACROSS, ({ at, text: across }) => {
    // Reversed, the nearest name comes first: in "từ A sang B ở bờ đối diện", other is B and one
    // is A. The search runs over rest and not text, because the offset belongs to the string being
    // rewritten and the earlier pass may have shifted it.
    const [other, one] = all(NAMES, rest.slice(0, at))
      .map((name) => name.text)
      .reverse();
    if (!RIVER.test(text) || one?.length !== 1 || other?.length !== 1) return across;
    // If the text already names a line perpendicular to the banks, no second one is added. That
    // the nearer point is on the far bank is stated only when the phrase itself mentions a bank.
    if (!OVER_IT.test(text)) facts.push(`${one}${other} vuông góc với bờ`);
    if (/bờ/u.test(across)) facts.push(`${other} thuộc bờ bên kia`);
    return "";
  });
  // A phrase can also vanish without leaving a fact, so the strings are compared as well as the
  // facts counted. Trailing stops are cut because the join supplies its own.
  return facts.length > 0 || told !== rest ? [told.replace(/[.\s]+$/u, ""), ...facts].join(". ") : text;
}
const ACROSS = phrase`
  (?:,~| )(?:(?:ở|nằm|tại|ngay|vị trí|phía|bờ|bên|sông|kênh|suối) )*đối diện(?: (?:bờ|bên|kia|ở|phía|sông|của|nó))*
    (?=~[.,;()]|$| (?:nhưng|và|thì)(?!\p{L}))
`;

const IS_WIDE = phrase`
  (?:(?<=^|[.;]~)|,? (?:và |có )?)(?:(?:[Ll]òng |mặt |[Kk]húc |[Cc]on )*(?:[Ss]ông|kênh|suối|mương|rạch) |chiều )?rộng (?:là |khoảng )?
    ${named("size", SIZE)}
`;
const OVER_IT = phrase`${named("line", TWO)} vuông góc với (?:hai )?bờ`;
/** What leads straight over a river is as long as that is wide. */
function tellWidth(text: string): string {
  // line is false without any water and undefined without a perpendicular; both end the function.
  // So does a length already given for that line, which is recognised by exactly one space before
  // the equals sign.
  const line = RIVER.test(text) && first(OVER_IT, text)?.line;
  if (!line || text.includes(`${line} =`)) return text;
  const sizes: string[] = [];
  const rest = rewrite(text, IS_WIDE, ({ size }) => {
    sizes.push(`${line} = ${size}`);
    return "";
  });
  // Exactly one width can be assigned to the line. With none there is nothing to say, and with two
  // it is unclear which belongs to it; in both cases the original text is returned and the trimmed
  // copy is dropped.
  return sizes.length === 1
    ? `${rest.replace(/[.\s]+$/u, "").replace(/ đối diện(?= (?:ở|bên) )/u, "")}. ${sizes[0]}`
    : text;
}

/** "mái nhà là tam giác ABC cân tại A" */
const TWO_SLOPES = phrase`
  tam giác (?:cân )?${named("top", LABEL)}${named("left", LABEL)}${named("right", LABEL)}${END}(?: cân)?
    (?: (?:tại|ở)(?: đỉnh)? ${named("apex", LABEL)}${END})?
`;

/** "Tia sáng đi theo phương ngang từ A đến gương tại M, phản xạ thẳng đứng xuống N" */
const LEVEL_PATH = phrase`
  (?:từ (?:\p{Ll}+ ){0,2}${named("from", LABEL)} )?(?:(?:đi|chạy|bay|dẫn|phản xạ|kéo|leo) )?(?:theo )?
    (?:(?:phương|đường|hướng) )?${named("how", "nằm ngang|ngang|thẳng đứng")}(?: (?:lên|xuống))?
    (?: từ (?:\p{Ll}+ ){0,2}${named("from", LABEL)})? (?:đến|tới|lên|xuống|vào) (?:(?!mặt|đất|sàn|nền|trung)\p{Ll}+ ){0,5}?
    ${named("to", LABEL)}${END}
`;

/**
 * Most entries pair an example with a pattern and its replacement; without a replacement the match
 * is dropped, and a callback that returns its own text leaves the match as it was. Entries with
 * "apply" work on the whole text. Place in the list matters: WALKERS removes names and inserts the
 * verb "đi" where LEG needs one, so it stands ahead of tellWalk.
 */
export const PLANE_STORIES: readonly Repair[] = [
  ...WALKERS,
  repair(
    "lấy C trên bờ (không thẳng hàng với A và B), đóng cọc tại trung điểm D của AB " +
      "→ lấy C trên bờ (C không thẳng hàng với A và B), lấy trung điểm D của AB",
    phrase`
      (?<=(?<![\p{L}\d'])${named("name", LABEL)}${END}[^.;,()A-Z]{0,40}\()(?=không thẳng hàng với)
      |(?:đóng|cắm|đặt|trồng|dựng|chôn)(?: \p{Ll}+){0,3} (?:tại|ở) (?=trung điểm ${LABEL} của)
    `,
    ({ name }) => (name ? `${name} ` : "lấy "),
  ),
  repair(
    "A ở bờ bên kia, B và D ở bờ bên này, A, B, D thẳng hàng → A, B và D, A, B, D thẳng hàng",
    phrase`
      (?: (?:nằm|ở|trên|bên))+ bờ(?: sông)? (?:bên )?(?:này|kia|đối diện)(?!\p{L})
      |(?<=^|[.;]~)\p{Lu}[^.;:=]{3,90} bằng cách[^.;:A-Z\d]{0,30}:
    `,
    // Banks only tell on which side they are.
    ({ text }, whole) => (text.endsWith(":") || /thẳng hàng/u.test(whole) ? "" : text),
  ),
  repair(
    "hai lối đi OA và OB ra mép hồ tròn → hai lối đi OA và OB, A và B thuộc đường tròn",
    phrase`
      ${named("lines", `${TWO}(?: và ${TWO})?`)} (?:(?:đi|chạy|nối|thẳng) )*(?:ra|đến|tới) (?:đường tròn|mép|bờ|vành|viền)
        (?: (?!tại)\p{Ll}+){0,2}(?=~[.,;]|$)
    `,
    ({ lines, text }, whole) =>
      /tròn/u.test(whole)
        ? `${lines}, ${pairsIn(lines)
            .map(([, end]) => end)
            .join(" và ")} thuộc đường tròn`
        : text,
  ),
  repair(
    "OA = OB = 24 cm và tạo với nhau góc 150° → OA = OB = 24 cm, OA và OB tạo với nhau góc 150°",
    phrase`
      (?<=${named("one", TWO)}~=~${named("other", TWO)}~=~${SIZE}) và (?=(?:tạo|hợp|vuông góc|cắt|song song)(?!\p{L}))
      |(?<=${named("line", TWO)} (?:vuông góc|song song) với [^.;,=]{2,25})(?:,| và|, và) (?:có (?:độ |chiều )?)?dài (?=(?:là |bằng )?\d)
    `,
    ({ one, other, line }) => (line ? `, ${line} = ` : `, ${one} và ${other} `),
  ),
  repair(
    "Giữa hai điểm B và C có một hồ nước → Cho hai điểm B và C",
    phrase`
      (?<=^|[.;]~)(?!\s)(?:Ở )?[Gg]iữa (?:\p{Ll}+ ){0,4}${named("ends", `${LABEL} và ${LABEL}`)} (?:có|là) [^.;,A-Z\d]{2,60}
        (?=[.;,]|$)
    `,
    ({ ends }) => `Cho hai điểm ${ends}`,
  ),
  repair(
    "Từ điểm M cách O 25 m, người ta căng hai sợi dây MA và MB → M cách O 25 m. Hai đoạn thẳng MA và MB",
    phrase`
      (?<=^|[.;]~)[Tt]ừ (?:\p{Ll}+ ){0,4}${named("from", LABEL)}${END}
        ${named("place", "(?:,? (?:cách|sao cho|nằm|ở|ngoài|trên)(?!\\p{L})(?:(?! vẽ )[^.;]){2,60}?)")},? (?:người ta )?
        (?:căng|làm|kéo|mắc|mở|xây|có|đào|bắc|nối|lắp|hai|các)
        (?: (?!tiếp|cát|tia (?!nhìn|ngắm|sáng|nắng)|cạnh)\p{Ll}+){1,6} (?=\k<from>${LABEL}${END}(?:${named("next", ",| và")})?)
    `,
    ({ from, place, next }) => `${from}${place}. ${next ? "Hai đoạn" : "Đoạn"} thẳng `,
  ),
  repair(
    "Từ S cách I 50 m. Từ P và Q người ta làm hai lối ra đường vuông góc với d. Chiếc quạt có ba cánh OA, OB, " +
      "OC → S cách I 50 m. Từ P và Q vẽ hai đường thẳng vuông góc với d. Cho ba cánh OA, OB, OC",
    phrase`
      (?<=^|[.;]~)[Tt]ừ (?:\p{Ll}+ ){0,4}(?=${LABEL} (?:cách|sao cho)(?!\p{L})[^.;,]{3,40}[.;])
      |(?<=[Tt]ừ ${LABEL} và ${LABEL},? )
        ${named("draws", "(?:người ta )?(?:làm|mở|đào|kéo|xây|bắc) hai (?:\\p{Ll}+ ){1,4}")}(?=vuông góc)
      |(?<=^|[.;]~)${named("has", "(?:Một |Chiếc |Cái )+[^.;,A-Z\\d]{2,30} có ")}
        (?=(?:hai|ba|bốn|các) [^.;,A-Z\d]{2,25}${TWO},)
      |(?<=với )(?:cả )?hai (?=bờ)
    `,
    ({ draws, has }) => (draws ? "vẽ hai đường thẳng " : has && "Cho "),
  ),
  repair(
    "Trên bờ có cây dừa D với HD = 400 m → D thuộc bờ, HD = 400 m; " +
      "Trên mép bàn có ba ghế A, B, C cách đều nhau " +
      "→ A, B, C thuộc đường tròn và cách đều nhau; ba thuyền A, B, C trên mặt hồ → ba thuyền A, B, C",
    phrase`
      (?<=^|[.;]~)Trên ${named("bank", "(?:bờ|mặt|sân|bãi|(?:một )?(?:hòn )?đảo|(?:một )?cánh đồng|công viên|đường tròn|mép|vành|viền)")}
        (?: (?!có)\p{Ll}+){0,3} có (?:(?!hình|tròn|tâm|dạng)\p{Ll}+ ){1,5}
        ${named("names", listOf(`${LABEL}${END}`, 1))}${named("even", "(?: (?=cách đều))?")}(?: với(?= [A-Z]))?
      |(?: (?:nằm|ở|đứng))* trên (?:(?:mặt )?(?:biển|đảo|hồ)|bãi (?:đất|cỏ)|bờ(?: \p{Ll}+)?(?= cách nhau))
        (?: (?:phẳng|lặng|trống|trong))*(?=~[.,;]|$| (?:với|sao|có|cách nhau)(?!\p{L}))
    `,
    ({ bank, names, even }, whole) =>
      names &&
      (bank === "bờ" && !/hồ[^.;]{0,20} tròn/u.test(whole)
        ? `${names} thuộc bờ, `
        : !/tròn|mép|vành|viền/u.test(bank)
          ? `Cho các điểm ${names}${even}`
          : `${names} thuộc đường tròn${even && " và "}`),
  ),
  repair(
    "nhìn thấy M và N dưới góc MON = 60°, phố BC cắt cả hai phố đó → nhìn thấy M và N, góc MON = 60°, phố BC cắt cả hai đường thẳng đó",
    phrase`
      ${named("seen", " dưới (?:một )?góc ")}(?=(?:${LABEL}){3}${END})
      |(?<=hai )(?:con )?(?:phố|đường phố)(?= (?:đó|này|ấy|song song|cắt))
    `,
    ({ seen }) => (seen ? ", góc " : "đường thẳng"),
  ),
  repair(
    "góc MPQ = 60° và MQP = 45° → góc MPQ = 60° và góc MQP = 45°",
    phrase`
      (?:[Cc]ác góc(?: đo được)? là |(?<![\p{L}\d']|(?:góc|∠)~(?:\p{Ll}+~){0,4}|[=+~-]~))
        (?=(?:${LABEL}){3}~=~\d[\d,]*~(?:°|độ))
    `,
    "góc ",
  ),
  repair(
    "Bờ AB dài 20 m, bờ AD cũng dài như thế → Bờ AB dài 20 m, bờ AD dài 20 m",
    phrase`(?:cũng )?dài (?:đúng )?(?:như|bằng) (?:thế|vậy|chừng ấy)${END}`,
    ({ at, text }, whole) => {
      // "As long as that" refers back, so only the part before the phrase is searched and the last
      // size in it wins. With no earlier size the wording stays.
      const size = all(phrase`${SIZE}`, whole.slice(0, at)).at(-1)?.text;
      return size ? `dài ${size}` : text;
    },
  ),
  repair(
    "được ghép từ ba tam giác đều cạnh 4 m là AMD, MCD và MBC → các tam giác AMD, MCD và MBC đều cạnh 4 m",
    phrase`
      (?:(?:được )?(?:ghép|tạo|lập)(?: thành)? (?:từ|bởi|bằng) )?(?:hai|ba|bốn|các) tam giác đều
        ${named("side", `(?: cạnh ${SIZE})?`)}(?: là)? ${named("names", `(?:${LABEL}){3}(?:(?:,| và|, và) (?:${LABEL}){3})+`)}
        ${END}
    `,
    ({ side, names }) => `các tam giác ${names} đều${side}`,
  ),
  repair(
    "M ở chính giữa thanh đáy AB → M là trung điểm của AB",
    phrase`
      (?<=${LABEL}) (?:(?:được|gắn|cắm|treo|trồng|nằm|ở|đặt|tại|ngay|đúng) )*chính giữa (?:của )?
        (?:
          ${named("arc", "(?=cung )")}
          |(?:(?!cung|hai)\p{Ll}+ ){1,3}(?=${TWO}${END})
        )
    `,
    ({ text }) => (/giữa $/u.test(text) ? " là điểm chính giữa " : " là trung điểm của "),
  ),
  repair(
    "đặt cây chống đứng AH xuống BC tại H → AH vuông góc với BC tại H",
    phrase`
      (?:(?:đặt|dựng|lắp|đóng) )?(?:một )?(?:cây|thanh|cột|trụ) (?:chống )?đứng ${named("post", TWO)} (?:xuống|lên|tới|đến) (?=${TWO}${END})
    `,
    ({ post }) => `${post} vuông góc với `,
  ),
  repair(
    "mái nhà là tam giác ABC cân tại A, mái nghiêng 30° so với phương ngang → tam giác ABC cân tại A, góc ABC = 30°",
    phrase`
      (?:
          góc (?:nghiêng|dốc)(?: của)?(?: (?:hai|mỗi))?(?: mái(?: nhà)?)?
          |(?:(?:hai|mỗi) )?mái(?: nhà)?(?: (?:đều|cùng))? (?:nghiêng|dốc)
        )(?: (?:so )?với (?:phương|mặt phẳng|đường) (?:nằm )?ngang)? (?:(?:một|góc|là|bằng) )*
        ${named("size", DEGREES)}(?: (?:so )?với (?:phương|mặt phẳng|đường) (?:nằm )?ngang)?
    `,
    ({ size, text }, whole) => {
      const gable = first(TWO_SLOPES, whole);
      const corners = gable ? [gable.top, gable.left, gable.right] : [];
      // The stated apex has priority over the first letter: "tam giác BAC cân tại A" has its top
      // at A although B is written first. Only when no apex is stated does the first letter serve.
      const apex = gable?.apex || gable?.top;
      // Removing the apex leaves the base corners in written order. For ABC with its apex at A
      // they are B and C, and the slope against the horizontal becomes the base angle ABC. The
      // word "cân" is required below, because only then are both slopes equally steep.
      const [one, two] = corners.filter((name) => name !== apex);
      return one && two && whole.includes("cân") ? `góc ${apex}${one}${two} = ${size}` : text;
    },
  ),
  repair(
    "đỉnh A cao hơn BC 3 m → khoảng cách từ A đến BC là 3 m",
    phrase`
      (?<![\p{L}\d])(?:đỉnh )?${named("top", LABEL)} cao hơn (?:(?:đáy|cạnh|xà|đường) )*${named("base", TWO)} (?:(?:một|khoảng|là) )*
        (?=\d)
    `,
    ({ top, base }) => `khoảng cách từ ${top} đến ${base} là `,
  ),
  MIDDLE_OF,
  repair(
    "Thanh AB = 40 cm nằm ngang → Thanh AB nằm ngang, AB = 40 cm",
    phrase`(?<![\p{L}\d'])${named("line", TWO)}${named("size", `~=~${SIZE}`)} ${named("how", "nằm ngang|thẳng đứng")}${END}`,
    ({ line, size, how }) => `${line} ${how}, ${line}${size}`,
  ),
  repair(
    "con dốc AC rồi dốc CB, đoạn thẳng AB dài 7 km, góc A = 6° → …, góc CAB = 6°",
    phrase`(?<=góc )${named("corner", LABEL)}(?=~(?:=|bằng|là)~\d)`,
    ({ corner }, whole) => {
      // Collects the two-letter lines that contain the corner and keeps their other ends, each
      // once. For corner A with AC, CB and AB given, the ends are C and B.
      const lines = all(phrase`(?<![\p{L}\d'])${TWO}${END}`, whole).filter(({ text }) =>
        text.includes(corner),
      );
      const ends = [...new Set(lines.map(({ text }) => text.replace(corner, "")))];
      // Joining the ends with the corner puts it in the middle: C and B around A give CAB. With
      // three or more ends the angle would be ambiguous, and where a triangle or other named
      // figure is mentioned the short name is left as it is.
      return ends.length === 2 && !/giác|hình [btv]/u.test(whole) ? ends.join(corner) : corner;
    },
  ),
  repair(
    "Từ A đi theo phương ngang đến M, rồi thẳng đứng xuống N → . AM nằm ngang, rồi . MN thẳng đứng",
    LEVEL_PATH,
    ({ from, how, to, at, text }, whole) => {
      // LEVEL_PATH allows the start before or after the direction. If it is in neither place, the
      // path goes on from the last single label before the match, so in "ngang đến M, rồi thẳng
      // đứng xuống N" the second line is MN.
      const start = from || all(phrase`(?<![\p{L}\d'])${LABEL}${END}`, whole.slice(0, at)).at(-1)?.text;
      return start ? `. ${start}${to} ${how === "ngang" ? "nằm ngang" : how}` : text;
    },
  ),
  repair(
    "Cái diều ABCD có hai thanh tre AC và BD buộc vào nhau tại O → tứ giác ABCD có hai thanh tre AC và BD cắt nhau tại O",
    phrase`
      (?:được )?(?:buộc|gắn|đóng|ghép|hàn|đan|nối|bắt)(?: chặt| vít)?(?: chéo (?:(?:vào|với) )?| vào | với )nhau (?:tại|ở) (?:(?!trung|giao)\p{Ll}+ ){0,2}
        (?=${LABEL}${END}|trung điểm)
      |${named("kite", "(?:(?:[Cc]ái|[Cc]on|[Cc]hiếc|[Kk]hung|[Cc]ánh) )+diều(?: hình)? ")}(?=(?:${LABEL}){4}${END})
    `,
    ({ kite }) => (kite ? "tứ giác " : "cắt nhau tại "),
  ),
  repair(
    "lấy điểm C ở cùng bờ với B sao cho → lấy điểm C nằm cùng phía với B đối với bờ sông sao cho",
    phrase`(?<=${LABEL} )(?:(?:nằm|ở|trên) )*cùng (?:một )?bờ(?: sông)? với ${named("other", LABEL)}${END}`,
    ({ other }) => `nằm cùng phía với ${other} đối với bờ sông`,
  ),
  repair(
    "P và Q cách nhau 60 m trên cùng một bờ sông thẳng → P và Q thuộc bờ sông, PQ = 60 m",
    phrase`
      (?<=(?<![\p{L}\d'])${named("one", LABEL)} và ${named("other", LABEL)}),? cách nhau (?:một khoảng |khoảng )?
        ${named("size", SIZE)},? (?:và )?(?:(?:cùng|nằm|ở|đứng) )*trên (?:cùng )?(?:một )?bờ(?: sông| kênh| suối)?
        (?: thẳng)?${END}
    `,
    ({ one, other, size }) => ` thuộc bờ sông, ${one}${other} = ${size}`,
  ),
  repair("cột ăng-ten AB → cột ăng ten AB", phrase`(?<=[Ăă]ng)-(?=ten)`, " "),
  {
    example:
      "Trên bờ sông, An đứng tại C, đối diện với cây D ở bờ kia → Trên bờ sông, An đứng tại C, D ở bờ kia. CD vuông góc với bờ",
    apply: tellFacing,
  },
  { example: "Sông rộng 40 m, AB vuông góc với bờ → Sông, AB vuông góc với bờ. AB = 40 m", apply: tellWidth },
  repair(
    "cọc DE dựng thẳng đứng trên mặt đất tại D → cọc DE dựng thẳng đứng, D thuộc mặt đất",
    phrase`
      (?<=thẳng đứng)
        (?: (?:trên|xuống) (?:mặt |nền )?(?:đất|sân|đường|nền|sàn)(?: phẳng| bằng phẳng)?${END}(?! [A-Z]))?
        (?:,? (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END})?
    `,
    ({ foot, end }, whole) =>
      foot && `, ${foot} thuộc mặt đất${IS_PLACED.test(whole.slice(end)) ? `, ${foot}` : ""}`,
  ),
  {
    example:
      "Đứng ở C nhìn hai đầu A và B của hồ dưới góc 60°. Từ C đến A là 80 m, đến B là 50 m → góc ACB = 60°. CA = 80 m, CB = 50 m",
    // A sight angle between two points becomes an angle at the observer only where no ground is
    // mentioned, that is, on a map. Distances are read in either case: "Từ C đến A là 80 m, đến B
    // là 50 m" gives CA = 80 m, CB = 50 m, and the second part is left out if no other point was
    // named.
    apply: (text) =>
      rewrite(
        first(GROUND, text)
          ? text
          : rewrite(text, SEES_BOTH, ({ from, one, other, size }) => `góc ${one}${from}${other} = ${size}`),
        FAR_FROM,
        ({ from, one, size, other, more }) =>
          `${from}${one} = ${size}${other && `, ${from}${other} = ${more}`}`,
      ),
  },
  repair("B là gốc cây → B là chân cây", phrase`(?<!\p{L})gốc (?!tọa)(?=\p{Ll})`, ({ text }, whole) =>
    /tròn/u.test(whole) ? text : "chân ",
  ),
  repair("con dốc thẳng AB → con dốc AB", phrase`(?<=dốc) thẳng(?= ${TWO}${END})`),
  repair("trên mép cung AB → trên cung AB", phrase`(?<=trên )(?:mép|rìa|vành) (?=cung)`),
  repair(
    "Cùng lúc đó, bóng của cột → bóng của cột",
    phrase`(?:[Vv]ào )?[Cc]ùng (?:một )?(?:lúc|thời điểm)(?: (?:đó|ấy))?,? `,
  ),
  repair(
    "mặt đất phẳng nằm ngang → mặt đất",
    phrase`(?<=mặt (?:đất|sân|đường|sàn|nước))(?: phẳng)? nằm ngang${END}`,
  ),
  repair(
    "treo vào xà ngang tại O → treo vào xà tại O",
    phrase`(?<=(?<!\p{L})(?:xà|thanh|dầm|đòn|vạch)) ngang${END}`,
  ),
  repair(
    "bóng của cây trên mặt đất → bóng của cây",
    phrase`(?<=(?<!\p{L})bóng(?: \p{Ll}+){0,4}) trên (?:mặt )?(?:đất|sân|đường)${END}`,
  ),
  repair("trên thân cây AB → trên cây AB", phrase`(?<=trên )thân (?=\p{Ll}+ ${TWO}${END})`),
  repair(
    "được giữ bằng hai sợi cáp AB và AC → được giữ hai sợi cáp AB và AC",
    phrase`
      (?<!\p{L})(?:(?<!và )bằng|nhờ|bởi|[Tt]rên) (?=(?:(?:một|hai|ba|con|sợi|đoạn|sườn) ){0,2}(?:dây|cáp|dốc)(?: \p{Ll}+){0,2} ${TWO}${END})
    `,
    ({ text }, whole) => (/tròn/u.test(whole) ? text : ""),
  ),
  repair("nhà A ở đỉnh dốc, → nhà A,", phrase` (?:ở|tại|trên) (?:đỉnh|chân|sườn) (?:dốc|đồi)(?=~[.,;)])`),
  repair(
    "Camera đặt trên tầng 5 cách mặt đất → Camera  cách mặt đất",
    phrase`
      (?:(?:được )?(?:đặt|đứng|gắn|ở|nằm) )?trên (?!
          mặt
          |tia
          |đoạn
          |cạnh
          |đường
          |nửa
          |cung
          |mép
          |vành
          |viền
          |vòm
          |bờ
          |\p{Ll}(?!\p{L})
        )\p{Ll}+(?: (?!cách|cao)\p{Ll}+){0,2}(?: \d+)?,?(?= (?:cách|cao) )
    `,
    ({ text }, whole) => (text === "trên" && /tròn/u.test(whole) ? text : ""),
  ),
  repair(
    "AB nghiêng 10° so với phương ngang AC → AB tạo với mặt đất góc 10°. AC nằm ngang",
    phrase`
      (?:nghiêng|tạo|hợp)(?: (?:một )?góc)?(?: ${named("size", DEGREES)})? (?:so )?với (?:(?:phương|đường) (?:nằm )?ngang|mặt (?:đất|sân|sàn|đường)) ${named("level", TWO)}
        ${END}${named("note", "(?: \\([^()]{3,40}\\))?")}(?: (?:một )?góc(?: bằng)? ${named("size", DEGREES)})?
    `,
    ({ size, level, note, text }) =>
      size ? `tạo với mặt đất góc ${size}${note}. ${level} nằm ngang. ` : text,
  ),
  repair(
    "A và B nằm ở hai phía khác nhau của một cái hồ. → A và B.",
    phrase`
      (?: (?:nằm|ở|đứng))+ (?:hai|khác) (?:phía|bên)(?: khác nhau)? (?:của|đối với) (?:một )?(?:cái )?
        (?:hồ|ao|đầm|tòa nhà|đồi|ngọn đồi|khu rừng|vật cản)(?: nước)?(?=~(?:[.,;]|$))
    `,
  ),
  repair(
    "Hai thanh được hàn chặt vuông góc với nhau → Hai thanh vuông góc với nhau",
    phrase`(?:được )?(?:buộc|ghép|đóng|gắn|hàn)(?: chặt)? (?=vuông góc với nhau)`,
  ),
  repair(
    "Người trên thuyền C nhìn đỉnh A → thuyền C nhìn đỉnh A",
    phrase`
      (?:[Mm]ột )?(?:[Nn]gười|[Tt]hủy thủ|[Hh]ành khách)(?: (?:ngồi|đứng|ở))* trên (?=(?:chiếc )?(?:thuyền|tàu|xe|ca nô|bè|phao|đảo)(?!\p{L}))
    `,
  ),
  repair(
    "Mái nhà khi nhìn từ phía trước có dạng tam giác → Mái nhà có dạng tam giác",
    phrase`
      ,? (?:khi )?(?:được )?nhìn (?:từ )?(?:(?:phía|bên|mặt) )*(?:ngang|trên xuống|trước|cạnh|hông)
        (?=,| (?:có|là|thì)(?!\p{L}))
    `,
  ),
  repair(
    "chèo thuyền đến M với vận tốc 4 km/h → chèo thuyền đến M",
    phrase`,? (?:với )?(?:vận )?tốc (?:độ )?(?:là |bằng )?\d+(?:,\d+)?~(?:km/h|m/s|m/phút)(?!\p{L})`,
  ),
  repair(
    "M trên bờ biển nằm giữa B và C → M nằm giữa B và C",
    phrase`(?<=${LABEL}) (?:nằm |ở )?trên bờ(?: \p{Ll}+)?,?(?: và)?(?= (?:nằm giữa|cách nhau) )`,
  ),
  repair(
    "người thứ hai đứng ở B → người đứng ở B",
    phrase`
      (?<=\p{Ll}) thứ (?:nhất|hai|ba)(?= (?:(?:đang|đậu|đứng|nằm) )*(?:ở|tại) (?:(?:vị trí|điểm) )?${LABEL}${END})
    `,
  ),
  repair(
    "Trên nóc tòa nhà có cột ăng-ten AB → cột ăng-ten AB",
    phrase`
      (?<=^|[.;]~)Trên (?:nóc|đỉnh|mái)[^.;,A-Z\d]{2,30}? (?:có|đặt|dựng|gắn) (?=[^.;,A-Z\d]{0,30}${TWO}${END})
    `,
  ),
  repair(
    "Từ A và B người ta nhìn thấy C → A và B người ta nhìn thấy C",
    phrase`
      (?<=^|[.;]~)Từ (?!(?:\p{Ll}+ )?${LABEL},? (?:\p{Ll}+ ){0,3}${GOES} )
        (?=[^.;]{3,90} (?:nhìn|thấy|ngắm|quan sát|đo)(?!\p{L}))
    `,
  ),
  repair(
    "Trên đồi CD có dựng cột AB → đồi CD có dựng cột AB",
    phrase`(?<=^|[.;]~)Trên (?=[^.;,A-Z]{0,30}${TWO} (?:có|đặt|dựng|gắn) [^.;,A-Z]{0,30}${TWO}${END})`,
  ),
  repair(
    "A, B, C tạo thành tam giác ABC → tam giác ABC",
    phrase`
      (?<!\p{L})(?:${listOf(`${LABEL}${END}`, 3)},? )?(?:tạo|lập|là)(?: thành| nên| ba đỉnh của)? (?:một )?
        (?=(?:tam|tứ) giác(?: \p{Ll}+){0,2} [A-Z]{3})
    `,
  ),
  repair(
    "A và B nằm trên hai bờ sông song song với nhau, AC = 5 → , AC = 5",
    phrase`
      (?:(?:(?:,| và) )?(?:có )?|${LABEL}(?:,| và) ${LABEL} (?:(?:nằm|ở|trên) ){1,2})hai bờ (?:(?:sông|suối|kênh|mương) )?
        (?:song song|đối diện)(?: với nhau| nhau)?
    `,
  ),
  repair("thang chữ A cao → thang cao", phrase`(?<!\p{L})chữ [A-Z]~(?=\p{Ll})`),
  repair(
    "hai cột AB và CD, trong đó B và D là hai chân cột. → hai cột AB và CD.",
    phrase`
      (?:,? trong đó|, với) ${listOf(`${LABEL}${END}`, 1)} (?:lần lượt )?là (?:hai |các |vị trí )?
        (?:chân|gốc|đỉnh|ngọn|nóc|đầu|mép)(?! (?:(?:các|hai|ba) )?(?:đường|góc|của|vuông))(?: \p{Ll}+){1,3}
        (?=~[.;,)]|$)
    `,
  ),
  repair("đoạn AB dốc lên → đoạn AB", phrase`(?<=${TWO}) dốc (?:lên|xuống)${END}`),
  repair(
    "cạnh AB giáp bờ sông dài 5 m → cạnh AB dài 5 m",
    phrase`(?<=${TWO}) (?:giáp|sát|kề)(?: \p{Ll}+){1,2}(?= (?:dài|rộng) )`,
  ),
  {
    example:
      "tam giác ABC cân tại A, cột AH thẳng đứng → tam giác ABC cân tại A, cột AH thẳng đứng. BC nằm ngang",
    apply: layFlat,
  },
  { example: "Từ B đi dọc theo bờ 30 m đến C → . Nối BC. BC men theo bờ. BC = 30 m. ", apply: tellWalk },
  repair(
    "Sau một giờ, tàu thứ nhất đến vị trí B sao cho AB = 30 km → Sau một giờ, B sao cho AB = 30 km",
    phrase`
      (?<!\p{L})(?:[Tt]àu|[Tt]huyền|[Xx]e|[Cc]a nô|[Nn]gười|[Bb]ạn)(?: (?:thứ|nhất|hai|ba|kia|này))* (?:đến|tới|cập|ở)
        (?: (?!trung|giao|hình)\p{Ll}+){0,2} (?=${LABEL}${END})
    `,
  ),
  {
    example: "căng dây từ A xuống B. Dây dài 15 m → căng dây từ A xuống B. . AB dài 15 m",
    apply: nameThings,
  },
];
