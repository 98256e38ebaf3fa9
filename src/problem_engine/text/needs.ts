/**
 * What a text must hold for a pattern to match. Most patterns find nothing in most texts, and their letters tell so long before a
 * search would; a browser doesn't even have to prepare that search.
 *
 * Known of a text are its pieces: all rows of one to three letters that stand in it. A pattern needs those of its own words, except
 * where they may be missing. Capitals and small letters count as the same there, and so do all digits and all rows of blanks.
 */

/** All of it must be there: pieces, and of each list of alternatives one. */
export type Need = (number | Need[])[];

const PIECES = 1 << 13;
const BLANK = 32;
const DIGIT = 48;

const pieceOf = (first: number, second: number, third: number): number =>
  Math.imul(Math.imul(Math.imul(first, 0x9e3b) + second, 0x9e3b) + third, 0x9e3779b1) >>> 19;

const folded = new Uint16Array(1 << 16);
function fold(code: number): number {
  if (folded[code] === 0) {
    const sign = String.fromCharCode(code);
    folded[code] = /\s/.test(sign)
      ? BLANK
      : /\d/.test(sign)
        ? DIGIT
        : sign.toUpperCase().toLowerCase().charCodeAt(0);
  }
  return folded[code]!;
}

// ---------------------------------------------------------------------------------------------------------------
// Texts

/** Each piece is a bit. */
function listPieces(text: string): Uint32Array<ArrayBuffer> {
  const pieces = new Uint32Array(PIECES / 32);
  const add = (piece: number) => {
    pieces[piece >> 5]! |= 1 << (piece & 31);
  };
  let before = 0;
  let last = 0;
  for (let at = 0; at < text.length; at++) {
    const letter = fold(text.charCodeAt(at));
    if (letter === BLANK && last === BLANK) continue;
    add(pieceOf(0, 0, letter));
    add(pieceOf(0, last, letter));
    add(pieceOf(before, last, letter));
    before = last;
    last = letter;
  }
  return pieces;
}

/** Rules go from clause to clause, and each of them asks about all. */
const known = new Map<string, Uint32Array<ArrayBuffer>>();
const MOST_KNOWN = 200;
let lastText: string | undefined;
let lastPieces = new Uint32Array();

function piecesIn(text: string): Uint32Array {
  if (text === lastText) return lastPieces;
  let pieces = known.get(text);
  if (!pieces) {
    if (known.size === MOST_KNOWN) known.clear();
    pieces = listPieces(text);
    known.set(text, pieces);
  }
  lastText = text;
  lastPieces = pieces;
  return pieces;
}

export const isMet = (need: Need, text: string): boolean => need.length === 0 || holds(piecesIn(text), need);

/** What has decided once will decide often: it comes first the next time. */
function holds(pieces: Uint32Array, need: Need): boolean {
  for (let i = 0; i < need.length; i++) {
    const part = need[i]!;
    const isThere =
      typeof part === "number" ? (pieces[part >> 5]! & (1 << (part & 31))) !== 0 : holdsSome(pieces, part);
    if (isThere) continue;
    need[i] = need[0]!;
    need[0] = part;
    return false;
  }
  return true;
}

function holdsSome(pieces: Uint32Array, ways: Need[]): boolean {
  for (let i = 0; i < ways.length; i++) {
    const way = ways[i]!;
    if (!holds(pieces, way)) continue;
    ways[i] = ways[0]!;
    ways[0] = way;
    return true;
  }
  return false;
}

// ---------------------------------------------------------------------------------------------------------------
// Patterns

const [OPEN, CLOSE, OPEN_CLASS, CLOSE_CLASS, ESCAPE, OR] = [..."()[]\\|"].map((sign) => sign.charCodeAt(0));

/** Where each group and class ends that begins at a place. */
function endsIn(source: string): Int32Array {
  const ends = new Int32Array(source.length);
  const groups: number[] = [];
  let openClass = -1;
  for (let at = 0; at < source.length; at++) {
    const sign = source.charCodeAt(at);
    if (sign === ESCAPE) at++;
    else if (openClass >= 0) {
      if (sign !== CLOSE_CLASS) continue;
      ends[openClass] = at;
      openClass = -1;
    } else if (sign === OPEN_CLASS) openClass = at;
    else if (sign === OPEN) groups.push(at);
    else if (sign === CLOSE) ends[groups.pop()!] = at;
  }
  return ends;
}

