/**
 * What a clause says of planes, lines, circles and points that it only names: "Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao
 * tuyến c và tạo với nhau một góc 60°", "Lấy điểm M thuộc a và điểm N thuộc b".
 *
 * The clause is read word by word. One with any other word in it is left to other readers.
 */
import { LENGTH_VALUE, SEGMENT_TERM } from "../solids/edge-lengths";
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { POLYGON_NOUN_PATTERN, TRIANGLE_QUALIFIER_PATTERN } from "../solids/patterns";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import {
  all,
  either,
  type Found,
  first,
  gap,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
  WORD_END,
} from "../text/phrase";
import {
  on,
  pointOf,
  type Relation,
  type RelationKind,
  RelationReader,
  type Saying,
  type Thing,
} from "./relation-reader";
import { LINE_NAME_PATTERN, normalizeLabel } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Pieces

const COUNT = "(?:hai|ba|bốn|các|cả|những|[234])";
const NOUN = "(?:đường~thẳng|(?:nửa )?mặt~phẳng|mp|nửa đường~thẳng|tia|điểm|đường)";
const LABEL = DOUBLE_PRIMED();
/**
 * Holds the counts for which unnamed lines are made. "các" can reach the lookup as well but has no
 * entry, so the reader is then given undefined for the number.
 */
const COUNTS: Readonly<Record<string, number>> = { hai: 2, ba: 3, "2": 2, "3": 3 };
const ANY = "phân biệt|bất k[ìỳ]|t(?:uỳ|ùy|uy) ý|cố định";

const namesOf = (text: string): string[] => splitPointLabels(text).map(normalizeLabel);
const letterOf = (text: string): string => normalizeLabel(text.replace(/[()\s]/g, ""));
/**
 * A line named by its points carries them along, so "AB" has the points A and B. One named by a
 * small letter has no `points` key at all, which is why the readers below fall back to an empty
 * list.
 */
const lineOf = (text: string): Thing => {
  const points = namesOf(text);
  return { kind: "line", name: letterOf(text), ...(points.length > 0 ? { points } : {}) };
};
/**
 * Takes labels that are normalised already, in the order in which they are to name the line: A and
 * H give "AH".
 */
const segment = (...points: readonly string[]): Thing => ({ kind: "line", name: points.join(""), points });
const planeOf = (text: string): Thing => ({ kind: "plane", name: letterOf(text) });

const PLANE_LETTER = "[A-Zαβγδφπ](?:['′]|\\d)?";
const RAY = `${LABEL}[t-z](?:['′]|\\d)?${NAME_END}`;
const SEGMENT = `${LABEL}${LABEL}${NAME_END}`;
const LINE = `(?:${LINE_NAME_PATTERN}|${LABEL}(?:${LABEL}|[t-z]))`;

/** "Trên d, d' lấy": what stands before the verb. */
const THEN = `(?:[^,.;]|,~(?:${LINE}|${LABEL}|\\(~${PLANE_LETTER}~\\))(?=[ ,])){1,60}? (?:lấy|chọn|cho|gọi|kẻ|vẽ|dựng|có)`;

const CENTRE =
  `(?:~\\(~${named("letter", LABEL)}~(?:[;,]~${named("radius", "[^()]{1,12}")})?\\))?(?:(?:~,)? (?:có )?tâm ${named("centre", `${LABEL}${NAME_END}`)})?` as const;
const SIZE =
  `(?:(?:~,)? (?:có )?(?:đường kính ${named("diameter", SEGMENT)}(?:~=~${LENGTH_VALUE})?|bán kính(?: bằng| là|~=)?~${named("radius", LENGTH_VALUE)}))?` as const;
const MIDDLE =
  `(?: (?:có )?(?:trọng )?tâm ${named("centre", `${LABEL}${NAME_END}`)}| nhận (?:điểm )?${named("centre", LABEL)} làm (?:trọng )?tâm)?` as const;

// ---------------------------------------------------------------------------------------------------------------
// Words

