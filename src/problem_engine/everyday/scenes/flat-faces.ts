/**
 * Doors, lids, tables, rooms and whatever else has flat faces, told as geometry: a cover that has turned about its hinge is another
 * rectangle on the same edge, a room with a floor and a ceiling is a box, and "vuông góc với mặt bàn" speaks of the face that the table is.
 */
import { SEGMENT as EDGE, NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, cap, first, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * Longer names come before their beginnings, "vuông cân" before "vuông", so that the alternation
 * does not settle for the shorter one.
 */
const FIGURE =
  "(?:hình (?:chữ nhật|vuông|thoi|bình hành|thang(?: cân| vuông)?)|tam giác(?: (?:đều|vuông cân|vuông|cân))?)";
const FACE = `(?:${POINT()}){3,4}${NAME_END}`;
/**
 * Wraps the words in a group, so the result can take a quantifier or be followed by more pattern.
 */
const either = (words: string): string => `(?:${words.split("|").map(cap).join("|")})`;
/**
 * The unit is required here, so a bare count or an angle is not taken for a length.
 */
const SIZE = "\\d[\\d.,]*~(?:[cd]?m|mm)(?!\\p{L})";

// ---------------------------------------------------------------------------------------------------------------
// Two faces on one edge

/** As far from the hinge as the corner that it was. */
function hingedAt(own: string, other: string): string {
  // Compares the two faces corner by corner. For ABCD and ABEF the first difference is C against
  // E, the neighbour B is on both, and the result is BE = BC.
  const [corners, turned] = [own, other].map(splitPointLabels) as [string[], string[]];
  // For two equal faces this is -1, but then more than two corners are shared and the result is
  // empty anyway.
  const at = corners.findIndex((corner, i) => corner !== turned[i]);
  // The remainder and the negative index of at() close the ring: the neighbours of the last corner
  // are the one before it and the first, and those of the first are the last and the second.
  const beside = [at - 1, at + 1]
    .map((i) => corners.at(i % corners.length)!)
    .find((one) => turned.includes(one));
  // Corners count as shared only in the same position, so both faces must be lettered in matching
  // order. ABCD and EFAB share none by this measure.
  const shared = corners.filter((corner, i) => corner === turned[i]);
  // An empty string means that the faces do not turn into each other about one edge. Callers test
  // for it before they write anything.
  return corners.length === turned.length && shared.length === 2 && beside
    ? `${beside}${turned[at]} = ${beside}${corners[at]}`
    : "";
}

/**
 * Three wordings fill the same groups. In "bằng nó" and the like there is no first face, and
 * tellEqualFaces looks for it earlier in the text.
 */
const EQUAL_FACES = phrase`
  (?:hai )?${named("figure", FIGURE)} (?:
      bằng nhau ${named("one", FACE)} và ${named("other", FACE)}
      |${named("one", FACE)} và ${named("other", FACE)} bằng nhau
    )
  |${named("figure", FIGURE)} ${named("other", FACE)} bằng (?:nó|${FIGURE} ${named("one", FACE)}|tấm kia|hình kia)
    ${WORD_END}
`;
const PLAIN_FACE = phrase`${FIGURE} ${named("face", FACE)}`;
/**
 * A capital letter or the end of the text must follow, so the point in 1.5 does not end a
 * sentence.
 */
const SENTENCE_END = phrase`[.;?!](?=~(?:[A-ZĐ]|$))`;
/** "hai hình chữ nhật bằng nhau ABCD và ABEF" */
function tellEqualFaces(text: string): string {
  const found = first(EQUAL_FACES, text);
  // The last figure named before the phrase is what "nó" or "tấm kia" refers to.
  const before = found && all(PLAIN_FACE, text.slice(0, found.at)).at(-1)?.face;
  const own = found?.one || before;
  const fact = own ? hingedAt(own, found!.other) : "";
  if (!found || !fact) return text;
  const { figure, one, other, at, end } = found;
  // If the earlier text has told the first face already, only the other is written. Otherwise "hai
  // hình chữ nhật bằng nhau ABCD và ABEF" is split into two figures with a noun each.
  const faces = before === own ? `${figure} ${other}` : `${figure} ${one} và ${figure} ${other}`;
  // The equality becomes a sentence of its own after the current one, so the words that follow the
  // faces keep their place.
  const stop = first(SENTENCE_END, text, end)?.at ?? text.length;
  return `${text.slice(0, at)}${faces}${text.slice(end, stop)}. ${fact}${text.slice(stop)}`;
}

/**
 * Serves twice in turnFaces: first to find the edge that stays fixed, then to remove the words
 * about turning once the new face has been told.
 */
const HINGE = phrase`
  (?:~,)?~(?:(?:có thể|có|được|và|đang|một) )*(?:
      (?:quay|xoay|mở|gập|lật|đóng mở)(?: (?:ra|vào|lên|được)){0,3} (?:xung )?quanh
      |bản lề (?:là|nằm|ở|dọc|theo|gắn|đặt)
    ) (?:(?:trục|bản lề|cạnh|mép|là|dọc|theo|trên|đường thẳng) ){0,4}${named("edge", EDGE)}(?: cố định)?
`;
const WHEN = "(?:(?:[Kk]hi|[Ll]úc|[Ss]au khi|[Nn]ếu) [^.;,A-Z]{2,80},? )?";
/**
 * Takes in the clause from its beginning, since all of it is replaced. Apart from the hinge edge
 * no capital may come in between, which keeps the match from running over another label.
 */
const MOVED = phrase`
  (?<=(?:^|[.;,])~)(?!\s)${WHEN}\p{L}?[^.;,A-Z]{0,80}?(?:quanh (?:\p{Ll}+ ){0,2}${EDGE} )?
    (?:ở|đến|tới|sang|về|chiếm|thành)(?: một)? vị trí (?:mới )?(?:là )?${named("face", FACE)}
`;
/**
 * Two lists that belong together by position: "C và D chuyển đến E và F" sends C to E and D to F.
 */
const CORNERS_MOVED = phrase`
  (?<=(?:^|[.;,])~)(?!\s)${WHEN}(?:(?:hai|các) )?(?:(?:góc|đỉnh|điểm) )?
    ${named("from", listOf(`${POINT()}${NAME_END}`, 1))}[^.;,A-Z]{0,30} (?:chuyển|dời|dịch|di chuyển|quay|đi)
    (?: chuyển)? (?:đến|tới|sang|thành)(?: (?:các|hai))?(?: (?:vị trí|điểm)(?: mới)?)? ${named("to", listOf(`${POINT()}${NAME_END}`, 1))}
`;
/**
 * Once the turned face has been told with its equal edges, these remarks repeat it, and turnFaces
 * removes them.
 */
const SAYS_WHICH = phrase`
  (?:,| và)? (?:(?:trong đó|với|và|tức là) )?(?:
      ${POINT()}${NAME_END} là vị trí mới của (?:điểm |đỉnh )?${POINT()}${NAME_END}
      |${POINT()}${NAME_END} (?:chuyển|dời|dịch|đi) (?:đến|tới|thành) ${POINT()}${NAME_END}
    )
`;
const ANGLE = phrase`góc ${named("size", "\\d[\\d,]*~(?:°|độ)")}`;
const BOX = phrase`
  (?:hộp|lập phương)[^.;]{0,20} ${named("base", `(?:${POINT()}){4}`)}\.${named("top", `(?:${POINT()}){4}`)}${NAME_END}
`;
const UPRIGHT = /thẳng đứng|vuông góc/u;

/** "điểm C di chuyển đến M, điểm D di chuyển đến N" */
const MOVED_APART = phrase`
  (?:(?:điểm|đỉnh|góc) )?${named("one", POINT())} (?:di chuyển|chuyển|dời|quay|đi)
    (?: (?:đến|tới|thành|sang|vị trí|điểm))+ ${named("first", POINT())}(?:,| và|, còn) (?:(?:điểm|đỉnh|góc) )?
    ${named("other", POINT())} (?:(?:di chuyển|chuyển|dời|quay|đi) )?(?:(?:đến|tới|thành|sang|vị trí|điểm) )+
    ${named("second", POINT())}${NAME_END}
`;
/**
 * The angle of opening is cut out of the sentence before anything else is matched, and its size is
 * kept for the angle at the hinge.
 */
const OPENED = phrase`
  (?:,? (?:và )?)(?:mở(?: ra)?|nghiêng|được mở|xoay)(?: (?:một|góc))* ${named("size", "\\d[\\d,]*~(?:°|độ)")} so với (?:lúc|vị trí|khi)[^.;,A-Z\d]{0,30}?
    (?= thì |~[.,;])
`;

/** "Cánh cửa ABCD quay quanh AB đến vị trí ABEF" */
function turnFaces(typed: string): string {
  const opening = first(OPENED, typed);
  // Puts two wordings into a shape that the later patterns know. "ABCD quay quanh AB đến vị trí
  // ABEF" is split by ". Nó " because MOVED must start a clause, and two separate moves of corners
  // are joined into one pair of lists.
  const text = rewrite(
    rewrite(
      opening ? typed.slice(0, opening.at) + typed.slice(opening.end) : typed,
      phrase`(?<=${FACE}) (?=(?:quay|xoay|mở|lật) (?:xung )?quanh [^.;]{2,20} (?:đến|tới|sang) )`,
      () => ". Nó ",
    ),
    MOVED_APART,
    ({ one, other, first: to, second, text: said }) =>
      / vị trí (?:[A-Z]['\d]?){4}/u.test(typed)
        ? said
        : `${one} và ${other} di chuyển đến ${to} và ${second}`,
  );
  const hinge = first(HINGE, text);
  const ends = splitPointLabels(hinge?.edge ?? "");
  // Both ends of the hinge must be corners of the face. With no hinge the list of ends is empty
  // and any face would pass, but the function returns before that matters.
  const isOn = (face: string) => ends.every((end) => splitPointLabels(face).includes(end));
  const plain = all(PLAIN_FACE, text).find(({ face }) => isOn(face));
  const box = first(BOX, text);
  // A figure named in the text is preferred. Failing that, the lid or the bottom of a named box is
  // used, whichever holds the hinge.
  const own = plain?.face ?? [box?.top, box?.base].find((face) => face && isOn(face));
  // Returns the text as typed and not the prepared one, so the angle that was cut out and the
  // split sentence leave no trace.
  if (!hinge || !own) return typed;
  // What is left in front of the letters is the noun with its space, such as "hình vuông ", and
  // the turned face gets the same one.
  const figure = plain ? plain.text.slice(0, -own.length) : "hình chữ nhật ";
  const tell = (face: string, how: string): string => {
    const fact = hingedAt(own, face);
    // Takes the angle's letters from the equality: BE = BC gives B and E here and C below, so an
    // opening of 60° reads "góc CBE = 60°". The callers have checked that the equality is not
    // empty.
    const [beside = "", moved = ""] = splitPointLabels(fact.replace(/ = .*/u, ""));
    const from = splitPointLabels(fact).at(-1);
    // An angle said in the clause itself comes before the one cut out at the start.
    const size = first(ANGLE, how)?.size ?? opening?.size;
    const opened = size ? `, góc ${from}${beside}${moved} = ${size}` : "";
    return `${figure}${face}, ${fact}${opened}`;
  };
  let isMoved = false;
  const said = rewrite(text, MOVED, ({ face, text: how }) => {
    // A face that comes back to its first position is named again, which does not count as a move.
    if (face === own) return `có ${figure}${face}`;
    if (!hingedAt(own, face)) return how;
    isMoved = true;
    return `có ${tell(face, how)}`;
  });
  // Runs after the whole-face wording and does nothing if that one has told a move, so the same
  // turn is not told twice.
  const done = rewrite(said, CORNERS_MOVED, ({ from, to, text: how }) => {
    const [olds, news] = [from, to].map(splitPointLabels) as [string[], string[]];
    // Builds the new face by replacing the moved corners where they stand: ABCD with C to E and D
    // to F becomes ABEF, in the order that hingedAt needs.
    const face = splitPointLabels(own)
      .map((corner) => news[olds.indexOf(corner)] ?? corner)
      .join("");
    if (isMoved || olds.length !== news.length || !hingedAt(own, face)) return how;
    isMoved = true;
    // A lid that stands upright has gone up.
    const inside = box && splitPointLabels(own === box.top ? box.base : box.top)[0];
    const isUp = inside && UPRIGHT.test(text);
    // For the lid EFGH of ABCD.EFGH, turned about EF with G to M and H to N, this says that (EFMN)
    // is perpendicular to (EFGH) and that M and A lie on different sides of it.
    const rises = `, (${face}) vuông góc với (${own}), ${news[0]} và ${inside} nằm khác phía đối với (${own})`;
    return `có ${tell(face, "")}${isUp ? rises : ""}`;
  });
  // If no move could be told, the typed text goes back untouched. Otherwise the words for the
  // hinge give way to " có" or to nothing, and a " có" left before a punctuation mark is removed.
  return isMoved
    ? rewrite(
        rewrite(done, SAYS_WHICH, () => ""),
        HINGE,
        ({ text: told }) => (told.trimStart().startsWith("bản lề") || told.startsWith(",") ? "" : " có"),
      ).replace(/ có(?=[.;,])/gu, "")
    : typed;
}

// ---------------------------------------------------------------------------------------------------------------
// A face that has a name of its own

const GROUND = `(?:(?:${either("mặt")} (?:bàn|sân|ghế|kệ|bục)|${either("nền|sàn|trần|sân")})${WORD_END})`;
/**
 * A few words may stand between the thing and its letters, but none of the listed ones, which
 * would begin another statement and tie the letters to the wrong thing.
 */
const CALLED = phrase`
  (?<!\p{L})${named("thing", GROUND)}
    (?: (?!(?:là|có|hình|thì|góc|và|với|từ|đến|sao|ở|tại|trên|cạnh|tam|của)${WORD_END})\p{Ll}+){0,3}
    (?: (?:(?:là|có|dạng|một) ){0,3}${FIGURE} ${named("face", FACE)}| (?:là )?${named("face", `(?:${POINT()}){4}${NAME_END}`)})
`;
const STANDS = "(?:cột|chân|trụ|thanh|cọc)";
/**
 * The words after the post may not be "vuông", "thẳng", "cao" or "dài", which already say
 * something about it.
 */
const POLES = phrase`
  (?:(?:${either("hai|ba|bốn|các|mỗi")}) )?${STANDS}(?: (?!vuông|thẳng|cao|dài)\p{Ll}+){0,2} ${named("lines", listOf(EDGE, 1))}
`;
/** "Nền là hình chữ nhật ABCD. Bốn cột AE, BF vuông góc với nền": poles on that face need no other ground. */
const callFaces = (text: string): string =>
  all(CALLED, text).reduce((told, { thing, face }) => {
    // "Mặt bàn" is cut down to "bàn". The pattern below accepts the noun with or without "mặt", so
    // both ways of speaking of it later are found.
    const noun = thing.toLowerCase().replace(/^mặt /u, "");
    // Replaces the noun only after a preposition, and not where letters, "là" or "hình" follow,
    // because there the face is being named and not referred to.
    const said = rewrite(
      told,
      phrase`
        (?<=(?:với|trên|xuống|cách|đến|tới|và) )(?:mặt )?${noun}${WORD_END}(?: (?:nhà|phòng|trường|này|đó|ấy))?
          (?! (?:\p{Ll}+ )?[A-Z(]| là| hình)
      `,
      () => `mặt phẳng (${face})`,
    );
    const corners = splitPointLabels(face);
    // A pole has exactly one end on the face: with ABCD, AE passes, while AB and EF do not.
    const isOnFace = (lines: string) =>
      (lines.match(/(?:[A-Z]['\d]?){2}/gu) ?? []).every(
        (line) => splitPointLabels(line).filter((end) => corners.includes(end)).length === 1,
      );
    // Poles are looked for only if the text, after the replacement, says that something is
    // perpendicular to this very face.
    const upright = said.indexOf(`góc với mặt phẳng (${face})`);
    const poles = upright < 0 ? [] : all(POLES, said).filter(({ lines }) => isOnFace(lines));
    if (poles.length === 0) return said;
    const ends = new Set(poles.flatMap(({ lines }) => splitPointLabels(lines.replace(/,| và/gu, ""))));
    // The ends off the face are the tips: poles AE and BF on ABCD leave E and F.
    const tops = [...ends].filter((end) => !corners.includes(end));
    const stop = first(SENTENCE_END, said, upright)?.at ?? said.length;
    // Perpendicular poles could still point opposite ways, so two tips or more are put on the same
    // side of the face. A single tip has nothing to agree with.
    const side = tops.length > 1 ? `. ${tops.join(", ")} nằm cùng phía đối với mặt phẳng (${face})` : "";
    // The sentence about sides goes in first, and then "Bốn cột AE, BF" is reduced to "AE, BF".
    // Posts on other faces keep their words.
    return rewrite(said.slice(0, stop) + side + said.slice(stop), POLES, ({ lines, text: told }) =>
      isOnFace(lines) ? lines : told,
    );
  }, text);

/** What somebody does with a flat thing, or which thing it is, tells nothing. */
const OPENING = phrase`
  (?<=(?:^|[.;]~))(?!\s)(?!(?:Cho|Gọi|Biết|Tính|Trên|Trong|Xét|Vẽ) )(?:[^.;,:A-Z\d]|[A-ZĐ]\p{Ll}){3,110} (?=(?:(?:hai|một|các) )?${FIGURE} (?:${POINT()}){3,4}${NAME_END}(?! là))
`;
/**
 * These phrases are taken out before TELLS is tried, since "sàn", "đất", "đứng" or "gấp" in them
 * would otherwise count as geometry.
 */
const ON_FLOOR =
  /(?:đứng|đặt|để|nằm) trên (?:mặt )?(?:bàn|sàn|đất)|đường dốc|(?:bàn|ghế|giường) gấp|^(?:ở|tại) (?:bốn|các) góc (?:của )?(?:một )?sân/iu;
/**
 * One of these words left in an opening means that it may carry a fact or a relation, and the
 * opening is then kept instead of becoming "Cho ".
 */
const TELLS =
  /(?<!\p{L})(?:chiếu|cắt|diện|song|vuông|giao|quay|xoay|đáy|tâm|cạnh|góc|đỉnh|điểm|đường|trung|chóp|trụ|hộp|phương|nón|cầu|tròn|ngoài|trong|qua|từ|nền|sàn|sân|đất|đứng|nghiêng|bằng|khung|nước|gấp|gập|bẻ|uốn|ghép|cuộn|cuốn|quấn|gò)(?!\p{L})/iu;

// ---------------------------------------------------------------------------------------------------------------
// Boxes and prisms by their faces

const SOLID = /chóp|lăng trụ|hình hộp|hộp chữ nhật|lập phương|tứ diện|nón|hình trụ|cầu/u;
/**
 * The optional tail takes in a list of four edges or more that follows the ceiling, so that the
 * box replaces those words too.
 */
const FLOOR = phrase`
  (?:^|[.;]~)[^.;]{0,60}?${WORD_START}(?:${either("nền|sàn|đáy")}|(?:tầng|mặt|tấm) dưới)(?: \p{Ll}+)? (?:là |có dạng )?
    (?:một )?${named("figure", "hình (?:chữ nhật|vuông)")} ${named("base", `(?:${POINT()}){4}`)}${NAME_END}
    ${named("more", `(?: cạnh ${SIZE})?`)}(?:,| và) (?:trần|mái|nắp|miệng|(?:tầng|mặt|tấm) trên)(?: \p{Ll}+)? (?:là |có dạng )?
    (?:một )?(?:hình (?:chữ nhật|vuông) )?${named("top", `(?:${POINT()}){4}`)}${NAME_END}
    (?:(?:,| và)[^.;]{0,40} ${listOf(EDGE, 4)}[^.;]{0,40})?
`;
const ROOF = phrase`chóp[^.;]{0,25} ${POINT("apex")}\.${named("base", `(?:${POINT()}){3,6}`)}${NAME_END}`;
/**
 * Gives the first named prism or box to repairs that need its corners from elsewhere in the text.
 * First corners correspond: in ABCD.EFGH the edge from A goes to E.
 */
const NAMED_PRISM = phrase`
  (?:hộp|lập phương|trụ)[^.;]{0,30} ${named("base", `(?:${POINT()}){3,6}`)}\.${named("top", `(?:${POINT()}){3,6}`)}
    ${NAME_END}
`;

/**
 * Entries with a pattern and no replacement drop the matched words. The three with an apply of
 * their own join facts from several places in the text, which one match cannot do.
 */
export const FLAT_FACES: readonly Repair[] = [
  repair(
    "Lớp học có nền là hình chữ nhật ABCD, trần là hình chữ nhật EFGH → Cho hình hộp chữ nhật ABCD.EFGH",
    FLOOR,
    ({ figure, base, more, top, text }, whole) => {
      // The base is described only where that adds something, a square or a given side: "nền là
      // hình vuông ABCD cạnh 4 m" yields " có đáy là hình vuông ABCD cạnh 4 m".
      const own = more || /vuông/u.test(figure) ? ` có đáy là ${figure} ${base}${more}` : "";
      // The match may have begun with the mark that ended the sentence before, and in that case a
      // full stop is put back.
      return SOLID.test(whole)
        ? text
        : `${/^[.;]/u.test(text) ? ". " : ""}Cho hình hộp chữ nhật ${base}.${top}${own}`;
    },
  ),
  repair(
    "Máng dài 2 m có dạng hình lăng trụ ABC.DEF → Máng có dạng hình lăng trụ ABC.DEF, AD = 2 m",
    phrase`
      (?<=\p{Ll}),? (?:dài|cao|dày|sâu) ${named("size", SIZE)},?
        ${named("solid", ` (?:(?:có|dạng|hình|khối|một|là) )+lăng trụ(?: \\p{Ll}+){0,4} ${POINT("a")}(?:${POINT()}){2,5}\\.${POINT("b")}(?:${POINT()}){2,5}${NAME_END}`)}
    `,
    ({ size, solid, a, b }) => `${solid}, ${a}${b} = ${size}`,
  ),
  repair(
    "nằm trên mái bằng → nằm trên mặt sàn",
    phrase`(?<=(?:trên|với|xuống) )(?:mặt )?(?:mái bằng|mái phẳng|sân thượng)(?: phẳng)?${WORD_END}`,
    "mặt sàn",
  ),
  repair(
    "cạnh AB gắn vào bức tường → cạnh AB nằm trên bức tường",
    phrase`(?<=${EDGE}(?:~=~${SIZE})?) (?:được )?(?:gắn|tựa|áp|dựa|bắt|đóng) (?:sát )?(?:vào|lên) (?=(?:(?:một|bức|mặt) )*tường)`,
    " nằm trên ",
  ),
  repair(
    "Hai tấm ABCD và ABMN được ghép bằng bản lề AB để làm biển báo → Hai tấm ABCD và ABMN có chung cạnh AB",
    phrase`
      (?<=${FACE}) (?:được )?(?:ghép|nối|gắn|lắp|dán|khâu)(?: (?:với|vào) nhau)? (?:bằng|bởi|theo|dọc|ở)(?: theo)? (?:bản lề|cạnh|mép|gáy) (?:chung )?
        ${named("edge", EDGE)}(?: để (?:làm|tạo|thành) [^.;,]{2,40})?(?![^.;]{0,40}(?:góc|vuông))
    `,
    ({ edge }) => ` có chung cạnh ${edge}`,
  ),
  repair(
    "khung được làm từ 6 que bằng nhau ghép thành tứ diện ABCD → khung là tứ diện ABCD",
    phrase`
      ,? (?:được )?(?:làm|hàn|ghép|tạo|dựng)(?: (?:thành|nên))? (?:từ|bằng|bởi) \d+ (?:que|thanh|ống|đoạn|nan)
        (?: (?!ghép|hàn|nối|dài)\p{Ll}+){0,4}
        ${named("solid", "(?: (?:ghép|hàn|nối)(?: lại)? thành(?: (?:một|hình|khối))*(?= (?:tứ diện|chóp|hộp|lăng trụ|lập phương)))?")}
        (?=~[.,;]| (?:tứ diện|chóp|hộp|lăng|lập))
    `,
    ({ solid }) => (solid ? ` là${/ hình| khối/u.exec(solid)?.[0] ?? ""}` : ""),
  ),
  repair(
    "Ở hai góc A và B người ta dựng hai cột AM, BN → Hai cột AM, BN",
    phrase`
      (?:${either("ở|tại")}) (?:(?:hai|ba|bốn) )?(?:góc|đỉnh) ${listOf(`${POINT()}${NAME_END}`, 1)},? (?:người ta |ta )?
        (?:có|dựng|đặt|cắm|lắp|chôn) ${named("count", "(?:hai|ba|bốn|một)")} (?=${STANDS}[^.;,A-Z]{0,15} ${EDGE})
    `,
    ({ count, text }) => `${/^\p{Lu}/u.test(text) ? count.charAt(0).toUpperCase() + count.slice(1) : count} `,
  ),
  repair(
    "Tấm pin ABCD hình chữ nhật → Tấm pin hình chữ nhật ABCD",
    phrase`
      (?<=\p{Ll} )(?<!(?:hình|nhật|vuông|giác|thoi|thang|phẳng|đáy|là|với|trên|của|và) )${named("face", FACE)},? (?:có )?
        (?:dạng )?${named("figure", FIGURE)}(?! [A-Z])
    `,
    ({ face, figure }) => `${figure} ${face}`,
  ),
  {
    example:
      "Mái gồm hai hình chữ nhật bằng nhau ABCD và ABEF → Mái gồm hình chữ nhật ABCD và hình chữ nhật ABEF. BE = BC",
    apply: tellEqualFaces,
  },
  {
    example:
      "Cửa hình vuông ABCD quay quanh AB. Nó đến vị trí ABEF → Cửa hình vuông ABCD. có hình vuông ABEF, BE = BC",
    apply: turnFaces,
  },
  {
    example:
      "Nền là hình vuông ABCD. Cột AE vuông góc với nền → Nền là hình vuông ABCD. Cột AE vuông góc với mặt phẳng (ABCD)",
    apply: callFaces,
  },
  repair("Một chiếc bàn có mặt bàn là hình vuông ABCD → Cho hình vuông ABCD", OPENING, ({ text, at }) =>
    TELLS.test(text.replace(ON_FLOOR, "")) || (at > 0 && !/^(?:Người|Bác|Bạn|Ông|Chú|Bố|Anh|Cô) /u.test(text))
      ? text
      : "Cho ",
  ),
  repair(
    "hộp ABCD.EFGH. Tường cao 4 m → hộp ABCD.EFGH. AE = 4 m",
    phrase`
      ${either("tường|phòng|trần|lớp|nhà|kho|xưởng")}(?: (?:của )?\p{Ll}+){0,2}(?: (?:có|và))? (?:chiều )?cao(?: (?:là|bằng))? (?=${SIZE})
    `,
    ({ text }, whole) => {
      const { base, top } = first(NAMED_PRISM, whole) ?? {};
      // The height of a room is the edge between the first corners of floor and ceiling: ABCD.EFGH
      // gives AE. Without a named prism the edge is empty and the words stay.
      const edge = base && top ? `${splitPointLabels(base)[0]}${splitPointLabels(top)[0]}` : "";
      return edge ? `${text.startsWith(" ") ? " " : ""}${edge} = ` : text;
    },
  ),
  repair(
    "treo ở chính giữa trần, gọi điểm treo là Q → treo ở chính giữa trần, gọi chỗ đó là Q",
    phrase`
      (?<=(?:^|[.;,]~))(?!\s)(?:[Tt]a )?${cap("gọi")} (?:điểm|chỗ|vị trí) (?:treo|gắn|buộc|đặt|thắt|neo|cắm|chính giữa)
        (?: (?:đó|này|ấy))? là (?=${POINT()}${NAME_END})
    `,
    ({ text }) => `${/^[TG]/u.test(text) ? "G" : "g"}ọi chỗ đó là `,
  ),
  repair(
    "cạnh AB = 2 m đặt trên sàn → cạnh AB = 2 m, AB nằm trên sàn",
    phrase`
      (?<=${named("edge", EDGE)}~=~${SIZE}) (?:được )?(?:đặt|kê|nằm|áp) (?:sát )?(?:trên|xuống) (?=(?:mặt )?(?:sàn|đất|sân|nền|bàn))
    `,
    ({ edge }) => `, ${edge} nằm trên `,
  ),
  repair(
    "hai đỉnh A và D nằm sát sàn → hai đỉnh A và D nằm trên sàn",
    phrase`(?<=nằm )sát (?=(?:mặt )?(?:sàn|đất|sân|nền|bàn)${WORD_END})`,
    "trên ",
  ),
  repair(
    "lăng trụ ABC.DEF, mặt cắt ngang là tam giác ABC → lăng trụ ABC.DEF, đáy là tam giác ABC",
    phrase`
      (?:(?:hai|mỗi) )?(?:${cap("mặt")} (?:cắt ngang|trước|sau|bên|đầu)|thành bên|cửa|đầu(?: hồi)?)
        (?: (?!là|có)\p{Ll}+){0,5} (?:(?:là|có dạng) )?
        (?=(?:(?:một|hai|các) )*(?:${FIGURE} (?:bằng nhau )?)?${named("face", `(?:${POINT()}){3,6}${NAME_END}`)}(?!\.[A-Z]))
    `,
    ({ text, face }, whole) => {
      const { base, top } = first(NAMED_PRISM, whole) ?? {};
      // A cross-section is called "đáy" only if its letters are one of the two ends of the prism.
      // If no prism is lettered, the word "lăng trụ" has to be enough.
      const isBase = base ? [base, top].includes(face) : /lăng trụ/u.test(whole);
      return isBase
        ? `${text.startsWith("hai") ? "hai " : ""}đáy ${/ (?:là|dạng) /u.test(text) ? "là " : ""}`
        : text;
    },
  ),
  repair(
    "Khi gấp lại một nửa, mặt phẳng (ABCD) → mặt phẳng (ABCD)",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:${either("khi|sau khi|lúc")}) (?:gấp|mở|gập|đóng|dựng)(?: \p{Ll}+){0,4}, (?=(?:mặt phẳng|góc|hai mặt) )
    `,
  ),
  repair(
    "tất cả các cạnh của đèn lồng đều bằng 30 cm → tất cả các cạnh đều bằng 30 cm",
    phrase`
      (?<=(?:${either("tất cả|mọi|các")}) (?:các )?cạnh) của (?!(?:hình|khối(?! (?:pha|đá|gỗ|ru|kim))|tam|tứ|đáy|mặt|nó)${WORD_END})\p{Ll}+
        (?: \p{Ll}+){0,2}?(?= (?:đều|cùng|bằng|dài)${WORD_END})
    `,
  ),
  repair(
    "Nắp ABCD mở ra, hai góc C và D được chống lên bởi hai thanh → Nắp ABCD mở ra bởi hai thanh",
    phrase`
      (?:,| và)? (?:hai |các )?(?:góc|cạnh|đầu|đỉnh) (?:${EDGE}|${listOf(`${POINT()}${NAME_END}`, 2)}) được (?:chống|đỡ|kê|giữ)
        (?: (?:lên|cao))?(?=,| (?:bởi|bằng|nhờ) )
    `,
  ),
  repair("Bức tường thẳng đứng → Bức tường", phrase`(?<=tường) thẳng đứng`),
  repair(
    "ABCD và ABEF nằm trên hai bức tường vuông góc với nhau → ABCD và ABEF vuông góc với nhau",
    phrase`
      (?<=${FACE} và ${FACE}),? (?:(?:nằm|áp|đặt|dựa|gắn|sát|vào|trên|lên) )+hai (?:bức )?(?:tường|vách)(?= vuông góc)
    `,
  ),
  repair(
    "khoảng cách giữa hai mép dưới DF = 8 m → DF = 8 m",
    phrase`${cap("khoảng")} cách (?:giữa|từ) [^.;,A-Z\d]{2,40} (?=${EDGE}~=)`,
  ),
  repair(
    "Hai tấm ABCD và ABEF, hai tấm này có chung cạnh AB. → Hai tấm ABCD và ABEF.",
    phrase`
      (?:,| và|, và) hai (?:hình(?: (?:chữ nhật|vuông|thoi))?|tấm|mặt)(?: (?:này|đó|ấy))? (?:có )?chung (?:một )?cạnh ${EDGE}
        (?!~=)
    `,
  ),
  repair(
    "cạnh AB nằm trên sàn, còn cạnh CD ở trên cao. → cạnh AB nằm trên sàn.",
    phrase`,? (?:còn |và )?cạnh ${EDGE} (?:ở|nằm)(?: phía)? trên cao`,
  ),
  repair(
    "Mặt bên ABCDE của nhà gồm hai phần: hình chữ nhật ABCE → hình chữ nhật ABCE",
    phrase`
      (?:(?:${either("mặt|đáy")})(?: \p{Ll}+){0,2} )?(?:${POINT()}){5,6}(?: của \p{Ll}+(?: \p{Ll}+)?)? (?:gồm|được ghép (?:từ|bởi))
        (?: hai phần~:?)? (?=(?:một )?${FIGURE} ${FACE})
    `,
  ),
  repair(
    "có cạnh EF nằm bên trên. → có cạnh EF.",
    phrase`
      (?<=${EDGE}|tại ${POINT()}),? (?:cùng )?(?:ở|nằm) (?:phía|bên) (?:trên|dưới|trái|phải|trước|sau)(?=~[.,;])
    `,
  ),
  repair(
    "AB và CD cùng nằm ngang và ở cùng một độ cao. → AB và CD.",
    phrase`(?<=${EDGE}) (?:cùng )?nằm ngang (?:và )?ở cùng (?:một )?độ cao(?=~[.,;])`,
  ),
  repair(
    "Cạnh AB nằm ngang, AB = 3 m → AB = 3 m",
    phrase`(?:${either("cạnh|mép")} )?${EDGE} nằm ngang(?: mặt nước)?,~(?=${EDGE})`,
  ),
  repair(
    "Góc mở của bìa là góc BAC → góc BAC",
    phrase`${cap("góc")} mở [^.;A-Z\d]{2,30} là (?=góc (?:${POINT()}){3})`,
  ),
  repair(
    "chia khối gỗ thành hai phần có thể tích bằng nhau → chia khối gỗ thành hai phần",
    phrase`
      (?<=(?:thành|làm|ra) (?:hai|2) (?:phần|nửa|khối)) (?:có thể tích )?bằng nhau
        (?<!(?:nón|trụ|cầu)(?!\p{L})[^]{0,300})
    `,
  ),
  repair(
    "Tấm pin ABCD được lắp nghiêng trên mái nhà. → Tấm pin ABCD.",
    phrase`
      (?<=${FACE})(?: (?:được|đang))? (?:lắp|đặt|dựng|gắn|trải)
        (?: (?:nghiêng|thẳng đứng))? (?:trên|ở) (?:(?:nóc|mái)[^.;,:A-Z\d]{0,25}(?=~[:,.;])|mặt sàn(?=~[:,] cạnh))
    `,
  ),
  repair(
    "tại S trên nóc nhà cùng độ cao với AB → tại S",
    phrase`(?<=tại ${POINT()}) (?:ở )?trên (?:nóc|mái) [^.;,A-Z\d]{0,20}cùng độ cao với ${EDGE}`,
  ),
  repair(
    "Để biết tường có thẳng đứng không, người ta đo AC → đo AC",
    phrase`Để biết [^.;?]{5,80} không, (?:người ta |ta )?(?:tính [^.;]{5,60}[.;])?`,
  ),
  repair(
    "Viên đá có dạng hình bát diện đều, gồm hai hình chóp → Viên đá gồm hai hình chóp",
    phrase`
      (?:(?:(?:có )?(?:dạng )?(?:một )?)hình bát diện(?: đều)?,?|có (?:tám|8) mặt) (?=gồm hai hình chóp)
    `,
  ),
  repair(
    "Tấm ván ABCD được kê nghiêng làm cầu trượt: → Tấm ván ABCD:",
    phrase`
      (?<=${FACE}),? (?:được )?(?:kê|đặt|dựng|bắc|gác) nghiêng(?: (?:để )?làm [^.;,:A-Z\d]{2,25})?(?=~[:,.;])
    `,
  ),
  repair(
    "nghiêng 30° so với sàn (góc DAF = 30°) → góc DAF = 30°",
    phrase`
      (?!\s)(?:[Vv]à |[Đđ]ể )?(?:[^.;,A-Z\d]{2,25} )?nghiêng \d+~(?:°|độ) so với [^().;,A-Z\d]{2,25}
        (?:thì |~\(~(?:tức là )?)${named("angle", `góc (?:${POINT()}){3}~=~\\d+~(?:°|độ)`)}~\)?
    `,
    ({ angle }) => angle,
  ),
  repair(
    "đặt mặt BCD xuống mặt bàn → BCD nằm trên mặt bàn",
    phrase`(?:${cap("đặt")}|úp) (?:mặt|đáy) ${named("face", FACE)} (?:xuống|lên|trên) (?=(?:mặt )?(?:bàn|đất|sàn))`,
    ({ face }) => `${face} nằm trên `,
  ),
  repair(
    "Mái là hình chóp S.EFGH. Đỉnh mái cao hơn mặt trên của thân 6 cm → Mái là hình chóp S.EFGH. S cách mặt phẳng (EFGH) 6 cm",
    phrase`
      (?:${either("đỉnh|chóp|nóc")}) (?:mái|nhà|tháp)(?: ${POINT()})? (?:cao hơn|cách) (?:mặt trên|thân|trần|nóc)
        (?: (?:của )?\p{Ll}+){0,3}(?: (?:là|một khoảng))? (?=${SIZE})
    `,
    ({ text }, whole) => {
      // The name of the pyramid supplies both ends of the distance: S.EFGH gives "S cách mặt phẳng
      // (EFGH) ", and the size that follows is still in the text. Without such a name nothing
      // changes.
      const { apex, base } = first(ROOF, whole) ?? {};
      return apex ? `${apex} cách mặt phẳng (${base}) ` : text;
    },
  ),
  repair(
    "chiều cao nối tâm O của đáy dưới với tâm I của đáy trên dài 2 m → O là tâm của đáy dưới, I là tâm của đáy trên, OI = 2 m",
    phrase`
      (?:(?:chiều cao|đoạn(?: thẳng)?|trục|thanh|cột) )?nối tâm ${POINT("one")} của ${named("low", "đáy \\p{Ll}+")} (?:với|và) tâm ${POINT("other")} của ${named("high", "đáy \\p{Ll}+")}
        (?: (?:dài|là|bằng))* (?=${SIZE})
    `,
    ({ one, low, other, high }) => `${one} là tâm của ${low}, ${other} là tâm của ${high}, ${one}${other} = `,
  ),
  repair(
    "lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao 3 m, AA' = 20 m → lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao của hình thang bằng 3 m, AA' = 20 m",
    phrase`(?<=hình thang[^.;]{0,90}(?:,| và| có) )chiều cao(?: (?:của )?hình thang)?(?: (?:là|bằng))? (?=${SIZE})`,
    ({ text }, whole) => {
      const { base, top } = first(NAMED_PRISM, whole) ?? {};
      // The edge between first corners, AA' in ABCD.A'B'C'D'. If its length is stated, "chiều cao"
      // cannot be the length of the prism again and is given to the trapezium.
      const side = base && top && splitPointLabels(base)[0]! + splitPointLabels(top)[0]!;
      return / hình thang/u.test(text) || (side && whole.includes(`${side} = `))
        ? "chiều cao của hình thang bằng "
        : text;
    },
  ),
  repair(
    "lăng trụ đứng ABC.DEF, BC = 2 m, chiều cao của lều AH = 1,5 m → lăng trụ đứng ABC.DEF, BC = 2 m, đường cao AH = 1,5 m",
    phrase`chiều cao (?:\p{Ll}+ ){0,4}(?=${POINT("from")}${POINT("foot")}${NAME_END})`,
    // An upright prism has no other height but its edges.
    ({ text, from, foot }, whole) => {
      const { base = "", top = "" } = first(NAMED_PRISM, whole) ?? {};
      const corners = splitPointLabels(base);
      // An altitude of the base runs from a corner of a triangle to a point that is no corner of
      // the prism. In ABC.DEF, AH fits, while AD is a side edge and is left alone.
      const isOfBase =
        corners.length === 3 && corners.includes(from) && !splitPointLabels(base + top).includes(foot);
      // Both conditions are needed: in a prism not said to be upright or regular, a height from A
      // could leave the plane of the base.
      return isOfBase && /trụ (?:tam giác )?(?:đứng|đều)/u.test(whole) ? "đường cao " : text;
    },
  ),
];
