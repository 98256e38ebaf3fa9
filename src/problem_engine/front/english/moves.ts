/**
 * Figures that are turned, enlarged, shifted or reflected as a whole. English tells the centre, the angle, the figure and its image in any
 * order, and the image often in a sentence of its own; here all of it is said in one way: "rotation centre P angle 90° maps … into …".
 */
import { LABEL, NAMES, PHRASE, pointsOf } from "./parts";

const END = "(?![\\p{L}'′’])";
const AT = `(?:the |its )?(?:fixed |point |corner |vertex |cent(?:re|er) )*(${LABEL})${END}`;
const AS_CENTRE = `(?:using|with|taking) (?:the )?(?:point )?(${LABEL})${END} as (?:the |its |an? )?cent(?:re|er)(?: of (?:rotation|enlargement|dilation))?`;
const CENTRE = `${AS_CENTRE}|(?:(?:about|a?round|from|with|using|,|at) )?(?:(?:the |an? )?cent(?:re|er)(?: of (?:rotation|enlargement|dilation))?(?: at| is)? ${AT}|(?<=about |a?round |from )${AT})`;
const FACTOR =
  "(?:(?:by|with|using|and|of) )?(?:an? |the )?(?:linear )?(?:scale[- ]factor|factor|ratio)(?: of| is| =)? (\\d+(?:[./]\\d+)?)";
const ANGLE =
  "(?:(?:through|by|of|at) )?(?:an? |the )?(?:angle (?:of )?)?(?:(\\d+(?:\\.\\d+)?) ?°|(right angle|quarter[- ]turn)|(half[- ]turn))";
const WAY =
  "(?:in (?:an? |the )?)?((?:anti|counter)-?clockwise|clockwise)(?: (?:direction|sense))?(?: through| by)?";
const MIRROR = `(?:in|across|over|about|through) (?:the )?(?:mirror )?((?:straight )?(?:line |side |diagonal )?(?:${LABEL}){2}${END}|(?:straight )?line [a-z](?!\\p{L}))`;
const KINDS: Readonly<Record<string, string>> = {
  rotation: "rotat(?:e[ds]?|ion)|turned",
  enlargement: "enlarge(?:d|ment)?|dilat(?:e[ds]?|ion)",
  reflection: "reflect(?:ed|ion)?",
};
const MOVES = new RegExp(`(?<!\\p{L})(?:${Object.values(KINDS).join("|")})(?!\\p{L})`, "iu");

const THING = `((?:${PHRASE} )?${NAMES})${END}`;
const GIVES =
  ",? ?(?:so that |so as )?(?:to (?:give|form|get|obtain|produce|make|become)|onto|into|to|giving|forming|producing|it becomes)(?: its| the| an)?(?: image)?";
/** "D and C moves to E": each alone */
const ONE = `((?:${PHRASE} )?(?:${LABEL})+)${END}`;
const GOES = "(?:maps|moves|goes|is (?:mapped|moved|taken|sent|carried))";
/** In each the figure is first, and then its image; "~" is how it moves. */
const PAIRS: readonly (readonly [pattern: string, isImageFirst?: true])[] = [
  [`${THING} (?:is|are)(?: then)?(?: mapped| moved| transformed)? ?~${GIVES} ${THING}`],
  [
    `${THING} (?:is|are) (?:mapped|moved|transformed|taken)${GIVES} ${THING}(?: (?:by|under|after|in|through) ~)?`,
  ],
  [
    `~ ?(?:which |that )?(?:maps|mapping|takes|taking|sends|moves|carries) ${THING} (?:onto|into|to) ${THING}`,
  ],
  [`${THING} (?:is|are) (?:the )?images? of ${THING}(?: (?:under|after|by|in|through) ~)?`, true],
  [`(?:the )?images? of ${THING}(?: (?:under|after|by|in|through) ~)? (?:is|are) ${THING}`],
  [`~ ${THING} ?~?${GIVES} ${THING}`],
  [`${ONE} ${GOES} (?:on)?to ${ONE}`],
];
const MOVED = [`${THING} (?:is|are)(?: then)? ~`, `~ ${THING}(?: ~)?`];
const IMAGE = `(?:(?:[Ll]abel|[Cc]all|[Dd]raw|[Nn]ame|[Mm]ark) )?(?:[Tt]he |[Ii]ts )?image(?: is)?(?: labelled| called)?,? ${THING}`;

