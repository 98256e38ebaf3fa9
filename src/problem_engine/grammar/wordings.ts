/** Many ways of saying one thing, in the one way that the grammar knows. */
import { tellsFigure } from "../front/talk/idle-words";
import { all, first, gap, named, phrase, rewrite } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { LAST_CORNER } from "./words";

/** "Hai đồ thị cắt nhau. Điểm có hoành độ dương là A": one of theirs */
const ONE_OF_SEVERAL = say`^(?:có (?:hoành|tung|cao) độ (?!(?:là |bằng )?-?[\d⟨])|(?:(?:nằm|ở) )?(?:bên|phía|dưới)${END})`;
/**
 * This is tested on the text before the match in the rule that turns "Điểm … là P" into "P …". A
 * told part that fits ONE_OF_SEVERAL stays as it was when this fits earlier text. After "Hai đồ
 * thị cắt nhau.", "Điểm có hoành độ dương là A" is left, as it picks one of several points. "Điểm
 * có hoành độ 2 là A" is still turned into "A có hoành độ 2", since a number there settles the
 * point.
 */
const TOLD_SEVERAL = say`(?:(?:hai|các|ba) (?:giao |tiếp )?điểm|cắt nhau|tiếp tuyến|có hoành độ)${END}`;

/**
 * A number with a decimal comma or dot and an optional unit. The closing lookahead keeps a match
 * from ending inside a longer number or a word: in "3 mặt" the "m" is given up, as "ặ" follows it,
 * and just "3" is taken. The backslashes are doubled because this is a plain string that is later
 * set into patterns.
 */
const RADIUS = "\\d+(?:[.,]\\d+)?(?: ?[cdk]?m)?(?![\\p{L}\\d])";
/** With its coordinates */
const TOLD = `${LABEL}${END}(?: ?⟨\\d+⟩)?`;
/**
 * Takes the name together with its mark, so a replacement that writes `point` back keeps the
 * coordinates: "S ⟨0⟩" stays "S ⟨0⟩". Where a bare name is needed, the rules pass such a group
 * through `namesIn`.
 */
const POINT = named("point", TOLD);
/**
 * Both ends of a diameter in one group. The diameter rule reads it twice: `namesIn` joins the
 * names to "EF", and the group itself is written out again as "E và F", so marks behind the names
 * stay in the text.
 */
const TWO = named("two", `${TOLD}(?:,| và| với) (?:điểm )?${TOLD}`);
/**
 * Tested on what follows a "nhận … làm …" phrase, hence the anchor and the leading space. In "nhận
 * tâm Trái Đất làm một tiêu điểm F" the name F stands behind the role, so the rule writes "có tiêu
 * điểm" and lets the F that is already there complete it. Without this test the text would read
 * "có tiêu điểm là tâm Trái Đất F".
 */
const NAMED_BEHIND = phrase`^ ${LABEL}${END}`;
const TIPS = words("(?:đầu(?: mút)?|mút|điểm đầu)");
/**
 * Tells one thing from its twin, either by a side or by the sign or comparison of a coordinate. A
 * coordinate with a number, such as "có hoành độ 2", does not fit. The words for lying and for
 * "bên" or "phía" are optional, so a bare "trái" is enough.
 */
const SIDED =
  "(?:(?:nằm |ở )?(?:bên |phía )?(?:trái|phải|trên|dưới)|có (?:hoành|tung|cao) độ (?:dương|âm|(?:nhỏ|bé|lớn) hơn))";
/** "vòi E ở bên trái" */
const SIDED_THING = <Name extends string, Side extends string>(name: Name, side: Side) =>
  `(?:\\p{Ll}{2,8} ){0,2}${named(name, LABEL)} ${named(side, SIDED)}` as const;
/** "điểm cao nhất của elip" */
const EXTREME = `${words("(?:điểm|đỉnh|vị trí|chỗ|nơi)")} (?:(?! là | nào)[^.;,⟨]){2,40} ?nhất(?:(?! là )[^.;,⟨]){0,40}`;
/** "nằm ở phía x, y, z dương", of all that is told */
export const IS_AHEAD = `${words("(?:đều )?(?:nằm|ở)(?: (?:ở|trong|về|hẳn))* (?:phía|phần|miền|vùng|góc|bên)(?: (?:không gian|có|mà|các|cả|ba|tọa độ|điểm))*")} x~,~y
  (?:~,| và)~z (?:đều |cùng )?(?:dương|không âm)(?!\\p{L})`;
/**
 * Also covers "giao điểm", "tiếp điểm" and "điểm chung". It serves inside TRAITED and in the
 * lookbehind that allows a list after "hai điểm:", so a new word for such a point belongs here to
 * reach both.
 */
const ONE_POINT = words("(?:(?:giao|tiếp) )?điểm(?: chung)?");
/** Which of several points it is */
const TRAIT = "(?:(?:nằm|ở|bên|phía|trên|thuộc|∈|có|gần) [^.;,()]{2,40}?|kia|còn lại|thứ hai)";
/**
 * A name followed by what sets that point apart, as in "A ở trên". A trait cannot hold a comma, so
 * in "A ở trên, B ở dưới" the first one ends at the comma. Nothing is captured here: the rules
 * take the whole list as `each`, and the one that needs single points splits it again.
 */
const TRAITED = `${LABEL} (?:là ${ONE_POINT} )?${TRAIT}`;
/** "(P)", "d", "mặt phẳng (Oxy)" */
const MIRROR = named("mirror", gap(40, ".,;"));
/** "A", "d'", "(C)" */
const A_NAME = "(?:[A-Z]['\\d]?|[a-zΔ]['\\d]?|\\((?:[α-ω]|(?:[A-Z]['\\d]?){1,4})\\))(?![\\p{L}\\d'])";
/**
 * A capital in front means a point: "M'" is one, while "d'", "Δ" and "(C')" are not, the last
 * because it begins with a bracket. The rule for "M' và (C') là ảnh của M và (C)" splits the
 * sentence when the two images differ in this, and leaves two points, or two figures, together.
 */
const isPointName = (name: string): boolean => /^[A-Z]/u.test(name);
/**
 * The mark of an equation behind a name, with or without a colon, or nothing. It is put right
 * after A_NAME so that the mark travels with the name when a rule moves it: "(C): ⟨0⟩" goes as a
 * whole into "d cắt (C): ⟨0⟩ tại A và B".
 */
const MARKED = "(?:~:?~⟨\\d+⟩)?";
/** Of a figure of which the others are told before */
const CORNER = `(?:${words("(?:(?:gốc(?: tọa độ)?|hai|điểm) ){1,2}")})?${TOLD}`;
/** "Tam giác có hai đỉnh A, B … Tìm đỉnh C." */
const ONE_CORNER = say`đỉnh ${named("name", LABEL)}${END}(?! ?⟨)`;
/**
 * Finds the corner that a figure's own list leaves out. Text after `from` is tried first, so a
 * corner told after the figure wins over one told before it; then the whole text is searched with
 * the same pattern. The looser ONE_CORNER comes last and looks forward from `from`. After "hai
 * đỉnh A, B", "Tìm đỉnh C" gives "C". The result is undefined when all three fail, and callers
 * must handle that.
 */
const lastCorner = (whole: string, from: number) =>
  (first(LAST_CORNER, whole, from) ?? first(LAST_CORNER, whole) ?? first(ONE_CORNER, whole, from))?.name;
/**
 * Figures with four corners. The rule that completes a corner list tells these from triangles by
 * the first letters of the match, "tứ" or "h". A kind added here must begin in one of these ways,
 * or it will be taken to need three corners.
 */
const QUAD = "(?:tứ giác|hình (?:bình hành|chữ nhật|thoi|vuông|thang))";
/**
 * A run of three or four names, such as "ABC" or "A'B'C'D'". The lookbehind stops a match from
 * starting inside a longer run or behind a letter. Rules run this over the text before their own
 * match and take the last figure that suits them, which is the one told most recently.
 */
const CORNERS = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){3,4}${END}`)}`;
/**
 * A back reference, so it works just in a pattern that has captured a group called `foot` before
 * it. In "Vẽ AH ⊥ (P) tại H" it makes sure that the point after "tại" is the H of AH, so that "tại
 * H" is swallowed together with the rest.
 */
const FOOT = "\\k<foot>";

/** "mặt cầu (S): ⟨0⟩", "(P)" */
const BALL_OR_PLANE =
  "(?:(?:mặt|khối|hình|quả) (?:cầu|phẳng)(?: \\([^()]{1,5}\\))?|\\([^()]{1,5}\\))(?:\\s*:?\\s*⟨\\d+⟩)?";
/**
 * An axis with or without "trục" or "tia" in front. The lookahead at the end keeps the plane "Oxy"
 * from being read as the axis "Ox" with a stray "y".
 */
const ONE_AXIS = "(?:(?:tia|trục) )?(?:O[xyz]|hoành|tung)(?!\\p{L})";
/**
 * The joint between a point and its axis. "là điểm", "là giao điểm" and "nằm" may be missing, so
 * "P là điểm nằm trên" and plain "P thuộc" both fit. ON_AXIS uses it in both of its word orders.
 */
const AXIS_POINT = words("(?:là (?:giao )?điểm )?(?:nằm )?(?:trên|thuộc)");
/**
 * Accepts both orders, "P là điểm nằm trên trục hoành" and "điểm nằm trên trục hoành là P", and
 * fills the same two groups either way, so the replacement need not know which one was met. The
 * caller picks the group names because one pattern holds two of these side by side. `as const`
 * keeps those names in the type of the string.
 */
const ON_AXIS = <Name extends string, Axis extends string>(name: Name, axis: Axis) =>
  `(?:${named(name, LABEL)} ${AXIS_POINT} ${named(axis, ONE_AXIS)}|${words("(?:đỉnh|điểm)")} ${AXIS_POINT} ${named(axis, ONE_AXIS)}(?: của tam giác(?: (?:đó|này|ấy))?)? là ${named(name, LABEL)}${END})` as const;
/**
 * Stands in a lookbehind before "nhánh": the rule that turns a branch of a hyperbola into the sign
 * of a coordinate applies after one of these verbs. "cắt nhánh phải của (H) tại M" becomes "cắt
 * (H) tại M có hoành độ dương".
 */
const MEETS = words("(?:cắt|gặp|chạm|tiếp xúc với)");

/** "đường thẳng d", "mặt cầu (S) ⟨0⟩" */
const HOLDER = named(
  "holder",
  `${words("(?:các |hai )?(?:đường thẳng|đường tròn|mặt phẳng|mặt cầu|parabol|elip|hypebol)")} (?:\\([^()]{1,4}\\)|[a-zΔ]\\d?'?${END})(?: ?:? ?⟨\\d+⟩)?`,
);

/**
 * The owner that may stand between names and their marks, as in "A, B, D của hình thang ABCD có
 * tọa độ …". IN_TURN passes over it without capturing it; OWN_FIGURE later reads the figure back
 * out of the matched text. The two should therefore keep accepting the same kinds of figure.
 */
const OWNER =
  "của (?:nó|chúng|(?:mặt )?đáy|(?:(?:tam|tứ) giác|hình \\p{Ll}+(?: \\p{Ll}+)?)(?: (?:này|đó|ấy|(?:[A-Z]['\\d]?){3,4}))?)";
/** Between names and their coordinates: "là các điểm có tọa độ lần lượt bằng" */
const IN_TURN = words(`
  (?: (?:
      có|với|mang|thì|là|bằng|đặt|nằm|ở|tại
      |ba|bốn|các|đỉnh|điểm|tọa độ|vị trí
      |lần lượt|tương ứng|theo thứ tự
      |trên (?:bản|sơ) đồ
      |${OWNER}
    )){0,8} `);
/**
 * The whole list of marks in one group. The rules take it apart again with /⟨\d+⟩/g and pair the
 * marks with names by position, so the order in the text is what links a point to its coordinates.
 */
const MARKS = named("marks", listOf("⟨\\d+⟩"));
/**
 * Names, then filler words, then marks. The names are a list such as "A, B", or a run such as
 * "ABC" if "có", "với", "lần lượt" or "theo" comes next. The "(" in the lookbehind keeps the plane
 * "(ABC)" from being read as three corners. The pattern does not compare how many names and marks
 * there are; the replacement does.
 */
const TOLD_IN_TURN = say`
  (?<![\p{L}\d'(])
    ${named("names", `(?:${listOf(`${LABEL}${END}`)}|(?:${LABEL}){3,4}${END}(?= (?:có|với|lần lượt|theo)))`)}
    ${IN_TURN}${MARKS}
`;

/** "hai trung tuyến vẽ từ B và C lần lượt là ⟨0⟩ và ⟨1⟩" */
const OF_LINES = say`(?:trung tuyến|đường cao|phân giác)[^.;⟨]{0,24} (?:từ|của góc) (?:đỉnh )?$`;

/**
 * Reads the kind and name of a figure after "của", such as "hình thang ABCD". No capital and no
 * mark may stand between the kind and the corners, so the search cannot run past one name to reach
 * another.
 */
const OWN_FIGURE = say`(?<=của )${named("figure", `(?:tam|tứ|hình) [^A-Z⟨]{2,20}(?:${LABEL}){3,4}`)}`;

/** "A", "đường thẳng d", "A, B" */
const MAPPED_ONES = `(?:[^.,;]|,(?=~${LABEL}${END})){1,40}?`;
/**
 * One "biến … thành …" pair. A comma belongs to a side of it just when a name follows, so "biến A,
 * B thành C, D" is one pair, while the comma in "biến d thành e, biến A thành B" ends the first
 * pair and leaves the second to the repetition in the rule.
 */
const MAPPED = `biến ${MAPPED_ONES} (?:lần lượt )?thành ${MAPPED_ONES}`;
/**
 * Walks through the pairs that MAPPED has matched together. The end of a pair is a lookahead, so
 * the ", " or " và " between two pairs is not consumed and stays between the rewritten clauses.
 * The global flag makes `replace` handle each pair in turn.
 */
const ONE_MAPPED = /biến (.+?) (?:lần lượt )?thành (.+?)(?=,? (?:và )?biến|$)/gu;

/**
 * The kind of mapping, which decides the wording of the result: "xứng" leads to "đối xứng với",
 * "chiếu" to "hình chiếu", the others to "ảnh … qua phép …". When a verb of motion with "theo
 * vectơ" matched instead, this group is empty and the result speaks of "tịnh tiến".
 */
const WHAT = said("what", "quay|tịnh tiến|(?:lấy )?đối xứng|chiếu(?: vuông góc)?");
/**
 * What is mapped: points with or without marks, a line or curve such as "d" or "(C)", or a word
 * that points back, such as "nó". Such a word is copied into the result as it stands and is not
 * resolved to a name here.
 */
const FROM = named("from", `(?:${listOf(TOLD, 1)}|${A_NAME}|${words("điểm (?:này|đó|ấy)|nó")}${END})`);

/**
 * The two corners that are told after a diagonal, as in "Hai đỉnh kia là B và D". No capital or
 * mark may stand between the phrase and the list, so the names taken are the first that follow it.
 */
const OTHER_CORNERS = say`hai đỉnh (?:kia|còn lại)[^.;A-Z⟨]{0,24} ${named("names", listOf(LABEL))}`;
/**
 * A point introduced by "điểm" without coordinates. The global flag lets `replace` add the place
 * behind each: "điểm P gần A nhất còn điểm Q xa A nhất" becomes "điểm P thuộc (C) gần A nhất còn
 * điểm Q thuộc (C) xa A nhất". A is left alone, as "điểm" does not stand before it. The first
 * lookahead keeps a match from stopping in the middle of "P'".
 */
const A_NAMED_POINT = /điểm [A-Z]['\d]?(?![\p{L}\d'])(?! ?⟨)/gu;
/** Where three lines of a triangle meet. */
export const MEETINGS: ReadonlyMap<string, string> = new Map([
  ["cao", "trực tâm"],
  ["trung tuyến", "trọng tâm"],
  ["phân giác", "tâm đường tròn nội tiếp"],
  ["trung trực", "tâm đường tròn ngoại tiếp"],
]);

/** `called` tells what the point in which three lines of a triangle meet is to it. */
export const meetingOfThree = (example: string, lines: string, called: (line: string) => string): Repair =>
  repair(
    example,
    say`
      (?<!${LABEL} là )(?:ba|các) đường ${said("line", lines)}(?: trong)?
        (?: (?:của |trong )?(?:tam giác )?${run("corners", 3)}| (?:của|ứng với) (?:nó|(?:cả )?ba cạnh|tam giác(?: (?:này|đó|ấy))?))? (?:
          (?:cùng )?(?:đi )?qua
          |(?:đồng quy|cắt nhau|gặp nhau|giao nhau) (?:tại|ở)
        )(?: một điểm[.,]?(?: (?:gọi|điểm|đó|này|ấy|chung)){0,4} là)? (?:điểm )?${POINT}
    `,
    ({ line, corners, point, at }, whole) => {
      // Corners in the sentence itself come first. Otherwise the last figure with exactly three
      // corners before the match is taken, so a quadrilateral named in between is passed over. In
      // "Tam giác ABC có ba đường cao cắt nhau tại H" the match tells no corners, and ABC is found
      // in front of it.
      const own =
        corners ||
        all(CORNERS, whole.slice(0, at)).findLast(({ names }) => namesIn(names).length === 3)?.names;
      // The kind of line is put in lower case because `called` may look it up in a map with
      // lower-case keys. Each alternative in `lines` must be one that `called` can answer, for its
      // answer goes straight into the text. With "cao", H and ABC the result is "H là trực tâm của
      // tam giác ABC"; without known corners it ends at "tam giác".
      return `${point} là ${called(line.toLowerCase())} của tam giác${own ? ` ${own}` : ""}`;
    },
  );

/** "Một mái nhà có bốn đỉnh A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩" */
const WITH_CORNERS = say`
  (?<!\p{L})(?:một )?(?![^.;⟨]{0,20}(?:hình|tứ|tam|đáy|khối|chóp|lăng|diện|giác|hộp|phương)(?!\p{L}))
    ${named("thing", "\\p{L}\\p{Ll}+(?: \\p{Ll}+){0,2}")} có (?:bốn|4) (?:đỉnh|góc) (?:(?:lần lượt )?là )?
    ${named("corners", listOf(`${LABEL} ?⟨\\d+⟩`, 4))}
`;

/** "cạnh huyền BC = 10" */
const IS_SIZED = phrase`^~(?:=|bằng|dài)~[\d√]`;
/**
 * Two ways to say an extreme distance: "gần A nhất", where the point may be missing as in "xa
 * nhất", and "có khoảng cách đến A nhỏ nhất". Both fill `way` and `from`, so `tellFarthest` treats
 * them alike. An empty `from` means that the point has to be looked up in the text before.
 */
const FARTHEST =
  `(?:${words("(?:nằm |ở )?")}${said("way", "gần|xa")}(?:~${named("from", TOLD)})?~${words("nhất")}
    |${words("có khoảng cách đến ")}${named("from", TOLD)}~${said("way", "nhỏ|lớn")}~${words("nhất")})` as const;
