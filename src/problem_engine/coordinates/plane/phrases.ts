/** Pieces of the prose that `givens.ts` leaves, and the reading of chains: "đường thẳng d đi qua A, song song với e và …" */
import { all, type Found, next, type Phrase } from "../../text/phrase";
import { END, say, VALUE, words } from "../../text/say";
import { tidy } from "./asked";

/** "d", "cạnh BC" */
export const line = <Name extends string>(name: Name) =>
  `${words("(?:(?:đường thẳng|đoạn thẳng|đoạn|cạnh|tia|đường) )?")}(?<${name}>[a-z]|[A-Z]{2})${END}` as const;
/** "(I)", "đường tròn (I)" */
export const circle = <Name extends string>(name: Name) =>
  `${words("(?:đường tròn )?")}\\(~(?<${name}>[A-Z])~\\)` as const;
/** The letter of a curve that is neither a line nor a circle. */
export const CURVE = "[ελμσφψω]";
/** Any of them. */
export const locus = <Name extends string>(name: Name) =>
  `${words("(?:(?:đường thẳng|đoạn thẳng|đường tròn|elip|parabol|hypebol|đồ thị(?: hàm số)?|đường|cạnh) )?")}(?<${name}>\\(~[A-Z]~\\)|(?:[a-zελμσφψω]|[A-Z]{2})${END})` as const;
export const value = <Name extends string>(name: Name) =>
  `(?:[a-zA-Z]~=~)?(?<${name}>${VALUE})(?:~(?:cm|đơn vị(?: độ dài)?))?` as const;

const AND = say` ,? (?:(?:và|đồng thời|nhưng|biết|rằng|sao cho|có|nó|thoả mãn|thỏa mãn|mà|với|lại|cũng|(?:đường thẳng|tiếp tuyến|đường tròn|đồ thị)(?: này| đó| ấy| của nó| hàm số)?) ){0,4}`;

/** One thing that a chain can say of its subject. */
export interface Term<Subject> {
  read(text: string, at: number, subject: Subject): number | undefined;
}

export const term = <Subject, Names extends string>(
  form: Phrase<Names>,
  tell: (subject: Subject, found: Found<Names>) => void,
): Term<Subject> => ({
  read(text, at, subject) {
    const found = next(form, text, at);
    if (found) tell(subject, found);
    return found?.end;
  },
});

/**
 * Reads term after term; gives where the last one ends, or nothing when there is none. The chain may call its subject by its
 * name again: "đường thẳng d biết d song song với e".
 */
export function readChain<Subject>(
  terms: readonly Term<Subject>[],
  text: string,
  from: number,
  subject: Subject,
  name = "",
): number | undefined {
  let end: number | undefined;
  for (let at = from; ; ) {
    const joined = skip(text, at);
    const isNamed = name !== "" && joined > at && text.startsWith(`${name} `, joined);
    const start = isNamed ? skip(text, joined + name.length) : joined;
    const after = firstEnd(terms, text, start, subject) ?? firstEnd(terms, text, at, subject);
    if (after === undefined) return end;
    end = at = after;
  }
}

const skip = (text: string, at: number): number => next(AND, text, at)?.end ?? at;

/** "đường thẳng d [đi qua M và] cắt (I) tại A": past the word that tied the chain to what is left. */
export const pastJoint = (text: string, end: number): number => next(JOINT, text, end)?.end ?? end;
const JOINT = say` (?:,|và|, và) (?=cắt|tiếp xúc|lần lượt|giao)`;

/** The text with every chain replaced that a head begins; `tell` gives where it ends and what stands for it. */
export function rewriteChains<Names extends string>(
  text: string,
  head: Phrase<Names>,
  tell: (found: Found<Names>) => { readonly end: number; readonly put: string } | undefined,
): string {
  let read = "";
  let done = 0;
  for (const found of all(head, text)) {
    const chain = found.at < done ? undefined : tell(found);
    if (!chain) continue;
    read += text.slice(done, found.at) + chain.put;
    done = chain.end;
  }
  return tidy(read + text.slice(done));
}

function firstEnd<Subject>(terms: readonly Term<Subject>[], text: string, at: number, subject: Subject) {
  for (const one of terms) {
    const end = one.read(text, at, subject);
    if (end !== undefined) return end;
  }
  return undefined;
}
