/**
 * A sentence that no row covers is read clause by clause: what is left over gets its subject back, and is a sentence of its own then.
 *
 *     "The edge SA is perpendicular to the base and has length 5"  →  "…" + "SA has length 5"
 *     "a cone whose apex is S has slant height 6"                  →  "…" + "the cone has slant height 6"
 *     "The base of a pyramid S.ABC is a triangle"                  →  "a pyramid S.ABC" + "its base is a triangle"
 */
import { first, named, phrase } from "../../text/phrase";

const VERB =
  "is|are|has|have|meets?|makes?|touch(?:es)?|lies?|passes|pass|cuts?|stands?|contains?|forms?|bisects?|measures?|goes|divides?";
const SINGULAR = new Map([
  ["being", "is"],
  ["having", "has"],
  ["lying", "lies"],
  ["making", "makes"],
  ["touching", "touches"],
  ["meeting", "meets"],
  ["passing", "passes"],
  ["containing", "contains"],
  ["forming", "forms"],
  ["measuring", "measures"],
  ["standing", "stands"],
]);

const LABELS = "(?:[A-Z]['′]?\\d?){1,8}(?:\\.(?:[A-Z]['′]?\\d?){3,6})?(?![\\p{L}\\d'′])";
const NOUN_PHRASE = `(?:(?:an?|the|its|this|each|let|given|consider|in) ){0,2}(?:(?!(?:${VERB}|with|of|whose|which|that|and|at|on|in|to|from|by)(?!\\p{L}))[a-z-]{2,20} ){0,4}`;
const NAMES = `(?:${LABELS}(?:(?:, | and |, and )${LABELS}){0,4})?`;
const SUBJECT = phrase`^${named("nouns", NOUN_PHRASE)}${named("name", NAMES)}`;
const LAST_NOUN = phrase`(?:^| )${named("nouns", `(?:an?|the|its)(?: (?!(?:${VERB}|with|of|and|at|on|in|to|from|by)(?!\\p{L}))[a-z-]{2,20}){1,4}`)}${named("name", `(?: ${LABELS})?`)}(?:,? (?:and|but))?~,?$`;

const JOINT = phrase`^~(?:[,;:]~)?(?:(?:and|but|while|where|when|if|in which|is such that|such that|with the property that)(?!\p{L})~)*`;
const WHOSE = phrase`^whose${named("rest", ".*")}`;
const WHICH = phrase`^(?:which|that|who)${named("rest", " .*")}`;
const IT = phrase`^(?:it|they)${named("rest", " .*")}`;
const SMALL_CLAUSE = phrase`^(?:has|have|having|with) ${named("thing", `(?:(?:its|the|both|two) (?:[a-z]{3,12} ){0,2})?${LABELS}(?:(?:, | and |, and )${LABELS}){0,3}`)}${named("as", "(?: as)?")}${named("rest", ".*")}`;
const ADJECTIVE = phrase`^ (?:all |both |mutually |pairwise )?(?:perpendicular|parallel|equal)(?!\p{L})`;
const GOES_ON = phrase`^(?:both |each |also |all )?(?:${VERB})(?!\p{L})`;
const IS_SO = phrase`^(?:parallel|perpendicular|inclined|equal|tangent|equidistant|horizontal|vertical|\d[\d.]{0,4}~[ckm]?m long)(?!\p{L})`;
/** "AB as a diameter of its base | and CD as a diameter of the other" */
const AS_WELL = phrase`^${named("thing", LABELS)} as${named("rest", " .*")}`;
const PLURAL = phrase`^(?:both |each |also |all )?(?:are|have|meet|make|touch|lie|pass|cut|stand|contain|form|measure)(?!\p{L})`;
const HAS_VERB = phrase`(?<!\p{L})(?:${VERB})(?!\p{L})|=`;
const SUCH_THAT = phrase`^~,?~(?:is such that|such that|where|in which)(?!\p{L})`;
const TELLS = phrase`(?<!\p{L})(?:${VERB}|be|with|whose|having)(?!\p{L})|[=⊥∥]`;
const FIRST_WORD = phrase`^${named("word", "[a-z]+")}${named("rest", ".*")}`;

/** "a right pyramid S.ABCD" → "the right pyramid S.ABCD"; "the lateral edge SA" → "SA" */
function refer(nouns: string, name: string): string {
  if (/^[A-Z]['′]?\d?(?:[A-Z]['′]?\d?)?(?!\S)/.test(name)) return name;
  const bare = nouns.replace(/^(?:(?:let|given|consider|in|an?|the|its|this|each) )*/i, "").trim();
  return bare ? `the ${bare}${name && ` ${name}`}` : name;
}

function subjectsOf(read: string): string[] {
  const subject = first(SUBJECT, read);
  return subject ? [refer(subject.nouns, subject.name)].filter(Boolean) : [];
}

/** The noun that a relative clause follows. */
function nounBefore(read: string): string[] {
  const last = first(LAST_NOUN, read);
  return last ? [refer(last.nouns, last.name.trim())] : [];
}

