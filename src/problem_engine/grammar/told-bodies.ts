/** What is told of cones, cylinders and their parts, whatever the sentence speaks of: "đáy là hình tròn tâm O", "bán kính đáy 5 cm". */
import { vec3 } from "../../common/vec3";
import { acrossFrom, hasTip, isOn, newBody, rimAt, rimsOf, sortOf } from "../story/bodies";
import { planeOf, segmentBetween } from "../story/formulas";
import { lookupIn, type Value } from "../story/places";
import { on } from "../story/relations";
import { shareRim } from "../story/stacks";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, isPoint, openParts, type Point, sourceOf, type Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { readTimes, TIMES } from "../text/proportions";
import { END, LABEL, run, said, say } from "../text/say";
import { readBodySize, tieRadius } from "./body-sizes";
import { AND_ALIKE, equate } from "./comparisons";
import type { Things } from "./figure-names";
import { circleOf } from "./fitted-solids";
import { type Measure, type MeasureReader, multiple } from "./measures";
import type { NounReader } from "./nouns";
import { ALSO_CENTRED, CENTRED, coreOf, readRims } from "./rims";
import { endsOf, nameAt, readBody, tipsOf } from "./round-bodies";
import { tellDepth, tellShare } from "./round-sections";
import { fitAcross } from "./round-solids";
import { AND } from "./words";

const AS_BASE = say`làm (?:(?:một|mặt|đường tròn) )*đáy${END}`;
/** "hình nón nhận đường tròn (O) làm đáy" */
function takeBase(nouns: NounReader): Things | null {
  const { body } = nouns.story;
  const rim =
    body && nouns.take(TAKES) && (nouns.attempt(() => readRims(nouns))?.rims[0] ?? nouns.oneOf(["circle"]));
  if (!rim || !nouns.take(AS_BASE)) return null;
  const isOnTop = nouns.story.bodies.some((one) => one !== body && rimsOf(one)[1] === rim);
  shareRim(nouns.story, rim, rimsOf(body)[0], isOnTop);
  return [body];
}
const TAKES = say`(?:và |, ?)?(?:nhận|lấy|dùng)(?: luôn| chính)?${END}(?= [^.;,]{2,40} làm )`;

/** The first that understands something tells of what the next words speak. */
export const tellBody = (nouns: NounReader, measures: MeasureReader): Things | null =>
  (nouns.story.bodies.length > 0 ? nouns.attempt(() => tellShare(nouns)) : null) ??
  (nouns.story.isSpace && !nouns.story.hasAxes ? nouns.attempt(() => tellDepth(nouns, measures)) : null) ??
  (nouns.story.bodies.length === 0
    ? null
    : (nouns.attempt(() => tellCentre(nouns)) ??
      nouns.attempt(() => tellTip(nouns)) ??
      nouns.attempt(() => tellSlanted(nouns)) ??
      nouns.attempt(() => tellRadii(nouns, measures)) ??
      nouns.attempt(() => tellBases(nouns)) ??
      nouns.attempt(() => takeBase(nouns)) ??
      nouns.attempt(() => tellCore(nouns, measures)) ??
      nouns.attempt(() => tellSizes(nouns, measures))));

const SLANTED = say`
  (?:(?:và|,) )?(?:(?:đường sinh|chiều cao|chỗ|phần|mép|cạnh) )?(?:dài|cao|${said("short", "ngắn|thấp")}) nhất
    (?: (?:của|còn|là|có|lại|bằng|cao|dài)(?: (?:nó|khúc gỗ|khối|vật|hình trụ))?)*${END} (?=${run("line", 2)})
`;
/** "Hình trụ bị cưa vát, đường sinh dài nhất là AM, ngắn nhất là BN": N lies on the way up from B. */
function tellSlanted(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const { body } = story;
  const found = body && sortOf(body) === "cylinder" && cursor.take(SLANTED);
  const [p, q] = found ? nouns.points(found.line) : [];
  if (!body || !found || !p || !q) return null;
  const [low] = rimsOf(body);
  const [from, to] = isOn(q, low) && !isOn(p, low) ? [q, p] : [p, q];
  const top = acrossFrom(body, from, true);
  if (!isOn(from, low)) story.require(on(from, low));
  if (found.short) story.require(on(to, segmentBetween(from, top)));
  else story.equate(to, top);
  const before = story.slanted;
  if (before) story.join(before, to);
  story.slanted = to;
  return [story.line(p, q)];
}

