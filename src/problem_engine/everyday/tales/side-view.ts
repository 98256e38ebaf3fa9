/**
 * Finds the picture of a story that is seen from the side: one in which all sizes and all names find their places, in one way. What the sizes
 * measure `measures.ts` tells, which pictures may be meant `subjects.ts`.
 */
import { onOneLine } from "../../text/phrase";
import { namesIn } from "../../text/say";
import { note } from "../../text/trace";
import { said, unitIn } from "./formulas";
import { called, hasSign, type Size, sentencesIn, sizesIn, type Told, type Words } from "./measures";
import { type Line, PICTURES, type Picture } from "./pictures";
import { heightsIn, placeIn, stackIn } from "./stacks";
import { OTHERS, settled, subjectOf } from "./subjects";
import type { Word } from "./words";

const STACKED = /^(?:two tops|top of a stack)/;

type Places = ReadonlyMap<string, string>;
interface Claim {
  readonly names: readonly string[];
  readonly part: string;
  readonly who: string;
  /** "chiều cao AH", "cách cây một khoảng AB" */
  readonly use?: string;
  /** "dây OA thẳng đứng" */
  readonly isUpright?: boolean;
}

const NOTHING_OF_IT = /^(?:level|here|bank|land|round)$/;
const isEnd = ({ noun, sign }: Word) => /^(?:top|foot|eye|end)$/.test(noun ?? "") || sign === "project";

const isIdle = ({ sign, noun }: Word) =>
  /^(?:idle|sort|order|count|be|of|at|upright|proper)$/.test(sign) || noun === "here";
const isTelling = (word: Word) => !isIdle(word) && !NOTHING_OF_IT.test(word.noun ?? "");
const isPart = (word?: Word) =>
  !!word &&
  word.noun !== "level" &&
  word.text !== "khoảng" &&
  (!!word.noun || word.sign === "project" || isIdle(word));

/** "chân thang A", "A là chân thang": what stands around a name tells what it may be. */
function claimAt(words: Words, at: number, isListed = false): Claim {
  const names = namesIn(words[at]!.text);
  let from = at;
  while (isPart(words[from - 1])) from -= 1;
  let to = at + 1;
  if (/^(?:be|of)$/.test(words[to]?.sign ?? "")) while (isPart(words[to])) to += 1;
  const [ahead, behind] = [words.slice(from, at), words.slice(at + 1, to)].map((some) =>
    some.filter(isTelling),
  );
  const isThing = (word: Word) => !isEnd(word);
  const part = [...ahead!, ...behind!].find(isEnd);
  // "cabin ở vị trí thấp nhất A": that place is the wheel's.
  const isExtreme = !!part?.text.endsWith("nhất");
  const who = (isExtreme ? undefined : ahead!.findLast(isThing)) ?? behind!.find(isThing);
  const verb = words[from - 1];
  // "Tàu ngầm đang ở trên mặt biển tại A": no longer when it dives
  const isAfloat =
    (words[at - 1]?.sign === "at" && words[at - 2]?.noun === "level") ||
    (words[at + 1]?.sign === "on" && words[at + 2]?.noun === "level");
  if (isAfloat && !part && who?.noun === "air") return { names, part: "", who: "spot" };
  // "từ điểm A nhìn thấy …", "đến B thì thấy …"
  // "Đứng ở điểm M cách tường 30 m, bạn Nam thấy …"
  const isSeer =
    hasSign(words, /^(?:see|rise|sink)$/) &&
    (/^(?:from|to)$/.test(verb?.sign ?? "") || /^đứng/iu.test(words[from]!.text));
  if (isSeer && !part && who?.noun !== "air") return { names, part: "", who: "person" };
  // "tựa vào tường tại M"
  const isReached =
    /^(?:wall|post)$/.test(who?.noun ?? "") &&
    words[at - 1]?.sign === "at" &&
    hasSign(words.slice(Math.max(from - 2, 0), from), /^(?:lean|touch)$/);
  if (isReached) return { names, part: "top", who: "" };
  // "thang cuốn xuống vỉa hè tại T"
  const isDown = words.slice(Math.max(at - 3, 0), at).some(({ text }) => text === "xuống");
  if (isDown && names.length === 1 && !part) return { names, part: "foot", who: "" };
  if (!part && !who) {
    // "đặt một chiếc gương trên mặt đất tại G"
    const clause = words.slice(words.slice(0, from).findLastIndex(({ sign }) => sign === "stop") + 1, from);
    const thing =
      verb?.sign !== "geometry" && hasSign(words.slice(from, at), /^at$/)
        ? clause.findLast((word) => word.noun && isTelling(word))
        : undefined;

    if (thing) return { names, part: "", who: isAfloat && thing.noun === "air" ? "spot" : called(thing) };
    // "cột AB và CD", "B và D là chân cột"
    const isLike = (other: number, joint: number) =>
      !isListed &&
      /^(?:and|stop)$/.test(words[joint]?.sign ?? "") &&
      namesIn(words[other]?.text ?? "").length === names.length;
    if (isLike(at - 2, at - 1)) return { ...claimAt(words, at - 2, true), names };
    if (isLike(at + 2, at + 1) && words[at + 3]?.sign === "be")
      return { ...claimAt(words, at + 2, true), names };
  }
  // "treo vào điểm O", "hình chiếu của N"
  const isHigh = words.slice(Math.max(from - 2, 0), from).some(({ text }) => text === "treo");
  const isOver = words[at - 1]?.sign === "of" && part?.sign === "project";
  // "đầu A chạm đất"
  const isLow = part?.noun === "end" && words[at + 1]?.sign === "touch";
  // "đầu cọc D"
  const isTip = part?.noun === "end" && who?.noun === "post";
  const end = part?.sign === "project" ? "under" : isLow ? "foot" : isTip ? "top" : (part?.noun ?? "");
  const isUpright = names.length === 2 && words[at + 1]?.sign === "upright";
  const isGap = /^(?:far|distance)$/.test(verb?.sign ?? "") || verb?.text === "khoảng";
  const use = names.length !== 2 ? undefined : verb?.sign === "high" ? "high" : isGap ? "far" : undefined;
  return {
    names,
    part: isOver ? "over" : isHigh ? "top" : end,
    who: called(who),
    ...(use && { use }),
    ...(isUpright && { isUpright }),
  };
}

