/** What only shows once all facts of a map are known: places that turn out to be one, and sides that don't cross. */

const FOOT =
  /(?<!\p{L})([A-Z])([A-Z]) vuông góc với (?:đường thẳng )?([A-Z]{2}|[a-z]{1,2}) tại ([A-Z])(?!\p{L})/u;
const MIDDLE = /^([A-Z]) là trung điểm của ([A-Z]{2})$/u;
const COLUMN = /^([A-Z])([A-Z]) thẳng đứng\. \1 nằm phía trên \2/u;
const sorted = (letters: string): string => [...letters].toSorted().join("");

/** "hai giác kế cao 1,5 m": from both one looks at the same height of a tower. */
function seenFrom(
  fact: string,
  facts: readonly string[],
): readonly [name: string, place: string] | undefined {
  const level = LEVEL.exec(fact)?.slice(1) ?? [];
  for (const [eye = "", corner = ""] of level.length > 0 ? [level, level.toReversed()] : []) {
    const post = facts.find((own) => own.startsWith(eye) && COLUMN.test(own))?.slice(0, 2);
    const size = facts.find((own) => post && own.startsWith(`${post} = `))?.slice(5);
    const tower = facts.find((own) => own.startsWith(`${corner} thuộc đoạn `))?.slice(-2);
    if (size && tower) return [corner, `${size} up ${tower}`];
  }
  return undefined;
}

const ON_GROUND = /^([A-Z]) thuộc mặt đất$/u;
const SIDES = /khác phía|nằm giữa/u;

const LEVEL = /^([A-Z])([A-Z]) nằm ngang$/u;

/** Where a fact says a point is, so that only one point can be there */
function placeIn(
  fact: string,
  low: ReadonlySet<string>,
  facts: readonly string[],
): readonly [name: string, place: string] | undefined {
  const [, one, other, line, foot] = FOOT.exec(fact) ?? [];
  const from = foot === one ? other : one;
  const isLow = [...(line ?? "")].every((end) => low.has(end));
  if (foot) return [foot, isLow ? `below ${from}` : `foot of ${from} on ${sorted(line!)}`];
  const [, middle, ends] = MIDDLE.exec(fact) ?? [];
  if (middle) return [middle, `middle of ${sorted(ends!)}`];
  const seen = seenFrom(fact, facts);
  if (seen) return seen;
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
      const [name, place] = placeIn(fact, low, renamed) ?? [];
      if (!name || !place) continue;
      const other = places.get(place);
      if (!other) places.set(place, name);
      else if (other !== name && !isTold(other)) names.set(other, name);
      else if (other !== name && !isTold(name)) names.set(name, other);
    }
  }
  // "khoảng cách từ B đến AC được BH = 18 m": nothing else tells where H is.
  for (const fact of facts.map(rename)) {
    const [, one, other, , foot = ""] = FOOT.exec(fact) ?? [];
    const from = foot === one ? other : one;
    const own = facts.map(rename).flatMap((size) => {
      const [, a, b] = SIZE.exec(size) ?? [];
      return a === from ? (b ?? []) : b === from ? (a ?? []) : [];
    });
    const isPlaced = (name: string) =>
      facts.some((other) => other.includes(name) && !SIZE.test(other) && !/^Nối/u.test(other));
    const name = own.find((letter) => !isPlaced(letter));
    if (foot && name && !isTold(foot)) names.set(foot, name);
  }
  return rename;
}
const SIZE = /^([A-Z])([A-Z]) = \d/u;

const ROW = /^([A-Z]), ([A-Z]), ([A-Z]) thẳng hàng/u;
const ALIKE = /^([A-Z])([A-Z]) = ([A-Z])([A-Z])$/u;
/** "Dây AB và AC dài bằng nhau, buộc vào B và C sao cho B, O, C thẳng hàng", with A right above O: that is halfway between them. */
export function halveRows(facts: readonly string[]): readonly string[] {
  const apexOf = (fact: string, ends: readonly string[]): string | undefined => {
    const names = ALIKE.exec(fact)?.slice(1) ?? [];
    const apex = names.find((name, i) => names.indexOf(name) < i || names.lastIndexOf(name) > i);
    return ends.every((end) => names.includes(end)) ? apex : undefined;
  };
  const halved = new Set<string>();
  const told = facts.map((fact) => {
    const row = ROW.exec(fact)?.slice(1) ?? [];
    for (const middle of row) {
      const ends = row.filter((name) => name !== middle);
      const isAbove = (apex?: string) =>
        !!apex && (apex === middle || facts.some((own) => own.startsWith(`${apex}${middle} thẳng đứng`)));
      const alike = facts.filter((own) => isAbove(apexOf(own, ends)));
      for (const own of alike) halved.add(own);
      if (alike.length > 0) return `${middle} là trung điểm của ${ends.join("")}`;
    }
    return fact;
  });
  return told.filter((fact) => !halved.has(fact));
}

const PARALLEL = /^([A-Z])([A-Z]) song song với ([A-Z])([A-Z])$/u;
const CROSS = /cắt|chéo|giao|tứ giác|hình (?:thang|bình|chữ)/u;
const LADDER = /(?<!\p{L})thang(?!\p{L})/iu;
/** "AB // CD, hai thanh dọc là AD và BC": these don't cross, unless that is told; nor do those of a ladder. */
export function keepApart(facts: readonly string[], text: string): readonly string[] {
  const isInRow = (one: string, other: string) =>
    facts.some(
      (fact) => (ROW.test(fact) || MIDDLE.test(fact)) && [one, other].every((name) => fact.includes(name)),
    );
  const isTold = (one: string, other: string) =>
    new RegExp(`(?<![A-Z])(?:${one}${other}|${other}${one})(?!\\p{L})`, "u").test(text) ||
    isInRow(one, other);
  const sizeOf = (side: string) => {
    const told = facts.find((fact) => SIZE.test(fact) && sorted(fact.slice(0, 2)) === sorted(side));
    return told ? Number.parseFloat(told.slice(5).replace(",", ".")) : 0;
  };
  if (CROSS.test(text) || facts.some((fact) => SIDES.test(fact))) return [];
  // Of a ladder with more rungs the outer ones tell how it stands.
  const rungs = facts.flatMap((fact) => PARALLEL.exec(fact)?.[0] ?? []);
  const [top, low] = [rungs[0]?.slice(0, 2) ?? "", rungs.at(-1)?.slice(-2) ?? ""];
  const isWhole = LADDER.test(text) && rungs.length > 1 && !!sizeOf(top) && !!sizeOf(low);
  if (isWhole && isTold(top[0]!, low[0]!) && isTold(top[1]!, low[1]!))
    return [`Cho hình thang cân ${top}${low[1]}${low[0]} có ${top} song song với ${low}`];
  return facts.flatMap((fact) => {
    const [, a = "", b = "", c = "", d = ""] = PARALLEL.exec(fact) ?? [];
    const [below, other] = a && isTold(a, d) && isTold(b, c) ? [d, c] : [c, d];
    if (!a || !isTold(a, below) || !isTold(b, other)) return [];
    const [left, right] = [a + below, b + other];
    // A ladder is alike on both sides.
    const isLadder = LADDER.test(text) && sizeOf(a + b) && sizeOf(c + d) && !sizeOf(left) && !sizeOf(right);
    return isLadder
      ? `Cho hình thang cân ${a}${b}${other}${below} có ${a}${b} song song với ${c}${d}`
      : `${a} và ${below} nằm cùng phía đối với ${right}`;
  });
}