const ARE = say`
  (?:(?:lần lượt |đều |, ?đó )?(?:(?:(?:dâng|hạ|rút) (?:lên |xuống )?)?thành|là|có|trùng(?: với)?)${END})?
    (?: (?:hai|các|một|những))?(?: (?:đường|hình) tròn${END}(?: song song(?! với)(?: nhau)?${END})?)?
`;
const TWO_ROUND = say`(?:tâm |\()${LABEL}\)?(?:,| và|, và) (?:hình|đường) tròn (?:tâm |\()`;
const CURVE = phrase`\(~${named("name", "C['\\d]?")}~\)`;
const ROOF = /(?<!\p{L})(?:mái|nóc|chóp)(?!\p{L})/iu;
const ALL_OF_THEM = say`(?:cùng|đều)${END}`;
const LIE = say`(?:nằm|thuộc|ở)${END}`;
const FITTED = say`(?:lần lượt )?${said("side", "ngoại|nội")} tiếp${END}(?: (?:các|hai)${END})?(?: mặt(?= (?:${LABEL}){3}))?`;
const HAS = say`(?:,|và|có|với)${END}`;
const IN_TURN = say`(?:lần lượt |theo thứ tự )?(?:là )?`;

const IS = say`là${END}`;
const ACROSS = say`
  (?:một )?(?:thiết diện|mặt cắt)(?: (?:(?:nằm )?song song với (?:mặt )?đáy|vuông góc với trục))?${END}
    (?: của (?:(?:hình|khối) nón|\([A-Z]\d?'?\)))?(?! (?:của|với|tạo|qua|là))
`;
/** "(khối nón) có đáy là đường tròn (C)", "… là một thiết diện song song với đáy": a circle that is there already */
function baseTold(nouns: NounReader, [rim, more]: readonly Thing<"circle">[]): boolean {
  const { story } = nouns;
  const isBase = story.bodies.some((body) => rim && rimsOf(body).includes(rim));
  // "Thiết diện là hình tròn có diện tích π" tells no base.
  if (!rim || !isBase || more || !nouns.take(IS)) return false;
  if (nouns.attempt(() => sectionTold(nouns, rim))) return true;
  const holder = story.bodies.findLast((body) => !rimsOf(body).includes(rim));
  const across = holder && nouns.take(ACROSS) ? story.share() : null;
  const level = across && story.add(rimAt(holder!, across));
  if (level) story.cutAt(level, across);
  const circle = level ?? nouns.oneOf(["circle"]);
  if (!circle || circle.isOpen || story.bodies.some((body) => rimsOf(body).includes(circle))) return false;
  story.equate(rim, circle);
  return true;
}

const SECTION = say`(?:(?:một|hình tròn|đường tròn) )*(?:thiết diện|mặt cắt)${END}`;
const OF_WHAT = say`(?:của|khi cắt)${END}`;
const CUT_BY = say`(?:(?:khi|được|bị) )*(?:cắt |tạo )?(?:với|và|bởi|bằng)${END}`;
const ANY_LEVEL = say`(?:một )?mặt phẳng (?:song song với (?:mặt )?đáy|vuông góc với (?:trục|(?:chiều|đường) cao))${END}`;
/** "(khối nón) có đáy là thiết diện (tâm I) của khối cầu với mặt phẳng (P)", "… của (N) với một mặt phẳng song song với đáy" */
function sectionTold(nouns: NounReader, rim: Thing<"circle">): boolean | null {
  const { cursor, story } = nouns;
  if (!nouns.take(SECTION)) return null;
  const centre = cursor.take(CENTRED)?.name;
  const own = story.body;
  const found = nouns.take(OF_WHAT) ? (readBody(nouns)?.[0] ?? nouns.oneOf(["sphere"])) : null;
  // "của hình nón đã cho": not the one that is being told
  const holder = found === own ? story.bodies.find((body) => body !== own) : found;
  if (!holder || !nouns.take(CUT_BY)) return null;
  const plane = nouns.take(ANY_LEVEL) ? null : nouns.oneOf(["plane"]);
  if (own) story.speakOf(own);
  if (centre) story.equate(story.get("point", centre), story.centre(rim));
  if (isKind(holder, "body")) fitAcross(story, rim, holder);
  else story.require(on(rim, holder));
  if (plane) story.equate(plane, planeOf(rim));
  return true;
}

