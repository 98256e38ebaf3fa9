/** Draws the segments, rays and lines that a statement names. */
import { type ConnectStyle, type Intent2d, makeConnectIntent } from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { PRIMED } from "../text/labels";
import { all, before, cap, named, type Phrase, phrase, WORD_START } from "../text/phrase";

const END = "(?![A-Za-z'′’])";
const TWO = `${PRIMED()}${PRIMED()}${END}`;
/** "AB", and what the sentence draws with it: ", AC và AD" */
const LABELS = `${PRIMED("a")}${PRIMED("b")}${END}${named("more", `(?:~(?:,|và)~${TWO})*`)}` as const;

/**
 * Two labels written in the same order are connected once in a clause, in the way that stands first here. Behind `notAfter` a name
 * is only mentioned, for something else to be drawn.
 */
const CONNECTIONS: readonly (readonly [
  style: ConnectStyle,
  form: Phrase<"a" | "b" | "more">,
  notAfter?: Phrase,
])[] = [
  ["line", phrase`${cap("đường")}~thẳng ${LABELS}`],
  ["ray", phrase`${WORD_START}${cap("tia")} ${LABELS}`, phrase`tia đối của $`],
  ["segment", phrase`${WORD_START}${cap("nối")} ${PRIMED("a")} (?:với|và) ${PRIMED("b")}${END}`],
  ["segment", phrase`${WORD_START}${cap("nối")} ${LABELS}`],
  [
    "segment",
    phrase`${WORD_START}(?:${cap("đoạn")}(?: thẳng)?|${cap("cạnh")}|${cap("vẽ")}(?: (?:(?:các|hai) )?đường~chéo)?) ${LABELS}`,
  ],
];

const SOME_PAIR = phrase`${PRIMED("a")}${PRIMED("b")}`;

export const connect: PlaneRule = {
  example: "Cho tam giác ABC. Nối A với B",
  patterns: CONNECTIONS.map(([, form]) => form),
  match: eachClause(function* ({ text }) {
    const drawn = new Map<string, Intent2d>();
    for (const [style, form, notAfter] of CONNECTIONS) {
      for (const { at, a, b, more = "" } of all(form, text)) {
        if (notAfter?.test(before(text, at))) continue;
        for (const { a: from, b: to } of [{ a, b }, ...all(SOME_PAIR, more)]) {
          const key = `${from}-${to}`;
          if (from !== to && !drawn.has(key)) drawn.set(key, makeConnectIntent(from, to, style));
        }
      }
    }
    if (drawn.size > 0) yield [...drawn.values()];
  }),
};