/** "B and C" become "D and E": each for itself */
function pairsOf(figure: string, image: string): readonly string[] {
  const [from, to] = [pointsOf(figure), pointsOf(image)];
  const isList = / and /.test(figure);
  if (isList && from.length === to.length) return from.map((point, at) => `maps ${point} into ${to[at]}`);
  // "The image is AB'C'D'": a rectangle as well
  const shape = /^[A-Z]/.test(image) && to.length > 2 ? figure.replace(/[A-Z].*$/, "") : "";
  return [`maps ${figure} into ${shape}${image}`];
}

/** What is told of how it moves, and the sentence with "~" in its place */
function readMove(sentence: string): { readonly move: string; readonly rest: string } | undefined {
  let rest = sentence;
  const take = (pattern: string): string | undefined => {
    const match = rest.match(new RegExp(`(?<!\\p{L})(?:an? |the )?(?:${pattern})(?!\\p{L})`, "u"));
    if (match) rest = rest.replace(match[0], "~");
    return match ? (match.slice(1).find(Boolean) ?? match[0]) : undefined;
  };
  const kind = Object.keys(KINDS).find((name) => take(KINDS[name]!));
  const close = () => {
    rest = rest.replace(/~(?:[ ,]*(?:(?:of|by|and|with|through) )?~)+/g, "~");
  };
  if (kind === "reflection") {
    const mirror = take(MIRROR);
    close();
    return mirror ? { move: mirror, rest } : undefined;
  }
  const centre = take(CENTRE);
  if (kind === "enlargement") {
    const factor = take(FACTOR);
    close();
    return centre && factor ? { move: `enlargement centre ${centre} ratio ${factor}`, rest } : undefined;
  }
  const [way, angle] = [take(WAY), take(ANGLE)];
  close();
  if (!centre || !angle) return undefined;
  const size = /half/.test(angle) ? 180 : /right|quarter/.test(angle) ? 90 : angle;
  const side = way ? (/^c(?!o)/i.test(way) ? " clockwise" : " anticlockwise") : "";
  return { move: `rotation centre ${centre} angle ${size}°${side}`, rest };
}

const SENTENCE = /(?<=[.?!;])\s+/;
const LINE = /line [a-z]$/;

/** "It is rotated", "enlarge the triangle" */
const UNNAMED =
  /^it(?= is )|(?<=(?:enlarge|rotate|reflect|dilate) )(?:it|the (?:triangle|quadrilateral|shape|figure|square|rectangle))(?! [A-Z])/;

export function tellMoves(text: string): string {
  if (!MOVES.test(text)) return text;
  const mirror = text.match(new RegExp(MIRROR, "u"))?.[1];
  const sentences = (mirror ? text.replace(/(?<= in )the same (?:mirror )?line/g, mirror) : text).split(
    SENTENCE,
  );
  const told: string[] = [];
  while (sentences.length > 0) {
    const earlier = told.at(-1)?.match(/(?:[a-z]+ )?[A-Z]{3,6}(?![A-Za-z])/)?.[0];
    const sentence = sentences.shift()!.replace(UNNAMED, (it) => earlier ?? it);
    const read = MOVES.test(sentence) ? readMove(sentence) : undefined;
    const said = read && sayMove(read.move, read.rest, sentences);
    told.push(said ?? sentence);
  }
  return told.join(" ");
}