const BOTH_BASES = say`
  (?:(?:hai|các) )?(?:(?:mặt )?đáy|mặt đối(?: diện)?)
    (?: (?:của )?(?:(?:hình|khối) )?(?:lăng trụ|hộp|lập phương)(?: (?:đó|này|ấy))?)?${END}
`;
/** "(hai đáy của hình trụ) nội tiếp hai đáy của lăng trụ" */
function basesOfPrism({ cursor, story }: NounReader): readonly (readonly Point[])[] {
  const { base = [], corners = [] } = story.shapes.findLast(({ isSolid }) => isSolid) ?? {};
  const isPrism = base.length > 2 && corners.length === 2 * base.length;
  return isPrism && cursor.take(BOTH_BASES) ? [base, corners.filter((one) => !base.includes(one))] : [];
}

/** "Cho đường tròn (O) nằm trong (P). Hình nón đỉnh S có đáy là đường tròn (O)": the only one about O is that base. */
function shareCircle(story: Story, rim: Thing<"circle">, name: string): void {
  const all = story.bodies.flatMap(rimsOf);
  const [circle, more] = story.things.filter(
    (one): one is Thing<"circle"> =>
      isKind(one, "circle") && one.name === name && one !== rim && !all.includes(one),
  );
  if (!circle || more) return;
  if (circle.isOpen) story.equate(circle, rim);
  else story.equate(story.radius(rim), story.radius(circle));
}

/** "(có) đáy là hình tròn tâm O bán kính 6", "hai đáy là hình tròn (O) và (O')" */
function tellBases(nouns: NounReader): Things | null {
  const { cursor, story } = nouns;
  nouns.take(HAS);
  const from = cursor.at;
  const found = readRims(nouns);
  const called = cursor.text.slice(from, cursor.at);
  const round = found && nouns.attempt(() => baseTold(nouns, found.rims));
  if (round) return found.rims;
  const are = (found && cursor.take(ARE)?.text) ?? "";
  if (!found || !(are || cursor.see(FITTED))) return null;
  for (const rim of found.rims) story.mention(rim);
  // "hai hình nón … có đáy là hai hình tròn tâm O và O'"
  const cones = story.bodies.filter(hasTip);
  const areTwo = /hai|lượt/i.test(called + are) || nouns.cursor.see(TWO_ROUND) !== undefined;
  const isOfEach = areTwo && found.rims.length === 1 && cones.length === 2;
  const rims = isOfEach ? cones.map((cone) => rimsOf(cone)[0]) : found.rims;
  // "hình nón có đáy là đáy (O) của hình trụ"
  const [first, ...more] = nouns.attempt(() => readRims(nouns, rims))?.rims ?? [];
  // "hai hình nón có đáy là hai đáy của hình trụ"
  const owner =
    /hai/i.test(are) &&
    more.length === 0 &&
    story.bodies.find((body) => first && !hasTip(body) && rimsOf(body).includes(first));
  const same = owner ? rimsOf(owner) : first ? [first, ...more] : [];
  // "Mái là hình nón, đáy mái trùng với đáy trên của thân": it stands on it.
  const isRoof = story.isOfLife && ROOF.test(cursor.text);
  for (const [i, rim] of same.entries())
    if (rims[i] && rims[i] !== rim) shareRim(story, rim, rims[i], isRoof);
  if (same.length > 0) return rims;
  // "hai đáy là hai đường tròn ngoại tiếp các hình vuông ABCD và MNPQ"
  const side = cursor.take(FITTED)?.side;
  const both = side && rims.length === 2 ? basesOfPrism(nouns) : [];
  const figures = side && both.length === 0 ? nouns.figures() : both;
  for (const [i, corners] of figures.entries())
    if (rims[i]) story.equate(rims[i]!, circleOf(corners, /nội/i.test(side!)));
  if (side) return figures.length === rims.length ? rims : null;
  let [count, areBare] = [0, true];
  for (const [i, rim] of rims.entries()) {
    const told = nouns.attempt(() => {
      if (i > 0 && !nouns.take(AND)) return null;
      nouns.take(IN_TURN);
      // "thiết diện là hình tròn (C)"
      const curve = cursor.take(CURVE)?.name;
      if (curve) story.equate(story.get("circle", curve), rim);
      if (curve) return curve;
      const name = cursor.take(i > 0 ? ALSO_CENTRED : CENTRED)?.name;
      // "Mặt cầu đi qua đường tròn đáy có tâm là I": the base is about O.
      if (name && ![undefined, name].includes(nameAt(story, story.centre(rim)))) return null;
      if (name) story.equate(story.get("point", name), story.centre(rim));
      if (name) nouns.latest = [story.get("point", name)];
      if (name) shareCircle(story, rim, name);
      // "đáy là hình tròn tâm O nội tiếp hình vuông ABCD"
      const own = rims.length === 1 ? cursor.take(FITTED)?.side : undefined;
      const [corners, next] = own ? nouns.figures() : [];
      if (corners) story.equate(rim, circleOf(corners, /nội/i.test(own!)));
      // "đáy là hình tròn nội tiếp mặt ABCD và mặt A'B'C'D'"
      const across = next && story.bodies.find((body) => !hasTip(body) && rimsOf(body)[0] === rim);
      if (across) story.equate(rimsOf(across)[1], circleOf(next, /nội/i.test(own!)));
      if (own) return corners;
      // "(O) và (O') cùng nằm trên mặt cầu", "tâm O, O' thuộc mặt cầu": both do.
      const isOfAll = cursor.see(ALL_OF_THEM) ?? (i > 0 && areBare ? cursor.see(LIE) : undefined);
      const isMore = !isOfAll && nouns.tellMore([rim], true);
      areBare &&= !isMore;
      return isMore || name;
    });
    if (told) count += 1;
  }
  return count > 0 || /tròn/i.test(are) ? rims : null;
}

