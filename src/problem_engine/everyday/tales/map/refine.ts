/** What only shows once all facts of a map are known: places that turn out to be one, and sides that don't cross. */

const FOOT =
  /(?<!\p{L})([A-Z])([A-Z]) vuông góc với (?:đường thẳng )?([A-Z]{2}|[a-z]{1,2}) tại ([A-Z])(?!\p{L})/u;
const MIDDLE = /^([A-Z]) là trung điểm của ([A-Z]{2})$/u;
const COLUMN = /^([A-Z])([A-Z]) thẳng đứng\. \1 nằm phía trên \2/u;
const sorted = (letters: string): string => [...letters].toSorted().join("");

const ON_GROUND = /^([A-Z]) thuộc mặt đất$/u;
const SIDES = /khác phía|nằm giữa/u;

/** Where a fact says a point is, so that only one point can be there */
function placeIn(fact: string, low: ReadonlySet<string>): readonly [name: string, place: string] | undefined {
  const [, one, other, line, foot] = FOOT.exec(fact) ?? [];
  if (foot) return [foot, `foot of ${foot === one ? other : one} on ${sorted(line!)}`];
  const [, middle, ends] = MIDDLE.exec(fact) ?? [];
  if (middle) return [middle, `middle of ${sorted(ends!)}`];
  const [, top, below] = COLUMN.exec(fact) ?? [];
  return below && low.has(below) ? [below, `below ${top}`] : undefined;
}

/** "Đê cao 4 m … Kẻ AH vuông góc với CD": a point that nobody had named before goes by the name that it gets. */
export function joinPlaces(
  facts: readonly string[],
  isTold: (name: string) => boolean,
): (fact: string) => string {
  const names = new Map<string, string>();
  const rename = (fact: string): string =>
    fact.replace(/[A-Z](?![\p{Ll}'′\d])/gu, (name) => {
      const own = names.get(name);
      return own ? rename(own) : name;
    });
  for (let known = -1; known !== names.size; ) {
    known = names.size;
    const places = new Map<string, string>();
    const renamed = facts.map(rename);
    const low = new Set(renamed.flatMap((fact) => ON_GROUND.exec(fact)?.[1] ?? []));
    for (const fact of renamed) {
      const [name, place] = placeIn(fact, low) ?? [];
      if (!name || !place) continue;
      const other = places.get(place);
      if (!other) places.set(place, name);
      else if (other !== name && !isTold(other)) names.set(other, name);
      else if (other !== name && !isTold(name)) names.set(name, other);
    }
  }
  return rename;
}

const PARALLEL = /^([A-Z])([A-Z]) song song với ([A-Z])([A-Z])$/u;
const CROSS = /cắt|chéo|giao|tứ giác|hình (?:thang|bình|chữ)/u;
/** "AB // CD, hai thanh dọc là AD và BC": these don't cross, unless that is told. */
export function keepApart(facts: readonly string[], text: string): readonly string[] {
  const isTold = (one: string, other: string) =>
    new RegExp(`(?<![A-Z])(?:${one}${other}|${other}${one})(?!\\p{L})`, "u").test(text);
  if (facts.some((fact) => SIDES.test(fact))) return [];
  return facts.flatMap((fact) => {
    const [, a = "", b = "", c = "", d = ""] = CROSS.test(text) ? [] : (PARALLEL.exec(fact) ?? []);
    if (a && isTold(a, d) && isTold(b, c)) return `${a} và ${d} nằm cùng phía đối với ${b}${c}`;
    return a && isTold(a, c) && isTold(b, d) ? `${a} và ${c} nằm cùng phía đối với ${b}${d}` : [];
  });
}
