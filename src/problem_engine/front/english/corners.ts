/**
 * English books name a solid by its corners alone: "VABCD", "ABCDEFGH". The rules want to know which ones form a base: "V.ABCD",
 * "ABCD.EFGH". That is told elsewhere in the statement, or the corners stand in the usual order.
 */
import { NAME_END, NAME_START, splitPointLabels } from "../../text/labels";
import { all, first, named, phrase, rewrite } from "../../text/phrase";

const LABEL = "[A-Z](?:['′]|\\d)?";
const BODY = "pyramid|prism|wedge|cube|cuboid|box|block|parallelepiped";
const CORNERS = `(?:${LABEL}){4,12}${NAME_END}`;
const NAMED_BODY = phrase`(?<!\p{L})${named("noun", BODY)} (?:(?:with|has) (?:vertices|corners)(?: at)? )?${named("corners", CORNERS)}(?!\.[A-Z])`;
const IS_BODY = phrase`(?<!\.)${NAME_START}${named("corners", CORNERS)} (?:is|be|represents|shows|forms) (?:an?|the) (?:[a-z-]{2,20} ){0,5}${named("noun", BODY)}(?!\p{L})`;
/** "A cuboid has a base ABCD, and its top face is EFGH" */
const BETWEEN_FACES = phrase`${named("lead", `(?:(?:[Tt]he|[Aa]n?) )?(?:[a-z-]{2,20} ){0,3}(?:${BODY}) `)}(?:with|has|having|on|stands on) (?:an? |the |its )?(?:[a-z]{4,12} ){0,2}(?:base|face) ${named("base", `(?:${LABEL}){3,6}`)}~,?~(?:and|with)? (?:an? |the |its )?(?:top|upper|opposite)(?: (?:face|base))?(?: is)? ${named("top", `(?:${LABEL}){3,6}`)}${NAME_END}`;

const APEX = phrase`(?:height|altitude) ${named("apex", LABEL)}(?=[A-Z]['′]?${NAME_END})|(?:apex|vertex)(?: (?:is|at|of|the|pyramid))* ${named("apex", LABEL)}${NAME_END}|${NAME_START}${named("apex", LABEL)} (?:(?:is|lies|being) )?(?:(?:the )?(?:apex|vertex)|(?:\d[\d.]* ?\p{L}{1,5} )?(?:vertically|directly|perpendicularly) above)`;
const POLYGON = phrase`(?<!\p{L})${named("role", "base|face|square|rectangle|parallelogram|trapezoid|rhombus|quadrilateral|pentagon|hexagon|triangle|triangles|plane|cross-section|end|ends")}(?: (?:is|an?|the|square|rectangle|triangle))* ${named("one", `(?:${LABEL}){3,6}`)}${NAME_END}(?: and ${named("other", `(?:${LABEL}){3,6}`)}${NAME_END})?`;

const LIST = `${LABEL}(?:~(?:,~and|,|and)~${LABEL}){0,5}`;
/** What follows is not said of its last point. */
const ONE_LIST =
  "(?!~(?:is|are|lie|lies|being|vertically|directly|immediately|respectively|above)(?!\\p{L}))";
const ONE_STACK = `${LIST}~(?:(?:is|are|lie|lies|being) )?(?:(?:vertically|directly|immediately|respectively) )?above (?:corners |points )?${LIST}(?:~,?~respectively)?${NAME_END}${ONE_LIST}`;
/** "with E, F, G and H vertically above A, B, C and D", "with D above O, E above A" */
const STACKS = phrase`~(?:[,(]~)?(?:(?:and|with|where|such that|in which) )?${named("stacks", `${NAME_START}${ONE_STACK}(?:(?:~,~and|~,| and)~${ONE_STACK}){0,5}`)}\)?`;
const STACK = phrase`${named("above", LIST)}~(?:(?:is|are|lie|lies|being) )?(?:(?:vertically|directly|immediately|respectively) )?above (?:corners |points )?${named("below", LIST)}${ONE_LIST}`;

type Pair = readonly [string, string];