interface Word {
  /** The end of the word, or `at` when it does not stand there. */
  read(reader: RelationReader, text: string, at: number): number;
}

/**
 * Ties a form to what it does to the reader. An empty match counts as no match, because the loop
 * in `readSaying` takes an unchanged position to mean that the word does not stand here. Without
 * `take` the word is a filler: it is passed over and changes nothing.
 */
const word = <Names extends string>(
  form: Phrase<Names>,
  take: (reader: RelationReader, found: Found<Names>) => void = () => {},
): Word => ({
  read(reader, text, at) {
    const found = next(form, text, at);
    if (!found || found.end === at) return at;
    take(reader, found);
    return found.end;
  },
});
/**
 * The closing word end keeps an entry from fitting the first letters of a longer word, which would
 * leave the rest of that word unreadable.
 */
const words = (list: string, take?: (reader: RelationReader, found: Found) => void): Word =>
  word(phrase`(?:${list})${WORD_END}`, take);

/**
 * `isTurned` is for words that put the container first: "(P) chứa a" has to come out as a on P,
 * not as P on a.
 */
const relates =
  (kind: RelationKind, isTurned = false) =>
  (reader: RelationReader): void =>
    reader.relate(kind, isTurned);

/** All its things are still to come. */
const relatesAnew =
  (kind: RelationKind) =>
  (reader: RelationReader): void => {
    reader.take();
    reader.relate(kind);
  };

/**
 * More telling forms stand before the plain ones. A polygon takes a centre written right behind
 * it, as in "hình vuông ABCD tâm O", together with its labels; a "tâm O" that stands apart is read
 * by its own entry further down.
 */
const NAMES: readonly Word[] = [
  word(phrase`\(~${PLANE_LETTER}~\)`, (reader, { text }) => {
    const letter = letterOf(text);
    // "(O)" is written like a plane and like a circle. It is the circle if the reader knows one by
    // that letter, and then the other parts stay blank, as nothing new is told of it. Otherwise it
    // is a plane.
    if (reader.isCircle(letter)) reader.circle({ letter, centre: "", diameter: [], radius: "" });
    else reader.name(planeOf(text));
  }),
  word(phrase`\(~(?:${LABEL}){3,6}~\)`, (reader, { text }) => reader.planeOf(namesOf(text))),
  word(
    phrase`\(~${named("one", `${LINE}|${LABEL}`)}~[,;]~${named("other", `${LINE}|${LABEL}`)}~\)`,
    (reader, parts) =>
      reader.planeWith(
        [parts.one, parts.other].map((part) =>
          IS_POINT.test(part) ? pointOf(normalizeLabel(part)) : lineOf(part),
        ),
      ),
  ),
  word(
    phrase`${named("noun", POLYGON_NOUN_PATTERN)} ${named("labels", `(?:${LABEL}){3,6}`)}${NAME_END}${TRIANGLE_QUALIFIER_PATTERN}${MIDDLE}`,
    (reader, { noun, labels, qualifier, centre }) => {
      const middle = centre ? { centre: normalizeLabel(centre) } : {};
      reader.polygon({ labels: namesOf(labels), words: `${noun} ${qualifier}`.trim(), ...middle });
    },
  ),
  word(
    phrase`đường~tròn${CENTRE}${SIZE}(?: (?:đó|này|trên|đã cho)${WORD_END})?`,
    (reader, { letter, centre, diameter, radius }) =>
      reader.circle({
        letter: normalizeLabel(letter),
        centre: normalizeLabel(centre),
        diameter: namesOf(diameter),
        radius,
      }),
  ),
  // "góc xOy", "(xOy)"
  word(
    phrase`(?:góc )?${named("one", "[t-z]")}${named("corner", LABEL)}${named("other", "[t-z]")}${NAME_END}`,
    (reader, angle) => reader.name(...[angle.one, angle.other].map((way) => lineOf(angle.corner + way))),
  ),
  word(
    phrase`\(${named("one", "[t-z]")}${named("corner", LABEL)}${named("other", "[t-z]")}\)`,
    (reader, angle) => reader.planeWith([angle.one, angle.other].map((way) => lineOf(angle.corner + way))),
  ),
  word(phrase`\(?${LINE_NAME_PATTERN}${NAME_END}\)?|${RAY}|${SEGMENT}`, (reader, { text }) =>
    reader.name(lineOf(text)),
  ),
  word(phrase`(?:trọng )?tâm ${named("centre", LABEL)}${NAME_END}`, (reader, { centre }) =>
    reader.centreOfPolygon(normalizeLabel(centre)),
  ),
  word(phrase`${LABEL}${NAME_END}`, (reader, { text }) => reader.name(pointOf(normalizeLabel(text)))),
  words("(?:cả )?(?:hai|ba|[23]) mặt~phẳng(?= (?:lần lượt|trên|đó|này|đã cho|tại|theo))", (reader) =>
    reader.allPlanes(),
  ),
  words("(?:hai|ba|[23]) mặt~phẳng(?= cắt nhau theo)", (reader) => {
    // The lookahead leaves "cắt nhau theo" in the text, so the next words still read the meeting
    // and the line where it happens.
    reader.take();
    reader.allPlanes();
  }),
];
/**
 * Tells the point from the line in a plane such as "(A, d)". It may stand below its use in NAMES,
 * because the callback there runs when a clause is read, after the whole module has loaded.
 */
