/** Scenes on flat ground that schoolbooks like: plots beside a road, land in equal parts, boats that drift, round ranges, ways and headings. */
import { parseDecimal } from "../../text/lengths";
import { about, all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, pairsIn } from "../../text/say";
import { DEGREES, NAMES, ROAD_AGAIN, retell, SIZE, storyOf, TWO, WAY } from "./telling";

/**
 * Each alternative carries its own trailing space and the whole run may be empty, so a measure
 * matches with or without its lead-in, and words such as "và có" before it are swallowed together
 * with it when MEASURED is used to rewrite.
 */
const LINKED =
  "(?:(?:và|với|thì|[Bb]iết(?: rằng| được)?|ta|có|đo được|là|khoảng cách|quãng đường|đoạn(?: đường| thẳng)?|,) )*";
/**
 * Three wordings share one pattern: an angle with its degrees, a named line with a length, and "A
 * cách B 5 m", where the two ends stand apart. The angle branch fills angle and size; the other
 * two fill long. The alternatives exclude one another, which is what lets measuresIn tell them
 * apart by which group is filled.
 */
const MEASURED = phrase`
  ${LINKED}(?:
      ${named("angle", `góc (?:${LABEL}){1,3}`)}~(?:=|bằng|là|đo được)~${DEGREES}
      |(?:
          ${named("line", TWO)}~(?:=|dài|bằng|là)(?: khoảng)?~
          |${named("one", LABEL)} cách ${named("other", LABEL)} (?:một )?(?:khoảng )?
        )${named("long", SIZE)}
    )
`;
/**
 * Brings every wording to the form "name = value". "A cách B 5 m" has no line group, so the two
 * ends are joined and give "AB = 5 m", while an angle keeps its word "góc" and gets its degree
 * sign back. Testing angle first matters, since the fallback would otherwise join two empty ends.
 */
const measuresIn = (text: string): string[] =>
  all(MEASURED, text).map(({ angle, size, line, one, other, long }) =>
    angle ? `${angle} = ${size}°` : `${line || one + other} = ${long}`,
  );
/** The points of which a story speaks */
const NAMED = phrase`(?<![\p{L}\d])(?:${LABEL}){1,4}${END}`;
/**
 * Splits runs such as "ABC" into single points and drops repeats. A Set keeps the order of first
 * mention, and tellDive relies on that order when it takes the last name before the dive.
 */
const pointsOf = (text: string): string[] => [
  ...new Set(all(NAMED, text).flatMap((one) => namesIn(one.text))),
];

// -- Plots

const BORDER = phrase`
  ${named("side", TWO)}${named("size", `(?:~=~${SIZE}| dài ${SIZE})?`)},? (?:(?:nằm|chạy|đặt|là|cạnh|phía) )*
    (?:
      dọc(?: theo)?
      |giáp(?: với)?
      |sát
      |kề
      |nhìn ra
      |quay ra
      |tiếp giáp(?: với)?
    ) (?:(?:con|mặt|mép|bờ|lề|ven|một) )*
    ${named("road", "(?:đường|mương|sông|kênh|tường|hồ|suối|phố|rạch|hè|cột buồm|sào ngang|hàng rào)")}
    (?: (?:nước|làng|nhà|cái|quốc lộ))*(?:,? (?:và )?(?:có )?(?:dài|rộng) (?:là )?${named("long", SIZE)})?
    (?!\p{L}| thẳng| [A-Zd](?!\p{L}))
`;
/** "cạnh BC giáp mặt đường và dài 30 m … một bức tường song song với mặt đường" */
function nameBorders(text: string): string {
  // The borders are read from the untouched text, because the next step replaces the very phrase
  // that holds the road word, and that word is needed once more to find later mentions.
  const borders = all(BORDER, text);
  // A length written straight after the side wins over one written after the road. The first is
  // captured with its own leading space or equals sign, the second is a bare size and needs " = "
  // put before it: "BC giáp mặt đường và dài 30 m" becomes "BC = 30 m".
  const told = rewrite(text, BORDER, ({ side, size, long }) => `${side}${size || (long && ` = ${long}`)}`);
  // Runs on the result of the first rewrite, where the border phrase is already gone, so what
  // ROAD_AGAIN finds there is a later mention of the road, and that is replaced by the name of the
  // side.
  return borders.reduce((rest, { road, side }) => rewrite(rest, ROAD_AGAIN(road), () => side), told);
}

/** Who walks or plays there is read in stories alone. */
const PLAIN_PLOT = "Một khu vườn có dạng ";
/**
 * A plain string rather than a pattern, so that it can be set into several phrases, also inside a
 * lookahead or a named group. The wrapping group keeps its alternatives together there.
 */
const FIGURE = "(?:tam giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tứ giác|(?:ngũ|lục|bát) giác đều)";
/**
 * The filler of up to five small words may not start with "hình", "tam" or "tứ", or it would eat
 * the beginning of the figure. The list of plots sits in an ordinary template string, so its
 * backslashes are doubled, unlike those written directly in the tagged phrase.
 */
const PLOT = phrase`
  (?<!\p{L})
    ${named(
      "plot",
      `
      công viên
      |(?:khu |mảnh )?vườn
      |(?:khu|mảnh|thửa|lô) đất
      |(?:thửa )?ruộng
      |sân
      |hồ
      |bể
      |phòng
      |(?:tấm|miếng) \\p{Ll}+
      |tờ giấy
      |bàn
      |cửa(?: sổ)?
      |khung
      |biển báo
      |viên gạch`,
    )}
    (?: (?!hình|tam|tứ)\p{Ll}+){0,5}? (?:(?:có|dạng|hình dạng|là|một|hình) )*${named("figure", `${FIGURE}(?: đều)?`)}
    (?: (?:cân|vuông|nhọn))* ${named("corners", `(?:${LABEL}){3,8}`)}${END}
`;
/**
 * The plot word is replaced only after "của", "ngoài" or "trong" and only where the noun clearly
 * ends, before punctuation or one of a few listed words. Without that lookahead a longer noun that
 * merely begins with the same word would be cut in two.
 */
const OF_PLOT = about`
  (?<=(?<!\p{L})(?:của|ngoài|trong) )(?:cả )?(?:khu |mảnh |thửa |tấm )?$1(?: (?:này|đó|ấy))?
    (?=~[.,;)?]|~(?:và|thì|là|tại|lần|có|để)(?!\p{L}))
`;
/**
 * Sentences that open with words like "Cho", "Gọi" or "Tính" are already mathematics and are left
 * alone. The filler accepts a capital followed by a small letter, so a person's name may stand in
 * it, but not a lone capital, which would be a point. The figure is only looked at, never
 * consumed, so it survives the rewrite.
 */
const OPENING = phrase`
  (?<=^|[.;]~)(?!Cho|Biết|Gọi|Khi|Nếu|Hỏi|Tính|Chứng|Vẽ|Trên|Hình|Đáy|T[ứa]|\s)(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){3,80}? (?:có (?:hình )?dạng|dạng|là|có hình)
    (?: một)? (?:hình )?(?=${FIGURE}(?: (?:đều|cân|vuông|nhọn))* (?:${LABEL}){3,8}${END})
`;
/** "Công viên có dạng tam giác ABC … tiếp xúc với cả ba cạnh của công viên" */
function nameFigures(text: string): string {
  // OF_PLOT has its own optional "khu", "mảnh", "thửa" or "tấm", so the word is cut from the plot
  // first: "mảnh đất" is searched as "đất", which finds both "của mảnh đất" and "của đất". The
  // kind of triangle stays outside the figure group, so "tam giác vuông ABC" is later called "tam
  // giác ABC"; the corners are enough to identify it.
  const told = all(PLOT, text).reduce(
    (rest, { plot, figure, corners }) =>
      rewrite(rest, OF_PLOT(plot.replace(/^(?:khu|mảnh|thửa|tấm) /u, "")), () => `${figure} ${corners}`),
    text,
  );
  // Must come after the plots have been collected, since it replaces the opening words that name
  // the plot, and later mentions could then no longer be traced to the figure.
  return rewrite(told, OPENING, () => PLAIN_PLOT);
}

/**
 * Three openings are accepted: a purpose after "để" or "sao cho", a sentence about someone who
 * wants to divide, and a cut whose line was just named. The line itself stays outside the match,
 * in a lookbehind, so it is still there after the phrase is removed. A closing full stop may be
 * swallowed, and tellParts puts it back.
 */
const AREAS = phrase`
  (?:,? (?:và )?(?:để|nhằm|sao cho) |(?<=^|[.;]~)(?:\p{L}\p{Ll}* ){1,4}(?:muốn|cần|định) |(?<=${TWO}\)?,?) )
    (?:\p{Ll}+ ){0,2}?(?:chia|ngăn)(?!\p{L})[^.;A-Z\d]{0,60}(?:diện tích|phần) (?:bằng|như) nhau
    (?:, [^.;A-Z\d]{0,60}(?=\.))?\.?
`;
const TRIANGLE = phrase`tam giác(?: (?:vuông|cân|đều|nhọn))* ${named("corners", `(?:${LABEL}){3}`)}${END}`;
/**
 * Captures the dividing points as one list together with the side they lie on. tellParts takes the
 * list to run from the first end of the side to the second, so "M, N thuộc BC" stands for the row
 * B, M, N, C.
 */