/**
 * Finds the point from which a distance was measured earlier. `tellFarthest` takes the last hit,
 * so a later "khoảng cách đến B" replaces an earlier "khoảng cách đến A" as the one that is meant.
 */
const GAP_TO = say`khoảng cách đến (?:(?:điểm|gốc(?: tọa độ)?) )?${named("from", LABEL)}${END}`;
/**
 * Finds the figure on which a sought point lies. The name behind the kind is optional and a mark
 * is not taken along: "trên đường tròn ⟨0⟩" gives "đường tròn". A bare name in brackets, as in
 * "thuộc (C)", works as well.
 */
const HOLDS_PLACES = say`
  (?:trên|thuộc|của) ${named("holder", `${words("(?:mặt (?:phẳng|cầu)|đường (?:thẳng|tròn)|parabol|elip|hypebol)")}(?: (?:\\([^()]{1,4}\\)|[a-zΔ]['\\d]?${END}))?|\\([A-Z]'?\\)`)}
`;

/** "(điểm) xa nhất là N", after a sentence that has told on what it lies, and from where that is measured */
function tellFarthest(name: string, way: string, before: string, from = "", on = ""): string | undefined {
  // The match's own point wins; an empty string falls through to the last distance told before. In
  // "khoảng cách đến A nhỏ nhất? Gọi điểm gần nhất là M" the match has no point, so A is used.
  const start = from || all(GAP_TO, before).at(-1)?.from;
  // The same fallback for the figure: the one in the match, or else the last that the earlier text
  // puts a point on. Taking the last hit matters when several curves have been told.
  const holder = on || all(HOLDS_PLACES, before).at(-1)?.holder;
  // Four words come down to two: "gần" and "nhỏ" give "nhỏ", while "xa" and "lớn" give "lớn". Case
  // is ignored, since the word may open a sentence.
  const size = /gần|nhỏ/iu.test(way) ? "nhỏ" : "lớn";
  // Both the starting point and the figure must be known; with one of them missing the result is
  // undefined and the callers keep the text they matched. With M, "gần", A and "đường tròn" this
  // yields "M là điểm trên đường tròn có khoảng cách đến A nhỏ nhất".
  return start && holder
    ? `${name} là điểm trên ${holder} có khoảng cách đến ${start} ${size} nhất`
    : undefined;
}

/** The foot of a perpendicular, named in the next sentence */
export const FOOT_CALLED: Repair = repair(
  "Vẽ đường vuông góc từ A xuống BC. Gọi chân đường vuông góc là H → Vẽ AH vuông góc với BC tại H",
  say`
    vẽ (?:một )?đường (?:thẳng )?vuông góc từ (?:điểm |đỉnh |tâm )?${named("from", LABEL)} (?:xuống|đến|tới) ${named("onto", "[^.;,⟨]{1,40}?")}
      (?: (?:tại|ở)|(?:[.,;]| và) (?:gọi |đặt )?chân(?: (?:của )?đường (?:thẳng )?vuông góc)?(?: (?:này|đó|ấy))? (?:gọi )?là) (?:điểm )?
      ${named("foot", LABEL)}${END}
  `,
  ({ from, onto, foot, text }) =>
    `${text.startsWith("V") ? "V" : "v"}ẽ ${from}${foot} vuông góc với ${onto} tại ${foot}`,
);

/**
 * A counted group of things with their names in the same sentence: in "Hai chiếc flycam bay tại A
 * ⟨0⟩ và B ⟨1⟩" the count is "Hai", the noun "chiếc" and the names A and B. The lookbehind keeps
 * "thứ hai" from counting as a number of things. Nouns of geometry such as "điểm" or "đường" are
 * shut out, since other rules deal with them.
 */
const LISTED = say`
  (?<!thứ )${said("count", "hai|ba|bốn")} ${named("noun", "(?!đường|điểm|đỉnh|mặt|tia|đoạn|tiêu)\\p{Ll}{2,8}")}
    ${END}[^.;]{0,60}? ${named("names", listOf(`${LABEL}${END}(?: ?⟨\\d+⟩)?`))}
`;
/**
 * "chiếc thứ nhất", or with one word between, "chiếc flycam thứ nhất". The lookahead at the end
 * skips a thing whose own name follows at once, as in "chiếc thứ hai tại B": that sentence gives
 * the name itself, and putting B in place of the words would tell it twice.
 */
const NTH_OF = say`
  (?<=\s)(?:
      chiếc
      |con
      |cái
      |cây
      |người
      |bạn
      |máy bay
      |flycam
      |drone
      |tàu
      |thuyền
      |xe
      |cột
      |tháp
      |trạm
      |khinh khí cầu
      |tên lửa
      |quả bóng
      |robot
    )(?: (?!thứ)\p{Ll}+)? thứ ${said("nth", "nhất|hai|ba|tư")}${END}
    (?! (?:(?:là|ở|tại|đặt|đậu|bay|đứng) ){0,2}(?:điểm )?${LABEL}${END})
`;

/**
 * Paths that are said to meet. The lookahead leaves "cắt nhau" in the text, so just the noun is
 * replaced and "Hai đường đi cắt nhau" turns into "Hai đường thẳng cắt nhau". It also decides
 * whether GOES_ALONG is applied at all.
 */
const WAYS_MEET = say`
  (?<!\p{L})${said("count", "(?:hai|các)")} (?:đường (?:đi|bay|chạy)|quỹ đạo|hướng đi)(?: (?:này|đó|ấy))?
    (?= (?:cắt|gặp|giao) nhau${END})
`;
/**
 * A named thing that moves along a vector. The match ends before the vector's own name or mark,
 * which therefore follows directly on "vectơ chỉ phương" in the replacement: "A đi theo hướng
 * vectơ u" becomes "đường thẳng qua A có vectơ chỉ phương u".
 */
const GOES_ALONG = say`
  ${named("from", LABEL)} (?:đang )?(?:đi|bay|chạy|bơi|lăn|di chuyển|chuyển động) (?:thẳng )?theo (?:hướng|phương|chiều) (?:của )?vectơ 
`;

/**
 * A line drawn from a corner of a triangle. Two or three of these may share one "vẽ từ M"; the
 * rule repeats that phrase behind each of them, so every kind that may stand in such a list has to
 * be known here.
 */
const CEVIAN = words(
  "(?:(?:đường )?trung tuyến|đường cao|(?:đường |tia )?phân giác(?: (?:trong|ngoài))?)(?!\\p{L})",
);

/**
 * The side on which a half circle lies, if it comes within sixty characters in the same sentence.
 * The comma or "và" in front is part of the match, so it goes away together with the phrase when
 * that is cut out. `where` holds just "nằm phía trên trục Ox".
 */
const HALF_LIES = say`
  (?<=nửa đường tròn${END}[^.;]{0,60}?),? (?:và )?
    ${named("where", "nằm (?:ở |về )?phía (?:trên|dưới) (?:của )?(?:trục (?:hoành|Ox)|Ox)")}${END}
`;
/**
 * A point said to lie on the half circle. The half circle itself is in a lookahead and stays in
 * the text, so the replacement can end in "thuộc " and run on into it.
 */
const ON_HALF = say`${named("name", LABEL)}${END} (?:thuộc|nằm trên|trên|ở trên) (?=nửa đường tròn${END})`;

/** For every kind of figure, though most of them were first heard of points in coordinates */
export const USUAL_WORDINGS: readonly Repair[] = [
  {
    example:
      "Hai chiếc flycam bay tại A ⟨0⟩ và B ⟨1⟩. K nằm ngay dưới chiếc thứ nhất → Hai chiếc flycam bay tại A ⟨0⟩ và B ⟨1⟩. K nằm ngay dưới A",
    // Works in two passes with one list of names. The first puts the names in place of "cách đều
    // hai chiếc …", the second puts a single name in place of "chiếc thứ nhất". Both leave the
    // text alone when no counted group with names was found.
    apply(text) {
      // Just the first counted group is used. The ordinals and the "cách đều" phrase further on
      // are all read against it.
      const list = first(LISTED, text);
      // Without a list this is an empty array, so every lookup by ordinal below gives undefined
      // and no ordinal is replaced.
      const names = namesIn(list?.names ?? "");
      // The count is put in lower case because the list may open a sentence: "Hai trạm" is told
      // first, but later the text says "cách đều hai trạm".
      const both = list && `cách đều ${list.count.toLowerCase()} ${list.noun}`;
      // The search starts behind the list, so a phrase before it is not touched. The value is -1
      // both when there is no list and when the phrase does not occur.
      const end = both ? text.indexOf(both, list.end) : -1;
      // A non-negative `end` implies that `both` was set, which is what the assertion relies on.
      // After "Hai trạm A và B", "M cách đều hai trạm" becomes "M cách đều A, B". The first
      // occurrence is the one replaced.
      const all =
        end < 0 ? text : `${text.slice(0, end)}cách đều ${names.join(", ")}${text.slice(end + both!.length)}`;
      // Runs over the text from the first pass. `list.end` was measured in the original text but
      // still holds here, because the first pass changes nothing before that position.
      return rewrite(all, NTH_OF, ({ nth, at, text: told }) => {
        // The place of the ordinal in this array is the index of the name, so the order must stay
        // first to fourth. With the names A and B, "thứ nhất" gives A, and "thứ ba" gives
        // undefined because the list has no third name.
        const name = names[["nhất", "hai", "ba", "tư"].indexOf(nth.toLowerCase())];
        // The name is checked first: it exists only if a list was found, so `list` can be read in
        // the second test. An ordinal that stands before the list, or one beyond its length, gets
        // its own words back.
        return name && at >= list!.end ? name : told;
      });
    },
  },
  repair(
    "Mỗi tọa độ của B gấp đôi tọa độ tương ứng của A → vectơ OB = 2 vectơ OA",
    say`
      (?:(?:mỗi|các|cả hai|cả ba|hai|ba) )?tọa độ của (?:điểm )?${named("one", LABEL)} (?:(?:đều|lần lượt) )?
        (?:
          gấp ${named("times", words("đôi|ba|bốn|\\d+ lần"))}
          |bằng ${named("half", words("(?:một )?nửa"))}
          |${named("minus", words("là số đối của|đối nhau với"))}
        ) (?:(?:các|mỗi) )?tọa độ (?:tương ứng )?của (?:điểm )?${named("other", LABEL)}${END}
    `,
    ({ one, times, half, minus, other }) => {
      // Words become digits, and "5 lần" loses its unit to become "5". When the sentence said
      // "nửa" or "số đối" instead, `times` is empty and this value is not used.
      const count = { đôi: "2", ba: "3", bốn: "4" }[times.toLowerCase()] ?? times.replace(/ lần/iu, "");
      // If each coordinate of B is a multiple of that of A, the vectors from O to them stand in
      // the same ratio, so one equation replaces the talk of coordinates. "gấp đôi" gives 2, "nửa"
      // gives 0,5 with a decimal comma, and opposite numbers give -1.
      return `vectơ O${one} = ${half ? "0,5" : minus ? "-1" : count} vectơ O${other}`;
    },
  ),
  repair(
    "ba đỉnh kề với A ⟨0⟩ là B ⟨1⟩, D ⟨2⟩ → A ⟨0⟩, B ⟨1⟩, D ⟨2⟩",
    say`(?:ba|các) (?:đỉnh|góc(?: phòng| nhà| bể)?) kề (?:với )?(?:đỉnh |góc )?${POINT} (?:lần lượt )?là`,
    ({ point }) => `${point},`,
  ),
  repair(
    "(P) chắn trên ba tia Ox, Oy, Oz các đoạn OA = 2, OB = 3, OC = 6 → (P) cắt ba tia Ox, Oy, Oz tại A, B, C sao cho OA = 2, OB = 3, OC = 6",
    say`
      chắn (?:trên )?${named("axes", "[^.;⟨]{0,16}?Ox, Oy(?:,| và) Oz")} (?:(?:các|ba|những|lần lượt) )*đoạn
        (?: thẳng)? (?=O${named("a", LABEL)}~=[^;⟨]{1,10}, O${named("b", LABEL)}~=[^;⟨]{1,10}(?:,| và) O${named("c", LABEL)}~=)
    `,
    ({ axes, a, b, c }) => `cắt ${axes} tại ${a}, ${b}, ${c} sao cho `,
  ),
  FOOT_CALLED,
  repair(
    "Từ M ⟨0⟩ vẽ đường vuông góc với (Oxy), chân là H. Vẽ đường vuông góc với Oz " +
      "→ Từ M ⟨0⟩ vẽ đường vuông góc với (Oxy), chân là H. Từ M vẽ đường vuông góc với Oz",
    say`
      (?<=từ (?:điểm )?${named("from", LABEL)}(?: ?⟨\d+⟩)?,? vẽ (?:một )?đường (?:thẳng )?vuông góc [^.;⟨]{3,70}[.;] )
        (?:và |rồi )?vẽ (?=(?:một )?đường (?:thẳng )?vuông góc${END})
    `,
    ({ from }) => `Từ ${from} vẽ `,
  ),
  repair(
    "hình vuông ABCD có A ⟨0⟩, B ⟨1⟩, nằm phía trên trục Ox → hình vuông ABCD có A ⟨0⟩, B ⟨1⟩. hình vuông nằm phía trên trục Ox",
    say`
      (?<=${named("kind", words("(?:tam giác|hình (?:vuông|thoi|chữ nhật|bình hành|thang))"))}
        (?: (?:đều|cân|vuông cân|vuông))? (?:${LABEL}){3,4}(?: [^.;]{0,80}⟨\d+⟩(?=,)|${END})),? (?:và )?
        (?=(?:nằm|ở) (?:phía|bên) (?:trên|dưới|trái|phải)${END})
    `,
    ({ kind }) => `. ${kind.toLowerCase()} `,
  ),
  repair(
    "tam giác ABC với A là đỉnh góc vuông → tam giác ABC, ABC vuông tại A",
    say` (?:với|trong đó|có) (?:điểm )?${named("corner", LABEL)} là đỉnh (?:của )?góc vuông${END}`,
    ({ corner, at, text }, whole) => {
      // Collects the runs of corners told before the match. The inner `names` is the group of each
      // hit and hides the outer constant inside the callback.
      const names = all(CORNERS, whole.slice(0, at)).map(({ names }) => names);
      // The right angle must belong to a triangle that has this corner, and of several the latest
      // is meant. A run of four names is passed over, so "hình thang ABCD với A là đỉnh góc vuông"
      // finds nothing by itself.
      const own = names.findLast((one) => namesIn(one).length === 3 && one.includes(corner));
      // With ABC before and the corner A, " với A là đỉnh góc vuông" becomes ", ABC vuông tại A".
      // Returning `text` puts the matched words back, which leaves the sentence as it was when no
      // triangle fits.
      return own ? `, ${own} vuông tại ${corner}` : text;
    },
  ),
  repair(
    "(P) cùng với ba mặt phẳng tọa độ tạo thành tứ diện OABC, A thuộc Ox, B thuộc Oy, C thuộc Oz " +
      "→ (P) cắt các trục Ox, Oy, Oz lần lượt tại A, B, C. Tứ diện OABC",
    say`
      cùng (?:với )?(?:ba|các) mặt phẳng tọa độ (?:tạo|lập|giới hạn) (?:thành |nên |ra )?(?:một )?tứ diện O?
        (?:${LABEL}){3}O?,? (?:(?:trong đó|với) )?${named("a", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Ox, ${named("b", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Oy
        (?:,| và|, và) ${named("c", LABEL)} (?:thuộc|trên) (?:(?:trục|tia) )?Oz
    `,
    ({ a, b, c }) => `cắt các trục Ox, Oy, Oz lần lượt tại ${a}, ${b}, ${c}. Tứ diện O${a}${b}${c}`,
  ),
  repair(
    "d có tiếp xúc với (C) không? Nếu có, gọi tiếp điểm là T → d tiếp xúc với (C) tại T",
    say`
      có ${named("meets", words("tiếp xúc với|cắt"))} ${named("what", "[^.;?]{1,40}?")} (?:hay )?không ?\? ?
        (?:nếu (?:có|được)(?: thì)?,? )?(?:(?:hãy|ta|gọi) ){0,2}gọi (?:(?:các|hai) )?
          (?:tiếp|giao) điểm (?:(?:đó|ấy|này|lần lượt) )*là ${named("names", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ meets, what, names }) => `${meets} ${what} tại ${names}`,
  ),
  repair(
    "Khoảng cách ngắn nhất giữa điểm M trên (C) và điểm N trên d là bao nhiêu? → Điểm M thuộc (C), điểm N thuộc d sao cho MN nhỏ nhất?",
    say`
      (?:tính |tìm )?khoảng cách ${said("way", "ngắn|nhỏ|gần|lớn|dài|xa")} nhất (?:giữa|từ) (?:(?:một|mỗi) )?(?:điểm )?
        ${named("one", TOLD)}
        ${named("its", `(?: (?:${words("nằm ")})?${words("trên|thuộc|của")} ${gap(40, ".;?")})?`)} (?:và|đến|tới) (?:(?:một|mỗi) )?
        (?:điểm )?${named("other", LABEL)}${END} (?:nằm )?(?:trên|thuộc|của) ${named("on", gap(50, ".;?"))}
        (?: (?:là|bằng) bao nhiêu| bằng mấy)?(?= ?(?:[.;?]|$))
    `,
    ({ way, one, its, other, on }) =>
      `Điểm ${one}${its.replace(/^ ?(?:nằm )?(?:trên|của|thuộc)/iu, " thuộc")}, điểm ${other} thuộc ${on} sao cho ${one.replace(/ ?⟨.*/u, "")}${other} ${/l|d|x/iu.test(way.charAt(0)) ? "lớn" : "nhỏ"} nhất`,
  ),
  repair(
    "Khoảng cách lớn nhất từ điểm M trên (S) đến (P) là bao nhiêu? → Điểm M thuộc (S) có khoảng cách đến (P) lớn nhất?",
    say`
      (?:tính |tìm )?khoảng cách ${said("way", "ngắn|nhỏ|lớn|dài|xa|gần")} nhất (?:từ|giữa) (?:(?:một|mỗi) )?(?:điểm )?
        ${named("one", TOLD)} (?:nằm )?(?:trên|thuộc|của) ${named("on", gap(50, ".;?"))} (?:đến|tới|và) ${named("to", gap(50, ".;?"))}
        (?: (?:là|bằng) bao nhiêu| bằng mấy)?(?= ?(?:[.;?]|$))
    `,
    ({ way, one, on, to }) =>
      `Điểm ${one} thuộc ${on} có khoảng cách đến ${to} ${/^[ldx]/iu.test(way) ? "lớn" : "nhỏ"} nhất`,
  ),
  repair(
    "máy bay bay từ A đến B. Tính khoảng cách ngắn nhất từ M đến máy bay và xác định vị trí H khi đó " +
      "→ máy bay bay từ A đến B. H là điểm trên đoạn AB gần M nhất",
    say`
      (?<=từ (?:vị trí |điểm )?${named("from", LABEL)} (?:⟨\d+⟩ )?(?:đến|tới) (?:vị trí |điểm )?${named("to", LABEL)}${END}[^]{1,160}?)
        (?:tính |tìm )?khoảng cách (?:ngắn|nhỏ|gần) nhất (?:từ|giữa) (?:điểm )?${named("still", LABEL)}${END} (?:đến|tới|và) (?!đ(?:oạn|ường)|mặt)\p{Ll}+
        (?: \p{Ll}+){0,2}(?:,| và) (?:(?:tìm|xác định|tọa độ|của) )*(?:vị trí|điểm) ${named("near", LABEL)}${END}
        (?: của \p{Ll}+(?: \p{Ll}+)?)? (?:khi|lúc) (?:đó|ấy)${END}
    `,
    ({ from, to, still, near }) => `${near} là điểm trên đoạn ${from}${to} gần ${still} nhất`,
  ),
  repair(
    "Viết phương trình các mặt phẳng tiếp xúc với (S), gọi H, K là các tiếp điểm " +
      "→ Viết phương trình hai mặt phẳng tiếp xúc với (S), gọi H, K là các tiếp điểm",
    say`
      các
        (?= (?:mặt phẳng|đường thẳng|tiếp tuyến|tiếp diện)${END}[^⟨]{5,120}[.;,] ?(?:và )?(?:gọi )?${LABEL}
          (?:,| và) ${LABEL} (?:lần lượt )?là (?:các |hai )?tiếp điểm${END})
    `,
    "hai",
  ),
  repair(
    "tổng chiều dài hai ống dẫn nước MA và MB ngắn nhất → tổng MA và MB ngắn nhất",
    say`
      (?<=tổng )(?:các )?(?:(?:chiều|độ) dài|quãng đường|khoảng cách) (?:(?:của )?(?:hai|các|ba) )?(?:\p{Ll}{2,7} ){0,5}?
        (?=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})
    `,
  ),
  repair(
    "Tính độ dài ngắn nhất của đoạn AM khi M thuộc (C) → Tính giá trị nhỏ nhất của AM khi M thuộc (C)",
    say`
      (?:độ dài|khoảng cách) ${said("way", "ngắn|nhỏ|bé|lớn|dài")} nhất của (?:(?:đoạn(?: thẳng)?|dây|cạnh) )?
        (?=${LABEL}${LABEL}${END})
    `,
    ({ way }) => `giá trị ${/^[ld]/iu.test(way) ? "lớn" : "nhỏ"} nhất của `,
  ),
  repair(
    "Gọi M' và (C') là ảnh của M và (C) qua phép quay tâm O → Gọi M' là ảnh của M qua phép quay tâm O, (C') là ảnh của (C) qua phép quay tâm O",
    say`
      ${named("one", A_NAME)}(?:,| và) ${named("other", A_NAME)} (?:(?:lần lượt|theo thứ tự) )?là ${said("what", "ảnh|hình chiếu(?: vuông góc)?")} của (?:điểm )?
        ${named("from", A_NAME)}(?:,| và) (?:(?:đường (?:thẳng|tròn)|mặt (?:phẳng|cầu)) )?${named("also", A_NAME)} ${named("by", "(?:qua|lên|trên|xuống) [^.;]{2,60}?")}
        (?=~(?:[.;]|$))
    `,
    ({ one, other, what, from, also, by, text }) =>
      isPointName(one) === isPointName(other)
        ? text
        : `${one} là ${what} của ${from} ${by}, ${other} là ${what} của ${also} ${by}`,
  ),
  repair(
    "Bán kính phủ sóng của trạm đặt tại I ⟨0⟩ là 5 km → trạm đặt tại I ⟨0⟩ có bán kính phủ sóng 5 km",
    say`
      bán kính ${said("what", "(?:phủ sóng|hoạt động|phát sóng|theo dõi|quan sát|chiếu sáng|tưới)")} của ${named(
        "station",
        `[^.;⟨A-Z]{2,30}
        ${LABEL}${END}(?: ⟨\\d+⟩)?`,
      )} (?:(?:là|bằng) )?
        (?=\d)
    `,
    ({ what, station }) => `${station} có bán kính ${what} `,
  ),
  repair(
    "Các đường trung tuyến, đường cao và phân giác trong vẽ từ M → đường trung tuyến vẽ từ M, đường cao vẽ từ M và phân giác trong vẽ từ M",
    say`
      (?:(?:các|hai|ba) )?${named("lines", `${CEVIAN}(?:~(?:,~và|,|và)~${CEVIAN}){1,2}`)} ${named(
        "from",
        `
        (?:${words("vẽ từ|qua|của góc|xuất phát từ|hạ từ")})~(?:${words("đỉnh")}~)?${LABEL}${END}`,
      )}
    `,
    ({ lines, from }) => `${lines.replace(/(?=,|\s+và\s)/gu, ` ${from}`)} ${from}`,
  ),
  repair(
    "Khi đến M thì vật văng ra theo hướng tiếp tuyến và đập vào Ox tại N → Khi đến M thì vật văng ra theo tiếp tuyến tại M cắt Ox tại N",
    say`
      (?<=(?:đến|tới|tại|qua|ở) (?:(?:vị trí|điểm) )?${named("there", LABEL)}${END}(?: ?⟨\d+⟩)?[^.;]{3,120}? )theo (?:(?:phương|hướng|đường) ){0,2}
        (?:của )?tiếp tuyến(?: (?:của|với) đường tròn)?${END}(?! (?:tại|vẽ|qua|của|đi)${END})
        (?:${named("hits", ",? (?:và |rồi )?(?:(?:đập|chạm|va|trúng|lao|rơi|bay|gặp|cắt) ?(?:(?:vào|tới|đến|xuống|trúng) )?)")}(?=[^.;]{2,40} (?:tại|ở) ${LABEL}))?
    `,
    ({ there, hits }) => `theo tiếp tuyến tại ${there}${hits && " cắt "}`,
  ),
  repair(
    "vectơ OB ⟨0⟩, OC ⟨1⟩ → vectơ OB ⟨0⟩, vectơ OC ⟨1⟩",
    say`(?<=vectơ ${LABEL}${LABEL} ?⟨\d+⟩(?:(?:,| và) ${LABEL}${LABEL} ?⟨\d+⟩){0,2}(?:,| và|, và) )(?=${LABEL}${LABEL} ?⟨)`,
    "vectơ ",
  ),
  repair(
    "nửa đường tròn đường kính AB với A ⟨0⟩, B ⟨1⟩ nằm phía trên trục hoành " +
      "→ nửa đường tròn đường kính AB (A ⟨0⟩, B ⟨1⟩) nằm phía trên trục hoành",
    say`
      (?<=đường tròn (?:\([^()]{1,4}\) )?đường kính ${LABEL}${LABEL}),? (?:với|có|biết|trong đó) ${named(
        "told",
        `${LABEL}~⟨\\d+⟩~
        (?:,|và)~${LABEL}~⟨\\d+⟩`,
      )},? (?=(?:(?:nằm|ở|về) ){1,2}(?:phía|bên|trong)${END})
    `,
    ({ told }) => ` (${told}) `,
  ),
  {
    example:
      "nửa đường tròn đường kính AB nằm phía trên trục Ox. Điểm M thuộc nửa đường tròn " +
      "→ nửa đường tròn đường kính AB. Điểm M nằm phía trên trục Ox, M thuộc nửa đường tròn",
    // Moves the side from the half circle to the points on it. The phrase is first cut out of the
    // text and then told again in front of "thuộc nửa đường tròn" for a named point, so the
    // condition ends up on something that has coordinates to compare.
    apply(text) {
      const side = first(HALF_LIES, text);
      // Without a side there is nothing to move, and sentences such as "M thuộc nửa đường tròn"
      // must stay as they are.
      if (!side) return text;
      // The cut comes before the rewriting, since `at` and `end` are positions in the original
      // text and would no longer fit once points had been rewritten.
      const rest = text.slice(0, side.at) + text.slice(side.end);
      // The name is said twice because the result is two clauses: "M nằm phía trên trục Ox, M
      // thuộc nửa đường tròn". The final blank joins on to the words that the lookahead in ON_HALF
      // left in place.
      return rewrite(rest, ON_HALF, ({ name }) => `${name} ${side.where}, ${name} thuộc `);
    },
  },
  repair(
    "Vòng đu quay trong công viên có tâm I ⟨0⟩, bán kính 20 → đường tròn có tâm I ⟨0⟩, bán kính 20",
    say`
      (?<=^|[.;] )(?:một )?(?:vòng|bánh xe|đu quay|hồ|ao|bồn (?:hoa|nước)|sân|quảng trường|đường đua|mặt đồng hồ)
        ${END}(?: (?!cầu|thuộc|cắt|tâm|có)\p{Ll}+){0,6} (?=(?:có |với )?tâm ${LABEL} ?⟨\d+⟩(?:,| và)? (?:có )?bán kính${END})
    `,
    "đường tròn ",
  ),
  repair(
    "A ⟨0⟩ và C ⟨1⟩ là hai đỉnh đối diện của hình vuông ABCD → hình vuông ABCD có A ⟨0⟩ và C ⟨1⟩",
    say`
      ${named(
        "told",
        `${TOLD}(?:(?:,~và|,|~và)~
        ${TOLD}){1,2}`,
      )} (?:lần lượt )?là (?:các|hai|ba) đỉnh (?:(?:đối diện|đối nhau|liên tiếp|kề nhau) )?của ${named("figure", `(?:${words("tam giác")}|${QUAD}) (?:${LABEL}){3,4}${END}`)}
    `,
    ({ told, figure }) => `${figure} có ${told}`,
  ),
  repair(
    "hình chiếu H của khớp đế O lên AB → hình chiếu H của O lên AB",
    say`
      (?<=(?:hình chiếu|ảnh|đối xứng)(?: vuông góc)?(?: ${LABEL})?(?: vuông góc)? (?:của|với) )
        ${named("thing", "(?:\\p{Ll}{2,7} ){1,4}")}(?=${LABEL}${END})
    `,
    ({ thing }) => (tellsFigure(thing) ? thing : ""),
  ),
  {
    example:
      "A đi theo hướng vectơ u, B đi theo hướng vectơ v. Hai đường đi cắt nhau tại C " +
      "→ đường thẳng qua A có vectơ chỉ phương u, đường thẳng qua B có vectơ chỉ phương v. " +
      "Hai đường thẳng cắt nhau tại C",
    // The test comes first because "A đi theo hướng vectơ u" is turned into a line just when paths
    // are said to meet somewhere in the text. The inner call then changes the noun in "Hai đường
    // đi cắt nhau", and the outer one changes each mover into a line through its starting point
    // with that direction.
    apply: (text) =>
      WAYS_MEET.test(text)
        ? rewrite(
            rewrite(text, WAYS_MEET, ({ count }) => `${count} đường thẳng`),
            GOES_ALONG,
            ({ from }) => `đường thẳng qua ${from} có vectơ chỉ phương `,
          )
        : text,
  },
  repair(
    "Bóng của S theo phương thẳng đứng in trên sàn là H → hình chiếu của S lên sàn là H",
    say`
      bóng của (?:điểm )?${POINT} (?:theo )?(?:phương|chiều|hướng) thẳng đứng (?:(?:in|đổ|hắt|rọi|chiếu) )?
        (?:trên|lên|xuống)${END}
    `,
    ({ point }) => `hình chiếu của ${point} lên`,
  ),
  repair(
    "(S) và (P) có giao tuyến là đường tròn tâm H, giao điểm của (S) và (P) là đường tròn tâm H " +
      "→ (S) và (P) cắt nhau theo đường tròn tâm H, giao tuyến của (S) và (P) là đường tròn tâm H",
    say`
      ${said("has", "(?:có|cho|tạo) (?:một )?giao (?:tuyến|điểm)?(?: là)?")} (?=(?:một )?đường tròn)
      |giao(?: điểm)? (?=của [^.;]{5,80} là (?:một )?đường tròn${END})
    `,
    ({ has }) => (has ? "cắt nhau theo " : "giao tuyến "),
  ),
  repair(
    "d1 và d2 cắt nhau tại I không? Tia sáng gặp gương phẳng đặt trên trục Ox tại M → d1 và d2 cắt nhau tại I? Tia sáng gặp trục Ox tại M",
    say`
      (?<=(?:cắt|gặp|giao|chạm|tiếp xúc)${END}[^.;?]{0,60} (?:tại|ở) (?:điểm )?${LABEL}(?:(?:,| và) ${LABEL})?)
        (?: nào)? (?:hay |phải )?không(?= ?\?)
      |(?<= )(?:mặt )?gương(?: phẳng)? (?:(?:được|đặt|nằm) )*(?:trên|dọc theo|trùng với) (?=(?:trục|đường thẳng|O[xy])${END})
    `,
  ),
  repair(
    "(S) tiếp xúc với (P) tại H và có cắt trục Oz hay không? d cắt Ox tại A và có đi qua M ⟨0⟩ không? " +
      "→ (S) tiếp xúc với (P) tại H? d cắt Ox tại A. Cho điểm M ⟨0⟩?",
    say`
      (?<=(?:cắt|gặp|giao|chạm|tiếp xúc)${END}[^.;?]{0,60} (?:tại|ở) (?:điểm )?${LABEL}(?:(?:,| và) ${LABEL})?),? (?:và|thì|nhưng) (?:có )?
        (?:(?:cắt|đi qua|tiếp xúc|chứa|song song|vuông góc)${END})(?:(?! (?:tại|ở) )[^.;?⟨=]){0,60}?
        (?: (?:điểm )?${said("place", `${LABEL} ?⟨\\d+⟩`)})?(?: hay)? không(?= ?\?)
    `,
    ({ place }) => (place ? `. Cho điểm ${place}` : ""),
  ),
  repair(
    "M, N, P, Q có cùng nằm trên một đường tròn hay không? Hãy chỉ ra tâm J, bán kính của đường tròn ấy " +
      "→ M, N, P, Q cùng nằm trên một đường tròn. Hãy chỉ ra tâm J của đường tròn ấy",
    say`
      có ${said("lie", "(?:cùng )?(?:nằm trên|thuộc) (?:cùng )?(?:một )?(?:đường tròn|mặt cầu)")} (?:(?:hay|hoặc) )?không ?\?
        (?=[^.?]{2,60} tâm ${LABEL}${END})
      |(?<=tâm ${LABEL}),? (?:và )?(?:(?:tính|tìm) )?bán kính(?: R)?
        (?= (?:của )?(?:đường tròn|mặt cầu) (?:đó|ấy|này)${END})
    `,
    ({ lie }) => (lie ? `${lie}.` : ""),
  ),
  repair(
    "Chứng minh tập hợp ấy là một đường tròn có tâm I → Chứng minh đường tròn ấy có tâm I",
    say`
      (?:tập hợp|quỹ tích)(?: (?:các |những )?điểm)?(?: ${LABEL}${END})? ${named("that", "(?:đó|ấy|này)")} là (?:một )?
        ${said("round", "đường (?:tròn|thẳng)|mặt cầu")}${END}
    `,
    ({ that, round }) => `${round} ${that}`,
  ),
  repair(
    "nằm trên bờ một hồ nước đường tròn tâm I → nằm trên đường tròn tâm I",
    say`
      (?:bờ|mép|vành|viền|rìa) (?:của )?(?:một )?\p{Ll}{2,6}(?: \p{Ll}{2,6}){0,2}?(?: (?:có )?dạng)? (?=đường tròn tâm)
    `,
    // "vành hình nón là đường tròn tâm O" tells of a base.
    ({ text }) => (/ là |nón|trụ|cầu/u.test(text) ? text : ""),
  ),
  repair(
    "đi theo hướng của vectơ ⟨1⟩ được 5 đơn vị → đi theo hướng của vectơ w ⟨1⟩ được 5 đơn vị",
    say`(?<=theo (?:hướng|chiều|phương) (?:của )?vectơ )(?=⟨)`,
    "w ",
  ),
  repair(
    "viết phương trình đường tròn với phương trình tiếp tuyến → viết phương trình đường tròn và phương trình tiếp tuyến",
    say`(?<=viết phương trình [^.;⟨]{3,60} )với(?= phương trình${END})`,
    "và",
  ),
  repair(
    "tàu chạy từ A ⟨0⟩ đến B ⟨1⟩ và khi qua vị trí H thì nó gần đài nhất " +
      "→ tàu chạy từ A ⟨0⟩ đến B ⟨1⟩. H là điểm trên đoạn AB gần đài nhất",
    say`
      (?<=từ (?:vị trí |điểm )?${named("from", LABEL)} (?:⟨\d+⟩ )?(?:đến|tới) (?:vị trí |điểm )?${named("to", LABEL)}(?: ?⟨\d+⟩)?)
        (?:,| và|\.) (?:khi|lúc) (?:(?:nó|tàu|xe|máy bay|đi|chạy|bay) ){0,3}(?:qua|đến|tới|ở|tại) (?:(?:vị trí|điểm) )?
        ${named("near", LABEL)}${END},? (?:thì )?(?:(?:nó|tàu|xe|máy bay) )?(?=(?:ở )?(?:gần|có khoảng cách)${END})
    `,
    ({ from, to, near }) => `. ${near} là điểm trên đoạn ${from}${to} `,
  ),
  repair(
    "bóng đèn L thấp hơn tâm của trần nhà 1 m → bóng đèn L nằm ngay dưới tâm của trần nhà và cách tâm của trần nhà 1 m",
    say`
      (?<=${LABEL} )(?:ở |nằm |treo )?${said("way", "thấp|cao")} hơn ${named("than", "[^.;,⟨\\d]{1,30}?")} (?:đúng |một đoạn )?
        (?=\d)
    `,
    ({ way, than }) => `nằm ngay ${/th/iu.test(way) ? "dưới" : "trên"} ${than} và cách ${than} `,
  ),
  repair(
    "AB và CD có cắt nhau không, nếu có thì cắt tại điểm K nào? d có cắt (P) không, cắt ở điểm nào? → AB và CD cắt nhau tại K? d cắt (P) tại điểm nào?",
    say`
      có ${said("meets", "cắt|gặp|chạm|tiếp xúc với|giao")}${named("what", " [^.;?]{1,40}?")}
        (?: (?:hay )?không ?[?,.]? ?(?:(?:nếu|khi) ?(?:có|cắt|được|vậy)?,? ?)?(?:(?:chúng|nó|thì|sẽ|đó|là|cắt|gặp|chạm|giao|nhau) )*)? ?
        (?:tại|ở) (?:(?:những|các|hai) )?(?:
          ${named("names", listOf(`(?:điểm )?${LABEL}${END}`, 1))}(?: nào)?(?: (?:hay )?không)?
          |${said("which", "điểm nào")}
        )${END}
    `,
    ({ meets, what, names, which }) => `${meets}${what} tại ${names.replaceAll("điểm ", "") || which}`,
  ),
  repair(
    "Hai đường tròn ⟨0⟩ và ⟨1⟩ có tâm là I và J → Hai đường tròn ⟨0⟩ và ⟨1⟩ có tâm lần lượt là I và J",
    say`(?<=hai (?:đường tròn|mặt cầu)${END}[^.;]{3,60}) có (?:hai |các )?tâm (?:là )?(?=${LABEL} và ${LABEL}${END})`,
    " có tâm lần lượt là ",
  ),
  repair(
    "Vẽ MA, MB lần lượt vuông góc với Ox, Oy → A, B lần lượt là hình chiếu của M lên Ox, Oy",
    say`
      (?:từ (?:điểm )?${LABEL} vẽ |(?<!từ [^.;,]{1,40})vẽ )(?=${named("from", LABEL)})
        ${named(
          "lines",
          `
          \\k<from>${LABEL}${END}(?:(?:,| và) \\k<from>${LABEL}${END}){1,2}`,
        )} (?:lần lượt|theo thứ tự) vuông góc (?:với|xuống) ${named("onto", "(?:[^.;()⟨]|\\([^()]{1,4}\\)){5,60}?")}
        (?: ?\([^()]* thuộc [^()]*\))?(?=~(?:[.;]|$))
    `,
    ({ from, lines, onto }) =>
      `${namesIn(lines)
        .filter((_, i) => i % 2 === 1)
        .join(", ")} lần lượt là hình chiếu của ${from} lên ${onto}`,
  ),
  repair(
    "đặt trạm trên mặt đất (Oxy) tại vị trí M sao cho → đặt trạm tại M trên mặt đất (Oxy) sao cho",
    say`
      ${named("place", "trên (?:mặt (?:đất|sàn|nước|biển|phẳng)(?: \\([^()]{1,4}\\))?|\\(O[xyz]{2}\\))")} (?:tại|ở) (?:(?:vị trí|điểm) )?
        ${named("name", LABEL)}${END}(?= (?:sao cho|để|mà)${END})
    `,
    ({ place, name }) => `tại ${name} ${place}`,
  ),
  {
    example:
      "Mái nhà có bốn đỉnh A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩. Tâm của mái nhà → tứ giác ABCD có A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩. Tâm của tứ giác ABCD",
    // Gives a thing with four named corners the name of a quadrilateral, and then uses that name
    // wherever the thing is mentioned again, so a later "tâm của mái nhà" can be traced back to
    // the corners.
    apply(text) {
      // The empty object makes all four values undefined when nothing matches, so the check on
      // `thing` below is enough to cover that case.
      const { thing, corners, at, end } = first(WITH_CORNERS, text) ?? {};
      if (!thing) return text;
      // The corners are joined in the order in which they were told, which also becomes their
      // order around the figure: A, B, C, D give "tứ giác ABCD". `namesIn` leaves the marks out.
      const figure = `tứ giác ${namesIn(corners!).join("")}`;
      // Searches for the lower-case form because the first mention may open a sentence: "Mái nhà
      // có bốn đỉnh …" is followed later by "mái nhà". Text before the match is not searched.
      const later = text.slice(end).replaceAll(thing.toLowerCase(), figure);
      // `corners` still has its marks, so the coordinates are kept: "tứ giác ABCD có A ⟨0⟩, B ⟨1⟩,
      // C ⟨2⟩, D ⟨3⟩". A leading "Một" disappears, as it is part of the match.
      return `${text.slice(0, at)}${figure} có ${corners}${later}`;
    },
  },
  repair(
    "A, B, C, D là bốn đỉnh của một tứ diện → tứ diện ABCD",
    say`
      (?:(?:các|bốn) điểm(?: (?:này|đó|ấy|trên|đã cho))?|(?:(?:các|bốn) điểm )?${named("names", listOf(TOLD, 4))}) (?:(?:không đồng phẳng|và|nên|cùng) ){0,2}
        (?:là|(?:tạo|lập) (?:thành|nên)) (?:(?:bốn|các) đỉnh (?:của )?)?(?:một )?tứ diện${END}(?! [A-Z])
    `,
    ({ names, at }, whole) => {
      // Gathers the points told before, for sentences such as "Bốn điểm này là bốn đỉnh của một tứ
      // diện" that name none themselves. Taking the first character of a hit leaves its mark out.
      const told = all(phrase`${TOLD}`, whole.slice(0, at)).map(({ text }) => text[0]!);
      // Names in the sentence win. Otherwise the last four different ones told before are used;
      // the Set drops repeats and keeps the order of first mention, so A, B, C, D, A still gives
      // "ABCD".
      const corners = names ? namesIn(names) : [...new Set(told)].slice(-4);
      // Coordinates that stand in the matched list would be lost with it, so a list with marks is
      // written out again before the solid: "A ⟨0⟩, …, D ⟨3⟩, tứ diện ABCD". A plain list is
      // replaced by the solid's name alone.
      return `${names.includes("⟨") ? `${names}, ` : ""}tứ diện ${corners.join("")}`;
    },
  ),
  repair(
    "Chia đoạn AB thành ba phần bằng nhau → đoạn AB được chia thành ba phần bằng nhau",
    say`
      (?<=^|[.;,(] ?|(?:và|rồi|ta|hãy|đem) )chia ${named(
        "what",
        `
        (?:(?:đoạn(?: thẳng)?|cạnh(?: bên| đáy)?|đường (?:chéo|cao)) )?${LABEL}${LABEL}`,
      )} (?=(?:thành|ra|làm) [^.;,]{2,8} (?:phần|đoạn)${END}[^.;,]{0,8} bằng nhau)
    `,
    ({ what }) => `${what} được chia `,
  ),
  repair(
    "A, B nằm lần lượt trên Ox, Oy → A, B lần lượt nằm trên Ox, Oy",
    say`(?<= )nằm ${named("how", "lần lượt|theo thứ tự")} (?=(?:trên|trong|ở)${END})`,
    ({ how }) => `${how} nằm `,
  ),
  repair(
    "Trên Oz, phía trên (Oxy), có một điểm cách O 2 → Trên Oz có một điểm nằm phía trên (Oxy) và cách O 2",
    say`
      (?<=^|[.;,] )${said("on", "(?:trên|trong|thuộc) [^.;,⟨]{2,30}")}, (?:nằm |ở |về )?
        ${named("side", "(?:phía|bên) [^.;,⟨]{3,40}")},? ${named("take", `(?:có|lấy|vẽ|chọn) (?:một )?điểm(?: ${LABEL}${END})?`)}
        (?: (?=\p{Ll}))?
    `,
    ({ on, side, take }) => `${on} ${take} nằm ${side} và `,
  ),
  repair(
    "D và O nằm cùng phía hay khác phía đối với (P)? → D và O?",
    say` (?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) phía (?:hay|hoặc) (?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) phía[^.;?]{0,50}(?=\?)`,
  ),
  repair(
    "lấy hai điểm sao cho chúng chia AB → lấy hai điểm sao cho chia AB",
    say`(?<=(?:một|hai|ba) điểm sao cho )(?:chúng|nó) (?=\p{Ll})`,
  ),
  repair(
    "hai đường cao từ A và từ B → hai đường cao từ A và B",
    say`(?<=(?:hai|các) [^.;⟨]{2,30} từ (?:đỉnh )?${TOLD}(?:,| và) )từ (?:đỉnh )?(?=${LABEL}${END})`,
  ),
  repair(
    "khoảng cách từ M đến A và đến B bằng nhau → khoảng cách từ M đến A và B bằng nhau",
    say`
      (?<=khoảng cách từ [^.;]{1,40} (?:đến|tới) [^.;]{1,40} và )(?:khoảng cách )?(?:từ ${LABEL} )?(?:đến|tới) (?=[^.;]{1,40} bằng nhau)
    `,
  ),
  repair(
    "điểm M nào thuộc (S), đường thẳng nào đi qua A → điểm M thuộc (S), đường thẳng đi qua A",
    say`
      (?<=(?:điểm|vị trí|tại) ${LABEL}) nào(?= \p{Ll}|,)
      |(?<=(?:đường thẳng|mặt phẳng|đường tròn|mặt cầu|elip|hypebol|parabol|đường cong|tam giác|hình \p{Ll}+) )
        nào (?!sau|trong|dưới|ở|là|tâm)(?=\p{Ll})
    `,
  ),
  repair(
    "tiêu điểm F1, F2, chỉ số 1 ứng với điểm bên trái → tiêu điểm F1, F2",
    say`
      [,;.]?(?: trong mỗi cặp,?)?(?: ?\(?(?:các )?(?:điểm )?(?:mang|có|với))? chỉ số 1 (?:(?:ứng với|là|chỉ|dành cho) (?:các )?(?:điểm )?)?
        (?:(?:nằm |ở )?(?:bên|phía) trái(?: trục (?:tung|Oy))?|có hoành độ (?:âm|nhỏ hơn))\)?
    `,
  ),
  repair(
    "Cho tam giác cân tại A, cạnh đáy BC → Cho tam giác ABC cân tại A",
    say`
      (?<=tam giác )${named("how", "(?:vuông cân|vuông|cân) ")}(?:tại |ở )?(?:đỉnh )?${named("apex", LABEL)}(?:,| và)?
        (?: (?:có|với|cạnh)){0,2} (?:đáy|huyền)(?: là)?(?: đoạn(?: thẳng)?)? ${run("base", 2)}
    `,
    ({ how, apex, base, end }, whole) =>
      `${apex}${base} ${how}tại ${apex}${IS_SIZED.test(whole.slice(end)) ? `, ${base}` : ""}`,
  ),
  repair(
    "Lấy I ⟨0⟩ làm tâm, vẽ mặt cầu (S) → Lấy I ⟨0⟩. Vẽ mặt cầu (S) tâm I",
    say`
      (?<=
          (?:lấy|chọn) (?:điểm |đoạn (?:thẳng )?)?
            ${named("what", `[^.;]{0,24}?(?<![\\p{L}\\d'])(?:${LABEL}){1,2}${END}[^.;]{0,60}?`)}
          |(?:lấy|chọn) ${said("that", "(?:giao )?điểm (?:đó|ấy|này)")}
        ) làm ${named("role", "tâm|đường kính")}[.,]?(?: (?:và|rồi|ta)){0,2} vẽ (?:một )?
        ${named("round", "(?:mặt cầu|đường tròn)(?: \\([A-Z]['\\d]?\\))?")}
        ${named("centre", `(?: tâm ${LABEL}${END})?`)}
    `,
    ({ what, that, role, round, centre }) =>
      that
        ? `. ${centre && `Gọi ${that} là ${centre.slice(-2).trim()}. `}Vẽ ${round}${centre || ` có tâm là ${that},`}`
        : `. Vẽ ${round} ${role} ${/k/iu.test(role) ? namesIn(what).slice(0, 2).join("") : /(?<![\p{L}\d'])(?:[A-Z]['\d]?){1,2}(?![\p{L}\d'])/u.exec(what)![0]}`,
  ),
  repair(
    "đường tròn (I; 5) → đường tròn tâm I bán kính 5",
    say`
      (?<=${named("noun", "đường tròn|mặt cầu")}${named("before", "(?:(?: \\([^()]{3,12}\\)(?:,| và|, và)){0,2})")}) \(
        ${named("centre", LABEL)}~[;,]~(?:R~=~)?${named("size", "\\d[\\d.,]{0,4}")}(?: ?[cd]?m)?\)
    `,
    ({ noun, before, centre, size }) => `${before && ` ${noun}`} tâm ${centre} bán kính ${size}`,
  ),
  repair(
    "hai đường tròn tâm A ⟨0⟩ bán kính 2 và tâm B ⟨1⟩ bán kính 3 → đường tròn tâm A ⟨0⟩ bán kính 2, đường tròn tâm B ⟨1⟩ bán kính 3",
    say`
      hai ${named("noun", "đường tròn|mặt cầu")} (?:có )?
        ${named("one", `${words("tâm ")}${TOLD}${words(",?(?: (?:và|có))? bán kính ")}(?:${words("bằng ")})?${RADIUS}`)}
        (?:,| và|, và) (?:có )?(?=tâm ${TOLD},?(?: (?:và|có))? bán kính (?:bằng )?\d)
    `,
    // Without coordinates they are told together.
    ({ noun, one, text }) => (one.includes("⟨") ? `${noun} ${one}, ${noun} ` : text),
  ),
  repair(
    "Hai mặt cầu cùng có bán kính 3, tâm của chúng là I ⟨0⟩ và J ⟨1⟩ → mặt cầu tâm I ⟨0⟩ bán kính 3, mặt cầu tâm J ⟨1⟩ bán kính 3",
    say`
      (?:hai|ba) ${named("noun", "đường tròn|mặt cầu")} ${named("equal", "(?:(?:to )?bằng nhau,? )?")}
        ${named("size", `(?:(?:${words("(?:cùng|đều|có|bán kính|bằng|là)")} ){2,5}${RADIUS}(?:,| và)? )?`)}
        (?:(?:và|có|các) ){0,2}tâm(?: của chúng)?(?: (?:lần lượt|theo thứ tự))?(?: là)? ${named("centres", `${TOLD}(?:(?:,| và) (?:${words("tâm ")})?${TOLD}){1,2}`)}
        ${named("sizes", `(?:,? (?:${words("(?:cùng|đều|và|có|với|bán kính|lần lượt|bằng|là)")} ){2,5}${RADIUS}(?:(?:,| và) ${RADIUS}){0,2})?`)}
    `,
    ({ noun, equal, size, centres, sizes, text }) => {
      // Without coordinates they are told together.
      if (/mặt/i.test(noun) && !centres.includes("⟨")) return text;
      // The word "tâm" may be repeated before each centre and is removed before the split. "I ⟨0⟩
      // và tâm J ⟨1⟩" gives "I ⟨0⟩" and "J ⟨1⟩", each still with its mark.
      const points = centres.replace(/tâm /gu, "").split(/,? và |, /u);
      // `more` is set just when there are three centres. The short wording below speaks of "hai"
      // and must not be used then.
      const [one, other, more] = points;
      // Equal circles without any number: a sentence for each circle would lose the fact that they
      // are equal. So "hai đường tròn bằng nhau có tâm A và B" is kept as one statement, "hai
      // đường tròn (A) và (B) bằng nhau". With a radius, a third centre or coordinates, the
      // general form below is used.
      if (equal && !size && !sizes && !more && !centres.includes("⟨"))
        return `hai ${noun} (${one}) và (${other}) bằng nhau`;
      // The size may be told before or after the centres, and the one before wins. A comma
      // directly followed by a digit belongs to the number, so "2,5" is one radius while "2, 5" is
      // two. Units are not taken along.
      const radii = (size || sizes).match(/\d+(?:[.,]\d+)?/g) ?? [];
      const each = points.map((centre, i) => ({ centre, radius: radii[i] ?? radii[0] }));
      // Leaves the radius out when none was told, so that no "undefined" gets into the text. For I
      // ⟨0⟩, J ⟨1⟩ and 3 the result is "mặt cầu tâm I ⟨0⟩ bán kính 3, mặt cầu tâm J ⟨1⟩ bán kính
      // 3".
      return each
        .map(({ centre, radius }) => `${noun} tâm ${centre}${radius ? ` bán kính ${radius}` : ""}`)
        .join(", ");
    },
  ),
  repair(
    "Hai đường tròn: một đường tâm O bán kính 2, đường kia tâm K bán kính 3. → đường tròn tâm O bán kính 2, đường tròn tâm K bán kính 3.",
    say`
      hai ${named("noun", "đường (?:tròn|thẳng)|mặt (?:phẳng|cầu)")}(?: trong [^.;:,⟨]{3,20})?[:,] (?:một|đường|mặt)
        (?: (?:đường|mặt|thứ nhất))?(?: (?:thì|có))? ${named("one", "[^.;:]{3,60}?")},?(?: còn| và)? (?:đường|mặt|một)
        (?: (?:đường|mặt))?(?: (?:kia|còn lại|thứ hai))?(?: (?:thì|có))? (?=tâm|qua|đi qua|song|vuông|bán kính)
    `,
    ({ noun, one }) => `${noun} ${one}, ${noun} `,
  ),
  repair(
    "Tiếp xúc với hai trục, bán kính 3: đường tròn đó có tâm J → đường tròn Tiếp xúc với hai trục, bán kính 3 và có tâm J",
    say`
      (?<=^|[.;?!] )
        ${named("told", `${words("(?:nằm|tiếp xúc|đi qua|có|bán kính(?! đáy)|tâm|song song|vuông góc)")} [^.;?!:]{3,150}?`)}
          [:,] ${named("lead", "(?:(?:hãy )?(?:viết|lập|tìm) phương trình (?:của )?)?")}
        ${named("noun", "đường (?:tròn|thẳng)|mặt (?:phẳng|cầu)")} (?:đó|này|ấy|như (?:thế|vậy))${END}
    `,
    ({ told, lead, noun, at, text }, whole) =>
      (whole.slice(0, at) + told).includes(noun) ? text : `${lead}${noun} ${told}${lead ? "" : " và"}`,
  ),
  repair(
    "Đường thẳng AB, với A ⟨0⟩ và B ⟨1⟩, cắt Ox → Đường thẳng AB (A ⟨0⟩ và B ⟨1⟩) cắt Ox",
    say`
      (?:(?<=[\p{L}\d')]),|(?<=[A-Z]['\d]?[A-Z]['\d]?|\))) (?:với|trong đó|biết) ${named("told", `${LABEL}~⟨\\d+⟩(?:~(?:,|và)~${LABEL}~⟨\\d+⟩)*`)}
        (?!~(?:,|và)~${LABEL}~⟨)(?:,|(?! (?:cùng |đều )?(?:nằm|thuộc)${END}))
        (?= (?!(?:(?:lần lượt|theo thứ tự|đều) )?là${END}(?! (?:điểm )?${LABEL}${END}))\p{Ll})
    `,
    ({ told }) => ` (${told})`,
  ),
  repair(
    "Nhận n làm vectơ pháp tuyến, mặt phẳng (P) đi qua A → mặt phẳng (P) Nhận n làm vectơ pháp tuyến và đi qua A",
    say`
      (?<=^|[.;?!:] )
        ${named(
          "told",
          `${words("(?:nhận|có(?! (?:bao|những|các|mấy|hai|ba|một (?:đường|điểm)))|đi qua|song song|vuông góc|tiếp xúc|cắt|chứa|nằm|thuộc)")}
          ${END}[^.;?!]{3,120}?`,
        )}, ${HOLDER} (?=\p{Ll})
    `,
    ({ holder, told }) => `${holder} ${told} và `,
  ),
  repair(
    "(E) nhận F ⟨0⟩ làm một tiêu điểm, d nhận n làm vectơ pháp tuyến → (E) có tiêu điểm là F ⟨0⟩, d có vectơ pháp tuyến là n",
    say`
      nhận (?:(?!đoạn (?:thẳng )?(?:nối|này|đó|ấy|vừa)${END})đoạn (?:thẳng )?)?${named("what", "[^.;]{1,60}?")} làm (?:(?:một|hai|các) )?
        (?:
          ${said("touches", "tiếp tuyến")}
          |${named(
            "role",
            words(
              "tiêu điểm" +
                "|trung điểm" +
                "|tr(?:ọng|ực) tâm" +
                "|đỉnh" +
                "|tâm (?:của )?(?:đường tròn|mặt cầu) (?:ngoại|nội) tiếp" +
                "|tâm" +
                "|(?:đường )?tiệm cận" +
                "|đường chuẩn" +
                "|trục đối xứng" +
                "|đường kính" +
                "|vectơ (?:chỉ phương|pháp tuyến)" +
                "|vtcp" +
                "|vtpt",
            ),
          )}
        )${END}
    `,
    ({ what, touches, role, end }, whole) =>
      touches
        ? `tiếp xúc với ${what}`
        : // "d nhận M làm trung điểm của AB"
          /^tr/i.test(role) && /^ của (?!nó)/.test(whole.slice(end))
          ? `${what} là ${role}`
          : // "nhận tâm Trái Đất làm một tiêu điểm F"
            NAMED_BEHIND.test(whole.slice(end))
            ? `có ${role}`
            : `có ${role} là ${what}`,
  ),
  repair(
    "E và F là hai đầu của một đường kính → đường tròn có đường kính EF, E và F",
    say`
      ${said("takes", "(?:nhận )?")}${TWO} (?:là|làm|(?:nằm |đặt )?ở) hai ${TIPS} (?:của )?(?:một )?đường kính
        (?: của (?:một )?đường tròn(?! \())?${said("of", "(?: của)?")}${END}
    `,
    ({ two, takes, of }) =>
      `${of && `${two}, `}${of || takes ? "" : "đường tròn "}${of ? "" : "có "}đường kính ${namesIn(two).join("")}${of || `, ${two}`}`,
  ),
  repair(
    "Qua A vẽ một đường kính, đầu kia của nó là B → Vẽ đường kính AB",
    say`
      (?:
          (?:
              (?:qua|từ) ${named("one", LABEL)},? (?:ta )?vẽ (?:một )?đường kính(?: của [^.;,]{3,20})?[.,;] ?(?:gọi )?
              |(?:vẽ )?(?:một )?đường kính (?:đi |vẽ )?(?:qua|từ) (?:điểm )?
                ${named("one", `(?:${LABEL}|gốc tọa độ(?: O)?)`)}${END}(?: của [^.;,]{3,20})?(?: có |[.,;] ?(?:gọi )?)
            )(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai)(?: của (?:nó|đường kính(?: (?:đó|ấy|này))?))?
          |(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai) của đường kính (?:(?:đi )?qua|vẽ từ) ${named("one", LABEL)}
            ${END}(?: của [^.;,]{3,20})?
        )(?: gọi)? là ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => `Vẽ đường kính ${one.replace(/^gốc.*/u, "O")}${other}`,
  ),
  repair(
    "Trong các điểm thuộc (C), điểm gần O nhất là M, điểm xa O nhất là N → M thuộc (C) gần O nhất, N thuộc (C) xa O nhất",
    say`
      (?:trong (?:số )?(?:tất cả )?(?:các|những) điểm (?:của|thuộc|nằm trên|trên)
        |(?<=^|[.;] )trên) ${named("place", "[^.;,]{1,30}?")},? điểm ${named("how", "(?:[^.;,]{3,40}? nhất|có (?:hoành|tung) độ [^.;,]{1,12}?)")}
        (?: gọi)? là ${named("one", LABEL)}
        (?:(?:,| và|, và|, còn) điểm ${named("also", "(?:[^.;,]{3,40}? nhất|có (?:hoành|tung) độ [^.;,]{1,12}?)")}(?: gọi)? là ${named("other", LABEL)})?
        ${END}
    `,
    ({ place, how, one, also, other }) =>
      `${one} thuộc ${place} ${how}${other && `, ${other} thuộc ${place} ${also}`}`,
  ),
  repair(
    "điểm thấp hơn là A, điểm cao hơn là B; điểm nằm trên trục hoành là C, điểm nằm dưới là D " +
      "→ điểm nằm phía dưới là A, điểm nằm phía trên là B; " +
      "điểm nằm phía trên trục hoành là C, điểm nằm phía dưới là D",
    say`
      (?<=(?:điểm|cái|chỗ|đỉnh) )(?:
          (?:(?:nằm|ở) )?(?:${said("low", "thấp")}|cao) hơn
          |(?:nằm|ở) (?:trên|${said("low", "dưới")})
        )(?= (?:(?:được|ta|gọi|đặt|tên) )*là ${LABEL}${END}|~(?:[.;)]|$))
      |(?<=điểm )(?:(?:nằm|ở) )?trên
        (?= (?:trục (?:hoành|Ox)|Ox)${END}[^.;]{1,40} (?:điểm|cái) (?:(?:nằm|ở|phía|bên) ){0,3}dưới${END})
    `,
    ({ low }) => `nằm phía ${low ? "dưới" : "trên"}`,
  ),
  repair(
    "Điểm thuộc Ox và cách đều A và B là điểm P. → P thuộc Ox và cách đều A và B.",
    say`
      (?:(?<=^|[.;?!] )(?:một )?|(?<=, )một |(?<= là ${LABEL},? (?:(?:và|còn) )?)(?=điểm (?:(?! là )[^.;,]){16}))điểm ${named(
        "told",
        `
        (?:
            nằm
            |(?:ở )?chính giữa
            |thuộc
            |trên
            |cách
            |có
            |của(?= [^.;,]{1,30} (?:gần|xa|nằm|thuộc|cách|có khoảng|có (?:hoành|tung|cao) độ))
          ) (?:(?! là )[^.;?!]){3,90}?`,
      )}
        (?:,? là (?:điểm )?| (?:là điểm nào|(?:nằm )?ở đâu|có tọa độ (?:là )?bao nhiêu)\? ?(?:gọi|đặt(?: tên)?|k[íý] hiệu) (?:điểm (?:đó|ấy|này)|nó) là )
        ${named("name", LABEL)}
        (?=~(?:[.;?]|$|,(?! (?:(?:điểm|còn) )?(?:trên|thuộc) (?:(?! là | nhất)[^.;,]){1,18} là )))
    `,
    ({ told, name, text, at }, whole) =>
      ONE_OF_SEVERAL.test(told) && TOLD_SEVERAL.test(whole.slice(0, at))
        ? text
        : `${name} ${told.replace(/^của/u, "thuộc").replace(/^(?:ở )?chính/u, "nằm chính")}`,
  ),
  repair(
    "Phía trên trục Ox lấy điểm M sao cho → lấy điểm M nằm phía trên trục Ox sao cho",
    say`
      (?:(?:về|ở) )?${named("side", words("(?:phía|bên) (?:trên|dưới|trái|phải) (?:của )?"))}
        ${named("line", "(?:(?:đường thẳng|trục|đoạn|cạnh) )?(?:O[xy]|hoành|tung|[a-zΔ]|[A-Z]{2})")}${END}[,.]? (?:ta |hãy )?
        ${named("take", `${words("(?:lấy|chọn|có|vẽ) (?:một )?điểm ")}${LABEL}${END}`)}
    `,
    ({ side, line, take }) => `${take} nằm ${side.toLowerCase()}${line}`,
  ),
  repair(
    "Đáy ABC của hình lăng trụ đứng ABC.DEF nằm trong (Oxy) → hình lăng trụ đứng ABC.DEF có Đáy ABC nằm trong (Oxy)",
    say`
      (?<=^|[.;] )${named("part", `${words("(?:mặt )?đáy")}(?: (?:${LABEL}){3,4})?`)} (?:của )?
        ${named("solid", `(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)(?: \\p{Ll}+){0,3} (?:${LABEL}){1,4}\\.(?:${LABEL}){3,4}${END}`)}
        (?= (?:nằm|thuộc|trùng|là|có)${END})
    `,
    ({ part, solid }) => `${solid} có ${part}`,
  ),
  repair(
    "cắt ba trục tại ba điểm: trên Ox là A, trên Oy là B → cắt các trục Ox, Oy lần lượt tại A, B",
    say`
      (?<=cắt )(?:(?:[^.;:()⟨A-Z]|O[xyz]){0,40}?[:,(] ?)??
        ${named(
          "each",
          `
          (?:(?:(?:tại )?(?:điểm )?(?:trên|∈|thuộc) ${ONE_AXIS} (?:là|tại|ở) (?:điểm )?${LABEL}${END}|${LABEL} (?:nằm )?(?:trên|thuộc) ${ONE_AXIS})(?:, | và |, và )?){2,3}`,
        )}\)?
    `,
    ({ each }) =>
      ` các trục ${(each.match(/O[xyz]|hoành|tung/gu) ?? []).join(", ")} lần lượt tại ${namesIn(each.replace(/O[xyz]/gu, "")).join(", ")}`,
  ),
  repair(
    "Bốn điểm A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ có cùng nằm trên một mặt phẳng không? Viết phương trình mặt phẳng ấy " +
      "→ Bốn điểm A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ có cùng nằm trên một mặt phẳng không? Viết phương trình mặt phẳng " +
      "(ABC)",
    say`
      (?<=(?:(?:một|cùng) (?:mặt phẳng|đường thẳng)|đồng phẳng|thẳng hàng)(?: hay)? không ?(?::[^?]{3,90})?\?[^?⟨]{0,40}phương trình (?:của )?)
        ${named("what", "(?:mặt phẳng|đường thẳng)")} (?:ấy|đó|này|chứa chúng|(?:đi )?qua chúng)${END}
    `,
    ({ what, at, text }, whole) => {
      // All points told before the match, in order of mention, with the first character of each
      // hit as its name. They are what "mặt phẳng ấy" or "đường thẳng ấy" refers to.
      const points = all(phrase`${TOLD}`, whole.slice(0, at)).map(({ text }) => text[0]!);
      // Fewer than three points leave the words as they were. A plane is named by the first three
      // points and a line by the first two: after A, B, C, D, "mặt phẳng ấy" becomes "mặt phẳng
      // (ABC)". If the earlier question holds true and the points lie on one plane, these three
      // stand for all of them.
      return points.length < 3
        ? text
        : /phẳng/u.test(what)
          ? `${what} (${points.slice(0, 3).join("")})`
          : `${what} ${points[0]}${points[1]}`;
    },
  ),
  repair(
    "Vẽ về phía trên AB tam giác ABC vuông cân tại C → Vẽ tam giác ABC vuông cân tại C, tam giác nằm phía trên AB",
    say`
      (?:(?:(?:về|ở) )?phía|(?:về|ở) (?:phía )?bên) ${named("where", "(?:trên|dưới|trái|phải) (?:của )?(?:(?:đường thẳng|đoạn|cạnh|trục) )?[^.;, ]{1,5}")},? (?:ta )?
        (?:vẽ )?(?:một )?${named("figure", "(?:tam giác|hình (?:vuông|thoi|bình hành|chữ nhật))")}
        ${named("told", `[^.;,]* ${LABEL}[^.;,]*`)}
    `,
    ({ where, figure, told }) => `${figure}${told}, ${figure} nằm phía ${where}`,
  ),
  repair(
    "cắt (P) tại hai điểm: A ở trên, B ở dưới. → cắt (P) tại hai điểm (A ở trên, B ở dưới).",
    say`(?<=(?:hai|ba|các) ${ONE_POINT})~:~${named("each", `${TRAITED}(?:(?:,| và| còn|, còn) ${TRAITED}){1,2}`)}(?=~(?:[.;]|$))`,
    ({ each }) => ` (${each})`,
  ),
  repair(
    "hai vòi ở hai tiêu điểm: vòi E bên trái, vòi F bên phải → hai vòi ở hai tiêu điểm (E bên trái, F bên phải)",
    say`
      (?<=(?:[Hh]ai|[Cc]ác) (?:tiêu điểm|đỉnh)${END}[^.;:,(A-Z⟨]{0,40}?)(?:~[:,](?: trong đó)?)~
        ${SIDED_THING("one", "left")}(?:,| và|, và| còn|, còn) ${SIDED_THING("other", "right")}(?=~(?:[.,;]|$))
    `,
    ({ one, left, other, right }) => ` (${one} ${left}, ${other} ${right})`,
  ),
  repair(
    "đứng ở G, điểm cao nhất của elip. M, trung điểm của AB, cách O 3 → đứng ở G là điểm cao nhất của elip. M là trung điểm của AB, M cách O 3",
    say`
      (?:(?<=(?:ở|tại|đến|tới|từ|qua) (?:(?:điểm|vị trí) )?)${named("there", LABEL)}, ${named("role", EXTREME)}(?=~(?:[.;,]|$))
        |(?<=^|[.;?] ?)(?:điểm )?${named("name", LABEL)}, ${named(
          "own",
          `
        (?:${EXTREME}|${words("(?:trung điểm|trọng tâm|trực tâm)")} (?:(?! là )[^.;,⟨]){2,40})`,
        )}, )
    `,
    ({ there, role, name, own }) => (there ? `${there} là ${role}` : `${name} là ${own}, ${name} `),
  ),
  repair("quả bóng chạm (Oxy), nằm ở phía x, y, z dương → quả bóng chạm (Oxy)", say`,? (?:và )?${IS_AHEAD}`),
  repair(
    "Ox có P, Oy có Q, gọi P, Q, R. Trọng tâm của tam giác có ba đỉnh ấy → Ox có P, Oy có Q, gọi P, Q, R. Trọng tâm của tam giác PQR",
    say`
      (?<=tam giác )(?:(?:có|với|mà|nhận|tạo|bởi|thành|lập|từ|gồm|là|các|ba|đỉnh) ){1,6}(?:đỉnh|điểm) (?:ấy|đó|này|vừa (?:nêu|tìm)(?: được)?)
        ${END}
    `,
    ({ text, at }, whole) => {
      // Looks for the last list of points before "ấy", which is the nearest thing the word can
      // refer to. Without any list the empty string leads to no names.
      const names = namesIn(
        all(phrase`${named("names", listOf(TOLD))}`, whole.slice(0, at)).at(-1)?.names ?? "",
      );
      // Just a list of exactly three can be the corners of a triangle; other lengths leave the
      // words in place. The lookbehind has kept "tam giác " in the text, so returning "PQR" gives
      // "tam giác PQR".
      return names.length === 3 ? names.join("") : text;
    },
  ),
  repair(
    "điểm G cao nhất trên elip, đỉnh dưới cùng của elip → điểm cao nhất G của elip, điểm thấp nhất của elip",
    say`
      (?<=điểm )${named("name", LABEL)} (?:nằm |ở )?${named("how", "cao|thấp")} nhất (?:của|(?:nằm )?trên|thuộc)${END}
      |(?:điểm|đỉnh) (?:(?:nằm|ở) )?${named("side", "trên|dưới")} cùng${END}(?= (?:[A-Z] )?(?:của|là)${END})
    `,
    ({ name, how, side }) =>
      name ? `${how} nhất ${name} của` : `điểm ${/trên/iu.test(side) ? "cao" : "thấp"} nhất`,
  ),
  repair(
    "ba điểm cùng cách O 6 đơn vị nằm trên ba tia Ox, Oy, Oz, gọi chúng lần lượt là P, Q, R → ba điểm P, Q, R cùng cách O 6 đơn vị nằm trên ba tia Ox, Oy, Oz",
    say`
      (?<=${said("count", "hai|ba")} điểm)
        ${named(
          "told",
          ` (?:(?:cùng|đều|nằm) ){0,2}(?:cách|trên|thuộc)
          (?:(?! (?:là|có|với|mà|của|hình|trung|tâm|khoảng|gọi|đặt|lần)${END})(?:[^.;,⟨]|,(?= O[xyz]))){3,80}`,
        )}[,;.]?
        (?: (?:gọi|đặt|tên|chúng|cho|các|điểm|này|đó|ấy)){0,6} (?:lần lượt|theo thứ tự)(?: (?:đặt|gọi|có|tên)){0,2} là ${named("names", listOf(`${LABEL}${END}`))}
        (?! ?⟨)
    `,
    ({ count, told, names, text }) =>
      namesIn(names).length === (/^b/iu.test(count) ? 3 : 2) ? ` ${names}${told}` : text,
  ),
  repair(
    "có hai tiêu điểm (F bên trái, G bên phải) → có hai tiêu điểm F, G (F bên trái, G bên phải)",
    say`
      (?<!là (?:(?:hai|ba|các) )?)
        ${named("noun", "(?:giao|tiêu|tiếp) điểm|(?<=(?:[Hh]ai|[Bb]a|[Cc]ác) )(?:điểm(?: chung)?|đỉnh(?= (?:trên|của|thuộc) ))")}
        (?! ${LABEL}${END})${named("told", "(?:[^;().]|\\([^()]{1,4}\\)){0,120}?")}~
        (?:\(|, (?=[^.;()]* (?:bên|phía) ))${named("each", `${TRAITED}(?:(?:,| và| còn|, còn) ${TRAITED}){1,2}`)}
        (?:\)|,(?= có ))
    `,
    ({ noun, told, each }) => {
      // Where the axes are cut, their order counts.
      const axisOf = (point: string) => /O[xyz]|trục (?:hoành|tung)/.exec(point)?.[0] ?? "";
      // The split takes "còn" as a separator but not in "còn lại", which is a trait. Points on
      // named axes are then sorted by axis: "A trên Oy, B trên Ox" gives B before A, and "trục
      // hoành" comes before "trục tung". Those without an axis compare as equal and keep the order
      // in which they were told.
      const points = each
        .split(/,? còn (?!lại)|,? và |, /u)
        .toSorted((one, other) => axisOf(one).localeCompare(axisOf(other)));
      // "kia", "còn lại" and "thứ hai" say nothing beyond being the other point, and the list of
      // names already shows that. So "A nằm trên d, B còn lại" keeps just "A nằm trên d" between
      // the brackets.
      const traits = points.filter((point) => !/(?:kia|còn lại|thứ hai)$/u.test(point)).join(", ");
      // The first name of a piece is the point; later ones may belong to its trait, as BC does in
      // "A thuộc BC". With "F bên trái, G bên phải" behind "tiêu điểm" the result is "tiêu điểm F,
      // G (F bên trái, G bên phải)".
      return `${noun} ${points.map((point) => namesIn(point)[0]).join(", ")}${told} (${traits})`;
    },
  ),
  repair(
    "điểm A ⟨0⟩ có hình chiếu vuông góc lên Ox là H → hình chiếu vuông góc của A ⟨0⟩ lên Ox là H",
    say`
      (?:(?:điểm|đỉnh) )?${named("from", `(?:${TOLD}|${words("(?:đoạn(?: thẳng)?|cạnh) ")}[^.;,]{2,40}?)`)},? có (?:một |điểm (?=hình) )?
        ${named("what", "hình chiếu(?: vuông góc)?|điểm đối xứng|ảnh|(?:(?:đường|mặt phẳng) )?trung trực")}
        (?:
          (?= (?:lên|trên|xuống|qua)${END})
          |(?<=trực)(?= (?:cắt|đi|song|vuông|có|là)${END})
          |(?<=chiếu(?: vuông góc)?)${named("onto", " với")}${END}
        )
    `,
    ({ from, what, onto }) => `${what} ${/xứng/i.test(what) ? "với" : "của"} ${from}${onto && " lên"}`,
  ),
  repair(
    "Bóng của A khi chiếu vuông góc xuống (P) là H, còn khi chiếu lên d thì là K → hình chiếu của A xuống (P) là H, hình chiếu của A lên d là K",
    say`
      (?:bóng|ảnh|hình chiếu) của (?:điểm )?${named("from", TOLD)} (?:khi|nếu) (?:được )?chiếu(?: vuông góc)? ${named("one", gap(40, ".,;"))}
        (?: thì)? là ${named("a", LABEL)}
        (?:,? (?:còn )?(?:khi |nếu )?chiếu(?: vuông góc)? ${named("two", gap(40, ".,;"))}(?: thì)? là ${named("b", LABEL)})?
    `,
    ({ from, one, a, two, b }) =>
      `hình chiếu của ${from} ${one} là ${a}${b && `, hình chiếu của ${namesIn(from)[0]} ${two} là ${b}`}`,
  ),
  repair(
    "Cắt mặt cầu ⟨0⟩ bởi mặt phẳng ⟨1⟩ thì được một đường tròn → mặt phẳng ⟨1⟩ cắt mặt cầu ⟨0⟩ theo một đường tròn",
    say`
      (?<=^|[.;,] )(?:(?:nếu|khi|ta) )?cắt ${named("what", gap(40, ".,;"))} (?:bởi|bằng) ${named("by", gap(40, ".,;"))},? (?:thì )?
        (?:ta )?(?:thu )?được (?=(?:một |thiết diện là )?(?:đường|hình) tròn)
    `,
    ({ what, by }) => `${by} cắt ${what} theo `,
  ),
  repair(
    "thiết diện của mặt cầu (S) ⟨0⟩ cắt bởi (P) là hình tròn tâm H → mặt cầu (S) ⟨0⟩ và (P) cắt nhau theo đường tròn tâm H",
    say`
      (?:thiết diện|mặt cắt|giao tuyến|phần chung) (?:(?:của|giữa|khi|tạo|bởi|cắt) ){1,3}
        ${named("one", BALL_OR_PLANE)},? (?:(?:khi|bị|cắt|tạo|bởi|bằng|và|với) ){1,4}${named("other", BALL_OR_PLANE)},? là (?:một )?
        (?:đường|hình) tròn${END}
    `,
    ({ one, other }) => `${one} và ${other} cắt nhau theo đường tròn`,
  ),
  repair(
    "là hình tròn tâm H → là đường tròn tâm H",
    say`hình tròn(?= (?:có |với )?tâm ${LABEL}${END})`,
    "đường tròn",
  ),
  repair(
    "mặt đất thuộc mặt phẳng (Oxy) → mặt đất là mặt phẳng (Oxy)",
    say`
      (?<=mặt (?:đất|sàn|nước|biển|bàn|hồ|sân) )(?:(?:được|thuộc|nằm|trùng|ứng|với|trong|trên|coi|xem|như) ){1,4}
        (?=(?:mặt phẳng )?(?:tọa độ )?\(?Oxy${END})
    `,
    "là ",
  ),
  repair(
    "Ở góc phần tư thứ nhất có một đường tròn → đường tròn nằm trong góc phần tư thứ nhất,",
    say`
      (?:ở|trong|trên|thuộc) ${named("quadrant", "góc phần tư (?:thứ )?\\p{L}{1,4}")}(?: của [^.;,]{1,20})?,? (?:có|cho|lấy|vẽ|xét) (?:(?:một|hai) )?
        ${named("thing", `(?:đường tròn|điểm ${LABEL})`)}${END}
    `,
    ({ quadrant, thing }) => `${thing} nằm trong ${quadrant},`,
  ),
  repair(
    "hai tiếp tuyến của (C) vẽ từ A là AM và AN → hai tiếp tuyến AM và AN của (C) vẽ từ A",
    say`
      (?<=tiếp tuyến)${named("told", " (?:của|vẽ|từ|qua|đến|tới) [^.;,=]{1,60}?")} (?:lần lượt )?là ${named("lines", `${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL})?`)}
        ${END}
    `,
    ({ told, lines }) => ` ${lines}${told}`,
  ),
  repair(
    "Phép quay tâm O góc 90° biến d thành e, biến A thành B → e là ảnh của d qua Phép quay tâm O góc 90°, B là ảnh của A qua Phép quay tâm O góc 90°",
    say`
      (?:(?:qua|theo|xét|thực hiện|dùng) )?${said("mapping", `phép ${gap(60, ".;")}`)} (?=biến)
        ${named("pairs", `${MAPPED}(?:(?:,| và|, và) ${MAPPED}){0,3}`)}(?=[.;]|,(?! ?${LABEL}${END})| (?:với|trong đó)${END}|$)
    `,
    ({ mapping, pairs }) =>
      pairs.replace(ONE_MAPPED, (_, from, to) => {
        // A counting word before the points is dropped on both sides, so "các điểm A, B" becomes
        // "A, B". The new sentence puts the images first and needs bare lists.
        const [ones, images] = [from, to].map((list) => list.replace(/^(?:các|hai|ba|bốn) điểm /iu, ""));
        // "lần lượt" is added if there are several images, to say that they match the originals in
        // order. "phép tịnh tiến biến A, B thành C, D" becomes "C, D lần lượt là ảnh của A, B qua
        // phép tịnh tiến". The mapping is repeated for each pair, so every clause is complete on
        // its own.
        return `${images}${/,| và /.test(to) ? " lần lượt" : ""} là ảnh của ${ones} qua ${mapping}`;
      }),
  ),
  repair(
    "Vẽ ảnh A'B' của AB qua phép vị tự tâm O → A'B' là ảnh của AB qua phép vị tự tâm O",
    say`
      (?:(?:vẽ|dựng|gọi) )?(?:hình )?ảnh ${run("to", 2, 4)} của (?:(?:đoạn(?: thẳng)?|(?:tam|tứ) giác) )?${run("from", 2, 4)}
        (?= qua phép${END})
    `,
    ({ to, from }) => `${to} là ảnh của ${from}`,
  ),
  repair(
    "tam giác MNP là ảnh của tam giác ABC qua phép quay → tam giác MNP có M, N, P lần lượt là ảnh của A, B, C qua phép quay",
    say`
      (?<![\p{L}\d'])${run("to", 2, 4)} ${said("how", "là ảnh của|đối xứng với|là hình chiếu(?: vuông góc)? của")} ${words(`(?:(?:tam giác
        |tứ giác|đoạn(?: thẳng)?|hình (?:vuông|thoi|chữ nhật|bình hành|thang)) )?`)}
        ${run("from", 2, 4)}
    `,
    ({ to, how, from, text }) => {
      // Image and original are matched by position, so MNP as the image of ABC means that M comes
      // from A, N from B and P from C.
      const [images, points] = [namesIn(to), namesIn(from)];
      // "AH là hình chiếu của AB": A lies there already, and a turn about A leaves it there.
      const moved = /ảnh/iu.test(how) ? images.flatMap((name, i) => (name === points[i] ? [] : i)) : [];
      // True when the two runs share no name. A shared name needs care, since that point may be
      // fixed by the mapping or may just be an end that both segments have.
      const isApart = images.every((name) => !points.includes(name));
      // Runs of different length cannot be paired. Runs that share a name are taken apart just for
      // an "ảnh" and if at least one point moves; for a projection or a reflection `moved` is
      // empty, and the sentence is left as it was.
      if (images.length !== points.length || (!isApart && moved.length === 0)) return text;
      // With nothing shared, all pairs are told. Otherwise just the points that move are kept, at
      // the same indices in both lists: AMN as the image of ABC gives `moved` = [1, 2], hence M, N
      // and B, C.
      const [ends, starts] = isApart
        ? [images, points]
        : [images, points].map((all) => moved.map((i) => all[i]!));
      // The name of the figure stays at the front, because a "tam giác" before it is not part of
      // the match and needs it. AMN from ABC becomes "AMN có M, N lần lượt là ảnh của B, C", and
      // the words that follow, such as "qua phép quay", still fit on.
      return `${to} có ${ends!.join(", ")} lần lượt ${how} ${starts!.join(", ")}`;
    },
  ),
  repair(
    "Quay A quanh O góc 90° được B, lấy đối xứng A qua d ta được C, chiếu A lên d được H " +
      "→ B là ảnh của A qua phép quay quanh O góc 90°, C đối xứng với A qua d, H là hình chiếu của A lên d",
    say`
      (?:(?:nếu|khi|cũng) )?(?<!phép |được |\p{L})(?:
          ${WHAT} (?:cũng |chính )?(?:(?:(?:hai|ba|các) )?điểm )?${FROM}
          |(?:điểm )?${FROM} (?:(?:mà|được|khi) )*${WHAT}
          |(?<=${FROM}[.,;]? (?:(?:nó|rồi|sau đó|và|tiếp tục) ){0,3})(?:đi|di chuyển|bay|chạy|bò|bơi|trượt|dời)
            (?: thẳng)?(?= theo vectơ)
        ) ${named(
          "how",
          `
          (?!theo [^.;,]{3,50} được \\d)(?=quanh|theo|qua|lên|xuống|trên|tâm)${gap(90, ".,;")}
            (?:, (?:(?:qua|lên|trên|trục|mặt phẳng) ){0,3}\\(?O[xyz]{1,2}\\)?){0,2}
            (?: và (?:qua|lên|trên) [^.;,]{1,16}?)?`,
        )},? (?:thì )?
        (?:(?:ta|nó|điểm này|điểm đó) )?(?:
          (?:(?:thu|nhận) )?được
          |(?:có )?ảnh(?: (?:thu được|của nó))?(?= là)
          |(?:(?:trở|biến) )?thành
          |(?:đến|tới|sang)(?: vị trí)?
        ) (?:(?:lần lượt|các|hai|ba|điểm|là) ){0,5}${named("to", `(?:${listOf(LABEL)}|${A_NAME})`)}(?: nào)?
        (?=[.,;?]|$| và| rồi)
    `,
    ({ what, from, how, to }) => {
      // A reflection has a wording of its own, without "ảnh" or "phép", so it is settled first:
      // "lấy đối xứng A qua d ta được C" becomes "C đối xứng với A qua d".
      if (/xứng/i.test(what)) return `${to} đối xứng với ${from} ${how}`;
      // What is left is either a projection or a proper mapping. The two differ in the noun, and
      // also in whether "qua phép" comes before the details.
      const image = /chiếu/i.test(what) ? "hình chiếu" : "ảnh";
      // A projection joins `how` directly, as in "H là hình chiếu của A lên d". A mapping names
      // its kind first: "Quay A quanh O góc 90° được B" becomes "B là ảnh của A qua phép quay
      // quanh O góc 90°". An empty `what` comes from a verb of motion along a vector, which is a
      // translation. "lần lượt" is added for several images.
      return `${to} ${/, | và /.test(to) ? "lần lượt " : ""}là ${image} của ${from} ${image === "ảnh" ? `qua phép ${what.toLowerCase() || "tịnh tiến"} ` : ""}${how}`;
    },
  ),
  repair(
    "C ở nửa mặt phẳng bờ AB không chứa E → C nằm khác phía với E đối với AB",
    say`
      (?:(?:nằm|ở|thuộc)(?: (?:trong|trên))? )?nửa mặt phẳng (?:có )?bờ (?:là )?${MIRROR} ${said("not", "(?:không )?")}chứa (?:điểm )?
        ${POINT}
    `,
    ({ mirror, not, point }) => `nằm ${not ? "khác" : "cùng"} phía với ${point} đối với ${mirror}`,
  ),
  repair(
    "Trong các điểm thuộc (C), điểm P gần A nhất còn điểm Q xa A nhất → điểm P thuộc (C) gần A nhất còn điểm Q thuộc (C) xa A nhất",
    say`
      trong (?:số )?(?:tất cả )?(?:các|những) điểm (?:thuộc|(?:nằm )?trên|của) ${named("place", "[^.;,]{1,50}?")}, (?:thì )?
        ${named("told", `(?=[^.;]*điểm ${LABEL}${END}[^.;]* điểm ${LABEL}${END})[^.;]{5,200}`)}
    `,
    ({ place, told }) => told.replace(A_NAMED_POINT, `$& thuộc ${place}`),
  ),
  repair(
    "cabin đối diện với M qua I ở vị trí N → điểm đối xứng với M qua I là N",
    say`
      (?:(?:cabin|ghế|đèn|xe|điểm|người) )?đối (?:diện|xứng) ${named("from", "với [^.;,]{0,19}[^.;,\\s]")} qua ${named("by", "(?:tâm|gốc(?: tọa độ)?|[^.;, ]{1,5})(?: O)?")} (?:(?:đang |nằm )?
        (?:ở|tại)|là) (?:(?:vị trí|điểm|chỗ) )?
        (?=${LABEL}${END}(?!~⟨))
    `,
    ({ from, by }) => `điểm đối xứng ${from} qua ${by} là `,
  ),
  repair(
    "M nằm ở vị trí nào trên d, M ở đâu thì gần A nhất? → M thuộc d, M gần A nhất?",
    say`
      (?<=(?<![\p{L}\d'])${TOLD}) (?:(?:phải|cần|được|nằm|đặt|ở|có|thỏa mãn) ){0,4}
        (?:vị trí nào|đâu|chỗ nào|điều kiện (?:gì|nào)) (?:
          ${said("on", "trên|thuộc")}${END}
          |(?:thì|để) (?:nó )?(?=(?:cách đều|gần|xa)${END})
        )
    `,
    ({ on }) => (on ? " thuộc" : " "),
  ),
  repair(
    "d qua A song song với BC, đường thẳng d' qua C → d qua A song song với BC. đường thẳng d' qua C",
    say`(?<=(?:đi )?qua ${LABEL} (?:và )?(?:song song|vuông góc) với [^.;,]{1,12}),? (?:và )?(?=đường thẳng [a-z]['\d]? (?:đi )?qua ${LABEL}${END})`,
    ". ",
  ),
  {
    example: "A, B có tọa độ lần lượt là ⟨0⟩ và ⟨1⟩ → A ⟨0⟩, B ⟨1⟩",
    // Pairs names with marks and drops the filler between them. The replacement gives back `told`
    // where the pairing would be wrong, and so changes nothing there.
    apply: (text) =>
      rewrite(text, TOLD_IN_TURN, ({ text: told, names, marks, at }) => {
        // The names and their places in the order of the text. The pairing below goes by index
        // alone, so neither list may be sorted or filtered.
        const [points, places] = [namesIn(names), marks.match(/⟨\d+⟩/g) ?? []];
        // Unequal counts leave no clear pairing. The second test looks at the words directly
        // before the match: in "hai trung tuyến vẽ từ B và C lần lượt là ⟨0⟩ và ⟨1⟩" the marks
        // belong to the medians and not to the points B and C.
        if (points.length !== places.length || OF_LINES.test(text.slice(0, at))) return told;
        // "tam giác ABC có ba đỉnh ⟨0⟩, ⟨1⟩, ⟨2⟩"
        // "ba đỉnh A, B, D của hình thang ABCD có tọa độ ⟨0⟩, ⟨1⟩, ⟨2⟩"
        const figure = /[,\s]/.test(names) ? first(OWN_FIGURE, told)?.figure : names;
        // A figure named as a run, or one found behind "của", is told again before its corners, or
        // its name would be lost. "ABC có ba đỉnh ⟨0⟩, ⟨1⟩, ⟨2⟩" becomes "ABC có A ⟨0⟩, B ⟨1⟩, C
        // ⟨2⟩", while the list "A, B" gives just "A ⟨0⟩, B ⟨1⟩".
        return (figure ? `${figure} có ` : "") + points.map((point, i) => `${point} ${places[i]}`).join(", ");
      }),
  },
  repair(
    "⟨0⟩, ⟨1⟩, ⟨2⟩ lần lượt là các đỉnh A, B, C → A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`
      ${MARKS},? ?\(?(?:(?:được )?(?:gọi|kí hiệu|đặt tên) )?
        (?:lần lượt|theo thứ tự(?: (?:đó|ấy|này))?) (?:(?:được )?(?:gọi|kí hiệu|đặt tên) )?là (?:(?:(?:các|ba|bốn) )?(?:đỉnh|điểm) )?
        ${said("figure", "(?:(?:(?:tam|tứ) giác|hình [^.;,A-Z]{3,9}) )?")}
        ${named("names", `(?:${listOf(`(?:${LABEL}|[a-z])${END}`)}|(?:${LABEL}){3,4}${END})`)}\)?
    `,
    ({ marks, figure, names, text }) => {
      // Here the marks come before the names, but the pairing is again by position.
      const places = marks.match(/⟨\d+⟩/gu) ?? [];
      // Small letters are allowed as names in this rule, so they are picked out by hand. A small
      // letter counts if it stands alone; the lookarounds keep the "v" of "và" from being read as
      // a name.
      const each = names.match(/[A-Z]['\d]?|(?<!\p{L})[a-z](?!\p{L})/gu) ?? [];
      // A missing or an extra name would shift every pair behind it, so the sentence is left as it
      // was.
      if (places.length !== each.length) return text;
      // A kind of figure told with the names is put behind the points. `figure` still has its
      // final blank, so with "tam giác " and "ABC" the result ends in ", tam giác ABC". Without a
      // kind nothing is added.
      return places.map((place, i) => `${each[i]} ${place}`).join(", ") + (figure && `, ${figure}${names}`);
    },
  ),
  repair(
    "Tam giác ABC có tọa độ các đỉnh là ⟨0⟩, ⟨1⟩, ⟨2⟩ → Tam giác ABC có A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`(?:tọa độ )?(?:của )?(?:các|ba|bốn) đỉnh${IN_TURN}${MARKS}`,
    ({ text, marks, at }, whole) => {
      // The corners are not named next to these marks, so how many marks there are is the one clue
      // to which figure is meant.
      const places = marks.match(/⟨\d+⟩/g) ?? [];
      const corners = all(CORNERS, whole.slice(0, at)).map(({ names }) => namesIn(names));
      // Takes the latest figure with as many corners as there are marks. With three marks a
      // triangle ABC is chosen even if a square ABDE was named after it.
      const own = corners.findLast(({ length }) => length === places.length);
      // Corners get their marks in the order of the figure's name, so ABC has A ⟨0⟩, B ⟨1⟩, C ⟨2⟩.
      // When no figure has the right number of corners, `own` is undefined and the matched text is
      // returned.
      return own?.map((name, i) => `${name} ${places[i]}`).join(", ") ?? text;
    },
  ),
  repair(
    "hình chữ nhật ABCD có đỉnh dưới bên trái là A → hình chữ nhật ABCD có A nằm phía dưới C, A nằm bên trái C, A",
    say`
      (?:đỉnh|góc) (?:(?:ở|nằm|góc|phía|bên) ){0,3}(?:
          ${named("high", words("trên|dưới"))}(?:,| và)? (?:(?:ở|phía|bên) ){0,2}${named("wide", words("trái|phải"))}
          |${named("wide", words("trái|phải"))}(?:,| và)? (?:(?:ở|phía|bên) ){0,2}${named("high", words("trên|dưới"))}
        )(?: của [^.;,A-Z]{2,24}| cùng)? là (?:điểm )?${named("corner", LABEL)}${END}
    `,
    ({ high, wide, corner, text, at }, whole) => {
      // Figures named before the match, as arrays of corners. "đỉnh dưới bên trái" makes sense
      // just in relation to the other corners of one of them.
      const names = all(CORNERS, whole.slice(0, at)).map(({ names }) => namesIn(names));
      // Must have four corners, this one among them, because the next step counts two places
      // around the figure. The latest that fits is used.
      const own = names.findLast((corners) => corners.length === 4 && corners.includes(corner));
      // Corners are named in order around the figure, so the opposite one is two places on,
      // wrapping at four: for ABCD, A at 0 leads to C at 2, and D at 3 leads to B at 1. Without a
      // figure the result is undefined.
      const across = own?.[(own.indexOf(corner) + 2) % 4];
      // A corner that is both low and left is so in comparison with the one across, which gives
      // two plain conditions: "A nằm phía dưới C, A nằm bên trái C". The corner is named once more
      // at the end so that the words after the match still have their subject.
      return across
        ? `${corner} nằm phía ${high} ${across}, ${corner} nằm bên ${wide} ${across}, ${corner}`
        : text;
    },
  ),
  repair(
    "đoạn vuông góc chung EF (E thuộc AB, F thuộc CD) → đoạn vuông góc chung EF của AB và CD, E thuộc AB",
    say`
      (?<=vuông góc chung ${run("ends", 2)}) ?(?:${said("open", "\\(")}|,? (?:với|trong đó|mà|sao cho|,)) ?(?:điểm )?
        ${named("one", LABEL)} (?:thuộc|nằm trên|trên|∈) ${named("first", `(?:${words("(?:đường thẳng|cạnh)")}~)?[^\\s,;.()]{1,4}`)}
        (?:,| và) (?:điểm )?${LABEL} (?:thuộc|nằm trên|trên|∈) ${named("second", `(?:${words("(?:đường thẳng|cạnh)")}~)?[^\\s,;.()]{1,4}`)} ?\)?
    `,
    ({ one, first, second }) => ` của ${first} và ${second}, ${one} thuộc ${first}`,
  ),
  repair(
    "đoạn thẳng nối điểm E trên Ox với điểm F trên Oy → đoạn thẳng EF, E thuộc Ox, F thuộc Oy",
    say`
      (?<=(?:đoạn|đường) thẳng |đoạn )nối (?:một )?điểm ${named("one", LABEL)} (?:trên|thuộc) ${named("first", "[^.;,]{1,30}?")} (?:với|và|đến|tới) (?:một )?điểm ${named("other", LABEL)} (?:trên|thuộc) ${named(
        "second",
        `
        (?:\\p{Ll}+ ){0,2}(?:O[xyz]{1,2}|[a-zΔ]\\d?'?|\\([^()]{1,4}\\)|hoành|tung)`,
      )}
        ${END}
    `,
    ({ one, first, other, second }) => `${one}${other}, ${one} thuộc ${first}, ${other} thuộc ${second}`,
  ),
  repair(
    "điểm đối xứng với A ⟨0⟩ qua Ox là B, qua Oy là C → điểm đối xứng với A ⟨0⟩ qua Ox là B, điểm đối xứng với A ⟨0⟩ qua Oy là C",
    say`
      (?<=${named(
        "what",
        `
        (?:${words("đối xứng|hình chiếu|ảnh")})(?: vuông góc)? (?:với|của) (?:(?:điểm )?${TOLD}|nó) `,
      )}(?:qua|trên|lên|xuống) [^.;]{1,60}?(?:là|được) (?:điểm )?${LABEL}(?:,| và|, và|,? còn) )
        (?:(?:điểm đối xứng|hình chiếu|ảnh) )?
        (?=(?:qua|trên|lên|xuống) [^.;,]{1,40} (?:là|được) (?:điểm )?${LABEL}${END})
    `,
    ({ what }) => what.replace(/^đối/iu, "điểm đối"),
  ),
  repair(
    "cắt ba trục tại A ∈ Ox, B ∈ Oy, C ∈ Oz → cắt ba trục tại A (∈ Ox), B (∈ Oy), C (∈ Oz)",
    say`
      (?<=(?:tại|ở|là) (?:(?:các |hai |ba )?điểm )?(?:${LABEL} ?(?:∈|thuộc) (?:(?:tia|trục) )?O[xyz](?:,| và) )*${LABEL}) ?
        ${named("place", "(?:∈|thuộc) (?:(?:tia|trục) )?O[xyz]")}(?=,? (?:và )?${LABEL} ?(?:∈|thuộc)| ?(?:[.;]|$))
    `,
    ({ place }) => ` (${place})`,
  ),
  repair(
    "chân các đường vuông góc vẽ từ A xuống (P) → hình chiếu của A xuống (P)",
    say`
      chân ${named("foot", `(?:${LABEL} )?`)}(?:(?:của|các|hai|ba) ){0,2}đường vuông góc (?:vẽ )?từ (?:điểm |gốc (?:tọa độ )?(?=O))?
        (?=[^.;]{1,40} (?:xuống|lên|trên|đến|tới)${END})
    `,
    ({ foot }) => `hình chiếu ${foot}của `,
  ),
  repair(
    "khoảng cách từ K đến đường thẳng qua E, F, gọi H là chân đường vuông góc " +
      "→ khoảng cách từ K đến đường thẳng qua E, F. Gọi H là hình chiếu của K lên đường thẳng qua E, F",
    say`
      (?<=khoảng cách từ (?:điểm )?${named("from", LABEL)}(?: ?⟨\d+⟩)? (?:đến|tới) ${named("to", "(?:(?:đường thẳng|mặt phẳng) [^.;]{3,80}?|nó)")})[.,]?
        (?: và)? (?:(?:gọi|biết|tìm) )?(?:${named("foot", LABEL)} là )?chân đường vuông góc(?: vẽ từ ${LABEL})?
        (?: (?:là )?${named("foot", LABEL)})?(?= ?[.,;)]|$)
    `,
    ({ from, to, foot }) => `. Gọi ${foot} là hình chiếu của ${from} lên ${to}`,
  ),
  repair(
    "F, G lần lượt là tiêu điểm bên trái và bên phải của (H) → F là tiêu điểm bên trái của (H), G là tiêu điểm bên phải của (H)",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự) là ${named("what", "(?:(?:hai|các) )?(?:tiêu điểm|đỉnh|giao điểm|tiếp điểm)")} ${named("first", SIDED)} và (?:(?:tiêu điểm|đỉnh|giao điểm|tiếp điểm) )?
        ${named("second", SIDED)}${named("of", "(?: (?:của|với|giữa) [^.;,]{1,60}?(?=[.;,]|$))?")}
    `,
    ({ one, other, what, first, second, of }) => {
      // The plural word goes, because each of the two new clauses speaks of one point.
      const role = what.replace(/^(?:hai|các) /iu, "");
      // The role and the owner are written into both clauses, since each must stand by itself. If
      // the sentence named no curve, `of` is empty and nothing is added.
      return `${one} là ${role} ${first}${of}, ${other} là ${role} ${second}${of}`;
    },
  ),
  repair(
    "tiêu điểm bên phải → tiêu điểm có hoành độ dương",
    say`
      (?<=(?:tiêu điểm|đỉnh)(?: ${LABEL})? )(?:nằm |ở )?(?:(?:bên|phía) )?(?:trái|${said("right", "phải")})
        (?:
          ~(?=F\d${END})
          |~${named("name", `${LABEL}${END}`)}
          |(?=~[.,;⟨]| và| của| là|$)
        )
    `,
    ({ right, text, name }) =>
      text.endsWith(" ") ? "" : `${name && `${name} `}có hoành độ ${right ? "dương" : "âm"}`,
  ),
  repair(
    "A là đỉnh có hoành độ dương của (H) → A là đỉnh của (H) có hoành độ dương",
    say`
      (?<=(?:tiêu điểm|đỉnh|giao điểm(?: ${LABEL})?) )
        ${named(
          "sign",
          `
          có (?:hoành|tung|cao) độ (?:dương|âm|(?:lớn|nhỏ|bé) hơn)
          |(?:(?:nằm|ở) )?(?:trên|thuộc) (?:tia|nửa trục) (?:dương )?O[xy](?= của)
          |(?:nằm|ở) (?:bên |phía )?(?:ngoài|trong) (?:đường tròn(?: \\([A-Z]'?\\))?|\\([A-Z]'?\\))`,
        )} ${named("curve", "(?:của|giữa|(?:nằm )?(?:trên|thuộc) trục) [^.;,]{1,60}?")}
        (?=[.,;]|$| là )
    `,
    ({ sign, curve }) => `${curve} ${sign}`,
  ),
  repair(
    "M trên nhánh phải của (H) → M thuộc (H), có hoành độ dương",
    say`
      (?:nằm )?(?:trên|thuộc|ở) nhánh (?:bên )?${said("side", "trái|phải|trên|dưới")}${END}
        (?: của ${named("curve", "(?:nó(?!\\p{L})|hypebol(?: \\([A-Z]\\))?(?:~:?~⟨\\d+⟩)?|\\([A-Z]\\)(?:~:?~⟨\\d+⟩)?)")})?
    `,
    ({ side, curve }) =>
      `thuộc ${curve || "hypebol"}, có ${/trái|phải/i.test(side) ? "hoành" : "tung"} độ ${/phải|trên/i.test(side) ? "dương" : "âm"}`,
  ),
  repair(
    "cắt nhánh phải của (H) tại M → cắt (H) tại M có hoành độ dương",
    say`
      (?<=${MEETS} )nhánh (?:bên )?${said("side", "trái|phải|trên|dưới")}
        ${named("curve", "(?: của (?:nó(?!\\p{L})|hypebol(?: \\([A-Z]\\))?|\\([A-Z]\\))(?:~:?~⟨\\d+⟩)?)?")}~
        ${named("where", `(?:tại|ở) (?:(?:hai )?điểm )?${listOf(`${LABEL}${END}`, 1)}`)}
    `,
    ({ side, curve, where }) =>
      `${curve.replace(/^ của /u, "") || "hypebol"} ${where} có ${/trái|phải/i.test(side) ? "hoành" : "tung"} độ ${/phải|trên/i.test(side) ? "dương" : "âm"}`,
  ),
  repair(
    "vẽ tới đường tròn (C) hai tiếp tuyến → vẽ hai tiếp tuyến tới đường tròn (C)",
    say`
      (?<=vẽ)${named("to", " (?:tới|đến) (?:đường tròn|mặt cầu|\\()[^.;,]{0,30}?")} ${named("what", "(?:(?:hai|các|một) )?tiếp tuyến")}
    `,
    ({ to, what }) => ` ${what}${to}`,
  ),
  repair(
    "AB và CD cắt nhau ở ngoài đường tròn, tại S → AB và CD cắt nhau tại S nằm ngoài đường tròn",
    say`
      (?<=(?:cắt|gặp) nhau)
        ${named(
          "where",
          `
          (?: (?:ở|nằm|bên|phía)){1,3} (?:trong|ngoài) (?:đường tròn|tam giác|tứ giác|hình)[^.;,A-Z]{0,12}`,
        )},? (?:tại|ở) ${named("point", `(?:điểm )?${LABEL}${END}`)}
    `,
    ({ where, point }) =>
      ` tại ${point} nằm ${/ trong/.test(where) ? "trong" : "ngoài"}${where.replace(/^.* (?:trong|ngoài)/u, "")}`,
  ),
  repair(
    "độ dài đường gấp khúc OMA → OM + MA",
    say`(?:độ dài )?(?:của )?đường gấp khúc ${run("names", 3, 6)}(?! (?:đó |này |ấy |sẽ )*(?:tạo|sinh|quét|vạch)${END})`,
    ({ names }) =>
      namesIn(names)
        .slice(1)
        .map((name, i) => `${namesIn(names)[i]}${name}`)
        .join(" + "),
  ),
  repair(
    "hoành độ của A nhỏ hơn, ba tọa độ của I đều dương → A có hoành độ nhỏ hơn, I có tọa độ đều dương",
    say`
      ${named("what", "(?:hoành|tung|cao) độ|(?:(?:cả|các|hai|ba) ){0,2}tọa độ")} của (?:điểm )?
        ${named("point", LABEL)} (?=(?:nhỏ|bé|lớn) hơn ?[.,;)]|(?:đều|cùng|là số) )
    `,
    ({ what, point }) => `${point} có ${what.replace(/^.* (?=tọa)/iu, "").toLowerCase()} `,
  ),
  repair(
    "giao điểm B còn lại của d và (C) → giao điểm còn lại B của d và (C)",
    say`(?<=giao điểm )${named("name", LABEL)} (?:còn lại|thứ hai)${END}`,
    ({ name }) => `còn lại ${name}`,
  ),
  repair(
    "Vẽ đồ thị, gọi A, B là giao điểm với hai trục → Vẽ đồ thị, gọi A, B là giao điểm của nó với hai trục",
    say`(?<=giao điểm(?: ${LABEL}${END})?) (?=với (?:(?:hai|các) )?(?:trục|O[xyz]))`,
    " của nó ",
  ),
  repair(
    "có những tiếp tuyến nào, mấy đường thẳng → có các tiếp tuyến, các đường thẳng",
    say`
      (?:(?:những|các)(?= [^.;,?]{4,10} nào)|mấy|bao nhiêu) ${named("what", words("tiếp tuyến|đường thẳng|mặt phẳng|đường tròn|mặt cầu|điểm"))}
        ${END}(?: nào${END})?
    `,
    ({ what }) => `các ${what}`,
  ),
  repair(
    "điểm có hoành độ 2 của (P) → điểm có hoành độ 2 và thuộc (P)",
    say`
      (?<=(?<!(?:giao|tiêu) )điểm (?:${LABEL} )?có (?:hoành|tung) độ [^.,;⟨]{1,20} )(?<!(?:nằm|và) )(?:của|trên|thuộc)
        (?= (?:parabol|elip|đồ thị|đường|\())
    `,
    "và thuộc",
  ),
  repair(
    "mặt cầu (S) tâm I có phương trình ⟨0⟩, đường tròn (C) tâm I: ⟨1⟩ → mặt cầu (S) có phương trình ⟨0⟩, tâm I, đường tròn (C) : ⟨1⟩, tâm I",
    say`
      (?<=(?:đường tròn|mặt cầu) (?:\([A-Z]'?\) )?)${named("centre", `(?:có )?tâm ${LABEL}`)},?(?: (?:và )?bán kính R)? ?
        ${named("told", "(?:có phương trình (?:là )?|: ?)⟨\\d+⟩")}
    `,
    ({ centre, told }) => `${told}, ${centre}`,
  ),
  repair(
    "đoạn AB mà (S) chắn trên Oz, dây AB mà d tạo ra khi cắt (C) → đoạn AB, (S) cắt Oz tại A và B, dây AB, d cắt (C) tại A và B",
    say`
      (?<=${named("one", LABEL)}${named("other", LABEL)}) (?:mà|do) ${named("cuts", "[^.;,]{0,30}[^.;,\\s]")} (?:
          chắn trên
          |cắt (?:được )?trên
          |(?:tạo|định|cắt) (?:ra|thành|nên) (?:khi cắt|trên)
          |cắt ra (?:từ|trên)
        )${END} ${named("cut", `(?:(?:\\p{Ll}+ ){0,3}(?:O[xyz]{1,2}|${A_NAME})${MARKED}|(?:\\p{Ll}+ ){1,2}⟨\\d+⟩)(?:, (?:có )?tâm ${LABEL})?`)}
    `,
    ({ one, other, cuts, cut }) => `, ${cuts} cắt ${cut.replace(",", "")} tại ${one} và ${other}`,
  ),
  repair(
    "Ba đỉnh liên tiếp A, B, C của một hình chữ nhật → Ba đỉnh của hình chữ nhật A, B, C",
    say`
      ${said("count", "(?:hai|ba|bốn) đỉnh")}(?: liên tiếp)? ${named("corners", `${CORNER}(?:(?:,| và|, và) ?${CORNER}){1,3}`)} của (?:một )?
        ${named("kind", `(?:tam giác|${QUAD})`)}${END}(?! [A-Z])
    `,
    ({ count, corners, kind }) => `${count} của ${kind} ${corners}`,
  ),
  repair(
    "tam giác vẽ trên bản đồ có ba đỉnh A, B, C → tam giác ABC có A, B, C",
    say`
      (?:
          (?<=(?:tam giác|tứ diện|${said("quad", QUAD)})(?: (?:đều|vuông|cân))? )
            (?:(?:được|nằm|đặt|vẽ|gắn|trên|trong|mà|có|với|hệ|trục|mặt phẳng|không gian|bản đồ|sơ đồ|tọa độ|Oxyz?|\([^()⟨]{3,40}\)) )*
            ${named("centre", `(?:tr(?:ọng|ực) tâm (?:là )?${TOLD}(?:,| và|, và) (?:(?:còn|biết|có) )?)?`)}
            (?:hai|ba|bốn|các) (?:đỉnh|góc) (?:liên tiếp )?
          |(?:(?:ba|bốn|các) )?đỉnh (?:liên tiếp )?của (?:một )?${said("kind", `(?:tam giác|${QUAD}) `)}
            (?:(?:trong|trên|mặt phẳng|hệ|trục|tọa độ|Oxy) )*
        )(?:(?:đặt |nằm |lần lượt )*(?:là|tại|ở) )?${named("corners", `${CORNER}(?:(?:,| và|, và) ?${CORNER}){1,3}`)}
    `,
    ({ corners, centre, kind, quad, end, text }, whole) => {
      // The names without their marks, used both to count the corners and to build the figure's
      // name.
      const names = namesIn(corners);
      // `quad` is filled when the kind stands before the match and `kind` when it is part of it.
      // With both empty, the figure is a triangle or a tetrahedron and is not treated as
      // four-sided.
      const isQuad = /^(?:tứ|h)/i.test(quad || kind);
      // A missing corner is looked up just when exactly one is lacking: three names for a
      // quadrilateral, or two for another figure. With a full list a later "đỉnh" must not add a
      // name.
      const last = names.length === (isQuad ? 3 : 2) ? lastCorner(whole, end) : undefined;
      // Two names without a third cannot name a triangle, so the sentence is left for other rules.
      if (names.length === 2 && !last) return text;
      // "trọng tâm của tam giác có ba đỉnh A, B, C là G"
      const isAside = !centre && /^ (?:là|cắt|nằm|thuộc)(?!\p{L})/u.test(whole.slice(end));
      // The corners become the figure's name and are listed behind it, so their marks survive:
      // "tam giác … có ba đỉnh A, B, C" gives "tam giác ABC có A, B, C". When a verb such as "là"
      // follows, the list would stand between subject and verb; it is then put in brackets if it
      // has marks, and dropped if it has none.
      return `${kind}${names.join("")}${last || ""} ${isAside ? (corners.includes("⟨") ? `(${corners})` : "") : `có ${centre}${corners}`}`;
    },
  ),
  repair(
    "cách trục tung 3 đơn vị về bên phải → cách trục tung 3 đơn vị và nằm bên phải trục tung",
    say`
      (?<=cách ${named(
        "line",
        `
        (?:trục (?:tung|hoành|O[xy])|đường thẳng [a-zΔ]\\d?'?|O[xy])(?!\\p{L})`,
      )} [^.;,A-Z]{1,24}?) về ${named("side", "(?:(?:phía|bên) )+(?:trái|phải|trên|dưới)")}
        ${END}(?: (?:nó|của nó))?
    `,
    ({ line, side }) => ` và nằm ${side} ${line}`,
  ),
  repair(
    "Hai đỉnh đối diện của một hình vuông là A ⟨0⟩ và C ⟨1⟩. Hai đỉnh kia là B và D → hình vuông ABCD có A ⟨0⟩ và C ⟨1⟩. Hai đỉnh kia là B và D",
    say`
      (?:
          hai đỉnh ${said("across", "(?:đối (?:diện|nhau) )?")}của (?:một )?${named("kind", QUAD)}
            ${named("corners", `(?: (?:${LABEL}){4})?`)} (?:lần lượt )?là ${named("told", `${CORNER} và ${CORNER}`)}
          |${named("kind", QUAD)} (?:
              có (?:một )?đường chéo (?:là )?${run("told", 2)}(?! ?=| dài| bằng)
              |nhận (?:đoạn (?:thẳng )?)?${run("told", 2)} làm (?:một )?đường chéo
            )
        )
    `,
    ({ across, kind, corners, told, text, end }, whole) => {
      // `told` holds the two corners that the sentence gives. The other two are searched for
      // behind the match and may be missing, in which case the list is empty.
      const [[a, c], others] = [namesIn(told), namesIn(first(OTHER_CORNERS, whole, end)?.names ?? "")];
      const [b, d] = others;
      // Without a name in the sentence all four corners are needed to build one. A lone pair of
      // corners leaves the text unchanged.
      if (!corners && !d) return text;
      // The order of the letters carries the meaning. Corners across from each other, or the ends
      // of a diagonal, take places one and three: A, C with B, D give ABCD. Two corners not said
      // to be opposite are placed side by side, which gives ACBD. A pair told as a run, such as
      // "AC", is written "A và C", while a list with marks is used as it is.
      return `${kind}${corners || ` ${across || !/^hai/iu.test(text) ? `${a}${b}${c}${d}` : `${a}${c}${b}${d}`}`} có ${told.includes(" ") ? told : `${a} và ${c}`}`;
    },
  ),
  repair(
    "Gọi I, R lần lượt là tâm và bán kính của (S) → Gọi I là tâm và bán kính R của (S)",
    say`${POINT}(?:,| và) ${named("size", "[Rr]")} (?:lần lượt |theo thứ tự )?là tâm và bán kính${END}`,
    ({ point, size }) => `${point} là tâm và bán kính ${size}`,
  ),
  repair(
    "chân H của đường cao → H là chân đường cao",
    say`chân ${POINT} của (?=(?:các )?đường (?:cao|vuông góc|phân giác))`,
    ({ point }) => `${point} là chân `,
  ),
  repair(
    "điểm H trên (P) gần A nhất → điểm H trên (P) có khoảng cách đến A nhỏ nhất",
    say`
      (?:(?:ở|nằm|tại|cách)(?: (?:ở|đúng|chỗ|nơi|vị trí)){0,3} )?${said("how", "gần|xa")}(?! nhất) (?:với )?${MIRROR} nhất
        ${END}${named("more", `(?:${words(" và (?:gần|xa) (?:với )?")}\\k<mirror>${words(" nhất")})?`)}
    `,
    ({ how, mirror, more }) => {
      // `one` is the extreme that the sentence names and `other` its opposite. The optional second
      // half is taken to ask for that opposite, so its own word is not read again.
      const [one, other] = how === "gần" ? ["nhỏ", "lớn"] : ["lớn", "nhỏ"];
      // "gần A nhất" becomes "có khoảng cách đến A nhỏ nhất". With "và xa A nhất" behind it, "và
      // lớn nhất" is added, and A is not repeated. The back reference in the pattern makes sure
      // that both halves measure from the same thing.
      return `có khoảng cách đến ${mirror} ${one} nhất${more && ` và ${other} nhất`}`;
    },
  ),
  repair(
    "Điểm nào trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất? Gọi điểm gần nhất là M, xa nhất là N " +
      "→ Điểm nào trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất? M là điểm trên đường tròn có khoảng cách " +
      "đến A nhỏ nhất, N là điểm trên đường tròn có khoảng cách đến A lớn nhất",
    say`
      (?:(?:ta )?(?:gọi|đặt|k[íý] hiệu) )?(?:điểm )?${FARTHEST}
        (?: ${words("trên|thuộc|của")} ${named("on", "[^.;,]{1,40}?")})? (?:(?:được|gọi|đặt|k[íý] hiệu|tên) )*là (?:điểm )?
        ${named("name", LABEL)}${END}(?! ?⟨)
    `,
    ({ way, from, on, name, text, at }, whole) =>
      tellFarthest(name, way, whole.slice(0, at), from, on) ?? text,
  ),
  repair(
    "Trên (C), điểm nào có khoảng cách đến A nhỏ nhất, điểm nào xa nhất? Gọi hai điểm đó lần lượt là M và N " +
      "→ Trên (C), điểm nào có khoảng cách đến A nhỏ nhất, " +
      "điểm nào xa nhất? M là điểm trên (C) có khoảng cách đến A nhỏ nhất, " +
      "N là điểm trên (C) có khoảng cách đến A lớn nhất",
    say`
      (?:(?:ta )?(?:gọi|đặt|k[íý] hiệu) )?(?:hai|các) điểm (?:đó|ấy|này|trên) (?:(?:lần lượt|theo thứ tự) )?là ${named("one", LABEL)}
        (?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ one, other, text, at }, whole) => {
      // Everything that "hai điểm đó" can refer to lies before the match, so the words behind it
      // are kept out of the search.
      const before = whole.slice(0, at);
      // The extremes asked for, in order. "có khoảng cách đến A nhỏ nhất, điểm nào xa nhất" gives
      // "nhỏ" and "xa".
      const ways = all(say`${FARTHEST}`, before).map(({ way }) => way);
      // Exactly two extremes must have been told, for two names are shared out between them by
      // position: M gets the first and N the second. The point and the figure are left out of the
      // call, so `tellFarthest` looks them up in the earlier text.
      const told = ways.length === 2 && [one, other].map((name, i) => tellFarthest(name, ways[i]!, before));
      // Both sentences must have been built. If the point or the figure is unknown, the array
      // holds undefined and the matched words stay, so that half an answer never gets into the
      // text.
      return told && !told.includes(undefined) ? told.join(", ") : text;
    },
  ),
  repair(
    "điểm M trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất và điểm N có khoảng cách đến A lớn nhất " +
      "→ điểm M trên đường tròn ⟨0⟩ có khoảng cách đến A nhỏ nhất và điểm N trên đường tròn có khoảng cách đến A " +
      "lớn nhất",
    say`(?<=nhất(?:,| và) (?:tìm )?)điểm ${named("name", LABEL)} ${FARTHEST}`,
    ({ name, way, from, text, at }, whole) =>
      tellFarthest(name, way, whole.slice(0, at), from)?.replace(/^(\S+) là điểm/u, "điểm $1") ?? text,
  ),
  repair(
    "M cách A, B và C những khoảng bằng nhau, M có khoảng cách tới A và tới B như nhau → M cách đều A, B và C, M cách đều A và B",
    say`
      (?:
          cách ${named("them", gap(80, "."))} (?:những|các|một) khoảng(?: cách)?
          |(?:có |mà )?khoảng cách (?:từ (?:nó|đó) )?(?:đến|tới) ${named("one", TOLD)} và (?:khoảng cách )?
            (?:đến |tới )?${named("other", TOLD)}
          |có khoảng cách (?:đến|tới) ${named("them", "(?:(?:cả|hai|ba|bốn|các) )+[^.;,⟨]{2,30}?")}
        )(?: đều| là)? (?:bằng|như) nhau
    `,
    ({ them, one, other }) => `cách đều ${them || `${one} và ${other}`}`,
  ),
  repair(
    "S cao hơn đáy 3, A cao hơn trục hoành 4, M ở ngay trên N và cao hơn dây 5 m " +
      "→ S cách đáy 3, A nằm phía trên trục hoành và cách trục hoành 4, M ở ngay trên N và cách N 5 m",
    say`
      (?<=(?:ngay|thẳng(?: đứng)?) (?:phía |bên )?(?:trên|dưới) ${named("what", "[^.;,⟨]{1,40}?")},? và )(?:cao|thấp) hơn (?:[^.;,⟨\d]{1,24} )?
        (?=\d)
      |${named("how", "cao|thấp")} hơn (?=(?:(?:mặt )?đáy|mặt (?:đất|sàn|phẳng [^ ]{1,6})|${named("axis", "(?:trục )?(?:hoành|Ox)")}) \d)
    `,
    ({ what, how, axis }) =>
      what
        ? `cách ${what} `
        : `${axis && `nằm phía ${/cao/iu.test(how) ? "trên" : "dưới"} ${axis} và `}cách `,
  ),
  repair(
    "hai đường tròn có chung tiếp tuyến tại T → hai đường tròn tiếp xúc với nhau tại T",
    say`(?<=đường tròn[^.;]{0,40} )có (?:chung (?:một )?tiếp tuyến|(?:một )?tiếp tuyến chung) (?=(?:tại|ở)${END})`,
    "tiếp xúc với nhau ",
  ),
  repair(
    "M cách B xa gấp đôi cách A → M có khoảng cách đến B gấp đôi khoảng cách đến A",
    say`
      cách ${named("far", TOLD)} (?:
          (?:xa )?(?=gấp)${named("times", "gấp (?:đôi|\\p{L}+ lần|\\d+ lần)")}(?: so với)? (?:cách|đến|tới)
          |${said("more", "xa|gần")} hơn(?: (?:so với|cách|đến|tới)){0,2}
        ) (?=${LABEL}${END})
    `,
    ({ far, times, more }) =>
      `có khoảng cách đến ${far} ${times || `${/xa/iu.test(more) ? "lớn" : "nhỏ"} hơn`} khoảng cách đến `,
  ),
  repair(
    "Đường tròn tiếp xúc với ba cạnh của tam giác ABC → Đường tròn nội tiếp tam giác ABC",
    say`
      (?<!cầu${END}[^.;]{0,60})tiếp xúc với (?:cả )?ba cạnh (?:của )?
        (?=tam giác${END}(?!(?: (?:${LABEL}){3})? (?:lần lượt )?(?:tại|ở)${END}))
    `,
    "nội tiếp ",
  ),
  repair(
    "hình thoi ABCD có giao điểm hai đường chéo I → hình thoi ABCD có tâm I",
    say`
      (?<=hình (?:bình hành|chữ nhật|thoi|vuông) [^.;]{0,80})
        (?:hai đường chéo cắt nhau tại|giao điểm (?:của )?hai đường chéo)(?: là)? (?=${LABEL}${END})
    `,
    "tâm ",
  ),
  meetingOfThree(
    "Ba đường cao của tam giác ABC đồng quy tại H → H là trực tâm của tam giác ABC",
    "cao|trung tuyến|phân giác|trung trực",
    (line) => MEETINGS.get(line)!,
  ),
  repair(
    "cắt hai trục tọa độ tại hai điểm. Gọi P là điểm nằm trên trục hoành, Q là điểm nằm trên trục tung → cắt trục hoành tại P, cắt trục tung tại Q",
    say`
      (?:
          cắt (?:(?:hai|các) )?trục(?: tọa độ)?(?: Ox(?:,| và) Oy)? (?:tại|ở) hai điểm(?: phân biệt)?
          |${said("corner", "(?:cùng|tạo)(?: với)? (?:hai |các )?trục tọa độ (?:(?:tạo|lập|thành|ra|nên|một) ){0,4}tam giác(?: [A-Z]{3})?(?: vuông)?(?: (?:tại|ở) O)?")}
        )[.;,:] ?(?:gọi )?${ON_AXIS("one", "axis")}(?:,| và|, còn|, và| còn) (?:gọi )?${ON_AXIS("other", "last")}
        ${named("side", "(?:[^;⟨]{1,60}? cạnh huyền(?! [A-Z]))?")}
    `,
    ({ corner, one, axis, other, last, side }) =>
      `cắt ${axis} tại ${one}, cắt ${last} tại ${other}${corner && `. Tam giác O${one}${other} vuông tại O`}${side && `${side} ${one}${other}`}`,
  ),
  repair(
    "I là trung điểm và d là đường trung trực của AB → I là trung điểm của AB và d là đường trung trực của AB",
    say`
      (?<= là trung điểm)
        (?=(?:,| và) [^\s.;,]{1,4} là (?:đường (?:thẳng )?|mặt phẳng )?trung trực của (?:(?:đoạn(?: thẳng)?|cạnh) )?${run("ends", 2)})
    `,
    ({ ends }) => ` của ${ends}`,
  ),
  repair(
    "Một đường kính của (C) ⟨0⟩ là AB → đường kính AB của (C) ⟨0⟩",
    say`(?:một )?đường kính${named("of", " của [^.;,]{3,40}?")} là (?:đoạn (?:thẳng )?)?${run("ends", 2)}`,
    ({ of, ends }) => `đường kính ${ends}${of}`,
  ),
  repair(
    "nhận OA, OB, OC làm các trục Ox, Oy, Oz → các tia OA, OB, OC lần lượt trùng với các tia Ox, Oy, Oz",
    say`
      (?:(?:nhận|lấy) )?(?:(?:các|ba|hai) )?(?:(?:tia|cạnh|đường thẳng) )?
        ${named("edges", `${LABEL}${LABEL}(?:, ${LABEL}${LABEL}| và ${LABEL}${LABEL}){1,2}`)} (?:được (?:lấy|chọn) )?
        (?:lần lượt |theo thứ tự )?làm (?:các |ba )?(?:trục|tia)(?: tọa độ)?(?= O[xyz])
    `,
    ({ edges }) => `các tia ${edges} lần lượt trùng với các tia`,
  ),
  repair(
    "Vẽ AH ⊥ (P). → H là hình chiếu của A lên (P).",
    say`
      (?:(?:từ (?:điểm |gốc (?:tọa độ )?|đỉnh )?${LABEL},? )?vẽ |(?<=vẽ ${LABEL}${LABEL} (?:⊥|vuông góc)[^.;,]{3,40}(?:,| và) ))
        ${named("from", LABEL)}${named("foot", LABEL)}${END}(?![^.,;]* \(${FOOT} (?:thuộc|∈|nằm)) ?
        (?:⊥|vuông góc(?: với)?) ${named("mirror", "(?! ?với )[^.,;]{1,24}?")}(?: (?:tại|ở) ${FOOT})?
        (?=[.,;]| (?:và|với|biết)${END}|$)
    `,
    // "Vẽ AM vuông góc với AB" drops nothing.
    ({ text, from, foot, mirror }) =>
      mirror.includes(from) ? text : `${foot} là hình chiếu của ${from} lên ${mirror}`,
  ),
  repair(
    "có vectơ pháp tuyến là vectơ chỉ phương của d → vuông góc với d",
    say`
      (?:có|nhận) (?:một )?(?:vectơ )?${said("own", "chỉ phương|pháp tuyến")} là (?:một )?vectơ ${said("other", "chỉ phương|pháp tuyến")} của
        ${END}
    `,
    ({ own, other }) => `${own.toLowerCase() === other.toLowerCase() ? "song song" : "vuông góc"} với`,
  ),
  repair(
    "Tìm tâm I và viết phương trình đường tròn đường kính AB. → viết phương trình đường tròn đường kính AB có tâm I.",
    say`
      (?:tìm|xác định) (?:tọa độ )?tâm ${named("centre", LABEL)}${END}(?:, bán kính(?: R)?)? và (?=(?:viết|lập) )
        ${named("told", "[^.;]{10,120}")}
    `,
    ({ centre, told }) => `${told} có tâm ${centre}`,
  ),
  repair(
    "d và parabol có đúng một điểm chung T → d và parabol tiếp xúc với nhau tại T",
    say`
      (?<=(?:parabol|elip|hypebol|đường tròn|mặt cầu|\([A-Z]\))${END}[^.;]{0,60}? )(?:có|chỉ có) (?:(?:đúng|duy nhất|chỉ) ){1,2}một (?:điểm chung|giao điểm)
        (?: duy nhất)?(?: là)?(?: điểm)? (?=${LABEL}${END})
    `,
    "tiếp xúc với nhau tại ",
  ),
  repair(
    "d và (P) có điểm chung là M → d và (P) cắt nhau tại M",
    say`
      (?:chỉ )?(?:còn )?(?:có|(?<=còn )(?=một)) (?:thêm )?(?:một |hai )?(?:điểm chung|giao điểm)
        (?: (?:duy nhất|nữa|khác(?= là)))? (?:là )?(?:điểm )?${POINT}
        (?: với ${named("other", `(?:(?:\\p{Ll}+ ){1,2}⟨\\d+⟩|(?:\\p{Ll}+ ){0,2}${A_NAME}${MARKED})`)})?
    `,
    ({ point, other }) => `cắt ${other || "nhau"} tại ${point}`,
  ),
  repair(
    "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, gọi chúng theo thứ tự đó là A, B, C → A ⟨0⟩, B ⟨1⟩, C ⟨2⟩",
    say`
      (?<=${LABEL} ?⟨\d+⟩),? (?:và )?(?:gọi|đặt tên|kí hiệu)
        (?: cho)? (?:chúng|các (?:điểm|đỉnh)(?: (?:này|đó|ấy))?) (?:(?:lần lượt|theo thứ tự(?: (?:đó|ấy|này|trên))?) )?là ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ names, at, text }, whole) =>
      namesIn(names).every((name) => whole.slice(0, at).includes(`${name} ⟨`)) ? "" : text,
  ),
];