const IS_POINT = phrase`^${LABEL}$`;

/**
 * A comma right before a digit is a decimal comma and does not split: "3,5 và 4" gives "3,5" and
 * "4", while "3, 5" gives "3" and "5".
 */
const BETWEEN_SIZES = /\s*(?:,(?!\d)|và)\s*/u;
/**
 * The order carries meaning. "không song song" has to be swallowed before "song song" is tried, or
 * the denial would be drawn as a fact. "giao tuyến của" comes before the bare "giao". The whole
 * list stands before VERBS, so "nằm trên hai đường thẳng chéo nhau" becomes skew lines and not a
 * plain "nằm trên".
 */
const RELATIONS: readonly Word[] = [
  word(phrase`${ANGLE}`, (reader, { text }) => reader.degrees(text)),
  word(
    phrase`(?:=|(?:có độ )?dài(?: bằng)?|bằng)~(?:${named("sizes", `${LENGTH_VALUE}(?:~(?:,|và)~${LENGTH_VALUE})*`)}|${named("term", SEGMENT_TERM)}${NAME_END})`,
    (reader, { sizes, term }) => {
      reader.sizes(sizes.split(BETWEEN_SIZES));
      if (term) reader.meet(segment(...namesOf(term)));
    },
  ),
  word(
    phrase`nhận (?:đoạn(?: thẳng)? )?${named("ends", SEGMENT)} làm (?:đoạn |đường )?vuông~góc chung`,
    (reader, { ends }) => reader.joinSquarely(lineOf(ends)),
  ),
  words("trong (?:đó|không gian)|cùng chiều|cho (?:trước|sẵn)|thay đổi|di động|luôn"),
  // Nothing that is not told is drawn as if it held.
  words("không (?:song~song|vuông~góc|thẳng hàng)"),
  word(
    phrase`(?:\(~)?(?:${LABEL}~)?(?:khác|≠)(?: với)?~(?:điểm )?${LABEL}(?:~(?:,|và)~${LABEL})?${NAME_END}(?:~\))?`,
  ),
  words("giao (?:điểm|tuyến)(?: chung)? (?:của|giữa)", (reader) => reader.crossing()),
  // "song song với giao tuyến c của (P) và (Q)"
  word(
    phrase`giao (?:điểm ${named("point", LABEL)}|tuyến ${named("line", LINE)}) (?:của|giữa)${WORD_END}`,
    (reader, { point, line }) => {
      // The point or line is handed over before `crossing`, since its name is written before the
      // things that cross in it.
      reader.name(point ? pointOf(normalizeLabel(point)) : lineOf(line));
      reader.crossing();
    },
  ),
  words("(?<=(?:trên|thuộc) )trục(?: của)?", (reader) => {
    // The axis has no name of its own here, so a nameless line is put in first to give the
    // relation its first side.
    reader.unnamed("line");
    reader.relate("axis");
  }),
  words("(?:là )?trục(?: của)?", relates("axis")),
  words("song~song", relates("parallel")),
  word(phrase`//|∥`, relates("parallel")),
  words("vuông~góc", relates("perpendicular")),
  word(phrase`⊥`, relates("perpendicular")),
  // "hai tia Ax, By nằm trên hai đường thẳng chéo nhau"
  words("(?:nằm )?trên hai đường~thẳng chéo", relates("skew")),
  words("chéo", relates("skew")),
  words("không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:(?:nằm |ở )?(?:bên )?)?ngoài", relates("off")),
  word(phrase`∉|⊄`, relates("off")),
  words("không (?:chứa|(?:đi )?qua)", relates("off", true)),
  words("(?:(?:nằm|ở) )?(?:về )?cùng (?:một )?phía(?: (?:đối với|so với|của))?", relates("sameSide")),
  words(
    "(?:(?:nằm|ở) )?(?:về )?(?:khác phía|hai (?:phía|bên))(?: (?:khác nhau|đối với|so với|của)){0,2}",
    relates("otherSide"),
  ),
  words("nằm giữa hai mặt~phẳng(?= (?:đó|này|trên))", (reader) => {
    // The planes were told earlier and are fetched after the relation is opened, in the place
    // where the next entry has them written out behind the word.
    reader.relate("between");
    reader.allPlanes();
  }),
  words("nằm giữa hai mặt~phẳng", relates("between")),
  words("không đồng quy", relates("scattered")),
  words("không (?:đồng phẳng|cùng (?:nằm )?(?:trong |trên |thuộc )?(?:một )?mặt~phẳng)", relates("spread")),
  words("đồng quy", relates("concurrent")),
  words("cắt|giao(?! (?:tuyến|điểm))", relates("meeting")),
  words("(?:tạo|hợp)(?: với)?", relates("angle")),
  words("góc giữa", relatesAnew("angle")),
  words("cách(?! đều)", relates("distance")),
  words("khoảng cách (?:từ|giữa)", relatesAnew("distance")),
  words(
    `(?:theo )?(?:(?:${COUNT}|một|có|chung) )*giao tuyến(?: (?:chung|${ANY}|lần lượt|là)){0,3}|(?:có )?chung bờ`,
    (reader) => reader.where(true),
  ),
  words("theo|tại|ở", (reader) => reader.where(false)),
];

