/**
 * Finds the picture of a story that is seen from the side. How a sentence is built doesn't matter: each size tells by the words around it
 * what it measures, and each name what it stands for. A picture fits where all sizes and all names find their places in it, in one way.
 */
import { namesIn } from "../../text/say";
import { note } from "../../text/trace";
import { said, unitIn } from "./formulas";
import { type Line, PICTURES, type Picture } from "./pictures";
import { type Word, wordsOf } from "./words";

interface Size {
  /** "high", "long", "far", "apart", "go", "tilt" */
  readonly use: string;
  /** What is so high, or lies so far from what: "post cọc", "person-post cột"; of an angle whether it is seen up or down */
  readonly who: string;
  readonly value: number;
  /** The names beside it */
  readonly names: readonly string[];
}
interface Told {
  readonly sizes: readonly Size[];
  /** "AB = 4 m", "góc ABC = 30°" are geometry already. */
  readonly facts: readonly string[];
}
type Words = readonly Word[];

const hasSign = (words: Words, signs: RegExp) => words.some(({ sign }) => signs.test(sign));
const lastOf = (words: Words, kinds: RegExp): Word | undefined =>
  words.findLast(({ noun }) => !!noun && kinds.test(noun));
const called = (word?: Word): string => (word ? `${word.noun ?? "person"} ${word.head ?? ""}`.trim() : "");

const HEADS = /^(?:high|deep|higher|lower|long|far|apart|distance|wide|go|leave|onward|slant)$/;
const STANDS = /^(?:post|wall|air|person|eye|end)$/;

/** What a length measures: `near` stands between it and the size before, `behind` is what goes on, `before` all of its sentence so far. */
function measured(
  near: Words,
  behind: Words,
  before: Words,
  isLeaning: boolean,
): Pick<Size, "use" | "who"> | undefined {
  const at = near.findLastIndex(({ sign }) => HEADS.test(sign));
  const head = near[at]?.sign;
  const around = [...near.slice(Math.max(at, 0)), ...behind];
  const line = lastOf(before, /^(?:shadow|way|light)$/);
  if (hasSign(around, /^flat$/) || head === "slant") return { use: "far", who: "" };
  if (head === "go" || head === "leave" || head === "onward") return { use: "go", who: "" };
  if (head === "apart") return { use: "apart", who: "" };
  if ((!head || head === "long") && line)
    return line.noun === "shadow" ? { use: "far", who: "shadow" } : { use: "long", who: "" };
  if (!head) return undefined;
  if (head === "wide") return { use: "wide", who: "" };
  if (head === "long" && isLeaning) return { use: "long", who: "" };
  if (!/^(?:high|deep|higher|lower|long)$/.test(head) && !lastOf(around, /^level$/)) {
    if (lastOf(before, /^air$/)) return undefined;
    const isSomebody = ({ noun, sign }: Word) => (!!noun && noun !== "here") || sign === "proper";
    const from = before.slice(0, before.length - near.length + at).findLast(isSomebody);
    return { use: "far", who: `${called(from)}-${near.slice(at).filter(isSomebody).map(called).join(" ")}` };
  }
  const clause = near.slice(near.findLastIndex(({ sign }) => sign === "stop") + 1);
  if (clause.some(({ sign, text }) => sign === "broken" || /còn/u.test(text)))
    return { use: "high", who: "rest" };
  // "cầu thang nhà bạn Tú": who owns something isn't so high.
  const isOwning = (i: number) => /^(?:noun|of)$/.test(before[i]?.sign ?? "") && before[i]!.noun !== "person";
  const isHis = (i: number) => isOwning(i - 1) || (before[i - 1]?.noun === "person" && isOwning(i - 2));
  const owner = before.findLast(({ noun = "", sign }, i) =>
    noun === "person" || sign === "proper" ? !isHis(i) : STANDS.test(noun),
  );
  const isHeld = owner ? !/^(?:post|wall|air|end)$/.test(owner.noun ?? "") : !!lastOf(near, /^here$/);
  // "đưa hàng lên cao 1,5 m"
  const isLifted = isHeld && owner?.noun !== "eye" && hasSign(near, /^(?:to|go)$/);
  return { use: "high", who: isLifted ? "" : isHeld ? "person" : called(owner) };
}

