/** Takes the markup off a pasted statement: HTML from web pages and word processors, Markdown from chats. */
import { anyCase, first, named, type Phrase, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { COMMAND_SIGNS } from "./latex/signs";

/** Named references that LaTeX has no command for; some stand for a sign between blanks. */
const HTML_ENTITIES = new Map(
  Object.entries({
    nbsp: " ",
    deg: "°",
    prime: "'",
    Prime: "''",
    "#39": "'",
    "#x27": "'",
    apos: "'",
    rsquo: "'",
    lsquo: "'",
    rdquo: '"',
    ldquo: '"',
    radic: "√",
    gt: ">",
    lt: "<",
    amp: "&",
    isin: " ∈ ",
    sub: " ⊂ ",
    ndash: "-",
    mdash: "-",
    minus: "-",
    middot: "·",
    ang: "∠",
    rarr: "→",
    rArr: "⇒",
    hArr: "⇔",
    sup2: "²",
    sup3: "³",
  }),
);

const ATTRIBUTE = "[A-Za-z_:][A-Za-z\\d_:.-]*";
const VALUE = "~=~(?:\"[^\"]*\"|'[^']*'|[^\\s\"'=<>`]+)";
/** What follows the name of a tag. A tag that we remove must look like one: "a <b và c> d" is a formula. */
const STRICT_TAG_END = `(?: ${ATTRIBUTE}${VALUE})*~/?>`;
const LOOSE_TAG_END = `(?: ${ATTRIBUTE}(?:${VALUE})?)*~/?>`;

const BLOCKS = "(?:p|div|li|h[1-6])";
const BLOCKS_AND_ROWS = "(?:p|div|li|tr|h[1-6])";
const REMOVED_TAGS =
  "i b u em strong sup sub span p div font li ul ol tr a img figure figcaption label math mrow mi mo mn msup msub " +
  "mfrac msqrt table tbody thead tfoot caption colgroup col small mark del code pre section article blockquote";
const REMOVED = `(?:h[1-6]|${REMOVED_TAGS.split(" ").join("|")})`;

const superscript = (body: string, sign: string, example: string): Repair =>
  repair(example, anyCase`<~sup~>~${body}~<~/~sup~>`, sign);

const characterOf = (text: string, code: number): string => {
  const isCharacter = code >= 32 && code < 1114111 && !(code >= 0xd800 && code < 0xe000);
  return isCharacter ? String.fromCodePoint(code) : text;
};

const OPEN_DRAWING = anyCase`<~svg(?![A-Za-z\d])`;
const CLOSE_DRAWING = anyCase`<~/~svg~>`;

/** Replaces all from an opening to the next closing. An opening that is never closed stays, as do those after it. */
export function replaceSpans(
  text: string,
  open: Phrase,
  close: Phrase,
  put: (body: string) => string,
): string {
  let result = "";
  let done = 0;
  for (;;) {
    const opening = first(open, text, done);
    const closing = opening && first(close, text, opening.end);
    if (!closing) return result + text.slice(done);
    result += text.slice(done, opening.at) + put(text.slice(opening.end, closing.at));
    done = closing.end;
  }
}

export const MARKUP_REPAIRS: readonly Repair[] = [
  repair("xem ![hình](a.png) bên → xem   bên", phrase`!\[[^\[\]]*\]\([^()]*\)`, " "),
  repair(
    "cho [hình chóp](https://a.vn/b) đều → cho hình chóp đều",
    phrase`\[${named("words", "[^\\[\\]]+")}\]\((?:https?://|/|mailto:|#)[^()]*\)`,
    ({ words }) => words,
  ),
  {
    example: "a<svg><path/></svg>b → a b",
    apply: (text) => replaceSpans(text, OPEN_DRAWING, CLOSE_DRAWING, () => " "),
  },
  repair("a<br/>b → a\nb", anyCase`<~br~/?~>`, "\n"),
  repair(
    "a</p> <p class='x'>b → a\nb",
    anyCase`<~/~${BLOCKS_AND_ROWS}~>(?:~<~${BLOCKS_AND_ROWS}${LOOSE_TAG_END})*`,
    "\n",
  ),
  repair("<p>a → \na", anyCase`<~${BLOCKS}${LOOSE_TAG_END}`, "\n"),
  superscript("2", "²", "a<sup>2</sup> → a²"),
  superscript("3", "³", "a<sup>3</sup> → a³"),
  superscript("[o°0]", "°", "60<sup>o</sup> → 60°"),
  repair("<td>a</td> →  a ", anyCase`<~/?~t[dh]${LOOSE_TAG_END}`, " "),
  repair("<b>a</b> <b và c> → a <b và c>", anyCase`</?${REMOVED}${STRICT_TAG_END}`),
  repair("a<br >b → a b", anyCase`<~br~/?~>`, " "),
  repair(
    "&Delta;ABC &NBSP;&harr; → ΔABC  &harr;",
    phrase`&${named("name", "[#A-Za-z\\d]{1,10}")};`,
    ({ name, text }) =>
      HTML_ENTITIES.get(name) ?? COMMAND_SIGNS.get(name) ?? HTML_ENTITIES.get(name.toLowerCase()) ?? text,
  ),
  repair("&#65;&#31; → A&#31;", phrase`&#${named("code", "\\d{1,7}")};`, ({ code, text }) =>
    characterOf(text, Number(code)),
  ),
  repair("&#x41; → A", phrase`&#[xX]${named("code", "[\\dA-Fa-f]{1,6}")};`, ({ code, text }) =>
    characterOf(text, Number.parseInt(code, 16)),
  ),
  repair("## Bài 1 → Bài 1", phrase`(?<![^\n])[^\S\n]*#{1,4}\s+`),
  repair(
    "**hình chóp** đều → hình chóp đều",
    phrase`\*\*${named("words", "[^*\\n]+")}\*\*`,
    ({ words }) => words,
  ),
  // With digits or signs of operation between them, the asterisks belong to a formula.
  repair(
    "là *hình vuông* *ABCD* tâm *O*, *a+b=c* → là hình vuông ABCD tâm O, *a+b=c*",
    phrase`(?<!\S)\*${named("words", "(?:[^\\s*][^*\\n]{2,}|[A-Z]['\\d]?[A-Z]?)")}\*(?=[\s.,;:?]|$)`,
    ({ words, text }) => (/[=+/\d]/.test(words) ? text : words),
  ),
  repair("a\\_b → a_b", phrase`\\_`, "_"),
];

export const stripMarkup = (text: string): string =>
  /[<&#*\\\][]/.test(text) ? applyRepairs(text, MARKUP_REPAIRS) : text;