/**
 * The two entries with THEN must come before the plain "trên" and "qua". In "Trên a lấy hai điểm
 * A, B, trên b lấy điểm C" the place comes first and its points follow the verb, giving A on a, B
 * on a and C on b. The drawing verbs refuse a segment behind them, and no later entry knows these
 * verbs, so such a clause comes back as null unless a whole-clause reader took it before.
 */
const VERBS: readonly Word[] = [
  word(phrase`(?:trên|trong) (?=${THEN}${WORD_END})`, (reader) => reader.open("within")),
  word(phrase`(?:qua|từ) (?=${THEN}${WORD_END})`, (reader) => reader.open("through")),
  // The foot of a perpendicular is others' business.
  word(phrase`(?:kẻ|vẽ|dựng) (?!(?:đoạn |đường )?(?:thẳng |vuông~góc )?${SEGMENT})`, (reader) =>
    reader.take(),
  ),
  words("lấy|chọn|cho(?! biết)|gọi|xét|sao cho|có", (reader) => reader.take()),
  words("(?:đi )?qua|chứa|xác định bởi|tạo bởi", relates("on", true)),
  words("(?:cùng )?(?:(?:nằm )?(?:trong|trên)|thuộc)", relates("on")),
  word(phrase`∈|⊂`, relates("on")),
];