function stacksIn(text: string): Pair[] {
  return all(STACKS, text).flatMap(({ stacks }) =>
    all(STACK, stacks).flatMap(({ above, below }) => {
      const tops = splitPointLabels(above);
      const feet = splitPointLabels(below);
      return tops.length === feet.length ? tops.map((top, i): Pair => [feet[i]!, top]) : [];
    }),
  );
}

/** "a pyramid with a rectangular base PQRS … the vertex T": its name is told in pieces. */
const UNNAMED_PYRAMID = phrase`(?<!\p{L})pyramid(?= (?:with|has|having|on|whose|stands on|standing on) (?:[^.]{0,40} )?(?:an? |its |the )?(?:[a-z-]{4,12} ){0,3}base(?: is (?:an? )?(?:[a-z]{4,14} ){0,2})? ?${named("base", `(?:${LABEL}){3,6}`)}${NAME_END})`;
/** "The base ABCD of a pyramid is a square" */
const BASE_BEFORE = phrase`base ${named("base", `(?:${LABEL}){3,6}`)} of (?:an?|the) (?:[a-z-]{4,12} ){0,2}pyramid(?! (?:${LABEL}){4})(?!\p{L})`;
const BASE_OF_PYRAMID = phrase`[Tt]he base of (?:an?|the) ${named("shape", "(?:[a-z-]{4,12} ){0,2}")}pyramid is (?=(?:an? |the )(?:[a-z-]{4,12} ){1,3}${named("base", `(?:${LABEL}){3,6}`)}${NAME_END})`;
/** "the edges AE, BF, CG and DH" of a prism */
const UNNAMED_PRISM = phrase`(?<!\p{L})(?:prism|cuboid|cube|box)(?: shown)?(?= (?:with|has|having|whose)|~,)`;
const EDGES = phrase`edges ${named("edges", `${LABEL}${LABEL}(?:~(?:,~and|,|and)~${LABEL}${LABEL}){2,5}`)}${NAME_END}`;

const PRISM_NAME = phrase`(?:${LABEL}){3,6}\.(?:${LABEL}){3,6}|(?:${LABEL}){6,12}`;

/** "a cuboid with base ABCD … the top face is EFGH" */
const UNNAMED_BOX = phrase`(?<!\p{L})(?:cuboid|cube|box|block|prism)(?! (?:${LABEL}){4,}| with (?:vertices|corners))(?!\p{L})`;
const BOTTOM = phrase`(?<!other )(?:base|bottom face|bottom|end) (?:is )?(?:triangle )?${named("corners", `(?:${LABEL}){3,6}`)}${NAME_END}|${NAME_START}${named("corners", `(?:${LABEL}){3,6}`)} is the (?:bottom|lower) face`;
const TOP = phrase`(?:top|upper|other)(?: face| base| end)? (?:is )?(?:triangle )?${named("corners", `(?:${LABEL}){3,6}`)}${NAME_END}|${NAME_START}${named("corners", `(?:${LABEL}){3,6}`)} is the (?:top|upper) face`;

function nameBox(text: string): string {
  const base = first(BOTTOM, text)?.corners;
  const top = first(TOP, text)?.corners;
  const others = base && top ? text.replaceAll(top, "").replaceAll(base, "") : text;
  const box = PRISM_NAME.test(others) ? undefined : first(UNNAMED_BOX, text);
  return box && base && top && splitPointLabels(base).length === splitPointLabels(top).length
    ? `${text.slice(0, box.end)} ${base}.${top}${text.slice(box.end)}`
    : text;
}

function nameUnnamed(text: string): string {
  const unnamed = first(UNNAMED_PYRAMID, text) ?? first(BASE_BEFORE, text);
  const opened = unnamed ? undefined : first(BASE_OF_PYRAMID, text);
  const { base = "", at = 0, end = 0 } = unnamed ?? opened ?? {};
  const apex = all(APEX, text).find((found) => !base.includes(found.apex))?.apex;
  const name = `${apex}.${base}`;
  const isNamed = text.includes(name) || text.includes(`${apex}${base}`) || text.includes(`${base}${apex}`);
  if (base && apex && !isNamed)
    return opened
      ? `${text.slice(0, at)}${name} is a ${opened.shape}pyramid whose base is ${text.slice(end)}`
      : `${text.slice(0, end)} ${name}${text.slice(end)}`;
  const ends = splitPointLabels(first(EDGES, text)?.edges ?? "");
  const bottom = ends.filter((_, i) => i % 2 === 0);
  const isPrism = new Set(ends).size === ends.length && ends.length > 5 && !PRISM_NAME.test(text);
  return isPrism
    ? rewrite(
        text,
        UNNAMED_PRISM,
        ({ text: told }) =>
          `${told.split(" ")[0]} ${bottom.join("")}.${ends.filter((_, i) => i % 2 === 1).join("")}`,
      )
    : text;
}