const FEET = phrase`
  ${named("feet", `${LABEL}(?:(?:,| và) ${LABEL})*`)}${END} (?:cùng |đều )?(?:nằm |ở )?(?:thuộc|trên) (?:cạnh |đoạn )?
    ${named("side", TWO)}${END}
`;
/** "AM chia thửa ruộng thành hai phần có diện tích bằng nhau, M thuộc BC" */
function tellParts(text: string): string {
  // Equal areas under a common apex mean equal bases, because the height is shared. The function
  // therefore turns a statement about areas into one about lengths on a side, and first has to
  // prove that the cuts really start at the opposite corner.
  const [areas, feet] = [first(AREAS, text), first(FEET, text)];
  const corners = namesIn(first(TRIANGLE, text)?.corners ?? "");
  if (!areas || !feet) return text;
  const [names, [start, end]] = [namesIn(feet.feet), namesIn(feet.side)];
  // The corner that is not on the divided side. With triangle ABC and side BC this is A, and each
  // dividing point must then occur joined to it, in either order, as in "AM" or "MA".
  const apex = corners.find((one) => one !== start && one !== end);
  const isCut = names.every((one) => text.includes(`${apex}${one}`) || text.includes(`${one}${apex}`));
  // One dividing point makes two parts, two points make three, three make four, so the number word
  // is looked up by the number of points less one. A story that speaks of another number of parts
  // than its points would give is left unchanged.
  const isCounted = areas.text.includes(["hai", "ba", "bốn"][names.length - 1] ?? "?");
  // Both ends of the side must be corners of the triangle. Without this check the apex found above
  // could be just the first corner that differs from two foreign names. An absent triangle has no
  // corners and ends here as well.
  if (!isCut || !isCounted || !corners.includes(start!) || !corners.includes(end!)) return text;
  // For M, N on BC the row is B, M, N, C and the parts are BM, MN and NC, told as "BM = MN = NC".
  // A single point has the shorter and more usual wording of a midpoint.
  const row = [start, ...names, end];
  const parts = row.slice(1).map((one, i) => `${row[i]}${one}`);
  const fact = names.length === 1 ? `${names[0]} là trung điểm của ${feet.side}` : parts.join(" = ");
  // The search runs on the rest of the text after the feet, so its result is relative and feet.end
  // is added again. Without a stop the fact goes to the very end.
  const stop = text.slice(feet.end).search(/[.;]/u);
  const at = stop < 0 ? text.length : feet.end + stop;
  // The fact is inserted before the areas phrase is removed, because at was computed on the
  // original text and removing anything earlier would shift it.
  const told = `${text.slice(0, at)}. ${fact}${text.slice(at)}`;
  // A phrase that swallowed its full stop gives one back, so neighbouring sentences don't run
  // together. The last replacement clears stops left alone at the start or after another stop: "X.
  // . Y" becomes "X. Y".
  return rewrite(told, AREAS, ({ text: part }) => (part.endsWith(".") ? ". " : "")).replace(
    /(?<=^|[.;])\s*\./gu,
    "",
  );
}

// -- Round ranges, pipes and wheels

const THINGS = phrase`
  (?<!\p{L})(?:
      ống
      |trạm
      |vòi
      |bánh
      |đĩa
      |đồng xu
      |cột
      |cây
      |lon
      |chai
      |khúc gỗ
      |bồn
      |lốp
      |viên
      |loa
      |sóng
      |ăng-?ten
      |ra-?đa
      |radar
      |bút chì
      |đèn
      |cuộn
      |con lăn
    )(?!\p{L})
`;
/**
 * The radius counts for all circles only if a word like "mỗi", "cùng" or "bằng nhau" stands at
 * most 70 characters before it in the same sentence. This keeps the radius of a single circle from
 * being given to its neighbour.
 */
const EQUAL = phrase`
  (?:(?:và|đều|cùng|có|giống nhau|bằng nhau) )*(?:(?<=(?:mỗi|cùng|đều|giống nhau|bằng nhau)(?!\p{L})[^.;]{0,70}))bán kính (?:đáy |là |bằng |đều |nhau |và )*
    ${named("size", SIZE)}(?: (?:có |với )?tâm là (?:\p{Ll}+ ?){1,5})?
`;
/**
 * In the third wording the gap after "hai" or "ba" may not contain "cắt", "gặp", "chạm" or "tiếp".
 * In "hai đường tròn cắt nhau tại A, B" the points are crossings, and they would otherwise be
 * taken for centres.
 */
const CENTRES = phrase`
  (?:[Gg]ọi )?${named("names", NAMES)} (?:lần lượt )?là (?:các )?tâm(?!\p{L})[^.;,A-Z\d]{0,40}
  |(?:,? (?:có )?tâm (?:(?:của chúng|lần lượt) )*là) ${named("names", NAMES)}
  |(?<!\p{L})(?:[Hh]ai|[Bb]a) (?:(?!cắt|gặp|chạm|tiếp)[^.;A-Z\d]){2,60}?
    (?:
      tâm(?: (?:lần lượt|là|tại|ở))*
      |(?:ở|tại)(?: (?:điểm|vị trí|hai|ba|các))*
    ) ${named("names", NAMES)}
`;
const APART = phrase`(?:và )?cách nhau (?:một khoảng |là |bằng )?${named("size", SIZE)}`;
const TOUCHING = phrase`
  (?:(?:từng )?đôi một |đặt |xếp )?tiếp xúc(?: ngoài)?(?: (?:với )?nhau)?(?: (?:từng )?đôi một)?(?: trên mặt \p{Ll}+)?
    (?=~[.,;])
`;
/**
 * The pairs are kept as raw text of up to 90 characters, which ends early where another "D là"
 * begins, so that a following definition isn't read as more centres. tellRanges later splits this
 * text into names, two for each contact point.
 */
const CONTACTS = phrase`
  (?:[Gg]ọi )?${named("names", listOf(`${LABEL}${END}`, 1))} (?:lần lượt )?là (?:các )?
    (?:tiếp điểm|điểm tiếp xúc|điểm chung)(?: của)? (?:các |ba )?(?:cặp )?
    ${named("pairs", `(?:(?!,? (?:và )?${LABEL} là )[^.;]){0,90}`)}
`;
const ON_GROUND = phrase`
  (?:và )?(?:cùng )?(?:tiếp xúc với|chạm|đặt trên|lăn trên) (?:mặt |con )?(?:đường|đất|sàn|nền)(?: nằm ngang| thẳng)? (?:lần lượt )?
    (?:tại|ở) ${named("names", NAMES)}
`;
const MEET = phrase`(?<=^|[.;]~)(?!\s)(?:\p{Lu}\p{Ll}+ )?[^.;A-Z\d]{0,30}hai [^.;A-Z\d]{2,50}(?=cắt nhau (?:tại|ở))`;
/** "Hai trạm đặt ở A và B cách nhau 16 km, mỗi trạm phủ sóng một hình tròn bán kính 10 km", "Ba ống … đôi một tiếp xúc" */
function tellRanges(typed: string): string {
  // Turns "O₁" into "O1" so that indexed names can be read. Subscript digits follow one another in
  // Unicode from 0x2080, so the difference is the digit itself. The untouched argument is what the
  // early exits return, so a story that isn't recognised keeps its own spelling.
  const text = typed.replace(/(?<=[A-Z])[₀-₉]/gu, (digit) => String(digit.charCodeAt(0) - 0x2080));
  const story = storyOf(text);
  // Exactly one shared radius is accepted. With two of them it would be unclear which circle has
  // which, and the story is given back as it was.
  const [radius, ...more] = all(EQUAL, story);
  const centres = namesIn(first(CENTRES, story)?.names ?? "");
  if (!radius || more.length > 0 || centres.length < 2 || !THINGS.test(story)) return typed;
  const circles = centres.map((one) => `đường tròn tâm ${one} bán kính ${radius.size}`);
  const [one, other, third] = centres;
  const [, number = "", unit = ""] = /^([\d.,]+)\s*(.*)$/u.exec(radius.size) ?? [];
  // Twice the radius in the notation of the story, with a decimal comma: "1,25 m" is read as 1.25,
  // doubled to 2.5 and written as "2,5 m". It serves as the distance between the centres of two
  // equal circles that touch.
  const twice = `${String(2 * parseDecimal(number)).replace(".", ",")} ${unit}`;
  const doTouch = TOUCHING.test(story);
  // Three that don't touch may lie anywhere.
  if (third && (!doTouch || centres.length > 3)) return typed;
  // A distance told in the story wins. Touching circles of equal radius have their centres two
  // radii apart, and if neither is known the fact about the distance is left out further down.
  const apart = first(APART, story)?.size ?? (doTouch ? twice : undefined);
  // Three equal circles that touch one another have centres at equal distances, so they become an
  // equilateral triangle with twice the radius as its side. Two circles need only their radius
  // and, where known, the distance of their centres.
  const facts = third
    ? [
        `Cho tam giác đều ${centres.join("")} cạnh ${twice}`,
        `Vẽ ${circles.join(", ").replace(/, (?=[^,]*$)/u, " và ")}`,
      ]
    : [`Cho ${circles.join(" và ")}${apart ? `, ${one}${other} = ${apart}` : ""}`];
  const touched = all(CONTACTS, story);
  const pairs = touched.flatMap((one) => namesIn(one.pairs));
  const points = touched.flatMap(({ names }) => namesIn(names));
  // Each contact point needs two centres. D, E, F with "A và B, B và C, C và A" give three points
  // and six names, which passes; any other ratio means that the text was read wrongly. No contact
  // points at all is 0 against 0 and passes too.
  if (pairs.length !== 2 * points.length) return typed;
  // Between circles of equal radius the contact point lies halfway between the centres. The i-th
  // point belongs to the names at 2i and 2i + 1, so the points and the pairs must be listed in the
  // same order.
  if (points.length > 0)
    facts.push(
      `Gọi ${points.join(", ")} lần lượt là trung điểm của ${points.map((_, i) => `${pairs[2 * i]}${pairs[2 * i + 1]}`).join(", ")}`,
    );
  const feet = namesIn(first(ON_GROUND, story)?.names ?? "");
  // The ground under two circles touches both from the same side and is thus an outer common
  // tangent. The first foot goes to the first centre and the second foot to the second, again by
  // their order in the text.
  if (feet.length === 2 && !third)
    facts.push(
      `${feet.join("")} là tiếp tuyến chung ngoài của hai đường tròn, ${feet[0]} thuộc (${one}), ${feet[1]} thuộc (${other})`,
    );
  const told = retell(text, [CONTACTS, CENTRES, EQUAL, APART, TOUCHING, ON_GROUND], facts);
  // If retelling changed nothing, the argument is returned rather than its copy with plain digits,
  // so that an unrecognised story comes back exactly as it was typed.
  if (told === text) return typed;
  return third ? told : rewrite(told, MEET, () => "Hai đường tròn ");
}