/**
 * Mostly what is left once no richer form fits, so the long filler entry has to stay near the end.
 * A noun makes a nameless thing only when no name follows. "ba đường thẳng đôi một cắt nhau" makes
 * three lines, but in "hai đường thẳng chéo nhau a và b" the search ahead finds a name within its
 * 45 characters, so the noun is merely a plural and the names supply the lines.
 */
const NOUNS: readonly Word[] = [
  words(`là (?:(?:một|${COUNT}) )?${NOUN}`),
  // "ba đường thẳng đôi một cắt nhau"
  word(
    phrase`${named("count", either(...Object.keys(COUNTS), "các"))} đường~thẳng(?= ${opt(`${ANY}|đôi một|từng đôi một`)}(?:cắt|song|vuông|đồng|chéo|(?:đi )?qua))(?!${gap(45, ".;")}(?<!\p{L})${LINE_NAME_PATTERN}${NAME_END})`,
    (reader, { count }) => reader.unnamed("line", COUNTS[count]),
  ),
  words(`${COUNT} ${NOUN}`, (reader) => reader.plural()),
  word(phrase`(?:đường~thẳng|tia)(?= (?:vuông|song|(?:đi )?qua|cắt)${WORD_END}|~[⊥∥/])`, (reader) =>
    reader.unnamed("line"),
  ),
  word(phrase`(?:mặt~phẳng|mp)(?= (?:vuông|song|(?:đi )?qua|cắt|chứa|xác)${WORD_END}|~[⊥∥/])`, (reader) =>
    reader.unnamed("plane"),
  ),
  words("đến|tới", (reader) => reader.towards()),
  words("nhau", (reader) => reader.mutual()),
  words("lần lượt|theo thứ tự", (reader) => reader.inTurn()),
  words("cùng", (reader) => reader.mark(null)),
  word(phrase`[,;]|(?:và|mà|nhưng)${WORD_END}`, (reader) => reader.mark("and")),
  words(
    `${COUNT}|một|${NOUN}|đoạn(?: thẳng)?|biết|giả sử|là|với|${ANY}|(?:từng )?đôi một|đồng thời|khi đó|góc|khoảng|bằng|số đo|đó|này`,
  ),
  word(phrase`[:.=]`),
];

/** The first that fits counts. */
const WORDS: readonly Word[] = [...NAMES, ...RELATIONS, ...VERBS, ...NOUNS];
const BLANKS = phrase`~`;
/** No clause is longer that says nothing but this. */
const LONGEST = 400;
const NOTHING: Saying = { things: [], relations: [], polygons: [] };
/** "Cho", but not the ray "Ax". */
const SENTENCE_START = phrase`^\p{Lu}(?=\p{Ll}{2}|[^\P{Ll}t-z])`;

/** Null at the first word that is none of these. `known` is what was told before. */
export function readSaying(clause: string, known: Saying = NOTHING): Saying | null {
  if (clause.length > LONGEST) return null;
  // The forms below are written in small letters, so the capital that opens a sentence has to go
  // before they are tried. The trim lets forms tied to the start of the text fit.
  const text = clause.trim().replace(SENTENCE_START, (letter) => letter.toLowerCase());
  // These readers need the whole clause to fit, so they go first: their sentences hold words that
  // the word list does not know. They do not look at `known`. One that gives null hands the clause
  // on to the next, and at last to the loop.
  const special = readDihedral(text) ?? readSlanted(text) ?? readFeet(text) ?? readProjection(text);
  if (special) return special;
  const reader = new RelationReader(known);
  for (let at = 0; at < text.length; ) {
    // Every round has to move `at` forward, which is what ends the loop.
    let end = at;
    for (const each of WORDS) {
      end = each.read(reader, text, at);
      if (end > at) break;
    }
    // A single unknown word drops the whole clause, with all relations gathered so far, rather
    // than giving half of what it says.
    if (end === at) return null;
    // The `!` holds because BLANKS also fits where no blank stands; the position then simply stays
    // at the end of the word.
    at = next(BLANKS, text, end)!.end;
  }
  reader.finish();
  // `finish` has to run before this, as it may settle what the last words left open. The reader
  // itself is handed back as the saying. A clause of nothing but fillers has no things and counts
  // as unread.
  return reader.isLost || reader.things.length === 0 ? null : reader;
}