/** The sentences that the rest can be, the likeliest first. */
export function goOn(read: string, rest: string): readonly string[] {
  const bare = rest.replace(JOINT, "");
  const whose = first(WHOSE, bare);
  // "a circular base whose center is O"
  if (whose)
    return [
      ...(/ base$/.test(nounBefore(read)[0] ?? "") ? [`its base${whose.rest}`] : []),
      `its${whose.rest}`,
    ];
  // "The plane meets VO at P, and it meets VA at B"
  const it = first(IT, bare);
  if (it) return [...subjectsOf(read).map((noun) => noun + it.rest), bare];
  // "it has AB as a diameter", "it has SA perpendicular to the base"
  const small = first(SMALL_CLAUSE, bare);
  if (small) {
    const isOne = !/ and /.test(small.thing);
    const link = small.as
      ? isOne
        ? " is"
        : " are"
      : ADJECTIVE.test(small.rest)
        ? isOne
          ? " is"
          : " are"
        : "";
    return [small.thing + link + small.rest];
  }
  const which = first(WHICH, bare);
  if (which) return [...nounBefore(read), ...subjectsOf(read)].map((noun) => noun + which.rest);
  if (GOES_ON.test(bare)) {
    // "…, the base | is a square" would be told of what stands before, and "the apex S and the base | lie on" of one alone.
    const isCut = bare === rest.trim() && (HAS_VERB.test(read) || (PLURAL.test(bare) && / and /.test(read)));
    return isCut ? [] : subjectsOf(read).map((noun) => `${noun} ${bare}`);
  }
  // "The ridge EF is horizontal | and 6 m long"
  if (IS_SO.test(bare)) return subjectsOf(read).map((noun) => `${noun} is ${bare}`);
  const list = first(AS_WELL, bare);
  if (list) return [`${list.thing} is${list.rest}`];
  const { word = "", rest: more } = first(FIRST_WORD, bare) ?? {};
  const verb = SINGULAR.get(word);
  if (verb) return [...nounBefore(read), ...subjectsOf(read)].map((noun) => `${noun} ${verb}${more}`);
  // "the faces SAB | and SAC are vertical" is no list of sentences.
  return TELLS.test(read) || SUCH_THAT.test(rest) ? [bare] : [];
}

const APART = phrase`^${named("subject", `[^,]{2,80}`)}, ${named("more", `(?!and |but |[A-Z])[^,]{4,80}`)}, ${named("rest", `(?:${VERB})(?!\\p{L}).*`)}$`;
const LATE_NAMES = phrase`^${named("before", ".{4,160}?")} ${named("names", `${LABELS}(?:, ${LABELS}){0,4},? and ${LABELS}`)}, which are${named("what", " .*")}$`;

/** "The line PA, of length 10 cm, is perpendicular to …" */
export function takeApart(facts: string): readonly (readonly [whole: string, more: string])[] {
  // "A plane cuts through the points P and Q, which are the midpoints of …"
  const late = first(LATE_NAMES, facts);
  if (late) return [[`${late.names} are${late.what}`, `${late.before} ${late.names}`]];
  const found = first(APART, facts);
  const [noun] = found ? subjectsOf(found.subject) : [];
  if (!found || !noun) return [];
  const { subject, more, rest } = found;
  return [
    [
      `${subject} ${rest}`,
      /^(?:of|with) /.test(more) ? `${noun} ${more}` : (goOn(subject, more)[0] ?? `${noun} is ${more}`),
    ],
  ];
}

const BODY =
  "pyramid|prism|cube|cuboid|box|tetrahedron|parallelepiped|cone|cylinder|frustum|sphere|hemisphere|triangle|square|rectangle";
const PART_OF = phrase`^(?:(?:the|each|every|all|both)(?: of)?(?: the)? )${named("part", `(?:[a-z-]{2,14} ){1,4}(?:${LABELS} )?`)}of ${named("body", `(?:an?|the) (?:[a-z-]{2,14} ){0,3}(?:${BODY})(?: ${LABELS})?`)}${named("rest", ".*")}$`;
const NEXT_VERB = phrase`~,?~(?<!\p{L})(?=(?:each |all |both )?(?:${VERB})(?!\p{L}))`;

/** "The base of a pyramid S.ABC with height 6 is a square": the pyramid first, then its base. */
export function partFirst(facts: string): readonly (readonly [whole: string, part: string])[] {
  const told = first(
    PART_OF,
    facts.replace(/^[A-Z](?=[a-z])/, (letter) => letter.toLowerCase()),
  );
  if (!told) return [];
  const { part, body, rest } = told;
  const verbs = [...rest.matchAll(new RegExp(NEXT_VERB, "gu"))].slice(0, 4);
  return verbs.map(({ index, 0: gap }) => [
    body + rest.slice(0, index),
    `its ${part}${rest.slice(index + gap.length)}`,
  ]);
}