/**
 * The two points of contact are captured by position, one and other. Which of them lies on the
 * wall and which on the floor doesn't matter, because tellCornered uses them symmetrically as
 * neighbours of the centre.
 */
const TOUCHED = phrase`
  (?:chạm|tiếp xúc)(?!\p{L})[^.;A-Z\d]{0,80} (?:tại|ở) (?:điểm )?${named("one", LABEL)}(?:,| và)
    (?:[^.;A-Z\d]{0,40} (?:tại|ở))? ${named("other", LABEL)}${END}
`;
const WALLS_MEET = phrase`
  (?:góc (?:phòng|tường|nhà)|chân tường|[Hh]ai bức tường[^.;A-Z\d]{0,30} nhau)(?: (?:là|tại|ở|điểm|đỉnh))* ${named("corner", LABEL)}
    ${END}
  |${named("corner", LABEL)} là (?:góc (?:phòng|tường|nhà)|chân tường)
`;
const HUB = phrase`tâm(?: (?:bàn|bóng|là))* ${named("hub", LABEL)}${END}`;
const RADIUS = phrase`bán kính (?:là |bằng )?${named("size", SIZE)}`;
/** "Quả bóng tâm O nằm sát góc tường, chạm tường tại A, chạm sàn tại B; chân tường là C" */
function tellCornered(text: string): string {
  const [touched, walls, hub] = [first(TOUCHED, text), first(WALLS_MEET, text), first(HUB, text)?.hub];
  // All three facts, contacts, corner and centre, must be present, and the text must speak of
  // something round. A missing radius is allowed; the square is then told without a side.
  if (!touched || !walls || !hub || !/tròn|bóng|bánh/u.test(text)) return text;
  const size = first(RADIUS, text)?.size;
  // The radii to both contact points are perpendicular to the wall and to the floor, which are
  // perpendicular to each other, so centre, contact, corner and contact form a square with the
  // radius as side. The letters must go round in that order: O, A, C, B gives "hình vuông OACB",
  // with the corner C opposite the centre O.
  const square = `Cho hình vuông ${hub}${touched.one}${walls.corner}${touched.other}${size ? ` cạnh ${size}` : ""}`;
  const circle = `Vẽ đường tròn tâm ${hub} bán kính ${hub}${touched.one}`;
  return retell(text, [TOUCHED, WALLS_MEET, HUB, RADIUS], [square, circle]);
}

// -- Folded sheets

const FOLDING = phrase`
  (?:(?<=^|[.;]~)(?!\s)[^.;A-Z\d]{0,40}|,? (?:(?:rồi|và|được|người ta|bạn \p{Lu}\p{Ll}+) )*)(?:[Gg]ấp|[Nn]ếp gấp)
    (?!\p{L})[^.;]*
`;
/**
 * The landing point may come before its side, "điểm F trên cạnh BC", or after it, "cạnh BC tại F".
 * Both wordings fill onto and side; in the first the side may be absent, as when one corner falls
 * onto another.
 */
const FALLS = phrase`
  (?:đỉnh |góc |điểm )?${named("from", LABEL)}${END} (?:(?:rơi|trùng|nằm|chạm|đúng|đến|khít|vào|tới|với) )+
    (?:(?:điểm|đỉnh|góc|một|vị trí) )*(?:
      ${named("onto", LABEL)}${END}(?:[^.;A-Z]{0,15}(?:trên|thuộc) (?:(?:cạnh|đường chéo) )?${named("side", TWO)})?
      |(?:trên )?(?:cạnh )?${named("side", TWO)}${END}[^.;A-Z]{0,40}(?:tại|ở|là)(?: điểm)? ${named("onto", LABEL)}
        ${END}
    )
`;
const CREASE = phrase`
  (?:nếp gấp|gấp (?:(?:tờ|tấm|mảnh|giấy|bìa) )*theo)(?: (?:là|ấy|này|đó|đoạn|thẳng|đường))* ${named("line", TWO)}
    ${END}
  |(?:đi |theo[^.;A-Z]{0,20} )qua (?:đỉnh |điểm )?${named("start", LABEL)}${END}
`;
/**
 * Sides and ends are two parallel lists, each with one or two entries. tellFolds joins them by
 * position.
 */
const CUTS = phrase`
  cắt (?:cạnh |các cạnh )?${named("sides", `${TWO}(?:(?:,| và)(?: cạnh)? ${TWO})?`)} (?:lần lượt )?(?:tại|ở) (?:điểm )?
    ${named("ends", `${LABEL}(?:(?:,| và) ${LABEL})?`)}${END}
`;
/**
 * Uses the same group names as CUTS, so that tellFolds can read the matches of both in one pass.
 * The lookbehind keeps the label from being the tail of a longer name.
 */
const ON_SIDE = phrase`(?<![\p{L}\d'])${named("ends", LABEL)} (?:nằm )?(?:trên|thuộc) (?:cạnh )?${named("sides", TWO)}${END}`;
const SHEET = phrase`(?:hình|giấy|tờ|bìa) [^.;,A-Z\d]{0,20}${named("corners", `(?:${LABEL}){4}`)}${END}`;
/** The longer sides of a sheet whose opposite corners fall onto one another: the crease ends on them. */
function sidesAcross(
  corners: readonly string[],
  from: string,
  onto: string,
  text: string,
): string[] | undefined {
  const [a, b, c, d] = corners;
  // Corners go round the sheet, so opposite ones are two places apart. D at index 3 falling onto B
  // at index 1 passes, since (3 + 2) % 4 is 1, while neighbours such as A and B fail.
  if (!a || !b || !c || !d || (corners.indexOf(from) + 2) % 4 !== corners.indexOf(onto)) return undefined;
  // Accepts the side with its letters in either order. A side without a length gives 0, which is
  // falsy, so the caller can fall back to the opposite, equal side with a plain "||".
  const sizeOf = (one: string, other: string): number => {
    const size = new RegExp(
      `(?:${one}${other}|${other}${one}) ?(?:=|dài|bằng|là)? ?(\\d+(?:,\\d+)?)`,
      "u",
    ).exec(text)?.[1];
    return parseDecimal(size ?? "0");
  };
  const [wide, high] = [sizeOf(a, b) || sizeOf(c, d), sizeOf(b, c) || sizeOf(a, d)];
  // The crease is the perpendicular bisector of the diagonal and meets the two longer sides. With
  // AB = 8 and BC = 6 these are AB and CD; with AB = 6 and BC = 8 they are AD and BC. If either
  // length is unknown, AB and CD are taken.
  return wide > 0 && high > wide ? [a + d, b + c] : [a + b, c + d];
}
/** "gấp tờ giấy theo nếp gấp đi qua A sao cho đỉnh D rơi vào điểm F trên cạnh BC. Nếp gấp cắt CD tại E" */
function tellFolds(text: string): string {
  // The folding may be spread over several sentences. They are joined with full stops, so that
  // patterns which stop at a sentence end still don't reach from one passage into the next.
  const folded = all(FOLDING, text)
    .map((one) => one.text)
    .join(". ");
  const fall = first(FALLS, folded);
  // The passages are replaced as a whole at the end, so whatever isn't turned into a fact would be
  // lost. A number in them is never turned into one, and therefore the story is left alone.
  if (!fall || /\d/u.test(folded)) return text;
  const crease = all(CREASE, folded).flatMap(({ line, start }) => namesIn(line || start));
  // "cắt AB và CD lần lượt tại M và N" gives the side names A, B, C, D and the ends M, N. End i
  // takes the names 2i and 2i + 1, which puts M on AB and N on CD.
  const cuts = [...all(CUTS, folded), ...all(ON_SIDE, folded)].flatMap(({ sides, ends }) => {
    const names = namesIn(sides);
    return namesIn(ends).map((end, i) => ({ end, side: names.slice(2 * i, 2 * i + 2).join("") }));
  });
  // Names from the crease itself and from its cuts are merged without repeats. A crease is a
  // segment, so exactly two ends must remain for the story to be retold.
  const ends = [...new Set([...crease, ...cuts.map(({ end }) => end)])];
  const { from, onto, side } = fall;
  const isKnown = new Set([from, onto, ...ends, ...namesIn(side + cuts.map((cut) => cut.side).join(""))]);
  // The second guard against losing something: if the passages name a point that doesn't come up
  // in the facts built below, for example one defined in passing, nothing is rewritten.
  if (ends.length !== 2 || pointsOf(folded).some((one) => !isKnown.has(one))) return text;
  const corners = namesIn(first(SHEET, text)?.corners ?? "");
  const across = sidesAcross(corners, from, onto, text);
  // Ends that are neither a corner of the sheet nor told to lie on a side. Their position has to
  // be worked out from the fall, and that works only for both together, with one longer side for
  // each.
  const loose = ends.filter((end) => !corners.includes(end) && !cuts.some((one) => one.end === end));
  // Where a crease ends that nobody has told, only opposite corners tell.
  if (loose.length > 0 && (loose.length !== 2 || !across)) return text;
  const told = ends.map((end) => {
    // For an end that isn't loose, indexOf gives -1 and the lookup gives undefined, so a corner or
    // an end with a told side doesn't receive one of the worked-out sides by mistake.
    const side = cuts.find((one) => one.end === end)?.side ?? across?.[loose.indexOf(end)];
    // A point on the crease stays in place, so it is equally far from a point and from where that
    // point lands. If D falls onto F and the crease ends at E on CD, this gives "E thuộc cạnh CD
    // sao cho EF = ED"; an end at corner A gives just "AF = AD".
    return `${side ? `${end} thuộc cạnh ${side} sao cho ` : ""}${end}${onto} = ${end}${from}`;
  });
  const crossed = `Vẽ đoạn thẳng ${ends.join("")}`;
  // The landing point is placed on its side first, because the equal lengths that follow mention
  // it. The crease is drawn last, when both ends are known.
  const facts = [...(side ? [`${onto} thuộc cạnh ${side}`] : []), ...told, crossed].join(". ");
  // The facts take the place of the first folding passage, and later passages vanish. The flag
  // must therefore change inside the callback. Stops left behind by the removal are then drawn
  // together into one.
  let isFirst = true;
  return rewrite(text, FOLDING, () => {
    const put = isFirst ? `. ${facts}` : "";
    isFirst = false;
    return put;
  }).replace(/([.;])(?:\s*\.)+/gu, "$1");
}