// ---------------------------------------------------------------------------------------------------------------
// Whole clauses

const PLANE = `\\(?${PLANE_LETTER}\\)?`;

/** "góc nhị diện [P, d, Q] bằng 120°" */
const DIHEDRAL = phrase`^~(?:(?:cho|biết) )?(?:góc )?(?:phẳng )?nhị diện~\[~${named("one", PLANE)}~[,;]~${named("edge", LINE)}~[,;]~${named("other", PLANE)}~\]~(?:(?:bằng|=|có số đo(?: bằng)?)~${named("size", ANGLE)})?~\.?~$`;

/**
 * "[P, d, Q] bằng 120°" gives P meeting Q, the angle of 120 between them, then d on P and d on Q.
 * Without a size the angle is left out and the other three relations stay.
 */
function readDihedral(text: string): Saying | null {
  const found = first(DIHEDRAL, text);
  if (!found) return null;
  const [one, other] = [found.one, found.other].map(planeOf);
  const edge = lineOf(found.edge);
  const degrees = parseAngleDegrees(found.size);
  const relations: Relation[] = [
    { kind: "meeting", one: one!, other: other! },
    ...(degrees ? [{ kind: "angle", one: one!, other: other!, degrees } as const] : []),
    ...[one!, other!].map((plane) => on(edge, plane)),
  ];
  // The points of an edge such as AB are listed too, ahead of the edge that runs through them.
  return { things: [one!, other!, ...(edge.points ?? []).map(pointOf), edge], relations, polygons: [] };
}

const LABELS = listOf(LABEL, 1);
const TARGET =
  `(?:(?:mặt~phẳng|mp|đường~thẳng)~)?${named("target", `\\(~${PLANE_LETTER}~\\)|\\(?${LINE}\\)?`)}${NAME_END}` as const;
const SHADOW = "hình chiếu(?: vuông~góc)? của (?:(?:các )?điểm |đường~thẳng )?";
const FEET: readonly Phrase<"feet" | "from" | "target">[] = [
  // "Gọi H, K lần lượt là hình chiếu của A, B trên (P)"
  phrase`^(?:gọi )?(?:(?:các )?điểm )?${named("feet", LABELS)} (?:lần lượt )?là (?:các )?${SHADOW}${named("from", LABELS)} (?:lên|trên|xuống|tới) ${TARGET}~\.?$`,
  // "Gọi hình chiếu của A trên (P) là H"
  phrase`^(?:gọi )?${SHADOW}${named("from", LABELS)} (?:lên|trên|xuống|tới) ${TARGET} (?:lần lượt )?là (?:điểm )?${named("feet", LABELS)}${NAME_END}~\.?$`,
];
const VERB = "(?:kẻ|hạ|vẽ|dựng) ";
const DROP =
  `(?:(?:đoạn|đường)(?: thẳng| vuông~góc)? )?${named("from", LABEL)}${named("feet", LABEL)}~(?:⊥|vuông~góc(?: với)?)~${TARGET}(?: tại (?:điểm )?${LABEL}${NAME_END})?` as const;
const EACH_DROP = phrase`${DROP}`;
/**
 * A group name may not be repeated along one regular expression, and DROPS repeats the drop up to
 * six times. So the names are taken out here for the test of the whole clause, and EACH_DROP,
 * which keeps them, then picks the drops one by one.
 */