const GROUP = /\((?:\?(?:<?[=!]|:|<[^>]+>))?/y;
const LONG_ESCAPE = /\\(?:[pPu]\{[^}]*\}|k<[^>]*>|u.{4}|x..)/y;
const REPEAT = /(?:[*+?]|\{(\d+)[\d,]*\})\??/y;
const matchAt = (pattern: RegExp, source: string, at: number) => {
  pattern.lastIndex = at;
  return pattern.exec(source);
};

/** One of so many words stands in most texts. */
const MOST_WAYS = 8;

/** `source` is that of a regular expression. */
export function needOf(source: string): Need {
  const closes = endsIn(source);

  function readWays(from: number, to: number): Need {
    const ends: number[] = [];
    for (let at = from; at < to; at++) {
      const sign = source.charCodeAt(at);
      if (sign === ESCAPE) at++;
      else if (sign === OPEN || sign === OPEN_CLASS) at = closes[at]!;
      else if (sign === OR) ends.push(at);
    }
    if (ends.length === 0) return readRow(from, to);
    if (ends.length >= MOST_WAYS) return [];
    const ways = [...ends, to].map((end, i) => readRow(i > 0 ? ends[i - 1]! + 1 : from, end));
    return ways.some((way) => way.length === 0) ? [] : [ways];
  }

  function readRow(from: number, to: number): Need {
    const need: Need = [];
    // The letters that stand side by side so far: how many, and the last two of them.
    let [count, before, last] = [0, 0, 0];
    const endRow = () => {
      if (count === 2 || (count === 1 && last !== BLANK)) need.push(pieceOf(0, before, last));
      count = before = last = 0;
    };
    for (let at = from; at < to; ) {
      const sign = source.charCodeAt(at);
      let end = at + 1;
      if (sign === OPEN || sign === OPEN_CLASS) end = closes[at]! + 1;
      else if (sign === ESCAPE) end = at + (matchAt(LONG_ESCAPE, source, at)?.[0].length ?? 2);
      const next = source.charCodeAt(end);
      const repeat =
        next === 42 || next === 43 || next === 63 || next === 123 ? matchAt(REPEAT, source, end) : null;
      const isOptional = repeat !== null && repeat[0][0] !== "+" && !(Number(repeat[1]) > 0);
      const letters = isOptional || sign === OPEN ? NONE : lettersOf(source.slice(at, end));
      const letter = letters.length === 1 ? letters[0]! : 0;
      if (letter === 0 || (letter === BLANK && last === BLANK)) endRow();
      if (letter !== 0) {
        count++;
        if (count > 2) need.push(pieceOf(before, last, letter));
        before = last;
        last = letter;
        if (repeat && letter !== BLANK) endRow();
      } else if (letters.length > 1) need.push(letters.map((one) => [pieceOf(0, 0, one)]));
      else if (sign === OPEN && !isOptional) {
        const open = matchAt(GROUP, source, at)![0];
        if (!open.endsWith("!")) need.push(...readWays(at + open.length, end - 1));
      }
      at = end + (repeat?.[0].length ?? 0);
    }
    endRow();
    return need;
  }

  return readWays(0, source.length);
}

/** More are no clue. */
const MOST_LETTERS = 8;
const NONE: readonly number[] = [];
const UNNAMED = /^(?:[.^$\ud800-\udfff]|\\(?![sd]$)\w.*|\[\^.*|\[.*(?:[^\d\\]-[^\]]|\\\w).*|.{20,})$/;
const tokens = new Map<string, readonly number[]>();

/** The letters for one of which a sign, an escape or a class stands; none when they are many. */
function lettersOf(token: string): readonly number[] {
  let letters = tokens.get(token);
  if (!letters) {
    letters = UNNAMED.test(token)
      ? NONE
      : token === "\\s"
        ? [BLANK]
        : token === "\\d"
          ? [DIGIT]
          : listLetters(token);
    tokens.set(token, letters);
  }
  return letters;
}

function listLetters(token: string): readonly number[] {
  const signs = (token[0] === "[" ? token.slice(1, -1) : token).replace(/\\|(?<=\d)-/g, "");
  const letters = [...new Set(Array.from({ length: signs.length }, (_, i) => fold(signs.charCodeAt(i))))];
  return letters.length > MOST_LETTERS ? NONE : letters;
}
