/** What stories on solids tell: who ties, throws or watches what doesn't matter, only from where to where. */
import { dot, sub } from "../../common/vec3";
import { isOn, rimsOf } from "../story/bodies";
import { lineThrough, planeOf, planeThrough } from "../story/formulas";
import { angleBetween, asLong, on, parallel, perpendicular } from "../story/relations";
import { areOne, isKind, isPoint, isRound, type Point, pointsIn, type Thing } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, namesIn, said, say } from "../text/say";
import type { Measure } from "./measures";
import { meetAt } from "./meeting-verbs";
import type { NounReader } from "./nouns";
import { tellSizes } from "./size-verbs";
import type { Verb } from "./verb";

/** The front calls it (α); else a solid stands on it, or the only figure lies there: "Đặt tấm bìa ABCD trên bàn, cắm que SO thẳng đứng" */
function groundOf(nouns: NounReader): Thing<"plane"> | null {
  const { story } = nouns;
  const ground = story.find("α", "plane");
  const base = nouns.baseCorners();
  const [a, b, c] = base.length > 0 ? base : (story.shapes[0]?.corners ?? []);
  if (isKind(ground, "plane")) return ground;
  if (story.body) return story.add(planeOf(rimsOf(story.body)[0]));
  return a && b && c ? story.add(planeThrough(a, b, c)) : null;
}

const STICK = "(?:ống hút|que|đũa|thanh|gậy|thìa|thước|sào)";
const THROUGH_ALL = new RegExp(
  `(?:(?<!\\p{L})(?:thẳng(?! đứng)|tia|${STICK})(?!\\p{L})[^.;]*(?:và|,|đồng thời)\\s+(?:(?:${STICK}|nó)\\s+)?|(?:và|,)\\s+${STICK}\\s+)(?:đi |xuyên )?qua\\s*$`,
  "iu",
);
const ONE_STICK = new RegExp(`(?<!\\p{L})${STICK}(?!\\p{L})`, "iu");
const UP_FROM = /thẳng đứng (?:nối |đi )?từ [^.;,]{1,50}$/iu;
const ONTO = say`(?:(?:với|so với|trên|xuống|lên) )?(?=(?:mặt phẳng|mặt (?:đất|sàn)|\())`;
const TO_GROUND = say`(?:(?:so )?với (?:mặt phẳng \(α\)|(?:mặt )?(?:phẳng )?(?:đáy|đất|sàn|nằm ngang)) )?(?=là|bằng|\d)`;
const THING = say`[^.;,A-Z\d]{0,40}(?=${LABEL}${END})`;
const UNDER_ANGLE = say`[^.;A-Z\d]{0,40}góc${END}(?: (?:nâng|hạ|nghiêng|nhìn|lần lượt|là|bằng|có số đo|tương ứng)${END}){0,3}`;

const BY = say`(?:bằng|bởi|nhờ)${END}`;