const ANY_DROP = DROP.replace(/\(\?<\w+>/g, "(?:");
/** "Kẻ AH ⊥ Δ, BK ⊥ Δ (H, K ∈ Δ)" */
const DROPS = phrase`^${VERB}${ANY_DROP}(?:~(?:,|và)~(?:${VERB})?${ANY_DROP}){0,5}(?:~\([^()]{1,9}(?:∈|thuộc)[^()]{1,9}\))?~\.?$`;

const SEGMENTS = `${SEGMENT}(?:~(?:,|và)~${SEGMENT})*`;
/** "Từ A kẻ đường vuông góc AH và hai đường xiên AB, AC tới (P)" */
const SLANTED = phrase`^(?:từ (?:điểm )?${LABEL}~,?~(?:ta )?)?${VERB}đường vuông~góc ${named("drop", SEGMENT)} và (?:(?:các|hai|ba) )?đường xiên ${named("ends", SEGMENTS)} (?:tới|đến|xuống|với) (?:mặt~phẳng |mp~)?${named("plane", `\\(~${PLANE_LETTER}~\\)`)}~\.?$`;

/**
 * For AH with the slanted AB and AC to (P), the second point of each line is a foot: H, B and C
 * lie on P, and AH alone is perpendicular to it. A is listed once for each line, so `things` may
 * hold the same point more than once.
 */
function readSlanted(text: string): Saying | null {
  const found = first(SLANTED, text);
  if (!found) return null;
  const plane = planeOf(found.plane);
  const drop = lineOf(found.drop);
  const lines = [drop, ...found.ends.split(/,|và/u).map(lineOf)];
  const points = lines.flatMap((line) => line.points ?? []).map(pointOf);
  const feet = lines.flatMap((line) => line.points?.slice(1) ?? []);
  return {
    things: [plane, ...points, ...lines],
    relations: [
      { kind: "perpendicular", one: drop, other: plane },
      ...feet.map((foot) => on(pointOf(foot), plane)),
    ],
    polygons: [],
  };
}

/** Feet lie where they are dropped. */
function readFeet(text: string): Saying | null {
  // Several drops in one clause each become an entry with its own target. The sentences in FEET
  // give one entry that may hold several feet, and the first form that fits is used.
  const drops = DROPS.test(text)
    ? all(EACH_DROP, text)
    : FEET.flatMap((form) => first(form, text) ?? []).slice(0, 1);
  if (drops.length === 0) return readShadow(text);
  const things: Thing[] = [];
  const relations: Relation[] = [];
  for (const found of drops) {
    const [feet, from] = [namesOf(found.feet), namesOf(found.from)];
    // Feet and starting points pair up by position: "H, K" of "A, B" means H from A and K from B.
    // With unequal numbers there is no telling which belongs to which.
    if (feet.length !== from.length) return null;
    // The bracket decides: "(P)" is taken as a plane and "Δ" as a line, whose own points, if it
    // has any, are listed before it.
    const target = found.target.startsWith("(") ? planeOf(found.target) : lineOf(found.target);
    things.push(...(target.points ?? []).map(pointOf), target, ...[...from, ...feet].map(pointOf));
    for (const [i, foot] of feet.entries()) {
      // The drop runs from the starting point to the foot, so A and H give AH, with H on the
      // target and AH perpendicular to it.
      const drop = segment(from[i]!, foot);
      things.push(drop);
      relations.push(on(pointOf(foot), target), { kind: "perpendicular", one: drop, other: target });
    }
  }
  return { things, relations, polygons: [] };
}

/** "Gọi d' là hình chiếu của d trên (P)" */
const LINE_SHADOW = phrase`^(?:gọi )?(?:đường~thẳng )?${named("shadow", LINE_NAME_PATTERN)} là ${SHADOW}${named("line", LINE_NAME_PATTERN)} (?:lên|trên|xuống) ${TARGET}~\.?$`;

function readShadow(text: string): Saying | null {
  const found = first(LINE_SHADOW, text);
  // The shadow of a line is read on a plane only. A target without a bracket gives null, and so
  // does a clause that does not fit at all.
  if (!found?.target.startsWith("(")) return null;
  const [one, other, plane] = [lineOf(found.shadow), lineOf(found.line), planeOf(found.target)];
  return {
    things: [plane, other, one],
    relations: [on(one, plane), { kind: "shadow", one, other, of: plane }],
    polygons: [],
  };
}

/**
 * Two to four labels, so a projected figure is a segment, a triangle or a quadrilateral.
 */
const RUN = `(?:${LABEL}){2,4}`;
const FIGURE = `(?:(?:${POLYGON_NOUN_PATTERN}|đoạn(?: thẳng)?|đường thẳng) )?`;
const KIND = `(?: ${named("kind", "song~song|vuông~góc")})?` as const;
const ALONG =
  `(?: theo phương${opt("của|(?:đường~)?thẳng")} ${named("direction", LINE_NAME_PATTERN)})?` as const;
const ONTO = `(?: (?:lên|trên|xuống) (?:mặt~phẳng |mp~)?${named("plane", PLANE)})?` as const;
const SOURCE = `${named("words", FIGURE)}${named("source", RUN)}` as const;
const IMAGE = `${FIGURE}${named("image", RUN)}` as const;

/** "Hình chiếu song song của tam giác ABC lên (P) là tam giác A'B'C'" */
const PROJECTION = phrase`^~(?:(?:cho|biết|gọi) )?${either(
  `(?:phép|hình) chiếu${KIND}${ALONG} của ${SOURCE}${ALONG}${ONTO}${ALONG} (?:là|thành) ${IMAGE}`,
  `${IMAGE} là hình chiếu${KIND} của ${SOURCE}${ALONG}${ONTO}${ALONG}`,
  `(?:qua )?phép chiếu${KIND}${ALONG}${ONTO}${ALONG} biến ${SOURCE} thành ${IMAGE}`,
)}~\.?~$`;

function readProjection(text: string): Saying | null {
  const found = first(PROJECTION, text);
  if (!found) return null;
  const [source, image] = [namesOf(found.source), namesOf(found.image)];
  // Corners pair up by position, so both figures need the same number of them. All labels must
  // differ as well: a corner that kept its name would give a ray from a point to itself. ABC and
  // A'B'C' make six names, which is twice three.
  if (source.length !== image.length || new Set([...source, ...image]).size < 2 * source.length) return null;
  // When the sentence names no plane, the image is laid on one called P.
  const plane = planeOf(found.plane || "P");
  const rays = source.map((label, i) => segment(label, image[i]!));
  const direction: Thing[] = found.direction ? [lineOf(found.direction)] : [];
  // A projection counts as upright when it says "vuông góc", and also when it tells neither a kind
  // nor a direction. A named direction without a kind makes it a parallel one.
  const isUpright = found.kind.startsWith("vuông") || (found.kind === "" && direction.length === 0);
  // Upright rays are each perpendicular to the plane. Otherwise each ray is made parallel to all
  // rays before it and to the direction, if one is named. For a triangle that is three relations
  // without a direction, BB' to AA' and CC' to both, and six with one.
  const along = rays.flatMap((ray, i): Relation[] => {
    if (isUpright) return [{ kind: "perpendicular", one: ray, other: plane }];
    return [...rays.slice(0, i), ...direction].map((other) => ({ kind: "parallel", one: ray, other }));
  });
  // A named direction has to meet the plane, or rays along it could not reach the image. The words
  // for the shape go with the source alone, and only from three corners up; the image gets none,
  // since a projection may change the shape.
  return {
    things: [plane, ...[...source, ...image].map(pointOf), ...direction, ...rays],
    relations: [
      ...direction.map((line): Relation => ({ kind: "meeting", one: line, other: plane })),
      ...image.map((label) => on(pointOf(label), plane)),
      ...along,
    ],
    polygons: [
      { labels: source, words: source.length > 2 ? found.words : null },
      { labels: image, words: null },
    ],
  };
}
