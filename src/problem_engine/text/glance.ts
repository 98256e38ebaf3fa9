/**
 * "(?<=…)" is tried at every letter of a text, and may look far back at each. A glance at the next letter comes first: it rules
 * out those with which nothing that follows can begin, and that is nearly all of them.
 */

/** Where the part that begins at a place ends: a group, a class or a single sign. */
function endOf(source: string, at: number): number {
  let [end, depth, inClass] = [at, 0, false];
  do {
    const sign = source[end];
    if (sign === "\\") end += 1;
    else if (inClass) inClass = sign !== "]";
    else if (sign === "[") inClass = true;
    else if (sign === "(") depth += 1;
    else if (sign === ")") depth -= 1;
    end += 1;
  } while ((depth > 0 || inClass) && end < source.length);
  return end;
}

function alternativesOf(source: string): string[] {
  const found: string[] = [];
  let from = 0;
  for (let at = 0; at < source.length; at = endOf(source, at)) {
    if (source[at] !== "|") continue;
    found.push(source.slice(from, at));
    from = at + 1;
  }
  return [...found, source.slice(from)];
}

const LOOKS_ABOUT = /^\(\?<?[=!]/;
const GROUP_OPENING = /^\((?:\?(?::|<[^>]+>))?/;
/** One that stands for a letter of the text: no "^", "$" and "\b". */
const SIGN = /^(?:\\[sd]|\\[^\p{L}\d]|\[.+\]|[^\\^$()|])$/su;
const COUNT = /(?:[?*+]|\{\d+(?:,\d*)?\})\??/y;

/** The signs with which a match of one alternative can begin; undefined when it may be empty, or that is hard to tell. */
function openingsOf(source: string): string[] | undefined {
  const found: string[] = [];
  for (let at = 0; at < source.length; ) {
    const end = endOf(source, at);
    const part = source.slice(at, end);
    COUNT.lastIndex = end;
    const count = COUNT.exec(source)?.[0] ?? "";
    at = end + count.length;
    if (LOOKS_ABOUT.test(part)) continue;
    const openings = part.startsWith("(")
      ? openingsOfAny(part.replace(GROUP_OPENING, "").slice(0, -1))
      : SIGN.test(part) && [part];
    if (!openings) return undefined;
    found.push(...openings);
    if (!/^(?:[?*]|\{0)/.test(count)) return found;
  }
  return undefined;
}

function openingsOfAny(source: string): string[] | undefined {
  const found = alternativesOf(source).map(openingsOf);
  return found.every((openings) => openings !== undefined) ? found.flat() : undefined;
}

/** The source of a regular expression with a glance before each alternative that begins by looking back. */
export function glanceAhead(source: string): string {
  if (!/(?:^|\|)\(\?<=/.test(source)) return source;
  const glance = (alternative: string) => {
    const openings = alternative.startsWith("(?<=") && openingsOf(alternative);
    return openings ? `(?=${[...new Set(openings)].join("|")})${alternative}` : alternative;
  };
  return alternativesOf(source).map(glance).join("|");
}