/** Only in stories on solids. */
const STORY_VERBS: readonly Verb[] = [
  /** "ba sợi dây SA, SB, SC gắn vào trần nhà tại A, B, C": only their ends lie there. */
  {
    word: say`(?:được )?(?:gắn|treo|buộc|neo|cột|móc|mắc|cố định)(?: (?:chặt|thẳng))?(?: (?:vào|lên|trên|xuống|ở|với))?${END}`,
    read(context) {
      const { nouns, subjects, story } = context;
      const ball = subjects.find((one) => isKind(one, "sphere"));
      const place = subjects.some(isPoint) || nouns.cursor.see(BY) ? null : nouns.one();
      // "Đèn hình cầu được treo vào trần nhà bằng dây SA": the rope is, and it leads to the centre.
      const rope = ball && nouns.attempt(() => nouns.take(BY) && nouns.one());
      const [from, to] = isKind(rope, "line") ? pointsIn(rope) : [];
      if (ball && from && to) {
        const centre = story.centre(ball);
        story.require(on(centre, rope as Thing<"line">));
        story.choose({
          things: [from, to, centre],
          holds: (at) => dot(sub(at(from), at(centre)), sub(at(to), at(centre))) > 0,
        });
        return subjects;
      }
      if (ball && isKind(place, "plane")) return subjects;
      return isKind(place, "plane") && meetAt({ ...context, subjects: [] }, [place]) ? subjects : null;
    },
  },
  /** "từ S kéo ba sợi dây xuống A, B, C", "kiến bò từ A qua M đến B", "bay thẳng đứng lên A rồi theo phương ngang 30 m đến B" */
  {
    word: say`
      (?:rồi )?(?:bay |đi |(?:giăng|chăng|căng|kéo|bắn|nối) (?:(?:một|sợi|đoạn) ){0,2}(?:tơ|dây|cáp) )?
        ${said("way", "(?:(?:theo phương )?(?:(?:nằm )?ngang|thẳng đứng) )?")}
        (?:(?:một đoạn |dài ){0,2}${named("size", "\\d+(?:[.,]\\d+)?")} c?m )?(?:rồi )?(?:thẳng )?
        (?:đến|tới|xuống|lên|sang|ra|với|vào|qua)${END}(?! ${LABEL},? (?:ta )?vẽ)
    `,
    read({ nouns, story, subjects }, { way = "", size = "", text = "" }) {
      // "một cái thang thẳng đứng từ A lên B"
      if (story.isSpace && UP_FROM.test(nouns.cursor.text.slice(0, nouns.cursor.at))) way ||= "thẳng đứng";
      // "Mặt cầu tâm I đi qua A, B"
      const isCentre = (point: Thing) =>
        story.things.some((one) => isRound(one) && areOne(story.centre(one), point));
      if (/qua$/i.test(text) && subjects.some(isCentre)) return null;
      // "Ống hút đi từ A đến B và đi qua I" is straight.
      const last = story.segments.at(-1);
      const isAmid = THROUGH_ALL.test(nouns.cursor.text.slice(0, nouns.cursor.at));
      // "đầu A ở đáy, đầu B ở miệng cốc, và que đi qua M"
      const isAtRim = (one: Thing): one is Point =>
        isPoint(one) &&
        one.name !== "" &&
        story.bodies.flatMap(rimsOf).some((rim) => isOn(one, rim) || story.isOn(one, rim));
      const [from, to] = isAmid ? story.things.filter(isAtRim).slice(-2) : [];
      const stick = last && last[1] === subjects[0] ? last : from && to ? ([from, to] as const) : undefined;
      // "Que chạm đáy tại A, đi qua I và tựa vào miệng tại B": its other end comes later.
      if (isAmid && !stick && ONE_STICK.test(nouns.cursor.text)) return null;
      const amid = isAmid && stick ? nouns.one() : null;
      if (isPoint(amid)) {
        story.join(...stick!);
        story.require(on(amid, story.line(...stick!)));
        return subjects;
      }
      const ends = subjects.every(isPoint) ? nouns.group(isPoint) : [];
      const ropes = ends.flatMap((end) =>
        subjects.filter(isPoint).map((from) => {
          story.join(from, end);
          return story.line(from, end);
        }),
      );
      const [rope] = ropes;
      const ground = way && groundOf(nouns);
      if (way && (!ground || !rope)) return null;
      if (rope && ground) story.require((/ngang/i.test(way) ? parallel : perpendicular)(rope, ground));
      if (size && rope) {
        const length = Number(size.replace(",", "."));
        story.require(asLong(subjects[0] as Point, ends[0]!, { things: [], at: () => length }));
      }
      story.callRopes(ropes);
      return ends.length > 0 ? ends : null;
    },
  },
  /** "dưới mặt phẳng (ABCD)" is where the floor is. */
  {
    word: say`(?:nằm |ở |đặt )?(?:dưới|trên)${END}`,
    read({ nouns, subjects }) {
      const place = subjects.every(isPoint) ? nouns.one() : null;
      if (!isKind(place, "plane")) return null;
      for (const point of subjects)
        if (!namesIn(place.name).includes(point.name)) nouns.story.require(on(point, place));
      return subjects;
    },
  },
  /** "Từ A và B nhìn thấy đỉnh S dưới các góc 45° và 30°" */
  {
    word: say`
      ${said("angle", "(?:góc )?")}(?:nhìn|nâng|hạ|ngắm|quan sát|trông|thấy)
        (?: (?:thấy|được|rõ|lên|xuống|về phía|phía))*${END}
    `,
    read(context, { angle }) {
      const { nouns, subjects } = context;
      nouns.take(THING);
      const seen = nouns.group(isPoint);
      const ground = groundOf(nouns);
      if (!ground || seen.length === 0 || !subjects.every(isPoint)) return null;
      if (!nouns.take(UNDER_ANGLE) && !(angle && nouns.take(TO_GROUND))) return null;
      const sizes = subjects.flatMap((eye) =>
        seen.map((point): Measure => {
          const sight = lineThrough(eye as Point, point);
          nouns.story.join(eye as Point, point);
          return { things: [sight, ground], at: (at) => angleBetween(sight, ground, at), isAngle: true };
        }),
      );
      return tellSizes(context, sizes) ? subjects : null;
    },
  },
  /** "cột AB dựng thẳng đứng trên mặt đất tại B" */
  {
    word: say`thẳng đứng${END}`,
    read(context) {
      const { nouns, subjects } = context;
      const told = nouns.attempt(() => nouns.take(ONTO) && nouns.one());
      const ground = isKind(told, "plane") ? told : groundOf(nouns);
      if (!ground || nouns.story.isFlat || !subjects.every((one) => isKind(one, "line"))) return null;
      for (const line of subjects) nouns.story.require(perpendicular(line as Thing<"line">, ground));
      nouns.attempt(() => meetAt(context, [ground]));
      return subjects;
    },
  },
];

export const storyVerbs = STORY_VERBS.map(
  ({ word, read }): Verb => ({
    word,
    read: (context, found) => (context.nouns.story.isOfLife ? read(context, found) : null),
  }),
);