/** "tạo với tường góc 25°" */
function tiltOf(value: number, near: Words, behind: Words): number | undefined {
  const around = [...near, ...behind];
  const isSteep = around.some(
    ({ noun = "" }, i) =>
      noun === "plumb" || (/^(?:wall|post)$/.test(noun) && /^(?:with|and)$/.test(around[i - 1]?.sign ?? "")),
  );
  if (isSteep) return 90 - value;
  return hasSign(near, /^(?:rise|sink|see|slant)$/) || lastOf(around, /^(?:level|top)$/) ? value : undefined;
}

/** All sizes that a story tells; nothing where one of them measures nothing that is seen from the side */
function sizesIn(sentences: readonly Words[]): Told | undefined {
  const isLeaning = sentences.some((words) => hasSign(words, /^(?:lean|slant)$/));
  const sizes: Size[] = [];
  const facts: string[] = [];
  let [speed, time, steps] = [0, 0, 0];
  for (const words of sentences) {
    let [last, before]: [number, Words] = [0, []];
    for (let i = 0; i < words.length; i += 1) {
      const { sign, text, value = 0 } = words[i]!;
      if (!/^(?:length|turn|asked|speed|time|number)$/.test(sign)) continue;
      const own = words.slice(last, i);
      // "32° tại P và 45° tại Q"
      const near = own.every((word) => /^(?:and|stop)$/.test(word.sign)) ? before : own;
      before = near;
      // "lần lượt là 30° và 45°"
      const values = [value];
      while (/^(?:and|stop)$/.test(words[i + 1]?.sign ?? "") && words[i + 2]?.sign === sign) {
        i += 2;
        values.push(words[i]!.value ?? 0);
      }
      const stop = words.findIndex(
        (one, at) => at > i && (/^(?:stop|length|turn|asked)$/.test(one.sign) || HEADS.test(one.sign)),
      );
      const behind = words.slice(i + 1, stop < 0 ? undefined : stop);
      const isAt = behind[0]?.sign === "at" && behind[1]?.sign === "name";
      last = i + (isAt ? 3 : 1);
      const beside = isAt
        ? behind.slice(1, 2)
        : sign === "turn"
          ? near
          : near.slice(near.findLastIndex((word) => word.sign === "stop") + 1);
      const names = beside.flatMap((word) => (word.sign === "name" ? namesIn(word.text) : []));
      const put = (
        own: Pick<Size, "use" | "who"> | undefined,
        size: (value: number) => number = (one) => one,
      ) => {
        const each =
          values.length > 1 && names.length >= values.length ? names.slice(-values.length) : undefined;
        for (const [at, one] of values.entries())
          sizes.push({ use: "", who: "", ...own, value: size(one), names: each ? [each[at]!] : names });
      };
      const isNamed =
        near.at(-1)?.sign === "be" && near.at(-2)?.sign === "name" && near.at(-2)!.text.length > 1;
      if (sign === "speed") speed = value;
      else if (sign === "time") time = value;
      else if (isNamed && /^(?:length|turn)$/.test(sign))
        facts.push(`${sign === "turn" ? "góc " : ""}${near.at(-2)!.text} = ${text}`);
      // "20 bậc, mỗi bậc cao 18 cm và rộng 24 cm"
      else if (sign === "number" && words[i + 1]?.head === "bậc thềm") steps = value;
      else if (sign === "length" && steps > 0 && hasSign(near, /^(?:high|wide)$/))
        put({ use: hasSign(near, /^wide$/) ? "far" : "high", who: "" }, (one) => steps * one);
      else if (sign === "length") put(measured(near, behind, words.slice(0, i), isLeaning));
      else if (sign === "number" && text.endsWith("%") && hasSign(near, /^slant$/))
        put({ use: "tilt", who: "" }, (one) => (Math.atan(one / 100) * 180) / Math.PI);
      else if (sign === "turn") {
        const who = near.findLast((word) => /^(?:rise|sink)$/.test(word.sign))?.sign ?? "";
        const isKnown = tiltOf(value, near, behind) !== undefined;
        put(isKnown ? { use: "tilt", who } : undefined, (one) => tiltOf(one, near, behind) ?? 0);
      }
    }
    // Each question has a case of its own.
    if (words.some(({ sign }) => sign === "asked") && sizes.length + facts.length > 1) break;
  }
  if (speed && time) sizes.push({ use: "go", who: "", value: speed * time, names: [] });
  return speed > 0 === time > 0 && sizes.every(({ use }) => use) ? { sizes, facts } : undefined;
}