// -- Rivers and headings

const RIVER = /(?<!\p{L})(?:[Ss]ông|kênh|suối|mương|rạch)(?!\p{L})/u;
const ACROSS = phrase`
  \(?(?:với |trong đó )?${named("line", TWO)}~(?:⊥|vuông góc với)~(?:cả )?(?:hai )?bờ
    (?: (?:sông|kênh|suối|song song|của|con|khúc))*\)?
  |(?:[Gg]ọi )?${named("line", TWO)} là (?:chiều|bề) rộng (?:(?:của|khúc|con|dòng|đoạn) )*
    (?:sông|kênh|suối|mương|rạch)
`;
/**
 * Either point may be missing from the wording: the second form can name only the far point.
 * tellRiver then fills in the starting point as the near one.
 */
const OPPOSITE = phrase`
  ${named("one", LABEL)}${END}[^.;A-Z]{0,60}?(?:đối diện|thẳng sang)(?:(?!nhưng|nên)[^.;A-Z]){0,50} ${named("other", LABEL)}
    ${END}
  |(?:đến|tới|sang|cập) (?:điểm |vị trí |bến |chỗ )*${named("other", LABEL)}${END}[^.;A-Z]{0,30}đối diện
    (?: với ${named("one", LABEL)}${END})?
`;
const WIDE = phrase`
  (?:[Bb]iết )?(?:(?:khúc|con|đoạn|lòng) )*(?:[Ss]ông|kênh|suối|mương|rạch)
    (?: (?:đó|này|ấy|có|hai|bờ|song|với|nhau|thẳng))*,? (?:và )?(?:chiều )?rộng (?:là |khoảng )?${named("size", SIZE)}
`;
/**
 * Covers a landing on the opposite bank and being carried by water, wind or waves. In the last
 * form a small word "cách" may not stand before the point, or the goal in "cách B 20 m" would pass
 * for the landing place.
 */
const LANDS = phrase`
  bờ(?: \p{Ll}+){0,2}? (?:kia|đối diện)(?: sông)?(?: (?:ở|tại|điểm|chỗ|vị trí|khác|,|gọi|ấy|đó|là))*,?
    (?: gọi \p{Ll}+ \p{Ll}+ là)? ${named("to", LABEL)}${END}
  |cập bờ (?:\p{Ll}+ ){1,4}${named("to", LABEL)}${END}
  |(?<!\p{L})(?:nước|gió|sóng)(?!\p{L})[^.;A-Z\d]{0,50} (?:đến|tới|cập|sang|dạt|vào|trôi)(?: (?!cách)\p{Ll}+){0,5} ${named("to", LABEL)}
    ${END}
`;
const OFF_GOAL = phrase`cách ${named("goal", LABEL)} (?:(?:một khoảng|là|bằng|khoảng) )*${named("size", SIZE)}`;
const WALKS = phrase`
  dọc (?:theo )?bờ(?: \p{Ll}+){0,4}?(?: (?:đi )?(?:được )?${named("size", SIZE)})?(?: (?:đến|tới|thì|và|ra))*
    (?: (?:điểm|vị trí|chỗ))? ${named("to", LABEL)}${END}
`;
const DRIFTS = phrase`
  (?:và )?(?:tạo|hợp) với ${named("from", TWO)} (?:một )?góc ${DEGREES}
  |lệch(?: (?:đi|khỏi|so|với))* (?:hướng|phương|đường) ${named("from", TWO)} (?:một )?góc ${DEGREES}
  |lệch(?: (?:đi|khỏi|hướng))* (?:(?:một )?góc )?${DEGREES} (?:so )?(?:với )?
    (?:(?:hướng|phương|đường|đoạn)(?: (?:thẳng|ban đầu))* )?${named("from", TWO)}
`;
const TO_BANK = phrase`(?:và )?(?:tạo|hợp) (?:với )(?:\p{Ll}+ ){0,2}?bờ(?: sông)?(?: ${TWO})? (?:một )?góc ${DEGREES}`;
const START = phrase`(?:[Tt]ừ|[Ởở]|[Tt]ại|rời) (?:(?:điểm|vị trí|bến|bờ|chỗ|sông) )*${named("start", LABEL)}${END}`;
/** "Thuyền định sang điểm B đối diện với A nhưng lại cập bờ ở C", "đứng ở A đối diện với cây B, đi dọc bờ 40 m đến C" */
function tellRiver(text: string): string {
  const story = storyOf(text);
  const points = pointsOf(story);
  // The river story is reduced to one right triangle, so it must have exactly three points. A text
  // that already speaks of a triangle or a figure has its shape told and isn't touched.
  if (points.length !== 3 || !RIVER.test(story) || /tam giác|hình/u.test(story)) return text;
  const facing = first(OPPOSITE, story);
  const start = first(START, story)?.start;
  // The width is a pair of points: a line told to be perpendicular to the banks, or else the two
  // points told to face each other. The next check demands that the start is one of them, and what
  // remains of the pair is the goal.
  const width = first(ACROSS, story)?.line || (facing && `${facing.one || start}${facing.other}`);
  if (!start || !width?.includes(start)) return text;
  const goal = width.replace(start, "");
  const third = points.find((one) => one !== start && one !== goal)!;
  // The third point is either reached on foot along the near bank or landed at on the far one.
  // Both at once or neither is ambiguous, and the comparison below refuses both cases together.
  const [walks, lands] = [first(WALKS, story)?.to === third, first(LANDS, story)?.to === third];
  if (walks === lands) return text;
  // The right angle sits where the width meets the bank on which the third point lies. With start
  // A, goal B and third point C, a walk along the near bank puts it at A, and a landing on the far
  // bank puts it at B.
  const corner = walks ? start : goal;
  const facts = [`Cho tam giác ${start}${goal}${third} vuông tại ${corner}`, ...new Set(measuresIn(story))];
  const wide = first(WIDE, story)?.size;
  if (wide) facts.push(`${start}${goal} = ${wide}`);
  const walked = walks && first(WALKS, story)?.size;
  if (walked) facts.push(`${start}${third} = ${walked}`);
  const drift = first(DRIFTS, story);
  // The deviation is taken as an angle at the start between the width and the actual path, and
  // only if its reference line is the width. "lệch AB một góc 20°" gives "góc BAC = 20°"; one
  // measured from AC would fail, as C isn't in the width.
  if (drift && width.includes(drift.from.replace(start, "")))
    facts.push(`góc ${goal}${start}${third} = ${drift.size}°`);
  const off = first(OFF_GOAL, story);
  // The distance from the goal lies along the far bank, so it is a side of the triangle only after
  // a landing there, and only if it is measured from the goal itself.
  if (off?.goal === goal && lands) facts.push(`${goal}${third} = ${off.size}`);
  const slope = first(TO_BANK, story);
  // An angle with the bank is the one at the landing point, between the path and the far bank: for
  // A, B and C it is "góc ACB". After a walk along the near bank it would be another angle, hence
  // the condition.
  if (slope && !walks) facts.push(`góc ${start}${third}${goal} = ${slope.size}°`);
  return retell(text, [WIDE], facts, [DRIFTS, TO_BANK, OFF_GOAL, MEASURED, ACROSS, WALKS, NAMED]);
}

const ON_WAY = phrase`
  từ (?:\p{Ll}+ ){0,3}${named("one", LABEL)}${END} (?:\p{Ll}+ ){0,2}?(?:đến|tới|về phía|sang) (?:\p{Ll}+ ){0,3}?
    ${named("other", LABEL)}${END}(?: (?:dài|được|cách \p{L}+) ${named("size", SIZE)})?
`;
/**
 * The fallback for stories in which the trip is told over several sentences: the gap may cross
 * full stops, up to 160 characters. The size is what was travelled from the first place to the
 * second.
 */