/** Whether a line can be what a name claims, as far as that has found its place */
function fits(line: Line, places: Places, { names, part, who, use, isUpright }: Claim): boolean {
  const isOf = (use: string) => line.use.test(use);
  const isCalled =
    !who ||
    (isOf("long") && /^(?:way|light|post (?:cọc|gậy))/.test(who)) ||
    (isOf("far") && /^shadow/.test(who)) ||
    ((isOf("high") || isOf("at")) && !!line.who?.test(who));
  // "điểm thấp nhất D" is a place that is called so.
  const isElsewhere =
    isOf("at") && line.ends.length === 1 && who === "" && part !== "" && !line.who?.test(part);
  if (
    !isCalled ||
    isElsewhere ||
    (use && !isOf(use)) ||
    (isUpright && !line.isUpright) ||
    (names.length > 1 && line.ends.length < 2) ||
    (part === "under" && !isOf("high") && !isOf("drop")) ||
    (part === "top" && isOf("drop")) ||
    (part !== "" && line.ends.length > 2)
  )
    return false;
  // "tòa nhà H" stands there.
  const isPlace = part === "" && names.length === 1 && /^(?:post|wall|upper|lower)/.test(who);
  const end =
    isPlace || /^(?:foot|under)$/.test(part)
      ? line.ends.at(-1)
      : /^(?:top|eye|over)$/.test(part)
        ? line.ends[0]
        : undefined;
  return names.every((name) => {
    const place = places.get(name);
    return !place || (names.length === 1 && end ? place === end : line.ends.includes(place));
  });
}

/** What is told of the ends of one thing holds for one line: "tháp PQ (Q là chân tháp)". */
const hold = (lines: readonly Line[], places: Places, claims: readonly Claim[]): boolean =>
  claims.every((claim) => {
    // "Biết góc ACB bằng góc ECD", where no angle has a size
    if (claim.names.length > 2 && lines.every(({ ends }) => ends.length < 3)) return true;
    const own = claims.filter(
      ({ who, names }) =>
        who !== "" && who === claim.who && names.every((name) => claim.names.includes(name)),
    );
    return lines.some((line) => [claim, ...own].every((one) => fits(line, places, one)));
  });

function* placesFor(
  lines: readonly Line[],
  names: readonly string[],
  claims: readonly Claim[],
  known: Places = new Map(),
): Generator<Places> {
  const [name, ...more] = names;
  if (name === undefined) return yield known;
  const taken = new Set(known.values());
  for (const point of new Set(lines.flatMap(({ ends }) => ends))) {
    const places = new Map([...known, [name, point]]);
    if (!taken.has(point) && hold(lines, places, claims)) yield* placesFor(lines, more, claims, places);
  }
}