/** Each way to take five corners or more for a base and its apex, by what is told of them. */
function splitPyramid(labels: readonly string[], text: string): string[] {
  const apexes = all(APEX, text).map(({ apex }) => apex);
  const bases = all(POLYGON, text).flatMap(({ role, one, other }) =>
    labels.length > 4 || role === "base" ? [one, other].map(splitPointLabels) : [],
  );
  const base = bases.find(
    (corners) => corners.length === labels.length - 1 && corners.every((label) => labels.includes(label)),
  );
  const apex = base
    ? labels.find((label) => !base.includes(label))
    : labels.find((label) => apexes.includes(label));
  return [apex ?? labels[0]!, (base ?? labels.filter((label) => label !== (apex ?? labels[0]))).join("")];
}

const ORDERS = ["012345", "012354", "012435", "012453", "012534", "012543"];

/** The two ends of a triangular prism: those with which most of the faces and edges agree that are told. */
function splitTriangularPrism(labels: readonly string[], text: string): string[] {
  const stacks = stacksIn(text);
  const faces = all(POLYGON, text).flatMap(({ one, other }) =>
    [one, other].map(splitPointLabels).filter((corners) => corners.every((label) => labels.includes(label))),
  );
  const rate = (corners: readonly string[]): number => {
    const end = corners.slice(0, 3);
    const edges = end.map((label, i) => [label, corners[i + 3]!]);
    const isEdge = (a: string, b: string) =>
      edges.some((edge) => edge.includes(a) && edge.includes(b)) || end.includes(a) === end.includes(b);
    const isFace = (face: readonly string[]) =>
      face.length === 3
        ? new Set(face.map((label) => end.includes(label))).size === 1
        : face.length === 4 && face.every((label, i) => isEdge(label, face[(i + 1) % 4]!));
    return (
      faces.filter((face) => face.length > 0 && isFace(face)).length +
      stacks.filter(([below, above]) => isEdge(below, above)).length
    );
  };
  const [origin = "", ...others] = labels;
  const ends = others.flatMap((second, i) => others.slice(i + 1).map((third) => [origin, second, third]));
  const ways = ends.flatMap((end) => {
    const corners = [...end, ...labels.filter((label) => !end.includes(label))];
    return ORDERS.map((order) => [...order].map((at) => corners[Number(at)]!));
  });
  const best = ways.reduce((one, other) => (rate(other) > rate(one) ? other : one));
  return [best.slice(0, 3).join(""), best.slice(3).join("")];
}

function split(noun: string, labels: readonly string[], text: string): string[] | undefined {
  if (noun === "pyramid") return splitPyramid(labels, text);
  if (labels.length === 6) return splitTriangularPrism(labels, text);
  if (labels.length < 8 || labels.length % 2 > 0) return undefined;
  const half = labels.length / 2;
  const tops = new Map(stacksIn(text));
  const base = labels.slice(0, half);
  const isTold = base.every((label) => labels.includes(tops.get(label) ?? ""));
  return [base.join(""), (isTold ? base.map((label) => tops.get(label)) : labels.slice(half)).join("")];
}

/** In the books that name solids so a prism stands upright. */
const PRISM = phrase`(?<!(?:right|regular|oblique|upright|uniform|rectangular) (?:(?:triangular|square|pentagonal|hexagonal|octagonal) )?)${named("shape", "(?:(?:triangular|pentagonal|hexagonal|octagonal) )?")}prism(?!\p{L})`;

