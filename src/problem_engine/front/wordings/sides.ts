/** Sides and lines of plane figures that a statement speaks of without their names: "cạnh huyền", "chúng cắt nhau". */
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  oppositeSideOf,
  PAIR,
  splitPairList,
  TRIPLE,
} from "../../text/labels";
import {
  all,
  before,
  cap,
  first,
  gap,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
} from "../../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Writes the names of sides that a statement only calls by a word: in a triangle ABC with its right angle at A
// "cạnh huyền" becomes "cạnh huyền BC", in a trapezoid "song song với hai đáy" becomes "song song với AB". Every rule that
// reads sides then reads these too.

/** "Tam giác ABC vuông cân tại A", "Tam giác ABC có góc A vuông" */
const KNOWN_CORNER = phrase`
  ${cap("tam")}~giác ${TRIPLE("triangle")}${CAPITALS_END}${gap(20, ".;")}
    (?:
      ${named("kind", "vuông cân|vuông|cân")} (?:tại|ở) (?:đỉnh )?${CAPITAL("corner")}${CAPITALS_END}
      |góc ${CAPITAL("corner")} (?:là góc )?${named("kind", "vuông")}${WORD_END}
    )
`;
const UNNAMED_SIDE = phrase`
  (?:(?<!(?:hai|các)\s)[Cc]ạnh |(?<=(?:cắt|gặp|chạm|đến|tới|xuống|trên|thuộc|của) ))${named("word", "huyền|đáy")}
    ${WORD_END}(?:
      (?<=(?:ứng với|thuộc|xuống) cạnh \p{L}+)(?= là [A-Z]{2})
      |(?! (?:(?:lớn|nhỏ|bé|là )?[A-Z]{2}|lớn|nhỏ|bé|chung))
    )
`;
/** "từ đỉnh góc vuông", "kẻ từ đỉnh cân" */
const UNNAMED_CORNER = phrase`(?<=(?:từ|tại|qua) đỉnh )(?:(?:của )?góc )?${named("word", "vuông|cân")}${WORD_END}(?! [A-Z])`;
/** The kind of triangle that has such a side. */
const KIND_OF_SIDE = new Map([
  ["huyền", "vuông"],
  ["đáy", "cân"],
]);

const TRAPEZOID = phrase`hình thang (?:(?:cân|vuông) )?${named("corners", "[A-Z]{4}")}${CAPITALS_END}`;
const BASE = phrase`
  ${CAPITALS_START}${PAIR("base")}~(?://|∥|song~song với)~[A-Z]{2}${CAPITALS_END}
  |(?<=thang [^.;]{0,30}đáy (?:(?:lớn|nhỏ|bé|là) ){0,2})${PAIR("base")}${CAPITALS_END}
`;
const TO_BASES = phrase`song~song với (?:(?:hai|các) )?(?:cạnh )?đáy${WORD_END}(?! (?:lớn|nhỏ|bé)|~[A-Z]{2})(?: của hình thang)?`;

function nameBases(text: string): string {
  const corners = first(TRAPEZOID, text)?.corners;
  const base = first(BASE, text)?.base ?? corners?.slice(0, 2);
  return corners && base ? rewrite(text, TO_BASES, () => `song song với ${base}`) : text;
}

/** "Trên một cạnh của góc xOy …, trên cạnh thứ hai của góc đó …" */
const ANGLE = phrase`góc ${opt("nhọn|tù|vuông")}${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}${WORD_END}`;
const SIDE_OF_ANGLE = phrase`
  (?:${named("one", "một ")}cạnh|cạnh (?:thứ hai|còn lại|kia)) của góc(?: (?:nhọn|tù|vuông))?
    (?: (?:[a-z][A-Z][a-z]|đó|ấy|này))?${WORD_END}
  |(?<=[Tt]rên )cạnh (?:thứ hai|còn lại|kia)(?= (?:lấy|có))
`;

function nameSidesOfAngle(text: string): string {
  const angle = first(ANGLE, text);
  if (!angle) return nameSidesAtCorners(text);
  const own = rewrite(text, SIDE_OF_ANGLE, ({ one }) => `tia ${angle.O}${one ? angle.x : angle.y}`);
  const named = nameSidesAtCorners(own);
  return ANGLE.test(named) ? named : `Cho ${angle.text}. ${named}`;
}

const TRIANGLE = phrase`${cap("tam")}~giác (?:(?:nhọn|tù|vuông|cân|đều) )?${TRIPLE("corners")}${CAPITALS_END}`;
/** "vuông góc với hai cạnh của góc A", "tiếp xúc với hai cạnh của góc xOy" */
const SIDES_AT_CORNER = phrase`
  hai (?:cạnh|tia) (?:của )?góc(?: (?:(?:(?:nhọn|tù|vuông) )?[a-z][A-Z][a-z]|đó|này|${CAPITAL("corner")}))?
    (?!\p{L}| [A-Z])
`;

