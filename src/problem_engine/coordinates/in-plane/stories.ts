/**
 * Stories of the plane, before they are read word by word: who walks from where to where, what stands upright and on which ground. What
 * people want to measure only names a line.
 */

import { MIDDLE_OF } from "../../front/stories/dresses";
import { callLines, QUARTERS } from "../../front/stories/telling";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, pairsIn, words } from "../../text/say";

/**
 * One or two labels in a row, not in the middle of a word or of a longer name. tellFacing tells a
 * point from a line by the length of what this finds.
 */
const NAMES = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,2}${END}`;

/**
 * A number with a decimal comma or point and its unit. This and the next pieces are plain strings
 * put into larger patterns, so their backslashes are doubled.
 */
const SIZE = `\\d+(?:[.,]\\d+)?~(?:km|m|dm|cm|hải l[íý])${END}`;
const TWO = `${LABEL}${LABEL}`;
/**
 * One character that is no stop, semicolon, digit or capital from A to Z. A run of these can pass
 * a comma, but not the end of a sentence, another name or another number, so a pattern can't tie a
 * verb to a point beyond the nearest one.
 */
const GAP = "[^.;\\dA-Z]";
/** A line that goes through a point walks nowhere. */
const GOES = words(
  "(?:đi(?<!(?:lối|thẳng|tròn|tuyến|tia|trực|song) đi)|chạy|bay|bơi|chèo|rẽ|lùi|tiến|chuyển|quay|di chuyển)",
);
/**
 * "tại" and "ở" are here and in REACHES too, as a walk may begin or end at a place; in LEG it is
 * the verb between them that decides.
 */
const START = words("(?:từ|tại|ở|rời)");
const REACHES = words("(?:đến|tới|cắm|tại|ở|đặt)");
/**
 * Three kinds of way: at a right angle, along a bank or line, and by the compass. tellWalk tells
 * them apart again by their words ("theo" or "dọc", "với", a name in QUARTERS), so a new wording
 * here needs a matching case there.
 */
const WAY = words(
  `vuông góc(?: với (?:${TWO}|bờ))?|(?:dọc(?: theo)?|theo) (?:bờ|${TWO})|(?:hướng|phía) (?:chính )?(?:${QUARTERS.toReversed().join("|")})`,
);
/** Once for each: a repeated group forgets what it held. */
const MORE_OF_IT =
  `(?:${GAP}{0,50}?(?:${START} (?:\\p{Ll}+ ){0,2}${named("from", LABEL)}${END}|(?:${TWO}~=~)?${named("size", SIZE)}|${named("way", WAY)}${END}))?` as const;
/** "Từ B đi dọc theo bờ 30 m thì cắm cọc C", "đi thẳng tiếp 10 m nữa đến D", "rồi rẽ vuông góc, đi đến E được 5 m" */
const LEG = phrase`(?:${START} ${GAP}{0,25}${named("from", LABEL)}${END}${GAP}{0,60}?)?${GOES}${END}(?:${GAP}{0,50}?${named("way", WAY)}${END})?${MORE_OF_IT}${MORE_OF_IT}${MORE_OF_IT}(?:${GAP}{0,12}?${named("way", WAY)}${END})?(?:${GAP}{0,50}?${REACHES}(?!${GAP}{0,20} (?:trung|giao|hình|chính))${GAP}{0,20} ${named("to", LABEL)}${END}(?:,? (?:được|dài) ${named("size", SIZE)})?(?: (?:theo|về) ${named("way", WAY)}${END})?|(?<=${LABEL}${named("to", LABEL)}~=~${SIZE}))`;

/**
 * Only words for another traveller than the first count, so "tàu thứ nhất" does not send the walk
 * back to its start.
 */
const NEXT_ONE = phrase`(?<!\p{L})(?:tàu|thuyền|xe|người|bạn|chiếc|ô tô|máy bay|ca nô)(?: \p{Ll}+)? (?:thứ hai|kia|còn lại)(?!\p{L})`;
/**
 * Tested on what follows a match. If that goes on with "trên BC" or "thuộc …", the name has to be
 * written once more, or these words would lose the point they speak of.
 */
const IS_PLACED = /^ (?:ở|trên|thuộc|nằm)(?!\p{L})/u;
/**
 * Replaces each leg by short sentences: the line that is walked, then its angle, side, direction
 * and length as far as they are told. The legs hang together by what the callback remembers from
 * one match to the next, so they must be taken from left to right. A leg without a known start
 * stays as it was told.
 */
function tellWalk(text: string): string {
  // The last three points of the walk, oldest first, the compass index of the last leg (-1 if it
  // had none) and its signed turn in steps of 45° (0 if unknown).
  let [earlier, before, here, last, bend] = ["", "", "", -1, 0];
  // Where the first leg began, and where the last match ended. Within this function "first" hides
  // the imported helper of that name.
  let [first, done] = ["", 0];
  return rewrite(text, LEG, ({ from, way, size, to, text: told, at, end }) => {
    // "Hai tàu cùng rời cảng O, tàu thứ nhất đi …, tàu thứ hai đi …"
    const isNext = !from && first !== "" && NEXT_ONE.test(text.slice(done, at));
    // Set before the early return below, so that NEXT_ONE looks only at the words between two
    // neighbouring matches, even if the earlier one could not be used.
    done = end;
    // The start is the point named in the leg itself, else the common start for a second
    // traveller, else the end of the last leg, else the last place before the match where somebody
    // stands.
    const start = from || (isNext ? first : here) || (all(STANDS_AT, text.slice(0, at)).at(-1)?.eyes ?? "");
    first ||= start;
    // The points and directions remembered so far stay untouched here, so the next leg goes on
    // from the last one that was understood.
    if (!start || start === to) return told;
    const leg = `${start}${to}`;
    // Cuts off everything up to "hướng" or "phía", so "hướng đông" is looked up as "đông". A way
    // that is no compass direction, or none at all, gives -1.
    const quarter = QUARTERS.indexOf(way.replace(/^.*(?:hướng|phía) (?:chính )?/iu, "").toLowerCase());
    // The shortest turn between two of eight directions, from -4 to 3. From index 0 to 2 it is (0
    // - 2 + 12) % 8 - 4 = -2, and from 7 to 1 it is 18 % 8 - 4 = -2 as well. Adding 12 keeps the
    // left side of % positive, where a negative one would give a negative rest.
    const change = last >= 0 && quarter >= 0 ? ((last - quarter + 12) % 8) - 4 : undefined;
    // -1 stands for an unknown turn, as 0 is a real one: straight on, an angle of 180°.
    const turn = change === undefined ? -1 : Math.abs(change);
    // "sang đông, lên bắc, lại sang đông"
    const side = (change ?? 0) * bend;
    // Only now, because the product above needs the bend of the leg before. A leg without a
    // compass direction sets these back to -1 and 0, so the next leg gets neither an angle nor a
    // side.
    [last, bend] = [quarter, change ?? 0];
    // "rồi đi tiếp đến trung điểm M của CD", "đến đỉnh D của hình vuông": that may be around a corner.
    const isCorner = text.match(/[A-Z]{4}|(?<=giác )[A-Z]{3}/gu)?.some((corners) => corners.includes(to));
    // A point introduced by "Gọi M là" has its own definition, which need not lie straight ahead.
    const isFree = !isCorner && !text.includes(`Gọi ${to} là`);
    // Going on without a new direction means straight on: after BC, "đi thẳng tiếp 10 m nữa đến D"
    // puts C between B and D. It holds only if this leg begins where the last one ended, and "rẽ"
    // rules it out.
    const isOn =
      start === here && before && !way && isFree && /tiếp|thêm|nữa/u.test(told) && !/rẽ/u.test(told);
    // In a walk the angle lies between the way back and the way on, so a turn of 2 steps gives 180
    // - 90 = 90° and a full turn back gives 0°. Two travellers leave the same point, so theirs is
    // the turn itself. Turns of the same sign leave the points before and after the middle leg on
    // one side of it, opposite signs on both sides. A bare "vuông góc" is meant against the leg
    // before. What does not apply is falsy and is filtered out below.
    const facts = [
      turn >= 0 &&
        (isNext
          ? `góc ${here}${start}${to} = ${45 * turn}°`
          : `góc ${before}${start}${to} = ${180 - 45 * turn}°`),
      side !== 0 &&
        !isNext &&
        `${earlier} và ${to} nằm ${side > 0 ? "cùng" : "khác"} phía đối với ${before}${start}`,
      quarter < 0 &&
        way &&
        `${leg} ${/theo|dọc/.test(way) ? way.replace(/.*(?:theo|dọc)/u, "men theo") : /với/.test(way) ? way : `${way} với ${before}${start}`}`,
      isOn && `${start} nằm giữa ${before} và ${to}`,
      size && `${leg} = ${size}`,
    ];
    // Moves on only after the facts are built, since they still speak of the old points.
    [earlier, before, here] = [before, start, to];
    // "đến điểm M trên BC"
    const place = IS_PLACED.test(text.slice(end)) ? to : "";
    // The stops at both ends cut the leg out of its sentence, so that the words before and after
    // it are read on their own.
    return `. Nối ${leg}. ${facts.filter(Boolean).join(". ")}. ${place}`;
  });
}

/** "căng dây cáp từ đỉnh D của cột xuống điểm E", "từ A thả diều C bằng sợi dây" */
const ROPE = phrase`(?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} nối [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;]{0,40}? (?:với|đến|tới) [^.;,A-Z\d]{0,25}${named("to", LABEL)}${END}|(?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} từ [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;,\d]{0,40}? (?:đến|tới|xuống|lên|sang|với)(?!\p{L})[^.;,A-Z\d]{0,25} ${named("to", LABEL)}${END}|diều ${named("from", LABEL)}${END}[^.;,A-Z\d]{0,20} (?:từ|tại|ở|vào)(?!\p{L})[^.;,A-Z\d]{0,20} ${named("to", LABEL)}${END}`;
/**
 * Things that are thin enough to be drawn as one line. Captured as "noun", it is the key under
 * which nameThings keeps the line.
 */
const NOUN = named(
  "noun",
  words(
    "(?:thang|cột|cọc|tháp|cây|nhà|tường|dây|cáp|cầu|dốc|ống|máng|thanh|trụ|sào|gậy|ván|lối đi|hàng rào|hầm|dải)",
  ),
);
/**
 * The thing and its line with at most two small words between them, as in "chiếc thang AB" or "cây
 * cầu gỗ AB".
 */
const CALLED = phrase`(?<!\p{L})${NOUN}(?: \p{Ll}+){0,2} ${named("line", TWO)}${END}`;
/** "Một cái cầu bắc qua sông từ A đến B" */
const BUILT = phrase`(?<!\p{L})${named("noun", "[Cc]ầu|[Hh]ầm|[Ốố]ng|[Mm]áng|[Dd]ải")}(?!\p{L})[^.;,A-Z\d]{0,30} từ [^.;,A-Z\d]{0,15}${named("from", LABEL)}${END}[^.;,A-Z\d]{0,15} (?:đến|tới|sang|xuống) [^.;,A-Z\d]{0,15}${named("to", LABEL)}${END}`;
/** "Sợi cáp dài 15 m", "thang phải tạo với mặt đất góc 65°" */
const AGAIN = phrase`(?<!\p{L}|(?:hai|ba|bốn|các|những) (?:\p{Ll}+ )?)(?:${words("bằng|với|sợi|đoạn|chiếc|cái|con|cây")} ){0,2}${NOUN}(?: (?:cáp|diều|cờ|đèn|căng|thẳng|này|đó|ấy))*(?: (?:phải|cần|sẽ|nên))? (?=(?:vừa )?(?:dài|cao|tạo|hợp|vuông góc|có độ dài|nghiêng|lệch|chạm|tiếp xúc|đi qua|cắt|chia)(?!\p{L}))`;
/** What a thing is called by once holds from there on. */
function nameThings(text: string): string {
  // First gathers which noun means which line, from the text as it was given, and only then
  // rewrites. The rewriting removes some of the very phrases that the names come from, so the two
  // halves can't be mixed.
  const { lines, call } = callLines();
  // A rope is named only if the text tells of exactly one; with two of them a later "dây" could be
  // either. The line then goes by both words, since a story may begin with "dây" and go on with
  // "cáp".
  const [rope, more] = all(ROPE, text);
  if (rope && !more) for (const noun of ["dây", "cáp"]) call(noun, rope.from + rope.to);
  // Nouns are stored in small letters because a sentence may begin with "Cầu"; lineOf lowers its
  // noun for the same reason.
  for (const { noun, from, to } of all(BUILT, text)) call(noun.toLowerCase(), from + to);
  // In a circle "dây" is a chord.
  const isRope = (noun: string) => noun !== "dây" || !/tròn/u.test(text);
  for (const { noun, line } of all(CALLED, text)) if (isRope(noun)) call(noun.toLowerCase(), line);
  const lineOf = (noun: string) => lines.get(noun.toLowerCase());
  // A bridge that ends its clause becomes just its line. If more follows, the words are kept for
  // the patterns that read on, though the noun already has its line.
  const built = rewrite(text, BUILT, ({ from, to, end, text: told }) =>
    /^\s*(?:[.;,]|$)/u.test(text.slice(end)) ? `. Nối ${from}${to}` : told,
  );
  // "ở hai phía của cột" becomes "ở hai phía đối với AB", a side of a line instead of a side of a
  // thing. Without a known line the words stay.
  const placed = rewrite(built, BESIDE_IT, ({ noun, text: told }) =>
    lineOf(noun) ? `đối với ${lineOf(noun)}` : told,
  );
  // AGAIN demands a word such as "dài" or "tạo" right behind the noun, so a mere mention is left
  // alone. The stop in front starts a new sentence with the line as its subject.
  return rewrite(placed, AGAIN, ({ noun, text: told }) => (lineOf(noun) ? `. ${lineOf(noun)} ` : told));
}

/** "ở hai phía của cột" */
const BESIDE_IT = phrase`(?<=(?:phía|bên) )(?:của|so với|đối với)? ?(?:(?:chân|cái|chiếc) )?${NOUN}(?: (?:cờ|điện|này|đó|ấy))*(?=~(?:[.,;)]|$|và |sao ))`;
/**
 * Up to three small words that describe a thing before its name. The excluded ones begin a
 * comparison or a statement: in "chân cột cách C" the run ends before "cách", so C is not taken
 * for the foot of the pole.
 */
const THING = "(?: (?!(?:dốc|hơn|kém|gấp|bằng|đường|cao|là|có|cách|và|đến|tới|của)(?!\\p{L}))\\p{Ll}+){0,3}";
/** "chân thang B", "chân cột lần lượt là B và D", "H là chân tháp" */
const FOOT = phrase`${words("(?:chân|gốc)")}(?: (?:của|là))?${THING}(?: (?:lần lượt )?là)? ${named("foot", listOf(`${LABEL}${END}`, 1))}|(?<!nóc )(?:thuyền|tàu|xe|ô tô|phao|ca nô)(?: \p{Ll}+){0,4} ${named("foot", `${LABEL}${END}`)}|(?<![\p{L}\d'])${named("foot", listOf(`${LABEL}${END}`, 1))} (?:lần lượt )?là (?:vị trí )?(?:chân|gốc)(?! đường)`;
/**
 * Lines that stand upright by what they are. One that leans within the next 30 characters is
 * refused, and so is the height of a triangle or another figure, which may point anywhere.
 */
const STANDING = phrase`(?<!\p{L})(?:${words("cột|cọc|hải đăng|tháp|trụ|cây|nhà|tường|núi|tượng|ống khói|ăng ten|gậy|sào|chiều cao|độ cao|bề cao")})(?!\p{L})${THING} ${named("lines", listOf(`${TWO}${END}`, 1))}(?![^.;]{0,30} (?:dựa|tựa|nghiêng|ngả))|(?<![\p{L}\d'])${named("lines", TWO)} là (?:độ dài )?(?:chiều|độ) cao(?! (?:của )?(?:tam|hình))`;
/** "đứng tại C", "điểm C cách chân tháp B 40 m"; not on a roof */
const ON_GROUND = phrase`(?<!\p{L})đứng (?:ở|tại)(?: điểm| vị trí)? ${named("foot", `${LABEL}${END}`)}(?! (?:cao|trên (?!mặt)|cách mặt))|(?<!\p{L})(?:điểm|vị trí) ${named("foot", `${LABEL}${END}`)} cách (?:chân|gốc)|(?<![\p{L}\d']|của (?:${LABEL} và )?)${named("foot", listOf(`${LABEL}${END}`, 1))} (?:cùng )?(?:nằm |ở )?trên (?:mặt )?(?:đất|sân|đường|nền)(?!\p{L})`;
/**
 * A name with a height told in digits. standUpright takes such points off its list of feet.
 */
const ABOVE_GROUND = phrase`(?<![\p{L}\d'])${named("name", LABEL)} (?:ở )?(?:cách mặt (?:đất|nước|sân|đường)|(?:ở )?độ cao)(?: \p{Ll}+){0,2} \d`;
/**
 * Words that show a view from the side, where up and down mean something. standUpright and
 * tellSights do nothing without one of them, while an angle seen between two points is read as one
 * on a map only if they are all absent.
 */
const GROUND = phrase`(?<!\p{L})(?:đất|sàn|sân|tường|bóng|thẳng đứng|nằm ngang|góc (?:nâng|hạ)|mực nước|mặt (?:biển|nước|hồ)|(?:chiều|độ) cao|cao \d+)(?!\p{L})`;

/** A gable stands on its base. */
const GABLE = phrase`tam giác ${named("corners", "[A-Z]{3}")}(?!\p{L})[^.;]{0,12} cân (?:tại|ở) (?:đỉnh )?${named("top", "[A-Z]")}(?!\p{L})`;

/** Which points are on the ground, and what is upright there */
function standUpright(text: string): string {
  // On a plan seen from above, a tree or a tower is a mere point and nothing is upright.
  if (!first(GROUND, text)) return text;
  // For example a boat or a kite that FOOT or ON_GROUND would also catch: a told height wins over
  // being on the ground.
  const raised = all(ABOVE_GROUND, text).map(({ name }) => name);
  const low = [...all(FOOT, text), ...all(ON_GROUND, text)].flatMap(({ foot }) => namesIn(foot));
  const upright = all(STANDING, text).flatMap(({ lines }) => pairsIn(lines).map((ends) => ends.join("")));
  // Without a gable both stay empty, and the line about its base is dropped.
  const { corners = "", top = "" } = first(GABLE, text) ?? {};
  // For "ABC cân tại A", taking A out of the corners leaves BC, which is then level.
  const facts = [
    ...(corners ? [`${corners.replace(top, "")} nằm ngang`] : []),
    ...low.filter((foot) => !raised.includes(foot)).map((foot) => `${foot} thuộc mặt đất`),
    ...upright.map((line) => `${line} thẳng đứng`),
  ];
  // The facts go to the end, so no sentence of the story is torn apart. The stop there is removed
  // first, as the join writes its own, and the set drops a foot that two patterns have found.
  return [text.replace(/[.\s]+$/u, ""), ...new Set(facts)].join(". ");
}

/**
 * Degrees may have a decimal part or minutes behind them.
 */
const DEGREES = "\\d+(?:[.,]\\d+)?~(?:°|độ)(?:~\\d+['′])?";
/** Who looks from there: "từ điểm D trên mặt đất", "tiến đến C thì" */
const STANDS_AT = phrase`(?<!\p{L})(?:${words("từ|tại|ở|đứng")}|(?:đến|tới|ra|về)(?=${GAP}{0,25} ${LABEL}${END}${GAP}{0,30}$))${GAP}{0,30}? ${named("eyes", `${LABEL}${END}(?:(?:,| và)${GAP}{0,15}? ${LABEL}${END})?`)}`;
/** Then he looks from above the ground. */
const HAS_EYES = phrase`(?<!\p{L})(?:[Mm]ắt|[Gg]iác kế|[Mm]áy ngắm|[Ốố]ng nhòm)(?!\p{L})`;
/** "nhìn thấy đỉnh A và chân B của cột dưới các góc 50° và 40°", "thì góc nâng là 40°" */
const SIGHT = phrase`${named("before", `(?<!\\p{L})(?:(?:nhìn|thấy|ngắm|quan sát|trông)(?!\\p{L})(?:${GAP}{0,40}? ${named("one", `${LABEL}${END}`)}(?:${GAP}{0,20}?(?:,| và) ${GAP}{0,30}?${named("other", `${LABEL}${END}`)})?(?: của ${GAP}{0,25}${TWO}${END})?)?|(?=góc (?:nâng|hạ)))`)}${GAP}{0,45}?góc(?!\p{L})${GAP}{0,30}${named("size", DEGREES)}(?:(?:,| và) ${GAP}{0,12}${named("more", DEGREES)})?(?: so với (?:phương|mặt)(?: \p{Ll}+){1,3})?(?! (?:so )?với)`;

/** An angle under which somebody sees a point is the one between his sight and the ground. */
function tellSights(text: string): string {
  // Both refusals leave the whole text alone, as an angle measured from eye height would not start
  // at the point on the ground.
  if (!first(GROUND, text) || HAS_EYES.test(text)) return text;
  // What was seen last stays known, so a later "góc nâng là 40°" without a name still speaks of
  // the same point.
  let known: readonly string[] = [];
  return rewrite(text, SIGHT, ({ before, one, other, size, more, text: told, at }) => {
    const earlier = text.slice(0, at);
    // The watcher is the last one placed before the angle. There may be two of them, as in "từ C
    // và D".
    const eyes = namesIn(all(STANDS_AT, earlier).at(-1)?.eyes ?? "");
    if (one) known = [one, other].filter(Boolean);
    const sizes = [size, more].filter(Boolean);
    // Goes through each watcher and, for him, each point seen: D looking at A and B gives DA and
    // DB, and C and D looking at A give CA and DA. The sizes are handed out in this order.
    const ways = eyes.flatMap((eye) => known.map((seen) => `${eye}${seen}`));
    // With DA and DB there must be two angles; any other count leaves open which belongs to which
    // line. A watcher who is also the point seen would give a line from a point to itself.
    if (ways.length !== sizes.length || eyes.some((eye) => known.includes(eye))) return told;
    // The words about seeing stay in front, since they may name points that nothing else
    // introduces.
    return `${before}. ${ways.map((way, i) => `${way} tạo với mặt đất góc ${sizes[i]}. `).join("")}`;
  });
}

/** Of a garden, a field or a map */
const A_WAY = words(
  "(?:con |đoạn |tuyến )?(?:mương|bờ(?: (?:đất|ngăn|ruộng))?|vách(?: ngăn)?|ranh giới|hàng cây|lối đi|lối|đường(?: (?:đi|ống|mòn|dây|hầm))?|kênh|rãnh|hàng rào|hào|ống (?:nước|dẫn)|cầu|(?:thanh|cột|cọc|dây)(?: (?:chống|đỡ|giằng|thép|gỗ|tre|sắt|cáp|điện))?)",
);
/**
 * Optional as a whole: the place where the way meets its line, told with or without that line's
 * name.
 */
const MEETS =
  `(?:(?:(?:,| và|, và) (?:gặp|cắt|chạm|tới) (?:(?:(?!này|đó|ấy)\\p{Ll}+ ){0,3}(?:${TWO}|này|đó|ấy)|nó))? (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END})?` as const;
/** "vuông góc với AB tại M và vuông góc với AC tại N" */
const ANOTHER =
  `(?:(?:,| và) (?:vuông góc )?với (?:\\p{Ll}+ )?${named("next", TWO)} (?:tại|ở) ${named("more", LABEL)}${END})?` as const;

/** On a map */
const SEES_BOTH = phrase`(?:[Tt]ừ|[Đđ]ứng(?: (?:ở|tại))?|[Tt]ại|[Ởở])(?: \p{Ll}+){0,3} ${named("from", LABEL)}${END}${GAP}{0,40}?(?:nhìn|thấy|ngắm)(?!\p{L})${GAP}{0,30}?${named("one", LABEL)}(?: và (?:\p{Ll}+ ){0,3})?${named("other", LABEL)}${END}${GAP}{0,40}? dưới (?:một )?góc ${named("size", DEGREES)}`;
/**
 * After a verb of going this is a leg of a walk, which tellWalk reads, so it is left out here. The
 * second distance may repeat its start, but only the same one: "Từ C đến A là 80 m, đến B là 50 m"
 * gives CA and CB.
 */
const FAR_FROM = phrase`(?<!\p{L}|${GOES}~)[Tt]ừ (?:\p{Ll}+ ){0,3}${named("from", LABEL)} (?:đến|tới) (?:\p{Ll}+ ){0,3}${named("one", LABEL)} (?:(?:là|dài|bằng|xa) )?${named("size", SIZE)}(?:(?:,| và) (?:từ \k<from> )?(?:đến|tới) (?:\p{Ll}+ ){0,3}${named("other", LABEL)} (?:(?:là|dài|bằng|xa) )?${named("more", SIZE)})?`;

const RIVER = phrase`(?<!\p{L})(?:sông|kênh|suối|mương|hồ|rạch)(?!\p{L})`;
const FACING = phrase`(?:,~| )(?:(?:ở|nằm|tại|ngay|vị trí|phía) )*đối diện (?:với )?(?:\p{Ll}+ ){0,3}${named("other", LABEL)}${END}`;
/** "một hải đăng A cách bờ biển thẳng một khoảng AB = 5 km" */
const OFF_BANK = phrase`,? cách bờ(?: \p{Ll}+){0,2}? (?:một )?khoảng(?: bằng| là)? (?=${named("line", TWO)}~=)`;
/**
 * Two passes over the text, the second on the result of the first. Both take the words out and
 * collect what they mean, to be added as sentences at the end.
 */
function tellFacing(typed: string): string {
  const facts: string[] = [];
  const text = rewrite(typed, OFF_BANK, ({ line }) => {
    // The pattern only looks ahead at the line, so "AB = 5 km" stays in the text and keeps its
    // length.
    facts.push(`${line} vuông góc với bờ`);
    return ", ";
  });
  // Opposite across a river means straight over it. The partner is the last name before the phrase
  // and must be a single letter; behind a line such as AB it would not be clear which point is
  // meant.
  const rest = rewrite(text, FACING, ({ other, at, end, text: told }) => {
    const one = all(NAMES, text.slice(0, at)).at(-1)?.text ?? "";
    if (!RIVER.test(text) || one.length !== 1) return told;
    facts.push(`${one}${other} vuông góc với bờ`);
    // In "đối diện với cây D ở bờ kia" the name D has to survive, or "ở bờ kia" would speak of C.
    return IS_PLACED.test(text.slice(end)) ? `, ${other}` : "";
  });
  return facts.length > 0 ? [rest.replace(/[.\s]+$/u, ""), ...facts].join(". ") : text;
}

/**
 * Finds the name of a thing that is mentioned elsewhere without it; the noun is filled in for $1.
 */
const HANGS = about`(?<!\p{L})$1(?!\p{L})[^.;,A-Z\d]{0,30} ${named("top", LABEL)}${END}`;
const IS_WIDE = phrase`,? (?:và |có )?(?:(?:lòng |mặt |khúc |con )*(?:sông|kênh|suối|mương|rạch) |chiều )?rộng (?:là |khoảng )?${named("size", SIZE)}`;
const OVER_IT = phrase`${named("line", TWO)} vuông góc với (?:hai )?bờ`;
/** What leads straight over a river is as long as that is wide. */
function tellWidth(text: string): string {
  // Needs a line known to cross at a right angle, as a slanting one would be longer than the river
  // is wide. A line that already has a size keeps it.
  const line = RIVER.test(text) && first(OVER_IT, text)?.line;
  if (!line || text.includes(`${line} =`)) return text;
  const sizes: string[] = [];
  const rest = rewrite(text, IS_WIDE, ({ size }) => {
    sizes.push(`${line} = ${size}`);
    return "";
  });
  // Takes effect only if one width was found. With none or several, the text comes back whole,
  // along with the widths cut out above.
  return sizes.length === 1
    ? `${rest.replace(/[.\s]+$/u, "").replace(/ đối diện(?= (?:ở|bên) )/u, "")}. ${sizes[0]}`
    : text;
}

/** "mái nhà là tam giác ABC cân tại A" */
const TWO_SLOPES = phrase`tam giác (?:cân )?${named("top", LABEL)}${named("left", LABEL)}${named("right", LABEL)}${END}(?: cân)?(?: (?:tại|ở)(?: đỉnh)? ${named("apex", LABEL)}${END})?`;

/**
 * Several entries prepare the words that later ones look for. tellWidth reads the "CD vuông góc
 * với bờ" that tellFacing writes, standUpright knows "ăng ten" only without its hyphen, and
 * tellSights needs the "Từ C" that the long entry after it may cut away. Keep these pairs in order
 * when adding or moving entries.
 */
export const PLANE_STORIES: readonly Repair[] = [
  repair(
    "mái nhà là tam giác ABC cân tại A, mái nghiêng 30° so với phương ngang → tam giác ABC cân tại A, góc ABC = 30°",
    phrase`(?:góc (?:nghiêng|dốc)(?: của)?(?: (?:hai|mỗi))?(?: mái(?: nhà)?)?|(?:(?:hai|mỗi) )?mái(?: nhà)?(?: (?:đều|cùng))? (?:nghiêng|dốc))(?: (?:so )?với (?:phương|mặt phẳng|đường) (?:nằm )?ngang)? (?:(?:một|góc|là|bằng) )*${named("size", DEGREES)}(?: (?:so )?với (?:phương|mặt phẳng|đường) (?:nằm )?ngang)?`,
    ({ size, text }, whole) => {
      // The triangle may be told anywhere in the statement, so the whole text is searched and not
      // just the words about the slope.
      const gable = first(TWO_SLOPES, whole);
      const corners = gable ? [gable.top, gable.left, gable.right] : [];
      // The top is the point after "cân tại"; if none is told, it is the first corner.
      const apex = gable?.apex || gable?.top;
      const [one, two] = corners.filter((name) => name !== apex);
      // The slope of a roof is the angle at its base. With ABC and the top A that is "góc ABC",
      // with the top B it is "góc BAC". This holds for both sides only if they are equal, hence
      // the test for "cân".
      return one && two && whole.includes("cân") ? `góc ${apex}${one}${two} = ${size}` : text;
    },
  ),
  repair(
    "đỉnh A cao hơn BC 3 m → khoảng cách từ A đến BC là 3 m",
    phrase`(?<![\p{L}\d])(?:đỉnh )?${named("top", LABEL)} (?:cao hơn|cách) (?:(?:đáy|cạnh|xà|đường) )*${named("base", TWO)} (?:(?:một|khoảng|là) )*(?=\d)`,
    ({ top, base }) => `khoảng cách từ ${top} đến ${base} là `,
  ),
  MIDDLE_OF,
  repair(
    "lấy điểm C ở cùng bờ với B sao cho → lấy điểm C nằm cùng phía với B đối với bờ sông sao cho",
    phrase`(?<=${LABEL} )(?:(?:nằm|ở|trên) )*cùng (?:một )?bờ(?: sông)? với ${named("other", LABEL)}${END}`,
    ({ other }) => `nằm cùng phía với ${other} đối với bờ sông`,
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
    phrase`(?<=thẳng đứng)(?: (?:trên|xuống) (?:mặt |nền )?(?:đất|sân|đường|nền|sàn)(?: phẳng| bằng phẳng)?${END}(?! [A-Z]))?(?:,? (?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END})?`,
    ({ foot, end }, whole) =>
      foot && `, ${foot} thuộc mặt đất${IS_PLACED.test(whole.slice(end)) ? `, ${foot}` : ""}`,
  ),
  repair(
    "cập bờ bên kia tại C cách B 30 m → C thuộc bờ bên kia, C cách B 30 m",
    phrase`(?<!\p{L})(?:(?:cập|sang|tới|đến|vào|lên|dạt|trôi|tấp) )+${named("bank", "bờ (?:sông )?(?:bên kia|kia|đối diện)")} (?:tại|ở) (?:\p{Ll}+ ){0,2}${named("place", LABEL)}${END}`,
    ({ bank, place, end }, whole) =>
      `${place} thuộc ${bank}${/^,? (?:và )?cách/u.test(whole.slice(end)) ? `, ${place}` : ""}`,
  ),
  repair(
    "được nối bởi hai con đường thẳng AB, AC, hai con đường này → , hai đoạn AB, AC, hai đoạn này",
    phrase`${named("by", "(?: được nối (?:bởi|bằng|qua))?")}(?: |^)${named("count", "(?:(?:hai|ba|các) )?")}con đường(?: (?:thẳng|mòn|nhựa|đất|làng))*(?= (?:${TWO}|này|đó|ấy)(?![\p{L}\d']))`,
    ({ by, count }) => `${by && ","} ${count}đoạn`,
  ),
  repair(
    "con diều C, H là điểm trên mặt đất ở ngay dưới con diều → con diều C, H thuộc mặt đất. CH thẳng đứng",
    phrase`${named("foot", LABEL)} (?:là (?:điểm|vị trí|hình chiếu) )?(?:(?:nằm |ở )?trên mặt (?:đất|nước|biển)(?:,| và)? )?(?:(?:nằm|ở) )?(?:ngay |thẳng )(?:phía |bên )?dưới (?:(?:con|chiếc|cái) )?${named("noun", "\\p{Ll}+(?: \\p{Ll}+)?")}(?: ${named("top", LABEL)}${END})?(?![^.;,]{0,12} ngang với)`,
    ({ foot, noun, top, text }, whole) => {
      // The name beside the noun goes first, then one given to the same noun elsewhere. Without
      // either there is no second end for an upright line, and the words stay.
      const above = top || first(HANGS(noun), whole)?.top;
      return above ? `${foot} thuộc mặt đất. ${above}${foot} thẳng đứng` : text;
    },
  ),
  repair(
    "Bác đào một con mương ngắn nhất từ A ra cạnh BC, gặp BC tại H → Từ A vẽ đường thẳng vuông góc với BC tại H",
    phrase`(?<=(?:^|[.;])~)(?!\s)(?:\p{Lu}\p{Ll}+ ){0,3}[^.;,A-Z]{0,50}?(?<!\p{L})${A_WAY}(?: thẳng)?(?:,? ${named("short", "ngắn nhất")})?,? (?:nối|(?:đi )?từ) (?:\p{Ll}+ ){0,3}${named("from", LABEL)}${END}(?:,|,? và)? (?:${named("square", "vuông góc với")}|ra|đến|tới|xuống|với)(?: \p{Ll}+){0,3}? ${named("side", TWO)}${END}(?: ${named("short", "ngắn nhất")})?${MEETS}${ANOTHER}`,
    ({ short, square, from, side, foot, next, more, text }) => {
      const drop = (to: string, at: string) =>
        `${at ? from + at : "đường thẳng"} vuông góc với ${to}${at && ` tại ${at}`}`;
      // The shortest way from a point to a line meets it at a right angle, so both wordings lead
      // to the same drawing. A way that is neither says nothing about its angle and is not
      // touched.
      return short || square ? `Từ ${from} vẽ ${drop(side, foot)}${next && `, ${drop(next, more)}`}` : text;
    },
  ),
  {
    example:
      "Đứng ở C nhìn hai đầu A và B của hồ dưới góc 60°. Từ C đến A là 80 m, đến B là 50 m → góc ACB = 60°. CA = 80 m, CB = 50 m",
    // The angle between two things seen lies in the plane only on a map; with a ground in the text
    // it is left alone. Distances are read in both cases.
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
  repair(
    "B là gốc cây, con dốc thẳng AB, treo vào xà ngang tại O → B là chân cây, con dốc AB, treo vào xà tại O",
    phrase`(?<!\p{L})${named("root", "gốc")} (?!tọa)(?=\p{Ll})|(?<=dốc) thẳng(?= ${TWO}${END})|(?<=trên )(?:mép|rìa|vành) (?=cung)|(?:[Vv]ào )?[Cc]ùng (?:một )?(?:lúc|thời điểm)(?: (?:đó|ấy))?,? |(?<=mặt (?:đất|sân|đường|sàn|nước))(?: phẳng)? nằm ngang${END}|(?<=(?<!\p{L})(?:xà|thanh|dầm|đòn|vạch)) ngang${END}|(?<=(?<!\p{L})bóng(?: \p{Ll}+){0,4}) trên (?:mặt )?(?:đất|sân|đường)${END}|(?<=trên )thân (?=\p{Ll}+ ${TWO}${END})|(?<!\p{L})(?:(?<!và )bằng|nhờ|bởi|[Tt]rên) (?=(?:(?:một|hai|ba|con|sợi|đoạn|sườn) ){0,2}(?:dây|cáp|dốc)(?: \p{Ll}+){0,2} ${TWO}${END})| (?:ở|tại|trên) (?:đỉnh|chân|sườn) (?:dốc|đồi)(?=~[.,;)])|(?:(?:được )?(?:đặt|đứng|gắn|ở|nằm) )?trên (?!mặt|tia|đoạn|cạnh|đường|\p{Ll}(?!\p{L}))\p{Ll}+(?: (?!cách|cao)\p{Ll}+){0,2}(?: \d+)?,?(?= (?:cách|cao) )`,
    // In a circle "dây" is a chord.
    ({ root, text }, whole) => (/tròn/u.test(whole) ? (/^trên $/iu.test(text) ? text : "") : root && "chân "),
  ),
  repair(
    "AB nghiêng 10° so với phương ngang AC → AB tạo với mặt đất góc 10°. AC nằm ngang",
    phrase`(?:nghiêng|tạo|hợp)(?: (?:một )?góc)?(?: ${named("size", DEGREES)})? (?:so )?với (?:(?:phương|đường) (?:nằm )?ngang|mặt (?:đất|sân|sàn|đường)) ${named("level", TWO)}${END}${named("note", "(?: \\([^()]{3,40}\\))?")}(?: (?:một )?góc(?: bằng)? ${named("size", DEGREES)})?`,
    ({ size, level, note, text }) =>
      size ? `tạo với mặt đất góc ${size}${note}. ${level} nằm ngang. ` : text,
  ),
  {
    example: "Từ C nhìn đỉnh A dưới góc nâng 40° → Từ C nhìn đỉnh A. CA tạo với mặt đất góc 40°. ",
    apply: tellSights,
  },
  repair(
    "Người trên thuyền C nhìn đỉnh A; chèo thuyền đến M trên bờ biển nằm giữa B và C với vận tốc 4 km/h; Từ A và B người ta nhìn thấy C; A, B, C tạo thành tam giác ABC → thuyền C nhìn đỉnh A; chèo thuyền đến M nằm giữa B và C; A và B người ta nhìn thấy C; tam giác ABC; hai bờ song song",
    phrase`(?:[Mm]ột )?(?:[Nn]gười|[Tt]hủy thủ|[Hh]ành khách)(?: (?:ngồi|đứng|ở))* trên (?=(?:chiếc )?(?:thuyền|tàu|xe|ca nô|bè|phao|đảo)(?!\p{L}))|,? (?:khi )?(?:được )?nhìn (?:từ )?(?:(?:phía|bên|mặt) )*(?:ngang|trên xuống|trước|cạnh|hông)(?=,| (?:có|là|thì)(?!\p{L}))|,? (?:với )?(?:vận )?tốc (?:độ )?(?:là |bằng )?\d+(?:,\d+)?~(?:km/h|m/s|m/phút)(?!\p{L})|(?<=${LABEL}) (?:nằm |ở )?trên bờ(?: \p{Ll}+)?,?(?: và)?(?= nằm giữa )|(?<=^|[.;]~)Trên (?:nóc|đỉnh|mái)[^.;,A-Z\d]{2,30}? (?:có|đặt|dựng|gắn) (?=[^.;,A-Z\d]{0,30}${TWO}${END})|(?<=^|[.;]~)Từ (?!(?:\p{Ll}+ )?${LABEL},? (?:\p{Ll}+ ){0,3}${GOES} )(?=[^.;]{3,90} (?:nhìn|thấy|ngắm|quan sát|đo)(?!\p{L}))|(?<=^|[.;]~)Trên (?=[^.;,A-Z]{0,30}${TWO} (?:có|đặt|dựng|gắn) [^.;,A-Z]{0,30}${TWO}${END})|(?:(?<!\p{L})(?:${listOf(`${LABEL}${END}`, 3)},? )?(?:tạo|lập|là)(?: thành| nên| ba đỉnh của)? (?:một )?(?=(?:tam|tứ) giác(?: \p{Ll}+){0,2} [A-Z]{3})|(?:(?:(?:,| và) )?(?:có )?|${LABEL}(?:,| và) ${LABEL} (?:(?:nằm|ở|trên) ){1,2})hai bờ (?:(?:sông|suối|kênh|mương) )?(?:song song|đối diện)(?: với nhau| nhau)?)|(?<!\p{L})chữ [A-Z]~(?=\p{Ll})|(?:,? trong đó|, với) ${listOf(`${LABEL}${END}`, 1)} (?:lần lượt )?là (?:hai |các |vị trí )?(?:chân|gốc|đỉnh|ngọn|nóc|đầu|mép)(?! (?:(?:các|hai|ba) )?(?:đường|góc|của|vuông))(?: \p{Ll}+){1,3}(?=~[.;,)]|$)|(?<=${TWO}) dốc (?:lên|xuống)${END}|(?<=${TWO}) (?:giáp|sát|kề)(?: \p{Ll}+){1,2}(?= (?:dài|rộng) )`,
  ),
  {
    example: "cột AB, chân cột B, mặt đất → cột AB, chân cột B, mặt đất. B thuộc mặt đất. AB thẳng đứng",
    apply: standUpright,
  },
  { example: "Từ B đi dọc theo bờ 30 m đến C → . Nối BC. BC men theo bờ. BC = 30 m. ", apply: tellWalk },
  {
    example: "căng dây từ A xuống B. Dây dài 15 m → căng dây từ A xuống B. . AB dài 15 m",
    apply: nameThings,
  },
];