/** What lies on the line stays where it is. */
function mirrored(pair: string, line: string): string {
  const [, figure = "", image = ""] = pair.match(/^maps (.*) into (.*)$/) ?? [];
  const [from, to] = [pointsOf(figure), pointsOf(image)];
  const moved = from.flatMap((point, at) =>
    point === to[at] ? [] : `${to[at]} is symmetric to ${point} over ${line}`,
  );
  return moved.length === from.length
    ? `${image} is symmetric to ${figure} over ${line}`
    : `${moved.join(". ")}. given ${image}`;
}

/** Takes the sentences that tell the images from those that follow. */
function sayMove(move: string, sentence: string, next: string[]): string | undefined {
  const pairs: string[] = [];
  let figure = "";
  let rest = sentence;
  const find = (within: string): string | undefined => {
    for (const [pattern, isImageFirst] of PAIRS) {
      const match = within.match(new RegExp(`(?<!\\p{L})(?:${pattern})`, "u"));
      if (!match?.[1] || !match[2]) continue;
      const [from, to] = isImageFirst ? [match[2], match[1]] : [match[1], match[2]];
      figure ||= from;
      pairs.push(...pairsOf(from, to));
      return within.replace(match[0], "");
    }
    return undefined;
  };
  const here = find(rest);
  if (here === undefined) {
    const match = MOVED.map((pattern) => rest.match(new RegExp(`(?<!\\p{L})(?:${pattern})`, "u"))).find(
      Boolean,
    );
    if (!match?.[1]) return undefined;
    figure = match[1];
    rest = rest.replace(match[0], "");
    const image = `${rest} ${next[0] ?? ""}`.match(new RegExp(IMAGE, "u"));
    if (image?.[1]) {
      pairs.push(...pairsOf(figure, image[1]));
      if (rest.includes(image[0])) rest = rest.replace(image[0], "");
      else next[0] = next[0]!.replace(image[0], "").replace(/^[ ,.]+/, "");
    }
  } else {
    for (let more: string | undefined = here; more !== undefined; more = find(more)) rest = more;
    // "Triangle ABC is reflected in BC, and the image of A is D"
    const whole = rest.match(new RegExp(`(?<!\\p{L})${MOVED[0]}`, "u"));
    if (whole?.[1]) {
      figure = whole[1];
      rest = rest.replace(whole[0], "");
    }
  }
  while (next[0]) {
    const left = find(next[0]);
    if (left === undefined) break;
    // "If D is the image of B, prove that …"
    if (/[A-Z\d]/.test(left)) {
      next[0] = left.replace(/^(?:(?:if|given that|where))?[ ,]+/, "");
      break;
    }
    next.shift();
  }
  // "Enlarge triangle ABC": its image is A'B'C'.
  const corners = pointsOf(figure);
  if (pairs.length === 0 && corners.length > 2 && !/['′’]/.test(figure)) {
    const fixed = pointsOf(move);
    const image = corners.map((corner) => (fixed.includes(corner) ? corner : `${corner}'`)).join("");
    pairs.push(...pairsOf(figure, image));
  }
  if (pairs.length === 0) return undefined;
  // What else the sentence tells is told behind it.
  const more = rest.replace(/~/g, "").replace(/^[ ,.]*(?:(?:and|where|so that) )?|[ ,.]+$/g, "");
  const known = /^(?:the )?(?:points? )?[A-Z]['′’]?(?: and |,|$)/.test(figure) ? "" : `given ${figure}. `;
  // "about M, the midpoint of AC"
  const centre = move.match(new RegExp(`^[a-z]+ centre (${LABEL})`))?.[1];
  const place = /^the [a-z]+ of /.test(more) ? `${centre} is ${more}. ` : "";
  const line = LINE.test(move) ? `given the ${move.replace(/^.*(?=line)/, "")}. ` : "";
  const done = /^(?:enlargement|rotation)/.test(move)
    ? `${move} ${pairs.join(" and ")}`
    : pairs.map((pair) => mirrored(pair, move)).join(". ");
  return `${known}${place}${line}${done}.${!place && /[A-Z\d]/.test(more) ? ` ${tellMoves(`${more}.`)}` : ""}`;
}
