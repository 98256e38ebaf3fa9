/**
 * Cones and cylinders that are rolled of a sheet: "Cuộn miếng bìa hình quạt bán kính 12 cm, góc ở tâm 180° thành hình nón", "Gò tấm tôn hình
 * chữ nhật dài 8 m, rộng 3 m thành mặt xung quanh của hình trụ".
 */
import { distance, dot, sub } from "../../common/vec3";
import { hasTip, rimsOf, sortOf } from "../story/bodies";
import { on, parts } from "../story/relations";
import type { Lookup } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, run, said, say } from "../text/say";
import type { Measure, MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { endsOf, readBody } from "./round-bodies";

const SHEET = say`
  (?:${said("open", "trải|khai triển|cắt dọc")}${END}[^.;\d]{0,80}? |(?:cuộn|cuốn|uốn|gò|quấn|khum|dùng|lấy|từ|có
    |cho|cắt(?: (?:lấy|ra|được))?|một|tấm|miếng|mảnh) [^.;,\d]{0,40}?)
    (?:
      hình ${said("what", "quạt|chữ nhật")}(?: tròn)?(?: (?:${LABEL}){2,4})?
      |${said("part", "nửa|(?:một|ba) phần tư|[13]/4")} (?:của )?(?:hình|đường|miếng bìa) tròn
    )(?:,? (?:có )?tâm ${named("tip", LABEL)})?${END}
`;
const PARTS: readonly (readonly [RegExp, number])[] = [
  [/nửa/iu, 1 / 2],
  [/ba|3/iu, 3 / 4],
  [/một|1/iu, 1 / 4],
];
const SIZE = say`
  (?:(?:,|và|có|với|kích thước) ?){0,2}
    (?:(?:${said("angle", "góc(?: ở (?:tâm|đỉnh))?")}|bán kính|(?:(?:chiều|cạnh|bề) )?(?:dài|rộng)|x|×)(?: (?:là|bằng))?${END})?
    (?= ?\d)
`;
const UNIT = say`(?:[cd]?m|mm|mét)${END}`;
const BECOMES = say`
  [^.;\d]{0,70}?(?:thành|được|tạo nên|làm)${END}(?: (?:mặt xung quanh|xung quanh|vỏ)(?: của)?${END})?
    (?= (?:(?:một|chiếc|cái|phễu|thùng|mũ) ){0,3}(?:hình|khối|mặt) (?:nón|trụ)${END})
    (?: (?:chiếc|cái|phễu|thùng|mũ)${END})*
`;

/** What is told of the sheet ABCD itself comes between these and what it becomes. */
const NAMED_SHEET = say`
  (?:cuộn|cuốn|uốn|gò|quấn|khum)${END}(?: [^.;,\d]{1,30}?)?
    (?:(?= hình chữ nhật (?:${LABEL}){4}${END})| (?:đó|này|ấy|nó)${END})(?=[^.;]{0,80} thành${END})
`;
const INTO = say`
  (?:,? ?(?:lại|để|rồi|và|ta|được|tạo) ?)*thành${END}(?: (?:mặt xung quanh|vỏ)(?: của)?${END})?
    (?= (?:một )?(?:hình|mặt|khối) trụ${END})
`;
const SEAM = say`
  (?:,? ?(?:sao cho|để|với|khi|mà|cho)${END})*(?: (?:hai )?(?:cạnh|mép)${END})? ${run("seam", 2)} (?:và|với|trùng(?: với)?|khớp với) (?:(?:cạnh|mép) )?
    ${run("other", 2)}(?: (?:trùng|khít|khớp|dính|sát|chập|với|vào|lên|nhau)${END})*
`;

/** "… thành hình trụ sao cho hai cạnh AB và CD trùng nhau": the open sheet touches the cylinder along its seam AB. */
function rollNamed(nouns: NounReader): boolean {
  const { story, cursor } = nouns;
  const corners = story.shapes.findLast((shape) => shape.corners.length === 4)?.corners;
  const body = corners && nouns.take(INTO) ? readBody(nouns)?.[0] : undefined;
  const told = body && cursor.take(SEAM);
  if (!corners || !told || sortOf(body) !== "cylinder") return false;
  const [a, b] = nouns.points(told.seam);
  const i = corners.indexOf(a!);
  const next = [corners[(i + 1) % 4]!, corners[(i + 3) % 4]!].find((corner) => corner !== b);
  if (
    i < 0 ||
    !b ||
    !next ||
    !corners.includes(b) ||
    nouns.points(told.other).some((one) => one === a || one === b)
  )
    return false;
  story.require(on(a!, rimsOf(body)[0]));
  story.require({
    things: [body, a!, b],
    misses: (at) => parts(sub(sub(at(b), at(a!)), sub(at(body).high, at(body).low))),
  });
  story.require({
    things: [body, a!, next],
    misses: (at) => [2 * Math.PI * at(body).radius - distance(at(a!), at(next))],
  });
  story.require({
    things: [body, a!, next],
    dimension: 2,
    misses: (at) => [dot(sub(at(next), at(a!)), sub(at(a!), at(body).low))],
  });
  return true;
}

export function readRolled(nouns: NounReader, measures: MeasureReader): boolean {
  const { story, cursor } = nouns;
  if (cursor.take(NAMED_SHEET) || nouns.attempt(() => rollNamed(nouns))) return true;
  const sheet = cursor.take(SHEET);
  if (!sheet) return false;
  const sizes: Measure[] = [];
  const next = () =>
    nouns.attempt(() => {
      const size = cursor.take(SIZE) && measures.sum();
      nouns.take(UNIT);
      return size;
    });
  for (let size = next(); size && sizes.length < 2; size = next()) sizes.push(size);
  const [first, second] = sizes;
  const isCone = !/nhật/iu.test(sheet.what);
  const rolled = () => ((second || isCone) && nouns.take(BECOMES) ? readBody(nouns)?.[0] : undefined);
  // "Trải mặt xung quanh của hình nón, ta được hình quạt có góc ở tâm 120°"
  const body = sheet.open ? story.body : rolled();
  // "Cuộn nửa hình tròn bán kính 20 cm thành hình nón"
  const share = PARTS.find(([word]) => word.test(sheet.part ?? ""))?.[1];
  if (!body || !first || !(second || isCone) || hasTip(body) !== isCone || sortOf(body) === "dome")
    return false;
  const told = (size: Measure, at: Lookup) => Number(size.at(at));
  // Its centre becomes the tip.
  if (sheet.tip) story.equate(story.get("point", sheet.tip), endsOf(story, body)[1]);
  story.require({
    things: [body, ...first.things, ...(second?.things ?? [])],
    misses(at) {
      const { low, high, radius } = at(body);
      const [around, height] = [2 * Math.PI * radius, distance(low, high)];
      const [angle, slant] = first.isAngle ? [first, second] : [second, first];
      const side = Math.hypot(radius, height);
      const turn = share ? 2 * Math.PI * share : angle && told(angle, at);
      if (isCone) return [slant ? side - told(slant, at) : 0, turn ? around - turn * side : 0];
      const [one, other] = [told(first, at), told(second!, at)];
      const ways = [
        [around - one, height - other],
        [around - other, height - one],
      ];
      return ways.toSorted((p, q) => Math.hypot(...p) - Math.hypot(...q))[0]!;
    },
  });
  return true;
}