/** Each size on a line of its own, the steeper angle on the one that comes first */
function* linesFor(
  lines: readonly Line[],
  sizes: readonly Size[],
  places: Places,
  taken: readonly Line[] = [],
): Generator<readonly Line[]> {
  const size = sizes[taken.length];
  if (!size) return yield taken;
  for (const [i, line] of lines.entries()) {
    const isTurned = taken.some(
      (one, at) =>
        size.use === "tilt" &&
        !line.who &&
        sizes[at]!.use === "tilt" &&
        lines.indexOf(one) < i !== sizes[at]!.value > size.value,
    );
    const isNamed = size.names.every((name) => line.ends.includes(places.get(name)!));
    // "Cây có bóng dài 4 m": its own shadow
    const isForeign = taken.some(({ group }, at) => {
      const { owner } = sizes[at]!;
      return !!group && group === line.group && !!owner && !!size.owner && owner !== size.owner;
    });
    if (
      line.use.test(size.use) &&
      !taken.includes(line) &&
      (!size.who || !line.who || line.who.test(size.who)) &&
      !isTurned &&
      !isForeign &&
      isNamed
    )
      yield* linesFor(lines, sizes, places, [...taken, line]);
  }
}

const BETWEEN =
  /([A-Z])(?: của [A-Z])?(?: trên mặt \p{Ll}+)? nằm (?:ở )?giữa (?:điểm )?([A-Z]) và ([A-Z])(?!\p{L})/gu;
/** "Q nằm giữa P và H" */
const areOrdered = (text: string, { told }: Picture, places: Places): boolean =>
  [...text.matchAll(BETWEEN)].every(([, middle = "", ...ends]) => {
    const [own, one, other] = [middle, ...ends].map((name) => places.get(name));
    return (
      told.includes(`${own} nằm giữa ${one} và ${other}`) ||
      told.includes(`${own} nằm giữa ${other} và ${one}`)
    );
  });

/** What lies between two places is nearer to each of them than they are to one another. */
const BETWEEN_ENDS = /(?<!\p{L})([A-Z]) nằm giữa ([A-Z]) và ([A-Z])(?!\p{L})/gu;
function arePartsShorter({ told }: Picture, lines: readonly Line[], sizes: readonly Size[]): boolean {
  const sizeOf = (one: string, other: string) =>
    sizes[lines.findIndex(({ ends }) => ends.length === 2 && ends.includes(one) && ends.includes(other))]
      ?.value;
  return [...told.matchAll(BETWEEN_ENDS)].every(([, middle = "", one = "", other = ""]) => {
    const whole = sizeOf(one, other) ?? Number.POSITIVE_INFINITY;
    return [one, other].every((end) => (sizeOf(middle, end) ?? 0) < whole);
  });
}

/** "đến vị trí B" */
function goalAt(words: Words, from: number): readonly string[] {
  const at = words.findIndex(({ noun }, i) => i >= from && noun !== "here");
  const name = words[at];
  return name?.sign === "name" && name.text.length < 3 ? namesIn(name.text) : [];
}