// -----------------------------------------------------------------------------------------------------------------
// What a story is about

const TOLD_BY: readonly (readonly [picture: string, words: RegExp])[] = [
  ["broken", /(?<!\p{L})gãy(?!\p{L})/u],
  ["swing", /(?:con|quả) lắc|xích đu/iu],
  ["uphill and down", /lên (?:\p{Ll}+ ){0,3}dốc.*(?:xuống|đổ) (?:\p{Ll}+ ){0,3}dốc/u],
  ["gable", /tam giác cân|chữ A(?!\p{L})|hai mái|mỗi mái|hai (?:sợi )?dây(?: cáp)?(?: dài)? bằng nhau/u],
  ["seesaw", /bập bênh|(?:ở )?chính giữa thanh/u],
  ["mirror", /gương/u],
];
/** Whoever tells these has more in his picture. */
const OTHERS =
  /^(?:letter|cross|banks|radius|diameter|tangent|common|crease|halves|course|hide|heading|veer|evenly|slide|halfway|geometry|square|parallel)$/;
const HARMLESS = /^(?:tam giác|vuông|nhất|bằng nhau)$/u;
const ON_TOP =
  /[Tt]rên (?:đỉnh|nóc|mái|đồi|bệ|cái bệ|tháp)|(?:đỉnh|nóc) (?:\p{Ll}+ )?và (?:chân|đáy)|(?:chân|đáy) (?:\p{Ll}+ )?và (?:đỉnh|nóc)/u;
const LEANS = /(?<!\p{L})(?:cây|tháp|cột|thân)(?: \p{Ll}+){0,4} nghiêng/iu;

/** Which picture a story needs; nothing where it tells of more than one of them shows */
function subjectOf(text: string, words: Words, { sizes, facts }: Told): string | undefined {
  const own = TOLD_BY.find(([, told]) => told.test(text));
  if (own) return own[0];
  const isOther = ({ sign, text: one }: Word, i: number) =>
    OTHERS.test(sign) &&
    !HARMLESS.test(one) &&
    // "vuông góc với mặt đất"
    !(sign === "square" && words.slice(i + 1, i + 4).some(({ noun }) => noun === "level"));
  const isMany = ({ sign, value = 0 }: Word, i: number) =>
    sign === "count" &&
    value > 1 &&
    /^(?:post|wall|air|person|mover|way|spot|light)$/.test(words[i + 1]?.noun ?? "");
  // "Mái che nằm ngang"
  const isFlat = ({ sign }: Word, i: number) => sign === "flat" && words[i - 1]?.noun === "way";
  if (
    words.some((word, i) => isOther(word, i) || isFlat(word, i)) ||
    lastOf(words, /^(?:round|rider|centre)$/)
  )
    return undefined;
  const heights = (who: RegExp) =>
    sizes.filter(({ use, who: one }) => use === "high" && who.test(one)).length;
  const tilts = sizes.filter(({ use }) => use === "tilt");
  const ways = new Set(tilts.map(({ who }) => who));
  const isSeen = heights(/^(?:person|end)/) > 0;
  const turns = tilts.length + facts.filter((fact) => fact.startsWith("góc")).length;
  if (heights(/^post (?:cọc|gậy)/) > 0 && isSeen && turns === 0) return "over a stick";
  if (LEANS.test(text) && !lastOf(words, /^(?:way|light)$/)) return turns === 1 ? "what leans" : undefined;
  if (turns === 2) {
    if (isSeen) return undefined;
    if (ways.has("rise") && ways.has("sink")) return "up and down";
    if (ON_TOP.test(text) && !ways.has("sink")) return "two tops from one place";
    if (/cao bằng nhau/u.test(text)) return "two like posts";
    return `one top from two places${hasSign(words, /^bothsides$/) ? ", on both sides" : ""}`;
  }
  if (lastOf(words, /^shadow$/) && lastOf(words, /^person$/) && lastOf(words, /^post$/)) return "lamp";
  if (heights(/^(?!person)/) === 2) return "two posts";
  if (words.some(isMany)) return undefined;
  if (words.some(({ sign, text: one }) => sign === "deep" || /lặn/u.test(one))) return "below water";
  return isSeen && lastOf(words, /^(?:post|wall|air)$/) ? "eyes" : "one line";
}