const OWN_CENTRE = say`
  (?:(?:(?:lần lượt )?(?:có|với) )|, ?)?tâm (?:(?:mặt )?đáy )?(?:lần lượt )?(?:là )?${named("name", LABEL)}${END}
    (?! (?:của|là))
`;
const OF_BASE = say`,? ?(?:(?:có|với|và) )?tâm (?:mặt )?đáy (?:là )?${LABEL}${END}(?! (?:của|là))`;
const BARE_CENTRE = say`${named("name", LABEL)}${END}(?= và ${LABEL}${END})`;
const OTHER_CENTRE = say`(?:,|và) (?:tâm )?${named("name", LABEL)}${END}`;
/** "nửa hình cầu tâm O", "hình nón đỉnh S, tâm O", "hai nửa hình cầu tâm O và O'": that of its only base */
function tellCentre({ cursor, story }: NounReader): Things | null {
  const { body } = story;
  // "nội tiếp, đỉnh S, tâm đáy H"
  const isHere = story.mentions.at(-1) === body || cursor.see(OF_BASE) !== undefined;
  if (!body || !hasTip(body) || !isHere) return null;
  // "hai nửa hình cầu I và J"
  const told = cursor.take(OWN_CENTRE) ?? (sortOf(body) === "dome" ? cursor.take(BARE_CENTRE) : undefined);
  const name = told?.name;
  if (!name) return null;
  const both = story.bodies.filter((one) => sortOf(one) === sortOf(body));
  const other = both.length > 1 ? cursor.take(OTHER_CENTRE)?.name : undefined;
  for (const [i, own] of other ? [name, other].entries() : [[0, name] as const]) {
    const place = endsOf(story, other ? both[i]! : body)[0];
    if (![undefined, own].includes(nameAt(story, place))) return null;
    story.equate(story.get("point", own), place);
  }
  return [body];
}