const ONWARDS = phrase`
  từ (?:\p{Ll}+ ){0,3}${named("one", LABEL)}${END}[^]{3,160}? (?:thêm|tiếp|được) ${named("size", SIZE)}(?: nữa)? (?:thì )?
    (?:đến|tới) (?:\p{Ll}+ ){0,3}${named("other", LABEL)}${END}
`;
/**
 * Captures the place of the sighting together with its angle. tellHeadings needs two such matches
 * in the order of the text, the first at the start of the way and the second at its end.
 */
const SEEN = phrase`
  (?:góc giữa )?(?:tia )?${named("place", LABEL)}${LABEL} (?:(?:tạo|hợp) với|và) hướng (?:đi|chạy|chuyển động)
    (?: của \p{Ll}+)? (?:(?:một|góc|là|bằng) )*${DEGREES}
  |(?:[Tt]ại|[Ởở]|[Kk]hi (?:ở|đến|tới)|[Đđ]ến|[Tt]ới) (?:điểm |vị trí )?${named("place", LABEL)}${END}[^.;\d]{0,140}?
    (?:
      góc(?: (?:đó|ấy|này|là|bằng))*
      |(?:hướng|nhìn)[^.;A-Z\d]{0,20}(?:là|bằng)
    ) ${DEGREES}
`;
const SIGHTED = phrase`(?:hải đăng|đảo|tháp|đồi|nhà|cột mốc|cây|trạm)(?: \p{Ll}+){0,2}? ${named("name", LABEL)}${END}`;
const NEAREST = phrase`
  ${named("foot", LABEL)} là (?:vị trí|điểm|chỗ)[^.;A-Z\d]{0,40} gần [^.;A-Z\d]{0,20}(?:${LABEL} )?nhất
  |(?:đến|tới|ở|qua) (?:điểm |vị trí )?${named("foot", LABEL)}${END}[^.;,A-Z\d]{0,12} gần [^.;A-Z\d]{0,20}
    (?:${LABEL} )?nhất
`;
/** "Tàu chạy thẳng từ A đến B. Tại A thấy hải đăng C theo hướng tạo với hướng đi một góc 30°, đến B góc đó là 60°" */
function tellHeadings(text: string): string {
  const story = storyOf(text);
  const way = first(ON_WAY, story) ?? first(ONWARDS, story);
  const seen = all(SEEN, story);
  const goal = first(SIGHTED, story)?.name;
  // Both sightings, a sighted object and an angle that is explicitly measured from the heading are
  // required. Without the heading, the subtraction from 180° below would have no ground.
  if (!way || !goal || seen.length !== 2 || !/hướng (?:đi|chạy|chuyển động|tàu)/u.test(story)) return text;
  const { one, other, size } = way;
  const foot = first(NEAREST, story)?.foot;
  if (seen[0]!.place !== one || seen[1]!.place !== other || goal === one || goal === other) return text;
  const [near, last] = seen.map((each) => parseDecimal(each.size));
  // An object ahead is seen at a growing angle as one passes it. The angle at the object is the
  // difference, 60° - 30° = 30°, and must be positive for a triangle to exist. Written as a
  // negation, the test also refuses a value that isn't a number.
  if (!(last! > near!)) return text;
  // The angle with the heading is an inner angle at the first place but an outer one at the
  // second: 60° seen at B becomes 180° - 60° = 120° in the triangle. The place nearest to the
  // object is the foot of its perpendicular on the way.
  return retell(
    text,
    [],
    [
      `Cho tam giác ${one}${other}${goal} có góc ${goal}${one}${other} = ${seen[0]!.size}°`,
      `Góc ${goal}${other}${one} = ${String(180 - last!).replace(".", ",")}°`,
      ...(size ? [`${one}${other} = ${size}`] : []),
      ...(foot ? [`${foot} là hình chiếu của ${goal} trên ${one}${other}`] : []),
    ],
    [
      ON_WAY,
      SEEN,
      NEAREST,
      ...(pointsOf(story).some((name) => ![one, other, goal, foot].includes(name)) ? [] : [SOME_SIZE, NAMED]),
    ],
  );
}

const DIVES = phrase`
  lặn (?:\p{Ll}+ ){0,8}với (?:(?:mặt|phương|nằm) )+(?:nước|biển|hồ|ngang)(?: biển)? (?:(?:một|góc|là|bằng) )*
    ${DEGREES}
`;
const DIVED = phrase`${named("size", SIZE)}[^.;A-Z\d]{0,40} (?:đến|tới|ở|tại) (?:(?:điểm|vị trí) )?${named("goal", LABEL)}${END}`;
/** "Tàu ngầm ở A lặn theo phương tạo với mặt nước góc 21°. Đi được 200 m thì tàu tới B, H là điểm trên mặt nước ngay phía trên B" */
function tellDive(text: string): string {
  const story = storyOf(text);
  const [dive, went, points] = [first(DIVES, story), first(DIVED, story), pointsOf(story)];
  const start = dive && pointsOf(story.slice(0, dive.at)).at(-1);
  const top = points.find((one) => one !== start && one !== went?.goal);
  // The whole story is replaced by one sentence, so it may hold no more than that sentence can
  // say: three points and two numbers, the angle and the distance. Any further number would be
  // lost.
  const isMore = points.length !== 3 || story.match(/\d+(?:,\d+)?/gu)?.length !== 2;
  if (!start || !went || !top || isMore) return text;
  const facts = `góc ${went.goal}${start}${top} = ${dive.size}°, ${start}${went.goal} = ${went.size}`;
  // With start A, goal B, top point H, 21° and 200 m, the triangle AHB is right-angled at H, with
  // angle BAH = 21° and AB = 200 m. The remaining text is cut off by the length of the story,
  // which requires the story to be an unaltered beginning of the text.
  return `Cho tam giác ${start}${top}${went.goal} vuông tại ${top} có ${facts}. ${top}${went.goal} thẳng đứng. ${top} nằm phía trên ${went.goal}. Tính ${went.goal}${top}.${text.slice(story.length)}`;
}

const FEET_ON_BANK = phrase`
  ${named("one", TWO)} (?:và|,) ${named("other", TWO)} (?:cùng |đều )?vuông góc với (?:bờ|con đường|đường|mép)
`;
const SHORTEST = phrase`(?:ngắn|nhỏ) nhất`;
const ONE_PLACE = phrase`
  (?:[Gg]ọi |[Đđ]ặt )?(?:vị trí|điểm|chỗ|nơi|trạm)[^.;,A-Z\\d]{0,30} là ${named("name", LABEL)}${END}
  |(?:tại|ở) (?:điểm |vị trí )?${named("name", LABEL)} (?:trên|thuộc|nằm)
`;
/** "AC và BD vuông góc với bờ … trạm bơm M trên CD để tổng độ dài hai ống dẫn tới A và B là ngắn nhất" */
function tellShortest(text: string): string {
  const feet = first(FEET_ON_BANK, text);
  const name = first(ONE_PLACE, text)?.name;
  if (!feet || !name || !SHORTEST.test(text)) return text;
  // The second letter of each pair is taken as the foot on the bank: "AC và BD" puts C and D on it
  // and leaves A and B as the places to be reached.
  const [[a, c], [b, d]] = [namesIn(feet.one), namesIn(feet.other)];
  const story = storyOf(text);
  // Exactly the two places, their two feet and the sought point. Another point would mean a
  // different or larger problem than the one retold here.
  if (pointsOf(story).length !== 5) return text;
  // The shortest way from A to B by way of the line CD meets it at equal angles, as a reflection
  // of one place in the line shows. The minimum is thus replaced by "góc AMC = góc BMD", which
  // describes the same point and can be drawn.
  return retell(
    text,
    [],
    [
      `${a}${c} và ${b}${d} vuông góc với ${c}${d}`,
      ...measuresIn(story),
      `${a} và ${b} nằm cùng phía đối với ${c}${d}`,
      `${name} thuộc đoạn ${c}${d} sao cho góc ${a}${name}${c} = góc ${b}${name}${d}`,
    ],
    [MEASURED, NAMED],
  );
}

// -- Places as far from each of three roads

const ROADS = "(?:con )?(?:đường|phố|lối đi|bức tường|hàng rào|cạnh|bờ)";
const CROSSING = phrase`
  (?<=^|[.;]~)Ba ${ROADS}[^.;A-Z\d]{0,40} cắt nhau (?:tại|ở) (?:ba (?:điểm|ngã \p{Ll}+) )?${named("names", NAMES)}
    (?:,? (?:tạo|lập) thành [^.;,A-Z\d]{3,40}tam giác)?(?: (?=có))?
`;
const AS_FAR = phrase`
  (?:sao cho |và )?(?:(?:nó|trạm|vị trí|điểm)(?: \p{Ll}+)? )?cách đều (?:cả )?ba ${ROADS}(?: (?:đó|này|ấy|trên))?
`;
const CALLED = phrase`
  (?:[Gg]ọi |[Đđ]ặt )?(?:vị trí|điểm|chỗ|nơi|trạm|địa điểm)[^.;,A-Z\d]{0,30} (?:là|gọi là) ${named("name", LABEL)}
    ${END}
`;
const CORNER = phrase`(?:có |và |, |,? ?biết )*góc ${named("corner", `(?:${LABEL}){1,3}`)} (?:bằng|là|=) ${DEGREES}`;
/** "Ba con đường cắt nhau tại A, B, C. … cách đều cả ba con đường; vị trí ấy gọi là I" */
function tellMeetingRoads(text: string): string {
  // The three crossings become the corners of a triangle. All of crossings, name and equal
  // distance must be found; fewer or more than three crossings leave the text as it is.
  const names = namesIn(first(CROSSING, text)?.names ?? "");
  const name = first(CALLED, text)?.name;
  if (names.length !== 3 || !name || !AS_FAR.test(text)) return text;
  const triangle = `tam giác ${names.join("")}`;
  const angles = all(CORNER, text).map(({ corner, size }) => `góc ${corner} = ${size}°`);
  // Three roads that form a triangle have four points at equal distance from them, one inside and
  // three outside. Saying that the point lies inside picks the centre of the inscribed circle.
  return retell(
    text,
    [CROSSING, AS_FAR, CALLED, CORNER, ...(angles.length > 0 ? [] : [MEASURED])],
    [`Cho ${triangle}`, ...angles, `${name} nằm trong ${triangle} và cách đều ba cạnh của ${triangle}`],
  );
}