// -----------------------------------------------------------------------------------------------------------------
// Names and sizes find their places.

type Places = ReadonlyMap<string, string>;
interface Claim {
  readonly names: readonly string[];
  readonly part: string;
  readonly who: string;
}

const NOTHING_OF_IT = /^(?:level|here|bank|land|round|centre)$/;
const isEnd = ({ noun, sign }: Word) => /^(?:top|foot|eye|end)$/.test(noun ?? "") || sign === "project";

/** "chân thang A", "A là chân thang": what stands around a name tells what it may be. */
function claimAt(words: Words, at: number, isFollower = false): Claim {
  const isIdle = ({ sign, noun }: Word) =>
    /^(?:idle|sort|order|count|be|of|at|upright|proper)$/.test(sign) || noun === "here";
  const isPart = (word?: Word) =>
    !!word && word.noun !== "level" && (!!word.noun || word.sign === "project" || isIdle(word));
  const chain: Word[] = [];
  let from = at - 1;
  for (; isPart(words[from]); from -= 1) chain.unshift(words[from]!);
  if (/^(?:be|of)$/.test(words[at + 1]?.sign ?? ""))
    for (let i = at + 1; isPart(words[i]); i += 1) chain.push(words[i]!);
  const told = chain.filter((word) => !isIdle(word) && !NOTHING_OF_IT.test(word.noun ?? ""));
  const names = namesIn(words[at]!.text);
  const part = told.find(isEnd);
  const who = told.find((word) => !isEnd(word));
  const isSeen = hasSign(words, /^(?:see|rise|sink)$/);
  // "từ điểm A nhìn thấy …", "đến B thì thấy …"
  if (isSeen && !part && /^(?:from|to)$/.test(words[from]?.sign ?? ""))
    return { names, part: "", who: "person" };
  // "đặt một chiếc gương trên mặt đất tại G"
  const isAt = told.length === 0 && hasSign(chain, /^at$/);
  const before = isAt
    ? words.slice(words.slice(0, from).findLastIndex(({ sign }) => sign === "stop") + 1, from)
    : [];
  const thing = before.findLast(({ noun }) => !!noun && !NOTHING_OF_IT.test(noun));
  if (thing) return { names, part: "", who: called(thing) };
  // "treo vào điểm O", "hình chiếu của N", "đầu A chạm đất"
  const isHigh =
    words.slice(Math.max(from - 1, 0), from + 1).some(({ text }) => text === "treo") ||
    (words[at - 1]?.sign === "of" && part?.sign === "project");
  const isLow = part?.noun === "end" && words[at + 1]?.sign === "touch";
  const end = part?.sign === "project" ? "under" : isLow ? "foot" : part?.noun;
  const own = { names, part: isHigh ? "top" : (end ?? ""), who: called(who) };
  // "cột AB và CD", "B và D là chân cột"
  const isListed = (i: number) =>
    /^(?:and|stop)$/.test(words[i]?.sign ?? "") &&
    namesIn(words[i + i - at]?.text ?? "").length === names.length;
  const isBare = own.part === "" && own.who === "";
  return isBare && isListed(at - 1) && !isFollower
    ? { ...claimAt(words, at - 2, true), names }
    : isBare && !isFollower && isListed(at + 1) && words[at + 3]?.sign === "be"
      ? { ...claimAt(words, at + 2, true), names }
      : own;
}