/** "Cây AB mọc trên sườn đồi": all pictures have it on level ground. */
const ON_SLOPE = new RegExp(
  onOneLine(String.raw`
      (?<!\p{L})(?:mọc|đứng|dựng|xây|trồng)[^.;]{0,20} (?:trên|ở) (?:một )?(?:sườn|triền|lưng chừng)(?!\p{L}).*
        (?<!\p{L})[A-Z]{2}(?!\p{L})
      |(?<!\p{L})[A-Z]{2}(?!\p{L})[^.;]* (?:trên|ở) (?:một )?(?:sườn|triền|lưng chừng)(?!\p{L})
    `),
  "u",
);
/** `text` is what tales read of `typed`. */
export function tellSideView(typed: string, text: string): string | undefined {
  if (ON_SLOPE.test(text)) return undefined;
  const sentences = sentencesIn(text);
  const found = sizesIn(sentences, text);
  if (!found || found.sizes.length + found.facts.length === 0) return undefined;
  const stack = stackIn(sentences);
  const plain = settled(sentences.flat(), found);
  const subject = subjectOf(typed, sentences.flat(), plain, stack);
  const isStacked = !!stack && !!subject && STACKED.test(subject);
  const own = isStacked ? stack : undefined;
  const told = own ? { ...plain, sizes: heightsIn(own, plain.sizes) } : plain;
  const claims = sentences
    .flatMap((one) => one.flatMap(({ sign }, i) => (sign === "name" ? claimAt(one, i) : [])))
    .map((claim) => (own ? { ...claim, who: placeIn(own, claim.who) } : claim));
  note(() => {
    const sizes = told.sizes.map(
      (size) => `${size.names.join("")} ${size.use} ${size.who} ${said(size.value)}`,
    );
    const names = claims.map((claim) => `${claim.names.join("")}: ${claim.part} ${claim.who}`);
    const more = sentences.flat().filter(({ sign }) => OTHERS.test(sign));
    return `seen from the side: ${subject ?? `more (${more.map(({ text: own }) => own).join()})`}. ${[...sizes, ...names].join("; ")}`;
  });
  const names = [...new Set(claims.flatMap((claim) => claim.names))];
  const goals = sentences.flatMap((one) =>
    hasSign(one, /^go$/) ? one.flatMap((word, i) => (word.sign === "to" ? goalAt(one, i + 1) : [])) : [],
  );
  for (const picture of PICTURES) {
    const isLike = picture.of.startsWith(`${subject}, `) && text.search(BETWEEN) >= 0;
    if (picture.of !== subject && !isLike) continue;
    const fitting = [...placesFor(picture.lines, names, claims)].flatMap((places) => {
      const lines = [...linesFor(picture.lines, told.sizes, places)].find((one) =>
        arePartsShorter(picture, one, told.sizes),
      );
      return lines && areOrdered(text, picture, places) ? { places, lines } : [];
    });
    // Of two ends of a way the second is where somebody gets to.
    const ways = picture.lines.filter(({ use }) => use.test("go"));
    const isThere = ({ places }: (typeof fitting)[number]) =>
      goals.every((name) => ways.some(({ ends }) => ends.includes(places.get(name)!)));
    // Two ropes that are alike can change places, but not two who look up under different angles.
    const looks = told.sizes.filter(({ use }) => /tilt/.test(use));
    const areAlike = looks.every(({ value }) => value === looks[0]!.value);
    const swap = (place: string) =>
      (areAlike && picture.twins.find((pair) => pair.includes(place))?.replace(place, "")) || place;
    const keyOf = (places: Places) =>
      [places, new Map([...places].map(([name, place]) => [name, swap(place)]))]
        .map((one) => [...one].join())
        .toSorted()[0];
    const [only, ...more] = fitting.some(isThere) ? fitting.filter(isThere) : fitting;
    // "Một chiếc thang AB": nobody cares which end is which.
    const isOne = claims.length === 1 && names.length === 2;
    if (only && isOne) return tell(picture, only.lines, told, only.places, text);
    if (only && more.every(({ places }) => keyOf(places) === keyOf(only.places)))
      return tell(picture, only.lines, told, only.places, text);
  }
  return undefined;
}

function tell(
  picture: Picture,
  lines: readonly Line[],
  { sizes, facts }: Told,
  places: Places,
  text: string,
): string {
  const names = new Map([...places].map(([name, point]) => [point, name]));
  // Beside names that are told, feet are called H and K.
  const free = [...(places.size > 0 ? "HKEFMNPQTUVXYZABCDGIJLORS" : "ABCDEFGHKMNOPQRS")].filter(
    (name) => !places.has(name),
  );
  const nameOf = (point: string) => {
    const at = places.size > 0 ? 0 : Math.max(free.indexOf(point), 0);
    const name = names.get(point) ?? free.splice(at, 1)[0]!;
    names.set(point, name);
    return name;
  };
  const inNames = (told: string) => told.replace(/[A-Z](?!\p{Ll})/gu, nameOf);
  const unit = unitIn(text);
  const [structure = "", goal] = inNames(picture.told).split(/\. (?=Tính )/u);
  const sized = sizes.map(({ value }, i) => {
    const line = inNames(lines[i]!.ends.join(""));
    const size = (part: number) => `${said((value * unit.perMetre) / part)} ${unit.name}`;
    // Of a rope over a nail each side is half.
    const isHalved = lines[i]!.ends.length === 4 && structure.includes(`cân tại ${line[0]}`);
    if (isHalved) return `${line.slice(0, 2)} = ${size(2)}`;
    return lines[i]!.ends.length === 3
      ? `góc ${line} = ${said(value)}°`
      : `${line.replace(/(?<=^..)(?=.)/, " + ")} = ${size(1)}`;
  });
  return `${[structure, ...sized, ...facts, goal].join(". ")}.`;
}