/**
 * The angle may be told before the crossing point, after it, or as perpendicular. "tia" and "đường
 * thẳng" right after "Hai" are excluded, since such sentences are already geometry.
 */
const ROAD_PAIR = phrase`
  (?<=^|[.;]~)Hai (?!tia|đường thẳng)[^.;A-Z\d]{3,50}?(?:
      vuông góc(?: với nhau)?
      |(?:(?:cắt|gặp|giao) nhau|tạo với nhau|tạo)[^.;A-Z]{0,25}góc ${DEGREES}
    )[^.;A-Z\d]{0,20} (?:tại|ở) (?:\p{Ll}+ ){0,3}${named("corner", LABEL)}${END}(?:[^.;A-Z]{0,25}góc ${DEGREES})?\.?
  |(?<=^|[.;]~)Hai (?!tia|đường thẳng)[^.;A-Z\d]{3,50}?(?:cắt|gặp|giao) nhau (?:tại|ở) (?:\p{Ll}+ ){0,3}
    ${named("corner", LABEL)}${END}[^.;A-Z\d]{0,25}(?:góc ${DEGREES}|vuông góc(?: với nhau)?)\.?
`;
const ON_EACH = phrase`
  (?:(?:với|trong đó) )?(?:điểm )?${named("one", LABEL)}${END} (?:(?:nằm|ở|thuộc|trên) )+(?:\p{Ll}+ ){1,3}
    (?:này|thứ nhất)(?:,| và|, còn) (?:điểm )?${named("other", LABEL)}${END} (?:(?:nằm|ở|thuộc|trên) )+(?:\p{Ll}+ ){1,3}
    (?:kia|thứ hai|còn lại)
`;
/** "Hai bức tường vuông góc với nhau tại O … A trên tường này, B trên tường kia" */
function tellCorners(text: string): string {
  const [roads, each] = [first(ROAD_PAIR, text), first(ON_EACH, text)];
  if (!roads || !each) return text;
  // No captured degrees means that the roads were told to be perpendicular, so 90 stands in. With
  // O as the crossing, A on one wall and B on the other, the result is "góc AOB = 90°".
  const angle = `góc ${each.one}${roads.corner}${each.other} = ${roads.size || 90}°`;
  // The angle takes the place of the phrase that puts a point on each road, and the sentence about
  // the roads then goes, since the angle already holds its corner and its size.
  return rewrite(
    rewrite(text, ON_EACH, () => angle),
    ROAD_PAIR,
    () => "",
  );
}

// -- Two lines of one kind

const LINE_OF = phrase`
  (?<!\p{L})${named("noun", `${WAY}|đường|đoạn thẳng`)}(?: (?:thẳng|chéo|thứ (?:nhất|hai)|này|kia))? ${named("lines", listOf(`${TWO}${END}`, 1))}
`;
const BOTH = phrase`
  (?<!\p{L})(?:[Cc]ả )?${named("count", "[Hh]ai|[Bb]a")} ${named("noun", `lối|${WAY}|đường|đoạn thẳng`)}
    (?: (?:đi|thẳng|này|đó|ấy|trên))*(?= (?:cắt|gặp|giao|(?:vuông góc|song song)(?= (?:với )?nhau| tại|~[.,;])|chéo nhau|tiếp xúc|chạm)|(?<=đều .*)~[.,;])
`;
const EACH_LINE = phrase`
  (?:~:|~,| và) (?:một )?(?:lối|con đường|vạch|rãnh|hàng rào)(?: (?:đi|thẳng|thứ (?:nhất|hai)))* (?=${TWO},? (?:với|trong đó) )
`;
/** "hai lối đi: lối AM với M là trung điểm của BC và lối DN với N là trung điểm của AB. Hai lối đi cắt nhau tại I" */
function nameBoth(text: string): string {
  // The lines are collected from the original text, because the following rewrite removes the
  // nouns by which they are recognised.
  const lines = all(LINE_OF, text);
  const told = rewrite(text, EACH_LINE, () => ". Vẽ ");
  // "Hai lối đi" stands for lines introduced earlier under the same noun. Matching at the start or
  // the end of the noun lets a shorter or longer form of it agree.
  return rewrite(told, BOTH, ({ count, noun, text: both }) => {
    const same = lines
      .filter((one) => one.noun.startsWith(noun) || one.noun.endsWith(noun))
      .flatMap((one) => pairsIn(one.lines));
    const names = [...new Set(same.map((ends) => ends.join("")))];
    // The number word must fit the number of different lines found, two for "hai" and three for
    // "ba". Otherwise it is unclear which lines are meant, and the phrase stays.
    if (names.length !== (/hai/iu.test(count) ? 2 : 3)) return both;
    const corners = [...new Set(names.flatMap(namesIn))];
    // Three lines over three points, such as AB, BC and CA, are the sides of a triangle and are
    // named so. Lines like AM and DN are simply joined as "AM và DN".
    return corners.length === 3 && names.length === 3
      ? `ba cạnh của tam giác ${corners.join("")}`
      : names.join(" và ");
  });
}

/**
 * The functions share one shape, text in and text out, and give back their argument when they
 * don't recognise their story, so each can be applied to the result of another.
 */
export const SCENES = [
  tellMeetingRoads,
  tellCorners,
  tellShortest,
  tellRiver,
  tellDive,
  tellHeadings,
  tellRanges,
  tellCornered,
  tellFolds,
  nameBorders,
  tellParts,
  nameFigures,
  nameBoth,
];

/**
 * Also used in tellHeadings further up. That works because the function body runs only when it is
 * called, after this constant is set; code above that runs while the module loads may not use it.
 */
const SOME_SIZE = phrase`${SIZE}`;
/**
 * Keyed by the number of corners. A number without an entry, such as seven, gives undefined, and
 * the repair that looks it up then keeps the original words.
 */
const REGULAR = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [5, "ngũ giác đều"],
  [6, "lục giác đều"],
  [8, "bát giác đều"],
]);
const COUNT = "(?:ba|bốn|năm|sáu|tám|\\d)";
/**
 * An entry holds examples, a pattern and mostly a replacement; the callback gets the groups of the
 * match and the whole text for context. An empty result deletes the phrase, as for "qua sông" in
 * the first entry, and returning the matched text leaves it as it was. Lookbehinds demand context
 * such as "tâm O" without consuming it.
 */