const HAS_TIP = say`
  (?:(?:và |, ?)?(?:có|với|cùng|có (?:cùng|chung)) |, ?|và |^|(?<=(?:còn|,) ))(?:hai )?đỉnh(?: (?:lần lượt|là|chung)){0,2}
    ${END}
`;
const SAME_TIP = say`(?:có )?(?:cùng|chung)${END}`;
const HAS_ONE = /có|với|cùng|chung/iu;
const TIP_ENDS = say`[.,;)]|$|(?:và )?(?:có|bán kính|chiều cao|đường (?:sinh|cao|kính)|tâm|góc|đáy)${END}`;
/** "(hình nón) có đỉnh S" */
function tellTip(nouns: NounReader): Things | null {
  const { story } = nouns;
  // "Hình nón nội tiếp hình chóp S.ABCD, cùng đỉnh S"
  const last = story.body ?? (nouns.cursor.see(SAME_TIP) ? story.lastBody! : undefined);
  // "Hình nón có đáy là đáy dưới của hình trụ, còn đỉnh là tâm đáy trên": that of the cone
  const [tipped, more] = story.bodies.filter(hasTip);
  const body = !(last && hasTip(last)) && tipped && !more ? tipped : last;
  const found = body && hasTip(body) ? nouns.cursor.take(HAS_TIP) : undefined;
  // "Hai hình nón có chung đỉnh S" tells of both.
  const areNamed = tipsOf(story).some((place) => nameAt(story, place) !== undefined);
  if (/chung/i.test(found?.text ?? "") && tipsOf(story).length > 1 && !areNamed) return null;
  const points = found ? nouns.group(isPoint, /hai|lượt/i.test(found.text) ? 2 : 1) : [];
  // "Đỉnh S và đường tròn đáy cùng nằm trên mặt cầu", "đỉnh S cách đáy 4 cm" tell of S itself.
  if (!body || points.length === 0 || !(HAS_ONE.test(found!.text) || nouns.cursor.see(TIP_ENDS))) return null;
  const tips = points.length > 1 ? tipsOf(story) : [endsOf(story, body)[1]];
  if (points.some(({ name }, i) => !tips[i] || ![undefined, name].includes(nameAt(story, tips[i]))))
    return null;
  for (const [i, point] of points.entries()) story.equate(point, tips[i]!);
  nouns.take(AS_THAT);
  return [body];
}

/** "có cùng đỉnh S với hình chóp" */
const AS_THAT = say`với (?:hình|khối) (?:chóp|nón)${END}(?=~(?:[.,;]|$)| và)`;

const BOTH_RADII = say`
  (?:có )?${said("what", "bán kính|đường kính")} (?:của )?đáy (?:trên|dưới|lớn|nhỏ) và (?:của )?đáy(?: (?:trên|dưới|lớn|nhỏ))?${END}
  |(?:có )?(?:hai |các )?${said("what", "bán kính|đường kính|chu vi")} (?:của )?(?:hai |các )?(?:mặt )?đáy${END}
  |hai (?:(?:mặt |đường tròn )?đáy|đầu)(?: có)? ${said("what", "bán kính|đường kính")}${END}
`;
const OF_FRUSTUM = say`(?:của )?(?:(?:phần|hình|khối) )+nón cụt${END}`;
const RADII_OF_FRUSTUM = say`(?:bán|đường) kính (?:của )?(?:hai )?(?:mặt )?đáy (?:của )?(?:(?:phần|hình|khối) )+nón cụt${END}`;
/** "hai bán kính đáy lần lượt là 2 và 5", "hai đáy có bán kính 5 và 2": either may be the larger. */
function tellRadii(nouns: NounReader, measures: MeasureReader): Things | null {
  const { story } = nouns;
  const next = () => nouns.attempt(() => measures.sum());
  nouns.take(HAS);
  const isFrustum = (one: Thing<"body">) => sortOf(one) === "frustum";
  // "Lều gồm hình nón cụt và hình nón. Bán kính hai đáy của phần nón cụt là 3 m và 2 m"
  const body = [story.body, nouns.cursor.see(RADII_OF_FRUSTUM) && story.bodies.find(isFrustum)].find(
    (one) => one && isFrustum(one),
  );
  const told = body && nouns.cursor.take(BOTH_RADII);
  if (!told) return null;
  nouns.take(OF_FRUSTUM);
  const inTurn = nouns.take(ONE_BY_ONE);
  if (!inTurn) nouns.take(EQUALS);
  // "bán kính đáy 3 cm, bán kính miệng 5 cm" tells of one after the other.
  const [one, other] = [next(), nouns.take(AND) && !nouns.cursor.see(NEXT_SIZE) ? next() : null];
  if (!one || !other) return null;
  const times = /chu/i.test(told.what) ? 2 * Math.PI : /đường/i.test(told.what) ? 2 : 1;
  // "hai đáy tâm O và O' có bán kính lần lượt là 6 và 3": that about O is the larger one.
  const named = rimsOf(body).map((rim) => nameAt(nouns.story, nouns.story.centre(rim)));
  const spots = named.map((name) => nouns.cursor.text.search(new RegExp(`${name}(?!['\\d])`, "u")));
  const areOrdered = inTurn && named.every(Boolean);
  if (areOrdered && spots[0]! > spots[1]!) sizesInTurn(nouns, body, [other, one], times);
  else if (areOrdered) sizesInTurn(nouns, body, [one, other], times);
  if (areOrdered) return [body];
  nouns.story.require({
    things: [body, ...one.things, ...other.things],
    misses(at) {
      const [radii, sizes] = [
        [at(body).radius, at(body).top],
        [one, other].map((size) => Number(size.at(at))),
      ];
      return [Math.min, Math.max].map((most) => times * most(...radii) - most(...sizes));
    },
  });
  return [body];
}

