/**
 * Points and graphs that a statement describes just where it needs them: "đường thẳng đi qua giao điểm của a và b" → "đường thẳng
 * đi qua U. Gọi U là giao điểm của a và b". A point without a name of its own stays hidden.
 */
import { type Found, named, phrase, rewrite } from "../../text/phrase";
import { END, START, said, say, VALUE, words } from "../../text/say";
import { tidy } from "./asked";
import { conicCalled } from "./curves";
import { CURVE, locus } from "./phrases";
import type { Told } from "./told";

const LEAD = `(?<lead>${words("(?<!\\p{L})(?:qua|tâm là|từ|đến|tới)")}~)` as const;
const SIDE = "(?:đoạn thẳng|đoạn|cạnh)";

/** What the points are, and of what. */
const DESCRIPTIONS: readonly [kind: string, of: string][] = [
  ["giao điểm", `${words("của (?:hai |các )?")}${locus("one")}~(?:,|và|với)~${locus("two")}`],
  ["trọng tâm|trực tâm|tâm đường tròn (?:nội|ngoại) tiếp", `${words("(?:của )?tam giác")}~[A-Z]{3}${END}`],
  ["trung điểm", `${words(`của (?:${SIDE} )?`)}[A-Z]{2}${END}`],
  ["đỉnh|tiêu điểm", `${words("của (?:elip |parabol |hypebol )?")}${CURVE}`],
];
const DESCRIBED = DESCRIPTIONS.map(([kind, of]) => {
  const point =
    `(?:${said("many", "các|hai")}~)?(?:${words("điểm")}~)?${said("kind", kind)}(?:~${named("name", `[A-Z]${END}`)})?~${named("of", of)}` as const;
  return phrase`${LEAD}${point}|${START}${point}(?=~${words("(?:thuộc|nằm trên|∈|có (?:hoành|tung) độ)")})`;
});
// "qua trung điểm của các cạnh AB và AC"
const MIDDLES = say`${LEAD}trung điểm của (?:các |hai )(?:${SIDE} )?${named("one", "[A-Z]{2}")} (?:,|và) ${named("two", `[A-Z]{2}${END}`)}`;
// "cắt d tại điểm có tung độ bằng 3"
const MARKED = say`tại (?:một )?điểm ${named("what", `${words("có (?:hoành|tung) độ (?:bằng |là )?")}${VALUE}`)}`;

export function namePoints(prose: string, { givens: { spare, hidden } }: Told): string {
  const sentences: string[] = [];
  const hide = (): string => {
    const name = spare.point();
    hidden.add(name);
    return name;
  };
  const put = ({ lead, many, kind, name, of }: Found<"lead" | "many" | "kind" | "name" | "of">): string => {
    const names = name || (many ? [hide(), hide()].join(", ") : hide());
    sentences.push(`Gọi ${names} là ${kind} ${of}`);
    return lead + names;
  };
  const spelt = rewrite(
    prose,
    MIDDLES,
    ({ lead, one, two }) => `${lead}trung điểm của ${one} và ${lead}trung điểm của ${two}`,
  );
  const described = DESCRIBED.reduce((text, form) => rewrite(text, form, put), spelt);
  const read = rewrite(described, MARKED, ({ what }) => {
    const name = hide();
    sentences.push(`${name} ${what}`);
    return `tại ${name}`;
  });
  return tidy([read, ...sentences].join(". "));
}

// "qua tâm của (I)"
const MIDDLE = say`${LEAD}tâm(?: [A-Z])? (?:của )?(?:đường tròn )?\( ?${named("of", "[A-Z]")} ?\)`;

/** "qua tâm của (I)" → "qua I", of the circles that have a centre by now. */
export const nameMiddles = (prose: string, { circles }: Told): string =>
  rewrite(prose, MIDDLE, ({ lead, of, text }) => (circles.has(of) ? lead + of : text));

const CONIC = say`${named("lead", `(?<!\\p{L})${words("(?:thuộc|trên|cắt|của|với|tới|đến|trong|ngoài) ")}|(?<=^~|[.;,]~)(?=\\p{L}{4,7}~${words("(?:cắt|có đỉnh|có tiêu điểm)")})`)}${said("kind", "elip|parabol|hypebol")}(?: (?:này|đó|trên|đã cho))?(?! ?(?:${CURVE}|\([A-Z]|(?:có(?! (?:hoành|tung) độ)|đi qua|nhận)${END}))`;

/** "M thuộc hypebol" → "M thuộc hypebol ε", where there is one. */
export function nameConics(prose: string, { givens: { conics, openParabolas } }: Told): string {
  const known = [...conics, ...openParabolas];
  return rewrite(prose, CONIC, ({ lead, kind: word, text }) => {
    const called = conicCalled(word);
    const [one, more] = known.filter(([, { kind }]) => kind === called || kind === `open-${called}`);
    return one && !more ? `${lead}${word} ${one[0]}` : text;
  });
}

const GRAPH = say`đồ thị (?:của )?(?:hàm số|nó)(?: (?:này|đó|trên|đã cho))?(?! ?(?:${CURVE}|[a-z]${END}))`;

/** "đồ thị hàm số" → "đường thẳng d", where there is one line or curve in all. */
export function nameGraph(
  prose: string,
  { conics, givens: { lines, pencils, openParabolas, labels } }: Told,
): string {
  const straight = [...lines.keys(), ...pencils.keys()].filter(
    (name) => !/^O[xy]$/.test(labels.get(name) ?? ""),
  );
  const curved = [...new Set([...conics.keys(), ...openParabolas.keys()])];
  const [name = "", more] = [...straight, ...curved];
  if (!name || more) return prose;
  return rewrite(prose, GRAPH, () => `${straight.length > 0 ? "đường thẳng" : "parabol"} ${name}`);
}