export const SMALL_SCENES: readonly Repair[] = [
  repair(
    "Điểm thấp nhất A cách mặt đất 5 m → A là điểm thấp nhất của đường tròn (O), A cách mặt đất 5 m; " +
      "Thuyền qua sông từ A đến B → Thuyền từ A đến B; A và B ở hai bên hồ → A và B",
    phrase`
      (?<=(?:[Vv]òng|[Đđ]u|[Gg]uồng|[Đđ]ường tròn|[Bb]ánh)[^.]{0,40}tâm ${named("hub", LABEL)}${END}[^]{0,120})
        (?<=[.;,]~)(?:[Đđ]iểm|[Vv]ị trí) ${named("most", "cao|thấp")} nhất ${named("name", LABEL)}${END}
      |(?<=tâm ${LABEL}${END}.*)(?:gọi )?${named("low", LABEL)} là (?:điểm|vị trí) (?:nằm )?(?:trên|ở) mặt đất,? (?:(?:và|nằm|ở) )*
        (?:ngay|thẳng) (?:(?:ở|phía|bên) )*dưới ${named("high", LABEL)}${END}
      |(?:(?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{0,30}|(?<=(?:và|,) ))từ ${named("from", LABEL)} đến ${named("to", LABEL)} trên (?:\p{Ll}+ ){0,2}
        (?![A-Z]?\k<from>)${named("line", `\\k<to>${LABEL}|${LABEL}\\k<to>`)}${END}
      |Kim giờ và kim phút[^.;A-Z\d]{0,50} tâm ${named("centre", LABEL)}${named("time", "[^.;A-Z]{0,30}?")} (?:nằm )?trên hai bán kính \k<centre>
        ${named("one", LABEL)} và \k<centre>${named("other", LABEL)}${END}
      |(?<=(?:thuyền|đò|phà|xuồng|ca nô|bơi|chèo|đi)) (?:qua|sang) (?:sông|suối|kênh|hồ)(?= từ)
      |(?<=(?:^|[.;]~)(?:Hai (?:điểm|địa điểm|vị trí) )?${LABEL} và ${LABEL}) (?:nằm |ở )+hai (?:bên|phía)
        (?: (?:bờ|của|một|cái|chiếc))* (?:hồ|ao|đầm)(?: nước)?(?=~[.;])
    `,
    ({ hub, most, name, low, high, from, line, time, centre, one, other, end }, whole) =>
      name
        ? `${name} là điểm ${most} nhất của đường tròn (${hub}), ${whole.startsWith(" cách mặt", end) ? `${name} nằm phía trên mặt đất, ` : ""}${name}`
        : line
          ? `${from} thuộc đoạn ${line}`
          : one
            ? `Đồng hồ có tâm ${centre}, đầu kim giờ chỉ điểm ${one} và đầu kim phút chỉ điểm ${other}${time}`
            : low && `${high}${low} vuông góc với mặt đất tại ${low}`,
  ),
  repair(
    "một cây cột có mặt cắt là hình vuông lớn nhất có thể. … của hình vuông ấy; compa tỉ lệ → … của hình vuông ấy; compa; hai nan ngoài cùng OA",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{5,120} lớn nhất(?: có thể)?\.
        (?=.{3,120}(?:của|có) hình (?:vuông|chữ nhật|tròn) (?:ấy|đó|này))
      |(?<=[Cc]ompa) tỉ lệ
      |(?<=(?:nan|thanh|cánh|cột)) ngoài cùng
      |(?<=(?:bàn|ghế)(?!\p{L})[^.]{0,80}song song với )(?:mặt (?:đất|sàn)|sàn(?: nhà)?|nền(?: nhà)?) (?=${TWO}${END})
      |(?<=[.;]~)(?:Muốn|Để) [^.;A-Z\d]{3,40}, (?:\p{Ll}+ ){0,2}(?:cần|phải) (?:chọn|dùng|mua) [^.;\d]{3,90}\.
      |(?<=[.;]~)[^.;\d]{3,50} (?:lấy|múc|gánh|uống|tưới) nước rồi [^.;\d]{3,40}(?=[.;])
    `,
  ),
  repair(
    "AD chia góc BAC thành hai góc bằng nhau → AD là tia phân giác của góc BAC; bát giác đều ABCDEFGH cạnh 25 cm → bát giác đều ABCDEFGH",
    phrase`
      (?<=${TWO} )chia (?:đôi )?${named("angle", `góc (?:${LABEL}){1,3}`)}${END} (?:thành|ra) hai (?:góc|phần) bằng nhau
      |(?<=bát giác đều (?:${LABEL}){8}),? (?:có )?cạnh (?:bằng |dài )?${SIZE}
    `,
    ({ angle, text }, whole) =>
      angle ? `là tia phân giác của ${angle}` : all(SOME_SIZE, storyOf(whole)).length === 1 ? "" : text,
  ),
  repair(
    "cabin ở điểm A. Sau khi quay được 60° thì cabin đến vị trí B → A, B thuộc đường tròn, góc AOB = 60°",
    phrase`
      (?<=tâm ${named("hub", LABEL)}${END}.*(?:[Cc]abin|[Cc]a bin|[Gg]àu)[^.A-Z]{0,60} ${named("start", LABEL)}${END}.*)
        (?:[Ss]au khi|[Kk]hi)(?: \p{Ll}+){0,4} quay(?: được| thêm)*(?: một góc)? ${DEGREES}(?:,| thì) (?:\p{Ll}+ ){1,3}
        (?:đến|tới|ở) (?:vị trí |điểm )?${named("goal", LABEL)}${END}
    `,
    ({ hub, start, goal, size }) =>
      `Các điểm ${start}, ${goal} thuộc đường tròn, góc ${start}${hub}${goal} = ${size}°`,
  ),
  repair(
    'Nhìn từ phía trước, chân bàn → chân bàn; Biển báo "STOP" có dạng → Biển báo có dạng; thành bàn AB → cạnh AB',
    phrase`
      (?<=^|[.;]~)(?!Hình|Tam|Tứ|Cho|Đường)\p{Lu}(?:[^.;,A-Z\d]|chữ [A-Z]){3,40} có hai \p{Ll}+(?: \p{Ll}+)? (?=${TWO}~=~${TWO})
      |, ${LABEL} là (?:gốc|chân)(?: cây)?(?:,| và) ${LABEL} là (?:ngọn|đỉnh)(?: cây)?(?=~[.,;])
      |(?<!\p{L})[Nn]hìn (?:từ|ở) (?:phía |bên |mặt )?(?:trước|sau|cạnh|trên|ngoài|trên xuống)(?: xuống)?, ${named("next", "\\p{L}")}
      |(?<=[Bb]iển (?:báo )?(?:\p{Ll}+ ){0,2})["“”']?\p{Lu}{3,}["“”']? 
      |${named("edge", "(?:(?<=(?:trên|của) )(?:thành|mép|viền|gờ)|(?<=(?:hình|giác) .*(?:trên|của) )bờ)(?: bàn| bể| sân| ao| hồ)? ")}
        (?=${TWO}${END})
    `,
    ({ edge, next }) => (edge ? "cạnh " : next.toUpperCase()),
  ),
  repair(
    "Người ta gắn ba bóng đèn A, B, C lên vành một bánh xe hình tròn tâm O, " +
      "sao cho chúng chia vành thành ba cung bằng nhau " +
      "→ Cho đường tròn tâm O, 3 điểm A, B, C chia đường tròn thành 3 cung bằng nhau",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{2,60} ${named("names", NAMES)} (?:lên|trên|quanh|ở|vào) (?:vành|mép|viền|rìa) (?:\p{Ll}+ ){1,6}
        tròn ${named("round", `tâm ${LABEL}${END}(?:,? (?:có )?bán kính ${SIZE})?`)}
        ${named("even", "(?:,? sao cho [^.;A-Z\\d]{2,60} thành (?:\\p{Ll}+ ){1,2}bằng nhau)?")}
    `,
    ({ names, round, even }) =>
      `Cho đường tròn ${round}, ${namesIn(names).length} điểm ${names} ${even ? `chia đường tròn thành ${namesIn(names).length} cung bằng nhau` : "thuộc đường tròn"}`,
  ),
  repair(
    "năm điểm A, B, C, D, E theo thứ tự chia đường tròn thành năm cung bằng nhau → ABCDE là ngũ giác đều nội tiếp đường tròn",
    phrase`
      (?:,? (?:(?:rồi|và|sau đó) )?)(?:(?:người ta|trên đó|lấy|chọn|đánh dấu|vẽ|cắm|trồng|đặt|đóng) )*${COUNT} (?:điểm|cọc|vị trí) ${named("names", NAMES)}
        (?: (?:trên đó|trên đường tròn|theo thứ tự|lần lượt|để|sao cho|chúng))* chia (?:đều )?đường tròn(?: \p{Ll}+)? thành ${COUNT} (?:cung|phần) bằng nhau
      |,? (?:được |người ta )*(?:cắt|chia)
        (?: đều)? (?:thành|làm|ra) ${COUNT} (?:\p{Ll}+ ){1,2}bằng nhau (?:bởi|bằng|theo) (?:${COUNT} |hai |các )?đường kính ${named("lines", listOf(`${TWO}${END}`))}
        (?: \([^()]*\))?
    `,
    ({ names, lines, text }, whole) => {
      const hub = lines && first(HUB, whole)?.hub;
      const ends = pairsIn(lines);
      // Diameters give their first ends and then their second ends, which goes once round the
      // circle: AC and BD become A, B, C, D, and AD, BE, CF become A to F. This holds when the
      // diameters are listed in turning order.
      const corners = names
        ? namesIn(names)
        : [...ends.map(([one]) => one), ...ends.map(([, other]) => other)];
      // The figure follows from the number of points actually named, not from the number word in
      // the text.
      const figure = REGULAR.get(corners.length);
      return figure
        ? `. ${corners.join("")} là ${figure} nội tiếp đường tròn${hub && ` (${hub})`}${lines && `. Vẽ ${lines}`}`
        : text;
    },
  ),
  repair(
    "sợi dây nối trung điểm hai chân thang; gọi hai đầu dây là M (trên AB) và N (trên AC) → M là trung điểm của AB, N là trung điểm của AC. Vẽ MN",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,80}(?:${named("rope", " nối (?:hai )?trung điểm")}|giữa mỗi) [^.;A-Z\d]{3,50}[;,.] [^.;A-Z\d]{3,40} là ${named("one", LABEL)} \(
        (?:trên|thuộc) ${named("side", TWO)}\)(?:,| và) ${named("other", LABEL)} \((?:trên|thuộc) ${named("next", TWO)}\)
    `,
    ({ rope, one, side, other, next }) =>
      `${one} là trung điểm của ${side}, ${other} là trung điểm của ${next}${rope && `. Vẽ ${one}${other}`}`,
  ),
  repair(
    "Bánh xe tâm O. Hai nan hoa OA và OB → Bánh xe tâm O. Hai bán kính OA và OB",
    phrase`
      (?<=tâm ${named("hub", LABEL)}${END}.*)
        ${named("part", "(?:(?:Một|Mỗi) (?:phần|miếng|múi|mảnh)(?: \\p{Ll}+)? có hai )?")}
        (?:
          nan hoa
          |nan
          |căm
          |đũa
          |(?:mép|đường cắt|vết cắt)(?: thẳng| ngoài)?(?: là)?
        )(?= \k<hub>${LABEL}${END})
    `,
    ({ part }) => `${part && "Vẽ hai "}bán kính`,
  ),
  repair(
    "Ba bạn đứng ở ba đỉnh A, B, C của một sân hình tam giác đều cạnh 12 m → Cho tam giác đều ABC cạnh 12 m",
    phrase`
      (?<=^|[.;]~)\p{Lu}(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){3,60} (?:ở|tại) (?:ba|bốn|các) (?:đỉnh|góc) ${named("names", NAMES)} của (?:một )?
        (?:\p{Ll}+ ){0,4}?${named("figure", FIGURE)}${named("kind", "(?: (?:đều|cân|vuông cân))?")}(?! ${LABEL}|\p{L})
    `,
    ({ names, figure, kind }) => `${PLAIN_PLOT}${figure}${kind} ${namesIn(names).join("")}`,
  ),
  repair(
    "Đường chạy gồm hai đoạn thẳng AB và CD song song, dài 100 m và hai nửa đường tròn đường kính AD và BC → Cho hình chữ nhật ABCD có AB = 100 m. Vẽ …",
    phrase`
      (?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{3,60} hai đoạn(?: (?:thẳng|đường))* ${named("a", LABEL)}${named("b", LABEL)} và ${named("c", LABEL)}
        ${named("d", LABEL)}${END}(?:,| song song| bằng nhau| cùng| đều| và| mỗi đoạn| với nhau)* dài ${named("size", SIZE)},? (?:và|cùng) hai nửa (?:đường |hình )?tròn đường kính ${named("one", TWO)} và ${named("other", TWO)}
        ${END}
    `,
    ({ a, b, c, d, size, one, other }) => {
      // The half circles stand on the short sides, so their diameters show how the letters go
      // round. With AD and BC the first diameter holds both A and D, or neither, and the rectangle
      // is ABCD. With AC and BD it holds just one of them, and the order is ABDC.
      const corners = one.includes(a) === one.includes(d) ? `${a}${b}${c}${d}` : `${a}${b}${d}${c}`;
      return `Cho hình chữ nhật ${corners} có ${a}${b} = ${size}. Vẽ nửa đường tròn đường kính ${one} nằm ngoài hình chữ nhật ${corners}. Vẽ nửa đường tròn đường kính ${other} nằm ngoài hình chữ nhật ${corners}`;
    },
  ),
  repair(
    "đường tròn tâm O được cắt thành 8 miếng bằng nhau. Một miếng có hai mép OA và OB → đường tròn tâm O, góc AOB = 45°. Một miếng …",
    phrase`
      (?<=tâm ${named("hub", LABEL)}${END}.*),? (?:(?:được|người ta|và|rồi|bị) )*(?:có \d+ (?:\p{Ll}+ ){1,3})?
        (?:cắt|chia)(?: \p{Ll}+){0,3}? (?:thành|làm|ra) ${named("count", `\\d{1,2}|${COUNT}`)} (?:\p{Ll}+ ){1,3}
        (?:bằng|như|đều) nhau
        (?=[^]{1,90}?(?:(?<!\p{L})\k<hub>${named("one", LABEL)} và \k<hub>${named("other", LABEL)}${END}|[Gg]ọi ${named("one", LABEL)} và ${named("other", LABEL)} là hai đầu))
    `,
    ({ hub, count, one, other }) =>
      `, góc ${one}${hub}${other} = ${String(360 / countOf(count)!).replace(".", ",")}°. Vẽ hai bán kính ${hub}${one} và ${hub}${other}`,
  ),
  repair(
    "góc AOB = 120°. Nan OC nằm chính giữa → góc AOB = 120°. OC là tia phân giác của góc AOB",
    phrase`
      (?<=góc(?: ở tâm)? ${named("angle", `${LABEL}${named("hub", LABEL)}${LABEL}`)}${END}.{0,200})
        (?:(?:[Mm]ột|[Tt]hanh|[Nn]an|[Kk]im|[Cc]ái)(?: quạt)? )*${named("line", `\\k<hub>${LABEL}`)}${END} (?:nằm |ở |đặt )*
        (?:ở )?chính giữa(?=~[.,;])
      |(?<=(?<![\p{L}\d])\k<top>${named("one", LABEL)} và ${named("top", LABEL)}${named("other", LABEL)}${END}[^.]{0,60}góc.{0,200})
        (?:nan|thanh|cánh|que)(?: \p{Ll}+)? (?:(?:nằm|ở) )*(?:chính )?giữa (?:là )?
        ${named("line", `\\k<top>${LABEL}`)}${END}
    `,
    ({ angle, line, one, top, other }, whole) =>
      `${/cung|tròn/u.test(whole) ? "" : `${line} = ${top}${other || angle.slice(-1)}, `}${line} là tia phân giác của góc ${angle || one + top + other}`,
  ),
  repair(
    "đến điểm C theo hướng tạo với AB một góc 30° → đến điểm C sao cho góc CAB = 30°",
    phrase`
      (?<=từ (?:\p{Ll}+ ){0,2}${named("start", LABEL)}${END} (?:đến|tới|ra|sang) (?:\p{Ll}+ ){0,2}${named("goal", LABEL)}
        ${END}[^.;,A-Z\d]{0,30}),? theo (?:hướng|phương|đường thẳng) (?:tạo|hợp|lệch) với (?:(?:bờ|cạnh|đoạn|đường|hướng) )*
        ${named("line", TWO)} (?:một )?góc ${DEGREES}
    `,
    ({ start, goal, line, size, text }) =>
      line.includes(start) ? ` sao cho góc ${goal}${start}${line.replace(start, "")} = ${size}°` : text,
  ),
  repair(
    "Xe vừa chạm nóc hầm ở P và Q → P và Q thuộc nửa đường tròn",
    phrase`
      (?<=nửa (?:hình|đường) tròn.*)(?:
          Khi ${named("names", NAMES)} (?:(?:vừa|cùng|đều|cũng) )*chạm (?:vào |tới )?(?:vòm|nóc|mái|thành|trần)
            (?: \p{Ll}+)? thì
          |(?<=[.;]~)\p{L}[^.;,A-Z\d]{2,30}chạm (?:vào |tới )?(?:vòm|nóc|mái|thành|trần)(?: \p{Ll}+)? (?:tại|ở) (?:điểm |hai điểm )?
            ${named("names", NAMES)}
          |(?:đầu|đỉnh|điểm) ${named("names", LABEL)}(?: của \p{Ll}+)? (?:vừa )?chạm (?:vào |tới )?
            (?:vòm|nóc|mái|thành|trần)(?: \p{Ll}+)?(?=~[.,;])
        )
    `,
    ({ names, text }) => ` ${names} thuộc nửa đường tròn${text.endsWith("thì") ? ". Hỏi" : ""}`,
  ),
  repair(
    "cách đều hai cột dọc A và B của khung thành → cách đều A và B; cách vạch cầu môn AB đúng 11 m → cách AB 11 m",
    phrase`
      (?<=cách đều (?:cả )?)hai (?:\p{Ll}+ ){1,3}${named("both", `${LABEL} và ${LABEL}`)}${END}
        (?: của (?:\p{Ll}+ ?){1,2}(?=~[.,;]))?
      |(?<=cách )(?:vạch|mép|bờ|thanh)(?: \p{Ll}+){0,2} ${named("line", TWO)}(?: đúng)?(?=~\d)
    `,
    ({ both, line }) => both || line,
  ),
  repair(
    "Mặt bàn đặt trên hai đầu A, B; hai đầu C, D đứng trên sàn → AB song song với CD",
    phrase`
      (?<=[.;]~)(?:[Mm]ặt (?:bàn|ghế) (?:được )?đặt trên )?[Hh]ai (?:đầu|chân|điểm) ${named("top", `${LABEL}(?:,| và) ${LABEL}`)}
        ${END}(?: (?:được )?(?:gắn|đặt|nằm|ở|đỡ) (?:vào|trên|dưới|với)? ?mặt (?:bàn|ghế))?
          [,;]? (?:còn |và )?hai (?:đầu|chân|điểm) ${named("feet", `${LABEL}(?:,| và) ${LABEL}`)}
        ${END} (?:đứng|đặt|nằm|ở|chạm) (?:trên |dưới )?(?:mặt )?(?:sàn|đất|nền)(?: nhà)?
        (?:,? (?:và )?mặt (?:bàn|ghế) song song với (?:mặt )?(?:sàn|đất|nền)(?: nhà)?)?
    `,
    ({ top, feet }) => `${namesIn(top).join("")} song song với ${namesIn(feet).join("")}`,
  ),
  repair(
    "Vạch giữa sân là đoạn thẳng MN, với → Vẽ đoạn thẳng MN, với; theo đường gấp khúc khép kín MNPQM → . Vẽ MN, NP, PQ, QM",
    phrase`
      (?<=^|[.;]~)\p{Lu}
        (?:(?!đường (?:tròn|kính|cao|trung)|ếp gấp|cạnh|khoảng|bán kính|tập hợp|quỹ tích|độ dài|hình|kết quả
          |(?:ngắn|dài) nhất)[^.;A-Z\d]){2,40} là (?=đoạn(?: thẳng)? ${TWO}${END})
      |(?:,? (?:rồi|và) )?[^.;,A-Z\d]{0,30} (?:theo )?(?:một )?đường gấp khúc(?: khép kín)? ${named("path", `(?:${LABEL}){3,9}`)}
        ${END}
    `,
    ({ path }) => {
      // Joins each point with the next: M, N, P, Q, M gives MN, NP, PQ, QM. The path closes
      // because its first letter is repeated at the end; without the repeat it stays open.
      const names = namesIn(path);
      const lines = names.slice(1).map((one, i) => `${names[i]}${one}`);
      // An empty path means that the other wording matched, where the segment still follows in the
      // text, so only the verb is put before it.
      return path ? `. Vẽ ${lines.join(", ")}` : "Vẽ ";
    },
  ),
  repair(
    "và bốn đỉnh A, B, C, D của hình vuông ấy đều nằm trên đường tròn này → . Hình vuông ABCD nội tiếp đường tròn",
    phrase`
      (?:,? và |, )?(?:cả )?(?:ba|bốn|sáu) đỉnh ${named("names", NAMES)} của ${named("figure", FIGURE)}
        (?: (?:đều|này|đó|ấy))* (?:(?:cùng|nằm|đều) )*(?:trên|thuộc) (?:đường tròn|vành|mép)(?: (?:này|đó|ấy))?
        (?=~[.,;])
    `,
    ({ names, figure }) => `. ${namesIn(names).join("")} là ${figure} nội tiếp đường tròn`,
  ),
];