const sizesInTurn = (
  { story }: NounReader,
  body: Thing<"body">,
  [low, high]: readonly [Measure, Measure],
  times: number,
): void =>
  story.require({
    things: [body, ...low.things, ...high.things],
    misses: (at) => [
      times * at(body).radius - Number(low.at(at)),
      times * at(body).top - Number(high.at(at)),
    ],
  });
const NEXT_SIZE = say`(?:bán|đường) kính|chu vi`;

const CORE = say`
  (?:(?:một )?(?:lõi|lỗ|lòng|ruột)(?: \p{Ll}+){0,7},? )?(?:có )?${said("what", "(?:bán|đường) kính")}
    (?: (?:(?:bên |phía )?trong|(?:của )?(?:lõi|lỗ|lòng|ruột)(?: \p{Ll}+)?)|(?<=(?:lõi|lỗ|lòng|ruột) [^.;\d]{2,40}))
    ${END}
  |(?:(?:thành|vỏ|bề|độ)(?: ống)? )?dày${END}(?= ?(?:là|bằng|=)? ?\d)
`;
const WALLED = say`(?<!\p{L})(?:ống|cống|rỗng|thành|vỏ|giếng|bể|bồn|thùng|cốc|chậu)${END}`;
/** "đường kính trong 10 cm", "thành dày 1 cm", "lõi rỗng đường kính 4 cm": another cylinder within */
function tellCore(nouns: NounReader, measures: MeasureReader): Things | null {
  const { story } = nouns;
  const { body } = story;
  nouns.take(HAS);
  const found = body && sortOf(body) === "cylinder" && nouns.cursor.take(CORE);
  // "Đồng xu hình trụ dày 2 mm" has no wall.
  if (!found || (/^(?:(?:có )?(?:độ |bề )?dày)/iu.test(found.text) && !WALLED.test(story.said))) return null;
  const [radius] = found.what && !/đường/i.test(found.what) ? nouns.segments() : [];
  nouns.take(EQUALS);
  const told = measures.sum();
  if (!told && !radius) return null;
  const known = coreOf(story, body);
  const core = known ?? story.add(newBody(story, "cylinder"));
  if (!known)
    for (const [i, end] of endsOf(story, core).entries()) story.equate(end, endsOf(story, body)[i]!);
  story.choose({ things: [core, body], holds: (at) => at(core).radius < at(body).radius });
  // "bán kính trong OB = 4 cm"
  if (radius && !tieRadius(story, core, radius)) return null;
  if (!told) return [body];
  const times = /đường/i.test(found.what) ? 2 : 1;
  story.require({
    things: [core, body, ...told.things],
    misses: (at) => [
      times * (found.what ? 0 : at(body).radius) -
        (found.what ? -times : 1) * at(core).radius -
        Number(told.at(at)),
    ],
  });
  return [body];
}

const EQUALS = say`(?:(?:đều |cùng |cũng |thì )?(?:bằng|là(?! đường cao)|dài)${END}|=|:)`;
const AGAIN = say`(?:(?:và )?(?:cùng )?bằng${END}|=)`;

