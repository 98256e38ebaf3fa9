/**
 * What English statements say of solids, in the words that the rules know: "the pyramid S.ABCD has a square base" → "Cho hình chóp
 * S.ABCD có đáy là hình vuông". These rows come before all others, on small letters: capitals name points.
 */
import { named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { FIGURE_WORDS, KIND_WORDS, nameFigure } from "./english-figures";
import { compileRows, LINE, list, POINT, type Row, THE } from "./english-rows";

/** The longer names first. */
const SOLIDS: readonly (readonly [english: string, vietnamese: string])[] = [
  [
    "regular (?:triangular|tetragonal|quadrilateral|square|quadrangular|pentagonal|hexagonal) pyramid|regular pyramid",
    "hình chóp đều",
  ],
  [
    "(?:right )?(?:triangular |square |rectangular |quadrilateral |pentagonal |hexagonal )?pyramid",
    "hình chóp",
  ],
  ["regular tetrahedron", "tứ diện đều"],
  ["tetrahedron", "tứ diện"],
  ["regular (?:triangular |quadrilateral |square |hexagonal )?prism", "hình lăng trụ đều"],
  ["(?:right|upright|straight) (?:triangular |quadrilateral )?prism", "hình lăng trụ đứng"],
  ["(?:oblique )?(?:triangular |quadrilateral )?prism", "hình lăng trụ"],
  ["cube", "hình lập phương"],
  [
    "(?:right rectangular|rectangular|right) (?:box|parallelepiped|prism|cuboid)|cuboid|box",
    "hình hộp chữ nhật",
  ],
  ["parallelepiped", "hình hộp"],
];
/**
 * An alternation takes the first branch that fits, not the longest, so the order of `SOLIDS`
 * counts here as well as in `solidOf`. The entries hold bare alternatives, and the named group
 * around the joined source keeps their `|` from reaching the rest of a row.
 */
const SOLID = named("solid", SOLIDS.map(([english]) => english).join("|"));
/**
 * Runs through the table again with the matched words and takes the first entry that fits them
 * from end to end. The inner `(?:…)` is needed because some entries have `|` at their top level,
 * and `^` and `$` would then bind to the outer alternatives alone. "right prism" fits two entries
 * and gets the earlier one, "hình lăng trụ đứng", while "rectangular prism" reaches "hình hộp chữ
 * nhật". Words that fit no entry, such as "upright pyramid" put together by a row below, come back
 * unchanged.
 */
const solidOf = (told: string): string =>
  SOLIDS.find(([english]) => new RegExp(`^(?:${english})$`).test(told))?.[1] ?? told;

/**
 * The first branch reads S.ABCD, SABCD and ABCD. ABC.A'B'C' fails there, since two capitals follow
 * the A before the dot, and is read by the second branch. The closing lookahead stops a match from
 * ending just before another capital or a prime, which would cut a name in two.
 */
const NAME = "(?:[A-Z]\\.?[A-Z]{3,6}|[A-Z]{3,6}\\.(?:[A-Z]['′\\d]?){3,6}|[A-Z]{4})(?![A-Z'′])";
/**
 * A base needs at least three corners, so an edge such as AB is not taken for one. The lookahead
 * refuses a run of capitals that goes on into a word, while a comma or a space may follow.
 */
const BASE_NAME = "[A-Z]{3,6}(?!\\p{L})";
/**
 * The kind words are joined as they stand, without `cap`. If one kind begins like another, the
 * order does no harm: the space and the figure word that must follow push the match on to the
 * longer one.
 */
const KIND = `(?:${named("kind", KIND_WORDS.join("|"))} )?` as const;
/**
 * Unlike the constant of the same name in `english-sentences.ts`, this one already contains the
 * kind. A row that uses it must not put `KIND` in front again. The "square base" row needs more
 * figure words, so it builds its own group from `KIND`.
 */
const FIGURE = `${KIND}${named("figure", FIGURE_WORDS.join("|"))}` as const;
/**
 * Adjectives that stand before "base", with the noun that `nameFigure` is given instead.
 * "rectangular" becomes "rectangle", while "square" is not in the map and passes through as it is.
 * The row takes its extra words from the keys, so a new entry is both matched and turned.
 */
const ADJECTIVES = new Map([
  ["rectangular", "rectangle"],
  ["triangular", "triangle"],
]);

/**
 * Narrow wordings stand above general ones. "the prism ABC.DEF is right" must be read before the
 * rows that turn any named prism, because its callback joins "right" and "prism" to look up "hình
 * lăng trụ đứng". Several callbacks write `name && …` inside a template, so a group that matched
 * nothing has to arrive as an empty string; undefined would be printed as a word.
 */
export const SOLID_SENTENCES: readonly Repair[] = [
  repair(
    "the base of pyramid S.ABCD is a rectangle → hình chóp S.ABCD có đáy là hình chữ nhật",
    phrase`(?:the )?base of ${THE}${SOLID} ${named("name", NAME)} is ${THE}${FIGURE}`,
    ({ solid, name, kind, figure }) => `${solidOf(solid)} ${name} có đáy là ${nameFigure(figure, kind)}`,
  ),
  repair(
    "the prism ABC.DEF is right and its base → Cho hình lăng trụ đứng ABC.DEF, its base",
    phrase`(?<=(?:^|[.;:])\s{0,3})(?:the )?${SOLID} ${named("name", NAME)} is ${named("kind", "right|regular|upright")}(?:~,|(?: and(?= (?:its|has|the|[A-Z]))))?`,
    ({ solid, name, kind }) => `Cho ${solidOf(`${kind} ${solid}`)} ${name},`,
  ),
  repair(
    "let S.ABC be a pyramid → Cho hình chóp S.ABC",
    phrase`(?:let |suppose )?${named("name", NAME)} (?:is|be) ${THE}${SOLID}${WORD_END}`,
    ({ solid, name }) => `Cho ${solidOf(solid)} ${name}`,
  ),
  repair(
    "in the pyramid S.ABCD, AB = 1 → Cho hình chóp S.ABCD, AB = 1",
    phrase`(?<=(?:^|[.;:])\s{0,3})(?:(?:in|given|consider|let|for) )?${THE}${SOLID} ${named("name", NAME)}`,
    ({ solid, name }) => `Cho ${solidOf(solid)} ${name}`,
  ),
  repair(
    "the volume of the prism ABC.A'B'C' → the volume of hình lăng trụ ABC.A'B'C'",
    phrase`${WORD_START}${THE}${SOLID} (?=${NAME})`,
    ({ solid }) => `${solidOf(solid)} `,
  ),
  repair(
    "whose base ABC is an equilateral triangle → có đáy ABC là tam giác đều",
    phrase`(?:(?:whose|with|has|its|where) )?(?:the )?base(?: ${named("name", BASE_NAME)})? (?:is )?(?:in the shape of )?an? ${FIGURE}(?: ${BASE_NAME})?`,
    ({ name, kind, figure }) => `có đáy ${name && `${name} `}là ${nameFigure(figure, kind)}`,
  ),
  repair(
    "has an isosceles right triangle ABC with right angle at B as its base → có đáy ABC là tam giác vuông cân tại B",
    phrase`(?:has|with|having) ${THE}${FIGURE}(?: ${named("name", BASE_NAME)})?(?: ${opt("with")}(?:right angle|right-angled) at ${named("corner", POINT)})? (?:as|for) (?:its|the|a) base`,
    ({ name, kind, figure, corner }) =>
      `có đáy ${name && `${name} `}là ${nameFigure(figure, kind)}${corner && ` tại ${corner}`}`,
  ),
  repair(
    "the side face SAB is an equilateral triangle and → mặt bên SAB là tam giác đều and",
    phrase`(?:the )?(?:lateral |side )?(?:face|triangle) ${named("name", "[A-Z]{3}")} is an? ${FIGURE}(?= (?:and|lying|that|which|in)|~[.,;])`,
    ({ name, kind, figure }) => `mặt bên ${name} là ${nameFigure(figure, kind)}`,
  ),
  repair(
    "has a square base ABCD → có đáy ABCD là hình vuông",
    phrase`(?:has|with|having) ${THE}${KIND}${named("figure", `${[...FIGURE_WORDS, ...ADJECTIVES.keys()].join("|")}`)} base(?: ${named("name", BASE_NAME)})?`,
    ({ name, kind, figure }) =>
      `có đáy ${name && `${name} `}là ${nameFigure(ADJECTIVES.get(figure) ?? figure, kind)}`,
  ),
  repair(
    "AB, AC and AD are mutually perpendicular → AB, AC and AD đôi một vuông góc",
    phrase`(?:are )?(?:mutually|pairwise) (?:perpendicular|orthogonal)(?: to (?:each other|one another))?`,
    "đôi một vuông góc",
  ),
  repair(
    "the angle between SC and the base is 60 degrees → góc giữa SC và base bằng 60°",
    phrase`(?:the )?angle between (?:the )?${named("one", `(?:lines? |planes? |edge )?(?:${LINE}|\\([A-Z]{3,4}\\))`)} and (?:the )?${named("other", `(?:line |plane )?(?:${LINE}|\\([A-Z]{3,4}\\)|base)`)} (?:is|equals|=|measures) ${named("size", "\\d{1,3}")}(?:~(?:°|degrees))`,
    ({ one, other, size }) => `góc giữa ${one} và ${other} bằng ${size}°`,
  ),
  repair(
    "SC makes an angle of 60° with the base → SC tạo với the base một góc 60°",
    phrase`(?:makes|forms|making|forming) an angle of ${named("size", "\\d{1,3}")}(?:~(?:°|degrees)) with ${named("other", "(?:the )?(?:plane )?(?:base|\\([A-Z]{3,4}\\))(?: plane)?")}`,
    ({ other, size }) => `tạo với ${other} một góc ${size}°`,
  ),
];

/**
 * `$1` and `$2` count plain brackets, so all other grouping is `(?:…)`; one more plain group in
 * front would shift the numbers. Longer wordings stand above the shorter ones they contain: "all
 * edges have length" comes before "all edges". With "all edges of hình chóp S.ABCD are equal to
 * 2", the lazy group stops at the solid's name and gives "tất cả các cạnh của hình chóp S.ABCD
 * bằng 2". An empty replacement drops the words.
 */
const ROWS: readonly Row[] = [
  ["(?:lateral |side )?face (?=[A-Z]{3,4}|A)((?:[A-Z]['′\\d]?){3,4})", "mặt $1"],
  ["(?:the )?(?:two |three |four )?(?:lateral |side )?faces(?= [A-Z]{3})", "các mặt"],
  ["(?:and )?lies in (?:a|the) plane perpendicular to", "và nằm trong mặt phẳng vuông góc với"],
  [
    "(?:the )?(?:point of )?intersection(?: point)? of (?:its |the )?diagonals",
    "giao điểm của hai đường chéo",
  ],
  [
    "all (?:the |its |six |eight |nine |twelve ){0,2}edges of (.{4,40}?) (?:are equal(?: to)?|equal|have length)",
    "tất cả các cạnh của $1 bằng",
  ],
  ["(?:the )?lateral edges of (.{4,40}?) are (?:all )?equal(?! to)", "các cạnh bên của $1 bằng nhau"],
  [`(?:lines |edges )?(${LINE}) and (${LINE}) are (?:perpendicular|orthogonal)`, "$1 vuông góc với $2"],
  [`(?:lines |edges )?(${LINE}) and (${LINE}) are parallel`, "$1 song song với $2"],
  ["(?:the )?plane ((?:[A-Z]['′]?){3,4})", "($1)"],
  ["(?:its |the )?dimensions", ""],
  ["(?:the )?base plane|(?:the )?plane of (?:the )?base", "the base"],
  ["(?:the )?planes? (?=\\()", ""],
  [`(?:its |the )?lateral edges? (${list(LINE)})`, "cạnh bên $1"],
  ["(?:its |the |a )?lateral edge(?:s)?(?: length)?(?: of)?(?= \\d| a)", "cạnh bên"],
  ["(?:all )?(?:its |the )?lateral edges", "các cạnh bên"],
  [`(?:two |three |four )?(?:equal|parallel) edges (${list(LINE)})`, "cạnh $1"],
  ["all (?:of )?(?:its |the )?(?:six |eight |nine |twelve )?edges have length", "tất cả các cạnh bằng"],
  ["all (?:of )?(?:its |the )?(?:six |eight |nine |twelve )?edges", "tất cả các cạnh"],
  [`(?:its |the )?(?:altitude|height) (${LINE})`, "đường cao $1"],
  [`(?:the |its )?edges? (${LINE})`, "cạnh $1"],
  ["(?:with |has )?base (?:side|edge)s?(?: lengths?)?(?: of)?(?= \\d| a)", "cạnh đáy"],
  [`where (${POINT}) is`, "$1 is"],
  [`(?:the )?plane (?:passing )?through (${list(POINT)})`, "mặt phẳng qua $1"],
  ["(?:the )?cross[- ]section", "thiết diện"],
  ["(?:the )?volume of", "thể tích của"],
  ["(?:the )?distance from ([A-Z]['′]?) to", "khoảng cách từ $1 đến"],
  [
    `(?:the )?distance between (?:(?:the )?(?:skew )?lines )?(${LINE}) and (${LINE})`,
    "khoảng cách giữa $1 và $2",
  ],
];

/**
 * Compiled once when the module loads, so `ROWS` has to be defined above it.
 */
const sayRows = compileRows(ROWS);

/**
 * Whole sentences go first because they need the English words that the rows replace. Were the
 * rows first, "side face SAB" would already be "mặt SAB", and the sentence "the side face SAB is
 * an equilateral triangle" would no longer be found.
 */
export const saySolids = (text: string): string => sayRows(applyRepairs(text, SOLID_SENTENCES));

/**
 * Words that state a relation or a special shape. Each one translated by a row has left the text
 * by then, so finding one means that part of the clause was not read. The list is bare
 * alternatives and needs the group that `LEFT_OVER` puts around it.
 */
const RELATES =
  "nearer|nearest|closer|closest|further|farther|equidistant|than|exceeds?|equal(?:s|ly)?|edges?|lateral|slant|right|regular|isosceles|equilateral|perpendicular|parallel|opposite|twice|half|third|height|such|whose|which|each|both|makes?|forms?|inclined|divides?|ratio|symmetric|reflection|times|lies|lying";
/**
 * The guards on both sides ask for whole words: "than" is not found in "hình thang", nor "each" in
 * "reach". A word right after ‹ is passed over, since it is already marked as unknown and
 * `holdsUnknownWord` looks for that mark.
 */
const LEFT_OVER = phrase`(?<![\p{L}‹])(?:${RELATES})(?!\p{L})`;

/** Something is told of a solid in English words that have no row here. */
export const holdsEnglishRelation = (clause: string): boolean => LEFT_OVER.test(clause);