const UPRIGHT_EDGES = phrase`~,?~(?:and |with )?(?:its|the|all its) (?:lateral|side) edges (?:are )?(?:perpendicular|at right angles) to (?:the|its) base(?: plane)?`;
/** "a prism ABC.DEF … and its lateral edges are perpendicular to the base" */
function raisePrisms(text: string): string {
  if (!UPRIGHT_EDGES.test(text) || /pyramid/.test(text)) return text;
  const bare = rewrite(text, UPRIGHT_EDGES, () => "");
  return rewrite(bare, PRISM, ({ shape }) => `right ${shape}prism`);
}

/** "a cube has vertices A, B, C, …" */
const VERTICES = phrase`(?<=(?:${BODY}|tetrahedron)) (?:with|has|having) (?:vertices|corners)(?: at)? ${named("names", `${LABEL}(?:~(?:,~and|,|and)~${LABEL}){3,11}`)}${NAME_END}`;
const gatherNames = (text: string): string =>
  rewrite(text, VERTICES, ({ names }) => ` ${names.replace(/,| |and/g, "")}`);

/** "ABCDEFGH is a cube, with E, F, G and H above A, B, C and D" → "ABCD.EFGH is a cube" */
export function setBasesApart(given: string): string {
  const typed = raisePrisms(gatherNames(given));
  const text = DOTTED.test(typed) ? typed : rewrite(typed, PRISM, ({ shape }) => `right ${shape}prism`);
  const whole = rewrite(nameUnnamed(nameBox(text)), BETWEEN_FACES, ({ lead, base, top, text: told }) =>
    base.length === top.length ? `${lead}${base}.${top}` : told,
  );
  const found = [...all(NAMED_BODY, whole), ...all(IS_BODY, whole)];
  const names = new Map<string, string>();
  for (const { noun, corners } of found) {
    const parts = names.has(corners) ? undefined : split(noun, splitPointLabels(corners), whole);
    if (parts) names.set(corners, parts.join("."));
  }
  const dotted = [...names].reduce(
    (told, [name, apart]) => told.replace(new RegExp(`(?<![A-Z.])${name}(?!\\.?[A-Z'′\\d])`, "g"), apart),
    whole,
  );
  return leaveOutStacks(leaveOutFaces(dotted));
}

const LYING = phrase`(?:~,?~(?:and|with|has|having|on|in which))? (?:an?|the|its) (?:[a-z]{4,12} ){0,3}(?:base|face) ${named("face", "[A-Z]{4}")}(?: is (?:an? )?(?:[a-z]{4,12} )?rectangle)?(?=~(?:[.,;]|and|with|where))|${NAME_START}${named("face", "[A-Z]{4}")} is (?:an? |the )?(?:[a-z]{4,12} )?rectangle`;

/** The faces of an upright prism between its ends are rectangles. */
function leaveOutFaces(text: string): string {
  const { base = "", top = "" } = first(DOTTED, text) ?? {};
  if (base.length !== 3 || top.length !== 3) return text;
  return rewrite(text, LYING, ({ text: told, face }) => {
    const isSide =
      [...base].filter((label, i) => face.includes(label) && face.includes(top[i]!)).length === 2;
    if (!isSide || told.includes("square")) return told;
    return told.startsWith(face) ? `${face} is a face` : "";
  });
}

const DOTTED = phrase`${NAME_START}${named("base", `(?:${LABEL}){3,6}`)}\.${named("top", `(?:${LABEL}){3,6}`)}${NAME_END}`;

/** The name of a prism tells which of its corners stand above each other. */
function leaveOutStacks(text: string): string {
  const name = first(DOTTED, text);
  if (!name) return text;
  const base = splitPointLabels(name.base);
  const top = splitPointLabels(name.top);
  return rewrite(text, STACKS, ({ text: told, stacks }) => {
    const facts = stacksIn(` ${stacks}`).map(([below, above]) => {
      const at = base.indexOf(below);
      if (at >= 0 && top[at] === above) return "";
      const end = [base, top].find((corners) => corners.length === 3 && corners.includes(below));
      const third = end?.includes(above) && end.find((label) => label !== below && label !== above);
      return third ? `angle ${third}${below}${above} = 90°` : undefined;
    });
    return facts.includes(undefined)
      ? told
      : facts
          .filter(Boolean)
          .slice(0, 1)
          .map((fact) => `, with ${fact}`)
          .join("");
  });
}