/** "bán kính đáy 10 cm", "bán kính đáy và chiều cao đều bằng a", "chiều cao SO" */
function tellSizes(nouns: NounReader, measures: MeasureReader): Things | null {
  const { story } = nouns;
  nouns.take(HAS);
  // "hình trụ và hình nón cùng bán kính đáy 4 m"
  const rims = nouns.take(SAME_RADIUS) ? story.bodies.map((body) => rimsOf(body)[0]) : [];
  for (const rim of rims) story.equate(story.radius(rim), story.radius(rims[0]!));
  // "hình nón có cùng bán kính đáy, cao 1 m"
  if (rims.length > 1 && nouns.take(NO_SIZE)) return [story.lastBody!];
  const isSame = rims.length === 0 && nouns.take(SAME_SIZE);
  const sizes: Measure[] = [];
  // "trục OO', bán kính đáy bằng 3": the first has been told.
  const isDrawnUp = ({ things }: Measure) => things.every(isPoint);
  const next = () =>
    nouns.attempt(
      () =>
        (sizes.length === 0 || (!isSame && nouns.take(sizes.some(isDrawnUp) ? AND_ALIKE : AND))) &&
        readBodySize(nouns),
    );
  for (let size = next(); size; size = next()) sizes.push(size);
  const [first] = sizes;
  if (!first) return null;
  // "nửa hình cầu có cùng bán kính đáy với hình nón"
  if (rims.length > 1 && nouns.take(AS_OF)) return readBody(nouns);
  // "hai hình nón có chung đỉnh, cùng chiều cao", "… chiều cao bằng nhau"
  const others = first.ofAnother ? story.bodies.filter((body) => !first.things.includes(body)) : [];
  const areSame =
    others.length > 0 && rims.length === 0 && (isSame || (sizes.length === 1 && nouns.take(ALL_ALIKE)));
  for (const other of areSame ? others : []) equate(first, first.ofAnother!(other), nouns);
  // "Hai hình trụ có bán kính đáy lần lượt là 3 và 5"
  const areTwo = nouns.cursor.see(TWO_SIZES) !== undefined;
  const areSplit = sizes.length === 1 && (areTwo || nouns.cursor.see(ONE_BY_ONE));
  const [one, other, more] = areSplit ? story.bodies : [];
  if (first.ofAnother && one && other && !more) sizes.splice(0, 1, ...[one, other].map(first.ofAnother));
  const areInTurn = sizes.length > 1 && (nouns.take(ONE_BY_ONE) || areTwo);
  if (areTwo) nouns.take(EQUALS);
  // "hai khối trụ có bán kính đáy và chiều cao lần lượt là r1, h1, r2, h2": all sizes of the first, then those of the second
  const ofBoth = areInTurn && sizes.length === 2 && story.bodies.length === 2 && nouns.cursor.see(FOUR);
  if (ofBoth && sizes.every(({ ofAnother }) => ofAnother))
    sizes.splice(0, 2, ...story.bodies.flatMap((body) => sizes.map(({ ofAnother }) => ofAnother!(body))));
  let told: Measure | null = null;
  for (const size of areInTurn ? sizes : [first]) {
    told = nouns.attempt(() => {
      if (areInTurn && size !== sizes[0]) nouns.take(AND);
      else nouns.take(EQUALS);
      // "chiều cao và đường kính đáy bằng nhau"
      return sizes.length > 1 && nouns.take(ARE_ALIKE) ? first : measures.sum();
    });
    const other = told ? undefined : story.bodies.find((one) => one !== story.lastBody);
    // "Hình nón thứ nhất cao 3 cm, hình nón thứ hai cao gấp đôi"
    const times = other && size.ofAnother && nouns.cursor.take(AS_MUCH)?.times;
    if (times) told = multiple(size.ofAnother!(other!), readTimes(times));
    if (told) equate(told.isPlain ? ofOwner(nouns, size, Number(told.at(NOTHING_FOUND))) : size, told, nouns);
  }
  if (told && !areInTurn) for (const size of sizes.slice(1)) equate(size, told, nouns);
  for (let more = told; more; ) {
    more = nouns.attempt(() => nouns.take(AGAIN) && measures.sum());
    if (more) equate(first, more, nouns);
  }
  // "bán kính đáy OA" tells where A is.
  const isDrawn = sizes.every(isDrawnUp);
  if (isDrawn && !told) return sizes.map(({ things }) => story.line(...(things as [Point, Point])));
  return told || areSame ? [story.lastBody!] : null;
}
/** "Hình nón có bán kính đáy 6. Hình trụ nội tiếp hình nón có bán kính đáy 2": each size is told once, and the second is that of the cylinder. */
function ofOwner({ cursor, story }: NounReader, size: Measure, told: number): Measure {
  const { things, word, ofAnother } = size;
  if (!word || !ofAnother) return size;
  const isTold = (body?: Thing) =>
    story.sizes.some(([one, told]) => one === body && told === word) ||
    (isKind(body, "body") &&
      OF_BOTH.test(cursor.text.slice(0, cursor.at)) &&
      isToldOtherwise(story, body, word, told));
  const [other, more] = isTold(things[0]) ? story.bodies.filter((body) => !isTold(body)) : [];
  const owner = other && !more ? other : undefined;
  if (owner) story.speakOf(owner);
  story.measure(owner ?? things[0]!, word);
  return owner ? ofAnother(owner) : size;
}