const nameSidesAtCorners = (text: string): string =>
  rewrite(text, SIDES_AT_CORNER, ({ corner, text: written }) => {
    const angle = first(ANGLE, text);
    if (!corner) return angle ? `hai cạnh ${angle.O}${angle.x}, ${angle.O}${angle.y}` : written;
    const corners = all(TRIANGLE, text).find((triangle) => triangle.corners.includes(corner))?.corners;
    const others = corners && oppositeSideOf(corner, corners);
    return others ? [...others].map((other) => corner + other).join(", ") : written;
  });

export function nameSides(statement: string): string {
  const text = nameThoseLines(nameSidesOfAngle(nameBases(statement)));
  const triangles = all(KNOWN_CORNER, text);
  const ownerAt = (at: number, kind: string) =>
    // Also right behind it: "cạnh huyền của tam giác ABC vuông tại A"
    triangles.findLast((triangle) => triangle.at < at + 16 && triangle.kind.includes(kind));
  const named = rewrite(text, UNNAMED_SIDE, ({ word, at, text: written }) => {
    const owner = ownerAt(at, KIND_OF_SIDE.get(word) ?? "");
    const side = owner && oppositeSideOf(owner.corner, owner.triangle);
    return side ? `${written} ${side}` : written;
  });
  return rewrite(
    named,
    UNNAMED_CORNER,
    ({ word, at, text: written }) => ownerAt(at, word)?.corner ?? written,
  );
}

// ---------------------------------------------------------------------------------------------------------------
// "Hai đường trung trực đó cắt nhau", "giao điểm của chúng": lines that a statement speaks of again are said once more, so that
// every rule can read what is told of them.

const KINDS = "đường cao|trung tuyến|phân giác|trung trực|đường chéo|đoạn thẳng|đường xiên|dây";
const WHOLE_KIND = `${opt("đường|tia|đoạn|cạnh")}(?:${KINDS})(?: trong| ngoài)?`;
const TOLD_ANGLE = `${opt("góc")}(?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;
const SIDE = `${opt("đoạn(?: thẳng)?|cạnh|dây")}[A-Z]{2}${NAME_END}`;
const LINES = named("lines", listOf(`[A-Z]{2}${NAME_END}`));
/** "đường cao" AD, BE, "trung trực" của AB và AC, "phân giác" của các góc B, C */
const OF_WHAT =
  `(?:${named("lines", listOf(`[A-Z]{2}${NAME_END}`, 1))}|${opt("của")}${opt("các|hai")}${named("sides", listOf(SIDE, 1))}
    |${opt("của")}${opt("các|hai")}${named("angles", listOf(TOLD_ANGLE, 1))})` as const;
/** "Vẽ BD, CE", "AD và CE là hai phân giác", "các đường cao AD, BE" */
const MENTION = phrase`
  (?:${["vẽ", "nối"].map(cap).join("|")}) ${LINES}
  |(?<!\p{L})${LINES} là ${opt("các|hai")}${named("kind", WHOLE_KIND)}
  |(?<!(?:là|chân) (?:đường |tia )?)${named("kind", WHOLE_KIND)} ${OF_WHAT}
`;
const SOME_ANGLE = phrase`(?<!\p{L})(?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;

/** "Chúng" and "hai đường này" stand for lines of any kind. */
const AGAIN =
  `(?:${["các", "hai", "ba"].map(cap).join("|")}) ${opt("đường|tia")}(?:${named("kind", KINDS)}|đường|tia) (?:này|đó|ấy|trên|vừa vẽ)${WORD_END}` as const;
/** Behind a comma also unsaid: "AD và CE là hai đường phân giác của tam giác, cắt nhau tại I" */
const COMMA = named("comma", ",~");
const THOSE_LINES = phrase`
  (?<=giao điểm (?:của )?)(?:chúng${WORD_END}|${AGAIN})
  |${COMMA}?(?:${cap("chúng")}|${AGAIN})(?= cắt nhau)
  |(?<=giác|nó)${COMMA}(?=cắt nhau)
`;

const REMEMBERED = 250;

/** "Qua A vẽ đường thẳng song song với CF và qua F vẽ đường thẳng song song với BE, chúng …": those two have no names. */
const WITHOUT_NAMES = phrase`đường~thẳng (?:song|vuông)[^.]{3,60}đường~thẳng (?:song|vuông)[^.]{3,60}$`;

const nameThoseLines = (text: string): string =>
  rewrite(text, THOSE_LINES, ({ kind, comma, at, text: written }) => {
    if (WITHOUT_NAMES.test(text.slice(0, at))) return written;
    const told = all(MENTION, before(text, at, REMEMBERED)).flatMap((mention) => {
      if (!mention.kind.includes(kind)) return [];
      if (mention.lines) return splitPairList(mention.lines);
      if (mention.sides) return splitPairList(mention.sides).map((side) => `${mention.kind} của ${side}`);
      return all(SOME_ANGLE, mention.angles).map((angle) => `${mention.kind} của góc ${angle.text}`);
    });
    const two = [...new Set(told)].slice(-2);
    const again = `${comma && ". "}${two.join(" và ")}${comma === written ? " " : ""}`;
    return two.length === 2 ? again : written;
  });