/** Whether a line can be what a name claims, as far as that has found its place */
function fits(line: Line, places: Places, { names, part, who }: Claim): boolean {
  const isOf = (use: string) => line.use.test(use);
  const isCalled =
    !who ||
    (isOf("long") && /^(?:way|light)/.test(who)) ||
    (isOf("far") && /^shadow/.test(who)) ||
    ((isOf("high") || isOf("at")) && !!line.who?.test(who));
  if (!isCalled || (names.length > 1 && line.ends.length < 2) || (part === "under" && !isOf("high")))
    return false;
  const end = /^(?:foot|under)$/.test(part)
    ? line.ends.at(-1)
    : /^(?:top|eye)$/.test(part)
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
        sizes[at]!.use === "tilt" &&
        lines.indexOf(one) < i !== sizes[at]!.value > size.value,
    );
    const isNamed = size.names.every((name) => line.ends.includes(places.get(name)!));
    if (
      line.use.test(size.use) &&
      !taken.includes(line) &&
      (!size.who || !line.who || line.who.test(size.who)) &&
      !isTurned &&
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

/** `text` is what tales read of `typed`. */
export function tellSideView(typed: string, text: string): string | undefined {
  const sentences = text.split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u).map(wordsOf);
  const told = sizesIn(sentences);
  if (!told) return undefined;
  const subject = subjectOf(typed, sentences.flat(), told);
  const claims = sentences.flatMap((one) =>
    one.flatMap(({ sign }, i) => (sign === "name" ? claimAt(one, i) : [])),
  );
  note(() => {
    const sizes = told.sizes.map(
      (size) => `${size.names.join("")} ${size.use} ${size.who} ${said(size.value)}`,
    );
    const names = claims.map((claim) => `${claim.names.join("")}: ${claim.part} ${claim.who}`);
    return `seen from the side: ${subject ?? "no picture"}. ${[...sizes, ...names].join("; ")}`;
  });
  const names = [...new Set(claims.flatMap((claim) => claim.names))];
  for (const picture of PICTURES) {
    const isLike = picture.of.startsWith(`${subject}, `) && text.search(BETWEEN) >= 0;
    if (picture.of !== subject && !isLike) continue;
    const found = [...placesFor(picture.lines, names, claims)].flatMap((places) => {
      const [lines] = linesFor(picture.lines, told.sizes, places);
      return lines && areOrdered(text, picture, places) ? { places, lines } : [];
    });
    // Two ropes that are alike can change places.
    const keyOf = (places: Places) =>
      [...places].map(([name, place]) => name + place.replace(picture.twins, "")).join();
    const [only, ...more] = found;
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
  const free = [..."ABCDEHKMNPQ"].filter((name) => !places.has(name));
  const nameOf = (point: string) => {
    const name = names.get(point) ?? free.splice(Math.max(free.indexOf(point), 0), 1)[0]!;
    names.set(point, name);
    return name;
  };
  const inNames = (told: string) => told.replace(/[A-Z](?!\p{Ll})/gu, nameOf);
  const unit = unitIn(text);
  const sized = sizes.map(({ use, value }, i) => {
    const line = inNames(lines[i]!.ends.join(""));
    return use === "tilt"
      ? `góc ${line} = ${said(value)}°`
      : `${line.replace(/(?<=^..)(?=.)/, " + ")} = ${said(value * unit.perMetre)} ${unit.name}`;
  });
  const [structure = "", goal] = inNames(picture.told).split(/\. (?=Tính )/u);
  return `${[structure, ...sized, ...facts, goal].join(". ")}.`;
}