/** "Một hình trụ nội tiếp hình nón có …", but "Hình nón có …": that is no other's. */
const OF_BOTH = /(?<!\p{L})(?:nón|trụ)(?!\p{L})[^.;]* (?:nón|trụ)(?!\p{L})/u;
const NOTHING_FOUND = lookupIn(new Map());
/** "đáy là hình tròn tâm O bán kính 6 cm", "chiều cao SO = 9 cm": told by its parts, and not to be of this size */
function isToldOtherwise(story: Story, body: Thing<"body">, word: string, size: number): boolean {
  const [low, high] = rimsOf(body);
  const [foot, top, radius] = [story.centre(low), story.centre(high), story.radius(low)].map(sourceOf);
  const own = new Map<Thing, Value>(
    /cao/.test(word)
      ? [
          [foot!, vec3(0, 0, 0)],
          [top!, vec3(0, 0, size)],
        ]
      : /kính/.test(word)
        ? [[radius!, /^đường/.test(word) ? size / 2 : size]]
        : [],
  );
  const at = lookupIn(own);
  return story.conditions.some(({ things, misses }) => {
    const open = openParts(things);
    const isOwn = open.size > 0 && open.size === own.size && [...open].every((part) => own.has(part));
    return isOwn && misses(at).some((miss) => Math.abs(miss) > SPECK);
  });
}

const FOUR = say`(?:[^ ,;]{1,9}(?: [cdk]?m)?(?:,| và) ){3}`;
const AS_MUCH = say`
  gấp ${named("times", TIMES)}${END}
    (?: (?:của )?(?:nó|(?:(?:hình|khối) (?:nón|trụ) )?(?:kia|thứ (?:nhất|hai)|(?:phía |ở |bên )?(?:dưới|trên)|đó|này)))?
    (?=~(?:[.,;]|$|và))
`;
const ARE_ALIKE = say`(?:bằng )?nhau${END}(?! và)`;
const AS_OF = say`(?:với|như)${END}`;
const NO_SIZE = say`(?:bán|đường) kính(?: (?:mặt )?đáy)?${END}(?=~(?:[.,;]|$)| và (?:cao|có|chiều)${END})`;
const SAME_RADIUS = say`(?:có )?(?:cùng|chung)${END}(?= (?:bán|đường) kính)`;
const SAME_SIZE = say`(?:có )?(?:cùng|chung)${END}(?= (?:(?:chiều|đường) cao|đường sinh|thể tích|diện tích|góc ở đỉnh))`;
const ALL_ALIKE = say`(?:đều )?bằng nhau${END}`;
const TWO_SIZES = say`
  (?:(?:là|bằng) )?\d[\d,]{0,5}(?: [cdk]?m)? và \d[\d,]{0,5}(?: [cdk]?m)?(?=~(?:[.;]|, \p{L}|$))
`;
const ONE_BY_ONE = say`(?:lần lượt|theo thứ tự)${END}(?: (?:là|bằng)${END})?`;
